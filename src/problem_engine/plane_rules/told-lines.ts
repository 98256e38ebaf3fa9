/**
 * Lines that a clause tells by what they are: "tiếp tuyến đó", "các tiếp tuyến tại B và C", "phân giác tại B và C".
 *
 * They are put into the clause under the names by which steps refer to them: "tB" for the tangent at B, "bisB" for the
 * bisector at B. A rule then reads them like any other line.
 */

import { onCircleNameFor } from "../plane_circle_rules/circle-names";
import { findTwoCentres } from "../plane_circle_rules/circle-pairs";
import { nameTangents } from "../plane_circle_rules/tangent-lines";
import {
  type DrawLineIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { perProblem } from "../rules/rule";
import {
  CAPITAL,
  CAPITALS_END,
  NAME_END,
  normalizePrimeMarks,
  oppositeSideOf,
  PAIR,
  splitPointList,
} from "../text/labels";
import { all, cap, first, listOf, named, next, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import type { Cut } from "./cuts";
import { drawThroughLine, findThroughLines, nameThroughLine } from "./through-lines";
import { angleAt, findTriangleOfVertices } from "./which-figure";

const CIRCLE =
  `(?:(?:nửa )?đường~tròn~)?(?:tâm )?(?:\\(~${CAPITAL("O")}['\\d]?~(?:[;,][^()]*)?\\)|${CAPITAL("O")}${NAME_END})` as const;

// ---------------------------------------------------------------------------------------------------------------
// Tangents told before

/** Not "kẻ tiếp tuyến với (O), tiếp tuyến này …", which is read with the point that it goes through. */
const THAT_TANGENT = phrase`(?<!(?:[Hh]ai|[Cc]ác|2)\s|tiếp~tuyến(?: (?:với|của|đến|tới) (?:(?:nửa )?đường~tròn~)?(?:\([^()]*\))?)?~,~)${cap("tiếp")}~tuyến (?:đó|này|trên|ấy)${WORD_END}`;
/** "tiếp tuyến của (O) tại A", "tiếp tuyến d" */
const TANGENT = phrase`${cap("tiếp")}~tuyến (?:(?:(?:của|với) ${CIRCLE} )?tại ${opt("điểm")}${CAPITAL("touch")}(?![A-Z'′])|${named("name", "[a-z]{1,2}\\d?['′]?|[A-Z][xyzt]")}${NAME_END})`;

/** "cắt tiếp tuyến đó" as "cắt tB"; `place` is where the clause stands in the problem. */
function nameThatTangent(text: string, problem: string, place: number): string {
  return rewrite(text, THAT_TANGENT, ({ at, text: written }) => {
    const meant = all(TANGENT, problem.slice(0, place + at)).at(-1);
    if (!meant) return written;
    return meant.touch ? `t${meant.touch}` : normalizePrimeMarks(meant.name);
  });
}

// ---------------------------------------------------------------------------------------------------------------
// One line told by what it is

const findAllThroughLines = perProblem(findThroughLines);

const NAMED_LINE = phrase`(?:tia|đường~thẳng|cát~tuyến|tiếp~tuyến) ${named("name", "[A-Z][xyzt]|[a-z]{1,2}\\d?'?")}${NAME_END}`;

/** The line that the problem has spoken of last before a place, and how it is drawn if other rules may not. */
export function findLastLine(
  problem: string,
  place: number,
): { name: string; steps: readonly Intent2d[] } | undefined {
  const named = all(NAMED_LINE, problem).findLast(({ end }) => end <= place);
  const through = findAllThroughLines(problem).findLast(({ end }) => end <= place);
  if (through && through.end >= (named?.end ?? 0))
    return { name: nameThroughLine(through, problem), steps: [drawThroughLine(through, problem)] };
  return named && { name: named.name, steps: [] };
}

/** "Đường thẳng này cắt AC tại N" */
const THAT_LINE = phrase`(?<!(?:[Hh]ai|[Cc]ác|2)\s)${cap("đường")}~thẳng (?:này|đó|ấy)${WORD_END}`;

/** What goes on after a line that was told, and not after one of two: "phân giác của góc A và góc B cắt nhau". */
const ALONE = "(?=~(?:$|[.;)]|(?:tại|ở|cắt|là)(?!\\p{L})))";
const BISECTOR = phrase`(?:tia |đường )?(?<!\p{L})${cap("phân")}~giác ${opt("trong")}${opt("của")}(?:góc |∠~)?${named("angle", "[A-Z]{3}|[A-Z]")}${NAME_END}${ALONE}`;
/** "Các tia phân giác của góc A và góc B cắt nhau tại I và cắt …" */
const TWO_BISECTORS = phrase`(?:(?:${cap("các")}|${cap("hai")}|2) )?(?:đường |tia )?(?<!\p{L})${cap("phân")}~giác ${opt("trong")}${opt("của")}${opt("các|hai|2")}${opt("góc")}${CAPITAL("U")}~(?:,|và)~${opt("của")}${opt("góc")}${CAPITAL("V")}${NAME_END}(?= ${opt("lần~lượt")}cắt )`;
/** "phân giác ngoài của góc A", "phân giác góc ngoài tại đỉnh A", "phân giác trong và phân giác ngoài của góc A" */
const EXTERNAL_BISECTOR = phrase`(?:tia |đường )?(?<!\p{L})${cap("phân")}~giác ${named("both", opt("trong và(?: phân~giác)?"))}(?:góc )?ngoài (?:(?:của|góc|tại|ở|đỉnh) )*${named("angle", "[A-Z]{3}|[A-Z]")}${NAME_END}${ALONE}`;
const PERP_BISECTOR = phrase`(?:đường )?(?<!\p{L})${cap("trung")}~trực (?:(?:của|đoạn(?: thẳng)?|cạnh) )*${PAIR("side")}${NAME_END}${ALONE}`;

/** "Đường nối tâm cắt …", of two circles */
const LINE_OF_CENTRES = phrase`${cap("đường")} ${opt("thẳng")}nối ${opt("hai")}tâm(?! [A-Z])`;
/** "Đường kính qua A cắt …" */
const DIAMETER_THROUGH = phrase`${cap("đường")}~kính (?:đi )?qua ${opt("điểm")}${CAPITAL("A")}${NAME_END}(?=~,?~cắt )`;
/** "các đường cao kẻ từ B và C", "đường cao hạ từ A của tam giác ABC" */
const ALTITUDES = phrase`(?:(?:các|hai|2) )?${cap("đường")}~cao (?:kẻ|hạ|vẽ|xuất phát) từ ${opt("(?:các |hai )?đỉnh")}${named("corners", listOf(`[A-Z]${NAME_END}`, 1))}(?: của tam~giác ${named("triangle", "[A-Z]{3}")}${NAME_END})?`;

/** "AC cắt đường thẳng kẻ từ B song song với DE tại F": what leads to the point of such a line, and what follows it. */
const CUT_LEAD = phrase`(?<=cắt )${opt("đường~thẳng")}${opt("kẻ|vẽ|dựng|đi")}$`;
const CUT_END = phrase` (?:tại|ở) `;

const drawBisector = (name: string, [p1 = "", vertex = "", p2 = ""]: string): DrawLineIntent =>
  makeDrawLineIntent(name, "angleBisector", { p1, vertex, p2 });

export interface NamedLines {
  readonly text: string;
  /** How the lines are drawn that the text now names. */
  readonly drawn: ReadonlyMap<string, readonly Intent2d[]>;
}

/** "cắt tia phân giác của góc BAC tại N" as "cắt bisBAC tại N"; `place` is where the clause stands in the problem. */
export function nameToldLines(clause: string, problem: string, place: number): NamedLines {
  const drawn = new Map<string, readonly Intent2d[]>();
  const put = (name: string, ...steps: readonly Intent2d[]): string => {
    drawn.set(name, steps);
    return name;
  };
  let text = nameThatTangent(clause, problem, place);
  text = rewrite(text, THAT_LINE, ({ at, text: written }) => {
    const meant = findLastLine(problem, place + at);
    return meant ? put(meant.name, ...meant.steps) : written;
  });
  for (const line of findThroughLines(text).reverse()) {
    const lead = first(CUT_LEAD, text.slice(0, line.at));
    if (!lead || !next(CUT_END, text, line.end)) continue;
    const name = put(nameThroughLine(line, problem), drawThroughLine(line, problem));
    text = text.slice(0, lead.at) + name + text.slice(line.end);
  }
  const putBisector = (angle: string): string => put(`bis${angle}`, drawBisector(`bis${angle}`, angle));
  text = rewrite(text, EXTERNAL_BISECTOR, ({ both, angle: name, text: written }) => {
    const angle = name.length === 3 ? name : angleAt(name, problem);
    if (!angle) return written;
    const inner = `in${angle}`;
    const outer = put(
      `ex${angle}`,
      { ...drawBisector(inner, angle), visible: false },
      makeDrawLineIntent(`ex${angle}`, "perpThrough", { through: angle.charAt(1), to: inner }),
    );
    return both ? `${putBisector(angle)} và ${outer}` : outer;
  });
  text = rewrite(text, TWO_BISECTORS, ({ U, V, text: written }) => {
    const angles = [U, V].flatMap((vertex) => angleAt(vertex, problem) ?? []);
    return angles.length === 2 ? angles.map(putBisector).join(" và ") : written;
  });
  text = rewrite(text, BISECTOR, ({ angle: name, text: written }) => {
    const angle = name.length === 3 ? name : angleAt(name, problem);
    return angle ? putBisector(angle) : written;
  });
  text = rewrite(text, ALTITUDES, ({ corners: written, triangle, text: whole }) => {
    const corners = splitPointList(written);
    const all = triangle ? [...triangle] : findTriangleOfVertices(problem, corners, place);
    const names = corners.flatMap((through) => {
      const to = oppositeSideOf(through, all ?? []);
      const line = { through, to: to ?? "", isParallel: false, told: "through", at: 0, end: 0 } as const;
      return to ? put(nameThroughLine(line, problem), drawThroughLine(line, problem)) : [];
    });
    return names.length === corners.length ? names.join(" và ") : whole;
  });
  text = rewrite(text, PERP_BISECTOR, ({ side }) => {
    const [p1 = "", p2 = ""] = side;
    return put(`pb_${side}`, makeConnectIntent(p1, p2, "perpBisector"));
  });
  text = rewrite(text, LINE_OF_CENTRES, ({ text: written }) => findTwoCentres(problem)?.join("") ?? written);
  const centre = onCircleNameFor(problem)?.replace(/_c$/, "") ?? "";
  text = rewrite(text, DIAMETER_THROUGH, ({ A, text: written }) =>
    /^[A-Z]/.test(centre) && A !== centre ? A + centre : written,
  );
  const tangents = nameTangents(text, problem);
  return { text: tangents.text, drawn: new Map([...drawn, ...tangents.drawn]) };
}

/** The points that a line cuts out of others, each with what draws the other line. */
export const placeCuts = (cuts: readonly Cut[], { drawn }: NamedLines): Intent2d[] =>
  cuts.flatMap(({ subject, line, point }) => [
    ...(drawn.get(line) ?? []),
    makeAddPointIntent(point, { kind: "intersection", of: [subject, line] }),
  ]);

// ---------------------------------------------------------------------------------------------------------------
// Two lines of a kind

const TWO = `${CAPITAL("U")}~(?:,|và)~${opt("góc")}${CAPITAL("V")}${CAPITALS_END}` as const;
const COUNT = "(?:(?:các|hai|2) )?";
/** "các đường phân giác tại B và C", "hai phân giác của góc B và góc C" */
const BISECTORS_AT = phrase`${COUNT}(?:đường~|tia )?phân~giác ${opt("trong")}${opt("của")}${opt("góc trong")}${opt("tại|ở|của")}${opt("(?:hai |các )?(?:đỉnh|góc)")}${TWO}`;
/** "hai tiếp tuyến đó", "các tiếp tuyến vừa kẻ" */
const THOSE_TANGENTS = phrase`(?:các|hai|2) tiếp~tuyến (?:đó|này|trên|vừa kẻ)${WORD_END}`;
/** "Kẻ hai tiếp tuyến MB, MC" */
const TANGENTS_DRAWN = phrase`(?:${["kẻ", "vẽ", "dựng"].map(cap).join("|")}) ${COUNT}tiếp~tuyến ${opt("chung")}${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END}`;

export interface ToldLines {
  readonly text: string;
  /** Draw the lines that the text now names. */
  readonly steps: readonly Intent2d[];
}

/** The two lines on which a clause drops perpendiculars. */
export function nameLinesOfTwo(clause: string, problem: string, place: number): ToldLines {
  const tangents = nameTangents(clause, problem);
  const steps = [...tangents.drawn.values()].flat();
  const atBisectors = rewrite(tangents.text, BISECTORS_AT, ({ U, V, text: written }) => {
    const W = findTriangleOfVertices(problem, [U, V], place)?.find((corner) => corner !== U && corner !== V);
    if (!W || U === V) return written;
    steps.push(
      makeDrawLineIntent(`bis${U}`, "angleBisector", { p1: W, vertex: U, p2: V }),
      makeDrawLineIntent(`bis${V}`, "angleBisector", { p1: W, vertex: V, p2: U }),
    );
    return `bis${U}, bis${V}`;
  });
  const text = rewrite(atBisectors, THOSE_TANGENTS, (those) => {
    const drawn = all(TANGENTS_DRAWN, problem.slice(0, place)).at(-1);
    if (!drawn) return those.text;
    return `${drawn.one}, ${drawn.two}`;
  });
  return { text, steps };
}
