/**
 * Planes that cut the solid: those that the statement defines by parallels, points or perpendiculars, with the points in which
 * they cut edges, and the sections that it asks for.
 */

import { eachSpaceClause, type SpaceContext, type SpaceMatch, type SpaceRule } from "../rules/space-rule";
import { isRoundSolidOnly } from "../solids/header";
import { type Intent3d, makeCrossSectionIntent } from "../space_model/intents3d";
import { listPointLabels } from "../text/labels";
import { all, anyCase, cap, phrase, WORD_END } from "../text/phrase";
import { collectPlaneDefinitions, namedPlaneRegistry, type PlaneDefinition } from "./defined-planes";
import { EACH_PLANE, findPlane, NOT_REFERRED_TO, PLANE } from "./lines-and-planes";
import { sketchOf } from "./sketch";
import { SOLID_PATTERN } from "./words";

/** One match with all planes of a kind. */
function matchPlanes(context: SpaceContext, isWanted: (plane: PlaneDefinition) => boolean): SpaceMatch[] {
  const planes = isRoundSolidOnly(context.problem) ? [] : collectPlaneDefinitions(context).filter(isWanted);
  // A centre that the plane is led through may have been drawn already, with its diagonals.
  const isDrawn = (step: Intent3d) =>
    step.op === "add-point-3d" && step.constraint.kind === "centroid" && context.emittedPoints.has(step.name);
  const intents = planes.flatMap((one) => one.steps).filter((step) => !isDrawn(step));
  return planes.length > 0 ? [{ clauseIds: planes.flatMap(({ clauseIds }) => clauseIds), intents }] : [];
}

const PLANE_WORD = anyCase`mặt~phẳng|mp|\([PQRαβγδφπ]['′\d]?\)`;

/** "Gọi (α) là mặt phẳng qua M, song song với SA và BC. (α) cắt SB, SC lần lượt tại E, F" */
export const crossSectionParallel: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Gọi (P) là mặt phẳng qua trung điểm M của SA và song song với (ABCD)",
  patterns: [PLANE_WORD],
  match: (context) => matchPlanes(context, ({ isUpright, isFace }) => !isUpright && !isFace),
};

/** "Mặt phẳng (P) qua A vuông góc với SC cắt SB, SC, SD lần lượt tại E, F, G" */
export const perpPlaneToLine: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Mặt phẳng (P) qua A vuông góc với SC cắt SB tại E",
  patterns: [anyCase`vuông~góc|⊥|trung trực`],
  match: (context) => matchPlanes(context, ({ isUpright }) => isUpright),
};

// ---------------------------------------------------------------------------------------------------------------
// Sections that are asked for

const SECTION = `(?:${cap("thiết")}~diện|${cap("tiết")}~diện|${cap("mặt")} cắt)`;
const KIND = "hình gì|(?:đa|tam|tứ|ngũ|lục) giác|hình (?:thang|bình hành|chữ nhật|vuông|thoi)";
const ABOUT = `(?: (?:của|với|và|khi|bị|cắt|bởi|bằng|do|tạo|thành|thu được|ta|được|có|theo|là|một|(?:hai|2) (?:phần|khối)(?: đa diện)?(?! (?:bằng|có))|${KIND})${WORD_END}| ${SOLID_PATTERN}| ${PLANE}| ${SECTION})`;
/**
 * "Xác định thiết diện của hình chóp cắt bởi mặt phẳng (MNP)", "Cắt hình chóp bởi (MNP)", "(MNP) chia khối chóp thành hai
 * phần"
 */
const ASKS_SECTION = phrase`(?:${cap("hãy")} )?(?:(?:${["xác định", "tìm", "vẽ"].map(cap).join("|")}) )?(?:${SECTION}|${cap("cắt")} ${SOLID_PATTERN} (?:bởi|bằng|theo)|(?:${NOT_REFERRED_TO}${PLANE} )?(?:cắt|chia) ${SOLID_PATTERN})${ABOUT}{0,12}`;

export const crossSection: SpaceRule = {
  example: "Cho tứ diện ABCD. Xác định thiết diện của tứ diện cắt bởi mặt phẳng (ABC)",
  patterns: [ASKS_SECTION],
  match(context) {
    if (isRoundSolidOnly(context.problem)) return [];
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    const sectionsIn = (asked: string): Intent3d[] =>
      all(EACH_PLANE, asked).flatMap((found) => {
        const cut = findPlane(found.plane, sketch, planes);
        return cut ? [...cut.steps, makeCrossSectionIntent({ plane: cut.name })] : [];
      });
    // "Tính diện tích thiết diện tạo bởi (MNP)" states nothing to draw, and yet it is about that section.
    const measured = all(ASKS_SECTION, context.problem)
      .filter(({ text }) => listPointLabels(text).every((label) => context.emittedPoints.has(label)))
      .flatMap(({ text }) => sectionsIn(text));
    const matches = eachSpaceClause(({ text }) =>
      all(ASKS_SECTION, text).map((asked) => ({ span: asked.text, steps: sectionsIn(asked.text) })),
    )(context);
    return measured.length > 0 ? [...matches, { clauseIds: [], intents: measured }] : matches;
  },
};
