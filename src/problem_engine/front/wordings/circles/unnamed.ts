/** What is drawn at a point that the statement doesn't name, or in a circle of which it speaks only as an arc. */
import { CAPITAL, NAME_END } from "../../../text/labels";
import { named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { SOME_CIRCLE } from "./words";

const SECOND = "(?: (?:thứ hai|khác|nữa|còn lại))?";

export const UNNAMED: readonly Repair[] = [
  repair(
    "Từ C kẻ tiếp tuyến thứ hai với (O) (M là tiếp điểm) cắt By → Từ C kẻ tiếp tuyến thứ hai CM với (O) cắt By",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ) ${opt("(?:một )?điểm")}${CAPITAL("C")}${NAME_END}[^.;]{0,40}? (?:kẻ|vẽ|dựng) ${opt("một")}tiếp~tuyến${SECOND}) (?:với|của|đến|tới) ${named("circle", SOME_CIRCLE)}~[,(]?~(?:(?:và )?tiếp~xúc ${opt(`với (?:nó|${SOME_CIRCLE})`)}tại ${opt("điểm")}${CAPITAL("M")}|${opt("với")}${CAPITAL("M")} là tiếp~điểm|tiếp~điểm ${opt("là")}${CAPITAL("M")}|tại ${opt("điểm")}${CAPITAL("M")})${NAME_END}~\)?`,
    ({ C, M, circle, text }) => (M === C ? text : ` ${C}${M} với ${circle}`),
  ),
];
