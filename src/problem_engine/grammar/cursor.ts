/** Reads a text from left to right, piece by piece. */
import { type Found, next, type Phrase } from "../text/phrase";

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

  /** The first of these signs that stands here. */
  sign(...signs: readonly string[]): string | undefined {
    const found = signs.find((sign) => this.text.startsWith(sign, this.place));
    if (found) this.move(this.place + found.length);
    return found;
  }
}
