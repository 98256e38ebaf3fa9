/** On each other, from the ground up: a roof on its house, a scoop of ice in its cone, a tank between its two half balls. */
import { vec3 } from "../../../common/vec3";
import { anyCase } from "../../text/phrase";
import { each, isLeg, isStem } from "./counted";
import { FACE_DOWN, FUNNEL, isOpenAbove, ON_TIP } from "./mouths";
import type { Body } from "./read";
import {
  baseToBase,
  hasWidth,
  heightOf,
  type Piece,
  type Reach,
  reachOf,
  type Solid,
  sizeOf,
  sizesOf,
  solidsOf,
  topOf,
  withSizes,
} from "./solids";
import type { Kind, Measure } from "./words";

const TIP_TO_TIP = anyCase`(?<!\p{L})(?:đồng hồ cát|đỉnh (?:nối|chạm|chung)|(?:nối|chung|đối|ở)(?: \p{Ll}+){0,3} đỉnh)(?!\p{L})`;
const DOWNWARD = anyCase`từ trên xuống|tầng trên[^]*tầng dưới`;

const CAPS: readonly (Kind | undefined)[] = ["dome", "cone", "pyramid", "prism", "ball", "vault"];
export const isCap = ({ kind }: Body): boolean => CAPS.includes(kind);

/** So many times narrower than what it carries, where nobody tells how thick a leg is */
const LEG = 12;

interface Tower {
  /** From the ground up */
  readonly order: readonly Body[];
  readonly caps: readonly Body[];
  /** One cap at either end */
  readonly isPaired: boolean;
}
function inOrder(parts: readonly Body[], text: string): Tower {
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
    // "quanh chân cột có một bệ"
    const isBase = body.names.some((name) => name === "bệ" || name === "đế");
    return body.high ?? (isBase ? -2 : isCap(body) ? 2.5 : 0);
  };
  const order = parts.toSorted((one, other) => rankOf(one) - rankOf(other));
  return { order: DOWNWARD.test(text) ? order.reverse() : order, caps, isPaired };
}

/** Those that were measured come first; the others are as wide as what is next to them. */
function solidsIn(order: readonly Body[], text: string, whole?: number): ReadonlyMap<number, Solid> {
  const solids = new Map<number, Solid>();
  const endOf = (i: number, end: "low" | "high"): Reach | undefined => {
    const [body, solid] = [order[i], solids.get(i)];
    const isTurned = !!body && isTapered(body) && isOpenAbove(body, text) === (end === "high");
    return solid && reachOf(solid, body && isTapered(body) ? (isTurned ? "low" : "high") : undefined);
  };
  /** How far what stands next to it reaches there */
  const nearOf = (i: number): Reach | undefined => {
    const [low, high] = [endOf(i - 1, "high"), endOf(i + 1, "low")];
    return order[i]!.kind === "frustum" && low && high ? [low[0], high[0]] : (low ?? high);
  };
  const build = (i: number) => {
    const isThin = isLeg(order[i]!) || isStem(order[i]!);
    const table = isThin ? [...solids].find(([k]) => !isLeg(order[k]!))?.[1] : undefined;
    const [x, y] = table ? reachOf(table) : [0, 0];
    const room = table ? ([x / LEG, y / LEG] as const) : nearOf(i);
    // As high as a table is wide, where nobody tells how high
    const body = table && !heightOf(order[i]!) ? withSizes(order[i]!, { height: 1.5 * x }) : order[i]!;
    const [solid] = solids.has(i) ? [] : solidsOf(body, room);
    if (solid) solids.set(i, solid);
  };
  // "Hai đầu gắn hai hình nón cụt có bán kính đáy nhỏ 8 cm": at the other end it is as wide as its neighbour.
  const hasOpenEnd = (body: Body) =>
    body.kind === "frustum" && sizesOf(body, "radius", "diameter", "girth").length < 2;
  for (const [i, body] of order.entries()) if (hasWidth(body) && !hasOpenEnd(body)) build(i);
  if (solids.size === 0)
    build(
      Math.max(
        0,
        order.findIndex((body) => !isLeg(body)),
      ),
    );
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
  return solids;
}

/** "Cọc có thân đáy vuông cạnh 30 cm, dài 6 m, đầu cọc là hình chóp" */
const onEnd = (body: Body): Body =>
  body.kind === "box" && /vuông/u.test(body.base) && !body.sizes.has("height") && body.sizes.has("edge")
    ? withSizes({ ...body, sizes: without(body.sizes, "length") }, { height: heightOf(body) })
    : body;
const without = (sizes: Body["sizes"], measure: Measure): Body["sizes"] =>
  new Map([...sizes].filter(([own]) => own !== measure));

export function column(bodies: readonly Body[], text: string, whole?: number): readonly Piece[] {
  const parts = each(bodies).map((body) => (bodies.some(isCap) ? onEnd(body) : body));
  const { order, caps, isPaired } = inOrder(parts, text);
  const solids = solidsIn(order, text, whole);
  const [low, high, more] = [...solids.keys()].toSorted().map((i) => solids.get(i)!);
  const isGem = low?.form === "flat" && high?.form === "flat" && isPaired && !more && !TIP_TO_TIP.test(text);
  if (isGem) return [{ solid: baseToBase(low, high, whole ?? sizeOf(parts[0]!, "span")), at: vec3(0, 0, 0) }];
  let z = 0;
  const legs = order.filter(isLeg);
  const isRound = order.some(
    (body, i) => !isLeg(body) && ["round", "ball"].includes(solids.get(i)?.form ?? ""),
  );
  const [wide, deep] = [0, 1].map((k) =>
    Math.max(...[...solids.values()].map((solid) => reachOf(solid)[k]!)),
  );
  /** Of three alike none is turned. */
  const isTier = (i: number) => order.length > 2 && order.every(({ kind }) => kind === order[i]!.kind);
  const vault = [...solids.values()].find(({ form }) => form === "vault");
  return order.flatMap((body, i) => {
    const solid = solids.has(i) && underVault(solids.get(i)!, vault);
    if (!solid) return [];
    if (isLeg(body)) {
      const [k, [x, y]] = [legs.indexOf(body), reachOf(solid)];
      z = solid.height;
      // Two stand side by side, four at the corners, or below the rim of what is round.
      const share = legs[2] && isRound ? Math.SQRT1_2 : 1;
      const back = legs[2] ? share * (deep! - y) * (k < 2 ? -1 : 1) : 0;
      return {
        solid,
        at: vec3(share * (wide! - x) * (k % 2 ? 1 : -1), back, 0),
        isThin: !hasWidth(body) && !body.isSure,
      };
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
        isTapered(body) && (solids.has(i - 1) || solids.has(i + 1))
          ? !isTier(i) && !isShade(body) && narrowsDown(solid, text, solids.get(i - 1), solids.get(i + 1))
          : isCap(body) &&
            // "hai hình nón chung đỉnh, đặt ngược chiều": one of them alone
            (isTurned || (!isPaired && ["cone", "dome"].includes(body.kind!) && isOpenAbove(body, text))),
    };
  });
}

/** A round roof lies along the y axis, and so does what it covers. */
function underVault(solid: Solid, roof: Solid | undefined): Solid {
  const [x, y] = reachOf(solid);
  if (solid.form !== "flat" || roof?.form !== "vault") return solid;
  if (Math.abs(roof.radius - x) <= Math.abs(roof.radius - y)) return solid;
  return { ...solid, corners: solid.corners.map((at) => vec3(-at.y, at.x, at.z)) };
}

/** How deep a ball dips into the cone that stands on its tip below it */
function dip(cone: Solid | undefined, ball: Solid): number {
  if (cone?.form !== "round" || cone.high > 0 || ball.form !== "ball" || ball.isHalf) return 0;
  const [slope, { radius }] = [Math.atan(cone.low / cone.height), ball];
  return radius * Math.cos(slope) <= cone.low
    ? cone.height + radius - radius / Math.sin(slope)
    : radius - Math.sqrt(radius ** 2 - cone.low ** 2);
}

/** A lampshade is wide below, whatever it stands on. */
const isShade = ({ names }: Body): boolean => names.some((name) => name === "chao" || name === "chụp");
const isTapered = ({ kind }: Body): boolean => kind === "frustum" || kind === "stump";
/** "hai hình nón cụt chung đáy nhỏ" */
const SLIM_MIDDLE = anyCase`
  (?<!\p{L})(?:thắt(?: eo)?|đáy (?:nhỏ|bé) (?:vào|trùng|chung)|(?:chung|nối|ghép|úp|áp|ở|trùng)(?: \p{Ll}+){0,4} đáy (?:nhỏ|bé))(?!\p{L})
`;
/** Its wide end lies where its neighbour is as wide; two that are equal make a barrel, or an hourglass. */
function narrowsDown(solid: Solid, text: string, below?: Solid, above?: Solid): boolean {
  const [wide, narrow] = [reachOf(solid, "low")[0], reachOf(solid, "high")[0]];
  const isWide = (other: Solid) => {
    const [reach] = reachOf(other);
    const isTwin = other.height === solid.height && reachOf(other, "high")[0] === narrow;
    return Math.abs(reach - wide) < Math.abs(reach - narrow) !== (isTwin && SLIM_MIDDLE.test(text));
  };
  return below ? !isWide(below) : above ? isWide(above) : false;
}

/** A tank with round ends that lies, as it was built upright; nothing of what else has been told to lie */
export function tipped(pieces: readonly Piece[]): readonly Piece[] {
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
