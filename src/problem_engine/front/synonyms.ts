/** Words of space statements that mean the same, said in one way before any other phrase is read. */
import { NAME_END, POINT } from "../text/labels";
import { all, named, opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { ANGLE_VALUE_PATTERN } from "./clauses/measures";

/**
 * Two point labels side by side, as in "AB". The end isn't checked here, so a rule that must not
 * stop inside a longer name adds NAME_END itself.
 */
const PAIR = `${POINT()}${POINT()}`;

/**
 * Only looks ahead, so the value stays in the text: in "cạnh = a" just "cạnh = " is replaced, by
 * "cạnh bằng ". An equation with a name, such as "đáy = AB", keeps its sign.
 */
const VALUE_STARTS = "(?=[\\da√(])";
const FACE_WORD = "(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))";
/**
 * Three or four labels, as in "SAB" or "ABCD"; a pair is too short to name a face.
 */
const FACE = `(?:${POINT()}){3,4}${NAME_END}`;

const FLAT_FACE = phrase`${FACE_WORD} ${named("face", FACE)}`;

/** Words after which a length or an angle is told. */
const MEASURED = "và|cạnh|đáy|bên|đều|cao|nhau|huyền|chéo|phẳng|lại|đoạn|khoảng|kính|sinh|dài|rộng";

/**
 * Each rule holds a sample "before → after", a pattern and what replaces the match; a function
 * that returns `text` leaves the words as typed. The rule for "giao" looks for "tại" alone, and
 * the one that turns "ở" into "tại" stands above it, so keep that order. "Kéo dài" and "cắt" may
 * each stand in two places under one group name, and both must be found: "AN cắt DP tại I" without
 * "kéo dài" stays as it is.
 */
export const SYNONYMS: readonly Repair[] = [
  repair(
    "Cho hình thoi ABCD và điểm S không nằm trong mặt phẳng chứa hình thoi → Cho hình thoi ABCD và điểm S không nằm trong mặt phẳng (ABCD)",
    phrase`(?<=mặt phẳng )(?:chứa|của) ${FACE_WORD}(?:${named("own", ` ${FACE}`)}|(?: (?:đó|này|đã cho))?(?! [A-Z]))`,
    ({ own, text, at }, whole) => {
      // A face named in the match itself wins; it is caught with its leading space, hence the
      // trim. Otherwise the last face named before the match is meant: "hình thoi ABCD … chứa hình
      // thoi" gives "ABCD". Faces named later are not looked at.
      const face = own.trim() || all(FLAT_FACE, whole.slice(0, at)).at(-1)?.face;
      // "mặt phẳng " is only looked behind at and stays, so the brackets complete "mặt phẳng
      // (ABCD)". With no face to refer to, nothing changes.
      return face ? `(${face})` : text;
    },
  ),
  repair(
    "cắt SA, SB lần lượt ở các điểm M, N → cắt SA, SB lần lượt tại M, N",
    phrase`(?<!\p{L})${named("word", "tại|ở")} (?:(?:các|hai|ba|bốn) )?(?:điểm )?(?=${POINT()}${NAME_END})`,
    "tại ",
  ),
  repair(
    "AB, BC có độ dài theo thứ tự là 3, 4 → AB, BC có độ dài lần lượt là 3, 4",
    phrase`(?:(?:theo )?thứ tự|tương ứng) (?=(?:là|bằng|tại) )`,
    "lần lượt ",
  ),
  repair(
    "(P) giao SD tại N, giao với SC tại M → (P) cắt SD tại N, cắt SC tại M",
    phrase`(?<!\p{L})giao (?:với )?(?=${opt("các|hai|ba")}${opt("cạnh(?: bên)?|đoạn(?: thẳng)?|đường thẳng")}${PAIR}${NAME_END}[^.;]{0,60}? tại )`,
    "cắt ",
  ),
  repair(
    "giao điểm O của AC, BD → giao điểm O của AC và BD",
    phrase`${named("words", `(?:giao điểm (?:${POINT()} )?(?:của )?|khoảng cách giữa )${opt("hai đường (?:thẳng|chéo)")}${PAIR}`)}~,~(?=${PAIR}${NAME_END}(?!~(?:,|và|với)~${PAIR}))`,
    ({ words }) => `${words} và `,
  ),
  repair(
    "Kéo dài AN và DP cắt nhau tại I → Gọi I là giao điểm của AN và DP",
    phrase`(?:${named("lead", "[Kk]éo dài")} )?(?<![\p{L}\d'])(?:(?:[Hh]ai |[Cc]ác )?(?:[Cc]ạnh(?: (?:bên|đáy))?|[Đđ]ường thẳng|[Đđ]oạn(?: thẳng)?) )?${named("one", PAIR)}${named("lead", "(?:~,?~\\(?kéo dài\\)?)?")}(?:~,|~và| với| cho| thì| để)*${named("cut", "(?: cắt)?")} (?:(?:cạnh|đoạn|đường thẳng) )?${named("other", PAIR)}${named("lead", "(?:~,?~\\(?kéo dài\\)?)?")}(?:~,| chúng| cho| thì| để| sẽ)*${named("cut", "(?: cắt nhau)?")} tại (?:điểm )?${POINT("meet")}${NAME_END}`,
    ({ lead, cut, one, other, meet, text }) =>
      lead && cut
        ? `${text.startsWith("k") ? "g" : "G"}ọi ${meet} là giao điểm của ${one} và ${other}`
        : text,
  ),
  repair(
    "SC gặp (P) tại M, gặp cạnh AB tại N → SC cắt (P) tại M, cắt cạnh AB tại N",
    phrase`(?<!\p{L})gặp (?=[^.;,]{1,40} (?:tại|ở) )`,
    "cắt ",
  ),
  repair(
    "SC tạo góc 60° với mặt phẳng (ABCD) → SC tạo với mặt phẳng (ABCD) góc 60°",
    phrase`(?<=(?<!\p{L})(?:tạo|hợp) )${named("angle", `(?:một )?góc (?:bằng )?${ANGLE_VALUE_PATTERN}`)} ${named("other", `với (?:nhau|(?:(?:mặt~phẳng|mặt|mp)~)?(?:đáy|\\([^()]{1,6}\\))|(?:(?:đường thẳng|cạnh) )?${PAIR}${NAME_END})`)}`,
    ({ angle, other }) => `${other} ${angle}`,
  ),
  repair(
    "N là giao của (MBC) và SD → N là giao điểm của (MBC) và SD",
    phrase`(?<!\p{L})là giao của (?=\(|${PAIR}|hai|đường|cạnh)`,
    "là giao điểm của ",
  ),
  repair(
    "tất cả các cạnh = a → tất cả các cạnh bằng a",
    phrase`(?<!\p{L})${named("word", MEASURED)}~=~${VALUE_STARTS}`,
    ({ word }) => `${word} bằng `,
  ),
  repair(
    "Xét hình chóp S.ABC → Cho hình chóp S.ABC",
    phrase`^~(?:Xét|Giả sử) (?:một )?(?=hai|hình|khối|tứ diện|lăng trụ|tam giác)`,
    "Cho ",
  ),
  repair(
    "Hình thoi ABCD tâm O có cạnh a → Cho hình thoi ABCD tâm O có cạnh a",
    phrase`^~${named("letter", "[HKT]")}(?=(?:ình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?|chóp|hộp|lăng trụ|lập phương)|hối (?:chóp|lăng trụ)|am giác(?: (?:vuông cân|vuông|cân|đều))?|ứ (?:giác|diện)) (?:${POINT()}|\.){3,12}${NAME_END})`,
    ({ letter }) => `Cho ${letter.toLowerCase()}`,
  ),
];
