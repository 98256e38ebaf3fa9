/**
 * Numbers that a statement tells, looked for in the finished figure. A reader knows some wordings of "bán kính đường tròn lớn là
 * 10 cm"; this check needs none: at one scale, each told length lies between two points of the figure, from a point to a
 * line, or in a radius.
 */

import type { CompiledFigure } from "../figure/types";
import { distance, dot } from "../figure/vector";
import { POINT } from "./text/labels";
import { LENGTH, LENGTH_UNIT, MILLIMETRES, NUMBER, parseDecimal, parseLength } from "./text/lengths";
import { all, first, named, phrase, rewrite, WORD_END, WORD_START } from "./text/phrase";

const ASKS = phrase`${WORD_START}(?:[Tt]ính|[Tt]ìm|[Hh]ỏi|[Cc]hứng~minh|CMR|cmr|[Ss]o sánh|[Vv]iết)${WORD_END}|\?`;

/** "Khoảng cách từ O đến PQ bằng 6 cm" tells nothing of how long PQ is, "2BC = 4 cm" of twice BC, and "AB và AC bằng 3 cm và 4 cm" of both. */
const OF_PAIR =
  `(?<!\\p{L}|\\d\\s?|'|[A-Z]'?(?:,| và) |(?:đến|tới) (?:(?:đường thẳng|đoạn thẳng|đoạn|dây|cạnh) )?)${POINT("from")}${POINT("to")}(?: của [^.;,A-Z\\d]{2,20}?)?~(?:=|bằng|dài|cao)~` as const;
/** A sum or a difference is seen nowhere. */
const NO_SINGLE =
  "(?<!(?:chu vi|tổng|hiệu|hơn|kém|mỗi tầng)(?!\\p{L})[^.;,]{0,25}|[-+−]~(?:[A-Z]{2}~(?:=|bằng)~)?)";
const LENGTH_TOLD = phrase`(?=[A-Z\d])${NO_SINGLE}(?:${OF_PAIR})?(?<![\d,.√\p{L}]|\d\s?[-+−·*:/]\s?)${named("size", NUMBER)}~${named("unit", LENGTH_UNIT)}(?![\p{L}\d²³^/])`;
/** "SA = 2a√3", "cạnh a", "OM = 2R", "SO = a√3 (O là tâm đáy)" */
const MULTIPLE_TOLD = phrase`(?=[A-Z]|(?<= ))${NO_SINGLE}(?:${OF_PAIR}|(?<=(?:cạnh|bằng|dài|cao|kính|khoảng|đoạn) ))${LENGTH}(?!√|~[-+−·*:/²³^]|~\((?![A-Z]['\d]?~\p{Ll})|~[A-Z\d])`;
/** Before a number without a unit that is no length: "thể tích bằng", "vectơ AM =", "SN/SB =" */
const NO_LENGTH = phrase`(?:tích|góc|t[ỉỷy] số|số đo|cung|quạt|cos|sin|tan)(?!\p{L})[^.;,]{0,60}$|(?:vectơ |/~)$`;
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
  const radii = [
    ...[...figure.circles, ...figure.cones, ...figure.cylinders, ...figure.spheres].map(({ r }) => r),
    ...figure.cylinders.flatMap(({ r2 }) => r2 ?? []),
  ];
  const sides = places.flatMap((p, i) => places.slice(i + 1).map((q) => ({ p, q, length: distance(p, q) })));
  const lines = [...figure.lines, ...(figure.is3d ? figure.segs : [])].map(({ a, b }) => {
    const [p, q] = [figure.pts.get(a)!, figure.pts.get(b)!];
    return { p, q, length: distance(p, q) };
  });
  const heights = places.flatMap((point) =>
    [...sides, ...lines].map(({ p, q, length }) => {
      const [a, b] = [distance(point, p), distance(point, q)];
      // The height of a triangle from its three sides.
      const half = (a + b + length) / 2;
      return (2 * Math.sqrt(Math.max(0, half * (half - a) * (half - b) * (half - length)))) / length;
    }),
  );
  return [
    ...sides.map(({ length }) => length),
    ...heights,
    ...radii,
    ...radii.map((r) => 2 * r),
    ...(figure.is3d ? listSolidLengths(figure) : []),
  ].filter((length) => length > 1e-6);
}

/** The generators of round solids, and how far points are from faces. */
function listSolidLengths({ pts, cones, cylinders, solids }: CompiledFigure): number[] {
  const axis = (from: string, to: string) => distance(pts.get(from)!, pts.get(to)!);
  return [
    ...cones.map(({ s, o, r }) => Math.hypot(axis(s, o), r)),
    ...cylinders.map(({ o1, o2, r, r2 = r }) => Math.hypot(axis(o1, o2), r - r2)),
    ...solids.flatMap(({ planes }) =>
      planes.flatMap(({ n, d }) => [...pts.values()].map((point) => Math.abs(dot(n, point) - d))),
    ),
  ];
}

/** Up to the first question. */
export const withoutQuestions = (problem: string): string => problem.slice(0, first(ASKS, problem)?.at);

/** "Tính thể tích của hình trụ, cho AB = 3 cm" */
const TOLD_LATE = phrase`^[^.?;]*?${WORD_START}(?:cho|biết)${WORD_END}${named("told", "[^]*")}`;

/** "Cùng lúc đó, một cọc cao 1,5 m có bóng dài 1 m" only tells how high the sun is. */
const SUN = phrase`(?<!\p{L})(?:cọc|gậy|sào|que|thước|người)(?!\p{L})[^.;A-Z]{1,70}\d[^.;A-Z]{1,50} bóng[^.;A-Z\d]{1,40}\d+(?:,\d+)?~c?m(?!\p{L})`;

/** The told numbers that the figure shows nowhere, as the statement writes them. */
export function findUnseenSizes(problem: string, figure: CompiledFigure): string[] {
  const told = withoutQuestions(problem) || withoutQuestions(first(TOLD_LATE, problem)?.told ?? "");
  const given = rewrite(told, SUN, () => "");
  return [...findUnseenLengths(given, figure), ...findUnseenTriangle(given, figure)];
}

interface Told {
  readonly text: string;
  readonly ends: readonly string[];
  readonly size: number;
}

function findUnseenLengths(given: string, figure: CompiledFigure): string[] {
  const measured = all(LENGTH_TOLD, given).map(({ from, to, size, unit }) => ({
    text: `${size} ${unit}`,
    ends: [from, to],
    size: parseDecimal(size) * (MILLIMETRES.get(unit) ?? Number.NaN),
  }));
  const lengths = all(MULTIPLE_TOLD, given).flatMap(({ from, to, text, at, ...parts }) => {
    const length = parseLength(parts);
    const isOther = length?.unit === "" && NO_LENGTH.test(given.slice(0, at));
    return length && !isOther ? { text, ends: [from, to], size: length.value, unit: length.unit } : [];
  });
  // Beside "3 cm" a bare number may be anything.
  const [multiples, plain] = ["a", ""].map((unit) => lengths.filter((one) => one.unit === unit));
  const groups = [measured, multiples!, measured.length > 0 ? [] : plain!];
  if (groups.every((told) => told.length === 0)) return [];
  const seen = listLengths(figure);
  return groups.flatMap((told) => findUnseen(told, seen, figure));
}

/** At the scale at which the fewest are missing. */
function findUnseen(told: readonly Told[], seen: readonly number[], { pts }: CompiledFigure): string[] {
  const [reference] = told;
  if (!reference) return [];
  const ownLength = ({ ends }: Told) => {
    const [p, q] = ends.map((name) => pts.get(name));
    return p && q ? distance(p, q) : undefined;
  };
  const scales = told.flatMap((one) => (ownLength(one) ?? Number.NaN) / one.size || []);
  const isSeen = (length: number, size: number) => Math.abs(length / size - 1) < ROUNDED;
  const unseenAt = (scale: number) =>
    told.filter((one) => {
      const own = ownLength(one);
      const lengths = own === undefined ? seen : [own];
      return !lengths.some((length) => isSeen(length, one.size * scale));
    });
  const attempts = (scales.length > 0 ? scales : seen.map((length) => length / reference.size)).map(unseenAt);
  return attempts
    .reduce((best, attempt) => (attempt.length < best.length ? attempt : best), told)
    .map(({ text }) => text);
}

/** "Thiết diện qua trục là tam giác đều", "… vuông cân": the cone's own section, or one between points. */
function findUnseenTriangle(given: string, figure: CompiledFigure): string[] {
  const told = figure.cones.length > 0 ? first(TRIANGLE, given) : undefined;
  if (!told) return [];
  const base = told.even ? 1 : Math.SQRT2;
  const areAlike = (one: number, other: number) => Math.abs(one / other - 1) < ROUNDED;
  const places = [...figure.pts.values()];
  const isSeen =
    figure.cones.some(({ o, s, r }) =>
      areAlike(Math.hypot(distance(figure.pts.get(o)!, figure.pts.get(s)!), r) * base, 2 * r),
    ) ||
    places.some((a) =>
      places.some((b) =>
        places.some(
          (c) => areAlike(distance(a, b), distance(a, c)) && areAlike(distance(b, c), distance(a, b) * base),
        ),
      ),
    );
  return isSeen ? [] : [told.text];
}
