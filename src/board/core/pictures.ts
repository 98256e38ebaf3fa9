/**
 * Decoded pictures by their data URL. They stay for as long as the notebook is open, so a
 * picture that an undo brings back is there at once. Nothing but picture data is ever loaded:
 * a stored board must not make the page fetch addresses.
 */
import { el } from "../../common/el";
import { toRadians } from "../../common/number";
import { requestViewRender } from "./changes";
import type { BoardObject } from "./model";
import { boardReplaced, state } from "./state";

const imageCache = new Map<string, HTMLImageElement>();
/** What each turned picture was made from: turned on it loses nothing more, and turned back it is the old one. */
const turned = new Map<string, { from: string; by: number }>();

boardReplaced.connect(() => {
  const shown = new Set(state.objects.map((object) => object.type === "image" && object.src));
  for (const src of imageCache.keys()) if (!shown.has(src)) imageCache.delete(src);
  turned.clear();
});

export const isPictureSource = (src: unknown): src is string =>
  typeof src === "string" && src.startsWith("data:image/");

/** The picture, which may still be on its way; the board is drawn again when it has been decoded. */
function loadPicture(src: string): HTMLImageElement | null {
  const known = imageCache.get(src);
  if (known || !isPictureSource(src)) return known ?? null;
  const picture = new Image();
  picture.onload = () => requestViewRender();
  picture.src = src;
  imageCache.set(src, picture);
  return picture;
}

const ifDrawable = (picture: HTMLImageElement | null): HTMLImageElement | null =>
  picture?.complete && picture.naturalWidth > 0 ? picture : null;

/** The picture when it can be drawn. */
export const getPicture = (src: string): HTMLImageElement | null => ifDrawable(loadPicture(src));

/** The picture once it can be drawn; null when it never will be. */
export async function decodePicture(src: string): Promise<HTMLImageElement | null> {
  const picture = loadPicture(src);
  try {
    await picture?.decode();
  } catch {
    return null;
  }
  return ifDrawable(picture);
}

/** Done when the pictures among the objects can be drawn, as far as they ever can. */
export async function decodePictures(objects: readonly BoardObject[]): Promise<void> {
  await Promise.all(objects.map((object) => object.type === "image" && decodePicture(object.src)));
}

/** A part of a picture or the picture turned is stored in a format that keeps what is clear in it. */
const ENCODINGS: readonly (readonly [source: RegExp, type: string])[] = [
  [/^data:image\/(png|gif)/, "image/png"],
  [/^data:image\/webp/, "image/webp"],
];

const encodingFor = (src: string): string =>
  ENCODINGS.find(([source]) => source.test(src))?.[1] ?? "image/jpeg";

interface Redrawing {
  width: number;
  height: number;
  /** Of a JPEG, 0 to 1. */
  quality: number;
  /** Media type; the one that fits the source unless given. */
  type?: string;
}

/** Makes a new picture from another one. Its data URL, or the old one when the browser can't. */
export function redrawPicture(
  src: string,
  { width, height, quality, type = encodingFor(src) }: Redrawing,
  draw: (ctx: CanvasRenderingContext2D) => void,
): string {
  const canvas = el("canvas", { width, height });
  const ctx = canvas.getContext("2d");
  if (!ctx) return src;
  draw(ctx);
  // A surface that is too large for the browser encodes to nothing.
  const made = canvas.toDataURL(type, quality);
  if (!isPictureSource(made)) return src;
  getPicture(made);
  return made;
}

/** The picture turned clockwise; unturned while it isn't decoded. */
export function rotateImageSrc(src: string, degrees: number): string {
  const { from, by: before } = turned.get(src) ?? { from: src, by: 0 };
  const by = (((before + degrees) % 360) + 360) % 360;
  if (!by) return from;
  for (const [made, way] of turned) if (way.from === from && way.by === by) return made;
  const picture = getPicture(from);
  if (!picture) return src;
  const { naturalWidth: w, naturalHeight: h } = picture;
  const [width, height] = by % 180 ? [h, w] : [w, h];
  const made = redrawPicture(from, { width, height, quality: 0.88 }, (ctx) => {
    ctx.translate(width / 2, height / 2);
    ctx.rotate(toRadians(by));
    ctx.drawImage(picture, -w / 2, -h / 2);
  });
  if (made === from) return src;
  turned.set(made, { from, by });
  return made;
}
