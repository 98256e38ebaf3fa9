/**
 * The last strokes in a large notebook. Its text takes longer to get into the database than
 * a closing window lives, but what it differs in from the stored text is small. That is kept
 * among the settings, which get through, and the next start puts both together.
 */
import { isRecord, type JsonRecord, parseRecord } from "../../common/json";
import { readText, writeText } from "../../common/storage";
import { boardKey, readStored, storage } from "./board-texts";

const KEY = "zvLastChange";

/** Smaller texts get through as a whole. */
const LARGE_TEXT = 1_000_000;
/** The settings have no room for more. */
const MAX_CHANGE = 1_000_000;

/** What of a text of this length is replaced by another text. */
interface TextChange {
  length: number;
  from: number;
  to: number;
  text: string;
}

/** How many characters two texts share from their start, or from their end. */
function sharedLength(a: string, b: string, limit: number, fromEnd = false): number {
  const part = (text: string, from: number, to: number): string =>
    fromEnd ? text.slice(text.length - to, text.length - from) : text.slice(from, to);
  let [low, high] = [0, limit];
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if (part(a, low, middle) === part(b, low, middle)) low = middle;
    else high = middle - 1;
  }
  return low;
}

function changeOf(stored: string, text: string): TextChange {
  const shorter = Math.min(stored.length, text.length);
  const from = sharedLength(stored, text, shorter);
  const end = sharedLength(stored, text, shorter - from, true);
  return {
    length: stored.length,
    from,
    to: stored.length - end,
    text: text.slice(from, text.length - end),
  };
}

let isKept = false;

/** `stored` are the texts of which the database will hold one. */
export function keepLastChange(id: string, stored: readonly string[], text: string): void {
  if (text.length < LARGE_TEXT) return;
  const changes = stored
    .map((old) => changeOf(old, text))
    .filter((change) => change.text.length < MAX_CHANGE);
  writeText(KEY, JSON.stringify({ id, changes }));
  isKept = true;
}

/** The database has the whole text. */
export function dropLastChange(): void {
  if (isKept) writeText(KEY, "");
  isKept = false;
}

const isChange = (value: unknown): value is JsonRecord & TextChange =>
  isRecord(value) &&
  [value.length, value.from, value.to].every(Number.isInteger) &&
  typeof value.text === "string";

/** Before anything is read: completes the notebook that the last window could not write. */
export async function joinLastChange(): Promise<void> {
  const last = parseRecord(readText(KEY));
  if (typeof last?.id !== "string" || !Array.isArray(last.changes)) return;
  const key = boardKey(last.id);
  try {
    const stored = (await readStored(key)) ?? "";
    const change = last.changes.filter(isChange).find(({ length }) => length === stored.length);
    const text = change ? stored.slice(0, change.from) + change.text + stored.slice(change.to) : "";
    if (parseRecord(text)) await storage.db.set(key, text);
    writeText(KEY, "");
  } catch {
    // The next start tries again, unless the notebook is written before.
    isKept = true;
  }
}
