/**
 * Circles that a diameter gives: "đường tròn (O) đường kính AB", "AB là đường kính của (O)".
 *
 * A diameter that is drawn into a circle ("Vẽ đường kính AD của (O)"), or that begins in a point of it, gives no circle.
 */

import { perProblem } from "../../text/clause";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR } from "../../text/labels";
import {
  about,
  all,
  cap,
  type Found,
  first,
  listOf,
  named,
  next,
  opt,
  type Phrase,
  phrase,
} from "../../text/phrase";
import { isOnCircleBefore } from "./circle-points";
import { CIRCLE_NAME, theCircle } from "./circle-text";
import { CIRCLE_WORD, DIAMETER_WORD, IN_ORDER, SEGMENT_WORD } from "./words";

const DIAMETER = `${DIAMETER_WORD} ${opt("cố định|là")}${PAIR("ends")}${CAPITALS_END}` as const;
/** Nothing is drawn and nothing else is named between a circle and its diameter. */
const NEAR = "(?:(?!(?:vẽ|khác|phải|tiếp|cắt) |quay quanh)[^.;A-Z]){0,40}?";
/** "đường kính CD thay đổi", "CD là một đường kính khác": the circle is there without it. */
const STAYS = "(?! (?:quay quanh|thay đổi|di~động|bất~k|khác(?! [A-Z])))";

const FORMS: readonly Phrase<"O" | "ends">[] = [
  // "đường tròn (O; R) có đường kính AB", "nửa đường tròn tâm O đường kính AB", "(O), bán kính OC ⊥ đường kính AB"
  phrase`
    (?:${theCircle("O")}|${cap("cho")} ${CAPITAL("O")} )~,?~${opt("có|với|và")}
      (?:bán~kính [A-Z]{2}~(?:vuông~góc với|⊥)~)?(?:tâm [A-Z]~(?:,|và)?~)?${DIAMETER}${STAYS}
  `,
  // "Cho đường tròn (O) bán kính R và đường kính AB", but not "đường kính AC của (O) và đường kính AD của (I)"
  phrase`(?<!của\s(?:đường\s?tròn\s?)?)${theCircle("O")}${NEAR}${DIAMETER}${STAYS}`,
  // "AB là đường kính của (O)", but not "AC và AD là đường kính của (O) và (O')"
  phrase`(?<![A-Z]|[A-Z]{2}~(?:,|và)~)${PAIR("ends")} (?:là )?${opt("một")}${DIAMETER_WORD} ${opt("của")}${theCircle("O")}`,
];

const PAIRS = named("pairs", listOf(`[A-Z]{2}${CAPITALS_END}`));
const CENTRES = listOf(`${CIRCLE_NAME}${NAME_END}`);
/** "các nửa đường tròn đường kính AB, AC, CB có tâm lần lượt là O, I, K" */
const LIST = phrase`
  ${DIAMETER_WORD} ${opt(IN_ORDER)}${opt("là")}${PAIRS}[^.;A-Z]{0,30}tâm ${opt(IN_ORDER)}${opt("là")}
    ${named("centres", CENTRES)}
`;
const SOME_CENTRE = phrase`${CIRCLE_NAME}`;
const SOME_ENDS = phrase`[A-Z]{2}`;

/** "Vẽ đường tròn đường kính AB", whose centre the statement may name as a point */
const BARE = phrase`${CIRCLE_WORD} ${opt("có")}${DIAMETER}${STAYS}`;
/** "Cho nửa đường tròn đường kính COD" */
const WITH_CENTRE = phrase`
  ${CIRCLE_WORD} ${opt("có")}${DIAMETER_WORD} ${CAPITAL("a")}${CAPITAL("O")}${CAPITAL("b")}${CAPITALS_END}
`;
const SIDE = `${SEGMENT_WORD}(?:$1$2|$2$1)${CAPITALS_END}`;
const MIDDLE_OF = about`${CAPITAL("O")} là trung~điểm ${opt("của")}${SIDE}|trung~điểm ${CAPITAL("O")} (?:của )?${SIDE}`;

interface DiameterCircle {
  readonly centre: string;
  readonly ends: readonly [string, string];
  readonly at: number;
  readonly end: number;
  /** The ends that are on the circle by other words: then it is there already. */
  readonly known: readonly string[];
}

type Told = Found<"O" | "ends">;

/** Each centre with the diameter at its place in the list. */
const readLists = (problem: string): Told[] =>
  all(LIST, problem).flatMap((list) => {
    const centres = all(SOME_CENTRE, list.centres);
    const start = list.at + list.text.indexOf(list.pairs);
    const diameters = all(SOME_ENDS, list.pairs);
    return diameters.length === centres.length
      ? diameters.map(({ text: ends, at }, i) => ({ ...list, O: centres[i]!.text, ends, at: start + at }))
      : [];
  });

const ANY_CIRCLE = phrase`${CIRCLE_WORD}|\(~[A-Z]~[;)]`;
const SOME_O = phrase`${named("other", "[A-Z]?")}O${named("other", "[A-Z]?")}${NAME_END}`;
/** "Cho nửa đường tròn đường kính AB … Vẽ OC": an O that is used without being introduced is the centre. */
const isCentreUnsaid = (problem: string): boolean =>
  !!first(SOME_O, problem)?.other && !/giác|[Hh]ình (?!chiếu)/u.test(problem.split("kính")[0] ?? "");

const readBare = (problem: string): Told[] => [
  ...all(BARE, problem).flatMap((circle) => {
    const [a = "", b = ""] = circle.ends;
    const isMain = circle.at === first(ANY_CIRCLE, problem)?.at;
    const O = first(MIDDLE_OF(a, b), problem)?.O ?? (isMain && isCentreUnsaid(problem) ? "O" : "");
    return O ? { ...circle, O } : [];
  }),
  ...all(WITH_CENTRE, problem).map(({ a, b, ...circle }) => ({ ...circle, ends: a + b })),
];

const OF = phrase` của ${theCircle("O")}`;
/** "đường kính AC của (O), đường kính AD của (O')": AD has nothing to do with (O). */
function isOfAnother({ O, end }: Told, problem: string): boolean {
  const owner = next(OF, problem, end)?.O;
  return !!owner && owner !== O;
}

/** Each diameter once, where it is first told. */
export const readDiameters = perProblem((problem): DiameterCircle[] => {
  const lists = readLists(problem);
  const isListed = ({ end }: Told): boolean => lists.some((list) => end > list.at && end <= list.end);
  const single = FORMS.flatMap((form) => all(form, problem)).filter(
    (told) => !isListed(told) && !isOfAnother(told, problem),
  );
  // "đường tròn đường kính AB, tâm I" has its centre, whatever O is.
  const bare = readBare(problem).filter(({ at }) => !single.some((told) => told.at === at));
  const found = [...lists, ...single, ...bare].sort((a, b) => a.at - b.at);
  const seen = new Set<string>();
  return found.flatMap(({ O: centre, ends: pair, at, end }) => {
    const ends = [pair.charAt(0), pair.charAt(1)] as const;
    const key = `${centre}|${[...ends].sort().join("")}`;
    if (seen.has(key) || new Set([centre, ...ends]).size < 3) return [];
    seen.add(key);
    const known = ends.filter((point) => isOnCircleBefore(problem, end - 1, centre, point));
    return [{ centre, ends, at, end, known }];
  });
});

export const isCircleGivenByDiameter = (problem: string, O: string): boolean =>
  readDiameters(problem).some(({ centre, known }) => centre === O && known.length === 0);
