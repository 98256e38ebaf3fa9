/**
 * Lines with names of their own whose direction nothing tells: "Cho đường thẳng d", "Qua A vẽ đường thẳng d cắt BC tại M",
 * "Vẽ tia Ax đi qua trung điểm M của BC".
 *
 * Such a line is carried by two points. Where it goes through fewer known ones, the rest are hidden points of its own,
 * "d_p1" and "d_p2": on what it must cut, else anywhere. What it meets is then read like the meets of any line.
 */

import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { nameToldCircles } from "../plane_phrases/described-circles";
import { BARE_LINE, isDefinedLine, pointDrawnThrough } from "../plane_phrases/line-names";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { type Cut, readCuts } from "../plane_phrases/read-cuts";
import { placeOnSecant } from "../plane_phrases/secant-places";
import { findTriangleOfVertices } from "../plane_phrases/which-figure";
import { ANY, CHANGING, POINT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, NAME_END, NAME_START, oppositeSideOf, PRIMED, splitPointLabels } from "../text/labels";
import { about, all, cap, first, named, next, opt, phrase } from "../text/phrase";
import { findLineFamily } from "./line-families";
import { isLineOfRays, parseAngleXOy, parseLinesAtPoint } from "./ray-openings";

const NAME = `${named("name", "[a-z]{1,2}\\d?['′]?")}${NAME_END}` as const;
const VERBS = ["cho", "vẽ", "xét", "lấy", "một", "các"].map(cap).join("|");
/** "Cho đường thẳng d", "… và một đường thẳng d", "A không thuộc d": the line is new here. */
const NEW_LINE = phrase`(?:^~|(?:${VERBS}) |[,)]~|và |(?:ngoài|trên|thuộc|với) )${opt("một")}(?:${named("kind", `${cap("đường")}~thẳng|${cap("cát")}~tuyến`)} ${NAME}|${BARE_LINE})|(?:ngoài|trên|thuộc) ${named("name", "[a-z]")}${NAME_END}`;

/** "Vẽ đường thẳng d qua A. Đường thẳng d cắt BC tại E" */
const CUTS_LATER = about`[.,;] (?:${cap("đường")}~thẳng )?$1(?= cắt )`;
const LINE_CALLED = about`${NAME_START}$1${NAME_END}`;

/** "Vẽ tia Ax" */
const NEW_RAY = phrase`(?:^~|(?:${VERBS}) |[,)]~|và )(?:một )?(?:${cap("tia")}|${cap("đường")}~thẳng) ${named("name", "[A-Z][xyzt]")}${NAME_END}`;
/** "Vẽ tia Ax bất kì", "Trên tia Ax không trùng với tia AB lấy …": nothing tells where it goes. */
const FREE_RAY = phrase`(?:${["cho", "vẽ", "trên"].map(cap).join("|")}) ${opt("một")}tia ${CAPITAL("O")}${named("x", "[t-z]")}${NAME_END}(?!~,~[A-Z][t-z])(?:~,?~(?:${ANY}|không trùng(?: với)? (?:tia )?[A-Z]{2}))?(?=~(?:$|[,.;])| (?:lấy|vẽ|đặt|xác~định|lần~lượt|có) )`;
/** "góc BAx": the ray turns from AB. */
const IN_ANGLE = about`[A-Z]$1${NAME_END}|$2[A-Z]${NAME_END}`;

const POINT = `${PRIMED("P")}(?![\\p{L}\\d])` as const;
const THROUGH_AFTER = phrase` ${opt(CHANGING)}(?:(?:đi )?qua|quay quanh) ${POINT_WORD}${POINT}(?:~(?:,|và)~${POINT_WORD}${CAPITAL("Q")}${NAME_END})?`;

/** Beside a circle. */
const APART: readonly PointConstraint[] = [
  { kind: "free", at: [7.5, -1] },
  { kind: "free", at: [7.5, 7] },
];
/** Under a polygon, and in the direction of none of its sides. */
const BELOW: readonly PointConstraint[] = [
  { kind: "free", at: [-1, -1.8] },
  { kind: "free", at: [7, -0.8] },
];
const ROUND = phrase`tròn|\(~[A-Z]['′]?~[;,)]`;
const KEEPS_APART = phrase`không có điểm chung|không cắt|ngoài (?:đường~tròn|\(~[A-Z])|${cap("tiếp")}~tuyến`;
const ANYWHERE: PointConstraint = { kind: "free" };
/** The second point of a line that goes through a known one. */
const ONWARDS: PointConstraint = { kind: "free", at: [7, 5.2] };

const PASSES_BY = phrase`cùng phía|cùng (?:một )?nửa mặt~phẳng bờ|không cắt|nằm ngoài tam~giác`;

/** A line through a corner that leaves the whole triangle on one side: nearly parallel to the side across. */
function passBy(corner: string, text: string, problem: string): PointConstraint[] {
  const others = oppositeSideOf(corner, findTriangleOfVertices(problem, [corner], problem.length) ?? []);
  const [p = "", q = ""] = others ?? "";
  return others && PASSES_BY.test(text)
    ? [{ kind: "affine", points: [corner, p, q], weights: [1.3, -1.15, 0.85] }]
    : [];
}

interface Carriers {
  /** Known points of the line. */
  readonly points: readonly string[];
  /** What its own points are placed on. */
  readonly places: readonly PointConstraint[];
}

function drawThrough(name: string, { points, places }: Carriers): Intent2d[] {
  const own = places.slice(0, 2 - points.length);
  const helpers = own.map((place, i) => makeAddPointIntent(`${name}_p${i + 1}`, place));
  return [
    ...helpers,
    makeDrawLineIntent(name, "lineThrough", { points: [...points, ...helpers.map((helper) => helper.name)] }),
  ];
}

/** A point of a line that isn't chosen through one of its ends would fix the line. */
const onLine = (line: string, points: readonly string[]): PointConstraint[] =>
  splitPointLabels(line).some((end) => points.includes(end)) ? [] : [{ kind: "onSegment", of: line }];

/** How far beyond its side a line is met that cuts the opposite ray. */
const BEYOND = { kind: "literal", value: 2 } as const;

const onCut = ({ line, on }: Cut, points: readonly string[]): PointConstraint[] => {
  const [from = "", through = ""] = splitPointLabels(line);
  return on === "beyond" && through && !points.includes(through)
    ? [{ kind: "pointAtDistance", from, through, distance: BEYOND }]
    : onLine(line, points);
};

const onCircle = (circle: string, from: string | undefined, problem: string): PointConstraint[] =>
  [0, 1].map((turn) => placeOnSecant(from, circle, problem, turn));

/** Between two points "O" and "x". */
function* drawFreeRays(clause: Clause, problem: string): Generator<Intent2d[]> {
  if (parseLinesAtPoint(problem) || parseAngleXOy(problem)) return;
  const earlier = problem.slice(0, placeOf(clause, problem));
  for (const { O, x, at } of all(FREE_RAY, clause.text)) {
    const isFirst = earlier === "";
    const isTold =
      LINE_CALLED(O + x).test(earlier + clause.text.slice(0, at)) || isDefinedLine(O + x, problem);
    if (isTold || IN_ANGLE(O + x, x + O).test(problem)) continue;
    if (isFirst) yield [makeAddPointIntent(O, { kind: "free", at: [0, 0] })];
    if (isFirst || isNamedBefore(earlier, O))
      yield [
        makeAddPointIntent(x, isFirst ? { kind: "free", at: [8, 0] } : ONWARDS),
        makeConnectIntent(O, x, "ray"),
      ];
  }
}

/** A ray that goes on to a side or a circle; others are told by angles. */
function* drawRays(text: string, problem: string): Generator<Intent2d[]> {
  for (const { name, end } of all(NEW_RAY, text)) {
    const start = name.charAt(0);
    const { cuts, circles } = readCuts([name], text, end, problem);
    const places = [
      ...cuts.flatMap(({ line }) => onLine(line, [start])),
      ...circles.flatMap(({ circle }) => onCircle(circle, start, problem)),
    ];
    if (places.length > 0 && !isDefinedLine(name, problem))
      yield drawThrough(name, { points: [start], places });
  }
}

export const namedLine: PlaneRule = {
  example: "Cho tam giác ABC. Qua A vẽ đường thẳng d cắt BC tại M",
  patterns: [
    phrase`(?:${cap("đường")}~thẳng|${cap("cát")}~tuyến) [a-z]`,
    phrase`(?:${cap("tia")}|${cap("đường")}~thẳng) [A-Z][a-z]`,
    phrase`(?<!\p{L})${BARE_LINE}|(?:thuộc|ngoài) [a-z]${NAME_END}`,
  ],
  match: eachClause(function* (clause, { problem }) {
    const { text } = nameToldCircles(clause.text, problem, placeOf(clause, problem));
    yield* drawFreeRays(clause, problem);
    yield* drawRays(text, problem);
    for (const { name, kind, at, end } of all(NEW_LINE, text)) {
      // "Lấy M trên đường thẳng d" speaks of a line that is there, unless nobody has named it before.
      const earlier = problem.slice(0, placeOf(clause, problem) + at);
      if (LINE_CALLED(name).test(earlier)) continue;
      if (isLineOfRays(name, problem) || findLineFamily(problem).steps.has(name)) continue;
      const after = next(THROUGH_AFTER, text, end);
      const from = pointDrawnThrough(text, text.indexOf(kind, at));
      if (isDefinedLine(name, problem)) continue;
      const points = [from, after?.P, after?.Q].flatMap((point) => point || []);
      const later = first(CUTS_LATER(name), problem, earlier.length);
      const { cuts, circles } = later
        ? readCuts([name], problem, later.end, problem)
        : readCuts([name], text, after?.end ?? end, problem);
      const [corner] = points;
      const rest = corner
        ? [...passBy(corner, text, problem), ONWARDS]
        : KEEPS_APART.test(problem)
          ? ROUND.test(problem)
            ? APART
            : BELOW
          : [ANYWHERE, ANYWHERE];
      const places = [
        ...cuts.flatMap((cut) => onCut(cut, points)),
        ...circles.flatMap(({ circle }) => onCircle(circle, corner, problem)),
        ...rest,
      ];
      yield drawThrough(name, { points: [...new Set(points)].slice(0, 2), places });
    }
  }),
};
