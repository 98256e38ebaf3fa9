/** Transforms that make a point of a plane scene from another one. */
import type { BoardElement } from "../plane_model/geometry-board";
import type { LabelsOf } from "./kind";
import type { Sketch } from "./sketch";

/**
 * Centres and lines are ids of scene objects, not places, while shifts, angle and factor are fixed
 * numbers.
 */
export type PointTransform2d =
  | { kind: "translate"; dx: number; dy: number }
  | { kind: "rotate"; center: string; angleRad: number }
  | { kind: "reflectPoint"; center: string }
  | { kind: "reflectLine"; line: string }
  | { kind: "dilate"; center: string; k: number };

/**
 * Builds the Vietnamese wording, with names supplied by `of`. The angle is rounded to whole
 * degrees, so PI / 3 reads as 60°, but k is printed unrounded.
 */
export function describeTransform(transform: PointTransform2d, of: LabelsOf): string {
  switch (transform.kind) {
    case "translate":
      return `tịnh tiến (${transform.dx.toFixed(2)}, ${transform.dy.toFixed(2)})`;
    case "rotate":
      return `quay ${((transform.angleRad * 180) / Math.PI).toFixed(0)}° quanh ${of(transform.center)}`;
    case "reflectPoint":
      return `đối xứng qua điểm ${of(transform.center)}`;
    case "reflectLine":
      return `đối xứng qua ${of(transform.line)}`;
    case "dilate":
      return `vị tự k=${transform.k} quanh ${of(transform.center)}`;
    default:
      return "";
  }
}

/** What the board applies to the source, in this order. */
export function createBoardTransforms(transform: PointTransform2d, sketch: Sketch): BoardElement[] {
  // A parent given as text is looked up as an id by the sketch, and each transform joins the
  // auxiliary elements of the object.
  const step = (type: string, ...parents: unknown[]) => sketch.add("transform", parents, { type });
  switch (transform.kind) {
    case "translate":
      return [step("translate", transform.dx, transform.dy)];
    case "rotate":
      return [step("rotate", transform.angleRad, transform.center)];
    case "reflectPoint":
      // A half turn about the centre is the point reflection: about (1, 1), (3, 2) goes to (-1,
      // 0).
      return [step("rotate", Math.PI, transform.center)];
    case "reflectLine":
      return [step("reflect", transform.line)];
    case "dilate": {
      const { center, k } = transform;
      // Functions instead of numbers let the shift follow the centre when it is dragged.
      const move = (sign: 1 | -1) =>
        step(
          "translate",
          () => sign * sketch.at(center).x,
          () => sign * sketch.at(center).y,
        );
      // Scaling works from the origin, so the centre is moved there first and back afterwards.
      // With centre (1, 0) and k = 2, x = 3 becomes 2, then 4, then 5.
      return [move(-1), step("scale", k, k), move(1)];
    }
    default:
      return [];
  }
}
