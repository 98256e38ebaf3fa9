/** The words by which a story tells its figure. Whatever is not in these tables tells nothing. */
import { type Found, named, type Phrase, phrase, WORD_END, WORD_START } from "../../text/phrase";

export const NAME = "[A-Z](?!\\p{L})";
const LABEL = "[A-Z](?:'|\\d)?";
const WORDS = {
  top: "đài quan sát(?= (?:của|trên) )|(?:sân|tầng) thượng|đỉnh(?: đầu)?|nóc(?! xe)|ngọn(?! (?:hải|tháp|núi|đồi|đèn|đuốc))|đầu trên|đầu(?= (?:cọc|cột|gậy|thang))|bóng đèn|mắt(?! sát)",
  foot: "chân|gốc(?! tọa)|đầu dưới",
  /** They stand on the ground, each known by the word that is left of it later on: "cột đèn" is "cột" then. */
  upright:
    "hải đăng|thang(?= (?:[A-Z]{2} (?:thẳng )?|thẳng )đứng)|tháp|cột(?! mốc)|trụ(?! sở)|cây(?! (?:cầu|số|xăng))|tòa(?! tháp)|ngôi nhà|chung cư|núi(?! [A-Z])|vách|tường|ống khói|tượng|cọc|gậy|sào|ăng-?ten|đài|thanh(?= (?:\\p{Ll}+ ){1,2}cao)",
  person: "người(?! (?:ta|lái|dân))|bạn|bé|em(?! hãy)|anh|chị|cô|chú",
  air: "máy bay|trực thăng|khinh khí cầu|(?<!dây |thả )diều|drone|flycam|chim",
  /** They lead from one height to another. */
  leaning:
    "thang(?! máy| (?:[A-Z]{2} (?:thẳng )?|thẳng )đứng)|khúc gỗ|tấm ván|dây(?: cáp)?(?! cung| cua)|cáp(?! treo)|cầu trượt(?![^.;]* máng)|mặt trượt|dốc|tay vịn|cần(?! cẩu| đ)|máng|băng chuyền|mái|kim (?:phút|giờ)|ống trượt|lối (?:đi|lên)|tấm",
  shadow: "(?<!(?:quả|trái) )bóng(?! (?:đá|rổ|chuyền))",
  sun: "(?:tia|ánh) (?:nắng|sáng)|mặt trời",
  lamp: "(?<!cột |trụ |bóng |dây )đèn",
  level:
    "mặt (?:đất|biển|nước|đường|sân|sàn|hồ|phẳng nằm ngang)|(?:phương|đường) (?:nằm )?ngang|mực nước|đường băng",
  plumb: "thẳng đứng",
  sees: "nhìn|thấy|ngắm|(?<!đài )quan sát",
  steep: "góc (?:nâng|hạ)(?: ấy)?",
  apart: "cách nhau",
  away: "cách|khoảng cách|xa|thêm|lùi|tiến|lại gần",
  high: "cao|độ cao|chiều cao",
  long: "dài|được|quãng đường",
  is: "là",
};
const SIGNS = {
  size: "(?<!√)\\d+(?:[.,]\\d+)?(?:√\\d+)?~(?:km|dm|cm|mm|m|mét|hải l[íý])(?![\\p{L}/²³]|~/| (?:một |mỗi )?giờ)",
  angle: "\\d+(?:[.,]\\d+)?~(?:°|độ(?!\\p{L}))(?:\\d+['′])?",
  names: `(?:${LABEL}){1,4}(?![\\p{L}\\d'])`,
};
/** It may follow a letter. */
const STOP = named("stop", "[.;?](?!\\d)");
type Kind = keyof typeof WORDS | keyof typeof SIGNS | "stop";

const either = (table: Readonly<Record<string, string>>, after: string): string =>
  Object.entries(table)
    .map(([kind, words]) => named(kind, `(?:${words})${after}`))
    .join("|");
/** Each match is one word that counts, under the name of its kind. */
export const WORD =
  phrase`${WORD_START}(?:${either(SIGNS, "")}|${either(WORDS, WORD_END)})|${STOP}` as Phrase<Kind>;
export type Word = Found<Kind>;

/** Beside a tower they are what somebody measures with. */
export const SHORT = phrase`^(?:người|cọc|gậy|sào)$`;

const nextLeg = <Name extends string>(name: Name) => `(?:,| và) \\k<apex>${named(name, "[A-Z]")}` as const;
/** "Giá đỡ có ba chân SA, SB, SC" */
export const LEGS =
  `(?<!(?:hình|đường) tròn[^]{0,80})(?:chân|sào|gậy|cáp|thanh|sợi dây|cọc)(?: \\p{Ll}+){0,4} ${named("apex", "[A-Z]")}${named("a", "[A-Z]")}${nextLeg("b")}${nextLeg("c")}(?:${nextLeg("d")})?(?![A-Z])` as const;
