/**
 * What the midpoints of a figure's sides form: "the quadrilateral formed by joining the midpoints of its sides", "mark the midpoints of the four
 * sides and join them in order". They get letters, if they have none, and are joined in front of the sentence that speaks of them.
 */
import { onOneLine } from "../../text/phrase";
import { END, freeLetters, LABEL, listed, pointsOf, SENTENCE, sidesOf } from "./parts";

const KINDS = "triangle|quadrilateral|parallelogram|rectangle|rhombus|square|kite|trapezium|trapezoid";
const SHAPE = `(?:[a-z-]+ )?(?:${KINDS}|pentagon|hexagon|figure|shape)`;
const NAME = `(?:${LABEL}){3,6}${END}`;
const POLYGON = new RegExp(
  `(?<!\\p{L})(?:(${NAME}) is an? (?:[a-z-]+ ){0,2}${SHAPE}|${SHAPE} (${NAME}))(?!\\p{L})`,
  "u",
);
const SIDES = `(?:its|the|all) (?:the |(?:adjacent|consecutive|three|four|five|six) )*sides(?: of (?:it|(?:(?:an?|the|any) )?${SHAPE}(?: ${NAME})?))?`;
const ORDER = "(?:,? (?:taken )?(?:in (?:this |that )?order|in turn|consecutively|successively))?,?";
const MIDPOINTS = `(?:the )?mid-?points of ${SIDES}`;
const FORMING = `(?: (?:to (?:form|make|give)|forming|making|giving) (?:an? |the )?(?:[a-z]+ ){0,2}?${SHAPE}(?: (?<name>${NAME}))?)?`;
const FORMS = [
  // "the figure formed by joining …"
  `(?:an?|the) ${SHAPE} (?:which is |that is )?(?:formed|made|obtained|got|produced) (?:by|when|on)(?: joining)?${ORDER} ${MIDPOINTS}(?: are joined)?${ORDER}(?<stays>)`,
  // "the midpoints of its sides are joined to form a quadrilateral PQRS"
  `${MIDPOINTS} are joined(?: up)?${ORDER}${FORMING}`,
  // "mark the midpoints of its sides and join them", "join the midpoints of its sides"
  `(?:(?:mark|find|take|plot|locate|draw) ${MIDPOINTS},? and join them(?: up)?|join ${MIDPOINTS})${ORDER}${FORMING}`,
].map((form) => new RegExp(`(?<!\\p{L})${form}(?!\\p{L})`, "u"));
const LETTERS = "MNPQRSTUVWEFGHKL";

/** "The midpoints of the sides of a square with side 10 are joined": it is told first, with a name. */
const UNNAMED = new RegExp(
  onOneLine(`
    (?<!(?<!\\p{L})[A-Z](?!\\p{L})[^]*|[A-Z]{2}[^]*)(?<=(?<!\\p{L})of )(an? (?:[a-z-]+ )?(${KINDS}))
      ((?: (?:of|with|whose|having) (?:[a-z]+ ){0,5}\\d+(?:\\.\\d+)?(?: [cm]?m)?(?:(?: and|,) \\d+(?:\\.\\d+)?(?: [cm]?m)?)*(?: long)?)?)
  `),
  "u",
);
const nameFirst = (text: string): string => {
  const [found, shape, kind, size] = UNNAMED.exec(text) ?? [];
  if (!found) return text;
  const name = kind === "triangle" ? "ABC" : "ABCD";
  return `${name} is ${shape}${size}. ${text.replace(found, `${kind} ${name}`)}`;
};

export function tellMidpointFigures(typed: string): string {
  if (!/mid-?points of (?:its|the|all)/u.test(typed)) return typed;
  const text = POLYGON.test(typed) ? typed : nameFirst(typed);
  const polygon = POLYGON.exec(text)?.slice(1).find(Boolean);
  if (!polygon) return text;
  const corners = pointsOf(polygon);
  const free = freeLetters(LETTERS, text);
  return text.replace(SENTENCE, (sentence) => {
    const found = FORMS.map((form) => form.exec(sentence)).find(Boolean);
    if (!found) return sentence;
    const { name, stays } = found.groups!;
    const own = name ? pointsOf(name) : free.splice(0, corners.length);
    if (own.length !== corners.length) return sentence;
    const told = `${listed(own)} are the midpoints of ${listed(sidesOf(corners))}. join ${listed(sidesOf(own))}`;
    const rest = sentence.replace(found[0], stays === undefined ? "" : own.join(""));
    return `${/^\s/u.test(sentence) ? " " : ""}${told}${/\p{L}/u.test(rest) ? `. ${rest.trim()}` : ""}`;
  });
}
