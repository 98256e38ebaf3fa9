/**
 * Lines through the points of a circle meet anywhere: by chance almost in another point, or so far away that the circle shrinks
 * to a spot. Points whose place nothing tells then move a little, until the names in the figure can be read.
 */
import { distance } from "../../../common/vec2";
import type { ConstructionSpec, PointEntity } from "../../plane_model/entities";
import { isHelperPointName } from "../../plane_model/figure-names";
import type { Intent2d } from "../../plane_model/intents";
import { resolveAllPoints2d } from "../../plane_model/resolver";

/** Between two points, as a part of the figure's width: enough for their names. */
const ROOM = 0.12;
/** A move has to gain so much, or the usual place is the better one. */
const GAIN = 1.15;
const MOST_MOVED = 6;

export function makeRoom(
  intents: readonly Intent2d[],
  built: ConstructionSpec,
  holds: (moved: ConstructionSpec) => boolean,
): ConstructionSpec {
  let [spec, room] = [built, measureRoom(built)];
  const movable = built.points.map((point) => listNearPlaces(point, intents));
  for (const places of movable.filter(({ length }) => length > 0).slice(0, MOST_MOVED)) {
    for (const place of places) {
      if (room >= ROOM) return spec;
      const moved = {
        ...spec,
        points: spec.points.map((point) => (point.name === place.name ? place : point)),
      };
      const gained = measureRoom(moved);
      if (gained > GAIN * room && holds(moved)) [spec, room] = [moved, gained];
    }
  }
  return spec;
}

/** The least distance of two named points by the greatest. Two names of one point take no room. */
function measureRoom(spec: ConstructionSpec): number {
  const places = [...resolveAllPoints2d(spec).coords].flatMap(([name, place]) =>
    isHelperPointName(name) ? [] : place,
  );
  const distances = places
    .flatMap((one, i) => places.slice(i + 1).map((two) => distance(one, two)))
    .filter((apart) => apart > 1e-6);
  return distances.length > 0 ? Math.min(...distances) / Math.max(...distances) : 1;
}

/** Parts of a segment or an arc, and radians. Two points that move so keep their order. */
const SLIDES = [0.1, -0.1, 0.18, -0.18];
const TURNS = [0.2, -0.2, 0.4, -0.4];
/** Of the first corner of a triangle, and of the last two of a quadrilateral. */
// biome-ignore format: one line
const SHIFTS = [[0, 0.7], [-0.5, 0], [0.6, 0], [-0.5, 0.8], [0.5, 0.8], [0, -0.5], [-0.8, 1.5], [0.4, 1.5]] as const;

function listNearPlaces(point: PointEntity, intents: readonly Intent2d[]): PointEntity[] {
  const { name } = point;
  const own = intents.flatMap((step) =>
    step.op === "add-point" && step.name === name ? step.constraint : [],
  );
  const slide = (t: number): number[] => SLIDES.map((by) => t + by).filter((to) => to > 0.1 && to < 0.9);
  switch (point.kind) {
    case "onArc":
      return slide(point.t).map((t) => ({ ...point, t }));
    case "onSegment":
      return own.some((told) => "t" in told) ? [] : slide(point.t).map((t) => ({ ...point, t }));
    case "onCircle":
      return point.from || isChordEnd(name, intents)
        ? []
        : TURNS.map((by) => ({ ...point, theta: point.theta + by }));
    case "free": {
      const shape = intents.find((step) => step.op === "draw-shape");
      const at = shape?.variant === "any" ? shape.labels.indexOf(name) : -1;
      const isApex = shape?.shape === "triangle" ? at === 0 : shape?.shape === "quadrilateral" && at > 1;
      return isApex ? SHIFTS.map(([x, y]) => ({ ...point, x: point.x + x, y: point.y + y })) : [];
    }
    default:
      return [];
  }
}

/** A chord stays level. */
function isChordEnd(name: string, intents: readonly Intent2d[]): boolean {
  const isOnCircle = (end: string): boolean =>
    intents.some(
      (step) => step.op === "add-point" && step.name === end && step.constraint.kind === "onCircle",
    );
  return intents.some(
    (step) =>
      step.op === "connect" && [step.from, step.to].includes(name) && [step.from, step.to].every(isOnCircle),
  );
}
