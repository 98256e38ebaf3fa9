/**
 * The board's own questions: yes or no, and one line of text. Both share one overlay;
 * a new question first answers the one that is still waiting with "no". Beside them
 * stands the toast that offers to undo what has just been done.
 */
import { el } from "../../common/el";
import { consumeKey, isComposing } from "../../common/keys";
import { onPressOutside } from "../../common/presses";
import { objectsRestored, undo } from "../core/history";
import { AUDIENCE } from "../core/setting";
import { boardReplaced } from "../core/state";
import { showToast } from "../core/toast";
import "./dialogs.css";

const MAX_ANSWER = 60;
const UNDO_TOAST_MS = 6000;

let overlay: HTMLElement | undefined;

function getOverlay(): HTMLElement {
  overlay ??= document.body.appendChild(
    el("div", { id: "wConfirm", class: "scrim", attrs: { role: "dialog", "aria-modal": "true" } }),
  );
  return overlay;
}

/** Answers the question that is shown with "no". */
let dismiss: (() => void) | undefined;

interface Question<T> {
  title: string;
  body: HTMLElement;
  okText: string;
  okClass: "wc-ok" | "wc-danger";
  no: T;
  yes: () => T;
  /** Takes the focus. */
  focus: (okButton: HTMLButtonElement) => void;
  /** A key that the question answers or keeps for itself; `answer` ends it. */
  onKey: (event: KeyboardEvent, answer: (value: T) => void) => void;
}

function ask<T>(question: Question<T>): Promise<T> {
  dismiss?.();
  const layer = getOverlay();
  const opener = document.activeElement;
  return new Promise((resolve) => {
    const answer = (value: T): void => {
      layer.classList.remove("show");
      // On the board nothing has the focus, so that its keys work.
      if (document.body.classList.contains("wh-on") && opener instanceof HTMLElement) opener.focus();
      document.removeEventListener("keydown", onKeyDown, true);
      dismiss = undefined;
      resolve(value);
    };
    const onKeyDown = (event: KeyboardEvent): void => {
      if (!isComposing(event)) question.onKey(event, answer);
    };
    dismiss = () => answer(question.no);

    const okButton = el(
      "button",
      {
        class: `btn ${question.okClass === "wc-danger" ? "btn-danger" : "btn-primary"} ${question.okClass}`,
        onclick: () => answer(question.yes()),
      },
      question.okText,
    );
    const cancel = el("button", { class: "btn wc-cancel", onclick: () => answer(question.no) }, "Huỷ");
    const title = el("h2", { id: "wConfirmTitle" }, question.title);
    layer.setAttribute("aria-labelledby", title.id);
    layer.replaceChildren(
      el(
        "div",
        { class: "card wc-card" },
        title,
        question.body,
        el("div", { class: "card-actions" }, cancel, okButton),
      ),
    );
    onPressOutside(layer, () => answer(question.no));
    layer.classList.add("show");
    document.addEventListener("keydown", onKeyDown, true);
    question.focus(okButton);
    requestAnimationFrame(() => {
      if (layer.classList.contains("show") && !layer.contains(document.activeElement))
        question.focus(okButton);
    });
  });
}

export function askConfirm(title: string, text = "", okText = "Đồng ý", danger = true): Promise<boolean> {
  return ask<boolean>({
    title,
    body: el("p", { hidden: !text }, text),
    okText,
    okClass: danger ? "wc-danger" : "wc-ok",
    no: false,
    yes: () => true,
    focus: (okButton) => okButton.focus({ preventScroll: true }),
    onKey: (event, answer) => {
      const onCancel = event.target instanceof Element && event.target.closest(".wc-cancel") !== null;
      if (event.key === "Escape" || event.key === "Enter") {
        consumeKey(event);
        answer(event.key === "Enter" && !onCancel);
      } else if (event.key !== "Tab") event.stopPropagation();
    },
  });
}

/** The entered text without outer blanks, or null when cancelled. */
export function askText(title: string, value = "", okText = "Lưu"): Promise<string | null> {
  const input = el("input", {
    type: "text",
    class: "field",
    maxLength: MAX_ANSWER,
    value,
    attrs: { "aria-labelledby": "wConfirmTitle" },
  });
  return ask<string | null>({
    title,
    body: input,
    okText,
    okClass: "wc-ok",
    no: null,
    yes: () => input.value.trim(),
    focus: () => {
      input.focus({ preventScroll: true });
      input.select();
    },
    onKey: (event, answer) => {
      const inInput = event.target === input;
      if (event.key === "Escape" || (event.key === "Enter" && inInput)) {
        consumeKey(event);
        answer(event.key === "Enter" ? input.value.trim() : null);
      } else if (event.key !== "Tab") event.stopPropagation();
    },
  });
}

let undoToast: HTMLElement | undefined;
let undoToastText: HTMLElement | undefined;
let hidingUndoToast: ReturnType<typeof setTimeout> | undefined;

const hideUndoToast = (): void => undoToast?.classList.remove("show");

function buildUndoToast(): HTMLElement {
  undoToastText = el("span");
  const button = el(
    "button",
    {
      onclick: () => {
        hideUndoToast();
        undo();
        showToast("Đã hoàn tác");
      },
    },
    "↶ Hoàn tác",
  );
  // It speaks of the notebook that was open, and of a step that may be undone by now.
  boardReplaced.connect(hideUndoToast);
  objectsRestored.connect(hideUndoToast);
  return document.body.appendChild(
    el("div", { id: "undoToast", class: "toast", attrs: { role: "status" } }, undoToastText, button),
  );
}

/** Says what was done and offers to take it back. */
export function showUndoToast(message: string): void {
  if (AUDIENCE) return;
  undoToast ??= buildUndoToast();
  if (undoToastText) undoToastText.textContent = message;
  undoToast.classList.add("show");
  clearTimeout(hidingUndoToast);
  hidingUndoToast = setTimeout(hideUndoToast, UNDO_TOAST_MS);
}

export const TavDialog = { confirm: askConfirm, prompt: askText };

declare global {
  interface Window {
    TavDialog?: typeof TavDialog;
  }
}
