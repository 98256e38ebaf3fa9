/** All lines of which a statement about solids speaks. They join the scene, so that its view and its right angles heed them. */

import { distance, dot, length, lerp, sub } from "../../common/vec3";
import type { Point3 } from "../../figure/vector";
import type { SceneState } from "../plane_model/scene";
import { addLines } from "../space_figure/added-lines";
import { scenePointWorld } from "../space_model/constraints";
import { buildDrawingModel } from "../space_model/drawing";
import { spaceObjectsOf } from "../space_model/objects";
import { NAME_END, POINT, splitPointList } from "../text/labels";
import { all, listOf, named, phrase } from "../text/phrase";
import { listHanging } from "./hanging";
import { listSpokenLines } from "./lines";

const POINTS = named("names", listOf(`${POINT()}${NAME_END}`, 1));
/** "AB và OO' cắt nhau tại S", "E là giao điểm của MN và (SCD)" */
const MET = phrase`(?:tại|giao~điểm) (?:điểm )?${POINTS}|${POINTS} (?:lần lượt )?là (?:các )?giao~điểm`;

const SAME = 1e-4;

export function joinSpoken(scene: SceneState<"3d">, problem: string): SceneState<"3d"> {
  const points = spaceObjectsOf(scene, "point3d").filter(({ visible }) => visible);
  const ids = new Map(points.map(({ id, label }) => [label, id]));
  const idsOf = (names: readonly string[]) => names.flatMap((name) => ids.get(name) ?? []);
  const placeAt = (id: string): Point3 => {
    const { x, y, z } = scenePointWorld(id, scene);
    return [x, y, z];
  };
  const placeOf = (name: string) => (ids.has(name) ? placeAt(ids.get(name)!) : undefined);
  const sections = listSections(scene, [...ids.values()]);
  const faces = sections.map((corners) => corners.map(placeAt));
  const nextTo = (name: string) => {
    const id = ids.get(name);
    const ends = spaceObjectsOf(scene, "segment3d").map(({ attrs }) => [attrs.p1, attrs.p2]);
    const next = ends.flatMap((line) => (id && line.includes(id) ? line : []));
    return points.flatMap((point) => (point.id !== id && next.includes(point.id) ? point.label : []));
  };
  const spoken = listSpokenLines(problem, { placeOf, faces, nextTo }).map(idsOf);
  const met = idsOf(all(MET, problem).flatMap(({ names }) => splitPointList(names)));
  // "(MNP) cắt đường thẳng BD tại E": a side of the section leads there.
  const sides = sections.flatMap((corners) => corners.map((corner, i) => [corner, corners.at(i - 1)!]));
  const lines = [...spoken, ...[...spoken, ...sides].flatMap((line) => produce(line, met, scene))];
  const whole = addLines(scene, lines);
  return addLines(whole, listHanging(buildDrawingModel(whole)));
}

/** The corners of each, as the points that are seen there. */
function listSections(scene: SceneState<"3d">, seen: readonly string[]): string[][] {
  const placeOf = (id: string) => scenePointWorld(id, scene);
  const seenAt = (corner: string) =>
    seen.find((id) => distance(placeOf(id), placeOf(corner)) < SAME) ?? corner;
  return spaceObjectsOf(scene, "polygon3d")
    .filter(({ visible }) => visible)
    .map(({ attrs }) => attrs.vertices.map(seenAt));
}

/** From the nearer end to where the line meets something beyond it. */
function produce(
  [from = "", to = ""]: readonly string[],
  met: readonly string[],
  scene: SceneState<"3d">,
): string[][] {
  const [a, b] = [scenePointWorld(from, scene), scenePointWorld(to, scene)];
  const way = sub(b, a);
  return met.flatMap((id) => {
    const at = scenePointWorld(id, scene);
    const share = dot(sub(at, a), way) / dot(way, way);
    if (distance(at, lerp(a, b, share)) > 1e-3 * length(way) || (share > -0.03 && share < 1.03)) return [];
    return [[share < 0 ? from : to, id]];
  });
}
