/**
 * Stories in space, told as geometry before any reader meets them: "Một lều trại có dạng hình chóp" is a pyramid, "kéo dây từ S đến M" a
 * segment, "mặt sân" a plane. Names, numbers and words of geometry always stay: what nobody understands of them is told to the user.
 */

import { withoutHeading } from "../../front/marks/headings";
import { convertLatexToText } from "../../front/marks/latex";
import { type Sentence, saying, sentencesOf, written } from "../../front/parts/sentences";
import { TASKS } from "../../front/parts/words";
import { isSyllable } from "../../front/spelling/readings";
import { isKnown, isOfStory } from "../../front/spelling/vocabulary";
import { capitalized, uncapitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels, NAME_END, POINT, splitPointLabels } from "../../text/labels";
import {
  about,
  all,
  before,
  cap,
  type Found,
  first,
  listOf,
  named,
  next,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { sayDecimal } from "../../text/proportions";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { isStory } from "../story-words";
import { BALLS } from "./balls";
import { CUTS } from "./cuts";
import { FLAT_FACES } from "./flat-faces";
import { LAMPS, ON_RIMS } from "./lamps";
import { ROUND_STORIES } from "./round";
import { NAMED_APART, NAMED_BEFORE, NAMED_TWICE } from "./solid-names";
import { LEGS } from "./telling";

/**
 * The second letter has to be a small one, so point names such as A or AB are not words here and a
 * run of WORDs stops in front of them. "ở" and "ô" are listed because they are words of a single
 * letter.
 */
const WORD = "(?:\\p{L}\\p{Ll}[\\p{Ll}-]*|ở|ô)";
/**
 * Splits at every bar, those inside nested groups too, and joins the pieces with bars again. A
 * nested group therefore comes out whole, and its inner alternatives pass through cap like the
 * outer ones.
 */
const either = (words: string): string => `(?:${words.split("|").map(cap).join("|")})`;
/**
 * The name behind the person needs a small letter after its capital: "bạn Mai" is taken whole,
 * while in "bạn A" the match ends before A, which may be a point.
 */
const SOMEBODY = `(?<!\\p{L})${either("người(?: (?:ta|thợ))?|ta|bạn|ông|bà|cô|chú|bác|anh|chị|em")}(?: thợ)?(?: [A-ZÀ-ỸĐ]\\p{Ll}+)?`;
const PAIR = `${POINT()}${POINT()}${NAME_END}`;
// ---------------------------------------------------------------------------------------------------------------
// Things that have the shape of a solid

const SOLID =
  "(?:" +
  "(?:[Nn]ửa )?(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương|nón(?: cụt)?|trụ|cầu|tứ diện|bát diện)" +
  "|(?:lăng trụ|tứ diện|bát diện)" +
  "|hình (?:tam giác|vuông|chữ nhật|thoi)(?: đều)?(?= (?:[A-Z]['\\d]?){3,4}(?!\\p{L}))" +
  ")";
/**
 * Neither anchored nor closed by WORD_END, since it has two uses: nameSolids reads the solid
 * behind a THING with it, and tellBracketed asks whether the name of a thing holds a solid itself.
 */
const NOUN = phrase`${SOLID}`;
/**
 * Takes up to 20 words in front of a solid and leaves the solid itself outside the match. The
 * lookbehind keeps a unit from opening a thing, as the "cm" of "5 cm". Because bare "lăng trụ" and
 * "tứ diện" count as solids too, the match may not end right behind "hình" or "khối", or the noun
 * would be torn in two.
 */
const THING = phrase`
  (?<![\p{L}\d]|\d (?=[cdkm]?m ))${named("words", `(?:(?!${SOLID}${WORD_END})(?:${WORD}|chữ [A-Z]) ){1,20}`)}
    (?<!(?:hình|khối) )(?=${SOLID}${WORD_END})
`;
/**
 * The link between a thing and its solid: "có dạng", "được coi là", "để được" and the like. It
 * starts with a space and is tied to the end of the words, so it has to be tested on words with a
 * space put in front. Plain "là" and "có" count just behind certain nouns or after "coi" and
 * "xem", because elsewhere they join all kinds of things.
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
/** What is done with a solid */
const DONE =
  /^(?:đỡ|bỏ|khỏi|gấp|gập|cưa|xếp|treo|căng|cắm|dán|lợp|đổ|thả|gắn|xẻ|khoét|nung|chảy|sơn|bọc|đội|chụp|cuốn|cuộn|quấn|uốn|gò)$/iu;
/**
 * These words are no part of a thing's name. "miệng hình chóp" has to keep its "miệng" here,
 * because a later row of SPACE_STORIES reads it and turns it into "đáy".
 */
const RIM = /^(?:miệng|mép|vành)$/iu;
/** "tâm của nắp hình trụ" */
const LID = /(?:tâm|của|trên|thuộc) nắp\s*$/iu;
/** "phần chứa rượu hình nón" */
const A_LIQUID = /^(?:nước|rượu|bia|sữa|dầu|xăng|trà|si-?rô)$/iu;
/** "cắt bằng mặt phẳng vuông góc với trục để được hình nón nhỏ" */
const NO_NAME = /^(?:theo|diện|trục|để|được)$/iu;
/**
 * Used where a SHAPED link is found: there every word but these belongs to the thing, so its name
 * begins behind the last of them. In "Trong phòng có một bể cá có dạng hình hộp" that is "có",
 * which leaves "một bể cá".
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
 * Whole words, tested one at a time. They have two effects in nameSolids: the last of them marks
 * where a name may begin, and all of them are dropped from the name that is kept.
 */
const ARTICLE = phrase`^(?:[Mm]ột|${KIND})$`;

/** A thing by its words, and the solid that it is. */
interface Thing {
  /**
   * Without articles and classifiers. The first word is what the second pass of nameSolids
   * searches for; the others may follow it there but need not.
   */
  readonly words: readonly string[];
  /**
   * Goes into later sentences in place of the thing, so a bare "lăng trụ" is stored as "hình lăng
   * trụ".
   */
  readonly solid: string;
}

/**
 * Tested on the text before a match. Colons, semicolons and line breaks open a sentence here as
 * well as full stops do.
 */
const OPENS = /(?:^|[.;?!:\n]\s*)$/u;

/**
 * Works in two passes. The first takes the words of a thing away from in front of its solid and
 * notes both; the second puts the solid where the thing is spoken of again. "Một lều trại có dạng
 * hình chóp S.ABCD. Đỉnh của lều" first gives "Cho hình chóp S.ABCD. Đỉnh của lều" with "lều trại"
 * noted, then "Đỉnh của hình chóp". The second pass needs the complete list, so the two cannot be
 * merged.
 */
function nameSolids(text: string): string {
  const things: Thing[] = [];
  const plain = rewrite(text, THING, ({ words, text: told, at, end }) => {
    // The added space is what SHAPED begins with. shape.at counts in the padded string, which is
    // why the next line cuts the padded string too and not the bare words.
    const shape = first(SHAPED, ` ${words}`);
    const list = (shape ? ` ${words}`.slice(0, shape.at) : words).trim().split(/\s+/u);
    // With a link such as "có dạng" the thing is certain and any word outside LEADS belongs to it.
    // Without one a word has to show that it names a thing: by OBJECT, by isOfStory, or by being a
    // syllable that isKnown does not know. Verbs of DONE, rims, liquids and the lid in "tâm của
    // nắp" are refused there, so they stay in the sentence.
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
    // The last article or classifier counts. It opens a name if a word of the thing follows and no
    // LEADS word comes after it; the name may then start there even when words further on fail
    // isOfThing.
    const kind = list.findLastIndex((word) => ARTICLE.test(word));
    const isCalled =
      kind >= 0 && isOfThing(list[kind + 1] ?? "") && !list.slice(kind).some((word) => LEADS.test(word));
    const last = list.findLastIndex((word) => !isOfThing(word)) + 1;
    // A linked thing that opens its sentence is taken from the first word, unless the sentence
    // sets a task or begins like "Trong" or "Trên". Otherwise the name begins at the article if
    // there is a fitting one, or behind the last word that is not the thing's; what lies before
    // stays in the text.
    const from = shape && opens && !TASK.test(words) ? 0 : isCalled ? Math.min(kind, last) : last;
    // Drops the articles, and a leading "coi" or "xem". "Coi Trái Đất là một khối cầu" keeps just
    // "Trái Đất", so the sentence becomes "Cho khối cầu" and later mentions of "Trái Đất" are
    // found.
    const own = list
      .slice(from)
      .filter((word, i) => !(ARTICLE.test(word) || (i === 0 && SEEN_AS.test(word))));
    // The lookahead of THING has already proved that a solid starts at end, so the search cannot
    // come back empty.
    const solid = next(NOUN, text, end)!.text;
    const thing = own.join(" ");
    // "Mái có đỉnh S" speaks of it again.
    const isPart = PART.test(thing) && text.toLowerCase().split(thing.toLowerCase()).length < 3;
    // Cones, cylinders and balls stay as told when the thing is a vessel, or a part such as "mái"
    // that is mentioned once. Splitting a text at a word that occurs n times gives n + 1 pieces,
    // so fewer than 3 pieces means a single mention. "lăng" is tested because "hình lăng trụ" ends
    // in "trụ" too.
    const isKept = /(?:nón|trụ|cầu)$/u.test(solid) && !/lăng/.test(solid) && (isPart || VESSEL.test(thing));
    // Any of these leaves the phrase untouched and notes no thing. With from at 0 there is no word
    // before the name; the undefined is then tested as the text "undefined", which does not match,
    // so no extra guard is needed.
    if (
      own.length === 0 ||
      // "cắt hình trụ theo thiết diện là một hình vuông ABCD"
      own.some((word) => NO_NAME.test(word)) ||
      (own.includes("đáy") && /nón|trụ/u.test(solid)) ||
      [...own, list[from - 1]!].some((word) => /^(?:phần|kích)$/iu.test(word)) ||
      isKept
    )
      return told;
    // Flat figures are not noted, so later mentions of a thing called a square keep their own
    // word. The test cannot hit a box by mistake: of "hình hộp chữ nhật" the solid read here is
    // just "hình hộp".
    if (!/giác|vuông|nhật|thoi/.test(solid))
      things.push({ words: own, solid: /^(?:nửa|hình|khối)/u.test(solid) ? solid : `hình ${solid}` });
    // If nothing is left before the name, or just an opening such as "Trên nóc" that MAKES knows,
    // "Cho" takes its place. In other cases the words before the name are put back and the solid
    // follows them directly.
    if (opens && (from === 0 || MAKES.test(list.slice(0, from).join(" ")))) return "Cho ";
    return list
      .slice(0, from)
      .map((word) => `${word} `)
      .join("");
  });
  // Things are replaced one after another, each on the result of the one before. None of them has
  // an empty word list, because phrases without words of their own were left alone above.
  return things.reduce((told, { words: [head = "", ...more], solid }) => {
    // Finds the first word of the name, with or without its classifier, and swallows "này", "đó"
    // or further words of the name behind it. Behind "hình", "khối", "cầu", "một" or "bóng" the
    // word is left alone. For "lăn" the classifier is required, since "con lăn" is a roller but
    // "lăn" by itself is the verb.
    const again = phrase`
      (?<!(?:hình|khối|cầu|một|bóng) |\p{L})(?:${KIND} )${head === "lăn" ? "" : "?"}${cap(head.toLowerCase())}
        ${WORD_END}
        (?: (?:${["này", "đó", "ấy", ...more.map((word) => cap(word.toLowerCase()))].join("|")})${WORD_END})*
    `;
    return rewrite(told, again, ({ at }) => (OPENS.test(told.slice(0, at)) ? capitalized(solid) : solid));
  }, plain);
}

// ---------------------------------------------------------------------------------------------------------------
// Poles and ropes, each first under one word: "cột PQ", "cáp SA, SB, SC"

const SEGMENTS = listOf(PAIR, 1);
const FACE = `(?:${POINT()}){3,6}${NAME_END}`;
/**
 * Lengths alone: the closing lookahead refuses "12 m²", "5 m³" and "5 m/s". It is also what sends
 * "mm" past the single "m" to its own alternative.
 */
const SIZE = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm|mét)(?![\\p{L}²³/])";
/**
 * "trụ" is a pole here but also the second half of "hình trụ" and "lăng trụ", hence the words that
 * may not stand before it. Behind "cây" a few small things such as "nến" and "bút" are shut out,
 * as they are no poles.
 */
const STANDING = `(?<!lăng |hình |khối |\\p{L})(?!cây (?:kem|nến|bút|dù|ô)(?!\\p{L}))${either("cột|tháp|trụ|cây|cọc|gậy|sào|ăng-?ten|hải đăng")}`;
/**
 * "dây" counts as a rope when a small-letter word follows that is not "cung" or "chung": "dây
 * cung" is a chord. "dây AB" is not read here; the row that writes "cáp" and "cột" decides on it
 * by whether the text speaks of something round.
 */
const STRETCHED = `(?<![Hh]ình |đáy |là |\\p{L})(?:${either(
  "sợi|cáp|dải|lỗ|ống|thanh|thang|đũa|que|xà|băng rôn|tia sáng|tia nắng|tia laser|chùm sáng|luồng sáng|mép|gờ|bản lề|nóc|chân|bề rộng",
)}|[Dd]ây(?= (?!cung|chung)\\p{Ll}))`;
const HOW_MANY = `(?:${either("một|hai|ba|bốn|các|những|mỗi")} )?(?:${either("chiếc|cái|cây|sợi|đoạn|thanh|đầu|ngọn|tấm")} )?`;
/** "phát sóng", "giữa lều", "thẳng" */
const LOOKS = `(?: (?!(?:và|với|theo|đến|tới|từ|là|có|ở|tại|của|song|vuông|cắt|cao|dài|cùng|đều|được|dựng|xuống|lên|trên)${WORD_END})${WORD}){0,3}?`;
/**
 * A row in LINES rewrites all of this as "mặt đất", and the rows behind it know the ground by that
 * one name. Bare "đất", "bàn" and "nền" count just behind words such as "xuống", "trên" or "cách",
 * and "nền" needs a fitting word after it too.
 */
const LEVEL =
  "(?:" +
  "[Mm]ặt (?:đất|sân|sàn|nền|bàn(?! phím)|(?<!nổi trên mặt )(?:hồ|biển))" +
  "|(?<!(?:[Tt]âm|[Mm]ép|vành|viền) (?:của )?)[Ss]àn" +
  "|[Ss]ân" +
  "|(?:sân )?thượng" +
  "|nền nhà" +
  "|(?<=(?:xuống|trên|chạm|với|cách) )(?:đất|bàn|nền(?= (?:tại|ở|và)))" +
  ")(?: (?:nhà|phòng|khấu|bóng|trường|thượng|gác|kho|lều))?(?: (?:bằng phẳng|phẳng|nằm ngang))?";
const LABELS = listOf(`${POINT()}${NAME_END}`, 1);

/**
 * Every way in which a text tells that a point is on the ground. The last two forms name no pole:
 * the centre of a base or circle, and a point that is called the midpoint, centre or intersection
 * of something, count as feet as well.
 */
const FOOT = phrase`
  ${named("feet", LABELS)} (?:lần lượt )?là (?:các |hai )?chân
  |${either("chân|gốc")}(?: ${STANDING})? (?:(?:lần lượt )?là )?${named("feet", LABELS)}
  |mặt đất tại (?:điểm )?${named("feet", LABELS)}
  |(?:đáy|tròn) tâm ${named("feet", LABELS)}
  |${named("feet", LABELS)} là (?:giao điểm|trung điểm|(?:trọng )?tâm) (?:của |hai )
`;
/** The ends of poles that stand on the ground: told somewhere, or those that are named last. */
function feetOf(lines: string, text: string): string[] {
  const told = all(FOOT, text).flatMap(({ feet }) => splitPointLabels(feet));
  // The last letter of a pole is its foot by default. It gives way when the text has not told it
  // as a foot and either the first letter was told as one or the second is the first with a prime.
  // So "SO" stands at O, "AA'" at A, and "AB" at A if the text says "chân cột A".
  return pairsOf(lines).map((line) => {
    const [top = "", foot = ""] = splitPointLabels(line);
    // "Ba cọc AA', BB', CC'": those at A, B and C
    return !told.includes(foot) && (told.includes(top) || foot === `${top}'`) ? top : foot;
  });
}

/** "từ tâm O của đáy lên đỉnh P" */
const placeOf = <Name extends string, Role extends string, Of extends string>(
  name: Name,
  role: Role,
  of: Of,
) =>
  `
    (?:(?:đỉnh|điểm|góc|vị trí|đầu|mép|đối diện|(?:mặt )?(?:đất|sàn)|trần|nền) ){0,3}
      (?:${named(role, "trung điểm|trọng tâm|giao điểm|tâm")} )?${POINT(name)}${NAME_END}
      (?: của ${named(
        of,
        `
        (?:
            (?:cạnh |đoạn )?${PAIR}(?: (?:và|với) ${PAIR})?
            |(?:mặt )?đáy(?: (?:của )?hình \\p{Ll}+(?: \\p{Ll}+)?)?
            |mặt đất
            |(?:mặt |(?:trần|nền|sàn) (?:nhà |phòng )?|hình \\p{Ll}+(?: nhật| hành)? )?(?:${POINT()}){3,6}${NAME_END}
          )`,
      )})?` as const;
/**
 * A place with a role becomes a sentence, "O là tâm của đáy. ", one without a role introduces its
 * figure, "Cho hình vuông ABCD. ", and the rest give an empty string. The closing ". " lets the
 * result stand before another sentence; the row on ABOVE takes it off again to append its own
 * words.
 */
const tellPlace = (name: string, role: string, of: string): string =>
  role ? `${name} là ${role} của ${of}. ` : /^hình /u.test(of) ? `Cho ${of}. ` : "";
const TO = "(?:đến|tới|xuống|lên|sang|ra)(?: (?:đúng|chạm|vào)){0,3}";
const ON = "(?:với|trên|xuống|ở|vào)";

/** "bò theo đoạn thẳng từ A đến F", "…, rồi từ M thẳng xuống N" */
const STRAIGHT = "theo (?:một )?(?:đoạn|đường) thẳng|(?<=,~)rồi(?= từ )";

/**
 * Tells whether two segments share an end. "OA, OB, OC" matches by its O, while "AA', BB', CC'"
 * does not, because a letter followed by a prime is not counted as a return of the bare one.
 */
const MEET = /([A-Z])(?!').*\1(?!')/u;
/** There "dây" is a chord. */
const ROUND = /tròn|cầu|trụ|nón/u;

/**
 * Up to three of these words in a row, as in "cao khoảng". Each brings its own space, so whatever
 * follows in a pattern must begin right with the number.
 */
const ABOUT = "(?:(?:phải|đo được|dài|cao|rộng|sâu|dày|là|bằng|khoảng|chừng|xấp xỉ|gần bằng) ){1,3}";
/**
 * Cuts a list into its segments: "SA, SB, SC" gives three pairs, and a text without any gives an
 * empty list instead of null. It reads labels two by two, so "ABCD" would come back as AB and CD;
 * hand it segments, not faces.
 */
const pairsOf = (lines: string): string[] => lines.match(/(?:[A-Z]['\d]?){2}/gu) ?? [];

/** What was last said of "cột" or "cáp": "mỗi sợi dài 2,5 m" */
const lastLines = (noun: string, text: string): string =>
  pairsOf(all(noun === "cột" ? POLES : ROPES, text).at(-1)?.lines ?? "").join(" = ");
/**
 * These look for the nouns that LINES itself writes, so they find something once the row that
 * turns poles and ropes into "cột" and "cáp" has run. lastLines above names them before they
 * exist, which is fine because it runs when a rule is applied.
 */
const [POLES, ROPES] = ["cột", "cáp"].map((noun) => phrase`${noun} ${named("lines", SEGMENTS)}`) as [
  Phrase<"lines">,
  Phrase<"lines">,
];

const MEASURE = `(?:${either("chiều|bề|cạnh|đường|trung")} (?:dài|rộng|cao|đáy|bên|đoạn)(?: ${PAIR})?|${PAIR})`;
/**
 * Numbers with a root, the letter a, or both: "6√2 cm", "2a", "a√3". The unit may be missing; the
 * lookahead keeps the match from ending inside a word or a longer number.
 */
const LENGTH = "(?:\\d+(?:,\\d+)?(?:√\\d+|a(?:√\\d+)?)?|a(?:√\\d+)?)(?:~(?:[cdk]?m|mm))?(?![\\p{L}\\d])";
/** "cạnh đáy và chiều cao VT của nó lần lượt là 16 cm và 6 cm" */
const IN_TURN = phrase`
  ${named("list", listOf(MEASURE, 2))}(?: của ${named("of", "(?:nó|[^.;,]{3,20}?(?: (?:[A-Z]'?\\.?){4,12})?)")})? lần lượt (?:(?:là|bằng|dài|có độ dài)(?: (?:là|bằng))? )?
    ${named("sizes", listOf(`(?:${PAIR}~=~)?${LENGTH}`, 2))}
`;
function tellInTurn({ list, of, sizes, text }: Found<"list" | "of" | "sizes">): string {
  // A comma separates entries just when a space follows it, so "2,5 cm và 6 cm" gives two sizes
  // and the decimal comma stays whole.
  const [own, told] = [list, sizes].map((all) => all.split(/,\s+(?:và\s+)?|\s+và\s+/u)) as [
    string[],
    string[],
  ];
  // Without three small letters in a row the list holds nothing but segment names, as "AB và AC",
  // and is returned as it was. Lists of unequal length are left too, since no size could be
  // assigned with certainty.
  if (!/\p{Ll}{3}/u.test(list) || own.length !== told.length) return text;
  // The i-th name gets the i-th size. "cạnh đáy và chiều cao VT" with "16 cm và 6 cm" gives "cạnh
  // đáy bằng 16 cm, chiều cao VT = 6 cm": a name with a capital letter takes an equals sign, the
  // others "bằng". A size that brings its own "SA =" is used as it stands.
  const facts = told.map((size, i) =>
    size.includes("=") ? size : `${uncapitalized(own[i]!)}${/[A-Z]/u.test(own[i]!) ? " =" : " bằng"} ${size}`,
  );
  // An owner is moved to the front as the subject, with "có" behind it; "nó" is dropped.
  return `${of && of !== "nó" ? `${capitalized(of)} có ` : ""}${facts.join(", ")}`;
}

/** "cột PQ dài 2 m xuống mặt đất tại điểm Q" */
const POLE = phrase`
  ${named("lead", "(?:(?:^|[,:]~)(?:(?:nếu|khi|biết|còn|có) )?)?")}(?:Trên mặt đất,? )?cột ${named("lines", `${SEGMENTS}(?:~=~${PAIR})*`)}
    (?!(?:[^.;,]|[.,](?=\d)){0,40} (?:vuông|thẳng) góc (?:với|xuống) (?:(?:cạnh )?${PAIR}|(?:mặt phẳng )?\((?:${POINT()}){3}))
    (?:,? (?:cùng )?(?:${ABOUT}|=~)${named("size", SIZE)})?
    (?:,? (?:được |đang )?(?:dựng|cắm|đứng|chôn|trồng|đặt|xây|đóng))?
    (?: (?:vuông góc|thẳng đứng|thẳng góc)(?:,? (?:cùng )?${ABOUT}${named("size", SIZE)})?)?(?: ${ON} mặt đất)?
    (?: (?:tại|ở) (?:điểm )?${LABELS})?(?:,? (?:và )?${ABOUT}${named("size", SIZE)})?
    ${named("ends", "(?:$|~,~(?:còn )?(?!(?:và|được|đang|vuông|thẳng|dựng|cắm|đặt|đóng) ))?")}
`;

/** Words between those of geometry that tell nothing: "AB = 4 cm là bề rộng miệng máng", "Để giữ cột, …", "hình hộp không nắp" */
const IDLE = [
  `(?<=(?:^|[.;?:]|[a-h]\\))~)(?!\\s|[a-h]\\))(?:[^.;,A-Z\\d]|[A-Z]\\p{Ll}){5,80} dài ${SIZE}[^.;A-Z\\d]{0,25} theo (?=đường chéo ${PAIR})`,
  `(?<=theo đường chéo ${PAIR}),? rồi [^.;,A-Z\\d]{3,30}(?=~[.?;])`,
  `^(?:Tính|Hỏi|Tìm)(?: xem)? [^.;:A-Z\\d]{5,90}:~(?=\\p{Ll})`,
  `(?<=[.;]~)(?!\\s)(?:(?:Hình|Khối) (?:lăng trụ|hộp)(?: cao)?|\\p{L}[^.;,A-Z\\d]{1,40}? (?:dài|rộng|sâu|dày)) (?=${PAIR}~=~\\d)`,
  `(?<=[Đđ]áy (?:${POINT()}){3,6}) của (?:(?:hình|khối) )?(?:lăng trụ|chóp|hộp|lều|nhà|mái|kho|máng|trại|bể)(?= (?:là|vuông|cân|đều|có) )`,
  `(?<=bao nhiêu [^.;,A-Z\\d]{2,25}) (?:có )?(?:cỡ|kích (?:thước|cỡ)) ${SIZE}(?:~[×x]~${SIZE}){1,2}`,
  `(?<=(?:^|[.;]~))(?:${either("ban|lúc")} đầu|${either("hiện")} (?:nay|tại)),? `,
  `(?<=${PAIR}) (?:ở|đặt|dựng|nằm) (?:chính )?giữa (?!hai )\\p{Ll}{2,6}(?: \\p{Ll}{2,6})?(?= (?:cao|dài) )`,
  `${WORD_START}(?:${either("ba|bốn|hai|các")}) (?:chân|thanh|sợi|dây)(?: của \\p{Ll}+(?: \\p{Ll}+)?)? (?:là|gồm) (?=${PAIR})`,
  `(?<=đỉnh của )(?:(?!hình |tam |một )${WORD} ){1,3}(?=(?:tam giác|hình (?:vuông|chữ nhật)))`,
  `(?<=, )(?:(?:hai|ba|bốn|các) )?(?:góc|đầu|đỉnh|mép) (?:được )?(?:buộc|neo|gắn|móc|treo) (?:vào|ở|tại|trên) (?=(?:[^.;,A-Z]{2,30} )?${PAIR})`,
  `(?<=[Đđ]ỉnh) của (?:hình|khối) (?:lăng trụ|chóp)(?= ${POINT()} )`,
  `${WORD_START}${either("ba|bốn|các")} (?:chân|đầu)[^.;,A-Z\\d]{1,45}(?:tại|ở) (?=${LABELS}(?: |, (?:và )?)(?:tạo|lập) )`,
  `${WORD_START}${either("ba|bốn|các")} (?:chân|đầu)[^.;,A-Z\\d]{1,45}(?:tạo|lập) (?:thành )?(?:một )?(?=(?:tam giác|hình)(?: \\p{Ll}+){0,2} (?:${POINT()}){3,4}${NAME_END})`,
  `(?<=${PAIR}[^.;,A-Z]{0,20}),? (?:có |và )?(?:buộc )?chung (?:một )?(?:đầu|đỉnh) ${POINT()}(?=~[.,;])`,
  `${SOMEBODY} (?:đã )?đo (?:đạc )?(?:được|thấy)(?: rằng)?:? `,
  `^Một (?:(?!hình |khối |tam |tứ |lăng |góc )${WORD} ){1,9}${WORD}:~`,
  String.raw`~\((?:(?:đỉnh|điểm|cạnh|mặt) )?[A-Z']{1,5} (?:ở|nằm|hướng|quay|úp|đặt) (?!trên)[^()A-Z]{2,20}\)|~\((?:nền|trần|sàn|mái)(?: nhà| phòng)? [A-Z']{3,8}[^()\d=]{0,80}\)|,? (?:với )?(?:(?:hai|các) )?(?:mặt )?(?:đáy |bên )?[A-Z']{3,8}(?:(?:,| và) [A-Z']{3,8}){0,3} là (?:(?:hai|các) )?(?:cửa|mái|nền|trần|vách|tường)(?: \p{Ll}+){0,3}(?=~[.,;])`,
  `,? (?:được|đang|nhờ)(?: (?!vuông|song)\\p{Ll}+){0,3} (?:nhấc|nâng|kéo|cẩu|thả|hạ|treo)(?: (?:lên|xuống|cao|theo|phương|chiều)){0,4} thẳng đứng`,
  `${WORD_START}(?:${either("ba|các")} )kích thước (?=${PAIR})`,
  `
    ,? (?:
        (?:khi|lúc)(?: (?:mới|vừa|ban|đầu|xây|dựng|xong|hoàn thành|khánh thành)){1,4}
        |ban đầu
        |hiện (?:nay|tại|giờ)
        |ngày nay
        |trên thực tế
      ),?(?= (?:(?:chỉ )?(?:còn )?(?:là|bằng|cao|dài|rộng|khoảng) ){1,2}\\d)`,
  `(?<= (?:bằng|là|dài|cao|rộng)) (?:vào )?(?:khoảng|xấp xỉ|chừng|gần bằng)(?= \\d)`,
  `(?<=điểm )(?:neo|buộc|đặt|cắm|chốt|cố định|treo|móc|mốc|gắn|giữ|đóng cọc)(?: (?:dây|cáp|cọc))? (?=trên |ở |tại |${POINT()}${NAME_END})`,
  String.raw`(?<=(?:^|[.;]\s+))Để (?:(?!hình |khối )[^.;,A-Z]){3,80}, `,
  String.raw`(?<=(?:^|[.;]~))(?!\s)${SOMEBODY} ${WORD}(?: ${WORD})? (?=${PAIR}~=)`,
  `,? (?:nằm ngang|(?:các )?cạnh ${SEGMENTS} thẳng đứng(?<=(?:hộp|trụ|phương) [^]{0,300})|(?:sợi )?dây (?:được )?(?:kéo )?căng)(?=~[,.;)])`,
  `(?<=${SIZE}) là (?:bề|chiều|độ|phần) (?:rộng|dài|cao|sâu|dốc|nằm|chạm|sát|áp)(?: (?!và|với)${WORD}){0,4}`,
  ` bằng (?:một )?(?:nhát|con) dao(?: phẳng)?`,
  `(?: nằm| đặt)? trên mặt đất(?= (?:có|với) |~[.,;])(?<=[Đđ]áy ${FACE} (?:là )?hình \\p{Ll}+(?: nhật| hành)?(?: nằm| đặt)? trên mặt đất)`,
  `(?:${SOMEBODY} (?:cho )?)?${STRETCHED}${LOOKS} (?:đi|chạy|vòng|luồn|quấn) qua (?=(?:các )?trung điểm )`,
  `(?<=(?:^|[.;]~))(?!\\s)\\p{L}[^.;,A-Z\\d]{2,40} được (?:san|gạt|cào|trải) (?:phẳng|bằng)(?:,~(?:và )?|(?=~[.;]))`,
  `
    (?<=(?:${SIZE}|${PAIR}|nhau)),? (?:được )?(?:cùng )?(?:buộc|neo|gắn|móc|treo) (?:vào|ở|tại|trên) (?:
        [^.;,A-Z]{3,30}
        |[^.;,A-Z]{2,20} ${POINT()}${NAME_END}(?!, ${POINT()}${NAME_END})
      )(?=~[.,;]|~$)`,
  `(?<=điểm ${POINT()}) (?:của|trên) trần(?: nhà)?(?=~[.,;])(?![^]*hộp)`,
  String.raw`${WORD_START}(?:${either("chiều|bề|độ")} (?:dài|rộng|sâu|dày)(?: (?:của )?(?:hình )?(?:(?! (?:và|với) )[^.;,A-Z]){2,25}?)?|[Nn]hà|[Mm]ái|[Bb]ể|(?<!hình )[Hh]ộp)(?: (?:là|dài|rộng|sâu))? (?=${PAIR}~=~\d)`,
  String.raw`(?<=(?:[A-Z]['\d]?){3,6})(?: được)?(?: đặt)? nằm(?: ngang)?(?=~[:,.;]| (?:có|với)|$)`,
  String.raw` nằm ngang(?= (?:${POINT()}){3,6}\.)`,
  ` không(?: có)? (?:nắp|đáy)(?= [A-Z]|~[,.;])(?<=(?:hộp|nhật|phương|(?:chóp|trụ) [^;,]{0,30}) không(?: có)? \\p{Ll}+)`,
  `(?<= cách) đều(?= ${POINT()} (?:một )?(?:khoảng|đoạn|\\d))`,
  `,? (?:đang )?(?:chứa|đựng) (?:đầy )?nước (?:đến|tới|bằng|ở) (?:(?:một )?nửa|\\p{Ll}+ phần \\p{Ll}+) (?:chiều cao|bể|thùng|hộp)(?=~[,.;])(?<!(?:hình|khối) (?:nón|trụ|cầu)(?!\\p{L})[^.;]{0,160})`,
  `
    ,? (?:đi )?(?:xuyên )?qua (?:bên )?trong (?:(?:hình )?hộp|phòng|hình lập phương)(?=~[,.;])
    |(?<! (?:là|nằm|ở|điểm)) (?:(?:nằm |ở )?(?:bên |phía )?trong|xuyên qua) (?:(?:chiếc |cái )?hộp|phòng|hình (?:hộp|lập phương|lăng trụ|chóp))
      (?: (?:đó|này))?(?= nối )`,
  `hình (?=tam giác )|(?<!(?:cầu|tròn)[^.;,]{0,12}),? (?:đi )?qua (?:cả )?(?:hai|ba|bốn|các) (?:đầu|đỉnh|ngọn)(?: (?:cọc|cột|sào|trụ|cây))?(?=~[.,;])`,
  ` nhìn (?:lên|về|thấy|xuống) (?:đỉnh |điểm )?${POINT()}(?=~[.,;])`,
  `
    ~\\
      ((?:như|ví dụ|chẳng hạn|(?:không|chưa) (?:có|kể|tính)|(?:diện|thể) tích[^()]{1,20}(?:khoảng|xấp xỉ))[^()]{1,60}\\)
    | của (?:lớp|tổ|nhóm|đội) \\d+[A-Z]?\\d?(?!\\p{L})
    |(?<=\\.(?:${POINT()}){3,4}) (?:
        (?:có )?(?:cùng|chung) (?:mặt )?đáy (?:${FACE} )?với (?:[^.;,]|\\.(?=[A-Z])){3,40}
        |(?:nhận|lấy) [^.;]{3,60} làm (?:(?:ba|các) )?(?:cạnh|kích thước)
      )(?=~(?:[.,;]|$))
    |(?<=(?:^|[.;]~))(?:Ở|Tại) (?:chính )?giữa (?:hình \\p{Ll}+ )?\\p{Ll}+(?: có)? (?=(?:[^.;,A-Z]{2,40} )?${PAIR}[^]*(?:tâm|giao điểm))
    | cho biết độ (?:dốc|nghiêng)[^.;,A-Z]{0,30}[;,.]~(?:và )?[Gg]óc (?:đó|này|ấy)(?= )`,
].join("|");

/**
 * The same two groups are filled whichever comes first, "hình vuông ABCD" or "ABCD là hình vuông".
 * The second order takes just four corners that are called a rectangle or a square.
 */
const FLAT_FACE = phrase`
  ${named("figure", "(?:hình (?:chữ nhật|vuông|thoi|bình hành)|tam giác(?: đều)?)")} ${named("face", `(?:${POINT()}){3,4}`)}
    ${NAME_END}
  |(?<![\p{L}.])${named("face", `(?:${POINT()}){4}`)}${NAME_END} (?:là |có dạng )?
    ${named("figure", "hình (?:chữ nhật|vuông)")}
`;
/**
 * The word that proves the pole upright may stand before or after the letters: "cột SA", "thẳng
 * đứng SA" or "SA dựng thẳng đứng".
 */
const ON_FACE = phrase`
  (?:${STANDING}(?: (?!là)\p{Ll}+){0,5}|thẳng đứng) ${named("pole", SEGMENTS)}
  |(?<![\p{L}.])${named("pole", SEGMENTS)} (?:được )?(?:dựng |đứng )?thẳng đứng
`;
/** A pole at the corner of a yard is an edge of a pyramid. */
function raiseOnFace(text: string): string {
  // A text that already names a solid gets no second one: flat stays undefined there, and the
  // function returns the text as it came.
  const flat = SOLID_TOLD.test(text) ? undefined : first(FLAT_FACE, text);
  const corners = splitPointLabels(flat?.face ?? "");
  const poles = all(ON_FACE, text).flatMap(({ pole }) => pairsOf(pole).map(splitPointLabels));
  // A pole fits when exactly one of its ends is a corner of the face. Two such ends would make it
  // a side of the yard, none would leave it standing elsewhere.
  const [pole, more] = poles.filter((ends) => ends.filter((end) => corners.includes(end)).length === 1);
  // "Ba cột AA', BB', CC'": the face lies on all of them.
  const isRoof = corners.filter(([name]) => text.includes(`${name}${name}'`)).length > 1;
  // The first two fitting poles may be the same one told twice, but not two different ones,
  // because a pyramid has one apex. In the line above, two corners that occur as "AA'" and "BB'"
  // are enough to take the face for a roof.
  if (!flat || !pole || isRoof || (more && more.join() !== pole.join())) return text;
  const top = pole.find((end) => !corners.includes(end))!;
  // "Tấm bạt SBC, S là đỉnh cột SA, chân cột A" hangs from the pole.
  if (all(FOOT, text).some(({ feet }) => splitPointLabels(feet).includes(top))) return text;
  // For "Cột SA đặt tại góc A của sân hình chữ nhật ABCD" the top is S and the foot A. The
  // sentence on the pyramid S.ABCD is put in front and the whole story stays behind it, so the
  // later rows can still read the pole's length there.
  const foot = pole.find((end) => end !== top)!;
  return `Cho hình chóp ${top}.${flat.face} có đáy là ${flat.figure} ${flat.face}, ${top}${foot} vuông góc với đáy. ${text}`;
}
/**
 * SOLID without its branch for flat figures, so that a yard called "hình chữ nhật ABCD" does not
 * count as a solid. The text to remove has to equal that branch letter for letter. If SOLID is
 * edited and this is not, replace finds nothing, raises no error, and raiseOnFace then stops at
 * yards named that way.
 */
const SOLID_TOLD = phrase`
  ${SOLID.replace("|hình (?:tam giác|vuông|chữ nhật|thoi)(?: đều)?(?= (?:[A-Z]['\\d]?){3,4}(?!\\p{L}))", "")}
`;

/** "của giá đỡ", "của một hình chóp" */
const OWNED =
  "(?: của (?!(?:(?:một|mỗi) )?(?:đáy|đường|mặt|hình (?:tròn|cầu|trụ|nón)) )[^.;,A-Z\\d]{2,25}?)?";
/**
 * Links a name with small letters, such as "An", to the point where that person stands.
 * seeFromPlaces then puts the point where this name is the one who looks, so that sights start
 * from a label.
 */
const STANDS_AT = phrase`
  (?<!\p{L})${named("who", "\\p{Lu}\\p{Ll}+")} (?:đang )?(?:đứng|ngồi|nằm)(?: (?:ở|tại|chỗ|vị trí|điểm)){1,3} ${POINT("name")}
    ${NAME_END}
`;
/** "An đứng tại A. An nhìn đỉnh C" → "An đứng tại A. A nhìn đỉnh C" */
const seeFromPlaces = (text: string): string =>
  all(STANDS_AT, text).reduce(
    (told, { who, name }) =>
      rewrite(
        told,
        phrase`
          (?<!\p{L})(?:(?:[Bb]ạn|[Aa]nh|[Cc]hị|[Cc]ô|[Cc]hú|[Bb]ác) )?${who}
            (?= (?:(?:lại|thì|cũng) )?(?:nhìn|thấy|ngắm|quan sát|trông)${WORD_END})
        `,
        () => name,
      ),
    text,
  );

/**
 * The order counts, since rows read what earlier ones wrote. Grounds become "mặt đất" first; then
 * poles become "cột" and ropes "cáp", words that standUpright, lastLines and the row on places
 * look for; the last row takes the two nouns away again and leaves bare segments. A row that needs
 * to know which segment is a pole has to stand before that one.
 */
const LINES: readonly Repair[] = [
  { example: "An đứng tại A. An nhìn đỉnh C → An đứng tại A. A nhìn đỉnh C", apply: seeFromPlaces },
  repair(
    "Giá đỡ có ba chân SA, SB, SC → Cho hình chóp S.ABC. Giá đỡ có ba chân SA, SB, SC",
    phrase`^(?=[^]*?${LEGS})(?![^]*${SOLID})`,
    ({ apex, a, b, c, d }) => `Cho hình chóp ${apex}.${a}${b}${c}${d}. `,
  ),
  {
    example:
      "Cột SA đặt tại góc A của sân hình chữ nhật ABCD " +
      "→ Cho hình chóp S.ABCD có đáy là hình chữ nhật ABCD, SA vuông góc với đáy. " +
      "Cột SA đặt tại góc A của sân hình chữ nhật ABCD",
    apply: raiseOnFace,
  },
  repair(
    "cách mỗi góc sân 5 m, xuống mặt sân phẳng → cách mỗi đỉnh 5 m, xuống mặt đất",
    phrase`
      ${WORD_START}
        ${named("corner", "(?:(?<=(?:cách|xuống|tới|đến|với) (?:mỗi|cả bốn|ba|bốn|sáu|các) )góc (?:của )?)?")}${LEVEL}
        ${WORD_END}
    `,
    ({ corner }) => (corner ? "đỉnh" : "mặt đất"),
  ),
  repair(
    "H thuộc mặt đất, nhìn thấy hai con tàu B và C với → H thuộc mặt đất, nhìn thấy hai con tàu B và C trên mặt đất với",
    phrase`(?<=mặt đất[^]{1,200} (?:tàu|thuyền|xe|ca nô|xuồng) ${LABELS})(?=~(?:[.;]|,(?! [A-Z]))| (?:với|dưới)${WORD_END})`,
    " trên mặt đất",
  ),
  repair("đỉnh S cách nền 5 m → đỉnh S cách mặt đất 5 m", phrase`(?<=cách )nền(?= \d)`, ({ text }, whole) =>
    ROUND.test(whole) ? text : "mặt đất",
  ),
  repair(
    "bổ hình cầu bằng một nhát dao → bổ hình cầu bằng một mặt phẳng",
    phrase`(?<=(?:cầu|nón|trụ) bằng )(?:một )?(?:nhát|con) dao(?: phẳng)?`,
    "một mặt phẳng",
  ),
  repair("Để giữ cột, người ta căng dây → người ta căng dây", phrase`${IDLE}`),
  repair(
    "SA, SB, SC cùng dài 50 cm, SH khoảng 21,6 m → SA = SB = SC = 50 cm, SH = 21,6 m",
    phrase`
      (?<![\p{L}']|(?:cao|sinh|kính)(?: [^.;=,A-Z]{2,30})?, )
        (?:
          ${named("lines", listOf(PAIR, 2))}${OWNED}(?: (?:(?:có )?cùng(?: độ)?|đều|mỗi \p{Ll}+)|(?= ${ABOUT}${SIZE}(?!~(?:,|và)~\d)))
          |(?<!${PAIR}(?:,| và) )${named("lines", PAIR)}${OWNED}
        ) ${ABOUT}(?=${SIZE})
    `,
    ({ lines }) => `${pairsOf(lines).join(" = ")} = `,
  ),
  repair(
    "treo đèn bằng ba sợi dây dài bằng nhau SA, SB → treo đèn, ba sợi dây SA, SB dài bằng nhau",
    phrase`
      (?<=[\p{L},]) ${named("means", "(?:(?:bằng|bởi|nhờ) )?")}${named("rope", `${HOW_MANY}${STRETCHED}${LOOKS}`)}
        ${named("alike", "(?: (?:dài |có độ dài )?bằng nhau)?")} ${named("lines", listOf(PAIR, 2))}
    `,
    ({ means, rope, alike, lines, at }, whole) =>
      `${means && whole.charAt(at - 1) !== "," ? "," : ""} ${rope} ${lines}${alike}`,
  ),
  repair(
    "Bạn Lan cắm một cọc thẳng đứng PQ → cột PQ",
    phrase`
      (?:${SOMEBODY}(?: ${WORD}){1,4}? |(?<=(?:^|[.;]~))(?!\s)(?:${WORD} ){1,9}(?:có|gồm) |(?<=(?:biết|có) )(?:${WORD} ){1,9}bằng )?
        ${HOW_MANY}(?:${named("pole", STANDING)}|${STRETCHED})${LOOKS} (?=${named("lines", `${SEGMENTS}(?:~=~${PAIR})*`)})
      |${WORD_START}(?:${either("ba|hai|bốn|các")} )?${named("chord", "dây")} (?=${SEGMENTS})
    `,
    // "ba cây sào OA, OB, OC" lean against each other.
    ({ pole, chord, lines, text }, whole) =>
      chord && ROUND.test(whole)
        ? text
        : (pole || /thẳng đứng/u.test(text)) && !MEET.test(lines)
          ? "cột "
          : "cáp ",
  ),
  repair(
    "A, B, C trên mặt đất. Ba cọc là ba đỉnh của tam giác → A, B, C trên mặt đất. A, B, C là ba đỉnh của tam giác",
    phrase`
      (?<=(?<![\p{L}'])${named("corners", listOf(`${POINT()}${NAME_END}`, 3))}[^A-Z]{0,120}[.,;] )
        (?:${either("ba|bốn|các")}) (?:cọc|chân|điểm|vị trí|đầu|móc|mốc)(?: [\p{Ll}]{1,6})? (?=(?:tạo|lập|là|đôi|cùng|cách) )
    `,
    ({ corners }) => `${corners} `,
  ),
  repair(
    "B và C là hai cọc, hai cọc cách nhau 6 m → B và C là hai cọc, B và C cách nhau 6 m",
    phrase`
      (?<=(?<![\p{L}'])${named("ends", listOf(`${POINT()}${NAME_END}`, 2))} là (?:hai|ba|các|bốn) ${named("noun", "cọc|chân|móc|mốc|đinh|chốt|trạm|vị trí")}${WORD_END}[^]{0,200}?)
        (?<!là )(?:${either("hai|ba|các|bốn|mỗi")}) \k<noun>(?: (?:này|đó|ấy))?(?= (?:cách|đều|một|là|tạo|\d))
    `,
    ({ ends }) => ends,
  ),
  repair(
    "Hai tấm bìa ABCD và ABEF ghép với nhau dọc theo cạnh AB, tạo thành góc vuông → Hai tấm bìa ABCD và ABEF nằm trong hai mặt phẳng vuông góc",
    phrase`
      (?<=(?<![\p{L}'])${named("one", FACE)} (?:và|với) (?:[^.;,A-Z]{2,20} )?${named("other", FACE)}),? (?:được )?
        (?:ghép|dán|gắn|nối|may|hàn|đóng|đặt) (?:(?:lại|với|vào|nhau|chung) ){1,3}(?:(?:dọc|theo|ở|tại|bằng|có) ){0,2}
        (?:cạnh|mép|bản lề) (?:chung )?${named("edge", PAIR)},? (?:(?:và|sao cho|để) )?
        (?:(?:chúng|hai \p{Ll}+(?: \p{Ll}+)?) )?(?:
          (?:tạo|làm|hợp)(?: (?:thành|nên|với nhau|một)){0,2} góc (?:vuông|${named("size", "\\d{1,3}~°")})
          |vuông góc(?: với nhau)?
        )
    `,
    ({ one, other, edge, size }) => {
      // Takes from each face its first corner off the common edge. For ABCD and ABEF joined along
      // AB these are C and E, and with 60° told the result is "Góc nhị diện [C, AB, E] bằng 60°".
      const [a, b] = [one, other].map((face) =>
        splitPointLabels(face).find((corner) => !edge.includes(corner)),
      );
      // size is filled when a number of degrees was given. Without it the words said "góc vuông"
      // or "vuông góc", so the two planes are simply told to be perpendicular.
      return size
        ? `. Góc nhị diện [${a}, ${edge}, ${b}] bằng ${size}`
        : " nằm trong hai mặt phẳng vuông góc";
    },
  ),
  repair(
    "MN là bề dày 3 cm → MN = 3 cm",
    phrase`
      (?<=${PAIR}) là (?:bề|chiều|độ) (?:rộng|dài|cao|sâu|dày)(?: (?!của|và|là|bằng)${WORD}){0,3}(?: (?:là|bằng))? (?=${SIZE})
    `,
    ({ text }, whole) => (/chóp|tứ diện/u.test(whole) ? text : " = "),
  ),
  repair(
    "ba cọc A, B, C trên mặt đất tạo thành một tam giác đều cạnh 3 m → A, B, C trên mặt đất, tam giác ABC đều cạnh 3 m",
    phrase`
      (?:(?:tại|ở) )?(?:${either("các|ba|bốn|hai")} (?:${WORD} ){1,3})?
        ${named("corners", listOf(`(?:(?:chân|gốc|điểm) (?:\\p{Ll}+ )?)?${POINT()}${NAME_END}`, 3))}
        ${named("on", "(?: (?!của )[^.;,A-Z]{3,40}?)?")}(?:,| và)? (?:tạo|lập|là)
        (?: (?:thành|nên|ra|(?:(?:ba|bốn|các) )?(?:đỉnh|góc)(?: của)?))? (?:một )?
        ${named("shape", "(?:tam giác|hình (?:vuông|chữ nhật|thoi))")}(?! [A-Z]|\p{L})
        ${named("also", "(?:(?: đều)? và(?= (?:(?:cùng|đều) )?cách ))?")}
    `,
    ({ corners, on, shape, also, text }) =>
      `${/^(?:tại|ở) /u.test(text) ? `tại ${corners}, ` : on && `${corners}${on}, `}${shape} ${splitPointLabels(corners).join("")}${also && `${also.replace(" và", "")}, ${corners}`}`,
  ),
  repair(
    "Thả một sợi dây từ S xuống chạm mặt đất tại O → SO vuông góc với mặt đất tại O",
    phrase`
      (?:${SOMEBODY} )?(?:
          ${cap("từ")} ${placeOf("from", "role", "of")},? (?:${SOMEBODY} )?${cap("thả")} (?:${WORD} ){1,5}
          |${cap("thả")} (?:${WORD} ){1,5}từ ${placeOf("from", "role", "of")} (?:thẳng )?
        )(?:xuống|chạm)[^.;A-Z]{0,40}(?:mặt đất|nền|đáy) (?:tại|ở) (?:điểm )?${POINT("foot")}${NAME_END}
    `,
    ({ from, role, of, foot }) =>
      `${tellPlace(from, role, of)}${from}${foot} vuông góc với mặt đất tại ${foot}`,
  ),
  repair(
    "Người ta muốn kéo một dây đèn từ đỉnh S xuống trung điểm M của cạnh CD → M là trung điểm của cạnh CD. Vẽ cáp SM",
    phrase`
      (?<=(?:^|[.;:?,\n]|[a-h]\))~)(?!\s|[a-h]\))(?:[^.;,A-Z]|[A-Z]\p{Ll}|(?<=(?:ở|tại|đỉnh|góc) )${POINT()}){0,70}?
        (?:${STANDING}|${STRETCHED}|${STRAIGHT})${LOOKS}(?: dài ${named("length", SIZE)})?(?: [^.;,A-Z\d]{1,40})? từ ${placeOf("from", "fromRole", "fromOf")}
        (?: thẳng)?(?: ${TO}|,? (?:thì )?chạm(?: (?:đúng|vào|tới|đến)){0,2}) ${placeOf("to", "toRole", "toOf")}
        (?:,? rồi [^.;,A-Z]{0,30}${TO} (?:đỉnh |điểm )?${POINT("then")}${NAME_END})?(?: ở [^.;,A-Z]{3,30})?
        (?: trong ${named("solid", "hình (?:[^.;,]|\\.(?=[A-Z])){3,60}")})?
        ${named("size", `(?:,?(?: (?:thì|và|thấy)){0,2} ${ABOUT}(?=${SIZE}))?`)}
    `,
    ({ from, fromRole, fromOf, to, toRole, toOf, then, solid, size, length }) =>
      `${solid && `Cho ${solid}. `}${tellPlace(from, fromRole, fromOf)}${tellPlace(to, toRole, toOf)}Vẽ cáp ${from}${to}${then && `, ${to}${then}`}${length && `, ${from}${to} = ${length}`}${size && `, ${from}${to} = `}`,
  ),
  repair(
    "Vẽ đường chéo AC'. Điểm giữa M của thanh gỗ → Vẽ đường chéo AC'. Điểm giữa M của AC'",
    phrase`
      (?<=Vẽ (?:đường chéo|cáp) ${named("line", PAIR)}[^]{0,250} (?:của|trên|chính giữa) )
        (?:thanh|thước|(?:sợi )?dây|que|ống|sào|đũa)(?: (?:gỗ|sắt|tre|này|đó|ấy)){0,2}
        (?=~(?:[.,;?]|$)| (?:cách|đến|tới|là) )
    `,
    ({ line }) => line,
  ),
  repair(
    "Người ta khoan một lỗ từ đỉnh A vuông góc với (BCD), mũi khoan ra khỏi mặt này tại H → AH vuông góc với (BCD) tại H",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:${SOMEBODY} |Ở )?(?:${WORD} ){1,8}từ (?:đỉnh |điểm )?${POINT("from")}${NAME_END}
        (?: thẳng)?(?: xuống)?,? vuông góc (?:với|xuống) ${named("face", "(?:(?:mặt|đáy|phẳng|cạnh) ){0,3}\\(?(?:[A-Z]['\\d]?){2,6}\\)?|(?:mặt )?đáy")}
        (?:,? (?:${WORD} ){0,4}?(?:chạm|gặp|ra|xuyên|đến|tới|tì)(?: ${WORD}){0,4})? (?:tại|ở) (?:điểm )?
        ${POINT("foot")}${NAME_END}
    `,
    ({ from, face, foot }) => `${from}${foot} vuông góc với ${face} tại ${foot}`,
  ),
  repair(
    "cáp PA, PB, PC. Mỗi sợi tạo với mặt đất góc 60° → cáp PA, PB, PC. PA, PB, PC tạo với mặt đất góc 60°",
    phrase`${WORD_START}${HOW_MANY}${STRETCHED}${LOOKS} (?:(?:cùng|đều|cũng) )?(?=(?:tạo|hợp) với )`,
    ({ text, at }, whole) => {
      // Looks back from the match for the ropes named last. lastLines joins them as "PA = PB =
      // PC", and the signs are turned into commas to make a subject: "PA, PB, PC tạo với mặt đất
      // góc 60°". With no rope named before, the words stay.
      const lines = lastLines("cáp", whole.slice(0, at));
      return lines ? `${lines.replaceAll(" =", ",")} ` : text;
    },
  ),
  {
    example:
      "cột PQ dài 2 m xuống mặt đất tại điểm Q → Cho đoạn thẳng PQ vuông góc với mặt đất tại Q. PQ = 2 m",
    apply: standUpright,
  },
  repair(
    "đèn treo ở S bằng cáp SA, SB → đèn treo ở S, cáp SA, SB",
    phrase`
      (?= (?:bằng|bởi|nhờ) cáp )(?<!cầu [^.;]{0,60}(?:treo|giữ|neo|buộc|mắc) [^.;,]{1,40})
        (?<=(?:treo|giữ|neo|buộc|mắc) [^.;,]{1,40}|${FACE}) (?:bằng|bởi|nhờ) (?=cáp ${PAIR})
    `,
    ", ",
  ),
  repair(
    "cáp SA → SA",
    phrase`
      ${LABELS} (?:lần lượt )?là (?:các |ba )?chân (?:các |ba )?(?:cột|cọc|trụ)(?:,| và) 
      |${WORD_START}(?:cáp|cột) (?=${SEGMENTS})
      |(?<=(?:${PAIR}|${SIZE}),?) (?:được )?(?:dựng|đặt|cắm|đóng|kéo|mắc|căng)(?= (?:vuông góc|song song) với )
    `,
  ),
];

const ANGLES = listOf("\\d{1,2}(?:[.,]\\d{1,2})?~(?:°|độ)", 1);
/** "Từ hai điểm C và D trên mặt đất người ta nhìn thấy đỉnh A dưới các góc 45° và 30° so với mặt đất" */
const SEES = phrase`
  (?:[Tt]ừ )?(?:(?:hai|ba|các|một) )?(?:(?:điểm|vị trí) )?${named("from", LABELS)}(?: (?:nằm )?(?:ở )?trên mặt đất)?[^.;A-Z]{0,60}?
    (?:nhìn|ngắm|quan sát|trông)(?: (?:thấy|được))? (?:đỉnh |điểm |ngọn )?${POINT("top")}${NAME_END}[^.;\d]{0,60}?góc
    (?! (?:[A-Z]'?){3})[^.;\d]{0,40}${named("angles", ANGLES)}(?: so với mặt đất)?
`;
/** "Từ đỉnh T của ngọn hải đăng người ta quan sát hai chiếc thuyền tại A và B trên mặt đất với các góc hạ 30° và 45°" */
const SEES_DOWN = phrase`
  [Tt]ừ (?:đỉnh |điểm )?${POINT("top")}${NAME_END}(?: của (?:${PAIR})?)?[^.;A-Z]{0,40}(?:nhìn|ngắm|quan sát|trông)[^.;A-Z]{0,40} ${named("from", LABELS)}[^.;\d]{0,60}?góc
    (?! (?:[A-Z]'?){3})[^.;\d]{0,40}${named("angles", ANGLES)}(?: so với mặt đất)?
`;

/** "hai chân cột cách nhau 8 m", "khoảng cách giữa hai cột là 8 m" */
const BOTH_POLES = phrase`${cap("hai")} (?:chân )?${STANDING}(?: (?:này|đó|ấy))?(?= (?:cách nhau|là|bằng) )|^~,?~(?=cách nhau )`;

/** What stands upright is told in a sentence of its own, before the one that speaks of it. */
function standUpright(text: string): string {
  // From the top of a pole to its foot. It is filled while the sentences are read in order and
  // used by the sight angles and by "hai cột" below, so a sight told before its pole finds no foot
  // and keeps its wording.
  const feet = new Map<string, string>();
  // One sentence becomes several: the facts about its poles, then whatever it says besides them.
  const stand = ({ told, ...sentence }: Sentence): Sentence[] => {
    const facts: string[] = [];
    const rest = rewrite(told, POLE, ({ lead, lines, size, ends, at, end }) => {
      const poles = pairsOf(lines);
      // Searches the whole text and not just this sentence, because the foot may be told later, as
      // in "Chân cột là B".
      const low = feetOf(lines, text);
      facts.push(`Cho đoạn thẳng ${poles.join(", ")} vuông góc với mặt đất tại ${low.join(", ")}`);
      // What remains of a pole without its foot is the top: "PQ" standing at Q gives P, and "AA'"
      // standing at A gives A', since replace removes the first occurrence.
      const tops = poles.map((pole, i) => pole.replace(low[i]!, ""));
      for (const [i, top] of tops.entries()) feet.set(top, low[i]!);
      // Nothing in "perpendicular to the ground" says that two poles rise to the same side of it,
      // so for more than one this is told expressly.
      if (tops.length > 1) facts.push(`${tops.join(", ")} nằm cùng phía đối với mặt đất`);
      if (size) facts.push(`${poles.join(" = ")} = ${size}`);
      // True when the clause holds nothing but the pole; then just its lead is kept. Otherwise the
      // segment names stay behind, because the rest of the sentence still needs a subject. "cột PQ
      // dài 2 m xuống mặt đất tại điểm Q" disappears completely and leaves the two facts.
      const isAlone = (at === 0 || lead) && (end === told.length || ends);
      return isAlone ? lead : `${lead}${lines}${ends}`;
    });
    // Serves looks up and looks down alike. The angle at which one looks down from the top equals
    // the angle at the eye on the ground, as the ground and the horizontal through the top are
    // parallel, so both become the angle top, eye, foot.
    const tellSeen = ({ from, top, angles, text: found }: Found<"from" | "top" | "angles">) => {
      // A comma followed by a digit is a decimal one and does not separate: "22,5° và 30°" gives
      // two angles.
      const [eyes, sizes] = [splitPointLabels(from), angles.split(/,(?!\d)|và/u)];
      const foot = feet.get(top);
      // Leaves the words alone if the top belongs to no known pole or if the angles cannot be
      // matched to the places. One angle for all places is allowed; it is repeated for each of
      // them.
      if (!foot || ![1, eyes.length].includes(sizes.length)) return found;
      // For C and D looking at A on the pole AB under 45° and 30° this gives "góc ACB = 45°, góc
      // ADB = 30°".
      return `${from} trên mặt đất, ${eyes.map((eye, i) => `góc ${top}${eye}${foot} = ${(sizes[i] ?? sizes[0]!).trim()}`).join(", ")}`;
    };
    // Two poles can be called by their feet once exactly two are known: "hai chân cột cách nhau 8
    // m" becomes "B và D cách nhau 8 m". The other form of BOTH_POLES is an opening "cách nhau"
    // whose subject went away with the pole; its match has no letters, so the space has to be
    // added.
    const seen = rewrite(
      rewrite(rewrite(rest, SEES_DOWN, tellSeen), SEES, tellSeen),
      BOTH_POLES,
      ({ text: found }) =>
        feet.size === 2 ? [...feet.values()].join(" và ") + (/\p{L}/u.test(found) ? "" : " ") : found,
    );
    // A clause taken from the front may leave its comma or space behind. If that was all, the
    // sentence is dropped instead of being written empty.
    const left = seen.replace(/^[\s,]+/u, "");
    const sentences = [...facts.map(saying), ...(left ? [{ ...sentence, told: left }] : [])];
    // The last of the new sentences takes the stop of the old one, so a question keeps its
    // question mark at the end.
    return sentences.map((one, i) => (i === sentences.length - 1 ? { ...one, stop: sentence.stop } : one));
  };
  // By now each upright line bears the noun "cột", so a text without it can be returned without
  // being cut into sentences and written again.
  return text.includes("cột ") ? written(sentencesOf(text).flatMap(stand)) : text;
}

// ---------------------------------------------------------------------------------------------------------------
// What is at a point, and above another one

const AT_POINT = either(
  "bóng đèn" +
    "|máy (?:chiếu|quay|ảnh|ghi hình)" +
    "|đèn(?! (?:lồng|trang|ông|kéo))" +
    "|camera" +
    "|flycam" +
    "|drone" +
    "|máy bay" +
    "|chim" +
    "|kiến" +
    "|nhện" +
    "|quạt(?! tròn)" +
    "|loa" +
    "|mèo" +
    "|diều" +
    "|khinh khí cầu" +
    "|vệ tinh" +
    "|ruồi" +
    "|ong" +
    "|chuột" +
    "|móc" +
    "|đinh",
);
const HOLDER = phrase`
  ${WORD_START}(?<!hình )${HOW_MANY}(?:con )?${named("thing", AT_POINT)}${LOOKS}
    (?: [^.;,A-Z]{0,40}?(?:tại|ở|đậu)(?: (?:điểm|vị trí|đỉnh|góc)){0,2})? ${POINT("name")}${NAME_END}(?! là)
`;

/** "Một đèn chiếu đặt tại điểm S … Đèn cách mặt đất 12 m" → "điểm S … S cách mặt đất 12 m" */
function placeThings(text: string): string {
  const names = new Map<string, string>();
  const placed = rewrite(text, HOLDER, ({ thing, name, text: said }) => {
    // "điểm" replaces the thing and the way it is fastened. A mention of the ground is carried
    // over, because levelGround needs it to tell in which plane the point lies.
    names.set(thing.toLowerCase(), name);
    // "Một con kiến đậu trên mặt đất tại điểm A"
    return `điểm ${name}${/ trên mặt đất/u.exec(said)?.[0] ?? ""}`;
  });
  // "nó" is replaced just when one kind of thing was placed; with two it would be unclear which is
  // meant. "Một con kiến ở đỉnh A. Nó bò đến M" becomes "điểm A. A bò đến M".
  const [own, more] = names.values();
  // "Một con kiến ở đỉnh A. Nó bò đến M"
  const after = new RegExp(`(?<=điểm ${own}[^]*[.;,]\\s+)nó(?= \\p{Ll})`, "giu");
  const all = own && !more ? placed.replace(after, own) : placed;
  // Later mentions get the point as well, in any case of the first letter. A mention that goes on
  // with "hình" or "có dạng" is left alone, since it tells the shape of the thing and not its
  // place.
  return [...names].reduce(
    (told, [thing, name]) =>
      rewrite(
        told,
        phrase`${WORD_START}(?:(?:con|chiếc|cái) )?${cap(thing)}${WORD_END}(?! (?:hình|có dạng))(?: (?:này|đó))?`,
        () => name,
      ),
    all,
  );
}

/** "điểm S ở độ cao 12 m, ngay phía trên tâm O của mặt đất" */
const ABOVE = phrase`
  (?<!tròn tâm )(?:(?:[Đđ]iểm|[Đđ]ỉnh) )?${POINT("top")}${NAME_END}(?:,? (?:ở |có )?độ cao ${named("size", SIZE)})?
    (?:,| và)?(?: (?:ở|nằm|đang))*(?:(?: (?:ngay|thẳng))? phía| (?:ngay|thẳng)) trên ${placeOf("foot", "role", "of")}
    (?:,? (?:và )?(?:cao|cách (?:mặt )?(?:đáy|đất|sàn)(?: một khoảng)?)(?: bằng)? ${named("gap", "[\\da](?:[^\\s.;,]|,(?=\\d)){0,6}(?: [cd]?m(?!\\p{L}))?")})?
    ${named("rest", "[^.;]*")}
`;

const FLAT = "(?:hình (?:chữ nhật|vuông|thang|bình hành)|(?:tam|ngũ|lục) giác(?: đều)?)";
/** "mặt đất hình chữ nhật ABCD", "với mặt đất là ABCD", "(ABCD là mặt đất)", "đáy ABCD nằm trên mặt đất" */
const GROUND_FACE = phrase`
  [Mm]ặt đất (?:(?:là|có dạng|dạng) )?(?:${named("figure", FLAT)} )?\(?${named("face", FACE)}\)?
  |(?:đáy |${named("figure", FLAT)} )?${named("face", FACE)}
    ${named("traits", "(?: (?:vuông cân|vuông|cân|đều)(?: tại [A-Z])?)?")} (?:là|(?:được )?(?:nằm|ở|đặt|trải|lát|dựng|úp) trên) mặt đất
`;
/**
 * The base stands behind the dot for a pyramid and before it for a prism or box: "S.ABCD" and
 * "ABCD.EFGH" both give ABCD. An expressly named "đáy ABCD" is read as well.
 */
const BASE = phrase`
  (?:chóp|[Ll]ăng trụ|hộp|lập phương)[^.;]{0,30} (?:
      ${POINT()}\.${named("face", FACE)}
      |${named("face", `(?:${POINT()}){3,6}`)}\.
    )
  |[Đđ]áy ${named("face", FACE)}
`;

const PRISM = phrase`
  [Ll]ăng trụ[^.;]{0,30} ${named("low", `(?:${POINT()}){3}`)}\.${named("high", `(?:${POINT()}){3}`)}${NAME_END}
`;
const UPRIGHT = phrase`(?<![\p{L}'])${POINT("from")}${POINT("foot")}${NAME_END}[^.;A-Z]{0,40} vuông góc với mặt đất`;
const OVER_GROUND = phrase`
  (?<![\p{L}'])${POINT("from")}${NAME_END} (?:cách|cao hơn|(?:có độ )?cao)(?: (?:so với|là|\d[\d,]* c?m))* mặt đất
`;
/** A tent lies on one of its side faces: its pole goes down from the corner over it. */
function faceBelow(text: string): string | undefined {
  // Without a triangular prism both names are empty, no corner can be found in them, and the
  // function ends with undefined below.
  const { low = "", high = "" } = first(PRISM, text) ?? {};
  const ends = [low, high].map(splitPointLabels);
  // "Đỉnh lều A cách mặt đất 1,5 m": what stands on ABC has A there.
  const top = first(OVER_GROUND, text)?.from ?? "";
  // An upright segment decides first. If there is none, a point with a height over the ground
  // serves, provided that it is a corner of the first base.
  const { from, foot = "" } = first(UPRIGHT, text) ?? { from: ends[0]!.includes(top) ? top : "" };
  // The place of the top within its base, the same in both, because corners that belong together
  // are listed in the same order.
  const at = ends.map((corners) => corners.indexOf(from ?? "")).find((i) => i >= 0);
  // No tent lies here if the upright does not start at a corner, or if it also ends at one: then
  // it is an edge of a standing prism.
  if (at === undefined || ends.flat().includes(foot)) return undefined;
  const [own, other] = ends.map((corners) => corners.filter((_, i) => i !== at)) as [string[], string[]];
  // The second pair is reversed so that the corners run around the face. In ABC.A'B'C' with a pole
  // down from A, B and C remain, then C' and B', which gives BCC'B'; unreversed, the sides would
  // cross.
  return [...own, ...other.reverse()].join("");
}

const TOUCHING = "(?<=điểm )(?:chạm|tiếp) (?:mặt )?đất(?: là)?";
/** "Bốn cột AA', BB', CC', DD'": a roof lies on them, the ground under them; "ba điểm chạm đất A, B, C" */
const FEET = phrase`(?:vuông góc với mặt đất tại|${TOUCHING}) ${named("feet", listOf(`${POINT()}${NAME_END}`, 3))}`;
/** "cột SO đứng thẳng tại tâm O của nóc nhà": that one is level. */
const CENTRED = phrase`
  vuông góc với mặt đất tại ${POINT("foot")}${NAME_END}[^]{0,200}${FLAT} ${named("face", FACE)}[^]{0,200}tâm \k<foot>
    ${NAME_END}
`;

/** "Ba viên bi nằm trên mặt đất. Tính thể tích lăng trụ PQR.P'Q'R'": no face of it is the ground. */
const LAID_BALLS = phrase`(?:cầu|bi|bóng)${WORD_END}[^.;]{0,80} (?:trên|với|xuống) mặt đất`;

/**
 * Gives the ground a name that geometry knows. The plane is the first of these that the text
 * offers: a face told as the ground, three or more feet of poles, the side face a tent lies on,
 * the base of the solid, the face around a pole's foot. If none is found, pyramids and prisms get
 * "mặt đáy" and other figures "mặt phẳng (α)". A text without any point label is returned as it
 * is.
 */
function levelGround(text: string): string {
  if (!NAMED_THING.test(text)) return text;
  const own = first(GROUND_FACE, text);
  const feet = splitPointLabels(first(FEET, text)?.feet ?? "").join("");
  // feet is an empty string when there are none, so it needs "||"; the other sources give
  // undefined and are chained by "??". As a function it is evaluated just where no face was told.
  const below = () => (feet || faceBelow(text)) ?? first(BASE, text)?.face ?? first(CENTRED, text)?.face;
  const areLaid = LAID_BALLS.test(text);
  // Balls that lie on the ground rule out the guesses of below, but a face that is expressly
  // called the ground counts even then.
  const face = own?.face ?? (areLaid ? undefined : below());
  // Has to come before the ground is renamed below, because GROUND_FACE finds its sentences by the
  // words "mặt đất". A figure at the very start gets "Cho": "Mặt đất hình chữ nhật ABCD" becomes
  // "Cho hình chữ nhật ABCD".
  const told = rewrite(
    text,
    GROUND_FACE,
    ({ figure, face: corners, traits, at }) =>
      `${at === 0 && figure ? "Cho " : ""}${figure || "đáy"} ${corners}${traits}`,
  );
  // A ball of kilometres is the Earth.
  // "Chiếc nón úp trên mặt bàn" stands on its base.
  const plane =
    !face &&
    !areLaid &&
    /chóp|lăng trụ|nón(?: đỉnh [A-Z])? (?:\p{Ll}+ )?úp (?:trên|lên|xuống) mặt đất/iu.test(text)
      ? "mặt đáy"
      : `mặt phẳng (${face ?? "α"})`;
  const ground = /cầu,? tâm [A-Z][^.;]{1,30}\d km/u.test(text) ? "mặt cầu" : plane;
  // Once the face is known, "ba điểm chạm đất A, B, C" needs no more than "ba điểm A, B, C", as
  // the plane (ABC) is named elsewhere. Without a face the touching stays told.
  const touched = face ? rewrite(told, phrase`${TOUCHING} `, () => "") : told;
  return rewrite(touched, phrase`[Mm]ặt đất`, () => ground);
}

// ---------------------------------------------------------------------------------------------------------------
// What only happens: "Người ta phủ kín mặt ngoài bằng một lớp lá", "Mực nước trong bể cao 35 cm"

const MEASURED_THING = phrase`
  ${SIZE}
  |\d~°
  |[=⊥∥]
  |//
  |(?:[Cc]ạnh|[Cc]hiều|đáy|[Cc]hu vi|[Đđ]ường) [^.;A-Z]{0,40}\d(?!~%)
  |(?:
      vuông góc
      |song song
      |trung điểm
      |tâm
      |hình chiếu
      |[Bb]án kính
      |[Đđ]ường kính
      |đều
      |cân
      |nội tiếp
      |ngoại tiếp
      |tiếp xúc
      |(?:sát|chạm|tựa|tì)(?: vào| tới| lên)?(?= (?:đáy|thành|miệng|mép|mặt|nắp))
      |nối
      |vẽ
      |kẻ
      |cắt
      |cưa
      |quay
      |gấp
      |gập
      |vừa khít
      |(?:[Mm]ột|[Hh]ai|[Bb]a|[Bb]ốn) (?:hình|khối|quả|viên) (?:cầu|nón|trụ|bi|bóng)
    )${WORD_END}
`;
/**
 * A capital that starts a label: the A of "AB" matches, the K of "Khi" does not, because a small
 * letter follows. levelGround and isIdle use it to see whether a text names any point at all.
 */
const NAMED_THING = phrase`(?<![\p{L}\d])[A-Z]['\d]?(?!\p{Ll})`;
const OF_WATER = phrase`
  ^~(?:(?:[Ll]úc đầu|[Bb]an đầu|[Hh]iện tại|[Bb]iết)[ ,]+)?(?:
      (?:(?:[Mm]ực|[Mm]ức|[Ll]ượng|[Mm]ặt) )?[Nn]ước
      |(?:${SOMEBODY} )?(?:[Đđ]ổ|[Rr]ót|[Bb]ơm|[Cc]hứa|[Tt]rong \p{L}[^.;A-Z]{2,25} (?:có|chứa))(?: [^.;A-Z]{0,30})? (?:nước|sữa|xăng|dầu|cát)
    )${WORD_END}
`;
/** "Kiến bò từ A đến C", "Người ta rót nước đến một phần ba chiều cao SO" */
const HAPPENS = phrase`^(?!.*(?:${SIZE}|(?:(?<!bò )thẳng|căng|tâm|trung điểm) ))[^.;]*${WORD_START}(?:bò|rót|đổ|bơm)${WORD_END}`;
/** Words that may tell something of points though all of them are known. */
const RELATES = phrase`
  \d(?!\p{L})(?<![A-Z]\d)
  |${WORD_START}(?:
      là
      |có
      |bằng
      |nhau
      |cách
      |gấp
      |nửa
      |phần
      |giữa
      |qua
      |trùng
      |vuông
      |nhật
      |thoi
      |thang
      |bình hành
      |thẳng
      |căng
      |chéo
      |tứ diện
      |góc [A-Z]{3}
      |từ
      |theo
      |dọc
    )${WORD_END}
  |(?<!(?:hình|khối|mặt) [^.;,A-Z]{0,20}|và |[\p{L}'.])(?:${POINT()}){2}
`;
/** "Một con ốc bám tại đỉnh A, con khác bám tại đỉnh P" */
const areKnown = (told: string, before: string): boolean =>
  listPointLabels(told).every((name) => isMentioned(before, name));
/** "Thả vào bể một hòn non bộ thì mực nước dâng thêm 2 cm" */
const RISES = phrase`^[^A-Z]*[^]*nước[^A-Z;]*${WORD_START}(?:dâng|hạ xuống|tăng)${WORD_END}[^A-Z;]*$`;
/** A sentence that names nothing and measures nothing but water tells nothing of the figure. */
const isIdle = ({ told, item, stop }: Sentence, before: string): boolean =>
  (!item || RISES.test(told)) &&
  !stop.includes("?") &&
  !told.includes("song song với đáy") &&
  (!NAMED_THING.test(told) || (areKnown(told, before) && (HAPPENS.test(told) || !RELATES.test(told)))) &&
  (OF_WATER.test(told) ||
    RISES.test(told) ||
    (told.split(" ").some((word) => isOfStory(word) || DONE.test(word)) && !MEASURED_THING.test(told)));

/** Whose readers know how high water stands in it */
const ROUND_VESSEL = phrase`(?:[Hh]ình|[Kk]hối) (?:trụ|nón(?: cụt)?)${WORD_END}`;
/**
 * Wider than ROUND_VESSEL by boxes and cubes. The row on WATER_LEVEL near the end asks for both,
 * which leaves it the texts where none of the filled solids is round.
 */
const FILLED_SOLID = phrase`(?:[Hh]ình|[Kk]hối) (?:trụ|nón(?: cụt)?|hộp|lập phương)${WORD_END}`;
/** Around the Earth "ngay phía trên" leads away from its centre. */
const GLOBE = phrase`
  cầu,? (?:có )?tâm ${POINT()},? (?:và )?(?:có )?bán kính (?:(?:là|bằng|khoảng) )?(?:R~=~)?\d[\d ]*~km(?!\p{L})
`;
const LIQUID = either("nước|sữa|dầu|xăng");
const POURED = "(?:(?:được|đã|đang) ){0,2}(?:đổ|rót|bơm|chứa|đựng) ";
/** "chiều cao của mực nước trong bể là 3 m", "chứa nước đến độ cao 8 cm", "mực nước cách miệng cốc 5 cm" */
const FROM_AXIS =
  "(?:cách|(?:nằm )?(?:thấp|cao) hơn) (?:trục|tâm)(?: (?:của )?(?:\\p{Ll}+ ?){1,2})?(?: [A-Z]['\\d]?(?:[A-Z]['\\d]?)?)?";
/**
 * Reads how high a liquid stands. size is the number, and the other groups tell what it means:
 * axis is a distance from the axis or centre, rim one counted down from the top edge, and holds
 * the verb in front that was swallowed with the match. Both rows that rewrite water levels depend
 * on these groups, and dropIdle uses the pattern to keep such sentences, so a new wording added
 * here reaches all three.
 */
const WATER_LEVEL = phrase`
  (?:(?:,| và|, và) (?=(?:nằm )?(?:thấp|cao))|[Mm](?:ặt|ực) ${LIQUID}(?: (?:trong|ở) \p{Ll}+)? )
    ${named("axis", FROM_AXIS)} ${named("size", SIZE)}
  |(?:(?<=(?:^|[.;]~))(?!\s)[Tt]rong \p{Ll}+ (?:(?:vẫn|chỉ|đang) )?(?:còn|có|chứa) (?=${LIQUID} ))?
    ${named("holds", `(?:(?:,| và|,? trong \\p{Ll}+ \\p{Ll}+)?(?: đang)? (?:chứa|đựng|có) (?=${LIQUID} ))?`)}
    (?:(?:[Cc]hiều|[Đđ]ộ|[Cc]hỗ) (?:cao|sâu)(?: (?:lớn )?nhất)? (?:của )?)?
    (?:
      (?:(?:[Cc]ột|[Mm]ực|[Ll]ượng|[Mm]ặt) ${LIQUID}|${LIQUID}(?= (?:${POURED})?(?:trong|vào) ))
        (?: (?:${POURED})?(?:trong|ở|vào) (?!sau)\p{Ll}+(?: \p{Ll}+){0,3}?)??(?: (?:ban|lúc) đầu)?
      |(?<=(?:chứa|đựng|[Đđ]ổ|[Rr]ót|[Bb]ơm|có|còn|khi|nhất của) )${LIQUID}(?: vào \p{Ll}+(?: \p{Ll}+)?)?
        (?: (?:đến|tới|ở)|(?= cao| sâu| với (?:độ|chiều|mức))|(?<=nhất của \p{L}+))
    )(?: (?:có|ở|đạt|với))? (?:
      (?:(?:chiều|độ|mức) )?(?:cao|sâu)
      |là
      |bằng
      |${named("rim", "cách (?:miệng|mép|nắp)(?: \\p{Ll}+){0,4}?")}
    )(?: (?:là|bằng|đến|khoảng|một)){0,2} ${named("size", SIZE)}
`;

/** In "… dài khoảng A. 10 m B. 14 m" what follows belongs to it. */
const ASKS = phrase`^${TASKS}|(?:là|bằng|dài|khoảng)\s+A$`;

/** Where the surface of the water has a name, it counts how high it stands: "Nước cao bằng 2/3 chiều cao của bình" */
const SURFACE = phrase`[Mm]ặt nước[^.;]{0,30} tâm|tâm (?:của )?mặt nước`;
/**
 * A height told as a part of another, as "nửa chiều cao", "phần ba chiều cao" or "2/3 chiều cao".
 * It holds no unit, so WATER_LEVEL cannot catch it.
 */
const SHARE = phrase`(?:nửa|phần \p{L}+|\d~/~\d+) (?:của )?(?:chiều|độ) (?:cao|sâu)`;

/**
 * Takes out sentences that say nothing about the figure. The opening sentence is exempt, because
 * it is the one that introduces the solid.
 */
function dropIdle(text: string): string {
  const [opening, ...others] = sentencesOf(text);
  if (!opening) return text;
  // A sentence stays for any one of four reasons: it asks something, it tells a water level in a
  // cylinder or cone, it tells a part of a height while the surface has a named centre, or isIdle
  // refuses it. That test gets the text before the sentence, so a label counts as known just when
  // it was mentioned earlier. In a cube ABCD.EFGH, "Sơn lại hai mặt ABFE và BCGF" has known
  // labels, no relation and no size, and goes.
  const isTold = (one: Sentence) =>
    ASKS.test(one.told) ||
    (ROUND_VESSEL.test(text) && [WATER_LEVEL, SHARE].some((form) => form.test(one.told))) ||
    (SHARE.test(one.told) && SURFACE.test(text)) ||
    !isIdle(one, text.slice(0, text.indexOf(one.told)));
  return written([opening, ...others.filter(isTold)]);
}

/** "miệng hình chóp là hình vuông ABCD" */
const FACE_CALLED = about`$1 [^.;,A-Z]{3,40} ${named("face", `(?:${POINT()}){3,6}`)}${NAME_END}`;

/**
 * Of a box ABCD.EFGH this reads the face behind the dot, EFGH. The row on "trần" takes it for the
 * ceiling.
 */
const BOX = phrase`(?:hộp|lập phương)[^.;]{0,30} (?:${POINT()}){4}\.${named("top", `(?:${POINT()}){4}`)}${NAME_END}`;
const HORIZON = `(?:(?:phương|mặt phẳng|mặt) (?:nằm )?ngang|(?:mặt (?:phẳng )?)?(?:đáy|trần)|trần nhà|${LEVEL})`;
const SLOPE = "(?:(?:[Mm]ỗi|[Cc]ác|[Bb]ốn|[Bb]a) )?(?:[Mm]ặt )?[Mm]ái(?: (?:lều|nhà|che))?";
/**
 * Used by two neighbouring rows of SPACE_STORIES. The first looks back with it for the point that
 * the water has reached, the second replaces the sentence by "Điểm M thuộc". They cannot be
 * swapped, since after the replacement there is no "nước" left to find.
 */
const RISEN = phrase`
  (?<=(?:^|[.;,]~))(?!\s)(?:[Mm]ực |[Mm]ặt )?[Nn]ước(?: (?!cắt|gặp)\p{Ll}+){1,8}? (?:đến|tới|ngang|chạm|qua|ở)
    (?: (?:đúng|ngay|điểm|vị trí)){0,2} ${POINT("name")}${NAME_END} (?:trên|thuộc|của|nằm trên)(?= )
`;
/**
 * The cylinder must be the last of these solids named: a pyramid, box, prism or cube after it
 * makes the test fail. With the s flag the dot also passes line breaks.
 */
const LYING = /hình trụ(?!.*(?:chóp|hộp|lăng trụ|lập phương))/isu;
const ON_ITS_SIDE =
  /hình trụ(?: tròn xoay)?(?:,|[^.;]{0,99} (?:đặt|để))? nằm ngang|(?:bồn|bể|thùng|ống)[^.;,]{0,20} nằm ngang[^.;]{0,20} hình trụ/iu;
/**
 * Finds the sentence that an earlier row writes about the surface MNPQ in a lying cylinder. Its
 * words must stay the same as in that row's output, or the distance to the axis is no longer tied
 * to the named face.
 */
const LEVEL_FACE = phrase`song song với trục cắt hình trụ theo hình chữ nhật ${named("face", `(?:${POINT()}){4}`)}`;
/**
 * Radius and diameter have groups of their own, because the reader of the water level has to halve
 * the second.
 */
const RADIUS = phrase`bán kính[^.;,\d]{0,20} ${named("radius", SIZE)}|đường kính[^.;,\d]{0,20} ${named("across", SIZE)}`;
/**
 * The clause "khi a = 3 cm" at the end of a phrase. The unit is caught with its leading space, so
 * it can be appended to a number directly, and it is empty if none was told.
 */
const LETTER_VALUE = phrase`
  (?:~,)?~(?<=\S\s?)(?:khi|biết|với|cho|nếu) a~=~${named("value", "\\d+(?:,\\d+)?")}${named("unit", "(?: [cd]?m)?")}(?=~(?:[.;,?]|$))
`;
/**
 * Captures the number before a and the root or divisor behind it: "2a" gives "2" and nothing,
 * "a√3" gives nothing and "√3". A letter that is part of a calculation, as in "a + 2" or "a²", is
 * refused, since putting a number with a unit there would break the expression.
 */
const IN_LETTER =
  /(?<=(?:=|bằng|dài|cạnh|cao)\s*)(\d*)a((?:√\d+)?(?:\/\d+)?)(?![\p{L}\d'²³√]|\.\S|\s*[-–−+*·/^])/gu;

/**
 * The row on "trần" and "sàn" holds this against the six characters behind its match. Two labels
 * mean an edge, and the word is dropped; four mean a face, and it becomes "mặt".
 */
const PAIR_ALONE = phrase`^${PAIR}`;
/**
 * The bracket must begin with a solid and go on after it with a comma, semicolon, colon or "có",
 * so a bare "(hình nón)" is not meant. One level of brackets inside is allowed.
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
  // Splits each sentence with such a bracket in two, the shape first. "Một chậu gỗ (hình chóp cụt
  // ABCD.MNPQ; AB = 6 dm) chứa được bao nhiêu lít?" gives "Chậu gỗ có dạng hình chóp cụt
  // ABCD.MNPQ, AB = 6 dm" and then the question. nameSolids, which runs later, knows the link "có
  // dạng".
  const told = sentencesOf(text).flatMap((one) => {
    const found = first(IN_BRACKETS, one.told);
    const own = found?.words.trim().split(" ") ?? [];
    // Keeps the words behind the last one that merely leads to a name: of "Một chậu gỗ" that
    // leaves "chậu gỗ". With no such word findLastIndex gives -1, and all the words are taken.
    const thing = own.slice(own.findLastIndex((word) => LEADS_TO.test(word)) + 1).join(" ");
    // A name that is empty or holds a solid itself needs no "có dạng"; the sentence then stays
    // whole.
    if (!found || !thing || NOUN.test(thing)) return one;
    const rest = one.told.slice(0, found.at) + found.words.trimEnd() + one.told.slice(found.end);
    const shape = found.told.replace(/\s*[;:]\s*/gu, ", ");
    // The mark of the item moves to the first of the two sentences and is cleared in the second,
    // so it is not written twice.
    return [
      { ...saying(capitalized(`${thing} có dạng ${shape}`)), item: one.item },
      { ...one, item: "", told: rest },
    ];
  });
  return written(told);
}

const IN_NUMBERS: Repair = {
  example: "SA = 2a, BC = 6 cm. Tính SC khi a = 3 cm → SA = 6 cm, BC = 6 cm. Tính SC",
  apply: (text) => {
    // The empty object stands in when no value is told for a; value is then undefined and the next
    // line returns the text.
    const { value, unit, text: letter = "" } = first(LETTER_VALUE, text) ?? {};
    if (!value) return text;
    const size = Number(value.replace(",", "."));
    // Multiplies the factor, or 1 where none is written, and puts root and divisor back behind it:
    // with a = 3 cm, "2a" becomes "6 cm" and "a√3" becomes "3√3 cm".
    const told = text.replace(IN_LETTER, (_, count: string, rest: string) => {
      // Rounding to six places removes the noise of binary fractions, and the second Number drops
      // the zeros that toFixed adds. The result is written with a decimal comma again.
      const number = String(Number((Number(count || 1) * size).toFixed(6))).replace(".", ",");
      return `${number}${rest}${unit}`;
    });
    // Beside numbers no length may keep the letter.
    const rest = told.replace(letter, "");
    // All or nothing: if a size such as "= a + 2" still holds the letter after the clause with its
    // value is gone, the text is returned as it came. Otherwise that a would have lost its value.
    return /(?:=|bằng|dài|cạnh|cao)\s*[\d(√]*a(?!\p{L})/u.test(rest) ? text : rest;
  },
};
const SIZES_IN_TURN: Repair = repair(
  "Khi cạnh đáy và chiều cao VT lần lượt là 16 cm và 6 cm → Khi cạnh đáy bằng 16 cm, chiều cao VT = 6 cm",
  IN_TURN,
  tellInTurn,
);
/** How solids and their sizes are told in books, too. All other rows run on stories alone: they know what tells nothing there. */
const OF_BOOKS: readonly Repair[] = [IN_NUMBERS, NAMED_APART, NAMED_TWICE, SIZES_IN_TURN, ...ROUND_STORIES];

/**
 * Applied to stories alone, and order matters throughout. Rows that go by everyday words, such as
 * "trần", "mặt nước" or "đầu bồn", come before nameSolids takes the names of things away. LINES,
 * placeThings and the row on ABOVE follow, all of which may speak of "mặt đất"; levelGround then
 * turns that into a plane, so nothing that writes the word may come after it. dropIdle is last,
 * because it judges sentences by what the other rows have left of them.
 */
export const SPACE_STORIES: readonly Repair[] = [
  ...BALLS,
  LAMPS,
  ON_RIMS,
  repair(
    "lều hình nón: cột ST cao 3 m đứng thẳng ở giữa → lều hình nón: chiều cao ST = 3 m",
    phrase`
      (?:cây )?(?:cột|cọc|sào|trụ) (?:chống |đỡ )?${named("pole", PAIR)}(?: (?:cao|dài) ${named("size", SIZE)})?
        (?: (?:được|dựng|đứng|thẳng|chống|cắm|đặt|chôn)){1,4} (?:(?:ở|tại|ngay|chính) ){1,2}giữa
        (?: (?:lều|trại|đáy|nền))?
    `,
    ({ pole, size, text }, whole) =>
      /hình nón/u.test(whole) && !/chóp|lăng trụ/u.test(whole)
        ? `chiều cao ${pole}${size && ` = ${size}`}`
        : text,
  ),
  repair(
    "từ T nhìn hai cọc dưới góc 60° (góc CTD = 60°) → góc CTD = 60°",
    phrase`
      (?:từ (?:điểm |đỉnh )?${POINT()} )?(?:nhìn|thấy|trông) [^.;,()]{2,40} dưới (?:một )?góc [^.;,()]{1,9}\(
        (?:tức (?:là )?)?(?=góc )${named("angle", "[^()]{6,30}")}\)
    `,
    ({ angle }) => angle,
  ),
  repair(
    "Nhìn vào một đầu bồn thấy hình tròn tâm O → đáy là hình tròn tâm O",
    phrase`
      (?:[Nn]hìn (?:vào|từ|thẳng) )?(?:(?:[Mm]ột|[Mm]ỗi) )?[Đđ]ầu (?:của )?(?:bồn|thùng|ống|bể|téc|bình|xe|hình trụ)
        (?:,? (?:ta|thấy|là|có|dạng|được)){1,4} (?:một )?(?=(?:hình|đường) tròn)
    `,
    "đáy là ",
  ),
  repair(
    "mặt dầu là dây cung AB = 2 m nằm phía dưới tâm O → dây cung AB = 2 m",
    phrase`
      [Mm](?:ặt|ực) (?:nước|dầu|xăng|sữa)(?: (?:trong|ở) \p{Ll}+)? (?:là|ứng với|trùng với|tạo thành) (?:một )?(?=dây)
        ${named("chord", `dây(?: cung)? ${PAIR}(?:(?:~=~| dài | bằng )[\\d√,]{1,9}(?: [cd]?m)?)?`)}
        (?:,? (?:nằm )?(?:ở )?(?:phía )?(?:trên|dưới) (?:tâm|trục)(?: ${POINT()})?)?
    `,
    ({ chord, text }) => (text.startsWith("M") ? capitalized(chord) : chord),
  ),
  repair(
    "thân hình trụ và mái hình nón. Nền kho có tâm O, trần (chỗ bắt đầu mái) có tâm O' " +
      "→ thân hình trụ và mái hình nón. Đáy hình trụ có tâm O, đáy hình nón có tâm O'",
    phrase`
      (?<!\p{L})${named("part", "[Nn]ền|[Ss]àn|[Tt]rần")}(?: (?:kho|tháp|nhà|lều|bồn|bể))?(?: \([^()A-Z]{3,40}\))? (?=(?:có tâm|là (?:một )?(?:hình|đường) tròn|tâm) )
    `,
    ({ part, text, at }, statement) => {
      // Just the text up to the match, so body and roof must have been told before the floor or
      // ceiling is spoken of.
      const whole = statement.slice(0, at);
      if (!/thân[^.;]{0,20}hình trụ/u.test(whole) || !/(?:mái|nắp|nóc)[^.;]{0,20}hình nón/u.test(whole))
        return text;
      // Where a cylinder carries a cone, the ceiling is the level at which the roof starts and
      // therefore the base of the cone. "nền" and "sàn" belong to the cylinder below.
      const told = /trần/iu.test(part) ? "đáy hình nón " : "đáy hình trụ ";
      return /^\p{Lu}/u.test(part) ? capitalized(told) : told;
    },
  ),
  repair(
    "bán kính đáy trong 4 cm, đường kính trong của cốc → bán kính đáy 4 cm, đường kính của cốc",
    phrase`(?<=(?:bán kính|đường kính|chiều cao)(?: đáy)?(?: lòng)?) (?:bên )?trong(?= (?:(?:là|bằng) )?\d| của )`,
    // Of a pipe both are told.
    ({ text }, whole) => (/ngoài (?:là |bằng )?\d/u.test(whole) ? text : ""),
  ),
  repair(
    "mép lều chạm đất theo một đường tròn tâm T → đáy là đường tròn tâm T",
    phrase`
      (?:mép|viền|chân|vành) (?:\p{Ll}+ ){1,2}?(?:chạm|tiếp xúc với|nằm trên|sát) (?:mặt )?đất (?:theo|là|thành|tạo thành) (?:một )?
        (?=(?:đường|hình) tròn)
    `,
    "đáy là ",
  ),
  {
    example:
      "Một chậu gỗ (hình chóp cụt ABCD.MNPQ; AB = 6 dm) chứa được bao nhiêu lít? " +
      "→ Chậu gỗ có dạng hình chóp cụt ABCD.MNPQ, AB = 6 dm. Một chậu gỗ chứa được bao nhiêu lít?",
    apply: tellBracketed,
  },
  repair(
    "nền AB = 6 m, hai bức tường thẳng đứng BC = AE = 4 m → nền AB = 6 m, BC, AE vuông góc với AB, BC = AE = 4 m",
    phrase`
      (?:(?:hai|ba|các) )?(?:bức |mép )?(?:tường|vách|cột|thành|cạnh) thẳng đứng (?<=(?:[Nn]ền|[Ss]àn|[Đđ]áy)(?: \p{Ll}+)? ${named("floor", PAIR)}[^.;]{3,90})
        (?=${named("walls", `${PAIR}(?:~(?:,|và|=)~${PAIR}){0,3}`)})
    `,
    ({ floor, walls }) => `${pairsOf(walls).join(", ")} vuông góc với ${floor}, `,
  ),
  IN_NUMBERS,
  repair("Ly hình nón → Cái ly hình nón", phrase`(?<=(?:^|[.;])~)Ly(?= \p{Ll})`, "Cái ly"),
  ...CUTS,
  ...FLAT_FACES,
  repair(
    "Kim tự tháp Kheops có đáy là hình vuông cạnh 230 m → Hình chóp tứ giác đều có đáy là hình vuông cạnh 230 m",
    phrase`
      ${named("letter", "[Kk]")}im tự tháp(?: \p{Lu}\p{L}+(?:-\p{L}+)*)*
        (?= (?:này |[A-Z]\.[A-Z]{4} )?có (?![^.;]*(?:chóp|chữ nhật|tam giác|cụt))[^.;]*(?:đáy|cạnh))
    `,
    ({ letter }) => `${letter === "K" ? "H" : "h"}ình chóp tứ giác đều`,
  ),
  repair(
    "Đổ nước đến ba phần tư chiều cao của bể, mặt nước cắt AA' tại M → Mặt phẳng song song với đáy cách đáy ba phần tư chiều cao cắt AA' tại M",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)[^.;,]{0,30}?[Nn]ước(?: (?!cách|dâng|thêm)\p{Ll}+){0,6}? (?:cao|sâu|đến|tới|bằng) (?:(?:cao|sâu|bằng|đúng) )?
        ${named("level", `(?:${SIZE}|(?:một )?(?:nửa|\\p{Ll}+ phần \\p{Ll}+|\\d+/\\d+) chiều cao)`)}
        (?: (?:của )?\p{Ll}+)?[.,;]~[Mm]ặt nước(?= (?:cắt|gặp) )(?=[^]*(?:${POINT()}){2})
    `,
    ({ level }) => `Mặt phẳng song song với đáy cách đáy ${level}`,
  ),
  repair(
    "Nước trong bể dâng đến điểm M trên cạnh AA'; mặt nước cắt BB' tại N " +
      "→ Nước trong bể dâng đến điểm M trên cạnh AA'; mặt phẳng qua M song song với đáy cắt BB' tại N",
    phrase`${named("letter", "[Mm]")}ặt nước(?: (?:trong|của) (?:\p{Ll}+ ){0,2}\p{Ll}+)?(?= (?:cắt|gặp) )`,
    ({ letter, text, at }, whole) => {
      // The nearest point before this place that the water was said to reach. It fixes the height,
      // so the surface becomes the plane through that point: "mặt phẳng qua M song song với đáy".
      const from = all(RISEN, whole.slice(0, at)).at(-1)?.name;
      if (from) return `${letter}ặt phẳng qua ${from} song song với đáy`;
      // With no such point the surface can still be told as parallel to the base, but just in
      // boxes, cubes and prisms, and not where the text speaks of tilting, because level water is
      // then no longer parallel to the base.
      return /nghiêng/u.test(whole) || !/hộp|lập phương|lăng trụ/u.test(whole)
        ? text
        : `${letter}ặt phẳng song song với đáy`;
    },
  ),
  repair("Nước trong bể dâng đến điểm M trên cạnh AA' → Điểm M thuộc cạnh AA'", RISEN, ({ name, text }) =>
    /^\p{Lu}/u.test(text) ? `Điểm ${name} thuộc` : `điểm ${name} thuộc`,
  ),
  repair(
    "cọc SO cao 2 m dựng ở giữa đáy → cọc SO cao 2 m, SO vuông góc với đáy, O là tâm của đáy",
    phrase`
      (?<=${POINT("top")}${POINT("foot")}(?: (?:cao|dài|=)~${SIZE})?),?~(?:được )?
        ${either("dựng|vẽ|cắm|chôn|đặt|đứng")}(?: thẳng đứng| vuông góc)? (?:ở|tại|ngay|vào) (?:(?:đúng|ngay|chính) ){0,2}
        (?:giữa|tâm) (?:của )?(?:mặt )?(?:đáy|sàn|nền)(?: lều)?(?=~(?:[.,;]|$))
    `,
    ({ top, foot }) => `, ${top}${foot} vuông góc với đáy, ${foot} là tâm của đáy`,
  ),
  repair(
    "Lều hình lăng trụ ABC.DEF có hai mặt trước và sau là tam giác → Lều hình lăng trụ ABC.DEF có hai đáy là tam giác",
    phrase`
      ${WORD_START}(?:
          [Mm]ặt (?:bên )?(?:trước|sau|đầu hồi|đầu)(?:(?: và|,) (?:mặt )?sau)?(?: (?:của )?(?:lều|mái|máng|nhà))?
          |đầu(?: (?:hồi|máng|lều|mái|nhà))?
        )(?= (?:đều )?là (?:(?:một|các|hai|những) )?(?:tam giác|hình thang))
    `,
    ({ text, at }, whole) => (/lăng trụ|máng|lều|mái/u.test(before(whole, at, 100)) ? "đáy" : text),
  ),
  repair(
    "hộp có dung tích 300 ml, bể chứa được 1500 lít nước → hộp có thể tích bằng 300 cm³, bể có thể tích bằng 1500 dm³",
    phrase`
      (?:có )?(?:
          (?:dung tích|sức chứa|thể tích)(?: (?!là|bằng|khoảng)\p{Ll}+){0,2}
          |(?:chứa|đựng)(?: (?:được|vừa|đầy|đủ|đúng|tối đa|nhiều nhất)){1,3}
        )(?: (?:là|bằng|khoảng|tối đa)){0,2} ${named("size", "\\d[\\d.,]*")}~
        (?:
          ${named("small", "ml|mi-?li-?lít|cc")}
          |lít
          |l
          |${named("cubic", "[cd]?m³|mét khối")}
        )(?!\p{L})(?: (?:nước|sữa|dầu|gạo|xăng|mật ong|cát|đất))?
    `,
    ({ size, small, cubic, text }) =>
      cubic && text.includes("thể tích")
        ? text
        : `có thể tích bằng ${size} ${small ? "cm³" : cubic.replace("mét khối", "m³") || "dm³"}`,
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
  repair(
    "Kiến đi thẳng từ A đến điểm M trên cạnh BB', rồi đi thẳng từ M đến C', sao cho → Điểm M trên cạnh BB' sao cho",
    phrase`
      (?:^|(?<=[.;?!]~))(?!\s)(?:${WORD} ){1,8}?từ (?:đỉnh |điểm )?${POINT()} (?:đến|tới|qua|sang) (?:một )?(?:điểm )?
        ${POINT("name")} (?=(?:nằm )?(?:trên|thuộc))${named("place", "[^.;,]{3,30}?")}~,? (?:rồi|sau đó|và)
        (?: (?!từ)${WORD}){1,5}? (?:từ (?:điểm )?${POINT()} )?(?:đến|tới|về) (?:đỉnh |điểm )?${POINT()}~,? (?=sao cho)
    `,
    ({ name, place }) => `Điểm ${name} ${place} `,
  ),
  repair(
    "mặt đê AB = 4 m, chân đê CD = 10 m → AB = 4 m, CD = 10 m",
    phrase`(?:mặt|chân|đáy|miệng|đỉnh|bề mặt) (?:đê|đập|kênh|mương|máng|hào|rãnh|bờ|đường) (?=${PAIR}(?:~=| (?:dài|rộng|bằng)))`,
  ),
  repair(
    "bể đang chứa nước đến mức MNPQ → bể đang chứa nước. Mặt nước là MNPQ",
    phrase`
      ${named("water", "[Nn]ước")}${named("inside", "(?: (?:trong|ở) \\p{Ll}{2,6})?")}
        (?: (?:cao|dâng|lên|ngập|đầy))? (?:đến|tới|ngang|ở) (?:mức|mực|mặt(?: phẳng)?|vạch) \(?
        ${named("face", `(?:${POINT()}){3,4}`)}${NAME_END}\)?
    `,
    ({ water, inside, face }) => `${water}${inside}. Mặt nước là ${face}`,
  ),
  repair(
    "Bồn hình trụ nằm ngang. Mặt dầu là hình chữ nhật MNPQ → Bồn hình trụ nằm ngang. Mặt phẳng song song với trục cắt hình trụ theo hình chữ nhật MNPQ",
    phrase`
      (?:(?<=(?:^|[.;]~))(?!\s)\p{L}[^.;A-Z]{0,60}nước[^.;,A-Z]{0,30}(?:đến|tới) )?(?:khi )?${cap("mặt")} (?:nước|dầu|xăng|sữa|chất lỏng)
        (?: (?:trong|ở) \p{Ll}{2,6})? (?:(?:là|có dạng|tạo thành) )?(?:(?:một )?hình \p{Ll}+(?: \p{Ll}+)? )?
        ${named("face", `(?:${POINT()}){3,4}`)}${NAME_END}
    `,
    // In a cylinder that lies on its side it is parallel to the axis.
    ({ face, at }, whole) =>
      LYING.test(whole.slice(0, at))
        ? `Mặt phẳng song song với trục cắt hình trụ theo hình chữ nhật ${face}`
        : `${splitPointLabels(face).join(", ")} thuộc các cạnh, mặt phẳng (${face}) song song với đáy`,
  ),
  repair(
    "Bồn hình trụ nằm ngang có bán kính đáy 1 m. Dầu trong bồn sâu 0,4 m " +
      "→ Bồn hình trụ nằm ngang có bán kính đáy 1 m. Mặt phẳng song song với trục cách trục 0,6 m",
    WATER_LEVEL,
    ({ axis, size, text }, whole) => {
      // A depth gives a distance from the axis just when the cylinder lies on its side and its
      // radius or diameter is known. In all other cases the empty object leads to the return
      // below, and the words stay for later rows.
      const { radius, across } = (ON_ITS_SIDE.test(whole) && first(RADIUS, whole)) || {};
      if (!radius && !across) return text;
      // parseFloat stops at the unit, so after the comma is exchanged "0,4 m" reads as 0.4.
      const [wide, deep] = [radius || across, size].map((told) => parseFloat(told!.replace(",", ".")));
      // A distance already told from the axis is taken over. Otherwise it is the difference
      // between radius and depth: 1 m and 0,4 m give 0,6 m. Math.abs covers a tank more than half
      // full, where a depth of 1,6 m gives the same 0,6 m on the other side of the axis.
      const gap = axis ? deep! : Math.abs(wide! / (radius ? 1 : 2) - deep!);
      // If an earlier row has named the surface as a rectangle, the distance is told of that
      // plane. Otherwise a new, unnamed plane is introduced.
      const face = first(LEVEL_FACE, whole)?.face;
      const plane = face
        ? `khoảng cách từ trục đến mặt phẳng (${face}) bằng`
        : "mặt phẳng song song với trục cách trục";
      // Follows the beginning of what is replaced: a capital for the start of a sentence, and a
      // comma where the match swallowed one, or a space, from the sentence before it.
      const said = /^\p{Lu}/u.test(text) ? capitalized(plane) : `${/^[, ]/.test(text) ? ", " : ""}${plane}`;
      // The number is printed with the unit of the depth, which is read from the end of size.
      return `${said} ${sayDecimal(gap)} ${/\p{L}+$/u.exec(size)?.[0]}`;
    },
  ),
  repair(
    "Người ta treo một quả cầu vào đúng tâm O của hình lập phương → O là tâm của hình lập phương",
    phrase`
      (?<!được )(?:${SOMEBODY} )?${either("treo|đặt|gắn|lắp|để|mắc")} (?!hình|khối)(?:${WORD} ){1,7}?(?:ở|tại|vào|lên) (?:(?:đúng|chính|điểm) ){0,2}
        ${named("role", "(?:trọng )?tâm|(?:trung|giao) điểm")} ${POINT("name")}${NAME_END}(?:~\([^()]{3,40}\))?
        (?= của )(?![^]*bán kính)
    `,
    ({ role, name }) => `${name} là ${role}`,
  ),
  repair(
    "Kim tự tháp Louvre (Paris) có dạng → Kim tự tháp Louvre có dạng",
    phrase`~\((?!O[xyz])[\p{L} ,-]{1,30}\p{Ll}\)(?= (?:là|(?:có |mang )?(?:hình )?dạng)${WORD_END})`,
  ),
  repair(
    "Một mái che hình chóp có độ dốc của mỗi mặt mái là 30° → Một mái che hình chóp có các mặt bên tạo với đáy góc 30°",
    phrase`
      (?<=chóp[^]{1,300})(?:
          ${named("first", "[ĐđGg]")}(?:ộ dốc|óc) (?:(?:nghiêng|giữa|của) )*${SLOPE}(?: (?:so với|với|và) ${HORIZON})? (?:là|bằng)
          |(?=${named("first", "\\p{L}")})${SLOPE} (?:nghiêng|dốc|tạo|hợp)(?: (?:so )?với ${HORIZON})?
        )(?: (?:một|góc)){0,2} ${named("size", "\\d[\\d,]*~°")}(?: so với ${HORIZON})?
    `,
    ({ first: letter, size }) => `${/\p{Lu}/u.test(letter) ? "C" : "c"}ác mặt bên tạo với đáy góc ${size}`,
  ),
  repair(
    "khung hình chóp S.ABC, ba thanh bên dài 30 cm, vành dưới là tam giác → khung hình chóp S.ABC, các cạnh bên dài 30 cm, đáy là tam giác",
    phrase`
      (?<=chóp[^]{1,200}(?:[.,;]|có|với|và) )(?:
          ${either("ba|bốn|các|mỗi|sáu")} (?:thanh|chân|cọc|nẹp|que|gân|sườn) (?:bên|xiên)
          |${named("base", "(?:[Vv]ành|[Vv]iền|[Kk]hung|[Mm]ép|[Pp]hần) (?:đáy|dưới)(?= (?:là|có dạng) (?:một )?(?:tam giác|hình))")}
        )${WORD_END}
    `,
    ({ base }) => (base ? "đáy" : "các cạnh bên"),
  ),
  NAMED_BEFORE,
  repair("viên bi hình cầu → viên bi", phrase`(?<=(?:viên bi|quả bóng)) hình cầu${WORD_END}`),
  {
    example: "Một lều trại có dạng hình chóp S.ABCD. Đỉnh của lều → Cho hình chóp S.ABCD. Đỉnh của hình chóp",
    apply: nameSolids,
  },
  NAMED_APART,
  NAMED_TWICE,
  repair(
    "hình chóp S.ABCD dựng bằng bốn cây gậy dài 2 m → hình chóp S.ABCD có các cạnh bên bằng 2 m",
    phrase`
      (?<=chóp [^.;,]{0,30}\.(?:${POINT()}){3,4}),? (?:được )?(?:${WORD} ){0,2}(?:bằng|từ|nhờ) (?:ba|bốn|các) (?!que|cạnh)
        (?:${WORD} ){1,4}?(?:(?:bằng nhau|cùng|đều),? |(?:mỗi|có) ${WORD} )*dài (?=${SIZE})
    `,
    " có các cạnh bên bằng ",
  ),
  repair(
    "Cho hình hộp ABCD.EFGH. Đèn treo ở chính giữa trần nhà → Cho hình hộp ABCD.EFGH. Đèn treo tại tâm của mặt EFGH",
    phrase`(?:(?:ở|tại) )?(?:(?:ngay|đúng|chính) ){0,2}(?:giữa|tâm) (?:của )?trần(?: nhà| phòng)?${WORD_END}(?! [A-Z])`,
    ({ text, at }, whole) => {
      // The ceiling can be named just for a box or cube that is written with both its faces;
      // elsewhere the words stay as they are.
      const top = first(BOX, whole)?.top;
      // "tại" is added for a thing that hangs there. Behind "là", as in "O là tâm của trần", the
      // centre is what the point is, and "tại" would break the sentence.
      return top ? `${/ là $/u.test(whole.slice(0, at)) ? "" : "tại "}tâm của mặt ${top}` : text;
    },
  ),
  SIZES_IN_TURN,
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
      // Uses the face told right here, or else searches the text for one that was given to the
      // same word, as in "miệng hình chóp là hình vuông ABCD". A later "tâm của miệng" so becomes
      // "tâm của đáy ABCD". trimEnd turns the lone space of a failed search into an empty string,
      // which the test below relies on.
      const own = face || ` ${first(FACE_CALLED(part), whole)?.face ?? ""}`.trimEnd();
      // A lone "đáy" says which one only beside a "miệng".
      if (end - at === part.length && !(own && /miệng/iu.test(whole))) return text;
      return `${/^[MĐN]/u.test(part) ? "Đáy" : "đáy"}${own}`;
    },
  ),
  ...LINES,
  {
    example: "Một flycam đứng yên tại điểm K. Flycam cách mặt đất 80 m → điểm K. K cách mặt đất 80 m",
    apply: placeThings,
  },
  repair(
    "điểm S ở độ cao 12 m, ngay phía trên tâm O của ABCD → O là tâm của ABCD. SO vuông góc với mặt đất tại O, SO = 12 m",
    ABOVE,
    ({ text, top, size, gap, foot, role, of, rest }, whole) =>
      // In a cup that is said of its own bottom.
      (FILLED_SOLID.test(whole) && !/mặt đất/iu.test(whole)) || GLOBE.test(whole)
        ? text
        : whole.includes(`${top}${foot} vuông góc`)
          ? `${tellPlace(foot, role, of).replace(". ", "")}${rest}`
          : `${tellPlace(foot, role, of).replace(". ", "")}${rest}. ${top}${foot} vuông góc với ${/mặt phẳng \([PQ]\)(?!.*mặt đất)/su.exec(whole)?.[0] ?? "mặt đất"} tại ${foot}${(size || gap) && `, ${top}${foot} = ${size || gap}`}`,
  ),
  ...ROUND_STORIES,
  { example: "AB vuông góc với mặt đất → AB vuông góc với mặt phẳng (α)", apply: levelGround },
  repair(
    "Cho hình hộp. Mực nước trong bể cao 8 cm → Cho hình hộp. Mặt phẳng song song với đáy cách đáy 8 cm",
    WATER_LEVEL,
    ({ axis, holds, rim, size, text }, whole) => {
      // Leaves round vessels alone, whose water levels are read elsewhere, and also distances from
      // an axis, which say nothing about the distance to a base.
      if (!FILLED_SOLID.test(whole) || ROUND_VESSEL.test(whole) || axis) return text;
      // "Mực nước trong bể cao 8 cm" becomes "Mặt phẳng song song với đáy cách đáy 8 cm". Counted
      // from the rim, the distance is to the upper base instead. The comma replaces a verb such as
      // "chứa" that the match took along.
      return `${holds && ", "}${/^\p{Lu}/u.test(text) ? "M" : "m"}ặt phẳng song song với đáy cách ${rim ? "đáy trên" : "đáy"} ${size}`;
    },
  ),
  { example: "Cho hình hộp. Mực nước trong hình hộp cao 35 cm. Tính → Cho hình hộp. Tính", apply: dropIdle },
];

/** They have a reader of stories of their own. */
const IN_COORDINATES = phrase`Oxy|Ox,~Oy,~Oz|\((?!\p{Ll}{3})[^()A-Z]*\d~[;,]~[^()A-Z]*\)`;

/** The statement as it was typed, where it tells no story. */
export function tellSpaceStory(typed: string): string {
  // The patterns are written in composed Vietnamese letters, so text typed with separate accents
  // has to be normalized before anything is compared. LaTeX and the heading go next, and every row
  // sees this cleaned text.
  const text = withoutHeading(convertLatexToText(typed.normalize("NFC")));
  // Problems with coordinates leave here exactly as typed, before any row could touch their
  // brackets and axes.
  if (IN_COORDINATES.test(text)) return typed;
  // A text that isStory does not take for a story gets the short list, which reads solids and
  // their sizes but drops no sentences.
  const told = applyRepairs(text, isStory(text) ? SPACE_STORIES : OF_BOOKS);
  // Compared with the cleaned text and not with the typed one, so cleaning by itself does not
  // count as a change: where no row has done anything, the caller gets its own string back.
  return told === text ? typed : told;
}
