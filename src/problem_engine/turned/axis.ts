/**
 * The line that a plane figure turns about: "cạnh AB", "trục đối xứng của nó", "đường thẳng qua A và song song với BC". The readers of the
 * plane find whatever they can read by name; sides and mirrors of a figure without names are found by its places.
 */
import { cross, distance, dot, length, sub } from "../../common/vec3";
import { labelsOf } from "../solids/questions";
import { unit } from "../space_model/geometry";
import { lineThrough, midpoint } from "../story/formulas";
import type { Story } from "../story/story";
import { isKind, isPoint, type Lookup, type Point, type Thing } from "../story/things";
import { isMentioned } from "../text/labels";
import { parseDecimal } from "../text/lengths";
import { about, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, namesIn, number, run, said, say } from "../text/say";
import { diameterOf, roundsIn } from "./sweep";
import type { Turning } from "./told";

const SAME = 1e-5;

const PAIR = say`
  ^(?:(?:cạnh|đoạn|đường|trục|đáy)(?: (?:thẳng|chéo|kính|cao|chính|lớn|nhỏ|dài|ngắn|góc vuông|huyền|đáy|bên|chứa|cạnh)){0,4} )?
    ${run("ends", 2)}$
`;
/** "đường thẳng đi qua M, N" */
const THROUGH_BOTH = say`
  ^(?:(?:đường thẳng|trục|đoạn thẳng) )?(?:(?:đi )?qua|nối) (?:(?:hai|các) điểm )?${named("one", LABEL)}
    (?:,| và|, và| với) ${named("other", LABEL)}$
`;
const LETTER = say`^(?:(?:đường thẳng|trục) )?\(?${named("name", "[a-zΔ]['\\d]?")}\)?$`;
const A_DIAMETER = say`^(?:(?:một|đường thẳng|đi|trục) ){0,2}(?:đường kính|trục đối xứng|qua tâm)(?!.* ${LABEL})`;
const A_MIRROR = say`^(?:đường thẳng là )?trục đối xứng(?! [A-Z])`;
const OF_IT = phrase` (?:của )?(?:nó|(?:hình|tam giác|tứ giác)(?: (?:đó|này|ấy))?)$`;
const AXIS_WORD = phrase`^trục (?:là )?(?!là|đối)`;
/** "quanh đường cao vẽ từ A" */
const FROM_CORNER = say`^(?:đường )?(?:cao|trung tuyến|phân giác) (?:vẽ )?từ (?:đỉnh )?${named("corner", LABEL)}$`;
const EVEN_AT = about`cân (?:tại|ở) (?:đỉnh )?$1(?![\p{L}\d'])`;
/** "quanh trục đi qua O và song song với AB" */
const AXIS_THROUGH = phrase`^trục (?=(?:đi )?qua )`;
const SIZE = said("size", "(?:lớn|dài|nhỏ|bé|ngắn|rộng)(?: hơn| nhất)?");
const ANY = "(?:đường thẳng (?:chứa )?)?(?:một (?:trong (?:các|hai|ba|bốn) )?)?";
const SIDE = say`
  ^${ANY}(?:cạnh|chiều)(?: bên)?${said("right", "(?: góc vuông| vuông góc với (?:(?:(?:hai|các|cả hai) )?(?:cạnh )?đáy|[A-Z]{2}(?: và [A-Z]{2})?))?")}
    (?: ${SIZE})?(?: bất k[ìỳ])?$
`;
const DIAGONAL = say`^${ANY}đường chéo(?: (?:chính|nối hai đỉnh đối diện))?(?: ${SIZE})?$`;
/** "đường thẳng nối trung điểm hai cạnh dài" */
const ACROSS = say`
  ^(?:(?:đường thẳng|trục) )?(?:(?:đi )?qua|nối) (?:(?:các|hai) )?trung điểm (?:của )?(?:hai )?cạnh(?: đối(?: (?:diện|nhau))?)?(?: ${SIZE})?$
`;
/** Of a triangle with two equal sides it is a mirror. */
const OF_TRIANGLE = say`
  ^${ANY}(?:đường )?(?:cao|trung tuyến|phân giác)(?: (?:ứng với|xuống|đến|tới|thuộc) cạnh đáy| (?:(?:vẽ )?từ|của góc ở) đỉnh)?$
`;
const IS_EVEN = say`(?:cân|đều)${END}`;

/** Names that a statement may give to a line */
const LETTERS = ["d", "m", "Δ", "k", "h", "a", "b"];

export interface AxisTold {
  /** What the readers of the plane have to hear of it */
  readonly sentence?: string;
  find(story: Story, at: Lookup): Thing<"line"> | undefined;
}

/** "quanh cạnh AB = 3 cm" tells how long it is, too. */
const LONG = phrase`^(?:cạnh |đoạn )?${named("line", "(?:[A-Z]['\\d]?){2}")}~(?:=|dài|bằng)~${named("size", "\\d[^]*")}$`;

export function axisOf(turning: Turning, plane: string): AxisTold {
  const { line, size } = first(LONG, turning.axis) ?? {};
  return line
    ? { ...axisOf({ ...turning, axis: line }, plane), sentence: `${line} = ${size}` }
    : findAxis(turning, plane);
}

function findAxis({ axis, subject }: Turning, plane: string): AxisTold {
  const through = first(THROUGH_BOTH, axis);
  const [p, q] = namesIn(through ? through.one + through.other : (first(PAIR, axis)?.ends ?? "")).filter(
    (name) => isMentioned(plane, name),
  );
  if (p && q)
    return {
      find(story) {
        const [from, to] = [p, q].map((name) => story.find(name, "point"));
        return isPoint(from) && isPoint(to) ? story.line(from, to) : undefined;
      },
    };
  const letter = first(LETTER, axis)?.name;
  const byName = (name: string, isOwn: boolean) => (story: Story) => {
    const line = story.find(name, "line");
    // Nobody has given it that name.
    if (line && isOwn) line.name = "";
    // … and nobody may have understood where it lies.
    const told = line ? story.conditions.filter(({ things }) => things.includes(line)) : [];
    const isLoose = isOwn && line?.isOpen && told.length < 2;
    return isKind(line, "line") && !isLoose ? line : undefined;
  };
  if (letter) return { find: byName(letter, false) };
  if (A_DIAMETER.test(axis) && /tròn/u.test(subject))
    return { find: (story) => roundsIn(story).map(diameterOf)[0] };
  const bare = rewrite(
    rewrite(axis, OF_IT, () => ""),
    AXIS_THROUGH,
    () => "đường thẳng ",
  );
  const side = first(SIDE, bare);
  const sidesIn = (story: Story, at: Lookup) =>
    side?.right ? legsOf(story, at) : sidesOf(cornersOf(story)).map(isOwn);
  if (side) return { find: (story, at) => pick(story, sidesIn(story, at), at, side.size) };
  const diagonal = first(DIAGONAL, bare);
  if (diagonal) return { find: (story, at) => pick(story, diagonalsOf(story), at, diagonal.size) };
  const across = first(ACROSS, bare);
  if (across) return { find: (story, at) => pick(story, middleLinesOf(story), at, across.size) };
  const corner = first(FROM_CORNER, bare)?.corner;
  const isFromTop = corner !== undefined && EVEN_AT(corner).test(plane);
  if (A_MIRROR.test(axis) || isFromTop || (OF_TRIANGLE.test(bare) && IS_EVEN.test(plane)))
    return { find: (story, at) => mirrorOf(story, at) };
  // "quanh cạnh góc vuông dài 8 cm"
  const long = labelsOf(axis).length === 0 ? first(SIZED, bare)?.size : undefined;
  if (long) return { find: (story, at) => sideOfLength(story, at, parseDecimal(long)) };
  const called = first(CALLED, bare)?.name;
  const name = called ?? LETTERS.find((own) => !LONE(own).test(plane))!;
  const owner = first(OWNER, subject)?.text;
  // "quanh cạnh huyền"
  const isBare = labelsOf(axis).length === 0 || OF_IT.test(axis);
  const line = rewrite(
    rewrite(bare, CALLED, () => "đường thẳng"),
    AXIS_WORD,
    () => "",
  );
  const of = owner && isBare ? ` của ${owner}` : "";
  return { sentence: `Gọi ${name} là ${line}${of}`, find: byName(name, !called) };
}
const SIZED = say`^(?:cạnh|chiều) [^A-Z\d]*${number("size")}`;
const sideOfLength = (story: Story, at: Lookup, size: number): Thing<"line"> | undefined => {
  const side = sidesOf(cornersOf(story)).find(
    ([from, to]) => Math.abs(distance(at(from), at(to)) - size) < SAME * size,
  );
  return side && story.line(...side);
};
/** "quanh đường thẳng d đi qua O và song song với AB" */
const CALLED = phrase`^đường thẳng ${named("name", "[a-zΔ]\\d?")}(?= (?:đi )?qua )`;
const LONE = about`(?<!\p{L})$1(?!\p{L})`;
const OWNER = say`
  (?:(?:tam|tứ|lục) giác|hình (?:vuông|thoi|thang|chữ nhật|bình hành))(?: (?:vuông|cân|đều))*
    (?: (?:${LABEL}){3,6}${END})?
`;

/** "quanh trục đối xứng của nó": each corner has another one, or itself, on the other side of it. */
function mirrorOf(story: Story, at: Lookup): Thing<"line"> | undefined {
  const [{ corners } = { corners: [] }] = story.shapes;
  const count = corners.length;
  const middles = roundsIn(story).map(story.centre);
  // A square turns about the line between its sides: its diagonal would be called so.
  const turns = count === 4 ? [1, 3, 0, 2] : [...corners.keys()];
  return turns
    .map((turn) => {
      const pairs = corners.map((one, i) => [one, corners[(turn + count - i) % count]!] as const);
      const halves = pairs.map(([one, other]) => (one === other ? one : midpoint(one, other)));
      const gaps = halves.map((middle) => distance(at(middle), at(halves[0]!)));
      const line = lineThrough(halves[0]!, halves[gaps.indexOf(Math.max(...gaps))]!);
      const { along } = at(line);
      const isOnIt = (point: Point) =>
        length(cross(sub(at(point), at(halves[0]!)), along)) < SAME * Math.max(...gaps);
      const isMirror = pairs.every(
        ([one, other]) => Math.abs(dot(sub(at(one), at(other)), along)) < SAME * Math.max(...gaps),
      );
      return isMirror && [...halves, ...middles].every(isOnIt) ? line : undefined;
    })
    .find(Boolean);
}

type Ends = readonly [Point, Point];
/** A line that may be meant, and the side by whose length it is told */
interface Way {
  readonly ends: Ends;
  readonly side: Ends;
}
const isOwn = (ends: Ends): Way => ({ ends, side: ends });

const cornersOf = (story: Story): readonly Point[] => story.shapes[0]?.corners ?? [];
const sidesOf = (corners: readonly Point[]): Ends[] =>
  corners.map((from, i) => [from, corners[(i + 1) % corners.length]!]);

/** "quanh cạnh dài": the first of them where nothing is told of its size */
function pick(story: Story, ways: readonly Way[], at: Lookup, size: string): Thing<"line"> | undefined {
  const sign = /rộng|nhỏ|bé|ngắn/iu.test(size) ? 1 : -1;
  const lengthOf = ({ side: [from, to] }: Way) => distance(at(from), at(to));
  const sorted = size ? ways.toSorted((one, other) => sign * (lengthOf(one) - lengthOf(other))) : ways;
  return sorted[0] && story.line(...sorted[0].ends);
}

/** "quanh một cạnh góc vuông", "quanh cạnh bên vuông góc với hai đáy" */
function legsOf(story: Story, at: Lookup): Way[] {
  const corners = cornersOf(story);
  const isSquare = (corner: Point) => {
    const [one, other] = sidesOf(corners)
      .filter((ends) => ends.includes(corner))
      .map(([from, to]) => unit(sub(at(to), at(from))));
    return Math.abs(dot(one!, other!)) < SAME;
  };
  const isLeg = (ends: Ends) => (corners.length === 3 ? ends.some(isSquare) : ends.every(isSquare));
  return sidesOf(corners).filter(isLeg).map(isOwn);
}

/** Of a hexagon those through its middle come first. */
function diagonalsOf(story: Story): Way[] {
  const corners = cornersOf(story);
  const half = corners.length >> 1;
  const main = corners.slice(0, half).map((from, i): Ends => [from, corners[i + half]!]);
  const [a, , c] = corners;
  return [...main, ...(half > 2 ? [[a!, c!] as const] : [])].map(isOwn);
}

/** Between the middles of opposite sides */
function middleLinesOf(story: Story): Way[] {
  const sides = sidesOf(cornersOf(story));
  return sides.length === 4
    ? sides.slice(0, 2).map((side, i) => ({ ends: [midpoint(...side), midpoint(...sides[i + 2]!)], side }))
    : [];
}
