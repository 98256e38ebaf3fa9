/** Holds a finished construction against the statement: is every point there that it speaks of? */

import type { ConstructionSpec } from "../../plane_model/entities";
import { baseCircleName } from "../../plane_model/figure-names";
import { LINE_LETTER } from "../../plane_model/write-marks";
import { NAME_END, splitPointLabels } from "../../text/labels";
import { all, named, phrase, rewrite } from "../../text/phrase";
import { collectLetterLineNames } from "../plane-phrases/line-names";

/** "AD gặp (O) tại K", "hai dây bằng nhau AB, CD", but not the area in "SABC = 5" */
const LETTERS = phrase`(?<![\p{L}\d])(?!S[A-Z]{3}~[=<>])${named("names", "(?:[A-Z]['′]*\\d?){1,8}")}(?!\p{L})`;
/** "A. 3 cm. B. 4 cm", "A. 3 B. 4": what is to choose from */
const CHOICE = "(?:^|(?<=\\.~)|(?<=\\d~[cdm]{0,2}~))[A-D](?=~\\.)";
const SIZE = "[NPQRSTV]['′\\d]?(?!\\p{L})";
/** "đường tròn (C) tâm O", "(O; R)", "OM = 2R", "bán kính R", "diện tích là S", "S là diện tích", "mặt phẳng (P)" */
const SIZE_BEFORE = "\\([A-Z]['′\\d]?~[;,]~[^();,]{0,6}|\\d~|[=<>√+/]~";
const SIZE_WORD =
  "(?:(?:bằng|dài|khoảng|kính(?: đường tròn (?:nội|ngoại) tiếp)?|tích|vi|số)(?: lần lượt)?(?: là)?|theo|phẳng) \\(?";
const NO_POINT = phrase`
  ${CHOICE}
  |\([CST]['′\d]?\)
  |(?<=${SIZE_BEFORE}|${SIZE_WORD})${SIZE}
  |(?<![\p{L}\d])${SIZE}(?=
      ~[=<>√]
      |(?:(?:~,| và) [a-z])?(?: lần~lượt| theo thứ tự)? là (?:bán~kính|diện~tích|chu~vi|thể~tích|tỉ~số)
    )
`;

/** "hình thoi ABCD có trục đối xứng d" */
const AXIS = phrase`trục đối xứng ${named("line", "[a-z]")}${NAME_END}`;
/** "góc mOt = 40°" */
const SIZED_ANGLE = phrase`góc ${named("x", "[a-z]")}[A-Z]${named("y", "[a-z]")}~(?:=|bằng)`;

/** "góc BAx = 50°", "góc xAB = 50°" measure nothing where no ray Ax stands. */
const FROM_RAY = phrase`
  góc (?:[A-Z]${named("A", "[A-Z]")}${named("x", "[t-z]")}|${named("x", "[t-z]")}${named("A", "[A-Z]")}[A-Z])~
    (?:=|bằng)~\d
`;

/** "d", "d1", "xy" and the ends of rays, which stand beside them. */
const listLetters = (told: string): string[] => [
  ...[...collectLetterLineNames(told)].filter((name) => LINE_LETTER.test(name) || /^[t-z]{2}$/.test(name)),
  ...all(AXIS, told).map(({ line }) => line),
  ...all(SIZED_ANGLE, told).flatMap(({ x, y }) => [x, y]),
  ...all(FROM_RAY, told).map(({ A, x }) => A + x),
];

/** The points and lines that a statement speaks of, in whatever words, and the figure lacks. */
export function checkNamedPoints2d(told: string, spec: ConstructionSpec): string[] {
  const drawn = new Set([...spec.points, ...spec.shapes].map(({ name }) => baseCircleName(name)));
  const named = all(
    LETTERS,
    rewrite(told, NO_POINT, () => ""),
  ).flatMap(({ names }) => splitPointLabels(names));
  // Ax is half of the line xx' through A.
  const isDrawn = (end: string) => drawn.has(end) || drawn.has(`${end}${end}'`);
  return [...new Set([...named, ...listLetters(told)])].filter(
    (name) => !drawn.has(name) && !(/^[A-Za-z][a-z]$/.test(name) && [...name].every(isDrawn)),
  );
}
