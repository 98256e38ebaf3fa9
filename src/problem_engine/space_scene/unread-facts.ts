/**
 * Refuses statements whose figure would be wrong because nobody reads their facts yet: lengths, angles, and the shapes
 * of triangles and trapezoids. An audit of all facts against the figure will take the place of this.
 */
import { cross, length, sub, type Vec3 } from "../../common/vec3";
import { splitClauses3d } from "../front/space-clauses";
import type { SceneState } from "../plane_model/scene";
import { POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, type Found, named, phrase, rewrite } from "../text/phrase";
import { scenePointWorld } from "./constraints";
import { normalOf } from "./geometry";
import { normalizeLabel } from "./intent-names";
import { spaceObjectsOf } from "./objects";

/** "SA vuông góc với mặt phẳng (ABCD)", "SA ⊥ đáy" */
const ON_FACE = phrase`${named("line", `(?:${POINT()}){2}`)} (?:cùng )?(?:vuông~góc(?: với)?|⊥)~(?:(?:mặt phẳng|mặt|mp)~)?(?:đáy|\(?${named("face", `(?:${POINT()}){3,6}`)}\)?)`;

const UNREAD = [
  // "SA = a√2", "SD = SE"
  phrase`(?:${POINT()}){2}~=|=~[^.;,]{0,12}(?:${POINT()}){2}`,
  // "góc giữa SC và đáy", "60°"
  anyCase(phrase`(?<!vuông )góc(?!\p{L})|°`),
  anyCase(phrase`vuông góc|⊥|đôi một`),
  // "tam giác vuông cân tại B", "hình thang vuông"
  anyCase(phrase`(?:tam giác|thang)(?: [A-Z'\d]{3,8})?(?: là tam giác)? (?:vuông|cân)|nửa lục giác`),
  // "các cạnh bên bằng nhau", "chiều cao bằng 2a"
  anyCase(phrase`(?:cạnh bên|các cạnh|chiều cao|đường cao)(?!\p{L})[^.;,]{0,40} bằng`),
];

/** A fact of the statement that the figure may not honour. */
export function findUnreadFact(problem: string, scene: SceneState<"3d">): string | null {
  const told = splitClauses3d(problem)
    .filter(({ hasGeometry }) => hasGeometry)
    .map(({ text }) => text)
    .join(". ");
  const points = spaceObjectsOf(scene, "point3d");
  const idOf = new Map(points.map(({ label, id }) => [normalizeLabel(label), id]));
  const at = (label: string): Vec3[] => {
    const id = idOf.get(normalizeLabel(label));
    return id ? [scenePointWorld(id, scene)] : [];
  };
  const base = spaceObjectsOf(scene, "polyhedron3d")[0]?.attrs.vertices ?? [];

  const stands = ({ line, face }: Found<"line" | "face">): boolean => {
    const [from, to] = splitPointLabels(line).flatMap(at);
    const corners = face ? splitPointLabels(face).flatMap(at) : base.map((id) => scenePointWorld(id, scene));
    const [a, b, c] = corners;
    if (!from || !to || !a || !b || !c) return false;
    const [direction, normal] = [sub(to, from), normalOf(a, b, c)];
    return length(cross(direction, normal)) <= 1e-3 * length(direction) * length(normal);
  };
  const rest = rewrite(told, ON_FACE, (found) => (stands(found) ? " " : found.text));
  for (const form of UNREAD) for (const { text } of all(form, rest)) return text;
  return null;
}
