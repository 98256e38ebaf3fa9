/**
 * Holds a finished figure against what its statement says. The layouts are fixed, so a fact that no phrase has read may
 * not hold in them: then there is better no figure than a wrong one.
 */
import { cross, distance, dot, length, type Point3, sub } from "../../figure/vector";
import { all, type Found, type Phrase } from "../../problem_engine/text/phrase";
import { namesIn, number, pair, pt, run, START, say, triple, words } from "../../problem_engine/text/say";
import type { FigureRecord } from "./figure";
import { extractPremise } from "./phrases";

/** Figures of solids show what is parallel and perpendicular, but no lengths and angles. */
type Kind = "plane" | "space";

interface Fact {
  readonly kind?: Kind;
  /** False when the places of the points deny it. */
  readonly holds: (fig: FigureRecord, text: string) => boolean;
}

const fact = <Names extends string>(
  pattern: Phrase<Names>,
  holds: (found: Found<Names>, fig: FigureRecord) => boolean,
  kind?: Kind,
): Fact => ({ kind, holds: (fig, text) => all(pattern, text).every((found) => holds(found, fig)) });

/** What a solid's statement asks to prove may follow from lengths, which its figure does not have. */
export function contradicts(fig: FigureRecord, text: string, kind: Kind): boolean {
  const told = kind === "space" ? extractPremise(text) : text;
  return FACTS.some((known) => (known.kind ?? kind) === kind && !known.holds(fig, told));
}

// ---------------------------------------------------------------------------------------------------------------

const TOLERANCE = 2e-3;
const arePerpendicular = (u: Point3, v: Point3) => Math.abs(dot(u, v)) <= TOLERANCE * length(u) * length(v);
const areParallel = (u: Point3, v: Point3) => length(cross(u, v)) <= TOLERANCE * length(u) * length(v);
const areEqual = (a: number, b: number) => Math.abs(a - b) <= TOLERANCE * Math.max(a, b);

/** The directions of two lines, when all four points are there. */
function directions(
  fig: FigureRecord,
  a: string,
  b: string,
  c: string,
  d: string,
): [Point3, Point3] | undefined {
  const known = fig.at(a, b, c, d);
  return known && [sub(known[1], known[0]), sub(known[3], known[2])];
}

/** A normal of the face through the first three points. */
function normalOf(fig: FigureRecord, face: string): Point3 | undefined {
  const [a = "", b = "", c = ""] = namesIn(face);
  const known = fig.at(a, b, c);
  return known && cross(sub(known[1], known[0]), sub(known[2], known[0]));
}

const UP: Point3 = [0, 0, 1];
const PERPENDICULAR = words("(?:vuông góc|⊥) (?:với )?(?:nhau )?(?:mặt phẳng |mp |đường thẳng |cạnh )?");
const PARALLEL = words("(?:song song|//|∥) (?:với )?(?:cạnh |đường thẳng )?");

const FACTS: readonly Fact[] = [
  // A figure of space
  fact(
    say`(?<!nửa )mặt phẳng (?:\(|khác|chứa)|(?:ngoài|trong) mặt phẳng|chéo nhau|tròn xoay|quay (?:tam giác|hình|nửa)`,
    () => false,
    "plane",
  ),
  // Rays that are named by a small letter have no second point to measure.
  fact(
    say`(?:⊥|vuông góc) (?:với )?(?:tia )?[A-Z][xyzt](?!\p{L})|(?<!\p{L})[A-Z][xyzt] (?:⊥|vuông góc)`,
    () => false,
    "plane",
  ),
  fact(say`${START}${pair("A", "B")} ${PERPENDICULAR}${pair("C", "D")}`, ({ A, B, C, D }, fig) => {
    const lines = directions(fig, A, B, C, D);
    return !lines || arePerpendicular(...lines);
  }),
  fact(say`${START}${pair("A", "B")} ${PARALLEL}${pair("C", "D")}`, ({ A, B, C, D }, fig) => {
    const lines = directions(fig, A, B, C, D);
    return !lines || areParallel(...lines);
  }),
  fact(say`${START}${pair("A", "B")} ${PERPENDICULAR}\(${run("face", 3, 6)}\)`, ({ A, B, face }, fig) => {
    const [from, to] = fig.at(A, B) ?? [];
    const normal = normalOf(fig, face);
    return !from || !to || !normal || areParallel(sub(to, from), normal);
  }),
  fact(say`\(${run("one", 3, 6)}\) ${PERPENDICULAR}\(${run("two", 3, 6)}\)`, ({ one, two }, fig) => {
    const [first, second] = [normalOf(fig, one), normalOf(fig, two)];
    return !first || !second || arePerpendicular(first, second);
  }),
  // The base of a solid lies level.
  fact(
    say`${START}${pair("A", "B")} ${PERPENDICULAR}(?:mặt )?đáy|\(${run("face", 3, 6)}\) (?:cùng )?${PERPENDICULAR}(?:mặt )?đáy`,
    ({ A, B, face }, fig) => {
      const [from, to] = fig.at(A, B) ?? [];
      const normal = face ? normalOf(fig, face) : undefined;
      if (normal) return arePerpendicular(normal, UP);
      return !from || !to || areParallel(sub(to, from), UP);
    },
    "space",
  ),
  fact(say`nằm trong hai mặt phẳng vuông góc`, () => false, "space"),
  fact(
    say`góc ${triple("A", "B", "C")} = (?:góc [A-Z]{3} = )*90`,
    ({ A, B, C }, fig) => {
      const arms = directions(fig, B, A, B, C);
      return !arms || arePerpendicular(...arms);
    },
    "space",
  ),
  // "tam giác ABC vuông tại A", "tam giác SAB là tam giác vuông cân tại S"
  fact(
    say`tam giác ${triple("A", "B", "C")} (?:là )?(?:tam giác )?vuông (?:cân )?(?:tại|ở) ${pt("V")}`,
    ({ A, B, C, V }, fig) => {
      const [a = "", b = ""] = [A, B, C].filter((name) => name !== V);
      const arms = directions(fig, V, a, V, b);
      return !arms || arePerpendicular(...arms);
    },
  ),
  fact(
    say`tam giác ${triple("A", "B", "C")} (?:là )?(?:tam giác )?(?:vuông )?cân (?:tại|ở) ${pt("V")}`,
    ({ A, B, C, V }, fig) => {
      const [a = "", b = ""] = [A, B, C].filter((name) => name !== V);
      const arms = directions(fig, V, a, V, b);
      return !arms || areEqual(length(arms[0]), length(arms[1]));
    },
    "plane",
  ),
  fact(
    say`tam giác (?:đều ${triple("A", "B", "C")}|${triple("A", "B", "C")} (?:là )?(?:tam giác )?đều)`,
    ({ A, B, C }, fig) => {
      const known = fig.at(A, B, C);
      if (!known) return true;
      const [a, b, c] = known;
      return areEqual(distance(a, b), distance(b, c)) && areEqual(distance(b, c), distance(a, c));
    },
    "plane",
  ),
  // "AB = CD", "AB = 2CD"
  fact(
    say`${START}${pair("A", "B")} = (?:${number("k")} )?${pair("C", "D")}`,
    ({ A, B, C, D, k }, fig) => {
      const lines = directions(fig, A, B, C, D);
      return !lines || areEqual(length(lines[0]), length(lines[1]) * Number(k.replace(",", ".") || 1));
    },
    "plane",
  ),
  // "góc BAC = 60°"
  fact(
    say`(?:góc |∠ ?|\^)${triple("A", "B", "C")} (?:= |bằng )${number("size")} ?(?:°|độ|o(?!\p{L}))`,
    ({ A, B, C, size }, fig) => {
      const arms = directions(fig, B, A, B, C);
      if (!arms) return true;
      const cosine = dot(...arms) / (length(arms[0]) * length(arms[1]));
      const degrees = (Math.acos(Math.min(1, Math.max(-1, cosine))) * 180) / Math.PI;
      return Math.abs(degrees - Number(size.replace(",", "."))) < 0.6;
    },
    "plane",
  ),
];
