/**
 * What is known of the stored text of each notebook that is open or not yet written. What the
 * user has written is never overwritten unread: before the first write over a text that could
 * not be read, that text is copied to a key beside it. A board that could not be written is
 * kept and written again.
 */
import { isRecord, type JsonRecord, parseRecord, salvageRecords } from "../../common/json";
import { pause } from "../core/ink-first";
import type { BoardObject } from "../core/model";
import { frozenCopy } from "../core/snapshot-copies";
import { BOARD_END, type BoardContent, boardOf, boardStart, boardText, objectText } from "./board-content";
import { markKey, oldKey, readStored, storage } from "./db";
import { orderWrite } from "./keeper-orders";
import { type ListPart, partsOf } from "./list-parts";
import { readObjects } from "./saved-board";
import type { BoardWrite } from "./text-keeper";

/** The first notebook keeps the key of the single board that there once was. */
export const boardKey = (id: string): string => (id === "default" ? "board" : `nb:${id}`);

/**
 * A record is on its way (`wanted` and `writing`) from a change until its write has ended, and stuck
 * (`hasFailed`, nothing `writing`) until that is tried again. Once all is written it is at rest, with
 * `wanted` null; then it stays only as long as its notebook is open.
 */
interface NotebookRecord {
  isOpen: boolean;
  /** What is to be stored and is not yet; null when everything is written. */
  wanted: BoardContent | null;
  /** The last write that ended has failed. */
  hasFailed: boolean;
  writing: Promise<void> | null;
  /** The objects by which the next write tells its own, and where it finds their texts. */
  told: readonly BoardObject[];
  old: BoardWrite["old"];
  /** The objects that the stored text holds for certain, whichever write came through last. */
  sure: ReadonlySet<BoardObject>;
  /** The marks of the states that may be stored now: the last that came through for certain, and those since. */
  marks: (string | null)[];
  /** The stored text was not understood in whole. */
  isUnread: boolean;
}

const records = new Map<string, NotebookRecord>();

/** A record of which the next write tells everything. */
const newRecord = (known: Partial<NotebookRecord> = {}): NotebookRecord => ({
  isOpen: false,
  wanted: null,
  hasFailed: false,
  writing: null,
  told: [],
  old: null,
  sure: new Set(),
  marks: [null],
  isUnread: false,
  ...known,
});

// Reading

interface StoredBoard {
  /** The database did not give the text. */
  hasFailed?: boolean;
  /** Null when there is none or it makes no sense. */
  board: JsonRecord | null;
  /** Those of its objects that can be shown. */
  objects: BoardObject[];
  /** All that was saved can be shown again. */
  isWhole: boolean;
  /** The text holds these objects as they are, in this order. */
  isAsStored: boolean;
  /** The mark of the stored state. */
  mark?: string | null;
}

const LIST = '"objects":[';

/** What is left of a board whose text is spoilt somewhere: the objects that are sound. */
function salvageBoard(text: string): JsonRecord | null {
  const at = text.indexOf(LIST);
  if (at < 0) return null;
  const list = text.slice(at + LIST.length).replace(/\]\s*\}\s*$/, "");
  return { ...parseRecord(text.slice(0, at) + LIST + BOARD_END), objects: salvageRecords(list) };
}

function readText(text: string | null, mark: string | null): StoredBoard {
  const whole = parseRecord(text);
  const board = whole ?? salvageBoard(text ?? "");
  const list: unknown[] = Array.isArray(board?.objects) ? board.objects : [];
  const ids = list.map((object) => (isRecord(object) ? object.id : null));
  const objects = readObjects(list);
  // A deleted notebook's text is empty, and that is all there is to show.
  const isWhole = !text || (Array.isArray(whole?.objects) && objects.length === list.length);
  const isAsStored = isWhole && objects.every(({ id }, i) => id === ids[i]);
  return { board, objects, isWhole, isAsStored, mark };
}

/** The saved board of a notebook: what is yet to be written, else what is stored. */
export async function readBoard(id: string): Promise<StoredBoard> {
  const wanted = records.get(id)?.wanted;
  if (wanted) {
    const board = boardOf(wanted);
    return { board, objects: board.objects, isWhole: true, isAsStored: false };
  }
  try {
    const key = boardKey(id);
    // The mark first, as it is written last: it may be older than the text, and never newer.
    const [mark, text] = await Promise.all([readStored(markKey(key)), readStored(key)]);
    return readText(text, mark);
  } catch {
    return { hasFailed: true, board: null, objects: [], isWhole: false, isAsStored: false };
  }
}

/** The text of a notebook as it would be read now. */
export function readBoardText(id: string): Promise<string | null> {
  const wanted = records.get(id)?.wanted;
  return wanted ? Promise.resolve(boardText(wanted)) : readStored(boardKey(id));
}

// Opening

/** The notebook lies on the board. To be called with its objects before anything moves them. */
export function openRecord(id: string, { objects, isWhole, isAsStored, mark = null }: StoredBoard): void {
  const unwritten = records.get(id);
  if (unwritten?.wanted) {
    unwritten.isOpen = true;
    return;
  }
  const told = isAsStored ? objects.map(frozenCopy) : [];
  const old = told.length ? { stored: told.length } : null;
  const known = { told, old, sure: new Set(told), marks: [mark] };
  records.set(id, newRecord({ ...known, isOpen: true, isUnread: !isWhole }));
}

/** Another notebook takes its place. What is not written stays here until it is. */
export function closeRecord(id: string): void {
  const record = records.get(id);
  if (record?.wanted) record.isOpen = false;
  else records.delete(id);
}

export const isUnread = (id: string): boolean => records.get(id)?.isUnread === true;

// Writing

/** The number of the last write. It counts on from the time, so that no two windows use the same. */
let writes = 1000 * Date.now();

/** Sends texts to their keeper; with the board's text around them it stores the notebook. */
function tell(
  id: string,
  record: NotebookRecord,
  objects: readonly BoardObject[],
  parts: ListPart<string>[],
  around: BoardWrite["around"],
): Promise<boolean> {
  const n = ++writes;
  const { old, isUnread: keepStored } = record;
  Object.assign(record, { told: objects, old: { write: n } });
  return orderWrite({ n, key: boardKey(id), around, objects: parts, old, keepStored });
}

/** A change of thousands of objects is told in turns, between which the pen moves. */
const TURN_MS = 4;

async function write(id: string, record: NotebookRecord, content: BoardContent, mark: string): Promise<void> {
  const end = performance.now() + TURN_MS;
  const { told } = record;
  const parts: ListPart<string>[] = [];
  const news: BoardObject[] = [];
  for (const part of partsOf(content.objects, told)) {
    if (!("item" in part)) {
      parts.push(part);
      continue;
    }
    news.push(part.item);
    parts.push({ item: objectText(part.item) });
    if (performance.now() < end) continue;
    const texts = parts.filter((known) => "item" in known);
    tell(id, record, [...told, ...news], [{ from: 0, to: told.length }, ...texts], null).catch(
      () => undefined,
    );
    await pause(0);
    // A newer state is on its way by now, or the rest of this one is told.
    await (record.wanted === content ? write(id, record, content, mark) : record.writing);
    return;
  }
  const around = { start: boardStart(content.pages), end: BOARD_END, mark };
  if (await tell(id, record, content.objects, parts, around)) return;
  Object.assign(record, { told: [], old: null });
  await write(id, record, content, mark);
}

async function writeAndNote(id: string, record: NotebookRecord, content: BoardContent): Promise<void> {
  const mark = String(++writes);
  record.marks.push(mark);
  try {
    await write(id, record, content, mark);
  } catch (error) {
    record.hasFailed = true;
    throw error;
  }
  record.isUnread = false;
  record.marks.splice(0, record.marks.indexOf(mark));
  if (record.told === content.objects) record.sure = new Set(content.objects);
  if (record.wanted !== content) return;
  Object.assign(record, { wanted: null, hasFailed: false });
  if (!record.isOpen && records.get(id) === record) records.delete(id);
}

/** Writes of one notebook land in the order of their calls. */
export function writeBoard(id: string, content: BoardContent): Promise<void> {
  const record = records.get(id) ?? newRecord();
  records.set(id, record);
  record.wanted = content;
  record.sure = new Set(content.objects.filter((object) => record.sure.has(object)));
  const writing = writeAndNote(id, record, content).finally(() => {
    if (record.writing === writing) record.writing = null;
  });
  record.writing = writing;
  return writing;
}

/** Done when the notebook is written as it was given last; tries again what has failed. */
export async function finishWriting(id: string): Promise<void> {
  const record = records.get(id);
  if (record?.writing) await record.writing;
  else if (record?.wanted) await writeBoard(id, record.wanted);
}

/** Tries again what could not be written, for every notebook. */
export async function rewriteFailed(): Promise<void> {
  const failed = [...records].filter(([, { hasFailed, writing }]) => hasFailed && !writing);
  await Promise.all(failed.map(([id]) => finishWriting(id)));
}

/** Notebooks that could not be written. */
export const unsavedNotebooks = (): string[] =>
  [...records].filter(([, { hasFailed }]) => hasFailed).map(([id]) => id);

interface UnwrittenBoard extends Pick<NotebookRecord, "sure" | "marks" | "isUnread"> {
  id: string;
  wanted: BoardContent;
}

export const unwrittenBoards = (): UnwrittenBoard[] =>
  [...records].flatMap(([id, { wanted, ...record }]) => (wanted ? [{ ...record, id, wanted }] : []));

/** Deletes what is stored of a notebook: its keys hold the empty text from now on. */
export async function eraseBoard(id: string): Promise<void> {
  const writing = records.get(id)?.writing;
  records.delete(id);
  await writing?.catch(() => undefined);
  const key = boardKey(id);
  await storage.db.set(key, "");
  await storage.db.set(markKey(key), "deleted");
  if (await readStored(oldKey(key))) await storage.db.set(oldKey(key), "");
}
