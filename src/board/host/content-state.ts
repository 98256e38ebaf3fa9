/** Tells the page around the frame whether anything would be lost with it. */
import { contentChanged, settingsChanged } from "../core/state";
import { figureDialogOpened } from "../documents/figures";
import { saveEnded } from "../saving/saving";
import { textBox } from "../text/text-box";
import { hasLectureContent } from "./leave";
import { isFramed, tellParent } from "./parent-frame";

/** What was told last. */
let told: boolean | undefined;

function syncParentContentState(): void {
  const hasContent = hasLectureContent();
  if (hasContent === told) return;
  told = hasContent;
  tellParent({ type: "ZORI_DA_CONTENT_STATE", hasContent });
}

/** After saving has begun or gone on: the page must know at once that nothing will be lost. */
export function repeatContentState(): void {
  told = undefined;
  syncParentContentState();
}

export function startContentState(): void {
  if (!isFramed()) return;
  contentChanged.connect(syncParentContentState);
  figureDialogOpened.connect(syncParentContentState);
  saveEnded.connect(repeatContentState);
  textBox().addEventListener("input", syncParentContentState);
  // The text box was closed without a text.
  settingsChanged.connect(syncParentContentState);
}
