/**
 * A document beside the notebook: one reads it while writing, cuts questions out of it, or
 * takes all of it over into the notebook. The pane is built when it is first opened.
 */

import columns from "lucide-static/icons/columns-2.svg?raw";
import minus from "lucide-static/icons/minus.svg?raw";
import plus from "lucide-static/icons/plus.svg?raw";
import close from "lucide-static/icons/x.svg?raw";
import { byId, el, findId, setPressed } from "../../common/el";
import { messageOf } from "../../common/errors";
import { DOCUMENTS, filePicker, isDocument, isPdf } from "../../common/files";
import { icon } from "../../common/icon";
import { consumeKey, isComposing } from "../../common/keys";
import { clamp } from "../../common/number";
import { readNumber, writeText } from "../../common/storage";
import { sideButton } from "../bars/app-sidebar";
import { giveRoom, hasRoomForOnePanel } from "../bars/board-room";
import { AUDIENCE } from "../core/setting";
import { showToast } from "../core/toast";
import { isAnyModalOrHomeOpen } from "../input/popovers";
import { above, offerCommands } from "../input/upper-commands";
import { importDocuments } from "./document-import";
import { insertImageDataUrl } from "./picture-insertion";
import { drawSnip } from "./snip";
import { openPdfPages, openPictures, type SplitDocument } from "./split-document";
import { layoutPages, mountPages, pageList, scrollToPage, zoomPages } from "./split-pages";
import "./split-pane.css";

/**
 * Shows a document in a pane beside the board and hands parts of it to the notebook as pictures.
 * Files enter through load, which opens the pane and starts open; the result goes to show, which
 * mounts the pages and ends any cutting. The toolbar is derived from the shared state (shown,
 * sources, isSnipping), so a change to these has to reach syncToolbarState, normally by way of
 * setSnipMode. Clicks inside the pane are matched to ACTIONS by the name a button carries.
 * startSplitPane only wires the opener; toggle builds the pane on demand.
 */
const isOpen = (): boolean => document.body.classList.contains("split-on");

// The document

let shown: SplitDocument | null = null;
/** Everything that was opened last, for the notebook. */
let sources: File[] = [];
/** Counts the openings, so that one that was overtaken can tell. */
let openings = 0;

const documentName = el("span", { class: "sp-name" }, "Chưa mở tài liệu");

/**
 * Takes a number before it waits, and only the newest opening may touch the pane afterwards. If a
 * second file is opened while the first still loads, openings is 2 while the first call holds 1,
 * so the first closes its document instead of showing it.
 */
async function open(files: File[]): Promise<void> {
  const opening = ++openings;
  const pdf = files.find(isPdf);
  // Set before show, whose toolbar update reads it: the import button is usable while the document
  // is still loading.
  sources = files;
  documentName.textContent = documentName.title = (pdf ?? files[0])?.name ?? "";
  show(null, note("Đang mở tài liệu..."));
  try {
    const opened = await (pdf ? openPdfPages(pdf) : openPictures(files));
    if (opening === openings) show(opened);
    else opened.close();
  } catch (error) {
    // A late failure of an overtaken opening must not wipe the sources or the pages of the newer
    // one.
    if (opening !== openings) return;
    // Cleared before show, so that the import button is disabled together with the message.
    sources = [];
    show(null, note(`Không mở được file này (${messageOf(error).slice(0, 80)}).`));
  }
}

const note = (text: string): HTMLElement => el("p", { class: "sp-note" }, text);

/**
 * With null, the given elements are passed on to stand in for pages. Ending the snip mode comes
 * last because it also refreshes the buttons, which depend on the new value of shown.
 */
function show(opened: SplitDocument | null, ...instead: HTMLElement[]): void {
  shown = opened;
  mountPages(opened, ...instead);
  setSnipMode(false);
}

/** The first PDF file, or else all pictures; other files are passed over. */
function load(files: Iterable<File>): void {
  // Comes first because it builds the pane that the pages are shown in.
  toggle(true);
  // If no usable file remains, the pane opens but keeps what it was showing.
  const documents = [...files].filter(isDocument);
  if (documents.length) void open(documents);
}

// Cutting

let isSnipping = false;
/** The next cut ends it. */
let snipsOnce = false;

/**
 * Asking for it without a document leaves it off, and once has no effect unless cutting is really
 * on.
 */
function setSnipMode(on: boolean, once = false): void {
  isSnipping = on && shown !== null;
  snipsOnce = isSnipping && once;
  syncToolbarState();
}

/** Puts a part of the document into the notebook. */
async function insert(
  picture: Promise<string>,
  options: { width: number; fromPdfSnip?: boolean },
): Promise<void> {
  try {
    // The picture is passed on as a promise. Whatever failure comes back from here ends in the
    // toast, so callers can drop the promise of insert.
    await insertImageDataUrl(picture, options);
  } catch {
    showToast("Không cắt được trang này");
  }
}

/** The width of a whole page's snip, in page units; a small one stays readable. */
const snipWidth = (part: number): number => Math.round(clamp(820 * part, 240, 820));

/**
 * True from the press until drawSnip is done, so that a second pointer can't start another cut
 * meanwhile.
 */
let isPressed = false;

async function onPress(event: PointerEvent): Promise<void> {
  const sheet = event.target instanceof Element ? event.target.closest<HTMLElement>(".sp-sheet") : null;
  // Remembered at the press: the cut is taken from the document whose sheet was pressed, even if
  // shown changes during the drag.
  const from = shown;
  if (!isSnipping || !from || !sheet || isPressed || event.button !== 0) return;
  event.preventDefault();
  event.stopPropagation();
  isPressed = true;
  const part = await drawSnip(event, sheet);
  isPressed = false;
  // Escape may have ended it meanwhile.
  if (!part || !isSnipping) return;
  // A part of width 0.5 comes in 410 wide; one of 0.1 would be 82 and is raised to 240.
  await insert(from.cut(Number(sheet.dataset.i), part), { width: snipWidth(part.w), fromPdfSnip: true });
  // Reached only after a finished cut. A drag that yielded no part returned above, so the single
  // cut is still to be had.
  if (snipsOnce) setSnipMode(false);
}

/**
 * Takes Escape only while cutting in an open pane. During text composition, or with a dialog or
 * the home screen open, the key is left to them.
 */
function onKeyDown(event: KeyboardEvent): void {
  if (event.key !== "Escape" || !isSnipping || !isOpen() || isComposing(event) || isAnyModalOrHomeOpen())
    return;
  consumeKey(event);
  setSnipMode(false);
}

// What the buttons do

async function importAll(): Promise<void> {
  if (!sources.length) return;
  // Works from the files as they were opened, not from the mounted pages. The pane stays open if
  // nothing was imported or the chosen mode is "split".
  const { imported, mode } = await importDocuments(sources);
  if (imported && mode !== "split") toggle(false);
}

/** By the name that a button carries; those of a page carry its index too. */
const ACTIONS: ReadonlyMap<string, (page: number) => void> = new Map<string, (page: number) => void>([
  ["file", () => picker.click()],
  ["importFile", () => findId("fileDocInput")?.click()],
  ["close", () => toggle(false)],
  ["snip", () => setSnipMode(!isSnipping)],
  ["snipOff", () => setSnipMode(false)],
  [
    "snipPage",
    (page) => {
      // The second argument ends the mode after one cut.
      setSnipMode(true, true);
      scrollToPage(page);
    },
  ],
  ["importAll", () => void importAll()],
  ["in", () => zoomPages(1.2)],
  ["out", () => zoomPages(1 / 1.2)],
  ["ins", (page) => shown && void insert(shown.whole(page), { width: 520 })],
]);

/**
 * One listener on the pane serves buttons that are mounted later as well, and closest finds the
 * button when its icon was hit. A click elsewhere looks up an empty name, which has no action.
 * Buttons without an index pass NaN, which their actions ignore.
 */
function onClick({ target }: MouseEvent): void {
  const button = target instanceof Element ? target.closest<HTMLElement>("[data-a]") : null;
  ACTIONS.get(button?.dataset.a ?? "")?.(Number(button?.dataset.i));
}

// The pane

const button = (
  action: string,
  title: string,
  look: string,
  ...content: (Node | string)[]
): HTMLButtonElement => el("button", { class: look, title, dataset: { a: action } }, ...content);

const iconAction = (action: string, title: string, drawing: string): HTMLButtonElement => {
  const made = button(action, title, "icon-btn", icon(drawing));
  made.setAttribute("aria-label", title);
  return made;
};

const SNIP_TITLE = "Khoanh cắt từng câu hỏi thả sang bảng trắng";
const IMPORT_TITLE = "Nhập toàn bộ tài liệu vào các trang vở (chọn bố cục chừa chỗ viết)";

const snipButton = button("snip", SNIP_TITLE, "seg-btn", "✂ Cắt câu");
const importButton = button("importAll", IMPORT_TITLE, "seg-btn", "📥 Vào vở");
const snipBar = el(
  "div",
  { class: "sp-snip-bar" },
  el("span", {}, "✂ Kéo khoanh vùng bất kỳ trên trang PDF để thả sang bảng trắng"),
  button("snipOff", "Thôi cắt (Esc)", "btn", "Xong"),
);

const picker = filePicker({ accept: DOCUMENTS, multiple: true }, load);

function syncToolbarState(): void {
  snipButton.disabled = !shown;
  setPressed(snipButton, isSnipping);
  importButton.disabled = !sources.length;
  snipBar.hidden = !isSnipping;
  pageList.classList.toggle("snipping", isSnipping);
}

const emptyState = (): HTMLElement =>
  el(
    "div",
    { class: "sp-empty" },
    el("h2", {}, "Viết bên cạnh tài liệu"),
    el(
      "p",
      {},
      "Mở PDF/slide ở đây để khoanh cắt từng câu thả sang bảng, hoặc nhập trực tiếp vào trang vở kèm lề viết.",
    ),
    button("file", "", "btn btn-primary", "📂 Mở PDF bên cạnh (đọc & cắt câu)"),
    button("importFile", "", "btn", "📥 Nhập PDF vào các trang vở…"),
  );

function build(): void {
  // toggle calls this on each use; a second build would also add a second keydown listener to the
  // document.
  if (findId("splitPane")) return;
  const head = el(
    "div",
    { class: "sp-head" },
    button("file", "Mở file PDF hoặc ảnh slide", "seg-btn", "📂 Mở file"),
    documentName,
    snipButton,
    importButton,
    iconAction("out", "Thu nhỏ", minus),
    iconAction("in", "Phóng to", plus),
    iconAction("close", "Đóng khung tài liệu", close),
  );
  const pane = el(
    "aside",
    { id: "splitPane", attrs: { "aria-label": "Tài liệu bên cạnh" }, onclick: onClick },
    head,
    snipBar,
    pageList,
    buildHandle(),
    picker,
  );
  // Files that are dropped here are not for the board.
  pane.addEventListener("dragover", (event) => {
    // A browser allows a drop only where dragover was cancelled.
    event.preventDefault();
    event.stopPropagation();
  });
  pane.addEventListener("drop", (event) => {
    event.preventDefault();
    event.stopPropagation();
    if (event.dataTransfer?.files.length) load(event.dataTransfer.files);
  });
  pageList.addEventListener("pointerdown", (event) => void onPress(event));
  // Listens in the capture phase, ahead of the bubbling listeners that may want Escape too.
  document.addEventListener("keydown", onKeyDown, true);
  document.body.append(pane);
  show(null, emptyState());
}

// Its width

const WIDTH_KEY = "zvSplitW";
const LEAST_WIDTH = 240;
const LARGEST_SHARE = 0.7;
const FIRST_SHARE = 0.42;

/** In CSS pixels; 0 until the pane is first opened. */
let width = 0;

function setWidth(wish: number): void {
  // The lower limit wins over the share. In a window of 1000 a wish of 900 becomes 700 and one of
  // 100 becomes 240; in a window of 300 the result is 240, although the share is 210.
  width = Math.max(LEAST_WIDTH, Math.min(LARGEST_SHARE * window.innerWidth, wish));
  document.documentElement.style.setProperty("--split-w", `${width}px`);
  giveRoom();
}

function buildHandle(): HTMLElement {
  const handle = el("div", { class: "sp-handle", title: "Kéo để đổi độ rộng" });
  let grab: { x: number; width: number } | null = null;
  handle.addEventListener("pointerdown", (event) => {
    event.preventDefault();
    // Keeps the moves coming to the handle when the pointer runs off it.
    handle.setPointerCapture(event.pointerId);
    // A narrow window shows the pane narrower than it was set.
    grab = { x: event.clientX, width: byId("splitPane").offsetWidth };
  });
  handle.addEventListener("pointermove", ({ clientX }) => {
    // Measured from the start of the drag: grabbed at x 400 with a pane 400 wide, a pointer at 450
    // asks for 450.
    if (grab) setWidth(grab.width + clientX - grab.x);
  });
  // Fires on release as well as on a cancelled pointer, so the width is stored and the pages are
  // laid out once per drag, not at each move.
  handle.addEventListener("lostpointercapture", () => {
    grab = null;
    writeText(WIDTH_KEY, String(width));
    layoutPages();
  });
  return handle;
}

function toggle(on = !isOpen()): void {
  build();
  document.body.classList.toggle("split-on", on);
  setPressed(findId("btnSplitPdf"), on);
  // The page panel gives way where only one panel fits. The command may not have joined yet, hence
  // the optional call.
  if (on && hasRoomForOnePanel()) above.togglePagePanel?.(false);
  if (!on) setSnipMode(false);
  // Only the first opening finds a width of 0 and reads the stored one. Without a usable value, a
  // window of 1200 gives 504. setWidth calls giveRoom itself; the other cases need the call below.
  if (on && !width)
    setWidth(readNumber(WIDTH_KEY, (n) => n > 0, Math.round(FIRST_SHARE * window.innerWidth)));
  else giveRoom();
}

const RESIZE_PAUSE_MS = 120;
let resizing: ReturnType<typeof setTimeout> | undefined;

function onWindowResize(): void {
  if (!isOpen()) return;
  clearTimeout(resizing);
  // Each resize event restarts the wait, so the pages are laid out once, 120 ms after the last
  // one.
  resizing = setTimeout(layoutPages, RESIZE_PAUSE_MS);
}

export const TavSplitPdf = { toggle, load, isOpen, setSnipMode };

export function startSplitPane(): void {
  if (AUDIENCE) return;
  window.TavSplitPdf = TavSplitPdf;
  offerCommands({ openBeside: load });
  const opener = sideButton(
    {
      id: "btnSplitPdf",
      title: "Mở PDF bên cạnh & cắt từng câu vào vera veza",
      // Wrapped so that the click event doesn't arrive as the argument on, which would stop the
      // button from closing the pane.
      onclick: () => toggle(),
    },
    columns,
    "PDF",
  );
  byId("btnStickers").before(opener);
  window.addEventListener("resize", onWindowResize);
}

declare global {
  interface Window {
    TavSplitPdf?: typeof TavSplitPdf;
  }
}
