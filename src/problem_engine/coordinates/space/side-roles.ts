/** "cạnh bên", "các mặt bên": the sides of the last solid, where they have no names. */
import type { Point, Things } from "./figure-names";
import { planeThrough } from "./formulas";
import type { NounReader } from "./nouns";

/** The base, and what stands over each of its corners: the apex of a pyramid, or a corner of the top. */
function standing({ story }: NounReader): readonly (readonly [Point, Point])[] {
  const solid = story.shapes.findLast(({ isSolid, base }) => isSolid && base?.every(({ name }) => name));
  const { corners = [], base = [] } = solid ?? {};
  const over = corners.filter((corner) => !base.includes(corner));
  if (over.length !== 1 && over.length !== base.length) return [];
  return base.map((corner, i) => [over[i] ?? over[0]!, corner] as const);
}

/** One stands for all of them, unless all are told to be like that. */
const some = (things: Things, areAll: boolean): Things | null =>
  things.length === 0 ? null : areAll ? things : things.slice(0, 1);

export const sideEdges =
  (areAll: boolean) =>
  (nouns: NounReader): Things | null =>
    some(
      standing(nouns).map(([top, foot]) => nouns.story.line(top, foot)),
      areAll,
    );

export const sideFaces =
  (areAll: boolean) =>
  (nouns: NounReader): Things | null => {
    const edges = standing(nouns);
    const faces = edges.map(([top, foot], i) => planeThrough(top, foot, edges[(i + 1) % edges.length]![1]));
    return some(faces, areAll);
  };
