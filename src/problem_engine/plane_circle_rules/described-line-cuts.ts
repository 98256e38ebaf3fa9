/** What tangents without a name cut, and what cuts them: "Đường thẳng qua M song song với AB cắt tiếp tuyến tại C tại D". */
import { makeAddPointIntent } from "../plane_model/intents";
import { pointsInName } from "../plane_phrases/line-names";
import { type Cut, isCircle, readCuts } from "../plane_phrases/read-cuts";
import { findCutters } from "../plane_phrases/read-cutters";
import { eachClause, type PlaneRule } from "../rules/rule";
import { gap, phrase } from "../text/phrase";
import { nameFigures } from "./named-figures";

/** "AM và BM cắt các tiếp tuyến tại A và B lần lượt tại C, D": AM meets the tangent at A in A, so the other is meant. */
function crossOver(cuts: readonly Cut[]): readonly Cut[] {
  const [one, two] = cuts;
  const meetsInEnd = ({ subject, line }: Cut): boolean =>
    pointsInName(subject).some((end) => pointsInName(line).includes(end));
  return one && two && cuts.length === 2 && cuts.every(meetsInEnd)
    ? [
        { ...one, line: two.line },
        { ...two, line: one.line },
      ]
    : cuts;
}

const isTangent = (line: string): boolean => /^t[A-Z]/.test(line);

/** The points that tangents cut out of other lines, or these out of them, with what draws both. */
export const tangentAtCutsLines: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp (O). Tiếp tuyến tại A của (O) cắt BC tại D",
  patterns: [phrase`[Tt]iếp~tuyến${gap(90)}cắt|cắt${gap(30)}tiếp~tuyến`],
  match: eachClause(function* ({ text: written }, { problem }) {
    const { text, drawn } = nameFigures(written, problem);
    for (const { subjects, at } of findCutters(text, problem)) {
      if (subjects.some(isCircle)) continue;
      for (const { subject, line, point } of crossOver(readCuts(subjects, text, at, problem).cuts)) {
        const isOwn = [subject, line].some(isTangent) && subject !== line;
        if (!isOwn || [subject, line].flatMap(pointsInName).includes(point)) continue;
        const lines = [subject, line].flatMap((name) => drawn.get(name) ?? []);
        yield [...lines, makeAddPointIntent(point, { kind: "intersection", of: [subject, line] })];
      }
    }
  }),
};
