/** What a verb is, and the forms that many share: one relation to each thing behind it, or among all before it. */

import { isOn, isRim } from "../story/bodies";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { isKind, isPoint, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import type { Phrase } from "../text/phrase";
import { END, LABEL, say } from "../text/say";
import type { Cursor } from "./cursor";
import type { Things } from "./figure-names";
import type { MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { pairsOf } from "./words";

export interface VerbContext {
  readonly nouns: NounReader;
  readonly story: Story;
  readonly cursor: Cursor;
  readonly measures: MeasureReader;
  readonly subjects: Things;
  /** "lần lượt": each with its own. */
  readonly isInTurn: boolean;
}

export interface Verb {
  readonly word: Phrase<string>;
  /** Of what the next verb speaks; null when this one makes no sense here. */
  read(context: VerbContext, found: Partial<Record<string, string>>): Things | null;
}

export const IN_TURN = say`
  (?:lần lượt|theo (?:đúng )?thứ tự|tương ứng)(?: (?:đó|ấy|này|như thế|(?:nói |như )?trên(?= tại)))?${END}
`;

const ONE_THEN_ANOTHER = say`
  (?:(?:đường thẳng|cạnh|đoạn(?: thẳng)?|tia) )?(?:${LABEL}${LABEL}|[a-z]'?),? và đường thẳng (?:đi )?(?:qua|vẽ)${END}
`;

type Relate = (subject: Thing, object: Thing) => lie.Condition | null;

/** Each subject with each object, or with its own. */
export function tellEach(
  { nouns, subjects, isInTurn }: VerbContext,
  objects: Things,
  relate: Relate,
): boolean {
  // "A, B, C nằm trên ba tia Ox, Oy, Oz": no point lies on all of them. In a plane "MP, MQ vuông góc với AB, AC" is like that.
  // "Từ A vẽ hai đường vuông góc với SB và SC", "Từ A vẽ AM, AN vuông góc với SB, SD"
  const { shapes, holdersOf } = nouns.story;
  const isNew = (end: Thing) =>
    end.isOpen &&
    holdersOf(end).length === 0 &&
    !shapes.some(({ corners }) => corners.some((one) => one === end));
  const areFresh = subjects.every((one) => (one.name === "" && one.isOpen) || pointsIn(one).some(isNew));
  const areApart =
    subjects.length > 1 &&
    (subjects.every(isPoint) ||
      ((nouns.story.isFlat || areFresh) && subjects.every(({ kind }) => kind === "line"))) &&
    objects.every(
      ({ kind }) =>
        kind === "line" ||
        (kind === "circle" && !nouns.story.isFlat) ||
        // "Các đường thẳng song song với AB vẽ từ M và N"
        (kind === "point" && (nouns.story.isPlane || subjects.every((one) => one.isOpen && !one.name))),
    );
  // "Hai bán kính OA và O'B nằm trên hai đáy", "Hai đáy nằm trên hai mặt ABCD và EFGH", "Hai bức tường nằm trong (Oxz) và (Oyz)"
  const areLaid =
    subjects.length > 1 &&
    subjects.every((one) => (nouns.story.isSpace ? isKind(one, "line", "plane") : objects.includes(one))) &&
    objects.every(({ kind }) => kind === "plane");
  // "(P), (Q) lần lượt là hai mặt phẳng qua O, song song với (SAB), (SBC)": none runs beside both of them.
  const areBeside =
    nouns.story.isSpace &&
    subjects.length > 1 &&
    [...subjects, ...objects].every((one) => one.kind === "plane") &&
    relate(subjects[0]!, objects[0]!)?.isSquare === false;
  const areInTurn = (isInTurn || areApart || areLaid || areBeside) && subjects.length === objects.length;
  // "Bốn điểm A, B, C, D thuộc hai đường tròn đáy": each lies on one of them.
  // "M, N thuộc hai nửa mặt cầu": as many as there are points, each has its own.
  const areBodies = objects.length > 1 && objects.every((one) => isKind(one, "body"));
  if (areBodies && objects.length === subjects.length && subjects.every(isPoint)) {
    for (const [i, point] of subjects.entries()) nouns.story.require(relate(point, objects[i]!));
    return true;
  }
  // "Hình vuông ABCD có các đỉnh thuộc hai đường tròn đáy": a side on each
  const areFour =
    objects.length === 2 && subjects.length === 4 && subjects.every((one) => isPoint(one) && one.isOpen);
  if (!areInTurn && areFour && objects.every(isRim)) {
    // "… sao cho A, D thuộc (O) và B, C thuộc (O')" may come behind it.
    nouns.story.defer(() => {
      const rims = objects as readonly Thing<"circle">[];
      const held = (rim: Thing<"circle">) => subjects.filter((one) => isOn(one as Point, rim));
      for (const point of subjects)
        if (point.isOpen) nouns.story.require(lie.on(point, rims.find((rim) => held(rim).length < 2)!));
    });
    return true;
  }
  if (!areInTurn && objects.length > 1 && objects.every(isRim) && subjects.every(isPoint)) {
    for (const point of subjects) {
      const ways = objects.map((rim) => [lie.on(point, rim)!]);
      nouns.story.require({ things: [point, ...objects], misses: lie.nearestOf(ways) });
    }
    return true;
  }
  const pairs = subjects.flatMap((subject, i) =>
    areInTurn ? [[subject, objects[i]!] as const] : objects.map((object) => [subject, object] as const),
  );
  // "Đường kính CD và AB vuông góc với CD" tells nothing of CD and itself.
  const conditions = pairs
    .filter(([subject, object]) => subject !== object)
    .map(([subject, object]) => relate(subject, object));
  if (conditions.length === 0 || conditions.some((condition) => condition === null)) return false;
  for (const condition of conditions) nouns.story.require(condition);
  // "Bốn điểm A, B, C, D theo thứ tự nằm trên (O)", "ba điểm A, B, C theo thứ tự đó trên d"
  const [holder, more] = objects;
  const least = holder?.kind === "line" ? 3 : 4;
  if (isInTurn && !more && subjects.length >= least && subjects.every(isPoint))
    nouns.story.choose((least === 3 ? lie.inOrder : lie.aroundInOrder)(subjects));
  return true;
}

/** "Các đường thẳng qua M lần lượt song song với AB và AC cắt …": it isn't AC that cuts. */
export function objectsOf({ nouns, subjects }: VerbContext, accepts: (thing: Thing) => boolean): Things {
  const areLines = !(nouns.story.hasAxes && !nouns.story.isFlat) && subjects.length > 1;
  nouns.awaitsVerb = subjects.every(
    (one) => isKind(one, areLines ? "line" : "plane") && !one.data && (one.isOpen || one.name === ""),
  );
  // "AM cắt đường thẳng qua B song song với AC và đường thẳng qua C vuông góc với BC"
  const most = nouns.story.isPlane && nouns.cursor.see(ONE_THEN_ANOTHER) ? 1 : undefined;
  const objects = nouns.group(accepts, nouns.awaitsVerb && areLines ? subjects.length : most);
  nouns.awaitsVerb = false;
  return objects;
}

/** A verb that takes things and says one relation to each of them. */
export const relates = (word: Phrase, relate: Relate, accepts?: (thing: Thing) => boolean): Verb => ({
  word,
  read(context) {
    const { subjects } = context;
    // "Vẽ tia Ax song song với BC, tia Ax và C nằm cùng phía đối với AB": no line runs along itself.
    const isOwn = (thing: Thing) =>
      isKind(thing, "line") && subjects.length === 1 && sourceOf(subjects[0]!) === sourceOf(thing);
    const objects = objectsOf(
      context,
      (thing) => !isOwn(thing) && (accepts?.(thing) ?? true) && subjects.every((one) => relate(one, thing)),
    );
    return tellEach(context, objects, relate) ? subjects : null;
  },
});

export const directed =
  (relate: (one: Thing<lie.Directed>, other: Thing<lie.Directed>) => lie.Condition) =>
  (one: Thing, other: Thing): lie.Condition | null =>
    lie.isDirected(one) && lie.isDirected(other) ? relate(one, other) : null;

/** "… với nhau": among the subjects. */
export const mutual = (
  word: Phrase,
  relate: Relate,
  then?: (context: VerbContext) => Things | null,
): Verb => ({
  word,
  read(context) {
    const { story, subjects } = context;
    const pairs = pairsOf(subjects).map(([one, other]) => relate(one, other));
    if (pairs.length === 0 || pairs.includes(null)) return null;
    for (const condition of pairs) story.require(condition);
    return then?.(context) ?? subjects;
  },
});
