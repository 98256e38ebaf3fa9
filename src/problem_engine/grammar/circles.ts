/** What things are to circles and spheres: a chord, a diameter, where they touch, the one about a triangle. */
import { add, cross, distance, dot, scale, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { acrossFrom, hasTip, isOn, isRim, rimsOf } from "../story/bodies";
import * as make from "../story/formulas";
import { on, onSameSide, parallel, touching } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  GROUND,
  isKind,
  isPoint,
  isRound,
  type Kind,
  type Point,
  pointsIn,
  type Round,
  sourceOf,
  Thing,
} from "../story/things";
import { about, named, phrase } from "../text/phrase";
import { END, LABEL, listOf, run, said, say } from "../text/say";
import { readAngle } from "./angles";
import { tieRadius } from "./body-sizes";
import type { Things } from "./figure-names";
import { ballAbout, circleOf } from "./fitted-solids";
import type { NounReader } from "./nouns";
import { readRims } from "./rims";
import { readBody, tieDiameter } from "./round-bodies";
import { generators } from "./round-solids";
import { baseEdges, type Solid, sideEdges, sideFaces } from "./solid-parts";
import type { Verb } from "./verb";
import { POINT_NAME as CENTRE, EQUALS, NOTHING_MORE } from "./words";

const OF = say`(?:của|với|đến|tới|cho|trong|thuộc)${END}`;

/** The one named here, or that on which these points are told to lie, or the last one; chords are rather those of one with a name. */
export function roundHere(nouns: NounReader, points: readonly Point[] = [], areChords = false): Round | null {
  const { mentions, isPlane, centre } = nouns.story;
  const base = nouns.attempt(() => nouns.story.isSpace && (nouns.take(OF) || true) && readRims(nouns));
  const named = base?.rims[0] ?? nouns.oneOf(["sphere", "circle"], OF);
  const rounds = mentions.flatMap((thing) =>
    isRound(thing) ? thing : isKind(thing, "body") ? rimsOf(thing).toReversed() : [],
  );
  const isHeld = (point: Point, round: Round) => isAround(point, round, nouns.story);
  const holds = (round: Round) => points.some((point) => isHeld(point, round));
  // "Đường kính KL vuông góc với BC": of the circle whose chord that is
  const chord = isPlane ? nouns.points(nouns.cursor.see(ACROSS)?.chord ?? "") : [];
  const hasChord = (round: Round) => chord.length > 0 && chord.every((end) => isHeld(end, round));
  // "Đường tròn tâm I bán kính IO cắt (O) tại B và C. Lấy M trên cung nhỏ BC": of (O)
  const holding = rounds.filter(holds);
  const { how, parts = [] } = (holding.length > 0 && sourceOf(centre(holding.at(-1)!)).formula) || {};
  const isOnDiameter = how === "midpoint" && parts.every((end) => points.includes(end as Point));
  const known = isPlane && !isOnDiameter && holding.findLast(({ name }) => name !== "");
  const main = isPlane && areChords ? rounds.findLast(({ name }) => name !== "") : undefined;
  return (
    named ??
    (known || holding.at(-1)) ??
    rounds.findLast(hasChord) ??
    main ??
    rounds.at(-1) ??
    roundAhead(nouns) ??
    nouns.story.ownCircle()
  );
}

/** Whether the circle or sphere was told to go through the point: "đường tròn ngoại tiếp tam giác ABC" */
export function isAround(point: Point, round: Round, story: Story): boolean {
  const { how, parts = [] } = (story.isPlane && sourceOf(story.centre(round)).formula) || {};
  const isCorner = how === "circumcentre" && parts.includes(point);
  // "(O) ngoại tiếp tam giác ABC": its corners follow its centre.
  const isAboutIt =
    story.isPlane && !sourceOf(round).formula?.how && pointsIn(sourceOf(round)).indexOf(point) > 0;
  return isCorner || isAboutIt || story.isOn(point, round) || (isKind(round, "circle") && isOn(point, round));
}

/** Whether the circle goes through both points that name a line; what halves a chord only lies between them. */
export function isChord(line: Thing, round: Round, story: Story): boolean {
  const ends = line.formula?.how === "halving" ? [] : pointsIn(line);
  return ends.length === 2 && ends.every((end) => isAround(end, round, story));
}

const ACROSS = say`(?:⊥|vuông góc(?: với)?) (?:dây |cạnh )?${run("chord", 2)}`;

/** "Dây AB tạo với tiếp tuyến tại A của đường tròn (O) …", or the only one of the statement, which may stand at its end */
export function roundAhead({ cursor, story }: NounReader): Round | null {
  const name = story.isPlane ? (cursor.see(CIRCLE_AHEAD)?.name ?? story.onlyCircle) : undefined;
  return name ? story.get("circle", name) : null;
}
const CIRCLE_AHEAD = phrase`[^.;]{0,90}?\(~${named("name", LABEL)}~\)`;

/** "dây chung AB của (O) và (O')" */
export function commonChord(nouns: NounReader): Things | null {
  const { story } = nouns;
  const named = nouns.segments()[0];
  nouns.take(OF);
  nouns.attempt(() => nouns.pair(isRound));
  const rounds = [...new Set(story.mentions.filter(isRound))].slice(-2);
  // "(O) và (I) cắt nhau tại A và B. Dây chung cắt OI tại H"
  const isOnIt = (point: Point, round: Round) =>
    story.conditions.some(
      ({ things: [one, other, more] }) => other === round && !more && areOne(one!, point),
    );
  const both = story.things
    .filter(isPoint)
    .filter((one) => one.name && rounds.every((round) => isOnIt(one, round)));
  const [a, b] = named ?? (both.length === 2 ? both : [story.new("point"), story.new("point")]);
  if (!a || !b || rounds.length < 2 || !(named || story.isPlane)) return null;
  story.tellApart(a, b);
  for (const end of [a, b]) for (const round of rounds) story.require(on(end, round));
  story.join(a, b);
  return [story.line(a, b)];
}

/** "trục đẳng phương của (O) và (I)" */
export function radicalAxis(nouns: NounReader): Things | null {
  const told = nouns.attempt(() => nouns.pair(isRound));
  const rounds = told?.flat() ?? [...new Set(nouns.story.mentions)];
  const [one, other] = rounds.filter((round) => isKind(round, "circle")).slice(-2);
  if (!one || !other) return null;
  return [
    Thing.from("line", [one, other], (at) => {
      const [from, to] = [at(one), at(other)];
      const way = sub(to.centre, from.centre);
      const share = (1 + (from.radius ** 2 - to.radius ** 2) / dot(way, way)) / 2;
      return { at: add(from.centre, scale(way, share)), along: unit(cross(from.normal, way)) };
    }),
  ];
}

/** "Đường kính đi qua A cắt BC tại D" */
const IS_DRAWN = say`(?:(?:đi )?qua|vẽ từ|vuông góc|song song)${END}`;
const THREES = phrase`${named("runs", listOf(`(?:${LABEL}){3}${END}`, 1))}`;
/** "đường kính AOD", "các đường kính AOB và AO'C": their ends, and what lies between */
function throughMiddle(nouns: NounReader): Point[][] | null {
  const runs = nouns.cursor.take(THREES)?.runs.split(/,|và/u);
  return runs?.map((names) => nouns.points(names)).map(([from, middle, to]) => [from!, to!, middle!]) ?? null;
}

/** "dây CD của (O)", "hai đường kính AB, MN của (S)" */
export const chords =
  (areDiameters: boolean) =>
  (nouns: NounReader): Things | null => {
    const { story } = nouns;
    const named = throughMiddle(nouns) ?? nouns.segments();
    // "Vẽ hai đường kính vuông góc với nhau, một cái là AB, cái kia là CD"
    const areNew =
      named.length === 0 && !story.hasAxes && DRAWS.test(nouns.cursor.text.slice(0, nouns.cursor.at));
    const count = areNew ? (nouns.areTwo ? 2 : 1) : 0;
    const fresh = Array.from({ length: count }, () => [story.new("point"), story.new("point")]);
    const drawn = areNew && (nouns.areTwo || !nouns.cursor.see(IS_DRAWN)) ? fresh : named;
    // "Qua H vẽ dây vuông góc với AB cắt (O) tại C và D"
    const isLed = areDiameters || (areNew && nouns.cursor.see(CUTS_LATER) !== undefined);
    const line = drawn.length === 0 && isLed && nouns.cursor.see(IS_DRAWN) ? story.new("line") : null;
    if (line && !areDiameters) return [line];
    const middle = line && roundHere(nouns);
    if (line && middle) story.require(on(story.centre(middle), line));
    if (line) return middle ? [line] : null;
    // "O nằm giữa hai dây (đó)", "Vẽ OH vuông góc với dây", "xuống dây thứ nhất"
    if (drawn.length === 0 && story.isFlat) {
      const isChord = (line: Thing) => {
        if (!isKind(line, "line")) return false;
        const ends = line.formula?.how === "same" ? nouns.points(line.name) : pointsIn(line);
        return ends.length === 2 && ends.every((end) => isOnRound(end, story));
      };
      // "A, B nằm trên đường kính"
      const round = areDiameters ? nouns.lastRound() : null;
      const { how, parts = [] } = (round && sourceOf(story.centre(round)).formula) ?? {};
      const across = how === "midpoint" ? [story.add(make.segmentBetween(...(parts as [Point, Point])))] : [];
      const known = areDiameters ? across : [...new Set(story.mentions)].filter(isChord);
      const nth = nouns.cursor.take(ORDINAL)?.which;
      const isKnown =
        nth ?? (TO_CHORD.test(nouns.cursor.text.slice(0, nouns.cursor.at)) && !nouns.cursor.see(IS_DRAWN));
      const one = nth ? known[/nhất/i.test(nth) ? 0 : 1] : known.at(-1);
      if (nouns.areSeveral) return known.length > 1 ? known.slice(-2) : null;
      return isKnown && one ? [one] : null;
    }
    const isHalf = ([a, b]: readonly Point[]) => [a, b].some((end) => story.find(end!.name, "circle"));
    if (areDiameters && story.isPlane && drawn.some(isHalf)) return drawRadii(drawn, nouns);
    // "dây SA" from the top of a tent is a rope.
    const isTip = (end: Point) =>
      story.bodies.some((body) => hasTip(body) && areOne(end, story.centre(rimsOf(body)[1])));
    if (!areDiameters && drawn.length > 0 && drawn.every((ends) => ends.some(isTip)))
      return drawn.map(([a, b]) => {
        story.join(a!, b!);
        return story.line(a!, b!);
      });
    if (drawn.length === 0 || !tellChords(nouns, drawn, areDiameters)) return null;
    // "Hai dây AC và BD cắt nhau tại E": inside of the circle
    const areInside = !areDiameters && story.isPlane && drawn.length > 1 && !OUTSIDE.test(nouns.cursor.text);
    return drawn.map(([a, b]) => (areInside ? story.add(make.segmentBetween(a!, b!)) : story.line(a!, b!)));
  };

const CUTS_LATER = say`[^.;,]{3,60}(?:,| và)? cắt${END}`;
const DRAWS =
  /(?:(?:vẽ|(?<!ta )có|cho|trong)\s+(?:(?:một|hai)\s+)?|một\s+)(?:dây|đường kính)\s*(?:(?<=\s)của\s*)?$/iu;
const ORDINAL = say`thứ ${said("which", "nhất|hai")}${END}`;
const TO_CHORD = say`(?:đầu|giữa|với|xuống|trên|đến|tới|lên|cắt|của) (?:dây|đường kính)(?: (?:đó|ấy|này))? ?$`;
const OUTSIDE = say`(?:ngoài|kéo dài)${END}`;

export const isOnRound = (end: Point, { conditions }: Story): boolean =>
  sourceOf(end).formula?.parts.some(isRound) ||
  conditions.some(({ things: [point, round, more] }) => point === end && isRound(round) && !more);

/** Of a circle that has points already, the second end is opposite to the first. */
export function tellDiameter(story: Story, round: Round, ends: readonly [Point, Point]): void {
  const isTold = (point: Point) => story.conditions.some(({ things }) => things.includes(point));
  const isDrawn = story.conditions.some(
    ({ things: [point, other, more] }) => isPoint(point) && other === round && !more,
  );
  const end = story.isPlane && isDrawn ? ends.findLast((point) => point.isOpen && !isTold(point)) : undefined;
  const start = ends.find((point) => point !== end);
  if (end && start) story.equate(end, make.imageOf(start, story.centre(round)));
  else story.equate(story.centre(round), make.midpoint(...ends));
}

/** "bán kính OA", "các bán kính OA, OB của (O)": the other end lies on the circle. */
export function radii(nouns: NounReader): Things | null {
  const { story } = nouns;
  // "Các bán kính qua C và D cắt cung AB tại E và F"
  const ends = story.isPlane && nouns.take(PAST) ? nouns.group(isPoint).filter(isPoint) : [];
  const round = ends.length > 0 ? roundHere(nouns) : null;
  const drawn = ends.map((end) => round && make.lineThrough(story.centre(round), end));
  return round
    ? drawn.map((line) => story.add(Object.assign(line!, { reach: "ray" })))
    : drawRadii(nouns.segments(), nouns);
}
const PAST = say`(?:đi )?qua${END}`;

const OF_CHORDS = say`(?:của )?(?:(?:hai|các) )?${said("what", "dây|bán kính")}${END}`;
/** "trung điểm của dây AB" may be the first to tell that A and B lie on the circle, "… của bán kính OA" that A does. */
export function segmentsHere(nouns: NounReader): readonly (readonly Point[])[] {
  const drawn = nouns.attempt(() => {
    const what = !nouns.story.hasAxes || nouns.story.isFlat ? nouns.cursor.take(OF_CHORDS)?.what : undefined;
    return what ? (what === "dây" ? chords(false) : radii)(nouns) : null;
  });
  for (const line of drawn ?? []) nouns.story.mention(line);
  const ends = drawn?.map((line) => (pointsIn(line).length === 2 ? pointsIn(line) : nouns.points(line.name)));
  return ends ?? nouns.segments();
}
function drawRadii(drawn: readonly (readonly Point[])[], nouns: NounReader): Things | null {
  const { story } = nouns;
  const named = nouns.oneOf(["sphere", "circle"], OF);
  // "bán kính OA của mặt cầu tâm O bán kính 3"
  if (named && story.isSpace) nouns.tellOwnSize([named]);
  // "hai bán kính OA và KB của một hình trụ", "… của hai đáy hình trụ"
  if (!named && story.isSpace) nouns.attempt(() => nouns.take(OF) && (readRims(nouns) ?? readBody(nouns)));
  const { body } = story;
  if (story.isSpace && body && drawn.every((ends) => tieRadius(story, body, ends)))
    return drawn.map(([a, b]) => story.line(a!, b!));
  const circles = named
    ? [named]
    : story.things.filter(story.isFlat ? (one) => isKind(one, "circle") : isRound);
  for (const [a, b] of drawn) {
    const isCentre = (end: Point, circle: Round) =>
      circle.name === end.name || areOne(story.centre(circle), end);
    const isNew = story.isPlane && named && !named.name && !story.centre(named).name;
    // "bán kính OA của một đường tròn"
    if (isNew) story.equate(a!, story.centre(named));
    // "Mặt phẳng trung trực của bán kính OA cắt mặt cầu tâm O": it is told behind.
    const isAhead = story.isSpace && nouns.cursor.text.includes(`cầu tâm ${a!.name}`);
    const own =
      circles.findLast((circle) => isCentre(a!, circle) || isCentre(b!, circle)) ??
      (isAhead ? story.get("sphere", a!.name) : story.ownCircle(a));
    if (!own) return null;
    story.require(on(isCentre(a!, own) ? b! : a!, own));
    story.join(a!, b!);
  }
  // "Bán kính OC cắt dây AB tại I": on its way to C
  return drawn.map(([a, b]) => (story.isPlane ? story.add(make.segmentBetween(a!, b!)) : story.line(a!, b!)));
}

/** "hai đường tròn đồng tâm O": the large one and the small one */
export function ringed({ cursor, story }: NounReader): Things | null {
  const name = cursor.take(CENTRE)?.name;
  if (!name) return null;
  const [large, small] = [story.new("circle"), story.new("circle")];
  for (const circle of [large, small]) story.equate(story.get("point", name), story.centre(circle));
  story.wish({ things: [large, small], holds: (at) => at(large).radius > 1.3 * at(small).radius });
  return [large, small];
}

const SECANTS = phrase`${named("runs", listOf(`(?:${LABEL}){2,3}${END}`, 1))}`;
/** "MB < MA", "B nằm giữa M và A" */
const IS_TURNED = about`
  (?<![\p{L}\d'])(?:
      $1$3~<~$1$2
      |$1$2~>~$1$3
      |$3 (?:(?:nằm|ở) )?giữa (?:$1~(?:và|,)~$2|$2~(?:và|,)~$1)
    )(?![\p{L}\d'])
`;
const PAST_CENTRE = say`(?:đi )?qua tâm${END}`;
/** Nobody tells which end lies on which circle. */
const UNTOLD_ENDS = say`[.;]|$|sao cho${END}`;
/** "cát tuyến MAB của (O)": new names lie on the circle, in their order; of two circles it is told which holds which. */
export function secants(nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  if (story.hasAxes && !story.isFlat) return null;
  const runs = cursor.take(SECANTS)?.runs.split(/,|và/u) ?? [];
  // "biết cát tuyến đi qua tâm", but not "vẽ tiếp tuyến SA và cát tuyến đi qua tâm"
  const isNew = /(?:một|và|vẽ) cát tuyến\s*$/iu.test(cursor.text.slice(0, cursor.at));
  if (runs.length === 0 && !isNew && cursor.see(PAST_CENTRE))
    return story.mentions.filter((one) => isKind(one, "line")).slice(-1);
  const kind = story.isSpace ? "sphere" : "circle";
  const told = nouns.oneOf([kind], OF);
  const circles = [...new Set(story.mentions.filter((thing) => isKind(thing, kind)))];
  const round = told ?? (circles.length === 1 ? circles[0] : null);
  return runs.map((names) => {
    const named = nouns.points(names);
    const isTurned = named.length > 2 && IS_TURNED(...named.map(({ name }) => name)).test(story.said);
    const points = isTurned ? [named[0]!, named[2]!, named[1]!] : named;
    const [from, middle, to = middle] = points;
    const line = story.line(from!, to!);
    story.join(from!, to!);
    // "Hai cát tuyến MAB và MCD vẽ từ M": M itself lies outside.
    const untold = points.filter((point) => !story.isTold(point));
    const fresh = untold.length > 2 ? untold.slice(1) : untold;
    if (round) for (const point of fresh) story.require(on(point, round));
    // The first is the near one, which a search ought to know before it has the other.
    if (round && fresh.length === 2 && to !== middle && !fresh.includes(from!))
      story.choose({
        things: [from!, middle!, round],
        holds(at) {
          const { centre, radius } = at(round);
          return distance(at(from!), at(middle!)) ** 2 < distance(at(from!), centre) ** 2 - radius ** 2;
        },
      });
    if (to !== middle) story.require(on(middle!, make.segmentBetween(from!, to!)));
    // "(O) và (O') cắt nhau tại A và B. Vẽ cát tuyến chung MAN": it ends on both.
    const areBoth = story.isPlane && !round && circles.length === 2 && to !== middle;
    if (areBoth && circles.every((one) => story.isOn(middle!, one)) && cursor.see(UNTOLD_ENDS))
      for (const [i, end] of [from!, to!].entries()) story.require(on(end, circles[i]!));
    return line;
  });
}

/** "đường tròn giao tuyến của (S) và (P)", or the one told before */
export function section(nouns: NounReader): Things | null {
  const last = (kind: Kind) => nouns.story.things.findLast((thing) => thing.kind === kind);
  const [one, [other] = []] = nouns.attempt(() => nouns.pair()) ?? [];
  // "hai đường tròn giao tuyến"
  const [ball, planes] = [last("sphere"), nouns.story.couples.findLast((pair) => isKind(pair[0], "plane"))];
  const both =
    nouns.areTwo && !one && planes ? planes.flatMap((plane) => make.commonOf(ball, plane) ?? []) : [];
  if (both.length === 2) return both.map((each) => nouns.story.add(each));
  const circle = make.commonOf(one, other) ?? last("circle") ?? make.commonOf(last("sphere"), last("plane"));
  return isKind(circle, "circle") ? [circle] : null;
}

/** The circles or spheres about figures, or those inside them. */
const A_SOLID = say`(?:tứ diện|(?:hình|khối) (?:chóp|hộp))${END}`;
export const roundAbout =
  (kind: "circle" | "sphere", isInside: boolean) =>
  (nouns: NounReader): Things => {
    const ball = kind === "sphere" && nouns.story.isSpace ? ballAbout(nouns, isInside) : null;
    if (ball) return [ball];
    const centre = isInside ? make.incentre : make.circumcentre;
    const isBare = kind === "sphere" && nouns.cursor.see(NOTHING_MORE) !== undefined;
    const solid = isBare ? nouns.story.shapes.findLast(({ isSolid }) => isSolid) : undefined;
    const isSolid = kind === "sphere" && nouns.cursor.see(A_SOLID) !== undefined;
    const figures = solid
      ? [solid.corners]
      : nouns.figures().map((corners) => solidOver(corners, kind, nouns));
    // "tứ diện tạo bởi ba điểm này và gốc O" is no triangle.
    if (isSolid && figures.some(({ length }) => length < 4)) return [];
    return figures.flatMap((corners) => {
      const last = corners.at(-1)!;
      // Any four corners that don't lie in one face tell the sphere about a solid.
      if (kind === "circle" && isInside && corners.length > 3)
        return [make.roundOf(kind, make.centroid(...corners), corners, true)];
      if (kind === "circle" || corners.length < 5 || !isInside) {
        const isRing = kind === "circle" && !isInside;
        const four = corners.length > 4 ? [...corners.slice(0, 3), last] : corners;
        const some = isRing ? corners.slice(0, 3) : four;
        const round = make.roundOf(kind, centre(...some), some, isInside);
        // "đường tròn ngoại tiếp tứ giác ABCD"
        if (isRing && nouns.story.isPlane)
          for (const other of corners.slice(3)) nouns.story.require(on(other, round));
        return [round];
      }
      return [insphere(nouns.story, corners)];
    });
  };

/** "SO cắt mặt cầu ngoại tiếp tại E": no sphere is told by a face alone. */
function solidOver(corners: readonly Point[], kind: "circle" | "sphere", { story }: NounReader) {
  const isWithin = (others: readonly Point[] = []) => corners.every((corner) => others.includes(corner));
  const isFace = corners.length === 3 || story.shapes.some(({ isSolid, base }) => isSolid && isWithin(base));
  const solid = story.shapes.findLast((shape) => shape.isSolid && isWithin(shape.corners));
  return kind === "sphere" && isFace && solid ? solid.corners : corners;
}

/** Of a pyramid the apex comes first, of a prism one base. */
function solidOf(corners: readonly Point[]): Solid {
  const count = corners.length % 2 === 0 && corners.length > 4 ? corners.length / 2 : 1;
  return { top: corners.slice(0, count), base: corners.slice(count) };
}

/** It touches all faces of a pyramid or prism. */
export function insphere(
  story: Story,
  corners: readonly Point[],
  ball = story.new("sphere"),
): Thing<"sphere"> {
  // A box that holds one is a cube.
  if (corners.length === 8) {
    story.equate(ball, make.roundOf("sphere", make.centroid(...corners), corners, true));
    return ball;
  }
  const solid = solidOf(corners);
  const centre = story.centre(ball);
  const { base, top } = solid;
  const middle = make.centroid(...top, ...base);
  // "hình bát diện SABCDS'" has an apex at either end.
  const ring = story.shapes.find((shape) => shape.corners === corners)?.base;
  const faces =
    corners.length === 6 && ring?.length === 4
      ? [corners[0]!, corners[5]!].flatMap((apex) => sideFaces({ base: ring, top: [apex] }))
      : [base, ...(top.length > 1 ? [top] : []), ...sideFaces(solid)];
  for (const [a, b, c] of faces) {
    const face = make.planeThrough(a!, b!, c!);
    story.require(touching(face, ball));
    story.choose(onSameSide(face, centre, middle));
  }
  return ball;
}

const ALL = "(?:(?:tất cả|cả|mọi|các|những|ba|bốn|năm|sáu|tám|chín|mười hai|\\d{1,2}) ){1,3}";
/** "tiếp xúc với cả sáu mặt của hình lập phương", "tiếp xúc với các cạnh của tam giác ABC" */
export const touchesSides: Verb = {
  word: say`
    (?:tiếp xúc|chạm)(?: (?:với|vào|tới))? ${ALL}${said("what", "mặt|cạnh")}(?: (?:của|trong))?${END}
      (?! (?:bên|đáy|còn)${END}| ?[A-Z(:])
  `,
  read({ nouns, story, subjects: [ball, more] }, { what = "" }) {
    // "Đường tròn đáy của hình nón tiếp xúc với bốn cạnh của hình vuông ABCD"
    const [face] = isRim(ball) && !more ? nouns.figures() : [];
    if (face) story.equate(ball!, circleOf(face, true));
    if (face) return [ball!];
    if (!isKind(ball, "sphere") || more) return null;
    const [within] = /mặt/i.test(what) ? roundAbout("sphere", true)(nouns) : [];
    const corners = within ? [] : (nouns.figures()[0] ?? []);
    if (within) story.equate(ball, within);
    if (within || corners.length < 3) return within ? [ball] : null;
    const isSolid = story.shapes.some((shape) => shape.isSolid && shape.corners === corners);
    const { base, top } = isSolid ? solidOf(corners) : { base: corners, top: [] };
    const edges = [
      ...baseEdges({ base, top }),
      ...baseEdges({ base: top, top }),
      ...(isSolid ? sideEdges({ base, top }) : []),
    ];
    for (const [a, b] of edges) if (a !== b) story.require(touching(make.lineThrough(a, b), ball));
    const [centre, middle] = [
      story.centre(ball),
      corners.length === 3 ? make.incentre(...corners) : make.centroid(...corners),
    ];
    story.choose({
      things: [ball, middle],
      holds: (at) => distance(at(centre), at(middle)) < at(ball).radius,
    });
    return [ball];
  },
};

/** "các đường tròn đường kính AB, AC", "mặt cầu đường kính SA" */
export const onDiameters =
  (kind: "circle" | "sphere") =>
  (nouns: NounReader): Things => {
    const { cursor, story } = nouns;
    const from = cursor.at;
    // "nội tiếp đường tròn đường kính BC, AB < AC"
    const isOne = story.isPlane && !nouns.areSeveral && !cursor.see(LIST_IN_TURN);
    const drawn = isOne ? [nouns.segment()].flatMap((ends) => (ends ? [ends] : [])) : nouns.segments();
    // "đường kính AB = 6 cm" also tells how long it is.
    if (drawn.length === 1 && cursor.see(EQUALS)) cursor.move(from);
    // "Hai nửa đường tròn đường kính AD, BC …; nửa đường tròn đường kính AD cắt d tại M": the one told before
    const isHalf = story.isPlane && OF_HALF.test(cursor.text.slice(0, from));
    const known = isHalf ? story.things.filter((one) => isKind(one, "circle") && one.arc) : [];
    const isSame = (ends: readonly Point[]) => (one: Thing) =>
      ends.every((end) => diameterOf(story, one as Round).includes(end));
    // "Vẽ đường tròn đường kính AB": where nothing else is told of A and B, that is all there is to draw them by.
    const isNew = (end: Point) => end.isOpen && !story.isTold(end);
    for (const [a, b] of story.isPlane ? drawn.filter((ends) => ends.every(isNew)) : []) story.join(a!, b!);
    return drawn.map(([a, b]) => (known.find(isSame([a!, b!])) as Round) ?? roundOver(kind, a!, b!));
  };
const OF_HALF = /nửa đường tròn (?:có )?đường kính[^\p{Lu}]*$/iu;
/** Of a circle whose diameter is told. */
export const diameterOf = (story: Story, round: Round): readonly Point[] => {
  const { how, parts = [] } = sourceOf(story.centre(round)).formula ?? {};
  return how === "midpoint" ? (parts as readonly Point[]) : (story.diameters.get(round) ?? []);
};
function roundOver(kind: "circle" | "sphere", a: Point, b: Point): Round {
  const radius = Thing.from("number", [a, b], (at) => distance(at(a), at(b)) / 2);
  const middle = make.midpoint(a, b);
  return kind === "circle" ? make.circleAbout(middle, radius, GROUND) : make.sphereAbout(middle, radius);
}

/** "Vẽ nửa đường tròn đường kính AB, AC.", "… AB và AC cắt nhau", but not "… đường kính BC, AB < AC" */
const LIST_IN_TURN = say`
  (?:${LABEL}${LABEL}(?:, | và )?){2,4},? ?(?:[.;]|$|(?:lần lượt|theo thứ tự|cắt nhau|và gọi)${END})
`;
const INSIDE = say`(?:của|trong)${END}`;
const CORNER = say`
  (?:(?:(?:các|hai) )?(?:góc|đỉnh|(?:đối diện|ứng)(?: với)?(?: góc)?)(?: (?:tại|ở)(?= đỉnh))?(?: đỉnh)? )?
    ${named("corner", LABEL)}${END}
`;
/** "đường tròn bàng tiếp góc A của tam giác ABC" */
export function excircle(nouns: NounReader): readonly Thing<"circle">[] | null {
  // The triangle may only be named behind it.
  const told = nouns.readList(() => nouns.cursor.take(CORNER)?.corner);
  const vertices = told.length > 0 ? nouns.points(told.join("")) : [readAngle(nouns)?.vertex];
  nouns.take(INSIDE);
  const corners = nouns.figures()[0] ?? [];
  const circles = vertices.map((vertex) => {
    const [b, c, more] = corners.filter((corner) => corner !== vertex);
    return vertex && b && c && !more ? excircleAt(vertex, b, c) : null;
  });
  return circles.every((circle) => circle !== null) ? circles : null;
}

function excircleAt(vertex: Point, b: Point, c: Point): Thing<"circle"> {
  const centre = Thing.from("point", [vertex, b, c], (at) => {
    const [p, q, r] = [at(vertex), at(b), at(c)];
    const [toP, toQ, toR] = [-distance(q, r), distance(r, p), distance(p, q)];
    return scale(add(add(scale(p, toP), scale(q, toQ)), scale(r, toR)), 1 / (toP + toQ + toR));
  });
  const circle = make.roundOf("circle", centre, [vertex, b, c], true) as Thing<"circle">;
  return Thing.from("circle", [circle], (at) => at(circle), "escribed");
}

// ---------------------------------------------------------------------------------------------------------------
// On spheres and the bases of cones and cylinders

const ARC_AHEAD = phrase`[^.;]{0,50}thuộc cung (?:nhỏ |lớn )?${run("ends", 2)}`;
const OF_EACH = say`(?:, )?(?:lần lượt )?(?:của|thuộc|nằm trên|trong)${END}`;
/** "AB và CD lần lượt là đường kính của hai đáy (O) và (O')": as many as there are lines, or one for all. */
function roundsHere(nouns: NounReader, drawn: readonly (readonly Point[])[]): readonly Round[] {
  const next = () => {
    const found = readRims(nouns)?.rims ?? nouns.group(isRound, 1);
    return found.length > 0 && found;
  };
  const all = nouns.attempt(() => {
    const found = drawn.length > 1 && nouns.take(OF_EACH) ? nouns.readList(next).flat() : [];
    return found.length === drawn.length && found;
  });
  // "Đường kính KL vuông góc với BC (K thuộc cung nhỏ BC)": not that of the circle told last
  const arc = nouns.story.isPlane && !all ? nouns.cursor.see(ARC_AHEAD)?.ends : undefined;
  const one = all ? null : roundHere(nouns, [...drawn.flat(), ...nouns.points(arc ?? "")], true);
  // "A, B thuộc (O), C, D thuộc (O'), AB và CD là hai đường kính"
  const rims = nouns.story.bodies.flatMap(rimsOf);
  const circles = nouns.story.isPlane ? nouns.story.things.filter((thing) => isKind(thing, "circle")) : [];
  const ownOf = (ends: readonly Point[]) =>
    rims.find((rim) => ends.some((end) => isOn(end, rim))) ??
    // "C thuộc (O), D thuộc (I). Vẽ các đường kính CE và DF"
    (drawn.length > 1
      ? circles.find((round) => ends.some((end) => nouns.story.isOn(end, round)))
      : undefined);
  return all ?? (one ? drawn.map((ends) => ownOf(ends) ?? one) : []);
}

const CONIC_AHEAD = say`[^.;?]{0,90}(?<!\p{L})(?:parabol|elip|hypebol)${END}`;
function tellChords(nouns: NounReader, drawn: readonly (readonly Point[])[], areDiameters: boolean): boolean {
  const { story } = nouns;
  const named = story.isFlat && !areDiameters ? nouns.oneOf(["conic"], OF) : null;
  const rounds = named ? [named] : roundsHere(nouns, drawn);
  const conic = areDiameters ? undefined : story.mentions.findLast((thing) => isKind(thing, "conic"));
  for (const [i, [a, b, middle]] of drawn.entries()) {
    // "Đỉnh S của hình nón và hai đầu của đường kính AB"
    const base = story.body && hasTip(story.body) ? rimsOf(story.body)[0] : undefined;
    const round = (middle && story.find(middle.name, "circle")) ?? rounds[i] ?? rounds[0] ?? conic ?? base;
    // "Dây AB đi qua tiêu điểm của parabol ⟨0⟩"
    if (!round && !areDiameters && story.hasAxes && nouns.cursor.see(CONIC_AHEAD)) {
      story.defer(() => {
        const curve = story.things.find((thing) => isKind(thing, "conic"));
        for (const end of curve ? [a!, b!] : []) story.require(on(end, curve!));
      });
      continue;
    }
    if (!round) return false;
    if (areDiameters && isRim(round)) tieDiameter(story, round, [a!, b!]);
    else {
      if (areDiameters) tellDiameter(story, round as Round, [a!, b!]);
      else story.require(on(b!, round));
      story.require(on(a!, round));
    }
    if (!story.hasAxes) story.join(a!, b!);
  }
  return true;
}

/** "A và B nằm trên cùng một đường sinh" */
export const onOneGenerator: Verb = {
  word: say`(?:cùng )?(?:(?:nằm |ở )?trên|thuộc) (?:cùng )?một đường sinh${END}`,
  read({ nouns, subjects }) {
    const ends = subjects.filter(isPoint);
    return ends.length === 2 && generators(nouns, [ends]) ? subjects : null;
  },
};

/** "Nửa đường tròn (O) nhận đoạn AB dài 10 cm làm đường kính" */
export const hasForPart: Verb = {
  word: say`(?:nhận|lấy|có)${END}(?=[^.;,]{2,40} (?:làm|là) (?:đường kính|dây)${END})`,
  read({ nouns, subjects: [round, more] }) {
    const line = isRound(round) && !more ? nouns.oneOf(["line"]) : null;
    return line && nouns.tellMore([line]) ? [round!] : null;
  },
};

/** "AB là đường chéo của thiết diện qua trục": from one base to the other, across the middle */
export const isDiagonal: Verb = {
  word: say`
    là (?:một )?đường chéo của (?:một |hình (?:chữ nhật|vuông) )?(?:thiết diện|mặt cắt)
      (?: (?:đi )?qua trục| này| đó| ấy)?${END}(?! [A-Z])
  `,
  read({ story, subjects: [line, more] }) {
    const { body } = story;
    const [p, q] = pointsIn(line);
    if (!body || hasTip(body) || !p || !q || more) return null;
    const [low, high] = rimsOf(body);
    const [from, to] = isOn(q, low) || isOn(p, high) ? [q, p] : [p, q];
    story.require(on(from, low));
    story.equate(to, acrossFrom(body, make.imageOf(from, story.centre(low)), true));
    return [line!];
  },
};

const OF_OWN_CIRCLE = say`
  [^.;]{0,30}, ?(?:(?:với|trong đó|mà) )?${LABEL}${LABEL} (?:(?:nằm )?(?:trên|trong)|thuộc) (?:đường tròn|(?:mặt )?đáy)
    ${END}
`;
/** "AB là một đường kính của đáy", "AA' và BB' là hai đường sinh" */
export const arePartsOfRound: Verb = {
  word: say`
    (?:là|làm) (?:(?:một|các|hai|ba|những) )?${said("what", "đường sinh|đường kính|bán kính(?: đáy)?|dây")}${END}
      ${said("how", "(?: song song(?= của))?")}
  `,
  read({ nouns, story, subjects }, { what = "", text = "", how }) {
    if (how && subjects[1])
      story.require(parallel(subjects[0] as Thing<"line">, subjects[1] as Thing<"line">));
    const drawn = subjects.map((one) => (isKind(one, "line") ? pointsIn(one) : []));
    if (story.hasAxes || drawn.some((ends) => ends.length !== 2)) return null;
    // "Lấy hai cạnh AB và AC làm đường kính, vẽ hai đường tròn": each has its own.
    if (story.isPlane && drawn.length > 1 && /^làm.*kính$/iu.test(text.trim())) {
      for (const [a, b] of drawn) story.mention(story.add(roundOver("circle", a!, b!)));
      return subjects;
    }
    // "AB là một dây dài 6 cm của đường tròn đáy"
    nouns.tellMore(subjects, true);
    if (/sinh/i.test(what)) return generators(nouns, drawn) && subjects;
    if (/bán/i.test(what)) return drawRadii(drawn, nouns) && subjects;
    // "AB và CD là hai dây song song, AB thuộc đường tròn (O)": of which circle comes behind.
    if (story.isSpace && nouns.cursor.see(OF_OWN_CIRCLE)) return subjects;
    return tellChords(nouns, drawn, /kính/i.test(what)) ? subjects : null;
  },
};
