/**
 * Writes a finished scene in space as figure code.
 *
 * A point is written by its construction where the figure language can compute it from points that stand above it,
 * so that the figure can be dragged; otherwise by its coordinates. No segment is drawn twice.
 */
import { cross, distance, dot, length, lerp, sub, type Vec3, vec3 } from "../../common/vec3";
import { computeConvexHull } from "../../figure/hull";
import { lineMeeting } from "../../figure/vector";
import { formatFigureNumber, SafeNameRegistry, segmentKey } from "../plane_model/figure-names";
import { type SceneState, sceneLineEndpoints, scenePlanePoints } from "../plane_model/scene";
import { isFinitePoint3D, normalize3D } from "../plane_model/vectors3";
import { buildDrawingModel } from "../space_model/drawing";
import type {
  DrawCircle,
  DrawCylinder,
  DrawingModel,
  DrawLine,
  Drawn,
  DrawPlane,
  DrawPoint,
  DrawPolygon,
  DrawPolyhedron,
  DrawSphere,
  RightAngleMark,
} from "../space_model/drawing-model";
import { along, normalOf, perpendicularBasis, unit } from "../space_model/geometry";
import { findSpaceObject } from "../space_model/objects";
import { toFigureColorWord } from "./figure-colors";
import { constraintDependencies } from "./kinds";
import { pointOnCircle, RoundHiding } from "./round-hiding";

export interface SpaceFigureCode {
  readonly code: string;
  readonly mode3: true;
  /** Yaw and pitch of the view, in radians. */
  readonly th: number;
  readonly ph: number;
}

export function writeFigureCode3d(scene: SceneState<"3d">): SpaceFigureCode {
  const writer = new SpaceWriter(scene, buildDrawingModel(scene));
  return { code: writer.write(), mode3: true, ...figureView(scene) };
}

/** The figure looks along its y axis at yaw 0, the scene along its x axis at azimuth 0. */
function figureView({ meta: { view } }: SceneState<"3d">): { th: number; ph: number } {
  const { azimuth, elevation } = view;
  if (!Number.isFinite(azimuth) || !Number.isFinite(elevation)) return { th: -0.45, ph: 0.32 };
  const rounded = (angle: number) => Math.round(angle * 1000) / 1000;
  return { th: rounded(-Math.PI / 2 - azimuth), ph: rounded(Math.min(1.56, Math.max(-1.5, elevation))) };
}

/** Every point after those that it is built from; points in a circle of references come last. */
export function orderPointsByDependency(
  points: readonly DrawPoint[],
  scene: SceneState<"3d">,
): readonly DrawPoint[] {
  const known = new Set(points.map(({ id }) => id));
  const needs = new Map(
    points.map(({ id }) => [id, pointsBehind(scene, id).filter((need) => known.has(need))]),
  );
  const order: DrawPoint[] = [];
  const done = new Set<string>();
  let waiting = points;
  while (waiting.length > 0) {
    const before = order.length;
    for (const point of waiting) {
      if (!needs.get(point.id)?.every((need) => done.has(need))) continue;
      order.push(point);
      done.add(point.id);
    }
    if (order.length === before) return [...order, ...waiting];
    waiting = waiting.filter(({ id }) => !done.has(id));
  }
  return order;
}

/** The points that a constraint refers to, itself or through a line or plane. */
function pointsBehind(scene: SceneState<"3d">, id: string): string[] {
  const constraint = findSpaceObject(scene, id, "point3d")?.attrs.constraint;
  return (constraint ? constraintDependencies(constraint) : []).flatMap((need) => [
    need,
    ...(sceneLineEndpoints(scene, need) ?? scenePlanePoints(scene, need) ?? []),
  ]);
}

const linesMeet3d = (a: Vec3, b: Vec3, c: Vec3, d: Vec3): boolean =>
  typeof lineMeeting(tuple(a), tuple(b), tuple(c), tuple(d)) !== "string";
const tuple = ({ x, y, z }: Vec3) => [x, y, z] as const;

const shown = <T extends Drawn>(items: readonly T[]): T[] => items.filter(({ visible }) => visible);
const triple = ({ x, y, z }: Vec3): string => `(${[x, y, z].map(formatFigureNumber).join(", ")})`;
const FLAT = 1e-8;
/** "HS" is the foot under S; names in statements have one capital. */
const MADE_UP_FOOT = /^H[A-Z]/;
const SAME_PLACE = 1e-6;
/** How far a named line goes on beyond its points, in sizes of the figure. */
const NAMED_REACH = 0.3;

/** Where, strictly between its ends, a segment enters and leaves a convex solid or the face along which it runs. */
function sharesAtSurface({ faces }: DrawPolyhedron, from: Vec3, to: Vec3): number[] {
  let [enters, leaves] = [0, 1];
  for (const { center, normal } of faces) {
    const [start = 0, end = 0] = [from, to].map((p) => dot(sub(p, center), normal));
    if (Math.min(start, end) > SAME_PLACE) return [];
    if (start > SAME_PLACE) enters = Math.max(enters, start / (start - end));
    if (end > SAME_PLACE) leaves = Math.min(leaves, start / (start - end));
  }
  return leaves - enters > 1e-3 ? [enters, leaves].filter((share) => share > 1e-3 && share < 1 - 1e-3) : [];
}

class SpaceWriter {
  private readonly names = new SafeNameRegistry();
  private readonly nameOf = new Map<string, string>();
  /** Visible points with a name of their own, in writing order. */
  private readonly named: { readonly name: string; readonly world: Vec3 }[] = [];
  private readonly written = new Set<string>();
  /** Edges that a solid draws itself, and segments that have a line. */
  private readonly solidEdges = new Set<string>();
  private readonly drawn = new Set<string>();
  /** Segments that a longer one draws. */
  private readonly covered = new Set<string>();
  /** Sections, each by its corners in alphabetical order. */
  private readonly sections = new Set<string>();
  private readonly definitions: string[] = [];
  private readonly shapes: string[] = [];
  private readonly hiding: RoundHiding;

  constructor(
    private readonly scene: SceneState<"3d">,
    private readonly model: DrawingModel,
  ) {
    this.hiding = new RoundHiding(model, scene.meta.view);
  }

  write(): string {
    const { model } = this;
    this.writePoints();
    for (const solid of shown(model.polyhedra)) this.writePolyhedron(solid);
    for (const { apexId, baseCenterId, radius } of shown(model.cones))
      this.writeRound("non", apexId, baseCenterId, radius);
    for (const cylinder of shown(model.cylinders)) this.writeCylinder(cylinder);
    for (const sphere of shown(model.spheres)) this.writeSphere(sphere);
    for (const circle of shown(model.circles)) this.writeCircle(circle);
    for (const polygon of shown(model.polygons)) this.writePolygon(polygon);
    for (const plane of shown(model.planes)) this.writePlane(plane);
    for (const line of shown(model.lines)) this.writeLine(line);
    const marks = this.rightAngleLines();
    const hidden = [...this.names.hiddenSet];
    const hides = hidden.length > 0 ? [`an ${hidden.join(" ")}`] : [];
    return [...this.definitions, ...this.shapes, ...marks, ...hides].join("\n");
  }

  // Points

  private writePoints(): void {
    const points = orderPointsByDependency(this.model.points, this.scene);
    const isTold = ({ label }: DrawPoint) => label.trim() !== "" && !MADE_UP_FOOT.test(label);
    const told = points.filter((point) => point.visible && isTold(point));
    // The foot that a rule has named may turn out to be a point of the statement.
    const isNamed = (point: DrawPoint) =>
      isTold(point) ||
      (MADE_UP_FOOT.test(point.label) &&
        told.every(({ world }) => distance(world, point.world) > SAME_PLACE));
    for (const { id, label, visible, world } of points.filter(isNamed)) {
      const name = this.names.registerPoint(label.trim(), id);
      this.nameOf.set(id, name);
      if (visible) this.named.push({ name, world });
      else this.names.markHidden(name);
    }
    // The corner of a section may have a name of its own.
    const nameAt = (place: Vec3) => this.named.find(({ world }) => distance(world, place) < SAME_PLACE)?.name;
    const corners = new Map(
      points.flatMap((point) => {
        const name = isNamed(point) ? undefined : nameAt(point.world);
        return name ? [[point.id, name] as const] : [];
      }),
    );
    for (const { id, world } of points) {
      const corner = corners.get(id);
      if (corner || !this.nameOf.has(id)) this.nameOf.set(id, corner ?? this.names.mintHelper("_p"));
      if (corner) continue;
      this.definitions.push(`${this.nameOf.get(id)} = ${this.constructionOf(id) ?? triple(world)}`);
      this.written.add(id);
    }
  }

  /** The names of points that a construction may use: they stand above and are not hidden. */
  private usable(...ids: readonly (string | undefined)[]): string[] | null {
    const names = ids.flatMap((id) => {
      const name = id !== undefined && this.written.has(id) ? this.nameOf.get(id) : undefined;
      return name && !this.names.isHidden(name) ? [name] : [];
    });
    return names.length === ids.length ? names : null;
  }

  private at(...ids: readonly string[]): Vec3[] {
    return ids.flatMap((id) => this.model.pointById.get(id)?.world ?? []);
  }

  /** Null where the figure language could not compute the point. */
  private constructionOf(id: string): string | null {
    const constraint = findSpaceObject(this.scene, id, "point3d")?.attrs.constraint;
    const call = (word: string, names: readonly string[] | null) => names && `${word}(${names.join(", ")})`;
    switch (constraint?.kind) {
      case "midpoint":
        return call("trungdiem", this.usable(constraint.p1, constraint.p2));
      case "onLine": {
        const { lineId, t } = constraint;
        const ends = this.usable(...(sceneLineEndpoints(this.scene, lineId) ?? [undefined]));
        if (!ends || !Number.isFinite(t)) return null;
        const isMiddle = Math.abs(t - 0.5) < 1e-6;
        return isMiddle ? call("trungdiem", ends) : call("chia", [...ends, formatFigureNumber(t)]);
      }
      case "centroid": {
        const corners = this.usable(...constraint.vertices);
        if (!corners || corners.length < 3) return null;
        return corners.length === 3
          ? call("trongtam", corners)
          : `(${corners.join(" + ")}) / ${corners.length}`;
      }
      case "perpFootLine": {
        const { from, a, b } = constraint;
        const [start, end] = this.at(a, b);
        return start && end && distance(start, end) > FLAT
          ? call("hinhchieu", this.usable(from, a, b))
          : null;
      }
      case "perpFootPlane": {
        const corners = scenePlanePoints(this.scene, constraint.plane);
        if (!corners || !this.normalOf(corners)) return null;
        return call("chieump", this.usable(constraint.from, ...corners));
      }
      case "intersectionLines": {
        const { a1, b1, a2, b2 } = constraint;
        const [a, b, c, d] = this.at(a1, b1, a2, b2);
        const meet = a && b && c && d && linesMeet3d(a, b, c, d);
        return meet ? call("giaodiem", this.usable(a1, b1, a2, b2)) : null;
      }
      case "intersectionLinePlane": {
        const corners = scenePlanePoints(this.scene, constraint.plane);
        const normal = corners && this.normalOf(corners);
        const [a, b] = this.at(constraint.a, constraint.b);
        if (!corners || !normal || !a || !b || Math.abs(dot(normal, sub(b, a))) <= FLAT) return null;
        return call("giaomp", this.usable(constraint.a, constraint.b, ...corners));
      }
      default:
        return null;
    }
  }

  private normalOf(corners: readonly string[]): Vec3 | null {
    const [p, q, r] = this.at(...corners);
    const normal = p && q && r && normalOf(p, q, r);
    return normal && length(normal) > FLAT ? normal : null;
  }

  // Segments

  private isDrawn = (key: string): boolean => this.drawn.has(key) || this.solidEdges.has(key);

  private drawSegment(a: string, b: string, ...looks: readonly string[]): void {
    this.shapes.push(["doan", a, b, ...looks].join(" "));
    this.drawn.add(segmentKey(a, b));
  }

  /** Dashed as far as a round solid hides it. */
  private drawBehindRound(a: string, b: string, [from, to]: readonly [Vec3, Vec3], color: string): void {
    const runs = this.hiding.alongLine(from, to);
    const names = [a, ...runs.slice(1).map((run) => this.mintPoint("_ln", lerp(from, to, run.from))), b];
    // Without a polyhedron the figure language would guess what hides what.
    const seen = this.model.polyhedra.length === 0 || this.leavesFace(from, to) ? ["lien"] : [];
    for (const [i, { isHidden }] of runs.entries())
      this.drawSegment(names[i]!, names[i + 1]!, color, ...(isHidden ? ["dut"] : seen));
    this.drawn.add(segmentKey(a, b));
  }

  /** A line of a face, prolonged beyond the solid and in plain sight there: the figure would dash it with its face. */
  private leavesFace(from: Vec3, to: Vec3): boolean {
    const { azimuth, elevation } = this.scene.meta.view;
    const middle = lerp(from, to, 0.5);
    const eye = along(
      middle,
      vec3(Math.cos(azimuth), Math.sin(azimuth), Math.tan(elevation)),
      4 * this.figureSize,
    );
    return shown(this.model.polyhedra).some((solid) => {
      const heights = (p: Vec3) => solid.faces.map(({ center, normal }) => dot(sub(p, center), normal));
      const isInPlane = heights(from).some((height, i) => Math.hypot(height, heights(to)[i]!) < SAME_PLACE);
      return (
        isInPlane &&
        Math.max(...heights(middle)) > SAME_PLACE &&
        sharesAtSurface(solid, middle, eye).length === 0
      );
    });
  }

  /** In pieces from where it enters a solid to where it leaves: the figure dashes a segment as a whole or not at all. */
  private drawThroughSolids(a: string, b: string, [from, to]: readonly [Vec3, Vec3], color: string): void {
    const shares = shown(this.model.polyhedra).flatMap((solid) => sharesAtSurface(solid, from, to));
    const stops = [...new Set(shares)]
      .sort((s, t) => s - t)
      .map((share) => {
        const place = lerp(from, to, share);
        const known = this.named.find(({ world }) => distance(world, place) < SAME_PLACE);
        return { name: known?.name ?? this.mintBetween(a, b, share), place };
      });
    const points = [{ name: a, place: from }, ...stops, { name: b, place: to }];
    for (const [i, end] of points.slice(1).entries()) {
      const start = points[i]!;
      if (stops.length === 0 || !this.isDrawn(segmentKey(start.name, end.name)))
        this.drawBehindRound(start.name, end.name, [start.place, end.place], color);
    }
    this.drawn.add(segmentKey(a, b));
  }

  private mintBetween(a: string, b: string, share: number): string {
    const name = this.names.mintHelper("_ln");
    this.definitions.push(`${name} = chia(${a}, ${b}, ${formatFigureNumber(share)})`);
    return name;
  }

  /** A hidden point that only the drawing needs. */
  private mintPoint(prefix: string, place: Vec3): string {
    const name = this.names.mintHelper(prefix);
    this.definitions.push(`${name} = ${triple(place)}`);
    return name;
  }

  private namesOf = (ids: readonly (string | undefined)[]): string[] =>
    ids.flatMap((id) => this.nameOf.get(id ?? "") ?? []);

  // Solids

  /** The figure draws the convex hull; edges that are none of its own get a line. */
  private writePolyhedron({ vertexIds, vertices, edges }: DrawPolyhedron): void {
    const names = this.namesOf(vertexIds);
    if (names.length < Math.max(4, vertexIds.length)) return;
    const hull = computeConvexHull(vertices.map(tuple));
    const hullEdges = new Set(hull?.edges.map(([v, w]) => (v < w ? `${v}:${w}` : `${w}:${v}`)));
    if (hull) this.shapes.push(`khoi ${names.join(" ")}`);
    for (const { v1, v2 } of edges) {
      const [a = "", b = ""] = [names[v1], names[v2]];
      const key = segmentKey(a, b);
      if (hull) this.solidEdges.add(key);
      if (!hullEdges.has(`${v1}:${v2}`) && !this.drawn.has(key)) this.drawSegment(a, b);
    }
  }

  /** A cone or cylinder with its axis. */
  private writeRound(word: "non" | "tru", fromId: string, toId: string, radius: number): void {
    const [from, to] = this.namesOf([fromId, toId]);
    if (!from || !to || !Number.isFinite(radius)) return;
    this.shapes.push(`${word} ${from} ${to} ${formatFigureNumber(radius)}`);
    if (!this.isDrawn(segmentKey(from, to))) this.drawSegment(from, to, "dut");
  }

  private writeCylinder(cylinder: DrawCylinder): void {
    const { baseCenterId, topCenterId, baseCenter, topCenter, radius, topRadius } = cylinder;
    if (Math.abs(radius - topRadius) < FLAT) {
      this.writeRound("tru", baseCenterId, topCenterId, radius);
      return;
    }
    const [from, to] = this.namesOf([baseCenterId, topCenterId]);
    if (!from || !to) return;
    const { basis1 } = perpendicularBasis(unit(sub(topCenter, baseCenter)));
    const rims = [along(baseCenter, basis1, radius), along(topCenter, basis1, topRadius)];
    this.shapes.push(`noncut ${from} ${to} ${rims.map((rim) => this.mintPoint("_r", rim)).join(" ")}`);
    if (!this.isDrawn(segmentKey(from, to))) this.drawSegment(from, to, "dut");
  }

  private writeSphere({ id, centerId, center, radius, half }: DrawSphere): void {
    const name = this.nameOf.get(centerId);
    if (!name || !Number.isFinite(radius)) return;
    if (half === "lower") {
      this.writeBowl(name, center, radius);
      return;
    }
    const [through] = this.usable(findSpaceObject(this.scene, id, "sphere3d")?.attrs.surfacePoint) ?? [];
    const size = through && through !== name ? through : formatFigureNumber(radius);
    this.shapes.push(`${half ? "bancau" : "cau"} ${name} ${size}`);
  }

  /** The outline of the lower half of a sphere, for the view that the figure opens with; its rim is a circle apart. */
  private writeBowl(name: string, center: Vec3, radius: number): void {
    const { azimuth, elevation } = this.scene.meta.view;
    const aside = vec3(-Math.sin(azimuth), Math.cos(azimuth), 0);
    const rise = Math.sin(elevation);
    const down = vec3(rise * Math.cos(azimuth), rise * Math.sin(azimuth), -Math.cos(elevation));
    const [left, low, right] = [
      along(center, aside, -radius),
      along(center, down, radius),
      along(center, aside, radius),
    ].map((place) => this.mintPoint("_r", place));
    this.shapes.push(`cung ${name} ${left} ${low}`, `cung ${name} ${low} ${right}`);
  }

  /** All of it dashed, and what can be seen solid over that. */
  private writeCircle({ center, radius, color }: DrawCircle): void {
    const name = this.mintPoint("_c", center);
    const look = toFigureColorWord(color) ?? "cam";
    const runs = this.hiding.aroundCircle({ center, radius });
    const isWhole = runs.length === 1 && !runs[0]!.isHidden;
    this.shapes.push(`tron ${name} ${formatFigureNumber(radius)} ${look}${isWhole ? "" : " dut"}`);
    this.shapes.push(`to ${name} ${look}`);
    for (const { from, to, isHidden } of isWhole ? [] : runs) {
      if (isHidden) continue;
      // An arc goes the shorter way.
      const pieces = Math.ceil((to - from) / 0.4);
      const ends = Array.from({ length: pieces + 1 }, (_, i) =>
        this.mintPoint("_c", pointOnCircle(center, radius, from + ((to - from) * i) / pieces)),
      );
      for (const [i, end] of ends.slice(1).entries())
        this.shapes.push(`cung ${name} ${ends[i]} ${end} ${look}`);
    }
  }

  // Faces and planes

  private writePolygon({ vertexIds, points, isCrossSection }: DrawPolygon): void {
    const names = this.namesOf(vertexIds);
    if (names.length < 3) return;
    const sides = names.map((name, i) => [name, names[(i + 1) % names.length] ?? name] as const);
    if (isCrossSection) {
      const key = names.toSorted().join(" ");
      if (this.sections.has(key)) return;
      this.sections.add(key);
      this.shapes.push(`to ${names.join(" ")} cam`);
      for (const [i, [a, b]] of sides.entries())
        this.drawBehindRound(a, b, [points[i]!, points[(i + 1) % points.length]!], "cam");
      return;
    }
    this.writeRing(names, points);
  }

  /** A curve by many points: each run that is seen or hidden is one line. */
  private writeRing(names: readonly string[], points: readonly Vec3[]): void {
    this.shapes.push(`to ${names.join(" ")} cam`);
    const isHidden = names.map((_, i) => {
      const [run] = this.hiding.alongLine(points[i]!, points[(i + 1) % points.length]!);
      return run?.isHidden === true;
    });
    const next = (i: number) => names[(i + 1) % names.length]!;
    let line = [names[0]!];
    for (const [i, hidden] of isHidden.entries()) {
      line.push(next(i));
      if (isHidden[i + 1] === hidden) continue;
      this.shapes.push(`doan ${line.join(" ")} cam${hidden ? " dut" : ""}`);
      line = [next(i)];
    }
  }

  /** A plane is not drawn where its section shows it already. */
  private writePlane({ corners, center, symbol }: DrawPlane): void {
    const [first, second, third] = corners;
    if (!first || !second || !third || !corners.every(isFinitePoint3D)) return;
    const normal = normalize3D(normalOf(first, second, third));
    const lies = (p: Vec3) => normal !== null && Math.abs(dot(sub(p, first), normal)) < 0.02;
    const sections = shown(this.model.polygons).filter(({ isCrossSection }) => isCrossSection);
    if (sections.some(({ points }) => points.every(lies))) return;
    const names = corners.map((corner) => this.mintPoint("_pl", corner));
    this.shapes.push(`to ${names.join(" ")} xanh`);
    if (this.model.polyhedra.length > 0) {
      this.shapes.push(`dagiac ${names.join(" ")} xanh dut`);
      return;
    }
    for (const [i, corner] of corners.entries()) {
      const next = (i + 1) % corners.length;
      this.drawBehindRound(names[i]!, names[next]!, [corner, corners[next]!], "xanh");
    }
    if (symbol)
      this.shapes.push(
        `nhan ${this.mintPoint("_pl", lerp(this.cornerForLetter(corners), center, 0.16))} ${symbol}`,
      );
  }

  /** The corner for the letter of a plane: away from all other planes, else on the left. */
  private cornerForLetter(corners: readonly Vec3[]): Vec3 {
    const { azimuth } = this.scene.meta.view;
    const others = [
      ...shown(this.model.planes).flatMap((plane) => (plane.corners === corners ? [] : plane.corners)),
      ...shown(this.model.points).map(({ world }) => world),
    ];
    const score = (corner: Vec3) =>
      Math.min(1.4, ...others.map((other) => distance(corner, other))) +
      0.1 * (corner.x * Math.sin(azimuth) - corner.y * Math.cos(azimuth));
    return corners.reduce((best, corner) => (score(corner) > score(best) ? corner : best));
  }

  // Lines

  private writeLine(line: DrawLine): void {
    if (line.kind === "line3d" && line.showLabel) {
      this.writeNamedLine(line);
      return;
    }
    if (line.kind === "segment3d" && this.isOnNamedLine(line)) return;
    const color = toFigureColorWord(line.color);
    const [a, b] = (line.kind !== "line3d" && !color ? this.beyondEdges(line) : this.endsOf(line)) ?? [];
    if (!a || !b || a === b) return;
    if (!color && this.isDrawn(segmentKey(a, b))) return;
    if (!color && this.isPartOfLonger(line)) {
      this.covered.add(segmentKey(a, b));
      return;
    }
    const isDashed = line.strokeStyle === "dashed" || line.strokeStyle === "dotted";
    const usual = line.kind === "segment3d" ? "xanh" : "do";
    if (isDashed || line.kind !== "segment3d")
      this.drawSegment(a, b, color ?? usual, ...(isDashed ? ["dut"] : []));
    else this.drawThroughSolids(a, b, [this.placeOf(a) ?? line.a, this.placeOf(b) ?? line.b], color ?? usual);
    if (line.kind === "ray3d" && line.showLabel) this.writeLetter(line.label, lerp(line.a, line.b, 1.05));
  }

  private placeOf = (name: string): Vec3 | undefined =>
    this.named.find((point) => point.name === name)?.world;

  /** "Sx" is written as x. */
  private writeLetter(label: string, place: Vec3): void {
    const letter = label.replace("Delta", "Δ").replace(/^[A-Z](?=[a-z]$)/, "");
    this.shapes.push(`nhan ${this.mintPoint("_ln", place)} ${letter}`);
  }

  /** Dashes over other dashes would look like a solid line. */
  private isPartOfLonger({ a, b }: DrawLine): boolean {
    return shown(this.model.lines).some((line) => {
      const whole = distance(line.a, line.b);
      const isBetween = (p: Vec3) => distance(line.a, p) + distance(p, line.b) - whole < SAME_PLACE;
      const isLonger = whole > distance(a, b) + SAME_PLACE;
      return line.kind === "segment3d" && isLonger && isBetween(a) && isBetween(b);
    });
  }

  private isOnNamedLine({ a, b }: DrawLine): boolean {
    const named = shown(this.model.lines).filter(({ kind, showLabel }) => kind === "line3d" && showLabel);
    return named.some((line) => {
      const side = sub(line.b, line.a);
      return [a, b].every((p) => length(cross(side, sub(p, line.a))) < SAME_PLACE * length(side));
    });
  }

  /** "d" reaches beyond the points that it goes through, and its name stands at its end. */
  private writeNamedLine({ label, a, b, p1Id = "", p2Id = "" }: DrawLine): void {
    const direction = isFinitePoint3D(a) && isFinitePoint3D(b) ? normalize3D(sub(b, a)) : null;
    if (!direction) return;
    const size = this.figureSize;
    const isAcross = distance(a, b) < size;
    // Two helpers are the ends that were wanted.
    const isWhole = [p1Id, p2Id].every((id) => this.model.pointById.get(id)?.visible === false);
    const reach = isWhole ? 0 : NAMED_REACH * size;
    const points = shown(this.model.points);
    const onLine = points.flatMap(({ world }) =>
      length(cross(direction, sub(world, a))) < SAME_PLACE ? [dot(direction, sub(world, a))] : [],
    );
    const from = Math.min(-reach, ...onLine.map((at) => at - reach / 2));
    const to = Math.max(
      (isAcross || isWhole ? distance(a, b) : 0) + reach,
      ...onLine.map((at) => at + reach / 2),
    );
    const [start, end] = [along(a, direction, from), along(a, direction, to)];
    this.drawThroughSolids(this.mintPoint("_ln", start), this.mintPoint("_ln", end), [start, end], "do");
    // Its letter keeps away from points.
    const room = (at: Vec3) => Math.min(size / 2, ...points.map(({ world }) => distance(world, at)));
    const atStart = room(start) > (isWhole ? 1 : 2) * room(end);
    const letter = atStart ? along(start, direction, -0.04 * size) : along(end, direction, 0.04 * size);
    this.writeLetter(label, letter);
  }

  /** The part of a segment that no edge of a solid draws already: an edge may be lengthened to a point beyond it. */
  private beyondEdges(line: DrawLine): readonly string[] | null {
    const [from, to] = this.endsOf(line) ?? [];
    for (const edge of shown(this.model.polyhedra).flatMap((solid) => solid.edges)) {
      const side = sub(edge.b, edge.a);
      const isOnLine = (p: Vec3) => length(cross(side, sub(p, edge.a))) < SAME_PLACE;
      if (!from || !to || !isOnLine(line.a) || !isOnLine(line.b)) continue;
      const [start, end] = [line.a, line.b].map((p) => dot(sub(p, edge.a), side) / dot(side, side));
      const isWithin = (share = 0) => share > -SAME_PLACE && share < 1 + SAME_PLACE;
      if (isWithin(start) && isWithin(end)) return null;
      const leaving = (share = 0) => this.nameOf.get(share > 1 ? edge.p2Id : edge.p1Id) ?? "";
      if (isWithin(start)) return [leaving(end), to];
      if (isWithin(end)) return [from, leaving(start)];
    }
    return from && to ? [from, to] : null;
  }

  /** The names of two points to draw between; a line without named points gets hidden ones. */
  private endsOf({ kind, p1Id, p2Id, a, b }: DrawLine): readonly string[] | null {
    const names = this.namesOf([p1Id, p2Id]);
    if (names.length === 2) return names;
    const direction = isFinitePoint3D(a) && isFinitePoint3D(b) ? normalize3D(sub(b, a)) : null;
    if (!direction) return null;
    const reach = kind === "line3d" ? 0.6 * this.figureSize : 0;
    const end = kind === "line3d" ? along(a, direction, reach) : b;
    return [this.mintPoint("_ln", along(a, direction, -reach)), this.mintPoint("_ln", end)];
  }

  private get figureSize(): number {
    return Math.max(2.5, distance(this.model.boundsMin, this.model.boundsMax));
  }

  // Right angles

  private rightAngleLines(): string[] {
    return this.model.rightAngles.flatMap((mark) => this.rightAngleLine(mark) ?? []).slice(0, 3);
  }

  private rightAngleLine({ vertex, dirA, dirB, isBare }: RightAngleMark): string | null {
    const away = (point: { world: Vec3 }) => distance(point.world, vertex);
    const corner = this.named
      .filter((point) => away(point) < 0.001)
      .reduce<(typeof this.named)[number] | null>((a, b) => (a && away(a) <= away(b) ? a : b), null);
    if (!corner || this.names.isHidden(corner.name)) return null;
    const bare = (way: Vec3) => (isBare ? this.mintPoint("_ra", along(vertex, way, 1)) : null);
    const a = this.armPoint(vertex, dirA, [corner.name]) ?? bare(dirA);
    const c = a && (this.armPoint(vertex, dirB, [corner.name, a]) ?? bare(dirB));
    return a && c ? `vuong ${a} ${corner.name} ${c}` : null;
  }

  /** The point that lies best in a direction, by preference at the end of a drawn segment. */
  private armPoint(
    vertex: Vec3,
    direction: Vec3,
    [corner = "", ...others]: readonly string[],
  ): string | null {
    let best: string | null = null;
    let bestScore = 0.985;
    for (const { name, world } of this.named) {
      if (name === corner || others.includes(name) || this.names.isHidden(name)) continue;
      const ray = normalize3D(sub(world, vertex));
      const fit = ray ? dot(ray, direction) : 0;
      if (fit <= 0.985) continue;
      const key = segmentKey(corner, name);
      const score = fit + (this.isDrawn(key) || this.covered.has(key) ? 0.05 : 0);
      if (score > bestScore) [best, bestScore] = [name, score];
    }
    return best;
  }
}
