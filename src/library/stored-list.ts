/**
 * A list of records kept as one text in the database, whole in memory and written whole. It
 * never writes over something that it could not read: after a failed read it is locked for
 * this run, and a text that makes no sense is copied beside before the first write. A write
 * that fails is tried again until one succeeds.
 */
import { keepOldText, readStored, storage } from "../board/saving/db";
import { salvageRecords } from "../common/json";

const RETRY_MS = 1500;

export class StoredList<T> {
  items: T[] = [];
  /** The stored list could not be read: showing or writing an empty one would lose it. */
  isLocked = false;
  /** The stored text is no list; some of it may have made sense. */
  isDamaged = false;
  private isRead = false;
  private copyFirst = false;
  private retry: ReturnType<typeof setTimeout> | undefined;

  constructor(
    readonly key: string,
    private readonly readItem: (value: unknown) => T | null,
  ) {}

  /** Reads the list; false when nothing was ever stored. */
  async load(): Promise<boolean> {
    let text: string | null;
    try {
      text = await readStored(this.key);
    } catch {
      this.isLocked = true;
      return true;
    }
    this.isLocked = false;
    this.isRead = true;
    if (!text) return false;
    const list = parseList(text);
    const stored = list ?? salvageRecords(text);
    this.items = stored.map(this.readItem).filter((item): item is T & {} => item !== null);
    this.isDamaged = list === null;
    this.copyFirst = this.isDamaged || this.items.length !== stored.length;
    return true;
  }

  /** Throws while the stored list is unread. */
  assertWritable(): void {
    if (this.isLocked || !this.isRead)
      throw new Error("Không đọc được thư viện vở. Hãy đóng và mở lại Kelvo.");
  }

  async save(): Promise<void> {
    this.assertWritable();
    clearTimeout(this.retry);
    try {
      await this.write();
    } catch (error) {
      clearTimeout(this.retry);
      this.retry = setTimeout(() => void this.save().catch(() => undefined), RETRY_MS);
      throw error;
    }
  }

  private async write(): Promise<void> {
    if (this.copyFirst) await keepOldText(this.key);
    this.copyFirst = false;
    await storage.db.set(this.key, JSON.stringify(this.items));
  }
}

function parseList(text: string): unknown[] | null {
  try {
    const value: unknown = JSON.parse(text);
    return Array.isArray(value) ? value : null;
  } catch {
    return null;
  }
}
