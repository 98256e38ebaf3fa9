/** Bodies as solids that stand on the ground: by the sizes that were told, and by those of what they stand on where nothing was. */
import { lerp, type Vec3, vec3 } from "../../../common/vec3";
import type { Body, Size } from "./read";
import { IS_DITCH, isGabled, type Measure } from "./words";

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
    }
  /** Half a cylinder that lies along the y axis, on walls or on the ground */
  | {
      readonly form: "vault";
      readonly radius: number;
      readonly walls: number;
      readonly length: number;
      readonly height: number;
    };

/** A stick, a surface of water, a cut */
export type Mark =
  | { readonly spot: Vec3 }
  | { readonly line: readonly [Vec3, Vec3] }
  | { readonly ring: number; readonly at: Vec3 }
  | { readonly face: readonly Vec3[] };
export interface Piece {
  readonly solid: Solid;
  /** The middle of its foot, or of its left end where it lies; of half a ball that lies, of its flat side */
  readonly at: Vec3;
  /** On its tip */
  readonly isTurned?: boolean;
  readonly lies?: boolean;
  /** A post of which nobody tells how thick it is: a line */
  readonly isThin?: boolean;
  /** Nothing but air within another one */
  readonly isHole?: boolean;
}
export const floorOf = ({ solid, at, lies }: Piece): number => (lies ? at.z - reachOf(solid)[0] : at.z);
export const topOf = (piece: Piece): number => {
  const { solid, lies } = piece;
  return floorOf(piece) + (lies ? 2 * reachOf(solid)[0] : solid.height);
};

/** To either side of its axis */
export type Reach = readonly [x: number, y: number];
export function reachOf(solid: Solid, end?: "low" | "high"): Reach {
  if (solid.form === "ball") return [solid.radius, solid.radius];
  if (solid.form === "vault") return [solid.radius, solid.length / 2];
  if (solid.form === "round") {
    const radius = end ? solid[end] : Math.max(solid.low, solid.high);
    return [radius, radius];
  }
  const level = end === "high" ? solid.height : 0;
  const face = solid.corners.filter(({ z }) => !end || Math.abs(z - level) < 1e-6 * solid.height);
  return [Math.max(...face.map(({ x }) => x)), Math.max(...face.map(({ y }) => y))];
}

/** The outline of a solid without hollows at a level: the widest that all lines between its corners reach there */
export function levelCut(corners: readonly Vec3[], level: number): readonly (readonly [number, number])[] {
  const hits = corners.flatMap((low) =>
    corners
      .filter((high) => low.z <= level && high.z > level)
      .map((high) => lerp(low, high, (level - low.z) / (high.z - low.z))),
  );
  const sorted = hits.toSorted((one, other) => one.x - other.x || one.y - other.y);
  const sideOf = (places: readonly Vec3[]) => {
    const side: Vec3[] = [];
    for (const place of places) {
      const turnsRight = () => {
        const [one, other] = side.slice(-2) as [Vec3, Vec3];
        return (other.x - one.x) * (place.y - one.y) - (other.y - one.y) * (place.x - one.x) < 1e-6;
      };
      while (side.length > 1 && turnsRight()) side.pop();
      side.push(place);
    }
    return side.slice(0, -1).map(({ x, y }) => [x, y] as const);
  };
  return [...sideOf(sorted), ...sideOf(sorted.toReversed())];
}

export function roomOf(solid: Solid): number {
  if (solid.form === "ball") return ((solid.isHalf ? 2 : 4) / 3) * Math.PI * solid.radius ** 3;
  if (solid.form === "round") {
    const { low, high, height } = solid;
    return (Math.PI / 3) * height * (low ** 2 + low * high + high ** 2);
  }
  if (solid.form === "vault")
    return solid.length * ((Math.PI * solid.radius ** 2) / 2 + 2 * solid.radius * solid.walls);
  // All corners lie below or above.
  const areaAt = (share: number) => {
    const face = levelCut(solid.corners, share * solid.height);
    return face.reduce((sum, [x, y], i) => sum + (x * face.at(i - 1)![1] - y * face.at(i - 1)![0]) / 2, 0);
  };
  const faces = areaAt(0) + 4 * areaAt(1 / 2) + areaAt(1 - 1e-9);
  return (Math.abs(faces) * solid.height) / 6;
}

/** Half of the angle between two sides of a cone that lie across from each other, in radians */
function halfAngleOf(body: Body): number | undefined {
  const [told] = body.sizes.get("turn") ?? [];
  if (!told) return undefined;
  const { value, place } = told;
  return ((place === "axis" ? value : place === "below" ? 90 - value : value / 2) * Math.PI) / 180;
}

type Flat = Extract<Solid, { form: "flat" }>;
type Corner = readonly [number, number];
/** So many times as long as wide */
const LONG = 2;
/** From corner to corner: `x, y, x, y, …` */
const path = (...at: readonly number[]): readonly Corner[] =>
  at.flatMap((x, i): readonly Corner[] => (i % 2 ? [] : [[x, at[i + 1]!]]));
export const rectangle = (x: number, y: number) => path(-x, -y, x, -y, x, y, -x, y);
const regular = (count: number, side: number): readonly Corner[] => {
  const radius = side / (2 * Math.sin(Math.PI / count));
  return Array.from({ length: count }, (_, i): Corner => {
    const turn = (2 * Math.PI * (i - 0.5)) / count - Math.PI / 2;
    return [radius * Math.cos(turn), radius * Math.sin(turn)];
  });
};
/** From a face on the ground to one above it, which may be a point or a ridge */
const between = (low: readonly Corner[], high: readonly Corner[], height: number): Flat => ({
  form: "flat",
  corners: [...low.map(([x, y]) => vec3(x, y, 0)), ...high.map(([x, y]) => vec3(x, y, height))],
  base: low.length,
  height,
});
/** The same wherever it is cut across, as a tent or a dam: `section` by width and height. What is long lies along the x axis. */
function lying(section: readonly Corner[], length: number): Solid {
  const wide = Math.max(...section.map(([x]) => x));
  const isLong = length > LONG * wide;
  const place = (x: number, y: number, z: number) => (isLong ? vec3(y, -x, z) : vec3(x, y, z));
  const face = (y: number) => section.map(([x, z]) => place(x - wide / 2, y, z));
  const height = Math.max(...section.map(([, z]) => z));
  return { form: "flat", corners: [...face(-length / 2), ...face(length / 2)], base: section.length, height };
}

// ---------------------------------------------------------------------------------------------------------------
// Sizes

export const sizesOf = (body: Body, ...measures: readonly Measure[]): readonly number[] =>
  measures.flatMap((measure) => (body.sizes.get(measure) ?? []).map(({ value }) => value));
export const sizeOf = (body: Body, ...measures: readonly Measure[]): number | undefined =>
  sizesOf(body, ...measures)[0];
export const heightOf = (body: Body): number | undefined =>
  sizeOf(body, "height", "length", "span") ?? (body.kind === "cylinder" ? sizeOf(body, "width") : undefined);

/** With so many more sizes; those that were told stay. */
export function withSizes(body: Body, more: Partial<Record<Measure, number>>): Body {
  const added = Object.entries(more).map(([measure, value]): [Measure, readonly Size[]] => [
    measure as Measure,
    [{ value, place: "" }],
  ]);
  return { ...body, sizes: new Map([...added, ...body.sizes]) };
}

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

/** The top of a table, of which nobody tells how thick it is */
const isTop = ({ names }: Body): boolean => names.some((name) => ["mặt", "bàn", "ghế"].includes(name));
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
  const walls = sizesOf(body, "thickness").slice(0, /cầu/u.test(body.base) || body.kind === "ball" ? 9 : 1);
  const layers = walls.map((_, i, all) => all.slice(0, i + 1).reduce((sum, one) => sum + one));
  return [0, ...layers].filter((less) => less < outer).map((less) => solidOf(outer - less, less));
}

const SIDES: readonly (readonly [RegExp, number])[] = [
  [/bát diện|(?:tám|8) mặt|mặt .*tam giác cân/u, 4],
  [/(?<!bên )tam giác|tứ diện/u, 3],
  [/ngũ giác/u, 5],
  [/lục giác/u, 6],
  [/bát giác/u, 8],
];

/** A pyramid, or what is left of it below a second edge */
function pyramid(body: Body, near?: Reach): Flat {
  const count = SIDES.find(([word]) => word.test(body.base))?.[1] ?? 4;
  const edges = sizesOf(body, "edge", "sides");
  if (edges.length === 4) {
    const [low, high] = [edges.slice(0, 2), edges.slice(2)]
      .toSorted((one, other) => other[0]! - one[0]!)
      .map(([x, y]) => rectangle(x! / 2, y! / 2));
    return between(low!, high!, heightOf(body) ?? edges[0]! / 2);
  }
  // "… bên trên là khối chóp cụt có cạnh đáy nhỏ 40 cm": below it is as wide as what it stands on.
  const isOpen = body.kind === "stump" && edges.length === 1;
  const [edge, small = 0] = [...edges, ...(isOpen ? [near ? 2 * near[0] : 1.6 * edges[0]!] : [])].toSorted(
    (one, other) => other - one,
  );
  // On a tower with eight sides the roof has as many.
  // "diện tích đáy 22,45 cm², chiều cao 5,88 cm": about as wide as high
  const usual = (heightOf(body) ?? 2) / 2;
  const across = near && count > 4 ? 2 * near[0] * Math.sin(Math.PI / count) : 2 * (near?.[0] ?? usual);
  const side = edge ?? across;
  // "Cho hình chóp cụt lục giác đều" tells no edge.
  const top = small || (body.kind === "stump" ? side / 2 : 0);
  const low = edge || !near || count > 4 ? regular(count, side) : rectangle(...near);
  const gapBy = (ratio: typeof Math.tan) => (side - top) / (2 * ratio(Math.PI / count));
  const [inner, outer] = [gapBy(Math.tan), gapBy(Math.sin)];
  if (/bát diện|(?:tám|8) mặt/u.test(body.base)) {
    const half = between(low, [[0, 0]], side * Math.SQRT1_2);
    return baseToBase(half, half);
  }
  const [turn] = body.sizes.get("turn") ?? [];
  const height =
    heightOf(body) ??
    (turn && Math.tan((turn.value * Math.PI) / 180) * (turn.place === "end" ? inner : outer)) ??
    riseOf(sizeOf(body, "apothem"), inner) ??
    riseOf(sizeOf(body, "slant") ?? (/bên tam giác đều/u.test(body.base) ? side : undefined), outer) ??
    (count === 3 ? side * Math.sqrt(2 / 3) : side);
  return between(low, top > 0 ? regular(count, top) : [[0, 0]], height);
}

/** Two pyramids as one gem: `height` is that of both. */
export function baseToBase(low: Flat, high: Flat, height = low.height + high.height): Flat {
  const level = (height * low.height) / (low.height + high.height);
  const base = high.corners.slice(0, high.base).map(({ x, y }) => vec3(x, y, level));
  return { form: "flat", corners: [...base, vec3(0, 0, height), vec3(0, 0, 0)], base: high.base, height };
}

function box(body: Body, near?: Reach): readonly Solid[] {
  const edges = sizesOf(body, "edge");
  // "có hai cạnh đáy là 40 cm và 50 cm"
  const told = [...sizesOf(body, "sides"), ...(edges.length === 2 ? edges : [])];
  const [edge] = edges;
  const heights = body.sizes.get("height") ?? [];
  // "Tủ cao 2,2 m, rộng 1,2 m, sâu 0,6 m": from front to back
  const [back, more] = heights.filter(({ place }) => place === "deep");
  const isFloorTold = sizeOf(body, "width") && sizeOf(body, "length");
  const isBack = back && !more && heights[1] && !isFloorTold;
  const [high, deep] = heights
    .filter((one) => !isBack || one !== back)
    .map(({ value }) => value)
    .toSorted((one, other) => one - other);
  // "Bức tường dài 10 m, cao 2 m, dày 20 cm", "chân ghế cao 35 cm, rộng 30 cm, dày 10 cm"
  const [long, wide] = [sizeOf(body, "length"), sizeOf(body, "width")];
  const isWall = heights[0] && (long ? !wide : wide && !told[0] && !edge && sizeOf(body, "thickness"));
  const across = isBack
    ? [wide ?? long, back.value]
    : isWall
      ? [long ?? wide, sizeOf(body, "thickness")]
      : [long, wide];
  const sides = [across[0] ?? told[0] ?? edge, across[1] ?? told[1] ?? edge];
  const some = sides.find(Boolean) ?? high ?? 1;
  const [x, y] = sides.map((side, i) => (side ?? (near ? 2 * near[i]! : some)) / 2) as [number, number];
  // A pool: "chỗ nông sâu 1,2 m, chỗ sâu nhất 2 m"; a shed: "phía trước cao 3 m, phía sau cao 2,4 m"
  const isPool = heights.some(({ place }) => place === "deep");
  if (high && deep && isPool && !isBack)
    return [lying(path(0, 0, 0, deep, 2 * x, deep, 2 * x, deep - high), 2 * y)];
  if (high && deep && isShed(body)) return [lying(path(0, 0, 2 * y, 0, 2 * y, deep, 0, high), 2 * x)];
  const upright = edge && sizeOf(body, "length") && !sizeOf(body, "width") ? edge : undefined;
  // "Tấm đệm dài 2 m, rộng 1,6 m, dày 15 cm"
  const height =
    high ?? told[2] ?? upright ?? sizeOf(body, "thickness") ?? (isTop(body) ? 0.1 : 1.2) * Math.min(x, y);
  const isSheet = !high && !told[2] && !upright;
  const thick = (isSheet || isWall ? 0 : sizeOf(body, "thickness")) ?? 0;
  const solid = (less: number) => {
    const face = rectangle(x - less, y - less);
    return between(face, face, height - less);
  };
  return thick && thick < Math.min(x, y) ? [solid(0), solid(thick)] : [solid(0)];
}

/** A roof lies along the longer side of its house, what stands for itself on its widest side. */
function prism(body: Body, near?: Reach): Solid | undefined {
  // "Mỗi tầng là một hình lăng trụ bát giác đều", "khúc gỗ được đẽo thành hình lăng trụ tứ giác đều": no roof
  const corners = SIDES.find(([word, count]) => count > 4 && word.test(body.base))?.[1];
  if (near && (corners || /tứ giác/u.test(body.base))) {
    const face = corners ? regular(corners, 2 * near[0] * Math.sin(Math.PI / corners)) : rectangle(...near);
    return between(face, face, heightOf(body) ?? near[0]);
  }
  if (near) {
    const [x, y] = near;
    const half = Math.min(x, y);
    const height = heightOf(body) ?? riseOf(sizeOf(body, "slant"), half) ?? half;
    return between(rectangle(x, y), x < y ? path(0, -y, 0, y) : path(-x, 0, x, 0), height);
  }
  const own = ramp(body) ?? ofFaces(body);
  if (own) return own;
  const section = sectionOf(body);
  const heights = sizesOf(body, "height", "thickness").toSorted((one, other) => one - other);
  // Of a pool on a trapezoid both depths are told.
  const isBox = /thang/u.test(body.base)
    ? heights.length > 1
    : /(?<!giác )vuông|chữ nhật|tứ giác đều/u.test(body.base);
  if (!section) return isBox ? box(body)[0] : undefined;
  // Of a triangle on its side the height is told, too.
  const high = Math.max(...section.map(([, z]) => z)) - Math.min(...section.map(([, z]) => z));
  const rest = heights.find((height) => Math.abs(height - high) > 0.001 * high) ?? heights[1];
  const told =
    sizeOf(body, "length", "span") ??
    (sizesOf(body, "sides", "edge").length > 1 ? sizeOf(body, "width") : undefined);
  const [left, low] = [0, 1].map((i) => Math.min(...section.map((corner) => corner[i]!))) as [number, number];
  const wide = Math.max(...section.map(([x]) => x)) - left;
  const length = told ?? rest ?? 1.5 * wide;
  const isSolidBar = section.length > 4 && !isGabled(body.base);
  if (!isSolidBar && (told || body.names.some((name) => LYING.test(name)))) return lying(section, length);
  const [x, z] = [left + wide / 2, low + high / 2];
  const face = section.map(([one, other]): Corner => [one - x, other - z]);
  return between(face, face, length);
}
/** "Đoạn dốc cao 0,4 m, dài 4,8 m, rộng 1,2 m" */
function ramp(body: Body): Solid | undefined {
  if (!body.names.some((name) => name === "dốc" || name === "nêm")) return undefined;
  const [slope, rise] = [sizeOf(body, "slant"), sizeOf(body, "height", "thickness")];
  const run = sizeOf(body, "edge", "length") ?? (rise && riseOf(slope, rise));
  const high = rise ?? (run && riseOf(slope, run));
  if (!run || !high) return undefined;
  return lying(path(0, 0, run, 0, run, high), sizeOf(body, "width") ?? run / 2);
}

/** "Hai mặt lịch là hai hình chữ nhật 24 cm × 16 cm, mặt đế là hình chữ nhật 24 cm × 10 cm": as long as both of them are */
function ofFaces({ sizes }: Body): Solid | undefined {
  const [one, other, third, fourth] = sizes.get("sides") ?? [];
  if (!one || !other || !third || !fourth) return undefined;
  const long = [one.value, other.value].find((side) => side === third.value || side === fourth.value);
  if (!long) return undefined;
  const rest = [one.value + other.value - long, third.value + fourth.value - long];
  const [slope, floor] = (third.place === "both" ? rest.toReversed() : rest) as [number, number];
  const rise = riseOf(slope, floor / 2);
  return rise ? lying(path(0, 0, floor, 0, floor / 2, rise), long) : undefined;
}

/** What of prisms lies on a side */
const LYING = /^(?:lều|nhà|mái|lịch|đê|đập|kè|kênh|mương|hào|rãnh|máng|trại|lán)/u;

/** "Hai đáy là hình thang cân", "rộng 3 m, cao 2 m": by width and height, nothing where too little was told */
function sectionOf(body: Body): readonly Corner[] | undefined {
  const { base } = body;
  const isDitch = body.names.some((name) => IS_DITCH.test(name));
  const edges = sizesOf(body, "sides", "edge");
  // "Bề ngang của đường dốc" is how long it lies.
  const isAcross = edges.length < 2;
  const [a, b, c] = [...edges, ...(isAcross ? sizesOf(body, "width") : [])].toSorted(
    (one, other) => one - other,
  );
  const [high] = sizesOf(body, "height").toSorted((one, other) => one - other);
  const count = SIDES.find(([word]) => word.test(base))?.[1] ?? 4;
  if (isGabled(base)) return gable(body);
  if (a && count > 4) return regular(count, a);
  if (
    /thang/u.test(base) ||
    (a && b && !/giác/u.test(base) && (isDitch || body.names.some((name) => LYING.test(name))))
  ) {
    const rise = high ?? riseOf(sizeOf(body, "slant"), ((b ?? 0) - (a ?? 0)) / 2);
    if (!a || !b || !rise) return undefined;
    const [low, top] = isDitch ? [a, b] : [b, a];
    const aside = /thang vuông/u.test(base) ? 0 : (low - top) / 2;
    return path(0, 0, low, 0, aside + top, rise, aside, rise);
  }
  if (!a || (!/tam giác/u.test(base) && !body.names.some((name) => LYING.test(name)))) return undefined;
  if (/tam giác vuông/u.test(base) && b && !c) return path(0, 0, b, 0, b, a);
  const slant = sizeOf(body, "slant");
  const [left, right, floor] =
    /đều/u.test(base) && !b ? [a, a, a] : a === b ? [a, b, c] : b ? [b, c, a] : [slant, slant, a];
  const foot = left && right && floor ? (left ** 2 - right ** 2 + floor ** 2) / (2 * floor) : a / 2;
  const top = left && right && floor ? riseOf(left, Math.abs(foot)) : high;
  // A trough stands on its edge.
  const [side, tip] = isDitch ? [top, 0] : [0, top];
  return top ? path(0, side!, floor ?? a, side!, foot, tip!) : undefined;
}

const isShed = ({ sizes }: Body): boolean => (sizes.get("height") ?? []).some(({ place }) => place === "end");

/** The front of a house: a rectangle, and a triangle on it */
function gable(body: Body): readonly Corner[] | undefined {
  const wide = sizeOf(body, "width", "edge", "sides");
  // "một hình chữ nhật 6 m × 2,5 m và một tam giác cân cao 1,5 m"
  const heights = [...sizesOf(body, "sides").slice(1), ...sizesOf(body, "height")];
  const isRoofFirst = body.base.indexOf("tam giác") < body.base.indexOf("chữ nhật");
  const [wall, roof] = isRoofFirst ? heights.toReversed() : heights;
  if (!wide || !wall || !roof) return undefined;
  return path(0, 0, wide, 0, wide, wall, wide / 2, wall + roof, 0, wall);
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
      const thin = isTop(body) ? (radii[0]?.value ?? 10) / 8 : undefined;
      const flat = heightOf(body) ? undefined : (sizeOf(body, "thickness") ?? thin);
      const disc = flat
        ? { ...body, sizes: new Map([...body.sizes].filter(([one]) => one !== "thickness")) }
        : body;
      const tall = heightOf(body) ?? flat;
      // Of a pipe both sides are as long, though nobody tells how long.
      const widest = radii[1] ? Math.max(...radii.map(({ value }) => value)) : 0;
      return withRoom(
        disc,
        // "thành chậu dày 2 cm, đáy chậu dày 3 cm"
        (radius, less) => ({
          form: "round",
          low: radius,
          high: radius,
          height:
            (tall ?? 2.4 * Math.max(radius, widest)) - (less ? (sizesOf(disc, "thickness")[1] ?? 0) : 0),
        }),
        wide ?? (thin ? 8 * thin : tall ? tall / 2.4 : 1),
      );
    }
    case "cone": {
      const turn = halfAngleOf(body);
      const slant = sizeOf(body, "slant");
      const radius =
        radii[0]?.value ??
        (turn && (slant ? slant * Math.sin(turn) : heightOf(body) && heightOf(body)! * Math.tan(turn))) ??
        wide ??
        (heightOf(body) ?? 2) / 2;
      const height = heightOf(body) ?? riseOf(slant, radius) ?? (turn ? radius / Math.tan(turn) : 2 * radius);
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
    case "vault": {
      const radius = radii[0]?.value ?? (sizeOf(body, "width") ?? 2 * (wide ?? 1)) / 2;
      const length = sizeOf(body, "length") ?? (near ? 2 * Math.max(...near) : 3 * radius);
      const high = sizeOf(body, "height") ?? radius;
      // "Mặt cắt gồm một hình chữ nhật cao 4 m và một nửa hình tròn", or as high as all of it
      const walls = /chữ nhật/u.test(body.base) ? high : Math.max(0, high - radius);
      return [{ form: "vault", radius, walls, length, height: walls + radius }];
    }
    case "box":
      return box(body, near);
    case "pyramid":
    case "stump":
      return [pyramid(body, near)];
    case "prism":
      if (!near && !/giác|thang/u.test(body.base) && (isShed(body) || /vuông|chữ nhật/u.test(body.base)))
        return [ofFaces(body) ?? box(body)].flat();
      return [prism(body, near) ?? []].flat();
    default:
      return [];
  }
}
