/** Lengths of a solid statement, however they are told, and the triangles and faces that make edges equal. */
import { NAME_END, POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, anyCase, before, either, first, listOf, named, opt, phrase } from "../text/phrase";
import { findBaseDescription } from "./base-description";
import { LENGTH_VALUE, lengthChains } from "./edge-lengths";
import { faceClaims } from "./face-claims";
import { PLANE, planeLabels, run } from "./fact-words";
import { evalLengthExprInVar, NO_LETTER, unitFactor } from "./length-formulas";
import { ratioChains } from "./length-ratios";
import type { FactReader, FactWork, Line } from "./metric-facts";

/** "SA = a√3", "AB = 2CD" */
export const readLengthChains: FactReader = (work) => {
  for (const { terms, value, text } of lengthChains(work.text)) {
    const segments = terms.flatMap(({ factor, labels }) => {
      const line = work.line(labels);
      return line ? [{ factor, line }] : [];
    });
    if (value) {
      const size = value * unitFactor(text, work.text);
      for (const { factor, line } of segments) work.add(text, { kind: "length", line, value: size / factor });
      continue;
    }
    for (const [i, other] of segments.slice(1).entries()) {
      const { factor, line } = segments[i]!;
      work.add(text, { kind: "lengthEq", line, other: other.line, ratio: other.factor / factor });
    }
  }
};

/** "SM/SA = SN/SB", whatever the ratio */
export const readEqualRatios: FactReader = (work) => {
  for (const { ratios: told, value, text } of ratioChains(work.text)) {
    const ratios = told.flatMap(([above, below]) => {
      const [part, whole] = [work.line(above), work.line(below)];
      return part && whole ? [[part, whole] as const] : [];
    });
    if (value === null && ratios.length > 1) work.add(text, { kind: "ratioEq", ratios });
  }
};

const DIMENSION =
  "(?=[\\da√])(?:\\d{1,6}(?:[.,]\\d{1,6})?)?[a-z]?(?:√\\d{1,4})?(?:/\\d{1,4})?(?:~[cdm]?m(?!\\p{L}))?";
const BETWEEN = "~(?:[,;×x]|và)~";
/** "ba kích thước là a, 2a, 3a", "chiều dài, chiều rộng và chiều cao lần lượt là 3, 4, 5" */
const DIMENSIONS = anyCase(
  phrase`(?:kích thước|chiều dài, chiều rộng(?:,| và) chiều cao)[^.;\d]{0,30}? ${named("one", DIMENSION)}${BETWEEN}${named("two", DIMENSION)}${BETWEEN}${named("three", DIMENSION)}(?![\p{L}\d√])`,
);

const dimension = (words: string) =>
  anyCase(
    phrase`(?<!\p{L})(?:${words})(?: (?:của )?đáy)? (?:(?:là|bằng) )?${named("size", DIMENSION)}(?![\p{L}\d√])`,
  );
/** "dài 6 cm, rộng 4 cm và cao 3 cm" */
const EACH_DIMENSION = ["dài", "rộng", "cao|sâu"].map(dimension);

function dimensionsOf(
  statement: string,
): { readonly text: string; readonly sizes: readonly string[] } | null {
  const row = first(DIMENSIONS, statement);
  if (row) return { text: row.text, sizes: [row.one, row.two, row.three] };
  const each = EACH_DIMENSION.flatMap((form) => first(form, statement) ?? []);
  return each.length === 3 ? { text: "", sizes: each.map(({ size }) => size) } : null;
}

export const readDimensions: FactReader = (work) => {
  const found = work.hasTop && work.base.length === 4 && dimensionsOf(work.text);
  if (!found) return;
  const [a = "", b = "", , d = ""] = work.base;
  const lines: Line[] = [
    [a, b],
    [a, d],
    [a, work.top[0]!],
  ];
  const values = found.sizes.map((size) => work.length(size));
  if (values.some((value) => value === null)) return;
  for (const [i, line] of lines.entries()) work.add(found.text, { kind: "length", line, value: values[i]! });
};

const SEGMENT = `${POINT()}${POINT()}`;
/** "SA, SB, SC bằng nhau" */
const EQUAL_LIST = phrase`(?<![\p{L}\d'])${named("lines", listOf(SEGMENT, 2))} (?:(?:đều|cùng) )?(?:có độ dài )?bằng nhau`;
/** "S cách đều A, B, C" */
const EQUIDISTANT = phrase`(?<![\p{L}\d'])${POINT("point")}${NAME_END} cách đều (?:(?:tất cả )?(?:các|ba|3|bốn|4) (?:đỉnh|điểm) )?(?:của )?(?:tam giác |(?:mặt )?đáy )?${named("labels", `(?:${listOf("[A-Z]", 3)}|[A-Z]{3,4})${NAME_END}`)}`;

export const readEqualLists: FactReader = (work) => {
  const addLines = (text: string, pairs: readonly (readonly [string, string])[]): void => {
    const lines = pairs.map((pair) => work.line(pair));
    if (lines.every((line) => line !== null)) work.addEqual(text, lines);
  };
  for (const { lines, text } of all(EQUAL_LIST, work.text)) {
    const labels = splitPointLabels(lines);
    addLines(
      text,
      Array.from({ length: labels.length / 2 }, (_, i) => [labels[2 * i]!, labels[2 * i + 1]!]),
    );
  }
  for (const { point, labels, text } of all(EQUIDISTANT, work.text))
    addLines(
      text,
      splitPointLabels(labels).map((label) => [point, label]),
    );
};

const EQUAL_TO_HEIGHT = phrase`cạnh đáy và (?:đường|chiều) cao bằng nhau`;
export const readEqualHeight: FactReader = (work) => {
  const found = work.apex && first(EQUAL_TO_HEIGHT, work.text);
  if (!found || !work.apex) return;
  const [a = "", b = ""] = work.base;
  work.addEqual(found.text, [
    [a, b],
    [work.apex, { cen: work.base }],
  ]);
};

const OF_SIDE = phrase`(?<!bên )cạnh (?:đáy )?(?:đều )?(?:(?:bằng|là|dài) )?(?!bên|=)${named("value", LENGTH_VALUE)}`;
/** Over the dot of "ABC.A'B'C'". */
const NEARBY = "(?:[^.;]|\\.(?=[A-Z]['A-Z])){0,45}";
const NAMED_REGULAR = anyCase(
  phrase`(?:chóp|lăng~trụ|tứ diện)(?: đứng)?(?: (?:tam|tứ|lục) giác)? đều${NEARBY}|lập phương${NEARBY}`,
);
const ONE_SIDE = new Set(["equi-tri", "square", "rhombus"]);

/** "hình vuông cạnh a": the length of a base whose sides are all equal. */
export const readBaseEdge: FactReader = (work) => {
  const { base, text } = work;
  const isKnown = work.constraints.some(
    ({ kind, ...fact }) =>
      kind === "length" &&
      "line" in fact &&
      fact.line.every((point) => base.some((label) => label === point)),
  );
  if (isKnown || !ONE_SIDE.has(work.baseModel.kind)) return;
  for (const words of [findBaseDescription(text, base)?.inner, first(NAMED_REGULAR, text)?.text]) {
    const found = words && first(OF_SIDE, words);
    const value = found && work.length(found.value);
    if (value) return work.add("", { kind: "length", line: [base[0]!, base[1]!], value });
  }
};

const SIDE_EDGE_LENGTH = phrase`cạnh bên (?:của (?:hình )?(?:chóp|lăng trụ) )?(?:(?:đều |cùng )?(?:bằng|là|dài) |=~)?${named("value", LENGTH_VALUE)}`;
const EQUAL_SIDE_EDGES = phrase`(?:[Cc]ác |[Mm]ọi )cạnh bên (?:(?:đều|cùng) )?(?:có độ dài )?(?:đều )?(?:bằng(?: nhau)?|(?:tạo|hợp) với (?:mặt )?(?:phẳng )?đáy)`;

/** "cạnh bên bằng 2a" tells every side edge where they are equal. */
export const readSideEdge: FactReader = (work) => {
  const { text, base, apex, top } = work;
  const equal = apex && first(EQUAL_SIDE_EDGES, text);
  if (equal)
    work.addEqual(
      equal.text,
      base.map((label) => [apex, label]),
    );
  const areEqual = work.hasTop || work.layout.isRegularPyramid || equal;
  const found = areEqual ? first(SIDE_EDGE_LENGTH, text) : undefined;
  const value = found && work.length(found.value);
  const end = apex ?? top[0];
  if (value && end) work.add(found.text, { kind: "length", line: [end, base[0]!], value });
};

const FACE_IS = phrase`(?:[Mm]ặt~(?:bên|chéo|phẳng)~)?\(?${named("face", run("4"))}\)?${NAME_END}[^.;]{0,20}? là (?:(?:một|các) )?hình ${named("kind", "vuông|chữ nhật|thoi")}(?!\p{L})`;

/** "ABB'A' là hình vuông" */
export const readSideFaces: FactReader = (work) => {
  const { base, top } = work;
  if (!work.hasTop) return;
  for (const { face, kind, text } of all(FACE_IS, work.text)) {
    const labels = splitPointLabels(face);
    const [p = "", q = ""] = labels.filter((label) => base.includes(label));
    const above = top[base.indexOf(p)] ?? "";
    if (!q || !labels.includes(above) || !labels.includes(top[base.indexOf(q)] ?? "")) continue;
    if (kind !== "thoi") work.add(text, { kind: "perpLines", line: [p, q], other: [p, above] });
    if (kind !== "chữ nhật")
      work.addEqual(text, [
        [p, q],
        [p, above],
      ]);
  }
};

/** "tam giác SAB vuông cân tại S" */
export const readTriangles: FactReader = (work) => {
  for (const { labels, kind, at, text } of faceClaims(work.text)) {
    const told = at ?? (work.layout.isRegularPyramid && kind.startsWith("vuông") ? work.apex : undefined);
    const [a, b, c] = work.points(labels) ?? [];
    if (!a || !b || !c) continue;
    if (kind === "đều") {
      work.addEqual(text, [
        [a, b],
        [b, c],
        [c, a],
      ]);
      continue;
    }
    const i = labels.indexOf(told ?? "");
    if (i < 0) continue;
    const corners = [a, b, c];
    const sides: [Line, Line] = [
      [corners[i]!, corners[(i + 1) % 3]!],
      [corners[i]!, corners[(i + 2) % 3]!],
    ];
    if (kind !== "cân") work.add(text, { kind: "perpLines", line: sides[0], other: sides[1] });
    if (kind !== "vuông") work.addEqual(text, sides);
  }
};

// ---------------------------------------------------------------------------------------------------------------
// Heights and areas

const BODY = "(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp)(?: [A-Z'.]{4,16})?";
/** "chiều cao của khối chóp bằng 2a", "khoảng cách từ S đến (ABCD) bằng a" */
const HEIGHT = phrase`(?:[Cc]hiều|[Đđ]ường) cao${named("of", `(?: của ${BODY})?`)}(?: h| ${named("line", SEGMENT)})?(?:~(?:=|bằng|là)~| )${named("value", LENGTH_VALUE)}|[Kk]hoảng cách giữa hai (?:mặt )?đáy~(?:=|bằng|là)~${named("value", LENGTH_VALUE)}`;
const PLANE_FIGURE =
  "(?<!(?:chóp|cụt|trụ|đứng) )(?:[Tt]am giác|hình (?:thang|vuông|chữ nhật|thoi|bình hành)|mặt bên)";
/** "đáy là hình thang có chiều cao", but not "đáy là hình vuông cạnh a và chiều cao" */
const OF_ANOTHER_FIGURE = phrase`(?:${PLANE_FIGURE}[^.;,]{0,20}? (?:có|với)|(?:hình|khối|mặt) (?:nón|trụ))[^.;,]*$|(?:${PLANE_FIGURE}|đáy)(?:(?! và )[^.;,])*$`;

export const readHeight: FactReader = (work) => {
  const above = work.apex ? [work.apex] : work.top;
  if (above.length === 0) return;
  for (const { at, of, line, value: told, text } of all(HEIGHT, work.text)) {
    const isOther = !of && OF_ANOTHER_FIGURE.test(before(work.text, at, 40));
    const isFromAbove = !line || above.some((label) => line.startsWith(label));
    const value = isOther || !isFromAbove ? null : work.length(told);
    if (value) return work.add(text, { kind: "prismHeight", value });
  }
};

const NAMED_HEIGHT = phrase`(?:[Cc]hiều|[Đđ]ường) cao ${named("line", SEGMENT)}${NAME_END}(?! của (?:tam giác|mặt|[Δ∆]))`;
const NAMED_SLANT_HEIGHT = phrase`[Tt]rung đoạn ${named("line", SEGMENT)}${NAME_END}`;

/** "đường cao SO, trung đoạn SH. Biết SO = 4, SH = 5": the layout knows neither O nor H. */
export const readNamedHeights: FactReader = (work) => {
  const { apex, base, text: statement } = work;
  const [a = "", b = ""] = base;
  const [height, slant] = [NAMED_HEIGHT, NAMED_SLANT_HEIGHT].map((form) => first(form, statement));
  const isOfSolid = height && !OF_ANOTHER_FIGURE.test(before(statement, height.at, 40));
  for (const { terms, value, text } of lengthChains(statement)) {
    for (const { labels, factor } of terms) {
      if (!value || !apex || labels[0] !== apex || work.line(labels)) continue;
      const size = (value * unitFactor(text, statement)) / factor;
      const name = labels.join("");
      if (isOfSolid && name === height.line) work.add(text, { kind: "prismHeight", value: size });
      if (name === slant?.line)
        work.add(text, { kind: "length", line: [apex, { mid: [a, b] }], value: size });
    }
  }
};

const SLANT_HEIGHT = phrase`[Tt]rung đoạn(?: (?:d|${SEGMENT}))?(?:~(?:=|bằng|là|dài)~| )${named("value", LENGTH_VALUE)}`;

/** "trung đoạn bằng 5 cm": from the apex of a regular pyramid to the middle of a side. */
export const readSlantHeight: FactReader = (work) => {
  const { apex, base, layout } = work;
  const found = layout.isRegularPyramid && first(SLANT_HEIGHT, work.text);
  const value = found && work.length(found.value);
  const [a = "", b = ""] = base;
  if (apex && value) work.add(found.text, { kind: "length", line: [apex, { mid: [a, b] }], value });
};

const SOMEWHERE = `(?:${opt("đường thẳng|cạnh|đoạn(?: thẳng)?|điểm|đỉnh")}\\(?(?:${POINT()}){1,2}\\)?${NAME_END}|${PLANE})`;
const VALUE_IS = `~(?:=|bằng|là)~${named("value", LENGTH_VALUE)}` as const;
/** "khoảng cách từ A đến (SBC) bằng a/2", "d(AB, SC) = a" */
const DISTANCE = phrase`${either(
  `[Kk]hoảng cách (?:từ|giữa) (?:hai )?(?:đường thẳng (?=[A-Z]))?${named("from", SOMEWHERE)} (?:đến|tới|và) ${named("to", SOMEWHERE)}${VALUE_IS}`,
  `vuông góc chung (?:của|giữa) (?:hai )?(?:đường thẳng (?=[A-Z]))?${named("from", SOMEWHERE)} và ${named("to", SOMEWHERE)}${VALUE_IS}`,
  `(?<!\\p{L})d~\\(~${named("from", SOMEWHERE)}~[,;]~${named("to", SOMEWHERE)}~\\)${VALUE_IS}`,
)}`;

/** "khoảng cách từ A và B đến (SCD) lần lượt bằng 3 và 1" */
const DISTANCES = phrase`[Kk]hoảng cách từ (?:(?:các|hai|ba) )?(?:điểm |đỉnh )?${named("points", listOf(POINT()))} (?:đến|tới) ${named("to", SOMEWHERE)}(?: lần lượt| đều)?~(?:=|bằng|là)~${named("values", `${LENGTH_VALUE}(?:~(?:,(?!\\d)|và)~${LENGTH_VALUE})*`)}`;
const BETWEEN_VALUES = /\s*(?:,(?!\d)|và)\s*/u;

export const readDistances: FactReader = (work) => {
  const pointsOf = (name: string) =>
    name.includes("đáy") ? work.plane(name) : work.points(planeLabels(name).slice(0, 3));
  for (const { from: one, to: other, value: told, text } of all(DISTANCE, work.text)) {
    const [from, to, value] = [pointsOf(one), pointsOf(other), work.length(told)];
    if (from && to && value)
      work.add(text, { kind: "distance", from: to.length > 2 ? from.slice(0, 1) : from, to, value });
  }
  for (const { points, to: other, values: told, text } of all(DISTANCES, work.text)) {
    const [from, to] = [work.points(splitPointLabels(points)), pointsOf(other)];
    const values = told.split(BETWEEN_VALUES).map((value) => work.length(value));
    for (const [i, point] of (from ?? []).entries()) {
      const value = values.length === 1 ? values[0] : values[i];
      if (to && value) work.add(text, { kind: "distance", from: [point], to, value });
    }
  }
};

const VOLUME = phrase`[Tt]hể tích (?:của )?(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|tứ diện|lập phương)${named("name", "(?: [A-Z'\\d.]{3,20})?")}~(?:=|bằng|là)~${named("value", "[\\da√(][\\da-zR³√()/.*]{0,14}?(?=~(?:[cd]?m³)?~(?:[,.](?!\\d)|[;)]|$|và|với|thì))")}`;

export const readVolume: FactReader = (work) => {
  for (const { name, value: told, text } of all(VOLUME, work.text)) {
    const labels = planeLabels(name);
    const isWhole = labels.length === 0 || sameLabelSet(labels, work.solid);
    const value = isWhole && /^[^a-zR]*$|[a-zR]³/.test(told) ? work.length(told) : null;
    if (value) return work.add(text, { kind: "volume", value });
  }
};

const AREA_VALUE = "[\\da-zR²^√()/.,]{1,20}?(?=~(?:(?:cm|dm|m)²?)?~(?:[,.](?!\\d)|[;)]|$|và|với))";
const AREA = phrase`(?:(?<!\p{L})S_?\(?\{?${named("face", run("3"))}[)}]?|[Dd]iện tích (?:của )?(?:tam giác|[Δ∆])~\(?${named("face", run("3"))}\)?|(?:tam giác|[Δ∆])~\(?${named("face", run("3"))}\)?[^.;]{0,20}? có diện tích(?: S)?)~(?:=|bằng|là)~${named("area", AREA_VALUE)}`;

/** "3a²√3/4" is an area in the square of the unit, "12" a plain number. */
function readArea(text: string): { value: number; isPlain: boolean } | null {
  const plain = text.replace(/\^2/g, "²");
  const isPlain = !/[a-zR]/.test(plain);
  if (!isPlain && !/[a-zR]²/.test(plain)) return null;
  const number = plain.replace(/(?<=[\d)])[a-zR]²/g, "*1").replace(/[a-zR]²/g, "1");
  const value = evalLengthExprInVar(number.replace(/1(?=[√(])/g, "1*"), NO_LETTER);
  return value ? { value, isPlain } : null;
}

/** Areas count only in the unit in which the lengths are told. */
export const readAreas: FactReader = (work: FactWork) => {
  const lengths = work.constraints.filter(({ kind }) => kind === "length").map(({ span }) => span);
  const hasPlain = lengths.some((span) => /=[^=a-zR]*\d[^=a-zR]*$/.test(span));
  const hasUnit = lengths.some((span) => /=[^=]*[a-zR][^=]*$/.test(span));
  for (const { face, area: told, text } of all(AREA, work.text)) {
    const [a, b, c] = work.points(splitPointLabels(face)) ?? [];
    const area = readArea(told);
    if (!a || !b || !c || !area || (area.isPlain ? hasUnit : hasPlain)) continue;
    if ([a, b, c].some((point) => !work.base.some((label) => label === point)))
      work.add(text, { kind: "faceArea", face: [a, b, c], value: area.value });
  }
};

const UNIT = "~(?:cm|dm|m)?²?~";
const NUMBER = "\\d{1,6}(?:[.,]\\d{1,6})?";
const DIAGONAL_FACES = phrase`Hai mặt này có diện tích lần lượt bằng ${named("one", NUMBER)}${UNIT},~${named("other", NUMBER)}${UNIT}(?:,~)?và cắt nhau theo một đoạn thẳng có độ dài ${named("height", NUMBER)}`;

/** The diagonal sections of an upright solid meet along its height. */
export const readDiagonalFaces: FactReader = (work) => {
  const found = work.hasTop && work.base.length === 4 ? first(DIAGONAL_FACES, work.text) : undefined;
  if (!found) return;
  const [a = "", b = "", c = "", d = ""] = work.base;
  const sizeOf = (text: string) => Number(text.replace(",", "."));
  work.add(
    found.text,
    { kind: "faceArea", face: [a, c, work.top[0]!], value: sizeOf(found.one), isQuad: true },
    { kind: "faceArea", face: [b, d, work.top[1]!], value: sizeOf(found.other), isQuad: true },
    { kind: "prismHeight", value: sizeOf(found.height) },
  );
};
