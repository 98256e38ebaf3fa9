/** Cones, cylinders, spheres and level circles of a figure in space. */
import { sub, type Vec3, vec3 } from "../../common/vec3";
import { formatFigureNumber, segmentKey } from "../plane_model/figure-names";
import type { DrawCircle, DrawCylinder, DrawSphere } from "../space_model/drawing-model";
import { along, perpendicularBasis, unit } from "../space_model/geometry";
import { findSpaceObject } from "../space_model/objects";
import { toFigureColorWord } from "./figure-colors";
import type { FigureSheet } from "./figure-sheet";
import { pointOnCircle } from "./round-hiding";

const FLAT = 1e-8;

export class RoundWriter {
  constructor(private readonly sheet: FigureSheet) {}

  /** A cone or cylinder with its axis. */
  writeRound(word: "non" | "tru", fromId: string, toId: string, radius: number, look = ""): void {
    const [from, to] = this.sheet.namesOf([fromId, toId]);
    if (!from || !to || !Number.isFinite(radius)) return;
    this.sheet.shapes.push(`${word} ${from} ${to} ${formatFigureNumber(radius)}${look}`);
    this.writeAxis(from, to);
  }

  private writeAxis(from: string, to: string): void {
    const [a, b] = [from, to].map(this.sheet.placeOf);
    // Without both places the longer segments cannot be asked, and the axis is then drawn unless
    // the pair itself is drawn already.
    const isDrawn =
      this.sheet.isDrawn(segmentKey(from, to)) || (a && b && this.sheet.isPartOfLonger({ a, b }));
    if (!isDrawn) this.sheet.drawSegment(from, to, "dut");
  }

  writeCylinder(cylinder: DrawCylinder): void {
    const { baseCenterId, topCenterId, baseCenter, topCenter, radius, topRadius, isHole } = cylinder;
    // Equal radii give a plain cylinder, dashed when it is a hole; different ones need the frustum
    // below, which is written by rim points instead of a radius.
    if (Math.abs(radius - topRadius) < FLAT) {
      this.writeRound("tru", baseCenterId, topCenterId, radius, isHole ? " dut" : "");
      return;
    }
    const [from, to] = this.sheet.namesOf([baseCenterId, topCenterId]);
    if (!from || !to) return;
    const { basis1 } = perpendicularBasis(unit(sub(topCenter, baseCenter)));
    // Both rim points lie in the same direction from the axis, so the line between them is a true
    // slant side of the frustum.
    const rims = [along(baseCenter, basis1, radius), along(topCenter, basis1, topRadius)];
    this.sheet.shapes.push(
      `noncut ${from} ${to} ${rims.map((rim) => this.sheet.mintPoint("_r", rim)).join(" ")}`,
    );
    this.writeAxis(from, to);
  }

  writeSphere({ id, centerId, center, radius, half }: DrawSphere): void {
    const name = this.sheet.nameOf.get(centerId);
    if (!name || !Number.isFinite(radius)) return;
    if (half === "lower") {
      this.writeBowl(name, center, radius);
      return;
    }
    // The size is given by the surface point where its name is usable, else by the number. A
    // surface point that shares the name of the centre would fix no radius, so it counts as none.
    const [through] =
      this.sheet.usable(findSpaceObject(this.sheet.scene, id, "sphere3d")?.attrs.surfacePoint) ?? [];
    const size = through && through !== name ? through : formatFigureNumber(radius);
    this.sheet.shapes.push(`${half ? "bancau" : "cau"} ${name} ${size}`);
  }

  /** The outline of the lower half of a sphere, for the view that the figure opens with, and its rim. */
  private writeBowl(name: string, center: Vec3, radius: number): void {
    const { azimuth, elevation } = this.sheet.view;
    // `aside` and `down` are perpendicular and of length 1, so steps of `radius` along them land
    // on the sphere. With azimuth 0 and elevation 0 they are (0, 1, 0) and (0, 0, -1).
    const aside = vec3(-Math.sin(azimuth), Math.cos(azimuth), 0);
    const rise = Math.sin(elevation);
    const down = vec3(rise * Math.cos(azimuth), rise * Math.sin(azimuth), -Math.cos(elevation));
    const [left, low, right] = [
      along(center, aside, -radius),
      along(center, down, radius),
      along(center, aside, radius),
    ].map((place) => this.sheet.mintPoint("_r", place));
    // Only shapes that are already on the sheet are found, so the cylinders and cones at this
    // centre have to be written before the bowl.
    const own = this.sheet.shapes.filter(
      (shape) => /^(?:tru|non|noncut) /.test(shape) && shape.split(" ").includes(name),
    );
    // In a wider block it is a hollow, of which the mouth is seen.
    const isHollow = own.some((shape) => {
      // The words are kind, lower centre, upper centre, radius. A bowl of radius 2 at the upper
      // centre of a cylinder of radius 3 is hollow, since 3 > 2.02; equal radii stay below the
      // margin of 1 percent.
      const [word, , top, size] = shape.split(" ");
      return word === "tru" && top === name && Number(size) > radius * 1.01;
    });
    const look = isHollow ? " dut" : "";
    // The half circle is cut at its lowest point, because between two opposite ends neither way
    // round is the shorter one.
    this.sheet.shapes.push(`cung ${name} ${left} ${low}${look}`, `cung ${name} ${low} ${right}${look}`);
    // A cylinder on it has that circle, too.
    const isCovered = own.length > 0 && !isHollow;
    // A hollow keeps its own rim, since the circle of the wider block is a different one.
    if (!isCovered) this.sheet.shapes.push(`tron ${name} ${formatFigureNumber(radius)}`);
  }

  /** All of it dashed, and what can be seen solid over that. */
  writeCircle({ center, radius, color }: DrawCircle): void {
    const name = this.sheet.mintPoint("_c", center);
    const look = toFigureColorWord(color) ?? "cam";
    const runs = this.sheet.hiding.aroundCircle({ center, radius });
    // One visible run means that nothing hides the circle, so a solid circle is enough and the
    // arcs are skipped.
    const isWhole = runs.length === 1 && !runs[0]!.isHidden;
    this.sheet.shapes.push(`tron ${name} ${formatFigureNumber(radius)} ${look}${isWhole ? "" : " dut"}`);
    this.sheet.shapes.push(`to ${name} ${look}`);
    for (const { from, to, isHidden } of isWhole ? [] : runs) {
      if (isHidden) continue;
      // An arc goes the shorter way.
      const pieces = Math.ceil((to - from) / 0.4);
      // A run from 0 to 1 gives ceil(2.5) = 3 pieces and so four points, at 0, 1/3, 2/3 and 1. No
      // piece spans more than 0.4, far below a half turn.
      const ends = Array.from({ length: pieces + 1 }, (_, i) =>
        this.sheet.mintPoint("_c", pointOnCircle(center, radius, from + ((to - from) * i) / pieces)),
      );
      // `slice(1)` shifts the list by one, so `ends[i]` is the point before `end` and neighbouring
      // arcs share a point.
      for (const [i, end] of ends.slice(1).entries())
        this.sheet.shapes.push(`cung ${name} ${ends[i]} ${end} ${look}`);
    }
  }
}
