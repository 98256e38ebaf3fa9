/** Plane figures, drawn from what was read word by word where nothing of the statement breaks. */

import { findFault } from "../checks/plane-figure/last-checks";
import type { Failure2d, PartialTodo } from "../checks/plane-figure/messages";
import { checkNamedPoints2d } from "../checks/plane-figure/named-points";
import { normalizeStatement, readGiven } from "../checks/plane-figure/statement";
import { readTold, rightsInFacts } from "../checks/plane-figure/told";
import type { ConstructionSpec } from "../plane_model/entities";
import { findUnsettled, type Goal, isSettled } from "../solids/unsettled";
import { cutUnread, type Whole } from "../solids/whole-story";
import type { Story } from "../story/story";
import { canBeSought, isKind, openForm, openParts, type Point, type Thing } from "../story/things";
import { NAME_END, NAME_START } from "../text/labels";
import { about, first } from "../text/phrase";
import { LABEL, say } from "../text/say";
import { note } from "../text/trace";
import { buildWorded, type Worded } from "./draw";
import { readPlane } from "./read";

/** The statement in each order in which it may be understood, the one that was typed first. */
type Tellings = readonly string[];

type Drawn =
  | ({
      readonly ok: true;
      /** Sentences that ask what the figure leaves open */
      readonly unsettled: readonly string[];
      readonly whole: Whole;
    } & Worded)
  | { readonly ok: false; readonly failure: Failure2d };

/** How many numbers a story leaves open; where people and things come in, more may be meant than is told. */
const opennessOf = ({ things, conditions, isOfLife }: Story): number =>
  things.reduce((sum, one) => sum + (one.isOpen && canBeSought(one) ? openForm(one).size : 0), 0) -
  conditions.length +
  (isOfLife ? 0.5 : 0);

/**
 * The telling that says most comes first. Where no figure has all that was typed, another telling leaves something out and would give
 * a wrong one.
 */
export function drawWorded(tellings: Tellings, goals: readonly Goal[] = []): Drawn {
  let failure: Failure2d = { reason: "no-match" };
  let loose: Drawn | undefined;
  const known = tellings.flatMap((told, i) => {
    const { whole, unread } = readPlane(normalizeStatement(told));
    if (unread.length > 0 && readGiven(told).givens)
      failure = { reason: "incomplete-coverage", uncovered: unread.map(({ clause }) => clause) };
    return whole && !hasLooseEnd(whole, told)
      ? { told, whole, isTyped: i === 0, rest: opennessOf(whole.story) }
      : [];
  });
  for (const { told, whole, isTyped } of known.toSorted((one, other) => one.rest - other.rest)) {
    const worded = buildWorded(whole);
    const { facts, fault } = worded ? holdAgainst(told, worded.dsl) : NOWHERE;
    // "Hai cột cách nhau bao xa cũng vậy": what is asked is settled all the same.
    const isAnswered = () => goals.length > 0 && findUnsettled(goals, whole, worded!.at).length === 0;
    if (worded?.isLoose && !isAnswered()) {
      failure = { reason: "verify-fail", detail: "loose" };
      continue;
    }
    if (worded && !fault) {
      const unsettled = findUnsettled(goals, whole, worded.at);
      const drawn = {
        ok: true as const,
        ...worded,
        whole,
        rights: [...worded.rights, ...rightsInFacts(facts)],
        unsettled,
      };
      if (unsettled.length === 0) return drawn;
      loose ??= drawn;
      continue;
    }
    failure = whole.points.length > 0 && fault ? fault : failure;
    if (isTyped && worded && !whole.story.isOfLife) break;
  }
  return loose ?? (known.length === 0 ? drawSettled(tellings) : undefined) ?? { ok: false, failure };
}

/** Where nothing of a figure can move, words that nobody knows have told nothing more of it. */
export function drawSettled(tellings: Tellings): Drawn | undefined {
  for (const told of tellings) {
    const { whole } = readPlane(normalizeStatement(told), [], true);
    const worded = whole && !hasLooseEnd(whole, told) ? buildWorded(whole) : undefined;
    if (!whole || !worded || worded.isLoose) continue;
    const { facts, fault } = holdAgainst(told, worded.dsl);
    if (!fault && isSettled(whole, worded.at))
      return {
        ok: true,
        ...worded,
        whole,
        rights: [...worded.rights, ...rightsInFacts(facts)],
        unsettled: [],
      };
  }
  return undefined;
}

/** No place is left for what is told. */
const NOWHERE = { facts: [], fault: { reason: "verify-fail", detail: "no place" } } as const;

/** The most clauses that are left out one after the other. */
const MOST_LEFT = 8;
/** For each of these places are sought. */
const MOST_UNTRUE = 2;

/** What was understood gives of a figure, and the rest. */
export function drawWordedPart(problem: string): { worded: Worded; todo: PartialTodo } | undefined {
  const told = normalizeStatement(problem);
  const left: ReturnType<typeof cutUnread>[] = [];
  let untrue = 0;
  for (let round = 0; round < MOST_LEFT; round++) {
    const { whole, unread } = readPlane(
      told,
      left.map(({ end }) => end),
    );
    const worded = whole && !hasLooseEnd(whole, told) ? buildWorded(whole) : undefined;
    if (whole && worded && !holdAgainst(whole.clauses.join(". "), worded.dsl, true).fault) {
      const { givens, known } = readGiven(problem);
      const missingNamed = checkNamedPoints2d(`${givens}. ${known}`, worded.dsl);
      // Nobody knows which words have been passed over.
      const unread = worded.isLoose && left.length === 0 ? whole.clauses : [];
      const uncovered = [...new Set(left.map(({ piece }) => piece))].map((text) => ({ text }));
      return { worded, todo: { uncovered, missingNamed, unread } };
    }
    // What was understood but can't be true is told last, most of the time.
    const last = unread.length === 0 && whole && whole.clauses.length > 1 ? whole.clauses.at(-1) : undefined;
    if (last && ++untrue > MOST_UNTRUE) return undefined;
    const more = last ? [{ piece: last, end: last }] : unread.map(cutUnread);
    if (more.length === 0) break;
    left.push(...more);
  }
  return left.length > 0 && untrue === 0 ? drawFrame(problem) : undefined;
}

/** The first figure that is given by its name, where nothing more was understood */
const FRAME = say`
  (?:
      (?:tam giác|tứ giác|hình (?:vuông|thoi|chữ nhật|bình hành|thang)) (?:${LABEL}){3,4}
      |đường tròn \(${LABEL}(?:; ?\d[^()]*)?\)
    )
`;
function drawFrame(problem: string): ReturnType<typeof drawWordedPart> {
  const { givens, known } = readGiven(problem);
  const frame = first(FRAME, givens)?.text;
  const whole = frame ? readPlane(`Cho ${frame}`).whole : null;
  const worded = whole ? buildWorded(whole) : undefined;
  if (!worded) return undefined;
  const uncovered = givens.split(/\.\s+/u).flatMap((text) => (text.endsWith(`ho ${frame}`) ? [] : { text }));
  return { worded, todo: { uncovered, missingNamed: checkNamedPoints2d(`${givens}. ${known}`, worded.dsl) } };
}

/** "H là trực tâm AD, BE, CF" names D only as an end, and nothing tells where it stands: what did has been passed over. */
function hasLooseEnd({ story, points }: Whole, told: string): boolean {
  const held = openParts([
    ...[...story.conditions, ...story.choices].flatMap(({ things }) => things),
    ...story.shapes.flatMap(({ corners }) => corners),
  ]);
  const isLoose = (point: Point) => point.isOpen && !held.has(point) && !STANDS_ALONE(point.name).test(told);
  // "AC tạo với bờ góc 60°" tells nothing where no other line or point has to do with that bank.
  const isBank = (thing: Thing) => thing.kind === "line" && !thing.name && thing.data !== null;
  const ties = [
    ...story.conditions.map(({ things }) => things),
    ...story.things.flatMap(({ formula }) => (formula ? [formula.parts] : [])),
  ];
  const isFree =
    !story.ground && story.things.some(isBank) && ties.filter((things) => things.some(isBank)).length === 1;
  // "M nằm trên đường tròn nào? Gọi tâm là S": nobody has understood which circle.
  const isAdrift = (one: Thing) =>
    isKind(one, "circle") &&
    !(one.name && GIVEN_ROUND(one.name).test(told)) &&
    ![...openParts([story.centre(one)])].some((part) => held.has(part));
  if (story.conditions.length > 0 && story.things.some(isAdrift)) return true;
  if (story.things.some((one) => isKind(one, "circle") && one.name && BY_EQUATION(one.name).test(told)))
    return true;
  // "AV vuông góc với bờ", and nobody has understood who stands there
  const isAslant = story.conditions.some(({ things, holder }) => !holder && things.some(isBank));
  return (isFree && isAslant) || (story.shapes.length > 0 && (isFree || points.some(isLoose)));
}
/** "Cho hình vuông ABCD và đường tròn (O; 3 cm)" */
const GIVEN_ROUND = about`(?:[Cc]ho|và) đường tròn \(~$1(?![\p{L}\d'])`;
/** "Đường tròn (T): (x - 2|² + y² = 4": an equation that nobody could read tells where it is. */
const BY_EQUATION = about`\(~$1~\)~:~\(?[xy](?!\p{L})`;
const STANDS_ALONE = about`${NAME_START}$1${NAME_END}|đoạn(?: thẳng)? [^.;]{0,20}$1`;

/** What the statement tells of lengths and angles, and what of it a figure breaks. */
function holdAgainst(problem: string, dsl: ConstructionSpec, isPart = false) {
  const given = readGiven(problem);
  const told = readTold(`${given.givens}. ${given.known}`, dsl);
  const named = isPart ? { givens: "", known: "" } : given;
  const fault = findFault({ dsl, told, ...named });
  if (fault) note(() => `no figure: ${fault.reason}: ${fault.detail}`);
  return { facts: told.facts, fault };
}
