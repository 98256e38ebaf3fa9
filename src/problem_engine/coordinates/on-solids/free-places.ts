/** Finds the places of points, also of those that the statement leaves free on a line, a circle or a plane. */
import { minimizeSquares } from "../../../calc/least-squares";
import { distance, type Vec3 } from "../../../common/vec3";
import { along, centroid3D } from "../../space_model/geometry";
import { isKnown, lookupIn } from "../space/places";
import { Search } from "../space/search";
import { withoutMethods } from "../space/solve";
import type { Story } from "../space/story";
import { isKind, type Lookup, openForm, openParts, type Thing } from "../space/things";

/** Directions that look like none in particular. */
const WAYS: readonly Vec3[] = [
  { x: 0.83, y: -0.55, z: 0.1 },
  { x: -0.42, y: -0.9, z: 0.2 },
  { x: -0.93, y: 0.35, z: -0.1 },
  { x: 0.3, y: 0.95, z: 0.3 },
  { x: 0.6, y: -0.2, z: 0.8 },
];
/**
 * A share of the figure's size, not a length: at size 2 every miss must stay below 0.0000002.
 */
const EXACT = 1e-7;
const APART = 0.08;

const isPlain = (thing: Thing): thing is Thing<"point" | "number"> => isKind(thing, "point", "number");

/** What holds a point that can be placed without knowing more; null while it lies on an unknown line or plane. */
function heldAlone(point: Thing, { conditions, choices }: Story, at: Lookup) {
  const isOpen = (thing: Thing) => !isKnown(thing, at);
  const openIn = (things: readonly Thing[]) => [...openParts(things)].filter(isOpen);
  const around = conditions.filter(({ things }) => openIn(things).includes(point));
  const open = openIn([point]).filter(isPlain);
  // A point that is open itself needs a condition around it, or one place would be as good as
  // another. With an open line or plane in any of those conditions it has to wait.
  if ((point.isOpen && around.length === 0) || !around.every(({ things }) => openIn(things).every(isPlain)))
    return null;
  // Conditions that also need another open thing are left out for now. If PQ = 3 and both are
  // open, P is chosen without it; once P stands, the same condition is left to hold Q.
  const isOwn = ({ things }: { readonly things: readonly Thing[] }) => {
    const sought = openIn(things);
    return sought.length > 0 && sought.every((thing) => open.some((one) => one === thing));
  };
  return { open, conditions: conditions.filter(isOwn), choices: choices.filter(isOwn) };
}

/** Chooses values for what such a point leaves open. */
function choose(point: Thing<"point">, story: Story, at: Lookup, places: readonly Vec3[]): boolean {
  const held = heldAlone(point, story, at);
  if (!held) return false;
  const { open, conditions, choices } = held;
  const middle = centroid3D(places);
  const size = Math.max(...places.map((place) => distance(place, middle)));
  const forms = open.map((thing) => openForm(thing));
  const lookup = (x: readonly number[]): Lookup => {
    // Each `take` moves `from` on, so the row is cut in the order of `open`: a point of three
    // numbers gets x[0] to x[2], a number after it x[3]. `start` below has to keep that order.
    let from = 0;
    const take = (size: number) => x.slice(from, (from += size));
    const found = new Map<Thing, number | Vec3>(
      open.map((thing, i) => [thing, forms[i]!.read(take(forms[i]!.size))]),
    );
    return lookupIn(found, {
      at,
      holds: (thing) => ![...openParts([thing])].some((part) => found.has(part)),
    });
  };
  const misses = (x: readonly number[]) => conditions.flatMap((told) => [...told.misses(lookup(x))]);
  for (const way of WAYS) {
    const start = open.flatMap((thing, i) => {
      const { x, y, z } = along(middle, way, size);
      // At size 2 a number begins at 0.61 with the first way and at -0.31 with the second, so
      // solutions on both sides of zero can be reached.
      return thing.kind === "number" ? [0.37 * size * way.x] : [x, y, z].slice(0, forms[i]!.size);
    });
    const near = minimizeSquares(misses, start, { steps: 30, pull: 0.001 });
    const x = minimizeSquares(misses, near, { steps: 40 });
    const seen = lookup(x);
    const fits =
      misses(x).every((miss) => Math.abs(miss) < EXACT * size) &&
      choices.every(({ holds }) => holds(seen)) &&
      places.every((other) => distance(other, seen(point)) > APART * size);
    if (!fits) continue;
    // Written into the things themselves, because `choose` returns only a boolean: this is how the
    // next search in `placeAll` learns of the choice. Nothing here takes it back.
    for (const thing of open) thing.data = seen(thing);
    return true;
  }
  return false;
}

/** Null when some of them have no place, or when what is told of them contradicts itself. */
export function placeAll(
  wanted: readonly Thing<"point">[],
  story: Story,
  places: readonly Vec3[],
): Lookup | null {
  // One round more than there are points: two free points may need two choices and then a third
  // search that confirms them.
  for (let round = 0; round <= wanted.length; round += 1) {
    const told = { ...withoutMethods(story), conditions: story.conditions };
    const { at, isContradictory } = new Search(told, places).run();
    if (isContradictory) return null;
    const open = wanted.find((point) => !isKnown(point, at));
    if (!open)
      return story.conditions.every(({ things }) => things.every((thing) => isKnown(thing, at))) ? at : null;
    if (!choose(open, story, at, places)) return null;
  }
  return null;
}
