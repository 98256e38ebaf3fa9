/** A story without its remarks, prices and weights, all lengths in one unit: so every teller reads it. */
import { seenFromTop } from "../../front/wordings/people";
import { onOneLine } from "../../text/phrase";
import { namesIn } from "../../text/say";
import { withoutClaims } from "./claims";
import { inUnitOf } from "./formulas";

/** What is weighed, paid or counted belongs to no figure. */
const AMOUNTS = new RegExp(
  onOneLine(String.raw`
      (?:,| và)? (?:
          (?:lực|sức căng|trọng lượng|khối lượng|nặng|cân nặng)(?!\p{L})[^.;,?]{0,60}?\d[\d.,]*
            (?![\d.,]| ?[cdk]?m(?!\p{L}))(?: ?(?:N|kg|g|gam|tấn|tạ)(?!\p{L}))?
          |(?:giá|chi phí|tốn)(?!\p{L})[^.;,?]{0,60}?\d[\d .,]*(?:nghìn |triệu |tỉ |tỷ )?đồng
        )
    `),
  "gu",
);
export const withoutAmounts = (text: string): string => text.replace(AMOUNTS, "");
const REMARKS = new RegExp(
  onOneLine(String.raw`
      \s*\((?:làm tròn|kết quả|lấy|như hình|xem hình|[Hh]ình|tính|trả lời|ghi|đơn vị|bỏ qua|coi|giả sử|theo|không kể)
        [^()]*(?:\)|$)
      |(?:Đáp số|Trả lời)\s*:?[\s….]*$
      |(?:Làm tròn|Kết quả(?! đo)|Ghi|Coi|Trả lời ngắn)[^.?;]*[.?;]?
      |[;,] (?:kết quả )?(?:làm|lấy) tròn [^()?.]*
      |,? [^.,;?]*(?:từ|trong khoảng(?: từ)?) \d+° (?:đến|tới) \d+°[^.,;?]*
      |Theo (?:quy định|tiêu chuẩn)(?![^.?;]*[A-Z]{2} ?[:=](?![^.?;]* không (?:được |thể )?(?:vượt )?quá ))
        (?![^.?;]*(?:không (?:vượt )?quá|tối đa) \d.*(?:ít nhất|tối thiểu|ngắn nhất))[^.?;]*[.?;]?
      |,? (?:biết (?:rằng )?)?mỗi tầng(?: lầu)? cao [^.;?]*
    `),
  "gu",
);
const OBSTACLE = new RegExp(
  onOneLine(String.raw`
      (?<=^|[.;?!] |, |biết )(?:
          [Gg]iữa (?:hai )?(?:điểm |địa điểm |vị trí )?[A-Z] và [A-Z] (?:có|là)
          |(?:[Hh]ai )?(?:điểm |địa điểm |vị trí )?[A-Z] và [A-Z] bị (?:ngăn|chắn|cách)(?: \p{Ll}+)? bởi
        ) một (?:\p{Ll}+ ?){1,6}(?:[.;,] ?|$)
    `),
  "gu",
);
/** "cắt thành 8 miếng bằng nhau" */
export const PARTS = /(\d+) (?:miếng|phần|múi|khoang|cung|hình quạt)(?: \p{Ll}+){0,2} (?:bằng|đều) nhau/u;
const NAMES = /(?<![\p{L}\d])(?:[A-Z]['′]?\d?)+(?!\p{L})/gu;

/** How far each point of a tale is from two others, and those from each other */
export function askAll(tale: string): string {
  const [one, two, ...more] = new Set(namesIn((tale.match(NAMES) ?? []).join("")));
  return one && two
    ? `Tính ${[one + two, ...more.flatMap((name) => [one + name, two + name])].join(", ")}.`
    : "";
}

/** Without remarks, all lengths in one unit */
export function taleIn(typed: string): string {
  const text = seenFromTop(withoutClaims(typed))
    .replace(
      /(?:^|(?<=[.?!] ))Hình (?:bên|dưới|vẽ|[\d.]+)(?: \p{Ll}+){0,2} (?:mô tả|minh họa|vẽ|cho thấy) /gu,
      "",
    )
    .replace(/(?<!\p{L})chú (?=gà|mèo|chó|cún|chim|thỏ|ếch|khỉ|sóc|voi|bò|trâu|kiến|ong)/giu, "con ")
    // "Ống khói đặt trên mái nhà cao 12 m": so high is the house.
    .replace(/(?<=(?<!\p{L})trên )mái (?=nhà(?:(?: \p{Ll}+){0,2} cao \d| có | người ta |[.,]))/giu, "nóc ")
    // "chân H của đường cao kẻ từ đỉnh núi", "trên vạch vôi của sân"
    .replace(/(?<=chân [A-Z]) của đường cao (?:kẻ|hạ|vẽ) từ (?:đỉnh )?\p{Ll}+/gu, "")
    .replace(
      /(?<=[Tt]rên )(?:vạch|đường|mép) (?:vôi|kẻ|sơn|biên) (?:của |trên )?(?=(?:mặt )?(?:sân|sàn|nền|đường))/gu,
      "",
    )
    .replace(REMARKS, "")
    .replace(/(?:(?:[Tt]rên |có )?(?:bản đồ )?(?:có )?)?tỉ lệ(?: xích)? 1 ?: ?\d+(?: \d{3})*,?/gu, "")
    .replace(AMOUNTS, "")
    // What lies between two places, or parts them, only keeps people from measuring.
    .replace(OBSTACLE, "")
    .replaceAll("//", "∥")
    // Where nobody speaks of a house, that is the ground.
    .replaceAll(
      "sân thượng",
      /nhà|t[òo][aà]|khách sạn|cao ốc|chung cư/u.test(typed) ? "sân thượng" : "mặt sân",
    )
    .replace(
      /(?:(?:được )?(?:cắt|chia)(?: ra)? )?(?:thành )?\d+ (?:miếng|phần|múi|khoang|cung|hình quạt)(?: \p{Ll}+){0,2} (?:bằng|đều) nhau| ?(?:hình )?chữ [A-Z](?!\p{L})|[Ll]ớp \d+[A-Z]\d?(?!\p{L})|(?<=giấy) A\d|(?<=thì )(?=góc [A-Z]{3})| (?:khác|không trùng)(?: với)?(?: điểm)? [A-Z](?:['′]|\d)?(?=[\s.,;)])(?! và| =)/gu,
      "",
    )
    // "Cầu thủ đặt bóng tại M": no shadow
    .replace(/(?<=(?:đặt|sút|đá|chuyền) )bóng(?!\p{L})/gu, "quả bóng")
    // "một thanh sắt cao 1 m" stands.
    .replace(/(?<!\p{L})thanh (?:sắt|gỗ|thép|tre)(?=(?: [A-Z]{2})?,? cao )/gu, "gậy")
    // "A, B, C là ba đỉnh của một tam giác đều"
    .replace(
      /(?:là|ở|tại) (?:(?:ba|bốn|các) )?(?:đỉnh|góc) (?:của )?(?=(?:một )?(?:tam giác|hình (?:vuông|chữ nhật))(?: (?:đều|vuông|cân))*(?! ?[A-Z]))/gu,
      "tạo thành ",
    )
    // "bốn đỉnh A, B, C, D của hình vuông", "dây dọi AB"
    .replace(/(?:ba|bốn|các) (?:đỉnh|góc) (?=[A-Z]['′]?\d?(?:, [A-Z]['′]?\d?)+)/gu, "")
    .replace(/(?<=dây )dọi ((?:[A-Z]['′]?\d?){2})(?!\p{L})/gu, "$1 thẳng đứng")
    // "ba sợi xích thẳng đứng AA', BB', CC'"
    .replace(
      /(?<=(?:dây|cáp|xích|thanh)(?: \p{Ll}+)? )thẳng đứng ((?:(?:[A-Z]['′]?\d?){2}(?:, | và )?)+)(?=[\s.,;])/gu,
      "$1 thẳng đứng",
    )
    .replace(
      /(?<!\p{L}|(?:quả|trái|sân|chơi|môn|trận) )bóng(?= (?:(?:được )?(?:đặt|lăn|sút)|được đá)(?!\p{L}))/giu,
      "quả bóng",
    )
    // "bay thẳng" is another way.
    .replace(/(?<=(?:bay|chạy|đi|rơi) )(?=thẳng đứng(?!\p{L}))/gu, "theo phương ")
    // "chia đường tròn thành ba cung bằng nhau"
    .replace(
      /chia(?: đều)? ([^.;,\d]{2,40}?) (?:ra |làm |thành )+(?:ba|bốn|năm|sáu) (?:cung|phần) bằng nhau/gu,
      "cách đều nhau trên $1",
    )
    .replace(/(?<!\p{L})chia đều (?=\p{Ll})/gu, "cách đều nhau trên ")
    .replace(/(?:quả|trái) bóng(?! bay|\p{L})(?<=bóng (?:bay|thám không).*)/gsu, "quả bóng bay")
    .replace(/\s+/gu, " ")
    .trim();
  return inUnitOf(text);
}
