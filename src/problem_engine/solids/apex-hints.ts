/**
 * Where the apex of a pyramid stands over its base, from an edge or a face that is perpendicular to it, a projection, an
 * altitude, or edges and angles that are equal. The first reader that finds a foot decides.
 */

import type { PointExpr } from "../space_model/solid-types";
import { listPointLabels, NAME_END, POINT, sortedPairKey, splitPointLabels } from "../text/labels";
import { about, all, cap, either, first, gap, listOf, named, opt, phrase } from "../text/phrase";
import { edgeRatio, extractEdgeLengths } from "./edge-lengths";
import { findFaceClaim, footFromFaceClaim } from "./face-claims";
import { isFacePlane, PERPENDICULAR_TO, PLANE } from "./fact-words";
import type { LayoutStage, LayoutWork } from "./layout-work";
import { linesOnPlanes, type Pair, perpendicularLines, perpendicularPlanes, projections } from "./relations";

/** Reads a foot into the hints, if the statement tells it in this way. */
type FootReader = (work: LayoutWork, apex: string) => void;

/** The other end of a line through the apex. */
const endAcross = (line: Pair, apex: string): string | undefined =>
  line.includes(apex) ? line.find((label) => label !== apex) : undefined;

const isBasePlane = ({ base }: LayoutWork, plane: string): boolean => isFacePlane(plane, base);

// ---------------------------------------------------------------------------------------------------------------
// An edge

const fromRegularPyramid: FootReader = (work) => {
  if (work.isRegularPyramid) work.tell({ apexFoot: { cen: work.base } });
};

/** "Trên nửa đường thẳng Ax vuông góc với (ABCD) lấy điểm S" */
const TAKEN_ON_RAY = about`(?:${cap("trên")}|${cap("từ")}) (?:nửa đường thẳng|tia|đường thẳng) ${POINT("foot")}[a-z](?!\p{L})${gap(50, ".;")}${PERPENDICULAR_TO}${named("plane", PLANE)}${gap(40, ".;")}(?:lấy|gọi) (?:điểm )?$1${NAME_END}`;
const LINE = "(?:đoạn thẳng|đường thẳng)";
/** "Qua A vẽ đường thẳng vuông góc với (ABC), lấy S", "Vẽ đoạn thẳng SA vuông góc với (ABC)" */
const DRAW = `(?:${["trên", "từ", "vẽ"].map(cap).join("|")}) ${LINE}`;
const UPRIGHT = `~(?:vuông góc(?: với)?|⊥)~${named("plane", PLANE)}` as const;
const TAKEN = `${gap(45, ".;")}lấy (?:điểm )?$1${NAME_END}`;
const DRAWN = about`${either(
  `${DRAW} (?:đi )?qua ${POINT("foot")}(?: và)?${UPRIGHT}${TAKEN}`,
  `${cap("qua")} ${POINT("foot")}~,?~vẽ ${LINE}${UPRIGHT}${TAKEN}`,
  `${DRAW}${UPRIGHT} tại ${POINT("foot")}${TAKEN}`,
)}`;

/** "SA vuông góc với mặt phẳng đáy" */
const fromPerpendicularEdge: FootReader = (work, apex) => {
  const edges = linesOnPlanes(work.text).flatMap(({ line, plane }) => {
    const foot = endAcross(line, apex);
    return foot && isBasePlane(work, plane) ? [foot] : [];
  });
  const drawn = [TAKEN_ON_RAY(apex), DRAWN(apex)].flatMap((form) => {
    const found = first(form, work.text);
    return found && isBasePlane(work, found.plane) ? [found.foot] : [];
  });
  for (const foot of [...edges, ...drawn]) {
    const apexFoot = work.pointOf(foot);
    if (apexFoot) return work.tell({ apexFoot });
  }
};

/** "SA ⊥ AB, SA ⊥ AC": perpendicular to two lines of the base that are not parallel. */
const fromPerpendicularLines: FootReader = (work, apex) => {
  const { base } = work;
  for (const foot of base) {
    const found = perpendicularLines(work.text).flatMap(({ lines: [one, other] }) => {
      const [edge, line] = one.includes(apex) ? [one, other] : [other, one];
      return endAcross(edge, apex) === foot && work.isBase(...line) ? [line] : [];
    });
    const isSpanned = found.some((one) =>
      found.some((other) => !isSameLine(one, other) && !areOppositeSides(base, one, other)),
    );
    if (isSpanned) return work.tell({ apexFoot: foot });
  }
};

const isSameLine = (one: Pair, other: Pair): boolean => one.every((label) => other.includes(label));

/** Sides of a quadrilateral that have no vertex in common. */
function areOppositeSides(base: readonly string[], one: Pair, other: Pair): boolean {
  const isSide = ([a, b]: Pair) => (base.indexOf(a) - base.indexOf(b)) % 2 !== 0;
  return base.length === 4 && isSide(one) && isSide(other) && !one.some((label) => other.includes(label));
}

const PARALLELOGRAMS: ReadonlySet<string | undefined> = new Set([
  "square",
  "rectangle",
  "parallelogram",
  "rhombus",
]);

/** Opposite sides that meet nowhere. */
const areParallelSides = ({ base, hints }: LayoutWork, one: Pair, other: Pair): boolean =>
  PARALLELOGRAMS.has(hints.baseShape?.kind) && areOppositeSides(base, one, other);

/** "có một cạnh bên vuông góc với đáy" */
const ONE_SIDE_EDGE = phrase`(?:có (?:một )?|một )cạnh bên(?:~=~[^.;]{1,20})?(?: và)?${PERPENDICULAR_TO}${named("plane", PLANE)}`;
const fromSomeEdge: FootReader = (work) => {
  const found = first(ONE_SIDE_EDGE, work.text);
  if (found && !work.text.includes("các cạnh bên") && isBasePlane(work, found.plane))
    work.tell({ apexFoot: work.base[0]! });
};

/** "Hình chiếu của S lên (ABC) là trung điểm H của AB" */
const fromProjection: FootReader = (work, apex) => {
  for (const { of, plane, foot } of projections(work.text)) {
    const apexFoot = of === apex && isBasePlane(work, plane) ? work.pointFrom(foot) : null;
    if (apexFoot) return work.tell({ apexFoot });
  }
};

// ---------------------------------------------------------------------------------------------------------------
// Faces

/** A face through the apex that is perpendicular to the base, by its line in the base. */
interface StandingFace {
  readonly line: Pair;
  readonly points: readonly [PointExpr, PointExpr];
}

function standingFaces(work: LayoutWork, apex: string): StandingFace[] {
  const faces: StandingFace[] = [];
  for (const { planes } of perpendicularPlanes(work.text)) {
    const upright = planes.find((_, i) => isBasePlane(work, planes[1 - i]!));
    const labels = listPointLabels(upright ?? "");
    const [x, y, ...more] = labels.filter((label) => label !== apex);
    if (!x || !y || x === y || more.length > 0 || labels.length !== 3) continue;
    const [a, b] = work.pointsOf([x, y]) ?? [];
    if (a && b && !faces.some(({ line }) => isSameLine(line, [x, y])))
      faces.push({ line: [x, y], points: [a, b] });
  }
  return faces;
}

/** "(SAB) và (SAD) cùng vuông góc với đáy": the apex stands where their lines meet. */
const fromTwoFaces: FootReader = (work, apex) => {
  const faces = standingFaces(work, apex);
  for (const [i, one] of faces.entries()) {
    for (const other of faces.slice(i + 1)) {
      const common = one.line.find((label) => other.line.includes(label));
      const known = common && work.pointOf(common);
      if (!known && areParallelSides(work, one.line, other.line)) continue;
      return work.tell({ apexFoot: known ?? { meet: [...one.points, ...other.points] } });
    }
  }
};

/** "Tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy" */
const fromOneFace: FootReader = (work, apex) => {
  const [face, ...more] = standingFaces(work, apex);
  if (!face || more.length > 0 || !work.isBase(...face.line)) return;
  const { text, hints, base } = work;
  const [x, y] = face.line;
  const claim = findFaceClaim(text, apex, x, y);
  const { foot, height } = footFromFaceClaim(claim, apex, x, y);
  work.tell({ apexFoot: foot, ...(height && !hints.height ? { height } : {}) });
  if (claim) return;

  // Another face that has two equal sides at the apex: the base has a right angle across.
  const z = base.length === 3 ? base.find((label) => label !== x && label !== y) : undefined;
  if (!z || hints.height) return;
  const side = [x, y].find((end) => findFaceClaim(text, apex, end, z)) ?? x;
  const other = findFaceClaim(text, apex, side, z);
  const isRegular = other?.kind === "đều";
  if (!other || !(isRegular || (other.kind === "vuông cân" && other.at === apex))) return;
  work.tell({
    baseShape: hints.baseShape ?? { kind: "right-tri", at: z, iso: true },
    apexFoot: { mid: [x, y] },
    height: { kind: "tri", x: side, y: z, prop: isRegular ? "equi" : "riso-apex" },
  });
};

// ---------------------------------------------------------------------------------------------------------------
// Equal edges and angles

/** Over the centre of the circle through the vertices that are as far from the apex. */
const circumcentre = (labels: readonly string[]): { apexFoot: PointExpr } => ({
  apexFoot: { circ: labels.slice(0, 3) },
});

/** The corners of the base whose edges to a point above are equal by the statement, three at least. */
export function equalSideEdges(work: LayoutWork, apex: string): string[] {
  const lengths = extractEdgeLengths(work.text, [...work.vertices, ...work.top]);
  for (const from of work.base) {
    const equal = work.base.filter((to) => {
      const ratio = edgeRatio(lengths, sortedPairKey(apex, from), sortedPairKey(apex, to));
      return ratio !== undefined && Math.abs(ratio - 1) < 1e-6;
    });
    if (equal.length >= 3) return equal;
  }
  return [];
}

const fromEqualEdges: FootReader = (work, apex) => {
  const equal = equalSideEdges(work, apex);
  if (equal.length === 0) return;
  work.tell(circumcentre(equal));
};

const CORNERS = "(?:(?:tất cả )?(?:các|ba|3|bốn|4) )?đỉnh (?:của )?";
const FIGURE = opt("tam giác|tứ giác|(?:mặt )?đáy|hình (?:vuông|chữ nhật|thoi|bình hành|thang)");
/** "S cách đều A, B, C", "đỉnh S cách đều các đỉnh của đáy" */
const EQUIDISTANT = about`(?<![\p{L}\d'])$1 cách đều(?: (?:${CORNERS})?${FIGURE}(?:các điểm )?${named("labels", `${listOf("[A-Z]", 3)}${NAME_END}|[A-Z]{3,4}${NAME_END}`)}| (?:tất cả )?(?:các|ba|3|bốn|4) đỉnh(?: (?:của )?(?:mặt )?đáy)?)`;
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

const fromEqualDistances: FootReader = (work, apex) => {
  const { text, base } = work;
  const equidistant = first(EQUIDISTANT(apex), text);
  if (equidistant) {
    const labels = [...new Set(splitPointLabels(equidistant.labels))];
    const corners = equidistant.labels ? labels : base;
    if (corners.length >= 3 && work.isBase(...corners)) return work.tell(circumcentre(corners));
  }
  for (const { edges, plane } of all(EQUAL_SIDE_EDGES(apex), text)) {
    const ends = [...new Set(splitPointLabels(edges).filter((label) => label !== apex))];
    const corners = edges ? ends : base;
    if (corners.length >= 3 && work.isBase(...corners) && (!plane || isBasePlane(work, plane)))
      return work.tell(circumcentre(corners));
  }
};

/** "các mặt bên cùng tạo với đáy một góc 60°" */
const EQUAL_FACES = about`(?:các mặt bên(?! còn lại| \()|mặt bên (?:cùng|đều)|${listOf(`\\($1[A-Z]{2}\\)`, 3)})${gap(30, ".;")} ${SAME_ANGLE}`;
const fromEqualFaces: FootReader = (work, apex) => {
  const found = first(EQUAL_FACES(apex), work.text);
  const kind = work.hints.baseShape?.kind;
  const hasIncircle = work.base.length === 3 || kind === "square" || kind === "rhombus";
  if (found && hasIncircle && isBasePlane(work, found.plane))
    work.tell({ apexFoot: { incenter: work.base } });
};

/** "SA = SC, SB = SD" on a parallelogram */
const fromEqualDiagonalEdges: FootReader = (work, apex) => {
  const { base, hints, text } = work;
  const [a = "", b = "", c = "", d = ""] = base;
  const hasCentre = base.length === 4 && (!hints.baseShape || PARALLELOGRAMS.has(hints.baseShape.kind));
  const lengths = extractEdgeLengths(text, work.vertices);
  const areEqual = (p: string, q: string): boolean =>
    Math.abs((edgeRatio(lengths, sortedPairKey(apex, p), sortedPairKey(apex, q)) ?? 0) - 1) < 1e-6;
  if (hasCentre && areEqual(a, c) && areEqual(b, d)) work.tell({ apexFoot: { cen: base } });
};

// ---------------------------------------------------------------------------------------------------------------

const READERS: readonly FootReader[] = [
  fromRegularPyramid,
  fromPerpendicularEdge,
  fromPerpendicularLines,
  fromSomeEdge,
  fromProjection,
  fromTwoFaces,
  fromOneFace,
  fromEqualEdges,
  fromEqualDistances,
  fromEqualFaces,
  fromEqualDiagonalEdges,
];

export const readApexFoot: LayoutStage = (work) => {
  if (!work.isPyramidal || !work.apex || work.isRegularTetrahedron) return;
  for (const read of READERS) {
    if (work.hints.apexFoot !== undefined) return;
    read(work, work.apex);
  }
};
