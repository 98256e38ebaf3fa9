/**
 * The points and lines that the questions of a coordinate problem speak of: where lines and curves meet, tangents,
 * feet of perpendiculars, the triangle and what belongs to it.
 */

import { add, along, distance, dot, length, lerp, type Point3, scale, sub, unit } from "../../figure/vector";
import { all, first, named } from "../../problem_engine/text/phrase";
import { at, lineCircle2D, onCircle, orthocenter2D, projLine, quarterTurn } from "./figure";
import { circleAt, crossing, cut, distanceTo, type Line } from "./oxy-equations";
import { lineCalled, lineName, type OxyProblem } from "./oxy-given";
import {
  END,
  hasPtToken,
  inSentence,
  LABEL,
  names,
  number,
  pair,
  pt,
  run,
  START,
  said,
  say,
  triple,
  WITHIN,
} from "./phrases";

const TWO_POINTS = `${pt("X")}~(?:,|và)~${pt("Y")}` as const;
const TWO = "(?:hai~|2~)?(?:điểm~)?(?:phân~biệt~)?(?:là~)?";

// ---------------------------------------------------------------------------------------------------------------
// Meetings

// "d1 cắt d2 tại A", "d cắt trục Ox tại B", "hai đường thẳng d1 và d2 cắt nhau tại I", "giao điểm M của AB và d"
const LINES_MEET = [
  say`${START}${lineName("a")} cắt ${lineName("b")} tại (?:điểm )?${pt("X")}`,
  say`${START}${lineName("a")} (?:và|,) ${lineName("b")} cắt nhau tại (?:điểm )?${pt("X")}`,
  say`${START}${pt("X")} là giao điểm (?:của )?(?:hai đường thẳng )?${lineName("a")} (?:và|với) ${lineName("b")}`,
  say`giao điểm ${pt("X")} (?:của )?(?:hai đường thẳng )?${lineName("a")} (?:và|với) ${lineName("b")}`,
];
// "d cắt hai trục Ox, Oy lần lượt tại A và B"
const MEETS_AXES = say`${START}${lineName("a")} cắt (?:các |hai )?(?:trục )?(?:(?:tọa|toạ) độ )?(?:Ox|hoành) ?(?:,|và) (?:trục )?(?:Oy|tung) (?:lần lượt )?tại (?:hai |các )?(?:điểm )?${TWO_POINTS}`;
const ANGLE_BETWEEN = say`góc (?:tạo bởi |giữa )`;

export function crossLines(problem: OxyProblem): void {
  const { prose, fig, lines, circles } = problem;
  for (const { a, b, X } of LINES_MEET.flatMap((pattern) => [...all(pattern, prose)])) {
    const [first, second] = [lineCalled(problem, a), lineCalled(problem, b)];
    if (first && second) fig.placeNew(X, crossing(first, second));
  }
  for (const { a, X, Y } of all(MEETS_AXES, prose)) {
    const [line, x, y] = [a, "Ox", "Oy"].map((name) => lineCalled(problem, name));
    if (!line || !x || !y) continue;
    fig.placeNew(X, crossing(line, x));
    fig.placeNew(Y, crossing(line, y));
  }
  const [one, two] = lines;
  const meeting = one && two && crossing(one, two);
  if (!meeting) return;
  if (hasPtToken(prose, "I")) fig.placeNew("I", meeting);
  if (ANGLE_BETWEEN.test(prose))
    markAngle(problem, one, two, circles.length > 0 ? "I" : nameAt(problem, meeting));
}

/** The point that stands here, or a new hidden one. */
function nameAt({ fig }: OxyProblem, place: Point3): string {
  const known = fig.visible.find((name) => distance(fig.at(name)?.[0] ?? at(Number.NaN, 0), place) < 1e-6);
  if (known) return known;
  fig.ensureHidden("_g0", place);
  return "_g0";
}

function markAngle({ fig }: OxyProblem, one: Line, two: Line, vertex: string): void {
  const [corner] = fig.at(vertex) ?? [];
  if (!corner) return;
  const side = dot(one.dir, two.dir) < 0 ? -2 : 2;
  fig.ensureHidden("_g1", along(corner, one.dir, 2));
  fig.ensureHidden("_g2", along(corner, two.dir, side));
  fig.draw("goc", ["_g1", vertex, "_g2"], [], "so");
}

// "d cắt (C) tại hai điểm phân biệt A, B", "A và B là giao điểm của d và (P)"
const CHORDS = [
  say`(?:${START}${lineName("line")} )?cắt (?:đường tròn |parabol |elip |đồ thị )?(?:\(?${named("curve", "[A-Z]")}\)? )?tại ${TWO}${TWO_POINTS}`,
  say`\(${named("curve", "[A-Z]")}\) (?:và|cắt) ${lineName("line")} (?:cắt nhau )?tại ${TWO}${TWO_POINTS}`,
  say`${START}${lineName("line")} (?:và|với) (?:đường tròn |parabol |elip )?\(${named("curve", "[A-Z]")}\) cắt nhau tại ${TWO}${TWO_POINTS}`,
  say`${START}${TWO_POINTS} (?:lần lượt )?là (?:các |hai )?(?:tọa độ )?giao điểm (?:của )?(?:${lineName("line")} )?(?:và|với)? ?(?:đường tròn |parabol |elip )?(?:\(${named("curve", "[A-Z]")}\))?(?: (?:và|với) ${lineName("line")})?`,
];

export function drawChord(problem: OxyProblem): void {
  const { prose, fig, circles, conics } = problem;
  for (const { line, curve, X, Y } of CHORDS.flatMap((pattern) => [...all(pattern, prose)])) {
    const secant = lineCalled(problem, line);
    const [round] = circles;
    const conic = conics.at(-1);
    if (!secant) continue;
    const meetings = cut(
      secant,
      conic && (!round || curve === "P" || curve === "E") ? conic : (round?.circle ?? NO_CURVE),
    );
    const [a, b] = meetings;
    if (!a || !b || distance(a, b) < 1e-9 || !fig.placeNew(X, a) || !fig.placeNew(Y, b)) continue;
    if (round && !(conic && (curve === "P" || curve === "E"))) drawHalfChord(problem, X, Y);
  }
}

const NO_CURVE = { x2: 0, y2: 0, x: 0, y: 0, c: 1 };

/** The chord with the perpendicular from the centre. */
function drawHalfChord({ fig, circles }: OxyProblem, x: string, y: string): void {
  const ends = fig.at(x, y);
  const center = circles[0]?.name ?? "";
  const foot = fig.freeName("H", "H1");
  if (!ends || !foot) return;
  fig.ensurePt(foot, lerp(...ends, 0.5));
  fig.addSeg(x, y, "do");
  fig.addSeg(center, foot, "do");
  fig.addSeg(center, x);
  fig.addSeg(center, y);
  fig.addRight(center, foot, y);
}

/** The second point that a parabola shares with the first line, called D. */
export function meetParabolaAgain({ prose, fig, lines, conics }: OxyProblem): void {
  const parabola = conics.find(({ x2, y2 }) => x2 !== 0 && y2 === 0);
  if (!parabola || !lines[0] || !hasPtToken(prose, "D")) return;
  const meetings = cut(lines[0], parabola).sort((a, b) => b[0] - a[0]);
  fig.placeNew(
    "D",
    meetings.find(([x]) => Math.abs(x) > 1e-6),
  );
}

// ---------------------------------------------------------------------------------------------------------------
// Tangents

const TANGENT = say`tiếp tuyến`;
const AT_POINT = say`tại (?:điểm |tiếp điểm )?${pt("X")}`;
const TANGENT_REACH = 5;

export function drawTangentAtPoint({ prose, fig, circles }: OxyProblem): void {
  const touch = inSentence(prose, [TANGENT], AT_POINT)?.X ?? "";
  const [place] = fig.at(touch) ?? [];
  const touched =
    place && circles.find(({ circle: { center, r } }) => Math.abs(distance(place, center) - r) < 0.02 * r);
  if (!touched) return;
  const dir = unit(quarterTurn(sub(place, touched.circle.center)));
  fig.ensureHidden("_ta", along(place, dir, -TANGENT_REACH));
  fig.ensureHidden("_tb", along(place, dir, TANGENT_REACH));
  fig.draw("duong", ["_ta", "_tb"], [], "do");
  fig.addSeg(touched.name, touch, "dut");
  fig.addRight(touched.name, touch, "_tb");
}

const DIRECTION = say`${said("how", "song song|vuông góc|//|⊥")} (?:với )?(?:${lineName("line")})?`;

/** Both tangents in the direction that the text gives by a line. */
export function drawTangentsAlong(problem: OxyProblem): void {
  const { prose, fig, circles } = problem;
  const told = inSentence(prose, [TANGENT], DIRECTION);
  const line = told && lineCalled(problem, told.line);
  const [round] = circles;
  if (!line || !round) return;
  const dir = /song|\/\//i.test(told.how) ? line.dir : quarterTurn(line.dir);
  for (const [k, sign] of [1, -1].entries()) {
    const touch = along(round.circle.center, quarterTurn(dir), -sign * round.circle.r);
    fig.ensureHidden(`_pt${k}a`, along(touch, dir, -TANGENT_REACH));
    fig.ensureHidden(`_pt${k}b`, along(touch, dir, TANGENT_REACH));
    fig.draw("duong", [`_pt${k}a`, `_pt${k}b`], [], "cam");
  }
}

const FROM_POINT = say`(?:từ|qua) (?:điểm )?${pt("M")}`;
const TANGENT_FROM = say`(?:từ|qua) (?:điểm )?${pt("M")}${WITHIN}tiếp tuyến`;
// "tiếp tuyến MA, MB", "với A, B là các tiếp điểm"
const TOUCH_POINTS = [
  say`tiếp tuyến ${named("M", LABEL)}${pt("A")} ?(?:,|và) ${named("M2", LABEL)}${pt("B")}`,
  say`${START}${pt("A")} ?(?:,|và) ${pt("B")} là (?:các |hai )?tiếp điểm`,
  say`tiếp điểm (?:là |lần lượt là )?${pt("A")} ?(?:,|và) ${pt("B")}`,
];

export function drawTangentsFromPoint({ prose, fig, circles }: OxyProblem): void {
  const [round] = circles;
  const from = (inSentence(prose, [TANGENT], FROM_POINT) ?? first(TANGENT_FROM, prose))?.M ?? "";
  const [outside] = fig.at(from) ?? [];
  if (!round || !outside) return;
  const { center, r } = round.circle;
  const away = sub(outside, center);
  if (length(away) <= r + 1e-9) return;
  const told = TOUCH_POINTS.map((pattern) => first(pattern, prose)).find(Boolean);
  const [a, b] = [fig.freeName(told?.A ?? "A", "T1"), fig.freeName(told?.B ?? "B", "T2")];
  if (!a || !b) return;
  const angle = Math.atan2(away[1], away[0]);
  const opening = Math.acos(r / length(away));
  fig.ensurePt(a, onCircle(center, r, angle + opening));
  fig.ensurePt(b, onCircle(center, r, angle - opening));
  for (const touch of [a, b]) fig.draw("duong", [from, touch], [], "do");
  fig.draw("duong", [a, b], [], "xanh");
  for (const end of [a, b, from]) fig.addSeg(round.name, end, "dut");
  for (const touch of [a, b]) fig.addRight(round.name, touch, from);
}

// ---------------------------------------------------------------------------------------------------------------
// Feet

// "H là hình chiếu vuông góc của M lên d", "hình chiếu H của A trên BC"
const PROJECTION = say`(?:${START}${pt("H")} là )?(?:tọa độ )?hình chiếu (?:vuông góc )?(?:${pt("H")} )?(?:của )?(?:điểm )?${pt("Y")}(?: (?:lên|trên|xuống) ${lineName("line")})?`;
// "M thuộc d sao cho AM ngắn nhất"
const SHORTEST = say`${START}${pt("H")} (?:thuộc|∈|nằm trên|trên) ${lineName("line")} sao cho (?:độ dài )?(?:đoạn (?:thẳng )?)?${named("P", LABEL)}${pt("Q")} (?:là )?(?:nhỏ|ngắn) nhất`;
// "A' đối xứng với A qua d"
const MIRRORED = say`${START}(?:${pt("image")} (?:là )?(?:điểm )?)?đối xứng (?:${pt("image")} )?(?:với |của )(?:điểm )?${pt("Y")} qua ${lineName("line")}`;

export function dropPerpendicular(problem: OxyProblem): void {
  const { prose, fig, lines } = problem;
  const projection = first(PROJECTION, prose);
  const shortest = first(SHORTEST, prose);
  const mirrored = first(MIRRORED, prose);
  const told = projection ?? shortest ?? mirrored;
  const line = told && lineCalled(problem, told.line);
  const given = [projection?.Y, shortest?.P, shortest?.Q, mirrored?.Y, "M"];
  const source = given.find((name) => name && name !== shortest?.H && fig.has(name));
  const [place] = fig.at(source ?? "") ?? [];
  if (!line || !place || !source || distanceTo(place, line) < 1e-9) return;
  const name = fig.freeName(projection?.H || shortest?.H || "H", "H1");
  if (!name) return;
  const foot = projLine(place, line.base, add(line.base, line.dir));
  fig.ensurePt(name, foot);
  fig.addSeg(source, name, "do");
  const index = lines.indexOf(line);
  if (index < 0) fig.ensureHidden("_f", add(foot, line.dir));
  fig.addRight(source, name, index < 0 ? "_f" : `_l${index}a`);
  if (!/đối\s*xứng/iu.test(prose)) return;
  const image = fig.freeName(mirrored?.image || `${source}'`);
  if (!image) return;
  fig.ensurePt(image, sub(scale(foot, 2), place));
  fig.addSeg(source, image, "do", "dut");
}

// "chân đường cao H hạ từ đỉnh A xuống BC"
const ALTITUDE_FOOT = say`chân đường cao (?:${pt("F")} )?(?:hạ |kẻ )?từ (?:đỉnh )?${pt("X")}(?: (?:xuống|lên|tới) (?:đường thẳng |cạnh )?${pair("Y", "Z")})?`;
const BASE_LINE = say`đường thẳng BC${END}`;

export function dropAltitude({ prose, fig }: OxyProblem): void {
  const told = first(ALTITUDE_FOOT, prose);
  if (!told) return;
  const { X } = told;
  const others = ["A", "B", "C"].filter((name) => name !== X);
  const [y = "", z = ""] = told.Y ? [told.Y, told.Z] : others;
  const known = fig.at(X, y, z);
  const foot = fig.freeName(told.F || "D", "D1");
  if (!known || !foot) return;
  fig.ensurePt(foot, projLine(...known));
  fig.addSeg(X, foot, "xanh");
  if (BASE_LINE.test(prose)) fig.draw("duong", [y, z], [], "cam");
  fig.addRight(X, foot, z);
}

// ---------------------------------------------------------------------------------------------------------------
// Figures of several points

const TRIANGLE = say`(?:tam giác |∆ ?|Δ ?)(?:vuông |cân |đều )*${triple("X", "Y", "Z")}`;
const QUADRILATERAL = say`${said("kind", "tứ giác|hình (?:thang|thoi|vuông|chữ nhật|bình hành)")}(?: cân| vuông)? ${run("corners", 4)}|${START}${run("corners", 4)} là ${said("kind", "(?:một )?(?:tứ giác|hình (?:thang|thoi|vuông|chữ nhật|bình hành))")}`;
const ORTHOCENTER = [
  say`trực tâm (?:của )?(?:${pt("H")} )?(?:(?:của )?(?:tam giác )?${triple("X", "Y", "Z")})?`,
  say`${START}${pt("H")} là trực tâm (?:của )?(?:(?:tam giác )?${triple("X", "Y", "Z")})?`,
];

export function drawPolygons({ prose, fig }: OxyProblem): void {
  for (const { X, Y, Z } of all(TRIANGLE, prose)) if (fig.has(X, Y, Z)) fig.addLoop([X, Y, Z]);
  for (const { kind, corners } of all(QUADRILATERAL, prose)) {
    const [a = "", b = "", c = "", d = ""] = names(corners);
    // Three corners of a parallelogram give the fourth.
    const known = fig.at(a, b, c);
    if (known && !/tứ|thang/i.test(kind)) fig.placeNew(d, sub(add(known[0], known[2]), known[1]));
    if (fig.has(a, b, c, d)) fig.addLoop([a, b, c, d]);
  }
  for (const { H, X, Y, Z } of ORTHOCENTER.flatMap((pattern) => [...all(pattern, prose)])) {
    const corners = X ? fig.at(X, Y, Z) : fig.at("A", "B", "C");
    if (H && corners) fig.placeNew(H, orthocenter2D(...corners));
  }
}

const ON_LINE = say`(?:thuộc|trên|∈|di (?:động|chuyển))`;

/** Two points that only have to lie on the line. */
export function placePointsOnLine({ prose, fig, lines: [line] }: OxyProblem): void {
  const areFree = ["P", "Q"].every((name) => hasPtToken(prose, name)) && ON_LINE.test(prose);
  if (!line || !fig.has("A", "B") || !areFree) return;
  fig.placeNew("P", line.base);
  fig.placeNew("Q", along(line.base, line.dir, 2));
  if (hasPtToken(prose, "M")) fig.placeNew("M", along(line.base, line.dir, -1));
  fig.addSeg("A", "B", "cam");
}

// ---------------------------------------------------------------------------------------------------------------
// Radar

const COVERAGE = say`radar|vùng phủ sóng`;
const STATION = say`(?:radar|trạm|phủ sóng)[^.;]{0,60}?(?:tại|tâm) (?:điểm |vị trí |gốc (?:tọa|toạ) độ )?${pt("X")}`;
const RANGE = say`bán kính (?:R = )?(?:là |bằng )?${number("r")}`;

/** A station, the circle that it covers, and the way from A to B through it. */
export function drawRadar({ prose, fig, circles }: OxyProblem): void {
  if (!COVERAGE.test(prose) || circles.length > 0) return;
  const told = first(STATION, prose)?.X ?? "O";
  const station = fig.has(told) ? told : "O";
  const [center] = fig.at(station) ?? [];
  if (!center) return;
  const circle = circleAt(center, Number((first(RANGE, prose)?.r ?? "10").replace(",", ".")));
  circles.push({ name: station, circle });
  fig.draw("tron", [station], [circle.r]);
  const way = fig.at("A", "B");
  if (!way || station === "A" || station === "B") return;
  fig.addSeg("A", "B", "do");
  fig.draw("duong", ["A", "B"], [], "cam");
  fig.draw("vecto", ["A", "B"]);
  const foot = projLine(center, ...way);
  if (distance(foot, center) > 1e-9 && fig.placeNew("H", foot)) {
    fig.addSeg(station, "H", "xanh");
    fig.addRight(station, "H", "B");
  }
  const [enter, leave] = lineCircle2D(way[0], sub(way[1], way[0]), center, circle.r) ?? [];
  fig.placeNew("C", enter);
  fig.placeNew("D", leave);
}
