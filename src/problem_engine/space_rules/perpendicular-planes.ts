/** A tetrahedron told by two perpendicular planes: two corners on their common line, and one more in each plane. */
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { CAPITAL } from "../text/labels";
import { about, cap, either, first, gap, named, phrase } from "../text/phrase";
import { refinedSolid, solidClauseFallback } from "./solid-shape";

const PLANE_LETTER = "[A-Zαβγδφπ]";
const TWO_PLANES = `\\(${named("P", PLANE_LETTER)}\\) và \\(${named("Q", PLANE_LETTER)}\\)` as const;
const LINE_NAME = "[^\\s.,;]{1,12}";
const NEXT = "~(?:(?:[,;]|và)~){1,3}";
const TAKE = ["lấy", "gọi", "chọn"].map(cap).join("|");
const ALSO_TAKE = "(?:(?:lấy|chọn) )?(?:điểm )?";
const IN = "~(?:∈|(?:nằm )?trên|thuộc)~";

/**
 * "Cho hai mặt phẳng (P) và (Q) vuông góc với nhau, có giao tuyến d. Lấy A, B thuộc d và lấy C thuộc (P), D thuộc
 * (Q)"
 */
export const PERPENDICULAR_PLANES_POINTS_RE = phrase`${cap("hai")} mặt phẳng ${either(
  `(?:vuông góc|⊥) ${TWO_PLANES}`,
  `${TWO_PLANES} (?:vuông góc(?: (?:với )?nhau)?|⊥)`,
)}~(?:,~)?(?:có|theo) giao tuyến (?:là )?${LINE_NAME}~[.,;]${gap(30, ".;")}(?:${TAKE}) (?:hai điểm )?${CAPITAL("A")}${NEXT}${CAPITAL("B")} (?:(?:cùng )?thuộc|(?:cùng )?nằm trên|∈) ${LINE_NAME}${NEXT}${ALSO_TAKE}${CAPITAL("C")}${IN}\(${named("ofC", PLANE_LETTER)}\)${NEXT}${ALSO_TAKE}${CAPITAL("D")}${IN}\(${named("ofD", PLANE_LETTER)}\)`;

const INTRODUCES_PLANES = phrase`^Cho hai mặt phẳng(?: \([A-Z]\) và \([A-Z]\))? (?:vuông góc|⊥)`;
/** "Lấy A, B thuộc d …" up to the plane of the last point. */
const TAKES_POINTS = about(
  (a, plane) => phrase`(?:${TAKE}) (?:hai điểm )?${a}${NEXT}[A-Z][^.;]{0,200}?\(${plane}\)`,
);

const onOneLine = (text: string): string => text.replace(/\s+/g, " ").trim();

export function matchPerpendicularPlanes(context: SpaceContext): SpaceMatch[] | null {
  const { problem, clauses } = context;
  const found = first(PERPENDICULAR_PLANES_POINTS_RE, problem);
  if (!found) return null;
  const { P, Q, A, B, C, D, ofC, ofD } = found;
  const areBoth = ofC !== ofD && [ofC, ofD].every((plane) => plane === P || plane === Q);
  if (!areBoth || new Set([A, B, C, D]).size < 4) return null;

  const whole = onOneLine(found.text);
  const readings = clauses.flatMap(({ id, text }) => {
    const told = onOneLine(text);
    const isPart = whole.includes(told) || told.includes(whole) || INTRODUCES_PLANES.test(told);
    const span = isPart ? told : first(TAKES_POINTS(A, ofD), told)?.text;
    return span ? [{ id, span, isPart }] : [];
  });
  const claimed = readings.filter(({ isPart }) => isPart).map(({ id }) => id);
  const solid = refinedSolid(problem, {
    flavor: "tetrahedron",
    baseLabels: [A, B, C],
    baseVariant: "triangle",
    apex: D,
    apexVariant: "regular",
  });
  return [
    {
      clauseIds: claimed.length > 0 ? claimed : solidClauseFallback(context, 3),
      spansByClause: Object.fromEntries(readings.map(({ id, span }) => [id, [span]])),
      intents: [solid],
    },
  ];
}
