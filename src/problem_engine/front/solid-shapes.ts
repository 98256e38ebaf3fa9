/**
 * How solids are put together, in the words that their readers know: "ghép từ bốn tam giác đều", "sáu cạnh bằng nhau", "S không thuộc
 * mặt phẳng chứa hình thang ABCD".
 */
import { isMentioned, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/**
 * Has no `NAME_END` of its own; a pattern that uses it must close the name itself, with `NAME_END`
 * or with the words that follow.
 */
const PAIR = `${POINT()}${POINT()}`;
/**
 * Takes up to nine characters between the brackets without checking that they are labels, so "(P)"
 * fits as well as "(A'B'C'D')".
 */
const PLANE = "\\([^()]{1,9}\\)";
/**
 * Holds no further qualifiers, and the face must follow directly: "mặt phẳng chứa hình thang cân
 * ABCD" is therefore left as written.
 */
const FACE_WORD = "(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))";
/**
 * The repair that moves the polygon into a sentence of its own first looks for this name in the
 * text before the match. If it is there, the match stays, since a second "Cho" would introduce the
 * same polygon again.
 */
const FACE = `(?:${POINT()}){3,4}${NAME_END}`;

/**
 * A handler that returns `text` leaves its match as it was. Conditions and values mostly sit in
 * lookaheads, so they survive the replacement: in "sáu cạnh bằng nhau, mỗi cạnh dài 5 cm" the last
 * repair matches twice and keeps "nhau" and "5 cm". The folding repair captures the solid in a
 * lookahead and consumes it through `\k<solid>`. It drops the side of the sheet, because that is
 * not an edge of the solid: a sheet of side 12 cm folded along its midlines gives edges of 6 cm.
 * Three listed points are merged into the triangle only in the same order, so "A, C, B" with "ABC"
 * stays.
 */
export const SOLID_SHAPES: readonly Repair[] = [
  repair(
    "hình chiếu của S là điểm thuộc cạnh AB sao cho AB = 3AH → hình chiếu của S là điểm H thuộc cạnh AB sao cho AB = 3AH",
    phrase`(?<=[Hh]ình chiếu (?:vuông góc )?của [^.;,]{1,50} là )(?:một )?điểm (?=(?:nằm )?(?:thuộc|trên) (?:(?:cạnh|đoạn(?: thẳng)?) )?${named("side", PAIR)} (?:sao cho|thỏa mãn) ${named("told", "[^.;,]{5,20}")})`,
    ({ side, told, text, at }, whole) => {
      // The ends of the side are known points, so they can't be the foot that the condition names:
      // for "AB" these are A and B.
      const ends = splitPointLabels(side);
      // The set removes repeats, so that `another` is filled only by a second, different label.
      // "HB = 2HA" gives H alone, although H is written twice; "MH = 2HB" gives M and H, which
      // doesn't tell which one is the foot.
      const [name, another] = new Set(splitPointLabels(told).filter((label) => !ends.includes(label)));
      // Exactly one new label is needed, and it must not occur before the match, where it would
      // already be another point. The condition itself comes later and doesn't count as a mention.
      // The trailing space replaces the one that the match consumed, so "điểm H " runs on into
      // "thuộc cạnh AB".
      return name && !another && !isMentioned(whole.slice(0, at), name) ? `điểm ${name} ` : text;
    },
  ),
  repair(
    "hai mặt phẳng (ACD) và (BCD) vuông góc, (ABC) và (ABD) vuông góc → hai mặt phẳng (ACD) và (BCD) vuông góc với nhau, (ABC) và (ABD) vuông góc với nhau",
    phrase`(?<=\((?:${POINT()}){3,4}\) và \((?:${POINT()}){3,4}\) vuông góc)(?=~(?:[.,;]|$))`,
    " với nhau",
  ),
  repair(
    "hình chóp tam giác đều bằng cách ghép bốn miếng bìa hình tam giác đều có cạnh 15 cm → hình chóp tam giác đều có bốn mặt là tam giác đều cạnh 15 cm",
    phrase`(?:(?:bằng cách|được) )?(?:(?:ghép|dán|làm|tạo|xếp) (?:(?:lại|thành|nên) )?)?(?:từ |(?<=(?:ghép|dán|xếp) ))(?:bốn|4) (?:(?:mảnh|tấm|miếng|tờ) )?(?:(?:bìa|gỗ|giấy|kính|nhựa) )?(?:(?:có dạng )?hình )?tam giác đều(?: bằng nhau)?(?: có cạnh| cạnh)?`,
    ({ text }) => `có bốn mặt là tam giác đều${text.endsWith("cạnh") ? " cạnh" : ""}`,
  ),
  repair(
    "ba mặt bên là ba tam giác cân bằng nhau có chung đỉnh S → các cạnh bên bằng nhau",
    phrase`(?:[Cc]ác|ba|bốn|[34]) mặt bên (?:đều )?là (?:(?:các|những|ba|bốn|[34]) )?tam giác cân (?:bằng nhau(?:(?: và|,)? (?:có )?(?:chung|cùng) đỉnh(?: ${POINT()}${NAME_END})?)?|(?:có )?(?:(?:chung|cùng) )?(?:tại )?đỉnh ${POINT()}${NAME_END}|tại ${POINT()}${NAME_END})`,
    "các cạnh bên bằng nhau",
  ),
  repair(
    "dùng các thanh tre dài 30 cm cho cạnh đáy và 40 cm cho cạnh bên → dùng các thanh tre dài cạnh đáy 30 cm và cạnh bên 40 cm",
    phrase`${named("size", "\\d{1,4}(?:[.,]\\d{1,3})?~(?:[cdm]?m)")} (?:cho|làm) (?:(?:các|mỗi) )?${named("edge", "cạnh (?:đáy|bên)")}${WORD_END}`,
    ({ size, edge }) => `${edge} ${size}`,
  ),
  repair(
    "bát diện đều có các đỉnh S, A, B, C, D, S', hai điểm S và S' nằm khác phía đối với (ABCD) → bát diện đều có các đỉnh S, A, B, C, D, S'",
    phrase`(?<=bát diện[^]{0,200})(?:~,| và) (?:(?:hai|các) (?:điểm|đỉnh) )?${POINT()} và ${POINT()} (?:nằm )?(?:ở )?(?:về )?(?:khác|hai) phía (?:đối )?(?:với|của) (?:mặt phẳng |mp~)?${PLANE}`,
    "",
  ),
  repair(
    "Vuông góc với đáy của hình chóp là cạnh SA → SA vuông góc với đáy",
    phrase`[Vv]uông góc với ${named("plane", `(?:mặt (?:phẳng )?)?đáy|${PLANE}`)}(?: của (?:hình|khối) chóp(?: [A-Z.]{5,7})?)? là (?:cạnh (?:bên )?)?${named("line", PAIR)}${NAME_END}`,
    ({ plane, line }) => `${line} vuông góc với ${plane}`,
  ),
  repair(
    "ba điểm A, B, C tạo thành tam giác ABC đều → tam giác ABC đều",
    phrase`(?:(?:(?:ba|các) )?điểm )?${named("points", `${POINT()}~,~${POINT()}~(?:,|và)~${POINT()}`)} (?:tạo thành|lập thành|là (?:ba )?đỉnh của) (?:một )?tam giác ${named("corners", `(?:${POINT()}){3}`)}${NAME_END}`,
    ({ points, corners, text }) =>
      splitPointLabels(points).join("") === corners ? `tam giác ${corners}` : text,
  ),
  repair(
    "Gọi O, O' lần lượt là giao điểm các đường chéo của hai đáy → Gọi O, O' lần lượt là tâm của hai đáy",
    phrase`(?:lần lượt )?là giao điểm (?:của )?(?:(?:các|hai) )?đường chéo (?:của )?(?:hai|các|mỗi) (?:mặt )?đáy(?! [A-Z])`,
    "lần lượt là tâm của hai đáy",
  ),
  repair(
    "Lấy S không thuộc mặt phẳng chứa hình thang ABCD (AB // CD) → Cho hình thang ABCD (AB // CD). Lấy S không thuộc mặt phẳng (ABCD)",
    phrase`(?<=(?:^|[.;])~)${named("take", `(?:Cho|Lấy|Gọi) (?:một )?(?:điểm )?${POINT()} (?:là (?:một )?điểm )?(?:nằm )?(?:ở )?(?:ngoài|không (?:thuộc|nằm (?:trong|trên)))`)} mặt phẳng (?:chứa|của) ${named("kind", FACE_WORD)} ${named("face", FACE)}${named("more", "(?: \\([^()]{5,60}\\))?")}`,
    ({ take, kind, face, more, text, at }, whole) =>
      whole.slice(0, at).includes(face) ? text : `Cho ${kind} ${face}${more}. ${take} mặt phẳng (${face})`,
  ),
  repair(
    "Một tấm bìa hình tam giác đều cạnh 12 cm được gấp theo các đường trung bình để tạo thành hình chóp tam giác đều S.ABC → Cho hình chóp tam giác đều S.ABC có tất cả các cạnh bằng nhau",
    phrase`(?<=(?:^|[.;])~)[^.;]{0,40}tam giác đều[^.;A-Z]{0,40} (?:được )?(?:gấp|gập)[^.;A-Z]{0,20} theo (?:(?:các|ba) )?(?:đường trung bình|nét (?:đứt|gấp))[^.;A-Z]{0,30} (?=${named("solid", `(?:hình|khối) chóp (?:tam giác )?(?:đều )?${POINT()}\\.(?:${POINT()}){3}`)}${NAME_END})\k<solid>`,
    ({ solid }) => `Cho ${solid} có tất cả các cạnh bằng nhau`,
  ),
  repair(
    "tứ diện có sáu cạnh bằng nhau, mỗi cạnh dài 5 cm → tứ diện có tất cả các cạnh bằng nhau, tất cả các cạnh bằng 5 cm",
    phrase`(?<=(?:chóp|tứ diện|lăng trụ|hộp)[^]{0,160}(?:có|với|,) )(?:cả )?(?:sáu|6|tám|8|chín|9|12|mười hai|mỗi|mọi) cạnh (?:(?:đều|cùng) )?(?:(?:có độ )?dài (?:(?:bằng|là) )?|bằng )(?=nhau|[\da√])`,
    "tất cả các cạnh bằng ",
  ),
];
