/**
 * What a statement tells of the shape of a round solid and of the lines and planes in it: "góc ở đỉnh bằng 60°", "thiết diện qua
 * trục là hình vuông", "AB tạo với trục góc 30°". It becomes conditions on the layout.
 */
import { add, cross, distance, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { ANGLE, parseAngleDegrees } from "../solids/fact-words";
import { pairwisePerpendicular } from "../solids/relations";
import { distanceToLine, normalOf, unit } from "../space_model/geometry";
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { degToRad } from "../text/lengths";
import {
  all,
  anyCase,
  cap,
  either,
  first,
  gap,
  named,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
} from "../text/phrase";

import { between, type Place, type RoundFigure, type Size } from "./figure";
import { AMOUNT, amountIn, IS, LENGTH, type Measured, NAMED_LENGTH, requireLength } from "./sizes";

export interface Sizes {
  readonly radius: Size;
  readonly height: Size;
}

const angleIn = (text: string): number => degToRad(parseAngleDegrees(text) ?? 0);

/** Of the points of a figure, whatever they lie on. `section` has the corners of the plane that needs no name. */
export function requireFacts(figure: RoundFigure, told: string, section: readonly string[] = []): void {
  requireRelations(figure, told);
  requireMeetings(figure, told);
  requirePolygons(figure, `${told}. ${askedPolygons(figure.problem)}`);
  requireArcs(figure, told, section);
  requireLengths(figure, told);
  requireChordDistances(figure, told);
  requireAxisDistances(figure, told);
  requireBulks(figure, told);
  requireInclinations(figure, told, section);
}

// ---------------------------------------------------------------------------------------------------------------
// Angles and sections of a cone

const AXIAL = "(?:qua|chứa)~trục(?:[^.;]|\\. (?=thiết diện)){0,75}?";
/** A sheet that is rolled up to a cone: its radius becomes the generator, its angle the share of the full turn. */
const FAN = `(?:quạt tròn|hình quạt)${gap(60, ".;")}`;
const BASE =
  "(?:mặt phẳng chứa (?:(?:đường|hình) tròn(?: đáy)?(?:~\\([^()]{1,12}\\)| tâm [A-Z]['′]?)?|đáy)|(?:mặt (?:phẳng )?)?đáy(?: (?:lớn|nhỏ|dưới|trên))?)";
const MAKES = "(?:tạo|hợp) với";
const VALUE = `(?: (?:một )?góc)?(?:~(?:=|bằng|là))?~${ANGLE}`;

/** Each form with the slope that it gives: the height for a radius of 1. */
const CONE_SHAPES: readonly (readonly [Phrase, (degrees: number) => number])[] = [
  [
    anyCase`${AXIAL} (?:một )?(?:tam giác|Δ)(?:~[A-Z]{3})?(?: là tam giác)? vuông(?: cân)?${WORD_END}`,
    () => 1,
  ],
  [
    anyCase`${AXIAL} (?:một )?(?:tam giác|Δ)(?:~[A-Z]{3})?(?: là tam giác)? (?:đều|có ba cạnh bằng nhau)${WORD_END}`,
    () => Math.sqrt(3),
  ],
  [
    anyCase`góc ở đỉnh(?: (?:của )?(?:(?:(?:hình|khối) )?(?:nón|phễu|cốc|ly|mũ)|thiết diện qua trục))?${VALUE}`,
    (degrees) => 1 / Math.tan(degToRad(degrees / 2)),
  ],
  [
    anyCase`${AXIAL} (?:một )?tam giác(?: cân)? (?:có|với) (?:một )?góc(?: bằng)? ${ANGLE}`,
    (degrees) => 1 / Math.tan(degToRad(degrees / 2)),
  ],
  [
    anyCase`nửa (?:hình|đường) tròn${gap(90, ".;")} thành[^.;]{0,30}? nón|(?:khai triển|trải)${gap(90, ".;")} nửa (?:hình|đường) tròn`,
    () => Math.sqrt(3),
  ],
  [
    anyCase`${FAN}(?: (?:có )?góc)?(?: ở tâm)?(?: (?:là|bằng))?~${ANGLE}`,
    (degrees) => Math.sqrt((360 / degrees) ** 2 - 1),
  ],
  [
    anyCase`góc (?:giữa|(?:tạo|hợp) bởi) (?:một )?đường sinh(?: [A-Z]['′]?[A-Z]['′]?)? (?:và|với) ${BASE}${VALUE}|đường sinh(?: (?:của )?(?:(?:hình|khối) )?nón)?(?:[^.;,]{0,20}? và)? ${MAKES} ${BASE}${VALUE}`,
    (degrees) => Math.tan(degToRad(degrees)),
  ],
  [
    anyCase`góc (?:giữa|(?:tạo|hợp) bởi) (?:(?:một )?đường sinh (?:và|với) trục|trục (?:và|với) đường sinh)${VALUE}|(?:đường sinh|trục) ${MAKES} (?:trục|đường sinh)${VALUE}`,
    (degrees) => 1 / Math.tan(degToRad(degrees)),
  ],
];

/** The shape of the axial section. */
export function requireConeShape(figure: RoundFigure, { radius, height }: Sizes, text: string): void {
  for (const [form, slopeOf] of CONE_SHAPES) {
    const found = first(form, text);
    const slope = found ? slopeOf(parseAngleDegrees(found.text) ?? 0) : 0;
    if (slope > 0.05 && slope < 20)
      figure.require((x) => Math.atan2(height(x), radius(x)) - Math.atan(slope));
  }
}

/** "thiết diện qua trục là hình vuông": the plane along the axis may be another one. */
export const SQUARE_SECTION = anyCase`${AXIAL} (?:một )?hình vuông`;

export function requireCylinderShape(figure: RoundFigure, { radius, height }: Sizes, text: string): void {
  if (SQUARE_SECTION.test(text)) figure.require((x) => height(x) / radius(x) / 2 - 1);
}

// ---------------------------------------------------------------------------------------------------------------
// Lines and planes against each other and the base

const segment = <One extends string, Other extends string>(one: One, other: Other) =>
  `(?<![(\\p{L}])${named(one, POINT())}${named(other, POINT())}${NAME_END}` as const;
const KIND_OF_LINE = "(?:(?:đường (?:kính|sinh|thẳng)|dây|bán kính|trục) )?";
/** "AB của (O)", "AB = 12 cm" */
const WITH_MORE = "(?: của (?:(?:đường|hình) tròn )?\\([^()]{1,12}\\))?(?:~=~[^.;,A-Z]{1,9}?)?";
const ROLE = "(?: (?:(?:lần lượt )?là (?:hai|các)|của) [^.;,A-Z]{1,25}?)?";
const TWO_LINES =
  `${segment("p", "q")}${WITH_MORE}~(?:,|và|với)~${KIND_OF_LINE}${segment("r", "s")}${WITH_MORE}${ROLE}` as const;
/** "dây AB tạo với OA góc 30°" */
const BETWEEN_LINES = [
  phrase`${segment("p", "q")}(?: của [^.;,]{1,30}?)? ${MAKES} ${KIND_OF_LINE}${segment("r", "s")}${VALUE}`,
  phrase`[Gg]óc (?:giữa|(?:tạo|hợp) bởi) (?:hai )?${KIND_OF_LINE}${TWO_LINES}${VALUE}`,
  phrase`${TWO_LINES} ${MAKES} nhau${VALUE}`,
];
const relation = (word: string, sign: string) => [
  // "hai đường sinh SA, SB vuông góc với nhau"
  phrase`${TWO_LINES} ${word}(?: với nhau)?(?! với)`,
  // "hai dây song song AB và CD"
  phrase`(?:dây|kính|sinh) ${word}(?: với nhau)? ${segment("p", "q")}${WITH_MORE}~(?:,|và)~${segment("r", "s")}`,
  // "đường kính EF của (O) vuông góc với đường kính GH"
  phrase`${segment("p", "q")}(?: (?:là (?:một )?(?:đường kính|dây) )?của (?:(?! sao cho )[^.;,]){1,40}?| (?:đi )?qua [^.;,]{1,30}? và)?~(?:${word} với|${sign})~${KIND_OF_LINE}${segment("r", "s")}`,
];
const RELATIONS = [
  { forms: relation("vuông góc", "⊥"), miss: (u: Vec3, v: Vec3) => [dot(u, v)] },
  { forms: relation("song song", "(?://|∥)"), miss: (u: Vec3, v: Vec3) => Object.values(cross(u, v)) },
  {
    forms: BETWEEN_LINES,
    miss: (u: Vec3, v: Vec3, angle: number) => [Math.abs(dot(u, v)) - Math.cos(angle)],
  },
];

/** Lines of the figure that are perpendicular or parallel, or meet at an angle. */
function requireRelations(figure: RoundFigure, text: string): void {
  for (const { lines } of pairwisePerpendicular(text)) {
    const ways = lines.flatMap((line) => {
      const [a, b] = figure.placesOf(line) ?? [];
      return a && b ? [(x: Parameters<Size>[0]) => unit(sub(b(x), a(x)))] : [];
    });
    if (ways.length < 3 || ways.length < lines.length) continue;
    for (const [i, one] of ways.entries())
      for (const other of ways.slice(i + 1)) figure.require((x) => dot(one(x), other(x)));
  }
  for (const { forms, miss } of RELATIONS)
    for (const { p, q, r, s, text: told } of forms.flatMap((form) => all(form, text))) {
      const [a, b, c, d] = figure.placesOf([p, q, r, s]) ?? [];
      const angle = angleIn(told);
      if (a && b && c && d) figure.require((x) => miss(unit(sub(b(x), a(x))), unit(sub(d(x), c(x))), angle));
    }
}

const POINT_ON = `(?:(?:trung )?điểm )?${POINT("on")}${NAME_END}` as const;
const CHORD = "(?:dây|đường kính|đoạn(?: thẳng)?)";
/** "…, AB đi qua O" */
const LINE_PASSES = phrase`(?:^|[.;,]|(?<!\p{L})(?:và|sao cho|biết|để|có|thì)(?!\p{L}))~(?:(?:đường|đoạn) thẳng )?${segment("p", "q")} (?:luôn )?(?:đi )?qua (?:tâm )?${POINT_ON}|cát tuyến ${named("p", POINT())}${named("q", POINT())}${POINT()} (?:đi )?qua (?:tâm )?${POINT_ON}`;
/** "Qua trung điểm I của OA vẽ dây CD", "dây BC vuông góc với OA tại I" */
const THROUGH = [
  LINE_PASSES,
  phrase`${segment("p", "q")} (?:luôn )?(?:đi )?qua trung điểm (?:của )?(?:đoạn(?: thẳng)? |trục )?${segment("r", "s")}`,
  phrase`[Qq]ua ${POINT_ON}(?!${gap(40, ".;")}cắt )${gap(40, ".;")} ${CHORD} ${segment("p", "q")}`,
  phrase`${cap("dây")} ${segment("p", "q")}${gap(20, ".;,")} qua ${POINT_ON}`,
  phrase`(?<!(?:với|qua|chứa) (?:trục |đường (?:cao|thẳng) |đoạn )?|[⊥∥/]\s?)${segment("p", "q")}(?:(?! (?:tại|và|song song) )[^.;,)]){0,30}?~(?:vuông góc với|⊥|cắt)~${KIND_OF_LINE}${segment("r", "s")} tại ${POINT_ON}`,
  phrase`${TWO_LINES} (?:vuông góc với|cắt) nhau tại ${POINT_ON}`,
  // "AB cắt trục OO'"
  phrase`(?<!(?:với|qua|chứa) )${segment("p", "q")} (?:luôn )?cắt (?:trục |đoạn(?: thẳng)? |đường thẳng )?${segment("r", "s")}(?! (?:tại|và|ở))`,
];

/** Lines through points that have their places, or through one of another line: "AB cắt trục OO' tại I". */
function requireMeetings(figure: RoundFigure, text: string): void {
  const somewhereOn = (line: readonly string[], usual: number): Place | undefined => {
    const [low, high] = figure.placesOf(line) ?? [];
    const share = low && high && figure.openShare(usual);
    return share && ((x) => add(low(x), scale(sub(high(x), low(x)), share(x))));
  };
  for (const { p, q, r, s, on, text: told } of THROUGH.flatMap((form) => all(form, text))) {
    const [from, to] = [figure.placeOf(p), figure.placeOf(q)];
    const [low, high] = (!on && told.includes("qua trung điểm") && figure.placesOf([r, s])) || [];
    const place =
      (on ? figure.findPlace(on) : undefined) ??
      (low && high && ((x) => lerp(low(x), high(x), 0.5))) ??
      (from && to && r && s ? somewhereOn([r, s], on ? 0.3 : 0.5) : undefined);
    if (!from || !to || !place || [p, q].includes(on)) continue;
    if (on) figure.put(on, place);
    for (const ends of [[p, q], r ? [r, s] : []]) {
      const [a, b] = figure.placesOf(ends) ?? [];
      if (a && b) figure.require((x) => Object.values(cross(unit(sub(b(x), a(x))), sub(place(x), a(x)))));
    }
  }
}

const KIND = named("kind", `${cap("hình")} (?:vuông|chữ nhật|thang cân)|${cap("tứ")} diện đều`);
const CORNERS = `${NAME_START}${named("corners", `(?:${POINT()}){4}`)}${NAME_END}` as const;
const POLYGON = phrase`${KIND} ${CORNERS}|${CORNERS} là (?:một )?${KIND}`;

/** "Tính diện tích hình chữ nhật ABCD": a question calls a figure what it is. */
const ASKED = phrase`(?:diện tích|chu vi) (?:của )?${named("polygon", `${cap("hình")} (?:vuông|chữ nhật|thang cân) (?:${POINT()}){4}`)}${NAME_END}`;
const askedPolygons = (problem: string): string =>
  all(ASKED, problem)
    .map(({ polygon }) => polygon)
    .join(". ");

/** What the name of a figure on four points promises. */
function requirePolygons(figure: RoundFigure, text: string): void {
  for (const { kind, corners } of all(POLYGON, text)) {
    const labels = splitPointLabels(corners);
    const places = figure.placesOf(labels);
    if (!places) continue;
    // The parallel sides of a trapezoid are its first and third, unless another is called its base.
    const isTurned = text.includes(`đáy lớn ${labels[0]}${labels[3]}`);
    figure.require((x) => {
      const [a, b, c, d] = places.map((place) => place(x)) as [Vec3, Vec3, Vec3, Vec3];
      const side = distance(a, b);
      const longer = (p: Vec3, q: Vec3) => distance(p, q) / side - 1;
      if (kind.endsWith("đều")) return [longer(a, c), longer(a, d), longer(b, c), longer(b, d), longer(c, d)];
      if (kind.endsWith("cân"))
        return Object.values(isTurned ? cross(sub(d, a), sub(c, b)) : cross(sub(b, a), sub(c, d)));
      return [
        ...Object.values(sub(sub(b, a), sub(c, d))),
        dot(unit(sub(b, a)), unit(sub(d, a))),
        kind.endsWith("vuông") ? longer(a, d) : 0,
      ];
    });
  }
}

const ENDS = `${NAME_START}${POINT("p")}${POINT("q")}${NAME_END}` as const;
const ARC_IS = `(?: có)?(?: số đo)?${IS}${ANGLE}`;
/** "cung AB có số đo 120°", "dây AB căng một cung 60°" */
const ARC = phrase`cung (?:(?:nhỏ|lớn) )?${ENDS}${ARC_IS}|(?:${ENDS}|dây)[^.;,A-Z]{0,40}?(?: tâm ${POINT()}|\(${POINT()}\))? (?:căng|chắn|có số đo)[^.;,]{0,30}? cung(?: nhỏ)?${ARC_IS}`;

/** Arcs of level circles about the axis. A chord without a name is that of the section. */
function requireArcs(figure: RoundFigure, text: string, section: readonly string[]): void {
  for (const { p, q, text: told } of all(ARC, text)) {
    const [from, to] = figure.placesOf(p ? [p, q] : section) ?? [];
    const cosine = Math.cos(angleIn(told));
    if (!from || !to) continue;
    figure.require((x) => dot(unit({ ...from(x), z: 0 }), unit({ ...to(x), z: 0 })) - cosine);
  }
}

/** "tam giác đều ABC cạnh a" */
const SIDE = phrase`(?:(?:đều|vuông) ${POINT("p")}${POINT("q")}(?:${POINT()}){1,2} (?:có )?cạnh|${POINT("p")}${POINT("q")}(?:${POINT()}){1,2} (?:là (?:một )?(?:tam giác|hình) )?(?:đều|vuông) (?:có )?cạnh)${IS}${named("size", LENGTH)}`;

const FACE = `${NAME_START}${named("corners", `(?:${POINT()}){3,4}`)}${NAME_END}` as const;
/** "diện tích tam giác SAB bằng 12", "tam giác SAB có diện tích bằng 12" */
const AREA = phrase`${either(
  `diện tích (?:của )?(?:(?:[Δ∆]|tam giác|tứ giác|thiết diện|hình (?:vuông|chữ nhật|thang)) )?${FACE}${IS}${named("size", AMOUNT)}`,
  `${FACE}(?: (?:và )?có| với) diện tích${IS}${named("size", AMOUNT)}`,
)}`;

const areaOf = (a: Vec3, b: Vec3, c: Vec3, d: Vec3): number => length(cross(sub(c, a), sub(d, b))) / 2;

/** "thể tích khối tứ diện ABCD bằng 30" */
const VOLUME = phrase`thể tích (?:của )?(?:(?:khối|hình) )?(?:(?:tứ diện|chóp) )?${CORNERS}${IS}${named("size", AMOUNT)}`;

const BULKS = [
  { form: AREA, dimension: 2, sizeOf: (a: Vec3, b: Vec3, c: Vec3, d = a) => areaOf(a, b, c, d) },
  {
    form: VOLUME,
    dimension: 3,
    sizeOf: (a: Vec3, b: Vec3, c: Vec3, d = a) => Math.abs(dot(normalOf(a, b, c), sub(d, a))) / 6,
  },
];

function requireBulks(figure: RoundFigure, text: string): void {
  for (const { form, dimension, sizeOf } of BULKS)
    for (const { corners, size } of all(form, text)) {
      const [a, b, c, d] = figure.placesOf(splitPointLabels(corners)) ?? [];
      const value = amountIn(text, size);
      if (a && b && c && value)
        figure.measure({ size: (x) => sizeOf(a(x), b(x), c(x), d?.(x)), value, dimension, isFirm: true });
    }
}

function requireLengths(figure: RoundFigure, text: string): void {
  for (const { p, q, size } of [...all(NAMED_LENGTH, text), ...all(SIDE, text)]) {
    const [from, to] = figure.placesOf([p, q]) ?? [];
    if (from && to) requireLength(figure, text, between(from, to), size);
  }
}

const AXIS = "(?:trục|đường cao)(?: [A-Z]['′]?[A-Z]['′]?)?(?: (?:của )?(?:hình|khối) (?:nón|trụ))?";
const LINE =
  `(?:(?:đường thẳng|đoạn thẳng|đường sinh) )?(?<![(\\p{L}])${POINT("p")}${POINT("q")}${NAME_END}` as const;
const AGAINST = `(?:${named("axis", AXIS)}|${BASE}(?: (?:của )?(?:hình|khối) (?:nón|trụ))?)` as const;
const PLANE =
  `(?:(?:mặt~phẳng )?\\(~(?:[A-Zα-ω]|${named("corners", `(?:${POINT()}){3,4}`)})~\\)|(?:mặt~phẳng )?(?:chứa )?thiết~diện|mặt~phẳng)` as const;
/** "đường sinh AA' (A thuộc (O), A' thuộc (O')) tạo với đáy …" */
const ASIDE = "(?: \\((?:[^()]|\\([^()]{1,12}\\)){1,45}\\))?";
const INCLINED = [
  phrase`(?<!(?:qua|chứa) (?:đường (?:thẳng|kính) |dây )?)${LINE}${ASIDE}${WITH_MORE}(?: có (?:hai )?đầu mút[^.;,]{0,45}(?:,| và))? ${MAKES} ${AGAINST}${VALUE}`,
  phrase`[Gg]óc (?:giữa|(?:tạo|hợp) bởi) ${LINE} (?:và|với) ${AGAINST}${VALUE}`,
];
const TO_PLANE = `(?:mặt~phẳng~)?\\(~${named("corners", `(?:${POINT()}){3,4}`)}~\\)` as const;
const LINE_TO_PLANE = [
  phrase`[Gg]óc (?:giữa|(?:tạo|hợp) bởi) (?:(?:đường thẳng|trục|đường cao|đường sinh) )?${POINT("p")}${POINT("q")} (?:và|với) ${TO_PLANE}${VALUE}`,
  phrase`(?<![(\p{L}])${POINT("p")}${POINT("q")} ${MAKES} ${TO_PLANE}${VALUE}`,
];
const PLANE_INCLINED = anyCase`(?<!(?:nón|trụ|tròn|đáy) )${PLANE}[^.;]{0,60}?(?<!sinh) ${MAKES} ${AGAINST}[^.;]{0,20}?${VALUE}|góc giữa ${PLANE}[^.;]{0,20}? (?:và|với) ${AGAINST}[^.;]{0,20}?${VALUE}`;

/** "AB tạo với trục góc 30°", "mặt phẳng (SAB) tạo với đáy góc 60°" */
function requireInclinations(figure: RoundFigure, text: string, section: readonly string[]): void {
  for (const { p, q, axis, text: told } of INCLINED.flatMap((form) => all(form, text))) {
    const [from, to] = [figure.placeOf(p), figure.placeOf(q)];
    const angle = angleIn(told);
    if (!from || !to || !angle) continue;
    const wanted = axis ? Math.PI / 2 - angle : angle;
    figure.require((x) => {
      const way = sub(to(x), from(x));
      return Math.atan2(Math.abs(way.z), Math.hypot(way.x, way.y)) - wanted;
    });
  }
  for (const { p, q, corners, text: told } of LINE_TO_PLANE.flatMap((form) => all(form, text))) {
    const [from, to, a, b, c] = figure.placesOf([p, q, ...splitPointLabels(corners)]) ?? [];
    const sine = Math.sin(angleIn(told));
    if (!from || !to || !a || !b || !c || !sine) continue;
    figure.require((x) => {
      const [way, normal] = [sub(to(x), from(x)), normalOf(a(x), b(x), c(x))];
      return Math.abs(dot(way, normal)) / (length(way) * length(normal)) - sine;
    });
  }
  for (const { corners, axis, text: told } of all(PLANE_INCLINED, text)) {
    const labels = corners ? splitPointLabels(corners) : section;
    const [p, q, r] = figure.placesOf(labels) ?? [];
    const angle = angleIn(told);
    if (!p || !q || !r || !angle) continue;
    figure.require((x) => {
      const { x: nx, y: ny, z } = normalOf(p(x), q(x), r(x));
      return Math.atan2(Math.hypot(nx, ny), Math.abs(z)) - (axis ? Math.PI / 2 - angle : angle);
    });
  }
}

const FROM_MIDDLE =
  "(?:(?:trục|tâm)(?: [A-Z]['′]?)?(?: (?:của )?(?:(?:đường tròn|mặt) )?đáy)?(?: [A-Z]['′]?){0,2}|[A-Z]['′]?(?:[A-Z]['′]?)?)";
/** "cách tâm của đáy một khoảng bằng 2", "khoảng cách từ trục đến mặt phẳng chứa thiết diện là 12" */
const SECTION_DISTANCE = phrase`${either(
  `(?<!hoảng |(?<!qua )[Đđ]ỉnh [A-Z](?: của [^.;,]{3,12})? )cách ${FROM_MIDDLE}(?: (?:của )?(?:hình|khối) (?:nón|trụ))?(?: (?:một )?(?:khoảng|đoạn))?${IS}${named("size", LENGTH)}`,
  `[Kk]hoảng cách (?:từ|giữa) ${FROM_MIDDLE} (?:đến|tới|và)[^.;]{0,45}?(?:thiết diện|mặt phẳng|\\([A-Zα-ω]\\))[^.;]{0,25}?(?:bằng|là)~${named("size", LENGTH)}`,
  `[Kk]hoảng cách (?:từ|giữa) (?:thiết diện|(?:mặt phẳng )?\\([A-Zα-ω]\\)) (?:đến|tới|và) ${FROM_MIDDLE}[^.;]{0,15}?(?:bằng|là)~${named("size", LENGTH)}`,
)}`;

const NO_PLANE = "(?:(?!mặt~phẳng|thiết~diện|\\\\((?:[A-Zα-ω]|[A-Z]{3})\\\\)|hoảng cách)[^.;])";
/** "dây AB dài 8 và cách tâm O một khoảng 3": the chord itself, not a plane through it */
const CHORD_DISTANCE = phrase`(?<!(?:theo|là|được|chứa|qua|cắt) (?:một )?)(?:${cap("dây")} ${segment("p", "q")}|${segment("p", "q")} là (?:một )?dây)${NO_PLANE}{0,60}? cách (?:đều )?(?:tâm )?(?:của )?(?:(?:đường tròn )?đáy )?${POINT("from")}(?: (?:một )?(?:khoảng|đoạn))?${IS}${named("size", LENGTH)}`;

function requireChordDistances(figure: RoundFigure, text: string): void {
  for (const { p, q, from, size } of all(CHORD_DISTANCE, text)) {
    const [a, b, middle] = figure.placesOf([p, q, from]) ?? [];
    if (!a || !b || !middle) continue;
    const away: Size = (x) => distanceToLine(middle(x), a(x), b(x));
    requireLength(figure, text, away, size);
  }
}

const THE_AXIS = "trục(?: [A-Z]['′]?[A-Z]['′]?)?(?: (?:của )?(?:hình|khối) trụ)?";
/** "khoảng cách giữa AB và trục của hình trụ bằng 3" */
const AXIS_DISTANCE = phrase`${either(
  `[Kk]hoảng cách (?:giữa|từ) ${KIND_OF_LINE}${segment("p", "q")} (?:và|đến|tới) ${THE_AXIS}${IS}${named("size", LENGTH)}`,
  `[Kk]hoảng cách giữa ${THE_AXIS} và ${KIND_OF_LINE}${segment("p", "q")}${IS}${named("size", LENGTH)}`,
  `${segment("p", "q")} cách ${THE_AXIS}(?: (?:một )?(?:khoảng|đoạn))?${IS}${named("size", LENGTH)}`,
)}`;

function requireAxisDistances(figure: RoundFigure, text: string): void {
  for (const { p, q, size } of all(AXIS_DISTANCE, text)) {
    const [from, to] = figure.placesOf([p, q]) ?? [];
    if (!from || !to) continue;
    // Seen from above the axis is a point.
    const away: Size = (x) => distanceToLine(vec3(0, 0, 0), { ...from(x), z: 0 }, { ...to(x), z: 0 });
    requireLength(figure, text, away, size);
  }
}

/** "Khoảng cách từ O đến đáy của hình nón bằng 3" */
export const BASE_DISTANCE = phrase`[Kk]hoảng cách từ (?:tâm |điểm )?(?:tâm )?${POINT("from")}(?: của [^.;,]{1,25}?)? (?:đến|tới) (?:mặt )?(?:phẳng )?(?:đáy|chứa đáy)(?: (?:của )?(?:hình|khối) (?:nón|trụ))?(?:~=| bằng| là)~${named("size", LENGTH)}`;

/** "Mặt phẳng (P) cách O một khoảng R/2 cắt khối cầu theo hình tròn tâm H": the base of a cone in that ball */
export const PLANE_DISTANCE = phrase`(?:[Mm]ặt~phẳng|mp)(?:~\([A-Zα-ω]\))? cách (?:tâm |điểm )?${POINT("from")}(?: của [^.;,]{1,20}?)?(?: một (?:khoảng|đoạn))?${IS}${named("size", LENGTH)}`;

/** How far the section lies from the middle of the base, and so from the axis that it may be parallel to. */
export function requireSectionDistance(
  figure: RoundFigure,
  text: string,
  middle: string,
  section: readonly string[],
): void {
  const told = first(
    SECTION_DISTANCE,
    rewrite(text, CHORD_DISTANCE, () => " "),
  );
  const [o, p, q, r] = figure.placesOf([middle, ...section]) ?? [];
  if (!told || !o || !p || !q || !r) return;
  const size: Size = (x) => Math.abs(dot(unit(normalOf(p(x), q(x), r(x))), sub(o(x), p(x))));
  requireLength(figure, text, size, told.size);
}

const SECTION = anyCase`thiết~diện|mặt~cắt|tam giác|tứ giác|hình (?:vuông|chữ nhật)|dây`;

/** A triangle or quadrilateral whose first two corners are the ends of a chord. */
export function measuredSection(figure: RoundFigure, corners: readonly string[]): Measured[] {
  const places = figure.placesOf(corners) ?? [];
  const [a, b, c, d = a] = places;
  if (!a || !b || !c || !d) return [];
  const chord = between(a, b);
  const sides = places.map((place, i) => between(place, places[(i + 1) % places.length]!));
  const sizes: Measured["sizes"] = {
    side: chord,
    length: chord,
    leg: sides[1],
    diagonal: d === a ? undefined : between(a, c),
    perimeter: (x) => sides.reduce((sum, side) => sum + side(x), 0),
    area: (x) => areaOf(a(x), b(x), c(x), d(x)),
  };
  return [{ noun: SECTION, sizes }];
}
