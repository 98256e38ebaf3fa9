/**
 * Statements about coordinate space: what is given, the points that the questions ask for, then the planes and lines
 * as pieces that hold what lies on them.
 */
import { along, distance, dot, mean, type Point3, sub, unit } from "../../figure/vector";
import { coordinateStatement, proseOf } from "../../problem_engine/coordinates/equations";
import { type Command, FigureRecord, planeFrame, projPlane3D } from "./figure";
import { DERIVED, lineEnd } from "./oxyz-derived";
import {
  addDescribedLine,
  addDescribedSphere,
  addFormulas,
  addPlaneAcrossLine,
  addPlaneThroughPoints,
  addTangentPlane,
  attachPyramid,
  completeBox,
  drawOutline,
  drawParallelogram,
  type OxyzProblem,
  placeGivenPoints,
  placeIntercepts,
  placeOnAxis,
} from "./oxyz-given";
import { type FallbackResult, partialNote } from "./result";

const NOTHING_READ = "Úi, Kelvo chưa tìm thấy dữ kiện tọa độ Oxyz nào trong đề này 🧭";

const STEPS: readonly ((problem: OxyzProblem) => void)[] = [
  placeGivenPoints,
  attachPyramid,
  addFormulas,
  placeIntercepts,
  addDescribedLine,
  addDescribedSphere,
  completeBox,
  drawParallelogram,
  drawOutline,
  addPlaneThroughPoints,
  addPlaneAcrossLine,
  addTangentPlane,
  placeOnAxis,
  ...DERIVED,
  // Points that are defined by the last ones
  ...DERIVED,
];

const ORDER: readonly Command[] = ["cau", "to", "doan", "vecto", "vuong", "giong", "toado", "nhan"];
const MOST_LABELS = 4;

export function solveOxyz(rawText: string): FallbackResult {
  const text = coordinateStatement(rawText);
  const fig = new FigureRecord();
  fig.ensurePt("O", [0, 0, 0]);
  const problem: OxyzProblem = {
    text,
    prose: proseOf(text),
    fig,
    planes: [],
    lines: [],
    spheres: [],
    guided: new Set(),
    labelled: new Set(),
  };
  for (const step of STEPS) step(problem);
  const { planes, lines, guided, labelled } = problem;
  if (fig.pts.size === 1 && fig.isEmpty() && planes.length === 0 && lines.length === 0)
    return { ok: false, message: NOTHING_READ };

  drawPlanes(problem);
  drawLines(problem);
  const reach = Math.max(
    1,
    ...[...fig.pts.values()].flatMap((p) => p.map(Math.abs)),
    ...problem.spheres.map(({ r }) => r),
  );
  const isFar = reach > FARTHEST;
  if (!isFar) {
    for (const name of guided) fig.draw("giong", [name]);
    if (labelled.size > 0) fig.draw("toado", [...labelled].slice(0, MOST_LABELS));
  }
  const axes = isFar ? SCALED_AXES : Math.min(7, Math.max(4, Math.ceil(reach) + 1));
  const code = fig.write(ORDER, { dims: 3, axes: `truc ${axes}`, scale: isFar ? SCALED_REACH / reach : 1 });
  return {
    ok: true,
    mode: "oxyz",
    mode3: true,
    th: -0.62,
    ph: 0.34,
    code,
    provider: "universal-oxyz",
    ...partialNote(fig, text),
  };
}

/** Axes of space carry no numbers: a figure that reaches beyond this is drawn smaller. */
const FARTHEST = 6;
const SCALED_REACH = 3.5;
const SCALED_AXES = 4.5;

// ---------------------------------------------------------------------------------------------------------------

const within = (value: number, least: number, most: number): number => Math.min(most, Math.max(least, value));
const LEAST_HALF = 2.4;
const MOST_HALF = 4.2;

/** The first two planes, as squares about the middle of the points. */
function drawPlanes({ fig, planes }: OxyzProblem): void {
  const points = fig.visible.filter((name) => name !== "O").flatMap((name) => fig.at(name) ?? []);
  const middle: Point3 = points.length > 0 ? mean(points) : [0, 0, 0];
  for (const [i, plane] of planes.slice(0, 2).entries()) {
    const [prefix, color] = i === 0 ? ["P_", "cam"] : ["Q_", "xanhla"];
    const center = projPlane3D(middle, plane);
    const farthest = Math.max(LEAST_HALF, ...points.map((p) => distance(center, p)));
    const half = within(0.75 * farthest, LEAST_HALF, MOST_HALF);
    const [u, v] = planeFrame(plane.n);
    const corners = [
      [-half, -half],
      [half, -half],
      [half, half],
      [-half, half],
    ].map(([x = 0, y = 0], k) => {
      fig.ensureHidden(`${prefix}${k + 1}`, along(along(center, u, x), v, y));
      return `${prefix}${k + 1}`;
    });
    fig.draw("to", corners, [], color);
    fig.addLoop(corners, color);
    fig.draw("nhan", [`${prefix}3`], [], plane.name);
  }
}

const REACH = 3.2;
const NEAR = 0.35;
const BEYOND = 1.2;

/** Every line, as far as it takes to pass the points near it. */
function drawLines({ fig, lines }: OxyzProblem): void {
  for (const [i, { base, dir }] of lines.entries()) {
    const u = unit(dir);
    const passed = fig.visible
      .flatMap((name) => fig.at(name) ?? [])
      .map((p) => ({ p, t: dot(sub(p, base), u) }))
      .filter(({ p, t }) => distance(p, along(base, u, t)) < NEAR)
      .map(({ t }) => t);
    fig.ensureHidden(`_L${i}a`, along(base, u, Math.min(-REACH, ...passed.map((t) => t - BEYOND))));
    fig.ensureHidden(lineEnd(i), along(base, u, Math.max(REACH, ...passed.map((t) => t + BEYOND))));
    fig.addSeg(`_L${i}a`, lineEnd(i), i === 0 ? "xanh" : "tim");
  }
}
