/**
 * The line that a plane figure turns about: "cạnh AB", "trục đối xứng của nó", "đường thẳng qua A và song song với BC". The readers of the
 * plane find whatever they can read by name; sides and mirrors of a figure without names are found by its places.
 */
import { cross, distance, dot, length, sub } from "../../common/vec3";
import { labelsOf } from "../solids/questions";
import { lineThrough, midpoint } from "../story/formulas";
import type { Story } from "../story/story";
import { isKind, isPoint, type Lookup, type Point, type Thing } from "../story/things";
import { isMentioned } from "../text/labels";
import { about, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, namesIn, run, said, say } from "../text/say";
import { diameterOf, roundsIn } from "./sweep";
import type { Turning } from "./told";

const SAME = 1e-5;

const PAIR = say`
  ^
    (?:(?:cạnh|đoạn thẳng|đường thẳng|trục|đường chéo|đáy(?: (?:lớn|nhỏ))?|cạnh (?:góc vuông|huyền|đáy|bên)|đường kính) )?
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
const SIDE = say`
  ^(?:một (?:trong (?:các|hai|ba|bốn) )?)?(?:cạnh|chiều)${said("right", "(?: góc vuông)?")}
    (?: ${said("size", "lớn|dài|nhỏ|bé|ngắn|rộng")}(?: hơn| nhất)?)?(?: bất k[ìỳ])?$
`;

/** Names that a statement may give to a line */
const LETTERS = ["d", "m", "Δ", "k", "h", "a", "b"];

export interface AxisTold {
  /** What the readers of the plane have to hear of it */
  readonly sentence?: string;
  find(story: Story, at: Lookup): Thing<"line"> | undefined;
}

export function axisOf({ axis, subject }: Turning, plane: string): AxisTold {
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
    return isKind(line, "line") ? line : undefined;
  };
  if (letter) return { find: byName(letter, false) };
  if (A_DIAMETER.test(axis) && /tròn/u.test(subject))
    return { find: (story) => roundsIn(story).map(diameterOf)[0] };
  const side = first(
    SIDE,
    rewrite(axis, OF_IT, () => ""),
  );
  if (side) return { find: (story, at) => sideOf(story, at, side.right !== "", side.size) };
  if (A_MIRROR.test(axis)) return { find: (story, at) => mirrorOf(story, at) };
  const name = LETTERS.find((own) => !LONE(own).test(plane))!;
  const owner = first(OWNER, subject)?.text;
  // "quanh cạnh huyền"
  const isBare = labelsOf(axis).length === 0 || OF_IT.test(axis);
  const line = rewrite(
    rewrite(axis, OF_IT, () => ""),
    AXIS_WORD,
    () => "",
  );
  const of = owner && isBare ? ` của ${owner}` : "";
  return { sentence: `Gọi ${name} là ${line}${of}`, find: byName(name, true) };
}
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
  return corners
    .map((_, turn) => {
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

/** "quanh một cạnh góc vuông", "quanh chiều dài" */
function sideOf(story: Story, at: Lookup, isRight: boolean, size: string): Thing<"line"> | undefined {
  const [{ corners } = { corners: [] }] = story.shapes;
  const sides = corners.map((from, i) => [from, corners[(i + 1) % corners.length]!] as const);
  const isLeg = (ends: readonly Point[]) => story.rights.some(([, corner]) => ends.includes(corner));
  const fitting = sides
    .filter((ends) => !isRight || isLeg(ends))
    .map((ends) => ({ ends, length: distance(at(ends[0]), at(ends[1])) }));
  const sign = /rộng|nhỏ|bé|ngắn/iu.test(size) ? 1 : -1;
  if (size) fitting.sort((one, other) => sign * (one.length - other.length));
  return fitting[0] && story.line(...fitting[0].ends);
}
