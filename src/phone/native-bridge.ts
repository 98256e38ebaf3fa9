/**
 * The joint between the app and the phone shell. The module object is there in every
 * setting; outside the phone shell its operations do nothing or say so.
 */
import { giveRoom } from "../board/bars/board-room";
import { TavBoard } from "../board/saving/saving";
import { el, findId } from "../common/el";
import { exportCurrentNotebookKelvo } from "../library/file-export";
import { shareFile, sharePngDataUrl, shareTextFile } from "../library/sharing";
import { haptic, isHapticsEnabled, setHapticsEnabled } from "../platform/haptics";
import { isPhoneShell, phonePlatform, phoneService } from "../platform/phone";
import { emitDomEvent } from "./dom-events";
import { tryAutoOpenImportedNotebook } from "./import-alone";
import { drainPendingIncomingFiles, enqueueFileProcessing } from "./incoming-files";
import {
  getKeepAwakeMode,
  setAppActive,
  setKeepAwakeMode,
  startPhoneScreen,
  syncSystemBars,
} from "./phone-screen";
import { followTools, onPencilInteraction } from "./stylus-gestures";

/** What the shell's plugin said that it can do. */
let capabilities: Record<string, unknown> | null = null;

/** The board takes every touch itself; only texts keep the system's callout. */
const WEB_VIEW_STYLE = `
html, body { overscroll-behavior: none; -webkit-touch-callout: none; }
#canvasContainer, canvas { touch-action: none; user-select: none; -webkit-touch-callout: none; }
input, textarea, [contenteditable="true"] { user-select: text; -webkit-touch-callout: default; }
`;

function addWebViewStyle(): void {
  const id = "zv-native-mobile-style";
  if (!findId(id)) document.head.append(el("style", { id }, WEB_VIEW_STYLE));
}

/** Buttons that answer the finger with a tap. */
const TAPPING = "#btnUndo, #btnRedo, #btnAddPage, #btnPenOnly, #mDock .m-btn";

function tapOnClicks(): void {
  document.addEventListener(
    "click",
    ({ target }) => {
      if (target instanceof Element && target.closest(TAPPING)) void haptic("selection");
    },
    true,
  );
}

function listenToPlugin(): void {
  const plugin = phoneService("KelvoNative");
  plugin?.getCapabilities?.().then(
    (answer) => {
      capabilities = answer;
    },
    () => undefined,
  );
  plugin?.addListener?.("pencilInteraction", onPencilInteraction);
  plugin?.addListener?.("pencilHover", (hover) => void emitDomEvent("zv:native-pencil-hover", hover));
  plugin?.addListener?.("fileOpen", (meta) => void enqueueFileProcessing(meta));
  plugin?.addListener?.("layoutChange", (layout) => {
    emitDomEvent("zv:native-layout", layout);
    giveRoom();
  });
}

function onActiveChange({ isActive = false }: { isActive?: boolean }): void {
  if (!isActive)
    TavBoard.flush().catch(() => {
      // The text is kept, and saving tries again.
    });
  setAppActive(isActive);
  if (isActive) void drainPendingIncomingFiles();
}

export function initNative(): void {
  if (!isPhoneShell()) return;
  addWebViewStyle();
  startPhoneScreen();
  followTools();
  tapOnClicks();
  listenToPlugin();
  phoneService("life")?.onActiveChange?.(onActiveChange);
  void tryAutoOpenImportedNotebook();
  void drainPendingIncomingFiles();
}

export const TavNativeBridge = {
  version: "1.0.0",
  isNative: isPhoneShell(),
  platform: phonePlatform(),
  getCapabilities: () => capabilities,
  haptic,
  syncSystemBars,
  setKeepAwakeMode,
  getKeepAwakeMode,
  setHapticsEnabled,
  isHapticsEnabled,
  shareFile,
  shareTextFile,
  sharePngDataUrl,
  exportCurrentNotebookKelvo,
  drainPendingIncomingFiles,
};

declare global {
  interface Window {
    TavNativeBridge?: typeof TavNativeBridge;
  }
}
