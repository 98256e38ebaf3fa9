/** The way of a thrown body, a parabola from where it is thrown to where it lands. */
import { distance } from "../../common/vec2";
import { arrow, line, type Surface, spot } from "../canvas";
import { nameBeside } from "../lettering";
import type { Point, Trajectory } from "../model";

/** Straight pieces of the drawn path. */
const PIECES = 120;

interface Path {
  /** From the start to the landing. */
  points: Point[];
  /** The highest point, if it rises at all. */
  top: Point | null;
}

/**
 * Gravity grows with the speed of the throw, so that the path stays as large as its arrow.
 */
export function trajPts({ o, v, floor = o.y }: Trajectory): Path {
  const [vx, vy] = [v.x - o.x, v.y - o.y];
  const g = Math.max(1, distance(o, v)) / 4;
  const at = (t: number): Point => ({ x: o.x + vx * t, y: o.y + vy * t + (g * t * t) / 2 });
  const fall = vy * vy + 2 * g * (floor - o.y);
  const landing = fall < 0 ? 0 : (Math.sqrt(fall) - vy) / g;
  if (landing <= 0) return { points: [o], top: null };
  const points = Array.from({ length: PIECES + 1 }, (_, i) => at((i / PIECES) * landing));
  return { points, top: vy < 0 ? at(-vy / g) : null };
}

export function drawThrow(surface: Surface, thrown: Trajectory): void {
  const { o, v, color, showTop, label: name } = thrown;
  const { points, top } = trajPts(thrown);
  surface.save();
  surface.strokeStyle = color || "#7c3aed";
  surface.lineWidth = 2;
  surface.setLineDash([7, 5]);
  line(surface, ...points);
  surface.restore();
  if (top && showTop !== false) {
    spot(surface, top, 3);
    nameBeside(surface, "h max", top, { x: 0, y: -1 }, 8, { size: 15 });
  }
  surface.strokeStyle = surface.fillStyle = "#dc2626";
  surface.lineWidth = 2.4;
  arrow(surface, o, v, 13);
  nameBeside(surface, name || "v₀", v, { x: 1, y: -1 }, 7, { color: "#dc2626", vector: false });
}
