/** Reads word by word what the rules have left over: clauses that none of them explains, and points that none has placed. */
import { definedNames, type Intent2d, makeAddPointIntent } from "../plane_model/intents";
import type { Fact } from "../plane_model/relax";
import type { RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { normalizePrimeMarks, splitPointLabels } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import { readSentence } from "./sentence";

/** "ABC", "A'B", the A of "Ax", and no capital that begins a word */
const LABELS = phrase`(?<![\p{L}\d_])${named("names", "(?:[A-Z](?:['′]|\\d)?)+")}(?![a-z]?\p{L}\p{L}|(?![a-z])\p{L})`;

const labelsIn = (text: string): string[] => [
  ...new Set(all(LABELS, text).flatMap(({ names }) => splitPointLabels(normalizePrimeMarks(names)))),
];

interface LeftOver {
  readonly matches: readonly RuleMatch<Intent2d>[];
  /** What the sentences tell besides their steps. */
  readonly facts: readonly Fact[];
}

export function readLeftOver(
  matches: readonly RuleMatch<Intent2d>[],
  clauses: readonly Clause[],
  problem: string,
): LeftOver {
  const placed = new Set(matches.flatMap(({ intents }) => intents.flatMap(definedNames)));
  const explained = new Set(matches.flatMap(({ clauseIds }) => clauseIds));
  const isOpen = (name: string): boolean => !placed.has(name);
  const read = clauses
    .filter(({ id, text }) => !explained.has(id) || labelsIn(text).some(isOpen))
    .flatMap((clause) => {
      const sentence = readSentence(clause, problem);
      return sentence.rest === "" ? [{ clause, ...sentence }] : [];
    });
  const steps = read.map(({ steps }) => steps.filter((step) => step.op !== "add-point" || isOpen(step.name)));
  for (const name of steps.flat().flatMap(definedNames)) placed.add(name);
  // Nothing builds these: what is told of them moves them.
  const free = [...new Set(read.flatMap(({ text }) => labelsIn(text).filter(isOpen)))];
  return {
    matches: read.map(({ clause }, i) => ({
      clauseIds: [clause.id],
      intents: [
        ...(i === 0 ? free.map((name) => makeAddPointIntent(name, { kind: "free" })) : []),
        ...(steps[i] ?? []),
      ],
    })),
    facts: read.flatMap(({ facts }) => facts),
  };
}
