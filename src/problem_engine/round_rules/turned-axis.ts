/**
 * The line that a plane figure is turned about: "quanh cạnh AB", "quanh đường cao AH", "quanh đường thẳng qua A song song với BC",
 * "quanh trục đối xứng của nó".
 */
import { distance, dot, lerp, sub, type Vec3 } from "../../common/vec3";
import { ABOUT } from "../solids/round-words";
import { along, centroid3D, footOnLine } from "../space_model/geometry";
import { NAME_END, POINT } from "../text/labels";
import { about, anyCase, first, gap, listOf, named, type Phrase, phrase } from "../text/phrase";

/** A polygon in the plane z = 0. */
export interface FlatPolygon {
  readonly problem: string;
  /** In order around it. */
  readonly corners: readonly string[];
  readonly places: readonly Vec3[];
  /** Of a corner or another point of the figure. */
  readonly place: (label: string) => Vec3 | null;
  /** Each by its ends; the first corner begins the first. */
  readonly sides: readonly (readonly [Vec3, Vec3])[];
}

export interface Axis {
  readonly from: Vec3;
  readonly to: Vec3;
  /** Points on it that only its name introduces: "đường trung bình MN". */
  readonly named?: readonly { readonly name: string; readonly place: Vec3 }[];
  /** "d" */
  readonly line?: string | undefined;
}
type Ends = readonly [Vec3, Vec3];

const PARALLEL = "(?:song song(?: với)?|//|∥)";
const PERPENDICULAR = "(?:vuông góc(?: với)?|⊥)";
const LINE =
  `(?:cạnh |đường (?:thẳng|chéo) |đoạn(?: thẳng)? )?${POINT("p")}${POINT("q")}${NAME_END}` as const;
/** "đi qua đỉnh A và song song với BC", "qua tâm, vuông góc với AB" */
const DIRECTED =
  `(?:đi )?qua (?:${named("centre", "tâm")}(?: (?:của )?(?:nó|hình [^.;,]{2,14}?))?(?: ${POINT("x")}${NAME_END})?|(?:(?:đỉnh|điểm) )?${POINT("x")}${NAME_END})${gap(20, ".;")} ${named("way", `${PARALLEL}|${PERPENDICULAR}`)} ${LINE}` as const;
const DIRECTED_AXIS = phrase`${ABOUT}[^.;]{0,45}?${DIRECTED}`;
const NAMED_AXIS = phrase`${ABOUT} (?:đường thẳng |trục )?\(?${named("line", "[a-zΔ]['′]?")}\)?(?![\p{L}\d])`;
const LINE_DEFINED = about`(?<!\p{L})\(?$1\)?(?!\p{L}) (?:là (?:đường thẳng )?)?${DIRECTED}|[Qq]ua (?:(?:đỉnh|điểm) )?${POINT("x")}${gap(20, ".;")} đường thẳng \(?$1\)?(?!\p{L})${gap(20, ".;")} ${named("way", `${PARALLEL}|${PERPENDICULAR}`)} ${LINE}`;

/** Whether words only tell where the line is that a figure turns about: "Gọi d là đường thẳng qua B và vuông góc với AB". */
export function definesAxis(text: string, turning: string): boolean {
  const line = first(NAMED_AXIS, turning)?.line;
  return line !== undefined && LINE_DEFINED(line).test(text);
}

const aside = ({ x, y, z }: Vec3): Vec3 => ({ x: -y, y: x, z });

function directedAxis(polygon: FlatPolygon, turning: string): Axis | null {
  const line = first(NAMED_AXIS, turning)?.line;
  const found =
    first(DIRECTED_AXIS, turning) ?? (line ? first(LINE_DEFINED(line), polygon.problem) : undefined);
  if (!found) return null;
  const [p, q] = [polygon.place(found.p), polygon.place(found.q)];
  const from = (found.x && polygon.place(found.x)) || (found.centre && centroid3D(polygon.places));
  if (!p || !q || !from) return null;
  const way = sub(q, p);
  const isAlong = /^(?:song|\/|∥)/.test(found.way);
  const named = found.x && !polygon.place(found.x) ? [{ name: found.x, place: from }] : [];
  return { from, to: along(from, isAlong ? way : aside(way), 1), named, line };
}

const LABELLED = phrase`${ABOUT}${named("role", "(?:(?! (?:tạo|ta|thu|được)(?!\\p{L}))[^.;,A-Z]){0,60}?")} ${POINT("p")}(?:, | và )?${POINT("q")}${NAME_END}`;

function labelledAxis(polygon: FlatPolygon, turning: string): Axis | null {
  const found = first(LABELLED, turning);
  if (!found) return null;
  const { role } = found;
  // "đường thẳng d song song với AB và cách AB 2 cm" is another line.
  if (/trung điểm|song song|vuông góc|cách/.test(role)) return null;
  const [from, to] = [polygon.place(found.p), polygon.place(found.q)];
  if (from && to && role.includes("trung trực")) {
    const middle = lerp(from, to, 0.5);
    return { from: middle, to: along(middle, aside(sub(to, from)), 1) };
  }
  if (from && to && distance(from, to) > 1e-6) return { from, to };
  if (role.includes("trung bình") && !from && !to) {
    const [ends] = midlineOf(polygon);
    const named = ends?.map((place, i) => ({ name: i ? found.q : found.p, place }));
    return ends && named ? { from: ends[0], to: ends[1], named } : null;
  }
  return null;
}

const side = (one: "p" | "r", other: "q" | "s") =>
  `(?:cạnh )?${named(one, POINT())}${named(other, POINT())}${NAME_END}` as const;
/** "qua trung điểm của AB và CD", "nối trung điểm M, N của AB và CD", "nối trung điểm M của AB với trung điểm N của CD" */
const THROUGH_MIDPOINTS = phrase`${ABOUT}[^.;]{0,30}? trung điểm (?:${listOf(POINT(), 1)} )?(?:của )?(?:(?:hai|2|các) )?(?:cạnh (?:đối|đáy) )?${side("p", "q")}~(?:,|và|với)~(?:trung điểm (?:${POINT()} )?(?:của )?)?${side("r", "s")}`;
const FROM_CORNER = phrase`${ABOUT}[^.;]{0,15}? ${named("role", "đường cao|trung tuyến")} (?:vẽ|xuất phát) từ (?:đỉnh )?${POINT("p")}${NAME_END}`;

/** "qua trung điểm của AB và AC", "đường cao vẽ từ B" */
function describedAxis(polygon: FlatPolygon, turning: string): Axis | null {
  const middles = first(THROUGH_MIDPOINTS, turning);
  const [p, q, r, s] = middles ? [middles.p, middles.q, middles.r, middles.s].map(polygon.place) : [];
  if (p && q && r && s) return { from: midpoint([p, q]), to: midpoint([r, s]) };
  const line = first(FROM_CORNER, turning);
  const from = line && polygon.place(line.p);
  const to = line && from && acrossTo(polygon, from, line.role);
  return from && to ? { from, to } : null;
}

/** Where the altitude or the median from a corner of a triangle ends. */
function acrossTo({ sides, corners }: FlatPolygon, from: Vec3, role: string): Vec3 | null {
  const opposite = sides.find((side) => !side.includes(from));
  if (!opposite || corners.length !== 3) return null;
  return role.includes("cao") ? footOnLine(from, ...opposite) : midpoint(opposite);
}

const midpoint = ([a, b]: Ends): Vec3 => lerp(a, b, 0.5);
const isRightAt = ({ places }: FlatPolygon, i: number): boolean => {
  const at = (k: number) => places[(i + k) % places.length]!;
  return Math.abs(dot(sub(at(1), at(0)), sub(at(places.length - 1), at(0)))) < 1e-6;
};
const byLength = (sides: readonly Ends[]): Ends[] =>
  sides.toSorted((one, other) => distance(...other) - distance(...one));
const parallelSides = ({ sides }: FlatPolygon): Ends[] => {
  const isLevel = ([a, b]: Ends, [c, d]: Ends) => Math.abs(dot(aside(sub(b, a)), sub(d, c))) < 1e-6;
  const [one, two, three, four] = sides;
  return one && two && three && four ? (isLevel(one, three) ? [one, three] : [two, four]) : [];
};
const acrossFrom = ({ sides, places }: FlatPolygon, i: number): Ends[] => [
  [places[i]!, midpoint(sides[(i + 1) % sides.length]!)],
];

/** Of a triangle through the two sides at its first corner, of a trapezoid through its legs. */
function midlineOf(polygon: FlatPolygon): Ends[] {
  const { sides } = polygon;
  const [base] = parallelSides(polygon);
  const isLevel = base !== undefined && base[0] === sides[0]?.[0];
  const [one, other] = isLevel ? [sides[1], sides[3]] : [sides[0], sides[2]];
  return one && other ? [[midpoint(one), midpoint(other)]] : [];
}

/** Lines that the figure has by its kind. The first that is told and there counts. */
const ROLES: readonly (readonly [Phrase, (polygon: FlatPolygon) => readonly Ends[]])[] = [
  [anyCase`cạnh huyền|cạnh dài nhất|đáy lớn`, (polygon) => byLength(basesOf(polygon))],
  [anyCase`đáy (?:nhỏ|bé)`, (polygon) => byLength(basesOf(polygon)).reverse()],
  [anyCase`cạnh đáy`, ({ sides }) => sides.filter((side) => isBaseOfIsosceles(sides, side))],
  [
    anyCase`góc vuông (?:lớn|dài)`,
    (polygon) => byLength(polygon.sides.filter((side) => side !== byLength(polygon.sides)[0])),
  ],
  [anyCase`góc vuông`, (polygon) => polygon.sides.filter((_, i) => isRightAt(polygon, i))],
  [
    anyCase`cạnh (?:bên )?vuông góc`,
    (polygon) => polygon.sides.filter((_, i) => isRightAt(polygon, i) && isRightAt(polygon, i + 1)),
  ],
  [anyCase`đường trung bình`, midlineOf],
  [
    anyCase`đường chéo`,
    ({ places }) => {
      const half = Math.floor(places.length / 2);
      return places.length < 4 ? [] : byLength(places.slice(0, half).map((p, i) => [p, places[i + half]!]));
    },
  ],
  [
    anyCase`trục đối xứng|trung điểm|đường cao|trung tuyến|trung trực`,
    (polygon) => {
      if (polygon.corners.length !== 3) return [parallelSides(polygon).map(midpoint) as unknown as Ends];
      const top = polygon.places.findIndex((p) => isSymmetricAt(polygon, p));
      return acrossFrom(polygon, Math.max(0, top));
    },
  ],
  [anyCase`chiều dài|cạnh (?:lớn|dài)`, ({ sides }) => byLength(sides)],
  [anyCase`chiều rộng|cạnh (?:nhỏ|ngắn)`, ({ sides }) => byLength(sides).reverse()],
  [anyCase`cạnh`, ({ sides }) => sides],
];
const basesOf = (polygon: FlatPolygon): readonly Ends[] =>
  polygon.corners.length === 4 ? parallelSides(polygon) : polygon.sides;
const isBaseOfIsosceles = (sides: readonly Ends[], side: Ends): boolean => {
  const [one, other] = sides.filter((next) => next !== side);
  return one !== undefined && other !== undefined && Math.abs(distance(...one) - distance(...other)) < 1e-6;
};
const isSymmetricAt = ({ places }: FlatPolygon, p: Vec3): boolean => {
  const [one, other] = places.filter((place) => place !== p);
  return one !== undefined && other !== undefined && Math.abs(distance(p, one) - distance(p, other)) < 1e-6;
};

const ROLE = phrase`${ABOUT}${named("role", "[^.;,]{0,70}")}`;

function axisByRole(polygon: FlatPolygon, turning: string): Axis | null {
  const role = first(ROLE, turning)?.role ?? "";
  const [, linesOf] = ROLES.find(([words]) => words.test(role)) ?? [];
  const [line] = linesOf?.(polygon) ?? [];
  return line?.[0] && line[1] ? { from: line[0], to: line[1] } : null;
}

export const findAxis = (polygon: FlatPolygon, turning: string): Axis | null =>
  directedAxis(polygon, turning) ??
  describedAxis(polygon, turning) ??
  labelledAxis(polygon, turning) ??
  axisByRole(polygon, turning);
