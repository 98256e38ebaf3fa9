/**
 * The points of a figure in space with their names. A point is written by its construction where the figure language can
 * compute it from points that stand above it, so that the figure can be dragged; otherwise by its coordinates.
 */
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { lineMeeting } from "../../figure/vector";
import { formatFigureNumber, sanitizeFigureName } from "../plane_model/figure-names";
import { orderByDependency } from "../plane_model/order";
import { type SceneState, sceneLineEndpoints, scenePlanePoints } from "../plane_model/scene";
import type { DrawPoint } from "../space_model/drawing-model";
import { normalOf } from "../space_model/geometry";
import { UNNAMED_POINT } from "../space_model/intent-names";
import { findSpaceObject } from "../space_model/objects";
import { type FigureSheet, SAME_PLACE, triple } from "./figure-sheet";
import { constraintDependencies } from "./kinds";

/** Every point after those that it is built from; points in a circle of references come last. */
function orderPointsByDependency(points: readonly DrawPoint[], scene: SceneState<"3d">): DrawPoint[] {
  const byId = new Map(points.map((point) => [point.id, point]));
  return orderByDependency(points, ({ id }) =>
    pointsBehind(scene, id).flatMap((need) => byId.get(need) ?? []),
  );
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

const FLAT = 1e-8;
const TRIANGLE_CENTRES = { faceCircumcenter: "tamngoai", orthocenter: "tructam", incenter: "tamnoi" };
/** "HS" is the foot under S, "gp_SD" a point of SD; names in statements have one capital. */
const MADE_UP = new RegExp(`^(?:H[A-Z]|${UNNAMED_POINT})`);

export class PointWriter {
  constructor(private readonly sheet: FigureSheet) {}

  writePoints(): void {
    const points = orderPointsByDependency(this.sheet.model.points, this.sheet.scene);
    const isTold = ({ label }: DrawPoint) => label.trim() !== "" && !MADE_UP.test(label);
    const told = points.filter((point) => point.visible && isTold(point));
    // What the engine has named may turn out to be a point of the statement.
    const isNamed = (point: DrawPoint) =>
      isTold(point) ||
      (MADE_UP.test(point.label) && told.every(({ world }) => distance(world, point.world) > SAME_PLACE));
    for (const { id, label, visible, world } of points.filter(isNamed)) {
      const name = this.sheet.names.registerPoint(label.trim(), id);
      this.sheet.nameOf.set(id, name);
      (visible ? this.sheet.named : this.sheet.unseen).push({ name, world });
      if (!visible) this.sheet.names.markHidden(name);
      if (visible && label.startsWith(UNNAMED_POINT)) this.sheet.shapes.push(`khongten ${name}`);
      // The figure beside it has a point of that name, too.
      else if (visible && name.startsWith(`${sanitizeFigureName(label)}_`))
        this.sheet.shapes.push(`khongten ${name}`, `nhan ${name} ${label.trim()}`);
    }
    // The corner of a section may have a name of its own.
    const nameAt = (place: Vec3) =>
      [...this.sheet.named, ...this.sheet.unseen].find(({ world }) => distance(world, place) < SAME_PLACE)
        ?.name;
    const corners = new Map(
      points.flatMap((point) => {
        const name = isNamed(point) ? undefined : nameAt(point.world);
        return name ? [[point.id, name] as const] : [];
      }),
    );
    for (const { id, world } of points) {
      const corner = corners.get(id);
      if (corner || !this.sheet.nameOf.has(id))
        this.sheet.nameOf.set(id, corner ?? this.sheet.names.mintHelper("_p"));
      if (corner) continue;
      this.sheet.definitions.push(
        `${this.sheet.nameOf.get(id)} = ${this.constructionOf(id) ?? triple(world)}`,
      );
      this.sheet.written.add(id);
    }
  }

  /** Null where the figure language could not compute the point. */
  private constructionOf(id: string): string | null {
    const constraint = findSpaceObject(this.sheet.scene, id, "point3d")?.attrs.constraint;
    const call = (word: string, names: readonly string[] | null) => names && `${word}(${names.join(", ")})`;
    switch (constraint?.kind) {
      case "midpoint":
        return call("trungdiem", this.sheet.usable(constraint.p1, constraint.p2));
      case "onLine": {
        const { lineId, t } = constraint;
        const ends = this.sheet.usable(...(sceneLineEndpoints(this.sheet.scene, lineId) ?? [undefined]));
        if (!ends || !Number.isFinite(t)) return null;
        const isMiddle = Math.abs(t - 0.5) < 1e-6;
        return isMiddle ? call("trungdiem", ends) : call("chia", [...ends, formatFigureNumber(t)]);
      }
      case "centroid": {
        const corners = this.sheet.usable(...constraint.vertices);
        if (!corners || corners.length < 3) return null;
        return corners.length === 3
          ? call("trongtam", corners)
          : `(${corners.join(" + ")}) / ${corners.length}`;
      }
      case "faceCircumcenter":
      case "orthocenter":
      case "incenter": {
        const { kind, vertices } = constraint;
        return vertices.length === 3 && this.normalOf(vertices)
          ? call(TRIANGLE_CENTRES[kind], this.sheet.usable(...vertices))
          : null;
      }
      case "translated":
        return call("songsong", this.sheet.usable(constraint.base, constraint.dirA, constraint.dirB));
      case "perpFootLine": {
        const { from, a, b } = constraint;
        const [start, end] = this.at(a, b);
        return start && end && distance(start, end) > FLAT
          ? call("hinhchieu", this.sheet.usable(from, a, b))
          : null;
      }
      case "perpFootPlane": {
        const corners = scenePlanePoints(this.sheet.scene, constraint.plane);
        if (!corners || !this.normalOf(corners)) return null;
        return call("chieump", this.sheet.usable(constraint.from, ...corners));
      }
      case "commonPerpFoot": {
        const { a1, b1, a2, b2 } = constraint;
        const [a, b, c, d] = this.at(a1, b1, a2, b2);
        const [p, q, r, s] = this.sheet.usable(a1, b1, a2, b2) ?? [];
        const across = a && b && c && d && cross(sub(b, a), sub(d, c));
        if (!across || Math.abs(dot(across, sub(c, a))) <= FLAT || !s) return null;
        // Where the line meets the plane that stands on the other one and holds the way between both
        return `giaomp(${p}, ${q}, ${r}, ${s}, ${r} + ${p} - chieump(${p}, ${r}, ${s}, ${r} + ${q} - ${p}))`;
      }
      case "intersectionLines": {
        const { a1, b1, a2, b2 } = constraint;
        const [a, b, c, d] = this.at(a1, b1, a2, b2);
        const meet = a && b && c && d && linesMeet3d(a, b, c, d);
        return meet ? call("giaodiem", this.sheet.usable(a1, b1, a2, b2)) : null;
      }
      case "intersectionLinePlane": {
        const corners = scenePlanePoints(this.sheet.scene, constraint.plane);
        const normal = corners && this.normalOf(corners);
        const [a, b] = this.at(constraint.a, constraint.b);
        if (!corners || !normal || !a || !b || Math.abs(dot(normal, sub(b, a))) <= FLAT) return null;
        return call("giaomp", this.sheet.usable(constraint.a, constraint.b, ...corners));
      }
      default:
        return null;
    }
  }

  private at(...ids: readonly string[]): Vec3[] {
    return ids.flatMap((id) => this.sheet.model.pointById.get(id)?.world ?? []);
  }

  private normalOf(corners: readonly string[]): Vec3 | null {
    const [p, q, r] = this.at(...corners);
    const normal = p && q && r && normalOf(p, q, r);
    return normal && length(normal) > FLAT ? normal : null;
  }
}
