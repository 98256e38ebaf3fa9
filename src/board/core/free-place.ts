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
export const newPlace = (box: Box): Turned => freeBox(standUpright(box));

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

/** Where something may lie on a page as it is seen, from the upper left corner of that page. */
interface Place {
  page: number;
  x: number;
  y: number;
  w: number;
  h: number;
}

/** A left edge that something may take, and how far it may reach into what lies beside it there. */
interface Column {
  x: number;
  touch: number;
}

function storedPlace({ page, x, y, w, h }: Place): Turned {
  const { asStored, sheet } = seenPage(page);
  const trot = uprightOn(page);
  return { ...asStored(sheet.x1 + x, sheet.y1 + y, w, h), ...(trot && { trot }) };
}

/** The lowest height at which something so high ends on its page. */
function lowestOn({ page, h }: Pick<Place, "page" | "h">): number {
  const { sheet } = seenPage(page);
  return sheet.y2 - sheet.y1 - EDGE - h;
}

/**
 * The first place at which nothing lies yet: from each of the wished ones downwards, column after column. Where there
 * is none, it is the first wished one on whose page there would be room.
 */
function firstFree(wished: readonly [Place, ...Place[]], columns?: readonly Column[]): Turned {
  for (const place of wished) {
    const { sheet, taken } = seenPage(place.page);
    for (const { x, touch } of columns ?? [{ x: place.x, touch: 0 }]) {
      const left = sheet.x1 + x;
      const beside = taken.filter((other) => other.x1 + touch <= left + place.w && left + touch <= other.x2);
      const y = freeHeight(place.h, sheet.y1 + place.y, sheet.y1 + lowestOn(place), beside);
      if (y !== undefined) return storedPlace({ ...place, x, y: y - sheet.y1 });
    }
  }
  return storedPlace(asideOfOthers(wished.find((place) => place.y <= lowestOn(place)) ?? wished[0]));
}

/** Not exactly on what begins in the same place: one must see that there are several. */
function asideOfOthers(place: Place): Place {
  const { x, y, w, page } = place;
  const { sheet, taken } = seenPage(page);
  const isHidden = taken.some(({ x1, y1 }) => Math.hypot(x1 - sheet.x1 - x, y1 - sheet.y1 - y) < GAP / 2);
  const aside = (at: number, most: number): number => (at + GAP <= most ? at + GAP : at);
  const next = { ...place, x: aside(x, sheet.x2 - sheet.x1 - w), y: aside(y, lowestOn(place)) };
  return isHidden && (next.x > x || next.y > y) ? asideOfOthers(next) : place;
}

/** From the left of a page to what is stacked on it, and from the top of a next page down to the first. */
const STACK = { left: 40, top: 28 };

/**
 * A place for one of several things that stand one below the other: so far down a page as it is
 * seen, below what lies there, or on the next page with room, if need be a new one.
 */
export function stackedPlace(w: number, h: number, page: number, from: number = STACK.top): Turned {
  const here = { page, x: STACK.left, y: Math.max(STACK.top, from), w, h };
  const next = Array.from({ length: Math.max(1, state.pageCount - page) }, (_, i) => ({
    ...here,
    page: page + 1 + i,
    y: STACK.top,
  }));
  return firstFree([here, ...next]);
}

/**
 * A place for a box on the page in which its middle lies: there, below as the page is seen, at one of the sides, or
 * above. When that page is full, the next one may have room; further away nobody would look for it.
 */
export function freeBox(box: Box): Turned {
  const page = Math.max(0, pageIdxAtY((box.y1 + box.y2) / 2));
  const { asSeen, sheet } = seenPage(page);
  const seen = asSeen(box);
  const [x, w, h] = [seen.x1 - sheet.x1, seen.x2 - seen.x1, seen.y2 - seen.y1];
  const lowest = lowestOn({ page, h });
  // It may be higher than a page.
  const y = lowest < EDGE ? seen.y1 - sheet.y1 : clamp(seen.y1 - sheet.y1, EDGE, lowest);
  const here = { page, x, y, w, h };
  const above = { ...here, y: EDGE };
  const hasNext = page + 1 < state.pageCount && rotOf(page + 1) === rotOf(page);
  const right = sheet.x2 - sheet.x1 - w;
  return firstFree(
    [here, above, ...(hasNext ? [{ ...above, page: page + 1 }] : [])],
    [
      { x, touch: 0 },
      { x: right - SIDE, touch: 0 },
      { x: right - LEAST_SIDE, touch: TOUCH },
      { x: LEAST_SIDE, touch: TOUCH },
    ],
  );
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
