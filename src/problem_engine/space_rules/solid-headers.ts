/**
 * Reads the solid that a statement names by its labels: "hình chóp S.ABCD", "lăng trụ ABC.A'B'C'".
 *
 * A statement may name several. The first one counts that no question asks about ("Tính thể tích khối chóp …").
 */

import { opensWithRoundSolid } from "../solids/header";
import {
  BOX_IN_SPHERE_RE,
  HEADER_QUALIFIER_PATTERN,
  PRISM_HEADER_RE,
  PYRAMID_HEADER_RE,
  standOnCircle,
} from "../solids/patterns";
import { isWholeSolidMention, standAsNamed } from "../solids/strict-header";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { FRUSTUM_RATIO, SLANT_OFFSETS } from "../space_model/solid-types";
import { DOUBLE_PRIMED, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, type Found, first, gap, named, type Phrase, phrase, WORD_END } from "../text/phrase";
import { matchDoublePyramid, prismDecorations } from "./solid-additions";
import { completeTopLabels, refinedSolid } from "./solid-shape";

type Labels = readonly string[];

// ---------------------------------------------------------------------------------------------------------------
// Forms

const RUN = (count: string) => `(?:${POINT()}){${count}}`;
const BASE = named("base", RUN("3,6"));
const BODY = "(?:[HhKk](?:ình|hối) )?";
const SIDES = "(?:tam|tứ|ngũ|lục) giác";

/** "hình chóp cụt tứ giác đều ABCD.A'B'C'D'" */
const FRUSTUM_HEADER_RE = phrase`${BODY}[Cc]hóp cụt(?: (?:${SIDES}(?: lồi)?|(?:không )?đều)){0,2} ${HEADER_QUALIFIER_PATTERN}${BASE}\.${named("top", RUN("3,6"))}${NAME_END}`;

const TETRAHEDRON = `[Tt]ứ diện(?: (?:đều|vuông|gần đều|trực tâm|lồi|thường|bất k[ìỳ]|t(?:ùy|uỳ) ý))? ${HEADER_QUALIFIER_PATTERN}`;
/** "tứ diện S.ABC" */
const DOTTED_TETRAHEDRON_HEADER_RE = phrase`${TETRAHEDRON}${POINT("apex")}\.${named("base", RUN("3,4"))}(?![A-Z'′\d])`;
/** "tứ diện đều ABCD" */
const TETRAHEDRON_RUN_HEADER_RE = phrase`${TETRAHEDRON}${named("four", RUN("4"))}${NAME_END}`;

/** "hình hộp chữ nhật ABCD.A'B'C'D'" */
const BOX_HEADER_RE = phrase`(?:${BODY}[Hh]ộp(?: (?:chữ nhật|đứng|xiên|thoi|đều))?|${BODY}[Ll]ập phương) ${HEADER_QUALIFIER_PATTERN}${named("base", RUN("4"))}\.${named("top", RUN("4"))}${NAME_END}`;

const PYRAMID_WORDS = `(?:(?:hình|khối) )?chóp(?: (?:${SIDES}|đều)){0,2}`;
const BASE_IS = "(?:có )?(?:mặt )?đáy (?:là )?";
const APEX_IS = `(?:có )?đỉnh (?:là )?${POINT("apex")}` as const;
const BASE_KIND =
  "(?:(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)|(?:tứ|ngũ|lục) giác|tam giác(?: (?:đều|vuông cân|vuông|cân))?) )?";

/** "hình chóp có đỉnh S và đáy là hình vuông ABCD" */
const PYRAMID_APEX_THEN_BASE_RE = phrase`${PYRAMID_WORDS} ${APEX_IS}~(?:(?:,|và)~)?${BASE_IS}${gap(80, ".;")}${BASE}${NAME_END}`;
/** "hình chóp có đáy ABCD và đỉnh S" */
const PYRAMID_BASE_THEN_APEX_RE = phrase`${PYRAMID_WORDS} ${BASE_IS}${BASE_KIND}${BASE}${gap(40, ".;")}(?:,|và) ${APEX_IS}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Which header counts

/** Null where the header says too little, so that other readers may try. */
type Build = (problem: string) => Intent3d[] | null;

interface HeaderForm {
  find(text: string): { readonly at: number; readonly build: Build }[];
}

const form = <Names extends string>(
  header: Phrase<Names>,
  build: (problem: string, found: Found<Names>) => Intent3d[] | null,
  accepts: (found: Found<Names>, text: string) => boolean = () => true,
): HeaderForm => ({
  find: (text) =>
    [...all(header, text)]
      .filter((found) => !opensWithRoundSolid(text, found.at) && accepts(found, text))
      .map((found) => ({ at: found.at, build: (problem) => build(problem, found) })),
});

/** "chóp SABC là hình vuông" names a base, not a solid. */
const IS_QUADRILATERAL = anyCase`^\s+là (?:một )?(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang)|tứ giác)`;

const isOutside = (apex: string, base: string): boolean => !splitPointLabels(base).includes(apex);

/** At one place in the text the earlier form counts. */
const HEADER_FORMS: readonly HeaderForm[] = [
  form(FRUSTUM_HEADER_RE, (problem, { base, top }) => frustum(problem, split(base), split(top))),
  form(
    PYRAMID_HEADER_RE,
    (problem, { apex, base }) => pyramid(problem, apex, split(base)),
    ({ apex, base, text, end }, problem) =>
      isOutside(apex, base) && (text.includes(".") || !IS_QUADRILATERAL.test(problem.slice(end, end + 60))),
  ),
  form(
    DOTTED_TETRAHEDRON_HEADER_RE,
    (problem, { apex, base }) => tetrahedron(problem, apex, split(base)),
    ({ apex, base }) => isOutside(apex, base) && new Set(split(base)).size === split(base).length,
  ),
  form(TETRAHEDRON_RUN_HEADER_RE, (problem, { four }) => {
    const corners = split(four);
    const { apex = "", base } = standOnCircle(problem, corners) ?? standAsNamed(corners);
    return tetrahedron(problem, apex, base);
  }),
  form(PYRAMID_APEX_THEN_BASE_RE, (problem, { apex, base }) => overPolygon(problem, apex, split(base))),
  form(PYRAMID_BASE_THEN_APEX_RE, (problem, { apex, base }) => overPolygon(problem, apex, split(base))),
  form(PRISM_HEADER_RE, (problem, { base, top }) => prism(problem, split(base), split(top))),
  form(BOX_HEADER_RE, (problem, { base, top }) => box(problem, split(base), split(top))),
];

const split = splitPointLabels;

/** The solid of the header that counts; null without one. */
export function matchLabelledHeader(problem: string): Intent3d[] | null {
  const headers = HEADER_FORMS.flatMap(({ find }) => find(problem));
  const [best] = headers.sort((a, b) => a.at - b.at);
  return best?.build(problem) ?? null;
}

// ---------------------------------------------------------------------------------------------------------------
// Solids

const pyramid = (problem: string, apex: string, baseLabels: Labels): Intent3d[] =>
  matchDoublePyramid(problem) ?? [refinedSolid(problem, { flavor: "pyramid", baseLabels, apex })];

/** A tetrahedron, or what is written as one and has four corners in its base. */
const tetrahedron = (problem: string, apex: string, baseLabels: Labels): Intent3d[] => [
  refinedSolid(problem, { flavor: baseLabels.length === 4 ? "pyramid" : "tetrahedron", baseLabels, apex }),
];

/** A pyramid told as a polygon and a point outside its plane. */
const overPolygon = (problem: string, apex: string, baseLabels: Labels): Intent3d[] | null =>
  baseLabels.length < 3 || baseLabels.includes(apex)
    ? null
    : [refinedSolid(problem, { flavor: "pyramid", baseLabels, apex })];

// ---------------------------------------------------------------------------------------------------------------
// Solids with a top face

/** The top labels when they can be those of a prism on the base. */
function topOf(base: Labels, written: Labels): Labels | undefined {
  const top = base.length >= 3 ? completeTopLabels(base, written) : undefined;
  return top?.some((label) => base.includes(label)) ? undefined : top;
}

function frustum(problem: string, baseLabels: Labels, written: Labels): Intent3d[] {
  const topLabels = topOf(baseLabels, written);
  if (!topLabels) return [];
  const spec = { flavor: "prism", baseLabels, topLabels, frustumRatio: FRUSTUM_RATIO } as const;
  return [refinedSolid(problem, spec), ...frustumAxis(problem, baseLabels, topLabels)];
}

const HEIGHT = phrase`(?:đường cao|chiều cao) ${DOUBLE_PRIMED("one")}${DOUBLE_PRIMED("other")}${NAME_END}`;

/** "đường cao OO'" names the centres of both faces. */
function frustumAxis(problem: string, base: Labels, top: Labels): Intent3d[] {
  const { one, other } = first(HEIGHT, problem) ?? {};
  if (!one || !other || one === other || [...base, ...top].some((label) => label === one || label === other))
    return [];
  return [
    makeAddPoint3dIntent(one, { kind: "centroid", vertices: base }),
    makeAddPoint3dIntent(other, { kind: "centroid", vertices: top }),
    makeConnect3dIntent(one, other),
  ];
}

/** One that is not upright leans, unless the statement says how. */
function withTop(
  problem: string,
  flavor: "prism" | "box",
  [baseLabels, written]: readonly [Labels, Labels],
  isUpright: boolean,
): Intent3d[] {
  const topLabels = topOf(baseLabels, written);
  if (!topLabels) return [];
  const solid = refinedSolid(problem, { flavor, baseLabels, topLabels });
  const { topFoot, bottomFoot, slantAngleDeg } = solid.refine ?? {};
  const isPlaced = topFoot || bottomFoot || slantAngleDeg !== undefined;
  return [
    isUpright || isPlaced ? solid : { ...solid, slantOffset: SLANT_OFFSETS[flavor] },
    ...prismDecorations(problem, baseLabels, topLabels),
  ];
}

const UPRIGHT_PRISM = anyCase`lăng trụ(?: ${SIDES})? (?:đứng|đều)${WORD_END}|lăng trụ (?:đứng|đều) ${SIDES}`;

function prism(problem: string, base: Labels, top: Labels): Intent3d[] {
  const isUpright = isWholeSolidMention(problem, first(UPRIGHT_PRISM, problem));
  return withTop(problem, "prism", [base, top], isUpright);
}

const UPRIGHT_BOX = anyCase`hộp (?:chữ nhật|đứng)|lập phương`;

function box(problem: string, base: Labels, top: Labels): Intent3d[] {
  const isUpright = UPRIGHT_BOX.test(problem) || BOX_IN_SPHERE_RE.test(problem);
  return withTop(problem, "box", [base, top], isUpright);
}
