/** "A bucket has the shape of a frustum … the rim of the bucket": things that are called by the solid whose shape they have. */
import { all, cap, named, phrase } from "../../text/phrase";

const THING =
  "(?!(?:its|edge|edges|side|corner|base|top|face|end|rim|section|cross-section|surface|volume|vertex|point|toy|solid)(?!\\p{L}))[a-z]{3,12}";
const BODY = "cone|cylinder|sphere|hemisphere|frustum|cube|cuboid|pyramid|prism";
const SHAPES: readonly (readonly [adjective: string, body: string])[] = [
  ["conical", "cone"],
  ["cylindrical", "cylinder"],
  ["spherical", "sphere"],
  ["hemispherical", "hemisphere"],
];

const WORDS = (most: number): string => `(?:[a-z-]{1,12} ){0,${most}}?` as const;
/** "A paper cup is in the shape of an upside-down cone" */
const IS_SHAPED = phrase`(?<!\p{L})${cap("an?")} ${WORDS(2)}${named("thing", THING)}(?: [A-Z.']{4,9})? (?:(?:is|has|in|of|which|that|the|a|form|shape|shaped|like) ){1,6}${WORDS(3)}${named("body", BODY)}(?!\p{L})`;
/** "a cylindrical water tank" */
const ADJECTIVE = phrase`${named("adjective", SHAPES.map(([adjective]) => adjective).join("|"))} ${WORDS(2)}${named("thing", THING)}(?=~(?:[.,;:]|$)| (?:of|with|has|have|is|which|that|stands|standing|contains|containing|holds|lies|rests|whose|from|and|has|open|[A-Z]))`;

/** From its second mention on: the first one tells the shape. */
export function callBySolid(text: string): string {
  const shaped = all(IS_SHAPED, text);
  const adorned = all(ADJECTIVE, text).map(({ adjective, thing, text: told }) => {
    const body = SHAPES.find(([name]) => name === adjective)?.[1] ?? "";
    return { thing, body, told };
  });
  const named = adorned.reduce((done, { told, body }) => done.replace(told, body), text);
  return [...shaped, ...adorned].reduce((done, { thing, body }) => {
    if (new RegExp(`^(?:${BODY})$`).test(thing)) return done;
    return done.replace(new RegExp(`(?<=(?<!\\p{L})(?:[Tt]he|[Tt]his) )${thing}(?!\\p{L})`, "gu"), body);
  }, named);
}
