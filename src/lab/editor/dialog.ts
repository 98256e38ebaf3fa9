/** The lab's dialog: the palette of the module, the canvas, and the panel of what is selected. */
import "./lab.css";
import { showToast } from "../../board/core/toast";
import { insertImageDataUrl, replaceImage } from "../../board/documents/picture-insertion";
import { el } from "../../common/el";
import { icon } from "../../common/icon";
import { consumeKey, isComposing } from "../../common/keys";
import { iconSvg } from "../icons";
import type { LabScene } from "../model";
import { SUBJECTS } from "../module";
import { exportPng } from "../picture";
import { nameOf } from "../registry";
import { copyOf } from "../scene";
import { readElements } from "../stored";
import { buildPanel, focusPanel } from "./panel";
import { bindPointer, pick } from "./pointer";
import { LabSession } from "./session";
import { buildStage } from "./stage";
import { buildStartScreen } from "./start-screen";

const STEPS = ["Chọn mẫu", "Kéo chấm xanh, bấm vào hình để sửa tên / số", "Đưa vào vở"];

/** Page units of a scene unit, and the widest that a picture comes onto the page. */
const ON_PAGE = 0.6;
const MAX_WIDTH = 560;

export interface LabDialog {
  /** Opens on a scene that was kept with a picture, or on the start screen of a module. */
  open(stored: unknown, editId: string | null, mod: string | undefined): void;
  /**
   * Bound to `drop`, not to the inner `close`, so a caller from outside also ends the session's
   * work through session.drop().
   */
  close(): void;
}

/**
 * Meant to be called once for a page: it appends the modal to the body and adds a window listener,
 * and neither is taken away again. All later openings share the one session made here.
 */
export function buildDialog(): LabDialog {
  const session = new LabSession();
  const title = el("h2", { id: "labTitle" });
  const palette = el("div", { class: "lab-palette" });
  const status = el("p", { class: "lab-status", attrs: { role: "status" } });
  const stage = buildStage(session);
  const panel = buildPanel(session);
  // The callback names `modal`, which is declared further down. That works as long as
  // buildStartScreen keeps the callback for later and doesn't run it while building.
  const start = buildStartScreen(session, () => {
    stage.resetView();
    modal.focus();
  });

  const button = (text: string, onclick: () => void, look = "btn"): HTMLButtonElement =>
    el("button", { class: look, onclick }, text);
  // Has no text yet, because `open` words it by whether a picture is being edited.
  const insertButton = button("", insert, "btn btn-primary");
  const modal = el(
    "div",
    {
      id: "opticsModal",
      class: "scrim",
      tabIndex: -1,
      attrs: { role: "dialog", "aria-modal": "true", "aria-labelledby": title.id },
    },
    el(
      "div",
      { class: "lab-window stays-light" },
      el(
        "header",
        {},
        title,
        el("ol", { class: "lab-steps" }, ...STEPS.map((step) => el("li", {}, step))),
        el(
          "div",
          { class: "lab-actions" },
          button("📋 Mẫu", start.toggleStart),
          button("↶ Hoàn tác", undo),
          button("Đóng", drop),
          insertButton,
        ),
      ),
      el(
        "div",
        { class: "lab-body" },
        palette,
        el("div", { class: "lab-stage" }, stage.canvas, status, start.element),
        panel,
      ),
    ),
  );
  document.body.append(modal);
  bindPointer(session, stage);

  session.changed.connect(() => {
    // Written only when it differs: this is a live region, and setting the same text again would
    // still change the DOM on each signal.
    if (status.textContent !== session.status) status.textContent = session.status;
    status.classList.toggle("lab-tip", session.tipMsg !== "");
    modal.classList.toggle("lab-drawing", session.wireMode);
  });

  // What had the focus may be gone from the panel: the keys still belong to the dialog.
  session.selectionChanged.connect(() => {
    if (modal.classList.contains("open") && !modal.contains(document.activeElement)) modal.focus();
  });

  /** Title and palette of the current module. */
  function modUI(): void {
    // Reads the module from the session, so `open` has to load the session before it calls this.
    const { module } = session;
    title.textContent = `${module.icon} ${SUBJECTS[module.subject]} · ${module.title}`;
    palette.replaceChildren(
      ...module.add.map(([key, name, drawing]) =>
        el(
          "button",
          {
            class: "lab-add",
            title: `Thêm ${name}`,
            dataset: { add: key },
            onclick: () => add(key),
          },
          icon(iconSvg(drawing), "lab-icon"),
          name,
        ),
      ),
    );
  }

  function add(key: string): void {
    // A refusal is the message to show. The start screen then stays, since nothing was added that
    // it could cover.
    const refusal = session.addEl(key);
    if (refusal) showToast(refusal);
    else start.leaveStart();
  }

  // Takes the focus out of a field in the panel, so that Delete and Escape act on the drawing
  // again.
  stage.canvas.addEventListener("pointerdown", () => modal.focus());
  stage.canvas.addEventListener("dblclick", (event) => {
    const element = pick(session, stage.toWorld(event));
    if (!element) return;
    // Selection comes before focusPanel, because the panel is that of the selected element.
    session.select(element);
    focusPanel(panel);
    session.showTip(`Đang sửa: ${nameOf(element)}. Gõ ở bảng bên phải, hoặc kéo các chấm xanh trên hình`);
  });

  /** No key leaves the dialog: the board's shortcuts wait behind it. */
  modal.addEventListener("keydown", (event) => {
    event.stopPropagation();
    const { target, key } = event;
    if (isComposing(event) || !(target instanceof HTMLElement)) return;
    // Inside a field, keys other than Escape keep their usual work: Backspace deletes a letter and
    // not the element, and Ctrl+Z is left to the browser.
    if (target.matches("input, select, textarea")) {
      if (key !== "Escape") return;
      event.preventDefault();
      target.blur();
      modal.focus();
    } else if (key === "Escape") {
      consumeKey(event);
      // Escape goes back one step at a time: out of a field, then out of wire mode, and only then
      // out of the dialog.
      if (session.wireMode) session.setWireMode(false);
      else drop();
    } else if ((key === "Delete" || key === "Backspace") && session.selected) {
      event.preventDefault();
      session.remove();
    } else if ((event.ctrlKey || event.metaKey) && !event.shiftKey && key.toLowerCase() === "z") {
      event.preventDefault();
      undo();
    }
  });

  function open(stored: unknown, editId: string | null, mod: string | undefined): void {
    // Nothing stored counts as an empty object. A module named in the stored scene wins over the
    // one that was asked for.
    const { mod: own } = (stored ?? {}) as Partial<LabScene>;
    session.load(readElements(stored), own ?? mod, editId);
    modUI();
    insertButton.textContent = editId ? "✓ Cập nhật hình trong vở" : "✓ Đưa vào vở";
    modal.classList.add("open");
    start.showStart(session.scene.length === 0);
    stage.resetView();
    modal.focus();
  }

  /** What comes back must not stay behind the templates. */
  function undo(): void {
    session.undo();
    if (session.scene.length > 0) start.leaveStart();
  }

  // The way out without inserting. `insert` calls session.keep() and then `close` directly, so
  // that it doesn't pass through session.drop().
  function drop(): void {
    session.drop();
    close();
  }

  function close(): void {
    modal.classList.remove("open");
    session.editId = null;
  }

  function insert(): void {
    const { scene, mod, editId } = session;
    if (scene.length > 0) {
      const { url, w } = exportPng(scene);
      // A copy, so that the data kept with the picture doesn't share its elements with the
      // session's scene.
      const optics: LabScene = { v: 1, mod, els: copyOf(scene) };
      // The picture may have gone from the page meanwhile: what was drawn must not go with it.
      const isReplaced = editId !== null && replaceImage(editId, url, { props: { optics } });
      // Reached for a new picture, and also when replaceImage finds none to replace. A width of
      // 800 comes onto the page as 480; 1000 would be 600 and is held at 560. The insertion isn't
      // awaited, so the dialog closes at once.
      if (!isReplaced) void insertImageDataUrl(url, { width: Math.min(MAX_WIDTH, w * ON_PAGE), optics });
      session.keep();
    }
    close();
  }

  // Leaving the page with the dialog open counts as dropping. The class is checked so that a
  // closed dialog doesn't drop a second time.
  window.addEventListener("pagehide", () => {
    if (modal.classList.contains("open")) session.drop();
  });
  return { open, close: drop };
}
