/**
 * The sizes that a statement tells without naming a segment: "bán kính đáy bằng 3", "đường sinh gấp đôi bán kính", "thể tích bằng
 * 12π". Each belongs to the thing that was spoken of last among those that have such a size and were not yet given it.
 */
import { evalLengthExprInVar, unitLetterOf } from "../solids/length-formulas";
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { all, anyCase, first, named, type Phrase, phrase, rewrite, WORD_END } from "../text/phrase";
import { TIMES as PART } from "../text/proportions";
import type { RoundFigure, Size } from "./figure";

type Quantity =
  | "radius"
  | "sphereRadius"
  /** Of a base or another circle, never of a sphere. */
  | "circleRadius"
  | "topRadius"
  | "bigRadius"
  | "smallRadius"
  | "height"
  | "generator"
  | "length"
  | "side"
  | "leg"
  | "diagonal"
  | "perimeter"
  | "area"
  | "baseArea"
  | "sideArea"
  | "wholeArea"
  | "volume";

/** A solid, or a section of it. */
export interface Measured {
  readonly noun: Phrase;
  readonly sizes: { readonly [Q in Quantity]?: Size | undefined };
}

/** Two circles on one axis; the upper one of a cone has no radius. */
export function turnedSizes(low: Size, high: Size, height: Size): Measured["sizes"] {
  const generator: Size = (x) => Math.hypot(low(x) - high(x), height(x));
  const sideArea: Size = (x) => Math.PI * (low(x) + high(x)) * generator(x);
  return {
    radius: low,
    circleRadius: low,
    height,
    generator,
    baseArea: (x) => Math.PI * low(x) ** 2,
    sideArea,
    wholeArea: (x) => sideArea(x) + Math.PI * (low(x) ** 2 + high(x) ** 2),
    volume: (x) => (Math.PI * height(x) * (low(x) ** 2 + low(x) * high(x) + high(x) ** 2)) / 3,
  };
}

/** Its radius becomes the generator of a cone. */
export const ROLLED_SHEET = anyCase`quạt|nửa (?:hình|đường) tròn`;

const AXIAL_SECTION = anyCase`(?<=(?:qua|chứa)~trục[^.;]{0,40}?)(?:thiết~diện|tam giác|hình (?:vuông|chữ nhật|thang))|(?:thiết~diện|mặt~cắt)(?= (?:đi )?qua~trục)`;

/** "Thiết diện qua trục là tam giác đều cạnh 2a": of a cone twice as wide as its base circle reaches, whatever else is cut. */
export const measuredAxialSection = (low: Size, high: Size, height: Size): Measured => {
  const leg: Size = (x) => Math.hypot(low(x) - high(x), height(x));
  return {
    noun: AXIAL_SECTION,
    sizes: {
      side: (x) => 2 * low(x),
      length: (x) => 2 * low(x),
      leg,
      diagonal: (x) => Math.hypot(low(x) + high(x), height(x)),
      perimeter: (x) => 2 * (low(x) + high(x) + leg(x)),
      area: (x) => (low(x) + high(x)) * height(x),
    },
  };
};

export const measuredSphere = (radius: Size): Measured => ({
  noun: SPHERE,
  sizes: {
    radius,
    sphereRadius: radius,
    area: (x) => 4 * Math.PI * radius(x) ** 2,
    volume: (x) => (4 / 3) * Math.PI * radius(x) ** 3,
  },
});
const SPHERE = anyCase`(?<!yêu )cầu`;

export const circleSizes = (radius: Size): Measured["sizes"] => ({
  radius,
  circleRadius: radius,
  perimeter: (x) => 2 * Math.PI * radius(x),
  area: (x) => Math.PI * radius(x) ** 2,
});

/** One of two: "tâm O bán kính 15" */
export const circleAbout = (centre: string, radius: Size): Measured => ({
  noun: anyCase`tâm ${centre}(?!')`,
  sizes: circleSizes(radius),
});

/** What has sizes of its own and is not drawn to scale. */
const OTHER_THINGS = anyCase`toàn bộ|viên bi|(?:quả|trái) bóng|(?:cột|mực|lượng|khối) nước|lăng trụ|chóp|lập phương|(?:tấm|miếng|tờ) [^.;]{0,20}?chữ nhật|đoạn thẳng`;

// ---------------------------------------------------------------------------------------------------------------
// Words

interface Row {
  readonly words: string;
  readonly quantity: Quantity;
  /** What is told is so many times the size. */
  readonly times?: number;
}

const BASE = "(?:của )?(?:(?:đường|hình) tròn )?(?:mặt )?";
const widths = (word: string, times: number): Row[] => [
  { words: `${word} (?:${BASE}đáy lớn|(?:bên )?ngoài)`, quantity: "bigRadius", times },
  { words: `${word} (?:${BASE}đáy (?:nhỏ|bé)|(?:bên )?trong)`, quantity: "smallRadius", times },
  { words: `${word} ${BASE}(?:đáy trên|miệng)`, quantity: "topRadius", times },
  { words: `${word} (?:của )?(?:hai |các )?${BASE}đáy(?: (?:dưới|chung))?`, quantity: "circleRadius", times },
];

/** Longer words come before those that they begin with. */
const ROWS: readonly Row[] = [
  ...widths("bán kính", 1),
  ...widths("đường kính", 2),
  ...widths("chu vi", 2 * Math.PI),
  { words: "miệng rộng", quantity: "topRadius", times: 2 },
  { words: "bán kính", quantity: "radius" },
  { words: "đường kính", quantity: "radius", times: 2 },
  { words: "chu vi", quantity: "perimeter" },
  { words: "(?:chiều |đường )?cao|khoảng cách (?:giữa )?hai (?:mặt )?đáy", quantity: "height" },
  { words: "(?:độ dài )?đường sinh", quantity: "generator" },
  { words: "(?:chiều |độ )?dài", quantity: "length" },
  { words: "(?:độ dài )?đường chéo", quantity: "diagonal" },
  { words: "cạnh (?:góc vuông|bên)", quantity: "leg" },
  { words: "cạnh(?: (?:huyền|đáy))?", quantity: "side" },
  { words: "diện tích (?:mặt )?xung quanh", quantity: "sideArea" },
  { words: "diện tích toàn phần", quantity: "wholeArea" },
  { words: "diện tích (?:mặt )?đáy", quantity: "baseArea" },
  { words: "diện tích", quantity: "area" },
  { words: "thể tích", quantity: "volume" },
];
const LETTERS = new Map<string, Quantity>([
  ["r", "circleRadius"],
  ["R", "radius"],
  ["h", "height"],
  ["l", "generator"],
  ["Sxq", "sideArea"],
  ["Stp", "wholeArea"],
  ["V", "volume"],
]);
const ROW_FORMS = ROWS.map((row) => ({ ...row, form: anyCase`^(?:${row.words})` }));
const rowOf = (head: string): Omit<Row, "words"> =>
  ROW_FORMS.find(({ form }) => form.test(head)) ?? { quantity: LETTERS.get(head.trim()) ?? "length" };
const dimensionOf = (quantity: Quantity): number =>
  quantity === "volume" ? 3 : /rea$/.test(quantity) ? 2 : 1;

const OWNER =
  "(?: (?:của )?(?:mỗi )?(?:(?:hình|khối|mặt) (?:nón(?: cụt)?|trụ|cầu)|thiết diện(?: qua trục)?|(?:đường|hình) tròn(?: (?:giao tuyến|lớn(?: nhất)?))?|dây|nó|chúng)(?: (?:đã cho|đó|này))?)?(?:(?: của)?~\\([A-Z]\\d?\\))?";
const HEAD = `(?<!\\p{L})(?:(?:${ROWS.map(({ words }) => words).join("|")})${WORD_END}${OWNER}(?: (?:2[rR](?=~=)|[rRhHldVS](?:xq|tp)?|(?:${POINT()}){2})${WORD_END}(?: của (?:(?:(?:đường|hình) tròn )?(?:mặt )?đáy|(?:hình|khối) (?:nón(?: cụt)?|trụ)))?)??|(?<!\\d)(?:[rRhlV]|S(?:xq|tp))(?=~=))`;

/** "2a√3", "12π cm²", "r/2" */
export const AMOUNT =
  "[\\dabxRrhl√∛π(](?:[\\dabxRrhl√∛π²³()*·/]|[.,](?=\\d)| (?=[√π])){0,21}(?:~[cdm]?m[²³]?)?(?![\\p{L}\\d√²³/(]|[.,]\\d|~(?:[°%+=−]|độ(?! dài)|lần|lít|ml))";
const TIMES =
  "(?:gấp )?(?:đôi|(?:hai|ba|[\\d.,/]{1,5}) lần|ba|√\\d{1,3}(?: lần)?)|(?:một )?nửa|\\d{1,2}/\\d{1,2}";
/** The same, or told by the radius: "nửa bán kính đáy" */
export const LENGTH = `(?:(?:(?:${TIMES}) )?bán kính(?: (?:của )?(?:đường tròn |mặt )?đáy)?|${AMOUNT})`;
export const IS = "(?:~(?:=|bằng|là|(?:có độ )?dài(?: bằng)?)~| )";
const AND = "(?:, | và )";
/** "cùng chiều cao, bán kính đáy lần lượt là 2 và 4": both are radii. */
const SHARED_SIZE = anyCase`(?<!\p{L})(?:cùng|chung) (?:(?:chiều|đường) cao|đường sinh|bán kính(?: đáy)?)~(?:,|và)(?= [^.;,\d]{1,40} lần lượt )`;
/** "Mực nước trong phễu cao 8 cm": no size of the funnel */
export const WATER = phrase`(?<!(?:bể|bồn|thùng|cốc|ly|bình|tháp|chậu|xô|lọ) )[Nn]ước(?:(?!dâng|thêm|hình)[^.;\d]){0,45}? (?:cao|độ sâu|sâu)(?: (?:đến|khoảng))?(?: (?:${POINT()}){2})?${IS}${named("size", AMOUNT)}(?! (?:của )?(?:chiều|độ) )`;
/** "Mực nước cao bằng 2/3 chiều cao cốc", "đổ nước đến nửa chiều cao" */
export const WATER_SHARE = phrase`[Nn]ước(?:(?!dâng|thêm|hình)[^.;\d]){0,45}? ${named("share", PART)} (?:của )?(?:chiều (?:cao|sâu)|độ (?:cao|sâu))`;
const WITH_VALUES = phrase`${named("head", HEAD)}(?:${AND}${named("second", HEAD)})?(?: (?:lần lượt|tương ứng)| ${named("both", "đều|cùng|bằng nhau và(?: cùng)?")})?${IS}${named("value", AMOUNT)}(?:${AND}${named("next", AMOUNT)})?`;
/** "đoạn thẳng AB có chiều dài 100 cm", "đường chéo AB' của thiết diện qua trục dài 20 cm": no size of the thing that it lies in */
export const NAMED_LENGTH = phrase`${NAME_START}${POINT("p")}${POINT("q")}${NAME_END}(?: (?:của|thuộc|trên) (?:(?! (?:và|có|là) )[^.;,]){1,45}?)? (?:có (?:chiều|độ) )?dài${IS}${named("size", LENGTH)}`;
/** "chiều cao gấp đôi bán kính đáy", "bán kính đáy bằng chiều cao và bằng a" */
const COMPARED = phrase`${named("head", HEAD)}(?:${IS.replace("| )", ")")}(?:${named("times", TIMES)} )?| ${named("times", TIMES)} )${named("other", HEAD)}(?: và (?:cùng )?bằng ${named("value", AMOUNT)})?`;
/** "(O; 5)" */
const CENTRE_AND_RADIUS = phrase`\(~${POINT("centre")}~[;,]~${named("value", "[^()]{1,12}?")}~\)`;
const SENTENCE_START = /(?<=^|[.] )[BCDĐKT](?=\p{Ll})/gu;

function factorOf(words: string): number {
  if (words.includes("nửa")) return 0.5;
  if (/đôi|hai/.test(words)) return 2;
  if (words.includes("ba")) return 3;
  return evalLengthExprInVar(words.replace(/gấp|lần/g, "")) ?? 1;
}

// ---------------------------------------------------------------------------------------------------------------
// Values

/** In the unit of the statement, or in that of the letter when one is given. */
export function amountIn(statement: string, amount: string, letter = unitLetterOf(statement)): number | null {
  const balanced = amount.includes("(") ? amount : amount.replace(/\)$/, "");
  return evalLengthExprInVar(balanced, letter);
}

/** Makes a size as long as it is told to be, in the unit of the statement or by the radius. */
export function requireLength(figure: RoundFigure, told: string, size: Size, length: string): void {
  const value = amountIn(told, length);
  const [times = "", ofRadius] = length.split("bán kính");
  const radii =
    ofRadius === undefined ? evalLengthExprInVar(length, /[rR]/.exec(length)?.[0]) : factorOf(times);
  if (value) figure.measure({ size, value, isFirm: true });
  else if (radii)
    figure.measure({ size: (x) => size(x) / figure.radius(x), value: radii, dimension: 0, isFirm: true });
}

/** Beside "AB = 6" the R of "bán kính R" is a size that is not known, and no unit. */
const PLAIN_NUMBER = phrase`(?:=|bằng|là|khoảng|kính|đáy|cao|sinh)~[\d√][\d√.,/π]{0,12}(?![\p{L}\d√.,/π(]?[\dabxRr]|[A-Z]|~(?:°|độ|lần))`;

const LETTER_OF_RADIUS = /(?<!\p{L})[rR]$/u;
const BOTH_RADII = phrase`(?<!\p{L})R~=[^.;]{1,60}?(?<!\p{L})r~=`;

/** "đáy lớn là đường tròn (O) có bán kính 6 cm" */
const BASE_WITH_RADIUS = phrase`đáy${named("which", "(?: (?:lớn|nhỏ|bé|trên|dưới))")}(?: (?:là|có))?(?: (?:đường|hình) tròn)?(?: tâm [A-Z]['′]?|~\([A-Z]['′]?\))?,?(?: (?:có|với))? bán kính(?! đáy)`;

/** Gives back what the sizes are told to be. */
export function requireSizes(
  figure: RoundFigure,
  told: string,
  things: readonly Measured[],
): ReadonlyMap<Size, number> {
  const ordered = rewrite(told, BASE_WITH_RADIUS, ({ which }) => `bán kính đáy${which}`);
  const dry = [WATER, WATER_SHARE, NAMED_LENGTH, SHARED_SIZE].reduce(
    (left, form) => rewrite(left, form, () => " "),
    ordered,
  );
  const text = rewrite(dry, CENTRE_AND_RADIUS, ({ centre, value, text: written, at }) =>
    dry.indexOf(written) < at ? " " : ` tâm ${centre} bán kính ${value},`,
  ).replace(SENTENCE_START, (letter) => letter.toLowerCase());
  const unitLetter = unitLetterOf(told);
  const values = new Map<Size, number>();
  const lastAt = (noun: Phrase, before: number) =>
    all(noun, text).findLast(({ at }) => at < before)?.at ?? -1;

  /** The things that words which end here may speak of, the likeliest first. */
  const ownersOf = (quantity: Quantity, end: number): Measured["sizes"][] => {
    const known = things
      .filter(({ sizes }) => sizes[quantity])
      .map(({ noun, sizes }) => ({ sizes, at: lastAt(noun, end) }))
      .sort((a, b) => b.at - a.at);
    const latest = known[0]?.at ?? -1;
    const isOfBase = quantity === "circleRadius" || quantity === "generator";
    if (!isOfBase && lastAt(OTHER_THINGS, end) > latest) return [];
    return known.filter(({ at }) => at >= 0 || latest < 0).map(({ sizes }) => sizes);
  };
  /** "bán kính R = 6 và r = 3": the sphere has the capital, or of two circles the larger. */
  const quantityOf = (head: string): Quantity => {
    const { quantity } = rowOf(head);
    const letter = LETTER_OF_RADIUS.exec(head)?.[0];
    const isRadius = quantity === "radius" || quantity === "circleRadius";
    if (!letter || !isRadius || !BOTH_RADII.test(told)) return quantity;
    const has = (one: Quantity) => things.some(({ sizes }) => sizes[one]);
    if (has("smallRadius")) return letter === "R" ? "bigRadius" : "smallRadius";
    return letter === "R" && has("sphereRadius") ? "sphereRadius" : quantity;
  };
  /** What R and r stand for. */
  const radii = new Map<string, Size>();
  const radiusCalled = (letter: string): Size | undefined => radii.get(letter) ?? [...radii.values()][0];
  const tell = (head: string, amount: string, end: number, quantity = quantityOf(head)): void => {
    const { times = 1 } = rowOf(head);
    const owner = ownersOf(quantity, end).find((sizes) => !values.has(sizes[quantity]!));
    const size = owner?.[quantity];
    if (!owner || !size) return;
    const name = /(?<!2)[rR]$/.exec(amount.length === 1 ? amount : head)?.[0];
    if (name && /radius/i.test(quantity) && !radii.has(name)) radii.set(name, size);
    const [letter, dimension] = [/[rRhl]/.exec(amount)?.[0], dimensionOf(quantity)];
    const value = amountIn(told, amount, letter);
    if (!value || (amount === unitLetter && PLAIN_NUMBER.test(told))) return;
    if (!letter) {
      values.set(size, value / times);
      figure.measure({ size, value: value / times, dimension });
      return;
    }
    // "h = r√3"
    const other = /[hl]/.test(letter) ? owner[LETTERS.get(letter)!] : (radiusCalled(letter) ?? owner.radius);
    if (other && other !== size)
      figure.measure({ size: (x) => size(x) / other(x) ** dimension, value: value / times, dimension: 0 });
  };

  for (const { head, second, both, value, next, at } of all(WITH_VALUES, text)) {
    const end = at + head.length;
    if (second) {
      // "chiều cao h và bán kính đáy bằng 3" tells of the last alone.
      if (next || both) tell(head, value, end);
      tell(second, next || value, end + second.length);
    } else if (next && ownersOf("smallRadius", end).length > 0 && head.includes("kính")) {
      const sorted = [value, next].sort((a, b) => (amountIn(told, b) ?? 0) - (amountIn(told, a) ?? 0));
      tell(head, sorted[0]!, end, "bigRadius");
      tell(head, sorted[1]!, end, "smallRadius");
    } else for (const amount of next ? [value, next] : [value]) tell(head, amount, end);
  }
  for (const { head, times, other, value, at, end } of all(COMPARED, text)) {
    const [one, two] = [rowOf(head), rowOf(other)];
    const left = ownersOf(one.quantity, at + head.length)[0]?.[one.quantity];
    const right = ownersOf(two.quantity, end)[0]?.[two.quantity];
    if (!left || !right || left === right || dimensionOf(one.quantity) !== dimensionOf(two.quantity))
      continue;
    const ratio = (factorOf(times) * (two.times ?? 1)) / (one.times ?? 1);
    figure.measure({ size: (x) => left(x) / right(x), value: ratio, dimension: 0 });
    if (value) tell(head, value, at + head.length);
  }
  // "AB = 2R"
  const radius = radiusCalled("R") ?? things[0]?.sizes.radius;
  if (unitLetter === "R" && radius && values.size === 0 && !PLAIN_NUMBER.test(told)) {
    values.set(radius, 1);
    figure.measure({ size: radius, value: 1 });
  }
  return values;
}

export interface ToldLength {
  readonly value: number;
  /** "lần lượt bằng 3 và 4" */
  readonly next?: number;
}

/** The first length that a form tells. */
export function lengthBy(form: Phrase<"size" | "next">, told: string): ToldLength | undefined {
  const found = first(form, told);
  const value = found && amountIn(told, found.size);
  const next = found?.next && amountIn(told, found.next);
  return value ? { value, ...(next ? { next } : {}) } : undefined;
}
