/** The arc that marks an angle, with its name between the arms. */
import type { Surface } from "./canvas";
import { atAngle, direction, turnBetween } from "./geometry";
import { drawName, halfSize } from "./lettering";
import type { Point } from "./model";

/** On the smaller side between the directions from v to a and to b. No arc shows for no angle. */
export function markAngle(
  surface: Surface,
  v: Point,
  a: Point,
  b: Point,
  radius: number,
  name: string | undefined,
): void {
  const from = direction(v, a);
  const turn = turnBetween(from, direction(v, b));
  if (Math.abs(turn) < 1e-3) return;
  surface.beginPath();
  surface.arc(v.x, v.y, radius, from, from + turn, turn < 0);
  surface.stroke();
  if (!name) return;
  // Between narrow arms the name moves out until it fits, as far as that still reads well.
  const half = halfSize(surface, name);
  const clear = (Math.max(half.x, half.y) + 4) / Math.sin(Math.min(Math.abs(turn), Math.PI) / 2);
  const reach = Math.max(radius + half.x + 5, Math.min(clear, radius + 50));
  drawName(surface, name, atAngle(v, from + turn / 2, reach));
}
