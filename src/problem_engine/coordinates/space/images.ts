/** What a point becomes on or across something else: its foot, its mirror image, its shadow. */
import { first, named, type Phrase } from "../../text/phrase";
import { END, LABEL, say } from "../../text/say";
import type { Point, Things } from "./figure-names";
import * as make from "./formulas";
import type { NounReader } from "./nouns";
import { pairUp } from "./pairs";
import { isFlat } from "./round-roles";
import { isKind, type Thing } from "./things";
import { AND, ONTO } from "./words";

const isMirror = (thing: Thing): thing is make.Mirror => isKind(thing, "point", "line", "plane");

const OVER = say`qua${END}`;
/** "trên (Oxy) và trên trục Oz" */
function behind(word: Phrase, nouns: NounReader): readonly make.Mirror[] {
  // Mirrors gathered over several rounds: "trên (Oxy) và trên trục Oz" gives the plane first, then
  // the axis.
  const found: make.Mirror[] = [];
  const next = () => {
    if (found.length > 0) nouns.take(AND);
    // Without the preposition the list stays empty, which ends the loop below and keeps what was
    // found before.
    const things = nouns.take(word) ? nouns.group(isMirror).filter(isMirror) : [];
    // In "trên (P) và trên d lấy điểm M" the second group opens a new statement, so the round
    // fails and d is not counted as a mirror. The first group is exempt from this test.
    return !(found.length > 0 && nouns.cursor.see(TAKEN)) && things;
  };
  for (let things = nouns.attempt(next); things && things.length > 0; things = nouns.attempt(next))
    found.push(...things);
  return found;
}
/** "… và trên d lấy điểm M" */
const TAKEN = say`(?:ta )?(?:lấy|chọn|cho|tìm|vẽ)${END}`;

export function feet(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point", "line"));
  return pairUp(from, behind(ONTO, nouns).filter(isFlat), (one, target) => {
    if (isKind(one, "point")) return make.footOf(one, target);
    // A line has a shadow only on a plane; paired with another target it is handed back unchanged.
    return isKind(one, "line") && isKind(target, "plane") ? make.shadowOf(one, target) : one;
  });
}

export function images(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point"));
  return pairUp(from as Point[], behind(OVER, nouns), make.imageOf);
}

const REFLECTION = say`phép đối xứng${END}(?: (?:trục|tâm|qua)${END})?`;
const BY_VECTOR = say`phép tịnh tiến theo${END}`;

/** "ảnh của A qua phép tịnh tiến theo vectơ v" */
export function shifted(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point"));
  if (!nouns.take(OVER)) return null;
  if (nouns.take(REFLECTION)) {
    const over = nouns.one();
    // The kind of mirror decides, not the word "trục" or "tâm", which the pattern merely skips.
    return isKind(over, "point", "line", "plane")
      ? from.map((point) => make.imageOf(point as Point, over))
      : null;
  }
  const vector = nouns.take(BY_VECTOR) && nouns.vector();
  return vector ? from.map((point) => make.moved(point as Point, vector)) : null;
}

/**
 * The gap before the name crosses no full stop, semicolon or capital, so a label from another
 * sentence is not taken for the lamp.
 */
const LAMP = say`(?:đèn|nguồn sáng|nến)${END}[^.;A-Z]{0,60} ${named("name", LABEL)}${END}`;

/** "bóng của A trên mặt sàn", in the light of a lamp at S */
export function shadows(nouns: NounReader): Things | null {
  const { sun } = nouns.story;
  // The whole text is searched, not just what follows the cursor, since the lamp may be named
  // anywhere. A sun takes precedence.
  const lamp = sun ? undefined : first(LAMP, nouns.cursor.text)?.name;
  const from = lamp || sun ? nouns.group((thing) => isKind(thing, "point")) : [];
  if (from.length === 0 || !nouns.take(ONTO)) return null;
  const wall = nouns.one();
  if (!isKind(wall, "plane")) return null;
  // Sun rays are parallel, lamp rays all pass through the lamp. A lamp at (0, 0, 4) and a point
  // (1, 0, 2) give the shadow (2, 0, 0) on z = 0. Without a sun the lamp is set here, since
  // otherwise no points were read.
  const rayTo = (point: Point) =>
    sun ? make.lineAlongVector(point, sun) : make.lineThrough(nouns.story.get("point", lamp!), point);
  return from.map((point) => make.crossing(rayTo(point as Point), wall));
}
