/** Two forces with their sum, which the problem engine doesn't know. They are drawn as told: the angle is the one that the text names. */
import { statement } from "../../figure/code-text";
import { codeNumber } from "../../figure/numbers";
import { degToRad, parseDecimal } from "../../problem_engine/text/lengths";
import { all, first } from "../../problem_engine/text/phrase";
import { number, pair, pt, say } from "../../problem_engine/text/say";

const point = (name: string, x: number, y: number): string =>
  `${name} = (${codeNumber(x, 4)}, ${codeNumber(y, 4)})`;

const ANGLE = say`${number("size")} ?(?:°|độ(?!\p{L}))`;
const anglesIn = (text: string): number[] => all(ANGLE, text).map(({ size }) => parseDecimal(size));

/** Names for what the text doesn't name. */
const freeNames = (taken: readonly string[]): string[] =>
  [..."ABCDEHK"].filter((name) => !taken.includes(name));

const FORCES = say`hợp lực|lực F1|hai lực`;
/** A third force, forces along one line, or an angle of the ground. */
const OTHER_FORCES = say`ba lực|F3|(?:ngược|cùng) (?:chiều|hướng|phương)|cân bằng|nghiêng`;
/** "lực F1 = OA", "hai lực OA và OB" */
const FORCE = say`(?:F\d =|lực|và) (?:vectơ )?${pair("X", "Y")}`;
const SUM = say`hợp lực (?:là )?(?:vectơ )?${pair("X", "Y")}`;
const POINT_OF_FORCE = say`(?:tại|vào|đặt|gốc)(?: (?:một )?(?:vật|điểm|chất điểm))?(?: tại| đặt)? ${pt("O")}`;
const STRENGTH = say`${number("size")} ?N(?!\p{L})`;
const PERPENDICULAR = say`vuông góc`;
/** Of forces whose angle is not told. */
const USUAL_ANGLE = 57;
const LONGEST = 2.6;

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
  const [one = 1, two = one] = all(STRENGTH, text).map(({ size }) => parseDecimal(size));
  const angle = angles[0] ?? (PERPENDICULAR.test(text) ? 90 : USUAL_ANGLE);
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
