/** Chords, diameters and radii. */
import { CAPITAL, CAPITALS_END, PAIR } from "../../../text/labels";
import { cap, named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, SIZE } from "./words";

/**
 * Rewrites three ways of telling about chords, radii and diameters into the word order after the
 * arrow of each example, by joining the captured pieces anew. In the row on radii \k<O> makes the
 * second radius start at the centre of the first, so "Bán kính OA ⊥ BC" stays as it is. Where no
 * count stands in front, the case of the matched "B" or "b" chooses between "Hai" and "hai".
 */
export const CHORDS: readonly Repair[] = [
  repair(
    "hai dây song song AB = 8 cm và CD = 6 cm → hai dây AB và CD song song, AB = 8 cm, CD = 6 cm",
    phrase`(?<=hai dây (?:cung )?)${named("how", "song~song|bằng nhau|vuông~góc")} ${PAIR("one")}~=~${named("first", SIZE)}${AND}${PAIR("other")}~=~${named("second", SIZE)}`,
    ({ how, one, first, other, second }) =>
      `${one} và ${other} ${how}, ${one} = ${first}, ${other} = ${second}`,
  ),
  repair(
    "Bán kính OA ⊥ OB → Hai bán kính OA và OB vuông góc với nhau",
    phrase`(?:${named("two", "[Hh]ai ")})?${named("first", "[Bb]")}án~kính ${CAPITAL("O")}${CAPITAL("A")}~(?:⊥|vuông~góc(?: với)?)~${opt("bán~kính")}\k<O>${CAPITAL("B")}${CAPITALS_END}`,
    ({ two, first, O, A, B }) =>
      `${two || (first === "B" ? "Hai " : "hai ")}bán kính ${O}${A} và ${O}${B} vuông góc với nhau`,
  ),
  repair(
    "Đường kính đi qua H là MN → Kẻ đường kính MN đi qua H",
    phrase`${cap("đường")}~kính ${named("through", "(?:đi )?qua [A-Z]")} là ${PAIR("ends")}${CAPITALS_END}`,
    ({ through, ends }) => `Kẻ đường kính ${ends} ${through}`,
  ),
];
