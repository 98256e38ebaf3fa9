/** The figure of a story that names nothing has no letters: what was told of its lines and angles stands beside them. */
import { add, distance, lerp, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import { compileFigureCode } from "../../figure/compile";
import { formatFigureNumber } from "../plane_model/figure-names";
import { sayDecimal } from "../text/proportions";
import { STRENGTH } from "./forces";
import { metresOf, NUMBER, UNIT } from "./tales/words";

const VALUE = `(${NUMBER})\\s*(${UNIT})(?![\\p{L}²³/])`;
/** As typed, also of forces and speeds, which are as long as lines of so many metres */
const LENGTH = new RegExp(`(${NUMBER})\\s*(${STRENGTH}|${UNIT})(?![\\p{L}²³/])`, "gu");
const OF_LENGTH = new RegExp(`^(?:${UNIT})$`, "u");
const SIZED = new RegExp(`= ${VALUE}`, "gu");
const SIDE = new RegExp(`(?<![+·-] ?)(?<!\\p{L})([A-Z])([A-Z]) = ${VALUE}`, "gu");
const BROKEN = new RegExp(`(?<!\\p{L})([A-Z])([A-Z]) \\+ \\1([A-Z]) = ${VALUE}`, "gu");
const RADIUS = new RegExp(`đường tròn tâm ([A-Z]) bán kính ${VALUE}`, "gu");
const ANGLE = /góc ([A-Z])([A-Z])([A-Z]) = (\d+(?:,\d+)?)/gu;
const SLOPE = /([A-Z])([A-Z]) tạo với mặt đất góc \d/gu;

const MOST = 12;
const STEP = 6;
/**
 * Beside a tower nobody would see how high somebody holds the string of a kite. Where sizes are so different, a figure only keeps their order:
 * between two of them, the larger one is at most so many times the other.
 */
export function withoutExtremes(tale: string): string {
  const told = [...tale.matchAll(SIZED)].map(([, size, unit]) => metresOf(size!, unit!));
  const sizes = [...new Set(told)].toSorted((one, other) => other - one);
  if (!(sizes[0]! > MOST * sizes.at(-1)!)) return tale;
  const shown = [STEP * STEP];
  for (const [i, size] of sizes.slice(1).entries()) shown.push(shown[i]! / Math.min(sizes[i]! / size, STEP));
  return tale.replace(
    SIZED,
    (_, size: string, unit: string) => `= ${sayDecimal(shown[sizes.indexOf(metresOf(size, unit))]!)} m`,
  );
}

/** Shares of the figure's width: how wide a letter is, how high a line of text, and the air between that and a line */
const LETTER = 0.033;
const GAP = 0.062;
const AIR = 0.02;
/** Where along its line a size may stand */
const SHARES = [0.5, 0.65, 0.35, 0.8, 0.2];
const PIECES = 40;

/** `tale` calls the points of `code`, and `typed` tells sizes as they are to be written. `arePlaces`: then their dots stay. */
export function writeSizes(code: string, tale: string, typed: string, arePlaces: boolean): string {
  const { pts, segs, circles, hidden } = compileFigureCode(code);
  const names = [...pts.keys()].filter((name) => !hidden.has(name));
  const at = (name: string): Vec2 => vec2(pts.get(name)![0], pts.get(name)![1]);
  const middle = scale(names.map(at).reduce(add, vec2(0, 0)), 1 / names.length);
  const width =
    2 *
    Math.max(
      ...names.map((name) => distance(at(name), middle)),
      ...circles.map(({ c, r }) => distance(at(c), middle) + r),
    );
  const told = new Map([...typed.matchAll(LENGTH)].map(([text, size, unit]) => [keyOf(size!, unit!), text]));
  const textOf = (size: string, unit: string) =>
    told.get(keyOf(size, unit)) ?? (size.length < 5 ? `${size} ${unit}` : sayLength(metresOf(size, unit)));
  const lines: string[] = [];
  const written: { readonly at: Vec2; readonly half: Vec2 }[] = [];
  /** Places on all lines of the figure */
  const drawn = segs.flatMap(({ a, b }) =>
    Array.from({ length: PIECES + 1 }, (_, i) => lerp(at(a), at(b), i / PIECES)),
  );
  let count = 0;
  /** A point that nobody sees */
  const put = (place: string): string => {
    count += 1;
    lines.push(`_s${count} = ${place}`, `an _s${count}`);
    return `_s${count}`;
  };
  const isOn = (name: string, a: string, b: string) =>
    distance(at(a), at(name)) + distance(at(name), at(b)) - distance(at(a), at(b)) < 1e-6 * width;
  const isDrawn = (one: string, other: string) =>
    segs.some(({ a, b }) => isOn(one, a, b) && isOn(other, a, b));

  // A long line has room for its size beside those of short ones.
  const sides = [...tale.matchAll(SIDE)].filter(([, one, other]) => pts.has(one!) && pts.has(other!));
  const lengthOf = ([, one, other]: readonly string[]) => distance(at(one!), at(other!));
  for (const [, one = "", other = "", size = "", unit = ""] of sides.toSorted(
    (a, b) => lengthOf(a) - lengthOf(b),
  )) {
    const text = textOf(size, unit);
    const way = sub(at(other), at(one));
    const normal = scale(vec2(-way.y, way.x), 1 / Math.hypot(way.x, way.y));
    // An m is as wide as two others.
    const letters = text.replaceAll("m", "mm").length;
    const half = vec2((letters * LETTER * width) / 2, (GAP * width) / 2);
    const reach = Math.abs(normal.x) * half.x + Math.abs(normal.y) * half.y + AIR * width;
    const centre = lerp(at(one), at(other), 0.5);
    // Of a mast and the house below it both together are sized on the other side.
    const isWhole = sides.some(
      ([, a = "", b = ""]) => a + b !== one + other && [a, b].every((end) => isOn(end, one, other)),
    );
    const isInside =
      distance(add(centre, scale(normal, 0.01 * width)), middle) < distance(centre, middle) !== isWhole;
    // Outside, in the middle of its line, unless something else stands there
    const places = [isInside, !isInside].flatMap((isTurned) =>
      SHARES.map((share) => {
        const away = scale(normal, isTurned ? -reach : reach);
        return { isTurned, share, at: add(lerp(at(one), at(other), share), away) };
      }),
    );
    // Beside a stake hardly higher than its text, that seems to size the ground: it stands above it.
    const length = Math.hypot(way.x, way.y);
    if (length < 4 * half.y && Math.abs(way.y) > Math.abs(way.x)) {
      const beyond = (half.y + AIR * width) / length;
      const share = way.y > 0 ? 1 + beyond : -beyond;
      places.unshift({ isTurned: false, share, at: lerp(at(one), at(other), share) });
    }
    const isFree = ({ at: { x, y } }: (typeof places)[number]) =>
      written.every(
        (box) => Math.abs(x - box.at.x) > half.x + box.half.x || Math.abs(y - box.at.y) > 2 * half.y,
      );
    const isClear = ({ at: { x, y } }: (typeof places)[number]) =>
      drawn.every((mark) => Math.abs(x - mark.x) > half.x || Math.abs(y - mark.y) > half.y);
    const free = places.filter(isFree);
    const { isTurned, share, at: spot } = free.find(isClear) ?? free[0] ?? places[0]!;
    written.push({ at: spot, half });
    const ends = isTurned ? `${other}, ${one}` : `${one}, ${other}`;
    const place = `chia(${ends}, ${isTurned ? 1 - share : share})`;
    if (!isDrawn(one, other)) lines.push(`doan ${one} ${other} dut`);
    const isBeyond = share < 0 || share > 1;
    const beside = isBeyond
      ? place
      : `cach_tu(${place}, vuonggoc(${place}, ${ends}), ${formatFigureNumber(reach)})`;
    lines.push(`nhan ${put(beside)} ${text}`);
  }
  // How a broken tree has stood
  for (const [, crack = "", foot = "", top = "", size = "", unit = ""] of tale.matchAll(BROKEN)) {
    if (![crack, foot, top].every((name) => pts.has(name))) continue;
    const rest = formatFigureNumber(distance(at(crack), at(top)));
    const tip = put(`cach_tu(${crack}, chia(${foot}, ${crack}, 2), ${rest})`);
    const beside = `vuonggoc(${crack}, ${foot}, ${crack})`;
    const side = at(top).x > at(foot).x ? GAP + 4 * LETTER : -GAP - 4 * LETTER;
    lines.push(`doan ${crack} ${tip} dut`);
    lines.push(
      `nhan ${put(`cach_tu(${crack}, ${beside}, ${formatFigureNumber(side * width)})`)} ${textOf(size, unit)}`,
    );
  }
  for (const [, one = "", vertex = "", other = "", told = ""] of tale.matchAll(ANGLE)) {
    if (![one, vertex, other].every((name) => pts.has(name))) continue;
    // "nghiêng 4° so với phương thẳng đứng" is told of the other angle of that triangle.
    const isTold = (degrees: number) =>
      new RegExp(`(?<![\\d,])${sayDecimal(degrees)}\\s*(?:°|độ)`, "u").test(typed);
    const size = Number(told.replace(",", "."));
    if (size === 90) {
      lines.push(`vuong ${one} ${vertex} ${other}`);
      continue;
    }
    const isOther = !isTold(size) && isTold(90 - size);
    // How steep a slope of 8 % is, nobody has told in degrees.
    if (!isOther && !isTold(size) && !Number.isInteger(size)) continue;
    const arms = isOther ? [vertex, one, other] : [one, vertex, other];
    const shown = isOther ? 90 - size : size;
    lines.push(`goc ${arms.join(" ")}${Number.isInteger(shown) ? " so" : ""}`);
    // The mark itself tells no tenths of a degree.
    if (!Number.isInteger(shown)) {
      const [from, corner, to] = arms.map(at) as [Vec2, Vec2, Vec2];
      const ways = [from, to].map((end) => scale(sub(end, corner), 1 / distance(corner, end)));
      const { x, y } = add(corner, scale(add(ways[0]!, ways[1]!), 0.14 * width));
      lines.push(`nhan ${put(`(${formatFigureNumber(x)}, ${formatFigureNumber(y)})`)} ${sayDecimal(shown)}°`);
    }
  }
  for (const [, ...ends] of tale.matchAll(SLOPE)) {
    if (!ends.every((name) => pts.has(name))) continue;
    const [low, high] = ends.toSorted((one, other) => at(one).y - at(other).y) as [string, string];
    const { x, y } = at(low);
    const level = put(
      `(${formatFigureNumber(x + Math.sign(at(high).x - x) * width * 0.1)}, ${formatFigureNumber(y)})`,
    );
    lines.push(`goc ${level} ${low} ${high} so`);
  }
  for (const [, centre = "", size = "", unit = ""] of tale.matchAll(RADIUS)) {
    const round = circles.find(({ c }) => c === centre);
    if (!round) continue;
    const rim = put(
      `tren_tron(${centre}, ${formatFigureNumber(round.r)}, ${formatFigureNumber(-Math.PI / 4)})`,
    );
    lines.push(
      `doan ${centre} ${rim} dut`,
      `nhan ${put(`chia(${centre}, ${rim}, 0.6)`)} ${textOf(size, unit)}`,
    );
  }
  // Where one thing stands on another, a dot parts their sizes.
  const isJoint = (name: string) => {
    const isSized = sides.some(([, ...ends]) => ends.includes(name));
    const ends = segs.flatMap(({ a, b }) => (isOn(name, a, b) ? [a, b].filter((end) => end !== name) : []));
    const isStraight = (one: string, other: string) => isOn(name, one, other);
    const isOnward = (one: string, other: string) => isOn(one, name, other) || isOn(other, name, one);
    return (
      isSized &&
      ends.some((one) => ends.some((other) => isStraight(one, other))) &&
      ends.every((one) => isStraight(one, ends[0]!) || isOnward(one, ends[0]!))
    );
  };
  const dots = arePlaces ? names : names.filter(isJoint);
  const unseen = names.filter((name) => !dots.includes(name));
  return [
    withoutLineNames(code, typed),
    ...lines,
    ...(dots.length > 0 ? [`khongten ${dots.join(" ")}`] : []),
    ...(unseen.length > 0 ? [`an ${unseen.join(" ")}`] : []),
  ].join("\n");
}

/** A length that follows from others, as people say it: "≈ 167 m" */
function sayLength(metres: number): string {
  const [unit, size] =
    metres >= 1000 ? ["km", metres / 1000] : metres >= 1 ? ["m", metres] : ["cm", 100 * metres];
  const shown = Number(size.toPrecision(3));
  return `${Math.abs(shown / size - 1) < 1e-6 ? "" : "≈ "}${sayDecimal(shown)} ${unit}`;
}

/** Of banks that nobody has named */
const withoutLineNames = (code: string, typed: string): string =>
  code.replace(/^nhan _n\d+ ([a-z])\n/gmu, (line, name: string) =>
    new RegExp(`(?<!\\p{L})${name}(?!\\p{L})`, "u").test(typed) ? line : "",
  );

const keyOf = (size: string, unit: string): string =>
  metresOf(size, OF_LENGTH.test(unit) ? unit : "m").toPrecision(6);
