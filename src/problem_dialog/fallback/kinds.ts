/**
 * Which of the fallback solvers a statement is for, and whether it is about geometry at all.
 *
 * This classifier tells the coordinate plane from plane geometry; the engine's own knows no such difference.
 */
import { COORDINATE_TRIPLE, isAboutSolid } from "../../problem_engine/detect-mode";
import { type Phrase, phrase } from "../../problem_engine/text/phrase";
import { END, inSentence, say, VALUE } from "../../problem_engine/text/say";
import { extractNamedPointsRaw } from "./phrases";

export type FallbackKind = "oxyz" | "3d" | "oxy" | "2d";

const NUMBER = "[-\\d.,/]{1,20}";
const NEXT = "\\s?[;,]\\s?";
const WORD = "(?<![\\p{L}\\d])";

// "ba tia Ox, Oy, Oz đôi một vuông góc" speaks of three rays, not of coordinates.
const THREE_RAYS = [say`${WORD}ox${END}`, say`${WORD}oy${END}`, say`${WORD}oz${END}`];
const PERPENDICULAR = say`vuông góc|⊥`;

const SQUARE = (letter: string) => `(?:${letter}|\\(${letter}[^()]{0,20}\\))~\\^~2` as const;
const SPACE_COORDINATES: readonly Phrase[] = [
  say`${WORD}oxyz${END}`,
  phrase`${COORDINATE_TRIPLE}`,
  phrase`${SQUARE("[xX]")}~\+~${SQUARE("[yY]")}~\+~${SQUARE("[zZ]")}`,
];
const EQUATION = phrase`(?:^|[\s:;])-?~(?:\d+(?:[.,/]\d+)?~)?[xyz](?:~[+-][^=;+-]{1,12}){0,6}=~-?\d`;
const LETTER_Z = phrase`(?<![\p{L}\d_])\d*[zZ](?![\p{L}\d_])`;

const IN_SPACE: readonly Phrase[] = [
  say`chóp\s+(?:\p{L}\.|cụt|đều|tam giác|tứ giác)`,
  say`nón lá|bán cầu|tên lửa|thiết diện|góc nhị diện`,
  say`vuông góc với (?:mặt phẳng |mp )?đáy|s[ao] ⊥`,
];

const PLANE_COORDINATES: readonly Phrase[] = [
  say`${WORD}oxy${END}|elip|parabol|hyper?bol`,
  // "(1; 2)"
  phrase`\(~${VALUE}${NEXT}${VALUE}~\)`,
  // "(x - 1)^2 + (y + 2)^2 = 9", "x^2 + y^2 = 4"
  phrase`${SQUARE("(?<![\\p{L}])[xX]")}~\+~${SQUARE("[yY]")}`,
  // "2x - y + 3 = 0"
  phrase`(?:^|[\s:;])[+-]?~(?:\d+(?:[.,]\d+)?)?[xX]~(?:√~\d+~|/~\d+~)?[+-]~(?:\d+(?:[.,]\d+)?)?[yY]~(?:√~\d+~|/~\d+~)?(?:[+-]~\d+(?:[.,]\d+)?~)?=~-?\d`,
  // "y = 2x + 1", "y = 3 - x", "f(x) = x^2"
  phrase`(?<![\p{L}\d])(?:[yY]|f\(x\))~=[-+\d.,/√·*( ]{0,16}[xX](?!\p{L})`,
  // "x = 1 + 2t; y = 3 - t"
  say`tham số\s+x =[^.]{0,60}?y =|${WORD}x =[-+\d\s]{0,12}t[-+\d\s]{0,8}[;,] y =`,
];

const saysOne = (phrases: readonly Phrase[], text: string) => phrases.some((form) => form.test(text));

/** Takes the statement as `repairGeoTextPlus` leaves it. */
export function detectModeSmart(text: string): FallbackKind {
  const hasRays = inSentence(text, THREE_RAYS, PERPENDICULAR) !== undefined;
  const hasEquation = EQUATION.test(text) && LETTER_Z.test(text);
  if (!hasRays && (hasEquation || saysOne(SPACE_COORDINATES, text))) return "oxyz";
  if (hasRays || isAboutSolid(text) || saysOne(IN_SPACE, text)) return "3d";
  return saysOne(PLANE_COORDINATES, text) ? "oxy" : "2d";
}

const GEOMETRY: readonly Phrase[] = [
  say`tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang|tròn|chóp|lăng trụ|hộp|nón|trụ|cầu)`,
  say`khối (?:chóp|lăng trụ|nón|trụ|cầu)|tứ diện|lập phương|đường (?:tròn|thẳng|cao|trung|phân giác|kính)`,
  say`tiếp tuyến|thiết diện|mặt (?:phẳng|cầu)|cạnh|góc|vectơ|t(?:ọa|oạ) độ|oxy|parabol|elip|hyperbol`,
  say`hình chiếu|trung điểm|trọng tâm|trực tâm|vuông góc|song song|nội tiếp|ngoại tiếp`,
  phrase`\p{L}\.\p{L}{2}|[⊥∥△∠°]|\(~${NUMBER}${NEXT}${NUMBER}`,
  // "AB = 3", "A'B' ⊥ CD", "y ="
  phrase`(?<![\p{L}\d_])(?:[A-Za-z]'?[A-Za-z]'?~[=⊥∥]|(?:[yY]|f\(x\))~=)`,
];

export const hasGeoSignal = (text: string): boolean =>
  saysOne(GEOMETRY, text) || extractNamedPointsRaw(text).length >= 2;
