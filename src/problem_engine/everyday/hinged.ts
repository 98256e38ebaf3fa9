/** Flat things that turn about one of their edges: an open book, a door, a solar panel on its stand. Books draw them as two rectangles. */
import { all, anyCase, first, named, phrase, rewrite } from "../text/phrase";
import { LABEL, namesIn } from "../text/say";
import { countNumbers, storyOf } from "./told-sizes";

const THING = anyCase`
  (?<!\p{L})(?:
      ${named("book", "(?:quyển|cuốn) (?:sách|vở|sổ|truyện|tạp chí|album)|laptop|máy tính xách tay|tấm thiệp")}
      |${named("door", "cánh cửa")}
      |${named("panel", "tấm (?:pin|kính|bảng|bìa|tôn|biển)|mái(?=(?: \\p{Ll}+){1,3} hình chữ nhật dài)")}
      |${named("slope", "(?:đường |con )?dốc(?=[^.]{0,60} hình chữ nhật)")}
    )(?!\p{L})
`;
const TURNS = anyCase`(?<!\p{L})(?:mở|gập|gấp|quay|xoay|đẩy|khép|nghiêng|tạo|hợp)(?!\p{L})`;
const ANGLE = phrase`${named("size", "\\d+(?:,\\d+)?")}~(?:°|độ)`;
const LENGTH = phrase`
  (?<!\p{L})${named("how", "dài|cao|rộng")}(?: (?:là|bằng)| (?:${LABEL}){2}~=)? ${named("size", "\\d+(?:,\\d+)?~(?:mm|cm|dm|m)")}(?![\p{L}²³])
`;
const HINGE = phrase`
  (?:bản lề|trục|cạnh|mép|gáy|đường thẳng) (?:chứa )?${named("hinge", `(?:${LABEL}){2}`)}(?![\p{L}\d'])
`;
const NAMES = phrase`(?<![\p{L}\d'])${named("names", `(?:${LABEL}){1,4}`)}(?![\p{L}\d'])`;
/** Whatever else stands there is no hinged thing alone. */
const MORE = anyCase`(?<!\p{L})(?:chân|cột|bóng|tường|thanh|dây|chống|nắng|cao hơn|(?<!khoảng )cách(?! [^.;?\d]{1,20} bao (?:nhiêu|xa)))(?!\p{L})`;

/** Then what is under it lies under it: a roof, a ramp, and its shadow at noon. */
const OVER_GROUND = phrase`mặt (?:đất|đường|sàn|sân|nền|phẳng (?:nằm )?ngang)`;
const AT_NOON = phrase`(?:tia|ánh) (?:nắng|sáng)[^.;]{0,20} (?:vuông góc|thẳng đứng)(?: với mặt đất)?|(?:phần )?bóng(?: râm)?(?!\p{L})`;

/** The corners of a sheet, around from its hinge */
function aroundFrom(hinge: readonly string[], corners: readonly string[]): readonly string[] | undefined {
  const turns = [corners, corners.toReversed()].flatMap((own) =>
    own.map((_, i) => [...own.slice(i), ...own.slice(0, i)]),
  );
  return turns.find(([one, other]) => one === hinge[0] && other === hinge[1]);
}

/** "Cánh cửa cao 2 m, rộng 0,8 m mở ra một góc 60°" as two rectangles with one edge; any other text as it was typed. */
export function tellHinged(typed: string, mode?: string): string {
  const text = storyOf(typed);
  const thing = mode === "2d" ? undefined : first(THING, text);
  const [angle, more] = all(ANGLE, text);
  const sizes = all(LENGTH, text);
  const isOver = !!(thing?.panel || thing?.slope) && OVER_GROUND.test(text);
  if (
    !thing ||
    !angle ||
    more ||
    !TURNS.test(text) ||
    MORE.test(isOver ? rewrite(text, AT_NOON, () => "") : text) ||
    countNumbers(text) !== sizes.length + 1
  )
    return typed;
  // "Tấm tôn dài 4 m tạo với mặt đất góc 30°" is seen from the side.
  const isFlat = sizes.length < 2 || !/hình chữ nhật/u.test(text);
  if (thing.panel && sizes.length > 0 && isFlat && mode !== "3d") return typed;
  const names = [...new Set(all(NAMES, text).map((one) => one.names))];
  // "Khi đóng, cánh cửa ở vị trí ABCD; khi mở, nó ở vị trí ABC'D'"
  const [corners = [..."ABCD"], opened, another] = names.map(namesIn).filter((own) => own.length === 4);
  const hinge = namesIn(first(HINGE, text)?.hinge ?? "");
  const sheet = hinge[0] ? aroundFrom(hinge, corners) : corners;
  const [a, b, c, d] = sheet ?? [];
  const others = [..."EFGHMN"].filter((letter) => !corners.includes(letter));
  const [, , e, f] = (opened ? aroundFrom([a!, b!], opened) : ["", "", ...others]) ?? [];
  const isKnown = (name: string) => [a, b, c, d, e, f].includes(name);
  const told = names.map(namesIn).filter((own) => own.length < 4 && own.join("") !== hinge.join(""));
  if (!sheet || !e || another || (opened ? !told.flat().every(isKnown) : told[0])) return typed;
  const isAsked = (...ends: readonly unknown[]) =>
    ends.every((end) => told.flat().some((one) => one === end));
  const gaps = [...(isAsked(c, e) ? [`${c}${e}`] : []), ...(isAsked(d, f) ? [`${d}${f}`] : [])];
  const sizeOf = (...hows: readonly string[]) => sizes.find(({ how }) => hows.includes(how))?.size;
  const [along, across] = thing.door
    ? [sizeOf("cao", "dài"), sizeOf("rộng")]
    : thing.slope
      ? [sizeOf("rộng"), sizeOf("dài")]
      : [sizeOf("dài", "cao"), sizeOf("rộng")];
  const own = [`${a}${b}${c}${d}`, `${a}${b}${e}${f}`];
  // What is told first lies flat.
  const sheets = isOver ? own.toReversed() : own;
  return [
    `Trong không gian, cho hai hình chữ nhật ${sheets.join(" và ")}, góc ${c}${b}${e} bằng ${angle.size}°, ${isOver ? `góc ${c}${e}${b} = 90°` : `${b}${c} = ${b}${e}`}`,
    along && `, ${a}${b} = ${along}`,
    across && `, ${b}${c} = ${across}`,
    thing.door && `, ${b}, ${c}, ${e} thuộc mặt đất`,
    isOver ? `. Vẽ ${c}${e}, ${d}${f}.` : gaps[0] ? `. Vẽ ${gaps.join(", ")}.` : ".",
  ]
    .filter(Boolean)
    .join("");
}
