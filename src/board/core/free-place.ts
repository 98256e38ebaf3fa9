/** Where on the page something new lands: where it is wanted, or the next place at which nothing lies yet. */
import { clamp, toRadians } from "../../common/number";
import type { Box } from "./model";
import { getObjectBounds } from "./object-geometry";
import { getPageTopY, pageIdxAtY, rotOf } from "./pages";
import { PAGE_H, PAGE_W } from "./paper/page-size";
import { rotatePointAround } from "./shapes/catalogue";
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

/** A box after its page was turned about its middle, in degrees. */
function turnWithPage(box: Box, page: number, degrees: number): Box {
  const middle = { x: PAGE_W / 2, y: getPageTopY(page) + PAGE_H / 2 };
  const turned = (x: number, y: number) => rotatePointAround({ x, y }, middle, toRadians(degrees));
  const [a, b] = [turned(box.x1, box.y1), turned(box.x2, box.y2)];
  return {
    x1: Math.min(a.x, b.x),
    y1: Math.min(a.y, b.y),
    x2: Math.max(a.x, b.x),
    y2: Math.max(a.y, b.y),
  };
}

/**
 * A place for a box on the page in which its middle lies: there, below as the page is seen, else
 * above. A full page is no reason to leave it.
 */
export function freeBox(box: Box): Box {
  const page = Math.max(0, pageIdxAtY((box.y1 + box.y2) / 2));
  const top = getPageTopY(page);
  const asSeen = (stored: Box): Box => turnWithPage(stored, page, rotOf(page));
  const taken = state.objects
    .filter((object) => !(object.type === "image" && object.doc))
    .flatMap((object) => getObjectBounds(object) ?? [])
    .map(({ x, y, w, h }) => asSeen({ x1: x, y1: y, x2: x + w, y2: y + h }));
  const sheet = asSeen({ x1: 0, y1: top, x2: PAGE_W, y2: top + PAGE_H });
  const seen = asSeen(box);
  const down = freeHeight(seen, sheet, taken) - seen.y1;
  return turnWithPage({ ...seen, y1: seen.y1 + down, y2: seen.y2 + down }, page, -rotOf(page));
}

/** How far down a box lies free among the others, as near below its own place as it can. */
function freeHeight({ x1, y1, x2, y2 }: Box, sheet: Box, others: readonly Box[]): number {
  const height = y2 - y1;
  const [first, last] = [sheet.y1 + EDGE, sheet.y2 - EDGE - height];
  // It may be higher than a page.
  if (last < first) return y1;
  const beside = others.filter((other) => other.x1 <= x2 && x1 <= other.x2);
  const nextFree = (from: number): number | undefined => {
    let y = from;
    while (y <= last) {
      const under = beside.filter((other) => other.y1 <= y + height && y <= other.y2);
      if (under.length === 0) return y;
      y = GAP + Math.max(...under.map((other) => other.y2));
    }
    return undefined;
  };
  const wanted = clamp(y1, first, last);
  return nextFree(wanted) ?? nextFree(first) ?? wanted;
}
