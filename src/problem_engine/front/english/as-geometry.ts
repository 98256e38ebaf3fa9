/**
 * "The top AB of an ironing board is parallel to the floor CD. Its legs AD and BC cross at the pivot E": where nothing stands upright and
 * nobody goes anywhere, things with names are no more than their names, and the story is one of lines.
 */
import { onOneLine } from "../../text/phrase";
import { AN, LABEL } from "./parts";

/** These only tales can draw. */
const TALE = new RegExp(
  onOneLine(String.raw`
      (?<!\p{L})(?:
          high|height|tall|vertical(?:ly)?|horizontal|upright|elevation|depression|ground|shadow|north|south|east|west
          |toward|bearing|above|below|leans?|leaning|river|bank|sea|water|wind|folded|folds?|clock|rolls?|swings?
          |km\/h|speed|tower|floor|ceiling|top|bottom|pole|post|mast|cliff|tree|lamp|ladder|building|goat|tethered
          |tied
        )(?!\p{L})
    `),
  "iu",
);
/** What they are tells something of the lines. */
const GEOMETRY =
  "angles?|chords?|diameters?|radius|radii|tangents?|secants?|transversals?|medians?|altitudes?|heights?|bisectors?|arcs?|rays?|diagonals?|sides?|bases?|hypotenuse|" +
  "circles?|semicircles?|centres?|centers?|lines?|segments?|sectors?|mid-?points?|foot|feet|vertex|vertices|points?|polygon|\\w+gon|triangles?|squares?|rectangles?|" +
  "rhombus|kite|trapezium|trapezoid|parallelograms?|quadrilaterals?|perpendiculars?|parallel|to|from|at|on|of|and|is|are|in|by|joins?|join|through|between|with|than|that|bisects?|" +
  "meets?|cuts?|touch(?:es)?|crosses|cross|passes|equals?|if|where|when|so|find|calculate|prove|show|let|draw";
const SHAPES: readonly (readonly [RegExp, string])[] = [
  [/triangular/, "triangle "],
  [/rectangular/, "rectangle "],
  [/square/, "square "],
];
const NAMED = new RegExp(
  `(?<!\\p{L})(?:[Tt]he|${AN}|[Ii]ts|[Tt]heir|[Hh]is|[Hh]er|[Tt]his|[Tt]wo|[Tt]hree|[Bb]oth) ((?:(?!(?:${GEOMETRY}) )[a-z-]+ ){1,4})(?=(?:${LABEL}){1,4}(?![\\p{L}\\d]))`,
  "gu",
);
/** "AB of an ironing board is" */
const OWNER = new RegExp(
  onOneLine(`
    (?<=(?<!\\p{L})(?:${LABEL}){2}) of (?:an?|the|this|his|her) (?:(?!(?:${GEOMETRY})(?!\\p{L}))[a-z-]+ ?){1,4}
      (?= (?:is|are|has|have|makes?|meets?|cross(?:es)?|intersects?|cuts?|bisects?)(?!\\p{L})|[.,])
  `),
  "gu",
);

/** The text without its things, if that can be drawn. */
export function tellAsGeometry(typed: string): string | undefined {
  if (TALE.test(typed)) return undefined;
  const told = typed
    .replace(NAMED, (found, words: string) => {
      const shape = SHAPES.find(([kind]) => kind.test(words))?.[1];
      return shape ? `${/^[A-Z]/.test(found) ? "The" : "the"} ${shape}` : "";
    })
    .replace(OWNER, "");
  return told === typed ? undefined : told;
}
