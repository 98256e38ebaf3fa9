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
/** "Gọi M là …", "lấy điểm D, E thuộc …", "… cắt AB tại F", "Vẽ đường cao AD" */
const PLACED =
  /(?:Gọi|điểm|thứ hai là|(?<!tuyến )tại)((?:,? (?:và )?[A-Z]['′]?\d?(?!\p{L}))+)|^Vẽ (?:đường|tia) \p{Ll}+(?: \p{Ll}+)* [A-Z]['′]?\d?([A-Z]\S*)/gu;
/** "Vẽ ra phía ngoài tam giác ABC các tam giác đều ABD và ACE" places D and E. */
const BUILT_ON = /^(?:Vẽ ra|Trên cùng) (.+) các (.+)$/;
export function placedBy(sentence: string): string[] {
  if (KNOWN.test(sentence)) return [];
  const [, base = "", built = ""] = BUILT_ON.exec(sentence) ?? [];
  return [...sentence.matchAll(PLACED)]
    .flatMap(([, names = "", foot = ""]) => splitPointLabels(names + foot))
    .concat(splitPointLabels(built).filter((name) => !base.includes(name)));
}

/** Any other sentence draws all that it speaks of: "Vẽ dây AB của đường tròn (O)" */
const REFERS = /^(?:Biết|Gọi|Lấy|Trên|Nối|Vẽ (?:ra|tia)) |^(?!Cho ).* cắt |‹/;
export const isPlacedIn = (sentences: readonly string[], name: string): boolean =>
  sentences.some((one) => (REFERS.test(one) ? placedBy(one).includes(name) : isMentioned(one, name)));

const TWO_LINES =
  /^(?:Biết )?(?:đường thẳng )?([A-Z]\S+|[a-z]) (cắt|song song với|vuông góc với) (?:đường thẳng )?([A-Z]\S+|[a-z])( tại \S+)?$/i;
const STRAIGHT = /^Biết (\S+), (\S+), (\S+) thẳng hàng$/;
const THROUGH = /^Biết (?!bán)(.*) đi qua ([A-Z]['′]?\d?)$/;
/** "Biết AB", of a segment that is only spoken of */
const BARE = /^Biết [A-Z]\S*$/;

/**
 * Figures and places first, then what is known of them. Where a line has no end that anything places, both are free; a single name that
 * only facts speak of stays without a place, and the user reads that it is missing.
 */
export function inOrder(told: readonly string[]): string[] {
  const sentences = [...told];
  for (const retell of [putOnLine, openLines])
    for (const [at, sentence] of sentences.entries())
      sentences[at] = retell(sentence, sentences.toSpliced(at, 1));
  const isOpen = (name: string): boolean => !isPlacedIn(sentences, name);
  const spoken = sentences.filter((one) => !one.includes("‹")).join(". ");
  const lines = (spoken.match(NAMES) ?? []).map(splitPointLabels);
  const free = [...new Set(lines.filter((ends) => ends.length > 1 && ends.every(isOpen)).flat())];
  const isLost = (name: string): boolean => isOpen(name) && !free.includes(name);
  const noun = ["Cho đoạn thẳng", "Cho tam giác"][free.length - 2];
  const names = free.sort().join(noun ? "" : ", ");
  const isKnown = (one: string): boolean => KNOWN.test(one);
  const places = sentences.filter((one) => !isKnown(one));
  const figures = free.length > 1 ? 0 : places.findLastIndex((one) => one.startsWith("Cho ")) + 1;
  return [
    ...places.slice(0, figures),
    ...(names ? [`${noun ?? "Cho các điểm"} ${names}`] : []),
    ...places.slice(figures),
    ...sentences.filter((one) => isKnown(one) && !(BARE.test(one) && !pointsOf(one).some(isLost))),
  ];
}

/** "AD is perpendicular to BC": with a new D it is the foot. */
export function stand(line: string, onto: string, isPlaced: (name: string) => boolean): string {
  const foot = splitPointLabels(line).at(-1)!;
  const isFoot = /^[A-Z]/.test(line) && !onto.includes(foot) && newEnds(line, isPlaced).join() === foot;
  return isFoot ? `Vẽ ${line} vuông góc với ${onto} tại ${foot}` : `Biết ${line} vuông góc với ${onto}`;
}

export const newEnds = (line: string, isPlaced: (name: string) => boolean): string[] =>
  splitPointLabels(line).filter((end) => !isPlaced(end));

export const onLine = (line: string): string =>
  `thuộc ${/^[A-Z]\S+$/.test(line) ? "đoạn thẳng " : ""}${line}`;

/** Of the points on a line some may have places already. */
function putOnLine(sentence: string, others: readonly string[]): string {
  const isFree = (name: string): boolean => !isPlacedIn(others, name);
  const [, line = "", point = ""] = THROUGH.exec(sentence) ?? [];
  if (isFree(point) && line) return `Lấy điểm ${point} ${onLine(line)}`;
  const [, one = "", middle = "", other = ""] = STRAIGHT.exec(sentence) ?? [];
  if (!one) return sentence;
  if (isFree(middle)) return `Lấy điểm ${middle} thuộc đoạn thẳng ${one}${other}`;
  if (isFree(one) === isFree(other)) return `Biết ${middle} thuộc đoạn thẳng ${one}${other}`;
  const [known, open] = isFree(one) ? [other, one] : [one, other];
  return `Trên tia đối của tia ${middle}${known} lấy điểm ${open}`;
}

/** "AB cắt CD tại O", "Biết AB song song với CD" of lines that nothing else tells of; "Biết AH vuông góc với BC" before its triangle */
function openLines(sentence: string, others: readonly string[]): string {
  const [, one = "", how = "", other = "", at = ""] = TWO_LINES.exec(sentence) ?? [];
  const isTold = others.some((told) => /^(?:Vẽ|Gọi)/.test(told) && told.includes(`đường thẳng ${one} `));
  const isPlaced = (name: string): boolean => isPlacedIn(others, name);
  const areFree = (line: string): boolean => !splitPointLabels(line).some(isPlaced);
  if (!one || isTold) return sentence;
  if (areFree(one) && areFree(other)) return `Cho hai đường thẳng ${one} và ${other} ${how} nhau${at}`;
  return KNOWN.test(sentence) && how.startsWith("vuông") && !at ? stand(one, other, isPlaced) : sentence;
}
