/** Solids that a sentence takes up again without their names: "mặt cầu ngoại tiếp nó", "các đỉnh của khối này". */
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { all, first, named, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { DOTTED_NAME } from "./solid-words";

/** Not the ball that is fitted to it */
const SOLID = phrase`
  (?:[Hh]ình|[Kk]hối) (?:nón(?: cụt)?|trụ|lập phương|hộp(?: chữ nhật| đứng| thoi)?|chóp(?: cụt)?|lăng trụ|bát diện)${WORD_END}
  |[Tt]ứ diện${WORD_END}
`;

/**
 * Kept apart from SOLID so that "nó" in "mặt cầu ngoại tiếp nó" can't come to mean the ball
 * itself. Only a cut falls back on it.
 */
const BALL = phrase`(?:[Hh]ình|[Kk]hối|[Mm]ặt) cầu${WORD_END}`;

/** What makes a pyramid that nobody calls so */
const TIP_OVER_PLANE = phrase`
  [Tt]rong (?:mặt phẳng|mp) \([^()]{1,3}\),? cho (?:một )?(?:tam giác|tứ giác|hình \p{Ll}+(?: (?!có)\p{Ll}+)?)(?: (?:đều|vuông cân|vuông|cân))?~
    ${named("base", `(?:${POINT()}){3,6}${NAME_END}`)}[^?]{0,200}? vuông góc [^.;]{2,60}?[Ll]ấy (?:một )?(?:điểm )?${POINT("tip")}${NAME_END}
`;
/**
 * The lookahead passes over sides with names, such as "cạnh bên SA" or "mặt bên (SBC)".
 */
const ITS_SIDES = phrase`(?:(?:các|mỗi) )?(?:cạnh|mặt) bên${WORD_END}(?!~\(?[A-Z])`;

/**
 * The first entry edits the text by itself, because the pyramid's name may belong at the start of
 * a sentence and not where the match lies. The others replace what they match, and "nó" takes the
 * nearest solid before it.
 */
export const SOLIDS_AGAIN: readonly Repair[] = [
  {
    example:
      "Trong mặt phẳng (P) cho hình vuông ABCD. Trên đường thẳng vuông góc với (P) tại A lấy điểm S. Các cạnh bên bằng a " +
      "→ Trong mặt phẳng (P) cho hình vuông ABCD. Trên đường thẳng vuông góc với (P) tại A lấy điểm S. Cho hình chóp S.ABCD. Các cạnh bên bằng a",
    apply(text) {
      const { base, tip, end = 0 } = first(TIP_OVER_PLANE, text) ?? {};
      // A solid named anywhere stops this, which also keeps a second run from adding the pyramid
      // twice.
      const sides = base && !first(SOLID, text) ? first(ITS_SIDES, text.slice(end)) : undefined;
      if (!sides) return text;
      // `sides.at` counts from `end`, where the slice began.
      const at = end + sides.at;
      // A condition can't be cut by a new sentence: "sao cho các cạnh bên bằng a" → "sao cho hình
      // chóp S.ABCD có các cạnh bên bằng a".
      if (/ (?:sao cho|mà|để) $/u.test(text.slice(0, at)))
        return `${text.slice(0, at)}hình chóp ${tip}.${base} có ${text.slice(at)}`;
      const start = text.lastIndexOf(". ", at) + 2;
      // If the tip is introduced in the same sentence as the sides, `start` isn't past `end`, and
      // the text stays: the pyramid would be named before its tip. With no ". " at all `start` is
      // 1, which ends the same way.
      return start > end ? `${text.slice(0, start)}Cho hình chóp ${tip}.${base}. ${text.slice(start)}` : text;
    },
  },
  repair(
    "Cho hình nón. Tính bán kính mặt cầu ngoại tiếp nó → Cho hình nón. Tính bán kính mặt cầu ngoại tiếp hình nón",
    phrase`(?<=(?:[Nn]goại tiếp|[Nn]ội tiếp|các đỉnh của) )(?:nó|(?:khối|hình|vật) (?:này|đó|ấy))${WORD_END}`,
    ({ text, at }, whole) => all(SOLID, whole.slice(0, at)).at(-1)?.text.toLowerCase() ?? text,
  ),
  repair(
    "Cho hình chóp S.ABC. Chứng minh các đỉnh của hình chóp cùng thuộc một mặt cầu → Cho hình chóp S.ABC. Chứng minh S, A, B, C cùng thuộc một mặt cầu",
    phrase`
      (?<=[Cc]hứng (?:minh|tỏ) (?:rằng )?)(?:(?:tất cả )?các|bốn|năm|sáu|tám|4|5|6|8) đỉnh(?: của (?:hình|khối|tứ) \p{Ll}+(?: \p{Ll}+){0,3}?(?: (?:${POINT()}\.?){4,8})?)? (?:(?:cùng|đều) )?(?:thuộc|nằm trên) (?:một )?mặt cầu${WORD_END}
    `,
    ({ text }, whole) => {
      // "S.ABC" is split at the dot, then into S, A, B, C; a prism ABC.A'B'C' gives six corners.
      const corners = first(DOTTED_NAME, whole)?.text.split(".").flatMap(splitPointLabels);
      return corners ? `${corners.join(", ")} cùng thuộc một mặt cầu` : text;
    },
  ),
  repair(
    "Cho hình cầu bán kính 5. Cắt bởi mặt phẳng cách tâm 3 → Cho hình cầu bán kính 5. Cắt hình cầu bởi mặt phẳng cách tâm 3",
    phrase`(?<=[.;] [Cc]ắt )(?=(?:bởi|bằng) (?:một )?mặt phẳng )`,
    ({ at }, whole) => {
      const solid =
        all(SOLID, whole.slice(0, at)).at(-1)?.text.toLowerCase() ??
        first(BALL, whole.slice(0, at))?.text.toLowerCase();
      // The match is empty, so this only inserts; the space parts the solid from "bởi".
      return solid ? `${solid} ` : "";
    },
  ),
];
