/** A database in memory for tests. Its reads and writes can be held up or made to fail. */
import { pause } from "../core/ink-first";
import { storage } from "./db";

export const texts = new Map<string, string>();

export const faults = {
  /** Nothing can be read or written. */
  broken: false,
  /** Keys whose reads fail. */
  unreadable: new Set<string>(),
  readTime: 0,
};

storage.db = {
  async get(key) {
    const text = texts.get(key) ?? null;
    await pause(faults.readTime);
    if (faults.broken || faults.unreadable.has(key)) throw new Error("broken");
    return text;
  },
  async keys() {
    return [...texts.keys()];
  },
  async set(key, text) {
    if (faults.broken) throw new Error("broken");
    texts.set(key, text);
  },
};

export function emptyDatabase(): void {
  texts.clear();
  faults.unreadable.clear();
  Object.assign(faults, { broken: false, readTime: 0 });
}
