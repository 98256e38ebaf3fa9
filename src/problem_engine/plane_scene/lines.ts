/** Segments, lines, rays and vectors of a plane scene. */
import { clamp } from "../../common/number";
import { add, lerp, scale, sub } from "../../common/vec2";
import { farthestPair, type Pair, quarterTurn, radicalAxisFoot, unit } from "../plane_model/geometry";
import { type Attrs, idsIn } from "../plane_model/scene-kind";
import { needs, planeKind, way, waysIn } from "./kind";
import { labelledStrokeLook, strokeLook } from "./looks";
import { measureFreeDistance } from "./point";
import { attempt, BARE, BOTH_WAYS, type Sketch } from "./sketch";

/**
 * Ids of points, not their places.
 */
type Ends = { p1: string; p2: string };

const segment = way<Ends & { tickCount?: number }>(
  "p1 p2",
  "Đoạn thẳng {p1}{p2}",
  ({ p1, p2, tickCount = 0 }, sketch) => {
    const drawn = sketch.make("segment", [p1, p2]);
    // Rounded first and then limited: 2.6 gives three strokes, 7 also three, and -1 none.
    drawTicks(sketch, p1, p2, clamp(Math.round(tickCount), 0, 3));
    return drawn;
  },
  needs("p1 và p2"),
);

export const segmentKind = planeKind("segment", segment, {
  look: labelledStrokeLook,
  measure: (attrs, scene) => measureFreeDistance("length", idsIn(attrs, ["p1", "p2"]), scene),
});

/** Short strokes across the middle, which mark segments of equal length. */
function drawTicks(sketch: Sketch, p1: string, p2: string, count: number): void {
  // Strokes need places at both ends; elements without coordinates get the segment alone.
  if (![p1, p2].every((id) => sketch.element(id)?.X && sketch.element(id)?.Y)) return;
  const { strokeColor, strokeWidth, visible } = sketch.look;
  // Slightly thinner than the segment but never below 1.2: a width of 2 gives 1.7, a width of 1
  // gives 1.2.
  const look = { ...BARE, strokeColor, strokeWidth: Math.max(1.2, 0.85 * Number(strokeWidth)), visible };
  for (let i = 0; i < count; i++) {
    // Spreads the strokes evenly about the middle: one lies at 0, two at -0.08 and 0.08, three at
    // -0.16, 0 and 0.16.
    const offset = 0.16 * (i - (count - 1) / 2);
    // A function, so that the places are read anew at each call and the strokes can follow moved
    // points.
    const ends = (): Pair => {
      const [a, b] = [sketch.at(p1), sketch.at(p2)];
      const along = unit(sub(b, a));
      const middle = add(lerp(a, b, 0.5), scale(along, offset));
      // Half a stroke, mostly across the segment and leaning along it: 0.204 across and 0.084
      // along, whatever the segment's length.
      const half = scale(add(scale(quarterTurn(along), 0.85), scale(along, 0.35)), 0.24);
      return [sub(middle, half), add(middle, half)];
    };
    attempt(() => sketch.add("segment", sketch.hiddenEnds(ends), look));
  }
}

// ---------------------------------------------------------------------------------------------------------------

/** "poly1:border:2" is a side of poly1. */
const BORDER = /^(.+):border:\d+$/;
/**
 * "p:border:2" gives "p"; an id that is no side comes back unchanged.
 */
const borderOwnerId = (reference: string): string => BORDER.exec(reference)?.[1] ?? reference;

/**
 * Only the sign is filled in here; the names in braces stay for `way` to replace. Dependencies are
 * told point first, but the board takes the line first.
 */
const lineTo = (sign: string, type: string) =>
  way("throughPoint toLine", `{label} ${sign} {toLine} qua {throughPoint}`, `${type} toLine throughPoint`);

const LINE_CONSTRUCTIONS = waysIn({
  perpendicular: lineTo("⟂", "perpendicular"),
  parallel: lineTo("∥", "parallel"),
  perpBisector: way<Ends>("p1 p2", "{label}: trung trực {p1}{p2}", ({ p1, p2 }, sketch) => {
    const middle = sketch.hidden("midpoint", [p1, p2]);
    return sketch.make("perpendicular", [sketch.hidden("line", [p1, p2], BOTH_WAYS), middle]);
  }),
  angleBisector: way("p1 vertex p2", "{label}: phân giác góc {p1}{vertex}{p2}", "bisector p1 vertex p2"),
  angleBisectorLines: way<{ line1: string; line2: string; branch: 0 | 1 }>(
    "line1 line2",
    ({ line1, line2, branch }, label, of) =>
      `${label}: phân giác ${of(line1)} & ${of(line2)} (${branch === 0 ? 1 : 2})`,
    ({ line1, line2, branch }, sketch) => {
      const hidden = { visible: false };
      // The board makes both bisectors at once. Both start hidden, and only the chosen one gets
      // the look of the object; the other is kept as auxiliary so that it stays tied to the drawn
      // line.
      const pair = sketch.create("bisectorlines", [line1, line2], { line1: hidden, line2: hidden });
      const [taken, other] = branch === 0 ? [pair.line1, pair.line2] : [pair.line2, pair.line1];
      if (other) sketch.auxiliary.push(other);
      taken?.setAttribute?.(sketch.look);
      return taken ?? null;
    },
  ),
  /** More than two points are on one line only nearly; those farthest apart show it best. */
  lineThrough: way<{ points: readonly string[] }>(
    "points",
    "{label}: đường qua {points}",
    ({ points }, sketch) => {
      const places = points.map((id) => sketch.at(id));
      // indexOf compares identity, so farthestPair must hand back the very objects it was given.
      // If it finds no pair, all points are passed on. The choice is made once for each drawing.
      const ends = farthestPair(places)?.map((place) => points[places.indexOf(place)]) ?? points;
      return sketch.make("line", ends, BOTH_WAYS);
    },
  ),
  radicalAxis: way<{ circle1: string; circle2: string }>(
    "circle1 circle2",
    "{label}: trục đẳng phương {circle1} & {circle2}",
    ({ circle1, circle2 }, sketch) => {
      // The axis stands at right angles to the line of centres, so it needs no common points of
      // the circles. For equal radii and centres (0, 0) and (4, 0) the foot is (2, 0), and the
      // second end lies 4 above or below it.
      const ends = (): Pair => {
        const [one, two] = [sketch.circle(circle1), sketch.circle(circle2)];
        const foot = radicalAxisFoot(one.center, one.radius, two.center, two.radius);
        return [foot, add(foot, quarterTurn(sub(two.center, one.center)))];
      };
      return sketch.make("line", sketch.hiddenEnds(ends), BOTH_WAYS);
    },
  ),
  tangent: way<{ throughPoint: string; toCircle: string; branch?: 0 | 1 | "on" }>(
    "throughPoint toCircle",
    "{label}: tiếp tuyến {toCircle} qua {throughPoint}",
    ({ throughPoint, toCircle, branch = "on" }, sketch) => {
      // For a point on the circle itself: the board's tangent wants a glider, so a hidden one
      // starts at the point's present place.
      if (branch === "on") {
        const { x, y } = sketch.at(throughPoint);
        return sketch.make("tangent", [sketch.hidden("glider", [x, y, toCircle])]);
      }
      // The line is a tangent because the helper circle crosses `toCircle` at the points of
      // contact; branch 0 or 1 picks one of them.
      const crossing = [sketch.touchingCircle(throughPoint, toCircle), toCircle, branch];
      return sketch.make("line", [throughPoint, sketch.hidden("intersection", crossing)], BOTH_WAYS);
    },
  ),
});

const throughTwo = way<Ends>(
  "p1 p2",
  "Đường thẳng {p1}{p2}",
  ({ p1, p2 }, sketch) => sketch.make("line", [p1, p2], BOTH_WAYS),
  needs("p1 và p2", " (hoặc construction)"),
);
const kindOfLines = planeKind("line", throughTwo, { ways: LINE_CONSTRUCTIONS, look: labelledStrokeLook });

export const lineKind = {
  ...kindOfLines,
  // A side is no object of its own, so the line must depend on the polygon to be deleted with it.
  // Two sides of one polygon give its id twice.
  dependsOn: (attrs: Attrs) => kindOfLines.dependsOn(attrs).map(borderOwnerId),
};

const ray = way("origin through", "Tia {origin}{through}", "line origin through", needs("origin và through"));

export const rayKind = planeKind("ray", ray, {
  // The board extends a line both ways unless told otherwise; this one stops at `origin`, its
  // first parent, and runs on past `through`.
  look: (object, theme) => ({ ...strokeLook(object, theme), straightFirst: false, straightLast: true }),
});

const vector = way("from to", "Vector {from}{to}", "arrow from to", needs("from và to"));

export const vectorKind = planeKind("vector", vector, {
  look(object, theme) {
    // Takes `dash` out, so that a dash set by strokeLook does not reach the arrow.
    const { dash: _, ...look } = strokeLook(object, theme);
    return look;
  },
});
