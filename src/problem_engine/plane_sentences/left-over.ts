/** Reads word by word what the rules have left over: clauses that none of them explains, and points that none has placed. */
import { definedNames, type Intent2d, listRefs, makeAddPointIntent } from "../plane_model/intents";
import type { Fact } from "../plane_model/relax";
import type { RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, normalizePrimeMarks, splitPointLabels } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import { readSentence } from "./sentence";
import { factsOfStep } from "./step-facts";

/** "ABC", "A'B", the A of "Ax", and no capital that begins a word */
const LABELS = phrase`(?<![\p{L}\d_])${named("names", "(?:[A-Z](?:['′]|\\d)?)+")}(?![a-z]?\p{L}\p{L}|(?![a-z])\p{L})`;

const labelsIn = (text: string): string[] => [
  ...new Set(all(LABELS, text).flatMap(({ names }) => splitPointLabels(normalizePrimeMarks(names)))),
];

const START_OF_SEGMENT = phrase`(?<![\p{L}\d])${CAPITAL("from")}[A-Z]~(?:⊥|vuông~góc)`;
/** C and D of "cắt CD tại E", K of "kẻ KM ⊥ AB": whoever speaks of them so takes them for known. */
const listUsed = (step: Intent2d): string[] =>
  step.op === "add-point" && step.constraint.kind !== "midpoint"
    ? listRefs(step).flatMap(({ name }) => splitPointLabels(name))
    : [];

/** "(O; R)", "bán kính R": R is a length there, also in "OM = 3R". */
const RADIUS = phrase`[;,]~R~\)|kính (?:là |bằng )?R(?!\p{L})`;

interface LeftOver {
  readonly matches: readonly RuleMatch<Intent2d>[];
  /** What all sentences tell that were understood whole: rules may have passed over some of it. */
  readonly facts: readonly Fact[];
}

export function readLeftOver(
  matches: readonly RuleMatch<Intent2d>[],
  clauses: readonly Clause[],
  problem: string,
): LeftOver {
  const placed = new Set(matches.flatMap(({ intents }) => intents.flatMap(definedNames)));
  const explained = new Set(matches.flatMap(({ clauseIds }) => clauseIds));
  const isOpen = (name: string): boolean => !placed.has(name) && !(name === "R" && RADIUS.test(problem));
  const understood = clauses
    .map((clause) => ({ clause, ...readSentence(clause, problem) }))
    .filter(({ rest }) => rest === "");
  const read = understood.filter(
    ({ clause: { id, text } }) => !explained.has(id) || labelsIn(text).some(isOpen),
  );
  const steps = read.map(({ steps, guesses }) =>
    [...steps, ...guesses].filter((step) => step.op !== "add-point" || isOpen(step.name)),
  );
  for (const name of steps.flat().flatMap(definedNames)) placed.add(name);
  // Of a point that an unread sentence has brought in nobody knows where it stands.
  const broughtIn = new Map<string, number>();
  for (const { id, text } of clauses)
    for (const name of labelsIn(text)) if (!broughtIn.has(name)) broughtIn.set(name, id);
  const readIds = new Set(read.map(({ clause }) => clause.id));
  const isNewHere = (name: string): boolean => readIds.has(broughtIn.get(name) ?? -1);
  const free = [
    ...new Set(
      read.flatMap(({ text, ...told }) => {
        const starts = all(START_OF_SEGMENT, text).map(({ from }) => from);
        const used = [...starts, ...[...told.steps, ...told.guesses].flatMap(listUsed)];
        return labelsIn(text).filter((name) => isOpen(name) && !used.includes(name) && isNewHere(name));
      }),
    ),
  ];
  return {
    matches: read.map(({ clause }, i) => ({
      clauseIds: [clause.id],
      intents: [
        ...(i === 0 ? free.map((name) => makeAddPointIntent(name, { kind: "free" })) : []),
        ...(steps[i] ?? []),
      ],
    })),
    facts: understood.flatMap(({ steps, facts }) => [...steps.flatMap(factsOfStep), ...facts]),
  };
}
