/** Which points were told together: in one condition, by one formula, or through a line or circle without a name. */
import type { Story } from "../story/story";
import {
  isKind,
  isPoint,
  isStraight,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";

interface Company {
  /** What the point was told to follow from: "trung điểm của AB", "AB cắt CD tại E" */
  readonly parts: ReadonlySet<Thing>;
  /** Of each line and plane on which it was told to lie, the others that lie there */
  readonly rows: readonly (readonly [kind: "line" | "plane", points: readonly Thing[]])[];
  /** All of which something was told with it */
  readonly all: ReadonlySet<Thing>;
}

export function companyOf(points: readonly Point[], story: Story): ReadonlyMap<Thing, Company> {
  const { conditions, things } = story;
  const named = new Set(points.map(sourceOf));
  /** Points end the search: what is told of them is another matter. A line that lies there from the beginning leads on to what it holds. */
  const reach = (told: readonly Thing[] = []): Set<Thing> =>
    openParts(
      told,
      (thing) => named.has(thing) || thing.isOpen || (isKind(thing, "line") && thing.data !== null),
    );
  const groups = [
    ...conditions.map((told) => reach(told.things)),
    ...[...named, ...things].map((thing) => reach(thing.formula?.parts).add(sourceOf(thing))),
  ];
  const heldBy = (holder: Thing): Thing[] => [
    ...pointsIn(sourceOf(holder)),
    ...conditions.flatMap(({ things, isLaid, holder: own }) => {
      if (own && sourceOf(own) === sourceOf(holder)) return things.filter(isPoint);
      // "Mặt phẳng chứa MN"
      return isLaid && isKind(holder, "plane") && things.includes(holder)
        ? things.filter((one) => one !== holder).flatMap(heldBy)
        : [];
    }),
  ];
  const rowsFor = (point: Thing): Company["rows"] => {
    const crossed = point.formula?.how === "crossing" ? point.formula.parts : [];
    return [...crossed, ...story.holdersOf(point)].flatMap((holder) => {
      const held = heldBy(holder)
        .map(sourceOf)
        .filter((other) => other !== point && named.has(other));
      return isStraight(holder) ? [[holder.kind, held] as const] : [];
    });
  };
  const sources = things.map(sourceOf);
  const orderOf = (thing: Thing) => sources.indexOf(thing);
  const companyFor = (point: Thing): Company => {
    const all = new Set<Thing>();
    const seen = new Set([point]);
    for (const one of seen)
      for (const other of groups.filter((group) => group.has(one)).flatMap((group) => [...group]))
        (named.has(other) ? all : seen).add(other);
    const rows = rowsFor(point);
    // "AB cắt CD tại E": both lines were there before it.
    const known = rows.map(([, held]) => held.filter((one) => orderOf(one) < orderOf(point)));
    const crossed = known.filter((held) => held.length > 1);
    const parts = point.formula ? [...reach(point.formula.parts)] : crossed.length > 1 ? crossed.flat() : [];
    return { parts: new Set(parts.filter((part) => named.has(part))), rows, all };
  };
  return new Map([...named].map((point) => [point, companyFor(point)]));
}
