/**
 * "AO cắt đường tròn (K khác A) tại K": remarks that only tell which point is not meant stand anywhere in a sentence, also
 * between words that belong together. They go to the end of the statement, where all rules find them.
 */
import { CAPITALS_START, NAME_END, PRIMED } from "../text/labels";
import { all, listOf, named, opt, phrase, rewrite } from "../text/phrase";

const LABEL = `${PRIMED()}${NAME_END}`;
const POINTS = listOf(`(?:điểm )?${LABEL}`, 1);
const OTHER = `(?:khác|≠|không trùng(?: với)?)~${opt("(?:các|hai)")}${POINTS}`;
/** "(K khác A)", "(M khác P, N khác Q)", and after its own point "D (khác A)" */
const REMARK = phrase`(?:${CAPITALS_START}${named("before", LABEL)})?~\(~${opt("với|trong đó")}${named("told", `(?:${POINTS}~)?${OTHER}(?:~(?:[,;]|và)~${POINTS}~${OTHER}){0,3}`)}~\)`;

export function setRemarksApart(statement: string): string {
  const isWhole = /^(?:điểm )?[A-Z]/u;
  const remarks = all(REMARK, statement).flatMap(({ before, told }) =>
    isWhole.test(told) ? told : before ? `${before} ${told}` : [],
  );
  if (remarks.length === 0) return statement;
  const text = rewrite(statement, REMARK, ({ before, told, text }) =>
    before || isWhole.test(told) ? before : text,
  );
  return `${text.replace(/[.\s]*$/, "")}. ${[...new Set(remarks)].join(". ")}`;
}
