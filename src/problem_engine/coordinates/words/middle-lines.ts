/** "đường trung trực của SB trong (SBC)": in space a segment has one in each plane through it. */
import { cross, lerp, sub } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { END, say } from "../../text/say";
import { planeThrough } from "../things/formulas";
import { isKind, Thing } from "../things/things";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";

const WITHIN = say`(?:(?:vẽ |nằm )?trong|của)${END}`;

export function middleLineIn(nouns: NounReader): Things | null {
  const [[a, b] = []] = nouns.segments();
  if (!a || !b) return null;
  // A plane told in the text goes first, either as a plane or as a figure whose first three
  // corners span it.
  const told = nouns.attempt(() => {
    if (!nouns.take(WITHIN)) return null;
    const plane = nouns.attempt(() => nouns.one());
    if (isKind(plane ?? undefined, "plane")) return plane as Thing<"plane">;
    const [p, q, r] = nouns.figures()[0] ?? [];
    return p && q && r ? planeThrough(p, q, r) : null;
  });
  // With no plane told, the latest triangle that has both ends as corners supplies it; without one
  // the result is null.
  const face = nouns.story.shapes.findLast(
    ({ corners }) => corners.length === 3 && corners.includes(a) && corners.includes(b),
  );
  const [p, q, r] = face?.corners ?? [];
  const plane = told ?? (p && q && r ? planeThrough(p, q, r) : null);
  if (!plane) return null;
  // The cross product is square to both the normal and AB, so the line through the midpoint stays
  // in the plane, provided A and B lie in it.
  return [
    Thing.from("line", [a, b, plane], (at) => ({
      at: lerp(at(a), at(b), 0.5),
      along: unit(cross(at(plane).normal, sub(at(b), at(a)))),
    })),
  ];
}
