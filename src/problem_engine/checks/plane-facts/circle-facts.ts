/** Which points lie on the circles of a statement, and what these touch. */

import type { Coord } from "../../plane_model/geometry";
import {
  distanceFrom,
  type Fact,
  lengthRatio,
  perpendicular,
  type Relation,
  sizeless,
  sizeOf,
} from "../../plane_model/relax";
import { endsOf, rimOf } from "../../plane_model/spots";
import { CAPITALS_END, CAPITALS_START, NAME_END, PAIR } from "../../text/labels";
import { all, listOf, named, next, opt, phrase } from "../../text/phrase";
import {
  type CircleWithPoints,
  listPointsOnCircles,
  pointsKnownOnCircleBefore,
} from "../plane-phrases/circle-points";
import { theCircle } from "../plane-phrases/circle-text";
import { readThreeCircles } from "../plane-phrases/three-circles";
import { namedPolygon } from "../plane-phrases/words";
import { onLine } from "./straight-rows";

export const readCircleFacts = (text: string): Fact[] => {
  const circles = listPointsOnCircles(text);
  return [
    ...circles.flatMap(holdMembers),
    ...holdOverDiameters(text, circles),
    ...holdThreeTouching(text),
    ...holdTold(text),
  ];
};

const onRim = (point: string, centre: string): Fact =>
  sizeless(`${point} ∈ (${centre})`, lengthRatio([centre, point], radiusOf(centre), 1));

const holdMembers = ({ centre, points }: CircleWithPoints): Fact[] =>
  points.flatMap((point) => (point === centre ? [] : onRim(point, centre)));

/** From the centre to the rim, as a segment that has no other name. */
export const radiusOf = (centre: string): readonly [string, string] => [centre, rimOf(centre)];

/** As far apart as their radii together, or as the rest of the larger one. */
const touching = (O: string, I: string, isInside: boolean): Relation => {
  const [one, two, apart] = [sizeOf(radiusOf(O)), sizeOf(radiusOf(I)), sizeOf([O, I])];
  return (at) => Math.abs(isInside ? one(at) - two(at) : one(at) + two(at)) / apart(at) - 1;
};

/** "Ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài" */
const holdThreeTouching = (text: string): Fact[] =>
  readThreeCircles(text).flatMap(({ centres: [A, B, C], areEqual }) =>
    (
      [
        [A, B],
        [B, C],
        [C, A],
      ] as const
    ).flatMap(([one, two]) => [
      sizeless(`(${one}), (${two}) tiếp xúc`, touching(one, two, false)),
      ...(areEqual ? [sizeless(`(${one}) = (${two})`, lengthRatio(radiusOf(one), radiusOf(two), 1))] : []),
    ]),
  );

/** What touches a ray lies before its end, not behind it. */
const holdOnRay = (point: string, line: string): Fact[] =>
  /^[A-Z]['′]?[a-z]$/.test(line)
    ? [
        sizeless(`${point} ∈ tia ${line}`, (at) => {
          const [[x, y], [u, v], [p, q]] = [...endsOf(line).map(at), at(point)] as [Coord, Coord, Coord];
          return Math.min(0, ((p - x) * (u - x) + (q - y) * (v - y)) / Math.hypot(u - x, v - y) ** 2);
        }),
      ]
    : [];

const touches = (line: string, centre: string): Relation => {
  const [away, radius] = [distanceFrom(centre, endsOf(line)), sizeOf(radiusOf(centre))];
  return (at) => away(at) / radius(at) - 1;
};

const ITS_LINE = `(?:cạnh |đường~thẳng |tia |dây |đoạn )?(?:[A-Z][A-Za-z]|[a-z]\\d?)${NAME_END}`;
const ONE_LINE = phrase`(?<!\p{L})(?:[A-Z][A-Za-z]|[a-z]\d?)${NAME_END}`;
const SUBJECT = phrase`
  (?<!(?:xúc (?:trong |ngoài )?(?:với )?|của )(?:đường~tròn )?)
    (?:
      ${theCircle("O")}
      |[Đđ]ường~tròn ${opt("có")}đường~kính ${PAIR("ends")}${CAPITALS_END}
    )
`;
/** What is told of a circle behind its name, one thing after another: " đi qua A, B, có tâm thuộc d và tiếp xúc với CD", "… và tiếp xúc trong với (O)" */
const TOLD_OF_IT = phrase`
  ~(?:,~và|,|và)?~${opt("có|luôn|cũng")}(?:
      (?:đi )?qua ${opt("(?:các |hai )?điểm")}${listOf(`[A-Z]${NAME_END}`, 1)}
      |tâm ${opt("[A-Z]")}(?:nằm trên|trên|thuộc) ${named("host", ITS_LINE)}
      |tiếp~xúc ${named("way", "trong|ngoài")} ${opt("với")}${theCircle("other")}
      |tiếp~xúc ${opt("với")}${opt("hai|các|ba")}${opt("cạnh|tia")}${named("lines", listOf(ITS_LINE, 1))}(?!\p{L})
    )
`;
/** A circle over a diameter touches a line as far away as both its ends are together. */
const touchesOver = (line: string, ends: string): Relation => {
  const away = [...ends].map((end) => distanceFrom(end, endsOf(line)));
  const size = sizeOf(endsOf(ends));
  return (at) => away.reduce((sum, off) => sum + off(at), 0) / size(at) - 1;
};

const holdTold = (text: string): Fact[] =>
  all(SUBJECT, text).flatMap(({ O: centre, ends, end }) => {
    const facts: Fact[] = [];
    for (let told = next(TOLD_OF_IT, text, end); told; told = next(TOLD_OF_IT, text, told.end)) {
      const [hosts, lines] = [told.host, told.lines].map((part) => all(ONE_LINE, part));
      if (told.way && centre && centre !== told.other)
        facts.push(
          sizeless(
            `(${centre}), (${told.other}) tiếp xúc ${told.way}`,
            touching(centre, told.other, told.way === "trong"),
          ),
        );
      for (const { text: host } of ends ? [] : hosts!) facts.push(onLine(centre, host));
      for (const { text: line } of lines!)
        facts.push(
          sizeless(`${line} × (${centre || ends})`, ends ? touchesOver(line, ends) : touches(line, centre)),
          ...(centre ? holdOnRay(centre, line) : []),
        );
    }
    return facts;
  });

const ON_DIAMETER = `(?:nửa )?[Đđ]ường~tròn ${opt("có")}đường~kính ${PAIR("ends")}${CAPITALS_END}` as const;
/** "tứ giác ABCD nội tiếp đường tròn đường kính AD", "M thuộc nửa đường tròn đường kính AB" */
const OVER_DIAMETER = phrase`
  ${namedPolygon("points")}[^.;,()A-Z]{0,20}nội~tiếp ${opt("trong")}${ON_DIAMETER}
  |${CAPITALS_START}${named("points", `[A-Z]${NAME_END}`)} ${opt("là (?:một )?điểm")}${opt("nằm")}(?:thuộc|trên) ${ON_DIAMETER}
`;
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
