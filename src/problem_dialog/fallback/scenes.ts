/** Two forces with their sum, which the problem engine doesn't know. They are drawn as told: the angle is the one that the text names. */
import { toDegrees } from "../../common/number";
import { statement } from "../../figure/code-text";
import { codeNumber } from "../../figure/numbers";
import { readNumber } from "../../problem_engine/story/polynomial";
import { degToRad, parseDecimal } from "../../problem_engine/text/lengths";
import { all, first, named } from "../../problem_engine/text/phrase";
import { number, pair, pt, say, VALUE } from "../../problem_engine/text/say";

const point = (name: string, x: number, y: number): string =>
  `${name} = (${codeNumber(x, 4)}, ${codeNumber(y, 4)})`;

const ANGLE = say`${number("size")} ?(?:°|độ(?!\p{L}))`;
const anglesIn = (text: string): number[] => all(ANGLE, text).map(({ size }) => parseDecimal(size));

/** Names for what the text doesn't name. */
const freeNames = (taken: readonly string[]): string[] =>
  [..."ABCDEHK"].filter((name) => !taken.includes(name));

const FORCES = say`hợp lực|lực F1|hai lực`;
/** A third force, forces along one line, an angle of the ground or of the sum, one force as a multiple of the other. */
const OTHER_FORCES = say`ba lực|F3|(?:ngược|cùng) (?:chiều|hướng|phương)|cân bằng|nghiêng|gấp|F\d = [\d√][\d√,. ]*F\d|hợp lực(?:(?!F\d)[^.;]){0,40}?(?:hợp|tạo) với (?:lực|F)|góc (?:giữa|hợp bởi|tạo bởi) (?:hợp lực|F(?!\d))[^.;?]{0,30}?(?:=|bằng|là) \d`;
/** "lực F1 = OA", "hai lực OA và OB" */
const FORCE = say`(?:F\d =|lực|và) (?:vectơ )?${pair("X", "Y")}`;
const SUM = say`hợp lực (?:là )?(?:vectơ )?${pair("X", "Y")}`;
const POINT_OF_FORCE = say`(?:tại|vào|đặt|gốc)(?: (?:một )?(?:vật|điểm|chất điểm))?(?: tại| đặt)? ${pt("O")}`;
const STRENGTH = say`${named("size", VALUE)} ?N(?!\p{L})`;
/** "hợp lực có độ lớn 50 N", "F = 50 N" */
const STRENGTH_OF_SUM = say`(?:hợp lực(?: F| của chúng| của hai lực (?:này|đó|trên))?(?: cũng)? (?:có (?:độ lớn|cường độ) )?(?:= |là |bằng )?|(?<!\p{L})F = )${named("size", VALUE)} ?N(?!\p{L})`;
const PERPENDICULAR = say`vuông góc`;
/** Of forces whose angle is not told. */
const USUAL_ANGLE = 57;
const LONGEST = 2.6;

/** Between two forces, in degrees; no number when they have no such sum. */
const angleOfSum = (one: number, two: number, sum: number): number =>
  toDegrees(Math.acos((sum ** 2 - one ** 2 - two ** 2) / (2 * one * two)));

/** The figure code; nothing when the text tells of no such forces, or of more than the picture shows. */
export function drawScene(text: string): string | undefined {
  const angles = anglesIn(text);
  if (!FORCES.test(text) || OTHER_FORCES.test(text) || angles.length > 1) return undefined;
  const forces = all(FORCE, text);
  const sum = first(SUM, text)?.Y;
  const from = forces[0]?.X ?? first(POINT_OF_FORCE, text)?.O ?? "O";
  const ends = new Set(forces.flatMap(({ X, Y }) => (X === from && Y !== sum ? Y : [])));
  const free = freeNames([from, ...ends, sum ?? ""]);
  const [a = "", b = "", c = sum ?? ""] = [...ends, ...free].filter((_, i) => i < 2 || !sum);
  const whole = first(STRENGTH_OF_SUM, text);
  const strengths = all(STRENGTH, whole ? text.replace(whole.text, " ") : text);
  const [one = 1, two = one] = strengths.map(({ size }) => readNumber(size));
  const told = angles[0] ?? (PERPENDICULAR.test(text) ? 90 : undefined);
  const between =
    whole && strengths.length > 0 ? angleOfSum(one, two, readNumber(whole.size)) : (told ?? USUAL_ANGLE);
  const angle = told ?? between;
  // There is no such sum, or it tells a second force that differs.
  if (!(Math.abs(angle - between) < 1)) return undefined;
  const scale = LONGEST / Math.max(one, two);
  const [x, y] = [Math.cos(degToRad(angle)) * two * scale, Math.sin(degToRad(angle)) * two * scale];
  return [
    point(from, 0, 0),
    point(a, one * scale, 0),
    point(b, x, y),
    point(c, one * scale + x, y),
    statement("doan", a, c, "dut"),
    statement("doan", b, c, "dut"),
    ...[a, b, c].map((end) => statement("vecto", from, end, "xanh")),
    angle === 90 ? statement("vuong", a, from, b) : statement("goc", a, from, b, "so"),
  ].join("\n");
}
