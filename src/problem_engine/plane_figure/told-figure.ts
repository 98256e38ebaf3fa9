/**
 * Figures whose points are told by facts alone, in words that no rule turns into steps: "dựng AE và CD cùng vuông góc với BC sao cho
 * B, E, D thẳng hàng". The points that have no place begin anywhere and move until all that is told holds.
 *
 * What nobody has read leaves points free to move, so a figure counts only when its facts hold it.
 */
import { minimizeSquares } from "../../calc/least-squares";
import { cross, distance, dot, sub, type Vec2 } from "../../common/vec2";
import type { Between } from "../plane_facts/side-order";
import type { ConstructionSpec } from "../plane_model/entities";
import type { Coord } from "../plane_model/intents";
import { parallel, type Relation } from "../plane_model/relax";
import { endsOf } from "../plane_model/spots";
import type { Sides } from "../plane_phrases/half-planes";
import { sortedLetters } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import type { Told } from "./placing/settle";

const MOST_POINTS = 12;
const ATTEMPTS = 12;
const STEPS = 60;
const HOLDS = 1e-5;

/** A part of the way that keeps a point visibly inside. */
const INSIDE = 0.15;
/** Two points of a figure are at least so far apart, in parts of its size. */
const APART = 0.06;

const NAMES = phrase`(?<![\p{L}\d(])${named("names", "[A-Z]{1,4}")}(?![\p{L}\d(])`;
/** What these stand for is as often a radius, a perimeter or an area. */
const QUANTITIES = "RPQVST";
/** Curves have no place among points that are told one by one. */
const CURVED = phrase`(?:tròn|cung|tiếp tuyến|tiếp xúc|elip|parabol|ngoại tiếp|nội tiếp)(?!\p{L})`;

/**
 * Each point where it has come to stand, and the segments that the text names; nothing where the whole `statement` speaks of more
 * points than the told part of it.
 */
export function solveToldFigure(text: string, statement: string, told: Told): ConstructionSpec | undefined {
  const pairs = [...new Set(all(NAMES, text).flatMap(({ names }) => pairsIn(names)))];
  const names = listNames(text, pairs);
  if (listNames(statement, pairs).some((name) => !names.includes(name))) return undefined;
  if (names.length < 3 || names.length > MOST_POINTS || CURVED.test(text)) return undefined;
  const relations = [
    ...[...told.facts, ...told.places].map(({ off }) => off),
    ...told.between.flatMap(keepInside),
    ...told.sides.map(keepOnSide),
  ];
  const errorsAt = (values: readonly number[]): number[] => {
    const at = readPlaces(names, values);
    return relations.map((off) => off(at));
  };
  for (let attempt = 0; attempt < ATTEMPTS; attempt += 1) {
    const values = minimizeSquares(errorsAt, scatter(names.length, attempt), { steps: STEPS });
    if (!errorsAt(values).every((error) => Math.abs(error) <= HOLDS)) continue;
    if (countFreedom(errorsAt, values) > SIMILAR + LOOSE) return undefined;
    const places = layLevel(names.map((_, i): Vec2 => ({ x: values[2 * i]!, y: values[2 * i + 1]! })));
    if (!places) continue;
    return {
      version: 1,
      points: names.map((name, i) => ({ name, kind: "free", ...places[i]! })),
      shapes: pairs.map(([p1 = "", p2 = ""]) => ({ name: `s_${p1}${p2}`, kind: "segment", p1, p2 })),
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
const LOOSE = 0;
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

/** The line with the most points lies level, below the others. Nothing when points fall together. */
function layLevel(places: readonly Vec2[]): Vec2[] | undefined {
  const size = Math.max(...places.flatMap((p) => places.map((q) => distance(p, q))));
  const lines = places.flatMap((from, i) => places.slice(i + 1).map((to) => ({ from, to })));
  if (lines.some(({ from, to }) => distance(from, to) < APART * size)) return undefined;
  const heights = ({ from, to }: { from: Vec2; to: Vec2 }) =>
    places.map((place) => cross(sub(to, from), sub(place, from)) / distance(from, to));
  const countOn = (line: { from: Vec2; to: Vec2 }) =>
    heights(line).filter((height) => Math.abs(height) < 1e-4 * size).length;
  const base = lines.reduce((best, line) => (countOn(line) > countOn(best) ? line : best));
  const way = sub(base.to, base.from);
  const up = heights(base).reduce((sum, height) => sum + height, 0) < 0 ? -1 : 1;
  const scale = WIDTH / size;
  return places.map((place) => ({
    x: (scale * dot(sub(place, base.from), way)) / Math.hypot(way.x, way.y),
    y: (scale * up * cross(way, sub(place, base.from))) / Math.hypot(way.x, way.y),
  }));
}
