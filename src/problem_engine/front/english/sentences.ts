/**
 * English statements, sentence by sentence, in the words that the rules know. A sentence that the tables don't cover to its last word
 * stays English, and so does what is asked.
 */
import { all, cap, either, first, named, phrase, rewrite } from "../../text/phrase";
import { CIRCLE_FACTS } from "./circle-facts";
import { CIRCLES } from "./circles";
import { goOn, partFirst, takeApart } from "./clauses";
import { ASKED } from "./coordinates";
import { FIGURES } from "./figures";
import { type Grammar, Reader } from "./grammar";
import { LINE_FACTS } from "./line-facts";
import { LINES } from "./lines";
import { NAMES } from "./names";
import { PARTS } from "./parts";
import { PLANE_FACTS } from "./planes";
import { POINT_FACTS } from "./point-facts";
import { POINTS } from "./points";
import { ROUNDS } from "./rounds";
import { spellSolids } from "./solid-spelling";
import { SOLIDS } from "./solids";
import { spellAlike } from "./spelling";
import { Talk } from "./talk";
import { setTurningApart, TURNINGS } from "./turnings";
import { UPRIGHT } from "./upright";

const SENTENCES = {
  FACTS: [
    ["FACT", ""],
    ["FACT JOINT? FACTS", ""],
  ],
  FACT: [
    ["TURNFACT", ""],
    ["ROUNDFACT", ""],
    ["POINTFACT", ""],
    ["FIGUREFACT", ""],
    ["CIRCLEFACT", ""],
    ["UPRIGHTFACT", ""],
    ["PLANEFACT", ""],
    ["PARTFACT", ""],
    ["LINEFACT", ""],
    // "Let I be the incenter of triangle ABC, with right angle A"
    ["TRAIT", ""],
  ],
  JOINT: [
    [", and|but|while | , | and|while|but | ; | :", ""],
    [
      "(,? such that | and whose | ,? with|where|whose|when|if|having | ,? in which)",
      (_, talk) => {
        talk.joinRelations();
        return "";
      },
    ],
  ],
} satisfies Grammar;

const reader = new Reader({
  ...NAMES,
  ...POINTS,
  ...LINES,
  ...CIRCLES,
  ...FIGURES,
  ...SOLIDS,
  ...ROUNDS,
  ...TURNINGS,
  ...POINT_FACTS,
  ...LINE_FACTS,
  ...PLANE_FACTS,
  ...PARTS,
  ...UPRIGHT,
  ...CIRCLE_FACTS,
  ...ASKED,
  ...SENTENCES,
});

const FORMULA = /[xyz]\s*[²^=+−-]|=\s*-?\d*[xyz](?!\p{L})/u;
/** "(a)", "ii)", "Problem 8." */
const PART =
  /^\s*(?:\d{1,2}\s+(?=(?:An?|The|In|Given) )|\(?(?:[a-h]|[ivx]{1,4}|\d)\)|(?:problem|question|exercise|example)?\s*\d{1,3}\s*[.:]?$)\s*/i;
/** "triangle ABC (AB < AC)" */
const ASIDE = phrase` \(${named("facts", "[^()]{2,60}[<>=≠][^()]{1,60}")}\)`;
/** Asks for words and not for a figure: "Name two equal tangents from A" */
const ASKS_WORDS = /^(?:name|compare|describe|identify|which|comment|decide|are|is|does|do|can)(?!\p{L})/iu;
/** In characters. */
const LONGEST = 500;
/** No sentence ends within "(O; 3 cm)". */
const SENTENCE_END = /(?<=[.?!])\s+|(?<=;)\s+(?![^()]{0,20}\))|\n+/;
const FIND =
  "find|calculate|compute|determine|evaluate|prove|show|explain|write|state|deduce|give|what|how|express|hence|work out|verify";
const TASK = phrase`(?:^|,? (?:and |then )?)${named("task", `(?:${either(...FIND.split("|").map(cap))})(?!\\p{L}).*`)}$`;
const ONLY_TASK = new RegExp(`(?:^|[ ,])(?:${FIND})$`, "i");
const LATE_CONDITION = phrase`, where ${named("facts", ".*")}$`;
const NEXT_TASK = new RegExp(`,? (?:and |then |hence )+(?=(?:${FIND}) )`);
/** "Show that … is a square, and that CE is perpendicular to SAD" */
const ALSO_THAT = /(?<=(?:prove|show)(?!\p{L})[^.]{4,200}),? and that(?= )/giu;
const CONDITION = phrase`,? (?:if|given(?: that)?|when) ${named("facts", ".*")}$`;

export function readSentences(text: string, hasCoordinates: boolean, isInSpace: boolean): string {
  const spelled = setTurningApart(spellSolids(spellAlike(text)));
  const talk = new Talk(spelled, isInSpace, hasCoordinates || FORMULA.test(text));
  let isAsked = false;
  for (const sentence of spelled.split(SENTENCE_END)) {
    const told = sentence
      .replace(PART, "")
      .replace(/[.?!;,:\s]*$/, "")
      .trim();
    talk.beginSentence();
    // "Calculate (a) the distance AC, (b) the angle ABC"
    if (isAsked && PART.test(sentence) && !readFacts(told, talk, false)) {
      readSentence(`find ${told}`, talk);
      continue;
    }
    isAsked = ONLY_TASK.test(told);
    const asides = all(ASIDE, told);
    readSentence(
      rewrite(told, ASIDE, () => ""),
      talk,
    );
    // "F ≠ B" only tells which of two points is meant.
    for (const { facts } of asides) if (!facts.includes("≠")) readFacts(facts, talk);
    talk.endSentence();
  }
  return `${talk.say().join(". ")}.`;
}

function readSentence(sentence: string, talk: Talk): void {
  if (ASKS_WORDS.test(sentence) && talk.mentionsAll(sentence)) return;
  const asked = first(TASK, sentence);
  const facts = (asked ? sentence.slice(0, asked.at) : sentence).replace(/^(?:if|since|when) /i, "");
  if (facts) readFacts(facts, talk);
  if (!asked) return;
  // "…, where A is to the left of B" speaks of what is asked for.
  const late = first(LATE_CONDITION, asked.task);
  const question = late ? asked.task.slice(0, late.at) : asked.task;
  const condition = first(CONDITION, question);
  const isRead = condition && readFacts(condition.facts, talk, false);
  const tasks = isRead ? question.slice(0, condition.at) : question;
  for (const task of tasks.replace(ALSO_THAT, " and show that").split(NEXT_TASK))
    if (!readTask(task, talk) && !(talk.isAboutSolid && isIdle(task, talk))) talk.leave(task);
  if (late) readFacts(late.facts, talk);
}

function readFacts(facts: string, talk: Talk, staysEnglish = true): boolean {
  const isRead = facts.length <= LONGEST && (tellFacts(facts, talk) || tellApart(facts, talk));
  if (!isRead && staysEnglish) talk.leave(facts);
  return isRead;
}

const tellFacts = (facts: string, talk: Talk): boolean =>
  talk.attempt(() => reader.read("FACTS", facts)?.say(talk) && talk.mentionsAll(facts));

/** Clause by clause: what can be read from the beginning, the longest first, and then the rest with its subject. */
function tellApart(facts: string, talk: Talk, depth = MOST_CLAUSES, failed = new Set<string>()): boolean {
  if (depth === 0 || failed.size > MOST_CLAUSES * MOST_STARTS) return false;
  const tellRest = (rest: string): boolean => {
    if (failed.has(rest)) return false;
    talk.beginSentence();
    const isTold = tellFacts(rest, talk) || tellApart(rest, talk, depth - 1, failed);
    if (!isTold) failed.add(rest);
    return isTold;
  };
  const starts = [...reader.readStart("FACTS", facts)]
    .filter(([end]) => end < facts.length)
    .sort(([one], [other]) => other - one)
    .slice(0, MOST_STARTS);
  return (
    starts.some(([end, tree]) => {
      const read = facts.slice(0, end).trim();
      return goOn(read, facts.slice(end)).some((rest) =>
        talk.attempt(() => tree.say(talk) && talk.mentionsAll(read) && tellRest(rest)),
      );
    }) ||
    [...partFirst(facts), ...takeApart(facts)].some(([whole, more]) =>
      talk.attempt(() => (tellFacts(whole, talk) || tellRest(whole)) && tellRest(more)),
    )
  );
}
const MOST_CLAUSES = 6;
const MOST_STARTS = 6;

const TELLS_MORE = phrase`(?<!\p{L})(?:if|given|when|where|such|assuming|with|meets?|prove|show)(?!\p{L})[^.]{0,200}[A-Z]`;
/** A question about points that are there already adds nothing to the figure of a solid. */
const isIdle = (task: string, talk: Talk): boolean => !TELLS_MORE.test(task) && talk.mentionsAll(task);

/** What is asked for is drawn, too: "Find the foot H of the altitude from A" */
const readTask = (task: string, talk: Talk): boolean =>
  talk.attempt(() => {
    talk.isAsking = true;
    const asked = reader.read("TASKS", task)?.say(talk);
    talk.isAsking = false;
    for (const question of asked ?? []) talk.tell(question);
    return asked;
  });
