/**
 * Decoded pictures by their data URL. They stay for as long as the page is open, so a
 * picture that an undo brings back is there at once. Whoever creates a picture may put
 * it in itself. Nothing but picture data is ever loaded: a stored board must not make
 * the page fetch addresses.
 */
import { requestViewRender } from "./changes";

export const imageCache = new Map<string, HTMLImageElement>();

export const isPictureSource = (src: unknown): src is string =>
  typeof src === "string" && src.startsWith("data:image/");

/** The picture when it can be drawn; the board is drawn again when one has been decoded. */
export function getPicture(src: string): HTMLImageElement | null {
  let picture = imageCache.get(src);
  if (!picture) {
    if (!isPictureSource(src)) return null;
    picture = new Image();
    picture.onload = requestViewRender;
    picture.src = src;
    imageCache.set(src, picture);
  }
  return picture.complete && picture.naturalWidth > 0 ? picture : null;
}
