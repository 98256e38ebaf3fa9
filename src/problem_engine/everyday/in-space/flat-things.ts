/** Boxes, tents and blocks with names: what people call their faces and sizes, and solids whose name is told apart from them. */

import { saying, sentencesOf, written } from "../../front/parts/sentences";
import { TASKS } from "../../front/parts/words";
import { isSyllable } from "../../front/spelling/readings";
import { isKnown, isOfStory } from "../../front/spelling/vocabulary";
import { capitalized, uncapitalized } from "../../text/first-letter";
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import {
  about,
  all,
  cap,
  type Found,
  first,
  listOf,
  named,
  next,
  phrase,
  rewrite,
  WORD_END,
} from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { NAMED_APART, NAMED_BEFORE } from "./names";
import { DONE, either, LENGTH, PAIR, SOLID, SOMEBODY, WORD } from "./words";

/**
 * Used in two ways: nameSolids reads with it the solid that follows a matched THING, and
 * tellBracketed refuses a thing that already holds a solid's name.
 */
const NOUN = phrase`${SOLID}`;

/**
 * One to twenty words right in front of a solid's name. The solid is only looked at, not consumed,
 * so a rewrite replaces the words and leaves the solid standing. A match can't start inside a word
 * or number, nor at the unit of a size such as "5 cm", and the words can't end in "hình" or
 * "khối", which belong to the solid.
 */
const THING = phrase`
  (?<![\p{L}\d]|\d (?=[cdkm]?m ))${named("words", `(?:(?!${SOLID}${WORD_END})(?:${WORD}|chữ [A-Z]) ){1,20}`)}
    (?<!(?:hình|khối) )(?=${SOLID}${WORD_END})
`;

/**
 * Anchored at the end, since the shape phrase has to touch the solid. It opens with a space, so
 * nameSolids puts one in front of the words; else a phrase at their very start would be
 * overlooked.
 */
const SHAPED = phrase` (?:(?:(?:có|mang|hình) ){0,2}dạng(?: (?:gần|giống|với|như|là)){0,3}
  |(?:được )?(?:mô tả|mô phỏng|mô hình hóa|coi|xem) (?:bởi|bằng|là|như)|(?<=\p{L} )(?:để được|là(?= một $))
  |(?<=^ (?:[Cc]oi|[Xx]em) [^.;,]{2,30} )(?:là|như)|(?<= (?:phòng|bể|hộp|thùng|lều|kho|tủ|két|hồ|nhà|khay|bục|bánh) )là
  |(?<=(?:[Hh]ộp|[Gg]ói|[Đđ]èn|[Ll]ều|[Tt]háp|[Tt]hùng|[Bb]ánh|[Cc]ột)(?: \p{L}+)? )có) (?:một )?$`;

/** Known words that a thing may be called by. */
const OBJECT =
  /^(?:một|chiếc|cái|con|khối|hộp|quả|bóng|viên|ngôi|tòa|toà|tấm|cây|đống|cốc|chòi|cục|hòn|khúc|mẩu|phiến|thỏi|thanh|phòng|nhà|căn|mái|đèn|khung|mảnh|miếng|chậu|bục|nêm|chụp)$/iu;

/** Such sentences tell more than which solid it is. */
const TASK = phrase`^(?:${TASKS}|(?:[Gg]óc|[Tt]rên|[Tt]rong|[Cc]ắt|[Mm]ặt phẳng|[Tt]hể tích|[Kk]hoảng cách)${WORD_END})`;

/** Their rules know which way they open, and what is filled into them, tilted or stands on another one. */
const VESSEL = /tầng|phễu|cốc|ly|bát|chén|tô|chảo|thau|gàu|xô|chậu|bình|viên bi|quả bóng|lỗ|lõi/iu;

/** "Kho hình trụ, mái hình nón": what stands on what */
const PART = /^(?:mái|nóc|nắp|thân|ngọn|mũi)/iu;

/**
 * Without a shape phrase, such a word ends the thing's name, so a rim isn't taken for the solid
 * itself.
 */
const RIM = /^(?:miệng|mép|vành)$/iu;

/** "tâm của nắp hình trụ" */
const LID = /(?:tâm|của|trên|thuộc) nắp\s*$/iu;

/** "phần chứa rượu hình nón" */
const A_LIQUID = /^(?:nước|rượu|bia|sữa|dầu|xăng|trà|si-?rô)$/iu;

/** "cắt bằng mặt phẳng vuông góc với trục để được hình nón nhỏ" */
const NO_NAME = /^(?:theo|diện|trục|để|được)$/iu;

/**
 * Function words that can't be part of a name. After a shape phrase they are the sole bound of the
 * name; they also stop an article from opening one when they occur anywhere behind it.
 */
const LEADS =
  /^(?:của|trong|biết|nếu|khi|tính|là|mà|với|từ|vào|cho|được|để|lên|trên|gồm|hai|ba|bốn|có|và)$/iu;

/** "Bạn Mai làm một chiếc mũ", "Trên nóc một tòa nhà" */
const MAKES = phrase`
  ^(?:
      ${SOMEBODY}
        (?: (?!cắt|cưa|xẻ|bổ|đặt|thả|bỏ|quả|viên|đổ|nối|treo|xếp|ghép|gấp|gập|chứa|cuốn|cuộn|quấn|uốn|gò)${WORD}){1,7}
      |[Tt]rên(?: nóc| mái)?
      |[Nn]ếu
      |[Đđ]ể ${WORD}
      |[Mm]uốn (?:${WORD} ){1,12}của
    )$
`;

/** What these words tell is the thing's kind, and another word its name. */
const KIND = either("chiếc|cái|con|ngọn|ngôi|tòa|toà|quả|viên|tấm|cây|khối|căn");

/** "Coi Trái Đất là một khối cầu" */
const SEEN_AS = /^(?:coi|xem)$/iu;

/**
 * Tests one word as a whole. Articles help to find where a name starts, but are dropped from the
 * name that is searched for later.
 */
const ARTICLE = phrase`^(?:[Mm]ột|${KIND})$`;

/** A thing by its words, and the solid that it is. */
interface Thing {
  /**
   * In the case of the text and without articles. The first word is what later mentions must have;
   * the others are optional there.
   */
  readonly words: readonly string[];
  /**
   * Written so that it can replace the thing in a sentence: "chóp" is stored as "hình chóp", while
   * a name that starts with "nửa", "hình" or "khối" stays as it is.
   */
  readonly solid: string;
}

/**
 * Tested against the text in front of a match: it holds when that is empty or ends in closing
 * punctuation, with or without blanks behind it.
 */
const OPENS = /(?:^|[.;?!:\n]\s*)$/u;

/**
 * Works in two passes. The first drops the name in front of each solid and records the pair; the
 * second puts the solid where the name comes again. "Một lều trại có dạng hình chóp S.ABCD. Đỉnh
 * của lều" records lều, trại with "hình chóp", becomes "Cho hình chóp S.ABCD. Đỉnh của lều", and
 * then ends in "Đỉnh của hình chóp".
 */
function nameSolids(text: string): string {
  // Filled as a side effect of the rewrite below, in the order of the text, so that rewrite has to
  // be finished before the reduce at the end reads it.
  const things: Thing[] = [];
  const plain = rewrite(text, THING, ({ words, text: told, at, end }) => {
    const shape = first(SHAPED, ` ${words}`);
    // The shape phrase is cut off, so that "có dạng" doesn't count among the words of the name.
    const list = (shape ? ` ${words}`.slice(0, shape.at) : words).trim().split(/\s+/u);
    // With a shape phrase the context already says that a thing is described, so all but lead
    // words count. Without one the test is strict: a known object word, a word of stories, or a
    // syllable that the vocabulary doesn't know, and none of these last two if it is a done word,
    // a rim or a liquid, or if the words end in a lid.
    const isOfThing = (word: string) =>
      shape
        ? !LEADS.test(word)
        : OBJECT.test(word) ||
          (!DONE.test(word) &&
            !RIM.test(word) &&
            !LID.test(words) &&
            !A_LIQUID.test(word) &&
            (isOfStory(word) || (!isKnown(word.toLowerCase()) && isSyllable(word.toLowerCase()))));
    const opens = OPENS.test(text.slice(0, at));
    // The last article is taken, as it is the one nearest to the solid.
    const kind = list.findLastIndex((word) => ARTICLE.test(word));
    // An article opens the name only if a word of the thing follows at once and no lead word
    // stands between it and the solid. If there is no article, kind is -1 and this is false.
    const isCalled =
      kind >= 0 && isOfThing(list[kind + 1] ?? "") && !list.slice(kind).some((word) => LEADS.test(word));
    // Start of the unbroken run of name words at the end of the list. It equals the length of the
    // list when the last word is no name word, which leaves the name empty.
    const last = list.findLastIndex((word) => !isOfThing(word)) + 1;
    // The whole list is the name when a shaped thing opens a sentence that sets no task. Else the
    // name starts at its article or at the closing run, whichever is earlier. For Trong, sân, có,
    // một, lều, trại before "có dạng", TASK matches "Trong", kind is 3 and last is 3, so the name
    // starts at "một".
    const from = shape && opens && !TASK.test(words) ? 0 : isCalled ? Math.min(kind, last) : last;
    // Articles go wherever they stand, but "coi" or "xem" goes only in first place.
    const own = list
      .slice(from)
      .filter((word, i) => !(ARTICLE.test(word) || (i === 0 && SEEN_AS.test(word))));
    // THING ends where a solid's name begins, which is why the search from its end may be taken to
    // succeed.
    const solid = next(NOUN, text, end)!.text;
    const thing = own.join(" ");
    // "Mái có đỉnh S" speaks of it again.
    const isPart = PART.test(thing) && text.toLowerCase().split(thing.toLowerCase()).length < 3;
    // Applies to cones, cylinders and balls, but not to prisms, whose "lăng trụ" also ends in
    // "trụ". For a vessel, or a part that the text names just once, the word carries meaning that
    // would be lost with it.
    const isKept = /(?:nón|trụ|cầu)$/u.test(solid) && !/lăng/.test(solid) && (isPart || VESSEL.test(thing));
    // In these cases the words are returned as they were and nothing is recorded. When the name
    // starts the list there is no word before it; the test then sees the text "undefined", which
    // doesn't match.
    if (
      own.length === 0 ||
      // "cắt hình trụ theo thiết diện là một hình vuông ABCD"
      own.some((word) => NO_NAME.test(word)) ||
      (own.includes("đáy") && /nón|trụ/u.test(solid)) ||
      [...own, list[from - 1]!].some((word) => /^(?:phần|kích)$/iu.test(word)) ||
      isKept
    )
      return told;
    // For solids with one of these words in their name, the thing still loses its name here, but
    // its later mentions aren't replaced.
    if (!/giác|vuông|nhật|thoi/.test(solid))
      things.push({ words: own, solid: /^(?:nửa|hình|khối)/u.test(solid) ? solid : `hình ${solid}` });
    // The words give way to "Cho " if they are the whole lead-in of a sentence, or if what
    // precedes the name just tells that somebody makes it or where it is.
    if (opens && (from === 0 || MAKES.test(list.slice(0, from).join(" ")))) return "Cho ";
    // Each kept word gets its own blank, so the solid that follows stays apart from it. With
    // nothing to keep the result is empty.
    return list
      .slice(0, from)
      .map((word) => `${word} `)
      .join("");
  });
  // Each thing is replaced in the text that the former ones left, so with two things of the same
  // first word the earlier one takes the mentions.
  return things.reduce((told, { words: [head = "", ...more], solid }) => {
    // A mention right behind "một", "hình", "khối", "cầu" or "bóng" is left, since it may
    // introduce something else. The rest of the name and "này", "đó" or "ấy" are swallowed in any
    // order, so "lều trại này" gives one solid without leftovers. "lăn" needs a word of kind
    // before it.
    const again = phrase`
      (?<!(?:hình|khối|cầu|một|bóng) |\p{L})(?:${KIND} )${head === "lăn" ? "" : "?"}${cap(head.toLowerCase())}
        ${WORD_END}(?! trụ)
        (?: (?:${["này", "đó", "ấy", ...more.map((word) => cap(word.toLowerCase()))].join("|")})${WORD_END})*
    `;
    // The start of a sentence is judged in the text being rewritten, which `at` refers to, not in
    // the original one.
    return rewrite(told, again, ({ at }) => (OPENS.test(told.slice(0, at)) ? capitalized(solid) : solid));
  }, plain);
}

/**
 * A measure in words, with or without its segment, or a segment alone: "cạnh đáy", "chiều cao VT",
 * "VT".
 */
const MEASURE = `(?:${either("chiều|bề|cạnh|đường|trung")} (?:dài|rộng|cao|đáy|bên|đoạn)(?: ${PAIR})?|${PAIR})`;

/**
 * Takes "16 cm", "2,5", "3√2", "2a" and "a√3". The closing check refuses a letter or digit right
 * behind, so "16 mm" is read with its whole unit and not as 16 m.
 */
const VALUE = "(?:\\d+(?:,\\d+)?(?:√\\d+|a(?:√\\d+)?)?|a(?:√\\d+)?)(?:~(?:[cdk]?m|mm))?(?![\\p{L}\\d])";

/** "cạnh đáy và chiều cao VT của nó lần lượt là 16 cm và 6 cm" */
const IN_TURN = phrase`
  ${named("list", listOf(MEASURE, 2))}(?: của ${named("of", "(?:nó|[^.;,]{3,20}?(?: (?:[A-Z]'?\\.?){4,12})?)")})? lần lượt (?:(?:là|bằng|dài|có độ dài)(?: (?:là|bằng))? )?
    ${named("sizes", listOf(`(?:${PAIR}~=~)?${VALUE}`, 2))}
`;

/**
 * Pairs the first measure with the first size, the second with the second, and so on. "cạnh đáy và
 * chiều cao VT" with "16 cm và 6 cm" splits into two and two and gives "cạnh đáy bằng 16 cm, chiều
 * cao VT = 6 cm".
 */
function tellInTurn({ list, of, sizes, text }: Found<"list" | "of" | "sizes">): string {
  // A comma separates only with a blank behind it, so the decimal comma of "2,5 cm" stays within
  // its size.
  const [own, told] = [list, sizes].map((all) => all.split(/,\s+(?:và\s+)?|\s+và\s+/u)) as [
    string[],
    string[],
  ];
  // A list of bare labels such as "AB, CD" has no run of three small letters and is left alone, as
  // are lists of unequal length, where the pairing would be a guess.
  if (!/\p{Ll}{3}/u.test(list) || own.length !== told.length) return text;
  // A size that brings its own label, "AB = 3 cm", is a full statement and replaces the measure.
  // Otherwise a measure with a label takes "=", and one in words alone takes "bằng".
  const facts = told.map((size, i) =>
    size.includes("=") ? size : `${uncapitalized(own[i]!)}${/[A-Z]/u.test(own[i]!) ? " =" : " bằng"} ${size}`,
  );
  // The owner moves to the front as the subject. "nó" is dropped, since it names nothing that
  // would help.
  return `${of && of !== "nó" ? `${capitalized(of)} có ` : ""}${facts.join(", ")}`;
}

/** "miệng hình chóp là hình vuông ABCD" */
const FACE_CALLED = about`$1 [^.;,A-Z]{3,40} ${named("face", `(?:${POINT()}){3,6}`)}${NAME_END}`;

/**
 * Anchored, as the last rule of FLAT_THINGS asks whether a segment stands right behind its match
 * and not somewhere further on.
 */
const PAIR_ALONE = phrase`^${PAIR}`;

/**
 * The bracket has to open with a solid, after a few filler words at most, and to tell more behind
 * a comma, colon, semicolon or "có". A bracket with just the solid's name doesn't match. One level
 * of inner brackets is allowed.
 */
const IN_BRACKETS = phrase`
  ${named("words", `(?:${WORD} ){1,8}`)}\((?:(?:có|một|là|dạng) ){0,3}
    ${named("told", `${SOLID}(?: (?:\\p{Ll}+ ){0,4}(?:${POINT()}\\.?){4,12})?${WORD_END}(?:~[,;:]| có)(?:[^()]|\\([^()]*\\))+`)}\)
`;

/** Before the name of a thing: "Hỏi phải đổ bao nhiêu đất vào một chậu gỗ" */
const LEADS_TO =
  /^(?:hỏi|tính|tìm|của|trong|trên|vào|ra|từ|cho|để|làm|có|được|và|đầy|sơn|nếu|khi|biết|là|đổ|chứa|một)$/iu;

/** What a thing is stands in brackets behind it, with all its sizes. */
function tellBracketed(text: string): string {
  // Sentence by sentence, and only the first fitting bracket of each is taken out.
  const told = sentencesOf(text).flatMap((one) => {
    const found = first(IN_BRACKETS, one.told);
    const own = found?.words.trim().split(" ") ?? [];
    // What follows the last lead word: "Một chậu gỗ" gives "chậu gỗ". If the last word is itself a
    // lead word, nothing is left and the sentence stays.
    const thing = own.slice(own.findLastIndex((word) => LEADS_TO.test(word)) + 1).join(" ");
    if (!found || !thing || NOUN.test(thing)) return one;
    // The bracket goes along with the blank in front of it, so the words around it join as before.
    const rest = one.told.slice(0, found.at) + found.words.trimEnd() + one.told.slice(found.end);
    // Semicolons and colons would break the statement up, so they become commas: "ABCD.MNPQ; AB =
    // 6 dm" turns into "ABCD.MNPQ, AB = 6 dm".
    const shape = found.told.replace(/\s*[;:]\s*/gu, ", ");
    // The shape is told before the sentence that uses it. The item mark moves to the new sentence,
    // which now comes first, and is cleared on the old one so that it isn't written twice.
    return [
      { ...saying(capitalized(`${thing} có dạng ${shape}`)), item: one.item },
      { ...one, item: "", told: rest },
    ];
  });
  return written(told);
}

const SIZES_IN_TURN: Repair = repair(
  "Khi cạnh đáy và chiều cao VT lần lượt là 16 cm và 6 cm → Khi cạnh đáy bằng 16 cm, chiều cao VT = 6 cm",
  IN_TURN,
  tellInTurn,
);

/**
 * Three to six corners. The name has to end there, so that part of a longer label isn't taken for
 * a face.
 */
const FACE = `(?:${POINT()}){3,6}${NAME_END}`;

/**
 * The unit is optional, and a letter behind "m" rules it out, so the first letter of a following
 * word isn't read as metres.
 */
const SIZE = "\\d[\\d.,]*~(?:[cd]?m(?!\\p{L}))?";

const ON = "(?:trên|ở|tại|qua) (?:cạnh )?";

const AT = `${NAME_END},? (?:(?:đúng|ngay) )?(?:ở|tại) (?:điểm )?`;

/**
 * The base is what stands behind the dot: S.ABCD gives ABCD.
 */
const BASE = phrase`${POINT()}\.${named("face", FACE)}`;

/**
 * Reads the places one by one that the blade rule has matched as a list: "trên cạnh BC ở N" gives
 * edge BC and name N, and from these "cắt BC tại N".
 */
const EACH = phrase`${ON}${named("edge", PAIR)}${AT}${POINT("name")}`;

const FIGURE =
  "(?:hình (?:chữ nhật|vuông|thoi|bình hành|thang(?: cân| vuông)?)|tam giác(?: (?:đều|vuông cân|vuông|cân))?)";
const SIDE_FACE = `(?:${POINT()}){3,4}${NAME_END}`;

/**
 * The rules that use this take corners by their position: the first of the base lies under the
 * first of the top. "trụ" covers "lăng trụ", and at most 30 characters without a full stop or
 * semicolon may stand between the kind and the labels.
 */
const NAMED_PRISM = phrase`
  (?:hộp|lập phương|trụ)[^.;]{0,30} ${named("base", `(?:${POINT()}){3,6}`)}\.${named("top", `(?:${POINT()}){3,6}`)}
    ${NAME_END}
`;

/**
 * Each entry carries an example of the form "before → after". A replacement function gets the
 * named parts of the match and the whole text; it returns the matched text itself when the
 * surroundings don't confirm the reading. A repair without a replacement removes what it matches.
 */
export const FLAT_THINGS: readonly Repair[] = [
  {
    example:
      "Một chậu gỗ (hình chóp cụt ABCD.MNPQ; AB = 6 dm) chứa được bao nhiêu lít? " +
      "→ Chậu gỗ có dạng hình chóp cụt ABCD.MNPQ, AB = 6 dm. Một chậu gỗ chứa được bao nhiêu lít?",
    apply: tellBracketed,
  },
  repair(
    "Lưỡi dao lộ ra trên cạnh BC ở N, trên CD ở P → Lưỡi dao cắt BC tại N, cắt CD tại P",
    phrase`(?:lộ|đi|chui|thoát|xuyên|thò) ra (?:ngoài )?${named("places", listOf(`${ON}${PAIR}${AT}${POINT()}${NAME_END}`, 1))}`,
    ({ places }) =>
      all(EACH, places)
        .map(({ edge, name }) => `cắt ${edge} tại ${name}`)
        .join(", "),
  ),
  repair(
    "Một lát cắt phẳng đi qua M, xẻ tứ diện làm hai mảnh. Lát cắt đó cắt BC → Mặt phẳng đi qua M, chia tứ diện thành hai phần. Mặt phẳng đó cắt BC",
    phrase`
      (?<!\p{L})(?:${named("one", "[Mm]ột ")})?
        ${named("typed", "[Ll]át cắt|[Nn]hát (?:cắt|cưa|dao|chém)|[Ll]ưỡi (?:dao|cưa)")}(?: (?:phẳng|thẳng))?
        ${named("again", "(?: (?:đó|này|ấy))?")}(?= (?:đi qua|qua|song song|vuông góc|chứa|cắt)${WORD_END})
      |(?:xẻ|bổ|cắt|chẻ|chia) ${named("what", "(?:\\p{Ll}+ ){1,3}(?:[A-Z][A-Z'.]* )?")}(?:làm|ra|thành) (?:hai|2) (?:mảnh|miếng|nửa|khúc|khối|phần)
    `,
    ({ one, typed, what }) =>
      what
        ? `chia ${what}thành hai phần`
        : `${/^\p{Lu}/u.test(one || typed) ? "M" : "m"}ặt phẳng${one || /^l?át|^nhát/u.test(typed) ? "" : " đó"}`,
  ),
  repair(
    "Nhấc hình thoi ABCD (cạnh 4 cm) lên cao thẳng đứng 5 cm thì nó tới vị trí A'B'C'D' " +
      "→ Cho hình lăng trụ đứng ABCD.A'B'C'D' có đáy là hình thoi ABCD (cạnh 4 cm), AA' = 5 cm",
    phrase`
      (?<=(?:^|[.;:?])~)(?:Nhấc|Nâng|Dời|Dịch|Kéo|Tịnh tiến)(?: chuyển)? ${named("figure", `(?:tam giác|hình) (?:\\p{Ll}+ ){0,2}`)}
        ${named("face", FACE)}${named("more", "(?:~\\([^()]{3,60}\\))?")}
        (?: (?:lên|cao|thẳng|đứng|theo|phương|một|đoạn|khoảng|vuông góc với mặt phẳng của nó)){1,9} ${named("size", SIZE)}
        (?:,| thì| để| ta){0,3}(?: (?:nó|hình|tam giác|tới|đến|được|chiếm|ở|trở thành|vị trí|mới)){1,6} ${named("top", FACE)}
    `,
    ({ figure, face, more, size, top }) =>
      `Cho hình lăng trụ đứng ${face}.${top} có đáy là ${figure}${face}${more}, ${face.charAt(0)}${top.match(/[A-Z]['′\d]?/u)![0]} = ${size}`,
  ),
  repair(
    "Cho S.ABCD và T.ABCD, S với T ở hai phía của đáy chung → Cho S.ABCD và T.ABCD, S và T nằm khác phía đối với (ABCD)",
    phrase`
      (?<=${POINT()}) (?:với|và) ${POINT("other")} (?:ở|nằm)(?: về)? (?:hai|khác) phía(?: (?:khác nhau|đối diện))? (?:của|đối với|so với) (?:mặt )?đáy
        (?: chung)?
    `,
    ({ other, text }, whole) => {
      // The base is known only from a pyramid's label somewhere in the text. Without one the words
      // stay, as there is no plane to name.
      const { face } = first(BASE, whole) ?? {};
      return face ? ` và ${other} nằm khác phía đối với (${face})` : text;
    },
  ),
  repair(
    "hộp ABCD.EFGH. Tường cao 4 m → hộp ABCD.EFGH. AE = 4 m",
    phrase`
      ${either("tường|phòng|trần|lớp|nhà|kho|xưởng")}(?: (?:của )?\p{Ll}+){0,2}(?: (?:có|và))? (?:chiều )?cao(?: (?:là|bằng))? (?=${LENGTH})
    `,
    ({ text }, whole) => {
      // Without a solid that has both bases named, the height can't be tied to an edge and the
      // sentence is kept.
      const { base, top } = first(NAMED_PRISM, whole) ?? {};
      // First corner of each base: ABCD and EFGH give AE, so "Tường cao 4 m" becomes "AE = 4 m".
      // In a box such an edge is the height.
      const edge = base && top ? `${splitPointLabels(base)[0]}${splitPointLabels(top)[0]}` : "";
      return edge ? `${text.startsWith(" ") ? " " : ""}${edge} = ` : text;
    },
  ),
  repair(
    "Mặt bên ABCDE của nhà gồm hai phần: hình chữ nhật ABCE → hình chữ nhật ABCE",
    phrase`
      (?:(?:${either("mặt|đáy")})(?: \p{Ll}+){0,2} )?(?:${POINT()}){5,6}(?: của \p{Ll}+(?: \p{Ll}+)?)? (?:gồm|được ghép (?:từ|bởi))
        (?: hai phần~:?)? (?=(?:một )?${FIGURE} ${SIDE_FACE})
    `,
  ),
  repair(
    "lăng trụ ABCD.A'B'C'D', đáy là hình thang, chiều cao 3 m, AA' = 20 m → lăng trụ ABCD.A'B'C'D', đáy là hình thang, chiều cao của hình thang bằng 3 m, AA' = 20 m",
    phrase`(?<=hình thang[^.;]{0,90}(?:,| và| có) )chiều cao(?: (?:của )?hình thang)?(?: (?:là|bằng))? (?=${LENGTH})`,
    ({ text }, whole) => {
      const { base, top } = first(NAMED_PRISM, whole) ?? {};
      // The side edge from the first corners, AA' for ABCD.A'B'C'D'.
      const side = base && top && splitPointLabels(base)[0]! + splitPointLabels(top)[0]!;
      // "chiều cao" after a trapezium may mean the trapezium or the prism. It is taken for the
      // trapezium if the words say so, or if the side edge has a length of its own: with AA' = 20
      // m given, the 3 m must be the other height. Otherwise the doubt remains and so does the
      // text.
      return / hình thang/u.test(text) || (side && whole.includes(`${side} = `))
        ? "chiều cao của hình thang bằng "
        : text;
    },
  ),
  repair(
    "ở chính giữa trần nhà EFGH, trung điểm của cạnh sàn AD → ở chính giữa mặt EFGH, trung điểm của cạnh AD",
    phrase`
      (?:
          (?<=(?:cạnh|mép) )(?:sàn|trần|nền|đáy|nắp|tường)(?: (?:nhà|phòng|bể|hộp))? (?=${PAIR})
          |(?<=(?:giữa|tâm|trên|của) )(?:trần|sàn|nền|nắp|bức tường|tường)(?: (?:nhà|phòng|bể|hộp))? (?=(?:${POINT()}){4}${NAME_END})
        )
    `,
    ({ text, end }, whole) => (first(PAIR_ALONE, whole.slice(end, end + 6)) ? "" : text && "mặt "),
  ),
];

/**
 * Words such as "đáy", "bên" or "phẳng" behind "mặt" are terms of geometry, not things, and are
 * shut out as names.
 */
const FACE_OF = phrase`
  (?<!\p{L})(?:mặt|tấm|miếng|mảnh) ${named("thing", "(?!đáy|bên|phẳng|cắt|nước|trên|dưới)\\p{Ll}+(?: \\p{Ll}+)?")} (?:(?:là|có dạng) )?(?:một )?
    (?:hình (?:chữ nhật|vuông|thang|thoi)|tam giác)(?: (?:đều|cân|vuông))? ${named("face", SIDE_FACE)}
`;
/** "mặt kệ là tam giác OAB. OS vuông góc với mặt kệ": then it is that plane. */
function nameFaces(text: string): string {
  return all(FACE_OF, text).reduce((told, { thing, face }) => {
    const [head] = thing.split(" ");
    // Looks for the thing only behind words such as "với" or "đến", where a plane can stand. The
    // second word of its name is optional, so "mặt kệ" is enough. A mention directly followed by a
    // word and the face's own label is passed over.
    const again = phrase`
      (?<=(?<!\p{L})(?:với|đến|tới|giữa|và) )(?:(?:mặt|tấm|miếng|mảnh) )${head!}(?: ${thing.split(" ")[1] ?? head!})?(?!\p{L}| \p{Ll}+ ${face})
    `;
    // Mentions in front of the face's first label stay, so the plane isn't referred to before it
    // is introduced.
    return rewrite(told, again, ({ text: said, at }) =>
      at < told.indexOf(face) ? said : `mặt phẳng (${face})`,
    );
  }, text);
}

/**
 * Wordings that name a solid badly come ahead of nameSolids in this list, because that one
 * recognises a thing by the solid's name behind it: "mặt nón" is first turned into "hình nón", and
 * "hộp ABCD.EFGH" into "hình hộp chữ nhật ABCD.EFGH".
 */
export const NAMED_THINGS: readonly Repair[] = [
  {
    example:
      "mặt kệ là tam giác OAB, OS vuông góc với mặt kệ → mặt kệ là tam giác OAB, OS vuông góc với mặt phẳng (OAB)",
    apply: nameFaces,
  },
  repair(
    "Ô khi mở có dạng mặt nón đỉnh S, viên phấn hộp ABCD.EFGH → Ô khi mở có dạng hình nón đỉnh S, viên phấn hình hộp chữ nhật ABCD.EFGH",
    phrase`
      (?<=dạng (?:một )?)mặt (?=(?:nón|trụ)${WORD_END})
      |(?<!hình |khối |\p{L})${named("box", "hộp")} (?=(?:${POINT()}){4}\.(?:${POINT()}){4}${NAME_END})
    `,
    ({ box }) => (box ? "hình hộp chữ nhật " : "hình "),
  ),
  NAMED_BEFORE,
  {
    example: "Một lều trại có dạng hình chóp S.ABCD. Đỉnh của lều → Cho hình chóp S.ABCD. Đỉnh của hình chóp",
    apply: nameSolids,
  },
];

export const NAMES_AND_SIZES: readonly Repair[] = [NAMED_APART, SIZES_IN_TURN];

/**
 * Tested on the text in front of a match, so a pyramid told only later doesn't count.
 */
const PYRAMID = /chóp/iu;

/**
 * Rods of equal length and, within 160 characters, a solid whose edges can all be equal. Both are
 * needed before the length of one rod may be told of all edges; the gap may span sentences.
 */
const RODS = phrase`
  (?:(?:dùng|lấy|từ) )?${named("count", "\\d{1,2}|sáu|tám|chín|mười hai")} (?:que|thanh|ống|đoạn|cây|cạnh)(?: \p{Ll}+){0,3} (?:bằng nhau|giống nhau|như nhau|cùng dài ${LENGTH})[^]{3,160}
    (?:tứ diện|chóp (?:tứ|tam) giác đều|lập phương|lăng trụ tam giác đều)
`;

const HOOK = phrase`(?<!\p{L})móc(?: \p{Ll}+)? ${POINT("hook")}${NAME_END}`;

/**
 * The words replaced here are ambiguous by themselves, so many of these rules look in the text for
 * the solid that decides what is meant: "trục SO" becomes "đường cao SO" only with a pyramid
 * before it.
 */
export const FACES: readonly Repair[] = [
  repair(
    "lều hình chóp S.ABCD, đèn ở điểm I trên trục SO → lều hình chóp S.ABCD, đèn ở điểm I trên đường cao SO",
    phrase`(?<!\p{L})trục (?=${PAIR})`,
    ({ at, text }, whole) => (PYRAMID.test(whole.slice(0, at)) ? "đường cao " : text),
  ),
  {
    example:
      "Bốn dây cáp nối móc M với bốn đỉnh A', B', C', D' của hình hộp ABCD.A'B'C'D' " +
      "→ Bốn dây cáp nối móc M với bốn đỉnh A', B', C', D' của hình hộp ABCD.A'B'C'D'. M và A nằm khác phía đối với mặt phẳng (A'B'C'D')",
    // Adds a fact instead of rewriting: ropes from a hook to the top corners of a box imply that
    // the hook is above it, which the drawing needs as a statement about sides.
    apply(text) {
      const { hook = "" } = first(HOOK, text) ?? {};
      const { base = "", top = "" } = first(NAMED_PRISM, text) ?? {};
      // The top's corners have to be listed one by one, "A', B', C', D'", and nothing may yet say
      // "khác phía". The second condition also keeps the sentence from being added again when the
      // text passes here twice.
      const isOver = top && text.includes(splitPointLabels(top).join(", ")) && !/khác phía/u.test(text);
      // Closing dots and blanks are stripped first, so exactly one full stop precedes the new
      // sentence. For hook M and the box ABCD.A'B'C'D' it says that M and A lie on different sides
      // of (A'B'C'D').
      return isOver && hook
        ? `${text.replace(/[\s.]*$/u, "")}. ${hook} và ${splitPointLabels(base)[0]} nằm khác phía đối với mặt phẳng (${top})`
        : text;
    },
  },
  repair(
    "Quấn một vòng chỉ quanh hình nón đi qua M và song song với vành → Mặt phẳng qua M song song với đáy cắt hình nón",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:${SOMEBODY} )?[^.;,A-Z\d]{0,30}?(?:[Qq]uấn|[Bb]uộc|[Vv]ẽ|[Dd]án|[Kk]ẻ|[Tt]ô) (?:một )?(?:vòng|đường|dải|vạch|vệt)[^.;,A-Z\d]{0,30}? (?:đi )?qua ${POINT("M")}
        (?:,| và| và cùng)? song song với (?:mặt )?(?:vành|miệng|đáy|mép)(?: (?:của )?(?:hình )?\p{Ll}+)?(?=~(?:[.;]|$))
    `,
    ({ M }, whole) =>
      `Mặt phẳng qua ${M} song song với đáy cắt hình ${/hình (nón|trụ)/u.exec(whole)?.[1] ?? "nón"}`,
  ),
  repair(
    "8 que bằng nhau ghép thành hình chóp tứ giác đều S.ABCD. Mỗi que dài 20 cm → 8 que bằng nhau ghép thành hình chóp tứ giác đều S.ABCD. Tất cả các cạnh đều bằng 20 cm",
    phrase`[Mm]ỗi (?:que|thanh|ống|đoạn|cây)(?: \p{Ll}+)? (?:có độ )?dài (?:là |bằng )?(?=${LENGTH})`,
    ({ text, at }, whole) =>
      RODS.test(whole) ? `${text.startsWith("M") && at > 0 ? "T" : "t"}ất cả các cạnh đều bằng ` : text,
  ),
  repair(
    "Hải dùng 8 que tre bằng nhau ghép thành khung của hình chóp S.ABCD → Cho hình chóp S.ABCD",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:[^.;,\d]{2,30} )?(?:dùng|lấy|có) (?:\d{1,2}|\p{Ll}+(?: hai)?) (?:que|thanh|ống|đoạn|cây)(?: \p{Ll}+){0,2} (?:bằng|giống|như) nhau(?: để)?
        (?: (?:ghép|làm|hàn|nối|dựng|gắn|xếp|lắp|lại|thành|nên|được|khung|của|một)){1,6} (?=hình (?:chóp|lập phương|lăng trụ|hộp)|tứ diện)
    `,
    "Cho ",
  ),
  repair(
    "lều hình chóp S.ABCD, hai cọc kề nhau ở góc lều cách nhau 3 m → lều hình chóp S.ABCD, cạnh đáy bằng 3 m",
    phrase`(?<!\p{L})hai (?:cọc|chân|góc) (?:kề|cạnh|liền|sát)(?: kề)? nhau(?: (?:ở|tại) [^.;,A-Z\d]{2,20})? cách nhau (?=\d)`,
    ({ at, text }, whole) => (PYRAMID.test(whole.slice(0, at)) ? "cạnh đáy bằng " : text),
  ),
  repair(
    "Cưa khúc gỗ theo mặt phẳng đi qua trục → Cắt khúc gỗ bởi mặt phẳng đi qua trục",
    phrase`${named("verb", "[Cc]ưa|[Cc]ắt|[Xx]ẻ|[Bb]ổ")} ${named("what", "(?!ra|thành)[^.;,A-Z\\d]{3,25}")} theo (?:một )?(?=mặt phẳng )`,
    ({ verb, what }) => `${/^\p{Lu}/u.test(verb) ? "Cắt" : "cắt"} ${what} bởi `,
  ),
  repair(
    "Cho lăng trụ ABC.DEF, chiều cao của lều AH = 2 m → Cho lăng trụ ABC.DEF, AH vuông góc với BC, AH = 2 m",
    phrase`chiều cao(?: (?:của )?(?:hình lăng trụ|\p{Ll}+(?: \p{Ll}+)?))? (?:là )?(?=${POINT("from")}${POINT("foot")}~=)`,
    ({ from, foot, text }, whole) => {
      const { base = "", top = "" } = first(NAMED_PRISM, whole) ?? {};
      // The base is tried before the top, and the one that holds the segment's first point is the
      // face in question.
      const face = [base, top].map(splitPointLabels).find((corners) => corners.includes(from));
      const others = face?.filter((corner) => corner !== from) ?? [];
      // Two other corners mean that the face is a triangle, so the opposite side is known. If the
      // second point is a corner too, the segment is an edge and no height of that triangle: with
      // ABC.DEF, AH passes and AD doesn't.
      const isOfFace = others.length === 2 && !splitPointLabels(base + top).includes(foot);
      // The segment and its length aren't consumed, so "AH = 2 m" still follows: A leaves B and C,
      // which gives "AH vuông góc với BC, AH = 2 m".
      return isOfFace ? `${from}${foot} vuông góc với ${others.join("")}, ` : text;
    },
  ),
  repair(
    "Cho lăng trụ ABC.DEF, hai đầu lều là các tam giác cân → Cho lăng trụ ABC.DEF, hai đáy là các tam giác cân",
    phrase`
      (?<!\p{L})hai (?:mặt )?đầu(?: (?:của )?(?:hình lăng trụ|\p{Ll}+)(?: [A-Z'.]{6,16})?)? (?=(?:đều )?là (?:các|hai) )
    `,
    ({ at, text }, whole) => (/lăng trụ/iu.test(whole.slice(0, at)) ? "hai đáy " : text),
  ),
  repair(
    "miệng hình chóp là hình vuông ABCD, tâm của miệng hình chóp, tâm của miệng → đáy là hình vuông ABCD, tâm của đáy ABCD, tâm của đáy ABCD",
    phrase`
      (?<!\p{L}|cách )${named("part", "[Mm]iệng|[Đđ]áy|[Nn]ền|[Nn]ắp")}
        (?:
          (?<=(?:của|tâm) \p{L}+)(?=~(?:[.,;]|$)| (?:và|với|là|bằng|đến|tới|dài) )
          | (?:của )?(?:hình|khối) (?:chóp|hộp|lăng trụ|lập phương)${WORD_END}
            (?: (?:này|đó|ấy|đã cho|nói trên)${WORD_END})?
        )(?!(?: \p{Ll}+){0,4} (?:${POINT()})+\.${POINT()})
        ${named("face", `(?:(?: là)?(?: hình \\p{Ll}+(?: nhật| hành)?)? (?:${POINT()}){3,6}${NAME_END})?`)}
    `,
    ({ part, face, at, end, text }, whole) => {
      // The label that stands with the word wins; otherwise the one told elsewhere for the same
      // word is used. So "miệng hình chóp là hình vuông ABCD" keeps its own words, and a later
      // "miệng hình chóp" becomes "đáy ABCD". If neither exists, this is empty.
      const own = face || ` ${first(FACE_CALLED(part), whole)?.face ?? ""}`.trimEnd();
      // A lone "đáy" says which one only beside a "miệng".
      if (end - at === part.length && !(own && /miệng/iu.test(whole))) return text;
      // The capital follows the word that is replaced, so the start of a sentence keeps its form.
      return `${/^[MĐN]/u.test(part) ? "Đáy" : "đáy"}${own}`;
    },
  ),
];
