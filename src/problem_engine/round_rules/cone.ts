/** Cones: the apex, the base with the points on it, sections through the apex, across the axis and along it. */

import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { isAboutPolyhedron } from "../solids/header";
import { distinctPointLabels, pickFreshLabels } from "../solids/patterns";
import {
  AXIAL_RE,
  CONE,
  CONE_RE,
  CUT_INTO_FRUSTUM,
  FRUSTUM_RE,
  REVOLUTION_RE,
  withPolyhedron,
} from "../solids/round-words";
import { makeConeIntent, makePolygonIntent } from "../space_model/intents3d";
import { NAME_END, POINT } from "../text/labels";
import { about, all, anyCase, first, named, phrase } from "../text/phrase";
import { matchOfFigure, withoutQuestions } from "./answers";
import { APEX, CENTRE, nameBy } from "./axis-names";
import { BaseCircle } from "./base-circle";
import { placeFeetOnBase } from "./base-projections";
import { placeBaseTangents } from "./base-tangents";
import { generatorsIn, type OnCircles, sectionsIn, untoldEnds } from "./circle-points";
import type { Companion } from "./companions";
import { centreOfCut, drawAcrossAxis, groupsOnBases } from "./cross-circles";
import { FRUSTUM_NOUN, matchFrustum } from "./cylinder";
import { type Numbers, onAxis, RoundFigure, type Size } from "./figure";
import { placeLineMeetings } from "./line-meetings";
import {
  BASE_DISTANCE,
  measuredSection,
  PLANE_DISTANCE,
  requireConeShape,
  requireFacts,
  requireSectionDistance,
} from "./measures";
import { joinNamedLines } from "./named-lines";
import { measuredAxialSection, ROLLED_SHEET, requireLength, requireSizes, turnedSizes } from "./sizes";
import { matchTwoCones } from "./two-cones";

const RADIUS = 1.6;
const HEIGHT = 2.6;
const IN_POLYHEDRON = withPolyhedron(CONE);

/** "Dán hai bán kính OA và OB lại với nhau": two points of the sheet become one. */
const GLUED = phrase`(?:[Dd]án|[Gg]hép|[Gg]ập|[Gg]ò)[^.;]{0,40}? ${POINT()}${POINT()}~(?:,|và|với)~${POINT()}${POINT()}${NAME_END}`;

export const cone: SpaceRule = {
  example: "Cho hình nón đỉnh S có đáy là đường tròn tâm O. Lấy điểm A thuộc đường tròn đáy",
  patterns: [CONE_RE],
  // Nothing is drawn when an earlier op already gave a cone or frustum, or when the text is about
  // a polyhedron. Words of revolution stop the rule only if some round op came before, while glued
  // radii stop it by themselves.
  match(context) {
    const { problem, priorRoundOps } = context;
    const isDrawn = priorRoundOps.has("cone") || priorRoundOps.has("frustum");
    if (!CONE_RE.test(problem) || isDrawn || isAboutPolyhedron(problem) || IN_POLYHEDRON.test(problem))
      return [];
    if ((priorRoundOps.size > 0 && REVOLUTION_RE.test(problem)) || GLUED.test(problem)) return [];
    const told = stripQuestionClauses(problem);
    // A question may ask for a part of the cone.
    const isFrustum = FRUSTUM_RE.test(CONE_RE.test(told) ? told : problem) && !CUT_INTO_FRUSTUM.test(problem);
    // Two cones are tried first. Only null or undefined passes the text on, so an empty list from
    // matchTwoCones would be the final answer.
    return matchTwoCones(context) ?? (isFrustum ? matchFrustum(context) : matchCone(context));
  },
};

// ---------------------------------------------------------------------------------------------------------------
// One cone

const THROUGH_APEX = about`(?:[Tt]hiết~diện|[Mm]ặt~phẳng)[^.]{0,50}? (?<!không (?:đi )?)qua~(?:đỉnh|$1(?![\p{L}'′]))`;
const FUNNEL = anyCase`phễu|ốc quế|kem(?!\p{L})|(?<!\p{L})(?:ly|cốc)(?!\p{L})`;
const LARGEST_SECTION = anyCase`thiết~diện[^.;]{0,45}? diện tích lớn nhất`;
/**
 * The three letters may stand between the noun and its kind, so "tam giác SAB đều" and "tam giác
 * đều" both give the kind "đều".
 */
const SECTION_TRIANGLE = anyCase`(?:tam giác|Δ)(?:~[A-Z]{3})? ${named("kind", "đều|vuông")}`;

export function matchCone(context: SpaceContext, companion?: Companion): SpaceMatch[] {
  const { problem } = context;
  const told = stripQuestionClauses(problem);
  const said = withoutQuestions(problem);
  const others = companion?.names ?? [];
  const sections = sectionsIn(said).filter(({ corners }) => corners.length === 3);
  // A told name wins, then the first corner of the first triangular section, then "S".
  const apex = nameBy(APEX, told, ...others) ?? sections[0]?.corners[0] ?? "S";
  const centre =
    nameBy(CENTRE, told, apex, centreOfCut(told), ...others) ??
    ["O", "I", "H"].find((name) => name !== apex && !others.includes(name))!;

  const figure = new RoundFigure(problem);
  const [radius, height] = [figure.openLength(RADIUS), figure.openLength(HEIGHT)];
  const way = (!companion || companion.mayTurn) && FUNNEL.test(told) ? -1 : 1;
  // The axis is centred on the origin. A height of 2.6 puts the apex at 1.3 and the base at -1.3;
  // for a funnel, way is -1 and the two levels change places.
  const top: Size = (x) => (way * height(x)) / 2;
  const bottom: Size = (x) => -top(x);
  figure.put(apex, onAxis(top));
  figure.put(centre, onAxis(bottom));
  const base = new BaseCircle(figure, radius, bottom, [apex, centre, ...others]);
  figure.add((x) => makeConeIntent({ baseCenter: centre, apex, radius: radius(x) }));
  figure.keepInProportion(height, radius);
  // To the companion the cone is a profile that narrows from the base radius to 0 at the apex. The
  // sizes it gives back are matched with the text at the end.
  const inner = companion?.add(figure, { low: radius, high: () => 0, height }, { bottom: centre, top: apex });

  let chord: readonly string[] = [];
  // The first triangle drawn fixes the chord that later measures speak of; further triangles are
  // drawn but leave it as it is. The order of the placing steps below therefore matters.
  const drawTriangle = (ends: readonly string[]): void => {
    if (chord.length === 0) chord = ends;
    figure.add(makePolygonIntent({ vertices: [ends[0]!, apex, ends[1]!] }));
  };
  const placeGroup = (group: OnCircles): void => {
    const labels = base.place(group);
    if (labels.length === 0) return;
    if (group.isCut && labels.length === 2) drawTriangle(labels);
    else {
      // Each point gets its generator. Two points also get their chord and a single one its
      // radius, while three or more become a polygon only if the text joins them.
      for (const label of labels) figure.join(apex, label);
      if (labels.length === 2) figure.join(labels[0]!, labels[1]!);
      else if (labels.length === 1) figure.join(centre, labels[0]!);
      else if (group.bond === "joined") figure.add(makePolygonIntent({ vertices: labels }));
    }
  };
  const groups = groupsOnBases(said, [apex, centre]);
  // Groups told to lie between other points wait until the sections and generators have placed
  // theirs.
  groups.filter(({ between }) => !between).forEach(placeGroup);
  for (const { corners, isAxial } of sections) {
    // SAB with apex S leaves A and B. A triangle without the apex keeps three labels and is
    // skipped, as it is no section through the apex.
    const ends = corners.filter((label) => label !== apex);
    if (ends.length !== 2) continue;
    base.place({ bond: isAxial ? "diameter" : "joined", labels: ends });
    drawTriangle(ends);
  }
  for (const ends of generatorsIn(said)) {
    const [end, ...others] = ends.filter((label) => label !== apex);
    if (!end || others.length > 0) continue;
    base.place({ bond: "apart", labels: [end] });
    figure.join(apex, end);
  }
  groups.filter(({ between }) => between).forEach(placeGroup);
  placeBaseTangents([base], said);
  for (const { from, end } of untoldEnds(said, [apex, centre])) {
    // A label that has a place by now keeps it, so this reading only fills gaps.
    if (figure.has(end)) continue;
    base.place({ bond: "apart", labels: [end] });
    figure.join(from, end);
  }
  const ends = [apex, centre] as const;
  // The share runs from 0 at the apex to 1 at the base, and the radius grows evenly with it: half
  // way down a base radius of 1.6 it is 0.8.
  const radiusAt = (share: Size) => (x: Numbers) => share(x) * radius(x);
  const across = drawAcrossAxis(figure, told, {
    ends,
    top,
    radiusAt,
    isTurned: way < 0,
    middle: companion?.middle,
  });
  placeLineMeetings(figure, said);
  placeFeetOnBase(figure, said);
  // A question may be the first to speak of the section.
  const isAxial = AXIAL_RE.test(problem);
  const through = THROUGH_APEX(apex).test(problem);
  // A section without named points is drawn only while the base is empty. If the text tells both
  // of the axis and of the apex, the ends form a plain chord and no kind of triangle is required.
  if (base.isEmpty && (isAxial || through)) {
    const ends = pickFreshLabels(2, [...distinctPointLabels(problem), apex, centre]);
    base.place({ bond: through ? "joined" : "diameter", labels: ends });
    drawTriangle(ends);
    const kind = isAxial ? undefined : first(SECTION_TRIANGLE, told)?.kind;
    if (kind) base.requireTriangle(apex, ends, kind);
  }
  if (LARGEST_SECTION.test(told)) base.requireLargestSection(height);
  base.requireRightAngles([apex, centre], told);
  // The apex comes last, after the chord or else the first two points of the base. With fewer
  // points on the base the list is shorter than three.
  const section = [...(chord.length > 0 ? chord : base.labels.slice(0, 2)), apex];
  requireFacts(figure, told, section);
  requireConeShape(figure, { radius, height }, told);
  requireSectionDistance(figure, said, centre, section);
  const toBase = [...all(BASE_DISTANCE, told), ...(companion ? all(PLANE_DISTANCE, told) : [])];
  for (const { from, size } of toBase) {
    // The centre lies in the base itself, so its distance would be 0 whatever the sizes are.
    // Points without a place are passed over too.
    const place = from === centre ? undefined : figure.placeOf(from);
    if (place) requireLength(figure, told, (x) => Math.abs(place(x).z - bottom(x)), size);
  }
  const sizes = turnedSizes(radius, () => 0, height);
  // A sheet rolled into a cone has the generator as its radius, not the radius of the base. For
  // words that fit a frustum or funnel, the top radius is that of the one circle there is.
  requireSizes(figure, told, [
    { noun: FRUSTUM_NOUN, sizes: { ...sizes, topRadius: radius } },
    { noun: ROLLED_SHEET, sizes: { radius: sizes.generator } },
    ...(inner ?? []),
    ...across,
    ...(isAxial ? [measuredAxialSection(radius, () => 0, height)] : []),
    ...measuredSection(figure, section),
  ]);
  joinNamedLines(figure, told, context.emittedPoints);

  return matchOfFigure(figure);
}
