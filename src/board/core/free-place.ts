/** Where on the page something new lands: where it is wanted, or the next place at which nothing lies yet. */
import { clamp } from "../../common/number";
import type { Box } from "./model";
import { boxesMeet, getObjectBounds } from "./object-geometry";
import { getPageTopY, pageIdxAtY } from "./pages";
import { PAGE_H } from "./paper/page-size";
import { state } from "./state";
import { standUpright, type Turned } from "./upright";

const GAP = 24;
/** From the edges of a page to what is placed by itself. */
const EDGE = 20;

/** Where something new lands whose box is told as it is to be seen. */
export function newPlace(box: Box): Turned {
  const { trot, ...stored } = standUpright(box);
  return { ...freeBox(stored), ...(trot && { trot }) };
}

/** A place for a box on the page in which its middle lies: there, below, else above. A full page is no reason to leave it. */
export function freeBox({ x1, y1, x2, y2 }: Box): Box {
  const height = y2 - y1;
  const top = getPageTopY(Math.max(0, pageIdxAtY((y1 + y2) / 2)));
  const [first, last] = [top + EDGE, top + PAGE_H - EDGE - height];
  const at = (y: number): Box => ({ x1, y1: y, x2, y2: y + height });
  // It may be higher than a page.
  if (last < first) return at(y1);
  const taken = state.objects
    .filter((object) => !(object.type === "image" && object.doc))
    .flatMap((object) => getObjectBounds(object) ?? [])
    .filter((bounds) => boxesMeet(bounds, { x: x1, y: first, w: x2 - x1, h: last + height - first }));
  const nextFree = (from: number): number | undefined => {
    let y = from;
    while (y <= last) {
      const under = taken.filter((bounds) => boxesMeet(bounds, { x: x1, y, w: x2 - x1, h: height }));
      if (under.length === 0) return y;
      y = GAP + Math.max(...under.map((bounds) => bounds.y + bounds.h));
    }
    return undefined;
  };
  const wanted = clamp(y1, first, last);
  return at(nextFree(wanted) ?? nextFree(first) ?? wanted);
}
