/** What one sentence says of solids, in the words of points, lines and planes. */

import { LENGTH, parseLength } from "../text/lengths";
import { first, gap, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { END, LABEL, namesIn, run, said, say, words } from "../text/say";
import { CUT_WORDINGS } from "./cut-wordings";
import { FACES, FREE, IN_PLANE } from "./free-wordings";
import { IDLE } from "./idle-words";
import {
  BOTH_HALVES,
  CAPS,
  CUTTING,
  DEEPEST,
  DISC_RIM,
  FLAT_BASE,
  GREAT_CIRCLE,
  IN_BOTH_BASES,
  LETTERED_BASE,
  ROOFED,
  ROUND_PARTS,
  SECTIONS,
} from "./round-wordings";
import { NAMES, SIDES } from "./wording-words";

/** Whether a point is known to lie on what these words name, or the line has both its ends: then there is no foot to be found. */
type LiesOn = (point: string, onto: string, foot: string) => boolean;
/**
 * A back reference, not a letter: inside DROPPED it lets "tại" or "ở" be followed only by the very
 * name the group foot has just caught. "SH ⊥ (ABC) tại H" is taken whole, while the words "tại K"
 * are never swallowed as if they repeated H. The pattern that uses it must define a group named
 * foot, or the regular expression will not compile.
 */
const FOOT = "\\k<foot>";
/** Before "SH ⊥ (ABC)": "SA và ", "dây " */
const NOT_DROPPED = words(
  `(?<!(?<!(?:⊥|với)(?: (?:đường thẳng|cạnh|đoạn|tia|dây))? )${LABEL}${LABEL}(?:,| và) (?:đoạn |vectơ )?|(?:dây|cung|kính(?: đáy)?|sinh|sườn|tuyến|giác) )`,
);

/** "Vẽ SH ⊥ (ABC)": where nobody has placed H, it is the foot. Of poles either end may stand on the ground. */
const DROPPED = say`
  ${NOT_DROPPED}(?:đoạn(?: thẳng)? |đường(?: thẳng)? |cạnh(?: bên)? |tia )?${named("from", LABEL)}
    ${named("foot", LABEL)}${END} (?:⊥|vuông góc(?! với mặt đất${END})(?: với)?) ${named("onto", gap(40, ".,;"))}
    (?: (?:tại|ở) ${FOOT})?(?:
      (?=[.,;]|$| (?:sao cho|biết|rồi|mà)${END}| ?\((?:${LABEL}(?:,| và)? ?)+(?:lần lượt )?(?:thuộc|∈|nằm|là))
      |${named("and", " và")}${END}
    )
`;
/** "Qua H vẽ (đường thẳng) CD vuông góc với AB": that line goes through H, and D is no foot. */
const LED_THROUGH = say`(?:qua|từ) (?:(?:điểm|trung điểm) )?${named("through", LABEL)}${END}[^.;]{0,20} vẽ (?:(?:một )?(?:đường thẳng|dây) )?$`;
/**
 * Handles one perpendicular at a time. Returning told leaves the words as they stood, and each
 * early return is a reason why the second letter is not a foot to be found. With H in missing, "SH
 * ⊥ (ABC)" passes every test and becomes "H là hình chiếu của S trên (ABC), nối SH". When liesOn
 * holds, no foot is made; "đoạn " is put in front only if the match starts with the bare name, so
 * "cạnh SA" does not get a second noun.
 */
const dropFeet = (text: string, missing: readonly string[], liesOn: LiesOn): string =>
  rewrite(text, DROPPED, ({ from, foot, onto, and, at, end, text: told }) => {
    // "vẽ MD vuông góc với BC (D thuộc AC)"
    const place = /^\s?\(([^()]+)\)/u.exec(text.slice(end))?.[1] ?? "";
    // Only the names before the first lower-case word are the subject of the bracket: "D thuộc AC"
    // gives "D", and "D, E thuộc AC" gives "D, E". Names after that word tell where the point lies
    // and must not count, or a bracket about another point on a line through D would be taken for
    // one about D. Without a bracket place is empty and this is false.
    const isOfFoot = namesIn(place.split(/ (?=\p{Ll})/u, 1)[0]!).includes(foot);
    // The bracket puts the foot on a line of its own, so the perpendicular does not end on onto.
    // For "MD vuông góc với BC (D thuộc AC)" the bracket holds the two-letter name AC but not BC,
    // the last word of onto, and the sentence stays as it is. With "(D thuộc BC)" the test fails
    // and D may still become a foot. Taking the last word lets "cạnh BC" be compared by "BC"
    // alone.
    if (isOfFoot && /[A-Z]['\d]?[A-Z]/u.test(place) && !place.includes(onto.split(" ").at(-1)!)) return told;
    // "Lấy A thuộc d, vẽ AC vuông góc với d": "đoạn AC" is dropped by no other reader.
    if (liesOn(from, onto, foot)) return told.startsWith(from) ? `đoạn ${told}` : told;
    // LED_THROUGH ends in $, so it is tried on the text before the match and has to reach right up
    // to it. When nothing leads in, through falls back to from, which makes the next test pass.
    const { through = from } = first(LED_THROUGH, text.slice(0, at)) ?? {};
    // "Từ S vẽ SH" leads in from S, an end of the line, and goes on. "Qua H vẽ CD" leads in from
    // H, which is neither C nor D, so CD is a line through H with two free ends and D must not be
    // made a projection.
    if (through !== from && through !== foot) return told;
    // "Hai dây AB và CD cắt nhau tại M, AB ⊥ CD" names B before.
    const isFoot =
      missing.includes(foot) && !namesIn(text.slice(0, at)).includes(foot) && !namesIn(onto).includes(from);
    // Reached as a foot only if nobody has placed it, the text before does not name it, and from
    // is not itself one of the names in onto. The words "nối SH" keep the segment in the sentence,
    // since the projection alone would name only the point. Whatever the match took beyond the
    // names, such as "tại H", is gone from the result, and a caught "và" turns into a full stop so
    // that the next clause stands by itself.
    return isFoot ? `${foot} là hình chiếu của ${from} trên ${onto}, nối ${from}${foot}${and && "."}` : told;
  });

/**
 * Spells out a right corner as three edges at right angles in pairs. The lookahead against " góc"
 * keeps "vuông góc" out, which speaks of a relation to something else and not of a corner. In
 * WORDINGS it stands after the entry that turns "có ba góc phẳng đỉnh S vuông" into "vuông tại S",
 * because that result is the form read here; moved before it, those sentences would have to be met
 * in another way.
 */
const RIGHT_CORNER: Repair = repair(
  "Cho tứ diện OABC vuông có OA = 1 → Cho tứ diện OABC có OA, OB, OC đôi một vuông góc, OA = 1",
  say`
    tứ diện ${run("corners", 4)} vuông(?: (?:tại|ở|đỉnh) ${named("vertex", LABEL)})?${END}(?! góc)
      ${said("more", "(?:,? (?:có|với|và) )?")}
  `,
  ({ corners, vertex, more, text }) => {
    // The run of four capitals is taken apart in the order written, which matters because the
    // first one serves as the corner when no other is told.
    const names = namesIn(corners);
    // A told vertex wins over the first letter: "ABCD vuông tại D" gives from = D and others = A,
    // B, C, while "OABC vuông" gives O and A, B, C. The || also covers an empty string, which ??
    // would let through as a name.
    const [from, ...others] = [vertex || names[0]!, ...names.filter((name) => name !== (vertex || names[0]))];
    // Each edge starts at the corner, so D with A, B, C reads "DA, DB, DC", whatever the order of
    // the letters in the solid's name.
    const edges = others.map((name) => `${from}${name}`).join(", ");
    // The capital is kept when the match opened with one, so a sentence start survives. If "có",
    // "với" or "và" followed, more swallowed it and a comma takes its place, so "vuông có OA = 1"
    // ends as "đôi một vuông góc, OA = 1". Otherwise nothing is added and the punctuation that
    // follows joins directly.
    return `${/^T/u.test(text) ? "Tứ" : "tứ"} diện ${corners} có ${edges} đôi một vuông góc${more ? ", " : ""}`;
  },
);

/**
 * Drops the noun only where the two-letter name is followed by "=" and a digit or a root, that is,
 * where the name stands for a length. In "đường thẳng SA vuông góc với đáy" the lookahead fails
 * and the noun remains. The name itself is only looked at, not consumed, so the replacement can be
 * empty.
 */
const NAMED_EDGE: Repair = repair(
  "Đường thẳng SA = 2, SA vuông góc với đáy → SA = 2, SA vuông góc với đáy",
  say`(?:đường thẳng|đoạn thẳng) (?=${LABEL}${LABEL} ?= ?[\da√])`,
  "",
);

/**
 * The first argument of a repair shows a sentence before and after the arrow; with no third
 * argument the matched words are dropped. A replacer that returns text declines the match, which
 * is how entries back out when the pattern fits but the pieces do not. Order matters where one
 * entry produces what another reads, as with "vuông tại S" and RIGHT_CORNER. Neighbours may also
 * divide cases: the entry that gives two spheres the names (S) and (T) refuses those followed by a
 * bracket, and the next one uses the names already there.
 */
const WORDINGS: readonly Repair[] = [
  repair(
    "tứ diện SABC có ba góc phẳng đỉnh S vuông → tứ diện SABC vuông tại S",
    say`
      (?<=diện [^.;,]{3,12} )có (?:các|ba|3) góc (?:phẳng )?(?:(?:ở|tại|của) )?(?:đỉnh )?${named("corner", LABEL)}${END}
        (?: (?:đều|cùng|là|góc))* vuông${END}
    `,
    ({ corner }) => `vuông tại ${corner}`,
  ),
  repair(
    "đáy là hình thoi góc A = 60° → đáy là hình thoi có góc A = 60°",
    say`(?<=(?:hình (?:thoi|bình hành|thang(?: cân| vuông)?)|tam giác(?: cân| vuông| thường)?) )(?=góc ${LABEL} (?:=|bằng${END}|là${END}))`,
    "có ",
  ),
  repair(
    "dây AB có góc ở tâm AOB bằng 120° → dây AB có góc AOB bằng 120°",
    say`(?<=(?:dây|cung|nón|trụ)${END}[^.;]{1,60}góc )ở (?:tâm|đỉnh) (?=${run("corners", 3)})`,
  ),
  repair(
    "Thiết diện SAB có góc với đáy bằng 60° → Thiết diện SAB tạo với đáy góc 60°",
    say`(?<!(?:làm|hợp|tạo) )có (?:một )?góc (?:so )?với ${named("other", "[^.;,\\d]{2,30}?")} (?:bằng|là) (?=\d)`,
    ({ other }) => `tạo với ${other} góc `,
  ),
  repair(
    "Hình trụ có một hình nón nội tiếp bán kính đáy 3 → hình nón nội tiếp hình trụ, bán kính đáy 3",
    say`
      ${said("outer", "(?:hình|khối) (?:trụ|nón|lập phương|hộp|cầu)|mặt cầu")} có (?:một )?${said("inner", "(?:hình|khối|mặt) (?:nón|trụ|cầu)")}~
        ${said("how", "nội tiếp|ngoại tiếp")}${END},?
    `,
    ({ outer, inner, how }) => `${inner} ${how} ${outer.toLowerCase()},`,
  ),
  repair(
    "hai mặt cầu đồng tâm tâm O → hai mặt cầu đồng tâm O",
    say`(?<=đồng tâm),? (?:có )?(?:cùng )?tâm (?=${LABEL}${END})`,
    " ",
  ),
  repair(
    "Mặt cầu tâm O chứa tất cả các đỉnh → Mặt cầu tâm O đi qua tất cả các đỉnh",
    say`(?<=cầu (?:(?:\([A-Z]\)|tâm ${LABEL}) )?)chứa (?=(?:(?:tất cả|các|cả|\d|bốn|năm|sáu|tám) ){1,3}(?:điểm|đỉnh)${END})`,
    "đi qua ",
  ),
  repair(
    "khối chóp có V = 4 → khối chóp có thể tích = 4",
    say`(?<=(?:chóp|trụ|nón|cụt|cầu|hộp|phương|diện)(?: [^.;,=]{1,24})?,? (?:có|với) )V(?= ?(?:=|bằng|là) ?[\d√a])`,
    "thể tích",
  ),
  repair(
    "Đoạn thẳng AB có hai đầu mút nằm trên hai đường tròn đáy, tạo với trục → A, B nằm trên hai đường tròn đáy, AB tạo với trục",
    say`
      (?:(?:một )?(?:đoạn(?: thẳng)?|dây|thanh) )?${named("one", LABEL)}${named("other", LABEL)}
        ${END},? có hai (?:đầu(?: mút)?|mút) ${named("place", "(?:(?:nằm|ở) )?(?:trên|thuộc) hai [^.;,]{3,25}?")}
        (?:(?:,| và)+ (?=(?:tạo|hợp|dài|cách|song|vuông|không))|(?=[.;]|$))
    `,
    ({ one, other, place, text }) =>
      `${one}, ${other} ${place}${/[,à] $/u.test(text) ? `, ${one}${other} ` : ""}`,
  ),
  repair(
    "Một đoạn thẳng dài 100 cm và có hai đầu mút nằm trên hai đường tròn đáy → C, D nằm trên hai đường tròn đáy, CD = 100 cm",
    say`
      (?:một )?đoạn thẳng (?:có )?(?:chiều |độ )?dài (?:là |bằng )?${named("size", "\\d[\\d,.]*(?: ?[cdk]?m)?|\\d?[a-zR](?:√\\d)?")}
        (?: và|,)+ có hai (?:đầu(?: mút)?|mút) ${named("place", "(?:(?:nằm|ở) )?(?:trên|thuộc) hai [^.;,]{3,25}?")}
        (?=[.,;]|$)
    `,
    ({ size, place }) => `C, D ${place}, CD = ${size}`,
  ),
  repair(
    "kích thước 3x4x5, AB.√2 → kích thước 3 × 4 × 5, AB · √2",
    phrase`(?<=\d(?:~[cdk]?m)?)~[x*]~(?=\d)|(?<=[\p{L}\d')])~\.~(?=√)`,
    ({ text }) => (text.includes(".") ? " · " : " × "),
  ),
  repair(
    "ngay phía trên chốt A của mặt phẳng (α) → ngay phía trên chốt A (thuộc mặt phẳng (α))",
    say`(?<=[A-Z]) của (?:một )?mặt phẳng \(α\)`,
    " (thuộc mặt phẳng (α))",
  ),
  repair(
    "đoạn vuông góc chung là AB = 4, đường cao vẽ từ A là AH = 3, theo giao tuyến CD = 5 " +
      "→ đoạn vuông góc chung là AB, AB = 4, đường cao vẽ từ A là AH, AH = 3, theo giao tuyến CD, CD = 5",
    say`
      (?<=vuông góc chung (?:(?:của|giữa) [^.;=]{1,30} )?(?:là )?|(?:đường cao|trung tuyến|phân giác)${END}[^.;,=]{0,40} là |theo giao tuyến )
        ${run("line", 2)}(?= ?= ?[\da√])
    `,
    ({ line }) => `${line}, ${line}`,
  ),
  repair(
    "cọc SO ở chính giữa cao 2 m → O là tâm của đáy, SO = 2 m",
    say`
      (?:(?:cột|cọc|trụ|thanh|sào)(?: \p{Ll}+){0,2} )?(?<![\p{L}\d'])${named("top", LABEL)}${named("foot", LABEL)}
        ${END} (?:(?:được )?(?:dựng|đặt|đứng|nằm) )?(?:ở )?(?:chính )?giữa
        (?: (?:lều|nhà|đáy|nền|trại|hình (?:nón|chóp)))?,? (?:có chiều )?(?:cao|dài)(?: (?:là|bằng))?(?= \d)
    `,
    ({ top, foot }) => `${foot} là tâm của đáy, ${top}${foot} =`,
  ),
  ...ROUND_PARTS,
  ...ROOFED,
  ...IN_BOTH_BASES,
  RIGHT_CORNER,
  LETTERED_BASE,
  NAMED_EDGE,
  FLAT_BASE,
  CAPS,
  DISC_RIM,
  BOTH_HALVES,
  DEEPEST,
  CUTTING,
  SECTIONS,
  GREAT_CIRCLE,
  repair(
    "bán kính của mỗi quả cầu là 2 cm → mỗi quả cầu có bán kính 2 cm",
    say`
      ${named("size", `${words("bán kính|đường kính")}`)} (?:của )?
        ${named("balls", `${words("mỗi (?:(?:mặt|hình|quả) cầu|quả bóng|viên bi|quả|viên|hòn)")}`)}${END}
        (?: (?:đều )?(?:là|bằng|dài)${END})?
    `,
    ({ size, balls }) => `${balls} có ${size}`,
  ),
  repair(
    "tiếp điểm của bi với SA → tiếp điểm của mặt cầu với SA",
    phrase`(?<!viên |hòn |\p{L})bi(?!\p{L})`,
    "mặt cầu",
  ),
  repair(
    "đáy dưới của trụ nằm trên đáy nón → đáy dưới của hình trụ nằm trên đáy hình nón",
    say`
      (?<=^|(?:đáy|đỉnh|chóp|vành|mép|trục|sinh|quanh|tâm|cao|tích|của|trong|ngoài|trên|dưới|lớn|nhỏ) )
        (?=(?:nón|trụ)${END}(?! (?:chống|đỡ|cổng|điện|cầu|đèn|cờ)${END}))
      |(?:chiếc|cái) (?=nón${END})
    `,
    "hình ",
  ),
  repair("đỉnh trên S → đỉnh S", say`(?<=đỉnh )(?:trên|dưới) (?=${LABEL}${END})`),
  repair(
    "Ba cạnh của tam giác ABC cùng tiếp xúc với mặt cầu tâm O → mặt cầu tâm O tiếp xúc với các cạnh của tam giác ABC",
    say`
      (?:${named("owner", `${words("(?:tam|tứ) giác")} (?:${LABEL}){3,4}`)} có )?(?:ba|bốn|sáu|các|cả|tất cả các) ${said("what", "cạnh|mặt")}
        (?: (?:của )?${named("figure", "[^.;,]{5,40}?")})? (?:(?:cùng|đều) ){0,2}(?:chạm|tiếp xúc(?: với)?) ${named("ball", `mặt cầu(?: tâm ${LABEL})?(?: bán kính [^.;,]{1,10})?`)}
        (?=[.,;]|$)
    `,
    ({ owner, what, figure, ball, text }) =>
      owner || figure
        ? `${owner && `${owner}, `}${ball} tiếp xúc với các ${what} của ${owner || figure}`
        : text,
  ),
  repair(
    "khoảng cách từ S đến mỗi đỉnh là 2 cm → S cách mỗi đỉnh 2 cm",
    say`
      khoảng cách từ (?:điểm )?${named("from", LABEL)} đến ${named(
        "all",
        `
        (?:${words("mỗi|các|cả|tất cả các")}) (?:(?:ba|bốn) )?đỉnh${END}[^.;,\\d]{0,25}?`,
      )} (?:(?:đều|cùng) )?
        (?:là|bằng)(?: nhau và bằng)? (?=\d)
    `,
    ({ from, all: corners }) => `${from} cách ${corners} `,
  ),
  ...CUT_WORDINGS,
  repair(
    "(A'BD) chia đường chéo AC' thành hai đoạn → (A'BD) cắt đường chéo AC'",
    say`
      (?<=(?:\([A-Zα-ω][A-Z\d']{0,7}\)|phẳng (?:này|đó|ấy)) )chia ${named(
        "line",
        `
        (?:${words("đường chéo|đoạn(?: thẳng)?|cạnh")}~)?${LABEL}${LABEL}${END}(?:[^.;,]|\\.(?=[A-Z])){0,40}?`,
      )} thành (?:hai|2) (?:phần|đoạn)
        (?: (?:có|theo|với)(?: \p{Ll}+){1,5})?(?! bằng)
    `,
    ({ line }) => `cắt ${line}`,
  ),
  ...IDLE,
  repair(
    "đường tròn (O, 3 cm) → đường tròn (O) bán kính 3 cm",
    phrase`
      (?<=(?:tròn|đáy|cầu|là|và|,|∈|thuộc|trên)~)(?<!\(${LABEL}, [a-z]\) và )S?\(~${named("name", LABEL)}~[,;]~${named("radius", "[^(),;]{1,12}")}\)
        ${named("more", "(?: (?=đường kính ))?")}
    `,
    ({ name, radius, more }) => `(${name}) bán kính ${radius}${more && ", "}`,
  ),
  repair(
    "thiết diện của hình lập phương ABCD.EFGH khi cắt bởi mặt phẳng (P) → hình lập phương ABCD.EFGH. mặt phẳng (P)",
    say`
      ^${said("through", "(?:qua [^.;,]{1,40}, )?")}(?:từ [^;,]{3,40}, |nếu |khi |ta )?
        (?:(?:người|bác|chú|anh|ông|thợ) [^.;,]{1,20} )?(?:(?:cắt|cưa)(?: bỏ một góc(?: của)?)?|thiết diện của) ?
        ${named("solid", "(?:[^.;,]|\\.(?=[A-Z])){3,90}?")} (?:(?:khi |được |bị )*cắt )?(?:bởi|bằng|theo) (?=(?:một )?mặt phẳng)
    `,
    ({ through, solid, text }) =>
      /(?:hình|khối) (?:nón|trụ)/i.test(solid)
        ? text
        : `${/[A-Z]{3}/.test(solid) ? `${solid}. ` : ""}${through && `${through.replace(",", "")}vẽ `}`,
  ),
  repair(
    "hình nón có đáy ngoại tiếp tam giác BCD của tứ diện đều ABCD cạnh a → tứ diện đều ABCD cạnh a. hình nón có đáy ngoại tiếp tam giác BCD",
    say`
      ^(?:cho )?${named("round", "(?:một )?(?:hình|khối|mặt) (?:nón|trụ|cầu) [^.;]{5,70}? (?:tam giác|mặt|đáy) (?:[A-Z]'?){3,4}")} của
        ${named("solid", " (?:tứ diện|(?:hình|khối) \\p{Ll}+)[^.;,A-Z]{0,20} [A-Z.'\\d]{4,14}(?: cạnh (?:bằng )?[\\da-z√]{1,6})?")}${END}
    `,
    ({ round, solid }) => `${solid.trim()}. ${round}`,
  ),
  repair(
    "hai tam giác cân ABC và DBC là hai mặt của tứ diện ABCD, chúng nằm → tứ diện ABCD. hai tam giác cân ABC và DBC nằm",
    say`
      ^${named("faces", "[^.;]{8,90}?")}(?: và|,)? là (?:hai|ba|các) mặt (?:bên )?của ${named("solid", "(?:tứ diện|(?:hình|khối) \\p{Ll}+) [A-Z.'\\d]{4,14}")}
        (?:, chúng)?
    `,
    ({ faces, solid }) => `${solid}. ${faces}`,
  ),
  repair(
    "đáy là hình vuông, SC tạo với nó → đáy là hình vuông, SC tạo với đáy",
    say`(?<=đáy (?:là|[A-Z]{3,4}) [^.;]{3,60} (?:với|trên|lên|xuống) )nó${END}`,
    "đáy",
  ),
  repair(
    "mặt hình trụ phía trên, hai mặt hình trụ là → đáy trên, hai đáy là",
    say`
      mặt (?:(?:của )?(?:hình|khối) trụ(?: (?:phía|bên|ở))*|phía|bên)(?= (?:trên|dưới)${END})
      |(?<=hai |mép |vành )mặt (?:của )?(?:hình|khối) trụ(?= (?:là|có|tâm)${END})
    `,
    "đáy",
  ),
  repair(
    "SH vuông góc với đáy có chân H là trung điểm → SH vuông góc với đáy, H là trung điểm",
    say` có chân (?=${LABEL}${END})`,
    ", ",
  ),
  repair(
    "ba nửa đường thẳng Ox, Oy, tia sóng phát từ M → ba tia Ox, Oy, tia vẽ từ M",
    say`nửa đường thẳng|tia (?:sóng|sáng)(?: (?:phát|chiếu|đi|truyền|ra)){1,2}${said("from", " từ")}(?= ${LABEL})`,
    ({ from }) => (from ? "tia vẽ từ" : "tia"),
  ),
  repair(
    "Trong tam giác ABC vẽ đường cao BE → vẽ đường cao BE của tam giác ABC",
    say`
      trong (?:tam giác|mặt phẳng) \(?${run("corners", 3)}\)?,? (?:ta )?
        ${named("line", `(?:${words("vẽ|chân")}) ${words("đường (?:cao|trung tuyến|phân giác)")} (?:${LABEL}${LABEL}|(?:xuất phát |vẽ )?từ (?:đỉnh )?${LABEL})`)}
        ${END}
    `,
    ({ corners, line }) => `${line} của tam giác ${corners}`,
  ),
  repair(
    "HE, HF lần lượt vuông góc với AB, BC; vẽ HI, HK vuông góc với các cạnh AB, BC → HE vuông góc với AB, HF vuông góc với BC; vẽ HI vuông góc với AB, HK vuông góc với BC",
    say`
      ${named("lines", SIDES)} (?:(?:lần lượt|theo thứ tự) |(?<=vẽ ${"\\k<lines>"} ))(?:vuông góc với|⊥) (?:(?:các|hai) (?:cạnh|đường thẳng) )?${named("onto", SIDES)}
        ${named("feet", `(?: (?:lần lượt |theo thứ tự )?(?:tại|ở) ${NAMES}| ?\\(${NAMES} là (?:các )?chân (?:các )?đường vuông góc\\))?`)}
        ${named("next", "(?:,? (?:(?:và|rồi|sau đó) ){0,2}(?=cắt ))?")}
    `,
    ({ lines, onto, feet, next, text }) => {
      // "HE, HF" and "AB, BC" become two arrays to be paired by position. The spaces around a
      // comma or "và" belong to the separator, so the pieces carry none. Two lists go in and two
      // come out, so the empty defaults are never used.
      const [drawn = [], sides = []] = [lines, onto].map((list) => list.split(/\s*(?:,|và)\s*/u));
      // Feet may be told as "tại E, F" or in a bracket that calls them "chân các đường vuông góc";
      // either way only the names are wanted, in the order written.
      const at = namesIn(feet);
      // Each foot has to be a letter of the line at the same position: E in HE, F in HF. "tại F,
      // E" fails, as does a list with more feet than lines, where drawn[i] is undefined. With no
      // feet told, every on the empty list is true and the pairing rests on the lengths alone.
      const isOwn = at.every((foot, i) => drawn[i]?.includes(foot));
      // Unequal lists cannot be paired one to one, so the sentence is then left alone. Otherwise
      // "HE, HF lần lượt vuông góc với AB, BC" becomes "HE vuông góc với AB, HF vuông góc với BC".
      // The feet can be left out, as each is already an end of its line. If "cắt" follows, next is
      // filled and both lines are said again after a full stop, or the verb would belong to the
      // last line only.
      return drawn.length === sides.length && isOwn
        ? `${drawn.map((line, i) => `${line} vuông góc với ${sides[i]}`).join(", ")}${next && `. ${lines} `}`
        : text;
    },
  ),
  repair(
    "CA = 10, tâm O của mặt cầu cách (P) 3 cm → CA = 10. tâm O của mặt cầu cách (P) 3 cm",
    say`(?<=\d|\)),(?: và| còn)? (?=tâm ${LABEL} của (?:mặt|hình|khối) cầu (?:cách|nằm|thuộc)${END})`,
    ". ",
  ),
  repair(
    "Cho mặt cầu tâm O. Gọi (P) là mặt phẳng qua A sao cho → Cho mặt cầu tâm O. mặt phẳng (P) qua A sao cho",
    say`(?<=(?:mặt|hình|khối) cầu .{0,300}?)(?:gọi )?${named("name", "\\([A-Zα-ω]\\)")} là (?:một )?mặt phẳng (?=(?:đi )?qua ${LABEL}${END})`,
    ({ name }) => `mặt phẳng ${name} `,
  ),
  repair(
    "khối trụ có hai đáy ngoại tiếp hai đáy của hình lập phương → khối trụ ngoại tiếp hình lập phương",
    say`(?<=(?:hình|khối) trụ )có (?:hai )?(?:đường tròn )?đáy (?:lần lượt )?(?=ngoại tiếp${END})${said("fits", "ngoại tiếp")} (?:hai )?(?:mặt )?đáy (?:của )?`,
    ({ fits }) => `${fits} `,
  ),
  repair(
    "Hai mặt cầu bán kính R, tâm của mặt cầu này nằm trên mặt cầu kia → Hai mặt cầu (S) và (T) bán kính R, tâm của (S) nằm trên (T)",
    say`
      (?<=hai mặt cầu)(?! \()${named("told", "[^.;()]{0,40}?")}(?:,| sao cho| và|, và) (?:
          tâm (?:của )?mặt cầu này (?:nằm )?(?:trên|thuộc) mặt cầu kia
          |mỗi mặt cầu (?:đều )?(?:đi qua|chứa) tâm (?:của )?mặt cầu kia
        )${END}
    `,
    ({ told }) => ` (S) và (T)${told}, tâm của (S) nằm trên (T)`,
  ),
  repair(
    "Hai mặt cầu (S) và (T), tâm của mặt cầu này nằm trên mặt cầu kia → Hai mặt cầu (S) và (T), tâm của (S) nằm trên (T)",
    say`(?<=mặt cầu ${named("one", "\\([A-Z]\\d?\\)")}(?:,| và) ${named("other", "\\([A-Z]\\d?\\)")}[^.;]{0,60})tâm (?:của )?mặt cầu này (?:nằm |ở )?(?:trên|thuộc) mặt cầu kia`,
    ({ one, other }) => `tâm của ${one} nằm trên ${other}`,
  ),
  repair(
    "Hai mặt phẳng song song với nhau cách O về hai phía lần lượt a và 2a cắt mặt cầu theo hai đường tròn " +
      "→ Hai mặt phẳng (P), (Q) song song với nhau cắt mặt cầu theo hai đường tròn. Khoảng cách từ O đến (P) bằng a. Khoảng cách từ O đến (Q) bằng 2a. O nằm giữa (P) và (Q)",
    say`
      hai mặt phẳng (?:\(P\)(?: và|,) \(Q\) )?song song(?: với nhau)?,? (?:và )?(?:cùng )?
        (?:(?:nằm )?(?:khác phía|về hai phía) (?:đối với|của) ${LABEL},? )?(?:và )?cách (?:tâm )?
        ${named("centre", LABEL)}
        (?: (?:của mặt cầu )?về hai phía)?(?: (?:các|những) khoảng(?: cách)?| lần lượt)*(?: là| bằng)? ${named("one", "[^ .;,]{1,8}")} và ${named("other", "[^ .;,]{1,8}")}
          ,? (?:và )?cắt ${named("ball", "mặt cầu[^.;,]{0,20}")} theo hai (?:đường tròn|thiết diện)(?: [^.;,]{1,30})?
    `,
    ({ centre, one, other, ball, text }) =>
      `Hai mặt phẳng (P), (Q) song song với nhau cắt ${ball} theo hai đường tròn. Khoảng cách từ ${centre} đến (P) bằng ${one}. ` +
      `Khoảng cách từ ${centre} đến (Q) bằng ${other}${/phía/.test(text) ? `. ${centre} nằm giữa (P) và (Q)` : ""}`,
  ),
  repair(
    "Đoạn thẳng AB nằm về một phía của mặt phẳng (P) → Hai điểm A, B cùng phía với mặt phẳng (P)",
    say`(?:cho )?đoạn (?:thẳng )?${run("line", 2)} (?:nằm |ở )?(?:về )?(?:cùng (?:một )?|một )phía (?:của|đối với|so với|với) (?=mặt phẳng|\()`,
    ({ line }) => `Hai điểm ${namesIn(line).join(", ")} cùng phía với `,
  ),
  repair(
    "Gọi A, B lần lượt nằm trên hai đáy sao cho hai bán kính OA và O'B vuông góc với nhau " +
      "→ Gọi A thuộc đường tròn (O), B thuộc đường tròn (O') sao cho OA và O'B vuông góc với nhau",
    say`
      (?<=gọi |lấy |cho |^|[.;] )(?:hai điểm )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}
        (?: là hai điểm)?(?: lần lượt)?(?: nằm)? (?:trên|thuộc) hai (?:mặt |đường tròn )?đáy(?: của hình trụ)?
        (?: sao cho| và|,) (?:hai )?(?:bán kính )?${named("low", LABEL)}${"\\k<one>"}${END}(?: và|,) ${named("top", LABEL)}${"\\k<other>"}${END}
    `,
    ({ one, other, low, top }) =>
      `${one} thuộc đường tròn (${low}), ${other} thuộc đường tròn (${top}) sao cho ${low}${one} và ${top}${other}`,
  ),
  repair(
    "(P) cắt đường tròn đáy theo dây cung có độ dài bằng 2√5 → (P) cắt đường tròn đáy tại A và B, AB = 2√5",
    say`
      (?<=cắt )(?:đường tròn |mặt )?đáy theo (?:một )?dây(?: cung)? (?:có )?(?:độ )?dài (?:bằng |là )?(?=[\d√a])${named("size", "[^ ;,]{1,9}?(?: [cd]?m)?")}(?=[.;,]|$| và)
    `,
    ({ size, text }, whole) => {
      // The ends of the chord need names nobody uses, so the search runs over the whole text and
      // not just the match. The test is a plain search for the letter: an A inside "ABCD" already
      // rules out the first pair. If A is taken but M and N appear nowhere, the chord is MN. Both
      // letters must be free, as one known point would tie the chord to it.
      const ends = [
        ["A", "B"],
        ["M", "N"],
        ["E", "F"],
      ].find((pair) => pair.every((end) => !whole.includes(end)));
      // With A and B free, "đáy theo dây cung có độ dài bằng 2√5" becomes "đường tròn đáy tại A và
      // B, AB = 2√5"; the "cắt" before it is only looked at and stays in the text. When all three
      // pairs are used up the wording is kept, rather than giving a known point a second meaning.
      return ends ? `đường tròn đáy tại ${ends.join(" và ")}, ${ends.join("")} = ${size}` : text;
    },
  ),
  repair(
    "AB chắn trên đường tròn đáy một cung có số đo 60° → số đo cung AB bằng 60°",
    say`
      ${run("chord", 2)} chắn (?:trên (?:đường tròn )?(?:đáy )?)?(?:một )?cung (?:trên (?:đường tròn )?đáy )?(?:có )?(?:số đo )?(?:bằng |là )?
        (?=\d+ ?(?:°|độ))
    `,
    ({ chord }) => `số đo cung ${chord} bằng `,
  ),
  repair(
    "Từ S vẽ ba dây bằng nhau cắt mặt cầu tại A, B, C → A, B, C thuộc mặt cầu, SA = SB = SC, nối SA, SB, SC",
    say`
      (?:từ|qua) (?:điểm )?${named("from", LABEL)}${END}
        ${named("place", "(?: (?:nằm )?(?:trên|thuộc) (?:mặt cầu|\\([A-Z]\\)))?")},? (?:ta )?vẽ (?:hai|ba) (?:
            cát tuyến|dây(?: cung)?
          ) bằng nhau,? (?:(?:lần lượt )?cắt (?:lại )?mặt cầu (?:lần lượt )?tại )?
        ${named("ends", NAMES)}
    `,
    ({ from, place, ends }) => {
      // One chord for each named end, so S with A, B, C gives SA, SB, SC. The count comes from the
      // names and not from the word "hai" or "ba".
      const lines = namesIn(ends).map((end) => from + end);
      // The one clause is split into the facts it holds: the ends lie on the sphere, the chords
      // are equal, and they are drawn. If the text also says where the starting point lies, that
      // goes first as its own sentence; place brings its own leading space, so from is joined to
      // it directly.
      return `${place && `${from}${place}. `}${ends} thuộc mặt cầu, ${lines.join(" = ")}, nối ${lines.join(", ")}`;
    },
  ),
  repair(
    "AM ⊥ SB, trên SC lấy N → AM ⊥ SB. trên SC lấy N",
    say`
      (?:,| và|, và) ${named("place", "trên|trong|qua|từ")} (?=[^.;,]{1,25} (?:lấy|vẽ) |(?<=trong )(?:mặt phẳng )?\([^()]{1,3}\)[^.;,]{0,40} cho )
    `,
    ({ place }) => `. ${place} `,
  ),
  repair(
    "AE, CF lần lượt là đường cao vẽ từ A của tam giác ABD, C của tam giác CBD → AE là đường cao của tam giác ABD, CF là đường cao của tam giác CBD",
    say`
      ${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là (?:(?:các|hai) )?
        ${said("what", "đường (?:cao|trung tuyến|phân giác)")}(?: vẽ từ (?:đỉnh )?${LABEL})? (?:của )?(?:(?:các|hai) )?
        (?:tam giác )?${run("first", 3)}(?:,| và)(?: (?:đỉnh )?${LABEL} của)? (?:tam giác )?${run("second", 3)}
    `,
    ({ one, other, what, first, second }) =>
      `${one} là ${what} của tam giác ${first}, ${other} là ${what} của tam giác ${second}`,
  ),
];

/** "a√3/2", "3√5": the grammar of coordinates knows plain numbers. */
const ROOTED = phrase`(?<![\p{L}\d√])(?=[\da]{0,4}√)${LENGTH}(?![²³])`;
/**
 * Replaces lengths with a root by decimals. ROOTED wants the root after at most four digits or
 * letters a, does not start in the middle of a number, so "12√3" is not read as "2√3", and passes
 * over what is followed by ² or ³. It has to run after the wordings, since several of their
 * patterns look for "√" themselves.
 */
const sayRoots = (text: string): string =>
  rewrite(text, ROOTED, (found) => {
    // The pattern only finds candidates; whether one is a length is decided here, and a falsy
    // answer leaves the words as found.
    const length = parseLength(found);
    // Six decimals with a point, and the unit set directly after the number: "3√5" reads 6.708204.
    // The value is rounded, so later comparisons with it need a tolerance.
    return length ? `${length.value.toFixed(6)}${length.unit}` : found.text;
  });
/**
 * Text passes through three steps, from the inside out: the repairs, then the roots, then the
 * feet. isFlat chooses whether the plane wordings or those of FREE and FACES follow the shared
 * list. dropFeet comes last because repairs can produce the very form it reads, such as "HE vuông
 * góc với AB" split from a list. With the defaults no name is missing and nothing is known to lie
 * anywhere, so dropFeet returns each perpendicular as it stands; a caller who wants feet found
 * must pass the names not yet placed.
 */
export const sayPlainly = (
  text: string,
  isFlat: boolean,
  missing: readonly string[] = [],
  liesOn: LiesOn = () => false,
): string =>
  dropFeet(
    sayRoots(applyRepairs(text, [...WORDINGS, ...(isFlat ? IN_PLANE : [...FREE, ...FACES])])),
    missing,
    liesOn,
  );
