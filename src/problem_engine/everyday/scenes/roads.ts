/** Roads that meet, and what stands amid a thing. */
import { about, first, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const NAME = "[A-Z](?!\\p{L})";
/**
 * "đường thẳng" alone is no road here, so two plain lines of a geometry problem are left to
 * others.
 */
const ROAD =
  "(?:(?:con|tuyến) đường|đường (?:phố|làng|ray|nhựa|mòn|đi|quốc lộ)|phố|lối đi|đại lộ|quốc lộ)" +
  "(?: (?:phố|làng|ray|nhựa|mòn|thẳng|đi|quốc lộ|lớn|nhỏ))*";
const CROSSING = "(?:[Tt]ại|[Ởở])(?: (?:một|điểm|ngã (?:ba|tư)|giao lộ|nút giao|vị trí))*";
/** How they meet may be told in any order. */
const HOW = `(?:,?~(?:(?:cắt|gặp|giao|vuông góc|với|nhau|và|cùng|tạo|hợp|lập|thành|một|góc|bằng)${WORD_END}|\\d+~°|${CROSSING}~${NAME}${WORD_END}))+`;
/**
 * The crossing may be named in front, "Tại ngã tư O, có hai con đường", or within `how`.
 */
const ROADS = phrase`(?:${CROSSING}~${named("name", NAME)}${WORD_END},?~)?(?:[Cc]ó~)?[Hh]ai~${ROAD}${named("how", HOW)}`;
const MEETS_AT = phrase`${CROSSING}~${named("name", NAME)}${WORD_END}`;
const ANGLE = phrase`${named("size", "\\d+")}~°`;

/** "Hai con đường vuông góc với nhau tại ngã tư O. Cây xăng A trên đường thứ nhất" */
export const ROADS_MEET: Repair = {
  example:
    "Hai con đường cắt nhau tại ngã ba O và tạo thành góc 50°. A trên con đường thứ nhất → Cho góc xOy = 50°. A trên tia Ox",
  apply(text) {
    const roads = first(ROADS, text);
    // A name in front wins; otherwise it is sought among the words on how the roads meet.
    const name = roads && (roads.name || first(MEETS_AT, roads.how)?.name);
    // Degrees that are told come first; "vuông" counts as 90 only if there are none.
    const size = roads && (first(ANGLE, roads.how)?.size ?? (/vuông/u.test(roads.how) && "90"));
    // Rays need both a crossing and an angle; lacking either, the text stays.
    if (!name || !size) return text;
    const told = `${text.slice(0, roads.at)}Cho góc x${name}y = ${size}°${text.slice(roads.end)}`;
    // Done on the new text, once O and the rays exist: "thứ hai", "kia" and "còn lại" give Oy, any
    // other single road Ox.
    return rewrite(told, ONE_ROAD, ({ both, other }) =>
      both ? `${name}x và ${name}y` : `tia ${name}${other ? "y" : "x"}`,
    );
  },
};
const ONE_ROAD = phrase`
  (?<=(?:trên|đến|tới|với|xuống|đều) )${named("both", "(?:cả )?hai (?:con |tuyến )?(?:đường|phố)(?! thẳng)")}(?!\p{L})
  |(?:(?:con|tuyến) )?(?:đường|phố)(?: (?:phố|thẳng))? (?:thứ nhất|này|${named("other", "thứ hai|kia|còn lại")})
    (?!\p{L})
  |(?<=trên )một (?:con )?(?:đường|phố)(?=~[.,;]| cách| sao cho)
`;

/**
 * "cung" is excluded, as the middle of an arc is not the midpoint of a segment.
 */
export const MIDDLE_OF: Repair = repair(
  "thanh xà AB, I là chính giữa thanh → thanh xà AB, I là trung điểm của AB",
  phrase`
    (?<!\p{L})${named("name", NAME)} (?:là (?:điểm )?(?:chính )?|(?:(?:được|đặt|nằm|đứng|ở|tại|treo|gắn) )+chính )giữa (?:của )?
      ${named("noun", "(?!cung(?!\\p{L}))(?:mặt )?\\p{Ll}+")}(?: (?:này|đó|ấy|\p{Ll}+))?(?=~(?:[.,;]|$))
  `,
  ({ text, at, name, noun }, whole) => {
    // The thing must have been named earlier: for "thanh", the text in front holds "thanh xà AB",
    // which gives AB.
    const line = first(LINE_CALLED(noun), whole.slice(0, at))?.line;
    return line ? `${name} là trung điểm của ${line}` : text;
  },
);
const LINE_CALLED = about`(?<!\p{L})$1(?: \p{Ll}+){0,2} ${named("line", "[A-Z]{2}")}(?!\p{L})`;
