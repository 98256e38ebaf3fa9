/**
 * What a statement asks by name follows from what it tells. Where that can still change while all that was understood holds, something told
 * has been passed over.
 */
import { NUDGE, slopesAt } from "../../calc/least-squares";
import { cross, distance, dot, length, sub } from "../../common/vec3";
import { pairsOf } from "../grammar/words";
import { numbersOf, partsOf } from "../solving/slopes";
import { type Row, Span } from "../solving/span";
import { unit } from "../space_model/geometry";
import { rimsOf } from "../story/bodies";
import { lookupIn } from "../story/places";
import type { Condition } from "../story/relations";
import {
  isKind,
  isPoint,
  isRound,
  type Lookup,
  openForm,
  openParts,
  type Point,
  pointsIn,
  readOpen,
  Thing,
  writeOpen,
} from "../story/things";
import { all, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, namesIn, run, say } from "../text/say";
import type { Whole } from "./whole-story";

export interface Goal {
  readonly sentence: string;
  /**
   * Two ends, or the three points of an angle; one where the other end is a thing; none where things of a story have no names: "Tính chiều cao
   * của tháp"
   */
  readonly names: readonly string[];
}

/** "MC.MD", "AP : PC", "AB = 5 cm", "BC // AD" */
const ALONE = "(?!~[:/+*·²³=⊥∥⟨-]|[.^][A-Z\\d]|~(?:là|bằng|dài|cao|rộng|lần|và~góc)~[\\d√])";
const LENGTH = phrase`
  (?<!
      [\p{L}\d']
      |(?:góc|đường thẳng|phẳng|bờ|cung|trục|tia|dưới|theo|//|⊥|[.:/+*·-])~
      |(?:đến|tới|với|trên|qua|cắt)~(?:(?:dây|cạnh|đoạn|đáy|đường)(?: \p{Ll}+)?~)?
      |trung điểm~(?:[A-Z]['\d]?~)?(?:của~)?(?:(?:cạnh|đoạn|dây)(?: thẳng)?~)?
    )${run("names", 2)}${ALONE}
`;
const ANGLE = say`góc ${run("names", 3)}${ALONE}`;
const GAP = say`
  khoảng cách (?:giữa|từ) (?:(?:hai )?(?:điểm|đỉnh) )?${named("one", LABEL)}${END} (?:và|đến|tới) (?:(?:điểm|đỉnh) )?
    ${named("other", LABEL)}${END}
`;
/** "khoảng cách giữa SA và BC", "góc tạo bởi SB và AC": how long they are isn't asked. */
const BETWEEN_LINES = say`
  (?:khoảng cách|góc) (?:tạo bởi|giữa|của|từ)(?: (?:hai|các|đường thẳng|đoạn thẳng|đoạn|cạnh|vectơ))* ${run("one", 2)}
    (?: (?:và|đến|tới|với|đường thẳng|đoạn thẳng|cạnh|vectơ)|,)+ ${run("other", 2)}${END}
`;
const SENTENCE = /[^.;?!]+(?:[.;?!](?=\S)[^.;?!]+)*/gu;
/** In "nhị diện [S, BC, A]" nobody asks how long BC is. */
const REMARK = /\s*(?:\([^()]*\)|\[[^\][]*\])/gu;
const IS_ASKED = say`(?:tính|hỏi|bao nhiêu|mấy)${END}|(?:là|bằng|khoảng) ?$`;
/** What comes behind "Tính", or behind "nếu … thì"; what is supposed there isn't asked. */
const TASK = say`(?<!(?:để|muốn|cách|cần|định) )(?:tính|hỏi|thì)${END}`;
const SUPPOSED = say`(?:,? ?(?:biết|nếu|khi|với|cho|trong đó|sao cho|để|theo)${END})[^]*`;
/** Of these more than a length or an angle is asked. */
const OTHERWISE = say`
  (?:
      so sánh
      |quan hệ
      |gì
      |sao
      |chứng
      |tỉ
      |tích
      |chu vi
      |tổng
      |hiệu
      |vị trí
      |nhất
      |phần(?! [A-Z]{2})
      |(?:bao nhiêu|mấy) phần
      |lần
      |đúng
      |sai
      |có thể
      |hay
      |không
    )${END}
  |theo [^.;]* (?:và|,) 
`;
/** "Tính chiều cao của tháp", "Cây cao bao nhiêu mét?" */
const OF_THINGS = say`
  (?:chiều|độ|bề|khoảng) (?:cao|sâu|rộng|dài|cách)${END}
  |(?:cao|dài|rộng|xa|cách|sâu|là|bằng)(?: \p{Ll}+){0,3} bao nhiêu [cdk]?m${END}
`;

/** "khoảng cách từ nhà bác Sáu đến M" */
const FROM_THING = say`
  khoảng cách từ (?:nhà|trường|cây|tàu|thuyền|người|bạn|trạm|cột|chân)${END}[^.;?]{0,30}? đến (?:điểm )?${named("name", LABEL)}${END}
`;
const OF_BOOKS = say`(?:hình|giác|đường (?:cao|chéo|trung)|cạnh|dây)${END}`;

/** "Tính độ dài BC và góc ABC.", "Đoạn BC dài bao nhiêu?" */
export const listGoals = (statement: string): Goal[] =>
  (statement.match(SENTENCE) ?? []).flatMap((whole) => {
    const sentence = whole.trim().replace(REMARK, "");
    const task = all(TASK, sentence).at(-1);
    const sought = sentence.slice(task?.end ?? 0).replace(SUPPOSED.ready(), "");
    const asked = rewrite(sought, BETWEEN_LINES, () => "");
    if (!IS_ASKED.test(sentence) || OTHERWISE.test(sentence.slice(task?.at ?? 0))) return [];
    const goals = [
      ...[...all(LENGTH, asked), ...all(ANGLE, asked)].map(({ names }) => namesIn(names)),
      ...all(GAP, asked).map(({ one, other }) => [one, other]),
    ];
    const isOfThings =
      goals.length === 0 && OF_THINGS.test(asked) && !A_NAME.test(sought) && !OF_BOOKS.test(asked);
    const fromThings = all(FROM_THING, asked).map(({ name }) => [name]);
    return [...goals, ...fromThings, ...(isOfThings ? [[]] : [])].map((names) => ({ sentence, names }));
  });

const A_NAME = phrase`(?<![\p{L}\d])${LABEL}(?![\p{Ll}])`;

/** Conditions that say the same differ by about this much there. */
const ASIDE = 4e-6;
/** Of a size, for a step as long as the figure */
const STILL = 1e-3;

/** The ways in which the numbers can change while nothing misses, each at a right angle to the others. */
function openWays(x: Row, missesAt: (x: Row) => Row): readonly Row[] {
  // Beside its place: "hai cạnh nào đó bằng nhau" has a bend there, which would pass for a flat one.
  const near = x.map((own, i) => own + ASIDE * Math.cos(7 * i + 1));
  const misses = missesAt(near);
  const slopes = slopesAt(near, misses.length, missesAt);
  return new Span(misses.map((_, i) => slopes.map((column) => column[i]!))).across(x.length);
}

/** "Tính diện tích tam giác OPQ": its corners, and the first of them once more */
const AREA = say`diện tích (?:của )?tam giác ${run("names", 3)}`;
export const listAreas = (statement: string): Goal[] =>
  all(AREA, statement).map(({ names, text }) => ({
    sentence: text,
    names: [...namesIn(names), namesIn(names)[0]!],
  }));

const measure = ([a, b, c, again]: readonly Point[], at: Lookup): number =>
  again
    ? length(cross(sub(at(b!), at(a!)), sub(at(c!), at(a!))))
    : c
      ? Math.acos(Math.max(-1, Math.min(1, dot(unit(sub(at(a!), at(b!))), unit(sub(at(c), at(b!)))))))
      : distance(at(a!), at(b!));

type Placed = Pick<Whole, "story" | "points" | "size">;

/**
 * Of lengths and angles, each told by its points, those that can still change. Where no length is told the figure may grow: then lengths
 * are held against one another, or none counts. What `kept` tells stays as it is.
 */
export function listLoose(
  sizes: readonly (readonly Point[])[],
  { story, points, size }: Placed,
  at: Lookup,
  areShares = false,
  kept: readonly Condition[] = [],
): readonly (readonly Point[])[] {
  const conditions = [...story.conditions, ...kept];
  const open = [...openParts([...points, ...sizes.flat(), ...conditions.flatMap(({ things }) => things)])];
  const { slots, valuesAt } = numbersOf(open, (thing, own) => readOpen(thing, own, size));
  const parts = partsOf(slots, conditions, size);
  const lookup = (x: Row) => lookupIn(valuesAt(x));
  const missesAt = (x: Row) => parts.flatMap(({ misses }) => misses(lookup(x), x));
  const x = open.flatMap((thing) => writeOpen(thing, at(thing), size));
  const grown = slots.flatMap(({ thing, from, to }) => {
    const growth = x.slice(from, to).map((_, i) => openForm(thing).lengths.includes(i) && !thing.isShare);
    return growth.map((grows, i) => x[from + i]! * (grows ? 1 + NUDGE : 1));
  });
  const misses = missesAt(x);
  const isSized =
    story.hasAxes ||
    story.things.some((one) => isRound(one) && openParts([story.radius(one)]).size === 0) ||
    missesAt(grown).some((miss, i) => Math.abs(miss - misses[i]!) > NUDGE * STILL);
  const ways = openWays(x, missesAt);
  const unitAt = (near: Lookup) =>
    isSized || !areShares ? size : sizes.reduce((sum, ends) => sum + measure(ends, near), 0);
  return sizes.filter((ends) => {
    const isAngle = ends.length > 2;
    // An angle with a short side turns fast.
    const arms = ends.flatMap((end) => (isAngle && end !== ends[1] ? distance(at(end), at(ends[1]!)) : []));
    const arm = Math.min(size, ...arms) / size;
    const value = (by: number, way: Row) => {
      const near = lookup(x.map((own, i) => own + by * way[i]!));
      return measure(ends, near) * (isAngle ? arm : 1 / unitAt(near));
    };
    const moves = ways.some((way) => Math.abs(value(NUDGE, way) - value(-NUDGE, way)) / (2 * NUDGE) > STILL);
    return moves && (isSized || isAngle || areShares);
  });
}

/** The sentences that ask for something that `at` doesn't settle. */
export function findUnsettled(goals: readonly Goal[], placed: Placed, at: Lookup): readonly string[] {
  const { story, points } = placed;
  const ways = story.things.filter((one) => isKind(one, "line", "vector"));
  const isDrawn = (pair: readonly Point[]) =>
    ways.some((way) => pair.every((end) => (way.formula?.parts ?? pointsIn(way)).includes(end)));
  const sizesOf = ({ names }: Goal): readonly (readonly Point[])[] => {
    if (names.length === 0) return pairsOf(points).filter(isDrawn);
    if (names.length === 1)
      return pairsOf(points).filter((ends) => ends.some(({ name }) => name === names[0]));
    const ends = names.map((name) => points.find((point) => point.name === name));
    return ends.every(isPoint) && new Set(ends).size === ends.length ? [ends] : [];
  };
  const known = goals.map((goal) => ({ goal, sizes: sizesOf(goal) }));
  const all = known.flatMap(({ sizes }) => sizes);
  const loose = all.length > 0 ? listLoose(all, placed, at) : [];
  const open = known.filter(({ sizes }) => sizes.some((one) => loose.includes(one)));
  return [...new Set(open.map(({ goal }) => goal.sentence))];
}

/** Of the size of a figure: places that were found by searching miss by less. */
const EXACT = 1e-6;

/** Nothing of the figure can move, and each of its points has a place of its own. */
export function isSettled(placed: Placed, at: Lookup): boolean {
  const { story, points, size } = placed;
  const isExact = story.conditions.every(({ misses }) =>
    misses(at).every((miss) => Math.abs(miss) < EXACT * Math.max(1, size)),
  );
  const pairs = pairsOf(points);
  const isApart = pairs.every(([one, other]) => distance(at(one), at(other)) > EXACT * size);
  // A cone that nobody names may still tilt around what stands in it.
  const rims = story.bodies.flatMap(rimsOf);
  const ends = rims.map(story.centre);
  // How large a circle is can change, too.
  const radii = [...new Set([...story.things.filter(isRound), ...rims])].map((round) => {
    const centre = story.centre(round);
    const radius = story.radius(round);
    const rim = Thing.from("point", [centre, radius], (near) => ({
      ...near(centre),
      x: near(centre).x + near(radius),
    }));
    return [centre, rim];
  });
  const sizes = [
    ...pairs,
    ...ends.flatMap((end) => points.map((point) => [point, end])),
    ...pairsOf(ends),
    // "Hai mặt cầu bằng nhau …": nor may one drift away from the other.
    ...pairsOf(story.things.flatMap((one) => (isKind(one, "sphere") ? [story.centre(one)] : []))),
    ...radii,
  ];
  return isExact && isApart && sizes.length > 1 && listLoose(sizes, placed, at, true).length === 0;
}
