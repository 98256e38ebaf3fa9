/** Glassware hangs in the clamp of a stand, or stands on the flame of a burner. */
import { elementsOf, type Glassware, type Point, type Scene } from "./model";

/** What carries the others stays where it is put. */
const CARRIERS = ["stand", "burner", "basin"];
/** Where on its height a clamp takes an item. */
const GRIP = 0.72;

const isNear = (p: Point, q: Point, high: number): boolean =>
  Math.abs(p.x - q.x) < 34 && Math.abs(p.y - q.y) < high;

/** `height` is that of the item's kind at its natural size. */
export function placeGlassware(item: Glassware, at: Point, scene: Scene, height: number): void {
  item.p = at;
  if (CARRIERS.includes(item.kind)) return;
  const grip = GRIP * height * (item.s ?? 1);
  const jaws = elementsOf(scene, "lab")
    .filter(({ kind }) => kind === "stand")
    .map(({ p, s = 1, ch = 160 }) => ({ x: p.x + 30 * s, y: p.y - ch * s }));
  const jaw = jaws.find((place) => isNear({ x: at.x, y: at.y - grip }, place, 60));
  if (jaw) {
    item.p = { x: jaw.x, y: jaw.y + grip };
    return;
  }
  const flames = elementsOf(scene, "lab")
    .filter(({ kind }) => kind === "burner")
    .map(({ p, s = 1 }) => ({ x: p.x, y: p.y - 100 * s }));
  const flame = flames.find((top) => isNear(at, top, 50));
  if (flame) item.p = { x: flame.x, y: flame.y - 2 };
}
