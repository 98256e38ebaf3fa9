/** The short message near the top of the board. */
import { el, findId } from "../../common/el";
import { Signal } from "../../common/signal";

const TOAST_MS = 2300;
let hiding: ReturnType<typeof setTimeout> | undefined;

/** A message is about to appear; who needs its place in sight gives it the class "low". */
export const toastShown = new Signal<[toast: HTMLElement]>();

function show(toast: HTMLElement): void {
  toast.classList.remove("low");
  toastShown.send(toast);
  toast.classList.add("show");
  clearTimeout(hiding);
}

export function showToast(message: string): void {
  const toast = findId("toastMsg");
  if (!toast) return;
  toast.textContent = message;
  show(toast);
  hiding = setTimeout(() => toast.classList.remove("show"), TOAST_MS);
}

/**
 * Says how far something has come that takes its time, with a button that stops it. Returns
 * the function that says more; the message stays until another one takes its place.
 */
export function showProgress(stop: () => void): (message: string) => void {
  const toast = findId("toastMsg");
  const text = el("span");
  const button = el("button", { onclick: stop }, "Huỷ");
  return (message) => {
    text.textContent = message;
    if (!toast) return;
    // The button stays where it is: it may be under a finger.
    if (!toast.contains(button)) toast.replaceChildren(text, button);
    show(toast);
  };
}
