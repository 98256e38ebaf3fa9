/**
 * Field lines of the charges and bar magnets of a scene. A magnet counts as two poles, and every
 * pole and charge is as strong as any other. Lines are never stored: they follow their sources.
 */
import { LruMap } from "../../common/lru-map";
import { add, distance, dot, length, scale, type Vec2 } from "../../common/vec2";
import { arrowHead, line, type Surface } from "../canvas";
import { atAngle, direction, rotPt } from "../geometry";
import { elementsOf, type FieldLines, type Magnet, type Point, type Scene } from "../model";

export interface FieldSource {
  p: Point;
  /** A positive charge or a north pole is 1. */
  q: 1 | -1;
}

/** From the middle of a magnet to each pole, over its length. */
const POLE = 0.38;

function magnetPoles({ p, w, ang = 0 }: Magnet): { N: Point; S: Point } {
  const reach = POLE * (w || 160);
  return { N: rotPt(p, ang, -reach, 0), S: rotPt(p, ang, reach, 0) };
}

export const fieldSources = (scene: Scene): FieldSource[] =>
  scene.flatMap((element): FieldSource[] => {
    if (element.type === "charge") return [{ p: element.p, q: element.q === -1 ? -1 : 1 }];
    if (element.type !== "magnet" || element.kind === "u") return [];
    const { N, S } = magnetPoles(element);
    return [
      { p: N, q: 1 },
      { p: S, q: -1 },
    ];
  });

export function fieldAt(sources: readonly FieldSource[], at: Point): Vec2 {
  const field = { x: 0, y: 0 };
  for (const { p, q } of sources) {
    const [x, y] = [at.x - p.x, at.y - p.y];
    const square = x * x + y * y + 1e-6;
    const k = q / (square * Math.sqrt(square));
    field.x += k * x;
    field.y += k * y;
  }
  return field;
}

// One line

const STEP = 4;
const MAX_STEPS = 900;
/** Lines begin so far from their source, and end so near to another. */
const START = 14;
const END = 10;
/** Nobody looks farther. */
const FAR: Point = { x: 1400, y: 1000 };

interface Traced {
  path: Point[];
  /** Where it ended: at a source, where the field vanishes, or somewhere far away. */
  end: "source" | "nowhere" | "far";
}

/** Along the field for sign 1, against it for -1. */
function traceFieldLine(sources: readonly FieldSource[], start: Point, sign: 1 | -1): Traced {
  const sinks = sources.filter(({ q }) => q * sign < 0);
  const way = (at: Point): Vec2 | null => {
    const field = fieldAt(sources, at);
    const size = length(field);
    return size < 1e-12 ? null : scale(field, sign / size);
  };
  const path = [start];
  let at = start;
  let last: Vec2 | null = null;
  for (let i = 0; i < MAX_STEPS; i++) {
    // With the direction half a step ahead the line doesn't drift off its curve.
    const first = way(at);
    const next = first && way(add(at, scale(first, STEP / 2)));
    if (!next || (last && dot(last, next) < 0)) return { path, end: "nowhere" };
    at = add(at, scale(next, STEP));
    last = next;
    path.push(at);
    if (sinks.some(({ p }) => distance(p, at) < END)) return { path, end: "source" };
    if (Math.abs(at.x) > FAR.x || Math.abs(at.y) > FAR.y) break;
  }
  return { path, end: "far" };
}

// All lines

/** How far a line has to come out of a magnet to be seen. */
const CLEAR = 8;

/** Lines that stay within a magnet, or close along its side, are none that books draw. */
function runsInside({ p, w, h, ang = 0 }: Magnet, path: readonly Point[]): boolean {
  const [x, y] = [(w || 160) / 2 + CLEAR, (h || 40) / 2 + CLEAR];
  return path.every((at) => {
    const own = rotPt({ x: 0, y: 0 }, -ang, at.x - p.x, at.y - p.y);
    return Math.abs(own.x) < x && Math.abs(own.y) < y;
  });
}

interface FieldLine {
  /** In the direction of the field. */
  path: Point[];
  /** The index of the point at which its arrow is. */
  arrow: number | null;
}

/** Near enough to the source to be in the picture of a magnet. */
const ARROW_AT = 88;
const USUAL_COUNT = 12;
const MAX_COUNT = 60;
/** Every line of every source asks all sources for its way: very many of them get fewer lines. */
const MAX_WORK = 40_000;

/** The arrow stands near the source at which the line was begun, wherever the other end is. */
function lineFrom({ path }: Traced, sign: 1 | -1): FieldLine {
  const steps = Math.round(Math.min((path.length - 1) / 2, ARROW_AT / STEP));
  const arrow = path.length * STEP < 40 ? null : steps;
  return sign === 1 ? { path, arrow } : { path: path.toReversed(), arrow: arrow && path.length - arrow };
}

function traceAll(sources: readonly FieldSource[], magnets: readonly Magnet[], count: number): FieldLine[] {
  const isMixed = new Set(sources.map(({ q }) => q)).size > 1;
  // The first line goes to the next source, or between two equal ones past it on either side.
  const [first, second] = sources;
  const start = (first && second ? direction(first.p, second.p) : 0) + (isMixed ? 0 : Math.PI / count);
  return sources.flatMap(({ p, q }) =>
    Array.from({ length: count }, (_, k) =>
      traceFieldLine(sources, atAngle(p, start + (2 * Math.PI * k) / count, START), q),
    )
      // Lines from a positive to a negative source are drawn from the positive one.
      .filter(({ end }) => end === "far" || (end === "source" && q === 1))
      .filter(({ path }) => !magnets.some((magnet) => runsInside(magnet, path)))
      .map((traced) => lineFrom(traced, q)),
  );
}

/** The same scene is drawn again and again while something else in it moves. */
const FL_CACHE = new LruMap<string, FieldLine[]>(20);

export function fieldLines({ count }: FieldLines, scene: Scene): FieldLine[] {
  const sources = fieldSources(scene);
  const magnets = elementsOf(scene, "magnet");
  const most = Math.min(MAX_COUNT, Math.floor(MAX_WORK / sources.length ** 2));
  const each = Math.min(Math.max(1, Math.round(count || USUAL_COUNT)), most);
  const key = JSON.stringify([each, sources, magnets]);
  return FL_CACHE.getOr(key, () => traceAll(sources, magnets, each));
}

export function drawFieldLines(surface: Surface, element: FieldLines, scene: Scene): void {
  surface.strokeStyle = surface.fillStyle = element.color || "#7c3aed";
  surface.lineWidth = 1.5;
  for (const { path, arrow } of fieldLines(element, scene)) {
    line(surface, ...path);
    if (arrow) arrowHead(surface, path[arrow]!, path[arrow - 1]!);
  }
}
