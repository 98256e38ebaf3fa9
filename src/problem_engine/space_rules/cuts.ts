/**
 * What a line or plane cuts and where: "cắt SB, SC lần lượt tại E, F", "cắt mặt phẳng (SAD) tại K". Who cuts stands before it.
 */
import { splitPointLabels } from "../text/labels";
import { all, named, next, phrase } from "../text/phrase";
import { EACH_TARGET, TARGET } from "./lines-and-planes";
import { readMiddleOf, readPoint, type ToldPoint } from "./point-phrases";
import type { Sketch } from "./sketch";
import { NEXT_ITEM, OF_SOLID_PATTERN, SEPARATOR } from "./words";

export interface Cut {
  /** As `findLine` takes it; absent when a plane is cut. */
  readonly line?: string;
  /** As `findPlane` takes it. */
  readonly plane?: string;
  /** Absent when the sentence gives the point no name. */
  readonly point?: ToldPoint;
  /** "cắt cạnh SB": between the ends. */
  readonly isInside: boolean;
}

export interface Cuts {
  readonly cuts: readonly Cut[];
  readonly end: number;
}

const ALSO = "~(?:[,;]~)?(?:(?:và|đồng thời|rồi) )?";
const CUTS = "(?:(?:lần lượt|theo thứ tự|cùng) )?(?:[Cc]ắt|giao(?: với)?)~";
const TARGETS =
  `${named("targets", `${TARGET}(?:${SEPARATOR}${TARGET}){0,5}`)}${OF_SOLID_PATTERN}(?: kéo dài)?` as const;
const AT =
  "(?: (?:lần lượt|theo thứ tự|thứ tự|tương ứng|tại|ở|là|các|hai|ba|bốn|năm|sáu|[2-6]|điểm)(?!\\p{L})){1,6} ";

const FIRST = phrase`${ALSO}${CUTS}${TARGETS}`;
/** "cắt SB tại E, SD tại F": the word stands once for both. */
const ANOTHER = phrase`${ALSO}(?:${CUTS})?${TARGETS}(?=${AT})`;
const PLACES = phrase`${AT}`;
/** "(AM = 2MB)", "sao cho AM = 2MD": more cuts may follow. */
const CONDITION = phrase`~\(~[^()]{3,30}~\)|~(?:,~)?(?:sao cho|thỏa mãn|với|biết) [A-Z]['′\d]?[A-Z]['′\d]?~=~[^.;,]{1,15}?(?=~(?:,|và) (?:cắt|lần lượt cắt|và cắt))`;
const NO_MORE = phrase`~$`;
const EDGE_WORD = phrase`[Cc]ạnh|[Đđ]oạn`;

/** What the text goes on to cut at the place. So many `cutters` may cut a single thing, each in a point of its own. */
export function readCuts(text: string, at: number, sketch: Sketch, cutters = 1): Cuts {
  const cuts: Cut[] = [];
  for (let end = at; ; ) {
    const found = next(cuts.length > 0 ? ANOTHER : FIRST, text, end);
    if (!found) return { cuts, end };
    const told = all(EACH_TARGET, found.targets);
    const targets = told.length === 1 ? Array.from({ length: cutters }, () => told[0]!) : told;
    const lines = targets.map(({ line }) => splitPointLabels(line));
    const { points, end: after } = readPoints(text, found.end, lines, sketch);
    // Lists that go together have one length; a single thing may be cut at a point without a name.
    const isUnnamed = told.length === 1 && (told[0]!.plane !== "" || next(NO_MORE, text, found.end));
    if (points.length !== targets.length && !isUnnamed) return { cuts, end };
    const isInside = EDGE_WORD.test(found.targets);
    for (const [i, target] of targets.entries()) {
      const point = points[i];
      const what = target.plane ? { plane: target.plane } : { line: target.line };
      cuts.push({ ...what, ...(point ? { point } : {}), isInside });
    }
    end = after;
  }
}

/** "lần lượt tại các điểm E, F": at most one point for each of the lines. */
function readPoints(
  text: string,
  at: number,
  lines: readonly (readonly string[])[],
  sketch: Sketch,
): { points: ToldPoint[]; end: number } {
  const points: ToldPoint[] = [];
  let end = at;
  for (let from = next(PLACES, text, at)?.end; from !== undefined && points.length < lines.length; ) {
    const point = readPoint(text, from, sketch) ?? readMiddleOf(lines[points.length]!, text, from);
    if (!point) break;
    points.push(point);
    end = next(CONDITION, text, point.end)?.end ?? point.end;
    from = next(NEXT_ITEM, text, end)?.end;
  }
  return { points, end };
}
