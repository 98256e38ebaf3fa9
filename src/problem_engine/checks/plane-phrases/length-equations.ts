/**
 * Equations between lengths as a statement puts them: "BM = MN = NC", "AM = 2MB", "MA/MB = 2/3", "AM = 3 cm".
 *
 * Each piece between commas is one chain. A chain that holds anything else, an angle or a sum, is given back as text, so
 * that a reader can tell a condition that it doesn't understand from none at all.
 */

import { LruMap } from "../../../common/lru-map";
import { PAIR } from "../../text/labels";
import { LENGTH, type Length, NUMBER, parseDecimal, parseLength } from "../../text/lengths";
import { all, first, named, phrase, rewrite, WORD_END } from "../../text/phrase";
import { SUCH_THAT } from "./words";

/** `times` × the length of a segment, or of "R", the radius of the problem's circle. */
export interface Part {
  readonly times: number;
  readonly segment: string;
}
interface LengthEquation {
  readonly left: Part;
  readonly right: Part | Length;
  /** No number tells the ratio, but it is the same as this one: "AM/AB = AN/AC" */
  readonly as?: { readonly left: Part; readonly right: Part };
}

export const isPart = (side: Part | Length): side is Part => "segment" in side;

const FACTOR =
  `(?:(?:${named("times", NUMBER)}(?:~/~${named("over", NUMBER)})?|${named("letter", "k")})~[·.×*]?~)?` as const;
const SEGMENT = `${named("segment", "[A-Z]{2}|R|bán kính")}(?![A-Z'′’])(?:(?<=kính) \\([A-Z]\\))?` as const;
/** "2/3·AM", "AM/3", "AM : MB", "R√3" */
const MULTIPLE = phrase`
  ^~${FACTOR}${SEGMENT}(?:~√~${named("root", NUMBER)})?
    (?:~[/:]~(?:${named("under", NUMBER)}|${PAIR("to")}(?![A-Z'′’])))?~$
`;
/** "2/3", "2 : 3", "0,5" */
const RATIO = phrase`^~${named("times", NUMBER)}(?:~[:/]~${named("over", NUMBER)})?~$`;
const PLAIN_LENGTH = phrase`^~${LENGTH}~$`;

/** "AB : AC : BC = 3 : 4 : 5" */
const PROPORTION = phrase`
  ^~${named("segments", `${PAIR()}(?:~:~${PAIR()}){2,}`)}~=~${named("shares", `${NUMBER}(?:~:~${NUMBER}){2,}`)}~$
`;

function readProportion(text: string): LengthEquation[] {
  const found = first(PROPORTION, text);
  const [segments = [], shares = []] = [found?.segments, found?.shares].map((list) => list?.split(/\s*:\s*/));
  const [own = "", ...others] = segments;
  return others.map((segment, i) => ({
    left: { times: 1, segment },
    right: { times: parseDecimal(shares[i + 1] ?? "") / parseDecimal(shares[0] ?? ""), segment: own },
  }));
}

const numberOr1 = (text: string): number => (text ? parseDecimal(text) : 1);

/** A member of a chain: a multiple of a segment, of the ratio of two segments, or a value. */
interface Member extends Part {
  /** The segment that it is divided by. */
  readonly to: string;
  /** "AM = kAB": nothing tells how long it is. */
  readonly isFree: boolean;
}

function readMultiple(text: string): Member | undefined {
  const found = first(MULTIPLE, text);
  if (!found) return undefined;
  const { to, letter, root, over, under } = found;
  const segment = found.segment.length > 2 ? "R" : found.segment;
  const times = (numberOr1(found.times) * Math.sqrt(numberOr1(root))) / numberOr1(over) / numberOr1(under);
  return Number.isFinite(times) && times > 0 ? { times, segment, to, isFree: letter !== "" } : undefined;
}

/** The equations between neighbours of one chain; undefined when it is none of lengths. */
function readChain(text: string): LengthEquation[] | undefined {
  const shared = readProportion(text);
  if (shared.length > 0) return shared;
  const members = text.split(EQUALS);
  const multiples = members.map(readMultiple);
  const known = multiples.flatMap((member) => member ?? []);
  const values = members.filter((_, i) => !multiples[i]);
  if (known.length === 0 || values.length > 1) return undefined;
  if (known.some(({ isFree }) => isFree)) return [];
  if (known.some(({ to }) => to)) {
    if (!known.every(({ to }) => to)) return undefined;
    const ratio = values[0] === undefined ? undefined : first(RATIO, values[0]);
    if (values.length > 0 && !ratio) return undefined;
    const value = ratio ? numberOr1(ratio.times) / numberOr1(ratio.over) : 1;
    const [as, ...others] = known.map(({ times, segment, to }) => ({
      left: { times, segment },
      right: { times: value, segment: to },
    }));
    return ratio ? [as!, ...others] : others.map((equation) => ({ ...equation, as: as! }));
  }
  const length = values[0] === undefined ? undefined : readValue(values[0]);
  if (values.length > 0 && !length) return undefined;
  const neighbours = known.slice(1).map((right, i) => ({ left: known[i]!, right }));
  return length ? [{ left: known[0]!, right: length }, ...neighbours] : neighbours;
}

const readValue = (text: string): Length | undefined => {
  const found = first(PLAIN_LENGTH, text);
  return found && parseLength(found);
};

/** "có đường cao CH = AB/2", but not "AB = đường chéo CD" */
const NOUN =
  "(?<!(?:=|bằng)\\s{0,3})(?:" +
  "cạnh(?: (?:đáy|bên|huyền))?" +
  "|đáy(?: (?:lớn|nhỏ|bé))?" +
  "|dây" +
  "|chiều~(?:cao|dài|rộng)" +
  "|đường~kính" +
  "|(?:đường )?(?:cao|chéo|trung~tuyến|phân~giác)" +
  ")(?= [A-Z]{2})";
/** Where a chain ends or something else begins; the comma of "2,5" is none. */
const BREAK = phrase`
  ~
    (?:(?:[;(]|\)~:?|,(?!\d)|(?:${NOUN}|và|(?:nội|ngoại)~tiếp|thì|rồi|[Cc]ho|${SUCH_THAT}|[Bb]iết|rằng|để|mà
      |(?:theo )?tỉ (?:số|lệ)|[Vv]ới|có|lấy|đặt|(?:một )?đoạn(?: thẳng)?)${WORD_END})~)+
`;
/** "BD = CE < AB": the comparison only keeps them short. */
const COMPARISON = phrase`(?<==~[A-Z]{2})~[<>]~${PAIR()}(?![A-Z'′’])(?:~/~\d+)?`;
const EQUALS = phrase`~(?:=|bằng${WORD_END})~`;

/** Rules and checks each go through all chains of a statement. */
const chainsRead = new LruMap<string, LengthEquation[] | undefined>(256);

interface LengthConditions {
  readonly equations: readonly LengthEquation[];
  /** Conditions that are none of lengths. */
  readonly unread: readonly string[];
  /** What else stands between the equations. */
  readonly rest: string;
}

export const readLengthConditions = (condition: string): LengthConditions =>
  conditionsRead.getOr(condition, () => readConditions(condition));
const conditionsRead = new LruMap<string, LengthConditions>(32);

function readConditions(condition: string): LengthConditions {
  const text = rewrite(condition, COMPARISON, () => "");
  const pieces: string[] = [];
  let done = 0;
  for (const { at, end } of all(BREAK, text)) {
    pieces.push(text.slice(done, at));
    done = end;
  }
  pieces.push(text.slice(done));
  const chains = pieces.filter((piece) => EQUALS.test(piece));
  const read = chains.map((chain) => chainsRead.getOr(chain, () => readChain(chain)));
  return {
    equations: read.flatMap((equations) => equations ?? []),
    unread: chains.filter((_, i) => !read[i]),
    rest: pieces.filter((piece) => !EQUALS.test(piece)).join(""),
  };
}
