/**
 * Where the apex of a pyramid, or a top vertex of a prism, stands as the strict analyser reads it: every fact that tells it
 * is a candidate, and those that contradict each other refuse the statement.
 */

import type { ApexVariant, BaseVariant, HeightMode, PointExpr } from "../space_model/solid-types";
import { NAME_END, splitPointLabels } from "../text/labels";
import { about, all, either, first, gap, listOf, phrase } from "../text/phrase";
import {
  type ApexWeights,
  averageApexWeights,
  CENTERED_BASE_VARIANTS,
  CENTROID_WEIGHT_MAPS,
  centerWeightsForBase,
  sameLabelSet,
  UNKNOWN_VARIANT,
} from "./analysis-parts";
import { type FaceClaim, findFaceClaim } from "./face-claims";
import { isFacePlane, planeLabels } from "./fact-words";
import { type PointContext, parseDefinitionPhrase, resolvePointExpr } from "./point-definitions";
import {
  linesOnPlanes,
  type Pair,
  pairwisePerpendicular,
  perpendicularLines,
  perpendicularPlanes,
  projections,
} from "./relations";
import type { StrictClauses } from "./strict-clauses";

/**
 * One reading of where the apex stands. Fields beyond the position tell how far to trust it or
 * what else the same fact gives.
 */
export interface Foot {
  readonly variant: ApexVariant | typeof UNKNOWN_VARIANT;
  readonly anchor?: string;
  readonly weights?: ApexWeights;
  /**
   * Lets a named centre be accepted in a triangle that is not equilateral.
   */
  readonly isCentroid?: true;
  readonly height?: HeightMode;
  /** The point of the statement that is the centre of the base. */
  readonly center?: string;
  /** The statement says that the side edges are equal, not where the apex stands. */
  readonly isWeak?: true;
  /** Only inferred from an upright face. */
  readonly isInferred?: true;
}
/**
 * The clause travels with the foot so that the result can report what was read.
 */
interface FootCandidate extends Foot {
  readonly clauseId: number;
}

/** The solid as far as it is settled. */
interface StrictSolid {
  readonly statement: string;
  readonly base: readonly string[];
  /**
   * Needed because the middle of the base is computed differently for different shapes.
   */
  readonly variant: BaseVariant;
}

/**
 * A fact about the apex that was not understood, which leads to a refusal. Readers return null
 * instead for a fact that is not about the apex at all.
 */
const UNKNOWN: Foot = { variant: UNKNOWN_VARIANT };

// ---------------------------------------------------------------------------------------------------------------
// Points as weighted sums of base vertices

type Weights = ApexWeights | typeof UNKNOWN_VARIANT;

/**
 * Reduces a nested point to base vertices by recursion. An unknown part makes the whole unknown.
 */
function weightsOf(expr: PointExpr, solid: StrictSolid): Weights {
  if (typeof expr === "string") return { [expr]: 1 };
  if ("mid" in expr) return averageApexWeights(...expr.mid.map((point) => weightsOf(point, solid)));
  if ("cen" in expr) {
    const weights = averageApexWeights(...expr.cen.map((point) => weightsOf(point, solid)));
    // The mark belongs to this very object, not to its contents, so footFromPoint must look it up
    // before it rebuilds the weights.
    if (weights !== UNKNOWN_VARIANT) CENTROID_WEIGHT_MAPS.add(weights);
    return weights;
  }
  if ("at" in expr) {
    const [from, to, t] = expr.at;
    // For BH = 2HC the point is at 2/3 from B to C: B gets 1 - 2/3 = 1/3 and C gets 2/3. A vertex
    // missing on one side counts as 0 there.
    const [a, b] = [weightsOf(from, solid), weightsOf(to, solid)];
    if (a === UNKNOWN_VARIANT || b === UNKNOWN_VARIANT) return UNKNOWN_VARIANT;
    const labels = new Set([...Object.keys(a), ...Object.keys(b)]);
    return Object.fromEntries(
      [...labels].map((label) => [label, (1 - t) * (a[label] ?? 0) + t * (b[label] ?? 0)]),
    );
  }
  // Of all intersections only that of the two diagonals of the base is understood.
  const isCentre = "meet" in expr && areDiagonals(expr.meet, solid.base);
  return isCentre ? centerWeightsForBase(solid.base, solid.variant) : UNKNOWN_VARIANT;
}

/**
 * Base vertices go round in order, so the diagonals join p with r and q with s. The two lines may
 * come in either order and with their ends swapped.
 */
const areDiagonals = ([a, b, c, d]: readonly PointExpr[], [p, q, r, s]: readonly string[]): boolean => {
  const lines = [
    [a, b],
    [c, d],
  ].map((line) => line.map((point) => (typeof point === "string" ? point : "")));
  // For a triangle s is undefined; the "?" matches no label, so the answer is false.
  return [
    [p, r],
    [q, s],
  ].every((diagonal) => lines.some((line) => diagonal.every((end) => line.includes(end ?? "?"))));
};

const isNear = (value: number | undefined, wanted: number): boolean =>
  value !== undefined && Math.abs(value - wanted) <= 1e-9;

/**
 * Names the simplest kind of foot that fits, trying the centre, a vertex and the middle of an edge
 * before general weights. Other code compares these names, so a vertex must not come out as a
 * weight of 1.
 */
function footFromPoint(expr: PointExpr | null, solid: StrictSolid): Foot {
  if (expr === null) return UNKNOWN;
  const { base, variant } = solid;
  // Circle centres come first, because weightsOf has no weighted sum for them.
  if (typeof expr !== "string" && "circ" in expr) return overCircle(expr.circ.map(String), base);
  if (typeof expr !== "string" && "incenter" in expr) return { variant: "over-incenter" };
  const weights = weightsOf(expr, solid);
  if (weights === UNKNOWN_VARIANT) return UNKNOWN;
  // Vertices with zero weight would spoil the counts below.
  const parts = Object.entries(weights).filter(([, weight]) => Math.abs(weight) > 1e-9);
  const labels = parts.map(([label]) => label);
  const centroid = CENTROID_WEIGHT_MAPS.has(weights) ? ({ isCentroid: true } as const) : {};
  // Equal shares of all base vertices, 1/3 each in a triangle or 1/4 each in a quadrilateral.
  if (parts.length === base.length && parts.every(([, weight]) => isNear(weight, 1 / base.length)))
    return { variant: "regular", ...centroid };
  if (parts.length === 1 && isNear(parts[0]?.[1], 1)) return { variant: "over-vertex", anchor: labels[0]! };
  if (parts.length === 2 && parts.every(([, weight]) => isNear(weight, 0.5))) {
    const [i = 0, j = 0] = labels.map((label) => base.indexOf(label));
    // Indices 0 and 2 differ by an even number, so the middle of AC in ABCD is the centre, while
    // the middle of AB, with a difference of 1, lies on an edge. In shapes without a centre the
    // middle of a diagonal stays a middle.
    const isDiagonal = base.length === 4 && (i - j) % 2 === 0 && CENTERED_BASE_VARIANTS.has(variant);
    return isDiagonal ? { variant: "regular" } : { variant: "over-edge-mid", anchor: labels.join("") };
  }
  return { variant: "over-weights", weights: Object.fromEntries(parts), ...centroid };
}

/** A triangle has only one such circle; of more vertices the text says which three. */
function overCircle(labels: readonly string[], base: readonly string[]): Foot {
  // On a rhombus "SA = SB = SC" gives the anchor ABC and is a strong fact. On a triangle the same
  // words give no anchor and are weak.
  const isNamed = base.length > 3 && labels.length === 3;
  return {
    variant: "over-circumcenter",
    ...(isNamed ? { anchor: labels.join("") } : { isWeak: true as const }),
  };
}

const contextOf = ({ statement, base }: StrictSolid): PointContext => ({
  text: statement,
  base,
  labels: base,
});

/**
 * The first phrase that can be parsed wins; if none can, the foot is unknown.
 */
const footFromPhrases = (phrases: readonly string[], solid: StrictSolid): Foot => {
  const found = phrases.map((told) => parseDefinitionPhrase(told, contextOf(solid)));
  return footFromPoint(found.find((point) => point !== null) ?? null, solid);
};

// ---------------------------------------------------------------------------------------------------------------
// The apex

const isSame = (one: Pair, other: Pair): boolean => sameLabelSet(one, other);

/**
 * At least three edges are required, since two equal ones do not fix the foot. Edges that make the
 * same angle with the base count as equal, because their lower ends are then equally far from the
 * foot.
 */
const EQUAL_EDGES = about(
  (apex) =>
    phrase`${either(
      `(?<![\\p{L}\\d'])(?:${apex}[A-Z]~=~){2,3}${apex}[A-Z]${NAME_END}`,
      `(?<![\\p{L}\\d'])(?:[A-Z]${apex}~=~){2,3}[A-Z]${apex}${NAME_END}`,
      `${listOf(`${apex}[A-Z]`, 3)} (?:(?:đều|cùng) )?(?:bằng nhau|(?:tạo|hợp) với (?:(?:mặt~phẳng|mp|mặt)~)?(?:đáy|\\([A-Z]{3,4}\\)))`,
      `${apex} cách đều (?:(?:các|ba|3|bốn|4) )?(?:(?:đỉnh|điểm) )?(?:của )?(?:tam giác )?(?:${listOf("[A-Z]", 3)}|[A-Z]{3,4})${NAME_END}`,
    )}`,
);
/** "các cạnh bên bằng nhau", "các cạnh bên cùng tạo với đáy một góc 60°" */
const SIDE_EDGES_EQUAL = phrase`(?:[Cc]ác |[Mm]ọi )?cạnh bên (?:đều |cùng )?(?:bằng nhau|(?:tạo|hợp) với (?:mặt )?(?:phẳng )?đáy)`;
/** "các mặt bên cùng tạo với đáy một góc 60°" */
const SIDE_FACES_EQUAL = phrase`(?:[Cc]ác mặt bên|[Mm]ặt bên (?:đều|cùng))${gap(40, ".;")}(?:tạo|hợp) với (?:mặt )?(?:phẳng )?đáy`;

/** A face through the apex that is perpendicular to the base, by its edge there. */
interface StandingFace {
  /**
   * Both ends are base vertices; the apex has been taken out.
   */
  readonly edge: Pair;
  readonly clauseId: number;
}

/**
 * Collects all readings of the foot without choosing between them; mergeFeet does that. Each
 * reader marks in the shared clauses what it has taken, and what is left can be refused
 * afterwards.
 */
export function detectFeet(clauses: StrictClauses, apex: string, solid: StrictSolid): FootCandidate[] {
  const { base } = solid;
  const isBase = (...labels: readonly string[]) => labels.every((label) => base.includes(label));
  const context = contextOf(solid);

  const edges = clauses.read(linesOnPlanes, ({ line, plane }): Foot | null => {
    const below = line.find((label) => label !== apex);
    if (!line.includes(apex) || !below || !isFacePlane(plane, base)) return null;
    const foot = footFromPoint(resolvePointExpr(below, context), solid);
    // A foot such as O that is the middle of the base but no vertex is kept as the named centre.
    return foot.variant === "regular" && !isBase(below) ? { ...foot, center: below } : foot;
  });
  const pairwise = clauses.read(pairwisePerpendicular, ({ lines }): Foot | null => {
    // With AB, AD and SA pairwise perpendicular, only SA passes through the apex, so S stands over
    // A. Several lines through the apex would put the corner at S, which gives no foot here.
    const [edge, ...more] = lines.filter((line) => line.includes(apex));
    const anchor = edge?.find((label) => label !== apex);
    return anchor && more.length === 0 && lines.length > 2 ? { variant: "over-vertex", anchor } : null;
  });
  const projected = clauses.read(projections, ({ of, plane, foot }): Foot | null =>
    of === apex && isFacePlane(plane, base) ? footFromPhrases(foot, solid) : null,
  );
  const wholeFaces = clauses.read(
    (text) => all(SIDE_FACES_EQUAL, text),
    (): Foot => ({ variant: "over-incenter" }),
  );
  const equal = clauses.read(
    (text) => all(EQUAL_EDGES(apex), text),
    ({ text }): Foot => {
      // A label can occur twice, as when the plane (ABC) is named after the edges, so repeats are
      // removed before overCircle counts them.
      const labels = [...new Set(splitPointLabels(text).filter((label) => label !== apex))];
      return overCircle(labels, base);
    },
  );
  const allEqual = clauses.read(
    (text) => all(SIDE_EDGES_EQUAL, text),
    (): Foot => ({ variant: "over-circumcenter", isWeak: true }),
  );
  const faces = clauses.read(perpendicularPlanes, ({ planes }): Omit<StandingFace, "clauseId"> | null => {
    // The upright face is the one whose partner is the base.
    const upright = planes.find((_, i) => isFacePlane(planes[1 - i]!, base));
    const [x, y, ...more] = planeLabels(upright ?? "").filter((label) => label !== apex);
    const isSide = x && y && more.length === 0 && planeLabels(upright ?? "").includes(apex);
    // A face through a point that is not a base vertex is not taken, and so remains unread.
    return isSide && isBase(x, y) ? { edge: [x, y] } : null;
  });
  const feet = [...edges, ...pairwise, ...projected, ...wholeFaces, ...equal, ...allEqual];
  // Faces are treated together, because two of them fix the foot where one only hints at it.
  return [...feet, ...feetFromFaces(faces, apex, solid)];
}

/**
 * Two faces that are both perpendicular to the base meet in the height. The pairs are tried first,
 * and single faces only when no pair gives a foot.
 */
function feetFromFaces(faces: readonly StandingFace[], apex: string, solid: StrictSolid): FootCandidate[] {
  const { base, variant, statement } = solid;
  // The same face stated twice must not pass for two faces.
  const distinct = faces.filter(({ edge }, i) => faces.findIndex((face) => isSame(face.edge, edge)) === i);
  for (const [i, { edge }] of distinct.entries()) {
    for (const { edge: other } of distinct.slice(i + 1)) {
      // SAB and SAD have the edges AB and AD, which share A, so the apex is over A. SAC and SBD
      // share no base vertex, but their edges are the diagonals, so it is over the centre.
      const anchor = edge.find((label) => other.includes(label));
      const isCentre = areDiagonals([...edge, ...other], base) && CENTERED_BASE_VARIANTS.has(variant);
      const foot: Foot | null = anchor
        ? { variant: "over-vertex", anchor }
        : isCentre
          ? { variant: "regular" }
          : null;
      // The foot is repeated for each face, so that the clauses of all of them are reported.
      if (foot) return faces.map(({ clauseId }) => ({ ...foot, clauseId }));
    }
  }
  return faces.map(({ edge: [x, y], clauseId }) => {
    // The shape is sought in the whole statement, since it may be told in another clause than the
    // right angle between the planes.
    const claim = findFaceClaim(statement, apex, x, y);
    return { ...footFromClaim(claim, apex, x, y), clauseId };
  });
}

function footFromClaim(claim: FaceClaim | null, apex: string, x: string, y: string): Foot {
  const middle = { variant: "over-edge-mid", anchor: x + y } as const;
  // Nothing is told about the face, so the middle of its edge is a guess that a firmer fact may
  // replace.
  if (!claim) return { ...middle, isInferred: true };
  const { kind, at } = claim;
  if (kind === "đều") return { ...middle, height: "face-equilateral" };
  if (at === apex) return kind === "cân" ? middle : { ...middle, height: "face-right-isosceles" };
  // In an upright face a right angle at A makes SA perpendicular to the edge, and so to the base.
  // "Cân tại A" gives only SA = AB, which leaves the foot unknown.
  const isUpright = kind.startsWith("vuông") && (at === x || at === y);
  return isUpright ? { variant: "over-vertex", anchor: at } : UNKNOWN;
}

/** Without weak candidates, and without those that only repeat others less exactly. */
export function mergeFeet(
  candidates: readonly FootCandidate[],
  isRegular: boolean,
): { readonly strong: FootCandidate[]; readonly isConflict: boolean } {
  const told = candidates.filter(({ isWeak }) => !isWeak);
  // A guess is dropped when another fact puts the apex over an end of the same edge or divides
  // that edge by weights. So a guessed middle of AB gives way to SA perpendicular to the base, and
  // no false conflict arises.
  const strong = told.filter(
    ({ isInferred, anchor = "" }) =>
      !isInferred ||
      !told.some(
        (other) =>
          (other.variant === "over-vertex" && anchor.includes(other.anchor ?? "?")) ||
          sameLabelSet(Object.keys(other.weights ?? {}), splitPointLabels(anchor)),
      ),
  );
  // Sorting makes AB and BA one anchor. The height is left out of the key, so feet that differ
  // only in it do not conflict.
  const keyOf = ({ variant, anchor = "", weights = {} }: Foot): string =>
    JSON.stringify([
      isRegular && variant === "over-incenter" ? "regular" : variant,
      splitPointLabels(anchor).sort(),
      Object.entries(weights).sort(),
    ]);
  return { strong, isConflict: new Set(strong.map(keyOf)).size > 1 };
}

// ---------------------------------------------------------------------------------------------------------------
// Top vertices of prisms

export interface ProjectionCandidate extends FootCandidate {
  /**
   * The top vertex whose position is told, such as A'.
   */
  readonly projOf: string;
}

/**
 * The counterpart of detectFeet for prisms and boxes. Any top vertex may be the one described, so
 * each reading carries its own.
 */
export function detectPrismProjections(
  clauses: StrictClauses,
  top: readonly string[],
  solid: StrictSolid,
): ProjectionCandidate[] {
  const { base } = solid;
  type Reading = Foot & { readonly projOf: string };
  const upright = clauses.read(linesOnPlanes, ({ line, plane }): Reading | null => {
    const projOf = line.find((label) => top.includes(label));
    // Top and base labels correspond by index, so only a true side edge such as AA' counts, not a
    // diagonal such as AB'. It may stand on the base or on the top face.
    const anchor = projOf && base[top.indexOf(projOf)];
    const isFace = isFacePlane(plane, base) || isFacePlane(plane, top);
    return projOf && anchor && line.includes(anchor) && isFace
      ? { projOf, variant: "over-vertex", anchor }
      : null;
  });
  const equal = top.flatMap((projOf) =>
    clauses.read(
      (text) => {
        const found = first(EQUAL_EDGES(projOf), text);
        return found ? [found] : [];
      },
      ({ text }): Reading | null => {
        const labels = [...new Set(splitPointLabels(text).filter((label) => label !== projOf))];
        const { anchor } = overCircle(labels, base);
        // Exactly three base vertices must be equally far from the top vertex; other points do not
        // place it.
        const isKnown = labels.length === 3 && labels.every((label) => base.includes(label));
        return isKnown ? { projOf, variant: "over-circumcenter", ...(anchor ? { anchor } : {}) } : null;
      },
    ),
  );
  // A foot that is not understood is still returned, so that leaningOf refuses it instead of
  // taking the prism as untold.
  const projected = clauses.read(projections, ({ of, plane, foot }): Reading | null =>
    top.includes(of) && isFacePlane(plane, base) ? { projOf: of, ...footFromPhrases(foot, solid) } : null,
  );
  return [...upright, ...equal, ...projected];
}

/** Any fact about what is perpendicular between points of the solid. */
export const perpendicularFacts = (labels: readonly string[]) => {
  // Facts through extra points, such as an added midpoint, are filtered out, so they do not cause
  // a refusal.
  const isKnown = (names: readonly string[]) => names.every((label) => labels.includes(label));
  // Pairwise lines and inclined faces are counted whatever their labels, and a projection as soon
  // as the projected point belongs to the solid.
  return (text: string): readonly { readonly text: string }[] => [
    ...linesOnPlanes(text).filter(({ line, plane }) => isKnown([...line, ...planeLabels(plane)])),
    ...perpendicularPlanes(text).filter(({ planes }) => isKnown(planes.flatMap(planeLabels))),
    ...perpendicularLines(text).filter(({ lines }) => isKnown(lines.flat())),
    ...pairwisePerpendicular(text),
    ...projections(text).filter(({ of }) => labels.includes(of)),
    ...all(SIDE_FACES_EQUAL, text),
  ];
};
