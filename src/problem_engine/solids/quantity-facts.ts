/**
 * Measures that a statement tells in words: "cạnh đáy bằng a", "cạnh bên gấp đôi cạnh đáy", "diện tích tam giác SAB bằng
 * 2a²", "hai cạnh góc vuông là 3 và 4".
 *
 * All have one grammar: quantities, then their values or another quantity. `quantities.ts` knows what each word measures.
 */
import { SEGMENT as EDGE, NAME_START, POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import {
  all,
  anyCase,
  before,
  either,
  type Found,
  named,
  next,
  opt,
  type Phrase,
  phrase,
  WORD_END,
  WORD_START,
} from "../text/phrase";
import { readTimes, TIMES } from "../text/proportions";
import { LENGTH_VALUE, POWER_VALUE } from "./edge-lengths";
import { endsRelation } from "./fact-words";
import {
  dimensionOf,
  type FactReader,
  type FactWork,
  type Measure,
  type MetricCondition,
} from "./metric-facts";
import { PAIRWISE_PERPENDICULAR_PATTERN } from "./patterns";
import { QUANTITIES } from "./quantities";
import { OWNER, ownerBefore, ownerNamed } from "./quantity-owners";

const WORDS = QUANTITIES.map(({ word }) => word).join("|");
const ROWS = QUANTITIES.map((row) => [anyCase`^(?:${row.word})$`, row] as const);

const LENGTH_OF = opt("[Đđ]ộ dài(?: của)?");
const COUNT = opt(named("count", "(?:[Tt]ất cả )?[Cc]ác|[Hh]ai|[Bb]a|[23]|[Mm]ỗi|[Mm]ọi"));
/** "chiều cao h", "diện tích đáy B", "đường cao SH" */
const LETTER = `(?: (?:[hdBSVR]|${named("line", POINT() + POINT())})(?=~(?:=|bằng|là)))?` as const;
const QUANTITY = phrase`${WORD_START}${LENGTH_OF}${COUNT}${LENGTH_OF}${named("word", WORDS)}${WORD_END}(?:${OWNER})?${LETTER}`;

const AND = phrase`~(?:,|và)~`;
/** "ba cạnh bên đôi một vuông góc và bằng nhau" */
const IS = phrase`(?: ${PAIRWISE_PERPENDICULAR_PATTERN}(?: với nhau)? và)?(?: (?:lần lượt|đều|cùng|có độ dài|có|dài)){0,3}(?:~(?:=|bằng|là)~| )`;
const EQUAL = phrase`nhau${WORD_END}`;
const HOW_MANY = `(?:gấp )?${named("times", TIMES)}` as const;
const MULTIPLE = phrase`${HOW_MANY}~`;
const AND_IS = phrase`~(?:(?:,|và) (?:(?:đều|cùng) )?(?:bằng|là)|=)~`;

const VALUE = phrase`${either(LENGTH_VALUE, POWER_VALUE)}`;
const BETWEEN_VALUES = phrase`~(?:[,;]|và|[×x](?=\s))~`;
/** "nửa chu vi", "tổng diện tích", "bình phương cạnh huyền", "lớn hơn cạnh đáy 1 cm" */
const PART_OF_TERM = /(?:nửa|tổng|hiệu|tích của|bình phương|lần|cách|hơn|kém) $/iu;

const rowOf = (word: string) => ROWS.find(([form]) => form.test(word))?.[1];

function measuresOf(work: FactWork, found: Found<"word" | "count" | "line">): readonly Measure[] {
  const row = rowOf(found.word);
  // A line by its labels is a length like any other, and may have ends that the layout doesn't know.
  if (!row || (found.line && !isHeightOfSolid(work, found))) return [];
  const owner = ownerNamed(work, found, found.text) ?? ownerBefore(work, found.at, row.belonging);
  if (owner.kind === "other") return [];
  const told = {
    work,
    isPlural: /^hai /u.test(found.word) || found.count !== "",
    words: owner.kind === "faces" ? owner.words : "",
  };
  if (owner.kind === "faces") {
    if (!owner.faces.flat().every((label) => work.labels.includes(label))) return [];
    const measures = owner.faces.map((face) => (row.ofFace ? row.ofFace(face, told) : []));
    return measures.every((some) => some !== null) ? measures.flat() : (row.ofSolid?.(told) ?? []);
  }
  if (owner.labels.length === 0 || sameLabelSet(owner.labels, work.solid)) return row.ofSolid?.(told) ?? [];
  const points = owner.labels.length === 4 || owner.labels.length === 5 ? work.points(owner.labels) : null;
  return points && row.ofPart ? [row.ofPart(points)] : [];
}

/** "đường cao SH", "chiều cao OO'", but not "đường cao AH" in the base. */
const isHeightOfSolid = ({ base }: FactWork, { word, line }: Found<"word" | "line">): boolean =>
  word.endsWith("cao") && !base.includes(splitPointLabels(line)[0] ?? "");

const ONE_EDGE = phrase`${LENGTH_OF}${opt("cạnh|đoạn(?: thẳng)?")}${named("edge", EDGE)}`;
const SQUARE = phrase`diện tích (?:của )?hình vuông (?:có )?cạnh ${named("edge", EDGE)}`;

/** Goes through one sentence about quantities, from its first word on. */
class Sentence {
  constructor(
    private readonly work: FactWork,
    public at: number,
  ) {}

  private take<Names extends string>(form: Phrase<Names>): Found<Names> | undefined {
    const found = next(form, this.work.text, this.at);
    if (found) this.at = found.end;
    return found;
  }

  /** As many items as follow each other, up to `most`. */
  private list<Item>(read: () => Item | undefined, between: Phrase, most: number): Item[] {
    const items: Item[] = [];
    while (items.length < most) {
      const from = this.at;
      const item = items.length === 0 || this.take(between) ? read() : undefined;
      if (item === undefined) {
        this.at = from;
        break;
      }
      items.push(item);
    }
    return items;
  }

  quantity(): readonly Measure[] | undefined {
    const found = this.take(QUANTITY);
    return found && measuresOf(this.work, found);
  }

  /** "gấp đôi AB", "bằng diện tích hình vuông cạnh AB" */
  private edge(form = ONE_EDGE, kind: "length" | "square" = "length"): readonly Measure[] | undefined {
    const found = this.take(form);
    const [p = "", q = ""] = splitPointLabels(found?.edge ?? "");
    const line = found && this.work.line([p, q]);
    return line ? [{ kind, line }] : undefined;
  }

  read(): MetricCondition[] {
    const opening = next(QUANTITY, this.work.text, this.at);
    const subjects = this.list(() => this.quantity(), AND, 3);
    const measures = subjects.flat();
    const [one, ...others] = measures;
    const is = this.take(IS);
    if (!one || subjects.some((subject) => subject.length === 0) || !is) return [];
    if (this.take(EQUAL)) return [...ratios(others, one, 1), ...this.commonValue(one)];
    const from = this.at;
    const times = this.take(MULTIPLE);
    const size = this.edge(SQUARE, "square") ?? this.quantity();
    const [other] = size ?? (times || is.text.includes("bằng") ? this.edge() : undefined) ?? [];
    if (other)
      return [...ratios(measures, other, times ? readTimes(times.times) : 1), ...this.commonValue(one)];
    this.at = from;
    // The larger base of a frustum is the lower one.
    const isSorted = this.work.layout.isFrustum || rowOf(opening?.word ?? "")?.isSorted;
    return this.values(measures, subjects.length === 1 && isSorted);
  }

  /** "… và bằng a" */
  private commonValue(measure: Measure): MetricCondition[] {
    const from = this.at;
    const sizes = this.take(AND_IS) ? this.values([measure]) : [];
    if (sizes.length === 0) this.at = from;
    return sizes;
  }

  /** One value for all, or one for each. */
  private values(measures: readonly Measure[], isSorted = false): MetricCondition[] {
    const texts = this.list(() => this.take(VALUE)?.text, BETWEEN_VALUES, measures.length);
    if (texts.length !== 1 && texts.length !== measures.length) return [];
    const sizes = measures.map(
      (measure, i) => this.work.size(texts[i] ?? texts[0]!, dimensionOf(measure)) ?? 0,
    );
    if (isSorted) sizes.sort((a, b) => b - a);
    return measures.flatMap((measure, i) => (sizes[i] ? [{ ...measure, value: sizes[i] }] : []));
  }
}

const ratios = (measures: readonly Measure[], other: Measure, ratio: number): MetricCondition[] =>
  measures
    .filter((one) => dimensionOf(one) === dimensionOf(other))
    .map((one) => ({ kind: "sizeEq", one, other, ratio }));

/** "SA bằng nửa đường chéo của đáy", "SA = SB gấp đôi cạnh đáy" */
const EDGES_COMPARED = phrase`${NAME_START}${named("edges", `${EDGE}(?:~(?:=|,|và)~${EDGE}){0,3}`)}(?: (?:đều|cùng|cũng|dài|có độ dài)){0,2}(?:~(?:=|bằng)~(?:${HOW_MANY} )?| ${HOW_MANY} )(?=${LENGTH_OF}(?:${WORDS})${WORD_END})(?!${LENGTH_OF}cạnh ${EDGE})`;

/** An edge by its name that is measured by a quantity in words. */
const readNamedEdges: FactReader = (work) => {
  for (const found of all(EDGES_COMPARED, work.text)) {
    if (endsRelation(work.text, found.at)) continue;
    const sentence = new Sentence(work, found.end);
    const [other] = sentence.quantity() ?? [];
    const labels = splitPointLabels(found.edges);
    const lengths = labels.flatMap((label, i): Measure[] => {
      const line = i % 2 === 1 ? work.line([labels[i - 1]!, label]) : null;
      return line ? [{ kind: "length", line }] : [];
    });
    if (other && lengths.length === labels.length / 2)
      work.add(
        work.text.slice(found.at, sentence.at),
        ...ratios(lengths, other, found.times ? readTimes(found.times) : 1),
      );
  }
};

export const readQuantities: FactReader = (work) => {
  const { text } = work;
  readNamedEdges(work);
  let done = 0;
  for (const { at } of all(QUANTITY, text)) {
    if (at < done || endsRelation(text, at) || PART_OF_TERM.test(before(text, at, 15))) continue;
    const sentence = new Sentence(work, at);
    const conditions = sentence.read();
    if (conditions.length === 0) continue;
    done = sentence.at;
    work.add(text.slice(at, done), ...conditions);
  }
};
