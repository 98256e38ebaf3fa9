/**
 * Places the points that the rules of plane figures have left over, by reading the statement word by word. What is drawn already
 * stays where it stands.
 */
import { cross, distance, dot, scale, sub, type Vec3 } from "../../../common/vec3";
import { compileFigureCode } from "../../../figure/compile";
import { splitClauses2d } from "../../front/plane-clauses";
import { isMentioned, listPointLabels } from "../../text/labels";
import { placeAll } from "../on-solids/free-places";
import { isKnown } from "../space/places";
import { readOn } from "../space/reader";
import type { Story } from "../space/story";
import { isKind, type Lookup, openParts, type Thing } from "../space/things";
import { openFigure } from "./figure-story";
import { judgeInPlane, listMissing } from "./judge";
import { isAsked, isEmpty, sayInPlane } from "./wordings";

type Point = Thing<"point">;

const MOST_MISSING = 8;
const ON = 1e-6;

/**
 * The code with all that is missing; nothing when a sentence isn't understood, or doesn't fit what stands. A whole figure has all
 * that is given, and lacks only points of questions.
 */
export function completeInPlane(statement: string, code: string, isWhole = false): string | undefined {
  const figure = compileFigureCode(code);
  const { story, places, scale: size } = openFigure(figure, statement);
  const missing = listPointLabels(statement).filter((name) => !figure.pts.has(name));
  const sentences = splitClauses2d(statement).map((clause) => {
    // What is to be proved tells only of points that it names itself.
    story.claim(!clause.hasGeometry);
    const isRead = readOn(
      `${sayInPlane(clause.text, missing)}.`,
      story,
      clause.hasGeometry ? isEmpty : isAsked,
    );
    return { ...clause, isRead };
  });
  story.claim(false);
  if (!isWhole && sentences.some(({ hasGeometry, isRead }) => hasGeometry && !isRead)) return undefined;
  story.finish();
  const wanted = listMissing(story);
  // What a sentence tells of a point that nobody has understood is unknown.
  const isSure = story.things.every(
    ({ kind, name, data }) =>
      kind !== "point" ||
      !name ||
      (isWhole && data !== null) ||
      (sentences.find(({ text }) => isMentioned(text, name))?.isRead ?? true),
  );
  if (wanted.length > MOST_MISSING || !isSure) return undefined;
  const at = placeAll(wanted, withoutSettled(story), places);
  if (!at) return undefined;
  const whole = [
    code,
    ...wanted.map((point) => `${point.name} = ${spot(at(point), size)}`),
    ...drawLines(story, wanted, at),
    ...drawCircles(story, wanted, at, size),
  ].join("\n");
  const { given, claim } = judgeInPlane(statement, compileFigureCode(whole));
  // A point that nothing holds may have been misread.
  const isFree = wanted.some((point) => point.data !== null);
  return given !== undefined || (isFree && (isWhole || claim !== undefined)) ? undefined : whole;
}

const round = (value: number): number => Number(value.toFixed(4));
const spot = (place: Vec3, size: number): string => `(${round(place.x / size)}, ${round(place.y / size)})`;

/** What only speaks of things that stand is judged elsewhere. */
function withoutSettled(story: Story): Story {
  const open = [...story.conditions, ...story.claims].filter(({ things }) => openParts(things).size > 0);
  story.conditions.splice(0, story.conditions.length, ...open);
  return story;
}

/** Each line as far as the named points on it reach, where one of them is new. */
function drawLines({ things }: Story, wanted: readonly Point[], at: Lookup): string[] {
  const points = things.filter(
    (thing): thing is Point => isKind(thing, "point") && thing.name !== "" && isKnown(thing, at),
  );
  const drawn = things.flatMap((line) => {
    if (!isKind(line, "line") || !isKnown(line, at)) return [];
    const { at: from, along: way } = at(line);
    const placeOn = (point: Point) => dot(sub(at(point), from), way);
    const on = points
      .filter((point) => isNone(cross(sub(at(point), from), way)))
      .toSorted((one, other) => placeOn(one) - placeOn(other));
    const isNew = on.length > 1 && on.some((point) => wanted.includes(point));
    return isNew ? [`doan ${on[0]!.name} ${on.at(-1)!.name}`] : [];
  });
  return [...new Set(drawn)];
}
const isNone = (gap: Vec3): boolean => Math.abs(gap.z) < ON;

/** Circles on which a new point lies and that nobody has drawn. */
function drawCircles(story: Story, wanted: readonly Point[], at: Lookup, size: number): string[] {
  const circles = story.things.flatMap((thing) =>
    isKind(thing, "circle") && isKnown(thing, at) ? [{ isDrawn: thing.data !== null, ...at(thing) }] : [],
  );
  const isSame = (one: (typeof circles)[0], other: (typeof circles)[0]) =>
    distance(one.centre, other.centre) < ON && Math.abs(one.radius - other.radius) < ON;
  const fresh = circles.filter(
    (circle, i) =>
      !circle.isDrawn &&
      wanted.some((point) => Math.abs(distance(at(point), circle.centre) - circle.radius) < ON) &&
      !circles.some((other, k) => (other.isDrawn || k < i) && isSame(circle, other)),
  );
  return fresh.flatMap(({ centre, radius }, i) => {
    const name = `_w${i + 1}`;
    return [`${name} = ${spot(centre, size)}`, `tron ${name} ${round(radius / size)}`, `an ${name}`];
  });
}
void scale;
