/**
 * Poles, ropes and sights over level ground, told of points, lines and the ground: "Tại A nhìn đỉnh C dưới góc nâng 60°" tells of the
 * angle between AC and the ground.
 */
import { all, gap, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, say, words } from "../../text/say";
import { metresOf } from "../space/stories/units";
import { NUMBER, numberOf, POLE, STRETCHED } from "../space/stories/words";
import { lastSegments, STORY_WORDS } from "./story-words";

const LEVEL = words(
  "(?:(?:mặt|nền|sàn) )?(?:đất|sân|nền|sàn|bãi|cánh đồng|ruộng)(?: (?:cỏ|trường|nhà|phẳng|bằng|bằng phẳng|nằm ngang)){0,2}(?! khấu)|mặt phẳng nằm ngang",
);
const LEVEL_GROUND = say`(?<!\p{L})(?:${LEVEL})${END}`;
const ON_GROUND = say`(?<!\p{L})(?:(?:mặt|nền|sàn) (?:đất|sân|nền|sàn|đường)|nằm ngang|thẳng đứng|góc (?:nâng|nghiêng)|chân (?:${POLE}))${END}`;
export const standsOnGround = (told: readonly string[]): boolean =>
  told.some((clause) => ON_GROUND.test(clause));

const LINES = named("lines", listOf(`${LABEL}${LABEL}${END}`, 1));
const POINTS = named("points", listOf(`${LABEL}${END}`, 1));
const DEGREES = named("angle", "\\d{1,2}(?:[.,]\\d{1,2})?~°");
const ANY_POLE = words(`(?:${POLE})`);
const ANY_ROPE = words(`(?:${STRETCHED})`);
const THING = words(`(?:${POLE}|${STRETCHED}|đỉnh|ngọn|nóc|chân|điểm)`);
const SEES = words("(?:nhìn(?: thấy)?|thấy|ngắm|quan sát)(?: thấy)?");
const UNDER = `(?:dưới|với|theo) (?:một )?góc(?: (?:nâng|nghiêng|nhìn|ngẩng))?(?: (?:là|bằng|có số đo))?`;

const LINES_TOLD = phrase`(?<![\p{L}\d'])${LINES}`;

const GROUND_WORDS: readonly Repair[] = [
  repair("mặt sân trường → mặt đất", LEVEL_GROUND, "mặt đất"),
  repair(
    "Trên mặt đất có hai cột → hai cột",
    say`(?<=(?:^|[.;] ))trên mặt đất${END},?(?: (?:có|người ta|dựng|trồng)){0,3}(?= (?:(?:một|hai|ba|bốn|các) )?(?:cây |chiếc |ngọn )?${ANY_POLE}${END})`,
    "",
  ),
  repair(
    "AH được dựng vuông góc với → AH vuông góc với",
    say`(?<=${LABEL}${LABEL}${END}) (?:(?:được|cùng|đều|dựng|đặt|trồng|cắm|đứng|luôn) ){1,4}(?=vuông góc|thẳng đứng)`,
    " ",
  ),
  repair(
    "ba cây cột thẳng đứng AA', BB' → AA', BB' vuông góc với mặt đất",
    say`(?:dựng |đặt )?thẳng đứng${END} ${LINES}`,
    ({ lines }) => `${lines} vuông góc với mặt đất`,
  ),
  repair(
    "cột AB cao 3 m mọc thẳng đứng → cột AB cao 3 m, AB vuông góc với mặt đất",
    say`(?:(?:và|được|dựng|mọc|đặt|trồng|cắm|đứng|treo|cùng|đều) ){0,3}thẳng đứng${END}(?: (?:trên|với|so với|xuống) mặt đất${END}(?! (?:tại|ở)))?`,
    ({ text, at }, whole) => {
      const lines = all(LINES_TOLD, whole.slice(0, at).split(". ").at(-1) ?? "").at(-1)?.lines;
      return lines ? `, ${lines} vuông góc với mặt đất` : text;
    },
  ),
  repair(
    "AB vuông góc với mặt đất cao 10 m → AB vuông góc với mặt đất, AB = 10 m",
    say`${LINES}${named("stands", "(?: vuông góc với mặt đất)?")},? (?:và )?(?:có )?(?:chiều )?cao${END}(?: (?:là|bằng))? (?=\d)`,
    ({ lines, stands }) => `${lines}${stands}, ${lines.split(/\s*(?:,|và)\s*/).join(" = ")} = `,
  ),
  repair(
    "tháp CD (D là chân tháp, tháp vuông góc với mặt đất) → tháp CD (D là chân tháp, CD vuông góc với mặt đất)",
    say`${ANY_POLE}(?: (?:được|cùng|đều|dựng|đứng|đó|này)){0,3} (?=vuông góc với mặt đất)`,
    ({ text, at }, whole) => lastSegments(whole.slice(0, at), 1)[0]?.concat(" ") ?? text,
  ),
  repair(
    "B, D là chân cột → B, D thuộc mặt đất",
    say`${POINTS} (?:lần lượt )?là (?:các |hai |ba )?(?:chân|gốc)(?: (?:của )?(?:các |hai |ba )?${ANY_POLE})?${END}`,
    ({ points }) => `${points} thuộc mặt đất`,
  ),
  repair(
    "có chân A', có chân là A → , A' thuộc mặt đất",
    say`(?:có |với )?(?:các )?(?:chân|gốc)(?: (?:của )?${ANY_POLE})?(?: (?:lần lượt )?(?:là|tại|ở))? ${POINTS}(?: (?:(?:cùng|đều) )?(?:nằm|thuộc|ở)(?: trên)? mặt đất${END})?`,
    ({ points }) => `, ${points} thuộc mặt đất`,
  ),
  repair(
    "neo xuống mặt đất tại B, C, D → B, C, D thuộc mặt đất",
    say`(?:xuống|trên|vào|ở) mặt đất (?:tại|ở) (?:các |hai |ba |bốn )?(?:điểm |vị trí )?${POINTS}`,
    ({ points }) => `, ${points} thuộc mặt đất,`,
  ),
  repair(
    "tấm ván hình tam giác ABC đặt nằm ngang → tam giác ABC nằm trên mặt đất",
    say`(?<=[A-Z]['\d]? )(?:được )?(?:đặt )?nằm ngang${END}`,
    "nằm trên mặt đất",
  ),
  repair(
    "A và B cách nhau 100 m → A và B, AB = 100 m",
    say`${named("one", LABEL)}${END}(?: và|,) ${named("other", LABEL)}${END}${named("where", gap(25, ".,;A-Z\\d"))}cách nhau(?: (?:một )?(?:khoảng|đoạn))?(?: (?:là|bằng))? (?=\d)`,
    ({ one, other, where }) => `${one} và ${other}${where}, ${one}${other} = `,
  ),
  repair(
    "Từ A và B nhìn đỉnh C dưới các góc nâng lần lượt là 30° và 45° → AC tạo với mặt đất góc 30°, BC tạo với mặt đất góc 45°",
    say`(?:từ|tại|ở) (?:(?:hai|các) )?(?:điểm |vị trí )?${named("one", LABEL)}${END}(?: và|,) ${named("other", LABEL)}${END}${named("more", gap(60, ".;°"))}${SEES} (?:${THING} ){0,3}${named("to", LABEL)}${END}[^.;,°\dA-Z]{0,30} (?:dưới|với|theo) (?:các |hai )?góc[^.;°\d]{0,30}${named("a", "\\d{1,2}(?:,\\d{1,2})?")} ?°? (?:và|,) ?${named("b", "\\d{1,2}(?:,\\d{1,2})?")} ?°`,
    ({ one, other, more, to, a, b }) =>
      `${one} và ${other}${more}. ${one}${to} tạo với mặt đất góc ${a}°, ${other}${to} tạo với mặt đất góc ${b}°`,
  ),
  repair(
    "Tại A nhìn đỉnh C dưới góc nâng 60° → AC tạo với mặt đất góc 60°",
    say`(?:từ|tại|ở) (?:điểm |vị trí )?${named("from", LABEL)}${END},? (?:(?:người ta|người|đó|ta|một) ){0,3}${SEES} (?:${THING} ){0,3}${named("to", LABEL)}${END} ${UNDER} ${DEGREES}`,
    ({ from, to, angle }) => `${from}${to} tạo với mặt đất góc ${angle}`,
  ),
  repair(
    "AB, AC. Mỗi sợi cáp tạo với mặt đất góc 60° → AB, AC. AB, AC tạo với mặt đất góc 60°",
    say`(?:mỗi|các|ba|hai|bốn) (?:sợi |đoạn |thanh )?(?:${ANY_ROPE}|cọc|chân)${END}(?: (?:đều|cùng)){0,2} (?=(?:tạo|hợp|nghiêng) )`,
    ({ text, at }, whole) => {
      const lists = all(LIST, whole.slice(0, at));
      return lists.at(-1)?.lines.replaceAll(" =", ",").concat(" ") ?? text;
    },
  ),
  repair(
    "mặt BCFE nằm trên mặt đất → BCFE nằm trên mặt đất",
    say`(?:mặt phẳng \(|mặt (?:bên |đáy )?)${run("face", 3, 6)}\)? (?:được )?(?:đặt |nằm |áp )*(?:sát )?(?:trên|xuống|thuộc) (?=mặt đất)`,
    ({ face }) => `${face} nằm trên `,
  ),
];
const LIST = phrase`${named("lines", `(?:${LABEL}${LABEL}${END}~(?:,|và|=)~){1,7}${LABEL}${LABEL}`)}${END}`;

const POLES = say`${LINES} vuông góc với mặt đất`;
const ON_LEVEL = say`${POINTS} (?:cùng |đều )?(?:nằm )?(?:thuộc|trên) mặt đất`;

const SIZED = phrase`(?<![\p{L}\d.,])${named("size", NUMBER)}~${named("unit", "km|dm|cm|mm|m")}(?![\p{L}\d²³/])`;
/** "cạnh 1 m, B'N = 25 cm": one number must mean one length. */
function inOneUnit(text: string): string {
  const units = new Set(all(SIZED, text).map(({ unit }) => unit));
  if (units.size < 2) return text;
  return rewrite(
    text,
    SIZED,
    ({ size, unit }) => `${Number((numberOf(size) * metresOf(unit)).toFixed(6))} m`,
  );
}

/** The sentences of a story as sentences of geometry. */
export function sayStory(told: readonly string[]): string[] {
  const rows = standsOnGround(told) ? [...STORY_WORDS, ...GROUND_WORDS] : STORY_WORDS;
  const plain = applyRepairs(inOneUnit(told.join(". ")), rows).split(/[.;]\s+/u);
  const level = plain.flatMap((clause) => all(ON_LEVEL, clause).flatMap(({ points }) => namesIn(points)));
  const feet = plain
    .flatMap((clause) => all(POLES, clause).flatMap(({ lines }) => namesIn(lines)))
    .filter((_, i, ends) => i % 2 === 1 && !level.includes(ends[i]!) && !level.includes(ends[i - 1]!));
  return feet.length > 0 ? [...plain, `${feet.join(", ")} thuộc mặt đất`] : plain;
}
