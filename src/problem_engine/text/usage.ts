/**
 * Wordings that stand for one another, the usual one first:
 *
 *     usage("{qua} {M} {vẽ} {đường thẳng}", "{vẽ} {qua} {M} {đường thẳng}")
 *
 * Each is a phrase. In braces stands a sample of what all of them share: `{M}` is any point, `{AB}` any segment, the others are in a
 * table. "(?:a|b)" stands for two wordings, and conditions such as "(?! của)" belong to none. So a row is read both ways: statements are
 * said in the usual words, and tests say known statements in the others.
 */
import { capitalized, uncapitalized } from "./first-letter";
import { NAME_END, NAME_START } from "./labels";
import { type Found, type Phrase, phrase, rewrite, WORD_END, WORD_START } from "./phrase";
import { type Repair, repair } from "./repair";

export interface Usage {
  /** From each of the others to the usual wording. */
  readonly repairs: readonly Repair[];
  /** The text in each of the other wordings. */
  sayOtherwise(text: string): string[];
}

const SAMPLE = /(?<!\\p)\{(?![\d,]+\})([^{}]+)\}/gu;
const CONDITION = String.raw`\(\?<?[=!](?:[^()]|\((?:[^()]|\([^()]*\))*\))*\)`;
const CONDITIONS = new RegExp(CONDITION, "gu");
const CHOICE = /\(\?:([^()]*)\)(\?)?/u;

export const usageWith =
  (samples: ReadonlyMap<string, string>) =>
  (usual: string, ...others: readonly string[]): Usage => {
    const [plain = ""] = spellOut(usual);
    return {
      repairs: others.map((other) => {
        const example = `${spellOut(other)[0]} → ${plain}`.replace(SAMPLE, "$1");
        return repair(example, read(other, samples), (found, text) => say(plain, found, text));
      }),
      sayOtherwise: (text) => {
        const known = read(usual, samples);
        return others
          .flatMap(spellOut)
          .map((other) => rewrite(text, known, (found) => say(other, found, text)));
      },
    };
  };

/** All wordings that a form stands for. */
function spellOut(form: string): string[] {
  const words = form.replace(CONDITIONS, "").replace(/\\(?=[().])/gu, "");
  const [choice, among = "", isOptional] = CHOICE.exec(words) ?? [];
  if (!choice) return [words];
  return [...among.split("|"), ...(isOptional ? [""] : [])].flatMap((one) =>
    spellOut(words.replace(choice, one)),
  );
}

/** The first letter of each word that a form may open with. */
const OPENING = new RegExp(String.raw`(?<=^(?:${CONDITION})*(?:\(\?:(?:[^()|]*\|)*)?)\p{Ll}`, "gu");

const nameOf = (sample: string): string => sample.replace(/\P{L}/gu, "_");

function read(form: string, samples: ReadonlyMap<string, string>): Phrase<string> {
  const seen = new Set<string>();
  const source = form
    .replace(OPENING, eitherCase)
    // "góc D + 30°"
    .replace(" + ", String.raw` \+ `)
    .replace(SAMPLE, (_, sample: string, at: number, whole: string) => {
      const name = nameOf(sample);
      if (seen.has(name)) return `\\k<${name}>`;
      seen.add(name);
      // "{A}{B}" is one name.
      const start = /\{[A-Z]\}$/u.test(whole.slice(0, at)) ? "" : NAME_START;
      const end = /^\{[^{}]+\}\{[A-Z]\}/u.test(whole.slice(at)) ? "" : NAME_END;
      const label = `${start}${"[A-Z]['′\\d]?".repeat(sample.length)}${end}`;
      return `(?<${name}>${samples.get(sample) ?? label})`;
    });
  return phrase`${source}${/\p{L}$/u.test(form) ? WORD_END : ""}`;
}
const eitherCase = (letter: string): string => `${WORD_START}[${letter}${letter.toLocaleUpperCase("vi")}]`;

/** "Vẽ", "đường", and neither "AB" nor "Ax". */
const WORD = /^\p{L}?(?:\p{Ll}{2}|(?![a-z])\p{Ll})/u;

function say(wording: string, found: Found<string>, text: string): string {
  const said = wording.replace(SAMPLE, (_, sample: string) => {
    const value = found[nameOf(sample)] ?? sample;
    return WORD.test(value) ? uncapitalized(value) : value;
  });
  const opens = WORD.test(found.text)
    ? /^\p{Lu}/u.test(found.text)
    : /(?:^|\.\s*)$/u.test(text.slice(0, found.at));
  return opens ? capitalized(said) : said;
}
