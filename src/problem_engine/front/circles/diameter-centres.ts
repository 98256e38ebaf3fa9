/** "Vẽ hai nửa đường tròn đường kính BH và HC. Gọi I, K là tâm của hai nửa đường tròn đó": the middles of their diameters. */
import { NAME_END } from "../../text/labels";
import { all, listOf, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { IN_ORDER, NAME } from "./words";

const POINT = `${NAME}${NAME_END}`;
const PAIR = `(?:${NAME}){2}${NAME_END}`;
const DIAMETERS = phrase`đường kính(?: (?:lần lượt|theo thứ tự))?(?: là)? ${named("pairs", listOf(PAIR, 1))}`;
const SOME_PAIR = phrase`${PAIR}`;
const SOME_POINT = phrase`${POINT}`;

export const DIAMETER_CENTRES: readonly Repair[] = [
  repair(
    "Vẽ hai đường tròn đường kính BH, HC. Gọi I, K là tâm của hai đường tròn đó → Vẽ hai đường tròn đường kính BH, HC. Gọi I, K lần lượt là trung điểm của BH, HC",
    phrase`(?<=Gọi )${named("names", listOf(POINT, 2))} ${IN_ORDER}là (?:(?:các|hai|ba) )?tâm (?:của )?(?:(?:các|hai|ba) )?(?:nửa )?đường tròn(?: (?:đó|này|ấy|trên|nói trên|vừa vẽ))?(?=~(?:[.;]|$))`,
    ({ names, text, at }, whole) => {
      const pairs = all(DIAMETERS, whole.slice(0, at)).flatMap((told) =>
        all(SOME_PAIR, told.pairs).map((pair) => pair.text),
      );
      const count = all(SOME_POINT, names).length;
      return pairs.length < count
        ? text
        : `${names} lần lượt là trung điểm của ${pairs.slice(-count).join(", ")}`;
    },
  ),
];
