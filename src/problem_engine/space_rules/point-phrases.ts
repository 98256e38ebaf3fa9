/** Points that a sentence names or defines on its way: "qua trung điểm M của SA", "từ trọng tâm G của tam giác SBC". */
import { placeOfEdgePoint } from "../solids/edge-places";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import { type Intent3d, makeAddPoint3dIntent, type PointConstraint3d } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import { named, next, opt, phrase, WORD_END } from "../text/phrase";
import { pointsInsideFace } from "./inner-points";
import { line } from "./lines-and-planes";
import type { Sketch } from "./sketch";
import { allDiffer, ON_CARRIER_SUFFIX_PATTERN, ofSegment, TRIANGLE_WORD } from "./words";

export interface ToldPoint {
  readonly label: string;
  /** What defines it, when the phrase does. */
  readonly steps: readonly Intent3d[];
  readonly end: number;
}

const NAME = `${DOUBLE_PRIMED("name")}${NAME_END}` as const;
const OWN_NAME = `(?:${NAME} )?` as const;
/** "qua M là trung điểm của AB" */
const NAME_FIRST = `(?:${NAME} là )?` as const;
const RUN = `(?:${DOUBLE_PRIMED()}){3,4}`;
const FIGURE =
  "hình (?:vuông|chữ nhật|thoi|bình hành)|(?:hình )?(?:lập phương|hộp)(?: (?:chữ nhật|đứng))?|(?:mặt )?đáy|tam giác(?: đều)?|mặt bên|tứ giác";

/** "trung điểm M của cạnh SA" */
const MIDPOINT = phrase`${NAME_FIRST}trung điểm ${OWN_NAME}${ofSegment("side")}${NAME_END}`;
/** "song song với đáy và đi qua trung điểm của đường cao": at that height any side edge has its midpoint too. */
const MIDWAY = phrase`trung điểm (?:của )?(?:một cạnh bên|(?<=song song với (?:mặt )?(?:phẳng )?đáy[^.;]{1,50})(?:đường|chiều) cao)${WORD_END}(?! [A-Z])`;
/** "trọng tâm G của tam giác SBC" */
const CENTROID = phrase`${NAME_FIRST}${named("word", "trọng tâm|trực tâm")} ${OWN_NAME}(?:của )?(?:(?:${TRIANGLE_WORD}|[Δ∆]|mặt(?: bên)?)~)?\(?${named("corners", `(?:${DOUBLE_PRIMED()}){3}`)}\)?${NAME_END}`;
/** "trọng tâm G của tứ diện" */
const CENTROID_OF_SOLID = phrase`trọng tâm ${OWN_NAME}(?:của )?tứ diện${WORD_END}(?: ${RUN}${NAME_END})?`;
/** "tâm O của hình bình hành ABCD", "tâm O của đáy" */
const CENTRE = phrase`tâm ${named("figure", "đáy")} ${NAME}|tâm ${OWN_NAME}(?:của )?${named("figure", FIGURE)}${WORD_END}(?:~\(?${named("corners", `${RUN}(?:\\.${RUN})?`)}\)?${NAME_END})?`;
const IS_BOX = phrase`lập phương|hộp`;
/** "giao điểm O của AC và BD" */
const MEETING = phrase`giao điểm ${OWN_NAME}(?:của )?${line("one")} (?:và|với) ${line("other")}`;
/** "điểm M", "điểm M thuộc cạnh SA sao cho SM = 2MA" */
const LABEL = phrase`${opt("điểm|đỉnh")}${NAME}${named("placed", ON_CARRIER_SUFFIX_PATTERN)}(?:(?<=[A-Z]['′\d]?) (?:sao cho|thỏa mãn) [A-Z]['′\d]?[A-Z]['′\d]?~=~[^.;, ]{1,12}(?: ?[A-Z]{2})?(?=~(?:[.,;]|$)| (?:và|song|vuông|cắt) ))?`;
/** Where a point goes of which only the edge is told. */
const SOMEWHERE = 0.42;

/** The point whose phrase begins at the place. */
export function readPoint(text: string, at: number, sketch: Sketch): ToldPoint | null {
  const middle = next(MIDPOINT, text, at);
  const midway = next(MIDWAY, text, at);
  if (middle || midway) {
    const [p1 = "", p2 = ""] = middle ? splitPointLabels(middle.side) : (sketch.sideEdges[0] ?? []);
    return define("auxMid", middle ?? { name: "", end: midway!.end }, [p1, p2], { kind: "midpoint", p1, p2 });
  }
  const ofTriangle = next(CENTROID, text, at);
  if (ofTriangle) {
    const vertices = splitPointLabels(ofTriangle.corners);
    const kind = ofTriangle.word === "trực tâm" ? "orthocenter" : "centroid";
    return define("auxSp", ofTriangle, vertices, { kind, vertices });
  }
  const ofSolid = next(CENTROID_OF_SOLID, text, at);
  if (ofSolid) {
    const { vertices } = sketch;
    return vertices.length === 4 ? define("auxSp", ofSolid, vertices, { kind: "centroid", vertices }) : null;
  }
  const centre = next(CENTRE, text, at);
  if (centre) {
    const told = splitPointLabels(centre.corners);
    const vertices = told.length > 2 ? told : IS_BOX.test(centre.figure) ? sketch.vertices : sketch.base;
    return vertices.length > 2 ? define("auxSp", centre, vertices, { kind: "centroid", vertices }) : null;
  }
  const meeting = next(MEETING, text, at);
  if (meeting) {
    const [a1 = "", b1 = ""] = splitPointLabels(meeting.one);
    const [a2 = "", b2 = ""] = splitPointLabels(meeting.other);
    const lines = [a1, b1, a2, b2];
    return lines.every(Boolean)
      ? define("auxMt", meeting, lines, { kind: "intersectionLines", a1, b1, a2, b2 })
      : null;
  }
  const found = next(LABEL, text, at);
  if (!found) return null;
  const label = found.name;
  const carrier = sketch.isDefined(label)
    ? []
    : splitPointLabels(found.placed).filter((one) => one !== label);
  const [a, b, c] = carrier;
  const steps = c
    ? pointsInsideFace([label], carrier)
    : a && b
      ? [putOnEdge(label, [a, b], SOMEWHERE, sketch)]
      : [];
  return { label, steps, end: found.end };
}

const BARE_MIDPOINT = phrase`trung điểm(?: ${NAME})?(?: của (?:nó|(?:cạnh|đoạn) (?:đó|này|ấy)))?${WORD_END}`;

/** "cắt SC tại trung điểm I": the segment has been named just before. */
export function readMiddleOf([p1, p2]: readonly string[], text: string, at: number): ToldPoint | null {
  const found = next(BARE_MIDPOINT, text, at);
  return found && p1 && p2 ? define("auxMid", found, [p1, p2], { kind: "midpoint", p1, p2 }) : null;
}

/** On its edge where the statement tells, else at the given share, free to move. */
export function putOnEdge(name: string, ends: Pair, share: number, { problem }: Sketch): Intent3d {
  const [a, b] = ends;
  const told = placeOfEdgePoint(problem, { name, ends, on: "edge" });
  const place = told === undefined ? { t: share, isFree: true } : { t: told };
  return makeAddPoint3dIntent(name, { kind: "onSegmentEdge", a, b, ...place });
}

function define(
  prefix: string,
  { name, end }: { readonly name: string; readonly end: number },
  labels: readonly string[],
  constraint: PointConstraint3d,
): ToldPoint | null {
  const label = name || `${prefix}_${toIdentifierPart(labels.slice(0, 4).join(""))}`;
  if (!allDiffer([...labels, label])) return null;
  return { label, end, steps: [makeAddPoint3dIntent(label, constraint, name ? undefined : false)] };
}
