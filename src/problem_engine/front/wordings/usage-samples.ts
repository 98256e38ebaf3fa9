/** What a sample in braces stands for in rows of usage. */

import { NAME_END } from "../../text/labels";
import { cap, listOf, opt, WORD_END, WORD_START } from "../../text/phrase";
import { usageWith } from "../../text/usage";
import { LABEL } from "./shared-words";

/**
 * A line by its two end labels, as in "dây AB", or by a name in parentheses that opens with a
 * label, as in "(O; 5 cm)", where at most ten characters may follow that label. Parentheses are
 * barred inside, so the match cannot run past the first closing one. NAME_END guards the bare form
 * only, since the parenthesis closes the other. Two samples share this pattern, so that one row
 * can speak of two different lines.
 */
const LINE = `${opt("cung(?: nhỏ| lớn)?|cạnh|đoạn(?: thẳng)?|tia|dây|đường thẳng")}(?:${LABEL}${LABEL}${NAME_END}|\\(${LABEL}[^()]{0,10}\\))`;
/**
 * Entries set this straight against their noun with no blank between, so the blank after the count
 * word has to come from opt. What is matched here belongs to the sample: in "hai điểm" the count
 * is part of what "điểm D" stands for.
 */
const COUNT = opt("một|hai|ba|các");
/**
 * These are bare alternatives without a group of their own, so whoever uses them has to wrap them
 * in one, as "bất kì" and "thay đổi" do; otherwise the bars would split the pattern around them.
 * "liên tiếp" counts only right after "điểm ", because elsewhere the word says nothing about a
 * free choice of points.
 */
const ANY = "bất k[iìyỳ]|(?:tuỳ|tùy|tuy) ý|cho trước|nào đó|cố định|phân biệt|(?<=điểm )liên tiếp";
/**
 * The group makes both word boundaries hold for the whole choice instead of just its first and
 * last word. Each word is itself pattern source, so it may carry lookarounds or choices of its
 * own, and among words that begin alike the earlier one is tried first. As map also hands over the
 * index, a second parameter added to cap would receive it here.
 */
const oneOf = (...words: string[]): string => `${WORD_START}(?:${words.map(cap).join("|")})${WORD_END}`;

/**
 * Keys are matched by their exact text, blanks included: "điểm" demands a noun while "điểm " may
 * be absent, and "sao cho" differs from " sao cho". A repeated key would silently replace the
 * earlier entry. Some keys have equal patterns, such as "DE" and "FG", so that a row can hold two
 * independent values. The size "a" reads "2a√3/3" by first trying the digit 2 alone, failing at
 * the letter behind it, then taking "2a", "√3" and "/3"; "5x" is no size. Rows also use samples
 * without an entry, such as {AB} or {M}, whose meaning has to come from usageWith.
 */
const SAMPLES: ReadonlyMap<string, string> = new Map([
  // Names and sizes
  ["A, B", `${listOf(LABEL)}${NAME_END}`],
  ["ABC", `${listOf(`(?:${LABEL}){1,4}`, 1)}${NAME_END}`],
  [
    "AB, CD",
    `${COUNT}${opt("cạnh(?: bên| đáy)?|đoạn(?: thẳng)?")}${listOf(`${LABEL}${LABEL}${NAME_END}`, 1)}`,
  ],
  ["(SAB)", "\\([^()]{1,9}\\)"],
  ["d", `(?<!\\p{L})(?:[a-z]|${LABEL}${LABEL})${NAME_END}`],
  ["α", "[αβγφ]"],
  ["60°", "\\d{1,3}~(?:°|độ)"],
  // A point or a segment
  ["DE", `${LABEL}(?:${LABEL})?${NAME_END}`],
  ["FG", `${LABEL}(?:${LABEL})?${NAME_END}`],
  ["a", "(?:\\d[\\d.,]{0,6}|\\d?[abR]|(?=√))(?:√\\d{1,2})?(?:/\\d)?(?:~(?:cm|dm|mm|m))?(?![\\p{L}\\d])"],
  ["đôi", "(?:đôi|ba|bốn|năm|nửa|lần|\\d+)(?!\\p{L})"],
  // What is done
  ["vẽ", cap("vẽ")],
  ["lấy", oneOf("vẽ", "lấy", "gọi", "nối")],
  ["tính", oneOf("tính", "tìm", "chứng minh", "so sánh", "xác định", "nêu", "cho biết")],
  ["cắt", "(?:cắt|vuông góc|song song|tiếp xúc|đi qua|chia|thuộc|nằm)"],
  ["chứa C", `(?:không )?chứa (?:điểm |đỉnh )?${LABEL}${NAME_END}`],
  // Nouns; those with a blank may be missing
  [
    "tam giác",
    oneOf(
      ...[
        "điểm(?<!(?:[Tt]rung|[Gg]iao|[Tt]iếp) điểm)",
        "tia",
        "dây",
        "đoạn thẳng",
        "cát tuyến",
        "đường (?:thẳng|kính|tròn)",
      ],
      ...["tam giác", "tứ giác", "hình (?:\\p{Ll}{2,5} ?){1,2}"],
    ),
  ],
  ["đường thẳng", `${COUNT}(?:đường(?: \\p{Ll}+)?|mặt phẳng|tia|dây|tiếp tuyến|cát tuyến)(?!\\p{L})`],
  [
    "trung điểm của AB",
    `${oneOf(
      "trung điểm",
      "giao điểm(?! (?:nằm )?(?:trên|thuộc) )",
      "tiếp điểm(?= (?:trên|của) )",
      "hình chiếu",
      "chân(?= (?:(?:các|hai|ba) )?đường (?:cao|phân giác))",
      "trọng tâm",
      "trực tâm",
      "tâm(?<!tr[ọự][nc]g? tâm)",
    )}
      (?=,? (?!(?:đó|ấy|này|lần lượt|theo thứ tự|xuống|đến|tới)(?!\\p{L})))(?:(?! (?:gọi )?là )[^.;,]
      |, (?=${LABEL}${LABEL}|tr[ọự]|tâm(?! đáy)|${LABEL},|${LABEL} là điểm)){4,90}?`,
  ],
  ["dây", `(?:dây|cạnh|bán kính|đường (?:cao|kính|chéo|trung tuyến|phân giác)|tia|đoạn thẳng|đường thẳng)`],
  ["cạnh AB", "(?:[a-zΔ](?= )|[^.;,]{2,40}?)"],
  ["tia CB", `(?:[^.;,]|\\.(?=[A-Z])|, (?=${LABEL}${LABEL})){1,40}?`],
  ["điểm D", `${COUNT}(?:điểm(?!\\p{L})|${LABEL}(?!\\.[A-Z])${NAME_END})`],
  ["đỉnh", oneOf("đỉnh", "đáy", "cạnh (?:bên|đáy)", "chiều cao", "đường cao")],
  ["đáy hình vuông", `${cap("đáy")}(?: (?:là|hình|tam giác|[A-Z]+|vuông|thoi|đều|chữ nhật|bình hành)){1,5}`],
  ["đáy lớn", "(?:cạnh góc vuông|hai đáy|đáy (?:lớn|nhỏ)|cạnh huyền)"],
  ["cạnh bên", `(?:${cap("cạnh")}|${cap("mặt")})(?: (?:bên|đáy))?`],
  ["SA, (SBC)", `${listOf(`(?:\\((?:${LABEL}){3,4}\\)|(?:${LABEL}){2,4}${NAME_END})`, 1)}`],
  ["vuông góc với đáy", "(?:cùng |đều |đôi một )?(?:vuông góc|song song|bằng|tạo)(?!\\p{L})[^.;,=]{0,40}?"],
  ["hình chóp", "(?:hình|khối|tứ diện|lăng trụ)(?: (?:chóp|lăng trụ|hộp|lập phương))?"],
  ["cung AB", LINE],
  ["cung AC", LINE],
  ["trung điểm", "(?:trung điểm|(?:trọng |trực )?tâm)"],
  ["điểm", "(?:trung điểm|trọng tâm|trực tâm|tâm|điểm|chân|[A-Z](?!\\p{L}))"],
  ["hình vuông", "(?:[Hh]ình (?:vuông|thoi)|(?<!chóp |trụ )[Tt]am giác (?:đều|vuông cân))(?: [A-Z]{3,4})?"],
  ["điểm ", opt(`${COUNT}điểm`)],
  ["cạnh ", opt("cạnh(?: bên| đáy)?|đoạn(?: thẳng)?|tia|đường (?:thẳng|cao|chéo|sinh|kính)")],
  ["nhau", "(?:nhau|(?:chúng|các|hai|tia|cạnh|đường|đoạn|mặt|cung|(?:tam|tứ) giác)(?!\\p{L})|[A-Z(])"],
  ["nửa ", opt("nửa")],
  ["; xét ", "[^?]{1,90}? "],
  ["hai ", opt("hai|ba|các")],
  [
    "đáy",
    "(?:nhau|trục|mặt (?:đất|nền|sàn)|(?:mặt phẳng |mặt |mp)?(?:đáy|\\([^()]{1,6}\\))|(?:(?:đường thẳng|cạnh) )?[A-Z]['′]?[A-Z]['′]?(?![\\p{L}\\d'′]))",
  ],
  ["đường tròn", "(?:tròn|tâm [A-Z]|\\([A-Z][^()]{0,10}\\))(?: (?:thay đổi|di động))?"],
  // Small words
  ["vuông", "(?:vuông|cân)"],
  ["nhọn", "(?:vuông(?! góc)|cân|nhọn|tù)(?!\\p{L})"],
  ["qua", oneOf("qua", "từ", "tại")],
  ["trên", "(?:trên|thuộc)"],
  ["với", "(?:tại|từ|qua|với|trên|lên)(?= )"],
  // "A, B, C, D theo thứ tự nằm trên một đường thẳng" tells of their order there.
  [
    "tại",
    `(?!(?:nằm |cùng )*(?:trên|thuộc) (?:cùng )?một)(?:
      (?:tại|thuộc|nằm|trên|cắt|lấy|tiếp xúc|vuông góc|đối xứng|song song|đi qua|thành)(?!\\p{L})
      |bằng (?!nhau)
      |là (?=[\\p{Ll}\\dR]|[A-Z]['\\d]?~,)
      |(?:là )?[A-Z]~(?:,|và)~[A-Z](?!~(?:,|và)~[A-Z]|[\\p{L}\\d'′])
    )`,
  ],
  ["sao cho", oneOf("sao cho", "có", "biết")],
  [" sao cho", "[^.?]{0,60}? (?:để|sao cho)(?![^.?]*nhất)"],
  ["song song", "(?:song song|vuông góc|qua|đi qua|cắt)"],
  ["bất kì", `(?:${ANY})`],
  ["thay đổi", `(?:${ANY}|di động|thay đổi)`],
  [", ", "~(?:,|và)~"],
  ["góc xOy", `góc ${opt("nhọn|tù|vuông")}[a-z][A-Z][a-z]${NAME_END}(?:~(?:=|bằng)~\\d+~°)?`],
  ["bằng nhau", "(?:bằng|cắt|vuông góc với) nhau"],
  ["các mặt", "(?:(?:tất cả|cả|mọi|các|hai|năm|sáu) ){0,3}(?:mặt(?! cầu)|thành|đáy)"],
  ["trung tuyến", "(?:đường |tia )?(?:cao|trung tuyến|phân giác)"],
  ...["Ox", "Oy", "Oz"].map(
    (line) => [line, `(?:[A-Z]?[a-z]|[t-z]{2}|${LABEL}${LABEL})${NAME_END}`] as const,
  ),
  ["tìm ", `${opt(["tìm", "xác định", "lấy"].map(cap).join("|"))}(?:tọa độ (?:của )?)?`],
]);
/**
 * The one binding of the table to the row builder: tables of rows import this instead of calling
 * usageWith themselves, so a changed sample changes each row that names it. Rows give the usual
 * wording first and then one or more wordings that mean the same.
 */
export const usage = usageWith(SAMPLES);
