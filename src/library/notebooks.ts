/**
 * The way between the library and the board: opening a notebook, coming back, and what
 * the library notes down after each save. Whoever leaves a notebook writes it first; what
 * can't be written is kept in memory, and the library says so.
 */
import { giveRoom } from "../board/bars/board-room";
import { session } from "../board/core/state";
import { TavBoard, tryFlush } from "../board/saving/saving";
import { findId } from "../common/el";
import { expectSecondPress } from "../common/second-press";
import { homeToast, setHomeShown } from "./home-layer";
import {
  findEntry,
  library,
  libraryChanged,
  loadLibrary,
  renewThumbOf,
  saveIndex,
  snapThumb,
} from "./library-store";

const APP_NAME = "Kelvo";
const COVER_DELAY_MS = 5000;
const COVER_RETRY_MS = 1000;
/** After so long without an answer people press again. */
const SILENCE_MS = 800;

/** The notebook's name beside the logo and on the window. */
function titleBoard(name: string | null): void {
  const label = findId("brandName");
  if (label) label.textContent = name ?? APP_NAME;
  document.title = name ? `${name} - ${APP_NAME}` : APP_NAME;
}

/** How many notebooks were opened since the start. */
let openings = 0;

export async function openNotebook(id: string, fresh?: { paper: string }): Promise<void> {
  const entry = findEntry(id);
  if (!entry) return;
  openings++;
  const telling = setInterval(() => homeToast(`Đang mở vở "${entry.name}"...`), SILENCE_MS);
  try {
    await tryFlush();
    await TavBoard.open(id, fresh);
  } finally {
    clearInterval(telling);
  }
  // Another notebook was chosen meanwhile.
  if (TavBoard.current() !== id) return;
  titleBoard(entry.name);
  setHomeShown(false);
  expectSecondPress();
  giveRoom();
}

/** Shows the library again; the notebook stays open behind it. */
async function enterHome(): Promise<void> {
  const id = TavBoard.current();
  const before = openings;
  await tryFlush();
  // A file that came in meanwhile has opened its notebook.
  if (openings !== before) return;
  if (id !== null && findEntry(id)) void snapThumb(id);
  titleBoard(null);
  libraryChanged.send();
  setHomeShown(true);
}

let started: Promise<void> | undefined;

let tellReady: () => void;
/** Done when the library is there; what comes from outside waits for it. */
export const libraryReady = new Promise<void>((resolve) => {
  tellReady = resolve;
});

async function takeFirstCover(): Promise<void> {
  await TavBoard.open("default");
  await snapThumb("default");
  await TavBoard.open(null);
}

async function start(): Promise<void> {
  await loadLibrary();
  await TavBoard.open(null);
  // The single board of older versions has no cover picture yet.
  if (findEntry("default") && !library.thumbs.has("default")) await takeFirstCover().catch(() => undefined);
  await enterHome();
}

/** Reads the library and shows it; nothing of it is used before this has ended. */
export function startLibrary(): Promise<void> {
  started ??= start().finally(tellReady);
  return started;
}

export async function showHome(): Promise<void> {
  await libraryReady;
  await enterHome();
}

/** Takes the cover of a notebook that has just come in, unless another one is open by then. */
export function snapSoon(id: string, delay: number): void {
  setTimeout(() => {
    if (TavBoard.current() === id) void snapThumb(id);
  }, delay);
}

let coverIsDue = false;

function planCover(id: string, delay: number): void {
  if (coverIsDue) return;
  coverIsDue = true;
  setTimeout(renewCover, delay, id);
}

function renewCover(id: string): void {
  coverIsDue = false;
  if (TavBoard.current() !== id) return;
  // Drawing a cover would be felt in the stroke.
  if (session.interaction) planCover(id, COVER_RETRY_MS);
  else void renewThumbOf(id).catch(() => undefined);
}

/** After a save: the notebook's date, and at most every five seconds its cover. */
export function touchNotebook(id: string): void {
  const entry = findEntry(id);
  if (!entry) return;
  entry.updated = Date.now();
  saveIndex().catch(() => {
    // The next change writes the whole index again.
  });
  planCover(id, COVER_DELAY_MS);
}
