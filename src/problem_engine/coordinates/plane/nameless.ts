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
const SIDE = `${words("của")}~(?:${words("đoạn thẳng|đoạn|cạnh")}~)?[A-Z]{2}${END}`;
const CENTRES = [
  say`${LEAD}${said("kind", "trọng tâm|trực tâm|tâm đường tròn (?:nội|ngoại) tiếp")}${NAME} ${named("of", `(?:${words("của")}~)?${words("tam giác")}~[A-Z]{3}${END}`)}`,
  say`${LEAD}${said("kind", "trung điểm")}${NAME} ${named("of", SIDE)}`,
  say`${LEAD}${said("kind", "đỉnh|tiêu điểm")}${NAME} ${named("of", `${words("của")}~(?:${words("elip|parabol")}~)?${CURVE}`)}`,
];
// "qua trung điểm của các cạnh AB và AC"
const MIDDLES = say`${LEAD}trung điểm của (?:các |hai )(?:cạnh |đoạn thẳng |đoạn )?${named("one", "[A-Z]{2}")} (?:,|và) ${named("two", `[A-Z]{2}${END}`)}`;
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
  const spelt = rewrite(
    prose,
    MIDDLES,
    ({ lead, one, two }) => `${lead}trung điểm của ${one} và ${lead}trung điểm của ${two}`,
  );
  const read = [MEETING, ...CENTRES].reduce((text, form) => rewrite(text, form, put), spelt);
  return tidy([read, ...sentences].join(". "));
}

/** "qua tâm của (I)" → "qua I", of the circles that have a centre by now. */
export const nameMiddles = (prose: string, { circles }: Told): string =>
  rewrite(prose, MIDDLE, ({ lead, of, text }) => (circles.has(of) ? lead + of : text));
