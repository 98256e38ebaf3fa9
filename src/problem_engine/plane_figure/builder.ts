/**
 * Turns the steps that the rules read into a construction with coordinates for
 * all free points. A step that can't be built throws; one that names what isn't
 * there yet is left to the checks that follow.
 */
import type { ConstructionSpec, ShapeEntity } from "../plane_model/entities";
import type { ConnectIntent, DrawCircleIntent, DrawLineIntent, Intent2d } from "../plane_model/intents";
import { avoidKnownMeetings } from "./placing/known-meetings";
import { arrangeFreePoints } from "./placing/layout-passes";
import { placeDrawShape } from "./placing/place-shape";
import { applyAddPoint } from "./point-steps";
import { IntentBuilderError, SpecBuilder } from "./spec-builder";

export function compileIntentsToSpec(intents: readonly Intent2d[]): ConstructionSpec {
  const builder = new SpecBuilder(intents);
  for (const intent of intents) applyIntent(builder, intent);
  const { points, shapes, retold } = builder;
  arrangeFreePoints(points, shapes);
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
    case "mark-shape":
      requirePoints(builder, intent, "mark-shape: label", intent.labels);
      builder.addPolygon(intent.labels);
  }
}

type Given<T> = { [I in keyof T]: NonNullable<T[I]> };

/** The values, when all are given. */
function required<T extends readonly unknown[]>(intent: Intent2d, message: string, ...values: T): Given<T> {
  if (values.some((value) => value == null || value === "")) throw new IntentBuilderError(message, intent);
  return values as Given<T>;
}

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
      break;
    case "angleBisector":
      throw new IntentBuilderError(
        "connect.style=angleBisector cần 3 điểm; dùng add-point/incenter thay",
        intent,
      );
  }
}

function circleOf(builder: SpecBuilder, intent: DrawCircleIntent): ShapeEntity {
  const { name, spec } = intent;
  switch (spec) {
    case "centerThrough": {
      const [center, surfacePoint] = required(
        intent,
        "centerThrough cần center + through",
        intent.center,
        intent.through,
      );
      return { name, kind: "circleCP", center, surfacePoint };
    }
    case "through3": {
      const [[p1 = "", p2 = "", p3 = ""]] = required(intent, "through3 cần points", intent.points);
      return { name, kind: "circle3", p1, p2, p3 };
    }
    case "centerRadius": {
      const [center, radius] = required(
        intent,
        "centerRadius cần center + radius",
        intent.center,
        intent.radius,
      );
      if (!builder.hasPoint(center)) {
        const [x, y] = builder.nextFreePointPosition();
        builder.addPoint({ name: center, kind: "free", x, y });
      }
      return { name, kind: "circleCR", center, radius };
    }
    case "diameter": {
      const [[p1 = "", p2 = ""]] = required(intent, "diameter cần endpoints", intent.endpoints);
      return { name, kind: "circleDiameter", p1, p2 };
    }
    case "inscribedIn": {
      const [triangle] = required(intent, "inscribedIn cần triangle", intent.triangle);
      requirePoints(builder, intent, "inscribedIn: vertex", triangle);
      return { name, kind: "incircle", vertices: [...triangle] };
    }
    case "excircle": {
      const [triangle, opposite] = required(
        intent,
        "excircle cần triangle + opposite",
        intent.triangle,
        intent.opposite,
      );
      requirePoints(builder, intent, "excircle: vertex", triangle);
      return { name, kind: "excircle", vertices: [...triangle], opposite };
    }
  }
}

function requirePoints(builder: SpecBuilder, intent: Intent2d, what: string, names: readonly string[]): void {
  const missing = names.find((name) => !builder.hasPoint(name));
  if (missing !== undefined) throw new IntentBuilderError(`${what} ${missing} chưa định nghĩa`, intent);
}

function linesOf(builder: SpecBuilder, intent: DrawLineIntent): ShapeEntity[] {
  const { name, kind } = intent;
  const hidden = intent.visible === false ? { visible: false } : {};
  switch (kind) {
    case "perpThrough":
    case "parallelThrough": {
      const [throughPoint, to] = required(intent, `${kind} cần through + to`, intent.through, intent.to);
      const toLine = builder.resolveTargetLine(to, throughPoint);
      const entity = kind === "parallelThrough" ? "parallel" : "perpendicular";
      return [{ name, kind: entity, throughPoint, toLine, ...hidden }];
    }
    case "tangentAt": {
      const [throughPoint, toCircle] = required(
        intent,
        "tangentAt cần through + circle",
        intent.through,
        intent.circle,
      );
      return [{ name, kind: "tangent", throughPoint, toCircle, branch: "on" }];
    }
    case "tangentFromExt": {
      const [throughPoint, toCircle] = required(
        intent,
        "tangentFromExt cần from + circle",
        intent.from,
        intent.circle,
      );
      const tangent = (line: string, branch: 0 | 1): ShapeEntity => ({
        name: line,
        kind: "tangent",
        throughPoint,
        toCircle,
        branch,
      });
      if (intent.which === "both") return [tangent(`${name}_0`, 0), tangent(`${name}_1`, 1)];
      return [tangent(name, intent.which === "second" ? 1 : 0)];
    }
    case "angleBisector": {
      const [p1, vertex, p2] = required(
        intent,
        "angleBisector cần p1 + vertex + p2",
        intent.p1,
        intent.vertex,
        intent.p2,
      );
      return [{ name, kind, p1, vertex, p2, ...hidden }];
    }
    case "lineThrough": {
      const points = intent.points ?? [];
      required(intent, "lineThrough cần ≥2 điểm", points[0], points[1]);
      return [{ name, kind, points: [...points], ...hidden }];
    }
    case "radicalAxis": {
      const [circle1, circle2] = required(
        intent,
        "radicalAxis cần circle1 + circle2",
        intent.circle1,
        intent.circle2,
      );
      return [{ name, kind, circle1, circle2 }];
    }
    case "perpBisector": {
      const [p1, p2] = required(intent, "perpBisector cần p1 + p2", intent.p1, intent.p2);
      return [{ name, kind, p1, p2, ...hidden }];
    }
  }
}
