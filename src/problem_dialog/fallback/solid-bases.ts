/**
 * The base of a solid on the plane z = 0, and where its apex or top stands above it. The layouts are pictures that show
 * what is parallel and what is perpendicular; lengths are not read.
 */
import { mean, midpoint, type Point3 } from "../../figure/vector";
import { all, first, type Phrase, phrase } from "../../problem_engine/text/phrase";
import { namesIn, pair, pt, said, say, triple, words } from "../../problem_engine/text/say";
import { at, type FigureRecord, lineInter, onCircle, orthocenter2D } from "./figure";
import { extractPremise } from "./phrases";

type Corner = readonly [x: number, y: number];

/** The corners in their order, and right angles as three places in that order. */
interface Layout {
  readonly corners: readonly Corner[];
  readonly rights?: readonly (readonly [number, number, number])[];
}

// ---------------------------------------------------------------------------------------------------------------
// Triangles

const RIGHT_AT_FIRST: Layout = {
  corners: [
    [-1.8, -1.2],
    [-1.8, 1.4],
    [2.1, -1.2],
  ],
  rights: [[1, 0, 2]],
};
const RIGHT_AT_SECOND: Layout = {
  corners: [
    [-1.9, 1.3],
    [-1.9, -1.3],
    [2, -1.3],
  ],
  rights: [[0, 1, 2]],
};
const RIGHT_AT_THIRD: Layout = {
  corners: [
    [-1.9, 1.3],
    [2, 1.3],
    [2, -1.3],
  ],
  rights: [[0, 2, 1]],
};
const ANY_TRIANGLE: Layout = {
  corners: [
    [-0.8, -1.8],
    [2.1, 0.35],
    [-1.4, 1.65],
  ],
};

// "đáy ABC là tam giác vuông cân tại B", "tam giác ABC vuông ở B"
const RIGHT_ANGLE = say`(?:tam giác ${triple("X", "Y", "Z")} )?vuông ${said("isosceles", "cân ")}?(?:(?:tại|ở) )?(?:đỉnh )?${pt("V")}`;

/** Two equal sides at right angles, from the right corner on. */
const ISOSCELES: readonly Corner[] = [
  [-1.5, -1.4],
  [-1.5, 1.6],
  [1.5, -1.4],
];
const EQUILATERAL = say`tam giác (?:[A-Z]{3} )?(?:là (?:một )?tam giác )?đều`;
const EQUILATERAL_RADIUS = 2.1;

function triangleLayout(base: readonly string[], text: string): Layout {
  const right = [...all(RIGHT_ANGLE, text)].find(
    ({ X, Y, Z, V }) => base.includes(V) && (!X || [X, Y, Z].every((name) => base.includes(name))),
  );
  const corner = base.indexOf(right?.V ?? "");
  const layout = [RIGHT_AT_FIRST, RIGHT_AT_SECOND, RIGHT_AT_THIRD][corner];
  if (layout) {
    const corners = base.map((_, i): Corner => ISOSCELES[(i - corner + 3) % 3] ?? [0, 0]);
    return right?.isosceles ? { ...layout, corners } : layout;
  }
  if (!EQUILATERAL.test(text)) return ANY_TRIANGLE;
  const corners = base.map((_, i): Corner => {
    const [x, y] = onCircle(at(0, 0), EQUILATERAL_RADIUS, ((2 * i - 2) / 3) * Math.PI + 0.13);
    return [x, y];
  });
  return { corners };
}

// ---------------------------------------------------------------------------------------------------------------
// Quadrilaterals

interface NamedLayout extends Layout {
  readonly says: Phrase;
  /** By how many corners the layout is turned. */
  readonly turn?: (base: readonly string[], text: string) => number;
}

/** The place i of the side from corner i to the next that the two names are; -1 for none. */
const sideOf = (base: readonly string[], p = "", q = ""): number =>
  base.findIndex(
    (name, i) => [p, q].includes(name) && [p, q].includes(base[(i + 1) % base.length] ?? "") && p !== q,
  );

// "hình thang vuông tại A và D"
const RIGHT_ANGLES = say`vuông (?:tại|ở) ${pt("P")} (?:và|,) ${pt("Q")}`;
// "đáy lớn AD", "AD // BC"
const PARALLEL_SIDE = say`đáy (?:lớn |nhỏ )?(?:là )?${pair("P", "Q")}|${pair("P", "Q")} (?://|∥|song song)`;

/** The first whose words stand in the text. */
const QUADRILATERALS: readonly NamedLayout[] = [
  {
    says: say`nửa lục giác`,
    corners: [
      [-2.2, 1.2],
      [-1.1, -0.7053],
      [1.1, -0.7053],
      [2.2, 1.2],
    ],
  },
  {
    says: say`hình thang[^.;]{0,12}? vuông`,
    corners: [
      [-2, 1.3],
      [-2, -1.1],
      [0.4, -1.1],
      [2.4, 1.3],
    ],
    rights: [
      [1, 0, 3],
      [0, 1, 2],
    ],
    turn: (base, text) => {
      const { P, Q } = first(RIGHT_ANGLES, text) ?? {};
      return Math.max(0, sideOf(base, P, Q));
    },
  },
  {
    says: say`hình thang`,
    corners: [
      [-2.3, 1.3],
      [-1.1, -1.3],
      [1.1, -1.3],
      [2.3, 1.3],
    ],
    turn: (base, text) => {
      const { P, Q } = first(PARALLEL_SIDE, text) ?? {};
      return sideOf(base, P, Q) % 2 === 1 ? 0 : 1;
    },
  },
  {
    says: say`hình thoi`,
    corners: [
      [-2.2, 0],
      [0, -1.4],
      [2.2, 0],
      [0, 1.4],
    ],
  },
  {
    says: say`hình bình hành`,
    corners: [
      [-2.2, 1.2],
      [-1.5, -1.2],
      [2.2, -1.2],
      [1.5, 1.2],
    ],
  },
  {
    says: say`(?:là|một) tứ giác`,
    corners: [
      [-2.1, 1.2],
      [-1.5, -1.4],
      [2.2, -0.9],
      [1, 1.6],
    ],
  },
  {
    says: say`lập phương`,
    corners: [
      [-1.45, 1.45],
      [-1.45, -1.45],
      [1.45, -1.45],
      [1.45, 1.45],
    ],
    rights: [[1, 0, 3]],
  },
  {
    says: phrase``,
    corners: [
      [-1.9, 1.3],
      [-1.9, -1.3],
      [1.9, -1.3],
      [1.9, 1.3],
    ],
    rights: [[1, 0, 3]],
  },
];

function quadrilateralLayout(base: readonly string[], text: string): Layout {
  const premise = extractPremise(text);
  const { corners, rights, turn } = QUADRILATERALS.find(({ says }) => says.test(premise)) ?? { corners: [] };
  const steps = turn?.(base, premise) ?? 0;
  return {
    corners: corners.map((_, i) => corners[(i - steps + 4) % 4] ?? [0, 0]),
    rights: rights?.map(([a, b, c]) => [(a + steps) % 4, (b + steps) % 4, (c + steps) % 4]),
  };
}

const MANY_CORNERS_RADIUS = 2.1;
const MANY_CORNERS_TURN = -0.3;

/** Places the corners of the base. */
export function layBase(fig: FigureRecord, base: readonly string[], text: string): void {
  if (base.length > 4) {
    for (const [i, name] of base.entries()) {
      const angle = (2 * Math.PI * i) / base.length + MANY_CORNERS_TURN;
      fig.ensurePt(name, onCircle(at(0, 0), MANY_CORNERS_RADIUS, angle));
    }
    return;
  }
  const { corners, rights = [] } =
    base.length === 3 ? triangleLayout(base, text) : quadrilateralLayout(base, text);
  for (const [i, name] of base.entries()) fig.ensurePt(name, at(...(corners[i] ?? [0, 0])));
  for (const [a, b, c] of rights) fig.draw("vuong", [base[a] ?? "", base[b] ?? "", base[c] ?? ""]);
}

// ---------------------------------------------------------------------------------------------------------------
// What stands above

const PLACE_WORD = words("(?:cạnh|đoạn(?: thẳng)?) ");
const MIDDLE = say`trung điểm (?:${pt("F")} )?(?:của )?${PLACE_WORD}?${pair("P", "Q")}`;
const CENTROID = say`trọng tâm (?:${pt("F")})?`;
const ORTHOCENTER = say`trực tâm (?:${pt("F")})?`;
const CENTER = say`tâm (?:${pt("F")})?`;
const NAMED = say`điểm ${pt("F")}`;

/** The point of the base that a description speaks of: "trung điểm H của BC", "trọng tâm tam giác ABC", "điểm H". */
export function footOf(fig: FigureRecord, base: readonly string[], description: string): string | undefined {
  const middle = first(MIDDLE, description);
  const ends = middle && fig.at(middle.P, middle.Q);
  if (ends) return fig.placeAs(midpoint(...ends), middle.F || "H", "H1");
  const center = baseCenter(fig, base);
  const centroid = first(CENTROID, description);
  if (centroid) return fig.placeAs(center, centroid.F || "G", "G1");
  const [a, b, c, d] = base.flatMap((name) => fig.at(name) ?? []);
  const heights = first(ORTHOCENTER, description);
  if (heights)
    return a && b && c && !d ? fig.placeAs(orthocenter2D(a, b, c), heights.F || "H", "H1") : undefined;
  const told = first(CENTER, description);
  if (told) return fig.placeAs(center, told.F || "O", "O1");
  const known = first(NAMED, description)?.F ?? namesIn(description)[0];
  return known && fig.has(known) ? known : undefined;
}

/** Where the diagonals meet, or the mean of the corners. */
export function baseCenter(fig: FigureRecord, base: readonly string[]): Point3 {
  const corners = base.flatMap((name) => fig.at(name) ?? []);
  const [a, b, c, d] = corners;
  return (corners.length === 4 && a && b && c && d && lineInter(a, c, b, d)) || mean(corners);
}
