/** Truncated cones, and two cones that share their base or their apex. */
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { distinctPointLabels, pickFreshLabels } from "../solids/patterns";
import { AXIAL_RE, CONE_RE } from "../solids/round-words";
import { makeConeIntent, makeCylinderIntent, makePolygonIntent } from "../space_model/intents3d";
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { anyCase, first, gap, named, phrase } from "../text/phrase";
import { answersFor, matchOfFigure, withoutQuestions } from "./answers";
import { BASE_CENTRE, baseCentresIn, centresOfBases, TWO_CENTRES } from "./base-centres";
import { BaseCircle, placeOnBases } from "./base-circle";
import { generatorsIn, sectionsIn, untoldEnds } from "./circle-points";
import { fixed, type Numbers, onAxis, RoundFigure, type Size } from "./figure";
import type { Companion } from "./fitting-spheres";
import { placeLineMeetings } from "./line-meetings";
import { requireFacts } from "./measures";
import { joinNamedLines } from "./named-lines";
import { circleAbout, nounOf, requireSizes, turnedSizes } from "./sizes";

/**
 * Turns the text of a problem into a figure for two cases: a truncated cone, and two cones that
 * share a base or an apex. Radii and heights are functions of the figure's numbers, and places are
 * built from them, so a requirement added later acts on every part that uses the same length. The
 * axis and the solids go in first, points on the base circles next, then facts and sizes, and
 * named lines last. The words that were recognised are kept as well, because the final step uses
 * them to judge which question texts count as read.
 */
const BIG_RADIUS = 1.7;
const SMALL_RADIUS = 0.95;
const HEIGHT = 2.2;
const NOUN = nounOf("nón|phễu");
/** It stands on its smaller circle. */
export const VESSEL = anyCase(phrase`(?<!\p{L})(?:bát|chén|tô|cốc|ly|xô|chậu|phễu|miệng)(?!\p{L})`);

/**
 * A base is recognised by its size or by its position, and the two go together differently for a
 * vessel. An ordinary solid pairs "lớn" with "dưới", while a vessel pairs "nhỏ" or "bé" with
 * "dưới", so one word list per base would mix them up.
 */
const [LARGE_BELOW, SMALL_BELOW] = [phrase`lớn|dưới`, phrase`nhỏ|bé|dưới`];
const [LARGE_ABOVE, SMALL_ABOVE] = [phrase`lớn|trên`, phrase`nhỏ|bé|trên`];

/**
 * The optional companion is something drawn with the solid, such as spheres. It adds itself once
 * the radii, the height and the centres exist, and what it returns joins the size requirements at
 * the end.
 */
export function matchFrustum(context: SpaceContext, companion?: Companion): SpaceMatch[] {
  const { problem, emittedPoints } = context;
  const told = stripQuestionClauses(problem);
  const { names, large } = baseCentresIn(told);
  const centres = centresOfBases(names, companion?.names);
  const isVessel = VESSEL.test(told);
  // The wider base is below, or the mouth of a vessel.
  const isTurned = large !== undefined && large === centres[isVessel ? 0 : 1];
  // Reversed only when the larger base's centre sits in the wrong slot. With centres O, O' and O'
  // told as the larger, an ordinary solid gets O' at the bottom and O on top; a vessel keeps O at
  // the bottom, since its wide side is up.
  const [bottom = "", top = ""] = isTurned ? centres.toReversed() : centres;
  const figure = new RoundFigure(problem);
  const [bigRadius, smallRadius] = [figure.openLength(BIG_RADIUS), figure.openLength(SMALL_RADIUS)];
  // From here on low and high speak of position, bigRadius and smallRadius of size. A vessel swaps
  // the pairing, so its lower radius starts from 0.95 and its upper one from 1.7.
  const [low, high] = isVessel ? [smallRadius, bigRadius] : [bigRadius, smallRadius];
  const height = figure.openLength(HEIGHT);
  const [lower, upper] = [
    { centre: bottom, radius: low, level: (x: Numbers) => -height(x) / 2 },
    { centre: top, radius: high, level: (x: Numbers) => height(x) / 2 },
  ].map(({ centre, radius, level }) => {
    figure.put(centre, onAxis(level));
    return new BaseCircle(figure, radius, level, [bottom, top]);
  }) as [BaseCircle, BaseCircle];
  figure.add((x) =>
    makeCylinderIntent({ baseCenter: bottom, topCenter: top, radius: low(x), topRadius: high(x) }),
  );
  figure.keepInProportion(height, bigRadius);
  const inner = companion?.add(figure, { low, high, height }, { bottom, top });
  const said = withoutQuestions(problem);
  const bases = [
    { centre: bottom, circle: lower, words: isVessel ? SMALL_BELOW : LARGE_BELOW },
    { centre: top, circle: upper, words: isVessel ? LARGE_ABOVE : SMALL_ABOVE },
  ];
  const named = sectionsIn(said).find(({ corners }) => corners.length === 4);
  const isCut = named !== undefined || AXIAL_RE.test(told);
  if (isCut) {
    // Fresh labels must avoid the two centres as well as the labels of the problem, since the
    // centres need not occur in the text.
    const [a = "", b = "", c = "", d = ""] =
      named?.corners ?? pickFreshLabels(4, [...distinctPointLabels(problem), bottom, top]);
    lower.place({ bond: "diameter", labels: [a, b] });
    const [left, right] = [lower.angleOf(a), lower.angleOf(b)];
    if (left && right) {
      // The third corner stands over the second and the fourth over the first. For ABCD, C takes
      // the angle of B and D that of A, so BC and AD are generators and the outline does not cross
      // itself.
      upper.putAt(c, right);
      upper.putAt(d, left);
      figure.add(makePolygonIntent({ vertices: [a, b, c, d] }));
    }
  }
  const onBases = placeOnBases(figure, said, bases);
  const generators = generatorsIn(said);
  for (const [i, { ends }] of generators.entries()) {
    const [from, to] = ends;
    // A generator keeps one angle on both circles. An end that already has a place decides it, the
    // lower one first; otherwise a new angle is opened, spread by 1.7 for each generator. The
    // second one thus opens at 1.9, or at 2.9 beside an axial section, which starts from 1.2.
    const angle = lower.angleOf(from) ?? upper.angleOf(to) ?? figure.open((isCut ? 1.2 : 0.2) + 1.7 * i);
    lower.putAt(from, angle);
    upper.putAt(to, angle);
    figure.join(from, to);
  }
  // "bán kính hai đáy OA và O'A'": both lie on one side unless they are told elsewhere.
  const side = figure.open(0.2);
  for (const { from, end } of untoldEnds(said, [bottom, top])) {
    // Ends placed by the section, the bases or the generators keep their places.
    if (figure.has(end)) continue;
    const [own, other] = from === bottom ? [lower, upper] : [upper, lower];
    // The first point on an empty base copies the angle of the first point on the other base, or
    // takes the shared side if that base is empty too. So OA and O'A' come out parallel. A further
    // point on the same base opens at 1.9 instead.
    own.putAt(end, own.isEmpty ? (other.angleOf(other.labels[0] ?? "") ?? side) : figure.open(1.9));
    figure.join(from, end);
  }
  const words = [
    ...onBases,
    ...generators.map(({ text }) => text),
    ...placeLineMeetings(figure, said),
    ...requireFacts(figure, told),
  ];
  // The same two radii are offered by position and by size, so a statement may give either "bán
  // kính đáy lớn" or the radius of a particular base.
  const sizes = { ...turnedSizes(low, high, height), bigRadius, smallRadius, topRadius: high };
  const circles = [circleAbout(bottom, low), circleAbout(top, high)];
  requireSizes(figure, told, [{ noun: NOUN, sizes }, ...circles, ...(inner ?? [])]);
  joinNamedLines(figure, told, emittedPoints);
  const forms = [CONE_RE, TWO_CENTRES, BASE_CENTRE, AXIAL_RE];
  const isRead = (text: string) =>
    answersFor(
      text,
      words,
      companion !== undefined,
      forms.some((form) => form.test(text)) || companion?.isAbout(text) === true,
    );
  return matchOfFigure(context, figure, words, isRead);
}

// ---------------------------------------------------------------------------------------------------------------
// Two cones

const CONES = "(?:hình|khối)~nón(?: tròn xoay)?";
const SHARED_BASE = phrase`[Hh]ai ${CONES}${gap(45, ".;")} (?:chung|cùng) (?:(?:đường tròn )?(?:\([A-Z]\) )?(?:mặt )?đáy)(?:${gap(20, ".;")}(?:tâm |tròn~\()${POINT("centre")}${NAME_END})?${gap(45, ".")}đỉnh (?:của (?:chúng|(?:hai )?${CONES}) )?(?:lần lượt )?(?:là )?${POINT("one")}~(?:,|và)~${POINT("other")}${NAME_END}`;
const SHARED_APEX = anyCase(phrase`hai ${CONES}${gap(55, ".;")} (?:chung|cùng) đỉnh|đồng hồ cát`);
const EQUAL = anyCase(phrase`hai ${CONES} (?:(?:bằng|giống)(?: hệt)? nhau|như nhau)`);
const APEX_NAME = phrase`đỉnh (?:chung )?(?:là )?${named("name", "[A-Z]")}${NAME_END}`;
const RADIUS = 1.5;
const LEVEL = 1.9;

/** "Hai hình nón chung đáy tâm O, đỉnh lần lượt là S và S'", "đồng hồ cát" */
export function matchTwoCones(context: SpaceContext): SpaceMatch[] | null {
  const { problem, emittedPoints } = context;
  const onBase = first(SHARED_BASE, problem);
  // Both tests read the whole problem, questions included, whereas the facts below are taken from
  // the told part alone. Null means that the text is not about such a pair.
  if (!onBase && !SHARED_APEX.test(problem)) return null;
  const told = stripQuestionClauses(problem);
  const figure = new RoundFigure(problem);
  // Equal cones share a single height, so that one requirement changes both; otherwise each cone
  // opens its own.
  const common = EQUAL.test(told) ? figure.openLength(LEVEL) : undefined;
  // The first cone reaches up from the common middle and the second down. Names, radii and heights
  // are matched by this index throughout.
  const cones = [1, -1].map((side) => {
    const height = common ?? figure.openLength(LEVEL);
    return { height, end: onAxis((x) => side * height(x)) };
  });
  const put = (middle: string, names: readonly string[], isShown = true) => {
    figure.put(middle, fixed(0, 0, 0));
    for (const [i, { end }] of cones.entries()) figure.put(names[i]!, end, isShown);
  };
  const lower = figure.openLength(RADIUS);
  // A shared base or equal cones means one radius used twice. In the remaining case the two radii
  // vary independently.
  const radii = onBase || common ? [lower, lower] : [figure.openLength(RADIUS), lower];
  const bases: Parameters<typeof placeOnBases>[2][number][] = [];
  const addCone = (i: number, baseCenter: string, apex: string) =>
    figure.add((x) => makeConeIntent({ baseCenter, apex, radius: radii[i]!(x) }));
  if (onBase) {
    const apexes = [onBase.one, onBase.other].map(normalizePrimeMarks);
    const centre = normalizePrimeMarks(onBase.centre) || "O";
    // The centre and both apexes need three different labels. If no centre is told and an apex is
    // called O, the default centre O collides with it, the set has size 2 and the match is given
    // up.
    if (new Set([...apexes, centre]).size < 3) return null;
    put(centre, apexes);
    for (const [i, apex] of apexes.entries()) addCone(i, centre, apex);
    bases.push({ centre, circle: new BaseCircle(figure, lower, () => 0, [centre, ...apexes]) });
  } else {
    const centres = first(TWO_CENTRES, problem);
    const apex = first(APEX_NAME, problem)?.name ?? "S";
    const names = centresOfBases(centres ? [centres.one, centres.other] : [], [apex]);
    // The centres are placed even when the text doesn't name them, because the cones need them,
    // but then they are not shown.
    put(apex, names, centres !== undefined);
    for (const [i, centre] of names.entries()) {
      addCone(i, centre, apex);
      const { height } = cones[i]!;
      // The sign has to agree with the side chosen for the cone above, or the points of a base
      // would land on the other cone.
      const level: Size = (x) => (i === 0 ? height(x) : -height(x));
      bases.push({ centre, circle: new BaseCircle(figure, radii[i]!, level, [apex, ...names]) });
    }
  }
  const words = [...placeOnBases(figure, withoutQuestions(problem), bases), ...requireFacts(figure, told)];
  // Each cone is measured as a truncated cone whose upper radius is zero.
  requireSizes(
    figure,
    told,
    cones.map(({ height }, i) => ({ noun: NOUN, sizes: turnedSizes(radii[i]!, () => 0, height) })),
  );
  joinNamedLines(figure, told, emittedPoints);
  const isRead = (text: string) =>
    answersFor(
      text,
      words,
      false,
      [CONE_RE, SHARED_APEX, TWO_CENTRES, APEX_NAME].some((form) => form.test(text)),
    );
  return matchOfFigure(context, figure, words, isRead);
}
