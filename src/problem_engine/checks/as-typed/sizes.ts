/**
 * Numbers that a statement tells, looked for in the finished figure. A reader knows some wordings of "bán kính đường tròn lớn là
 * 10 cm"; this check needs none: at one scale, each told length lies between two points of the figure, from a point to a
 * line, or in a radius.
 */

import type { CompiledFigure } from "../../../figure/types";
import {
  cross,
  distance,
  dot,
  footOnLine,
  footOnPlane,
  length,
  type Point3,
  sub,
} from "../../../figure/vector";
import { NAME_END, NAME_START } from "../../text/labels";
import { LENGTH, LENGTH_UNIT, MILLIMETRES, NUMBER, parseDecimal, parseLength } from "../../text/lengths";
import { all, before, first, named, opt, phrase, rewrite } from "../../text/phrase";
import { CIRCLE, IS_OBJECT, ITS, labelsOf, ONE, P, PLANE, runsIn, SEGMENT, words } from "./telling";

/** A sum or a difference is seen nowhere. */
const NO_SINGLE =
  "(?<!(?:[Cc]hu vi|[Tt]ổng|[Hh]iệu|hơn|kém|dâng|rút|mỗi tầng|mỗi bậc)(?!\\p{L})[^.;,]{0,35}|inch~(?:=|≈|bằng|là)~|[-+−·*/]~(?:[A-Z]{2}~(?:=|bằng)~)?|\\d[A-Z]{2}~=~)";
const LENGTH_TOLD = phrase`
  ${NO_SINGLE}(?<![\d,.√\p{L}]|\d\s?[-+−·*:/]\s?)${named("size", NUMBER)}~${named("unit", LENGTH_UNIT)}
    (?![\p{L}\d²³^/])
`;
/** "SA = 2a√3", "cạnh a", "OM = 2R", "SO = a√3 (O là tâm đáy)" */
const MULTIPLE_TOLD = phrase`
  ${NO_SINGLE}(?<=(?:cạnh|bằng|dài|cao|kính|khoảng|đoạn) |[A-Z]['′]?~=~|(?:bằng|dài|là|kính) [\da√]{1,6}(?:~[,;]~[\da√]{1,6}){0,2}~(?:,|;|và)~)
    ${LENGTH}(?![.,]\d|√|~[-+−·*:/²³^]|~\((?![A-Z]['\d]?~\p{Ll})|~[A-Z\d])
`;
/** Before a number without a unit that is no length: "thể tích khối chóp S.ABC bằng", "vectơ AM =", "SN/SB =" */
const NO_LENGTH = phrase`
  (?:tích|góc|t[ỉỷy] số|số đo|cung|quạt|cos|sin|tan|cot)(?!\p{L})(?:[^.;,]|\.(?=[A-Z])){0,60}$
  |(?:vectơ |/~)(?:[A-Z]{2}~=~)?$
  |(?<![\p{L}'])[VS]~(?:=|bằng|là)~$
`;
const TRIANGLE = phrase`tam giác (?:[A-Z]{3} )?${named("even", "đều")}|[Vv]uông cân`;

/** How far a number may be off: statements round. */
const ROUNDED = 0.02;

/** Of points that are seen, and of the middles of what is round: what only helps to draw it tells no length. */
function listPlaces({ pts, hidden, circles, cones, cylinders, spheres }: CompiledFigure) {
  const middles = new Set([
    ...circles.map(({ c }) => c),
    ...spheres.map(({ o }) => o),
    ...cones.flatMap(({ o, s }) => [o, s]),
    ...cylinders.flatMap(({ o1, o2 }) => [o1, o2]),
  ]);
  return [...pts].filter(([name]) => !hidden.has(name) || middles.has(name)).map(([, place]) => place);
}

/** All lengths that a figure shows, in its own scale. */
function listLengths(figure: CompiledFigure): number[] {
  const places = listPlaces(figure);
  const radii = listRims(figure).map(({ r }) => r);
  const sides = places.flatMap((p, i) => places.slice(i + 1).map((q) => [p, q] as const));
  const lines = [...figure.lines, ...(figure.is3d ? figure.segs : [])].map(
    ({ a, b }) => [figure.pts.get(a)!, figure.pts.get(b)!] as const,
  );
  const heights = places.flatMap((point) => [...sides, ...lines].map(([p, q]) => awayFrom(point, p, q)));
  return [
    ...sides.map(([p, q]) => distance(p, q)),
    ...heights,
    ...radii,
    ...radii.map((r) => 2 * r),
    ...(figure.is3d ? listSolidLengths(figure) : []),
  ].filter((length) => length > 1e-6);
}

/** How far a place is from a line */
export const awayFrom = (o: Point3, a: Point3, b: Point3): number =>
  length(cross(sub(o, a), sub(b, a))) / distance(a, b);

/** Between two lines that are not parallel */
function gapOf(
  one: readonly [string, string],
  other: readonly [string, string],
  pts: CompiledFigure["pts"],
): number {
  const [[a, b], [c, d]] = [one, other].map((ends) => ends.map((end) => pts.get(end)!)) as [
    Point3[],
    Point3[],
  ];
  const normal = cross(sub(b!, a!), sub(d!, c!));
  const size = length(normal);
  return size > 1e-9 ? Math.abs(dot(normal, sub(c!, a!))) / size : 0;
}

/** The generators of round solids, the sheets that cylinders are rolled of, and how far points are from faces. */
function listSolidLengths(figure: CompiledFigure): number[] {
  const { pts, segs, hidden, cones, cylinders, spheres, solids } = figure;
  const axis = (from: string, to: string) => distance(pts.get(from)!, pts.get(to)!);
  // "Vệ tinh ở V cách mặt đất 36000 km"
  const seen = [...pts.keys()].filter((name) => !hidden.has(name));
  return [
    ...spheres.flatMap(({ o, r }) => seen.map((name) => axis(name, o) - r).filter((gap) => gap > 1e-3)),
    ...cones.map(({ s, o, r }) => Math.hypot(axis(s, o), r)),
    // "Cây kem cao 13 cm": with half a ball on the cone, or at the ends of a tank
    ...cones.map(({ s, o, r }) => axis(s, o) + r),
    ...cylinders.flatMap(({ o1, o2, r }) => [axis(o1, o2) + r, axis(o1, o2) + 2 * r]),
    ...cylinders.flatMap(({ o1, o2, r, r2 = r }) => [Math.hypot(axis(o1, o2), r - r2), 2 * Math.PI * r]),
    // "thành ống dày 1 cm"
    ...cylinders.flatMap(({ r }, i) => cylinders.slice(i + 1).map((other) => Math.abs(r - other.r))),
    // "khoảng cách giữa AB và trục"
    ...cylinders.flatMap(({ o1, o2 }) => segs.map(({ a, b }) => gapOf([o1, o2], [a, b], pts))),
    // "Dầu trong bồn sâu 0,5 m", in a cylinder that lies on its side
    ...cylinders.flatMap(({ o1, r }) =>
      segs
        .filter(({ a, b }) => [a, b].every((end) => Math.abs(axis(end, o1) - r) < 1e-3))
        .map(({ a, b }) => r - Math.sqrt(r ** 2 - axis(a, b) ** 2 / 4)),
    ),
    ...solids.flatMap(({ planes }) =>
      planes.flatMap(({ n, d }) => [...pts.values()].map((point) => Math.abs(dot(n, point) - d))),
    ),
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// Whose they are

/** Of each thing that a size is told of, the lengths that it may have. */
type Owners = readonly (readonly number[])[];

const LINK =
  `~\\)?~${words("của|một|hình|chóp|tam|giác|đều|cùng|có|độ|dài|chiều|số|đo|được|khoảng|nó|này|đó|lần|lượt|cũng")}
    (?:(?:=|bằng|dài|là|cao|rộng|sâu|:)~)?\\(?~$` as const;
const TARGET =
  `(?:${opt("điểm|tâm")}${named("q", ONE)}|${ITS}${named("line", SEGMENT)}|${named("plane", PLANE)})` as const;
/** "AB và AC cùng dài", "AB = AC =", but not "CA = CB và AD = 6" */
const OF_SEGMENTS = phrase`
  (?<!=~)
    ${named("lines", `${SEGMENT}(?:(?:~=~${SEGMENT})*|(?:~,~${SEGMENT})*(?:~và~${ITS}${SEGMENT}|(?= (?:cùng|đều|lần lượt) )))`)}
    ${LINK}
`;
/** "M cách A một khoảng bằng", "C nằm ở chân tường và cách B", "khoảng cách từ O đến AB là" */
const OF_DISTANCE = phrase`
  (?:
      ${named("p", ONE)} (?:(?:nằm|ở) [^.;,\d]{3,40}(?:, (?:ngay|thẳng) [^.;,\d]{3,25})?(?:,|,? và) )?cách
      |khoảng cách (?:từ|giữa) ${opt("(?:hai )?điểm|tâm")}${named("p", ONE)} (?:đến|tới|và)
    ) (?:(?:đường|bờ|mép|hàng|bức|tường) (?:\p{Ll}+ ){0,2}(?!${SEGMENT}~=))?${TARGET}${LINK}
`;
/** "Tính khoảng cách từ O đến dây AB dài 8 cm": so long is the chord. */
const GAP_ASKED = /(?:tính|tìm) khoảng cách [^.;,\d]*$/iu;
/** "(O;", "đường tròn tâm O, bán kính" */
const OF_CIRCLE = phrase`(?:${CIRCLE}(?:~,)? ${opt("có")}bán kính${LINK}|\(${named("O", ONE)}~[;,]~$)`;

/** "Cạnh đáy", "cạnh bên của hình chóp này", "chiều cao" */
const OF_PART = phrase`
  ${named("part", "ạnh đáy|ạnh bên|(?<=(?:hiều|ường) )cao")}(?: (?:lớn|nhỏ|trên|dưới))?
    (?: của [\p{Ll} ]{3,30} [A-Z'′\d]+\.[A-Z'′\d]+)?${LINK}
`;
/** "S.ABC", "ABC.A'B'C'" */
const SOLID = phrase`${NAME_START}${named("top", `(?:${P}){1,6}`)}\.${named("base", `(?:${P}){3,6}`)}${NAME_END}`;
/** "đáy là tam giác cân có cạnh bên 5", "mặt bên có đường cao 4", "nước có chiều cao 3" */
const OF_FACE = /cân|thang|thoi|tam giác|mặt bên|nước/;

const OF_ISOSCELES = /cân(?: (?:tại|ở) [A-Z]['′]?)? (?:có|với) (?:độ dài )?cạnh (?:đáy|bên)/u;

type Parts = ReadonlyMap<string, readonly number[]>;

/** How long the edges of the one solid are that a statement names */
function findParts(told: string, { pts, is3d }: CompiledFigure): Parts {
  const [name, ...others] = new Set(is3d ? all(SOLID, told).map(({ text }) => text) : []);
  const [top = [], base = []] = name && others.length === 0 ? name.split(".").map(labelsOf) : [];
  // "đáy là tam giác cân có cạnh đáy 6, cạnh bên 5": those of the triangle
  if (OF_ISOSCELES.test(told)) return new Map();
  if (base.length < 3 || ![...top, ...base].every((one) => pts.has(one))) return new Map();
  const [high, low] = [top, base].map((names) => names.map((one) => pts.get(one)!)) as [Point3[], Point3[]];
  const around = (places: readonly Point3[]) => places.map((place, i) => distance(place, places.at(i - 1)!));
  const foot = footOnPlane(high[0]!, low[0]!, low[1]!, low[2]!);
  const across = low.flatMap((place, i) => {
    const below = footOnLine(place, low.at(i - 1)!, low.at(i - 2)!);
    return below ? [distance(place, below)] : [];
  });
  return new Map([
    ["ạnh đáy", [...around(low), ...(high.length > 1 ? around(high) : [])]],
    ["ạnh bên", low.map((place, i) => distance(place, high[high.length > 1 ? i : 0]!))],
    // "đáy là hình thang cân, …, chiều cao 3 m" may speak of the base.
    ["cao", [...(foot ? [distance(high[0]!, foot)] : []), ...(/hình thang/u.test(told) ? across : [])]],
  ]);
}

function findOwners(head: string, figure: CompiledFigure, parts: Parts): Owners | undefined {
  const part = first(OF_PART, head);
  const lengths = part && !OF_FACE.test(head) && parts.get(part.part);
  if (lengths) return [lengths];
  const placesOf = (names: readonly string[]): Point3[] =>
    names.flatMap((name) => (figure.pts.has(name) ? [figure.pts.get(name)!] : []));
  const apart = (names: readonly string[]): number[] => {
    const [p, q] = placesOf(names);
    return p && q ? [distance(p, q)] : [];
  };
  const circle = first(OF_CIRCLE, head);
  if (circle) return [radiiAt(placesOf(labelsOf(circle.O))[0], figure)];
  const far = GAP_ASKED.test(head) ? undefined : first(OF_DISTANCE, head);
  if (far) {
    const [p] = placesOf(labelsOf(far.p));
    const [a, b, c] = placesOf(labelsOf(far.q || far.line || far.plane));
    if (!p || !a) return undefined;
    const foot = c ? footOnPlane(p, a, b!, c) : b ? footOnLine(p, a, b) : a;
    return foot ? [[distance(p, foot)]] : undefined;
  }
  const sides = first(OF_SEGMENTS, head);
  if (!sides) return undefined;
  const lines = runsIn(sides.lines).map(apart);
  const lead = before(head, sides.at);
  // "có đường cao AH và BC = 6 cm", "hai tiếp tuyến AB, AC và OA = 6 cm": the others have no size.
  const [noun, count = ""] = SOME_LINES.exec(lead) ?? [];
  if (noun && (count ? lines.length === 3 : lines.length > 1)) return lines.slice(-1);
  // "khoảng cách giữa AB và CD bằng 7" measures neither of them.
  if (!IS_OBJECT.test(lead)) return lines;
  return lines.length > 1 && !/giữa [\p{Ll} ]{0,20}$/u.test(lead) ? lines.slice(-1) : undefined;
}

const SOME_LINES = /(?:(hai) )?(?:đường |tia )?(?:cao|trung tuyến|phân giác|tiếp tuyến|kính|chéo)\s*$/iu;

/** Circles that lean in space, and half circles there, are drawn through as many hidden points at least. */
const FEWEST = 12;
function listRings({ pts, hidden, is3d }: CompiledFigure) {
  const helpers = is3d ? [...pts].filter(([name]) => hidden.has(name)) : [];
  const seen = helpers.length < FEWEST ? [] : [...pts].filter(([name]) => !hidden.has(name));
  return seen.flatMap(([name, place]) => {
    const away = helpers.map(([, point]) => distance(point, place)).sort((one, other) => one - other);
    const isRing = (r: number, i: number) => r > 1e-3 && (away[i + FEWEST - 1] ?? Infinity) < 1.001 * r;
    const r = away.find(isRing);
    return r ? [{ name, r }] : [];
  });
}

/** All circles that a figure shows, and spheres */
export const listRims = (figure: CompiledFigure) => {
  const { pts, circles, arcs, spheres, cones, cylinders } = figure;
  return [
    ...listRings(figure),
    ...circles.map(({ c, r }) => ({ name: c, r })),
    ...arcs.map(({ o, a }) => ({ name: o, r: distance(pts.get(o)!, pts.get(a)!) })),
    ...[...spheres, ...cones].map(({ o, r }) => ({ name: o, r })),
    ...cylinders.map(({ o1, r }) => ({ name: o1, r })),
    ...cylinders.map(({ o2, r, r2 = r }) => ({ name: o2, r: r2 })),
  ].map(({ name, r }) => ({ place: pts.get(name)!, r }));
};

/** A circle across space is drawn as a polygon of so many points without names. */
const RING = 24;
/** Of whatever is round about that place */
export function radiiAt(place: Point3 | undefined, figure: CompiledFigure): number[] {
  if (!place) return [];
  const { segs, hidden, pts } = figure;
  const gaps = segs.flatMap(({ a }) => (hidden.has(a) ? distance(pts.get(a)!, place) : []));
  const ring = gaps.find((gap) => gaps.filter((other) => Math.abs(gap - other) < 1e-3).length >= RING);
  return [
    ...listRims(figure).flatMap((rim) => (distance(rim.place, place) < 1e-3 ? rim.r : [])),
    ...(ring === undefined ? [] : [ring]),
  ];
}

// ---------------------------------------------------------------------------------------------------------------

/** "Cùng lúc đó, một cọc cao 1,5 m có bóng dài 1 m" only tells how high the sun is. A broken tree is as high no more, and what is laid along a diagonal may be longer. Tiles, and trees "cứ 3 m một cây", are only counted. */
const SUN = phrase`
  (?<!\p{L})(?:cọc|gậy|sào|que|thước|người)(?!\p{L})[^.;A-Z]{1,70}\d[^.;A-Z]{1,50} bóng[^.;A-Z\d]{1,40}\d+(?:,\d+)?~c?m
    (?!\p{L})
  |(?<!\p{L})dài \d+(?:,\d+)?~c?m(?=[^.;A-Z\d]{0,25} theo đường chéo )
  |(?<!\p{L})[Cc]ứ (?:cách )?\d+(?:,\d+)?~[cd]?m(?!\p{L})
  |(?<!\p{L})gạch(?!\p{L})[^.;A-Z\d]{0,40}\d+(?:,\d+)?~[cd]?m(?!\p{L})(?:~[×x]~\d+(?:,\d+)?~[cd]?m(?!\p{L}))?
`;

const BROKEN = /(?<!\p{L})gãy(?!\p{L})/u;
const ONCE_HIGH = phrase`(?<!\p{L})cao (?:khoảng )?\d+(?:,\d+)?~c?m(?!\p{L})`;

/** The told numbers that the figure shows nowhere, as the statement writes them. */
export const findUnseenSizes = (told: readonly string[], figure: CompiledFigure): string[] => [
  ...findUnseenLengths(
    told.map((sentence) => {
      const own = rewrite(sentence, SUN, () => "");
      return told.some((one) => BROKEN.test(one)) ? rewrite(own, ONCE_HIGH, () => "") : own;
    }),
    figure,
  ),
  ...findUnseenTriangle(told.join(". "), figure),
  ...findUnseenSlopes(told, figure),
];

interface Told {
  readonly at: number;
  readonly end: number;
  readonly text: string;
  readonly size: number;
  readonly unit: string;
  readonly own?: Owners;
}

function readLengths(told: string): Told[] {
  const measured = all(LENGTH_TOLD, told).map(({ size, unit, ...found }) => ({
    ...found,
    size: parseDecimal(size) * (MILLIMETRES.get(unit) ?? Number.NaN),
    unit: "mm",
  }));
  const multiples = all(MULTIPLE_TOLD, told).flatMap(({ at, end, text, ...parts }) => {
    const length = parseLength(parts);
    const isOther = length?.unit === "" && NO_LENGTH.test(told.slice(0, at));
    const isKnown = measured.some((one) => one.at < end && at < one.end);
    return length && !isOther && !isKnown ? { at, end, text, size: length.value, unit: length.unit } : [];
  });
  return [...measured, ...multiples].sort((one, two) => one.at - two.at);
}

const JOINS = phrase`^~(?:,|và|;)~$`;

/** Several sizes behind several names belong to them in turn. */
function readSizes(told: string, figure: CompiledFigure, parts: Parts): Told[] {
  const runs: Told[][] = [];
  for (const one of readLengths(told)) {
    const last = runs.at(-1)?.at(-1);
    if (last && JOINS.test(told.slice(last.end, one.at))) runs.at(-1)!.push(one);
    else runs.push([one]);
  }
  return runs.flatMap((run, i) => {
    const own = findOwners(told.slice(runs[i - 1]?.at(-1)?.end, run[0]!.at), figure, parts);
    const isInTurn = run.length > 1 && own?.length === run.length;
    return run.map((one, k) => ({ ...one, own: isInTurn ? [own[k]!] : run.length > 1 ? undefined : own }));
  });
}

function findUnseenLengths(given: readonly string[], figure: CompiledFigure): string[] {
  const parts = findParts(given.join(". "), figure);
  const sizes = given.flatMap((told) => readSizes(told, figure, parts));
  // Beside "3 cm" a bare number may be anything.
  const units = sizes.some(({ unit }) => unit === "mm") ? ["mm", "a"] : ["a", ""];
  const seen = sizes.length > 0 ? listLengths(figure) : [];
  return units.flatMap((unit) =>
    findUnseen(
      sizes.filter((one) => one.unit === unit),
      seen,
    ),
  );
}

/** At the scale at which the fewest are missing. */
function findUnseen(told: readonly Told[], seen: readonly number[]): string[] {
  const [reference] = told;
  if (!reference) return [];
  const scales = told.flatMap(({ own = [], size }) => own.flat().map((length) => length / size));
  const isSeen = (length: number, size: number) => Math.abs(length / size - 1) < ROUNDED;
  const unseenAt = (scale: number) =>
    told.filter(
      ({ own = [seen], size }) =>
        !own.every((lengths) =>
          (lengths.length > 0 ? lengths : seen).some((length) => isSeen(length, size * scale)),
        ),
    );
  const attempts = (scales.length > 0 ? scales : seen.map((length) => length / reference.size)).map(unseenAt);
  return attempts
    .reduce((best, attempt) => (attempt.length < best.length ? attempt : best), told)
    .map(({ text }) => text);
}

// ---------------------------------------------------------------------------------------------------------------
// Told degrees

/** In degrees. Nothing rounds an angle but the places of points; the usual right triangle has one of 30.01°. */
const NEAR_TURN = 0.006;
/** "góc nâng 35°", "dưới góc hạ 15°30'", "tạo với mặt đất một góc 65°", but not "với góc A = 80° - x" */
const SLOPE_TOLD = phrase`
  (?<!\p{L})(?:
      góc (?:nâng|hạ|nghiêng)
      |(?<=(?:dưới|với|theo) (?:một )?)góc
      |(?:tạo|hợp|thành|nghiêng) (?:so )?(?:với )?(?:mặt|phương|đường nằm) [^.;,\d]{1,25}
    )(?!\p{L})[^.;,\d]{0,30}${named("turn", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)(?!~[-+−–]~\d*[a-z](?!\p{L}))(?:~${named("minutes", "\\d+")}~['′’])?
`;

/** The slopes of a story that no line between two points of the figure has against the ground or another line. */
export function findUnseenSlopes(told: readonly string[], figure: CompiledFigure): string[] {
  const slopes = figure.is3d ? [] : told.flatMap((one) => all(SLOPE_TOLD, one));
  if (slopes.length === 0) return [];
  const places = listPlaces(figure);
  const ways = places.flatMap((p, i) =>
    places
      .slice(i + 1)
      .filter((q) => distance(p, q) > 1e-6)
      .map((q) => (Math.atan2(q[1] - p[1], q[0] - p[0]) * 180) / Math.PI),
  );
  const between = (one: number, other: number) => {
    const turn = Math.abs(one - other) % 180;
    return Math.min(turn, 180 - turn);
  };
  const seen = ways.flatMap((way, i) => [0, 90, ...ways.slice(i + 1)].map((other) => between(way, other)));
  return slopes
    .filter(({ turn, minutes }) => {
      const size = between(parseDecimal(turn) + Number(minutes || 0) / 60, 0);
      return !seen.some((one) => Math.abs(one - size) < NEAR_TURN);
    })
    .map(({ text }) => text);
}

/** "Thiết diện qua trục là tam giác đều", "… vuông cân": the cone's own section, or one between points. */
function findUnseenTriangle(given: string, figure: CompiledFigure): string[] {
  const told = figure.cones.length > 0 ? first(TRIANGLE, given) : undefined;
  if (!told) return [];
  const base = told.even ? 1 : Math.SQRT2;
  const areAlike = (one: number, other: number) => Math.abs(one / other - 1) < ROUNDED;
  const places = [...figure.pts.values()];
  const isShaped = (side: number, other: number, third: number) =>
    areAlike(side, other) && areAlike(third, side * base);
  const isSeen =
    figure.cones.some(({ o, s, r }) => {
      const side = Math.hypot(distance(figure.pts.get(o)!, figure.pts.get(s)!), r);
      return isShaped(side, side, 2 * r);
    }) ||
    places.some((a) =>
      places.some((b) => places.some((c) => isShaped(distance(a, b), distance(a, c), distance(b, c)))),
    );
  return isSeen ? [] : [told.text];
}
