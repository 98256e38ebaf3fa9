/** How much a thing was told to hold, and the one size that follows from that: "Hộp sữa có đáy là hình vuông cạnh 7 cm và đựng được 980 ml sữa" */
import { parseDecimal } from "../../text/lengths";
import { all, anyCase, named } from "../../text/phrase";
import type { Body } from "./read";
import { hasWidth, heightOf, roomOf, sizesOf, solidsOf, withSizes } from "./solids";
import type { Kind, Measure } from "./words";

/** In cubic millimetres */
const UNITS: readonly (readonly [RegExp, number])[] = [
  [/^(?:mm³|mm3)/u, 1],
  [/^(?:cm³|cm3|ml|mi-?li-?lít|xăng-?ti-?mét khối)/u, 1e3],
  [/^(?:dm³|dm3|lít|l$|đề-?xi-?mét khối)/u, 1e6],
  [/^(?:m³|m3|mét khối)/u, 1e9],
];
const UNIT = "(?:(?:mm|cm|dm|m)[³3]|ml|lít|l|mi-?li-?lít|(?:xăng-?ti-?|đề-?xi-?)?mét khối)(?![\\p{L}\\d])";
/** Of the thing itself: "phần gỗ bỏ đi có thể tích …" and "thể tích nước là …" tell of others. */
const HOLDS = anyCase`
  (?<!\p{L})(?:
      (?<!(?:phần|lượng|nước)(?: \p{Ll}+){0,4} )(?:thể tích|dung tích|sức chứa)(?: (?!nước|phần|không|cát|đất|gỗ|lượng)\p{Ll}+){0,4}
      |(?:chứa|đựng) (?:được|tối đa|đúng)(?: (?:được|tối đa|nhiều nhất|khoảng|đúng))*
    )~${named("amount", "\\d+(?: \\d{3})*(?:,\\d+)?")}~${named("pi", "π?")}~${named("unit", UNIT)}
`;

export const contentsIn = (text: string) =>
  all(HOLDS, text).map(({ at, amount, pi, unit }) => ({
    at,
    content:
      parseDecimal(amount.replace(/ /gu, "")) *
      (pi ? Math.PI : 1) *
      (UNITS.find(([word]) => word.test(unit.toLowerCase()))?.[1] ?? Number.NaN),
  }));

const ROUND: readonly (Kind | undefined)[] = ["ball", "dome", "cylinder", "cone"];
/** Which size is open, where only one is; of a box nothing has to be told. */
function openSize(body: Body): Measure | undefined {
  const { kind } = body;
  const isFlat = kind === "cube" || kind === "box" || kind === "pyramid";
  const high = kind === "box" ? sizesOf(body, "height")[0] : heightOf(body);
  const isHigh = kind === "ball" || kind === "dome" || kind === "cube" || body.sizes.has("slant") || high;
  if (!isFlat && !ROUND.includes(kind)) return undefined;
  if (hasWidth(body)) return isHigh ? undefined : "height";
  return isHigh || kind === "box" ? (isFlat ? "edge" : "radius") : undefined;
}

const UPRIGHT: readonly (Kind | undefined)[] = ["cylinder", "cone", "frustum", "box"];
/** "Mực nước cao 25 cm": what holds it is higher, though nobody tells how high. */
export function aboveWater(body: Body): Body {
  const levels = sizesOf(body, "level");
  const isTold = body.kind === "box" ? sizesOf(body, "height")[0] : heightOf(body);
  return levels[0] && !isTold && UPRIGHT.includes(body.kind)
    ? withSizes(body, { height: 1.3 * Math.max(...levels) })
    : body;
}

/** As large as it must be to hold what it was told to hold */
export function withContent(body: Body): Body {
  // "Nước sâu 1,5 m, cách miệng hồ 0,3 m"
  const [[level], [gap]] = [sizesOf(body, "level"), sizesOf(body, "gap")];
  if (level && gap && !body.sizes.has("height")) return withSizes(body, { height: level + gap });
  const open = body.content && body.count === 1 ? openSize(body) : undefined;
  if (!open) return body;
  let [low, high] = [0.1, 1e6];
  for (let i = 0; i < 60; i++) {
    const middle = Math.sqrt(low * high);
    const room = roomOf(solidsOf(withSizes(body, { [open]: middle })).at(-1)!);
    if (room < body.content!) low = middle;
    else high = middle;
  }
  return withSizes(body, { [open]: low });
}
