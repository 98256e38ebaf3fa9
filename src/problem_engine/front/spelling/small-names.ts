/** Names in statements typed without capitals: "abc" is ABC, "ba" may be BA or a word, and "d" a line or D. */
import { stripAccents } from "../../text/accents";
import { perProblem } from "../../text/clause";
import { capitalized } from "../../text/first-letter";
import { onOneLine } from "../../text/phrase";
import { isSyllable, type Reading } from "./readings";
import { isShortForm, meaningsOf } from "./short-forms";
import { kindOf, type TypedWord } from "./typed-words";
import { goTogether, isKnown, rankOf, slipsBetween, wordsNear, wordsOfKey } from "./vocabulary";

/** "y = mx + 2", "x² + y² = 9" */
const FORMULA = /(?<!\p{L})\d*[xyz][²³]?\s?[-+=−]/iu;
/** Not one at the start of a sentence, nor that of "Stp". */
export const CAPITAL = /(?!S(?:tp|xq)(?!\p{L}))(?:\p{Lu}(?!\p{Ll}{2})|(?<=[^\s.?:;]\s)\p{Lu})/u;
/** "330 ml", "bao nhiêu ml" */
const COUNTED = /(?:\d|nhi[eê]u|m[aấ]y)\s?$/iu;
const UNIT = /^(?:ml|kg|ha)$/;
/** "6cm", "bao nhiêu cm2", "ii)" */
const SIZE = /^(?:\d+[ckdm]?m|[ckdm]m[23]|i{2,3})$/;
/** "tính ad và cm tam giác acd vuông" */
const CLAIMS = /^ (?:(?:tam|t[ứu]) gi[áa]c|g[óo]c|r[ằa]ng|[đd][ưu][ờo]ng|hai|ba|c[áa]c) /;
const NAME =
  /^\d*(?:(?:[a-z]['′]?\d?\.?){1,4}|[sko]\.?[a-h]{3,6}|[sko]\.[m-q]{3,4}|(?:[a-h]['′]?){5,8}|[b-df-hj-np-tv-z]{5,6}|(?:[a-z]['′]?){3,6}\.(?:[a-z]['′]?){3,6}|(?=.*\d)(?:[a-z]['′\d]?){5,8})$/;

const isWordToo = (small: string, isPlain: boolean): boolean =>
  isPlain ? wordsOfKey(small).length > 0 : isKnown(small);

const markedToo = (word: string): readonly string[] => [word, ...wordsOfKey(word)];
const sorted = (word: string): string => [...word].sort().join("");
/** "hihn chop", "trên cnh SB": beside its neighbours a usual word fits. But "tam giác def" isn't "đều". */
const isSlip = ({ text, before, after }: TypedWord): boolean =>
  /^[a-z]{3,5}$/.test(text) &&
  [...wordsNear(text)].some(
    (word) =>
      rankOf(word) < USUAL &&
      word !== text &&
      (word.length > text.length || sorted(stripAccents(word)) === sorted(text)) &&
      slipsBetween(text, stripAccents(word)) === 1 &&
      (markedToo(before).some((one) => goTogether(one, word)) ||
        markedToo(after).some((one) => goTogether(word, one))),
  );
const USUAL = 150;

/** "hình chóp S.ABC đáy abc" */
const solidsIn = perProblem((text) =>
  (text.match(/(?:[A-Z]['′]?\.?){3,}(?!\p{L})/gu) ?? []).map((name) => name.replace(".", "").toLowerCase()),
);
const isTold = (small: string, whole: string): boolean =>
  /^[a-z]{3,4}$/.test(small) && solidsIn(whole).some((name) => name.includes(small));

/** "tam giác abc", "hình chóp s.abcd": a figure is never called by a word. */
const OF_FIGURE =
  /(?<!\p{L})(?:gi[áa]c|h[ìi]nh \p{L}+(?: (?:nh[ậa]t|h[àa]nh|c[âa]n))?|ch[óo]p|di[ệe]n|tr[ụu]|h[ộo]p|ph[ưu][ơo]ng|đều|deu|nh[ọo]n)\s$/iu;
const QUADRILATERAL = /h[ìi]nh \p{L}+(?: \p{L}+)?\s$/iu;
/**
 * Only where something can be nothing else: "abc", not "ba", "xy" or the line "aa'". Beside names in capitals it takes two of them, or the
 * name of a figure.
 */
export function lackCapitals(text: string, typed: readonly TypedWord[], isPlain: boolean): boolean {
  const isMixed = CAPITAL.test(text);
  const names = typed.filter((one) => {
    const { text: word, at } = one;
    const small = isMixed ? word : word.toLowerCase();
    const isName =
      NAME.test(small) &&
      !SIZE.test(small) &&
      /^(?!.*[tv-z]$|(.)\1['′]$).*[a-z].*[a-z]|^[x-z]o[x-z]$/.test(small);
    // What looks for the end of a text walks all of it, so it gets a short piece.
    const earlier = text.slice(Math.max(0, at - 20), at);
    // "cái ao", "vòi phun" among words with their marks
    const isCalled = /(?:\(|g[óo]c )$/iu.test(earlier);
    const isSaid = !isPlain && (!isMixed || small.length > 3 || !isCalled) && isSyllable(small);
    const isUnit = UNIT.test(small) && COUNTED.test(earlier);
    const isMaybeWord = isWordToo(small, isPlain || isMixed) || isSaid || isUnit;
    const isMaybeName = !isMaybeWord && !isSlip(one) && meaningsOf(small).length === 0;
    return isName && text[at - 1] !== "\\" && (isMaybeName || isTold(word, text));
  });
  // "hình vuông cnh 3" is a slip: no quadrilateral has three corners.
  const isSure = ({ text: name, at }: TypedWord) => {
    if (/^[a-z]\.[a-z]{3}|^[a-z]{3,4}\.[a-z]/.test(name) || isTold(name, text)) return true;
    const figure = text.slice(Math.max(0, at - 24), at);
    return name.length > (QUADRILATERAL.test(figure) ? 3 : 2) && OF_FIGURE.test(figure);
  };
  const isNamed = names.length > Number(isMixed) || names.some(isSure) || (!isMixed && CALLED.test(text));
  return isNamed && !FORMULA.test(text);
}

/** In "tam giác mnp" the side mp is no plane. */
const FIGURE_NAME = /(?<!\p{L})(?:gi[áa]c|h[ìi]nh|di[ệe]n)(?: \p{Ll}+){0,3}? ([a-z]{3,4})(?![\p{L}\d])/giu;
const sidesIn = perProblem((text) => {
  const names = [...text.matchAll(FIGURE_NAME)].map(([, name = ""]) => name.toLowerCase());
  const areCorners = names.filter((name) => !isWordToo(name, true) && !isShortForm(name));
  return new Set(
    areCorners.flatMap((name) => [...name].flatMap((one) => [...name].map((other) => one + other))),
  );
});

/** "mặt cầu (s) tâm i" */
const CALLED =
  /(?:c[ầa]u|tr[òo]n) \([a-z]['′]?\s?[;)]|(?<!\p{L})(?:t[âa]m|[đd][ỉi]nh) [a-z](?!\p{L})|(?:ph[ẳa]ng|m[pf]) \([p-r]\)/iu;
/** "góc xay": its sides are the rays ax and ay. */
const ANGLE = /(?<!\p{L})g[óo]c (?:nh[ọo]n |vu[ôo]ng |t[ùu] |b[ẹe]t )?([t-z])([a-s])([t-z])(?!\p{L})/giu;
/** "tia phân giác om", where no point is called M */
const RAY = /(?<!\p{L})(?:tia|gi[áa]c|pg) ([a-s])([a-s])(?!\p{L}|\s?=)/giu;
/** Each as it is written */
const raysIn = perProblem((text) => {
  const rays = new Map<string, string>();
  const small = text.toLowerCase();
  const allOf = (named: RegExp) =>
    new Set(Array.from(small.matchAll(named), ([, ...letters]) => letters.join("")));
  const isPoint = (o: string, name: string) =>
    new RegExp(`(?<!\\p{L})(?:${name}(?!\\p{L})|${o}${name}\\s?=)`, "u").test(small);
  const drawn = [...allOf(RAY)];
  for (const [x = "", o = "", y = ""] of allOf(ANGLE)) {
    const told = drawn.flatMap(([from, way = ""]) => (from === o && !isPoint(o, way) ? way : []));
    const ways = [x, y, ...told];
    for (const way of ways) {
      rays.set(o + way, o.toUpperCase() + way);
      for (const other of ways) if (other !== way) rays.set(way + o + other, way + o.toUpperCase() + other);
    }
  }
  return rays;
});

/** What stands before a length or a line, and behind one. */
const BEFORE_SMALL =
  /(?:[=\d√·]|(?<!\/)\/|b[ằa]n?g|cạnh|canh|thẳng|thang|dài|dai|cao|kính|kinh|sinh|đáy|day|bên|ben|theo|(?:cạnh|canh|dài|dai|kính|kinh) l[àa])\s*$/i;
const BEHIND_SMALL = /^(?:\s?[√/²³]|\s?\))/;
/** Behind these no figure is called by its name alone. */
const NO_NAME = /(?<!\p{L})(?:t[ìi]m|v[ẽe]|k[ẻe]|t[íi]nh|đường|duong|hai|c[áa]c) $/iu;
const RELATION = /[=⊥∥∩∈+<>]|\/\//;
/** "trung điểm sc" */
const MIDPOINT = /(?:trung (?:điểm|diem)|tr?[đd]) $/i;
/** "các đường cao ad be cf", "sa sb sc": of two names one can be no word. */
const NO_WORD = "(?<!\\p{L})(?![aeiouy][cmnpt]|[^aeiouy][aeiouy])[a-z]{2}[ ,]+";
const EITHER = "(?<!\\p{L})(?!la|va|co|ve|ke|di|tu)[a-z]{2}[ ,]+";
const NAME_BEFORE = new RegExp(`${NO_WORD}$`, "u");
/** "ab bc ca", but "ab bc là" */
const SURE_BEFORE = new RegExp(`(?:${NO_WORD}){2}$`, "u");
const TWO_BEFORE = new RegExp(`(?:${NO_WORD}${EITHER}|${EITHER}${NO_WORD})$`, "u");
/** "ah va", before another name */
const PAIRED = new RegExp(`${NO_WORD.replace("[ ,]+", " ")}v[àa] $`, "u");
const isEndOf = (later: string): boolean => /^\s?(?:[.,;)]|$)|^ (?:t[íi]n|t[ìi]m|cm|ch[ứu])/.test(later);
/** "(o; r)", "ab = 2r" */
const RADIUS = /[;,]\s?r\s?\)|\dr(?!\p{L})|(?<!\p{L})r√/iu;
/** "đường thẳng d", "d là tiếp tuyến" */
const LINE = new RegExp(
  onOneLine(String.raw`
      (?:thẳng|thang|tuyến|tuyen|trực|truc|đt|dt) ([a-z]\d?)(?:, ?([a-z]\d?))?(?:,? v[àa] ([a-z]\d?)|, ?([a-z]\d?))?
        (?![\p{L}\d])
      |(?<!\p{L})([a-z]\d?)(?: v[àa] ([a-z]\d?))? l[àa] (?:hai |2 |c[áa]c )?(?:đường|duong|tia|ti[ếe]p tuy[ếe]n)
    `),
  "gu",
);
/** "lấy điểm t": then "mt" is no ray. */
const POINT = /(?<!\p{L})(?:đi[ểe]m|diem|l[ấa]y|t[ạa]i|g[ọo]i|[ởo]) ([t-z])(?!\p{L})/giu;
const pointsIn = perProblem(
  (text) => new Set([...text.matchAll(POINT)].map(([, name = ""]) => name.toLowerCase())),
);
/** "xy // mn", "đường thẳng mn", where no point is called M or N */
const OWN_LINE =
  /(?:thẳng|(?<!\p{L})[tv-z]{2} ?(?:và|\/\/|∥|song song(?: với)?)(?: đường thẳng)?) ?((?!.m)[a-s]{2})(?![\p{L}\d'])/gu;
const ownLinesIn = perProblem((text) => {
  const isFree = (name: string) => !new RegExp(`[${name.toUpperCase()}](?!\\p{Ll})`, "u").test(text);
  const names = CAPITAL.test(text) ? [...text.matchAll(OWN_LINE)].map(([, name]) => name!) : [];
  return new Set(names.filter(isFree));
});
const linesIn = perProblem(
  (text) => new Set([...text.matchAll(LINE)].flatMap(([, ...names]) => names.filter((name) => name))),
);

/** How much speaks for a word or a short form instead: "ba", "hcn", "pg". "dc" may be "đc", but more often it is a side. */
function doubtOf(small: string, isBetween: boolean, isPlain: boolean): number {
  const isLong = small.length > 2;
  const isShort = isShortForm(small);
  if (isShort || isShortForm(small.replace("d", "đ"))) return isLong ? 1.5 : isShort || isBetween ? 0.4 : 0.2;
  return isWordToo(small, isPlain) ? (isLong ? 1.7 : 0.3) : 0;
}

const SHAPED = /^ (?:vu[ôo]ng (?:c[âa]n|t[ạa]i|[ởo] )|c[âa]n|[đd][ềe]u|nh[ọo]n)(?!\p{L})/u;

/** "help" */
const isTalk = (small: string): boolean => /^(?:help|pls|plz|tks)$/.test(small);

export function namesOf(typed: TypedWord, whole: string, isPlain: boolean): Reading[] {
  const { text, at, end, before, after } = typed;
  const small = text.toLowerCase();
  // "ki-lô-gam"
  const isPart = small.length > 1 && /[-\\]\p{L}+$|^\p{L}+-\p{L}/u.test(whole.slice(at - 1, end + 2));
  const [earlier, later] = [whole.slice(Math.max(0, at - 20), at), whole.slice(end, end + 4)];
  const isUnit = UNIT.test(small) && COUNTED.test(earlier);
  if (small === "cm" && CLAIMS.test(whole.slice(end, end + 11))) return [];
  if (!NAME.test(small) || SIZE.test(small) || /^S(?:tp|xq)$/.test(text) || isPart || isUnit || isTalk(small))
    return [];
  const letters = small.replace(/[^a-z]/g, "");
  // "đáy là hv"; "mf (abc)"; "cho hihn chop"
  const isFigure =
    /^h/.test(small) && /(?:l[àa]|[đd][áa]y|h[ìi]nh|cho) $/iu.test(earlier) && isShortForm(small);
  const isPlane = /^m[pf]$/.test(small) && /^ ?\(/.test(later);
  if (
    /^(.)\1$/.test(small) ||
    isFigure ||
    isPlane ||
    (isSlip(typed) && !OF_FIGURE.test(earlier) && !isTold(text, whole))
  )
    return [];
  // "tính sxq vs thể tích"
  if (small === "vs" && !sidesIn(whole).has(small)) return [];
  // "đáy tg vuông cân"
  if (isShortForm(small) && SHAPED.test(whole.slice(end, end + 14))) return [];
  const isLine = /^(?!t[tx])[tv-z]{1,2}$/.test(letters);
  if (letters.length === 1 && !(letters === "r" && RADIUS.test(whole))) {
    // "a=d=90 độ"
    if (/=\s?$/.test(earlier) && /^\s?=\s?\d+\s?(?:°|[đd][ộo])/.test(whole.slice(end, end + 12)))
      return [{ words: ["A"], put: small.toUpperCase(), worth: 1 }];
    const isItem = /^\s?\)/.test(later) && !/\([^()]*$/.test(whole.slice(0, at));
    // "tâm đáy o"
    const isLength =
      small !== "o" &&
      (/^\d/.test(small) ||
        (BEFORE_SMALL.test(earlier) && !/^ l[àa]/.test(later)) ||
        (BEHIND_SMALL.test(later) && !/(?:\(|kh[áa]c |[≠,] ?|(?:t[ạa]i|v[àa]|[ởo]) )$/u.test(earlier)));
    // "giao tuyến d … Chứng minh d song song với a"
    const isTold = linesIn(whole).has(small) && !pointsIn(whole).has(small);
    const worth = isLength ? 1 : isTold ? 1.2 : isLine ? 0.5 : -0.3;
    const line = { words: ["d"], put: small, worth };
    // "tại m n k." lists points, "m k thuộc ab" has none called K.
    const isListed = /(?<!\p{L})[a-z]['′]?[ ,]+$/u.test(earlier) && /^\s?(?:[.,;)]|$)/.test(later);
    // "d(a; (sbc))" is a distance.
    const isDistance = letters === "d" && /^\(\s?[a-z]['′]?\s?[,;]/.test(whole.slice(end, end + 6));
    const point = { words: ["A"], put: small.toUpperCase(), worth: isListed && isShortForm(small) ? 1 : 0 };
    return isItem || isDistance ? [line] : [line, point];
  }
  // "AB = c, AC = b … bc = ah"
  if (
    !sidesIn(whole).has(small) &&
    /^(.)(?!\1).$/.test(small) &&
    [...letters].every((one) => new RegExp(`= ?${one}(?![\\p{L}\\d])`, "u").test(whole))
  )
    return [{ words: ["d"], put: small, worth: 1 }];
  if (isLine || ownLinesIn(whole).has(text)) return [{ words: ["d"], put: small, worth: 0.5 }];
  const isRelated =
    RELATION.test(later.trim().slice(0, 2)) ||
    RELATION.test(earlier.trim().slice(-2)) ||
    /^ (?:vg|⊥|vu[ôo]ng(?! (?:c[âa]n|t[ạa]i|[ởo]) )|song|ss) ?/u.test(whole.slice(end, end + 12)) ||
    (MIDPOINT.test(earlier) && !isWordToo(small, isPlain));
  // "đường cao ah va bk, "
  const isSecond = isEndOf(later) && small !== "cm" && PAIRED.test(earlier);
  const isBetween = NAME_BEFORE.test(earlier) && /^[ ,]+[a-z]{2}(?![a-z])/.test(later) && small !== "cm";
  // "qua bc,ca."
  const isEnd = isEndOf(later);
  const isLast = isEnd && (/^s[cd]$/.test(small) || (NAME_BEFORE.test(earlier) && /,\s?$/.test(earlier)));
  // "sb sc sd": "sc" is no "sao cho" here.
  const isOfSheaf = new RegExp(`(?<!\\p{L})(?:${letters[0]}[a-z]|[a-z]${letters[1]})[ ,]+$`, "u").test(
    earlier,
  );
  const isListed =
    isBetween ||
    isSecond ||
    isLast ||
    (TWO_BEFORE.test(earlier) && (!isWordToo(small, isPlain) || SURE_BEFORE.test(earlier)));
  const name = pointsIn(whole).has(letters.at(-1) ?? "") ? small.toUpperCase() : inCapitals(small);
  const ray = raysIn(whole).get(small);
  if (ray) return [{ words: [kindOf(ray)], put: ray, worth: 2 }];
  const isSide = sidesIn(whole).has(small) && isShortForm(small) && !/^ ?\(/.test(later);
  // "tìm gio tuyến": a slip
  const isOdd = letters.length > 2 && NO_NAME.test(earlier) && /^ \p{Ll}{2}/u.test(later);
  const isSquared = /^\s?(?:²|\^2)/.test(later);
  return [
    {
      words: [kindOf(name.replace(/^\d+|^.*\./, ""))],
      put: name,
      worth:
        (isRelated || isListed ? 0.7 : 0) +
        2 * Number(isBetween && isOfSheaf && isShortForm(small)) +
        Number(isSquared) +
        3 * Number(isSide) -
        Number(isOdd) -
        doubtOf(small, before !== "" && after !== "", isPlain),
    },
  ];
}

/** "xoy" and "xab" are angles beside rays, "ax" is a ray. */
function inCapitals(small: string): string {
  const [, number = "", name = ""] = /^(\d*)(.*)$/.exec(small) ?? [];
  const shape = name.replace(/['′\d]/g, "");
  if (/^(?:o[xyz]{1,3}|[a-su][tv-z])$/.test(shape)) return number + capitalized(name);
  if (/^(?:[t-z][a-s][t-z]|[x-z][a-s]{2}|[a-s]{2}[x-z])$/.test(shape))
    return name.replace(/[a-s]['′]?/g, (point) => point.toUpperCase());
  return number + name.toUpperCase();
}
