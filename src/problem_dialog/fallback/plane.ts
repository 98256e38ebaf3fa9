/**
 * Plane problems without coordinates: a whole layout, or a base shape with the points that the construction sentences
 * define; then vectors, marked angles and the last joins.
 */

import { detectModeSmart } from "../../problem_engine/detect-frame";
import { repairGeoTextPlus } from "../../problem_engine/front/marks/plain-signs";
import { degToRad } from "../../problem_engine/text/lengths";
import { all, first, named, phrase } from "../../problem_engine/text/phrase";
import { hasPtToken, namesIn, pair, pt, said, say, triple } from "../../problem_engine/text/say";
import { QUADRILATERAL, TRIANGLE } from "./clause-phrases";
import { contradicts } from "./facts";
import { at, type Command, FigureRecord } from "./figure";
import { placeNamedPoints } from "./named-points";
import { extractPremise, pointNamesIn, sizeWord } from "./phrases";
import { placeClauses } from "./plane-clauses";
import { layWhole } from "./plane-layouts";
import { isSemicircle, layBaseShape } from "./plane-shapes";
import { type FallbackResult, partialNote } from "./result";

/**
 * The one answer for all refusals of solveEuclidean2D, so a caller can't tell from it which check
 * failed.
 */
const NOT_DRAWN: FallbackResult = {
  ok: false,
  message: "Úi, Kelvo chưa nhận ra hình phẳng 2D nào trong đề này 📐",
};
const ORDER: readonly Command[] = [
  "tron",
  "cung",
  "duong",
  "tia",
  "to",
  "doan",
  "vecto",
  "vuong",
  "goc",
  "nhan",
];

/** `isTrue`: what a finished figure must fulfil besides. */
export function solveEuclidean2D(
  rawText: string,
  isTrue: (fig: FigureRecord, text: string) => boolean = () => true,
): FallbackResult {
  const text = repairGeoTextPlus(rawText);
  const fig = new FigureRecord();
  // Asked for in the plane, a solid would end as the drawing of its base.
  if (["3d", "oxyz"].includes(detectModeSmart(text))) return NOT_DRAWN;
  // A whole layout brings its own marks and only gets its named points added. The clauses and
  // finish() run just for the other branch, where a base shape has to be built up.
  if (layWhole(fig, text)) placeNamedPoints(fig, text);
  else {
    const premise = extractPremise(text);
    // The shape is looked for in the premise alone, the forces in the whole text. A problem that
    // starts from a triangle and mentions forces later therefore keeps its triangle as the base.
    if (FORCES.test(text) && !SHAPE.test(premise)) layForces(fig, text);
    else if (!layBaseShape(fig, premise, text)) return NOT_DRAWN;
    // The base has to stand first, because the clauses define points by its corners; finish()
    // comes last, because it joins and marks only points that exist by then.
    placeClauses(fig, { text, isSemi: isSemicircle(premise), addsFeet: true });
    finish(fig, text);
  }
  // These checks judge the finished figure, so they can't move above the drawing steps. The
  // caller's isTrue comes last and sees only figures that passed the others.
  if (isOfOtherPoints(fig, text) || fig.isTorn || contradicts(fig, text, "plane") || !isTrue(fig, text))
    return NOT_DRAWN;
  const code = fig.write(ORDER, { dims: 2 });
  return { ok: true, mode: "2d", mode3: false, code, provider: "universal-2d", ...partialNote(fig, text) };
}

/**
 * The lookarounds stand in for \b, which counts accented letters as word boundaries even with the
 * u flag.
 */
const ENGLISH =
  /(?<!\p{L})(?:triangle|circle|parallelogram|quadrilateral|square|rectangle|midpoint|let)(?!\p{L})/iu;
const CENTER = say`đường tròn (?:tâm )?\(?${pt("I")}|đường tròn[^.;]{0,20}? tâm ${pt("I")}`;

/**
 * The layouts have names of their own: a problem about the triangle MNP is not about their ABC. Most points of the text
 * must be there, and at most one of the figure's may be unknown to it while others are missing.
 */
function isOfOtherPoints(fig: FigureRecord, text: string): boolean {
  if (ENGLISH.test(text)) return true;
  const told = pointNamesIn(text);
  const seen = fig.visible;
  const shared = seen.filter((name) => told.includes(name)).length;
  const [missing, extra] = [told.length - shared, seen.length - shared];
  // Half of the told points is enough. Told A, B, C, M, N against a figure with A, B, C: 3 shared,
  // 2 missing, 0 extra, so it passes. Told six with four shared in a figure of six: 2 missing and
  // 2 extra, so it is refused.
  if (shared < told.length / 2 || (missing > 1 && extra > 1)) return true;
  const centers = [...all(CENTER, text)].map(({ I }) => I);
  // The figure is built around O while the text gives its circle another centre, such as I, and
  // never mentions O.
  if (fig.has("O") && centers.length > 0 && !centers.includes("O") && !told.includes("O")) return true;
  const premise = extractPremise(text);
  const triangle = first(TRIANGLE, premise);
  const quadrilateral = first(QUADRILATERAL, premise);
  const isFirst = quadrilateral && (!triangle || quadrilateral.at < triangle.at);
  const corners = isFirst
    ? namesIn(quadrilateral.corners)
    : triangle
      ? [triangle.X, triangle.Y, triangle.Z]
      : [];
  // Stricter than the count above: for a triangle ABD drawn as ABC, two of three points are shared
  // and one is missing, which passes there, but the absent corner D refuses it here.
  return corners.some((name) => !seen.includes(name));
}

// ---------------------------------------------------------------------------------------------------------------

const VECTORS = say`vectơ|tổng hợp lực|lực F1`;
const FORCES = say`tổng hợp lực|lực F1`;
const SHAPE = say`tam giác|tứ giác|hình (?:thang|thoi|vuông|chữ nhật|bình hành)|đường tròn`;
const VECTOR = say`vectơ\s+${pair("X", "Y")}`;
const USUAL_VECTORS = phrase`(?<![\p{L}\d_])${named("vector", "AM|BN|NP|AG|GN")}(?![\p{L}\d_'])`;
const ANGLE = say`góc ${triple("X", "Y", "Z")} = ${said("size", "\\d+")}|tính số đo (?:các )?góc ${triple("X", "Y", "Z")}`;
const AP = phrase`AP`;

function finish(fig: FigureRecord, text: string): void {
  if (VECTORS.test(text)) addVectors(fig, text);
  for (const { X, Y, Z, size } of all(ANGLE, text)) {
    // The vertex must agree while the arms may be swapped, so ABC and CBA count as the same angle
    // and get one mark.
    const isMarked = fig
      .listed("goc")
      .some(
        ({ names: [a = "", vertex, b = ""] }) => vertex === Y && [a, b].includes(X) && [a, b].includes(Z),
      );
    // Only the first form of ANGLE carries a size. An angle that the text asks for is marked
    // without "so".
    if (fig.has(X, Y, Z) && !isMarked) fig.draw("goc", [X, Y, Z], [], size ? "so" : "");
  }
  // No fig.has guard is needed: for the plain triangle ABC, which has no M or N, this call adds no
  // line.
  fig.addSeg("M", "N", "cam");
  fig.addSeg("G", "N", "xanh");
  if (fig.has("A", "P", "B", "C") && hasPtToken(text, "P") && AP.test(text)) fig.addSeg("A", "P", "xanh");
}

function addVectors(fig: FigureRecord, text: string): void {
  const draw = (from: string, to: string) => {
    if (fig.has(from, to)) fig.draw("vecto", [from, to], [], "xanh");
  };
  for (const { X, Y } of all(VECTOR, text)) draw(X, Y);
  for (const { vector } of all(USUAL_VECTORS, text)) draw(vector.charAt(0), vector.charAt(1));
  // Reached when the text speaks of vectors but none of those it names could be drawn.
  if (fig.listed("vecto").length === 0) draw("A", "B");
}

const FORCE = 2.6;
const USUAL_ANGLE = 57;

/** Two forces from O and their sum, at the angle that is told. */
function layForces(fig: FigureRecord, text: string): void {
  // The || also covers a match of ANGLE's second form, which has no size. With 90 the end B lands
  // at (0, 2.6) and C at (2.6, 2.6); with the usual 57, B is near (1.42, 2.18).
  const turn = degToRad(Number(first(ANGLE, text)?.size || USUAL_ANGLE));
  const [x, y] = [FORCE * Math.cos(turn), FORCE * Math.sin(turn)];
  for (const [name, place] of [
    ["O", at(0, 0)],
    ["A", at(FORCE, 0)],
    ["B", at(x, y)],
    ["C", at(FORCE + x, y)],
  ] as const)
    fig.ensurePt(name, place);
  for (const end of "ABC") fig.draw("vecto", ["O", end], [], "xanh");
  fig.addSeg("A", "C", "dut");
  fig.addSeg("B", "C", "dut");
  fig.draw("goc", ["A", "O", "B"], [], sizeWord(text));
}
