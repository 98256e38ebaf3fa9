/**
 * The lengths that a statement gives the edges of a figure, as chains of equal things: "AB = 2BC = 2a", "SA, SB, SC bằng nhau",
 * "AD gấp đôi AB". A chain with a value gives lengths, one without gives ratios.
 */
import { LruMap } from "../../common/lru-map";
import { NAME_END, POINT, SEGMENT, sortedPairKey } from "../text/labels";
import { LENGTH_UNIT, parseDecimal } from "../text/lengths";
import { all, either, first, named, phrase, WORD_END } from "../text/phrase";
import { readTimes, SHARES, TIMES } from "../text/proportions";
import { pairsIn } from "../text/say";
import { endsRelation, isObject } from "./fact-words";
import { evalLengthExprInVar, NO_LETTER, unitLetterOf } from "./length-formulas";
import { ratioChains } from "./length-ratios";

interface EdgeRatio {
  readonly e1: string;
  readonly e2: string;
  /** e1 is so many times as long as e2. */
  readonly ratio: number;
}

/** Edges go by their two labels in alphabetical order. */
interface EdgeLengthTable {
  /** In units of the letter a. */
  readonly lens: ReadonlyMap<string, number>;
  readonly ratios: readonly EdgeRatio[];
}

// ---------------------------------------------------------------------------------------------------------------
// Forms

const DIGITS = "\\d{1,9}(?:[.,]\\d{1,9})?";
const ROOT = `√~(?:${DIGITS}|\\(~${DIGITS}~\\))`;
const OVER = `(?:~/~${DIGITS})?`;
const COEFFICIENT = `(?:\\(~${DIGITS}${OVER}~(?:${ROOT}~)?\\)|${DIGITS}${OVER}(?:~${ROOT}${OVER})?|${ROOT}${OVER})`;
/** A dot before a blank ends a sentence. */
const BY = "(?:[·×*]|\\.(?!\\s))";
const SUFFIX = `(?:~${BY}?~${ROOT}${OVER}|~/~(?:${DIGITS}|${ROOT})|~${BY}~${DIGITS}${OVER})`;

/** "2BC", "√2·AB", "AB√3", "AB/2" */
const SEGMENT_TERM = `(?:${COEFFICIENT}~${BY}?~)?${POINT()}${POINT()}(?:${SUFFIX})?`;
const DECIMAL_MARK = "[.,](?=\\d)";
const BRACKETS = `\\((?:[\\dabxR√∛*·×/+\\-²³ ]|${DECIMAL_MARK}|\\(${DIGITS}\\)){1,20}\\)`;
/** It never ends in a blank: each "=" of a chain would double the ways to read it. */
const VALUE = `(?:[\\dabxR√∛π]|${BRACKETS})(?:[\\dabxR√∛π*·×/ ]|${DECIMAL_MARK}|(?<!\\s)${BRACKETS}){0,21}?(?<!\\s)`;

const AFTER_VALUE = `~(?:[,.](?!\\d)|[;)⊥]|(?!(?<!\\s)${BRACKETS})\\(|$|(?:và|với|có|góc|là|bởi|bị|được|rồi|tạo|hợp|biết|nên|tìm|tính|gọi|mặt|cạnh|hình|chiếu|trong|mà|còn|thì|khi|để|sao|thỏa|nằm|thuộc|chứng|vuông|cùng|đồng|đôi|cắt|ta|tâm|nội|ngoại|vẽ|quay|quanh|xung|một vòng)${WORD_END})`;
/** A length up to the end of its fact: "2a√3", "2,5 cm". */
export const LENGTH_VALUE = `${VALUE}(?:~${LENGTH_UNIT}(?= \\p{Ll}{2})|(?:~${LENGTH_UNIT}(?!\\p{L}))?(?=${AFTER_VALUE}))`;
/** An area or a volume: "a²√3/4", "12 cm³". */
export const POWER_VALUE = `(?=[\\dabxR√(])(?:[\\dabxR√*·/²³^]|${DECIMAL_MARK}|${BRACKETS}){1,21}?(?:~[cdm]?m\\^?[²³23])?(?=${AFTER_VALUE})`;
const LAST = `(?:${SEGMENT_TERM}(?![\\p{L}'′’\\d√/])|${LENGTH_VALUE})`;

/** "AB = BC = a√2", "2AB bằng AD" */
const CHAIN = phrase`(?<![\p{L}'′’\d.+\-*/√]|[+\-]\s)(?:(?:${SEGMENT_TERM}|${VALUE})~=~|(?!${SEGMENT} )${SEGMENT_TERM} bằng ){1,12}${LAST}(?!~[+\-²³°◦√])`;
const EQUALS = /\s*=\s*|\sbằng\s/u;

/** "SA² = 3a²" */
const SQUARED = phrase`(?<![\p{L}'′’\d.+\-*/√]|[+\-]\s)${POINT("P")}${POINT("Q")}²~=~${named("square", POWER_VALUE)}`;

const WHOLE_TERM = phrase`^(?:${named("times", COEFFICIENT)}~${BY}?~)?${POINT("P")}${POINT("Q")}(?:~${BY}?~${named("more", `${ROOT}${OVER}|/~(?:${DIGITS}|${ROOT})|${DIGITS}${OVER}`)})?$`;

const NOUN =
  "(?:(?:độ dài|của|các|hai|ba|cạnh(?: (?:bên|đáy))?|(?:cạnh )?đáy (?:lớn|nhỏ)|đoạn(?: thẳng)?|đường (?:thẳng|chéo|cao))(?!\\p{L}) ){0,3}";
const MANNER = "(?:~,)?(?: (?:và|có|độ dài|dài|lần lượt|đều|cùng|chỉ|cũng)(?!\\p{L})){0,5}";
/** "M cách A một khoảng", "M nằm ngoài mặt cầu và cách tâm O" */
const APART = `${POINT()}${NAME_END}(?: nằm [^.;,A-Z]{1,25}(?:\\([A-Z]\\) )?(?:và|,))? cách (?:(?:điểm|đỉnh|tâm) )?${POINT()}${NAME_END}(?: một (?:khoảng|đoạn))?`;
/** Edges, and in words how long they are: "AB, BC, CA lần lượt dài 3, 4, 5", "SA gấp đôi cạnh AB", "AB, AD tỉ lệ với 2, 3" */
const TOLD = phrase`(?<![\p{L}'′’\d.+\-*/√])${named("edges", `(?:${SEGMENT}(?:~(?:,|và|=)~${NOUN}${SEGMENT}){0,4}|${APART})`)}${named("says", "(?: [^.;,=A-Z\\d]{1,45}(?=(?:,| và)[^.;,=A-Z\\d]{0,20} lần lượt ))?")}${MANNER}${either(
  ` ${SHARES}`,
  ` (?:(?:bằng|là|gấp) ${named("times", TIMES)}~|bằng )${NOUN}${named("other", SEGMENT)}(?!~[√/·*.]~?[√\\d])`,
  ` bằng nhau(?:(?:,| và) (?:(?:đều|cùng) )?bằng ${named("values", LENGTH_VALUE)})?`,
  `(?: (?:bằng|là)|(?<= dài| cách [^.;,]{1,22})) ${named("values", `${LENGTH_VALUE}(?:~(?:[,;]|và)~${LENGTH_VALUE}){0,4}`)}`,
)}`;
/** In "AC và BD, SO" a list ends with BD. */
const ENDS_BEFORE_LAST = /(?:=|và) [^=]*,/u;
const LAST_EDGE = /(?:[A-Z]['\d]?){2}$/u;
const BETWEEN_VALUES = /\s*(?:,(?!\d)|;|và)\s*/u;

// ---------------------------------------------------------------------------------------------------------------

interface SegmentTerm {
  readonly factor: number;
  readonly labels: readonly [string, string];
}

const factorOf = (text: string): number | null =>
  text ? evalLengthExprInVar(text.startsWith("/") ? `1${text}` : text, NO_LETTER) : 1;

/** "2BC" is twice BC. */
function readSegmentTerm(piece: string): SegmentTerm | null {
  const found = first(WHOLE_TERM, piece);
  if (!found) return null;
  const [times, more] = [factorOf(found.times), factorOf(found.more)];
  const { P, Q } = found;
  return times && more && P !== Q ? { factor: times * more, labels: [P, Q] } : null;
}

interface LengthChain {
  readonly terms: readonly SegmentTerm[];
  /** What all terms equal, when the chain tells a length. */
  readonly value: number | null;
  readonly text: string;
}

/** Many readers ask for those of one and the same statement. */
const CHAINS = new LruMap<string, readonly LengthChain[]>(16);

/** "AB = 2BC = 2a" */
export function lengthChains(text: string): readonly LengthChain[] {
  const known = CHAINS.get(text);
  if (known) return known;
  const unit = unitLetterOf(text);
  const lengths = all(CHAIN, text).filter(({ at }) => !endsRelation(text, at));
  const equations = lengths.map((chain) => {
    const pieces = chain.text.split(EQUALS);
    const values = pieces.map((piece) => evalLengthExprInVar(piece, unit));
    return {
      terms: pieces.flatMap((piece) => readSegmentTerm(piece) ?? []),
      value: values.findLast((length) => length !== null) ?? null,
      text: chain.text,
    };
  });
  const quotients = ratioChains(text).flatMap(({ ratios, value, text: told }) =>
    value === null
      ? []
      : ratios.map(([above, below]) => ({ terms: termsOf(above, below, value), value: null, text: told })),
  );
  const squares = all(SQUARED, text).map(({ P, Q, square, text: told }) => {
    const value = evalLengthExprInVar(square, unit);
    return { terms: [{ factor: 1, labels: [P, Q] as const }], value: value && Math.sqrt(value), text: told };
  });
  const chains = [...equations, ...squares, ...quotients, ...toldInWords(text, unit)];
  CHAINS.set(text, chains);
  return chains;
}

function toldInWords(text: string, unit: string): LengthChain[] {
  return all(TOLD, text).flatMap(({ edges, says, shares, times, other, values, text: whole, at }) => {
    const named = pairsIn(edges);
    // "M thuộc SA, SB và SM bằng a", "SA ⊥ AB, AC bằng a" and "SB = SD, SO bằng a" measure the last one.
    const isOpen = named.length > 1 && (isObject(text, at) || ENDS_BEFORE_LAST.test(edges));
    const lines = isOpen ? named.slice(-1) : named;
    if (endsRelation(text, at)) return [];
    const told = whole.slice(says ? edges.length + says.length : isOpen ? edges.search(LAST_EDGE) : 0);
    const chain = (segments: typeof lines, factors: readonly number[] = [], value: number | null = null) => ({
      terms: segments.map((labels, i) => ({ labels, factor: factors[i] ?? 1 })),
      value,
      text: told,
    });
    if (other)
      return lines.map((line) => chain([line, ...pairsIn(other)], [1, times ? readTimes(times) : 1]));
    const sizes = (shares || values).split(BETWEEN_VALUES).filter(Boolean);
    if (sizes.length > 1 && sizes.length !== lines.length) return [];
    if (shares)
      return [
        chain(
          lines,
          sizes.map((part) => 1 / parseDecimal(part)),
        ),
      ];
    const lengths = sizes.map((size) => evalLengthExprInVar(size, unit));
    return sizes.length > 1
      ? lines.map((line, i) => chain([line], [], lengths[i]))
      : [chain(lines, [], lengths[0])];
  });
}

/** "SM/SA = 1/3" is "SM = 1/3 SA". */
const termsOf = (
  above: SegmentTerm["labels"],
  below: SegmentTerm["labels"],
  value: number,
): SegmentTerm[] => [
  { factor: 1, labels: above },
  { factor: value, labels: below },
];

/** What the text says of the edges between the given labels. A later length of the same edge counts. */
export function extractEdgeLengths(text: string, labels: readonly string[]): EdgeLengthTable {
  const known = new Set(labels);
  const lens = new Map<string, number>();
  const ratios: EdgeRatio[] = [];
  for (const chain of lengthChains(text)) {
    const terms = chain.terms
      .filter((term) => term.labels.every((label) => known.has(label)))
      .map((term) => ({ key: sortedPairKey(...term.labels), factor: term.factor }));
    if (chain.value) for (const { key, factor } of terms) lens.set(key, chain.value / factor);
    else {
      for (const [i, next] of terms.slice(1).entries()) {
        const last = terms[i]!;
        ratios.push({ e1: last.key, e2: next.key, ratio: next.factor / last.factor });
      }
    }
  }
  return { lens, ratios };
}

/** An edge of length 1. */
const UNIT = "";

/** How many times the first edge is as long as the second, as far as lengths and ratios tell. */
export function edgeRatio({ lens, ratios }: EdgeLengthTable, e1: string, e2: string): number | undefined {
  const links = [...ratios, ...[...lens].map(([edge, ratio]) => ({ e1: edge, e2: UNIT, ratio }))];
  const times = new Map([[e1, 1]]);
  // The walk goes on to the edges that it adds.
  for (const [edge, ratio] of times) {
    for (const link of links) {
      if (link.e1 === edge && !times.has(link.e2)) times.set(link.e2, ratio * link.ratio);
      if (link.e2 === edge && !times.has(link.e1)) times.set(link.e1, ratio / link.ratio);
    }
  }
  return times.get(e2);
}
