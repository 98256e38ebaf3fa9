/** The home screen's layer over the window: whether it is in front, and its short messages. */
import { el } from "../common/el";

const TOAST_MS = 2600;

const toast = el("div", { class: "toast wh-toast", attrs: { role: "status" } });

export const homeLayer = el("div", { id: "wHome", class: "wh" }, toast);

export const isHomeShown = (): boolean => homeLayer.classList.contains("show");

/** Others read the body's class: the board takes no keys while the library is in front. */
export function setHomeShown(shown: boolean): void {
  homeLayer.classList.toggle("show", shown);
  homeLayer.inert = !shown;
  document.body.classList.toggle("wh-on", shown);
}

/** Phones have no room for the side panel, and their menus rise from the bottom edge. */
export const isPhone = (): boolean => document.body.classList.contains("is-phone");

let hiding: ReturnType<typeof setTimeout> | undefined;

export function homeToast(text: string): void {
  toast.textContent = text;
  toast.classList.add("show");
  clearTimeout(hiding);
  hiding = setTimeout(() => toast.classList.remove("show"), TOAST_MS);
}

/** Runs an action of the home screen; what went wrong is said in the toast. */
export function attempt(action: Promise<unknown>): void {
  action.catch((error: unknown) => {
    // What the database says is not for the user.
    const isOurs = error instanceof Error && !(error instanceof DOMException);
    homeToast(isOurs && error.message ? error.message : "Chưa lưu được. Hãy thử lại.");
  });
}
