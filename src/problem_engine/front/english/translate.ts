/** Which statements are English, and of what they speak. English is read for figures in the plane. */
import { readEnglish } from "./statement";

const PLANE =
  /\b(?:triangle|(?:semi|circum|in|ex)?circle|square|rectangle|rhombus|parallelogram|trapez(?:oid|ium)|quadrilateral|kite|(?:penta|hexa|octa)gon|segment|midpoint|line|perpendicular|reflection|parallel|angle|chord|tangent|diameter|radius)s?\b|[Δ∆△∠]/i;
const SOLID =
  /\b(?:pyramid|cube|tetrahedron|prism|wedge|box|cuboid|parallelepiped|cone|cylinder|(?:hemi)?sphere|ball|frustum|solid|cylindrical|conical|(?:hemi)?spherical|planes|volume|rotated|revolved|folded|vertically)s?\b|\bplane \(?[A-Z]{3}/i;
/**
 * Case matters here, unlike in the two patterns above, because capitals mark points: “A(1, 2)” and
 * “y = 3” both match, while “(O; R)” doesn't, having no letter before its bracket.
 */
const COORDINATES =
  /(?<!\p{L})(?:Ox|Oxyz?|coordinates?|[xyz]-axis|axes|parabola|ellipse|hyperbola|vectors?|equation)(?!\p{L})|(?<!\p{L})[A-Z]['′]?\d? ?\( ?[-−–]?[\d√]|(?<!\p{L})[xy] ?[=+²^]/u;
const VIETNAMESE = /[\u00c0-\u00d6\u00d8-\u00f6\u00f8-\u024f\u1ea0-\u1ef9]/gu;
const ENGLISH =
  /(?<![\p{L}\d])(?:the|is|are|of|and|with|meets?|at|on|that|let|find|prove|show)(?![\p{L}\d])/giu;

/**
 * Needs a pattern with the g flag, for match then gives every hit. No hit gives null, which counts
 * as 0.
 */
const countOf = (sign: RegExp, text: string): number => text.match(sign)?.length ?? 0;
/**
 * A tie isn't English: two listed words against two accented letters give false, and so does an
 * empty text.
 */
const isEnglish = (text: string): boolean => countOf(ENGLISH, text) > countOf(VIETNAMESE, text);

export const isBeyondPlane = (text: string): boolean =>
  isEnglish(text) && (SOLID.test(text) || COORDINATES.test(text));

/**
 * Whatever fails one of the three conditions comes back unchanged, so callers may pass any
 * statement.
 */
export const translateEnglish = (text: string): string =>
  isEnglish(text) && PLANE.test(text) && !isBeyondPlane(text) ? readEnglish(text) : text;

/** The clause speaks of points or sizes, in words that nobody has read. */
export const holdsUnknownWord = (clause: string): boolean =>
  clause.includes("‹") && /[A-Z](?!\p{Ll})|\d ?(?:[cmk]?m(?!\p{L})|°)/u.test(clause);
