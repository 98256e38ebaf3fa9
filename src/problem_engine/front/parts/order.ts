/** Puts what a statement tells in front of what it asks, and the figure in front of all. */
import { uncapitalized } from "../../text/first-letter";
import { isMentioned, NAME_END, splitPointLabels } from "../../text/labels";
import { first, named, phrase } from "../../text/phrase";
import { tellFact } from "./facts";
import { openWithFigure } from "./figures";
import { tellInCircle } from "./in-circles";
import { tellNamed } from "./named-things";
import { isAsked, takeFacts } from "./questions";
import { type Sentence, saying, written } from "./sentences";
import { TASKS } from "./words";

const MEASURE = /^Biết /u;

/** Their reader takes questions as they are. */
export const IN_COORDINATES = phrase`
  \((?=[^()]*\d)[^()A-Z]*[;,][^()A-Z]*\)
  |Oxy
  |(?<![\p{L}=] ?)[xyz](?:²|\^2)?~[-+−/=](?!~[A-Z]{2}${NAME_END})
`;

/** Facts in sentences; those that only measure what is known share one. */
function tellFacts(facts: readonly string[], known: string): string[] {
  const sentences: string[] = [];
  for (const fact of facts) {
    const one = tellFact(fact, [known, ...sentences].join(". "));
    const last = sentences.at(-1);
    if (last && [one, last].every((each) => MEASURE.test(each)))
      sentences[sentences.length - 1] = `${last}, ${one.replace(MEASURE, "")}`;
    else sentences.push(one);
  }
  return sentences;
}

/** "Cho tam giác ABC", "Biết AB = 3" → "Cho tam giác ABC có AB = 3": a figure without a name needs it so. */
const withMeasure = (figure: string, measure: string): string =>
  `${figure}${/ (?:có|biết) /u.test(figure) ? "," : " có"} ${measure.replace(MEASURE, "")}`;

/** The figure of a first question, and what is known of it: the one that its facts tell, unless that is part of the one that it asks for. */
function tellFigure(facts: readonly string[], asked: string) {
  const own = openWithFigure(asked);
  const openings = facts.map((fact) => {
    const told = tellFact(fact, "");
    const opening = openWithFigure(told.replace(/^Cho /u, ""));
    return opening && told.startsWith("Cho ") ? { ...opening, figure: told, rest: "" } : opening;
  });
  const at = openings.findIndex(
    (one) => one && !splitPointLabels(one.name).every((corner) => own?.name.includes(corner)),
  );
  const given = openings[at];
  const main = given ?? own;
  if (!main) return undefined;
  const rest = facts.filter((_, i) => i !== at);
  const others = tellFacts(rest, main.figure);
  const isMeasured = others[0] !== undefined && !given?.rest && MEASURE.test(others[0]);
  const figure = isMeasured ? withMeasure(main.figure, others.shift()!) : main.figure;
  return { told: [figure, given?.rest ?? "", ...others], asked: given ? asked : main.rest };
}

/** "không đổi khi điểm D di động trên BC, trong đó E là hình chiếu của D trên AB": E needs D. So does "tổng khoảng cách từ điểm D trên cạnh BC đến …". */
const MOVED = phrase`
  (?<=từ điểm )${named("name", "[A-Z]")}
    ${named("place", " (?:nằm )?(?:trên|trong|thuộc) (?:\\p{Ll}+ ){0,4}[A-Z]{2,4}")}${NAME_END}
  |(?<= khi (?:điểm )?)${named("name", "[A-Z]")} (?:di động|chạy)
    ${named("place", " trên (?:(?! thì )[^;,(])*[^;,( ]")}
`;

const BROUGHT = phrase`^(?:Gọi|Lấy điểm) ${named("name", "[A-Z]")}${NAME_END} `;
/** "Khoảng cách từ trọng tâm G đến BC, biết H là hình chiếu của G trên BC": the facts speak of G and don't tell where it is. */
function needs(facts: string, sentence: string): boolean {
  const name = first(BROUGHT, sentence)?.name;
  return (
    name !== undefined &&
    isMentioned(facts, name) &&
    !new RegExp(
      `${name}(?:,| (?:là|thuộc|nằm|và))|(?:[Gg]ọi|[Ll]ấy|tại|tâm|điểm|,|và) ${name}(?![A-Z'])`,
      "u",
    ).test(facts)
  );
}

const NAMES_POINTS = phrase`(?<!\p{L})[A-Z](?!\p{Ll})`;

/** A sentence with all that it tells in front of what it asks. `hasCase`: what it supposes holds for itself alone. */
export function tellInOrder(sentence: Sentence, known: string, hasCase: boolean): readonly Sentence[] {
  const question = IN_COORDINATES.test(known + sentence.told) ? undefined : takeFacts(sentence);
  const { before = "", facts = [], asked = sentence.told } = question ?? {};
  // Only the first sentence that names points can bring a figure in so; later ones speak of known points.
  const figure = NAMES_POINTS.test(known) ? undefined : tellFigure(facts, asked);
  const told = (figure?.told ?? tellFacts(facts, known)).filter(
    (one) => one && !(hasCase && MEASURE.test(one)),
  );
  const moved = first(MOVED, asked);
  const facing = told.slice(figure ? 1 : 0).join(". ");
  const needed = facing
    ? tellNamed(asked.replace(PROVES, ""), known).filter((one) => needs(facing, one))
    : [];
  if (moved && facing && needed.length === 0) needed.push(...tellNamed(moved.name + moved.place, known));
  told.splice(figure ? 1 : 0, 0, ...needed);
  if (/^Tr[oê]n/u.test(before) && told[0]) told[0] = `${before}, ${uncapitalized(told[0])}`;
  else if (before) told.unshift(before);
  const sentences = told.map(saying);
  const last = { ...sentence, told: figure?.asked ?? asked };
  // A figure may have taken all words with it.
  return last.told ? [...sentences, last] : sentences.with(-1, { ...sentences.at(-1)!, stop: last.stop });
}

/** "c) Nếu AB = AC thì AMPN là hình gì?": the other items speak of any triangle. */
const SUPPOSES = phrase`^(?:Nếu|Khi) .*hình gì|hình gì (?:nếu|khi) `;

/** Sentences that each tell something for an item of their own: "a) Tính V khi SA = a. b) Tính V khi SA = 2a". No figure has room for both. */
export function findCases(sentences: readonly Sentence[]): ReadonlySet<Sentence> {
  let item = "";
  const cases = new Map<Sentence, string>();
  const subjects = new Map<string, string>();
  let isOpen = false;
  for (const [i, one] of sentences.entries()) {
    item = one.item || item;
    const question = item ? takeFacts(one) : undefined;
    const measures = tellFacts(question?.facts ?? [], written(sentences.slice(0, i))).filter((fact) =>
      MEASURE.test(fact),
    );
    if (!question || measures.length === 0) continue;
    cases.set(one, item);
    isOpen ||= question.isCase;
    for (const fact of question.facts) {
      const [subject = ""] = fact.split(/[=(]| bằng /u);
      isOpen ||= (subjects.get(subject) ?? item) !== item;
      subjects.set(subject, item);
    }
  }
  const areCases = isOpen && new Set(cases.values()).size > 1;
  return new Set([...cases.keys()].filter(({ told }) => areCases || SUPPOSES.test(told)));
}

/** What is to be found or drawn is told by the question itself. */
const CONSTRUCTS = phrase`(?:^|[,;] )(?:[Vv]iết|[Ll]ập|[Vv]ẽ|[Gg]ọi|[Ll]ấy|[Hh]ãy(?! ${TASKS}))(?!\p{L})`;
const PROVES = phrase`^(?:${TASKS} ){1,2}(?:rằng )?`;

/** Sentences for points that a question only names. */
export function tellAsked(question: Sentence, known: string): readonly Sentence[] {
  const { told } = question;
  if (!isAsked(question) || CONSTRUCTS.test(told) || IN_COORDINATES.test(known + told)) return [];
  return [...tellInCircle(told, known), ...tellNamed(told.replace(PROVES, ""), known)].map(saying);
}
