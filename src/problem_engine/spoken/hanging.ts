/**
 * Points on the faces of solids at which lines end in the air: where a height stands, a book shows the diagonals of the base that meet
 * there, or a line to its corner.
 */
import { cross, distance, dot, normalize3D, sub, type Vec3 } from "../../common/vec3";
import { type DrawingModel, type DrawPolyhedron, type DrawSphere, shown } from "../space_model/drawing-model";

type Ids = readonly [string, string];
interface Corner {
  readonly id: string;
  readonly at: Vec3;
}

/** In parts of the way between two points. */
const NEAR = 1e-4;
const MOST_DIAGONALS = 2;

const isBetween = (p: Vec3, a: Vec3, b: Vec3): boolean =>
  distance(a, p) + distance(p, b) < (1 + NEAR) * distance(a, b);

/** The lines that such points lack, as `addLines` takes them. */
export function listHanging(model: DrawingModel): (readonly string[])[] {
  const solids = shown(model.polyhedra);
  const lines = [
    ...shown(model.lines),
    ...solids.flatMap(({ edges }) => edges),
    ...shown(model.polygons).flatMap(({ points }) => points.map((a, i) => ({ a, b: points.at(i - 1)! }))),
    ...shown(model.cones).map(({ apex, baseCenter }) => ({ a: apex, b: baseCenter })),
    ...shown(model.cylinders).map(({ topCenter, baseCenter }) => ({ a: topCenter, b: baseCenter })),
  ];
  const [points, balls] = [shown(model.points), shown(model.spheres)];
  const middles = middlesOfBases(model);
  const faces = solids.flatMap(facesOf);
  const waysFrom = (p: Vec3): Vec3[] =>
    lines
      .filter(({ a, b }) => isBetween(p, a, b))
      .flatMap(({ a, b }) =>
        [a, b].flatMap((end) => (distance(p, end) > NEAR ? (normalize3D(sub(end, p)) ?? []) : [])),
      );
  return points.flatMap(({ id, world }) => {
    const ways = waysFrom(world);
    const ball = balls.find(({ centerId }) => centerId === id);
    if (ways.length === 0 && ball) return radiiWithin(ball, solids);
    // "Tìm điểm I cách đều bốn điểm A, B, C, D": the ball is not drawn.
    const around = ways.length === 0 && solids.find(({ vertices }) => areAround(world, vertices));
    if (around)
      return radiiWithin({ centerId: id, center: world, radius: distance(world, around.vertices[0]!) }, [
        around,
      ]);
    const face = faces.find((corners) => isOnFace(world, corners));
    // A height that stands there shows nothing of the face.
    const within = ways.filter((one) => !face || isWithin(one, face));
    const [way, ...others] = within;
    if ((way ? others : ways).some((other) => dot(way ?? ways[0]!, other) < 1 - NEAR)) return [];
    const lines = face && linesThrough({ id, at: world }, face, points, tipOf(solids, face), way);
    if (lines) return middles.has(id) ? lines.map((ends) => ends.slice(0, 2)) : lines;
    if (!way) return [];
    // A height may end beside the base.
    const base = faces.find((corners) => isUnder(way, world, corners)) ?? [];
    const least = Math.min(...base.map(({ at }) => distance(at, world)));
    return base.filter(({ at }) => distance(at, world) < (1 + NEAR) * least).map((corner) => [id, corner.id]);
  });
}

/** In a side of a pyramid the corner in which all sides meet */
function tipOf(solids: readonly DrawPolyhedron[], face: readonly Corner[]): string | undefined {
  const solid = solids.find(({ vertexIds }) => face.every(({ id }) => vertexIds.includes(id)));
  const { faces = [], vertexIds = [] } = solid ?? {};
  const isTip = ({ id }: Corner) =>
    faces.filter(({ vertexIndices }) => vertexIndices.some((v) => vertexIds[v] === id)).length > 3;
  return face.find(isTip)?.id;
}

/** In the middle of a round base a radius ends. */
const middlesOfBases = ({ cones, cylinders }: DrawingModel): ReadonlySet<string> =>
  new Set([
    ...shown(cones).map(({ baseCenterId }) => baseCenterId),
    ...shown(cylinders).flatMap(({ baseCenterId, topCenterId }) => [baseCenterId, topCenterId]),
  ]);

const areAround = (middle: Vec3, corners: readonly Vec3[]): boolean => {
  const radii = corners.map((corner) => distance(corner, middle));
  return Math.max(...radii) < (1 + NEAR) * Math.min(...radii);
};

/** From the middle of a ball to two corners of the solid within, to such as lie across from each other where there are any. */
function radiiWithin(
  { centerId, center, radius }: Pick<DrawSphere, "centerId" | "center" | "radius">,
  solids: readonly DrawPolyhedron[],
): Ids[] {
  const corners = solids
    .flatMap(({ vertexIds, vertices }) => vertexIds.map((id, i): Corner => ({ id, at: vertices[i]! })))
    .filter(({ at }) => Math.abs(distance(at, center) - radius) < NEAR * radius);
  const [first, last] = [corners[0], corners.at(-1)];
  if (!first || !last) return [];
  const across = corners.find(({ at }) => isBetween(center, first.at, at));
  return across
    ? [[first.id, across.id]]
    : [
        [centerId, first.id],
        [centerId, last.id],
      ];
}

const facesOf = ({ faces, vertexIds }: DrawPolyhedron): Corner[][] =>
  faces.map(({ vertexIndices, points }) =>
    vertexIndices.map((v, i) => ({ id: vertexIds[v]!, at: points[i]! })),
  );

/** Whether a way leads straight up from the plane of a face. */
const isUnder = (up: Vec3, p: Vec3, corners: readonly Corner[]): boolean =>
  corners.every(({ at }) => Math.abs(dot(up, sub(at, p))) < 1e-3);

/** Whether a way from a point of a face runs in it. */
function isWithin(way: Vec3, [a, b, c]: readonly Corner[]): boolean {
  const up = normalize3D(cross(sub(b!.at, a!.at), sub(c!.at, a!.at)));
  return up !== null && Math.abs(dot(way, up)) < 1e-3;
}

function isOnFace(p: Vec3, corners: readonly Corner[]): boolean {
  // Seen from a point of the face its corners go all the way round.
  const ways = corners.map(({ at }) => normalize3D(sub(at, p)));
  const turns = ways.map((way, i) =>
    way ? Math.acos(Math.max(-1, Math.min(1, dot(way, ways.at(i - 1) ?? way)))) : 0,
  );
  return Math.abs(turns.reduce((sum, turn) => sum + turn, 0) - 2 * Math.PI) < 1e-3;
}

/** From a corner through a point of a face, on to where a book lets that line end. `way` leads to what joins the point already. */
function linesThrough(
  foot: Corner,
  face: readonly Corner[],
  points: readonly { readonly id: string; readonly world: Vec3 }[],
  tip?: string,
  way?: Vec3,
): (readonly string[])[] {
  const diagonals = face.flatMap((one, i) =>
    face
      .slice(i + 2)
      .flatMap((other): Ids[] => (isBetween(foot.at, one.at, other.at) ? [[one.id, other.id]] : [])),
  );
  if (diagonals.length > 0) return diagonals.slice(0, MOST_DIAGONALS);
  const starts = way ? face.filter(({ at }) => dot(normalize3D(sub(at, foot.at))!, way) > 1 - NEAR) : face;
  // "O là tâm của tam giác BCD, M là trung điểm của CD": the median runs on to M.
  const medians = starts.flatMap(({ id, at }) =>
    points.flatMap(({ id: end, world }): Ids[] =>
      end !== foot.id && end !== id && isBetween(foot.at, at, world) ? [[id, end]] : [],
    ),
  );
  if (medians.length > 0) return medians.slice(0, 1);
  const first =
    starts.find(({ id }) => id === tip) ?? points.find(({ id }) => starts.some((corner) => corner.id === id));
  // "H là trực tâm của tam giác ABC": the altitude ends on BC.
  const side = face.length === 3 ? face.flatMap(({ id }) => (id === first?.id ? [] : id)) : [];
  return first ? [[first.id, foot.id, ...side]] : [];
}
