/** Bodies as solids that stand on the ground: by the sizes that were told, and by those of what they stand on where nothing was. */
import { type Vec3, vec3 } from "../../../common/vec3";
import type { Body, Size } from "./read";
import type { Measure } from "./words";

/** Upright over the origin, its foot on the ground */
export type Solid =
  | { readonly form: "ball"; readonly isHalf?: boolean; readonly radius: number; readonly height: number }
  /** A radius of 0 is a tip. */
  | { readonly form: "round"; readonly low: number; readonly high: number; readonly height: number }
  /** So many of its corners, the first ones, are one face. */
  | {
      readonly form: "flat";
      readonly corners: readonly Vec3[];
      readonly base: number;
      readonly height: number;
    };

/** To either side of its axis */
export type Reach = readonly [x: number, y: number];
export function reachOf(solid: Solid, end?: "low" | "high"): Reach {
  if (solid.form === "ball") return [solid.radius, solid.radius];
  if (solid.form === "round") {
    const radius = end ? solid[end] : Math.max(solid.low, solid.high);
    return [radius, radius];
  }
  const level = end === "high" ? solid.height : 0;
  const face = solid.corners.filter(({ z }) => !end || Math.abs(z - level) < 1e-6 * solid.height);
  return [Math.max(...face.map(({ x }) => x)), Math.max(...face.map(({ y }) => y))];
}

/** Of pyramids and roofs that of the box around them */
export function roomOf(solid: Solid): number {
  if (solid.form === "ball") return ((solid.isHalf ? 2 : 4) / 3) * Math.PI * solid.radius ** 3;
  if (solid.form === "round") {
    const { low, high, height } = solid;
    return (Math.PI / 3) * height * (low ** 2 + low * high + high ** 2);
  }
  const [x, y] = reachOf(solid);
  return 4 * x * y * solid.height;
}

type Corner = readonly [number, number];
const rectangle = (x: number, y: number): readonly Corner[] => [
  [-x, -y],
  [x, -y],
  [x, y],
  [-x, y],
];
const regular = (count: number, side: number): readonly Corner[] => {
  const radius = side / (2 * Math.sin(Math.PI / count));
  return Array.from({ length: count }, (_, i): Corner => {
    const turn = (2 * Math.PI * (i - 0.5)) / count - Math.PI / 2;
    return [radius * Math.cos(turn), radius * Math.sin(turn)];
  });
};
/** From a face on the ground to one above it, which may be a point or a ridge */
const between = (low: readonly Corner[], high: readonly Corner[], height: number): Solid => ({
  form: "flat",
  corners: [...low.map(([x, y]) => vec3(x, y, 0)), ...high.map(([x, y]) => vec3(x, y, height))],
  base: low.length,
  height,
});
/** The same wherever it is cut across, as a tent or a dam: `section` by width and height */
function lying(section: readonly Corner[], length: number): Solid {
  const middle = Math.max(...section.map(([x]) => x)) / 2;
  const face = (y: number) => section.map(([x, z]) => vec3(x - middle, y, z));
  const height = Math.max(...section.map(([, z]) => z));
  return { form: "flat", corners: [...face(-length / 2), ...face(length / 2)], base: section.length, height };
}

// ---------------------------------------------------------------------------------------------------------------
// Sizes

export const sizesOf = (body: Body, ...measures: readonly Measure[]): readonly number[] =>
  measures.flatMap((measure) => (body.sizes.get(measure) ?? []).map(({ value }) => value));
export const sizeOf = (body: Body, ...measures: readonly Measure[]): number | undefined =>
  sizesOf(body, ...measures)[0];
export const heightOf = (body: Body): number | undefined => sizeOf(body, "height", "length", "span");

const ROUNDS: readonly (readonly [Measure, number])[] = [
  ["radius", 1],
  ["diameter", 1 / 2],
  ["girth", 1 / (2 * Math.PI)],
];
const radiiOf = (body: Body): readonly Size[] =>
  ROUNDS.flatMap(([measure, share]) =>
    (body.sizes.get(measure) ?? []).map(({ value, place }) => ({ value: value * share, place })),
  );
export const hasWidth = (body: Body): boolean =>
  radiiOf(body).length > 0 || sizeOf(body, "edge", "sides", "width") !== undefined;

/** How much higher the end of a side is that comes nearer by so much */
const riseOf = (side: number | undefined, run: number): number | undefined =>
  side && side > run ? Math.sqrt(side ** 2 - run ** 2) : undefined;

// ---------------------------------------------------------------------------------------------------------------
// Solids

/** A pipe, a melon with its rind: the solid, and the room in it */
function withRoom(body: Body, solidOf: (radius: number, less: number) => Solid, near = 1): readonly Solid[] {
  const [one, other] = radiiOf(body);
  const thick = sizeOf(body, "thickness") ?? 0;
  if (one && other && one.value !== other.value) {
    const [small, large] = [one.value, other.value].toSorted((a, b) => a - b) as [number, number];
    return [solidOf(large, 0), solidOf(small, 0)];
  }
  const outer = (one?.value ?? near) + (one?.place === "inner" ? thick : 0);
  // "Vỏ dày 3 cm, lớp cùi dày 1 cm"
  const layers = sizesOf(body, "thickness").map((_, i, all) =>
    all.slice(0, i + 1).reduce((sum, one) => sum + one),
  );
  return [0, ...layers].filter((less) => less < outer).map((less) => solidOf(outer - less, less));
}

const SIDES: readonly (readonly [RegExp, number])[] = [
  [/(?<!bên )tam giác|tứ diện/u, 3],
  [/ngũ giác/u, 5],
  [/lục giác/u, 6],
  [/bát giác/u, 8],
];

/** A pyramid, or what is left of it below a second edge */
function pyramid(body: Body, near?: Reach): Solid {
  const count = SIDES.find(([word]) => word.test(body.base))?.[1] ?? 4;
  const [edge, top = 0] = sizesOf(body, "edge", "sides").toSorted((one, other) => other - one);
  const side = edge ?? 2 * (near?.[0] ?? 1);
  const low = edge || !near ? regular(count, side) : rectangle(...near);
  const [inner, outer] = [Math.tan, Math.sin].map((ratio) => (side - top) / (2 * ratio(Math.PI / count))) as [
    number,
    number,
  ];
  const height =
    heightOf(body) ??
    riseOf(sizeOf(body, "apothem"), inner) ??
    riseOf(sizeOf(body, "slant") ?? (/bên tam giác đều/u.test(body.base) ? side : undefined), outer) ??
    (count === 3 ? side * Math.sqrt(2 / 3) : side);
  return between(low, top > 0 ? regular(count, top) : [[0, 0]], height);
}

function box(body: Body, near?: Reach): readonly Solid[] {
  const told = sizesOf(body, "sides");
  const edge = sizeOf(body, "edge");
  const [high, deep] = sizesOf(body, "height").toSorted((one, other) => one - other);
  const sides = [sizeOf(body, "length") ?? told[0] ?? edge, sizeOf(body, "width") ?? told[1] ?? edge];
  const some = sides.find(Boolean) ?? high ?? 1;
  const [x, y] = sides.map((side, i) => (side ?? (near ? 2 * near[i]! : some)) / 2) as [number, number];
  // A pool: "chỗ nông sâu 1,2 m, chỗ sâu nhất 2 m"
  if (high && deep)
    return [
      lying(
        [
          [0, 0],
          [0, deep],
          [2 * x, deep],
          [2 * x, deep - high],
        ],
        2 * y,
      ),
    ];
  const upright = edge && sizeOf(body, "length") && !sizeOf(body, "width") ? edge : undefined;
  // "Tấm đệm dài 2 m, rộng 1,6 m, dày 15 cm"
  const height = high ?? told[2] ?? upright ?? sizeOf(body, "thickness") ?? 1.2 * Math.min(x, y);
  const isSheet = !high && !told[2] && !upright;
  const thick = (isSheet ? 0 : sizeOf(body, "thickness")) ?? 0;
  const solid = (less: number) => {
    const face = rectangle(x - less, y - less);
    return between(face, face, height - less);
  };
  return thick && thick < Math.min(x, y) ? [solid(0), solid(thick)] : [solid(0)];
}

/** A roof lies along the longer side of its house, what stands for itself on its widest side. */
function prism(body: Body, near?: Reach): Solid | undefined {
  if (near) {
    const [x, y] = near;
    const half = Math.min(x, y);
    const height = heightOf(body) ?? riseOf(sizeOf(body, "slant"), half) ?? half;
    return between(
      rectangle(x, y),
      x < y
        ? [
            [0, -y],
            [0, y],
          ]
        : [
            [-x, 0],
            [x, 0],
          ],
      height,
    );
  }
  const [a, b, c] = sizesOf(body, "sides", "edge").toSorted((one, other) => one - other);
  const heights = sizesOf(body, "height").toSorted((one, other) => one - other);
  const long = sizeOf(body, "length", "width");
  if (/thang vuông/u.test(body.base)) return heights[1] ? box(body)[0] : undefined;
  const count = SIDES.find(([word]) => word.test(body.base))?.[1] ?? 4;
  if (a && count > 4) {
    const face = regular(count, a);
    return between(face, face, heights[0] ?? long ?? 2 * a);
  }
  if (!/tam giác/u.test(body.base) || !a) return undefined;
  if (/tam giác vuông/u.test(body.base) && b && !c)
    return lying(
      [
        [0, 0],
        [b, 0],
        [b, a],
      ],
      long ?? heights.at(-1) ?? b,
    );
  const [left, right, floor] = a === b ? [a, b, c] : [b, c, a];
  if (!left || !right || !floor) return undefined;
  const foot = (left ** 2 - right ** 2 + floor ** 2) / (2 * floor);
  const top = riseOf(left, Math.abs(foot));
  return top
    ? lying(
        [
          [0, 0],
          [floor, 0],
          [foot, top],
        ],
        long ?? heights.at(-1) ?? 2 * floor,
      )
    : undefined;
}

/** The solid, and the room in it if that was told; `near` is how far what it stands on reaches. */
export function solidsOf(body: Body, near?: Reach): readonly Solid[] {
  const wide = near && Math.min(...near);
  const radii = radiiOf(body);
  switch (body.kind) {
    case "ball":
      return withRoom(body, (radius) => ({ form: "ball", radius, height: 2 * radius }), wide);
    case "dome":
      return withRoom(body, (radius) => ({ form: "ball", isHalf: true, radius, height: radius }), wide);
    case "cylinder": {
      const flat = heightOf(body) ? undefined : sizeOf(body, "thickness");
      const disc = flat
        ? { ...body, sizes: new Map([...body.sizes].filter(([one]) => one !== "thickness")) }
        : body;
      const tall = heightOf(body) ?? flat;
      return withRoom(
        disc,
        (radius) => ({ form: "round", low: radius, high: radius, height: tall ?? 2.4 * radius }),
        wide ?? (tall ? tall / 2.4 : 1),
      );
    }
    case "cone": {
      const radius = radii[0]?.value ?? wide ?? (heightOf(body) ?? 2) / 2;
      const height = heightOf(body) ?? riseOf(sizeOf(body, "slant"), radius) ?? 2 * radius;
      return [{ form: "round", low: radius, high: 0, height }];
    }
    case "frustum": {
      const ends = [...radii.map(({ value }) => value), ...(near ?? [])].slice(0, 2);
      const [large = 1, small = large / 2] = ends.toSorted((one, other) => other - one);
      const narrow = small < large ? small : large / 2;
      const height = heightOf(body) ?? riseOf(sizeOf(body, "slant"), large - narrow) ?? 1.2 * large;
      return [{ form: "round", low: large, high: narrow, height }];
    }
    case "cube": {
      const half = (sizeOf(body, "edge", "sides", "height") ?? 2 * (wide ?? 1)) / 2;
      return [between(rectangle(half, half), rectangle(half, half), 2 * half)];
    }
    case "box":
      return box(body, near);
    case "pyramid":
    case "stump":
      return [pyramid(body, near)];
    case "prism":
      if (!near && /vuông|chữ nhật/u.test(body.base) && !/giác|thang/u.test(body.base)) return box(body);
      return [prism(body, near) ?? []].flat();
    default:
      return [];
  }
}
