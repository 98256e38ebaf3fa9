/**
 * "A flagpole stands on the top of a building 20 m high. From a point on the ground the angles of elevation of its top and its foot are …":
 * which of the two has which height is told here, as the points of a triangle.
 */
import { LABEL } from "./parts";

const UPPER =
  "flag(?:staff|pole)?|antenna|aerial|mast|statue|(?:water )?tank|spire|cross|pole|rod|chimney|tower|sculpture|sign";
const LOWER = "building|tower|house|pedestal|hill|cliff|wall|block|monument|column|church|school|hotel";
const SIZE = "\\d+(?:\\.\\d+)? ?k?m(?!\\p{L})";
/** "A mast fixed at the top of a 20 m high building", "a tower is surmounted by a flagstaff" */
const STANDS = new RegExp(
  `(?<!\\p{L})(?<upper>${UPPER})(?!\\p{L})[^.;°]{0,60}? (?:on|at|to|from) (?:the )?(?:top|roof) of (?:an?|the) [^.;,]{0,30}?(?<!\\p{L})(?<lower>${LOWER})(?!\\p{L})` +
    `|(?<!\\p{L})(?<under>${LOWER})(?!\\p{L})[^.;]{0,30} surmounted by an? (?:\\p{Ll}+ )?(?<over>${UPPER})(?!\\p{L})`,
  "iu",
);
const END = "top|bottom|foot|base|roof";
const RISE = /(\d+(?:\.\d+)?) ?°/gu;
/** Who looks down, comes nearer, or looks from two places tells another story. */
const OTHER =
  /(?<!\p{L})(?:depression|walks?|moves?|moving|another|two points|opposite|towards?|eyes?|tall man|tall boy|observer)(?!\p{L})/iu;
const NAMES = new RegExp(`(?<!\\p{L})(?!A \\p{Ll})${LABEL}(?![\\p{L}\\d])`, "gu");

const heightOf = (thing: string, text: string): string | undefined => {
  const told = new RegExp(
    `(${SIZE}) (?:high |tall |long )?(?:\\p{Ll}+ )?${thing}(?!\\p{L})|(?<!\\p{L})${thing},? (?:which is |that is |is )?(?:of (?:height|length) )?(${SIZE})(?! (?:away )?from)`,
    "iu",
  ).exec(text);
  return told?.[1] ?? told?.[2];
};

export function tellOnTop(text: string): string {
  const found = STANDS.exec(text)?.groups;
  const names = [...new Set(text.match(NAMES) ?? [])];
  if (!found || OTHER.test(text) || names.length > 1 || /^[ABC]/.test(names[0] ?? "")) return text;
  const [upper, lower] = [found.upper ?? found.over, found.lower ?? found.under] as [string, string];
  const eye = names[0] ?? "D";
  const away = new RegExp(
    `(${SIZE})(?: away)? from (?:the )?(?:(?:foot|base|bottom) of )?(?:the |an? )?(?:\\p{Ll}+ )?${lower}`,
    "iu",
  );
  const seen = text.replace(away, "").replace(STANDS, upper);
  const tops = [
    ...seen.matchAll(
      new RegExp(
        `(?<!\\p{L})(${END})(?: and (?:of )?(?:the )?(${END}))? of (?:the|an?|its) [^.;,°]{0,30}?(?<!\\p{L})(${UPPER}|${LOWER})(?!\\p{L})`,
        "giu",
      ),
    ),
  ].flatMap(([, one = "", other, thing = ""]) =>
    [one, ...(other ? [other] : [])].map((end) => {
      if (thing.toLowerCase() === lower.toLowerCase()) return /top|roof/i.test(end) ? "A" : "B";
      return /top/i.test(end) ? "C" : "A";
    }),
  );
  const rises = [...seen.matchAll(RISE)].map(([, rise]) => rise);
  if (
    tops.length !== rises.length ||
    rises.length === 0 ||
    tops.includes("B") ||
    new Set(tops).size < tops.length
  )
    return text;
  const sizes = [
    ["AB", heightOf(lower, text)],
    ["AC", heightOf(upper, text)],
    [`B${eye}`, away.exec(text)?.[1]],
  ].flatMap(([line, size]) => (size ? [`${line} = ${size}.`] : []));
  const angles = tops.map((top, at) => `Angle ${top}${eye}B = ${rises[at]}°.`);
  return `Given triangle CB${eye} with a right angle at B. A lies between B and C. ${[...sizes, ...angles].join(" ")} Join A${eye}.`;
}
