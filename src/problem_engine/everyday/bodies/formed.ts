/**
 * Sheets that become a solid: a sector is rolled to a funnel, a rectangle to a can, a square without its corners is folded to a box. What is
 * told of the sheet says how large the solid is.
 */
import { anyCase } from "../../text/phrase";
import { ROUND } from "./by-sizes";
import { type Body, readBodies } from "./read";
import { sizeOf, sizesOf, withSizes } from "./solids";
import type { Measure } from "./words";

const FORMED = anyCase`(?<!\p{L})(?:cuộn|cuốn|uốn|gò|quấn|khum|gấp|gập|dán|hàn|ghép|trải(?: phẳng)?|khai triển)(?!\p{L})`;
/** "cắt bỏ hình quạt góc 120° rồi dán phần còn lại" */
const OF_REST = anyCase`(?<!\p{L})(?:cắt (?:bỏ|đi)|còn lại)(?!\p{L})`;

const sidesOf = (sheet: Body): readonly number[] => {
  const sides = sizesOf(sheet, "sides", "length", "width", "edge");
  return /vuông/u.test(sheet.base) && sides.length === 1 ? [sides[0]!, sides[0]!] : sides;
};

function rolledToCone(sheet: Body, cone: Body, text: string): Body | undefined {
  const slant = sizeOf(sheet, "radius") ?? (sizeOf(sheet, "diameter") ?? 0) / 2;
  const own = sizeOf(sheet, "turn") ?? (/nửa|nguyệt/u.test(sheet.base) ? 180 : undefined);
  const turn = own && OF_REST.test(text) ? 360 - own : own;
  if (!slant) return cone;
  return turn && turn < 360
    ? withSizes(cone, { slant, radius: (slant * turn) / 360 })
    : withSizes(cone, { slant });
}

/** Without a word for it the sheet is rolled around its shorter side. */
function rolledToTube(sheet: Body, tube: Body): Body | undefined {
  const [one, other, more] = sidesOf(sheet);
  if (!one || !other) return tube;
  const height = sizeOf(tube, "height", "length") ?? Math.min(one, other);
  const around = Math.abs(height - one) < 0.01 * one ? other : one;
  return more || ![one, other].some((side) => Math.abs(side - height) < 0.01 * side)
    ? undefined
    : withSizes(tube, { girth: around, height });
}

/** As high as the box with the most room, where nobody tells how much is cut off at the corners. */
function foldedToBox(sheet: Body, box: Body, text: string): Body | undefined {
  const cuts = sizesOf(sheet, "edge");
  const isSquare = /vuông/u.test(sheet.base) && !sizeOf(sheet, "length", "sides");
  const cut = isSquare ? cuts[1] : cuts[0];
  const sides = isSquare ? [cuts[0]!, cuts[0]!] : sizesOf(sheet, "sides", "length", "width");
  const [long, wide = long] = sides;
  if (!/góc/u.test(text) || sides.length > 2) return undefined;
  if (!long || !wide) return box;
  const height = cut ?? Math.min(long, wide) / 6;
  return withSizes(box, { length: long - 2 * height, width: wide - 2 * height, height });
}

/** A square without a triangle at each side is a star, whose points meet over the square in its middle. */
function foldedToPyramid(sheet: Body, pyramid: Body): Body | undefined {
  const [[side], [cut]] = [sizesOf(sheet, "edge", "sides"), sizesOf(sheet, "height")];
  if (!side || !cut || !/vuông.*tam giác/u.test(sheet.base) || 2 * cut >= side) return undefined;
  return withSizes(pyramid, { edge: (side - 2 * cut) * Math.SQRT1_2, slant: Math.hypot(cut, side / 2) });
}

/** Both long sides are turned up: so high that the most water runs in it, where nobody tells */
function foldedToTrough(sheet: Body, trough: Body, text: string): Body | undefined {
  const [wide, long] = sidesOf(sheet).toSorted((one, other) => one - other);
  if (!wide || !long) return undefined;
  const bare = { ...trough, sizes: new Map() };
  if (/chữ v(?!\p{L})|gập đôi/iu.test(text))
    return withSizes(
      { ...bare, base: "tam giác" },
      { length: long, edge: wide * Math.SQRT1_2, slant: wide / 2 },
    );
  const height = sizeOf(trough, "height") ?? sizeOf(sheet, "gap", "height") ?? wide / 4;
  return withSizes({ ...bare, kind: "box" }, { length: long, width: wide - 2 * height, height });
}

const TURNED = anyCase`(?<!\p{L})quay(?: một vòng)? quanh(?!\p{L})`;

/** Without the sheets that have become something else; nothing where nobody knows how */
export function formed(bodies: readonly Body[], text: string): readonly Body[] | undefined {
  const [only, more] = bodies;
  // "… quay quanh cạnh góc vuông dài 8 cm, cạnh góc vuông còn lại dài 6 cm"
  if (only?.kind === "sheet" && /tam giác vuông/u.test(only.base) && TURNED.test(text)) {
    const [height, radius] = sizesOf(only, "edge", "length");
    return more || !height || !radius
      ? undefined
      : [withSizes({ ...only, kind: "cone", isSure: true, sizes: new Map() }, { height, radius })];
  }
  // "12 que tre dài 20 cm để làm khung một chiếc đèn hình lập phương"
  const [sticks, frame] = [bodies.find(({ kind }) => kind === "rod"), bodies.find(({ isSure }) => isSure)];
  const edge = sticks && sizeOf(sticks, "length");
  if (edge && sticks.count > 5 && frame?.sizes.size === 0 && !bodies[2])
    return [withSizes(frame, { edge, ...(frame.kind === "prism" && { height: edge }) })];
  const sheet = bodies.find(
    ({ kind, base, sizes }) =>
      (kind === "sheet" && (sizes.size > 0 || base)) || (kind === "cone" && /quạt|nửa/u.test(base)),
  );
  if (!sheet || !FORMED.test(text)) return bodies;
  const solids = bodies.filter(({ kind }) => kind !== "sheet" && kind !== undefined);
  const [tube, another] = solids;
  // "Lan cuộn tờ thứ nhất theo chiều dài, Huệ cuộn tờ thứ hai theo chiều rộng"
  if (tube?.kind === "cylinder" && !another && sheet.count === 2)
    return sidesOf(sheet).map((height, i, sides) =>
      withSizes({ ...tube, isSure: true, count: 1 }, { height, girth: sides[1 - i] }),
    );
  const own = solids.map((body) => {
    if (body.kind === "cone")
      return rolledToCone(sheet, body === sheet ? { ...body, sizes: new Map() } : body, text);
    if (body.kind === "cylinder") return rolledToTube(sheet, body);
    if (body.kind === "pyramid") return foldedToPyramid(sheet, body);
    if (body.kind === "prism") return foldedToTrough(sheet, body, text);
    return body.kind === "box" || body.kind === "cube"
      ? foldedToBox(sheet, { ...body, kind: "box" }, text)
      : undefined;
  });
  return own.length > 0 && own.every((body) => body)
    ? own.map((body) => ({ ...body!, isSure: true }))
    : undefined;
}

/** "Một cái xô có đường kính miệng 30 cm, đường kính đáy 20 cm": by its sizes no plane figure, though nobody calls it a solid */
export function tellsSolid(text: string): boolean {
  const isMeasured = ({ kind, sizes, isSure }: Body) => {
    const has = (...measures: readonly Measure[]) => measures.some((measure) => sizes.has(measure));
    const [wide, high] = [has("edge", "sides", "width", ...ROUND), has("height", "slant")];
    const isTube = (sizes.get("diameter") ?? sizes.get("radius") ?? []).length > 1;
    return isSure || (kind === "frustum" ? isTube : kind === "stump" || (wide && high));
  };
  const bodies = formed(readBodies(text) ?? [], text) ?? [];
  return bodies.some((body) => FILLED.has(body.kind) && isMeasured(body));
}
const FILLED = new Set<string | undefined>("cone cylinder frustum box prism pyramid stump".split(" "));
