/**
 * Points that an angle fixes: "Trên cạnh BC lấy điểm M sao cho góc BAM = 30°".
 * A point on a line is moved until its angles are as told; what is drawn here is the side that the angle has there.
 */
import { type Intent2d, makeConnectIntent } from "../plane_model/intents";
import { readAngleProportions, readStatedAngles } from "../plane_phrases/angle-facts";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { eachClause, type PlaneRule } from "../rules/rule";
import { phrase } from "../text/phrase";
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
