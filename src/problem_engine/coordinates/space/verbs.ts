/** What is told of things: that a plane goes through a point, that a line touches a sphere. */
import { dot } from "../../../common/vec3";
import { named, type Phrase, phrase } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import { MARK } from "./data";
import * as make from "./formulas";
import { differences, type Measure, type MeasureReader } from "./measures";
import type { NounReader, Point, Things } from "./nouns";
import * as lie from "./relations";
import { images, roundAbout } from "./roles";
import { isKind, type Lookup, type Thing } from "./things";
import { AND, isGreatest, MOST } from "./words";

/**
 * What a verb gets to work with: the readers of names and of sizes, and the things the sentence is
 * speaking of so far.
 */
interface VerbContext {
  readonly nouns: NounReader;
  readonly measures: MeasureReader;
  readonly subjects: Things;
  /** "lần lượt": each with its own. */
  readonly isInTurn: boolean;
}

/**
 * A verb is a pattern with a reader for what follows it. The reader tells the story its conditions
 * and hands on the subjects, or other things when the sentence turns to them, such as the line in
 * which two planes meet.
 */
interface Verb {
  readonly word: Phrase<string>;
  /** Of what the next verb speaks; null when this one makes no sense here. */
  read(context: VerbContext, found: Partial<Record<string, string>>): Things | null;
}

const RADIUS_LETTER = say`[rR]\d?'?${END}`;
const IS_OR_EQUALS = say`(?:là|bằng)${END}`;
const DATA_AHEAD = phrase`${MARK}`;
const AS_DIAMETER = say`làm đường kính${END}`;
const AS_DIRECTION = say`làm (?:một )?(?:vectơ chỉ phương|vectơ pháp tuyến|vtcp|vtpt)${END}`;
const GAP = say`(?:một )?khoảng(?: cách)?${END}`;
const AN_ANGLE = say`(?:một )?góc${END}`;
const SIGN = say`(?:là )?(?:số )?(?:nguyên )?${named("sign", "dương|âm")}${END}`;
const IN_TURN = say`(?:lần lượt|theo thứ tự|tương ứng)${END}`;

/** Each subject with each object, or with its own. */
function tellEach(
  { nouns, subjects, isInTurn }: VerbContext,
  objects: Things,
  relate: (subject: Thing, object: Thing) => lie.Condition | null,
): boolean {
  // "A, B, C nằm trên ba tia Ox, Oy, Oz": no point lies on all of them.
  const areApart =
    subjects.length > 1 && subjects.every(isPoint) && objects.every(({ kind }) => kind === "line");
  // Pairing one to one needs equal counts; otherwise each subject goes with each object. Three
  // points on three rays give 3 pairs instead of 9, while two points on three planes give 6.
  const areInTurn = (isInTurn || areApart) && subjects.length === objects.length;
  const pairs = subjects.flatMap((subject, i) =>
    areInTurn ? [[subject, objects[i]!] as const] : objects.map((object) => [subject, object] as const),
  );
  // All conditions are built before the first is required, so one pair that makes no sense leaves
  // the story as it was. No objects at all also counts as failure.
  const conditions = pairs.map(([subject, object]) => relate(subject, object));
  if (conditions.length === 0 || conditions.some((condition) => condition === null)) return false;
  for (const condition of conditions) nouns.story.require(condition);
  return true;
}

/** A verb that takes things and says one relation to each of them. */
const relates = (
  word: Phrase,
  relate: (subject: Thing, object: Thing) => lie.Condition | null,
  accepts?: (thing: Thing) => boolean,
): Verb => ({
  word,
  // The relation serves twice: first as a filter, so that the group takes only objects that make
  // sense with every subject, then in tellEach to build the conditions that are kept. It must
  // therefore change nothing by itself.
  read(context) {
    const { nouns, subjects } = context;
    nouns.trusts = true;
    const objects = nouns.group(
      (thing) => (accepts?.(thing) ?? true) && subjects.every((one) => relate(one, thing)),
    );
    nouns.trusts = false;
    return tellEach(context, objects, relate) ? subjects : null;
  },
});

/** All on one line. */
const straight: Verb = {
  word: say`(?:cùng )?(?:thẳng hàng|nằm trên một đường thẳng)${END}`,
  // The first two points fix the line and each further one is held to it: A, B, C, D give two
  // conditions, for C and for D. Two points are always on one line, so fewer than three are
  // refused.
  read({ nouns, subjects }) {
    const [a, b, ...others] = subjects.filter(isPoint);
    if (!a || !b || others.length === 0) return null;
    for (const other of others) nouns.story.require(lie.aligned(a, b, other));
    return subjects;
  },
};

/** All in one plane. */
const flat: Verb = {
  word: say`(?:cùng )?(?:đồng phẳng|(?:nằm trên|nằm trong|thuộc) (?:cùng )?một mặt phẳng)${END}`,
  // Three points span the plane, so it takes a fourth to say anything; each one after the third is
  // held to it.
  read({ nouns, subjects }) {
    const [a, b, c, ...others] = subjects.filter(isPoint);
    if (!a || !b || !c || others.length === 0) return null;
    for (const other of others) nouns.story.require(lie.on(other, make.planeThrough(a, b, c)));
    return subjects;
  },
};

const between: Verb = {
  word: say`nằm giữa${END}(?: hai điểm${END})?`,
  read({ nouns, subjects }) {
    // Takes the two ends written together as a segment, or else as separate points, as in "nằm
    // giữa hai điểm A và B".
    const [[a, b] = nouns.group(isPoint).filter(isPoint)] = nouns.segments();
    const [point] = subjects;
    if (!a || !b || !isPoint(point)) return null;
    const segment = make.lineThrough(a, b);
    // Narrows the line to the stretch from a to b before the condition is made; a whole line would
    // let the point lie beyond either end.
    segment.reach = "segment";
    nouns.story.require(lie.on(point, segment));
    return subjects;
  },
};

/** "C chia đoạn AB theo tỉ số CA/CB = 1/3" */
const divides: Verb = {
  word: say`chia(?: trong)?${END}(?= (?:đoạn|cạnh))`,
  // Puts the point on the segment first, then takes the words that announce the ratio. The ratio
  // itself stays unread here, for it is an equation of lengths in its own right.
  read: (context) => (between.read(context, {}) && context.nouns.take(BY_RATIO) ? context.subjects : null),
};
/**
 * Looks ahead for a capital, so it fits only where the ratio is spelled out with points, as
 * "CA/CB".
 */
const BY_RATIO = say`theo tỉ số${END}(?= ?[A-Z])`;

/** "S nằm khác phía với O đối với (ABC)" */
const beside: Verb = {
  word: say`(?:nằm |ở )?(?:về )?${said("side", "khác|cùng")} phía${END}(?: (?:với|so với)${END})?`,
  read({ nouns, subjects }, { side }) {
    const [one] = subjects;
    // The other point is either a second subject, as in "A và B nằm cùng phía", or the next thing
    // named.
    const other = subjects[1] ?? nouns.one();
    if (!isPoint(one) || !isPoint(other ?? undefined) || !nouns.take(OF_PLANE)) return null;
    const plane = nouns.one();
    if (!isKind(plane, "plane")) return null;
    const sign = /khác/i.test(side ?? "") ? -1 : 1;
    nouns.story.choose({
      things: [one, other as Point, plane],
      // The heights carry signs, so their product is positive on the same side. For "khác phía",
      // heights of 2 and -3 give -1 · 2 · -3 = 6, which passes. A point in the plane gives zero
      // and fails both ways.
      holds: (at) =>
        sign * lie.heightOver(at(plane), at(one)) * lie.heightOver(at(plane), at(other as Point)) > 0,
    });
    return subjects;
  },
};
const OF_PLANE = say`(?:đối với|so với|của|qua)${END}`;

/** "tia Oz cùng hướng với vectơ AS" */
const sameWay: Verb = {
  word: say`${said("side", "cùng|ngược")} (?:hướng|chiều)${END}(?: với${END})?`,
  read(context, { side }) {
    const sign = /ngược/i.test(side ?? "") ? -1 : 1;
    // Being parallel allows both directions, so the condition is copied and given a test on the
    // sign of the dot product, turned round for "ngược".
    const relate = directed((one, other) => ({
      ...lie.parallel(one, other),
      holds: (at) => sign * dot(lie.directionOf(one, at), lie.directionOf(other, at)) > 0,
    }));
    return tellEach(context, context.nouns.group(lie.isDirected), relate) ? context.subjects : null;
  },
};

/** "đường cao AH bằng 3" */
const lengthIs: Verb = {
  word: say`(?:có )?(?:độ dài|dài)${END}(?: (?:=|bằng${END}))?|=|bằng${END}`,
  // A vector may equal a sum of vectors, and is then compared as a vector. Anything else needs two
  // end points in its formula, and their distance is either made least or greatest or set equal to
  // a size.
  read(context) {
    const { nouns, measures, subjects } = context;
    const [subject] = subjects;
    // Read as an attempt, since a vector may be followed by something that is no sum; the code
    // then goes on to its two ends.
    const sum = isKind(subject, "vector") && nouns.attempt(() => measures.sum());
    if (isKind(subject, "vector") && sum) {
      const own: Measure = { things: [subject], at: (at) => at(subject) };
      nouns.story.require({
        things: [subject, ...sum.things],
        misses: (at) => differences(own, sum, at),
      });
      return subjects;
    }
    const [a, b] = subject?.formula?.parts ?? [];
    if (!isPoint(a) || !isPoint(b)) return null;
    // The square of the distance has its least and greatest value at the same places as the
    // distance, so it can stand in for it.
    if (aims(context, [a, b], (at) => lie.gapBetween(a, b, at) ** 2)) return subjects;
    const told = nouns.attempt(() => measures.sum());
    if (!told) return null;
    nouns.story.require(equals([a, b], (at) => lie.gapBetween(a, b, at), told));
    return subjects;
  },
};

/**
 * Makes a relation of directions usable on things of all kinds. The null it gives for a thing
 * without direction keeps that thing out of a group and makes the verb fail in tellEach or mutual.
 */
const directed =
  (relate: (one: Thing<lie.Directed>, other: Thing<lie.Directed>) => lie.Condition) =>
  (one: Thing, other: Thing): lie.Condition | null =>
    lie.isDirected(one) && lie.isDirected(other) ? relate(one, other) : null;

/** "… với nhau": among the subjects. */
const mutual = (word: Phrase, relate: (one: Thing, other: Thing) => lie.Condition | null): Verb => ({
  word,
  read({ nouns, subjects }) {
    // Takes each pair once: of a, b, c it relates a with b, a with c and b with c. A single
    // subject gives no pair and is refused.
    const pairs = subjects.flatMap((one, i) => subjects.slice(i + 1).map((other) => relate(one, other)));
    // Checked before anything is required, so no half of the relation gets told.
    if (pairs.length === 0 || pairs.includes(null)) return null;
    for (const condition of pairs) nouns.story.require(condition);
    return subjects;
  },
});

// ---------------------------------------------------------------------------------------------------------------
// Meeting

const AT = say`tại (?:(?:các |hai |ba |một )?(?:điểm |tiếp điểm )(?:phân biệt )?(?:là )?)?`;
const WHICH = say`(?:điểm )?nào${END}`;
const ALONG = say`theo(?: một)?(?: thiết diện)?(?: giao tuyến)?(?: là)?${END}`;
const isPoint = (thing: Thing | undefined): thing is Point => isKind(thing, "point");

/**
 * Reads what follows "tại" and ties the points to the things that meet. It may take words and then
 * return null, so the verbs here call it inside an attempt.
 */
function meetAt({ nouns, subjects }: VerbContext, objects: Things): readonly Point[] | null {
  if (!nouns.take(AT)) return null;
  // In "d cắt (P)" the target is an object, in "d và (P) cắt nhau" it is the second subject.
  const [line, target] = [subjects[0], objects[0] ?? subjects[1]];
  // "cắt (P) tại điểm nào?"
  if (nouns.take(WHICH) && isKind(line, "line") && isKind(target, "line", "plane"))
    return [nouns.story.add(make.crossing(line, target))];
  const { story } = nouns;
  const points = nouns.group(isPoint).filter(isPoint);
  if (points.length === 0) return null;
  const others = objects.length > 0 ? objects : subjects.slice(1);
  const first = subjects[0]!;
  const [a, b] = points;
  // Either may be the first, as the direction of an unknown line is open.
  if (isKind(line, "line") && line.isOpen && isKind(target, "sphere") && a?.isOpen && b?.isOpen) {
    // A line and two points that are all still open are settled at once by making the points the
    // ends of the chord. This happens only when both points are open; otherwise the points are
    // held to the line and the sphere by conditions.
    for (const [i, end] of make.chordOf(line, target).entries()) story.equate(points[i]!, end);
    return points;
  }
  // With as many holders as points, each point gets its own: in "d cắt (P), (Q) tại A, B", A lies
  // in (P), B in (Q) and both on d. In other cases every point lies on every holder.
  const areInTurn = others.length > 1 && others.length === points.length;
  for (const [i, point] of points.entries()) {
    for (const holder of [first, ...(areInTurn ? [others[i]!] : others)])
      story.require(lie.on(point, holder));
  }
  // "cắt (S) tại hai điểm A, B"
  if (points.length > 1) keepApart(nouns, points);
  return points;
}

/**
 * Two points held to the same line and sphere could both settle on one crossing and still meet
 * their conditions. Each pair is therefore made to stay further apart than 0.001.
 */
export function keepApart({ story }: NounReader, points: readonly Point[]): void {
  for (const [i, one] of points.entries())
    for (const other of points.slice(i + 1))
      story.choose({
        things: [one, other],
        holds: (at) => lie.gapBetween(one, other, at) > 1e-3,
      });
}

/**
 * Adds what two things have in common to the story and returns it, so that the next verb speaks of
 * this edge and not of the things that meet.
 */
function meetAlong({ nouns, subjects }: VerbContext, objects: Things): Things | null {
  const { story } = nouns;
  const [one, other] = objects.length > 0 ? [subjects[0], objects[0]] : subjects;
  const edge = make.commonOf(one, other);
  if (!edge) return null;
  story.add(edge);
  // The words after "theo" count as a name only when they tell a thing of the same kind as the
  // edge; without one the unnamed edge is returned.
  const named = nouns.attempt(() => {
    const thing = nouns.one();
    return thing?.kind === edge.kind && thing;
  });
  if (named) story.equate(named, edge);
  return [named ?? edge];
}

/** "cắt tia Ox": on its side of the origin. */
function cutWithin({ story }: NounReader, one: Thing, ray: Thing): void {
  if (!isKind(ray, "line") || !isKind(one, "line", "plane")) return;
  // The crossing is worked out from the whole line, so being on that line is no news. Only the
  // part of the condition that keeps it within the reach of the ray is passed on.
  const { holds } = lie.on(make.crossing(ray, one), ray) ?? {};
  if (holds) story.choose({ things: [one, ray], holds });
}

/** "cắt (S) tại hai điểm có khoảng cách nhỏ nhất" */
function hasChord({ story, cursor, take }: NounReader, line?: Thing, sphere?: Thing): boolean {
  const most = take(TWO_APART) && cursor.take(MOST);
  if (!most || !isKind(line, "line") || !isKind(sphere, "sphere")) return false;
  // Turned round on purpose: the nearer a line runs to the centre, the longer its chord. In a
  // sphere of radius 5, a distance of 3 from the centre leaves a chord of 8 and a distance of 4
  // one of 6. The greatest chord thus asks for the least gap.
  const isLeast = isGreatest(most.text);
  story.aim({ things: [line, sphere], isLeast, sizeOf: (at) => lie.gapBetween(line, sphere, at) ** 2 });
  return true;
}
const TWO_APART = say`tại hai điểm(?: phân biệt)? (?:có khoảng cách|cách nhau(?: một khoảng)?)${END}`;

/** "cắt d theo dây cung AB có độ dài bằng 6" speaks of AB from there on. */
function meetInChord({ nouns, subjects }: VerbContext, objects: Things): Things | null {
  const [one, other] = objects.length > 0 ? [subjects[0], objects[0]] : subjects;
  // Either may come first in the sentence, so the sphere is looked for on both sides.
  const [sphere, line] = isKind(one, "sphere") ? [one, other] : [other, one];
  if (!nouns.take(IN_CHORD) || !isKind(sphere, "sphere") || !isKind(line, "line")) return null;
  const ends = make.chordOf(line, sphere);
  // The chord need not be named. Named points are equated with its ends, and where there are none
  // the line is drawn through the ends themselves.
  const [named = []] = nouns.segments();
  for (const [i, point] of named.entries()) nouns.story.equate(point, ends[i]!);
  return [make.lineThrough(named[0] ?? ends[0], named[1] ?? ends[1])];
}
const IN_CHORD = say`(?:theo|tạo thành|được)${END}(?: (?:một )?(?:dây cung|dây|đoạn thẳng|đoạn))${END}`;

/**
 * The lookahead leaves out "giao điểm" and "giao tuyến", which are nouns and not verbs.
 */
const cuts: Verb = {
  word: say`(?:cắt|giao)(?: nhau| với)?${END}(?! điểm| tuyến)`,
  read(context) {
    const { nouns, subjects } = context;
    const objects = nouns.group((thing) => !isPoint(thing));
    // Points cannot cut, and cutting takes two: a subject with an object, or two subjects that cut
    // each other.
    if (subjects.some(isPoint) || (objects.length === 0 && subjects.length < 2)) return null;
    nouns.take(IN_TURN);
    // Must come before meetAt, as both begin with "tại hai điểm" and meetAt would look for names
    // where a distance is told.
    if (nouns.attempt(() => hasChord(nouns, subjects[0], objects[0]))) return subjects;
    if (nouns.attempt(() => meetAt(context, objects))) return subjects;
    // Without points, the meeting may be told as a chord or as an edge. Either becomes the subject
    // of what follows, as in "theo dây cung AB có độ dài bằng 6".
    const edge =
      nouns.attempt(() => meetInChord(context, objects)) ??
      nouns.attempt(() => nouns.take(ALONG) && meetAlong(context, objects));
    if (edge) return edge;
    // Nothing is said of where they meet, so only the meeting itself is told. The answer of
    // tellEach is not looked at: the verb has been understood even if no condition came of it.
    tellEach(context, objects.length > 0 ? objects : subjects.slice(1), lie.meeting);
    for (const object of objects) if (object.reach) cutWithin(nouns, subjects[0]!, object);
    return subjects;
  },
};

const touches: Verb = {
  word: say`(?:tiếp xúc(?: ${named("side", "ngoài|trong")})?(?: nhau)?|có (?:đúng |duy nhất )?(?:một|1) điểm chung(?: duy nhất)?)(?: với)?(?: nhau)?${END}`,
  read(context, { side }) {
    const { nouns, subjects } = context;
    // Three answers: true for "trong", false for "ngoài", and null when the side is left open.
    const isInside = side ? side === "trong" : null;
    const given = nouns.group((thing) => isKind(thing, "line", "plane", "sphere"));
    const objects = given.length > 0 ? given : subjects.slice(1);
    // One of the two must be a sphere, and it is passed second whichever way the sentence puts it.
    // Two things without a sphere give null.
    const touch = (one: Thing, other: Thing) => {
      if (isKind(other, "sphere")) return lie.touching(one, other, isInside);
      return isKind(one, "sphere") ? lie.touching(other, one, isInside) : null;
    };
    // In "(S) và (T) tiếp xúc nhau" the objects are the subjects after the first. Keeping all
    // subjects here would pair (T) with itself.
    const own = given.length > 0 ? context : { ...context, subjects: subjects.slice(0, 1) };
    if (!tellEach(own, objects, touch)) return null;
    nouns.take(IN_TURN);
    // Gets only the objects that were written out, as meetAt finds the other subjects by itself.
    // The point of contact is optional.
    const points = nouns.attempt(() => meetAt(context, given)) ?? [];
    const [one, other] = [subjects[0]!, objects[0]!];
    const [sphere, flat] = isKind(other, "sphere") ? [other, one] : [one, other];
    // On top of lying on both things, the point is told to be where they touch. This concerns the
    // first subject and the first object only.
    for (const point of points)
      if (isKind(sphere, "sphere")) nouns.story.require(lie.touchingAt(point, flat, sphere));
    return subjects;
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Sizes

const IS = say`(?:[rRdh]\d?'? )?(?:=|bằng|là)(?!\p{L})`;

/**
 * The words or letters before the size may be missing, so "bán kính 5" and "bán kính R = 5" both
 * end at the same sum.
 */
function size({ nouns, measures }: VerbContext): Measure | null {
  nouns.take(IS);
  return nouns.attempt(() => measures.sum());
}

/** "nhỏ nhất", "lớn nhất" */
function aims({ nouns }: VerbContext, things: Things, sizeOf: (at: Lookup) => number): boolean {
  // The result tells whether the words for least or greatest were there. Callers go on to look for
  // a plain size when they were not.
  const most = nouns.cursor.take(MOST);
  if (most) nouns.story.aim({ things, isLeast: !isGreatest(most.text), sizeOf });
  return most !== undefined;
}

/**
 * Both sides may depend on things still unknown, so the things of both are listed, and the
 * difference is worked out anew at each lookup.
 */
const equals = (things: Things, value: (at: Lookup) => number, size: Measure): lie.Condition => {
  const own: Measure = { things, at: value };
  return { things: [...things, ...size.things], misses: (at) => differences(own, size, at) };
};

const isRound = (thing: Thing | undefined): thing is Thing<"sphere" | "circle"> =>
  isKind(thing, "sphere", "circle");

/** What follows from the radius of a sphere or circle. */
const ofRadius = (word: Phrase, sizeOf: (radius: number, isSphere: boolean) => number): Verb => ({
  word,
  read(context) {
    const [round] = context.subjects;
    if (!isRound(round)) return null;
    // The radius stands in for whatever was named, because the circumference, area, volume and
    // diameter used below all grow with it.
    if (aims(context, [round], (at) => at(round).radius ** 2)) return context.subjects;
    // Taken before the size, to remember that an equals word was there. "Bằng bao nhiêu" gives no
    // number, yet the verb was understood and must not fail.
    const isAsked = context.nouns.take(IS);
    const told = size(context);
    if (told)
      context.nouns.story.require(
        equals([round], (at) => sizeOf(at(round).radius, isKind(round, "sphere")), told),
      );
    // "có bán kính R", "có bán kính bằng bao nhiêu"
    return told || isAsked || context.nouns.take(RADIUS_LETTER) ? context.subjects : null;
  },
});

// ---------------------------------------------------------------------------------------------------------------
// Directions given by vectors

const vectorVerb = (word: Phrase, kind: "line" | "plane"): Verb => ({
  word,
  // The vector is either named or written out as coordinates, and a name is tried first.
  read(context) {
    const { nouns, subjects } = context;
    nouns.take(IS_OR_EQUALS);
    const vector = nouns.attempt(() => {
      const one = nouns.vector();
      return isKind(one, "vector") && one;
    });
    const told = vector ?? unnamedVector(nouns);
    const [subject] = subjects;
    if (!told || !isKind(subject, "line", "plane")) return null;
    // The word must suit its subject: a direction vector is related to a line and a normal vector
    // to a plane, and in other pairings null is passed instead of a relation.
    nouns.story.require(subject.kind === kind ? alongVector(subject, told) : null);
    nouns.story.direct(told);
    return subjects;
  },
});

/** A line along it, or a plane across it. */
const alongVector = (thing: Thing<"line" | "plane">, vector: Thing<"vector">): lie.Condition =>
  isKind(thing, "plane") ? lie.perpendicular(vector, thing) : lie.parallel(vector, thing);

/**
 * Looks for coordinates before making the vector, so that a failed reading adds no stray vector to
 * the story.
 */
function unnamedVector(nouns: NounReader): Thing<"vector"> | null {
  if (!nouns.cursor.see(DATA_AHEAD)) return null;
  const vector = nouns.story.new("vector");
  nouns.takeData(vector);
  return vector;
}

// ---------------------------------------------------------------------------------------------------------------

const contains = (one: Thing, other: Thing) => (isKind(other, "plane") ? null : lie.on(other, one));
/**
 * The mirror of contains, with the subject as the one that lies on the other. A point can hold
 * nothing, just as a plane is not taken as lying in something.
 */
const lies = (one: Thing, other: Thing) => (isKind(other, "point") ? null : lie.on(one, other));

/** "MN là đoạn vuông góc chung": M and N are its ends, whichever way round. */
function endsAs(line: Thing, common: Thing): lie.Condition | null {
  const [a, b] = line.formula?.parts ?? [];
  const [p, q] = common.formula?.parts ?? [];
  if (!isPoint(a) || !isPoint(b) || !isPoint(p) || !isPoint(q)) return null;
  // M may be the foot on the first line or on the second, so both ways of matching the ends are
  // prepared.
  const [straight, turned] = [
    [lie.same(a, p), lie.same(b, q)],
    [lie.same(a, q), lie.same(b, p)],
  ];
  return {
    things: [a, b, p, q],
    // Chooses at each lookup the way that is closer at that moment. If M sits on q and N on p, the
    // turned way misses by nothing and the condition is met.
    misses(at) {
      const [one, other] = [straight, turned].map((way) => way.flatMap((each) => [...each.misses(at)]));
      return Math.hypot(...one!) <= Math.hypot(...other!) ? one! : other!;
    },
  };
}

/**
 * Being the same thing means more than being the same line when ends are involved, so common
 * perpendiculars and drawn lines are settled by their points, and everything else by equating the
 * two.
 */
function identify({ story }: NounReader, subject: Thing, thing: Thing): void {
  const ends = thing.formula?.how === "common" ? endsAs(subject, thing) : null;
  const [from, end] = thing.formula?.how === "drawn" ? thing.formula.parts : [];
  const parts = subject.formula?.parts ?? [];
  // For a line drawn from A to a foot, the subject AD shares A, so D is the other part and becomes
  // the foot. Equating only the lines would leave D free to slide along AD.
  const other = parts.find((part) => part !== from);
  if (ends) story.require(ends);
  // "AD là đường phân giác của góc A"
  else if (end && other && parts.includes(from!)) story.equate(other, end);
  else story.equate(subject, thing);
}

const ORDER = say`${said("order", "nhỏ|bé|lớn")} hơn${END}`;
/**
 * The lookahead wants a name, so "nhỏ hơn 3" is not taken for a point.
 */
const THAN = say`(?:(?:của|[hc]oành độ|tung độ|cao độ)(?: của)? )?(?:điểm )?(?=${LABEL}${END})`;

/** "A có hoành độ nhỏ hơn B", "… nhỏ hơn 3"; without an object it is the other point named here. */
function compare(
  { nouns, subjects }: VerbContext,
  axis: "x" | "y" | "z",
  sign: number,
  limit: Measure | null,
): Things | null {
  const [point] = subjects;
  const named = limit ? null : nouns.take(THAN) && nouns.one();
  // Falls back on the named point that came last into the story, leaving out the subject itself.
  const other =
    named || nouns.story.things.findLast((thing) => isPoint(thing) && thing !== point && thing.name !== "");
  if (!isPoint(point) || (!limit && !isPoint(other || undefined))) return null;
  const limitAt = (at: Lookup) => Number(limit ? limit.at(at) : at(other as Point)[axis]);
  nouns.story.choose({
    things: [point, ...(limit ? limit.things : [other as Point])],
    // Strict, so equal coordinates fail. For "nhỏ hơn 3" the sign is -1, and a coordinate of 1
    // gives -1 · (1 - 3) = 2, which passes.
    holds: (at) => sign * (at(point)[axis] - limitAt(at)) > 0,
  });
  return subjects;
}

/**
 * Keyed by the first letter of "hoành độ", "tung độ" and "cao độ", the only part that the verb for
 * coordinates captures.
 */
const AXES = new Map([
  ["h", "x"],
  ["t", "y"],
  ["c", "z"],
] as const);

/** "một góc α biết cos α = 1/√6" */
const RATIO = say`(?:[αβφ] )?(?:(?:biết|sao cho|với|thỏa mãn|mà|có)${END} )?${said("ratio", "cos|sin|tan")}(?: [αβφ])?`;
const RATIOS = new Map<string, (angle: number) => number>([
  ["cos", Math.cos],
  ["sin", Math.sin],
  ["tan", Math.tan],
]);

/** The first that fits counts. */
export const VERBS: readonly Verb[] = [
  {
    // "đầu B trên tường có tọa độ (0; 2; 4)"
    word: phrase`(?=⟨)`,
    // The word only looks ahead and takes nothing, leaving the coordinates to takeData. They can
    // belong to one point alone, so a second subject rules this out.
    read: ({ nouns, subjects: [point, more] }) =>
      isPoint(point) && !more && nouns.takeData(point) ? [point] : null,
  },
  {
    word: say`(?:chính )?(?:là|trùng(?: với)?)${END}|≡`,
    read(context) {
      const { nouns, subjects } = context;
      nouns.take(IN_TURN);
      // The number of subjects is set before the group is read and also limits it, so that "A, B
      // lần lượt là …" looks for two things.
      nouns.wanted = subjects.length;
      const things = nouns.group(() => true, subjects.length);
      // "A(1; 2; 3), M(3; 2; 1) là trung điểm của AB" speaks of M alone.
      const named = things.length === 1 ? subjects.slice(-1) : subjects;
      // Counts and kinds are compared place by place before the first identify, so a mismatch
      // changes nothing in the story.
      if (things.length !== named.length) return null;
      if (things.some(({ kind }, i) => kind !== named[i]!.kind)) return null;
      for (const [i, thing] of things.entries()) identify(nouns, named[i]!, thing);
      return named;
    },
  },
  // "H là điểm thuộc d"
  {
    word: say`là (?:một |các |những )?(?:điểm|đường thẳng|mặt phẳng|mặt cầu)${END}`,
    // Such words add nothing to a subject already known. The subjects are passed on for the verb
    // that follows, "thuộc" in this case.
    read: ({ subjects }) => subjects,
  },
  // "d không cắt (P)"
  relates(say`không (?:cắt|có điểm chung với)${END}`, (one, other) =>
    isKind(one, "line", "plane") && isKind(other, "line", "plane") && one.kind !== other.kind
      ? lie.parallel(one, other)
      : null,
  ),
  relates(say`(?:đi qua|qua|chứa)${END}`, contains),
  relates(
    say`(?:(?:di chuyển|chuyển động|bay|đi|chạy) (?:(?:thẳng|đều) ){0,2}(?:trên|theo|dọc theo)|(?:nằm |ở )?(?:trên|thuộc|trong))${END}(?! vectơ| hướng)|∈|⊂`,
    lies,
  ),
  {
    // "(S) ngoại tiếp tứ diện ABCD"
    word: say`${said("side", "ngoại|nội")} tiếp${END}`,
    read({ nouns, subjects }, { side }) {
      const [round] = subjects;
      // The figure is built for the kind of the subject, so the same words give a sphere about a
      // solid or a circle about a flat figure. Only the first result is used.
      const figure = isRound(round) && roundAbout(round.kind, /nội/i.test(side ?? ""))(nouns)[0];
      if (!isRound(round) || !figure) return null;
      nouns.story.equate(round, figure);
      return subjects;
    },
  },
  mutual(say`song song (?:với )?nhau${END}`, directed(lie.parallel)),
  mutual(
    say`(?:đôi một vuông góc|vuông góc (?:với nhau )?(?:từng )?đôi một|vuông góc (?:với )?nhau)${END}`,
    directed(lie.perpendicular),
  ),
  relates(say`song song(?: với)?${END}|//|∥`, directed(lie.parallel)),
  {
    word: say`vuông góc(?: với)?${END}|⊥`,
    // The right angle is required first, and the foot after "tại" is an extra: if it cannot be
    // read, the verb still holds.
    read(context) {
      const { nouns, subjects } = context;
      const objects = nouns.group(lie.isDirected);
      if (!tellEach(context, objects, directed(lie.perpendicular))) return null;
      // "OH ⊥ (ABC) tại H"
      nouns.attempt(() => meetAt(context, objects));
      return subjects;
    },
  },
  straight,
  flat,
  between,
  divides,
  beside,
  lengthIs,
  sameWay,
  cuts,
  touches,
  ofRadius(say`(?:có |và )?bán kính${END}`, (r) => r),
  ofRadius(say`(?:có )?chu vi${END}`, (r) => 2 * Math.PI * r),
  ofRadius(say`(?:có )?diện tích${END}`, (r, isSphere) => (isSphere ? 4 : 1) * Math.PI * r * r),
  ofRadius(say`(?:có )?thể tích${END}`, (r) => (4 / 3) * Math.PI * r ** 3),
  {
    word: say`(?:có |nhận )?(?:đoạn thẳng )?(?:đường kính)?${END}(?= ?[A-Z]['\\d]?[A-Z])`,
    // Fits only where two capital names follow, so "đường kính bằng 6" falls through to the verb
    // after this one.
    read({ nouns, subjects }) {
      const [sphere] = subjects;
      const [[a, b] = []] = nouns.segments();
      if (!isKind(sphere, "sphere") || !a || !b) return null;
      // The centre in the middle and one end on the sphere settle everything; the other end then
      // lies on it by symmetry.
      nouns.story.equate(nouns.story.centre(sphere), make.midpoint(a, b));
      nouns.story.require(lie.on(a, sphere));
      nouns.take(AS_DIAMETER);
      return subjects;
    },
  },
  ofRadius(say`(?:có )?đường kính${END}`, (r) => 2 * r),
  {
    word: say`(?:có |nhận )?tâm${END}`,
    read({ nouns, subjects }) {
      const [round] = subjects;
      if (!isRound(round)) return null;
      const centre = nouns.story.centre(round);
      const point = nouns.attempt(() => {
        // Only a point can name the centre. When something else follows, the attempt gives nothing
        // and the words stay for the next verb.
        const one = nouns.one();
        return isKind(one, "point") && one;
      });
      // "có tâm thuộc d"
      if (!point) return [centre];
      nouns.story.equate(point, centre);
      // "có tâm I thuộc d"
      nouns.tellMore(point, true);
      // What is told of the centre has been read by now, so the sentence returns to the sphere or
      // circle.
      return subjects;
    },
  },
  vectorVerb(say`(?:có |với )?(?:một )?(?:vectơ chỉ phương|vtcp)(?: là)?${END}`, "line"),
  vectorVerb(say`(?:có |với )?(?:một )?(?:vectơ pháp tuyến|vtpt)(?: là)?${END}`, "plane"),
  {
    word: say`nhận${END}`,
    read({ nouns, subjects }) {
      const vector = nouns.vector() ?? unnamedVector(nouns);
      const [thing] = subjects;
      // The vector is read before it is known what it serves as, so the words "làm vectơ …" must
      // still follow it.
      if (!isKind(vector, "vector") || !isKind(thing, "line", "plane")) return null;
      if (!nouns.take(AS_DIRECTION)) return null;
      // The kind of the subject decides the relation: along the vector for a line, across it for a
      // plane.
      nouns.story.require(alongVector(thing, vector));
      nouns.story.direct(vector);
      return subjects;
    },
  },
  {
    word: say`đối xứng(?: (?:với|của))?${END}`,
    read({ nouns, subjects }) {
      const things = images(nouns);
      // Each subject needs exactly one image, as they are equated in order.
      if (things?.length !== subjects.length) return null;
      for (const [i, image] of things.entries()) nouns.story.equate(subjects[i]!, image);
      return subjects;
    },
  },
  {
    word: say`cách đều${END}`,
    read({ nouns, subjects }) {
      const [first, ...others] = nouns.group();
      // Equal distance takes at least two things to compare, and every one after the first is
      // compared with the first.
      if (!first || others.length === 0) return null;
      for (const subject of subjects) nouns.story.require(lie.parallelToBoth(subject, first, others[0]!));
      for (const subject of subjects)
        for (const other of others)
          nouns.story.require({
            things: [subject, first, other],
            // Of squares, which change evenly with the place.
            dimension: 2,
            misses: (at) => [
              lie.gapBetween(subject, first, at) ** 2 - lie.gapBetween(subject, other, at) ** 2,
            ],
          });
      return subjects;
    },
  },
  {
    word: say`(?:có khoảng cách (?:đến|tới)|cách)${END}`,
    read(context) {
      const { nouns, subjects } = context;
      const object = nouns.one();
      if (!object) return null;
      nouns.take(GAP);
      const gapFrom = (subject: Thing) => (at: Lookup) => lie.gapBetween(subject, object, at);
      // "M, N lần lượt … nhỏ nhất và lớn nhất"
      const aimed = subjects.filter((subject, i) => {
        // The filter also does the telling: each subject takes its own "nhỏ nhất" or "lớn nhất",
        // and the "và" between two of them is taken before the second is looked for.
        if (i > 0) nouns.take(AND);
        return aims(context, [subject, object], (at) => gapFrom(subject)(at) ** 2);
      });
      // One aim is enough to end here; without any, a plain distance is read and required of every
      // subject.
      if (aimed.length > 0) return subjects;
      const told = size(context);
      if (!told) return null;
      for (const subject of subjects) nouns.story.require(equals([subject, object], gapFrom(subject), told));
      return subjects;
    },
  },
  {
    word: say`(?:tạo|hợp)(?: với)?${END}`,
    read(context) {
      const { nouns, subjects } = context;
      const [subject] = subjects;
      const object = nouns.one() ?? undefined;
      if (!lie.isDirected(subject) || !lie.isDirected(object)) return null;
      nouns.take(AN_ANGLE);
      // From zero to a right angle the squared sine grows with the angle, so its least and
      // greatest values fall where those of the angle do.
      const sineAt = (at: Lookup) => Math.sin(lie.angleBetween(subject, object, at)) ** 2;
      if (aims(context, [subject, object], sineAt)) return subjects;
      // When cos, sin or tan is named, that ratio of the angle is compared with the size; "cos α =
      // 1/2" compares the cosine with 1/2. Otherwise the angle itself is compared.
      const sizeOf = RATIOS.get(nouns.cursor.take(RATIO)?.ratio.toLowerCase() ?? "") ?? ((angle) => angle);
      const told = size(context);
      if (!told) return null;
      const angleAt = (at: Lookup) => sizeOf(lie.angleBetween(subject, object, at));
      nouns.story.require(equals([subject, object], angleAt, told));
      return subjects;
    },
  },
  {
    word: say`(?:khác|không trùng|≠)(?: với)?${END}`,
    read({ nouns, subjects }) {
      // Only things of the same kind as every subject can be told apart from them, such as points
      // from points.
      const others = nouns.group((thing) => subjects.every(({ kind }) => kind === thing.kind));
      for (const subject of subjects) for (const other of others) nouns.story.tellApart(subject, other);
      return others.length > 0 ? subjects : null;
    },
  },
  {
    // "có tọa độ nguyên"
    word: say`(?:có )?(?:các |ba )?(?:thành phần )?tọa độ (?:đều |là (?:các |những )?)?(?:số )?${said("what", "nguyên dương|nguyên|dương|âm")}${END}`,
    read({ nouns, subjects }, { what = "" }) {
      // Each word found adds its own test, so "nguyên dương" asks for both. Found places are
      // seldom exact, hence the small allowance: 2.00003 counts as whole, 2.4 does not.
      const isFit = (value: number) =>
        (!/nguyên/i.test(what) || Math.abs(value - Math.round(value)) < 1e-4) &&
        (!/dương/i.test(what) || value > 0) &&
        (!/âm/i.test(what) || value < 0);
      // All three coordinates of a point must pass, and subjects that are not points are left out.
      for (const point of subjects.filter(isPoint))
        nouns.story.choose({ things: [point], holds: (at) => Object.values(at(point)).every(isFit) });
      return subjects;
    },
  },
  {
    word: say`(?:có )?${named("axis", "[hHtTcC]")}(?:oành|ung|ao) độ${END}`,
    read(context, { axis: letter = "" }) {
      const { nouns, subjects } = context;
      const points = subjects.filter(isPoint);
      const axis = AXES.get(letter.toLowerCase() as "h") ?? "x";
      const sign = nouns.cursor.take(SIGN);
      if (sign) {
        for (const point of points)
          nouns.story.choose({
            things: [point],
            // Zero is neither positive nor negative and fails both ways.
            holds: (at) => (sign.sign === "âm" ? -1 : 1) * at(point)[axis] > 0,
          });
        return subjects;
      }
      // The order is taken before the size, so that "lớn hơn 3" leaves 3 to be read as the limit.
      // When no size follows, compare looks for a point instead.
      const order = nouns.cursor.take(ORDER)?.order;
      const told = size(context);
      if (order) return compare(context, axis, /lớn/i.test(order) ? 1 : -1, told);
      if (!told) return null;
      for (const point of points) nouns.story.require(equals([point], (at) => at(point)[axis], told));
      return subjects;
    },
  },
];
