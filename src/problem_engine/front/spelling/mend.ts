/**
 * Words as they were meant: "tam gíac vuôg", "đcao", "tg ABC", "duong tron tam o". A word that is none, or stands in strange company, may be
 * read in several ways (`readings.ts`); of these, the ones that go together with their neighbours are taken. So one way serves marks that
 * are missing or wrong, slips of the finger, short forms, names in small letters and words that run together, typed or read from a photo.
 */
import { LruMap } from "../../../common/lru-map";
import { stripAccents } from "../../text/accents";
import { capitalized, uncapitalized } from "../../text/first-letter";
import { onOneLine } from "../../text/phrase";
import { applyRepairs } from "../../text/repair";
import { ROOTS } from "../marks/pasted-signs";
import { OTHER_WORDS } from "./other-words";
import { isSyllable, type Reading, readingsOf, withMarks } from "./readings";
import { isShortForm } from "./short-forms";
import { CAPITAL, lackCapitals, namesOf } from "./small-names";
import { haveMarks, lackMarks, lackSomeMarks, type TypedWord, takeApart } from "./typed-words";
import { goTogether, goTogetherInBooks, isKnown, isWord, leadersOf, wordsOfKey } from "./vocabulary";

const WORD_AND_NAME = /(?<!\p{L})(\p{L}\p{Ll}+)(?=(?:[A-Z]['′\d]?){1,6}(?!\p{L}))/gu;
/** "tgABC", "hcnABCD", but "tgBAC = 2" is a tangent. */
const SHORT_AND_NAME = /(?<!\p{L})(\p{Ll}{2,6})(?=(?:[A-Z]['′\d]?){2,8}(?![\p{L}'′\d]|\s?=\s?[\d√]))/gu;
const NAME_AND_WORD =
  /(?<![\p{L}\d'])((?:[A-Z]['′]?){1,4}[xyzt]?)(?=([bcdđghklmnpqrstvx]\p{Ll}+)(?!\p{L}))/gu;
const BESIDE_BRACKET = /(?<=\p{L}\p{Ll})(?<!sqrt|sin|cos|tan|cot|log)(?=\()|(?<=\))(?=\p{Ll}{2})/gu;

/** "Tg ABC", "HCN ABCD", "ĐT (O)", "Tt tại M", but "Ot" is a ray. No point is called Đ. */
const SHORT_IN_CAPITALS = new RegExp(
  onOneLine(String.raw`
      (?<![\p{L}\d'′])(?:[A-Z][a-z]|[A-Z]{2,4})(?= (?:(?<=[a-z] )(?:c[âa]n|vu[ôo]ng|[đd][ềe]u|nh[ọo]n) )?(?:(?:[A-Z]['′.]{0,2}){3}|\([A-Z]['′]?[;)]))
      |(?<=(?<!\p{L})là )H(?:BH|CN|TV|TC)(?=[.,;]|$)
      |(?<=(?:^|[.;?\n])\s?)Tt(?= (?:t[ạa]i|chung|c[ủu]a|v[ớo]i)(?!\p{L}))
      |(?<![\p{L}\d])(?=[A-Z]{0,2}Đ)[A-ZĐ]{2,3}(?![\p{L}\d])
    `),
  "gu",
);

const POINT_IN_SHORT = new RegExp(
  onOneLine(String.raw`
      (?<=(?<!\p{L})(?:[Ll][ấa]y|[Cc][áa]c|[Hh]ai|[Bb]a|b[ốo]n|[2-5]|[Mm][ộo]t|v[àa]|[Tt][ừu]|[Cc]ho|[Gg][ọo]i|[Cc]h[ọo]n|[Xx][ée]t|l[àa]|c[óo]|nh[ữu]ng) )[đd](?= [A-Z]['′\d]?(?![\p{L}\d]))
      |(?<=(?<!\p{L})(?:l[àa]|m[ộo]t) )[đd](?= (?:tr[êe]n|thu[ộo]c|n[ằa]m|ngo[àa]i|trong|[đd][ốo]i x[ứu]ng|b[ấa]t k[iìyỳ]|tu[ỳy]|tho[ảa]|th[ỏo]a)(?!\p{L}))
      |(?<=(?<!\p{L})t[ạa]i )[đd](?= th[ứu] )
    `),
  "gu",
);

const POINT_N = /(?<![\p{L}\d])n(?![\p{L}\d])/u;

/** "tròn(O)", "đường caoAH", "AHcắt" */
const withBlanks = (text: string): string =>
  applyRepairs(text, [ROOTS, ...OTHER_WORDS])
    .replace(/(?<=\p{L})[^\S\n]{2,}(?=\p{L})/gu, " ")
    .replace(
      /(?<!\p{L})đ'(?!\p{L})|(?<=(?<!\p{L})(?:giao|trung|ti[ếe]p) )d'?(?= (?:\p{L}{2}|[A-Z])|[).,;]|$)/gu,
      "đ",
    )
    // "cho (o) và dây AB"
    .replace(/(?<=\()o(?=['′]?\s?[;,)])/gu, (name, _, whole: string) => (/[A-Z]{2}/.test(whole) ? "O" : name))
    // "cat (O) o D"
    .replace(/(?<=\) )o(?= [A-Z](?![a-z]))/gu, "ở")
    // "lay d M tren AB", "M la đ tren d", but "đường thẳng d"
    .replace(POINT_IN_SHORT, "điểm")
    .replace(/(?<=(?<!\p{L})[Cc]h)0(?!\p{L})/gu, "o")
    // "cát tuyến 0 đi qua O"
    .replace(
      /(?<=\p{L} )0(?= (?:[đd]i qua|thu[ộo]c|c[ắa]t|song|tr[ùu]ng|vu[ôo]ng|n[ằa]m|ph[ảa]i|th[ẳa]ng|c[âa]n)(?!\p{L}))/gu,
      "không",
    )
    // "cắt nhau tại a và b.tiếp tuyến chung", but "và t.điểm"
    .replace(
      /(?<=(?:v[àa]|t[ạa]i|l[àa]|[ởo]|(?<!\p{L})[a-z],) ?[a-z])\.(?=(?:ti[ếe]p|[đd][ưu][ờo]ng|hai|tam|t[ứu] |g[óoọ][ci]|c[áa]c|c[ạa]nh|tia|m[ộoặa]t|h[ìi]nh|t[ìí]nh|tinh|bi[ếe]t|k[ẻe]) )/gu,
      ". ",
    )
    .replace(/[Δ∆△](?=[a-z]{3}(?!\p{L}))/gu, "tam giác ")
    // "MN có song song với BC k"
    .replace(/(?<=(?<!\p{L})c[óo] [^.;?\n]{4,60} )k(?=\s*(?:[.?]|$))/gu, "không")
    .replace(SHORT_IN_CAPITALS, (word) => (isShortForm(word.toLowerCase()) ? word.toLowerCase() : word))
    .replace(/(?<=(?:giác|diện|thang|vuông|thoi|nhật|hành) )[a-z](?=[A-Z]{2,3}(?![\p{L}\d]))/gu, (name) =>
      name.toUpperCase(),
    )
    .replace(BESIDE_BRACKET, " ")
    .replace(
      /(?<=(?:l[àa]|b[ằa]ng|[đd][áa]y|[đd][ộo]|[íi]nh|d[àa]i|=) ?)bn(?=\s?(?:\?|$|[.,] ))|(?<!\p{L})bn(?= (?:l[íi]t|m[ée]t|cm|m[²³23]|k?m|lần|độ|tiền)(?!\p{L}))/gu,
      // "am=bn", where N is a point
      (word, at: number, whole: string) =>
        /=\s?$/.test(whole.slice(Math.max(0, at - 2), at)) && POINT_N.test(whole) ? word : "bao nhiêu",
    )
    .replace(/(?<=\) )v(?:oi|a)(?= \()/gu, (word) => (word === "va" ? "và" : "với"))
    .replace(/(?<=(?<!\p{L})(?:tuy|moi|[Gg]oi) )y(?!\p{L}|\s?[-+=]| la)/gu, "ý")
    .replace(/(?<!\p{L})[Mm]ng?(?= (?:ơi|oi|gi[uú]p|xem|ch[iỉ] (?:em|m[iì]nh))(?!\p{L}))/gu, "mọi người")
    // "giúp e với", "mai e nộp r"
    .replace(/(?<=(?<!\p{L})(?:gi[úu]p|ch[ỉi]|h[ộo]|mai|nay|b[ọo]n|t[ụu]i) )e(?!\p{L}|['′]|\s?=)/giu, "em")
    .replace(
      /(?<!\p{L})e(?= (?:n[ộo]p|h[ỏo]i|h[ọo]c|thi|xin|c[ảa]m|c[ầa]n|ch[ưu]a|[đd]ang|m[ớo]i|gi[ảa]i)(?!\p{L}))/gu,
      "em",
    )
    .replace(/(?<=(?:n[ộo]p|xong) )r(?=\s*(?:[.!?,]|$))/giu, "rồi")
    // "tìm giao điểm I của AM với (SBD) r cm IA = 2IM"
    .replace(/(?<=[A-Z)] )r(?= (?:c\/?m|ch[ứu]ng|t[íi]nh|t[ìi]m|v[ẽe]|k[ẻe]|l[ấa]y|suy)(?!\p{L}))/gu, "rồi")
    .replace(WORD_AND_NAME, (word) => (isKnown(word.toLowerCase()) ? `${word} ` : word))
    .replace(SHORT_AND_NAME, (word) => (isShortForm(word) ? `${word} ` : word))
    .replace(NAME_AND_WORD, (name, _, word: string) => {
      const isApart = isKnown(word) || /^(?:la|va|tai|cat)$/.test(word);
      // "Tranh" is no point T.
      const isOne = name.length === 1 && isSyllable((name + word).toLowerCase());
      return isApart &&
        !isOne &&
        wordsOfKey(stripAccents(name + word).toLowerCase()).length === 0 &&
        !isCut(name, word)
        ? `${name} `
        : name;
    });

/** "Tgiác ABC" at the start of a sentence, but not "Mlà" */
const isCut = (name: string, word: string): boolean =>
  !/^(?:là|và|có|tại|cắt|thuộc|nằm|với|trên|của|lần|sao)$/.test(word) &&
  leadersOf(word).some((first) => stripAccents(first).startsWith(name.toLowerCase()));

/** "HINH CHOP", but also "BA", a side */
const IN_CAPITALS = /^[A-Z]{3,}$/;
/** "∠BAC = 60°" holds only names. */
const IS_SHOUTED = /^(?!.*\p{Ll}{2}).*\p{Lu}{2} \p{Lu}{2}/su;
/** "CHO TAM GIÁC ABC VUÔNG TẠI A giúp em với" */
function isMostlyShouted(text: string): boolean {
  const shouted = (text.match(/(?<!\p{L})\p{Lu}{2,}(?!\p{L})/gu) ?? []).filter((word) =>
    isKnown(word.toLowerCase()),
  );
  return shouted.length > Math.max(4, (text.match(/\p{Ll}{2,}/gu) ?? []).length);
}

/** "cd", but not "đc" */
const isSide = (word: string): boolean =>
  /^[^aeiouy\W]{2}$/.test(word) &&
  ![word, word.replace("d", "đ")].some((one) => isKnown(one) || isShortForm(one));

const LONGEST_WORD = 30;

const IS_SOMEBODY = /^(?:bạn|anh|chị|em|cô|chú|bác|ông|bà)$/;

/** "Cho Tam Giác ABC": no name, as it goes together with both words beside it */
const isWithin = ({ text, kind, before, after }: TypedWord): boolean =>
  /^\p{Lu}\p{Ll}{2}/u.test(text) &&
  !IS_SOMEBODY.test(before) &&
  isKnown(kind) &&
  // "đường Trần Phú"
  goTogetherInBooks(before, kind) &&
  goTogetherInBooks(kind, after);

/** "canh a Hinh chieu cua S": the stop before it was left out. */
const OPENS =
  /^(?:Gia|Xet|Qua|Trong|Noi|Cho|Goi|Lay|Ke|Ve|Dung|Mat|Hinh|Duong|Xac|Chung|Tinh|Tim|Biet|Canh|Goc|Dien|Khoang|Khoi|The|Tu|Tam|Tren|Diem|Tiep|Mot|Hai|Ba|Cac)$/;
const ACTS = /^(?:cách|ngồi|ở|đi|đứng|nhìn|thấy|đo|ngắm|chạy|bơi|muốn)$/;

function isRead({ text, kind, before, after }: TypedWord, isPlain: boolean): boolean {
  // "theo gt d", but "GT", what is given
  const isGiven = /^(?:gt|kl|\d+)$/.test(text.toLowerCase()) && before !== "theo";
  if (text.length > LONGEST_WORD || isGiven) return false;
  if (/^[đjklv]$/.test(text)) return true;
  // "nằm o ngoài (O)", "60 o"
  if (text === "o" && (before || after)) return !/^(?:5|)$/.test(before) || isKnown(after);
  // "Ke OH", but "Ox"
  if (/^[A-Z][a-z]$/.test(text) && !isPlain && !(/^(?:Ke|Ve|Ha|Co|Tu)$/.test(text) && after)) return false;
  // "một điểm nữa", but "nữa đường tròn"
  if (kind === "nữa" && !isWord(after)) return false;
  // "góc vuông của ê ke"
  if (kind === "ke" && before === "ê") return false;
  // "góc xAB", "A(xA; yA)"
  if (/^[a-z][A-Z]{1,2}$/.test(text)) return false;
  // "Bạn Nam", "vịnh Hạ Long", "Hà đi dọc bờ"
  const isCalled =
    /^\p{Lu}/u.test(text) &&
    (before !== "" || ACTS.test(after)) &&
    (!isKnown(kind) || (!isPlain && !goTogether(before, kind))) &&
    !(isPlain && OPENS.test(text));
  return !isCalled && (isWord(kind) || /[./]/.test(kind) || (isPlain && kind === "o"));
}

interface Path {
  readonly score: number;
  readonly from?: Path;
  readonly reading: Reading;
}

const best = (paths: readonly Path[]): Path =>
  paths.reduce((one, other) => (other.score > one.score ? other : one));

/** "tinh bd" goes together like "tinh BD". */
function besideName(word: TypedWord, next: TypedWord | undefined, text: string, isPlain: boolean): TypedWord {
  if (!next || word.after === "" || isKnown(next.kind) || isShortForm(next.kind)) return word;
  const [name] = namesOf(next, text, isPlain).toSorted((one, other) => other.worth - one.worth);
  return name && name.worth >= 0 ? { ...word, after: name.words[0] ?? "" } : word;
}

/** What stands before the first word of a sentence or an item. */
const OPENING =
  /(?:^|(?<!\([^()]*)[.;?\n]|(?<![^a-zA-Z][a-zA-Z]['′\d]?\s?):)\s*(?:[a-h\d]{1,2}\s?[.)]\s*)?$|\s[a-h]\s?\)\s*$/;

function mend(run: string): string {
  const isShouted = IS_SHOUTED.test(run) || isMostlyShouted(run);
  const text = withBlanks(isShouted ? run.toLocaleLowerCase("vi") : run);
  const taken = takeApart(text);
  const isPlain = lackMarks(taken);
  if (!isPlain && !haveMarks(taken)) return run;
  const isHalf = !isPlain && lackSomeMarks(taken);
  const isSmall = isShouted || lackCapitals(text, taken, isPlain);
  const typed = isSmall
    ? taken.map((word, i) => besideName(word, taken[i + 1], text, isPlain || isHalf))
    : taken;
  const isMixed = CAPITAL.test(text);

  const waysOf = (word: TypedWord): readonly Reading[] => {
    const own = { words: [word.kind], put: word.text, worth: 0 };
    const names =
      isSmall && !(isMixed && /\p{Lu}/u.test(word.text)) ? namesOf(word, text, isPlain || isHalf) : [];
    if (names.length > 0 && isSide(word.kind)) return names;
    if (isRead(word, isPlain))
      return [...names, ...((isHalf && withMarks(word, text)) || readingsOf(word, text, isPlain))];
    if (names.length > 0) return names;
    if (!IN_CAPITALS.test(word.text)) return [own];
    const words = wordsOfKey(word.text.toLowerCase());
    return [own, ...words.map((meant) => ({ words: [meant], worth: -0.4 }))];
  };
  // "sân tròn" is as right as "bàn tròn": what words of stories go with tells only which marks are missing.
  const belong = isPlain || isHalf ? goTogether : goTogetherInBooks;
  let paths: Path[] = [{ score: 0, reading: { words: [], worth: 0 } }];
  for (const word of typed) {
    paths = waysOf(word).map((reading) => {
      const [first = ""] = reading.words;
      const after = paths.map((from) => {
        const fits = word.before !== "" && belong(from.reading.words.at(-1) ?? "", first);
        return { score: from.score + reading.worth + Number(fits), from, reading };
      });
      return best(after);
    });
  }

  let mended = "";
  let done = text.length;
  let path: Path | undefined = best(paths);
  for (const one of typed.reverse()) {
    const { text: word, at, end, before } = one;
    const { words = [], put = words.join(" ") } = path?.reading ?? {};
    const isFirst = IN_CAPITALS.test(word)
      ? before === ""
      : /^\p{Lu}/u.test(word) || (isSmall && OPENING.test(text.slice(Math.max(0, at - 12), at)));
    // "Tính SO, Sxq và V"
    const isSize = /^S(?:xq|tp)$/.test(word) && !OPENING.test(text.slice(Math.max(0, at - 12), at));
    const isPut = isFirst && !isSize && isWord(words[0] ?? "") && !isWithin(one);
    mended =
      (isPut ? capitalized(put) : isWithin(one) ? uncapitalized(put) : put) + text.slice(end, done) + mended;
    done = at;
    path = path?.from;
  }
  // "dựng vg góc mặt đất"
  const meant = (text.slice(0, done) + mended).replace(
    /(?<=vuông góc )(?=(?:mặt (?!phẳng)|(?:nền|sàn|tường|bờ)(?!\p{L})))/gu,
    "với ",
  );
  return isPlain || /(?<!\p{L})day(?!\p{L})/u.test(text)
    ? meant.replace(BASE_OR_CHORD, HAS_CHORDS.test(meant) ? "dây" : HAS_BASES.test(meant) ? "đáy" : "$&")
    : meant;
}
/** "Hinh thang ABCD co day AB = 4 cm", "Duong tron (O) co day AB = 4 cm": only one of both has bases. */
const HAS_BASES = /^(?!.*(?:tròn|\([A-Z]['′]?[;)])).*[Hh]ình thang/su;
const HAS_CHORDS = /^(?!.*(?:thang|chóp|trụ|nón|cân|cạnh đáy)(?!\p{L})).*(?:tròn|\([A-Z]['′]?[;)])/su;
const BASE_OR_CHORD = /(?<!\p{L})(?:dây|đáy)(?= [A-Z]{2})/gu;

const MENDED = new LruMap<string, string>(8);
export const mendWords = (text: string): string => MENDED.getOr(text, mend);
