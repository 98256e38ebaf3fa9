/**
 * Which part of a circle a statement means: "M thuộc cung nhỏ AB", "cắt cung lớn BC tại N", "tia MC nằm giữa hai tia MA và MO".
 *
 * A line meets a circle twice and a point has two tangents. These facts tell which one is meant. None of them needs the centre: from a small arc its chord is seen at an obtuse angle.
 */

import { angleSize, type Fact, lengthRatio, parallel, type Relation } from "../../plane_model/relax";
import { CAPITAL, CAPITALS_END, NAME_END, NAME_START, PAIR, splitPointList } from "../../text/labels";
import { all, before, listOf, named, opt, phrase } from "../../text/phrase";
import { ARC_WORDS, type Arc, readArcs } from "./arcs";
import { someCircle, theCircle } from "./circle-text";
import { findRadius } from "./radii";
import { ANY, IN_ORDER } from "./words";

/** Holds while `lead` isn't below 0: a diameter has two arcs of either kind. */
const holding = (text: string, lead: Relation): Fact => ({
  text,
  off: (at) => Math.min(0, lead(at)),
  tolerance: 1e-6,
});

function onSides(one: string, other: string, [a = "", b = ""]: string, isApart: boolean): Fact {
  const heights = [one, other].map((point) => parallel(a + b, a + point));
  return holding(`${one}, ${other} / ${a}${b}`, (at) =>
    heights.reduce((product, height) => product * height(at), isApart ? -1 : 1),
  );
}

function onArc(point: string, { a, b, size, ref, isRefOff }: Arc): Fact[] {
  if (ref) return [onSides(point, ref, a + b, isRefOff)];
  const beyondRight = angleSize(a + point + b, 90);
  const sign = size === "nhỏ" ? 1 : -1;
  return size ? [holding(`${point} ∈ cung ${size} ${a}${b}`, (at) => sign * beyondRight(at))] : [];
}

const POINTS = named("points", listOf(`[A-Z]${NAME_END}`, 1));
const ARCS = `(?=cung )${named("arcs", listOf(ARC_WORDS, 1))}` as const;
/** "M thuộc cung nhỏ AB", "C là điểm nằm trên cung BD không chứa A" */
const LIES_ON = phrase`
  ${NAME_START}(?:${POINTS} cùng|${named("points", "[A-Z]")}) ${opt("là (?:một )?điểm")}${opt(ANY)}${opt("nằm")}
    (?:thuộc|trên) (?=cung )${named("arc", ARC_WORDS)}
`;
/** "hình chiếu của M trên cung …" tells nothing of M. */
const IS_OBJECT = phrase`(?:của|chứa) $`;
/** "cắt cung nhỏ AB, cung nhỏ AC lần lượt tại M, N" */
const CUTS = phrase`
  cắt ${opt("lại")}${opt("các|hai")}${ARCS}(?: của ${theCircle("O")})? ${opt(IN_ORDER)}tại ${opt("(?:các |hai )?điểm(?: thứ hai)?")}
    ${opt("là")}${POINTS}
`;

const AND = "~(?:,|và)~";
/** "tia MC nằm giữa hai tia MA và MO" */
const RAY_BETWEEN = phrase`
  [Tt]ia ${PAIR("ray")} ${opt("nằm|ở")}giữa ${opt("hai|2")}${opt("tia")}${PAIR("one")}${AND}${opt("tia")}
    ${PAIR("two")}${CAPITALS_END}
`;
/** "O nằm trong góc BAE" */
const IN_ANGLE = phrase`
  ${NAME_START}${CAPITAL("P")} ${opt("nằm|ở")}${opt("bên|phía")}${named("where", "trong|ngoài")} góc ${named("angle", "[A-Z]{3}")}
    ${CAPITALS_END}
`;

/** "… cắt nhau tại điểm M nằm ngoài đường tròn" */
const MEET_BESIDE = phrase`
  cắt nhau tại ${CAPITAL("P")} ${opt("nằm|ở")}${opt("bên|phía")}${named("where", "trong|ngoài")} ${someCircle("O")}
`;

function meetBeside(text: string): Fact[] {
  const radius = findRadius(text) ?? "";
  return all(MEET_BESIDE, text).flatMap(({ P, where, O }) => {
    const isOwn = radius !== "" && radius.startsWith(O);
    const farther = lengthRatio(radius.charAt(0) + P, radius, 1);
    return isOwn ? holding(`${P} ${where}`, (at) => (where === "ngoài" ? 1 : -1) * farther(at)) : [];
  });
}

const readOnArcs = (text: string): (readonly [string, Arc])[] => [
  ...all(LIES_ON, text).flatMap(({ points, arc: written, at }) => {
    const [arc] = IS_OBJECT.test(before(text, at)) ? [] : readArcs(written);
    return arc ? splitPointList(points).map((point) => [point, arc] as const) : [];
  }),
  ...all(CUTS, text).flatMap(({ arcs: written, points }) => {
    const arcs = readArcs(written);
    return splitPointList(points).flatMap((point, i) => (arcs[i] ? [[point, arcs[i]] as const] : []));
  }),
];

export const readPlaces = (text: string): Fact[] => [
  ...meetBeside(text),
  ...readOnArcs(text).flatMap(([point, arc]) => onArc(point, arc)),
  ...all(RAY_BETWEEN, text).flatMap(({ ray, one, two }) => [
    onSides(one.charAt(1), two.charAt(1), ray, true),
  ]),
  ...all(IN_ANGLE, text).map(({ P, where, angle: [a = "", vertex = "", b = ""] }) =>
    onSides(a, b, vertex + P, where === "trong"),
  ),
];
