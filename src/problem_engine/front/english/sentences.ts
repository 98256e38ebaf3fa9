/**
 * English statements, sentence by sentence, in the words that the rules know. A sentence that the tables don't cover to its last word
 * stays English, and so does what is asked.
 */
import { cap, either, first, named, phrase } from "../../text/phrase";
import { CIRCLE_FACTS } from "./circle-facts";
import { CIRCLES } from "./circles";
import { FIGURES } from "./figures";
import { type Grammar, Reader } from "./grammar";
import { LINE_FACTS } from "./line-facts";
import { LINES } from "./lines";
import { NAMES } from "./names";
import { POINT_FACTS } from "./point-facts";
import { POINTS } from "./points";
import { SOLIDS } from "./solids";
import { spellAlike } from "./spelling";
import { Talk } from "./talk";

const SENTENCES = {
  FACTS: [
    ["FACT", ""],
    ["FACT JOINT? FACTS", ""],
  ],
  FACT: [
    ["POINTFACT", ""],
    ["FIGUREFACT", ""],
    ["CIRCLEFACT", ""],
    ["LINEFACT", ""],
  ],
  JOINT: [
    [", and|but|while | , | and|while|but | ; | :", ""],
    [
      "(,? such that | ,? with|where|whose|when|if|having | ,? in which)",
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
  ...POINT_FACTS,
  ...LINE_FACTS,
  ...CIRCLE_FACTS,
  ...SENTENCES,
});

const SENTENCE_END = /(?<=[.?!;])\s+|\n+/;
const FIND =
  "find|calculate|compute|determine|evaluate|prove|show|explain|write|state|deduce|give|what|how|express|hence|work out|verify";
const TASK = phrase`(?:^|,? (?:and |then )?)${named("task", `(?:${either(...FIND.split("|").map(cap))})(?!\\p{L}).*`)}$`;
const CONDITION = phrase`,? (?:if|given(?: that)?|when) ${named("facts", ".*")}$`;

export function readSentences(text: string): string {
  const talk = new Talk(text);
  for (const sentence of spellAlike(text).split(SENTENCE_END)) {
    const told = sentence.replace(/[.?!;]*\s*$/, "").trim();
    readSentence(told, talk);
    talk.endSentence();
  }
  return `${talk.say().join(". ")}.`;
}

function readSentence(sentence: string, talk: Talk): void {
  const asked = first(TASK, sentence);
  const facts = (asked ? sentence.slice(0, asked.at) : sentence).replace(/^(?:if|since|when) /i, "");
  if (facts) readFacts(facts, talk);
  if (!asked) return;
  const condition = first(CONDITION, asked.task);
  const isRead = condition && readFacts(condition.facts, talk, false);
  talk.leave(isRead ? asked.task.slice(0, condition.at) : asked.task);
}

function readFacts(facts: string, talk: Talk, staysEnglish = true): boolean {
  const isRead = talk.attempt(() => reader.read("FACTS", facts)?.say(talk));
  if (!isRead && staysEnglish) talk.leave(facts);
  return isRead;
}
