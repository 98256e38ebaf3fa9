/**
 * Where the points of a statement stand, as far as its solid and their definitions tell. Rules look here for what a drawing
 * shows at a glance: whether three points span a plane, which vertex stands off a face, which edge a plane had best cut.
 *
 * A point that only some other rule can place has no place here; questions about it get the usual answer.
 */
import { cross, dot, length, sub, type Vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext } from "../rules/space-rule";
import { buildSolidCoords } from "../solids/coords";
import { type PointContext, resolvePointExpr } from "../solids/point-definitions";
import type { Pair } from "../solids/relations";
import { evalPointExpr3D, type SolidLayout } from "../solids/residuals";
import { normalOf, unit } from "../space_model/geometry";
import type { SolidIntent } from "../space_model/intents3d";
import type { SolidSkeleton } from "../space_model/solid-types";
import { solid } from "./solid";

export type Triple = readonly [string, string, string];

const EXACT = 1e-6;

export class Sketch {
  /** In order around each face, the base first, a top second; none without a solid. */
  readonly faces: readonly (readonly string[])[];
  /** From the apex down, or from the base up, in the order of the base. */
  readonly sideEdges: readonly Pair[];
  /** The apex or the top last. */
  readonly vertices: readonly string[];
  /** The solid as its header names it. */
  readonly skeleton: SolidSkeleton | null;
  private readonly layout: SolidLayout;
  private readonly told: PointContext;
  private readonly places = new Map<string, Vec3 | null>();

  constructor(
    readonly problem: string,
    solidIntent: SolidIntent | null,
  ) {
    const { flavor, baseLabels, apex, topLabels } = solidIntent ?? {};
    this.skeleton = flavor && baseLabels ? { flavor, base: baseLabels, apex, top: topLabels } : null;
    const {
      coords: places,
      vertexOrder: labels,
      faces,
    } = solidIntent
      ? buildSolidCoords(solidIntent)
      : { coords: new Map<string, Vec3>(), vertexOrder: [], faces: [] };
    this.faces = faces.map((face) => face.map((i) => labels[i]!));
    const above = labels.slice(this.base.length);
    this.sideEdges = this.base.map((label, i) =>
      above.length > 1 ? [label, above[i]!] : [above[0]!, label],
    );

    this.layout = {
      places,
      base: this.base,
      edgeParams: new Map(),
      scale: 1,
      isPyramidal: above.length === 1,
    };
    this.vertices = labels;
    this.told = { text: stripQuestionClauses(problem), base: this.base, labels: [...places.keys()] };
    // "đường cao SO": the base is level, and at height 0.
  }

  get base(): readonly string[] {
    return this.faces[0] ?? [];
  }

  /** Of a prism or box. */
  get top(): readonly string[] {
    return this.layout.isPyramidal ? [] : (this.faces[1] ?? []);
  }

  get edges(): readonly Pair[] {
    const around = (face: readonly string[]) =>
      face.map((label, i): Pair => [label, face[(i + 1) % face.length]!]);
    return [...this.sideEdges, ...around(this.base), ...around(this.top)];
  }

  place(label: string): Vec3 | null {
    const known = this.layout.places.get(label) ?? this.places.get(label);
    if (known !== undefined) return known;
    const told = this.told.labels.length > 0 ? resolvePointExpr(label, this.told) : null;
    const place = told === null ? null : evalPointExpr3D(told, this.layout);
    this.places.set(label, place);
    return place;
  }

  /** Whether the statement itself tells exactly where the point is. */
  isDefined(label: string): boolean {
    return this.told.labels.length > 0 && resolvePointExpr(label, this.told, true) !== null;
  }

  isOnLine(label: string, [a, b]: Pair): boolean {
    const [p, q, r] = [label, a, b].map((one) => this.place(one));
    return label === a || label === b || (p && q && r ? length(normalOf(p, q, r)) < EXACT : false);
  }

  /** The first three of the points that span a plane. */
  spanning(labels: readonly string[]): Triple | null {
    const points = [...new Set(labels)];
    for (const [i, a] of points.entries()) {
      for (const [k, b] of points.entries()) {
        const c = k > i && points.slice(k + 1).find((label) => !this.isOnLine(label, [a, b]));
        if (c) return [a, b, c];
      }
    }
    return null;
  }

  /** Of length 1. */
  normalTo(plane: Triple): Vec3 | null {
    const [a, b, c] = plane.map((label) => this.place(label));
    return a && b && c ? unit(normalOf(a, b, c)) : null;
  }

  isInPlane(label: string, plane: Triple): boolean {
    const [p, origin, normal] = [this.place(label), this.place(plane[0]), this.normalTo(plane)];
    return (
      plane.includes(label) || (p && origin && normal ? Math.abs(dot(sub(p, origin), normal)) < EXACT : false)
    );
  }

  /** How far the ends lie off the plane. */
  private heights(edge: Pair, plane: Triple): readonly number[] {
    const [origin, normal] = [this.place(plane[0]), this.normalTo(plane)];
    return edge.map((label) => {
      const p = this.place(label);
      return p && origin && normal ? dot(sub(p, origin), normal) : 0;
    });
  }

  /** The ends lie on different sides of the plane. */
  crosses(edge: Pair, plane: Triple): boolean {
    const [from = 0, to = 0] = this.heights(edge, plane);
    return from * to < -EXACT;
  }

  /** The plane lies beyond one of the ends. */
  pointsTo(edge: Pair, plane: Triple): boolean {
    const [from = 0, to = 0] = this.heights(edge, plane);
    return from * to > EXACT && Math.abs(from - to) > EXACT;
  }

  /** A vertex of the solid off the plane, the apex before all others. */
  vertexOff(plane: Triple): string | undefined {
    return this.vertices.toReversed().find((label) => !this.isInPlane(label, plane));
  }

  isPerpendicular([a, b]: Pair, plane: Triple): boolean {
    const [from, to, normal] = [this.place(a), this.place(b), this.normalTo(plane)];
    return from && to && normal ? length(cross(unit(sub(to, from)), normal)) < EXACT : false;
  }
}

const SKETCHES = new WeakMap<SpaceContext, Sketch>();

export function sketchOf(context: SpaceContext): Sketch {
  const known = SKETCHES.get(context);
  if (known) return known;
  const intent =
    context.solidIntent === undefined ? solid.match(context)[0]?.intents[0] : context.solidIntent;
  const sketch = new Sketch(context.problem, intent?.op === "solid" ? intent : null);
  SKETCHES.set(context, sketch);
  return sketch;
}
