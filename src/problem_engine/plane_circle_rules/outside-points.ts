/** Points outside a circle: "điểm A nằm ngoài đường tròn (O)". */

import { makePointOutside } from "../plane_model/intents";
import { onCircleNameFor, tangentCircleName } from "../plane_phrases/circle-names";
import { someCircle } from "../plane_phrases/circle-text";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { ANY } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_START, PRIMED, splitPointList } from "../text/labels";
import { all, listOf, named, phrase, WORD_START } from "../text/phrase";

const MANNER = `(?: (?:là|một|điểm|nằm|ở|phía|bên|cố định|cho trước|di động|thay đổi|${ANY}))` as const;
const POINT = `${WORD_START}${CAPITALS_START}${named("P", listOf(`${PRIMED()}(?![\\p{L}\\d])`, 1))}` as const;
/** "Từ một điểm A cố định nằm ngoài đường tròn (O)", "Cho (O) và điểm A nằm ngoài" */
export const OUTSIDE_POINT = phrase`(?<!\(\s*|cắt nhau tại )${POINT}${MANNER}{0,6} ngoài(?: ${someCircle("O")}|(?=~(?:[.,;)]|$)| vẽ ))`;

/** "Trên đường thẳng vuông góc với OA lấy điểm M nằm ngoài (O)": the line places M. */
const ON_LINE = phrase`[Tt]rên đường~thẳng (?:vuông~góc|song~song)`;

export const externalPoint: PlaneRule = {
  example: "Cho đường tròn (O). Lấy điểm A nằm ngoài đường tròn (O)",
  patterns: [phrase`ngoài`],
  match: eachClause(function* ({ text }, { problem }) {
    if (ON_LINE.test(text)) return;
    const taken = readTakenPoints(text).map(({ name }) => name);
    for (const { P, O } of all(OUTSIDE_POINT, text)) {
      const circle = O || tangentCircleName(problem) || onCircleNameFor(problem);
      const points = splitPointList(P).filter((point) => !taken.includes(point));
      if (circle && points.length > 0 && !points.includes(circle))
        yield points.map((point) => makePointOutside(point, circle));
    }
  }),
};
