/**
 * Points in Vietnamese sentences: which sentence gives one its place, and what is told of those that none does. "D is the midpoint of AB"
 * alone speaks of A and B as if they were there.
 */
import { isMentioned, splitPointLabels } from "../../text/labels";

const NAMES = /(?<!\p{L})(?:[A-Z]['′]?\d?)+(?!\p{L})/gu;
/** All points that a text speaks of, each once. */
export const pointsOf = (text: string): string[] => [
  ...new Set((text.match(NAMES) ?? []).flatMap(splitPointLabels)),
];

const KNOWN = /^Biết /;
/** "Gọi M là …", "lấy điểm D, E thuộc …", "… cắt AB tại F", "Kẻ đường cao AD" */
const PLACED =
  /(?:Gọi|điểm|thứ hai là|(?<!tuyến )tại)((?:,? (?:và )?[A-Z]['′]?\d?(?!\p{L}))+)|^(?:Kẻ|Vẽ) (?:đường|tia) \p{Ll}+(?: \p{Ll}+)* [A-Z]['′]?\d?([A-Z]\S*)/gu;
/** "Vẽ ra phía ngoài tam giác ABC các tam giác đều ABD và ACE" places D and E. */
const BUILT_ON = /^(?:Vẽ ra|Trên cùng) (.+) các (.+)$/;
export function placedBy(sentence: string): string[] {
  if (KNOWN.test(sentence)) return [];
  const [, base = "", built = ""] = BUILT_ON.exec(sentence) ?? [];
  return [...sentence.matchAll(PLACED)]
    .flatMap(([, names = "", foot = ""]) => splitPointLabels(names + foot))
    .concat(splitPointLabels(built).filter((name) => !base.includes(name)));
}

/** Any other sentence draws all that it speaks of: "Kẻ dây AB của đường tròn (O)" */
const REFERS = /^(?:Biết|Gọi|Lấy|Trên|Nối|Vẽ) |^(?!Cho ).* cắt |‹/;
export const isPlacedIn = (sentences: readonly string[], name: string): boolean =>
  sentences.some((one) => (REFERS.test(one) ? placedBy(one).includes(name) : isMentioned(one, name)));

const TWO_LINES =
  /^(?:Biết )?(?:đường thẳng )?([A-Z]\S+|[a-z]) (cắt|song song với|vuông góc với) (?:đường thẳng )?([A-Z]\S+|[a-z])( tại .*)?$/i;
const STRAIGHT = /^Biết (\S+), (\S+), (\S+) thẳng hàng$/;
/** "Biết AB", of a segment that is only spoken of */
const BARE = /^Biết [A-Z]\S*$/;

/** Figures and places first, then what is known of them. */
export function inOrder(told: readonly string[]): string[] {
  const sentences = told.flatMap((sentence) => {
    const others = told.filter((one) => one !== sentence);
    const isFree = (name: string) => !isPlacedIn(others, name);
    return STRAIGHT.test(sentence) ? putOnLine(sentence, isFree) : openLines(sentence, others, isFree);
  });
  const free = pointsOf(sentences.filter((one) => !one.includes("‹")).join(". ")).filter(
    (name) => !isPlacedIn(sentences, name),
  );
  const nouns = ["Lấy điểm", "Cho đoạn thẳng", "Cho tam giác"];
  const names = free.sort().join(free.length > nouns.length ? ", " : "");
  const isKnown = (one: string): boolean => KNOWN.test(one);
  return [
    ...(names ? [`${nouns[free.length - 1] ?? "Cho các điểm"} ${names}`] : []),
    ...sentences.filter((one) => !isKnown(one)),
    ...sentences.filter((one) => isKnown(one) && !BARE.test(one)),
  ];
}

/** Of three points on a line two may have places already. */
function putOnLine(sentence: string, isFree: (name: string) => boolean): string {
  const [, one = "", middle = "", other = ""] = STRAIGHT.exec(sentence)!;
  if (isFree(middle)) return `Lấy điểm ${middle} thuộc đoạn thẳng ${one}${other}`;
  if (isFree(one) === isFree(other)) return `Biết ${middle} thuộc đoạn thẳng ${one}${other}`;
  const [known, open] = isFree(one) ? [other, one] : [one, other];
  return `Trên tia đối của tia ${middle}${known} lấy điểm ${open}`;
}

/** "AB cắt CD tại O", "Biết AB song song với CD" of lines that nothing else tells of */
function openLines(sentence: string, others: readonly string[], isFree: (name: string) => boolean): string {
  const [, one = "", how = "", other = "", at = ""] = TWO_LINES.exec(sentence) ?? [];
  const isTold = others.some((told) => /^(?:Kẻ|Gọi)/.test(told) && told.includes(`đường thẳng ${one} `));
  const areFree = one && !isTold && splitPointLabels(one + other).every(isFree);
  return areFree ? `Cho hai đường thẳng ${one} và ${other} ${how} nhau${at}` : sentence;
}
