/** "Cho AB = CD, BC = DA. Chứng minh tam giác ABC = tam giác CDA": nothing but lengths is given, and the picture shows both triangles. */
import { NAME_END } from "../../text/labels";
import { cap, first, named, phrase } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { isAsked } from "./questions";
import { sentencesOf, written } from "./sentences";

const COMPARED = phrase`
  ${cap("tam")}~giác ${named("one", "[A-Z]{3}")}~(?:=|bằng|∽|đồng dạng(?: với)?)~(?:tam giác )?${named("other", "[A-Z]{3}")}
    ${NAME_END}
`;
const ANY_FIGURE = phrase`(?:giác|hình|tròn|góc|khối|chóp|trụ)(?!\p{L})|\(|[⊥∥]|//`;

export const CLAIMED_TRIANGLES: Repair = {
  example:
    "AB = CD, BC = DA. Chứng minh tam giác ABC = tam giác CDA → Cho tam giác ABC và tam giác CDA. AB = CD, BC = DA. Chứng minh tam giác ABC = tam giác CDA",
  apply(text) {
    const claim = first(COMPARED, text);
    if (!claim) return text;
    const given = written(sentencesOf(text).filter((one) => !isAsked(one)));
    return ANY_FIGURE.test(given) ? text : `Cho tam giác ${claim.one} và tam giác ${claim.other}. ${text}`;
  },
};
