/**
 * Points where two arcs of a compass meet: "Vẽ cung tròn tâm A bán kính BC và cung tròn tâm B bán kính AC, chúng cắt nhau tại D".
 *
 * The arcs themselves are not drawn, only where they lead.
 */

import { readStatedLengths } from "../plane_facts/triangle-facts";
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { readSide } from "../plane_phrases/half-planes";
import { placeOf } from "../plane_phrases/named-before";
import { SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause } from "../rules/rule";
import { CAPITAL, NAME_END, PAIR, sortedLetters } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { all, cap, named, opt, phrase } from "../text/phrase";

/** "cung tròn tâm A, bán kính BC", "cung tròn tâm B bán kính 3 cm" */
const ARC = phrase`cung~tròn tâm ${CAPITAL("centre")}${NAME_END}~,?~${opt("có")}bán~kính ${opt("bằng")}${opt("độ dài")}${SEGMENT_WORD}(?:${PAIR("radius")}${NAME_END}|${named("size", NUMBER)})`;
const COUNT = opt(`${cap("hai")}|${cap("các")}`);
const MEET = phrase`(?:${COUNT}${cap("cung")}(?:~tròn)? ${opt("này|đó|trên")}|${cap("chúng")} )cắt nhau tại ${CAPITAL("P")}${NAME_END}(?:~(?:,|và)~${CAPITAL("Q")}${NAME_END})?`;

interface Arc {
  readonly centre: string;
  /** Two points as far apart as its radius, or "". */
  readonly radius: string;
  readonly size: string;
}

const isSide = (segment: string, a: string, b: string): boolean =>
  sortedLetters(segment) === sortedLetters(a + b);

/** Both radii as parts of the way between the centres, when that can be told without a drawing. */
function sharesOf([one, two]: readonly [Arc, Arc], problem: string): [number, number] | undefined {
  const between = one.centre + two.centre;
  const whole = readStatedLengths(problem).find(({ side }) => isSide(side, one.centre, two.centre))?.length
    .value;
  const [a, b] = [one, two].map(({ radius, size }) =>
    isSide(radius, between.charAt(0), between.charAt(1))
      ? 1
      : whole && size
        ? parseDecimal(size) / whole
        : undefined,
  );
  return a && b && a + b > 1 && Math.abs(a - b) < 1 ? [a, b] : undefined;
}

function placeMeet(P: string, arcs: readonly [Arc, Arc], text: string, problem: string): Intent2d[] {
  const [{ centre: A, radius: first }, { centre: B, radius: second }] = arcs;
  const side = readSide(text, A + B, P, problem);
  const R = side?.point ?? [...first].find((point) => second.includes(point) && point !== A && point !== B);
  if (R && side?.isAway !== false) {
    if (isSide(first, R, B) && isSide(second, R, A))
      return [makeAddPointIntent(P, { kind: "affine", points: [A, B, R], weights: [1, 1, -1] })];
    if (isSide(first, R, A) && isSide(second, R, B))
      return [makeAddPointIntent(P, { kind: "reflectLine", of: R, through: A + B })];
  }
  const shares = sharesOf(arcs, problem);
  if (!shares) return [];
  const [a, b] = shares;
  const along = (1 + a * a - b * b) / 2;
  const up = Math.sqrt(a * a - along * along);
  const place = { kind: "affine", points: [A, B], weights: [1 - along, along], rot: [-up, up] } as const;
  return [makeAddPointIntent(P, side?.isAway ? { ...place, awayFrom: side.point } : place)];
}

export const drawArcMeets = eachClause<Intent2d>(function* (clause, { problem }) {
  const place = placeOf(clause, problem);
  if (ARC.test(clause.text)) yield [];
  for (const { P, Q, at } of all(MEET, clause.text)) {
    const [one, two] = all(ARC, problem.slice(0, place + at)).slice(-2);
    if (!one || !two || new Set([one.centre, two.centre, P, Q]).size < 4) continue;
    const steps = placeMeet(P, [one, two], clause.text, problem);
    if (steps.length === 0) continue;
    const other = Q
      ? [makeAddPointIntent(Q, { kind: "reflectLine", of: P, through: one.centre + two.centre })]
      : [];
    const ends = [P, ...(Q ? [Q] : [])];
    yield [
      ...steps,
      ...other,
      ...ends.flatMap((end) => [one, two].map(({ centre }) => makeConnectIntent(centre, end))),
    ];
  }
});
