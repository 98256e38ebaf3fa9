/** Points in which lines meet, centres, and lines that are drawn through points of the figure. */
import { cross, length, sub } from "../../common/vec3";
import type { SpaceRule } from "../rules/space-rule";
import { eachSpaceClause } from "../rules/space-rule";
import type { Pair } from "../solids/relations";
import { DOUBLE_PRIMED, NAME_END } from "../text/labels";
import { all, anyCase, cap, phrase } from "../text/phrase";
import { makeLinesIntersectionSteps, readCentres } from "./centres";
import { readFreeLines } from "./drawn-lines";
import { linesMeetAt, spanLine } from "./lines-and-planes";
import { readMeetings } from "./meetings";
import { drawnDirections, parallelStatements, stepsOfParallel } from "./parallels";
import { planeStatements } from "./plane-statements";
import { type Sketch, sketchOf } from "./sketch";
import { allDiffer, LABEL_START, normalizeLabel } from "./words";

const I = `${DOUBLE_PRIMED("I")}${NAME_END}` as const;
const RUN = `(?:${DOUBLE_PRIMED()}){4}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Sides of the base

const SIDES = `cạnh (?:đối|bên)(?: không song song| cắt nhau)?(?: của (?:(?:mặt )?đáy|hình thang|tứ giác)(?: ${RUN})?)?`;
const SIDES_MEET = [
  // "Hai cạnh bên của hình thang cắt nhau tại I"
  phrase`(?:(?:${cap("các")}|${cap("hai")}|2) )${SIDES} cắt nhau tại ${I}`,
  // "I là giao điểm của hai cạnh bên"
  phrase`${LABEL_START}${I} là giao điểm (?:của )?(?:hai |2 )?${SIDES}`,
];

/** The two opposite sides of a quadrilateral that are not parallel. */
function slantedSides([a = "", b = "", c = "", d]: readonly string[], sketch: Sketch): [Pair, Pair] | null {
  if (!d) return null;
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
  const areParallel = (pair: readonly Pair[]) => {
    const [u, v] = pair.map(([p, q]) => sub(sketch.place(q)!, sketch.place(p)!));
    return length(cross(u!, v!)) < 1e-6;
  };
  return pairs.find((pair) => !areParallel(pair)) ?? null;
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
    const parallels = parallelStatements(text, sketch);
    for (const statement of parallels) {
      const steps = statement.cuts.some(({ plane }) => plane) ? null : stepsOfParallel(statement, sketch);
      if (steps) yield { span: statement.text, steps };
    }
    yield* drawnDirections(text, sketch);
    yield* readFreeLines(text, sketch);
    yield* readCentres(text, sketch);
    for (const { I: written, text: span } of SIDES_MEET.flatMap((form) => all(form, text))) {
      const sides = slantedSides(sketch.base, sketch);
      if (sides) yield { span, steps: makeLinesIntersectionSteps(normalizeLabel(written), ...sides) };
    }

    const read = [...parallels, ...planeStatements(text, sketch)].map(({ at, end }) => [at, end] as const);
    for (const { meetings, text: span } of readMeetings(text, sketch, read)) {
      const points = meetings.map(({ name, of }) => {
        const [one, other] = of.map(({ line }) => (line ? spanLine(line, context.problem) : null));
        const isSound = name && one && other && allDiffer([name, ...one.ends, ...other.ends]);
        return isSound ? linesMeetAt(name, one, other) : null;
      });
      if (points.every((some) => some !== null)) yield { span, steps: points.flat() };
    }
  }),
};
