/**
 * Where lines and planes meet, said in the two ways that every reader knows: "Gọi E là giao điểm của MN và BC" and "MN cắt BC tại
 * E".
 */
import { NAME_END, POINT } from "../text/labels";
import { about, first, listOf, named, phrase, rewrite } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const PAIR = `${POINT()}${POINT()}`;
const PLANE = `\\((?:(?:${POINT()}){3,4}|[PQRαβγ])\\)`;
const LABEL = `${POINT()}${NAME_END}`;

const IN_PLANE = phrase`(?:[Tt]rong|[Tt]rên) (?:mặt phẳng |mp~)?\(${named("symbol", "[PQRαβγ]")}\)~,?~cho (?:tam giác|tứ giác|hình \p{L}+(?: \p{L}+)?) ${named("corners", "[A-Z]{3,4}")}${NAME_END}`;
const cutsPlane = about(
  (symbol) => phrase`(?<=(?:cắt|giao điểm [^.;]{2,30} (?:và|với)) (?:(?:mặt phẳng|mp) )?)\(${symbol}\)`,
);

/** "Trong (P) cho tam giác ABC. DE cắt (P) tại M": the triangle tells where (P) is. */
function callByCorners(text: string): string {
  const given = first(IN_PLANE, text);
  if (!given) return text;
  const told = text.slice(0, given.end);
  return told + rewrite(text.slice(given.end), cutsPlane(given.symbol), () => `(${given.corners})`);
}

export const MEETING_WORDS: readonly Repair[] = [
  {
    example: "Trong (P) cho tam giác ABC. DE cắt (P) tại M → Trong (P) cho tam giác ABC. DE cắt (ABC) tại M",
    apply: callByCorners,
  },
  repair(
    "M nằm giữa S và A sao cho SM = 2MA → M thuộc đoạn SA sao cho SM = 2MA",
    phrase`(?<=${POINT()} )(?:(?:là (?:một )?)?điểm )?nằm giữa (?:hai )?(?:điểm |đỉnh )?${POINT("A")} và (?:điểm |đỉnh )?${POINT("B")}${NAME_END}`,
    ({ A, B }) => `thuộc đoạn ${A}${B}`,
  ),
  repair(
    "(A'BD) và (B'D'C) cắt AC' lần lượt tại E và F → AC' cắt (A'BD) và (B'D'C) lần lượt tại E và F",
    phrase`(?<!(?:với|⊥|//) )(?<!\p{L})${named("planes", listOf(`(?:(?:mặt phẳng|mp) )?${PLANE}`))} (?:(?:lần lượt|theo thứ tự) )?cắt ${named("line", `(?:(?:đường thẳng|đoạn(?: thẳng)?|cạnh|đường chéo) )?${PAIR}`)} (?:(?:lần lượt|theo thứ tự) )?(?=tại ${listOf(LABEL)})`,
    ({ planes, line }) => `${line} cắt ${planes} lần lượt `,
  ),
  repair(
    "E là điểm chung của MN và BC → E là giao điểm của MN và BC",
    phrase`(?<=là )điểm chung (?:duy nhất )?(?=(?:của|giữa) (?:(?:hai )?đường thẳng )?${PAIR}${NAME_END})`,
    "giao điểm ",
  ),
];
