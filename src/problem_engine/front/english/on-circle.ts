/**
 * "O is the centre of the circle and ∠AOB = 110°. Find ∠ACB.": the picture that the book prints beside it has the other points on the circle.
 * So they are here, unless the text puts any of them elsewhere.
 */
import { onOneLine } from "../../text/phrase";

const CENTRE =
  /(?<!\p{L})(?:([A-Z]) is the cent(?:re|er) of (?:the|an?) circle|circle,? (?:with )?cent(?:re|er) ([A-Z]))(?!\p{L})/gu;
const NAMES = /(?<!\p{L})[A-Z]{1,4}(?!\p{L})/gu;
const ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
const lettersIn = (text: string): string => [...new Set((text.match(NAMES) ?? []).join(""))].sort().join("");
const ELSEWHERE = new RegExp(
  onOneLine(String.raw`
      (?<!\p{L})(?:
          points?|lies?|circumference|meets?|cuts?|intersects?|cross\w*|triangles?|quadrilaterals?|trapez\w+
          |parallel\w*|rhombus|kite|square|rectangle|pentagon|hexagon|polygon|lines?|produced|extended|perpendicular
          |arcs?|touch\w*|(?:in|circum)scribed|bisect\w*|sector|mid-?points?|foot|cyclic|circles|semi-?circle|inside
          |outside|[∥⊥△]
        )(?!\p{L})
    `),
  "iu",
);

export function placeOnCircle(text: string): string {
  const centres = [...text.matchAll(CENTRE)].map(([, first, second]) => first ?? second);
  const [centre] = centres;
  if (!centre || centres.some((other) => other !== centre) || ELSEWHERE.test(text)) return text;
  // Of the tangent PAT only A is on the circle.
  const names =
    text
      .replace(/(?<=^|[.?!] |\n)A(?= \p{Ll})/gu, "")
      .replace(
        /(?<![A-Z])([A-Z])([A-Z])([A-Z])(?= is an? tangent)|(?<=tangent )([A-Z])([A-Z])([A-Z])(?![A-Z])/gu,
        "$1$3 $2 $4$6 $5",
      )
      .match(NAMES) ?? [];
  const points = [...new Set(names.join(""))].filter((point) => point !== centre).sort();
  const isTold = (point: string) => names.some((name) => name.length === 2 && name.includes(point));
  const loose = points.filter((point) => !isTold(point));
  if (points.length < 3 || points.length > 5 || !loose[0]) return text;
  // Tangents start off the circle.
  const there = /tangent/i.test(text) ? loose : points;
  const list =
    there.length > 1
      ? `${there.slice(0, -1).join(", ")} and ${there.at(-1)} are points`
      : `${there[0]} is a point`;
  return `${list} on the circle with centre ${centre}${there.length > 3 ? " in this order" : ""}. ${text}`;
}

const SINGLE_ANGLE = /(?<!\p{L})angle ([A-Z])(?![A-Z])/u;
const HAS_FIGURE = new RegExp(
  onOneLine(String.raw`
      (?<!\p{L})(?:
          triangles?|quadrilaterals?|trapez\w+|parallelogram|rhombus|kite|square|rectangle|polygon|\w+gon|circles?
          |lines?|rays?|meets?|cuts?|intersects?|cross\w*|points?|midpoint|mid-point|foot|produced|extended
        )(?!\p{L})
    `),
  "iu",
);

const POLYGON =
  /(?<=(?<!\p{L})[Aa]n? (?:[a-z-]+ )?(triangle|kite|rhombus|square|rectangle|parallelogram|trapezium|trapezoid|quadrilateral))(?= (?:has|with|in which|where) [^.;]*(?:(?<!\p{L})[A-Z]{2} =|(?:angle|∠) ?[A-Z]|(?:symmetry|diagonal) [A-Z]{2}))/u;
/** "A parallelogram has AB = 5 cm, BC = 8 cm": its corners are those of which the text speaks. */
function nameByLetters(text: string): string {
  const [, shape] = POLYGON.exec(text) ?? [];
  if (!shape || /(?<!(?:angles?|∠) ?|\p{L})[A-Z]{3,}(?!\p{L})/u.test(text)) return text;
  const letters = lettersIn(text);
  const count = shape === "triangle" ? 3 : 4;
  const name = letters.slice(0, count);
  const isRow = name.length === count && ALPHABET.includes(name);
  const known = isRow ? name : letters === "ABC" ? "ABCD" : "";
  return known ? text.replace(POLYGON, ` ${known}`) : text;
}

/** "Given ∠B = ∠D, and AC bisects ∠BAD": the picture shows ABCD. */
export function nameFigure(typed: string): string {
  const text = nameByLetters(typed);
  if (!SINGLE_ANGLE.test(text) || HAS_FIGURE.test(text)) return text;
  const letters = lettersIn(text);
  const isRow = ALPHABET.includes(letters);
  if (!isRow || letters.length < 3 || letters.length > 4) return text;
  return `Given ${letters.length === 3 ? "triangle" : "quadrilateral"} ${letters}. ${text}`;
}
