/**
 * Puts notebooks into the database. It holds the text of every object of the notebooks that
 * are being written, so that a save is told only what changed; the text of them all is put
 * together here. That takes longer than a pen may wait, so this runs in a worker.
 */
import { parseRecord } from "../../common/json";
import { LruMap } from "../../common/lru-map";
import { createQueue } from "../../common/queue";
import { keepOldText, markKey, readStored, storage } from "./db";
import { joinParts, type ListPart } from "./list-parts";

export interface BoardWrite {
  /** Each write has a number of its own. */
  n: number;
  key: string;
  /**
   * The board's text before and after those of its objects, and the mark of its state; null while
   * more of them are to come.
   */
  around: { start: string; end: string; mark: string } | null;
  /** The texts of the objects, told by older ones. */
  objects: ListPart<string>[];
  /**
   * The older ones: those of another write, or those in the database, of which there must be
   * so many. Null when everything is told.
   */
  old: { write: number } | { stored: number } | null;
  /** The stored text is copied beside before it is written over. */
  keepStored: boolean;
}

/** The open notebook, and a few that were left and can't be written. */
const MAX_LISTS = 4;
const written = new LruMap<string, { n: number; texts: readonly string[] }>(MAX_LISTS);

const inTurn = createQueue();

async function oldTexts({ key, old }: BoardWrite): Promise<readonly string[] | null> {
  if (!old) return [];
  if ("write" in old) {
    const last = written.get(key);
    return last?.n === old.write ? last.texts : null;
  }
  const board = parseRecord(await readStored(key));
  const objects = Array.isArray(board?.objects) ? board.objects : [];
  return objects.length === old.stored ? objects.map((object) => JSON.stringify(object)) : null;
}

/** Done when all is stored; false when the older texts aren't known here, and all must be told. */
export const writeTexts = (write: BoardWrite): Promise<boolean> =>
  inTurn(async () => {
    const { n, key, around, objects, keepStored } = write;
    const old = await oldTexts(write);
    if (!old) return false;
    const texts = joinParts(objects, old);
    written.set(key, { n, texts });
    if (!around) return true;
    if (keepStored) await keepOldText(key);
    await storage.db.set(key, around.start + texts.join() + around.end);
    await storage.db.set(markKey(key), around.mark);
    return true;
  });
