/** The shortest way between two lines, which is perpendicular to both. */

import { commonPerpendicular } from "../story/formulas";
import { type Condition, nearestOf, same } from "../story/relations";
import { isKind, isPoint, type Point, pointsIn, type Thing } from "../story/things";
import { END, LABEL, say } from "../text/say";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";

/** Those that are named here, or else the two lines of the statement. */
export function twoLines(nouns: NounReader, common?: Thing | null): Things {
  // "AB là đoạn vuông góc chung": of others than AB
  const own = nouns.drawn.flat();
  const isOther = (thing: Thing) =>
    isKind(thing, "line") &&
    thing.name !== "" &&
    thing !== common &&
    !nouns.subjects.includes(thing) &&
    !(own.length > 0 && thing.formula?.parts.every((end) => own.includes(end as Point)));
  const [one, others = []] = nouns.attempt(() => nouns.pair(isOther)) ?? [];
  if (one) return [one, ...others];
  // "đoạn vuông góc chung MN …": something is told of it that isn't understood.
  if (nouns.cursor.see(NAME)) return [];
  return nouns.story.things.filter(isOther).slice(-2);
}

const NAME = say`${LABEL}`;
/** "Tính độ dài đoạn vuông góc chung AB." */
const ALONE = say`[.,;(]|$`;
const OF = say`(?:của|giữa)${END}`;

/** "đoạn vuông góc chung MN của AB và SC" */
export function commonWay(nouns: NounReader): Things | null {
  let isOf = false;
  const named = nouns.attempt(() => {
    const [[a, b] = [], more] = nouns.segments();
    // "… của AB và SC" are the two lines.
    isOf = Boolean(nouns.take(OF));
    return a && b && !more && (isOf || nouns.cursor.see(ALONE)) && nouns.story.line(a, b);
  });
  const [one, other] = twoLines(nouns, named);
  if (!isKind(one, "line") || !isKind(other, "line") || one === named || other === named) return null;
  const common = commonPerpendicular(one, other);
  if (!named) return [common];
  // M lies on AB, and N on SC.
  if (isOf && !nouns.story.hasAxes)
    for (const [i, end] of pointsIn(named).entries()) nouns.story.equate(end, pointsIn(common)[i]!);
  else nouns.story.require(endsAs(named, common));
  return [named];
}

/** "MN là đoạn vuông góc chung": M and N are its ends, whichever way round. */
export function endsAs(line: Thing, common: Thing): Condition | null {
  const [a, b] = line.formula?.parts ?? [];
  const [p, q] = common.formula?.parts ?? [];
  if (!isPoint(a) || !isPoint(b) || !isPoint(p) || !isPoint(q)) return null;
  const [straight, turned] = [
    [same(a, p), same(b, q)],
    [same(a, q), same(b, p)],
  ];
  return { things: [a, b, p, q], misses: nearestOf([straight, turned]) };
}
