/**
 * Where the apex of a pyramid or the top of a prism stands over the base, as far as one phrase tells it: an edge that is perpendicular to
 * the base, a projection, edges and angles that are equal. The first reader that finds a foot decides. What only follows from several
 * facts, as of two faces that stand upright, is left to the solver.
 */

import type { PointExpr } from "../space_model/solid-types";
import { listPointLabels, NAME_END, sortedPairKey, splitPointLabels } from "../text/labels";
import { about, all, cap, either, first, gap, listOf, named, opt, phrase } from "../text/phrase";
import { angleRelations } from "./angle-relations";
import { edgeRatio, extractEdgeLengths } from "./edge-lengths";
import { isFacePlane, PERPENDICULAR_TO, PLANE } from "./fact-words";
import type { LayoutStage, LayoutWork } from "./layout-work";
import { parsePolygonWithPerpendicular } from "./outside-point";
import { linesOnPlanes, projections } from "./relations";

/** The point of the base below a vertex, if the statement tells it in this way. */
type FootReader = (work: LayoutWork, vertex: string) => PointExpr | null | undefined;

const isBasePlane = ({ base }: LayoutWork, plane: string): boolean => isFacePlane(plane, base);

// ---------------------------------------------------------------------------------------------------------------
// An edge

const fromRegularPyramid: FootReader = ({ isRegularPyramid, base }) =>
  isRegularPyramid ? { cen: base } : null;

/** "có một cạnh bên vuông góc với đáy" */
const SIDE_EDGE_STANDS = phrase`cạnh bên(?:~=~[^.;,]{1,22}(?:,| và)?)?(?: và)?${PERPENDICULAR_TO}${named("plane", PLANE)}`;

/** "SA vuông góc với mặt phẳng đáy", "Trên đường thẳng vuông góc với (ABC) tại A lấy điểm S" */
const fromPerpendicularEdge: FootReader = (work, vertex) => {
  const { text, base, top, apex } = work;
  for (const { line, plane } of linesOnPlanes(text)) {
    const end = line.includes(vertex) ? line.find((label) => label !== vertex) : undefined;
    const isUpright = isBasePlane(work, plane) || (base.includes(end ?? "") && isFacePlane(plane, top));
    const foot = end && isUpright ? work.pointOf(end) : null;
    if (foot) return foot;
  }
  const drawn = parsePolygonWithPerpendicular(text);
  if (drawn?.footLabel && drawn.apex === vertex && work.isBase(drawn.footLabel)) return drawn.footLabel;
  const side = apex && text.includes("các cạnh bên") ? undefined : first(SIDE_EDGE_STANDS, text);
  return side && isBasePlane(work, side.plane) ? base[Math.max(0, top.indexOf(vertex))] : null;
};

/** "Hình chiếu của S lên (ABC) là trung điểm H của AB" */
const fromProjection: FootReader = (work, vertex) => {
  for (const { of, plane, foot } of projections(work.text)) {
    const point = of === vertex && isBasePlane(work, plane) ? work.pointFrom(foot) : null;
    if (point) return point;
  }
  return null;
};

// ---------------------------------------------------------------------------------------------------------------
// Equal edges and angles

/** Over the centre of the circle through the vertices that are as far from it. */
const circumcentre = (labels: readonly string[]): PointExpr => ({ circ: labels.slice(0, 3) });

const fromEqualEdges: FootReader = ({ text, base, vertices, top }, vertex) => {
  const lengths = extractEdgeLengths(text, [...vertices, ...top]);
  const alike = (from: string) =>
    base.filter((to) => {
      const ratio = edgeRatio(lengths, sortedPairKey(vertex, from), sortedPairKey(vertex, to));
      return ratio !== undefined && Math.abs(ratio - 1) < 1e-6;
    });
  const equal = base.map(alike).find(({ length }) => length >= 3);
  return equal && circumcentre(equal);
};

const CORNERS = "(?:(?:tất cả )?(?:các|ba|3|bốn|4) )?(?:đỉnh|điểm) (?:của )?";
const FIGURE = opt("tam giác|tứ giác|(?:mặt )?đáy|hình (?:vuông|chữ nhật|thoi|bình hành|thang)");
/** "S cách đều A, B, C", "đỉnh S cách đều các đỉnh của đáy" */
const EQUIDISTANT = about`(?<![\p{L}\d'])$1 cách đều(?: (?:${CORNERS})?${FIGURE}${named("labels", `${listOf("[A-Z]", 3)}${NAME_END}|[A-Z]{3,4}${NAME_END}`)}| (?:tất cả )?(?:các|ba|3|bốn|4) đỉnh(?: (?:của )?(?:mặt )?đáy)?)`;
const VALUE = "[\\da√(]";
const SAME_ANGLE =
  `(?:cùng |đều )?(?:tạo|hợp) với ${named("plane", PLANE)} (?:(?:các|những|một) )?góc` as const;
/** "các cạnh bên bằng nhau", "SA, SB, SC cùng tạo với đáy một góc 60°" */
const EQUAL_SIDE_EDGES = about`${either(
  `${named("edges", listOf(`(?:$1[A-Z]|[A-Z]$1)`, 3))} (?:(?:(?:đều|cùng) )?bằng (?:nhau|${VALUE})|${SAME_ANGLE})`,
  `(?:${cap("các")} |${cap("mỗi")} )?cạnh bên(?: của (?:hình )?chóp)?(?: (?:cùng|đều))? (?:${SAME_ANGLE})`,
  `${cap("các")} cạnh bên(?: của (?:hình )?chóp)? (?:có độ dài )?(?:đều )?bằng (?:nhau|${VALUE})`,
  // A cone around the pyramid has its edges for generators
  "chóp[^;]{0,45}? nội~tiếp (?:trong )?(?:một )?(?:hình|khối) nón|nón[^.;]{0,30}? ngoại~tiếp (?:hình |khối )?chóp",
)}`;

const fromEqualDistances: FootReader = (work, vertex) => {
  const { text, base, apex } = work;
  const cornersOf = (told: string) => {
    const named = [...new Set(splitPointLabels(told).filter((label) => label !== vertex))];
    const corners = told ? named : base;
    return corners.length >= 3 && work.isBase(...corners) ? corners : undefined;
  };
  const equidistant = first(EQUIDISTANT(vertex), text);
  const corners = equidistant && cornersOf(equidistant.labels);
  if (corners) return circumcentre(corners);
  for (const { edges, plane } of apex ? all(EQUAL_SIDE_EDGES(apex), text) : []) {
    const ends = !plane || isBasePlane(work, plane) ? cornersOf(edges) : undefined;
    if (ends) return circumcentre(ends);
  }
  return null;
};

/** "các mặt bên cùng tạo với đáy một góc 60°" */
const EQUAL_FACES = about`(?:các mặt bên(?! còn lại| \()|mặt bên (?:cùng|đều)|${listOf(`\\($1[A-Z]{2}\\)`, 3)})${gap(30, ".;")} ${SAME_ANGLE}`;
const fromEqualFaces: FootReader = (work, vertex) => {
  const found = work.apex ? first(EQUAL_FACES(vertex), work.text) : undefined;
  const kind = work.hints.baseShape?.kind;
  const hasIncircle = work.base.length === 3 || kind === "square" || kind === "rhombus";
  return found && hasIncircle && isBasePlane(work, found.plane) ? { incenter: work.base } : null;
};

// ---------------------------------------------------------------------------------------------------------------

const READERS: readonly FootReader[] = [
  fromRegularPyramid,
  fromPerpendicularEdge,
  fromProjection,
  fromEqualEdges,
  fromEqualDistances,
  fromEqualFaces,
];

/** "cạnh bên tạo với đáy một góc 60°", "góc giữa AA' và (ABC) bằng 60°" */
function readSlant(work: LayoutWork): void {
  const isSideEdge = (name: string) => {
    const [a = "", b = ""] = listPointLabels(name);
    const i = work.base.findIndex((label) => label === a || label === b);
    return a ? i >= 0 && [a, b].includes(work.top[i]!) : name.includes("cạnh bên");
  };
  const isFace = (name: string) => isBasePlane(work, name) || isFacePlane(name, work.top);
  const slant = angleRelations(work.text).find(
    ({ between, degrees }) =>
      degrees < 90 && between.some((edge, i) => isSideEdge(edge) && isFace(between[1 - i]!)),
  );
  if (slant) work.tell({ slantAngleDeg: slant.degrees });
}

export const readFoot: LayoutStage = (work) => {
  const { apex, base, top, hints, isPyramidal, isRegularTetrahedron, isUpright } = work;
  if (isRegularTetrahedron || hints.apexFoot !== undefined) return;
  const raised = isPyramidal ? (apex ? [apex] : []) : top.length === base.length ? top : [];
  const feet = READERS.flatMap((read) =>
    raised.flatMap((vertex) => {
      const foot = read(work, vertex);
      return foot ? [{ vertex, foot }] : [];
    }),
  );
  const [told] = feet;
  if (told) work.tell(isPyramidal ? { apexFoot: told.foot } : { topFoot: told });
  if (!isPyramidal && raised.length > 0 && !isUpright) readSlant(work);
};
