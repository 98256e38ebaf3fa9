/**
 * What round solids hide of one another. They are looked into: what is in a solid or on it can be seen, and of a hole nothing stands there.
 */
import { pointsOf, type Scene } from "./scene";
import type { FigureCylinder } from "./types";
import { along, distance, dot, type Point3, sub, unit } from "./vector";

/** Whether a solid stands between a place and the viewer */
export type Hides = (place: Point3) => boolean;

/** Comparing each rim with more solids takes its time. */
const MOST = 50;
/** In shares of the square of its radius: what a line of sight only grazes hides nothing. */
const GRAZED = 0.02;
/** As far outside a solid something still lies on it. */
const ON_IT = 1e-3;

/** A cone or cylinder, so wide at both of its ends */
function turned(toViewer: Point3, foot: Point3, top: Point3, low: number, high: number): Hides {
  const height = distance(foot, top);
  const axis = unit(sub(top, foot));
  const rise = dot(toViewer, axis);
  const square = Math.max(low, high) ** 2;
  return (place) => {
    const ray = sub(place, foot);
    const level = dot(ray, axis);
    /** So far along the line of sight: less than 0 within the side */
    const offAt = (way: number) => {
      const up = level + way * rise;
      const radius = low + ((high - low) * up) / height;
      const at = along(ray, toViewer, way);
      return (dot(at, at) - up ** 2 - radius ** 2) / square;
    };
    const isBetweenEnds = level > -ON_IT && level < height + ON_IT;
    if (isBetweenEnds && offAt(0) < ON_IT) return false;
    const isLevel = Math.abs(rise) < 1e-6;
    if (isLevel && !isBetweenEnds) return false;
    const ends = isLevel ? [0, 1e3] : [-level / rise, (height - level) / rise];
    const [from, to] = [Math.max(0, Math.min(...ends)), Math.max(...ends)];
    if (to <= from) return false;
    // Along the line of sight it is a parabola.
    const [start, middle, end] = [from, (from + to) / 2, to].map(offAt) as [number, number, number];
    const [bend, slope] = [2 * (start - 2 * middle + end), 4 * middle - 3 * start - end];
    const isInner = bend > 0 && slope < 0 && -slope < 2 * bend;
    return Math.min(start, end, isInner ? start - slope ** 2 / (4 * bend) : start) < -GRAZED;
  };
}

/** A ball, or the upper half of one */
function ball(toViewer: Point3, centre: Point3, radius: number, isHalf: boolean): Hides {
  return (place) => {
    const ray = sub(place, centre);
    const isOnIt = dot(ray, ray) < radius ** 2 * (1 + ON_IT) && !(isHalf && ray[2] < -ON_IT);
    const way = -dot(ray, toViewer);
    const nearest = along(ray, toViewer, way);
    const deep = radius ** 2 - dot(nearest, nearest);
    if (isOnIt || way < 0 || deep < GRAZED * radius ** 2) return false;
    return !isHalf || nearest[2] + Math.sqrt(deep) * Math.abs(toViewer[2]) > ON_IT;
  };
}

/** The room in a pipe or a thick pot: narrower than another one around the same axis, and as high above */
export function isRoom(
  { figure: { cylinders, pts } }: Pick<Scene, "figure">,
  { o1, o2, r, r2 = r, st }: FigureCylinder,
): boolean {
  const [low, high] = [pts.get(o1), pts.get(o2)];
  return (
    st.dash === true ||
    (!!low &&
      !!high &&
      cylinders.length <= MOST &&
      cylinders.some((other) => {
        const [foot, top, wide = other.r] = [pts.get(other.o1), pts.get(other.o2), other.r2];
        if (!foot || !top || distance(top, high) > ON_IT || Math.abs(wide) < Math.abs(r2) * (1 + ON_IT))
          return false;
        const [ray, axis] = [sub(low, top), sub(foot, top)];
        const isAlong =
          Math.abs(dot(ray, axis) - Math.sqrt(dot(ray, ray) * dot(axis, axis))) < ON_IT * dot(axis, axis);
        return isAlong && dot(ray, ray) < dot(axis, axis) * (1 + ON_IT);
      }))
  );
}

export function findHiding(scene: Scene): Hides {
  const { toViewer, figure } = scene;
  const { cones, cylinders, spheres } = figure;
  const count = cones.length + cylinders.length + spheres.length;
  if (count < 2 || count > MOST) return () => false;
  const tubes = [
    ...cones.map(({ o, s, r }) => [o, s, r, 0] as const),
    ...cylinders.flatMap((one) =>
      isRoom(scene, one) ? [] : [[one.o1, one.o2, one.r, one.r2 ?? one.r] as const],
    ),
  ];
  const solids = [
    ...tubes.flatMap(([foot, top, low, high]) => {
      const ends = pointsOf(scene, foot, top);
      return ends ? turned(toViewer, ...ends, Math.abs(low), Math.abs(high)) : [];
    }),
    ...spheres.flatMap(({ o, r, half }) => {
      const centre = figure.pts.get(o);
      return centre ? ball(toViewer, centre, Math.abs(r), half === true) : [];
    }),
  ];
  return (place) => solids.some((hides) => hides(place));
}
