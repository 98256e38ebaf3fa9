/**
 * The construction sentences of plane geometry: "tia phân giác của góc BAC cắt BC tại D".
 *
 * A clause places the points that its sentence defines, once their givens have places. Several passes over all
 * clauses resolve points that are defined by each other, whatever the order of their sentences.
 */
import { add, along, distance, lerp, midpoint, type Point3, sub, unit } from "../../figure/vector";
import { all, type Found, first, named, type Phrase } from "../../problem_engine/text/phrase";
import {
  hasPtToken,
  LABEL,
  listOf,
  namesIn,
  pair,
  pairsIn,
  pt,
  run,
  START,
  said,
  say,
  triple,
  words,
} from "../../problem_engine/text/say";
import {
  at,
  type FigureRecord,
  lineCircle2D,
  lineInter,
  onCircle,
  orthocenter2D,
  projLine,
  quarterTurn,
} from "./figure";
import { dropFoot, isBeyond, OF_TRIANGLE, placeMeetings, placeNamedPoints } from "./named-points";

interface PlaneText {
  readonly text: string;
  /** The circle is only half there. */
  readonly isSemi: boolean;
  /** An orthocentre brings its altitudes. */
  readonly addsFeet: boolean;
}

type Clause = (fig: FigureRecord, problem: PlaneText) => void;

/** Each occurrence of the phrase, in the order of the text. */
const clause =
  <Names extends string>(
    pattern: Phrase<Names>,
    build: (found: Found<Names>, fig: FigureRecord, problem: PlaneText) => void,
  ): Clause =>
  (fig, problem) => {
    for (const found of all(pattern, problem.text)) build(found, fig, problem);
  };

const PASSES = 4;

export function placeClauses(fig: FigureRecord, problem: PlaneText): void {
  for (let pass = 0; pass < PASSES; pass++) for (const apply of CLAUSES) apply(fig, problem);
}

// ---------------------------------------------------------------------------------------------------------------
// Pieces of phrases

const CIRCLE_O = `(?:${words("(?:của )?(?:đường tròn )?")}\\(O\\)~)?` as const;
const LINE = words(
  "(?:(?:các|hai) )?(?:cạnh|đoạn(?: thẳng)?|đường thẳng|tia|đường chéo|đường trung bình|dây) ",
);
const PERPENDICULAR = words("(?:vuông góc|⊥) (?:với )?(?:đường thẳng )?");
const PARALLEL = words("(?:song song|//|∥) (?:với )?(?:đường thẳng )?");
const DRAWN = words("(?:kẻ|vẽ|dựng|hạ) ");
const THROUGH = words("(?:qua|từ) (?:điểm )?");
const AT = words("tại (?:điểm )?");

// ---------------------------------------------------------------------------------------------------------------
// Triangles

export const TRIANGLE = say`tam giác (?:(?:nhọn|vuông|cân|đều|thường) ){0,2}${triple("X", "Y", "Z")}`;

/** The side across from a corner, in the first triangle of the text that has it; ABC when none does. */
function oppositeSide(text: string, corner: string): [string, string] {
  const triangles = [...[...all(TRIANGLE, text)].map(({ X, Y, Z }) => [X, Y, Z]), ["A", "B", "C"]];
  const [a = "", b = ""] =
    triangles.find((points) => points.includes(corner))?.filter((point) => point !== corner) ?? [];
  return [a, b];
}

// "H là trực tâm tam giác ABC", "trực tâm H"
const ORTHOCENTER = say`${START}${pt("H")} là trực tâm${OF_TRIANGLE}|trực tâm (?:là )?${pt("H")}${OF_TRIANGLE}`;

export const QUADRILATERAL = say`(?:tứ giác|hình (?:thang|thoi|vuông|chữ nhật|bình hành)(?: cân| vuông)?) ${run("corners", 4)}`;

/** The heights of a trapezoid end on no side that lies across from a corner. */
const isOfQuadrilateral = (text: string): boolean => QUADRILATERAL.test(text) && !TRIANGLE.test(text);

// "Hai đường chéo cắt nhau tại O", "O là giao điểm của hai đường chéo"
const diagonals = clause(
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
const orthocenter = clause(ORTHOCENTER, ({ H, X, Y, Z }, fig, { text, addsFeet }) => {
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
const altitudes = clause(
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
const altitude = clause(
  say`đường cao\s+${pair("X", "H")}(?: (?:của tam giác ${triple("A", "B", "C")}|(?:xuống|tới|lên|ứng với) ${LINE}?${pair("U", "V")}))?`,
  ({ X, H, A, B, C, U, V }, fig, { text }) => {
    if (!U && isOfQuadrilateral(text)) return;
    const side = oppositeSide(A ? `tam giác ${A}${B}${C}` : text, X);
    dropFoot(fig, X, H, U ? [U, V] : side);
  },
);

// "Các đường trung tuyến AM, BN", "trung tuyến AM (M thuộc BC)"
const medians = clause(
  say`trung tuyến\s+${named("list", listOf("[A-Z]{2}(?:~\\([^()]{0,20}\\))?", 1))}`,
  ({ list }, fig, { text }) => {
    for (const [corner, middle] of pairsIn(list.replace(/\([^()]*\)/g, ""))) {
      const side = fig.at(...oppositeSide(text, corner));
      if (!fig.has(corner) || !side || !fig.define(midpoint(...side), middle)) continue;
      fig.addSeg(corner, middle, "xanh");
    }
  },
);

const centroidMedians: Clause = (fig, { text }) => {
  if (!fig.has("G") || !CENTROID.test(text)) return;
  for (const [corner, middle] of ["AM", "BN", "CP"]) {
    const known = corner && middle && fig.at(corner, "G", middle);
    if (known && isStraight(...known)) fig.addSeg(corner, middle, "dut");
  }
};
const CENTROID = say`trọng tâm`;

const isStraight = (a: Point3, b: Point3, c: Point3): boolean => distance(projLine(b, a, c), b) < 1e-6;

// ---------------------------------------------------------------------------------------------------------------
// Angles and their bisectors

/** A point on the bisector of the angle at `vertex`. */
const bisectorOf = (a: Point3, vertex: Point3, b: Point3): Point3 =>
  add(vertex, add(unit(sub(a, vertex)), unit(sub(b, vertex))));

// "Tia phân giác của góc BAC cắt BC tại D và cắt (O) tại E"
const bisector = clause(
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

const farthest = (from: Point3, points: readonly Point3[] = []): Point3 | undefined =>
  [...points].sort((p, q) => distance(from, q) - distance(from, p))[0];

// "Các tia phân giác của góc B và C cắt nhau tại I", "I là giao điểm hai đường phân giác của góc ABC và góc ACB"
const twoBisectors = clause(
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

// ---------------------------------------------------------------------------------------------------------------
// Circles about O

const FRACTION_OF_ARC = 0.38;

// "Trên cung nhỏ BC lấy điểm M", "M thuộc cung AB", "M là điểm chính giữa cung nhỏ BC"
const pointOnArc = clause(
  say`(?:trên|thuộc) cung ${said("size", "nhỏ|lớn")}? ?${pair("X", "Y")},? (?:lấy )?(?:một )?(?:điểm )?${pt("P")}|${START}${pt("P")} (?:là (?:một )?điểm )?(?:bất k[ìỳ] )?${said("middle", "chính giữa (?:của )?")}?(?:(?:nằm )?trên |thuộc )?cung ${said("size", "nhỏ|lớn")}? ?${pair("X", "Y")}`,
  ({ size, middle, X, Y, P }, fig, { text, isSemi }) => {
    const known = aboutO(fig, X, Y);
    if (!known || fig.has(P)) return;
    const [center, from, to] = known;
    const angle = (p: Point3) => Math.atan2(p[1] - center[1], p[0] - center[0]);
    const [a, b] = [angle(from), angle(to)];
    const turn = Math.abs(b - a) > Math.PI ? b - a - Math.sign(b - a) * 2 * Math.PI : b - a;
    const part = (usual: number) => (middle ? 0.5 : usual);
    let place = a + part(FRACTION_OF_ARC) * turn;
    if (/lớn/i.test(size)) place = a + part(0.42) * (turn - Math.sign(turn) * 2 * Math.PI);
    else if (isSemi && !size) {
      const [low, high] = [a, b].map((t) => (t + 2 * Math.PI) % (2 * Math.PI)).sort((s, t) => s - t);
      const isNearB = LONGER_AC.test(text) && low === 0 && (high ?? 0) > 3;
      place = (low ?? 0) + part(isNearB ? 0.36 : 0.42) * ((high ?? 0) - (low ?? 0));
    }
    fig.placeNew(P, onCircle(center, distance(center, from), place));
    if (!isSemi) fig.addSeg(P, "A");
    fig.addSeg(P, X);
    fig.addSeg(P, Y);
  },
);
const LONGER_AC = say`AC > CB`;

/** O with these points, when it is the centre of a circle or an arc. */
const aboutO = <const Names extends readonly string[]>(fig: FigureRecord, ...points: Names) =>
  [...fig.listed("tron"), ...fig.listed("cung")].some(({ names: [center] }) => center === "O")
    ? fig.at("O", ...points)
    : undefined;

/** The tangent at a point of the circle, by two of its points. */
function tangentAt(fig: FigureRecord, touch: string): [Point3, Point3] | undefined {
  const [center, place] = aboutO(fig, touch) ?? [];
  return center && place && [place, add(place, quarterTurn(sub(place, center)))];
}

// "Tiếp tuyến tại B và C của (O) cắt nhau tại T"
const twoTangents = clause(
  say`tiếp tuyến (?:của (?:đường tròn )?(?:\(O\) )?)?tại ${pt("P")} và (?:tại )?${pt("Q")} ${CIRCLE_O}cắt nhau ${AT}${pt("T")}`,
  ({ P, Q, T }, fig) => {
    const [first, second] = [tangentAt(fig, P), tangentAt(fig, Q)];
    if (!first || !second || !fig.define(lineInter(...first, ...second), T)) return;
    for (const touch of [P, Q]) {
      fig.addSeg(touch, T, "do");
      fig.addRight("O", touch, T);
    }
  },
);

// "Tiếp tuyến tại A của (O) cắt BC tại M"
const oneTangent = clause(
  say`tiếp tuyến (?:của (?:đường tròn )?(?:\(O\) )?)?tại ${pt("P")} ${CIRCLE_O}cắt ${LINE}?${pair("X", "Y")} ${AT}${pt("M")}`,
  ({ P, X, Y, M }, fig) => {
    const tangent = tangentAt(fig, P);
    const line = fig.at(X, Y);
    if (!tangent || !line || !fig.define(lineInter(...tangent, ...line), M)) return;
    fig.addSeg(P, M, "do");
    fig.addSeg(Y, M, "dut");
    fig.addRight("O", P, M);
  },
);

// "Kẻ đường kính AD của (O)"
const diameter = clause(say`đường kính ${pair("X", "Y")}`, ({ X, Y }, fig) => {
  const known = aboutO(fig, X);
  if (!known || fig.has(Y)) return;
  fig.placeNew(Y, sub(add(known[0], known[0]), known[1]));
  fig.addSeg(X, Y, "cam");
});

const AGAIN = words("(?:điểm thứ hai |giao điểm thứ hai )?(?:là )?(?:điểm )?");
// "Đường thẳng AH cắt (O) tại điểm thứ hai K", "K là giao điểm của AH với (O)"
const lineMeetsCircle = clause(
  say`${START}${pt("P")} là giao điểm (?:thứ hai )?(?:của )?${LINE}?${pair("X", "Y")} (?:và|với) (?:đường tròn )?\(O\)|(?<!(?:với|⊥|//) )${START}${LINE}?${pair("X", "Y")} cắt (?:lại )?(?:đường tròn )?\(O\) ${AT}${AGAIN}${pt("P")}`,
  ({ P, X, Y }, fig, { text }) => {
    const known = aboutO(fig, X, Y);
    const [radius] = fig.listed("tron")[0]?.lengths ?? [];
    if (!known || radius === undefined || fig.has(P)) return;
    const [center, from, to] = known;
    const meetings = lineCircle2D(from, sub(to, from), center, radius);
    const middle = midpoint(from, to);
    const place = BETWEEN.test(text)
      ? meetings?.toSorted((p, q) => distance(middle, p) - distance(middle, q))[0]
      : farthest(from, meetings);
    if (fig.placeNew(P, place)) fig.addSeg(X, P, "xanh");
  },
);
const BETWEEN = say`nằm giữa`;

// ---------------------------------------------------------------------------------------------------------------
// Perpendiculars and parallels that cut other lines

const LINE_THROUGH = `${THROUGH}${pt("P")}~,?~${DRAWN}${words("(?:một )?(?:đường thẳng )?")}` as const;

// "Qua A kẻ đường thẳng vuông góc với BC tại D", "… cắt AC tại D"
const perpendicularThrough = clause(
  say`${LINE_THROUGH}${PERPENDICULAR}${pair("U", "V")} ?,? ?(?:cắt ${LINE}?${pair("X", "Y")} )?${AT}${pt("D")}`,
  ({ P, U, V, X, Y, D }, fig) => {
    if (!X) return dropFoot(fig, P, D, [U, V]);
    const known = fig.at(P, U, V, X, Y);
    if (!known) return;
    const [through, u, v, x, y] = known;
    if (!fig.define(lineInter(through, add(through, quarterTurn(sub(v, u))), x, y), D)) return;
    fig.addSeg(P, D, "do");
    if (isStraight(u, through, v)) fig.addRight(D, P, distance(u, through) > 1e-6 ? U : V);
  },
);

// "Đường thẳng vuông góc với BC tại M cắt AB tại E và cắt AC tại F"
const perpendicularAt = clause(
  say`đường thẳng ${PERPENDICULAR}${pair("U", "V")} ${AT}${pt("M")} cắt ${LINE}?${pair("X", "Y")} ${AT}${pt("E")}(?:,? (?:và )?cắt ${LINE}?${pair("Z", "W")} ${AT}${pt("F")})?`,
  ({ U, V, M, X, Y, E, Z, W, F }, fig) => {
    const known = fig.at(M, U, V);
    if (!known) return;
    const [foot, u, v] = known;
    const arm = distance(u, foot) > 1e-6 ? U : V;
    for (const [a, b, name] of [
      [X, Y, E],
      [Z, W, F],
    ] as const) {
      const line = fig.at(a, b);
      if (!line || !fig.define(lineInter(foot, add(foot, quarterTurn(sub(v, u))), ...line), name)) continue;
      fig.addSeg(M, name, "do");
      fig.addRight(arm, M, name);
      if (name === F) fig.addSeg(W, F, "dut");
    }
  },
);

// "Qua B kẻ đường thẳng song song với AC, qua C kẻ đường thẳng song song với AB, hai đường thẳng này cắt nhau tại K"
const twoParallels = clause(
  say`${LINE_THROUGH}${PARALLEL}${pair("X", "Y")} ?(?:,|và) ${THROUGH}${pt("Q")} ?,? ${DRAWN}(?:đường thẳng )?${PARALLEL}${pair("U", "V")} ?[,.] hai đường thẳng (?:này |đó )?cắt nhau ${AT}${pt("K")}`,
  ({ P, X, Y, Q, U, V, K }, fig) => {
    const known = fig.at(P, X, Y, Q, U, V);
    if (!known) return;
    const [p, x, y, q, u, v] = known;
    if (!fig.define(lineInter(p, add(p, sub(y, x)), q, add(q, sub(v, u))), K)) return;
    fig.addSeg(P, K, "cam");
    fig.addSeg(Q, K, "cam");
  },
);

// "Qua M kẻ đường thẳng song song với BC, cắt AC tại N", "kẻ MN // BC (N thuộc AC)"
const parallelThrough = clause(
  say`${LINE_THROUGH}${PARALLEL}${pair("X", "Y")} ?,? (?:và )?cắt ${LINE}?${pair("U", "V")} ${AT}${pt("Q")}|${DRAWN}${named("P", LABEL)}${pt("Q")} ${PARALLEL}${pair("X", "Y")} \(${LABEL} (?:thuộc|∈) ${LINE}?${pair("U", "V")} \)`,
  ({ P, X, Y, U, V, Q }, fig) => {
    const known = fig.at(P, X, Y, U, V);
    if (!known) return;
    const [p, x, y, ...line] = known;
    if (fig.define(lineInter(p, add(p, sub(y, x)), ...line), Q)) fig.addSeg(P, Q, "cam");
  },
);

// "Gọi E và F lần lượt là hình chiếu của B và C lên AD"
const joinFeet = clause(
  say`${START}${pt("E")} (?:,|và) ${pt("F")} lần lượt là hình chiếu`,
  ({ E, F }, fig) => {
    if (!fig.has("H", E, F) || E === "H" || F === "H") return;
    fig.addLoop(["H", E, F], "cam");
  },
);

// ---------------------------------------------------------------------------------------------------------------
// Points at given distances

// "Trên cạnh BC lấy điểm D bất kì"
const anyPoint = clause(
  say`trên (?:cạnh|đoạn(?: thẳng)?) ${pair("X", "Y")},? lấy (?:một )?(?:điểm )?${pt("P")}(?! (?:và|sao cho|với|thỏa mãn))(?!,? sao)`,
  ({ X, Y, P }, fig) => {
    const ends = fig.at(X, Y);
    if (ends) fig.placeNew(P, lerp(...ends, 0.36));
  },
);

// "Trên cạnh AB lấy điểm D, trên cạnh AC lấy điểm E sao cho AD = AE"
const equalOnSides = clause(
  say`trên (?:cạnh |tia )?${pair("X", "Y")},? lấy (?:điểm )?${pt("D")} ?(?:,|và) trên (?:cạnh |tia )?${pair("U", "V")},? lấy (?:điểm )?${pt("E")} sao cho ${pair("A", "B")} = ${pair("C", "F")}`,
  ({ X, Y, D, U, V, E, A, B, C, F }, fig) => {
    const known = fig.at(X, Y, U, V);
    if (!known || A + B !== X + D || C + F !== U + E) return;
    const [x, y, u, v] = known;
    fig.placeNew(D, lerp(x, y, 0.55));
    const [d = x] = fig.at(D) ?? [];
    if (fig.define(along(u, unit(sub(v, u)), distance(x, d)), E)) fig.addSeg(D, E, "cam");
  },
);

// "Trên tia đối của tia MA lấy điểm D sao cho MD = MA", "trên tia DN lấy điểm E sao cho NE = DN",
// "trên đoạn AB lấy điểm P sao cho AP = CD"
const atDistance = clause(
  say`trên ${said("opposite", "tia đối (?:của )?(?:tia )?")}?(?:tia |cạnh |đoạn (?:thẳng )?)?${pair("X", "Y")},? lấy (?:điểm )?${pt("P")} sao cho ${pair("U", "V")} = ${pair("S", "T")}`,
  ({ opposite, X, Y, P, U, V, S, T }, fig) => {
    const told = [U + V, S + T];
    const from = [X, Y].find((end) => told.includes(end + P) || told.includes(P + end));
    const length = fig.at(...((U === P || V === P ? [S, T] : [U, V]) as [string, string]));
    const ends = fig.at(X, Y);
    if (!from || !length || !ends || (opposite && from === Y)) return;
    const [start, end] = ends;
    const direction = unit(opposite ? sub(start, end) : sub(end, start));
    const [origin = start] = fig.at(from) ?? [];
    if (!fig.define(along(origin, direction, distance(...length)), P)) return;
    fig.addSeg(from, P, "xanh");
    if (opposite && fig.has("A")) fig.addSeg("A", P, "cam");
  },
);

// "BD = DE = EC"
const trisection: Clause = (fig, { text }) => {
  const side = fig.at("B", "C");
  if (!side || !THIRDS.test(text)) return;
  for (const [name, part] of [
    ["D", 1 / 3],
    ["E", 2 / 3],
  ] as const) {
    if (fig.define(lerp(...side, part), name)) fig.addSeg("A", name);
  }
};
const THIRDS = say`BD = DE = EC`;

// ---------------------------------------------------------------------------------------------------------------
// Lines that meet

/** The usual one first; the others for sides that it misses or meets at a corner. */
const ANY_DIRECTIONS = [at(1, 0.52), at(1, -0.3), at(0.35, 1), at(-0.35, 1)];

// "Đường thẳng qua G cắt AB và AC lần lượt tại I và K"
const anyLineThrough = clause(
  say`đường thẳng (?:bất k[ìỳ] )?(?:đi )?qua ${pt("T")} cắt ${LINE}?${pair("X", "Y")} (?:,|và) ${LINE}?${pair("Z", "W")} lần lượt tại ${pt("I")} và ${pt("K")}`,
  ({ T, X, Y, Z, W, I, K }, fig) => {
    const known = fig.at(T, X, Y, Z, W);
    if (!known || fig.has(I, K)) return;
    const [through, x, y, z, w] = known;
    const cuts = ANY_DIRECTIONS.map((direction) => {
      const beyond = add(through, direction);
      return [lineInter(through, beyond, x, y), lineInter(through, beyond, z, w)] as const;
    });
    const isOn = (p: Point3 | undefined, a: Point3, b: Point3) =>
      p !== undefined && !isBeyond(p, lerp(a, b, 0.05), lerp(a, b, 0.95));
    const [i, k] = cuts.find(([p, q]) => isOn(p, x, y) && isOn(q, z, w)) ?? cuts[0] ?? [];
    fig.placeNew(I, i);
    fig.placeNew(K, k);
    fig.addSeg(I, K, "do");
  },
);

// "Đường thẳng đi qua M và N cắt AB tại P, cắt AC tại Q"
const lineThroughTwo = clause(
  say`đi qua (?:hai điểm )?${pt("M")} và ${pt("N")} cắt ${LINE}?${pair("X", "Y")} ${AT}${pt("P")} ?(?:,|và) cắt ${LINE}?${pair("U", "V")} ${AT}${pt("Q")}`,
  ({ M, N, X, Y, P, U, V, Q }, fig) => {
    for (const [a, b, name] of [
      [X, Y, P],
      [U, V, Q],
    ] as const) {
      const known = fig.at(M, N, a, b);
      if (known) fig.placeNew(name, lineInter(...known));
    }
    fig.addSeg(P, Q, "cam");
  },
);

// ---------------------------------------------------------------------------------------------------------------

/** In the order in which they run in each pass. */
const CLAUSES: readonly Clause[] = [
  altitudes,
  orthocenter,
  pointOnArc,
  anyPoint,
  bisector,
  twoBisectors,
  twoTangents,
  oneTangent,
  diameter,
  diagonals,
  altitude,
  perpendicularThrough,
  perpendicularAt,
  twoParallels,
  parallelThrough,
  equalOnSides,
  medians,
  (fig, { text }) => placeNamedPoints(fig, text),
  joinFeet,
  atDistance,
  trisection,
  centroidMedians,
  lineMeetsCircle,
  anyLineThrough,
  lineThroughTwo,
  (fig, { text }) => placeMeetings(fig, text, "cam"),
];
