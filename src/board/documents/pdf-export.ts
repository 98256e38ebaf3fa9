/**
 * The notebook as a PDF file with one picture for each page. The pages are drawn and encoded
 * one after the other, so that a long notebook doesn't stop the board; all of them show the
 * board as it was when the export began.
 */
import { downloadFile } from "../../common/download";
import { el } from "../../common/el";
import { messageOf } from "../../common/errors";
import { readDataUrl } from "../../common/files";
import { clamp } from "../../common/number";
import { phoneService } from "../../platform/phone";
import { invokeDesktopCommand, isDesktopShell } from "../../platform/shell";
import { brand } from "../core/brand";
import { invalidateObjectCaches } from "../core/changes";
import { pause, penRests } from "../core/ink-first";
import { contentBottom } from "../core/page-edits";
import { getPageTopY, PAGE_STEP } from "../core/pages";
import { PAGE_H, PAGE_W, TOP_PAD } from "../core/paper/page-size";
import { decodePictures } from "../core/pictures";
import { renderPage } from "../core/scene";
import { frozenCopy } from "../core/snapshot-copies";
import { type BoardState, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { offerCommands } from "../input/upper-commands";
import { wireCommand } from "../selection/selection-buttons";
import { buildMultiPagePdfBlob, dataUrlToBytes } from "./pdf-file";

/** Pixels for each unit of a page. */
const SCALE = 2;
const PICTURE = { width: SCALE * PAGE_W, height: SCALE * PAGE_H };
const QUALITY = 0.92;
/** In points: as wide as A4 paper, with the form of our pages. */
const PAPER = { width: 595.28, height: (595.28 * PAGE_H) / PAGE_W };
const BESIDE_TURNED_SHEETS = "#ffffff";

/** A page counts as written on when something reaches this far into it. */
const REACH = 4;

/** Up to the last page that was written on. */
const getUsedExportPageCount = (): number =>
  clamp(Math.floor((contentBottom() - REACH - TOP_PAD) / PAGE_STEP) + 1, 1, state.pageCount);

/** What the drawing of a page looks up on the board. */
type Content = Pick<BoardState, "objects" | "pageCount" | "pageRot" | "paperTemplate">;

const copyContent = (): Content => ({
  objects: state.objects.map(frozenCopy),
  pageCount: state.pageCount,
  pageRot: { ...state.pageRot },
  paperTemplate: state.paperTemplate,
});

/** Draws with other content on the board, which nobody sees: no frame comes in between. */
function drawWith(content: Content, draw: () => void): void {
  const { objects, pageCount, pageRot, paperTemplate } = state;
  Object.assign(state, content);
  try {
    draw();
  } finally {
    Object.assign(state, { objects, pageCount, pageRot, paperTemplate });
  }
}

/** A newer export takes the place of one that is still drawing. */
let latest = 0;

/** The pages as JPEG files; null when a newer export has begun. */
async function drawPages(count: number): Promise<Blob[] | null> {
  const turn = ++latest;
  const content = copyContent();
  const canvas = el("canvas", PICTURE);
  const ctx = canvas.getContext("2d", { alpha: false });
  if (!ctx) throw new Error("không có chỗ để vẽ trang");
  const draw = (page: number) =>
    drawWith(content, () => {
      ctx.setTransform(SCALE, 0, 0, SCALE, 0, -SCALE * getPageTopY(page));
      renderPage(ctx, page, content.objects, BESIDE_TURNED_SHEETS);
    });
  const tellProgress = progress(count);
  const files: Blob[] = [];
  await decodePictures(content.objects);
  for (let page = 0; page < count && turn === latest; page++) {
    tellProgress(page);
    await penRests();
    draw(page);
    // The drawing asks for the fonts that it misses.
    if (document.fonts.status === "loading") {
      await document.fonts.ready;
      draw(page);
    }
    files.push(encode(canvas));
    // Input and frames come in between; a hidden page has none, and its timers are slow.
    if (!document.hidden) await pause(0);
  }
  content.objects.forEach(invalidateObjectCaches);
  return turn === latest ? files : null;
}

/** At once: the way that calls back waits for an idle moment, up to a second for each page. */
function encode(canvas: HTMLCanvasElement): Blob {
  const url = canvas.toDataURL("image/jpeg", QUALITY);
  if (!url.startsWith("data:image/jpeg")) throw new Error("không đủ bộ nhớ");
  return new Blob([dataUrlToBytes(url)]);
}

const PROGRESS_MS = 1000;

/** Says how far an export has come that takes its time. */
function progress(count: number): (page: number) => void {
  let toldAt = performance.now();
  return (page) => {
    if (performance.now() - toldAt < PROGRESS_MS) return;
    toldAt = performance.now();
    showToast(`Đang tạo PDF: trang ${page + 1} / ${count}`);
  };
}

const twoDigits = (value: number): string => String(value).padStart(2, "0");

function fileName(): string {
  const now = new Date();
  const day = [now.getFullYear(), twoDigits(now.getMonth() + 1), twoDigits(now.getDate())].join("-");
  return `${brand.embedPdfPrefix}-${day}-${twoDigits(now.getHours())}${twoDigits(now.getMinutes())}.pdf`;
}

async function readBase64(file: Blob): Promise<string> {
  const url = await readDataUrl(file);
  return url.slice(url.indexOf(",") + 1);
}

/** Gives the file to the user in the way of the shell. What was done, or null when the user cancelled. */
async function deliver(file: Blob, name: string): Promise<string | null> {
  const files = phoneService("files");
  const sheet = phoneService("share");
  if (files?.writeToCache && sheet?.share) {
    try {
      const { uri } = await files.writeToCache({ path: name, data: await readBase64(file) });
      await sheet.share({ title: brand.embedPdfTitle, url: uri, dialogTitle: "Lưu hoặc gửi file PDF" });
    } catch (error) {
      if (/cancel/i.test(messageOf(error))) return null;
      throw error;
    }
    return "Đã tạo PDF";
  }
  const saved = "Đã lưu bài giảng ra PDF";
  if (isDesktopShell()) {
    const args = { filename: name, dataBase64: await readBase64(file) };
    return (await invokeDesktopCommand("save_pdf", args)) ? saved : null;
  }
  downloadFile(file, name);
  return saved;
}

/** Whether the user has the file. */
export async function exportNotebookPdf(): Promise<boolean> {
  settleText.send();
  const count = getUsedExportPageCount();
  const name = fileName();
  try {
    const pages = await drawPages(count);
    const done = pages && (await deliver(buildMultiPagePdfBlob(pages, PAPER, PICTURE), name));
    if (done) showToast(`${done} (${count} trang)!`);
    return Boolean(done);
  } catch (error) {
    showToast(`Không lưu được PDF: ${messageOf(error)}`);
    return false;
  }
}

export function startPdfExport(): void {
  offerCommands({ exportNotebookPdf });
  wireCommand("btnExportPdf", exportNotebookPdf);
}
