/**
 * Facts that a statement tells in words, spelled out in the signs that `stated-facts.ts` reads: "hai trung tuyến BM và CN bằng
 * nhau" gives "BM = CN". The figure is held against them.
 */

import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  PAIR,
  splitPairList,
  TRIPLE,
} from "../../text/labels";
import { LENGTH_UNIT, NUMBER, parseDecimal } from "../../text/lengths";
import { all, before, type Found, gap, listOf, named, opt, type Phrase, phrase } from "../../text/phrase";
import { readTimes, SHARES, sayDecimal, TIMES } from "../../text/proportions";
import { ANGLE_NAME } from "../plane-phrases/angle-facts";
import { circlesNamedThrough } from "../plane-phrases/circle-points";
import { onlyCentre } from "../plane-phrases/circle-sizes";
import { angleAt } from "../plane-phrases/which-figure";
import { AT, IN_ORDER, namedPolygon, QUAD, SEGMENT_WORD, TRIANGLE } from "../plane-phrases/words";
import { sidesOf } from "./triangle-facts";

type Spelling = (text: string) => string[];
/** Each match of the form in other words. */
const spell =
  <Names extends string>(
    form: Phrase<Names>,
    tell: (found: Found<Names>, text: string) => string | string[],
  ): Spelling =>
  (text) =>
    all(form, text).flatMap((found) => tell(found, text));

const anglesOf = (corners: string): string[] =>
  sidesOf(corners).map((side, i) => `góc ${corners.at(i - 1)}${side}`);
const allEqual = (members: readonly string[]): string => members.join(" = ");

const POLYGON = phrase`${namedPolygon("name")}`;
const polygonsWith = (corner: string, text: string): Set<string> =>
  new Set(all(POLYGON, text).flatMap(({ name }) => (name.includes(corner) ? name : [])));

const ACROSS = "(?:vuông~góc(?! với (?!nhau))|bằng nhau)";

/** What follows the name of a figure and still speaks of it. */
const ITS = `${namedPolygon("name")}(?:(?!giác|hình|chia)[^.]){0,60}?` as const;
const ANGLE = `góc ${ANGLE_NAME}(?![\\p{L}\\d'])`;
const SIZE = `${NUMBER}(?:~${LENGTH_UNIT})?`;
const CORNER_KIND = `${named("kind", "vuông cân|vuông|cân")} ${AT}${CAPITAL("corner")}${NAME_END}` as const;
const SOME_CORNER_KIND = phrase`${CORNER_KIND}`;
/** The angle between two sides that meet in one end; of others the size may be that of its neighbour. */
function sizeBetween(one: string, two: string, size: string): string {
  const vertex = [...one].find((end) => two.includes(end));
  return vertex
    ? `góc ${one.replace(vertex, "")}${vertex}${two.replace(vertex, "")} = ${size}°`
    : `(${one}, ${two}) = ${size}°`;
}
const HALVES = `${CAPITAL("vertex")}${named("on", "[A-Za-z]")}${NAME_END}` as const;
const MAKE = "(?:tạo|hợp|làm)(?: thành)?";
const ANGLE_SIZE = `${opt("một")}góc ${opt("là|bằng")}${named("size", NUMBER)}°` as const;

function inProportion(members: readonly string[], written: string): string[] {
  const shares = written.match(/\d+(?:,\d+)?/g) ?? [];
  if (shares.length !== members.length) return [];
  return members[0]?.startsWith("góc")
    ? [`${members.join(" : ")} = ${shares.join(" : ")}`]
    : [allEqual(members.map((side, i) => `${side}/${shares[i]}`))];
}

// ---------------------------------------------------------------------------------------------------------------
// Arcs, in chords and angles at the centre: "cung AC = cung CD" gives "AC = CD", "sđ cung lớn AB = 240°" gives "góc AOB = 120°"

const OF_ARC = "(?:sđ~|[Ss]ố đo (?:của )?)";
const ARC = `(?:${OF_ARC}?cung~${opt("tròn")}|${OF_ARC})${opt("nhỏ")}[A-Z]{2}${CAPITALS_END}`;
/** In a list only the first one needs the word. */
const ARCS = named("arcs", `${ARC}(?:~(?:,|và)~(?:${ARC}|[A-Z]{2}${CAPITALS_END})){1,5}`);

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

function arcsInProportion(arcs: readonly string[], shares: readonly number[], text: string): string[] {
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
const TWO_ENDS = phrase`(?:[Dd]ây |điểm )${CAPITAL("a")}(?:~(?:,|và)~)?${CAPITAL("b")}${CAPITALS_END}`;

// ---------------------------------------------------------------------------------------------------------------

const SPELLINGS: readonly Spelling[] = [
  // "tam giác đều ABC", "tam giác ABC vuông tại A, cân tại B"
  spell(
    phrase`${TRIANGLE} (?:đều ${TRIPLE("name")}${CAPITALS_END}|${TRIPLE("name")} đều(?=~(?:$|[.,(]|và|có|cạnh|nội)))`,
    ({ name }) => allEqual(sidesOf(name)),
  ),
  spell(
    phrase`
      ${TRIANGLE} ${opt("đều|nhọn|tù|vuông|cân")}${TRIPLE("name")}
        ${named("kinds", `(?:(?:,| và)? (?:vuông cân|vuông|cân) ${AT}[A-Z]${NAME_END}){1,3}`)}
    `,
    ({ name, kinds }) =>
      all(SOME_CORNER_KIND, kinds).flatMap(({ kind, corner }) => {
        if (!name.includes(corner)) return [];
        const legs = [...name.replace(corner, "")].map((end) => corner + end);
        return kind.split(" ").map((word) => legs.join(word === "cân" ? " = " : " ⊥ "));
      }),
  ),
  // "BM và CN bằng nhau"
  spell(phrase`(?<!cung\s)${CAPITALS_START}${named("sides", listOf("[A-Z]{2}"))} bằng nhau`, ({ sides }) =>
    allEqual(splitPairList(sides).slice(-2)),
  ),
  // "AB song song và bằng dây CD", "AD vuông góc và bằng AB"
  spell(
    phrase`
      ${CAPITALS_START}${PAIR("one")} ${named("how", "song~song|vuông~góc")} ${opt("với")}và bằng ${SEGMENT_WORD}
        ${PAIR("two")}${NAME_END}
    `,
    ({ one, how, two }) => [`${one} ${how.startsWith("s") ? "//" : "⊥"} ${two}`, `${one} = ${two}`],
  ),
  // "các tiếp tuyến AB và AC vẽ từ A vuông góc với nhau"
  spell(
    phrase`${CAPITALS_START}${PAIR("one")}~(?:,|và)~${PAIR("two")} (?:(?![A-Z]{2}|không )[^.;,]){1,40}? vuông~góc với nhau`,
    ({ one, two }) => `${one} ⊥ ${two}`,
  ),
  // "dây AB có độ dài 8 cm", "trung tuyến AM bằng 5 cm", "dây AB dài bằng bán kính"
  spell(
    phrase`
      (?<!cung (?:(?:nhỏ|lớn) )?|(?:đến|tới) (?:dây |đường~thẳng |cạnh )?)
        (?:(?:[Mm]ỗi|[Hh]ai|[Cc]ác) (?:\p{Ll}+ ){1,3}${PAIR("other")}~(?:,|và)~)?(?<![-+−·*:/]\s?)${CAPITALS_START}
        ${PAIR("one")} (?:${opt("cùng|đều")}có độ dài|dài|bằng)(?: (?:bằng|là))? (?:
          ${named("size", `${NUMBER}~(?:√~\\d+)?${LENGTH_UNIT}?`)}(?![\p{L}\d√/]|~(?:[-+−·*:°]|độ)|,\d)
          |bán~kính(?! [A-Z])
        )
    `,
    ({ other, one, size }) => [other, one].filter(Boolean).map((line) => `${line} = ${size || "R"}`),
  ),
  // "hai dây AB và CD song song với nhau có độ dài theo thứ tự bằng 40 cm và 48 cm"
  spell(
    phrase`
      (?<![A-Z]{2}~(?:,|và)~)${CAPITALS_START}${PAIR("one")}~(?:,|và)~${PAIR("two")}${gap(40, ".;A-Z")}có độ dài ${opt(IN_ORDER)}
        ${opt("là|bằng")}${named("first", SIZE)}(?:,| và) ${named("second", SIZE)}
    `,
    ({ one, two, first, second }) => [`${one} = ${first}`, `${two} = ${second}`],
  ),
  // "trung tuyến AM bằng nửa cạnh BC"
  spell(
    phrase`
      (?:tuyến|cao|giác|chéo) ${PAIR("one")} (?:=|bằng) ${named("half", opt("(?:một )?nửa"))}
        ${opt("cạnh(?: huyền| bên| đáy)?")}${PAIR("two")}${NAME_END}(?!~[-+−·*:/])
    `,
    ({ one, half, two }) => `${one} = ${two}${half && "/2"}`,
  ),
  // "tứ giác ABCD có hai đường chéo vuông góc và bằng nhau", "hình thang ABCD vuông tại A và D, hai đường chéo vuông góc với nhau tại O"
  spell(
    phrase`${ITS} đường~chéo ${opt("[A-Z]{2}~(?:,|và)~[A-Z]{2}")}${named("how", `${ACROSS}(?: (?:với nhau )?và ${ACROSS})?`)}`,
    ({ name: [a, b, c, d, more], how }) =>
      d && !more
        ? (how.match(/vuông|bằng/g) ?? []).map((one) => `${a}${c} ${one === "vuông" ? "⊥" : "="} ${b}${d}`)
        : [],
  ),
  // "hình thoi ABCD có đường chéo BD bằng cạnh của hình thoi"
  spell(
    phrase`${ITS}${PAIR("one")} bằng cạnh(?: (?:của )?(?:hình (?:thoi|vuông)|nó)|(?=[.,]|$))`,
    ({ name, one }) => `${one} = ${name.slice(0, 2)}`,
  ),
  // "tam giác ABC có ba cạnh bằng nhau", "tứ giác ABCD có các cạnh đối song song"
  spell(phrase`${ITS}(?:ba|bốn|các) ${named("what", "cạnh|góc")} bằng nhau`, ({ name, what, text }) =>
    text.includes("ba ") && name.length > 3 ? [] : allEqual(what === "góc" ? anglesOf(name) : sidesOf(name)),
  ),
  spell(phrase`${ITS}(?:các (?:cặp )?|hai cặp )cạnh đối (?:bằng nhau|song~song)`, ({ name }) => {
    const [a, b, c, d] = sidesOf(name);
    return d ? [`${a} // ${c}`, `${b} // ${d}`] : [];
  }),
  // "hình bình hành ABCD có một góc vuông", "tứ giác ABCD có ba góc vuông"
  spell(phrase`${ITS}${named("count", "một|ba|bốn")} góc vuông`, ({ name, count }) => {
    const [first = "", ...others] = name.length > 3 ? anglesOf(name) : [];
    return first && `${[first, ...(count === "một" ? [] : others)].join(" = ")} = 90°`;
  }),
  // "hai góc B và C phụ nhau"
  spell(
    phrase`${named("one", ANGLE)} và ${opt("góc")}${named("two", ANGLE_NAME)} ${named("how", "phụ|bù")} nhau`,
    ({ one, two, how }) => `${one} + góc ${two} = ${how === "bù" ? 180 : 90}°`,
  ),
  // "tia AD chia góc BAC thành hai góc bằng nhau", "đường cao AH và trung tuyến AM chia góc A thành ba phần bằng nhau"
  spell(
    phrase`
      ${CAPITALS_START}(?:[A-Z]${CAPITAL("near")}~(?:,|và)~(?:\p{Ll}+ ){0,3})?${CAPITAL("vertex")}
        ${CAPITAL("far")} chia góc ${named("angle", "[A-Z]{3}|[A-Z]")} thành (?:hai|ba) (?:góc|phần) bằng nhau
    `,
    ({ near, vertex, far, angle }, text) => {
      const [from = "", , to = ""] = (angle === vertex && angleAt(vertex, text)) || angle;
      const rays = [from, ...near, far, to];
      return allEqual(rays.slice(1).map((ray, i) => `góc ${rays[i]}${vertex}${ray}`));
    },
  ),
  // "các cạnh AB, AC, BC tỉ lệ với 3, 4, 5", "các góc A, B, C tỉ lệ với 2, 3, 4", "ba góc tỉ lệ với 1, 2, 3"
  spell(
    phrase`(?<!cung (?:(?:nhỏ|lớn) )?)${CAPITALS_START}${named("sides", listOf("[A-Z]{2}"))} ${SHARES}`,
    ({ sides, shares }) => inProportion(splitPairList(sides), shares),
  ),
  spell(phrase`góc ${named("corners", listOf("(?:góc )?[A-Z]"))} ${SHARES}`, ({ corners, shares }) =>
    inProportion(corners.match(/[A-Z]/g)?.map((corner) => `góc ${corner}`) ?? [], shares),
  ),
  spell(phrase`${ITS}(?:ba|bốn|các) ${named("what", "cạnh|góc")} ${SHARES}`, ({ name, what, shares }) =>
    inProportion(what === "góc" ? anglesOf(name) : sidesOf(name), shares),
  ),
  // "góc B lớn hơn góc C là 20°", "AB ngắn hơn AC 2 cm"
  spell(
    phrase`
      (?<![+]~|tổng (?:của )?[A-Z]{2} và )${named("one", `${ANGLE}|${CAPITALS_START}[A-Z]{2}`)} (?:${named("less", "kém|(?:nhỏ|bé|ngắn) hơn")}|${opt("lớn|dài")}hơn) ${opt("cạnh")}
        ${named("two", `${ANGLE}|[A-Z]{2}`)} ${opt("là|một (?:góc|đoạn|khoảng)")}${named("size", `${SIZE}°?`)}
    `,
    ({ one, less, two, size }) => `${less ? two : one} − ${less ? one : two} = ${size}`,
  ),
  // "tổng của góc A và góc B bằng 120°"
  spell(
    phrase`
      ${named("sum", "[Tt]ổng|[Hh]iệu")} ${gap(14, ".A-Z")}${named("one", ANGLE)} và ${opt("góc")}
        ${named("two", "[A-Z]{3}|[A-Z]")} (?:là|bằng) ${named("size", NUMBER)}°
    `,
    ({ sum, one, two, size }) => `${one} ${sum.endsWith("ổng") ? "+" : "−"} góc ${two} = ${size}°`,
  ),
  // "hai góc kề nhau xOy và yOz có tổng số đo bằng 100°"
  spell(
    phrase`
      góc [^.;A-Z]{0,12}${named("one", ANGLE_NAME)} và ${opt("góc")}${named("two", ANGLE_NAME)} có ${named("sum", "tổng|hiệu")} ${opt("số đo")}
        (?:là|bằng) ${named("size", NUMBER)}°
    `,
    ({ sum, one, two, size }) => `góc ${one} ${sum === "tổng" ? "+" : "−"} góc ${two} = ${size}°`,
  ),
  // "góc A gấp đôi góc B", "góc C bằng nửa góc B"
  spell(
    phrase`${named("one", ANGLE)} (?:gấp|bằng) ${named("times", TIMES)} ${named("two", ANGLE)}`,
    ({ one, times, two }) => `${one} = ${sayDecimal(readTimes(times))} ${two}`,
  ),
  // "AC là tia phân giác của góc A"
  spell(
    phrase`
      (?:${CAPITALS_START}${HALVES} là ${opt("tia|đường")}phân~giác|tia phân~giác ${HALVES}) ${opt("trong")}
        ${opt("của")}góc ${named("angle", "[A-Za-z][A-Z][A-Za-z]|[A-Z]")}${NAME_END}
        (?!(?:,| và) ${opt("góc")}[A-Za-z][A-Z][A-Za-z]${NAME_END})
    `,
    ({ vertex: one, on: two, angle }, text) => {
      // "BD là tia phân giác của góc D"
      const [vertex, on] = angle === two ? [two, one] : [one, two];
      const isClear = angle === vertex && polygonsWith(vertex, text).size === 1;
      const [from, at, to] = (isClear && angleAt(vertex, text)) || angle;
      return at === vertex ? `góc ${from}${at}${on} = góc ${on}${at}${to}` : [];
    },
  ),
  // "trung tuyến AM đồng thời là đường phân giác": only at the apex of an isosceles triangle
  spell(
    phrase`(?:tuyến|cao|phân~giác) ${CAPITAL("apex")}[A-Z] (?:đồng thời|cũng) là ${opt("đường|tia")}(?:trung~t|cao|phân~giác)`,
    ({ apex }, text) => {
      const [from, , to] = angleAt(apex, text) ?? "";
      return to ? `${apex}${from} = ${apex}${to}` : [];
    },
  ),
  // "hai tiếp tuyến AB, AC tạo với nhau góc 60°", "dây AC tạo với đường kính AB một góc 30°", "góc giữa AB và AC bằng 60°"
  ...[
    phrase`
      ${CAPITALS_START}${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END}(?:[^.;A-Z]|(?<=\(|tại )[A-Z]){0,44}
        ${MAKE} ${opt("với nhau")}${ANGLE_SIZE}
    `,
    phrase`${CAPITALS_START}${PAIR("one")} ${MAKE} với [^.;A-Z]{0,16}${PAIR("two")} ${ANGLE_SIZE}`,
    phrase`
      góc (?:giữa|(?:tạo|hợp)(?: thành)? bởi) [^.;A-Z]{0,24}${PAIR("one")}~(?:,|và)~${SEGMENT_WORD}${PAIR("two")}
        ${CAPITALS_END}[^.;=A-Z]{0,30}(?:\([A-Z]['\d]?\) )?(?:=|bằng|là) ${named("size", NUMBER)}°
    `,
  ].map((form) => spell<"one" | "two" | "size">(form, ({ one, two, size }) => sizeBetween(one, two, size))),
  // "hai tiếp tuyến tại A và B vuông góc với nhau"
  spell(
    phrase`
      tiếp~tuyến (?:của (?:đường~tròn )?\([^()]{1,12}\) )?tại ${CAPITAL("A")} và ${opt("tại")}${CAPITAL("B")}
        ${NAME_END}[^.;,A-Z]{0,9}(?:\([^()]{1,12}\) )?
        (?:vuông~góc(?! với [^n])|${MAKE} ${opt("với nhau")}${ANGLE_SIZE})
    `,
    ({ A, B, size }, text) => {
      const O = onlyCentre(text);
      return O ? `góc ${A}${O}${B} = ${sayDecimal(180 - parseDecimal(size || "90"))}°` : [];
    },
  ),
  // "tiếp tuyến Ax tạo với dây AB góc 40°", "dây AB tạo với tia Ax góc 40°"
  ...[
    phrase`(?<!\p{L})${CAPITAL("A")}${named("x", "[t-z]")} ${MAKE} với ${SEGMENT_WORD}${PAIR("chord")} ${ANGLE_SIZE}`,
    phrase`
      (?<!\p{L})${PAIR("chord")} ${MAKE} với ${opt("tiếp~tuyến")}${opt("tia")}${CAPITAL("A")}${named("x", "[t-z]")} ${ANGLE_SIZE}
    `,
  ].map((form) =>
    spell<"A" | "x" | "chord" | "size">(form, ({ A, x, chord, size }) =>
      chord.includes(A) ? `góc ${x}${A}${chord.replace(A, "")} = ${size}°` : [],
    ),
  ),
  // "hình chữ nhật ABCD có chiều dài 8 cm, chiều rộng 6 cm"
  spell(
    phrase`
      ${QUAD} ${named("name", "[A-Z]{4}")} có chiều dài ${opt("là|bằng")}${named("long", SIZE)}(?:,| và) chiều rộng ${opt("là|bằng")}
        ${named("short", SIZE)}
    `,
    ({ name, long, short }) => [`${name.slice(0, 2)} = ${long}`, `${name.slice(1, 3)} = ${short}`],
  ),
  // "cung AC = cung CD = cung DB", "các cung AC, CD, DB bằng nhau"
  spell(phrase`${named("arcs", `${ARC}(?:~(?:=|bằng)~${ARC})+`)}(?!~[-+−])`, ({ arcs }) => [
    splitPairList(arcs).join(" = "),
  ]),
  spell(phrase`${ARCS} ${opt("có số đo")}bằng nhau`, ({ arcs }) => [splitPairList(arcs).join(" = ")]),
  spell(
    phrase`cung bằng nhau ${opt("là")}${named("arcs", listOf(`[A-Z]{2}${CAPITALS_END}`))}`,
    ({ arcs }) => [splitPairList(arcs).join(" = ")],
  ),
  // "số đo cung lớn AB bằng 240°"
  spell(
    phrase`
      (?<!hơn ${opt("số đo")})cung ${opt("nhỏ|lớn")}${PAIR("ends")}${CAPITALS_END}~
        (?:=|bằng|là|có số đo(?: bằng| là)?)~${named("size", NUMBER)}°
    `,
    ({ ends, size }, text) => central(ends, parseDecimal(size), text),
  ),
  // "các cung AB, BC, CA tỉ lệ với 3, 4, 5"
  spell(phrase`${ARCS} ${opt("có số đo")}${SHARES}`, ({ arcs, shares }, text) =>
    arcsInProportion(splitPairList(arcs), (shares.match(/\d+(?:,\d+)?/g) ?? []).map(parseDecimal), text),
  ),
  ...LARGE_AND_SMALL.map((form) =>
    spell<"ends" | "times" | "part">(form, ({ ends, times, part, at }, text) => {
      const known = all(TWO_ENDS, before(text, at, 200)).at(-1);
      const ratio = times ? readTimes(times) : 1 / readTimes(part);
      return central(ends || (known ? known.a + known.b : ""), 360 / (1 + ratio), text);
    }),
  ),
];

/** Each fact as a clause of its own. */
export const spellOutFacts = (text: string): string[] => [
  ...new Set(SPELLINGS.flatMap((spelling) => spelling(text))),
];
