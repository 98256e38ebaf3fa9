/** What everybody expects of a plane figure where nothing speaks against it: points "on AB" stand between A and B. */
import { segmentBetween } from "../things/formulas";
import { type Choice, on } from "../things/relations";
import type { Story } from "../things/story";
import { isPoint, type Point, sourceOf, type Thing } from "../things/things";

export function wishesFor(story: Story): readonly Choice[] {
  const corners = story.shapes.flatMap((shape) => shape.corners);
  /** "Hai đường thẳng AC và BD cắt nhau tại O": nothing else tells where these stand. */
  const held = new Set<Thing>(
    story.conditions.flatMap(({ things, holder }) =>
      holder ? things.filter((thing) => thing !== holder) : [],
    ),
  );
  for (const corner of corners) held.add(corner);
  /** Where the line runs along a side of a figure; "tia AB" and "đoạn AB" tell where the point is. */
  const sideOf = (line: Thing): readonly [Point, Point] | undefined => {
    const { formula } = sourceOf(line);
    const [a, b] = formula?.how === "through" && !line.reach ? formula.parts : [];
    const isSide = story.shapes.some(({ corners }) =>
      corners.some((corner, i) => [corner, corners.at(i - 1)].every((end) => end === a || end === b)),
    );
    const isWay = isSide || [a, b].every((end) => end?.isOpen && !held.has(end));
    return isWay && isPoint(a) && isPoint(b) ? [a, b] : undefined;
  };
  const places = new Map<Point, (readonly [Point, Point] | undefined)[]>();
  for (const { things, holder } of story.conditions) {
    const point = holder && things.find((thing) => thing !== holder);
    if (isPoint(point)) places.set(point, [...(places.get(point) ?? []), sideOf(holder!)]);
  }
  return [...places].flatMap(([point, sides]) => {
    const ways = sides.filter((ends) => ends !== undefined);
    // "AD cắt BC tại E": two sides meet beyond their ends.
    const areSides = ways.length > 1 && ways.flat().some((end) => corners.includes(end));
    return (areSides ? [] : ways).flatMap((way) => {
      const { things, holds, clearly } = on(point, segmentBetween(...way)) ?? {};
      return things && holds && clearly ? { things, holds, clearly } : [];
    });
  });
}
