/**
 * "Squares are drawn outwards on the sides of a triangle ABC": figures without a letter of their own, on lines that have some. They get letters
 * that the text doesn't use, and are drawn as if the text had named them.
 */
import { onOneLine } from "../../text/phrase";
import { freeLetters, listed, sidesOf } from "./parts";

const KIND = "(square|equilateral triangle)";
const DRAWN = "(?:drawn|constructed|described|erected|built|placed)";
const OUTSIDE = "(?: (?:outwards|externally|outside (?:the |it)[a-z]*))?";
/**
 * Takes just the two letters as its group; the lookahead keeps "ABC" from being read as the side
 * AB.
 */
const SIDE = "(?:the )?(?:sides? |base |hypotenuse |line |segment |diagonal )?([A-Z]{2})(?![A-Za-z])";
const SIDES =
  "(?:(?:each|every)(?: one)?(?: of the| of its)? sides?|(?:all |the |its |all three |all the |the three |its three )*sides)(?: of (?:the |an? )?[a-z ]*(?:[A-Z]{3,4})?)?";
const BEHIND = "(?:,? (?:outwards|externally|outside (?:the |it)[a-z]*))?";
const TIPS =
  "(?:,? (?:with|having) (?:the )?(?:third |outer |other )?(?:vertices|corners) ([A-Z]) and ([A-Z])(?![A-Za-z]))?";
const ONE = new RegExp(
  `(?<!\\p{L})(?:an? ${KIND} is ${DRAWN}${OUTSIDE} on ${SIDE}${BEHIND}|(?:draw|construct) an? ${KIND}${OUTSIDE} on ${SIDE}${BEHIND})`,
  "gu",
);
const TWO = new RegExp(
  onOneLine(`
    (?<!\\p{L})(?:${KIND}s are ${DRAWN}|(?:draw|construct) ${KIND}s)${OUTSIDE} on ${SIDE}(?:, ${SIDE})? and ${SIDE}
      (?: of (?:the |an? )?[a-z]+ [A-Z]{3,4}(?=,? (?:outside|with|having)))?${BEHIND}${TIPS}
  `),
  "gu",
);
/**
 * No side is named here, so the sides come from the polygon in the text. The lookahead at the end
 * refuses "sides BC and CA", where the letters themselves say which sides are meant.
 */
const ALL = new RegExp(
  `(?<!\\p{L})(?:${KIND}s are ${DRAWN}|an? ${KIND} is ${DRAWN}|(?:draw|construct) ${KIND}s)${OUTSIDE} on ${SIDES}${BEHIND}(?! [A-Z])`,
  "gu",
);
/** "Construct a square on BC and letter it BCDE" */
const LETTERED = /,? and (?:letter|label|name|call) it [A-Z]{2}([A-Z]{1,2})(?![A-Za-z])/u;
const POLYGON =
  /(?<!\p{L})([A-Z]{3,4}) is an? (?:[a-z-]+ )*(?:triangle|quadrilateral|parallelogram|rectangle|square)|(?:triangle|quadrilateral|parallelogram|rectangle|square) ([A-Z]{3,4})(?![A-Z])/u;

/** "a square on AB = 5 cm" */
const SIZED = /((?:square|triangle) on )([A-Z]{2}) (= \d[\d.]*(?: ?[cdk]?m(?!\p{L}))?)/gu;

export function nameOnSides(typed: string): string {
  // "a square on AB = 5 cm" becomes "a square on AB, AB = 5 cm,", so the size stays with the line
  // and doesn't end up behind the name of the square.
  const text = typed.replace(SIZED, "$1$2, $2 $3,");
  const polygon = text.match(POLYGON)?.slice(1).find(Boolean);
  // One supply for the whole text: the three replacements below all take from it. A, B and C come
  // last, as they are the likeliest names for a polygon.
  const free = freeLetters("DEFGHKLMNPQRSTUVWXYZABC", text);
  const [, letters] = text.match(LETTERED) ?? [];
  // The letters told come first in the supply: "letter it BCDE" gives "DE", and the square on BC
  // then takes D and E.
  if (letters) free.unshift(...letters);
  const say = (kind: string, sides: readonly string[]): string => {
    // A square needs two more corners, a triangle one. splice takes them out of the supply, so the
    // next figure gets others: with D, E, F, G free, squares on AB and BC become ABDE and BCFG.
    const named = sides.map((side) => `${side}${free.splice(0, kind === "square" ? 2 : 1).join("")}`);
    return `${polygon ? `outside ${polygon.length === 3 ? "triangle " : ""}${polygon} ` : ""}draw the ${kind}${named.length > 1 ? "s" : ""} ${listed(named)}`;
  };
  // Kinds begin with a small letter, sides and tips with a capital; that alone tells the groups
  // apart, since their places differ among the three patterns.
  const isKind = (part?: string): part is string => !!part && /^[a-z]/.test(part);
  const tell = (found: string, ...parts: string[]): string => {
    // replace hands over the groups, then the offset and the whole text; those last two are cut
    // off. A named group in a pattern would add one more argument and upset this count.
    const groups = parts.slice(0, -2) as (string | undefined)[];
    const told = groups.filter((part): part is string => !!part && !isKind(part));
    const sides = told.filter((part) => part.length > 1);
    // Single letters are tips that the text names: "with vertices D and E" puts D and E in front,
    // so they are used before any others.
    free.unshift(...told.filter((part) => part.length === 1));
    const around = sidesOf([...(polygon ?? "")]);
    const kind = groups.find(isKind);
    const ends = sides.length > 0 ? sides : around;
    // Without a named side or a polygon there is nothing to draw on, and the sentence stays as it
    // was.
    return kind && ends.length > 0 ? say(kind, ends) : found;
  };
  // The rewritten sentences say "draw the square …", which none of the three patterns takes up
  // again, so a later pass leaves the work of an earlier one alone.
  const told = text.replace(ONE, tell).replace(TWO, tell).replace(ALL, tell);
  // "and letter it BCDE" goes only if something was drawn; otherwise the text would lose the
  // letters without having used them.
  return letters && told !== text ? told.replace(LETTERED, "") : told;
}
