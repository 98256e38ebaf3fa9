/** Lines that touch a circle or sphere: "tiếp tuyến MA, MB của (O)", "tiếp tuyến của (S) tại A". */
import { cross, sub } from "../../common/vec3";
import { isRim, tangentAt } from "../story/bodies";
import { planeOf } from "../story/formulas";
import { type Choice, type Condition, on, touching, touchingAt } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  openParts,
  type Point,
  pointsIn,
  type Round,
  type Thing,
} from "../story/things";
import { named, type Phrase, phrase } from "../text/phrase";
import { countOf } from "../text/proportions";
import { END, LABEL, listOf, run, said, say } from "../text/say";
import { isAround, roundAbout, roundHere } from "./circles";
import { bothContacts, tellContacts } from "./contacts";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import type { Verb } from "./verb";

const CONTACTS = phrase`~\((?:với~)?${named("names", listOf(`${LABEL}${END}`, 1))} là (?:(?:các|hai|ba)~)?tiếp~điểm\)`;
const TOUCH_EACH_OTHER = say`(?:tiếp xúc|cắt|nằm)(?: (?:ngoài|trong))?(?:(?: với)? (?:nhau|tại)${END}|(?= ?[.,;)]|$))`;
const IT = say`nó${END}`;
/** "tiếp tuyến CE (khác CB) đến đường tròn", "tiếp tuyến AB khác M" */
const UNLIKE = phrase`~\(?khác ${named("name", `${LABEL}(?:${LABEL})?`)}${END}~\)?`;
const COMMON = say`chung${END}`;
const ANY = /(?:một|vẽ|kẻ)\s+(?:hai\s+)?tiếp tuyến\s+(?:của\s+)?$/iu;
const DRAWN = /vẽ\s+(?:(?:một|hai|các)\s+)?tiếp tuyến(?:\s+(?:với|đến|tới|của))?\s*$/iu;
/** Nothing more is told of where a tangent runs: "Vẽ hai tiếp tuyến với (O), các tiếp điểm là A, B". */
const NO_WAY = say`[.,;(]|$|(?:và|cắt)${END}`;
/** Nothing else of the sentence tells where they meet. */
const NEW_POINT = say`(?:tại|ở) ${named("name", LABEL)}${END}(?![^.;]{0,60} (?:tại|ở)${END})`;
const ANOTHER = say`(?:thứ (?:hai|ba)|còn lại|kia|khác)${END}`;
const TOUCHES = say`(?:tiếp xúc|chạm)${END}`;
const OF = say`(?:của|với|đến|tới|cho)${END}`;
const AT = say`,? ?(?:lần lượt )?(?:tại|ở)${END}(?: (?:các |hai )?(?:điểm|đỉnh)${END}(?! (?:đó|ấy|này)${END}))?`;
/** "cắt tiếp tuyến xy tại B của (O) tại N" */
const AT_TWICE = say`(?:tại|ở) (?:điểm )?${LABEL}(?: của [^.;,]{1,20}?)? (?:tại|ở)${END}`;
const ALSO_AT = say`(?:,|và) (?:tại|ở)${END}(?: điểm${END})?`;
const ON_DIAMETER = say`đường kính ${LABEL}${LABEL}${END}`;
const NAMES_LAST = say`(?<!(?:[,;]|và|cắt|đến|tới)) ?${listOf(`${LABEL}${LABEL}${END}`, 1)} ?(?:[.;(]|$)`;
const HAS_LENGTH = say`(?:có |với )?(?:độ )?dài (?=${run("line", 2)} ?=)`;
const ABOUT = say`${said("side", "ngoại|nội")} tiếp${END}`;
const AWAY = say`(?:từ|qua) [^.;]{1,110} (?:đến|tới|với) [^.;]{1,20}$`;
const FROM = say`(?:vẽ |xuất phát )?(?:từ|đi qua|qua)${END}(?: điểm(?! (?:này|đó|ấy))${END})?`;

/** A line that touches it, there if that is told. */
function touch({ story }: NounReader, line: Thing<"line">, round: Round, at?: Point): void {
  if (at && isRim(round) && line.isOpen) {
    story.require(on(at, round));
    story.equate(line, tangentAt(round, at));
    return;
  }
  story.require(touching(line, round));
  if (isKind(round, "circle") && !story.isFlat) story.require(on(line, planeOf(round)));
  if (!at) return;
  story.require(on(at, round));
  story.require(touchingAt(at, line, round));
}

/** "Cho A nằm ngoài (O)" */
const isAway = (story: Story, point: Point, round: Round | null): boolean =>
  story.isPlane &&
  round !== null &&
  !(story.isOn(point, round) || openParts([round]).has(point)) &&
  story.choices.some(({ things }) => things.includes(point) && things.includes(round));

/** "tiếp tuyến Ax" touches at A, unless A was told to lie elsewhere. */
function startOf(line: Thing, story: Story, round: Round | null): Point | undefined {
  const [whole] = line.formula?.how === "same" && !line.name ? line.formula.parts : [];
  if (whole) return startOf(whole, story, round);
  const start = /^[A-Z][a-z]/.test(line.name) ? story.get("point", line.name.charAt(0)) : undefined;
  return start && !isAway(story, start, round) ? start : undefined;
}

function pointsBehind(word: Phrase, nouns: NounReader): readonly Point[] {
  const found = nouns.attempt(() => nouns.take(word) && nouns.group(isPoint)) ?? [];
  // "tại A và tại B"
  const more = word === AT && found.length === 1 ? pointsBehind(ALSO_AT, nouns) : [];
  return [...found, ...more];
}

const onOneSide = (from: Point, touched: Point, centre: Point): Choice => ({
  things: [from, touched, centre],
  holds: (at) => cross(sub(at(centre), at(from)), sub(at(touched), at(from))).z < 0,
});

/** What stands around the word: "của (O)", "tại A", "vẽ từ M" */
interface Around {
  readonly round: Round | null;
  /** "Tiếp tuyến tại A của (O') và (O) lần lượt cắt …": each circle has one there. */
  readonly others: readonly Round[];
  readonly touched: readonly Point[];
  readonly from: readonly Point[];
}

export function tangents(nouns: NounReader, own: readonly string[] = []): Things | null {
  const { story, cursor } = nouns;
  const before = cursor.text.slice(0, cursor.at);
  const ofTwo = nouns.attempt(() => oneOfTwo(nouns, before));
  if (ofTwo) return [ofTwo];
  const isAnother = nouns.take(ANOTHER);
  if (cursor.see(TOUCHES)) {
    // "Từ P vẽ hai tiếp tuyến. Các tiếp tuyến tiếp xúc với (O) tại A và B": the same two
    const isThose = story.isPlane && nouns.areSeveral && !ANY.test(before);
    const both = isThose ? tangentsTold(nouns, { round: null, others: [], touched: [], from: [] }) : null;
    if (both && both.length > 1) return both;
    // "một tiếp tuyến tiếp xúc với (S) tại B": all is told behind.
    return Array.from({ length: nouns.areTwo ? 2 : 1 }, () => story.new("line"));
  }
  const drawn = segmentsDrawn(nouns);
  // "(hai tiếp tuyến) Ax, By"
  const rays = drawn.length > 0 ? [] : nouns.readList(() => nouns.ray());
  // "tiếp tuyến AM (M là tiếp điểm) vẽ từ A đến mặt cầu"
  const contacts = drawn.length > 0 ? nouns.points(cursor.take(CONTACTS)?.names ?? "") : [];
  const around = readAround(nouns, contacts, own.length + drawn.length + rays.length > 0);
  // "Một tiếp tuyến qua M tiếp xúc với mặt cầu tại T"
  const [start, more] = around.from;
  if (story.isSpace && !around.round && start && !more && cursor.see(TOUCHES)) {
    const line = story.new("line");
    story.require(on(start, line));
    return [line];
  }
  // "tiếp tuyến thứ hai với (O) là AC"
  if (drawn.length + rays.length === 0 && story.isPlane && cursor.see(NAMES_LAST))
    drawn.push(...nouns.segments());
  // "tiếp tuyến vẽ từ M có độ dài MA = 12 cm"
  const sized = drawn.length === 0 && story.isPlane && cursor.take(HAS_LENGTH)?.line;
  if (sized) drawn.push(nouns.points(sized));
  const isDrawn = ANY.test(before);
  const at = touchedAt(nouns, around, own, drawn, rays, isDrawn);
  // "Qua M vẽ tiếp tuyến cắt Ax, By" is another one.
  const isThat = !isAnother && !(isDrawn && story.isPlane) && drawn.length + at.length === 0;
  const known = isThat ? tangentsTold(nouns, around) : null;
  if (known) return known;
  if (drawn.length > 0) return alongSegments(nouns, around, drawn, at);
  return rays.length > 0 ? alongRays(nouns, around, rays, at) : nameless(nouns, around, at, before);
}

const NTH = say`(?:${said("first", "thứ nhất")}|thứ hai|kia|còn lại)${END}`;
const GOES_ON = say`(?:cắt|gặp|chạm|vuông góc|song song)${END}`;
/** "Vẽ hai tiếp tuyến từ M với (O), một tiếp tuyến cắt d tại A, tiếp tuyến thứ hai cắt d tại B" */
function oneOfTwo({ story, cursor }: NounReader, before: string): Thing | null {
  const isTangent = (line: Thing) =>
    line.isOpen &&
    !line.name &&
    story.conditions.some(({ touched, things }) => touched && things[0] === line);
  const both = story.isPlane ? story.couples.findLast((pair) => pair.every(isTangent)) : undefined;
  const nth = both && cursor.take(NTH);
  if (!both || !cursor.see(GOES_ON) || !(nth || ONE_OF_THEM.test(before))) return null;
  return both[nth && !nth.first ? 1 : 0] ?? null;
}
const ONE_OF_THEM = /(?:^|[.;,]\s|và\s+)một\s+tiếp tuyến\s*$/iu;

/** "tiếp tuyến CE (khác CB)", "tiếp tuyến AB khác M" where AM is one: "tiếp tuyến của nó" is that of a circle. */
function segmentsDrawn(nouns: NounReader): Point[][] {
  const { story, cursor } = nouns;
  const drawn = cursor.see(IT) ? [] : nouns.segments();
  const [a, b] = drawn[0] ?? [];
  const unlike = a && b && story.isPlane ? nouns.points(cursor.take(UNLIKE)?.name ?? "") : [];
  if (unlike[0]) story.tellApart(story.line(a!, b!), story.line(unlike[1] ? unlike[0] : a!, unlike.at(-1)!));
  return drawn;
}

function readAround(nouns: NounReader, contacts: readonly Point[], hasNames: boolean): Around {
  const { story, cursor } = nouns;
  let [round, touched, from]: [Round | null, readonly Point[], readonly Point[]] = [null, contacts, []];
  const others: Round[] = [];
  for (let before = -1; before < cursor.at; ) {
    before = cursor.at;
    round ??= nouns.oneOf(["sphere", "circle"], OF);
    if (round && story.isPlane) tellOfRound(nouns, round);
    const next = round && cursor.take(OF_NEXT) ? nouns.oneOf(["circle"]) : null;
    if (next) others.push(next);
    // "cắt hai tiếp tuyến vẽ từ A và B tại D và E"
    // "cắt các tiếp tuyến Ax, By lần lượt tại M, N"
    // "Vẽ tiếp tuyến tại A. BC cắt tiếp tuyến tại D", where D is new
    const isMetThere = story.isPlane && nouns.isMet && (hasNames || from.length > 0 || isMetAnew(nouns));
    if (touched.length === 0 && !(isMetThere && !cursor.see(AT_TWICE))) touched = pointsBehind(AT, nouns);
    if (from.length === 0) from = pointsBehind(FROM, nouns);
  }
  return { round, others, touched, from };
}

function isMetAnew({ story, cursor }: NounReader): boolean {
  const name = cursor.see(NEW_POINT)?.name;
  return name !== undefined && !story.find(name, "point") && story.conditions.some(({ touched }) => touched);
}

const OF_NEXT = say`(?:,|và) (?:của )?(?=(?:đường tròn )?\(${LABEL}\) (?:(?:lần lượt|theo thứ tự) )?cắt${END}(?! nhau))`;

/** "tiếp tuyến tại A của (O) đường kính AB cắt BC", "… của đường tròn (O) ngoại tiếp tam giác ABC cắt BC" */
function tellOfRound(nouns: NounReader, round: Round): void {
  if (nouns.cursor.see(ON_DIAMETER)) nouns.tellMore([round], true);
  const side = nouns.cursor.take(ABOUT)?.side;
  const [about] = side ? roundAbout("circle", /nội/i.test(side))(nouns) : [];
  if (about) nouns.story.equate(round, about);
}

/** Where they touch: as it is told, or where they begin if that lies on the circle */
function touchedAt(
  nouns: NounReader,
  { round, touched, from }: Around,
  own: readonly string[],
  drawn: readonly (readonly Point[])[],
  rays: Things,
  isDrawn: boolean,
): readonly Point[] {
  const { story } = nouns;
  // "nửa đường tròn đường kính AB, tiếp tuyến vẽ từ A", "Qua điểm M thuộc (O) vẽ tiếp tuyến"
  const rim = story.isPlane && touched.length === 0 ? (round ?? roundHere(nouns)) : null;
  const isOnRim = (end: Point) => rim !== null && (openParts([rim]).has(end) || story.isOn(end, rim));
  const starting = from.length > 0 ? from : drawn.length + rays.length > 0 ? [] : nouns.drawnFrom;
  if (starting.length > 0 && starting.every(isOnRim)) return starting;
  if (touched.length > 0 || drawn.length > 0) return touched;
  // "tiếp tuyến Ax"
  const starts = own.filter((name) => /^[A-Z]/.test(name)).map((name) => story.get("point", name.charAt(0)));
  const near = starts.filter((start) => !isAway(story, start, rim));
  const standing = near.length > 0 ? near : nouns.standing;
  if (standing.length > 0 || !story.isPlane || !round) return standing;
  // "Tiếp tuyến tại A của (I) cắt (K) tại C, tiếp tuyến của (K) cắt (I) tại D": at A as well
  const isAny = isDrawn || from.length + own.length > 0 || nouns.areSeveral;
  const isShared = ({ things: [point, , other] }: Condition) =>
    isPoint(point) && isRound(other) && other !== round && story.isOn(point, round);
  const same = isAny ? undefined : story.conditions.findLast(isShared)?.things[0];
  return isPoint(same) ? [same] : [];
}

/** "Viết phương trình tiếp tuyến của (C) biết tiếp tuyến song song với d", "Góc tạo bởi hai tiếp tuyến bằng 50°" */
function tangentsTold(nouns: NounReader, { round, from }: Around): Things | null {
  const { story } = nouns;
  const told = story.conditions.flatMap(({ touched, things: [one] }) =>
    touched && (!round || areOne(touched, round)) && isKind(one, "line") ? [one] : [],
  );
  // "Tiếp tuyến vẽ từ M cắt d tại C. Gọi E là tiếp điểm của tiếp tuyến vẽ từ M"
  const [start, more] = from;
  if (start && !more && story.isPlane && !nouns.areSeveral) {
    const isFrom = (line: Thing) =>
      pointsIn(line).includes(start) || story.holdersOf(start).includes(line as never);
    const last = told.findLast(isFrom);
    return last ? [last] : null;
  }
  if (round || start || told.length === 0) return null;
  const areBoth = story.isPlane && (nouns.areTwo || nouns.areSeveral);
  const both = areBoth ? [...new Set(told)].slice(-2) : [];
  return both.length > 1 ? both : told.slice(-1);
}

/** "hai tiếp tuyến MA, MB của (O)" */
function alongSegments(
  nouns: NounReader,
  { round }: Around,
  drawn: readonly (readonly Point[])[],
  at: readonly Point[],
): Things {
  const { story } = nouns;
  return drawn.flatMap(([a, b]) => {
    const own = round ?? roundHere(nouns, [a!, b!]);
    if (!own) return [];
    const isOn = (point: Point) => at.includes(point) || story.isOn(point, own);
    const line = story.line(a!, b!);
    story.join(a!, b!);
    // "Tính độ dài tiếp tuyến PT": of the two there is one on paper.
    const isOne = story.isFlat && story.hasAxes && drawn.length === 1 && !story.wanted.has(b!.name);
    if (isOne) story.wish(onOneSide(a!, b!, story.centre(own)));
    touch(nouns, line, own, isOn(a!) && !isOn(b!) ? a : story.hasAxes || isOn(b!) ? b : undefined);
    return [line];
  });
}

/** "hai tiếp tuyến Ax, By" */
const alongRays = (
  nouns: NounReader,
  { round }: Around,
  rays: readonly Thing<"line">[],
  at: readonly Point[],
): Things =>
  rays.flatMap((line, i) => {
    const start = startOf(line, nouns.story, round ?? roundHere(nouns));
    const point = at[i] ?? start;
    const own = round ?? roundHere(nouns, point ? [point] : []);
    if (own) touch(nouns, line, own, point);
    if (own && point && point !== start) nouns.story.require(on(point, line));
    return own ? [line] : [];
  });

/** "M nằm ngoài (O). Vẽ hai tiếp tuyến với (O)": from M; "Lấy M thuộc (O), vẽ tiếp tuyến cắt Ax": at M */
function startMeant(story: Story, round: Round | null): readonly Point[] {
  const last = story.mentions.findLast((one) => !isRound(one));
  if (isPoint(last) && last.name && round && story.isPlane && story.isOn(last, round)) return [last];
  const isOut = (one: Thing): one is Point => isPoint(one) && one.name !== "" && isAway(story, one, round);
  const start = story.mentions.findLast(isOut);
  return start ? [start] : [];
}

/** "tiếp tuyến tại A", "hai tiếp tuyến vẽ từ M": who names where they touch tells it behind them. */
function nameless(
  nouns: NounReader,
  { round, others, from: told }: Around,
  at: readonly Point[],
  before: string,
): Things | null {
  const { story, cursor } = nouns;
  const [point, more] = at;
  const isLoose = at.length + told.length + nouns.drawnFrom.length === 0 && DRAWN.test(before);
  const from = isLoose && cursor.see(NO_WAY) ? startMeant(story, round) : told;
  if (round && others.length > 0 && point && !more)
    return [round, ...others].map((own) => {
      const line = story.new("line");
      story.require(on(point, line));
      touch(nouns, line, own, point);
      return line;
    });
  // In space there are too many others. Of "Từ M vẽ các tiếp tuyến đến (S)" one is enough.
  if (at.length === 0 && !story.isFlat && !(round && AWAY.test(cursor.text.slice(0, cursor.at)))) return null;
  const count = countOfNameless(nouns, from, before);
  // "Đường tròn (ABM) cắt AC tại D. Các tiếp tuyến tại B và C cắt nhau": of the one that goes through both
  const isShared = (one: Thing): one is Round =>
    isRound(one) && at.every((point) => isAround(point, one, story));
  const shared = round ?? (at.length > 1 ? story.things.find(isShared) : undefined);
  const lines = (at.length > 0 ? at : Array.from({ length: count }, () => undefined)).flatMap((point, i) => {
    const own = shared ?? roundHere(nouns, point ? [point] : []);
    if (!own) return [];
    const line = story.new("line");
    // "hai tiếp tuyến vẽ từ A và B"
    const starts = from.length === count ? from.slice(i, i + 1) : from;
    for (const through of point ? [point] : starts) story.require(on(through, line));
    touch(nouns, line, own, point);
    return [line];
  });
  if (at.length === 0) leaveContacts(nouns, lines, round);
  return lines;
}

function countOfNameless(nouns: NounReader, from: readonly Point[], before: string): number {
  const { story } = nouns;
  // "E, F là hai tiếp điểm của các tiếp tuyến vẽ từ M"
  if (nouns.areTwo || (story.hasAxes && nouns.areSeveral && nouns.wanted === 2)) return 2;
  // "Từ P vẽ ba tiếp tuyến với mặt cầu"
  const word = /(\p{L}+)\s+tiếp tuyến(?: (?:với|đến|tới|của))?\s*$/iu.exec(before)?.[1] ?? "";
  const told = (story.isSpace && countOf(word)) || 0;
  // "Các tiếp tuyến vẽ từ A", "Từ A vẽ các tiếp tuyến" are two.
  const least = story.isPlane && [from, nouns.drawnFrom].some(({ length }) => length === 1) ? 2 : 1;
  return nouns.areSeveral || told > 1 ? Math.max(least, nouns.starts, told) : 1;
}

/** "Từ M vẽ hai tiếp tuyến đến (O), tiếp điểm lần lượt là A và B" */
function leaveContacts(nouns: NounReader, lines: readonly Thing<"line">[], round: Round | null): void {
  const { story } = nouns;
  const [one, other] = lines;
  if (one && other) story.tellApart(one, other);
  if (story.hasAxes && nouns.areSeveral)
    story.leave({
      how: "contact",
      count: 2,
      place(points) {
        for (const [i, contact] of bothContacts(nouns).entries()) story.equate(points[i]!, contact);
      },
    });
  const rounds = story.hasAxes ? [] : lines.map(() => round ?? roundHere(nouns));
  if (rounds.length > 0)
    story.leave({
      how: "contact",
      count: lines.length,
      place: (points) => {
        for (const [i, point] of points.entries()) {
          story.require(on(point, lines[i]!));
          touch(nouns, lines[i]!, rounds[i]!, point);
        }
      },
    });
}

/** "tiếp tuyến chung ngoài BC (B thuộc (O), C thuộc (O'))", "tiếp tuyến chung của (C1) và (C2)" */
export const commonTangents =
  (side?: "ngoài" | "trong") =>
  (nouns: NounReader): Things | null => {
    const { story } = nouns;
    const drawn = nouns.segments();
    // "cắt tiếp tuyến chung ngoài BC tại I": there they meet.
    const touched = () => (story.isPlane && nouns.isMet && drawn.length > 0 ? [] : pointsBehind(AT, nouns));
    const before = touched();
    // "… của (O) và (O') tiếp xúc với (O) tại C" speaks of the tangent.
    if (story.isPlane) nouns.take(OF);
    const [round, others = []] = (story.isPlane && nouns.attempt(() => nouns.pair(isRound))) || [];
    if (round && nouns.cursor.see(TOUCH_EACH_OTHER)) nouns.tellMore([round, ...others], true);
    if (!story.isPlane) nouns.attempt(() => nouns.take(OF) && nouns.group(isRound).length > 1);
    const at = before.length > 0 ? before : touched();
    const told = [round, ...others].filter(isRound);
    const rounds = told.length > 1 ? told : [...new Set(story.mentions.filter(isRound))].slice(-2);
    const [one, other] = rounds;
    if (!one || !other) return null;
    // Circles with one tangent at A touch each other there.
    if (at[0] && story.isPlane) story.require(touchingAt(at[0], other, one));
    // "Vẽ hai tiếp tuyến chung ngoài"
    const count = story.isPlane && nouns.areSeveral && !at[0] ? 2 : 1;
    const lines =
      drawn.length > 0
        ? drawn.map(([a, b]) => story.line(a!, b!))
        : Array.from({ length: count }, () => story.new("line"));
    if (drawn.length === 0 && lines[1]) story.tellApart(lines[0]!, lines[1]);
    for (const line of lines) {
      for (const round of rounds) touch(nouns, line, round, at[0]);
      // "Vẽ tiếp tuyến chung ngoài, tiếp điểm trên (O) là B, trên (I) là C"
      if (story.isPlane && drawn.length === 0 && !at[0])
        story.leave({
          how: "contact",
          count: 2,
          place(points) {
            for (const [i, point] of points.entries()) {
              story.require(on(point, line));
              touch(nouns, line, rounds[i]!, point);
            }
          },
        });
      if (side && story.isPlane) story.choose(besideBoth(line, one, other, side === "ngoài"));
    }
    return lines;
  };

/** Whether both circles lie on one side of their tangent. */
const besideBoth = (line: Thing<"line">, one: Round, other: Round, isOuter: boolean): Choice => ({
  things: [line, one, other],
  holds(at) {
    const { at: from, along } = at(line);
    const [p, q] = [one, other].map((round) => cross(along, sub(at(round).centre, from)).z);
    return p! * q! > 0 === isOuter;
  },
});

/** "Vẽ hai tiếp tuyến AB, AC (B, C là các tiếp điểm)" */
export const isContact: Verb = {
  word: say`là (?:các |hai |một )?(?:tiếp điểm|điểm tiếp xúc)${END}(?= ?(?:[.,;)]|$|và${END}))`,
  read: ({ nouns, subjects }) => tellContacts(nouns.story, subjects),
};

const OF_IT = say`(?:của|với) nó${END}`;
/** "BD là tiếp tuyến của (O) tại D", "MA, MB là hai tiếp tuyến của (O) tại A và B" */
export const isTangent: Verb = {
  word: say`
    (?:cũng )?là (?:các |hai |ba |một )?(?:tia )?tiếp tuyến${END}(?: vẽ từ ${listOf(`${LABEL}${END}`, 1)})?
      (?= (?:của|với|đến|tại|chung|cùng|nằm|ở)| ?(?:[.,;()]|$))
  `,
  read({ nouns, subjects }) {
    if (nouns.story.isPlane && nouns.cursor.see(COMMON)) return null;
    const before = pointsBehind(AT, nouns);
    if (nouns.story.isPlane) nouns.take(OF_IT);
    const round = roundHere(nouns, before);
    if (round && nouns.story.isPlane && nouns.cursor.see(ON_DIAMETER)) nouns.tellMore([round], true);
    const points = before.length > 0 ? before : pointsBehind(AT, nouns);
    const lines = subjects.filter((subject) => isKind(subject, "line"));
    if (!round || lines.length < subjects.length || (points.length > 1 && points.length !== lines.length))
      return null;
    for (const [i, line] of lines.entries())
      touch(nouns, line, round, points[i] ?? points[0] ?? startOf(line, nouns.story, round));
    for (const [i, point] of points.entries()) nouns.story.require(on(point, lines[i]!));
    return subjects;
  },
};
