/**
 * The construction of a figure in coordinates: the steps of the rules and of the statement's own words, with everything in its
 * place that has one.
 *
 * What is given stays where it is. When a step defines it, too ("M là trung điểm của BC", and M has coordinates), the step lives
 * on as a hidden twin, and the two must coincide: so a midpoint finds its corner. Everything that a step leaves open becomes a
 * free point with a condition, since coordinates leave nothing to choose.
 */
import { cross, dot, sub, type Vec2, vec2 } from "../../../common/vec2";
import { compileIntentsToSpec } from "../../plane_figure/builder";
import { relationsOfShape } from "../../plane_figure/figure-forms";
import type { ConstructionSpec } from "../../plane_model/entities";
import { reorderIntentsByDependency } from "../../plane_model/intent-order";
import {
  type AddPointIntent,
  type Coord,
  type DrawCircleIntent,
  type DrawLineIntent,
  type DrawShapeIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
  makeDrawLineIntent,
  makeMarkShapeIntent,
} from "../../plane_model/intents";
import { footOn } from "./curves";
import type { Told } from "./told";

export interface Construction {
  readonly spec: ConstructionSpec;
  /** Free points without a place of their own. */
  readonly open: readonly string[];
  /** The steps as they were built, for marks and polygons. */
  readonly steps: readonly Intent2d[];
}

/** How far the two points of a given line are from its middle: no round number, since checks can't tell them from a point there. */
const REACH = 6.13;

/** `named` are the points that must be there, whether a step places them or not. */
export function construct(told: Told, rules: readonly Intent2d[], named: readonly string[]): Construction {
  const { points, lines, circles } = told.givens;
  const site = new Site(told);
  for (const [name, { x, y }] of points) site.hold(name, [x, y]);
  for (const [name, line] of lines) {
    const [p, way] = [footOn(line, vec2(0, 0)), vec2(-line.n.y, line.n.x)];
    site.hold(`${name}_p1`, [p.x - REACH * way.x, p.y - REACH * way.y]);
    site.hold(`${name}_p2`, [p.x + REACH * way.x, p.y + REACH * way.y]);
    const isAxis = /^O[xy]$/.test(told.givens.labels.get(name) ?? "");
    site.addLine(
      makeDrawLineIntent(name, "lineThrough", { points: [`${name}_p1`, `${name}_p2`], visible: !isAxis }),
    );
  }
  for (const [center, { r }] of circles)
    site.addCircle(makeDrawCircleIntent(center, "centerRadius", { center, radius: r }));
  for (const { ends } of told.givens.sides) site.add(makeConnectIntent(...ends));
  for (const step of told.steps) site.add(step);
  for (const step of rules) if (!isEndOfFreeLine(step)) site.addFromRule(step);
  for (const name of named) site.add(makeAddPointIntent(name, { kind: "free" }));
  const spec = compileIntentsToSpec(reorderIntentsByDependency(site.steps));
  const places = spec.points.map((point) => {
    const held = site.held.get(point.name);
    return held ? { name: point.name, kind: "free" as const, x: held[0], y: held[1] } : point;
  });
  const open = places.flatMap(({ kind, name }) => (kind === "free" && !site.held.has(name) ? name : []));
  return { spec: { ...spec, points: places }, open, steps: site.steps };
}

/** The rules put a line that nothing fixes through two points of its own, wherever it looks well. */
const isEndOfFreeLine = (step: Intent2d): boolean =>
  step.op === "add-point" && /^[a-z]\d?_p[12]$/.test(step.name);

/** Takes steps one after the other, and turns what is defined twice into conditions. */
class Site {
  readonly steps: Intent2d[] = [];
  readonly held = new Map<string, Coord>();
  private readonly points = new Map<string, AddPointIntent>();
  private readonly shapes = new Map<string, DrawLineIntent | DrawCircleIntent>();
  private twins = 0;

  constructor(private readonly told: Told) {}

  hold(name: string, at: Coord): void {
    this.held.set(name, at);
    this.addPoint(makeAddPointIntent(name, { kind: "free", at }));
  }

  add(step: Intent2d): void {
    if (step.op === "add-point") this.addPoint(step);
    else if (step.op === "draw-line") this.addLine(step);
    else if (step.op === "draw-circle") this.addCircle(step);
    else if (step.op === "draw-shape") this.addShape(step);
    else this.steps.push(step);
  }

  /** A radius that no number tells is one of the rules' own. */
  addFromRule(step: Intent2d): void {
    if (step.op === "add-point" && step.constraint.kind === "pointAtDistance" && this.extend(step)) return;
    const isLoose = step.op === "draw-circle" && step.spec === "centerRadius";
    if (!isLoose) this.add(step);
    else if (!this.shapes.has(step.name)) for (const own of this.told.openCircle(step.name)) this.add(own);
  }

  /** "N trên tia đối của tia AB": the rules put it as far as looks well. How far it is, only the statement tells. */
  private extend({ name, constraint }: AddPointIntent): boolean {
    if (constraint.kind !== "pointAtDistance" || constraint.distance.kind !== "literal") return false;
    const { from, through, origin } = constraint;
    this.addPoint(makeAddPointIntent(name, { kind: "free" }));
    this.told.lies(name, from + through);
    const start = origin ? from : through;
    this.told.demand(
      `${name} trên tia ${from}${through}`,
      (figure) => dot(sub(figure.point(name), figure.point(start)), figure.way(from, through)) > 0,
    );
    return true;
  }

  private twinOf = (name: string): string => `${name.slice(0, 6)}_w${this.twins++}`;

  addPoint(step: AddPointIntent): void {
    const { name, constraint } = step;
    const carrier = carrierOf(constraint);
    if (carrier) {
      this.addPoint(makeAddPointIntent(name, { kind: "free" }));
      if (carrier !== ANYWHERE) this.told.lies(name, carrier);
      return;
    }
    const known = this.points.get(name);
    if (!known) {
      this.points.set(name, step);
      this.steps.push(step);
      return;
    }
    if (constraint.kind === "free" || JSON.stringify(known) === JSON.stringify(step)) return;
    if (known.constraint.kind === "free" && !this.held.has(name)) {
      this.points.set(name, step);
      this.steps.splice(this.steps.indexOf(known), 1, step);
      return;
    }
    const twin = this.twinOf(name);
    this.steps.push({ ...step, name: twin });
    this.told.require(`${name} = ${twin}`, (figure) => {
      const [one, other] = [figure.point(name), figure.point(twin)];
      return [one.x - other.x, one.y - other.y];
    });
  }

  addLine(step: DrawLineIntent): void {
    const known = this.shapes.get(step.name);
    const isFree = step.points?.every((point) => point.startsWith(`${step.name}_p`)) === true;
    if (known && isFree) return;
    if (isFree && !this.points.has(`${step.name}_p1`)) {
      for (const own of this.told.openLine(step.name)) this.add(own);
      return;
    }
    if (!known) {
      this.shapes.set(step.name, step);
      this.steps.push(step);
      return;
    }
    if (JSON.stringify(known) === JSON.stringify(step)) return;
    const twin = this.twinOf(step.name);
    this.steps.push({ ...step, name: twin, visible: false });
    this.told.coincide(step.name, twin);
  }

  addCircle(step: DrawCircleIntent): void {
    const { name } = step;
    const known = this.shapes.get(name);
    if (!known) {
      this.shapes.set(name, step);
      this.steps.push(step);
      return;
    }
    if (step.spec === "centerRadius" || JSON.stringify(known) === JSON.stringify(step)) return;
    const twin = this.twinOf(name);
    this.steps.push({ ...step, name: twin });
    this.told.require(`(${name}) = ${twin}`, (figure) => {
      const [one, other] = [figure.circle(name), figure.circle(twin)];
      return [one.center.x - other.center.x, one.center.y - other.center.y, one.radius - other.radius];
    });
  }

  /** The corners are points like all others; that they make this shape is a condition. */
  private addShape(shape: DrawShapeIntent): void {
    const { labels } = shape;
    const unknown = labels.filter((label) => !this.held.has(label));
    const [corner = ""] = unknown;
    const isLast = unknown.length === 1 && isParallelogram(shape);
    for (const label of labels) {
      const i = labels.indexOf(label);
      const [before, across, after] = [1, 2, 3].map((step) => labels[(i + step) % 4] ?? "");
      this.addPoint(
        makeAddPointIntent(
          label,
          isLast && label === corner
            ? { kind: "affine", points: [before!, across!, after!], weights: [1, -1, 1] }
            : { kind: "free" },
        ),
      );
    }
    const kind = labels.length === 3 ? "triangle" : labels.length === 4 ? "quadrilateral" : "polygon";
    this.steps.push(makeMarkShapeIntent(kind, labels));
    if (labels.length > 3)
      this.told.demand(`${labels.join("")} lồi`, (figure) => isConvex(labels.map(figure.point)));
    const [a = "", b = "", c = "", d = ""] = labels;
    if (shape.shape === "trapezoid")
      this.told.demand(
        `${labels.join("")} không là hình bình hành`,
        (figure) =>
          Math.abs(figure.distance(a, b) - figure.distance(c, d)) +
            Math.abs(figure.distance(b, c) - figure.distance(a, d)) >
          1e-3,
      );
    const relations = relationsOfShape(shape);
    if (relations.length > 0)
      this.told.require(`${shape.shape} ${labels.join("")}`, (figure) =>
        relations.map((off) => off(figure.coord)),
      );
  }
}

/** A quadrilateral may also come out folded over. */
function isConvex(corners: readonly Vec2[]): boolean {
  const turns = corners.map((corner, i) => {
    const [next, after] = [corners[(i + 1) % corners.length]!, corners[(i + 2) % corners.length]!];
    return Math.sign(cross(sub(next, corner), sub(after, next)));
  });
  return new Set(turns).size === 1;
}

const isParallelogram = ({ shape }: DrawShapeIntent): boolean =>
  ["parallelogram", "rectangle", "rhombus", "square"].includes(shape);

const ANYWHERE = "";

/** What a point lies on that may still choose its place there. */
function carrierOf(constraint: AddPointIntent["constraint"]): string | undefined {
  switch (constraint.kind) {
    case "onSegment":
      return constraint.of;
    case "onCircle":
    case "onArc":
      return `(${constraint.circle})`;
    case "externalToCircle":
      return ANYWHERE;
    default:
      return undefined;
  }
}
