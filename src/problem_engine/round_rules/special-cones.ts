/** Truncated cones, and two cones that share their base or their apex. */
import { stripQuestionClauses } from "../front/questions";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { distinctPointLabels, pickFreshLabels } from "../solids/patterns";
import { makeConeIntent, makeCylinderIntent, makePolygonIntent } from "../space_scene/intents3d";
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { anyCase, cap, either, first, gap, named, phrase } from "../text/phrase";
import { BaseCircle } from "./base-circle";
import { generatorsIn, sectionsIn } from "./circle-points";
import { fixed, onAxis, RoundFigure } from "./figure";
import type { Companion } from "./fitting-spheres";
import { joinNamedLines } from "./named-lines";
import { answersFor, CONE_RE, matchOfClauses } from "./words";

const CIRCLES = "(?:(?:hai|2) )?(?:(?:đường|hình) tròn )?(?:mặt )?đáy";
const TWO = `\\(?${POINT("one")}\\)?~(?:,|và)~\\(?${POINT("other")}\\)?${NAME_END}` as const;
/** "tâm hai đáy lần lượt là O và O'", "hai đáy là hai đường tròn (O) và (O')" */
export const TWO_CENTRES = phrase`${either(
  `tâm (?:của )?${CIRCLES}(?: lần lượt)?(?: là)? ${TWO}`,
  `(?:hai|2) (?:(?:đường|hình) tròn )?đáy(?: lần lượt)?(?: là)?(?: (?:hai|2))?(?: (?:đường|hình) tròn)?(?: (?:có )?tâm)?(?: lần lượt)?(?: là)? ${TWO}`,
  `(?:${cap("gọi")} )?${TWO}(?: lần lượt)? là tâm (?:của )?${CIRCLES}`,
  `(?:đường|hình) tròn (?:đáy )?(?:tâm )?\\(~${POINT("one")}(?:~[,;][^()]{1,12})?~\\)~(?:,|và)~(?:(?:đường|hình) tròn )?(?:tâm )?\\(~${POINT("other")}(?:~[,;][^()]{1,12})?~\\)`,
  `(?:đường|hình) tròn (?:đáy )?tâm ${POINT("one")} và (?:tâm )?${POINT("other")}${NAME_END}(?! (?:là|thuộc|nằm|∈))`,
)}`;

const LOW_RADIUS = 1.7;
const HIGH_RADIUS = 0.95;
const HEIGHT = 2.2;

export function matchFrustum(context: SpaceContext, companion?: Companion): SpaceMatch[] {
  const { problem, clauses, emittedPoints } = context;
  const told = stripQuestionClauses(problem);
  const centres = first(TWO_CENTRES, told);
  const [low = "", high = ""] = centres ? [centres.one, centres.other].map(normalizePrimeMarks) : ["O", "O'"];
  const figure = new RoundFigure(problem);
  const radii = [figure.openLength(LOW_RADIUS), figure.openLength(HIGH_RADIUS)] as const;
  const height = figure.openLength(HEIGHT);
  figure.put(
    low,
    onAxis((x) => -height(x) / 2),
  );
  figure.put(
    high,
    onAxis((x) => height(x) / 2),
  );
  const bases = [
    new BaseCircle(figure, radii[0], (x) => -height(x) / 2, [low, high]),
    new BaseCircle(figure, radii[1], (x) => height(x) / 2, [low, high]),
  ] as const;
  figure.add((x) =>
    makeCylinderIntent({ baseCenter: low, topCenter: high, radius: radii[0](x), topRadius: radii[1](x) }),
  );
  companion?.add(figure, { low: radii[0], high: radii[1], height }, { bottom: low, top: high });
  const named = clauses.flatMap(({ text }) => sectionsIn(text)).find(({ corners }) => corners.length === 4);
  const isCut = named !== undefined || AXIAL.test(told);
  if (isCut) {
    const [a = "", b = "", c = "", d = ""] =
      named?.corners ?? pickFreshLabels(4, [...distinctPointLabels(problem), low, high]);
    bases[0].place({ bond: "diameter", labels: [a, b], circles: [], text: "" });
    const [left, right] = [bases[0].angleOf(a), bases[0].angleOf(b)];
    if (left && right) {
      bases[1].putAt(c, right);
      bases[1].putAt(d, left);
      figure.add(makePolygonIntent({ vertices: [a, b, c, d] }));
    }
  }
  for (const { ends } of clauses.flatMap(({ text }) => generatorsIn(text))) {
    const [from, to] = ends;
    const angle = bases[0].angleOf(from) ?? bases[1].angleOf(to) ?? figure.open(isCut ? 1.2 : 0.2);
    bases[0].putAt(from, angle);
    bases[1].putAt(to, angle);
    figure.join(from, to);
  }
  joinNamedLines(figure, told, emittedPoints);
  const isRead = (text: string) =>
    answersFor(
      text,
      [],
      companion !== undefined,
      [CONE_RE, TWO_CENTRES, AXIAL].some((form) => form.test(text)) ||
        companion?.words.test(text) === true ||
        generatorsIn(text).length > 0,
    );
  return [matchOfClauses(context, isRead, figure.steps())];
}
const AXIAL = anyCase(phrase`(?:thiết~diện|mặt~phẳng)[^.]{0,40}?~qua~trục`);

// ---------------------------------------------------------------------------------------------------------------
// Two cones

const CONES = "(?:hình|khối)~nón(?: tròn xoay)?";
const SHARED_BASE = phrase`[Hh]ai ${CONES}${gap(45, ".;")} (?:chung|cùng) (?:(?:đường tròn )?(?:\([A-Z]\) )?(?:mặt )?đáy)(?:${gap(20, ".;")}tâm ${POINT("centre")}${NAME_END})?${gap(45, ".;")}đỉnh (?:lần lượt )?(?:là )?${POINT("one")}~(?:,|và)~${POINT("other")}${NAME_END}`;
const SHARED_APEX = anyCase(phrase`hai ${CONES}${gap(55, ".;")} (?:chung|cùng) đỉnh|đồng hồ cát`);
const APEX_NAME = phrase`đỉnh (?:chung )?(?:là )?${named("name", "[A-Z]")}${NAME_END}`;
const RADIUS = 1.5;
const LEVEL = 1.9;

/** "Hai hình nón chung đáy tâm O, đỉnh lần lượt là S và S'", "đồng hồ cát" */
export function matchTwoCones(context: SpaceContext): SpaceMatch[] | null {
  const { problem, emittedPoints } = context;
  const onBase = first(SHARED_BASE, problem);
  if (!onBase && !SHARED_APEX.test(problem)) return null;
  const figure = new RoundFigure(problem);
  const addCone = (baseCenter: string, apex: string) =>
    figure.add(makeConeIntent({ baseCenter, apex, radius: RADIUS }));
  if (onBase) {
    const [one, other] = [onBase.one, onBase.other].map(normalizePrimeMarks);
    const centre = normalizePrimeMarks(onBase.centre) || "O";
    if (!one || !other || new Set([one, other, centre]).size < 3) return null;
    figure.put(centre, fixed(0, 0, 0));
    figure.put(one, fixed(0, 0, LEVEL));
    figure.put(other, fixed(0, 0, -LEVEL));
    for (const apex of [one, other]) addCone(centre, apex);
  } else {
    const centres = first(TWO_CENTRES, problem);
    const apex = first(APEX_NAME, problem)?.name ?? "S";
    const [low = "", high = ""] = centres
      ? [centres.one, centres.other].map(normalizePrimeMarks)
      : ["O", "O'"];
    figure.put(apex, fixed(0, 0, 0));
    figure.put(low, fixed(0, 0, -LEVEL), centres !== undefined);
    figure.put(high, fixed(0, 0, LEVEL), centres !== undefined);
    for (const centre of [low, high]) addCone(centre, apex);
  }
  joinNamedLines(figure, stripQuestionClauses(problem), emittedPoints);
  const isRead = (text: string) =>
    answersFor(
      text,
      [],
      false,
      [CONE_RE, SHARED_APEX, TWO_CENTRES, APEX_NAME].some((form) => form.test(text)),
    );
  return [matchOfClauses(context, isRead, figure.steps())];
}
