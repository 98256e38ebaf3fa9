/**
 * Shapes as drawing commands. Each line leaves the two names that fix it and
 * each circle its centre and radius, for the points that come after. A shape
 * whose points aren't written is left out.
 */
import { add, cross, distance, dot, length, lerp, sub, type Vec2 } from "../../common/vec2";
import { sameLabelSet } from "../text/labels";
import type { CircleEntity, EntityOf, LineEntity, ShapeEntity } from "./entities";
import { isCircle } from "./entities";
import { call, type FigureDraft } from "./figure-draft";
import { formatFigureNumber } from "./figure-names";
import { midpoint, quarterTurn, unit } from "./geometry";

export function writeShape(draft: FigureDraft, shape: ShapeEntity): void {
  if (shape.kind === "polygon") writePolygon(draft, shape);
  else if (isCircle(shape)) writeCircle(draft, shape);
  else writeLine(draft, shape);
}

/** A triangle that the statement names again is drawn once. */
function writePolygon(draft: FigureDraft, polygon: EntityOf<"polygon">): void {
  const { vertices } = polygon;
  const isSame = (shape: ShapeEntity): boolean =>
    shape.kind === "polygon" && vertices.length === 3 && sameLabelSet(shape.vertices, vertices);
  if ((draft.shapes.find(isSame) ?? polygon) !== polygon) return;
  const names = vertices.flatMap((vertex) => draft.nameOf(vertex) ?? []);
  if (names.length < 3) return;
  draft.draw("dagiac", ...names);
  for (const [i, name] of names.entries()) draft.claimSegment(name, names[(i + 1) % names.length] ?? name);
}

/** A written point with its place. */
interface Spot {
  name: string;
  place: Vec2;
}

function spotsOf(draft: FigureDraft, points: readonly string[]): Spot[] | null {
  const spots = points.flatMap((point) => {
    const name = draft.nameOf(point);
    const place = name && draft.placeOf(name);
    return place ? [{ name, place }] : [];
  });
  return spots.length === points.length ? spots : null;
}

type Helper = (prefix: string, place: Vec2, expression: string) => Spot;

function writeLine(draft: FigureDraft, line: LineEntity): void {
  const helper: Helper = (prefix, place, expression) => ({
    name: draft.defineHelper(prefix, place, expression),
    place,
  });
  const ends = lineEnds(draft, line, helper);
  if (!ends || ends[0] === ends[1]) return;
  draft.ends.set(line.name, ends);
  if (line.kind === "segment") {
    draft.segments.set(line.name, ends);
    if (draft.claimSegment(...ends)) draft.draw("doan", ...ends);
  } else if (!isSeen(line)) return;
  else writeLongLine(draft, line, ends);
}

/** "d", "xy", "Ax" */
const OWN_NAME = /^(?:[a-z]'?[a-z]?\d?'?|[A-Z][t-z]'?)$/;
/** How many points make a segment of a line that goes on for ever; "tia AB" and "đường thẳng AB" name two already. */
const POINTS_TO_END = new Map<LineEntity["kind"], number>([
  ["line", 3],
  ["ray", 3],
  ["angleBisector", 2],
  ["perpendicular", 2],
  ["parallel", 2],
]);

/** Beside other shapes, a line without a name of its own ends at the last points that it leads to. */
function writeLongLine(draft: FigureDraft, { kind, name }: LineEntity, ends: [string, string]): void {
  const isNamed = OWN_NAME.test(name);
  const isAmongLines = draft.shapes.every((shape) => !isCircle(shape) && shape.kind !== "polygon");
  const along = draft.pointsAlong(ends);
  const isRay =
    kind === "ray" ||
    kind === "angleBisector" ||
    (isNamed && draft.nameOf(name.charAt(0)) === ends[0] && along.every(({ share }) => share >= 0));
  const points = along.filter(({ share }) => !isRay || share >= 0).sort((a, b) => a.share - b.share);
  const [first, last] = [points[0], points.at(-1)];
  const isLong =
    isNamed || isAmongLines || points.length < (POINTS_TO_END.get(kind) ?? Number.POSITIVE_INFINITY);
  if (!isLong && first && last) {
    if (draft.claimSegment(first.name, last.name)) draft.draw("doan", first.name, last.name);
  } else if (isRay) {
    draft.claimSegment(...ends);
    draft.draw("tia", ...ends);
  } else {
    const isDashed = kind === "perpBisector";
    draft.draw("duong", ...ends, ...(isDashed ? ["dut"] : []));
    for (const { name } of isDashed ? [] : points)
      for (const end of points) draft.claimSegment(name, end.name);
  }
}

const between = (a: Spot, b: Spot): [string, string] => [a.name, b.name];

/** The two names that fix a line; what a construction needs besides its own points becomes a helper. */
function lineEnds(draft: FigureDraft, line: LineEntity, helper: Helper): [string, string] | null {
  const spots = (...points: string[]): Spot[] => spotsOf(draft, points) ?? [];
  switch (line.kind) {
    case "segment":
    case "line": {
      const [a, b] = spots(line.p1, line.p2);
      return a && b ? between(a, b) : null;
    }
    case "ray": {
      const [origin, through] = spots(line.origin, line.through);
      return origin && through ? between(origin, through) : null;
    }
    case "perpendicular":
    case "parallel": {
      const [p] = spots(line.throughPoint);
      const target = draft.ends.get(line.toLine);
      const places = target && draft.endPlaces(target);
      if (!p || !places) return null;
      const way = sub(places[1], places[0]);
      return line.kind === "parallel"
        ? between(p, helper("_ss", add(p.place, way), call("songsong", p.name, ...target)))
        : between(p, helper("_vg", add(p.place, quarterTurn(way)), call("vuonggoc", p.name, ...target)));
    }
    case "perpBisector": {
      const [a, b] = spots(line.p1, line.p2);
      if (!a || !b || distance(a.place, b.place) <= 1e-9) return null;
      const middle = helper("_tt", midpoint(a.place, b.place), call("trungdiem", a.name, b.name));
      const up = add(middle.place, quarterTurn(sub(b.place, a.place)));
      return between(middle, helper("_tt", up, call("vuonggoc", middle.name, a.name, b.name)));
    }
    case "angleBisector": {
      const [a, vertex, b] = spots(line.p1, line.vertex, line.p2);
      return a && vertex && b ? bisectorEnds(a, vertex, b, helper) : null;
    }
  }
}

function bisectorEnds(a: Spot, vertex: Spot, b: Spot, helper: Helper): [string, string] | null {
  const [toA, toB] = [sub(a.place, vertex.place), sub(b.place, vertex.place)];
  const [sizeA, sizeB] = [length(toA), length(toB)];
  if (Math.min(sizeA, sizeB) <= 1e-9) return null;
  // The foot on the opposite side falls on the vertex itself when the angle is straight.
  if (length(add(unit(toA), unit(toB))) <= 1e-6) {
    const up = add(vertex.place, quarterTurn(toA));
    return between(vertex, helper("_pg", up, call("vuonggoc", vertex.name, vertex.name, a.name)));
  }
  const foot = lerp(a.place, b.place, sizeA / (sizeA + sizeB));
  return between(vertex, helper("_pg", foot, call("chan_phangiac", vertex.name, a.name, b.name)));
}

/** A part of the diameter. */
const CLOSE = 1e-4;

const isSeen = (shape: ShapeEntity): boolean => !("visible" in shape && shape.visible === false);

/** Of the shapes that are one and the same circle, a half comes first. */
function findFirstTwin(draft: FigureDraft, { name }: CircleEntity): string | undefined {
  const place = draft.resolver.circle(name);
  const twins = draft.shapes.filter((shape) => {
    const other = isCircle(shape) && isSeen(shape) ? draft.resolver.circle(shape.name) : null;
    if (!place || !other) return false;
    const off = distance(place.center, other.center) + Math.abs(place.radius - other.radius);
    return off <= CLOSE * place.radius;
  });
  return (twins.find((twin) => draft.halfCircles.has(twin.name)) ?? twins[0])?.name;
}

function writeCircle(draft: FigureDraft, circle: CircleEntity): void {
  const written = circleCentre(draft, circle);
  if (!written || !draft.resolver.circle(circle.name)) return;
  const { center, rim } = written;
  const radiusExpr = typeof rim === "number" ? formatFigureNumber(rim) : call("khoangcach", center, rim);
  draft.circles.set(circle.name, { center, radiusExpr });
  if (!isSeen(circle) || findFirstTwin(draft, circle) !== circle.name) return;
  const half = circle.kind === "circleDiameter" ? halfEnds(draft, circle) : null;
  if (half) draft.draw("cung", center, ...half);
  else draft.draw("tron", center, typeof rim === "number" ? radiusExpr : rim);
}

/** Where the half of a circle begins and ends on which its points lie; nothing when they lie on both. */
function halfEnds(draft: FigureDraft, { name, p1, p2 }: EntityOf<"circleDiameter">): [string, string] | null {
  const [a, b] = spotsOf(draft, [p1, p2]) ?? [];
  const told = draft.halfCircles.get(name);
  if (!a || !b || !told) return null;
  if (told.length > 0) return told[0] === p1 ? [a.name, b.name] : [b.name, a.name];
  const way = sub(b.place, a.place);
  const center = midpoint(a.place, b.place);
  /** Whether some of the points lie to the left of the diameter, and some to the right. */
  const sidesOf = (spots: readonly Spot[]): [boolean, boolean] => {
    const heights = spots.map(({ place }) => cross(way, sub(place, center)) / dot(way, way));
    return [heights.some((height) => height > CLOSE), heights.some((height) => height < -CLOSE)];
  };
  const seen = draft.listSeen();
  const own = seen.filter(({ place }) => Math.abs(distance(center, place) / length(way) - 0.5) < CLOSE);
  const [isLeft, isRight] = sidesOf(own);
  if (isLeft && isRight) return null;
  const [left, right] = isLeft || isRight ? [isLeft, isRight] : sidesOf(seen);
  return right && !left ? [a.name, b.name] : [b.name, a.name];
}

/** The written centre, with a written point of the circle or the radius as a number. */
function circleCentre(
  draft: FigureDraft,
  circle: CircleEntity,
): { center: string; rim: string | number } | null {
  switch (circle.kind) {
    case "circleCP": {
      const [center, rim] = [draft.nameOf(circle.center), draft.nameOf(circle.surfacePoint)];
      return center && rim && center !== rim ? { center, rim } : null;
    }
    case "circleCR": {
      const center = draft.nameOf(circle.center);
      return center ? { center, rim: circle.radius } : null;
    }
    case "circleDiameter": {
      const [a, b] = spotsOf(draft, [circle.p1, circle.p2]) ?? [];
      if (!a || !b || distance(a.place, b.place) <= 1e-9) return null;
      return { center: draft.defineHelper("_c", null, call("trungdiem", a.name, b.name)), rim: a.name };
    }
  }
}
