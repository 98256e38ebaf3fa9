/** Solids and lines in everyday clothes, told as what they are. */
import { first, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, say, words } from "../../text/say";

const SIZE = words("(?:chiều|độ|bề) (?:dài|rộng|cao|sâu|dày|ngang)");
const SEGMENT = `${LABEL}${LABEL}${END}`;

/**
 * Up to three of these may stand before each end in the row for "từ A đến D", so "từ đỉnh A đến
 * chân D" still finds both labels.
 */
const THING = words("(?:đỉnh|ngọn|nóc|chân|điểm|vị trí|đầu|góc)");
/**
 * The lookbehind keeps a pair from being cut out of the tail of a longer name. A pair with an
 * equals sign after it is passed over, since its length is being told there.
 */
const SEGMENTS = phrase`(?<![\p{L}\d'])${run("ends", 2)}(?!~=)`;

/** The last `count` segments that a text names. */
function lastSegments(text: string, count: number): string[] {
  // The pattern is built again with the global flag to get all matches. The set keeps a repeated
  // segment at its first place: "AC, BD, EF, AC" ends in BD and EF, not in AC.
  const found = [...new Set(text.match(new RegExp(SEGMENTS.source, "gu")) ?? [])];
  // All or nothing: with too few segments the caller gets an empty list, not a shorter one.
  return found.length < count ? [] : found.slice(-count);
}

/**
 * Both sides are lookarounds, so the match is empty and "đoạn " is inserted without touching the
 * text. An edge followed by "kéo dài" is left out, because a point there may lie beyond the
 * segment, and so is a base called "đáy trên".
 */
const ON_EDGE = repair(
  "N thuộc BB' → N thuộc đoạn BB'",
  say`(?<=(?:thuộc|(?<!đáy )trên) )(?=${LABEL}${LABEL}${END}(?! kéo dài))`,
  "đoạn ",
);

const PYRAMID = phrase`chóp[^.;]{0,30} (?:${named("apex", LABEL)}\.${run("base", 3, 6)})`;

/**
 * sayStory joins all sentences before these rows run, so a replacement can look at the whole story
 * through its second argument. It splits the result again afterwards, so a row may add a sentence
 * by writing ". ", as "đoạn AD. D" does.
 */
const STORY_WORDS: readonly Repair[] = [
  repair(
    "hai hình vuông ABCD và ABEF cùng cạnh a → hình vuông ABCD cạnh a, hình vuông ABEF cạnh a",
    say`(?:(?:hai|các) )?${named("shape", words("(?:tam giác đều|hình (?:vuông|thoi))"))} ${run("one", 3, 4)} và ${run("other", 3, 4)},? (?:có )?cùng (?:có )?(?:độ dài )?${named("edge", `cạnh (?:bằng |là )?[^.;, ]{1,8}(?: [cd]?m(?!\\p{L}))?`)}`,
    ({ shape, one, other, edge }) => `${shape} ${one} ${edge}, ${shape} ${other} ${edge}`,
  ),
  repair(
    "hình chóp S.ABC có góc phẳng nhị diện cạnh BC bằng 45° → hình chóp S.ABC có góc nhị diện [S, BC, A] bằng 45°",
    say`(?:góc )?(?:phẳng )?nhị diện (?:(?:có )?cạnh|theo cạnh) ${run("edge", 2)}`,
    ({ edge, text }, whole) => {
      // Without a named pyramid both stay undefined, which the check below turns into leaving the
      // words as they are.
      const { apex, base } = first(PYRAMID, whole) ?? {};
      const [one, other] = namesIn(edge);
      const corners = namesIn(base ?? "");
      // The first base corner off the edge fixes the half-plane of the base: for BC in S.ABCD it
      // is A.
      const rest = corners.find((name) => name !== one && name !== other);
      // Only an edge of the base region can be told this way. BC in S.ABC gives [S, BC, A]; for SB
      // the apex is not among the corners, and the original words are returned.
      return apex && rest && corners.includes(one!) && corners.includes(other!)
        ? `góc nhị diện [${apex}, ${edge}, ${rest}]`
        : text;
    },
  ),
  ON_EDGE,
  repair(
    "đáy ABCD là hình vuông → ABCD là hình vuông",
    say`(?:có |với )?(?:mặt )?đáy(?: (?:lớn|nhỏ|trên|dưới))? (?=(?:${LABEL}){3,6}${END})`,
    "",
  ),
  repair(
    "chiều dài mái BB' = 10 m, cạnh đáy lớn AB = 4 → BB' = 10 m, AB = 4",
    say`(?:${SIZE}|cạnh (?:đáy|bên)|chiều cao|đường cao)${END}[^.;,)\dA-Z]{0,45}(?=${SEGMENT} ?=)`,
    // Of a solid it also tells where the foot is.
    ({ text }, whole) => (/cao/iu.test(text) && /chóp|tứ diện|lăng trụ/iu.test(whole) ? text : ""),
  ),
  repair(
    "AB, AC, AD dài bằng nhau → AB = AC = AD",
    say`${named("lines", listOf(SEGMENT))} (?:(?:có )?(?:độ )?dài )?bằng nhau${END}`,
    ({ lines }) => lines.split(/\s*(?:,|và)\s*/).join(" = "),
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
      // Looks back only, since "hai sợi dây" refers to the two segments named before it.
      const [one, other] = lastSegments(whole.slice(0, at), 2);
      // Naming the segments again lets the sentence be read without what came before it. With
      // fewer than two found, the words stay unchanged.
      return one && other ? `đoạn ${one} và đoạn ${other} cắt nhau` : text;
    },
  ),
];

/** The sentences of a story as sentences of geometry. */
export const sayStory = (told: readonly string[]): string[] =>
  applyRepairs(told.join(". "), STORY_WORDS).split(/[.;]\s+/u);
