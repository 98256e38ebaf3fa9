/** Writes a finished scene in space as figure code: points first, then solids, faces, planes, lines and right angles. */
import { computeConvexHull } from "../../figure/hull";
import { segmentKey } from "../plane_model/figure-names";
import type { SceneState } from "../plane_model/scene";
import { buildDrawingModel } from "../space_model/drawing";
import { type DrawPolyhedron, shown } from "../space_model/drawing-model";
import type { View3d } from "../space_model/view";
import { FigureSheet } from "./figure-sheet";
import { hideEdges } from "./hidden-edges";
import { placeBeside } from "./side-by-side";
import { LineWriter } from "./write-lines";
import { PlaneWriter } from "./write-planes";
import { PointWriter } from "./write-points";
import { RightAngleWriter } from "./write-right-angles";
import { RoundWriter } from "./write-round";

export interface SpaceFigureCode {
  readonly code: string;
  readonly mode3: true;
  /** Yaw and pitch of the view, in radians. */
  readonly th: number;
  readonly ph: number;
}

/** The `others` stand beside it, on the same ground. */
export function writeFigureCode3d(
  scene: SceneState<"3d">,
  others: readonly SceneState<"3d">[] = [],
): SpaceFigureCode {
  const sheets = [new FigureSheet(scene, buildDrawingModel(scene))];
  const code = [writeCode(sheets[0]!)];
  for (const other of others) {
    sheets.push(placeBeside(other, sheets));
    code.push(writeCode(sheets.at(-1)!));
  }
  return { code: code.join("\n"), mode3: true, ...figureView(sheets[0]!.view) };
}

/** The figure looks along its y axis at yaw 0, the scene along its x axis at azimuth 0. */
function figureView({ azimuth, elevation }: View3d): { th: number; ph: number } {
  if (!Number.isFinite(azimuth) || !Number.isFinite(elevation)) return { th: -0.45, ph: 0.32 };
  const rounded = (angle: number) => Math.round(angle * 1000) / 1000;
  return { th: rounded(-Math.PI / 2 - azimuth), ph: rounded(Math.min(1.56, Math.max(-1.5, elevation))) };
}

function writeCode(sheet: FigureSheet): string {
  const { model, definitions, shapes, names } = sheet;
  const [round, planes, lines] = [new RoundWriter(sheet), new PlaneWriter(sheet), new LineWriter(sheet)];
  new PointWriter(sheet).writePoints();
  for (const solid of shown(model.polyhedra)) writePolyhedron(solid, sheet);
  hideEdges(sheet, figureView(sheet.view));
  for (const { apexId, baseCenterId, radius } of shown(model.cones))
    round.writeRound("non", apexId, baseCenterId, radius);
  for (const cylinder of shown(model.cylinders)) round.writeCylinder(cylinder);
  for (const sphere of shown(model.spheres)) round.writeSphere(sphere);
  for (const circle of shown(model.circles)) round.writeCircle(circle);
  for (const polygon of shown(model.polygons)) planes.writePolygon(polygon);
  for (const plane of shown(model.planes)) planes.writePlane(plane);
  for (const line of shown(model.lines)) lines.writeLine(line);
  const marks = new RightAngleWriter(sheet).rightAngleLines();
  const hidden = [...names.hiddenSet];
  const hides = hidden.length > 0 ? [`an ${hidden.join(" ")}`] : [];
  return [...definitions, ...shapes, ...marks, ...hides].join("\n");
}

/** The figure draws the convex hull; edges that are none of its own get a line, and so do those that a cone or cylinder hides. */
function writePolyhedron({ vertexIds, vertices, edges }: DrawPolyhedron, sheet: FigureSheet): void {
  const names = sheet.namesOf(vertexIds);
  if (names.length < Math.max(4, vertexIds.length)) return;
  const hull = computeConvexHull(vertices.map(({ x, y, z }) => [x, y, z]));
  const hullEdges = new Set(hull?.edges.map(String));
  if (hull) sheet.shapes.push(`khoi ${names.join(" ")}`);
  for (const { v1, v2, a: from, b: to } of edges) {
    const [a = "", b = ""] = [names[v1], names[v2]];
    const key = segmentKey(a, b);
    if (hull) sheet.solidEdges.add(key);
    const isHidden = sheet.hiding.alongLine(from, to).every((run) => run.isHidden);
    if (isHidden || (!hullEdges.has(`${v1},${v2}`) && !sheet.drawn.has(key)))
      sheet.drawSegment(a, b, ...(isHidden ? ["dut"] : []));
  }
}
