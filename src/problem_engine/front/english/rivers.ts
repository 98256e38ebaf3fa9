/**
 * How wide a river is, measured from one bank: "She stands at A, directly opposite a tree T on the far bank. She walks 30 m along the bank to B,
 * where she plants a stick, and 10 m further to C. Then she walks at right angles to the bank until, at D, the stick is in line with the tree."
 */
import { onOneLine } from "../../text/phrase";

const SIZE = "\\d+(?:\\.\\d+)? k?m";
const point = (name: string): string => `(?:(?:an?|the) )?(?:[a-z]+ )?(?<${name}>[A-Z])(?!\\p{L})`;
const WALKER = "(?:(?:there|then|next|and|she|he|they) |pupil \\p{Lu}\\p{Ll}+ |the [a-z]+ )*";
const GOES = "(?:(?:walks|paces|goes|continues|steps|on|for|an?|another|further|then) )*";

const STANDS = `(?:stands|is|starts) at ${point("here")}[^.]*? (?:opposite|across from) ${point("there")}`;
const FACED = `(?:an?|the) [a-z]+ (?<tree>[A-Z])(?!\\p{L})[^.]*? opposite ${point("place")}`;
const ALONG = `${WALKER}${GOES}(?<first>${SIZE}) along (?:the|this) (?:[a-z]+ )?bank (?:and [a-z]+ an? [a-z]+ (?:in the ground )?at|to) ${point("near")}`;
const FURTHER = `[^.;]*?[ ,]${GOES}(?<second>${SIZE})(?:,? (?:further|farther|more|along the bank|in the same direction),?)* to ${point("far")}`;
const TURNS = `[.,;] ?[^.;]*? (?:right angles?|90°|perpendicular)[^.;A-Z]*? ${point("end")}[^.;]*? in (?:an? )?(?:straight )?line[^.;]*`;

const WALK = new RegExp(
  onOneLine(`
    (?<=^|[.?!] )[^.?!]*? (?:${STANDS}|${FACED})[^.]*?(?:\\.|,| and) ${ALONG}
      (?:${FURTHER}(?:${TURNS})?)?
  `),
  "u",
);
const WIDTH =
  /(?:how wide (?:is|was)|(?<=(?:find|calculate|determine|work out|what is) )(?:the )?width of) (?:the|this) (?:river|canal|stream)/gu;

export function tellAcross(text: string): string {
  const met = text.match(WALK);
  const { 0: found, groups } = met ?? { 0: "", groups: undefined };
  if (!found || !groups) return text;
  const { here = groups.place!, there = groups.tree!, near, far, end, first, second } = groups;
  const told = [
    `given ${here}${there} perpendicular to ${here}${near}. ${here}${near} = ${first}`,
    far && `${far} lies on the opposite ray of ray ${near}${here}, ${near}${far} = ${second}`,
    end && `${far}${end} is perpendicular to ${here}${far}. ${end}, ${near} and ${there} are collinear`,
  ];
  return text
    .replace(found, told.filter(Boolean).join(". "))
    .replace(WIDTH, (asked) => `${asked.startsWith("how") ? "find " : ""}${here}${there}`);
}
