/** A cone or cylinder in another one: "hình trụ nội tiếp hình nón", "hai hình trụ chung trục". */

import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { CONE, CONE_RE, CYLINDER, CYLINDER_RE, SOLID_NAME } from "../solids/round-words";
import { makeConeIntent, makeCylinderIntent } from "../space_model/intents3d";
import { NAME_END, POINT } from "../text/labels";
import { anyCase, either, first, gap, phrase } from "../text/phrase";
import { withoutQuestions } from "./answers";
import { TWO_CENTRES } from "./axis-names";
import { BaseCircle, placeOnBases } from "./base-circle";
import { generatorsIn, groupsOnCircles } from "./circle-points";
import type { Companion, Profile } from "./companions";
import { matchCone } from "./cone";
import { containmentRelation, sameKindContainment } from "./containment";
import { matchCylinder } from "./cylinder";
import type { RoundFigure, Size } from "./figure";
import { requireConeShape } from "./measures";
import { turnedSizes } from "./sizes";
import { NESTED_CONES } from "./two-cones";

const CONES = `${CONE}${SOLID_NAME}`;
const CYLINDERS = `${CYLINDER}${SOLID_NAME}`;
const SHARED_APEX = anyCase`(?:cùng|chung) đỉnh`;
/** "Một khối nón khác có đỉnh là tâm của đáy khối nón đã cho và có đáy là một thiết diện song song với đáy" */
const UPSIDE_DOWN = anyCase`nón(?: (?:khác|thứ hai))?${SOLID_NAME} (?:có )?đỉnh[^.;]{0,60}? đáy là (?:một )?(?:(?:hình|đường) tròn )?(?:giao tuyến|thiết diện|[^.;]{0,20}?nằm trên mặt xung quanh)`;
const ROUND_PAIR = "(?:hình|khối)~(?:nón(?! cụt)|trụ)";
const SHARED_BASE = anyCase`${ROUND_PAIR}${gap(45, ".;")} ${ROUND_PAIR}${gap(25, ".;")} (?:chung|cùng) (?:(?:đường tròn )?đáy|một đáy)`;
/** "khối nón có đỉnh O' và đáy là hình tròn tâm O", between the bases of a cylinder */
const BETWEEN_BASES = phrase`nón${SOLID_NAME} (?:có )?đỉnh (?:là )?${POINT("apex")}${NAME_END}[^.;]{0,12}? đáy là (?:(?:hình|đường) tròn )?(?:tâm |\(~)?${POINT("centre")}${NAME_END}`;
const IS = "(?:là|trùng(?: với)?)";
const A_BASE = "(?:một )?(?:(?:hình|đường) tròn )?(?:mặt )?đáy";
const OTHER_BASE = "(?:còn lại|kia|thứ hai|trên|đối diện)";
/** "hình nón có đáy là đáy của (T), đỉnh là tâm của đáy còn lại": with its apex in a base it can only stand on the other one. */
const ON_OTHER_BASE = anyCase`nón${SOLID_NAME}${gap(20, ".;")} ${either(
  `đáy ${IS} ${A_BASE}${gap(45, ".;")} đỉnh ${IS} tâm${gap(30, ".;")}đáy`,
  `đỉnh ${IS} tâm${gap(30, ".;")}đáy${gap(45, ".;")} đáy ${IS}${gap(20, ".;")}(?:đáy|hình tròn)`,
)}`;
const CONE_APEX = phrase`nón${SOLID_NAME}[^.;]{0,12}? đỉnh (?:là )?(?:tâm )?${POINT("name")}${NAME_END}`;
const PUT_TOGETHER = anyCase`khoét|đục|chồng|đặt|xếp|gồm|ghép`;
const SHARED_AXIS = anyCase`hai (?:hình|khối)~trụ${gap(30, ".;")} (?:(?:chung|cùng) trục|đồng trục)`;
const INNER = 0.55;

export function matchRoundInRound(context: SpaceContext): SpaceMatch[] {
  const { problem, priorRoundOps } = context;
  const relation = containmentRelation(problem, CYLINDERS, CONES);
  const inCone = (inner: AddInner) => matchCone(context, companionOf(problem, inner));
  const inCylinder = (inner: AddInner) =>
    matchCylinder(context, {
      names: [],
      add: inner(""),
      ...(inner === thinnerCylinder ? {} : CONE_SHAPE),
    });
  if (priorRoundOps.size > 0) return [];
  if (relation === "A_IN_B") return inCone(innerCylinder);
  const cone = coneInCylinder(first(CONE_APEX, problem)?.name ?? "");
  if (relation === "B_IN_A") return inCylinder(cone);
  if (SHARED_AXIS.test(problem)) return inCylinder(thinnerCylinder);
  if (CYLINDER_RE.test(problem) && ON_OTHER_BASE.test(problem)) return inCylinder(cone);
  const between = first(BETWEEN_BASES, problem);
  const sharesBase = between !== undefined || SHARED_BASE.test(problem);
  const centres = first(TWO_CENTRES, problem);
  const isBetween =
    centres !== undefined &&
    [centres.one, centres.other].every((name) => [between?.apex, between?.centre].includes(name));
  if (sharesBase && CYLINDER_RE.test(problem) && (isBetween || !PUT_TOGETHER.test(problem)))
    return inCylinder(cone);
  const isInCone = UPSIDE_DOWN.test(problem) || sameKindContainment(problem, CONES);
  if (isInCone || (SHARED_APEX.test(problem) && NESTED_CONES.test(problem)))
    return inCone(innerCone(problem));
  return sameKindContainment(problem, CYLINDERS) && !/(?:quả|viên) (?:cầu|bóng|bi)/u.test(problem)
    ? inCylinder(thinnerCylinder)
    : [];
}

type AddInner = (middle: string) => Companion["add"];

const UPPER_BASE = `(?:(?:đường|hình) tròn )?(?:mặt )?đáy (?:đường tròn )?${OTHER_BASE}`;
const ON_RIM = phrase`đáy (?:đường tròn )?${OTHER_BASE}`;
/** Of a solid within another one: "đáy còn lại của hình trụ có tâm I", "I là tâm đáy trên của hình trụ" */
const INNER_CENTRE = phrase`${either(
  `${UPPER_BASE}[^.;]{0,45}? tâm (?:là )?${POINT("name")}${NAME_END}`,
  `${POINT("name")}${NAME_END} là tâm (?:của )?${UPPER_BASE}`,
  `[Tt]âm (?:của )?${UPPER_BASE}[^.;]{0,25}? là ${POINT("name")}${NAME_END}`,
  // "hình nón thứ hai có đáy là đường tròn (I)", "I là tâm thiết diện"
  `(?:khác|thứ hai)[^.;]{0,45}? đáy là (?:đường|hình) tròn (?:tâm |\\(~)${POINT("name")}${NAME_END}`,
  `${POINT("name")}${NAME_END} là tâm (?:của )?thiết diện`,
  `là thiết diện[^.;]{0,45}? tâm (?:là )?${POINT("name")}${NAME_END}`,
  `(?:nội tiếp|chứa [^.;,]{5,9}) có trục ${POINT()}${POINT("name")}${NAME_END}`,
)}`;

/** The middle of the axis is a point of the inner solid. */
function companionOf(problem: string, inner: AddInner): Companion {
  const told = first(INNER_CENTRE, problem)?.name ?? "";
  const middle = told || pickCenterLabel([...distinctPointLabels(problem), "O", "S"]);
  return { names: [middle], middle, add: inner(middle) };
}

/** "Góc giữa đường sinh của hình nón và đáy bằng 60°" */
const CONE_SHAPE: Pick<Companion, "shape"> = {
  shape: (figure, { low, height }, told) => requireConeShape(figure, { radius: low, height }, told),
};

const INNER_CYLINDER = anyCase`trụ`;

/** A circle on the side of a cone, as a rule at half its height. */
function putRim(figure: RoundFigure, middle: string, { low, height }: Profile, ends: readonly string[]) {
  const share = figure.openShare(0.5);
  const radius: Size = (x) => (1 - share(x)) * low(x);
  const level: Size = (x) => (share(x) - 0.5) * height(x);
  figure.putOnAxis(middle, level);
  const circle = new BaseCircle(figure, radius, level, [middle, ...ends]);
  const rim = { centre: middle, circle, words: ON_RIM };
  placeOnBases(figure, withoutQuestions(figure.problem), [rim], null);
  const rise: Size = (x) => share(x) * height(x);
  return { radius, rise, circle };
}

const innerCylinder: AddInner =
  (middle) =>
  (figure, profile, { bottom, top }) => {
    const { radius, rise, circle } = putRim(figure, middle, profile, [bottom, top]);
    figure.add((x) => makeCylinderIntent({ baseCenter: bottom, topCenter: middle, radius: radius(x) }));
    const foot = new BaseCircle(figure, radius, (x) => -profile.height(x) / 2, [bottom]);
    const said = withoutQuestions(figure.problem);
    const below = groupsOnCircles(said).filter((group) => !ON_RIM.test(group.circle));
    for (const [from, to] of generatorsIn(said)) {
      const isTurned = below.some(({ labels }) => labels.includes(to));
      if (from !== top && to !== top) foot.placeUpright(circle, isTurned ? [to, from] : [from, to]);
    }
    return [{ noun: INNER_CYLINDER, sizes: turnedSizes(radius, radius, rise) }];
  };

const innerCone =
  (problem: string): AddInner =>
  (middle) =>
  (figure, profile, { bottom, top }) => {
    const { low } = profile;
    if (SHARED_APEX.test(problem))
      figure.add((x) => makeConeIntent({ baseCenter: bottom, apex: top, radius: INNER * low(x) }));
    else {
      const { radius } = putRim(figure, middle, profile, [bottom, top]);
      figure.add((x) => makeConeIntent({ baseCenter: middle, apex: bottom, radius: radius(x) }));
    }
    return [];
  };

const thinnerCylinder: AddInner =
  () =>
  (figure, { low }, { bottom, top }) => {
    figure.add((x) => makeCylinderIntent({ baseCenter: bottom, topCenter: top, radius: INNER * low(x) }));
    return [];
  };

const coneInCylinder =
  (told: string): AddInner =>
  () =>
  (figure, { low, height }, { bottom, top }) => {
    const [baseCenter, apex] = told === bottom ? [top, bottom] : [bottom, top];
    figure.add((x) => makeConeIntent({ baseCenter, apex, radius: low(x) }));
    // Told to be lower than the cylinder, it can't be this one.
    const own: Size = (x) => height(x);
    return [{ noun: CONE_RE, sizes: turnedSizes(low, () => 0, own) }];
  };
