/** Hands a file to the browser, which saves it as its user has set it up. */
import { el } from "./el";

/** By then the browser has read the file, however large it is. */
const READ_MS = 20_000;

/** Returns the address that the file has for as long. */
export function downloadFile(file: Blob, name: string): string {
  const href = URL.createObjectURL(file);
  el("a", { href, download: name }).click();
  setTimeout(() => URL.revokeObjectURL(href), READ_MS);
  return href;
}
