/** What a statement tells of its figure in the words of coordinates; the rules tell the rest. */

import { cross, dot, length, sub, vec2 } from "../../../common/vec2";
import type { Intent2d, PointConstraint } from "../../plane_model/intents";
import { makeAddPointIntent, makeDrawCircleIntent, makeDrawLineIntent } from "../../plane_model/intents";
import { type Conic, type OpenParabola, offCurve, offPencil } from "./curves";
import type { Aim, Condition, Demand, Figure } from "./figure";
import type { Givens, OpenPoint } from "./givens";

/** A line by the construction that defines it. */
export type Step = (name: string) => Intent2d;

const HIDDEN = { visible: false };

export class Told {
  readonly steps: Intent2d[] = [];
  readonly conditions: Condition[] = [];
  readonly demands: Demand[] = [];
  readonly aims: Aim[] = [];
  /** The lines and curves that points lie on. */
  readonly carriers = new Map<string, string[]>();

  readonly conics: Map<string, (figure: Figure) => Conic>;

  /** Points of which all places are asked for, with the name of the line or circle that they make, if it has one. */
  readonly loci = new Map<string, string>();

  /** All circles so far, by their centres. */
  readonly circles: Set<string>;

  /** What the prose calls the circles that have no equation: "C" → "U". */
  readonly called = new Map<string, string>();

  /** The letters of open coordinates: what they are in a figure. */
  readonly parameters = new Map<string, (figure: Figure) => number>();

  constructor(readonly givens: Givens) {
    this.circles = new Set(givens.circles.keys());
    this.conics = new Map([...givens.conics].map(([name, conic]) => [name, () => conic]));
    // By a point and the direction: two points on the line would also do when they fall together.
    for (const { ends, line } of givens.sides)
      this.require(ends.join(""), (figure) => [
        offCurve(line, figure.point(ends[0])),
        dot(line.n, figure.way(...ends)),
      ]);
    for (const [name, pencil] of givens.pencils) {
      this.steps.push(...this.openLine(name));
      this.require(name, (figure) => offPencil(pencil, figure.line(name)));
    }
    for (const [name, { factors }] of givens.openParabolas) this.openUpright(name, factors);
    for (const point of givens.partly) this.locate(point);
  }

  /** "M(t; 2t + 1)": the letter ties both coordinates together, and one without a letter is known. */
  private locate({ name, x, y }: OpenPoint): void {
    const letters = new Set([...x.keys(), ...y.keys()].filter((key) => key !== ""));
    const [letter] = letters;
    if (!letter || letters.size > 1) return;
    const known = vec2(x.get("") ?? 0, y.get("") ?? 0);
    const way = vec2(x.get(letter) ?? 0, y.get(letter) ?? 0);
    this.parameters.set(letter, (figure) => {
      const off = sub(figure.point(name), known);
      return dot(off, way) / dot(way, way);
    });
    this.require(`${name}(${letter})`, (figure) => cross(sub(figure.point(name), known), way));
  }

  /** What is told twice holds once. */
  require(text: string, off: (figure: Figure) => number | readonly number[]): void {
    if (this.conditions.some((known) => known.text === text)) return;
    this.conditions.push({ text, off: (figure) => [off(figure)].flat() });
  }

  demand(text: string, holds: (figure: Figure) => boolean): void {
    this.demands.push({ text, holds });
  }

  /** "hai điểm A, B" are two points. */
  keepApart([A, B]: readonly string[]): void {
    if (A && B) this.demand(`${A} ≠ ${B}`, (figure) => figure.distance(A, B) > 1e-3);
  }

  lies(point: string, locus: string): void {
    this.carriers.set(point, [...(this.carriers.get(point) ?? []), locus]);
    this.keepOnRay(point, locus);
    this.require(`${point} ∈ ${locus}`, (figure) => figure.off(point, locus));
  }

  /**
   * A circle touches a line, or another circle from outside or inside. Where the point is known at which it does, the radius to
   * it tells more: two points of a line that fall together there are a double root, which nobody finds exactly.
   */
  touches(center: string, locus: string, at = ""): void {
    if (at) {
      for (const place of [`(${center})`, locus]) this.lies(at, place);
      this.require(`(${center}) tiếp xúc ${locus} tại ${at}`, (figure) => {
        const radius = figure.way(at, center);
        return locus.startsWith("(")
          ? cross(radius, figure.way(at, locus.slice(1, -1)))
          : cross(radius, figure.line(locus).n);
      });
      return;
    }
    this.require(
      `(${center}) tiếp xúc ${locus}`,
      (figure) => Math.abs(figure.off(center, locus)) - figure.circle(center).radius,
    );
  }

  /** Of a ray, only one half of the axis is meant. */
  keepOnRay(point: string, locus: string): void {
    const ray = this.givens.rays.get(locus);
    if (!ray) return;
    const { axis, sign } = ray;
    this.demand(
      `${point} ∈ ${sign < 0 ? "tia đối của " : ""}tia O${axis}`,
      (figure) => sign * figure.point(point)[axis] > 0,
    );
  }

  /** A point that the statement gives by coordinates, too, must be where the step puts it. */
  definePoint(name: string, constraint: PointConstraint): void {
    this.steps.push(makeAddPointIntent(name, constraint));
  }

  /** A line that the statement gives by an equation, too, must be the one that the step defines. */
  defineLine(name: string, step: Step): void {
    if (!this.givens.lines.has(name)) {
      this.steps.push(step(name));
      return;
    }
    const twin = `${name}_w${this.steps.length}`;
    this.steps.push({ ...step(twin), ...HIDDEN });
    this.coincide(name, twin);
  }

  coincide(name: string, twin: string): void {
    this.require(`${name} = ${twin}`, (figure) => {
      const [one, other] = [figure.line(name), figure.line(twin)];
      return [cross(one.n, other.n), dot(one.n, other.n) < 0 ? one.d + other.d : one.d - other.d];
    });
  }

  /** A circle that the statement describes, by the name of its centre. */
  nameCircle(label: string, centre?: string): string {
    const { spare, hidden, labels, signs } = this.givens;
    const name = centre ?? spare.point();
    if (!centre) hidden.add(name);
    if (label) {
      this.called.set(label, name);
      labels.set(`(${name})`, `(${signs.get(label) ?? label})`);
    }
    this.circles.add(name);
    return name;
  }

  /** The steps of a line that only conditions place: two points of its own, one nearest to the origin, the other 1 apart. */
  openLine(name: string): Intent2d[] {
    const ends = [`${name}_p1`, `${name}_p2`] as const;
    this.require(`${name} thẳng`, (figure) => {
      const [p, q] = [figure.point(ends[0]), figure.point(ends[1])];
      const way = sub(q, p);
      return [dot(p, way), length(way) - 1];
    });
    return [
      ...ends.map((end) => makeAddPointIntent(end, { kind: "free" })),
      makeDrawLineIntent(name, "lineThrough", { points: ends }),
    ];
  }

  /** The steps of a circle that only conditions place: its size shows in a point on the right. */
  openCircle(center: string): Intent2d[] {
    const rim = `${center}_r`;
    this.require(`${rim} ngang ${center}`, (figure) => figure.point(rim).y - figure.point(center).y);
    this.demand(`${rim} bên phải ${center}`, (figure) => figure.point(rim).x > figure.point(center).x);
    return [
      makeAddPointIntent(center, { kind: "free" }),
      makeAddPointIntent(rim, { kind: "free" }),
      makeDrawCircleIntent(center, "centerThrough", { center, through: rim }),
    ];
  }

  /** An ellipse or a hyperbola about the origin, or a parabola y² = 2px; its sizes show in points of the axes. */
  openConic(name: string, kind: Conic["kind"]): void {
    const isParabola = kind === "parabola";
    const [right, top] = [`c${this.steps.length}_x`, `c${this.steps.length}_y`];
    const origin = vec2(0, 0);
    for (const end of isParabola ? [right] : [right, top])
      this.steps.push(makeAddPointIntent(end, { kind: "free" }));
    this.require(`${name} trên trục`, (figure) =>
      isParabola ? figure.point(right).y : [figure.point(right).y, figure.point(top).x],
    );
    if (!isParabola)
      this.demand(`${name}: a, b > 0`, (figure) => {
        const [a, b] = [figure.point(right).x, figure.point(top).y];
        return b > 0 && a > (kind === "ellipse" ? b : 0);
      });
    this.conics.set(name, (figure) => {
      const a = figure.point(right).x;
      if (isParabola) return { kind, vertex: origin, a: 1 / (4 * a), lies: true };
      const sizes = { center: origin, a, b: figure.point(top).y };
      return kind === "hyperbola" ? { kind, ...sizes, stands: false } : { kind, ...sizes };
    });
  }

  /** y = ax² + bx + c by its vertex and the point over the vertex's next unit. */
  private openUpright(name: string, [a, b, c]: OpenParabola["factors"]): void {
    const [top, next] = [`c${this.steps.length}_v`, `c${this.steps.length}_w`];
    for (const end of [top, next]) this.steps.push(makeAddPointIntent(end, { kind: "free" }));
    this.require(`${name}: a, b, c`, (figure) => {
      const [vertex, beside] = [figure.point(top), figure.point(next)];
      const steep = beside.y - vertex.y;
      return [
        beside.x - vertex.x - 1,
        a === undefined ? 0 : steep - a,
        b === undefined ? 0 : -2 * steep * vertex.x - b,
        c === undefined ? 0 : vertex.y + steep * vertex.x ** 2 - c,
      ];
    });
    this.demand(`${name}: a ≠ 0`, (figure) => Math.abs(figure.point(next).y - figure.point(top).y) > 1e-3);
    this.conics.set(name, (figure) => {
      const vertex = figure.point(top);
      return { kind: "parabola", vertex, a: figure.point(next).y - vertex.y, lies: false };
    });
  }
}
