/** What touches what, and where: "(I) tiếp xúc với BC tại D, với CA tại E", "Ba quả bóng đôi một tiếp xúc với nhau". */
import { cross, dot, length, sub, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { isOn, isRim, rimsOf, sortOf } from "../story/bodies";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  isStraight,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, say } from "../text/say";
import { ringAround } from "./contacts";
import type { Things } from "./figure-names";
import { areStacked, fillTube, isStacked } from "./fitted-solids";
import { AT, cuts, joinAt, meetAt, wholeOf } from "./meeting-verbs";
import { readRims } from "./rims";
import { endsOf, readBody } from "./round-bodies";
import { generators } from "./round-solids";
import { IN_TURN, tellEach, type Verb, type VerbContext } from "./verb";
import { AND, pairsOf } from "./words";

const A_LINE = say`(?:(?:hai |các )?(?:đường sinh|đoạn(?: thẳng)?|cạnh|trục) )?${LABEL}${LABEL}${END}`;
const ALL_ROUND = say`theo (?:cả )?(?:một )?(?:hình|đường|vòng) tròn${END}`;
const ALSO_WITH = say`(?:,|và|, và) (?:với${END}|(?=[^.,;]{2,20} (?:tại|ở)${END}))`;
/** "tiếp xúc với mặt đáy và với mọi đường sinh" */
const WITH_TOO = say`(?:,|và|, và) với${END}`;
/** "chạm hai cạnh của góc xOy, một cạnh tại A, một cạnh tại B" */
const ONE_EACH = say`(?:,|và) một cạnh${END}`;

export const touches: Verb = {
  word: say`
    (?:đôi một )?(?:
        (?:chạm|tựa|tì|đụng)(?: (?:khít|sát|vừa|nhẹ|kín))?(?: vào| tới| lên| xuống)?(?: cả)?
        |tiếp xúc(?: ${named("side", "ngoài|trong")})?(?: nhau)?
        |có (?:đúng |duy nhất )?(?:một|1) điểm chung(?: duy nhất)?
        |(?:đặt|nằm) trên(?= (?:mặt phẳng )?\([^()]{1,2}\) (?:tại|ở) )
      )(?: với)?(?: nhau)?${END}
  `,
  read(whole, { side }) {
    const { nouns, story } = whole;
    // "Mặt nước chạm đường sinh SA tại M"
    const isLevel = isKind(whole.subjects[0], "plane") && isRim(whole.subjects[0].formula?.parts[0]);
    if (isLevel && nouns.cursor.see(A_LINE)) return cuts.read(whole, {});
    const context = withBall(whole);
    const { subjects } = context;
    fillTube(nouns, subjects);
    // They touch each other, the wall and the bases.
    if (subjects.every((one) => isStacked(story, one))) {
      nouns.group((one) => !isPoint(one));
      return subjects;
    }
    const both = theOther(context);
    if (both) return touches.read({ ...context, subjects: both }, { side });
    // "(C) tâm I tiếp xúc với d": it isn't I.
    if (subjects.every(isPoint)) return story.isSpace && allOnRim(context) ? subjects : null;
    const given = touchedBy(context);
    if (given.length === 0 && areStacked(story, subjects)) return subjects;
    const objects = given.length > 0 ? given : subjects.slice(1);
    const isInside = side ? side === "trong" : isToldInside(context, objects) || null;
    const relate = relationOf(context, isInside);
    if (given.length === 0 && subjects.length > 2) return eachOther(context, relate) ? subjects : null;
    // "Từ A vẽ đường vuông góc với BC, chạm BC tại H"
    if (story.hasAxes && [...subjects, ...objects].every(isStraight))
      return meetAt(context, given) && subjects;
    const own = given.length > 0 ? context : { ...context, subjects: subjects.slice(0, 1) };
    if (!tellEach(own, objects, relate)) return null;
    keepInSolid(context, objects);
    keepInFigure(context, objects);
    nouns.take(IN_TURN);
    if (nouns.take(ALL_ROUND) && meetAllRound(context, objects)) return subjects;
    // "(O') tiếp xúc trong với (O)": it is the small one.
    const [inner, outer] = [subjects[0], given[0]];
    if (isInside && !story.hasAxes && isKind(inner, "circle") && isKind(outer, "circle")) {
      story.callSized(false, inner);
      story.callSized(true, outer);
    }
    const count = tellContacts(context, given, objects);
    if (given.length === 0 && count === 1 && nouns.attempt(() => nextTwo(context, side))) return subjects;
    // "tiếp xúc với BC tại D, với CA tại E"
    // "tiếp xúc với cả hai, với (O) tại B, với (O') tại C"
    if (count > 0 || nouns.cursor.see(ONE_EACH) || nouns.cursor.see(WITH_TOO))
      nouns.attempt(() => nouns.take(ALSO_WITH) && touches.read(context, {}));
    return subjects;
  },
};

const ALONG = say`(?:theo|dọc theo|chứa)${END}`;
/** "(P) tiếp xúc với hình nón theo đường sinh SA", "(P) chứa SA và tiếp xúc với mặt nón": along one generator */
export const touchesSide: Verb = {
  word: say`tiếp xúc(?: với)?${END}(?= (?:(?:mặt|hình|khối) )(?:nón|trụ)${END})`,
  read({ nouns, story, subjects: [plane] }) {
    const [body] = (isKind(plane, "plane") && readBody(nouns)) || [];
    if (!body) return null;
    const isGenerator = (one: Thing) =>
      isKind(one, "line") && pointsIn(one).some((end) => isOn(end, rimsOf(body)[0]));
    const held = story.conditions.find(({ holder, things }) => holder === plane && isGenerator(things[0]!));
    const told = nouns.take(ALONG) ? nouns.one() : (held?.things[0] ?? generators(nouns, [])?.[0]);
    const [end, other] = pointsIn(told ?? undefined);
    if (!isKind(told, "line") || !end || !other) return null;
    story.require(lie.on(told, plane!));
    story.require({
      things: [plane!, body, end, other],
      misses(at) {
        const { low, high } = at(body);
        // How the rim runs where the generator begins; on the axis it runs nowhere.
        const [along] = [end, other]
          .map((one) => cross(sub(high, low), sub(at(one), low)))
          .toSorted((one, next) => length(next) - length(one));
        return [dot(unit(at(plane as Thing<"plane">).normal), unit(along!))];
      },
    });
    return [plane!];
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Who touches what

const onlyBall = ({ story }: VerbContext): Things => {
  const balls = story.isSpace ? story.things.filter((one) => isKind(one, "sphere")) : [];
  return balls.length === 1 ? balls : [];
};

/** "Mặt cầu nội tiếp hình nón, đáy là hình tròn tâm O, tiếp xúc với SA": the ball does. */
function withBall(context: VerbContext): VerbContext {
  const [alone, more] = context.subjects;
  const balls = isRim(alone) && !more ? onlyBall(context) : [];
  return balls.length > 0 ? { ...context, subjects: balls } : context;
}

/** "(O) đường kính AB và (O') đường kính AC tiếp xúc ngoài tại A": both of them */
function theOther({ nouns, subjects: [alone, more] }: VerbContext): Things | null {
  const isAlone = isRound(alone) && !more && nouns.cursor.see(AT);
  const both = isAlone ? nouns.lastTwo(({ kind }) => kind === alone.kind) : null;
  return both?.includes(alone!) ? both : null;
}

/** "Bốn điểm A, B, C, D đều chạm vào vành nón" */
function allOnRim({ nouns, story, subjects }: VerbContext): boolean {
  const rim = subjects.length > 1 ? readRims(nouns)?.rims[0] : undefined;
  for (const point of rim ? subjects : []) story.require(lie.on(point, rim!));
  return rim !== undefined;
}

/** What is named behind the verb, or was touched before */
function touchedBy(context: VerbContext): Things {
  const { nouns, story, subjects } = context;
  const [alone, more] = subjects;
  const isMeeting = !more && nouns.cursor.see(AT);
  // "Nó tiếp xúc với d (chạm tại H)"
  const before = isMeeting
    ? story.conditions.findLast(({ touched, things }) => touched && things.includes(alone!))?.things
    : undefined;
  nouns.isMet = story.isPlane;
  const told = nouns.group((thing) => isKind(thing, "line", "plane", "sphere", "circle", "conic"));
  nouns.isMet = false;
  // "mặt phẳng tiếp xúc tại B": with the ball
  const last = before ?? (isMeeting && isKind(alone, "plane") ? onlyBall(context) : []);
  const all = told.length > 0 ? told : last.filter((thing) => thing !== alone).slice(0, 1);
  // "Viên bi tiếp xúc với đáy (O)"
  return all.map((side) =>
    isRim(side) ? make.planeOf(side) : isEscribed(alone!) && side.reach ? wholeOf(nouns, side) : side,
  );
}

/** It touches two of the sides where they are made longer. */
const isEscribed = (round: Thing): boolean => sourceOf(round).formula?.how === "escribed";

/** "(I) nằm trong (O) và tiếp xúc với (O)" */
/** "tiếp xúc với OA, OB và cung AB": within the sector */
const fillsSector = (objects: Things): boolean => {
  const ends = pointsIn(objects.find((one) => isKind(one, "circle")));
  const leadsTo = (end: Thing) =>
    objects.some((one) => isKind(one, "line") && pointsIn(one).some((own) => own === end));
  return ends.length === 2 && ends.every(leadsTo);
};

const isToldInside = ({ story, subjects: [inner] }: VerbContext, objects: Things): boolean =>
  fillsSector(objects) ||
  story.choices.some(
    ({ isWithin, things }) =>
      isWithin && objects.some((one) => things.includes(one)) && things.includes(inner!),
  );

type Touch = (one: Thing, other: Thing) => lie.Condition | null;
const relationOf =
  ({ story }: VerbContext, isInside: boolean | null): Touch =>
  (one, other) => {
    // "Quả bóng tựa lên miệng xô", all along it
    const [ball, rim] = isKind(one, "sphere") ? [one, other] : [other, one];
    if (story.isSpace && isKind(ball, "sphere") && isKind(rim, "circle")) return lie.on(rim, ball);
    // Balls in a vessel lie side by side.
    const areBalls = story.body && [one, other].every((round) => isKind(round, "sphere"));
    if (isRound(other)) return lie.touching(one, other, isInside ?? (areBalls ? false : null));
    if (isKind(one, "line") && isKind(other, "conic")) return lie.touchingConic(one, other);
    return isRound(one) ? lie.touching(other, one, isInside) : null;
  };

const TETRAHEDRON = [vec3(0, 0, 0), vec3(2, 0, 0), vec3(1, 1.73, 0), vec3(1, 0.58, 1.63)];
/** "(A), (B), (C) đôi một tiếp xúc ngoài tại D, E, F": the last one with the first */
function eachOther({ nouns, story, subjects }: VerbContext, relate: Touch): boolean {
  // Balls that all touch each other: a triangle of centres, and the next over it
  for (const [i, ball] of story.isSpace ? subjects.entries() : []) {
    const centre = isKind(ball, "sphere") && TETRAHEDRON[i] ? sourceOf(story.centre(ball)) : undefined;
    if (centre?.isOpen) story.guess(centre, TETRAHEDRON[i]!);
  }
  for (const [one, other] of pairsOf(subjects)) story.require(relate(one, other));
  const points = nouns.attempt(() => nouns.cursor.take(AT) && nouns.group(isPoint)) ?? [];
  if (points.length > 0 && (points.length !== subjects.length || !subjects.every(isRound))) return false;
  const rounds = subjects.filter(isRound);
  for (const [i, point] of points.entries())
    story.equate(point, make.touchOf(rounds[i]!, rounds[(i + 1) % rounds.length]!));
  return true;
}

/** "(A) và (B) tiếp xúc với nhau tại D, (B) và (C) tại E" */
function nextTwo(context: VerbContext, side?: string): Things | null {
  const { nouns } = context;
  const pair = nouns.take(AND) ? nouns.group(isRound, 2) : [];
  return pair.length === 2 && nouns.cursor.see(AT)
    ? touches.read({ ...context, subjects: pair }, { side })
    : null;
}

// ---------------------------------------------------------------------------------------------------------------
// What everybody means: it lies within

/** "Mặt cầu tâm O tiếp xúc với đường sinh SA": O may be the centre of the base. */
const CLOSE = 1e-6;
/** A ball that touches a cone is in it, although it could also touch its generators made longer. */
const isWithin = (ball: Thing<"sphere">, body: Thing<"body">): lie.Choice => ({
  things: [ball, body],
  holds(at) {
    const { low, high } = at(body);
    const [axis, way] = [sub(high, low), sub(at(ball).centre, low)];
    const share = dot(way, axis) / dot(axis, axis);
    return share > -CLOSE && share < 1;
  },
});

function keepInSolid({ story, subjects }: VerbContext, objects: Things): void {
  const { body } = story;
  const ball = [...subjects, ...objects].find((thing) => isKind(thing, "sphere"));
  if (!ball) return;
  if (body) story.choose(isWithin(ball, body));
  // "Quả bóng trong phễu tiếp xúc với đường sinh SA": all round
  const isGenerator = (one: Thing) =>
    pointsIn(one).some((end) => end.formula?.how === "across" || areOne(end, endsOf(story, body!)[1]));
  if (body && /cone|frustum/.test(sortOf(body)) && objects.some(isGenerator)) {
    const [low, high] = endsOf(story, body);
    const centre = story.centre(ball);
    if (sourceOf(centre).isOpen) story.require(lie.on(centre, make.lineThrough(low, high)));
  }
  // "Mặt cầu tiếp xúc với đáy và các mặt bên của hình chóp"
  const faces = [...subjects, ...objects].filter((thing) => isKind(thing, "plane"));
  const corners = [...new Set(faces.flatMap((face) => pointsIn(sourceOf(face))))];
  if (faces.length > 2 && corners.length > 3)
    for (const face of faces)
      story.choose(lie.onSameSide(face, story.centre(ball), make.centroid(...corners)));
}

/** A circle in a sector could touch its radii made longer on the other side of the tip, too. */
const isTowards = (centre: Point, tip: Point, [one, other]: readonly Point[]): lie.Choice => ({
  things: [centre, tip, one!, other!],
  holds: (at) => {
    const way = sub(at(centre), at(tip));
    return dot(way, sub(at(one!), at(tip))) > 0 && dot(way, sub(at(other!), at(tip))) > 0;
  },
});

/** "(I) tiếp xúc với ba cạnh của tam giác" */
function keepInFigure({ story, subjects: [round] }: VerbContext, objects: Things): void {
  if (!story.isPlane || !isKind(round, "circle") || isEscribed(round)) return;
  const sides = objects.filter((side) => isKind(side, "line"));
  const ends = [...new Set(sides.flatMap((side) => pointsIn(sourceOf(side))))];
  const arc = fillsSector(objects) ? pointsIn(objects.find((one) => isKind(one, "circle"))) : [];
  const tip = ends.find((end) => arc.length > 0 && !arc.includes(end));
  if (tip) story.choose(isTowards(story.centre(round), tip, arc));
  const hasPlace = story.find(round.name, "point")?.isOpen === false;
  if (!hasPlace && sides.length > 2 && ends.length === sides.length)
    story.choose(lie.within(story.centre(round), ends));
}

// ---------------------------------------------------------------------------------------------------------------
// Where they touch

/** "chạm thành hộp theo một đường tròn mà C là một điểm trên đó" */
function meetAllRound({ nouns, story, subjects }: VerbContext, objects: Things): boolean {
  const ball = [...subjects, ...objects].find((thing) => isKind(thing, "sphere"));
  const ring = ringAround(story, ball, objects);
  if (!ring) return false;
  nouns.tellMore([ring], true);
  story.mention(ring);
  return true;
}

/** How many points are named; others may be named behind it: "nó chạm ba cạnh, các điểm chạm là D, E, F". */
function tellContacts(context: VerbContext, given: Things, objects: Things): number {
  const { nouns, story, subjects } = context;
  const points = nouns.attempt(() => meetAt(context, given, false, story.isPlane)) ?? [];
  touchAt(context, objects, points);
  if (points.length === 0)
    story.leave({
      how: "contact",
      count: Math.max(given.length, given.length > 0 ? subjects.length : 1),
      place(points) {
        joinAt(nouns, subjects, given, points, false);
        touchAt(context, objects, points);
      },
    });
  return points.length;
}

function touchAt({ story, subjects }: VerbContext, objects: Things, points: readonly Point[]): void {
  for (const [i, point] of points.entries()) {
    const [one, other] = [subjects[i] ?? subjects[0]!, objects[i] ?? objects[0]!];
    const [round, flat] = isRound(other) ? [other, one] : [one, other];
    // Below its centre: of a ball on a plane nothing else need be sought.
    const isBelow =
      isKind(round, "sphere") &&
      isKind(flat, "plane") &&
      story.isSpace &&
      point.isOpen &&
      !openParts([flat, round]).has(point);
    if (isBelow) story.equate(point, make.footOf(story.centre(round), flat));
    else if (isRound(round)) story.require(lie.touchingAt(point, flat, round));
  }
}
