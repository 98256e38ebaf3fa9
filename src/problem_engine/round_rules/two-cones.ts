/** Two cones that share their base or their apex. */

import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { CYLINDER_RE } from "../solids/round-words";
import { makeConeIntent, makeCylinderIntent } from "../space_model/intents3d";
import { NAME_END, POINT } from "../text/labels";
import { anyCase, first, gap, named, phrase } from "../text/phrase";
import { matchOfFigure, withoutQuestions } from "./answers";
import { AXIS_NAME, CENTRE, centresOfBases, nameBy, TWO_CENTRES } from "./axis-names";
import { BaseCircle, placeOnBases } from "./base-circle";
import { generatorsIn } from "./circle-points";
import { fixed, onAxis, RoundFigure, type Size } from "./figure";
import { placeLineMeetings } from "./line-meetings";
import { requireFacts } from "./measures";
import { joinNamedLines } from "./named-lines";
import { requireSizes, turnedSizes } from "./sizes";

/**
 * Builds both cones about one vertical axis, with what they share at the origin and their other
 * ends above and below it. The words decide first between a shared base and a shared apex, then
 * which heights and radii are one and the same open length. Points, cones and base circles all
 * read these lengths, so a size required at the end moves them together. Points on the bases come
 * before generators, which fill in the labels that still have no place.
 */
const NOUN = anyCase`nón|phễu`;
const AROUND = anyCase`trụ`;
const CONES = "(?:hình|khối)~nón(?: tròn xoay)?";
const TWO = `hai ${CONES}`;
const SHARED_BASE = anyCase`${TWO}${gap(60, ".;")} (?:chung|cùng) (?:có |một )?(?:đường tròn )?(?:\([A-Z]\) )?(?:mặt )?đáy|${TWO}${gap(60, ".;")} đáy chung`;
const APEXES = phrase`đỉnh (?:của (?:chúng|(?:hai )?${CONES}) )?(?:lần lượt )?(?:là )?${POINT("one")}~(?:,|và)~(?:(?:${CONES} )?(?:\([A-Z]_?\d\) )?đỉnh )?${POINT("other")}${NAME_END}`;
/**
 * An hourglass counts by its name alone, without any words for two cones.
 */
const SHARED_APEX = anyCase`${TWO}${gap(55, ".;")} (?:chung|cùng) đỉnh|đồng hồ cát`;
/** "hai hình nón bằng nhau", "chiều cao mỗi hình nón bằng 6", "hai hình nón có chiều cao bằng 6" */
const EQUAL = anyCase`${TWO} (?:(?:bằng|giống)(?: hệt)? nhau|như nhau)|mỗi ${CONES}|${TWO}${gap(60, ".;")} có (?:cùng )?(?:chiều cao|bán kính|đường sinh)(?![^.;]{0,60} lần lượt)`;
/** "hai hình nón cùng chiều cao, bán kính đáy lần lượt là 2 và 4" */
const SAME_HEIGHT = anyCase`cùng (?:chiều|đường) cao|(?:chiều|đường) cao (?:của (?:chúng|hai ${CONES}) )?bằng nhau`;
/** "hình nón nhỏ nằm trong hình nón lớn" */
export const NESTED_CONES = anyCase`${CONES}${gap(25, ".;")} (?:nằm|ở|đặt|lồng) (?:hoàn toàn )?(?:bên |phía )?(?:trong|vào) (?:${CONES}|nhau)`;
const APEX_NAME = phrase`đỉnh (?:chung )?(?:là )?${named("name", "[A-Z]")}${NAME_END}`;
const RADIUS = 1.5;
const LEVEL = 1.9;

/** "Hai hình nón chung đáy tâm O, đỉnh lần lượt là S và S'", "đồng hồ cát" */
export function matchTwoCones({ problem, emittedPoints }: SpaceContext): SpaceMatch[] | null {
  const isOnBase = SHARED_BASE.test(problem);
  if (!isOnBase && !SHARED_APEX.test(problem)) return null;
  // Cones with a shared apex are drawn on opposite sides of it, which can't show one inside the
  // other.
  if (!isOnBase && NESTED_CONES.test(problem)) return null;
  const told = stripQuestionClauses(problem);
  const figure = new RoundFigure(problem);
  const areEqual = EQUAL.test(told);
  // One open length for both heights keeps them equal without a further requirement.
  const common = areEqual || SAME_HEIGHT.test(told) ? figure.openLength(LEVEL) : undefined;
  // The first cone goes up and the second down: with both heights at 1.9 the ends lie at 1.9 and
  // -1.9. Later code relies on this order, where index 0 is the top.
  const cones = [1, -1].map((side) => {
    const height = common ?? figure.openLength(LEVEL);
    return { height, end: onAxis((x) => side * height(x)) };
  });
  const put = (middle: string, names: readonly string[], isShown = true) => {
    figure.put(middle, fixed(0, 0, 0));
    for (const [i, { end }] of cones.entries()) figure.put(names[i]!, end, isShown);
  };
  const lower = figure.openLength(RADIUS);
  // "Từ một khúc gỗ hình trụ người ta khoét bỏ hai hình nón"
  const isInCylinder = !isOnBase && CYLINDER_RE.test(told);
  // Listing the same length twice ties the radii together, so a size told of one cone holds for
  // the other too.
  const radii = isOnBase || areEqual || isInCylinder ? [lower, lower] : [figure.openLength(RADIUS), lower];
  const bases: Parameters<typeof placeOnBases>[2][number][] = [];
  const addCone = (i: number, baseCenter: string, apex: string) =>
    figure.add((x) => makeConeIntent({ baseCenter, apex, radius: radii[i]!(x) }));
  if (isOnBase) {
    const named = first(APEXES, problem);
    const apexes = [named?.one || "S", named?.other || "S'"];
    const centre = nameBy(CENTRE, told, ...apexes) ?? "O";
    put(centre, apexes);
    for (const [i, apex] of apexes.entries()) addCone(i, centre, apex);
    // Both cones stand on this one circle at height 0, so `bases` has a single entry here and no
    // bottom.
    bases.push({ centre, circle: new BaseCircle(figure, lower, () => 0, [centre, ...apexes]) });
  } else {
    const centres = first(TWO_CENTRES, problem) ?? (isInCylinder ? first(AXIS_NAME, told) : undefined);
    const apex = first(APEX_NAME, problem)?.name ?? "S";
    const names = centresOfBases(centres ? [centres.one, centres.other] : [], [apex]);
    // Centres that the statement doesn't name still get a place, since the cones need them, but
    // they stay hidden.
    put(apex, names, centres !== undefined);
    const [topCenter, baseCenter] = names;
    if (isInCylinder) figure.add((x) => makeCylinderIntent({ baseCenter, topCenter, radius: lower(x) }));
    for (const [i, centre] of names.entries()) {
      addCone(i, centre, apex);
      const { height } = cones[i]!;
      // Must agree with the ends in `cones`, or the base circle would leave its centre.
      const level: Size = (x) => (i === 0 ? height(x) : -height(x));
      bases.push({ centre, circle: new BaseCircle(figure, radii[i]!, level, [apex, ...names]) });
    }
  }
  const said = withoutQuestions(problem);
  placeOnBases(figure, said, bases);
  const [top, bottom] = bases;
  for (const ends of generatorsIn(said)) {
    // With two bases and neither end known to lie on the axis, the line runs from base to base, as
    // a generator of the cylinder does. An end on the axis, such as the apex, makes it a generator
    // of a cone.
    if (
      top &&
      bottom &&
      ends.every((label) => !figure.has(label) || !figure.isOnAxis(figure.placeOf(label)!))
    )
      bottom.circle.placeUpright(top.circle, ends);
    else {
      // "IB là đường sinh của hình nón đáy (O')"
      const [about = ""] = said.split(ends.join(""))[1]?.split(/[,.;]/) ?? [];
      // The words behind the generator, up to the next comma, stop or semicolon, may name its
      // base. The brackets matter: "(O)" isn't found in "(O')", while a bare "O" would be.
      const own = bases.find(({ centre }) => about.includes(`(${centre})`)) ?? top;
      own?.circle.place({ bond: "apart", labels: ends.filter((label) => !figure.has(label)) });
      figure.join(...ends);
    }
  }
  placeLineMeetings(figure, said);
  requireFacts(figure, told);
  // The cylinder reaches from one base to the other, so two heights of 1.9 give it 3.8.
  const length: Size = (x) => cones.reduce((sum, { height }) => sum + height(x), 0);
  requireSizes(figure, told, [
    ...cones.map(({ height }, i) => ({ noun: NOUN, sizes: turnedSizes(radii[i]!, () => 0, height) })),
    ...(isInCylinder ? [{ noun: AROUND, sizes: turnedSizes(lower, lower, length) }] : []),
  ]);
  joinNamedLines(figure, told, emittedPoints);
  return matchOfFigure(figure);
}
