/**
 * One list of steps out of what the rules have written side by side: no step twice, and one definition for each point.
 * The definition that fixes a point most exactly holds, and it takes the place of the first; the vertices of a solid
 * are never defined anew. Of a named line the first one holds.
 */
import { cross, sub } from "../../common/vec3";
import type { SpaceMatch } from "../rules/space-rule";
import { buildSolidCoords } from "../solids/coords";
import { solidVertexNames } from "../space_model/intent-names";
import {
  type AddPoint3dIntent,
  type Intent3d,
  makeConnect3dIntent,
  type SolidIntent,
  type SpacePointKind,
} from "../space_model/intents3d";

/** From this rank on nothing is left open. */
const FIRM = 2;
/** All other constraints rank 0: they leave a point free to move. */
const CONSTRAINT_RANK_3D = new Map<SpacePointKind, number>([
  // "Mặt cầu ngoại tiếp hình chóp có tâm K" tells of no other centre, whoever reads one in it.
  ["circumsphereCenter", 4],
  ["perpFootLine", 3],
  ["perpFootPlane", 3],
  ["intersectionLinePlane", 3],
  ["intersectionLines", 3],
  ["commonPerpFoot", 3],
  ["orthocenter", 3],
  ["faceCircumcenter", 3],
  ["incenter", 3],
  ["midpoint", 3],
  ["pyramidInsphereCenter", 3],
  ["centroid", 2],
  ["translated", 2],
  ["pointAboveFace", 2],
  ["onSegmentEdge", 1],
  ["onLine", 1],
]);

/** A layout regards all that is told of its points: it stands over a place that is free on an edge. */
const LAID_OUT = 1.5;

/** A place that was only chosen yields to one that is told. */
const CHOSEN = 0.5;

const rankOf = ({ constraint }: AddPoint3dIntent): number =>
  constraint.kind === "onSegmentEdge" && constraint.isFree
    ? CHOSEN
    : (CONSTRAINT_RANK_3D.get(constraint.kind) ?? 0);

/** Whether it leaves nothing of the point open. */
export const isFirm = (intent: Intent3d): intent is AddPoint3dIntent =>
  intent.op === "add-point-3d" && rankOf(intent) >= FIRM;

/** Definitions that were left out for another one of the same point. Unless both agree, one was misread. */
export function findRivals(
  matches: readonly { readonly intents: readonly Intent3d[] }[],
  kept: readonly Intent3d[],
): AddPoint3dIntent[] {
  const known = new Set(kept.map((intent) => JSON.stringify(intent)));
  return matches
    .flatMap(({ intents }) => intents)
    .filter((intent) => intent.op === "add-point-3d")
    .filter((intent) => rankOf(intent) > 0 && !known.has(JSON.stringify(intent)));
}

export function mergeIntents3d(matches: readonly Pick<SpaceMatch, "intents" | "isLaidOut">[]): Intent3d[] {
  const merged: Intent3d[] = [];
  const kept = new Set<string>();
  const lines = new Set<string>();
  /** Where each point is defined, and how exactly. Vertices of solids have no place: nothing replaces them. */
  const points = new Map<string, { readonly at?: number; readonly rank: number }>();

  const laidOut = new Set(matches.flatMap(({ intents, isLaidOut }) => (isLaidOut ? intents : [])));

  const keep = (intent: Intent3d): boolean => {
    const text = JSON.stringify(intent);
    if (kept.has(text)) return false;
    kept.add(text);
    merged.push(intent);
    return true;
  };

  for (const intent of matches.flatMap(({ intents }) => intents)) {
    if (intent.op === "solid") {
      for (const name of solidVertexNames(intent)) if (!points.has(name)) points.set(name, { rank: 10 });
    }
    if (intent.op !== "add-point-3d") {
      const line = intent.op === "line" ? intent.name : undefined;
      if (line === undefined || !lines.has(line)) keep(intent);
      if (line !== undefined) lines.add(line);
      continue;
    }
    const { name } = intent;
    const rank = Math.max(rankOf(intent), laidOut.has(intent) ? LAID_OUT : 0);
    const known = points.get(name);
    if (!known) {
      if (keep(intent)) points.set(name, { at: merged.length - 1, rank });
    } else if (known.at !== undefined && rank > known.rank) {
      merged[known.at] = intent;
      points.set(name, { at: known.at, rank });
    }
  }
  return [...merged, ...missingAxes(merged), ...missingCarriers(merged)];
}

const isJoined = (intents: readonly Intent3d[], a: string, b: string): boolean =>
  intents.some(
    (step) =>
      step.op === "connect" && ((step.from === a && step.to === b) || (step.from === b && step.to === a)),
  );

// ---------------------------------------------------------------------------------------------------------------
// The segments on which points lie

const around = (face: readonly string[]) => face.map((label, i) => [label, face[(i + 1) % face.length]!]);

function edgesOf(solid: SolidIntent): string[][] {
  const { baseLabels: base } = solid;
  const above = solidVertexNames(solid).slice(base.length);
  const upright = base.map((label, i) => [label, above[above.length > 1 ? i : 0] ?? ""]);
  return [...around(base), ...upright, ...(above.length > 1 ? around(above) : [])];
}

/** The midpoint of a diagonal or a foot on it would hang in the air: the diagonal is drawn with it. */
function missingCarriers(intents: readonly Intent3d[]): Intent3d[] {
  const edges = intents.flatMap((intent) => (intent.op === "solid" ? edgesOf(intent) : []));
  const shown = new Set<string>();
  const carriers = new Map<string, readonly [string, string]>();
  for (const intent of intents) {
    if (intent.op === "solid") for (const name of solidVertexNames(intent)) shown.add(name);
    if (intent.op !== "add-point-3d" || intent.visible === false) continue;
    const { constraint, name } = intent;
    shown.add(name);
    const isOnLine = constraint.kind === "onSegmentEdge" || constraint.kind === "perpFootLine";
    const [a, b] =
      constraint.kind === "midpoint"
        ? [constraint.p1, constraint.p2]
        : isOnLine
          ? [constraint.a, constraint.b]
          : [];
    if (a && b) carriers.set(name, [a, b]);
  }
  return [...carriers.values()].flatMap(([a, b]) => {
    const isPart = carriers.get(a)?.includes(b) || carriers.get(b)?.includes(a);
    const isEdge = edges.some((edge) => edge.includes(a) && edge.includes(b));
    const isOpen = shown.has(a) && shown.has(b) && !isPart && !isEdge && !isJoined(intents, a, b);
    return isOpen ? [makeConnect3dIntent(a, b)] : [];
  });
}

// ---------------------------------------------------------------------------------------------------------------
// The height of a regular pyramid

/** Segments from the apex down to the named centre of the base that it stands over. */
function missingAxes(intents: readonly Intent3d[]): Intent3d[] {
  const solid = intents.find((intent) => intent.op === "solid");
  const { apex } = solid ?? {};
  if (!solid || !apex || !standsOverCentre(solid)) return [];
  return intents
    .filter((intent) => intent.op === "add-point-3d")
    .filter(
      (point) =>
        point.visible !== false && isBaseCentre(point, solid) && !isJoined(intents, apex, point.name),
    )
    .map(({ name }) => makeConnect3dIntent(apex, name));
}

function standsOverCentre(solid: SolidIntent): boolean {
  const { flavor, refine, baseLabels } = solid;
  if (flavor !== "pyramid" && flavor !== "tetrahedron") return false;
  const foot = refine?.apexFoot;
  if (foot === undefined) return !hasUprightFace(solid);
  if (typeof foot !== "object") return false;
  // The centre of a quadrilateral is also told as the middle of a diagonal, or where both meet.
  const ends = "mid" in foot ? foot.mid : "meet" in foot ? foot.meet.slice(0, 2) : [];
  const [from = -1, to = -1] = ends.map((end) => (typeof end === "string" ? baseLabels.indexOf(end) : -1));
  return "cen" in foot || "circ" in foot || (from >= 0 && to >= 0 && Math.abs(from - to) === 2);
}

/** The apex then stands over a side of the base. */
function hasUprightFace(solid: SolidIntent): boolean {
  const places = buildSolidCoords(solid).coords;
  const apex = places.get(solid.apex ?? "");
  const corners = solid.baseLabels.flatMap((label) => places.get(label) ?? []);
  return corners.some((corner, i) => {
    const side = sub(corners[(i + 1) % corners.length]!, corner);
    return apex !== undefined && Math.abs(cross(side, sub(apex, corner)).z) < 1e-3;
  });
}

function isBaseCentre({ constraint }: AddPoint3dIntent, { baseLabels, refine }: SolidIntent): boolean {
  const inBase = (...labels: readonly string[]) => labels.every((label) => baseLabels.includes(label));
  switch (constraint.kind) {
    case "centroid":
    case "faceCircumcenter":
      return constraint.vertices.length >= 3 && inBase(...constraint.vertices);
    case "orthocenter":
      return refine?.baseShape?.kind === "equi-tri" && inBase(...constraint.vertices);
    case "intersectionLines":
      return inBase(constraint.a1, constraint.b1, constraint.a2, constraint.b2);
    case "midpoint": {
      const [p1, p2] = [constraint.p1, constraint.p2].map((label) => baseLabels.indexOf(label));
      return baseLabels.length === 4 && inBase(constraint.p1, constraint.p2) && Math.abs(p1! - p2!) === 2;
    }
    default:
      return false;
  }
}
