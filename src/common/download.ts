/** Hands a file to the browser, which saves it as its user has set it up. */
import { el } from "./el";

/** By then the browser has read the file, however large it is. */
const READ_MS = 20_000;

export function downloadFile(file: Blob, name: string): void {
  const href = URL.createObjectURL(file);
  el("a", { href, download: name }).click();
  setTimeout(() => URL.revokeObjectURL(href), READ_MS);
}
