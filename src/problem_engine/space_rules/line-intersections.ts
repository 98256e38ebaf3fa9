/** Points in which lines meet, centres, and lines that are drawn through points of the figure. */
import { eachSpaceClause, type SpaceRule } from "../rules/space-rule";
import type { Pair } from "../solids/relations";
import { DOUBLE_PRIMED, NAME_END } from "../text/labels";
import { all, anyCase, cap, phrase } from "../text/phrase";
import { makeLinesIntersectionSteps, readCentres } from "./centres";
import { readFreeLines } from "./drawn-lines";
import { relationOf } from "./line-distances";
import { linesMeetAt, spanLine } from "./lines-and-planes";
import { drawnDirections, readMeetingPoints } from "./parallels";
import { type Sketch, sketchOf } from "./sketch";
import { allDiffer, LABEL_START } from "./words";

/**
 * The point's name is captured in a group called I, which `match` reads back as `written`; both
 * forms in `SIDES_MEET` must keep that group.
 */
const I = `${DOUBLE_PRIMED("I")}${NAME_END}` as const;
const RUN = `(?:${DOUBLE_PRIMED()}){4}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Sides of the base

const SIDES = `cạnh (?:đối|bên)(?: không song song| cắt nhau)?(?: của (?:(?:mặt )?đáy|hình thang|tứ giác)(?: ${RUN})?)?`;
/**
 * The name stands last in the first form and first in the second. Only the first form insists on a
 * count word before the sides.
 */
const SIDES_MEET = [
  // "Hai cạnh bên của hình thang cắt nhau tại I"
  phrase`(?:(?:${cap("các")}|${cap("hai")}|2) )${SIDES} cắt nhau tại ${I}`,
  // "I là giao điểm của hai cạnh bên"
  phrase`${LABEL_START}${I} là giao điểm (?:của )?(?:hai |2 )?${SIDES}`,
];

/** The two opposite sides of a quadrilateral that are not parallel. */
function slantedSides([a = "", b = "", c = "", d]: readonly string[], sketch: Sketch): [Pair, Pair] | null {
  // A base of three points leaves `d` undefined, and the null makes `match` yield nothing for the
  // clause's sides.
  if (!d) return null;
  // Assumes the corners come in order round the base, so that each entry holds two opposite sides.
  const pairs: [Pair, Pair][] = [
    [
      [b, c],
      [a, d],
    ],
    [
      [a, b],
      [d, c],
    ],
  ];
  // With AD // BC the first entry is parallel and is passed over, which leaves AB and DC. If
  // neither is known to be parallel, BC and AD win by coming first; if both are, the result is
  // null.
  return pairs.find((pair) => relationOf(...pair, sketch) !== "parallel") ?? null;
}

// ---------------------------------------------------------------------------------------------------------------

export const lineIntersection3d: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Gọi O là giao điểm của AC và BD",
  patterns: [
    phrase`[Tt]âm|[Gg]iao|cắt|∩|song song|//|∥|[Đđ]ường thẳng [a-z]`,
    anyCase`vẽ hình thang|nối|đoạn|đường thẳng (?:đi )?qua|\([a-z]\) là đường thẳng`,
  ],
  match: eachSpaceClause(function* ({ text }, context) {
    const sketch = sketchOf(context);
    yield* drawnDirections(text, sketch);
    yield* readFreeLines(text, sketch);
    yield* readCentres(text, sketch);
    for (const { I: written, text: span } of SIDES_MEET.flatMap((form) => all(form, text))) {
      const sides = slantedSides(sketch.base, sketch);
      if (sides) yield { span, steps: makeLinesIntersectionSteps(written, ...sides) };
    }
    // The name and the four ends must all differ: AC and BD meeting at O pass, while AB and BC
    // share B and give null. A meeting without a name, or with an item that is no line or can't be
    // spanned, gives null too.
    yield* readMeetingPoints(text, sketch, ({ name, of }) => {
      const [one, other] = of.map(({ line }) => (line ? spanLine(line, context.problem) : null));
      const isSound = name && one && other && allDiffer([name, ...one.ends, ...other.ends]);
      return isSound ? linesMeetAt(name, one, other) : null;
    });
  }),
};
