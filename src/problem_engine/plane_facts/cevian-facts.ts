/** What the names of lines tell of the points on them: "đường cao AH", "trung trực của AB cắt AC tại D". */

import { type Fact, lengthRatio } from "../plane_model/relax";
import { SEGMENT_WORD } from "../plane_phrases/words";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, splitPairList } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";

const EXACT = 5e-3;

const BISECTED = named("sides", listOf(`${SEGMENT_WORD}[A-Z]{2}${CAPITALS_END}`, 1));
/** "trung trực của AB cắt AC tại D", "các đường trung trực của AB và AC cắt nhau tại O" */
const BISECTORS = phrase`trung~trực ${opt("của")}${opt("(?:các|hai) (?:cạnh|đoạn)")}${BISECTED}(?:~,~chúng)? cắt (?:nhau|${SEGMENT_WORD}${PAIR()}) (?:tại|ở) ${opt("điểm")}${CAPITAL("X")}${NAME_END}(?!~(?:,|và)~[A-Z]${NAME_END})`;

export const readCevianFacts = (text: string): Fact[] =>
  all(BISECTORS, text).flatMap(({ sides, X }) =>
    splitPairList(sides).map(([a = "", b = ""]) => ({
      text: `${X}${a} = ${X}${b}`,
      off: lengthRatio([X, a], [X, b], 1),
      tolerance: EXACT,
      isSizeless: true,
    })),
  );
