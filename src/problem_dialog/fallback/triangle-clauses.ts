/** Altitudes, medians and bisectors of triangles, and diagonals. */
import { add, distance, midpoint, type Point3, sub, unit } from "../../figure/vector";
import { first, named } from "../../problem_engine/text/phrase";
import {
  hasPtToken,
  listOf,
  namesIn,
  pair,
  pairsIn,
  pt,
  START,
  say,
  triple,
} from "../../problem_engine/text/say";
import {
  AT,
  aboutO,
  type Clause,
  clause,
  farthest,
  isStraight,
  LINE,
  oppositeSide,
  QUADRILATERAL,
  TRIANGLE,
} from "./clause-phrases";
import { lineCircle2D, lineInter, orthocenter2D } from "./figure";
import { dropFoot, OF_TRIANGLE } from "./named-points";

// "H là trực tâm tam giác ABC", "trực tâm H"
const ORTHOCENTER = say`${START}${pt("H")} là trực tâm${OF_TRIANGLE}|trực tâm (?:là )?${pt("H")}${OF_TRIANGLE}`;

/** The heights of a trapezoid end on no side that lies across from a corner. */
const isOfQuadrilateral = (text: string): boolean => QUADRILATERAL.test(text) && !TRIANGLE.test(text);

// "Hai đường chéo cắt nhau tại O", "O là giao điểm của hai đường chéo"
export const diagonals = clause(
  say`hai đường chéo (?:của [^.;,]{0,30}? )?cắt nhau tại (?:điểm )?${pt("O")}|${START}${pt("O")} là giao điểm (?:của )?(?:hai |các )?đường chéo(?! [A-Z])`,
  ({ O }, fig, { text }) => {
    const [a = "", b = "", c = "", d = ""] = namesIn(first(QUADRILATERAL, text)?.corners ?? "");
    const corners = fig.at(a, c, b, d);
    if (!corners || !fig.define(lineInter(...corners), O)) return;
    fig.addSeg(a, c);
    fig.addSeg(b, d);
  },
);

/** The orthocentre of ABC with its altitudes; feet whose letters mean something else stay away. */
export const orthocenter = clause(ORTHOCENTER, ({ H, X, Y, Z }, fig, { text, addsFeet }) => {
  const corners = fig.at(X || "A", Y || "B", Z || "C");
  const isOfABC = !X || [X, Y, Z].sort().join("") === "ABC";
  if (!corners || !fig.define(orthocenter2D(...corners), H) || !addsFeet || !isOfABC) return;
  for (const [corner, foot] of [
    ["A", "D"],
    ["B", "E"],
    ["C", "F"],
  ] as const) {
    const isFree = !new RegExp(`(?<!\\p{L})[A-Z]*${foot}`, "u").test(text);
    if (isFree && H !== foot) dropFoot(fig, corner, foot, oppositeSide("", corner));
  }
});

// "Ba đường cao AD, BE, CF cắt nhau tại H"
export const altitudes = clause(
  say`(?:các|ba|hai) đường cao ${named("list", listOf("[A-Z]{2}"))} (?:(?:của tam giác [A-Z]{3} )?cắt nhau ${AT}${pt("P")})?`,
  ({ list, P }, fig, { text }) => {
    if (isOfQuadrilateral(text)) return;
    const pairs = pairsIn(list);
    for (const [corner, foot] of pairs) dropFoot(fig, corner, foot, oppositeSide(text, corner));
    const [[a, d], [b, e]] = [pairs[0] ?? ["", ""], pairs[1] ?? ["", ""]];
    const known = fig.at(a, d, b, e);
    if (known) fig.placeNew(P, lineInter(...known));
  },
);

// "Kẻ đường cao AH", "đường cao BK ứng với cạnh AC"
export const altitude = clause(
  say`đường cao\s+${pair("X", "H")}(?: (?:của tam giác ${triple("A", "B", "C")}|(?:xuống|tới|lên|ứng với) ${LINE}?${pair("U", "V")}))?`,
  ({ X, H, A, B, C, U, V }, fig, { text }) => {
    if (!U && isOfQuadrilateral(text)) return;
    const side = oppositeSide(A ? `tam giác ${A}${B}${C}` : text, X);
    dropFoot(fig, X, H, U ? [U, V] : side);
  },
);

// "Các đường trung tuyến AM, BN", "trung tuyến AM (M thuộc BC)"
export const medians = clause(
  say`trung tuyến\s+${named("list", listOf("[A-Z]{2}(?:~\\([^()]{0,20}\\))?", 1))}`,
  ({ list }, fig, { text }) => {
    for (const [corner, middle] of pairsIn(list.replace(/\([^()]*\)/g, ""))) {
      const side = fig.at(...oppositeSide(text, corner));
      if (!fig.has(corner) || !side || !fig.define(midpoint(...side), middle)) continue;
      fig.addSeg(corner, middle, "xanh");
    }
  },
);

export const centroidMedians: Clause = (fig, { text }) => {
  if (!fig.has("G") || !CENTROID.test(text)) return;
  for (const [corner, middle] of ["AM", "BN", "CP"]) {
    const known = corner && middle && fig.at(corner, "G", middle);
    if (known && isStraight(...known)) fig.addSeg(corner, middle, "dut");
  }
};
const CENTROID = say`trọng tâm`;

/** A point on the bisector of the angle at `vertex`. */
const bisectorOf = (a: Point3, vertex: Point3, b: Point3): Point3 =>
  add(vertex, add(unit(sub(a, vertex)), unit(sub(b, vertex))));

// "Tia phân giác của góc BAC cắt BC tại D và cắt (O) tại E"
export const bisector = clause(
  say`phân giác (?:trong )?(?:của )?góc (?:${triple("U", "V", "W")}|${pt("V")}) cắt ${LINE}?${pair("X", "Y")} ${AT}${pt("D")}(?: (?:và )?cắt (?:đường tròn )?\(O\) ${AT}(?:điểm thứ hai )?(?:là )?${pt("E")})?`,
  ({ U, V, W, X, Y, D, E }, fig, { text }) => {
    const [u, w] = U ? [U, W] : oppositeSide(text, V);
    const known = fig.at(u, V, w);
    const side = fig.at(X, Y);
    if (!known || !side) return;
    const [vertex, towards] = [known[1], bisectorOf(...known)];
    if (fig.define(lineInter(vertex, towards, ...side), D)) {
      fig.addSeg(V, D, "cam");
      fig.draw("goc", [u, V, D]);
      fig.draw("goc", [D, V, w]);
    }
    const [center] = aboutO(fig) ?? [];
    if (!E || !center) return;
    const meetings = lineCircle2D(vertex, sub(towards, vertex), center, distance(vertex, center));
    if (fig.define(farthest(vertex, meetings), E)) fig.addSeg(V, E, "cam");
  },
);

// "Các tia phân giác của góc B và C cắt nhau tại I", "I là giao điểm hai đường phân giác của góc ABC và góc ACB"
export const twoBisectors = clause(
  say`${START}${pt("P")} là giao điểm (?:của )?(?:hai |các )?(?:đường |tia )?phân giác (?:trong )?(?:của )?(?:các |hai )?góc ${triple("X", "Y", "Z")} và (?:góc )?${triple("U", "V", "W")}|phân giác (?:của )?(?:các |hai )?góc ${pt("Y")} và (?:góc )?${pt("V")}(?: cắt nhau ${AT}${pt("P")})?`,
  ({ P, X, Y, Z, U, V, W }, fig, { text }) => {
    const name = P || (hasPtToken(text, "I") ? "I" : "");
    const [[x, z], [u, w]] = X
      ? [
          [X, Z],
          [U, W],
        ]
      : [oppositeSide(text, Y), oppositeSide(text, V)];
    const [first, second] = [fig.at(x ?? "", Y, z ?? ""), fig.at(u ?? "", V, w ?? "")];
    if (!name || !first || !second) return;
    if (!fig.define(lineInter(first[1], bisectorOf(...first), second[1], bisectorOf(...second)), name))
      return;
    fig.addSeg(Y, name, "cam");
    fig.addSeg(V, name, "cam");
    if (!X) fig.draw("goc", [Y, name, V], [], "so");
  },
);
