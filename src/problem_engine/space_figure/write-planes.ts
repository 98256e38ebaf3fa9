/** Sections, polygons and planes of a figure in space. */
import { distance as distance2D, distanceToSegment } from "../../common/vec2";
import { dot, isFinitePoint3D, lerp, normalize3D, sub, type Vec3 } from "../../common/vec3";
import { type DrawPlane, type DrawPolygon, shown } from "../space_model/drawing-model";
import { normalOf } from "../space_model/geometry";
import { projectView } from "../space_model/view";
import type { FigureSheet } from "./figure-sheet";

export class PlaneWriter {
  /** Sections, each by its corners in alphabetical order. */
  private readonly sections = new Set<string>();

  constructor(private readonly sheet: FigureSheet) {}

  writePolygon({ vertexIds, points, isCrossSection }: DrawPolygon): void {
    const names = this.sheet.namesOf(vertexIds);
    if (names.length < 3) return;
    const sides = names.map((name, i) => [name, names[(i + 1) % names.length] ?? name] as const);
    if (isCrossSection) {
      const key = names.toSorted().join(" ");
      if (this.sections.has(key)) return;
      this.sections.add(key);
      this.sheet.shapes.push(`to ${names.join(" ")} cam`);
      for (const [i, [a, b]] of sides.entries())
        this.sheet.drawBehindRound(a, b, [points[i]!, points[(i + 1) % points.length]!], "cam");
      return;
    }
    this.writeRing(names, points);
  }

  /** A curve by many points: each run that is seen or hidden is one line. */
  private writeRing(names: readonly string[], points: readonly Vec3[]): void {
    this.sheet.shapes.push(`to ${names.join(" ")} cam`);
    const isHidden = names.map((_, i) => {
      const [run] = this.sheet.hiding.alongLine(points[i]!, points[(i + 1) % points.length]!);
      return run?.isHidden === true;
    });
    const next = (i: number) => names[(i + 1) % names.length]!;
    let line = [names[0]!];
    for (const [i, hidden] of isHidden.entries()) {
      line.push(next(i));
      if (isHidden[i + 1] === hidden) continue;
      this.sheet.shapes.push(`doan ${line.join(" ")} cam${hidden ? " dut" : ""}`);
      line = [next(i)];
    }
  }

  /** A plane is not drawn where its section shows it already. */
  writePlane({ corners, center, symbol }: DrawPlane): void {
    const [first, second, third] = corners;
    if (!first || !second || !third || !corners.every(isFinitePoint3D)) return;
    const normal = normalize3D(normalOf(first, second, third));
    const lies = (p: Vec3) => normal !== null && Math.abs(dot(sub(p, first), normal)) < 0.02;
    const { polygons, polyhedra, cones, cylinders, spheres } = this.sheet.model;
    // "Tam giác ABC nằm trong (P)" cuts nothing.
    const hasSolid = polyhedra.length + cones.length + cylinders.length + spheres.length > 0;
    const sections = shown(hasSolid ? polygons : []).filter(({ isCrossSection }) => isCrossSection);
    if (sections.some(({ points }) => points.every(lies))) return;
    const names = corners.map((corner) => this.sheet.mintPoint("_pl", corner));
    this.sheet.shapes.push(`to ${names.join(" ")} xanh`);
    if (polyhedra.length > 0) this.sheet.shapes.push(`dagiac ${names.join(" ")} xanh dut`);
    else
      for (const [i, corner] of corners.entries()) {
        const next = (i + 1) % corners.length;
        this.sheet.drawBehindRound(names[i]!, names[next]!, [corner, corners[next]!], "xanh");
      }
    if (symbol)
      this.sheet.shapes.push(
        `nhan ${this.sheet.mintPoint("_pl", lerp(this.cornerForLetter(corners, center), center, INWARD))} ${symbol}`,
      );
  }

  /** The corner for the letter of a plane: where it is seen away from all other planes, lines and points, else on the left */
  private cornerForLetter(corners: readonly Vec3[], center: Vec3): Vec3 {
    const { azimuth, elevation } = this.sheet.view;
    const onScreen = projectView(center, azimuth, elevation);
    const { planes, points, lines, polyhedra } = this.sheet.model;
    const others = [
      ...shown(planes).flatMap((plane) => (plane.corners === corners ? [] : plane.corners)),
      ...shown(points).map(({ world }) => world),
    ].map(onScreen);
    const edges = [...shown(lines), ...shown(polyhedra).flatMap((solid) => solid.edges)].map(
      ({ a, b }) => [onScreen(a), onScreen(b)] as const,
    );
    const score = (corner: Vec3) => {
      const at = onScreen(lerp(corner, center, INWARD));
      const gaps = [
        ...others.map((other) => distance2D(at, other)),
        ...edges.map(([from, to]) => distanceToSegment(at, from, to)),
      ];
      return Math.min(ROOM, ...gaps) - 0.1 * at.x;
    };
    return corners.reduce((best, corner) => (score(corner) > score(best) ? corner : best));
  }
}
/** From its corner to the middle of the plane */
const INWARD = 0.16;
/** Farther from everything no letter need stand. */
const ROOM = 1;
