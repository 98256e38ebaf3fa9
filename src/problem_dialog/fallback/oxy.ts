/**
 * Statements about the coordinate plane: what is given by coordinates and equations, then the points and lines that
 * the usual questions speak of. All coordinates are true, since the axes carry numbers.
 */
import { length } from "../../figure/vector";
import { coordinateStatement, proseOf, readEquations } from "../../problem_engine/coordinates/equations";
import { anyCase, first, type Phrase, phrase } from "../../problem_engine/text/phrase";
import { say } from "../../problem_engine/text/say";
import { at, type Command, FigureRecord } from "./figure";
import { addConics } from "./oxy-conics";
import { readFormulas } from "./oxy-curves";
import {
  addCircles,
  addDescribedCircle,
  addDescribedLines,
  drawLines,
  mayStandAt,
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
  placeMeetingsOfBoth,
  placeOnLine,
} from "./oxy-questions";
import { placeClauses } from "./plane-clauses";
import { type FallbackResult, partialNote } from "./result";

const NOTHING_READ: FallbackResult = {
  ok: false,
  message: "Úi, Kelvo chưa tìm thấy dữ kiện đồ thị hay tọa độ Oxy nào trong đề này 📈",
};

type Step = (problem: OxyProblem) => void;

/** Points are defined by each other, in any order: these steps run until no new one is found. */
const DEFINITIONS: readonly Step[] = [
  addDescribedLines,
  addDescribedCircle,
  placeCorners,
  placeMeetings,
  placeMeetingsOfBoth,
  drawTangentsFromPoint,
  drawPolygons,
  ({ fig, prose }) => placeClauses(fig, { text: prose, isSemi: false, addsFeet: false }),
  dropPerpendiculars,
  dropAltitudes,
  meetParabolaAgain,
  placeOnLine,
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
const OTHER_CURVE = anyCase(phrase`hyper?bol|y~=~[-+\d.,]{0,9}~(?:√(?!\d)|sin|cos|tan|cot|log|ln|\|)`);

/** In "AB = x, AC = y, x + y = 7" the letters are lengths. */
const LENGTHS = phrase`(?<!\p{L})[A-Z]{2}~=~\d{0,9}[xy](?!\p{L})`;

/** What a text may speak of, and the commands that would show it. */
const SHAPES: readonly (readonly [Phrase, ...Command[]])[] = [
  [say`đường tròn`, "tron"],
  [say`elip`, "elip"],
  [say`parabol`, "parabol"],
  [say`đường thẳng|hàm số`, "duong", "doan", "parabol"],
];

const ORDER: readonly Command[] = ["tron", "elip", "parabol", "duong", "doan", "vecto", "vuong", "goc"];

export function solveOxy2D(rawText: string): FallbackResult {
  const text = coordinateStatement(rawText);
  const formulas = readFormulas(LENGTHS.test(text) ? [] : readEquations(text));
  if (formulas.hasOther || OTHER_CURVE.test(text)) return NOTHING_READ;
  const fig = new FigureRecord();
  fig.ensurePt("O", at(0, 0));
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
  fig.allows = (name, place) => mayStandAt(problem, name, place);
  addCircles(problem, formulas);
  addConics(problem);
  for (let round = 0, known = 0; round < MOST_ROUNDS && known < fig.pts.size; round++) {
    known = fig.pts.size;
    for (const step of DEFINITIONS) step(problem);
  }
  for (const step of FINISH) step(problem);
  if (fig.pts.size === 1 && fig.isEmpty()) return NOTHING_READ;
  const code = fig.write(ORDER, { dims: 2, axes: `truc2d ${axisLength(problem)}` });
  const lacking = SHAPES.flatMap(([words, ...commands]) =>
    commands.some((command) => fig.listed(command).length > 0) ? [] : (first(words, text)?.text ?? []),
  );
  return {
    ok: true,
    mode: "2d",
    mode3: false,
    code,
    provider: "universal-oxy2d",
    ...partialNote(fig, text, lacking),
  };
}

/** Long enough for every visible point and circle, and to bring every line into sight. */
function axisLength({ fig, lines }: OxyProblem): number {
  const circles = fig.listed("tron").map(({ names: [center = ""], lengths: [r = 0] }) => {
    const [middle = at(0, 0)] = fig.at(center) ?? [];
    return r + length(middle);
  });
  const places = [...fig.visible.flatMap((name) => fig.at(name) ?? []), ...lines.map(({ base }) => base)];
  const reach = Math.max(1, ...places.flat().map(Math.abs), ...circles);
  const whole = Math.ceil(reach) + 1;
  return Math.max(5, reach > 9 ? whole : Math.min(8, whole));
}
