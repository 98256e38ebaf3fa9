/**
 * Statements that speak of "một dây" and "tâm" alone, and tell behind all that what those are called: "(Gọi đường tròn là (O), hai dây là AB
 * và CD)". Here each name goes behind its thing.
 */
import { capitalized } from "../../text/first-letter";
import { NAME_END, POINT } from "../../text/labels";
import {
  all,
  type Found,
  first,
  listOf,
  named,
  next,
  opt,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const NAME = `(?:\\(${POINT()}\\)|(?:${POINT()}){1,4})${NAME_END}`;
/** "ABCD", but "AB và CD", "O và O'" */
const NAMES = `(?:(?:${POINT()}){3,4}${NAME_END}(?: (?:vuông|cân|vuông cân) (?:tại|ở) ${POINT()})?|${listOf(`(?:${POINT()}){2}${NAME_END}`, 1)}|${listOf(`(?:${POINT()}|\\(${POINT()}\\))${NAME_END}`, 1)})`;
const FIGURE =
  "(?:(?:tam|tứ) giác|tứ diện|hình (?:vuông|thoi|thang|bình hành|chữ nhật))(?: (?:đều|cân|vuông|nhọn)(?!\\p{L}))*";
const CIRCLE = "đường tròn";
const IS = "(?: (?:lần lượt|theo thứ tự))? là";

/** What the thing is called where it gets its name, and where it was spoken of. */
const THINGS = [
  [`tâm(?: (?:của )?${CIRCLE})?|${CIRCLE}`, CIRCLE],
  [FIGURE, FIGURE],
  ["dây(?: cung)?", "dây(?: cung)?(?: (?:bằng nhau|song song))?"],
  ["dây chung", "dây chung"],
  ["(?:cạnh )?đáy", "(?:cạnh )?đáy"],
  ["đường cao", "đường cao"],
  ["tiếp điểm", "tiếp điểm"],
  ["(?:giao )?điểm", "một điểm"],
].map(([called = "", spoken = ""]) => ({
  called: phrase`${opt("các|hai|ba")}(?:${called})(?: (?:ấy|đó|này|đã cho))?${named("is", IS)}? ${named("names", NAMES)}(?=~(?:[.;,)]|$)| và )`,
  spoken: phrase`${WORD_START}${spoken}${WORD_END}(?! (?:${NAME}|của ${NAME}|tâm |chung|chính)|~\()`,
  isCircle: spoken === CIRCLE,
}));
const OPENS = phrase`~${named("sign", "[.;,?(]")}~(?:(?:gọi|đặt|k[íý] hiệu|với|trong đó) )?`;
const MORE = phrase`~(?:[,;]|và)~`;
const LAST = phrase`^~(?:[.,;]|và )~`;
/** "hình chiếu của T trên PO là H" */
const ROLE = phrase`^${named("role", "\\p{Ll}[^.;]{3,60}?")}${IS} ${named("names", NAMES)}(?=~[.;,])`;

/** Of the same length: only names keep their capitals. */
const inSmall = (text: string): string =>
  text.replace(/\p{Lu}(?=\p{Ll})/gu, (letter) => letter.toLocaleLowerCase("vi"));

/** The name behind its thing, and in the place of "điểm ấy" */
function giveName(said: string, { at, end, text }: Found, names: string): string {
  const [lead, rest] = [said.slice(0, at).replace(/(?<!\p{L})một $/u, ""), said.slice(end)];
  const thing = /[Mm]ột$/u.test(lead.trimEnd()) ? text : said.slice(at, end);
  const later =
    text === "một điểm" ? rest.replace(/(?<!\p{L})điểm (?:ấy|đó|này|đã cho)(?!\p{L})/gu, names) : rest;
  return `${lead}${thing} ${names}${later}`;
}

function nameThings(statement: string): string {
  const said = inSmall(statement);
  for (const { at, end, sign } of all(OPENS, said)) {
    let told = statement.slice(0, at);
    let done = end;
    for (let place: number | undefined = end; place !== undefined; ) {
      const from: number = place;
      const thing = THINGS.find(({ called }) => next(called, said, from));
      const item = thing && next(thing.called, said, from);
      const spoken = thing && first(thing.spoken, inSmall(told));
      if (!item || !spoken || (from === end && !item.is)) break;
      const names = thing.isCircle ? item.names.replace(/(?<!\()[A-Z]['′\d]?(?!\))/gu, "($&)") : item.names;
      told = giveName(told, spoken, names);
      done = item.end;
      place = next(MORE, said, done)?.end;
    }
    if (done === end) continue;
    const left = statement.slice(done).replace(LAST, "");
    const rest = sign === "(" ? left.replace(/^((?:[^()]|\([^()]*\))*)\)/u, "$1") : left;
    const role = rewrite(rest, ROLE, ({ role, names }) => `Gọi ${names} là ${role}`);
    return `${told}. ${capitalized(role)}`.replace(/[.\s]*$/, ".");
  }
  return statement;
}

export const LEGENDS: readonly Repair[] = [
  repair(
    "Góc AOB bằng bao nhiêu? (Hai dây ấy cắt nhau tại S.) → Góc AOB bằng bao nhiêu? Hai dây ấy cắt nhau tại S.",
    phrase`(?<=[.?]~)\(${named("sentence", "\\p{Lu}(?:[^()]|\\([^()]*\\)){8,300}?")}\.?~\)(?=~$)`,
    ({ sentence }) => `${sentence}.`,
  ),
  {
    example:
      "Hai dây bằng nhau của một đường tròn cắt nhau tại một điểm. Gọi đường tròn là (O), hai dây là AB và CD, giao điểm là I, hình chiếu của O trên AB là H. → Hai dây bằng nhau AB và CD của đường tròn (O) cắt nhau tại một điểm I. Gọi H là hình chiếu của O trên AB.",
    apply: nameThings,
  },
];
