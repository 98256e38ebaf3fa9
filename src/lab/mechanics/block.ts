/** A body: where it rests, how it is turned and sized, and where its name has room among its forces. */
import { toDegrees } from "../../common/number";
import { add, distanceToSegment, dot, lerp, nearestParameter, sub } from "../../common/vec2";
import { polygon, type Surface } from "../canvas";
import { along, direction, inPoly, norm, normal, rotPt } from "../geometry";
import { handle, type LabHandle, pointHandles } from "../kind";
import { drawName } from "../lettering";
import { type Block, elementsOf, type LabElement, type Point, type Scene } from "../model";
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

function supportsOf(element: LabElement): Support[] {
  if (element.type === "ground") return [element];
  if (element.type === "lever") return [{ a: element.a, b: element.b, thick: HALF_BAR }];
  if (element.type !== "incline") return [];
  return element.pts.map((a, i, corners) => ({ a, b: corners[(i + 1) % corners.length]! }));
}

const across = ({ a, b }: Segment): Point => normal(norm(sub(b, a)));

/** 1 on the side to which `across` points. */
const sideOf = (line: Segment, at: Point): 1 | -1 => (dot(across(line), sub(at, line.a)) < 0 ? -1 : 1);

/** Puts it on the nearest surface, or just there. The forces that act on it go and turn along; its weight stays upright. */
export function placeBlock(block: Block, at: Point, scene: Scene): void {
  const corners = blockCorners(block);
  const carried = elementsOf(scene, "force").filter(({ p }) => inPoly(p, corners));
  const { p: from, ang = 0 } = block;
  settle(block, at, scene);
  const by = sub(block.p, from);
  const turned = (block.ang ?? 0) - ang;
  // Upside down it looks the same.
  const turn = turned - 180 * Math.round(turned / 180);
  for (const force of carried) {
    const { x, y } = sub(force.q, force.p);
    const isWeight = Math.abs(x) < 1 && y > 0;
    force.p = add(force.p, by);
    force.q = rotPt(force.p, isWeight ? 0 : turn, x, y);
  }
}

/** With a face on the nearest surface, on the side where it is. */
function settle(block: Block, at: Point, scene: Scene): void {
  const half = heightOf(block) / 2;
  const found = nearestSeg(at, scene.flatMap(supportsOf), half + REACH);
  block.p = at;
  if (!found) return;
  const { p, line } = found;
  block.p = along(p, across(line), sideOf(line, at) * (half + (line.thick ?? 0)));
  block.ang = Math.round(10 * slope(line)) / 10;
}

/** Whether a face of the block lies on the line. */
function standsOn(block: Block, { a, b, thick = 0 }: Support): boolean {
  const gap = distanceToSegment(block.p, a, b) - heightOf(block) / 2 - thick;
  return Math.abs(gap) < 2 && Math.abs((block.ang ?? 0) - slope({ a, b })) < 1;
}

/** Keeps the blocks on what they stood on before it was moved or tilted. */
export function carryBlocks(support: LabElement, scene: Scene, before: LabElement): void {
  const lines = supportsOf(before);
  const moved = supportsOf(support).flatMap((is, i) => {
    const was = lines[i]!;
    return is.a === was.a && is.b === was.b ? [] : [{ is, was }];
  });
  for (const block of elementsOf(scene, "block")) {
    const under = moved.find(({ was }) => standsOn(block, was));
    if (!under) continue;
    const { is, was } = under;
    const foot = lerp(is.a, is.b, nearestParameter(block.p, was.a, was.b));
    placeBlock(block, along(foot, across(is), sideOf(was, block.p)), scene);
  }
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
