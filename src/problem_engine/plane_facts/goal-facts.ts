/**
 * What is to be proved is true of every figure that is as told. A figure that breaks it has passed over something: "AD = AB + CD. Chứng
 * minh AM là tia phân giác của góc A".
 */
import type { Fact } from "../plane_model/relax";
import { first, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { readFacts } from "./stated-facts";

const PROVES = phrase`(?:[Cc]hứng~(?:minh|tỏ)|CMR)(?: rằng)?~:?${named("goal", "[^?]*")}`;
/** "Chứng minh rằng nếu …", "… khi M di động"; products of lengths are no proportions, and a circle may have no name. */
const NO_PLAIN_FACT = phrase`${WORD_START}(?:nếu|khi|để|luôn|không|cố định|thay đổi|di động|đồng dạng|đường tròn đường kính)${WORD_END}|[A-Z]~:~[A-Z]|[≠<>≤≥∽∼²/.·+]`;
/** "M, N lần lượt là trung điểm của AB, CD" is one fact. */
const IN_TURN = phrase`lần lượt|theo thứ tự`;

export const readGoalFacts = (clauses: readonly string[]): Fact[] =>
  clauses
    .flatMap((clause) => first(PROVES, clause)?.goal ?? [])
    .flatMap((goal) => (IN_TURN.test(goal) ? goal : goal.split(/[,;]/)))
    .flatMap((part) => (NO_PLAIN_FACT.test(part) ? [] : readFacts(part.trim())));
