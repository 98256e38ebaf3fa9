/** Solids and lines in everyday clothes, told as what they are. */
import { first, gap, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";

const SOLID = words("(?:hình |khối )?(?:chóp|lăng trụ|hộp|lập phương|tứ diện)");
/** Words without names and lengths. */
const CLOTHES = `(?:(?!(?<![\\p{L}\\d'])(?:${LABEL}){1,8}${END}|\\d{1,4}~[cdk]?m(?!\\p{L}))[^.;])`;
const SIZE = words("(?:chiều|độ|bề) (?:dài|rộng|cao|sâu|dày|ngang)");
const SEGMENT = `${LABEL}${LABEL}${END}`;
const MOVES = words("(?:bò|đi|chạy|bay|di chuyển|leo|trèo|bơi|lăn)");
const THING = words("(?:đỉnh|ngọn|nóc|chân|điểm|vị trí|đầu|góc)");
const SEGMENTS = phrase`(?<![\p{L}\d'])${run("ends", 2)}(?!~=)`;

/** The last `count` segments that a text names. */
export function lastSegments(text: string, count: number): string[] {
  const found = [...new Set(text.match(new RegExp(SEGMENTS.source, "gu")) ?? [])];
  return found.length < count ? [] : found.slice(-count);
}

export const ON_EDGE = repair(
  "N thuộc BB' → N thuộc đoạn BB'",
  say`(?<=(?:thuộc|(?<!đáy )trên) )(?=${LABEL}${LABEL}${END}(?! kéo dài))`,
  "đoạn ",
);

/** The larger base comes first. */
const TRUNCATED = phrase`cụt[^.;]{0,30} ((?:${LABEL}){3,4})\.((?:${LABEL}){3,4})`;

const PYRAMID = phrase`chóp[^.;]{0,30} (?:${named("apex", LABEL)}\.${run("base", 3, 6)})`;

export const STORY_WORDS: readonly Repair[] = [
  repair(
    "đường nối tâm hai đáy OO' = a → . O, O' là tâm của hai đáy. OO' = a",
    say`,? ?(?:và |có )?(?:đoạn|đường) (?:thẳng )?nối (?:hai )?tâm (?:của )?(?:hai )?(?:mặt )?đáy (?:là )?${named("one", LABEL)}${named("other", LABEL)}${END}`,
    ({ one, other }) => `. ${one}, ${other} là tâm của hai đáy. ${one}${other}`,
  ),
  repair(
    "hình chóp S.ABC có góc phẳng nhị diện cạnh BC bằng 45° → hình chóp S.ABC có góc nhị diện [S, BC, A] bằng 45°",
    say`(?:góc )?(?:phẳng )?nhị diện (?:(?:có )?cạnh|theo cạnh) ${run("edge", 2)}`,
    ({ edge, text }, whole) => {
      const { apex, base } = first(PYRAMID, whole) ?? {};
      const [one, other] = namesIn(edge);
      const corners = namesIn(base ?? "");
      const rest = corners.find((name) => name !== one && name !== other);
      return apex && rest && corners.includes(one!) && corners.includes(other!)
        ? `góc nhị diện [${apex}, ${edge}, ${rest}]`
        : text;
    },
  ),
  repair(
    "kẻ đường vuông góc SH và hai đường xiên SA, SB đến (P) → H là hình chiếu của S trên (P), nối SH, SA, SB. A, B thuộc (P)",
    say`(?:kẻ |vẽ |dựng )?(?:đoạn |đường )vuông góc ${named("from", LABEL)}${named("foot", LABEL)}${END}(?:,| và) (?:(?:các|hai|một) )?đường xiên ${named("lines", listOf(SEGMENT, 1))} (?:đến|tới|xuống|với|lên) (?:mặt phẳng )?${named("plane", "\\([^()]{1,6}\\)")}`,
    ({ from, foot, lines, plane }) => {
      const ends = namesIn(lines).filter((name) => name !== from);
      return `${foot} là hình chiếu của ${from} trên ${plane}, nối ${from}${foot}, ${lines}. ${ends.join(", ")} thuộc ${plane}`;
    },
  ),
  repair(
    "hình chóp cụt đều ABC.A'B'C' có cạnh đáy lớn bằng 6, cạnh đáy nhỏ bằng 3 → hình chóp cụt đều ABC.A'B'C' có AB = 6, A'B' = 3",
    say`(?:độ dài )?(?:cạnh )?đáy ${said("which", "lớn|nhỏ|bé")} (?:(?:có )?cạnh )?(?:bằng |dài |là )?(?=\d{1,4}(?![\d ]{0,2}(?:°|độ))|a${END})`,
    ({ which, text }, whole) => {
      const [, one, other] = TRUNCATED.exec(whole) ?? [];
      const [a, b] = namesIn((/lớn/i.test(which) ? one : other) ?? "");
      return a && b ? `${a}${b} = ` : text;
    },
  ),
  repair(
    "Cắt hình chóp bởi mặt phẳng (A'B'C'D') ta được hình chóp cụt → Cho hình chóp cụt",
    say`(?<=(?:^|[.;] )) ?(?:nếu )?cắt (?:hình|khối) (?:chóp|lăng trụ|hộp)[^.;,\d]{0,15} (?:bởi|bằng|theo) (?:mặt phẳng )?\((?:${LABEL}){3,6}\),? (?:ta |thì )*được (?=(?:hình|khối) (?:chóp cụt|chóp|lăng trụ|hộp)${END})`,
    " Cho ",
  ),
  repair(
    "rồi cưa khối gỗ theo mặt phẳng đi qua M → . Cho mặt phẳng đi qua M",
    say`(?:,|và|rồi)? ?(?:người ta |bác thợ )?(?:cưa|xẻ|bổ|cắt) (?:khối|miếng|chiếc|cái) [^.;,\dA-Z]{2,20} (?:theo|bởi|bằng) (?:một )?(?=mặt phẳng${END})`,
    ". Cho ",
  ),
  repair(
    "các mặt bên nghiêng 45° so với mặt đáy → các mặt bên tạo với mặt đáy góc 45°",
    say`nghiêng (?:một )?(?:góc )?${named("size", "\\d{1,2}(?:°| độ)")} (?:so )?với (?:mặt )?(?:phẳng )?đáy${END}`,
    ({ size }) => `tạo với mặt đáy góc ${size}`,
  ),
  repair("từ góc A đến B → từ A đến B", say`(?<=(?:từ|đến|tới|tại|ở) )góc (?=${LABEL}${END})`, ""),
  repair(
    "M, N không trùng với các đỉnh → M, N",
    say`,? ?(?:và )?không trùng(?: với)? (?:(?:các |hai )?(?:đỉnh|đầu mút|điểm)(?: nào)?|${listOf(`${LABEL}${END}`, 1)})${END}`,
    "",
  ),
  repair(
    "dài AB = 6 m, rộng BC = 4 m → AB = 6 m, BC = 4 m",
    say`(?<!\p{L})(?<!chiều |bề |độ |đường )(?:dài|rộng|cao|sâu) (?=${SEGMENT} ?=)`,
    "",
  ),
  repair("mái che của một sân khấu → mái che của một bục", say`(?<!\p{L})sân khấu${END}`, "bục"),
  repair("góc giữa SA và mặt đáy lớn → góc giữa SA và mặt đáy", say`(?<=mặt đáy) (?:lớn|nhỏ|dưới)${END}`, ""),
  repair(
    "S cách mặt đất ABCD là 7 m → khoảng cách từ S đến mặt phẳng (ABCD) bằng 7 m",
    say`(?:đỉnh |điểm )?${named("from", LABEL)}${END} cách (?:mặt|nền|sàn) (?:đất|nền|sàn|đáy|phẳng)? ?\(?${run("face", 3, 4)}\)?(?: (?:là|bằng|một khoảng|một khoảng bằng))? (?=\d)`,
    ({ from, face }) => `khoảng cách từ ${from} đến mặt phẳng (${face}) bằng `,
  ),
  repair(
    "kim tự tháp có dạng hình chóp S.ABCD → kim tự tháp có dạng hình chóp tứ giác đều S.ABCD",
    say`(?<=kim tự tháp [^.;]{0,60}hình chóp )(?=${LABEL}\.(?:${LABEL}){4}${END})`,
    "tứ giác đều ",
  ),
  ON_EDGE,
  repair(
    "bạn Nam đứng tại A → tại A",
    phrase`(?<!\p{L})(?:[Bb]ạn|[Aa]nh|[Cc]hị|[Ee]m|[Bb]ác|[Cc]hú|[Cc]ô|[Ôô]ng|[Bb]à|[Tt]hầy) \p{Lu}\p{Ll}+(?: (?:đang|đứng))*`,
    "",
  ),
  repair(
    "hai hình vuông ABCD và ABEF cùng cạnh a → hình vuông ABCD cạnh a, hình vuông ABEF cạnh a",
    say`(?:(?:hai|các) )?${named("shape", words("(?:tam giác đều|hình (?:vuông|thoi))"))} ${run("one", 3, 4)} và ${run("other", 3, 4)},? (?:có )?cùng (?:có )?(?:độ dài )?${named("edge", `cạnh (?:bằng |là )?[^.;, ]{1,8}(?: [cd]?m(?!\\p{L}))?`)}`,
    ({ shape, one, other, edge }) => `${shape} ${one} ${edge}, ${shape} ${other} ${edge}`,
  ),
  repair(
    "hai hình chữ nhật ABCD và ABEF → hình chữ nhật ABCD, hình chữ nhật ABEF",
    say`(?:(?:hai|các) )?${named("shape", words("(?:tam giác|tứ giác|hình)[^.;,A-Z\\d]{0,20}"))} ${run("one", 3, 4)} và ${run("other", 3, 4)}`,
    ({ shape, one, other }) => `${shape} ${one}, ${shape} ${other}`,
  ),
  repair(
    "đầu A trên tường → A trên tường",
    say`(?<!\p{L})đầu (?:(?:trên|dưới|kia|này) )?(?=${LABEL}${END})`,
    "",
  ),
  repair(
    "Phần mái của một ngôi nhà có dạng hình lăng trụ → Cho hình lăng trụ",
    say`(?<=(?:^|[.;] ))(?! ?cắt${END})${CLOTHES}{2,90}?(?<!hình |khối )(?=${SOLID}${END}[^.;,A-Z]{0,40} [A-Z])`,
    "Cho ",
  ),
  repair(
    "đổ nước vào bể sao cho AM = 30 → AM = 30",
    say`(?:người ta )?(?:đổ|bơm|rót|chứa|có|đựng) (?:đầy )?nước${END}(?: (?:vào|trong) [^.;,\dA-Z]{2,20})?(?: (?:sao cho|thì|đến khi)| ?[,.]|$)`,
    "",
  ),
  repair(
    "mặt nước là hình chữ nhật MNPQ → (MNPQ) song song với mặt đáy, hình chữ nhật MNPQ",
    say`(?:mặt|mực) nước (?:trong [^.;,\dA-Z]{2,15} )?(?:là|tạo thành|có dạng|trùng với) (?:một )?${named("shape", "(?:hình|tam|tứ|mặt)[^.;,\\dA-Z]{0,20} ")}${run("corners", 3, 6)}`,
    ({ shape, corners }) => `mặt phẳng (${corners}) song song với mặt đáy, ${shape}${corners}`,
  ),
  repair(
    "Cửa lều là tam giác SEF → Cho tam giác SEF",
    say`(?<=(?:^|[.;] ))(?!giao|thiết)${CLOTHES}{2,40}? là (?:một )?(?=(?:tam giác|tứ giác|hình \p{Ll}{3,5}(?: \p{Ll}{4})?) (?:${LABEL}){3,6}${END})`,
    "Cho ",
  ),
  repair(
    "hộp ABCD.EFGH, bên trên đặt khối chóp S.EFGH → hộp ABCD.EFGH. Cho khối chóp S.EFGH",
    say`(?:,|và) (?:(?:phía|phần|bên|mái|ở) ){0,3}(?:trên|dưới|mái)(?: (?!hình|khối)\p{Ll}{1,6}){0,5} (?=(?:hình |khối )${SOLID}${END})`,
    ". Cho ",
  ),
  repair(
    "đoạn nối đỉnh S với tâm O của đáy → đoạn SO, O là tâm của đáy,",
    say`đoạn (?:thẳng )?nối (?:${THING} )?${named("one", LABEL)}${END} (?:và|với|đến|tới) (?:${THING} )?(?:${named("role", "(?:tâm|trung điểm)")} )?${named("other", LABEL)}${END}${named("of", "(?: của (?:mặt )?(?:đáy|[A-Z'\\d]{2,14})(?![\\p{L}\\d']))?")}`,
    ({ one, other, role, of }) => `đoạn ${one}${other}${role && of ? `. ${other} là ${role}${of}` : ""}`,
  ),
  repair(
    "treo đèn tại trung điểm I của SO → Gọi trung điểm I của SO",
    say`(?<!thẳng |trụ |hộp )(?:treo|đặt|gắn|đứng|nằm|đậu|lắp|buộc|ở|đang)${END}(?:(?!chân|gốc)[^.;,\dA-Z]){0,30}? ?(?:tại|ở|vào|trên)? (?=(?:trung điểm|tâm|trọng tâm) [A-Z]|(?:điểm )?${LABEL} (?:trên|thuộc|nằm)${END})`,
    ". Gọi ",
  ),
  repair(
    "các cạnh bên dài 2,5 m → các cạnh bên bằng 2,5 m",
    say`(?<=cạnh (?:đáy|bên)) (?:(?:đều|cùng) )?dài(?: bằng)? (?=\d)`,
    " bằng ",
  ),
  repair("trong đó, AB = 2 → AB = 2", say`trong đó${END},?(?: có)?|(?<=(?:^|[.;,] ))với${END}`, ""),
  repair(
    "Để đo chiều cao của tháp CD → tháp CD",
    say`(?:để|muốn) (?:đo|tính|biết|xác định) ${SIZE} (?:của )?`,
    "",
  ),
  repair("kệ sách góc tường → kệ sách", say`(?:(?:ở|trong|tại) )?góc (?:tường|nhà|phòng|vườn|sân)${END}`, ""),
  repair(
    "AA', BB', CC' kéo dài cắt nhau tại S → AA' và BB' cắt nhau tại S, S thuộc CC'",
    say`(?:(?:các|ba|bốn) )?(?:đường thẳng )?${run("one", 2)}, ${run("other", 2)}${named("more", `(?: ?(?:,|và) ?${LABEL}${LABEL}${END}){1,3}`)}(?: kéo dài)? (?:cắt nhau|đồng quy|gặp nhau) (?:tại|ở) (?:điểm )?${named("at", LABEL)}${END}`,
    ({ one, other, more, at: _, ...found }) => {
      const met = found.text.match(/[A-Z]['\d]?$/)?.[0] ?? "";
      const rest = (more.match(/(?:[A-Z]['\d]?){2}/g) ?? []).map(
        (line) => `, ${met} thuộc đường thẳng ${line}`,
      );
      return `đường thẳng ${one} và đường thẳng ${other} cắt nhau tại ${met}${rest.join("")}`;
    },
  ),
  repair("không nắp → ", say`(?:không (?:có )?(?:nắp|đáy)|có nắp)${END}(?: đậy)?`, ""),
  repair(
    "đáy ABCD là hình vuông → ABCD là hình vuông",
    say`(?:có |với )?(?:mặt )?đáy(?: (?:lớn|nhỏ|trên|dưới))? (?=(?:${LABEL}){3,6}${END})`,
    "",
  ),
  repair(
    "AB = 2 m là chiều cao của dốc → AB = 2 m",
    say`(?<==(?:[^.;,A-Z]|,(?=\d)){1,12}) ?là ${SIZE}${END}[^.;,\dA-Z]{0,30}`,
    "",
  ),
  repair(
    "chiều dài mái BB' = 10 m, cạnh đáy lớn AB = 4 → BB' = 10 m, AB = 4",
    say`(?:${SIZE}|cạnh (?:đáy|bên)|chiều cao|đường cao)${END}[^.;,)\dA-Z]{0,45}(?=${SEGMENT} ?=)`,
    // Of a solid it also tells where the foot is.
    ({ text }, whole) => (/cao/iu.test(text) && /chóp|tứ diện|lăng trụ/iu.test(whole) ? text : ""),
  ),
  repair(
    "SA, SB, SC có cùng độ dài 60 cm → SA = SB = SC = 60 cm",
    say`${named("lines", listOf(SEGMENT))}${named("told", gap(40, ".;=\\d"))}(?:,|và)? ?(?:(?:có )?cùng (?:có )?(?:độ )?dài|(?:đều )?dài|dài bằng nhau(?: và)? bằng)(?: (?:là|bằng))? (?=\d)`,
    ({ lines, told }) => `${lines}${told}, ${lines.split(/\s*(?:,|và)\s*/).join(" = ")} = `,
  ),
  repair(
    "AB, AC, AD dài bằng nhau → AB = AC = AD",
    say`${named("lines", listOf(SEGMENT))} (?:(?:có )?(?:độ )?dài )?bằng nhau${END}`,
    ({ lines }) => lines.split(/\s*(?:,|và)\s*/).join(" = "),
  ),
  repair(
    "bò thẳng trên mặt ABB'A' đến N → đến N",
    say`(?:rồi |tiếp tục |sau đó )?${MOVES}(?: (?:theo )?(?:đường )?thẳng)?(?: (?:trên|dọc) [^.;,\d]{3,25}?)? (?=từ|đến|tới|lên|xuống)`,
    "",
  ),
  repair(
    "từ A đến D thuộc BC → đoạn AD. D thuộc BC",
    say`(?:(?:dây|cáp)(?: (?:cờ|đèn|điện|thép))? )?từ (?:${THING} ){0,3}${named("from", LABEL)}${END} (?:lên |xuống )?(?:đến|tới|sang) (?:${THING} ){0,3}${named("to", LABEL)}${END}`,
    ({ from, to, end }, whole) =>
      `đoạn ${from}${to}${/^ (?:trên|thuộc|nằm|sao|là)/u.test(whole.slice(end, end + 8)) ? `. ${to}` : ""}`,
  ),
  repair(
    "AC' và BD', hai sợi dây cắt nhau tại O → AC' và BD', AC' và BD' cắt nhau tại O",
    say`(?:hai|các) (?:(?:sợi|đoạn|chiếc) )?(?:dây|cáp|thanh|đường|tia)(?: (?:này|đó|ấy|cáp|cờ|đèn|sáng)){0,2} (?:cắt|gặp|chạm|giao)(?: vào)? nhau${END}`,
    ({ text, at }, whole) => {
      const [one, other] = lastSegments(whole.slice(0, at), 2);
      return one && other ? `đoạn ${one} và đoạn ${other} cắt nhau` : text;
    },
  ),
];
