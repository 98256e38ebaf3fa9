/** Reads a text from left to right, piece by piece. */
import { all, type Found, first, next, type Phrase } from "../text/phrase";

export class Cursor {
  private place = 0;

  constructor(readonly text: string) {
    this.move(0);
  }

  get at(): number {
    return this.place;
  }

  get isDone(): boolean {
    return this.place >= this.text.length;
  }

  /** Blanks never stand at the place. */
  move(to: number): void {
    this.place = to;
    while (!this.isDone && this.text[this.place]!.trim() === "") this.place += 1;
  }

  see<Names extends string>(pattern: Phrase<Names>): Found<Names> | undefined {
    return next(pattern, this.text, this.place);
  }

  take<Names extends string>(pattern: Phrase<Names>): Found<Names> | undefined {
    const found = this.see(pattern);
    if (found) this.move(found.end);
    return found;
  }

  /** What stands around this place, up to the next of these signs. */
  around(signs: Phrase): { readonly told: string; readonly end: number } {
    const { text, at } = this;
    const from = Math.max(0, ...all(signs, text.slice(0, at)).map(({ end }) => end));
    const end = first(signs, text, at)?.at ?? text.length;
    return { told: text.slice(from, end).trim(), end };
  }

  /** The first of these signs that stands here. */
  sign(...signs: readonly string[]): string | undefined {
    const found = signs.find((sign) => this.text.startsWith(sign, this.place));
    if (found) this.move(this.place + found.length);
    return found;
  }
}
