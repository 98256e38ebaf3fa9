/**
 * Several perpendiculars in one breath: "the perpendiculars MX and MY, drawn from M to AB and AC respectively, are equal". From where they come,
 * what they meet and what they are called stands in any order; each is told on its own.
 */
import { AND, END, LABEL, pointsOf } from "./parts";

const LINE = `(?<![\\p{L}'])(?:${LABEL}){2}${END}`;
const POINT = `(?<![\\p{L}'])${LABEL}${END}`;
const listOf = (one: string): string => `${one}(?:${AND}${one})`;
const NAMES = `(?<names>${listOf(LINE)}{1,3})`;
const DROPPED =
  "(?:,? (?:(?:which|that) )?(?:(?:is|are|were) )?(?:drawn|dropped|let fall|constructed|erected))?";
const FROM = `(?:,? from (?:[a-z]+ ){0,3}${POINT}(?:${AND}(?:[a-z]+ ){0,2}${POINT}){0,3}(?: of (?:an? |the )?[a-z ]+ (?:${LABEL}){3,4}${END})?)?`;
const SIDE = `(?:(?:the |an? )?(?:(?!equal)[a-z]+ ){0,2})?${LINE}(?: produced| extended)?`;
const TO = `,? (?:on ?to|to|on|upon) (?<sides>${listOf(SIDE)}{0,3})`;
const ALL = "(?:(?:the|two|three|equal|their) )*";
/** "From the midpoint M of BC, perpendiculars …" */
const START = "(?:from (?<start>[^.,;]{1,70}?),? (?:(?:draw|drop) )?)?";
const DESCRIBED = new RegExp(`^((?:an?|the|any) [a-z -]+?) (${LABEL})(?: (.+))?$`, "u");
const RESPECTIVELY = "(?:,? respectively)?";

const FORMS = [
  // "perpendiculars MX and MY, drawn from M to AB and AC, are equal"
  `${START}(?:(?:draw|drop) )?(?<how>${ALL})(?:perpendiculars|altitudes|heights) ${NAMES}${DROPPED}${FROM}${TO}${FROM}${RESPECTIVELY}(?<more>,? (?=(?:are|meet|intersect|have|cross)(?!\\p{L})))?`,
  // "MX and MY are the perpendiculars from M to AB and AC"
  `(?:let )?${NAMES} (?:are|be) (?<how>${ALL})perpendiculars${DROPPED}${FROM}${TO}${FROM}${RESPECTIVELY}`,
].map((form) => new RegExp(`(?<!\\p{L})${form}`, "gu"));

const split = (list: string): readonly string[] => list.split(new RegExp(AND));

export const tellPerpendiculars = (text: string): string =>
  FORMS.reduce(
    (told, form) =>
      told.replace(form, (found: string, ...rest) => {
        const groups = rest.at(-1) as Record<string, string | undefined>;
        const { names = "", sides = "", how = "", start = "", more } = groups;
        const [lines, across] = [split(names), split(sides)];
        if (across.length !== 1 && across.length !== lines.length) return found;
        const each = lines.map((line, at) => {
          const side = across[at] ?? across[0]!;
          const ends = pointsOf(line);
          // "AD and BC are perpendiculars to AB"
          const foot = ends.some((end) => side.includes(end)) ? "" : ` at ${ends.at(-1)}`;
          return `${line} is perpendicular to ${side}${foot}`;
        });
        const [, what, from, where = ""] = start.match(DESCRIBED) ?? [];
        const source = from && (where || what !== "the point") ? `${from} is ${what} ${where}. ` : "";
        const equal = how.includes("equal") ? `, ${lines.join(" = ")}` : "";
        return `${source}${each.join(", ")}${equal}${more ? `. ${names}${more.replace(",", "")}` : ""}`;
      }),
    text,
  );
