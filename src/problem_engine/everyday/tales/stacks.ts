/** What stands on what: "trên nóc nhà có một cột cờ", "tượng đặt trên bệ". Whose each height is, follows from it. */
import { NOWHERE } from "./lexicon";
import { called, hasSign, lastOf, type Size, type Words } from "./measures";
import type { Word } from "./words";

/** What they are called: "post cột" on a "post nhà" */
export interface Stack {
  readonly upper: string;
  readonly lower: string;
}

const BUILT = /^(?:có|đặt|dựng|gắn|lắp|xây|cắm|trồng|mọc)$/u;
const BREAKS = /^(?:stop|see|from|far|have)$/;
/** A lamp on its post is the end of it. */
const isThing = ({ noun, head }: Word) => noun === "post" && head !== "đèn";

/** "có một cột cờ", and whatever else is there: "có một quả chuông" */
function builtIn(words: Words): string | undefined {
  const from = words.findIndex(({ text }) => BUILT.test(text));
  const stop = words.findIndex(({ sign }, i) => i > from && /^(?:stop|see)$/.test(sign));
  const told = from < 0 ? [] : words.slice(from + 1, stop < 0 ? undefined : stop);
  const first = told.find(({ sign }) => !/^(?:count|sort)$/.test(sign));
  const isOther = first?.sign === "idle" && told[0]!.sign === "count" && !NOWHERE.test(first.text);
  const thing = told.find(isThing) ?? (isOther ? first : undefined);
  return thing && (isThing(thing) ? called(thing) : `post ${thing.text}`);
}

/** "Cột cờ cao 5 m đứng trên …", but somebody only if he is told to be so tall */
function upperIn(clause: Words, lower: string): string | undefined {
  const person = lastOf(clause, /^person$/);
  if (person) return hasSign(clause.slice(clause.indexOf(person)), /^high$/) ? "person" : undefined;
  const thing = clause.find((word) => isThing(word) && called(word) !== lower);
  return thing && called(thing);
}

export function stackIn(sentences: readonly Words[]): Stack | undefined {
  let last: Word | undefined;
  for (const words of sentences) {
    for (const [at, { sign, text }] of words.entries()) {
      if (sign !== "on" || !/trên$/iu.test(text)) continue;
      const isOnWay = (word?: Word) => /^(?:sort|count|of)$/.test(word?.sign ?? "") || word?.noun === "top";
      let next = at + 1;
      while (isOnWay(words[next])) next += 1;
      const isRoof = !!lastOf(words.slice(at + 1, next), /^top$/);
      const before = words.slice(0, at);
      // "trên nóc nhà kho"
      const isHouse = words[next]?.noun === "post" || (isRoof && words[next]?.noun === "spot");
      const own = isHouse ? words[next] : undefined;
      // "Một tòa nhà cao 20 m, trên nóc có cột thu lôi"
      const lower = own ?? (isRoof ? (before.findLast(isThing) ?? last) : undefined);
      if (!lower) continue;
      const clause = before.slice(before.findLastIndex((word) => BREAKS.test(word.sign)) + 1);
      const ahead = lastOf(clause, /^(?:shadow|light)$/) ? undefined : upperIn(clause, called(lower));
      const upper = ahead ?? builtIn(words.slice(own ? next + 1 : next));
      if (upper && upper !== called(lower)) return { upper, lower: called(lower) };
    }
    last = words.findLast(isThing) ?? last;
  }
  return undefined;
}

/** "upper" and "lower" are the heights of the two, "tip" is that of both together. */
export const placeIn = ({ upper, lower }: Stack, who: string, part?: Size["part"]): string => {
  if (who === lower) return "lower";
  if (who === upper) return part === "top" ? "tip" : part === "foot" ? "lower" : "upper";
  if (!who.startsWith("post")) return who;
  return part === "top" ? "tip" : part === "foot" ? "lower" : "upper";
};

export function heightsIn(stack: Stack, sizes: readonly Size[]): readonly Size[] {
  const placed = sizes.map((size) => ({ ...size, who: placeIn(stack, size.who, size.part) }));
  const [first, next, more] = placed.filter(({ use, who }) => use === "high" && who === "lower");
  const isTold = placed.some(({ who }) => /^(?:upper|tip)$/.test(who));
  // "Tòa nhà cao 30 m và một cột ăng-ten dựng trên nóc tòa nhà cao 5 m": the mast
  const isMast = (size: Size) => !!first && size === next && !more && !isTold;
  return placed.map((size) => (isMast(size) ? { ...size, who: "upper" } : size));
}
