/**
 * What a figure has in common with its slanted copies: parallels stay parallel there and midpoints stay in the middle, but right angles and
 * equal lengths don't. "ABCD là hình chữ nhật" tells both at once.
 */
import { NUDGE } from "../../calc/least-squares";
import { add, length, scale, type Vec3, vec3 } from "../../common/vec3";
import { cut, type Row } from "../solving/span";
import { unit } from "../space_model/geometry";
import { isKind, type Lookup, type Thing, type Values, writeOpen } from "../story/things";

/** By how much a place moves: for a turn or a slant the way depends on where it lies. */
type Field = (place: Vec3) => Vec3;

const grow: Field = (place) => place;
const AXES = ["x", "y", "z"] as const;
const fieldsFor = (isFlat: boolean): readonly Field[] => {
  const axes = isFlat ? AXES.slice(0, 2) : AXES;
  // Growing stands for one of them.
  return axes
    .flatMap((from) =>
      axes.map(
        (to): Field =>
          (place) => ({ ...vec3(0, 0, 0), [to]: place[from] }),
      ),
    )
    .with(0, grow);
};

/** An open thing of the copy that has gone so far. Round things have no slanted copies: their numbers only grow. */
function copyOf(thing: Thing, at: Lookup, field: Field, by: number): Values[typeof thing.kind] {
  const moved = (place: Vec3) => add(place, scale(field(place), by));
  if (isKind(thing, "point", "vector")) return moved(at(thing));
  if (isKind(thing, "line")) return { at: moved(at(thing).at), along: unit(moved(at(thing).along)) };
  if (isKind(thing, "plane")) {
    // What stays square to a plane moves against it.
    const { normal, offset } = at(thing);
    const ways = AXES.map((axis) => field({ ...vec3(0, 0, 0), [axis]: 1 }));
    const [x, y, z] = ways.map((way) => -by * (way.x * normal.x + way.y * normal.y + way.z * normal.z));
    const turned = add(normal, vec3(x!, y!, z!));
    return { normal: unit(turned), offset: offset / length(turned) };
  }
  const number = at(thing as Thing<"number">);
  return field === grow && !thing.isShare ? number * (1 + by) : number;
}

/** How the numbers of the open things change in a copy that grows, and in those that turn and slant */
export const slantsOf = (open: readonly Thing[], at: Lookup, size: number, isFlat: boolean): readonly Row[] =>
  fieldsFor(isFlat).map((field) => {
    const numbersAt = (by: number) =>
      open.flatMap((thing) => writeOpen(thing, copyOf(thing, at, field, by), size));
    const [more, less] = [numbersAt(NUDGE), numbersAt(-NUDGE)];
    return more.map((value, i) => (value - less[i]!) / (2 * NUDGE));
  });

/** What the rows tell, alone or together, that all slanted copies have as well. */
export function sharedBySlants(rows: readonly Row[], slants: readonly Row[]): readonly Row[] {
  const changeOf = (row: Row) =>
    slants.map((slant) => slant.reduce((sum, value, i) => sum + value * row[i]!, 0));
  return cut(rows, changeOf).left;
}
