/** What a point becomes on or across something else: its foot, its mirror image, its shadow. */

import * as make from "../story/formulas";
import { isKind, isPoint, isStraight, type Point, pointsIn, type Thing } from "../story/things";
import type { Phrase } from "../text/phrase";
import { END, say } from "../text/say";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { lastSolid } from "./solid-parts";
import { transformed } from "./transformations";
import { AND, ONTO, pairUp } from "./words";

const isMirror = (thing: Thing): thing is make.Mirror => isKind(thing, "point", "line", "plane");

const OVER = say`qua${END}`;
/** "trên (Oxy) và trên trục Oz" */
function behind(word: Phrase, nouns: NounReader): readonly make.Mirror[] {
  const found: make.Mirror[] = [];
  const next = () => {
    // "Hình chiếu của S lên đáy nằm trên AB"
    if (found.length > 0 && nouns.cursor.see(LIES)) return null;
    if (found.length > 0) nouns.take(AND);
    const things = nouns.take(word) ? nouns.group(isMirror) : [];
    return !(found.length > 0 && nouns.cursor.see(TAKEN)) && things;
  };
  for (let things = nouns.attempt(next); things && things.length > 0; things = nouns.attempt(next))
    found.push(...things);
  return found;
}
const LIES = say`(?:cũng )?nằm${END}`;
/** "… và trên d lấy điểm M" */
const TAKEN = say`(?:ta )?(?:lấy|cho|tìm|vẽ)${END}`;

/** "hình chiếu của S" alone is that on the base. */
function baseBelow(nouns: NounReader, from: Things): readonly Thing<"plane">[] {
  const { base, top } = (nouns.story.isSpace && lastSolid(nouns)) || {};
  const isAbove = top && from.every((one) => top.some((corner) => corner === one));
  const [a, b, c] = isAbove ? base! : [];
  return a && b && c ? [nouns.story.add(make.planeThrough(a, b, c))] : [];
}

/** A point of the line is its own foot. */
const footFrom = ({ story }: NounReader, end: Point, target: make.Mirror): Point =>
  story.isOn(end, target) || pointsIn(target).includes(end) ? end : make.footOf(end, target);

export function feet(nouns: NounReader): Things | null {
  const from = nouns.starting((thing) => isKind(thing, "point", "line"));
  const told = behind(ONTO, nouns).filter(isStraight);
  return pairUp(from, told.length > 0 ? told : baseBelow(nouns, from), (one, target) => {
    if (isKind(one, "point")) return make.footOf(one, target);
    if (isKind(one, "line") && isKind(target, "plane")) return make.shadowOf(one, target);
    // "Hình chiếu của AB trên Ox là MN"
    const [a, b] = isKind(one, "line") ? pointsIn(one).map((end) => footFrom(nouns, end, target)) : [];
    return a && b ? make.lineThrough(a, b) : one;
  });
}

/** "A qua I", "A qua (P) và (Q)", "d qua Δ" */
export const images = (nouns: NounReader): Things | null =>
  nouns.attempt(() => {
    const from = nouns.group(isPoint);
    return pairUp(from, behind(OVER, nouns), make.imageOf);
  }) ?? transformed(nouns, true);
