/** Beside one another: logs in a row or in a pile, steps, the small cubes of a large one, and what was cast or poured from one into another. */
import { vec3 } from "../../../common/vec3";
import { all, anyCase, first, named } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { areUnlike, each, nth, solidOf, standing } from "./counted";
import { MOST } from "./marks";
import type { Body } from "./read";
import {
  hasWidth,
  heightOf,
  type Piece,
  reachOf,
  roomOf,
  type Solid,
  sizeOf,
  sizesOf,
  solidsOf,
  withSizes,
} from "./solids";
import { column } from "./stacked";
import { NUMBER_WORDS } from "./words";

export const LIES = anyCase`(?<!(?:phẳng|bàn|đất|sàn|nền|tấm) )nằm ngang(?!\p{L})|đặt nằm(?!\p{L})`;
export const IN_ROW = anyCase`(?<!\p{L})(?:(?:cạnh|sát|liền|kề) nhau|(?:nằm|ở|đặt|xây) (?:sát|liền|ngay|kề)(?: bên)?(?: cạnh)?|thành (?:một )?(?:hàng|dãy))(?!\p{L})`;
const LOGS = ["cuộn", "ống", "cống", "khúc", "thân", "cột", "cây", "thùng"];
const ON_GROUND = anyCase`(?<!\p{L})nằm (?:dài |ngay )?(?:(?:cạnh|sát|liền|kề) nhau|trên (?:mặt )?(?:đất|sàn|nền|đường))(?!\p{L})`;
/** The highest in the middle, as winners stand */
const PODIUM = anyCase`(?<!\p{L})(?:trao giải|nhận giải|giải (?:nhất|ba))(?!\p{L})`;
export function inRow(bodies: readonly Body[], text: string): readonly Piece[] {
  const told = each(bodies).flatMap((body) => solidsOf(body)[0] ?? []);
  const areLogs = bodies.every(({ names }) => names.some((name) => LOGS.includes(name)));
  if (LIES.test(text) || (areLogs && ON_GROUND.test(text))) {
    let [y, last] = [0, 0];
    return told.flatMap((solid): Piece[] => {
      if (solid.form !== "round" || solid.low !== solid.high) return [];
      // Each on the ground, and touching the one before
      y += 2 * Math.sqrt(solid.low * last);
      last = solid.low;
      return [{ solid, at: vec3(-solid.height / 2, y, solid.low), lies: true }];
    });
  }
  const solids = PODIUM.test(text) && told.length === 3 ? [told[1]!, told[0]!, told[2]!] : told;
  let x = 0;
  return solids.map((solid) => {
    const [reach] = reachOf(solid);
    x += 2 * reach;
    return { solid, at: vec3(x - reach, 0, 0) };
  });
}

const ROLLS = ["con", "trục", "bánh"];
/** "Bồn chứa dầu hình trụ đặt nằm ngang", "con lăn" */
export function layDown(piece: Piece, { names, kind }: Body, text: string): Piece {
  const { solid, at } = piece;
  const rolls = names.some((name) => ROLLS.includes(name)) && /lăn/u.test(text);
  if (kind !== "cylinder" || solid.form !== "round" || !(LIES.test(text) || rolls)) return piece;
  return { solid, at: vec3(-solid.height / 2, at.y, solid.low), lies: true };
}

const ROW = anyCase`
  (?:hàng|tầng|lớp) (?:thứ )?(?:dưới|giữa|trên|nhất|hai|ba|tư|đáy)(?: cùng)?(?: (?:có|xếp|là|gồm|đặt))* ${named("count", `\\d|${NUMBER_WORDS}`)} (?=\p{Ll})
  |${named("count", `\\d|${NUMBER_WORDS}`)} \p{Ll}+ (?:nằm |ở |xếp )?(?:phía |bên |hàng )?(?:dưới|trên)(?!\p{L})
`;
const ONE_LESS = anyCase`(?<!\p{L})(?:ít|kém|bớt) (?:hơn|đi)[^.;,]{0,30} (?:1|một)(?!\p{L})`;
const TOUCH_ALL = anyCase`(?:đôi một|từng đôi(?: một)?)(?: đều)? (?:tiếp xúc|chạm)(?!\p{L})`;
/** How many lie in each row of a pile, from the ground up */
function rowsIn(text: string, count: number): readonly number[] {
  if (TOUCH_ALL.test(text) && count === 3) return [2, 1];
  const rows = all(ROW, text)
    .map((row) => countOf(row.count) ?? 1)
    .toSorted((one, other) => other - one);
  const sum = () => rows.reduce((whole, row) => whole + row, 0);
  while (ONE_LESS.test(text) && sum() < count && rows.at(-1)! > 1) rows.push(rows.at(-1)! - 1);
  return rows.length > 1 && sum() <= 1.5 * MOST ? rows : [];
}

/** "Ba ống nhựa xếp sát nhau, hai ống nằm dưới, một ống nằm trên", "bốn viên bi đôi một tiếp xúc" */
export function piled(body: Body, text: string): readonly Piece[] | undefined {
  const [solid] = solidsOf(nth(body, 0));
  if (solid?.form === "ball" && TOUCH_ALL.test(text) && (body.count === 3 || body.count === 4))
    return Array.from({ length: body.count }, (_, i): Piece => {
      const [turn, reach] = [(2 * Math.PI * i) / 3 + 0.4, i < 3 ? (2 * solid.radius) / Math.sqrt(3) : 0];
      const rise = i < 3 ? 0 : 2 * solid.radius * Math.sqrt(2 / 3);
      return { solid, at: vec3(reach * Math.cos(turn), reach * Math.sin(turn), rise) };
    });
  if (solid?.form !== "round" || solid.low !== solid.high) return undefined;
  const { low: radius, height } = solid;
  const areLogs = !body.names.some((name) => ["lon", "hộp", "thùng", "cốc", "ly"].includes(name));
  const pieces = rowsIn(text, body.count).flatMap((count, row) =>
    Array.from({ length: count }, (_, i): Piece => {
      const y = (2 * i + 1 - count) * radius;
      // Cans stand.
      if (!areLogs) return { solid, at: vec3(0, y, row * height) };
      return { solid, at: vec3(-height / 2, y, radius * (1 + row * Math.sqrt(3))), lies: true };
    }),
  );
  return pieces[0] && pieces;
}

export const STEPS = anyCase`(?<![\p{L}\d])${named("count", `\\d{1,3}|${NUMBER_WORDS}`)} bậc(?!\p{L})`;
/** Each is shorter than the one below it, and all end at the wall. */
export function stairs(body: Body, text: string): readonly Piece[] {
  const count = Math.min(countOf(first(STEPS, text)?.count ?? "") ?? 3, MOST);
  const [rise = 1, deep] = sizesOf(body, "height");
  const flat = [...sizesOf(body, "length", "width"), ...(deep ? [deep] : [])].toSorted(
    (one, other) => one - other,
  );
  const [tread = 2 * rise, long = 4 * tread] = flat;
  const step = { ...body, kind: "box" } as const;
  return Array.from({ length: count }, (_, i): Piece => {
    const solid = solidOf(step, { length: long, width: (count - i) * tread, height: rise });
    return { solid, at: vec3(0, (-i * tread) / 2, i * rise) };
  });
}

const CUBED = anyCase`(?<!\d)${named("count", "\\d")}~[×x]~\k<count>~[×x]~\k<count>(?!\d)`;
/** A large cube with one of the small ones in its corner; the size may be that of either. */
export function built(bodies: readonly Body[], text: string): readonly Piece[] {
  const [one] = bodies as readonly [Body];
  const small = bodies.find(({ count }) => count > 1) ?? bodies.find(hasWidth) ?? one;
  const told = Number(first(CUBED, text)?.count);
  const across = told || Math.round(Math.cbrt(small.count));
  const whole = hasWidth(small) ? undefined : sizeOf(bodies.find(hasWidth) ?? one, "edge", "sides");
  const [model] = solidsOf(nth(whole ? withSizes(small, { edge: whole / across }) : small, 0));
  if (!model || across < 2) return [];
  const [x, y] = reachOf(model);
  const sizes = { length: 2 * across * x, width: 2 * across * y, height: across * model.height };
  const block = solidOf({ ...small, kind: "box" }, sizes);
  return [
    { solid: block, at: vec3(0, 0, 0) },
    { solid: model, at: vec3((across - 1) * x, (1 - across) * y, (across - 1) * model.height) },
  ];
}

export const MELTED = anyCase`(?<!\p{L})(?:(?:nấu|nung|đun)(?: \p{Ll}+)? chảy|(?:đúc|nặn|ép|rèn)[^.;]{0,60} thành)(?!\p{L})`;
/** What is cast of many is as large as all of them. */
function castOf(from: Body, into: Body): readonly Solid[] {
  const [model] = solidsOf(nth(from, 0));
  const all = areUnlike(from) ? each([from]).flatMap((one) => solidsOf(one)[0] ?? []) : [];
  const times = all[0] && model ? all.reduce((sum, one) => sum + roomOf(one), 0) / roomOf(model) : from.count;
  const grown = model && Math.cbrt(times) * reachOf(model)[0];
  const solids = solidsOf(nth(into, 0), grown ? [grown, grown] : undefined);
  const [solid] = solids;
  if (!model || solid?.form !== "round" || heightOf(into)) return solids;
  return [{ ...solid, height: (solid.height * times * roomOf(model)) / roomOf(solid) }];
}

export function sideBySide(bodies: readonly Body[], text: string): readonly (readonly Piece[])[] {
  // "… các ốc quế hình nón, phía trên có thêm nửa hình cầu"
  const things: Body[][] = [];
  for (const body of bodies) {
    const last = body.high === undefined ? undefined : things.at(-1);
    if (last) last.push(nth(body, 0));
    else things.push(...(areUnlike(body) ? each([body]) : [nth(body, 0)]).map((one) => [one]));
  }
  const isCast = MELTED.test(text);
  const sources = areUnlike(bodies[0]!) ? bodies[0]!.count : 1;
  // "hình nón và hình trụ có cùng bán kính đáy 6 cm": told of the last, and true of both
  const measured = isCast ? bodies[0]! : (bodies.find(hasWidth) ?? bodies[0]!);
  const [model] = solidsOf(nth(measured, 0));
  return things.map(([one, ...more], i) => {
    if (!one) return [];
    if (more[0]) return column([one, ...more], text);
    if (isCast && i >= sources) return standing(castOf(bodies[0]!, one));
    // "hai vật có đáy bằng nhau và chiều cao bằng nhau"
    const isAlike = (i > 0 || measured !== bodies[0]) && model && !hasWidth(one) && !heightOf(one);
    return standing(
      isAlike ? solidsOf(withSizes(one, { height: model.height }), reachOf(model)) : solidsOf(one),
    );
  });
}
