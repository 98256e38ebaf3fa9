/** Glassware hangs in the clamp of a stand, or stands on the flame of a burner. */
import { elementsOf, type Glassware, type Point, type Scene } from "../model";
import { flameOf, gripOf, jawOf, sizeOf } from "./glassware";

/** What carries the others stays where it is put. */
const CARRIERS = ["stand", "burner", "basin"];

const isNear = (p: Point, q: Point, high: number): boolean =>
  Math.abs(p.x - q.x) < 34 && Math.abs(p.y - q.y) < high;

export function snapLab(item: Glassware, at: Point, scene: Scene): void {
  item.p = at;
  if (CARRIERS.includes(item.kind)) return;
  const carriers = elementsOf(scene, "lab");
  // One that is turned over has its base on top.
  const grip = (item.flip ? gripOf(item) - 1 : gripOf(item)) * sizeOf(item).h;
  const jaw = carriers
    .filter(({ kind }) => kind === "stand")
    .map(jawOf)
    .find((place) => isNear({ x: at.x, y: at.y - grip }, place, 60));
  if (jaw) {
    item.p = { x: jaw.x, y: jaw.y + grip };
    return;
  }
  if (item.flip) return;
  const flame = carriers
    .filter(({ kind }) => kind === "burner")
    .map(flameOf)
    .find((top) => isNear(at, top, 50));
  if (flame) item.p = { x: flame.x, y: flame.y - 2 };
}
