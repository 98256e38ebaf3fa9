/**
 * Says an English statement in Vietnamese, with its questions, so that it is read as if it had been typed so: `order.ts` puts its words into
 * the order of Vietnamese, `dictionary.ts` knows what they mean. Unknown ones are put in ‹ ›, where nobody takes them for names.
 */
import { isMet, needOf } from "../../text/needs";
import { onOneLine } from "../../text/phrase";
import { convertLatexToText } from "../marks/latex";
import { solveAngles } from "./angle-sums";
import { partClauses, tellAfterwards } from "./clauses";
import { nameCorners } from "./corners";
import { leaveOutDoers } from "./doers";
import { withWords } from "./language";
import { nameByEnds } from "./long-lines";
import { nameAngles } from "./loose-angles";
import { tellMidpointFigures } from "./midpoint-figures";
import { tellMoves } from "./moves";
import { nameFigure, placeOnCircle } from "./on-circle";
import { nameOnSides } from "./on-sides";
import { tellOnTop } from "./on-top";
import { ORDER } from "./order";
import {
  anyOf,
  compile,
  DETERMINER,
  DETERMINERS_THERE,
  IS,
  KIND,
  KINDS_THERE,
  NAMED,
  NAMES,
  NOUN,
  NOUN_THERE,
  PHRASE,
  SLOT,
  WORD,
  whole,
} from "./parts";
import { tellPerpendiculars } from "./perpendiculars";
import { writePlainly } from "./plain";
import { tellAcross } from "./rivers";
import { FIRST } from "./rows/row";
import { hasUnreadDeed } from "./unread";
import { tellVectors } from "./vectors";
import { tellVoyages } from "./voyages";

const NAMED_THING = whole(`(?:${PHRASE} )?${NAMES}`);
/** Nouns make long patterns, which take their time: only those rows get one whose own words are there. */
const RULES = ORDER.map(([, english, ordered]) => ({
  english,
  ordered,
  need: needOf(english.replace(SLOT, ".")),
}));
const FOUND = new Map<string, RegExp>();

function putInOrder(typed: string): string {
  let text = typed;
  for (const { english, ordered, need } of RULES) {
    if (!isMet(need, text)) continue;
    const find = FOUND.get(english) ?? compile(english);
    FOUND.set(english, find);
    text = text.replace(find, ordered);
  }
  return solveAngles(text);
}

const TERM = whole(
  [
    `(?<word>${anyOf(WORD.keys())})`,
    "(?<times>\\d+(?:\\.\\d+)?(?:√\\d+)?|√\\d+|\\d+/\\d+) times",
    `(?<is>${IS})(?= (?!${anyOf(WORD.keys())})(?:${NAMED}|(?<size>\\d|[x-z] )))`,
    `(?:(?<determiner>${DETERMINERS_THERE}) )?(?<kinds>(?:${KINDS_THERE} )*?)(?<noun>${NOUN_THERE})(?<names> ${NAMES})?`,
    `(?<kind>${KINDS_THERE})`,
    `(?<idle>${IS}|the|an?(?!\\)| ?=|[.,;?]| and [bc](?!\\p{L})))`,
    "(?<strange>[a-z][a-z'-]+)",
  ].join("|"),
);
const EACH_KIND = whole(KINDS_THERE!);
/** "a triangle ABC" is no more than "triangle ABC". */
const ONE = /^an?$/;
/** "Hai đường tròn tâm A và B" */
const ALIKE = /^(?:tâm|bán kính|đường kính|mắt)$/;
const UPRIGHT = "thẳng đứng";
const UNIT = /^[cdmk]?m$/;
/** "temporarily", "approximately"; how things lie is more than that. */
const HOW =
  /^(?!(?:equal|symmetrical|diagonal|similar|consecutive|alternate|even|proportional)ly$)[a-z]{3,}ly$/;

const sayStrange = (word: string): string => (UNIT.test(word) ? word : HOW.test(word) ? "" : `‹${word}›`);

function sayTerm(...match: unknown[]): string {
  const { word, times, is, size, kind, idle, strange, noun, determiner, kinds, names } = match.at(
    -1,
  ) as Record<string, string>;
  if (word) return WORD.get(word)!;
  if (times) return `gấp ${times} lần`;
  if (kind) return KIND.get(kind)!;
  if (is || idle) return is ? (size ? "bằng" : "là") : "";
  if (strange) return sayStrange(strange);
  const { vietnamese, isMany } = NOUN.get(noun!)!;
  const [before, behind] =
    DETERMINER.get((names && ONE.test(determiner ?? "") ? "the" : determiner) ?? "") ?? [];
  // "isosceles right triangle", "tam giác vuông cân"
  const typed = kinds!.match(EACH_KIND);
  const told = [...KIND].flatMap(([kind, meaning]) => (typed?.includes(kind) ? meaning : []));
  // "cột điện AB thẳng đứng"
  const isUpright = names !== undefined && told.includes(UPRIGHT) && vietnamese.startsWith("cột");
  return [
    before || (isMany && !ALIKE.test(vietnamese) && "các"),
    vietnamese,
    ...(isUpright ? told.filter((kind) => kind !== UPRIGHT) : told),
    names?.trim().replace(/ and /g, " và "),
    isUpright && UPRIGHT,
    behind,
  ]
    .filter(Boolean)
    .join(" ");
}

/** Capitals are names here: "A chord CD", but "A is a point" */
const OPENING = new RegExp(
  `${FIRST}(?:A(?= (?:\\d|parallel |perpendicular |${PHRASE}|(?!${IS} |${anyOf(WORD.keys())})\\p{Ll}))|[A-Z](?=\\p{Ll}))`,
  "gu",
);
/** Those that no row has put otherwise. Of what they ask for only the names are told. */
const QUESTION = new RegExp(
  onOneLine(`
    ${FIRST}(?:
        (?:(?:find|calculate|determine|work|state|decide|explain|say)(?: out)? )?(?:what|which|how|why|where|whether)|who|is|are|does|do|did|can|could|will|would|should|has|have|may|might
        |(?:at|in|from|to|on|by|for|between|through) (?:what|which|how)
      )(?!\\p{L})(?:[^.?!]|\\.(?=\\d))*[.?!]
  `),
  "gu",
);
const IS_DOUBT =
  /^(?:which (?:side|angle|length)|(?:is it true|(?:can|could|will|would|does|do) (?:it|he|she|they|the|this)) (?!.*(?<!\p{L})(?:if|when|given)(?!\p{L})))/iu;
const askFor = (question: string): string => {
  // "… if AB = 5 cm?" tells something, "Can it be sold as a 43-inch set?" doesn't.
  if (/[=<>\d]/.test(question) && !IS_DOUBT.test(question)) return question;
  const things = (question.match(NAMED_THING) ?? []).filter((thing) => thing.length > 1);
  return things.length > 0 ? `consider ${things.join(" and ")}.` : "";
};
const SENTENCE = /(?<=^|[.?!] |^\S{0,5}\) |[.?!:] \(?[a-z]\) )(?![a-z](?!\p{L}))\p{Ll}(?!\)| [∥=⊥])/gmu;

/** English still, in the order of Vietnamese, and with plain words */
function tellPlainly(typed: string): string {
  const plain = nameFigure(
    placeOnCircle(writePlainly(tellVectors(withWords(convertLatexToText(typed)).replace(/[ \t]+/g, " ")))),
  );
  const opened = tellAfterwards(
    leaveOutDoers(tellOnTop(tellVoyages(plain)).replace(OPENING, (letter) => letter.toLowerCase())),
  );
  const named = nameOnSides(tellMoves(nameCorners(nameAngles(tellAcross(opened)))));
  return putInOrder(partClauses(tellPerpendiculars(nameByEnds(tellMidpointFigures(named)))))
    .replace(/ {2,}/g, " ")
    .replace(QUESTION, askFor);
}

/** "two overlapping squares", "the upper intersection": what a thing is like tells nothing, in words that nobody knows. */
const LIKE = new RegExp(
  `(?<=(?<!\\p{L})(?:an?|the|its|their|two|three|four|these|both|each) )(?!${NOUN_THERE})([a-z]+(?:-[a-z]+)*) (?=(?:${KINDS_THERE} )*${NOUN_THERE})`,
  "gu",
);
const CHANGES = /^(?:times|same|other|remaining|half|quarter|missing|crossed|imaginary|non-|un|self-)/u;
const leaveOutLike = (found: string, word: string): string =>
  CHANGES.test(word) || [WORD, KIND, NOUN, DETERMINER].some((words) => words.has(word)) ? found : "";

export const sayInVietnamese = (typed: string): string =>
  tellPlainly(typed)
    .replace(LIKE, leaveOutLike)
    .replace(TERM, sayTerm)
    .replace(/ +(?=[.,;?) ])/g, "")
    .replace(/,(?: ?,)+/g, ",")
    .trim()
    .replace(SENTENCE, (letter) => letter.toLocaleUpperCase("vi"));

/** Sentences of which a figure would show less than they tell, whoever has drawn it */
export const listUnread = (typed: string): readonly string[] =>
  typed.split(/(?<=[.?!])\s+|\n+/).filter((sentence) =>
    hasUnreadDeed(
      tellPlainly(sentence).replace(TERM, (...match: unknown[]) => {
        const { strange } = match.at(-1) as Record<string, string | undefined>;
        return strange ? sayStrange(strange) : (match[0] as string);
      }),
    ),
  );

/** The message with sentences as they were typed in place of each Vietnamese «quote» */
export function quoteEnglish(message: string, typed: string): string {
  const wordsIn = (text: string): readonly string[] =>
    text.toLocaleLowerCase("vi").match(/[\p{L}\d]+/gu) ?? [];
  const sentences = typed
    .split(/(?<=[.?!])\s+|\n+/)
    .map((text) => ({ text, said: wordsIn(sayInVietnamese(text)) }));
  return message.replace(/«([^»]*)»/g, (_, quote: string) => {
    const words = wordsIn(quote);
    const alike = sentences.map(({ said }) => words.filter((word) => said.includes(word)).length);
    return `«${sentences[alike.indexOf(Math.max(...alike))]?.text ?? quote}»`;
  });
}
