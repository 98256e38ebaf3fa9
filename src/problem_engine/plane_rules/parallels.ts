/** Parallels and perpendiculars through given points, and where they meet other lines and one another. */
import { type AddPointIntent, makeAddPointIntent } from "../plane_model/intents";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END, NAME_START, normalizePrimeMarks, PAIR, PRIMED } from "../text/labels";
import { before, cap, first, gap, next, opt, phrase } from "../text/phrase";
import { type Cut, readCuts } from "./cuts";
import { drawThroughLine, findThroughLines, nameThroughLine, type ThroughLine } from "./through-lines";
import { LINE_NOUN } from "./words";

const IS_MEET = `${NAME_START}${PRIMED("point")} là giao~điểm ${opt("của")}` as const;
const THE_LINE = opt("đường~thẳng(?: đi)?");
const OTHER_LINE = `${LINE_NOUN}${PAIR("line")}${NAME_END}` as const;
/** "N là giao điểm của đường thẳng qua M …", then "và AC" */
const MEET_BEFORE = phrase`${IS_MEET}${THE_LINE}$`;
const MEET_AFTER = phrase` (?:và|với) ${OTHER_LINE}`;
/** "N là giao điểm của AC và đường thẳng qua M …" */
const MEET_OF_OTHER = phrase`${IS_MEET}${OTHER_LINE} (?:và|với) ${THE_LINE}$`;

function cutsOf(text: string, { at, end }: ThroughLine, problem: string): Pick<Cut, "line" | "point">[] {
  const lead = before(text, at);
  const meet = first(MEET_OF_OTHER, lead);
  if (meet) return [meet];
  const other = next(MEET_AFTER, text, end);
  const point = first(MEET_BEFORE, lead)?.point;
  return other && point ? [{ point, line: other.line }] : readCuts([""], text, end, problem);
}

/** "cắt đường tròn tại hai điểm E, F": the rules for circles draw such a line. */
const CUTS_CIRCLE = phrase`cắt ${opt("lại")}${opt("nửa")}(?:đường~tròn~)?(?:\([A-Z][^()]*\) )?(?:ở|tại) ${opt("hai|2")}${opt("điểm")}[A-Z]~(?:,|và)~[A-Z](?![A-Z])`;

export const parallelPerp: PlaneRule = {
  id: "parallelPerp",
  example: "Cho tam giác ABC. Qua A kẻ đường thẳng song song với BC",
  patterns: [
    phrase`(?:${cap("qua")}|${cap("từ")}) ${opt("điểm")}[A-Z]${gap(30)}(?:song~song|vuông~góc|//|⊥)`,
  ],
  match: eachClause(function* ({ text }, { problem }) {
    for (const line of findThroughLines(text)) {
      const name = nameThroughLine(line, problem);
      const cuts = cutsOf(text, line, problem).filter(
        (cut) => !cut.line.includes(cut.point) && cut.point !== line.through,
      );
      if (cuts.length === 0 && CUTS_CIRCLE.test(text)) continue;
      const points = cuts.map(
        (cut): AddPointIntent =>
          makeAddPointIntent(normalizePrimeMarks(cut.point), { kind: "intersection", of: [name, cut.line] }),
      );
      yield [drawThroughLine(line, problem), ...points];
    }
  }),
};

/** "…, hai đường thẳng này cắt nhau tại D", "… cắt đường thẳng qua C … tại D" */
const MEET = phrase`(?:cắt|giao) nhau (?:tại|ở) ${opt("điểm")}${CAPITAL("P")}${NAME_END}`;
const CUTS_OTHER = phrase`cắt đường~thẳng ${opt("đi")}qua ${opt("điểm")}[A-Z]${gap(80)} (?:tại|ở) ${opt("điểm")}${CAPITAL("P")}${NAME_END}`;

export const twoThroughLinesMeet: PlaneRule = {
  id: "twoThroughLinesMeet",
  example:
    "Cho tam giác ABC. Đường thẳng qua B song song với AC và đường thẳng qua C song song với AB cắt nhau tại D",
  patterns: [phrase`${cap("qua")} ${opt("điểm")}[A-Z]${gap(120)}${cap("qua")} ${opt("điểm")}[A-Z]`],
  match: eachClause(function* ({ text }, { problem }) {
    const [one, two, third] = findThroughLines(text);
    const P = (first(MEET, text) ?? first(CUTS_OTHER, text))?.P;
    if (!one || !two || third || !P || one.through === two.through) return;
    const of = [nameThroughLine(one, problem), nameThroughLine(two, problem)] as const;
    if ([one, two].some(({ through, to }) => (through + to).includes(P))) return;
    if (one.isParallel && two.isParallel && [...one.to].every((end) => two.to.includes(end))) return;
    yield [
      drawThroughLine(one, problem),
      drawThroughLine(two, problem),
      makeAddPointIntent(P, { kind: "intersection", of }),
    ];
  }),
};
