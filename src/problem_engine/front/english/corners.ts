/**
 * Regular polygons of which only some corners are named: "A, B and C are consecutive vertices of a regular decagon". All are drawn, so all need
 * a letter.
 */
import { LABEL } from "./parts";

const NAMED = "pentagon hexagon heptagon octagon nonagon decagon hendecagon dodecagon".split(" ");
const POLYGON = `regular (?:(${NAMED.join("|")})|polygon (?:with|having|of|that has|which has) (\\d+) sides|(\\d+)[- ]sided polygon)`;
const LIST = `(?:${LABEL}){1,2}(?:(?:, and |, | and )(?:${LABEL}){1,2}){1,7}`;
const NEXT =
  "(?:two |three |four |five |the )?(?:consecutive |adjacent |successive |neighbou?ring |adjoining )?";
const CORNERS = new RegExp(
  `(?<!\\p{L})(?:the )?(?:points |sides )?(${LIST}) (?:are|is) ${NEXT}(?:vertices|corners|sides),?(?: next to (?:one another|each other),?)? of an? ${POLYGON}`,
  "gu",
);

/** "Three sides of a regular hexagon are AB, BC and CD" */
const TURNED = new RegExp(
  `(?<!\\p{L})(?:the )?${NEXT}(vertices|corners|sides) of an? (${POLYGON}) are (${LIST})`,
  "gu",
);

/** "A regular polygon has 12 sides, and A, B, C and D are four consecutive vertices" */
const COUNTED = new RegExp(
  `(?<!\\p{L})an? regular polygon has (\\d+) sides(?:,? and|\\.|,) (${LIST}) are (${NEXT}(?:vertices|corners))(?! of)`,
  "gu",
);

export const nameCorners = (text: string): string =>
  text
    .replace(TURNED, "$6 are $1 of a $2")
    .replace(COUNTED, "$2 are $3 of a regular polygon with $1 sides")
    .replace(CORNERS, (found, list: string, name?: string, ...sides: (string | undefined)[]) => {
      const told = [...new Set(list.match(/[A-Z]/g))];
      const count = name ? NAMED.indexOf(name) + 5 : Number(sides[0] ?? sides[1]);
      const free = [..."ABCDEFGHIJKLMNOPQRSTUVWXYZ"].filter(
        (letter) => !text.match(`(?<!\\p{L})[A-Z]*${letter}`),
      );
      const letters = [...told, ...free].slice(0, count);
      return letters.length === count && count <= 12 ? `given regular polygon ${letters.join("")}` : found;
    });
