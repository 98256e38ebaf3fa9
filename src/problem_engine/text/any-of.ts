import { words } from "./say";

/** In its example a wording stands in quotes: `["SA «vuông góc» với đáy", "vuông góc|song song"]`. `src/rows.test.ts` reads all of them. */
export type Wording = readonly [example: string, words: string];

/** For use inside `${}`, where several wordings count as one. */
export const anyOf = (wordings: readonly Wording[]): string =>
  words(wordings.map(([, said]) => said).join("|"));
