/**
 * Poles, ropes and sights over level ground, told of points, lines and the ground: "Tại A nhìn đỉnh C dưới góc nâng 60°" tells of the
 * angle between AC and the ground.
 */
import { all, gap, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, say, words } from "../../text/say";
import { POLE, STRETCHED } from "../space/stories/words";
import { lastSegments, STORY_WORDS } from "./story-words";

/**
 * The lookahead keeps "sân khấu", a stage, from being read as "sân", a yard. In "mặt sân trường"
 * the parts are "mặt", "sân" and the addition "trường", of which up to two may follow.
 */
const LEVEL = words(
  "(?:(?:mặt|nền|sàn) )?(?:đất|sân|nền|sàn|bãi|cánh đồng|ruộng)(?: (?:cỏ|trường|nhà|phẳng|bằng|bằng phẳng|nằm ngang)){0,2}(?! khấu)|mặt phẳng nằm ngang",
);
const LEVEL_GROUND = say`(?<!\p{L})(?:${LEVEL})${END}`;
/**
 * Narrower than LEVEL: a field or a yard that is merely mentioned doesn't make a story one of the
 * ground. It takes a surface such as "mặt đất", an upright or level position, an angle of
 * elevation or the foot of a pole.
 */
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
/**
 * Ends before the space, so a pattern that uses it has to write the space in front of DEGREES
 * itself. It takes "dưới góc nâng" as well as "với một góc là".
 */
const UNDER = `(?:dưới|với|theo) (?:một )?góc(?: (?:nâng|nghiêng|nhìn|ngẩng))?(?: (?:là|bằng|có số đo))?`;

const LINES_TOLD = phrase`(?<![\p{L}\d'])${LINES}`;

/**
 * The order matters. The first entry turns every wording of the ground into "mặt đất", and the
 * later ones look for just those words. "thẳng đứng" with its lines behind it comes before the
 * entry that looks for the lines in front; the other way round, "cột AB và cây thẳng đứng CD"
 * would make AB upright instead of CD. Where an entry finds no line to speak of, it gives back the
 * text as it was.
 */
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
      // Only the sentence in which the match stands is searched, and the list nearest to it wins:
      // in "cột AB cao 3 m mọc thẳng đứng" that is AB. The split needs a space after the full
      // stop, so "3.5 m" doesn't cut the sentence.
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
    "căng hai dây AC và AD xuống mặt đất → căng hai dây AC và AD, C, D thuộc mặt đất",
    say`${LINES} xuống mặt đất${END}(?! (?:tại|ở))`,
    ({ lines }) =>
      `${lines}, ${namesIn(lines)
        .filter((_, i) => i % 2 === 1)
        .join(", ")} thuộc mặt đất`,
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
      `${one} và ${other}${more}. ${one}${to} tạo với mặt đất góc ${a}°, ${other}${to} tạo với mặt đất góc ${b}°, ${one}, ${other} thuộc mặt đất`,
  ),
  repair(
    "Từ A nhìn hai điểm B và C với góc hạ lần lượt là 45° và 60° → AB tạo với mặt đất góc 45°, AC tạo với mặt đất góc 60°",
    say`(?:từ|tại|ở) (?:${THING} )?${named("from", LABEL)}${END},?[^.;,°A-Z]{0,25}${SEES} (?:(?:hai|các|${THING}) ){0,3}${named("one", LABEL)}${END}(?: và|,) (?:${THING} )?${named("other", LABEL)}${END}${named("more", gap(40, ".;°\\d"))} góc[^.;°\d]{0,30}${named("a", "\\d{1,2}(?:,\\d{1,2})?")} ?°? (?:và|,) ?${named("b", "\\d{1,2}(?:,\\d{1,2})?")} ?°`,
    ({ from, one, other, more, a, b }) =>
      `${one}, ${other}${more.replace(/ (?:dưới|với|theo)(?: các)?$/u, "")}. ${from}${one} tạo với mặt đất góc ${a}°, ${from}${other} tạo với mặt đất góc ${b}°`,
  ),
  repair(
    "rồi đi đến B sao cho AB = 20 m và thấy C với góc nâng 30° → B sao cho AB = 20 m, BC tạo với mặt đất góc 30°",
    say`(?:đến|tới|ra) (?:điểm |vị trí )?${named("from", LABEL)}${END}${named("more", gap(50, ".;°"))}(?:thì |và |,)? ?${SEES} (?:${THING} ){0,3}${named("to", LABEL)}${END} ${UNDER} ${DEGREES}`,
    ({ from, more, to, angle }) =>
      `${from}${more}, ${from}${to} tạo với mặt đất góc ${angle}, ${from} thuộc mặt đất`,
  ),
  repair(
    "Tại A nhìn đỉnh C dưới góc nâng 60° → AC tạo với mặt đất góc 60°",
    say`(?:từ|tại|ở) (?:điểm |vị trí )?${named("from", LABEL)}${END},? (?:(?:người ta|người|đó|ta|một) ){0,3}${SEES} (?:${THING} ){0,3}${named("to", LABEL)}${END} ${UNDER} ${DEGREES}`,
    ({ from, to, angle, text }) =>
      `${from}${to} tạo với mặt đất góc ${angle}${/nâng/iu.test(text) ? `, ${from} thuộc mặt đất` : ""}`,
  ),
  repair(
    "AB, AC. Mỗi sợi cáp tạo với mặt đất góc 60° → AB, AC. AB, AC tạo với mặt đất góc 60°",
    say`(?:mỗi|các|ba|hai|bốn) (?:sợi |đoạn |thanh )?(?:${ANY_ROPE}|cọc|chân)${END}(?: (?:đều|cùng)){0,2} (?=(?:tạo|hợp|nghiêng) )`,
    ({ text, at }, whole) => {
      // Unlike the search for upright lines, this one goes back over all the text before the
      // match, since the ropes are mostly named a sentence earlier. LIST is declared further down,
      // which works because this function runs only when a text is repaired, after the module has
      // loaded.
      const lists = all(LIST, whole.slice(0, at));
      // Equal lengths serve as a list too: after "AB = AC." the words "Mỗi sợi cáp" become "AB,
      // AC". The space is put back because the match had swallowed the one before "tạo".
      return lists.at(-1)?.lines.replaceAll(" =", ",").concat(" ") ?? text;
    },
  ),
  repair(
    "mặt BCFE nằm trên mặt đất → BCFE nằm trên mặt đất",
    say`(?:mặt phẳng \(|mặt (?:bên |đáy )?)${run("face", 3, 6)}\)? (?:được )?(?:đặt |nằm |áp )*(?:sát )?(?:trên|xuống|thuộc) (?=mặt đất)`,
    ({ face }) => `${face} nằm trên `,
  ),
];
/**
 * At least two lines and at most eight, so that "each rope" is never taken to mean a single line
 * named somewhere before.
 */
const LIST = phrase`${named("lines", `(?:${LABEL}${LABEL}${END}~(?:,|và|=)~){1,7}${LABEL}${LABEL}`)}${END}`;

/**
 * This and ON_LEVEL read the wording that the repairs above write. Whoever changes "vuông góc với
 * mặt đất" or "thuộc mặt đất" there must change it here and in `tellPoles`, or poles are told
 * twice.
 */
const UPRIGHT = say`${LINES} vuông góc với mặt đất`;
const ON_LEVEL = say`${POINTS} (?:cùng |đều )?(?:nằm )?(?:thuộc|trên) mặt đất`;
/** Poles and trees stand upright, whether it is told or not. */
const POLES = say`(?<!\p{L})${ANY_POLE}(?: (?!là)\p{Ll}{2,6}){0,2} ${LINES}`;

/**
 * Works for any form with a group called `lines`. The list is cut into pairs of names, each with
 * its prime or digit: "AA', BB'" gives AA' and BB'.
 */
const linesIn = (form: typeof UPRIGHT, sentences: readonly string[]): string[] =>
  sentences.flatMap((sentence) =>
    all(form, sentence).flatMap(({ lines }) => lines.match(/(?:[A-Z]['\d]?){2}/g) ?? []),
  );

/** What nobody tells of poles: that they stand upright, and with which end on the ground. */
function tellPoles(sentences: readonly string[]): string[] {
  const upright = linesIn(UPRIGHT, sentences);
  // Poles that the text already calls upright are dropped here, but `feet` still looks at them,
  // since their lower end may be untold.
  const poles = linesIn(POLES, sentences).filter((line) => !upright.includes(line));
  const level = sentences.flatMap((sentence) =>
    all(ON_LEVEL, sentence).flatMap(({ points }) => namesIn(points)),
  );
  // The second name counts as the foot, unless one of the two ends is on the ground already. For
  // AA' and BB' with A' told to be on the ground, only B' is added; for a pole AB with nothing
  // told, it is B.
  const feet = [...upright, ...poles]
    .map(namesIn)
    .flatMap(([top = "", foot = ""]) => (level.includes(top) || level.includes(foot) ? [] : [foot]));
  // At most two sentences, and none when nothing is left to add. The sets keep a pole that several
  // sentences mention from being listed more than once.
  return [
    ...(poles.length > 0 ? [`${[...new Set(poles)].join(", ")} vuông góc với mặt đất`] : []),
    ...(feet.length > 0 ? [`${[...new Set(feet)].join(", ")} thuộc mặt đất`] : []),
  ];
}

const WITH_GROUND: readonly Repair[] = [...STORY_WORDS, ...GROUND_WORDS];

/** The sentences of a story as sentences of geometry. */
export function sayStory(told: readonly string[]): string[] {
  // Asked of the clauses as they were told: the repairs replace words such as "thẳng đứng" and
  // "chân cột" by which a ground story is known.
  const hasGround = standsOnGround(told);
  // Joined into one text first, because some repairs look back into earlier sentences. Cutting
  // only where a space follows keeps decimals such as "7.5" whole.
  const sentences = applyRepairs(told.join(". "), hasGround ? WITH_GROUND : STORY_WORDS).split(/[.;]\s+/u);
  // The poles are read from the repaired sentences, as their patterns expect that wording, and
  // what is added comes last. Without ground the sentences stay as they are, and no pole is made
  // upright.
  return hasGround ? [...sentences, ...tellPoles(sentences)] : sentences;
}
