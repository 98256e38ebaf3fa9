/**
 * The plane figure that a statement turns, and the axis that it is turned about. The figure is laid out like the base of a solid:
 * all that is told of its shape holds in it.
 */
import { distance, dot, lerp, sub, type Vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/questions";
import { splitClauses3d } from "../front/space-clauses";
import type { SpaceContext } from "../rules/space-rule";
import { findBaseDescription } from "../solids/base-description";
import { LENGTH_VALUE } from "../solids/edge-lengths";
import { ANGLE, ANGLE_IS, parseAngleDegrees } from "../solids/fact-words";
import { distinctPointLabels, pickFreshLabels } from "../solids/patterns";
import { ABOUT, isTurnedInSpace } from "../solids/round-words";
import { along, centroid3D, unit } from "../space_model/geometry";
import { Sketch } from "../space_rules/sketch";
import { refinedSolid } from "../space_rules/solid-shape";
import { baseVariantForPolygon } from "../space_rules/special-solids";
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { degToRad } from "../text/lengths";
import {
  about,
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

/** "góc A bằng 60°" */
const CORNER_ANGLE = phrase`[Gg]óc (?:ở đỉnh )?${named("corner", "[A-Z]['′]?")}${ANGLE_IS}${ANGLE}`;

interface Cevian {
  readonly from: string;
  /** Its end on the opposite side. */
  readonly to: string;
  readonly place: Vec3;
  readonly text: string;
}
const ROLE_OF_CEVIAN = named("role", "(?:đường )?(?:cao|trung tuyến)");
const ENDS = `${POINT("from")}${POINT("to")}${NAME_END}` as const;
const CEVIAN = phrase`${either(
  `(?:${cap("gọi")} )?${ENDS} là (?:một )?${ROLE_OF_CEVIAN}`,
  `${cap("đường")} ${named("role", "cao|trung tuyến")} ${ENDS}`,
  `${cap("trung")} tuyến ${ENDS}`,
)}`;

export class TurnedPolygon {
  private readonly sketch: Sketch;

  constructor(
    readonly problem: string,
    /** In order around it. */
    readonly corners: readonly string[],
    /** The statement gives the corners their names. */
    readonly isNamed: boolean,
    readonly words: string,
  ) {
    // A right trapezoid is laid out as one only where its right angles are told.
    const isUntold = words.includes("thang vuông") && !/vuông (?:tại|ở)|90|⊥/.test(problem);
    const told = words.includes("thang") ? withLegs(problem, corners) : problem;
    const shape = isUntold ? `${words} vuông tại ${corners[0]} và ${corners[3]}. ${told}` : told;
    const prism = refinedSolid(shape, {
      flavor: "prism",
      baseLabels: corners,
      topLabels: corners.map((_, i) => `auxTop${i}`),
      apexVariant: "free",
      ...baseVariantForPolygon(problem, words, corners),
    });
    this.sketch = new Sketch(problem, prism);
  }

  /** Of a corner or a point that the statement defines by the corners. */
  place = (label: string): Vec3 | null => {
    const name = normalizePrimeMarks(label);
    return this.sketch.place(name) ?? this.cevians.find(({ to }) => to === name)?.place ?? null;
  };

  /** Altitudes and medians that the statement names: "đường cao AH". */
  get cevians(): readonly Cevian[] {
    if (this.corners.length !== 3) return [];
    return all(CEVIAN, this.problem).flatMap((found) => {
      const [from = "", to = ""] = [found.from, found.to].map(normalizePrimeMarks);
      const corner = this.corners.includes(from) && this.sketch.place(from);
      const place = corner && !this.corners.includes(to) && acrossTo(this, corner, found.role);
      return place ? [{ from, to, place, text: found.text }] : [];
    });
  }

  get places(): readonly Vec3[] {
    return this.corners.flatMap((corner) => this.place(corner) ?? []);
  }

  /** What the statement says of the shape, word for word. */
  get description(): string[] {
    const angles = all(CORNER_ANGLE, this.problem).filter(({ corner, text }) => {
      const i = this.corners.indexOf(normalizePrimeMarks(corner));
      const [before, place, next] = [i - 1, i, i + 1].map((k) => this.places.at(k % this.corners.length));
      if (i < 0 || !before || !place || !next) return false;
      const cosine = dot(unit(sub(before, place)), unit(sub(next, place)));
      return Math.abs(cosine - Math.cos(degToRad(parseAngleDegrees(text) ?? 0))) < 1e-6;
    });
    return [
      findBaseDescription(this.problem, this.corners)?.full ?? "",
      ...[...angles, ...this.cevians].map(({ text }) => text),
    ];
  }

  /** The sides, each by its ends; the first corner begins the first. */
  get sides(): readonly (readonly [Vec3, Vec3])[] {
    const { places } = this;
    return places.map((place, i) => [place, places[(i + 1) % places.length]!]);
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Which figure

const run = (count: number) => `(?:${POINT()}){${count}}${NAME_END}`;
const KIND = "(?:(?:vuông cân|vuông|cân|đều) )?";
const NAMED = phrase`${either(
  `(?:[Tt]am giác |[Δ∆]~)${KIND}${named("corners", run(3))}`,
  `(?:[Tt]ứ giác|[Hh]ình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)) ${named("corners", run(4))}`,
  `[Ll]ục giác đều ${named("corners", run(6))}`,
)}`;
const NAMELESS = anyCase(
  phrase`${named("triangle", `tam giác(?: (?:vuông cân|vuông|cân|đều))?`)}${WORD_END}|${named("four", "hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)")}${WORD_END}|${named("six", "lục giác đều")}`,
);

/** The figure that the turning clause names, or else the statement. */
export function findTurnedPolygon(problem: string, turning: string): TurnedPolygon | null {
  const turned = first(NAMED, turning);
  // The statement may have told before that it is isosceles.
  const told = all(NAMED, problem).find(({ corners }) => !turned || corners === turned.corners) ?? turned;
  const corners = splitPointLabels(told?.corners ?? "").map(normalizePrimeMarks);
  if (told && new Set(corners).size === corners.length) {
    // "Tính thể tích … khi quay tam giác ABC vuông tại A quanh AB" is all that is told of the figure.
    const asked = turning.slice(turned?.at ?? 0, first(TURNS, turning)?.at);
    const isGiven = stripQuestionClauses(problem).includes(corners.join(""));
    return new TurnedPolygon(isGiven ? problem : `Cho ${asked}. ${problem}`, corners, true, told.text);
  }
  const kind = first(NAMELESS, problem) ?? first(NAMELESS, turning);
  if (!kind || told) return null;
  const count = kind.triangle ? 3 : kind.four ? 4 : 6;
  const fresh = pickFreshLabels(count, distinctPointLabels(problem));
  return new TurnedPolygon(withSides(problem, kind.text, fresh), fresh, false, kind.text);
}

const LENGTH = "\\d[\\d.,]{0,6}(?<![.,])(?: ?[cdm]?m(?!\\p{L}))?";
const IS = "(?: (?:lần lượt )?(?:là|bằng))?";
const OF_TRAPEZOID = phrase`${named("what", "cạnh bên|chiều cao|đường cao")}(?:~=|${IS}) ${named("size", LENGTH_VALUE)}`;

const OTHER_BASES = about(
  (one, other) => phrase`đáy(?: (?:lớn|nhỏ|bé))? (?:${one}|${other})|${one}~(?://|∥)`,
);

/** "cạnh bên 2", "chiều cao 3": of a trapezoid, in the names of its corners. */
function withLegs(problem: string, [a = "", b = "", c = "", d = ""]: readonly string[]): string {
  const isTurned = OTHER_BASES(`${a}${d}`, `${b}${c}`).test(problem);
  const [leg, far] = isTurned ? [b, `${d}${a}`] : [d, `${c}${d}`];
  return rewrite(problem, OF_TRAPEZOID, ({ what, size }) =>
    what === "cạnh bên"
      ? `${a}${leg} = ${size}`
      : `khoảng cách từ ${isTurned ? b : a} đến ${far} bằng ${size}`,
  );
}
const TWO_SIDES = phrase`chiều dài${IS} ${named("one", LENGTH)}(?:,| và) chiều rộng${IS} ${named("other", LENGTH)}|(?:hai cạnh(?: góc vuông)?|kích thước)${IS} ${named("one", LENGTH)}(?:,| và| [x×]) ${named("other", LENGTH)}`;

/** Two sides that are told without names, as those at the first corner. */
function withSides(problem: string, kind: string, corners: readonly string[]): string {
  const sides = first(TWO_SIDES, problem);
  const [a, b, last] = [corners[0], corners[1], corners.at(-1)];
  const shape = kind.endsWith("giác vuông")
    ? `tam giác ${corners.join("")} vuông tại ${a}`
    : `${kind} ${corners.join("")}`;
  return sides ? `Cho ${shape} có ${a}${b} = ${sides.one}, ${a}${last} = ${sides.other}` : problem;
}

/** "Quay hình vẽ quanh AB" has no word of geometry. */
export const findTurningClause = ({ problem, clauses }: Pick<SpaceContext, "problem" | "clauses">): string =>
  (
    clauses.find(({ text }) => isTurnedInSpace(text)) ??
    [...clauses, ...splitClauses3d(problem)].find(({ text }) => TURNS.test(text))
  )?.text ?? "";
const TURNS = anyCase(phrase`${ABOUT}`);

// ---------------------------------------------------------------------------------------------------------------
// The axis

export interface Axis {
  readonly from: Vec3;
  readonly to: Vec3;
  /** Points on it that only its name introduces: "đường cao AH", "đường trung bình MN". */
  readonly named?: readonly { readonly name: string; readonly place: Vec3 }[];
  /** The words that tell it. */
  readonly text: string;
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
const LINE_DEFINED = about(
  (line) =>
    phrase`(?<!\p{L})\(?${line}\)?(?!\p{L}) (?:là (?:đường thẳng )?)?${DIRECTED}|[Qq]ua (?:(?:đỉnh|điểm) )?${POINT("x")}${gap(20, ".;")} đường thẳng \(?${line}\)?(?!\p{L})${gap(20, ".;")} ${named("way", `${PARALLEL}|${PERPENDICULAR}`)} ${LINE}`,
);

const aside = ({ x, y, z }: Vec3): Vec3 => ({ x: -y, y: x, z });

function directedAxis(polygon: TurnedPolygon, turning: string): Axis | null {
  const line = first(NAMED_AXIS, turning)?.line;
  const found =
    first(DIRECTED_AXIS, turning) ?? (line ? first(LINE_DEFINED(line), polygon.problem) : undefined);
  if (!found) return null;
  const [p, q] = [polygon.place(found.p), polygon.place(found.q)];
  const from = (found.x && polygon.place(found.x)) || (found.centre && centroid3D(polygon.places));
  if (!p || !q || !from) return null;
  const way = sub(q, p);
  const isAlong = /^(?:song|\/|∥)/.test(found.way);
  const named =
    found.x && !polygon.place(found.x) ? [{ name: normalizePrimeMarks(found.x), place: from }] : [];
  return { from, to: along(from, isAlong ? way : aside(way), 1), named, text: found.text };
}

const LABELLED = phrase`${ABOUT}${named("role", "(?:(?! (?:tạo|ta|thu|được)(?!\\p{L}))[^.;,A-Z]){0,60}?")} ${POINT("p")}${POINT("q")}${NAME_END}`;

function footOn([a, b]: Ends, p: Vec3): Vec3 {
  const side = sub(b, a);
  return along(a, side, dot(sub(p, a), side) / dot(side, side));
}

function labelledAxis(polygon: TurnedPolygon, turning: string): Axis | null {
  const found = first(LABELLED, turning);
  if (!found) return null;
  const { text, role } = found;
  if (role.includes("trung điểm")) return null;
  const [from, to] = [polygon.place(found.p), polygon.place(found.q)];
  if (from && to && role.includes("trung trực")) {
    const middle = lerp(from, to, 0.5);
    return { from: middle, to: along(middle, aside(sub(to, from)), 1), text };
  }
  if (from && to && distance(from, to) > 1e-6) return { from, to, text };
  if (role.includes("trung bình") && !from && !to) {
    const [ends] = midlineOf(polygon);
    const named = ends?.map((place, i) => ({ name: normalizePrimeMarks(i ? found.q : found.p), place }));
    return ends && named ? { from: ends[0], to: ends[1], named, text } : null;
  }
  // "đường cao AH": nothing else tells where H is.
  const place = from && acrossTo(polygon, from, role);
  return from && place && /đường cao|trung tuyến|đối xứng/.test(role)
    ? { from, to: place, named: [{ name: normalizePrimeMarks(found.q), place }], text }
    : null;
}

const side = (one: "p" | "r", other: "q" | "s") =>
  `(?:cạnh )?${named(one, POINT())}${named(other, POINT())}${NAME_END}` as const;
const THROUGH_MIDPOINTS = phrase`${ABOUT}[^.;]{0,30}? trung điểm (?:của )?(?:(?:hai|2|các) )?(?:cạnh (?:đối|đáy) )?${side("p", "q")}~(?:,|và)~${side("r", "s")}`;
const FROM_CORNER = phrase`${ABOUT}[^.;]{0,15}? ${named("role", "đường cao|trung tuyến")} (?:kẻ|hạ|xuất phát) từ (?:đỉnh )?${POINT("p")}${NAME_END}`;

/** "qua trung điểm của AB và AC", "đường cao kẻ từ B" */
function describedAxis(polygon: TurnedPolygon, turning: string): Axis | null {
  const middles = first(THROUGH_MIDPOINTS, turning);
  const [p, q, r, s] = middles ? [middles.p, middles.q, middles.r, middles.s].map(polygon.place) : [];
  if (middles && p && q && r && s)
    return { from: midpoint([p, q]), to: midpoint([r, s]), text: middles.text };
  const line = first(FROM_CORNER, turning);
  const from = line && polygon.place(line.p);
  const to = line && from && acrossTo(polygon, from, line.role);
  return line && from && to ? { from, to, text: line.text } : null;
}

/** Where the altitude or the median from a corner of a triangle ends. */
function acrossTo({ sides, corners }: TurnedPolygon, from: Vec3, role: string): Vec3 | null {
  const opposite = sides.find((side) => !side.includes(from));
  if (!opposite || corners.length !== 3) return null;
  return role.includes("cao") ? footOn(opposite, from) : midpoint(opposite);
}

const midpoint = ([a, b]: Ends): Vec3 => lerp(a, b, 0.5);
const isRightAt = (polygon: TurnedPolygon, i: number): boolean => {
  const { places } = polygon;
  const at = (k: number) => places[(i + k) % places.length]!;
  return Math.abs(dot(sub(at(1), at(0)), sub(at(places.length - 1), at(0)))) < 1e-6;
};
const byLength = (sides: readonly Ends[]): Ends[] =>
  sides.toSorted((one, other) => distance(...other) - distance(...one));
const parallelSides = ({ sides }: TurnedPolygon): Ends[] => {
  const isLevel = ([a, b]: Ends, [c, d]: Ends) => Math.abs(dot(aside(sub(b, a)), sub(d, c))) < 1e-6;
  const [one, two, three, four] = sides;
  return one && two && three && four ? (isLevel(one, three) ? [one, three] : [two, four]) : [];
};
const acrossFrom = ({ sides, places }: TurnedPolygon, i: number): Ends[] => [
  [places[i]!, midpoint(sides[(i + 1) % sides.length]!)],
];

/** Of a triangle through the two sides at its first corner, of a trapezoid through its legs. */
function midlineOf(polygon: TurnedPolygon): Ends[] {
  const { sides } = polygon;
  const [base] = parallelSides(polygon);
  const isLevel = base !== undefined && base[0] === sides[0]?.[0];
  const [one, other] = isLevel ? [sides[1], sides[3]] : [sides[0], sides[2]];
  return one && other ? [[midpoint(one), midpoint(other)]] : [];
}

/** Lines that the figure has by its kind. The first that is told and there counts. */
const ROLES: readonly (readonly [Phrase, (polygon: TurnedPolygon) => readonly Ends[]])[] = [
  [anyCase(phrase`cạnh huyền|cạnh dài nhất|đáy lớn`), (polygon) => byLength(basesOf(polygon))],
  [anyCase(phrase`đáy (?:nhỏ|bé)`), (polygon) => byLength(basesOf(polygon)).reverse()],
  [anyCase(phrase`cạnh đáy`), ({ sides }) => sides.filter((side) => isBaseOfIsosceles(sides, side))],
  [
    anyCase(phrase`góc vuông (?:lớn|dài)`),
    (polygon) => byLength(polygon.sides.filter((side) => side !== byLength(polygon.sides)[0])),
  ],
  [anyCase(phrase`góc vuông`), (polygon) => polygon.sides.filter((_, i) => isRightAt(polygon, i))],
  [
    anyCase(phrase`cạnh (?:bên )?vuông góc`),
    (polygon) => polygon.sides.filter((_, i) => isRightAt(polygon, i) && isRightAt(polygon, i + 1)),
  ],
  [anyCase(phrase`đường trung bình`), midlineOf],
  [
    anyCase(phrase`đường chéo`),
    ({ places }) => {
      const half = Math.floor(places.length / 2);
      return places.length < 4 ? [] : byLength(places.slice(0, half).map((p, i) => [p, places[i + half]!]));
    },
  ],
  [
    anyCase(phrase`trục đối xứng|trung điểm|đường cao|trung tuyến|trung trực`),
    (polygon) => {
      if (polygon.corners.length !== 3) return [parallelSides(polygon).map(midpoint) as unknown as Ends];
      const top = polygon.places.findIndex((p) => isSymmetricAt(polygon, p));
      return acrossFrom(polygon, Math.max(0, top));
    },
  ],
  [anyCase(phrase`chiều dài|cạnh lớn`), ({ sides }) => byLength(sides)],
  [anyCase(phrase`chiều rộng|cạnh nhỏ`), ({ sides }) => byLength(sides).reverse()],
  [anyCase(phrase`cạnh`), ({ sides }) => sides],
];
const basesOf = (polygon: TurnedPolygon): readonly Ends[] =>
  polygon.corners.length === 4 ? parallelSides(polygon) : polygon.sides;
const isBaseOfIsosceles = (sides: readonly Ends[], side: Ends): boolean => {
  const [one, other] = sides.filter((next) => next !== side);
  return one !== undefined && other !== undefined && Math.abs(distance(...one) - distance(...other)) < 1e-6;
};
const isSymmetricAt = ({ places }: TurnedPolygon, p: Vec3): boolean => {
  const [one, other] = places.filter((place) => place !== p);
  return one !== undefined && other !== undefined && Math.abs(distance(p, one) - distance(p, other)) < 1e-6;
};

const ROLE = phrase`${ABOUT}${named("role", "[^.;,]{0,70}")}`;

function axisByRole(polygon: TurnedPolygon, turning: string): Axis | null {
  const found = first(ROLE, turning);
  if (!found) return null;
  const [, linesOf] = ROLES.find(([words]) => words.test(found.role)) ?? [];
  const [line] = linesOf?.(polygon) ?? [];
  return line?.[0] && line[1] ? { from: line[0], to: line[1], text: found.text } : null;
}

export const findAxis = (polygon: TurnedPolygon, turning: string): Axis | null =>
  directedAxis(polygon, turning) ??
  describedAxis(polygon, turning) ??
  labelledAxis(polygon, turning) ??
  axisByRole(polygon, turning);
