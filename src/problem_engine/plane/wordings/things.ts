/** Everyday things in a plane statement: what they are called by tells only which point, line or circle they are. */

import { FORCES_TOLD } from "../../everyday/forces";
import { isEveryday } from "../../front/spelling/readings";
import { all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";

/**
 * Takes one to six words of two or more letters standing right before one or two labels. The
 * labels are only looked ahead at, so a rewrite replaces the words and keeps the name. A single
 * letter can't be one of the words: in "E trên mặt dốc AC" the match starts at "trên", not at "E".
 */
const CALLED = phrase`(?<![\p{L}\d'])${named("words", "(?:\\p{L}\\p{Ll}+ ){1,6}")}(?=(?:${LABEL}){1,2}${END})`;
/** They join the words of a thing, and what mirrors and slopes do counts. */
const JOINS =
  /^(?:mỗi|một|hai|ba|các|cái|chiếc|con|tấm|miếng|mảnh|mặt|đường|đoạn|tia|ngang|đứng|dốc|trượt|góc|bờ|hàng|của|thẳng|đi)$/iu;
/**
 * A word listed here never counts as a thing, even if `isEveryday` knows it, because `isThing`
 * tests this list first. "đứng" is in `JOINS` too, so it can stand inside the name of a thing
 * without making it one.
 */
const ACTS =
  /^(?:hơn|kém|gấp|gương|nhìn|thấy|chạy|bơi|bò|treo|căng|gắn|cắm|neo|đặt|dựng|buộc|xây|trồng|đứng|ngồi)$/iu;
/** "Gấp tờ giấy hình chữ nhật ABCD", "Lật tam giác ABC" */
const MOVES = /(?:^| )(?:gấp|gập|lật|quay|xoay|trượt|dời|đẩy)(?: |$)/iu;
/** "Chu vi tam giác ABC bằng nửa chu vi hình vuông" is told of their sizes. */
const MEASURES = /(?:^| )(?:chu vi|diện tích|độ dài|(?:bán|đường) kính)(?: |$)/iu;
/** In the plane "trụ" is a post. */
const isThing = (word: string): boolean =>
  !ACTS.test(word) && !MOVES.test(word) && (isEveryday(word) || /^(?:trụ|sân|lối|phố|hẻm|ngõ)$/iu.test(word));
/** "Mặt cắt ngang của một con đê là hình thang cân ABCD" */
const OPENS = say`
  (?<=(?:^|[.] )(?:khi |biết )?)(?!Tính|Tìm|Hỏi|Chứng)${named("words", "(?:\\p{L}\\p{Ll}+ ){1,12}?")}
    (?:(?:là|gồm|(?:được )?(?:tạo|ghép|cắt)(?: (?:ra|thành))? (?:từ|bởi)) (?:một )?)?
    (?=(?:hình|(?:tam|tứ|ngũ|lục) giác|cung(?: tròn)?|(?:nửa )?đường tròn) )
`;
/** Whatever a thing is called by, its name tells which point or segment it is. */
function withoutThing(told: string): string {
  const words = told.trim().split(" ");
  // The last word that belongs neither to a thing nor to the words joining it; what follows it is
  // the thing's name. It is -1 when every word belongs to the name, and then nothing is left of
  // `told`.
  const last = words.findLastIndex((word) => !isThing(word) && !JOINS.test(word));
  // "dây diều AC" is no chord.
  const isRope = /^dây$/iu.test(words[last] ?? "");
  // Joining words alone are no reason to cut, so at least one real thing has to follow `last`, or
  // `told` comes back unchanged. Normally the word at `last` stays, as "trên" does in "trên mặt
  // dốc AC"; a "dây" there goes too, since "dây AC" would read as a chord. Each kept word gets its
  // space back because the label follows directly.
  return words.slice(last + 1).some(isThing)
    ? words
        .slice(0, last + Number(!isRope))
        .map((word) => `${word} `)
        .join("")
    : told;
}
/**
 * Alternatives are tried from the left, so "sân khấu" must stay in front of "sân", or the shorter
 * name would be captured as the head. `sayRounds` compares heads as whole strings, so a different
 * capture means a mention that isn't recognised.
 */
const ROUND_THING =
  "guồng" +
  "|đồng hồ" +
  "|quảng trường" +
  "|sân khấu" +
  "|hồ" +
  "|ao" +
  "|bàn" +
  "|đĩa" +
  "|sân" +
  "|bánh" +
  "|vòng" +
  "|đu" +
  "|giếng" +
  "|bồn" +
  "|mâm" +
  "|khay" +
  "|gương" +
  "|bể" +
  "|thớt" +
  "|lỗ" +
  "|đảo" +
  "|thảm" +
  "|ống" +
  "|cống" +
  "|hầm" +
  "|nắp" +
  "|nón" +
  "|mũ" +
  "|vườn" +
  "|công viên(?! có)" +
  "|bãi" +
  "|bùng binh" +
  "|cửa sổ" +
  "|bìa" +
  "|gỗ" +
  "|tôn";
/**
 * Qualifiers that may follow a round thing, in any number and each with its own leading space.
 * They lie outside the `head` group: "bánh xe" and "bánh đà" both have the head "bánh" and count
 * as the same thing, and the qualifier disappears with the match.
 */
const MORE =
  "(?: (?:nước|trước|sau|xoay|giao thông|chơi|cổ|xe|răng|đà|đai|hoa|quay|Mặt Trời|tròn|báo|đạp|này|đó|ấy))*";
/**
 * Captured, unlike the words in `MORE`, because "lớn" and "nhỏ" tell two circles apart and have to
 * survive the rewrite. The lookahead keeps "to" from matching at the start of a longer word such
 * as "toàn".
 */
const SIZE = named("size", "(?: (?:lớn|nhỏ|to|bé)(?: hơn)?(?!\\p{L}))?");
/**
 * A thing is round in two ways. Either "tròn" follows within a few words: "hồ nước hình tròn"
 * gives the head "hồ" and " nước hình" as `made`. Or it is a wheel, ring, clock, plate or the like
 * with " tâm" right after it, where nobody needs to say "tròn". "của" and "tâm" can't be among the
 * words between, so the roundness of another thing isn't borrowed.
 */
const IS_ROUND = phrase`
  (?<!\p{L})(?:(?:(?:[Mm]ột|[Cc]ái|[Cc]hiếc|hòn|[Mm]ảnh|[Tt]ấm|[Mm]iếng) )*(?=\p{Ll}+ (?:hình )?tròn))?(?=\p{L}\p{Ll})
    ${named("head", words(ROUND_THING))}
    ${named("made", "(?: (?:có|là|dạng|(?!có|là|tâm|của|tròn|hình)\\p{Ll}+)){0,4}?(?: hình| đường)?")} tròn(?!\p{L})
  |(?<!\p{L})(?:(?:[Mm]ột|[Cc]ái|[Cc]hiếc) )*${named("head", "[Bb]ánh|[Vv]òng|[Đđ]u|[Đđ]ồng hồ|[Đđ]ĩa|[Mm]âm")}${MORE}
    ${SIZE},?(?: có)?(?= tâm(?!\p{L}))
`;
/**
 * Later mentions that mean the circle. An edge word is part of the match, so "mép bàn" becomes one
 * "đường tròn"; words such as "tâm" or "chạm" are only looked behind at and stay in the text. A
 * thing named without its edge needs such a context, or a verb like "lăn" after it. After "trong"
 * nothing matches at that place, since being inside the thing isn't being on the circle.
 */
const OF_ROUND = phrase`
  (?<!\p{L}|trong )(?:(?:phần |đường )?(?:mép|bờ|vành|viền|rìa|thành|miệng)(?: ngoài)?
    (?: của)? |(?<=(?:tâm|kính|[Đđ]iểm (?:thấp|cao) nhất(?: [A-Z])?)(?: của)? |(?:chạm|cắt|với|vào|với hai|hai(?= bánh)) )
    |(?<=(?:trên|thuộc) )(?=bánh|vòng|đu)|(?=\p{L}\p{Ll}* (?:\p{Ll}+ ){0,3}(?:chạm|tiếp xúc|lăn|có (?:tâm|bán kính))(?!\p{L})))
    (?:(?:cái|chiếc|mặt|hòn) )*${named("head", words(ROUND_THING))}${MORE}${SIZE}(?!\p{L})
`;
/** "một chiếc bàn tròn tâm I …, mép bàn chạm tường", "một hồ nước hình tròn … bờ hồ": later on the edge, and the thing itself, is that circle. */
function sayRounds(told: string): string {
  const rounds = all(IS_ROUND, told);
  // Only a text with no round thing in it gets this far, and `HAS_RIM` also refuses any line with
  // "tròn" in it. What remains is a rim that is touched, cut or stood on, plus a named centre.
  const centre = rounds.length === 0 && HAS_RIM.test(told) ? first(ANNOUNCED, told) : undefined;
  // The circle is put in front and the announcement cut out: "lấy A, B, C trên vành. Gọi O là tâm
  // của chiếc đĩa đó" becomes "Cho đường tròn (O). lấy A, B, C trên vành. ". The rim itself isn't
  // touched here; an entry of `THINGS` further down rewrites "trên vành".
  if (centre) return `Cho đường tròn (${centre.name}). ${told.slice(0, centre.at)}${told.slice(centre.end)}`;
  if (rounds.length === 0) return told;
  // Lower case, so that "Bánh" opening a sentence and "bánh" later on are the same thing. Heads
  // that the next rewrite leaves standing are in the list as well.
  const heads = rounds.map(({ head }) => head.toLowerCase());
  // With one round thing whose centre, radius or diameter follows at once, a later mention can
  // only mean that one and gets " đó". `end` counts in `told`, so the slice must be taken from
  // `told` and not from the rewritten `text`.
  const isOne = rounds.length === 1 && IS_DESCRIBED.test(told.slice(rounds[0]!.end));
  // A thing that merely has something round, such as "bàn có mặt hình tròn", keeps its words. The
  // replace then drops an edge word that has come to stand before the new circle, as "mép của một
  // đường tròn" says no more than "đường tròn".
  const text = rewrite(told, IS_ROUND, (found) =>
    IS_TOLD.test(found.made) ? found.text : `đường tròn${found.size}`,
  ).replace(/(?:mép|bờ|vành|viền|rìa) (?:của )?(?:một )?(?=đường tròn)/gu, "");
  // This second pass runs over the result of the first, so its `end` counts in `text`. A head not
  // found round before is left alone, and so is a mention whose own roundness is still being told.
  // `said` is the matched text here and hides the imported helper; its first letter decides
  // between "Đ" and "đ".
  return rewrite(text, OF_ROUND, ({ head, size, text: said, end }) =>
    heads.includes(head.toLowerCase()) && !IS_MADE.test(text.slice(end))
      ? `${/^\p{Lu}/u.test(said) ? "Đ" : "đ"}ường tròn${size}${isOne ? " đó" : ""}`
      : said,
  );
}
/** "lấy A, B, C trên vành. Gọi O là tâm của chiếc đĩa đó": a plate is round, whether or not anybody says so. */
const HAS_RIM = phrase`^(?!.*tròn).*(?:trên|cắt|chạm) (?:phần )?(?:mép|vành|viền|rìa)`;
/**
 * Both alternatives fill `name`, so the caller needn't know which one matched. The whole match is
 * removed from the statement, label included.
 */
const ANNOUNCED = phrase`
  (?:[Gg]ọi )?${named("name", LABEL)} là tâm (?:của )?(?:(?:cái|chiếc|mặt) )*${words(ROUND_THING)}${MORE}(?!\p{L})
  |(?<!\p{L})[Tt]âm ${named("name", LABEL)}${END}
`;
/**
 * Anchored at the start, so it has to be given the text that directly follows a mention; the same
 * goes for `IS_MADE`.
 */
const IS_DESCRIBED = phrase`^~,?~(?:có )?(?:tâm|bán kính|đường kính)(?!\p{L})`;
/** "Cái bàn có mặt hình tròn" is not a circle itself. */
const IS_TOLD = phrase`(?<!\p{L})(?:có|là|dạng)(?!\p{L})`;
const IS_MADE = phrase`^(?: \p{Ll}+){0,4} tròn(?!\p{L})`;
/** "A cách B 5 cm" is a fact of its own; in "lấy M trên AB cách A 5 cm" it isn't. */
const STARTS_FACT = "(?:^|[.;,:(]|(?<!\\p{L})(?:và|còn|biết|mà|rằng|thì|có|trong đó|với)) ?";
/**
 * Filler between two names and their distance. A digit must come next but isn't consumed, so "X
 * cách Y 50 m" turns into "XY = " before "50 m", while "A cách B xa hơn C" has no number and stays
 * a sentence.
 */
const SO_FAR = "(?: (?:một khoảng|khoảng|là|bằng|cũng|đều|đúng))* (?=\\d)";
/** Columns from the top down, and the ground from the left to the right */
const ON_GROUND = say`
  Cho ${named("columns", listOf(`(?:${LABEL}){2,4}${END}`, 1))} vuông góc với mặt đất ${run("ground", 2, 9)}\.?
`;

/**
 * The stretch before the first label admits no capital, digit or punctuation, so `from` is the
 * first name after "lối đi". The linking word is optional: "lối đi nối P và Q" and "lối đi PQ"
 * both give P and Q.
 */
const WAY_BETWEEN = say`lối đi [^.;,A-Z\d]{0,30}${named("from", LABEL)}(?: (?:và|đến|với) (?:điểm )?)?${named("to", LABEL)}${END}`;

/**
 * Each entry pairs a "before → after" example with its rewrite. Without a third argument `repair`
 * drops the match, as in "kho hàng K → kho K"; a callback that can't decide returns `text` and
 * changes nothing. The first entry shows why that matters: a clause of purpose goes only if every
 * name in it turns up again after it, as A and B do in "tia AB", because otherwise a point would
 * vanish from the problem. Its `slice(1)` skips the letter that may be the capital of the
 * sentence.
 */
export const THINGS: readonly Repair[] = [
  repair(
    "Để đo chiều rộng AB của một khúc sông, lấy điểm C trên tia AB → lấy điểm C trên tia AB",
    say`
      (?<=^|[.;] ?)(?:để|muốn) (?:đo|tính|biết|tìm|xác định|ước lượng) [^.;,]{3,120}, 
      |(?<=^|[.;] ?)không (?:thể )?(?:đo|đi|tính)${END}[^.;\d]{3,120}[.;] ?
      |(?<=${LABEL}) (?:muốn|cần|định) (?:đo|tính|biết|tìm) [^.;,\d]{3,120}(?=[.;])
    `,
    ({ text, end }, whole) => (namesIn(text.slice(1)).every((name) => whole.includes(name, end)) ? "" : text),
  ),
  {
    example: "một chiếc bàn tròn tâm I, mép bàn chạm tường → đường tròn tâm I, đường tròn chạm tường",
    apply: sayRounds,
  },
  repair(
    "Từ M có hai lối đi thẳng, tiếp xúc với bờ → Từ M có hai đường thẳng tiếp xúc với bờ",
    say`
      (?:(?:con |lối |đoạn )(?:đường|đi)(?: (?:đi|đường))?|thanh|(?:sợi |đoạn )?dây(?: (?:xích|đai|cáp|cua-roa))?) thẳng
        ${END}(?: phía (?:trên|dưới))?,?(?= (?:tiếp xúc|chạm|cắt|đi qua)${END})
    `,
    "đường thẳng",
  ),
  repair(
    "Ở góc A của căn phòng, hai bức tường vuông góc → hai bức tường cắt nhau tại A, hai bức tường vuông góc",
    say`
      (?:ở|tại|trong) (?:một )?góc (?:(?:phòng|nhà|tường) )?${named("corner", LABEL)}${END}
        (?: (?:của )?(?:một )?(?:(?:căn|ngôi) )?(?:phòng|nhà|tường|sân)${END})?,? (?:có )?(?=hai (?:bức )?tường)
    `,
    ({ corner }) => `hai bức tường cắt nhau tại ${corner}, `,
  ),
  repair(
    "cổng hình bán nguyệt → cổng nửa đường tròn",
    say`
      (?:hình )?bán nguyệt${END}
      |hình nửa (?:đường )?tròn${END}
      |(?<=nửa đường tròn[^]{1,200} (?:trên|thuộc) )(?:phần )?cung(?: tròn)?(?=~(?:[.,;]|$|và|sao))
    `,
    "nửa đường tròn",
  ),
  {
    example:
      "Cho TF và BEA vuông góc với mặt đất AF → A và F thuộc mặt đất, BA và TF thẳng đứng, E nằm giữa B và A",
    apply: (text) =>
      rewrite(text, ON_GROUND, ({ columns, ground }) => {
        // Three names say which one is in the middle, more than three only that they lie on one
        // line, and two say nothing new. The order of the letters carries the meaning, so the
        // names mustn't be sorted.
        const row = (names: readonly string[]) =>
          names.length === 3
            ? `${names[1]} nằm giữa ${names[0]} và ${names[2]}. `
            : names.length > 3
              ? `${names.join(", ")} thẳng hàng. `
              : "";
        const endsOf = (names: readonly string[]) => `${names[0]}${names.at(-1)}`;
        // One array of names for each column, top first: "TF và BEA" gives T, F and B, E, A.
        const ways = columns.split(/,|và/u).map(namesIn);
        const level = namesIn(ground);
        const listed = (names: readonly string[]) => `${names.slice(0, -1).join(", ")} và ${names.at(-1)}`;
        // For "TF và BEA" on the ground AF this writes that A and F are on the ground, that TF and
        // BA are vertical with T above F and B above A, and that E lies between B and A. Every
        // part ends in a full stop and a space, which is why `ON_GROUND` also takes the full stop
        // of the original sentence.
        return `${listed(level)} thuộc mặt đất. ${row(level)}${ways.map((way) => `${endsOf(way)} thẳng đứng. ${way[0]} nằm phía trên ${way.at(-1)}. ${row(way)}`).join("")}`;
      }),
  },
  repair(
    "Bạn Hoa cắt theo đường thẳng MN và theo đoạn PQ → vẽ đường thẳng MN và vẽ đoạn PQ",
    say`
      (?:(?:bạn|bác|em|người ta) (?:[A-Z]\p{Ll}+ )?)?cắt (?:[^.;,A-Z\d]{3,15} )?theo (?=(?:hai |các )?(?:đường|đoạn))
      |(?<=(?<!\p{L})và )theo (?=đoạn|đường)
    `,
    "vẽ ",
  ),
  repair(
    "Bạn Hoa cắt ra một hình vuông → vẽ hình vuông",
    say`(?:(?:bạn|bác|em|người ta) (?:[A-Z]\p{Ll}+ )?)?cắt (?:ra|lấy) (?:được )?(?:một )?(?=hình|tam giác)`,
    "vẽ ",
  ),
  repair(
    "Cắt tam giác ABC thành hai phần theo đường cao AH → Cắt tam giác ABC. Vẽ đường cao AH",
    say`
      (?<=(?:tam|tứ) giác [^.;,]{3,40}|hình [^.;,]{3,40}) (?:thành|làm|ra) (?:hai|ba) (?:mảnh|phần|miếng|tấm)
        (?: (?:theo|dọc(?: theo)?|bởi|bằng))+ (?=(?:đường|đoạn)${END})
    `,
    ". Vẽ ",
  ),
  repair(
    "bàn tròn tâm O được trải khăn hình vuông ABCD → bàn tròn tâm O. Vẽ hình vuông ABCD",
    say`
      ,? (?:được |người ta |có |rồi )*(?:trải|phủ|lát|dán|khoét|lót|kê) (?:(?:một|tấm|cái|chiếc|miếng|lỗ) )*
        (?:\p{Ll}+ )?(?=hình (?:vuông|chữ nhật|tam giác) ${LABEL}${LABEL})
    `,
    ". Vẽ ",
  ),
  repair(
    "Khu vườn hình vuông ABCD cạnh 9 m. Ở chính giữa vườn có một đài phun nước O → Khu vườn hình vuông ABCD cạnh 9 m. O là tâm của hình vuông ABCD",
    say`
      (?<=${said("figure", "hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác đều")} ${run("corners", 3, 4)}[^]{1,90}[.;,] ?)
        (?:
          (?:ở|tại) (?:ngay )?(?:chính )?giữa (?:của )?(?:(?:mảnh|khu|thửa|cái|tấm|hình) )?\p{Ll}+
            (?: (?!có|người|ta|đặt|trồng)\p{Ll}+)?,? (?:(?:người ta|ta|bác \p{Lu}\p{Ll}+) )?
            (?:có|đặt|trồng|dựng|đào|xây|làm|khoan)(?: \p{Ll}+){0,5}
          |\p{L}[^.;,A-Z\d]{2,40} (?:đứng|đặt|nằm|trồng|ở)(?: (?:ở|tại))? (?:ngay )?(?:chính|đúng) giữa (?!hai|cung|cạnh|đoạn)
            (?:\p{Ll}+ ){1,3}(?:tại|ở)(?: (?:điểm|vị trí))?
        ) ${named("middle", LABEL)}${END}(?:,? cách đều (?:ba|bốn|các) (?:đỉnh|góc|cạnh))?
    `,
    ({ figure, corners, middle }) => `${middle} là tâm của ${figure.toLowerCase()} ${corners}`,
  ),
  repair(
    "Giao điểm của hai đường chéo bạn ghi chữ O → Giao điểm của hai đường chéo là O",
    say`
      (?<=(?:giao|trung) điểm [^.;,]{3,30}) (?:(?:bạn|ta|em|được) )?(?:ghi|kí hiệu|đặt)(?: (?:chữ|là|tên|bằng))+ (?=${LABEL}${END})
    `,
    " là ",
  ),
  repair("kho hàng K → kho K", say`(?<=(?<!\p{L})(?:kho|cửa|nhà|gian)) hàng(?= ${LABEL}${END})`),
  repair(
    "(đi từ B thì gặp D trước) → (D gần B hơn)",
    say`
      (?:(?:nếu|khi) )?(?:đi |tính |kể )?từ (?:điểm )?${named("from", LABEL)}(?: (?:đến|tới|sang) ${LABEL})?,?
        (?: thì| ta){0,2} (?:gặp|cắt|đến|tới) (?:điểm )?${named("first", LABEL)} trước${END}
    `,
    ({ from, first }) => `${first} gần ${from} hơn`,
  ),
  repair(
    "thanh AB dài 2 m được cưa tại C sao cho AC = 1 m → thanh AB dài 2 m, C thuộc đoạn AB sao cho AC = 1 m",
    say`
      (?<=${run("line", 2)}${END}[^.;A-Z]{0,25}?),? (?:(?:rồi|và|đã) )*(?:được|bị) (?:người ta )?
        (?:cưa|cắt|chặt|xẻ|chia|ngắt|đỡ|kê|khoan|đục|thắt|đánh dấu)(?: \p{Ll}+){0,3}? (?:tại|ở) (?:(?:các|hai|ba|điểm|vị trí|chỗ) )*
        ${named("places", listOf(`${LABEL}${END}`, 1))}
    `,
    ({ line, places }) => `, ${places} thuộc đoạn ${line}`,
  ),
  repair(
    "hình vuông ABCD sao cho bốn góc khăn vừa chạm đường tròn → hình vuông ABCD có bốn đỉnh thuộc đường tròn",
    say`
      (?:sao cho |với |có )?(?:cả )?${said("count", "ba|bốn|các")} (?:góc|đỉnh)
        (?: (?:của )?(?:nó|khăn|tấm|bìa|gỗ|giấy|vải))* (?:(?:vừa|đều|cùng|khít) )*(?:chạm|nằm (?:trên|ở)|tựa)
        (?: (?:vào|đến|tới))? (?=(?:mép|viền|vành|đường tròn)${END})
    `,
    ({ count }) => `có ${count} đỉnh thuộc `,
  ),
  ...FORCES_TOLD,
  repair(
    "A, B, C, D cách đều nhau. Hai cột cạnh nhau cách nhau 20 m → A, B, C, D cách đều nhau. AB = 20 m",
    say`
      (?<=(?<!\p{L}|, )${named("one", LABEL)}, ?${named("other", LABEL)},[^]{1,90} đều(?!\p{L})[^]{0,60})
        (?:khoảng cách (?:giữa )?)?hai (?:\p{Ll}+ ){1,3}?(?:cạnh|liền|kề|sát|kế|gần|liên) (?:nhau|kề|tiếp|nhất)
        (?: nhau)?(?: cách nhau| là| bằng)+ (?=\d)
    `,
    ({ one, other }) => `${one}${other} = `,
  ),
  repair(
    "để chia đất cho hai người con sao cho → sao cho",
    say`,? (?:để )?chia (?:đất|ruộng|vườn) cho (?:hai|ba|bốn|các) \p{Ll}+(?: \p{Ll}+)?(?= sao cho${END}|~[.,;])`,
  ),
  repair(
    "diện tích phần đất ABD → diện tích tam giác ABD",
    say`(?<=diện tích )(?:của )?(?:phần|mảnh|miếng|khu|thửa|lô)(?: (?:đất|vườn|ruộng|sân|bìa|giấy))? (?=(?:${LABEL}){3}${END})`,
    "tam giác ",
  ),
  repair(
    "mặt tiền BC dài 24 m, D nằm trên mặt tiền, → mặt tiền BC dài 24 m, D nằm trên mặt tiền BC,",
    phrase`(?<=(?:trên|thuộc) )${named("thing", "\\p{Ll}+ \\p{Ll}+")}(?=~(?:[.,;]|$|sao cho|để))`,
    ({ thing, at }, whole) => {
      // `thing` consists of two words of small letters, so it can go into the expression
      // unescaped.
      const called = new RegExp(`(?<!\\p{L})${thing} (${LABEL}${LABEL})${END}`, "iu");
      // Looks back at most 300 characters and takes the first naming found there. `Math.max`
      // matters near the start of the problem, where a negative index would make `slice` count
      // from the end. In the example "mặt tiền" finds BC; without a find `name` is undefined and
      // the words stay as they were.
      const [, name] = called.exec(whole.slice(Math.max(0, at - 300), at)) ?? [];
      return name ? `${thing} ${name}` : thing;
    },
  ),
  repair(
    "ti vi 55 inch là hình chữ nhật ABCD có AC = 55 inch → ti vi là hình chữ nhật ABCD có AC = 55 inch",
    phrase`(?<=(?:[Tt]i ?vi|[Mm]àn hình|[Mm]áy tính|[Đđ]iện thoại)) ${named("size", "\\d+(?:,\\d+)?")} inch(?=[^]{3,90}[A-Z]{2} = \k<size> ?inch)`,
  ),
  repair(
    "đoạn dây căng AB → đoạn AB",
    say`(?<=đoạn) dây(?: (?:cáp|đai|xích|cua-roa|cu-roa|curoa))?(?: (?:căng|thẳng|kéo))?(?= ${LABEL}${LABEL}${END})`,
  ),
  repair("cung AB của hình quạt → cung AB", say` của hình quạt(?: tròn)?(?: (?:này|đó|ấy))?${END}`),
  repair("mảnh ruộng hình tam giác ABC → mảnh ruộng tam giác ABC", say`hình (?=(?:tam|tứ|ngũ|lục|bát) giác)`),
  repair(
    "Ghép tấm bìa tam giác ABE vào tấm bìa hình vuông ABCD, hai tấm không đè lên nhau → Cho hình vuông ABCD. Về phía ngoài hình vuông ABCD vẽ tam giác ABE",
    say`
      ghép (?:một |tấm |miếng |bìa ){0,3}${said("one", `(?:tam giác|hình)[^.;,]{0,20} (?:${LABEL}){3,4}`)} vào (?:một |tấm |miếng |bìa ){0,3}
        ${said("other", `(?:tam giác|hình)[^.;,]{0,20} (?:${LABEL}){3,4}`)}[^.;]{0,30}, (?:hai|các) (?:tấm|miếng)
        (?: bìa)? không (?:đè|chồng) lên nhau
    `,
    ({ one, other }) => `Cho ${other}. Về phía ngoài ${other} vẽ ${one}`,
  ),
  repair(
    "Về phía ngoài tam giác, lấy các cạnh AB và AC làm cạnh. Vẽ hai hình vuông → Về phía ngoài tam giác vẽ hai hình vuông",
    say`,? ?(?:lấy )?(?:các |hai )?(?:cạnh )?${listOf(`${LABEL}${LABEL}${END}`, 1)} làm cạnh[,.]? (?:ta )?vẽ${END}`,
    " vẽ",
  ),
  repair(
    "Cắt thành hai mảnh tam giác → Cắt thành hai phần",
    say`thành (?:hai|ba) mảnh(?: tam giác)?${END}`,
    "thành hai phần",
  ),
  repair(
    "hai mép trên AB và AD, cạnh bên trái AB → hai cạnh AB và AD, cạnh AB",
    say`(?:mép|cạnh|thanh|nẹp|gờ)(?: bên)? (?:trên|dưới|trái|phải|trước|sau|ngắn|dài)(?= ${LABEL}${LABEL}${END})`,
    "cạnh",
  ),
  repair(
    "lối đi nối P và Q. Lối đi dài 16 m. Ghế đặt ở chính giữa lối đi, tại M → lối đi nối P và Q. PQ dài 16 m. Ghế đặt tại trung điểm M của PQ",
    say`(?:ở )?(?:chính |đúng )?giữa lối đi,? (?:tại|ở) (?:điểm )?${named("middle", LABEL)}${END}|lối đi (?=dài \d)`,
    ({ middle, text, at }, whole) => {
      // Of the ways told before this place the nearest one counts. If there is none, both ends are
      // undefined and the text is kept.
      const { from, to } = all(WAY_BETWEEN, whole.slice(0, at)).at(-1) ?? {};
      if (!from || !to) return text;
      // `middle` is filled only by the alternative about the midpoint. The other one has eaten the
      // space before "dài", so its replacement must end in a space: "Lối đi dài 16 m" becomes "PQ
      // dài 16 m".
      return middle ? `tại trung điểm ${middle} của ${from}${to}` : `${from}${to} `;
    },
  ),
  {
    example: "E trên mặt dốc AC, tia nắng AB, phao Q → E trên AC, AB, Q",
    // The inner rewrite goes first and drops an opening up to the figure, so "Mặt cắt ngang của
    // một con đê là hình thang cân ABCD" starts at "hình thang". It spares openings that tell of a
    // movement or a measure: without "Chu vi" the sentence would speak of the triangle instead of
    // its size. The outer one then strips things standing directly before a name.
    apply: (text) =>
      rewrite(
        rewrite(text, OPENS, ({ words, text: told }) =>
          !MOVES.test(words) && !MEASURES.test(words) && words.split(" ").some(isThing) ? "" : told,
        ),
        CALLED,
        ({ words }) => withoutThing(words),
      ),
  },
  repair(
    "X cách Y 50 m, còn Y với Z cách nhau 60 m → XY = 50 m, còn YZ = 60 m",
    say`
      (?<=${STARTS_FACT})${named("one", LABEL)} (?:
          cách ${named("other", LABEL)}
          |(?:và|với) ${named("other", LABEL)} cách nhau
        )${SO_FAR}
      |(?<=${STARTS_FACT}${named("one", LABEL)} cách ${LABEL}${SO_FAR}[^.;A-Z]{1,16})cách ${named("other", LABEL)}
        ${SO_FAR}
    `,
    ({ one, other }) => `${one}${other} = `,
  ),
  repair(
    "ba cây trồng ở mép sân tại A, B, C → ba cây A, B, C thuộc đường tròn",
    say`
      (?<!(?:cắt|gặp) [^.,;]{3,60} )(?:(?:được )?(?:đặt|trồng|đứng|cắm|gắn|đóng|nằm) )?(?:ở|trên|quanh) (?:
          (?:mép|rìa|vành|viền|bờ)(?: (?!cung)\p{Ll}+)?
          |đường tròn${named("round", "(?: (?:đó|này|ấy)| tâm [A-Z](?: bán kính \\d[\\d,]*~[cdkm]?m)?)?")}
        ),? (?:tại|ở|từ) (?:(?:các |hai |ba )?(?:điểm |vị trí ))?
        ${named("points", `${listOf(`${LABEL}${END}`, 1)}(?: đến (?:điểm |vị trí )?${LABEL}${END})?`)}
    `,
    // "đứng trên bờ hồ tại K": nobody has told that it is round.
    ({ points, round, text }, whole) =>
      /(?<!\p{L})bờ(?!\p{L})/u.test(text) && !/tròn/iu.test(whole)
        ? text
        : `${namesIn(points).join(", ")} thuộc đường tròn${round}`,
  ),
  repair(
    "trên mép bàn → trên đường tròn",
    say`
      (?<=(?:gặp|cắt|chạm) )(?:vòm|mép|vành|viền)(?: \p{Ll}+)?(?= tại)
      |(?<=(?:trên|thuộc) )(?:phần |đường )?(?:mép|rìa|vành|viền|vòm|(?:bờ|thành)(?= (?:hồ|ao|bể|giếng|bồn|cong)))
        (?: còn (?:nguyên(?: vẹn)?|lại)| (?:của )?(?!sao|và|là|để|tại|thì|với|cung)\p{Ll}+)?
    `,
    "đường tròn",
  ),
  repair(
    "Hải đăng A cách bờ biển thẳng một khoảng AB = 5 km → Hải đăng A, AB vuông góc với bờ biển, AB = 5 km",
    phrase`~cách ${named("bank", "bờ(?: \\p{Ll}+)?")} thẳng (?:một )?khoảng ${named("line", `${LABEL}${LABEL}`)}${END}`,
    ({ bank, line }) => `, ${line} vuông góc với ${bank}, ${line}`,
  ),
  repair(
    "Lối đi thẳng từ cổng A đến cổng B đi qua O → AB đi qua O",
    say`
      (?:(?:một|con|đoạn|sợi) )*(?:đường(?: (?:đi|hầm|ống|dây))?|lối(?: đi)?|cầu|hàng rào|hầm|dây) (?:thẳng )?(?:(?:chạy|đi|căng|nối) )?(?:từ|nối)
        (?: \p{Ll}+){0,3} ${named("from", LABEL)}${END} (?:với|đến|tới|sang|và)(?: \p{Ll}+){0,3} ${named("to", LABEL)}${END}
    `,
    ({ from, to }) => `${from}${to}`,
  ),
  repair(
    "chèo thuyền đến M với vận tốc 4 km/h → chèo thuyền đến M",
    phrase`,? (?:với )?(?:vận )?tốc (?:độ )?(?:là |bằng )?\d+(?:,\d+)?~(?:km/h|m/s|m/phút)(?!\p{L})`,
  ),
];
