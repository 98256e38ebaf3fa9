/**
 * Feet of perpendiculars: projections ("H là hình chiếu của A trên BC"), perpendicular segments ("vẽ AH ⊥ BC") and
 * altitudes that meet.
 *
 * Each phrase tells feet, the points they are dropped from and the lines they fall on. One point or one line may serve
 * several feet: `dropFeet` gives each foot its own.
 */

import { readOnLines } from "../plane_facts/incidence-facts";
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDirectedLineIntent,
} from "../plane_model/intents";
import { nameFootLines } from "../plane_phrases/described-lines";
import { placeBeside, readSide } from "../plane_phrases/half-planes";
import { LINE, LINES, pointsInName, readLines } from "../plane_phrases/line-names";
import { readNamesAround } from "../plane_phrases/named-around";
import { isNamedBefore, polygonLettersBefore } from "../plane_phrases/named-before";
import { readCuts } from "../plane_phrases/read-cuts";
import { BETWEEN } from "../plane_phrases/taken-points";
import { findTriangleOfVertices } from "../plane_phrases/which-figure";
import { IN_ORDER, LINE_WORD, POINT_WORD } from "../plane_phrases/words";
import { perProblem } from "../text/clause";
import {
  CAPITAL,
  CAPITALS_START,
  NAME_END,
  oppositeSideOf,
  POINT,
  splitPointLabels,
  TRIPLE,
} from "../text/labels";
import { all, before, cap, listOf, named, next, opt, phrase, WORD_START } from "../text/phrase";
import { findRayVertex } from "./ray-openings";

interface Drop {
  readonly feet: readonly string[];
  readonly from: readonly string[];
  readonly lines: readonly string[];
  readonly withSegments: boolean;
}

/** Each foot with its point and its line; nothing when they don't go together or one can't be a foot. */
function dropFeet({ feet, from, lines, withSegments }: Drop): Intent2d[] {
  const fits = (list: readonly string[]): boolean => list.length === 1 || list.length === feet.length;
  if (!fits(from) || !fits(lines) || new Set(feet).size < feet.length) return [];
  const steps = feet.map((foot, i) => {
    const point = from[i] ?? from[0] ?? "";
    const onLine = lines[i] ?? lines[0] ?? "";
    const ends = pointsInName(onLine);
    if (foot === point || ends.includes(foot) || ends.includes(point)) return [];
    const step = makeAddPointIntent(foot, { kind: "perpFoot", from: point, onLine });
    return withSegments ? [step, makeConnectIntent(point, foot)] : [step];
  });
  return steps.every((step) => step.length > 0) ? steps.flat() : [];
}

const LABEL = `${POINT()}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Projections

const DRAWN = opt("vẽ");
const FOOT_WORDS =
  `${cap("chân")} ${opt("của")}${opt("các|hai|ba")}${LINE_WORD} (?:vuông~góc|${named("altitude", "cao")})` as const;
const ON = "(?:trên|lên|xuống|đến|tới)";
const OF_TRIANGLE = `tam~giác ${TRIPLE("triangle")}${NAME_END}` as const;
/** "hình chiếu (vuông góc) ", "hình chiếu H ", "chân đường vuông góc vẽ " */
const IS_FOOT =
  `(?:${cap("hình")}~chiếu ${opt("vuông~góc")}${opt(`${named("inner", LABEL)}(?= của)`)}|${FOOT_WORDS} ${opt(`của ${OF_TRIANGLE}`)}${DRAWN})` as const;
/** "của A", "từ các đỉnh A, B của tam giác ABC" */
const FROM_POINTS =
  `${opt("từ|của")}${opt("các|hai|ba")}${opt("điểm|đỉnh")}${named("from", listOf(LABEL, 1))}(?: (?:của|trong) ${OF_TRIANGLE})?` as const;
/** " lần lượt trên AB, AC", " trên BC và của D trên AC" */
const ONTO =
  ` ${opt(IN_ORDER)}${ON} ${opt("các|hai|ba|bốn")}${named("lines", LINES)}${named("more", `(?:~(?:,|và)~(?:của|từ) ${LABEL} ${ON} ${LINE})*`)}` as const;
const PROJECTION = phrase`${IS_FOOT}${FROM_POINTS}(?:${ONTO})?`;
const MORE = phrase`(?:của|từ) ${named("from", LABEL)} ${ON} ${named("line", LINE)}`;
const CUTS_ON = phrase` ${opt("kéo dài")}(?:cắt|giao) `;

function* projections(text: string, problem: string, place: number): Generator<Intent2d[]> {
  for (const { at, end, inner, altitude, ...found } of all(PROJECTION, text)) {
    const more = all(MORE, found.more);
    const from = [...splitPointLabels(found.from), ...more.flatMap((other) => splitPointLabels(other.from))];
    const corners = found.triangle ? [...found.triangle] : findTriangleOfVertices(problem, from, place + at);
    const triangle = altitude && !found.lines ? corners : undefined;
    const lines = triangle
      ? from.flatMap((corner) => oppositeSideOf(corner, triangle) ?? [])
      : [found.lines, ...more.map(({ line }) => line)].flatMap((list) => readLines(list, problem));
    const { names, isOrdered } = readNamesAround(text, at, end);
    // "d đi qua B, H là hình chiếu …": only the last name belongs to the foot.
    const count = Math.max(from.length, lines.length, 1);
    const feet = inner ? splitPointLabels(inner) : isOrdered ? names : names.slice(-count);
    // "hình chiếu của M trên AB, AC, AM cắt …": AM begins something else.
    if (lines.length > feet.length && next(CUTS_ON, text, end)) lines.pop();
    if (feet.length > 0 && lines.length > 0)
      yield dropFeet({ feet, from, lines, withSegments: feet.length > 1 || !!triangle });
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Perpendicular segments

const SEGMENT = `${POINT()}${POINT()}${NAME_END}`;
const SEGMENTS = listOf(SEGMENT, 1);
const DRAW = `${WORD_START}${cap("vẽ")} `;
const IS_PERPENDICULAR = "~(?:⊥|vuông~góc(?: với)?)~";
const AT = `(?: ${opt(IN_ORDER)}tại ${named("places", listOf(LABEL, 1))})?` as const;
/** "Vẽ AH ⊥ BC", "AH vuông góc với BC tại H", "Vẽ HE, HF lần lượt vuông góc với AB, AC" */
const PERPENDICULAR = phrase`${named("draw", `(?:${DRAW})?`)}(?<!thuộc (?:cạnh )?)${CAPITALS_START}${named("segments", SEGMENTS)}(?: (?:${IN_ORDER}|cùng))?${named("are", `(?: là ${opt("các|hai")}đường(?: thẳng)?)?`)}${IS_PERPENDICULAR}${opt(`${DRAWN}từ (?:\\p{Ll}+ ){0,2}${listOf(LABEL, 1)}(?: của tam~giác)?`)}${opt(ON)}${opt("các|hai|ba")}${named("lines", LINES)}${AT}`;
/** "Vẽ các đường vuông góc HE, HF xuống AB, AC" */
const DROPPED = phrase`${named("draw", DRAW)}${opt("các|hai")}(?:đường (?:thẳng )?)?vuông~góc ${named("segments", SEGMENTS)} (?:(?:vẽ )?từ ${POINT_WORD}${LABEL} )?${opt(IN_ORDER)}(?:${ON}|với) ${opt("các|hai")}${named("lines", LINES)}${AT}`;
const AT_FOOT =
  `${IS_PERPENDICULAR}(?:${ON} )?${opt("các|hai|ba")}${named("lines", LINES)} ${opt(IN_ORDER)}tại ${named("foot", listOf(LABEL, 1))}` as const;
const LINES_AT = [
  // "Qua A vẽ đường thẳng vuông góc với BC tại H", "Từ A vẽ đường vuông góc xuống BC tại H"
  phrase`(?:${cap("qua")}|${cap("từ")}) ${POINT_WORD}${named("from", LABEL)}(?: của (?:cạnh )?[A-Z]{2}${NAME_END})?~,?~vẽ ${opt("một|các|hai|ba")}đường (?:thẳng )?${AT_FOOT}`,
  // "Đường thẳng đi qua A và vuông góc với BC tại H", but not "d cắt đường thẳng đi qua A và vuông góc với BC tại H"
  phrase`(?<!cắt )${cap("đường")}~thẳng ${opt("đi")}qua ${POINT_WORD}${named("from", LABEL)}${opt("~(?:,|và)")}${AT_FOOT}`,
];
/** "Vẽ dây CD vuông góc với AB", "trung tuyến BM ⊥ CN": the end lies elsewhere than at the foot. */
const ENDS_ELSEWHERE = phrase`(?:[Dd]ây|[Dd]ây cung|[Đđ]ường~kính|[Bb]án~kính|[Tt]rung~tuyến|[Pp]hân~giác) $`;
const DRAWS = phrase`${DRAW}`;
const SOME_SEGMENT = phrase`${POINT("from")}${POINT("foot")}`;

const incidences = perProblem(
  (problem) =>
    new Set([
      ...readOnLines(problem).map(({ text }) => text),
      ...all(BETWEEN, problem).map(({ M, A, B }) => `${M} ∈ ${A}${B}`),
    ]),
);
/** "M là trung điểm của AB": the perpendicular at M has no foot elsewhere. */
const liesOn = (point: string, line: string, problem: string): boolean =>
  [line, [...line].reverse().join("")].some((name) => incidences(problem).has(`${point} ∈ ${name}`));

/** "Vẽ OM vuông góc với AB", where O lies on AB: M stands anywhere over O, unless something else is told of it. */
function standOn(point: string, name: string, to: string, side: ReturnType<typeof readSide>): Intent2d[] {
  const end = [...to].find((one) => one !== point);
  if (side && end) return [...placeBeside(name, [point, end], [0, 1], side), makeConnectIntent(point, name)];
  return [
    makeDirectedLineIntent(`${name}_up`, false, { through: point, to, visible: false }),
    makeAddPointIntent(name, { kind: "onSegment", of: `${name}_up`, t: HEIGHT }),
    makeConnectIntent(point, name),
  ];
}
/** As a part of the line over which it stands. */
const HEIGHT = 0.6;

/** "Vẽ AH, AK lần lượt vuông góc với BC, CD, cắt BD, BC lần lượt tại E, F": they go on to E and F. */
function extend(
  segments: readonly { text: string; from: string }[],
  text: string,
  end: number,
  problem: string,
): Intent2d[] {
  const names = segments.map((segment) => segment.text);
  const { cuts } = readCuts(names, text, end, problem);
  const isNew = cuts.every(({ subject, line, point }) => !(subject + line).includes(point));
  if (!isNew || cuts.length < segments.length) return [];
  return cuts.flatMap(({ subject, line, point }) => [
    makeAddPointIntent(point, { kind: "intersection", of: [subject, line] }),
    makeConnectIntent(subject.charAt(0), point),
  ]);
}

function* perpendicularSegments(text: string, problem: string, place: number): Generator<Intent2d[]> {
  for (const { at, end, draw, are, segments, lines: written, places } of [PERPENDICULAR, DROPPED].flatMap(
    (form) => all<"draw" | "are" | "segments" | "lines" | "places">(form, text),
  )) {
    const pairs = all(SOME_SEGMENT, segments);
    const [from, feet] = [pairs.map((pair) => pair.from), pairs.map((pair) => pair.foot)];
    // "Vẽ AH vuông góc với BC, AH cắt …": AH begins something else.
    const told = readLines(written, problem);
    const lines = told.slice(0, feet.length);
    const earlier = problem.slice(0, place + at);
    const corners = polygonLettersBefore(problem, place + at);
    // Without its own verb, AB ⊥ CD is a relation between known points.
    const isFoot = (foot: string, i: number): boolean =>
      !isNamedBefore(earlier, foot) || (are !== "" && liesOn(foot, lines[i] ?? lines[0] ?? "", problem));
    const isNew =
      feet.every(isFoot) &&
      (places || are || DRAWS.test(text) || from.every((point) => isNamedBefore(earlier, point)));
    const meetsThere = !places || splitPointLabels(places).slice(0, feet.length).join() === feet.join();
    if (!(draw || isNew) || !meetsThere || ENDS_ELSEWHERE.test(before(text, at))) continue;
    if (feet.some((foot) => corners.has(foot))) continue;
    const [onto = ""] = lines;
    // Rays know on which side of the line they are told to stand.
    const isRay = findRayVertex(problem) === from[0];
    if (from.length === 1 && isNew && !isRay && liesOn(from[0]!, onto, problem))
      yield standOn(from[0]!, feet[0]!, onto, readSide(text, onto, feet[0]!, problem));
    if (from.some((point, i) => liesOn(point, lines[i] ?? onto, problem))) continue;
    const steps = dropFeet({ feet, from, lines, withSegments: true });
    const further = steps.length > 0 && told.length === lines.length;
    yield [...steps, ...(further ? extend(pairs, text, end, problem) : [])];
  }
  for (const { from, lines, foot } of LINES_AT.flatMap((form) => all(form, text))) {
    const onLines = readLines(lines, problem);
    yield dropFeet({
      feet: splitPointLabels(foot),
      from: splitPointLabels(from),
      lines: onLines,
      withSegments: true,
    });
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Altitudes that meet

const ALTITUDES = `[A-Z]{2}\\d?(?:~(?:,|và)~[A-Z]{2}\\d?)+`;
/** "Các đường cao AD, BE cắt nhau tại H", "AD, BE là các đường cao của tam giác ABC cắt nhau tại H" */
const ORTHOCENTRE = phrase`(?:${LINE_WORD}~cao ${named("altitudes", ALTITUDES)}|${named("altitudes", ALTITUDES)} ${opt(IN_ORDER)}là ${opt("các|hai|ba")}${LINE_WORD}~cao)(?: (?:của )?tam~giác ${TRIPLE("triangle")})?[^.A-Z]{0,60}?(?:cắt nhau|giao nhau|đồng quy|cùng đi qua) ${opt("tại|ở|qua")}${opt("điểm")}${CAPITAL("H")}${NAME_END}`;

/** The feet are read as those of single altitudes. */
function* orthocentres(text: string, problem: string, place: number): Generator<Intent2d[]> {
  for (const { altitudes, triangle, H, at } of all(ORTHOCENTRE, text)) {
    const names = altitudes.match(/[A-Z]{2}/g) ?? [];
    const corners = names.map((name) => name.charAt(0));
    const of = triangle ? [...triangle] : findTriangleOfVertices(problem, corners, place + at);
    const isNew = !of?.includes(H) && !names.some((name) => name.endsWith(H));
    if (of && isNew && corners.every((corner) => of.includes(corner)))
      yield [makeAddPointIntent(H, { kind: "orthocenter", of })];
  }
}

// ---------------------------------------------------------------------------------------------------------------

/** What each phrase of a clause drops; `place` is where the clause stands in the problem. */
export function readFeet(clause: string, problem: string, place: number): Intent2d[][] {
  const { text, drawn } = nameFootLines(clause, problem);
  const found = [
    ...orthocentres(text, problem, place),
    ...projections(text, problem, place),
    ...perpendicularSegments(text, problem, place),
  ].filter((drops) => drops.length > 0);
  const onLines = found
    .flat()
    .flatMap((step) =>
      step.op === "add-point" && step.constraint.kind === "perpFoot" ? step.constraint.onLine : [],
    );
  const lines = [...new Set(onLines)].flatMap((line) => drawn.get(line) ?? []);
  return lines.length > 0 ? [lines, ...found] : found;
}
