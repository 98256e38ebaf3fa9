/**
 * What people write around a problem that they type in a hurry: "giai thich ki cho e voi mai kt 15p". Without marks its words look like names and
 * like words of geometry, so it is told before anybody puts marks: nearly all its words are usual in talk, and nothing in it is a name or a size.
 */
import { stripAccents } from "../../text/accents";
import { all, named, phrase, rewrite } from "../../text/phrase";
import { isSyllable } from "../spelling/readings";
import { wordsOfKey } from "../spelling/vocabulary";
import { ASIDES, CHATTED } from "./lexicon";

/** Words with and without their marks */
const keysOf = (words: string): ReadonlySet<string> =>
  new Set(words.split(" ").flatMap((word) => [word, stripAccents(word)]));
const USUAL = keysOf(`${CHATTED} ${ASIDES}`);
const TELLING = keysOf(CHATTED);
/** Nothing else is said in them: "tinh ab" may be all that is asked. */
const MOSTLY = 0.75;

const WORD = /[\p{L}\d]+/gu;
const SIZE = /[=<>⊥∥∩∈°Δ△∠$\\²√]|\/\/|\d ?(?:[cdk]?m|do|độ)(?!\p{L})/iu;
/** "Tính AB giúp em" asks for more than help, "tính mãi không ra" doesn't. */
const TASK = phrase`
  ^(?:
      (?:tinh|tim)(?! (?:mai|hoai|ra|thu|khong|ko|duoc|dc|toan) )
      |hoi(?! (?:ngu|ti|that|mai|lai|chua|hoai|nhieu|kho) )
      |.*(?:menh de|khang dinh|phat bieu|dung hay sai)|chung minh|cmr?|goi|lay|ke|xet|so sanh|noi|dung|biet(?! (?:la|lam|ai) )
      |cho(?! (?:em?|minh|con|chau|toi|hoi|tui) )
    )(?= )
`;

const isName = (word: string, isFirst: boolean): boolean =>
  /^(?:[A-Z]['′\d]*){1,4}$/.test(word)
    ? !(isFirst && word === "E")
    : /^[a-zđ]{1,4}$/.test(word) && !USUAL.has(word) && !isSyllable(word) && wordsOfKey(word).length === 0;
/** "có đúng không ạ", "khong biet co sai khong a", but "cạnh đáy a" */
const POLITE =
  /(?:(?<!\p{L})ạ|(?:kh[oô]ng|ko|k|v[oớ]i|vs|r[oồ]i|th[eế]|v[aậ]y|[dđ][uư][oợ]c|tr[uư][oớ]c|nhi[eề]u) a)\W*$/iu;
/** "câu b" */
const isItem = (before: string | undefined): boolean =>
  /^(?:c[aâ]u|ph[aầ]n|[yý]|b[aà]i)$/iu.test(before ?? "");

function isChat(said: string): boolean {
  if (SIZE.test(said) || TASK.test(`${stripAccents(said.trim())} `)) return false;
  const isShouted = !/\p{Ll}/u.test(said);
  const words = (said.match(WORD) ?? []).map((word) => (isShouted ? word.toLowerCase() : word));
  const spoken = words.filter((word, i) => !/^\d/.test(word) && !isItem(words[i - 1]));
  if (spoken.length < 2 || spoken.some((word, i) => isName(word, i === 0))) return false;
  const small = spoken.map((word) => word.toLowerCase());
  const isTold =
    small.some((word, i) => TELLING.has(word) && !(word === "minh" && small[i - 1] === "chung")) ||
    POLITE.test(said);
  const share = small.filter((word) => USUAL.has(word)).length / small.length;
  return isTold ? share >= MOSTLY : share === 1 && small.length > 4;
}

const BRACKET = phrase`~\(${named("said", "[^()]{4,200}")}\)`;
/** No sentence ends within "4.8". */
const SENTENCE = phrase`${named("said", "(?:[^.?!:;…\\n]|[.:](?=\\d))+")}${named("stop", "[.?!:;…\\s]*")}`;
/** "tính AH, mai em nộp", "tính AH ai giúp em với" */
const TAIL = phrase`(?:~,~| )(?=\p{L})`;
const NEEDS_MORE =
  /(?:tính|tinh|tìm|tim|cm|minh|cạnh|canh|góc|goc|đoạn|doan|và|va|với|voi|tại|tai|của|cua|là|la|cắt|cat|thuộc|thuoc)$/iu;

/** The problem without what is said around it */
export function withoutChat(text: string): string {
  const plain = rewrite(text, BRACKET, ({ said, text: typed }) => (isChat(said) ? "" : typed));
  const told = all(SENTENCE, plain)
    .map(({ said, text: typed }) => (isChat(said) ? "" : withoutTail(said) + typed.slice(said.length)))
    .join("");
  return told.trim() || text;
}

function withoutTail(said: string): string {
  const start = all(TAIL, said).find(
    ({ at, end, text }) =>
      (text.includes(",") || (startsChat(said.slice(end)) && !NEEDS_MORE.test(said.slice(0, at)))) &&
      isChat(said.slice(end)),
  );
  return start ? said.slice(0, start.at) : said;
}
const startsChat = (said: string): boolean =>
  TELLING.has((WORD_AT_START.exec(said)?.[0] ?? "").toLowerCase());
const WORD_AT_START = /^\p{L}+/u;
