/**
 * Holds a finished plane figure against each of its sentences that can be read word by word, whoever has drawn it. What is to be
 * proved is true as well, unless the statement has a mistake: it counts where something that is given wasn't understood.
 */
import { distance, sub } from "../../../common/vec3";
import type { CompiledFigure } from "../../../figure/types";
import { unit } from "../../space_model/geometry";
import { LENGTH_UNIT } from "../../text/lengths";
import { phrase } from "../../text/phrase";
import { say } from "../../text/say";
import { isKnown, lookupIn } from "../space/places";
import { readOn } from "../space/reader";
import type { Choice, Condition } from "../space/relations";
import type { Story } from "../space/story";
import { isKind, type Thing } from "../space/things";
import { openFigure } from "./figure-story";
import { sentencesOf } from "./sentences";
import { isAsked, isEmpty, sayInPlane } from "./wordings";

const TOLERANCE = 2e-3;
const LENGTH_TOLD = phrase`(?<![\d√])\d~(?:${LENGTH_UNIT}|a)(?!\p{L})|(?:cạnh|bằng|dài) \d`;
/** "AB·AC = 2R" was cut off in "2R·AH". */
const CLAIM = say`^(?:[a-h1-9] ?[).] ?)?(?:chứng minh|chứng tỏ)(?![^·*]*[·*][^]*= ?\d? ?[Ra]$)`;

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

interface Judged {
  readonly text: string;
  readonly isGiven: boolean;
  readonly isRead: boolean;
  readonly conditions: readonly Condition[];
  readonly choices: readonly Choice[];
}

export function judgeInPlane(statement: string, figure: CompiledFigure): Verdict {
  const { story, size, isMeasured } = openFigure(figure, statement);
  const sentences = sentencesOf(statement).map(({ text, isGiven }): Judged => {
    const [from, before] = [story.conditions.length, story.choices.length];
    const isRead =
      (isMeasured || !LENGTH_TOLD.test(text)) &&
      readOn(`${sayInPlane(text)}.`, story, isGiven ? isEmpty : isAsked);
    return {
      text,
      isGiven,
      isRead,
      conditions: story.conditions.slice(from),
      choices: story.choices.slice(before),
    };
  });
  nameCircles(story);
  drawTold(story);
  const at = lookupIn(new Map());
  const isPlaced = ({ things }: { readonly things: readonly Thing[] }) =>
    things.every((thing) => isKnown(thing, at));
  const isBroken = (condition: Condition) => {
    const { misses, dimension = 1 } = condition;
    const most = (dimension > 1 ? 5 : 1) * TOLERANCE * size ** dimension;
    return isPlaced(condition) && misses(at).some((miss) => Math.abs(miss) > most);
  };
  const isMissed = (choice: Choice) => isPlaced(choice) && !choice.holds(at);
  const given = sentences.find(
    ({ isGiven, conditions, choices }) => isGiven && (conditions.some(isBroken) || choices.some(isMissed)),
  );
  const claim = sentences.find(
    ({ isGiven, text, conditions }) => !isGiven && CLAIM.test(text) && conditions.some(isBroken),
  );
  return {
    isRead: sentences.every(({ isGiven, isRead }) => !isGiven || isRead),
    lacksPoints: listMissing(story).length > 0,
    ...(given && { given: given.text }),
    ...(claim && { claim: claim.text }),
  };
}

/** "Gọi O' là tâm đường tròn đường kính AH. Đường tròn (O') cắt AC tại E" speaks of one circle. */
export function nameCircles({ things }: Story): void {
  const at = lookupIn(new Map());
  const circles = things.filter(
    (thing): thing is Thing<"circle"> => isKind(thing, "circle") && !thing.within,
  );
  const known = circles.filter((circle) => isKnown(circle, at));
  for (const circle of circles) {
    if (circle.name === "" || known.includes(circle)) continue;
    const { centre } = at(circle);
    const alike = known.filter((other) => distance(at(other).centre, centre) < TOLERANCE);
    const radii = new Set(alike.map((other) => at(other).radius.toFixed(3)));
    if (radii.size === 1) circle.data = at(alike[0]!);
  }
}

/** Lines with names of their own run where the points stand that are said to lie on them. */
function drawTold({ things, conditions }: Story): void {
  const at = lookupIn(new Map());
  const open = things.filter((thing): thing is Thing<"line"> => isKind(thing, "line") && thing.isOpen);
  for (const line of open) {
    const places = conditions
      .flatMap((condition) => pointOn(line, condition) ?? [])
      .filter((point) => isKnown(point, at))
      .map(at);
    const [first] = places;
    const far = places.toSorted((one, other) => distance(other, first!) - distance(one, first!))[0];
    if (!first || !far || distance(first, far) < TOLERANCE) continue;
    const way = unit(sub(far, first));
    line.data = { at: first, along: way };
  }
}

/** "M thuộc d", "H là hình chiếu của O trên d" */
function pointOn(line: Thing<"line">, { things, holder }: Condition): Thing<"point"> | undefined {
  const others = things.filter((thing) => thing !== line);
  const isMade = others.some(
    ({ formula }) => /foot|crossing/.test(formula?.how ?? "") && formula?.parts.includes(line),
  );
  const [point] = others.filter(
    (thing): thing is Thing<"point"> => isKind(thing, "point") && thing.data !== null,
  );
  return holder === line || isMade ? point : undefined;
}

export const isFalse = ({ given, claim, isRead }: Verdict): boolean =>
  given !== undefined || (claim !== undefined && !isRead);

export const listMissing = ({ things }: Story): Thing<"point">[] =>
  things.filter(
    (thing): thing is Thing<"point"> => isKind(thing, "point") && thing.name !== "" && thing.data === null,
  );
