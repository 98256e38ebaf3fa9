/**
 * The one labelled solid that a statement is about, and whether a phrase such as "tứ diện đều" or "tất cả các cạnh
 * bằng a" speaks of that whole solid or only of a face or an edge of it.
 */
import { normalizeProblemText3d } from "../front/space";
import type { SolidSkeleton } from "../space_model/solid-types";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, type Found, gap, named, type Phrase, phrase } from "../text/phrase";

const BODY = "(?:[HhKk](?:ình|hối) )?";
const SIDES = "(?:tam|tứ|ngũ|lục) giác";
const LABELS = (count: string) => `(?:${POINT()}){${count}}`;
const BASE_AND_TOP = (count: string) =>
  `${named("base", LABELS(count))}\\.${named("top", LABELS(count))}${NAME_END}` as const;

/** "hình chóp S.ABCD" */
const PYRAMID = phrase`${BODY}[Cc]hóp(?: (?:${SIDES}(?: lồi)?|đều)){0,2} ${POINT("apex")}\.${named("base", LABELS("3,"))}${NAME_END}`;
/** "hình hộp chữ nhật ABCD.A'B'C'D'" */
const BOX = phrase`${BODY}(?:[Hh]ộp(?: (?:chữ nhật|đứng|xiên|thoi))?|[Ll]ập phương) ${BASE_AND_TOP("4")}`;
/** "lăng trụ đứng ABC.A'B'C'" */
const PRISM = phrase`${BODY}[Ll]ăng trụ(?: (?:đứng|đều|${SIDES}|xiên)){0,6} ${BASE_AND_TOP("3,6")}`;
/** "tứ diện đều ABCD", "tứ diện S.ABC" */
const TETRAHEDRON = phrase`${BODY}[Tt]ứ diện(?: (?:đều|vuông|gần đều|trực tâm|lồi|thường))? (?:${POINT("apex")}\.${named("base", LABELS("3"))}|${named("four", LABELS("4"))})${NAME_END}`;

const areDistinct = (labels: readonly string[]): boolean => new Set(labels).size === labels.length;

function readPyramid({ apex, base: run }: Found<"apex" | "base">): SolidSkeleton | null {
  const base = splitPointLabels(run);
  return base.length <= 6 && !base.includes(apex) ? { flavor: "pyramid", apex, base } : null;
}

const readPrism =
  (flavor: "box" | "prism") =>
  ({ base: below, top: above }: Found<"base" | "top">): SolidSkeleton | null => {
    const [base, top] = [splitPointLabels(below), splitPointLabels(above)];
    const isPrism = base.length === top.length && !top.some((label) => base.includes(label));
    return isPrism ? { flavor, base, top } : null;
  };

/** "tứ diện ABCD" stands on ABC, "tứ diện SABC" as the pyramid S.ABC. */
export function standAsNamed(corners: readonly string[]): { apex: string | undefined; base: string[] } {
  const isPyramid = corners[0] === "S";
  return {
    apex: isPyramid ? "S" : corners[3],
    base: isPyramid ? corners.slice(1) : corners.slice(0, 3),
  };
}

function readTetrahedron({ apex, base: run, four }: Found<"apex" | "base" | "four">): SolidSkeleton | null {
  const corners = splitPointLabels(four);
  const { apex: top = "", base } = four ? standAsNamed(corners) : { apex, base: splitPointLabels(run) };
  const isTetrahedron = four ? areDistinct(corners) : !base.includes(top);
  return isTetrahedron ? { flavor: "tetrahedron", apex: top, base } : null;
}

/** The first one that the statement names. */
export function parseStrictSolidHeader(statement: string): SolidSkeleton | null {
  const text = normalizeProblemText3d(statement);
  const read = <Names extends string>(
    form: Phrase<Names>,
    make: (found: Found<Names>) => SolidSkeleton | null,
  ) => all(form, text).map((found) => ({ at: found.at, solid: make(found) }));
  const named = [
    ...read(PYRAMID, readPyramid),
    ...read(BOX, readPrism("box")),
    ...read(PRISM, readPrism("prism")),
    ...read(TETRAHEDRON, readTetrahedron),
  ].filter(({ solid }) => solid);
  return named.sort((one, other) => one.at - other.at)[0]?.solid ?? null;
}

// ---------------------------------------------------------------------------------------------------------------
// The whole solid, or a part of it

const PLURAL = anyCase`các|mọi|tất cả|hai|ba|bốn|cạnh bên|mặt bên`;
const PARTS_OF = anyCase`(?:(?:tất cả )?(?:các|hai|ba|bốn|[234]|mọi) (?:mặt(?: (?:bên|chéo))?|cạnh(?: (?:bên|đáy))?|góc|đỉnh|đường(?: (?:chéo|cao))?)|cạnh bên|mặt bên)${gap(30, ".;")}(?<!\p{L})của(?: (?:hình|khối))?~$`;
const RELATES = anyCase`^ (?:tạo|hợp|nằm|cắt|song|tiếp|nghiêng|cách|thuộc|đi|bằng|vuông góc|là|dài|cùng|lớn|nhỏ|chia|chứa|đồng|đạt|có (?:cùng|chung))(?!\p{L})`;

const NAMED = phrase`^ (?:${POINT()}|\.){4,}`;

/** "các mặt bên của tứ diện đều" doesn't say that the tetrahedron is regular, "của tứ diện đều ABCD" does. */
export function isWholeSolidMention(text: string, mention: Found | null | undefined): boolean {
  if (!mention || PLURAL.test(mention.text)) return false;
  const before = text.slice(Math.max(0, mention.at - 55), mention.at);
  const after = text.slice(mention.end, mention.end + 28);
  return (NAMED.test(after) || !PARTS_OF.test(before)) && !RELATES.test(after);
}

const FIGURES = "tam giác|tứ giác|hình (?:vuông|thoi|bình hành|thang|chữ nhật)";

/** What an "equal edges" phrase speaks of: an edge of a face, an edge of the solid, or a part described before it. */
const EDGE_PHRASE_GUARDS = {
  ofPart: anyCase`cạnh (?:của )?(?:mặt )?(?:đáy|bên|chéo|thiết diện|${FIGURES})|mặt bên${gap(20, ".;,")}cạnh`,
  ofSolid: anyCase`cạnh của (?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp)`,
  // "hình chóp có đáy là hình bình hành và có tất cả các cạnh bằng a" speaks of the pyramid.
  describedPart: anyCase`(?:(?:đáy(?: [A-Z]{3,6})?|mặt (?:bên|chéo|cắt)|thiết diện|(?<!(?:chóp|cụt|trụ|đứng|đều) )(?:${FIGURES}))[^.;,]*(?<!\p{L}|\svà\s)có|(?:mặt (?:bên|chéo|cắt)|thiết diện)(?: (?:là )?(?:tam giác|tứ giác|[A-Z]{3,4}))?)~$`,
};

/** The first match of the phrase that speaks of the solid's own edges. */
export function findWholeSolidMatch<Names extends string>(
  text: string,
  form: Phrase<Names>,
): Found<Names> | null {
  for (const found of all(form, text)) {
    if (EDGE_PHRASE_GUARDS.ofSolid.test(`${found.text} ${text.slice(found.end, found.end + 30)}`))
      return found;
    const before =
      text
        .slice(Math.max(0, found.at - 55), found.at)
        .split(/[.;,]/)
        .at(-1) ?? "";
    if (!EDGE_PHRASE_GUARDS.ofPart.test(found.text) && !EDGE_PHRASE_GUARDS.describedPart.test(before))
      return found;
  }
  return null;
}
