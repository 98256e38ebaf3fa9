/**
 * Circles that a clause tells by what they are: "đường tròn ngoại tiếp tam giác ABC", "đường tròn đường kính AB",
 * "(A; AB)", "đường tròn này".
 *
 * They are put into the clause under the names by which steps refer to them: "(wABC)", "(kAB)", "(A)", "(O)". A rule then
 * reads them like any other circle.
 */

import {
  type Intent2d,
  makeAddPointIntent,
  makeCircleAbout,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { perName, perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, sortedLetters, splitPairList, TRIPLE } from "../text/labels";
import { all, cap, first, listOf, named, next, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { ARC_WORDS } from "./arcs";
import { onCircleNameFor } from "./circle-names";
import { circlesNamedThrough, pointsKnownOnCircleBefore } from "./circle-points";
import { bracketed, CIRCLE_NAME } from "./circle-text";
import { centreOfDiameter } from "./diameter-circles";
import type { NamedText } from "./line-names";
import { isNamedBefore } from "./named-before";
import { BETWEEN, readTakenPoints } from "./taken-points";
import { findTouchingCircles } from "./touching-circles";
import { drawTriangleCircle, NAMED, scanTriangleCircles } from "./triangle-circles";
import { findOnlyNamedTriangle } from "./which-figure";
import { ANGLE_KIND, CHANGING, CIRCLE_WORD, IN_ORDER, LINE_WORD, POINT_WORD } from "./words";

/** A circle by name, with the steps that draw it unless another rule does. */
interface Circle {
  readonly name: string;
  readonly steps: readonly Intent2d[];
}
interface Mention {
  readonly circles: readonly Circle[];
  readonly at: number;
  readonly end: number;
}

// ---------------------------------------------------------------------------------------------------------------
// How circles are told

/** "đường tròn", "đường tròn (O)", "(O)" */
const A_CIRCLE = `(?:(?:nửa )?${CIRCLE_WORD}(?:~${NAMED})?|${bracketed("O")})` as const;

const FIGURE = `(?:(?:tam~giác|tứ~giác) )?${opt(ANGLE_KIND)}[A-Z]{3,4}${CAPITALS_END}`;
/** "đường tròn (I) ngoại tiếp tam giác ABC", "hai đường tròn ngoại tiếp các tam giác ABM và ACN" */
const ABOUT = phrase`${named("several", `(?:(?:${cap("các")}|${cap("hai")}) )?`)}${A_CIRCLE} ngoại~tiếp ${named("several", opt("các|hai"))}${named("figures", listOf(`(?:${CIRCLE_WORD} ngoại~tiếp )?${FIGURE}`, 1))}`;
/** "(O1), (O2) lần lượt là đường tròn ngoại tiếp các tam giác ABD và ACD" */
const EACH_ABOUT = phrase`${named("names", listOf(`\\(~${CIRCLE_NAME}~\\)`))} ${opt(IN_ORDER)}là ${opt("các")}(?:${CIRCLE_WORD} )?ngoại~tiếp ${opt("các|hai|ba")}${named("figures", listOf(FIGURE))}`;
/** "đường tròn ngoại tiếp tam giác ABI và CDI cắt nhau" */
const EACH_OTHER = phrase`~(?:cắt|tiếp~xúc) nhau`;
const SOME_NAME = phrase`${CIRCLE_NAME}`;
const CORNERS = phrase`[A-Z]{3,4}${CAPITALS_END}`;
/** "(ABC)", "đường tròn (ABC)" */
const BY_POINTS = phrase`(?:${CIRCLE_WORD}~)?\(~${TRIPLE("corners")}~\)`;
/** "đường tròn đi qua ba điểm A, B, C" */
const THROUGH_THREE = phrase`${A_CIRCLE} ${opt("đi")}qua ${opt("ba|bốn|năm|các|3")}${opt("điểm|đỉnh")}${named("corners", listOf(`${POINT_WORD}[A-Z]${NAME_END}`, 3))}`;
/** "đường tròn (O) đi qua B và C cắt …": (O); "Một đường tròn qua B và C cắt …": (wBC) */
const THROUGH_TWO = phrase`(?:${CIRCLE_WORD}(?:~${NAMED})?|${NAMED}) ${opt(CHANGING)}(?:đi )?qua ${opt("hai|2")}${opt("điểm")}${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}${NAME_END}(?=~,?~${opt(IN_ORDER)}cắt )`;
/** "đường tròn (O) đường kính AB", "nửa đường tròn đường kính AB" */
const ON_DIAMETER = phrase`${A_CIRCLE}~,?~${opt("có")}${LINE_WORD}~kính ${PAIR("ends")}${CAPITALS_END}(?:~=~\d?R(?!\p{L}))?(?:~,?~${opt("có")}tâm [A-Z]${NAME_END})?`;
/** "các đường tròn đường kính AB, AC" */
const PAIRS = named("pairs", listOf(`[A-Z]{2}${CAPITALS_END}`));
const ON_DIAMETERS = phrase`(?:${cap("các")}|${cap("hai")}|${cap("ba")}) ${opt("nửa")}${CIRCLE_WORD} ${opt("có")}${LINE_WORD}~kính ${opt(IN_ORDER)}${opt("là")}${PAIRS}|${opt("nửa")}${CIRCLE_WORD} ${LINE_WORD}~kính ${PAIRS}(?= ${opt(IN_ORDER)}cắt )`;
/** "đường tròn tâm A bán kính AB", "(A; AB)", "lấy A làm tâm vẽ đường tròn bán kính AB" */
const BY_SEGMENT = phrase`${CAPITAL("O")} làm tâm~,?~vẽ ${CIRCLE_WORD} ${opt("có")}bán~kính ${PAIR("radius")}${CAPITALS_END}|(?<!cung\s?tròn\s)(?:${CIRCLE_WORD}~)?(?:${NAMED}~,?~${opt("có|và")}bán~kính ${PAIR("radius")}${CAPITALS_END}|(?:tâm )?\(~${CAPITAL("O")}~[;,]~${PAIR("radius")}~\))`;
/** "cắt đường tròn ngoại tiếp tam giác tại D": the only one */
const ABOUT_THE_TRIANGLE = phrase`${CIRCLE_WORD} ngoại~tiếp(?: tam~giác(?: (?:đó|này))?)?(?= (?:${IN_ORDER} )?tại )`;
const BY_NAME = phrase`(?:nửa )?(?:${CIRCLE_WORD}~${NAMED}|${bracketed("O")})`;

const ownName = (circle: string): string => circle.replace(/_c$/, "");

/** The circle through the corners, under the name that the statement gives to it anywhere. */
const findCircleAbout = perName((corners, problem): Circle => {
  const [first = "", ...others] = corners;
  const known = circlesNamedThrough(problem, first).find((circle) =>
    others.every((corner) => circlesNamedThrough(problem, corner).includes(circle)),
  );
  if (known) return { name: known, steps: [] };
  const told = scanTriangleCircles(problem).find(
    ({ spec, triangle }) => spec === "through3" && sortedLetters(triangle) === sortedLetters(corners),
  );
  const step = told
    ? drawTriangleCircle(told, problem.slice(0, told.at))
    : makeDrawCircleIntent(`w${corners}`, "through3", { points: [...corners.slice(0, 3)] });
  return { name: step.name, steps: [step] };
});

/** What a circle through two points is called that has no name. */
export const circleThroughTwo = (A: string, B: string): string => `w${A}${B}`;

const circleThrough = (O: string, corners: string, problem: string): Circle =>
  O
    ? {
        name: ownName(O),
        steps: [makeDrawCircleIntent(ownName(O), "through3", { points: [...corners.slice(0, 3)] })],
      }
    : findCircleAbout(corners, problem);

/** A radius from the centre ends on the circle, where it may be new; another one is carried there. */
function circleByRadius(O: string, [a = "", b = ""]: string, earlier: string): Circle {
  const end = a === O ? b : b === O ? a : undefined;
  const through = end ?? `${O}_r`;
  const carried = end
    ? isNamedBefore(earlier, end)
      ? []
      : [makeAddPointIntent(end, { kind: "free" })]
    : [makeAddPointIntent(through, { kind: "affine", points: [O, a, b], weights: [1, -1, 1] })];
  return {
    name: O,
    steps: [...carried, makeCircleAbout(O, through)],
  };
}

/** "Cho đường tròn (O), bán kính OA": where A is new, it is taken on the circle that is there without it. */
function isDrawnRadius(O: string, radius: string, written: string, problem: string): boolean {
  const end = radius.replace(O, "");
  const earlier = problem.slice(0, problem.indexOf(written));
  return end.length === 1 && /bán/u.test(written) && !isNamedBefore(earlier, end);
}

const circleOnDiameter = (O: string | undefined, ends: string): Circle =>
  O
    ? { name: ownName(O), steps: [] }
    : {
        name: `k${ends}`,
        steps: [
          makeDrawCircleIntent(`k${ends}`, "diameter", { endpoints: [ends.charAt(0), ends.charAt(1)] }),
        ],
      };

function* findAll(text: string, problem: string): Generator<Mention> {
  for (const circle of findTouchingCircles(text)) yield { ...circle, circles: [circle] };
  for (const { O, radius, at, end, text: written } of all(BY_SEGMENT, text))
    if (!isDrawnRadius(O, radius, written, problem))
      yield {
        at,
        end,
        circles: [circleByRadius(ownName(O), radius, problem.slice(0, problem.indexOf(written)))],
      };
  for (const { names, figures, at, end } of all(EACH_ABOUT, text)) {
    const triangles = all(CORNERS, figures);
    const circles = all(SOME_NAME, names).flatMap(({ text: O }, i) =>
      triangles[i] ? circleThrough(O, triangles[i].text, problem) : [],
    );
    if (circles.length === triangles.length) yield { at, end, circles };
  }
  for (const { O, several, figures, at, end } of all(ABOUT, text)) {
    const [first, ...others] = all(CORNERS, figures);
    if (!first) continue;
    const areSeveral = several || /ngoại/u.test(figures) || next(EACH_OTHER, text, end);
    yield areSeveral && others.length > 0
      ? { at, end, circles: [first, ...others].map((corners) => findCircleAbout(corners.text, problem)) }
      : { at, end: end - figures.length + first.end, circles: [circleThrough(O, first.text, problem)] };
  }
  for (const { at, end } of all(ABOUT_THE_TRIANGLE, text)) {
    const corners = findOnlyNamedTriangle(problem)?.join("");
    if (corners) yield { at, end, circles: [findCircleAbout(corners, problem)] };
  }
  for (const { O, corners, at, end } of all(THROUGH_THREE, text))
    yield { at, end, circles: [circleThrough(O, corners.replace(/[^A-Z]/g, ""), problem)] };
  for (const { corners, at, end } of all(BY_POINTS, text))
    yield { at, end, circles: [findCircleAbout(corners, problem)] };
  for (const { pairs, at, end } of all(ON_DIAMETERS, text))
    yield {
      at,
      end,
      circles: splitPairList(pairs).map((ends) => circleOnDiameter(centreOfDiameter(problem, ends), ends)),
    };
  for (const { O, ends, at, end } of all(ON_DIAMETER, text))
    yield { at, end, circles: [circleOnDiameter(O || centreOfDiameter(problem, ends), ends)] };
  for (const { O, A, B, at, end } of all(THROUGH_TWO, text))
    yield { at, end, circles: [{ name: ownName(O) || circleThroughTwo(A, B), steps: [] }] };
  for (const { O, at, end } of all(BY_NAME, text))
    yield { at, end, circles: [{ name: ownName(O), steps: [] }] };
}

/** The circles in the order of the text; of two readings of the same words the longer one. */
const findMentions = perName((text: string, problem: string): Mention[] => {
  const found = [...findAll(text, problem)].sort((a, b) => a.at - b.at || b.end - a.end);
  let done = 0;
  return found.filter(({ at, end }) => {
    const isNew = at >= done;
    if (isNew) done = end;
    return isNew;
  });
});

const readMentions = perProblem((problem) => findMentions(problem, problem));

// ---------------------------------------------------------------------------------------------------------------
// Circles by their names

/** "đường tròn này", "hai đường tròn đó": those that were spoken of last */
const THOSE = phrase`${named("two", `(?:(?:(?:cả )?${cap("hai")}|${cap("các")}|2) )?`)}${opt(cap("nửa"))}${cap("đường")}~tròn (?:này|đó|(?:nói )?trên|ấy|vừa (?:nói|vẽ))${WORD_END}|(?<!\p{L})${named("two", `(?:${cap("chúng")}|Hai đường~tròn|(?<=[,;]~)hai đường~tròn)`)}(?= cắt nhau)|(?<=giao~điểm [^.;]{0,12}của )${named("two", "hai đường~tròn")}(?=~$)`;
/** "cắt nửa đường tròn lớn tại D": circles on parts of a diameter lie in the first one. */
const BY_SIZE = phrase`(?:nửa )?đường~tròn ${named("size", "lớn|nhỏ")}${WORD_END}`;
const IN_ORDER_ON_LINE = phrase`điểm [A-Z]~,~${CAPITAL("M")}~(?:,|và)~[A-Z]${NAME_END}[^.;]{0,40}theo thứ tự`;
/** Three points in line: the circle on the two outer ones is the largest. */
function orderBySize(circles: readonly string[], problem: string): string[] {
  const middle =
    first(IN_ORDER_ON_LINE, problem)?.M ??
    first(BETWEEN, problem)?.M ??
    readTakenPoints(problem).find(({ on }) => on === "side")?.name;
  const isOuter = (name: string): boolean =>
    /^k/.test(name) &&
    !!middle &&
    !name.includes(middle) &&
    circles.every((other) => other === name || other.includes(middle));
  return [...circles.filter(isOuter), ...circles.filter((name) => !isOuter(name))];
}

/** "cắt đường tròn tại D": the statement's own circle */
const ITS_CIRCLE = phrase`(?<=(?:cắt|lại|với|và|của|giao) )(?:nửa )?đường~tròn(?=~$|~\(khác | ${opt(IN_ORDER)}(?:tại|ở|là) )|(?<=tiếp~tuyến [A-Z]{2} với )(?:nửa )?đường~tròn(?=,? cắt )`;
const AND_ARC = `~(?:,|và)~(?=cung |(?<=(?:các|hai) cung [^.;]{2,16}))${ARC_WORDS}`;
/** "cắt cung nhỏ BC của (O) tại D" */
const ITS_ARC = phrase`(?<=cắt (?:lại )?)${opt("các|hai")}(?=cung )${ARC_WORDS}(?:${AND_ARC})*(?: của ${bracketed("O")})?`;

/** In characters: so long a new circle stays the one that the text is about. */
const IN_MIND = 100;

/** "Đường tròn (I) tiếp xúc với (O) tại M. Đường tròn này …": (O) is only mentioned by the way. */
function listSpokenOf(mentions: readonly Mention[]): string[] {
  const names: string[] = [];
  let newAt = Number.NEGATIVE_INFINITY;
  for (const { circles, at } of mentions) {
    const own = circles.map(({ name }) => name);
    if (own.some((name) => !names.includes(name))) newAt = at;
    names.splice(at > newAt && at - newAt < IN_MIND ? -1 : names.length, 0, ...own);
  }
  return names;
}

/** `place` is where the clause stands in the problem. */
export const nameToldCircles = perName((clause: string, problem: string, place: number): NamedText => {
  const drawn = new Map<string, readonly Intent2d[]>();
  let text = "";
  let done = 0;
  for (const { circles, at, end } of findMentions(clause, problem)) {
    for (const { name, steps } of circles) if (steps.length > 0) drawn.set(name, steps);
    text += clause.slice(done, at) + circles.map(({ name }) => `(${name})`).join(" và ");
    done = end;
  }
  text += clause.slice(done);

  text = rewrite(text, THOSE, ({ two, text: written }) => {
    const here = findMentions(clause.slice(0, clause.indexOf(written)), problem);
    const earlier = readMentions(problem).filter(({ end }) => end <= place);
    const names = listSpokenOf([
      ...earlier,
      ...here.map((mention) => ({ ...mention, at: place + mention.at })),
    ]);
    const count = two ? 2 : 1;
    const last = [...new Set(names.reverse())].slice(0, count).reverse();
    return last.length === count ? last.map((name) => `(${name})`).join(" và ") : written;
  });
  text = rewrite(text, BY_SIZE, ({ size, text: written }) => {
    const told = new Set(readMentions(problem).flatMap(({ circles }) => circles.map(({ name }) => name)));
    const [outer, ...inner] = orderBySize([...told], problem);
    const isClear =
      inner.length > 0 &&
      inner.every((name) => name.startsWith("k")) &&
      (size === "lớn" || inner.length === 1);
    return isClear ? `(${size === "lớn" ? outer : inner[0]})` : written;
  });
  const main = onCircleNameFor(problem);
  text = rewrite(text, ITS_CIRCLE, ({ text: written }) => (main ? `(${main})` : written));
  text = rewrite(text, ITS_ARC, ({ O, text: written }) => (O || main ? `(${O || main})` : written));
  return { text, drawn };
});

/** The circles by name that the text describes, with the steps that draw them. */
export const readDescribedCircles = (text: string, problem: string): Circle[] =>
  findMentions(text, problem).flatMap(({ circles }) => circles.filter(({ steps }) => steps.length > 0));

/** Every point that the statement puts on the circle. */
export const pointsOnCircle = perName((circle, problem): Set<string> => {
  const steps = readMentions(problem).flatMap(({ circles }) =>
    circles.flatMap(({ name, steps }) => (name === ownName(circle) ? steps : [])),
  );
  // What is said of a circle without a name holds for the statement's own one.
  const isNamed = !/^[kw]/.test(circle) || circle === onCircleNameFor(problem);
  return new Set([
    ...(isNamed ? pointsKnownOnCircleBefore(problem, problem.length, circle) : []),
    ...(/^[kw]/.test(circle) ? circle.slice(1) : ""),
    ...steps.flatMap((step) =>
      step.op === "draw-circle" ? [...(step.points ?? []), step.through ?? ""] : [],
    ),
  ]);
});
