/** What lies "on AB" stands between A and B where nothing speaks against it. */
import { about } from "../text/phrase";
import { rimsOf } from "./bodies";
import { segmentBetween } from "./formulas";
import { type Choice, within as insideOf, on } from "./relations";
import type { Story } from "./story";
import { areOne, isKind, isPoint, type Point, pointsIn, sourceOf, type Thing } from "./things";

export function clearlyOn(point: Point, line: Thing<"line">): Choice[] {
  const { things, holds, clearly } = on(point, line) ?? {};
  return things && holds && clearly ? [{ things, holds, clearly }] : [];
}
export const within = (point: Point, a: Point, b: Point): Choice[] => clearlyOn(point, segmentBetween(a, b));

export const isSide = (ends: readonly (Thing | undefined)[], shapes: Story["shapes"]): boolean =>
  shapes.some(({ corners, isSolid }) =>
    isSolid
      ? ends.every((end) => corners.includes(end as Point))
      : corners.some((corner, i) => [corner, corners.at(i - 1)].every((end) => ends.includes(end))),
  );

export function betweenEnds(story: Story): readonly Choice[] {
  const corners = story.shapes.flatMap((shape) => shape.corners);
  /** "Chứng minh tam giác OAC đồng dạng với tam giác OBD": their corners are held by nothing but the lines through O. */
  const isCorner = (end: Thing, at: Thing): boolean =>
    story.shapes.some((one) => one.corners.includes(end as Point) && !one.corners.includes(at as Point));
  /** "Hai đường thẳng AC và BD cắt nhau tại O": nothing else tells where these stand. */
  const isHeld = (end: Thing, at: Thing): boolean =>
    isCorner(end, at) ||
    story.conditions.some(
      ({ things, holder }) =>
        holder && holder !== end && things.includes(end) && !sourceOf(holder).formula?.parts.includes(at),
    );
  // "E nằm trên OD", from the middle of a dome to its top
  const ends = story.bodies.flatMap((body) => rimsOf(body).map(story.centre));
  const isOfBody = (end: Thing) =>
    ends.some((one) => areOne(one, end)) || /^(?:on rim|across)$/.test(sourceOf(end).formula?.how ?? "");
  /** "Đường thẳng qua N vuông góc với PS": it has its place from N, and not N from it. */
  const leadsOn = (line: Thing, at: Thing): boolean =>
    line.isOpen === true &&
    story.conditions.find(({ holder }) => holder === line)?.things.includes(at) === true &&
    story.conditions.find(({ holder, things }) => holder && things.includes(at))?.holder !== line;
  /** Where the line runs along a side of a figure; "tia AB" and "đoạn AB" tell where the point is. */
  const sideOf = (line: Thing, at: Thing): readonly [Point, Point] | undefined => {
    const { formula } = sourceOf(line);
    const [a, b] = isKind(line, "line") && formula?.how === "through" && !line.reach ? formula.parts : [];
    // "C thuộc OA", a radius
    const isFree = (end?: Thing) => end && (sourceOf(end).formula?.how === "midpoint" || end.isOpen);
    const isWay =
      // Things have ends.
      story.isOfLife ||
      isSide([a, b], story.shapes) ||
      // "Cho đoạn thẳng AB, M thuộc AB. Vẽ các hình vuông AMCD, BMEF"
      (story.isPlane && isPoint(a) && isPoint(b) && CALLED_SEGMENT(a.name + b.name).test(story.said)) ||
      // "Lấy điểm K trên EB": nothing else holds it.
      (story.isPlane &&
        isPoint(a) &&
        isPoint(b) &&
        a.name &&
        b.name &&
        story.holdersOf(at as Point).filter((one) => !leadsOn(one, at)).length === 1) ||
      [a, b].every((end) => end && isOfBody(end)) ||
      [a, b].every((end) => end && isFree(end) && !isHeld(end, at));
    // "XY cắt AB tại X": it ends there, so nothing stands between.
    return isWay && a !== at && b !== at && isPoint(a) && isPoint(b) ? [a, b] : undefined;
  };
  const sidesWith = (end: Point): (readonly Thing[])[] =>
    [...story.holdersOf(end).map(pointsIn), sourceOf(end).formula?.parts ?? []].filter(
      (ends) => ends.length === 2 && ends.every((one) => corners.includes(one as Point)),
    );
  /** "E thuộc AB, F thuộc AC, EF cắt BC tại I": a line through two sides of a triangle leaves it there. */
  const isLeft = (holders: Iterable<Thing>, way: readonly Point[]): boolean =>
    [...holders].some((line) => {
      const [from, to] = pointsIn(line);
      return (
        from !== undefined &&
        to !== undefined &&
        sidesWith(from).some((one) =>
          sidesWith(to).some((other) => {
            const apex = one.find((end) => other.includes(end));
            const ends = [...one, ...other].filter((end) => end !== apex);
            return apex && ends.length === 2 && ends[0] !== ends[1] && way.every((end) => ends.includes(end));
          }),
        )
      );
    });
  const places = new Map<Point, Set<Thing>>();
  for (const { things, holder } of story.conditions) {
    const point = holder && things.find((thing) => thing !== holder);
    if (isPoint(point)) places.set(point, (places.get(point) ?? new Set()).add(holder!));
  }
  const found = [...places].map(([point, holders]) => {
    const ways = [...holders].map((line) => sideOf(line, point)).filter((ends) => ends !== undefined);
    // "AD cắt BC tại E": two sides meet beyond their ends.
    const areSides = ways.length > 1 && ways.flat().some((end) => isCorner(end, point));
    // "M thuộc đường thẳng AB, nằm ngoài đoạn AB"
    const isTold = (way: readonly Point[]) =>
      story.choices.some(
        ({ things }) => things.length === 3 && [point, ...way].every((one) => things.includes(one)),
      );
    return { point, ways: areSides ? [] : ways.filter((way) => !isTold(way) && !isLeft(holders, way)) };
  });
  // "J là điểm trên (ABCD)": within that face
  const onFaces = [...places].flatMap(([point, holders]) => {
    const [face, more] = [...holders];
    const ends = isKind(face, "plane") && !more && point.isOpen ? (sourceOf(face).formula?.parts ?? []) : [];
    const base = story.shapes.find(
      ({ corners, isSolid }) =>
        !isSolid && ends.length > 2 && ends.every((end) => corners.includes(end as Point)),
    );
    return base && story.isSpace && !base.corners.includes(point) ? [insideOf(point, base.corners)] : [];
  });
  const isLong = ([a, b]: readonly [Point, Point]) => CALLED_LINE(a.name + b.name).test(story.said);
  // "d cắt BC, CD tại E, F và cắt các đường thẳng AB, AD tại G, H": these lie beyond the ends.
  const areApart = found.some(({ ways }) => ways.some((way) => !isLong(way) && isSide(way, story.shapes)));
  return [
    ...onFaces,
    ...found.flatMap(({ point, ways }) =>
      ways
        .filter((way) => !areApart || !isLong(way) || !isSide(way, story.shapes))
        .flatMap((way) => within(point, ...way)),
    ),
  ];
}
const CALLED_LINE = about`[đĐ]ường thẳng (?:[A-Z]['\d]?[A-Z]['\d]?(?:,| và) ){0,3}$1(?![\p{L}\d'])`;
const CALLED_SEGMENT = about`đoạn(?: thẳng)? $1(?![\p{L}\d'])`;
