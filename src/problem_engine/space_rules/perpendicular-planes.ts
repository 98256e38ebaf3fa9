/** A tetrahedron told by two perpendicular planes: two corners on their common line, and one more in each plane. */
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { NEXT, parsePointsInTwoPlanes, TAKE } from "../solids/perpendicular-planes";
import { about, first, phrase } from "../text/phrase";
import { refinedSolid, solidClauseFallback } from "./solid-shape";

/**
 * A clause that opens this way is claimed whole, even where the text found by the parser doesn't
 * overlap it.
 */
const INTRODUCES_PLANES = phrase`^Cho hai mặt phẳng(?: \([A-Z]\) và \([A-Z]\))? (?:vuông góc|⊥)`;
/** "Lấy A, B thuộc d …" up to the plane of the last point. */
const TAKES_POINTS = about(
  (a, plane) => phrase`(?:${TAKE}) (?:hai điểm )?${a}${NEXT}[A-Z][^.;]{0,200}?\(${plane}\)`,
);

/** "D ∈ (Q) sao cho …" */
const LIES_IN = about(
  (d, plane) => phrase`^~(?:điểm )?${d}~(?:∈|(?:nằm )?(?:thuộc|trong))~(?:mặt phẳng )?\(${plane}\)`,
);

/**
 * Line breaks and double spaces would otherwise defeat the `includes` comparisons between a clause
 * and the parsed text.
 */
const onOneLine = (text: string): string => text.replace(/\s+/g, " ").trim();

export function matchPerpendicularPlanes(context: SpaceContext): SpaceMatch[] | null {
  const { problem, clauses } = context;
  const found = parsePointsInTwoPlanes(problem);
  if (!found) return null;
  const { A, B, C, D, ofD } = found;

  const whole = onOneLine(found.text);
  const readings = clauses.flatMap(({ id, text }) => {
    const told = onOneLine(text);
    // Tested both ways, since the parsed text may run over several clauses or fill only part of
    // one. An empty clause passes too, but its empty span drops it below.
    const isPart = whole.includes(told) || told.includes(whole) || INTRODUCES_PLANES.test(told);
    // A clause outside the parsed text gives only the phrase that takes A or places D, so the rest
    // of it stays out of the span.
    const span = isPart ? told : (first(TAKES_POINTS(A, ofD), told) ?? first(LIES_IN(D, ofD), told))?.text;
    return span ? [{ id, span, isPart }] : [];
  });
  // Clauses read only by a phrase keep their span but are not claimed.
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
