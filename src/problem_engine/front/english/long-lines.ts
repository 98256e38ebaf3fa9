/**
 * Lines that are named by more than two of their points: "AFB and CGD are parallel lines". From there on their ends are their names, and how
 * the others lie between them is told on its own.
 */
import { onOneLine } from "../../text/phrase";
import { AND, END, LABEL, listed, pointsOf, SENTENCE } from "./parts";

const LONG = `(?:${LABEL}){3,6}${END}`;
const ANY = `(?:${LABEL}){2,6}${END}`;
const STRAIGHT = "(?:(?:an?|the|both|all|two|three|straight) )*";
const AS_LINE = new RegExp(
  onOneLine(`
    (?<=(?<!\\p{L})(?:lines?|transversals?) (?:${ANY}${AND}){0,3})${LONG}(?! (?:meets|cuts|intersects) (?:the |a )?circle)
    |(?<=(?:∥|⊥|parallel to|perpendicular to) )${LONG}
    |(?<=^|[.,;:?!] |(?<!\\p{L})(?:and|that|if|where|when|given|but|with) )${LONG}
      (?=(?:${AND}${ANY}){0,3} (?:
          (?:∥|⊥|parallel to|perpendicular to)
          |(?:is|are) ${STRAIGHT}(?:parallel |perpendicular )?${STRAIGHT}(?:lines?|parallel|perpendicular)(?!\\p{L})
        ))
  `),
  "gu",
);
/** "ABC is a straight line": that tells no more than their order. */
const ONLY_STRAIGHT = new RegExp(
  `(?<![\\p{Lu}'\\d])(${LONG}(?:${AND}${LONG}){0,3}) (?:is|are) ${STRAIGHT}lines?(?= and(?!\\p{L})|[.,;]|$)`,
  "gu",
);
const CLAIMS = /(?<!\p{L})(?:prove|show|explain)(?: that| why)? |^ ?(?:is|are|do|does) /u;

function tellOrder(name: string): string {
  const points = pointsOf(name);
  const [from, between, to] = points;
  return points.length === 3
    ? `${between} lies on the segment ${from}${to}`
    : `${listed(points)} lie on a line in this order, join ${from}${points.at(-1)}`;
}
const tellAll = (list: string, tell: (name: string) => string): string =>
  list.split(new RegExp(AND)).map(tell).join(", ");

/** "two squares, with BCE a straight line" */
const BESIDE = new RegExp(
  `,? (?:with|where) (${LONG}) (?:is |being |as )?an? (?:straight )?line(?!\\p{L})`,
  "gu",
);

export function nameByEnds(typed: string): string {
  const text = typed.replace(BESIDE, ". $1 is a straight line");
  const straight = [...text.matchAll(ONLY_STRAIGHT)].flatMap(([, list = ""]) => list.split(new RegExp(AND)));
  const names = [...new Set([...(text.match(AS_LINE) ?? []), ...straight])];
  if (names.length === 0) return text;
  const called = new RegExp(
    `(?<![\\p{Lu}'\\d]|(?:angle|triangle|arc|semicircle) )(?:${names.join("|")})${END}`,
    "gu",
  );
  const told = new Set<string>();
  return text.replace(SENTENCE, (sentence) => {
    const isClaim = CLAIMS.test(sentence);
    const said = sentence.replace(ONLY_STRAIGHT, (_, list: string) =>
      tellAll(list, (name) => {
        told.add(name);
        return isClaim ? `${listed(pointsOf(name))} are collinear` : tellOrder(name);
      }),
    );
    const fresh: string[] = [];
    const short = said.replace(called, (name) => {
      if (!told.has(name)) fresh.push(tellOrder(name));
      told.add(name);
      return `${pointsOf(name)[0]}${pointsOf(name).at(-1)}`;
    });
    return [short, ...fresh].join(". ");
  });
}
