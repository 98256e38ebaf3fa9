/**
 * What a sentence says of a plane: "Gọi (P) là mặt phẳng qua M, song song với SA và BC, cắt SB, SC lần lượt tại E, F".
 *
 * It names the plane, then tells in any order what the plane goes through, what it is parallel or perpendicular to, how it
 * leans and what it cuts. It is read piece by piece from left to right; the plane itself is put together in
 * `defined-planes.ts`, out of all that several sentences tell of it.
 */

import { edgePointPhrases } from "../solids/edge-points";
import { ANGLE, parseAngleDegrees } from "../solids/fact-words";
import { toIdentifierPart } from "../solids/patterns";
import { type Pair, pairsOf } from "../solids/relations";
import { type Intent3d, makeAddPoint3dIntent, makePlaneIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import {
  all,
  anyCase,
  before,
  cap,
  either,
  first,
  named,
  next,
  opt,
  phrase,
  WORD_END,
  WORD_START,
} from "../text/phrase";
import { type Cut, type Cuts, readCuts } from "./cuts";
import {
  EACH_TARGET,
  findLine,
  findPlane,
  LINE,
  line,
  PARALLEL_TO,
  PERPENDICULAR_TO,
  PLANE_NAME_PATTERN,
  plane,
  TARGET,
} from "./lines-and-planes";
import { readMiddleOf, readPoint } from "./point-phrases";
import type { Sketch } from "./sketch";
import {
  NEXT_ITEM,
  OF_SOLID_PATTERN,
  PLANE_LETTER_PATTERN,
  PLANE_NOUN_PATTERN,
  PLANE_SYMBOL_PATTERN,
  RESPECTIVELY_PATTERN,
  SEGMENT,
  SEPARATOR,
  SOLID_PATTERN,
} from "./words";

export interface PlaneConditions {
  readonly through: readonly string[];
  /** Directions that lie in the plane. */
  readonly along: readonly Pair[];
  /** Planes by their names, as `findPlane` takes them. */
  readonly parallelTo: readonly string[];
  readonly uprightOn: readonly string[];
  /** Lines that are perpendicular to it. */
  readonly across: readonly Pair[];
  /** Degrees between the plane and the base. */
  readonly slopes: readonly number[];
  /** What defines points on the way. */
  readonly steps: readonly Intent3d[];
}

export interface PlaneStatement extends Cuts {
  /** Of the section, where the statement names it */
  readonly corners: readonly string[];
  /** "P"; absent where the plane has no letter. */
  readonly symbol?: string;
  /** The plane stands there by its points, and nothing more is said of it than what it cuts. */
  readonly isFace: boolean;
  /** "mặt phẳng này", "nó": the plane of the sentence before. */
  readonly isSameAsBefore: boolean;
  readonly conditions: PlaneConditions;
  readonly at: number;
}

type Told = Partial<PlaneConditions> & {
  readonly cuts?: readonly Cut[];
  readonly corners?: readonly string[];
  readonly end: number;
};
type Reader = (text: string, at: number, sketch: Sketch) => Told | null;

/** A condition that is told twice counts once. */
export function joinConditions(parts: readonly Partial<PlaneConditions>[]): PlaneConditions {
  const join = <T>(listOf: (part: Partial<PlaneConditions>) => readonly T[] | undefined): T[] => [
    ...new Map(parts.flatMap((part) => listOf(part) ?? []).map((one) => [JSON.stringify(one), one])).values(),
  ];
  return {
    through: join(({ through }) => through),
    along: join(({ along }) => along),
    parallelTo: join(({ parallelTo }) => parallelTo),
    uprightOn: join(({ uprightOn }) => uprightOn),
    across: join(({ across }) => across),
    slopes: join(({ slopes }) => slopes),
    steps: join(({ steps }) => steps),
  };
}

const firstOf =
  (...readers: readonly Reader[]): Reader =>
  (text, at, sketch) => {
    for (const read of readers) {
      const told = read(text, at, sketch);
      if (told) return told;
    }
    return null;
  };

// ---------------------------------------------------------------------------------------------------------------
// What it goes through

const EDGE = `${opt("các|hai|ba|bốn|[2-4]")}${opt("cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?")}${SEGMENT}${NAME_END}`;
const LABEL = `[A-Z](?:['′]|\\d)?${NAME_END}`;
/** "trung điểm M, N của các cạnh AB, CD", "trung điểm các cạnh SA, SB, SC" */
const MIDPOINTS = phrase`(?:các )?trung điểm (?:${named("names", `${LABEL}(?:${SEPARATOR}${LABEL}){1,3}`)} )?(?:của )?${named("sides", `${EDGE}(?:${SEPARATOR}${EDGE}){1,3}`)}`;

const readMidpoints: Reader = (text, at) => {
  const found = next(MIDPOINTS, text, at);
  if (!found) return null;
  const sides = pairsOf(found.sides);
  const isNamed = found.names !== "";
  const names = isNamed
    ? splitPointLabels(found.names)
    : sides.map((side) => `auxMid_${toIdentifierPart(side.join(""))}`);
  if (names.length !== sides.length) return null;
  const steps = sides.map(([p1, p2], i) =>
    makeAddPoint3dIntent(names[i]!, { kind: "midpoint", p1, p2 }, isNamed ? undefined : false),
  );
  return { through: names, steps, end: found.end };
};

const readOnePoint: Reader = (text, at, sketch) => {
  const point = readPoint(text, at, sketch);
  return point && { through: [point.label], steps: point.steps, end: point.end };
};

const A_LINE = phrase`${line("line")}`;
const readLine: Reader = (text, at, { problem }) => {
  const found = next(A_LINE, text, at);
  const { through, direction } = (found && findLine(found.line, problem)) ?? {};
  if (!found || !through || !direction) return null;
  return direction.includes(through)
    ? { through: direction, end: found.end }
    : { through: [through], along: [direction], end: found.end };
};

const readItem = firstOf(readMidpoints, readOnePoint, readLine);

const THROUGH = phrase`(?:${cap("qua")}|quay quanh|chứa) (?:(?:ba|hai|các|[23]) điểm )?`;
const IS_THE = phrase` ${RESPECTIVELY_PATTERN}là `;
/** "qua A và AB = 2a": the second name begins something else, but in "qua A, B và M thuộc SC" it is a point like the others. */
const SPEAKS_ON = phrase`(?<=${SEGMENT})(?:~(?:[=⊥∥∈]|//)| (?:là|thuộc|nằm)${WORD_END})`;

const readThrough: Reader = (text, at, sketch) => {
  const items: Told[] = [];
  let from = next(THROUGH, text, at)?.end;
  while (from !== undefined) {
    const item = readItem(text, from, sketch);
    if (!item || (items.length > 0 && next(SPEAKS_ON, text, item.end))) break;
    items.push(item);
    from = next(NEXT_ITEM, text, item.end)?.end;
  }
  const last = items.at(-1);
  if (!last) return null;
  // "qua M, N lần lượt là trung điểm của SA, SB": the rule for such points defines them.
  const is = next(IS_THE, text, last.end);
  const defined = is && (readMidpoints(text, is.end, sketch) ?? readPoint(text, is.end, sketch));
  return { ...joinConditions(items), end: defined?.steps?.length ? defined.end : last.end };
};

// ---------------------------------------------------------------------------------------------------------------
// How it stands

/** "vuông góc với (SCD), (α) cắt SC": the second plane begins the next fact. */
const NO_SUBJECT_NEXT = "(?!(?<=\\)) (?:(?:đi )?qua|chứa|(?:lần lượt )?cắt) )";
const PARALLEL = phrase`${PARALLEL_TO}${named("targets", `${TARGET}(?:${SEPARATOR}(?:${PARALLEL_TO})?${TARGET}(?!~∩)${NO_SUBJECT_NEXT}){0,2}`)}${OF_SOLID_PATTERN}`;
const PERPENDICULAR = phrase`${PERPENDICULAR_TO}${named("targets", `${TARGET}(?:${SEPARATOR}(?:${PERPENDICULAR_TO})?${TARGET}${NO_SUBJECT_NEXT})?`)}${OF_SOLID_PATTERN}`;
const AT = phrase` tại `;

/** The lines and planes of a list, or null when one of the lines is unknown. */
function readTargets(list: string, { problem }: Sketch): { lines: Pair[]; planes: string[] } | null {
  const targets = all(EACH_TARGET, list);
  const lines = targets.flatMap((target) => (target.line ? [findLine(target.line, problem)] : []));
  if (!lines.every((known) => known !== null)) return null;
  return {
    lines: lines.map(({ direction }) => direction),
    planes: targets.flatMap(({ plane }) => plane || []),
  };
}

const readParallel: Reader = (text, at, sketch) => {
  const found = next(PARALLEL, text, at);
  const targets = found && readTargets(found.targets, sketch);
  return targets ? { along: targets.lines, parallelTo: targets.planes, end: found.end } : null;
};

const readPerpendicular: Reader = (text, at, sketch) => {
  const found = next(PERPENDICULAR, text, at);
  const targets = found && readTargets(found.targets, sketch);
  if (!targets) return null;
  const told = { across: targets.lines, uprightOn: targets.planes, end: found.end };
  // "vuông góc với SC tại I": there it cuts the line.
  const [line] = all(EACH_TARGET, found.targets).map((target) => target.line);
  const where = next(AT, text, found.end)?.end;
  const point =
    line && where && (readPoint(text, where, sketch) ?? readMiddleOf(splitPointLabels(line), text, where));
  return point ? { ...told, cuts: [{ line, point, isInside: false }], end: point.end } : told;
};

const BASE = "(?:(?:mặt (?:phẳng )?)?đáy|(?:mặt~phẳng |mp~)?\\([^()]{3,9}\\))(?: \\([^()]{3,9}\\))?";
const SLOPE = phrase`(?:tạo|hợp|nghiêng(?: so)?) với ${BASE} (?:một )?góc (?:(?:bằng|là) |=~)?${named("angle", ANGLE)}`;
const readSlope: Reader = (text, at, { base }) => {
  const found = next(SLOPE, text, at);
  const degrees = parseAngleDegrees(found?.angle ?? "") ?? 0;
  const isOnBase = splitPointLabels(found?.text ?? "").every((label) => base.includes(label));
  return found && isOnBase && degrees > 0 && degrees < 90 ? { slopes: [degrees], end: found.end } : null;
};

const BISECTS = phrase`trung trực (?:\(${PLANE_SYMBOL_PATTERN}\) )?(?:của )?${line("line")}`;
const readBisector: Reader = (text, at) => {
  const found = next(BISECTS, text, at);
  const [p1, p2] = found ? splitPointLabels(found.line) : [];
  if (!found || !p1 || !p2 || p1 === p2) return null;
  const middle = `auxMid_${toIdentifierPart(p1 + p2)}`;
  const step = makeAddPoint3dIntent(middle, { kind: "midpoint", p1, p2 }, false);
  return { through: [middle], across: [[p1, p2]], steps: [step], end: found.end };
};

/** "(P) cắt (ABC) theo một đường thẳng vuông góc với CD": that line lies in the plane. */
const MEETS_FACE = phrase`(?:(?:${PLANE_NOUN_PATTERN}~)?\(${PLANE_SYMBOL_PATTERN}\)~)?cắt ${plane("face")} theo (?:một )?(?:đường thẳng|giao tuyến) (?:${named("isRight", PERPENDICULAR_TO)}|${PARALLEL_TO})${line("line")}`;
const readFaceLine: Reader = (text, at, sketch) => {
  const found = next(MEETS_FACE, text, at);
  const direction = found && findLine(found.line, sketch.problem)?.direction;
  const face = found && findPlane(found.face, sketch)?.points;
  if (!found || !direction || !face) return null;
  if (!found.isRight) return { along: [direction], end: found.end };
  // Across the face from one of its corners, at a right angle to the line.
  const [point, a, b] = face;
  const [lineA, lineB] = direction;
  const [across, far] = [
    `auxQ_${toIdentifierPart(lineA + lineB)}`,
    `auxK_${toIdentifierPart(lineA + lineB)}`,
  ];
  const steps = [
    makePlaneIntent(across, { kind: "perpToLine", point, lineA, lineB }, false),
    makeAddPoint3dIntent(far, { kind: "intersectionLinePlane", a, b, plane: across }, false),
  ];
  return { along: [[point, far]], steps, end: found.end };
};

/** "cắt (SCD) theo giao tuyến MN, M thuộc SC, N thuộc SD" cuts both edges. */
const MEETS_IN = phrase`cắt ${plane("face")} theo (?:giao tuyến|đoạn(?: thẳng)?|đường thẳng) (?:là )?${named("segment", SEGMENT)}${NAME_END}`;
const readCommonSegment: Reader = (text, at, { problem }) => {
  const found = next(MEETS_IN, text, at);
  const cuts = cutsAt(splitPointLabels(found?.segment ?? ""), problem);
  return found && cuts.length === 2 ? { cuts, end: found.end } : null;
};

const POLYGON =
  "(?:(?:đa|tam|tứ|ngũ|lục) giác|hình (?:thang(?: (?:vuông|cân))?|bình hành|chữ nhật|thoi|vuông))";
/** "cắt hình chóp theo thiết diện là tứ giác AEMF", and of a section that has been spoken of "… (AMN) là tứ giác AMEN" */
const SPOKEN_OF = "(?<=[Tt]hiết diện(?:[^.;]|\\.(?=[A-Z])){0,150}?)";
const WITH_SOLID = ` (?:với|và) ${SOLID_PATTERN}`;
const IS_SECTION = phrase`(?: cắt ${SOLID_PATTERN} theo(?: (?:một )?thiết diện)?|~,?(?: thì)? (?:(?:ta )?(?:thu )?được(?: (?:một )?thiết diện)?|thiết diện)|${SPOKEN_OF}(?:${WITH_SOLID})?)(?: là)?(?: (?:một )?(?:${POLYGON}|(?:hình )?chóp cụt[^.;,A-Z]{0,20} (?:${DOUBLE_PRIMED()}){3,6}(?=\.)))?[ .]${named("corners", `(?:${DOUBLE_PRIMED()}){3,6}`)}${NAME_END}|${SPOKEN_OF}${WITH_SOLID}|~,? chia ${SOLID_PATTERN} thành (?:hai|2) (?:phần|khối(?: đa diện)?)`;
/** The plane cuts the edges on which the corners are taken, in this sentence or in another. */
const readSection: Reader = (text, at, { problem }) => {
  const found = next(IS_SECTION, text, at);
  const corners = splitPointLabels(found?.corners ?? "");
  return found ? { cuts: cutsAt(corners, problem), corners, end: found.end } : null;
};

export function cutsAt(labels: readonly string[], problem: string): Cut[] {
  const taken = edgePointPhrases(problem).flatMap(({ points }) => points);
  return labels.flatMap((label): Cut[] => {
    const ends = taken.find(({ name }) => name === label)?.ends;
    return ends ? [{ line: ends.join(""), point: { label, steps: [], end: 0 }, isInside: true }] : [];
  });
}

/** "không đi qua S": a plane that is put anywhere keeps to that. */
const DENIAL = phrase`không (?:(?:đi )?qua (?:(?:đỉnh|điểm) )?${LABEL}|${PARALLEL_TO}${TARGET})`;
const readDenial: Reader = (text, at) => next(DENIAL, text, at) ?? null;

const readCondition = firstOf(
  readDenial,
  readThrough,
  readParallel,
  readPerpendicular,
  readSlope,
  readBisector,
  readFaceLine,
  readCommonSegment,
);
/** Behind "qua điểm M trên cạnh SA (SM = 2MA)" it goes on. */
const JOIN = phrase`(?: \([^()]{1,20}=[^()]{1,20}\))?~(?:[,;]~)?(?:(?:và|đồng thời|rồi|nhưng|sao cho|luôn|thay đổi|di động|lần lượt|đi)(?!\p{L}) ){0,4}`;

/** No sentence tells more of one plane; a text of nothing else would be read to its end from each of them. */
const MOST_CONDITIONS = 6;

/** All that follows of one plane. Of a face only its cuts are told. */
function readOn(text: string, at: number, isFace: boolean, sketch: Sketch): Cuts & { told: readonly Told[] } {
  const told: Told[] = [];
  const cuts: Cuts[] = [];
  for (let end = at; ; ) {
    const isFull = isFace || told.length >= MOST_CONDITIONS;
    const condition =
      readSection(text, end, sketch) ??
      (isFull ? null : readCondition(text, next(JOIN, text, end)?.end ?? end, sketch));
    const cut = condition ? undefined : readCuts(text, end, sketch);
    if (condition) told.push(condition);
    else if (cut && cut.end > end) cuts.push(cut);
    else {
      return { told, cuts: [...told, ...cuts].flatMap((one) => one.cuts ?? []), end };
    }
    end = condition?.end ?? cut?.end ?? end;
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Who it is about

const LEAD = `(?:(?:${["gọi", "xét", "cho", "lấy", "một", "vẽ"].map(cap).join("|")}) ){0,3}`;
const NOUN = PLANE_NOUN_PATTERN;
const SYMBOL = named("symbol", PLANE_SYMBOL_PATTERN);
const NAME = named("name", PLANE_NAME_PATTERN);
const MANNER = "(?: (?:di động|thay đổi|luôn|đó|này)(?!\\p{L})){0,4}";
const ANY = named("any", "(?: (?:t(?:ùy|uỳ) ý|bất k[ìỳ])(?!\\p{L}))?");
const IS =
  `(?:~=~| là )(?:(?:một|các) )?(?:(?:${NOUN}~)?\\(~${named("is", PLANE_NAME_PATTERN)}~\\)|${NOUN}${WORD_END})` as const;

const SUBJECT = phrase`${LEAD}${either(
  `(?:${NOUN}~)?\\(~(?:${SYMBOL}|${NAME})~\\)`,
  `${NOUN}~\\(${named("symbol", "[JW-Z]")}\\)`,
  `(?:${NOUN}|${cap("mặt")})(?= trung trực(?: \\(${SYMBOL}\\))?)`,
  `${NOUN} (?:${named("symbol", `${PLANE_LETTER_PATTERN}(?:['′]|\\d)?`)}|${NAME})${NAME_END}`,
  `${NOUN} ${named("same", "này|đó|trên|nói trên|vừa vẽ")}${WORD_END}`,
  `${WORD_START}${named("same", "[Nn]ó")}${WORD_END}`,
  `${NOUN}${WORD_END}`,
)}${MANNER}(?:${IS})?${MANNER}${ANY}`;

/** "(P), (Q) lần lượt là hai mặt phẳng qua M và song song với (SAB), (SCD)" */
const TWO = phrase`${LEAD}(?:(?:hai )?${NOUN}~)?\(${named("one", PLANE_SYMBOL_PATTERN)}\)~(?:,|và)~(?:${NOUN}~)?\(${named("other", PLANE_SYMBOL_PATTERN)}\) (?:lần lượt )?là (?:các|hai|2) ${NOUN}${WORD_END}`;

const THROUGH_IN_TURN = phrase`lần lượt (?:đi )?qua`;

/** "Qua M vẽ mặt phẳng (P) song song với …" */
const FROM = phrase`${WORD_START}(?=${cap("qua")} )`;
const DRAWS = /vẽ/;
const DRAWN = phrase`~(?:,~)?(?:ta )?vẽ (?=${LEAD}(?:${NOUN}|\())`;

/** Something else meets the plane, or the words before it ask about it. */
const NO_SUBJECT = anyCase`(?:(?:song song|vuông góc|góc)(?: với)?|(?<!\p{L})(?:trong|thuộc|lên|trên|xuống|cắt|đến|tới|vào|ngoài|giữa|(?<!thiết diện )của)|//|[∥⊥∩∈⊂])~(?:(?:mặt phẳng|mp)~)?$|(?:giao (?:tuyến|điểm)|góc giữa|khoảng cách|hình chiếu)[^.;,]{0,60}$`;

const LINES = named("lines", `${LINE}(?:${SEPARATOR}${LINE}){0,5}`);
/** "Gọi D là giao điểm của SA với mặt phẳng qua BC", "Gọi N, P là giao điểm của mặt phẳng (α) qua M với BC, SC" */
const MET_BEFORE = phrase`(?:${cap("gọi")} )?(?<![\p{L}'′])${named("names", `${LABEL}(?:${SEPARATOR}${LABEL}){0,5}`)} (?:lần lượt )?là (?:các )?giao điểm của (?:${LINES} (?:với|và) )?$`;
const MET_BEHIND = phrase` (?:với|và) ${LINES}`;

/** What the plane cuts when the words before it name the points, and where those words stand. */
function readMeetingAround(text: string, at: number, end: number): (Cuts & { at: number }) | null {
  const lead = first(MET_BEFORE, before(text, at, 90));
  const behind = lead?.lines === "" ? next(MET_BEHIND, text, end) : undefined;
  const names = splitPointLabels(lead?.names ?? "");
  const lines = all(EACH_TARGET, lead?.lines || behind?.lines || "");
  if (!lead || names.length !== lines.length) return null;
  const cuts = lines.map(({ line }, i) => ({
    line,
    point: { label: names[i]!, steps: [], end: at },
    isInside: false,
  }));
  return { cuts, at: at - lead.text.length, end: behind?.end ?? end };
}

/** The sentences about planes in a clause. */
export function planeStatements(text: string, sketch: Sketch): PlaneStatement[] {
  const found: PlaneStatement[] = [];
  for (let from = 0; ; ) {
    const start = nextStart(text, from);
    if (start === undefined) return found;
    const statements =
      readTwo(text, start, sketch) ?? [readStatement(text, start, sketch)].filter((one) => one !== null);
    found.push(...statements);
    from = statements[0]?.end ?? start + 1;
  }
}

function nextStart(text: string, from: number): number | undefined {
  const starts = [first(SUBJECT, text, from), first(FROM, text, from)].flatMap((found) => found?.at ?? []);
  return starts.length > 0 ? Math.min(...starts) : undefined;
}

function readStatement(text: string, at: number, sketch: Sketch): PlaneStatement | null {
  const isLed = next(FROM, text, at) && DRAWS.test(text.slice(at, at + 160));
  const lead = isLed ? readOn(text, at, false, sketch) : null;
  const drawn = lead && next(DRAWN, text, lead.end);
  const subject = next(SUBJECT, text, drawn?.end ?? at);
  if (!subject || (lead && !drawn)) return null;
  const { symbol, name, is, same, any } = subject;
  const { told, ...cuts } = readOn(text, subject.end, name !== "", sketch);
  const met = told.length > 0 ? readMeetingAround(text, at, cuts.end) : null;
  if (!met && NO_SUBJECT.test(before(text, at))) return null;
  const [start, end] = [met?.at ?? at, met?.end ?? cuts.end];
  const conditions = joinConditions([...(lead?.told ?? []), ...pointsIn(name || is, sketch), ...told]);
  const cutsAny = cuts.cuts.length > 0 || told.some(({ corners }) => corners?.length);
  const saysAny = any !== "" || Object.values(conditions).some((list) => list.length > 0);
  if (!cutsAny && (name || !saysAny)) return null;
  return {
    ...cuts,
    cuts: [...(met?.cuts ?? []), ...cuts.cuts],
    corners: told.flatMap(({ corners = [] }) => corners),
    ...(symbol ? { symbol } : {}),
    isFace: name !== "",
    isSameAsBefore: same !== "",
    conditions,
    at: start,
    end,
  };
}

/** What is told of both, or of each in turn. */
function readTwo(text: string, at: number, sketch: Sketch): PlaneStatement[] | null {
  const subject = next(TWO, text, at);
  if (!subject) return null;
  const { told, end } = readOn(text, subject.end, false, sketch);
  const both = joinConditions(told);
  const ownOf = <T>(list: readonly T[], i: number): readonly T[] => (list.length === 2 ? [list[i]!] : list);
  // Two points lie in both planes only where something else tells them apart.
  const areApart = [both.parallelTo, both.across, both.uprightOn, both.along].some(
    ({ length }) => length === 2,
  );
  const inTurn = !areApart || THROUGH_IN_TURN.test(text.slice(at, end));
  return [subject.one, subject.other].map((symbol, i) => ({
    symbol,
    isFace: false,
    isSameAsBefore: false,
    conditions: {
      ...both,
      through: inTurn ? ownOf(both.through, i) : both.through,
      along: ownOf(both.along, i),
      parallelTo: ownOf(both.parallelTo, i),
      across: ownOf(both.across, i),
      uprightOn: ownOf(both.uprightOn, i),
    },
    cuts: [],
    corners: [],
    at,
    end,
  }));
}

/** "MNP", "M, BC", "M, d" */
function pointsIn(name: string, sketch: Sketch): Partial<PlaneConditions>[] {
  const parts = name.split(/[,;]/).map((part) => part.trim());
  if (parts.length > 1) return parts.flatMap((part) => readItem(part, 0, sketch) ?? []);
  const labels = splitPointLabels(name);
  return [{ through: sketch.spanning(labels) ?? labels.slice(0, 3) }];
}
