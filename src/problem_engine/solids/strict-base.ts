/**
 * The base as the strict analyser reads it: every clause that describes it is a candidate, and all candidates must agree in
 * the end.
 */

import type { BaseShape, BaseVariant } from "../space_model/solid-types";
import { splitPointLabels } from "../text/labels";
import { UNCLEAR_ISOSCELES_APEX, UNKNOWN_VARIANT } from "./analysis-parts";
import { findBaseDescription } from "./base-description";
import { shapeByDescription } from "./base-detection";
import { statedAngles } from "./fact-words";
import { pairwisePerpendicular } from "./relations";
import type { StrictClauses } from "./strict-clauses";

/**
 * One clause's claim about the base; the same clause may give several candidates. Without an
 * anchor, either the shape has no special vertex or side, or the words name the shape but not
 * where it sits.
 */
export interface BaseCandidate {
  readonly variant: BaseVariant | typeof UNKNOWN_VARIANT | typeof UNCLEAR_ISOSCELES_APEX;
  /** A vertex, or the two labels of a side. */
  readonly anchor?: string;
  readonly clauseId: number;
}
type Reading = Omit<BaseCandidate, "clauseId">;

/** From the words to what they mean when nothing tells the special vertex or side. */
const BY_WORDS: readonly (readonly [words: RegExp, variant: BaseCandidate["variant"]])[] = [
  [/hình vuông/, "square"],
  [/hình chữ nhật/, "rectangle"],
  [/hình thoi/, "rhombus"],
  [/hình bình hành/, "parallelogram"],
  [/hình thang vuông/, UNKNOWN_VARIANT],
  [/hình thang/, "trapezoid"],
  [/nửa lục giác|vuông/, UNKNOWN_VARIANT],
  [/cân/, UNCLEAR_ISOSCELES_APEX],
];

/**
 * For these the anchor is a side, whose two labels may come in either order. A triangle's anchor
 * is a single vertex and needs no sorting.
 */
const SIDE_ANCHORED = new Set<BaseCandidate["variant"]>(["right-trapezoid", "half-hexagon", "trapezoid"]);

/**
 * Turns a recognised shape into a variant and its anchor. Null for a missing shape or another kind
 * lets the caller fall back on the bare words.
 */
function readingOf(shape: BaseShape | undefined): Reading | null {
  switch (shape?.kind) {
    case "equi-tri":
      return { variant: "equilateral-triangle" };
    case "right-tri":
      return { variant: shape.iso ? "right-isosceles-triangle" : "right-triangle", anchor: shape.at };
    case "iso-tri":
      return { variant: "isosceles-triangle", anchor: shape.at };
    case "right-trap":
      return { variant: "right-trapezoid", anchor: shape.at.join("") };
    case "trap":
      return { variant: "trapezoid", anchor: shape.long.join("") };
    case "half-hex":
      return { variant: "half-hexagon", anchor: shape.long.join("") };
    default:
      return null;
  }
}

/** `statement` is everything told; each clause is read on its own. */
export function detectBaseVariants(
  statement: string,
  clauses: StrictClauses,
  base: readonly string[],
): BaseCandidate[] {
  // Other bases, such as a pentagon, give no candidates at all.
  if (base.length !== 3 && base.length !== 4) return [];
  const described = clauses.read(
    (text) => {
      // The full phrase is what gets marked as read in the clause, while only its inner words
      // decide the shape.
      const found = findBaseDescription(text, base);
      return found ? [{ text: found.full, inner: found.inner }] : [];
    },
    ({ inner }): Reading | null => {
      // The first matching row wins, so narrower words must stand above wider ones: "hình thang
      // vuông" would otherwise be taken by "hình thang" and pass for a plain trapezoid.
      const variant = BY_WORDS.find(([words]) => words.test(inner))?.[1];
      // A recognised shape goes before the words because it can carry an anchor. When both fail,
      // null leaves the phrase unread.
      return readingOf(shapeByDescription(statement, base, inner)) ?? (variant ? { variant } : null);
    },
  );
  // The two readings below conclude a right triangle, which a right angle among four corners
  // doesn't prove.
  if (base.length === 4) return described;
  // The middle label is the vertex of the angle: BAC = 90° in base ABC gives a right triangle at
  // A.
  const rightAngles = clauses.read(statedAngles, ({ labels, degrees }): Reading | null =>
    degrees === 90 && labels.every((label) => base.includes(label))
      ? { variant: "right-triangle", anchor: labels[1] }
      : null,
  );
  // "SA, AB, AC đôi một vuông góc"
  const pairwise = clauses.read(pairwisePerpendicular, ({ lines }): Reading | null => {
    // With base ABC, "SA, AB, AC" loses SA because S is no base label; AB and AC remain and share
    // A. With fewer than two lines left there is no shared label, hence no candidate.
    const [one, other] = lines.filter((line) => line.every((label) => base.includes(label)));
    const anchor = one?.find((label) => other?.includes(label));
    return anchor ? { variant: "right-triangle", anchor } : null;
  });
  return [...described, ...rightAngles, ...pairwise];
}

// ---------------------------------------------------------------------------------------------------------------

/** A more exact name takes the place of the ones it includes. */
const INCLUDES: readonly (readonly [exact: BaseVariant, wider: readonly BaseCandidate["variant"][]])[] = [
  ["right-trapezoid", ["trapezoid"]],
  ["half-hexagon", ["trapezoid"]],
  ["equilateral-triangle", ["isosceles-triangle", UNCLEAR_ISOSCELES_APEX]],
  ["square", ["rectangle", "rhombus", "parallelogram"]],
  ["rectangle", ["parallelogram"]],
  ["rhombus", ["parallelogram"]],
];

/** The candidates after each has learnt from the others. */
export function resolveBaseCandidates(found: readonly BaseCandidate[], firstLabel: string): BaseCandidate[] {
  // Sorting makes "DA" and "AD" the same anchor, so two clauses about one side can agree.
  const candidates = found.map((candidate) =>
    candidate.anchor && SIDE_ANCHORED.has(candidate.variant)
      ? { ...candidate, anchor: splitPointLabels(candidate.anchor).sort().join("") }
      : candidate,
  );
  const variants = candidates.map(({ variant }) => variant);
  // Both ends of the name are tested so that "right-trapezoid" stays out.
  const right = candidates.find(
    ({ variant }) => variant.startsWith("right-") && variant.endsWith("triangle"),
  );
  if (right) {
    // Tells which candidates can describe the same triangle as the right one. An isosceles
    // triangle qualifies only with its apex at the right angle.
    const joins = ({ variant, anchor }: BaseCandidate): boolean =>
      variant === UNCLEAR_ISOSCELES_APEX ||
      variant === "right-triangle" ||
      variant === "right-isosceles-triangle" ||
      (variant === "isosceles-triangle" && anchor === right.anchor);
    // A right triangle at A plus a "cân" with no apex makes both right-isosceles at A.
    const isIsosceles = candidates.some((one) => joins(one) && one.variant !== "right-triangle");
    const variant = isIsosceles ? "right-isosceles-triangle" : "right-triangle";
    // A candidate with a different anchor is left as it is, so that the contradiction still shows
    // when all candidates are compared.
    return candidates.map((one) =>
      joins(one) && (one.anchor === undefined || one.anchor === right.anchor)
        ? { ...one, variant, anchor: right.anchor! }
        : one,
    );
  }
  const winner = INCLUDES.find(
    ([exact, wider]) => variants.includes(exact) && wider.some((variant) => variants.includes(variant)),
  );
  if (winner) {
    const { variant, anchor } = candidates.find((one) => one.variant === winner[0])!;
    const wider = new Set(winner[1]);
    // Candidates are rebuilt rather than spread so that the wider one's own anchor is dropped: an
    // isosceles triangle at A beside an equilateral one becomes equilateral with no anchor.
    return candidates.map((one) =>
      wider.has(one.variant) ? { variant, clauseId: one.clauseId, ...(anchor ? { anchor } : {}) } : one,
    );
  }
  // Nothing else settled the apex, so it falls to the first label: for ABC with "A" passed in,
  // "cân" means isosceles at A.
  return candidates.map((one) =>
    one.variant === UNCLEAR_ISOSCELES_APEX
      ? { ...one, variant: "isosceles-triangle", anchor: firstLabel }
      : one,
  );
}
