/**
 * Sizes that a question calls by their usual letters alone: "Tính AH, S, r", "tính SO, Sxq và V". Readers would take them for points.
 * Where a letter stands anywhere else, it is a name, unless a figure follows that has such a size: "tính S tam giác ABC".
 */
import { uncapitalized } from "../../text/first-letter";
import { all, named, phrase, rewrite } from "../../text/phrase";

const MEANINGS: ReadonlyMap<string, string> = new Map([
  ["S", "diện tích"],
  ["V", "thể tích"],
  ["R", "bán kính"],
  ["r", "bán kính"],
]);
const QUESTION = phrase`(?<!\p{L})(?:[Tt][íi]nh|[Tt]ìm) (?:(?! biết )(?:[^.;?:=]|\.(?=[A-Z]{3}))){1,100}`;
const LETTER = phrase`(?<=(?:[Tt][íi]nh|[Tt]ìm|,|và)~)${named("letter", [...MEANINGS.keys()].join("|"))}(?![\p{L}\d'(.]\p{L}|[\p{L}\d'(]|~[=/+·])`;
const OF_FIGURE = phrase`^ (?:của )?(?:phần|hình|khối|tam giác|tứ giác|mặt|đáy)(?!\p{L})`;

/** "S quạt = ?", "V chóp =" */
const BARE_QUESTION = phrase`
  (?<=(?:^|[.;,])~)${named("letter", "[SV]")} (?:của )?${named("what", "\\p{Ll}{2}[^.;,=]{0,30}?")}~(?:=|bằng)~\?
`;

/** "… đường sinh 2a. Sxq và V?" */
const SIZE = "(?:Sxq|Stp|[SV]|[Dd]iện tích (?:xung quanh|toàn phần)|[Tt]hể tích)";
const LAST_QUESTION = phrase`
  (?<=[.;,]~)(?<!(?:[Tt]ính|[Tt]ìm) [^.;]{1,60})${named("sizes", `${SIZE}(?:~(?:,|và|, và)~${SIZE})*`)}~(?:=~)?\?*~$
`;

export function nameAskedSizes(said: string): string {
  const typed = rewrite(said, LAST_QUESTION, ({ sizes, at }) => {
    const told = sizes
      .replace(/(?<!\p{L})[SV](?!\p{L})/gu, (letter) => MEANINGS.get(letter) ?? letter)
      .replace(/^(?:Diện|Thể)/, uncapitalized);
    return `${said[at - 1] === " " ? "" : " "}Tính ${told}`;
  });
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
