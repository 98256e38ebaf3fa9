/** The points that a statement names. */
import { all, named, phrase, rewrite } from "../../problem_engine/text/phrase";
import { END, LABEL, namesIn, say } from "../../problem_engine/text/say";

const SOLID_NAME = phrase`(?<![\p{L}\d_])${named("apex", "[A-Z]{1,6}")}\.${named("base", "[A-Z][A-Z\\d']{1,11}")}(?![\p{L}\d_])`;
const LONE_NAME = phrase`(?<![\p{L}\d])${named("name", LABEL)}(?![\p{L}\d'])`;
const NAMED_SEGMENT = say`(?:đường kính(?: đáy)?|đường sinh|đoạn(?: thẳng)?|cạnh|dây(?: cung)?|đường cao|trung tuyến|phân giác|cát tuyến|tiếp tuyến|vectơ)\s+${named("X", LABEL)}${named("Y", LABEL)}${END}`;

/** The points that the text names, in the order in which they are found. */
export function extractNamedPointsRaw(text: string): string[] {
  const solids = all(SOLID_NAME, text).flatMap(({ apex, base }) => [
    ...splitNames(apex),
    ...splitNames(base),
  ]);
  const lone = all(LONE_NAME, text).map(({ name }) => name);
  const ends = all(NAMED_SEGMENT, text).flatMap(({ X, Y }) => (X === Y ? [] : [X, Y]));
  return [...new Set([...solids, ...lone, ...ends])];
}

const NAMES_IN_ROW = phrase`(?<![\p{L}\d'])${named("row", `(?:${LABEL}){1,8}`)}(?![\p{L}\d'])`;

// "mặt phẳng (P)", "thể tích V", "OM = 2R", "lực F1 và F2"
const NO_POINT = say`lực F[\d₁-₃](?:[^.;]{0,24}?(?:,|và) F[\d₁-₃])?|\([A-Z]\d?'?\)|(?:thể tích|diện tích|chu vi)[^.;,]{0,20}? [A-Z]${END}|R${END}|(?<!\p{L})V(?= (?:=|là))|\d ?N${END}|(?<!\p{L})F[\d₁-₃]${END}`;

/** Every point of the text, also those that stand only in names of lines and faces. */
export const pointNamesIn = (text: string): string[] => [
  ...new Set(
    all(
      NAMES_IN_ROW,
      rewrite(text, NO_POINT, () => " "),
    ).flatMap(({ row }) => namesIn(row)),
  ),
];

const splitNames = (run: string): string[] => run.match(/[A-Z]'?\d*/g) ?? [];
