/**
 * What was written last before the window closed. A notebook may take longer to get into the
 * database than a closing window lives, but what its text lacks is small. That is kept among
 * the settings, which get through, and the next start puts both together.
 */
import { isRecord, parseRecord } from "../../common/json";
import { readJson, readText, writeText } from "../../common/storage";
import type { BoardObject } from "../core/model";
import { contentOf, type SavedPages } from "./board-content";
import { boardKey, unsavedNotebooks, unwrittenBoards, writeBoard } from "./board-texts";
import { readStored } from "./db";
import { readObjects } from "./saved-board";

const KEY = "zvLastChange";

/** The settings have no room for more. */
const MAX_LENGTH = 2_000_000;

/** A notebook told by what its stored text holds, whichever of its last writes came through. */
interface LastChange {
  id: string;
  isUnread: boolean;
  pages: SavedPages;
  /** The ids of those that are stored as they should be, and the others. */
  objects: (string | BoardObject)[];
}

/** Whether there is a text under the key, or there should be one and it was too long. */
let kept: "nothing" | "all" | "too much" = "nothing";

/** To be called when the window may go. */
export function keepLastChanges(): void {
  const changes = unwrittenBoards().map(
    ({ id, isUnread, wanted, sure }): LastChange => ({
      id,
      isUnread,
      pages: wanted.pages,
      objects: wanted.objects.map((object) => (sure.has(object) ? object.id : object)),
    }),
  );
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
  Array.isArray(value) && value.every((change) => isRecord(change) && Array.isArray(change.objects));

async function join({ id, isUnread, pages, objects }: LastChange): Promise<void> {
  const text = await readStored(boardKey(id));
  // It was deleted.
  if (text === "") return;
  const stored = parseRecord(text)?.objects;
  const byId = new Map(Array.isArray(stored) ? stored.map((object) => [object?.id, object]) : []);
  const joined = objects.map((object) => (typeof object === "string" ? byId.get(object) : object));
  if (joined.includes(undefined)) return;
  // What can't be written is kept in memory, and tried again.
  await writeBoard(id, contentOf(pages, readObjects(joined)), isUnread).catch(() => undefined);
}

/** Before anything is read: completes the notebooks that the last window could not write. */
export async function joinLastChanges(): Promise<void> {
  const changes = readJson(KEY, isList, []);
  if (!changes.length) return;
  await Promise.all(changes.map(join));
  kept = "all";
  keepLastChanges();
}
