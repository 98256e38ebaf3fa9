/**
 * The points that belong to a curve in every textbook, under their usual names: the centre I of a circle, the vertices and foci
 * of an ellipse, the focus of y² = 2px with its directrix. A name that the statement uses for another point stays free of them.
 */
import { distance, type Vec2, vec2 } from "../../../common/vec2";
import type { ConstructionSpec, PointEntity, ShapeEntity } from "../../plane_model/entities";
import { Resolver2d } from "../../plane_model/resolver";
import { type Conic, directrixOf, fociOf, footOn, verticesOf } from "./curves";
import { Figure } from "./figure";
import type { Told } from "./told";

const SAME = 1e-4;

/** Names in the order in which they are tried. */
type Usual = readonly [names: readonly string[], place: Vec2];

function pointsOf(conic: Conic): Usual[] {
  const foci = fociOf(conic);
  const named = foci.map((focus, i): Usual => [[`F${i + 1}`], focus]);
  if (conic.kind === "hyperbola")
    return [...verticesOf(conic).map((vertex, i): Usual => [[`A${i + 1}`], vertex]), ...named];
  if (conic.kind === "parabola")
    return conic.lies ? foci.map((focus): Usual => [["F"], focus]) : [[["I", "V"], conic.vertex]];
  const { center, a, b } = conic;
  const at = (x: number, y: number): Vec2 => vec2(center.x + x, center.y + y);
  return [
    [["I"], center],
    [["A1"], at(-a, 0)],
    [["A2"], at(a, 0)],
    [["B1"], at(0, -b)],
    [["B2"], at(0, b)],
    ...named,
  ];
}

export function addUsualPoints(
  spec: ConstructionSpec,
  named: readonly string[],
  told: Told,
): ConstructionSpec {
  const { labels, hidden } = told.givens;
  const resolver = new Resolver2d(spec);
  const figure = new Figure(resolver, told.conics);
  const used = new Set([...named, ...labels.values(), "O"]);
  const seen = spec.points.filter(({ name }) => /^[A-Z]$/.test(name) && !hidden.has(name));
  const places = [vec2(0, 0), ...seen.flatMap(({ name }) => resolver.point(name) ?? [])];
  /** The name to show at a place, unless a point is there already. */
  const nameAt = (names: readonly string[], place: Vec2): string | undefined => {
    const name = names.find((one) => !used.has(one));
    if (!name || places.some((other) => distance(place, other) < SAME)) return undefined;
    used.add(name);
    places.push(place);
    return name;
  };
  for (const center of hidden) {
    if (!told.circles.has(center)) continue;
    const place = resolver.point(center);
    const name = place && nameAt(["I", "I1", "I2", "I3"], place);
    if (!name) continue;
    labels.set(center, name);
    hidden.delete(center);
  }
  const points: PointEntity[] = [];
  const shapes: ShapeEntity[] = [];
  const addPoint = (name: string, { x, y }: Vec2): void => {
    points.push({ name, kind: "free", x, y });
  };
  for (const conic of [...told.conics.keys()].map(figure.conic)) {
    if (Number.isNaN(conic.a)) continue;
    for (const [names, place] of pointsOf(conic)) {
      const name = nameAt(names, place);
      if (name) addPoint(name, place);
      if (name !== "F" || conic.kind !== "parabola") continue;
      const line = directrixOf(conic);
      const foot = footOn(line, conic.vertex);
      addPoint("_c1", foot);
      addPoint("_c2", vec2(foot.x + line.n.y, foot.y + line.n.x));
      shapes.push({ name: "_c", kind: "lineThrough", points: ["_c1", "_c2"] });
    }
  }
  return { ...spec, points: [...spec.points, ...points], shapes: [...spec.shapes, ...shapes] };
}
