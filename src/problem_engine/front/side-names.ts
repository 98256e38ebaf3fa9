/**
 * Writes the name of a side behind its word: in a triangle ABC with its right angle at A "cạnh huyền" becomes
 * "cạnh huyền BC", so that every rule that reads sides reads this one too.
 */
import { CAPITAL, CAPITALS_END, oppositeSideOf, TRIPLE } from "../text/labels";
import { all, cap, gap, named, phrase, rewrite, WORD_END } from "../text/phrase";

/** "Tam giác ABC vuông cân tại A" */
const KNOWN_CORNER = phrase`${cap("tam")}~giác ${TRIPLE("triangle")}${CAPITALS_END}${gap(20, ".;")}${named("kind", "vuông cân|vuông|cân")} (?:tại|ở) (?:đỉnh )?${CAPITAL("corner")}${CAPITALS_END}`;
const UNNAMED_SIDE = phrase`(?<!(?:hai|các)\s)cạnh ${named("word", "huyền|đáy")}${WORD_END}(?! (?:lớn|nhỏ|bé|là )?[A-Z]{2})`;
/** The kind of triangle that has such a side. */
const KIND_OF_SIDE = new Map([
  ["huyền", "vuông"],
  ["đáy", "cân"],
]);

export function nameSides(text: string): string {
  const triangles = all(KNOWN_CORNER, text);
  return rewrite(text, UNNAMED_SIDE, ({ word, at, text: written }) => {
    const kind = KIND_OF_SIDE.get(word) ?? "";
    const owner = triangles.findLast((triangle) => triangle.at < at && triangle.kind.includes(kind));
    const side = owner && oppositeSideOf(owner.corner, owner.triangle);
    return side ? `${written} ${side}` : written;
  });
}
