/** Segments, lines, rays and vectors of a plane scene. */
import { clamp } from "../../common/number";
import { add, lerp, scale, sub } from "../../common/vec2";
import { farthestPair, type Pair, quarterTurn, radicalAxisFoot, unit } from "../plane_model/geometry";
import { all } from "../plane_model/scene-kind";
import { planeKind, way, waysIn } from "./kind";
import { labelledStrokeLook, strokeLook } from "./looks";
import { measureFreeDistance } from "./point";
import { attempt, BOTH_WAYS, type Sketch } from "./sketch";

type Ends = { p1: string; p2: string };

export const segmentKind = planeKind<Ends & { tickCount?: number }>({
  type: "segment",
  refs: ["p1", "p2"],
  tests: [[all("p1", "p2"), "p1 và p2 bắt buộc"]],
  look: labelledStrokeLook,
  measure: ({ p1, p2 }, scene) => measureFreeDistance("length", [p1, p2], scene),
  describe: ({ p1, p2 }, _, of) => `Đoạn thẳng ${of(p1, p2)}`,
  draw({ p1, p2, tickCount = 0 }, sketch) {
    const segment = sketch.make("segment", [p1, p2]);
    drawTicks(sketch, p1, p2, clamp(Math.round(tickCount), 0, 3));
    return segment;
  },
});

/** Short strokes across the middle, which mark segments of equal length. */
function drawTicks(sketch: Sketch, p1: string, p2: string, count: number): void {
  if (![p1, p2].every((id) => sketch.element(id)?.X && sketch.element(id)?.Y)) return;
  const { strokeColor, strokeWidth, visible } = sketch.look;
  const look = { strokeColor, strokeWidth: Math.max(1.2, 0.85 * Number(strokeWidth)), visible };
  for (let i = 0; i < count; i++) {
    const offset = 0.16 * (i - (count - 1) / 2);
    const ends = (): Pair => {
      const [a, b] = [sketch.at(p1), sketch.at(p2)];
      const along = unit(sub(b, a));
      const middle = add(lerp(a, b, 0.5), scale(along, offset));
      const half = scale(add(scale(quarterTurn(along), 0.85), scale(along, 0.35)), 0.24);
      return [sub(middle, half), add(middle, half)];
    };
    attempt(() => {
      const more = { withLabel: false, fixed: true, highlight: false };
      sketch.add("segment", sketch.hiddenEnds(ends), { ...look, ...more });
    });
  }
}

// ---------------------------------------------------------------------------------------------------------------

/** "poly1:border:2" is a side of poly1. */
const BORDER = /^(.+):border:\d+$/;
const borderOwnerId = (reference: string): string => BORDER.exec(reference)?.[1] ?? reference;

type Through = { throughPoint: string; toLine: string };

const LINE_CONSTRUCTIONS = waysIn({
  perpendicular: way<Through>({
    refs: ["throughPoint", "toLine"],
    describe: ({ throughPoint, toLine }, label, of) => `${label} ⟂ ${of(toLine)} qua ${of(throughPoint)}`,
    draw: ({ throughPoint, toLine }, sketch) => sketch.make("perpendicular", [toLine, throughPoint]),
  }),
  parallel: way<Through>({
    refs: ["throughPoint", "toLine"],
    describe: ({ throughPoint, toLine }, label, of) => `${label} ∥ ${of(toLine)} qua ${of(throughPoint)}`,
    draw: ({ throughPoint, toLine }, sketch) => sketch.make("parallel", [toLine, throughPoint]),
  }),
  perpBisector: way<Ends>({
    refs: ["p1", "p2"],
    describe: ({ p1, p2 }, label, of) => `${label}: trung trực ${of(p1, p2)}`,
    draw({ p1, p2 }, sketch) {
      const middle = sketch.hidden("midpoint", [p1, p2]);
      return sketch.make("perpendicular", [sketch.hidden("line", [p1, p2], BOTH_WAYS), middle]);
    },
  }),
  angleBisector: way<Ends & { vertex: string }>({
    refs: ["p1", "vertex", "p2"],
    describe: ({ p1, vertex, p2 }, label, of) => `${label}: phân giác góc ${of(p1, vertex, p2)}`,
    draw: ({ p1, vertex, p2 }, sketch) => sketch.make("bisector", [p1, vertex, p2]),
  }),
  angleBisectorLines: way<{ line1: string; line2: string; branch: 0 | 1 }>({
    refs: ["line1", "line2"],
    describe: ({ line1, line2, branch }, label, of) =>
      `${label}: phân giác ${of(line1)} & ${of(line2)} (${branch === 0 ? 1 : 2})`,
    draw({ line1, line2, branch }, sketch) {
      const hidden = { visible: false };
      const pair = sketch.create("bisectorlines", [line1, line2], { line1: hidden, line2: hidden });
      const [taken, other] = branch === 0 ? [pair.line1, pair.line2] : [pair.line2, pair.line1];
      if (other) sketch.auxiliary.push(other);
      taken?.setAttribute?.(sketch.look);
      return taken ?? null;
    },
  }),
  /** More than two points are on one line only nearly; those farthest apart show it best. */
  lineThrough: way<{ points: readonly string[] }>({
    refs: ["points"],
    describe: ({ points }, label, of) => `${label}: đường qua ${of(...points)}`,
    draw({ points }, sketch) {
      const places = points.map((id) => sketch.at(id));
      const ends = farthestPair(places)?.map((place) => points[places.indexOf(place)]) ?? points;
      return sketch.make("line", ends, BOTH_WAYS);
    },
  }),
  radicalAxis: way<{ circle1: string; circle2: string }>({
    refs: ["circle1", "circle2"],
    describe: ({ circle1, circle2 }, label, of) =>
      `${label}: trục đẳng phương ${of(circle1)} & ${of(circle2)}`,
    draw({ circle1, circle2 }, sketch) {
      const ends = (): Pair => {
        const [one, two] = [sketch.circle(circle1), sketch.circle(circle2)];
        const foot = radicalAxisFoot(one.center, one.radius, two.center, two.radius);
        return [foot, add(foot, quarterTurn(sub(two.center, one.center)))];
      };
      return sketch.make("line", sketch.hiddenEnds(ends), BOTH_WAYS);
    },
  }),
  tangent: way<{ throughPoint: string; toCircle: string; branch?: 0 | 1 | "on" }>({
    refs: ["throughPoint", "toCircle"],
    describe: ({ throughPoint, toCircle }, label, of) =>
      `${label}: tiếp tuyến ${of(toCircle)} qua ${of(throughPoint)}`,
    draw({ throughPoint, toCircle, branch = "on" }, sketch) {
      if (branch === "on") {
        const { x, y } = sketch.at(throughPoint);
        return sketch.make("tangent", [sketch.hidden("glider", [x, y, toCircle])]);
      }
      const crossing = [sketch.touchingCircle(throughPoint, toCircle), toCircle, branch];
      return sketch.make("line", [throughPoint, sketch.hidden("intersection", crossing)], BOTH_WAYS);
    },
  }),
});

const byTwoPoints = planeKind<Ends>({
  type: "line",
  refs: ["p1", "p2"],
  tests: [[all("p1", "p2"), "p1 và p2 bắt buộc (hoặc construction)"]],
  ways: LINE_CONSTRUCTIONS,
  look: labelledStrokeLook,
  describe: ({ p1, p2 }, _, of) => `Đường thẳng ${of(p1, p2)}`,
  draw: ({ p1, p2 }, sketch) => sketch.make("line", [p1, p2], BOTH_WAYS),
});

export const lineKind = {
  ...byTwoPoints,
  dependsOn: (attrs: Record<string, unknown>) => byTwoPoints.dependsOn(attrs).map(borderOwnerId),
};

export const rayKind = planeKind<{ origin: string; through: string }>({
  type: "ray",
  refs: ["origin", "through"],
  tests: [[all("origin", "through"), "origin và through bắt buộc"]],
  look: strokeLook,
  describe: ({ origin, through }, _, of) => `Tia ${of(origin, through)}`,
  draw: ({ origin, through }, sketch) =>
    sketch.make("line", [origin, through], { straightFirst: false, straightLast: true }),
});

export const vectorKind = planeKind<{ from: string; to: string }>({
  type: "vector",
  refs: ["from", "to"],
  tests: [[all("from", "to"), "from và to bắt buộc"]],
  look(object, theme) {
    const { dash: _, ...look } = strokeLook(object, theme);
    return look;
  },
  describe: ({ from, to }, _, of) => `Vector ${of(from, to)}`,
  draw: ({ from, to }, sketch) => sketch.make("arrow", [from, to]),
});
