/**
 * Bisectors that a clause tells by their angle or their segment, put in by name: "cắt tia phân giác của góc BAC tại N" as
 * "cắt bisBAC tại N", "trung trực của AB" as "pb_AB".
 */

import {
  type DrawLineIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { perName } from "../text/clause";
import { NAME_END, splitPairList } from "../text/labels";
import { all, cap, named, opt, phrase, rewrite, WORD_START } from "../text/phrase";
import type { NamedText } from "./line-names";
import { angleAt } from "./which-figure";
import { IN_ORDER } from "./words";

/** "A", "BAC", "xOy", and "CAx" between a segment and a ray */
const ANGLE = `(?:[A-Z]{3}|[A-Z]{2}[t-z]|[t-z][A-Z]{2}|[a-z][A-Z][a-z]|[A-Z])${NAME_END}`;
const COUNT = `(?:${["các", "hai", "ba"].map(cap).join("|")}|2) `;
const BISECTOR = `(?:${cap("tia")} |${cap("đường")} )?${cap("phân")}~giác `;
const WORDS = `(?:(?:trong và(?: ${opt("tia|đường")}phân~giác)?|trong|ngoài|của|các|hai|2|góc|tại|ở|đỉnh) |∠~){0,8}`;
/** "phân giác của góc A, D là …": D begins something else. */
const BEGINS_MORE = `(?! ${opt(IN_ORDER)}(?:là (?![A-Z])|thuộc |nằm ))`;
/** "tia phân giác của góc A", "các phân giác ngoài tại B và C", "phân giác trong góc B và phân giác ngoài góc C" */
const BISECTORS = `${WORD_START}(?:${COUNT})?${BISECTOR}${WORDS}${ANGLE}(?:~(?:,|và)~(?:${BISECTOR})?${WORDS}${ANGLE}${BEGINS_MORE}){0,5}`;
/** "chân đường phân giác của góc A" speaks of a point, "AD là phân giác của góc A" of a segment. */
const TOLD_BISECTORS = phrase`(?<!(?:[Cc]hân|[A-Z]{2}~(?:${IN_ORDER}~)?là)(?: (?:của|các|hai|tia|đường))*\s)${BISECTORS}`;
const SOME_ANGLE = phrase`${named("words", "[^]*?")}(?<![\p{L}\d])${named("name", ANGLE)}`;

const PERP_BISECTOR = `(?:${cap("đường")} )?${cap("trung")}~trực `;
const SIDE = `(?:(?:của|các|hai|đoạn(?: thẳng)?|cạnh) ){0,4}[A-Z]{2}${NAME_END}`;
const SIDES = `${PERP_BISECTOR}${SIDE}(?:~(?:,|và)~(?:${PERP_BISECTOR})?${SIDE}){1,3}`;
/** In "giao điểm của trung trực của AB và BC" the second line is BC itself: a list is counted, or its lines cut. */
const PERP_BISECTORS = phrase`(?<!(?:là|là đường)\s)${WORD_START}(?:${COUNT}${SIDES}|${SIDES}(?= ${opt(IN_ORDER)}(?:cắt|giao) )|${PERP_BISECTOR}${SIDE})`;

/** The angles of a list of bisectors. "ngoài" holds on until a bisector is named anew. */
function readBisectedAngles(list: string) {
  let kinds = [false];
  return all(SOME_ANGLE, list).flatMap(({ words, name }) => {
    if (words.includes("ngoài")) kinds = words.includes("trong và") ? [false, true] : [true];
    else if (/giác|trong/u.test(words)) kinds = [false];
    return kinds.map((isOutside) => ({ name, isOutside }));
  });
}

/** The bisector of "BAC"; in "CAx" a point of the ray stands for x. */
function drawBisector(angle: string, name = `bis${angle}`): [...Intent2d[], DrawLineIntent] {
  const [one = "", vertex = "", other = ""] = angle;
  const ends = [one, other].filter((end) => /[a-z]/.test(end));
  // The sides of "góc xOy" end in points of those names.
  const rays = ends.length === 1 ? ends.map((end) => vertex + end) : [];
  const pointOf = (end: string): string => (rays.includes(vertex + end) ? `${vertex}${end}_b` : end);
  return [
    ...rays.map((ray) => makeAddPointIntent(`${ray}_b`, { kind: "onSegment", of: ray })),
    makeDrawLineIntent(name, "angleBisector", { p1: pointOf(one), vertex, p2: pointOf(other) }),
  ];
}

/** It stands upright on the inner one. */
const drawOuterBisector = (angle: string): Intent2d[] => [
  ...drawBisector(angle, `in${angle}`).map((step) =>
    step.op === "draw-line" ? { ...step, visible: false } : step,
  ),
  makeDrawLineIntent(`ex${angle}`, "perpThrough", { through: angle.charAt(1), to: `in${angle}` }),
];

export const nameBisectors = perName((clause: string, problem: string): NamedText => {
  const drawn = new Map<string, readonly Intent2d[]>();
  const put = (name: string, steps: readonly Intent2d[]): string => {
    drawn.set(name, steps);
    return name;
  };
  const ofAngles = rewrite(clause, TOLD_BISECTORS, ({ text: list }) => {
    const told = readBisectedAngles(list);
    const names = told.flatMap(({ name, isOutside }) => {
      const angle = name.length === 3 ? name : angleAt(name, problem);
      if (!angle) return [];
      return isOutside
        ? put(`ex${angle}`, drawOuterBisector(angle))
        : put(`bis${angle}`, drawBisector(angle));
    });
    return names.length === told.length ? names.join(" và ") : list;
  });
  const text = rewrite(ofAngles, PERP_BISECTORS, ({ text: list }) =>
    splitPairList(list)
      .map(([a = "", b = ""]) => put(`pb_${a}${b}`, [makeConnectIntent(a, b, "perpBisector")]))
      .join(" và "),
  );
  return { text, drawn };
});
