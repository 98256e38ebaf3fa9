/**
 * Refuses statements whose figure would be wrong because nobody reads their facts yet: lengths, angles, projections,
 * the shapes of faces. An audit of all facts against the figure will take the place of this.
 */
import { cross, distance, length, sub, type Vec3 } from "../../common/vec3";
import { splitClauses3d } from "../front/space-clauses";
import type { SceneState } from "../plane_model/scene";
import { POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, type Found, named, phrase, rewrite } from "../text/phrase";
import { scenePointWorld } from "./constraints";
import { normalOf } from "./geometry";
import { normalizeLabel } from "./intent-names";
import { spaceObjectsOf } from "./objects";

/** The places of points written together; those of the base for no points. */
type Places = (labels: string) => readonly Vec3[];

const run = (count: string) => `(?:${POINT()}){${count}}`;

/** "SA vuông góc với mặt phẳng (ABCD)", "SA ⊥ đáy" */
const ON_FACE = phrase`${named("line", run("2"))} (?:cùng )?(?:vuông~góc(?: với)?|⊥)~(?:(?:mặt phẳng|mặt|mp)~)?(?:đáy|\(?${named("face", run("3,6"))}\)?)`;

function standsOnFace({ line, face }: Found<"line" | "face">, places: Places): boolean {
  const [from, to] = places(line);
  const [a, b, c] = places(face);
  if (!from || !to || !a || !b || !c) return false;
  const [direction, normal] = [sub(to, from), normalOf(a, b, c)];
  return length(cross(direction, normal)) <= 1e-3 * length(direction) * length(normal);
}

/** "đáy BCD là tam giác đều", "tam giác SAB đều" */
const EQUILATERAL = phrase`(?:đáy|tam giác) ${named("face", run("3"))} (?:là (?:một )?tam giác )?đều`;

function isEquilateral({ face }: Found<"face">, places: Places): boolean {
  const [a, b, c] = places(face);
  if (!a || !b || !c) return false;
  const sides = [distance(a, b), distance(b, c), distance(c, a)];
  return Math.max(...sides) - Math.min(...sides) <= 1e-3 * Math.max(...sides);
}

const UNREAD = [
  // "SA = a√2", "SD = SE"
  phrase`${run("2")}~=|=~[^.;,]{0,12}${run("2")}`,
  // "góc giữa SC và đáy", "60°"
  anyCase(phrase`(?<!vuông )góc(?!\p{L})|°`),
  anyCase(phrase`vuông góc|⊥|đôi một|không song song|hình chiếu`),
  // "tam giác vuông cân tại B", "hình thang vuông", "tam giác SAB đều"
  anyCase(
    phrase`(?:tam giác|thang)(?: [A-Z'\d]{3,8})?(?: là tam giác)? (?:vuông|cân)|nửa lục giác|tam giác [A-Z'\d]{3,6} đều|[A-Z'\d]{3,6} là tam giác đều`,
  ),
  // "các cạnh bên bằng nhau", "chiều cao bằng 2a"
  anyCase(phrase`(?:cạnh bên|các cạnh|chiều cao|đường cao)(?!\p{L})[^.;,]{0,40} bằng`),
  // "ngoại tiếp mặt cầu"
  anyCase(phrase`(?<!đường tròn )(?:nội|ngoại)~tiếp`),
];

/** A fact of the statement that the figure may not honour. */
export function findUnreadFact(problem: string, scene: SceneState<"3d">): string | null {
  const places = placesIn(scene);
  const told = splitClauses3d(problem).filter(({ hasGeometry }) => hasGeometry);
  let rest = told.map(({ text }) => text).join(". ");
  rest = rewrite(rest, ON_FACE, (found) => (standsOnFace(found, places) ? " " : found.text));
  rest = rewrite(rest, EQUILATERAL, (found) => (isEquilateral(found, places) ? " " : found.text));
  for (const form of UNREAD) for (const { text } of all(form, rest)) return text;
  return null;
}

function placesIn(scene: SceneState<"3d">): Places {
  const points = spaceObjectsOf(scene, "point3d");
  const idOf = new Map(points.map(({ label, id }) => [normalizeLabel(label), id]));
  const base = spaceObjectsOf(scene, "polyhedron3d")[0]?.attrs.vertices ?? [];
  return (labels) => {
    const ids = splitPointLabels(labels).flatMap((label) => idOf.get(normalizeLabel(label)) ?? []);
    return (labels ? ids : base).map((id) => scenePointWorld(id, scene));
  };
}
