/** Which triangle or quadrilateral a statement means when it doesn't repeat the name. */
import { perProblem } from "../../text/clause";
import { CAPITAL, oppositeSideOf, PAIR, sortedLetters } from "../../text/labels";
import { about, all, first, opt, phrase } from "../../text/phrase";
import { IN_ORDER, namedPolygon, namedTriangle } from "./words";

const TRIANGLE_MENTION = phrase`${namedTriangle("name")}`;

const listTriangleMentions = perProblem((problem) => all(TRIANGLE_MENTION, problem));

/** The triangle whose corners a phrase at `position` speaks of: the problem's only one, or one named before. */
function findTriangleOfVertices(
  problem: string,
  vertices: readonly string[],
  position: number,
): string[] | undefined {
  const mentions = listTriangleMentions(problem);
  const isOnly = new Set(mentions.map(({ name }) => name)).size === 1;
  const fitting = mentions.filter(({ name }) => isOnly || vertices.every((vertex) => name.includes(vertex)));
  const earlier = fitting.filter(({ at }) => at < position);
  const meant = earlier.length > 0 ? earlier : fitting;
  const isOneTriangle = new Set(meant.map(({ name }) => sortedLetters(name))).size === 1;
  const mention = isOneTriangle ? meant.at(-1) : meant[0];
  return mention && (isOnly || vertices.length > 0) ? [...mention.name] : undefined;
}

/** The triangle that a sentence from `start` on has named last before `position`, or the problem's only one. */
export function findNearestTriangle(problem: string, start: number, position: number): string[] | undefined {
  const named = listTriangleMentions(problem).findLast(({ at }) => at >= start && at < position);
  return named ? [...named.name] : findTriangleOfVertices(problem, [], position);
}

const FIRST_POLYGON = phrase`${namedPolygon("name")}`;

const ARC = `cung ${opt("lớn|nhỏ")}${PAIR("ends")}` as const;
/** "A là điểm di động trên cung lớn BC", "Trên cung lớn BC lấy điểm A": the sides of its angle go to B and C. */
const ON_ARC = about`(?<![A-Z])$1(?![A-Z])[^.,;A-Z]{0,40}(?:trên|thuộc) ${ARC}|[Tt]rên ${ARC}[^.,;A-Z]{0,40}$1(?![A-Z])`;

/** "điểm C thuộc nửa đường tròn" */
const ON_CIRCLE = about`(?<![A-Z])$1(?![A-Z])[^.,;A-Z]{0,40}(?:trên|thuộc|∈)~${opt("nửa")}(?:đường~tròn|\()`;
const CHORD = phrase`(?:đường~kính|dây) ${PAIR("ends")}(?![A-Z])`;

const chordsIn = (problem: string): string[] => [...new Set(all(CHORD, problem).map(({ ends }) => ends))];

/** The chord that a point sees from its circle: over the arc that it is told to lie on, or the only one. */
function chordFacing(vertex: string, problem: string): string | undefined {
  const [only, another] = ON_CIRCLE(vertex).test(problem) ? chordsIn(problem) : [];
  const ends = first(ON_ARC(vertex), problem)?.ends ?? (another ? undefined : only);
  return ends?.includes(vertex) ? undefined : ends;
}

/** "các tia AB và DC cắt nhau tại E", "F, E là giao điểm của AD và BC, AB và DC": the sides of the angle E go to A and D. */
const MEETS = `giao điểm của ${PAIR("one")} và ${PAIR("two")}` as const;
const MEETING = about`
  (?:${PAIR("one")}(?:~(?:,|và)~| cắt )|iếp~tuyến tại ${CAPITAL("one")} (?:của (?:đường~tròn )?\([^()]*\) )?cắt )
    ${opt("tia|đường~thẳng|cạnh|dây")}${PAIR("two")}(?![A-Z]) ${opt("kéo dài")}${opt("cắt nhau")}tại $1(?![A-Z])
  |(?<![A-Z])(?:$1 |$1~(?:,|và)~[A-Z] ${IN_ORDER} )là ${MEETS}
  |[A-Z]~(?:,|và)~$1 ${IN_ORDER} là ${MEETS.replaceAll(/\?<\w+>/g, "?:")}(?:,| và) ${PAIR("one")} và ${PAIR("two")}
`;

/** The angle at a corner of the first figure that has it: A of ABCD gives DAB. */
export function angleAt(vertex: string, problem: string): string | undefined {
  const corners = all(FIRST_POLYGON, problem).find(({ name }) => name.includes(vertex))?.name;
  if (!corners) {
    const { one, two } = first(MEETING(vertex), problem) ?? {};
    if (one && two) return one.charAt(0) + vertex + two.charAt(0);
    const ends = chordFacing(vertex, problem);
    return ends && ends.charAt(0) + vertex + ends.charAt(1);
  }
  const others = oppositeSideOf(vertex, corners);
  if (others) return others.charAt(0) + vertex + others.charAt(1);
  const place = corners.indexOf(vertex);
  return `${corners.at(place - 1)}${vertex}${corners.at((place + 1) % corners.length)}`;
}
