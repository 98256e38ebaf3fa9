/**
 * Draws a plane statement of which the rules find no whole figure: all its points are sought at once from what each sentence tells,
 * and it is shown only when every sentence was understood.
 */
import { add, distance, dot, sub, type Vec3, vec3 } from "../../../common/vec3";
import { compileFigureCode } from "../../../figure/compile";
import { tellsFact } from "../../front/plane-clauses";
import { centroid3D, unit } from "../../space_model/geometry";
import { POINT } from "../../text/labels";
import { LENGTH_UNIT, parseDecimal } from "../../text/lengths";
import { all, phrase } from "../../text/phrase";
import { END, say } from "../../text/say";
import { placeWhole } from "../on-solids/whole-figure";
import { lookupIn, type Value } from "../space/places";
import { readOn } from "../space/reader";
import { isAcute } from "../space/shapes";
import { Story } from "../space/story";
import { isKind, type Lookup, openParts, type Thing } from "../space/things";
import { drawFound } from "./drawing";
import { judgeInPlane } from "./judge";
import { sentencesOf } from "./sentences";
import { isEmpty, sayInPlane } from "./wordings";

type Point = Thing<"point">;

/** In characters: no problem tells more of one figure. */
const LONGEST = 900;
const WIDTH = 6;

/** "(O; R)": lengths in R are told in this radius. */
const RADIUS_NAMED = phrase`\(${POINT("centre")}~[;,]~R~\)`;
const ASKS = say`^(?:[a-h1-9] ?[).] ?)?(?:chứng minh|chứng tỏ|tính|tìm|so sánh|hỏi)${END}`;
const LENGTH_TOLD = phrase`(?<![\d√])\d{1,4}(?:[.,]\d{1,2})?(?=~${LENGTH_UNIT}(?!\p{L}))`;
/**
 * The middle one of the lengths told in a unit gives the scale: 3, 4, 10 give 4, of an even count
 * the upper of the two middle ones is taken (3, 5 give 5), and without lengths it is 1.
 */
const sizeIn = (statement: string): number => {
  const lengths = all(LENGTH_TOLD, statement).map(({ text }) => parseDecimal(text));
  return lengths.sort((a, b) => a - b)[lengths.length >> 1] ?? 1;
};

export function drawInPlane(statement: string): string | undefined {
  const sentences = sentencesOf(statement);
  // It is -1 when nothing is asked. Otherwise facts told after the first question don't count as
  // given, since they may hold for that part alone.
  const asked = sentences.findIndex(({ text, isGiven }) => !isGiven && ASKS.test(text));
  // "Cho biết góc MAO = 30°" tells of the figure, too.
  const isTold = ({ text, isGiven }: (typeof sentences)[0], i: number) =>
    isGiven || ((asked < 0 || i < asked) && tellsFact(text));
  const given = sentences.filter(isTold);
  if (statement.length > LONGEST || given.length === 0) return undefined;
  const story = new Story(false, new Set(), true);
  story.hasAxes = false;
  const unitLength = story.unit("a");
  if (unitLength) unitLength.data = 1;
  // Each sentence adds its things and conditions to the same story, so they are read in the order
  // of the statement, and the first that can't be read ends the drawing.
  if (!given.every(({ text }) => readOn(`${sayInPlane(text)}.`, story, isEmpty))) return undefined;
  const [named] = all(RADIUS_NAMED, statement);
  // The radius minus the unit length has to be 0. Only the first circle named in this way is bound
  // to the unit.
  const circle = named && story.find(named.centre, "circle");
  if (isKind(circle, "circle") && unitLength)
    story.require({ things: [circle, unitLength], misses: (at) => [at(circle).radius - at(unitLength)] });
  story.finish();
  const points = story.things.filter((thing): thing is Point => isKind(thing, "point") && thing.name !== "");
  // Of a point that no figure and no condition holds nothing is known.
  const held = openParts([
    ...story.conditions.flatMap(({ things }) => things),
    ...story.shapes.flatMap(({ corners }) => corners),
  ]);
  // An open point that no condition and no shape touches could stand anywhere, so the statement is
  // refused rather than drawn with an arbitrary place.
  if (points.length < 3 || points.some((point) => point.isOpen && !held.has(point))) return undefined;
  const triangle = story.shapes.find(({ corners }) => corners.length === 3)?.corners;
  if (triangle && /nhọn/i.test(statement))
    story.choose({ things: triangle, holds: (at) => isAcute(triangle.map(at)) });
  const found = placeWhole(story, points, sizeIn(statement));
  if (!found) return undefined;
  const { at, size } = layOut(story, points, found);
  const code = [
    ...drawFound(story, points, at, size),
    ...story.shapes.map(({ corners }) => `dagiac ${corners.map(({ name }) => name).join(" ")}`),
  ].join("\n");
  // The code is compiled and read back against the whole statement. This is stricter than isFalse:
  // a claim that doesn't hold refuses the figure even when all that is given was understood.
  const { given: wrong, claim, isRead } = judgeInPlane(statement, compileFigureCode(code));
  return wrong === undefined && claim === undefined && isRead ? code : undefined;
}

/** The first figure stands on its last side, a circle on its diameter. */
function layOut(story: Story, points: readonly Point[], found: Lookup): { at: Lookup; size: number } {
  const corners = story.shapes[0]?.corners ?? points;
  const [first, ...others] = corners.map(found);
  // Of a triangle ABC the base runs from B to C. Of ABCD it runs from D to C, so that D comes to
  // the left and A lies over the base.
  const [from, to] = corners.length === 3 ? others : [others.at(-1)!, others.at(-2) ?? first!];
  const right = unit(sub(to!, from!));
  const up = vec3(-right.y, right.x, 0);
  // A figure whose first corner would hang below the base is mirrored. Lengths and the sizes of
  // angles stay the same.
  const side = dot(up, sub(first!, from!)) < 0 ? -1 : 1;
  const places = points.map(found);
  const middle = centroid3D(places);
  // Measures a place from the middle of all points along the base and across it, which moves that
  // middle to the origin and makes the base level.
  const turn = (place: Vec3): Vec3 => {
    const arm = sub(place, middle);
    return vec3(dot(right, arm), side * dot(up, arm), 0);
  };
  // The greatest distance between two points. Turning and mirroring don't change it, so the places
  // as found will do; a width of 12 gives a size of 2.
  const width = Math.max(...places.flatMap((one) => places.map((other) => distance(one, other))));
  const turned = new Map<Thing, Value>(points.map((point) => [point, turn(found(point))]));
  for (const thing of openParts(story.things)) {
    if (isKind(thing, "number")) turned.set(thing, found(thing));
    if (!isKind(thing, "line")) continue;
    const { at, along } = found(thing);
    // A direction must not be shifted along with the places. As the difference of two turned
    // points it loses the shift and keeps the turn and the mirroring.
    turned.set(thing, { at: turn(at), along: sub(turn(add(at, along)), turn(at)) });
  }
  return { at: lookupIn(turned), size: width / WIDTH };
}
