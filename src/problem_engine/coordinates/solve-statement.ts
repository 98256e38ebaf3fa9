/**
 * From a statement in coordinates to all its things with their values.
 *
 * Letters may stay open: "y = mx + 3". Then they get values with which all the rest has its place. Several questions may each suppose
 * another value, "a) Tìm m để d tiếp xúc với (C). b) Với m = 1 …", and one figure shows the first of them that leaves nothing out.
 */
import { distance, type Vec3 } from "../../common/vec3";
import { mayLeaveOrigin, readStory } from "../grammar/reader";
import { freeArcs, freePlaces } from "../solving/free-places";
import { Search, type Solved } from "../solving/search";
import { shapeOf, verticesOf } from "../story/curves";
import { readData } from "../story/data";
import { isKnown, lookupIn } from "../story/places";
import { placeOf } from "../story/relations";
import type { Story } from "../story/story";
import {
  isKind,
  isPoint,
  isRound,
  type Kind,
  type Lookup,
  openParts,
  type Point,
  sourceOf,
  type Thing,
} from "../story/things";

export interface SolvedStory extends Solved {
  readonly story: Story;
  /** In the words of the statement: what has no place. */
  readonly missing: readonly string[];
  /** Of letters that nothing tells. */
  readonly values: ReadonlyMap<Thing<"number">, number>;
  /** What nothing settles, with its place. */
  readonly free?: readonly Thing[];
}

/** How long "a" is drawn. */
const UNIT = 2;
/** For other letters: values at which nothing special happens. */
const ANY_VALUES = [0.8, 2.6, -1.4];

export function solveCoordinates(statement: string, isFlat = false): SolvedStory {
  const told = readData(statement, isFlat);
  const solved = solveStory(readStory(told, isFlat, true));
  const best =
    isWhole(solved) || !mayLeaveOrigin(told, isFlat) ? solved : solveStory(readStory(told, isFlat, false));
  return withoutMirrored(isFlat && !SPEAKS_OF_ONE.test(statement) ? withoutDoubles(best) : best);
}

/** "Điểm M thuộc (E) sao cho MF₁ ⊥ F₁F₂": of places across the axes from one another one is enough, unless somebody asks for M. */
function withoutMirrored(solved: SolvedStory): SolvedStory {
  const { story, at, others } = solved;
  const isMirrored = ([thing, more]: readonly [Thing, readonly unknown[]]) => {
    // Lines that lead to it
    if (isKind(thing, "line") && thing.formula?.how === "through") return !story.asked.includes(thing);
    if (!isPoint(thing) || !thing.name || story.wanted.has(thing.name) || story.asked.includes(thing))
      return false;
    const { x, y } = at(thing);
    return (more as readonly Vec3[]).every(
      (place) => Math.abs(Math.abs(place.x) - Math.abs(x)) + Math.abs(Math.abs(place.y) - Math.abs(y)) < 1e-6,
    );
  };
  return story.isFlat && others.size > 0 && [...others].every(isMirrored)
    ? { ...solved, others: new Map() }
    : solved;
}

const SPEAKS_OF_ONE = /trùng|đồng quy|cùng một điểm|chân đường/iu;
/**
 * "d cắt AB tại C, d' cắt AB tại D": where C and D are one, a word that points back was taken for something else; where both have the same
 * two places, nobody has read which is which.
 */
function withoutDoubles(solved: SolvedStory): SolvedStory {
  const { story, at, others } = solved;
  const named = story.things.filter(
    (one): one is Point => isPoint(one) && one.name !== "" && isKnown(one, at),
  );
  const placesOf = (one: Point) => [at(one), ...((others.get(one) ?? []) as Vec3[])];
  const isMet = (one: Point) =>
    sourceOf(one).data === null && /^(?:crossing)?$/.test(sourceOf(one).formula?.how ?? "");
  // "Có hai điểm M: M₁ bên trái và M₂ bên phải"
  const isDouble = (one: Point, other: Point) =>
    one.name[0] !== other.name[0] &&
    placesOf(one).every((place) => placesOf(other).some((there) => distance(place, there) < 1e-6));
  // A curve may well be cut where a told point lies.
  const met = named.filter(isMet);
  const doubles = met.filter((one, i) => met.slice(0, i).some((other) => isDouble(one, other)));
  if (doubles.length === 0) return solved;
  for (const double of doubles) story.things.splice(story.things.indexOf(double), 1);
  return { ...solved, missing: [...solved.missing, ...doubles.map(({ name }) => name)] };
}

function solveStory(story: Story): SolvedStory {
  const at = lookupIn(new Map());
  const places: Vec3[] = story.things
    .filter((thing) => thing.kind !== "vector" && thing.kind !== "number" && isKnown(thing, at))
    .flatMap((thing) => [placeOf(thing, at), ...endsOf(thing, at)]);
  const solve = (left: ReadonlySet<unknown>): SolvedStory => {
    const solved = asOneSolid(story, searchIn(story, places, left));
    return { story, ...solved, missing: findMissing(story, solved), values: new Map() };
  };
  const letters = lettersIn(story);
  /** With values for the letters that nothing settles. */
  const solveOpen = (left: ReadonlySet<unknown>): SolvedStory => {
    const nextOpen = ({ at }: SolvedStory) => letters.find((letter) => !isKnown(letter, at));
    let best = solve(left);
    const open = nextOpen(best);
    if (!open) return best;
    for (const value of open === story.scale ? [UNIT] : ANY_VALUES) {
      const values = new Map<Thing<"number">, number>();
      let solved = solve(left);
      // One may settle the others: "y = ax + b đi qua A".
      for (let letter = nextOpen(solved); letter; letter = nextOpen(solved)) {
        letter.data = value + values.size;
        values.set(letter, letter.data);
        solved = { ...solve(left), values };
      }
      for (const letter of values.keys()) letter.data = null;
      if (isBetter(solved, best)) best = solved;
      if (isWhole(best)) break;
    }
    return best;
  };
  const { supposed } = story;
  let best = solveOpen(new Set());
  for (const kept of supposed.length > 1 ? supposed : []) {
    if (isWhole(best)) break;
    const others = supposed.filter((other) => other !== kept);
    const solved = solveOpen(new Set(others.flatMap(({ told }) => [...told])));
    if (isBetter(solved, best)) best = solved;
  }
  if (!isWhole(best)) best = placeFree(story, best, () => solveOpen(new Set()));
  for (const [letter, value] of best.values) letter.data = value;
  // A value that nobody told answers no question.
  if (best.values.size > 0)
    for (const { told, text, isUnread } of supposed)
      if (told.size === 0 || isUnread || story.isDoubtful) story.lack(text);
  return best;
}

/** "Cho điểm M thuộc (E)": nobody asks where it is, and nothing that was told is unread. */
function freeThings(story: Story): (Point | Thing<"line">)[] {
  const { things, lacks, unread, paths, wanted, asked, aims, vague, conditions, choices } = story;
  const isRead = !story.isDoubtful && lacks.length + unread.length + paths.size === 0;
  // Without any numbers other readers know more.
  if (!isRead || story.used.length === 0) return [];
  // "Đường thẳng thứ ba cắt hai đường kia tại P, Q. Tính diện tích tam giác OPQ": that P is a corner tells nothing of its place.
  const placing = choices.filter((choice) => !choice.things.every(isPoint));
  const told = new Set<Thing>(
    [...conditions, ...placing].flatMap((one) => [...one.things, ...openParts(one.things)]),
  );
  // "Đứng ở P nhìn về (C), ta vẽ được hai tiếp tuyến, M là một tiếp điểm": nobody knows where they begin.
  const isVague = (thing: Thing) =>
    vague.includes(thing) ||
    conditions.some(
      (one) => one.things.includes(thing) && [...openParts(one.things)].some((part) => vague.includes(part)),
    );
  return things.filter(
    (thing): thing is Point | Thing<"line"> =>
      isKind(thing, "point", "line") &&
      thing.name !== "" &&
      !FRAME.test(thing.name) &&
      !wanted.has(thing.name) &&
      !asked.includes(thing) &&
      !isVague(thing) &&
      (told.has(thing) || !thing.isOpen) &&
      !aims.some((aim) => aim.things.includes(thing)),
  );
}

/** With places for what may stand anywhere; as before, unless that makes the figure whole. */
function placeFree(story: Story, before: SolvedStory, solve: () => SolvedStory): SolvedStory {
  let best = before;
  // What lies on something known leaves less open for the others.
  const free = freeThings(story)
    .filter((thing) => sourceOf(thing).data === null)
    .toSorted((one, other) => Number(one.isOpen) - Number(other.isOpen));
  for (const thing of free) {
    // What is told of "đỉnh A của (E)" holds for its source.
    const own = sourceOf(thing) as typeof thing;
    for (const place of isKnown(thing, best.at) ? [] : freePlaces(thing, story, best.at)) {
      own.data = place as typeof thing.data;
      const solved = solve();
      // "Đường thẳng qua A tiếp xúc với (S) tại T": no such line passes through just any T of (S).
      const isLost = (other: Thing) => other.kind === "line" && !other.name && !isKnown(other, solved.at);
      const isMet = !story.conditions.some(({ things }) => things.includes(thing) && things.some(isLost));
      if (isMet && isBetter(solved, best)) best = solved;
      if (best === solved) break;
      own.data = null;
    }
    for (const arc of isKnown(thing, best.at) ? [] : freeArcs(thing, story, best.at)) {
      story.conditions.push(arc);
      const solved = solve();
      if (isBetter(solved, best)) best = solved;
      if (best === solved) break;
      story.conditions.pop();
    }
  }
  const placed = free.map(sourceOf).filter(({ data }) => data !== null);
  if (isWhole(best)) return { ...best, free: placed };
  for (const thing of free) sourceOf(thing).data = null;
  return before;
}

/** How far a curve reaches: a search begins in its size. */
function endsOf(thing: Thing, at: Lookup): Vec3[] {
  const shape = isKind(thing, "conic") ? shapeOf(at(thing)) : undefined;
  if (shape) return verticesOf(shape);
  // Around a small circle the places of points tell enough.
  if (!isRound(thing) || at(thing).radius < WIDE) return [];
  const { centre, radius } = at(thing);
  return [-radius, radius].map((way) => ({ ...centre, x: centre.x + way }));
}
const WIDE = 20;

const isWhole = ({ missing, isContradictory }: SolvedStory) => missing.length === 0 && !isContradictory;
const isBetter = (one: SolvedStory, other: SolvedStory): boolean =>
  !one.isContradictory && (other.isContradictory || one.missing.length < other.missing.length);

/** Of lines and curves, and the unit of all lengths; a point that moves with a letter is what the statement asks for. */
function lettersIn({ things, scale, isDoubtful, supposed }: Story): Thing<"number">[] {
  const ofPoints = things.flatMap((thing) =>
    isKind(thing, "point") ? (sourceOf(thing).formula?.parts ?? []) : [],
  );
  return things.filter(
    (thing): thing is Thing<"number"> =>
      isKind(thing, "number") &&
      thing.isOpen &&
      (thing === scale ||
        (thing.name !== "" && (!isDoubtful || supposed.length > 0) && !ofPoints.includes(thing))),
  );
}

/** Points may have several places, but a solid is drawn once. */
function asOneSolid({ shapes }: Story, solved: Solved): Solved {
  const isSeveral = shapes.some(({ base, corners }) => base && corners.some((one) => solved.others.has(one)));
  return isSeveral ? { ...solved, others: new Map() } : solved;
}

/** Without what `left` holds of it. */
function searchIn(story: Story, places: readonly Vec3[], left: ReadonlySet<unknown>): Solved {
  const { things, wishes, asked, isDoubtful } = story;
  const among = <Item>(items: readonly Item[]) => items.filter((item) => !left.has(item));
  const [conditions, choices, aims] = [among(story.conditions), among(story.choices), among(story.aims)];
  return new Search({ things, wishes, asked, isDoubtful, aims, conditions, choices }, places).run();
}

/** O, the axes and the planes between them are there without a statement. */
export const FRAME = /^O[xyz]*$/;

const KIND_NAMES: { readonly [K in Kind]?: string } = {
  point: "điểm",
  line: "đường thẳng",
  plane: "mặt phẳng",
  sphere: "mặt cầu",
  circle: "đường tròn",
  conic: "đường cong",
};

/** In the words of the statement. */
function findMissing(story: Story, { at }: Solved): string[] {
  const missing = story.things.filter(
    (thing) =>
      // "Viên bi lăn đến C" tells of no ball.
      (thing.name ||
        (isRound(thing) && story.mentions.includes(thing) && (story.isFlat || story.isTold(thing)))) &&
      thing.kind !== "vector" &&
      thing.kind !== "number" &&
      // "AB" and "(ABC)" lack no more than their points.
      sourceOf(thing).formula?.how !== "through" &&
      !isKnown(thing, at),
  );
  const unanswered = story.asked.flatMap((thing) => {
    if (typeof thing === "string") return [thing.trim()];
    return thing.name || isKnown(thing, at) ? [] : (KIND_NAMES[thing.kind] ?? []);
  });
  return [...new Set([...missing.map(({ name, kind }) => name || (KIND_NAMES[kind] ?? "")), ...unanswered])];
}
