/** How much a thing was told to hold: "đựng được 980 ml sữa", "thể tích 2 lít" */
import { parseDecimal } from "../../text/lengths";
import { all, anyCase, named } from "../../text/phrase";

/** In cubic millimetres */
const UNITS: readonly (readonly [RegExp, number])[] = [
  [/^(?:mm³|mm3)/u, 1],
  [/^(?:cm³|cm3|ml|mi-?li-?lít|xăng-?ti-?mét khối)/u, 1e3],
  [/^(?:dm³|dm3|lít|l$|đề-?xi-?mét khối)/u, 1e6],
  [/^(?:m³|m3|mét khối)/u, 1e9],
];
const UNIT = "(?:(?:mm|cm|dm|m)[³3]|ml|lít|l|mi-?li-?lít|(?:xăng-?ti-?|đề-?xi-?)?mét khối)(?![\\p{L}\\d])";
/** Of the thing itself: "phần gỗ bỏ đi có thể tích …" and "thể tích nước là …" tell of others. */
const HOLDS = anyCase`
  (?<!\p{L})(?:
      (?<!(?:phần|lượng|nước)(?: \p{Ll}+){0,4} )(?:thể tích|dung tích|sức chứa)(?: (?!nước|phần|không|cát|đất|gỗ|lượng)\p{Ll}+){0,4}
      |(?:chứa|đựng) (?:được|tối đa|đúng)(?: (?:được|tối đa|nhiều nhất|khoảng|đúng))*
    )~${named("amount", "\\d+(?: \\d{3})*(?:,\\d+)?")}~${named("pi", "π?")}~${named("unit", UNIT)}
`;

interface Content {
  readonly at: number;
  readonly content: number;
}
export const contentsIn = (text: string): readonly Content[] =>
  all(HOLDS, text).map(({ at, amount, pi, unit }) => ({
    at,
    content:
      parseDecimal(amount.replace(/ /gu, "")) *
      (pi ? Math.PI : 1) *
      (UNITS.find(([word]) => word.test(unit.toLowerCase()))?.[1] ?? Number.NaN),
  }));
