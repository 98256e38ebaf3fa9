/** Whether others show more of a solid than this folder does: its height, or the diagonal that is asked for. */
import { compileFigureCode } from "../../../figure/compile";

/** How many corners it has, and how many lines are drawn on it; nothing of several bodies */
function soloIn(code: string) {
  const { solids, segs, cones, cylinders, spheres } = compileFigureCode(code);
  const [solid, more] = [...solids, ...cones, ...cylinders, ...spheres];
  return solid && "edges" in solid && !more
    ? { corners: new Set(solid.edges.flat()).size, lines: segs.filter(({ fromSolid }) => !fromSolid).length }
    : undefined;
}

export function showsMore(code: string, told: string): boolean {
  const [own, wanted] = [soloIn(code), soloIn(told)];
  return !!own && own.corners === wanted?.corners && own.lines > wanted.lines;
}
