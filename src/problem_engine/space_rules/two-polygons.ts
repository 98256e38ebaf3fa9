/** Two polygons with a common side, drawn in two planes that meet there. */
import type { SpaceRule } from "../rules/space-rule";
import { edgeRatio, extractEdgeLengths } from "../solids/edge-lengths";
import { type CompoundPolygons, parseCompoundPolygons } from "../solids/two-polygons";
import { makeAddPoint3dIntent, makeConnect3dIntent, makePolygonIntent } from "../space_model/intents3d";
import {
  DOUBLE_PRIMED,
  NAME_END,
  POINT,
  sameLabelSet,
  sortedPairKey,
  splitPointLabels,
} from "../text/labels";
import { about, all, anyCase, either, first, named, phrase } from "../text/phrase";

/** The common side lies along the x axis, at this y. */
const HALF_SIDE = 1.2;
const SIDE_Y = -1;
const SIDE = 2 * HALF_SIDE;
const SLOPE = (SIDE * Math.sqrt(3)) / 2;
const DEFAULT_ANGLE = 65;

/** How far along the common side, from its middle, and how far from it. */
type Place = readonly [along: number, away: number];

/** The far side of a quadrilateral, by where it ends and begins along the common one. */
const level = (end: number, start: number, away: number): readonly Place[] => [
  [end, away],
  [start, away],
];

const rectangle = (away: number): readonly Place[] => level(HALF_SIDE, -HALF_SIDE, away);

/** The other corners of quadrilaterals, in the order of the labels; the second of two parallelograms leans the other way. */
const QUADRILATERALS: readonly (readonly [
  word: string,
  first: readonly Place[],
  second?: readonly Place[],
])[] = [
  ["thang cân", level(0.65, -0.65, 1.9)],
  ["thang", level(0.7, -0.5, 1.9), level(0.8, -0.6, 1.9)],
  ["vuông", rectangle(SIDE)],
  ["chữ nhật", rectangle(1.8), rectangle(2)],
  ["thoi", level(SIDE, 0, SLOPE)],
  ["bình hành", level(1.8, -0.6, 2), level(0.8, -1.6, 2.1)],
  [
    "",
    [
      [0.9, 2.1],
      [-0.8, 1.5],
    ],
  ],
];

/** "ABC đều", "ABC vuông tại B" */
const SPECIAL_KIND = phrase`${named("name", "[A-Z'′]{3,8}")} (?:${named("even", "đều")}(?!\p{L})|${named("kind", "(?:(?:vuông|cân) ){0,2}")}tại ${POINT("corner")}${NAME_END})`;
/** "đáy lớn AD", "AD // BC" */
const IS_BASE = about`đáy (?:lớn |nhỏ )?(?:là )?(?:$1$2|$2$1)|(?:$1$2|$2$1)~(?://|∥|song song)`;

function othersOf(text: string, { kinds, corners }: CompoundPolygons, i: 0 | 1): readonly Place[] {
  const labels = corners[i];
  const [from = "", to = "", third = "", fourth] = labels;
  const special = all(SPECIAL_KIND, text).find(({ name }) => sameLabelSet(splitPointLabels(name), labels));
  const kind = `${kinds[i].toLowerCase()} ${special?.even || special?.kind || ""}`;
  /** Along the common side, for its ends. */
  const corner = special?.corner === to ? HALF_SIDE : -HALF_SIDE;
  if (!fourth) {
    const isOpposite = special?.corner === third;
    if (kind.includes("đều")) return [[0, SLOPE]];
    if (kind.includes("vuông")) return [isOpposite ? [0, HALF_SIDE] : [corner, SIDE]];
    if (!kind.includes("cân")) return [i === 0 ? [0.2, 1.9] : [0, 2.1]];
    // A leg as long as the common side: 3, 4, 5.
    return [special && !isOpposite ? [corner - 0.6 * SIDE * Math.sign(corner), 0.8 * SIDE] : [0, 1.9]];
  }
  if (kind.includes("thang")) {
    const isRight = kind.includes("vuông");
    // The common side may be a leg: then both bases begin at its ends.
    if (IS_BASE(from, fourth).test(text) || IS_BASE(to, third).test(text))
      return legged(isRight ? 0 : 0.25, IS_LONG(to, third).test(text));
    if (isRight) return corner > 0 ? level(corner, -0.3, 1.9) : level(0.3, corner, 1.9);
  }
  const [, one, other = one] = QUADRILATERALS.find(([word]) => kind.includes(word))!;
  const ratio =
    kind.includes("chữ nhật") &&
    edgeRatio(extractEdgeLengths(text, labels), sortedPairKey(to, third), sortedPairKey(from, to));
  return ratio ? rectangle(SIDE * ratio) : i === 0 ? one : other;
}

const IS_LONG = about`đáy lớn (?:là )?(?:$1$2|$2$1)`;

/** A trapezoid whose bases leave the common side, leaning by so much for each unit that they go. */
function legged(lean: number, isFirstLong: boolean): readonly Place[] {
  const [near, far] = isFirstLong ? [2.6, 1.5] : [1.5, 2.6];
  return [
    [HALF_SIDE + lean * near, near],
    [-HALF_SIDE + lean * far, far],
  ];
}

const TWO = `${DOUBLE_PRIMED("one")}~(?:,|và)~${DOUBLE_PRIMED("other")}${NAME_END}` as const;
const CENTRES = phrase`${either(
  // "có tâm lần lượt là O và O'"
  `(?:có )?tâm (?:lần lượt )?(?:là )?${TWO}`,
  // "Gọi O và O' lần lượt là tâm của hai hình vuông"
  `(?:[Gg]ọi )?(?<![\\p{L}'])${TWO} (?:lần lượt )?là tâm (?:của )?(?:hai|2|các) hình (?:vuông|chữ nhật|thoi|bình hành)(?! (?:[A-Z]|đáy))`,
)}`;

export const compoundPolygons: SpaceRule = {
  example: "Cho hai hình vuông ABCD và ABEF nằm trong hai mặt phẳng khác nhau",
  patterns: [anyCase`đồng phẳng|mặt phẳng|vuông góc với nhau|(?:tạo|hợp) với nhau`],
  match({ problem }) {
    const told = parseCompoundPolygons(problem);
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
    const intents = [
      ...points,
      ...middles,
      makePolygonIntent({ name: "poly1", vertices: one }),
      makePolygonIntent({ name: "poly2", vertices: two }),
      // The second polygon has the common side, too.
      ...sides.filter((_, i) => i !== one.length),
    ];
    return [{ clauseIds: [], intents }];
  },
};
