/** Circles that a statement describes by what they go through: "(A; AB)", "đường tròn (O) đi qua B và C". */
import {
  type DrawCircleIntent,
  type Intent2d,
  makeAddPointIntent,
  makeCircleAbout,
  makeDrawCircleIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { someCircle, theCircle } from "../plane_phrases/circle-text";
import { circleThroughTwo, readDescribedCircles } from "../plane_phrases/described-circles";
import { placeOf } from "../plane_phrases/named-before";
import { readCuts } from "../plane_phrases/read-cuts";
import { findCutters } from "../plane_phrases/read-cutters";
import { CIRCLE_IN_QUAD } from "../plane_phrases/triangle-circles";
import { CHANGING, POINT_WORD, QUAD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END, QUADRUPLE } from "../text/labels";
import { all, first, gap, opt, phrase } from "../text/phrase";

/**
 * A description counts for the rule below when its circle is fixed in one of these ways: by centre
 * and a point, by three points, or inside a triangle.
 */
const SPECS: readonly DrawCircleIntent["spec"][] = ["centerThrough", "through3", "inscribedIn"];

export const describedCircles: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ đường tròn tâm B bán kính BA",
  patterns: [phrase`bán~kính|\(~[A-Z]~[;,]~[A-Z]{2}|(?:ngoại|nội)~tiếp|qua `],
  match: eachClause(function* ({ text }, { problem }) {
    // The steps of one description are yielded together, helper points included, once one of them
    // draws a circle of a listed kind. Circles whose name starts with a small letter, such as
    // "kAB", are passed over.
    for (const { name, steps } of readDescribedCircles(text, problem))
      if (/^[A-Z]/.test(name) && steps.some((step) => step.op === "draw-circle" && SPECS.includes(step.spec)))
        yield steps;
  }),
};

/** "Hình vuông ABCD nội tiếp đường tròn (O)" */
const QUAD_IN_CIRCLE = phrase`${QUAD} ${QUADRUPLE("corners")}${CAPITALS_END}${gap(30)}nội~tiếp ${opt("trong")}${theCircle("O")}`;

/** It touches three sides; the corners are then moved until it touches the fourth. */
function drawInQuad(O: string, [a = "", b = "", c = "", d = ""]: string): Intent2d[] {
  const touch = `${O}_t`;
  return [
    makeDrawLineIntent(`${O}_b1`, "angleBisector", { p1: d, vertex: a, p2: b, visible: false }),
    makeDrawLineIntent(`${O}_b2`, "angleBisector", { p1: a, vertex: b, p2: c, visible: false }),
    makeAddPointIntent(O, { kind: "intersection", of: [`${O}_b1`, `${O}_b2`] }),
    makeAddPointIntent(touch, { kind: "perpFoot", from: O, onLine: a + b }),
    makeCircleAbout(O, touch),
  ];
}

export const polygonInscribedCircle: PlaneRule = {
  example: "Cho hình vuông ABCD nội tiếp đường tròn (O)",
  patterns: [QUAD_IN_CIRCLE, CIRCLE_IN_QUAD],
  match: eachClause(function* ({ text }) {
    const inside = first(CIRCLE_IN_QUAD, text);
    if (inside) yield drawInQuad(inside.O, inside.corners);
    // Three corners fix the circle: for ABCD it goes through A, B and C, and this step does not
    // itself put D on it. The check is separate from the one above, so one clause can yield both
    // circles.
    const found = first(QUAD_IN_CIRCLE, text);
    if (found)
      yield [
        makeDrawCircleIntent(found.O, "through3", {
          points: [...found.corners.slice(0, 3)],
        }),
      ];
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Through two points

/** "đường tròn (O) đi qua B và C", but not "qua A, B, C" */
const THROUGH_TWO = phrase`${someCircle("O")} (?:(?:${CHANGING}),? ){0,2}(?:đi )?qua ${opt("hai|2")}${opt("điểm|đỉnh")}${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}${NAME_END}(?!~(?:,|và)~${POINT_WORD}[A-Z]${NAME_END})`;
/** How far the centre lies off the middle of AB, so that AB is no diameter. */
const OFF_MIDDLE = 0.08;

/** The sides that the circle cuts are of a triangle over AB: its third corner must stay outside. */
function findOppositeCorner(text: string, ends: string, problem: string): string | undefined {
  for (const { subjects, at } of findCutters(text, problem)) {
    // For the ends BC and the cut sides AB and AC, the first letter of AB that is no end is A, and
    // AC has it too, so A is the corner. A single cut side is not enough, nor are sides without a
    // common letter.
    const sides = readCuts(subjects, text, at, problem).cuts.map(({ line }) => line);
    const corner = [...(sides[0] ?? "")].find((end) => !ends.includes(end));
    if (corner && sides.length > 1 && sides.every((side) => side.includes(corner))) return corner;
  }
  return undefined;
}

/**
 * Only p1 is handed to the circle. It goes through p2 as well because the centre is placed equally
 * far from both, so a change to the centre must keep that.
 */
function drawThroughTwo(name: string, ends: string, corner: string | undefined): Intent2d[] {
  const [p1 = "", p2 = ""] = ends;
  // A name that can't stand for a point gets a helper centre, the name with "_o" added.
  const center = /^[A-Z]/.test(name) ? name : `${name}_o`;
  // With a corner, the centre starts from the middle of the two points and is shifted a little
  // away from that corner. Without one it may lie anywhere on the perpendicular bisector.
  return [
    makeAddPointIntent(
      center,
      corner
        ? {
            kind: "affine",
            points: [p1, p2],
            weights: [0.5, 0.5],
            rot: [-OFF_MIDDLE, OFF_MIDDLE],
            awayFrom: corner,
          }
        : { kind: "onPerpBisector", p1, p2 },
    ),
    makeDrawCircleIntent(name, "centerThrough", { center, through: p1 }),
  ];
}

export const circleThroughTwoCutsSides: PlaneRule = {
  example: "Cho tam giác ABC. Đường tròn (O) đi qua B và C cắt các cạnh AB, AC lần lượt tại E, F",
  patterns: [phrase`qua ${opt("hai|2")}${opt("điểm|đỉnh")}[A-Z]`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    for (const { O, A, B, at, end } of all(THROUGH_TWO, text)) {
      const earlier = problem.slice(0, placeOf(clause, problem) + at);
      // When a named circle opens the problem, nothing has placed its two points yet, so they are
      // put down as free points first. A capital before a small letter, as in "Cho", is the start
      // of a word and doesn't count as a point.
      if (O && !/[A-Z](?!\p{Ll})/u.test(earlier))
        yield [makeAddPointIntent(A, { kind: "free" }), makeAddPointIntent(B, { kind: "free" })];
      const name = O || circleThroughTwo(A, B);
      // The circle's name is put before the rest of the clause, as in "(O) cắt các cạnh AB, AC",
      // so that a circle without a name in the text can also be read as the one that cuts.
      const cutting = `(${name})${text.slice(end)}`;
      const corner = findOppositeCorner(cutting, A + B, problem);
      // The name must differ from both points. A circle that the text leaves unnamed is drawn only
      // if it cuts two sides with a common corner.
      if (new Set([name, A, B]).size === 3 && (O || corner)) yield drawThroughTwo(name, A + B, corner);
    }
  }),
};
