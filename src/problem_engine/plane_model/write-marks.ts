/** What a teacher adds to the drawn figure: dashed extensions of sides, right-angle marks and the letters of lines. */
import { distance, dot, sub, type Vec2 } from "../../common/vec2";
import type { ConstructionSpec, PointEntity, ShapeEntity } from "./entities";
import { call, type Ends, type FigureDraft } from "./figure-draft";
import { formatFigureNumber } from "./figure-names";
import { intersectLines2D, projectPointOnLine2D, unit } from "./geometry";

/** The lines on which a constructed point lies by definition. */
function linesThrough(point: PointEntity): string[] {
  if (point.kind === "perpFoot") return [point.onLine];
  if (point.kind === "onLine") return [point.lineId];
  if (point.kind === "intersection") return [point.ref1, point.ref2];
  return point.kind === "secondIntersection" ? [point.line] : [];
}

/** Dashed pieces from a segment to the points of its line that lie beyond it. */
export function writeExtensions(draft: FigureDraft, spec: ConstructionSpec): string[] {
  return spec.points.flatMap((point) => {
    const name = draft.nameOf(point.name);
    return linesThrough(point).flatMap((line) => {
      const segment = draft.segments.get(line);
      const end = name && segment && endTowards(draft, segment, name);
      return end && draft.claimSegment(end, name) ? `doan ${end} ${name} dut` : [];
    });
  });
}

/** The end beyond which the point lies on the segment's line. */
function endTowards(draft: FigureDraft, [a, b]: Ends, name: string): string | null {
  const [from, to, place] = [a, b, name].map(draft.visiblePlaceOf);
  if (!from || !to || !place || name === a || name === b) return null;
  const foot = projectPointOnLine2D(place, from, to);
  if (!foot || distance(foot, place) > 0.01 * Math.max(1, distance(from, to))) return null;
  const way = sub(to, from);
  const along = dot(sub(place, from), way) / dot(way, way);
  if (along < -0.001) return a;
  return along > 1.001 ? b : null;
}

const MOST_MARKS = 4;
/** Where two lines meet that name no point there, a second perpendicular ends, or a segment is halved */
const CROSSING = /^(?:_v|_tt|auxAsked)\d/;

interface Mark {
  vertex: string;
  arms: readonly [Vec2, Vec2];
}

type Corner = readonly [string | null | undefined, string | null | undefined, string | null | undefined];

/** Marks the right angles that the statement speaks of, else those of the drawn polygons. */
export function writeRightAngles(
  draft: FigureDraft,
  spec: ConstructionSpec,
  told?: readonly (readonly string[])[],
): string[] {
  const marks: Mark[] = [];
  const statements: string[] = [];
  const tryMark = (corner: Corner, tolerance = 0.02): boolean => {
    const mark = marks.length < MOST_MARKS ? rightAngleAt(draft, corner, tolerance) : null;
    if (!mark || marks.some((known) => isSameAngle(known, mark))) return false;
    marks.push(mark);
    statements.push(`vuong ${corner.join(" ")}`);
    return true;
  };
  const isOnCircle = (name: string): boolean =>
    spec.points.some((point) => point.name === name && point.kind === "onCircle");
  for (const point of spec.points) {
    // A common tangent touches at either end alike.
    if (point.kind === "tangentPointExt" && isOnCircle(point.from)) continue;
    const corner = cornerAtFoot(draft, point);
    const [, touch, centre] = corner;
    const isMarked = tryMark(corner);
    // Between a tangent and nothing, the mark would have one arm.
    if (isMarked && point.kind !== "perpFoot" && touch && centre && draft.claimSegment(centre, touch))
      statements.push(`doan ${centre} ${touch}`);
  }
  for (const corner of cornersOfUprights(draft, spec)) tryMark(corner);
  const rectangles = spec.shapes.map((shape) => cornersOfRectangle(shape, told ?? []));
  const tryTold = (corner: readonly string[]) => tryMark(cornerTold(draft, corner));
  const isMarked = (corner: readonly string[]) => {
    const mark = rightAngleAt(draft, cornerTold(draft, corner), 0.02);
    return mark !== null && marks.some((known) => isSameCorner(known, mark));
  };
  for (const corner of told ?? []) if (!rectangles.some((own) => own.includes(corner))) tryTold(corner);
  // Of a rectangle that stands beside other right angles one corner says enough: one where no other mark stands.
  const isFree = ([, vertex]: readonly string[]) =>
    marks.every((known) => known.vertex !== draft.nameOf(vertex!));
  for (const own of rectangles)
    if (!own.some(isMarked)) [...own.filter(isFree), ...own].some((corner) => tryTold(corner));
  if (marks.length < 2) for (const corner of rectangles.flat()) tryTold(corner);
  // What isn't told may be right by chance, or is to be proved.
  const right = told
    ? []
    : spec.shapes.flatMap((shape) => (shape.kind === "polygon" ? [shape.vertices] : []));
  if (marks.length < 2)
    for (const corner of right.flatMap((vertices) => corners(draft, vertices))) tryMark(corner, 0.001);
  return statements;
}

/**
 * Three names with the corner in the middle, where an arm may be a line with its own name, or two lines by their ends: "AC ⊥ BD" where they
 * meet in no point that is named. A perpendicular bisector is told by an end of its segment and its own name.
 */
function cornerTold(draft: FigureDraft, told: readonly string[]): Corner {
  if (told.length === 2) return [draft.nameOf(told[0]), ...(draft.ends.get(told[1]!) ?? [null, null])];
  const names = told.map((name) => draft.nameOf(name));
  const endOf = (line: string) => draft.ends.get(line)?.find((end) => end !== names[1]);
  if (names.length < 4) return [names[0] ?? endOf(told[0]!), names[1], names[2] ?? endOf(told[2]!)];
  const [a, b, c, d] = names.map((name) => (name ? draft.placeOf(name) : null));
  const place = a && b && c && d ? intersectLines2D(a, b, c, d) : null;
  const isInside =
    place && dot(sub(place, a!), sub(place, b!)) < 0 && dot(sub(place, c!), sub(place, d!)) < 0;
  const corner = isInside && draft.defineHelper("_v", place, call("giaodiem", ...(names as string[])));
  return corner ? [names[0], corner, names[2]] : [null, null, null];
}

/** All four, where the shape was told to be one. */
function cornersOfRectangle(shape: ShapeEntity, told: readonly (readonly string[])[]): (readonly string[])[] {
  const corners = shape.kind === "polygon" && shape.vertices.length === 4 ? shape.vertices : [];
  const own = told.filter((names) => names.every((name) => corners.includes(name)));
  return corners.every((corner) => own.some(([, vertex]) => vertex === corner)) ? own : [];
}

/** Where a line that is told to be perpendicular meets the other one. */
function cornersOfUprights(draft: FigureDraft, { shapes }: ConstructionSpec): Corner[] {
  const seenOn = (line: string): string[] => {
    const ends = draft.ends.get(line);
    return ends ? draft.pointsAlong(ends).map(({ name }) => name) : [];
  };
  return shapes.flatMap((shape): Corner[] => {
    if (shape.kind !== "perpendicular") return [];
    const lines = [shape.name, shape.toLine].map(seenOn);
    const corner = lines[0]!.find((name) => lines[1]!.includes(name));
    const [p, q] = lines.map((names) => names.find((name) => name !== corner));
    return [[p, corner, q]];
  });
}

function rightAngleAt(draft: FigureDraft, corner: Corner, tolerance: number): Mark | null {
  const vertex = corner[1];
  const leadsTo = (name: string) =>
    draft.shapeStatements.some((line) => /^(?:duong|tia) /.test(line) && line.split(" ").includes(name));
  const p = corner[0] ? (leadsTo(corner[0]) ? draft.placeOf : draft.visiblePlaceOf)(corner[0]) : null;
  if (!vertex) return null;
  const v = (CROSSING.test(vertex) ? draft.placeOf : draft.visiblePlaceOf)(vertex);
  const q = corner[2] ? draft.placeOf(corner[2]) : null;
  if (!vertex || !p || !v || !q) return null;
  if (Math.min(distance(p, v), distance(q, v), distance(p, q)) <= 1e-4) return null;
  const arms = [unit(sub(p, v)), unit(sub(q, v))] as const;
  return Math.abs(dot(...arms)) <= tolerance ? { vertex, arms } : null;
}

/** At one vertex two marks are one when their arms lie on the same two lines. */
function isSameAngle(
  one: Mark,
  other: Mark,
  isAlong = (cosine: number) => Math.abs(cosine) > 0.985,
): boolean {
  const [[a, b], [c, d]] = [one.arms, other.arms];
  const along = (p: Vec2, q: Vec2): boolean => isAlong(dot(p, q));
  return one.vertex === other.vertex && ((along(a, c) && along(b, d)) || (along(a, d) && along(b, c)));
}
const isSameCorner = (one: Mark, other: Mark): boolean => isSameAngle(one, other, (cosine) => cosine > 0.985);

/** "Đường cao kẻ từ A cắt BC tại D": the foot that nobody calls is D. */
function seenAt(draft: FigureDraft, called: string): string | null {
  const name = draft.nameOf(called);
  const place = name && !draft.visiblePlaceOf(name) ? draft.placeOf(name) : null;
  const twin = place && draft.listSeen().find((one) => distance(one.place, place) < 1e-4);
  return twin ? twin.name : name;
}

/** The right angle with which a foot or a touch point is made. */
function cornerAtFoot(draft: FigureDraft, point: PointEntity): Corner {
  const name = seenAt(draft, point.name);
  if (point.kind === "perpFoot") {
    const place = name && draft.placeOf(name);
    const ends = (draft.ends.get(point.onLine) ?? []).flatMap((end) => {
      // Of the line d no end is seen.
      const placeOf = LINE_LETTER.test(point.onLine) ? draft.placeOf : draft.visiblePlaceOf;
      const at = end === name ? null : placeOf(end);
      return at && place ? [{ end, far: distance(at, place) }] : [];
    });
    const farthest = ends.sort((a, b) => b.far - a.far)[0]?.end;
    return [draft.nameOf(point.from), name, farthest];
  }
  if (point.kind === "tangentPointExt") {
    // No radius leads to a centre that nobody sees.
    const centre = draft.circles.get(point.circle)?.center;
    return [draft.nameOf(point.from), name, centre && draft.visiblePlaceOf(centre) ? centre : null];
  }
  return [null, null, null];
}

/** Each corner with its neighbours. */
function corners(draft: FigureDraft, vertices: readonly string[]): Corner[] {
  const names = vertices.map((vertex) => draft.nameOf(vertex));
  return names.map((name, i) => [names.at(i - 1), name, names[(i + 1) % names.length]]);
}

/** What is written beside a point, so far from there */
export interface Note {
  readonly vertex: string;
  readonly off: Vec2;
  readonly text: string;
}

export const writeNotes = (draft: FigureDraft, notes: readonly Note[]): string[] =>
  notes.flatMap(({ vertex, off, text }) => {
    const name = draft.nameOf(vertex);
    if (!name) return [];
    const way = `(${formatFigureNumber(off.x)}, ${formatFigureNumber(off.y)})`;
    const anchor = draft.defineHelper("_a", null, `${name} + ${way}`);
    draft.registry.markHidden(anchor);
    return `nhan ${anchor} ${text}`;
  });

/** "d", "d1", "d'" */
export const LINE_LETTER = /^[a-z](?:\d|')?$/;
/** "Ax" starts at A, "xy" has a letter at either end. */
const TWO_LETTERS = /^([A-Z]|[a-z]'?)([a-z]'?)$/;
/** Shares of the figure's width. */
const BEYOND = 0.18;
const SHORTEST = 0.35;
/** Of a figure whose few points stand close together, in its units. */
const NARROWEST = 4;

/** "d", and the "x" of "Ax", stand beside their line, where the seen part of it ends. */
export function writeLineNames(draft: FigureDraft): string[] {
  const isDrawn = (ends: readonly string[]): boolean =>
    draft.shapeStatements.some((line) => `${line} `.includes(` ${ends.join(" ")} `));
  const seen = draft.listSeen().map(({ place }) => place);
  const width = Math.max(NARROWEST, ...seen.flatMap((one) => seen.map((other) => distance(one, other))));
  return [...draft.ends].flatMap(([name, ends]) => {
    const places = draft.endPlaces(ends);
    if (!places || !isDrawn(ends)) return [];
    const shares = endsOf(places, seen, width);
    const letters = lettersOf(name, places);
    // Where the x of xx' is a point already, x' stands on the other side.
    const known = letters.map((letter) => draft.nameOf(letter) && draft.resolver.point(letter));
    const [from, to] = places;
    const isTurned = known.some(
      (place, i) => place && distance(place, i === 0 ? from : to) > distance(place, i === 0 ? to : from),
    );
    return (isTurned ? letters.toReversed() : letters).flatMap((letter, i) => {
      if (!letter || draft.nameOf(letter)) return [];
      const anchor = draft.defineHelper("_n", null, call("chia", ...ends, shares[i]!));
      draft.registry.markHidden(anchor);
      return `nhan ${anchor} ${letter}`;
    });
  });
}

/** The letters where a line starts and where it leads to; a single one stands on the right or above. */
function lettersOf(name: string, [from, to]: readonly [Vec2, Vec2]): string[] {
  const [one, , start = "", end = ""] = [LINE_LETTER.exec(name)?.[0], ...(TWO_LETTERS.exec(name) ?? [])];
  if (/[A-Z]/.test(start)) return ["", end];
  const isForward = to.x - from.x > 1e-6 || (Math.abs(to.x - from.x) <= 1e-6 && to.y > from.y);
  const letters = one ? ["", one] : [start, end];
  return isForward ? letters : letters.reverse();
}

/** Beyond all that is seen of the figure, at either end. */
function endsOf([from, to]: readonly [Vec2, Vec2], seen: readonly Vec2[], width: number): [number, number] {
  const way = sub(to, from);
  const size = distance(from, to);
  const shares = seen.map((place) => dot(sub(place, from), way) / dot(way, way));
  const middle = shares.length > 0 ? (Math.min(...shares) + Math.max(...shares)) / 2 : 0.5;
  const reach = Math.max(...shares.map((share) => Math.abs(share - middle)), (SHORTEST * width) / size);
  const half = reach + (BEYOND * width) / size;
  return [middle - half, middle + half];
}
