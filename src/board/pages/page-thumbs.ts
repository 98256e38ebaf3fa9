/**
 * The pictures on the cards of the page panel. Each is drawn when its card is in sight and its
 * page looks different from before: one after the other, and never while the pen is down.
 */
import { el } from "../../common/el";
import { fontLoadGen } from "../core/fonts";
import { pause, penRests } from "../core/ink-first";
import type { BoardObject } from "../core/model";
import { getObjectBounds } from "../core/object-geometry";
import { pageIdxAtY, rotOf } from "../core/pages";
import { decodePictures } from "../core/pictures";
import { frozenCopy } from "../core/snapshot-copies";
import { session, state } from "../core/state";
import { renderPageThumb } from "../saving/thumb";

interface Thumb {
  page: number;
  image: HTMLImageElement;
  inSight: boolean;
  /** The page has not been looked at since the last change. */
  unsure: boolean;
  /** What the picture was drawn from. */
  look: readonly unknown[];
}

let thumbs = new Map<Element, Thumb>();
/** The objects that reach into each page; null after a change. */
let contents: BoardObject[][] | null = null;
let observer: IntersectionObserver | undefined;

/** Pictures a little above and below what the list shows are drawn too. */
export function startThumbs(list: HTMLElement): void {
  observer = new IntersectionObserver(onSight, { root: list, rootMargin: "300px 0px" });
}

/** The image for a page's card. */
export function createThumb(page: number): HTMLImageElement {
  const image = el("img", { alt: "", draggable: false });
  thumbs.set(image, { page, image, inSight: false, unsure: true, look: [] });
  observer?.observe(image);
  return image;
}

/** For another notebook, whose cards are new. */
export function forgetThumbs(): void {
  observer?.disconnect();
  thumbs = new Map();
}

function onSight(entries: readonly IntersectionObserverEntry[]): void {
  for (const { target, isIntersecting } of entries) {
    const thumb = thumbs.get(target);
    if (thumb) thumb.inSight = isIntersecting;
  }
  void drawThumbs();
}

/** The pages may have changed. */
export function refreshThumbs(): void {
  contents = null;
  for (const thumb of thumbs.values()) thumb.unsure = true;
  void drawThumbs();
}

function contentsByPage(): BoardObject[][] {
  const pages = Array.from({ length: state.pageCount }, (): BoardObject[] => []);
  for (const object of state.objects) {
    const bounds = getObjectBounds(object);
    if (!bounds) continue;
    const first = Math.max(0, pageIdxAtY(bounds.y));
    const end = pageIdxAtY(bounds.y + bounds.h) + 1;
    for (const page of pages.slice(first, Math.max(first, end))) page.push(object);
  }
  return pages;
}

/** Equal lists mean equal pictures: an object that changed has another copy. */
const lookOf = (page: number, objects: readonly BoardObject[]): unknown[] => [
  state.paperTemplate,
  rotOf(page),
  fontLoadGen,
  ...objects.map(frozenCopy),
];

const isSame = (a: readonly unknown[], b: readonly unknown[]): boolean =>
  a.length === b.length && a.every((part, i) => part === b[i]);

let drawing = false;

async function drawThumbs(): Promise<void> {
  if (drawing) return;
  drawing = true;
  try {
    // The change that led here is shown on the board first.
    await pause(0);
    for (let thumb = nextThumb(); thumb; thumb = nextThumb()) {
      await penRests();
      await drawThumb(thumb);
    }
  } finally {
    drawing = false;
  }
}

const nextThumb = (): Thumb | undefined =>
  [...thumbs.values()].find(({ inSight, unsure }) => inSight && unsure);

async function drawThumb(thumb: Thumb): Promise<void> {
  const { page, image } = thumb;
  contents ??= contentsByPage();
  const objects = contents[page] ?? [];
  const look = lookOf(page, objects);
  thumb.unsure = false;
  if (isSame(look, thumb.look)) return;
  await decodePictures(objects);
  // Lets the board draw its frames between two pictures.
  await pause(0);
  if (session.interaction) {
    thumb.unsure = true;
    return;
  }
  thumb.look = look;
  image.src = renderPageThumb(page, objects);
}
