/**
 * The points and lines that the questions of a coordinate problem speak of: where lines and curves meet, tangents,
 * feet of perpendiculars, polygons. Every step may run again once more points are known.
 */
import { add, along, distance, dot, length, midpoint, type Point3, sub, unit } from "../../figure/vector";
import { readNumber } from "../../problem_engine/coordinates/polynomial";
import { all, first, named } from "../../problem_engine/text/phrase";
import {
  END,
  hasPtToken,
  inSentence,
  LABEL,
  namesIn,
  number,
  pair,
  pt,
  run,
  START,
  said,
  say,
  words,
} from "../../problem_engine/text/say";
import { at, lineCircle2D, onCircle, projLine, quarterTurn } from "./figure";
import { completeParallelogram, dropFoot, reflect } from "./named-points";
import { type Curve, circleAt, crossing, cut, distanceTo, type Line, lineWith, valueAt } from "./oxy-curves";
import { isDefined, isLine, type Locus, lineCalled, locus, locusCalled, type OxyProblem } from "./oxy-given";
import { oppositeSide, TRIANGLE } from "./plane-clauses";

// ---------------------------------------------------------------------------------------------------------------
// Meetings

const COUNT = words("(?:các |hai |2 )?(?:điểm )?(?:thứ hai )?(?:phân biệt )?(?:là )?");
const POINTS = `${COUNT}${pt("P")}(?:~(?:,|và)~${pt("Q")})?` as const;
const CUTS = words("(?:lại )?(?:cắt|tiếp xúc (?:với )?) ");
/** "AB" of "đường tròn đường kính AB cắt d" is not what cuts. */
const SUBJECT =
  `(?<!(?:${words("của|với|kính|qua|từ|bởi|là|thẳng|đoạn|cạnh|tròn|trục")}|//|⊥)\\s)${START}${locus("a")}` as const;
// "d cắt (C) tại hai điểm A, B", "… và cắt trục tung tại B"
const CUT = say`(?:${SUBJECT} ?)?${named("cut", CUTS)}${locus("b")} tại ${POINTS}`;
// "(P) và d cắt nhau tại A và B", "A, B là giao điểm của d và (C)", "giao điểm M của AB và d"
const MEETING = say`${START}${locus("a")} (?:,|và|với) ${locus("b")} (?:cắt|giao) nhau tại ${POINTS}|${START}${pt("P")}(?: (?:,|và) ${pt("Q")})? (?:lần lượt )?là (?:các |hai )?(?:tọa độ )?(?:các )?giao điểm (?:thứ hai )?(?:của )?(?:hai )?${locus("a")} (?:với|và) ${locus("b")}|giao điểm ${POINTS} (?:của )?(?:hai )?${locus("a")} (?:với|và) ${locus("b")}`;
// "d cắt hai trục Ox, Oy lần lượt tại A và B"
const MEETS_TWO = say`${SUBJECT} cắt (?:các |hai )?(?:trục )?(?:(?:tọa|toạ) độ )?${locus("b")} ?(?:,|và) ${locus("c")} (?:lần lượt )?tại ${COUNT}${pt("P")} (?:,|và) ${pt("Q")}|${START}${pt("P")} (?:,|và) ${pt("Q")} lần lượt là giao điểm của ${locus("b")} ?(?:,|và) ${locus("c")} với ${locus("a")}`;

// "hai đường thẳng đó cắt nhau tại C", "giao điểm của hai đường thẳng là C"
const BOTH_MEET = say`(?:hai đường thẳng (?:đó |này |trên )?|chúng )cắt nhau tại (?:điểm )?${pt("P")}|giao điểm (?:${pt("P")} )?của hai đường thẳng (?:(?:đó|này|trên)${END}|(?=là))(?: là ${pt("P")})?`;
// "… và cắt trục Ox theo thứ tự tại A và B", "giao điểm của (d1), (d2) với trục hoành lần lượt là A, B"
const BOTH_MEET_AXIS = say`(?:cắt|với) (?:trục )?${said("axis", "Ox|Oy|hoành|tung")} (?:theo thứ tự|lần lượt) (?:tại|là) ${COUNT}${pt("P")} (?:,|và) ${pt("Q")}`;

/** What a statement with just two lines says of both, without their names. */
export function placeMeetingsOfBoth(problem: OxyProblem): void {
  const { prose, fig } = problem;
  const [one, two, third] = problem.lines;
  if (!one || !two || third) return;
  for (const { P } of all(BOTH_MEET, prose)) fig.placeNew(P, crossing(one, two));
  for (const { axis, P, Q } of all(BOTH_MEET_AXIS, prose)) {
    const line = lineCalled(problem, "", axis);
    fig.placeNew(P, line && crossing(one, line));
    fig.placeNew(Q, line && crossing(two, line));
  }
}

export function placeMeetings(problem: OxyProblem): void {
  const { prose, described } = problem;
  let subject: { end: number; locus?: Locus; isRay: boolean } | undefined;
  for (const { at, end, text, cut, aWord, a, bWord, b, P, Q } of all(CUT, prose)) {
    const verb = at + text.indexOf(cut);
    const line = described.get(prose.slice(0, verb).trimEnd().length);
    if (line) subject = { end, locus: line, isRay: false };
    else if (aWord || a) subject = { end, locus: locusCalled(problem, aWord, a), isRay: /tia/i.test(aWord) };
    // "d cắt Ox tại A và cắt Oy tại B"
    else if (!subject || !/^[\s,]*(?:và)?\s*$/u.test(prose.slice(subject.end, verb))) subject = undefined;
    const other = locusCalled(problem, bWord, b);
    if (!subject) continue;
    subject.end = end;
    if (subject.locus && other) nameMeetings(problem, meetingsOf(subject.locus, other, subject.isRay), P, Q);
  }
  for (const { aWord, a, bWord, b, P, Q } of all(MEETING, prose)) {
    const [one, two] = [locusCalled(problem, aWord, a), locusCalled(problem, bWord, b)];
    if (one && two) nameMeetings(problem, meetingsOf(one, two), P, Q);
  }
  for (const { aWord, a, bWord, b, cWord, c, P, Q } of all(MEETS_TWO, prose)) {
    const one = locusCalled(problem, aWord, a);
    const others = [locusCalled(problem, bWord, b), locusCalled(problem, cWord, c)];
    for (const [i, name] of [P, Q].entries()) {
      const other = others[i];
      if (one && other) nameMeetings(problem, meetingsOf(one, other), name, "");
    }
  }
}

/** In the order of the first line; from left to right on conics. */
function meetingsOf(one: Locus, two: Locus, isRay = false): readonly Point3[] {
  if (isLine(one) && isLine(two))
    return [crossing(one, two) ?? []].filter((p): p is Point3 => p.length === 3);
  if (!isLine(one) && !isLine(two)) return commonPoints(one, two);
  const [line, curve] = (isLine(one) ? [one, two] : [two, one]) as [Line, Curve];
  const meetings = cut(line, curve);
  const isRound = curve.x2 === curve.y2;
  if (!isRound) meetings.sort((p, q) => p[0] - q[0]);
  return isRay ? meetings.filter((p) => dot(sub(p, line.base), line.dir) > 0) : meetings;
}

/** Of two circles: they lie on the line whose equation is the difference of theirs. */
function commonPoints(one: Curve, two: Curve): Point3[] {
  const areRound = one.x2 === one.y2 && two.x2 === two.y2 && one.x2 === two.x2;
  const n = at(one.x - two.x, one.y - two.y);
  const meetings = areRound && length(n) > 1e-9 ? cut(lineWith({ n, d: one.c - two.c }), one) : [];
  return meetings.sort((p, q) => q[1] - p[1]);
}

/** A meeting that has a name keeps it; the names that are left go to the others. */
function nameMeetings({ fig }: OxyProblem, meetings: readonly Point3[], ...names: readonly string[]): void {
  const told = names.filter(Boolean);
  const open = meetings.filter(
    (place) => !told.some((name) => distance(fig.at(name)?.[0] ?? FAR, place) < 1e-6),
  );
  // One name for one of two points: the one that is not known yet.
  const places = told.length < open.length ? open.filter((place) => !fig.nameAt(place)) : open;
  const isDouble = told.length > 1 && meetings.length > 1 && distance(meetings[0]!, meetings[1]!) < 1e-9;
  if (isDouble) return;
  const unplaced = told.filter((point) => !fig.has(point));
  const isInOrder = unplaced.every((name, i) => !places[i] || fig.allows(name, places[i]));
  for (const [i, name] of unplaced.entries()) fig.placeNew(name, places.at(isInOrder ? i : -1 - i));
}
const FAR: Point3 = [Number.NaN, Number.NaN, Number.NaN];

// "Đường thẳng d cắt (P) tại A và tại điểm thứ hai D"
const AGAIN = say`cắt[^.;]{0,60}?(?:,|và|thứ hai) (?:tại )?(?:điểm )?(?:thứ hai )?(?:là )?D(?!\p{L})`;

/** The second point that an upright parabola shares with the first line, called D. */
export function meetParabolaAgain({ prose, fig, lines: [line], conics }: OxyProblem): void {
  const parabola = conics.find(({ x2, y2 }) => x2 !== 0 && y2 === 0);
  if (!parabola || !line || !AGAIN.test(prose)) return;
  const meetings = cut(line, parabola).sort((p, q) => q[0] - p[0]);
  fig.placeNew(
    "D",
    meetings.find((place) => Math.abs(place[0]) > 1e-6 && !fig.nameAt(place)),
  );
}

const CHORD = say`cắt|giao điểm`;

/** The perpendicular from the first circle's centre to a chord that a line cuts out. */
export function drawHalfChords({ prose, fig, circles: [round], lines }: OxyProblem): void {
  if (!round || !CHORD.test(prose)) return;
  for (const line of lines) {
    const [a, b] = cut(line, round.circle);
    const ends = [a && fig.nameAt(a), b && fig.nameAt(b)];
    const [x, y] = ends;
    if (!a || !b || !x || !y || x === y) continue;
    const foot = midpoint(a, b);
    const name = fig.nameAt(foot) ?? fig.placeAs(foot, hasPtToken(prose, "H") ? "" : "H", "H1");
    fig.addSeg(x, y, "do");
    fig.addSeg(round.name, x);
    fig.addSeg(round.name, y);
    if (!name || name === round.name) continue;
    fig.addSeg(round.name, name, "do");
    fig.addRight(round.name, name, y);
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Angles

const ANGLE = say`góc (?:tạo bởi |giữa )(?:hai )?(?:đường thẳng )?(?:${locus("a")} (?:,|và) ${locus("b")})?`;
const ANGLE_REACH = 2;

export function markAngle(problem: OxyProblem): void {
  const { prose, fig, lines, circles } = problem;
  const told = first(ANGLE, prose);
  const one = told && (lineCalled(problem, told.aWord, told.a) ?? lines[0]);
  const two = told && (lineCalled(problem, told.bWord, told.b) ?? lines[1]);
  const meeting = one && two && one !== two && crossing(one, two);
  if (!meeting) return;
  // Beside a circle the angle stands at its centre, where there is room.
  const vertex = circles.length > 0 ? (circles[0]?.name ?? "") : (fig.nameAt(meeting) ?? "_g0");
  if (!fig.has(vertex)) fig.ensureHidden(vertex, meeting);
  const [corner = meeting] = fig.at(vertex) ?? [];
  fig.ensureHidden("_g1", along(corner, one.dir, ANGLE_REACH));
  fig.ensureHidden("_g2", along(corner, two.dir, dot(one.dir, two.dir) < 0 ? -ANGLE_REACH : ANGLE_REACH));
  fig.draw("goc", ["_g1", vertex, "_g2"], [], "so");
}

/** Two lines and a point I that nothing else tells of: it is where they cross. */
export function placeCrossing(problem: OxyProblem): void {
  const { prose, fig, lines } = problem;
  const [one, two] = lines;
  const isCrossing = hasPtToken(prose, "I") && CHORD.test(prose);
  if (one && two && isCrossing) fig.placeNew("I", crossing(one, two));
}

// ---------------------------------------------------------------------------------------------------------------
// Tangents

const TANGENT = say`tiếp tuyến`;
const TANGENT_REACH = 5;

function drawTangent({ fig }: OxyProblem, id: string, touch: Point3, dir: Point3, color: string): void {
  fig.ensureHidden(`_${id}a`, along(touch, dir, -TANGENT_REACH));
  fig.ensureHidden(`_${id}b`, along(touch, dir, TANGENT_REACH));
  fig.draw("duong", [`_${id}a`, `_${id}b`], [], color);
}

const AT_POINT = say`tại (?:điểm |tiếp điểm )?${pt("X")}`;

export function drawTangentAtPoint(problem: OxyProblem): void {
  const { prose, fig, circles, conics } = problem;
  const name = inSentence(prose, [TANGENT], AT_POINT)?.X ?? "";
  const [touch] = fig.at(name) ?? [];
  if (!touch) return;
  const [x, y] = touch;
  const curves = [...circles.map(({ circle }) => circle), ...conics];
  for (const curve of curves) {
    const normal = at(2 * curve.x2 * x + curve.x, 2 * curve.y2 * y + curve.y);
    const off = valueAt(touch, curve);
    // The point is on the curve, as far as its coordinates are rounded.
    if (length(normal) < 1e-9 || Math.abs(off) > 0.02 * dot(normal, normal)) continue;
    drawTangent(problem, "t", touch, unit(quarterTurn(normal)), "do");
    const center = circles.find(({ circle }) => circle === curve)?.name;
    if (!center) return;
    fig.addSeg(center, name, "dut");
    fig.addRight(center, name, "_tb");
    return;
  }
}

const DIRECTION = say`${said("how", "song song|vuông góc|//|⊥")} (?:với )?${locus("line")}`;

/** Both tangents in the direction that the text gives by a line. */
export function drawTangentsAlong(problem: OxyProblem): void {
  const { prose, circles } = problem;
  const told = inSentence(prose, [TANGENT], DIRECTION);
  const line = told && lineCalled(problem, told.lineWord, told.line);
  const [round] = circles;
  if (!line || !round) return;
  const dir = /song|\//i.test(told.how) ? line.dir : quarterTurn(line.dir);
  for (const [k, sign] of [1, -1].entries()) {
    const touch = along(round.circle.center, quarterTurn(dir), -sign * round.circle.r);
    drawTangent(problem, `pt${k}`, touch, dir, "cam");
  }
}

const FROM = say`(?:từ|qua) (?:điểm )?${pt("M")}`;
const TANGENTS_FROM = say`(?:từ|qua) (?:điểm )?${pt("M")}[^.;]{0,80}?tiếp tuyến`;
// "tiếp tuyến MA, MB", "MA, MB là hai tiếp tuyến", "A, B là các tiếp điểm"
const TOUCHES = say`tiếp tuyến ${named("M", LABEL)}${pt("A")} (?:,|và) ${named("M", LABEL)}${pt("B")}|${START}${named("M", LABEL)}${pt("A")} (?:,|và) ${named("M", LABEL)}${pt("B")} là (?:các |hai )?tiếp tuyến|${START}${pt("A")} (?:,|và) ${pt("B")} là (?:các |hai )?tiếp điểm|tiếp điểm (?:là |lần lượt là )?${pt("A")} (?:,|và) ${pt("B")}`;

export function drawTangentsFromPoint(problem: OxyProblem): void {
  const { prose, fig, circles } = problem;
  const [round] = circles;
  const told = first(TOUCHES, prose);
  const from = [inSentence(prose, [TANGENT], FROM)?.M, first(TANGENTS_FROM, prose)?.M, told?.M].find(
    (name) => name && fig.has(name),
  );
  const [outside] = fig.at(from ?? "") ?? [];
  if (!round || !outside || !from) return;
  const { center, r } = round.circle;
  const away = sub(outside, center);
  if (length(away) <= r + 1e-9) return;
  const angle = Math.atan2(away[1], away[0]);
  const opening = Math.acos(r / length(away));
  const [one, two] = [onCircle(center, r, angle + opening), onCircle(center, r, angle - opening)];
  const isFree = (name: string, place: Point3) =>
    fig.has(name) ? fig.nameAt(place) === name : !isDefined(problem, name);
  const { A = "", B = "" } = told ?? (isFree("A", one) && isFree("B", two) ? { A: "A", B: "B" } : {});
  const [a, b] = [fig.placeAs(one, A, "T1"), fig.placeAs(two, B, "T2")];
  if (!a || !b) return;
  for (const touch of [a, b]) fig.draw("duong", [from, touch], [], "do");
  fig.draw("duong", [a, b], [], "xanh");
  for (const end of [a, b, from]) fig.addSeg(round.name, end, "dut");
  for (const touch of [a, b]) fig.addRight(round.name, touch, from);
}

// ---------------------------------------------------------------------------------------------------------------
// Feet and images

// "H là hình chiếu vuông góc của M lên d", "hình chiếu H của A trên BC"
const PROJECTION = say`(?:${START}${pt("H")} (?:là )?)?(?:tọa độ )?hình chiếu (?:vuông góc )?(?:${pt("H")} )?(?:của )?(?:điểm )?${pt("Y")}(?: (?:lên|trên|xuống) ${locus("line")})?`;
// "H, K lần lượt là hình chiếu của A trên Ox, Oy", "… của A, B trên Ox"
const PROJECTIONS = say`${START}${pt("H")} (?:,|và) ${pt("K")} (?:lần lượt|theo thứ tự) là (?:các )?hình chiếu (?:vuông góc )?của (?:điểm )?${pt("Y")} (?:(?:,|và) ${pt("Z")} (?:lên|trên|xuống) ${locus("a")}|(?:lên|trên|xuống) (?:các |hai )?${locus("a")} (?:,|và) ${locus("b")})`;
// "M thuộc d sao cho AM ngắn nhất"
const SHORTEST = say`${START}${pt("H")} (?:thuộc|∈|nằm trên|trên) ${locus("line")} sao cho (?:độ dài )?(?:đoạn (?:thẳng )?)?${named("P", LABEL)}${pt("Q")} (?:là )?(?:nhỏ|ngắn) nhất`;
// "A' đối xứng với A qua d", "điểm đối xứng A' của A qua trục Ox"
const MIRRORED = say`(?:${START}${pt("image")} (?:là )?(?:điểm )?)?đối xứng (?:${pt("image")} )?(?:với |của )(?:điểm )?${pt("Y")} qua ${locus("line")}`;

export function dropPerpendiculars(problem: OxyProblem): void {
  const { prose } = problem;
  for (const { H, K, Y, Z, aWord, a, bWord, b } of all(PROJECTIONS, prose)) {
    dropOnLine(problem, Y, H, aWord, a);
    if (Z) dropOnLine(problem, Z, K, aWord, a);
    else dropOnLine(problem, Y, K, bWord, b);
  }
  for (const { Y, H, lineWord, line } of all(PROJECTION, prose)) dropOnLine(problem, Y, H, lineWord, line);
  for (const { H, P, Q, lineWord, line } of all(SHORTEST, prose))
    dropOnLine(problem, P === H ? Q : P, H, lineWord, line);
  for (const { Y, image, lineWord, line } of all(MIRRORED, prose)) {
    const { fig } = problem;
    const foot = dropOnLine(problem, Y, "", lineWord, line);
    const [center] = fig.at(foot ?? "") ?? [];
    const [place] = fig.at(Y) ?? [];
    const name = center && place && fig.placeAs(reflect(place, center), image || `${Y}'`);
    if (name) fig.addSeg(Y, name, "do", "dut");
  }
}

/** The perpendicular from a point to the line of the phrase; tells the name of its foot. */
function dropOnLine(
  problem: OxyProblem,
  from: string,
  foot: string,
  word: string,
  name: string,
): string | undefined {
  const { prose, fig, lines } = problem;
  const line = lineCalled(problem, word, name);
  const [place] = fig.at(from) ?? [];
  if (!line || !place || distanceTo(place, line) < 1e-9) return undefined;
  const end = projLine(place, line.base, add(line.base, line.dir));
  const spare = hasPtToken(prose, "H") ? "" : "H";
  const placed = fig.placeAs(end, foot, fig.nameAt(end) ?? "", spare, "H1", "H2");
  if (!placed) return undefined;
  fig.addSeg(from, placed, "do");
  const index = lines.indexOf(line);
  const arm = index < 0 ? `_f${placed}` : `_l${index}a`;
  if (index < 0) fig.ensureHidden(arm, add(end, line.dir));
  fig.addRight(from, placed, arm);
  return placed;
}

// ---------------------------------------------------------------------------------------------------------------
// Polygons

const KIND = "tứ giác|hình (?:thang|thoi|vuông|chữ nhật|bình hành)";
const QUADRILATERAL = say`(?:${said("kind", KIND)}(?: cân| vuông)? )?${START}${run("corners", 4)}(?: (?:là |thành )?(?:một )?${said("become", KIND)})?`;
const VECTOR = say`vect[ơo] ${pair("X", "Y")}`;
const SEGMENT = say`đoạn (?:thẳng )?${pair("X", "Y")}`;

export function drawPolygons({ prose, fig }: OxyProblem): void {
  for (const { X, Y, Z } of all(TRIANGLE, prose)) if (fig.has(X, Y, Z)) fig.addLoop([X, Y, Z]);
  for (const { kind, corners, become } of all(QUADRILATERAL, prose)) {
    if (!kind && !become) continue;
    const names = namesIn(corners);
    if (!/tứ|thang/i.test(become || kind)) completeParallelogram(fig, names);
    if (fig.has(...names)) fig.addLoop(names);
  }
  for (const { X, Y } of all(VECTOR, prose)) if (fig.has(X, Y)) fig.draw("vecto", [X, Y]);
  for (const { X, Y } of all(SEGMENT, prose)) if (fig.has(X, Y)) fig.addSeg(X, Y);
}

// "H là chân đường cao hạ từ A", "chân đường cao hạ từ đỉnh A xuống đường thẳng BC"
const ALTITUDE_FOOT = say`(?:${START}${pt("F")} là )?chân đường cao (?:${pt("F")} )?(?:hạ |kẻ )?từ (?:đỉnh )?${pt("X")}(?: (?:xuống|lên|tới) (?:đường thẳng |cạnh )?${pair("Y", "Z")})?`;

const ORTHOCENTRE = say`trực tâm H${END}|${START}H là trực tâm`;

export function dropAltitudes({ prose, fig }: OxyProblem): void {
  const feet = all(ALTITUDE_FOOT, prose);
  for (const { F, X, Y, Z } of feet)
    dropFoot(fig, X, F || (hasPtToken(prose, "D") ? "" : "D"), Y ? [Y, Z] : oppositeSide(prose, X));
  if (feet.length > 0 && ORTHOCENTRE.test(prose) && fig.has("A", "B", "C", "H"))
    for (const corner of "ABC") fig.addSeg(corner, "H", "dut");
}

// ---------------------------------------------------------------------------------------------------------------
// Points anywhere on a line

// "P, Q là hai điểm trên d", "các điểm M, P, Q thuộc d"
const ON_LINE = say`${START}(?:${pt("M")} , )?${pt("P")} (?:,|và) ${pt("Q")} (?:là (?:hai|ba|các) điểm )?(?:phân biệt |bất k[ìỳ] |di động )?(?:thuộc|∈|(?:nằm )?trên) ${locus("line")}`;
/** A condition would have to be solved: any place would be a wrong answer. */
const CONDITION = say`sao cho|thỏa|thoả|biết|để|có (?:hoành|tung) độ|[A-Z]{2} =`;

export function placeOnLine(problem: OxyProblem): void {
  const { prose, fig } = problem;
  const told = first(ON_LINE, prose);
  const line = told && lineCalled(problem, told.lineWord, told.line);
  if (!line || CONDITION.test(prose) || fig.has(told.P) || fig.has(told.Q)) return;
  fig.placeNew(told.P, line.base);
  fig.placeNew(told.Q, along(line.base, line.dir, 2));
  if (told.M) fig.placeNew(told.M, along(line.base, line.dir, -1));
  if (fig.has("A", "B")) fig.addSeg("A", "B", "cam");
}

// ---------------------------------------------------------------------------------------------------------------
// Radar

const COVERAGE = say`radar|ra đa|vùng phủ sóng`;
const STATION = say`(?:radar|ra đa|trạm|phủ sóng)[^.;]{0,60}?(?:tại|tâm) (?:điểm |vị trí |gốc (?:tọa|toạ) độ )?${pt("X")}`;
const RANGE = say`(?:bán kính|phạm vi)[^.;\d]{0,24}?${number("r")}`;

/** A station, the circle that it covers, and the way from A to B through it. */
export function drawRadar({ prose, fig, circles }: OxyProblem): void {
  if (!COVERAGE.test(prose) || circles.length > 0) return;
  const told = first(STATION, prose)?.X ?? "O";
  const station = fig.has(told) ? told : "O";
  const [center] = fig.at(station) ?? [];
  if (!center) return;
  const circle = circleAt(center, readNumber(first(RANGE, prose)?.r ?? "10"));
  circles.push({ name: station, circle });
  fig.draw("tron", [station], [circle.r]);
  const way = fig.at("A", "B");
  if (!way || station === "A" || station === "B") return;
  fig.addSeg("A", "B", "do");
  fig.draw("duong", ["A", "B"], [], "cam");
  fig.draw("vecto", ["A", "B"]);
  const foot = projLine(center, ...way);
  if (distance(foot, center) > 1e-9 && fig.placeAs(foot, "H")) {
    fig.addSeg(station, "H", "xanh");
    fig.addRight(station, "H", "B");
  }
  const [enter, leave] = lineCircle2D(way[0], sub(way[1], way[0]), center, circle.r) ?? [];
  fig.placeNew("C", enter);
  fig.placeNew("D", leave);
}
