/**
 * A relation while its things are still being told, and what it tells once they all are.
 *
 * It holds between the things before its word and those behind it, or among all of them when they stand on one side:
 * "a song song với (P)", "a và b song song".
 */
import {
  isRay,
  isSame,
  isSegment,
  on,
  pointOf,
  type Relation,
  type RelationKind,
  type Thing,
} from "./things";

export interface OpenRelation {
  readonly kinds: RelationKind[];
  /** The first lies in the second, but is named after it. */
  readonly isTurned: boolean;
  /** "lần lượt": each with its own. */
  isInTurn: boolean;
  readonly objects: Thing[];
  /** The points and lines in which the two meet. */
  readonly where: Thing[];
  isInWhere: boolean;
  /** "a và b cắt nhau": nothing more is to come. */
  isMutual: boolean;
  /** "chứa hai đường thẳng cắt nhau a và b" */
  among?: RelationKind;
  /** "theo hai giao tuyến song song a và b" */
  amongPlaces?: RelationKind;
  /** "hai đường thẳng b và c" */
  isPlural: boolean;
  /** Its objects are the first things of their sentence. */
  isTaken: boolean;
  /** "hai đường thẳng chéo nhau a, b và …": nothing after the second. */
  readonly most: number;
  /** "a và (P) cùng vuông góc với b": of things of all kinds. */
  readonly isShared: boolean;
  /** Of these and of the sizes one for all, or one for each in turn. */
  readonly degrees: (number | null)[];
  sizes: readonly string[];
}

type Pair = readonly [Thing, Thing];

const AMONG_LINES: readonly RelationKind[] = ["concurrent", "scattered", "spread"];
/** From one thing to another, never among equals. */
const ONE_WAY: readonly RelationKind[] = ["on", "off", "origin", "axis"];
/** What a point can be told. */
export const OF_POINTS: readonly RelationKind[] = [
  "on",
  "off",
  "sameSide",
  "otherSide",
  "between",
  "origin",
  "distance",
];

export const openRelation = (
  kind: RelationKind,
  told: Pick<OpenRelation, "isTurned" | "isInTurn" | "isShared" | "most">,
): OpenRelation => ({
  kinds: [kind],
  ...told,
  objects: [],
  where: [],
  isInWhere: false,
  isMutual: false,
  isPlural: false,
  isTaken: false,
  degrees: [],
  sizes: [],
});

/** "góc giữa a và (P) bằng 45°, a cắt …", "b nằm trong (Q), a và b chéo nhau": `next` can't be added to it. */
export function isFull(relation: OpenRelation, subjects: readonly Thing[], next: Thing): boolean {
  const { kinds, isTurned, objects, degrees, sizes, most } = relation;
  const isWithin = kinds.includes("on") && !isTurned && subjects.some(({ kind }) => kind === "line");
  const isMeasured = degrees.length + sizes.length > 0 && objects.length + subjects.length > 1;
  return objects.length >= most || (objects.length > 0 && (isMeasured || (isWithin && next.kind === "line")));
}

/** "M thuộc a và N thuộc b": N is no object of the first. */
export const takesPoints = ({ kinds, isTurned }: OpenRelation): boolean =>
  isTurned || kinds.every((kind) => ["sameSide", "otherSide", "distance"].includes(kind));

/** "Cho đường thẳng d và điểm A thuộc (P)" speaks of A alone, "Cho (P) và a, b song song" of both lines. */
export function subjectsOf({ kinds, objects, isShared }: OpenRelation, told: readonly Thing[]): Thing[] {
  const isOfPoints = kinds.some((kind) => OF_POINTS.includes(kind));
  const others = told.filter(
    (thing) => (isOfPoints || thing.kind !== "point") && !objects.some((object) => isSame(object, thing)),
  );
  const latest = others.slice(others.findLastIndex(({ kind }) => kind !== others.at(-1)?.kind) + 1);
  return isShared || (objects.length === 0 && latest.length < 2) ? others : latest;
}

const ofKind = (things: readonly Thing[], kind: Thing["kind"]) =>
  things.filter((thing) => thing.kind === kind);

/** Of points and planes: undefined when it is no such relation, null when things are missing. */
export function relateSides(
  kind: RelationKind | undefined,
  things: readonly Thing[],
  lastPlane: Thing | undefined,
): readonly Relation[] | null | undefined {
  const points = ofKind(things, "point");
  const [plane, next] = ofKind(things, "plane");
  if (kind === "sameSide" || kind === "otherSide") {
    // "BD, CE vuông góc với (P) và nằm cùng phía": their upper ends
    const ends = things.filter(isSegment).map(({ points: [, end = ""] = [] }) => pointOf(end));
    const [one, ...others] = [...points, ...things.filter(isRay), ...(points.length === 0 ? ends : [])];
    // "Ax, Cy vuông góc với (P) và cùng phía"
    const of = plane ?? lastPlane;
    const isCounted = kind === "sameSide" ? others.length > 0 : others.length === 1;
    return one && of && isCounted ? others.map((other) => ({ kind, one, other, of })) : null;
  }
  if (kind === "between") {
    const [one] = points;
    return one && plane && next ? [{ kind, one, other: plane, of: next }] : null;
  }
  return undefined;
}

export const kindAmongLines = ({ kinds }: OpenRelation): RelationKind | undefined =>
  kinds.find((kind) => AMONG_LINES.includes(kind));

/** Null when there are no three lines. */
export function relateLines(kind: RelationKind, things: readonly Thing[]): readonly Relation[] | null {
  const [one, other, third] = ofKind(things, "line");
  return one && other && third ? [{ kind, one, other, of: third }] : null;
}

const pairsAmong = (things: readonly Thing[]): Pair[] =>
  things.flatMap((one, i) => things.slice(i + 1).map((other): Pair => [one, other]));

/** Null when things or sizes are missing. `goesOn`: the next relation speaks of the last place. */
export function relatePairs(
  relation: OpenRelation,
  subjects: readonly Thing[],
  goesOn: boolean,
): readonly Relation[] | null {
  const { kinds, objects, where, among, amongPlaces } = relation;
  const areInTurn = relation.isInTurn && subjects.length > 1 && subjects.length === objects.length;
  const isCrossed = subjects.length > 0 && objects.length > 0;
  const crossed = subjects.flatMap((one, i) =>
    (areInTurn ? [objects[i]!] : objects).map((other): Pair => [one, other]),
  );
  const isOneWay = kinds.some((kind) => ONE_WAY.includes(kind));
  const pairs = isCrossed || isOneWay ? crossed : pairsAmong([...subjects, ...objects]);
  const inner = pairsAmong(objects);

  // "(P), (Q), (R) cắt a và b tại A, B, C và A', B', C'": first all on a, then all on b.
  const byObject = objects.flatMap((other) => subjects.map((one): Pair => [one, other]));
  const areTurned = isCrossed && !areInTurn && subjects.length > objects.length;
  const meetings = among && !kinds.includes("meeting") ? inner : areTurned ? byObject : pairs;
  // One more may belong to what follows: "cắt (P) tại O và điểm M thuộc a".
  const isCounted = where.length < 2 || [0, Number(goesOn)].includes(where.length - meetings.length);
  if (pairs.length === 0 || !isCounted) return null;

  const relations = [
    ...kinds.flatMap((kind) => pairs.map((pair, i) => relatePair(relation, kind, pair, i))),
    ...(among ? inner.map((pair) => relatePair(relation, among, pair)) : []),
    ...(amongPlaces ? pairsAmong(where).map((pair) => relatePair(relation, amongPlaces, pair)) : []),
  ];
  if (relations.some(({ kind, size }) => kind === "distance" && !size)) return null;
  return [...relations, ...meetings.flatMap((pair, i) => placesOf(pair, where, i))];
}

function relatePair(relation: OpenRelation, kind: RelationKind, [one, other]: Pair, i = 0): Relation {
  const [from, to] = relation.isTurned && ONE_WAY.includes(kind) ? [other, one] : [one, other];
  const pick = <Value>(values: readonly Value[]) => values[values.length === 1 ? 0 : i];
  const [degrees, size] = [pick(relation.degrees), pick(relation.sizes)];
  return {
    kind: AMONG_LINES.includes(kind) ? "meeting" : kind,
    one: from,
    other: to,
    ...(kind === "angle" && degrees ? { degrees } : {}),
    ...(kind === "distance" && size ? { size } : {}),
  };
}

/** Several pairs have their places in turn, or one for all. */
function placesOf(pair: Pair, where: readonly Thing[], i: number): Relation[] {
  const place = where.length === 1 ? where[0] : where[i];
  return place ? pair.map((each) => on(place, each)) : [];
}
