/** Two polygons with a common side, drawn in two planes that meet there. */
import type { SpaceRule } from "../rules/space-rule";
import { edgeRatio, extractEdgeLengths } from "../solids/edge-lengths";
import { parseTwoPolygons, type TwoPolygons } from "../solids/two-polygons";
import { makeAddPoint3dIntent, makeConnect3dIntent, makePolygonIntent } from "../space_scene/intents3d";
import { DOUBLE_PRIMED, NAME_END, sortedPairKey } from "../text/labels";
import { anyCase, either, first, named, phrase } from "../text/phrase";
import { Claims } from "./claims";
import { solidClauseFallback } from "./solid-shape";

/** The common side lies along the x axis, at this y. */
const HALF_SIDE = 1.2;
const SIDE_Y = -1;
const SIDE = 2 * HALF_SIDE;
const SLOPE = (SIDE * Math.sqrt(3)) / 2;
const DEFAULT_ANGLE = 65;

/** How far along the common side, from its middle, and how far from it. */
type Place = readonly [along: number, away: number];

/** The other corners of quadrilaterals, in the order of the labels; the second of two parallelograms leans the other way. */
const QUADRILATERALS: readonly (readonly [
  word: string,
  first: readonly Place[],
  second: readonly Place[],
])[] = [
  ["vuông", square(SIDE), square(SIDE)],
  ["chữ nhật", square(1.8), square(2)],
  [
    "thoi",
    [
      [SIDE, SLOPE],
      [0, SLOPE],
    ],
    [
      [SIDE, SLOPE],
      [0, SLOPE],
    ],
  ],
  [
    "thang",
    [
      [0.7, 1.9],
      [-0.5, 1.9],
    ],
    [
      [0.8, 1.9],
      [-0.6, 1.9],
    ],
  ],
  [
    "",
    [
      [1.8, 2],
      [-0.6, 2],
    ],
    [
      [0.8, 2.1],
      [-1.6, 2.1],
    ],
  ],
];

function square(away: number): readonly Place[] {
  return [
    [HALF_SIDE, away],
    [-HALF_SIDE, away],
  ];
}

const RIGHT_AT = phrase`(?:tại|ở) ${named("vertex", "[A-Z]['′]?")}(?!\p{L})`;

function othersOf(text: string, { kinds, corners }: TwoPolygons, i: 0 | 1): readonly Place[] {
  const [from = "", to = "", ...others] = corners[i];
  const kind = kinds[i].toLowerCase();
  if (others.length === 2) {
    const places = QUADRILATERALS.find(([word]) => kind.includes(word))![1 + i] as readonly Place[];
    const side = extractEdgeLengths(text, corners[i]);
    const ratio = kind.includes("chữ nhật")
      ? edgeRatio(side, sortedPairKey(to, others[0]!), sortedPairKey(from, to))
      : undefined;
    return ratio ? square(SIDE * ratio) : places;
  }
  if (kind.includes("đều")) return [[0, SLOPE]];
  if (!kind.includes("vuông")) return [i === 0 ? [0.2, 1.9] : [0, 2.1]];
  const told = text.indexOf(others[0]!);
  const vertex = first(RIGHT_AT, text.slice(Math.max(0, told - 3), told + 45))?.vertex;
  if (vertex === others[0]) return [[0, HALF_SIDE]];
  return [[vertex === to ? HALF_SIDE : -HALF_SIDE, SIDE]];
}

const TWO = `${DOUBLE_PRIMED("one")}~(?:,|và)~${DOUBLE_PRIMED("other")}${NAME_END}` as const;
const CENTRES = phrase`${either(
  // "có tâm lần lượt là O và O'"
  `(?:có )?tâm (?:lần lượt )?(?:là )?${TWO}`,
  // "Gọi O và O' lần lượt là tâm của hai hình vuông"
  `(?:[Gg]ọi )?(?<![\\p{L}'])${TWO} (?:lần lượt )?là tâm (?:của )?(?:hai|2|các) hình (?:vuông|chữ nhật|thoi|bình hành)(?! (?:[A-Z]|đáy))`,
)}`;

export const compoundPolygons: SpaceRule = {
  id: "compoundPolygons",
  example: "Cho hai hình vuông ABCD và ABEF nằm trong hai mặt phẳng khác nhau",
  patterns: [anyCase(phrase`đồng phẳng|mặt phẳng|vuông góc với nhau|(?:tạo|hợp) với nhau`)],
  match(context) {
    const { problem, clauses } = context;
    const told = parseTwoPolygons(problem);
    if (!told) return [];
    const angle = ((told.angle ?? DEFAULT_ANGLE) * Math.PI) / 180;
    const [one, two] = told.corners;
    const [from = "", to = ""] = one;
    const point = (name: string, x: number, y: number, z = 0) =>
      makeAddPoint3dIntent(name, { kind: "free", x, y, z });
    const points = [
      point(from, -HALF_SIDE, SIDE_Y),
      point(to, HALF_SIDE, SIDE_Y),
      ...othersOf(problem, told, 0).map(([along, away], i) => point(one[i + 2]!, along, SIDE_Y + away)),
      ...othersOf(problem, told, 1).map(([along, away], i) =>
        point(two[i + 2]!, along, SIDE_Y - away * Math.cos(angle), away * Math.sin(angle)),
      ),
    ];
    const sides = [one, two].flatMap((corners) =>
      corners.map((corner, i) => makeConnect3dIntent(corner, corners[(i + 1) % corners.length]!)),
    );
    const centres = first(CENTRES, problem);
    const middles = [centres?.one, centres?.other].flatMap((name, i) => {
      const vertices = told.corners[i]!;
      return name && vertices.length === 4
        ? [makeAddPoint3dIntent(name, { kind: "centroid", vertices })]
        : [];
    });
    const steps = [
      ...points,
      ...middles,
      makePolygonIntent({ name: "poly1", vertices: one }),
      makePolygonIntent({ name: "poly2", vertices: two }),
      // The second polygon has the common side, too.
      ...sides.filter((_, i) => i !== one.length),
    ];

    const claims = new Claims();
    for (const clause of clauses) {
      const { text } = clause;
      if (text.includes(told.text)) claims.add(clause, told.text);
      else if (told.text.includes(text)) claims.claim(clause);
      if (centres && text.includes(centres.text)) claims.add(clause, centres.text);
    }
    const match = claims.toMatch(steps);
    return [match.clauseIds.length > 0 ? match : { ...match, clauseIds: solidClauseFallback(context) }];
  },
};
