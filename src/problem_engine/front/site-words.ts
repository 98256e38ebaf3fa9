/**
 * Solids that stand in the world, told in words of buildings and ropes: "đỉnh S cách mặt đất 1,5 m", "buộc một sợi dây từ S đến M". Here
 * these become faces, distances and segments.
 */
import { NAME_END, POINT } from "../text/labels";
import { listOf, named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SOLID = /(?:chóp|lăng trụ|hộp|lập phương|tứ diện)/u;
const GROUND = "(?:mặt (?:đất|sàn|sân|nền)|(?:nền|sàn)(?: nhà)?|sân(?: phẳng)?)";
const FACE = `(?:(?:mặt )?(?:phẳng )?đáy|(?:mặt phẳng )?\\((?:${POINT()}){3,4}\\))`;
const LENGTH = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)(?!\\p{L})|[\\da√][\\da√/]{0,6}(?![\\p{L}\\d])";
const ROPE = "(?:dây|cáp|cột|thanh|ống|cọc|thang|đường|dải|ruy băng|máng)";
const STRETCH = "(?:buộc|căng|kéo|mắc|dựng|giăng|lắp|bắc|dán|chăng|nối|đặt|làm)";

export const SITE_WORDS: readonly Repair[] = [
  repair(
    "cạnh đáy dài khoảng 230 m → cạnh đáy dài 230 m",
    phrase`(?<=(?:dài|cao|rộng|bằng|là) )(?:khoảng|xấp xỉ|chừng|gần bằng) (?=\d)`,
    "",
  ),
  repair(
    "hình chóp S.ABCD, đỉnh S cách mặt đất 2 m → hình chóp S.ABCD, đỉnh S cách mặt đáy 2 m",
    phrase`(?<=(?:cách|với|xuống|lên|trên) )${GROUND}${WORD_END}(?! (?:bên|đáy|phẳng)| \(?[A-Z])`,
    ({ text }, whole) => (SOLID.test(whole) ? "mặt đáy" : text),
  ),
  repair(
    "Con kiến bò từ đỉnh A đến đỉnh C' → Con kiến bò từ A đến C'",
    phrase`(?<=(?:bò|đi|chạy|bay|chuyển|trèo) từ (?:[^.;]{0,25} (?:đến|tới|sang) )?)(?:đỉnh|điểm) (?=${POINT()}${NAME_END})`,
    "",
  ),
  repair(
    "cột SO cao 12 m được dựng vuông góc với mặt đáy tại O → cột. SO vuông góc với mặt đáy, SO = 12 m",
    phrase`~(?<!\p{L})${named("line", `${POINT()}${POINT()}`)} cao (?:khoảng )?${named("size", LENGTH)} (?:(?:được|dựng|đứng|đặt|và) ){0,3}vuông góc (?:với|xuống) ${named("face", FACE)}(?: tại (?:điểm )?${POINT()}${NAME_END})?`,
    ({ line, size, face, end }, whole) =>
      `. ${line} vuông góc với ${face}, ${line} = ${size}${/^ \p{Ll}/u.test(whole.slice(end)) ? "." : ""}`,
  ),
  repair(
    "sợi cáp SA, SB, SC dài bằng nhau, mỗi sợi 13 m → sợi cáp SA = SB = SC = 13 m",
    phrase`(?<!\p{L})${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:(?:có độ )?dài )?bằng nhau,? (?:và )?mỗi (?:sợi|dây|thanh|đoạn|cạnh|cọc|cột)(?: (?:dài|bằng|là)){0,2} ${named("size", LENGTH)}`,
    ({ edges, size }) => `${edges.split(/\s*(?:,|và)\s*/).join(" = ")} = ${size}`,
  ),
  repair(
    "neo xuống đất tại A, B, C là ba đỉnh của một tam giác đều → neo xuống đất, tam giác ABC đều",
    phrase`(?: tại|,) (?:ba điểm )?${named("corners", `${POINT()}~,~${POINT()}~(?:,|và)~${POINT()}`)} (?:là (?:ba |các )?đỉnh của|tạo thành|lập thành) (?:một )?tam giác đều`,
    ({ corners }) => `, tam giác ${corners.replace(/[^A-Z'\d]/g, "")} đều`,
  ),
  repair("góc giữa mặt mái và đáy → góc giữa mặt bên và đáy", phrase`mặt mái${WORD_END}`, "mặt bên"),
  repair(
    "của trần nhà A'B'C'D' → của mặt A'B'C'D'",
    phrase`(?:mặt )?(?:trần|sàn|nền)(?: nhà)? (?=(?:${POINT()}){4}${NAME_END})`,
    "mặt ",
  ),
  repair(
    "đỉnh S cách mặt đáy 2 m → khoảng cách từ S đến mặt đáy bằng 2 m",
    phrase`(?:(?:đỉnh|điểm) )?(?<!\p{L})${POINT("from")} cách ${named("face", FACE)} (?:một )?(?:khoảng )?(?:(?:bằng|là) )?(?=${LENGTH})`,
    ({ from, face }) => `khoảng cách từ ${from} đến ${face} bằng `,
  ),
  repair(
    "buộc một sợi dây từ S đến M → nối từ S đến M",
    phrase`${STRETCH} (?:(?:thêm|một|hai|ba|các|những|sợi|cây|đoạn|đường|cái|chiếc|thanh|tấm) ){0,3}${ROPE}(?: (?!từ|nối)\p{L}{1,9}){0,3}(?: nối)?(?= từ )`,
    "nối",
  ),
  repair(
    "sợi dây SA, thanh SB → đoạn SA, đoạn SB",
    phrase`(?<!\p{L})(?:sợi (?:dây|cáp)|cây (?:cột|cọc)|(?:thanh|cáp|cọc|dây (?:cáp|thừng|điện|thép)|cột))(?: (?:cáp|thép|sắt|gỗ|điện|thừng|chống)){0,2} (?=(?:${POINT()}){2}${NAME_END})`,
    "đoạn ",
  ),
  repair(
    "Từ S người ta căng ba đoạn SA, SB, SC xuống ba điểm A, B, C trên mặt đáy → Nối SA, SB, SC",
    phrase`(?:[Tt]ừ (?:đỉnh |điểm )?${POINT()}~,?~)?(?:người ta )?${STRETCH} (?:(?:ba|bốn|các|những) )?đoạn ${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))}(?: (?:xuống|đến|tới|vào|với) (?:(?:ba|bốn|các) )?điểm ${listOf(`${POINT()}${NAME_END}`)}(?: (?:trên|thuộc|ở) (?:mặt )?đáy)?)?`,
    ({ edges }) => `Nối ${edges}`,
  ),
];
