/** Meetings written with a sign: "K = SC ∩ (AMN)", "AC ∩ BD = {O}", "d = (SAB) ∩ (SCD)" → "K là giao điểm của SC và (AMN)". */
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const ROUND_OR_FLAT = "(?:mặt phẳng~|đường tròn~)?\\([A-Zα-ω][^()]{0,8}\\)";
const STRAIGHT = `(?:(?:đường thẳng|tia|cạnh|đoạn) )?(?:${POINT()}${POINT()}|[A-Z][t-z]|[a-z]\\d?)${NAME_END}`;
const THING = `(?:${ROUND_OR_FLAT}|${STRAIGHT})`;
const NAME = `(?:${POINT()}|[a-z]\\d?|[A-Z][t-z])${NAME_END}`;
const TWO_THINGS = `${named("one", THING)}~∩~${named("other", THING)}` as const;

/** Only planes meet in a line, which has a small letter in its name. */
function told(name: string, one: string, other: string): string {
  const isLine = /[a-z]/.test(name);
  const [first, second] = one.includes("(") && !isLine ? [other, one] : [one, other];
  return `${name} là ${isLine ? "giao tuyến" : "giao điểm"} của ${first} và ${second}`;
}

export const MEETING_SIGNS: readonly Repair[] = [
  repair(
    "AB∩CD=E, (ABM) ∩ SD = {N}, AC ∩ BD tại O → E là giao điểm của AB và CD, N là giao điểm của SD và (ABM), O là giao điểm của AC và BD",
    phrase`(?<![\p{L}\d'])${TWO_THINGS}(?:~=~| (?:tại|ở) )(?:\{~)?${named("name", NAME)}(?:~\})?(?!~,[^{}]{1,12}\})`,
    ({ one, other, name }) => told(name, one, other),
  ),
  repair(
    "K = SC ∩ (AMN), tìm {O} = AC ∩ BD, d = (SAB) ∩ (SCD) → K là giao điểm của SC và (AMN), tìm giao điểm O của AC và BD, d là giao tuyến của (SAB) và (SCD)",
    phrase`${named("asks", "(?:[Tt]ìm (?:điểm )?)?")}(?:(?<=${NAME_START})|\{~)${named("name", NAME)}(?:~\})?~=~${TWO_THINGS}`,
    ({ asks, name, one, other }) => {
      const meeting = told(name, one, other);
      return asks ? `${asks.charAt(0)}ìm ${meeting.replace(/^(\S+) là (giao \p{L}+)/u, "$2 $1")}` : meeting;
    },
  ),
];
