/**
 * Points that a statement takes on edges, lines and rays of a solid, and where it says that they stand there: "Trên cạnh
 * SA lấy điểm M sao cho SM = 2MA", "M, N lần lượt thuộc SA, SB", "Kéo dài AB về phía B lấy điểm E".
 */
import { LruMap } from "../../common/lru-map";
import type { LengthEquation } from "../plane_rules/length-equations";
import { permutations, shareInOrder } from "../plane_rules/side-shares";
import { ANY } from "../plane_rules/taken-points";
import { solveForPoint, vectorEquations } from "../plane_rules/vector-equations";
import {
  NAME_END,
  NAME_START,
  normalizePrimeMarks,
  POINT,
  sortedPairKey,
  splitPointLabels,
} from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import {
  all,
  anyCase,
  before,
  cap,
  either,
  type Found,
  named,
  next,
  opt,
  phrase,
  WORD_END,
} from "../text/phrase";
import { extractEdgeLengths, lengthChains } from "./edge-lengths";
import { ratioChains } from "./length-ratios";

/**
 * What is told of the place along the line through the ends: "beyond" lies on the far side of the first end, "outside" on
 * either side of the edge, "onward" past the second end.
 */
export type Whereabouts = "edge" | "line" | "ray" | "beyond" | "outside" | "onward";

export interface EdgePoint {
  readonly name: string;
  readonly ends: readonly [string, string];
  readonly on: Whereabouts;
  /** Its place, from 0 at the first end to 1 at the second, when it is told as one. */
  readonly share?: number;
}

export interface EdgePointPhrase {
  readonly points: readonly EdgePoint[];
  readonly at: number;
  readonly end: number;
  readonly text: string;
  /** The point may stand anywhere: "M di động trên cạnh SA". */
  readonly isLoose: boolean;
}

// ---------------------------------------------------------------------------------------------------------------
// Forms

const LABEL = `${POINT()}${NAME_END}`;
const PAIR = `${POINT()}${POINT()}${NAME_END}`;
const SEPARATOR = "~(?:[,;]|và)~";
const COUNT = "các|hai|ba|bốn|năm|sáu|[2-6]";
const IN_ORDER = "lần lượt|theo thứ tự|thứ tự|tương ứng";
const MOTION = `${ANY}|di động|chuyển động|thay đổi|lưu động|cố định`;

const OPPOSITE = "tia đối(?: của)?(?: (?:các|hai))?(?: tia)?|phần kéo dài(?: của)?(?: (?:cạnh|đoạn))?";
const EDGE_WORD = opt(
  `${OPPOSITE}|cạnh(?: (?:bên|đáy|huyền))?|đáy (?:lớn|nhỏ)|đoạn(?: thẳng)?|đường (?:thẳng|chéo|sinh|cao)|trục|tia`,
);
/** "thuộc AC và AN = 1/4 AC": AN is no edge of the list. */
const MORE_EDGES = `(?:${SEPARATOR}${EDGE_WORD}${PAIR}(?!~(?:[=/:⊥∥]|(?:bằng|gấp|vuông|song)(?!\\p{L}))))`;
const EDGES = named("edges", `${EDGE_WORD}${PAIR}${MORE_EDGES}{0,7}`);
const EACH_EDGE = phrase`${named("word", EDGE_WORD)}${named("pair", PAIR)}`;

/** "lấy M, N là trung điểm của SB": N begins something else. */
const TAKEN = `(?:điểm )?${LABEL}(?! (?:là|thuộc|trên|nằm)${WORD_END}|~∈)`;
const OF_FIGURE = "(?: của (?:[^.;,]|\\.(?=[A-Z])){1,50}?)?";
/** "Trên các cạnh SA, SB của hình chóp S.ABC lần lượt lấy các điểm M, N" */
const ON_EDGE = phrase`(?:${cap("trên")} |(?<=(?:,|\svà)\s{1,3})(?=(?:cạnh|đoạn|tia) ))${opt(COUNT)}${EDGES}${OF_FIGURE}(?:~,)?(?: (?:${IN_ORDER}|ta)){0,3} (?:lấy|chọn|gọi|tìm|xác định|đặt)(?: (?:${IN_ORDER}|${COUNT}|một|điểm|phân biệt)${WORD_END}){0,5} ${named("names", `${TAKEN}(?:${SEPARATOR}${TAKEN}){0,7}`)}${named("motion", `(?: (?:${MOTION}))?`)}`;

const VERB = ["gọi", "lấy", "chọn", "tìm", "đặt", "cho", "xác định"].map(cap).join("|");
const LEAD = `(?:(?:${VERB}) )?(?:(?:${COUNT}|[Cc]ác|[Hh]ai|[Bb]a|một) )?(?:${cap("điểm")} )?`;
const MANNER = `(?: (?:là|điểm|nằm|ở|lấy|cùng|phân biệt|${COUNT}|một|${IN_ORDER}|${MOTION})${WORD_END}){0,8}`;
const INSIDE = "(?:miền trong (?:của )?)?";
/** "M, N lần lượt là các điểm thuộc các cạnh SA, SB", "M ∈ SA" */
const POINTS_ON = phrase`${NAME_START}${named("lead", LEAD)}${named("names", `${LABEL}(?:${SEPARATOR}(?:điểm )?${LABEL}){0,7}`)}${named("manner", MANNER)}(?: (?:thuộc|trên|trong(?= (?:đoạn|cạnh) ))${WORD_END}|~∈)~${INSIDE}${opt(COUNT)}${EDGES}${named("motion", `(?: (?:${MOTION}))?`)}`;
/** "hình chiếu của S trên AB" puts S nowhere. */
const ANOTHER_MATTER = anyCase(phrase`(?:của|từ|hạ|qua|đỉnh|chiếu) (?:(?:các|hai|điểm|đỉnh) )*$`);
const TOGETHER = phrase`cùng|điểm|${IN_ORDER}`;

/** "M là điểm nằm giữa A và B" */
const BETWEEN = phrase`${NAME_START}${LEAD}${named("names", LABEL)}(?: là (?:một )?điểm)?(?: nằm)? giữa (?:hai điểm )?${POINT("a")}${NAME_END} và ${POINT("b")}${NAME_END}`;
const IS_CONDITION = anyCase(phrase`(?:sao cho|thỏa(?: mãn)?|với|để) (?:điểm )?$`);

/** "Kéo dài AB về phía B một đoạn BE = AB", "Kéo dài SA lấy điểm E" */
const EXTENDED = phrase`${cap("kéo")} dài (?:(?:cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?|đường thẳng) )?${POINT("a")}${POINT("b")}${NAME_END}(?: về phía (?:điểm )?${POINT("towards")}${NAME_END})?(?:~,)?(?: (?:ta|lấy|thêm|một|chọn|đến|tới)){0,4} ${either(
  `đoạn(?: thẳng)? ${POINT("c")}${POINT("d")}${NAME_END}`,
  `(?:điểm )?${named("names", LABEL)}`,
)}`;

const OUTSIDE = phrase`(?:~,|~\()?~(?:và )?(?:${POINT()} )?(?:nằm ngoài|không (?:nằm trên|thuộc)) (?:đoạn(?: thẳng)?|cạnh) ${PAIR}(?:~\))?`;

/** "M là điểm chia đoạn AB theo tỉ số -2" */
const DIVIDES = phrase`${NAME_START}${LEAD}${named("names", LABEL)}(?: là)?(?: (?:một )?điểm)? chia (?:(?:đoạn(?: thẳng)?|cạnh|${named("line", "đường thẳng")}) )?${POINT("a")}${POINT("b")}${NAME_END} theo t[ỉiyỷ] (?:số|lệ) (?:k~=~)?${named("minus", "-?")}~${named("over", NUMBER)}(?:~[/:]~${named("under", NUMBER)})?${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Who lies on what

function whereaboutsOf(word: string): Whereabouts {
  if (/^(?:tia đối|phần kéo)/u.test(word)) return "beyond";
  if (word.startsWith("tia")) return "ray";
  return /^(?:đường thẳng|trục)/u.test(word) ? "line" : "edge";
}

const labelsOf = (text: string): string[] => splitPointLabels(text).map(normalizePrimeMarks);

/** One edge takes all points, several take one each. */
function pairUp(names: readonly string[], edges: string): EdgePoint[] {
  const told = all(EACH_EDGE, edges).map(({ word, pair }) => ({
    on: whereaboutsOf(word),
    ends: labelsOf(pair),
  }));
  if (told.length > 1 && told.length !== names.length) return [];
  const points = names.map((name, i): EdgePoint => {
    const { on, ends } = told[told.length > 1 ? i : 0]!;
    return { name, on, ends: [ends[0]!, ends[1]!] };
  });
  return points.every(({ name, ends: [a, b] }) => a !== b && name !== a && name !== b) ? points : [];
}

function extension({
  a,
  b,
  towards,
  c,
  d,
  names,
}: Found<"a" | "b" | "towards" | "c" | "d" | "names">): EdgePoint[] {
  const ends = [a, b].map(normalizePrimeMarks);
  const segment = [c, d].map(normalizePrimeMarks);
  const [name, another] = names ? labelsOf(names) : segment.filter((label) => !ends.includes(label));
  const from = normalizePrimeMarks(
    towards || (names ? b : (segment.find((label) => ends.includes(label)) ?? "")),
  );
  const other = ends.find((label) => label !== from);
  const fits = name && !another && other && ends.includes(from) && !ends.includes(name);
  return fits && (names || segment.includes(from)) ? [{ name, ends: [from, other], on: "beyond" }] : [];
}

/**
 * M divides AB in the ratio k when MA = k·MB as vectors. Of a segment a positive k is also said for AM : MB, as the point
 * would lie outside.
 */
function division({
  names,
  line,
  a,
  b,
  minus,
  over,
  under,
}: Found<"names" | "line" | "a" | "b" | "minus" | "over" | "under">): EdgePoint[] {
  const size = parseDecimal(over) / (under ? parseDecimal(under) : 1);
  const ratio = minus || !line || size === 1 ? -size : size;
  const share = -ratio / (1 - ratio);
  if (!Number.isFinite(share) || size < 1e-6) return [];
  return pairUp(labelsOf(names), `${line || "cạnh"} ${a}${b}`).map((point) => ({ ...point, share }));
}

const AWAY = new Map<Whereabouts, Whereabouts>([
  ["line", "outside"],
  ["edge", "outside"],
  ["ray", "onward"],
]);

function readPhrases(text: string): EdgePointPhrase[] {
  const found = [
    ...all(EXTENDED, text).map((told) => ({ ...told, motion: "", points: extension(told) })),
    ...all(DIVIDES, text).map((told) => ({ ...told, motion: "", points: division(told) })),
    ...all(ON_EDGE, text).map((told) => ({ ...told, points: pairUp(labelsOf(told.names), told.edges) })),
    ...all(POINTS_ON, text).flatMap((told) => {
      if (ANOTHER_MATTER.test(before(text, told.at))) return [];
      const names = labelsOf(told.names);
      // "cắt AB tại M, N thuộc cạnh CD": nothing ties M to N.
      const isList = told.lead !== "" || TOGETHER.test(told.manner) || all(EACH_EDGE, told.edges).length > 1;
      return [
        {
          ...told,
          motion: told.motion + told.manner,
          points: pairUp(isList ? names : names.slice(-1), told.edges),
        },
      ];
    }),
    ...all(BETWEEN, text).flatMap((told) => {
      const points = pairUp(labelsOf(told.names), `cạnh ${told.a}${told.b}`);
      return IS_CONDITION.test(before(text, told.at)) ? [] : [{ ...told, motion: "", points }];
    }),
  ].filter(({ points }) => points.length > 0);

  const phrases: EdgePointPhrase[] = [];
  for (const { at, end, motion, points } of found.sort((p, q) => p.at - q.at)) {
    if (phrases.some((other) => at < other.end)) continue;
    const away = next(OUTSIDE, text, end);
    const placed = away ? points.map((point) => ({ ...point, on: AWAY.get(point.on) ?? point.on })) : points;
    const last = away?.end ?? end;
    phrases.push({
      points: placed,
      at,
      end: last,
      text: text.slice(at, last),
      isLoose: IS_MOTION.test(motion),
    });
  }
  return phrases;
}
const IS_MOTION = phrase`${MOTION}`;

const PHRASES = new LruMap<string, readonly EdgePointPhrase[]>(32);

/** In the order of the text; none overlaps another. */
export function edgePointPhrases(text: string): readonly EdgePointPhrase[] {
  const known = PHRASES.get(text);
  if (known) return known;
  const phrases = readPhrases(text);
  PHRASES.set(text, phrases);
  return phrases;
}

// ---------------------------------------------------------------------------------------------------------------
// Where it stands there

/** "B là trung điểm của AM", "B nằm giữa A và M" */
const IN_THE_MIDDLE = phrase`${NAME_START}${POINT("middle")} (?:là ${named("half", "trung điểm")} (?:của )?(?:(?:đoạn(?: thẳng)?|cạnh) )?${POINT("a")}${POINT("b")}${NAME_END}|(?:nằm )?giữa ${POINT("a")}${NAME_END} và ${POINT("b")}${NAME_END})`;

/** For "SM/SA = SN/SB = k". */
const FREE_RATIO = 0.37;

/** The orders in which the points may follow each other along the line, the likeliest first. */
function ordersOf([a, b]: readonly [string, string], names: readonly string[], on: Whereabouts): string[][] {
  const within = permutations(names);
  const inside = within.map((some) => [a, ...some, b]);
  const onward = within.map((some) => [a, b, ...some]);
  const beyond = within.map((some) => [...some, a, b]);
  switch (on) {
    case "edge":
      return inside;
    case "beyond":
      return beyond;
    case "onward":
      return onward;
    case "ray":
      return [...inside, ...permutations([...names, b]).map((some) => [a, ...some])];
    case "outside":
      return [...onward, ...beyond];
    case "line":
      return [...inside, ...onward, ...beyond];
  }
}

/** No statement ties more points of one edge together. */
const MOST = 3;

/**
 * The places of points on one edge from 0 at its first end to 1 at the second, as far as the lengths that the statement
 * tells fix them all.
 */
export function placeAlongEdge(
  text: string,
  { ends, on }: Pick<EdgePoint, "ends" | "on">,
  names: readonly string[],
): ReadonlyMap<string, number> | undefined {
  if (names.length > MOST) return undefined;
  const labels = [...ends, ...names];
  const isOnLine = (segment: readonly string[]) => segment.every((label) => labels.includes(label));
  // The reader of places knows points by single letters.
  const letterOf = (label: string) => String.fromCharCode(65 + labels.indexOf(label));
  const part = (segment: readonly string[], times: number) => ({
    times,
    segment: segment.map(letterOf).join(""),
  });
  const value = extractEdgeLengths(text, ends).lens.get(sortedPairKey(...ends));

  const equations: LengthEquation[] = [];
  for (const chain of lengthChains(text)) {
    const terms = chain.terms
      .filter((term) => isOnLine(term.labels))
      .map((term) => part(term.labels, term.factor));
    const [first] = terms;
    if (first && chain.value && value && first.segment !== "AB" && first.segment !== "BA")
      equations.push({ left: first, right: { value: chain.value, unit: "" } });
    equations.push(...terms.slice(1).map((right, i) => ({ left: terms[i]!, right })));
  }
  for (const [above, below] of ratioChains(text).flatMap((chain) =>
    chain.value === null ? chain.ratios : [],
  ))
    if (isOnLine([...above, ...below]))
      equations.push({ left: part(above, 1), right: part(below, FREE_RATIO) });
  const middles = all(IN_THE_MIDDLE, text)
    .map(({ middle, a, b, half }) => ({ labels: [a, middle, b].map(normalizePrimeMarks), half }))
    .filter(({ labels: three }) => isOnLine(three));
  for (const {
    labels: [a = "", middle = "", b = ""],
    half,
  } of middles)
    if (half) equations.push({ left: part([a, middle], 1), right: part([middle, b], 1) });

  const keepsMiddles = (order: readonly string[]) =>
    middles.every(({ labels: three }) => {
      const [a = 0, middle = 0, b = 0] = three.map((label) => order.indexOf(label));
      return (a - middle) * (b - middle) < 0;
    });
  const side = { host: "AB", ...(value ? { length: { value, unit: "" as const } } : {}) };
  const letters = names.map(letterOf);
  const orders = ordersOf(ends, names, on).filter(keepsMiddles);
  // "Trên AB lấy M sao cho B là trung điểm của AM" means the line.
  const tried = orders.length > 0 ? orders : ordersOf(ends, names, "outside").filter(keepsMiddles);
  for (const order of tried) {
    const places = shareInOrder(side, letters, equations, order.map(letterOf), false);
    if (places) return new Map(names.map((name, i) => [name, places.get(letters[i]!)!]));
  }
  return undefined;
}

/** "vectơ SM = 2vectơ MA" */
function placeByVectors(text: string, { name, ends }: EdgePoint): number | undefined {
  for (const { weights } of vectorEquations(text)) {
    const share = solveForPoint(weights, name);
    if (share && [...share.keys()].every((label) => ends.includes(label))) return share.get(ends[1]) ?? 0;
  }
  return undefined;
}

/** The place of a point by its own lengths, else together with the others on its edge. */
export function placeOfEdgePoint(text: string, point: EdgePoint): number | undefined {
  const { name, ends } = point;
  const told = edgePointPhrases(text)
    .flatMap(({ points }) => points)
    .find((other) => other.name === name && other.share !== undefined && other.ends.join() === ends.join());
  if (told) return told.share;
  const byVectors = placeByVectors(text, point);
  if (byVectors !== undefined) return byVectors;
  const alone = placeAlongEdge(text, point, [name])?.get(name);
  if (alone !== undefined) return alone;
  const key = sortedPairKey(...ends);
  const neighbours = edgePointPhrases(text)
    .flatMap(({ points }) => points)
    .filter((other) => other.name !== name && sortedPairKey(...other.ends) === key)
    .map((other) => other.name);
  return neighbours.length > 0
    ? placeAlongEdge(text, point, [...new Set([name, ...neighbours])])?.get(name)
    : undefined;
}
