/** Lines that nothing fixes but what they meet: "Một đường thẳng qua G cắt AB, AC lần lượt tại M và N". */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { type Cut, readCuts } from "../plane_phrases/read-cuts";
import { ANY, POINT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, sortedLetters } from "../text/labels";
import { all, cap, gap, opt, phrase } from "../text/phrase";

const ANY_LINE = `${cap("đường")}~thẳng(?: ${ANY})?(?: nào(?: đó)?)?`;
/** "M", "trung điểm O của AC" */
const THROUGH =
  `${POINT_WORD}${CAPITAL("through")}${CAPITALS_END}['′]?(?: của (?:[^.,;A-Z]{1,20} )?[A-Z]{2,4}${CAPITALS_END})?` as const;
/** Neither a direction nor a second point. */
const ON_THE_WAY = "(?:(?!vuông~góc|song~song|tiếp~tuyến|đường~tròn|cắt)[^.A-Z(⊥∥/]){0,30}?";
/** "Một đường thẳng bất kì đi qua M cắt …", "Từ M vẽ đường thẳng cắt …" */
const THROUGH_POINT = phrase`(?:${ANY_LINE}(?: đi)? qua ${THROUGH}|(?:${cap("từ")}|${cap("qua")}) ${THROUGH}~,?~vẽ ${opt("một")}${ANY_LINE})${ON_THE_WAY}(?= ${opt("lần~lượt")}cắt )`;

/** How far beyond its side a point stands. */
const BEYOND = { kind: "literal", value: 2 } as const;

/** The first point may stand anywhere on its line, as far as the text lets it. */
function placeFirst({ line, on }: Cut, next: Cut | undefined, through: string): PointConstraint {
  const [from = "", to = ""] = line;
  const isRay = on === "ray" && from === next?.line.charAt(0) && !next.line.includes(through);
  return (on === "beyond" || isRay) && !line.includes(through)
    ? { kind: "pointAtDistance", from, through: to, distance: BEYOND }
    : { kind: "onSegment", of: line };
}

/** "AB", "Ax", "d'", but no line that other rules draw on the way */
const TOLD_LINE = /^(?:[A-Z][A-Zxyzt]|[a-z]\d?'?)$/;

function drawCuts(cuts: readonly Cut[], through: string): Intent2d[] {
  const [one, two] = cuts;
  const points = cuts.map(({ point }) => point);
  const isNew = cuts.every(({ line, point }) => TOLD_LINE.test(line) && !line.includes(point));
  if (!one || !isNew || new Set([through, ...points]).size <= points.length) return [];
  if (two ? sortedLetters(one.line) === sortedLetters(two.line) : one.line.includes(through)) return [];
  const others = cuts
    .slice(1)
    .map(({ line, point }) =>
      makeAddPointIntent(point, { kind: "intersection", of: [through + one.point, line] }),
    );
  const drawn = two
    ? points.slice(1).map((point, i) => makeConnectIntent(points[i] ?? "", point))
    : [makeConnectIntent(through, one.point)];
  return [makeAddPointIntent(one.point, placeFirst(one, two, through)), ...others, ...drawn];
}

export const lineThroughCutsTwoLines: PlaneRule = {
  example:
    "Cho tam giác ABC có trọng tâm G. Một đường thẳng đi qua G cắt các cạnh AB, AC lần lượt tại M và N",
  patterns: [phrase`${cap("đường")}~thẳng${gap(60)} cắt `],
  match: eachClause(function* ({ text }, { problem }) {
    for (const { through, end } of all(THROUGH_POINT, text)) {
      const steps = drawCuts(readCuts([""], text, end, problem).cuts, through);
      if (steps.length > 0) yield steps;
    }
  }),
};
