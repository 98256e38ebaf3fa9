/** Which points lie on the circles of a statement. */

import { type Fact, lengthRatio, perpendicular, sizeless } from "../plane_model/relax";
import { rimOf } from "../plane_model/spots";
import {
  type CircleWithPoints,
  listPointsOnCircles,
  pointsKnownOnCircleBefore,
} from "../plane_phrases/circle-points";
import { namedPolygon } from "../plane_phrases/words";
import { CAPITALS_END, CAPITALS_START, NAME_END, PAIR } from "../text/labels";
import { all, named, opt, phrase } from "../text/phrase";

export const readCircleFacts = (text: string): Fact[] => {
  const circles = listPointsOnCircles(text);
  return [...circles.flatMap(holdMembers), ...holdOverDiameters(text, circles)];
};

const onRim = (point: string, centre: string): Fact =>
  sizeless(`${point} ∈ (${centre})`, lengthRatio([centre, point], radiusOf(centre), 1));

const holdMembers = ({ centre, points }: CircleWithPoints): Fact[] =>
  points.flatMap((point) => (point === centre ? [] : onRim(point, centre)));

/** From the centre to the rim, as a segment that has no other name. */
export const radiusOf = (centre: string): readonly [string, string] => [centre, rimOf(centre)];

const ON_DIAMETER = `(?:nửa )?[Đđ]ường~tròn ${opt("có")}đường~kính ${PAIR("ends")}${CAPITALS_END}` as const;
/** "tứ giác ABCD nội tiếp đường tròn đường kính AD", "M thuộc nửa đường tròn đường kính AB" */
const OVER_DIAMETER = phrase`${namedPolygon("points")}[^.;,()A-Z]{0,20}nội~tiếp ${opt("trong")}${ON_DIAMETER}|${CAPITALS_START}${named("points", `[A-Z]${NAME_END}`)} ${opt("là (?:một )?điểm")}${opt("nằm")}(?:thuộc|trên) ${ON_DIAMETER}`;
const SOME_DIAMETER = phrase`${ON_DIAMETER}`;
const ANOTHER_CIRCLE = phrase`[Đđ]ường~tròn (?:ngoại|nội|bàng|đi |qua )`;

/** "Cho nửa đường tròn đường kính AB. Lấy C thuộc nửa đường tròn": there is no other circle. */
function findOnOnlyCircle(text: string): { points: string[]; ends: string }[] {
  const [only, other] = all(SOME_DIAMETER, text);
  if (!only || other || ANOTHER_CIRCLE.test(text)) return [];
  return [{ points: [...pointsKnownOnCircleBefore(text, text.length, `k${only.ends}`)], ends: only.ends }];
}

/** A circle without a name: from each of its points its diameter is seen at a right angle. */
const holdOverDiameters = (text: string, circles: readonly CircleWithPoints[]): Fact[] =>
  [...all(OVER_DIAMETER, text), ...(circles.length === 0 ? findOnOnlyCircle(text) : [])].flatMap(
    ({ points, ends: [a = "", b = ""] }) =>
      [...points].flatMap((point) =>
        point === a || point === b
          ? []
          : sizeless(`${point}${a} ⊥ ${point}${b}`, perpendicular([point, a], [point, b])),
      ),
  );
