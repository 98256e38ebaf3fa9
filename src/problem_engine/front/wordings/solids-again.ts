/** Solids that a sentence takes up again without their names: "mặt cầu ngoại tiếp nó", "các đỉnh của khối này". */
import { all, first, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/** Not the ball that is fitted to it */
const SOLID = phrase`
  (?:[Hh]ình|[Kk]hối) (?:nón(?: cụt)?|trụ|lập phương|hộp(?: chữ nhật| đứng| thoi)?|chóp(?: cụt)?|lăng trụ|bát diện)${WORD_END}
  |[Tt]ứ diện${WORD_END}
`;

const BALL = phrase`(?:[Hh]ình|[Kk]hối|[Mm]ặt) cầu${WORD_END}`;

export const SOLIDS_AGAIN: readonly Repair[] = [
  repair(
    "Cho hình nón. Tính bán kính mặt cầu ngoại tiếp nó → Cho hình nón. Tính bán kính mặt cầu ngoại tiếp hình nón",
    phrase`(?<=(?:[Nn]goại tiếp|[Nn]ội tiếp|các đỉnh của) )(?:nó|(?:khối|hình|vật) (?:này|đó|ấy))${WORD_END}`,
    ({ text, at }, whole) => all(SOLID, whole.slice(0, at)).at(-1)?.text.toLowerCase() ?? text,
  ),
  repair(
    "Cho hình cầu bán kính 5. Cắt bởi mặt phẳng cách tâm 3 → Cho hình cầu bán kính 5. Cắt hình cầu bởi mặt phẳng cách tâm 3",
    phrase`(?<=[.;] [Cc]ắt )(?=(?:bởi|bằng) (?:một )?mặt phẳng )`,
    ({ at }, whole) => {
      const solid =
        all(SOLID, whole.slice(0, at)).at(-1)?.text.toLowerCase() ??
        first(BALL, whole.slice(0, at))?.text.toLowerCase();
      return solid ? `${solid} ` : "";
    },
  ),
];
