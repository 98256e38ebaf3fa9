/** The one size that follows from how much a thing holds: "Hộp sữa có đáy là hình vuông cạnh 7 cm và đựng được 980 ml sữa". */
import type { Body } from "./read";
import { hasWidth, heightOf, roomOf, sizesOf, solidsOf, withSizes } from "./solids";
import type { Kind, Measure } from "./words";

/** Which size is open, where only one is */
function openSize(body: Body): Measure | undefined {
  const sides = sizesOf(body, "sides", "length", "width", "edge").length;
  switch (body.kind) {
    case "ball":
    case "dome":
      return hasWidth(body) ? undefined : "radius";
    case "cube":
      return sides > 0 ? undefined : "edge";
    case "cylinder":
    case "cone":
      if (!hasWidth(body) && heightOf(body)) return "radius";
      return hasWidth(body) && !heightOf(body) && !body.sizes.has("slant") ? "height" : undefined;
    case "box":
      if (sides === 0 && !body.sizes.has("height")) return "edge";
      return !body.sizes.has("height") && (sides === 2 || (sides === 1 && /vuông/u.test(body.base)))
        ? "height"
        : undefined;
    case "pyramid":
      return sides === 1 && !["height", "slant", "apothem"].some((one) => body.sizes.has(one as Measure))
        ? "height"
        : undefined;
    default:
      return undefined;
  }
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
