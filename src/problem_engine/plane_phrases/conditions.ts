/** What follows "sao cho". A condition of nothing but facts needs no construction: points move until it holds. */
import { first, phrase } from "../text/phrase";
import { omitAngleFacts } from "./angle-facts";
import { omitApart } from "./half-planes";
import { readLengthConditions } from "./length-equations";
import { SUCH_THAT } from "./words";

/** "sao cho", but not "sao cho M khác A" */
export const CONDITION = phrase`${SUCH_THAT}(?! (?:điểm )?[A-Z]['′]? (?:khác|không trùng))`;
/** ", DM cắt AC tại I": no condition any more */
const GOES_ON = phrase`~(?:,|;|và)~[^,;]{0,60}?(?:cắt|giao) `;

export function readCondition(text: string): string {
  const condition = first(CONDITION, text);
  return condition ? text.slice(condition.end, first(GOES_ON, text, condition.end)?.at) : "";
}

/** Whether a condition tells only lengths, angles and directions, and on which side of a line a point is. */
export function areFacts(condition: string): boolean {
  const { unread, rest } = readLengthConditions(omitAngleFacts(omitApart(condition)));
  return unread.length === 0 && rest.trim() === "";
}
