/** The solid that a statement is about: its header, with what the words around it say of its form. */
import type { SpaceRule } from "../rules/space-rule";
import { solidSpecFromKindWords } from "../solids/kind-words";
import { IN_NO_PLANE } from "../solids/patterns";
import { parseTrihedralRays } from "../solids/trihedral-rays";
import { parseCompoundPolygons } from "../solids/two-polygons";
import type { Intent3d } from "../space_model/intents3d";
import { anyCase, phrase, WORD_START } from "../text/phrase";
import { matchLabelledHeader } from "./solid-headers";
import { refinedSolid } from "./solid-shape";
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
    const intents =
      matchLabelledHeader(problem) ?? matchSpecialSolids(problem) ?? solidFromKindWords(problem);
    return intents.length > 0 ? [{ clauseIds: clauses.slice(0, 1).map(({ id }) => id), intents }] : [];
  },
};

/** "Cho khối lập phương cạnh a": a solid without labels gets the usual ones. */
function solidFromKindWords(problem: string): Intent3d[] {
  const spec = solidSpecFromKindWords(problem);
  return spec ? [refinedSolid(problem, spec)] : [];
}
