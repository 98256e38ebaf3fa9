/** Points that a quadrilateral gives: its centre, the meets of diagonals and legs. */

import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { IN_ORDER, QUAD, QUADRILATERAL } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END, QUADRUPLE } from "../text/labels";
import { all, cap, first, named, opt, phrase, WORD_END } from "../text/phrase";
import { findLegs, type Quad } from "./trapezoid-layout";

const cornersOf = ([a = "", b = "", c = "", d = ""]: string): Quad => [a, b, c, d];

function joinDiagonals([a, b, c, d]: Quad, point: string): Intent2d[] {
  if (new Set([a, b, c, d, point]).size < 5) return [];
  return [
    makeConnectIntent(a, c),
    makeConnectIntent(b, d),
    makeAddPointIntent(point, { kind: "intersection", of: [a + c, b + d] }),
  ];
}

const WITH_CENTRE = "[Hh]ình (?:bình hành|chữ nhật|thoi|vuông)";
const CENTRE = [
  // "hình bình hành ABCD có tâm O", "hình vuông ABCD có cạnh a, tâm O"
  phrase`${WITH_CENTRE} ${QUADRUPLE("corners")}${CAPITALS_END}(?:~,?~${opt("có")}cạnh [^.;,A-Z]{1,16})?~,?~${opt("có")}tâm ${opt("đối xứng")}${opt("là")}${CAPITAL("O")}${NAME_END}`,
  // "hình bình hành ABCD, O là tâm", "hình bình hành ABCD có O là tâm"
  phrase`${WITH_CENTRE} ${QUADRUPLE("corners")}${CAPITALS_END}(?:~,~| có )${CAPITAL("O")} là tâm${WORD_END}(?! (?:của|đường|đối xứng của))`,
  // "Gọi O là tâm"
  phrase`^${cap("gọi")} ${CAPITAL("O")} là tâm~$${named("corners", "")}`,
  // "O là tâm của hình vuông ABCD", "tâm O của hình vuông ABCD"
  phrase`(?:${CAPITALS_START}${CAPITAL("O")} là tâm|tâm ${CAPITAL("O")}${CAPITALS_END}) ${opt("đối xứng")}${opt("của")}${WITH_CENTRE}(?: ${QUADRUPLE("corners")}${CAPITALS_END}|(?! [A-Z]))`,
];

const TWO_CENTRES = `${CAPITAL("O")}~(?:,|và)~${CAPITAL("I")}${NAME_END}` as const;
const TWO_QUADS =
  `${WITH_CENTRE} ${QUADRUPLE("one")}~(?:,|và)~${opt(WITH_CENTRE)}${QUADRUPLE("two")}${CAPITALS_END}` as const;
/** "O, I lần lượt là tâm của hai hình bình hành ABCD và ABEF", "các hình vuông ABDE, ACFG có tâm lần lượt là O và I" */
const CENTRES = phrase`${CAPITALS_START}${TWO_CENTRES} ${opt(IN_ORDER)}là tâm ${opt("đối xứng")}${opt("của")}${opt("các|hai")}${TWO_QUADS}|${TWO_QUADS}~,?~${opt("có")}tâm ${opt(IN_ORDER)}${opt("là")}${TWO_CENTRES}`;

export const quadCenter: PlaneRule = {
  example: "Cho hình bình hành ABCD tâm O",
  patterns: [phrase`tâm|cent(?:er|re)`],
  match: eachClause(function* (clause, { problem }) {
    for (const { O, I, one, two } of all(CENTRES, clause.text))
      yield [...joinDiagonals(cornersOf(one), O), ...joinDiagonals(cornersOf(two), I)];
    for (const { O, corners } of CENTRE.flatMap((form) => all(form, clause.text))) {
      const quad = corners ? cornersOf(corners) : findQuad(clause, problem);
      const steps = quad ? joinDiagonals(quad, O) : [];
      if (steps.length > 0) yield steps;
    }
  }),
};

const QUAD_NAME = phrase`(?:${QUAD}|${QUADRILATERAL}(?: (?:lồi|nội tiếp))?) ${QUADRUPLE("corners")}${CAPITALS_END}`;

/** The quadrilateral that the clause names, or the first one of the problem. */
const findQuad = ({ text }: Clause, problem: string): Quad | undefined => {
  const corners = (first(QUAD_NAME, text) ?? first(QUAD_NAME, problem))?.corners;
  return corners ? cornersOf(corners) : undefined;
};

const WHOSE = `(?: (?:của )?(?:${QUAD}|${QUADRILATERAL})(?: ${QUADRUPLE()})?${CAPITALS_END})?`;
const POINT = `${CAPITAL("P")}${NAME_END}` as const;
const NAMED = "(?! [A-Z]{2})";

/** "AC và BD" after the word is for the rule of named lines. */
const meetingOf = (lines: string) => [
  // "O là giao điểm của hai đường chéo", "giao điểm O của hai đường chéo"
  phrase`(?:${CAPITALS_START}${POINT} là giao~điểm|giao~điểm ${POINT}) ${opt("của")}${opt("hai|các")}${lines}${NAMED}`,
  // "giao điểm của hai đường chéo là O"
  phrase`${cap("giao")}(?:~điểm)? ${opt("của")}${opt("hai|các|2")}${lines}${NAMED}${WHOSE} là ${opt("điểm")}${POINT}`,
  // "hai đường chéo cắt nhau tại O"
  phrase`${lines}${NAMED}${WHOSE} ${opt("kéo dài")}(?:cắt nhau|giao nhau|vuông~góc(?: với nhau)?) tại ${POINT}`,
];
const DIAGONALS = meetingOf("đường~chéo");
const LEGS = meetingOf("(?:đường~thẳng chứa (?:hai |các )?)?cạnh bên");

const findPoint = (forms: ReturnType<typeof meetingOf>, text: string): string | undefined =>
  forms.flatMap((form) => first(form, text)?.P ?? [])[0];

export const diagonalsMeetNamed: PlaneRule = {
  example: "Cho hình thang ABCD. Gọi O là giao điểm của hai đường chéo",
  patterns: [phrase`đường~chéo|cạnh bên`],
  match: eachClause(function* (clause, { problem }) {
    const quad = findQuad(clause, problem);
    const centre = findPoint(DIAGONALS, clause.text);
    const top = findPoint(LEGS, clause.text);
    const steps = quad && centre ? joinDiagonals(quad, centre) : [];
    if (steps.length > 0) yield steps;
    if (!quad || !top || quad.includes(top)) return;
    const legs = findLegs(problem, quad);
    yield [
      makeAddPointIntent(top, { kind: "intersection", of: legs }),
      ...legs.flatMap((leg) => [...leg].map((end) => makeConnectIntent(top, end))),
    ];
  }),
};
