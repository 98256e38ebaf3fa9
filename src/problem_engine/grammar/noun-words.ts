/** Words that readers of nouns share. */
import type { Kind } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, say } from "../text/say";

/** Things that a sentence calls by words alone */
export interface Nameless {
  readonly kind: Kind;
  /** Circles or spheres */
  readonly isRound: boolean;
  readonly word: string;
  /** So many at most */
  readonly most: number;
  /** What stands before these words */
  readonly earlier: string;
}

export const CUTS = say`(?:cắt|tại|chạm)${END}`;

export const OWN_POINTS = phrase`${named("names", `${LABEL}${END}(?:~(?:,~và|,|và)~${LABEL}${END}){0,5}`)}(?!~=)`;
