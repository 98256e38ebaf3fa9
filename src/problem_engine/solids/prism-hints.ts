/**
 * Where the top of a prism or box stands over its base: which point lies below a top vertex, which lies above a base vertex,
 * or how much the side edges lean.
 */

import type { HeightHint, PointExpr } from "../space_model/solid-types";
import { listPointLabels, POINT, splitPointLabels } from "../text/labels";
import { all, first, listOf, named, opt, phrase } from "../text/phrase";
import { angleRelations } from "./angle-relations";
import { equalSideEdges } from "./apex-hints";
import { renameLabels } from "./base-shape";
import { findFaceClaim, footFromFaceClaim } from "./face-claims";
import { isFacePlane, PERPENDICULAR_TO, PLANE, run, statedAngles } from "./fact-words";
import type { LayoutStage, LayoutWork } from "./layout-work";
import { linesOnPlanes, perpendicularPlanes, projections } from "./relations";

const isFace = ({ base, top }: LayoutWork, plane: string): boolean =>
  isFacePlane(plane, base) || isFacePlane(plane, top);

/** The base vertex at the other end of a side edge, whichever way round it is written. */
function sideEdgeOf(
  { base, top }: LayoutWork,
  line: readonly string[],
): { vertex: string; foot: string } | undefined {
  const vertex = line.find((label) => top.includes(label));
  const foot = vertex && base[top.indexOf(vertex)];
  return vertex && foot && line.includes(foot) ? { vertex, foot } : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Edges

const SIDE_EDGES_STAND = phrase`cạnh bên(?:~=~[^.;,]{1,22}(?:,| và))?${PERPENDICULAR_TO}${named("plane", PLANE)}`;

/** "AA' ⊥ (ABC)", "A'H vuông góc với đáy" */
const fromPerpendicular: LayoutStage = (work) => {
  for (const { line, plane } of linesOnPlanes(work.text)) {
    const edge = sideEdgeOf(work, line);
    if (edge && isFace(work, plane)) return work.tell({ topFoot: edge });
    const vertex = line.find((label) => work.top.includes(label));
    const below = line.find((label) => label !== vertex);
    const foot = vertex && below && isFacePlane(plane, work.base) ? work.pointOf(below) : null;
    if (vertex && foot) return work.tell({ topFoot: { vertex, foot } });
  }
  const all = first(SIDE_EDGES_STAND, work.text);
  if (all && isFace(work, all.plane)) work.tell({ topFoot: { vertex: work.top[0]!, foot: work.base[0]! } });
};

/** "A'A = A'B = A'C": A' stands over the centre of their circle, whatever else was read. */
const fromEqualEdges: LayoutStage = (work) => {
  for (const vertex of work.top) {
    const equal = equalSideEdges(work, vertex);
    if (equal.length === 0) continue;
    return work.tell({ topFoot: { vertex, foot: { circ: equal.slice(0, 3) } } });
  }
};

/** "A' cách đều các điểm A, B, C" */
const EQUIDISTANT = phrase`${POINT("vertex")} cách đều(?: (?:(?:tất cả )?(?:các|ba|3|bốn|4) (?:đỉnh|điểm) (?:của )?)?${opt("tam giác|tứ giác|(?:mặt )?đáy")}${named("labels", `(?:${listOf("[A-Z]", 3)}|[A-Z]{3,4})(?![\\p{L}'])`)}| (?:tất cả )?(?:các|ba|3|bốn|4) đỉnh)`;
const fromEqualDistances: LayoutStage = (work) => {
  for (const { vertex, labels } of all(EQUIDISTANT, work.text)) {
    const corners = labels ? [...new Set(splitPointLabels(labels))] : work.base;
    if (work.top.includes(vertex) && corners.length >= 3 && work.isBase(...corners))
      return work.tell({ topFoot: { vertex, foot: { circ: corners.slice(0, 3) } } });
  }
};

/** "Hình chiếu của A' lên (ABC) là trung điểm của BC", or of a base vertex onto the top */
const fromProjection: LayoutStage = (work) => {
  const { base, top, text } = work;
  for (const { of, plane, foot } of projections(text)) {
    const isTop = top.includes(of);
    const onto = isTop ? base : top;
    const isKnown = isFacePlane(plane, onto) && (isTop || base.includes(of));
    const point = isKnown ? work.pointFrom(foot, onto) : null;
    if (!point) continue;
    if (isTop) return work.tell({ topFoot: { vertex: of, foot: point } });
    const below = new Map(top.map((label, i) => [label, base[i]!]));
    return work.tell({ bottomFoot: { vertex: of, footOnTop: renameLabels(point, below) } });
  }
};

// ---------------------------------------------------------------------------------------------------------------
// Faces

interface SideFace {
  /** The base vertices of a side face, or the trace of a plane through one top vertex. */
  readonly bottom: readonly string[];
  readonly top: readonly string[];
}

const standingFaces = (work: LayoutWork): SideFace[] =>
  perpendicularPlanes(work.text).flatMap(({ planes }) => {
    const upright = planes.find((_, i) => isFace(work, planes[1 - i]!));
    const labels = listPointLabels(upright ?? "");
    const top = labels.filter((label) => work.top.includes(label));
    return top.length > 0 ? [{ bottom: labels.filter((label) => !top.includes(label)), top }] : [];
  });

/** "(ABB'A') và (ACC'A') cùng vuông góc với đáy": their common edge stands upright. */
const fromTwoFaces: LayoutStage = (work) => {
  const faces = standingFaces(work);
  for (const [i, one] of faces.entries()) {
    for (const other of faces.slice(i + 1)) {
      const vertex = one.top.find((label) => other.top.includes(label));
      const foot = vertex && meetingOf(work, one, other, vertex);
      if (foot) return work.tell({ topFoot: { vertex, foot } });
    }
  }
};

function meetingOf(work: LayoutWork, one: SideFace, other: SideFace, vertex: string): PointExpr | null {
  const below = work.base[work.top.indexOf(vertex)]!;
  if (one.bottom.includes(below) && other.bottom.includes(below)) return below;
  const common = one.bottom.find((label) => other.bottom.includes(label));
  const known = common && work.pointOf(common);
  if (known) return known;
  const [a, b, c, d] = work.pointsOf([...one.bottom, ...other.bottom]) ?? [];
  const areLines = one.bottom.length === 2 && other.bottom.length === 2;
  return areLines && a && b && c && d ? { meet: [a, b, c, d] } : null;
}

const FACE_IS = phrase`(?:[Mm]ặt (?:bên|phẳng) )?\(?${named("face", run("4"))}\)? là (?:(?:một|các) )?hình ${named("kind", "vuông|chữ nhật|thoi")}`;

/** One upright face, whose own shape tells where its top side stands. */
const fromOneFace: LayoutStage = (work) => {
  for (const { bottom, top } of standingFaces(work)) {
    const found = top.length === 2 ? uprightSideFace(work, bottom) : uprightTriangle(work, top, bottom);
    if (!found) continue;
    const { height, ...topFoot } = found;
    return work.tell({ topFoot, ...(height ? { height } : {}) });
  }
};

interface Standing {
  readonly vertex: string;
  readonly foot: PointExpr;
  readonly height?: HeightHint;
}

function uprightSideFace(work: LayoutWork, [p, r]: readonly string[]): Standing | null {
  const { base, top, text } = work;
  const above = (label: string) => top[base.indexOf(label)] ?? "";
  if (!p || !r || !work.isBase(p, r)) return null;
  const height = { kind: "tri", x: p, y: r, prop: "equi" } as const;
  const middle = { foot: { mid: [p, r] } as PointExpr, height };
  for (const [from, to] of [
    [p, r],
    [r, p],
  ] as const) {
    // Of a face with equal sides, one of the two triangles on a diagonal may be equilateral.
    const inner = findFaceClaim(text, above(from), from, to);
    if (inner?.kind === "đều") return { vertex: above(from), ...middle };
  }
  const shape = all(FACE_IS, text).find(({ face }) => {
    const labels = listPointLabels(face);
    return [p, r, above(p), above(r)].every((label) => labels.includes(label));
  });
  if (!shape) return null;
  if (shape.kind !== "thoi") return { vertex: above(p), foot: p };
  const corner = statedAngles(text).find(
    ({ labels }) =>
      [p, r].includes(labels[1]) && labels.every((label) => [p, r, above(labels[1])].includes(label)),
  );
  // The other corner of the base is as acute as this one is obtuse.
  const acute =
    corner?.degrees === 120 ? [p, r].find((label) => label !== corner.labels[1]) : corner?.labels[1];
  if (corner?.degrees !== 60 && corner?.degrees !== 120) return null;
  return acute ? { vertex: above(acute), ...middle } : null;
}

/** "tam giác A'BC cân tại A' nằm trong mặt phẳng vuông góc với đáy" */
function uprightTriangle(
  work: LayoutWork,
  [vertex]: readonly string[],
  [x, y]: readonly string[],
): Standing | null {
  if (!vertex || !x || !y || !work.isBase(x, y)) return null;
  const claim = findFaceClaim(work.text, vertex, x, y);
  if (!claim || !(claim.kind === "đều" || (claim.kind !== "vuông" && claim.at === vertex))) return null;
  return { vertex, ...footFromFaceClaim(claim, vertex, x, y) };
}

// ---------------------------------------------------------------------------------------------------------------
// Angles

/** "cạnh bên tạo với đáy một góc 60°", "góc giữa AA' và (ABC) bằng 60°" */
const fromSlant: LayoutStage = (work) => {
  for (const { between, degrees } of angleRelations(work.text)) {
    const isLeaning = between.some((edge, i) => isSideEdge(work, edge) && isFace(work, between[1 - i]!));
    if (isLeaning && degrees < 90) return work.tell({ slantAngleDeg: degrees });
  }
};

const isSideEdge = (work: LayoutWork, name: string): boolean => {
  const labels = listPointLabels(name);
  return labels.length === 0 ? name.includes("cạnh bên") : sideEdgeOf(work, labels) !== undefined;
};

// ---------------------------------------------------------------------------------------------------------------

const FOOT_READERS = [fromPerpendicular, fromEqualDistances, fromProjection];
/** These say nothing about a solid that is called upright. */
const LEANING_READERS = [fromTwoFaces, fromOneFace];

export const readPrismTop: LayoutStage = (work) => {
  const { isPyramidal, base, top, isUpright } = work;
  if (isPyramidal || top.length !== base.length) return;
  for (const read of isUpright ? FOOT_READERS : [...FOOT_READERS, ...LEANING_READERS]) {
    if (work.hints.topFoot || work.hints.bottomFoot) break;
    read(work);
  }
  fromEqualEdges(work);
  if (!isUpright && !work.hints.bottomFoot) fromSlant(work);
};
