/** Which lines a figure shows: what its statement calls by two points, and lines that are drawn on to where they meet. */
import { distance, dot, sub, type Vec3 } from "../../../common/vec3";
import { all, phrase } from "../../text/phrase";
import { namesIn, run } from "../../text/say";
import type { Story } from "../things/story";
import type { Lookup, Thing } from "../things/things";

type Point = Thing<"point">;
type Ends = readonly [Point, Point];

/** As a share of a line. */
const NEAR = 1e-3;
const BEYOND = 0.03;

const LINE = phrase`(?<![\p{L}\d'(.])${run("ends", 2)}(?![\p{L}\d'.])`;

/** How far along the line between two places another one lies; undefined beside it. */
function shareOf(place: Vec3, from: Vec3, to: Vec3): number | undefined {
  const [way, arm] = [sub(to, from), sub(place, from)];
  const length = distance(from, to);
  const share = dot(arm, way) / length ** 2;
  return dot(arm, arm) - (share * length) ** 2 < (NEAR * length) ** 2 ? share : undefined;
}
const isWithin = (share: number | undefined) => share !== undefined && share > -NEAR && share < 1 + NEAR;

const around = (corners: readonly Point[]): Ends[] =>
  corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]!] as const);

function edgesOf({ corners, base }: Story["shapes"][number]): Ends[] {
  const low = base ?? corners.slice(-3);
  const high = corners.filter((corner) => !low.includes(corner));
  const rising = high.length === 1 ? low.map((corner) => [high[0]!, corner] as const) : [];
  const upright = high.length === low.length ? low.map((corner, i) => [corner, high[i]!] as const) : [];
  return [...around(low), ...rising, ...upright, ...(high.length > 1 ? around(high) : [])];
}

/** From the nearer end to each named point beyond it: "AB và OO' cắt nhau tại S". */
function produce([a, b]: Ends, points: readonly Point[], at: Lookup): Ends[] {
  return points.flatMap((point): Ends[] => {
    const share = shareOf(at(point), at(a), at(b));
    if (share === undefined) return [];
    if (share < -BEYOND) return [[a, point]];
    return share > 1 + BEYOND ? [[b, point]] : [];
  });
}

/** Without what runs along an edge, an axis or another line. */
export function listLines(
  clauses: readonly string[],
  story: Story,
  points: readonly Point[],
  at: Lookup,
): readonly Ends[] {
  const find = (name: string) => points.find((point) => point.name === name);
  const told = clauses.flatMap((clause) =>
    all(LINE, clause).flatMap(({ ends }): Ends[] => {
      const [a, b] = namesIn(ends).map(find);
      return a && b && a !== b ? [[a, b]] : [];
    }),
  );
  const plain = story.shapes.filter(({ isSolid }) => !isSolid).flatMap(({ corners }) => around(corners));
  const lines = [...plain, ...story.segments, ...told, ...told.flatMap((line) => produce(line, points, at))];
  const drawn: (readonly [Vec3, Vec3])[] = [
    ...story.shapes
      .filter(({ isSolid }) => isSolid)
      .flatMap(edgesOf)
      .map(([a, b]) => [at(a), at(b)] as const),
  ];
  const long = lines.toSorted(([a, b], [c, d]) => distance(at(c), at(d)) - distance(at(a), at(b)));
  return long.filter(([a, b]) => {
    if (!a.name || !b.name) return false;
    const isThere = drawn.some(([from, to]) => [a, b].every((end) => isWithin(shareOf(at(end), from, to))));
    drawn.push([at(a), at(b)]);
    return !isThere;
  });
}
