/** Which statements are English, and of what they speak. English is read for figures in the plane. */
import { isUnmarked } from "../spelling/typed-words";

const SOLIDS =
  "pyramid cube tetrahedron prism wedge box cuboid parallelepiped cone cylinder (?:hemi)?sphere ball frustum solid cylindrical conical " +
  "(?:hemi)?spherical volume";
/** What turns about a line sweeps a solid, what turns about a point stays in the plane. */
const TURNED =
  "(?:rotated|revolved)(?! [^.]*(?:about|around) (?:(?:the|its) )?(?:(?:point|corner|vertex|cent(?:re|er)) )*(?:[A-Z]['′’]?(?![A-Z])|cent(?:re|er)))";
/** "is folded so that A falls on C" happens in the plane. */
const FOLDED =
  "folded(?![^.]* (?:(?:falls?|lies?|lands?|coincides?|comes?|rests?) (?:[a-z]+ly )?(?:on|with|at|upon|onto)|to (?:touch|meet)) )";
const SOLID = new RegExp(`\\b(?:${SOLIDS.replaceAll(" ", "|")}|${FOLDED})s?\\b`, "i");
const SWEPT = new RegExp(`\\b${TURNED}`);
/** "the plane ABC", but "a plane takes off" */
const PLANE = /\bplane \(?[A-Z]{3}|^(?!.*\b(?:fl(?:y|ies|ew|ying)|airport|airfield|runway)\b).*\bplanes\b/s;
const COORDINATES =
  /(?<!\p{L})(?:Oxyz?|coordinates?|[xyz]-axis|parabola|ellipse|hyperbola|column vectors?|equations? of)(?!\p{L})|(?<!\p{L})vectors? ?\(|(?<!\p{L})[A-Z]['′]?\d? ?\([^()\p{L}]*\d[^()]*[,;][^()]*\)/u;
/** "x² + y² = 25", "2x - y = 1", "y = x + 1"; angles of 2x and x + 30° are none. */
const FORMULA = /[xy](?:²|\^2)|(?<!\p{L})\d*x ?[-−+] ?\d*y(?!\p{L})|(?<!\p{L})y ?= ?[^=,.;]*x(?!\p{L})/u;
const VIETNAMESE = /[\u00c0-\u00d6\u00d8-\u00f6\u00f8-\u024f\u1ea0-\u1ef9]/gu;
const COMMON =
  "triangles? circles? chords? tangents? angles? points? two through equal square rectangle rhombus the is are has of and with meets? at on in " +
  "from that let given draw join find prove show";
const ENGLISH = new RegExp(`(?<![\\p{L}\\d\\\\])(?:${COMMON.replaceAll(" ", "|")})(?![\\p{L}\\d])`, "giu");
/** Those of angles and triangles are read in Vietnamese first. */
const SIGNS: readonly (readonly [RegExp, string])[] = [
  [/(?<=\d)\s*(?=∠|góc)/gi, " "],
  [/m?(?:góc|∠)\s*/gi, "angle "],
  [/(?:tam giác|[Δ∆△])\s*(?=[A-Z])/gi, "triangle "],
  [/▱\s*/g, "parallelogram "],
  [/⊙\s*(?=[A-Z(])/g, "circle "],
  [/vectơ/g, "vector"],
  // "the angles ∠A and ∠B"
  [/(?<=(?<!\p{L})angles (?:of )?(?:(?:angle )?[A-Z]{1,3}(?:, and |,? and |, ))*)angle (?=[A-Z])/gu, ""],
];

const countOf = (sign: RegExp, text: string): number => text.match(sign)?.length ?? 0;

/** Asked of the text as typed. */
export const isEnglish = (typed: string): boolean =>
  countOf(ENGLISH, typed) > countOf(VIETNAMESE, typed) && !isUnmarked(typed);

export const isBeyondPlane = (text: string): boolean =>
  [SOLID, SWEPT, PLANE, COORDINATES, FORMULA].some((form) => form.test(text));

export const withWords = (text: string): string =>
  SIGNS.reduce((told, [sign, word]) => told.replace(sign, word), text);

/** The clause speaks of points or sizes, in words that nobody has read. */
export const holdsUnknownWord = (clause: string): boolean =>
  clause.includes("‹") && /[A-Z](?!\p{Ll})|\d ?(?:[cmk]?m(?!\p{L})|°)/u.test(clause);
