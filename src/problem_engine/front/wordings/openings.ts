/** How whole statements open: "Góc xOy = 60°", "GT: …", "Tam giác vuông có hai cạnh 6 và 8". Parts of a statement are never read here. */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { NAME_END, POINT } from "../../text/labels";
import { all, cap, first, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { CORNERS, FIGURE } from "../parts/words";

// ---------------------------------------------------------------------------------------------------------------
// Words that short statements leave out between two things: "thiết diện qua trục SAB", "hình chữ nhật ABCD dài 6 cm, rộng 4 cm".

const ANGLE_NAME = "[A-Za-z]['′]?[A-Z][A-Za-z]['′]?";

/**
 * Words that show the statement already has a solid with a noun; "chóp" is one of them. PYRAMID
 * and LONE_BASE both consult it before they add a pyramid. There is no global flag, so repeated
 * calls of test keep no position between texts.
 */
const OTHER_SOLID = /chóp|(?:lăng|hình) trụ|hình nón|hộp|lập phương|tứ diện|khối|pyramid|prism/iu;
/**
 * Two spellings count. With a dot, as in "S.ABCD", any capital may be the apex. Without one the
 * apex must be S, and a colon, "có" or "đều" must follow, since a plain run of capitals may as
 * well name a polygon. "Cho SABCD đều" is read as apex S over ABCD, but "Cho SABC đều" is not. The
 * lookbehinds refuse a name right after a word unless it is a lead-in such as "cho" or "nếu", so
 * "hình chóp S.ABCD" doesn't match again.
 */
const BARE_PYRAMID = phrase`
  (?:(?<![\p{L}.]~)|(?<=(?:[Cc]ho|[Nn]ếu|[Kk]hi|[Bb]iết|[Vv]ới|[Tt]rong|[Bb]ài|[Vv]ẽ|tháp|lều|mái|đèn) ))
    (?:
      ${named("apex", "[A-Z]")}[.]${named("base", "[A-Z]{3,6}")}
      |${named("apex", "S")}${named("base", "[A-Z]{3,4}")}(?=${NAME_END}(?:~:| có| đều(?<! S[A-Z]{3} đều)))
    )${NAME_END}
`;

/** "SO là đường cao, S.ABCD đều": where no solid has its noun, such a name is that of a pyramid. */
const PYRAMID: Repair = {
  example: "SO là đường cao, S.ABCD đều → SO là đường cao, hình chóp S.ABCD đều",
  // Handles just the first bare name. A name that starts at index 0 to 4 counts as the subject of
  // the statement, even if a solid is mentioned later: in "Cho S.ABCD" it starts at index 4.
  // Further in, one word from OTHER_SOLID is enough to leave the text as it was.
  apply(text) {
    const found = first(BARE_PYRAMID, text);
    // "S.ABCD, đáy là hình vuông. Tìm thiết diện của hình chóp"
    if (!found || OTHER_SOLID.test(found.at < 5 ? "" : text)) return text;
    // The name is written anew with a dot, so "SABCD có …" becomes "hình chóp S.ABCD có …". What
    // stands before and after the match is copied by position and stays untouched.
    return `${text.slice(0, found.at)}hình chóp ${found.apex}.${found.base}${text.slice(found.end)}`;
  },
};

/** "SA vuông góc với đáy, đáy ABCD là hình thoi": a base with something upright on it, or with a face, is that of a pyramid. */
const BARE_BASE = phrase`
  (?<!\p{L})[Đđ]áy (?:(?:của )?hình chóp )?(?:là )?(?:(?:hình|tam giác|tứ giác) (?:\p{Ll}+ ){0,2})?\(?
    ${named("base", "[A-Z]{3,5}")}${NAME_END}
`;
/**
 * Reads "SA ⊥ đáy" and "SA vuông góc với mặt phẳng (ABCD)". The first letter is taken as the apex
 * and the second as the foot, in the order written. A base is captured just in the form with
 * parentheses; "đáy" alone gives none.
 */
const UPRIGHT = phrase`
  (?<!\p{L})${named("apex", "[A-Z]")}${named("foot", "[A-Z]")}~(?:⊥|(?:thì |cùng )?vuông góc)~(?:với )?
    (?:
      (?:mặt )?(?:phẳng )?đáy
      |(?:mặt phẳng )?\(${named("base", "[A-Z]{3,5}")}\)
    )
`;
/**
 * Takes a face from "(SAB)" or from "tam giác SAB đều và nằm trong mặt phẳng vuông góc": S becomes
 * the apex, A the foot, and the third letter is required but not kept. It also hits triangles
 * inside the base, such as "(ABC)"; LONE_BASE drops those because their first letter belongs to
 * the base.
 */
const FACE = phrase`
  (?<=[Tt]am giác |\()${named("apex", "[A-Z]")}${named("foot", "[A-Z]")}[A-Z](?=\)| [^.;]{0,40} mặt phẳng vuông góc)
`;
/**
 * Matches are cut out before OTHER_SOLID is asked, so that a pyramid without a name doesn't block
 * LONE_BASE. A mention with a dotted name such as "S.ABC" later on the same line is kept, and
 * "chóp" then still stops the repair. The global flag makes replace remove more than the first
 * match.
 */
const NAMELESS_PYRAMID = /hình chóp(?! [A-Z])(?!.*[A-Z]\.[A-Z]{3})/giu;
/**
 * Needs two finds that fit together: a base, and an edge or face that rises from it. Where PYRAMID
 * has already put in "hình chóp S.ABCD", the word "chóp" is still found and nothing more is added.
 */
const LONE_BASE: Repair = {
  example:
    "SA vuông góc với đáy, đáy ABCD là hình thoi → Cho hình chóp S.ABCD. SA vuông góc với đáy, đáy ABCD là hình thoi",
  apply(text) {
    // The word "đáy" has to occur somewhere: "SA ⊥ (ABC)" by itself could belong to a figure that
    // is no pyramid.
    if (OTHER_SOLID.test(text.replace(NAMELESS_PYRAMID, "")) || !/đáy/iu.test(text)) return text;
    // Upright edges come before faces, so the find below prefers "SA vuông góc với đáy" to a face
    // even when the face is written earlier.
    const sides = [...all(UPRIGHT, text), ...all(FACE, text)];
    // A base named after "đáy" wins over one in parentheses after a perpendicular. Just the first
    // perpendicular is asked for it, so if that one says merely "đáy", a later "(ABC)" is not
    // used. With neither, base is falsy and the text goes back unchanged.
    const base = first(BARE_BASE, text)?.base ?? first(UPRIGHT, text)?.base;
    // The foot need not be a corner. In "SH vuông góc với đáy, H là trung điểm của AB" the letter
    // H is missing from ABCD, but "H là " shows that it has been told of; "tâm O" does the same
    // for a centre.
    const stands = (foot: string) =>
      base?.includes(foot) || text.includes(`tâm ${foot}`) || text.includes(`${foot} là `);
    // An apex that is itself a corner of the base can't stand above it. For "SA vuông góc với đáy,
    // đáy ABCD là hình thoi", S is not in ABCD and A is, so the pair S and A passes.
    const side = base && sides.find(({ apex, foot }) => !base.includes(apex) && stands(foot));
    // The new sentence goes in front and the statement follows word for word. A second run changes
    // nothing, because "hình chóp S.ABCD" now counts as a named solid.
    return side ? `Cho hình chóp ${side.apex}.${base}. ${text}` : text;
  },
};

/**
 * Here "trụ" is a post or a pier, not a cylinder: "trụ điện", "trụ cầu". "trụ cầu tâm I" is let
 * through, since a "cầu" with a centre is a sphere. The repair that spells out "hình trụ" tests
 * this on the whole statement, so one such post keeps its hands off each bare "trụ" in it.
 */
const IS_PILLAR =
  /(?<!(?:hình|lăng|khối) )trụ (?:tháp|cầu(?! tâm)|cổng|đỡ|điện|đèn|sắt|gỗ|bê tông)(?!\p{L})/iu;
/** Capitals that name no point, where they stand behind a thing of everyday life */
export const ACRONYMS: Repair = repair(
  "trạm 5G phát sóng, trường THPT Chu Văn An, hai đèn LED tại A → trạm phát sóng, trường Chu Văn An, hai đèn tại A",
  phrase`
    (?<=\p{Ll}) (?:\dG|GPS|UAV|BTS|LED|LCD|PVC|PPR|HDPE|ATM)(?![\p{L}\d'])(?=~[.,;)]| \p{Ll})
      (?<!(?:giác|góc|vuông|cân|đều|nhọn|tù|thang|diện|điểm|cung) \p{Lu}{3,4})
    |(?<=trường) (?:THPT|THCS|PTTH|PTCS|TH)${WORD_END}
  `,
);

/**
 * The order matters where one entry feeds another. PYRAMID turns "S.ABCD đều" into "hình chóp
 * S.ABCD đều", and the later entry that moves the kind needs that "chóp" in front to make "hình
 * chóp đều S.ABCD". An entry without a replacement deletes its match, and a replacer that returns
 * the matched text leaves it as written.
 */
export const LEFT_OUT_WORDS: readonly Repair[] = [
  repair(
    "Cho đoạn thẳng AB, I là trung điểm. → Cho đoạn thẳng AB, I là trung điểm của AB.",
    phrase`(?<=[Đđ]oạn(?: thẳng)? ${named("line", "[A-Z]{2}")}(?![A-Z])[^.;A-Z]{0,20}[.,;] (?:gọi )?[A-Z] là trung điểm)(?=~(?:[.,;]|$))`,
    ({ line }) => ` của ${line}`,
  ),
  repair(
    "góc xOy (khác góc bẹt), tia Ox (không phải góc bẹt) → góc xOy, tia Ox",
    phrase`~\((?:góc (?:này|đó) )?(?:khác|không (?:phải )?(?:là )?)~?góc bẹt\)`,
  ),
  repair(
    "lấy M, rồi biểu diễn vectơ AM theo AB → lấy M. Biểu diễn vectơ AM theo AB",
    phrase`(?:,~|~)(?:rồi|sau đó|và) (?:hãy )?${named("task", "biểu diễn|phân tích|biểu thị")}(?= (?:các )?vectơ)`,
    ({ task }) => `. ${capitalized(task)}`,
  ),
  repair(
    "Tính khoảng cách từ O đến dây AB dài 8 cm → AB = 8 cm. Tính khoảng cách từ O đến dây AB",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)${named("ask", "Tính khoảng cách từ [^.;,=]{1,40}? (?:đến|tới) (?:(?:dây|đoạn|cạnh)(?: (?:cung|thẳng))? )?")}
        ${named("line", "[A-Z]{2}")}(?:~=~| (?:có độ )?dài )${named("size", "\\d+(?:,\\d+)?(?: [cd]?m(?!\\p{L}))?")}(?=~(?:[.;?]|$))
    `,
    ({ ask, line, size }) => `${line} = ${size}. ${ask}${line}`,
  ),
  repair(
    "Xét phép vị tự tâm G tỉ số -1/2, chứng minh G, H, O thẳng hàng → chứng minh G, H, O thẳng hàng",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)(?:Xét|Dùng|Sử dụng|Áp dụng|Nhờ) phép (?:vị tự|quay|tịnh tiến|đối xứng|dời hình|đồng dạng)
        ${WORD_END}[^.;]{0,50}?(?:,~(?:hãy )?|[.;]~)(?=\p{L})(?![^]*(?:biến|ảnh)${WORD_END})
    `,
  ),
  repair(
    "Đáy của một hình chóp đỉnh S là hình vuông ABCD → Hình chóp S.ABCD có đáy là hình vuông ABCD",
    phrase`
      ${named("of", "(?:[Đđ]áy của (?:một )?)?")}(?:${named("first", "H")}|h)ình chóp đỉnh ${POINT("apex")}${NAME_END}
        (?:,? (?:có|với))?(?: đáy)? là ${named("face", "(?:hình|tam giác|tứ giác)(?: \\p{Ll}+){0,3}")} ${named("base", "[A-Z]{3,6}")}
        ${NAME_END}
    `,
    ({ of, first, apex, face, base }) =>
      `${first || of.startsWith("Đ") ? "H" : "h"}ình chóp ${apex}.${base} có đáy là ${face} ${base}`,
  ),
  PYRAMID,
  LONE_BASE,
  repair(
    "Trụ nội tiếp cầu tâm I. Tính thể tích của nón → Hình trụ nội tiếp hình cầu tâm I. Tính thể tích của hình nón",
    phrase`
      (?:
          (?<=(?:^|[.;:?]~))(?!\s)(?:(?=Cầu (?:ngoại|nội) tiếp)|(?!Cầu))
          |(?<=(?:tiếp|của|cắt|đáy|trong) )(?:(?<=tiếp )(?=c)|(?!cầu))
        )${named("initial", "[CNTcnt]")}${named("rest", "ón|rụ(?! [A-Z]{2}(?![\\p{L}'′]))|hóp|ầu")}
        (?=${WORD_END}(?: (?:đỉnh|cụt|có|tâm|bán|chiều|nội|ngoại|này|đó|tròn|theo|bởi|đều|[A-Z]|\()|~(?:[.,;?]|$)))
    `,
    // "Trụ tháp AH của cầu … ở một phía của trụ"
    ({ initial, rest, text }, whole) =>
      rest === "rụ" && IS_PILLAR.test(whole)
        ? text
        : `${/[A-Z]/.test(initial) ? "Hình" : "hình"} ${initial.toLowerCase()}${rest}`,
  ),
  repair(
    "hình chóp S.ABCD đều, lăng trụ ABC.DEF đứng → hình chóp đều S.ABCD, lăng trụ đứng ABC.DEF",
    phrase`
      (?<=(?:chóp|trụ|hộp|[Tt]ứ diện)(?: \p{Ll}{2,3} giác)?)${named("name", ` ${CORNERS}`)} ${named("kind", "(?:tam|tứ|ngũ|lục) giác đều(?! [A-Z])|(?:gần )?đều|trực tâm(?! [A-Z])|đứng|chữ nhật")}
        ${WORD_END}(?! (?:bằng|dài|là|tạo|hợp|cắt|song|vuông|nằm|thuộc|cách|đi|tiếp|nghiêng)${WORD_END})
    `,
    ({ name, kind }) => ` ${kind}${name}`,
  ),
  repair(
    "góc AOB và góc BOC kề bù → hai góc kề bù AOB và BOC",
    phrase`
      (?<=^~(?:Cho )?)(?:hai )?${cap("góc")} ${named("one", ANGLE_NAME)}
        (?:
          ~(?:,|và)~(?:góc )?${named("other", ANGLE_NAME)} (?:là (?:hai )?(?:góc )?)?kề ${named("how", "bù|nhau")}
            ${WORD_END}
          | kề ${named("how", "bù")} với góc ${named("other", ANGLE_NAME)}
        )
    `,
    ({ one, other, how }) => `hai góc kề ${how} ${one} và ${other}`,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// How typed statements open: "SABCD đáy hbh", "GT: …", "Góc xOy = 60°". Only whole statements are read here, never a part of one; their
// short words have been spelled out.

const SIDE = `${POINT()}${POINT()}${NAME_END}`;

/**
 * Covers "xOy", "Ox", runs of one to five points, and circles such as "(O; 5cm)". The closing
 * lookahead stops a partial hit: in "Oxyz" neither "O" nor "Ox" is accepted, because a letter
 * follows.
 */
const FIGURE_NAME = `(?:[a-z]?[A-Z][a-z]|${POINT()}{1,5}|\\([A-Z][^()]{0,8}\\)|tâm)(?![\\p{L}\\d'])`;

/** "A(1; 2; 3)", "2x + y - z = 0" */
const IN_COORDINATES = phrase`\([^()]*[;,][^()]*[;,][^()]*\)|(?<!\p{L})[xyz]~[-+=]`;

/** What a verb without a subject tells stands behind it: "Nằm trên (O) là A và B". */
const THING = `
  (?:(?:một|hai|ba|bốn|các) )?(?:
      điểm
      |mặt phẳng
      |(?:mặt|hình|khối|quả) cầu
      |(?:hình|khối) (?:nón|trụ)
      |đường (?:thẳng|tròn|kính)
      |dây
      |tam giác
      |tứ giác
      |hình (?:vuông|thoi|thang(?: cân)?|chữ nhật)
    )(?!\\p{L})
    (?: (?:\\(?[A-Zα-ω][A-Z'′\\d]*\\)?(?:(?:, | và )[A-Z]{1,2}['′\\d]?${NAME_END})*|[a-zΔ]['′\\d]?(?![\\p{L}\\d])))?
    (?: (?:có )?tâm [A-Z]${NAME_END}| của (?:một )?đường tròn \\([^()]{1,12}\\))?`;
/**
 * The space at the end is part of the pattern, so whatever is put after VERB starts directly at
 * the object. "cắt nhau" and its like are missing here because they may stand without an object;
 * the entry that needs them adds them itself.
 */
const VERB = `(?:${["nằm trên", "thuộc", "đi qua", "ngoại tiếp", "nội tiếp", "tiếp xúc với", "vuông góc với", "song song với", "bên trong"].map(cap).join("|")}) `;

/**
 * These nouns need a colon, or "là" or "gồm" before a capital, to count as a label. Otherwise they
 * are ordinary words in the sentence.
 */
const DATA = ["dữ kiện", "giả thiết", "thông tin", "điều kiện"].map(cap).join("|");
/**
 * "giả thiết" stands in both lists on purpose of form: "Giả thiết: SA = 3" is caught through DATA,
 * "giả thiết cho SA = 3" through this one, where "cho" must follow. That "đề" precedes "đề bài"
 * does no harm, since the match backtracks until "cho" fits.
 */
const PROBLEM = ["đề", "đề bài", "bài", "bài toán", "giả thiết"].map(cap).join("|");

/**
 * Puts the subject first and turns passives into actives. The last two entries work as a pair:
 * "Cho hình cầu tâm O bán kính 5 cắt bởi mặt phẳng (P)" first gets its "bị", and just then can the
 * last entry make "Mặt phẳng (P) cắt hình cầu tâm O bán kính 5" of it.
 */
export const TURNED: readonly Repair[] = [
  repair(
    "Trung điểm của AB là I, của CD là J, của IJ là K → Trung điểm của AB là I, trung điểm của CD là J, trung điểm của IJ là K",
    phrase`
      (?<=(?<!\p{L}|tr(?:ọng|ực) )
        ${named("noun", ["tâm", "trọng tâm", "trực tâm", "trung điểm", "đỉnh", "bán kính", "đường kính", "chiều cao"].map(cap).join("|"))} (?:[^.;,]{2,40} (?:
            là|bằng|=
          ) [^.;,]{1,12}
        (?:(?:,| và|, còn|, và) của [^.;,]{2,40} (?:là|bằng|=) [^.;,]{1,12}){0,3}(?:,| và|, còn|, và) ){1,3})
        (?=của )
    `,
    ({ noun }) => `${noun.toLowerCase()} `,
  ),
  repair(
    "Tính SC. Dữ kiện: S.ABC là hình chóp đều, đề cho SA = 3 → Tính SC. Biết S.ABC là hình chóp đều, biết SA = 3",
    phrase`
      (?<=(?:^|[.;?!,]|[\p{L}\d'])~)(?<!\p{L})
        ${named(
          "typed",
          `
          (?:${DATA})(?: (?:đã cho|đề bài|của bài(?: toán)?))?(?:~:| (?:là|gồm)(?= [A-Z]))
          |(?:[Tt]heo )?(?:${PROBLEM}) (?:đã )?cho(?: (?:là|rằng|biết|sẵn))?(?: là|~:)?`,
        )} 
    `,
    ({ typed }) => (/^\p{Lu}/u.test(typed) ? "Biết " : "biết "),
  ),
  repair(
    "Vẽ hình rồi cho biết MN và BC có song song không → Hỏi MN và BC có song song không",
    phrase`
      (?<=(?:^|[.;?!]~))(?:Vẽ hình(?:,| và| rồi) )?(?:[Hh]ãy )?[Cc]ho biết (?=(?:[^.;,?]|\.(?=[A-Z])){2,60} có [^.;,?]{2,40} không${WORD_END})
    `,
    "Hỏi ",
  ),
  repair(
    "Nằm trên mặt cầu (S) là ba điểm A, B, C → Ba điểm A, B, C nằm trên mặt cầu (S)",
    phrase`
      (?<=(?:^|[.;])~)(?!Bên trong [^.;,]{2,60} (?:lấy|có|cho) )
        ${named("told", `${VERB}(?:[^.;]|\\.(?=[A-Z])|;(?=[^()]{1,12}\\))){2,90}?`)}~,? là ${named("thing", THING)}
    `,
    ({ told, thing, end }, whole) =>
      `${capitalized(thing)} ${uncapitalized(told)}${/^ (?:cao|dài|có|đường|chiều|bán) /.test(whole.slice(end)) ? "," : ""}`,
  ),
  repair(
    "Cắt nhau tại G, hai trung tuyến BM và CN của tam giác ABC vuông góc → Hai trung tuyến BM và CN của tam giác ABC cắt nhau tại G, vuông góc",
    phrase`
      (?<=(?:^|[.;])~)(?!Bên trong [^.;,]{2,60} (?:lấy|có|cho) )
        ${named("told", `(?:${VERB}|${["cắt nhau", "vuông góc với nhau", "gặp nhau", "là", "lần lượt là"].map(cap).join("|")})${WORD_END}[^.:;,]{3,70}`)},~
        ${named("thing", `(?:${THING}|${opt("điểm")}(?:\\p{Ll}+ ){0,5}${listOf(`${POINT()}{1,2}${NAME_END}`, 1)}(?: của (?:\\p{Ll}+ ){1,4}${CORNERS})?)`)}
        ${named("on", "(?:~[.;,])?")}
    `,
    ({ told, thing, on }) => `${capitalized(thing)} ${uncapitalized(told)}${on || ","}`,
  ),
  repair(
    "Cho hình cầu tâm O bán kính 5 cắt bởi mặt phẳng (P) → Cho hình cầu tâm O bán kính 5 bị cắt bởi mặt phẳng (P)",
    phrase`
      (?<=(?:^|[.;]~)(?:[Cc]ho )?(?:một )?(?:[Mm]ặt|[Hh]ình|[Kk]hối|[Qq]uả) (?:cầu|nón|trụ)(?!\p{L})(?:(?! khi )[^.]){0,80})(?<!bị|được) (?=cắt (?:bởi|bằng) ${opt("một|hai")}mặt phẳng )
    `,
    " bị ",
  ),
  repair(
    "Đường sinh SA bị mặt phẳng này cắt tại B. AB được chia thành ba phần bởi C, D → Mặt phẳng này cắt đường sinh SA tại B. C, D chia AB thành ba phần",
    phrase`
      (?<=(?:^|[.;]\s|(?:tại|ở) [A-Z], )~)(?!\s)
        ${named("cut", "(?:[^.;,()]|\\.(?=[A-Z])|\\([^()]*\\)|,(?=~[A-Z]~\\(| (?:bán kính|chiều cao|đường sinh|đáy|tâm) )){2,90}?")}
        (?:~,)?(?<! khi) (?:bị|được(?= (?:chia|cắt|(?:hai|các) điểm))) (?:
          ${named("by", `(?:[^.;,]|, ?(?=(?:và |đi )*(?:song song|vuông góc|cách|qua) )){2,90}?`)} ${named("how", "cắt|chia")} (?=tại|ở|theo|lần lượt|thành)
          |(?:cắt|cưa|xẻ)(?: ngang| đôi)? (?:bởi|bằng|theo) ${named("plane", "(?:(?:một|hai|ba|các) )?mặt phẳng(?: (?!theo |thành )(?:[^.;,]|,(?=~[A-Z]['′]?(?:~[.,;]| và |~$))){2,75}?)?")}
            (?:
              ${named("then", "~,~(?=\\()")}
              |(?=~(?:[.;]|,(?!~[A-Z]['′]?(?:~[.,;]| và |~$))|$)| theo | thành )
            )
          |${named("parts", "chia thành [^.;,]{5,20}")} bởi ${named("points", `(?:(?:các |hai |ba )?điểm )?${listOf(`${POINT()}${NAME_END}`, 1)}`)}
            (?! (?:nằm|ở|gần|xa|là)${WORD_END})
        )
    `,
    ({ cut, by, how, plane, then, parts, points }) => {
      // "Hình nón đỉnh S có chiều cao 12 bị mặt phẳng …": what is told of it comes first.
      const solid = (by || plane) && SIZED_ROUND.exec(cut)?.[1];
      // "Hình nón đỉnh S có chiều cao 12" becomes the sentence "Cho hình nón đỉnh S có chiều cao
      // 12. ", and what follows says merely "hình nón". A "Cho" already written is taken off
      // first, or it would appear twice.
      const told = solid ? `Cho ${uncapitalized(cut.replace(/^cho /iu, ""))}. ` : "";
      // The spacing mirrors what each branch consumed. With by, the space before "tại" or "theo"
      // was part of the match and is put back; with plane it was only looked at. slice(4) drops
      // "chia" and keeps the space after it: "AB được chia thành ba phần bởi C, D" gives parts
      // "chia thành ba phần", hence "C, D chia AB thành ba phần".
      return `${told}${capitalized(by || plane || points)} ${how || (parts ? "chia" : "cắt")} ${solid ? uncapitalized(solid) : uncapitalized(cut.replace(/^cho /iu, ""))}${by && " "}${then && ". "}${parts.slice(4)}`;
    },
  ),
];

/**
 * The digit is what makes a separate sentence worthwhile: a cone or cylinder without a measure
 * stays inside the turned one. The group holds the noun alone, as "Hình nón cụt". TURNED reads
 * this constant inside a replacer, which must not run before this line has been evaluated.
 */
const SIZED_ROUND = /^(?:[Cc]ho )?(?:[Mm]ột )?((?:[Hh]ình|[Kk]hối) (?:nón|trụ)(?: cụt)?)(?!\p{L}).*\d/u;
/**
 * Three or four corners and no letter after them, so "ABCDE" is refused as a whole instead of
 * being cut to "ABCD".
 */
const POLYGON = "(?:(?:tam|tứ) giác|hình)(?: \\p{Ll}+){0,2} [A-Z]{3,4}(?!\\p{L})";
/**
 * Both cases are spelled out, so the repair that uses it twice compares the two hits in lower
 * case.
 */
const SOLID = "[Cc]hóp|[Ll]ăng trụ|[Hh]ộp|[Tt]ứ diện";
/**
 * Each kind brings its own leading space. For "chóp tứ giác đều" the capture is " tứ giác đều",
 * which can be put straight behind the solid.
 */
const KINDS = "(?: (?:(?:tam|tứ|ngũ|lục) giác|cụt|đều|đứng|chữ nhật))+";
/**
 * Tells whether the second sentence merely illustrates the question. It is tested on the words
 * before and after the named solid: "Minh hoạ trên hình chóp S.ABCD" passes, while "Tính thể tích
 * hình chóp S.ABCD" asks for something of its own and is left alone. Both places of the tone mark
 * in "hoạ" are accepted.
 */
const EXAMPLE =
  /[Mm]inh h(?:ọa|oạ)|[Vv]í dụ|làm mẫu|chẳng hạn|cụ thể|[Tt]rả lời|[Cc]hỉ (?:rõ|ra)|[Kk]ể tên|[Gg]ọi tên|[Vv]ẽ/u;

/**
 * The remaining corners of a "bát diện đều" when they are listed one by one, as "A, B, C, D";
 * written together they are read through CORNERS instead.
 */
const OCTAGON_NAMES = `${listOf(`${POINT()}${NAME_END}`, 4)}`;
/**
 * "một hình", "nhỏ" and "lớn" are also in THE_OTHER, because either solid may be told first. The
 * place in the sentence decides which is which, not the word.
 */
const ONE_OF_BOTH =
  "(?:một (?:hình|cái|khối)|(?:hình|cái|khối)(?: (?:nón|trụ))? (?:thứ nhất|này|nhỏ|lớn|đầu))(?!\\p{L})";
const THE_OTHER =
  "(?:một (?:hình|cái|khối)|(?:hình|cái|khối)(?: (?:nón|trụ))? (?:thứ hai|kia|lớn|nhỏ|còn lại))(?!\\p{L})";
/**
 * Finds "ngoại tiếp" or "nội tiếp" with no word after it, which means that the object is told
 * later, with the second solid.
 */
const FIT_AROUND = phrase`(?:ngoại|nội) tiếp(?! \p{L})`;
/**
 * Captures that object with its leading space, such as " tam giác ABC", so it can be appended
 * directly. At most 12 characters are taken after the noun, and none beyond a comma, semicolon or
 * full stop.
 */
const FITTED = phrase`(?:ngoại|nội) tiếp${named("what", " (?:tam giác|hình (?:vuông|chữ nhật)|đáy)[^.;,]{0,12}")}`;

/**
 * Entries near the end build on each other: "Hình thoi ABCD: AC = 16" first becomes "Cho hình thoi
 * ABCD: AC = 16", then "Cho hình thoi ABCD có AC = 16". The entry that adds "Cho" refuses a text
 * with a question mark after the name, so "Góc xOy bằng bao nhiêu?" remains a question.
 */
export const TYPED_OPENINGS: readonly Repair[] = [
  repair(
    "Hai đường thẳng chéo nhau a, b có đoạn vuông góc chung MN → Hai đường thẳng chéo nhau a, b. Gọi MN là đoạn vuông góc chung của a và b, M thuộc a, N thuộc b",
    phrase`
      (?<=đường thẳng (?:chéo nhau )?${named("one", "[a-z]['\\d]?")}(?:,| và) ${named("other", "[a-z]['\\d]?")}(?: chéo nhau)?)
        (?:,? (?:có|nhận|với)|,) (?:đoạn|đường)(?: thẳng)? vuông góc chung (?:là )?
        ${POINT("start")}${POINT("last")}${NAME_END}(?:(?: (?:có )?(?:độ )?dài(?: bằng)?|~=| bằng)~${named("size", "[\\da√][^ .;,]{0,8}")})?
        (?:~\(${named("ends", `${POINT()} (?:thuộc|nằm trên|trên|∈) [^();]{3,30}`)}\))?${named("more", "(?:(?:,| và|, và) (?=(?:tạo|hợp|vuông góc) ))?")}
    `,
    ({ one, other, start, last, size, ends, more }) =>
      `. Gọi ${start}${last} là đoạn vuông góc chung của ${one} và ${other}, ${ends || `${start} thuộc ${one}, ${last} thuộc ${other}`}` +
      (size && `. ${start}${last} = ${size}`) +
      (more && `. ${one} và ${other} `),
  ),
  repair(
    "Vẽ cát tuyến SCD, SC < SD. → Vẽ cát tuyến SCD (SC < SD).",
    phrase`(?<=cát tuyến ${POINT("from")}${POINT("near")}${POINT("far")}),? (?:với |và )?(?:\k<from>\k<near> < \k<from>\k<far>|\k<from>\k<far> > \k<from>\k<near>)(?=~[.,;]|$)`,
    ({ from, near, far }) => ` (${from}${near} < ${from}${far})`,
  ),
  repair(
    "Một góc xMy = 60° quay quanh M sao cho hai cạnh Mx, My cắt AB và AC tại D, E → Vẽ góc xMy = 60°. Hai tia Mx, My cắt AB và AC tại D, E",
    phrase`
      (?:Một |Cho |Vẽ )?góc (?=[a-z]${POINT("tip")}[a-z])${named("angle", "[a-z][A-Z]['′]?[a-z](?:~(?:=|bằng|có số đo)~\\d+~°)?")} (?:luôn )?(?:quay|xoay) quanh (?:đỉnh |điểm )?\k<tip>
        (?: sao cho| và|,)(?: có)? (?:hai )?(?:cạnh|tia) (?=[A-Z]['′]?[a-z])
    `,
    ({ angle }) => `Vẽ góc ${angle}. Hai tia `,
  ),
  repair(
    "Qua A vẽ SA vuông góc với (ABC) → Vẽ SA vuông góc với (ABC)",
    phrase`(?<=(?:^|[.;]~))(?:Qua|Từ) (?:điểm )?${POINT("foot")} (?:vẽ|dựng|kẻ) (?=${POINT()}\k<foot>~(?:⊥|vuông góc))`,
    "Vẽ ",
  ),
  repair(
    "Tứ diện đều có một đỉnh trùng với đỉnh hình nón, ba đỉnh còn lại nằm trên đường tròn đáy của hình nón → Tứ diện đều nội tiếp hình nón",
    phrase`
      (?:có )?(?:một )?đỉnh (?:S )?trùng với đỉnh(?: (?:của )?(?:(?:một )?(?:hình|khối) )?nón)?,? (?:và |còn )?
        (?:ba|bốn|các) đỉnh (?:còn lại|kia|của đáy) (?:đều |cùng )?(?:nằm )?(?:trên|thuộc) (?:đường tròn )?đáy
        (?: của)? (?:hình|khối) nón(?: đó| này)?${WORD_END}
    `,
    "nội tiếp hình nón",
  ),
  repair(
    "Trong (O; R) vẽ lục giác đều ABCDEF → Cho lục giác đều ABCDEF nội tiếp đường tròn (O; R)",
    phrase`
      (?<=^|[.;]\s)[Tt]rong (?:đường~tròn )?${named("circle", `\\(${POINT()}(?:~[;,][^()]{1,9})?\\)|tâm ${POINT()}`)},? (?:vẽ|kẻ|dựng) ${opt("một")}
        ${named("figure", "(?:(?:tam|tứ|ngũ|lục|bát) giác|hình (?:vuông|chữ nhật|thang cân))(?: đều)? [A-Z]{3,8}(?![A-Z])(?: (?:vuông|cân|đều|nhọn)[^.;,]{0,20})?")}
        (?=~(?:[.;,]|$))
    `,
    ({ circle, figure }) => `Cho ${figure} nội tiếp đường tròn ${circle}`,
  ),
  repair(
    "Trọng tâm G luôn chạy trên đường nào? → Xác định trọng tâm G?",
    phrase`
      (?<=^|[.;]\s)${named("what", "(?:\\p{L}\\p{Ll}+ ){0,3}[A-Z]['′\\d]?")} (?:luôn )?(?:chạy|di động|di chuyển|chuyển động|nằm)(?: luôn)? trên (?:một )?đường (?:cố định )?nào
        (?: cố định)?${WORD_END}
    `,
    ({ what }) => `Xác định ${uncapitalized(what)}`,
  ),
  repair(
    "Cây kem ốc quế có đỉnh K, miệng là đường tròn tâm U → Hình nón có đỉnh K, miệng là đường tròn tâm U",
    phrase`(?<=(?:^|[.;])~)(?!\s)(?:(?:Một|Chiếc|Cái) )*(?:[Cc]ây )?[Kk]em ốc quế(?= (?:có )?đỉnh )`,
    "Hình nón",
  ),
  repair(
    "A, B, C, D cùng thuộc một mặt cầu. Xác định tâm I và bán kính → A, B, C, D cùng thuộc một mặt cầu. Xác định tâm I của mặt cầu đó và bán kính",
    phrase`
      (?<=(?:thuộc|nằm trên) (?:cùng )?một mặt cầu~[.,;]~(?:(?:và|hãy|em) )*(?:[Xx]ác định|[Tt]ìm|[Nn]êu) )tâm ${POINT("centre")}
        ${NAME_END}(?! (?:của|mặt))
    `,
    ({ centre }) => `tâm ${centre} của mặt cầu đó`,
  ),
  repair(
    "bát diện đều có hai đỉnh đối diện E và F, bốn đỉnh còn lại là A, B, C, D tạo thành hình vuông cạnh a " +
      "→ bát diện đều EABCDF, ABCD là hình vuông cạnh a",
    phrase`
      (?<=bát diện đều) (?:có|với) hai đỉnh (?:đối diện|đối nhau|đối xứng)(?: nhau)?(?: là)? ${POINT("one")}(?:,| và) ${POINT("other")},? (?:(?:và|còn) )?
        (?:bốn|các) đỉnh (?:còn lại|kia)(?: (?:lần lượt|theo thứ tự|là|tạo thành|lập thành)){0,3} (?:
          ${named("names", OCTAGON_NAMES)}(?: (?:tạo|lập) thành| là)?(?: (?:một )?hình vuông)?
          |hình vuông ${named("names", CORNERS)}
        )
    `,
    ({ one, other, names }) => {
      // Reduces "A, B, C, D" to "ABCD" and keeps a prime or digit with its letter. The pattern
      // guarantees at least one capital in names, which is what the non-null assertion relies on.
      const base = names.match(/[A-Z]['′\d]?/gu)!.join("");
      // The two opposite corners go to the ends of the name: E and F around ABCD give "EABCDF".
      // The leading space replaces the one that the match consumed after "đều".
      return ` ${one}${base}${other}, ${base} là hình vuông`;
    },
  ),
  repair(
    "Xét hai hình nón đỉnh S: một hình có đáy là đường tròn ngoại tiếp, " +
      "một hình có đáy là đường tròn nội tiếp tam giác ABC " +
      "→ Cho hình nón đỉnh S có đáy là đường tròn ngoại tiếp tam giác ABC, " +
      "hình nón thứ hai đỉnh S có đáy là đường tròn nội tiếp tam giác ABC",
    phrase`
      (?<=(?:^|[.;])~)(?!\s)(?:(?:Xét|Cho|Có) h|H)ai ${named("noun", "(?:hình|khối) (?:nón|trụ)")}
        ${named("shared", "(?:,? [^.;:]{1,40}?)?")}~[:,]~${ONE_OF_BOTH}${named("one", "[^.;]{5,90}?")}
        (?:,| và|, còn|, và) ${THE_OTHER}${named("other", "(?:[^.;]|\\.(?=\\d)){5,90}")}
    `,
    ({ noun, shared, one, other }) => {
      // Only a first solid without an object borrows one. In "một hình có đáy là đường tròn ngoại
      // tiếp, một hình … nội tiếp tam giác ABC" it gets " tam giác ABC"; if the second has none
      // either, nothing is added.
      const what = FIT_AROUND.test(one) ? (first(FITTED, other)?.what ?? "") : "";
      // What the solids share is about to be told of each separately, so "cùng" and "chung" lose
      // their sense: " có chung đỉnh S" becomes " đỉnh S".
      const both = shared.replace(/,? (?:có )?(?:cùng|chung) (?=đỉnh|trục|đáy|tâm)/u, " ");
      // The shared part is written twice, once per solid, so that each can be read without the
      // other. "thứ hai" keeps the second from being taken for the first again.
      return `Cho ${noun}${both}${one}${what}, ${noun} thứ hai${both}${other}`;
    },
  ),
  repair(
    "Hình chóp tứ giác đều có mấy cạnh? Minh hoạ trên hình chóp S.ABCD. → Cho hình chóp tứ giác đều S.ABCD. Hình chóp tứ giác đều có mấy cạnh?",
    phrase`
      ^~
        ${named("asked", `(?:[^.?]{0,40} )?(?:[Hh]ình |[Kk]hối )?${named("solid", SOLID)}${named("kinds", KINDS)}(?! [A-Z])[^.?A-Z]{0,120}[.?]`)}~
        ${named("shown", `[^.;?=A-Z][^.;?=]{2,50}?|[A-ZĐ][^.;?=A-Z]{2,50}?`)}(?:hình |khối )?${named("again", SOLID)} ${named("name", CORNERS)}
        ${named("how", "[^.;?=A-Z]{0,25}")}(?:\.~|$)
    `,
    ({ asked, solid, kinds, shown, again, name, how, text }) =>
      solid.toLowerCase() === again.toLowerCase() && EXAMPLE.test(shown + how)
        ? `Cho ${solid.toLowerCase() === "tứ diện" ? "" : "hình "}${solid.toLowerCase()}${kinds} ${name}. ${asked}`
        : text,
  ),
  repair(
    // "Vẽ tam giác đều ABD trên cạnh AB của tam giác ABC"
    "Với tam giác ABC cho trước, vẽ đường cao AH → Cho tam giác ABC. Vẽ đường cao AH",
    phrase`
      ^~(?:
          Với ${named("figure", POLYGON)}(?: (?:cho trước|đã cho))?,~(?:(?:ta|hãy) )*vẽ
          |Vẽ ${named("drawn", POLYGON)} (?:trên|có) cạnh [A-Z]{2} của ${named("figure", POLYGON)}
        )${WORD_END}
    `,
    ({ figure, drawn }) => `Cho ${figure}. Vẽ${drawn && " "}${drawn}`,
  ),
  repair(
    "Cho a // b, một cát tuyến cắt a tại A → Cho hai đường thẳng song song a và b, một đường thẳng cắt a tại A",
    phrase`
      (?<=^~Cho )${named("a", "[a-z]{1,2}['′]?")}~//~${named("b", "[a-z]{1,2}['′]?")}[,.] ${cap("một")} (?:đường thẳng|cát tuyến)
        (?= cắt)
    `,
    ({ a, b }) => `hai đường thẳng song song ${a} và ${b}, một đường thẳng`,
  ),
  repair(
    "Biết rằng ABCD và ABEF là hai hình vuông không đồng phẳng → Cho hai hình vuông ABCD và ABEF không đồng phẳng",
    phrase`
      ^~(?:Cho |Biết (?:rằng )?|Giả sử )?(?:(?:hình|khối) chóp (?=${CORNERS} là ))?${named("name", listOf(CORNERS, 1))} là ${named("count", "(?:(?:hai|ba|một) )?")}
        (?!vuông|chữ|bình|thoi|thang)${named("figure", FIGURE)}(?!\p{L})
    `,
    ({ name, count, figure }) => `Cho ${count.replace("một ", "")}${figure} ${name}`,
  ),
  repair(
    "SA ⊥ (ABC). Gắn hệ trục toạ độ Oxyz như hình vẽ. Gọi M → SA ⊥ (ABC). Gọi M",
    phrase`
      (?<=[.;,]~)(?:${cap("bằng")} cách )?(?:${["gắn", "chọn", "xét", "đặt", "vẽ", "lập"].map(cap).join("|")}) hệ (?:trục )?
        (?:t(?:ọa|oạ) độ )?Oxyz(?![^.;]*(?:O[xyz]${WORD_END}|tia|vectơ))[^.;,]{0,60}(?:[.;,]~|$)
    `,
    ({ text }, whole) => (IN_COORDINATES.test(whole) ? text : ""),
  ),
  repair(
    "Góc xOy = 60°, hai đường tròn (O) và (O') → Cho góc xOy = 60°, hai đường tròn (O) và (O')",
    phrase`
      ^~${named("first", "[GgTtHhNnĐđBb]")}
        ${named(
          "noun",
          `(?:óc|ia|am giác|ứ giác|ình \\p{L}{3,5}(?: (?:hành|nhật))?|ửa đường tròn|ường (?:tròn|thẳng)
          |iểm|oạn thẳng|ai (?!mặt [^.;]{4,9}\\(S)\\p{Ll}{2,8}(?: \\p{Ll}{2,6}){0,2}|a (?:điểm|đường thẳng|tia))
          (?: (?:vuông|cân|đều|nhọn|tù|bẹt))*`,
        )} (?=${FIGURE_NAME}[^?]*$)
        (?!${FIGURE_NAME} cách đều [^.;,]{0,20}của )
    `,
    ({ first, noun }) => `Cho ${first.toLocaleLowerCase("vi")}${noun} `,
  ),
  repair(
    "Cho hình thoi ABCD: AC = 16 → Cho hình thoi ABCD có AC = 16",
    phrase`(?<=^~(?:(?:Cho|Hình|Khối) )?${FIGURE} ${CORNERS})~:~(?=đáy |cạnh |góc |∠|${CORNERS} là |${SIDE}~(?:[=⊥,]|//))`,
    " có ",
  ),
];
