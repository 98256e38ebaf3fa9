/** Says of points how they follow from those before them, so that a figure stays what it is when one of them is dragged. */
import { distance } from "../../../common/vec2";
import type { EntityOf, PointEntity } from "../../plane_model/entities";
import { Resolver2d } from "../../plane_model/resolver";
import type { Story } from "../things/story";
import { isKind, type Point, sourceOf, type Thing } from "../things/things";

type Segment = EntityOf<"segment">;
/**
 * Carries the coordinates at which a point was found; a tie is measured against them and gives way
 * to them when it leads elsewhere.
 */
type Free = EntityOf<"free">;
/** All but its name. */
type Tie = { [K in PointEntity["kind"]]: Omit<EntityOf<K>, "name"> }[PointEntity["kind"]];

/** Told otherwise, a point would stand elsewhere than it was found. */
const SAME = 1e-3;

/**
 * The words of a formula on the left, the kinds of the plane model on the right. `as const` keeps
 * the right-hand words literal, so that what `get` returns still fits a `Tie`.
 */
const CENTRES = new Map([
  ["centroid", "centroid"],
  ["orthocentre", "orthocenter"],
  ["incentre", "incenter"],
  ["circumcentre", "circumcenter"],
] as const);

/** The points in their order, and the sides that some of them refer to. */
export function tieTogether(story: Story, named: readonly Point[], free: readonly Free[]) {
  // `sideOf` writes here as soon as it is asked, before the tie that asks for the side has been
  // checked. The name is the key, so a side that is asked for twice is kept once.
  const segments = new Map<string, Segment>();
  // Each entry refers only to entries before it, because `isKnown` looks in this list and nowhere
  // else.
  const points: PointEntity[] = [];
  // The answer changes while the loop below runs: a point is unknown until it has been pushed. One
  // without a name is never known, since a tie can refer to it only by name.
  const isKnown = (thing: Thing): boolean => {
    const { name } = sourceOf(thing);
    return isKind(thing, "point") && name !== "" && points.some((point) => point.name === name);
  };
  /** "AB", where both of its points are known. */
  const sideOf = (thing: Thing | undefined): string | undefined => {
    const [from, to] = thing ? endsOf(thing) : [];
    if (!from || !to || !isKnown(from) || !isKnown(to)) return undefined;
    const [p1, p2] = [sourceOf(from).name, sourceOf(to).name];
    const name = `${p1}${p2}`;
    segments.set(name, { kind: "segment", name, p1, p2 });
    return name;
  };
  const tied = (entity: Free): PointEntity | undefined => {
    const point = named.find(({ name }) => name === entity.name);
    // This has to come before the resolver is built: on the way `tieOf` puts the sides that the
    // tie names into `segments`, and the resolver is given them from there.
    const tie = point && tieOf(point, story, isKnown, sideOf);
    if (!tie) return undefined;
    const own = { ...tie, name: entity.name } as PointEntity;
    const place = new Resolver2d({ points: [...points, own], shapes: [...segments.values()] }).point(
      own.name,
    );
    // With A at (0, 0) and B at (4, 0), a midpoint found at (2, 0.0004) is tied, but one found at
    // (2, 0.01) isn't and keeps its coordinates.
    return place && distance(place, entity) < SAME ? own : undefined;
  };
  let open = free;
  while (open.length > 0) {
    // The first point that the listed ones determine goes next. If there is none, the first open
    // one is listed as it was found, which may let others follow. With A, B and their midpoint M
    // in this order, A and B go in free, and M is tied in the third round.
    const next = open.find(tied) ?? open[0]!;
    points.push(tied(next) ?? next);
    // Takes at least `next` out in each round, so the loop ends.
    open = open.filter((entity) => entity !== next);
  }
  return { points, segments: [...segments.values()] };
}

/**
 * Proposes one tie, the first that fits: what the point was made as, then two lines that hold it,
 * then a right angle. `tied` checks that one alone, so the order of these steps decides what is
 * tried.
 */
function tieOf(
  point: Point,
  story: Story,
  isKnown: (thing: Thing) => boolean,
  sideOf: (thing: Thing | undefined) => string | undefined,
): Tie | undefined {
  const { how, parts = [] } = sourceOf(point).formula ?? {};
  if (how && parts.every(isKnown)) {
    const names = parts.map((part) => sourceOf(part).name);
    const [one = "", other = ""] = names;
    // The cast only satisfies the narrow key type of the map; any other word gives undefined.
    const centre = CENTRES.get(how as "centroid");
    if (how === "midpoint") return { kind: "midpoint", p1: one, p2: other };
    if (how === "mirror") return { kind: "reflectPoint", of: one, through: other };
    if (centre && names.length === 3) return { kind: centre, vertices: names };
  }
  const [from, to] = parts;
  // Returns even when the side is unknown, so a foot whose starting point is known isn't tried as
  // anything else in this round.
  if (how === "foot" && from && isKnown(from)) return footOn(from, sideOf(to));
  if (how === "crossing") return meeting(sideOf(from), sideOf(to));
  const [first, second] = story.holdersOf(point).map(sideOf);
  if (first && second) return meeting(first, second);
  // D on BC with AD square to BC: `first` is "BC", AD is the line that ends in D, and its other
  // end A gives the foot from A on BC.
  const upright = story.conditions.find(
    ({ isSquare, things }) =>
      isSquare &&
      things.some((thing) => endsIn(thing, point)) &&
      things.some((thing) => sideOf(thing) === first),
  );
  const drop = upright?.things.find((thing) => endsIn(thing, point));
  const start = drop && endsOf(drop).find((end) => end !== point);
  return first && start && isKnown(start) ? footOn(start, first) : undefined;
}

/**
 * A line made in another way has no ends here, so it can't become a side that a tie refers to.
 */
const endsOf = (line: Thing): readonly Thing[] => {
  const { how, parts } = sourceOf(line).formula ?? {};
  return parts && (how === "through" || how === "drawn") ? parts : [];
};
const endsIn = (line: Thing, point: Point): boolean => endsOf(line).includes(point);
const footOn = (from: Thing, onLine: string | undefined): Tie | undefined =>
  onLine ? { kind: "perpFoot", from: sourceOf(from).name, onLine } : undefined;
const meeting = (ref1: string | undefined, ref2: string | undefined): Tie | undefined =>
  ref1 && ref2 ? { kind: "intersection", ref1, ref2 } : undefined;
