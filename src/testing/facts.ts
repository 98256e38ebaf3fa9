/**
 * What a statement tells of its finished figure, in tables of tests: `findBroken("Gọi M là trung điểm của BC…", "mid M BC; eq BC 2MB")`.
 *
 *     on D AB, in D AB             on the line, between its ends
 *     mid M BC, mid G ABC          in the middle of all these points
 *     foot H A BC                  where the perpendicular from A meets BC
 *     par AB CD, perp AB d         d is a drawn line with this name
 *     eq AB 2CD EF, eq BAC 60      lengths or angles, less AB CD too
 *     differ AB                    stand apart
 *     right BAC, bis D BAC         D halves the angle from inside
 *     round AB O, touch O AB d     a circle drawn about O goes through A and B, touches AB and d
 *     out M O, even I AB AC        outside such a circle, equally far from lines
 *     apart D A BC, beside D A BC  on which sides of BC
 */
import { add, cross, distance, dot, scale, sub, type Vec2 } from "../common/vec2";
import { compileFigureCode } from "../figure/compile";
import { updateFreePointInSource } from "../figure/drag";
import type { CompiledFigure } from "../figure/types";
import { generateFromProblem } from "../problem_engine/generate";

const OFF = 2e-3;
const isNear = (x: number, y: number) => Math.abs(x - y) <= OFF * Math.abs(y);
const NAME = /\p{L}['\d]*/gu;

/** The figure after a hand has led a corner so far */
function drag(code: string, corner: string, [x, y]: readonly [number, number]): CompiledFigure {
  const figure = compileFigureCode(code);
  const [a = 0, b = 0] = figure.pts.get(corner) ?? [];
  return compileFigureCode(updateFreePointInSource(code, figure, corner, [a + x, b + y, 0]));
}

/** The facts that don't hold, or why there is no whole figure; of a corner that is dragged `by` some way, once it has got there. */
export function findBroken(
  statement: string,
  facts = "",
  corner = "",
  by: readonly [number, number] = [0.3, 0.2],
): string[] {
  const result = generateFromProblem(statement, { mode: "2d" });
  if (!result.ok || result.partial)
    return [result.ok ? `a part: ${result.partial?.message}` : result.message];
  if (corner && !compileFigureCode(result.code).free.has(corner)) return [`${corner} can't be dragged`];
  const figure = corner ? drag(result.code, corner, by) : compileFigureCode(result.code);
  const { pts, tags, lines, rays, segs, circles, arcs } = figure;
  const spot = (name: string): Vec2 => {
    const [x, y] = pts.get(name) ?? pts.get(tags.find(({ text }) => text === name)?.n ?? "") ?? [NaN, NaN];
    return { x, y };
  };
  const namesIn = (text = ""): string[] => text.match(NAME) ?? [];
  /** "AB" by its ends, "d" by the drawn line that has this name */
  const ends = (text = ""): [Vec2, Vec2] => {
    const [one = "", two] = namesIn(text);
    const drawn = [...lines, ...rays, ...segs].map(({ a, b }): [Vec2, Vec2] => [spot(a), spot(b)]);
    const named = drawn.find(
      ([a, b]) => Math.abs(cross(sub(b, a), sub(spot(one), a))) <= OFF * distance(a, b) ** 2,
    );
    return two ? [spot(one), spot(two)] : (named ?? [spot(""), spot("")]);
  };
  const way = (line?: string) => sub(...ends(line));
  const sine = (a: Vec2, b: Vec2) => cross(a, b) / Math.hypot(a.x, a.y) / Math.hypot(b.x, b.y);
  const side = (p: string, line?: string) => cross(way(line), sub(spot(p), ends(line)[0]));
  const far = (p: string, line?: string) => Math.abs(side(p, line)) / distance(...ends(line));
  const angle = (names: string[]): number => {
    const [a, o, b] = names.map(spot) as [Vec2, Vec2, Vec2];
    const [one, two] = [sub(a, o), sub(b, o)];
    return (Math.abs(Math.atan2(cross(one, two), dot(one, two))) * 180) / Math.PI;
  };
  /** "60", "AB", "2AB", "BAC" */
  const size = (text = ""): number => {
    const names = namesIn(text);
    const [times = 1] = (text.match(/^[\d.]+/) ?? []).map(Number);
    return names.length === 0 ? times : times * (names.length > 2 ? angle(names) : distance(...ends(text)));
  };
  const drawn = [...circles, ...arcs.map(({ o, a }) => ({ c: o, r: distance(spot(o), spot(a)) }))];
  const rims = (centre = "") =>
    drawn.flatMap(({ c, r }) => (distance(spot(c), spot(centre)) <= OFF * r ? r : []));
  const HOLDS: Record<string, (...told: string[]) => boolean> = {
    on: (p = "", line) => far(p, line) <= OFF * size(line),
    in: (p = "", line) => {
      const parts = namesIn(line).map((end) => size(p + end));
      return isNear(parts[0]! + parts[1]!, size(line)) && Math.min(...parts) > 0.02 * size(line);
    },
    mid: (p = "", of) => {
      const spots = namesIn(of).map(spot);
      const mean = scale(spots.reduce(add), 1 / spots.length);
      return distance(spot(p), mean) <= OFF * distance(spots[0]!, spots[1]!);
    },
    foot: (p = "", from = "", line = "") => HOLDS.on!(p, line) && HOLDS.perp!(p + from, line),
    par: (one, two) => Math.abs(sine(way(one), way(two))) <= OFF,
    perp: (one, two) => Math.abs(sine(way(one), way(two))) >= 1 - OFF ** 2,
    eq: (one, ...others) => others.every((other) => isNear(size(one), size(other))),
    less: (one, two) => size(one) < size(two),
    differ: (one) => size(one) > 0.1,
    right: (corner) => isNear(size(corner), 90),
    bis: (p, corner) => {
      const [a, o, b] = namesIn(corner);
      return [a, b].every((end) => isNear(2 * angle([end!, o!, p!]), size(corner)));
    },
    round: (ps, centre) => namesIn(ps).every((p) => rims(centre).some((r) => isNear(size(p + centre), r))),
    touch: (centre = "", ...edges) =>
      rims(centre).some((r) => edges.every((edge) => isNear(far(centre, edge), r))),
    out: (p, centre) => rims(centre).some((r) => size(`${p}${centre}`) > r),
    even: (p = "", ...edges) => edges.every((edge) => isNear(far(p, edge), far(p, edges[0]))),
    apart: (p = "", q = "", line) => side(p, line) * side(q, line) < 0,
    beside: (p = "", q = "", line) => side(p, line) * side(q, line) > 0,
  };
  return facts.split("; ").filter((fact) => {
    const [kind = "", ...told] = fact.split(" ");
    return fact && !HOLDS[kind]?.(...told);
  });
}
