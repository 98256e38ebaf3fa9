/** How large the shapes of a story are: so that all that it tells of them holds, and in usual proportions where it tells nothing. */
import { minimizeSquares } from "../../../calc/least-squares";
import type { Vec2 } from "../../../common/vec2";
import { distance } from "../../../common/vec2";
import { areaOf, footOf, type Kind, kindOf, lengthAround, measureOf } from "./kinds";
import { type Condition, type Measure, ownName, type Shape, type Story } from "./story";

export type PlacesOf = (shape: Shape) => readonly Vec2[];

/** Of what lies in a shape that tells its own size */
const SHARE = { corner: 0.15, middle: 0.4 };
const HOLDS = 1e-6;
/** These are as large as another shape tells. */
const FOLLOWS = /^(?:grid|rim|tile)$/;

const heart = (corners: readonly Vec2[]): Vec2 => ({
  x: corners.reduce((sum, { x }) => sum + x, 0) / corners.length,
  y: corners.reduce((sum, { y }) => sum + y, 0) / corners.length,
});

/** How much wider than it may be something is that fits exactly */
function overlap(shape: Shape, host: Shape, at: PlacesOf): number | undefined {
  const [own, outer] = [at(shape), at(host)];
  const width = (kind: Kind, places: readonly Vec2[]) =>
    kind.form === "flat" || kind === kindOf("cung tròn")
      ? distance(...footOf(kind, places))
      : 2 * distance(places[0]!, places[1]!);
  if (shape.place === "top") return width(shape.kind, own) - width(host.kind, outer);
  if (shape.place === "ends") return width(shape.kind, own) - distance(outer[1]!, outer[2]!);
  if (shape.kind.form === "half" && host.kind.form === "flat")
    return width(shape.kind, own) - distance(outer[0]!, outer[1]!);
  if (shape.kind.form === "disc" && host.kind.form === "flat") {
    // A circle that touches all sides, or the long ones of a rectangle
    const room =
      host.name === "chữ nhật"
        ? distance(outer[1]!, outer[2]!)
        : (4 * areaOf(host.kind, outer)) / lengthAround(host.kind, outer);
    return width(shape.kind, own) - room;
  }
  if (shape.kind.form !== "flat" && host.kind.form === "disc")
    return distance(own[0]!, own[1]!) - distance(outer[0]!, outer[1]!);
  if (shape.kind.form !== "flat" || host.kind.form !== "disc") return undefined;
  const corners = own.slice(0, shape.kind.corners);
  return Math.max(...corners.map((corner) => distance(corner, heart(corners)))) - width(host.kind, outer) / 2;
}

export function findSizes(story: Story): PlacesOf | undefined {
  const { conditions, isSimilar } = story;
  const shapes = story.shapes.filter(({ place }) => !FOLLOWS.test(place));
  const fitted = shapes.filter(
    ({ place, isUpright, of }) =>
      /^(?:largest|top|ends)$/.test(place) && !(place === "ends" && (isUpright || of)),
  );
  // "cắt từ hình tròn đó một hình vuông lớn nhất", where the circle itself fills a sheet
  const hostOf = (shape: Shape) =>
    shapes
      .slice(0, shapes.indexOf(shape))
      .findLast((other) => shape.place === "largest" && other.kind.form !== shape.kind.form) ??
    shapes.find((other) => other !== shape && !fitted.includes(other));
  const from = new Map<Shape, number>();
  let count = 0;
  for (const shape of shapes) {
    from.set(shape, count);
    count += shape.kind.usual.length;
  }
  const placesIn =
    (values: readonly number[]): PlacesOf =>
    (own) => {
      const shape = FOLLOWS.test(own.place) ? own.of! : own;
      const start = from.get(shape)!;
      return shape.kind.placesAt(values.slice(start, start + shape.kind.usual.length).map(Math.exp));
    };
  const valueAt = ({ shape, name, index }: Measure, at: PlacesOf) =>
    measureOf(shape.kind, at(shape), ownName(shape, name), index) ?? Number.NaN;
  const missOf = ({ sum, is }: Condition, at: PlacesOf) => {
    const parts = sum.map(([times, measure]) => times * valueAt(measure, at));
    const size = parts.reduce((all, part) => all + Math.abs(part), Math.abs(is));
    return (parts.reduce((all, part) => all + part, 0) - is) / size;
  };
  const usual = shapes.flatMap((shape) => {
    // How wide a way is doesn't tell how long it is.
    const own =
      shape.place === "across"
        ? undefined
        : conditions.find(({ sum, is }) => is > 0 && sum.length === 1 && sum[0]![1].shape === shape);
    const name = own ? own.sum[0]![1].name : "";
    const plain: PlacesOf = () => shape.kind.placesAt(shape.kind.usual);
    const ratio = own && !name.startsWith("góc") ? own.is / valueAt(own.sum[0]![1], plain) : undefined;
    return { shape, ratio: ratio && (name === "diện tích" ? Math.sqrt(ratio) : ratio) };
  });
  const told = conditions.map(({ sum, is }) =>
    sum[0]![1].name === "diện tích" ? Math.sqrt(Math.abs(is)) : Math.abs(is),
  );
  // "Chu vi cửa sổ là 6 m" tells how large all its parts are together.
  const whole = conditions.flatMap(({ sum, is }) => {
    const plain = sum.reduce(
      (all, [times, one]) => all + times * valueAt(one, ({ kind }) => kind.placesAt(kind.usual)),
      0,
    );
    const ratio = sum.length > 1 && is > 0 && plain > 0 ? is / plain : 0;
    return ratio > 0 ? [sum[0]![1].name === "diện tích" ? Math.sqrt(ratio) : ratio] : [];
  });
  const largest =
    Math.max(0, ...usual.map(({ ratio = 0 }) => ratio)) || whole[0] || Math.max(0, ...told) || 1;
  const start = usual.flatMap(({ shape, ratio }) =>
    shape.kind.usual.map((size, i) => {
      const isTurn = /^(?:quạt|cung tròn)$/u.test(shape.name) && i === 1;
      return Math.log(
        size *
          (isTurn
            ? 1
            : (ratio ??
              (/^(?:beside|ring|changed|next|wave|spiral)$/.test(shape.place)
                ? 1
                : shape.place === "corner"
                  ? SHARE.corner
                  : SHARE.middle) * largest)),
      );
    }),
  );
  /** Sizes are logarithms here: in similar shapes they differ by the same number. */
  const proportions = (values: readonly number[]) => {
    const [one, other] = shapes;
    if (!other || one?.name !== other.name) return [Number.NaN];
    const more = one.kind.usual.map((_, i) => values[from.get(other)! + i]! - values[i]!);
    return more.slice(1).map((each) => each - more[0]!);
  };
  const solve = (fits: readonly Shape[]) => {
    const missesAt = (values: readonly number[]) => {
      const at = placesIn(values);
      return [
        ...conditions.map((condition) => missOf(condition, at)),
        ...fits.map((shape) => (overlap(shape, hostOf(shape)!, at) ?? Number.NaN) / largest),
        ...(isSimilar ? proportions(values) : []),
      ];
    };
    const values = minimizeSquares(missesAt, start, { steps: 80 });
    return missesAt(values).every((miss) => Math.abs(miss) < HOLDS) ? placesIn(values) : undefined;
  };
  return (
    solve(fitted.filter(hostOf)) ?? (fitted.some(({ place }) => place === "largest") ? undefined : solve([]))
  );
}
