/** The ways in which a picture of a problem comes into the dialog: picked, pasted, dropped, or cut from another. */
import { filePicker } from "../common/files";
import { closeCropOverlay, selectedPart } from "./crop";
import { askEngine } from "./engine-orders";
import { runOcrFromSource } from "./reading";
import { isBusy, isOpen, showError, state, ui } from "./view";

const ACCEPTED = /^image\/(?:png|jpe?g|webp)$/i;
/**
 * 10,485,760 bytes; a file of exactly this size still passes.
 */
const MOST_BYTES = 10 * 1024 * 1024;

/**
 * No file means no message. A refused file leaves the state alone, since the source image object
 * is dropped only after both checks.
 */
export function handleSelectedFile(file: File | null | undefined): void {
  if (!file) return;
  if (!ACCEPTED.test(file.type)) {
    showError("Chỉ hỗ trợ ảnh PNG, JPEG hoặc WEBP.", false);
    return;
  }
  if (file.size > MOST_BYTES) {
    showError("Ảnh quá lớn (> 10 MB). Hãy cắt gọn đề bài trước khi đưa vào.", false);
    return;
  }
  state.sourceImageObj = null;
  void runOcrFromSource(file);
}

export function bindIntake(): void {
  const { composer } = ui;
  // The picker offers every kind of image; the narrower list is enforced in `handleSelectedFile`,
  // which pasted and dropped files go through too.
  const picker = filePicker({ id: "pfImageFileInput", accept: "image/*" }, ([file]) =>
    handleSelectedFile(file),
  );
  composer.append(picker);
  ui.pickImage.addEventListener("click", () => picker.click());
  // In the capture phase, so that an open dialog gets the picture before handlers deeper in the
  // page.
  window.addEventListener("paste", handlePaste, true);

  const mark = (isOver: boolean): void => void composer.classList.toggle("is-dragover", isOver);
  for (const over of ["dragenter", "dragover"] as const) {
    composer.addEventListener(over, (event) => {
      // Browsers allow a drop only where the default of these events is prevented.
      take(event);
      mark(true);
    });
  }
  // Also fires when the pointer moves onto a child of the composer; then `relatedTarget` lies
  // inside and the mark stays.
  composer.addEventListener("dragleave", ({ relatedTarget }) => {
    if (!(relatedTarget instanceof Node && composer.contains(relatedTarget))) mark(false);
  });
  composer.addEventListener("drop", (event) => {
    // Taken whatever was dropped, or the browser might open the file in place of the page. Only
    // the first file is looked at.
    take(event);
    mark(false);
    const file = event.dataTransfer?.files[0];
    if (file?.type.startsWith("image/")) handleSelectedFile(file);
  });
}

function take(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/** Office programs put a picture of copied text beside the text: then the text is meant. */
function handlePaste(event: ClipboardEvent): void {
  if (!isOpen() || event.clipboardData?.getData("text/plain").trim()) return;
  for (const item of event.clipboardData?.items ?? []) {
    const file = item.type.startsWith("image/") ? item.getAsFile() : null;
    if (!file) continue;
    // Only a paste that holds a picture is taken; others run their usual course. The first picture
    // ends the search.
    take(event);
    handleSelectedFile(file);
    return;
  }
}

/** "✓ Đọc vùng chọn" */
export async function readSelectedPart(): Promise<void> {
  const part = selectedPart();
  const { imageDataUrl } = state;
  if (!part || !imageDataUrl || isBusy()) return;
  ui.cropApply.disabled = true;
  try {
    const cut = await askEngine("cropDataUrl", imageDataUrl, part);
    // Cancelled, closed, or overtaken by another picture.
    if (ui.cropOverlay.hidden) return;
    state.sourceImageObj = null;
    await runOcrFromSource(cut.dataUrl);
  } catch (failure) {
    // Reached by a failed cut and by an error thrown from the reading alike.
    closeCropOverlay();
    showError((failure instanceof Error && failure.message) || "Không cắt được ảnh.", false);
  }
}
