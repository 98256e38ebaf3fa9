/**
 * Points that a statement defines from the vertices of its solid: "O là giao điểm của AC và BD" gives the meeting point of
 * the diagonals.
 *
 * A definition may stand anywhere in the statement and may speak of other points that are defined elsewhere; the result
 * speaks of the allowed labels only. What cannot be expressed in them gives null.
 */

import { solveForPoint, vectorEquations } from "../plane_phrases/vector-equations";
import type { PointExpr } from "../space_model/solid-types";
import { SEGMENT as LINE, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { about, all, anyCase, cap, first, gap, listOf, named, opt, phrase } from "../text/phrase";
import { lengthChains } from "./edge-lengths";
import { placeOfEdgePoint } from "./edge-places";
import { edgePointPhrases } from "./edge-points";
import { NO_NEXT_FACT, PERPENDICULAR_TO, run, SEGMENT_WORD, TRIANGLE_WORD } from "./fact-words";
import { ONTO_WORD_PATTERN } from "./patterns";

export interface PointContext {
  readonly text: string;
  /** In order around the base. */
  readonly base: readonly string[];
  /** The points from which others may be built. */
  readonly labels: readonly string[];
  /** The points that are being defined; none is built from itself. */
  readonly open?: readonly string[];
  /** Points whose places are sought: "M thuộc BC sao cho góc BAM = 30°". */
  readonly sought?: ReadonlyMap<string, PointExpr>;
}

/** Definitions that rest on so many others are taken for misread. */
const DEEPEST = 4;

/** `isStrict` refuses a point of which only the edge is told; otherwise it gets some place on it. */
export function resolvePointExpr(name: string, context: PointContext, isStrict = false): PointExpr | null {
  const { labels, open = [] } = context;
  if (labels.includes(name)) return name;
  const sought = context.sought?.get(name);
  if (sought) return sought;
  if (open.length > DEEPEST || open.includes(name)) return null;
  const inner = { ...context, open: [...open, name] };
  for (const read of READERS) {
    const found = read(name, inner);
    if (found) return found;
  }
  return pointOnEdge(name, inner, isStrict);
}

/** Every point must be known: "AB" gives the expressions of A and B, or null. */
function resolveRun(labels: string | readonly string[], context: PointContext): PointExpr[] | null {
  const names = typeof labels === "string" ? splitPointLabels(labels) : labels;
  const points = names.map((name) => resolvePointExpr(name, context));
  return points.every((point) => point !== null) ? points : null;
}

// ---------------------------------------------------------------------------------------------------------------
// Where a definition stands

type Reader = (name: string, context: PointContext) => PointExpr | null;

const ALONE = "(?<![\\p{L}\\d'])";
const CENTRE_WORD = "trung điểm|trọng tâm|trực tâm|giao điểm|tâm";
const CIRCLE = `(?:đường tròn )?${named("way", "(?:ngoại|nội)~tiếp")}` as const;
const FIGURE = "(?:tam giác|[Δ∆]|hình (?:vuông|chữ nhật|thoi|bình hành|thang cân)|tứ giác)";

const DEFINITIONS = [
  // "M là trung điểm của AB"
  about`${ALONE}$1 là ${named("word", CENTRE_WORD)}${named("rest", "[^.;]{1,75}")}`,
  // "trung điểm M của AB"
  about`(?<!\p{L})${named("word", `Trung điểm|${CENTRE_WORD}`)} $1(?![\p{L}\d'])${named("rest", "[^.;]{1,65}")}`,
  // "tâm đường tròn ngoại tiếp O của tam giác ABC"
  about`${named("word", `tâm ${CIRCLE}`)} $1(?![\p{L}\d'])${named("rest", "[^.;]{1,50}")}`,
  // "đoạn thẳng AB có trung điểm O"
  about`${ALONE}${named("rest", run("2"))} có ${named("word", "trung điểm")} (?:là )?$1${NAME_END}`,
  // "tam giác ABC có tâm đường tròn ngoại tiếp là O"
  about`${named("rest", `(?:${FIGURE} ${run("3,4")}|đáy(?: ${run("3,4")})?)`)} có ${named("word", `tâm ${CIRCLE}`)} (?:là )?$1${NAME_END}`,
];

const fromDefinition: Reader = (name, context) => {
  for (const form of DEFINITIONS) {
    const found = first(form(name), context.text);
    if (!found) continue;
    const point = parseDefinitionPhrase(`${found.word.toLowerCase()} ${found.rest.trim()}`, context);
    if (point) return point;
  }
  return null;
};

const LINE_WORD = opt("[Cc]ạnh(?: bên)?|[Đđ]oạn(?: thẳng)?|[Đđ]ường (?:thẳng|chéo)|[Tt]ia");
/** "N là điểm đối xứng với A qua B", "… qua đường thẳng BC" */
const MIRRORED = about`${ALONE}$1 (?:là )?(?:điểm )?đối xứng (?:(?:với|của) )?(?:điểm )?${POINT("from")} qua (?:(?:(?:trung )?điểm )?${POINT("over")}|${LINE_WORD}${named("line", run("2"))})${NAME_END}`;
const fromMirror: Reader = (name, context) => {
  const { from, over, line = "" } = first(MIRRORED(name), context.text) ?? {};
  const [point, centre] = (from && resolveRun(over ? [from, over] : [from], context)) || [];
  const foot = line && from ? footOn(from, splitPointLabels(line), context) : centre;
  return point && foot ? { sym: [point, foot] } : null;
};

const GROUP = `(?:(?:${TRIANGLE_WORD}|hình (?:vuông|chữ nhật|thoi|bình hành)|mặt(?: bên)?|đáy)~)?${run("2,4")}${NAME_END}`;
/** "M, N lần lượt là trung điểm của SA, SB" */
const RESPECTIVE = phrase`${named("names", listOf(POINT()))} (?:(?:lần lượt|theo thứ tự|tương ứng) )?là (?:các )?${named("word", "trung điểm|trọng tâm|trực tâm|tâm")} (?:của )?(?:(?:các|hai|ba) )?(?:(?:cạnh|đoạn(?: thẳng)?) )?${named("groups", listOf(GROUP))}${NO_NEXT_FACT}`;

const fromList: Reader = (name, context) => {
  for (const { names, word, groups } of all(RESPECTIVE, context.text)) {
    const items = splitPointLabels(names);
    const parts = groups.split(/,|và/u).map((part) => part.replace("Tam", ""));
    const i = items.indexOf(name);
    const points = i >= 0 && items.length <= parts.length && resolveRun(parts[i]!, context);
    const point = points && centreOf(word, points);
    if (point) return point;
  }
  return null;
};

function centreOf(word: string, points: readonly PointExpr[]): PointExpr | null {
  const [a, b, c, d] = points;
  if (word === "trung điểm") return a && b && !c ? { mid: [a, b] } : null;
  if (!a || !b || !c) return null;
  if (word === "tâm") return d ? { cen: points } : { circ: points };
  if (d) return null;
  return word === "trọng tâm" ? { cen: [a, b, c] } : { ortho: [a, b, c] };
}

const ONE = named("one", LINE);
const OTHER = named("other", LINE);
const LINES_MEET = [
  about`${ALONE}${ONE}~∩~${OTHER}~=~$1${NAME_END}`,
  about`${ALONE}$1~=~${ONE}~∩~${OTHER}`,
  // "AC cắt BD tại O", but not "(P) song song với SA, AC cắt SB tại N" or "mặt phẳng qua trung điểm các cạnh SA, SB, SC cắt SD tại Q"
  about`(?:[.;]|(?<!(?:(?:song song|vuông góc) (?:với )?|${POINT()}${POINT()}, |các cạnh |, ${POINT()} của )${POINT()}${POINT()}),|[Bb]iết| có) ${LINE_WORD}${ONE} cắt ${LINE_WORD}${OTHER} tại (?:điểm )?$1${NAME_END}`,
  // "AB và CD cắt nhau tại I"
  about`${ALONE}${ONE} và ${LINE_WORD}${OTHER} cắt nhau tại (?:điểm )?$1${NAME_END}`,
];
const fromMeeting: Reader = (name, context) => {
  for (const form of LINES_MEET) {
    const found = first(form(name), context.text);
    const points = found && resolveRun(found.one + found.other, context);
    if (points) return { meet: [points[0]!, points[1]!, points[2]!, points[3]!] };
  }
  return null;
};

/** "đáy là hình vuông tâm O" */
const CENTRE = about`(?:${run("3,4")} là )?(?:hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác(?: [A-Z'\d]{3,6})? đều|(?:ngũ|lục) giác(?: đều)?|đáy)(?!\p{L})${gap(40, ".;")} (?:có )?tâm (?:(?:của )?(?:mặt )?đáy )?(?:là )?$1${NAME_END}`;
const FACE_NAME = phrase`${run("3,6")}`;
const DIAGONALS_MEET = about`hai đường chéo (?:của đáy )?cắt nhau tại (?:điểm )?$1${NAME_END}`;
const fromCentre: Reader = (name, context) => {
  if (context.base.length === 4 && DIAGONALS_MEET(name).test(context.text)) return centreOfBase(context);
  const told = first(CENTRE(name), context.text)?.text;
  const corners = splitPointLabels(all(FACE_NAME, told ?? "").at(-1)?.text ?? "");
  return told && corners.every((label) => context.base.includes(label)) ? centreOfBase(context) : null;
};

const HALVES_DIAGONALS = phrase`hình (?:vuông|chữ nhật|thoi|bình hành)|đều|hộp|lập phương`;
const REGULAR_BASE = anyCase`tam giác(?: [A-Z'\d]{3,6})?(?: là tam giác)? đều|chóp (?:tam giác )?đều`;

/** Where the diagonals of the base meet, or the middle of a regular one. */
function centreOfBase({ text, base }: PointContext): PointExpr | null {
  const [a = "", b = "", c = "", d = ""] = base;
  if (base.length === 0) return null;
  if (base.length === 4) return HALVES_DIAGONALS.test(text) ? { mid: [a, c] } : { meet: [a, c, b, d] };
  return base.length > 4 || REGULAR_BASE.test(text) ? { cen: base } : null;
}

/** "Vẽ AH ⊥ BC": P is the point that the foot is dropped from. */
const DRAWN_FOOT = about`${cap("vẽ")} (?:đường (?:cao|vuông góc) )?(?:${POINT("P")}$1|$1${POINT("P")})${NAME_END}${PERPENDICULAR_TO}${SEGMENT_WORD}${named("line", LINE)}`;
/** "H, K lần lượt là hình chiếu vuông góc của A trên SB, SC" */
const FEET = phrase`${named("names", listOf(POINT(), 1))} (?:(?:lần lượt|theo thứ tự|tương ứng) )?là (?:các )?(?:chân đường (?:cao|vuông góc)|hình chiếu(?: vuông góc)?) (?:vẽ )?(?:từ|của) (?:(?:đỉnh|điểm) )?${POINT("P")} ${ONTO_WORD_PATTERN} (?:các )?${named("lines", listOf(`${SEGMENT_WORD}${LINE}`, 1))}${NO_NEXT_FACT}`;
/** "đường cao AH của tam giác ABC", "AH là đường cao của tam giác ABC" */
const ALTITUDE = about`(?:đường cao ${POINT("P")}$1${NAME_END}|${ALONE}${POINT("P")}$1 là (?:một )?đường cao) (?:của )?(?:${TRIANGLE_WORD}~)?${named("triangle", run("3"))}${NAME_END}`;

const IS_NAMED = about`(?<![\p{Ll}'])$1(?![\p{Ll}'′\d])`;

const fromFoot: Reader = (name, context) => {
  const { text } = context;
  const altitude = first(ALTITUDE(name), text);
  if (altitude) {
    const corners = splitPointLabels(altitude.triangle);
    const line = corners.filter((label) => label !== altitude.P);
    const foot = line.length === 2 && footOn(altitude.P, line, context);
    if (foot) return foot;
  }
  const drawn = first(DRAWN_FOOT(name), text);
  // Of "vẽ HE ⊥ AB" H is no foot when it has been spoken of before, if only as an end of "đường cao SH".
  const isSource = drawn?.text.includes(`${name}${drawn.P}`) && IS_NAMED(name).test(text.slice(0, drawn.at));
  const foot = drawn && !isSource && footOn(drawn.P, splitPointLabels(drawn.line), context);
  if (foot) return foot;
  for (const { names, P, lines } of all(FEET, text)) {
    const [feet, ends] = [splitPointLabels(names), splitPointLabels(lines)];
    const i = feet.indexOf(name);
    const projected =
      i >= 0 && ends.length === 2 * feet.length && footOn(P, ends.slice(2 * i, 2 * i + 2), context);
    if (projected) return projected;
  }
  return null;
};

function footOn(from: string, [q = "", r = ""]: readonly string[], context: PointContext): PointExpr | null {
  if (new Set([from, q, r]).size < 3) return null;
  if (![from, q, r].every((label) => context.labels.includes(label))) {
    const [point, a, b] = resolveRun([from, q, r], context) ?? [];
    return point && a && b ? { proj: [point, a, b] } : null;
  }
  return { proj: [from, q, r] };
}

const OF_ANGLE =
  `(?:của )?(?:góc ${named("angle", run("3"))}|${TRIANGLE_WORD}~${named("triangle", run("3"))})${NAME_END}` as const;
/** "phân giác của góc BAC cắt BC tại D", "phân giác AD của tam giác ABC", "AD là phân giác của góc BAC" */
const BISECTED = about`[Pp]hân giác(?: trong)? (?:${OF_ANGLE} cắt ${LINE_WORD}${named("met", LINE)} tại (?:điểm )?$1${NAME_END}|${POINT("P")}$1${NAME_END} ${OF_ANGLE})|${ALONE}${POINT("P")}$1 là (?:(?:đường|tia) )?phân giác(?: trong)? ${OF_ANGLE}`;
const fromBisector: Reader = (name, context) => {
  const { angle = "", triangle = "", P, met = "" } = first(BISECTED(name), context.text) ?? {};
  const corners = splitPointLabels(angle || triangle);
  const vertex = angle ? corners[1] : P;
  const side = corners.filter((label) => label !== vertex);
  const [at, a, b] = (side.length === 2 && vertex && resolveRun([vertex, ...side], context)) || [];
  const [c, d] = resolveRun(splitPointLabels(met), context) ?? [];
  return at && a && b ? { meet: [at, { incenter: [at, a, b] }, c ?? a, d ?? b] } : null;
};

/** "vectơ IA = -2vectơ IH" */
const fromVectors: Reader = (name, context) => {
  for (const { weights } of vectorEquations(context.text)) {
    const [one, other, more] = [...(solveForPoint(weights, name) ?? [])];
    const [a, b] = (one && other && !more && resolveRun([one[0], other[0]], context)) || [];
    if (a && b) return { at: [a, b, other![1]] };
  }
  return null;
};

const READERS: readonly Reader[] = [
  fromList,
  fromDefinition,
  fromMirror,
  fromMeeting,
  fromCentre,
  fromFoot,
  fromBisector,
  fromVectors,
];

// ---------------------------------------------------------------------------------------------------------------
// On an edge

function pointOnEdge(name: string, context: PointContext, isStrict: boolean): PointExpr | null {
  const point = edgePointPhrases(context.text)
    .flatMap(({ points }) => points)
    .find((one) => one.name === name);
  if (!point) return null;
  const share = placeOfEdgePoint(context.text, point);
  const isMeasured = () =>
    lengthChains(context.text).some(({ terms }) => terms.some(({ labels }) => labels.includes(name)));
  if (share === undefined && (isStrict || isMeasured())) return null;
  const [a, b] = resolveRun(point.ends, context) ?? [];
  return a && b ? { at: [a, b, share ?? SOMEWHERE] } : null;
}
const SOMEWHERE = 0.4;

// ---------------------------------------------------------------------------------------------------------------
// What a definition says

const OWN_NAME = opt(POINT());
const TRIANGLE =
  `(?:của )?(?:(?:(?:${TRIANGLE_WORD}|(?:mặt )?đáy)~)?(?:(?:đều|vuông cân|vuông|cân|nhọn|thường) )?${named("run", run("3"))}${NAME_END}|${named("base", "(?:mặt )?đáy")})` as const;
const POLYGON =
  `(?:của )?(?:${named("base", "(?:mặt )?(?:phẳng )?đáy")}(?!~\\(?[A-Z])|(?:(?:mặt )?(?:phẳng )?đáy |${FIGURE}~)?(?:(?:đều|vuông cân|vuông|cân|nhọn|thường) )?\\(?${named("run", run("3,4"))}\\)?${NAME_END})` as const;
const DIAGONALS = "(?:(?:2|hai) )?(?:đường chéo )?";

const LEAD = phrase`^~(?:(?:với|là|chính là) )?(?:(?:điểm|đỉnh) )?`;
const MIDPOINT = phrase`^trung điểm ${OWN_NAME}(?:(?:của|thuộc) )?${SEGMENT_WORD}${named("run", LINE)}`;
const TRIANGLE_CENTRE = phrase`^${named("word", "trọng tâm|trực tâm")} ${OWN_NAME}${TRIANGLE}`;
const MEETING = phrase`^giao điểm ${OWN_NAME}(?:của )?${DIAGONALS}${named("run", `${LINE} (?:và|với) (?:${SEGMENT_WORD})?${LINE}`)}`;
const MEETING_OF_DIAGONALS = phrase`^giao điểm ${OWN_NAME}(?:của )?(?:(?:2|hai) )?đường chéo(?! ${run("2")})(?: (?:của )?[^.;,A-Z]{1,20}${named("run", run("4"))})?`;
const CIRCLE_CENTRE = phrase`^tâm ${OWN_NAME}(?:của )?${CIRCLE} ${POLYGON}`;
/** Of the base, unless another face is named. */
const FACE_CENTRE = phrase`^tâm ${OWN_NAME}(?:của )?(?:(?:mặt )?(?:đáy|hình (?:vuông|chữ nhật|thoi|bình hành)|(?:tam|ngũ|lục) giác(?: đều)?)(?!\p{L}| trên| đều)(?:~\(?${named("run", run("3,4"))}\)?${NAME_END})?|(?:mặt )?\(?${named("run", run("4"))}\)?${NAME_END})`;
const ALTITUDE_FOOT = phrase`^chân đường cao ${OWN_NAME}(?:vẽ )?từ (?:đỉnh )?${POINT("from")} của (?:tam giác ${named("run", run("3"))}|đáy)`;
const LABEL = phrase`^${POINT("name")}${NAME_END}`;

/** A phrase such as "trung điểm H của cạnh AB" or "điểm H". */
export function parseDefinitionPhrase(text: string, context: PointContext): PointExpr | null {
  const told = text.slice(first(LEAD, text)?.end ?? 0);
  const { base } = context;
  const across = (corner?: string, face = base) => face.filter((label) => label !== corner);

  const middle = first(MIDPOINT, told);
  if (middle) return centre("trung điểm", middle.run);
  const ofTriangle = first(TRIANGLE_CENTRE, told);
  if (ofTriangle) return centre(ofTriangle.word, ofTriangle.run || (base.length === 3 ? base : []));
  const diagonals = first(MEETING_OF_DIAGONALS, told);
  if (diagonals) {
    const [a, b, c, d, more] = resolveRun(diagonals.run || base, context) ?? [];
    if (!a || !b || !c || !d || more) return null;
    return diagonals.run ? { meet: [a, c, b, d] } : centreOfBase(context);
  }
  const meeting = first(MEETING, told);
  if (meeting) {
    const [a, b, c, d] = resolveRun(meeting.run, context) ?? [];
    return a && b && c && d ? { meet: [a, b, c, d] } : null;
  }
  const ofCircle = first(CIRCLE_CENTRE, told);
  if (ofCircle) {
    const corners = resolveRun(ofCircle.run || base, context);
    if (!corners || corners.length < 3) return null;
    if (ofCircle.way.startsWith("ngoại")) return { circ: corners };
    return corners.length <= 4 ? { incenter: corners } : null;
  }
  const ofFace = first(FACE_CENTRE, told);
  if (ofFace) {
    const corners = splitPointLabels(ofFace.run);
    const isPart = corners.length > 0 && corners.length < base.length;
    if (!isPart && corners.every((label) => base.includes(label))) return centreOfBase(context);
    const [a, b, c, d] = resolveRun(corners, context) ?? [];
    return a && b && c ? (d ? { mid: [a, c] } : { cen: [a, b, c] }) : null;
  }
  const foot = first(ALTITUDE_FOOT, told);
  if (foot) {
    const side = across(foot.from, foot.run ? splitPointLabels(foot.run) : base);
    return side.length === 2 ? footOn(foot.from, side, context) : null;
  }
  const name = first(LABEL, told)?.name;
  if (!name) return null;
  return pointOnEdge(name, { ...context, text: told }, true) ?? resolvePointExpr(name, context);

  function centre(word: string, run: string | readonly string[]): PointExpr | null {
    const points = resolveRun(run, context);
    return points && centreOf(word, points);
  }
}
