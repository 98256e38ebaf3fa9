/** Four points told by two perpendicular planes: A and B on their common line, C in one plane and D in the other. */
import { CAPITAL } from "../text/labels";
import { cap, either, first, gap, named, phrase } from "../text/phrase";

const PLANE_LETTER = "[A-Zαβγδφπ]";
const TWO_PLANES = `\\(${named("P", PLANE_LETTER)}\\) và \\(${named("Q", PLANE_LETTER)}\\)` as const;
const LINE_NAME = "[^\\s.,;]{1,12}";
/** Cut into clauses, the statement has full stops between the points. */
export const NEXT = "~(?:(?:[,;.]|và)~){1,3}";
export const TAKE = ["lấy", "gọi", "chọn"].map(cap).join("|");
const ALSO_TAKE = "(?:(?:lấy|chọn) )?(?:điểm )?";
const IN = "~(?:∈|(?:nằm )?trên|thuộc)~";

/**
 * "Cho hai mặt phẳng (P) và (Q) vuông góc với nhau, có giao tuyến d. Lấy A, B thuộc d và lấy C thuộc (P), D thuộc
 * (Q)"
 */
const PERPENDICULAR_PLANES_POINTS_RE = phrase`${cap("hai")} mặt phẳng ${either(
  `(?:vuông góc|⊥) ${TWO_PLANES}`,
  `${TWO_PLANES} (?:vuông góc(?: (?:với )?nhau)?|⊥)`,
)}~(?:,~)?(?:có|theo) giao tuyến (?:là )?${LINE_NAME}~[.,;]${gap(30, ".;")}(?:${TAKE}) (?:hai điểm )?${CAPITAL("A")}${NEXT}${CAPITAL("B")} (?:(?:cùng )?thuộc|(?:cùng )?nằm trên|∈) ${LINE_NAME}${NEXT}${ALSO_TAKE}${CAPITAL("C")}${IN}\(${named("ofC", PLANE_LETTER)}\)${NEXT}${ALSO_TAKE}${CAPITAL("D")}${IN}\(${named("ofD", PLANE_LETTER)}\)`;

export function parsePointsInTwoPlanes(text: string) {
  const found = first(PERPENDICULAR_PLANES_POINTS_RE, text);
  if (!found) return null;
  const { P, Q, A, B, C, D, ofC, ofD } = found;
  const areBoth = ofC !== ofD && [ofC, ofD].every((plane) => plane === P || plane === Q);
  return areBoth && new Set([A, B, C, D]).size === 4 ? found : null;
}
