/** Which lines, planes, spheres and circles of a statement are drawn, each once, and how far the figure reaches. */
import { cross, dot, length, sub, type Vec3 } from "../../../common/vec3";
import { subscript } from "../../../figure/numbers";
import { along } from "../../space_model/geometry";
import { isKnown } from "../../story/places";
import { heightOver, rimOf } from "../../story/relations";
import type { Kind, Lookup, Point, Thing, Values } from "../../story/things";
import { AXES, isKind, sourceOf } from "../../story/things";
import type { SolvedStory } from "../solve-statement";

type ShownKind = "line" | "plane" | "sphere" | "circle" | "conic";
export type Shown = {
  [K in ShownKind]: {
    readonly kind: K;
    readonly value: Values[K];
    readonly name: string;
    readonly thing: Thing<K>;
  };
}[ShownKind];

/** Of several places each has a number; a name that has one gets a mark: M1 and M2, but H1 and H1'. */
export const nameOfPlace = (name: string, i: number): string =>
  /\d$/.test(name) ? name + "'".repeat(i) : `${name}${i + 1}`;
/** The axes and the planes between them. */
const FRAME = /^O[xyz]{1,2}$/;
/** "(ABC)" is drawn as a triangle, "AB" as a segment. */
const LETTER = /^(?:[a-zΔα-ω]|[A-Z](?![A-Z]))['\d]*$/;

export const knownOf = <K extends Kind>({ story, at }: SolvedStory, ...kinds: readonly K[]): Thing<K>[] =>
  story.things.filter((thing): thing is Thing<K> => isKind(thing, ...kinds) && isKnown(thing, at));

const isHeldBy = (base: readonly Point[] | undefined, plane: Values["plane"], at: Lookup): boolean =>
  base?.every((corner) => Math.abs(heightOver(plane, at(corner))) < 1e-6) ?? false;

export function shownIn(solved: SolvedStory): Shown[] {
  const { at, others } = solved;
  const sources = new Set<Thing>();
  const things = knownOf<ShownKind>(solved, "plane", "sphere", "circle", "line", "conic");
  return things
    .toSorted((a, b) => Number(!a.name) - Number(!b.name))
    .flatMap((thing) => {
      const source = sourceOf(thing);
      const isOfPoints = source.formula?.how === "through" && !LETTER.test(thing.name);
      // "Tam giác ABC có AB: x - y + 2 = 0": a side is drawn with its triangle.
      const isSide =
        isKind(thing, "line") &&
        /^(?:[A-Z]['\d]?){2}$/.test(thing.name) &&
        !solved.story.asked.includes(thing);
      // The floor of a room
      const isFace =
        isKind(thing, "plane") &&
        !thing.name &&
        solved.story.shapes.some(({ base }) => isHeldBy(base, at(thing), at));
      if ((thing.isFlat && isSide) || isFace) return [];
      if (sources.has(source) || FRAME.test(source.name) || FRAME.test(thing.name) || isOfPoints) return [];
      sources.add(source);
      const values = [at(thing), ...((others.get(thing) ?? []) as Values[ShownKind][])];
      return values.map((value, i) => {
        const name = thing.name && values.length > 1 ? nameOfPlace(thing.name, i) : thing.name;
        return { kind: thing.kind, value, name: subscript(name), thing } as Shown;
      });
    });
}

/** What must have room besides points: spheres, circles, and the places where lines meet planes and each other. */
export function reachOf(shown: readonly Shown[], points: readonly Vec3[]): Vec3[] {
  const round = shown.flatMap((item) => {
    if (item.kind === "circle") return rimOf(item.value, 8);
    if (item.kind !== "sphere") return [];
    const { centre, radius } = item.value;
    return Object.values(AXES).flatMap((way) => [radius, -radius].map((far) => along(centre, way, far)));
  });
  const own = [...points, ...round];
  const far = 2.5 * Math.max(3, ...own.map(length));
  const meetings = shown.flatMap((one, i) =>
    shown.slice(i + 1).flatMap((other) => meetingOf(one, other) ?? []),
  );
  return [...own, ...meetings.filter((place) => length(place) < far)];
}

function meetingOf(one: Shown, other: Shown): Vec3 | null {
  if (one.kind === "conic") return null;
  if (one.kind !== "line")
    return other.kind === "line" && one.kind === "plane" ? meetingOf(other, one) : null;
  const { at, along: way } = one.value;
  if (other.kind === "plane") {
    const slope = dot(way, other.value.normal);
    const height = heightOver(other.value, at);
    if (Math.abs(slope) > 1e-3) return along(at, way, -height / slope);
    return Math.abs(height) < 1e-6 ? along(at, way, -dot(at, way)) : null;
  }
  if (other.kind !== "line") return null;
  const across = cross(way, other.value.along);
  const gap = sub(other.value.at, at);
  if (length(across) < 1e-3 || Math.abs(dot(gap, across)) > 1e-6 * length(across)) return null;
  return along(at, way, dot(cross(gap, other.value.along), across) / dot(across, across));
}
