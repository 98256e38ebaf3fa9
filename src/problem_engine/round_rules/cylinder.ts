/** Cylinders and truncated cones: the two base circles with the points on them, and the planes that cut the solid. */

import { vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import { ROLLED } from "../front/parts/figures";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { isAboutPolyhedron } from "../solids/header";
import { distinctPointLabels, pickFreshLabels } from "../solids/patterns";
import { AXIAL_RE, CYLINDER, CYLINDER_RE, REVOLUTION_RE, withPolyhedron } from "../solids/round-words";
import { makeCylinderIntent, makePolygonIntent } from "../space_model/intents3d";
import { NAME_END, POINT, sortedLetters, splitPointLabels } from "../text/labels";
import { about, all, anyCase, first, gap, named, phrase } from "../text/phrase";
import { matchOfFigure, withoutQuestions } from "./answers";
import { AXIS_NAME, baseCentresIn, centresOfBases, TWO_CENTRES } from "./axis-names";
import { BaseCircle } from "./base-circle";
import { feetOnBases, placeFeetOnBase } from "./base-projections";
import { placeBaseTangents } from "./base-tangents";
import { generatorsIn, type OnCircles, PAIR as SIDE, sectionsIn } from "./circle-points";
import type { Companion } from "./companions";
import { centreOfCut, drawAcrossAxis, groupsOnBases } from "./cross-circles";
import { between, onAxis, RoundFigure, type Size } from "./figure";
import { placeLineMeetings } from "./line-meetings";
import {
  measuredSection,
  requireConeShape,
  requireCylinderShape,
  requireFacts,
  requireSectionDistance,
  SQUARE_SECTION,
} from "./measures";
import { joinNamedLines } from "./named-lines";
import { circleAbout, measuredAxialSection, requireSizes, turnedSizes } from "./sizes";
import { drawTiltedSection } from "./tilted-sections";

const RADIUS = 1.4;
/** Of a truncated cone. */
const [BIG_RADIUS, SMALL_RADIUS] = [1.7, 0.95];
const HEIGHT = 2.4;
/**
 * Handed to the upper BaseCircle of a cylinder as its last argument; the lower circle, and both
 * circles of a truncated cone, get 0.
 */
const TOP_TURN = 1.1;
/** Of a tube, against its radius. */
const HOLLOW = 0.6;
const IN_POLYHEDRON = withPolyhedron(CYLINDER);

export const cylinder: SpaceRule = {
  example: "Cho hình trụ có hai đáy là hai đường tròn (O) và (O'). Lấy điểm A thuộc đường tròn (O)",
  patterns: [CYLINDER_RE],
  match(context) {
    const { problem, priorRoundOps } = context;
    if (!CYLINDER_RE.test(problem) || priorRoundOps.has("cylinder")) return [];
    if (isAboutPolyhedron(problem) || IN_POLYHEDRON.test(problem)) return [];
    // Words of revolution stop this rule at once, whereas the cone rule heeds them only after
    // another round op.
    if (REVOLUTION_RE.test(problem)) return [];
    return matchCylinder(context);
  },
};

/**
 * Cylinder and truncated cone share one class; the third argument of the constructor tells them
 * apart. A new instance serves a single match, because its fields change while points are placed.
 */
export const matchCylinder = (context: SpaceContext, companion?: Companion): SpaceMatch[] =>
  new Cylinder(context, companion).match();

export const matchFrustum = (context: SpaceContext, companion?: Companion): SpaceMatch[] =>
  new Cylinder(context, companion, true).match();

// ---------------------------------------------------------------------------------------------------------------

const CIRCLE_CENTRE = phrase`[Đđ]ỉnh ${POINT("name")}[^.;,]{0,20}? là tâm (?:đường tròn )?đáy|(?:(?:đường|hình) tròn (?:đáy )?|tâm (?:đường tròn )?đáy |đáy (?:(?:kia|còn lại|thứ hai) )?(?:có )?(?=tâm))(?:tâm )?\(?${POINT("name")}${NAME_END}`;
/**
 * Filled in with the names of both centres, so that "song song với OO'" counts as the axis. Two
 * point names right before the words rule the match out, since they tell of a line such as AB and
 * not of a plane.
 */
const ALONG_AXIS = about`(?<!không |(?<![A-Z'′])${POINT()}${POINT()} )(?:(?:song song(?: với)?|//|∥)~(?:trục|đường cao|$1(?![\p{L}'′]))|chứa đường sinh|(?:vuông góc với|⊥)~(?:mặt (?:phẳng )?)?đáy)`;
const ON_CIRCLE = "(?: thuộc (?:đường tròn )?\\([^()]{1,8}\\))?";
/** "mặt phẳng đi qua A thuộc (O), B thuộc (O')", "mặt phẳng chứa AB" */
const LED_THROUGH = phrase`(?:[Mm]ặt~phẳng|mp)[^.;]{0,45}? (?:qua|chứa) (?:đường (?:thẳng|kính) |đoạn (?:thẳng )?|dây |(?:hai )?điểm )?${named("points", `${POINT()}${ON_CIRCLE}(?:(?:~(?:,|và)~)?${POINT()})?`)}${NAME_END}`;
const FOUR = named("corners", `(?:${POINT()}){4}`);
const QUADRILATERAL = phrase`(?:[Hh]ình vuông|[Hh]ình chữ nhật|tứ giác|thiết diện|mặt phẳng) \(?${FOUR}\)?${NAME_END}|${FOUR} là (?:một )?(?:hình vuông|hình chữ nhật)`;
/** A rectangle that leans from a chord of one base to a chord of the other. */
const LEANS = anyCase`(?:hai|2) (?:đỉnh|điểm) còn lại|mặt~phẳng(?:~\([A-Z]\)| đó| này| ấy)? không (?:song song|vuông góc)|không (?:phải )?là (?:các )?đường sinh`;
const WITHOUT_NAMES = anyCase`hình (?:vuông|chữ nhật) có (?:(?:các|bốn|4|cả bốn) )?đỉnh${gap(15, ".;")} (?:thuộc|trên) (?:cả )?hai`;
const SQUARE = anyCase`hình vuông`;
const OTHER_BASE = phrase`còn lại|kia|thứ hai|thứ 2|đáy trên`;
const [LARGE, SMALL] = [phrase`lớn`, phrase`nhỏ|bé`];
const PARALLEL_CHORDS = anyCase`dây song song|cắt (?:cả )?hai (?:(?:đường|hình) tròn |mặt )?đáy`;
const SIDE_OF_AXIS = anyCase`${named("way", "cùng|khác|hai")} phía`;
const UNROLLED = anyCase`trải (?:phẳng|ra)|khai triển|dán`;
/** "sao cho AD trùng với BC", "chiều cao bằng AD", "AD = 12 cm là chiều cao" */
const SEAM = phrase`${named("one", SIDE)}[^.;,A-Z=]{1,30} ${named("other", SIDE)}|(?:chiều cao|đường sinh) (?:là |bằng )?(?:cạnh )?${named("one", SIDE)}|${named("one", SIDE)}(?:~=~[^.;A-Z]{1,12})? (?:là (?:chiều cao|đường sinh)|(?:song song với|dọc theo) trục)`;
/**
 * The lookbehind keeps "lăng trụ", a prism, from being read as a cylinder.
 */
const NOUN = anyCase`(?<!lăng )trụ|ống`;
export const FRUSTUM_NOUN = anyCase`nón|phễu`;
/**
 * The letter checks on both sides keep a short word such as "ly" from matching inside a longer
 * one.
 */
export const VESSEL = anyCase`(?<!\p{L})(?:bát|chén|tô|cốc|ly|xô|chậu|phễu|miệng)(?!\p{L})`;
const TUBE = anyCase`(?:ống|trụ)(?: (?:nước|nhựa|bê tông|kim loại))? rỗng|(?:bán kính|đường kính) (?:bên )?trong|(?:lòng trong|thành (?:ống|cốc|ly|bình|thùng))${gap(30, ".;")} dày`;

class Cylinder {
  private readonly told: string;
  private readonly figure: RoundFigure;
  /** Of the lower circle and the upper one. */
  private readonly radii: readonly [Size, Size];
  private readonly height: Size;
  /**
   * The lower centre has index 0 and the upper one index 1, and radii and circles follow the same
   * order. An index found in one list is used in the others.
   */
  private readonly centres: readonly [string, string];
  private readonly circles: readonly [BaseCircle, BaseCircle];
  /**
   * In match, the groups on circles, generators and sections are read from this text, while sizes
   * and facts are read from told.
   */
  private readonly said: string;
  /** The words of the chord or diameter that was placed last; they may tell of another one. */
  private lastLine = "";
  /** The corners of the section that is drawn, those of a chord first. */
  private section: readonly string[] = [];

  constructor(
    private readonly context: SpaceContext,
    private readonly companion: Companion | undefined,
    private readonly isFrustum = false,
  ) {
    this.told = stripQuestionClauses(context.problem);
    this.said = withoutQuestions(context.problem);
    this.figure = new RoundFigure(context.problem);
    // The names are found in told, which has to be set before this call. Figure and centres in
    // turn have to be there before the circles are made.
    this.centres = this.findCentres();
    this.radii = this.openRadii();
    const height = this.figure.openLength(HEIGHT);
    this.height = height;
    // The axis is centred on the origin, so a height of 2.4 gives the levels -1.2 and 1.2.
    const levels: Size[] = [(x) => -height(x) / 2, (x) => height(x) / 2];
    const circleAt = (i: 0 | 1) =>
      new BaseCircle(this.figure, this.radii[i], levels[i]!, this.centres, isFrustum ? 0 : i * TOP_TURN);
    for (const [i, centre] of this.centres.entries()) this.figure.put(centre, onAxis(levels[i]!));
    this.circles = [circleAt(0), circleAt(1)];
  }

  /** It stands on its smaller circle. */
  private get isVessel(): boolean {
    return this.isFrustum && VESSEL.test(this.told);
  }

  private openRadii(): [Size, Size] {
    const { figure, isFrustum, isVessel } = this;
    const low = figure.openLength(isFrustum ? (isVessel ? SMALL_RADIUS : BIG_RADIUS) : RADIUS);
    // A cylinder gives the same function for both circles, so they can't differ in size. A
    // truncated cone opens a second length: 1.7 below and 0.95 above, or the other way round for a
    // vessel.
    return [low, isFrustum ? figure.openLength(isVessel ? BIG_RADIUS : SMALL_RADIUS) : low];
  }

  private findCentres(): [string, string] {
    const { told } = this;
    const { names: ofBases, large, upper: toldUpper } = baseCentresIn(told);
    const corners = [...sectionsIn(told).flatMap((section) => section.corners), ...this.sheet];
    // "thiết diện ABB'A' có chiều cao AA'"
    const isAxis = ({ one }: { readonly one: string }) => !corners.includes(one);
    // A pair of letters told as the axis is taken only if its first letter is no corner of a
    // section or sheet, and only if the text doesn't name two centres outright.
    const both = first(TWO_CENTRES, told) ? undefined : all(AXIS_NAME, told).find(isAxis);
    const names = both
      ? [both.one, both.other]
      : [...ofBases, ...all(CIRCLE_CENTRE, told).map(({ name }) => name)];
    const isPrimed = distinctPointLabels(told).some((label) => label === "I" || label === "O'");
    const usual = isPrimed || this.isFrustum ? [] : ["O", "I"];
    const lower = this.companion?.lower ?? "";
    const taken = [centreOfCut(told), ...(this.companion?.names ?? [])];
    // Earlier names go first: that of the companion, then those read from the text, then the usual
    // ones. The centre of a cut across the axis is passed as taken.
    const centres = centresOfBases([lower, ...names, ...usual], taken);
    // The wider base is below, or the mouth of a vessel.
    const upper =
      this.companion?.upper ||
      (this.isVessel ? large : centres.find((name) => large && name !== large)) ||
      toldUpper;
    // With centres O and O' and O told as the large one, a plain truncated cone has O' above and
    // keeps the order. A vessel has O above, so the pair becomes O', O.
    return centres[0] === upper ? [centres[1], centres[0]] : centres;
  }

  match(): SpaceMatch[] {
    const { figure, told, context, centres } = this;
    const [baseCenter, topCenter] = centres;
    const [low, high] = this.radii;
    figure.add((x) => {
      const taper = this.isFrustum ? { topRadius: high(x) } : {};
      return makeCylinderIntent({ baseCenter, topCenter, radius: low(x), ...taper });
    });
    const profile = { low, high, height: this.height };
    // The height goes with the radius of the lower circle, or with the upper one for a vessel,
    // whose wide end is on top.
    figure.keepInProportion(this.height, this.isVessel ? high : low);
    const inner = this.companion?.add(figure, profile, { bottom: baseCenter, top: topCenter });
    this.companion?.shape?.(figure, profile, told);
    const groups = groupsOnBases(this.said, [topCenter, baseCenter]);
    const tellsBase = ({ circle }: OnCircles) =>
      this.isUpper(circle) || splitPointLabels(circle).some((label) => centres.includes(label));
    const apart = groups.filter(({ between }) => !between);
    // Groups that tell their base go first. A later group without such words can then follow a
    // label that already stands on a circle. The sort is stable, so the order of the text holds
    // among equals.
    for (const group of apart.toSorted((a, b) => Number(tellsBase(b)) - Number(tellsBase(a))))
      this.placeGroup(group);
    const generators = generatorsIn(this.said);
    for (const ends of generators) this.placeGenerator(ends);
    // Called again after the cut and the line meetings, as a foot can be placed only once its
    // point is on a circle. Feet that are on a circle by then are not placed as generators again.
    this.placeFeet();
    this.drawSections(groups, generators);
    for (const group of groups) if (group.between) this.placeGroup(group);
    placeBaseTangents(this.circles, this.said);
    const ends = [topCenter, baseCenter] as const;
    const top: Size = (x) => this.height(x) / 2;
    drawAcrossAxis(figure, told, {
      ends,
      top,
      // The share counts from the top: 0 gives the upper radius and 1 the lower. Half way between
      // 0.95 and 1.7 it is 1.325, and for a cylinder the radius stays the same.
      radiusAt: (share) => (x) => high(x) + share(x) * (low(x) - high(x)),
    });
    placeLineMeetings(figure, this.said);
    this.placeFeet();
    const sizes = { radius: low, height: this.height };
    for (const circle of this.circles) circle.requireRightAngles(centres, told);
    requireFacts(figure, told, this.section);
    requireSectionDistance(figure, this.said, baseCenter, this.section);
    if (this.isFrustum) {
      // As steep as the cone that it was cut from.
      const radius: Size = (x) => Math.abs(low(x) - high(x));
      // Radii 5 and 2 with height 4 are handed on as a cone of radius 3 and height 4, whose
      // generator of 5 is also that of the truncated cone.
      requireConeShape(figure, { radius, height: this.height }, told);
    } else requireCylinderShape(figure, sizes, told);
    const through = this.ledThrough;
    // Both points have to be on the same circle, else they make no chord. ledThrough holds only
    // points on a circle, so two unknown labels can't pass as equal.
    const isLed = through.length === 2 && this.circleOf(through[0]!) === this.circleOf(through[1]!);
    const cut = groups.find(({ isCut, labels }) => isCut && labels.length === 2);
    const chord = isLed ? through : (cut?.labels ?? []);
    // A tilted section is left for a cylinder on which no other section was drawn, and then only
    // if the circles are still empty or a chord is there to carry it.
    if (!this.isFrustum && this.section.length === 0 && (this.areCirclesEmpty || chord.length > 0))
      drawTiltedSection(figure, told, { centres, circles: this.circles, chord, isLed, ...sizes });
    // The added radii depend on the solid: a truncated cone has its large and small circle, a tube
    // its outer and inner wall, and a plain cylinder adds none.
    const own = {
      ...turnedSizes(low, high, this.height),
      length: this.height,
      ...(this.isFrustum ? this.bothRadii : this.drawTube()),
    };
    // Sizes are told apart by the noun they go with. For a truncated cone each circle can also be
    // meant by the name of its centre.
    requireSizes(figure, told, [
      { noun: this.isFrustum ? FRUSTUM_NOUN : NOUN, sizes: own },
      ...(this.isFrustum ? centres.map((centre, i) => circleAbout(centre, this.radii[i]!)) : []),
      ...(inner ?? []),
      ...(AXIAL_RE.test(told) ? [measuredAxialSection(low, high, this.height)] : []),
      ...(this.section.length > 0 ? measuredSection(figure, this.section) : []),
    ]);
    joinNamedLines(figure, told, context.emittedPoints);

    return matchOfFigure(figure);
  }

  private get bothRadii() {
    const [low, high] = this.radii;
    const [bigRadius, smallRadius] = this.isVessel ? [high, low] : [low, high];
    return { bigRadius, smallRadius, topRadius: high };
  }

  /** Gives back its two radii. */
  private drawTube(): { readonly bigRadius?: Size; readonly smallRadius?: Size } {
    if (!TUBE.test(this.told)) return {};
    const [baseCenter, topCenter] = this.centres;
    const share = this.figure.openShare(HOLLOW);
    // As a share of the outer radius the inner one moves with it: 0.6 of 1.4 is 0.84.
    const smallRadius: Size = (x) => share(x) * this.radii[0](x);
    this.figure.add((x) => makeCylinderIntent({ baseCenter, topCenter, radius: smallRadius(x) }));
    return { bigRadius: this.radii[0], smallRadius };
  }

  private get areCirclesEmpty(): boolean {
    return this.circles.every(({ isEmpty }) => isEmpty);
  }

  // Points

  /** 0 for the lower circle, 1 for the upper one. */
  private circleOf(label: string): 0 | 1 | undefined {
    // The -1 for a label on neither circle becomes undefined, so that callers can go on to their
    // next guess with ??.
    const i = this.circles.findIndex((circle) => circle.angleOf(label));
    return i === 0 || i === 1 ? i : undefined;
  }

  private placeGroup(group: OnCircles): void {
    const { circle: words, bond, between: [end = ""] = [] } = group;
    // "bán kính O'B" tells by its centre.
    const sides = splitPointLabels(words + group.labels.join("")).flatMap((label): (0 | 1)[] => {
      const i = this.centres.indexOf(label);
      return i === 0 || i === 1 ? [i] : [];
    });
    // The first centre named gives the side and the second the other side. With none named the
    // lower circle is first; with only the upper one named, the other is the lower.
    const [one = 0, other = one === 0 ? 1 : 0] = sides;
    const isOnBoth = sides.length > 1 || /^(?:hai|các) /.test(words);
    const labels = group.labels.filter((label) => !this.centres.includes(label));
    // "Hình vuông ABCD có các đỉnh nằm trên hai đường tròn đáy"
    if (isOnBoth && (bond === "apart" ? labels.length > 1 : labels.length === 4)) {
      // The first half goes on one circle and the rest on the other: four labels split into two
      // and two, three into two and one.
      const half = Math.ceil(labels.length / 2);
      this.placeOn(one, { ...group, labels: labels.slice(0, half) });
      this.placeOn(other, { ...group, labels: labels.slice(half) });
      if (labels.length === 2) this.figure.join(labels[0]!, labels[1]!);
      return;
    }
    // Of two chords or diameters each lies in a base of its own, unless they are told to be "của" one.
    const isSecond =
      this.lastLine === group.text && (isOnBoth || !/(?:của|thuộc|cắt|[Tt]rên) /.test(group.text));
    // Only a group of two labels is remembered. The same words met again then stand for the second
    // chord or diameter, and any other group that gets this far clears the memory.
    this.lastLine = labels.length === 2 ? group.text : "";
    const isOther = isSecond || (sides.length === 0 && this.isUpper(words));
    // Places already known beat the words: first the circle of the point that the group lies next
    // to, then that of its own first label, and only then the guess from the words.
    this.placeOn(this.circleOf(end) ?? this.circleOf(labels[0] ?? "") ?? (isOther ? other : one), group);
  }

  /** "đáy nhỏ", "đáy còn lại" */
  private isUpper(words: string): boolean {
    // The small base is the upper one, but for a vessel it is the large base, the mouth.
    return OTHER_BASE.test(words) || (this.isFrustum && (this.isVessel ? LARGE : SMALL).test(words));
  }

  private placeOn(side: 0 | 1, group: OnCircles): void {
    // Lines are drawn for the labels that place gives back, not for those asked for. One gets a
    // radius, two a chord, and more become a polygon only if the text joins them.
    const labels = this.circles[side].place(group);
    const [one, other] = labels;
    if (labels.length === 1 && one) this.figure.join(this.centres[side], one);
    else if (one && other && labels.length === 2) this.figure.join(one, other);
    else if (group.bond === "joined" && labels.length > 2)
      this.figure.add(makePolygonIntent({ vertices: labels }));
  }

  /** Of points on one circle; their feet lie on the other. */
  private placeFeet(): void {
    for (const { from, to } of feetOnBases(this.told))
      if (this.circleOf(from) !== undefined && this.circleOf(to) === undefined)
        this.placeGenerator([from, to]);
    placeFeetOnBase(this.figure, this.told);
  }

  /** Its ends stand one above the other. */
  private placeGenerator([from, to]: readonly [string, string]): void {
    // A line from a centre is no generator of this solid. It counts only with a companion, and its
    // free end goes on the circle opposite that centre: from the upper centre, on the lower
    // circle.
    const apex = this.centres.findIndex((centre) => centre === from || centre === to);
    if (apex >= 0) {
      // Of a cone between the two bases.
      const end = this.centres[apex] === from ? to : from;
      if (
        this.companion &&
        !this.figure.has(end) &&
        this.circles[1 - apex]!.place({ bond: "apart", labels: [end] }).length
      )
        this.figure.join(from, to);
      return;
    }
    this.circles[0].placeUpright(this.circles[1], [from, to]);
  }

  /** The points on the circles that a plane is led through. */
  private get ledThrough(): readonly string[] {
    // Worked out anew at each reading, so the answer grows as points are placed. Labels not yet on
    // a circle are left out.
    const labels = splitPointLabels(first(LED_THROUGH, this.said)?.points ?? "");
    return labels.filter((label) => this.circleOf(label) !== undefined);
  }

  // Sections along the axis, and rectangles that lean from one base to the other

  private drawSections(groups: readonly OnCircles[], generators: readonly (readonly string[])[]): void {
    const { told, context, centres } = this;
    const sections = sectionsIn(this.said).filter(({ corners }) => corners.length === 4);
    // An axial section is preferred to one that was merely named first.
    const named = sections.find(({ isAxial }) => isAxial) ?? sections[0];
    const corners = named?.corners ?? splitPointLabels(first(QUADRILATERAL, told)?.corners ?? "");
    const isAlong = ALONG_AXIS(centres.join("")).test(this.said);
    // Being parallel to the axis outweighs being axial, because an axial section needs a diameter
    // as its side and one along the axis only a chord.
    const way = isAlong ? "along" : AXIAL_RE.test(told) ? "axial" : undefined;
    const joined = groups.filter(({ bond, labels }) => bond === "joined" && labels.length === 2);
    // Several forms may read one chord.
    const chords = [...new Map(joined.map(({ labels }) => [labels.join(), labels])).values()];
    const used = [...distinctPointLabels(context.problem), ...centres];
    // The second generator is taken backwards to go round the rectangle: AA' and BB' give the
    // corners A, B, B', A'.
    const [[a = "", d = ""] = [], [b = "", c = ""] = []] = generators;
    // The readings are tried from the most definite to the least: a rolled sheet, named corners,
    // two generators, two chords, and last a section without names, which takes fresh labels.
    if (this.sheet.length === 4) this.layOutSheet(this.sheet);
    else if (corners.length === 4) this.drawQuadrilateral(corners, way);
    else if (b && this.circleOf(a) === this.circleOf(b)) this.drawQuadrilateral([a, b, c, d], "along");
    else if (chords.length === 2 && (way === "along" || PARALLEL_CHORDS.test(told)))
      this.drawQuadrilateral(chords.flat(), way);
    else if (WITHOUT_NAMES.test(told) || way) {
      const free = pickFreshLabels(4, used);
      const [near, far] = this.ledThrough;
      // Two led points on different circles become opposite corners, with a fresh label after
      // each. A single led point is the first corner and gets three fresh ones.
      if (isAlong && near && this.circleOf(near) !== this.circleOf(far ?? "")) {
        const [x = "", y = "", z = ""] = free;
        this.drawQuadrilateral(far ? [near, x, far, y] : [near, x, y, z], way);
        return;
      }
      const chord = this.circles[0].labels.slice(0, 2);
      // Over the chord AB stand A' and B'.
      const primed = chord.map((label) => `${label}'`).reverse();
      // Over A and B the corners go on with B' and A'. If the text uses either name, or a label
      // was primed already and would grow past two characters, fresh labels are taken.
      const above = primed.some((label) => label.length > 2 || told.includes(label))
        ? free.slice(0, 2)
        : primed;
      this.drawQuadrilateral(chord.length === 2 && isAlong ? [...chord, ...above] : free, way);
      const [p, q, r] = this.figure.placesOf(this.section) ?? [];
      // The value is 0 when two neighbouring sides are equal: sides 3 and 3 give 0, sides 4 and 2
      // give 1.
      if (SQUARE.test(told) && !SQUARE_SECTION.test(told) && p && q && r)
        this.figure.require((x) => between(p, q)(x) / between(q, r)(x) - 1);
    }
  }

  /** The corners of a rectangle that the side of the solid is rolled of. */
  private get sheet(): string[] {
    // The whole problem is searched here, questions included, though the corners themselves are
    // read from told.
    const isRolled = [ROLLED, UNROLLED].some((form) => form.test(this.context.problem));
    return isRolled ? splitPointLabels(first(QUADRILATERAL, this.told)?.corners ?? "") : [];
  }

  /** A sheet that becomes the side of the solid lies flat against it, along the seam. */
  private layOutSheet(corners: readonly string[]): void {
    const { figure, context } = this;
    // The letters are sorted so that AD and DA are the same side. For ABCD the indices 0 to 3 mean
    // AB, BC, CD and DA, and opposite sides differ by 2.
    const sides = corners.map((label, i) => sortedLetters(label + corners[(i + 1) % 4]));
    const seams = all(SEAM, context.problem).flatMap(({ one, other }) => {
      const [from, to] = [one, other || one].map((side) => sides.indexOf(sortedLetters(side)));
      return from! >= 0 && Math.abs(from! - to!) % 2 === 0 ? [from!] : [];
    });
    // Rolled both ways it becomes two solids.
    if (seams.some((side) => (side - seams[0]!) % 2 !== 0)) return;
    // "AD trùng với BC" pairs the sides 3 and 1 and gives the seam 3, which is also the choice
    // when no seam is told.
    const seam = seams[0] ?? 3;
    // The corners are turned so that d and a are the ends of the seam. With seam 3, ABCD stays as
    // it is; with seam 0, d is A and a is B.
    const [d = "", a = "", b = "", c = ""] = [...corners.slice(seam), ...corners.slice(0, seam)];
    this.circles[0].placeUpright(this.circles[1], [a, d]);
    for (const [end, label] of [
      [a, b],
      [d, c],
    ] as const) {
      const place = figure.placeOf(end)!;
      // The step goes along the tangent at the seam, as long as the circumference: from (1.4, 0)
      // the point moves by about 8.8 to (1.4, 8.8). The height is kept, so the sheet stays
      // upright.
      figure.put(label, (x) => {
        const from = place(x);
        return vec3(from.x - 2 * Math.PI * from.y, from.y + 2 * Math.PI * from.x, from.z);
      });
    }
    figure.add(makePolygonIntent({ vertices: [a, b, c, d] }));
  }

  /** With one side in each base. `way` is how it stands, where that is told. */
  private drawQuadrilateral(labels: readonly string[], way: "axial" | "along" | undefined): void {
    const { figure, told } = this;
    const [one, two, three, four] = labels.map((label) => this.circleOf(label));
    // The corners shift by one place if the first shares a circle with the last, the first two are
    // on different circles, or the second and third share one. With A and D on one circle, ABCD
    // becomes BCDA.
    const isTurned =
      (one !== undefined && (one === four || (two !== undefined && one !== two))) ||
      (two !== undefined && two === three);
    // Now the first two corners share a circle.
    const [a = "", b = "", c = "", d = ""] = isTurned ? [...labels.slice(1), labels[0]!] : labels;
    // When only c or d is on a circle, a and b take the opposite one. With no corner placed they
    // go on the lower circle.
    const side =
      this.circleOf(a) ?? this.circleOf(b) ?? ((this.circleOf(c) ?? this.circleOf(d)) === 0 ? 1 : 0);
    const [near, far] = [this.circles[side], this.circles[side === 0 ? 1 : 0]];
    const isAcross = [LEANS, WITHOUT_NAMES].some((form) => form.test(told));
    const isLeaning = !way && (isAcross || [c, d].some((label) => far.angleOf(label)));
    near.place({ bond: way === "axial" ? "diameter" : "joined", labels: [a, b] });
    const [from, to] = [near.angleOf(a), near.angleOf(b)];
    // Without both angles the far corners can't be placed, so nothing is drawn and the section
    // stays empty.
    if (!from || !to) return;
    this.section = [a, b, c, d];
    figure.add(makePolygonIntent({ vertices: this.section }));
    if (!isLeaning) {
      // Each far corner takes the angle of the near corner next to it, c that of b and d that of
      // a, so the sides between the circles lie along generators.
      far.tie(c, to);
      far.tie(d, from);
      return;
    }
    // The other chord is parallel to this one and as long, unless its length is told.
    const wider = WITHOUT_NAMES.test(told) ? () => 0 : figure.open(0);
    // On the same side the far chord keeps its middle angle and starts narrower: near angles 0 and
    // 1 give 0.7 for c and 0.3 for d. Opening it moves both ends alike, so it stays parallel.
    if (first(SIDE_OF_AXIS, told)?.way === "cùng") {
      far.tie(c, (x) => to(x) + wider(x) - 0.3);
      far.tie(d, (x) => from(x) - wider(x) + 0.3);
    } else {
      // Half a turn puts the far chord across the axis: near angles 0 and 1 give π for c and 1 + π
      // for d. Widening by w spreads both ends by w about the same middle.
      far.tie(c, (x) => from(x) + Math.PI - wider(x));
      far.tie(d, (x) => to(x) + Math.PI + wider(x));
    }
  }
}
