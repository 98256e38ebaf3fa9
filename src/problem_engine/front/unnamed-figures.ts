/**
 * Plane figures that a statement never names: "Cho tam giác vuông có hai cạnh góc vuông 6 và 8" → "Cho tam giác ABC vuông tại A, AB = 6,
 * AC = 8". The user sees the names that the figure got.
 */
import { first, named, phrase, rewrite } from "../text/phrase";
import type { Repair } from "../text/repair";

const FIGURE = phrase`^~(?:Cho|Vẽ|Dựng|Một)?~(?:(?:[Mm]ột|1) )?${named("noun", "[Tt]am giác|[Hh]ình (?:chữ nhật|vuông|thoi|bình hành|thang)")}${named("kind", "(?: (?:vuông cân|vuông|cân|đều)(?!\\p{L}))?")}(?= (?:có|cạnh|với|biết)|~[,.])`;
const HAS_NAMES = phrase`(?<!\p{L})[A-Z](?!\p{Ll})`;
const SIZE = "\\d{1,4}(?:[.,]\\d{1,3})?(?:~(?:cm|dm|mm|m))?(?!\\p{L})";
const IS = "(?: (?:lần lượt )?(?:là|bằng|dài)|~=)?~";

/** "hai cạnh góc vuông 6 và 8", "đường chéo 10 cm" */
const SIDES = phrase`(?:${named("two", "(?:(?:độ dài )?hai |2 |các )?(?:cạnh góc vuông|đường chéo|cạnh đáy|đáy|cạnh kề)")}${IS}${named("a", SIZE)}(?:~(?:,|và)~|, )${named("b", SIZE)}|${named("one", "cạnh huyền|cạnh đáy|cạnh bên|(?:một )?đường chéo")}${IS}${named("size", SIZE)})`;

const ANGLE = phrase`(?:một |1 )góc (?:nhọn |tù )?(?:(?:là|bằng) )?${named("size", "\\d{1,3}")}~(?:°|độ)`;

/** Names of the sides in the triangle ABC with its apex A, and in the quadrilateral ABCD. */
const NAMED_SIDES = new Map([
  ["cạnh góc vuông", ["AB", "AC"]],
  ["đường chéo", ["AC", "BD"]],
  ["cạnh đáy", ["BC"]],
  ["cạnh huyền", ["BC"]],
  ["cạnh bên", ["AB"]],
  ["đáy", ["AB", "CD"]],
  ["cạnh kề", ["AB", "BC"]],
]);
const sidesOf = (words: string): readonly string[] =>
  [...NAMED_SIDES].find(([noun]) => words.endsWith(noun))?.[1] ?? [];

function nameFigure(text: string): string {
  const figure = HAS_NAMES.test(text) ? undefined : first(FIGURE, text);
  if (!figure) return text;
  const noun = figure.noun.toLowerCase();
  const isTriangle = noun === "tam giác";
  const { kind } = figure;
  const apex = isTriangle && kind && kind !== " đều" ? " tại A" : "";
  const name = isTriangle ? `${noun} ABC${kind}${apex}` : `${noun}${kind} ABCD`;
  const angled = rewrite(
    text.slice(figure.end),
    ANGLE,
    ({ size }) => `góc ${isTriangle ? "B" : "A"} = ${size}°`,
  );
  const rest = rewrite(angled, SIDES, ({ two, a, b, one, size, text: told }) => {
    const [first = "", second = ""] = sidesOf(two || one);
    if (two) return second ? `${first} = ${a}, ${second} = ${b}` : told;
    return first ? `${first} = ${size}` : told;
  });
  return `Cho ${name}${rest}`;
}

export const UNNAMED_FIGURES: Repair = {
  example: "Cho tam giác vuông có hai cạnh góc vuông 6 và 8 → Cho tam giác ABC vuông tại A có AB = 6, AC = 8",
  apply: nameFigure,
};
