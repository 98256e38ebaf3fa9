/** What a role is: a word for things by what they are to others, such as "trung điểm" and "tiếp tuyến". */

import type { Kind } from "../story/things";
import type { Phrase } from "../text/phrase";
import { END, say, words } from "../text/say";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";

export interface Role {
  readonly word: Phrase;
  /** Of its name, which stands right behind the word. */
  readonly kind: Kind;
  /** `own` are its names. */
  read(nouns: NounReader, own: readonly string[]): Things | null;
  /** Only in the plane. */
  readonly isFlat?: boolean;
}

/** How many there are may be told before any of them; `behind` tells what must follow, or must not. */
export const role = (kind: Kind, word: string, read: Role["read"], behind = ""): Role => ({
  word: say`(?:(?:cả )?(?:một|hai|ba|bốn|năm|sáu|tám|các|những) )?(?:${words(word)})${END}${words(behind)}`,
  kind,
  read,
});
