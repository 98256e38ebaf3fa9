/**
 * Everyday things that stand for a solid in an applied problem: "một bể nước có chiều dài 2 m". An object counts only
 * with a measure soon after it.
 *
 * The objects are found inside longer words too.
 */
import { gap } from "../../text/phrase";

/**
 * Turns a comma-separated list into one non-capturing alternation, so "khay, tủ" becomes
 * (?:khay|tủ). Entries are regex source and are not escaped, which lets them carry optional tails.
 * A string piece continued on the next line must end in ", ", or two entries fuse into one.
 */
const words = (text: string): string => `(?:${text.split("\n").join("").split(", ").join("|")})`;

const BOX_OBJECTS = words(
  "bể(?: (?:cá|nước|bơi))?, hồ bơi, thùng(?: (?:carton|gỗ|hàng))?, phòng học, căn phòng, nhà kho, nhà xưởng, " +
    "hộp(?: (?:quà|giấy|bánh))?, tấm bìa, tấm tôn, tấm kính, viên gạch, viên rubik, khay, tủ",
);
/**
 * The verbs "gấp" and "cắt" count as well, so a "tấm bìa" that is folded or cut needs no
 * dimension.
 */
const BOX_MEASURES = words("chiều dài, chiều rộng, chiều sâu, chiều cao, kích thước, cạnh, gấp, cắt, đáy");

const ROUND_OBJECTS = words(
  "nón lá, mũ(?: (?:sinh nhật|chú hề))?, phễu, ốc quế, đống cát, xô, chậu, bát, chén, cốc, " +
    "ly(?: (?:nhựa|giấy|thủy tinh))?, lon, chai(?: nước)?, cột trụ, thùng phi, thùng phuy, thùng trụ, " +
    "ống(?: (?:nước|trụ|cống|nhựa|khói))?, bồn(?: (?:nước|trụ))?, bình hoa, bình nước, bình gas, lọ, hũ, cây nến, " +
    "trụ bê tông, tháp nước, giếng(?: nước)?, viên bi, quả bóng, trái bóng, quả địa cầu",
);
const ROUND_MEASURES = words(
  "bán kính, đường kính, chiều cao, đường sinh, kích thước, đáy, thành, diện tích, thể tích",
);

/**
 * "tháp nước" stands among the round objects too; here it may also be followed by words such as
 * "nghiêng" or "góc", which the round measures lack.
 */
const OTHER_OBJECTS = words(
  "kim tự tháp, lều(?: trại)?, mái nhà, mái vòm, mái hiên, mái che, tòa tháp, ngọn tháp, chân tháp, tháp nước, " +
    "tháp cổ, tháp chuông, cột điện, cột cờ, cột nhà, bậc thang, cái thang, chiếc thang, con dốc, mặt dốc, " +
    "đập(?: (?:thủy điện|nước|ngăn))?, kênh(?: dẫn nước)?, tấm pin(?: mặt trời)?, mương(?: nước)?, máng(?: nước)?, " +
    "con đê, chân đê, đèn lồng, chao đèn, silo, hộp sữa, bồn hoa, chậu cây, bệ tượng, cánh cửa, quyển sách, bóng cây, " +
    "bóng cột, khối gỗ, khối bê tông, khối kim loại, khối thủy tinh, chiếc quạt, hình quạt",
);
const OTHER_MEASURES = words(
  "bán kính, đường kính, chiều cao, chiều dài, chiều rộng, chiều sâu, dài, rộng, cao, sâu, nghiêng, góc, mặt đất, " +
    "tường, sàn, kích thước, đường sinh, đáy, cạnh, thành, diện tích, thể tích, cuốn, cuộn, uốn, gấp, gập",
);

const BOX = `${BOX_OBJECTS}${gap(75, ".;")}${BOX_MEASURES}`;
const ROUND_REAL_OBJECT_PATTERN = `${ROUND_OBJECTS}${gap(75, ".;")}${ROUND_MEASURES}`;
/**
 * Passes a longer limit than the other two, 110 against 75, and its list of signs has no full
 * stop.
 */
const OTHER = `${OTHER_OBJECTS}${gap(110, ";?!")}${OTHER_MEASURES}`;

/**
 * Regex source, not a compiled expression. The outer group keeps the three alternatives together
 * when a caller embeds it.
 */
export const REAL_WORLD_OBJECT_PATTERN = `(?:${BOX}|${ROUND_REAL_OBJECT_PATTERN}|${OTHER})`;
