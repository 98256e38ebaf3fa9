/**
 * A statement about solids, said phrase by phrase in the order of its words. English and Vietnamese sentences are built alike, so
 * nothing needs to be understood here: what the sentences tell is left to the readers of Vietnamese ones. A word without a row leaves
 * the whole statement untold.
 */
import { setBasesApart } from "../corners";
import { Reader } from "../grammar";
import { NAMES } from "../names";
import { callBySolid } from "../shapes-of-things";
import { sayFractions } from "../solid-spelling";
import { Talk } from "../talk";
import { CLAUSES } from "./clauses";
import { NOUNS } from "./nouns";
import { plain } from "./plain";
import { THINGS } from "./things";

const reader = new Reader({ ...NAMES, ...NOUNS, ...THINGS, ...CLAUSES });

const SENTENCE_END = /(?<=[.?!])\s+|(?<=;)\s+(?![^()]{0,20}\))|\n+/;
const PART =
  /^\s*(?:\(?(?:[a-h]|[ivx]{1,4}|\d)\)|[a-h]\.|(?:problem|question|exercise|example)?\s*\d{1,3}\s*[.:]?)\s*/i;
const TASK =
  /(?:^|,? (?:and |then |hence )?)(?:find|calculate|compute|determine|evaluate|prove|show|explain|write|state|deduce|give|what|how|express|hence|work out|verify|take|use|(?:construct|draw|sketch) the (?:(?:cross-)?section|points?|intersection))(?!\p{L}).*$/iu;

const NEXT_TASK = /,? (?:and|then|hence) (?=(?:find|calculate|prove|show|determine|compute) )/;
/** What a question supposes belongs to the figure. */
const SUPPOSES =
  /(?<!\p{L})(?:if|given|when|where|such|assuming|with|meets?|called)(?!\p{L}).*(?:\d|=|[A-Z]{2})/u;
/** Between the clauses of a sentence. */
const JOINTS = [
  /(?:,\s*(?:and|but|while|with|where|in which|such that)\s|(?<!\s)[,;:](?=\s))\s*/uy,
  /(?:,?\s*(?:and|but|while|with|(?<!points? )where|in which|such that)\s|(?<!\s)[,;:](?=\s))\s*/uy,
];
/** "through P, | Q, R and S" */
const IN_LIST = /(?<!\p{L})(?:[A-Z]['′]?\d?){1,4}\|(?:[A-Z]['′]?\d?){1,4}(?:,| and | on | in )/u;
/** "In the cube …" is no name of a ray. */
const SMALL_WORD = /^(?:It|In|An|At|On|As)(?= )/;

/** Clause by clause, as many as there are. */
function sayClauses(text: string, talk: Talk, joints: RegExp): readonly string[] | undefined {
  const ends = [...reader.readStart("CLAUSE", text)].sort(([one], [other]) => one - other);
  for (const [end, tree] of ends) {
    joints.lastIndex = end;
    const joint = end < text.length ? joints.exec(text)?.[0] : "";
    if (joint === undefined || IN_LIST.test(`${text.slice(0, end).trim()}|${text.slice(end + joint.length)}`))
      continue;
    const said = tree.say(talk);
    const more = said && (joint ? sayClauses(text.slice(end + joint.length), talk, joints) : []);
    if (more) return [...said, ...more];
  }
  return undefined;
}

/** "Calculate (a) the length of AC, (b) …" */
const ONLY_ASKED =
  /^the (?:length|angle|volume|area|total|surface|distance|size|height)(?!.*(?:=| (?:is|are|has) ))/;

/** One statement, sentence by sentence. */
class Retelling {
  private readonly talk: Talk;

  constructor(private readonly text: string) {
    this.talk = new Talk(text, true, false);
  }

  say(): string | undefined {
    const isRead = this.text.split(SENTENCE_END).every((sentence) => this.saySentence(sentence));
    return isRead ? `${this.talk.say().join(". ")}.` : undefined;
  }

  private saySentence(sentence: string): boolean {
    const whole = sentence
      .replace(PART, "")
      .replace(/[.?!;,:\s]+$/, "")
      .trim()
      .replace(SMALL_WORD, (word) => word.toLowerCase());
    const at = whole.search(TASK);
    const told = (at < 0 ? whole : whole.slice(0, at)).replace(/^(?:if|when|since) /i, "").trim();
    const asked = at < 0 ? "" : whole.slice(at).replace(/^,? (?:and |then |hence )?/, "");
    this.talk.beginSentence();
    return (
      (!told || this.sayFacts(told)) && (!asked || asked.split(NEXT_TASK).every((task) => this.ask(task)))
    );
  }

  private sayFacts(told: string): boolean {
    const isAsked = ONLY_ASKED.test(told) && this.talk.mentionsAll(told);
    return isAsked || JOINTS.some((joints) => this.tell(sayClauses(told, this.talk, joints)));
  }

  /** What is to be proved is held against the figure; a point that is to be found is drawn. */
  private ask(task: string): boolean {
    this.talk.beginSentence();
    this.talk.isAsking = true;
    const said = reader.read("TASK", task)?.say(this.talk);
    this.talk.isAsking = false;
    return this.tell(said) || (this.talk.mentionsAll(task) && !SUPPOSES.test(task));
  }

  private tell(said: readonly string[] | undefined): boolean {
    for (const clause of said ?? [])
      this.talk.tell(clause.replace(/^\p{Ll}/u, (letter) => letter.toUpperCase()));
    return Boolean(said);
  }
}

/** In Vietnamese; nothing when one of its sentences has a word that no row knows. */
export const sayInOrder = (typed: string): string | undefined =>
  new Retelling(plain(setBasesApart(callBySolid(plain(sayFractions(typed)))))).say();
