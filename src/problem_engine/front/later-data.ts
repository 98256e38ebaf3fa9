/**
 * What a statement tells of its whole figure only in a later question: "c) Tính thể tích nếu AB = 12 cm", "b) Gọi E là trung điểm của
 * AD thì CE // AB". Here it is told before the questions, where every reader looks for it. Only whole statements are read.
 */
import { isMentioned, POINT } from "../text/labels";
import { LENGTH_UNIT } from "../text/lengths";
import { all, anyCase, first, listOf, named, phrase, WORD_END } from "../text/phrase";
import { applyRepairs, type Repair } from "../text/repair";
import { ITEM_MARKER_LEAD_PATTERN } from "./clause-kinds";

/**
 * Being a lookbehind, it leaves the stop and the blanks out of the match, so the position found is
 * that of the question's own first character.
 */
const SENTENCE_START = "(?<=(?:^|[.?:;!\\n])\\s{0,3})";
/**
 * Small letters are taken too, for an item marker or a colon may stand before the verb.
 */
const ASKS =
  "(?:(?:[Ee]m )?[Hh]ãy )?(?:[Tt]ính|[Tt]ìm|[Cc]hứng (?:minh|tỏ)|[Hh]ỏi|[Ss]o sánh|[Xx]ác định|[Gg]iải thích)";
/**
 * The match begins with the sentence and not with the key word, so whatever is moved lands ahead
 * of all of "Trong các khẳng định sau". At least one blank must follow the stop, which keeps the
 * point inside a number such as "2.5" from counting as one.
 */
const CLAIMS_FOLLOW = anyCase(
  phrase`(?<=(?:^|[.?;!\n])\s{1,3})[^.?:;!\n]{0,80}?(?:khẳng định|mệnh đề|phát biểu|nhận định|đúng (?:hay|hoặc) sai|đúng sai|câu (?:nào )?(?:đúng|sai))`,
);
/**
 * A question without a verb that asks: "Thể tích khối chóp là bao nhiêu". The lookahead wants "bao
 * nhiêu" in the same sentence, since "Thể tích" alone may just as well open a given.
 */
const HOW_MUCH =
  "(?:[Tt]hể tích|[Dd]iện tích|[Kk]hoảng cách|[Đđ]ộ dài|[Bb]án kính|[Cc]hiều (?:cao|dài)|[Gg]óc) (?=[^.;?]{2,120} bao nhiêu)";
/**
 * Whichever of the three comes first marks the end of the given part. Sizes and asides are moved
 * to this place; points told inside claims go by CLAIMS_FOLLOW instead.
 */
const FIRST_QUESTION = phrase`${SENTENCE_START}(?:${ITEM_MARKER_LEAD_PATTERN}|${ASKS}${WORD_END}|${HOW_MUCH})`;

/** A part of the text, and what it tells. */
interface Told {
  /**
   * Positions count in the whole text, and "end" is the first one behind the part.
   */
  readonly at: number;
  readonly end: number;
  /**
   * Written without a closing stop, which tellBefore adds.
   */
  readonly says: string;
  /** What stays of it in the question. */
  readonly keeps?: string;
}

/**
 * Moves the told parts to just before the question. They must come sorted and must not overlap,
 * because the text between them is copied from one end to the next start. A question at 0 counts
 * like none: there is no given part to add to.
 */
function tellBefore(question: number | undefined, text: string, told: readonly Told[]): string {
  // What is told before the question already stands where it should and stays there.
  const later = told.filter(({ at }) => question && at >= question);
  if (!question || later.length === 0) return text;
  let done = question;
  let asked = "";
  // For "a) Tính AH. b) Biết AC = BD = 8 cm, tính chu vi" the first slice runs up to "b)", the
  // told part is skipped, and the rest, "tính chu vi", is added after the loop.
  for (const { at, end, keeps = "" } of later) {
    asked += `${text.slice(done, at)} ${keeps} `;
    done = end;
  }
  // Exactly one stop closes the given part: "ABCD", "ABCD;" and "ABCD:" all become "ABCD.".
  const given = text
    .slice(0, question)
    .trimEnd()
    .replace(/[.;:]?$/, ".");
  const says = later.map((one) => `${one.says}.`).join(" ");
  // The loop puts a blank on both sides of what it keeps, so doubled blanks and blanks before a
  // stop are dropped first. Only then does a comma that lost its clause touch the stop behind it
  // and go as well.
  return `${given} ${says} ${asked}${text.slice(done).trimStart()}`
    .replace(/ +(?=[ .?,])/g, "")
    .replace(/,(?=[.?])/g, "");
}

// ---------------------------------------------------------------------------------------------------------------
// Lengths

const EDGE = `(?:\\d~)?${POINT()}${POINT()}`;
/**
 * Every part of the number is optional, so the first lookahead is needed to refuse an empty match.
 * The last one refuses what is no length: "60°", "2a³", or the "2" of "2 CD".
 */
const SIZE = `(?=[\\da√])(?:\\d{1,6}(?:[.,]\\d{1,3})?)?~(?:a(?!\\p{L}))?~(?:√~\\d{1,4})?(?:/\\d{1,3})?(?:~${LENGTH_UNIT})?(?![\\p{L}\\d°²³+*/]|~[A-Z]['′]?[A-Z])`;
const MEASURE =
  "(?:độ dài )?(?:(?:các )?cạnh(?: (?:đáy|bên))?|chiều (?:cao|dài|rộng)|đường (?:cao|sinh|chéo)|trung đoạn|bán kính(?: đáy)?)";
/**
 * Equal edges may be chained before their one size, as in "AC = BD = 8 cm", with up to five more
 * edges after the first.
 */
const SIZES = listOf(
  `(?:(?:${EDGE}(?:~=~${EDGE}){0,5}~(?:=|bằng)~|${MEASURE}(?: (?:lều|tháp|hộp|bể|mái))? (?:(?:bằng|là|dài|=) )?)${SIZE}|${EDGE} vuông góc với (?:mặt )?đáy)`,
  1,
);
/** ", đường cao SK của mặt bên SBC bằng 6 cm": all that follows is told, too. */
const MORE_DATA = `(?:(?:~,| và) (?=đường|chiều|cạnh|góc|mặt|diện tích|trung đoạn|${EDGE}~[=⊥])(?:(?!(?:[Tt]ính|[Tt]ìm|[Cc]hứng minh|[Hh]ỏi|[Hh]ãy|thì)${WORD_END})[^.;?]|[.,](?=\\d)){3,150}(?=~(?:[.;?]|$)))?`;
/**
 * "sao cho AB = 5" places a point and is no given, so "cho" behind "sao" is refused. So is a size
 * with "thì" close behind it, which is the condition of a claim. The comma at the end goes with
 * the match, so that the question starts cleanly at its verb.
 */
const TOLD_SIZES = phrase`(?<![Ss]ao) (?:[Bb]iết(?: rằng)?|[Cc]ho(?: biết)?|[Nn]ếu|[Kk]hi|[Vv]ới|[Gg]iả sử)(?: có)? ${named("sizes", SIZES)}(?![^.;]{0,80} thì${WORD_END})${named("more", MORE_DATA)}(?:~,)?`;

function tellSizes(text: string): string {
  const told = all(TOLD_SIZES, text).map(({ at, end, sizes, more }) => ({
    at,
    end,
    says: `Biết ${sizes}${more}`,
  }));
  return tellBefore(first(FIRST_QUESTION, text)?.at, text, told);
}

// ---------------------------------------------------------------------------------------------------------------
// Points

const KIND = "(?:trung điểm|trọng tâm|trực tâm|tâm|hình chiếu|giao điểm|chân|điểm)";
/**
 * The description ends in one of three ways: at "thì", "khi đó" or "ta có", which are swallowed;
 * before a stop; or at a comma, unless labels followed by a sign or a joining word come next, for
 * then the description may go on.
 */
const POINT_TOLD = phrase`(?:[Gg]ọi|[Vv]ới|[Nn]ếu|[Kk]hi|[Ll]ấy|[Gg]iả sử) (?:điểm )?${named("points", listOf(POINT(), 1))} ${named("says", `(?:lần lượt )?(?:là ${KIND}|thuộc|trên)${WORD_END}[^.;?]{2,120}?`)}(?:~[,.;]?~(?:thì|[Kk]hi đó|[Tt]a có)(?!\p{L})(?:~,)?|(?=~[.;?])|~,(?!~(?:${POINT()}){1,3}~(?:[,.;?]|và|thì|khi|ta)))`;

/** "Trung điểm I của EF cách đều A và B" */
const POINT_NAMED = phrase`(?<!\p{L})${named("kind", "[Tt]rung điểm|[Tt]rọng tâm|[Tt]rực tâm|[Gg]iao điểm|[Hh]ình chiếu(?: vuông góc)?")} ${POINT("point")} ${named("of", `của (?:(?:cạnh|đoạn(?: thẳng)?|tam giác) )?(?:${POINT()}){2,3}(?![\\p{L}'])(?: (?:và|trên|lên) \\(?(?:${POINT()}){2,4}\\)?(?![\\p{L}']))?`)}`;
/** "Tính PI (I là tâm đáy)", "Tính SH với H là trung điểm của AB" */
const ASIDE = phrase`(?:\((?:với |trong đó )?${POINT("inside")} ${named("told", `là ${KIND}[^()]{2,60}`)}\)|(?<!\p{L})(?:với|trong đó) ${POINT("inside")} ${named("told", `là ${KIND}(?!\\p{L})[^.;,?]{2,60}`)})(?=[.,;?]|\s|$)`;

function tellAsides(text: string): string {
  const asides = all(ASIDE, text).map(({ at, end, inside, told }) => ({
    at,
    end,
    says: `Gọi ${inside} ${told}`,
  }));
  return tellBefore(first(FIRST_QUESTION, text)?.at, text, asides);
}

function tellClaimedPoints(text: string): string {
  // With no such sentence this is undefined: "given" is then the whole text, and tellBefore hands
  // the text back unchanged.
  const claims = first(CLAIMS_FOLLOW, text)?.at;
  const given = text.slice(0, claims);
  const told: Told[] = all(POINT_TOLD, text).map(({ at, end, points, says }) => ({
    at,
    end,
    says: `Gọi ${points} ${says}`,
  }));
  const named = all(POINT_NAMED, text).flatMap(({ kind, point, of, at, end }) => {
    // A point already mentioned needs no second introduction. A match that overlaps one of "told"
    // is dropped too, since tellBefore would otherwise cut the same stretch twice.
    const isKnown = isMentioned(given, point) || told.some((one) => at < one.end && end > one.at);
    return isKnown ? [] : { at, end, says: `Gọi ${point} là ${kind.toLowerCase()} ${of}`, keeps: point };
  });
  return tellBefore(
    claims,
    text,
    [...told, ...named].sort((a, b) => a.at - b.at),
  );
}

const LATER_POINTS: readonly Repair[] = [
  {
    example:
      "Cho hình chóp đều P.QRST. Tính chiều cao PI (I là tâm đáy), thể tích → Cho hình chóp đều P.QRST. Gọi I là tâm đáy. Tính chiều cao PI, thể tích",
    apply: tellAsides,
  },
  {
    example:
      "Cho tứ diện ABCD. Câu nào đúng? a) Trung điểm I của EF cách đều A và B. b) Gọi E là trung điểm của AD thì BE ⊥ AD → Cho tứ diện ABCD. Gọi I là trung điểm của EF. Gọi E là trung điểm của AD. Câu nào đúng? a) I cách đều A và B. b) BE ⊥ AD",
    apply: tellClaimedPoints,
  },
];

/**
 * Sizes run first, on the text as it was told; the rows for points then see the result.
 */
export const LATER_DATA: readonly Repair[] = [
  {
    example:
      "Cho tứ diện ABCD. a) Tính AH. b) Biết AC = BD = 8 cm, tính chu vi → Cho tứ diện ABCD. Biết AC = BD = 8 cm. a) Tính AH. b) tính chu vi",
    apply: tellSizes,
  },
  ...LATER_POINTS,
];

/** Both take a statement in its normal form. */
export const tellLaterDataFirst = (statement: string): string => applyRepairs(statement, LATER_DATA);
export const tellLaterPointsFirst = (statement: string): string => applyRepairs(statement, LATER_POINTS);
