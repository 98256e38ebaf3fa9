/**
 * The convex polyhedron of a set of points: every plane through three of them that has
 * all others on one side is a face. Faces may have any number of corners.
 */
import type { ConvexHull, HullFace } from "./types";
import { cross, distance, dot, length, mean, normalOf, type Point3, scale, sub, unit } from "./vector";

/**
 * Coordinates are often written with four decimals, so the corners of one flat face
 * miss a common plane by up to this much.
 */
const ROUNDING = 2e-4;

/** Null when all points lie in one plane. */
export function computeConvexHull(points: readonly Point3[]): ConvexHull | null {
  const eps = Math.max(1e-6 * largestDistance(points), ROUNDING);
  const planes = findFaces(points, eps);
  if (!planes) return null;
  for (const face of planes) face.on = cornersInOrder(face, points, eps);
  return { planes, edges: edgesOf(planes.map(({ on }) => on)), eps };
}

function largestDistance(points: readonly Point3[]): number {
  let largest = 0;
  points.forEach((p, i) => {
    for (const q of points.slice(i + 1)) largest = Math.max(largest, distance(p, q));
  });
  return largest;
}

function findFaces(points: readonly Point3[], eps: number): HullFace[] | null {
  const faces: HullFace[] = [];
  for (const [i, p] of points.entries()) {
    for (let j = i + 1; j < points.length; j++) {
      for (let k = j + 1; k < points.length; k++) {
        const corners = [p, points[j]!, points[k]!] as const;
        const normal = normalOf(...corners);
        if (length(normal) < eps * eps) continue;
        const n = unit(normal);
        const d = dot(n, p);
        const side = sideOfAll(points, n, d, eps);
        if (side === "flat") return null;
        if (side === "both") continue;
        if (faces.some((known) => corners.every((corner) => liesOn(known, corner, eps)))) continue;
        // Normals point out of the solid.
        faces.push(side === "above" ? { n: scale(n, -1), d: -d, on: [] } : { n, d, on: [] });
      }
    }
  }
  return faces;
}

/** On which side of a plane the points lie. */
function sideOfAll(
  points: readonly Point3[],
  n: Point3,
  d: number,
  eps: number,
): "flat" | "both" | "above" | "below" {
  let above = false;
  let below = false;
  for (const p of points) {
    const height = dot(n, p) - d;
    if (height > eps) above = true;
    else if (height < -eps) below = true;
    if (above && below) return "both";
  }
  return above ? "above" : below ? "below" : "flat";
}

const liesOn = ({ n, d }: HullFace, p: Point3, eps: number): boolean => Math.abs(dot(n, p) - d) < 5 * eps;

/** The indices of the points on the face, sorted by their angle around its middle. */
function cornersInOrder(face: HullFace, points: readonly Point3[], eps: number): number[] {
  const on = [...points.keys()].filter((m) => liesOn(face, points[m]!, eps));
  const middle = mean(on.map((m) => points[m]!));
  const u = unit(sub(points[on[0]!]!, middle));
  const v = cross(face.n, u);
  const angles = new Map(
    on.map((m) => {
      const q = sub(points[m]!, middle);
      return [m, Math.atan2(dot(q, v), dot(q, u))] as const;
    }),
  );
  return on.sort((a, b) => angles.get(a)! - angles.get(b)!);
}

/** Every edge once, the smaller corner first, in the order in which a walk around the faces meets them. */
export function edgesOf(faces: readonly (readonly number[])[]): [number, number][] {
  const edges = new Map<string, [number, number]>();
  for (const face of faces) {
    face.forEach((m, i) => {
      const next = face[(i + 1) % face.length]!;
      const edge: [number, number] = m < next ? [m, next] : [next, m];
      edges.set(edge.join(), edge);
    });
  }
  return [...edges.values()];
}
