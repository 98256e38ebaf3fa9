/**
 * What reaches the board from outside: files from the picker, dropped or pasted ones, and the
 * system's copy and paste. Pictures are inserted, documents imported; copied objects come back
 * from the board's own clipboard, of which the system's clipboard only holds a mark.
 */
import { byId } from "../../common/el";
import { filePicker, isPdf, isPicture, readDataUrl } from "../../common/files";
import { AUDIENCE } from "../core/setting";
import { mayEdit } from "../core/state";
import { showToast } from "../core/toast";
import { isAnyModalOrHomeOpen, isInsideCalc, isTypingElement } from "../input/popovers";
import {
  CLIP_MARK,
  clipboardText,
  copySelectedObjects,
  objectClipboard,
  pasteInternalObjects,
} from "../selection/object-clipboard";
import { getSelectedObjects } from "../selection/selected";
import { wireCommand } from "../selection/selection-buttons";
import { importDocuments } from "./document-import";
import { insertImageDataUrl } from "./picture-insertion";

/** One file that was picked, pasted or dropped. */
async function handleImageFile(file: File | undefined): Promise<void> {
  if (!file) return;
  if (isPdf(file)) await importDocuments([file]);
  else if (!isPicture(file) || file.type === "image/svg+xml")
    showToast("Nút này chèn ảnh (PNG, JPG...) hoặc kéo thả file PDF trực tiếp vào bảng");
  // Phones make kinds of photos that not every browser can read.
  else if (!(await insertImageDataUrl(readDataUrl(file)).catch(() => false)))
    showToast(`Không đọc được ảnh ${file.name}`);
}

/** Copying and pasting is the board's while nothing lies over it and nobody types. */
function isForBoard(): boolean {
  const { activeElement } = document;
  const isElsewhere = isAnyModalOrHomeOpen() || isTypingElement(activeElement) || isInsideCalc(activeElement);
  return mayEdit() && !isElsewhere;
}

/** The key that copies has done so just before this event. */
const SAME_COPY_MS = 120;

function onWindowCopy(event: ClipboardEvent): void {
  if (!isForBoard() || window.getSelection()?.toString() || !getSelectedObjects().length) return;
  if (performance.now() - objectClipboard.lastCopyAt > SAME_COPY_MS) copySelectedObjects();
  event.clipboardData?.setData("text/plain", clipboardText());
  event.preventDefault();
}

function onWindowPaste(event: ClipboardEvent): void {
  const { clipboardData } = event;
  if (!clipboardData || !isForBoard()) return;
  const files = [...clipboardData.files];
  const picture = files.find(isPicture);
  const text = clipboardData.getData("text/plain");
  if (picture) {
    event.preventDefault();
    void handleImageFile(picture);
  } else if (!files.length && (text.startsWith(CLIP_MARK) || !text.trim()) && pasteInternalObjects()) {
    event.preventDefault();
  }
}

const carriesFiles = ({ dataTransfer }: DragEvent): boolean => dataTransfer?.types.includes("Files") === true;

function onWindowDrop(event: DragEvent): void {
  if (!carriesFiles(event)) return;
  event.preventDefault();
  if (isAnyModalOrHomeOpen() || !mayEdit()) return;
  const files = [...(event.dataTransfer?.files ?? [])];
  if (files.length > 1) void importDocuments(files);
  else void handleImageFile(files[0]);
}

const PICTURES =
  ".png,.jpg,.jpeg,.gif,.webp,.heic,.heif,.bmp,image/png,image/jpeg,image/gif,image/webp,image/heic,image/bmp";

function startPicturePicker(): void {
  const picker = filePicker({ id: "fileImgInput", accept: PICTURES }, ([file]) => void handleImageFile(file));
  byId("btnImportImg").after(picker);
  wireCommand("btnImportImg", () => {
    if (mayEdit()) picker.click();
  });
}

export function startClipboardEvents(): void {
  if (AUDIENCE) return;
  startPicturePicker();
  window.addEventListener("copy", onWindowCopy);
  window.addEventListener("paste", onWindowPaste);
  window.addEventListener("dragover", (event) => {
    if (carriesFiles(event)) event.preventDefault();
  });
  window.addEventListener("drop", onWindowDrop);
}
