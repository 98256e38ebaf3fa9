/** What lies on what: midpoints, and points where lines meet, by whatever rule they were placed. */

import { type Fact, parallel, perpendicular, sizeless } from "../plane_model/relax";
import { endsOf } from "../plane_model/spots";
import { readCutPoints, readCuts } from "../plane_phrases/read-cuts";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { CHANGING, IN_ORDER, POINT_WORD, QUAD, RELATION, SEGMENT_WORD } from "../plane_phrases/words";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  LINE_PAIR,
  NAME_END,
  PAIR,
  QUADRUPLE,
  splitLinePairs,
  splitPairList,
  splitPointList,
  TRIPLE,
} from "../text/labels";
import { all, before, cap, listOf, named, next, opt, phrase } from "../text/phrase";
import { directed, equallyFar, onLine } from "./straight-rows";

const lieOn = (point: string, line: string): Fact[] => (line.includes(point) ? [] : [onLine(point, line)]);
const inMiddle = (point: string, line: string): Fact[] => [
  ...lieOn(point, line),
  equallyFar(point, line, line.charAt(0) + point),
];

const NAMES = named("names", listOf(`[A-Z]${NAME_END}`, 1));
/** In "M là trung điểm của BC, OM cắt AB" the second line begins something else. */
const BEGINS_MORE =
  "(?!~(?:và [A-Z]{2} )?(?:cắt|giao|gặp|kéo dài|là|đi qua|vuông~góc|song~song|⊥|//|=|lần~lượt cắt))";
const SIDE = `${SEGMENT_WORD}[A-Z]{2}${CAPITALS_END}`;
const SIDES = named("sides", `${SIDE}(?:~(?:,~và|,|và)~${SIDE}${BEGINS_MORE}){0,15}`);
/** "M, N lần lượt là trung điểm của AB, AC", "O là trung điểm của AC và BD" */
const MIDDLES = phrase`${CAPITALS_START}${NAMES} ${opt(IN_ORDER)}là ${opt("các")}trung~điểm ${opt("của")}${opt("(?:các|hai)(?: cạnh| đoạn(?: thẳng)?)?")}${SIDES}|trung~điểm ${named("names", `[A-Z]${NAME_END}`)} ${opt("của")}${SIDES}`;

const readMiddles = (text: string): Fact[] =>
  all(MIDDLES, text).flatMap(({ names: points, sides: written }) => {
    const [names, sides] = [splitPointList(points), splitPairList(written)];
    if (names.length === 1) return sides.flatMap((side) => inMiddle(names[0]!, side));
    return names.length === sides.length ? names.flatMap((name, i) => inMiddle(name, sides[i]!)) : [];
  });

const OF_CIRCLE = "(?: của (?:đường~tròn )?\\([^()]{1,12}\\))?";
/** "CD đi qua trung điểm của AB", "Qua trung điểm của AB vẽ dây CD"; a diameter through the middle of an arc halves its chord, too. */
const HALVING = phrase`${CAPITALS_START}${PAIR("line")}${OF_CIRCLE}(?:(?:~,| và| cắt) (?:(?!của|với|góc|trực)\p{Ll}+ ){0,4}${PAIR("other")}${OF_CIRCLE})?(?: cắt nhau)? (?:tại|(?:đi )?qua) trung~điểm ${opt("của")}${SEGMENT_WORD}${PAIR("ends")}${CAPITALS_END}|[Qq]ua trung~điểm ${opt("của")}${SEGMENT_WORD}${PAIR("ends")}${CAPITALS_END}[^.;,]{0,30}? vẽ ${opt("dây|đường~(?:thẳng|kính)")}${PAIR("line")}|đường~kính ${PAIR("line")} (?:đi )?qua (?:điểm )?chính giữa ${opt("của")}cung ${opt("nhỏ|lớn")}${PAIR("ends")}${CAPITALS_END}`;
const readHalving = (text: string): Fact[] =>
  all(HALVING, text).flatMap(({ line, other, ends: [c = "", d = ""], at: start }) =>
    [OF_OTHERS.test(before(text, start)) ? "" : line, other].filter(Boolean).map(([a = "", b = ""]) => {
      const miss = parallel([a, b], [a, ""]);
      return sizeless(`${a}${b} qua giữa ${c}${d}`, (at) => {
        const [[x, y], [u, v]] = [at(c), at(d)];
        return miss((label) => (label ? at(label) : [(x + u) / 2, (y + v) / 2]));
      });
    }),
  );

const KIND = opt("tia|đường~thẳng|đoạn(?: thẳng)?|cạnh|dây|đường~(?:chéo|cao)");
const CROSSED = named(
  "lines",
  listOf(`${KIND}[A-Z]{2}${CAPITALS_END}(?! (?:(?:kéo dài )?cắt (?!nhau)|là ))`),
);
const POINT = `${opt("(?:một )?điểm")}${CAPITAL("X")}${NAME_END}` as const;
/** In "M trên cung nhỏ BC, AM và CD cắt nhau tại K" the list begins behind BC, in "AD = AE, BE và CD cắt nhau" behind AE. */
const NOT_ON = "(?<![=<>]~)(?<!(?:cung|trên|thuộc) (?:(?:nhỏ|lớn|cạnh|đoạn|tia|dây|cung nhỏ|cung lớn) )?)";
/** "AD, BE và CF cắt nhau tại H", "H là giao điểm của BE và CF" */
const CROSSINGS = [
  phrase`${CAPITALS_START}${NOT_ON}${CROSSED} (?:cắt|giao|gặp) nhau tại ${POINT}`,
  phrase`${CAPITALS_START}${NOT_ON}${CROSSED} đồng~quy tại ${POINT}`,
  // "Dây AB vuông góc với đường kính CD của (O) tại H"
  phrase`${CAPITALS_START}${named("lines", `[A-Z]{2}${OF_CIRCLE}~(?:vuông~góc với|⊥)~${SEGMENT_WORD}[A-Z]{2}`)}${CAPITALS_END}${OF_CIRCLE} tại ${POINT}`,
  phrase`${CAPITALS_START}${CAPITAL("X")} là giao~điểm ${opt("của")}${opt("hai|các")}${CROSSED}(?!~(?:,|và|với)~)`,
  // "… của AC và trung trực của BC"
  phrase`${CAPITALS_START}${CAPITAL("X")} là giao~điểm ${opt("của")}${named("lines", `${KIND}[A-Z]{2}`)} (?:và|với) ${opt("đường|tia")}(?:trung~trực|phân~giác|tiếp~tuyến|tròn|\()`,
];
/** Other lines are spoken of: "trung trực của AB và AC cắt nhau tại O", "đường thẳng vuông góc với AB cắt CD tại E" */
const OF_OTHERS = phrase`(?:của|giữa|bờ|(?:góc|song) với|góc|//|⊥|từ|đến|tới|trực|qua|tại|(?:tròn|\([^()]*\)|tâm [A-Z]['′]?)(?: đường~kính)?) ${opt("(?:các|hai|ba)")}${KIND}$`;
/** "AD đi qua trung điểm M của BC" */
const PASSES = phrase`(?<!cung (?:lớn |nhỏ )?|bờ (?:là )?(?:đường~thẳng |cạnh )?)${CAPITALS_START}${PAIR("line")}${OF_CIRCLE} (?:(?:${CHANGING}|khác(?: [A-Z]{2})?|là|một|dây|quay|nhưng|và|luôn|cũng),? ){0,4}(?:(?:đi )?qua|chứa|quanh) ${opt("điểm|trung~điểm|(?:trọng~|trực~)?tâm|giao~điểm")}${CAPITAL("X")}${NAME_END}`;

const NOUNS = phrase`tia|đường~thẳng|đoạn|cạnh|dây`;
/** Of "đường thẳng AB, tia CD, đoạn thẳng AC và đoạn thẳng BD cắt nhau" only the last two meet. */
const linesMeant = (written: string): string[] =>
  splitPairList(written).slice(new Set(all(NOUNS, written).map(({ text }) => text)).size > 1 ? -2 : 0);

const readCrossings = (text: string): Fact[] => [
  ...CROSSINGS.flatMap((form) => all<"lines" | "X">(form, text)).flatMap(({ lines, X, at }) =>
    OF_OTHERS.test(before(text, at)) ? [] : linesMeant(lines).flatMap((line) => lieOn(X, line)),
  ),
  ...all(PASSES, text).flatMap(({ line, X, at }) => (OF_OTHERS.test(before(text, at)) ? [] : lieOn(X, line))),
];

/** "Tia Oz cắt AB tại I", "AD cắt BE, CF lần lượt tại M, N" */
const CUTTERS = phrase`(?:(?:^|[.;()]|(?<![A-Z]{2}),)~|(?<!(?:trên|thuộc) )(?:[Tt]ia|[Đđ]ường~thẳng|[Đđ]oạn(?: thẳng)?|[Cc]ạnh|[Dd]ây|[Đđ]ường~(?:chéo|cao)|(?<!có |với |tròn, |\), |tâm [A-Z]['′]?, )[Đđ]ường~kính|[Đđ]ường~kính(?= [A-Z]{2} cắt dây)|(?<!với (?:đường )?trung~)tuyến) )${named("lines", listOf(LINE_PAIR(), 1))}(?: của (?:đường~tròn )?\([^()]{1,12}\))?(?= ${opt(IN_ORDER)}cắt )`;

/** "Tia BD và tia CE cắt (O) tại M, N": each has a point of its own. */
const AFTER_OTHERS = phrase`[A-Z]{2}~(?:,|và)~$`;

const readCutters = (text: string): Fact[] =>
  all(CUTTERS, text).flatMap(({ lines, at, end }) => {
    if (OF_OTHERS.test(before(text, at))) return [];
    const { cuts, circles } = readCuts(splitLinePairs(lines), text, end, "");
    const isListed = AFTER_OTHERS.test(before(text, at));
    return [
      ...cuts.flatMap(({ subject, point }) => lieOn(point, subject)),
      ...circles.flatMap(({ subject, points }) =>
        points.length > 1 && isListed ? [] : points.flatMap((point) => lieOn(point, subject)),
      ),
    ];
  });

/** "Từ một điểm D trên cạnh BC vẽ đường thẳng song song với AM, cắt AB, AC ở E, F" */
const DIRECTED = phrase`(?:[Tt]ừ|[Qq]ua) ${opt("một")}${opt("điểm")}${CAPITAL("D")}${NAME_END}[^.;,]{0,40}? vẽ ${opt("một")}${opt("đường~thẳng|tia")}${opt("[a-z]")}${RELATION} với ${SEGMENT_WORD}${opt("tia")}${PAIR("to")}${CAPITALS_END}(?=~,?~${opt("và")}${opt(IN_ORDER)}cắt )`;

const readDirected = (text: string): Fact[] =>
  all(DIRECTED, text).flatMap(({ D, relation, to, end }) => {
    const { cuts, circles } = readCuts([""], text, next(COMMA, text, end)?.end ?? end, "");
    const points = [...cuts.map(({ point }) => point), ...circles.flatMap((circle) => circle.points)];
    return points.flatMap((point) => (point === D ? [] : directed(D + point, relation, to)));
  });
const COMMA = phrase`~,(?= )`;

/** "hình thoi ABCD tâm O", "K là tâm của hình chữ nhật BOCE" */
const CENTRES = phrase`${QUAD} ${QUADRUPLE("name")}~,?~${opt("có")}tâm ${opt("là")}${CAPITAL("O")}${NAME_END}|${CAPITALS_START}${CAPITAL("O")} là (?:tâm|giao~điểm ${opt("của")}${opt("hai")}đường~chéo) ${opt("của")}${QUAD} ${QUADRUPLE("name")}${CAPITALS_END}`;

const readCentres = (text: string): Fact[] =>
  all(CENTRES, text).flatMap(({ name: [a = "", b = "", c = "", d = ""], O, text: told }) => {
    // The diagonals of a trapezoid don't halve each other.
    const place = told.includes("thang") ? lieOn : inMiddle;
    return [...place(O, a + c), ...place(O, b + d)];
  });

const BISECTED = named("sides", listOf(`${SEGMENT_WORD}[A-Z]{2}${CAPITALS_END}`, 1));
/** "trung trực của AB cắt AC tại D", "các đường trung trực của AB và AC cắt nhau tại O" */
const BISECTORS = phrase`trung~trực ${opt("của")}${opt("(?:các|hai) (?:cạnh|đoạn)")}${BISECTED}(?:~,~chúng)? cắt (?:nhau|${SEGMENT_WORD}${PAIR()}) tại ${CAPITAL("X")}${NAME_END}(?!~(?:,|và)~[A-Z]${NAME_END})`;

const readBisectors = (text: string): Fact[] =>
  all(BISECTORS, text).flatMap(({ sides, X }) => splitPairList(sides).map((side) => equallyFar(X, side)));

/** "Qua điểm M thuộc OA vẽ dây CD vuông góc với AB" */
const DRAWN_THROUGH = phrase`${cap("qua")} ${POINT_WORD}${CAPITAL("M")}${NAME_END}(?! và [A-Z] )[^.;,]{0,40}? vẽ ${opt("một|hai|các|2")}(?:dây|đường~(?:thẳng|kính)|cát~tuyến) ${named("lines", listOf(`${opt("dây")}[A-Z]{2}${CAPITALS_END}(?! cắt (?!nhau))`, 1))}`;
/** "Trên đường thẳng vuông góc với OB tại H lấy điểm M" */
const TAKEN_ON = phrase`${cap("trên")} ${opt("tia|đường~thẳng")}(?<=thẳng |tia )${RELATION} với ${SEGMENT_WORD}${PAIR("to")} (?:tại|ở|(?:đi )?qua|vẽ (?:từ|qua)) ${opt("điểm")}${CAPITAL("H")}~,?~lấy ${POINT_WORD}${CAPITAL("M")}${NAME_END}`;

const readDrawnThrough = (text: string): Fact[] => [
  ...all(DRAWN_THROUGH, text).flatMap(({ M, lines }) =>
    splitPairList(lines).flatMap((line) => lieOn(M, line)),
  ),
  ...all(TAKEN_ON, text).map(({ relation, to, H, M }) => directed(H + M, relation, to)),
];

/** "góc bẹt AOB", "hai góc kề bù AOC và BOC" */
const STRAIGHT_ANGLE = phrase`góc (?:bẹt ${TRIPLE("angles")}|kề bù ${named("angles", `${TRIPLE()}~(?:,|và)~${opt("góc")}${TRIPLE()}`)})${CAPITALS_END}`;
/** The common arm of two angles is no part of the line. */
const readStraightAngles = (text: string): Fact[] =>
  all(STRAIGHT_ANGLE, text).flatMap(({ angles }) => {
    const names = angles.match(/[A-Z]{3}/g) ?? [];
    const ends = names.flatMap(([a = "", , b = ""]) => [a, b]);
    return lieOn(names[0]!.charAt(1), ends.filter((end, i) => !ends.toSpliced(i, 1).includes(end)).join(""));
  });

const readOnLines = (text: string): Fact[] => [
  ...readStraightAngles(text),
  ...[...readTakenPoints(text), ...readCutPoints(text)].flatMap(({ name, host }) => lieOn(name, host)),
];

const POINTS_OF = listOf(`${opt("điểm")}[A-Z]${NAME_END}`, 1);
const LINE = `(?:[A-Z]{2}|[A-Z]?[a-z]\\d?|xy)${NAME_END}`;
const LINES = listOf(`${KIND}${LINE}${BEGINS_MORE}`, 1);
/** "hình chiếu của A trên" BC */
const PROJECTION_OF =
  `(?:chân )?${opt("các")}hình~chiếu ${opt("vuông~góc")}của ${named("from", POINTS_OF)} (?:trên|lên|xuống)` as const;
/** "chân đường vuông góc vẽ từ O đến" d */
const FOOT_FROM =
  `chân ${opt("các")}đường (?:vuông~góc|cao) ${opt("vẽ")}từ ${named("from", POINTS_OF)} (?:đến|tới|xuống)` as const;
/** "H, K lần lượt là hình chiếu của A trên BC và CD" */
const FEET = phrase`${CAPITALS_START}${NAMES} ${opt(IN_ORDER)}là ${opt("các")}(?:${PROJECTION_OF}|${FOOT_FROM}) ${opt("các|hai|ba")}${opt("đường~thẳng|cạnh")}${named("lines", LINES)}`;
const SOME_LINE = phrase`(?<!\p{L})${LINE}`;

/** Each foot with its own point, its own line or both. */
const readFeet = (text: string): Fact[] =>
  all(FEET, text).flatMap(({ names: written, from, lines: hosts }) => {
    const [names, starts] = [written, from].map(splitPointList) as [string[], string[]];
    const lines = all(SOME_LINE, hosts).map((line) => line.text);
    const fits = [starts, lines].every(({ length }) => length === 1 || length === names.length);
    return names.flatMap((name, i): Fact[] => {
      const [start, line] = [starts[i] ?? starts[0], lines[i] ?? lines[0]];
      if (!fits || !start || !line || line.includes(name) || line.includes(start)) return [];
      return [
        onLine(name, line),
        sizeless(`${start}${name} ⊥ ${line}`, perpendicular([start, name], endsOf(line))),
      ];
    });
  });

export const readIncidences = (text: string): Fact[] => [
  ...readFeet(text),
  ...readMiddles(text),
  ...readHalving(text),
  ...readBisectors(text),
  ...readCentres(text),
  ...readCrossings(text),
  ...readCutters(text),
  ...readDirected(text),
  ...readDrawnThrough(text),
  ...readOnLines(text),
];
