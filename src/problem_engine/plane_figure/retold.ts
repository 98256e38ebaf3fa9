/**
 * Points that a statement defines more than once: "AC và BD cắt nhau tại O, O là trung điểm của BD". The first definition places
 * the point, and each further one is a fact: the point also stands where that one would put it.
 */
import type { ConstructionSpec, PointEntity } from "../plane_model/entities";
import type { Coord } from "../plane_model/intents";
import { type Fact, lengthRatio, parallel, type Relation, sizeless } from "../plane_model/relax";
import { endsOf, rimOf } from "../plane_model/spots";
import { turnOver } from "./placing/branches";

/** The solutions of a further definition, under names of their own: "O/0/0", "O/0/1". */
export const listPlaces = (again: PointEntity, turn: number): PointEntity[] =>
  [again, turnOver(again)?.other].flatMap((place, side) =>
    place ? { ...place, name: `${again.name}/${turn}/${side}` } : [],
  );

const isOn = (point: string, [one, other]: readonly [string, string]): Relation =>
  parallel([one, point], [one, other]);
const isOnCircle = (point: string, circle: string): Relation =>
  lengthRatio([circle, point], [circle, rimOf(circle)], 1);

/** How far the point is from the nearer solution, along either axis. */
const isAt = (point: string, places: readonly string[]): Relation[] =>
  ([0, 1] as const).map((axis) => (at) => {
    const [x, y] = at(point);
    const away = ([u, v]: Coord): number => Math.hypot(u - x, v - y);
    const [one = [x, y], other = one] = places.map(at);
    return (away(other) < away(one) ? other : one)[axis] - at(point)[axis];
  });

function relationsOf(name: string, step: PointEntity): Relation[] {
  switch (step.kind) {
    case "onSegment":
      return [isOn(name, endsOf(step.segmentId))];
    case "onLine":
      return [isOn(name, endsOf(step.lineId))];
    case "onCircle":
      return [isOnCircle(name, step.circleId)];
    case "onArc":
      return [isOnCircle(name, step.circle)];
    case "onPerpBisector":
      return [lengthRatio([name, step.p1], [name, step.p2], 1)];
    default:
      return isAt(name, [step.name, step.name.replace(/0$/, "1")]);
  }
}

export const readRetold = ({ retold = [] }: ConstructionSpec): Fact[] =>
  retold.flatMap((step) => {
    const [name = "", , side] = step.name.split("/");
    return side === "0" ? relationsOf(name, step).map((off) => sizeless(`${name} = ${step.kind}`, off)) : [];
  });
