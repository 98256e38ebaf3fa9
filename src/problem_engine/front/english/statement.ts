/**
 * English statements about plane figures, said in the Vietnamese that the rules know.
 *
 *     "Let ABC be a triangle with AB = AC. The bisector of angle B meets AC at D. Prove that …"
 *     → "Cho tam giác ABC. Biết AB = AC. Tia phân giác của góc B cắt AC tại D. Prove that …"
 *
 * Each sentence is made plain first (`plain.ts`): "ABC is triangle with AB = AC". Then the tables read it: `figures.ts`, `points.ts`,
 * `lines.ts` and `circles.ts` hold what each of these can be called, and what can be told of them (`…_FACTS`). **A new wording is a row
 * there**, in plain English; where a word only says what another one does, it is a row of `plain.ts`. `grammar.ts` tells how rows are
 * written. What no row covers stays English, with its words in ‹ ›: no rule takes such a clause for understood, and the user reads that
 * it is missing.
 */
import { CIRCLE_FACTS, CIRCLES } from "./circles";
import { FIGURE_FACTS, FIGURES } from "./figures";
import { Reader, type Row, sayRow } from "./grammar";
import { LINE_FACTS, LINES } from "./lines";
import { NAMES } from "./names";
import { toPlain } from "./plain";
import { POINT_FACTS, POINTS } from "./points";
import { Talk } from "./talk";

/** What a fact says is told at once: the next one can build on it. */
const tells = ([english, say]: Row): Row => [
  english,
  (is, talk) => {
    const told = sayRow(say, is, talk);
    for (const sentence of told ?? []) talk.tell(sentence);
    const lines = [is.LINES, is.PAIRS].find(({ length }) => length > 0);
    if (lines) talk.speakOf(lines);
    return told && "";
  },
];

const reader = new Reader({
  ...NAMES,
  ...FIGURES,
  ...POINTS,
  ...LINES,
  ...CIRCLES,
  FACT: [...FIGURE_FACTS, ...CIRCLE_FACTS, ...POINT_FACTS, ...LINE_FACTS].map(tells),
  FACTS: [
    ["FACT", ""],
    ["FACT ,? and|with|but|while? FACTS", ""],
  ],
});

const SENTENCE_END = /(?<=[.?!])\s+|(?<=;)\s+(?![^()]{0,20}\))|\n+/;
/** "(a)", "ii)", "Problem 8." */
const ITEM =
  /^\s*(?:\(?(?:[a-h]|[ivx]{1,4}|\d)\)|(?:problem|question|exercise|example)?\s*\d{1,3}\s*[.:)])\s*/i;
const TASK =
  /(?:^|,? (?:and |then |hence )*)(?=(?:prove|show|find|calculate|compute|determine|work out|write|state|explain|deduce|express|hence|what|how)(?!\p{L}))|^(?=(?:which|name|give|is|are|does|do|can) )/iu;
/** "triangle ABC (AB < AC)" */
const ASIDE = / \(([^()]*[=<>∥⊥][^()]*)\)/g;
const ASKS = /(?:calculate|find|prove|show)(?: that)?:?$/i;
const CONDITION = /(?<!only),? (?:if(?! and only)|where|given(?: that)?|when) (?=[^.]*[=A-Z])/;
/** Where one clause ends for certain, so that the others can be drawn without it. */
const CLAUSE_END =
  /; |,? such that |,? where |, (?:and )?let |(?:, and|,| and| with| in which) (?=(?:∠|[Aa]ngle )?[A-Z]+['′]? (?:=|is |meets |lies |bisects ))/;
/** In characters. */
const LONGEST = 500;

export function readEnglish(text: string): string {
  let isAsked = false;
  const sentences = text.split(SENTENCE_END).map((sentence) => {
    // "Calculate (a) the distance AC, (b) the angle ABC"
    const item = sentence.replace(ITEM, isAsked ? "find " : "");
    isAsked = ASKS.test(sentence) || (isAsked && ITEM.test(sentence));
    const asides = [...item.matchAll(ASIDE)].map(([, aside]) => `, ${aside}`);
    return item.replace(ASIDE, "").replace(/[.?!;,:\s]*$/, "") + asides.join("");
  });
  const talk = new Talk(sentences.map(toPlain).join(". "));
  for (const sentence of sentences) {
    const task = TASK.exec(sentence);
    const [question = "", condition] = task ? sentence.slice(task.index).split(CONDITION) : [];
    for (const facts of [sentence.slice(0, task?.index), condition]) if (facts) readFacts(facts, talk);
    if (question && !(talk.mentionsAll(question) || readTask(question, talk))) talk.tell(question);
  }
  return `${talk.say().join(". ")}.`;
}

/** What is asked for is drawn, too, where it has new points: "Find the length of the altitude AH". */
const readTask = (question: string, talk: Talk): boolean =>
  tellFacts(toPlain(question).replace(/^\w+ (?:(?:length|size|area) of )?/, ""), talk);

function readFacts(facts: string, talk: Talk): void {
  if (tellFacts(toPlain(facts), talk)) return;
  const clauses = facts.split(CLAUSE_END);
  if (clauses.length > 1) for (const clause of clauses) readFacts(clause, talk);
  else talk.tell(facts.replace(/(?<![\p{L}\d])[a-z]{2,}(?!\p{L})/gu, "‹$&›"));
}

function tellFacts(plain: string, talk: Talk): boolean {
  if (!plain) return true;
  talk.beginSentence();
  const tree = plain.length <= LONGEST ? reader.read("FACTS", plain).get(plain.length) : undefined;
  return talk.attempt(() => tree?.say(talk) && talk.mentionsAll(plain));
}
