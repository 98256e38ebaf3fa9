/** The names that a phrase gives to what it describes: "E, F lần lượt là giao điểm …", "giao điểm … là D". */
import { NAME_END, NAME_START, POINT, splitPointList } from "../text/labels";
import { before, first, listOf, named, next, opt, phrase } from "../text/phrase";
import { IN_ORDER } from "./words";

const LABEL = `${POINT()}${NAME_END}`;
const COUNT = opt("các|hai|ba|2");
const BEFORE = phrase`${NAME_START}${named("names", listOf(LABEL, 1))} ${named("order", opt(IN_ORDER))}${opt("là")}${COUNT}${opt("điểm")}$`;
const AFTER = phrase` ${opt(IN_ORDER)}là ${COUNT}${opt("điểm")}${named("names", listOf(`(?:điểm )?${LABEL}`, 1))}`;
/** "tại D, E là …": D belongs to what comes before. */
const ENDS_EARLIER = phrase`(?:tại|ở|qua|của|với|điểm) $`;

interface NamesAround {
  readonly names: readonly string[];
  /** "lần lượt": none of them belongs to what comes before. */
  readonly isOrdered: boolean;
  /** All of them belong to the phrase. */
  readonly isList: boolean;
}

export function readNamesAround(text: string, at: number, end: number): NamesAround {
  const lead = before(text, at);
  const told = first(BEFORE, lead);
  const written = told?.names || next(AFTER, text, end)?.names || "";
  const isList = told?.order !== "" || !ENDS_EARLIER.test(lead.slice(0, told.at));
  return { names: splitPointList(written), isOrdered: !!told?.order, isList };
}
