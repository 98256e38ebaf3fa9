/**
 * Shopping extensions lay a "try on" button over every page with pictures, and it stands in
 * the way of the pen. What they add to the page is taken out again as soon as it appears.
 */

/** The page's own elements. A new one that stands directly in the body belongs here. */
const OWN_IDS: ReadonlySet<string> = new Set(
  `canvasContainer floatingTextInput vScrollTrack popoverPen popoverPaper popoverLasso popoverSticker
  popoverCursor popoverTouchOpts quickPenBar focusBar popoverTable popover2D popover3D popoverPointLabel
  popoverSettings calcPanel basicCalc calcChooser opticsModal graphModal figureStudioModal problemFigureModal
  pdfImportModal leaveConfirmModal shortcutsModal canvasCtxMenu toastMsg undoToast shapeBar colorPanel linePop
  wConfirm pagePanel cropBar wHome waPanel splitPane wTip audBar audCalcs fsMenu projBar mDock mSheet mMore
  figKit whMenuBackdrop`.split(/\s+/),
);

const OWN = ".topbar, .left-sidebar, .bottom-strip, .already-open, script, style, link";
const TRY_ON = /try[-\s]?on/i;

function sweepForeignExtensionOverlays(): void {
  for (const element of [...document.body.children]) {
    if (OWN_IDS.has(element.id) || element.matches(OWN)) continue;
    const text = `${element.textContent} ${element.shadowRoot?.textContent ?? ""}`;
    if (TRY_ON.test(text) || TRY_ON.test(`${element.id} ${element.className}`)) element.remove();
  }
}

export function watchForeignOverlays(): void {
  sweepForeignExtensionOverlays();
  new MutationObserver(sweepForeignExtensionOverlays).observe(document.body, { childList: true });
}
