/** Cylinders: the two base circles with the points on them, and the planes that cut the cylinder. */
import { distance } from "../../common/vec3";
import { stripQuestionClauses } from "../front/questions";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { parseSolidHeader } from "../solids/header";
import { distinctPointLabels, pickFreshLabels } from "../solids/patterns";
import { makeCylinderIntent, makePolygonIntent } from "../space_scene/intents3d";
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, first, gap, named, phrase } from "../text/phrase";
import { BaseCircle } from "./base-circle";
import { generatorsIn, groupsOnCircles, type OnCircles, sectionsIn } from "./circle-points";
import { drawAcrossAxis, isAcrossAxis } from "./cross-circles";
import { type Numbers, onAxis, RoundFigure, type Size } from "./figure";
import type { Companion } from "./fitting-spheres";
import {
  requireArcs,
  requireCylinderShape,
  requireInclinations,
  requireRelations,
  requireSectionDistance,
  requireSizes,
} from "./measures";
import { joinNamedLines } from "./named-lines";
import { TWO_CENTRES } from "./special-cones";
import { drawTangentPlane } from "./tangent-planes";
import { drawTiltedSection, TILTED } from "./tilted-sections";
import {
  answersFor,
  CYLINDER,
  CYLINDER_RE,
  fulfilledWords,
  matchOfClauses,
  REVOLUTION_RE,
  withPolyhedron,
} from "./words";

const RADIUS = 1.4;
const HEIGHT = 2.4;
const TOP_TURN = 1.1;
const IN_POLYHEDRON = withPolyhedron(CYLINDER);

export const cylinder: SpaceRule = {
  id: "cylinder",
  example: "Cho hình trụ có hai đáy là hai đường tròn (O) và (O'). Lấy điểm A thuộc đường tròn (O)",
  patterns: [CYLINDER_RE],
  match(context) {
    const { problem, priorRoundOps } = context;
    if (!CYLINDER_RE.test(problem) || priorRoundOps.has("cylinder")) return [];
    if (parseSolidHeader(problem) || IN_POLYHEDRON.test(problem)) return [];
    if (priorRoundOps.size > 0 && REVOLUTION_RE.test(problem)) return [];
    return matchCylinder(context);
  },
};

export const matchCylinder = (context: SpaceContext, companion?: Companion): SpaceMatch[] =>
  new Cylinder(context, companion).match();

// ---------------------------------------------------------------------------------------------------------------

const AXIS_NAME = phrase`(?:trục|chiều cao|đường cao) ${POINT("one")}${POINT("other")}${NAME_END}`;
const CIRCLE_CENTRE = phrase`[Đđ]ỉnh ${POINT("name")}[^.;,]{0,20}? là tâm (?:đường tròn )?đáy|(?:(?:đường|hình) tròn (?:đáy )?|tâm (?:đường tròn )?đáy |đáy (?:(?:kia|còn lại|thứ hai) )?(?:có )?(?=tâm))(?:tâm )?\(?${POINT("name")}${NAME_END}`;
const AXIAL = anyCase(phrase`(?:thiết~diện|mặt~phẳng)[^.]{0,40}?~qua~trục`);
const ALONG_AXIS = anyCase(
  phrase`(?<!không )(?:(?:song song(?: với)?|//|∥)~(?:trục|đường cao)|chứa đường sinh|vuông góc với (?:mặt (?:phẳng )?)?đáy)`,
);
const FOUR = named("corners", `(?:${POINT()}){4}`);
const QUADRILATERAL = phrase`(?:hình vuông|hình chữ nhật|tứ giác|thiết diện|mặt phẳng) \(?${FOUR}\)?${NAME_END}|${FOUR} là (?:một )?(?:hình vuông|hình chữ nhật)`;
/** A rectangle that leans from a chord of one base to a chord of the other. */
const LEANS = anyCase(
  phrase`(?:hai|2) (?:đỉnh|điểm) còn lại|mặt~phẳng(?:~\([A-Z]\))? không (?:song song|vuông góc)`,
);
const NOT_UPRIGHT = anyCase(phrase`không (?:song song|vuông góc)(?: và không (?:song song|vuông góc))?`);
/** "A' là hình chiếu của A trên mặt đáy còn lại" */
const PROJECTED = phrase`(?<!\p{L})${POINT("to")} là hình chiếu (?:vuông góc )?của ${POINT("from")} (?:lên|trên|xuống) (?:mặt (?:phẳng )?)?(?:đáy|(?:chứa )?(?:đường|hình) tròn)(?: (?:còn lại|kia|thứ hai|tâm ${POINT()}|\(${POINT()}\)))?`;
const WITHOUT_NAMES = anyCase(
  phrase`hình (?:vuông|chữ nhật) có (?:(?:các|bốn|4|cả bốn) )?đỉnh${gap(15, ".;")} (?:thuộc|trên) (?:cả )?hai`,
);
const SQUARE = anyCase(phrase`hình vuông`);
const OTHER_BASE = phrase`còn lại|kia|thứ hai|thứ 2|đáy trên`;
const TUBE = anyCase(
  phrase`(?:ống|trụ)(?: (?:nước|nhựa|bê tông|kim loại))? rỗng|(?:bán kính|đường kính) (?:bên )?trong|(?:lòng trong|thành (?:ống|cốc|ly|bình|thùng))${gap(30, ".;")} dày`,
);
/** A sheet that is rolled up draws nothing itself. */
const ROLLED = anyCase(
  phrase`(?<!\p{L})(?:cuộn|uốn|gò) ${gap(90, ".;")}(?:hình|khối|mặt)~trụ|trải (?:phẳng|ra)|(?:tấm|miếng|tờ) [^.;]{0,20}?hình chữ nhật`,
);

class Cylinder {
  private readonly told: string;
  private readonly figure: RoundFigure;
  private readonly radius: Size;
  private readonly height: Size;
  private readonly centres: readonly [string, string];
  private readonly circles: readonly [BaseCircle, BaseCircle];
  private readonly words: string[] = [];
  /** Three corners of the section that is drawn. */
  private section: readonly string[] = [];

  constructor(
    private readonly context: SpaceContext,
    private readonly companion: Companion | undefined,
  ) {
    this.told = stripQuestionClauses(context.problem);
    this.figure = new RoundFigure(context.problem);
    this.centres = this.findCentres();
    this.radius = this.figure.openLength(RADIUS);
    const height = this.figure.openLength(HEIGHT);
    this.height = height;
    const levels: Size[] = [(x) => -height(x) / 2, (x) => height(x) / 2];
    const circleAt = (i: 0 | 1) =>
      new BaseCircle(this.figure, this.radius, levels[i]!, this.centres, i * TOP_TURN);
    for (const [i, centre] of this.centres.entries()) this.figure.put(centre, onAxis(levels[i]!));
    this.circles = [circleAt(0), circleAt(1)];
  }

  private findCentres(): [string, string] {
    const { told } = this;
    const others = this.companion?.names ?? [];
    const both = first(TWO_CENTRES, told) ?? first(AXIS_NAME, told);
    const single = all(CIRCLE_CENTRE, told).map(({ name }) => normalizePrimeMarks(name));
    const names = [
      ...(both ? [both.one, both.other].map(normalizePrimeMarks) : single),
      "O",
      "I",
      "O'",
      "O1",
      "O2",
    ];
    const [bottom = "", top = ""] = [...new Set(names)].filter((name) => !others.includes(name));
    return [bottom, top];
  }

  match(): SpaceMatch[] {
    const { figure, told, context, words, centres } = this;
    const [baseCenter, topCenter] = centres;
    figure.add((x) => makeCylinderIntent({ baseCenter, topCenter, radius: this.radius(x) }));
    const profile = { low: this.radius, high: this.radius, height: this.height };
    this.companion?.add(figure, profile, { bottom: baseCenter, top: topCenter });
    for (const group of groupsOnCircles(context.clauses)) this.placeGroup(group);
    for (const { ends, text } of context.clauses.flatMap((clause) => generatorsIn(clause.text))) {
      this.placeGenerator(ends);
      words.push(text);
    }
    for (const { from, to, text } of all(PROJECTED, told)) {
      const ends = [from, to].map(normalizePrimeMarks) as [string, string];
      if (this.circleOf(ends[0]) === undefined) continue;
      this.placeGenerator(ends);
      words.push(text);
    }
    this.drawSections();
    const sizes = { radius: this.radius, height: this.height };
    words.push(...this.circles.flatMap((circle) => circle.requireRightAngles(centres, told)));
    words.push(...requireRelations(figure, told), ...requireArcs(figure, told));
    words.push(...requireInclinations(figure, told, this.section));
    requireSectionDistance(figure, context.problem, baseCenter, this.section);
    requireCylinderShape(figure, sizes, told);
    requireSizes(figure, sizes, told, false);
    const ends = [topCenter, baseCenter] as const;
    const axis = {
      ends,
      top: (x: Numbers) => this.height(x) / 2,
      radiusAt: () => this.radius,
    };
    words.push(...drawAcrossAxis(figure, told, axis));
    if (this.areCirclesEmpty) words.push(...drawTiltedSection(figure, told, { centres, ...sizes }));
    if (TUBE.test(told))
      figure.add((x) => makeCylinderIntent({ baseCenter, topCenter, radius: 0.6 * this.radius(x) }));
    words.push(
      ...drawTangentPlane(figure, told, (label) => {
        const [low, high] = this.circles;
        return low.angleOf(label) ?? high.angleOf(label);
      }),
    );
    joinNamedLines(figure, told, context.emittedPoints);

    const forms = [CYLINDER_RE, TWO_CENTRES, WITHOUT_NAMES, ALONG_AXIS, AXIAL, TILTED, TUBE, ROLLED];
    if (this.companion) forms.push(this.companion.words);
    const isRead = (text: string) =>
      answersFor(
        text,
        words,
        this.companion !== undefined,
        forms.some((form) => form.test(text)) || isAcrossAxis(text, ends),
      );
    const steps = figure.steps();
    return [matchOfClauses(context, isRead, steps), ...(figure.isTrue ? fulfilledWords(context, words) : [])];
  }

  private get areCirclesEmpty(): boolean {
    return this.circles.every(({ isEmpty }) => isEmpty);
  }

  // Points

  /** 0 for the lower circle, 1 for the upper one. */
  private circleOf(label: string): 0 | 1 | undefined {
    const i = this.circles.findIndex((circle) => circle.angleOf(label));
    return i === 0 || i === 1 ? i : undefined;
  }

  private placeGroup(group: OnCircles): void {
    const [words = ""] = group.circles;
    const named = splitPointLabels(words).map(normalizePrimeMarks);
    const sides = named.flatMap((label) =>
      label === this.centres[1] ? [1] : label === this.centres[0] ? [0] : [],
    );
    const isOnBoth = sides.length > 1 || /^(?:hai|các) /.test(words);
    const labels = group.labels.filter((label) => !this.centres.includes(label));
    this.words.push(group.text);
    if (isOnBoth && labels.length > 1 && group.bond !== "diameter") {
      const half = Math.ceil(labels.length / 2);
      this.placeOn(0, { ...group, labels: labels.slice(0, half) });
      this.placeOn(1, { ...group, labels: labels.slice(half) });
      return;
    }
    const told = sides[0] ?? (OTHER_BASE.test(words) ? 1 : undefined);
    const isSecondDiameter = group.bond === "diameter" && isOnBoth && !this.circles[0].isEmpty;
    this.placeOn(told === 1 || (told === undefined && isSecondDiameter) ? 1 : 0, group);
  }

  private placeOn(side: 0 | 1, group: OnCircles): void {
    const labels = this.circles[side].place(group);
    const [one, other] = labels;
    if (labels.length === 1 && one) this.figure.join(this.centres[side], one);
    else if (one && other && (group.bond === "diameter" || labels.length === 2)) this.figure.join(one, other);
    else if (group.bond === "joined" && labels.length > 2)
      this.figure.add(makePolygonIntent({ vertices: labels }));
  }

  /** Its ends stand one above the other. */
  private placeGenerator([from, to]: readonly [string, string]): void {
    if ([from, to].some((label) => this.centres.includes(label))) return;
    const side = this.circleOf(from) ?? (this.circleOf(to) === 0 ? 1 : from.endsWith("'") ? 1 : 0);
    const other = side === 0 ? 1 : 0;
    if ([from, to].every((label) => this.circleOf(label) === undefined))
      this.circles[side].place({ bond: "apart", labels: [from], circles: [], text: "" });
    const angle = this.circles[side].angleOf(from) ?? this.circles[other].angleOf(to);
    if (!angle) return;
    this.circles[side].tie(from, angle);
    this.circles[other].tie(to, angle);
    this.figure.join(from, to);
  }

  // Sections along the axis, and rectangles that lean from one base to the other

  private drawSections(): void {
    const { told, context } = this;
    const sections = context.clauses.flatMap(({ text }) => sectionsIn(text));
    const axial = sections.find(({ corners, isAxial }) => isAxial && corners.length === 4);
    const named = axial ?? sections.find(({ corners }) => corners.length === 4);
    const quadrilateral = first(QUADRILATERAL, told);
    const corners = named?.corners ?? splitPointLabels(quadrilateral?.corners ?? "").map(normalizePrimeMarks);
    const isAlong = ALONG_AXIS.test(told);
    const isAxial = AXIAL.test(told) && !isAlong;
    if (corners.length === 4) this.drawRectangle(corners, isAxial, isAlong);
    else if (WITHOUT_NAMES.test(told) || isAlong || isAxial) {
      const free = pickFreshLabels(4, [...distinctPointLabels(context.problem), ...this.centres]);
      const chord = this.circles[0].labels.slice(0, 2);
      this.drawRectangle(
        chord.length === 2 && isAlong ? [...chord, free[0]!, free[1]!] : free,
        isAxial,
        isAlong,
      );
    }
  }

  private drawRectangle(labels: readonly string[], isAxial: boolean, isAlong: boolean): void {
    const [first, second] = labels.map((label) => this.circleOf(label));
    const isTurned = first !== undefined && second !== undefined && first !== second;
    // Now the first two corners share a circle.
    const [a = "", b = "", c = "", d = ""] = isTurned ? [...labels.slice(1), labels[0]!] : labels;
    const side = this.circleOf(a) ?? this.circleOf(b) ?? 0;
    const [near, far] = [this.circles[side], this.circles[side === 0 ? 1 : 0]];
    const isAcross = [LEANS, WITHOUT_NAMES].some((form) => form.test(this.told));
    const isLeaning = !isAxial && !isAlong && (isAcross || [c, d].some((label) => far.angleOf(label)));
    this.section = [a, b, c];
    if (isLeaning) this.words.push(...all(NOT_UPRIGHT, this.told).map(({ text }) => text));
    near.place({ bond: isAxial ? "diameter" : "joined", labels: [a, b], circles: [], text: "" });
    const [one, other] = [near.angleOf(a), near.angleOf(b)];
    if (!one || !other) return;
    // A leaning rectangle has its diagonals through the middle of the axis.
    far.tie(c, isLeaning ? (x) => one(x) + Math.PI : other);
    far.tie(d, isLeaning ? (x) => other(x) + Math.PI : one);
    this.figure.add(makePolygonIntent({ vertices: [a, b, c, d] }));
    const [p, q, r] = [a, b, c].map((label) => this.figure.placeOf(label));
    if (SQUARE.test(this.told) && p && q && r)
      this.figure.require((x) => distance(p(x), q(x)) / distance(q(x), r(x)) - 1);
  }
}
