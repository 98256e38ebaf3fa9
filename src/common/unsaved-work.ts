/**
 * What was made in a dialog and never put on the page, by what it was for. It is stored, so it
 * is there again after the window has closed in the middle of it.
 */
import { readJson, writeJson } from "./storage";

type Entry = [name: string, text: string];

const isEntries = (value: unknown): value is Entry[] =>
  Array.isArray(value) &&
  value.every((entry) => Array.isArray(entry) && entry.every((text) => typeof text === "string"));

const MAX_ENTRIES = 12;

export class UnsavedWork {
  private readonly texts: Map<string, string>;

  constructor(private readonly key: string) {
    this.texts = new Map(readJson(key, isEntries, []));
  }

  get(name: string): string | undefined {
    return this.texts.get(name);
  }

  set(name: string, text: string): void {
    this.texts.delete(name);
    this.texts.set(name, text);
    this.store();
  }

  delete(name: string): void {
    if (this.texts.delete(name)) this.store();
  }

  private store(): void {
    writeJson(this.key, [...this.texts].slice(-MAX_ENTRIES));
  }
}
