/** The Vietnamese sentences of a statement, as far as they are told. What an attempt has told can be taken back. */
import { isMentioned, PAIR, splitPointLabels } from "../../text/labels";
import { first, named, phrase } from "../../text/phrase";
import { copyTold, type Figure, sayTold, type Told } from "./told";

/** Nothing told of its ends before. */
const OF_SEGMENT = phrase`^Gọi [A-Z] là trung điểm của ${PAIR("segment")}$`;

/** The names in a sentence whose points are new there. Those of an English one may be. */
const PLACED = [
  phrase`^Gọi ${named("names", ".*?")} là`,
  phrase`(?:^Lấy|lấy) (?:các )?điểm ${named("names", ".*?")}(?: thuộc| nằm| sao|$)`,
  phrase`cắt .* tại (?:điểm thứ hai là )?${named("names", ".*")}`,
  phrase`chung đáy tâm ${named("names", "\\S+")}`,
  phrase`^(?:Cho|Kẻ|Từ|Vẽ)${named("names", ".*")}`,
  phrase`^${named("names", ".*(?<!\\p{L})(?:the|is|are|and|at|on|of)(?!\\p{L}).*")}`,
];

const MOST_TRIES = 400;

const NAMES = /(?<!\p{L})(?:[A-Z]['′]?\d?)+(?!\p{L})/gu;

export class Telling {
  /** What is told now is asked for. */
  isAsking = false;
  protected readonly told: (Told | Figure)[] = [];
  /** The figure that was told last, when it had to stand before others. */
  protected latest?: Figure;
  /** Where the present sentence begins. */
  protected begin = 0;

  protected readonly tries = { left: 0 };

  /** `statement` is all of it: what is told later can name what is spoken of now. */
  constructor(
    readonly statement: string,
    readonly isInSpace: boolean,
    readonly hasCoordinates: boolean,
  ) {}

  say(): string[] {
    const sentences = this.told.map(sayTold).filter(Boolean);
    const segment = first(OF_SEGMENT, sentences[0] ?? "")?.segment;
    return segment ? [`Cho đoạn thẳng ${segment}`, ...sentences] : sentences;
  }

  /** The point has its place; more than its name was mentioned. */
  isPlaced(name: string): boolean {
    return this.told.some((told) =>
      PLACED.some((form) => isMentioned(first(form, sayTold(told))?.names ?? "", name)),
    );
  }

  /** A sentence whose points were not all told has lost something. */
  mentionsAll(english: string): boolean {
    const told = this.say().join(". ");
    const names = english.match(NAMES) ?? [];
    return names.flatMap(splitPointLabels).every((name) => isMentioned(told, name));
  }

  tell(text: string): void {
    this.told.push({ text, joint: "", relations: [], isOpen: false });
    this.latest = undefined;
  }

  /** "Cho hình nón" + "đỉnh S, tâm đáy O" */
  tellThing(text: string): void {
    this.told.push({ text, joint: "", relations: [], isOpen: true, isThing: true });
    this.latest = undefined;
  }

  /** What is told now belongs to it. */
  get isOnThing(): boolean {
    const last = this.told.at(-1);
    return Boolean(last?.isThing && last.isOpen);
  }

  hasTold(text: string): boolean {
    return this.told.some((told) => told.text === text);
  }

  /** More of a thing that was told before others: "The cone has apex V" */
  relateTo(text: string, relation: string): boolean {
    const thing = this.told.find((told) => told.text === text);
    thing?.relations.push(relation);
    return thing !== undefined;
  }

  beginSentence(): void {
    this.tries.left = MOST_TRIES;
  }

  /** Tells nothing when the attempt fails. Of the fields only the list of sentences changes in place. */
  attempt(say: () => unknown): boolean {
    const fields = { ...this };
    const told = this.told.map((one) => ({ one, before: copyTold(one) }));
    if (say()) return true;
    Object.assign(this, fields);
    this.told.splice(0, Infinity, ...told.map(({ one, before }) => Object.assign(one, before)));
    return false;
  }

  /** One of several ways to read the same words. A long sentence has more of them than time allows. */
  tryOut(say: () => unknown): boolean {
    if (this.tries.left <= 0) return false;
    this.tries.left--;
    return this.attempt(say);
  }

  /** "tâm đáy O": the other end of "OA" lies on the circle. */
  isCentre(name: string): boolean {
    return this.told.some((told) =>
      new RegExp(`tâm [^,.]*(?<!\\p{L})${name}(?![\\p{L}\\d'])`, "u").test(sayTold(told)),
    );
  }
}
