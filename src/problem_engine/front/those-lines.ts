/**
 * "Hai đường trung trực đó cắt nhau", "giao điểm của chúng": lines that a statement speaks of again are said once more, so that
 * every rule can read what is told of them.
 */
import { NAME_END, splitPairList } from "../text/labels";
import { all, before, cap, listOf, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";

const KINDS = "đường cao|trung tuyến|phân giác|trung trực|đường chéo|đoạn thẳng|đường xiên|dây";
const WHOLE_KIND = `${opt("đường|tia|đoạn|cạnh")}(?:${KINDS})(?: trong| ngoài)?`;
const ANGLE = `${opt("góc")}(?:[A-Z]{3}|[A-Z]|[a-z][A-Z][a-z])${NAME_END}`;
const SIDE = `${opt("đoạn(?: thẳng)?|cạnh|dây")}[A-Z]{2}${NAME_END}`;
/** "đường cao AD, BE", "trung trực của AB và AC", "phân giác của các góc B, C" */
const MENTION = phrase`(?<!(?:là|chân) (?:đường |tia )?)${named("kind", WHOLE_KIND)} (?:${named("lines", listOf(`[A-Z]{2}${NAME_END}`, 1))}|${opt("của")}${opt("các|hai")}${named("sides", listOf(SIDE, 1))}|${opt("của")}${opt("các|hai")}${named("angles", listOf(ANGLE, 1))})`;
const SOME_ANGLE = phrase`(?<!\p{L})(?:[A-Z]{3}|[A-Z]|[a-z][A-Z][a-z])${NAME_END}`;

/** "Chúng" and "hai đường này" stand for lines of any kind. */
const AGAIN =
  `(?:${["các", "hai", "ba"].map(cap).join("|")}) ${opt("đường|tia")}(?:${named("kind", KINDS)}|đường|tia) (?:này|đó|ấy|trên|vừa (?:kẻ|vẽ|dựng))${WORD_END}` as const;
const THOSE_LINES = phrase`(?<=giao điểm (?:của )?)(?:chúng${WORD_END}|${AGAIN})|(?:${cap("chúng")}|${AGAIN})(?= cắt nhau)`;

const REMEMBERED = 250;

export const nameThoseLines = (text: string): string =>
  rewrite(text, THOSE_LINES, ({ kind, at, text: written }) => {
    const told = all(MENTION, before(text, at, REMEMBERED)).flatMap((mention) => {
      if (!mention.kind.includes(kind)) return [];
      if (mention.lines) return splitPairList(mention.lines);
      if (mention.sides) return splitPairList(mention.sides).map((side) => `${mention.kind} của ${side}`);
      return all(SOME_ANGLE, mention.angles).map((angle) => `${mention.kind} của góc ${angle.text}`);
    });
    const two = [...new Set(told)].slice(-2);
    return two.length === 2 ? two.join(" và ") : written;
  });
