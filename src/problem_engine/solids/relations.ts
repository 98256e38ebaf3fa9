/**
 * What a statement relates: lines perpendicular to lines and planes, planes perpendicular to planes, and where points
 * project to. Each reader finds every such fact with the words that tell it, in the order of the text; who asks decides
 * which points and planes are those of the solid.
 */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, before, either, gap, listOf, named, opt, type Phrase, phrase } from "../text/phrase";
import { IS, isObject, NO_NEXT_FACT, PLANE, run, TRIANGLE_WORD } from "./fact-words";
import {
  ONTO_WORD_PATTERN,
  PAIRWISE_PERPENDICULAR_PATTERN,
  PERPENDICULAR_PATTERN,
  PROJECTION_PHRASE_PATTERN,
} from "./patterns";

/** Two different points of a line. */
export type Pair = readonly [string, string];

export function pairsOf(text: string): Pair[] {
  const labels = splitPointLabels(text);
  const pairs = labels.map((a, i) => [a, labels[i + 1] ?? a] as const);
  return pairs.filter(([a, b], i) => i % 2 === 0 && a !== b);
}

/** "Mặt phẳng chứa MN song song với AB" tells of the plane. */
const START =
  "(?<![\\p{L}\\d'])(?<!(?:[Mm]ặt phẳng|[Mm]p|\\)) (?:[^.;,]{1,12} )?(?:qua|chứa) (?:(?:đường thẳng|cạnh) )?)";
const LINE = `${POINT()}${POINT()}(?![(\\p{L}\\d'])`;
const LINE_WORD = opt("(?:các )?(?:đường~thẳng|cạnh(?: (?:bên|đáy))?)");
const PERPENDICULAR = `~${PERPENDICULAR_PATTERN}~`;

// ---------------------------------------------------------------------------------------------------------------
// Lines

interface RelatedLines {
  readonly lines: readonly [Pair, Pair];
  readonly text: string;
}

/** The second of two lines that are named together, unless it opens the next fact. */
const ONE_MORE = `(?:~(?:,|và)~${LINE}(?! là )${NO_NEXT_FACT})?`;
/** "Vẽ AH, AK vuông góc với SB, SC" goes item by item. */
const NOT_IN_TURN = `(?<![Vv]ẽ (?:${LINE}(?:,| và) ){1,3}${LINE})`;
const LINES = phrase`${either(
  // "SA ⊥ BC", "SA vuông góc với AB và AC", "SA và SB vuông góc với SC"; not SC in "SB = SC, SA ⊥ BC"
  `(?<!=~)${START}${named("one", listOf(LINE, 1))}${NOT_IN_TURN}${PERPENDICULAR}${LINE_WORD}${named("others", `${LINE}${ONE_MORE}`)}`,
  // "AB và CD vuông góc với nhau"
  `${START}${named("one", LINE)} và ${LINE_WORD}${named("others", LINE)} vuông góc(?: với)? nhau`,
)}`;

/** "MN là đoạn vuông góc chung của AB và CD" */
const COMMON = phrase`${START}${named("one", LINE)} là (?:đoạn|đường) vuông góc chung của (?:hai )?${LINE_WORD}${named("others", `${LINE} và ${LINE}`)}`;

/** "(P) song song với AB và CD cắt tứ diện theo thiết diện là hình vuông": two sides of it go along those lines. */
const ALONG_SECTION = phrase`song song với (?:cả )?(?:hai )?${LINE_WORD}${named("one", LINE)}(?:,| và) ${LINE_WORD}${named("others", LINE)}[^?]{1,80}?[Tt]hiết diện (?:(?:thu )?được )?là (?:một )?hình (?:chữ nhật|vuông)`;

const linesOf =
  (form: Phrase<"one" | "others">) =>
  (text: string): RelatedLines[] =>
    all(form, text).flatMap(({ one, others, text: told, at }) =>
      pairsOf(one)
        .slice(isObject(text, at) ? -1 : 0)
        .filter((line) => !others.includes(line.join("")))
        .flatMap((line) => pairsOf(others).map((other) => ({ lines: [line, other] as const, text: told }))),
    );
export const perpendicularLines = linesOf(LINES);
export const commonPerpendiculars = linesOf(COMMON);
export const sidesOfSections = linesOf(ALONG_SECTION);

/** "MN // BC", "MN song song với đường thẳng BC" */
const PARALLEL = phrase`${START}${named("one", LINE)}~(?:(?:\/\/|∥)~|song song (?:với )?)${LINE_WORD}${named("other", LINE)}`;

export const parallelLines = (text: string): RelatedLines[] =>
  all(PARALLEL, text).flatMap(({ one, other, text: told }) => {
    const [line, second] = pairsOf(one + other);
    return line && second ? [{ lines: [line, second] as const, text: told }] : [];
  });

/** "SA, SB, SC đôi một vuông góc" */
const MEASURED_LINE = `${LINE}(?:~=~(?:[\\da-chx-z√/]|[.,]\\d){1,8})?`;
const PAIRWISE = phrase`${START}${named("lines", listOf(MEASURED_LINE))} (?:(?:là|và) )?(?:ba )?(?:đường thẳng )?${PAIRWISE_PERPENDICULAR_PATTERN}(?: với nhau)?`;
/** "các cạnh bên của hình chóp đôi một vuông góc" */
const PAIRWISE_SIDE_EDGES = anyCase`các cạnh bên${gap(40, ".;")} ${PAIRWISE_PERPENDICULAR_PATTERN}(?: với nhau)?`;

interface LineList {
  /** Empty for "các cạnh bên". */
  readonly lines: readonly Pair[];
  readonly text: string;
}
export const pairwisePerpendicular = (text: string): LineList[] => [
  ...all(PAIRWISE, text).map(({ lines, text: told }) => ({
    lines: [...new Map(pairsOf(lines).map((line) => [line.join(), line])).values()],
    text: told,
  })),
  ...all(PAIRWISE_SIDE_EDGES, text).map(({ text: told }) => ({ lines: [], text: told })),
];

/** "SA = a√3 và vuông góc …" */
const LENGTH_BETWEEN = "(?:~=~(?:[^.;,A-Z]|[.,]\\d){1,22}?(?:~,| và)?~(?=⊥|vuông))?";
const LINE_ON_PLANE = phrase`${either(
  // "SA và SB cùng vuông góc với đáy"
  `${START}${named("line", listOf(LINE))} (?:cùng|đều) ${PERPENDICULAR_PATTERN}~${named("plane", PLANE)}`,
  `(?<![\\p{L}\\d'])\\(?${named("line", POINT() + POINT())}\\)?(?![\\p{L}\\d'])${LENGTH_BETWEEN}~(?:cùng )?${PERPENDICULAR_PATTERN}~${named("plane", PLANE)}`,
  `${named("plane", PLANE)}${PERPENDICULAR}${LINE_WORD}${named("line", POINT() + POINT())}${NAME_END}`,
  // "khoảng cách từ S đến (ABCD) là SH"
  `[Kk]hoảng cách từ ${POINT("from")} (?:đến|tới) ${named("plane", PLANE)} (?:là|bằng) ${named("line", `\\k<from>${POINT()}`)}${NAME_END}`,
)}`;
/** "Mặt phẳng qua AB vuông góc với (SCD)": the plane is perpendicular, not the line. */
const CARRIES_PLANE = anyCase`(?:mặt~phẳng|mp)[^.;]{0,20}(?:chứa|qua) ${LINE_WORD}$`;

export const linesOnPlanes = (text: string) =>
  all(LINE_ON_PLANE, text).flatMap(({ line, plane, text: told, at }) => {
    return CARRIES_PLANE.test(before(text, at, 40))
      ? []
      : pairsOf(line).map((pair) => ({ line: pair, plane, text: told }));
  });

// ---------------------------------------------------------------------------------------------------------------
// Planes

const FACE_WORD = `(?:${TRIANGLE_WORD}|(?:[Mm]ặt (?:bên|chéo|phẳng)|mp))~`;
const KIND = "(?:đều|vuông cân|vuông|cân)";
const FACE = `(?:(?:${FACE_WORD})?\\(~${run("3,4")}~\\)|${FACE_WORD}(?:${KIND} )?${run("3,4")}${NAME_END})`;
const IN_PLANE = "(?:nằm trong|nằm trên|thuộc) (?:(?:một|hai|các) )?mặt phẳng";
const BOTH = "(?:(?:cùng|đều) )?";

/** What is said of a triangle before its plane: "là tam giác cân tại S". */
const OF_FACE = `(?: (?:là (?:một )?(?:tam giác )?)?(?:${KIND}|hình (?:vuông|chữ nhật|thoi))(?: tại ${POINT()})?(?: cạnh [\\da√/]{1,8})?(?: có góc [^.;,°]{1,20}°)?)?`;
const NOT_ANOTHER_FACE = `(?:(?!${FACE_WORD}\\(?[A-Z]|[Gg]óc (?:giữa|tạo|hợp))[^.;]){0,80}?`;
const POLYGON_WORD = opt(`(?:${TRIANGLE_WORD}|hình (?:vuông|chữ nhật|thoi|bình hành|thang))(?: ${KIND})?`);

const PLANES = phrase`${either(
  // "(SAB) và (SAD) cùng vuông góc với mặt phẳng đáy"
  `${named("one", FACE)}~(?:,|và)~${named("more", `${FACE}|${run("3,4")}${NAME_END}`)} ${BOTH}(?:${IN_PLANE} )?${PERPENDICULAR_PATTERN}~${named("other", PLANE)}`,
  // "(SAB) và (ABCD) vuông góc với nhau"
  `${named("one", FACE)}~(?:,|và)~${named("other", PLANE)} (?:vuông góc(?: với)? nhau|⊥ nhau)`,
  // "tam giác SAB cân tại S và nằm trong mặt phẳng vuông góc với đáy"
  `(?:${named("one", FACE)}|(?<![A-Z])${named("one", run("3,4"))}(?= là (?:một )?tam giác))(?:${NOT_ANOTHER_FACE} ${IN_PLANE} |${OF_FACE} và )${PERPENDICULAR_PATTERN}~${named("other", PLANE)}`,
  // "(SAB) ⊥ (ABCD)", "(ABCD) vuông góc với (SAB) và (SAD)"
  `${named("one", PLANE)}${PERPENDICULAR}${named("other", `${PLANE}|${FACE}`)}(?:~(?:,|và)~${named("also", FACE)}${NO_NEXT_FACT})?`,
  // "hình vuông ABCD và tam giác đều SAB nằm trong hai mặt phẳng vuông góc"
  `${POLYGON_WORD}(?<![A-Z'])${named("one", run("3,4"))}${NAME_END}(?:(?![A-Z]{3})[^.;]){0,35}?(?:,| và) ${POLYGON_WORD}${named("other", run("3,4"))}${NAME_END}${gap(55, ".;")}(?:nằm )?(?:trong|trên) hai mặt phẳng (?:vuông góc|⊥)(?: với nhau)?`,
)}`;

export const perpendicularPlanes = (text: string) =>
  all(PLANES, text).flatMap(({ one, more, other, also, text: told, at }) =>
    (more && isObject(text, at) ? [more] : [one, more]).flatMap((plane) =>
      [other, also].flatMap((second) =>
        plane && second ? [{ planes: [plane, second] as const, text: told }] : [],
      ),
    ),
  );

// ---------------------------------------------------------------------------------------------------------------
// Projections

interface Projection {
  readonly of: string;
  readonly plane: string;
  /** The phrases that may say where the point projects to, the likeliest first. */
  readonly foot: readonly string[];
  readonly text: string;
}

const OF_POINT = `(?:(?:đỉnh|điểm) )?${POINT("of")}${NAME_END}` as const;
const ONTO = ` ${ONTO_WORD_PATTERN} ${named("plane", PLANE)}` as const;
const FOOT = named("foot", "(?:[^.;,]|[.,](?=\\d)|,(?= (?:sao cho|thỏa|với|mà) )){1,80}");
const PROJECTED = phrase`${either(
  `${PROJECTION_PHRASE_PATTERN} ${OF_POINT}${ONTO} ${IS} ${FOOT}`,
  `${OF_POINT} có hình chiếu(?: vuông góc)?${ONTO} ${IS} ${FOOT}`,
)}`;
/** "trung điểm H của AB là hình chiếu của S trên (ABC)", but no list: "Gọi H, K là …" */
const PROJECTS_HERE = phrase`(?<![Gg]ọi (?:${POINT()}(?:,| và) ){1,3}${POINT()}) ${IS} ${PROJECTION_PHRASE_PATTERN} ${OF_POINT}${ONTO}(?!~,?~theo phương)`;

const SENTENCE_END = /[.;]/;
const FIRST_WORD = /^(?:Trung|Trọng|Trực|Giao|Tâm|Điểm)(?!\p{L})/u;
const FACT_LEAD = phrase`^~(?:[Bb]iết(?: rằng)?|[Gg]iả sử|[Vv]ới|[Cc]ó) `;
const cleaned = (text: string): string =>
  text
    .replace(FACT_LEAD, "")
    .trim()
    .replace(FIRST_WORD, (word) => word.toLowerCase());

export const projections = (text: string): Projection[] => [
  ...all(PROJECTED, text).map(({ of, plane, foot, text: told }) => ({
    of,
    plane,
    foot: [cleaned(foot)],
    text: told,
  })),
  ...all(PROJECTS_HERE, text).map(({ of, plane, text: told, at }) => {
    const lead = before(text, at, 60).split(SENTENCE_END).at(-1) ?? "";
    const parts = lead.split(/,| và | có /u);
    const foot = parts.length > 1 ? [cleaned(lead), cleaned(parts.at(-1) ?? "")] : [cleaned(lead)];
    return { of, plane, foot, text: lead.trimStart() + told };
  }),
];
