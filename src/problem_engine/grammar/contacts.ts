/** Where circles, spheres and their tangents touch: "tiếp điểm của (I) với BC", "E là điểm bóng chạm vào mặt đáy". */
import { distance } from "../../common/vec3";
import { isRim, rimsOf, ringOf } from "../story/bodies";
import * as make from "../story/formulas";
import { type Condition, on, parallel, touching, touchingAt } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  areSameLine,
  isKind,
  isPoint,
  isRound,
  isStraight,
  type Lookup,
  type Point,
  pointsIn,
  type Round,
  sourceOf,
  Thing,
} from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, listOf, said, say } from "../text/say";
import { roundHere } from "./circles";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { endsOf, readBody } from "./round-bodies";
import type { Verb } from "./verb";

const OF = say`(?:của|với|đến|tới|cho|trong|thuộc)${END}`;

/** "tiếp điểm của (S) và (P)", or of those told before; "tiếp điểm với AB" leaves out what touches it. */
export function touchPoint(nouns: NounReader, own: readonly string[] = []): Things | null {
  const { isSpace } = nouns.story;
  const known = knownContacts(nouns, own) ?? (isSpace ? nouns.attempt(() => feetOfBalls(nouns)) : null);
  if (known) return known;
  const things = whatTouches(nouns);
  return contactsOfTangents(nouns, things) ?? contactsOf(nouns, things);
}

function knownContacts(nouns: NounReader, own: readonly string[]): Things | null {
  const { story, cursor } = nouns;
  if (!story.isPlane) return null;
  const touches = (point: Thing | undefined) => tangentsThrough(story, point).length > 0;
  // "Tiếp tuyến chung CD có các tiếp điểm C thuộc (O), D thuộc (O')"
  const ends = own.map((name) => story.find(name, "point"));
  if (ends.length > 0 && ends.every(touches) && !cursor.see(OF)) return ends as Things;
  // "Vẽ hai tiếp tuyến AB, AC (tiếp điểm là B và C)"
  const called = nouns.points(cursor.see(ARE_CALLED)?.names ?? "");
  const areKnown = called.length > 0 && called.every(touches) && cursor.take(ARE_CALLED);
  return areKnown ? tellContacts(story, called) : null;
}

/** What was told of tangents that end in this point */
const tangentsThrough = ({ conditions }: Story, point: Thing | undefined): readonly Condition[] =>
  conditions.filter(
    ({ touched, things }) => touched && things.some(({ formula }) => formula?.parts.includes(point!)),
  );

/** Those named here, or else the last told */
function whatTouches(nouns: NounReader): Things {
  const { story } = nouns;
  const behind =
    nouns.attempt(() => sidesFirst(nouns)) ??
    nouns.attempt(() => somethingCurved(nouns.pair((one) => !isPoint(one)))) ??
    nouns.attempt(() => touchedByLast(nouns));
  if (behind) return behind.flat();
  // "Một tiếp tuyến song song với Oy, tiếp điểm là A": of that one
  const spoken = nouns.toldHere("line", "plane");
  const touched = story.conditions.filter((one) => one.touched);
  const isSpoken = ({ things }: Condition) => spoken !== undefined && areOne(things[0]!, spoken);
  const told = (touched.findLast(isSpoken) ?? touched.at(-1))?.things ?? [];
  const both = nouns.wanted === 2 || nouns.areSeveral ? bothTangents(told, nouns) : [];
  return both.length > 0 ? both : told;
}

/** "A, B là các tiếp điểm của hai tiếp tuyến vẽ từ M đến (O)" */
function contactsOfTangents({ story, wanted }: NounReader, lines: Things): Things | null {
  const contacts = lines.flatMap((line) => {
    const round = story.conditions.find(({ touched, things }) => touched && things[0] === line)?.touched;
    return isKind(line, "line", "plane") && isRound(round) ? [make.footOf(story.centre(round), line)] : [];
  });
  return contacts.length > 1 && contacts.length === (wanted || 2) ? contacts : null;
}

function contactsOf({ story, wanted }: NounReader, [one, ...others]: Things): Things | null {
  const [other] = others;
  // "B, C là các tiếp điểm của tiếp tuyến chung với (O) và (I)"
  if (story.isPlane && isKind(one, "line") && others.length > 1 && others.every(isRound))
    return others.map((round) => make.footOf(story.centre(round), one));
  if (isKind(one, "line") && isKind(other, "conic")) return [make.contactOf(one, other)];
  const [round, sides] = isRound(one) ? [one, others] : [other, [one]];
  if (!isRound(round)) return null;
  // "A, B, C lần lượt là điểm tiếp xúc của (S) với (Oxy), (Oyz), (Oxz)"
  if (!story.hasAxes) for (const side of sides) if (isStraight(side)) story.require(touching(side, round));
  // "tiếp điểm của hình cầu với mặt xung quanh"
  const ring = wanted < 2 && isRound(one) ? ringAround(story, one, others) : null;
  if (ring) return [story.add(make.alongRim(ring, story.new("number")))];
  const [side] = sides;
  if (isRound(side)) return [make.touchOf(round, side)];
  const flats = sides.every(isStraight) ? sides : sides.slice(0, 1).filter(isStraight);
  return flats.length > 0 ? flats.map((flat) => make.footOf(story.centre(round), flat)) : null;
}

/** "hai tiếp điểm với đáy dưới và đáy trên": planes don't touch each other. */
const somethingCurved = (pair: readonly [Thing, Things] | null) =>
  pair?.flat().some((one) => !isKind(one, "plane")) ? pair : null;

/** "A, B là tiếp điểm của hai quả cầu với mặt bàn": one of each */
function feetOfBalls(nouns: NounReader): Things | null {
  const told = nouns.group((one) => isKind(one, "sphere"));
  // "A và B là hai điểm tiếp xúc với mặt đất": of the two balls
  const all = nouns.story.things.filter((one) => isKind(one, "sphere"));
  const balls = told.length > 0 || all.length !== nouns.wanted ? told : all;
  const flat =
    balls.length > 1 && (nouns.take(ON_PLANE) || told.length === 0) ? nouns.oneOf(["plane"]) : null;
  return flat && balls.map((ball) => make.footOf(nouns.story.centre(ball as Round), flat as Thing<"plane">));
}
const ON_PLANE = say`(?:với|và|trên)${END}`;

/** All round the side of a cone or cylinder, which is told by three of its generators */
export function ringAround(story: Story, ball?: Thing, side: Things = []): Thing<"circle"> | null {
  const [body] = side.map((line) => sourceOf(pointsIn(line)[1] ?? line).formula?.parts[0]);
  const areAll = side.length === 3 && isKind(body, "body") && isKind(ball, "sphere");
  return areAll ? story.add(ringOf(body, ball)) : null;
}

const BALL_TOUCHES = say`(?:chạm|tiếp xúc|tì|tựa)(?: (?:vào|với|tới|lên))?(?: cả)?${END}`;
/** "E là điểm bóng chạm vào mặt đáy", "chỗ mà quả cầu tiếp xúc với SA" */
export function touchPlace(nouns: NounReader): Things | null {
  nouns.take(THAT);
  const ball = nouns.oneOf(["sphere"]);
  const told = ball && nouns.take(BALL_TOUCHES) ? nouns.group() : [];
  const flats = told.map((side) => (isRim(side) ? make.planeOf(side) : side));
  if (!ball || flats.length === 0 || !flats.every(isStraight)) return null;
  for (const flat of flats) nouns.story.require(touching(flat, ball));
  const ring = ringAround(nouns.story, ball, flats);
  if (ring) return [nouns.story.add(make.alongRim(ring, nouns.story.new("number")))];
  return flats.map((flat) => make.footOf(nouns.story.centre(ball), flat as Thing<"plane">));
}
const THAT = say`mà${END}`;

const ARE_CALLED = say`(?:(?:lần lượt|theo thứ tự) )?là (?:(?:các|hai) điểm )?${named("names", listOf(`${LABEL}${END}`, 1))}`;
/** That the ends of tangents, which are known, are where these touch, or else that a circle touches the sides about it there */
export function tellContacts(story: Story, points: Things): Things | null {
  const told = points.map((point) => tangentsThrough(story, point));
  // "AB là tiếp tuyến chung, A và B là các tiếp điểm": each on its own circle
  const areShared = points.length > 1 && told.every((one) => one.length === points.length);
  const found = told.map((one, i) => (areShared ? one[i] : one.at(-1)));
  if (story.hasAxes || found.length === 0) return null;
  if (found.includes(undefined)) return tellContactsWithSides(story, points);
  for (const [i, point] of points.entries()) {
    const { touched, things } = found[i]!;
    if (!isPoint(point) || !isRound(touched)) return null;
    story.require(on(point, touched));
    story.require(touchingAt(point, things.find((thing) => thing !== touched)!, touched));
  }
  return points;
}

/** "Tam giác ABC ngoại tiếp (I). Gọi D, E, F là các tiếp điểm." */
function tellContactsWithSides(story: Story, points: Things): Things | null {
  const round = story.things.findLast((one) => isKind(one, "circle") && sidesTouched(story, one).length > 0);
  const sides = isKind(round, "circle") ? sidesTouched(story, round) : [];
  if (!isRound(round) || sides.length !== points.length) return null;
  for (const [i, point] of points.entries()) story.equate(point, make.footOf(story.centre(round), sides[i]!));
  return points;
}

/** Of a figure that has no names for them, in the order in which everybody tells them: of a triangle each faces its corner. */
export const sidesAround = (story: Story, corners: readonly Point[]): readonly Thing<"line">[] => {
  const from = corners.length === 3 ? 1 : 0;
  return corners.map((_, i) => {
    const [a, b] = [i + from, i + from + 1].map((at) => corners[at % corners.length]!);
    return story.line(a!, b!);
  });
};

/** The sides of the figure in or beside which the circle was told to lie */
function sidesTouched(story: Story, round: Thing<"circle">): readonly Thing<"line">[] {
  const { how, parts = [] } = sourceOf(round).formula ?? {};
  if (how === "escribed") return sidesTouched(story, parts[0] as Thing<"circle">);
  if (how === "inscribed") return sidesAround(story, parts.filter(isPoint).slice(1));
  const lines = story.conditions.flatMap(({ touched, things }) => (touched === round ? things : []));
  const isTouched = (side: Thing) => lines.some((line) => areSameLine(side, line));
  const around = story.shapes.map(({ corners }) => sidesAround(story, corners));
  return around.findLast((sides) => sides.every(isTouched)) ?? [];
}

/** "Viết phương trình các tiếp tuyến của (C) đi qua M. Gọi E, F là hai tiếp điểm.": the last one told, and the other one from there */
function bothTangents([line, round]: Things, { story }: NounReader): Things {
  if (!isKind(line, "line") || !isRound(round)) return [];
  const lines = story.conditions.flatMap(({ touched, things }) => (touched === round ? [things[0]!] : []));
  if (lines.length > 1 || story.isSpace) return lines.slice(-2);
  const from = story.conditions.find(({ things }) => things.includes(line) && things.some(isPoint));
  const start = from?.things.find(isPoint);
  if (!start && (!isKind(round, "circle") || !story.hasAxes)) return [];
  const other = story.new("line");
  // "… song song với d": then they run alike.
  story.require(start ? on(start, other) : parallel(other, line));
  story.require(touching(other, round));
  story.tellApart(line, other);
  return [line, other];
}

/** Where the tangents touch that were told last. */
export function bothContacts(nouns: NounReader): readonly Point[] {
  const told = nouns.story.conditions.findLast(({ touched }) => touched);
  const { touched: round, things = [] } = told ?? {};
  const lines = isRound(round) ? bothTangents(things, nouns) : [];
  return lines.map((line) => make.footOf(nouns.story.centre(round as Round), line as Thing<"line">));
}

/** "tiếp điểm của AB, BC, CA với đường tròn" */
function sidesFirst(nouns: NounReader): readonly [Thing, Things] | null {
  const sides = nouns.group(isStraight);
  const round = sides.length > 1 && nouns.oneOf(["circle"], OF);
  return round ? [round, sides] : null;
}

const UPON = say`(?:nằm )?(?:trên|thuộc)${said("it", "(?: (?:đó|nó|ấy))?")}${END}`;
const ABOUT = say`(?:nội|ngoại|bàng) tiếp${END}`;
/** "tiếp điểm (của đường tròn nội tiếp) trên cạnh BC", "tiếp điểm trên đó" */
function touchedByLast(nouns: NounReader): readonly [Thing, Things] | null {
  const own = nouns.attempt(() => nouns.oneOf(["circle"]));
  if (own && nouns.cursor.see(ABOUT)) nouns.tellMore([own], true);
  const upon = nouns.cursor.take(UPON);
  if (own && !upon) return null;
  const isIt = upon?.it;
  const last = isIt ? nouns.story.mentions.findLast((one) => isKind(one, "line")) : undefined;
  const flat = last ? [last] : nouns.group(isStraight);
  // A base of a solid is touched by nothing so.
  const isBall = (one: Thing) => (nouns.story.isSpace ? isKind(one, "sphere") : isRound(one));
  const round = own ?? nouns.story.things.findLast(isBall) ?? roundHere(nouns);
  return round && flat.length > 0 ? [round, flat] : null;
}

const ON_RIM = say`
  (?:(?:của )?(?:(?:các|những) )?tiếp tuyến [^.;,]{3,40}? )?(?:(?:này|đó|cùng|đều|luôn) ){0,3}
    (?:thuộc|nằm trên|tạo thành|là)(?: một đường tròn)?${END}
`;
/** "Từ M vẽ các tiếp tuyến đến (S). Các tiếp điểm thuộc đường tròn (C)" */
export function contactRim(nouns: NounReader): Things | null {
  const rim = !nouns.story.isFlat && nouns.take(ON_RIM) && contactsFrom(nouns.story);
  const own = rim ? nouns.oneOf(["circle"]) : null;
  if (own) nouns.story.equate(own, rim as Thing);
  return rim ? [rim] : null;
}

const A_CONE = say`(?:tạo|lập) (?:thành|nên|ra)(?: một)?${END}(?= (?:hình|mặt|khối) nón${END})`;
/** "Các tiếp tuyến vẽ từ A đến mặt cầu tạo thành một hình nón" */
export const formCone: Verb = {
  word: A_CONE,
  read({ nouns, story, subjects: [line] }) {
    const rim = story.isSpace && isKind(line, "line") ? contactsFrom(story) : null;
    const [cone] = (rim && readBody(nouns)) || [];
    if (!cone) return null;
    story.equate(rimsOf(cone)[0], rim!);
    story.equate(endsOf(story, cone)[1], startOfTangents(story)!);
    return [cone];
  },
};

/** Where a tangent begins that was told, or else the point told last that is no centre */
function startOfTangents(story: Story): Point | undefined {
  const round = story.lastBall;
  const lines = story.conditions.flatMap(({ touched, things }) =>
    round && touched && areOne(touched, round) ? things.filter((one) => isKind(one, "line")) : [],
  );
  const isStart = (one: Point) => !round || !(areOne(one, story.centre(round)) || story.isOn(one, round));
  const held = lines.flatMap((line) => [
    ...pointsIn(line),
    ...story.conditions.flatMap(({ holder, things }) => (holder === line ? things.filter(isPoint) : [])),
  ]);
  return held.find(isStart) ?? story.mentions.filter(isPoint).findLast(isStart);
}

const OF_TANGENTS = say`(?:của )?(?:(?:các|những|mọi) )?tiếp tuyến (?:vẽ )?từ${END}`;
const TO_BALL = say`(?:đến|tới|với|của)${END}`;
/** "đường tròn gồm tất cả các tiếp điểm", "… của các tiếp tuyến vẽ từ S tới mặt cầu tâm O", "đường tròn ấy" behind such tangents */
export function contactCircle(nouns: NounReader): Things | null {
  const { story } = nouns;
  if (!story.isSpace) return null;
  const from = nouns.take(OF_TANGENTS) ? nouns.one() : undefined;
  if (isPoint(from)) nouns.attempt(() => nouns.take(TO_BALL) && nouns.oneOf(["sphere"]));
  const isTouched = story.conditions.some(({ touched }) => touched && isKind(sourceOf(touched), "sphere"));
  const rim = isPoint(from) || isTouched ? contactsFrom(story, isPoint(from) ? from : undefined) : null;
  return rim && [rim];
}

const FAR_FROM_BALL = { x: 1.6, y: 0, z: 0 };
/** Where the tangents touch that come from there */
function contactsFrom(story: Story, start?: Point): Thing<"circle"> | null {
  const [round, from] = [story.lastBall, start ?? startOfTangents(story)];
  if (!round || !from) return null;
  if (from.isOpen && !story.guesses.has(from)) story.guess(from, FAR_FROM_BALL);
  const reachAt = (at: Lookup) =>
    // A search may begin within the ball.
    Math.sqrt(Math.abs(distance(at(from), at(round).centre) ** 2 - at(round).radius ** 2));
  const sphere = Thing.from("sphere", [from, round], (at) => ({ centre: at(from), radius: reachAt(at) }));
  return story.add(make.commonOf(round, sphere) as Thing<"circle">);
}
