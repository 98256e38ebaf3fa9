/**
 * Tells statements in coordinates from geometry without them, in the plane and in space. The other classifier, `detectMode`,
 * knows no difference between the coordinate plane and plane geometry.
 */
import { COORDINATE_TRIPLE, isAboutSolid } from "./detect-mode";
import { type Phrase, phrase } from "./text/phrase";
import { END, inSentence, say, VALUE } from "./text/say";

export type FrameKind = "oxyz" | "3d" | "oxy" | "2d";

const WORD = "(?<![\\p{L}\\d])";

// "ba tia Ox, Oy, Oz đôi một vuông góc" speaks of three rays, not of coordinates.
const THREE_RAYS = [say`${WORD}ox${END}`, say`${WORD}oy${END}`, say`${WORD}oz${END}`];
/** "Từ A(2; 3; 4) vẽ các đường vuông góc với ba trục Ox, Oy, Oz" */
const HAS_FRAME = phrase`(?:không gian|hệ trục|hệ tọa độ|hệ toạ độ) Oxyz(?!\p{L})|[A-Z]['\d]?~${COORDINATE_TRIPLE}`;
const PERPENDICULAR = say`(?<!chiếu )vuông góc|⊥`;

const SQUARE = (letter: string) => `(?:${letter}|\\(${letter}[^()]{0,20}\\))~\\^~2` as const;
const SPACE_COORDINATES: readonly Phrase[] = [
  say`${WORD}oxyz${END}`,
  say`(?:thuộc|nằm trên|trùng(?: với)?|dọc theo) (?:(?:các|ba) )?(?:tia|trục) ox${END}[^.]{0,40}?${WORD}oz${END}`,
  phrase`${COORDINATE_TRIPLE}|\(O(?:xz|zx|yz|zy)\)`,
  say`(?:hai|ba|các) mặt phẳng t(?:ọa|oạ) độ(?! oxy${END})|trục oz${END}|${WORD}cao độ${END}`,
  // "Chọn hệ trục với gốc A, tia Ox chứa B, …"
  say`(?:(?:hệ|gốc) (?:trục|t(?:ọa|oạ) độ)|(?<!(?:chung|cùng) )gốc O${END})[^.]{0,120}?${WORD}oz${END}|phương trình (?:của )?mặt (?:phẳng|cầu)`,
  // "Lấy A làm gốc, Ox chứa B, Oy chứa D, Oz chứa A'"
  say`${WORD}ox (?:hướng|chứa|chỉ)${END}[^.]{0,120}?${WORD}oz (?:hướng|chứa|chỉ)${END}`,
  phrase`${SQUARE("[xX]")}~\+~${SQUARE("[yY]")}~\+~${SQUARE("[zZ]")}`,
  // "(x - 1)/2 = y/3 = (z + 1)/4"
  phrase`=~\(?~z~(?:[-+]~[\d.,/]{1,9}~\)?~)?/`,
  // "vectơ OA = 3i - j + 2k"
  phrase`=~-?~\d{0,3}(?:[ij]~[-+]~\d{0,3}){1,2}k(?!\p{L})`,
  // "x = 1 + t, y = 2 - t, z = 3t"
  phrase`(?<!\p{L})y~=[^=.]{1,24}(?<!\p{L})z~=`,
];
const IN_GROUND = say`\(oxy\)`;
const EQUATION = phrase`(?:^|[\s:;])-?~(?:\d+(?:[.,/]\d+)?~)?[xyz](?:~/~\d{1,3})?(?:~[+-][^=;+-]{1,12}){0,6}~=~-?\d`;
const LETTER_Z = phrase`(?<![\p{L}\d_])\d*[zZ](?![\p{L}\d_])`;

const IN_SPACE: readonly Phrase[] = [
  say`chóp\s+(?:\p{L}\.|cụt|đều|tam giác|tứ giác)`,
  say`nón lá|bán cầu|tên lửa|thiết diện|góc nhị diện`,
  say`vuông góc với (?:mặt phẳng |mp )?đáy|s[ao] ⊥`,
];

/** "Trong hệ trục Oxy": a ball that flies there along a parabola is no solid, nor is a cone whose section is told. */
const FLAT_FRAME = say`(?:mặt phẳng|hệ|trục|t(?:ọa|oạ) độ) oxy${END}`;
const FLAT_DATA: readonly Phrase[] = [
  // "(1; 2)"
  phrase`\(~${VALUE}~[;,]~${VALUE}~\)`,
  // "(x - 1)^2 + (y + 2)^2 = 9", "x^2 + y^2 = 4"
  phrase`${SQUARE("(?<![\\p{L}])[xX]")}~\+~${SQUARE("[yY]")}`,
  // "x^2/16 + y^2/7 = 1"
  phrase`${SQUARE("(?<![\\p{L}])[xX]")}~/~\d+~[+-]~${SQUARE("[yY]")}~/~\d`,
  // "2x - y + 3 = 0"
  phrase`
    (?:^|[\s:;])[+-]?~(?:\d+(?:[.,]\d+)?)?[xX]~(?:√~\d+~|/~\d+~)?[+-]~(?:\d+(?:[.,]\d+)?)?[yY]~(?:√~\d+~|/~\d+~)?
      (?:[+-]~\d+(?:[.,]\d+)?~)?=~-?\d
  `,
  // "mx + (m + 1)y - 3 = 0"
  phrase`(?<![\p{L}\d])[-+\dm() ]{0,12}x~[-+]~[-+\dm() ]{0,12}y[-+\dm() ]{0,16}=~0(?!\d)`,
  // "y = 2x + 1", "y = 3 - x", "f(x) = x^2", "y = (m - 1)x + 2"
  phrase`(?<![\p{L}\d])(?:[yY]|f\(x\))~=[-+\d.,/√·*() abkmn]{0,16}[xX](?!\p{L})`,
  // "y^2 = 4x", "x^2 = 4y"
  phrase`(?<![\p{L}\d])(?:[yY]~\^~2~=~-?~[\d.,/ ]{0,9}p?~[xX]|[xX]~\^~2~=~-?~[\d.,/ ]{0,9}p?~[yY])(?!\p{L})`,
];
const PLANE_COORDINATES: readonly Phrase[] = [
  ...FLAT_DATA,
  say`${WORD}oxy${END}|elip|parabol|hyper?bol`,
  say`
    trục (?:hoành|tung|(?:dương |âm )?o[xy])(?!\p{L})
    |(?:trục|gốc|hệ|mặt phẳng) t(?:ọa|oạ) độ
    |góc phần tư
    |phương trình (?:của )?(?:đường|nó)
    |(?:tìm|tính|xác định|viết|có) t(?:ọa|oạ) độ
    |đường thẳng [xy] ?= ?-?\d
    |(?:hoành|tung) độ
  `,
  phrase`vectơ (?:[A-Z]{2}|[a-z])~=~-?~\d{0,3}i~[+-]~\d{0,3}j(?!\p{L})`,
  // "x = 1 + 2t; y = 3 - t"
  say`tham số\s+x =[^.]{0,60}?y =|${WORD}x =[-+\d\s]{0,12}t[-+\d\s]{0,8}[;,] y =`,
];

/** In "AB = x, AC = y, x + y = 7" the letters are lengths. */
const LENGTHS = phrase`(?<!\p{L})[A-Z]{2}~=~\d{0,9}[xy](?!\p{L})`;

/** "Gọi x, y, z lần lượt là khoảng cách từ M đến ba mặt. Chứng minh x + y + z = 1" */
const CALLED_SIZES = say`
  (?:khoảng cách|độ dài|diện tích|thể tích|góc|cạnh)${END}[^.;]{0,90} là x(?:,| và) y(?:,|,? và) z${END}
  |(?:gọi|đặt) x(?:,| và) y(?:,|,? và) z (?:lần lượt |theo thứ tự )?là (?:các |ba )?(?:khoảng cách|độ dài|diện tích|thể tích|góc|cạnh)${END}
`;

const saysOne = (phrases: readonly Phrase[], text: string) => phrases.some((form) => form.test(text));

/** Which readers a statement is for. Takes it on one line with plain signs (`withPlainSigns`). */
export function detectModeSmart(text: string): FrameKind {
  const hasRays = !HAS_FRAME.test(text) && inSentence(text, THREE_RAYS, PERPENDICULAR) !== undefined;
  const hasEquation = EQUATION.test(text) && LETTER_Z.test(text) && !CALLED_SIZES.test(text);
  if (!hasRays && (hasEquation || saysOne(SPACE_COORDINATES, text))) return "oxyz";
  if (!hasRays && FLAT_FRAME.test(text) && saysOne(FLAT_DATA, text)) return "oxy";
  // "Hình chóp S.ABCD có đáy nằm trên mặt phẳng (Oxy)"
  if (!hasRays && IN_GROUND.test(text) && isAboutSolid(text)) return "oxyz";
  if (hasRays || isAboutSolid(text) || saysOne(IN_SPACE, text)) return "3d";
  return saysOne(PLANE_COORDINATES, text) && !LENGTHS.test(text) ? "oxy" : "2d";
}
