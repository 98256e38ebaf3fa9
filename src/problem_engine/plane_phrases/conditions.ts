/** What follows "sao cho". A condition of nothing but facts needs no construction: points move until it holds. */
import { PAIR } from "../text/labels";
import { first, phrase, rewrite } from "../text/phrase";
import { omitAngleFacts } from "./angle-facts";
import { omitApart } from "./half-planes";
import { readLengthConditions } from "./length-equations";
import { BETWEEN } from "./taken-points";
import { SUCH_THAT } from "./words";

/** "sao cho", but not "sao cho M khác A" */
export const CONDITION = phrase`${SUCH_THAT}(?! (?:điểm )?[A-Z]['′]? (?:khác|không trùng))`;
/** ", DM cắt AC tại I": no condition any more */
const GOES_ON = phrase`~(?:,|;|và)~[^,;]{0,60}?(?:cắt|giao) `;

export function readCondition(text: string): string {
  const condition = first(CONDITION, text);
  return condition ? text.slice(condition.end, first(GOES_ON, text, condition.end)?.at) : "";
}

/** "AM < MB", "D nằm giữa B và E" */
const ORDERS = [phrase`(?<![A-Z\d])${PAIR()}(?:~[<>]~${PAIR()})+(?![A-Z'′\d]|~[-+·*:/])`, BETWEEN];

/** Whether a condition tells only lengths, angles, directions and orders, and on which side of a line a point is. */
export function areFacts(condition: string): boolean {
  const sizes = ORDERS.reduce((rest, form) => rewrite(rest, form, () => ","), omitApart(condition));
  const { unread, rest } = readLengthConditions(omitAngleFacts(sizes));
  return unread.length === 0 && rest.trim() === "";
}
