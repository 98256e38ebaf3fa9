/** What is kept of a notebook's password: a salt, and a digest of both. */
import type { NotebookLock } from "./library";

const SALT_BYTES = 12;

const toHex = (bytes: Uint8Array): string =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");

export async function hashPw(password: string, salt: string): Promise<string> {
  const text = new TextEncoder().encode(`${salt}|${password}`);
  return toHex(new Uint8Array(await crypto.subtle.digest("SHA-256", text)));
}

/** Vietnamese keyboards type accents as letters or as signs of their own: one password is one text. */
const composed = (password: string): string => password.normalize("NFC");

/** Each lock has a salt of its own, so that equal passwords don't show. */
export async function makeLock(password: string): Promise<NotebookLock> {
  const salt = toHex(crypto.getRandomValues(new Uint8Array(SALT_BYTES)));
  return { salt, hash: await hashPw(composed(password), salt) };
}

export async function isPassword(password: string, { salt, hash }: NotebookLock): Promise<boolean> {
  // Older locks were made of the text as it was typed.
  for (const text of [composed(password), password, password.normalize("NFD")])
    if ((await hashPw(text, salt)) === hash) return true;
  return false;
}
