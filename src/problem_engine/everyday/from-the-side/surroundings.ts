/** Where the things of a story stand or meet: corners of rooms, crossings of roads, and forces that pull at one point. */

import { isOfStory } from "../../front/spelling/vocabulary";
import { capitalized } from "../../text/first-letter";
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, pairsIn, run, said, say, words } from "../../text/say";
import { ROADS_MEET } from "../scenes/roads";

/**
 * The leading space belongs to the match, so cutting it out of "Bàn tròn đặt vào góc phòng vuông
 * tại A, chạm" leaves "Bàn tròn, chạm". At the head of the text or right after a full stop or
 * semicolon it does not match, for no subject stands before it there. A corner without a letter is
 * left alone as well.
 */
const IN_CORNER = say`
  (?<!^|[.;] ?) (?:(?:được )?(?:đặt|kê|vẽ|để|nằm|đứng|xếp|dựng|sát|khít|gọn|vừa|vào|ở|trong|tại) )+(?:một )?góc (?:(?:căn )?(?:phòng|nhà|tường|sân) )
    (?:vuông )?(?:(?:tại|ở) )?(?:(?:đỉnh|điểm) )?${named("corner", LABEL)}${END}
`;
/**
 * The word "vectơ" may stand before each pair or be left out, so "OA và OB" and "vectơ OA và vectơ
 * OB" both fit. pairsIn takes the pairs apart again later.
 */
const VECTORS = named("ways", listOf(`(?:vectơ )?${LABEL}${LABEL}${END}`));
/**
 * Up to four words for the one who walks, or none at all. The lookbehind keeps the match from
 * starting in the middle of a word.
 */
const WHO = "(?<!\\p{L})(?:(?:\\p{L}\\p{Ll}*) ){0,4}";
const GO = words("(?:đi|bơi|chạy|chèo|lăn|bò|bay)(?: thẳng)?");
/**
 * Takes the whole opening of the sentence, up to 90 characters, because "Cho vectơ …" replaces it.
 * A strength is told either once for both forces ("one") or as two numbers after "lần lượt"
 * ("sizes"), so at most one of these two groups is filled.
 */
const PULLED = say`
  (?<=^|[.;] ?)(?:\p{L}[^.;]{0,90})?(?<!\p{L})lực [^.;,A-Z\d]{0,45}(?:các |hai )?vectơ ${VECTORS}
    ${said("square", "(?: vuông góc(?: với nhau)?)?")}
    (?:,? (?:(?:mỗi lực|cùng|đều|và|với|có|(?:hai )?lực) )*(?:độ lớn|cường độ) (?:(?:đều|cùng|là|bằng) )*
      (?:${named("one", "\\d+")}|lần lượt (?:là |bằng )?${named("sizes", "\\d+(?: N)?(?:,| và) \\d+")})(?: N${END})?)?
`;
/**
 * "tâm O", "(O)" and "(O; …" fill the same group, so one circle told in two ways still gives one
 * name.
 */
const CENTRE = phrase`(?<!\p{L})tâm ${named("name", LABEL)}${END}|\(${named("name", LABEL)}(?:\)|~;)`;
/**
 * The number is only looked at and not taken: "hai tâm cách nhau 1 m" loses its words, and "1 m"
 * stays behind the new "AB = ".
 */
const CENTRES_APART = say`(?:khoảng cách (?:giữa )?)?hai tâm (?:cách nhau|là|bằng)(?: (?:một )?(?:khoảng|là|bằng))* (?=\d)`;
/**
 * Matches just the word "tâm" between "cách" and a number, so that a letter can take its place:
 * "cách tâm 5 cm" becomes "cách O 5 cm".
 */
const FROM_CENTRE = say`(?<=cách )tâm(?= (?:(?:một khoảng|là|bằng) )*\d)`;
/**
 * Both cases of the first letter are listed, so whoever compares two of these nouns has to lower
 * them first.
 */
const ROPE = named("noun", "[Dd]ây|[Tt]hanh|[Cc]ần|[Ss]ào|[Cc]on lắc|[Tt]hang");
const LINE = named("line", `${LABEL}${LABEL}`);
/**
 * The lookbehind keeps the tail of a longer name out: "BC" inside "ABC" is no segment of its own.
 */
const ENDS = phrase`(?<![\p{L}\d'])${LINE}${END}`;
const HELD = phrase`(?<!\p{L})${ROPE} (?:\p{Ll}+ ){0,2}${LINE}${END}`;
/** What swings or slides stays as long as it was. */
const SWUNG = phrase`(?<!\p{L})${ROPE} (?:(?:ở|đến|tới|sang|quay|chuyển|nằm|lúc này|này) ){1,3}vị trí (?:mới )?${LINE}${END}`;
const FORCES = say`vectơ ${VECTORS}`;
/**
 * May match nothing or several times over, so "hợp lực vectơ OC", "hợp lực là vectơ OC" and "hợp
 * lực được biểu diễn bởi vectơ OC" are read alike.
 */
const BY_VECTOR = "(?:(?:được )?(?:biểu diễn|biểu thị) (?:bởi|bằng) |là |bằng )*";

/** "nhà bạn Nam (điểm N) … từ trường đến thư viện": whatever stands there is its point from then on. */
const PLACE_NAMED = phrase`
  (?<!\p{L})${named("place", "\\p{L}\\p{Ll}+(?: \\p{L}\\p{Ll}+){0,2}")} \((?:(?:ở |tại )?(?:điểm|vị trí) )
    ${named("name", LABEL)}\)
`;
/**
 * Works in two passes: the spot where a place gets its letter shrinks to that letter, then later
 * mentions of the place turn into it too. "từ nhà (điểm N) đến trường (điểm T), từ trường" first
 * becomes "từ N đến T, từ trường", then "từ N đến T, từ T".
 */
function sayPlaces(text: string): string {
  // Has to be read from the untouched text, as the rewrite below removes the place words. Two
  // words are kept at most, here "từ nhà" with N; words like "từ" are sifted out when the key is
  // built.
  const places = all(PLACE_NAMED, text).map(({ place, name }): [string[], string] => [
    place.split(" ").slice(-2),
    name,
  ]);
  // "con tàu C … gần tàu nhất"
  for (const { place, name } of all(THING_NAMED, text))
    if (isOfStory(place) && !places.some(([[last]]) => last === place)) places.push([[place], name]);
  // Keeps the words up to the last lead and puts the letter after them: "từ nhà" gives "từ N".
  // With no lead the index is -1, the slice is empty, and the letter replaces the whole place.
  const plain = rewrite(text, PLACE_NAMED, ({ place, name }) => {
    const words = place.split(" ");
    return [...words.slice(0, words.findLastIndex((word) => LEADS.test(word)) + 1), name].join(" ");
  });
  // The key is made of the lowercase words that are no leads. A place told only by a person's name
  // leaves an empty key, and then the text passes on unchanged rather than being searched for
  // nothing.
  return places.reduce((told, [words, name]) => {
    const last = words.filter((word) => /^\p{Ll}/u.test(word) && !LEADS.test(word)).join(" ");
    return last ? rewrite(told, THERE(last), () => name) : told;
  }, plain);
}
/**
 * "hai tàu A và B" is refused by the lookahead: with two of a kind, a later "tàu" alone would not
 * tell which one is meant.
 */
const THING_NAMED = phrase`(?<!\p{L})${named("place", "\\p{Ll}+")} ${named("name", LABEL)}${END}(?! (?:và|,) [A-Z])`;
/**
 * These words lead up to a place and are not part of it. The naming keeps them in front of the
 * letter, while the search key for later mentions drops them. Case is ignored, so a sentence may
 * open with "Từ nhà (điểm N)".
 */
const LEADS = /^(?:từ|đến|tới|ở|tại|và|với|của|là|bạn|trên)$/iu;
/**
 * A mention counts only after a preposition, and not where it goes on to a name of its own, as in
 * "đến trường T" or "từ trường cấp hai B". The connecting words in the inner lookahead are
 * excepted, so "từ nhà đến B" still becomes "từ N đến B".
 */
const THERE = about`
  (?<=(?:từ|đến|tới|và|với|giữa|cách|gần|xa) )$1(?!
      \p{L}
      | [A-Z(]
      |(?: (?!đến|tới|và|với|là|có|cách|thì|sang|ra|về)\p{Ll}+){1,2} [A-Z](?!\p{L})
    )
`;

/**
 * What may be told as a straight line. Write new entries in lowercase, since the pattern below
 * adds the capital to letters that follow a bar: "hàng rào" turns into "[Hh]àng rào".
 */
const STRAIGHT =
  "hàng rào|hàng cây|(?:mép|lề|con|vỉa) (?:đường|hè)|đường ray|bức tường|tường rào|vạch(?: kẻ)?(?: vôi)?";
/**
 * A line is called by one small letter, perhaps with a prime or digit (d, d', d1), or by two
 * letters from t to z (xy). The narrow range keeps short words such as "ta" from being read as
 * names.
 */
const STRAIGHT_NAMED = phrase`(?<!\p{L})(?:(?:một|của) )?${named(
  "noun",
  STRAIGHT.replace(/(?<=^|\|)\p{Ll}/gu, (letter) => `[${letter.toUpperCase()}${letter}]`),
)}(?: thẳng)? ${named("name", "[a-z]['\\d]?|[t-z]{2}")}(?![\p{L}\d'])`;
/**
 * A later mention without a letter, after a preposition. "thẳng" and "đó", "này" or "ấy" are
 * swallowed with it, so they do not trail behind the new name. If another line's letter follows,
 * as in "đến hàng rào e", the mention is left alone.
 */
const ONCE_MORE = about`
  (?<=(?:với|đến|tới|của|trên|cách|xuống|theo|và) )$1(?: thẳng)?(?: (?:đó|này|ấy))?
    (?!\p{L}| [a-z]['\d]?(?!\p{L})| [t-z]{2}(?!\p{L}))
`;
/** "Hai tổ ong ở cùng phía của hàng rào thẳng d, cách hàng rào 10 m": that fence is d. */
function sayStraight(text: string): string {
  // Collected before the rewrite, which takes away the nouns needed to find the later mentions.
  const told = all(STRAIGHT_NAMED, text);
  const plain = rewrite(text, STRAIGHT_NAMED, ({ name, text: own }) =>
    capitalizedAs(own, `đường thẳng ${name}`),
  );
  // Goes through the lines in the order they were named, each on the result of the one before.
  // Where two share a noun, bare mentions therefore go to the first.
  return told.reduce(
    (said, { noun, name }) => rewrite(said, ONCE_MORE(noun.toLowerCase()), () => `đường thẳng ${name}`),
    plain,
  );
}
/**
 * Looks at the words being replaced: if "Hàng rào thẳng d" opened a sentence, so must "Đường thẳng
 * d".
 */
const capitalizedAs = (own: string, text: string): string =>
  /^\p{Lu}/u.test(own) ? capitalized(text) : text;

/**
 * Each example shows a text before and after the arrow. Rules built by repair need one pattern and
 * its replacement; those with their own apply first gather names or look back over what was told.
 * Patterns placed straight into a rule are read while this list is built and must stand above it,
 * whereas RESULTANT and sumOf may stand below because only callbacks reach them. Groups that took
 * no part are expected to be empty strings, or "size && …" and its like would print "undefined".
 */
export const SURROUNDINGS: readonly Repair[] = [
  {
    example:
      "cùng phía của hàng rào thẳng d, cách hàng rào 10 m → cùng phía của đường thẳng d, cách đường thẳng d 10 m",
    apply: sayStraight,
  },
  repair(
    "BD là lối đi ngắn nhất → BD ngắn nhất",
    say`(?<=${LABEL}${LABEL} )là (?:(?:một|lối|đoạn|con|quãng) )*(?:đường|đi)(?: (?:đi|thẳng))? (?=(?:ngắn|dài) nhất${END})`,
  ),
  repair(
    "bi lăn đến M trên thành bàn → bi lăn đến M trên bờ",
    say`(?:thành|mép) bàn${END}(?: (?:này|đó|ấy)${END})?(?! [A-Z])`,
    ({ text }, whole) => (/tròn|cung|tâm/u.test(whole) ? text : "bờ"),
  ),
  repair(
    "đường tròn tâm O, điểm thấp nhất của vòng quay → đường tròn tâm O, điểm thấp nhất của đường tròn",
    say`(?<=(?:của|trên|thuộc|với) )(?:(?:vòng|vành) (?:đu )?|đu )quay${END}`,
    ({ text }, whole) => (/tròn|tâm/u.test(whole) ? "đường tròn" : text),
  ),
  { example: "từ nhà (điểm N) đến trường (điểm T), từ trường → từ N đến T, từ T", apply: sayPlaces },
  {
    example: "dây OA thẳng đứng, sau đó dây ở vị trí OB → dây OA thẳng đứng, sau đó OB = OA",
    apply: (text) =>
      rewrite(text, SWUNG, ({ noun, line, at, text: told }) => {
        // Only the text before this match is searched, and the first segment told for the same
        // noun wins. Lowering both nouns lets "Dây OA" answer for a later "dây".
        const was = all(HELD, text.slice(0, at)).find(
          (one) => one.noun.toLowerCase() === noun.toLowerCase(),
        )?.line;
        // A swing keeps one end fixed, so OA and OB must share a letter before "OB = OA" may be
        // said. If the segment is the same as before, only its name remains; if none was found,
        // the words stay as they were.
        const isTurned = was && was !== line && namesIn(was).some((end) => line.includes(end));
        return isTurned ? `${line} = ${was}` : was === line ? line : told;
      }),
  },
  repair(
    "tấm kính hình chữ nhật → tấm bìa hình chữ nhật",
    say`(?<=(?:tấm|mảnh|miếng|ô|cửa) )kính${END}`,
    "bìa",
  ),
  repair(
    "đường dây điện AC và BD, ê ke ABC, hình quạt tâm O, con đường gồm ba đoạn AB → đoạn thẳng AC và BD, tam giác ABC, đường tròn tâm O, ba đoạn AB",
    say`
      (?:
          đường (?:dây|ống|cáp|ray|mòn|hầm)(?: (?:điện|nước|dẫn|cáp|thoát|thẳng))*
          |(?:(?:đoạn|phần|sợi) )?(?:dây|xích|đai|cáp)(?: \p{Ll}+){0,2} thẳng
        ) (?=${LABEL}${LABEL}${END})
      |${said("triangle", "(?:(?:cái|chiếc) )?(?:thước )?ê ?ke (?=[A-Z]{3})")}
      |${said("round", "hình quạt (?:tròn )?(?=tâm)")}
      |${said(
        "several",
        "(?:(?:người ta )?(?:làm|xây|mở) )?(?:một )?(?:con|tuyến|lối|hàng) (?:đường|đi|rào)[^.;,A-Z\\d]{0,20} gồm (?=(?:hai|ba|bốn|các) đoạn)" +
          "|(?<=^|[.;] ?)\\p{L}[^.;,A-Z\\d]{2,40} (?:tìm|đào|nhặt|phát hiện)(?: \\p{Ll}+){0,2} (?:một |phần )?mảnh" +
          "(?: (?:vỡ|gốm|còn lại))*(?: của)? (?:(?:một|cái|chiếc) )*(?=[^.;,A-Z\\d]{2,20} tròn)",
      )}
    `,
    ({ triangle, round, several }) =>
      triangle ? "tam giác " : round ? "đường tròn " : several ? "Cho " : "đoạn thẳng ",
  ),
  {
    example:
      "bánh trước tâm A, bánh sau tâm B, hai tâm cách nhau 1 m → bánh trước tâm A, bánh sau tâm B, AB = 1 m",
    // Distinct names decide the case. With one centre, "cách tâm" before a number gets its letter;
    // with two, "hai tâm cách nhau 1 m" becomes "AB = 1 m". With none, or with more than two, the
    // words do not say which points are meant and nothing changes.
    apply(text) {
      const centres = [...new Set(all(CENTRE, text).map(({ name }) => name))];
      if (centres.length === 1) return rewrite(text, FROM_CENTRE, () => centres[0]!);
      return centres.length === 2 ? rewrite(text, CENTRES_APART, () => `${centres.join("")} = `) : text;
    },
  },
  repair(
    "hình vuông ABCD sao cho bốn góc khăn vừa chạm đường tròn → hình vuông ABCD có bốn đỉnh thuộc đường tròn",
    say`
      (?:sao cho |với |có )?(?:cả )?${said("count", "ba|bốn|các")} (?:góc|đỉnh)
        (?: (?:của )?(?:nó|khăn|tấm|bìa|gỗ|giấy|vải))* (?:(?:vừa|đều|cùng|khít) )*(?:chạm|nằm (?:trên|ở)|tựa)
        (?: (?:vào|đến|tới))? (?=(?:mép|viền|vành|đường tròn)${END})
    `,
    ({ count }) => `có ${count} đỉnh thuộc `,
  ),
  repair(
    "CD dài 8 m, hai đầu gắn vào vòm hầm; hai góc trên P và Q vừa chạm vòm → CD dài 8 m, C và D thuộc đường tròn; P và Q thuộc đường tròn",
    say`
      (?:(?:hai|ba|bốn|các) (?:góc|đỉnh|đầu)(?: (?:trên|dưới|kia|còn lại))? )?
        (?:(?<![\p{L}\d'])${named("points", listOf(`${LABEL}${END}`, 1))} |hai đầu )(?:(?:vừa|đều|cùng|khít) )*
        (?:chạm|gắn|tựa|tì)(?: (?:vào|lên|tới|đến))? (?:mép|vành|viền|vòm|cung)(?: (?:của )?(?!tại|ở|thì)\p{Ll}+)?
        ${END}
    `,
    ({ points, at }, whole) =>
      `${points || namesIn(all(ENDS, whole.slice(0, at)).at(-1)?.line ?? "").join(" và ")} thuộc ${/nửa (?:đường|hình) tròn/u.test(whole) ? "nửa " : ""}đường tròn`,
  ),
  repair(
    "trên cung lớn AB của đường tròn (O) đi qua A và B → trên cung lớn AB của đường tròn (O), A và B thuộc (O)",
    say`
      (?<=cung [^.;,]{2,12} của đường tròn \(${named("O", LABEL)}\)) (?:đi )?qua ${named("ends", `${LABEL} và ${LABEL}${END}`)}
    `,
    ({ O, ends }) => `, ${ends} thuộc (${O})`,
  ),
  ROADS_MEET,
  repair(
    "An bơi từ B theo phương vuông góc với AC và gặp đường ấy tại K " +
      "→ BK vuông góc với AC tại K; Từ A, An đi theo một tiếp tuyến của hồ và gặp bờ hồ tại T sau khi đi được 40 " +
      "m → AT là tiếp tuyến của đường tròn tại T, AT = 40 m",
    say`
      (?:
          ${WHO}(?:từ|(?:ở|tại)(?: góc| đỉnh)?) ${named("from", LABEL)},? ${WHO}${GO}
          |${WHO}${GO}(?: \p{Ll}+){0,2} từ ${named("from", LABEL)}
        ) theo (?:(?:một|hướng|phương|đường|con|thẳng) )*(?:
          ${said("square", "vuông góc với")} (?:(?:đường|đoạn|thẳng|chéo|cạnh|bờ) )*${run("line", 2)}
          |tiếp tuyến
        )(?: (?:của|với) [^.;,A-Z\d]{2,20}?)?(?:,| và| rồi| thì)* (?:gặp|cắt|chạm) [^.;,A-Z\d]{0,25}?
        (?:của \p{Lu}\p{Ll}+ )?(?:${run("side", 2)} )?(?:tại|ở) (?:điểm )?${named("to", LABEL)}${END}
        (?: sau khi (?:đã )?(?:đi|bơi|chạy|bay)(?: được)? ${named("size", "\\d[\\d,]*~k?m")})?
    `,
    ({ from, square, line, side, to, size }) =>
      `${from}${to} ${square ? `vuông góc với ${line}` : "là tiếp tuyến của đường tròn"}${side ? `, ${to} thuộc ${side}` : ` tại ${to}`}${size && `, ${from}${to} = ${size}`}`,
  ),
  {
    example:
      "Bàn tròn đặt vào góc phòng vuông tại A, chạm hai bức tường → Hai bức tường vuông góc với nhau tại A. Bàn tròn, chạm hai bức tường",
    // The right angle goes into a sentence of its own at the front, and the words about the corner
    // are cut from the story. Without a lettered corner the text is returned as it came.
    apply(text) {
      const corner = first(IN_CORNER, text)?.corner;
      return corner
        ? `Hai bức tường vuông góc với nhau tại ${corner}. ${rewrite(text, IN_CORNER, () => "")}`
        : text;
    },
  },
  repair(
    "đoạn đường ngắn nhất từ O đến AB là OK = 5 m → khoảng cách từ O đến AB là OK = 5 m",
    say`
      (?:(?:đoạn|quãng|con) )?(?:đường|lối)(?: đi)? ngắn nhất (?=từ (?:\p{Ll}+ ){0,3}${LABEL} (?:đến|tới|ra|xuống) [^.;,A-Z]{0,25}${LABEL}${LABEL} (?:là|dài|bằng)${END})
    `,
    "khoảng cách ",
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
    "cabin A ở vị trí thấp nhất, cabin ở vị trí M sao cho → cabin A là điểm thấp nhất, M thuộc đường tròn sao cho",
    say`
      (?<=${LABEL} )(?:(?:đang|nằm|đứng) )*(?:ở|tại) (?:vị trí|điểm|chỗ) (?=(?:thấp|cao) nhất${END})
      |(?:khi |hai |các )?(?:ca[- ]?bin|gàu|(?<=(?:tròn|quay)[^]{1,200})ghế|van)(?: (?:\p{Ll}+|${LABEL})){0,4}? (?:ở|tại|đến|tới|lên) (?:(?:hai|các|vị trí|điểm) )*
        ${named("name", listOf(`${LABEL}${END}`, 1))}(?: (?:nằm |đang )?(?:ở )?trên đường tròn${END})?
    `,
    ({ name, end }, whole) =>
      name
        ? `${name} thuộc đường tròn${/^ (?!sao|với|và|mà)\p{L}/u.test(whole.slice(end)) ? "." : ""}`
        : "là điểm ",
  ),
  repair(
    "Ba trạm A, B, C đặt ở ba đỉnh của một tam giác đều → Cho tam giác đều ABC",
    say`
      (?<=^|[.;] ?)(?:\p{L}[^.;,A-Z\d]{1,40} )?${named("corners", listOf(`${LABEL}${END}`, 3))},? (?:(?:được|cùng|lần lượt|đặt|nằm|đứng|ở|tại|trồng|là|vị trí) )+
        (?:ba|bốn|các) đỉnh (?:của )?(?:một )?
        ${said("kind", "tam giác(?: đều| vuông cân| cân| vuông)?|hình (?:vuông|chữ nhật|thoi|bình hành)")}
        (?= (?:có )?cạnh|[.,;]|$)
    `,
    ({ corners, kind }) => `Cho ${kind.toLowerCase()} ${namesIn(corners).join("")}`,
  ),
  repair(
    "O sao cho khoảng cách đến ba bạn bằng nhau → O sao cho cách đều ba bạn",
    say`
      (?:có )?(?:các )?khoảng cách (?:từ (?:đó|nó|${LABEL}) )?
        (?:đến|tới) (?=${said("W", "(?:cả )?(?:hai|ba|bốn) [^.;,A-Z\\d]{2,20}?")} (?:(?:thì|đều|là) )*bằng nhau)\k<W> (?:(?:thì|đều|là) )*bằng nhau
    `,
    ({ W }) => `cách đều ${W}`,
  ),
  repair(
    "Cộng hai vectơ OA và OB ta được vectơ OM → vectơ OM = vectơ OA + vectơ OB",
    say`
      (?:cộng|tổng (?:của )?)(?: (?:hai|các))? ?vectơ ${VECTORS},? (?:(?:ta|thì|thu) )*(?:được|là|bằng) (?:vectơ )?
        ${named("sum", `${LABEL}${LABEL}${END}`)}
    `,
    ({ ways, sum }) => sumOf(sum, ways),
  ),
  repair(
    "hai lối đi AC và BD, giao điểm của hai lối đi → hai lối đi AC và BD, giao điểm của AC và BD",
    say`
      (?<=hai (?!đường${END}|đoạn|cạnh|tia|dây${END})${named("N", "\\p{Ll}+")}${END} [^.;,A-Z\d]{0,20}
        ${named("pair", `${LABEL}${LABEL} và ${LABEL}${LABEL}${END}`)}[^]{1,90} (?:giao điểm|chỗ gặp) của )hai \k<N>
        (?: (?!đặt|có|là|người|ta|dựng)\p{Ll}+){0,2}
    `,
    ({ pair }) => pair,
  ),
  repair(
    "hai lối đi OA và OB, hai lối đi tạo với nhau góc 100° → hai lối đi OA và OB, OA và OB tạo với nhau góc 100°",
    say`
      (?<=hai (?!đường${END}|đoạn|cạnh|tia|dây${END})${named("N", "\\p{Ll}+")}${END} [^.;,A-Z\d]{0,20}${named("pair", `${LABEL}${LABEL} và ${LABEL}${LABEL}${END}`)}[^]{1,90} )hai \k<N>
        (?: (?!tạo|hợp|vuông|cắt)\p{Ll}+){0,2} (?=(?:tạo|hợp|vuông góc|cắt nhau)${END})
    `,
    ({ pair }) => `${pair} `,
  ),
  {
    example:
      "Hai người kéo xe bằng hai lực là các vectơ OA và OB, mỗi lực có độ lớn 100 N → Cho vectơ OA và OB. OA = 100. OB = 100",
    // Gives the sentence anew as separate facts. Vectors without a told strength yield only "Cho
    // vectơ OA và OB", plus the right angle if there was one.
    apply: (text) =>
      rewrite(text, PULLED, ({ ways, square, one, sizes }) => {
        // One number serves all vectors through the fallback to told[0]: "100" gives OA = 100 and
        // OB = 100. Two are dealt out in order: "30 N và 40" gives OA = 30 and OB = 40. The unit N
        // is dropped on the way.
        const lines = pairsIn(ways).map((ends) => ends.join(""));
        const told = (sizes || one).match(/\d+/gu) ?? [];
        return `Cho vectơ ${ways}${square && `. ${lines.join(" vuông góc với ")}`}${lines.map((line, i) => (told.length > 0 ? `. ${line} = ${told[i] ?? told[0]}` : "")).join("")}`;
      }),
  },
  {
    example:
      "hai lực là vectơ OA và OB. Hợp lực là vectơ OC → hai lực là vectơ OA và OB. vectơ OC = vectơ OA + vectơ OB",
    apply: (text) =>
      rewrite(text, RESULTANT, ({ sum, at, text: told }) => {
        // The forces told last before the resultant are its parts. When none were told, there is
        // nothing to add up and the sentence stays.
        const forces = all(FORCES, text.slice(0, at)).at(-1);
        return forces ? sumOf(sum, forces.ways) : told;
      }),
  },
];
const RESULTANT = say`(?:tổng )?hợp lực(?: của [^.;,]{2,30}?)? ${BY_VECTOR}vectơ ${said("sum", `${LABEL}${LABEL}${END}`)}`;
/**
 * Turns "OC" and "OA và OB" into "vectơ OC = vectơ OA + vectơ OB". Both the rule for adding
 * vectors and the one for resultants end here, so their wording stays the same.
 */
const sumOf = (sum: string, ways: string): string =>
  `vectơ ${sum} = ${pairsIn(ways)
    .map((ends) => `vectơ ${ends.join("")}`)
    .join(" + ")}`;
