/**
 * What the split pane shows: the pages of a PDF file, or pictures. Both draw their pages for
 * the list and give parts of them to the notebook.
 */
import { el } from "../../common/el";
import { readDataUrl } from "../../common/files";
import { clamp } from "../../common/number";
import { decodePicture, redrawPicture } from "../core/pictures";
import { drawPdfPage, openPdf, pdfPageSize } from "./pdf-reader";

export interface PageSize {
  width: number;
  height: number;
}

/** A part of a page, each figure as a fraction of the page's size. */
export interface PagePart {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface SplitDocument {
  pages: readonly PageSize[];
  /** The page for a sheet so many device pixels wide. */
  draw(page: number, width: number): Promise<HTMLElement>;
  /** A part of the page as a picture. */
  cut(page: number, part: PagePart): Promise<string>;
  whole(page: number): Promise<string>;
  close(): void;
}

const SNIP_QUALITY = 0.92;
const PAGE_QUALITY = 0.9;
const SMALLEST_CUT = 4;

/** Cuts a part out of a picture; its longer side gets at most `most` pixels. */
function cutOut(source: CanvasImageSource, size: PageSize, part: PagePart, most: number): string {
  const left = Math.round(part.x * size.width);
  const top = Math.round(part.y * size.height);
  const w = Math.max(SMALLEST_CUT, Math.min(size.width - left, Math.round(part.w * size.width)));
  const h = Math.max(SMALLEST_CUT, Math.min(size.height - top, Math.round(part.h * size.height)));
  const scale = Math.min(1, most / Math.max(w, h));
  const width = Math.max(SMALLEST_CUT, Math.round(w * scale));
  const height = Math.max(SMALLEST_CUT, Math.round(h * scale));
  return redrawPicture("", { width, height, quality: SNIP_QUALITY, type: "image/jpeg" }, (ctx) => {
    ctx.fillStyle = "#ffffff";
    ctx.fillRect(0, 0, width, height);
    ctx.drawImage(source, left, top, w, h, 0, 0, width, height);
  });
}

/** Pixels for each point of a page that parts are cut from: at least 1800 across, within limits. */
const sharpScale = ({ width }: PageSize): number => clamp(1800 / width, 1.8, 2.6);

export async function openPdfPages(file: File): Promise<SplitDocument> {
  const pdf = await openPdf(file);
  const pages: PageSize[] = [];
  for (let k = 1; k <= pdf.numPages; k++) pages.push(pdfPageSize(await pdf.getPage(k)));

  /** The page that was cut from last: the next cut is often from the same one. */
  let sharp: { page: number; canvas: HTMLCanvasElement } | null = null;
  const sharpPage = async (page: number): Promise<HTMLCanvasElement> => {
    if (sharp?.page === page) return sharp.canvas;
    const sheet = await pdf.getPage(page + 1);
    const canvas = await drawPdfPage(sheet, sharpScale(pdfPageSize(sheet)));
    sharp = { page, canvas };
    return canvas;
  };

  return {
    pages,
    draw: async (page, width) => {
      const sheet = await pdf.getPage(page + 1);
      return drawPdfPage(sheet, width / pdfPageSize(sheet).width);
    },
    cut: async (page, part) => {
      const canvas = await sharpPage(page);
      return cutOut(canvas, canvas, part, Number.POSITIVE_INFINITY);
    },
    whole: async (page) => (await sharpPage(page)).toDataURL("image/jpeg", PAGE_QUALITY),
    close: () => void pdf.destroy(),
  };
}

const MAX_SNIP = 1800;

export async function openPictures(files: readonly File[]): Promise<SplitDocument> {
  const pictures = await Promise.all(
    files.map(async (file) => {
      const picture = await decodePicture(await readDataUrl(file));
      if (!picture) throw new Error(`không đọc được ảnh ${file.name}`);
      return picture;
    }),
  );
  const pictureOf = (page: number): HTMLImageElement => {
    const picture = pictures[page];
    if (!picture) throw new Error(`no page ${page}`);
    return picture;
  };
  const sizeOf = ({ naturalWidth, naturalHeight }: HTMLImageElement): PageSize => ({
    width: naturalWidth,
    height: naturalHeight,
  });
  return {
    pages: pictures.map(sizeOf),
    draw: async (page) => el("img", { src: pictureOf(page).src, alt: "", draggable: false }),
    cut: async (page, part) => cutOut(pictureOf(page), sizeOf(pictureOf(page)), part, MAX_SNIP),
    whole: async (page) => pictureOf(page).src,
    close: () => undefined,
  };
}
