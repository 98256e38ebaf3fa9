/**
 * Dragging a free point: where it goes for a place of the pointer, and the code with its
 * line written anew. The point lines up with others that do not depend on it; else it
 * stands on quarters of a unit. What stands over another point ("S = A + (0, 0, 3)") goes up and down.
 */
import { codeNumber, nearestQuarter } from "./numbers";
import { PointSources } from "./sources";
import type { Box, CompiledFigure, FigureViewState, FreeDragResult, Projector } from "./types";
import { add, type Point3, scale } from "./vector";
import { getCameraBasis, makeProjector, rotateViewPoint } from "./view";

/** In px. */
const PLANE_REACH = 10;
const SPACE_REACH = 12;
/** The cosine of a pitch from which heights are hardly seen. */
const STEEP = 0.15;

/** The points that a hand can lead */
export const listDraggable = ({ free, raised }: CompiledFigure): string[] => [
  ...free.keys(),
  ...raised.keys(),
];

interface Candidate {
  name: string;
  point: Point3;
}

export function dragFreeVertexSmart(
  figure: CompiledFigure,
  view: FigureViewState,
  box: Box,
  name: string,
  localX: number,
  localY: number,
  shiftHeld: boolean,
): FreeDragResult | null {
  const point = figure.pts.get(name);
  if (!point) return null;
  const projector = makeProjector(figure, view, box);
  const { center, figPan, mode3, ph } = projector;
  const across = (localX - box.w / 2 - figPan[0]) / projector.scale;
  const upward = -(localY - box.h / 2 - figPan[1]) / projector.scale;
  const foot = figure.pts.get(figure.raised.get(name)?.foot ?? "");
  if (foot) return mode3 ? raise(projector, foot, upward) : null;
  const followers = PointSources.followersOf(name, figure.deps);
  const candidates = figure.order.flatMap((other): Candidate[] => {
    const place = figure.pts.get(other);
    return place && other !== name && !followers.has(other) ? [{ name: other, point: place }] : [];
  });

  if (!mode3) {
    const raw: Point3 = [center[0] + across, center[1] + upward, 0];
    return alignAxes(raw, candidates, PLANE_REACH / projector.scale, 2);
  }
  const reach = SPACE_REACH / projector.scale;
  const isOnGround = Math.abs(point[2]) < 1e-5 && !shiftHeld && Math.abs(Math.sin(ph)) > 0.16;
  if (isOnGround) return alignAxes(groundUnder(projector, across, upward), candidates, reach * 0.8, 2);

  const raw = besideScreen(projector, point, across, upward);
  return (
    standAbove(projector, raw, candidates, across, upward, reach * 0.9) ??
    alignAxes(raw, candidates, reach * 0.8, 3)
  );
}

/** Where the line of sight meets the plane z = 0. */
function groundUnder({ center, th, ph }: Projector, across: number, upward: number): Point3 {
  const away = (upward + center[2] * Math.cos(ph)) / Math.sin(ph);
  return [
    center[0] + across * Math.cos(th) + away * Math.sin(th),
    center[1] - across * Math.sin(th) + away * Math.cos(th),
    0,
  ];
}

/** Under the pointer, as far from the viewer as the point is now. */
function besideScreen({ center, th, ph }: Projector, point: Point3, across: number, upward: number): Point3 {
  const { right, up, view } = getCameraBasis(th, ph);
  const depth = rotateViewPoint(point, center, th, ph)[2];
  return add(center, add(add(scale(right, across), scale(up, upward)), scale(view, depth)));
}

/** Exactly above or below the first point that the pointer shows it over. */
function standAbove(
  projector: Projector,
  raw: Point3,
  candidates: readonly Candidate[],
  across: number,
  upward: number,
  reach: number,
): FreeDragResult | null {
  const { center, th, ph } = projector;
  if (Math.abs(Math.cos(ph)) <= STEEP) return null;
  const base = candidates.find(({ point }) => {
    const isOver = Math.abs(across - rotateViewPoint(point, center, th, ph)[0]) < reach;
    return isOver && Math.abs(point[2] - raw[2]) > 0.4;
  });
  if (!base) return null;
  const [x, y] = base.point;
  return { coord: [x, y, nearestQuarter(heightOver(projector, base.point, upward))], guides: [base.name] };
}

/** Nothing where the eye looks down on it, or where it would lie flat. */
function raise(projector: Projector, foot: Point3, upward: number): FreeDragResult | null {
  if (Math.abs(Math.cos(projector.ph)) <= STEEP) return null;
  const height = nearestQuarter(heightOver(projector, foot, upward) - foot[2]);
  return height === 0 ? null : { coord: [foot[0], foot[1], foot[2] + height], guides: [] };
}

/** Where the line that stands on a point meets the height of the pointer. */
function heightOver({ center, th, ph }: Projector, [x, y]: Point3, upward: number): number {
  const away = (x - center[0]) * Math.sin(th) + (y - center[1]) * Math.cos(th);
  return (upward - away * Math.sin(ph)) / Math.cos(ph) + center[2];
}

/** On each of the first `count` axes: the coordinate of the nearest point within reach, else a quarter. */
function alignAxes(
  raw: Point3,
  candidates: readonly Candidate[],
  reach: number,
  count: 2 | 3,
): FreeDragResult {
  const guides = new Set<string>();
  const align = (axis: 0 | 1 | 2): number => {
    if (axis >= count) return 0;
    let [nearest, aligned] = [reach, nearestQuarter(raw[axis])];
    let partner: string | null = null;
    for (const { name, point } of candidates) {
      const gap = Math.abs(point[axis] - raw[axis]);
      if (gap < nearest) [nearest, aligned, partner] = [gap, point[axis], name];
    }
    if (partner !== null) guides.add(partner);
    return aligned;
  };
  const coord: Point3 = [align(0), align(1), align(2)];
  return { coord, guides: [...guides] };
}

/** The code with the line of a free point written anew; a comment on that line is dropped. */
export function updateFreePointInSource(
  code: string,
  figure: CompiledFigure,
  name: string,
  coord: Point3,
): string {
  const write = (line: number, expression: string) =>
    code.split("\n").with(line, `${name} = ${expression}`).join("\n");
  const raised = figure.raised.get(name);
  if (raised) {
    const height = coord[2] - figure.pts.get(raised.foot)![2];
    return write(raised.line, `${raised.foot} + (0, 0, ${codeNumber(height, 2)})`);
  }
  const free = figure.free.get(name);
  if (!free) return code;
  const hasHeight = free.dims === 3 || Math.abs(coord[2]) > 1e-9;
  const numbers = coord.slice(0, hasHeight ? 3 : 2).map((value) => codeNumber(value, 2));
  return write(free.line, `(${numbers.join(", ")})`);
}
