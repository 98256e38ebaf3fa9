/** Which points of a line a statement puts between others: "sao cho H nằm giữa E và K", "theo thứ tự B, D, E, C". */

import { CAPITAL, CAPITALS_END, CAPITALS_START, PAIR, splitTwoCapitals } from "../../text/labels";
import { all, cap, listOf, named, opt, phrase } from "../../text/phrase";
import { readCutPoints } from "../plane-phrases/read-cuts";
import { BETWEEN, readTakenPoints } from "../plane-phrases/taken-points";

/** A point that stands between two others; on a ray it may also stand beyond the second. */
export interface Between {
  readonly name: string;
  readonly ends: readonly [string, string];
  readonly isRay?: boolean;
}

/** "Đường tròn qua B, C có tâm O thuộc cạnh AB", "(O) tiếp xúc với hai cạnh AB, AC lần lượt tại M, N" */
const ON_SIDE = phrase`
  tâm ${CAPITAL("M")} (?:nằm )?(?:thuộc|trên) ${opt("cạnh|đoạn(?: thẳng)?")}${CAPITAL("A")}${CAPITAL("B")}
    ${CAPITALS_END}
  |(?<=(?<!bàng[^.;]{0,50})tiếp~xúc [^.;]{0,25})cạnh ${CAPITAL("A")}${CAPITAL("B")}
    (?=(?:~(?:,|và)~${opt("cạnh")}[A-Z]{2})? ${opt("lần~lượt")}tại ${CAPITAL("M")}${CAPITALS_END})
  |(?<=(?<!bàng[^.;]{0,50})tiếp~xúc [^.;]{0,25}cạnh [A-Z]{2}~(?:,|và)~${opt("cạnh")})${CAPITAL("A")}${CAPITAL("B")} ${opt("lần~lượt")}tại [A-Z]~
    (?:,|và)~${CAPITAL("M")}${CAPITALS_END}
`;
/** "Trên d lấy hai điểm B và C nằm khác phía đối với H" */
const BOTH_SIDES = phrase`
  ${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")} ${opt("nằm|ở")}(?:về )?(?:khác|hai) phía (?:của|đối với|so với|với) ${opt("điểm")}
    ${CAPITAL("M")}${CAPITALS_END}(?! (?:đối|so) với)
`;
/** "Các tia AB và CD cắt nhau tại E" */
const RAYS_MEET = phrase`
  ${cap("tia")} ${PAIR("one")}~(?:,|và)~${opt("tia")}${PAIR("two")}${CAPITALS_END} cắt nhau tại ${CAPITAL("E")}
    ${CAPITALS_END}
`;
/** "Tia AM cắt BC tại D", and not "cắt BC, CD tại D, E" */
const RAY_CUTS = phrase`
  (?<!đối của )${cap("tia")} ${PAIR("one")}${CAPITALS_END} cắt ${opt("lại")}[^.;,]{1,40}? tại ${CAPITAL("E")}
    ${CAPITALS_END}(?!~(?:,|và)~[A-Z](?![A-Z]))
`;

/** "Hai dây AC và BD của (O) cắt nhau tại E", "E là giao điểm của hai dây AC và BD" */
const CHORDS = `hai dây ${PAIR("one")}~(?:,|và)~${opt("dây")}${PAIR("two")}${CAPITALS_END}` as const;
const CHORDS_MEET = phrase`
  ${CAPITAL("E")} là giao~điểm ${opt("của")}${CHORDS}
  |${CHORDS}(?: (?:của|trong) [^.;,]{3,24})? cắt nhau tại ${CAPITAL("E")}${CAPITALS_END}
`;
const MADE_LONGER = /ngoài|kéo dài/u;
const readInChords = (text: string): Between[] =>
  MADE_LONGER.test(text)
    ? []
    : all(CHORDS_MEET, text).flatMap(({ one, two, E }) =>
        [one, two].map(([a = "", b = ""]) => ({ name: E, ends: [a, b] as const })),
      );

/** Points that the rays of a statement reach. */
export const readOnRays = (text: string): Between[] => [
  ...all(RAYS_MEET, text).flatMap(({ one, two, E }) => [one, two].map((ray) => aheadOn(ray, E))),
  ...all(RAY_CUTS, text).map(({ one, E }) => aheadOn(one, E)),
];

const aheadOn = ([from = "", to = ""]: string, name: string): Between => ({
  name,
  ends: [from, to],
  isRay: true,
});

const ROW = named("names", listOf("[A-Z](?![A-Z])", 3));
/** "ba điểm A, B, C thuộc d theo thứ tự đó" */
const ON_LINE_SO =
  "(?:cùng )?(?:thuộc|nằm trên|trên|thẳng hàng)[^.;,A-Z]{0,24} theo thứ tự (?:đó|ấy|này|trên)";
/** "A, B, C theo thứ tự nằm trên một đường thẳng" */
const SO_ON_LINE =
  "theo thứ tự (?:(?:đó|ấy|này|trên) )?(?:cùng )?(?:thuộc|(?:nằm )?trên) (?:một |cùng một )?đường~thẳng";
/** "Trên xy lấy ba điểm A, B, C theo thứ tự" */
const ON_LINE_TAKEN =
  "(?<=[Tt]rên (?:(?:một )?đường~thẳng )?(?:[a-z]{1,2} )?lấy (?:(?:ba|bốn|các) )?điểm |thẳng hàng )";
const END = "(?=~(?:[.;,)]|$))";
const IN_A_ROW = phrase`
  ${ON_LINE_TAKEN}${ROW} theo thứ tự
  |${ROW} (?:${ON_LINE_SO}|${SO_ON_LINE}|thẳng hàng theo thứ tự${END})
  |(?:nằm|sao cho|xếp) theo thứ tự ${ROW}${END}
`;

const readRows = (text: string): Between[] =>
  all(IN_A_ROW, text).flatMap(({ names }) => {
    const row = names.match(/[A-Z]/g) ?? [];
    return row.slice(2).map((last, i): Between => ({ name: row[i + 1]!, ends: [row[i]!, last] }));
  });

/** "Kéo dài MN về phía N và PQ về phía Q, chúng cắt nhau tại S" */
const PRODUCED_TO = phrase`${CAPITALS_START}${PAIR("line")} về phía ${CAPITAL("to")}${CAPITALS_END}`;
const TWO_MEET = phrase`
  ${CAPITALS_START}${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END} cắt nhau tại ${CAPITAL("S")}${CAPITALS_END}
`;
const readProducedTo = (text: string): Between[] =>
  all(PRODUCED_TO, text).flatMap(({ line, to }) =>
    all(TWO_MEET, text).flatMap(({ one, two, S }): Between[] =>
      [one, two].includes(line) && line.includes(to) ? [{ name: to, ends: [line.replace(to, ""), S] }] : [],
    ),
  );

/** "M nằm giữa A và B", "M thuộc cạnh AB", "cắt cạnh AB tại M", "cắt tia đối của tia AB tại M" */
export const readBetween = (text: string): Between[] => [
  ...[ON_SIDE, BETWEEN, BOTH_SIDES].flatMap((form) =>
    // "Tiếp xúc với cạnh BC tại B"
    all(form, text).flatMap(({ M, A, B }): Between[] =>
      M === A || M === B ? [] : [{ name: M, ends: [A, B] }],
    ),
  ),
  ...readRows(text),
  ...readProducedTo(text),
  ...readInChords(text),
  ...[...readTakenPoints(text), ...readCutPoints(text)].flatMap(
    ({ name, host, on, isAtEitherEnd }): Between[] => {
      const [a, b] = splitTwoCapitals(host);
      if (!a || !b || on === "line" || isAtEitherEnd) return [];
      return [on === "beyond" ? { name: b, ends: [a, name] } : { name, ends: [a, b], isRay: on === "ray" }];
    },
  ),
];
