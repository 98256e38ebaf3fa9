/** What is said of cones, cylinders and balls alone, in the words that are said of every solid. */
import { all, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";

/** Whatever a ball is cut with */
export const SECTIONS: Repair = repair(
  "Hai mặt phẳng cắt mặt cầu, tạo ra hai mặt cắt là hình tròn tâm H bán kính 8 → Hai mặt phẳng cắt mặt cầu theo hai hình tròn tâm H bán kính 8",
  say`
    (?:,? (?:(?:và|ta|thì) )*| )(?:tạo (?:ra|thành|nên)|(?:thu )?được) ${said("count", "(?:(?:một|hai) )?")}
      (?:mặt cắt|thiết diện|vết cắt) (?:(?:đều )?(?:là|có dạng) )?(?:(?:một|hai) )?(?:hình|đường) tròn${END}
  `,
  ({ count, text, at }, whole) => {
    // Takes the part of the current sentence that precedes the match. If no ". " comes earlier,
    // lastIndexOf gives -1 and the slice starts at 0, the beginning of the whole text. A decimal
    // point has no space after it, so it does not end a sentence here.
    const before = whole.slice(whole.lastIndexOf(". ", at) + 1, at);
    // The rewrite needs both a ball and a cut earlier in the same sentence; otherwise the words go
    // back unchanged, since the section may belong to a cone or a cylinder. The count carries its
    // own trailing space, so "hai " gives " theo hai hình tròn" and an empty count gives " theo
    // hình tròn" without a doubled space.
    return /cầu/iu.test(before) && /cắt/iu.test(before) ? ` theo ${count}hình tròn` : text;
  },
);

/**
 * Two values joined by "và" must follow, each starting with a digit, the letter a or a root sign.
 * A single radius therefore stays as it is, because "lần lượt" would make no sense with it. The
 * values sit in a lookahead and remain in the text after the new words.
 */
export const THEIR_RADII: Repair = repair(
  "Biết bán kính của chúng là 4 cm và 9 cm → Biết hai mặt cầu có bán kính lần lượt là 4 cm và 9 cm",
  say`
    (?<=^|[.,;] ?|biết )bán kính (?:của )?(?:chúng|hai (?:mặt|hình|khối|quả) cầu(?: (?:đó|này|trên))?)
      (?: (?:lần lượt|theo thứ tự))? (?:là|bằng) (?=[\da√][^.;,]{0,12} và [\da√])
  `,
  "hai mặt cầu có bán kính lần lượt là ",
);

/**
 * Limited to the letter C with an optional digit, so a base named by its centre, such as (O), is
 * left alone. The optional "có" and "là" are taken into the match to keep them from appearing
 * twice. Text that already says "đáy là đường tròn (C)" does not match again.
 */
export const LETTERED_BASE: Repair = repair(
  "Gọi (C) là đường tròn. Hình nón đỉnh S đáy (C) → Gọi (C) là đường tròn. Hình nón đỉnh S có đáy là đường tròn (C)",
  say`(?:có )?đáy (?:là )?\(${named("name", "C\\d?")}\)`,
  ({ name }) => `có đáy là đường tròn (${name})`,
);

/**
 * Two small corrections share one pattern, and the matched text tells them apart. The first
 * alternative consumes " phẳng" after "đáy" and drops it. The second matches no characters at all,
 * just the spot before "trên" and a point name, so an empty match means that "phía " is to be
 * inserted there.
 */
export const FLAT_BASE: Repair = repair(
  "Mặt đáy phẳng của nửa hình cầu, đèn S thẳng đứng trên H → Mặt đáy của nửa hình cầu, đèn S thẳng đứng phía trên H",
  say`(?<=đáy) phẳng${END}|(?<=thẳng đứng )(?=trên (?:điểm )?${LABEL}${END})`,
  ({ text }) => (text ? "" : "phía "),
);

/**
 * Splits off what is said of the disc's edge into a sentence of its own. The lookahead demands a
 * verb (cắt, đi qua, chạm), so "có đường tròn" followed by a centre or a radius is not split. A
 * leading comma and "và" belong to the match, which keeps the new full stop from landing behind a
 * stray comma.
 */
export const DISC_RIM: Repair = repair(
  "đáy kia là hình tròn tâm I thuộc SO, có đường tròn cắt SA tại M → đáy kia là hình tròn tâm I thuộc SO. Đường tròn này cắt SA tại M",
  say`(?<=hình tròn tâm ${LABEL}${END}[^.;]{0,30}),? (?:và )?có đường tròn(?= (?:cắt|đi qua|chạm)${END})`,
  ". Đường tròn này",
);

/**
 * Needs a verb of pouring or holding shortly before, with no digit or punctuation mark in between,
 * and a digit right after. In the example ", chỗ sâu nhất là " is replaced by " sâu " while "4 cm"
 * stays where it was. Depths of things that are not being filled are left alone.
 */
export const DEEPEST: Repair = repair(
  "Đổ nước vào, chỗ sâu nhất là 4 cm → Đổ nước vào sâu 4 cm",
  say`(?<=(?:đổ|rót|múc|chứa|đựng) [^.;,\d]{2,25}),? (?:(?:chỗ|nơi|điểm|mức) )?sâu nhất (?:(?:là|bằng|được) )?(?=\d)`,
  " sâu ",
);

/**
 * Removes the middle term "hai nửa là", so that the two solids follow "gồm" directly. The second
 * "hai" is in the lookahead and survives, which keeps the number of solids in the sentence. Halves
 * described as something other than cones or cylinders do not match.
 */
export const BOTH_HALVES: Repair = repair(
  "Đồng hồ cát có hai nửa là hai hình nón bằng nhau → Đồng hồ cát gồm hai hình nón bằng nhau",
  say`(?:có|gồm) hai (?:nửa|phần|đầu)(?: bằng nhau)? (?:đều )?là (?=hai (?:hình|khối) (?:nón|trụ))`,
  "gồm ",
);

/**
 * The named group shows which alternative matched. "thành hai chỏm cầu" after the cut is dropped,
 * while "cắt từ" or "của" after a described cap becomes a comma, so that the ball is told as a
 * separate item. In the example, "chỏm cầu cao 3 cắt từ hình cầu" becomes "chỏm cầu cao 3, hình
 * cầu".
 */
export const CAPS: Repair = repair(
  "Mặt phẳng cắt mặt cầu thành hai chỏm cầu, chỏm cầu cao 3 cắt từ hình cầu tâm O → Mặt phẳng cắt mặt cầu, chỏm cầu cao 3, hình cầu tâm O",
  say`
    (?<=cắt [^.;,]{0,30}cầu[^.;,]{0,30}) thành hai (?:phần|chỏm(?: cầu)?)${END}(?=~[.,;])
    |(?<=chỏm cầu [^.;]{3,40}),? (?:được )?${said("from", "cắt (?:ra )?từ|của")} (?:một )?
      (?=(?:mặt|hình|khối) cầu${END})
  `,
  ({ from }) => (from ? ", " : ""),
);

/**
 * Here "cắt" describes the plane and is not the verb of the clause. The words on both sides decide
 * that: a preposition before "mặt phẳng", then "bằng", "là", "một", "góc" or punctuation after it.
 * With an object behind it, as in "mặt phẳng cắt mặt cầu", the word stays.
 */
export const CUTTING: Repair = repair(
  "khoảng cách từ O đến mặt phẳng cắt bằng 4 → khoảng cách từ O đến mặt phẳng đó bằng 4",
  say`(?<=(?:đến|tới|với) mặt phẳng )cắt(?= (?:bằng|là|một|góc)${END}|~[.,;])`,
  "đó",
);

/**
 * A plane cuts a ball in a great circle exactly when it passes through the centre, so the rule
 * states that condition in place of "lớn". Words that already mention the centre are swallowed, so
 * it is not said twice. The ball's phrase is written out twice, with its bracketed name if it has
 * one. Since "lớn" is gone, the result cannot match again.
 */
export const GREAT_CIRCLE: Repair = repair(
  "(P) cắt mặt cầu theo đường tròn lớn → (P) đi qua tâm của mặt cầu và cắt mặt cầu theo đường tròn",
  say`
    (?:(?:đi )?qua tâm (?:${LABEL} |của nó |(?:của )?(?:mặt|hình|khối|quả) cầu )?(?:và )?)?cắt ${said("ball", `(?:mặt|hình|khối|quả) cầu(?: \\(${LABEL}\\))?`)} theo (?:một )?đường tròn lớn
      ${END}
  `,
  ({ ball }) => `đi qua tâm của ${ball} và cắt ${ball} theo đường tròn`,
);

/** Parts of a tent, a silo, a tower: a cone on a cylinder. */
const SOLID_AHEAD = `(?=(?:(?:một|hai) )?(?:nửa )?(?:hình|khối) (?:nón|trụ|cầu)${END})`;
/**
 * Linking words that may stand between a place and the solid found there. The patterns repeat this
 * group up to five times with a space before each word, so "có gắn thêm" uses up three of the
 * five. It holds no capturing group and can be embedded without adding to the names a replacement
 * receives.
 */
const PUTS =
  "(?:là|có dạng|dạng|có|được|người ta|ta|gắn|đặt|úp|xây|ghép|lắp|dựng|nối|chụp|đậy|thêm|khít|chồng|vừa|một phần|phần)";
/**
 * A part's noun, up to three further words of at most six letters, then an optional "là" or "có
 * dạng". The repetition is lazy, so it stops as soon as a solid can follow. Backslashes are
 * doubled because this is an ordinary string, not a pattern literal.
 */
const PART_WORD =
  "(?:phần|thân|đầu|cổ|chân|đế|đáy|nắp|mũ|nóc|mái|tầng|bệ|đuôi|mũi)(?: \\p{Ll}{1,6}){0,3}?(?: (?:là|có dạng|dạng))?";
/** "phần thân hình trụ …, phần cổ là hình trụ": another one */
const INTRODUCED = phrase`
  (?<!\p{L}|đáy là )${named("part", PART_WORD)} (?:một )?(?=${named("solid", "(?:hình|khối) (?:nón|trụ)(?: cụt)?")})
`;
/**
 * Tells whether a solid is a second one of its kind, belonging to a different part than those
 * introduced before it. For "phần thân hình trụ bán kính 4, phần cổ chai là hình trụ", the earlier
 * part is "thân" and the present one "cổ chai", so the answer is yes. Its caller then writes "phần
 * kế là" in place of the part's name.
 */
const isAnother = (before: string, part: string, solid: string): boolean => {
  // Reduces a part's phrase to its first one or two words, in lower case and without a leading
  // "phần", so that "phần thân" and "Thân" compare as equal. "phần cổ chai là" gives "cổ chai".
  const head = (words: string) =>
    /\p{Ll}+(?: \p{Ll}+)?/iu.exec(words.replace(/^phần /iu, ""))?.[0].toLowerCase();
  // "tâm của đáy hình trụ và nắp hình trụ": those are its bases.
  const isBase = (words: string) => /^(?:đáy|nắp)(?:$| (?:thứ|trên|dưới|kia|còn|của)(?!\p{L}))/iu.test(words);
  // Searches the text ahead of the match, so the present mention cannot find itself. The solid's
  // words must be identical: an earlier "khối trụ" does not count for "hình trụ", nor does "hình
  // nón cụt" for "hình nón". Bases and lids are dropped because they name a face of a solid
  // already told.
  const told = all(INTRODUCED, before).filter((one) => one.solid === solid && !isBase(one.part));
  // The length test is needed because every() is true for an empty list, and the first cylinder in
  // a statement would otherwise be called the next one. One earlier mention with the same head is
  // enough to answer no, since the words then return to a part already told.
  return !isBase(part) && told.length > 0 && told.every((one) => head(one.part) !== head(part));
};

/**
 * Brings the many ways of describing stacked solids to a few forms: "phần dưới là …, phần trên là
 * …" and "phần kế là …". The last entry strips other part names before a solid, and its lookahead
 * spares those three forms, so it does not undo what the entries before it wrote. Keep the two in
 * step when adding a new form. Entries without a replacement drop what they match, as their
 * examples show.
 */
export const ROOFED: readonly Repair[] = [
  repair(
    "bánh gồm hai tầng hình trụ, tầng dưới cao 10 cm → bánh gồm hai hình trụ chồng lên nhau, tầng dưới cao 10 cm",
    say`hai (?:tầng|phần|ngăn|bậc)(?: (?:đều|cùng))?(?: (?:là|(?:có )?dạng))? ${named("solid", "(?:hình|khối) trụ")}${END}(?! chồng)`,
    ({ solid }) => `hai ${solid} chồng lên nhau`,
  ),
  repair(
    "phần thân hình trụ bán kính 4, phần cổ chai là hình trụ bán kính 2 → phần thân hình trụ bán kính 4, phần kế là hình trụ bán kính 2",
    INTRODUCED,
    ({ part, solid, at, text }, whole) => (isAnother(whole.slice(0, at), part, solid) ? "phần kế là " : text),
  ),
  repair(
    "hình nón cụt miệng rộng 20 cm, bán kính đáy lớn 8 cm, đáy nhỏ 5 cm → hình nón cụt đường kính miệng 20 cm, bán kính đáy lớn 8 cm, bán kính đáy nhỏ 5 cm",
    say`
      (?<!\p{L})${said("edge", "miệng|đáy")} rộng (?=\d)
      |(?<=${said("size", "(?:bán|đường) kính")} (?:của )?đáy (?:lớn|nhỏ|trên|dưới|bé) (?:(?:là|bằng) )?\d[\d,.]*
        (?: ?[cdk]?m)?(?:,| và)) (?=đáy (?:lớn|nhỏ|trên|dưới|bé) (?:(?:là|bằng) )?\d)
    `,
    ({ edge, size }) => (edge ? `đường kính ${edge.toLowerCase()} ` : ` ${size} `),
  ),
  repair(
    "trên đỉnh của hình trụ đặt một quả cầu đá bán kính 0,3 m → một quả cầu đá bán kính 0,3 m đặt lên đáy trên của hình trụ",
    say`
      (?:ở )?(?:phía )?trên (?:đỉnh|đầu|nóc|nắp) (?:của )?(?:hình|khối) trụ,?
        (?: (?:người ta|ta|có|đặt|gắn|là|lắp|treo|để))+ ${named("ball", "(?:một )?(?:hình|khối|quả) (?:cầu|bóng)(?:[^.;,]|,(?=\\d)){0,60}")}
    `,
    ({ ball }) => `${ball} đặt lên đáy trên của hình trụ`,
  ),
  repair(
    "Nghiêng chiếc cốc nước hình trụ một góc 30° → hình trụ, một mặt phẳng tạo với đáy góc 30°",
    say`
      (?:đặt |để )?nghiêng (?:(?:một )?(?:chiếc|cái) )?(?:cốc|ly|li|bình|thùng|lọ|lon|chai|can)
        (?: (?:nước|sữa|dầu|rượu|chứa|đựng)){0,2} ${named("body", "(?:(?:có )?dạng )?(?:hình|khối) trụ")},? (?:đi )?
        (?:một )?(?:góc )?${named("size", "\\d+(?:[.,]\\d+)?~(?:°|độ)")}
    `,
    ({ body, size }) => `${body}, một mặt phẳng tạo với đáy góc ${size}`,
  ),
  repair(
    "hai đáy tâm I (ở trên) và K (ở dưới) → hai đáy tâm K và I",
    say`
      (?<=đáy [^.;]{0,40})${named("one", LABEL)} \((?:đáy |nằm |phía |ở |bên )*${said("side", "trên|dưới")}\)(?:,| và) (?:tâm )?
        ${named("other", LABEL)} \((?:đáy |nằm |phía |ở |bên )*(?:trên|dưới)\)
    `,
    ({ one, other, side }) => (/trên/i.test(side) ? `${other} và ${one}` : `${one} và ${other}`),
  ),
  repair(
    "Phía trên hình trụ là một hình nón → phần dưới là hình trụ, phần trên là một hình nón",
    say`
      (?<=^|, |và )(?:(?:phía|bên|ở|ngay|người|ta) ){0,3}${said("side", "trên|dưới")} (?:một )?
        ${named("low", "(?:hình|khối) (?:nón|trụ)(?: cụt)?(?! (?:lấy|vẽ|có))[^.;A-Z]{0,60}?")}(?: (?:này|đó|ấy))?,?
        (?: ${PUTS}){1,5} ${SOLID_AHEAD}
    `,
    ({ side, low }) => {
      // The side word places the solid that comes next, not the one captured as low, which
      // therefore gets the opposite side. With "Phía trên hình trụ là một hình nón", own is "trên"
      // for the cone and other is "dưới" for the cylinder. With "dưới" the captured solid is the
      // upper one, despite the name low.
      const [own, other] = /trên/i.test(side) ? ["trên", "dưới"] : ["dưới", "trên"];
      // Ends in "là " because the second solid was matched by lookahead alone and still follows in
      // the text. The example thus reads "phần dưới là hình trụ, phần trên là một hình nón".
      return `phần ${other} là ${low}, phần ${own} là `;
    },
  ),
  repair(
    "phần phía dưới có dạng hình trụ, bên trên có gắn thêm một hình nón → phần dưới là hình trụ, phần trên là một hình nón",
    say`
      (?:
          (?:phần|nửa|khúc|đoạn|đầu)(?: (?!của|là|có)\p{Ll}{1,6}){0,3}? ${said("part", "trên|dưới")}
            (?: (?:cùng|của \p{Ll}{1,6}))?:?(?: ${PUTS}){0,5}
          |(?<=^|, |; |và |gồm |có |mà )(?:(?:phía|bên|ở|ngay) ){0,3}${said("side", "trên|dưới")}
            (?: (?:cùng|đó|nó|của \p{Ll}{1,6}))?,?(?: ${PUTS}){1,5}
        ) ${SOLID_AHEAD}
    `,
    ({ part, side }) => `phần ${(part || side).toLowerCase()} là `,
  ),
  repair(
    "mặt ghép là hình tròn tâm O → đáy của hình nón là hình tròn tâm O",
    say`(?:mặt|chỗ) (?:hai phần )?(?:ghép|nối|(?:tiếp )?giáp)(?: (?:chung|nhau))?(?= (?:là|có)${END})`,
    "đáy của hình nón",
  ),
  repair(
    "Cây kem ốc quế gồm hai phần: hình nón và nửa hình cầu → hình nón và nửa hình cầu",
    say`
      ^(?:\p{L}+ ){1,8}?gồm (?:có )?(?:hai phần(?: là)?~[:,]?~)?
        (?=[^.;,]{0,20}(?:hình|khối) (?:nón|trụ|cầu|chóp)${END})
    `,
  ),
  repair(
    "phần mái là hình nón, phần kem phía trên là nửa hình cầu → hình nón, nửa hình cầu",
    say`
      (?:(?:được )?đặt (?:lên |ở )?trên (?=phần|thân))?(?:(?<!toàn )phần (?!(?:trên|dưới|kế) là )(?:\p{Ll}{1,6} ){0,4}?
        |(?<!\p{L})(?:đầu|đuôi|cổ|chân|đế|mũ|mũi|bệ|tầng|nắp|mái|nóc)
        (?: (?!là|có|của)\p{Ll}{1,6}){0,3}? (?=(?:là|có dạng) (?!(?:một )?(?:hình|đường) tròn))
        |(?:mái|nóc|thân|(?<!(?:chạm|với|vào|lên) )(?:vung|nắp)) |(?<=^|, |và )(?:(?:phía|bên|ở) ){0,2}(?:trên|dưới)(?= là) )
        (?:là |có dạng )?
        (?=(?:một )?(?:nửa )?(?:hình|khối) (?:nón|trụ|cầu|chóp|hộp|lăng trụ|lập phương)${END}(?! (?:là|có) (?:một )?(?:hình|đường) tròn))
    `,
  ),
];

/**
 * A bare alternation, so it has to be placed inside a group; otherwise its bars would split the
 * whole pattern around it. The rule for "AB và CD của hai đáy" spells out a narrower list of its
 * own, without "bán kính".
 */
const CHORD_KIND = "đường kính|bán kính|dây(?: cung)?";
/**
 * Ties a segment to one particular circle, by a bracketed name as in "của đường tròn (O')" or by a
 * centre as in "của đáy tâm K". The words "đường tròn" and "đáy" may be absent or come together. A
 * plain "của hai đáy" does not match, and other rules in the list handle it.
 */
const OF_RIM = "của (?:(?:đường tròn|đáy) )*(?:\\([^()]{1,12}\\)|tâm [A-Z]['\\d]?)";
/**
 * Matches a single space, and just when a relation such as "song song" or "vuông góc" comes next;
 * otherwise it matches nothing. The captured group thus works as a flag. When it is filled, the
 * replacements add ", AB và CD " so that the relation, still in the text, gets both segments as
 * its subject. When it is empty, no dangling subject is written.
 */
const ACTS = "(?: (?=(?:cùng |đều |luôn )?(?:song|vuông|tạo|hợp|bằng|chéo|cắt)(?!\\p{L})))?";
/** Lines in the two bases of a cylinder, told together */
export const IN_BOTH_BASES: readonly Repair[] = [
  repair(
    "Hai đường tròn (O) và (O') là hai đáy của một hình trụ → một hình trụ có hai đáy là (O) và (O')",
    say`
      (?:hai (?:đường|hình) tròn )?${named("both", `\\(${LABEL}[^()]{0,12}\\)(?:,| và) \\(${LABEL}[^()]{0,12}\\)`)} (?:lần lượt )?là hai (?:đường tròn )?
        (?:mặt )?đáy của ${named("body", "(?:một )?(?:hình|khối) (?:trụ|nón cụt)")}
    `,
    ({ both, body }) => `${body} có hai đáy là ${both}`,
  ),
  repair(
    "MN và PQ là hai đường kính vuông góc của hai đáy → MN và PQ là hai đường kính của hai đáy và vuông góc với nhau",
    say`(?<=là hai (?:${CHORD_KIND}) )${said("how", "vuông góc|song song")}(?: với nhau)? ${named("of", "của (?:(?! nằm(?!\\p{L}))[^.;,]){3,30}")}`,
    ({ how, of }) => `${of} và ${how} với nhau`,
  ),
  repair(
    "Hai đường kính AB của (O) và CD của (O') song song → đường kính AB của (O), đường kính CD của (O'), AB và CD song song",
    say`
      hai ${said("kind", CHORD_KIND)} ${run("one", 2)} ${named("first", OF_RIM)}(?:,| và) ${run("other", 2)} ${named("second", OF_RIM)}
        ${named("next", ACTS)}
    `,
    ({ kind, one, first: low, other, second, next }) =>
      `${kind} ${one} ${low}, ${kind} ${other} ${second}${next && `, ${one} và ${other} `}`,
  ),
  repair(
    "Hai đường kính AB và CD của hai đáy vuông góc → đường kính AB của đáy, đường kính CD của đáy kia, AB và CD vuông góc",
    say`
      hai ${said("kind", "đường kính|dây(?: cung)?")} ${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?(?:của|trên|trong) hai (?:đường tròn )?(?:mặt )?đáy${END}
        (?! (?:khác|của))${named("next", ACTS)}
    `,
    ({ kind, one, other, next }) =>
      `${kind} ${one} của đáy, ${kind} ${other} của đáy kia${next && `, ${one} và ${other} `}`,
  ),
  repair(
    "Trên hai đáy vẽ hai đường kính AB và CD vuông góc → vẽ đường kính AB của đáy, đường kính CD của đáy kia, AB và CD vuông góc",
    say`
      (?:trên|trong) hai (?:đường tròn )?(?:mặt )?đáy,? (?:lần lượt )?(?:vẽ|lấy|có) (?:hai )?
        ${said("kind", CHORD_KIND)} ${run("one", 2)}(?:,| và) ${run("other", 2)}${named("next", ACTS)}
    `,
    ({ kind, one, other, next }) =>
      `vẽ ${kind} ${one} của đáy, ${kind} ${other} của đáy kia${next && `, ${one} và ${other} `}`,
  ),
];

/**
 * Accepts "đôi một" before or after "vuông góc", and "với nhau" in either order with it. Plain
 * "vuông góc" is enough too. The preposition before a ball is not taken in, so "với mặt cầu"
 * remains for the groups that follow.
 */
const SQUARE_PAIRS = "(?:(?:từng )?đôi một )?vuông góc(?: với nhau)?(?: (?:từng )?đôi một)?(?: với nhau)?";
/**
 * A ball named by its noun, with or without a bracketed label, or by (S), (S1) and the like alone.
 * Other bracketed letters need the noun in front, since alone they could stand for a plane or a
 * circle.
 */
const A_BALL = `(?:(?:mặt|khối|hình) cầu(?: \\(${LABEL}\\))?|\\(S\\d?\\))`;
/** "vuông góc với mặt cầu" would tell how they meet it. */
const SQUARE_TANGENTS: Repair = repair(
  "Vẽ ba tiếp tuyến AB, AC, AD đôi một vuông góc với mặt cầu → Vẽ ba tiếp tuyến AB, AC, AD với mặt cầu, AB, AC, AD đôi một vuông góc",
  say`
    (?:
        tiếp tuyến (?:${named("how", SQUARE_PAIRS)} )?${named("lines", listOf(`${LABEL}${LABEL}`, 2))}
        |${named("ways", listOf(`${LABEL}${LABEL}`, 2))} là (?:(?:các|hai|ba) )?tiếp tuyến
      )(?: ${named("too", SQUARE_PAIRS)})? ${said("to", "với|đến|tới|của")} ${named("ball", A_BALL)}
  `,
  ({ how, too, lines, ways, to, ball, text }) => {
    // The right angle may be told before the list of tangents or after it, hence two groups. With
    // neither, these are ordinary tangents and the text goes back unchanged; going on would claim
    // a right angle that the statement does not give.
    if (!how && !too) return text;
    // Of lines and ways just one is filled, depending on whether the list follows "tiếp tuyến" or
    // comes before it. "tiếp tuyến AB, AC, AD đôi một vuông góc với mặt cầu" becomes "tiếp tuyến
    // AB, AC, AD với mặt cầu, AB, AC, AD đôi một vuông góc". The other order keeps "AB, AC, AD là"
    // in front. An unmatched group has to arrive as an empty string, or its name would be printed
    // as undefined.
    return `${ways && `${ways} là `}tiếp tuyến ${lines}${lines && " "}${to} ${ball}, ${lines || ways} đôi một vuông góc`;
  },
);

/**
 * Straight things that lean inside a vessel. The word helps to recognise the sentence and is then
 * dropped: the rule keeps the two contact points, what they touch and what the segment passes
 * through. So "ống hút chạm đáy cốc tại A … tựa vào miệng cốc tại B" becomes "A thuộc đáy cốc, B
 * thuộc miệng cốc". A new kind of stick has to be added here to be read this way.
 */
const STRAW = "(?:ống hút|(?:chiếc )?đũa|que|thước|thìa|thanh)";
/** What things call the parts of a cone, a cylinder or a cap */
export const ROUND_PARTS: readonly Repair[] = [
  repair(
    "Gọi A' là hình chiếu của A lên đáy (O') → Gọi A' là hình chiếu của A lên mặt phẳng chứa đường tròn (O')",
    say`(?<=hình chiếu [^.;,]{3,40} (?:lên|trên|xuống) )(?:mặt )?đáy (?=\(${LABEL}\))`,
    "mặt phẳng chứa đường tròn ",
  ),
  SQUARE_TANGENTS,
  repair(
    "Hai đường sinh SA và SB đối xứng nhau qua trục SO → Hai đường sinh SA và SB với AB là đường kính, đường cao SO",
    say`
      (?<=${run("one", 2)}(?:,| và) ${run("other", 2)}[^.;,]{0,30}?),? (?:
          (?:cùng )?nằm (?:trên|trong) (?:cùng )?một mặt phẳng (?:với|chứa|qua) trục
          |(?:nằm )?đối (?:diện|xứng|nhau)(?: nhau)? qua (?:trục|tâm)
        )${named("axis", `(?: ${LABEL}${LABEL})?`)}${END}
    `,
    ({ one, other, axis }) => {
      // Splits the two generators into their end points to find the diameter they span. SA and SB
      // start at the same point, so the second names give AB. AA' and BB' start at different
      // points, so the first names give AB, which requires both to be written from the same base.
      // Likewise a shared apex has to come first in both names.
      const [[a, b], [c, d]] = [namesIn(one), namesIn(other)];
      // Those of a cone share its apex.
      return ` với ${a === c ? `${b}${d}` : `${a}${c}`} là đường kính${axis && `, đường cao${axis}`}`;
    },
  ),
  repair(
    "hình trụ có tâm đáy O, O' → hình trụ có hai đáy tâm O và O'",
    say`
      (?<=(?:trụ|cụt)[^.;A-Z]{0,30})(?:có )?(?:hai )?tâm (?:(?:của )?hai )?(?:mặt )?đáy (?:lần lượt )?(?:là )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}
    `,
    ({ one, other }) => `có hai đáy tâm ${one} và ${other}`,
  ),
  repair(
    "hai đáy là đường tròn tâm O bán kính OA = 20 cm và đường tròn tâm I bán kính IB = 5 cm → đáy dưới là đường tròn tâm O bán kính OA = 20 cm, đáy trên là đường tròn tâm I bán kính IB = 5 cm",
    say`hai đáy là ${named("low", `${words("(?:hình|đường) tròn tâm")} ${LABEL} ${words("bán kính")} [^.;]{1,20}?`)}(?:,| và) (?=(?:hình|đường) tròn tâm ${LABEL} bán kính)`,
    ({ low }) => `đáy dưới là ${low}, đáy trên là `,
  ),
  repair(
    "trống có hai mặt là hình tròn bán kính 20 cm → trống có bán kính đáy 20 cm",
    say`hai (?:mặt|đầu)(?: trống)? là (?:hai )?hình tròn ${said("size", "(?:bán|đường) kính")}(?! đáy)`,
    ({ size }) => `${size} đáy`,
  ),
  repair(
    "Đáy dưới là hình tròn tâm O, miệng núi lửa là hình tròn tâm I → Đáy dưới là hình tròn tâm O, đáy trên là hình tròn tâm I",
    say`(?<=đáy dưới [^.;]*, )miệng(?: \p{Ll}+){0,3}(?= là (?:hình|đường) tròn tâm)`,
    "đáy trên",
  ),
  repair(
    "Trên mặt hình trụ tâm O lấy điểm A thuộc đường tròn đáy trên → Trên đường tròn tâm O lấy điểm A",
    say`
      (?<=trên )(?:mặt|đáy|nắp)(?: (?:của )?hình trụ)? ${named("take", `${words("tâm")} ${LABEL} ${words("lấy (?:một )?điểm")} ${LABEL}`)}
        (?: thuộc đường tròn đáy(?: trên| dưới)?)?${END}
    `,
    ({ take }) => `đường tròn ${take}`,
  ),
  repair(
    "Một ống hút chạm đáy cốc tại A, đi qua trung điểm I của OO' và tựa vào miệng cốc tại B → A thuộc đáy cốc, B thuộc miệng cốc, AB đi qua trung điểm I của OO'",
    say`
      (?:một )?${words(STRAW)}(?: (?!chạm|tựa)\p{Ll}+){0,4} (?:chạm|tựa)(?: vào)? ${named("low", "[^.;,A-Z]{3,30}?")} tại ${named("A", LABEL)}
        (?:,? (?:rồi )?${said("through", "đi qua [^.;,]{1,40}?")})?(?:,| và|, và|,? rồi) (?:chạm|tựa)(?: vào| lên)? ${named("high", "[^.;,A-Z]{3,30}?")} tại ${named("B", LABEL)}${END}
    `,
    ({ low, high, A, B, through }) =>
      `${A} thuộc ${low}, ${B} thuộc ${high}${through && `, ${A}${B} ${through}`}`,
  ),
  repair(
    "Một đầu bồn là hình tròn tâm O, mặt nước là dây AB = 3 m nằm phía dưới tâm O → đáy là hình tròn tâm O, dây AB = 3 m",
    say`
      (?:một )?đầu (?:bồn|thùng|ống|bể) (?=là (?:hình|đường) tròn)
      |mặt nước là (?=dây ${LABEL}${LABEL})
      |(?<=dây ${LABEL}${LABEL} ?=[^.;,]{1,12}) nằm (?:phía )?(?:trên|dưới) tâm ${LABEL}
    `,
    ({ text }) => (/đầu/iu.test(text) ? "đáy " : ""),
  ),
  repair(
    "Mặt nước là hình tròn có tâm H là trung điểm của OI → Mặt nước là hình tròn có tâm H, H là trung điểm của OI",
    say`(?<=tròn (?:có )?tâm ${named("middle", LABEL)}) (?=là trung điểm [^.;,]{3,20}(?:[.,;]|$))`,
    ({ middle }) => `, ${middle} `,
  ),
  repair(
    "Phao tiêu trên sông có dạng hai hình nón chung đáy → hai hình nón chung đáy",
    say`^[^.;,\d]{3,60} (?:có )?dạng (?=hai (?:hình|khối) (?:nón|trụ)${END})`,
  ),
];
