/**
 * Pictures of everyday problems that the problem engine doesn't know: whoever looks at the top of a tower, and two forces
 * with their sum. They are drawn as told: each angle is the one that the text names.
 */
import { statement } from "../../figure/code-text";
import { codeNumber } from "../../figure/numbers";
import { degToRad, parseDecimal } from "../../problem_engine/text/lengths";
import { all, first } from "../../problem_engine/text/phrase";
import { number, pair, pt, say } from "../../problem_engine/text/say";
import { pointNamesIn } from "./phrases";

/** The figure code; nothing when the text tells of no such scene, or of more than its picture shows. */
export const drawScene = (text: string): string | undefined => drawSight(text) ?? drawForces(text);

const point = (name: string, x: number, y: number): string =>
  `${name} = (${codeNumber(x, 4)}, ${codeNumber(y, 4)})`;

const ANGLE = say`${number("size")} ?(?:°|độ(?!\p{L}))`;
const anglesIn = (text: string): number[] => all(ANGLE, text).map(({ size }) => parseDecimal(size));

/** Names for what the text doesn't name. */
const freeNames = (taken: readonly string[]): string[] =>
  [..."ABCDEHK"].filter((name) => !taken.includes(name));

// ---------------------------------------------------------------------------------------------------------------
// Towers, trees and whoever looks at them

const LOOKS = say`góc (?:nâng|hạ)|giác kế|(?:nhìn|ngắm|quan sát)[^.;]{0,80}? góc|tia nắng[^.;]{0,60}? góc`;
/** "đỉnh D", "ngọn cây C", "chân của cột cờ B" */
const ON_THE_WAY = "(?: (?!nhìn|thấy|với|dưới|cách|đến|tới|xuống|lên|một)\\p{Ll}+(?!\\p{L})){0,4}";
const TOP = say`(?:đỉnh|ngọn|nóc)${ON_THE_WAY} ${pt("P")}`;
const FOOT = say`(?:chân|gốc)${ON_THE_WAY} ${pt("P")}`;
/** "tòa tháp CD", "cột cờ BC" */
const UPRIGHT = say`(?:tháp|hải đăng|cây|cột|nhà|tượng|tường|đài)${ON_THE_WAY} ${pair("X", "Y")}`;
/** Those who look don't stand in one line with the foot, or one looks both up and down. */
const IS_MORE = say`tam giác|vuông tại|hướng (?:đông|tây|nam|bắc)|góc hạ[^]*góc nâng|góc nâng[^]*góc hạ|hạ và (?:góc )?nâng`;
const ON_BOTH_SIDES = say`(?:hai|khác) (?:bên|phía)`;
/** In units of the figure. */
const [WIDEST, HIGHEST] = [7.68, 5];

interface Sight {
  readonly top: string;
  readonly foot: string;
  readonly observers: readonly string[];
  /** In degrees, one for each observer. */
  readonly angles: readonly number[];
}

function readSight(text: string): Sight | undefined {
  const angles = anglesIn(text);
  if (!LOOKS.test(text) || IS_MORE.test(text) || angles.length < 1 || angles.length > 2) return undefined;
  if (angles.some((angle) => angle <= 0 || angle >= 90)) return undefined;
  const names = pointNamesIn(text);
  const { X, Y } = first(UPRIGHT, text) ?? {};
  const otherEnd = (end: string | undefined) => (end === X ? Y : end === Y ? X : undefined);
  const [toldTop, toldFoot] = [first(TOP, text)?.P, first(FOOT, text)?.P];
  const top = toldTop ?? otherEnd(toldFoot) ?? Y;
  const foot = toldFoot ?? otherEnd(top);
  const told = names.filter((name) => name !== top && name !== foot);
  const free = freeNames(names);
  const observers = told.length > 0 ? told : free.splice(0, angles.length);
  if (observers.length !== angles.length || (top && top === foot)) return undefined;
  return { observers, angles, foot: foot ?? free.shift() ?? "", top: top ?? free.shift() ?? "" };
}

function drawSight(text: string): string | undefined {
  const sight = readSight(text);
  if (!sight) return undefined;
  const { top, foot, observers, angles } = sight;
  const reaches = angles.map((angle) => 1 / Math.tan(degToRad(angle)));
  const isBetween = angles.length > 1 && ON_BOTH_SIDES.test(text);
  const width = isBetween ? reaches.reduce((sum, reach) => sum + reach, 0) : Math.max(...reaches);
  const height = Math.min(WIDEST / width, HIGHEST);
  const places = reaches.map((reach, i) => (isBetween && i > 0 ? reach : -reach) * height);
  return [
    point(foot, 0, 0),
    point(top, 0, height),
    ...observers.map((from, i) => point(from, places[i] ?? 0, 0)),
    statement("doan", foot, top, "do"),
    ...observers.flatMap((from) => [statement("doan", from, foot), statement("doan", from, top)]),
    statement("vuong", observers[0] ?? "", foot, top),
    ...observers.map((from) => statement("goc", foot, from, top, "so")),
  ].join("\n");
}

// ---------------------------------------------------------------------------------------------------------------
// Forces

const FORCES = say`hợp lực|lực F1|hai lực`;
/** A third force, forces along one line, or an angle of the ground. */
const OTHER_FORCES = say`ba lực|F3|(?:ngược|cùng) (?:chiều|hướng|phương)|cân bằng|nghiêng`;
/** "lực F1 = OA", "hai lực OA và OB" */
const FORCE = say`(?:F\d =|lực|và) (?:vectơ )?${pair("X", "Y")}`;
const SUM = say`hợp lực (?:là )?(?:vectơ )?${pair("X", "Y")}`;
const POINT_OF_FORCE = say`(?:tại|vào|đặt|gốc)(?: (?:một )?(?:vật|điểm|chất điểm))?(?: tại| đặt)? ${pt("O")}`;
const STRENGTH = say`${number("size")} ?N(?!\p{L})`;
const PERPENDICULAR = say`vuông góc`;
/** Of forces whose angle is not told. */
const USUAL_ANGLE = 57;
const LONGEST = 2.6;

function drawForces(text: string): string | undefined {
  const angles = anglesIn(text);
  if (!FORCES.test(text) || OTHER_FORCES.test(text) || angles.length > 1) return undefined;
  const forces = all(FORCE, text);
  const sum = first(SUM, text)?.Y;
  const from = forces[0]?.X ?? first(POINT_OF_FORCE, text)?.O ?? "O";
  const ends = new Set(forces.flatMap(({ X, Y }) => (X === from && Y !== sum ? Y : [])));
  const free = freeNames([from, ...ends, sum ?? ""]);
  const [a = "", b = "", c = sum ?? ""] = [...ends, ...free].filter((_, i) => i < 2 || !sum);
  const [one = 1, two = one] = all(STRENGTH, text).map(({ size }) => parseDecimal(size));
  const angle = angles[0] ?? (PERPENDICULAR.test(text) ? 90 : USUAL_ANGLE);
  const scale = LONGEST / Math.max(one, two);
  const [x, y] = [Math.cos(degToRad(angle)) * two * scale, Math.sin(degToRad(angle)) * two * scale];
  return [
    point(from, 0, 0),
    point(a, one * scale, 0),
    point(b, x, y),
    point(c, one * scale + x, y),
    statement("doan", a, c, "dut"),
    statement("doan", b, c, "dut"),
    ...[a, b, c].map((end) => statement("vecto", from, end, "xanh")),
    angle === 90 ? statement("vuong", a, from, b) : statement("goc", a, from, b, "so"),
  ].join("\n");
}
