/** Settles the forms of shapes by the words of the whole statement. */

import { demoteKnownShapes } from "../plane_model/intent-cleanup";
import type { Coords, DrawShapeIntent, Intent2d } from "../plane_model/intents";
import { CAPITALS_END, TRIPLE } from "../text/labels";
import { all, anyCase, named, phrase, WORD_END } from "../text/phrase";

/** `givens` is the statement without its goals: what is to be proved is no form. */
export function refineShapeVariants(intents: readonly Intent2d[], givens: string): Intent2d[] {
  const triangles = intents.filter(
    (intent) => intent.op === "draw-shape" && intent.shape === "triangle",
  ).length;
  const refined = intents.map((intent) => {
    if (intent.op !== "draw-shape") return intent;
    const variant = intent.shape === "triangle" && triangles > 1 ? intent.variant : variantOf(intent, givens);
    return rightIsosceles({ ...intent, variant }, givens);
  });
  return demoteKnownShapes(orderShapesByMention(refined, givens));
}

/** The figure that the statement names first is the base on which the others are drawn. */
function orderShapesByMention(intents: readonly Intent2d[], givens: string): Intent2d[] {
  const mentionOf = (shape: DrawShapeIntent): number => givens.indexOf(shape.labels.join(""));
  const shapes = intents.filter((intent) => intent.op === "draw-shape");
  if (shapes.some((shape) => mentionOf(shape) < 0)) return [...intents];
  const ordered = shapes.sort((one, other) => mentionOf(one) - mentionOf(other)).values();
  return intents.map((intent) => (intent.op === "draw-shape" ? (ordered.next().value ?? intent) : intent));
}

const TALL_WORDS = /cao|hẹp|thin|tall|portrait/i;

function variantOf({ shape, variant, labels, explicitCoords }: DrawShapeIntent, givens: string): string {
  switch (shape) {
    case "triangle":
      return variant.startsWith("right-at-") || explicitCoords
        ? variant
        : (isoscelesVariant(labels, givens) ?? variant);
    case "rectangle":
      return variant === "tall" && TALL_WORDS.test(givens) ? "tall" : "standard";
    case "square":
    case "rhombus":
    case "parallelogram":
      return "standard";
    case "quadrilateral":
      return isKite(labels, givens) ? "kite" : variant;
    default:
      return variant;
  }
}

/** "AB = AD, CB = CD" */
const isKite = ([a, b, c, d]: readonly string[], givens: string): boolean =>
  new RegExp(`[${a}${b}]{2} ?= ?[${a}${d}]{2}.*[${b}${c}]{2} ?= ?[${c}${d}]{2}`).test(givens);

const APEX = `${named("apex", "[A-Za-z]")}${WORD_END}` as const;
// "cân tại A"; "các tam giác vuông cân tại A là ABD và ACE" are others
const ISOSCELES = anyCase`c[aâ]n t[aạ]i ${APEX}(?! là )`;
// "tam giác ABM"
const TRIANGLE_NAME = phrase`giác~${TRIPLE("corners")}${CAPITALS_END}`;
const BY_APEX = ["isoceles-BC", "isoceles-CA", "isoceles-AB"];

/** The form that the words give to this triangle; another triangle may be the isosceles one. */
function isoscelesVariant(labels: readonly string[], givens: string): string | undefined {
  const names = [...all(TRIANGLE_NAME, givens)];
  const told = [...all(ISOSCELES, givens)].find(({ at }) => {
    const corners = names.findLast((name) => name.at < at)?.corners ?? "";
    return [...corners].every((corner) => labels.includes(corner));
  });
  return told && BY_APEX[labels.indexOf(told.apex.toUpperCase())];
}

// "tam giác ABD vuông cân tại A"
const RIGHT_ISOSCELES = phrase`giác~${TRIPLE("corners")} vuông cân (?:tại|ở|đỉnh) ${named("apex", "[A-Z]")}${WORD_END}`;

/** Both at once is no variant of its own: the places of the corners tell it. */
function rightIsosceles(shape: DrawShapeIntent, givens: string): DrawShapeIntent {
  const { labels, variant, explicitCoords } = shape;
  if (explicitCoords || !variant.startsWith("isoceles-")) return shape;
  const told = [...all(RIGHT_ISOSCELES, givens)].find(({ corners }) => corners === labels.join(""));
  const [p, q] = labels.filter((label) => label !== told?.apex);
  if (!told || !p || !q || !labels.includes(told.apex)) return shape;
  const places: Coords = { [told.apex]: [0, 0], [p]: [4, 0], [q]: [0, 4] };
  return { ...shape, variant: `right-at-${"ABC".charAt(labels.indexOf(told.apex))}`, explicitCoords: places };
}
