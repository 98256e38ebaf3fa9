/**
 * What a statement tells of the sizes of arcs, spelled out in chords and angles at the centre: "cung AC = cung CD" gives
 * "AC = CD", "sđ cung lớn AB = 240°" gives "góc AOB = 120°".
 */
import { circlesNamedThrough } from "../plane_phrases/circle-points";
import { onlyCentre } from "../plane_phrases/circle-sizes";
import { CAPITAL, CAPITALS_END, PAIR, splitPairList } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { all, before, type Found, listOf, named, opt, type Phrase, phrase } from "../text/phrase";
import { readTimes, SHARES, sayDecimal, TIMES } from "../text/proportions";

const OF_ARC = "(?:sđ~|[Ss]ố đo (?:của )?)";
const ARC = `(?:${OF_ARC}?cung~${opt("tròn")}|${OF_ARC})${opt("nhỏ")}[A-Z]{2}${CAPITALS_END}`;
/** In a list only the first one needs the word. */
const ARCS = named("arcs", `${ARC}(?:~(?:,|và)~(?:${ARC}|[A-Z]{2}${CAPITALS_END})){1,5}`);

export type Spelling = (text: string) => string[];
/** Each match of the form in other words. */
export const spell =
  <Names extends string>(
    form: Phrase<Names>,
    tell: (found: Found<Names>, text: string) => string | string[],
  ): Spelling =>
  (text) =>
    all(form, text).flatMap((found) => tell(found, text));

/** The angle at the centre over the small arc. */
function central([a = "", b = ""]: string, degrees: number, text: string): string[] {
  const [one, two] = [a, b].map((end) => circlesNamedThrough(text, end));
  const centre = one?.find((circle) => two?.includes(circle)) ?? onlyCentre(text);
  const size = Math.min(degrees, 360 - degrees);
  return centre?.length === 1 && size > 0 && !(a + b).includes(centre)
    ? [`góc ${a}${centre}${b} = ${sayDecimal(size)}°`]
    : [];
}

/** The arcs AB, BC, CA make up the whole circle. */
const isClosed = (arcs: readonly string[]): boolean =>
  arcs.every((arc, i) => arc.charAt(1) === arcs[(i + 1) % arcs.length]?.charAt(0));

function inProportion(arcs: readonly string[], shares: readonly number[], text: string): string[] {
  if (arcs.length !== shares.length) return [];
  const [first = "", ...others] = arcs;
  const sum = shares.reduce((total, share) => total + share, 0);
  if (isClosed(arcs)) return arcs.flatMap((arc, i) => central(arc, (360 * shares[i]!) / sum, text));
  return others.flatMap((arc, i) => (shares[i + 1] === shares[0] ? [`${first} = ${arc}`] : []));
}

const LARGE_AND_SMALL = [
  // "cung lớn gấp ba lần cung nhỏ", "số đo cung lớn AB gấp đôi số đo cung nhỏ AB"
  phrase`cung lớn ${opt(PAIR("ends"))}(?:có số đo )?(?:gấp|bằng) ${named("times", TIMES)} ${opt("số đo")}${opt("của")}cung nhỏ`,
  // "cung nhỏ AB bằng một nửa cung lớn AB", "sđ cung nhỏ AB = 1/3 sđ cung lớn AB"
  phrase`cung nhỏ ${opt(PAIR("ends"))}(?:có số đo )?(?:=|bằng) ${named("part", TIMES)} ${opt("sđ|số đo")}${opt("của")}cung lớn`,
];
const TWO_ENDS = phrase`(?:[Dd]ây ${opt("cung")}|điểm )${CAPITAL("a")}(?:~(?:,|và)~)?${CAPITAL("b")}${CAPITALS_END}`;

const SPELLINGS: readonly Spelling[] = [
  // "cung AC = cung CD = cung DB", "các cung AC, CD, DB bằng nhau"
  spell(phrase`${named("arcs", `${ARC}(?:~(?:=|bằng)~${ARC})+`)}`, ({ arcs }) => [
    splitPairList(arcs).join(" = "),
  ]),
  spell(phrase`${ARCS} ${opt("có số đo")}bằng nhau`, ({ arcs }) => [splitPairList(arcs).join(" = ")]),
  spell(
    phrase`cung bằng nhau ${opt("là")}${named("arcs", listOf(`[A-Z]{2}${CAPITALS_END}`))}`,
    ({ arcs }) => [splitPairList(arcs).join(" = ")],
  ),
  // "số đo cung lớn AB bằng 240°"
  spell(
    phrase`cung ${opt("nhỏ|lớn")}${PAIR("ends")}${CAPITALS_END}~(?:=|bằng|là|có số đo(?: bằng| là)?)~${named("size", NUMBER)}°`,
    ({ ends, size }, text) => central(ends, parseDecimal(size), text),
  ),
  // "các cung AB, BC, CA tỉ lệ với 3, 4, 5"
  spell(phrase`${ARCS} ${opt("có số đo")}${SHARES}`, ({ arcs, shares }, text) =>
    inProportion(splitPairList(arcs), (shares.match(/\d+(?:,\d+)?/g) ?? []).map(parseDecimal), text),
  ),
  ...LARGE_AND_SMALL.map((form) =>
    spell<"ends" | "times" | "part">(form, ({ ends, times, part, at }, text) => {
      const known = all(TWO_ENDS, before(text, at, 200)).at(-1);
      const ratio = times ? readTimes(times) : 1 / readTimes(part);
      return central(ends || (known ? known.a + known.b : ""), 360 / (1 + ratio), text);
    }),
  ),
];

export const spellOutArcs = (text: string): string[] => SPELLINGS.flatMap((spelling) => spelling(text));
