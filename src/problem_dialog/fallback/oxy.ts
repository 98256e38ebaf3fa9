/**
 * Statements about the coordinate plane: what is given by coordinates and equations, then the points and lines that
 * the usual questions speak of. All coordinates are true, since the axes carry numbers.
 */
import { length } from "../../figure/vector";
import { anyCase, phrase } from "../../problem_engine/text/phrase";
import { coordinateStatement, proseOf, readEquations } from "./equations";
import { at, type Command, FigureRecord } from "./figure";
import { addConics } from "./oxy-conics";
import { readFormulas } from "./oxy-curves";
import {
  addCircles,
  addDescribedCircle,
  addDescribedLines,
  drawLines,
  type OxyProblem,
  placeCorners,
  placeGivenPoints,
} from "./oxy-given";
import {
  drawHalfChords,
  drawPolygons,
  drawRadar,
  drawTangentAtPoint,
  drawTangentsAlong,
  drawTangentsFromPoint,
  dropAltitudes,
  dropPerpendiculars,
  markAngle,
  meetParabolaAgain,
  placeCrossing,
  placeMeetings,
} from "./oxy-questions";
import { placeClauses } from "./plane-clauses";
import { type FallbackResult, partialNote } from "./result";

const NOTHING_READ = "Úi, Kelvo chưa tìm thấy dữ kiện đồ thị hay tọa độ Oxy nào trong đề này 📈";

type Step = (problem: OxyProblem) => void;

/** Points are defined by each other, in any order: these steps run until no new one is found. */
const DEFINITIONS: readonly Step[] = [
  addDescribedLines,
  addDescribedCircle,
  placeCorners,
  placeMeetings,
  drawTangentsFromPoint,
  drawPolygons,
  ({ fig, prose }) => placeClauses(fig, { text: prose, isSemi: false, addsFeet: false }),
  dropPerpendiculars,
  dropAltitudes,
  meetParabolaAgain,
];
const MOST_ROUNDS = 4;

const FINISH: readonly Step[] = [
  placeCrossing,
  markAngle,
  drawTangentAtPoint,
  drawTangentsAlong,
  drawHalfChords,
  drawRadar,
  drawLines,
];

/** Curves that the figure language has no word for: the figure would lack what the problem is about. */
const OTHER_CURVE = anyCase(phrase`hyper?bol|y~=~[-+\d.,]{0,9}~(?:√|sin|cos|tan|cot|log|ln|\|)`);

const ORDER: readonly Command[] = ["tron", "elip", "parabol", "duong", "doan", "vecto", "vuong", "goc"];

export function solveOxy2D(rawText: string): FallbackResult {
  const text = coordinateStatement(rawText);
  const formulas = readFormulas(readEquations(text));
  const fig = new FigureRecord();
  fig.ensurePt("O", at(0, 0));
  if (!formulas.hasOther && !OTHER_CURVE.test(text)) {
    const { conics, lines } = formulas;
    const problem: OxyProblem = {
      text,
      prose: proseOf(text),
      fig,
      circles: [],
      lines: [...lines],
      conics,
      described: new Map(),
    };
    placeGivenPoints(problem);
    addCircles(problem, formulas);
    addConics(problem);
    for (let round = 0, known = 0; round < MOST_ROUNDS && known < fig.pts.size; round++) {
      known = fig.pts.size;
      for (const step of DEFINITIONS) step(problem);
    }
    for (const step of FINISH) step(problem);
  }
  if (fig.pts.size === 1 && fig.isEmpty()) return { ok: false, message: NOTHING_READ };
  const code = fig.write(ORDER, { dims: 2, axes: `truc2d ${axisLength(fig)}` });
  return { ok: true, mode: "2d", mode3: false, code, provider: "universal-oxy2d", ...partialNote(fig, text) };
}

/** Long enough for every visible point and circle. */
function axisLength(fig: FigureRecord): number {
  const circles = fig.listed("tron").map(({ names: [center = ""], lengths: [r = 0] }) => {
    const [middle = at(0, 0)] = fig.at(center) ?? [];
    return r + length(middle);
  });
  const coordinates = fig.visible.flatMap((name) => fig.at(name)?.[0].map(Math.abs) ?? []);
  const reach = Math.max(1, ...coordinates, ...circles);
  const whole = Math.ceil(reach) + 1;
  return Math.max(5, reach > 9 ? whole : Math.min(8, whole));
}
