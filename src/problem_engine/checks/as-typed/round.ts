/** What a statement tells of the bases, axes and generators of cones and cylinders, measured in the finished figure. */
import type { CompiledFigure } from "../../../figure/types";
import { distance, dot, type Point3, scale, sub } from "../../../figure/vector";

/** Whether a relation holds for places in the order of the letters in its form, which `relations.ts` explains. */
export type Holds = (places: readonly Point3[], figure: CompiledFigure, size: number) => boolean;
export type Form = readonly [sample: string, holds: Holds];

/** As far off as rounded sizes make it. */
const NEAR = 0.01;

interface Rim {
  readonly place: Point3;
  /** 0 is the tip of a cone. */
  readonly r: number;
}
type Solid = readonly [base: Rim, top: Rim];

function solidsOf({ pts, cones, cylinders }: CompiledFigure): Solid[] {
  const rim = (name: string, r: number): Rim => ({ place: pts.get(name)!, r });
  return [
    ...cones.map(({ o, s, r }) => [rim(o, r), rim(s, 0)] as const),
    ...cylinders.map(({ o1, o2, r, r2 = r }) => [rim(o1, r), rim(o2, r2)] as const),
  ];
}

/** Some solid is told so; a figure without any has other checks. */
const ofSome =
  (fits: (solid: Solid, ...places: Point3[]) => boolean): Holds =>
  (places, figure) => {
    const solids = solidsOf(figure);
    return solids.length === 0 || solids.some((solid) => fits(solid, ...places));
  };

/** How far along the axis from the base a way goes, and how far across it, in parts of the solid's height. */
function wayIn([{ place: base }, { place: top }]: Solid, from: Point3, to: Point3) {
  const [axis, way] = [sub(top, base), sub(to, from)];
  const along = dot(way, axis) / dot(axis, axis);
  return { along, across: Math.sqrt(Math.max(0, dot(way, way) / dot(axis, axis) - along ** 2)) };
}
const isOnRim = (solid: Solid, { place, r }: Rim, point: Point3) => {
  const { along, across } = wayIn(solid, place, point);
  const height = distance(solid[0].place, solid[1].place);
  return Math.abs(along) < NEAR && Math.abs(across - r / height) < NEAR * Math.max(1, r / height);
};

const upright = ofSome((solid, a, b) => {
  const { along, across } = wayIn(solid, a, b);
  return across < NEAR * Math.abs(along);
});
const onRim = ofSome((solid, ...points) =>
  solid.some((rim) => rim.r > 0 && points.every((point) => isOnRim(solid, rim, point))),
);
const isGenerator = ([base, top]: Solid, low: Point3, high: Point3) =>
  distance(scale(sub(low, base.place), top.r), scale(sub(high, top.place), base.r)) < NEAR * base.r * base.r;
const generator = ofSome((solid, a, b) =>
  [[a, b] as const, [b, a] as const].some(
    ([low, high]) =>
      isOnRim(solid, solid[0], low) && isOnRim(solid, solid[1], high) && isGenerator(solid, low, high),
  ),
);

/** On some ball; a figure without any has other checks. */
const onBall: Holds = (points, { pts, spheres }) =>
  spheres.length === 0 ||
  spheres.some(({ o, r }) => points.every((point) => Math.abs(distance(point, pts.get(o)!) - r) < NEAR * r));
const BALL = "(?:(?:mặt|hình|khối|quả) cầu|quả bóng|viên bi)(?!\\p{L})";

/** A truncated cone shares its larger or its smaller circle with another solid; a figure without any has other checks. */
const shares =
  (isLarge: boolean): Holds =>
  (_, figure) => {
    const solids = solidsOf(figure);
    const stumps = solids.filter(([low, high]) => low.r > 0 && high.r > 0 && low.r !== high.r);
    const isShared = (own: Solid) => {
      const rim = own.toSorted((one, other) => other.r - one.r)[isLarge ? 0 : 1]!;
      const isSame = ({ place, r }: Rim) =>
        distance(place, rim.place) < NEAR * rim.r && Math.abs(r - rim.r) < NEAR * rim.r;
      return solids.some((other) => other !== own && other.some(isSame));
    };
    return stumps.length === 0 || stumps.some(isShared);
  };
const SOLID = "(?:(?:hình|khối|mặt) (?:nón|trụ)|nửa (?:hình|khối|mặt) cầu)";
const ROUND_BASE =
  "(?:(?:đường tròn|vành|mép)(?: của)? (?:đáy|miệng)|(?:vành|mép|miệng) (?:cốc|ly|li|xô|phễu|bình|lọ|thùng))(?!\\p{L})";
export const ROUND: readonly Form[] = [
  ...[true, false].flatMap((isLarge) => {
    const base = `đáy ${isLarge ? "lớn" : "(?:nhỏ|bé)"}`;
    return [
      [
        `đáy (?:của )?${SOLID} (?:(?:là|trùng với|trùng|chính là) )+(?:mặt )?${base}(?: của)? hình nón cụt`,
        shares(isLarge),
      ] as const,
      [`(?:chung|theo|ghép[^.;,]{0,12} (?:ở|tại)|úp) (?:mặt )?${base}(?!\\p{L})`, shares(isLarge)] as const,
    ];
  }),
  ["AB~(?:⊥|vuông góc)~(?:(?:với|xuống|tới) )?(?:mặt )?(?:phẳng )?(?:chứa )?đáy", upright],
  ["A (?:(?:nằm|ở|đứng) )*(?:ngay |thẳng )*phía trên (?:điểm |tâm )*B", upright],
  [`A…~(?:∈|thuộc|trên)~${ROUND_BASE}`, onRim],
  [`trên ${ROUND_BASE}[^.;,\\p{Lu}]{0,25} (?:có|lấy|chọn|đặt|cho) A…`, onRim],
  ["ABC[^.;()\\p{Lu}]{0,30} nội tiếp (?:trong )?(?:một )?(?:(?:mặt|đường tròn|hình tròn) )?đáy", onRim],
  [`(?:vào|lên|chạm|tới) ${ROUND_BASE},? (?:tại|ở) A`, onRim],
  ["(?:(?:hai|các|ba) )?đường sinh AB…", generator],
  // In "hai đường tròn tâm O, O' nằm trên mặt cầu" the circles do.
  [
    `(?<!tâm [^.;\\p{Ll}]{0,12})A…~(?:(?:∈|thuộc|nằm trên|trên) |(?:cùng |đều )+(?:nằm trên|thuộc) )(?:một )?${BALL}`,
    onBall,
  ],
  [
    `${BALL}[^;\\p{Lu}]{0,25}(?: tâm \\p{Lu})?[^;\\p{Lu}]{0,80} (?:tiếp xúc|chạm)[^;\\p{Lu}]{1,40} tại (?:điểm )?A`,
    onBall,
  ],
];
