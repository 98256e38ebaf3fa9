/**
 * Things that look the same wherever they are cut: a tent, a dam, a canal, a desk calendar. Nobody names their corners, and what is measured
 * belongs to the cross-section, all but one length. They are told as a prism with letters that lies as it does in the world.
 */
import { all, anyCase, first, named, phrase } from "../text/phrase";
import { inMetres, sayMetres, sentencesTelling, storyOf } from "./told-sizes";

const WIDE_BELOW = "đê|đập|kè|bờ đất|chân đế|bục|khối|gờ|dốc|đường";
const WIDE_ABOVE = "kênh|mương|hào|rãnh|hố|máng|ao|bể|hồ|chậu|khay|thùng|bồn|xe goòng";
const ROOFED = "lều|mái|lán|trại|nhà|lịch|thanh|lăng kính|hộp|miếng|bánh|khúc|nêm|giá";
const LONG = anyCase`
  (?<!\p{L})(?:${named("below", WIDE_BELOW)}|${named("above", WIDE_ABOVE)}|${named("roofed", ROOFED)})(?!\p{L})
`;
const CUT =
  "(?:mặt cắt(?: ngang)?|tiết diện|thiết diện(?: ngang)?|(?:hai )?(?:mặt )?đáy|hai mặt (?:bên|trước|đầu)(?: và (?:mặt )?sau)?|hai đầu(?: hồi)?)";
/** Without a word of its section: of canals and dams people only tell how wide they are above and below. */
const IS_PRISM = anyCase`
  lăng trụ
  |${CUT}(?: \p{Ll}+){0,6} (?:hình thang|tam giác)
  |(?<!\p{L})(?:lều|con đê|mương|kênh|đập(?: (?:nước|thủy điện|ngăn))?)(?!\p{L})
`;
const SECTION = anyCase`hình thang|tam giác`;
const OTHER = anyCase`
  (?:hình|khối|mặt|quả|dạng) ?(?:nón|trụ|cầu|chóp|tròn|vuông|thoi|bình hành|hộp)|lập phương|tứ diện|nửa |tròn|parabol|elip|(?:ngũ|lục) giác|góc(?! vuông)
`;
const NAMES = phrase`(?<!\p{L}|chữ )(?:[A-Z]['\d]?)+(?!\p{L})`;

const ONE = "\\d+(?:,\\d+)?~(?:mm|cm|dm|m|mét)(?![\\p{L}²³])";
const SIZE = phrase`
  ${named("sizes", `${ONE}(?:~(?:,|và|đến|;)~${ONE}){0,3}`)}
`;
const ONE_SIZE = phrase`${named("number", "\\d+(?:,\\d+)?")}~${named("unit", "\\p{L}+")}`;
const ANY_NUMBER = /\d/u;

/** What a size is, by the words before it; those that say more come first. */
const ROLES = {
  length:
    "khoảng cách giữa hai (?:mặt )?(?:đáy|đầu)|(?:cao|cạnh bên|đường cao)(?: của)?(?: (?:hình|khối))? lăng trụ|(?<!(?:cạnh|đáy|huyền|vuông|bên|góc)(?: (?:hình thang|tam giác|của nó))? )dài",
  legs: "cạnh góc vuông",
  sides: "(?:ba|các|độ dài) cạnh(?! (?:đáy|bên))|kích thước",
  bases: "hai (?:cạnh )?đáy|đáy(?: \\p{Ll}+){0,3} lần lượt",
  large: "đáy lớn",
  small: "đáy (?:nhỏ|bé)",
  high: "cao|sâu",
  above: "trên|miệng|nóc|đỉnh|mặt (?:đê|đập|đường|mương|kênh)|bề mặt",
  under: "dưới|chân|đáy(?! trên)(?: (?:mương|kênh|hố|hào|rãnh|máng|đê|đập))",
  slant: "cạnh bên|mái",
  wide: "rộng|đáy|cạnh|dày",
} as const;
type Role = keyof typeof ROLES;
const ROLE = (Object.keys(ROLES) as Role[]).map(
  (role) => [role, anyCase`(?<!\p{L})(?:${ROLES[role]})(?!\p{L})`] as const,
);

/** "đắp 200 m đê" */
const OF_LONG_THING = /^ (?:con |đoạn )?(?:đê|đập|kè|kênh|mương|hào|rãnh|máng|đường)(?!\p{L})/u;

const PART = /[,;:]|(?<!ứng) (?:có|với|và) /u;
const roleIn = (words: string): Role | undefined => ROLE.find(([, form]) => form.test(words))?.[0];

type Sizes = Partial<Record<Role, readonly number[]>>;

/** Nothing where a number tells something else, or two tell the same. */
function readSizes(sentences: readonly string[]): Sizes | null {
  const told: Record<string, readonly number[]> = {};
  for (const sentence of sentences) {
    let from = 0;
    for (const { at, end, sizes } of all(SIZE, sentence)) {
      const words = sentence.slice(from, at);
      // "Mái nhà … có cạnh đáy 6 m": what stands next to the number counts.
      const isOfIt = OF_LONG_THING.test(sentence.slice(end));
      const role = isOfIt ? "length" : (roleIn(words.split(PART).at(-1)!) ?? roleIn(words));
      const values = all(ONE_SIZE, sizes).map(({ number, unit }) => inMetres(number, unit));
      // "chiều cao 1,5 m, chiều cao 6 m": the second is that of the prism.
      const free = [role, role === "high" || role === "wide" ? "length" : undefined].find(
        (one) => one && !told[one],
      );
      if (!free || ANY_NUMBER.test(words)) return null;
      told[free] = values;
      from = end;
    }
    if (ANY_NUMBER.test(sentence.slice(from))) return null;
  }
  return told;
}

/** "BC = 3 m, AA' = 5 m", without those of which nothing was told */
const tellAll = (sizes: Readonly<Record<string, number | undefined>>): string =>
  Object.entries(sizes)
    .flatMap(([how, size]) => (size ? [`, ${how} ${sayMetres(size)}`] : []))
    .join("");
/** Drawn to scale a canal would be no more than a line: then its length stays open. */
const ahead = (length = 0, ...across: readonly (number | undefined)[]): number | undefined =>
  length <= 3 * Math.max(...across.map((size) => size ?? 0)) ? length : undefined;

function tellTriangle(text: string, told: Sizes): string | null {
  const {
    length: [length] = [],
    high: [high] = [],
    slant: [slant] = [],
    wide: [wide] = told.under ?? [],
  } = told;
  const prism = "Cho hình lăng trụ đứng ABC.A'B'C' có đáy ABC là tam giác";
  if (told.large ?? told.small ?? told.bases ?? told.above) return null;
  const [one, other, third] = told.legs ?? told.sides ?? [];
  if (one && other)
    return (told.legs ? !third : third)
      ? `${prism}${told.legs ? " vuông tại A" : ""}${tellAll({ "AB =": one, "AC =": other, "BC =": third, "AA' =": ahead(length ?? wide ?? high, one, other) })}`
      : null;
  const side = wide ?? told.sides?.[0];
  const behind = ahead(length, side, high, slant);
  if (/đều/u.test(text))
    return side && !high && !slant ? `${prism} đều${tellAll({ "AB =": side, "AA' =": behind })}` : null;
  const rise = slant ? { "AB =": slant } : { "khoảng cách từ A đến BC bằng": high };
  return /vuông/u.test(text)
    ? null
    : `${prism} cân tại A${tellAll({ "BC =": side, ...rise, "AA' =": behind })}`;
}

/** AB lies below. */
function tellTrapezoid(text: string, told: Sizes): string | null {
  const { length, high: [high, more] = [], slant: [slant] = [], wide, bases = [] } = told;
  const isRight = /thang vuông/u.test(text);
  // "sâu từ 1 m đến 3 m"
  if (told.legs || told.sides || more || ![0, 2].includes(bases.length)) return null;
  const [large, small] = [told.large?.[0] ?? Math.max(...bases), told.small?.[0] ?? Math.min(...bases)];
  const both = first(LONG, text)?.above ? [small, large] : [large, small];
  const [low, top] = [told.under?.[0] ?? both[0]!, told.above?.[0] ?? both[1]!].map((size) =>
    Number.isFinite(size) ? size : undefined,
  );
  if (low === top) return null;
  const upright = `khoảng cách từ ${(low ?? 0) > (top ?? 0) ? "D đến AB" : "A đến CD"} bằng`;
  const rise = high ? { [isRight ? "AD =" : upright]: high } : { "BC =": slant };
  const sizes = { "AB =": low, "CD =": top, ...rise, "AA' =": ahead((length ?? wide)?.[0], low, top, high) };
  return `Cho hình lăng trụ đứng ABCD.A'B'C'D' có đáy ABCD là hình thang ${isRight ? "vuông tại A và D" : "cân"}, AB // CD${tellAll(sizes)}`;
}

/** A flower bed or a box that is so high stands on its base; what is so long lies. */
const STANDING = [
  "chân đế",
  "bục",
  "khối",
  "ao",
  "bể",
  "hồ",
  "chậu",
  "khay",
  "thùng",
  "bồn",
  "hộp",
  "miếng",
  "bánh",
  "giá",
];
const stands = (thing: string, text: string, { length }: Sizes): boolean =>
  length !== undefined &&
  STANDING.includes(thing.toLowerCase()) &&
  !/(?<!\p{L})(?:dài|rộng)(?!\p{L})/iu.test(text);

/**
 * "Một con đê dài 30 m có mặt cắt ngang là hình thang cân, mặt đê rộng 5 m, chân đê rộng 15 m, đê cao 4 m" as a prism ABCD.A'B'C'D'; any
 * other text as it was typed.
 */
export function tellCrossSection(typed: string, mode?: string): string {
  const text = storyOf(typed);
  if (mode === "2d" || !IS_PRISM.test(text) || NAMES.test(text) || OTHER.test(text)) return typed;
  const long = first(LONG, text);
  const sizes = readSizes(sentencesTelling(text));
  // Of the section alone a plane figure is drawn.
  if (!sizes || !(sizes.length || mode === "3d" || /lăng trụ|thể tích/iu.test(text))) return typed;
  const isTriangle = /tam giác/iu.test(text) || (!SECTION.test(text) && Boolean(long?.roofed));
  const told = isTriangle ? tellTriangle(text, sizes) : tellTrapezoid(text, sizes);
  const lies =
    long && !stands(long.text, text, sizes)
      ? ` Mặt ${isTriangle ? "BCC'B'" : "ABB'A'"} nằm trên mặt đất.`
      : "";
  return told ? `${told}.${lies}` : typed;
}
