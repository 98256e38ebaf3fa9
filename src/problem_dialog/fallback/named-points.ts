/**
 * Points that every solver defines in the same way, in the plane and in space: midpoints, points that divide a
 * segment, centroids. Each is placed once its givens are; a point with a place never moves.
 */
import { lerp, mean, midpoint } from "../../figure/vector";
import { parseCoordinateNumber } from "../../problem_engine/plane_model/figure-text";
import { about, all, listOf, named } from "../../problem_engine/text/phrase";
import type { FigureRecord } from "./figure";
import { END, LABEL, names, pair, pt, START, say, triple } from "./phrases";

const POINTS = listOf("[A-Z](?:'|\\d)?", 1);
const SEGMENTS = listOf("(?:[A-Z](?:'|\\d)?){2}", 1);

// "M, N lần lượt là trung điểm của các cạnh AB và CD", "M là trung điểm BC"
const MIDPOINTS = say`${START}${named("points", POINTS)} (?:lần lượt )?(?:là )?(?:các )?trung điểm (?:của )?(?:các )?(?:cạnh(?: bên)? |đoạn(?: thẳng)? |dây(?: cung)? |đường chéo |đường kính )?${named("segments", SEGMENTS)}${END}`;
// "trung điểm M của cạnh BC"
const MIDPOINT_OF = say`trung điểm ${pt("M")} (?:của )?(?:cạnh(?: bên)? |đoạn(?: thẳng)? |dây(?: cung)? )?${pair("X", "Y")}`;

export function placeMidpoints(fig: FigureRecord, text: string): void {
  const place = (name: string, ends: readonly string[]) => {
    const known = fig.at(ends[0] ?? "", ends[1] ?? "");
    if (known) fig.placeNew(name, midpoint(...known));
  };
  for (const { points, segments } of all(MIDPOINTS, text)) {
    const pairs = segments.split(/,|\s|và/u).flatMap((part) => (part.trim() ? [names(part)] : []));
    // "Cho điểm A, M là trung điểm của BC" tells of M alone.
    const told = points
      .split(/,|\s|và/u)
      .filter(Boolean)
      .slice(-pairs.length);
    told.forEach((name, i) => {
      place(name, pairs[i] ?? []);
    });
  }
  for (const { M, X, Y } of all(MIDPOINT_OF, text)) place(M, [X, Y]);
}

// "AM = 2MB", "AM = 1/3AB", "MA = 2MB"
const RATIO = say`${START}${named("A", LABEL)}${named("B", LABEL)} = ${named("k", "\\d+(?:[.,/]\\d+)?")} ${pair("C", "D")}`;
const ON_SEGMENT = about(
  (m, a, b) =>
    say`${m} (?:thuộc|nằm trên|trên|nằm giữa|∈) (?:cạnh |đoạn(?: thẳng)? )?(?:${a}${b}|${b}${a})${END}`,
);
const TAKEN_ON = about(
  (m, a, b) =>
    say`(?:trên|thuộc) (?:cạnh(?: bên)? |đoạn(?: thẳng)? )?(?:${a}${b}|${b}${a}),? (?:lấy |có |cho )?(?:một )?(?:điểm )?${m}${END}`,
);

export function placeRatios(fig: FigureRecord, text: string): void {
  for (const { A, B, C, D, k } of all(RATIO, text)) {
    const ratio = parseCoordinateNumber(k);
    if (!(ratio > 0)) continue;
    const divide = (name: string, from: string, to: string, part: number) => {
      const ends = fig.at(from, to);
      if (ends) fig.placeNew(name, lerp(...ends, part));
    };
    if (B === C) divide(B, A, D, ratio / (1 + ratio));
    else if (A === C && !fig.has(A)) {
      if (ON_SEGMENT(A, B, D).test(text) || TAKEN_ON(A, B, D).test(text))
        divide(A, B, D, ratio / (1 + ratio));
    } else if (A === C && /[.,/]/.test(k)) divide(B, A, D, ratio);
  }
}

const OF_TRIANGLE = `(?: (?:của )?(?:tam giác |∆ ?|Δ ?)?${triple("X", "Y", "Z")})?` as const;
// "G là trọng tâm của tam giác BCD", "trọng tâm G của tam giác ABC"
const CENTROIDS = [
  say`${START}${pt("G")} (?:là )?trọng tâm${OF_TRIANGLE}`,
  say`trọng tâm ${pt("G")}${OF_TRIANGLE}`,
  say`tam giác ${triple("X", "Y", "Z")} (?:có |với )?trọng tâm (?:là )?${pt("G")}`,
];

/** The centroid of the triangle that the phrase names, else of `usual`. */
export function placeCentroids(fig: FigureRecord, text: string, usual: readonly string[]): void {
  for (const { G, X, Y, Z } of CENTROIDS.flatMap((pattern) => [...all(pattern, text)])) {
    const [a = "", b = "", c = ""] = fig.has(X, Y, Z) ? [X, Y, Z] : usual;
    const corners = X && !fig.has(X, Y, Z) ? undefined : fig.at(a, b, c);
    if (corners) fig.placeNew(G, mean(corners));
  }
}
