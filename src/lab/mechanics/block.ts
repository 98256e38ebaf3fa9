/** A body: where it rests, how it is turned and sized, and where its name has room among its forces. */
import { toDegrees, toRadians } from "../../common/number";
import { add, distance, distanceToSegment, dot, lerp, nearestParameter, sub } from "../../common/vec2";
import { polygon, type Surface } from "../canvas";
import { along, direction, norm, normal, rotPt } from "../geometry";
import { handle, type LabHandle, pointHandles } from "../kind";
import { drawName } from "../lettering";
import { type Block, elementsOf, type Force, type LabElement, type Point, type Scene } from "../model";
import { nearestSeg, type Segment, slope } from "../surfaces";

/** How near its face comes to a surface before it settles there. */
const REACH = 26;
/** Half the thickness of a lever's bar. */
export const HALF_BAR = 3.5;

const widthOf = ({ w }: Block): number => w || 60;
const heightOf = ({ h }: Block): number => h || 40;

/** A point of the block in its own frame. */
const inBlock = (block: Block, x: number, y: number): Point => rotPt(block.p, block.ang ?? 0, x, y);

const ORIGIN: Point = { x: 0, y: 0 };

/** The other way round: where a place lies in the frame of the block. */
const seenFrom = ({ p, ang = 0 }: Block, at: Point): Point => rotPt(ORIGIN, -ang, at.x - p.x, at.y - p.y);

export function blockCorners(block: Block): Point[] {
  const [x, y] = [widthOf(block) / 2, heightOf(block) / 2];
  return [inBlock(block, -x, -y), inBlock(block, x, -y), inBlock(block, x, y), inBlock(block, -x, y)];
}

// Surfaces

interface Support extends Segment {
  thick?: number;
  /** On the side on which nothing can stand. */
  inside?: Point;
}

function supportsOf(element: LabElement): Support[] {
  if (element.type === "ground") return [{ a: element.a, b: element.b }];
  if (element.type === "lever") return [{ a: element.a, b: element.b, thick: HALF_BAR }];
  if (element.type !== "incline") return [];
  const corner = (i: number): Point => element.pts[i % element.pts.length]!;
  return element.pts.map((a, i) => ({ a, b: corner(i + 1), inside: corner(i + 2) }));
}

const across = ({ a, b }: Segment): Point => normal(norm(sub(b, a)));

/** 1 on the side to which `across` points. */
const sideOf = (line: Segment, at: Point): 1 | -1 => (dot(across(line), sub(at, line.a)) < 0 ? -1 : 1);

/** Puts it on the nearest surface, on the side where it is, or just there. */
export function placeBlock(block: Block, at: Point, scene: Scene): void {
  const found = nearestSeg(at, scene.flatMap(supportsOf), heightOf(block) / 2 + REACH);
  if (found) standOn(block, found.line, found.p, sideOf(found.line, at));
  else block.p = at;
}

function standOn(block: Block, line: Support, foot: Point, side: 1 | -1): void {
  block.p = along(foot, across(line), side * (heightOf(block) / 2 + (line.thick ?? 0)));
  block.ang = Math.round(10 * slope(line)) / 10;
}

/** Whether the upper or the lower face of the block lies on the line, and not within a slope. */
function standsOn(block: Block, line: Support): boolean {
  const { a, b, thick = 0, inside } = line;
  const half = heightOf(block) / 2;
  const touches = [-half, half].some(
    (y) => Math.abs(distanceToSegment(inBlock(block, 0, y), a, b) - thick) < 2,
  );
  const isAlong = Math.abs(Math.sin(toRadians((block.ang ?? 0) - slope(line)))) < 0.02;
  return touches && isAlong && !(inside && sideOf(line, inside) === sideOf(line, block.p));
}

/** The blocks on a floor, slope or lever stay on it, as far as they were from the end that stays. */
export function takeBlocks(support: LabElement, scene: Scene): () => void {
  const taken = supportsOf(support).flatMap((was, i) =>
    elementsOf(scene, "block")
      .filter((block) => standsOn(block, was))
      .map((block) => {
        const foot = lerp(was.a, was.b, nearestParameter(block.p, was.a, was.b));
        return { block, i, was, foot, side: sideOf(was, block.p), follow: takeForces(block, scene) };
      }),
  );
  return () => {
    const lines = supportsOf(support);
    for (const { block, i, was, foot, side, follow } of taken) {
      const line = lines[i]!;
      if (line.a === was.a && line.b === was.b) continue;
      const [end, other] = line.a === was.a ? (["a", "b"] as const) : (["b", "a"] as const);
      const far = Math.min(distance(foot, was[end]), distance(line.a, line.b));
      standOn(block, line, along(line[end], norm(sub(line[other], line[end])), far), side);
      follow();
    }
  };
}

// Forces

/** How far outside a block a place is; less than 0 inside. */
function outside(block: Block, at: Point): number {
  const { x, y } = seenFrom(block, at);
  return Math.max(Math.abs(x) - widthOf(block) / 2, Math.abs(y) - heightOf(block) / 2);
}

/**
 * The block on which a force acts. It starts in the middle or on a side, and rather points away
 * from there: that tells blocks apart that touch or overlap.
 */
function bodyOf({ p, q }: Force, scene: Scene): Block | undefined {
  const behind = along(p, norm(sub(q, p)), -1);
  const misfit = (block: Block): number =>
    Math.min(distance(p, block.p), Math.abs(outside(block, behind) + 1));
  return elementsOf(scene, "block")
    .filter((block) => outside(block, p) < 2)
    .sort((a, b) => misfit(a) - misfit(b))[0];
}

/** How a block is turned, in degrees. Its lower side is the one on which it stands: upside down it looks the same. */
function turnOf(block: Block, scene: Scene): number {
  const { ang = 0 } = block;
  const under = scene.flatMap(supportsOf).find((line) => standsOn(block, line));
  return under && seenFrom(block, under.a).y < 0 ? ang + 180 : ang;
}

/** The forces on a block go and turn along, those on its sides stay there; its weight stays upright. */
export function takeForces(block: Block, scene: Scene): () => void {
  const [turn, w, h] = [turnOf(block, scene), widthOf(block), heightOf(block)];
  const forces = elementsOf(scene, "force").filter((force) => bodyOf(force, scene) === block);
  const taken = forces.map((force) => {
    const [tail, arrow] = [sub(force.p, block.p), sub(force.q, force.p)];
    return { force, tail: rotPt(ORIGIN, -turn, tail.x, tail.y), arrow };
  });
  // A rope that holds the block begins on its upper side: under a ceiling it points down too.
  const weight = taken.find(({ tail, arrow }) => tail.y > -1 && Math.abs(arrow.x) < 1 && arrow.y > 0)?.force;
  return () => {
    const turned = turnOf(block, scene);
    const [wider, higher] = [widthOf(block) / w, heightOf(block) / h];
    for (const { force, tail, arrow } of taken) {
      force.p = rotPt(block.p, turned, wider * tail.x, higher * tail.y);
      force.q = rotPt(force.p, force === weight ? 0 : turned - turn, arrow.x, arrow.y);
    }
  };
}

// Handles and looks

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
      const { x, y } = seenFrom(block, to);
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
