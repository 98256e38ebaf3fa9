/** The solid that a statement is about: its header, with what the words around it say of its form. */
import type { SpaceRule } from "../rules/space-rule";
import { solidSpecFromKindWords } from "../solids/kind-words";
import { IN_NO_PLANE } from "../solids/patterns";
import { refinedSolid } from "../solids/refine";
import { parseTrihedralRays } from "../solids/trihedral-rays";
import { parseCompoundPolygons } from "../solids/two-polygons";
import type { Intent3d } from "../space_model/intents3d";
import { anyCase, first, named, phrase, WORD_START } from "../text/phrase";
import { prismDecorations } from "./solid-additions";
import { matchLabelledHeader } from "./solid-headers";
import { matchSpecialSolids } from "./special-solids";

const SCHLAFLI = "[{(]~[345]~[;,]~[345]~[})]";
const FACE_COUNT = "(?:mười hai|12|hai mươi|20|tám|8|sáu|6|bốn|4)";
const POLYGON_LABELS = "\\(?[A-Z'′\\dαβγδφπ]{1,6}";

export const solid: SpaceRule = {
  example: "Cho hình chóp S.ABCD có đáy ABCD là hình vuông",
  patterns: [
    anyCase`chóp|tứ diện|lăng trụ|hộp|lập phương`,
    anyCase`bát diện|đa diện đều|thập nhị diện|nhị thập diện|${FACE_COUNT} mặt đều|${SCHLAFLI}`,
    // "không thuộc mặt phẳng (ABC)", "nằm ngoài hình vuông ABCD"
    phrase`(?:không (?:thuộc|nằm(?: (?:trong|trên))?)|(?:nằm|ở) (?:bên )?ngoài) (?:(?:mặt phẳng|mặt|mp)~)?(?:(?:hình|tam giác|tứ giác) )?(?:${POLYGON_LABELS}|chứa|đó)`,
    anyCase`không (?:có|bốn|4) điểm nào đồng phẳng|${IN_NO_PLANE}`,
    anyCase`vuông góc`,
    phrase`⊥|∉|[Nn]ửa đường thẳng|${WORD_START}[Tt]ia [A-Z]\p{Ll}`,
  ],
  match({ problem, clauses }) {
    if (parseTrihedralRays(problem) || parseCompoundPolygons(problem)) return [];
    const holder = first(HOLDER, problem)?.holder;
    const intents =
      matchLabelledHeader(problem) ??
      (holder ? solidFromKindWords(problem, `Cho ${holder}`) : matchSpecialSolids(problem)) ??
      solidFromKindWords(problem);
    return intents.length > 0 ? [{ clauseIds: clauses.slice(0, 1).map(({ id }) => id), intents }] : [];
  },
};

/** "Một bát diện đều có các đỉnh là tâm các mặt của hình lập phương": what lies in a solid comes with it. */
const HOLDER = phrase`(?<!diện(?: đều)? [A-Z][^.;]{5,50})(?:[Tt]âm|[Đđ]ường chéo) (?:của )?(?:các|sáu|6) mặt(?: bên)? (?:của )?(?:một )?${named("holder", "(?:(?:hình|khối) )?(?:lập phương|hộp(?: chữ nhật)?)")}(?! [A-Z])`;

/** "Cho khối lập phương cạnh a": a solid without labels gets the usual ones. */
function solidFromKindWords(problem: string, words = problem): Intent3d[] {
  const spec = solidSpecFromKindWords(words);
  return spec
    ? [refinedSolid(problem, spec), ...prismDecorations(problem, spec.baseLabels, spec.topLabels ?? [])]
    : [];
}
