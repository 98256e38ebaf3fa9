/** Whether a text is about geometry at all. */
import { type Phrase, phrase } from "../../problem_engine/text/phrase";
import { say } from "../../problem_engine/text/say";
import { extractNamedPointsRaw } from "./phrases";

/**
 * The comma may belong to the number or part two of them: "(0,5; 1,5" is read as 0,5 and 1,5,
 * while "(1,2" backtracks to 1 and 2.
 */
const NUMBER = "[-\\d.,/]{1,20}";
const NEXT = "\\s?[;,]\\s?";
const saysOne = (phrases: readonly Phrase[], text: string) => phrases.some((form) => form.test(text));

const GEOMETRY: readonly Phrase[] = [
  say`tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang|tròn|chóp|lăng trụ|hộp|nón|trụ|cầu)`,
  say`khối (?:chóp|lăng trụ|nón|trụ|cầu)|tứ diện|lập phương|đường (?:tròn|thẳng|cao|trung|phân giác|kính)`,
  say`tiếp tuyến|thiết diện|mặt (?:phẳng|cầu)|cạnh|góc|vectơ|t(?:ọa|oạ) độ|oxy|parabol|elip|hyperbol`,
  say`hình chiếu|trung điểm|trọng tâm|trực tâm|vuông góc|song song|nội tiếp|ngoại tiếp`,
  phrase`\p{L}\.\p{L}{2}|[⊥∥△∠°]|\(~${NUMBER}${NEXT}${NUMBER}`,
  // "AB = 3", "A'B' ⊥ CD", "y ="
  phrase`(?<![\p{L}\d_])(?:[A-Za-z]'?[A-Za-z]'?~[=⊥∥]|(?:[yY]|f\(x\))~=)`,
];

/**
 * Names are extracted only when no phrase matches. One name is not enough, as a lone capital
 * letter says little about geometry.
 */
export const hasGeoSignal = (text: string): boolean =>
  saysOne(GEOMETRY, text) || extractNamedPointsRaw(text).length >= 2;
