/** Whether the names of a plane figure find room beside their points: where many lines run close together, they would lie on one of them. */
import { distance, distanceToSegment, type Vec2 } from "../../common/vec2";

interface Strokes {
  readonly segments: readonly (readonly [Vec2, Vec2])[];
  readonly circles: readonly { readonly centre: Vec2; readonly radius: number }[];
}

/** In px: a small frame with the figure in it, how far the middle of a name may stand from its point, and the room that it needs. */
const FRAME = { across: 250, upward: 185 };
const REACHES = [15, 19];
const LETTER = 8.5;
const WAYS = Array.from({ length: 16 }, (_, i): Vec2 => {
  const turn = (i * Math.PI) / 8;
  return { x: Math.cos(turn), y: Math.sin(turn) };
});

/** What these points lack of room for their names: 0 where each has enough, and 1 more for each that has none. */
export function crampedNames(places: readonly Vec2[], { segments, circles }: Strokes): number {
  const widthOf = (axis: "x" | "y") => {
    const ends = [
      ...places.map((place) => place[axis]),
      ...circles.flatMap(({ centre, radius }) => [centre[axis] - radius, centre[axis] + radius]),
    ];
    return Math.max(...ends) - Math.min(...ends);
  };
  const px = Math.max(widthOf("x") / FRAME.across, widthOf("y") / FRAME.upward);
  const names: Vec2[] = [];
  const roomAt = (spot: Vec2): number => {
    const gaps = [
      ...places.map((place) => distance(place, spot)),
      ...segments.map(([from, to]) => distanceToSegment(spot, from, to)),
      ...circles.map(({ centre, radius }) => Math.abs(distance(centre, spot) - radius)),
      ...names.map((name) => distance(name, spot) / 2),
    ];
    return Math.min(1, Math.min(...gaps) / (LETTER * px));
  };
  return places.reduce((sum, { x, y }) => {
    let best = { spot: { x, y }, room: 0 };
    for (const reach of REACHES)
      for (const way of WAYS) {
        if (best.room === 1) break;
        const spot = { x: x + reach * px * way.x, y: y + reach * px * way.y };
        const room = roomAt(spot);
        if (room > best.room) best = { spot, room };
      }
    names.push(best.spot);
    return sum + 1 - best.room;
  }, 0);
}
