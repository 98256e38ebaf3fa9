/** Lists and angles typed without their commas, signs and nouns: "AB=6 AC=8, góc A=60". */
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

export const NAME = `${POINT()}${NAME_END}`;
export const NAMES = `${POINT()}{3,4}${NAME_END}`;
export const SIDE = `${POINT()}${POINT()}${NAME_END}`;
export const RAY = "[A-Z][mntuvxyz](?![\\p{L}\\d])";
export const SIZE = "(?:[\\d√a](?:[\\d√a/]|[.,]\\d){0,8}(?:~(?:cm|dm|m|°))?)";
/** "xy", "xx'", "x'y'" */
export const RAYS = "[t-z]['′]?[t-z]['′]?";
/** What a point is called after, with the word that takes what it belongs to. */
export const CENTRE = "(?:trung điểm|giao điểm|giao của|trọng tâm|trực tâm|hình chiếu|chân|điểm chính giữa)";

/** Lists typed with blanks alone. */
export const LISTS: readonly Repair[] = [
  repair(
    "AB=6 AC=8, góc A=60° AB=5 → AB=6, AC=8, góc A=60°, AB=5",
    phrase`(?<==~(?:${SIZE}|${SIDE})) (?=(?:${SIDE}|góc [A-Za-z]{1,3}|∠~[A-Za-z]{1,3})~=)`,
    ", ",
  ),
  repair(
    "A(1;2;3) B(3;0;-1) → A(1;2;3), B(3;0;-1)",
    phrase`(?<=${NAME_START}[A-Z]['\d]?~\([^()]{3,30}\)) (?=[A-Z]['\d]?~\()`,
    ", ",
  ),
  repair(
    "M N lần lượt là trung điểm của AB → M, N lần lượt là trung điểm của AB",
    phrase`(?<=(?:^|[.;,:\n(]|[Gg]ọi|[Ll]ấy|điểm|và)\s?(?:${NAME}[\s,]{1,2}){0,4}${NAME}) (?=(?:${NAME} ){0,3}${NAME}~(?:lần lượt|là|∈|thuộc|trên|nằm|tâm|${CENTRE})${WORD_END})`,
    ", ",
  ),
  repair(
    "ba điểm A B C thẳng hàng → ba điểm A, B, C thẳng hàng",
    phrase`(?<=điểm\s(?:${NAME}\s){0,3}${NAME}) (?=${NAME}(?! (?:là|thuộc|trên|nằm)))`,
    ", ",
  ),
  repair(
    "M, N lần lượt là trung điểm AB CD → M, N lần lượt là trung điểm AB, CD",
    phrase`(?<=(?:điểm|của|thuộc|∈|trên|lên|xuống|cạnh|cao|tuyến|phân\sgiác|chéo|đoạn|dây|tia|cắt)\s(?:${SIDE}\s){0,3}${SIDE}) (?=${SIDE})`,
    ", ",
  ),
  repair(
    "chóp S.ABC có SA SB SC đôi một vuông góc → chóp S.ABC có SA, SB, SC đôi một vuông góc",
    phrase`(?<=${NAME_START}${SIDE}) (?=(?:${SIDE} ){0,2}${SIDE}~(?:đôi một|đồng quy|lần lượt|cắt nhau|bằng nhau|là))`,
    ", ",
  ),
  repair(
    "tiếp tuyến Ax By, cắt Ax By tại D E → tiếp tuyến Ax, By, cắt Ax, By tại D, E",
    phrase`(?<=(?:tuyến|tia|cắt)\s${RAY}) (?=${RAY})|(?<=(?:tại|ở)\s(?:${NAME},?\s){0,3}${NAME}) (?=(?:${NAME} ){0,2}${NAME}~(?:[.,;)]|$))`,
    ", ",
  ),
  repair(
    "bán kính đáy 3 đường sinh 5 → bán kính đáy 3, đường sinh 5",
    phrase`(?<=(?:kính|đáy|sinh|cao|cạnh|rộng|dài|=)\s?(?:bằng\s)?${SIZE}) (?=(?:đường (?:sinh|cao)|chiều|bán kính|đường kính|cạnh) )`,
    ", ",
  ),
];

const ANGLE_SIDE = `(?:cạnh bên|(?:mặt |mặt phẳng )?đáy|mặt bên|${SIDE}|(?:mặt phẳng )?\\([A-Z']{3,8}\\))`;
const DEGREES =
  `${named("size", "\\d{2,3}(?:[.,]\\d)?")}(?![\\d°ºπ]|[.,/]\\d|~:~\\d|~(?:độ|do|o|0|rad|[cdm]?m)(?!\\p{L}))` as const;
export const ANGLES: readonly Repair[] = [
  repair(
    "góc ASB=90, BSC=60, CSA=120 → góc ASB=90, góc BSC=60, góc CSA=120",
    phrase`(?<=(?:góc |∠~)[A-Z]{3}~=~\d{1,3}°?(?:~,~[A-Z]{3}~=~\d{1,3}°?){0,2}~(?:,|và)~)(?=[A-Z]{3}~=~\d)`,
    "góc ",
  ),
  repair(
    "góc A = 80, B = 100, C = 90 → góc A = 80, góc B = 100, góc C = 90",
    phrase`(?<=(?:góc |∠~)[A-Z]~=~\d{1,3}~(?:°|độ)?(?:~,~[A-Z]~=~\d{1,3}~(?:°|độ)?){0,2}~(?:,|và)~)(?=[A-Z]~=~\d)`,
    "góc ",
  ),
  repair(
    "vẽ góc xOy 75 độ → vẽ góc xOy = 75 độ",
    phrase`(?<=góc (?:[t-z]['′]?[A-Z][t-z]['′]?|[A-Z]{3}|[A-Z])) (?=\d{1,3}~(?:°|độ))`,
    " = ",
  ),
  repair(
    "tam giác ABC vuông ở B, góc C 30 → tam giác ABC vuông ở B, góc C = 30",
    phrase`(?<=góc (?:[t-z]['′]?[A-Z][t-z]['′]?|[A-Z]{3}|[A-Z])) (?=\d{2,3}~(?:[,;]|[.](?!\d)|$))`,
    " = ",
  ),
  repair(
    "vẽ góc 60 độ → vẽ góc xOy = 60 độ",
    phrase`(?<=^~(?:[Vv]ẽ |[Cc]ho )?(?:một )?[Gg]óc) (?=\d{1,3}~(?:°|độ)~[.]?~$)`,
    " xOy = ",
  ),
  repair(
    "Cho xOy=60, xAy = 90 → Cho góc xOy=60, góc xAy = 90",
    phrase`(?<!góc |∠~|\p{L})(?=[t-z]['′]?[A-Z][t-z]['′]?~=~\d)`,
    "góc ",
  ),
  repair(
    "góc ASB=60, góc B bằng 45 → góc ASB=60°, góc B bằng 45°",
    phrase`(?<=(?:góc |∠~)(?:[A-Z]['′]?|[t-z]['′]?(?=[A-Z])){1,3}[t-z]?['′]?~(?:=|bằng)~)${DEGREES}`,
    ({ size }) => `${size}°`,
  ),
  repair(
    "SC tạo với đáy góc 60 → SC tạo với đáy góc 60°",
    phrase`(?<=(?:tạo|hợp) [^.;=]{2,40}góc (?:bằng |là )?)${DEGREES}`,
    ({ size }) => `${size}°`,
  ),
  repair(
    "góc giữa AB và trục = 30 → góc giữa AB và trục = 30°",
    phrase`(?<=góc (?:giữa|tạo bởi) [^.;,=\\d]{3,50}(?:=|bằng|là)~)${DEGREES}`,
    ({ size }) => `${size}°`,
  ),
  repair(
    "góc cạnh bên và đáy 45 → góc giữa cạnh bên và đáy bằng 45°",
    phrase`${named("angle", "[Gg]óc")} (?:giữa |tạo bởi )?${named("one", ANGLE_SIDE)} (?:và|với) ${named("other", ANGLE_SIDE)}~(?:=|bằng|là)?~${DEGREES}`,
    ({ angle, one, other, size }) => `${angle} giữa ${one} và ${other} bằng ${size}°`,
  ),
];
