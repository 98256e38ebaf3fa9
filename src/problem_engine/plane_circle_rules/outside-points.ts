/** Points outside a circle: "điểm A nằm ngoài đường tròn (O)", "điểm A sao cho OA = 5 cm". */

import { makePointOutside } from "../plane_model/intents";
import { onCircleNameFor, tangentCircleName } from "../plane_phrases/circle-names";
import { someCircle } from "../plane_phrases/circle-text";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { ANY } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_START, PRIMED, splitPointList } from "../text/labels";
import { about, all, cap, listOf, named, phrase, WORD_END, WORD_START } from "../text/phrase";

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

const IS_CENTRE = about`\(~$1~(?:[);]|,~[\dRr])|tâm~$1${WORD_END}|đường~tròn~\(?~$1${WORD_END}`;
const isCircleCentreName = (problem: string, letter: string): boolean => IS_CENTRE(letter).test(problem);

const ENDS = `${PRIMED("X")}${PRIMED("Y")}` as const;
/** "điểm A sao cho OA = 5 cm", "điểm A với OA > R", "điểm A sao cho R < OA < 2R" */
const AT_DISTANCE = phrase`${CAPITALS_START}(?:${cap("điểm")} )${PRIMED("P")}${MANNER}{0,4}~,?~(?:sao cho|với|thỏa mãn|có|mà)?~(?<![A-Z])(?:[Rr]~<~${ENDS}|${ENDS}~(?:=|>|≥)~(?:[Rr]|\d))`;

export const circleExternalPoint: PlaneRule = {
  example: "Cho đường tròn (O; 3cm) và điểm A sao cho OA = 5cm",
  patterns: [AT_DISTANCE],
  match: eachClause(function* ({ text }, { problem }) {
    // "Trên đoạn OB lấy điểm M sao cho OM = 2 cm": its side places M.
    const onSides = readTakenPoints(text).flatMap(({ name, on }) => (on === "side" ? name : []));
    for (const { P, X, Y } of all(AT_DISTANCE, text)) {
      const ends = [X, Y];
      const circle = ends.find((end) => end !== P);
      if (!circle || !ends.includes(P) || onSides.includes(P) || !isCircleCentreName(problem, circle))
        continue;
      yield [makePointOutside(P, circle)];
    }
  }),
};
