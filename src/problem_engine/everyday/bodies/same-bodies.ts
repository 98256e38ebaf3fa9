/** Whether another figure of a statement has the bodies that were read from it, and has them above each other as they are told to be. */
import { compileFigureCode } from "../../../figure/compile";
import { bodiesInFigure } from "../../space_figure/told-bodies";

/** How high each kind of body and each tip stand on the whole, as shares of the figure */
function levelsIn(code: string): ReadonlyMap<string, number> {
  const { pts, cones, cylinders, spheres, segs } = compileFigureCode(code);
  const heightOf = (name: string) => pts.get(name)?.[2] ?? 0;
  const tubes = cylinders.filter(({ r, r2 = r }) => r !== r2);
  const solids = new Map<number, Set<string>>();
  for (const { a, b, line, fromSolid } of segs)
    if (fromSolid) solids.set(line, new Set([...(solids.get(line) ?? []), a, b]));
  const places: readonly (readonly [string, readonly number[]])[] = [
    // A hollow may be carved from either end.
    ["tips", cones.length + cylinders.length === 1 ? cones.map(({ s }) => heightOf(s)) : []],
    ["cones", cones.flatMap(({ s, o }) => [heightOf(s), heightOf(o)])],
    ["cylinders", cylinders.flatMap(({ o1, o2 }) => [heightOf(o1), heightOf(o2)])],
    // A bucket is wide above, a lampshade below.
    ["wide ends", tubes.length === 1 ? tubes.map(({ o1, o2, r, r2 = r }) => heightOf(r2 > r ? o2 : o1)) : []],
    ["balls", spheres.map(({ o }) => heightOf(o))],
    ...[...solids.values()].flatMap((corners) => {
      const heights = [...corners].map(heightOf);
      const ends = [Math.min(...heights), Math.max(...heights)];
      return [[`${corners.size} corners`, heights] as const, [`ends of ${corners.size}`, ends] as const];
    }),
  ];
  const all = places.flatMap(([, heights]) => heights);
  const [low, high] = [Math.min(...all), Math.max(...all)];
  const share = (heights: readonly number[]) =>
    (heights.reduce((sum, height) => sum + height, 0) / heights.length - low) / (high - low || 1);
  return new Map(
    places.flatMap(([kind, heights]) => (heights.length > 0 ? [[kind, share(heights)] as const] : [])),
  );
}

/** How many cones stand on their tips beside cylinders, or are carved from above. */
function conesOnTip(code: string): number {
  const { pts, cones, cylinders } = compileFigureCode(code);
  const heightOf = (name: string) => pts.get(name)?.[2] ?? 0;
  const ends = cones.map(({ s, o }) => [heightOf(s), heightOf(o)] as const);
  return cylinders.length > 0 ? ends.filter((own) => own[0] < own[1]).length : 0;
}

/** Whether each ball has room in a cylinder */
function holdsBalls(code: string): boolean {
  const { cylinders, spheres } = compileFigureCode(code);
  return spheres.every((ball) => cylinders.some(({ r }) => ball.r < 1.01 * r));
}

/** How high what has corners is for its width */
function slimnessOf(code: string): number {
  const { pts, segs } = compileFigureCode(code);
  const corners = segs
    .flatMap(({ a, b, fromSolid }) => (fromSolid ? [a, b] : []))
    .map((name) => pts.get(name)!);
  const [x, y, z] = [0, 1, 2].map((i) => {
    const places = corners.map((corner) => corner[i]!);
    return Math.max(...places) - Math.min(...places);
  }) as [number, number, number];
  return corners.length > 0 ? z / Math.max(x, y) : 0;
}
/** "Một cây bút chì": drawn to scale it would be a line. */
const SLIM = 9;

/** How many corners each solid has */
const cornersIn = (code: string): readonly number[] =>
  compileFigureCode(code).solids.map(({ edges }) => new Set(edges.flat()).size);

const EQUAL = 0.02;
/** How much higher the solids with flat faces reach than the cylinders, in shares of the whole: a beam is as long as the log that it was sawn from. */
function topsIn(code: string): number {
  const { pts, cylinders, segs } = compileFigureCode(code);
  const heights = [
    cylinders.flatMap(({ o1, o2 }) => [o1, o2]),
    segs.flatMap(({ a, b, fromSolid }) => (fromSolid ? [a, b] : [])),
  ].map((names) => names.map((name) => pts.get(name)?.[2] ?? 0)) as [number[], number[]];
  if (heights.some((own) => own.length === 0)) return 1;
  const all = heights.flat();
  const whole = Math.max(...all) - Math.min(...all);
  return (Math.max(...heights[1]) - Math.max(...heights[0])) / (whole || 1);
}

/** In how many places tubes and buckets are: two that are drawn in each other look like one. */
function tubesIn(code: string): number {
  const { pts, cylinders } = compileFigureCode(code);
  const placeOf = (name: string) => pts.get(name)!.map((value) => value.toFixed(3));
  return new Set(cylinders.map(({ o1, o2, r, r2 }) => [placeOf(o1), placeOf(o2), r, r2].join(" "))).size;
}

/** Whether something round stands beside the axis of the others */
function areBeside(code: string): boolean {
  const { pts, cones, cylinders, spheres } = compileFigureCode(code);
  const feet = [...cones.map(({ o }) => o), ...cylinders.map(({ o1 }) => o1), ...spheres.map(({ o }) => o)];
  const axes = feet.map((name) => pts.get(name)!.slice(0, 2));
  return axes.some(([x, y]) => Math.hypot(x! - axes[0]![0]!, y! - axes[0]![1]!) > EQUAL);
}

/** Nearer than this to one another, in shares of the figure, two kinds are side by side. */
const APART = 0.15;

export function hasSameBodies(code: string, told: string): boolean {
  const [own, wanted] = [code, told].map((one) => bodiesInFigure(compileFigureCode(one)));
  const count = (bodies: typeof own) => Object.values(bodies!).reduce((sum, one) => sum + one, 0);
  if (slimnessOf(code) > SLIM && slimnessOf(told) < SLIM) return false;
  // What a single thing looks like others know as well.
  if (count(wanted) === 1 && count(own) === 1 && own!.cones !== wanted!.cones) return true;
  // Beside solids a section may be drawn, and half a ball as its outline.
  const areRound = (["cones", "frustums", "cylinders"] as const).every(
    (kind) => own![kind] === wanted![kind],
  );
  // Half a ball that hangs down is drawn by its outline.
  const hasBowl = compileFigureCode(code).arcs.length > 1;
  const balls = own!.spheres + Number(hasBowl);
  const isTurned = compileFigureCode(told).arcs.length > 1 && wanted!.spheres === 0 && !hasBowl;
  if (isTurned && own!.spheres > 0) return false;
  if (!areRound || balls < wanted!.spheres || own!.solids < wanted!.solids) return false;
  if (tubesIn(code) < tubesIn(told) || areBeside(told) !== areBeside(code)) return false;
  if (conesOnTip(code) !== conesOnTip(told) || (holdsBalls(told) && !holdsBalls(code))) return false;
  // A stick, a ribbon
  const linesIn = (one: string) => compileFigureCode(one).segs.filter(({ fromSolid }) => !fromSolid).length;
  if (linesIn(code) < Math.min(linesIn(told), 2)) return false;
  const hasLying = (one: string) => {
    const { pts, cylinders } = compileFigureCode(one);
    return cylinders.some(({ o1, o2 }) => Math.abs(pts.get(o1)![2] - pts.get(o2)![2]) < 0.01);
  };
  if (hasLying(told) && !hasLying(code)) return false;
  const hasSurface = (one: string) => {
    const { circles, fills } = compileFigureCode(one);
    return circles.length + fills.length > 0;
  };
  if (hasSurface(told) && !hasSurface(code)) return false;
  // The surface of water
  const ringIn = (one: string) => {
    const { pts, circles, cylinders, cones } = compileFigureCode(one);
    const ends = [...cylinders.flatMap(({ o1, o2 }) => [o1, o2]), ...cones.flatMap(({ s, o }) => [s, o])];
    const heights = ends.map((name) => pts.get(name)![2]);
    const [low, high] = [Math.min(...heights), Math.max(...heights)];
    return circles.length === 1 && high > low ? (pts.get(circles[0]!.c)![2] - low) / (high - low) : undefined;
  };
  const [ring, toldRing] = [ringIn(code), ringIn(told)];
  if (ring !== undefined && toldRing !== undefined && Math.abs(ring - toldRing) > APART) return false;
  const corners = cornersIn(code);
  if (cornersIn(told).some((count) => !corners.some((own) => own >= count))) return false;
  const [tops, toldTops] = [topsIn(code), topsIn(told)];
  if (Math.abs(toldTops) < EQUAL && Math.abs(tops) > EQUAL) return false;
  const [levels, toldLevels] = [levelsIn(code), levelsIn(told)];
  const shared = [...toldLevels].filter(([kind]) => levels.has(kind));
  return shared.every(([kind, level]) =>
    shared.every(([other, otherLevel]) => {
      const [gap, ownGap] = [level - otherLevel, levels.get(kind)! - levels.get(other)!];
      // A roof and its house have faces that tell where they end.
      const areFlat = [kind, other].every((one) => one.includes("corners"));
      if (areFlat && Math.abs(gap) > 2 * APART && Math.abs(ownGap) < APART) return false;
      return Math.abs(gap) < APART || Math.abs(ownGap) < APART || gap * ownGap > 0;
    }),
  );
}
