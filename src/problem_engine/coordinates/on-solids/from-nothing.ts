/**
 * Draws statements of which no rule knows the solid: two poles on a field, a roof on three columns. Each sentence is read word by
 * word, and the figure is shown only when all of them were understood.
 */
import { cross, distance, dot, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { centroid3D, newellNormal, unit } from "../../space_model/geometry";
import type { Intent3d } from "../../space_model/intents3d";
import { somePointsOn } from "../things/formulas";
import type { Story } from "../things/story";
import { isKind, type Point, type Sphere, type Thing } from "../things/things";
import { NamedThings, type Stand } from "./named-things";
import { placeWhole } from "./whole-figure";
import type { Whole } from "./whole-story";

/** Half of the figure's greatest width. */
const DRAWN = 2.2;

interface Drawn {
  readonly places: ReadonlyMap<string, Vec3>;
  readonly lines: readonly (readonly [string, string])[];
  /** By their corners. */
  readonly solids: readonly (readonly string[])[];
  /** For round solids, planes and lines, after its points. */
  readonly steps: readonly Intent3d[];
}

export function drawWhole({ story, points, size, isRound }: Whole): Drawn | null {
  const at = points.length >= (isRound ? 3 : 4) ? placeWhole(story, points, size) : null;
  if (!at) return null;
  const names = (corners: readonly Point[]) => corners.map(({ name }) => name);
  const isNamed = (corners: readonly Point[]) => corners.every(({ name }) => name !== "");
  const shapes = story.shapes.filter(({ corners }) => isNamed(corners));
  const solids = shapes.filter(({ isSolid }) => isSolid);
  const [first] = [...solids, ...shapes];
  const stand = turnUpright(
    points.map(at),
    (levelOf(story) ?? first?.base ?? first?.corners.slice(0, 3) ?? points.slice(0, 3)).map(at),
    story.things.flatMap((thing) => (isKind(thing, "sphere", "circle") ? [at(thing)] : [])),
  );
  const places = new Map(points.map((point) => [point.name, stand.place(at(point))]));
  // What lies level may be a plane of which nothing was told.
  if ([...places.values()].some(({ x, y, z }) => !Number.isFinite(x + y + z))) return null;
  const bodies = solids.map(({ corners }) => names(corners));
  return {
    places,
    steps: new NamedThings(places, stand, bodies).draw(story, at, isRound),
    lines: story.segments.filter(isNamed).map(([a, b]) => [a.name, b.name] as const),
    solids: bodies,
  };
}

/** What lies level: the base of the first solid, or else a plane or a circle. */
function levelOf({ shapes, things }: Story): readonly Point[] | undefined {
  const solid = shapes.find(({ isSolid }) => isSolid);
  if (solid) return solid.base ?? solid.corners.slice(-3);
  const flat =
    things.find((thing): thing is Thing<"plane"> => isKind(thing, "plane") && thing.name.length === 1) ??
    things.find((thing): thing is Thing<"circle"> => isKind(thing, "circle"));
  return flat && somePointsOn(flat).slice(0, 3);
}

/** With its base level and below, in the size of all figures. */
function turnUpright(places: readonly Vec3[], base: readonly Vec3[], rounds: readonly Sphere[]): Stand {
  const middle = centroid3D(places);
  const normal = newellNormal(base);
  const height = dot(normal, sub(middle, base[0]!));
  const up = height < 0 ? scale(normal, -1) : normal;
  const [from, to] = base;
  const flat = sub(sub(to!, from!), scale(up, dot(up, sub(to!, from!))));
  const right = unit(flat);
  const back = cross(up, right);
  const width = Math.max(
    ...places.map((one) => Math.max(...places.map((other) => distance(one, other)))),
    ...rounds.map(({ radius }) => 2 * radius),
  );
  const size = (2 * DRAWN) / width;
  const ground = Math.min(...places.map((place) => dot(up, place)));
  return {
    size,
    turn: (way) => vec3(dot(right, way), dot(back, way), dot(up, way)),
    place(at) {
      const arm = sub(at, middle);
      return scale(vec3(dot(right, arm), dot(back, arm), dot(up, at) - ground), size);
    },
  };
}
