/**
 * Three rays from one point that span space: "ba tia Ox, Oy, Oz đôi một vuông góc". With a point on each they are a
 * tetrahedron.
 */
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import { about, all, cap, either, first, named, phrase, WORD_END } from "../text/phrase";
import { ANGLE, parseAngleDegrees } from "./fact-words";
import { IN_NO_PLANE, LABELLED_SOLID_MENTION_RE, PAIRWISE_PERPENDICULAR_PATTERN } from "./patterns";

interface RayTriple {
  readonly origin: string;
  /** On the rays in their order. */
  readonly points: readonly [string, string, string];
  /** Others on the same rays, each with the first point of its ray: "Trên Ox lấy A, A'" */
  readonly others: readonly { readonly name: string; readonly first: string }[];
  /** Their letters: "x", "y", "z". */
  readonly rays: readonly [string, string, string];
  /** Degrees between each two; null when the rays only share no plane. */
  readonly angle: number | null;
  readonly text: string;
}

// ---------------------------------------------------------------------------------------------------------------
// Forms

const RAY_WORD_PATTERN = "(?:tia|nửa đường thẳng|đường thẳng)";
const PAIRWISE = "(?:(?:từng )?đôi một )?";
const RAY_ANGLE_CONDITION_PATTERN = either(
  `${named("right", PAIRWISE_PERPENDICULAR_PATTERN)}(?: với nhau)?`,
  `${PAIRWISE}tạo với nhau ${PAIRWISE}(?:một )?góc~(?:bằng )?${named("size", ANGLE)}`,
  IN_NO_PLANE,
);
const THREE = `(?:${cap("các")}|${cap("ba")}|3|${cap("hệ")} ba)`;
const RAYS =
  `${named("x", "[A-Z][A-Za-z]")},~${named("y", "[A-Z][A-Za-z]")}~(?:,|và)~${named("z", "[A-Z][A-Za-z]")}${WORD_END}` as const;

const TRIHEDRAL_RAYS_RE = phrase`${either(
  `(?:${THREE} )?${RAY_WORD_PATTERN} (?:chung gốc (?:[A-Z] )?(?:là )?)?${RAYS} (?:là (?:ba|các) ${RAY_WORD_PATTERN} )?(?:(?:có )?chung gốc(?: [A-Z])? (?:và )?)?(?:${IN_NO_PLANE}~(?:,|và)~)?${RAY_ANGLE_CONDITION_PATTERN}`,
  `${THREE} ${RAY_WORD_PATTERN} ${RAY_ANGLE_CONDITION_PATTERN} (?:là )?${RAYS}`,
)}`;

// ---------------------------------------------------------------------------------------------------------------

const FALLBACK_POINTS = ["ABCDEMN", "BCADENP", "CDABEPQ"];

/** Flatter than this the rays would lie in one plane. */
const WIDEST = 119;

export function parseTrihedralRays(text: string): RayTriple | null {
  const found = first(TRIHEDRAL_RAYS_RE, text);
  if (!found) return null;
  const names = [found.x, found.y, found.z];
  const [origin = ""] = names[0] ?? "";
  const [x = "", y = "", z = ""] = names.map((name) => name.charAt(1));
  const isTriple = names.every((name) => name.startsWith(origin)) && new Set([origin, x, y, z]).size === 4;
  // "ba đường thẳng SA, SB, SC" of a solid are its edges.
  const areEdges = /[A-Z]/.test(x) && LABELLED_SOLID_MENTION_RE.test(text);
  if (!isTriple || areEdges) return null;

  const degrees = found.right ? 90 : found.size ? parseAngleDegrees(found.size) : null;
  const angle = degrees !== null && degrees > 10 && degrees < WIDEST ? degrees : null;
  const { points, others } = pointsOn(text, origin, [x, y, z]);
  return { origin, points, others, rays: [x, y, z], angle, text: found.text };
}

const LABELS = `${DOUBLE_PRIMED()}${NAME_END}(?:~(?:,|và)~${DOUBLE_PRIMED()}${NAME_END}){0,5}`;
const MANNER =
  "(?: (?:là|(?:một|hai|ba|các|2|3)(?= )|điểm|lần lượt|cố định|thay đổi|di động|lấy|nằm|bất k[ìỳ])(?!\\p{L})){0,6}";
const listOfRays = (origin: string, letters: string): string => {
  const ray = `${origin}[${letters}](?!\\p{L})`;
  return named("rays", `${ray}(?:~(?:,|và)~${ray}){0,2}`);
};

/** How points are put on such rays, one phrase for each order of words. */
const RAY_POINT_FORMS = [
  // "A, B, C lần lượt thuộc các tia Ox, Oy, Oz"
  about`${named("names", LABELS)}${MANNER}(?: (?:thuộc|trên)|~∈)~(?:(?:các|ba|hai) )?(?:${RAY_WORD_PATTERN} )?${listOfRays("$1", "$2")}`,
  // "Trên Ox, Oy, Oz lần lượt lấy các điểm A, B, C"
  about`${cap("trên")} (?:(?:các|ba|hai) )?(?:${RAY_WORD_PATTERN} )?${listOfRays("$1", "$2")}[^.;A-Z]{0,60}? lấy${MANNER} ${named("names", LABELS)}`,
  // "Trên các tia đó lần lượt lấy A, B, C"
  about`${cap("trên")} (?:(?:các|ba) ${RAY_WORD_PATTERN} )?(?:đó|này|trên)(?: lần lượt)? lấy${MANNER} ${named("names", LABELS)}${named("rays", "")}`,
] as const;

function pointsOn(
  text: string,
  origin: string,
  rays: readonly [string, string, string],
): Pick<RayTriple, "points" | "others"> {
  const points = new Map<string, string>();
  const others = new Map<string, string>();
  for (const form of RAY_POINT_FORMS) {
    for (const { names, rays: told } of all(form(origin, rays.join("")), text)) {
      const labels = splitPointLabels(names);
      const letters = told ? told.split(/,|và/u).map((ray) => ray.trim().charAt(1)) : rays;
      // "A, B, C và A', B', C'", "Trên Ox lấy A, A'"
      if (labels.length % letters.length > 0) continue;
      for (const [i, label] of labels.entries()) {
        const letter = letters[i % letters.length]!;
        const first = points.get(letter);
        if (label === origin || first === label) continue;
        if (first) others.set(label, first);
        else points.set(letter, label);
      }
    }
  }
  const taken = new Set([origin, ...points.values()]);
  const [a, b, c] = rays.map((ray, i) => {
    const known = points.get(ray);
    if (known) return known;
    const candidates = /[A-Z]/.test(ray) ? ray + FALLBACK_POINTS[i]! : FALLBACK_POINTS[i]!;
    const free = [...candidates].find((label) => !taken.has(label)) ?? "X";
    taken.add(free);
    return free;
  });
  return { points: [a!, b!, c!], others: [...others].map(([name, first]) => ({ name, first })) };
}
