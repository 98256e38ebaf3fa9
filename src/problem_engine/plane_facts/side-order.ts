/**
 * Where points stand on a side when the statement tells their order: "sao cho AM < AN", "sao cho H nằm giữa E và K".
 * Their distances are free otherwise, so a few places are tried until all that is told holds.
 */

import { readCutPoints } from "../plane_phrases/read-cuts";
import { BETWEEN, readTakenPoints } from "../plane_phrases/taken-points";
import { CAPITAL, CAPITALS_END, CAPITALS_START, PAIR, splitTwoCapitals } from "../text/labels";
import { about, all, cap, listOf, named, opt, phrase } from "../text/phrase";

/** Parts of the side from its first end, no two of them symmetrical. */
const PLACES = [0.36, 0.68, 0.2, 0.84];

const LENGTH_CHAIN = phrase`${CAPITALS_START}${named("chain", `[A-Z]{2}(?:~[<>]~[A-Z]{2})+`)}${CAPITALS_END}(?!~[-+·*/=])`;
const SHORTER = phrase`(?=${PAIR("a")}~${named("sign", "[<>]")}~${PAIR("b")})`;
/** "theo thứ tự B, D, E, C" */
const IN_LINE = phrase`theo thứ tự (?:(?:đó|là) )?${named("names", listOf("[A-Z](?![A-Z])", 3))}`;

/** A point that stands between two others; on a ray it may also stand beyond the second. */
export interface Between {
  readonly name: string;
  readonly ends: readonly [string, string];
  readonly isRay?: boolean;
}

/** "Đường tròn qua B, C có tâm O thuộc cạnh AB" */
const CENTRE_ON_SIDE = phrase`tâm ${CAPITAL("M")} (?:nằm )?(?:thuộc|trên) ${opt("cạnh|đoạn(?: thẳng)?")}${CAPITAL("A")}${CAPITAL("B")}${CAPITALS_END}`;
/** "Các tia AB và CD cắt nhau tại E" */
const RAYS_MEET = phrase`${cap("tia")} ${PAIR("one")}~(?:,|và)~${opt("tia")}${PAIR("two")}${CAPITALS_END} cắt nhau tại ${CAPITAL("E")}${CAPITALS_END}`;
/** "Tia AM cắt BC tại D", and not "cắt BC, CD tại D, E" */
const RAY_CUTS = phrase`${cap("tia")} ${PAIR("one")}${CAPITALS_END} cắt ${opt("lại")}[^.;,]{1,40}? tại ${CAPITAL("E")}${CAPITALS_END}(?!~(?:,|và)~[A-Z](?![A-Z]))`;

/** "Hai dây AC và BD của (O) cắt nhau tại E", "E là giao điểm của hai dây AC và BD" */
const CHORDS = `hai dây ${PAIR("one")}~(?:,|và)~${opt("dây")}${PAIR("two")}${CAPITALS_END}` as const;
const CHORDS_MEET = phrase`${CAPITAL("E")} là giao~điểm ${opt("của")}${CHORDS}|${CHORDS}(?: (?:của|trong) [^.;,]{3,24})? cắt nhau tại ${CAPITAL("E")}${CAPITALS_END}`;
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
const IN_A_ROW = phrase`${ROW} (?:${ON_LINE_SO}|${SO_ON_LINE}|thẳng hàng theo thứ tự(?=~(?:[.;,)]|$)))`;

const readRows = (text: string): Between[] =>
  all(IN_A_ROW, text).flatMap(({ names }) => {
    const row = names.match(/[A-Z]/g) ?? [];
    return row.slice(2).map((last, i): Between => ({ name: row[i + 1]!, ends: [row[i]!, last] }));
  });

/** "Kéo dài MN về phía N và PQ về phía Q, chúng cắt nhau tại S" */
const PRODUCED_TO = phrase`${CAPITALS_START}${PAIR("line")} về phía ${CAPITAL("to")}${CAPITALS_END}`;
const TWO_MEET = phrase`${CAPITALS_START}${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END} cắt nhau tại ${CAPITAL("S")}${CAPITALS_END}`;
const readProducedTo = (text: string): Between[] =>
  all(PRODUCED_TO, text).flatMap(({ line, to }) =>
    all(TWO_MEET, text).flatMap(({ one, two, S }): Between[] =>
      [one, two].includes(line) && line.includes(to) ? [{ name: to, ends: [line.replace(to, ""), S] }] : [],
    ),
  );

/** "M nằm giữa A và B", "M thuộc cạnh AB", "cắt cạnh AB tại M", "cắt tia đối của tia AB tại M" */
export const readBetween = (text: string): Between[] => [
  ...[CENTRE_ON_SIDE, BETWEEN].flatMap((form) =>
    all(form, text).map(({ M, A, B }): Between => ({ name: M, ends: [A, B] })),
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

const CLOSER = about`${CAPITALS_START}$1 (?:nằm |ở )?giữa ${opt("hai điểm")}(?:$2~(?:,|và)~$3|$3~(?:,|và)~$2)${CAPITALS_END}|${CAPITALS_START}(?:$2$1|$1$2)~<~(?:$2$3|$3$2)${CAPITALS_END}|${CAPITALS_START}(?:$2$3|$3$2)~>~(?:$2$1|$1$2)${CAPITALS_END}`;
/** "M nằm giữa A và B", "AM < AB": of two points of a line M comes first from A. */
export const comesFirst = (text: string, M: string, B: string, from: string): boolean =>
  CLOSER(M, from, B).test(text);

type Places = ReadonlyMap<string, number>;
type Fact = { readonly names: string; holds(at: (name: string) => number): boolean };

const readFacts = (text: string): Fact[] => [
  ...all(BETWEEN, text).map(
    ({ M, A, B }): Fact => ({
      names: M + A + B,
      holds: (at) => (at(M) - at(A)) * (at(M) - at(B)) < 0,
    }),
  ),
  ...all(LENGTH_CHAIN, text).flatMap(({ chain }) =>
    all(SHORTER, chain).map(({ a, sign, b }): Fact => {
      const [shorter, longer] = sign === "<" ? [a, b] : [b, a];
      const length = (side: string, at: (name: string) => number) =>
        Math.abs(at(side.charAt(0)) - at(side.charAt(1)));
      return { names: a + b, holds: (at) => length(shorter, at) < length(longer, at) - 0.01 };
    }),
  ),
  ...all(IN_LINE, text).map(({ names }): Fact => {
    const letters = names.match(/[A-Z]/g) ?? [];
    const steps = (at: (name: string) => number) =>
      letters.slice(1).map((letter, i) => Math.sign(at(letter) - at(letters[i]!)));
    return {
      names: letters.join(""),
      holds: (at) => Math.abs(steps(at).reduce((a, b) => a + b, 0)) === letters.length - 1,
    };
  }),
];

function* arrangements(names: readonly string[], places: readonly number[]): Generator<[string, number][]> {
  const [name, ...others] = names;
  if (!name) yield [];
  else
    for (const place of places)
      for (const rest of arrangements(
        others,
        places.filter((other) => other !== place),
      ))
        yield [[name, place], ...rest];
}

/** Nothing when the text tells no order among these points, or one that can't be. */
export function placeInOrder(names: readonly string[], side: string, text: string): Places | undefined {
  const [start = "", end = ""] = side;
  const facts = readFacts(text).filter(({ names: told }) =>
    [...told].every((name) => side.includes(name) || names.includes(name)),
  );
  if (facts.length === 0 || names.length > PLACES.length) return undefined;
  // Two places serve until they can't: they are the farthest apart.
  const pools = [PLACES.slice(0, Math.max(2, names.length)), PLACES];
  for (const arrangement of pools.flatMap((pool) => [...arrangements(names, pool)])) {
    const places = new Map([...arrangement, [start, 0], [end, 1]]);
    if (facts.every(({ holds }) => holds((name) => places.get(name) ?? Number.NaN)))
      return new Map(arrangement);
  }
  return undefined;
}
