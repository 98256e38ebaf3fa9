/** Which points a new one is not: "K khác A", "(D ≠ B)", "M không trùng với A và B". */
import { perProblem } from "../text/clause";
import { CAPITALS_START, NAME_END, PRIMED, splitPointList } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";

const POINT = `(?:điểm )?${PRIMED()}${NAME_END}`;
const IS_OTHER = "(?:khác|≠|không trùng(?: với)?)";
/** In "M khác P, N khác Q" the name N opens a remark of its own. */
const OTHER_THAN = phrase`${CAPITALS_START}${named("points", listOf(POINT, 1))}~${IS_OTHER}~${opt("(?:các|hai)")}${named("others", listOf(`${POINT}(?!~${IS_OTHER})`, 1))}`;

const namesOf = (list: string): string[] => splitPointList(list.replaceAll("điểm", ""));

const readOthers = perProblem((problem) => {
  const others = new Map<string, string[]>();
  for (const found of all(OTHER_THAN, problem))
    for (const point of namesOf(found.points))
      others.set(point, [...(others.get(point) ?? []), ...namesOf(found.others)]);
  return others;
});

export const pointsOtherThan = (point: string, problem: string): readonly string[] =>
  readOthers(problem).get(point) ?? [];
