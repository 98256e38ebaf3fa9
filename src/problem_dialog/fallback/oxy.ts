/**
 * Statements about the coordinate plane: what is given by coordinates and equations, then the points and lines that
 * the usual questions speak of. All coordinates are true, since the axes carry numbers.
 *
 * The steps run once, in their order, and each sees what the earlier ones placed.
 */
import { length } from "../../figure/vector";
import { anyCase, phrase } from "../../problem_engine/text/phrase";
import { at, type Command, FigureRecord } from "./figure";
import { placeCentroids, placeMidpoints, placeRatios } from "./named-points";
import {
  addCircles,
  addDescribedCircle,
  addEllipse,
  addLines,
  addParabola,
  drawLines,
  type OxyProblem,
  placeGivenPoints,
  withoutCoordinates,
} from "./oxy-given";
import {
  crossLines,
  drawChord,
  drawPolygons,
  drawRadar,
  drawTangentAtPoint,
  drawTangentsAlong,
  drawTangentsFromPoint,
  dropAltitude,
  dropPerpendicular,
  meetParabolaAgain,
  placePointsOnLine,
} from "./oxy-questions";
import { repairGeoTextPlus } from "./phrases";
import type { FallbackResult } from "./result";

const NOTHING_READ = "Úi, Kelvo chưa tìm thấy dữ kiện đồ thị hay tọa độ Oxy nào trong đề này 📈";

const STEPS: readonly ((problem: OxyProblem) => void)[] = [
  placeGivenPoints,
  addCircles,
  addEllipse,
  addParabola,
  addLines,
  addDescribedCircle,
  meetParabolaAgain,
  drawLines,
  crossLines,
  drawChord,
  drawTangentAtPoint,
  drawTangentsAlong,
  drawTangentsFromPoint,
  drawPolygons,
  placeDefinedPoints,
  dropPerpendicular,
  dropAltitude,
  placePointsOnLine,
  drawRadar,
];

function placeDefinedPoints({ prose, fig }: OxyProblem): void {
  placeMidpoints(fig, prose);
  placeRatios(fig, prose);
  placeCentroids(fig, prose, ["A", "B", "C"]);
}

/** Curves that the figure language has no word for: the figure would lack what the problem is about. */
const OTHER_CURVE = anyCase(
  phrase`hyperbol|y~=[^=;,]{0,40}?(?:x~\^~[3-9]|√|\||sin|cos|tan|log|ln|/~(?:\(|x))`,
);

const ORDER: readonly Command[] = ["tron", "elip", "parabol", "duong", "doan", "vecto", "vuong", "goc"];

export function solveOxy2D(rawText: string): FallbackResult {
  const text = repairGeoTextPlus(rawText);
  const fig = new FigureRecord();
  fig.ensurePt("O", at(0, 0));
  const prose = withoutCoordinates(text);
  const problem: OxyProblem = { text, prose, fig, circles: [], lines: [], conics: [] };
  if (!OTHER_CURVE.test(text)) for (const step of STEPS) step(problem);
  if (fig.pts.size === 1 && fig.isEmpty()) return { ok: false, message: NOTHING_READ };
  const code = fig.write(ORDER, { dims: 2, axes: `truc2d ${axisLength(problem)}` });
  return { ok: true, mode: "2d", mode3: false, code, provider: "universal-oxy2d" };
}

function axisLength({ fig, circles }: OxyProblem): number {
  const reach = Math.max(
    1,
    ...[...fig.pts].flatMap(([name, p]) => (name.startsWith("_") ? [] : p.map(Math.abs))),
    ...circles.map(({ circle }) => circle.r + length(circle.center)),
  );
  const whole = Math.ceil(reach) + 1;
  return Math.max(5, reach > 9 ? whole : Math.min(8, whole));
}
