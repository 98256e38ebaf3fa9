/**
 * What was written last before the window closed. A notebook may take longer to get into the
 * database than a closing window lives, but what its text lacks is small. That is kept among
 * the settings, which get through, and the next start puts both together.
 *
 * The settings reach the disk some time after the database does. So after a power cut they may
 * tell of a change that is long stored, and older than the notebook: its mark then is another.
 */
import { isRecord } from "../../common/json";
import { readJson, readText, writeText } from "../../common/storage";
import type { BoardObject } from "../core/model";
import { type BoardContent, contentOf, type SavedPages } from "./board-content";
import {
  closeRecord,
  openRecord,
  readBoard,
  unsavedNotebooks,
  unwrittenBoards,
  writeBoard,
} from "./board-texts";
import { readObjects } from "./saved-board";

const KEY = "zvLastChange";

/** The settings have no room for more. */
const MAX_LENGTH = 2_000_000;

/** A notebook told by what its stored text holds, whichever of its last writes came through. */
interface LastChange {
  id: string;
  /** The marks of these states. */
  marks: (string | null)[];
  isUnread: boolean;
  pages: SavedPages;
  /** The ids of those that are stored as they should be, and the others. */
  objects: (string | BoardObject)[];
}

/** What an earlier window left here, as long as its notebook can't be read. */
let waiting: LastChange[] = [];

/** Whether there is a text under the key, or there should be one and it was too long. */
let kept: "nothing" | "all" | "too much" = "nothing";

/** To be called when the window may go. An open notebook may have changed since it was given to be written. */
export function keepLastChanges(open?: { id: string; content: BoardContent }): void {
  const changes = unwrittenBoards().map(({ id, marks, isUnread, wanted, sure }): LastChange => {
    const { pages, objects } = open?.id === id ? open.content : wanted;
    return {
      id,
      marks,
      isUnread,
      pages,
      objects: objects.map((object) => (sure.has(object) ? object.id : object)),
    };
  });
  changes.push(...waiting);
  if (!changes.length && kept === "nothing") return;
  const text = changes.length ? JSON.stringify(changes) : "";
  writeText(KEY, text.length < MAX_LENGTH ? text : "");
  if (!text) kept = "nothing";
  else kept = readText(KEY) === text ? "all" : "too much";
}

/** After each write: what is kept must never be older than what is stored. */
export function renewLastChanges(): void {
  if (kept !== "nothing") keepLastChanges();
}

/** Whether something would be lost if the window closed now. */
export const isWorkAtRisk = (): boolean => kept === "too much" || unsavedNotebooks().length > 0;

const isList = (value: unknown): value is LastChange[] =>
  Array.isArray(value) &&
  value.every((change) => isRecord(change) && Array.isArray(change.marks) && Array.isArray(change.objects));

async function join(change: LastChange): Promise<void> {
  const { id, marks, isUnread, pages, objects } = change;
  const stored = await readBoard(id);
  if (stored.hasFailed) throw new Error("Chưa đọc được vở này. Hãy thử lại.");
  if (!waiting.includes(change)) return;
  waiting = waiting.filter((other) => other !== change);
  // It was written again since, or deleted.
  if (!marks.includes(stored.mark ?? null)) return;
  const byId = new Map(stored.objects.map((object) => [object.id, object]));
  const joined = objects.flatMap((object) =>
    typeof object === "string" ? (byId.get(object) ?? []) : object,
  );
  openRecord(id, {
    ...stored,
    isWhole: stored.isWhole && !isUnread && joined.length === objects.length,
  });
  // What can't be written is kept in memory, and tried again.
  const writing = writeBoard(id, contentOf(pages, readObjects(joined))).catch(() => undefined);
  closeRecord(id);
  await writing;
}

/** Completes a notebook that the last window could not write. Rejects when it can't be read. */
export async function joinLastChange(id: string): Promise<void> {
  for (const change of waiting) if (change.id === id) await join(change);
  renewLastChanges();
}

/** Before anything is read: completes all of them, as far as that is possible. */
export async function joinLastChanges(): Promise<void> {
  waiting = readJson(KEY, isList, []);
  if (waiting.length) kept = "all";
  await Promise.allSettled(waiting.map(({ id }) => joinLastChange(id)));
}
