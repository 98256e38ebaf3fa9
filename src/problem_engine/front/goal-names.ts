/** Points that only a goal speaks of: "Chứng minh AH vuông góc với BC tại D". What follows often builds on them. */
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { all, phrase, WORD_END, WORD_START } from "../text/phrase";

const GOAL = phrase`${WORD_START}(?:[Cc]hứng (?:minh|tỏ)|[Cc]mr|[Cc]/m|[Pp]rove|[Ss]how)${WORD_END}[^.;?]{1,300}`;
const PLACE_WORD = "giao điểm|trung điểm|trọng tâm|trực tâm";
const PLACED = phrase`${WORD_START}(?:(?:tại|at)(?: (?:điểm|một điểm|${PLACE_WORD}))?|${PLACE_WORD}) ${POINT("name")}${NAME_END}`;

export const namesInGoals = (problem: string): string[] => [
  ...new Set(
    all(GOAL, problem).flatMap(({ text }) => all(PLACED, text).map(({ name }) => normalizePrimeMarks(name))),
  ),
];
