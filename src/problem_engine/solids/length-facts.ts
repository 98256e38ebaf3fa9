/** Lengths of a solid statement, however they are told. */

import type { PointExpr } from "../space_model/solid-types";
import { listPointLabels, NAME_END, POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, anyCase, either, first, named, opt, phrase } from "../text/phrase";
import { LENGTH_VALUE, lengthChains, POWER_VALUE } from "./edge-lengths";
import { PLANE, run } from "./fact-words";
import { ratioChains } from "./length-ratios";
import type { FactReader, Line } from "./metric-facts";
import { sideFacesOf } from "./quantity-owners";

/** "SA = a√3", "AB = 2CD" */
export const readLengthChains: FactReader = (work) => {
  // Segments whose points can't be resolved drop out here, while the rest of the chain is still
  // read.
  for (const { terms, value, text } of lengthChains(work.text)) {
    const segments = terms.flatMap(({ factor, labels }) => {
      const line = work.line(labels);
      return line ? [{ factor, line }] : [];
    });
    if (value) {
      // The value belongs to the whole term, so it is divided by the factor: in "AB = 2BC = 2a"
      // the chain is worth 2, which gives AB = 2 and BC = 1.
      for (const { factor, line } of segments)
        work.add(text, { kind: "length", line, value: value / factor });
      // With every length known, ratios between neighbours would only repeat the same facts.
      continue;
    }
    // Slicing off the first segment shifts the index, so `segments[i]` is the one just before
    // `other`. For "AB = 2CD" the factors are 1 and 2, so AB is 2 / 1 = 2 times CD.
    for (const [i, other] of segments.slice(1).entries()) {
      const { factor, line } = segments[i]!;
      // "song song với AB và dài bằng một nửa AB" tells nothing of AB.
      if (String(line) !== String(other.line))
        work.add(text, { kind: "lengthEq", line, other: other.line, ratio: other.factor / factor });
    }
  }
};

/** "SM/SA = SN/SB", whatever the ratio */
export const readEqualRatios: FactReader = (work) => {
  for (const { ratios: told, value, text } of ratioChains(work.text)) {
    // A ratio needs both of its segments; when either is unknown the pair is dropped.
    const ratios = told.flatMap(([above, below]) => {
      const [part, whole] = [work.line(above), work.line(below)];
      return part && whole ? [[part, whole] as const] : [];
    });
    // One ratio alone equates nothing, so two must be left. Chains that end in a number are passed
    // over here.
    if (value === null && ratios.length > 1) work.add(text, { kind: "ratioEq", ratios });
  }
};

/**
 * Every part after the lookahead is optional, so without it the pattern could match nothing at
 * all.
 */
const DIMENSION =
  "(?=[\\da√])(?:\\d{1,6}(?:[.,]\\d{1,6})?)?[a-z]?(?:√\\d{1,4})?(?:/\\d{1,4})?(?:~[cdm]?m(?!\\p{L}))?";
const BETWEEN = "~(?:[,;×x]|và)~";
/** "ba kích thước là a, 2a, 3a", "chiều dài, chiều rộng và chiều cao lần lượt là 3, 4, 5" */
const DIMENSIONS = anyCase`(?:kích thước|chiều dài, chiều rộng(?:,| và) chiều cao)[^.;\d]{0,30}? ${named("one", DIMENSION)}${BETWEEN}${named("two", DIMENSION)}${BETWEEN}${named("three", DIMENSION)}(?![\p{L}\d√])`;

/**
 * The words are grouped so that an alternation like "cao|sâu" stays behind the lookbehind. The
 * closing lookahead keeps a size from being cut out of a longer number or word.
 */
const dimension = (words: string) =>
  anyCase`(?<!\p{L})(?:${words})(?: (?:của )?đáy)? (?:(?:là|bằng) )?${named("size", DIMENSION)}(?![\p{L}\d√])`;
/** "dài 6 cm, rộng 4 cm và cao 3 cm" */
const EACH_DIMENSION = ["dài", "rộng", "cao|sâu"].map(dimension);

/**
 * A single row of three sizes wins over sizes told one by one. The latter stand in separate
 * phrases, so they carry an empty text.
 */
function dimensionsOf(
  statement: string,
): { readonly text: string; readonly sizes: readonly string[] } | null {
  const row = first(DIMENSIONS, statement);
  if (row) return { text: row.text, sizes: [row.one, row.two, row.three] };
  // Misses vanish in the flattening, so a count of three means that each form matched, in the
  // order length, width, height.
  const each = EACH_DIMENSION.flatMap((form) => first(form, statement) ?? []);
  return each.length === 3 ? { text: "", sizes: each.map(({ size }) => size) } : null;
}

export const readDimensions: FactReader = (work) => {
  const found = work.hasTop && work.base.length === 4 && dimensionsOf(work.text);
  if (!found) return;
  // The third corner lies opposite the first and is skipped. The three lines all start at the
  // first corner: "3, 4, 5" on ABCD.A'B'C'D' gives AB = 3, AD = 4 and AA' = 5.
  const [a = "", b = "", , d = ""] = work.base;
  const lines: Line[] = [
    [a, b],
    [a, d],
    [a, work.top[0]!],
  ];
  const values = found.sizes.map((size) => work.length(size));
  // One unreadable size voids all three, before any fact is added.
  if (values.some((value) => value === null)) return;
  for (const [i, line] of lines.entries()) work.add(found.text, { kind: "length", line, value: values[i]! });
};

// ---------------------------------------------------------------------------------------------------------------
// Heights, distances and areas

/** "O, O' là tâm hai đáy" */
const CENTRES = phrase`tâm (?:của )?(?:hai|các) (?:mặt )?đáy`;

export const readAxis: FactReader = (work) => {
  const { text: statement, layout } = work;
  // In an upright prism or a regular frustum the line between the centres is perpendicular to the
  // bases, so its length is the height.
  if (!(layout.isUpright || layout.isRegular)) return;
  if (!CENTRES.test(statement)) return;
  // When both centres resolve to points, `readLengthChains` takes the length instead. Only a name
  // like OO' fits, the primed letter last.
  for (const { terms, value, text } of lengthChains(statement))
    for (const { labels, factor } of terms)
      if (value && !work.line(labels) && labels[1] === `${labels[0]}'`)
        work.add(text, { kind: "prismHeight", value: value / factor });
};

/** "trung điểm của SB", "tâm O của đáy" */
const DEFINED = "(?:trung điểm|trọng tâm|tâm) [^.;,=]{1,30}?";
/**
 * The lookahead leaves out a face or edge that is followed by its label, so this stands for
 * nameless ones only.
 */
const A_FACE = "(?:(?:một|mỗi|các) )?(?:mặt|cạnh) bên(?!~\\(?[A-Z])";
const SOMEWHERE = `(?:${opt("đường thẳng|cạnh(?: bên)?|đoạn(?: thẳng)?|điểm|đỉnh")}\\(?(?:${POINT()}){1,2}\\)?${NAME_END}|${PLANE}|${A_FACE})`;
const VALUE_IS = `~(?:=|bằng|là)~${named("value", LENGTH_VALUE)}` as const;
/** "khoảng cách từ A đến (SBC) bằng a/2", "d(AB, SC) = a" */
const DISTANCE = phrase`${either(
  `[Kk]hoảng cách (?:từ|giữa) (?:hai )?(?:đường thẳng (?=[A-Z]))?${named("from", `${SOMEWHERE}|${DEFINED}`)} (?:đến|tới|và) ${named("to", SOMEWHERE)}${VALUE_IS}`,
  `(?<![\\p{L}\\d'])${named("from", POINT())} cách ${named("to", SOMEWHERE)} (?:một )?(?:khoảng|đoạn)(?: (?:bằng|là))? ${named("value", LENGTH_VALUE)}`,
  `vuông góc chung (?:của|giữa) (?:hai )?(?:đường thẳng (?=[A-Z]))?${named("from", SOMEWHERE)} và ${named("to", SOMEWHERE)}${VALUE_IS}`,
  `(?<!\\p{L})d~\\(~${named("from", SOMEWHERE)}~[,;]~${named("to", SOMEWHERE)}~\\)${VALUE_IS}`,
)}`;

export const readDistances: FactReader = (work) => {
  const pointsOf = (name: string): readonly PointExpr[] | null => {
    const labels = listPointLabels(name);
    // Definitions come before labels, or "trung điểm của SB" would be read as the line SB.
    if (/^(?:trung|trọng|tâm)/u.test(name)) {
      const point = work.pointFrom([name]);
      return point ? [point] : null;
    }
    if (name.includes("đáy")) return work.plane(name);
    // Three points fix a plane, so further labels of a face are not needed.
    if (labels.length > 0) return work.points(labels.slice(0, 3));
    // Any side face or edge of a regular pyramid is as far from its axis.
    return work.layout.isRegularPyramid ? sideFacesOf(work)[0]!.slice(0, name.includes("mặt") ? 3 : 2) : null;
  };
  for (const { from: one, to: other, value: told, text } of all(DISTANCE, work.text)) {
    const [from, to, value] = [pointsOf(one), pointsOf(other), work.length(told)];
    // A line at a distance from a plane is parallel to it, so one of its points is enough: d(AB,
    // (SCD)) is measured from A. Against another line both points stay.
    if (from && to && value)
      work.add(text, { kind: "distance", from: to.length > 2 ? from.slice(0, 1) : from, to, value });
  }
};

const AREA = phrase`(?<!\p{L})S_?[({]?${named("face", run("3"))}[)}]?~=~${named("area", POWER_VALUE)}`;
const VOLUME = phrase`(?<![\p{L}\d])V(?:_?[({]?${named("name", "[A-Z'.]{4,17}")}[)}]?)?~=~${named("volume", POWER_VALUE)}`;

/** "S_SAB = a²", "V = a³/3" */
export const readSymbols: FactReader = (work) => {
  for (const { face, area, text } of all(AREA, work.text)) {
    const [a, b, c] = work.points(splitPointLabels(face)) ?? [];
    // Where the statement uses the unit letter a, "3a²" counts as 3 but a bare "3" gives null and
    // the fact is dropped.
    const value = work.size(area, 2);
    if (a && b && c && value) work.add(text, { kind: "faceArea", face: [a, b, c], value });
  }
  for (const { name, volume, text, at } of all(VOLUME, work.text)) {
    // A named volume must have just the solid's vertices, in whatever order. A bare V counts only
    // at its first place in the text, and only if "thể tích" is never mentioned, since those words
    // may give V another meaning.
    const isWhole = name
      ? sameLabelSet(listPointLabels(name), work.solid)
      : work.text.search(/V(?!\p{L})/u) === at && !/thể tích/iu.test(work.text);
    const value = isWhole && work.size(volume, 3);
    if (value) work.add(text, { kind: "volume", value });
  }
};
