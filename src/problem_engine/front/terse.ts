/**
 * Sentences without their small words: "M, N trđ AB CD", "SABCD đáy hbh", "AB∩CD=E". Each is said in full, so that no rule needs
 * to know how people leave words out. Short words have been spelled out before.
 */
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const NAME = `${POINT()}${NAME_END}`;
const SIDE = `${POINT()}${POINT()}${NAME_END}`;
const SIZE = "(?:[\\d√a](?:[\\d√a/]|[.,]\\d){0,8}(?:~(?:cm|dm|m|°))?)";
/** What a point is called after, with the word that takes what it belongs to. */
const CENTRE = "(?:trung điểm|giao điểm|trọng tâm|trực tâm|hình chiếu|chân|điểm chính giữa)";

/** Lists typed with blanks alone. */
const LISTS: readonly Repair[] = [
  repair(
    "AB=6 AC=8, góc A=60° AB=5 → AB=6, AC=8, góc A=60°, AB=5",
    phrase`(?<==~${SIZE}) (?=(?:${SIDE}|góc [A-Za-z]{1,3}|∠~[A-Za-z]{1,3})~=)`,
    ", ",
  ),
  repair(
    "A(1;2;3) B(3;0;-1) → A(1;2;3), B(3;0;-1)",
    phrase`(?<=${NAME_START}[A-Z]['\d]?~\([^()]{3,30}\)) (?=[A-Z]['\d]?~\()`,
    ", ",
  ),
  repair(
    "M N lần lượt là trung điểm của AB → M, N lần lượt là trung điểm của AB",
    phrase`(?<=(?:^|[.;,:\n(]|[Gg]ọi|[Ll]ấy|điểm|và)\s?(?:${NAME}\s){0,3}${NAME}) (?=(?:${NAME} ){0,3}${NAME}~(?:lần lượt|là|∈|thuộc|trên|nằm|${CENTRE})${WORD_END})`,
    ", ",
  ),
  repair(
    "M, N lần lượt là trung điểm AB CD → M, N lần lượt là trung điểm AB, CD",
    phrase`(?<=(?:điểm|của|thuộc|∈|trên|cạnh|cao|tuyến|phân\sgiác|chéo|đoạn|dây|tia)\s(?:${SIDE}\s){0,3}${SIDE}) (?=${SIDE})`,
    ", ",
  ),
  repair(
    "chóp S.ABC có SA SB SC đôi một vuông góc → chóp S.ABC có SA, SB, SC đôi một vuông góc",
    phrase`(?<=${NAME_START}${SIDE}) (?=(?:${SIDE} ){0,2}${SIDE}~(?:đôi một|đồng quy|lần lượt|cắt nhau|bằng nhau))`,
    ", ",
  ),
  repair(
    "bán kính đáy 3 đường sinh 5 → bán kính đáy 3, đường sinh 5",
    phrase`(?<=(?:kính|đáy|sinh|cao|cạnh|rộng|dài|=)\s?(?:bằng\s)?${SIZE}) (?=(?:đường (?:sinh|cao)|chiều|bán kính|đường kính|cạnh) )`,
    ", ",
  ),
];

const VERBS: readonly Repair[] = [
  repair(
    "M trung điểm BC, E, F lần lượt hình chiếu của H → M là trung điểm BC, E, F lần lượt là hình chiếu của H",
    phrase`(?<=${NAME_START}${NAME})${named("order", "(?: lần lượt)?")} (?=${CENTRE} (?!${NAME}))`,
    ({ order }) => `${order} là `,
  ),
  repair(
    "AB∩CD=E → E là giao điểm của AB và CD",
    phrase`${NAME_START}${named("one", SIDE)}~∩~${named("other", SIDE)}~=~(?:\{~)?${POINT("E")}${NAME_END}(?:~\})?`,
    ({ one, other, E }) => `${E} là giao điểm của ${one} và ${other}`,
  ),
  repair(
    "(ABM) ∩ SD = N → SD cắt (ABM) tại N",
    phrase`${named("plane", "\\([A-Z'αβPQR]{1,8}\\)")}~∩~${named("line", SIDE)}~=~(?:\{~)?${POINT("N")}${NAME_END}(?:~\})?`,
    ({ plane, line, N }) => `${line} cắt ${plane} tại ${N}`,
  ),
  repair(
    "M ∈ SC với SM=2MC → M ∈ SC sao cho SM=2MC",
    phrase`(?<=(?:∈|thuộc|trên)~(?:(?:cạnh|đoạn(?: thẳng)?|tia) )?${SIDE}) (?:với|có|mà) (?=\d?${SIDE}~=|${SIDE}/)`,
    " sao cho ",
  ),
];

const OPENINGS: readonly Repair[] = [
  repair(
    "Đoạn AB = 10, C nằm giữa → Cho đoạn thẳng AB = 10, C nằm giữa",
    phrase`(?<=^~)(?:[Cc]ho )?[Đđ]oạn (?=${SIDE}~(?:=|dài|bằng|,))`,
    "Cho đoạn thẳng ",
  ),
  repair(
    "tứ diện ABCD đều cạnh a → tứ diện đều ABCD cạnh a",
    phrase`(?<=[Tt]ứ diện )${named("name", "[A-Z]{4}")} đều(?! (?:bằng|là))`,
    ({ name }) => `đều ${name}`,
  ),
  repair(
    "SABCD đáy hình bình hành → Cho hình chóp S.ABCD có đáy là hình bình hành",
    phrase`(?<=^~)(?:[Cc]ho )?S\.?${named("base", "[A-Z]{3,4}")}(?= (?:có )?đáy)`,
    ({ base }) => `Cho hình chóp S.${base}`,
  ),
  repair(
    "chóp S.ABCD đáy hình bình hành tâm O → chóp S.ABCD có đáy là hình bình hành tâm O",
    phrase`(?<=${WORD_START}(?:chóp|trụ|hộp)(?: (?:đứng|xiên|tam giác|tứ giác)){0,2} ${named("name", "[A-Z'.]{4,17}")}),? (?:có )?đáy (?:là )?(?=hình|tam giác|tứ giác)`,
    " có đáy là ",
  ),
];

/** After "CM" the name of a side would go on as in "CM = 5", "CM là đường cao". */
const GOAL = "(?:(?:rằng|tam|tứ|góc|các|ba|bốn|hai|hệ thức|đường|điểm|tia|khi) |[∠(]|\\d?[A-Z]|[a-h]~[/)] )";
const GOALS: readonly Repair[] = [
  repair(
    "a) CM: AB = AC, cm H là trực tâm → a) Chứng minh: AB = AC. Chứng minh H là trực tâm",
    phrase`(?:${named("sign", "(?<=[^\\s\\d.;:])~[,;]~|(?<=[\\p{L})°]) (?=cm)")}(?:(?:và|rồi) )?|(?<=(?:^|[.;:\n])\s{0,3}(?:[a-h\d]\s?[.)]\s{0,3})?))(?:(?:CM|Cm)(?<=(?:^|[.;:\n)]\s{0,3})..)|cm|c/m|CMR|Cmr|cmr|c\.m)(?:(?=~:)| (?=${GOAL}))`,
    ({ sign, text }) => `${sign && ". "}Chứng minh${text.endsWith(" ") ? " " : ""}`,
  ),
];

export const TERSE: readonly Repair[] = [...LISTS, ...VERBS, ...OPENINGS, ...GOALS];
