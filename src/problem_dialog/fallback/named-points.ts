/**
 * Points that every solver defines in the same way, in the plane and in space: midpoints, points that divide a
 * segment, centroids, feet of perpendiculars, reflections in a point. Each is placed once its givens are; a point
 * with a place never moves.
 */
import { distance, dot, lerp, mean, midpoint, type Point3, scale, sub } from "../../figure/vector";
import { parseCoordinateNumber } from "../../problem_engine/plane_model/figure-text";
import { about, all, named } from "../../problem_engine/text/phrase";
import {
  END,
  LABEL,
  listOf,
  namesIn,
  pair,
  pairsIn,
  pt,
  START,
  said,
  say,
  triple,
  words,
} from "../../problem_engine/text/say";
import { type FigureRecord, lineInter, projLine } from "./figure";

const POINTS = listOf(LABEL, 1);
const SEGMENTS = listOf(`(?:${LABEL}){2}(?![\\p{L}\\d'])`, 1);
const SEGMENT_WORD = words("(?:cạnh(?: bên| đáy)?|đoạn(?: thẳng)?|dây(?: cung)?|đường chéo|đường kính) ");

// ---------------------------------------------------------------------------------------------------------------
// Points of a segment

// "M, N lần lượt là trung điểm của các cạnh AB và CD", "M là trung điểm BC", "trung điểm M của cạnh BC"
const MIDPOINTS = say`${START}${named("points", POINTS)} (?:theo thứ tự )?(?:lần lượt )?(?:là )?(?:các )?trung điểm (?:của )?(?:các )?${SEGMENT_WORD}?${named("segments", SEGMENTS)}|trung điểm ${named("points", LABEL)} (?:của )?${SEGMENT_WORD}?${named("segments", `(?:${LABEL}){2}${END}`)}`;

function placeMidpoints(fig: FigureRecord, text: string): void {
  for (const { points, segments } of all(MIDPOINTS, text)) {
    const pairs = pairsIn(segments);
    // "Cho điểm A, M là trung điểm của BC" tells of M alone.
    for (const [i, name] of namesIn(points).slice(-pairs.length).entries()) {
      const ends = fig.at(...(pairs[i] ?? ["", ""]));
      if (ends) fig.define(midpoint(...ends), name);
    }
  }
}

// "AM = 2MB", "AM = 1/3AB", "MA = 2MB"
const RATIO = say`${START}${named("A", LABEL)}${named("B", LABEL)} = ${named("k", "\\d+(?:[.,/]\\d+)?")} ${pair("C", "D")}`;
const BETWEEN = about(
  (m, a, b) =>
    say`${m} (?:là (?:một )?điểm )?(?:thuộc|nằm trên|nằm giữa|trên|∈) ${SEGMENT_WORD}?(?:${a}${b}|${b}${a}|${a} và ${b})${END}|(?:trên|thuộc) ${SEGMENT_WORD}?(?:${a}${b}|${b}${a}),? (?:lấy |có |cho )?(?:một )?(?:điểm )?${m}${END}`,
);

function placeRatios(fig: FigureRecord, text: string): void {
  for (const { A, B, C, D, k } of all(RATIO, text)) {
    const ratio = parseCoordinateNumber(k);
    const divide = (name: string, from: string, to: string, part: number) => {
      const ends = fig.at(from, to);
      if (ends && part > 0) fig.define(lerp(...ends, part), name);
    };
    if (B === C) divide(B, A, D, ratio / (1 + ratio));
    // Two distances of one point leave it free to lie outside.
    else if (A === C && !fig.has(A) && BETWEEN(A, B, D).test(text)) divide(A, B, D, ratio / (1 + ratio));
    // A whole multiple of a segment ends outside of it.
    else if (A === C && /[.,/]/.test(k)) divide(B, A, D, ratio);
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Centroids

export const OF_TRIANGLE =
  `(?:~(?:${words("của")}~)?(?:${words("tam giác")}~|[∆Δ]~)?${triple("X", "Y", "Z")})?` as const;
// "G là trọng tâm của tam giác BCD", "trọng tâm G của tam giác ABC", "tam giác ABC có trọng tâm G"
const CENTROID = say`${START}${pt("G")} (?:là )?trọng tâm${OF_TRIANGLE}|tam giác ${triple("X", "Y", "Z")} (?:có |với )?trọng tâm (?:là )?${pt("G")}|trọng tâm ${pt("G")}${OF_TRIANGLE}`;

/** The centroid of the triangle that the phrase names, else of `usual`. */
function placeCentroids(fig: FigureRecord, text: string, usual: readonly string[]): void {
  for (const { G, X, Y, Z } of all(CENTROID, text)) {
    const [a = "", b = "", c = ""] = X ? [X, Y, Z] : usual;
    const corners = fig.at(a, b, c);
    if (corners) fig.define(mean(corners), G);
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Feet and reflections

/** The perpendicular from a point to the line ab. Nothing when its foot has another place already. */
export function dropFoot(
  fig: FigureRecord,
  from: string,
  foot: string,
  [a, b]: readonly [string, string],
  color = "xanh",
): void {
  const known = fig.at(from, a, b);
  if (!known || from === foot) return;
  const [top, start, end] = known;
  const place = projLine(top, start, end);
  if (distance(top, place) < 1e-6 || !fig.define(place, foot)) return;
  fig.addSeg(from, foot, color);
  const isMarked = fig.listed("vuong").some(({ names }) => names[1] === foot && names.includes(from));
  if (!isMarked) fig.addRight(from, foot, distance(start, place) > 1e-6 ? a : b);
}

const LINE_WORD = words("(?:cạnh|đoạn(?: thẳng)?|đường thẳng|đường chéo|đường kính|dây) ");
// "Kẻ AH vuông góc với BC", "AH ⊥ BC tại H"
const PERPENDICULAR = say`${START}${said("drawn", "(?:kẻ|vẽ|dựng|hạ) ")}?(?:(?:${LABEL}){2}, )?${pair("X", "H")} (?:vuông góc|⊥) (?:với )?${LINE_WORD}?${pair("Y", "Z")}(?: tại (?:điểm )?${pt("F")})?`;
// "H là hình chiếu vuông góc của A trên BC", "hình chiếu H của A lên cạnh BC"
const PROJECTION = say`(?:${START}${pt("H")} (?:là )?)?(?:hình chiếu|chân đường (?:vuông góc|cao)) (?:vuông góc )?(?:${pt("H")} )?(?:của |(?:kẻ |hạ |vẽ )?từ )(?:điểm |đỉnh )?${pt("X")} (?:lên|trên|xuống|đến|tới) ${LINE_WORD}?${pair("Y", "Z")}`;
// "E và F lần lượt là hình chiếu của B và C lên AD"
const PROJECTIONS = say`${START}${named("feet", listOf(LABEL))} (?:theo thứ tự )?lần lượt là (?:các )?(?:hình chiếu|chân đường vuông góc) (?:vuông góc )?(?:của |(?:kẻ |hạ )?từ )(?:các )?(?:điểm )?${named("points", POINTS)} (?:lên|trên|xuống|đến|tới) (?:các )?${LINE_WORD}?${named("lines", SEGMENTS)}`;
const PROOF = /(?:chứng (?:minh|tỏ)|cmr)[^.;]*$/iu;

function placeFeet(fig: FigureRecord, text: string, color?: string): void {
  for (const { at, X, H, F, Y, Z } of all(PERPENDICULAR, text)) {
    // What is to be proved need not tell where the perpendicular ends.
    if (F || !PROOF.test(text.slice(0, at))) dropFoot(fig, X, F || H, [Y, Z], color);
  }
  for (const { X, H, Y, Z } of all(PROJECTION, text)) if (H) dropFoot(fig, X, H, [Y, Z], color);
  for (const { feet, points, lines } of all(PROJECTIONS, text)) {
    const [from, onto] = [namesIn(points), pairsIn(lines)];
    for (const [i, foot] of namesIn(feet).entries()) {
      const line = onto[i] ?? onto[0];
      if (line) dropFoot(fig, from[i] ?? from[0] ?? "", foot, line, color);
    }
  }
}

// "K là điểm đối xứng với M qua D", "K đối xứng M qua trung điểm D của BC"
const REFLECTION = say`${START}${pt("K")} (?:là )?(?:điểm )?đối xứng (?:với |của )?(?:điểm )?${pt("M")} qua (?:điểm |tâm |gốc (?:tọa độ |toạ độ )?|trung điểm )?${pt("D")}|điểm đối xứng (?:với |của )(?:điểm )?${pt("M")} qua (?:điểm )?${pt("D")} là ${pt("K")}`;

function placeReflections(fig: FigureRecord, text: string): void {
  for (const { K, M, D } of all(REFLECTION, text)) {
    const known = fig.at(M, D);
    if (known && fig.define(reflect(...known), K)) fig.addSeg(D, K, "dut");
  }
}

const reflect = (p: Point3, center: Point3): Point3 => sub(scale(center, 2), p);

const LINES = words(
  "(?:hai |các )?(?:cạnh|đoạn(?: thẳng)?|đường thẳng|tia|đường chéo|đường trung bình|đường cao) ",
);
const AT = words("tại (?:điểm )?");
// "Gọi O là giao điểm của AC và BD", "AC và BD cắt nhau tại O", "tia AM cắt BC tại N"
const MEETING = say`${START}${pt("P")} là giao điểm (?:của )?${LINES}?${pair("X", "Y")} (?:với|và) ${LINES}?${pair("U", "V")}|giao điểm ${pt("P")} (?:của )?${LINES}?${pair("X", "Y")} (?:với|và) ${LINES}?${pair("U", "V")}|${START}${pair("X", "Y")} (?:và|với) ${LINES}?${pair("U", "V")} cắt nhau ${AT}${pt("P")}|(?<!(?:với|⊥|//) )${START}${pair("X", "Y")} cắt ${LINES}?${pair("U", "V")} ${AT}${pt("P")}`;

/** Where lines meet that are named by two points each. */
export function placeMeetings(fig: FigureRecord, text: string, color: string): void {
  for (const { P, X, Y, U, V } of all(MEETING, text)) {
    const known = fig.at(X, Y, U, V);
    if (!known || !fig.define(lineInter(...known), P)) continue;
    fig.addSeg(X, Y, color);
    fig.addSeg(U, V, color);
    const [x, y, u, v] = known;
    const [place = x] = fig.at(P) ?? [];
    if (isBeyond(place, x, y)) fig.addSeg(X, P, "dut");
    if (isBeyond(place, u, v)) fig.addSeg(U, P, "dut");
  }
}

/** On the line ab, but outside of the segment. */
export const isBeyond = (p: Point3, a: Point3, b: Point3): boolean => dot(sub(p, a), sub(p, b)) > 1e-9;

/** All of them but the meetings, which have a colour of their own. */
export function placeNamedPoints(fig: FigureRecord, text: string, color?: string): void {
  placeMidpoints(fig, text);
  placeRatios(fig, text);
  placeCentroids(fig, text, ["A", "B", "C"]);
  placeFeet(fig, text, color);
  placeReflections(fig, text);
}
