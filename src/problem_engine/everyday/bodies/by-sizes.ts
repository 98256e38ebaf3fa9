/** What a thing of any name is by its sizes, and whether all that was told of it can be true. */
import type { Body } from "./read";
import { fillShares, half } from "./shares";
import type { Kind, Measure } from "./words";

export const ROUND = ["radius", "diameter", "girth", "thickness"] as const;
/** What a thing of any name is by its sizes: long, wide and high is a box, round and deep a cylinder. */
function kindOf({ kind, names, base, sizes, count }: Body): Kind | undefined {
  const has = (...measures: readonly Measure[]) => measures.some((measure) => sizes.has(measure));
  const isRound = has("radius", "diameter", "girth");
  const isFlat = has("length") && has("width") ? !isRound : /^ (?:vuông|chữ nhật)/u.test(base);
  const isDeep = has("height", "thickness");
  if (!kind && count > 1 && names.includes("chân")) return "cylinder";
  if (kind === "prism" && /nửa (?:hình |đường )?tròn/u.test(base)) return "vault";
  if (kind === "sheet") return !isDeep || /giác/u.test(base) ? kind : isRound ? "cylinder" : "box";
  // "Trải mặt xung quanh của hình nón ta được một hình quạt": what has no name but this is flat.
  if (!kind && /quạt|nửa (?:hình |đường )?tròn/u.test(base)) return "sheet";
  // "Một thước ê ke quay quanh cạnh góc vuông"
  if (!kind && /tam giác vuông/u.test(base) && !isDeep) return "sheet";
  // "một thanh sắt thẳng dài 1,7 m"
  if (kind === "box" && names.includes("thanh") && sizes.size === 1 && has("length")) return "rod";
  // "Nhà kính có mặt cắt là hình thang"
  if (kind === "vault" && /thang|tam giác/u.test(base)) return "prism";
  // "Bệ tượng có cạnh đáy lớn 3 m và cạnh đáy nhỏ 2 m"
  if (kind === "box" && sizes.get("edge")?.some(({ place }) => place === "large")) return "stump";
  // "Mặt ao hình chữ nhật 20 m × 12 m, đáy ao hình chữ nhật 16 m × 8 m"
  if (kind === "box" && isDeep && sizes.get("sides")?.length === 4) return "stump";
  if (/(?:tam|ngũ|lục|bát) giác/u.test(base) && isDeep && (!kind || kind === "box")) return "prism";
  if (isFlat && isDeep && (!kind || kind === "cylinder")) return "box";
  // "Một ly giấy có đường kính hai đáy là 30 cm và 20 cm"
  const ends = [...(sizes.get("radius") ?? []), ...(sizes.get("diameter") ?? [])];
  const areBases = ends.length === 2 && ends.every(({ place }) => place === "below" || place === "mouth");
  if (kind === "cylinder" && areBases && ends[0]!.value !== ends[1]!.value) return "frustum";
  return isRound && isDeep && (!kind || kind === "box") ? "cylinder" : kind;
}

const TURNING: readonly (Kind | undefined)[] = ["cone", "pyramid", "sheet", undefined];
/** Lengths that it can't have are missed in the figure; of other solids an angle tells that they lean. */
const isMeasurable = ({ kind, sizes }: Body): boolean =>
  [...sizes.values()].flat().every(({ value }) => value > 0) &&
  (!sizes.has("turn") || TURNING.includes(kind));

export const CAPS: ReadonlySet<Kind | undefined> = new Set<Kind>(["dome", "cone", "ball", "pyramid"]);
/** Sizes that are told in the terms of something else */
function settle({ kind, sizes }: Body, all: readonly Body[]): void {
  // "miệng phễu rộng 16 cm"
  const wide = sizes.get("width") ?? [];
  const isMouth = wide.every(({ place }) => place === "mouth" || place === "below");
  if (wide[0] && (ROUND_KINDS.has(kind) || (kind === "cylinder" && isMouth))) {
    sizes.set("diameter", [...(sizes.get("diameter") ?? []), ...wide]);
    sizes.delete("width");
  }
  const radius = sizes.get("radius")?.[0]?.value ?? half(sizes.get("diameter")?.[0]?.value);
  const high = sizes.get("height")?.[0]?.value;
  // "nửa hình cầu cùng bán kính 3 cm, cùng chiều cao 3 cm"
  if (kind === "dome" && radius && radius === high) sizes.delete("height");
  // "chỏm cầu miệng rộng 1,6 m, sâu 60 cm": less than half of a larger ball
  else if (kind === "dome" && radius && high && wide[0]) {
    sizes.delete("diameter");
    sizes.set("radius", [{ value: (radius ** 2 + high ** 2) / (2 * high), place: "mouth" }]);
  }
  // "Đỉnh mái cách nền 5 m": what carries the roof counts, too.
  const [top] = sizes.get("top") ?? [];
  if (!top) return;
  const others = all.filter((body) => body.sizes !== sizes && !CAPS.has(body.kind));
  const below = others.reduce((sum, body) => sum + (body.sizes.get("height")?.[0]?.value ?? 0), 0);
  sizes.set("height", [{ value: top.value > below ? top.value - below : top.value, place: "" }]);
  sizes.delete("top");
}
const ROUND_KINDS: ReadonlySet<Kind | undefined> = new Set<Kind>(["cone", "dome", "ball", "frustum"]);

/** Nothing where a size can't be that of what it was told of */
export function settled(bodies: readonly Body[]): readonly Body[] | undefined {
  // "… gồm hai hình nón cụt: phần dưới cao 8 cm, …, phần trên cao 12 cm": each is one of those.
  const pair = bodies.find(({ isSure, count }) => isSure && count === 2);
  const isOfPair = ({ kind, high, names }: Body) =>
    !!pair && !kind && high !== undefined && /^(?:trên|dưới)$/u.test(names[0] ?? "");
  for (const { sizes } of bodies) {
    // "miệng dài 20 cm, rộng 12 cm; đáy dài 14 cm, rộng 6 cm"
    const [long = [], wide = []] = [sizes.get("length"), sizes.get("width")];
    if (long.length !== 2 || wide.length !== 2) continue;
    sizes.set("sides", [long[0]!, wide[0]!, long[1]!, wide[1]!]);
    for (const measure of ["length", "width"] as const) sizes.delete(measure);
  }
  for (const body of bodies) if (!body.isSure) body.kind = isOfPair(body) ? pair!.kind : kindOf(body);
  // "vành khuyên đường kính ngoài 6 cm, đường kính trong 3 cm, dày 1 cm"
  for (const body of bodies)
    if (body.kind === "brim" && body.sizes.get("diameter")?.[1] && body.sizes.has("thickness"))
      body.kind = "cylinder";
  for (const body of bodies) settle(body, bodies);
  if (!bodies.every((body) => fillShares(body, bodies))) return undefined;
  return bodies.every(isMeasurable) ? bodies : undefined;
}
