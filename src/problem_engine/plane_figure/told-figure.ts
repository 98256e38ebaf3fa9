/**
 * Figures whose points are told by facts alone, in words that no rule turns into steps: "dựng AE và CD cùng vuông góc với BC sao cho
 * B, E, D thẳng hàng". The points that have no place begin anywhere and move until all that is told holds.
 *
 * What nobody has read leaves points free to move, so a figure counts only when its facts hold it.
 */
import { minimizeSquares } from "../../calc/least-squares";
import { cross, distance, dot, sub, type Vec2 } from "../../common/vec2";
import type { Between } from "../plane_facts/side-order";
import { listRows } from "../plane_facts/straight-rows";
import type { ConstructionSpec } from "../plane_model/entities";
import type { Coord } from "../plane_model/intents";
import { parallel, type Relation } from "../plane_model/relax";
import { endsOf } from "../plane_model/spots";
import type { Sides } from "../plane_phrases/half-planes";
import { sortedLetters } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import type { Told } from "./placing/settle";

const MOST_POINTS = 12;
/** Twelve points have 24 coordinates; a statement that tells far more is pasted many times over. */
const MOST_RELATIONS = 100;
const ATTEMPTS = 12;
const STEPS = 60;
const HOLDS = 1e-5;

/** A part of the way that keeps a point visibly inside. */
const INSIDE = 0.05;
/** Two points of a figure are at least so far apart, in parts of its size. */
const APART = 0.045;

const NAMES = phrase`(?<![\p{L}\d(])${named("names", "[A-Z]{1,4}")}(?![\p{L}\d(])`;
/** What these stand for is as often a radius, a perimeter or an area. */
const QUANTITIES = "RPQVST";
/** Curves have no place among points that are told one by one. */
const CURVED = phrase`(?:tròn|cung|tiếp tuyến|tiếp xúc|elip|parabol|ngoại tiếp|nội tiếp)(?!\p{L})`;

interface Telling {
  /** What is told of the figure. */
  readonly text: string;
  readonly statement: string;
  /** Two points, the lower one last. */
  readonly upright: string | undefined;
  /** In how many ways the places are open by the statement itself. */
  readonly freedom: number;
  readonly told: Told;
}

/**
 * Each point where it has come to stand, and the segments that the statement names; nothing where it speaks of more points than
 * what is told of them.
 */
export function solveToldFigure({
  text,
  statement,
  upright,
  freedom,
  told,
}: Telling): ConstructionSpec | undefined {
  const pairs = [
    ...new Set([text, statement].flatMap((part) => all(NAMES, part)).flatMap(({ names }) => pairsIn(names))),
  ];
  const names = listNames(text, pairs);
  if (listNames(statement, pairs).some((name) => !names.includes(name))) return undefined;
  if (names.length < 3 || names.length > MOST_POINTS || CURVED.test(text)) return undefined;
  const relations = [
    ...[...told.facts, ...told.places].map(({ off }) => off),
    ...told.between.flatMap(keepInside),
    ...told.sides.map(keepOnSide),
  ];
  if (relations.length > MOST_RELATIONS) return undefined;
  const errorsAt = (values: readonly number[]): number[] => {
    const at = readPlaces(names, values);
    return relations.map((off) => off(at));
  };
  for (let attempt = 0; attempt < ATTEMPTS; attempt += 1) {
    const values = minimizeSquares(errorsAt, scatter(names.length, attempt), { steps: STEPS });
    if (!errorsAt(values).every((error) => Math.abs(error) <= HOLDS)) continue;
    if (countFreedom(errorsAt, values) > SIMILAR + freedom) return undefined;
    const found = names.map((_, i): Vec2 => ({ x: values[2 * i]!, y: values[2 * i + 1]! }));
    const placeOf = (name = ""): Vec2 => found[names.indexOf(name)]!;
    const sides = pairs.map(([from, to]) => ({ from: placeOf(from), to: placeOf(to) }));
    const places = layOut(
      found,
      sides,
      upright ? { from: placeOf(upright[1]), to: placeOf(upright[0]) } : undefined,
    );
    if (!places) continue;
    const rows = listRows(text).map((row) => farthest(row, placeOf));
    return {
      version: 1,
      points: names.map((name, i) => ({ name, kind: "free", ...places[i]! })),
      shapes: [...new Set([...pairs, ...rows])].map(([p1 = "", p2 = ""]) => ({
        name: `s_${p1}${p2}`,
        kind: "segment",
        p1,
        p2,
      })),
    };
  }
  return undefined;
}

const listNames = (text: string, pairs: readonly string[]): string[] =>
  [...new Set(all(NAMES, text).flatMap((found) => [...found.names]))].filter(
    (name) => !QUANTITIES.includes(name) || pairs.some((pair) => pair.includes(name)),
  );

/** "AB" gives itself; a polygon gives its sides. */
function pairsIn(names: string): string[] {
  if (names.length < 3) return names.length === 2 ? [sortedLetters(names)] : [];
  return [...names].map((name, i) => sortedLetters(name + names[(i + 1) % names.length]));
}

const readPlaces =
  (names: readonly string[], values: readonly number[]) =>
  (name: string): Coord => {
    const i = names.indexOf(name);
    return [values[2 * i] ?? Number.NaN, values[2 * i + 1] ?? Number.NaN];
  };

/** The same for each attempt, so that a statement always has the same figure. */
const scatter = (count: number, attempt: number): number[] =>
  Array.from({ length: 2 * count }, (_, i) => ((Math.imul(i + 1, 7919) + attempt * 104_729) % 997) / 199);

function keepInside({ name, ends: [a, b], isRay }: Between): Relation[] {
  const share: Relation = (at) => {
    const [way, part] = [vector(at(a), at(b)), vector(at(a), at(name))];
    return dot(part, way) / dot(way, way);
  };
  return [
    parallel([a, name], [a, b]),
    (at) => Math.max(0, INSIDE - share(at)),
    ...(isRay ? [] : [(at: (label: string) => Coord) => Math.max(0, share(at) - 1 + INSIDE)]),
  ];
}

const keepOnSide =
  ({ one, other, border, isApart }: Sides): Relation =>
  (at) => {
    const [from, to] = endsOf(border).map(at);
    const way = vector(from!, to!);
    const [left, right] = [one, other].map((name) => cross(way, vector(from!, at(name))) / dot(way, way));
    return Math.max(0, INSIDE - (isApart ? -1 : 1) * Math.sign(right!) * left!);
  };

const vector = ([x1, y1]: Coord, [x2, y2]: Coord): Vec2 => ({ x: x2 - x1, y: y2 - y1 });

/** In how many ways the points can still move: 4 turn, shift and resize the figure as a whole. */
const SIMILAR = 4;
const NUDGE = 1e-6;

function countFreedom(errorsAt: (values: readonly number[]) => number[], values: readonly number[]): number {
  const errors = errorsAt(values);
  const slopes = values.map((value, i) =>
    errorsAt(values.with(i, value + NUDGE)).map((error, row) => (error - errors[row]!) / NUDGE),
  );
  // Gram and Schmidt: what is left of a row beside those before it.
  const held: number[][] = [];
  for (const slope of slopes) {
    const rest = held.reduce((left, unit) => {
      const along = left.reduce((sum, value, i) => sum + value * unit[i]!, 0);
      return left.map((value, i) => value - along * unit[i]!);
    }, slope);
    const size = Math.hypot(...rest);
    if (size > 1e-4) held.push(rest.map((value) => value / size));
  }
  return values.length - held.length;
}

/** The size of a figure as the templates lay it out. */
const WIDTH = 6;

interface Way {
  readonly from: Vec2;
  readonly to: Vec2;
}

/** How far to the left of a way a place lies. */
const heightOver = ({ from, to }: Way, place: Vec2): number =>
  cross(sub(to, from), sub(place, from)) / distance(from, to);

const farthest = (row: readonly string[], placeOf: (name?: string) => Vec2): string =>
  row
    .flatMap((one, i) => row.slice(i + 1).map((two) => sortedLetters(one + two)))
    .reduce((best, pair) => (lengthOf(pair, placeOf) > lengthOf(best, placeOf) ? pair : best));

const lengthOf = ([a, b]: string, placeOf: (name?: string) => Vec2): number =>
  distance(placeOf(a), placeOf(b));

/** Nothing when points fall together. `sides` are what is drawn; without an `upright` one, the line with the most points lies level. */
function layOut(
  places: readonly Vec2[],
  sides: readonly Way[],
  upright: Way | undefined,
): Vec2[] | undefined {
  const lines = places.flatMap((from, i) => places.slice(i + 1).map((to) => ({ from, to })));
  const size = Math.max(...lines.map(({ from, to }) => distance(from, to)));
  if (lines.some(({ from, to }) => distance(from, to) < APART * size)) return undefined;
  const weigh = (line: Way): number => {
    const way = sub(line.to, line.from);
    const points = places.filter((place) => Math.abs(heightOver(line, place)) < 1e-4 * size).length;
    // Of two such lines, the one that more stands upright on.
    const across = sides.filter(
      ({ from, to }) => Math.abs(dot(way, sub(to, from))) < 1e-4 * size ** 2,
    ).length;
    return points + across / (sides.length + 1);
  };
  const base = upright
    ? turnRight(upright)
    : lines.reduce((best, line) => (weigh(line) > weigh(best) ? line : best));
  const way = sub(base.to, base.from);
  const isUpsideDown = !upright && places.reduce((sum, place) => sum + heightOver(base, place), 0) < 0;
  const scale = WIDTH / size;
  return places.map((place) => ({
    x: (scale * dot(sub(place, base.from), way)) / distance(base.from, base.to),
    y: (isUpsideDown ? -scale : scale) * heightOver(base, place),
  }));
}

const turnRight = ({ from, to }: Way): Way => ({
  from,
  to: { x: from.x + to.y - from.y, y: from.y - to.x + from.x },
});
