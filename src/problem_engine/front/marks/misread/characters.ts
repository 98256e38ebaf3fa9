/** One sign for each thing: capitals that look alike, primes, blanks, the degree sign, and where a word has its mark. */
import { phrase, WORD_END, WORD_START } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";

const QUOTE = '["″”]';

/** Not beside a small letter, nor in a word of accented capitals: "Ơ" in "AƠB", not in "LẬP PHƯƠNG". */
const lookalike = (letter: string) => phrase`(?<![\p{Ll}À-ỹ])${letter}(?![\p{Ll}À-ỹ])`;

/** The mark stands on the first vowel of a final "oa" and "uy": "hòa", "thủy". */
const TONES = ["\u0300", "\u0301", "\u0309", "\u0303", "\u0323"];
const TONE_PLACEMENT = new Map(
  ["oa", "uy"].flatMap((vowels) =>
    TONES.map((tone) => {
      const [one = "", two = ""] = vowels;
      return [(vowels + tone).normalize("NFC"), (one + tone + two).normalize("NFC")] as const;
    }),
  ),
);
const placeTone = (text: string): string => {
  const placed = TONE_PLACEMENT.get(text.toLowerCase()) ?? text;
  const [one = ""] = text;
  return one === one.toLowerCase() ? placed : placed.toUpperCase();
};

export const CHARACTERS: readonly Repair[] = [
  repair(
    "đường thẳng Ơ-le, đường tròn Ơle → đường thẳng Euler, đường tròn Euler",
    phrase`(?<!\p{L})[Ơơ][ -]?le(?!\p{L})`,
    "Euler",
  ),
  repair("AƠ ⊥ BD → AC ⊥ BD", lookalike("(?<!VECT)Ơ(?!(?<=HƠ)N)"), "C"),
  repair("EƑ = 3 → EF = 3", phrase`Ƒ`, "F"),
  repair("tam giác ABC ᔕ tam giác MNP → tam giác ABC ∽ tam giác MNP", phrase`[ᔕ∾]`, "∽"),
  // "ÐABC = 60°" is an angle.
  repair("ABCÐ → ABCD", lookalike("Ð(?!~(?:[A-Z]{3}(?![A-Z])|[A-Z]~=))"), "D"),
  repair("(Ø; R), tâm Ö → (O; R), tâm O", lookalike("[ØÖ]"), "O"),
  repair("£F = 3 → EF = 3", phrase`£`, "E"),
  repair("hoà, HOÀ → hòa, HÒA", phrase`[oO][àáảãạÀÁẢÃẠ]${WORD_END}`, ({ text }) => placeTone(text)),
  repair("thuỷ, quý → thủy, quý", phrase`(?<![qQ])[uU][ỳýỷỹỵỲÝỶỸỴ]${WORD_END}`, ({ text }) =>
    placeTone(text),
  ),
  repair("A\u200bB → AB", phrase`[\u200b-\u200d\ufeff]`),
  repair("A\u00a0B → A B", phrase`[\u00a0\u2000-\u200a\u202f\u3000]`, " "),
  repair("D'’ → D'", phrase`(?<=[A-Z])(?:'’|’')`, "'"),
  repair("A’B′ → A'B'", phrase`[’‘´\x60′ʹ]`, "'"),
  repair(`A'"B → A'B`, phrase`(?<=[A-Z]')${QUOTE}+`),
  repair("A\"B → A'B", phrase`(?<=[A-Z])${QUOTE}(?=[A-Z'])`, "'"),
  repair("A″, A\" và B → A'', A'' và B", phrase`″|(?<=${WORD_START}[A-Z])"(?!\p{L})`, "''"),
  repair("A¢B¢ → A'B'", phrase`(?<=[A-Z])¢`, "'"),
  repair("60 º → 60°", phrase`(?:(?<=\d)~)?[º˚◦]`, "°"),
];
