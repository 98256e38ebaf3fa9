/**
 * Whether a finished scene is what its constraints promise: points that meet where lines meet, feet that stand upright, solids
 * and planes with a size. It looks at the scene alone, never at the statement.
 *
 * A figure that is merely drawn would hide such faults: every degenerate point has some place all the same.
 */
import { cross, distance, dot, isFinitePoint3D, length, sub, type Vec3 } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import {
  constraintToWorld,
  heightOver,
  type PlaneFrame,
  planeOriginNormal,
  planeWorldPoints,
  scenePointWorld,
} from "../space_model/constraints";
import { normalOf, unit } from "../space_model/geometry";
import type { PointConstraint3d } from "../space_model/intents3d";
import { findSpaceObject, type SpaceAttrs, type SpaceKindName, spaceObjectsOf } from "../space_model/objects";

type Scene = SceneState<"3d">;
type Findings = (string | false)[];
type Plane = Pick<PlaneFrame, "origin" | "normal">;

/**
 * A gap between two lines below this counts as a meeting. It serves only the common perpendicular,
 * which needs lines that do not meet.
 */
const EXACT = 1e-6;
const NEAR = 1e-4;
const NO_SIZE = 1e-9;

/**
 * Only the first three points count; further corners are ignored. The side the normal points to
 * follows their order, so callers take the absolute value of a height.
 */
const planeOf = ([a, b, c]: readonly Vec3[]): Plane => ({ origin: a!, normal: unit(normalOf(a!, b!, c!)) });

// ---------------------------------------------------------------------------------------------------------------
// Points

/** Only what can fail: a midpoint or a foot is where its definition puts it. */
function checkPoint(p: Vec3, constraint: PointConstraint3d, scene: Scene): Findings {
  const at = (id: string) => scenePointWorld(id, scene);
  switch (constraint.kind) {
    case "intersectionLines":
    case "commonPerpFoot": {
      // Each line is a start and a direction: `a` with `u`, `c` with `v`. The directions are not
      // of unit length, hence the division by `size` or by the length of the cross product further
      // on.
      const [a, c] = [at(constraint.a1), at(constraint.a2)];
      const [u, v] = [sub(at(constraint.b1), a), sub(at(constraint.b2), c)];
      const across = cross(u, v);
      const size = length(u) * length(v);
      // Compares the sine of the angle between the lines with the tolerance. A line whose two
      // points coincide gives 0 <= 1e-18 and counts as parallel too, so the next line never
      // divides by zero.
      const isFlat = length(across) <= NO_SIZE * Math.max(size, NO_SIZE);
      // The distance between the lines, measured along their common normal. With u = (1,0,0), v =
      // (0,1,0) and c - a = (0,0,2) the cross product is (0,0,1) and the gap 2.
      const gap = isFlat ? 0 : Math.abs(dot(across, sub(c, a))) / length(across);
      if (constraint.kind === "commonPerpFoot")
        return [
          isFlat && "hai đường song song — đường vuông góc chung vô định",
          !isFlat && gap < EXACT && "hai đường cắt nhau — không chéo nhau",
        ];
      // The allowed gap grows with the longer direction: lengths 4 and 6 allow 0.003. Parallel
      // lines have gap 0 here, so they give the first message alone.
      return [
        isFlat && "hai đường song song — không có giao điểm",
        gap > 5e-4 * Math.max(1, length(u), length(v)) && "hai đường chéo nhau — không có giao điểm",
      ];
    }
    case "intersectionLinePlane": {
      const face = planeOriginNormal(constraint.plane, scene, constraint.kind);
      const [from, to] = [heightOver(face, at(constraint.a)), heightOver(face, at(constraint.b))];
      // The share of the way from `a` to `b` at which the height becomes zero: heights 3 and -1
      // give 3 / 4 = 0.75. Heights 2 and 1 give 2, a point beyond `b`, which still passes.
      const t = from / (from - to);
      // The condition is negated as a whole so that NaN, which fails every comparison, is reported
      // instead of slipping through.
      return [!(Math.abs(from - to) >= NO_SIZE && Math.abs(t) <= 50) && `giao điểm ngoài cạnh (t=${t})`];
    }
    case "circumsphereCenter":
      return checkSphereCentre(p, constraint.vertices.map(at));
    case "pyramidInsphereCenter": {
      const [apex, corners] = [at(constraint.apex), constraint.vertices.map(at)];
      // The height over the base serves as the radius; each side face through the apex must then
      // lie equally far from the centre. The remainder in the next line closes the ring from the
      // last corner to the first.
      const radius = Math.abs(heightOver(planeOf(corners), p));
      const sides = corners.map((corner, i) => planeOf([apex, corner, corners[(i + 1) % corners.length]!]));
      const touches = (side: Plane) =>
        Math.abs(Math.abs(heightOver(side, p)) - radius) <= NEAR * Math.max(1, radius);
      return [!sides.every(touches) && "mặt cầu nội tiếp chóp không tiếp xúc đều đáy/mặt bên"];
    }
    case "faceCircumcenter":
      return [!isEquidistant(p, constraint.vertices.map(at)) && "tâm ngoại tiếp không cách đều đỉnh"];
    default:
      return [];
  }
}

/**
 * The tolerance is relative above radius 1 and fixed below it: radius 10 allows 0.001. The list
 * must hold at least one point, since the first one sets the radius.
 */
const isEquidistant = (p: Vec3, points: readonly Vec3[]): boolean => {
  const radius = distance(p, points[0]!);
  return points.every((point) => Math.abs(distance(p, point) - radius) <= NEAR * Math.max(1, radius));
};

function checkSphereCentre(p: Vec3, points: readonly Vec3[]): Findings {
  const [from, ...others] = points;
  if (!from || others.length === 0) return [];
  const rays = others.map((point) => sub(point, from));
  // Takes each set of three rays once: `v` stands at i + 1 + k, so `w` starts at i + k + 2. The
  // triple product is six times the volume of the tetrahedron they span, and zero when they lie in
  // one plane.
  const volumes = rays.flatMap((u, i) =>
    rays.slice(i + 1).flatMap((v, k) => rays.slice(i + k + 2).map((w) => Math.abs(dot(cross(u, v), w)))),
  );
  // Volumes grow with the cube of the radius, and so does the bound: radius 10 gives 0.01. Fewer
  // than three rays yield no volume, and the maximum of nothing is -Infinity, which would pass as
  // flat without the count.
  const isFlat = others.length > 2 && Math.max(...volumes) <= 1e-5 * Math.max(1, distance(p, from) ** 3);
  return [
    Math.max(Math.abs(p.x), Math.abs(p.y), Math.abs(p.z)) >= 1000 && "tâm mặt cầu ngoài khung hợp lệ",
    isFlat && "các đỉnh đồng phẳng — không xác định được mặt cầu ngoại tiếp",
    !isEquidistant(p, points) && "tâm mặt cầu không cách đều đỉnh",
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// Everything else

const isPositive = (size: number): boolean => size > NO_SIZE && Number.isFinite(size);

/** Far enough for a polygon to be drawn as flat. */
const FLAT = 5e-4;

function isPlanar(vertices: readonly string[], scene: Scene): boolean {
  const points = vertices.map((id) => scenePointWorld(id, scene));
  const cutBy = new Set(
    vertices.flatMap((id) => {
      const constraint = findSpaceObject(scene, id, "point3d")?.attrs.constraint;
      return constraint?.kind === "intersectionLinePlane" ? [constraint.plane] : [];
    }),
  );
  const isOn = (plane: Plane) => points.every((point) => Math.abs(heightOver(plane, point)) <= FLAT);
  const [cut] = cutBy;
  // If the vertices cut from lines all name one plane, that plane is tried first, against all
  // vertices. Failing it proves nothing yet: the widest triangle below still decides.
  if (cut && cutBy.size === 1 && isOn(planeOriginNormal(cut, scene, "polygon"))) return true;
  const triples = points.flatMap((a, i) =>
    points.slice(i + 1).flatMap((b, k) => points.slice(i + k + 2).map((c) => [a, b, c] as const)),
  );
  const areaOf = ([a, b, c]: readonly [Vec3, Vec3, Vec3]) => length(normalOf(a, b, c));
  // The widest triangle gives the steadiest normal; in a narrow one a tiny error would tilt the
  // plane. Fewer than three vertices leave no triple and `reduce` would throw, so the caller rules
  // them out first.
  return isOn(planeOf(triples.reduce((widest, next) => (areaOf(next) > areaOf(widest) ? next : widest))));
}

/** The faults of a scene, each with the name of its object. */
export function findSceneFaults(scene: Scene): string[] {
  const faults: string[] = [];
  const check = <K extends SpaceKindName>(kind: K, find: (attrs: SpaceAttrs[K]) => Findings): void => {
    for (const object of spaceObjectsOf(scene, kind)) {
      let findings: Findings;
      // A check that throws becomes a finding of its own object, so the remaining objects are
      // still looked at.
      try {
        findings = find(object.attrs);
      } catch (fault) {
        findings = [`${kind} check lỗi — ${fault instanceof Error ? fault.message : fault}`];
      }
      faults.push(...findings.flatMap((told) => (told ? [`${object.label || object.id}: ${told}`] : [])));
    }
  };
  const gap = (from: string, to: string) =>
    distance(scenePointWorld(from, scene), scenePointWorld(to, scene));

  check("point3d", ({ constraint }) => {
    // The place is worked out anew from the constraint. One that is not finite ends the check
    // here, as its distances would mean nothing.
    const place = constraintToWorld(constraint, scene);
    return isFinitePoint3D(place) ? checkPoint(place, constraint, scene) : ["toạ độ không hữu hạn"];
  });
  check("sphere3d", ({ center, surfacePoint }) => [
    !isPositive(gap(center, surfacePoint)) && "mặt cầu bán kính ≤ 0",
  ]);
  check("cone3d", ({ baseCenter, apex, radius }) => [
    !(radius > 0 && isPositive(gap(baseCenter, apex))) && "khối nón suy biến",
  ]);
  check("cylinder3d", ({ baseCenter, topCenter, radius }) => [
    !(radius > 0 && isPositive(gap(baseCenter, topCenter))) && "khối trụ suy biến",
  ]);
  check("polygon3d", ({ vertices }) => [
    vertices.length < 3 ? "đa giác < 3 đỉnh" : !isPlanar(vertices, scene) && "đa giác không phẳng",
  ]);
  check("plane3d", (attrs) => {
    const { p1, p2, p3 } = planeWorldPoints(attrs, scene);
    const [u, v] = [sub(p2, p1), sub(p3, p1)];
    const size = length(u) * length(v);
    // Dividing the cross product by `size` would give the sine of the angle at `p1`, so the second
    // test is independent of scale. The first rejects points that nearly coincide.
    return [!(size > NO_SIZE ** 2 && length(cross(u, v)) > 1e-7 * size) && "mặt phẳng suy biến"];
  });

  const seen = new Set<string>();
  for (const { label } of spaceObjectsOf(scene, "point3d")) {
    // Points without a label are not compared. Each repetition adds a fault, so three points
    // called A give two.
    if (label && seen.has(label)) faults.push(`${label}: nhãn điểm bị trùng`);
    seen.add(label);
  }
  return faults;
}

/** A point that lines and planes meet in, or one on an edge. */
const MEETS = new Set<string>(["intersectionLinePlane", "intersectionLines", "onLine"]);
/** As statements name points. */
const NAME = /^[A-Z](?:'{1,2}|\d)?$/;

/**
 * Two points on one spot that were put there or should cut something: one has gone to the place of another. Feet, centres and points to
 * which a parallel leads may coincide with others by mathematics.
 */
export function findCoinciding(scene: Scene): string | undefined {
  const all = spaceObjectsOf(scene, "point3d");
  // Whether the constraint names a hidden helper point directly in one of its fields; ids inside a
  // list are not found.
  const isLed = (constraint: PointConstraint3d) =>
    all.some(({ id, visible }) => !visible && Object.values(constraint).includes(id));
  const points = all
    .filter(({ visible, label }) => visible && NAME.test(label))
    .map(({ id, label, attrs: { constraint } }) => ({
      label,
      isCut: MEETS.has(constraint.kind) && !isLed(constraint),
      isFixed: constraint.kind === "free",
      place: scenePointWorld(id, scene),
    }));
  // Cut points go first, so that a pair of a cut and a free point is told with the cut point in
  // front. Points that are neither are left out on both sides of the comparison.
  for (const cut of [...points.filter(({ isCut }) => isCut), ...points.filter(({ isFixed }) => isFixed)]) {
    const other = points.find(
      (point) => point !== cut && (point.isCut || point.isFixed) && distance(point.place, cut.place) < NEAR,
    );
    if (other) return `${cut.label} ${other.label}`;
  }
  return undefined;
}
