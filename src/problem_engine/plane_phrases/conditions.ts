/** What follows "sao cho". A condition of nothing but facts needs no construction: points move until it holds. */
import { NAME_END, PAIR, POINT } from "../text/labels";
import { LENGTH } from "../text/lengths";
import { first, opt, phrase, rewrite } from "../text/phrase";
import { omitAngleFacts } from "./angle-facts";
import { omitApart } from "./half-planes";
import { readLengthConditions } from "./length-equations";
import { SEGMENT_WORD, SUCH_THAT } from "./words";

/** "sao cho", but not "sao cho M khác A" */
export const CONDITION = phrase`${SUCH_THAT}(?! (?:điểm )?[A-Z]['′]? (?:khác|không trùng))`;
/** ", DM cắt AC tại I": no condition any more */
const GOES_ON = phrase`~(?:,|;|và)~[^,;]{0,60}?(?:cắt|giao) `;

export function readCondition(text: string): string {
  const condition = first(CONDITION, text);
  return condition ? text.slice(condition.end, first(GOES_ON, text, condition.end)?.at) : "";
}

const SIDE = `(?:${PAIR()}|\\d?R)`;
/** "HB < HC", "R < AM < 2R", "MP - PN = 3 cm" */
const COMPARED = phrase`(?<=(?:^|,|và)\s?)${SIDE}(?:(?:~[<>]~${SIDE})+${NAME_END}|~[-+]~${SIDE}~=~(?:${SIDE}${NAME_END}|${LENGTH}))(?!~[-+−·*:/=])`;

/** "E thuộc cạnh AB" */
const PLACE = phrase`(?<=(?:^|,|và)\s?)${opt("điểm")}${POINT()}(?: (?:thuộc|(?:nằm )?trên)|~∈)~${opt("tia")}${SEGMENT_WORD}${PAIR()}${NAME_END}`;

/** "ABCD là hình bình hành" */
const FORM = phrase`[A-Z]{4} là hình (?:vuông|chữ nhật|bình hành|thoi|thang(?: (?:cân|vuông))?)`;

/** Whether a condition tells only places on lines, the forms of quadrilaterals, lengths, angles and directions, and on which side of a line a point is. */
export function areFacts(condition: string): boolean {
  const { unread, rest } = readLengthConditions(
    [COMPARED, PLACE, FORM].reduce(
      (text, form) => rewrite(text, form, () => ""),
      omitAngleFacts(omitApart(condition)),
    ),
  );
  return unread.length === 0 && rest.trim() === "";
}
