/** What is drawn at a point that the statement doesn't name, or in a circle of which it speaks only as an arc. */
import { CAPITAL, NAME_END } from "../../../text/labels";
import { all, named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { SOME_CIRCLE } from "./words";

const TRIANGLE = phrase`[Tt]am giác ${opt("nhọn|đều|vuông|cân")}${named("name", "[A-Z]{3}")}${NAME_END}`;

const SECOND = "(?: (?:thứ hai|khác|nữa|còn lại))?";

export const UNNAMED: readonly Repair[] = [
  repair(
    "Từ C kẻ tiếp tuyến thứ hai với (O) (M là tiếp điểm) cắt By → Từ C kẻ tiếp tuyến thứ hai CM với (O) cắt By",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ) ${opt("(?:một )?điểm")}${CAPITAL("C")}${NAME_END}[^.;]{0,40}? (?:kẻ|vẽ|dựng) ${opt("một")}tiếp~tuyến${SECOND}) (?:với|của|đến|tới) ${named("circle", SOME_CIRCLE)}~[,(]?~(?:(?:và )?tiếp~xúc ${opt(`với (?:nó|${SOME_CIRCLE})`)}tại ${opt("điểm")}${CAPITAL("M")}|${opt("với")}${CAPITAL("M")} là tiếp~điểm|tiếp~điểm ${opt("là")}${CAPITAL("M")}|tại ${opt("điểm")}${CAPITAL("M")})${NAME_END}~\)?`,
    ({ C, M, circle, text }) => (M === C ? text : ` ${C}${M} với ${circle}`),
  ),
  repair(
    "tam giác ABC. I là tâm đường tròn nội tiếp, K là trực tâm → tam giác ABC. I là tâm đường tròn nội tiếp tam giác ABC, K là trực tâm",
    phrase`(?<=là tâm ${opt("của")}đường~tròn (?:nội|ngoại)~tiếp)(?=~(?:[,.;]|và [A-Z] là ))`,
    ({ at }, whole) => {
      const name = all(TRIANGLE, whole.slice(0, at)).at(-1)?.name;
      return name ? ` tam giác ${name}` : "";
    },
  ),
];
