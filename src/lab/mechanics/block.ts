/** A body: where it rests, how it is turned and sized, and where its name has room among its forces. */
import { toDegrees } from "../../common/number";
import { add, distanceToSegment, dot, sub } from "../../common/vec2";
import { polygon, type Surface } from "../canvas";
import { along, direction, inPoly, norm, normal, rotPt } from "../geometry";
import { handle, type LabHandle, pointHandles } from "../kind";
import { drawName } from "../lettering";
import { type Block, elementsOf, type Point, type Scene } from "../model";
import { nearestSeg, type Segment, slope } from "../surfaces";

/** How near its face comes to a surface before it settles there. */
const REACH = 26;
/** Half the thickness of a lever's bar. */
export const HALF_BAR = 3.5;

const widthOf = ({ w }: Block): number => w || 60;
const heightOf = ({ h }: Block): number => h || 40;

/** A point of the block in its own frame. */
const inBlock = (block: Block, x: number, y: number): Point => rotPt(block.p, block.ang ?? 0, x, y);

export function blockCorners(block: Block): Point[] {
  const [x, y] = [widthOf(block) / 2, heightOf(block) / 2];
  return [inBlock(block, -x, -y), inBlock(block, x, -y), inBlock(block, x, y), inBlock(block, -x, y)];
}

interface Support extends Segment {
  thick?: number;
}

const supports = (scene: Scene): Support[] =>
  scene.flatMap((element): Support[] => {
    if (element.type === "ground") return [element];
    if (element.type === "lever") return [{ a: element.a, b: element.b, thick: HALF_BAR }];
    if (element.type !== "incline") return [];
    return element.pts.map((a, i, corners) => ({ a, b: corners[(i + 1) % corners.length]! }));
  });

/** Puts it on the nearest surface, or just there. The forces that act on it go along. */
export function placeBlock(block: Block, at: Point, scene: Scene): void {
  const corners = blockCorners(block);
  const carried = elementsOf(scene, "force").filter(({ p }) => inPoly(p, corners));
  const before = block.p;
  settle(block, at, scene);
  const by = sub(block.p, before);
  for (const force of carried) [force.p, force.q] = [add(force.p, by), add(force.q, by)];
}

/** With a face on the nearest surface, on the side where it is. */
function settle(block: Block, at: Point, scene: Scene): void {
  const half = heightOf(block) / 2;
  const found = nearestSeg(at, supports(scene), half + REACH);
  block.p = at;
  if (!found) return;
  const { p, line } = found;
  const across = normal(norm(sub(line.b, line.a)));
  const side = dot(across, sub(at, p)) < 0 ? -1 : 1;
  block.p = along(p, across, side * (half + (line.thick ?? 0)));
  block.ang = Math.round(10 * slope(line)) / 10;
}

/** Over the middle of its upper face. */
const blockRotHandle = (block: Block): Point => inBlock(block, 0, -heightOf(block) / 2 - 30);

export const blockHandles = (block: Block): LabHandle[] => [
  {
    ...handle(
      "rot",
      () => blockRotHandle(block),
      (to) => {
        const turned = Math.round((toDegrees(direction(block.p, to)) + 90) / 5) * 5;
        block.ang = turned > 180 ? turned - 360 : turned;
      },
    ),
    stem: block.p,
  },
  ...pointHandles(block, "p"),
  handle(
    "s",
    () => blockCorners(block)[2]!,
    (to) => {
      const { x, y } = rotPt({ x: 0, y: 0 }, -(block.ang ?? 0), to.x - block.p.x, to.y - block.p.y);
      block.w = Math.max(20, 2 * Math.abs(x));
      block.h = Math.max(14, 2 * Math.abs(y));
    },
  ),
];

/** In the middle or, when forces are drawn from there, in the quarter that they leave free. */
function namePlace(block: Block, scene: Scene): Point {
  const forces = elementsOf(scene, "force").filter(({ p, q }) => distanceToSegment(block.p, p, q) < 12);
  if (forces.length === 0) return add(block.p, { x: 0, y: 1 });
  const [x, y] = [0.27 * widthOf(block), 0.24 * heightOf(block)];
  const room = (at: Point): number => Math.min(...forces.map(({ p, q }) => distanceToSegment(at, p, q)));
  const quarters = [
    inBlock(block, -x, -y),
    inBlock(block, x, -y),
    inBlock(block, -x, y),
    inBlock(block, x, y),
  ];
  return quarters.reduce((best, at) => (room(at) > room(best) + 0.5 ? at : best));
}

export function drawBlock(surface: Surface, block: Block, scene: Scene): void {
  surface.lineWidth = 1.9;
  polygon(surface, blockCorners(block), block.fill || "#fde9c8");
  drawName(surface, block.label, namePlace(block, scene));
}
