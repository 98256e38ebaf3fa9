/**
 * Holds a finished plane figure against each of its sentences that can be read word by word, whoever has drawn it. What is to be
 * proved is true as well, unless the statement has a mistake: it counts where something that is given wasn't understood.
 */
import type { CompiledFigure } from "../../../figure/types";
import { splitClauses2d } from "../../front/plane-clauses";
import { LENGTH_UNIT } from "../../text/lengths";
import { phrase } from "../../text/phrase";
import { say } from "../../text/say";
import { isKnown, lookupIn } from "../space/places";
import { readOn } from "../space/reader";
import type { Choice, Condition } from "../space/relations";
import type { Story } from "../space/story";
import { isKind, type Thing } from "../space/things";
import { openFigure } from "./figure-story";
import { isAsked, isEmpty, sayInPlane } from "./wordings";

const TOLERANCE = 2e-3;
const LENGTH_TOLD = phrase`(?<![\d√])\d~(?:${LENGTH_UNIT}|a)(?!\p{L})|(?:cạnh|bằng|dài) \d`;
/** "AB·AC = 2R" was cut off in "2R·AH". */
const CLAIM = say`^(?:[a-h1-9] ?[).] ?)?(?:chứng minh|chứng tỏ)(?![^]*[·*][^]*= ?\d? ?[Ra]$)`;

interface Verdict {
  /** What is given and doesn't hold. */
  readonly given?: string;
  /** What is to be proved and doesn't hold. */
  readonly claim?: string;
  /** All that is given was understood. */
  readonly isRead: boolean;
  /** Some sentence names a point that the figure lacks. */
  readonly lacksPoints: boolean;
}

export function judgeInPlane(statement: string, figure: CompiledFigure): Verdict {
  const { story, size, isMeasured } = openFigure(figure, statement);
  const at = lookupIn(new Map());
  const isBroken = ({ things, misses, dimension = 1 }: Condition) =>
    things.every((thing) => isKnown(thing, at)) &&
    misses(at).some((miss) => Math.abs(miss) > (dimension > 1 ? 5 : 1) * TOLERANCE * size ** dimension);
  const isMissed = ({ things, holds }: Choice) => things.every((thing) => isKnown(thing, at)) && !holds(at);
  let claim: string | undefined;
  let isRead = true;
  for (const { text, hasGeometry } of splitClauses2d(statement)) {
    const from = story.conditions.length;
    const before = story.choices.length;
    const isUnderstood =
      (isMeasured || !LENGTH_TOLD.test(text)) &&
      readOn(`${sayInPlane(text)}.`, story, hasGeometry ? isEmpty : isAsked);
    const isFalse =
      isUnderstood &&
      (story.conditions.slice(from).some(isBroken) ||
        (hasGeometry && story.choices.slice(before).some(isMissed)));
    if (hasGeometry && isFalse) return { given: text, isRead, lacksPoints: false };
    if (hasGeometry) isRead &&= isUnderstood;
    else if (isFalse && CLAIM.test(text)) claim ??= text;
  }
  return { isRead, lacksPoints: listMissing(story).length > 0, ...(claim && { claim }) };
}

export const isFalse = ({ given, claim, isRead }: Verdict): boolean =>
  given !== undefined || (claim !== undefined && !isRead);

export const listMissing = ({ things }: Story): Thing<"point">[] =>
  things.filter(
    (thing): thing is Thing<"point"> => isKind(thing, "point") && thing.name !== "" && thing.data === null,
  );
