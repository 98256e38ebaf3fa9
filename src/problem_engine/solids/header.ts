/**
 * Which solid a statement is about and what its vertices are called, from whatever the text offers: a labelled name, a
 * polygon with a point outside its plane, or the words for a solid alone.
 */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { anyCase, first, named, phrase } from "../text/phrase";
import { solidSpecFromKindWords } from "./kind-words";
import { parseApexOutsidePlane, parsePolygonWithPerpendicular } from "./outside-point";
import { LABELLED_SOLID_HEADER_RE, parseNonCoplanarPoints, standOnCircle, TWO_POLYGONS_RE } from "./patterns";
import { standAsNamed } from "./strict-header";

interface SolidHeader {
  readonly apex?: string;
  readonly baseLabels: readonly string[];
}

const areDistinct = (labels: readonly string[]): boolean => new Set(labels).size === labels.length;

// ---------------------------------------------------------------------------------------------------------------
// Cones, cylinders and spheres

const ROUND = "(?:hình|khối|mặt)~(?:trụ|nón|cầu)";
const OPENS_ROUND = anyCase`^~(?:câu \d{1,3}[:.]~)?(?:trong không gian~(?:,~)?)?(?:(?:cho|xét|cắt) )?(?:một )?(?:(?:khối|khúc) \p{L}{2,4} )?${ROUND}`;
const POLYHEDRON = "(?:chóp(?: cụt)?|tứ diện|lăng trụ|hộp|lập phương|bát diện)";
const QUALIFIERS = "(?: (?:đứng|đều|vuông|chữ nhật|gần đều|(?:tam|tứ|ngũ|lục) giác|[A-Z'′.\\d]{1,24})){0,4}";
const INSCRIBED = anyCase`${POLYHEDRON}${QUALIFIERS} (?:nội|ngoại)~tiếp|(?:nội|ngoại)~tiếp (?:trong )?(?:một )?(?:(?:hình|khối|mặt) )?${POLYHEDRON}`;
const ASKED_BEFORE = anyCase`(?:thể tích|diện tích|t[ỉỷy] số|khoảng cách|góc|xét|chứng minh)[^.;]*$`;
const MEASURED_AFTER = anyCase`có (?:thể|diện) tích|(?:lớn|nhỏ) nhất`;

const CORNERS = phrase`^[^A-Z]{0,15}(?:[Tt]ứ diện|chóp) (?:đều )?${named("corners", "[A-Z]['′]?\\.?(?:[A-Z]['′]?){3,5}")}(?!\.?[\p{L}'′])`;
const ON_CIRCLES = phrase`[Tt]ứ diện (?:[A-Z]['′]?){4} có (?:(?:hai|các|bốn) )?(?:đỉnh )?[A-Z]['′]?,? [^.;]{0,25}?(?:thuộc|trên|∈)[^.;]{0,15}?(?:đường tròn|đáy|\(O)`;

/**
 * Whether the problem is about a cone, cylinder or sphere. With `index`, whether a polyhedron that is named there only
 * belongs to a question: "Cho hình nón … Tính thể tích khối chóp S.ABC".
 */
export function opensWithRoundSolid(text: string, index?: number): boolean {
  if (!OPENS_ROUND.test(text)) return false;
  if (index === undefined) return !INSCRIBED.test(text);
  const corners = splitPointLabels(first(CORNERS, text.slice(index, index + 30))?.corners ?? "");
  const before = text.slice(0, index);
  // "AB và CD là đường kính của hai đáy. Tính bán kính mặt cầu ngoại tiếp tứ diện ABCD"
  if (corners.length > 3 && corners.every((corner) => before.includes(corner))) return true;
  if (INSCRIBED.test(text)) return false;
  return (
    (corners.length === 4 && ON_CIRCLES.test(text)) ||
    ASKED_BEFORE.test(text.slice(Math.max(0, index - 45), index)) ||
    MEASURED_AFTER.test(text.slice(index, index + 70))
  );
}

const ANY_ROUND = anyCase`(?:hình|khối|mặt)~(?:nón|trụ|cầu)`;
const ANY_POLYHEDRON = anyCase`chóp|lăng trụ|tứ diện|hộp|lập phương`;

export const isRoundSolidOnly = (problem: string): boolean =>
  ANY_ROUND.test(problem) && !ANY_POLYHEDRON.test(problem) && parseSolidHeader(problem) === null;

// ---------------------------------------------------------------------------------------------------------------
// The tolerant reader

const PROOF = anyCase`(?:chứng minh|chứng tỏ|cmr|c/m)[^.;\n]{0,600}$`;
const BASE_OF_FOUR = phrase`[Đđ]áy (?:là )?(?:tam giác (?:(?:đều|vuông cân|vuông|cân) )?)?${named("base", `(?:${POINT()}){3}`)}${NAME_END}`;
const EDGE_TO_FACE = phrase`(?<![(\p{L}'′])${POINT("X")}${POINT("Y")}~(?:⊥|vuông~góc(?: với)?)~(?:(?:mặt~phẳng|mp)~)?\(?${named("face", `(?:${POINT()}){3}`)}\)?(?![A-Z'′\d])`;

/** "tứ diện ABCD" stands on the face that the statement calls its base, or that an edge is perpendicular to. */
function standTetrahedron(run: string, statement: string): SolidHeader {
  const labels = splitPointLabels(run);
  const { apex, base: written } = standAsNamed(labels);
  const asWritten = { baseLabels: written, apex };
  if (labels.length !== 4 || !areDistinct(labels)) return asWritten;
  const text = statement.replace(PROOF, "");
  const isFace = (face: readonly string[]): boolean =>
    face.length === 3 && areDistinct(face) && face.every((label) => labels.includes(label));

  const onCircle = standOnCircle(text, labels);
  if (onCircle) return { baseLabels: onCircle.base, apex: onCircle.apex };
  const base = splitPointLabels(first(BASE_OF_FOUR, text)?.base ?? "");
  if (isFace(base)) return { baseLabels: base, apex: labels.find((label) => !base.includes(label))! };
  const edge = first(EDGE_TO_FACE, text);
  const face = splitPointLabels(edge?.face ?? "");
  if (!edge || !isFace(face)) return asWritten;
  const [top, foot] = face.includes(edge.Y) && !face.includes(edge.X) ? [edge.X, edge.Y] : [edge.Y, edge.X];
  const stands = labels.includes(top) && !face.includes(top) && face.includes(foot);
  return stands ? { baseLabels: labels.filter((label) => label !== top), apex: top } : asWritten;
}

function labelledHeader(text: string): SolidHeader | null {
  const found = first(LABELLED_SOLID_HEADER_RE, text);
  if (!found || opensWithRoundSolid(text, found.at)) return null;
  if (found.four) return standTetrahedron(found.four, text);
  return { apex: found.apex || undefined, baseLabels: splitPointLabels(found.base) };
}

const OCTAHEDRON = anyCase`(?:(?:hình|khối) bát diện(?: đều)?|bát diện đều)(?: ${named("apex", "[A-Z]['′]?")}\.?${named("base", "(?:[A-Z]['′]?){4}")}\.?[A-Z]['′]?${NAME_END})?`;

function octahedron(text: string): SolidHeader | null {
  const found = first(OCTAHEDRON, text);
  if (!found || opensWithRoundSolid(text, found.at)) return null;
  const baseLabels = splitPointLabels(found.base);
  const isNamed = /[A-Z]/.test(found.apex) && baseLabels.length === 4;
  return isNamed ? { apex: found.apex, baseLabels } : { apex: "S", baseLabels: [..."ABCD"] };
}

function twoPolygons(text: string): SolidHeader | null {
  const found = first(TWO_POLYGONS_RE, text);
  return found ? { baseLabels: splitPointLabels(found.first) } : null;
}

function nonCoplanarPoints(text: string): SolidHeader | null {
  const [a, b, c, apex] = parseNonCoplanarPoints(text)?.pts ?? [];
  return a && b && c && apex ? { apex, baseLabels: [a, b, c] } : null;
}

/** From the surest to the vaguest; the first that finds a solid counts. */
const READERS: readonly ((text: string) => SolidHeader | null)[] = [
  labelledHeader,
  octahedron,
  twoPolygons,
  nonCoplanarPoints,
  parseApexOutsidePlane,
  solidSpecFromKindWords,
  parsePolygonWithPerpendicular,
];

export function parseSolidHeader(text: string): SolidHeader | null {
  for (const read of READERS) {
    const found = read(text);
    if (found) return { apex: found.apex, baseLabels: found.baseLabels };
  }
  return null;
}
