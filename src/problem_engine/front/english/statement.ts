/**
 * English statements about plane figures, said in the Vietnamese that the rules know.
 *
 *     "Let ABC be a triangle with AB = AC. The bisector of angle B meets AC at D. Prove that …"
 *     → "Cho tam giác ABC. Biết AB = AC. Tia phân giác của góc B cắt AC tại D. Prove that …"
 *
 * Each sentence is made plain first (`plain.ts`): "ABC is triangle with AB = AC". Then the tables read it: `figures.ts`, `points.ts`,
 * `lines.ts` and `circles.ts` hold what each of these can be called, and what can be told of them (`…_FACTS`). **A new wording is a row
 * there**, in plain English; where a word only says what another one does, it is a row of `plain.ts`. `grammar.ts` tells how rows are
 * written, `talk.ts` puts what they say in order. What no row covers stays English, with its words in ‹ ›: no rule takes such a clause for
 * understood, and the user reads that it is missing.
 */
import { CIRCLE_FACTS, CIRCLES } from "./circles";
import { FIGURE_FACTS, FIGURES } from "./figures";
import { type Parts, type Piece, type Row, readerOf, sayRow } from "./grammar";
import { LINE_FACTS, LINES } from "./lines";
import { NAMES } from "./names";
import { toPlain } from "./plain";
import { POINT_FACTS, POINTS } from "./points";
import { Talk } from "./talk";

const SUBJECT = /^(?:[a-z|?]+ )?((?:LINE|PAIR|CIRCLE)S?)(?!\d)/;
const OBJECT = /(?:LINE|PAIR|CIRCLE|MEETING)S?1?/g;

/** What a fact says is told at once: the next one can build on it, and speak of "it". */
const tells = ([english, say]: Row): Row => {
  const [, subject] = SUBJECT.exec(english) ?? [];
  const objects = english.match(OBJECT) ?? [];
  return [
    english,
    (is, talk) => {
      const told = sayRow(say, is, talk);
      for (const sentence of told ?? []) talk.tell(sentence);
      // "Side BA of a triangle with AB = AC is produced to D": BA is.
      if (subject && !(talk.isGoingOn && english.includes("="))) talk.speakOf(is[subject as keyof Parts]);
      const object = objects.flatMap((thing) => is[thing as keyof Parts]).at(-1);
      talk.object = object?.split(" tại ")[0] ?? talk.object;
      return told && "";
    },
  ];
};

const read = readerOf({
  ...NAMES,
  ...FIGURES,
  ...POINTS,
  ...LINES,
  ...CIRCLES,
  FACT: [...FIGURE_FACTS, ...CIRCLE_FACTS, ...POINT_FACTS, ...LINE_FACTS].map(tells),
});

const SENTENCE_END = /(?<=[.?!])\s+|(?<=;)\s+(?![^()]{0,20}\))|\n+/;
/** "(a)", "ii)", "Problem 8." */
const ITEM =
  /^\s*(?:\(?(?:[a-h]|[ivx]{1,4}|\d)\)|(?:problem|question|exercise|example)?\s*\d{1,3}\s*[.:)])\s*/i;
const TASK =
  /(?:^|,? (?:and |then |hence |to )*)(?=(?:prove|demonstrate|show|find|calculate|compute|determine|verify|compare|arrange|work out|write|state|explain|deduce|express|hence|what|how|why|when (?:is|are|does))(?!\p{L}))|^(?=(?:which|measure|name|give|is|are|does|do|can) )/iu;
/** "triangle ABC (AB < AC)" */
const ASIDE = / \(([^()]*[=<>∥⊥][^()]*)\)/g;
const ASKS = /(?:calculate|find|prove|show)(?: that)?[:.]?\s*$/i;
const CONDITION = /(?<!only),? (?:if(?! and only)|where|given(?: that)?|when) (?=[^.]*[=A-Z])/;
/** In characters. */
const LONGEST = 500;
const MOST_ROUNDS = 20;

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
    if (!talk.mentionsAll(question)) readQuestion(question, talk);
  }
  return `${talk.say().join(". ")}.`;
}

const keyOf = ({ at, end }: Piece): string => `${at} ${end}`;

function readFacts(sentence: string, talk: Talk): void {
  const plain = toPlain(sentence);
  const out = new Set<string>();
  const walk = read(plain.slice(0, LONGEST));
  talk.beginTries();
  for (let round = 0; round < MOST_ROUNDS; round++) {
    const pieces = walk.cover((piece) => out.has(keyOf(piece)));
    talk.beginSentence();
    let failed: Piece | undefined;
    const isRead = talk.attempt(() => {
      // "The diagonals meet at O, where ABCD is a square": what can't be told yet waits for the others.
      const waiting = pieces.filter((piece) => piece.say && !tellPiece(piece, talk));
      failed = waiting.find((piece) => !tellPiece(piece, talk));
      return !failed;
    });
    if (failed) out.add(keyOf(failed));
    if (!isRead) continue;
    for (const { say, text } of pieces)
      if (!say) {
        drawNamed(text, talk);
        tellUnread(text, sentence, talk);
      }
    if (plain.length <= LONGEST) return;
  }
  tellUnread(plain, sentence, talk);
}

const tellPiece = ({ say, text }: Piece, talk: Talk): boolean =>
  talk.attempt(() => say?.(talk) && talk.mentionsAll(text));

/** In the words of the user, from comma to comma around the same names. */
function tellUnread(plain: string, sentence: string, talk: Talk): void {
  let [begin, end] = [sentence.length, 0];
  for (const [name] of plain.matchAll(/(?<!\p{L})[A-Z][A-Z\d'′]*(?!\p{L})|\d+/gu)) {
    const at = Math.max(sentence.indexOf(name, end), 0);
    begin = Math.min(begin, at);
    end = Math.max(end, at + name.length);
  }
  const typed =
    sentence.slice(sentence.lastIndexOf(", ", begin) + 1, end) + sentence.slice(end).split(/[,;]/)[0];
  const words = typed.replace(/^(?:\s|(?:and|let|with|where)(?!\S))*/, "");
  talk.tell(words.replace(/^A(?= [a-z])/, "a").replace(/(?<![\p{L}\d])[a-z]{2,}(?!\p{L})/gu, "‹$&›"));
}

/** Of what is asked, or only half understood, the things with new names are drawn: "… and the midpoint R of CD are collinear" */
function drawNamed(plain: string, talk: Talk): void {
  const walk = read(plain.slice(0, LONGEST));
  for (const { index } of plain.matchAll(/(?<!\S)[a-z]/g))
    for (const thing of ["FIGURE", "POINT", "LINE"])
      for (const piece of walk.piecesAt(thing, index))
        if (!talk.mentionsAll(piece.text)) tellPiece(piece, talk);
  // "the medians of an isosceles triangle ABC with CA = CB are equal"
  for (const [, given = ""] of plain.matchAll(/ with (?:side is )?(?=(?:angle )?\S+ = )(.+)/g))
    for (const piece of read(given).cover(() => false)) if (piece.text.includes("=")) tellPiece(piece, talk);
}

function readQuestion(question: string, talk: Talk): void {
  const plain = toPlain(question);
  talk.beginTries();
  talk.beginSentence();
  drawNamed(plain, talk);
  if (!talk.mentionsAll(plain)) tellUnread(plain, question, talk);
}
