/** Where on the page something new lands: where it is wanted, or the next place at which nothing lies yet. */
import { clamp, toRadians } from "../../common/number";
import { type Box, isDocPage } from "./model";
import { getObjectBounds } from "./object-geometry";
import { getPageTopY, pageIdxAtY, rotOf } from "./pages";
import { PAGE_H, PAGE_W } from "./paper/page-size";
import { rotatePointAround } from "./shapes/catalogue";
import { state } from "./state";
import { standUpright, type Turned, uprightOn } from "./upright";

const GAP = 24;
/** From the upper and lower edge of a page to what is placed by itself. */
const EDGE = 20;
/** From its sides to what had to move aside, so that a phone shows its handles; where that is too much, the least. */
const SIDE = 32;
const LEAST_SIDE = 8;
/** Two things side by side may touch by this much: else two figures wouldn't fit on a page. */
const TOUCH = 16;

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

/** A page as it is seen: its paper, what lies on it, and the way there and back. */
function seenPage(page: number) {
  const top = getPageTopY(page);
  const asSeen = (stored: Box): Box => turnWithPage(stored, page, rotOf(page));
  return {
    asSeen,
    asStored: (x: number, y: number, w: number, h: number): Box =>
      turnWithPage({ x1: x, y1: y, x2: x + w, y2: y + h }, page, -rotOf(page)),
    sheet: asSeen({ x1: 0, y1: top, x2: PAGE_W, y2: top + PAGE_H }),
    taken: state.objects
      .filter((object) => !isDocPage(object))
      .flatMap((object) => getObjectBounds(object) ?? [])
      .map(({ x, y, w, h }) => asSeen({ x1: x, y1: y, x2: x + w, y2: y + h })),
  };
}

/** From the left of a page to what is stacked on it, and from the top of a next page down to the first. */
const STACK = { left: 40, top: 28 };

/**
 * A place for one of several things that stand one below the other: so far down a page as it is
 * seen, below what lies there, or on the next page with room.
 */
export function stackedPlace(w: number, h: number, page: number, from: number = STACK.top): Turned {
  const { asStored, sheet, taken } = seenPage(page);
  const x = sheet.x1 + STACK.left;
  const beside = taken.filter((other) => other.x1 <= x + w && x <= other.x2);
  const y = freeHeight(h, sheet.y1 + Math.max(STACK.top, from), sheet.y2 - EDGE - h, beside);
  // What is higher than a page finds room on none.
  if (y === undefined && h + STACK.top + EDGE <= sheet.y2 - sheet.y1) return stackedPlace(w, h, page + 1);
  const trot = uprightOn(page);
  return { ...asStored(x, y ?? sheet.y1 + from, w, h), ...(trot && { trot }) };
}

/**
 * A place for a box on the page in which its middle lies: there, below as the page is seen, else
 * at one of the sides, else above. A full page is no reason to leave it.
 */
export function freeBox(box: Box): Box {
  const page = Math.max(0, pageIdxAtY((box.y1 + box.y2) / 2));
  const { asSeen, asStored, sheet, taken } = seenPage(page);
  const seen = asSeen(box);
  const [w, h] = [seen.x2 - seen.x1, seen.y2 - seen.y1];
  const at = (x: number, y: number): Box => asStored(x, y, w, h);
  const [first, last] = [sheet.y1 + EDGE, sheet.y2 - EDGE - h];
  // It may be higher than a page.
  if (last < first) return at(seen.x1, seen.y1);
  const wanted = clamp(seen.y1, first, last);
  const columns = [
    { x: seen.x1, touch: 0 },
    { x: sheet.x2 - SIDE - w, touch: 0 },
    { x: sheet.x2 - LEAST_SIDE - w, touch: TOUCH },
    { x: sheet.x1 + LEAST_SIDE, touch: TOUCH },
  ];
  for (const from of [wanted, first]) {
    for (const { x, touch } of columns) {
      const beside = taken.filter((other) => other.x1 + touch <= x + w && x + touch <= other.x2);
      const y = freeHeight(h, from, last, beside);
      if (y !== undefined) return at(x, y);
    }
  }
  return at(seen.x1, wanted);
}

/** The first height between two at which something so high lies free of the others. */
function freeHeight(height: number, from: number, last: number, others: readonly Box[]): number | undefined {
  let y = from;
  while (y <= last) {
    const under = others.filter((other) => other.y1 <= y + height && y <= other.y2);
    if (under.length === 0) return y;
    y = GAP + Math.max(...under.map((other) => other.y2));
  }
  return undefined;
}
