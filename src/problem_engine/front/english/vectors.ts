/**
 * Vectors without coordinates: "OA = a and OB = b. OC = 2a + b. Find AC in terms of a and b." A letter that joins two points tells nothing of
 * the figure; what is told with it is said with those points.
 */
import { onOneLine } from "../../text/phrase";
import { readTimes } from "../../text/proportions";

const LINE = "(?<![A-Z])([A-Z]{2})(?![A-Za-z])";
const NAME = "(?<![a-z])([a-hj-z])(?![a-z\\d])";
const TIMES = "(?:\\d+(?:[./]\\d+)? ?)?";
const VECTOR = "(?:(?:the )?(?:position )?vectors? )?";

/** "→OA", "the vector from O to A", "the position vector of A relative to O" */
const SPELLINGS: readonly (readonly [RegExp, string])[] = [
  [/→ ?(?=[A-Z]{2}(?![A-Z]))/gu, "vector "],
  [/(?<![A-Z])([A-Z]{2}) ?→/gu, "vector $1"],
  [/vector from ([A-Z]) to ([A-Z])(?!\p{L})/gu, "vector $1$2"],
  [/([A-Z]) and ([A-Z]) have position vectors ([a-z]) and ([a-z])(?![a-z])/gu, "O$1 = $3 and O$2 = $4"],
  [/position vectors of ([A-Z]) and ([A-Z])(?![A-Za-z])/gu, "vectors O$1 and O$2"],
  [/position vector of ([A-Z])(?![A-Za-z])/gu, "vector O$1"],
  [/,? (?:relative to|with respect to|referred to) (?:an? |the )?(?:fixed )?origin O(?![A-Za-z]),?/gu, ""],
];
/** "The vectors OA and OB are a and b", "OA and OB represent the vectors a and b" */
const PAIR = new RegExp(
  onOneLine(`
    ${VECTOR}${LINE} and ${VECTOR}${LINE} (?:are|represent|=) (?:the )?(?:vectors? )?${NAME} and ${NAME}(?:,? respectively)?
  `),
  "giu",
);
const SUM = new RegExp(
  `${VECTOR}${LINE} (?:=|is|represents) (?:the )?(?:vector )?([-−]?${TIMES}[a-hj-z](?: ?[-−+] ?${TIMES}[a-hj-z])*)(?=[.,;]| and |$)(?:,? and |, )?`,
  "giu",
);
const TERM = /([-−+]?) ?(\d+(?:[./]\d+)?)? ?([a-z])/g;
const MULTIPLE = new RegExp(`${VECTOR}${LINE} (?:=|is) (${TIMES})(?:of )?vector ${LINE}`, "giu");
const NO_MORE = /(?<!translation by |by the )(?:the )?vectors? (?=[A-Z]{2}(?![A-Za-z]))/giu;

export function tellVectors(typed: string): string {
  if (!/vector|→/iu.test(typed)) return typed;
  /** What line stands for how many times the letter */
  const lines = new Map<string, { readonly line: string; readonly times: number }>();
  const told = SPELLINGS.reduce((text, [written, plain]) => text.replace(written, plain), typed)
    .replace(PAIR, "$1 = $3 and $2 = $4")
    .replace(SUM, (found: string, line: string, sum: string) => {
      const terms = [...sum.matchAll(TERM)];
      const [[, , times = "1", name = ""] = []] = terms;
      if (terms.length === 1 && !lines.has(name)) {
        lines.set(name, { line, times: readTimes(times) });
        return "";
      }
      if (!terms.every(([, , , letter]) => lines.has(letter!))) return found;
      const said = terms.map(([, sign = "", times = "1", letter = ""], at) => {
        const known = lines.get(letter)!;
        const amount = Number((readTimes(times) / known.times).toFixed(6));
        return `${at > 0 || sign !== "+" ? sign.replace("−", "-") : ""} ${amount === 1 ? "" : `${amount} `}vectơ ${known.line}`;
      });
      return `vectơ ${line} =${said.join(" ")}${found.slice(found.indexOf(sum) + sum.length)}`;
    })
    .replace(MULTIPLE, "vectơ $1 = $2vectơ $3")
    .replace(NO_MORE, "")
    .replace(/(?:,| and| in which| where| with)+ ?(?=\.(?!\d))/gu, "")
    .replace(/(?<=^|[.;]) ?\.(?!\d)/gu, "")
    .replace(/ {2,}/g, " ");
  const all = [...lines.values()].map(({ line }) => line);
  return all.length > 0 ? `${told.replace(/\s*$/u, "")} Consider ${all.join(" and ")}.` : told;
}
