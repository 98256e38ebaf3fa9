/** Generators of a cylinder that are told by their ends one after the other, said as "AA' là đường sinh". */
import { NAME_END, POINT } from "../text/labels";
import { anyCase, either, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const CYLINDER = anyCase(phrase`(?:hình|khối|mặt)~trụ(?!\p{L})`);
/** "đường tròn (O')", "đáy kia", "(O')": a generator of a cone doesn't begin where it is drawn from. */
const CIRCLE = named(
  "circle",
  "(?:(?:(?:đường|hình) tròn|(?:mặt )?đáy)(?: (?:đáy|trên|dưới|kia|còn lại|thứ hai|tâm [A-Z]['′]?|\\([A-Z]['′]?\\))){0,3}|\\([A-Z]['′]?\\))",
);
const OF_SOLID = "(?: (?:của )?(?:hình|khối) trụ)?";
const FROM = `(?:từ|qua) (?:điểm )?${POINT("from")}${NAME_END}` as const;
const LINE = `[Đđ]ường sinh${OF_SOLID}(?: (?:kẻ|vẽ|dựng|đi|xuất phát|hạ))? ${FROM}${OF_SOLID}` as const;
const DRAW = "(?:ta )?(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng)";
const CUTS =
  `,?(?: (?:và|nó|đường sinh (?:này|đó|ấy)))? (?:cắt|gặp) ${CIRCLE} (?:tại|ở) (?:điểm )?${POINT("to")}${NAME_END}` as const;

export const GENERATOR_WORDS: readonly Repair[] = [
  repair(
    "Hình trụ. Đường sinh kẻ từ A cắt đường tròn (O') tại A' → Hình trụ. AA' là đường sinh, A' thuộc đường tròn (O')",
    phrase`${either(
      `(?:${DRAW} )?${LINE}${CUTS}`,
      `(?:[Tt]ừ|[Qq]ua) (?:điểm )?${POINT("from")},? ${DRAW} đường sinh${OF_SOLID}${CUTS}`,
      `(?:[Gg]ọi )?${POINT("to")} là giao điểm của ${LINE} (?:với|và) ${CIRCLE}`,
    )}`,
    ({ from, to, circle, text }, whole) =>
      CYLINDER.test(whole) ? `${from}${to} là đường sinh, ${to} thuộc ${circle}` : text,
  ),
];
