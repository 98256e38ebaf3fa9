/** "Tìm tập hợp các điểm M sao cho MA² - MB² = 4": which plane or sphere that is, a line or circle when two things are told. */
import { solveLinear } from "../../calc/array";
import { add, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { somewhereIn } from "../solving/free-places";
import { shapeOf } from "../story/curves";
import { commonOf, crossing } from "../story/formulas";
import { lookupIn } from "../story/places";
import type { Condition } from "../story/relations";
import type { Story } from "../story/story";
import {
  AXES,
  GROUND,
  isKind,
  isPoint,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { all, named } from "../text/phrase";
import { END, LABEL, say } from "../text/say";

/**
 * Trial places off the axes. A mixed term such as x·y is 0 at every axis point, so only places
 * like these can reveal it.
 */
const ELSEWHERE = [vec3(2, -3, 1.5), vec3(-1.2, 0.7, 4), vec3(5, 1, -2)];
const CLOSE = 1e-6;

/** Where all these conditions of the point hold. */
export function locusOf(point: Point, conditions: readonly Condition[]): Thing | null {
  const [only, second] = conditions;
  // Exact surfaces are tried first. The numeric curve is a fallback for a single condition on a
  // flat point.
  return surfaceOf(point, conditions) ?? (only && !second && point.isFlat ? curveOf(point, only) : null);
}

function surfaceOf(point: Point, conditions: readonly Condition[]): Thing | null {
  const surfaces = conditions.flatMap((condition) => surfacesOf(point, condition));
  const [one, other, more] = surfaces;
  // One null spoils the whole answer, since a condition that was not understood may narrow the
  // place further. Three or more surfaces are refused too.
  if (!one || more || surfaces.includes(null)) return null;
  // A flat point also lies in the ground, so its one surface is cut with GROUND: a plane leaves a
  // line, a sphere a circle.
  if (point.isFlat) return other === undefined ? commonOf(one, GROUND) : null;
  return other === undefined ? one : commonOf(one, other ?? undefined);
}

function surfacesOf(point: Point, { things, misses }: Condition): (Thing<"plane" | "sphere"> | null)[] {
  // Only the point is moved to the trial place; the other things are looked up as usual.
  const missesAt = (place: Vec3) => misses(lookupIn(new Map([[point, place]])));
  // A condition may miss by several numbers, and each gives a surface of its own. The call at the
  // origin serves only to count them.
  return things.some((one) => follows(one, point))
    ? missesAt(vec3(0, 0, 0)).map((_, i) => surfaceWhere((place) => missesAt(place)[i]!))
    : [null];
}

/** Where a number is 0 that grows like the square of a distance, or evenly: a·p² + b·p + c. */
function surfaceWhere(valueAt: (place: Vec3) => number): Thing<"plane" | "sphere"> | null {
  const c = valueAt(vec3(0, 0, 0));
  // Values at both ends of each axis separate the terms: half their sum less c is a, half their
  // difference is that axis' part of b. With A at the origin, B = (2, 0, 0) and MA² - MB² - 4, c
  // is -8 and x = ±1 gives -4 and -12, so a = 0 and b = (4, 0, 0).
  const sides = Object.values(AXES).map((way) => [valueAt(way), valueAt(scale(way, -1))] as const);
  const [a = 0] = sides.map(([up, down]) => (up + down) / 2 - c);
  const [x, y, z] = sides.map(([up, down]) => (up - down) / 2);
  const b = vec3(x!, y!, z!);
  const isMet = (place: Vec3) =>
    Math.abs(a * dot(place, place) + dot(b, place) + c - valueAt(place)) < CLOSE * (1 + Math.abs(c));
  // The coefficient a was read along x alone, so the other axes and ELSEWHERE must confirm the
  // formula. Plain distances fail here, and so does NaN, because comparing with it is false.
  if (![...Object.values(AXES), ...ELSEWHERE].every(isMet)) return null;
  if (Math.abs(a) > CLOSE) {
    const centre = scale(b, -0.5 / a);
    const square = dot(centre, centre) - c / a;
    // A square of 0 or less would be a single point or nothing, which is no sphere.
    return square > CLOSE ? Thing.at("sphere", { centre, radius: Math.sqrt(square) }) : null;
  }
  const size = length(b);
  // Dividing by the length of b makes the normal a unit vector. For 4x - 8 = 0 the offset is 8 / 4
  // = 2, the plane x = 2. Without b the value is constant and there is no plane.
  return size > CLOSE ? Thing.at("plane", { normal: scale(b, 1 / size), offset: -c / size }) : null;
}

const RAYS = 24;
const STEPS = 80;
/** "MA + MB = 10": what lies around the middle of the points by which it is told, with its axes along Ox and Oy */
function curveOf(point: Point, { things, misses }: Condition): Thing<"conic" | "circle"> | null {
  const at = lookupIn(new Map());
  const ends = new Set(things.flatMap((one) => (isPoint(one) ? one : pointsIn(one))));
  const known = [...ends].flatMap((one) => (one === point ? [] : [at(one)]));
  const middle = scale(known.reduce(add, vec3(0, 0, 0)), 1 / known.length);
  const size = Math.max(1, ...known.map((one) => distance(one, middle)));
  // With no known points the middle is not a number, so that test must come before misses is
  // asked. Only a condition with a single number has a sign to follow along a ray.
  if (known.length === 0 || misses(lookupIn(new Map([[point, middle]]))).length !== 1) return null;
  const places = Array.from({ length: RAYS }, (_, i) => {
    // The shift by 0.3 starts the rays at 4.5° and keeps them all, 15° apart, off the axes.
    const turn = ((i + 0.3) / RAYS) * 2 * Math.PI;
    const placeAt = (far: number) => vec3(far * Math.cos(turn), far * Math.sin(turn), 0);
    const far = changeOf(
      (far) => misses(lookupIn(new Map([[point, add(middle, placeAt(far))]])))[0]! > 0,
      0.1 * size,
    );
    return far === undefined ? [] : [placeAt(far)];
  }).flat();
  return fitCurve(places, middle);
}

/** How far on it becomes something else */
function changeOf(isAt: (far: number) => boolean, step: number): number | undefined {
  const first = isAt(CLOSE);
  let far = step;
  // Walks outward at most about 80 steps, which for curveOf is eight times the size of the figure.
  // Only the first change is found, and one that reverts within a step goes unnoticed.
  while (far < STEPS * step && isAt(far) === first) far += step;
  if (isAt(far) === first) return undefined;
  let near = far - step;
  for (let i = 0; i < 50; i += 1) {
    // Near stays on the first side and far beyond the change. With step 1 and a change at 4.5, the
    // search halves the stretch from 4 to 5.
    const half = (near + far) / 2;
    if (isAt(half) === first) near = half;
    else far = half;
  }
  return near;
}

/** Through all these places, which are seen from its middle: xx·x² + yy·y² + u·x + v·y = 1 */
function fitCurve(places: readonly Vec3[], middle: Vec3): Thing<"conic" | "circle"> | null {
  const rows = places.map(({ x, y }) => [x * x, y * y, x, y]);
  const columns = [0, 1, 2, 3];
  // Least squares through the normal equations. The right side is fixed at 1, so a curve through
  // the middle itself cannot be expressed.
  const solved = solveLinear(
    columns.map((i) => columns.map((j) => rows.reduce((sum, row) => sum + row[i]! * row[j]!, 0))),
    columns.map((i) => rows.reduce((sum, row) => sum + row[i]!, 0)),
  );
  if (places.length < 8 || !("x" in solved)) return null;
  const most = Math.max(...solved.x.map(Math.abs));
  // Rounding leftovers become exact zeros, so that a missing term does not pass for a tiny one.
  const [xx, yy, u, v] = solved.x.map((one) => (Math.abs(one) < CLOSE * most ? 0 : one)) as [
    number,
    number,
    number,
    number,
  ];
  // Least squares yields some curve for any places, so each place must really lie on it.
  if (!rows.every(([a, b, c, d]) => Math.abs(xx * a! + yy * b! + u * c! + v * d! - 1) < 1e-4)) return null;
  // Equal square terms mean a circle, and completing the square gives its centre and radius: xx =
  // yy = 0.25 with u = v = 0 has radius √4 = 2.
  if (Math.abs(xx - yy) < 1e-5 * Math.abs(xx)) {
    const centre = vec3(middle.x - u / (2 * xx), middle.y - v / (2 * xx), 0);
    const radius = Math.sqrt(1 / xx + (u * u + v * v) / (4 * xx * xx));
    return Thing.at("circle", { centre, radius, normal: vec3(0, 0, 1) });
  }
  // The fit was relative to the middle, so the terms are expanded back to the origin, now with 0
  // on the right side. For xx = 0.04 and middle (1, 0), u = v = 0 gives x = -0.08 and one = -0.96.
  const one = xx * middle.x ** 2 + yy * middle.y ** 2 - u * middle.x - v * middle.y - 1;
  const conic = { xx, yy, x: u - 2 * xx * middle.x, y: v - 2 * yy * middle.y, one };
  return shapeOf(conic) ? Thing.at("conic", conic) : null;
}

const MOVES = say`
  (?:điểm )?${named("name", LABEL)}${END}[^.;,⟨A-Z]{0,24}? (?:di (?:động|chuyển)|chuyển động|thay đổi|chạy|luôn|lúc nào cũng)
    ${END}
`;

/**
 * True if the point occurs anywhere in what the thing is built from.
 */
const follows = (one: Thing, point: Point): boolean =>
  one === point || (one.formula?.parts.some((part) => follows(part, point)) ?? false);
/**
 * Stricter than follows: every part must be settled, or be the point itself.
 */
const isKnownBut = (one: Thing, point: Point): boolean =>
  one === point || (one.formula ? one.formula.parts.every((part) => isKnownBut(part, point)) : !one.isOpen);

const ASKS_LOCUS = say`
  (?:(?:tìm|xác định|viết phương trình) )?(?:quỹ (?:tích|đạo)|tập hợp|đường)(?: (?:của|(?:các )?điểm|mà|cong|tròn))* ${named("name", LABEL)}
    ${END}[^.;,⟨]{0,30}
`;

/**
 * "Điểm M di động sao cho MA = 2MB": it is shown in some place, and so is all that it runs along. `typed` still has the words that tell of
 * moving, `text` is what was read.
 */
export function showMovers(typed: string, text: string, story: Story): void {
  const shown = new Set<string>();
  for (const { name } of all(MOVES, typed)) {
    const point = story.find(name, "point");
    const isSought = story.aims.some(({ things }) => openParts(things).has(point!));
    if (!isPoint(point) || !point.isOpen || isSought) continue;
    const told = story.conditions.filter(({ things }) => things.some((one) => follows(one, point)));
    // "M chạy trên đường tròn nào?", "M thuộc một đường tròn"
    const isAsked = ({ things: [one, other, more] }: Condition) =>
      one === point && !more && other?.name === "" && !isPoint(other) && pointsIn(other).length === 0;
    const settled = told.filter((one) => !isAsked(one));
    // Another open thing in a condition would make the curve depend on where that thing happens to
    // stand.
    const isTold = settled.every(({ things }) => things.every((one) => isKnownBut(one, point)));
    const place = isTold && settled.length > 0 ? locusOf(point, settled) : null;
    if (!place) continue;
    const asked = told.find(isAsked)?.things[1];
    // If the text asks for a circle, a place of another kind is no answer, and the story is left
    // untouched.
    if (asked && asked.kind !== place.kind) continue;
    if (asked && openParts([asked]).size > 0) story.equate(asked, place);
    if (!asked) story.tell(story.add(place));
    for (const { things } of settled)
      for (const one of things.flatMap((thing) => (isPoint(thing) ? thing : pointsIn(thing))))
        if (one !== point && one.name) story.join(point, one);
    story.equate(point, somewhereIn(place));
    shown.add(name);
  }
  // The question is heeded only once its place is shown. showFollower changes the story, so it
  // runs just for names not shown above.
  for (const { name, at, end } of all(ASKS_LOCUS, text))
    if (shown.has(name) || showFollower(story.find(name, "point"), story)) story.heed(at, end);
}

/** "M chạy trên (C), N là trung điểm của AM. Tìm quỹ tích của N" */
function showFollower(point: Thing | undefined, story: Story): boolean {
  // The point must be built from exactly one open thing, the mover; a second one would sweep out
  // more than a curve.
  const [mover, more] = point?.formula ? openParts([point]) : [];
  const round = story.conditions.find(({ things: [one, , other] }) => one === mover && !other)?.things[1];
  if (more || !isPoint(mover) || !isKind(round, "circle") || openParts([round]).size > 0) return false;
  const { centre, radius } = lookupIn(new Map())(round);
  // The mover is put at 24 places round its circle and the built point is read at each. For A =
  // (6, 0) and a circle of radius 4 about the origin, the midpoints lie on a circle of radius 2
  // about (3, 0).
  const places = Array.from({ length: RAYS }, (_, i) => {
    const turn = ((i + 0.3) / RAYS) * 2 * Math.PI;
    const there = add(centre, vec3(radius * Math.cos(turn), radius * Math.sin(turn), 0));
    return lookupIn(new Map([[mover, there]]))(point as Point);
  });
  const middle = scale(places.reduce(add, vec3(0, 0, 0)), 1 / places.length);
  const place = fitCurve(
    places.map((one) => sub(one, middle)),
    middle,
  );
  // Leaves before the story is changed, so the question stays unheeded.
  if (!place) return false;
  story.tell(story.add(place));
  story.equate(mover, somewhereIn(round));
  return true;
}

const THROUGH = say`đi qua (?:một )?(?:điểm )?${named("name", LABEL)}${END}`;

/** "Với mọi m, d luôn đi qua điểm M": where two of these lines meet, all of them do. */
export function fixPoints(text: string, story: Story): void {
  for (const { name } of all(THROUGH, text)) {
    const point = story.find(name, "point");
    const [condition, more] = story.conditions.filter(({ things }) => things.includes(point!));
    const line = condition?.holder && sourceOf(condition.holder);
    // Needs an open point told of by one condition only, and that condition must belong to a line.
    if (!point?.isOpen || more || !isKind(line, "line")) continue;
    const { parts: [letter, also] = [], build } = line.formula ?? {};
    if (!build || !isKind(letter, "number") || also) continue;
    // The letter is the line's only part, so a lookup that answers every question with 1, then 2,
    // is enough. For y = mx - 2m + 1 these are y = x - 1 and y = 2x - 3, which meet at (2, 1).
    const [one, other] = [1, 2].map((value) => Thing.at("line", build((() => value) as Lookup)));
    const meeting = crossing(one!, other!).formula!.build(({ data }) => data!);
    // Without a finite meeting the point stays open.
    if (Number.isFinite(meeting.x)) story.equate(point, Thing.at("point", meeting));
  }
}
