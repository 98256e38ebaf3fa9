/** The short message near the top of the board. */
import { findId } from "../../common/el";

const TOAST_MS = 2300;
let hiding: ReturnType<typeof setTimeout> | undefined;

export function showToast(message: string): void {
  const toast = findId("toastMsg");
  if (!toast) return;
  toast.textContent = message;
  toast.classList.add("show");
  clearTimeout(hiding);
  hiding = setTimeout(() => toast.classList.remove("show"), TOAST_MS);
}
