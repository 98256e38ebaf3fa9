/** Points of a line from which a segment is seen at a right angle: "Trên d lấy điểm M sao cho góc AMB = 90°", "… MA ⊥ MB". */
import { makeAddPointIntent } from "../plane_model/intents";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, CAPITALS_START, PAIR } from "../text/labels";
import { DEGREE_MARK } from "../text/lengths";
import { all, cap, phrase, WORD_END } from "../text/phrase";

const RIGHT_ANGLE = phrase`(?:${cap("góc")} |∠~)${CAPITAL("a")}${CAPITAL("M")}${CAPITAL("b")}${CAPITALS_END}~(?:(?:=|bằng|là)~90~(?:${DEGREE_MARK}|o(?!\p{L}))|vuông${WORD_END})`;
const PERPENDICULAR = phrase`${CAPITALS_START}${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~${PAIR("two")}${CAPITALS_END}`;

interface View {
  readonly M: string;
  readonly a: string;
  readonly b: string;
}

const readViews = (text: string): View[] => [
  ...all(RIGHT_ANGLE, text),
  ...all(PERPENDICULAR, text).flatMap(({ one, two }) => {
    const M = [...one].find((end) => two.includes(end));
    return M ? { M, a: one.replace(M, ""), b: two.replace(M, "") } : [];
  }),
];

export const rightAngleViewing: PlaneRule = {
  id: "rightAngleViewing",
  example: "Cho hình chữ nhật ABCD. Trên đường thẳng CD lấy điểm M sao cho góc AMB = 90°",
  patterns: [RIGHT_ANGLE, PERPENDICULAR],
  match: eachClause(function* ({ text }) {
    const views = readViews(text);
    for (const { name, host, on } of readTakenPoints(text)) {
      const [view, another] = views.filter(({ M }) => M === name);
      // On a side or a ray the point must stay in its part: there it is moved until the angle is right.
      const isFree =
        on === "beyond" || (on === "line" && !/^[A-Z]{2}$/.test(host)) || text.includes(`thẳng ${host}`);
      if (!isFree || !view || another || new Set([name, view.a, view.b]).size < 3) continue;
      const { a, b } = view;
      const which = on === "beyond" ? { which: 1 as const } : {};
      yield [makeAddPointIntent(name, { kind: "rightAngleViewing", a, b, onLine: host, ...which })];
    }
  }),
};
