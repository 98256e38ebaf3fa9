/** Polygons whose corners are told one by one: "A, B, C and D are the vertices of a rectangle", "the corners of a hexagon are marked A to F" */
import { compile, LABEL, listed, pointsOf } from "./parts";

const ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
const SHAPES =
  "triangle quadrilateral pentagon hexagon heptagon octagon nonagon decagon hendecagon dodecagon";
const NAMED = SHAPES.split(" ").slice(2);
const FOUR = /square|rectangle|rhomb|parallelogram|trapez|kite/u;
/** More than these would be too many letters for one figure. */
const MOST = 12;

const LIST = `(?:${LABEL}){1,2}(?:(?:, and |, | and )(?:${LABEL}){1,2}){1,11}`;
const CALLED = "(?: (?:labell?ed|lettered|named|marked|called|at|are))*";
const ORDER = "(?:,? (?:taken )?(?:in (?:this |that |cyclic )?order|in turn),?)?";
const LETTERS = `(?<letters>${LIST}|${LABEL} to ${LABEL})(?!\\p{L})`;
const CORNERS = "(?:corners|vertices)";

const TOLD = [
  `(?<given>(?:the )?(?:four |three |five |six )?${CORNERS} of )(?<shape>(?:an? |the )?SHAPE)${ORDER} are${CALLED}${ORDER} ${LETTERS}${ORDER}`,
  `(?<shape>(?:an? |the )?SHAPE)(?: [A-Z](?= has))?(?:,? (?:and )?(?:with|has|having|whose|its)(?: its| the)?)(?: [a-z]+)? ${CORNERS}${CALLED}${ORDER} ${LETTERS}${ORDER}`,
].map(compile);

const EVEN = "equilateral triangle|square|regular pentagon|regular hexagon|regular octagon";
/** "A regular hexagon and a square share a common side": both get their corners, and lie on either side of it. */
const SHARED = new RegExp(
  `(?<!\\p{L})an? (${EVEN}) and an? (${EVEN}) (?:share|have) (?:an? |one |the )?(?:common )?(?:side|edge)(?: ([A-Z]{2}))?(?: in common)?(?!\\p{L})`,
  "u",
);
function nameShared(text: string): string {
  const [found, one = "", other = "", side = "AB"] = SHARED.exec(text) ?? [];
  const names = text.match(/(?<!\p{L})[A-Z]{1,4}(?!\p{L})/gu) ?? [];
  if (!found || names.some((name) => !side.includes(name))) return text;
  const free = [...ALPHABET].filter((letter) => !side.includes(letter) && letter !== "O");
  const [first, second] = [one, other].map((shape) => side + free.splice(0, countOf(shape)! - 2).join(""));
  return text.replace(
    found,
    `the ${one} ${first} and the ${other} ${second} lie on opposite sides of ${side}`,
  );
}

function spellOut(letters: string): string {
  const [from, to] = letters.split(" to ").map((letter) => ALPHABET.indexOf(letter)) as [number, number?];
  return to === undefined ? pointsOf(letters).join("") : ALPHABET.slice(from, to + 1);
}
/** How many corners a shape has by its name */
function countOf(shape: string): number | undefined {
  if (FOUR.test(shape)) return 4;
  const at = SHAPES.split(" ").findIndex((name) => shape.endsWith(name));
  return at < 0 ? undefined : at + 3;
}
function hasAll(shape: string, letters: string): boolean {
  const count = countOf(shape);
  return count === undefined || letters.match(/[A-Z]/g)?.length === count;
}

const POLYGON = `regular (?:(${NAMED.join("|")})|polygon (?:with|having|of|that has|which has) (\\d+) sides|(\\d+)[- ]sided polygon|polygon)`;
const NEXT =
  "(?:two |three |four |five |the )?(?:consecutive |adjacent |successive |neighbou?ring |adjoining )?";
const ANGLES =
  "(?:,? (?:whose|with|having|each of whose) (?:(?:each|all|the) )*(?:interior|exterior) angles? (?:[a-z]+ )*\\d+(?:\\.\\d+)? ?°)?";
/** Only some corners are named: "A, B and C are consecutive vertices of a regular decagon". */
const SOME = new RegExp(
  `(?<!\\p{L})(?:the )?(?:points |sides )?(${LIST}) (?:are|is) ${NEXT}(?:vertices|corners|sides),?(?: next to (?:one another|each other),?)? of an? ${POLYGON}${ANGLES}`,
  "gu",
);
/** "Three sides of a regular hexagon are AB, BC and CD" */
const TURNED = new RegExp(
  `(?<!\\p{L})(?:the )?${NEXT}(vertices|corners|sides) of an? (${POLYGON}) are (${LIST})`,
  "gu",
);
/** "A regular polygon has 12 sides, and A, B, C and D are four consecutive vertices" */
const COUNTED = new RegExp(
  `(?<!\\p{L})an? regular polygon (?:has|with|having) (\\d+|n) sides(?:,? and|\\.|,)(?: of which)? (${LIST}) are (${NEXT}(?:vertices|corners|sides))(?! of)`,
  "gu",
);

/** "A regular polygon has exterior angles of 24°. A, B and C are three consecutive vertices" */
const ANGLED = new RegExp(
  `(?<!\\p{L})an? regular polygon (?:has|with) ((?:interior|exterior) angles (?:of |equal to )?\\d+(?:\\.\\d+)? ?°)(?:,? and|\\.|,) (${LIST}) are (${NEXT}(?:vertices|corners|sides))(?! of)`,
  "gu",
);

/** How many sides a regular polygon has by its angles, or by one between corners that stand in this order */
function countSides(corners: readonly string[], text: string): number {
  const [, side, own] = text.match(/(interior|exterior) angles?[^.\d]{0,30}?(\d+(?:\.\d+)?) ?°/u) ?? [];
  if (own) return 360 / (side === "exterior" ? Number(own) : 180 - Number(own));
  for (const [, names = "", size] of text.matchAll(/angle ([A-Z]{3}) (?:=|is) (\d+(?:\.\d+)?) ?°/gu)) {
    const [one = -1, at = -1, other = -1] = [...names].map((name) => corners.indexOf(name));
    if (Math.min(one, at, other) < 0) continue;
    const isBetween = (at - one) * (other - at) > 0;
    return (180 * Math.abs(one - other)) / (isBetween ? 180 - Number(size) : Number(size));
  }
  return Number.NaN;
}

/** "Draw the segments AB, BC and CD": of a polygon with many sides books show no more than those that are spoken of. */
function drawPart(corners: readonly string[], count: number): string {
  const sides = corners.slice(1).map((corner, at) => `${corners[at]}${corner}`);
  const angles = corners.slice(2).map((corner, at) => `angle ${corners[at]}${corners[at + 1]}${corner}`);
  const turns = corners
    .slice(3)
    .map((corner, at) => `. ${corners[at]} and ${corner} lie on the same side of ${sides[at + 1]}`);
  return `draw the segments ${listed(sides)}. ${sides.join(" = ")}, ${angles.join(" = ")} = ${180 - 360 / count}°${turns.join("")}`;
}

function nameSome(text: string, list: string, count: number): string | undefined {
  const told = [...new Set(list.match(/[A-Z]/g))];
  const sides = Number((count || countSides(told, text)).toFixed(6));
  if (!Number.isInteger(sides) || sides < told.length) return undefined;
  if (sides > MOST) return told.length > 2 ? drawPart(told, sides) : undefined;
  const free = [...ALPHABET].filter((letter) => !text.match(`(?<!\\p{L})[A-Z]*${letter}`));
  const letters = [...told, ...free].slice(0, sides);
  return letters.length === sides ? `given regular polygon ${letters.join("")}` : undefined;
}

export const nameCorners = (text: string): string =>
  TOLD.reduce(
    (told, corners) =>
      told.replace(corners, (found: string, ...rest) => {
        const { shape = "", letters = "", given } = rest.at(-1) as Record<string, string | undefined>;
        const all = spellOut(letters);
        return hasAll(shape, all) ? `${given ? "given " : ""}${shape} ${all}` : found;
      }),
    nameShared(text),
  )
    .replace(TURNED, "$6 are $1 of a $2")
    .replace(COUNTED, "$2 are $3 of a regular polygon with $1 sides")
    .replace(" with n sides", "")
    .replace(ANGLED, "$2 are $3 of a regular polygon with $1")
    .replace(
      SOME,
      (found, list: string, name?: string, ...sides: (string | undefined)[]) =>
        nameSome(text, list, name ? NAMED.indexOf(name) + 5 : Number(sides[0] ?? sides[1] ?? 0)) ?? found,
    );
