/** The figure of a story that names nothing has no letters: what was told of its lines and angles stands beside them. */
import { add, distance, lerp, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import { compileFigureCode } from "../../figure/compile";
import { formatFigureNumber } from "../plane_model/figure-names";
import { metresOf, NUMBER, UNIT } from "./tales/words";

/** Shares of the figure's width */
const LETTER = 0.045;
const GAP = 0.05;
const LENGTH = new RegExp(`(${NUMBER})\\s*(${UNIT})(?![\\p{L}²³/])`, "gu");
const FACT = new RegExp(
  `(?<![+·-] ?)(?<!\\p{L})([A-Z]{2}) = (${NUMBER}) (${UNIT})(?!\\p{L})|góc ([A-Z]{3}) = \\d`,
  "gu",
);

/** `tale` calls the points of `code`, and `typed` tells sizes as they are to be written. `arePlaces`: then their dots stay. */
export function writeSizes(code: string, tale: string, typed: string, arePlaces: boolean): string {
  const { pts, segs, hidden } = compileFigureCode(code);
  const names = [...pts.keys()].filter((name) => !hidden.has(name));
  const at = (name: string): Vec2 => vec2(pts.get(name)![0], pts.get(name)![1]);
  const middle = scale(names.map(at).reduce(add, vec2(0, 0)), 1 / names.length);
  const width = 2 * Math.max(...names.map((name) => distance(at(name), middle)));
  const told = new Map([...typed.matchAll(LENGTH)].map(([text, size, unit]) => [keyOf(size!, unit!), text]));
  const isDrawn = (one: string, other: string) => {
    const on = (name: string, a: string, b: string) =>
      Math.abs(distance(at(a), at(name)) + distance(at(name), at(b)) - distance(at(a), at(b))) < 1e-6 * width;
    return segs.some(({ a, b }) => on(one, a, b) && on(other, a, b));
  };
  const lines = [...tale.matchAll(FACT)].flatMap(([, ends, size, unit, turn], i): string[] => {
    if (turn) return pts.has(turn[1]!) ? [`goc ${[...turn].join(" ")} so`] : [];
    const [one, other] = [...ends!] as [string, string];
    if (!pts.has(one) || !pts.has(other)) return [];
    const text = told.get(keyOf(size!, unit!)) ?? `${size} ${unit}`;
    const way = sub(at(other), at(one));
    const normal = scale(vec2(-way.y, way.x), 1 / Math.hypot(way.x, way.y));
    const half = (Math.abs(normal.x) * text.length * LETTER) / 2 + GAP;
    const centre = lerp(at(one), at(other), 0.5);
    const isInside = distance(add(centre, scale(normal, 0.01 * width)), middle) < distance(centre, middle);
    const [from, to] = isInside ? [other, one] : [one, other];
    const place = `chia(${from}, ${to}, 0.5)`;
    return [
      ...(isDrawn(one, other) ? [] : [`doan ${one} ${other} dut`]),
      `_s${i} = cach_tu(${place}, vuonggoc(${place}, ${from}, ${to}), ${formatFigureNumber(half * width)})`,
      `an _s${i}`,
      `nhan _s${i} ${text}`,
    ];
  });
  return [code, ...lines, `${arePlaces ? "khongten" : "an"} ${names.join(" ")}`].join("\n");
}

const keyOf = (size: string, unit: string): string => metresOf(size, unit).toPrecision(6);
