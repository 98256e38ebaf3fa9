/**
 * What else belongs to a cone, a cylinder or a truncated cone, inside it, around it or on top. All three are one shape, two circles
 * on one axis, and are read by their own rules with all their points; a companion adds to their figure.
 */

import { vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import { evalLengthExprInVar } from "../solids/length-formulas";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { along } from "../space_model/geometry";
import { makeConeIntent, makeCylinderIntent } from "../space_model/intents3d";
import { INDEXED, NAME_END, POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, anyCase, either, first, gap, listOf, named, phrase } from "../text/phrase";

import { withoutQuestions } from "./answers";
import { BaseCircle, placeOnBases } from "./base-circle";
import type { Numbers, RoundFigure, Size } from "./figure";
import { HALF_SPHERE } from "./object-words";
import { type Measured, measuredSphere, turnedSizes } from "./sizes";

// ---------------------------------------------------------------------------------------------------------------
// Spheres that touch a solid or hold it

/** The solid stands on its lower circle and has its middle at the origin. */
export interface Profile {
  readonly low: Size;
  /** 0 for a cone. */
  readonly high: Size;
  readonly height: Size;
}

/** What else belongs to a cone or cylinder, inside or around it. */
export interface Companion {
  /** Names that the solid itself must leave free. */
  readonly names: readonly string[];
  /** The centres that lie on the upper and the lower base of a cylinder, where that is told. */
  readonly upper?: string;
  readonly lower?: string;
  /** In the middle of a circle of the solid: a plane across the axis cuts it there, "đáy là thiết diện". */
  readonly middle?: string;
  /** A cone may stand on its apex, as ice cream does. */
  readonly mayTurn?: boolean;
  /** What else is told of its shape. */
  shape?(figure: RoundFigure, profile: Profile, told: string): void;
  /** Gives back what of it may be told a size. */
  add(
    figure: RoundFigure,
    profile: Profile,
    ends: { readonly bottom: string; readonly top: string },
  ): Measured[];
}

export const withSpheres = (spheres: readonly FittedSphere[]): Companion => ({
  names: spheres.map(({ name }) => name),
  add(figure, profile) {
    return spheres.map((sphere) => addSphere(figure, profile, sphere));
  },
});

const TOUCHES = anyCase`tiếp xúc`;
/** A ball about the centre of the base, which may reach the generators. */
export const withBallOnBase = (problem: string): Companion => ({
  names: [],
  add(figure, { low, height }, { bottom }) {
    const radius: Size = TOUCHES.test(problem)
      ? (x) => (low(x) * height(x)) / Math.hypot(low(x), height(x))
      : figure.openLength(1);
    figure.addRound({ centre: figure.placeOf(bottom)!, radius, isBall: true });
    figure.addBall(bottom, radius);
    return [measuredSphere(radius)];
  },
});

export interface FittedSphere {
  readonly name: string;
  readonly isNamed: boolean;
  /** It touches the solid from within, or holds it. */
  readonly isInside: boolean;
}

function addSphere(
  figure: RoundFigure,
  { low, high, height }: Profile,
  { name, isNamed, isInside }: FittedSphere,
): Measured {
  const rings = (x: Numbers): Rings => [
    { away: low(x), z: -height(x) / 2 },
    { away: high(x), z: height(x) / 2 },
  ];
  if (isInside) figure.require((x) => gapAroundSphere(rings(x)));
  figure.putOnAxis(name, (x) => sphereLevel(rings(x), isInside), isNamed);
  const radius: Size = (x) =>
    Math.hypot(sphereLevel(rings(x), isInside) + height(x) / 2, isInside ? 0 : low(x));
  figure.addRound({ centre: figure.placeOf(name)!, radius, isBall: true });
  figure.addBall(name, radius);
  return measuredSphere(radius);
}

/** The two circles of such a solid; that at the apex of a cone has no radius. */
export type Rings = readonly [Ring, Ring];
export interface Ring {
  readonly away: number;
  readonly z: number;
}

/** How high the centre of the sphere inside or around the solid lies. */
export function sphereLevel([low, high]: Rings, isInside: boolean): number {
  const rise = high.z - low.z;
  if (!isInside) return (low.z + high.z) / 2 + (high.away ** 2 - low.away ** 2) / (2 * rise);
  const [base, way] = low.away === 0 ? [high, -1] : [low, 1];
  const isCone = low.away * high.away === 0;
  return isCone
    ? base.z + (way * base.away * rise) / (base.away + Math.hypot(base.away, rise))
    : (low.z + high.z) / 2;
}

/** Only one height lets a cylinder or a truncated cone touch a sphere all around; a cone always does. */
export const gapAroundSphere = ([low, high]: Rings): number =>
  low.away * high.away === 0 ? 0 : (high.z - low.z) / (2 * Math.sqrt(low.away * high.away)) - 1;

// ---------------------------------------------------------------------------------------------------------------
// Stacks: the half spheres of a tank, the roof of a tower, the ball of ice cream, a ball that lies in a glass

const RISE = 1.5;
const APEX = phrase`[Đđ]ỉnh (?:là )?${POINT("name")}${NAME_END}|${POINT("name")}${NAME_END} là đỉnh (?:của )?(?:hình|khối) nón`;
const farthest = (way: string) =>
  phrase`${POINT("name")}${NAME_END} là (?:điểm|đỉnh) ${way} nhất|(?:[Đđ]iểm|[Đđ]ỉnh) ${way} nhất (?:của [^.;,]{1,20}? )?là ${POINT("name")}${NAME_END}`;
const [HIGHEST, LOWEST] = [farthest("cao"), farthest("thấp")];
const BALL_CENTRE = phrase`${POINT("name")}${NAME_END} là tâm (?:của )?(?:(?:quả|viên|trái|khối|hình|mặt) )?(?:cầu|bi|bóng)|(?:cầu|bi|bóng)(?: [^.;,A-Z]{0,20}?)? tâm (?:là )?${POINT("name")}${NAME_END}`;
/** "Hình nón có đáy trùng với đáy của nửa mặt cầu, đỉnh S nằm trên nửa mặt cầu" */
export const HOLDS_SOLID = anyCase`(?:(?:đỉnh|đáy|là (?:một )?điểm)[^.;,]{0,30}?(?<!đặt|gắn|ghép|úp) (?:nằm trên|trên|thuộc)|nội~tiếp|nằm trong)(?: trong)?(?: (?:mặt|một))* (?:${HALF_SPHERE.source})|(?:${HALF_SPHERE.source})[^.;,]{0,30}? ngoại~tiếp`;
const ROOF = anyCase`nón|mái`;

/** An everyday thing that is one solid, or holds another one. */
export const objectWith = (add: Companion["add"] = () => []): Companion => ({
  names: [],
  mayTurn: true,
  add,
});

const nameBy = (form: typeof APEX, problem: string): string => first(form, problem)?.name ?? "";

function putDome(figure: RoundFigure, problem: string, centre: string, radius: Size, way: 1 | -1): void {
  const level = figure.placeOf(centre)!;
  figure.addBall(centre, radius, way > 0 ? "upper" : "lower");
  const end = nameBy(way > 0 ? HIGHEST : LOWEST, problem);
  if (end) figure.putOnAxis(end, (x) => level(x).z + way * radius(x));
}

/** "Đường thẳng OO' cắt hai nửa mặt cầu tại A và B, trong đó A gần O" */
const AXIS_ENDS = phrase`${either(
  `${POINT("from")}${POINT("to")} cắt (?:(?:hai|các) )?(?:${HALF_SPHERE.source}|mặt ngoài)[^.;,A-Z]{0,20}? (?:lần lượt )?tại (?:(?:hai )?điểm )?${POINT("one")} và ${POINT("other")}${NAME_END}`,
  `${POINT("one")}~(?:,|và)~${POINT("other")} [^.;A-Z]{0,30}?(?:trên|thuộc) (?:trục|đoạn|đường thẳng) ${POINT("from")}${POINT("to")},?(?: và)? (?:thuộc|nằm trên) (?:(?:hai|các) )?${HALF_SPHERE.source}`,
)}`;
const NEAREST = phrase`${POINT("one")} (?:nằm )?gần ${POINT("centre")}${NAME_END}`;

function putAxisEnds(figure: RoundFigure, problem: string, ends: readonly string[], radius: Size): void {
  const [bottom, top] = ends;
  const cut = first(AXIS_ENDS, problem);
  if (!cut || !sameLabelSet([cut.from, cut.to], ends)) return;
  const near = first(NEAREST, problem) ?? { one: cut.one, centre: cut.from };
  const isTurned = (near.one === cut.one) !== (near.centre === bottom);
  for (const [name, centre, way] of [
    [cut.one, isTurned ? top : bottom, isTurned ? 1 : -1],
    [cut.other, isTurned ? bottom : top, isTurned ? -1 : 1],
  ] as const) {
    const level = figure.placeOf(centre!)!;
    figure.putOnAxis(name, (x) => level(x).z + way * radius(x));
  }
}

/** "Hình trụ nội tiếp nửa hình cầu": it stands on the flat side. */
export const underDome = (problem: string): Companion => ({
  names: [],
  lower: nameBy(BALL_CENTRE, problem),
  add(figure, { low, height }, { bottom }) {
    const radius: Size = (x) => Math.hypot(low(x), height(x));
    putDome(figure, problem, bottom, radius, 1);
    return [measuredSphere(radius)];
  },
});

/** Half a sphere on the upper base of a cylinder or the base of a cone; `isHollow`: it is cut out of the solid. */
export const withDomes = (problem: string, { isOnBoth = false, isHollow = false } = {}): Companion => ({
  names: [],
  upper: isOnBoth ? "" : nameBy(BALL_CENTRE, problem),
  mayTurn: true,
  add(figure, { low, high, height }, { bottom, top }) {
    const isCone = high([]) === 0;
    const isUpright = !isCone || figure.placeOf(top)!(figure.usual).z > 0;
    const isAround = isCone && HOLDS_SOLID.test(problem);
    const out = isHollow || isAround ? -1 : 1;
    if (isAround) figure.require((x) => height(x) / low(x) - 1);
    if (isCone) putDome(figure, problem, bottom, low, ((isUpright ? -1 : 1) * out) as 1 | -1);
    else putDome(figure, problem, top, low, out as 1 | -1);
    if (isOnBoth && !isCone) {
      putDome(figure, problem, bottom, low, -out as 1 | -1);
      if (!isHollow) putAxisEnds(figure, problem, [bottom, top], low);
    }
    return [measuredSphere((x) => low(x))];
  },
});

/** "Hình nón có đáy là hình tròn (O)" */
const ROOF_BASE = phrase`(?:nón[^.;]{0,20}? đáy là|chung đáy(?: là)?) (?:hình|đường) tròn (?:tâm |~\()${POINT("name")}${NAME_END}|nón[^.;]{0,20}? tâm đáy (?:là )?${POINT("name")}${NAME_END}`;

/** "r₂ = 2r₁, h₂ = 2/3 h₁" */
const AGAINST_FIRST = phrase`(?<!\p{L})${named("size", "[rh]")}_?${named("one", "[12]")}~=~${named("times", "(?:\\d{1,2}(?:[.,/]\\d{1,2})?)?")}~${named("same", "[rh]")}_?${named("other", "[12]")}(?!\d)`;

/** How many times as wide ("r") or high ("h") the second solid is, where that is told. */
function timesFirst(problem: string, letter: "r" | "h"): number | undefined {
  const told = all(AGAINST_FIRST, problem).find(
    ({ size, same, one, other }) => size === letter && same === letter && one !== other,
  );
  const times = told && (evalLengthExprInVar(told.times || "1") ?? 1);
  return times && (told.one === "2" ? times : 1 / times);
}

const WIDTH = anyCase`(?:bán|đường) kính`;
const SAME_WIDTH = anyCase`(?:cùng|chung|bằng|trùng)[^.;,\d]{0,25}? (?:(?:bán|đường) kính|đáy)`;

const FUNNEL = anyCase`phễu`;
/** A cone on the upper base, or below the cylinder of a funnel. */
export const withRoof = (problem: string): Companion => {
  const used = distinctPointLabels(problem);
  const [wider, higher] = [timesFirst(problem, "r"), timesFirst(problem, "h")];
  const isShared = all(WIDTH, stripQuestionClauses(problem)).length < 2 || SAME_WIDTH.test(problem);
  const apex = nameBy(APEX, problem) || (["S", "P", "K", "M"].find((name) => !used.includes(name)) ?? "S");
  return {
    names: [apex],
    upper: nameBy(ROOF_BASE, problem),
    add(figure, { high, height }, { bottom, top }) {
      const [way, end] = FUNNEL.test(problem) ? [-1, bottom] : [1, top];
      const times: Size = wider ? () => wider : isShared ? () => 1 : figure.openLength(1);
      const radius: Size = !wider && isShared ? high : (x) => times(x) * high(x);
      const rise: Size = higher ? (x) => higher * height(x) : figure.openLength(RISE);
      const base = figure.placeOf(end)!;
      figure.putOnAxis(apex, (x) => base(x).z + way * rise(x));
      figure.join(apex, end);
      // "Mái là hình nón đỉnh S, đáy là hình tròn tâm K bán kính KM"
      const circle = new BaseCircle(figure, radius, (x) => base(x).z, [apex, end]);
      if (!isShared) placeOnBases(figure, withoutQuestions(problem), [{ centre: end, circle }], null);
      figure.add((x) => makeConeIntent({ baseCenter: end, apex, radius: radius(x) }));
      return [{ noun: ROOF, sizes: { ...turnedSizes(radius, () => 0, rise), topRadius: radius } }];
    },
  };
};

const PIPE = anyCase`(?<!lăng )trụ|ống`;
const PIPE_CENTRE = phrase`(?:trụ|ống)[^;]{0,60}? (?:hai đáy|tâm)[^.;]{0,20}? ${POINT()} ?(?:,|và) ?${POINT("name")}${NAME_END}`;

const NARROWER = 0.6;
/** A cylinder at the narrow end, or another one on a cylinder. */
export const withPipe = (problem: string): Companion => {
  const told = nameBy(PIPE_CENTRE, problem);
  const end = told || pickCenterLabel([...distinctPointLabels(problem), "O", "O'", "I"]);
  return {
    names: [end],
    add(figure, { low, high, height }, { bottom, top }) {
      const [wide, narrow] = [low(figure.usual), high(figure.usual)];
      const way = wide < narrow ? -1 : 1;
      const base = way < 0 ? bottom : top;
      const isOnCylinder = wide === narrow;
      const narrower = timesFirst(problem, "r") ?? NARROWER;
      const radius: Size = isOnCylinder ? (x) => narrower * high(x) : way < 0 ? low : high;
      const higher = timesFirst(problem, "h");
      const rise: Size = higher ? (x) => higher * height(x) : figure.openLength(2);
      const from = figure.placeOf(base)!;
      figure.putOnAxis(end, (x) => from(x).z + way * rise(x));
      figure.add((x) => makeCylinderIntent({ baseCenter: base, topCenter: end, radius: radius(x) }));
      return [{ noun: PIPE, sizes: { ...turnedSizes(radius, radius, rise), length: rise } }];
    },
  };
};

/** From below: "Tâm ba quả cầu lần lượt là O1, O2, O3" */
const BALLS =
  "(?:(?:các|hai|ba|bốn|năm) )?(?:(?:mặt|quả|viên|trái|khối|hình) (?:bóng|bi|cầu)|(?:\\d|hai|ba|bốn|năm) (?:quả|viên|trái))";
const CENTRES = `${named("names", listOf(INDEXED()))}${NAME_END}` as const;
export const BALL_CENTRES = phrase`[Tt]âm (?:của )?${BALLS}${gap(45, ".;,")} là (?:các điểm )?${CENTRES}|${CENTRES} (?:lần lượt )?là tâm (?:của )?(?:${BALLS}|chúng(?!\p{L}))|${BALLS}(?: [^.;,A-Z]{1,25}?)?,? (?:có )?tâm (?:lần lượt )?(?:là )?${CENTRES}`;

const FILLS = anyCase`vừa~(?:khít|đủ)`;
/** Of an open vessel, on which the ball rests all around */
const ON_RIM = anyCase`(?:lên|trên) (?:miệng|mép|vành)|(?<!\p{L})(?:cốc|ly|lọ|bình|ống|chén|bát)(?!\p{L})`;
/** "phía trên đặt một quả cầu", "quả cầu đặt lên hình trụ" */
export const BALL_ON_TOP = anyCase`(?:phía|bên) trên (?:(?:là|có|đặt|gắn) )?(?:một )?(?:quả|khối|hình)~cầu|(?<!(?:bán|nửa) (?:(?:khối|hình|quả) )?)cầu(?: (?!nội|trong|nằm)[^.;, ]{1,9}){0,8}? (?:(?:đặt|nằm|gắn) (?:ở )?(?:phía |bên )?trên|lên)(?! (?:mặt phẳng|sàn|bàn)) `;

const BALL = anyCase`(?<!yêu )cầu|viên bi|(?:quả|trái) bóng`;
/** Balls that lie side by side on the bottom of a glass (`isLoose`), or fill a tin one above the other. */
export const withBalls = (problem: string, count: number, isLoose = count === 1): Companion => {
  const told =
    count > 1
      ? splitPointLabels(first(BALL_CENTRES, problem)?.names ?? "")
      : [nameBy(BALL_CENTRE, problem)].filter(Boolean);
  const areNamed = told.length === count;
  const isOnTop = count === 1 && BALL_ON_TOP.test(problem);
  const isFull = !isLoose || (FILLS.test(problem) && !isOnTop);
  // So many radii from the axis, each ball touches the next.
  const away = isLoose && count > 1 ? 1 / Math.sin(Math.PI / count) : 0;
  return {
    names: told,
    add(figure, { low, height }, { bottom, top }) {
      const base = figure.placeOf(isOnTop ? top : bottom)!;
      const share = isFull || isOnTop ? () => 1 : figure.openShare(away ? 0.3 : 0.5);
      const rise = isOnTop ? figure.openLength(1) : undefined;
      const isOnRim = ON_RIM.test(problem);
      const radius: Size = (x) => (rise ? Math.hypot(rise(x), isOnRim ? low(x) : 0) : share(x) * low(x));
      if (isFull) figure.require((x) => height(x) / low(x) / 2 / count - 1);
      if (away) figure.require((x) => Math.max(0, (1 + away) * share(x) - 1));
      for (let i = 0; i < count; i += 1) {
        const center = areNamed ? told[i]! : `auxBall${i}`;
        const angle = (2 * Math.PI * i) / count;
        const way = vec3(away * Math.cos(angle), away * Math.sin(angle), isLoose ? 1 : 2 * i + 1);
        figure.put(center, (x) => along(base(x), way, (rise ?? radius)(x)), areNamed);
        figure.addBall(center, radius);
      }
      return [{ ...measuredSphere(radius), noun: BALL }];
    },
  };
};

const DROPPED = anyCase`(?<!\p{L})(?:thả|đặt|bỏ) [^.;]{0,60}?(?:cốc|ly|phễu)|(?:cốc|ly|phễu)[^.;]{0,120}?[.;] [^.;]{0,12}?(?:thả|đặt|bỏ)(?!\p{L})`;
const ON_BASE = anyCase`tiếp xúc (?:với )?(?:mặt )?(?:đáy|miệng|nắp)|vừa~khít`;
export const isDroppedInCup = (problem: string): boolean => DROPPED.test(problem) && !ON_BASE.test(problem);

/** A ball that was dropped into a glass with an apex: it touches the side all around and no base. */
export const withBallInCup = (problem: string): Companion => {
  const told = nameBy(BALL_CENTRE, problem);
  const centre = told || "auxBall";
  return {
    names: told ? [told] : [],
    mayTurn: true,
    add(figure, { low, height }, { top }) {
      const [share, apex] = [figure.openShare(0.4), figure.placeOf(top)!];
      const radius: Size = (x) => share(x) * low(x);
      const level: Size = (x) => {
        const { z } = apex(x);
        return z - (Math.sign(z) * radius(x) * Math.hypot(low(x), height(x))) / low(x);
      };
      figure.putOnAxis(centre, level, told !== "");
      figure.addRound({ centre: figure.placeOf(centre)!, radius, isBall: true });
      figure.addBall(centre, radius);
      return [{ ...measuredSphere(radius), noun: BALL }];
    },
  };
};
