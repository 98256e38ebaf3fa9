/** Two spheres that touch, cut or hold each other, or lie apart. */
import { vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { SPHERE } from "../solids/round-words";
import { makeCircleIntent } from "../space_model/intents3d";
import { NAME_END, POINT } from "../text/labels";
import { all, anyCase, either, first, gap, named, type Phrase, phrase } from "../text/phrase";
import { matchOfFigure } from "./answers";
import { BaseCircle } from "./base-circle";
import { RoundFigure, type Size } from "./figure";
import { joinNamedLines } from "./named-lines";
import { circleSizes, measuredSphere, requireSizes } from "./sizes";
import { diametersOfSection, NAME, pointsOnSection } from "./sphere-words";

/**
 * Draws two spheres with their centres on one vertical axis, at a distance that follows from how
 * they are said to lie. The words pick a layout, whose formula turns the two open radii and an
 * open share into that distance, so contact or cutting holds by construction while the sizes
 * change. The centres lie evenly about height 0, and the shared point or circle is worked out from
 * the same lengths. Spheres about one centre may instead get a chord or a plane section, which
 * depends on the smaller and the larger radius.
 */
const TWO = anyCase`(?:hai|2) ${SPHERE}|${SPHERE}${NAME}(?:(?!phẳng|thẳng)[^.;]){0,65}? (?:và|với)~(?:${SPHERE})?${NAME}|${SPHERE}${gap(65, ".;")} tiếp xúc (?:ngoài|trong) với`;

interface Layout {
  readonly says: Phrase;
  /** The usual radii. */
  readonly usual: readonly [number, number];
  /** How far apart the centres lie. Where that is open, `share` runs through it from 0 to 1. */
  readonly apart: (one: number, other: number, share: number) => number;
}
/**
 * A share of 0 gives the sum of the radii and 1 gives their difference, the two limits between
 * which spheres cut. The usual values with share 0.45 give 3.2 - 1.35 = 1.85.
 */
const CUTTING: Layout = {
  says: anyCase`cắt nhau|giao nhau|giao tuyến`,
  usual: [1.7, 1.5],
  apart: (one, other, share) => one + other - 2 * share * Math.min(one, other),
};
const CONCENTRIC: Layout = { says: anyCase`đồng tâm`, usual: [1.25, 2], apart: () => 0 };
/**
 * The absolute difference lets either sphere be the inner one: 1.1 and 2 put the centres 0.9
 * apart.
 */
const INSIDE: Layout = {
  says: anyCase`tiếp xúc trong`,
  usual: [1.1, 2],
  apart: (one, other) => Math.abs(one - other),
};
/**
 * Bare "tiếp xúc" counts only before "tại", a punctuation mark or the end, so contact with a plane
 * isn't taken for contact of the spheres.
 */
const OUTSIDE: Layout = {
  says: anyCase`tiếp xúc ngoài|tiếp xúc(?: với)?(?: nhau)?~(?:tại|[.,;]|$)`,
  usual: [1.35, 1],
  apart: (one, other) => one + other,
};
/**
 * From the sum of the radii at share 0 the distance grows without limit as the share nears 1. The
 * usual 2.2 with share 0.45 gives about 2.76.
 */
const APART: Layout = {
  says: anyCase`(?:nằm )?ngoài nhau|không (?:cắt|giao) nhau|không có điểm chung`,
  usual: [1.2, 1],
  apart: (one, other, share) => (one + other) / (1 - share ** 2),
};
const EQUAL = anyCase`cùng bán kính|bán kính bằng nhau`;
/** The first that the text speaks of. */
const LAYOUTS = [CONCENTRIC, INSIDE, OUTSIDE, APART, CUTTING];

const BOTH_CENTRES = phrase`${either(
  `tâm (?:của (?:hai ${SPHERE} )?)?(?:lần lượt )?(?:là )?${named("one", POINT())}~(?:,|và)~${named("other", POINT())}${NAME_END}`,
  `${named("one", POINT())}~(?:,|và)~${named("other", POINT())} (?:lần lượt )?là tâm`,
  // "(O; R) và (O'; R')"
  `S?\\(~${named("one", POINT())}~[;,][^()]{1,12}\\)~(?:,|và)~(?:${SPHERE}~)?S?\\(~${named("other", POINT())}~[;,][^()]{1,12}\\)`,
)}`;
/**
 * The lookbehind leaves out the centre of a circle, which would otherwise be read as that of a
 * sphere.
 */
const CENTRE = phrase`(?<!(?:đường tròn|giao tuyến)(?: \([A-Z]\))? )tâm (?:là )?${named("name", POINT())}${NAME_END}`;
const TOUCH = phrase`(?:tiếp xúc(?:(?!mặt~phẳng)[^.;]){0,40}? tại|tiếp điểm(?: là)?) (?:điểm )?${named("name", POINT())}${NAME_END}`;
const MIDDLE = phrase`${either(
  `(?:giao tuyến|đường tròn)(?: \\([A-Z]\\))?(?: có)? tâm (?:là )?${named("name", POINT())}${NAME_END}`,
  `${named("name", POINT())} là tâm (?:của )?(?:đường tròn|giao tuyến|\\(C\\))`,
)}`;
const SHARED_CIRCLE = anyCase`giao tuyến|đường tròn`;
const PLANE = anyCase`mặt~phẳng|thiết~diện`;
/** "Mặt phẳng (P) tiếp xúc với mặt cầu nhỏ tại H" */
const TOUCHES_INNER = phrase`[Mm]ặt~phẳng(?:~\([^()]{1,3}\))? tiếp xúc (?:với )?${SPHERE}(?:~\([^()]{1,3}\))? (?:nhỏ|bé|trong|bên trong)`;

const OUTER = `(?:cắt |của )${SPHERE}(?:~\\([^()]{1,3}\\))? (?:lớn|to|ngoài|kia|còn lại)`;
const ENDS =
  `(?:${named("one", POINT())}~(?:,|và)~${named("other", POINT())}|${named("one", POINT())}${named("other", POINT())})${NAME_END}` as const;
/** Of two about one centre: "Một tiếp tuyến của mặt cầu nhỏ tại H cắt mặt cầu lớn tại A và B" */
const CHORD = phrase`${either(
  `[Tt]iếp tuyến[^.;]{0,40}? tại (?:điểm )?${named("touch", POINT())}${NAME_END}[^.;]{0,30}? ${OUTER} (?:lần lượt )?tại (?:hai điểm )?${ENDS}`,
  `[Dd]ây(?: cung)? ${ENDS}(?: ${OUTER})? tiếp xúc (?:với )?${SPHERE}[^.;]{0,20}? tại (?:điểm )?${named("touch", POINT())}${NAME_END}`,
)}`;

/** Null when the statement speaks of one sphere only. */
export function matchTwoSpheres(context: SpaceContext): SpaceMatch[] | null {
  const told = stripQuestionClauses(context.problem);
  // The order of LAYOUTS counts: "không cắt nhau" also contains "cắt nhau", so APART is tried
  // before CUTTING. OUTSIDE comes before APART in turn, because "tiếp xúc ngoài nhau" contains
  // "ngoài nhau".
  const layout = TWO.test(told) && LAYOUTS.find(({ says }) => says.test(told));
  if (!layout) return null;
  const figure = new RoundFigure(context.problem);
  const both = first(BOTH_CENTRES, told);
  const single = all(CENTRE, told).map(({ name }) => name);
  const names = both ? [both.one, both.other] : [...new Set(single)];
  const isConcentric = layout === CONCENTRIC;
  // Concentric spheres use one name for both centres, and as their distance is 0, both placings
  // give the same point.
  const centres = isConcentric ? [names[0] ?? "O", names[0] ?? "O"] : [names[0] ?? "O1", names[1] ?? "O2"];

  const [one, other] = [figure.openLength(layout.usual[0]), figure.openLength(layout.usual[1])];
  const share = figure.openShare(0.45);
  const apart: Size = (x) => layout.apart(one(x), other(x), share(x));
  figure.keepInProportion(one, other);
  const things = [one, other].map(measuredSphere);
  if (EQUAL.test(told)) figure.require((x) => one(x) - other(x));
  // The first below, the second as far above it as they are apart.
  const levels: Size[] = [(x) => -apart(x) / 2, (x) => apart(x) / 2];
  for (const [i, radius] of [one, other].entries()) {
    const [centre, level] = [centres[i]!, levels[i]!];
    figure.putOnAxis(centre, level);
    figure.addBall(centre, radius);
  }
  figure.join(centres[0]!, centres[1]!);

  const isCutting = layout === CUTTING;
  const name = first(isCutting ? MIDDLE : TOUCH, told)?.name ?? "";
  // A name that already belongs to a centre can't serve for the shared point too, which then stays
  // hidden.
  const isNamed = name !== "" && !centres.includes(name);
  if (isCutting || layout === INSIDE || layout === OUTSIDE) {
    const shared = isNamed ? name : "auxShared";
    // Above the first centre: where they touch, or the middle of the circle in which they meet.
    const rise: Size = (x) => (one(x) ** 2 - other(x) ** 2 + apart(x) ** 2) / (2 * apart(x));
    // `rise` counts from the first centre, which lies half the distance below 0. For 1.7, 1.5 and
    // 1.85 it is about 1.10, so the point lies at about 0.17. In INSIDE it turns negative, since
    // the contact is then below a smaller first sphere.
    figure.put(shared, (x) => vec3(0, 0, rise(x) - apart(x) / 2), isNamed);
    if (isCutting) {
      // The floor keeps the root real and the circle at least 0.1 wide in radius when the spheres
      // hardly meet. The usual values give about 1.30.
      const radius: Size = (x) => Math.sqrt(Math.max(0.01, one(x) ** 2 - rise(x) ** 2));
      figure.add((x) => makeCircleIntent({ center: shared, radius: radius(x) }));
      // Has to come before requireSizes, so that a radius told of the common circle is taken up as
      // well.
      things.push({ noun: SHARED_CIRCLE, sizes: circleSizes(radius) });
      const circle = new BaseCircle(figure, radius, (x) => rise(x) - apart(x) / 2, [...centres, shared]);
      const groups = [
        ...diametersOfSection(told).map((labels) => ({ labels, bond: "diameter" as const })),
        ...pointsOnSection(told).map((labels) => ({ labels, bond: "apart" as const })),
      ];
      for (const label of groups.flatMap((group) => circle.place(group)))
        for (const end of [...centres, ...(isNamed ? [shared] : [])]) figure.join(end, label);
    } else if (isNamed) figure.join(centres[0]!, shared);
  }
  requireSizes(figure, told, things);
  const chord = isConcentric ? first(CHORD, told) : undefined;
  // Chosen anew for each set of numbers, because told sizes may make either sphere the larger.
  const small: Size = (x) => Math.min(one(x), other(x));
  const large: Size = (x) => Math.max(one(x), other(x));
  if (chord) {
    // Half a chord of the large sphere that touches the small one: for 2 and 1.25 it is the root
    // of 4 - 1.5625, about 1.56.
    const half: Size = (x) => Math.sqrt(large(x) ** 2 - small(x) ** 2);
    // The order sets the place: i - 1 runs through -1, 0 and 1, which puts the touching point
    // midway between the ends.
    const ends = [chord.one, chord.touch, chord.other];
    for (const [i, label] of ends.entries()) {
      figure.put(label, (x) => vec3((i - 1) * half(x), 0, -small(x)));
      figure.join(centres[0]!, label);
    }
    figure.join(ends[0]!, ends[2]!);
  } else if (isConcentric && PLANE.test(told)) {
    const isTangent = TOUCHES_INNER.test(told);
    // A tangent plane lies one small radius below the centre. At 0.6 of it the plane cuts both
    // spheres: 1.25 gives a depth of 0.75 and circles of radius 1 and about 1.85.
    const depth: Size = (x) => (isTangent ? 1 : 0.6) * small(x);
    const middle = isNamed ? name : "auxSecC";
    figure.put(middle, (x) => vec3(0, 0, -depth(x)), isNamed);
    if (isNamed) figure.join(centres[0]!, name);
    // A tangent plane meets the small sphere in a point, so a circle is drawn for the large one
    // alone.
    for (const radius of isTangent ? [large] : [one, other])
      figure.add((x) =>
        makeCircleIntent({ center: middle, radius: Math.sqrt(radius(x) ** 2 - depth(x) ** 2) }),
      );
  }
  joinNamedLines(figure, told, context.emittedPoints);
  return matchOfFigure(figure);
}
