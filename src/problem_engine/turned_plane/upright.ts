/**
 * A plane figure put upright into space, with the solids that its parts sweep about a line of it. Everything that holds in the plane
 * holds here too: the figure is only moved and scaled.
 */
import { compileFigureCode } from "../../figure/compile";
import { drawSurface, EXACT, sweep } from "../round_rules/swept-surfaces";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import { findTurnedParts } from "./parts";
import { apart, Stand, type StandingCircle, type StandingPoint } from "./stand";
import type { TurnedStatement } from "./turning";

/** Figure code for what no step draws comes with the steps. */
export function putUpright(
  code: string,
  turning: TurnedStatement,
): { readonly steps: readonly Intent3d[]; readonly extras: readonly string[] } | undefined {
  const figure = compileFigureCode(code);
  const parts = findTurnedParts(figure, turning);
  if (!parts) return undefined;
  const stand = new Stand(figure, parts.axis);
  const { points, circles } = stand;
  const surfaces = parts.polygons.flatMap((corners) => sweep(corners.map(stand.profile)));
  const spheres = parts.hasCircles ? circles.map((circle, i) => sweepCircle(circle, i, points)) : [];
  if (surfaces.length + spheres.length === 0 || spheres.includes(undefined)) return undefined;
  return {
    steps: [
      ...points.map(({ name, away, z, isShown }) =>
        makeAddPoint3dIntent(name, { kind: "free", x: away, y: 0, z }, isShown),
      ),
      ...surfaces.flatMap(drawSurface(points.filter(({ isShown }) => isShown))),
      ...spheres.flatMap((steps) => steps ?? []),
      ...parts.polygons.map((vertices) => makePolygonIntent({ vertices })),
      ...figure.segs.map(({ a, b }) => makeConnect3dIntent(stand.nameOf(a), stand.nameOf(b))),
    ],
    extras: parts.hasCircles ? [] : circles.flatMap(drawStandingCircle),
  };
}

/** A sphere, or half of one. A circle that the axis doesn't halve sweeps something else. */
function sweepCircle(
  { name, centre, rim }: StandingCircle,
  i: number,
  points: readonly StandingPoint[],
): Intent3d[] | undefined {
  const [start, quarter] = rim;
  if (!start || !quarter || Math.abs(centre.away) > EXACT) return undefined;
  const isWhole = rim.length > 3 || Math.abs(start.away) < EXACT;
  if (!isWhole && Math.abs(start.z - centre.z) > EXACT) return undefined;
  const half = quarter.z > centre.z ? "upper" : "lower";
  const radius = apart(centre, start);
  const known = points.find((point) => point.isShown && Math.abs(apart(centre, point) - radius) < EXACT);
  const surfacePoint = known?.name ?? `auxRim${i}`;
  return [
    ...(known
      ? []
      : [makeAddPoint3dIntent(surfacePoint, { kind: "free", x: radius, y: 0, z: centre.z }, false)]),
    makeSphereIntent({ center: name, surfacePoint, ...(!isWhole && { half }) }),
  ];
}

/** A circle that doesn't turn stays where it is. An arc in space takes the shorter way, so it has several. */
function drawStandingCircle({ centre, rim }: StandingCircle, i: number): string[] {
  const names = [centre, ...rim].map((_, k) => `_t${i}${k}`);
  return [
    ...[centre, ...rim].map(({ away, z }, k) => `${names[k]} = (${away.toFixed(4)}, 0, ${z.toFixed(4)})`),
    ...names.slice(2).map((name, k) => `cung ${names[0]} ${names[k + 1]} ${name}`),
    `an ${names.join(" ")}`,
  ];
}
