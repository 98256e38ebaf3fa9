/** In each other: balls in a tube, cans in a carton, a candle in its lantern. */
import { vec3 } from "../../../common/vec3";
import { anyCase, first, named } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { each, nth, resized, standing } from "./counted";
import { MOST } from "./marks";
import { isOpenAbove } from "./mouths";
import type { Body } from "./read";
import {
  hasWidth,
  heightOf,
  type Piece,
  type Reach,
  reachOf,
  type Solid,
  sizeOf,
  solidsOf,
  withSizes,
} from "./solids";
import { column } from "./stacked";
import { NUMBER_WORDS } from "./words";

/** On the floor of what holds them: as many side by side as there is room for, the others on them, or one on the other where they are a pile */
export function laidIn(
  holder: Solid,
  items: readonly Solid[],
  { isPile = false, isSample = false } = {},
): readonly Piece[] {
  const [item] = items;
  if (!item) return [];
  const [x, y] = reachOf(holder);
  // A parcel among many lies in the corner.
  const [wide, deep] = reachOf(item);
  const isOneOfMany = item.form === "flat" || (isSample && item.form === "round");
  if (items.length === 1 && isOneOfMany && holder.form === "flat") {
    return [{ solid: item, at: vec3(Math.max(0, x - wide), Math.min(0, deep - y), 0) }];
  }
  const room = Math.min(x, y) * 1.001;
  const reach = wide * (item.form === "flat" ? Math.SQRT2 : 1);
  const ringOf = (count: number) => (count > 1 ? reach / Math.sin(Math.PI / count) : 0);
  const counts = isPile ? [] : items.map((_, i) => items.length - i);
  const most = counts.find((count) => ringOf(count) + reach <= room) ?? 1;
  // One by one they lean on the wall, now here, now there.
  const aside = most > 1 || isPile ? 0 : Math.max(0, Math.min(x, y) - reach);
  const rise =
    most > 1 || item.form !== "ball" ? item.height : 2 * Math.sqrt(reach ** 2 - Math.min(aside, reach) ** 2);
  return items.map((solid, i): Piece => {
    const layer = Math.floor(i / most);
    const turn = (2 * Math.PI * (i + layer / 2)) / most + 0.4;
    const off = most > 1 ? ringOf(most) * Math.cos(turn) : layer % 2 ? aside : -aside;
    return { solid, at: vec3(items[1] ? off : 0, ringOf(most) * Math.sin(turn), layer * rise) };
  });
}

const PACKED = anyCase`(?<!\p{L})(?:xếp|bỏ|đặt)(?: được)? ${named("count", `\\d{1,3}|${NUMBER_WORDS}`)} (?:\p{Ll}+ ){1,3}vào(?!\p{L})`;
const ROWS = anyCase`thành ${named("count", `\\d{1,2}|${NUMBER_WORDS}`)} (?:hàng|dãy)(?!\p{L})`;
const IN_ROWS = anyCase`mỗi (?:hàng|dãy) (?:có )?${named("count", `\\d{1,2}|${NUMBER_WORDS}`)}(?!\p{L})`;
/** "xếp 12 lon nước vào vừa khít một thùng, mỗi hàng 4 lon" */
function inRows(holder: Body, items: readonly Solid[], text: string): readonly Piece[] {
  const [x, y] = reachOf(items[0]!);
  const count = items.length;
  const told = countOf(first(ROWS, text)?.count ?? "");
  const across =
    countOf(first(IN_ROWS, text)?.count ?? "") ??
    (told ? Math.ceil(count / told) : undefined) ??
    (count < 6 ? count : Math.ceil(Math.sqrt(count)));
  const rows = Math.ceil(count / across);
  const sizes = { length: 2 * x * across, width: 2 * y * rows, height: items[0]!.height };
  const placed = items.map((solid, i): Piece => {
    const [column, row] = [i % across, Math.floor(i / across)];
    return { solid, at: vec3((2 * column + 1 - across) * x, (2 * row + 1 - rows) * y, 0) };
  });
  return [...standing(solidsOf(resized(holder, sizes))), ...placed];
}

/** Just large enough: "hộp chứa vừa khít ba quả bóng" */
function around(holder: Body, items: readonly Solid[]): readonly Solid[] {
  const [wide, deep] = items[0] ? reachOf(items[0]) : [1, 1];
  // Around a cube a tube is as wide as its diagonal.
  const isRound = holder.kind === "cylinder" && items[0]?.form === "flat";
  const [x, y] = isRound ? [Math.hypot(wide, deep), Math.hypot(wide, deep)] : [wide, deep];
  const height = heightOf(holder) ?? items.reduce((sum, item) => sum + item.height, 0);
  return solidsOf(resized(holder, { radius: x, length: 2 * x, width: 2 * y, height }));
}

/** What a cup that is wider above holds on its floor */
const floorRoom = (solid: Solid): Solid =>
  solid.form === "round" && solid.high > 0 ? { ...solid, low: solid.high } : solid;

/** "Hộp bánh chứa vừa khít 4 chiếc bánh bằng nhau": each gets its share of the floor. */
function shared(room: Solid, body: Body): readonly Piece[] {
  const { count } = body;
  const across = [3, 2].find((one) => count % one === 0 && count / one >= one) ?? count;
  const [x, y] = reachOf(room);
  const sizes = { length: (2 * x) / across, width: (2 * y * across) / count, height: room.height };
  const [solid] = solidsOf(withSizes(nth(body, 0), sizes));
  return Array.from({ length: count }, (_, i): Piece => {
    const [column, row] = [i % across, Math.floor(i / across)];
    return { solid: solid!, at: vec3((column + 0.5) * sizes.length - x, (row + 0.5) * sizes.width - y, 0) };
  });
}

/** "Thả viên bi vào cốc thì mực nước dâng thêm 0,5 cm": as large as the water that it lifts */
function sunkenRadius(outer: Body, inner: readonly Body[], room: Solid): number | undefined {
  const rise = [outer, ...inner].map((body) => sizeOf(body, "rise")).find(Boolean);
  const [x, y] = reachOf(room);
  const count = inner.reduce((sum, body) => sum + body.count, 0);
  const floor = room.form === "round" ? Math.PI * x * y : 4 * x * y;
  return rise && Math.cbrt((3 * floor * rise) / (4 * Math.PI * count));
}

/** "Hỏi xếp được bao nhiêu viên phấn?" */
const SAMPLE = anyCase`(?:bao nhiêu|mỗi) (?:viên|lon|chiếc|cái|hộp|quả|cây|thanh|khối|cuộn|gói)(?!\p{L})`;
const SLIM = ["nến", "cây", "cột", "trụ"];
const AS_HIGH = anyCase`(?:cùng|chung)(?: một)? (?:chiều|độ) cao(?!\p{L})|cao bằng (?:chiều cao )?(?:của )?(?:bể|thùng|hộp|cốc|bình|hồ|ống)(?!\p{L})`;
export function held(outer: Body, inner: readonly Body[], text: string): readonly Piece[] {
  // "đáy là hình vuông cạnh 4 cm, chứa vừa khít 3 quả bóng xếp chồng": as high as they are together
  const isPile = /chồng/u.test(text);
  const pile = isPile && !heightOf(outer) ? each(inner) : [];
  const piled = pile.reduce((sum, body) => sum + (solidsOf(body)[0]?.height ?? 0), 0);
  const isAsHighAsPile = piled > 0 && pile.every(hasWidth);
  const known = hasWidth(outer)
    ? solidsOf(isAsHighAsPile ? withSizes(outer, { height: piled }) : outer)
    : undefined;
  const room = known?.at(-1);
  const isAsHigh = room && AS_HIGH.test(text);
  // "Ở giữa hồ có một cột bê tông"
  const isPost = ({ names }: Body) => names.some((name) => name === "cột" || name === "trụ");
  const sunk = room && sunkenRadius(outer, inner, room);
  const sizedBy = (body: Body): Body => {
    if (sunk && body.kind === "ball" && !hasWidth(body)) return withSizes(body, { radius: sunk });
    // "5 quả bóng xếp thành một hàng vừa khít trong ống dài 33 cm"
    const length = room || outer.kind !== "cylinder" ? undefined : heightOf(outer);
    if (length && body.kind === "ball" && !hasWidth(body))
      return withSizes(body, { radius: length / (2 * each(inner).length) });
    return room && (isAsHigh || isPost(body)) && !heightOf(body)
      ? withSizes(body, { height: room.height })
      : body;
  };
  // A candle of which nobody tells how thick it is
  const roomFor = ({ names }: Body): Reach => {
    const [x, y] = reachOf(room!);
    const share = names.some((name) => SLIM.includes(name)) ? 1 / 6 : 1;
    return [share * x, share * y];
  };
  const items = each(inner).flatMap(
    (body) => solidsOf(sizedBy(body), room && !hasWidth(body) ? roomFor(body) : undefined)[0] ?? [],
  );
  // Some of them would be a box that is too small.
  const packed = countOf(first(PACKED, text)?.count ?? "") ?? 1;
  if (!known && each(inner).length < packed) return [];
  if (!known && items[1] && outer.kind === "box" && !isPile) return inRows(outer, items, text);
  const [only, another] = inner;
  if (
    room?.form === "flat" &&
    only &&
    !another &&
    only.kind === "box" &&
    only.count > 1 &&
    only.sizes.size === 0
  )
    return only.count > MOST ? [] : [...standing(known!), ...shared(room, only)];
  const shell = known ?? around(outer, items);
  const isTurned = isOpenAbove(outer, text);
  const pieces = standing(shell).map((piece) => ({ ...piece, isTurned }));
  return [
    ...pieces,
    ...laidIn(isTurned ? floorRoom(shell.at(-1)!) : shell.at(-1)!, items, {
      isPile,
      isSample: SAMPLE.test(text),
    }),
  ];
}

/** "hai hình nón chung đỉnh, đặt trong một khung hình trụ": as large as there is room for, unless their sizes were told */
export function stackedIn(outer: Body, inner: readonly Body[], text: string): readonly Piece[] {
  const [shell] = solidsOf(outer);
  if (!shell) return [];
  const parts = each(inner);
  const sized = parts.map((body) =>
    withSizes(body, {
      ...(!hasWidth(body) && { radius: Math.min(...reachOf(shell)) }),
      ...(!heightOf(body) && { height: shell.height / parts.length }),
    }),
  );
  return [...standing([shell]), ...column(sized, text)];
}
