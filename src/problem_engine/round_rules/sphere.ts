/**
 * One sphere with what touches and cuts it. It stands in the middle; a plane that cuts or touches it lies level below the centre, a
 * point outside it above.
 */
import { dot, sub, type Vec3, vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/questions";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { LENGTH_VALUE } from "../solids/edge-lengths";
import { parseSolidHeader } from "../solids/header";
import { evalLengthExprInVar, unitLetterOf } from "../solids/length-formulas";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { unit } from "../space_scene/geometry";
import { normalizeLabel } from "../space_scene/intent-names";
import {
  makeCircleIntent,
  makeLineIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "../space_scene/intents3d";
import { all, anyCase, first, named, phrase } from "../text/phrase";
import { fixed, type Numbers, type Place, RoundFigure, type Size } from "./figure";
import { RADIUS_OF_SPHERE, requireRelations } from "./measures";
import { joinNamedLines } from "./named-lines";
import { HALF_SPHERE } from "./object-words";
import { centreOf } from "./sphere-phrases";
import {
  ACROSS_RADIUS,
  diameters,
  labelsIn,
  pointsOn,
  pointsOnSection,
  pointsOnSphere,
  pointsOutside,
  pointsWithin,
  rightAngleLocus,
  SECANT,
  SECTION,
  SECTION_CENTRE,
  TANGENT_LINE,
  TANGENT_PLANE,
  TANGENTS_FROM,
  THROUGH_CENTRE,
  type Told,
  TWO_SECTIONS,
} from "./sphere-words";
import { planeThrough } from "./tangent-planes";
import { matchTwoSpheres } from "./two-spheres";
import {
  CONE_RE,
  CYLINDER_RE,
  fulfilledWords,
  matchOfClauses,
  REVOLUTION_RE,
  SPHERE,
  SPHERE_RE,
  withPolyhedron,
} from "./words";

const IN_POLYHEDRON = withPolyhedron(SPHERE);
const LOCUS = phrase`[Tt]ập hợp|[Qq]uỹ tích|nhìn đoạn|hai điểm cố định|^~Cho (?:đoạn thẳng|hai điểm)`;

export const sphereSection: SpaceRule = {
  id: "sphereSection",
  example: "Cho mặt cầu tâm O và mặt phẳng (Q) tiếp xúc với mặt cầu tại điểm K",
  patterns: [SPHERE_RE, LOCUS],
  match(context) {
    const { problem, priorRoundOps } = context;
    const isAboutSphere = SPHERE_RE.test(problem) || rightAngleLocus(problem) !== undefined;
    if (!isAboutSphere || priorRoundOps.has("sphere") || parseSolidHeader(problem)) return [];
    if ([CONE_RE, CYLINDER_RE, IN_POLYHEDRON].some((form) => form.test(problem))) return [];
    if (priorRoundOps.size > 0 && REVOLUTION_RE.test(problem)) return [];
    return matchTwoSpheres(context) ?? new SphereFigure(context).match();
  },
};

// ---------------------------------------------------------------------------------------------------------------

const RADIUS = 2;
/** Of a line that cuts the sphere, in half chords. */
const LINE_REACH = 2;
/** Where points on the sphere usually stand: their direction around the axis and their height, in degrees. */
const ON_SPHERE = [
  [20, 15],
  [135, -10],
  [80, 55],
  [200, 35],
  [265, 5],
  [40, -50],
] as const;
const ON_CIRCLE = [10, 130, 250, 70, 190, 310];
const radians = (degrees: number): number => (degrees * Math.PI) / 180;

const value = named("size", LENGTH_VALUE);
const IS = "(?:~(?:=|bằng|là)~| )";
/** Each size with the forms that tell it. */
const SPHERE_SIZE = phrase`${RADIUS_OF_SPHERE}|(?<!\p{L})R~=~${value}`;
const SECTION_SIZE = phrase`(?:(?:giao tuyến|đường tròn|thiết diện)[^.;]{0,40}? bán kính(?: r)?|(?<!\p{L})r~(?==))${IS}${value}`;
const DISTANCE = phrase`(?:khoảng cách (?:từ|giữa) [^.;]{2,40}? (?:đến|và) [^.;]{0,30}?(?:\([^()]{1,3}\)|thiết diện|mặt phẳng)|cách (?:tâm )?(?:[A-Z]['′]? )?(?:của mặt cầu )?một khoảng|d\([^()]{1,8}\(?[^()]{1,3}\)?\))${IS}${value}`;

class SphereFigure {
  private readonly told: string;
  private readonly figure: RoundFigure;
  private readonly centre: string;
  private readonly radius: Size;
  /** Half the angle at the centre over a circle on the sphere, which is open until it is settled. */
  private readonly opening: Size;
  private readonly words: string[] = [];
  /** Planes and lines cut a sphere below its centre. Of half a sphere only the upper one is there. */
  private readonly side: 1 | -1;
  private onSphere = 0;
  private onCircle = 0;

  constructor(private readonly context: SpaceContext) {
    this.told = stripQuestionClauses(context.problem);
    this.figure = new RoundFigure(context.problem);
    this.side = IS_HALF.test(this.told) ? 1 : -1;
    this.centre = this.findCentre();
    this.radius = this.figure.openLength(RADIUS);
    this.opening = this.figure.open(radians(52));
  }

  private findCentre(): string {
    const { name, isTold } = centreOf(this.context.problem, [], "");
    if (isTold) return name;
    const written = first(WRITTEN_CENTRE, this.told)?.name;
    const ends = diameters(this.told).flatMap(({ labels }) => labels);
    return written ?? pickCenterLabel([...distinctPointLabels(this.context.problem), ...ends]);
  }

  match(): SpaceMatch[] {
    const { figure, centre, context, told, words } = this;
    figure.put(centre, fixed(0, 0, 0));
    figure.put("auxSphRim", (x) => vec3(this.radius(x), 0, 0), false);
    const half = this.side > 0 ? ({ half: "upper" } as const) : {};
    figure.add(makeSphereIntent({ center: centre, surfacePoint: "auxSphRim", ...half }));

    this.drawTangentPlane();
    this.drawTangentLine();
    this.drawTangentsFromPoint();
    this.drawSection();
    this.drawSecant();
    this.placeDiameters();
    for (const found of pointsOnSphere(told)) this.read(found, (label) => this.putOnSphere(label));
    this.placeAround();

    words.push(...requireRelations(figure, told));
    this.requireSizes();
    joinNamedLines(figure, told, context.emittedPoints);
    words.push(...all(TOUCHES, told).flatMap((touch) => (figure.has(touch.name) ? [touch.text] : [])));
    const isRead = (text: string) =>
      words.some((word) => overlap(word, text)) ||
      LOCUS.test(text) ||
      (SPHERE_RE.test(text) && !DRAWS_MORE.test(text));
    const steps = figure.steps();
    return [matchOfClauses(context, isRead, steps), ...(figure.isTrue ? fulfilledWords(context, words) : [])];
  }

  private read({ labels, text }: Told, put: (label: string) => void): void {
    this.words.push(text);
    for (const label of labels) if (label !== this.centre && !this.figure.has(label)) put(label);
  }

  // Points on the sphere

  private putOnSphere(label: string): void {
    const [around, up] = ON_SPHERE[this.onSphere % ON_SPHERE.length]!;
    this.onSphere += 1;
    const [turn, rise] = [this.figure.open(radians(around)), this.figure.open(radians(up))];
    this.figure.put(label, (x) => {
      const level = this.radius(x) * Math.cos(rise(x));
      return vec3(level * Math.cos(turn(x)), level * Math.sin(turn(x)), this.radius(x) * Math.sin(rise(x)));
    });
    this.figure.join(this.centre, label);
  }

  private placeDiameters(): void {
    const { figure, told, centre } = this;
    const locus = rightAngleLocus(told);
    const ends = locus ? [locus.a, locus.b].map(normalizeLabel) : undefined;
    for (const { labels, text } of [
      ...diameters(told),
      ...(locus && ends ? [{ labels: ends, text: locus.text }] : []),
    ]) {
      const [a = "", b = ""] = labels;
      this.words.push(text);
      if ([a, b].includes(centre)) continue;
      const known = figure.placeOf(a) ?? figure.placeOf(b);
      const opposite =
        (place: Place): Place =>
        (x) => {
          const p = place(x);
          return vec3(-p.x, -p.y, -p.z);
        };
      const start = known ?? ((x: Numbers) => vec3(-this.radius(x), 0, 0));
      figure.put(a, figure.has(b) ? opposite(start) : start);
      figure.put(b, opposite(figure.placeOf(a)!));
      figure.join(a, b);
    }
    if (locus?.m)
      this.read({ labels: [normalizeLabel(locus.m)], text: locus.text }, (label) => this.putOnSphere(label));
  }

  /** Points within and outside, unless something else has placed them. */
  private placeAround(): void {
    const put = (level: number) => (label: string) => {
      const share = this.figure.openLength(level);
      this.figure.put(label, (x) => vec3(0, 0, share(x) * this.radius(x)));
      this.figure.join(this.centre, label);
    };
    for (const found of pointsWithin(this.told)) this.read(found, put(0.5));
    for (const found of pointsOutside(this.told)) this.read(found, put(1.6));
  }

  // Tangents

  private drawTangentPlane(): void {
    const { figure, told } = this;
    const found = first(TANGENT_PLANE, told);
    if (!found) return;
    const touch = this.nameOr(found.touch, "auxTouch");
    const low: Size = (x) => -this.radius(x);
    figure.put(touch.name, (x) => vec3(0, 0, low(x)), touch.isTold);
    const [first1, second] = ["auxPlane1", "auxPlane2"];
    figure.put(first1, (x) => vec3(1.4, 0, low(x)), false);
    figure.put(second, (x) => vec3(0, 1.4, low(x)), false);
    figure.add(planeThrough(found.plane, touch.name, first1, second));
    figure.join(this.centre, touch.name);
    this.words.push(found.text);
    for (const points of pointsOn(told, found.plane))
      this.read(points, (label) => {
        const [x1, y1] = [figure.open(1.5), figure.open(0.6)];
        figure.put(label, (x) => vec3(x1(x), y1(x), low(x)));
        figure.join(touch.name, label);
      });
  }

  private drawTangentLine(): void {
    const { figure, told } = this;
    const found = first(TANGENT_LINE, told);
    const touch = normalizeLabel(found?.touch ?? "");
    if (!found || !touch || touch === this.centre || figure.has(touch)) return;
    const low: Size = (x) => -this.radius(x);
    figure.put(touch, (x) => vec3(0, 0, low(x)));
    const aways: Size[] = [];
    this.drawLine(found.line, (x, far) =>
      vec3(far * Math.max(2.2, ...aways.map((away) => 1.6 * away(x))), 0, low(x)),
    );
    figure.join(this.centre, touch);
    this.words.push(found.text);
    const through = { labels: found.through ? [normalizeLabel(found.through)] : [], text: found.text };
    for (const points of [through, ...pointsOn(told, found.line)])
      this.read(points, (label) => {
        const away = figure.openLength(1.7);
        aways.push(away);
        figure.put(label, (x) => vec3(away(x), 0, low(x)));
        figure.join(touch, label);
      });
  }

  /** A line through two hidden points, with its name when it has one. */
  private drawLine(name: string, at: (x: Numbers, far: -1 | 1) => Vec3): void {
    const [p1, p2] = ["auxLine1", "auxLine2"];
    this.figure.put(p1, (x) => at(x, -1), false);
    this.figure.put(p2, (x) => at(x, 1), false);
    if (name) this.figure.add(makeLineIntent({ name, kind: "line", p1, p2 }));
    else this.figure.join(p1, p2);
  }

  private drawTangentsFromPoint(): void {
    const { figure, told, centre } = this;
    const found = first(TANGENTS_FROM, told);
    if (!found) return;
    const pairs = labelsIn(found.pairs);
    const counts = (label: string) => pairs.filter((one) => one === label).length;
    const shared = pairs.find((label) => counts(label) > 1);
    const outside = pointsOutside(told)[0]?.labels[0];
    const from = normalizeLabel(found.from) || shared || outside || pairs[0];
    if (!from || from === centre || figure.has(from)) return;
    this.words.push(found.text);
    // The tangents touch where the circle is seen from the centre under its opening.
    figure.put(from, (x) => vec3(0, 0, this.radius(x) / Math.cos(this.opening(x))));
    figure.join(centre, from);
    const touches = [...new Set(pairs)].filter((label) => label !== from && label !== centre);
    for (const label of touches) {
      this.putOnCircle(label, 1);
      figure.join(from, label);
      figure.join(centre, label);
    }
    if (touches.length > 2) figure.add(makePolygonIntent({ vertices: touches }));
    if (PAIRWISE.test(told)) this.requireRightAngles(from, touches);
    if (touches.length > 0) return;
    // All tangents together: a cone with the circle in which it touches the sphere.
    figure.put("auxTouch", (x) => vec3(0, 0, this.levelOf(x)), false);
    figure.add((x) =>
      makeCircleIntent({ center: "auxTouch", radius: this.radius(x) * Math.sin(this.opening(x)) }),
    );
    for (const [i, side] of [0, Math.PI].entries()) {
      figure.put(
        `auxTouch${i}`,
        this.onLevelCircle(() => side, 1),
        false,
      );
      figure.join(from, `auxTouch${i}`);
    }
  }

  private requireRightAngles(from: string, touches: readonly string[]): void {
    const place = this.figure.placeOf(from)!;
    const rays = touches.map((label) => this.figure.placeOf(label)!);
    for (const [i, ray] of rays.entries())
      for (const other of rays.slice(i + 1))
        this.figure.require((x) => dot(unit(sub(ray(x), place(x))), unit(sub(other(x), place(x)))));
    this.words.push(first(PAIRWISE, this.told)?.text ?? "");
  }

  // Sections

  private levelOf = (x: Numbers): number => this.radius(x) * Math.cos(this.opening(x));

  /** `side` is 1 above the centre, -1 below it. */
  private onLevelCircle(angle: Size, side: 1 | -1): Place {
    return (x) => {
      const reach = this.radius(x) * Math.sin(this.opening(x));
      return vec3(reach * Math.cos(angle(x)), reach * Math.sin(angle(x)), side * this.levelOf(x));
    };
  }

  private putOnCircle(label: string, side: 1 | -1): void {
    const angle = this.figure.open(radians(ON_CIRCLE[this.onCircle % ON_CIRCLE.length]!));
    this.onCircle += 1;
    this.figure.put(label, this.onLevelCircle(angle, side));
  }

  private drawSection(): void {
    const { figure, told, centre } = this;
    const onSphere = pointsOnSphere(told).flatMap(({ labels }) => labels);
    const plane = first(NAMED_PLANE, told);
    const corners = labelsIn(plane?.corners ?? "").filter((label) => onSphere.includes(label));
    const isNamed = corners.length === 3;
    const section = first(SECTION, told);
    if (!section && !isNamed) return;
    this.words.push(section?.text ?? "");
    if (TWO_SECTIONS.test(told)) {
      this.drawTwoSections();
      return;
    }
    const across = first(ACROSS_RADIUS, told);
    const isThroughCentre = THROUGH_CENTRE.test(told);
    if (isThroughCentre) figure.require((x) => Math.cos(this.opening(x)));
    const centreTold = first(SECTION_CENTRE, told);
    const name = normalizeLabel(centreTold?.name || across?.through || "");
    this.words.push(centreTold?.text ?? "");
    const middle = this.nameOr(name, isThroughCentre ? centre : "auxSecC");
    figure.put(middle.name, (x) => vec3(0, 0, this.side * this.levelOf(x)), middle.isTold);
    if (middle.isTold) figure.join(centre, middle.name);
    if (across) this.placeAxisEnd(across, middle.name);
    figure.add((x) =>
      makeCircleIntent({ center: middle.name, radius: this.radius(x) * Math.sin(this.opening(x)) }),
    );
    const put = (label: string) => {
      this.putOnCircle(label, this.side);
      if (middle.isTold) figure.join(middle.name, label);
    };
    for (const found of pointsOnSection(told)) this.read(found, put);
    if (!isNamed) return;
    this.read({ labels: corners, text: "" }, (label) => this.putOnCircle(label, this.side));
    figure.add(makePolygonIntent({ vertices: corners }));
  }

  /** The end of the radius that the plane is perpendicular to: "qua trung điểm H của OA và vuông góc với OA". */
  private placeAxisEnd({ p, q, text }: { p: string; q: string; text: string }, middle: string): void {
    const { figure, told, centre } = this;
    this.words.push(text);
    const end = [p, q].map(normalizeLabel).find((label) => label !== centre);
    if (!end || end === middle || figure.has(end)) return;
    const isOnSphere = [...pointsOnSphere(told), ...diameters(told)].some(({ labels }) =>
      labels.includes(end),
    );
    const reach = isOnSphere ? () => 1 : figure.openLength(1.5);
    figure.put(end, (x) => vec3(0, 0, this.side * reach(x) * this.radius(x)));
    figure.join(centre, end);
  }

  private drawTwoSections(): void {
    for (const [i, share] of [-0.55, 0.4].entries()) {
      const name = `auxSec${i}`;
      this.figure.put(name, (x) => vec3(0, 0, share * this.radius(x)), false);
      this.figure.add((x) =>
        makeCircleIntent({ center: name, radius: this.radius(x) * Math.sqrt(1 - share ** 2) }),
      );
    }
  }

  /** A chord lies level, so that the foot of the centre on it is right below the centre. */
  private drawSecant(): void {
    const { figure, told, centre } = this;
    const found = first(SECANT, told);
    const [a, b] = labelsIn(found?.labels ?? "");
    const through = normalizeLabel(found?.through ?? "");
    // A plane and a line that both cut the sphere would have to be told together.
    if (found?.text.includes("thẳng") && SECTION.test(told)) return;
    if (through === centre) figure.require((x) => Math.cos(this.opening(x)));
    else if (through && figure.has(through)) return;
    if (!found || !a || !b || [a, b].some((label) => label === centre || figure.has(label))) return;
    this.words.push(found.text);
    const angle = this.figure.open(radians(-15));
    figure.put(a, this.onLevelCircle(angle, this.side));
    figure.put(
      b,
      this.onLevelCircle((x) => angle(x) + Math.PI, this.side),
    );
    figure.join(centre, a);
    figure.join(centre, b);
    if (!/thẳng/.test(found.text)) {
      figure.join(a, b);
      return;
    }
    const reach = (x: Numbers, far: -1 | 1): Vec3 => {
      const away = LINE_REACH * this.radius(x) * Math.sin(this.opening(x)) * far;
      return vec3(-away * Math.cos(angle(x)), -away * Math.sin(angle(x)), this.side * this.levelOf(x));
    };
    this.drawLine(found.line, reach);
    const isWithin = pointsWithin(told).some(({ labels }) => labels.includes(through));
    const onLine = { labels: through ? [through] : [], text: found.text };
    for (const points of [onLine, ...pointsOn(told, found.line)])
      this.read(points, (label) => {
        const share = figure.open(isWithin ? 0.4 : 1.75);
        figure.put(label, (x) => {
          const end = reach(x, 1);
          return vec3((end.x / LINE_REACH) * share(x), (end.y / LINE_REACH) * share(x), end.z);
        });
      });
  }

  // Sizes

  private requireSizes(): void {
    const { figure, told } = this;
    const letter = unitLetterOf(told);
    const sizeBy = (form: typeof SPHERE_SIZE) => {
      const found = first(form, told);
      return found && evalLengthExprInVar(found.size, letter);
    };
    const [radius, around, away] = [SPHERE_SIZE, SECTION_SIZE, DISTANCE].map(sizeBy);
    const require = (length: Size, size: number | null | undefined) => {
      if (size) figure.require((x, unit) => length(x) / (size * unit) - 1);
    };
    require(this.radius, radius);
    if (![SECTION, SECANT].some((form) => form.test(told))) return;
    require((x) => this.radius(x) * Math.sin(this.opening(x)), around);
    require(this.levelOf, away);
    this.words.push(first(DISTANCE, told)?.text ?? "");
  }

  private nameOr(told: string, other: string): { readonly name: string; readonly isTold: boolean } {
    const name = normalizeLabel(told);
    const isTold = name !== "" && name !== this.centre && !this.figure.has(name);
    return { name: isTold ? name : other, isTold };
  }
}

const IS_HALF = anyCase(phrase`(?:cho|xét|một)(?: (?:một|cái|chiếc|khối))* ${HALF_SPHERE.source}`);
/** Planes and lines are there only if their words were read. */
const DRAWS_MORE = anyCase(
  phrase`mặt~phẳng|tiếp~diện|đường~thẳng|tiếp~tuyến|thiết~diện|dây~cung|chóp|lăng trụ|hộp|lập phương|tứ diện|bát diện`,
);
const TOUCHES = phrase`${named("name", "[A-Z]['′]?")} là (?:các |hai |ba )?tiếp điểm`;

/** A clause may end within the words that were read, or they within it. */
const overlap = (words: string, clause: string): boolean =>
  words.split(/[,;]/).some((part) => {
    const piece = part.trim();
    return piece.length > 5 && (clause.includes(piece) || piece.includes(clause));
  });

/** "S(O; R)" */
const WRITTEN_CENTRE = phrase`(?<!\p{L})\(?S?~\(~${named("name", "[A-Z]['′]?")}~[;,]~[Rr\d]`;
const NAMED_PLANE = phrase`(?:mặt~phẳng|mp)?~\(~${named("corners", "(?:[A-Z]['′]?){3}")}~\)`;
const PAIRWISE = anyCase(phrase`đôi một vuông góc(?: với nhau)?|vuông góc (?:từng )?đôi một`);
