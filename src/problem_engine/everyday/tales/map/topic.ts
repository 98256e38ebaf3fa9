/** What every part of the reader has at hand: what is known of the map, of whom the next words tell, and the lines and angles among them. */
import type { Word } from "../words";
import { Angles } from "./angles";
import { Atlas } from "./atlas";
import { Focus } from "./focus";
import { Lines } from "./lines";

/** What a word makes of those around it */
export type Acts = Partial<Record<Word["sign"], (word: Word) => void>>;

export class Desk {
  readonly atlas: Atlas;
  readonly focus: Focus;
  readonly lines: Lines;
  readonly angles: Angles;

  constructor(text: string, isInSpace = false) {
    this.atlas = new Atlas(text, isInSpace);
    this.focus = new Focus(this.atlas);
    this.lines = new Lines(this.focus);
    this.angles = new Angles(this.focus, this.lines);
  }
}

export abstract class Topic {
  protected readonly atlas: Atlas;
  protected readonly focus: Focus;
  protected readonly lines: Lines;
  protected readonly angles: Angles;

  constructor({ atlas, focus, lines, angles }: Desk) {
    [this.atlas, this.focus, this.lines, this.angles] = [atlas, focus, lines, angles];
  }
}
