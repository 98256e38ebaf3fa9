/** Ants, spiders and wires that take the shortest way over two faces of a solid, and cross the edge between them. */
import { NAME_END, POINT } from "../../text/labels";
import { all, first, named, phrase, rewrite } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { PAIR } from "./words";

const PLACE = "(?:(?:đỉnh|điểm|góc|vị trí) ){0,2}";
/** "Một con kiến ở đỉnh A của khối gỗ … muốn bò đến đỉnh C'", "bò từ A đến C'" */
const FROM = phrase`(?<!\p{L})(?:từ|ở|tại) ${PLACE}${POINT("from")}${NAME_END}`;
const TO = phrase`(?<!\p{L})(?:đến|tới|sang) ${PLACE}${POINT("to")}${NAME_END}`;

const WAY = phrase`
  (?<=(?:^|[.;]~))(?!\s)[^.;=\d]{0,90}ngắn nhất(?!\p{L})[^.;=\d]{0,90}? (?:cắt|gặp|(?:đi )?qua) (?:cạnh )?${named("edge", PAIR)} (?:tại|ở) (?:điểm )?
    ${POINT("name")}${NAME_END}(?=~(?:[.;]|$))
`;
/** No straight line through the solid */
const ENDS = `(?: trên (?:hai )?(?:\\p{Ll}+ ){1,2}(?:${POINT()}){4} và (?:${POINT()}){4}${NAME_END})?(?:(?: \\p{Ll}+){0,8}(?=~[.;,])|(?= của))`;
const GOES = phrase`
  (?: (?:muốn|cần|định|phải|đang))? (?:bò|đi|chạy|di chuyển)(?: \p{Ll}+){0,4}?(?: từ ${PLACE}${POINT()})? (?:đến|tới|sang) ${PLACE}${POINT()}${NAME_END}${ENDS}
  | từ ${PLACE}${POINT()} (?:đến|tới|sang) ${PLACE}${POINT()}${NAME_END}${ENDS}
`;

export const SHORTEST_WAY: Repair = {
  example:
    "Kiến ở đỉnh A của hình lập phương muốn bò đến C'. Nó bò theo đường ngắn nhất qua hai mặt, cắt cạnh BB' tại điểm M " +
    "→ Kiến ở đỉnh A của hình lập phương. Điểm M thuộc cạnh BB' sao cho AM + MC' nhỏ nhất. Vẽ AM. Vẽ MC'",
  apply(text) {
    const way = first(WAY, text);
    if (!way) return text;
    const { edge, name, at, end } = way;
    const told = text.slice(0, end);
    const from = all(FROM, told).find((one) => one.from !== name)?.from;
    const to = all(TO, told).findLast((one) => one.to !== name && one.to !== from)?.to;
    if (!from || !to) return text;
    const before = rewrite(text.slice(0, at), GOES, () => "");
    if (first(TO, before)) return text;
    return `${before}Điểm ${name} thuộc cạnh ${edge} sao cho ${from}${name} + ${name}${to} nhỏ nhất. Vẽ ${from}${name}. Vẽ ${name}${to}${text.slice(end)}`;
  },
};
