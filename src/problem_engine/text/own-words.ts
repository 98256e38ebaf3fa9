/**
 * Messages quote sentences of a statement, which readers know in the words of their tables alone. These functions find the user's own
 * words again: of all parts of the typed text, the one that is most like the quote.
 */

import { stripAccents } from "./accents";

const WORDS = /[\p{L}\d'′²³]+|[^\s\p{L}\d,.;:]/gu;

/** What a pair of like words counts; other words may stand for each other, and some stand only on one side. */
const [ALIKE, OTHER, ALONE] = [1, -0.2, -0.25];
/** Of the quote's words, so many must be found. */
const ENOUGH = 0.3;

interface Path {
  readonly score: number;
  /** The typed word at which it begins. */
  readonly from: number;
}

function findTyped(quote: string, typed: string): string {
  const wanted = stripAccents(quote).match(WORDS) ?? [];
  const words = [...typed.matchAll(WORDS)].map((match) => ({
    text: stripAccents(match[0]),
    at: match.index,
    end: match.index + match[0].length,
  }));
  // The best way to each typed word, when the quote is read up to the current one.
  let paths: Path[] = [...words, undefined].map((_, from) => ({ score: 0, from }));
  for (const word of wanted) {
    const next: Path[] = [{ score: paths[0]!.score + ALONE, from: 0 }];
    words.forEach(({ text }, i) => {
      const ways: [Path, number][] = [
        [paths[i]!, text === word ? ALIKE : OTHER],
        [paths[i + 1]!, ALONE],
        [next[i]!, ALONE],
      ];
      next.push(
        ways
          .map(([{ score, from }, more]) => ({ score: score + more, from }))
          .reduce((best, way) => (way.score > best.score ? way : best)),
      );
    });
    paths = next;
  }
  const to = paths.reduce((best, { score }, i) => (score > paths[best]!.score ? i : best), 0);
  const { score, from } = paths[to]!;
  const part = typed.slice(words[from]?.at, words[to - 1]?.end).replace(/\s+/g, " ");
  return score < ENOUGH * wanted.length || /[\\${}^]/.test(part) ? quote : part;
}

/** The message with the user's words in place of each «quote». */
export const inOwnWords = (message: string, typed: string): string =>
  message.replace(/«([^»]*)»/g, (_, quote: string) => `«${findTyped(quote, typed)}»`);
