/**
 * Points that an angle fixes: "Trên cạnh BC lấy điểm M sao cho góc BAM = 30°".
 * A point on a line is moved until its angles are as told; what is drawn here is the side that the angle has there.
 */
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { readAngleProportions, readStatedAngles } from "../plane_phrases/angle-facts";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END } from "../text/labels";
import { DEGREE_MARK } from "../text/lengths";
import { all, cap, phrase, WORD_END } from "../text/phrase";
import { drawRaysFromLine, drawTurnedRays } from "./turned-rays";

/** "góc BAM = 30°": AM */
function* drawSides(text: string): Generator<Intent2d[]> {
  const angles = [
    ...readStatedAngles(text).map(({ name }) => name),
    ...readAngleProportions(text).flatMap(({ one, other }) => [one, other]),
  ].filter((name) => name.length === 3);
  for (const { name, host } of readTakenPoints(text)) {
    const vertices = angles.flatMap(([p = "", vertex = "", q = ""]) => ([p, q].includes(name) ? vertex : []));
    const sides = [...new Set(vertices)].filter((vertex) => !host.includes(vertex));
    if (sides.length > 0) yield sides.map((vertex) => makeConnectIntent(vertex, name));
  }
}

export const pointAngleOnLine: PlaneRule = {
  example: "Cho tam giác ABC. Trên cạnh BC lấy điểm M sao cho góc BAM = 30°",
  patterns: [phrase`góc|∠|phân~giác|tia đối`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    yield* drawSides(text);
    yield* drawTurnedRays(text, problem);
    yield* drawRaysFromLine(clause, problem);
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Points of a line from which a segment is seen at a right angle: "Trên d lấy điểm M sao cho góc AMB = 90°".

const RIGHT_ANGLE = phrase`(?:${cap("góc")} |∠~)${CAPITAL("a")}${CAPITAL("M")}${CAPITAL("b")}${CAPITALS_END}~(?:(?:=|bằng|là)~90~(?:${DEGREE_MARK}|o(?!\p{L}))|vuông${WORD_END})`;

export const rightAngleViewing: PlaneRule = {
  example: "Cho hình chữ nhật ABCD. Trên đường thẳng CD lấy điểm M sao cho góc AMB = 90°",
  patterns: [RIGHT_ANGLE],
  match: eachClause(function* ({ text }) {
    const views = all(RIGHT_ANGLE, text);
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
