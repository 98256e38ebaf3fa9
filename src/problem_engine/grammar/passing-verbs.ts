/** Through what a line or a circle leads, and what it misses. */

import { isRim } from "../story/bodies";
import * as lie from "../story/relations";
import { isKind, isPoint, isRound, type Point, type Thing } from "../story/things";
import { END, LABEL, said, say } from "../text/say";
import { roundAbout } from "./circles";
import type { NounReader } from "./nouns";
import { mutual, relates, type Verb } from "./verb";
import { missing, missingRound } from "./verb-words";
import { POINT_NAME as NAME_OF_BOTH } from "./words";

/** "Mặt cầu tâm K chứa đường tròn (O)": K itself holds nothing. */
const contains = (one: Thing, other: Thing) =>
  isKind(one, "point") || isKind(other, "plane") ? null : lie.on(other, one);

/** "ba đỉnh của tam giác ABC": a sphere through them may still have any size. */
function faceOnly(nouns: NounReader): readonly Point[] | null {
  const [corners = []] = nouns.figures();
  return corners.length === 3 ? corners : null;
}

export const PASSING_VERBS: readonly Verb[] = [
  // "d không cắt (P)"
  relates(
    say`không (?:cắt|giao(?: với)?|chạm(?: vào)?|có (?:bất k[ìỳ] )?điểm chung(?: nào)? với)${END}`,
    (one, other) => {
      const past = missingRound(one, other);
      if (past) return past;
      if (isKind(one, "line") && isKind(other, "line")) return missing(one, other);
      return isKind(one, "line", "plane") && isKind(other, "line", "plane") && one.kind !== other.kind
        ? lie.parallel(one, other)
        : null;
    },
  ),
  // "d và (O) không có điểm chung"
  mutual(say`không (?:có (?:bất k[ìỳ] )?điểm chung(?: nào)?|(?:cắt|giao) nhau)${END}(?! với)`, missingRound),
  {
    // "Mặt cầu tâm I đi qua tất cả các đỉnh của hình hộp"
    word: say`
      (?:đi )?qua(?: (?:(?:tất cả|cả|các|mọi|ba|bốn|năm|sáu|tám) ){1,3}đỉnh(?: của)?${END}(?! [A-Z](?:[ ,]|$))|(?= tam giác ${LABEL}${LABEL}${LABEL}${END}))
    `,
    read({ nouns, subjects }) {
      // "Mặt cầu có tâm O nằm trên đáy hình chóp và đi qua năm đỉnh": O doesn't.
      const [subject, more] = subjects;
      const ball = isRound(subject) ? subject : nouns.toldHere("sphere");
      const isBall = nouns.story.isSpace && isKind(ball, "sphere") && !more;
      const face = isBall ? nouns.attempt(() => faceOnly(nouns)) : null;
      for (const corner of face ?? []) nouns.story.require(lie.on(corner, ball!));
      if (face) return subjects;
      const round = more || !isRound(ball) ? undefined : roundAbout(ball.kind, false)(nouns)[0];
      if (!round) return null;
      nouns.story.equate(ball!, round);
      return subjects;
    },
  },
  // "(P) chứa đường thẳng a song song với (Q)": the line is.
  {
    word: say`chứa${END}(?= (?:đường thẳng )?[a-zΔ]'? (?:song song|vuông góc)${END})`,
    read({ nouns, subjects: [plane, more] }) {
      const line = more ? null : nouns.lineHere();
      if (!isKind(plane, "plane") || !line) return null;
      nouns.story.require(lie.on(line, plane));
      nouns.tellMore([line], true);
      return [plane];
    },
  },
  // "a song song với đường thẳng b nằm trong (P)": b does.
  {
    word: say`${said("how", "song song|vuông góc")} với${END}(?= (?:một )?đường thẳng [a-zΔ]'? (?:nằm trong|thuộc)${END})`,
    read({ nouns, subjects: [one, more] }, { how = "" }) {
      const line = more ? null : nouns.oneOf(["line"]);
      if (!nouns.story.isSpace || !isKind(one, "line", "plane") || !line) return null;
      nouns.story.require(/^s/i.test(how) ? lie.parallel(one, line) : lie.perpendicular(one, line));
      return nouns.tellMore([line], true) ? [one] : null;
    },
  },
  relates(
    say`
      (?:
          (?:đi qua(?: đúng| ngay| đủ| cả)?|chứa|có(?= (?:một )?điểm ${LABEL}))${END}
          |(?<=là đường thẳng )qua${END}(?= ${LABEL},)
          |(?:qua|(?:vẽ|xuất phát) (?:từ|qua)|(?<=(?:đường thẳng|tia) )từ(?= (?:điểm )?${LABEL} (?:cắt|tiếp xúc|song song|vuông góc)))${END}(?! (?:điểm )?${LABEL},? (?:ta )?(?:vẽ|lấy|thêm)${END})
        )
    `,
    contains,
  ),
  {
    word: say`(?:(?:có )?(?:cùng|chung) tâm|đồng tâm)${said("with", "(?: với)?")}${END}`,
    read({ nouns, subjects: [round, more] }, { with: told }) {
      // "Đáy hình trụ nằm trên đáy hình nón và cùng tâm O"
      const rims = [round, ...nouns.latest].map((one) => (isRound(one) ? one : one?.formula?.parts[0]));
      // "Vẽ đường tròn (C') cùng tâm, bán kính 5": with the one before
      const before = () =>
        told ? null : nouns.story.mentions.findLast((one) => isRound(one) && one !== round);
      const other = more ?? nouns.one() ?? before();
      if (isPoint(other) && rims.length > 1 && rims.every(isRim)) {
        for (const rim of rims) nouns.story.equate(other, nouns.story.centre(rim));
        return [round!];
      }
      if (!isRound(round) || !isRound(other)) return null;
      nouns.story.equate(nouns.story.centre(round), nouns.story.centre(other));
      // "Hai mặt cầu đồng tâm O"
      const middle = more && nouns.cursor.take(NAME_OF_BOTH)?.name;
      if (middle) nouns.story.equate(nouns.story.get("point", middle), nouns.story.centre(round));
      return more ? [round, more] : [round];
    },
  },
];
