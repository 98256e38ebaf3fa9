/**
 * "Tam giác ABC có DE // BC, AD = 2, DB = 4": whoever writes so means a line that runs from side to side. The ends that nobody has placed
 * get the sides that they lie on.
 */
import {
  STANDS_ALONE as ALONE,
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  isMentioned,
  NAME_END,
  PAIR,
  sortedLetters,
} from "../../text/labels";
import { about, all, cap, first, named, opt, phrase, rewrite } from "../../text/phrase";
import { TASKS } from "../parts/words";

const FIGURE = phrase`
  (?:${cap("tam")}~giác|${cap("hình")} thang|${cap("hình")} bình hành) ${opt("nhọn|tù|vuông|cân|đều")}
    ${named("corners", "[A-Z]{3,4}")}${CAPITALS_END}
`;
const ALONG = phrase`
  ${CAPITALS_START}${CAPITAL("one")}${CAPITAL("other")}~(?://|∥|song~song(?: với)?)~${opt("cạnh|đáy")}${PAIR("side")}
    ${NAME_END}
`;
const THROUGH = phrase`(?:[Qq]ua|[Tt]ừ|[Tt]ại) ${opt("đỉnh|điểm")}${named("corner", "[A-Z]")}${NAME_END}`;
const CLAIM = phrase`${TASKS}[^.;]*`;
const SIDE = `${opt("cạnh|đoạn(?: thẳng)?")}${PAIR("host")}${NAME_END}` as const;
const SIZED = phrase`[A-Z]{2}~=~(?=[\d√])`;
const HAS_CIRCLE = phrase`đường~tròn`;
/** "D thuộc AB", "Trên cạnh AB lấy điểm D", "AD = 2, DB = 4" */
const ON = about`
  $1 (?:(?:nằm )?trên|thuộc|∈|là trung~điểm của) ${SIDE}
  |[Tt]rên ${SIDE} lấy ${opt("một")}${opt("điểm")}$1${NAME_END}
  |${CAPITALS_START}${named("from", "[A-Z]")}$1~=~[^.;A-Z]{1,12}$1${named("to", "[A-Z]")}~=
`;
/** "DE // BC và DE = BC", "CE // AB": that tells where E is. */
const PLACED = about`$1~=~$2|(?:[$4]$3|$3[$4])~(?://|∥|⊥|song~song|vuông~góc)`;

/** "AD và BC cắt nhau tại E, AB // CD": what meets in the third corner leads to those ends. */
const MEETS = about`
  (?:cắt|gặp|giao)[^.;]{1,30} (?:tại|ở) ${opt("điểm")}$1${NAME_END}
  |${CAPITALS_START}$1 (?:thuộc|∈|nằm giữa|là giao~điểm)
`;

const hostOf = (text: string, ...ends: readonly string[]): string => {
  const found = ends.map((end) => first(ON(end), text)).find(Boolean);
  return found ? found.host || found.from + found.to : "";
};

/** Each place may be the start of the next parallel: "DE // BC, EF // AB". */
export function placeParallelEnds(text: string): string {
  const [line, figure] = [first(ALONG, text), first(FIGURE, text)];
  if (!line) return text;
  const corners = figure?.corners ?? sortedLetters(line.side + hostOf(text, line.one, line.other));
  const isTriangle =
    new Set(corners).size === 3 && !corners.includes(line.one) && !corners.includes(line.other);
  // Whoever has a picture needn't say "tam giác ABC"; where there is a circle, that holds the corners.
  if (isTriangle && !HAS_CIRCLE.test(text) && (figure?.at ?? text.length) > line.at)
    return placeParallelEnds(`Cho tam giác ${[...new Set(corners)].join("")}. ${text}`);
  const placed = placeOnce(text);
  return placed === text ? text : placeParallelEnds(placed);
}

function placeOnce(text: string): string {
  const figures = all(FIGURE, text);
  return rewrite(text, ALONG, ({ one, other, side, at, text: written }) => {
    const corners = figures.find((figure) => [...side].every((end) => figure.corners.includes(end)))?.corners;
    const isClaim = all(CLAIM, text).some((claim) => claim.at < at && at < claim.end);
    if (!corners || isClaim || [one, other].some((end) => corners.includes(end))) return written;
    const [apex, more] = [...corners].filter((corner) => !side.includes(corner));
    if (apex && !more && MEETS(apex).test(text)) return written;
    const told = rewrite(text.slice(0, at), SIZED, () => "");
    const known = rewrite(text, CLAIM, () => "");
    // "Vẽ ME // AC, MF // AB" starts from a point that is there.
    const isStart = all(ALONG, text).filter((line) => line.one === one).length > 1;
    const open = (isStart ? [other] : [one, other]).filter(
      (end) => !ALONE(end).test(known) && !isMentioned(told, end),
    );
    if (open.length === 0 || open.some((end) => PLACED(one + other, side, end, corners).test(text)))
      return written;
    // The sides that go on from both ends of the parallel one
    const sides = [...corners].map((corner, i) => corner + (corners[i + 1] ?? corners[0]));
    const others = sides.filter((line) => sortedLetters(line) !== sortedLetters(side));
    const hosts = [...side].map((end) => others.find((line) => line.includes(end))!);
    // "Qua đỉnh A vẽ đường thẳng XY song song với BC" meets no side anywhere else.
    const corner = first(THROUGH, text.slice(text.lastIndexOf(".", at) + 1, at))?.corner ?? "";
    if (corners.includes(corner) && corner && !side.includes(corner))
      return open.length === 2 ? `${written} (${corner} nằm giữa ${one} và ${other})` : written;
    if (open.length === 2) return `${written} (${one} ∈ ${hosts[0]}, ${other} ∈ ${hosts[1]})`;
    const host = hostOf(text, open[0] === one ? other : one);
    const [left, another] = hosts.filter((line) => sortedLetters(line) !== sortedLetters(host));
    return another ? written : `${written} (${open[0]} ∈ ${left})`;
  });
}
