/**
 * On which side of a line something is drawn: "trên nửa mặt phẳng bờ AB không chứa C vẽ tia Ax vuông góc với AB", "vẽ ra phía
 * ngoài tam giác các đoạn thẳng AD vuông góc và bằng AB".
 */
import {
  type Coord,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { eachClause } from "../rules/rule";
import type { Clause } from "../text/clause";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  isMentioned,
  NAME_END,
  PAIR,
  sortedLetters,
  splitPointLabels,
} from "../text/labels";
import { about, all, before, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { isPart, readLengthConditions } from "./length-equations";
import { isNamedBefore, placeOf } from "./named-before";
import { findFirstPolygon } from "./which-figure";
import { LINE_NOUN, SEGMENT_WORD } from "./words";

/** "AB", "xy", "d" */
const SOME_BORDER = named("border", "[A-Z]{2}|[t-z]{2}|[a-z]\\d?");
const BORDER = `${opt("có")}bờ ${opt("là|chứa")}${LINE_NOUN}${PAIR("border")}${NAME_END}` as const;
const HOLDS =
  `${named("not", opt("không"))}${opt("có")}chứa ${opt("điểm|đỉnh|tam~giác")}${LINE_NOUN}${named("held", "[A-Z]{1,4}")}${NAME_END}` as const;
const IN_HALF_PLANE = `nửa mặt~phẳng (?:${BORDER}~,?~${HOLDS}|${HOLDS}~,?~${BORDER})` as const;
const HALF_PLANE = phrase`${IN_HALF_PLANE}`;
/** "Trên nửa mặt phẳng bờ AB không chứa C lấy điểm D" */
const TAKEN = phrase`${IN_HALF_PLANE}~,?~(?:lấy|vẽ|xác~định) ${opt("một")}${opt("điểm")}${CAPITAL("p")}${NAME_END}`;
const WAY = `(?:(?:nằm|ở|về) ){0,2}${named("way", "khác|hai|cùng")} phía` as const;
/** A centre can have a prime: "O và O' nằm cùng phía đối với AB". */
const PLACE = <Name extends string>(name: Name) => named(name, "[A-Z]['′]?");
/** "C và D thuộc (O) và nằm khác phía đối với AB" */
const ON_CIRCLE =
  "(?: (?:(?:cùng|nằm) )*(?:thuộc|trên) (?:nửa )?(?:đường~tròn)?~(?:\\([^()]{1,12}\\)|[a-z](?!\\p{L}))?,?(?: và)?)?";
/** "(D và C nằm khác phía …", "D khác phía của C …" */
const BOTH_SO =
  `(?:(?: trên [a-z])?~(?:,|và)~${PLACE("q")}${ON_CIRCLE} ${WAY}| ${WAY} ${opt("của|với")}${opt("điểm")}${PLACE("q")})` as const;
/** "… đối với AB" */
const TO_BORDER = ` ${opt("nhau")}(?:(?:đối|so) với|của|với) ${LINE_NOUN}${SOME_BORDER}${NAME_END}` as const;
/** "D không cùng nửa mặt phẳng bờ BC với A" */
const IN_HALF_WITH =
  ` ${named("way", "(?:không )?cùng")} ${opt("thuộc|nằm trên")}${opt("một")}nửa mặt~phẳng ${BORDER} với ${opt("điểm")}${PLACE("q")}${NAME_END}` as const;
const APART = phrase`${CAPITALS_START}${PLACE("p")}${BOTH_SO}${TO_BORDER}|${CAPITALS_START}${PLACE("p")}${IN_HALF_WITH}`;
/** "B và C thuộc cùng một nửa mặt phẳng bờ d", "C, D thuộc hai nửa mặt phẳng đối nhau bờ AB" */
const HALVES = phrase`${CAPITALS_START}${PLACE("p")}~(?:,|và)~${PLACE("q")} (?:${named("way", "cùng")} (?:thuộc|nằm trên|(?:nằm )?ở)|(?:thuộc|nằm trên|(?:nằm )?ở) ${named("way", "cùng|hai")}) ${opt("một")}nửa mặt~phẳng ${opt("đối nhau|khác nhau")}${opt("có")}bờ ${opt("là")}${LINE_NOUN}${SOME_BORDER}${NAME_END}`;
/** "đoạn thẳng AB cắt d", "đoạn thẳng BC không cắt đường thẳng d", "đường thẳng d qua A không cắt cạnh BC" */
const SEGMENT_CUTS = phrase`[Đđ]ường~thẳng ${named("border", "[a-z]\\d?|[t-z]{2}")} (?:(?:đi )?qua [A-Z] )?(?:và )?${named("not", opt("không"))}cắt (?:đoạn(?: thẳng)?|cạnh) ${CAPITAL("p")}${CAPITAL("q")}${NAME_END}|đoạn(?: thẳng)? ${CAPITAL("p")}${CAPITAL("q")} ${named("not", opt("không"))}cắt ${opt("đường~thẳng")}${named("border", "[a-z]\\d?")}${NAME_END}`;
const OUTSIDE = phrase`(?:phía|bên|ra) ngoài${WORD_END}`;
export const TELLS_SIDE = phrase`nửa mặt~phẳng|ngoài${WORD_END}|phía${WORD_END}`;

/** Two points beside a line. */
export interface Sides {
  readonly one: string;
  readonly other: string;
  /** A line by two of its points, or by its own name. */
  readonly border: string;
  readonly isApart: boolean;
  /** Nothing else places the first point. */
  readonly isNew?: boolean;
}

/** New points of which only a half plane and lengths or angles are told. */
export const readTakenInHalfPlanes = (text: string): Sides[] =>
  all(TAKEN, text).flatMap(({ p, border, held, not }) => {
    const other = [...held].find((point) => !border.includes(point));
    return other ? { one: p, other, border, isApart: not !== "", isNew: true } : [];
  });

/** "Trên cùng một nửa mặt phẳng bờ AB vẽ các tam giác đều AMC và BMD", "các tam giác đều AMC, BMD nằm khác phía đối với AB" */
const FIGURES_BESIDE = phrase`(?<!${CAPITALS_START}[A-Z] (?:(?:nằm|ở|về) ){0,2})${named("way", "(?:cùng|khác|hai)")} ${opt("một")}(?:nửa mặt~phẳng ${opt("đối nhau|khác nhau")}${opt("có")}bờ ${opt("là|chứa")}${LINE_NOUN}${SOME_BORDER}${NAME_END}|phía ${opt("nhau")}${opt("đối với|so với|của|với")}${LINE_NOUN}${SOME_BORDER}${NAME_END})`;
/** "… vẽ hai hình vuông AMCD và BMEF (M thuộc đoạn AB)" */
const LIES_ON = about`${CAPITALS_START}$1~(?:(?:nằm )?trên|thuộc|∈)~${LINE_NOUN}$2${NAME_END}`;
const POLYGON_NAME = phrase`${CAPITALS_START}${named("corners", "[A-Z]{3,4}")}${CAPITALS_END}`;

/** The new corners of all figures that a sentence puts beside a line: C and D. */
const readFiguresTogether = (text: string): Sides[] =>
  all(FIGURES_BESIDE, text).flatMap(({ way, border, at }) => {
    const start = text.lastIndexOf(".", at) + 1;
    const [sentence = ""] = text.slice(start).split(".", 1);
    const figures = all(POLYGON_NAME, sentence).map((found) =>
      [...found.corners].filter(
        (corner) =>
          !border.includes(corner) &&
          !isMentioned(text.slice(0, start + found.at), corner) &&
          !LIES_ON(corner, border).test(sentence),
      ),
    );
    const isApart = way !== "cùng";
    const [first = [], ...others] = figures.filter((corners) => corners.length > 0);
    const [one, ...more] = first;
    if (!one || (isApart && others.length !== 1)) return [];
    return [...(isApart ? [] : more), ...others.flat()].map((other) => ({
      one: other,
      other: one,
      border,
      isApart,
    }));
  });

export const readApart = (text: string): Sides[] => [
  ...[...all(APART, text), ...all(HALVES, text)].map(({ p, q, way, border }) => ({
    one: p,
    other: q,
    border,
    isApart: way !== "cùng",
  })),
  ...all(SEGMENT_CUTS, text).map(({ p, q, not, border }) => ({ one: p, other: q, border, isApart: !not })),
  ...readTakenInHalfPlanes(text),
  ...readFiguresTogether(text),
];

export const omitApart = (text: string): string =>
  [APART, HALVES].reduce((rest, form) => rewrite(rest, form, () => ""), text);

interface Side {
  /** A point of the figure that doesn't lie on the border. */
  readonly point: string;
  readonly isAway: boolean;
}

/** Where the text wants things beside the line; `name` is the new one. */
export function readSide(text: string, border: string, name: string, problem: string): Side | undefined {
  const isBorder = (line: string): boolean => sortedLetters(line) === sortedLetters(border);
  const half = all(HALF_PLANE, text).find((found) => isBorder(found.border));
  const held = [...(half?.held ?? "")].find((point) => !border.includes(point));
  if (half && held) return { point: held, isAway: half.not !== "" };
  const apart = all(APART, text).find((found) => isBorder(found.border) && [found.p, found.q].includes(name));
  if (apart) return { point: apart.p === name ? apart.q : apart.p, isAway: apart.way !== "cùng" };
  const other = findFirstPolygon(problem)?.labels.find((corner) => !border.includes(corner));
  return OUTSIDE.test(text) && other ? { point: other, isAway: true } : undefined;
}

interface Ray {
  /** The point that it runs to. */
  readonly tip: string;
  readonly from: string;
  readonly to: string;
  readonly isParallel: boolean;
  /** What the text calls it. */
  readonly name: string;
}

/** The tip of a ray on the side that the text tells; nothing when it tells none. */
function placeTip({ tip, from, to, isParallel, name }: Ray, text: string, problem: string): Intent2d[] {
  const [one = "", other = ""] = splitPointLabels(to);
  if (isParallel) {
    // From A along BC, on the side of AC that doesn't hold B: on as from B to C.
    for (const [near, far] of [
      [other, one],
      [one, other],
    ] as const) {
      const side = readSide(text, from + near, name, problem);
      if (side?.point !== far) continue;
      const ahead = side.isAway ? 1 : -1;
      return [
        makeAddPointIntent(tip, { kind: "affine", points: [from, near, far], weights: [1, ahead, -ahead] }),
      ];
    }
    return [];
  }
  const end = one === from ? other : other === from ? one : undefined;
  const side = end && readSide(text, to, name, problem);
  return end && side ? placeBeside(tip, [from, end], [0, 1], side) : [];
}

/** A point so far `ahead` on the way between two others and so far `out` to one side, both in parts of that way; else to the left. */
export function placeBeside(
  name: string,
  points: readonly [string, string],
  [ahead, out]: Coord,
  side: Side | undefined,
): Intent2d[] {
  const across = `${name}_s`;
  const place = { kind: "affine", points, weights: [1 - ahead, ahead], rot: [-out, out] } as const;
  if (!side) return [makeAddPointIntent(name, place)];
  return side.isAway
    ? [makeAddPointIntent(name, { ...place, awayFrom: side.point })]
    : [
        makeAddPointIntent(across, { kind: "affine", points: [points[0], side.point], weights: [2, -1] }),
        makeAddPointIntent(name, { ...place, awayFrom: across }),
      ];
}

/** "Trên hai nửa mặt phẳng đối nhau bờ AB", "về hai phía của AB" */
export const BOTH_HALVES = phrase`(?:hai|2) nửa mặt~phẳng (?:đối nhau|khác nhau) ${BORDER}|(?:hai|khác) phía ${opt("đối với|của")}${LINE_NOUN}${PAIR("border")}${NAME_END}`;

/** "Ax" as a line that runs from A to the side that the text tells; nothing when it tells none. */
export function drawSidedRay(
  name: string,
  to: string,
  isParallel: boolean,
  text: string,
  problem: string,
): Intent2d[] {
  const [from, tip] = [name.charAt(0), `${name}_d`];
  const isApart = all(BOTH_HALVES, text).some(({ border }) => sortedLetters(border) === sortedLetters(to));
  if (isApart && !isParallel) return [];
  const steps = placeTip({ tip, from, to, isParallel, name }, text, problem);
  return steps.length > 0 ? [...steps, makeDrawLineIntent(name, "lineThrough", { points: [from, tip] })] : [];
}

/** "AE ⊥ AB", "AE vuông góc và bằng AB" */
const UPRIGHT = phrase`${CAPITALS_START}${PAIR("line")}~(?:⊥|vuông~góc)~${opt("với")}${named("equal", opt("và bằng"))}${SEGMENT_WORD}${opt("tia")}${PAIR("to")}${CAPITALS_END}`;
const IS_RAY = phrase`tia $`;
/** "(tia AD nằm giữa hai tia AB và AC)" */
const BETWEEN_RAYS = phrase`nằm giữa (?:hai |2 )?tia`;

/** Segments and rays to new points, upright on a line of the figure: the point is as far as the text tells. */
export const drawUprights = eachClause<Intent2d>(function* (clause: Clause, { problem }) {
  const { text } = clause;
  const polygon = findFirstPolygon(problem);
  const isSided = !polygon || TELLS_SIDE.test(text);
  const earlier = problem.slice(0, placeOf(clause, problem));
  const { equations } = readLengthConditions(text);
  for (const { line, to, equal, at } of all(UPRIGHT, text)) {
    const from = [...line].find((end) => to.includes(end));
    const tip = line.replace(from ?? "", "");
    if (!from || tip.length !== 1 || isNamedBefore(earlier, tip)) continue;
    const size = equations.find(({ left }) => sortedLetters(left.segment) === sortedLetters(line))?.right;
    if (!isSided && !equal && !size) continue;
    const length = size && isPart(size) && !equal ? size : undefined;
    const isOther = length && (length.times !== 1 || sortedLetters(length.segment) !== sortedLetters(to));
    const end = isOther ? `${tip}_d` : tip;
    const told = placeTip({ tip: end, from, to, isParallel: false, name: tip }, text, problem);
    // Beside a lone segment either side will do; what stands on a side of a polygon stands outside.
    const other = to.replace(from, "");
    const corner = isSided ? undefined : polygon?.labels.find((label) => !to.includes(label));
    const outside = { point: corner ?? "", isAway: !BETWEEN_RAYS.test(text) };
    const steps =
      told.length > 0 || polygon
        ? corner && told.length === 0
          ? placeBeside(end, [from, other], [0, 1], outside)
          : told
        : [
            makeAddPointIntent(end, {
              kind: "affine",
              points: [from, other],
              weights: [1, 0],
              rot: [-1, 1],
              isLoose: true,
            }),
          ];
    if (steps.length === 0) continue;
    // "Cho AB ⊥ BD": nothing else gives the line on which it stands.
    const written = problem.slice(0, placeOf(clause, problem) + at);
    if (![from, other].some((name) => isNamedBefore(written, name)))
      yield [
        ...[from, other].map((name, i) => makeAddPointIntent(name, { kind: "free", at: [6 * i, 0] })),
        makeConnectIntent(from, other),
      ];
    const [p1 = "", p2 = ""] = length?.segment ?? "";
    const distance = { kind: "segmentLength", p1, p2, scale: length?.times ?? 1 } as const;
    const placed = isOther
      ? [makeAddPointIntent(tip, { kind: "pointAtDistance", from, through: end, distance, origin: "from" })]
      : [];
    yield [
      ...steps,
      ...placed,
      makeConnectIntent(from, tip, IS_RAY.test(before(text, at)) ? "ray" : "segment"),
    ];
  }
});
