/** What a statement says of its circles: which points lie on them, where their diameters and tangents run, and how large they are. */

import { distanceFrom, type Fact, lengthRatio, parallel, type Relation, sizeOf } from "../plane_model/relax";
import { endsOf, rimOf } from "../plane_model/spots";
import { type CircleWithPoints, listPointsOnCircles } from "../plane_phrases/circle-points";
import { bracketed, theCircle } from "../plane_phrases/circle-text";
import { namedPolygon } from "../plane_phrases/words";
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END, normalizePrimeMarks } from "../text/labels";
import { all, listOf, named, next, opt, phrase } from "../text/phrase";

const EXACT = 5e-3;
const lies = (text: string, off: Relation): Fact => ({ text, off, tolerance: EXACT, isSizeless: true });

export const readCircleFacts = (text: string): Fact[] => {
  const circles = listPointsOnCircles(text);
  return [
    ...circles.flatMap(holdMembers),
    ...holdConcyclic(text),
    ...holdDiameters(text, circles),
    ...holdTangents(text, circles),
  ];
};

const holdMembers = ({ centre, points }: CircleWithPoints): Fact[] =>
  points.flatMap((point) =>
    point === centre ? [] : lies(`${point} ∈ (${centre})`, lengthRatio([centre, point], radiusOf(centre), 1)),
  );

/** From the centre to the rim, as a segment that has no other name. */
export const radiusOf = (centre: string): readonly [string, string] => [centre, rimOf(centre)];

/** "tứ giác ABCD nội tiếp", in whatever circle */
const INSCRIBED = phrase`${namedPolygon("name")}~(?:,~)?${opt("là tứ~giác")}nội~tiếp(?!~(?:tam|tứ|hình))|tứ~giác nội~tiếp ${named("name", "[A-Z]{4}")}${CAPITALS_END}`;

/** From C and from D the side AB is seen at the same angle, or at angles that make 180° together. */
const holdConcyclic = (text: string): Fact[] =>
  all(INSCRIBED, text).flatMap(({ name: [a = "", b = "", c = "", d = ""] }) => {
    if (!d) return [];
    const off: Relation = (at) => {
      const turn = ([x = "", y = ""]: string): number => {
        const [from, to] = [at(x), at(y)];
        return Math.atan2(to[1] - from[1], to[0] - from[0]);
      };
      return Math.sin(turn(c + a) - turn(c + b) - turn(d + a) + turn(d + b));
    };
    return lies(`${a + b + c + d} nội tiếp`, off);
  });

/** The circle that a phrase names, or the only one there is. */
const circleMeant = (told: string, circles: readonly CircleWithPoints[]): string | undefined =>
  told ? normalizePrimeMarks(told) : circles.length === 1 ? circles[0]?.centre : undefined;

const AND_OTHER = phrase`~và ${bracketed("I")}`;
const LIST = listOf(`[A-Z]{2}${CAPITALS_END}`, 1);
const OF = `(?: (?:của|với|đến|tới|cho) ${theCircle("O")})?` as const;
/** "Vẽ đường kính AD của (O)", "BC là đường kính", but not "đường tròn đường kính BC" */
const DIAMETERS = phrase`(?<!tròn (?:có |là )?)[Đđ]ường~kính ${named("lines", LIST)}${OF}|${CAPITALS_START}${named("lines", LIST)} là ${opt("một|các|hai")}đường~kính${OF}`;
const SOME_PAIR = phrase`${CAPITAL("a")}${CAPITAL("b")}`;

const holdDiameters = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  all(DIAMETERS, text).flatMap(({ lines, O, end }) => {
    const told = circleMeant(O, circles);
    const other = O && next(AND_OTHER, text, end)?.I;
    return all(SOME_PAIR, lines).flatMap(({ a, b }, i) => {
      const centre = other && i > 0 ? normalizePrimeMarks(other) : told;
      return centre && centre !== a && centre !== b
        ? [
            lies(`${centre} ∈ ${a}${b}`, parallel([a, centre], [a, b])),
            lies(`${a}${centre} = ${centre}${b}`, lengthRatio([a, centre], [centre, b], 1)),
          ]
        : [];
    });
  });

const LINES = listOf(`(?:[A-Z]{2}|[a-z]{1,2}\\d?)${NAME_END}`, 1);
/** "hai tiếp tuyến MA, MB với (O)", "SA là tiếp tuyến của (O)", "đường thẳng d tiếp xúc với (O)" */
const TANGENTS = phrase`tiếp~tuyến ${opt("chung(?: ngoài| trong)?")}${named("lines", LINES)}${OF}|(?<!\p{L})${named("lines", LINES)} (?:là ${opt("một|các|hai")}tiếp~tuyến|tiếp~xúc)${OF}`;
const SOME_LINE = phrase`(?<!\p{L})(?:[A-Z]{2}|[a-z]{1,2}\d?)${NAME_END}`;

const touches = (line: string, centre: string): Relation => {
  const [away, radius] = [distanceFrom(centre, endsOf(line)), sizeOf(radiusOf(centre))];
  return (at) => away(at) / radius(at) - 1;
};

const holdTangents = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  all(TANGENTS, text).flatMap(({ lines, O, end }) => {
    const told = [circleMeant(O, circles), O && next(AND_OTHER, text, end)?.I];
    return told.flatMap((centre) =>
      centre
        ? all(SOME_LINE, lines).map(({ text: line }) => lies(`${line} × (${centre})`, touches(line, centre)))
        : [],
    );
  });
