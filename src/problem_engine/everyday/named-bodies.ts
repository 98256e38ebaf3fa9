/**
 * Stories of solids with names, told as geometry before any reader meets them: "Một lều trại có dạng hình chóp" is a pyramid, "mặt sân" a
 * plane. Names, numbers and words of geometry always stay: what nobody understands of them is told to the user.
 */
import { withoutHeading } from "../front/marks/headings";
import { convertLatexToText } from "../front/marks/latex";
import { TASKS } from "../front/parts/words";
import { isSyllable } from "../front/spelling/readings";
import { isKnown, isOfStory } from "../front/spelling/vocabulary";
import { SOLID_NAMES } from "../front/wordings/solid-names";
import { capitalized } from "../text/first-letter";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, cap, first, listOf, named, next, phrase, rewrite, WORD_END } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { BALLS, isOnEarth } from "./named-balls";
import { FACE, IDLE, LENGTH, NAMED_THING, PAIR, PARTS, WAYS } from "./named-parts";
import { isStory } from "./story-words";
import { WATER } from "./water";

/**
 * Takes two letters at least, so that the single capital of a point is no word; ở and ô are listed
 * because they have one letter. "Mai" matches, "AB" does not.
 */
const WORD = "(?:\\p{L}\\p{Ll}[\\p{Ll}-]*|ở|ô)";
/**
 * The list is cut at each bar, also at one inside a group, and joined again. The pattern therefore
 * survives, but a piece behind an inner bar goes through cap as well.
 */
const either = (words: string): string => `(?:${words.split("|").map(cap).join("|")})`;
/**
 * The lookbehind keeps short words such as "ta" or "em" from being found at the end of a longer
 * one. A first name may follow, as in "Bạn Mai".
 */
const SOMEBODY = `(?<!\\p{L})${either("người(?: (?:ta|thợ))?|ta|bạn|ông|bà|cô|chú|bác|anh|chị|em")}(?: thợ)?(?: [A-ZÀ-ỸĐ]\\p{Ll}+)?`;
const POINTS = listOf(`${POINT()}${NAME_END}`, 3);

// ---------------------------------------------------------------------------------------------------------------
// What a thing is

const SOLID =
  "(?:" +
  "(?:[Nn]ửa )?(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương|nón(?: cụt)?|trụ|cầu|tứ diện|bát diện)" +
  "|(?:lăng trụ|tứ diện|bát diện)" +
  "|hình (?:tam giác|vuông|chữ nhật|thoi)(?: đều)?(?= (?:[A-Z]['\\d]?){3,4}(?!\\p{L}))" +
  ")";
const NOUN = phrase`${SOLID}`;
/**
 * Up to twenty words that run straight into a solid. The solid is only looked at, not taken, so a
 * rewrite replaces the words and leaves it standing, and nameSolids can read it from the end of
 * the match. A unit behind a number, as in "3 cm", cannot be the first word.
 */
const THING = phrase`
  (?<![\p{L}\d]|\d (?=[cdkm]?m ))${named("words", `(?:(?!${SOLID}${WORD_END})(?:${WORD}|chữ [A-Z]) ){1,20}`)}
    (?<!(?:hình|khối) )(?=${SOLID}${WORD_END})
`;
/**
 * The joint between a thing and its solid, which has to reach the end of the words. Bare "là" and
 * "có" are too common to prove anything, so they count only behind certain words, such as "phòng
 * là" or "tháp có".
 */
const SHAPED = phrase` (?:(?:(?:có|mang|hình) ){0,2}dạng(?: (?:gần|giống|với|như|là)){0,3}
  |(?:được )?(?:mô tả|mô phỏng|mô hình hóa|coi|xem) (?:bởi|bằng|là|như)|(?<=\p{L} )(?:để được|là(?= một $))
  |(?<=^ (?:[Cc]oi|[Xx]em) [^.;,]{2,30} )(?:là|như)|(?<= (?:phòng|bể|hộp|thùng|lều|kho|tủ|két|hồ|nhà|khay|bục|bánh) )là
  |(?<=(?:[Hh]ộp|[Gg]ói|[Đđ]èn|[Ll]ều|[Tt]háp|[Tt]hùng|[Bb]ánh|[Cc]ột)(?: \p{L}+)? )có) (?:một )?$`;
/** Known words that a thing may be called by. */
const OBJECT =
  /^(?:một|chiếc|cái|con|khối|hộp|quả|bóng|viên|ngôi|tòa|toà|tấm|cây|đống|cốc|chòi|cục|hòn|khúc|mẩu|phiến|thỏi|thanh|phòng|nhà|căn|mái|đèn|khung|mảnh|miếng|chậu|bục|nêm|chụp)$/iu;
/** What is done with a solid */
const DONE =
  /^(?:đỡ|bỏ|khỏi|gấp|gập|cưa|xếp|treo|căng|cắm|dán|lợp|đổ|thả|gắn|xẻ|khoét|nung|chảy|sơn|bọc|đội|chụp|cuốn|cuộn|quấn|uốn|gò)$/iu;
/** Such sentences tell more than which solid it is. */
const TASK = phrase`^(?:${TASKS}|(?:[Gg]óc|[Tt]rên|[Tt]rong|[Cc]ắt|[Mm]ặt phẳng|[Tt]hể tích|[Kk]hoảng cách)${WORD_END})`;
/** Their rules know which way they open, and what is filled into them, tilted or stands on another one. */
const VESSEL = /tầng|phễu|cốc|ly|bát|chén|tô|chảo|thau|gàu|xô|chậu|bình|viên bi|quả bóng|lỗ|lõi/iu;
/** "Kho hình trụ, mái hình nón": what stands on what */
const PART = /^(?:mái|nóc|nắp|thân|ngọn|mũi)/iu;
/** Neither "miệng hình nón", "phần chứa rượu hình nón" nor "theo một hình vuông ABCD" */
const NO_THING = /^(?:miệng|mép|vành|nước|rượu|bia|sữa|dầu|xăng|trà)$/iu;
/**
 * One of these within the supposed name shows that the words tell a relation and no thing, and
 * nameSolids then leaves the whole phrase as it was.
 */
const NO_NAME = /^(?:theo|diện|trục|để|được)$/iu;
/**
 * "Tâm của nắp hình trụ" is a place on the solid. It is tested on the whole run of words, so that
 * no word counts as part of a thing there unless OBJECT lists it.
 */
const LID = /(?:tâm|của|trên|thuộc) nắp\s*$/iu;
/**
 * Words that join parts of a sentence: a thing's name starts behind the last of them. Where a
 * joint like "có dạng" was found, this list alone decides.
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
/**
 * Words that introduce a thing without naming it. They mark where its name may start and are left
 * out of the name itself.
 */
const ARTICLE = phrase`^(?:[Mm]ột|${KIND})$`;
/**
 * Dropped only as the first word: in "Coi chiếc lều là hình chóp" the verb is no part of the
 * tent's name.
 */
const SEEN_AS = /^(?:coi|xem)$/iu;
/**
 * Tested on the text before a match: true at the very start and behind the end of a sentence, with
 * or without spaces.
 */
const OPENS = /(?:^|[.;?!:\n]\s*)$/u;

/** A thing by its words, and the solid that it is. */
interface Thing {
  /**
   * The name without articles. The first word is what later mentions must have, the others may be
   * missing.
   */
  readonly words: readonly string[];
  /**
   * Begins with "hình", "khối" or "nửa", so that it can stand in a sentence in place of the thing.
   */
  readonly solid: string;
}

/**
 * Works in two passes. The first strikes out the words before each solid and remembers them, the
 * second puts the solid wherever the thing is spoken of again. "Một lều trại có dạng hình chóp
 * S.ABCD. Đỉnh của lều" first becomes "Cho hình chóp S.ABCD. Đỉnh của lều" with "lều trại"
 * remembered, and then "lều" turns into "hình chóp".
 */
function nameSolids(text: string): string {
  const things: Thing[] = [];
  const plain = rewrite(text, THING, ({ words, text: told, at, end }) => {
    // SHAPED starts with a space, so one is put in front; without it a joint at the very beginning
    // of the words would be missed.
    const shape = first(SHAPED, ` ${words}`);
    // Cuts the joint off: "Một lều trại có dạng" leaves "Một", "lều", "trại". The same added space
    // keeps the position right.
    const list = (shape ? ` ${words}`.slice(0, shape.at) : words).trim().split(/\s+/u);
    // With a joint the sentence itself says that this is a thing, and linking words alone are
    // refused. Without one a word has to earn it: as a listed object, as a word of stories, or as
    // a well-formed syllable that the vocabulary does not know.
    const isOfThing = (word: string) =>
      shape
        ? !LEADS.test(word)
        : OBJECT.test(word) ||
          (!DONE.test(word) &&
            !NO_THING.test(word) &&
            !LID.test(words) &&
            (isOfStory(word) || (!isKnown(word.toLowerCase()) && isSyllable(word.toLowerCase()))));
    const opens = OPENS.test(text.slice(0, at));
    const kind = list.findLastIndex((word) => ARTICLE.test(word));
    // The last article counts as the start of a name only if the next word belongs to a thing and
    // no linking word comes behind it.
    const isCalled =
      kind >= 0 && isOfThing(list[kind + 1] ?? "") && !list.slice(kind).some((word) => LEADS.test(word));
    // Index just behind the last word that cannot belong to the thing; 0 if all of them can.
    const last = list.findLastIndex((word) => !isOfThing(word)) + 1;
    // Where the name starts. A sentence that opens with a thing and a joint gives up all its
    // words, unless it sets a task. Otherwise an article can move the start to the left, so that a
    // doubtful word behind it stays in the name.
    const from = shape && opens && !TASK.test(words) ? 0 : isCalled ? Math.min(kind, last) : last;
    const own = list
      .slice(from)
      .filter((word, i) => !(ARTICLE.test(word) || (i === 0 && SEEN_AS.test(word))));
    // There is always a match, since THING ends only where a solid follows.
    const solid = next(NOUN, text, end)!.text;
    const thing = own.join(" ");
    // "Mái có đỉnh S" speaks of it again.
    const isPart = PART.test(thing) && text.toLowerCase().split(thing.toLowerCase()).length < 3;
    // Cones, cylinders and balls keep the names of parts and vessels, for other rules read them.
    // "Lăng trụ" ends in "trụ" too, which is why it is taken out by a test of its own.
    const isKept = /(?:nón|trụ|cầu)$/u.test(solid) && !/lăng/.test(solid) && (isPart || VESSEL.test(thing));
    // In each of these cases the phrase goes back untouched and nothing is remembered, so later
    // mentions stay as well. If the name starts at 0 there is no word before it, and the test on
    // undefined simply fails.
    if (
      own.length === 0 ||
      // "cắt hình trụ theo thiết diện là một hình vuông ABCD"
      own.some((word) => NO_NAME.test(word)) ||
      (own.includes("đáy") && /nón|trụ/u.test(solid)) ||
      [...own, list[from - 1]!].some((word) => /^(?:phần|kích)$/iu.test(word)) ||
      isKept
    )
      return told;
    // Flat shapes are not remembered: a later "mặt bàn" should not turn into "hình vuông". "Tứ
    // diện" and the like get "hình" in front.
    if (!/giác|vuông|nhật|thoi/.test(solid))
      things.push({ words: own, solid: /^(?:nửa|hình|khối)/u.test(solid) ? solid : `hình ${solid}` });
    // A whole opening, or one that tells who makes the thing, shrinks to "Cho", and with the solid
    // left behind it the sentence reads like a textbook's.
    if (opens && (from === 0 || MAKES.test(list.slice(0, from).join(" ")))) return "Cho ";
    // Inside a sentence just the thing goes. What led up to it is put back, each word with the
    // space that the match had taken.
    return list
      .slice(0, from)
      .map((word) => `${word} `)
      .join("");
  });
  // The things are replaced one after the other, each in the text the former has left. The first
  // word must be there, the others and "này" or "đó" may follow. Behind "một" it would be a new
  // thing, so that is no mention. "Lăn" alone also means to roll, and therefore needs a word like
  // "con" before it.
  return things.reduce((told, { words: [head = "", ...more], solid }) => {
    const again = phrase`
      (?<!(?:hình|khối|cầu|một|bóng) |\p{L})(?:${KIND} )${head === "lăn" ? "" : "?"}${cap(head.toLowerCase())}
        ${WORD_END}(?! trụ)
        (?: (?:${["này", "đó", "ấy", ...more.map((word) => cap(word.toLowerCase()))].join("|")})${WORD_END})*
    `;
    return rewrite(told, again, ({ at }) => (OPENS.test(told.slice(0, at)) ? capitalized(solid) : solid));
  }, plain);
}

const FACE_OF = phrase`
  (?<!\p{L})(?:[Mm]ặt|[Tt]ấm|[Bb]àn) ${named("thing", "(?!đáy|bên|phẳng|cắt|nước|trên|dưới)\\p{Ll}+(?: \\p{Ll}+)?")} (?:(?:là|có dạng) )?(?:một )?
    (?:(?:hình (?:chữ nhật|vuông|thang|thoi)|tam giác)(?: (?:đều|cân|vuông))? )?${named("face", FACE)}
`;
/** "mặt kệ là tam giác OAB. OS vuông góc với mặt kệ", "Bàn cờ ABCD … cách bàn 60 cm": then it is that plane. */
const nameFaces = (text: string): string =>
  all(FACE_OF, text).reduce((told, { thing, face, text: said }) => {
    // The word by which the face is named again: "bàn" for "Bàn cờ ABCD", "kệ" for "mặt kệ là tam
    // giác OAB".
    const head = /^bàn/iu.test(said) ? "bàn" : thing.split(" ")[0]!;
    // Only behind words like "với", "đến" or "cách", where a plane can stand. A mention directly
    // followed by the face's letters is left alone, as it already says which plane is meant.
    const again = phrase`(?<=(?:với|đến|tới|cách|giữa|và) )(?:(?:mặt|tấm|miếng) )?${head}(?: ${thing.split(" ")[1] ?? head})?(?!\p{L}| ${face})`;
    // Whatever comes before the first place of these letters stays: the face has not been
    // introduced there.
    return rewrite(told, again, ({ text: word, at }) =>
      at < told.indexOf(face) ? word : `mặt phẳng (${face})`,
    );
  }, text);

// ---------------------------------------------------------------------------------------------------------------
// A thing with a face that has a name, as a prism on it

const SHAPE =
  "(?:hình (?:thang(?: vuông| cân)?|chữ nhật|vuông)|tam giác(?: (?:đều|vuông cân|vuông|cân))?|(?:ngũ|lục) giác(?: đều)?)";
/**
 * Wants a shape with three to six plain capitals. A dot or a prime behind them means the name of a
 * solid and is refused.
 */
const SECTION = phrase`
  (?:,~)?(?:(?:có|với|và) ){0,2}(?:[Mm]ặt (?:cắt|trước|bên|đầu|hồi)|[Đđ]ầu hồi|[Tt]hành)${WORD_END}(?: \p{Ll}+){0,9}? (?:là|có dạng) (?:một )?
    ${named("shape", SHAPE)} ${named("face", "[A-Z]{3,6}")}(?![\p{L}'.])
`;
/** "Đoạn đê dài 100 m", but "Đáy lớn dài 9 m" */
const EXTENT = phrase`
  ${named("lead", "(?:[.;,]~|^)(?:(?!(?:[Đđ]áy|[Cc]ạnh|[Bb]ên|[Cc]hiều|[Mm]ái|[Mm]ỗi) )\\p{L}\\p{Ll}* ){0,8}")}(?:dài|rộng) (?:là |bằng |khoảng )?${named("size", LENGTH)}
`;
/**
 * A side with its length, "AB = 40 cm". tellSection uses these to know which lengths are not the
 * depth.
 */
const SIDE = phrase`[A-Z]{2}~=~${named("size", LENGTH)}`;

/**
 * Makes an upright prism of a thing that has a cross-section and one length. "Một máng nước dài 3
 * m có mặt cắt ngang là hình thang cân ABCD, AB = 40 cm" gives the base ABCD, the other base
 * A'B'C'D' and AA' = 3 m.
 */
function tellSection(text: string): string {
  const { face = "", shape, at = 0, end = 0 } = first(SECTION, text) ?? {};
  // Text that names a solid needs no second one. A point named before the section stops it too:
  // everything up to there is replaced, and the point would be lost.
  if (!face || NOUN.test(text) || /[A-Z](?!\p{Ll})/u.test(text.slice(0, at))) return text;
  const [before, behind] = [text.slice(0, at), text.slice(end)];
  const sides = all(SIDE, behind).map(({ size }) => size);
  // Lengths on both sides of the section are candidates, except those that a side already has.
  const [deep, more] = [...all(EXTENT, before), ...all(EXTENT, behind)].filter(
    ({ size }) => !sides.includes(size),
  );
  // The depth must be told exactly once. With none or two there is no telling which is meant, so
  // the text stays.
  if (!deep || more) return text;
  // The phrase with the depth is struck out behind the section, for AA' now carries it. Other
  // lengths stay.
  const told = rewrite(behind, EXTENT, ({ size, text: said }) => (size === deep.size ? "" : said));
  const top = [...face].map((corner) => `${corner}'`).join("");
  // Two characters of the upper name make one corner, a letter and its prime: "A'B'C'D'" gives
  // "A'".
  return `Cho hình lăng trụ đứng ${face}.${top} có ${face[0]}${top.slice(0, 2)} = ${deep.size}, đáy là ${shape} ${face}${told}`;
}

// ---------------------------------------------------------------------------------------------------------------
// The ground, and what stands on it

const LEVEL =
  "(?:" +
  "[Mm]ặt (?:đất|sân|sàn|nền|bàn(?! phím| (?:là|hình|có dạng|nghiêng))|(?<!nổi trên mặt )(?:hồ|biển))" +
  "|(?<!(?:[Tt]âm|[Mm]ép|vành|viền) (?:của )?)[Ss]àn" +
  "|(?<![Đđ]èn )[Ss]ân" +
  "|nền nhà" +
  "|(?<=(?:xuống|trên|chạm|với|cách) )(?:đất|bàn|nền(?= (?:tại|ở|và)))" +
  ")(?: (?:nhà|phòng|xưởng|khấu|bóng|trường|thượng|gác|kho|lều|chơi|vườn|đình))?(?: (?:bằng phẳng|phẳng|nằm ngang)){0,2}";
/** They stand on their bases, but a tent may lie on one of its sides. */
const STANDING = /lăng trụ|hình hộp|lập phương/iu;
/**
 * The base is what follows the dot in "S.ABCD", but what precedes it in "ABCD.EFGH". The second
 * form wants four to six corners, so "ABC.A'B'C'" yields no base.
 */
const BASE = phrase`(?:chóp|lăng trụ|hộp|lập phương)[^.;]{0,30} (?:${POINT()}\.${named("face", FACE)}|${named("face", `(?:${POINT()}){4,6}`)}\.)`;
/**
 * A ball that lies on the ground touches it, so the ground is a plane of its own and not the base
 * of some solid in the same text.
 */
const LAID_BALLS = /(?:cầu|bi|bóng)(?!\p{L})[^.;]{0,80} (?:trên|với|xuống) (?:mặt )?(?:đất|bàn|sàn)/iu;

/**
 * The back reference makes each further leg start at the point the first one started at; SA, SB,
 * TC are no legs. The exact string type is kept so that the group names are known to the callback.
 */
const nextLeg = <Name extends string>(name: Name) => `(?:,| và) \\k<apex>${named(name, "[A-Z]")}` as const;
/** "Giá đỡ có ba chân SA, SB, SC" */
export const LEGS =
  `(?<!(?:hình|đường) tròn[^]{0,80})(?:chân|sào|gậy|cáp|thanh|sợi dây|cọc)(?: \\p{Ll}+){0,4} ${named("apex", "[A-Z]")}
    ${named("a", "[A-Z]")}${nextLeg("b")}${nextLeg("c")}(?:${nextLeg("d")})?(?![A-Z])` as const;

/**
 * "Dây cung" is a chord, and "cây kem" or "cây nến" are bodies, so these are not taken for ropes
 * or poles.
 */
const ROPES = either(
  "sợi|dây(?! cung)|cáp|thanh|thang|đũa|que|xà|ống(?: hút)?|trụ|cọc|cột|tháp|gậy|sào|cây(?! (?:kem|nến))|đoạn dây",
);
const POLE = /cột|cọc|trụ/iu;
/**
 * The one point before the dot, "S" in "hình chóp S.ABCD". Both the posts and the height of a tent
 * are found through it.
 */
const APEX = phrase`chóp[^.;]{0,30} ${POINT("apex")}\.`;

const POSTS = phrase`
  ,? (?:được )?đỡ bởi (?:ba|bốn|các) cột(?: thẳng đứng)? ${named("posts", listOf(PAIR, 3))}(?: (?:cao|dài) ${named("size", LENGTH)})?
`;
/** Posts under a roof end on the ground. */
function standOnPosts(text: string): string {
  // Puts the posts into geometry: "ba cột AM, BN, CP cao 2 m" become segments at right angles to
  // (ABC), with AM = BN = CP = 2 m.
  const { posts = "", size, at = 0, end = 0 } = first(POSTS, text) ?? {};
  const labels = splitPointLabels(posts);
  // The letters alternate, top first: from A, M, B, N, C, P the tops are A, B, C and the feet M,
  // N, P.
  const [tops, feet] = [0, 1].map((side) => labels.filter((_, i) => i % 2 === side)) as [string[], string[]];
  const apex = first(APEX, text)?.apex;
  // Without an apex there is no roof to tell the sides apart, and a point that is both top and
  // foot would leave no two planes.
  if (!apex || !posts || tops.some((top) => feet.includes(top))) return text;
  const lines = tops.map((top, i) => top + feet[i]);
  const ground = `mặt phẳng (${feet.join("")})`;
  // The right angle alone would let the posts rise into the pyramid. Apex and first foot on
  // opposite sides of the roof's base send them downwards.
  const stand = `. Các đoạn thẳng ${lines.join(", ")} vuông góc với mặt phẳng (${tops.join("")})${size ? `, ${lines.join(" = ")} = ${size}` : ""}. ${apex} và ${feet[0]} nằm khác phía đối với mặt phẳng (${tops.join("")})`;
  // From here on the ground is the plane through the feet. What stood before the posts keeps its
  // wording.
  return `${text.slice(0, at)}${stand}${text.slice(end).replaceAll("mặt đất", ground)}`;
}

/**
 * The order matters. A name like ABCD.EFGH is moved behind its solid before nameSolids runs, which
 * wants nothing but words in front of the solid. Legs are read before the ropes and poles they are
 * told by are struck out, and only where no solid is named yet.
 */
const OF_STORIES: readonly Repair[] = [
  {
    example:
      "Mái che hình chóp S.ABC được đỡ bởi ba cột AM, BN, CP cao 2 m. S cách mặt đất 3 m " +
      "→ Mái che hình chóp S.ABC. Các đoạn thẳng AM, BN, CP vuông góc với mặt phẳng (ABC), AM = BN = CP = 2 m. S và M nằm khác phía đối với mặt phẳng (ABC). S cách mặt phẳng (MNP) 3 m",
    apply: standOnPosts,
  },
  repair(
    "Hỏi một chậu gỗ (hình chóp cụt ABCD.MNPQ, sâu 30 cm) chứa bao nhiêu lít? → Cho hình chóp cụt ABCD.MNPQ, sâu 30 cm. Hỏi một chậu gỗ chứa bao nhiêu lít?",
    phrase`^${named("ask", "Hỏi [^.;()]{3,40}")} \(${named("solid", "hình (?:chóp|lăng trụ|hộp) [^()]{9,200}")}\)`,
    ({ ask, solid }) => `Cho ${solid.replace(";", ",")}. ${ask}`,
  ),
  {
    example:
      "Một máng nước dài 3 m có mặt cắt ngang là hình thang cân ABCD, AB = 40 cm → Cho hình lăng trụ đứng ABCD.A'B'C'D' có AA' = 3 m, đáy là hình thang cân ABCD, AB = 40 cm",
    apply: tellSection,
  },
  repair(
    "Thùng hàng ABCD.EFGH có dạng hình hộp chữ nhật → Thùng hàng hình hộp chữ nhật ABCD.EFGH",
    phrase`
      (?<=(?<!(?:chóp|trụ|hộp|phương|đều|đứng|giác|nhật|cụt|hình|minh|biết|rằng|tỏ|hỏi|[Gg]ọi|[Cc]ho|[Xx]ét))\p{Ll} |\p{Ll}{3} )
        (?<!(?:chóp|trụ|hộp|phương|đều|đứng|giác|nhật|cụt|hình|minh|biết|rằng|tỏ|hỏi|[Gg]ọi|[Cc]ho|[Xx]ét) )
        ${named("name", `(?:${POINT()}){1,6}\\.(?:${POINT()}){3,6}`)}${NAME_END},? (?:(?:có|dạng|là|một) ){0,4}
        ${named("kind", "hình (?:chóp|lăng trụ|hộp|lập phương)(?: (?:đứng|đều|chữ nhật|(?:tam|tứ) giác)){0,3}")}${WORD_END}
    `,
    ({ name, kind }) => `${kind} ${name}`,
  ),
  {
    example:
      "mặt kệ là tam giác OAB, OS vuông góc với mặt kệ → mặt kệ là tam giác OAB, OS vuông góc với mặt phẳng (OAB)",
    apply: nameFaces,
  },
  {
    example: "Một lều trại có dạng hình chóp S.ABCD. Đỉnh của lều → Cho hình chóp S.ABCD. Đỉnh của hình chóp",
    apply: nameSolids,
  },
  repair(
    "Giá đỡ có ba chân SA, SB, SC → Cho hình chóp S.ABC. Giá đỡ có ba chân SA, SB, SC",
    phrase`^(?=[^]*?${LEGS})(?![^]*${SOLID})`,
    ({ apex, a, b, c, d }) => `Cho hình chóp ${apex}.${a}${b}${c}${d}. `,
  ),
  repair(
    "cột SO vuông góc với mặt sân trường → cột SO vuông góc với mặt phẳng (α)",
    phrase`
      (?<!cạnh |\p{L})(?!\p{L}+ (?:tháp |kho |nhà )?(?:có )?tâm )${named("corner", "(?:(?<=(?:mỗi|cả bốn|ba|bốn|các) )góc (?:của )?)?")}${LEVEL}${WORD_END}
        ${named("own", `(?:(?: là)? (?=\\(?${FACE}))?`)}
    `,
    ({ corner, own }, whole) => {
      // "Mỗi góc của sân" is a corner of the figure, so the ground goes with it.
      if (corner) return "đỉnh";
      // The letters of the face follow. "Có sàn là ABCD" turns into "có đáy là ABCD", and "mặt sàn
      // ABCD" into "mặt phẳng ABCD".
      if (own) return own.includes("là") ? "đáy là " : "mặt phẳng ";
      if (isOnEarth(whole)) return "mặt cầu";
      // Below a roof it is where the poles end.
      if (/(?:đỡ|đặt|dựng) (?:bởi|trên) \p{Ll}+ cột/u.test(whole)) return "mặt đất";
      // The ground below a solid is its base: "hình chóp S.ABCD" gives "mặt phẳng (ABCD)". Where
      // balls are laid on it no base is looked for.
      const base = LAID_BALLS.test(whole) ? undefined : first(BASE, whole)?.face;
      if (base) return `mặt phẳng (${base})`;
      // A plane (α) is made up only if the text names points. A prism or box whose base was not
      // read keeps "mặt đất", because nobody knows which side it lies on.
      return NAMED_THING.test(whole) && (LAID_BALLS.test(whole) || !STANDING.test(whole))
        ? "mặt phẳng (α)"
        : "mặt đất";
    },
  ),
  repair(
    "một ống thép dài 12,8 m, cất dọc theo AC'. Có cất được không? → một ống thép, cất dọc theo AC'. Có cất được không?",
    phrase`
      (?<=(?<!\p{L})(?:ống|thanh|que|gậy|sào|cây|thước|đũa|ván|cần|cọc|thang)(?: \p{Ll}+){0,3}?)(?: có)?(?: chiều)? dài(?: là)? ${LENGTH}
        (?=[^]{3,300} (?:được|vừa|lọt|nổi)(?: [^.;?]{1,40})? không~\?)
    `,
  ),
  repair(
    "một ống thép và định cất nó dọc theo AC' → một ống thép và định cất dọc theo AC'",
    phrase`(?<=(?<!\p{L})(?:cất|đặt|để|xếp|gác|dựng|luồn|căng|mắc)) nó(?= (?:(?:dọc|chéo|nằm) )?(?:theo|trùng) )`,
  ),
  repair(
    "ba điểm A, B, C nằm trên miệng chậu và tạo thành tam giác đều cạnh 3 m → tam giác ABC đều cạnh 3 m",
    phrase`
      (?:(?:[Cc]ác|[Bb]a|[Bb]ốn) (?:${WORD} ){1,3})?${named("corners", POINTS)}(?: (?!của )[^.;,A-Z]{3,40}?)?(?:,| và)? (?:tạo|lập) (?:thành )?(?:một )?
        ${named("shape", "(?:tam giác|hình (?:vuông|chữ nhật|thoi))")}(?! [A-Z]|\p{L})
    `,
    ({ corners, shape }) => `${shape} ${splitPointLabels(corners).join("")}`,
  ),
  repair(
    "đèn treo ở S bằng ba sợi dây SA, SB, SC. Cột SO được giữ → đèn treo ở S, ba sợi dây SA, SB, SC. Cột SO vuông góc với mặt đất tại O, được giữ",
    phrase`
      (?: (?:bằng|bởi|nhờ) |,~)(?=(?:hai|ba|bốn|các) (?:(?:sợi|đoạn) )?(?:dây|cáp|xích)(?: \p{Ll}+){0,3} ${PAIR})
      |(?<=[Cc]ột(?: \p{Ll}+)? ${POINT()}${POINT("foot")}) (?=được (?:giữ|neo|chằng))
    `,
    ({ foot }) => (foot ? ` vuông góc với mặt đất tại ${foot}, ` : ", "),
  ),
  repair(
    "hai cột AB cao 8 m, sợi dây SA → AB cao 8 m, SA",
    phrase`
      (?:(?:[Mm]ột|[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác|[Nn]hững) )?(?:(?:chiếc|cái|cây|sợi|đoạn) )?(?<!lăng |hình |khối |\p{L})
        ${ROPES}
        (?: (?!và|với|theo|đến|tới|từ|là|có|ở|tại|của|song|vuông|cắt|cao|dài|cùng|đều|được|dựng|thẳng đứng)\p{Ll}+){0,3} (?=${POINT("top")}${POINT()}${NAME_END})
    `,
    ({ text, top }, whole) => {
      // In texts about round solids a bare "dây AB" is a chord, and the word has to stay.
      if (/tròn|cầu|trụ|nón/u.test(whole) && /^dây/iu.test(text)) return text;
      // A pole from the apex is the height: with "hình chóp S.ABCD", "cột SO" becomes "chiều cao
      // SO". If something stands "trên đỉnh S" the pole may go up from there, and just the word is
      // dropped.
      return POLE.test(text) && first(APEX, whole)?.apex === top && !whole.includes(`trên đỉnh ${top}`)
        ? "chiều cao "
        : "";
    },
  ),
  repair(
    "SA, SB, SC cùng dài 50 cm, SH khoảng 21,6 m → SA = SB = SC = 50 cm, SH = 21,6 m",
    phrase`
      ${named("lines", listOf(PAIR, 1))}(?: (?:cùng|đều|mỗi \p{Ll}+|có độ|cao|dài|khoảng|xấp xỉ|chừng|là|bằng)){1,4} (?=${LENGTH}(?!~(?:,|và)~\d))
    `,
    ({ lines, at }, whole) =>
      `${whole.slice(0, at).endsWith("đứng ") ? `${lines}, ` : ""}${(lines.match(/(?:[A-Z]['′\d]?){2}/gu) ?? []).join(" = ")} = `,
  ),
  repair(
    "AB = 8 m và CD = 6 m cùng vuông góc với → AB = 8 m, CD = 6 m, AB và CD cùng vuông góc với",
    phrase`
      ${named("one", PAIR)}~=~${named("long", LENGTH)} và ${named("other", PAIR)}~=~${named("short", LENGTH)} (?=(?:cùng|lần lượt|đều) (?:vuông góc với|thuộc))
    `,
    ({ one, other, long, short }) => `${one} = ${long}, ${other} = ${short}, ${one} và ${other} `,
  ),
];

/** How a solid is told in books, too */
const OF_BOOKS: readonly Repair[] = [...SOLID_NAMES];

/** Each counts on what those above it have written. */
export const NAMED_BODIES: readonly Repair[] = [
  ...BALLS,
  WAYS,
  ...WATER,
  ...IDLE,
  ...OF_STORIES,
  ...OF_BOOKS,
  ...PARTS,
];

/** They have a reader of stories of their own. */
const IN_COORDINATES = phrase`Oxy|Ox,~Oy,~Oz|\((?!\p{Ll}{3})[^()A-Z]*\d~[;,]~[^()A-Z]*\)`;

/** The statement as it was typed, where it tells no story. */
export function tellNamedBodies(typed: string): string {
  // NFC makes one character of a letter and its accents. The patterns compare whole letters, and a
  // statement typed with separate marks would miss them.
  const text = withoutHeading(convertLatexToText(typed.normalize("NFC")));
  if (IN_COORDINATES.test(text)) return typed;
  // A text that tells no story gets the names from books alone, so that words like "dây" keep
  // their meaning in plain geometry.
  const told = applyRepairs(text, isStory(text) ? NAMED_BODIES : OF_BOOKS);
  // If no rule applied, the user's own text is handed back, with its LaTeX and its heading, and
  // not the cleaned one.
  return told === text ? typed : told;
}
