/** "Các đường cao từ B và C cắt AC và AB tại E và F": lines from the corners of a triangle, said with the names of both their ends. */
import { NAME_END } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const POINT = `[A-Z]${NAME_END}`;
const SIDE = `(?:cạnh )?[A-Z]{2}${NAME_END}`;
const IN_ORDER = opt("lần lượt|theo thứ tự|tương ứng");
const SOME_POINT = phrase`${POINT}`;
/**
 * Leaves out the "cạnh" that SIDE lets through, so each side is just its two letters, which are
 * compared with the corners one by one.
 */
const SOME_SIDE = phrase`[A-Z]{2}${NAME_END}`;
const TRIANGLE = phrase`tam giác (?:\p{Ll}{2,5} ){0,2}${named("corners", "[A-Z]{3}")}${NAME_END}`;
const textsOf = (found: readonly { text: string }[]): string[] => found.map(({ text }) => text);

export const LINES_FROM_CORNERS: readonly Repair[] = [
  repair(
    "Cho tam giác ABC. Các đường cao từ B và C cắt AC và AB tại E và F → Cho tam giác ABC. Kẻ các đường cao BE, CF",
    phrase`(?<![\p{L}] )(?:(?:Các|Hai|các|hai) )?[Đđ]ường ${named("kind", "cao|phân giác(?: trong)?|trung tuyến")} (?:(?:kẻ|hạ|vẽ|dựng|xuất phát) )?từ (?:(?:các )?đỉnh )?${named("from", listOf(POINT, 1))}(?: của tam giác(?: [A-Z]{3}${NAME_END})?)? ${IN_ORDER}cắt (?:(?:các|hai) )?${named("sides", listOf(SIDE, 1))} ${IN_ORDER}(?:tại|ở) (?:(?:các )?điểm )?${named("feet", listOf(POINT, 1))}(?=~(?:[.;,]|$| và ))`,
    ({ kind, from, sides, feet, text, at }, whole) => {
      // The nearest triangle named before the match counts. With none, the corners are empty, no
      // top is found among them and the text stays as it was.
      const corners = all(TRIANGLE, whole.slice(0, at)).at(-1)?.corners ?? "";
      const [tops, lines, ends] = [
        textsOf(all(SOME_POINT, from)),
        textsOf(all(SOME_SIDE, sides)),
        textsOf(all(SOME_POINT, feet)),
      ];
      // A line must run from its corner to the opposite side: in ABC, B with AC passes, B with AB
      // does not.
      const isAcross = tops.every((top, i) => {
        const line = lines[i] ?? "";
        return (
          corners.includes(top) && !line.includes(top) && [...line].every((end) => corners.includes(end))
        );
      });
      // A top without a side passes the check above as an empty string, so the counts are compared
      // too.
      if (!isAcross || lines.length !== tops.length || ends.length !== tops.length) return text;
      // Tops and feet pair up by position: "B và C" with "E và F" gives "BE, CF".
      return `Kẻ ${tops.length > 1 ? "các " : ""}đường ${kind} ${tops.map((top, i) => top + ends[i]).join(", ")}`;
    },
  ),
];
