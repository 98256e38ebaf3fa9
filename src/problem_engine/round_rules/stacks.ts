/**
 * What stands on a cone or cylinder and shares a circle with it: the half spheres of a tank, the roof of a tower, the ball of ice cream,
 * and a ball that lies in a glass. The solid below is read by its own rule, with all its points.
 */
import { vec3 } from "../../common/vec3";
import { makeConeIntent, makeSphereIntent } from "../space_model/intents3d";
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { anyCase, first, gap, phrase } from "../text/phrase";
import { onAxis, type RoundFigure, type Size } from "./figure";
import type { Companion } from "./fitting-spheres";
import { CONE_OBJECT, CYLINDER_OBJECT, HALF_SPHERE, SPHERE_OBJECT } from "./object-words";
import { measuredSphere, nounOf, turnedSizes } from "./sizes";

const RISE = 1.5;
const APEX = phrase`[Đđ]ỉnh (?:là )?${POINT("name")}${NAME_END}`;
const HIGHEST = phrase`${POINT("name")}${NAME_END} là điểm cao nhất|điểm cao nhất (?:của [^.;,]{1,20}? )?là ${POINT("name")}${NAME_END}`;
const BALL_CENTRE = phrase`(?:cầu|bi|bóng)(?: [^.;,A-Z]{0,20}?)? tâm (?:là )?${POINT("name")}${NAME_END}`;
/** "Hình nón có đáy trùng với đáy của nửa mặt cầu, đỉnh S nằm trên nửa mặt cầu" */
const AROUND_CONE = anyCase(
  phrase`(?:đỉnh[^.;,]{0,20}? (?:nằm trên|thuộc)|nội~tiếp|nằm trong)(?: trong)?(?: (?:mặt|một))* ${HALF_SPHERE.source}`,
);
const ABOUT_STACK = anyCase(
  phrase`${[CONE_OBJECT, CYLINDER_OBJECT, HALF_SPHERE, SPHERE_OBJECT].map(({ source }) => source).join("|")}|${gap(1, ".")}gồm`,
);
const ROOF = nounOf("nón|mái");

const nameBy = (form: typeof APEX, problem: string): string =>
  normalizePrimeMarks(first(form, problem)?.name ?? "");

function putDome(figure: RoundFigure, problem: string, centre: string, radius: Size, way: 1 | -1): void {
  const [level, rim] = [figure.placeOf(centre)!, `auxDome${way > 0 ? "Up" : "Low"}`];
  figure.put(rim, (x) => vec3(radius(x), 0, level(x).z), false);
  figure.add(makeSphereIntent({ center: centre, surfacePoint: rim, half: way > 0 ? "upper" : "lower" }));
  const highest = way > 0 ? nameBy(HIGHEST, problem) : "";
  if (highest)
    figure.put(
      highest,
      onAxis((x) => level(x).z + radius(x)),
    );
}

/** "Đường thẳng OO' cắt hai nửa mặt cầu tại A và B, trong đó A gần O" */
const AXIS_ENDS = phrase`${POINT("from")}${POINT("to")} cắt (?:(?:hai|các) )?(?:${HALF_SPHERE.source})[^.;,A-Z]{0,20}? (?:lần lượt )?tại (?:(?:hai )?điểm )?${POINT("one")} và ${POINT("other")}${NAME_END}`;
const NEAREST = phrase`${POINT("one")} (?:nằm )?gần ${POINT("centre")}${NAME_END}`;

function putAxisEnds(
  figure: RoundFigure,
  problem: string,
  [bottom, top]: readonly string[],
  radius: Size,
): void {
  const cut = first(AXIS_ENDS, problem);
  if (
    !cut ||
    [cut.from, cut.to].map(normalizePrimeMarks).toSorted().join() !== [bottom, top].toSorted().join()
  )
    return;
  const near = first(NEAREST, problem) ?? { one: cut.one, centre: cut.from };
  const isTurned = (near.one === cut.one) !== (normalizePrimeMarks(near.centre) === bottom);
  for (const [name, centre, way] of [
    [cut.one, isTurned ? top : bottom, isTurned ? 1 : -1],
    [cut.other, isTurned ? bottom : top, isTurned ? -1 : 1],
  ] as const) {
    const level = figure.placeOf(centre!)!;
    figure.put(
      normalizePrimeMarks(name),
      onAxis((x) => level(x).z + way * radius(x)),
    );
  }
}

/** Half a sphere on the upper base of a cylinder or the base of a cone; `isHollow`: it is cut out of the solid. */
export const withDomes = (problem: string, { isOnBoth = false, isHollow = false } = {}): Companion => ({
  names: [],
  words: ABOUT_STACK,
  upper: isOnBoth ? "" : nameBy(BALL_CENTRE, problem),
  mayTurn: true,
  add(figure, { low, high, height }, { bottom, top }) {
    const isCone = high([]) === 0;
    const isUpright = !isCone || figure.placeOf(top)!(figure.usual).z > 0;
    const isAround = isCone && AROUND_CONE.test(problem);
    const out = isHollow || isAround ? -1 : 1;
    if (isAround) figure.require((x) => height(x) / low(x) - 1);
    if (isCone) putDome(figure, problem, bottom, low, ((isUpright ? -1 : 1) * out) as 1 | -1);
    else putDome(figure, problem, top, low, out as 1 | -1);
    if (isOnBoth && !isCone) {
      putDome(figure, problem, bottom, low, -out as 1 | -1);
      if (!isHollow) putAxisEnds(figure, problem, [bottom, top], low);
    }
    return [measuredSphere(low)];
  },
});

/** A cone on the upper base of a cylinder. */
export const withRoof = (problem: string, free: string): Companion => {
  const told = nameBy(APEX, problem);
  const apex = told || free;
  return {
    names: [apex],
    words: ABOUT_STACK,
    add(figure, { low }, { top }) {
      const [rise, base] = [figure.openLength(RISE), figure.placeOf(top)!];
      figure.put(
        apex,
        onAxis((x) => base(x).z + rise(x)),
      );
      figure.join(apex, top);
      figure.add((x) => makeConeIntent({ baseCenter: top, apex, radius: low(x) }));
      return [{ noun: ROOF, sizes: turnedSizes(low, () => 0, rise) }];
    },
  };
};

/** A ball that lies on the bottom of a glass. */
export const withBall = (problem: string): Companion => {
  const told = nameBy(BALL_CENTRE, problem);
  const centre = told || "auxBall";
  return {
    names: told ? [told] : [],
    words: ABOUT_STACK,
    add(figure, { low }, { bottom }) {
      const [share, base] = [figure.openShare(0.5), figure.placeOf(bottom)!];
      const radius: Size = (x) => share(x) * low(x);
      figure.put(
        centre,
        onAxis((x) => base(x).z + radius(x)),
        told !== "",
      );
      figure.put("auxBallRim", (x) => vec3(radius(x), 0, base(x).z + radius(x)), false);
      figure.add(makeSphereIntent({ center: centre, surfacePoint: "auxBallRim" }));
      return [measuredSphere(radius)];
    },
  };
};

const DROPPED = anyCase(
  phrase`(?<!\p{L})(?:thả|đặt|bỏ) [^.;]{0,60}?(?:cốc|ly|phễu)|(?:cốc|ly|phễu)[^.;]{0,120}?[.;] [^.;]{0,12}?(?:thả|đặt|bỏ)(?!\p{L})`,
);
const ON_BASE = anyCase(phrase`tiếp xúc (?:với )?(?:mặt )?(?:đáy|miệng|nắp)|vừa~khít`);
export const isDroppedInCup = (problem: string): boolean => DROPPED.test(problem) && !ON_BASE.test(problem);

/** A ball that was dropped into a glass with an apex: it touches the side all around and no base. */
export const withBallInCup = (problem: string): Companion => {
  const told = nameBy(BALL_CENTRE, problem);
  const centre = told || "auxBall";
  return {
    names: told ? [told] : [],
    words: ABOUT_STACK,
    mayTurn: true,
    add(figure, { low, height }, { top }) {
      const [share, apex] = [figure.openShare(0.4), figure.placeOf(top)!];
      const radius: Size = (x) => share(x) * low(x);
      const level: Size = (x) => {
        const { z } = apex(x);
        return z - (Math.sign(z) * radius(x) * Math.hypot(low(x), height(x))) / low(x);
      };
      figure.put(centre, onAxis(level), told !== "");
      figure.put("auxBallRim", (x) => vec3(radius(x), 0, level(x)), false);
      figure.addRound({ centre: onAxis(level), radius, isBall: true });
      figure.add(makeSphereIntent({ center: centre, surfacePoint: "auxBallRim" }));
      return [measuredSphere(radius)];
    },
  };
};
