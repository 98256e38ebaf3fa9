/**
 * Which points a statement takes on which edges, lines and rays: "Trên cạnh SA lấy điểm M", "M, N lần lượt thuộc SA, SB",
 * "Kéo dài AB về phía B lấy điểm E". Where they stand there is for `edge-places.ts` to say.
 */

import { LruMap } from "../../common/lru-map";
import { ANY } from "../plane_phrases/words";
import { NAME_END, NAME_START, SEGMENT as PAIR, POINT, splitPointLabels } from "../text/labels";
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
import { NO_NEXT_FACT } from "./fact-words";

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

interface EdgePointPhrase {
  readonly points: readonly EdgePoint[];
  readonly end: number;
  readonly text: string;
}

// ---------------------------------------------------------------------------------------------------------------
// Forms

const LABEL = `${POINT()}${NAME_END}`;
const SEPARATOR = "~(?:[,;]|và)~";
const COUNT = "các|hai|ba|bốn|năm|sáu|[2-6]";
const IN_ORDER = "lần lượt|theo thứ tự|thứ tự|tương ứng";
const MOTION = `${ANY}|di động|chạy|chuyển động|thay đổi|lưu động|cố định`;

const OPPOSITE = "tia đối(?: của)?(?: (?:các|hai))?(?: tia)?";
const PROLONGED = "(?:phần|đoạn|tia) kéo dài(?: của)?(?: (?:cạnh|đoạn))?";
const EDGE_WORD = opt(
  `${OPPOSITE}|${PROLONGED}|cạnh(?: (?:bên|đáy|huyền))?|đáy (?:lớn|nhỏ)|đoạn(?: thẳng)?|đường (?:thẳng|chéo|sinh|cao)|trục|tia`,
);
/** "thuộc AC và AN = 1/4 AC": AN is no edge of the list. */
const MORE_EDGES = `(?:${SEPARATOR}${EDGE_WORD}${PAIR}${NO_NEXT_FACT})`;
const EDGES = named(
  "edges",
  `${EDGE_WORD}${PAIR}${MORE_EDGES}{0,7}(?: kéo dài)?(?: về phía (?:điểm )?${LABEL})?`,
);
const EACH_EDGE = phrase`${named("word", EDGE_WORD)}${named("pair", PAIR)}${named("after", "(?: kéo dài)?")}(?: về phía (?:điểm )?${POINT("towards")})?`;

/** "lấy M, N là trung điểm của SB": N begins something else. */
const TAKEN = `(?:điểm )?${LABEL}(?! (?:là|thuộc|trên|nằm(?! ngoài))${WORD_END}|~∈)`;
const OF_FIGURE = "(?: của (?:[^.;,]|\\.(?=[A-Z])){1,50}?)?";
/** "Trên ", and the next edge in "… và cạnh SB lấy N" */
const ON = `(?:${cap("trên")} |(?<=(?:,|\\svà)\\s{1,3})(?=(?:cạnh|đoạn|tia) ))`;
/** " lần lượt lấy các điểm " */
const TAKES = `(?: (?:${IN_ORDER}|ta)){0,3} (?:lấy|chọn|gọi|tìm|xác định|đặt|cho|vẽ|có|đánh dấu|(?<=thứ tự )(?:các )?điểm)(?: (?:${IN_ORDER}|${COUNT}|một|điểm|phân biệt)${WORD_END}){0,5} `;
/** "Trên các cạnh SA, SB của hình chóp S.ABC lần lượt lấy các điểm M, N" */
const ON_EDGE = phrase`${ON}${opt(COUNT)}${EDGES}${OF_FIGURE}(?:~,)?${TAKES}${named("names", `${TAKEN}(?:${SEPARATOR}${TAKEN}){0,7}`)}(?: (?:${MOTION}))?`;

const VERB = ["gọi", "lấy", "chọn", "tìm", "đặt", "cho", "xác định"].map(cap).join("|");
const LEAD = `(?:(?:${VERB}) )?(?:(?:${COUNT}|[Cc]ác|[Hh]ai|[Bb]a|một) )?(?:${cap("điểm")} )?`;
const MANNER = `(?: (?:là|điểm|nằm|ở|lấy|cùng|phân biệt|${COUNT}|một|${IN_ORDER}|${MOTION})${WORD_END}){0,8}`;
const INSIDE = "(?:miền trong (?:của )?)?";
/** "M, N lần lượt là các điểm thuộc các cạnh SA, SB", "M ∈ SA"; in "đỉnh S, M thuộc SA" S is told before. */
const POINTS_ON = phrase`(?<!(?<!hai |các )đỉnh )${NAME_START}${named("lead", LEAD)}${named("names", `${LABEL}(?:${SEPARATOR}(?:điểm )?${LABEL}){0,7}`)}${named("manner", MANNER)}(?: (?:thuộc|trên|trong(?= (?:đoạn|cạnh|miền) ))${WORD_END}|~∈)~${INSIDE}${opt(COUNT)}${EDGES}(?: (?:${MOTION}))?`;
/** "hình chiếu của S trên AB" puts S nowhere. */
const ANOTHER_MATTER = anyCase`(?:của|từ|vẽ|qua|đỉnh|chiếu) (?:(?:các|hai|điểm|đỉnh) )*$`;
const LED_THROUGH = phrase`[Qq]ua (?:(?:các|hai|ba|bốn|điểm) )*$`;
const TOGETHER = phrase`cùng|điểm|${IN_ORDER}`;

/** "Kéo dài AB về phía B một đoạn BE = AB", "Kéo dài SA lấy điểm E" */
const EXTENDED = phrase`${cap("kéo")} dài (?:(?:cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?|đường thẳng) )?${POINT("a")}${POINT("b")}${NAME_END}(?: về phía (?:điểm )?${POINT("towards")}${NAME_END})?(?:~,)?(?: (?:ta|lấy|thêm|một|đến|tới)){0,4} ${either(
  `đoạn(?: thẳng)? ${POINT("c")}${POINT("d")}${NAME_END}`,
  `(?:điểm )?${named("names", LABEL)}`,
)}`;

const OUTSIDE = phrase`(?:~,|~\()?~(?:và )?(?:${POINT()} )?(?:nằm ngoài|không (?:nằm trên|thuộc)) (?:đoạn(?: thẳng)?|cạnh) ${PAIR}(?:~\))?`;

/** "M là điểm chia đoạn AB theo tỉ số -2" */
const DIVIDES = phrase`${NAME_START}${LEAD}${named("names", LABEL)}(?: là)?(?: (?:một )?điểm)? chia (?:(?:đoạn(?: thẳng)?|cạnh|${named("line", "đường thẳng")}) )?${POINT("a")}${POINT("b")}${NAME_END} theo t[ỉiyỷ] (?:số|lệ) (?:k~=~)?${named("minus", "-?")}~\(?${named("over", NUMBER)}(?:~[/:]~${named("under", NUMBER)})?\)?${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Who lies on what

function whereaboutsOf(word: string): Whereabouts {
  if (word.startsWith("tia đối")) return "beyond";
  if (word.startsWith("tia")) return "ray";
  return /^(?:đường thẳng|trục)/u.test(word) ? "line" : "edge";
}

/** One edge takes all points, several take one each. */
function pairUp(names: readonly string[], edges: string): EdgePoint[] {
  const found = all(EACH_EDGE, edges);
  const told = found.map(({ word: own, pair, after, towards }) => {
    // "các tia SA, SB": the word stands once for all.
    const word = own || found[0]!.word;
    const ends = splitPointLabels(pair);
    if (!`${word}${after}`.includes("kéo dài")) return { on: whereaboutsOf(word), ends };
    // A segment is prolonged beyond its second end, unless the other is named.
    return {
      on: "beyond",
      ends: towards === ends[0] ? ends : ends.toReversed(),
    } as const;
  });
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
  const ends = [a, b];
  const segment = [c, d];
  const [name, another] = names ? splitPointLabels(names) : segment.filter((label) => !ends.includes(label));
  const from = towards || (names ? b : (segment.find((label) => ends.includes(label)) ?? ""));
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
  return pairUp(splitPointLabels(names), `${line || "cạnh"} ${a}${b}`).map((point) => ({ ...point, share }));
}

const AWAY = new Map<Whereabouts, Whereabouts>([
  ["line", "outside"],
  ["edge", "outside"],
  ["ray", "onward"],
]);

function readPhrases(text: string): EdgePointPhrase[] {
  const found = [
    ...all(EXTENDED, text).map((told) => ({ ...told, points: extension(told) })),
    ...all(DIVIDES, text).map((told) => ({ ...told, points: division(told) })),
    ...all(ON_EDGE, text).map((told) => ({
      ...told,
      points: pairUp(splitPointLabels(told.names), told.edges),
    })),
    ...all(POINTS_ON, text).flatMap((told) => {
      const names = splitPointLabels(told.names);
      // "mặt phẳng đi qua các điểm M, N nằm trên các cạnh SA, SB" places them all the same.
      const isPlaced =
        (names.length > 1 || told.lead.endsWith("điểm ")) && LED_THROUGH.test(before(text, told.at));
      if (!isPlaced && ANOTHER_MATTER.test(before(text, told.at))) return [];
      // "cắt AB tại M, N thuộc cạnh CD": nothing ties M to N.
      const isList = told.lead !== "" || TOGETHER.test(told.manner) || all(EACH_EDGE, told.edges).length > 1;
      return [{ ...told, points: pairUp(isList ? names : names.slice(-1), told.edges) }];
    }),
  ].filter(({ points }) => points.length > 0);

  const phrases: EdgePointPhrase[] = [];
  for (const told of found.sort((p, q) => p.at - q.at)) {
    if (phrases.some(({ end }) => told.at < end)) continue;
    const away = next(OUTSIDE, text, told.end);
    const points = away
      ? told.points.map((point) => ({ ...point, on: AWAY.get(point.on) ?? point.on }))
      : told.points;
    const end = away?.end ?? told.end;
    phrases.push({ points, end, text: text.slice(told.at, end) });
  }
  return phrases;
}

const PHRASES = new LruMap<string, readonly EdgePointPhrase[]>(32);

/** In the order of the text; none overlaps another. */
export const edgePointPhrases = (text: string): readonly EdgePointPhrase[] =>
  PHRASES.getOr(text, readPhrases);
