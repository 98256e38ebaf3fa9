/**
 * Conditions between points that no construction says: lengths and areas in numbers, vectors, points on one line. They are read anywhere in the prose, and what is read is taken out of it.
 */
import { cross, dot, sub } from "../../../common/vec2";
import { quarterTurn } from "../../plane_model/geometry";
import { normalizeVectorWord, vectorEquations } from "../../plane_phrases/vector-equations";
import { degToRad } from "../../text/lengths";
import { all, type Found, first, listOf, named, type Phrase, phrase, rewrite } from "../../text/phrase";
import { END, namesIn, pair, pt, run, START, said, say, triple, VALUE, words } from "../../text/say";
import { readNumber } from "../polynomial";
import { offCurve } from "./curves";
import { LENGTHS, plain, readMeasure, SUM, sumOf } from "./lengths";
import { line, value } from "./phrases";
import type { Told } from "./told";
import { TWO_POINTS } from "./whole-text";

// "MA = 2MB", "AB = BC = 5", "MA^2 + MB^2 = 30"
const EQUATION = phrase`${LENGTHS}${named("sides", `${SUM}(?:=${SUM}){1,3}`)}(?![°\p{L}])`;

/**
 * Reads a chain of equal sums of lengths. If one side cannot be read the whole chain is refused
 * and its words stay in the prose, as half an equation would say something else.
 */
function tellEquation(told: Told, { sides }: Found<"sides">): boolean {
  const measures = sides.split("=").map((side) => readMeasure(plain(side)));
  if (!measures.every((measure) => measure !== undefined)) return false;
  // Since the slice begins at the second side, index i is the side before it. "AB = BC = 5" thus
  // gives two differences, BC − AB and 5 − BC, and both have to become zero.
  told.require(sides, (figure) =>
    measures.slice(1).map((measure, i) => measure(figure) - measures[i]!(figure)),
  );
  return true;
}

/**
 * The names of the groups are parameters, so that one phrase can hold two distances, from P to d
 * and from Q to e, without a clash.
 */
const distanceTo = <P extends string, D extends string>(P: P, d: D) =>
  `${words("khoảng cách (?:từ )?(?:điểm )?")}${pt(P)}~${words("(?:đến|tới)")}~${line(d)}` as const;
const TIMES = new Map([
  ["nửa", 0.5],
  ["đôi", 2],
  ["hai", 2],
  ["ba", 3],
  ["bốn", 4],
]);
/**
 * Without a word for the factor the two quantities are equal, hence 1. "Đôi" gives 2 through the
 * table, while a digit such as "3" is not in it and is read as a number.
 */
const factorOf = (times: string): number => (times ? (TIMES.get(times.toLowerCase()) ?? Number(times)) : 1);

const SHAPE_NAME =
  `(?:${words("(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))(?: đều| cân| vuông)?")}~${run("shape", 3, 4)})` as const;
/**
 * Up to two words in small letters may stand before the corners, so "tam giác vuông cân ABC" still
 * yields ABC. It serves as a fallback when a radius is told without naming its triangle.
 */
const TRIANGLE = say`tam giác (?:\p{Ll}+ ){0,2}?${run("of", 3)}`;
const POLYGON = phrase`${SHAPE_NAME}`;

/**
 * A phrase and what it tells. Equations go to told.require as differences that are zero when they
 * hold, one or several; choices between positions go to told.demand as a yes or no.
 */
interface Row<Names extends string = string> {
  readonly form: Phrase<Names>;
  /** False for a phrase that says something else after all. */
  tell(told: Told, found: Found<Names>): boolean;
}
/**
 * Only a returned false keeps the phrase in the prose, so a teller that ends in told.require need
 * not return anything of its own. The cast lets rows with different group names share one list.
 */
const row = <Names extends string>(
  form: Phrase<Names>,
  tell: (told: Told, found: Found<Names>) => unknown,
): Row => ({ form, tell: (told, found) => tell(told, found as Found<Names>) !== false });

/**
 * The rows run one after another, each on what the former ones left. Sums of lengths come last,
 * since "AB = 5" may be the tail of a longer phrase that a former row has to see whole.
 * figure.area gives twice the signed area: rows that compare two areas leave it so, the row with a
 * number halves it.
 */
const ROWS: readonly Row[] = [
  // "diện tích tam giác PQE gấp đôi diện tích tam giác PER"
  row(
    say`diện tích (?:của )?(?:tam giác )?${run("one", 3)} (?:bằng|=|gấp) (?:${said("times", "đôi|nửa|hai|ba|bốn|\\d")} ?(?:lần )?)?diện tích (?:của )?(?:tam giác )?${run("other", 3)}`,
    (told, { text, one, times, other }) =>
      told.require(
        text,
        (figure) => Math.abs(figure.area([...one])) - factorOf(times) * Math.abs(figure.area([...other])),
      ),
  ),
  row(
    say`diện tích (?:của )?(?:(?:tam|tứ) giác )?${run("of", 3, 4)} (?:bằng|là|=) ${value("size")}|(?:tam|tứ) giác ${run("of", 3, 4)} (?:có )?diện tích (?:bằng |là )?${value("size")}|S_?\{?\(?${run("of", 3, 4)}\)?\}? ?= ?${value("size")}`,
    (told, { text, of, size }) =>
      told.require(text, (figure) => Math.abs(figure.area([...of])) / 2 - readNumber(size)),
  ),
  row(
    say`khoảng cách (?:từ )?(?:điểm )?${pt("P")} (?:đến|tới|và) (?:${line("d")}|(?:điểm )?${pt("Q")}) (?:bằng|là|=) ${value("far")}`,
    (told, { text, P, d, Q, far }) =>
      told.require(
        text,
        (figure) => (d ? Math.abs(figure.off(P, d)) : figure.distance(P, Q)) - readNumber(far),
      ),
  ),
  row(
    say`(?:(?:ba )?điểm )?${pt("A")} ?, ?${pt("B")} ?(?:,|và) ?${pt("C")} thẳng hàng`,
    (told, { text, A, B, C }) => told.require(text, (figure) => cross(figure.way(A, B), figure.way(A, C))),
  ),
  row(
    say`vec(?:tơ|tor)? ${pair("A", "B")} ?=? ?\( ?${named("x", VALUE)} ?[;,] ?${named("y", VALUE)} ?\)`,
    (told, { text, A, B, x, y }) =>
      told.require(text, (figure) => {
        // The points themselves are subtracted because the length counts here; figure.way, as the
        // row for angles shows by comparing its product with a cosine, gives directions of length
        // one. "vectơ AB (3; -1)" with A(1; 2) wants B at (4; 1).
        const [from, to] = [figure.point(A), figure.point(B)];
        return [to.x - from.x - readNumber(x), to.y - from.y - readNumber(y)];
      }),
  ),
  // "khoảng cách từ H đến d bằng AH"
  row(
    say`${distanceTo("P", "d")} (?:bằng|=) (?:độ dài )?(?:đoạn (?:thẳng )?)?${pair("A", "B")}`,
    (told, { text, P, d, A, B }) =>
      told.require(text, (figure) => Math.abs(figure.off(P, d)) - figure.distance(A, B)),
  ),
  row(
    say`(?:góc |∠) ?${triple("A", "B", "C")} (?:bằng|=) ${value("size")} ?°`,
    (told, { text, A, B, C, size }) =>
      told.require(
        text,
        (figure) => dot(figure.way(B, A), figure.way(B, C)) - Math.cos(degToRad(readNumber(size))),
      ),
  ),
  // "khoảng cách từ M đến d bằng hai lần khoảng cách từ M đến e"
  row(
    say`${distanceTo("P", "d")} (?:bằng|=|gấp) (?:${said("times", "nửa|hai|ba|bốn|\\d")} ?(?:lần )?)?${distanceTo("Q", "e")}`,
    (told, { text, P, d, times, Q, e }) =>
      told.require(
        text,
        (figure) => Math.abs(figure.off(P, d)) - factorOf(times) * Math.abs(figure.off(Q, e)),
      ),
  ),
  // "với m > 0"
  row(
    say`(?:với |và |, ?)?${START}${named("letter", "[a-z]")} ?${said("sign", "[<>]|là số dương|dương|âm")}(?: ${named("than", VALUE)})?(?!\p{L}|\d)`,
    (told, { text, letter, sign, than }) => {
      const value = told.parameters.get(letter);
      // "dương" and "là số dương" both contain a "d" and count as ">", while "âm" and "<" do not.
      // Without a number the comparison is with zero.
      const isMore = /[>d]/i.test(sign);
      // The letter is no parameter of this problem, so the words are left for other readers.
      if (!value) return false;
      told.demand(text, (figure) => value(figure) > readNumber(than || "0") === isMore);
      return true;
    },
  ),
  row(
    say`(?:ba )?(?:đường thẳng )?${named("names", listOf(`(?:[a-z]|[A-Z]{2})${END}`, 3))} đồng quy(?: tại (?:điểm )?${pt("G")})?|ba đường thẳng(?: đã cho| trên| này| đó)? đồng quy(?: tại (?:điểm )?${pt("G")})?`,
    (told, { text, names, G }) => {
      const { lines, pencils } = told.givens;
      // "Ba đường thẳng trên" names none, so the given lines and pencils are taken, and they must
      // be exactly three for the phrase to have one meaning.
      const three = names?.match(/(?<!\p{L})(?:[A-Z]{2}|[a-z])(?!\p{L})/gu) ?? [
        ...lines.keys(),
        ...pencils.keys(),
      ];
      if (three.length !== 3) return false;
      // A named common point says it all: it lies on the three lines, and the equation below is
      // not needed.
      if (G) {
        for (const name of three) told.lies(G, name);
        return true;
      }
      told.require(text, (figure) => {
        const [d, e, f] = three.map((name) => figure.line(name));
        // The determinant of the three lines, zero when they share a point. For x = 1, y = 2 and x
        // + y = 3 the terms are −1, −1 and 3 before the signs of the factors: 1·(−1) + 2·(−1) +
        // 3·1 = 0.
        return d!.d * cross(e!.n, f!.n) + e!.d * cross(f!.n, d!.n) + f!.d * cross(d!.n, e!.n);
      });
      return true;
    },
  ),
  // "cạnh AB song song với d"; of "kẻ AB vuông góc với d" the rules make B
  row(
    say`(?:${said("drawn", "kẻ|vẽ|dựng|hạ")}~(?:${words("đoạn thẳng|đoạn|đường thẳng")}~)?)?${pair("A", "B")} (?:cùng )?${said("how", "song song|vuông góc|//|⊥")} (?:với )?(?:đường thẳng )?${named("d", `[a-z]${END}`)}`,
    (told, { text, drawn, A, B, how, d }) => {
      // A quarter turn of the normal gives the direction of the line. Perpendicular directions
      // have dot product zero, parallel ones cross product zero.
      const relation = /vuông|⊥/i.test(how) ? dot : cross;
      told.require(text, (figure) => relation(figure.way(A, B), quarterTurn(figure.line(d).n)));
      // The condition is recorded in both cases; after "kẻ" the words stay as well, because B has
      // yet to be made from them.
      return !drawn;
    },
  ),
  // "hai điểm M, N … (M gần A hơn)", "M gần A hơn N"
  row(
    say`\(? ?${pt("M")} (?:nằm |ở )?gần (?:điểm )?${pt("A")} hơn(?: (?:điểm )?${pt("N")})? ?\)?`,
    (told, { text, M, A, N }) => {
      // The partner of M is looked up in the original prose, as the sentence that introduced the
      // two points may have been taken out by now. For "(M gần A hơn)" after "hai điểm M, N" the
      // partner is N, and MA < NA is demanded. When a different name follows "hơn", MA is compared
      // with the distance from M to it instead; without either the demand holds by itself.
      const beside = all(TWO_POINTS, told.givens.prose).find((two) => two.A === M || two.B === M);
      const other = beside && (beside.A === M ? beside.B : beside.A);
      // "gần A hơn B" speaks of M alone, "M gần A hơn N" of two points.
      told.demand(text, (figure) =>
        N && N !== other
          ? figure.distance(M, A) < figure.distance(M, N)
          : !other || figure.distance(M, A) < figure.distance(other, A),
      );
    },
  ),
  // "bán kính đường tròn nội tiếp tam giác ABC bằng 2"
  row(
    say`bán kính (?:của )?đường tròn ${said("which", "nội|ngoại")} tiếp (?:của )?(?:tam giác )?(?:${run("of", 3)} )?(?:có độ dài |[rR] ?)?(?:bằng |là |= ?)${value("size")}`,
    (told, { text, which, of, size }) => {
      // The string is taken apart into its three letters; with no triangle here or in the original
      // prose they are undefined and the row declines.
      const [A, B, C] = of || (first(TRIANGLE, told.givens.prose)?.of ?? "");
      if (!A || !B || !C) return false;
      told.require(text, (figure) => {
        const [a, b, c] = [figure.distance(B, C), figure.distance(C, A), figure.distance(A, B)];
        const twice = Math.abs(figure.area([A, B, C]));
        // With S for the area, the inradius is 2S / (a + b + c) and the circumradius abc / 4S, and
        // "twice" is 2S. Sides 3, 4, 5 give twice = 12, so 12 / 12 = 1 and 60 / 24 = 2.5.
        return (/nội/i.test(which) ? twice / (a + b + c) : (a * b * c) / (2 * twice)) - readNumber(size);
      });
      return true;
    },
  ),
  // "hình vuông ABCD, các đỉnh viết ngược chiều kim đồng hồ"
  row(
    say`(?:${SHAPE_NAME} ?,? )?(?:(?:các |bốn |ba )?đỉnh )?(?:${named("names", listOf(`[A-Z]${END}`, 3))} )?(?:được )?(?:(?:viết|đánh dấu|đánh|ghi|sắp xếp|xếp|lấy|đặt tên|đặt|kí hiệu|ký hiệu|đọc|vẽ|quay|theo|thứ tự|chiều) ){0,5}${said("way", "ngược|cùng|thuận|theo|đúng")} (?:chiều )?(?:quay )?(?:của )?kim đồng hồ`,
    (told, { text, shape, names, way }) => {
      const corners = namesIn(names || shape || first(POLYGON, told.givens.prose)?.shape || "");
      // The signed area is positive for corners written counterclockwise. The other words of the
      // pattern, among them "cùng" and "theo", mean the way the clock goes.
      const sign = /^ngược$/i.test(way) ? 1 : -1;
      if (corners.length < 3) return false;
      // Just the sign is demanded: it chooses between a figure and its mirror image and leaves the
      // size to the other conditions.
      told.demand(text, (figure) => sign * figure.area(corners) > 0);
      // If the phrase has swallowed the name of the shape it must stay, or the shape itself would
      // be lost with it.
      return !shape;
    },
  ),
  // "MA vuông góc với MB"; "AH vuông góc với BC tại H" makes a point
  row(
    say`(?<!(?:kẻ|vẽ|dựng|hạ|đường cao|gọi) (?:(?:đoạn thẳng|đoạn|đường thẳng) )?)${pair("A", "B")} ?${said("how", "song song|vuông góc|//|⊥")} (?:với )?(?:(?:đường thẳng|cạnh|đoạn) )?${pair("C", "D")}(?! ?(?:tại|ở|\(|cắt))`,
    (told, { text, A, B, how, C, D }) => {
      const relation = /vuông|⊥/i.test(how) ? dot : cross;
      told.require(text, (figure) => relation(figure.way(A, B), figure.way(C, D)));
    },
  ),
  // "cạnh AB nằm trên d"
  row(
    say`${pair("A", "B")} (?:cùng )?(?:nằm trên|thuộc|∈) (?:đường thẳng )?${named("d", `[a-z]${END}`)}`,
    (told, { text, A, B, d }) =>
      told.require(text, (figure) => [figure.off(A, d), dot(figure.way(A, B), figure.line(d).n)]),
  ),
  row(EQUATION, tellEquation),
];

const QUADRILATERAL = say`(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)|tứ giác) ${run("name", 4)}`;
const DIAGONAL = say`(?<!giao điểm (?:[A-Z] )?(?:của )?)(?:một |hai )?đường chéo(?: ${pair("A", "B")})? (?:nằm trên|thuộc|có phương trình|là|có phương trình là) ${line("d")}`;

const CROSSED = say`(?:hai|các) đường chéo(?: [A-Z]{2} (?:,|và) [A-Z]{2})? (?:cắt nhau và )?vuông góc(?: với nhau)?`;

/** "một đường chéo nằm trên d": the one that has no corner elsewhere. */
function readDiagonals(prose: string, told: Told): string {
  // Missing letters become empty strings, so an empty d means that no quadrilateral with four
  // corners was found; both rewrites below then leave their text alone.
  const [a = "", b = "", c = "", d = ""] = first(QUADRILATERAL, prose)?.name ?? "";
  const crossed = rewrite(prose, CROSSED, ({ text }) => {
    if (!d) return text;
    told.require(text, (figure) => dot(figure.way(a, c), figure.way(b, d)));
    return "";
  });
  return rewrite(crossed, DIAGONAL, ({ A, B, d: place, text }) => {
    const line = told.givens.lines.get(place);
    // True just when corner and line are both known and the corner misses the line by more than
    // rounding. An unknown corner proves nothing and counts as not off.
    const isOff = (name: string): boolean => {
      const corner = told.givens.points.get(name);
      return corner !== undefined && line !== undefined && Math.abs(offCurve(line, corner)) > 1e-6;
    };
    if (!d) return text;
    // Named ends are taken as they are. Otherwise, if A(1; 1) is known and the line is x + y = 0,
    // A is off it, so the line must carry B and D. When neither A nor C is known to be off, the
    // line gets A and C.
    for (const name of A ? [A, B] : isOff(a) || isOff(c) ? [b, d] : [a, c]) told.lies(name, place);
    return "";
  });
}

/**
 * The role before the two letters is kept in the capture, since "đường cao BH" tells more than
 * that BH lies on a line.
 */
const ROLE = <Name extends string>(name: Name) =>
  `(?<${name}>(?:${words("(?:(?:đường |tia )?(?:cao|trung tuyến|phân giác(?: trong)?)|cạnh|đường thẳng|đường chéo)")}~)?[A-Z]{2}${END})` as const;
// "Đường cao BH và đường trung tuyến BM lần lượt nằm trên d và e"
const TWO_ON_LINES = say`${ROLE("one")} (?:,|và) ${ROLE("two")}${named("of", `(?:~${words("của")}~[^.;,]{3,24}?[A-Z]{3,4}${END})?`)} (?:lần lượt|theo thứ tự) (?:nằm trên|thuộc|là|có phương trình(?: là)?) (?:các |hai )?(?:đường thẳng )?${named("d", `[a-z]${END}`)} (?:,|và) (?:đường thẳng )?${named("e", `[a-z]${END}`)}`;

/**
 * Splits a "lần lượt" sentence into one statement for each segment, which the later rows can read.
 * "Đường cao BH và trung tuyến BM lần lượt nằm trên d và e" ends in "BH nằm trên d. BM nằm trên
 * e"; the last two letters of a role are its segment. The roles themselves are written once more
 * in front, for the readers that construct them.
 */
const readTwoOnLines = (prose: string): string =>
  rewrite(
    prose,
    TWO_ON_LINES,
    ({ one, two, of, d, e }) =>
      `${of.replace(/^\s*của/, "cho")}. ${one}, ${two}. ${one.slice(-2)} nằm trên ${d}. ${two.slice(-2)} nằm trên ${e}`,
  );

// "hình thoi ABCD có độ dài cạnh bằng 5"
const EDGE = say`${named("lead", `${words("(?:hình (?:vuông|thoi)|tam giác đều)")}~(?<A>[A-Z])(?<B>[A-Z])[A-Z]{1,2}${END}[^.;]{0,60}?`)}(?:(?:và|,|có) )*(?:độ dài )?(?:các |mỗi )?cạnh (?:dài )?(?:bằng |là )?${value("size")}`;

const readEdges = (prose: string, told: Told): string =>
  rewrite(prose, EDGE, ({ text, lead, A, B, size }) => {
    // One side is enough, the first two corners; that the others equal it follows from the shape,
    // whose name is put back into the prose by returning the lead.
    told.require(text, (figure) => figure.distance(A, B) - readNumber(size));
    return lead;
  });

/** "vectơ MA · vectơ MB = 3", before a reader of sums takes "vectơ MB = 0" out of it */
const DOT_PRODUCT = say`vectơ ${pair("A", "B")} ?[·*]? ?vectơ ${pair("C", "D")} = ${value("size")}`;

const readDotProducts = (prose: string, told: Told): string =>
  rewrite(prose, DOT_PRODUCT, ({ text, A, B, C, D, size }) => {
    // Whole vectors are multiplied here, not directions, because the product depends on both
    // lengths.
    told.require(
      text,
      (figure) =>
        dot(sub(figure.point(B), figure.point(A)), sub(figure.point(D), figure.point(C))) - readNumber(size),
    );
    return "";
  });

/**
 * Takes the conditions out of the prose and returns the rest. The order is needed: paired
 * statements are split first, sides and diagonals are read while the shape is still named, and
 * products of vectors go before sums of vectors. The rows come at the end, when the vector
 * equations can no longer be mistaken for equations between lengths.
 */
export function readConditions(text: string, told: Told): string {
  const prose = readDotProducts(
    normalizeVectorWord(readDiagonals(readEdges(readTwoOnLines(text), told), told)),
    told,
  );
  const withoutVectors = vectorEquations(prose).reduce((text, equation) => {
    // The weighted sum of the points has to vanish, which is one condition for each coordinate.
    told.require(equation.text, (figure) => sumOf(equation.weights, figure));
    // A blank takes the place of the equation, so that the words on its two sides do not run
    // together.
    return text.replace(equation.text, " ");
  }, prose);
  // A declined phrase is put back unchanged, so a later row may still read it.
  return ROWS.reduce(
    (text, { form, tell }) => rewrite(text, form, (found) => (tell(told, found) ? "" : found.text)),
    withoutVectors,
  );
}
