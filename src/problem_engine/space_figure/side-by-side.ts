/**
 * Two figures on one sheet: "Quay hình chữ nhật quanh AB, rồi quanh AD" gives two solids. The second one is as large as the first, turned so that
 * both are seen from their best sides, and stands to the right of it.
 */
import { distance, type Vec3, vec3 } from "../../common/vec3";
import type { SceneObject, SceneState } from "../plane_model/scene";
import { buildDrawingModel } from "../space_model/drawing";
import { type DrawingModel, shown } from "../space_model/drawing-model";
import { chooseView3d } from "../space_model/view";
import { FigureSheet } from "./figure-sheet";

/** In widths of the narrower figure */
const GAP = 0.3;

type Move = { readonly size: number; readonly place: (at: Vec3) => Vec3 };

/** Points that follow others go with them. */
function moveObject(object: SceneObject, { size, place }: Move): SceneObject {
  const attrs = { ...object.attrs };
  const constraint = attrs.constraint as ({ kind: string } & Vec3) | undefined;
  if (constraint?.kind === "free") attrs.constraint = { ...constraint, ...place(constraint) };
  for (const key of ["radius", "topRadius"])
    if (typeof attrs[key] === "number") attrs[key] = size * (attrs[key] as number);
  return { ...object, attrs };
}

const moved = (scene: SceneState<"3d">, move: Move): SceneState<"3d"> => ({
  ...scene,
  objects: new Map([...scene.objects].map(([id, object]) => [id, moveObject(object, move)])),
});

/** How far they reach to the sides and down, seen from there */
function extentOf({ points, cones, cylinders, spheres, polyhedra }: DrawingModel, azimuth: number) {
  const rounds = [
    ...shown(cones).flatMap(({ baseCenter, apex, radius }) => [
      { at: baseCenter, reach: radius, drop: 0 },
      { at: apex, reach: 0, drop: 0 },
    ]),
    ...shown(cylinders).flatMap(({ baseCenter, topCenter, radius, topRadius }) => [
      { at: baseCenter, reach: radius, drop: 0 },
      { at: topCenter, reach: topRadius, drop: 0 },
    ]),
    ...shown(spheres).map(({ center, radius }) => ({ at: center, reach: radius, drop: radius })),
    ...shown(points).map(({ world }) => ({ at: world, reach: 0, drop: 0 })),
    ...shown(polyhedra).flatMap(({ vertices }) => vertices.map((at) => ({ at, reach: 0, drop: 0 }))),
  ];
  const asideOf = ({ x, y }: Vec3) => y * Math.cos(azimuth) - x * Math.sin(azimuth);
  return {
    left: Math.min(...rounds.map(({ at, reach }) => asideOf(at) - reach)),
    right: Math.max(...rounds.map(({ at, reach }) => asideOf(at) + reach)),
    low: Math.min(...rounds.map(({ at, drop }) => at.z - drop)),
  };
}

/** By the points that both have */
function sizeAs(first: DrawingModel, second: DrawingModel): number {
  const placeIn = ({ points }: DrawingModel, name: string) =>
    points.find(({ label, visible }) => visible && label === name)?.world;
  const common = shown(second.points).flatMap(({ label, world }) => {
    const known = label ? placeIn(first, label) : undefined;
    return known ? [{ known, world }] : [];
  });
  const [from, ...others] = common;
  const widths = others.map(
    (to) => [distance(from!.known, to.known), distance(from!.world, to.world)] as const,
  );
  const [one = 1, other = 1] = widths.toSorted((p, q) => q[1] - p[1])[0] ?? [];
  return other > 0 ? one / other : 1;
}

/** To the right of the last of the sheets */
export function placeBeside(scene: SceneState<"3d">, sheets: readonly FigureSheet[]): FigureSheet {
  const model = buildDrawingModel(scene);
  const [first, last] = [sheets[0]!, sheets.at(-1)!];
  const { azimuth } = first.view;
  const size = sizeAs(first.model, model);
  const turn = azimuth - chooseView3d(model).azimuth;
  const [sin, cos] = [size * Math.sin(turn), size * Math.cos(turn)];
  const turned = moved(scene, {
    size,
    place: ({ x, y, z }) => vec3(cos * x - sin * y, sin * x + cos * y, size * z),
  });
  const [known, own] = [last.model, buildDrawingModel(turned)].map((one) => extentOf(one, azimuth));
  const gap = GAP * Math.min(known!.right - known!.left, own!.right - own!.left);
  const aside = known!.right + gap - own!.left;
  const beside = moved(turned, {
    size: 1,
    place: ({ x, y, z }) =>
      vec3(x - aside * Math.sin(azimuth), y + aside * Math.cos(azimuth), z + known!.low - own!.low),
  });
  return new FigureSheet(beside, buildDrawingModel(beside), last);
}
