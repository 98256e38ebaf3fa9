/**
 * The plane figure that a statement turns, and the axis that it is turned about. The figure is laid out like the base of a solid:
 * all that is told of its shape holds in it.
 */
import { dot, sub, type Vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/questions";
import { splitClauses3d } from "../front/space-clauses";
import { nameTrapezoidSizes } from "../front/trapezoid-sizes";
import type { SpaceContext } from "../rules/space-rule";
import { findBaseDescription } from "../solids/base-description";
import { ANGLE, ANGLE_IS, parseAngleDegrees } from "../solids/fact-words";
import { distinctPointLabels, pickFreshLabels } from "../solids/patterns";
import { ABOUT, isTurnedInSpace } from "../solids/round-words";
import { unit } from "../space_model/geometry";
import { Sketch } from "../space_rules/sketch";
import { refinedSolid } from "../space_rules/solid-shape";
import { baseVariantForPolygon } from "../space_rules/special-solids";
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { degToRad } from "../text/lengths";
import { all, anyCase, cap, either, first, named, phrase, WORD_END } from "../text/phrase";
import { acrossTo } from "./turned-axis";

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

class TurnedPolygon {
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
    const told = words.includes("thang") ? nameTrapezoidSizes(problem, corners) : problem;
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
export const NAMED_POLYGON = phrase`${either(
  `(?:[Tt]am giác |[Δ∆]~)${KIND}${named("corners", run(3))}`,
  `(?:[Tt]ứ giác|[Hh]ình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)) ${named("corners", run(4))}`,
  `[Ll]ục giác đều ${named("corners", run(6))}`,
)}`;
const NAMELESS = anyCase(
  phrase`${named("triangle", `tam giác(?: (?:vuông cân|vuông|cân|đều))?`)}${WORD_END}|${named("four", "hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)")}${WORD_END}|${named("six", "lục giác đều")}`,
);

/** The figure that the turning clause names, or else the statement. */
export function findTurnedPolygon(problem: string, turning: string): TurnedPolygon | null {
  const turned = first(NAMED_POLYGON, turning);
  // The statement may have told before that it is isosceles.
  const told =
    all(NAMED_POLYGON, problem).find(({ corners }) => !turned || corners === turned.corners) ?? turned;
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
