/** In which orders things in free space may get their places: what is placed first is free, what comes later follows it. */
import { holdersOf } from "./free-reading";
import { cutsManyLines } from "./free-state";
import { isSegment, type Saying, type Thing } from "./free-things";

/** Planes lie level as far as they can, circles in them. Lines and points come as they are told, or else one kind first. */
export function ordersOf({ things, relations }: Omit<Saying, "polygons">): Thing[][] {
  const of = (...kinds: readonly Thing["kind"][]) =>
    things.filter((thing) => kinds.includes(thing.kind) && !isSegment(thing));
  const [lines, points] = [of("line"), of("point")];
  const rankOf = (plane: Thing) => (cutsManyLines(plane, relations) ? 2 : Number(!!plane.points));
  // "D, E, F là trung điểm của SA, SB, SC": (DEF) lies where they are.
  const isDefined = (label: string) =>
    relations.some(({ kind, one }) => kind === "defined" && one.name === label);
  const isLate = ({ points = [] }: Thing) => points.length > 2 && points.every(isDefined);
  const late = of("plane").filter(isLate);
  const grounds = [
    ...of("plane")
      .filter((plane) => !isLate(plane))
      .toSorted((a, b) => rankOf(a) - rankOf(b)),
    ...of("circle"),
  ];

  /** How many planes hold it; -1 when it lies between others. */
  const firmness = ({ name }: Thing) => {
    const holders = holdersOf(name, relations);
    return holders.some(isSegment) ? -1 : holders.filter(({ kind }) => kind === "plane").length;
  };
  const isHub = (point: Thing) => {
    const holders = holdersOf(point.name, relations).filter(({ kind }) => kind === "line");
    return holders.length > 1 && firmness(point) === 0;
  };
  const orders = [
    of("line", "point"),
    [...lines, ...points],
    [...points, ...lines],
    // "AA' = 3, BB' = 5, A'B' = 4": over feet that have their places the others stand as high as they are told.
    [...lines, ...points.toSorted((a, b) => firmness(b) - firmness(a))],
    // "Hai đường thẳng qua O cắt (P), (Q)"
    [...points.filter(isHub), ...lines, ...points.filter((point) => !isHub(point))],
  ];
  const isNew = (order: readonly Thing[], i: number) =>
    orders.findIndex((other) => other.every((thing, k) => thing === order[k])) === i;
  const withLate = (order: readonly Thing[]) =>
    late.reduce((list, plane) => {
      const last = list.findLastIndex(({ kind, name }) => kind === "point" && plane.points?.includes(name));
      return list.toSpliced(last + 1, 0, plane);
    }, order);
  return orders.filter(isNew).map((others) => [...grounds, ...withLate(others)]);
}
