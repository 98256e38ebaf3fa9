/**
 * Turns the steps that the rules read into a construction with coordinates for
 * all free points. A step that can't be built throws; one that names what isn't
 * there yet is left to the checks that follow.
 */
import type { ConstructionSpec, ShapeEntity } from "../plane_model/entities";
import type { ConnectIntent, DrawCircleIntent, DrawLineIntent, Intent2d } from "../plane_model/intents";
import { avoidKnownMeetings } from "./placing/known-meetings";
import { layoutDisconnectedParts } from "./placing/layout-passes";
import { placeDrawShape } from "./placing/place-shape";
import { applyAddPoint } from "./point-steps";
import { IntentBuilderError, SpecBuilder } from "./spec-builder";

/**
 * Applies the steps strictly in the order given, so they must already be sorted by what they need:
 * some of them throw if a point isn't there yet. The layout pass returns nothing that is used
 * here; it changes the arrays of the builder in place, and has to run before the construction is
 * put together from them.
 */
export function compileIntentsToSpec(intents: readonly Intent2d[]): ConstructionSpec {
  const builder = new SpecBuilder(intents);
  for (const intent of intents) applyIntent(builder, intent);
  const { points, shapes, retold } = builder;
  layoutDisconnectedParts(points, shapes);
  return avoidKnownMeetings({ version: 1, points, shapes, retold });
}

function applyIntent(builder: SpecBuilder, intent: Intent2d): void {
  switch (intent.op) {
    case "draw-shape":
      placeDrawShape(builder, intent);
      break;
    case "add-point":
      applyAddPoint(builder, intent);
      break;
    case "connect":
      applyConnect(builder, intent);
      break;
    case "draw-circle":
      builder.addShape(circleOf(builder, intent));
      break;
    case "draw-line":
      for (const line of linesOf(builder, intent)) builder.addShape(line);
      break;
    // Marking draws a polygon over points that exist and never places any, unlike draw-shape, so a
    // missing label is an error.
    case "mark-shape":
      requirePoints(builder, intent, "mark-shape: label", intent.labels);
      builder.addPolygon(intent.labels);
  }
}

/**
 * A plain segment is left to the builder to find or add, while the other styles add a shape on
 * each call, with a name made from a prefix and both ends, such as l_AB.
 */
function applyConnect(builder: SpecBuilder, intent: ConnectIntent): void {
  const { from, to, style } = intent;
  const name = (prefix: string): string => builder.uniqueShapeName(prefix + from + to);
  switch (style) {
    case "segment":
      builder.ensureSegment(from, to);
      break;
    case "line":
      builder.addShape({ name: name("l_"), kind: "line", p1: from, p2: to });
      break;
    case "ray":
      builder.addShape({ name: name("r_"), kind: "ray", origin: from, through: to });
      break;
    case "perpBisector":
      builder.addShape({ name: name("pb_"), kind: "perpBisector", p1: from, p2: to });
  }
}

/**
 * Only translates the step into an entity; the caller adds it. Just the circles inscribed in or
 * escribed to a triangle insist on their points here, and the others may name points that don't
 * exist.
 */
function circleOf(builder: SpecBuilder, intent: DrawCircleIntent): ShapeEntity {
  const { name, spec, center = "", through = "", radius = 0, triangle = [], opposite = "" } = intent;
  switch (spec) {
    case "centerThrough":
      return { name, kind: "circleCP", center, surfacePoint: through };
    case "through3": {
      const [p1 = "", p2 = "", p3 = ""] = intent.points ?? [];
      return { name, kind: "circle3", p1, p2, p3 };
    }
    case "centerRadius":
      // A circle given by its radius may be the first to mention its centre, so the centre is
      // created as a free point. If it exists already, it keeps its place.
      if (!builder.hasPoint(center)) {
        const [x, y] = builder.nextFreePointPosition();
        builder.addPoint({ name: center, kind: "free", x, y });
      }
      return { name, kind: "circleCR", center, radius };
    case "diameter": {
      const [p1 = "", p2 = ""] = intent.endpoints ?? [];
      return { name, kind: "circleDiameter", p1, p2 };
    }
    case "inscribedIn":
      requirePoints(builder, intent, "inscribedIn: vertex", triangle);
      return { name, kind: "incircle", vertices: [...triangle] };
    case "excircle":
      requirePoints(builder, intent, "excircle: vertex", triangle);
      return { name, kind: "excircle", vertices: [...triangle], opposite };
  }
}

/**
 * Throws for the first name in the list that has no point, and passes the step along with the
 * error. For the labels A, B, X with only A and B placed, the message names X.
 */
function requirePoints(builder: SpecBuilder, intent: Intent2d, what: string, names: readonly string[]): void {
  const missing = names.find((name) => !builder.hasPoint(name));
  if (missing !== undefined) throw new IntentBuilderError(`${what} ${missing} chưa định nghĩa`, intent);
}

/**
 * Gives a list because a tangent from an outside point stands for two lines; every other kind
 * gives one.
 */
function linesOf(builder: SpecBuilder, intent: DrawLineIntent): ShapeEntity[] {
  const { name, kind, through = "", to = "", from = "", p1 = "", vertex = "", p2 = "", points = [] } = intent;
  const { circle: toCircle = "", circle1 = "", circle2 = "" } = intent;
  // The key is present only when the line is hidden. Readers of the construction take a missing
  // key to mean visible.
  const hidden = intent.visible === false ? { visible: false } : {};
  switch (kind) {
    case "perpThrough":
    case "parallelThrough": {
      const toLine = builder.resolveTargetLine(to, through);
      const entity = kind === "parallelThrough" ? "parallel" : "perpendicular";
      return [{ name, kind: entity, throughPoint: through, toLine, ...hidden }];
    }
    case "tangentAt":
      // The point lies on the circle, so there is a single tangent and no side to choose.
      return [{ name, kind: "tangent", throughPoint: through, toCircle, branch: "on" }];
    case "tangentFromExt":
      // Two tangents leave an outside point, and each gets its branch number in its name: t
      // becomes t_0 and t_1. Later steps must use these names, as no line called t is added.
      return ([0, 1] as const).map((branch) => ({
        name: `${name}_${branch}`,
        kind: "tangent",
        throughPoint: from,
        toCircle,
        branch,
      }));
    case "angleBisector":
      return [{ name, kind, p1, vertex, p2, ...hidden }];
    case "lineThrough":
      // Two points are the least that fix a line. Further ones are kept in the entity and not
      // dropped.
      if (!points[0] || !points[1]) throw new IntentBuilderError("lineThrough cần ≥2 điểm", intent);
      return [{ name, kind, points: [...points], ...hidden }];
    case "radicalAxis":
      return [{ name, kind, circle1, circle2 }];
    case "perpBisector":
      return [{ name, kind, p1, p2, ...hidden }];
  }
}
