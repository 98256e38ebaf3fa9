/**
 * "Tập hợp các điểm M sao cho MA = 2MB": the places of M that the search meets tell which line or circle it is, whatever the
 * condition was.
 */
import { distance, sub, type Vec2 } from "../../../common/vec2";
import type { ConstructionSpec, PointEntity, ShapeEntity } from "../../plane_model/entities";
import { circumcenterPoint2d } from "../../plane_model/geometry";
import { Resolver2d } from "../../plane_model/resolver";
import { first, named, rewrite } from "../../text/phrase";
import { END, pt, say } from "../../text/say";
import { type Circle, type Line, lineAlong, offCurve } from "./curves";
import { CENTRE } from "./givens";
import type { Told } from "./told";

/**
 * `how` is lazy and can't take in a "(" that opens a name such as "(I)", so in "… điểm M sao cho
 * MA = 2MB là đường tròn (I)" the circle's name falls to `round`. The stop at the end is only
 * looked at, so it stays in the prose.
 */
const LOCUS = say`(?:tìm |vẽ |xác định )?(?:tập hợp|quỹ tích)(?: tất cả)?(?: của)?(?: (?:các|những))? điểm ${pt("M")}${named("how", "(?:[^.;(]|\\((?![A-Z]\\d?'?\\))){0,160}?")}(?: là (?:một )?(?:đường tròn|đường thẳng|đường)(?: \( ?${named("round", "[A-Z]\\d?'?")} ?\)| ${named("line", `[a-z]${END}`)})?)?(?=[.;]|$)`;

export const readLoci = (prose: string, told: Told): string =>
  rewrite(prose, LOCUS, ({ M, how, round, line }) => {
    // Where the statement gives the curve no name, what is stored is falsy, and `drawLoci` picks a
    // name then.
    told.loci.set(M, round ? told.nameCircle(round, first(CENTRE(round), prose)?.I) : line);
    return `Lấy điểm ${M}${how}`;
  });

/** Three places fix a circle; the others show whether it is one. */
const LEAST_PLACES = 5;
const SAME = 1e-5;

/**
 * The first three places propose a curve and all of them must confirm it. A line is tried first,
 * as three places in a row have no circumcentre.
 */
function curveThrough(places: readonly Vec2[]): Line | Circle | undefined {
  const [a, b, c] = places;
  if (!a || !b || !c || places.length < LEAST_PLACES) return undefined;
  // The tolerance grows with the distance from the first place: 1e-5 up to a distance of 1, 5e-4
  // at 50.
  const holds = (curve: Line | Circle): boolean =>
    places.every((place) => Math.abs(offCurve(curve, place)) < SAME * Math.max(1, distance(place, a)));
  const line = lineAlong(a, sub(b, a));
  if (holds(line)) return line;
  const center = circumcenterPoint2d(a, b, c);
  const circle = center && ({ kind: "circle", center, r: distance(center, a) } as const);
  return circle && holds(circle) ? circle : undefined;
}

type Loci = ReadonlyMap<string, Line | Circle>;

export function findLoci(figures: readonly ConstructionSpec[], { loci }: Told): Loci {
  const resolvers = [...loci.keys()].length > 0 ? figures.map((spec) => new Resolver2d(spec)) : [];
  return new Map(
    [...loci.keys()].flatMap((name) => {
      // A figure that can't place the point adds nothing, so too few solved figures leave the
      // locus out of the map.
      const curve = curveThrough(resolvers.flatMap((places) => places.point(name) ?? []));
      return curve ? [[name, curve] as const] : [];
    }),
  );
}

/** How far the two points of the line are apart. */
const REACH = 6;

export function drawLoci(spec: ConstructionSpec, found: Loci, told: Told): ConstructionSpec {
  let points = [...spec.points];
  const shapes: ShapeEntity[] = [...spec.shapes];
  for (const [point, curve] of found) {
    const called = told.loci.get(point);
    if (curve.kind === "circle") {
      const center = called || told.nameCircle("");
      const isOther = (point: PointEntity): boolean => point.name !== center;
      // A point that already has the centre's name gives way to the computed one, so the name
      // stays unique.
      points = [...points.filter(isOther), { name: center, kind: "free", ...curve.center }];
      shapes.push({ name: center, kind: "circleCR", center, radius: curve.r });
      continue;
    }
    const name = called || told.givens.spare.line();
    const { n, d } = curve;
    const ends = [`${name}_p1`, `${name}_p2`];
    for (const [i, end] of ends.entries()) {
      const along = (i - 0.5) * REACH;
      // -d·n is a point of the line and (-n.y, n.x) its direction. With n = (0, 1) and d = -2 the
      // ends are (3, 2) and (-3, 2).
      points.push({ name: end, kind: "free", x: -d * n.x - along * n.y, y: -d * n.y + along * n.x });
    }
    shapes.push({ name, kind: "lineThrough", points: ends });
  }
  return { ...spec, points, shapes };
}
