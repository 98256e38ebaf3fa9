/** Letters for what a statement calls by other signs, or not at all. */
import { all, phrase } from "../../text/phrase";

const LONE_LETTER = phrase`(?<![\p{L}\d])[a-z](?![\p{L}\d])`;

export class SpareNames {
  private readonly used: Set<string>;

  constructor(text: string) {
    const inWords = (letter: string) => /[a-z]/.test(letter);
    this.used = new Set([
      ...[...text].filter((letter) => !inWords(letter)),
      ...all(LONE_LETTER, text).map((found) => found.text),
    ]);
  }

  /** With a digit when all are taken: few rules read such names, but none takes them for another. */
  private take(letters: string): string {
    const names = ["", "1", "2", "3"].flatMap((digit) => [...letters].map((letter) => letter + digit));
    const name = names.find((one) => !this.used.has(one)) ?? "";
    this.used.add(name);
    return name;
  }

  /** Not O, the origin, nor R and S, which stand for a radius and an area. */
  point = (): string => this.take("UVWXYZJLQTPNKFEMIDHGBCA");
  line = (): string => this.take("dabmnpqkghlefjrsuvwi");
  conic = (): string => this.take("ελμσφψω");
}
