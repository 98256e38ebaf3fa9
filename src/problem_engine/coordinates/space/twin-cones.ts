/** Two cones told at once: "hai hình nón bằng nhau chung đỉnh S, đáy lần lượt là (O) và (O')", as in an hourglass or a top. */
import { dot, sub, vec3 } from "../../../common/vec3";
import { named, phrase } from "../../text/phrase";
import { END, LABEL, run, say } from "../../text/say";
import type { Body, Circle } from "./bodies";
import { measuresOf } from "./body-measures";
import type { Point } from "./figure-names";
import * as make from "./formulas";
import { beginBody, closeBody } from "./new-bodies";
import type { NounReader } from "./nouns";
import { type Condition, parallel } from "./relations";
import type { Story } from "./story";
import { isKind, openParts } from "./things";

/**
 * The lookahead turns down "hai hình nón cụt", since two truncated cones have no tips to share.
 */
const PAIR = say`hai (?:hình|khối) nón${END}(?! cụt)`;
const JOIN = say`(?:(?:,|;|:|(?:và|có|với|được|đặt|ghép|xếp|nối)${END})~){1,4}`;
const ALIKE = say`(?:bằng|giống)(?: hệt)? nhau${END}`;

const ONE = `\\(?${named("one", LABEL)}${END}\\)?` as const;
const OTHER = `\\(?${named("other", LABEL)}${END}\\)?` as const;
const CIRCLE = "(?:(?:đường|hình) tròn )?(?:tâm )?";
const SHARED_TIP = say`(?:(?:chung|cùng)(?: một)? đỉnh|đỉnh chung)(?: (?:là|tại))? ${ONE}`;
const TIPS = say`(?:(?:các|hai) )?đỉnh (?:lần lượt )?(?:là )?${ONE}(?:,| và) ${OTHER}`;
const SHARED_BASE = say`(?:(?:chung|cùng)(?: một)? (?:mặt )?đáy|(?:mặt )?đáy chung)(?: là)? ${CIRCLE}${ONE}`;
const BASES = say`(?:(?:các|hai) )?(?:mặt )?đáy (?:song song )?(?:(?:(?:với nhau|lần lượt|là|có|hai)${END}|,)~){0,4}${CIRCLE}${ONE}(?:,| và) ${CIRCLE}${OTHER}`;
const LEVEL = say`nằm (?:trong|trên) hai mặt phẳng song song(?: với nhau)?${END}`;
/** "có trục cùng nằm trên đường thẳng IK" */
const AXIS = say`(?:(?:chung|cùng) )?trục (?:(?:cùng|nằm|trên|là|đường thẳng) ){0,4}${run("ends", 2)}`;

/** About how high each of them is, in its own size */
const HEIGHT = 1.2;

/**
 * Takes the first circle of a body as its base, which is the one that gets named and measured
 * below.
 */
const centreOf = ({ circles }: Body): Point => make.centreOf(circles[0]!);
const EQUALS = phrase`=`;

/**
 * Tips and bases hold one name when it is shared, two names in the order of the cones, or nothing
 * when untold. The ends are the points of the axis, again first cone first.
 */
interface Told {
  readonly tips: readonly string[];
  readonly bases: readonly string[];
  readonly ends: readonly Point[];
  readonly areAlike: boolean;
}

/**
 * Reads phrase after phrase in whatever order they come, until none fits. Each reading returns a
 * copy of what is known with one field replaced, so a second phrase of the same sort overrides the
 * first.
 */
function readParts(nouns: NounReader): Told {
  const { cursor } = nouns;
  let told: Told = { tips: [], bases: [], ends: [], areAlike: false };
  const next = (): Told | null => {
    nouns.take(JOIN);
    if (nouns.take(ALIKE)) return { ...told, areAlike: true };
    // Adds nothing to what is told, but must be consumed so that reading goes on; keepOpposite
    // asks for parallel bases of an hourglass anyway.
    if (nouns.take(LEVEL)) return told;
    const shared = cursor.take(SHARED_TIP);
    if (shared) return { ...told, tips: [shared.one] };
    const base = cursor.take(SHARED_BASE);
    if (base) return { ...told, bases: [base.one] };
    const tips = cursor.take(TIPS);
    if (tips) return { ...told, tips: [tips.one, tips.other] };
    const bases = cursor.take(BASES);
    if (bases) return { ...told, bases: [bases.one, bases.other] };
    // With an equals sign ahead, the cursor steps back over the letters, so that "OO' = 12" can
    // still be read as a length while O and O' are kept as ends.
    const axis = cursor.take(AXIS);
    // "trục OO' = 12"
    if (axis && cursor.see(EQUALS)) cursor.move(axis.end - axis.ends.length);
    return axis ? { ...told, ends: nouns.points(axis.ends) } : null;
  };
  for (let more = nouns.attempt(next); more; more = nouns.attempt(next)) told = more;
  return told;
}

/** They lie on the two sides of what they share. */
export function readTwinCones(nouns: NounReader): boolean {
  const { story } = nouns;
  // Both cones are made anew here, so a story that already holds a cone is turned down.
  if (!nouns.take(PAIR) || story.bodies.some(({ kind }) => kind === "cone")) return false;
  const { tips, bases, ends, areAlike } = readParts(nouns);
  const isHourglass = tips.length === 1;
  // Exactly one of the two must be shared. One tip with two bases or none is an hourglass, one
  // base with two tips or none is a top; one of each, or neither, is refused before any body is
  // made.
  if (isHourglass === (bases.length === 1)) return false;
  const bodies = [0, 1].map((i) => {
    const body = beginBody("cone", story);
    // A shared name falls to both cones, and equating both tops with that one point is what joins
    // them. An untold name is skipped.
    const tip = tips[i] ?? tips[0];
    const base = bases[i] ?? bases[0];
    if (tip) story.equate(story.get("point", tip), body.top);
    if (base) nameCircle(body.circles[0]!, base, story);
    closeBody(body, story);
    return body;
  });
  const [one, other] = bodies as [Body, Body];
  keepOpposite(one, other, isHourglass, story);
  // Where each of them would begin alone, they would fill the same room.
  const places = isHourglass
    ? ([
        [one.top, 1],
        [centreOf(one), 0],
        [centreOf(other), 2],
      ] as const)
    : ([
        [centreOf(one), 1],
        [one.top, 2],
        [other.top, 0],
      ] as const);
  // Only parts still open get a starting place. An hourglass begins with its tip at 1.2 and its
  // bases at 0 and 2.4; a top with its base at 1.2 and its tips at 2.4 and 0.
  for (const [point, height] of places)
    for (const part of openParts([point]))
      if (isKind(part, "point")) story.guess(part, vec3(0, 0, HEIGHT * height));
  // The axis runs between what is not shared: the centres of an hourglass, the tips of a top.
  for (const [i, end] of ends.entries()) {
    const body = bodies[i]!;
    story.equate(end, isHourglass ? centreOf(body) : body.top);
  }
  if (areAlike) story.require(haveSameSizes(one, other));
  return true;
}

/**
 * One letter names both the circle and its centre. With a shared base this runs once for each cone
 * under the same name, which makes their circles one.
 */
function nameCircle(circle: Circle, name: string, story: Story): void {
  const known = story.find(name, "circle");
  if (known) story.equate(circle, known);
  story.equate(story.get("point", name), make.centreOf(circle));
  if (!known) story.equate(story.get("circle", name), circle);
}

function keepOpposite(one: Body, other: Body, isHourglass: boolean, story: Story): void {
  const [base, next] = [one.circles[0]!, other.circles[0]!];
  // A shared base is already one circle, so only an hourglass needs its planes held parallel.
  if (isHourglass) story.require(parallel(make.planeOf(base), make.planeOf(next)));
  story.choose({
    things: [base, next, one.top, other.top],
    // The arrows from base to tip must point against each other. At the starting places of an
    // hourglass they are 1.2 and -1.2 along z, and their product of -1.44 passes.
    holds: (at) => dot(sub(at(one.top), at(base).centre), sub(at(other.top), at(next).centre)) < 0,
  });
}

/**
 * Equal height and equal radius are enough, as the slant follows from both. Every circle and tip
 * is listed because the measures are worked out from them at each lookup.
 */
export function haveSameSizes(one: Body, other: Body): Condition {
  const [own, its] = [measuresOf(one), measuresOf(other)];
  return {
    things: [...one.circles, one.top, ...other.circles, other.top],
    misses: (at) => [own(at).height - its(at).height, own(at).radius - its(at).radius],
  };
}
