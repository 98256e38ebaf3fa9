/** Solids that a sentence takes up again without their names: "mặt cầu ngoại tiếp nó", "các đỉnh của khối này". */
import { all, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/** Not the ball that is fitted to it */
const SOLID = phrase`
  (?:[Hh]ình|[Kk]hối) (?:nón(?: cụt)?|trụ|lập phương|hộp(?: chữ nhật| đứng| thoi)?|chóp(?: cụt)?|lăng trụ|bát diện)${WORD_END}
  |[Tt]ứ diện${WORD_END}
`;

export const SOLIDS_AGAIN: readonly Repair[] = [
  repair(
    "Cho hình nón. Tính bán kính mặt cầu ngoại tiếp nó → Cho hình nón. Tính bán kính mặt cầu ngoại tiếp hình nón",
    phrase`(?<=(?:[Nn]goại tiếp|[Nn]ội tiếp|các đỉnh của) )(?:nó|(?:khối|hình|vật) (?:này|đó|ấy))${WORD_END}`,
    ({ text, at }, whole) => all(SOLID, whole.slice(0, at)).at(-1)?.text.toLowerCase() ?? text,
  ),
];
