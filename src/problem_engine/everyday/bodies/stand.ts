/**
 * How the bodies of one text stand to one another, by what they are and by a few words: a tank ends in its two half balls, a roof lies on its
 * house, marbles lie in their cup, and what is poured or cast from one into another stands beside it.
 */
import { vec3 } from "../../../common/vec3";
import { anyCase, first, named } from "../../text/phrase";
import { countOf } from "../../text/proportions";
import { withSizes } from "./formed";
import { MOST, marksOn } from "./marks";
import type { Body, Size } from "./read";
import {
  hasWidth,
  heightOf,
  type Mark,
  type Piece,
  type Reach,
  reachOf,
  roomOf,
  type Solid,
  sizeOf,
  sizesOf,
  solidsOf,
  topOf,
} from "./solids";
import { IS_DITCH, type Kind, type Measure, NUMBER_WORDS } from "./words";

const CARVED = anyCase`(?<!\p{L})(?:khoét|khoan|đục|lỗ|lõi|ruột(?: \p{Ll}+)? (?:là|có)|rỗng|lấy đi|ở (?:chính )?giữa có|(?<!trong )lòng(?: \p{Ll}+){0,2} là)(?!\p{L})`;
const IS_HOLE = /(?<!\p{L})(?:lỗ|hốc|rãnh)(?: \p{Ll}+){0,2}\s$/iu;
const CUT_FROM = anyCase`(?<!\p{L})(?:tiện|đẽo|xẻ|cưa|gọt|mài|khắc|cắt)(?: \p{Ll}+){0,6} (?:thành|ra|lấy|một)(?!\p{L})`;
const MELTED = anyCase`(?<!\p{L})(?:(?:nấu|nung|đun)(?: \p{Ll}+)? chảy|(?:đúc|nặn|ép|rèn)(?: \p{Ll}+){0,2} thành)(?!\p{L})`;
const POURED = anyCase`
  (?<!\p{L})(?:
      (?:nấu|nung|đun)(?: \p{Ll}+)? chảy
      |(?:đúc|nặn|ép|rèn)(?: \p{Ll}+){0,2} thành
      |nặn (?:các|được|những)
      |(?:rót|đổ|múc|chia|chuyển)(?: \p{Ll}+){0,6} (?:vào|ra|sang|từ)
      |(?:cuộn|cuốn|gò|uốn)(?: \p{Ll}+){0,6} thành
      |chở (?:đi|hết)
      |so sánh
      |(?:khối|cốc|hộp|thùng|bình|vật|cái) nào
      |gấp (?:bao nhiêu|mấy) lần
      |thứ nhất[^]{3,200} thứ hai
    )(?!\p{L})
`;
const JOINED = anyCase`
  (?<!\p{L})(?:
      gồm|ghép|gắn|chồng|chụp|úp|dán|nối|hàn|nằm giữa|hai đầu|(?:lên|phía|bên|đặt|ở) trên
      |(?:trên|lên) (?:một|mặt|nóc|nắp|đỉnh|miệng)|trên \p{Ll}+ (?:đặt|gắn|dựng)
      |(?<!toàn )phần(?! (?:trăm|không gian|còn|trống|gỗ|nước|giấy|thừa|bỏ))|mái|nắp|nóc|tầng|thân|đế|chân|chung|trùng
      |nhô|mỗi đầu
    )(?!\p{L})
`;
/** Of several equal things: "ba tầng chồng lên nhau", "hai hình chóp chung đáy" */
const STACKED = anyCase`(?<!\p{L})(?:đồng hồ cát|chồng|tầng|bậc|úp|chung|nối|ghép bởi|ghép từ|đáy vào nhau|trùng đáy|đáy(?: \p{Ll}+){0,2} trùng|áp đáy)(?!\p{L})`;
const ON_TOP = anyCase`(?<!\p{L})(?:hai đầu|gắn|đội|đỉnh|(?:trên|lên) (?:một|nóc|nắp|miệng)|trên \p{Ll}+ (?:đặt|gắn|dựng)|(?:phía|bên|ở|lên) trên)(?!\p{L})`;
const ON_TIP = anyCase`(?<!\p{L})(?:phễu|kem|quế|con quay|dọi|ngược|đỉnh (?:ở|nằm|hướng|quay|chúc|chổng)(?: phía| bên)? (?:xuống|dưới))(?!\p{L})`;
const HELD = anyCase`(?<!\p{L})(?:xây|ốp|đựng|chứa|chở|đặt|thả|bỏ|xếp|để|nằm|lọt|nhúng|trong|vào|khít)(?!\p{L})`;
/** "Phễu được úp lên miệng chai" */
const FACE_DOWN = anyCase`(?<!\p{L})úp (?:lên|xuống|ngược)(?!\p{L})`;
const FUNNEL = anyCase`(?<!\p{L})phễu(?!\p{L})`;
const TIP_TO_TIP = anyCase`(?<!\p{L})(?:đồng hồ cát|đỉnh (?:nối|chạm|chung)|(?:nối|chung|đối|ở)(?: \p{Ll}+){0,3} đỉnh)(?!\p{L})`;
const DOWNWARD = anyCase`từ trên xuống|tầng trên[^]*tầng dưới`;
/** "xếp 27 khối nhỏ thành một khối lớn" */
const BUILT = anyCase`(?<!\p{L})(?:xếp|ghép|cắt|chia|xẻ|cưa)[^.;]{0,60} thành|được (?:ghép|tạo|xếp) (?:từ|bởi|bằng)(?!\p{L})`;
const CUBED = anyCase`(?<!\d)${named("count", "\\d")}~[×x]~\k<count>~[×x]~\k<count>(?!\d)`;
const SECOND = anyCase`(?:thứ (?:nhất|hai)|so sánh)(?!\p{L})`;
const ALONG = anyCase`(?<!\p{L})(?:dọc|suốt chiều dài)(?!\p{L})`;
const STEPS = anyCase`(?<![\p{L}\d])${named("count", `\\d{1,3}|${NUMBER_WORDS}`)} bậc(?!\p{L})`;

const CAPS: readonly (Kind | undefined)[] = ["dome", "cone", "pyramid", "prism", "ball"];
const isCap = ({ kind }: Body): boolean => CAPS.includes(kind);
const HOLDERS: readonly (Kind | undefined)[] = ["box", "cube", "cylinder", "frustum", "prism"];
/** One of several: by its own size where each was told */
function nth(body: Body, i: number): Body {
  const shrink = sizeOf(body, "shrink") ?? 0;
  const sizes = [...body.sizes].map(([measure, told]) => {
    const isOwn = told.length === body.count && !(body.kind === "frustum" && measure !== "height");
    const own = isOwn ? [told[i]!] : told;
    const isShrunk = shrink > 0 && ["edge", "radius", "diameter", "sides"].includes(measure);
    return [
      measure,
      isShrunk ? own.map((size) => ({ ...size, value: size.value - i * shrink })) : own,
    ] as const;
  });
  return { ...body, sizes: new Map(sizes), count: isLeg(body) ? body.count : 1 };
}
/** The stem of a glass: nobody tells how thick it is. */
const isStem = (body: Body): boolean =>
  !body.isSure && !hasWidth(body) && body.names.some((name) => ["chân", "cuống", "cán"].includes(name));
/** Legs and posts stand side by side under what they carry. */
const isLeg = ({ names, count }: Body): boolean =>
  count > 1 && names.some((name) => ["chân", "cột", "trụ"].includes(name));
const each = (bodies: readonly Body[]): readonly Body[] =>
  bodies.flatMap((body) => Array.from({ length: Math.min(body.count, MOST) }, (_, i) => nth(body, i)));

const standing = (solids: readonly Solid[]): readonly Piece[] =>
  solids.map((solid, i) => {
    const room = i > 0 ? solids[0]!.height - solid.height : 0;
    // The room in a ball is in its middle, that of a box above its floor.
    return { solid, at: vec3(0, 0, solid.form !== "ball" ? room : solid.isHalf ? 0 : room / 2) };
  });

// ---------------------------------------------------------------------------------------------------------------
// On each other

/** So many times narrower than what it carries, where nobody tells how thick a leg is */
const LEG = 12;

/** From the ground up */
function column(bodies: readonly Body[], text: string, whole?: number): readonly Piece[] {
  const parts = each(bodies);
  const ends = parts.filter(({ isAtEnds }) => isAtEnds);
  const caps = ends[0] ? ends : parts.filter(isCap);
  const isPaired = caps.length === 2 && caps[0]!.kind === caps[1]!.kind;
  const rankOf = (body: Body): number => {
    if (isPaired && caps.includes(body)) return body === caps[0] ? -9 : 9;
    if (body.kind === "cone" && body.high === undefined && ON_TIP.test(text) && !FACE_DOWN.test(text))
      return -5;
    // Its tube leads down from it.
    if (body.kind === "frustum" && body.high === undefined && FUNNEL.test(text)) return 5;
    // "bên dưới là bốn cột tròn"
    if (isLeg(body) && (body.high ?? 0) <= 0) return -6;
    return body.high ?? (isCap(body) ? 2.5 : 0);
  };
  const order = parts.toSorted((one, other) => rankOf(one) - rankOf(other));
  if (DOWNWARD.test(text)) order.reverse();
  const solids = new Map<number, Solid>();
  /** How far what stands next to it reaches there */
  const nearOf = (i: number): Reach | undefined => {
    const [below, above] = [solids.get(i - 1), solids.get(i + 1)];
    const [low, high] = [below && reachOf(below), above && reachOf(above)];
    return order[i]!.kind === "frustum" && low && high ? [low[0], high[0]] : (low ?? high);
  };
  const build = (i: number) => {
    const isThin = isLeg(order[i]!) || isStem(order[i]!);
    const table = isThin ? [...solids].find(([k]) => !isLeg(order[k]!))?.[1] : undefined;
    const [x, y] = table ? reachOf(table) : [0, 0];
    const room = table ? ([x / LEG, y / LEG] as const) : nearOf(i);
    const [solid] = solids.has(i) ? [] : solidsOf(order[i]!, room);
    if (solid) solids.set(i, solid);
  };
  // "Hai đầu gắn hai hình nón cụt có bán kính đáy nhỏ 8 cm": at the other end it is as wide as its neighbour.
  const hasOpenEnd = (body: Body) =>
    body.kind === "frustum" && sizesOf(body, "radius", "diameter", "girth").length < 2;
  for (const [i, body] of order.entries()) if (hasWidth(body) && !hasOpenEnd(body)) build(i);
  if (solids.size === 0) build(0);
  for (const _ of order) for (const i of order.keys()) if (nearOf(i)) build(i);
  // "Viên thuốc dài 20 mm gồm một phần hình trụ …": what is left of the whole
  const open = [...solids].filter(
    ([i, { form }]) => !heightOf(order[i]!) && form === "round" && order[i]!.kind !== "dome",
  );
  const known = [...solids].reduce(
    (sum, [i, { height }]) => (open.some(([k]) => k === i) ? sum : sum + height),
    0,
  );
  const left = whole && whole > known ? (whole - known) / open.length : 0;
  for (const [i, solid] of left ? open : [])
    solids.set(i, { ...(solid as typeof solid & { form: "round" }), height: left });
  const [low, high, more] = [...solids.keys()].toSorted().map((i) => solids.get(i)!);
  const isGem = low?.form === "flat" && high?.form === "flat" && isPaired && !more && !TIP_TO_TIP.test(text);
  if (isGem) return [{ solid: baseToBase(low, high, whole ?? sizeOf(parts[0]!, "span")), at: vec3(0, 0, 0) }];
  let z = 0;
  const legs = order.filter(isLeg);
  const [wide, deep] = [0, 1].map((k) =>
    Math.max(...[...solids.values()].map((solid) => reachOf(solid)[k]!)),
  );
  return order.flatMap((body, i) => {
    const solid = solids.get(i);
    if (!solid) return [];
    if (isLeg(body)) {
      const [k, [x, y]] = [legs.indexOf(body), reachOf(solid)];
      z = solid.height;
      // Two stand side by side, four at the corners.
      const back = legs[2] ? (deep! - y) * (k < 2 ? -1 : 1) : 0;
      return { solid, at: vec3((wide! - x) * (k % 2 ? 1 : -1), back, 0) };
    }
    const sunk = order[i - 1]?.kind === "cone" && ON_TIP.test(text) ? dip(solids.get(i - 1), solid) : 0;
    const at = vec3(0, 0, z - sunk);
    z += solid.height - sunk;
    // Three cones on each other are a fir tree, two on one base a buoy.
    const isLowest = i === 0 && order.length > 1 && (caps.length < 3 || caps.length < order.length);
    const isTurned = isPaired && TIP_TO_TIP.test(text) ? !isLowest : isLowest;
    return {
      solid,
      at,
      isTurned:
        body.kind === "frustum"
          ? narrowsDown(solid, solids.get(i - 1), solids.get(i + 1))
          : isCap(body) && (isTurned || (["cone", "dome"].includes(body.kind!) && isOpenAbove(body, text))),
    };
  });
}

/** Two pyramids as one gem: `height` is that of both. */
function baseToBase(
  low: Extract<Solid, { form: "flat" }>,
  high: typeof low,
  height = low.height + high.height,
): Solid {
  const level = (height * low.height) / (low.height + high.height);
  const base = high.corners.slice(0, high.base).map(({ x, y }) => vec3(x, y, level));
  return { form: "flat", corners: [...base, vec3(0, 0, height), vec3(0, 0, 0)], base: high.base, height };
}

/** How deep a ball dips into the cone that stands on its tip below it */
function dip(cone: Solid | undefined, ball: Solid): number {
  if (cone?.form !== "round" || cone.high > 0 || ball.form !== "ball" || ball.isHalf) return 0;
  const [slope, { radius }] = [Math.atan(cone.low / cone.height), ball];
  return radius * Math.cos(slope) <= cone.low
    ? cone.height + radius - radius / Math.sin(slope)
    : radius - Math.sqrt(radius ** 2 - cone.low ** 2);
}

/** Its wide end lies where its neighbour is as wide. */
function narrowsDown(solid: Solid, below?: Solid, above?: Solid): boolean {
  const [wide, narrow] = [reachOf(solid, "low")[0], reachOf(solid, "high")[0]];
  const isWide = (other: Solid) => Math.abs(reachOf(other)[0] - wide) < Math.abs(reachOf(other)[0] - narrow);
  return below ? !isWide(below) : above ? isWide(above) : false;
}

const LIES = anyCase`(?<!(?:phẳng|bàn|đất|sàn|nền|tấm) )nằm ngang(?!\p{L})`;
const IN_ROW = anyCase`(?<!\p{L})(?:(?:cạnh|sát|liền|kề) nhau|thành (?:một )?(?:hàng|dãy))(?!\p{L})`;
const LOGS = ["ống", "cống", "khúc", "thân", "cột", "cây", "thùng"];
const ON_GROUND = anyCase`(?<!\p{L})nằm (?:dài |ngay )?(?:(?:cạnh|sát|liền|kề) nhau|trên (?:mặt )?(?:đất|sàn|nền|đường))(?!\p{L})`;
/** The highest in the middle, as winners stand */
const PODIUM = anyCase`(?<!\p{L})(?:trao giải|nhận giải|giải (?:nhất|ba))(?!\p{L})`;
function inRow(bodies: readonly Body[], text: string): readonly Piece[] {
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

const PILED = anyCase`
  ${named("low", `\\d|${NUMBER_WORDS}`)} \p{Ll}+ (?:nằm |ở |xếp )?(?:phía |bên |hàng )?dưới[^.;]{0,20}? ${named("high", `\\d|${NUMBER_WORDS}`)} \p{Ll}+ (?:nằm |ở |xếp )?(?:phía |bên |hàng )?trên
`;
/** "Ba ống nhựa xếp sát nhau, hai ống nằm dưới, một ống nằm trên" */
function piled(body: Body, text: string): readonly Piece[] | undefined {
  const { low, high } = first(PILED, text) ?? {};
  const [solid] = solidsOf(nth(body, 0));
  if (!low || !high || solid?.form !== "round" || solid.low !== solid.high) return undefined;
  const { low: radius, height } = solid;
  return [low, high].flatMap((said, row) => {
    const count = Math.min(countOf(said) ?? 1, MOST);
    return Array.from({ length: count }, (_, i): Piece => {
      const at = vec3(-height / 2, (2 * i + 1 - count) * radius, radius * (1 + row * Math.sqrt(3)));
      return { solid, at, lies: true };
    });
  });
}

/** Each is shorter than the one below it, and all end at the wall. */
function stairs(body: Body, text: string): readonly Piece[] {
  const count = Math.min(countOf(first(STEPS, text)?.count ?? "") ?? 3, MOST);
  const [rise = 1, deep] = sizesOf(body, "height");
  const flat = [...sizesOf(body, "length", "width"), ...(deep ? [deep] : [])].toSorted(
    (one, other) => one - other,
  );
  const [tread = 2 * rise, long = 4 * tread] = flat;
  return Array.from({ length: count }, (_, i): Piece => {
    const size = (value: number) => [{ value, place: "" as const }];
    const sizes = new Map([
      ["length", size(long)],
      ["width", size((count - i) * tread)],
      ["height", size(rise)],
    ] as const);
    return { solid: solidsOf({ ...body, kind: "box", sizes })[0]!, at: vec3(0, (-i * tread) / 2, i * rise) };
  });
}

// ---------------------------------------------------------------------------------------------------------------
// In each other

/** On the floor of what holds them: as many side by side as there is room for, the others on them */
function laidIn(holder: Solid, items: readonly Solid[]): readonly Piece[] {
  const [item] = items;
  if (!item) return [];
  const [x, y] = reachOf(holder);
  // A parcel among many lies in the corner.
  if (items.length === 1 && item.form === "flat" && holder.form === "flat") {
    const [wide, deep] = reachOf(item);
    return [{ solid: item, at: vec3(Math.max(0, x - wide), Math.min(0, deep - y), 0) }];
  }
  const room = Math.min(x, y) * 1.001;
  const wide = reachOf(item)[0] * (item.form === "flat" ? Math.SQRT2 : 1);
  const ringOf = (count: number) => (count > 1 ? wide / Math.sin(Math.PI / count) : 0);
  const counts = items.map((_, i) => items.length - i);
  const most = counts.find((count) => ringOf(count) + wide <= room) ?? 1;
  // One by one they lean on the wall, now here, now there.
  const aside = most > 1 ? 0 : Math.max(0, Math.min(x, y) - wide);
  const rise =
    most > 1 || item.form !== "ball" ? item.height : 2 * Math.sqrt(wide ** 2 - Math.min(aside, wide) ** 2);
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
  const size = (value: number) => [{ value, place: "" as const }];
  const sizes = new Map([
    ["length", size(2 * x * across)],
    ["width", size(2 * y * rows)],
    ["height", size(items[0]!.height)],
  ] as const);
  const placed = items.map((solid, i): Piece => {
    const [column, row] = [i % across, Math.floor(i / across)];
    return { solid, at: vec3((2 * column + 1 - across) * x, (2 * row + 1 - rows) * y, 0) };
  });
  return [...standing(solidsOf({ ...holder, sizes })), ...placed];
}

/** Just large enough: "hộp chứa vừa khít ba quả bóng" */
function around(holder: Body, items: readonly Solid[]): readonly Solid[] {
  const [wide, deep] = items[0] ? reachOf(items[0]) : [1, 1];
  // Around a cube a tube is as wide as its diagonal.
  const isRound = holder.kind === "cylinder" && items[0]?.form === "flat";
  const [x, y] = isRound ? [Math.hypot(wide, deep), Math.hypot(wide, deep)] : [wide, deep];
  const height = heightOf(holder) ?? items.reduce((sum, item) => sum + item.height, 0);
  const size = (value: number) => [{ value, place: "" as const }];
  const sizes = new Map([
    ["radius", size(x)],
    ["length", size(2 * x)],
    ["width", size(2 * y)],
    ["height", size(height)],
  ] as const);
  return solidsOf({ ...holder, sizes });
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

const SLIM = ["nến", "cây", "cột", "trụ"];
const AS_HIGH = anyCase`cao bằng (?:chiều cao )?(?:của )?(?:bể|thùng|hộp|cốc|bình|hồ|ống)(?!\p{L})`;
function held(outer: Body, inner: readonly Body[], text: string): readonly Piece[] {
  // "đáy là hình vuông cạnh 4 cm, chứa vừa khít 3 quả bóng xếp chồng": as high as they are together
  const pile = /chồng/u.test(text) && !heightOf(outer) ? inner.flatMap((body) => each([body])) : [];
  const piled = pile.reduce((sum, body) => sum + (solidsOf(body)[0]?.height ?? 0), 0);
  const isPile = piled > 0 && pile.every(hasWidth);
  const known = hasWidth(outer) ? solidsOf(isPile ? withSizes(outer, { height: piled }) : outer) : undefined;
  const room = known?.at(-1);
  const isAsHigh = room && AS_HIGH.test(text);
  // "Ở giữa hồ có một cột bê tông"
  const isPost = ({ names }: Body) => names.some((name) => name === "cột" || name === "trụ");
  const sunk = room && sunkenRadius(outer, inner, room);
  const sizedBy = (body: Body): Body => {
    if (sunk && body.kind === "ball" && !hasWidth(body)) return withSizes(body, { radius: sunk });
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
  if (!known && items[1] && outer.kind === "box") return inRows(outer, items, text);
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
  return [...pieces, ...laidIn(isTurned ? floorRoom(shell.at(-1)!) : shell.at(-1)!, items)];
}

/** "hai hình nón chung đỉnh, đặt trong một khung hình trụ": as large as there is room for, unless their sizes were told */
function stackedIn(outer: Body, inner: readonly Body[], text: string): readonly Piece[] {
  const [shell] = solidsOf(outer);
  if (!shell) return [];
  const parts = each(inner);
  const size = (value: number) => [{ value, place: "" as const }];
  const sized = parts.map((body) => ({
    ...body,
    sizes: new Map<Measure, readonly Size[]>([
      ...(hasWidth(body) ? [] : [["radius", size(Math.min(...reachOf(shell)))] as const]),
      ...(heightOf(body) ? [] : [["height", size(shell.height / parts.length)] as const]),
      ...body.sizes,
    ]),
  }));
  return [...standing([shell]), ...column(sized, text)];
}

/** "ở mặt dưới một lỗ hình trụ" */
const FROM_BELOW = /(?<!\p{L})(?:mặt|phía|bên) (?:dưới|đáy)(?: \p{Ll}+){0,5}\s*$/iu;
/** Holes and hollows, and what was turned or hewn from a block */
function carved(outer: Body, inner: readonly Body[], text: string): readonly Piece[] {
  const [block] = solidsOf(outer);
  if (!block) return [];
  const [x, y] = reachOf(block);
  // "một thanh gỗ có đáy là hình vuông lớn nhất": its corners lie on the round side.
  const roomFor = ({ kind }: Body): Reach =>
    block.form === "flat" || !["box", "cube", "pyramid", "prism"].includes(kind!)
      ? [x, y]
      : [x * Math.SQRT1_2, y * Math.SQRT1_2];
  const bodies = each(inner);
  const isHole = CARVED.test(text);
  const [rows, columns] = bodies.length > 3 ? [2, Math.ceil(bodies.length / 2)] : [1, bodies.length];
  const cells = (i: number) =>
    [((i % columns) + 0.5) / columns, (Math.floor(i / columns) + 0.5) / rows] as const;
  const holes = bodies.flatMap((body, i): Piece[] => {
    const [own] = solidsOf(body, hasWidth(body) ? undefined : roomFor(body));
    if (!own) return [];
    const rest = block.height - own.height;
    if (own.form === "ball")
      return own.isHalf
        ? [{ solid: own, at: vec3(0, 0, i > 0 ? 0 : rest), isTurned: i === 0 }]
        : [{ solid: own, at: vec3(0, 0, rest / 2) }];
    const [u, v] = cells(i);
    // A beam is turned to a pole as long as it is.
    const isBeam = !isHole && x > block.height;
    // Of a pencil its height is the long way.
    const isAlong = ALONG.test(text) && 2 * x > block.height;
    if ((isAlong || isBeam) && own.form === "round" && block.form === "flat")
      return [
        {
          solid: { ...own, height: 2 * x },
          at: vec3(-x, (2 * u - 1) * y, v * block.height),
          lies: true,
          isHole,
        },
      ];
    const size = [{ value: block.height, place: "" as const }];
    const whole = heightOf(body)
      ? own
      : solidsOf({ ...body, sizes: new Map([...body.sizes, ["height", size]]) }, roomFor(body))[0]!;
    // "khoan một lỗ sâu 3 cm": from above
    const isFromBelow = FROM_BELOW.test(body.lead);
    const floor = isHole && !isFromBelow ? block.height - whole.height : 0;
    const isTurned = isHole && !isFromBelow && isCap(body);
    if (isFromBelow) return [{ solid: whole, at: vec3(0, 0, floor), isTurned, isHole }];
    return [{ solid: whole, at: vec3((2 * u - 1) * x, (2 * v - 1) * y, floor), isTurned, isHole }];
  });
  return [{ solid: block, at: vec3(0, 0, 0) }, ...holes];
}

// ---------------------------------------------------------------------------------------------------------------

/** "Ba khối lập phương có cạnh 3 cm, 4 cm, 5 cm" */
const areUnlike = ({ sizes, count }: Body): boolean =>
  count > 1 &&
  count <= MOST &&
  [...sizes.values()].some((told) => new Set(told.map(({ value }) => value)).size === count);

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

function sideBySide(bodies: readonly Body[], text: string): readonly (readonly Piece[])[] {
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
    const height = isAlike ? [["height", [{ value: model.height, place: "" }]] as const] : [];
    return standing(
      solidsOf({ ...one, sizes: new Map([...one.sizes, ...height]) }, isAlike ? reachOf(model) : undefined),
    );
  });
}

/** A large cube with one of the small ones in its corner; the size may be that of either. */
function built(bodies: readonly Body[], text: string): readonly Piece[] {
  const [one] = bodies as readonly [Body];
  const small = bodies.find(({ count }) => count > 1) ?? bodies.find(hasWidth) ?? one;
  const told = Number(first(CUBED, text)?.count);
  const across = told || Math.round(Math.cbrt(small.count));
  const whole = hasWidth(small) ? undefined : sizeOf(bodies.find(hasWidth) ?? one, "edge", "sides");
  const [model] = solidsOf(nth(whole ? withSizes(small, { edge: whole / across }) : small, 0));
  if (!model || across < 2) return [];
  const [x, y] = reachOf(model);
  const size = (value: number) => [{ value: across * value, place: "" as const }];
  const sizes = new Map([
    ["length", size(2 * x)],
    ["width", size(2 * y)],
    ["height", size(model.height)],
  ] as const);
  const block = solidsOf({ ...small, kind: "box", sizes })[0]!;
  return [
    { solid: block, at: vec3(0, 0, 0) },
    { solid: model, at: vec3((across - 1) * x, (1 - across) * y, (across - 1) * model.height) },
  ];
}

// ---------------------------------------------------------------------------------------------------------------

const BOWLS = ["bát", "tô", "chén", "chảo", "chậu", "thúng", "thuyền", "bồn"];
/** Wider above, whoever tells only their two ends */
const VESSELS = ["xô", "gàu", "chậu", "cốc", "ly", "li"];
const ACROSS: readonly Measure[] = ["radius", "diameter", "girth", "edge", "sides"];
/** A cup stands with its mouth above, a funnel on its tip. */
function isOpenAbove(body: Body, text: string): boolean {
  const ends = [...body.sizes].flatMap(([measure, sizes]) => (ACROSS.includes(measure) ? sizes : []));
  const hasMouth = ends.some(({ place }) => place === "mouth");
  if (body.kind === "cone" && FACE_DOWN.test(text)) return false;
  if (body.kind === "dome") return body.names.some((name) => BOWLS.includes(name));
  if (body.kind === "vault") return body.names.some((name) => IS_DITCH.test(name));
  const isVessel = body.names.some((name) => VESSELS.includes(name));
  if (body.kind === "cone" || body.kind === "pyramid") return hasMouth || isVessel || ON_TIP.test(text);
  if (body.kind !== "frustum" && body.kind !== "stump") return false;
  const above = ends.find(({ place }) => place === "above" || place === "mouth");
  const below = ends.find(({ place }) => place === "below") ?? ends.find((end) => hasMouth && end !== above);
  if (above && below) return above.value > below.value;
  return hasMouth || isVessel || FUNNEL.test(text);
}

/** With its mouth above, the room in a bowl begins there. */
function openAbove(piece: Piece, shell: Piece, isTurned: boolean): Piece {
  const { solid, at } = piece;
  const isBowl = isTurned && solid.form === "ball" && solid.isHalf;
  return { ...piece, isTurned, ...(isBowl && { at: vec3(at.x, at.y, shell.solid.height - solid.height) }) };
}

/** "Cây nến đặt trong một hộp": what something was put into holds the others. */
const isEntered = ({ lead, isFilled }: Body): boolean =>
  !!isFilled ||
  /(?:trong|vào)(?: (?:một|chiếc|cái|lòng|vừa|khít|đúng|đầy))*(?:(?<= một) (?:khung|vỏ|ống|vật))?\s*$/iu.test(
    lead,
  );

/** "được đặt vừa khít trong một chiếc hộp" */
const LAID_INTO = anyCase`
  (?<!\p{L})(?:đặt|thả|bỏ|xếp|để|nằm|đựng|lọt|nhúng)(?!\p{L})[^.;]{0,40} (?:trong|vào)(?: (?:một|chiếc|cái|lòng))*~$
`;
const INSIDE = /(?<!\p{L})trong(?: (?:một|chiếc|cái|lòng))*\s*$/iu;
/** "… xếp vừa khít 4 chiếc bánh" */
const HOLDS = anyCase`(?<!\p{L})(?:xếp|đựng|chứa|bỏ)(?: (?:được|vừa|khít|đúng|đủ|đầy))* (?:\d+|${NUMBER_WORDS}) (?:\p{Ll}+ ){0,3}$`;

/** "Lồng đèn …, ở giữa đặt một cây nến" */
const IN_MIDDLE = anyCase`(?<!\p{L})giữa(?: \p{Ll}+){0,2} (?:đặt|để|treo|thắp|dựng)(?: \p{Ll}+){0,2}~$`;

/** What stands beside each other is a list of its own. */
function thingsOf(bodies: readonly Body[], text: string, whole?: number): readonly (readonly Piece[])[] {
  const [one, more] = bodies;
  const isLaidInto = more && bodies.length === 2 && LAID_INTO.test(more.lead);
  if (more && !isLaidInto && POURED.test(text) && !CARVED.test(text)) return sideBySide(bodies, text);
  // "Hộp thứ nhất cao 12 cm; hộp thứ hai cao 9 cm"
  if (one?.count === 2 && !more && SECOND.test(text))
    return [0, 1].map((i) => standing(solidsOf(nth(one, i))));
  return [piecesOf(bodies, text, whole)];
}

const ROLLS = ["con", "trục", "bánh"];
/** "Bồn chứa dầu hình trụ đặt nằm ngang", "con lăn" */
function layDown(piece: Piece, { names, kind }: Body, text: string): Piece {
  const { solid, at } = piece;
  const rolls = names.some((name) => ROLLS.includes(name)) && /lăn/u.test(text);
  if (kind !== "cylinder" || solid.form !== "round" || !(LIES.test(text) || rolls)) return piece;
  return { solid, at: vec3(-solid.height / 2, at.y, solid.low), lies: true };
}

function piecesOf(bodies: readonly Body[], text: string, whole?: number): readonly Piece[] {
  const [one, more] = bodies;
  if (!one) return [];
  if (one.kind === "stairs" || (one.kind === "box" && !more && STEPS.test(text))) return stairs(one, text);
  if (BUILT.test(text) && bodies.every(({ kind }) => kind === "cube")) return built(bodies, text);
  const pile = more ? undefined : piled(one, text);
  if (pile) return pile;
  if (IN_ROW.test(text) && each(bodies).length > 1 && bodies.every(({ kind }) => kind === one.kind))
    return inRow(bodies, text);
  if (!more)
    return one.count > 1 && STACKED.test(text) && !POURED.test(text)
      ? column(bodies, text, whole)
      : standing(solidsOf(nth(one, 0))).map((piece, _, [shell]) =>
          layDown(openAbove(piece, shell!, isOpenAbove(one, text)), one, text),
        );
  // "kê trên hai khúc gỗ": nobody tells where those are.
  if (bodies.some((body) => body.count > 1 && !isLeg(body) && ON_SEVERAL.test(body.lead))) return [];
  // "Một viên bi rơi vào chiếc phễu"
  if (ON_TIP.test(text) && bodies.every(({ kind }) => kind === "cone" || kind === "ball"))
    return column(bodies, text, whole);
  const isHolder = ({ kind }: Body) => HOLDERS.includes(kind);
  const outer =
    bodies.find((body) => isHolder(body) && isEntered(body)) ??
    bodies.find((body) => isHolder(body) && !IS_HOLE.test(body.lead)) ??
    bodies.find(isHolder);
  const inner = bodies.filter((body) => body !== outer);
  if (outer && (CARVED.test(text) || (CUT_FROM.test(text) && !/(?<!\p{L})gồm /u.test(text))))
    return carved(outer, inner, text);
  if (
    outer &&
    isEntered(outer) &&
    STACKED.test(text) &&
    inner.every((body) => isCap(body) && body.kind !== "ball")
  )
    return stackedIn(outer, inner, text);
  const isFilled =
    !!outer?.isFilled ||
    (!!outer && (LAID_INTO.test(outer.lead) || INSIDE.test(outer.lead))) ||
    inner.some(({ lead }) => HOLDS.test(lead) || IN_MIDDLE.test(lead)) ||
    (inner.some(({ kind }) => kind === "ball") ? !ON_TOP.test(text) : !JOINED.test(text));
  if (outer && isFilled && HELD.test(text)) return held(outer, inner, text);
  if (!JOINED.test(text)) return [];
  const strewn = STACKED.test(text) ? undefined : bodies.find(isStrewn);
  const carriers = bodies.filter((body) => body !== strewn);
  const below = strewn && carriers[0] ? column(carriers, text, whole) : [];
  const top = below.toSorted((one, other) => topOf(other) - topOf(one))[0];
  if (strewn && top)
    return [
      ...below,
      ...laidIn(
        top.solid,
        each([strewn]).flatMap((body) => solidsOf(body)[0] ?? []),
      ).map((piece) => ({ ...piece, at: vec3(piece.at.x, piece.at.y, piece.at.z + topOf(top)) })),
    ];
  const pieces = column(bodies, text, whole);
  return LIES.test(text) ? tipped(pieces) : pieces;
}

const ON_SEVERAL = anyCase`(?<!\p{L}|phía |bên )(?:trên|lên) (?:\d+|hai|ba|bốn|năm|sáu)(?: \p{Ll}+)?~$`;
/** "đặt bốn quả dâu hình cầu" on a cake: side by side */
const isStrewn = ({ kind, count, isAtEnds }: Body): boolean => kind === "ball" && count > 1 && !isAtEnds;

/** A tank with round ends that lies, as it was built upright; nothing of what else has been told to lie */
function tipped(pieces: readonly Piece[]): readonly Piece[] {
  const whole = Math.max(...pieces.map(topOf));
  const isTank = pieces.every(({ solid }) =>
    solid.form === "round" ? solid.low === solid.high : solid.form === "ball" && solid.isHalf,
  );
  if (!isTank) return pieces;
  return pieces.map(({ solid, at, isTurned = false }) => ({
    solid,
    at: vec3(at.z + (isTurned ? solid.height : 0) - whole / 2, 0, reachOf(solid)[0]),
    isTurned,
    lies: true,
  }));
}

/** Nothing where nobody tells how they stand, or something that was measured has no place */
export function standTogether(
  bodies: readonly Body[],
  text: string,
  whole?: number,
): readonly (readonly (Piece | Mark)[])[] {
  // "Để xe lên bậc thềm cao 0,3 m, người ta đổ một khối bê tông hình lăng trụ"
  const isAside = ({ kind, isSure }: Body) =>
    kind === "stairs" && !isSure && bodies.some((one) => one.isSure);
  // "đặt giữa một chiếc đĩa hình tròn": as flat as a circle
  const isPlate = (body: Body) =>
    bodies.length > 1 &&
    !heightOf(body) &&
    !sizeOf(body, "thickness") &&
    body.names.some((name) => name === "đĩa" || name === "khay");
  const told = bodies
    .filter((body) => !isAside(body))
    .map((body) => (body.kind === "cylinder" && isPlate(body) ? { ...body, kind: "brim" as const } : body));
  const isSolid = ({ kind }: Body) => !["rod", "brim", "sheet"].includes(kind!);
  const [pieces = [], ...others] = thingsOf(told.filter(isSolid), text, whole);
  if (!pieces[0]) return [];
  // "nắp dạng chỏm cầu cao 3 cm": less than half a ball
  const isCut = (body: Body) =>
    body.kind === "dome" &&
    sizesOf(body, "height").some((height) =>
      pieces.every(({ solid }) => solid.form !== "ball" || Math.abs(solid.height / height - 1) > 0.01),
    );
  if (pieces.length > 1 && told.some(isCut)) return [];
  const marks = marksOn(pieces, told, text);
  const wide = Math.max(...pieces.map(({ solid }) => reachOf(solid)[1]));
  const sheets = told.filter(({ kind }) => kind === "sheet").flatMap((sheet) => spreadOut(sheet, wide));
  if (marks.includes(undefined) || (sheets.length > 0 && !SPREAD.test(text))) return [];
  return [[...pieces, ...(marks as Mark[]), ...sheets], ...others];
}

const SPREAD = anyCase`(?<!\p{L})(?:rải|trải|san|phủ|đắp|đổ|dẫn|chảy|hứng|tưới|lát)(?!\p{L})`;
/** "Đất đào lên được rải đều trên mảnh vườn hình chữ nhật dài 12 m, rộng 7 m": beside what reaches so far */
function spreadOut(sheet: Body, reach: number): readonly Mark[] {
  const [long = 0, wide = long] = sizesOf(sheet, "sides", "length", "width", "edge");
  const radius = sizeOf(sheet, "radius") ?? (sizeOf(sheet, "diameter") ?? 0) / 2;
  const middle = 1.4 * reach + (radius || wide / 2);
  if (radius) return [{ ring: radius, at: vec3(0, middle, 0) }];
  const corner = (x: number, y: number) => vec3((x * long) / 2, middle + (y * wide) / 2, 0);
  return long ? [{ face: [corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)] }] : [];
}
