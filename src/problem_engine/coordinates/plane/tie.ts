/**
 * Solved meetings as constructions: "A, B là giao điểm của d và (I)" was solved for numbers, since only the whole figure shows
 * which of two meetings is A. Written as a meeting, A follows when the figure is dragged.
 */
import { distance } from "../../../common/vec2";
import type { ConstructionSpec, PointEntity } from "../../plane_model/entities";
import { Resolver2d } from "../../plane_model/resolver";
import type { Told } from "./told";

const SAME = 1e-4;

export const tieMeetings = (
  spec: ConstructionSpec,
  open: readonly string[],
  { carriers }: Told,
): ConstructionSpec =>
  open.reduce((tied, name) => {
    const places = (carriers.get(name) ?? []).map((place) => place.replace(/[()]/g, ""));
    return meetingOf(tied, name, places) ?? tied;
  }, spec);

/** Nothing where the point isn't a meeting of two lines or circles of the figure. */
function meetingOf(
  spec: ConstructionSpec,
  name: string,
  places: readonly string[],
): ConstructionSpec | undefined {
  const [ref1, ref2] = places.filter((place) => spec.shapes.some((shape) => shape.name === place));
  const at = spec.points.findIndex((point) => point.name === name);
  const solved = new Resolver2d(spec).point(name);
  if (at < 0 || !solved || !ref1 || !ref2) return undefined;
  return ([0, 1] as const)
    .map((branch): PointEntity => ({ name, kind: "intersection", ref1, ref2, branch }))
    .map((point): ConstructionSpec => ({ ...spec, points: spec.points.with(at, point) }))
    .find((other) => {
      const meeting = new Resolver2d(other).point(name);
      return meeting && distance(meeting, solved) < SAME;
    });
}
