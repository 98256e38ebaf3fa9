/**
 * Altitudes of parallelograms and rhombi, as perpendiculars to their sides: every reader of feet knows those. The side is the one
 * that the statement tells, or one across from the corner.
 */
import { CAPITAL, NAME_END, sortedLetters } from "../text/labels";
import { all, listOf, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { againBeforeLength } from "./clauses/measures";

const QUAD = phrase`hình (?:bình hành|thoi) ${named("corners", "[A-Z]{4}")}${NAME_END}`;
const SIDE = `(?:cạnh |đường thẳng )?[A-Z]{2}${NAME_END}`;
const ALTITUDE = `[A-Z]{2}${NAME_END}`;
const IS_ON = "(?:∈|thuộc|nằm trên|trên|ở trên)";
const PLACE = `[A-Z]~${IS_ON}~${SIDE}`;
const PLACES = `~\\(~(?:với )?${named("places", listOf(PLACE, 1))}~\\)` as const;
const ONTO =
  ` (?:lần lượt )?(?:xuống|đến|tới|ứng với|lên)(?: (?:các|hai))? ${named("sides", listOf(SIDE, 1))}` as const;
const FOOT_ON = phrase`${CAPITAL("foot")}~${IS_ON}~(?:cạnh |đường thẳng )?${named("side", "[A-Z]{2}")}`;
const PAIRS = phrase`[A-Z]{2}${NAME_END}`;

const pairsIn = (text: string): string[] => all(PAIRS, text).map((pair) => pair.text);

/** The sides that don't end in the corner. One altitude stands on the base, two are named in the order of the sides. */
function sidesAcross(corner: string, corners: string, count: number): string[] {
  const [a = "", b = "", c = "", d = ""] = corners;
  const sides = count > 1 ? [a + b, a + d, b + c, c + d] : [c + d, a + b, a + d, b + c];
  return sides.filter((side) => !side.includes(corner));
}

export const QUAD_ALTITUDES: readonly Repair[] = [
  repair(
    "Cho hình thoi ABCD. Kẻ hai đường cao BE và BF (E thuộc AD, F thuộc DC) → Cho hình thoi ABCD. Kẻ BE vuông góc với AD tại E, BF vuông góc với DC tại F (E thuộc cạnh AD, F thuộc cạnh DC)",
    phrase`(?:(?:các|hai) )?(?:đường|chiều) cao ${named("lines", listOf(ALTITUDE, 1))}(?! (?:của |trong )?(?:tam giác|[Δ∆]|hình thang))(?: (?:của |trong )?hình (?:bình hành|thoi)(?: [A-Z]{4}${NAME_END})?)?(?:${PLACES}|${ONTO})?`,
    ({ lines, places, sides, text, at, end }, whole) => {
      const earlier = whole.slice(0, at);
      const { corners } = all(QUAD, earlier).at(-1) ?? {};
      const drawn = pairsIn(lines);
      const told = sides ? pairsIn(sides) : [];
      const isOther = !places && !sides && /tam giác|hình thang/.test(earlier);
      if (!corners || isOther || (sides && told.length !== drawn.length)) return text;
      const taken = new Set<string>();
      const feet = drawn.map(([corner = "", foot = ""], i) => {
        const across = sidesAcross(corner, corners, drawn.length);
        const own = told[i] ?? all(FOOT_ON, places).find((place) => place.foot === foot)?.side;
        const side = own ?? across.find((one) => !taken.has(one)) ?? "";
        const isOwn = across.map(sortedLetters).includes(sortedLetters(side)) && !corners.includes(foot);
        taken.add(side);
        return isOwn && corners.includes(corner) ? `${corner}${foot} vuông góc với ${side} tại ${foot}` : "";
      });
      if (!feet.every(Boolean)) return text;
      // On the side itself, not on the line through it: then the corner is obtuse.
      const onSides = all(FOOT_ON, places).map((place) => `${place.foot} thuộc cạnh ${place.side}`);
      return `${feet.join(", ")}${places && ` (${onSides.join(", ")})`}${againBeforeLength(drawn[0] ?? "", whole, end)}`;
    },
  ),
];
