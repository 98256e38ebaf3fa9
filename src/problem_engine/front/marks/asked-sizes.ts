/**
 * Sizes that a question calls by their usual letters alone: "Tính AH, S, r", "tính SO, Sxq và V". Readers would take them for points.
 * Where a letter stands anywhere else, it is a name, unless a figure follows that has such a size: "tính S tam giác ABC".
 */
import { all, named, phrase, rewrite } from "../../text/phrase";

const MEANINGS: ReadonlyMap<string, string> = new Map([
  ["S", "diện tích"],
  ["V", "thể tích"],
  ["R", "bán kính"],
  ["r", "bán kính"],
]);
const QUESTION = phrase`(?<!\p{L})(?:[Tt]ính|[Tt]ìm) (?:(?! biết )(?:[^.;?:=]|\.(?=[A-Z]{3}))){1,100}`;
const LETTER = phrase`(?<=(?:[Tt]ính|[Tt]ìm|,|và)~)${named("letter", [...MEANINGS.keys()].join("|"))}(?![\p{L}\d'(.]\p{L}|[\p{L}\d'(]|~[=/+·])`;
const OF_FIGURE = phrase`^ (?:của )?(?:phần|hình|khối|tam giác|tứ giác|mặt|đáy)(?!\p{L})`;

/** "S quạt = ?", "V chóp =" */
const BARE_QUESTION = phrase`
  (?<=(?:^|[.;,])~)${named("letter", "[SV]")} (?:của )?${named("what", "\\p{Ll}{2}[^.;,=]{0,30}?")}~(?:=|bằng)~\?
`;

/** "… đường sinh 2a. Sxq?" */
const LAST_QUESTION = phrase`(?<=[.,;]~)${named("size", "Sxq|Stp|[SV]")}~(?:=~)?\?*~$`;

export function nameAskedSizes(said: string): string {
  const typed = rewrite(said, LAST_QUESTION, ({ size }) => ` Tính ${MEANINGS.get(size) ?? size}`);
  const text = rewrite(typed, BARE_QUESTION, ({ letter, what }) => `Tính ${MEANINGS.get(letter)} ${what}`);
  if (!QUESTION.test(text)) return text;
  const told = all(QUESTION, text)
    .toReversed()
    .reduce((rest, { at, end }) => `${rest.slice(0, at)} . ${rest.slice(end)}`, text);
  const isName = (letter: string) =>
    new RegExp(`(?<!\\p{L}{2})${letter}(?!\\p{Ll})`, "u").test(told) ||
    new RegExp(`${letter}\\.?\\p{Lu}|\\p{Lu}${letter}(?!\\p{Ll})`, "u").test(text);
  return rewrite(text, QUESTION, (question) =>
    rewrite(question.text, LETTER, ({ letter, end }) =>
      isName(letter) && !OF_FIGURE.test(question.text.slice(end)) ? letter : MEANINGS.get(letter)!,
    ),
  );
}
