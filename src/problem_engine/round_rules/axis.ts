/**
 * Any round solids on one axis, read part by part: a funnel with a pipe, a tank with domed ends, water in a bowl, balls in a cone. It is asked
 * where the rules for single solids and their pairs give no figure that holds.
 */
import { stripQuestionClauses } from "../front/questions";
import type { SpaceRule } from "../rules/space-rule";
import { parseSolidHeader } from "../solids/header";
import { listPointLabels } from "../text/labels";
import { all, anyCase, named, phrase } from "../text/phrase";
import { answersFor, matchOfFigure, readIn, withoutQuestions } from "./answers";
import { AxisBodies } from "./axis-bodies";
import { ACROSS, partsOnAxis } from "./axis-parts";
import { type OnAxis, placeOnAxis, placeOnRings } from "./axis-points";
import { placeFeetOnBase } from "./base-projections";
import { RoundFigure, type Size } from "./figure";
import { placeLineMeetings } from "./line-meetings";
import { requireConeShape, requireFacts } from "./measures";
import { joinNamedLines } from "./named-lines";
import { CONE_OBJECT, CYLINDER_OBJECT, FRUSTUM_OBJECT, SPHERE_OBJECT } from "./object-words";
import { AMOUNT, amountIn, IS, requireSizes, WATER } from "./sizes";

/**
 * Serves twice: as the patterns of the rule, and to tell whether a sentence is about the solids.
 */
const NOUNS = [CONE_OBJECT, FRUSTUM_OBJECT, CYLINDER_OBJECT, SPHERE_OBJECT];
/**
 * "Mặt phẳng đáy" is excluded, as it is only the base and no further plane to be read.
 */
const PLANE = anyCase(phrase`(?:mặt~phẳng|mp|thiết~diện)(?! (?:chứa )?đáy)`);
/**
 * Weaker signs than the nouns: they count only in a sentence whose points are all in the figure.
 */
const AXIS_WORDS = anyCase(
  phrase`trục|thẳng hàng|đáy|nước|nắp|mái|thân|đường tròn|hình tròn|mặt phẳng song song|(?:cao|thấp) nhất|góc|bán kính`,
);

/**
 * An empty list from match means that the rule has no answer. It gives up early where the parts
 * can't be told apart or a body can't be built, and otherwise fills one figure step by step.
 */
export const axis: SpaceRule = {
  id: "axis",
  example:
    "Một tháp canh có thân là hình trụ, mái là hình nón. Hai đáy của hình trụ có tâm O (dưới) và O' (trên). Mái là hình nón đỉnh S, đáy là hình tròn tâm O'",
  patterns: NOUNS,
  match(context) {
    const { problem } = context;
    // Two cuts of the same problem: said is read for parts and positions, told for the header,
    // facts and sizes.
    const [told, said] = [stripQuestionClauses(problem), withoutQuestions(problem)];
    if (parseSolidHeader(told)) return [];
    const parts = partsOnAxis(said);
    if (!parts || parts.length === 0) return [];
    const figure = new RoundFigure(problem);
    const solids = new AxisBodies(figure, said);
    const rings = parts.flatMap((part) => {
      const own = solids.add(part);
      return own ? [own] : [];
    });
    // Skipped parts would shift the rings against the parts, which are matched by index later.
    if (rings.length < parts.length) return [];
    solids.finish(parts);
    const scene: OnAxis = { figure, solids, parts, rings, said };
    // Points on the axis come first, because placeOnRings leaves alone an end that the figure
    // already has.
    const onAxis = placeOnAxis(scene);
    const onRings = placeOnRings(scene);
    // What is placed already is not read again.
    const left = [...onAxis, ...onRings].reduce((text, words) => text.replace(words, " "), said);
    // The words collected here decide below which sentences count as read. The calls also change
    // the figure while the list is built, so their order matters.
    const words = [
      ...all(ACROSS, said).map(({ text }) => text),
      ...onAxis,
      ...onRings,
      ...placeLineMeetings(figure, left),
      ...placeFeetOnBase(figure, said),
      ...requireFacts(figure, told),
      ...requireLevels(scene),
      ...requireCone(scene, told),
    ];
    requireSizes(figure, told, solids.things);
    joinNamedLines(figure, told, context.emittedPoints);
    const isKnown = (text: string) => listPointLabels(text).every((label) => figure.has(label));
    // A sentence that mentions a plane passes only if one of the pieces read from it mentions a
    // plane too; a plane nobody placed makes the match fail.
    const isPlaneRead = (text: string) =>
      !PLANE.test(text) || readIn(text, words).some((piece) => PLANE.test(piece));
    // A noun for a solid is enough by itself, while an axis word also needs known labels. A
    // sentence without labels counts as known.
    const isAboutSolid = (text: string) =>
      NOUNS.some((noun) => noun.test(text)) || (AXIS_WORDS.test(text) && isKnown(text));
    return matchOfFigure(
      context,
      figure,
      words,
      (text) => isPlaneRead(text) && answersFor(text, words, true, isAboutSolid(text)),
    );
  },
};

/**
 * Applies to the first cone only, with the radius of the circle at its first spot.
 */
function requireCone({ figure, solids: { bodies, rings } }: OnAxis, told: string): string[] {
  const cone = bodies.find(({ kind }) => kind === "cone");
  const base = rings.find(({ name }) => name === cone?.spots[0]?.name);
  if (!cone || !base) return [];
  const height: Size = (x) => cone.high(x) - cone.low(x);
  return requireConeShape(figure, { radius: base.radius, height }, told);
}

/** "Mặt nước cách miệng bát 6 cm" */
const AWAY = phrase`cách (?:mặt phẳng )?${named("what", "miệng|(?:mặt )?đáy(?: (?:trên|dưới))?|đỉnh|tâm")}[^.;,\d]{0,25}?(?: một (?:khoảng|đoạn))?${IS}${named("size", AMOUNT)}`;
/**
 * Decides from which end of the host a distance counts: "miệng" and "đáy trên" from the top, a
 * plain "đáy" from the bottom.
 */
const ABOVE = /miệng|trên/;

/** How high a plane across the axis lies. Gives back the words. */
function requireLevels({ figure, solids: { bodies }, said }: OnAxis): string[] {
  // The host is the body told just before the first cut. With no cut, or a cut in first place, the
  // lookup gives undefined and nothing is measured.
  const cut = bodies.findIndex(({ kind }) => kind === "cut");
  const [host, level] = [bodies[cut - 1], bodies[cut]?.low];
  if (!host || !level) return [];
  // A host with a single spot, such as a dome, uses it for both "tâm" and "đỉnh".
  const [base, apex = base] = host.spots.map((spot) => spot.level);
  // The absolute value lets one measure serve levels above and below the reference. An amount that
  // can't be read adds nothing.
  const measure = (from: Size, amount: string) => {
    const value = amountIn(said, amount);
    if (value) figure.measure({ size: (x) => Math.abs(level(x) - from(x)), value, isFirm: true });
  };
  // Water depth counts from the bottom of the host. Its words are not given back, unlike those of
  // the distances below.
  for (const { size } of all(WATER, said)) measure(host.low, size);
  return all(AWAY, said).map(({ what, size, text }) => {
    const ends = { tâm: base!, đỉnh: apex! } as const;
    // For "cách miệng chén 3 cm" the reference is host.high, so the plane has to lie 3 away from
    // the rim.
    measure(what === "tâm" || what === "đỉnh" ? ends[what] : ABOVE.test(what) ? host.high : host.low, size);
    return text;
  });
}
