/**
 * Sheets that become a solid, where nothing has a letter: a sector is rolled to a funnel, a rectangle to a can, a square without its corners
 * is folded to a box, a set square turns about one of its legs. What is told of the sheet says how large the solid is.
 */
import { all, anyCase, first, named, phrase } from "../text/phrase";
import { countNumbers, inMetres, sayMetres, sentencesTelling, storyOf } from "./told-sizes";

const ROLLED = anyCase`
  (?<!\p{L})(?:cuộn|cuốn|uốn|gò|quấn|khum|gấp|gập|dán|hàn|ghép|trải(?: phẳng)?|khai triển)(?!\p{L})
`;
const SECTOR = anyCase`quạt|nửa (?:hình|đường|miếng bìa) tròn|bán nguyệt`;
const CONE = anyCase`(?:hình|khối|mặt) nón(?! cụt)|phễu|(?:chiếc |cái )(?:mũ|nón)`;
const TUBE = anyCase`(?:hình|khối|mặt) trụ|(?:cái |chiếc |một )(?:ống|thùng|lon)`;
/** More than one of them, or more told than the sheet */
const MORE = anyCase`
  (?<!\p{L})(?:hai(?! (?:mép|cạnh|bán kính|đầu|đáy))|ba|mỗi|cầu|chóp|(?:chứa|đổ|mực|mặt|đầy) nước|thả|cách)(?!\p{L})
`;
/** Its centre and its radius may have a letter. */
const NAMES = phrase`(?<!\p{L}|tâm |kính )(?:[A-Z]['\d]?)+(?!\p{L})|nón[^.;]* tâm [A-Z]`;

const SIZE = phrase`
  ${named("size", "(?<![\\d,])\\d+(?:,\\d+)?")}~(?:${named("unit", "(?:mm|cm|dm|m)(?![\\p{L}²³])")}|${named("turn", "°|độ")}|(?=[x×,.;]| và|$))
`;

interface Told {
  readonly lengths: readonly { readonly words: string; readonly size: number }[];
  readonly angles: readonly number[];
}

/** Nothing where a number is none of these */
function readSizes(text: string): Told | null {
  const sizes = all(SIZE, text);
  if (sizes.length !== countNumbers(text)) return null;
  // "50 × 240 cm"
  const unitOf = (i: number): string => sizes.slice(i).find(({ unit }) => unit)?.unit ?? "";
  const told = sizes.map(({ size, turn, at }, i) => ({
    words: text.slice(sizes[i - 1]?.end ?? 0, at),
    size: inMetres(size, turn ? "" : unitOf(i)),
    isAngle: turn !== "",
  }));
  return {
    lengths: told.filter(({ isAngle }) => !isAngle),
    angles: told.flatMap(({ isAngle, size }) => (isAngle ? size : [])),
  };
}

function tellCone(text: string, { lengths, angles }: Told): string | null {
  const isOfCone = /đáy|chiều cao|đường sinh/u;
  const [slant = { size: 1, words: "" }, more] = lengths;
  const own = angles[0] ?? (/nửa|nguyệt/iu.test(text) ? 180 : undefined);
  // "Cắt bỏ một hình quạt góc 120° rồi dán phần còn lại": of a disc
  const turn = own && /cắt (?:bỏ|đi)|còn lại/iu.test(text) ? 360 - own : own;
  if (more || angles.length > 1 || isOfCone.test(slant.words) || (turn ?? 0) >= 360) return null;
  const radius = /đường kính/u.test(slant.words) ? slant.size / 2 : slant.size;
  return turn
    ? `Cho hình nón có đường sinh bằng ${sayMetres(radius)}, bán kính đáy bằng ${sayMetres((radius * turn) / 360)}.`
    : "Cho hình nón.";
}

function tellTube({ lengths, angles }: Told): string | null {
  const height = lengths.find(({ words }) => /cao/u.test(words))?.size;
  const [one, other, more] = lengths.filter(({ words }) => !/cao/u.test(words)).map(({ size }) => size);
  if (angles.length > 0 || more || (one && !other)) return null;
  if (!one || !other) return height ? null : "Cho hình trụ.";
  // Without a word for it the sheet is rolled around its shorter side.
  const up = height ?? Math.min(one, other);
  const around = up === one ? other : one;
  return [one, other].includes(up)
    ? `Cho hình trụ có chiều cao ${sayMetres(up)}, chu vi đáy bằng ${sayMetres(around)}.`
    : null;
}

const CORNERS = anyCase`
  (?:cắt|khoét|bỏ)(?!\p{L})[^.;]{0,60} góc(?!\p{L})[^;]{0,120} (?:hộp|thùng|khay)(?!\p{L})
  |(?:hộp|thùng|khay)(?!\p{L})[^;]{0,120} cắt [^.;]{0,60} góc(?!\p{L})
`;
/** As high as the box with the most room, where nobody tells how much is cut off. */
function tellBox({ lengths, angles }: Told, name = ""): string | null {
  // "bốn hình vuông cạnh 5 cm ở bốn góc"
  const cut = lengths.find(({ words }) => /góc/u.test(words))?.size;
  const [long, wide = long, more] = lengths.flatMap(({ size }) => (size === cut ? [] : size));
  if (more || angles.length > 0) return null;
  if (!long || !wide) return `Cho hình hộp chữ nhật${name}.`;
  const high = cut ?? Math.min(long, wide) / 6;
  const [length, width] = [long, wide].map((size) => sayMetres(size - 2 * high));
  return `Cho hình hộp chữ nhật${name} có chiều dài ${length}, chiều rộng ${width}, chiều cao ${sayMetres(high)}.`;
}

const BOX_NAME = phrase` (?:[A-Z]['\d]?){4}\.(?:[A-Z]['\d]?){4}(?!\p{L})`;

const LEG = "cạnh góc vuông";
const ONE = "(?:(?:có độ dài|dài|bằng|là|=)~){0,2}";
const TURNED = anyCase`
  tam giác vuông(?!\p{L})[^]{0,80} quanh (?:một )?${LEG} ${ONE}${named("axis", "\\d+(?:,\\d+)?~(?:cm|dm|m)?")}(?![\p{L}²³])
    [^.;\d]{0,12}(?:${LEG}|cạnh) (?:còn lại|kia) ${ONE}${named("other", "\\d+(?:,\\d+)?~(?:cm|dm|m)?")}(?![\p{L}²³])
`;

/** "Từ tấm bìa hình quạt bán kính 10 cm, góc ở tâm 216°, người ta cuộn thành cái phễu" as a cone; any other text as it was typed. */
export function tellRolled(typed: string, mode?: string): string {
  const text = storyOf(typed);
  const legs = mode === "2d" || NAMES.test(text) ? undefined : first(TURNED, text);
  if (legs)
    return `Cho tam giác ABC vuông tại A có AB = ${legs.axis.trim()}, AC = ${legs.other.trim()}. Quay tam giác ABC quanh cạnh AB.`;
  // "… gấp thành một chiếc hộp ABCD.MNPQ. Tính AN"
  const { text: name = "" } = first(BOX_NAME, text) ?? {};
  const folded = name && CORNERS.test(text) ? readSizes(sentencesTelling(text).join(" ")) : null;
  const asked = name && text.slice(text.search(/(?:Tính|Hỏi|Chứng minh)(?!\p{L})/u));
  if (folded && mode !== "2d") return `${tellBox(folded, name) ?? typed} ${asked}`;
  if (mode === "2d" || !ROLLED.test(text) || NAMES.test(text)) return typed;
  const sizes = readSizes(sentencesTelling(text).join(" "));
  if (sizes && CORNERS.test(text)) return tellBox(sizes) ?? typed;
  const isSector = SECTOR.test(text);
  if (!sizes || MORE.test(text) || !(isSector ? CONE : TUBE).test(text)) return typed;
  return (isSector ? tellCone(text, sizes) : /hình chữ nhật/u.test(text) ? tellTube(sizes) : null) ?? typed;
}
