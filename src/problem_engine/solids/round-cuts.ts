/** Where planes cut round solids: a triangle through the tip of a cone, a circle across the axis. */
import { distance, dot, lerp, sub } from "../../common/vec3";
import { endsOf } from "../grammar/round-bodies";
import { unit } from "../space_model/geometry";
import { isOn, rimAt, rimsOf, sortOf } from "../story/bodies";
import { alongRim, planeOf, planeThrough } from "../story/formulas";
import { heightOver } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  type Body,
  type Circle,
  isKind,
  isPoint,
  type Lookup,
  type Plane,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";

/** In radii: no farther apart, two places are one. */
const NEAR = 1e-4;

/** "Thiết diện qua đỉnh là tam giác đều": the ends of the chords of which nobody told more than that. */
export function untoldCorners(story: Story, points: readonly Point[]): Point[] {
  return story.bodies.flatMap((cone) => {
    const chords = sortOf(cone) === "cone" ? chordsIn(story, cone) : [];
    // Any diameter will do for a section along the axis: it is shown where nothing else is.
    const isAxial = (ends: readonly Point[]) =>
      ends.some((end) => sourceOf(end).formula?.how === "mirror") && ends.every(({ name }) => !name);
    const isBare = !points.some((one) => isOn(one, rimsOf(cone)[0])) && chords.every(isAxial);
    return chords.filter((ends) => isBare || !isAxial(ends)).flat();
  });
}

/** Of the triangles through its tip */
const chordsIn = (story: Story, cone: Thing<"body">): Point[][] =>
  story.shapes.flatMap(({ corners }) => {
    const ends = corners.filter((corner) => !areOne(corner, endsOf(story, cone)[1]));
    const isCut =
      corners.length === 3 && ends.length === 2 && ends.every((end) => isOn(end, rimsOf(cone)[0]));
    return isCut ? [ends] : [];
  });

/** "Mặt phẳng qua đỉnh tạo với đáy góc 60°": of such a plane is known where it cuts the base, as soon as it does. */
export function cutThroughTips(story: Story): void {
  for (const cone of story.bodies.filter((body) => sortOf(body) === "cone")) {
    const [[base], [, tip]] = [rimsOf(cone), endsOf(story, cone)];
    for (const plane of story.things) {
      const held = story.conditions.flatMap(({ holder, things }) =>
        holder === plane ? things.filter(isPoint) : [],
      );
      const isCut = held.some((one) => areOne(one, tip)) && !held.some((one) => isOn(one, base));
      if (!isKind(plane, "plane") || !plane.isOpen || !isCut) continue;
      const [a, b] = [0, 1].map(() => story.add(alongRim(base, story.new("number")))) as [Point, Point];
      story.equate(plane, planeThrough(tip, a, b));
      story.shape({ corners: [tip, a, b], isSolid: false });
    }
  }
}

/** "Cắt hình nón bởi mặt phẳng song song với đáy", "Hai mặt phẳng song song với đáy": between its ends, at whichever height the rest tells. */
export function cutAcross(story: Story): void {
  const isAcross = (body: Thing<"body">, plane: Thing) =>
    story.conditions.some(({ things, isSquare }) => {
      const other = things.includes(plane) && things.find((one) => one !== plane);
      if (!other) return false;
      const isAxis = endsOf(story, body).every((end) => pointsIn(other).some((one) => areOne(one, end)));
      const isBase = isKind(other, "plane") && rimsOf(body).some((rim) => other.formula?.parts[0] === rim);
      return (isSquare === true && isAxis) || (isSquare === false && isBase);
    });
  const [body, more] = story.bodies;
  if (!body || more || story.things.some((one) => isKind(one, "sphere"))) return;
  const planes = story.things.filter((one) => isKind(one, "plane") && one.isOpen && isAcross(body, one));
  // Told of more than its way a plane need not cut in the middle, as if that were told.
  const isTold = (plane: Thing) => story.conditions.filter(({ things }) => things.includes(plane)).length > 1;
  for (const [i, plane] of planes.entries()) {
    const share = story.share(isTold(plane) ? 0.45 : 1 - (i + 1) / (planes.length + 1));
    story.equate(plane, planeOf(rimAt(body, share)));
  }
}

/** The circle in which a plane across the axis cuts a solid between its ends */
function levelIn({ low, high, radius, top }: Body, isDome: boolean, { normal, offset }: Plane): Circle[] {
  const axis = sub(high, low);
  const share = (offset - dot(normal, low)) / dot(normal, axis);
  const isAcross = Math.abs(dot(normal, unit(axis))) > 1 - NEAR ** 2;
  if (!isAcross || !(share > NEAR && share < 1 - NEAR)) return [];
  const own = isDome ? radius * Math.sqrt(1 - share ** 2) : radius + share * (top - radius);
  return [{ centre: lerp(low, high, share), radius: own, normal }];
}

export const levelsOf = ({ bodies }: Story, plane: Thing<"plane">, at: Lookup): Circle[] =>
  bodies.flatMap((body) => levelIn(at(body), sortOf(body) === "dome", at(plane)));

/** The triangles with one corner at the tip of a cone and a chord of its base, those that were told and those that a plane cuts out */
export function trianglesIn(story: Story, points: readonly Point[], at: Lookup): (readonly Point[])[] {
  if (story.shapes.some(({ isSolid }) => isSolid)) return [];
  return story.bodies.flatMap((cone) => {
    if (sortOf(cone) !== "cone") return [];
    const { low, high, radius } = at(cone);
    const areNear = (one: Point, other: Point) => distance(at(one), at(other)) < radius * NEAR;
    const tip = points.find((one) => areNear(one, endsOf(story, cone)[1]));
    const ends = points.filter((one) => {
      const arm = sub(at(one), low);
      return (
        Math.max(
          Math.abs(Math.hypot(arm.x, arm.y, arm.z) - radius),
          Math.abs(dot(arm, unit(sub(high, low)))),
        ) <
        radius * NEAR
      );
    });
    const planes = story.things.filter((one) => isKind(one, "plane")).map(at);
    const cuts = [
      ...chordsIn(story, cone).map((pair) => ends.filter((end) => pair.some((one) => areNear(one, end)))),
      ...planes
        .filter((plane) => Math.abs(heightOver(plane, high)) < radius * NEAR)
        .map((plane) => ends.filter((end) => Math.abs(heightOver(plane, at(end))) < radius * NEAR)),
    ].filter(({ length }) => length === 2);
    const isNew = (pair: readonly Point[], i: number) =>
      cuts.findIndex((other) => other.every((end) => pair.includes(end))) === i;
    return tip ? cuts.filter(isNew).map(([a, b]) => [a!, tip, b!]) : [];
  });
}
