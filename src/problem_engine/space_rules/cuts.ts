/**
 * What a line or plane cuts and where: "cắt SB, SC lần lượt tại E, F", "cắt các cạnh bên tại M, N, P, Q", "cắt mặt phẳng
 * (SAD) tại K". Who cuts stands before it.
 */
import { all, named, next, phrase, WORD_END } from "../text/phrase";
import { EACH_TARGET, TARGET } from "./lines-and-planes";
import { readPoint, type ToldPoint } from "./point-phrases";
import { SEPARATOR } from "./point-words";
import type { Sketch } from "./sketch";
import { LATERAL_EDGES_PATTERN } from "./words";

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
  /** The points on the side edges of the solid, in the order of the base; one edge may have none. */
  readonly onSideEdges: readonly ToldPoint[];
  readonly end: number;
}

const ALSO = "~(?:[,;]~)?(?:(?:và|đồng thời|rồi) )?";
const CUTS = "(?:(?:lần lượt|theo thứ tự|cùng) )?(?:cắt|giao(?: với)?)~";
const TARGETS = named("targets", `${TARGET}(?:${SEPARATOR}${TARGET}){0,5}`);
const AT =
  "(?: (?:lần lượt|theo thứ tự|thứ tự|tương ứng|tại|ở|các|hai|ba|bốn|năm|sáu|[2-6]|điểm)(?!\\p{L})){1,6} ";

const FIRST = phrase`${ALSO}${CUTS}${TARGETS}`;
/** "cắt SB tại E, SD tại F": the word stands once for both. */
const ANOTHER = phrase`${ALSO}(?:${CUTS})?${TARGETS}(?=${AT})`;
const SIDE_EDGES = phrase`${ALSO}${CUTS}${LATERAL_EDGES_PATTERN}${WORD_END}(?=${AT})`;
const PLACES = phrase`${AT}`;
const NEXT_NAME = phrase`${SEPARATOR}`;
const EDGE_WORD = phrase`[Cc]ạnh|[Đđ]oạn`;

/** What the text goes on to cut at the place. */
export function readCuts(text: string, at: number, sketch: Sketch): Cuts {
  const cuts: Cut[] = [];
  for (let end = at; ; ) {
    const sideEdges = next(SIDE_EDGES, text, end);
    if (sideEdges) {
      const named = readPoints(text, sideEdges.end, sketch.sideEdges.length, sketch);
      return { cuts, onSideEdges: named.points, end: named.points.length > 0 ? named.end : end };
    }
    const found = next(cuts.length > 0 ? ANOTHER : FIRST, text, end);
    const targets = found ? all(EACH_TARGET, found.targets) : [];
    const { points, end: after } = readPoints(text, found?.end ?? end, targets.length, sketch);
    // Lists that go together have one length; a single plane may be cut at a point without a name.
    if (!found || (points.length !== targets.length && !(targets.length === 1 && targets[0]!.plane)))
      return { cuts, onSideEdges: [], end };
    const isInside = EDGE_WORD.test(found.targets);
    for (const [i, target] of targets.entries()) {
      const point = points[i];
      const what = target.plane ? { plane: target.plane } : { line: target.line };
      cuts.push({ ...what, ...(point ? { point } : {}), isInside });
    }
    end = after;
  }
}

/** "lần lượt tại các điểm E, F": as many points as there may be. */
function readPoints(
  text: string,
  at: number,
  most: number,
  sketch: Sketch,
): { points: ToldPoint[]; end: number } {
  const points: ToldPoint[] = [];
  let end = at;
  for (let from = next(PLACES, text, at)?.end; from !== undefined && points.length < most; ) {
    const point = readPoint(text, from, sketch);
    if (!point) break;
    points.push(point);
    end = point.end;
    from = next(NEXT_NAME, text, end)?.end;
  }
  return { points, end };
}
