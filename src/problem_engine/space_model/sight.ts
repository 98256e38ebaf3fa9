/** What a drawing of a figure in space must show apart: its places, lines and faces, and the kinds of solids that look best from one side. */
import {
  add,
  cross,
  distance as distance3D,
  dot,
  length,
  scale,
  sub,
  type Vec3,
  vec3,
} from "../../common/vec3";
import { type DrawingModel, type DrawPolyhedron, shown } from "./drawing-model";
import { unit } from "./geometry";

export interface Sight {
  /** Each place once: many edges end in one. All others are numbers in this list. */
  readonly places: readonly Vec3[];
  readonly points: readonly number[];
  readonly edges: readonly {
    readonly a: number;
    readonly b: number;
  }[];
  readonly lines: readonly { readonly a: Vec3; readonly b: Vec3 }[];
  /** The bases of solids, and the polygons. */
  readonly faces: readonly (readonly number[])[];
  /** How large they are, in tenths of the square on the figure's size */
  readonly areas: readonly number[];
  /** The corners of triangular pyramids. */
  readonly tetrahedra: readonly (readonly Vec3[])[];
  /** The bases of triangular prisms. */
  readonly wedges: readonly (readonly Vec3[])[];
  /** Common perpendiculars, whose ends have no names */
  readonly gaps: readonly { readonly a: Vec3; readonly b: Vec3 }[];
  /** Which way the sides of the bases lead that must not be seen from their end. */
  readonly sides: readonly { readonly way: number; readonly cost: number }[];
  /** Of each point the lines beside it, and how far from them it should be seen: no farther than it is */
  readonly beside: readonly {
    readonly at: number;
    readonly lines: readonly { readonly a: number; readonly b: number; readonly room: number }[];
  }[];
  /** Pairs of lines from one place, and how wide they should be seen to open, in radians */
  readonly forks: readonly {
    readonly from: number;
    readonly a: number;
    readonly b: number;
    readonly room: number;
    /** They turn there, and must not look like one line. */
    readonly isBent: boolean;
  }[];
  /** Prisms that lie, as tents and dikes do: which way their first end looks, as an azimuth */
  readonly gables: readonly number[];
  /** Pyramids by their tip and the corners below it */
  readonly tips: readonly { readonly tip: Vec3; readonly low: readonly Vec3[] }[];
  /** At least three rays from one point: where it is, and which way each leads */
  readonly fans: readonly { readonly from: Vec3; readonly ends: readonly Vec3[] }[];
  /** Cones, and where lines lead from their tip that don't run on them */
  readonly hats: readonly {
    readonly apex: Vec3;
    readonly height: number;
    readonly radius: number;
    readonly ends: readonly Vec3[];
  }[];
  /** Of each cone its height for a radius of 1. */
  readonly slopes: readonly number[];
  /** Balls with the points around them. */
  readonly outside: readonly { readonly at: Vec3; readonly centre: Vec3; readonly radius: number }[];
  readonly size: number;
  /** What stands on one level plane, and is no solid, looks the same from all sides. */
  readonly isOnGround: boolean;
  /** Several planes stand so that the usual view shows them. */
  readonly isLaidOut: boolean;
  /** There is nothing but round solids and what is drawn on them. */
  readonly isRound: boolean;
}

const SAME_PLACE = 1e-6;
const LEVEL = 1e-3;
/** A box that is seen straight from the front looks like a plane figure. */
const FRONTAL = 60;
/** The base of a tetrahedron with an upright side looks thin. */
const STEEP = 20;

export function sightOf({
  points,
  lines,
  polyhedra,
  polygons,
  cones,
  cylinders,
  spheres,
  planes,
}: DrawingModel): Sight {
  const seen = shown(points);
  const solids = shown(polyhedra);
  const drawn = shown(lines);
  const widths = seen.flatMap((p, i) => seen.slice(i + 1).map((q) => distance3D(p.world, q.world)));
  const places: Vec3[] = [];
  const numberOf = (place: Vec3): number => {
    const known = places.findIndex((other) => distance3D(place, other) < SAME_PLACE);
    return known < 0 ? places.push(place) - 1 : known;
  };
  const drawnEdges = [
    ...solids.flatMap((solid) => solid.edges),
    ...drawn.filter(({ kind }) => kind !== "line3d"),
  ];
  const faces = [
    ...solids.flatMap((solid) => (solid.faces[0] ? [solid.faces[0].points] : [])),
    ...shown(polygons).map((polygon) => polygon.points),
  ];
  const edges = drawnEdges
    .map((edge) => ({ a: numberOf(edge.a), b: numberOf(edge.b) }))
    .filter(
      ({ a, b }, i, all) =>
        a !== b && all.findIndex((one) => new Set([one.a, one.b, a, b]).size === 2 && one.a !== one.b) === i,
    );
  const size = Math.max(1.5, ...widths);
  // The corner of a section may be a point of the statement.
  const named = [...new Set(seen.map(({ world }) => numberOf(world)))];
  const laid = solids.length === 0 ? shown(planes) : [];
  const isOnGround = laid.length === 1 && isLevel(laid[0]!);
  const isLaidOut = laid.length > 1;
  return {
    places,
    points: named,
    edges,
    beside: named.map((at) => ({ at, lines: besideOf(at, edges, places, size) })),
    forks: isLaidOut ? [] : forksOf(edges, places),
    gables: solids.flatMap(gableOf),
    // Sx leads to the left, Sy to the right
    tetrahedra: drawn.some(({ kind }) => kind === "ray3d")
      ? []
      : solids.flatMap(({ vertices }) => (vertices.length === 4 ? [vertices] : [])),
    wedges: solids.flatMap(({ vertices, faces: [low] }) =>
      vertices.length === 6 && low?.points.length === 3 && isLevel(low) ? [low.points] : [],
    ),
    gaps: drawn.filter(
      ({ p1Id, p2Id }) => p1Id && p2Id && !seen.some(({ id }) => id === p1Id || id === p2Id),
    ),
    sides: isOnGround ? sidesOnGround(drawn) : solids.flatMap(sidesOf),
    tips: solids.flatMap(({ vertices }) => {
      const tip = vertices.reduce((one, other) => (other.z > one.z ? other : one));
      const low = vertices.filter((corner) => corner !== tip);
      return low.every(({ z }) => z < tip.z - 1e-3) ? { tip, low } : [];
    }),
    fans: fansOf(drawn),
    hats: cones.map(({ baseCenter, apex, radius }) => ({
      apex,
      height: apex.z - baseCenter.z,
      radius,
      ends: drawnEdges
        .filter(({ a, b }) => distance3D(a, apex) + distance3D(apex, b) < distance3D(a, b) + SAME_PLACE)
        .flatMap(({ a, b }) => [a, b])
        .filter(({ x, y }) => Math.hypot(x - baseCenter.x, y - baseCenter.y) > radius + 1e-3),
    })),
    slopes: cones.map(({ baseCenter, apex, radius }) => distance3D(baseCenter, apex) / radius),
    lines: drawn,
    outside: (solids.length > 0 ? [] : shown(spheres)).flatMap(({ center: centre, radius }) =>
      seen.flatMap(({ world: at }) => (distance3D(at, centre) > radius + 1e-3 ? { at, centre, radius } : [])),
    ),
    faces: faces.map((face) => face.map(numberOf)),
    areas: faces.map((face) => (10 * areaOf(face)) / size ** 2),
    size,
    isOnGround,
    isLaidOut,
    isRound:
      solids.length === 0 &&
      shown(planes).length === 0 &&
      cones.length + cylinders.length + spheres.length > 0,
  };
}

/** Into a trihedral angle that is no corner of a box one looks from where it opens. */
export const isNarrow = ({ from, ends }: Sight["fans"][number]): boolean => {
  const ways = ends.map((end) => unit(sub(end, from)));
  return ways.some((one, i) => ways.slice(i + 1).some((other) => dot(one, other) > 0.15));
};

/** "Góc tam diện Oxyz" */
function fansOf(lines: DrawingModel["lines"]): Sight["fans"] {
  const rays = lines.filter(({ kind }) => kind === "ray3d" || kind === "line3d");
  const starts = rays.filter(({ a }, i) => rays.findIndex((ray) => distance3D(ray.a, a) < SAME_PLACE) === i);
  return starts.flatMap(({ a: from }) => {
    const ends = rays.flatMap(({ a, b }) => (distance3D(a, from) < SAME_PLACE ? b : []));
    return ends.length > 2 ? { from, ends } : [];
  });
}

function areaOf([from, ...others]: readonly Vec3[]): number {
  const ways = others.map((corner) => sub(corner, from!));
  return length(ways.slice(1).reduce((sum, way, i) => add(sum, cross(ways[i]!, way)), vec3(0, 0, 0))) / 2;
}

type Face = DrawPolyhedron["faces"][number];
const isLevel = ({ normal }: Pick<Face, "normal">): boolean => Math.hypot(normal.x, normal.y) < LEVEL;

/** The first sides of its base */
function sidesOf({ vertices, faces }: DrawPolyhedron): Sight["sides"] {
  const { points: corners = [] } = faces.find(isLevel) ?? {};
  const ways = corners.map((corner, i) => sub(corner, corners.at(i - 1)!));
  const most = corners.length === 4 ? 2 : corners.length === 3 ? 3 : 0;
  const cost = vertices.length === 4 ? STEEP : FRONTAL;
  return ways.slice(0, most).map(({ x, y }) => ({ way: Math.atan2(y, x), cost }));
}

/** Level lines of which two run side by side, as the edges of a yard */
function sidesOnGround(lines: DrawingModel["lines"]): Sight["sides"] {
  const ways = lines.flatMap(({ a, b }) => (Math.abs(a.z - b.z) < LEVEL ? [sub(b, a)] : []));
  const isAlong = (one: Vec3) => (other: Vec3) =>
    other !== one && Math.abs(one.x * other.y - one.y * other.x) < LEVEL;
  return ways
    .filter((way) => ways.some(isAlong(way)))
    .map(({ x, y }) => ({ way: Math.atan2(y, x), cost: FRONTAL }));
}

const girthOf = ({ points }: Face): number =>
  points.reduce((sum, corner, i) => sum + distance3D(corner, points.at(i - 1)!), 0);

/** Where a prism lies on one of its sides */
function gableOf({ faces, vertices }: DrawPolyhedron): readonly number[] {
  const isEnd = ({ points }: Face) => 2 * points.length === vertices.length;
  const areAcross = (one: Face, other: Face) =>
    Math.abs(dot(one.normal, other.normal) + 1) < LEVEL &&
    Math.abs(girthOf(one) / girthOf(other) - 1) < LEVEL &&
    !one.vertexIndices.some((corner) => other.vertexIndices.includes(corner));
  const ends = faces.filter(
    (face) => isEnd(face) && faces.some((other) => isEnd(other) && areAcross(face, other)),
  );
  // Of a box some ends are level.
  if (ends.some(({ normal }) => Math.abs(normal.z) > LEVEL)) return [];
  const first = ends.find(({ vertexIndices }) => vertexIndices.includes(0));
  return first ? [Math.atan2(first.normal.y, first.normal.x)] : [];
}

/** In sizes of the figure */
const APART = 0.12;
/** Which part of its real distance from a line is seen at best */
const SEEN = 0.8;
function besideOf(at: number, edges: Sight["edges"], places: readonly Vec3[], size: number) {
  return edges.flatMap(({ a, b }) => {
    if (at === a || at === b) return [];
    const room = Math.min(APART, (SEEN * distanceTo(places[at]!, places[a]!, places[b]!)) / size);
    return room > SAME_PLACE ? [{ a, b, room }] : [];
  });
}

function distanceTo(place: Vec3, from: Vec3, to: Vec3): number {
  const [way, off] = [sub(to, from), sub(place, from)];
  const share = Math.max(0, Math.min(1, dot(off, way) / dot(way, way)));
  return distance3D(off, scale(way, share));
}

/** With more lines nobody looks at each. */
const MOST_EDGES = 40;
/** In radians: closer together, several lines look like a bundle. */
export const FORKED = 0.26;
const BENT = 2.4;
function forksOf(edges: Sight["edges"], places: readonly Vec3[]): Sight["forks"] {
  if (edges.length > MOST_EDGES) return [];
  return places.flatMap((place, from) => {
    const ends = edges.flatMap(({ a, b }) => (a === from ? [b] : b === from ? [a] : []));
    const ways = ends.map((end) => unit(sub(places[end]!, place)));
    return ends.flatMap((a, i) =>
      ends.slice(i + 1).flatMap((b, k) => {
        const angle = Math.acos(Math.max(-1, Math.min(1, dot(ways[i]!, ways[i + 1 + k]!))));
        const isOneLine = angle < 0.01 || angle > Math.PI - 0.01;
        return isOneLine ? [] : [{ from, a, b, room: Math.min(FORKED, angle / 2), isBent: angle < BENT }];
      }),
    );
  });
}
