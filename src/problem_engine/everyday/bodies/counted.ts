/** Several equal things that were told as one: "ba quả bóng", "ba tầng có đường kính 30 cm, 20 cm và 10 cm". */
import { vec3 } from "../../../common/vec3";
import { MOST } from "./marks";
import type { Body } from "./read";
import { hasWidth, type Piece, type Solid, sizeOf, solidsOf, withSizes } from "./solids";
import type { Measure } from "./words";

/** One of several: by its own size where each was told */
export function nth(body: Body, i: number): Body {
  const shrink = sizeOf(body, "shrink") ?? 0;
  const sizes = [...body.sizes].map(([measure, told]) => {
    // "cao 40 cm, sâu 30 cm" is true of each.
    const isDeep = told.some(({ place }) => place === "deep") && !told.every(({ place }) => place === "deep");
    const isOwn = told.length === body.count && !isDeep && !(body.kind === "frustum" && measure !== "height");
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
export const isStem = (body: Body): boolean =>
  !body.isSure && !hasWidth(body) && body.names.some((name) => ["chân", "cuống", "cán"].includes(name));
/** Legs and posts stand side by side under what they carry. */
export const isLeg = ({ names, count }: Body): boolean =>
  count > 1 && names.some((name) => ["chân", "cột", "trụ"].includes(name));
export const each = (bodies: readonly Body[]): readonly Body[] =>
  bodies.flatMap((body) => Array.from({ length: Math.min(body.count, MOST) }, (_, i) => nth(body, i)));

export const standing = (solids: readonly Solid[]): readonly Piece[] =>
  solids.map((solid, i) => {
    const room = i > 0 ? solids[0]!.height - solid.height : 0;
    // The room in a ball is in its middle, that of a box above its floor.
    return { solid, at: vec3(0, 0, solid.form !== "ball" ? room : solid.isHalf ? 0 : room / 2) };
  });

/** As large as this, whatever else was told of it */
export const resized = (body: Body, sizes: Partial<Record<Measure, number>>): Body =>
  withSizes({ ...body, sizes: new Map() }, sizes);
export const solidOf = (body: Body, sizes: Partial<Record<Measure, number>>): Solid =>
  solidsOf(resized(body, sizes))[0]!;

/** "Ba khối lập phương có cạnh 3 cm, 4 cm, 5 cm" */
export const areUnlike = ({ sizes, count }: Body): boolean =>
  count > 1 &&
  count <= MOST &&
  [...sizes.values()].some((told) => new Set(told.map(({ value }) => value)).size === count);
