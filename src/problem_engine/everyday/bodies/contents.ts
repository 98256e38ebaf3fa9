/** The one size that follows from how much a thing holds: "Hộp sữa có đáy là hình vuông cạnh 7 cm và đựng được 980 ml sữa". */
import type { Body } from "./read";
import { hasWidth, heightOf, roomOf, sizesOf, solidsOf, withSizes } from "./solids";
import type { Kind, Measure } from "./words";

/** What tells how large each kind is */
const SIZED_BY: Partial<Record<Kind, readonly Measure[]>> = {
  ball: ["radius"],
  dome: ["radius"],
  cube: ["edge"],
  cylinder: ["radius", "height"],
  cone: ["radius", "height"],
  box: ["edge", "height"],
  pyramid: ["edge", "height"],
};
/** Which size is open, where only one is; of a box nothing has to be told. */
function openSize(body: Body): Measure | undefined {
  const isBox = body.kind === "box";
  const isHigh = isBox
    ? sizesOf(body, "height")[0]
    : (heightOf(body) ?? sizesOf(body, "slant", "apothem")[0]);
  const open = SIZED_BY[body.kind!]?.filter((one) => !(one === "height" ? isHigh : hasWidth(body))) ?? [];
  return open.length === 1 || isBox ? open[0] : undefined;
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
