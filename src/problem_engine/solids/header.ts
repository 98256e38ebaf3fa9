/**
 * The solid that a statement names by its labels: "hình chóp S.ABCD", "lăng trụ ABC.A'B'C'"; and whether it is about a
 * polyhedron at all, or about a cone, cylinder or sphere.
 */
import type { SolidSkeleton } from "../space_model/solid-types";
import { DOUBLE_PRIMED, INDEXED, NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, first, gap, named, type Phrase, phrase, WORD_END } from "../text/phrase";
import { solidSpecFromKindWords } from "./kind-words";
import { parseApexOutsidePlane, parsePolygonWithPerpendicular } from "./outside-point";
import {
  HEADER_QUALIFIER_PATTERN,
  NOT_A_BASE,
  parseNonCoplanarPoints,
  QUADRILATERAL_WORDS,
  standOnCircle,
  TWO_POLYGONS_RE,
} from "./patterns";

// ---------------------------------------------------------------------------------------------------------------
// Cones, cylinders and spheres

const ROUND = "(?:hình|khối|mặt)~(?:trụ|nón|cầu)";
const POLYHEDRON = "(?:chóp(?: cụt)?|tứ diện|lăng trụ|hộp|lập phương|bát diện)";
/** "Cho (O) và (O') là hai đáy của một hình trụ" */
const OPENS_ROUND = anyCase`^~(?:câu \d{1,3}[:.]~)?(?:(?!${POLYHEDRON})[^.;]){0,75}?${ROUND}`;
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

// ---------------------------------------------------------------------------------------------------------------
// Labels

const SIDES = "(?:tam|tứ|ngũ|lục)~giác(?: lồi)?";
/** Headers also know "A₁B₁C₁". */
const RUN = `(?:${INDEXED()}){3,6}`;
const BASE = `${named("base", RUN)}(?![\\p{L}'′])` as const;
const PYRAMID_WORDS = `[Cc]hóp (?!cụt${WORD_END})(?:(?:${SIDES}|đều|thường) ){0,2}`;
const BASE_IS = "(?:có )?(?:mặt )?đáy (?:là )?";
const APEX_IS = `(?:có )?đỉnh (?:là )?${POINT("apex")}` as const;
const BASE_KIND =
  "(?:(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)|(?:tứ|ngũ|lục) giác|tam giác(?: (?:đều|vuông cân|vuông|cân))?) )?";

/** Of those at one place in the text the first counts. */
const HEADERS: readonly Phrase<"word" | "apex" | "base" | "top" | "four">[] = [
  // "chóp cụt tứ giác đều ABCD.A'B'C'D'", "lăng trụ đứng ABC.A'B'C'", "hộp chữ nhật ABCD.A'B'C'D'"
  phrase`${named("word", "[Cc]hóp cụt|[Ll]ăng~trụ|[Hh]ộp|[Ll]ập phương")}(?: (?:đứng|(?:không )?đều|xiên|chữ nhật|thoi|${SIDES})){0,6} ${HEADER_QUALIFIER_PATTERN}${named("base", RUN)}\.~${named("top", RUN)}`,
  // "chóp tứ giác đều S.ABCD", "chóp SABC"; but "chóp ABCD là hình vuông" names a base
  phrase`${PYRAMID_WORDS}${HEADER_QUALIFIER_PATTERN}${NOT_A_BASE}${POINT("apex")}(?:\.~|~(?!${RUN} là (?:một )?${QUADRILATERAL_WORDS}))${BASE}`,
  // "tứ diện S.ABC", "tứ diện đều ABCD"
  phrase`${named("word", "[Tt]ứ diện")}(?: (?:đều|vuông|gần đều|trực tâm|lồi|thường|bất k[ìỳ]|t(?:uy|ùy|uỳ) ý))? ${HEADER_QUALIFIER_PATTERN}(?:${DOUBLE_PRIMED("apex")}\.${BASE}|${named("four", `(?:${DOUBLE_PRIMED()}){4}`)}${NAME_END})`,
  // "ABCD là tứ diện có AC = AD"
  phrase`(?<!(?:sao cho|để) )${NAME_START}${named("four", `(?:${DOUBLE_PRIMED()}){4}`)} là (?:một )?${named("word", "tứ diện")}(?!\p{L})`,
  // "chóp có đỉnh S và đáy là hình vuông ABCD"
  phrase`${PYRAMID_WORDS}${APEX_IS}~(?:(?:,|và)~)?${BASE_IS}${gap(80, ".;")}${BASE}`,
  // "chóp có đáy ABCD và đỉnh S"
  phrase`${PYRAMID_WORDS}${BASE_IS}${BASE_KIND}${BASE}${gap(40, ".;")}(?:,|và) ${APEX_IS}${NAME_END}`,
];

interface LabelledSolid extends SolidSkeleton {
  readonly isFrustum: boolean;
}

/** The first one that the statement names and no question asks about. */
export function labelledSolid(text: string): LabelledSolid | null {
  const headers = HEADERS.flatMap((form) => all(form, text)).filter(
    ({ at }) => !opensWithRoundSolid(text, at),
  );
  const solids = headers.flatMap((found) => {
    const solid = readSolid(found, text);
    return solid && areDistinct([solid.apex, ...solid.base, ...(solid.top ?? [])])
      ? [{ at: found.at, solid }]
      : [];
  });
  return solids.sort((one, other) => one.at - other.at)[0]?.solid ?? null;
}

const areDistinct = (labels: readonly unknown[]): boolean => new Set(labels).size === labels.length;

function readSolid(
  { word = "", apex, base: run = "", top: above = "", four = "" }: Partial<HeaderLabels>,
  text: string,
): LabelledSolid | null {
  const [base, top, corners] = [run, above, four].map(splitPointLabels) as [string[], string[], string[]];
  if (corners.length > 0) {
    const stand = standOnCircle(text, corners) ?? standAsNamed(corners);
    return { flavor: "tetrahedron", ...stand, isFrustum: false };
  }
  if (top.length === 0) {
    // Some call a pyramid on four corners so.
    const flavor = word && base.length === 3 ? "tetrahedron" : "pyramid";
    return { flavor, apex, base, isFrustum: false };
  }
  // "ABCD.A'B'C'" has lost its D'.
  if (base.length === 4 && top.length === 3) top.push(`${base[3]}'`);
  const flavor = /chóp|trụ/iu.test(word) ? "prism" : "box";
  return top.length === base.length ? { flavor, base, top, isFrustum: word.endsWith("cụt") } : null;
}
type HeaderLabels = Record<"word" | "apex" | "base" | "top" | "four", string>;

/** "tứ diện ABCD" stands on ABC, "tứ diện SABC" as the pyramid S.ABC. */
const standAsNamed = (corners: readonly string[]) =>
  corners[0] === "S"
    ? { apex: "S", base: corners.slice(1) }
    : { apex: corners[3]!, base: corners.slice(0, 3) };

// ---------------------------------------------------------------------------------------------------------------

const OCTAHEDRON = anyCase`(?:hình|khối) bát diện|bát diện đều`;

/** What makes a statement one about a polyhedron, from the surest to the vaguest. */
const READERS: readonly ((text: string) => unknown)[] = [
  labelledSolid,
  (text) => all(OCTAHEDRON, text).some(({ at }) => !opensWithRoundSolid(text, at)),
  (text) => TWO_POLYGONS_RE.test(text),
  parseNonCoplanarPoints,
  parseApexOutsidePlane,
  solidSpecFromKindWords,
  parsePolygonWithPerpendicular,
];

export const isAboutPolyhedron = (text: string): boolean => READERS.some((read) => read(text));

const ANY_ROUND = anyCase`(?:hình|khối|mặt)~(?:nón|trụ|cầu)`;
const ANY_POLYHEDRON = anyCase`chóp|lăng trụ|tứ diện|hộp|lập phương`;

export const isPolyhedronOnly = (problem: string): boolean =>
  ANY_POLYHEDRON.test(problem) && !ANY_ROUND.test(problem);
export const isRoundSolidOnly = (problem: string): boolean =>
  ANY_ROUND.test(problem) && !ANY_POLYHEDRON.test(problem) && !isAboutPolyhedron(problem);
