/**
 * What a statement tells of the size of a cone or cylinder, without naming a segment: "bán kính đáy bằng 3, đường sinh gấp đôi bán
 * kính", "góc ở đỉnh bằng 60°", "thiết diện qua trục là hình vuông". It becomes conditions on the layout.
 */
import { cross, dot, length, sub, type Vec3 } from "../../common/vec3";
import { LENGTH_VALUE } from "../solids/edge-lengths";
import { ANGLE, ANGLE_IS, parseAngleDegrees } from "../solids/fact-words";
import { evalLengthExprInVar, NO_LETTER, unitLetterOf } from "../solids/length-formulas";
import { normalOf } from "../space_scene/geometry";
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { degToRad } from "../text/lengths";
import {
  all,
  anyCase,
  either,
  first,
  gap,
  named,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
} from "../text/phrase";
import type { Numbers, RoundFigure, Size } from "./figure";
import { SPHERE } from "./words";

export interface Sizes {
  readonly radius: Size;
  readonly height: Size;
}
type Quantity = "radius" | "diameter" | "height" | "generator";

const SOLID = "(?: (?:của )?(?:(?:hình|khối) (?:nón|trụ)(?: đã cho)?(?:~\\([A-Z]\\))?))?";
const OF_BASE = "(?: (?:của )?(?:(?:đường|hình) tròn )?(?:mặt )?đáy)?";
const QUANTITIES: readonly (readonly [Quantity, string])[] = [
  ["radius", `bán kính${OF_BASE}${SOLID}`],
  ["diameter", `đường kính${OF_BASE}${SOLID}`],
  ["height", `(?:chiều|đường) cao${SOLID}`],
  ["generator", `(?:độ dài )?đường sinh${SOLID}`],
];
const ANY_QUANTITY = `(?:${QUANTITIES.map(([, words]) => words).join("|")})`;
const LETTER_OF = new Map<string, Quantity>([
  ["r", "radius"],
  ["R", "radius"],
  ["h", "height"],
  ["l", "generator"],
]);
const LETTER = "[rRhl](?![\\p{L}\\d])";
const IS = "~(?:=|(?:đều )?bằng|là|có độ dài)~";

/** "chiều cao h = 4", "bán kính đáy 3 cm", "r = 3" */
const WITH_VALUE = phrase`(?:(?<!\p{L})${named("of", ANY_QUANTITY)}(?:~(?:${LETTER}|(?:${POINT()}){2}))?(?:${IS}| )|(?<!\p{L})${named("letter", LETTER)}${IS})${named("value", LENGTH_VALUE)}`;
/** "đường tròn đáy (O; R)" */
const CIRCLE_RADIUS = phrase`(?:đường|hình) tròn(?: đáy)?~\(~${POINT()}~[;,]~${named("value", LENGTH_VALUE)}~\)`;
const TIMES = "(?:(?:gấp )?(?:đôi|hai lần|ba lần|[\\d.,]{1,5} lần|√\\d{1,3}(?: lần)?)|(?:một )?nửa)";
/** "đường sinh bằng đường kính đáy", "chiều cao gấp đôi bán kính đáy" */
const COMPARED = anyCase(
  phrase`(?<!\p{L})${named("of", ANY_QUANTITY)}(?:${IS}| )(?:${named("times", TIMES)} )?${named("other", ANY_QUANTITY)}`,
);

const NAMES = QUANTITIES.map(([quantity, words]) => [quantity, anyCase(phrase`^~${words}`)] as const);
const quantityOf = (words: string): Quantity | undefined =>
  LETTER_OF.get(words) ?? NAMES.find(([, form]) => form.test(words))?.[0];

function factorOf(words: string): number {
  if (!words) return 1;
  if (words.includes("nửa")) return 0.5;
  if (/đôi|hai/.test(words)) return 2;
  if (words.includes("ba")) return 3;
  return evalLengthExprInVar(words.replace(/gấp|lần/g, ""), NO_LETTER) ?? 1;
}

const lengthOf =
  (quantity: Quantity, { radius, height }: Sizes, isCone: boolean): Size =>
  (x) => {
    switch (quantity) {
      case "radius":
        return radius(x);
      case "diameter":
        return 2 * radius(x);
      case "height":
        return height(x);
      case "generator":
        return isCone ? Math.hypot(radius(x), height(x)) : height(x);
    }
  };

/** "mặt cầu tâm I, bán kính 5" */
export const RADIUS_OF_SPHERE =
  `${SPHERE}[^.;]{0,40}? (?:có )?bán kính(?: R)?(?:~(?:=|bằng|là)~| )${named("size", LENGTH_VALUE)}` as const;
const SPHERE_SIZE = phrase`${RADIUS_OF_SPHERE}`;

/** In units of the statement. */
export function toldRadiusOfSphere(text: string): number | undefined {
  const found = first(SPHERE_SIZE, text);
  return (found && evalLengthExprInVar(found.size, unitLetterOf(text))) ?? undefined;
}

/** The radius of a sphere in or around the solid is none of its own. */
const OF_SPHERE = anyCase(
  phrase`(?:mặt|khối|hình|quả)~cầu[^.;,]{0,30}?(?:bán|đường) kính|(?:bán|đường) kính (?:của )?(?:mặt|khối|hình|quả)~cầu`,
);

/** A sheet that is rolled up to a cone: its radius becomes the generator, its angle the share of the full turn. */
const FAN = `(?:quạt tròn|hình quạt)${gap(60, ".;")}`;
const RADIUS_OF_FAN = phrase`${named("fan", FAN)}bán kính`;

/** Beyond this a true picture would show little: then the sizes are only told, not drawn. */
const SLENDEREST = 4;

/** Lengths that the text gives the solid. The unit of the figure is that of the statement. */
export function requireSizes(figure: RoundFigure, sizes: Sizes, problem: string, isCone: boolean): void {
  const ofSolid = rewrite(problem, OF_SPHERE, () => " ");
  const text = rewrite(ofSolid, RADIUS_OF_FAN, ({ fan }) => `${fan} đường sinh`);
  const letter = unitLetterOf(text);
  const told = new Map<Quantity, number>();
  for (const { of, letter: name, value } of all(WITH_VALUE, text)) {
    const quantity = quantityOf(of || name);
    const size = evalLengthExprInVar(value, letter);
    if (quantity && size && !told.has(quantity)) told.set(quantity, size);
  }
  const ofCircle = evalLengthExprInVar(first(CIRCLE_RADIUS, text)?.value ?? "", letter);
  if (ofCircle && !told.has("radius")) told.set("radius", ofCircle);
  const radius = told.get("radius") ?? (told.get("diameter") ?? 0) / 2;
  const height = told.get("height") ?? told.get("generator") ?? 0;
  const ratio = radius && height ? height / radius : 1;
  if (ratio > SLENDEREST || ratio < 1 / SLENDEREST) return;
  for (const [quantity, value] of told) {
    const length = lengthOf(quantity, sizes, isCone);
    figure.require((x, unit) => length(x) / (value * unit) - 1);
  }
  for (const { of, times, other } of all(COMPARED, text)) {
    const [one, two] = [quantityOf(of), quantityOf(other)];
    if (!one || !two || one === two) continue;
    const [left, right] = [lengthOf(one, sizes, isCone), lengthOf(two, sizes, isCone)];
    const factor = factorOf(times);
    figure.require((x) => left(x) / right(x) / factor - 1);
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Angles and sections of a cone

const AXIAL =
  "(?:thiết~diện(?: (?:đi )?qua|~qua)~trục|mặt~phẳng (?:đi )?qua~trục)[^.;]{0,60}?(?: (?:là|được)| )";
const BASE =
  "(?:mặt phẳng chứa (?:(?:đường|hình) tròn(?: đáy)?(?:~\\([^()]{1,12}\\)| tâm [A-Z]['′]?)?|đáy)|(?:mặt (?:phẳng )?)?đáy)";
const MAKES = "(?:tạo|hợp) với";
const VALUE = `(?: (?:một )?góc)?(?:~(?:=|bằng|là))?~${ANGLE}`;

/** Each form with the slope that it gives: the height for a radius of 1. */
const CONE_SHAPES: readonly (readonly [Phrase, (degrees: number) => number])[] = [
  [
    anyCase(
      phrase`${AXIAL} (?:một )?(?:tam giác|Δ)(?:~[A-Z]{3})?(?: là tam giác)? vuông(?: cân)?${WORD_END}`,
    ),
    () => 1,
  ],
  [
    anyCase(phrase`${AXIAL} (?:một )?(?:tam giác|Δ)(?:~[A-Z]{3})?(?: là tam giác)? đều${WORD_END}`),
    () => Math.sqrt(3),
  ],
  [
    anyCase(
      phrase`góc ở đỉnh(?: (?:của )?(?:(?:hình|khối) nón|thiết diện qua trục))?~(?:=|bằng|là)~${ANGLE}`,
    ),
    (degrees) => 1 / Math.tan(degToRad(degrees / 2)),
  ],
  [
    anyCase(phrase`${AXIAL} (?:một )?tam giác cân (?:có|với) (?:một )?góc(?: ở đỉnh)?(?: bằng)? ${ANGLE}`),
    (degrees) => 1 / Math.tan(degToRad(degrees / 2)),
  ],
  [
    anyCase(phrase`${FAN}(?: (?:có )?góc)?(?: ở tâm)?(?: (?:là|bằng))?~${ANGLE}`),
    (degrees) => Math.sqrt((360 / degrees) ** 2 - 1),
  ],
  [
    anyCase(
      phrase`góc giữa đường sinh (?:và|với) ${BASE}${VALUE}|đường sinh(?: (?:của )?(?:(?:hình|khối) )?nón)? ${MAKES} ${BASE}${VALUE}`,
    ),
    (degrees) => Math.tan(degToRad(degrees)),
  ],
  [
    anyCase(
      phrase`góc giữa (?:đường sinh (?:và|với) trục|trục (?:và|với) đường sinh)${VALUE}|(?:đường sinh|trục) ${MAKES} (?:trục|đường sinh)${VALUE}`,
    ),
    (degrees) => 1 / Math.tan(degToRad(degrees)),
  ],
];

/** The shape of the axial section. Gives back the words that the figure then answers to. */
export function requireConeShape(figure: RoundFigure, { radius, height }: Sizes, text: string): string[] {
  for (const [form, slopeOf] of CONE_SHAPES) {
    const found = first(form, text);
    const slope = found && slopeOf(parseAngleDegrees(found.text) ?? 0);
    if (!found || !slope || !(slope > 0.05 && slope < 20)) continue;
    figure.require((x) => Math.atan2(height(x), radius(x)) - Math.atan(slope));
    return [found.text];
  }
  return [];
}

const SQUARE_SECTION = anyCase(phrase`${AXIAL} (?:một )?hình vuông`);

export function requireCylinderShape(figure: RoundFigure, { radius, height }: Sizes, text: string): void {
  if (SQUARE_SECTION.test(text)) figure.require((x: Numbers) => height(x) / radius(x) / 2 - 1);
}

// ---------------------------------------------------------------------------------------------------------------
// Lines and planes against each other and the base

const segment = <One extends string, Other extends string>(one: One, other: Other) =>
  `(?<![(\\p{L}])${named(one, POINT())}${named(other, POINT())}${NAME_END}` as const;
const KIND_OF_LINE = "(?:(?:đường (?:kính|sinh|thẳng)|dây(?: cung)?|bán kính) )?";
/** "dây AB tạo với OA góc 30°" */
const BETWEEN_LINES = [
  phrase`${segment("p", "q")}(?: của [^.;,]{1,30}?)? ${MAKES} ${KIND_OF_LINE}${segment("r", "s")}${VALUE}`,
  phrase`[Gg]óc (?:giữa|(?:tạo|hợp) bởi) (?:hai )?${KIND_OF_LINE}${segment("p", "q")} (?:và|với) ${KIND_OF_LINE}${segment("r", "s")}${VALUE}`,
];
const relation = (word: string, sign: string) => [
  // "hai đường sinh SA, SB vuông góc với nhau"
  phrase`${segment("p", "q")}~(?:,|và)~${segment("r", "s")}(?: (?:lần lượt )?là (?:hai|các) [^.;,]{1,20}?)? ${word}(?: với nhau)?`,
  // "đường kính EF của (O) vuông góc với đường kính GH"
  phrase`${segment("p", "q")}(?: của [^.;,]{1,30}?)?~(?:${word} với|${sign})~${KIND_OF_LINE}${segment("r", "s")}`,
];
const RELATIONS = [
  { forms: relation("vuông góc", "⊥"), miss: (u: Vec3, v: Vec3) => dot(u, v) },
  { forms: relation("song song", "(?://|∥)"), miss: (u: Vec3, v: Vec3) => length(cross(u, v)) },
];

/** Lines of the figure that are perpendicular or parallel. Gives back the words that the figure then answers to. */
export function requireRelations(figure: RoundFigure, text: string): string[] {
  const relate = (forms: typeof BETWEEN_LINES, miss: (u: Vec3, v: Vec3, told: string) => number): string[] =>
    forms
      .flatMap((form) => all(form, text))
      .flatMap(({ p, q, r, s, text: told }) => {
        const [a, b, c, d] = [p, q, r, s].map((label) => figure.placeOf(label));
        if (!a || !b || !c || !d) return [];
        figure.require((x) => miss(sub(b(x), a(x)), sub(d(x), c(x)), told));
        return [told];
      });
  return [
    ...RELATIONS.flatMap(({ forms, miss }) => relate(forms, miss)),
    ...relate(BETWEEN_LINES, (u, v, told) => {
      const cosine = Math.cos(degToRad(parseAngleDegrees(told) ?? 0));
      return Math.abs(dot(u, v)) / (length(u) * length(v)) - cosine;
    }),
  ];
}

/** "cung AB có số đo 120°", "căng cung nhỏ AB bằng 60°" */
const ARC = phrase`cung (?:(?:nhỏ|lớn) )?${POINT("p")}${POINT("q")}${NAME_END}${ANGLE_IS}${ANGLE}`;

/** Arcs of level circles about the axis. Gives back the words that the figure then answers to. */
export function requireArcs(figure: RoundFigure, text: string): string[] {
  return all(ARC, text).flatMap(({ p, q, text: told }) => {
    const [from, to] = [figure.placeOf(p), figure.placeOf(q)];
    const cosine = Math.cos(degToRad(parseAngleDegrees(told) ?? 0));
    if (!from || !to) return [];
    figure.require((x) => {
      const [u, v] = [from(x), to(x)].map(({ x: px, y }) => ({ x: px, y, z: 0 })) as [Vec3, Vec3];
      return dot(u, v) / (length(u) * length(v)) - cosine;
    });
    return [told];
  });
}

const AXIS =
  "(?:đường thẳng )?(?:trục|đường cao|đường thẳng)(?: (?:của )?(?:hình|khối) (?:nón|trụ))?(?: [A-Z]['′]?[A-Z]['′]?)?";
const LINE =
  `(?:(?:đường thẳng|đoạn thẳng|đường sinh) )?(?<![(\\p{L}])${POINT("p")}${POINT("q")}${NAME_END}` as const;
const AGAINST = `(?:${named("axis", AXIS)}|${BASE}(?: (?:của )?(?:hình|khối) (?:nón|trụ))?)` as const;
const PLANE =
  `(?:(?:mặt~phẳng )?\\(~(?:[A-Zα-ω]|${named("corners", `(?:${POINT()}){3,4}`)})~\\)|(?:mặt~phẳng )?(?:chứa )?thiết~diện|mặt~phẳng)` as const;
const INCLINED = [
  phrase`${LINE}(?: có (?:hai )?đầu mút[^.;,]{0,45} và)? ${MAKES} ${AGAINST}${VALUE}`,
  phrase`[Gg]óc (?:giữa|(?:tạo|hợp) bởi) ${LINE} (?:và|với) ${AGAINST}${VALUE}`,
];
const TO_PLANE = `(?:mặt~phẳng~)?\\(~${named("corners", `(?:${POINT()}){3,4}`)}~\\)` as const;
const LINE_TO_PLANE = [
  phrase`[Gg]óc (?:giữa|(?:tạo|hợp) bởi) (?:(?:đường thẳng|trục|đường cao|đường sinh) )?${POINT("p")}${POINT("q")} (?:và|với) ${TO_PLANE}${VALUE}`,
  phrase`(?<![(\p{L}])${POINT("p")}${POINT("q")} ${MAKES} ${TO_PLANE}${VALUE}`,
];
const PLANE_INCLINED = anyCase(
  phrase`${PLANE}[^.;]{0,60}? ${MAKES} ${BASE}[^.;]{0,20}?${VALUE}|góc giữa ${PLANE}[^.;]{0,20}? (?:và|với) ${BASE}[^.;]{0,20}?${VALUE}`,
);

/**
 * "AB tạo với trục góc 30°", "mặt phẳng (SAB) tạo với đáy góc 60°". A plane without corners is that of `section`. Gives back the
 * words that the figure then answers to.
 */
export function requireInclinations(figure: RoundFigure, text: string, section: readonly string[]): string[] {
  const words: string[] = [];
  for (const { p, q, axis, text: told } of INCLINED.flatMap((form) => all(form, text))) {
    const [from, to] = [figure.placeOf(p), figure.placeOf(q)];
    const angle = degToRad(parseAngleDegrees(told) ?? 0);
    if (!from || !to || !angle) continue;
    const wanted = axis ? Math.PI / 2 - angle : angle;
    figure.require((x) => {
      const way = sub(to(x), from(x));
      return Math.atan2(Math.abs(way.z), Math.hypot(way.x, way.y)) - wanted;
    });
    words.push(told);
  }
  const placesOf = (labels: readonly string[]) => labels.map((label) => figure.placeOf(label));
  for (const { p, q, corners, text: told } of LINE_TO_PLANE.flatMap((form) => all(form, text))) {
    const [from, to, a, b, c] = placesOf([p, q, ...splitPointLabels(corners).map(normalizePrimeMarks)]);
    const sine = Math.sin(degToRad(parseAngleDegrees(told) ?? 0));
    if (!from || !to || !a || !b || !c || !sine) continue;
    figure.require((x) => {
      const [way, normal] = [sub(to(x), from(x)), normalOf(a(x), b(x), c(x))];
      return Math.abs(dot(way, normal)) / (length(way) * length(normal)) - sine;
    });
    words.push(told);
  }
  for (const { corners, text: told } of all(PLANE_INCLINED, text)) {
    const labels = corners ? splitPointLabels(corners).map(normalizePrimeMarks) : section;
    const [p, q, r] = placesOf(labels);
    const angle = degToRad(parseAngleDegrees(told) ?? 0);
    if (!p || !q || !r || !angle) continue;
    figure.require((x) => {
      const { x: nx, y: ny, z } = normalOf(p(x), q(x), r(x));
      return Math.atan2(Math.hypot(nx, ny), Math.abs(z)) - angle;
    });
    words.push(told);
  }
  return words;
}

const FROM_MIDDLE =
  "(?:(?:trục|tâm)(?: (?:của )?(?:(?:đường tròn|mặt) )?đáy)?(?: [A-Z]['′]?){0,2}|[A-Z]['′]?(?:[A-Z]['′]?)?)";
/** "cách tâm của đáy một khoảng bằng 2", "khoảng cách từ trục đến mặt phẳng chứa thiết diện là 12" */
const SECTION_DISTANCE = phrase`${either(
  `cách ${FROM_MIDDLE}(?: (?:một )?khoảng)?(?:~(?:=|bằng|là)~| )${named("size", LENGTH_VALUE)}`,
  `[Kk]hoảng cách (?:từ|giữa) ${FROM_MIDDLE} (?:đến|tới|và) [^.;]{0,45}?(?:thiết diện|mặt phẳng)[^.;]{0,25}?(?:bằng|là)~${named("size", LENGTH_VALUE)}`,
)}`;

/** How far the section lies from the middle of the base, and so from the axis that it may be parallel to. */
export function requireSectionDistance(
  figure: RoundFigure,
  text: string,
  middle: string,
  section: readonly string[],
): void {
  const size = evalLengthExprInVar(first(SECTION_DISTANCE, text)?.size ?? "", unitLetterOf(text));
  const [o, p, q, r] = [middle, ...section].map((label) => figure.placeOf(label));
  if (!size || !o || !p || !q || !r) return;
  figure.require((x, unit) => {
    const normal = normalOf(p(x), q(x), r(x));
    return Math.abs(dot(normal, sub(o(x), p(x)))) / length(normal) / (size * unit) - 1;
  });
}
