/** What stands on what: "trên nóc nhà có một cột cờ", "tượng đặt trên bệ". Whose each height is, follows from it. */
import {
  builtIn,
  called,
  hasSign,
  isHill,
  isThing,
  lastOf,
  type Size,
  thingOf,
  type Words,
} from "./measures";
import type { Word } from "./words";

/** What they are called: "post cột" on a "post nhà" */
export interface Stack {
  readonly upper: string;
  readonly lower: string;
}

const BREAKS = /^(?:stop|see|from|far|have)$/;

/** "Cột cờ cao 5 m đứng trên …", but somebody only if he is told to be so tall */
function upperIn(clause: Words, lower: string): Word | undefined {
  const person = lastOf(clause, /^person$/);
  if (person) return hasSign(clause.slice(clause.indexOf(person)), /^high$/) ? person : undefined;
  const first = clause.find(({ sign }) => !/^(?:count|sort)$/.test(sign));
  const isSet = /^(?:đặt|dựng|gắn|lắp)$/u.test(clause.at(-1)?.text ?? "") && first?.sign === "idle";
  return clause.find((word) => isThing(word) && called(word) !== lower) ?? (isSet ? first : undefined);
}

/** "đỉnh con gà", "bảng chữ cao 1 m": of anything else only the place counts. */
const hasEnds = ({ text }: Word, sentences: readonly Words[]): boolean =>
  sentences.some((words) =>
    words.some((word, i) => {
      const before = words.slice(0, i).findLast(({ sign }) => !/^(?:sort|count|of)$/.test(sign));
      const isSized = hasSign(words.slice(i + 1, i + 4), /^high$/) || words[i + 1]?.sign === "name";
      return word.text === text && (isSized || /^(?:top|foot)$/.test(before?.noun ?? ""));
    }),
  );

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
      const isHouse =
        words[next]?.noun === "post" || (isRoof && words[next]?.noun === "spot") || isHill(words, next);
      const own = isHouse ? words[next] : undefined;
      // "Một tòa nhà cao 20 m, trên nóc có cột thu lôi"
      const lower = own ?? (isRoof ? (before.findLast(isThing) ?? last) : undefined);
      if (!lower) continue;
      const clause = before.slice(before.findLastIndex((word) => BREAKS.test(word.sign)) + 1);
      const ahead = lastOf(clause, /^(?:shadow|light)$/) ? undefined : upperIn(clause, called(lower));
      const upper = ahead ?? builtIn(words.slice(own ? next + 1 : next));
      if (!upper || called(upper) === called(lower)) continue;
      if (upper.noun === "person") return { upper: "person", lower: called(lower) };
      if (isThing(upper) || hasEnds(upper, sentences)) return { upper: thingOf(upper), lower: called(lower) };
    }
    last = words.findLast(isThing) ?? last;
  }
  // "Tượng cao 46 m, bệ tượng cao 47 m"
  const heads = sentences.flat().flatMap((word) => (word.noun === "post" ? called(word) : []));
  const isStatue = ["post tượng", "post bệ"].every((one) => heads.includes(one));
  return isStatue ? { upper: "post tượng", lower: "post bệ" } : undefined;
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
