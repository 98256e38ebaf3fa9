/**
 * Plane figures that a statement never names: "Cho tam giác vuông có hai cạnh góc vuông 6 và 8" → "Cho tam giác ABC vuông tại A, AB = 6,
 * AC = 8". The user sees the names that the figure got.
 */
import { NAME_END, PAIR } from "../text/labels";
import { all, first, listOf, named, phrase, rewrite } from "../text/phrase";
import type { Repair } from "../text/repair";

const FIGURE = phrase`^~(?:Cho|Vẽ|Dựng|Một)?~(?:(?:[Mm]ột|1) )?${named("noun", "[Tt]am giác|[Ll]ục giác|[Hh]ình (?:chữ nhật|vuông|thoi|bình hành|thang)")}${named("kind", "(?: (?:vuông cân|vuông|cân|đều)(?!\\p{L}))?")}(?= (?:có|cạnh|với|biết|chiều|dài|kích thước|\d)|~[,.]|~$)`;
const HAS_NAMES = phrase`(?<!\p{L})[A-Z](?!\p{Ll})`;
const NUMBER = "\\d{1,4}(?:[.,]\\d{1,3})?(?:~(?:cm|dm|mm|m))?";
const SIZE = `${NUMBER}(?!\\p{L})`;
/** "3cm x 5cm" */
const BY = phrase`(?:(?:có )?kích thước )?${named("one", NUMBER)}~[x×*]~${named("other", NUMBER)}(?!\p{L})`;
const IS = "(?: (?:lần lượt )?(?:là|bằng|dài)|~=)?~";

const ANGLE = phrase`(?:một |1 )?góc (?:nhọn |tù )?(?:(?:là|bằng) )?${named("size", "\\d{1,3}")}~(?:°|độ)`;

/** What the lengths of a figure are called, and the names of those lines. */
type Lines = ReadonlyMap<string, readonly string[]>;
/** Of the triangle ABC with its apex A. */
const TRIANGLE: Lines = new Map([
  ["ba cạnh", ["AB", "AC", "BC"]],
  ["cạnh góc vuông", ["AB", "AC"]],
  ["cạnh huyền", ["BC"]],
  ["cạnh đáy", ["BC"]],
  ["cạnh bên", ["AB", "AC"]],
  ["đường cao", ["đường cao AH"]],
  ["chiều cao", ["đường cao AH"]],
]);
/** Of the quadrilateral ABCD, whose bases are AB and CD. */
const QUADRILATERAL: Lines = new Map([
  ["chiều dài", ["AB"]],
  ["chiều rộng", ["BC"]],
  ["dài", ["AB"]],
  ["rộng", ["BC"]],
  ["kích thước", ["AB", "BC"]],
  ["đường chéo", ["AC", "BD"]],
  ["cạnh đáy", ["AB", "CD"]],
  ["cạnh bên", ["AD", "BC"]],
  ["cạnh kề", ["AB", "BC"]],
  ["đáy lớn", ["AB"]],
  ["đáy nhỏ", ["CD"]],
  ["đáy bé", ["CD"]],
  ["đáy", ["AB", "CD"]],
  ["đường cao", ["đường cao AH"]],
  ["chiều cao", ["đường cao AH"]],
]);
/** "hai cạnh góc vuông 6 và 8", "đường chéo 10 cm" */
const lengthsOf = (lines: Lines) =>
  phrase`(?:độ dài )?(?:(?:một|hai|các|2) )?${named("noun", [...lines.keys()].join("|"))}${IS}${named("sizes", listOf(SIZE, 1))}`;
const [TRIANGLE_LENGTHS, QUADRILATERAL_LENGTHS] = [lengthsOf(TRIANGLE), lengthsOf(QUADRILATERAL)];
const ONE_SIZE = phrase`${SIZE}`;

/** "cạnh bên AB = AC", "cạnh đáy BC", "cạnh huyền BC" */
const SIDES_OF_APEX = phrase`${PAIR("one")}~=~${PAIR("two")}${NAME_END}|(?:đáy|huyền) ${PAIR("across")}${NAME_END}`;
const SOME_SIDE = phrase`(?<![\p{L}\d])${PAIR("side")}${NAME_END}`;

/** "Một tam giác cân có cạnh bên AB = AC = 10": its sides are named, and so are its corners. */
function nameBySides(text: string): string {
  const figure = first(FIGURE, text);
  const [sentence = ""] = text.split(/\.(?!\d)/, 1);
  const corners = [...new Set(all(SOME_SIDE, sentence).flatMap(({ side }) => [...side]))].sort().join("");
  if (!figure?.noun.endsWith("giác") || corners.length !== 3) return text;
  const { one = "", two = "", across = "" } = first(SIDES_OF_APEX, sentence) ?? {};
  const apex = across ? oppositeCorner(across, corners) : [...one].find((corner) => two.includes(corner));
  const at = apex && /cân|vuông/.test(figure.kind) ? ` tại ${apex}` : "";
  return `Cho tam giác ${corners}${figure.kind}${at}${text.slice(figure.end)}`;
}
const oppositeCorner = (side: string, corners: string): string | undefined =>
  [...corners].find((corner) => !side.includes(corner));

function nameFigure(text: string): string {
  if (HAS_NAMES.test(text)) return nameBySides(text);
  const figure = first(FIGURE, text);
  if (!figure) return text;
  const noun = figure.noun.toLowerCase();
  const isTriangle = noun === "tam giác";
  const lines = isTriangle ? TRIANGLE : QUADRILATERAL;
  const { kind } = figure;
  const apex = isTriangle && kind && kind !== " đều" ? " tại A" : "";
  const corners = noun === "lục giác" ? "ABCDEF" : "ABCD";
  const name = isTriangle ? `${noun} ABC${kind}${apex}` : `${noun}${kind} ${corners}`;
  const angled = rewrite(
    text.slice(figure.end),
    ANGLE,
    ({ size }) => `góc ${isTriangle ? "B" : "A"} = ${size}°`,
  );
  const sized = rewrite(angled, BY, ({ one, other }) => `có kích thước ${one}, ${other}`);
  const rest = rewrite(
    sized,
    isTriangle ? TRIANGLE_LENGTHS : QUADRILATERAL_LENGTHS,
    ({ noun, sizes, text: told }) => {
      const names = lines.get(noun) ?? [];
      const each = all(ONE_SIZE, sizes);
      return each.length > names.length
        ? told
        : each.map(({ text: size }, i) => `${names[i]} = ${size}`).join(", ");
    },
  );
  return `Cho ${name}${listed(rest)}`;
}

/** "AB = 6 BC = 4" */
const listed = (facts: string): string =>
  facts.replace(/^ (?=[A-Z]{2} =)/u, " có ").replace(/(?<=\d(?: ?[cdm]?m)?) (?=[A-Z]{2} =|góc )/gu, ", ");

export const UNNAMED_FIGURES: Repair = {
  example: "Cho tam giác vuông có hai cạnh góc vuông 6 và 8 → Cho tam giác ABC vuông tại A có AB = 6, AC = 8",
  apply: nameFigure,
};
