/**
 * The figure of a story in an upright plane: "Cho TF và ED vuông góc với mặt đất AFD". The ground lies level and all things stand upright on it;
 * how far apart and how high they are follows from what is told of them.
 */
import { readBetween } from "../plane_facts/side-order";
import { makeAddPointIntent, makeConnectIntent, type PointConstraint } from "../plane_model/intents";
import { eachClause, type PlaneRule } from "../rules/rule";
import { all, first, listOf, named, phrase } from "../text/phrase";

const COLUMN = "[A-Z]{2,4}(?![\\p{L}\\d])";
/** Columns of points from the top down, and the ground from the left to the right */
const FORM = phrase`^Cho ${named("columns", listOf(COLUMN, 1))} vuông~góc với mặt đất ${named("ground", "[A-Z]{2,9}")}`;

/** "EH nằm ngang": H is as high as E. */
const LEVEL = phrase`(?<![A-Z])${named("from", "[A-Z]")}${named("to", "[A-Z]")} nằm ngang`;

/** "C nằm giữa B và D" may tell another order than the one in which the names come. */
function inOrder(ground: string, problem: string): string[] {
  const names = [...ground];
  for (const { name, ends } of readBetween(problem)) {
    const places = [name, ...ends].map((one) => names.indexOf(one)).sort((a, b) => a - b);
    if (places[0]! >= 0) for (const [i, one] of [ends[0], name, ends[1]].entries()) names[places[i]!] = one;
  }
  return names;
}

export const onTheGround: PlaneRule = {
  example: "Cho TF vuông góc với mặt đất AF. Biết góc TAF = 40°",
  patterns: [FORM],
  match: eachClause(function* ({ text }, { problem }) {
    const found = first(FORM, text);
    if (!found) return;
    const ground = inOrder(found.ground, problem);
    const [left, right] = [ground[0]!, ground.at(-1)!];
    const levels = new Map(all(LEVEL, problem).map(({ from, to }) => [to, from]));
    const hasLevel = (column: string) => Number([...column].some((name) => levels.has(name)));
    const columns = found.columns.match(/[A-Z]+/g)!.sort((a, b) => hasLevel(a) - hasLevel(b));
    const footOf = (name: string): string => columns.find((column) => column.includes(name))!.at(-1)!;
    const raise = (name: string, height: number): PointConstraint => {
      const [foot, other] = [footOf(name), levels.get(name)];
      return other
        ? { kind: "affine", points: [foot, other, footOf(other)], weights: [1, 1, -1] }
        : {
            kind: "affine",
            points: [foot, left, right],
            weights: [1, 0, 0],
            rot: [0, -height, height],
            isLoose: true,
          };
    };
    yield [
      makeAddPointIntent(left, { kind: "free", at: [0, 0] }),
      makeAddPointIntent(right, { kind: "free", at: [6, 0] }),
      makeConnectIntent(left, right),
      ...ground
        .slice(1, -1)
        .map((name, i) =>
          makeAddPointIntent(name, { kind: "onSegment", of: left + right, t: (i + 1) / (ground.length - 1) }),
        ),
      ...columns.flatMap((column, k) => [
        ...[...column.slice(0, -1)].map((name, i) =>
          makeAddPointIntent(name, raise(name, (0.4 * (k + 1)) / (i + 1))),
        ),
        makeConnectIntent(column[0]!, column.at(-1)!),
      ]),
    ];
  }),
};
