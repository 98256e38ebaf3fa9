/**
 * Points that a statement describes just where it needs them: "đường thẳng đi qua giao điểm của a và b" → "đường thẳng đi qua U.
 * Gọi U là giao điểm của a và b". Without a name of its own the point stays hidden.
 */
import { type Found, named, rewrite } from "../../text/phrase";
import { END, said, say, words } from "../../text/say";
import { tidy } from "../asked";
import { CURVE, locus } from "./phrases";
import type { Told } from "./told";

const LEAD =
  `(?<lead>${words("(?<!\\p{L})(?:qua|tâm là|từ|đến|tới)")}~)(?:${said("many", "các|hai")}~)?(?:${words("điểm")}~)?` as const;
const NAME = `(?:~${named("name", `[A-Z]${END}`)})?` as const;

const MEETING = say`${LEAD}${said("kind", "giao điểm")}${NAME} ${named("of", `${words("của")}~(?:${words("hai|các")}~)?${locus("one")}~(?:,|và|với)~${locus("two")}`)}`;
const KINDS = "trọng tâm|trực tâm|tâm đường tròn (?:nội|ngoại) tiếp|trung điểm|đỉnh|tiêu điểm";
const OWNERS = [
  `(?:${words("của")}~)?${words("tam giác")}~[A-Z]{3}${END}`,
  `${words("của")}~(?:${words("đoạn thẳng|đoạn|cạnh")}~)?[A-Z]{2}${END}`,
  `${words("của")}~(?:${words("elip|parabol")}~)?${CURVE}`,
];
const CENTRE = say`${LEAD}${said("kind", KINDS)}${NAME} ${named("of", `(?:${OWNERS.join("|")})`)}`;
// "qua tâm của (I)"
const MIDDLE = say`${LEAD}tâm(?: [A-Z])? (?:của )?(?:đường tròn )?\( ?${named("of", "[A-Z]")} ?\)`;

export function namePoints(prose: string, { givens: { spare, hidden } }: Told): string {
  const sentences: string[] = [];
  const put = ({ lead, many, kind, name, of }: Found<"lead" | "many" | "kind" | "name" | "of">): string => {
    const names = name ? [name] : Array.from({ length: many ? 2 : 1 }, spare.point);
    if (!name) for (const one of names) hidden.add(one);
    sentences.push(`Gọi ${names.join(", ")} là ${kind} ${of}`);
    return lead + names.join(", ");
  };
  const withMiddles = rewrite(prose, MIDDLE, ({ lead, of }) => lead + of);
  const read = rewrite(rewrite(withMiddles, MEETING, put), CENTRE, put);
  return tidy([read, ...sentences].join(". "));
}
