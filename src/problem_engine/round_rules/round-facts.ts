/**
 * What a statement tells of round solids, held against the finished figure: a sphere around a solid has all its corners, one that
 * a plane does not cut keeps clear of it, and all told sizes go together.
 *
 * Each row has words and what they promise. It looks at places alone, not at the steps that led to them, so that a rule that has
 * misread a phrase is found out.
 */
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SceneState } from "../plane_model/scene";
import { lengthChains } from "../solids/edge-lengths";
import { CONE, CYLINDER, FRUSTUM, isTurnedInSpace, SOLID_NAME, SPHERE } from "../solids/round-words";
import { unit } from "../space_model/geometry";
import { containmentRelation } from "../space_rules/containment";
import { NAME_END, POINT } from "../text/labels";
import { all, type Found, named, type Phrase, phrase, rewrite } from "../text/phrase";
import { labelsIn } from "./answers";
import { findPointOffCircle } from "./circle-facts";
import { generatorsIn } from "./circle-points";
import { AROUND } from "./circumspheres";
import type { Measure } from "./figure";
import { INSIDE } from "./inspheres";
import { isOnBall, lineMeetingsIn } from "./line-meetings";
import { BASE_DISTANCE, CHORD_DISTANCE, gapToLine, LINE_PASSES } from "./measures";
import { type Body, isInscribed, isNear, RoundScene } from "./round-scene";
import {
  amountIn,
  circleAbout,
  circleSizes,
  type Measured,
  measuredSphere,
  NAMED_LENGTH,
  nounOf,
  ROLLED_SHEET,
  requireSizes,
  turnedSizes,
} from "./sizes";
import { CENTRE_TOLD } from "./sphere-phrases";
import { pointsOnSphere } from "./sphere-words";

/** Gives back the words that the figure contradicts. */
type Check = (told: string, figure: RoundScene) => string | undefined;

/** `holds` is undefined for words about things that the figure does not have; others ask for them. */
const row =
  <Names extends string>(
    forms: readonly Phrase<Names>[],
    holds: (found: Found<Names>, figure: RoundScene) => boolean | undefined,
  ): Check =>
  (told, figure) =>
    forms.flatMap((form) => all(form, told)).find((found) => holds(found, figure) === false)?.text;

const areEqual = (gaps: readonly number[]): boolean => gaps.every((gap) => isNear(gap, gaps[0]!));

// ---------------------------------------------------------------------------------------------------------------
// Centres

const TRIANGLE =
  `(?:tam giác|[Δ∆])(?: (?:đều|vuông cân|vuông|cân))?~${named("corners", `(?:${POINT()}){3}`)}${NAME_END}` as const;
const CENTRE = `${POINT("centre")}${NAME_END}` as const;
const CIRCLE_CENTRES = [
  // "Đường tròn ngoại tiếp tam giác ABC có tâm O"
  phrase`đường tròn ngoại~tiếp ${TRIANGLE} (?:có )?tâm (?:là )?${CENTRE}`,
  phrase`${POINT("centre")} là tâm (?:của )?đường tròn ngoại~tiếp ${TRIANGLE}`,
  phrase`${TRIANGLE} nội~tiếp (?:trong )?đường tròn (?:tâm |\()${CENTRE}`,
];

const isEquidistant = (centre: Vec3, corners: readonly Vec3[]): boolean =>
  areEqual(corners.map((corner) => distance(centre, corner)));

const CENTRES: readonly Check[] = [
  row(CENTRE_TOLD, ({ centre }, { at, balls }) => {
    const place = at(centre);
    return place && balls.some((ball) => isNear(distance(ball.centre, place), 0));
  }),
  row(CIRCLE_CENTRES, ({ centre, corners }, figure) => {
    const [place, around] = [figure.at(centre), figure.places(labelsIn(corners))];
    return place && around && isEquidistant(place, around);
  }),
];

// ---------------------------------------------------------------------------------------------------------------
// One in another

const KINDS = [
  { words: `${SPHERE}${SOLID_NAME}`, kinds: ["ball"] },
  { words: `${CONE}${SOLID_NAME}`, kinds: ["cone"] },
  { words: `${CYLINDER}${SOLID_NAME}`, kinds: ["cylinder"] },
  { words: `${FRUSTUM}${SOLID_NAME}`, kinds: ["frustum"] },
  { words: "(?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp|lập phương)(?! cụt)", kinds: ["polyhedron"] },
].map((row) => ({ ...row, noun: nounOf(row.words) }));

/** "Mặt cầu ngoại tiếp tứ diện SBCE" may speak of a part of the solid; `AROUND_SOLIDS` looks at those corners. */
const withoutNamedCorners = (told: string): string =>
  AROUND.reduce(
    (text, form) => rewrite(text, form, ({ corners, text: words }) => (corners ? " " : words)),
    told,
  );

const fitTogether: Check = (statement, { balls, turned, polyhedra }) => {
  const told = withoutNamedCorners(statement);
  const bodies: readonly Body[] = [...balls, ...turned, ...polyhedra];
  const wrong = KINDS.flatMap((one, i) => KINDS.slice(i + 1).map((other) => [one, other] as const)).find(
    ([one, other]) => {
      // "Đỉnh và đường tròn đáy nằm trên mặt cầu" doesn't say of what.
      const areNamed = [one, other].every(({ noun }) => noun.test(told));
      const relation = areNamed && containmentRelation(told, one.words, other.words);
      if (!relation) return false;
      const [inner, outer] = relation === "A_IN_B" ? [one, other] : [other, one];
      const of = ({ kinds }: (typeof KINDS)[number]) => bodies.filter(({ kind }) => kinds.includes(kind));
      return !of(inner).some((small) => of(outer).some((large) => isInscribed(small, large)));
    },
  );
  return wrong && `${wrong[0].kinds[0]} và ${wrong[1].kinds[0]}`;
};

/** "A, B thuộc mặt cầu", "OB cắt mặt cầu tại C": of one sphere alone. */
const ON_SPHERE: Check = (told, { at, balls: [ball, other] }) =>
  ball && !other
    ? [...pointsOnSphere(told), ...lineMeetingsIn(told).filter(isOnBall)].find(({ labels }) =>
        labels.some((label) => {
          const place = at(label);
          return place && !isNear(distance(place, ball.centre), ball.radius);
        }),
      )?.text
    : undefined;

const AROUND_SOLIDS: Check = row(AROUND, ({ corners }, { places, balls, polyhedra }) => {
  const labels = labelsIn(corners);
  const around = labels.length > 3 ? places(labels) : polyhedra[0]?.corners;
  return (
    around &&
    balls.some(({ centre, radius }) => around.every((corner) => isNear(distance(centre, corner), radius)))
  );
});
const IN_SOLIDS: Check = row(
  INSIDE,
  (_, { balls, polyhedra: [solid] }) => solid && balls.some((ball) => isInscribed(ball, solid)),
);

// ---------------------------------------------------------------------------------------------------------------
// Clear of each other

const OBJECT = `(?:(?:mặt~phẳng|mp|đường thẳng)~)?\\(?${named("letter", "[A-Za-zα-ωΔ]['′]?")}\\)?` as const;
const NOT = "không (?:cắt|giao|có điểm chung(?: nào)?(?: với)?)";
/** "Mặt phẳng (P) không cắt (S)" */
const APART = phrase`${OBJECT} ${NOT} (?:${SPHERE}|\(S\))`;

const KEEPS_AWAY: Check = row([APART], ({ letter }, { balls: [ball, other], gapTo }) => {
  if (!ball || other) return undefined;
  const gap = gapTo(letter, ball.centre);
  return gap !== undefined && gap > ball.radius && !isNear(gap, ball.radius);
});

/** "MN song song với trục" */
const ALONG_AXIS = phrase`(?<!\p{L})${named("line", `${POINT()}${POINT()}`)}(?: cùng)? (?:song song|//)~(?:với )?trục`;

const BESIDE_AXIS: Check = row([ALONG_AXIS], ({ line }, { places, turned }) => {
  const [from, to] = places(labelsIn(line)) ?? [];
  if (!from || !to || turned.length === 0) return undefined;
  return turned.some(({ ends: [low, high] }) =>
    isNear(length(cross(unit(sub(to, from)), unit(sub(high, low)))), 0),
  );
});

/** "đường sinh AB" joins the two circles, or the apex and the circle. */
const ON_GENERATOR: Check = (told, { places, turned }) =>
  generatorsIn(told).find(({ ends }) => {
    const [from, to] = places(ends) ?? [];
    if (!from || !to || turned.length === 0) return false;
    return !turned.some(({ ends: [low, high], radii: [one, other] }) =>
      [
        [from, to],
        [to, from],
      ].some(
        ([p, q]) =>
          isNear(distance(p!, low), one) &&
          isNear(distance(q!, high), other) &&
          isNear(distance(p!, q!), Math.hypot(distance(low, high), one - other)),
      ),
    );
  })?.text;

/** A cone that shares the base of a cylinder either stands outside or doesn't leave it: no solid pierces another. */
const PIERCES: Check = (_, { turned }) =>
  turned.some(({ kind, ends: [base, apex], radii: [width] }) =>
    turned.some(({ kind: other, ends, radii: [room] }) => {
      const shared = ends.findIndex((end) => isNear(distance(end, base), 0));
      if (kind !== "cone" || other !== "cylinder" || shared < 0 || !isNear(width, room)) return false;
      const [axis, rise] = [sub(ends[1 - shared]!, base), sub(apex, base)];
      const share = dot(rise, axis) / dot(axis, axis);
      return share > 1 && !isNear(share, 1);
    }),
  )
    ? "nón xuyên qua trụ"
    : undefined;

const PASSES: Check = row([LINE_PASSES], ({ p, q, on }, { places }) => {
  const [from, to, place] = places([p, q, on]) ?? [];
  if (!from || !to || !place) return undefined;
  return isNear(length(cross(unit(sub(to, from)), sub(place, from))), 0);
});

// ---------------------------------------------------------------------------------------------------------------
// Sizes

/** Those of the bases go with their solid. */
const CIRCLE = nounOf(
  "(?<!(?:(?:đáy|vành|miệng|nền|mép) (?:(?:còn lại|\\p{L}{2,6}) )?)(?:là )?(?:một )?)(?:đường|hình) tròn(?!(?:~\\([^()]{1,12}\\))? đáy)|giao tuyến|thiết~diện|mặt~cắt",
);
const SOLIDS = {
  cone: nounOf("nón|phễu"),
  frustum: nounOf("nón|phễu"),
  cylinder: nounOf("(?<!lăng )trụ|ống"),
};

const NAMES_SEGMENT = phrase`(?<!\p{L})${POINT()}${POINT()}`;

/**
 * One unit has to turn all told sizes into those of the figure. What is told in words alone is a sketch: a cup, a pipe. Sizes of a plane
 * figure that turns are none of the solid.
 */
const goTogether: Check = (told, { turned, balls, circles, places, at, nameAt, isPlaneTurned }) => {
  if (isPlaneTurned || !NAMES_SEGMENT.test(told)) return undefined;
  const constant = (value: number) => () => value;
  const things: Measured[] = [
    ...turned.map(({ kind, ends, radii: [low, high] }): Measured => {
      const sizes = turnedSizes(constant(low), constant(high), constant(distance(...ends)));
      const [big, small] = [Math.max(low, high), Math.min(low, high)].map(constant);
      return {
        noun: SOLIDS[kind],
        sizes:
          kind === "frustum"
            ? { ...sizes, bigRadius: big, smallRadius: small, topRadius: constant(high) }
            : { ...sizes, topRadius: constant(low) },
      };
    }),
    ...turned
      .filter(({ kind }) => kind === "cone")
      .map(({ ends, radii: [low] }): Measured => {
        const generator = constant(Math.hypot(low, distance(...ends)));
        return { noun: ROLLED_SHEET, sizes: { radius: generator } };
      }),
    ...turned
      .filter(({ kind }) => kind === "frustum")
      .flatMap(({ ends, radii }) =>
        ends.flatMap((end, i): Measured[] => {
          const name = nameAt(end);
          return name ? [circleAbout(name, constant(radii[i]!))] : [];
        }),
      ),
    ...balls.map(({ radius }) => measuredSphere(constant(radius))),
    ...circles.map((radius) => ({ noun: CIRCLE, sizes: circleSizes(constant(radius)) })),
  ];
  const measures: Measure[] = [];
  requireSizes({ measure: (measure) => measures.push(measure) }, told, things);
  const units = measures.map(({ size, value, dimension = 1 }) => ({
    dimension,
    unit: (size([]) / value) ** (1 / (dimension || 1)),
  }));
  // "AB = 6"
  const segments = lengthChains(told).flatMap(({ terms, value }) =>
    terms.flatMap(({ factor, labels }) => {
      const [from, to] = places(labels) ?? [];
      return value && from && to ? [(distance(from, to) * factor) / value] : [];
    }),
  );
  const [solid] = turned;
  const toBase = all(BASE_DISTANCE, told).flatMap(({ from, size }) => {
    const [place, value] = [at(from), amountIn(told, size)];
    if (!solid || !place || !value) return [];
    const [base, top] = solid.ends;
    return [Math.abs(dot(sub(place, base), unit(sub(top, base)))) / value];
  });
  const ofNamed = all(NAMED_LENGTH, told).flatMap(({ p, q, size }) => {
    const [[from, to] = [], value] = [places([p, q]), amountIn(told, size)];
    return from && to && value ? [distance(from, to) / value] : [];
  });
  const toChords = all(CHORD_DISTANCE, told).flatMap(({ p, q, from, size }) => {
    const [[a, b, middle] = [], value] = [places([p, q, from]), amountIn(told, size)];
    return a && b && middle && value ? [gapToLine(middle, a, b) / value] : [];
  });
  const lengths = [
    ...toBase,
    ...ofNamed,
    ...toChords,
    ...units.filter(({ dimension }) => dimension > 0).map(({ unit }) => unit),
    ...(measures.length > 0 ? segments : []),
  ];
  const ratios = units.filter(({ dimension }) => dimension === 0).map(({ unit }) => unit);
  return areEqual(lengths) && areEqual([1, ...ratios]) ? undefined : "kích thước";
};

// ---------------------------------------------------------------------------------------------------------------

const CHECKS: readonly Check[] = [
  ...CENTRES,
  ON_SPHERE,
  AROUND_SOLIDS,
  IN_SOLIDS,
  KEEPS_AWAY,
  BESIDE_AXIS,
  ON_GENERATOR,
  findPointOffCircle,
  PIERCES,
  PASSES,
  fitTogether,
  goTogether,
];

/** The first words about a round solid that the figure contradicts. */
export function findFalseRoundFact(problem: string, scene: SceneState<"3d">): string | undefined {
  const figure = new RoundScene(scene, isTurnedInSpace(problem));
  if (figure.balls.length + figure.turned.length === 0) return undefined;
  const told = stripQuestionClauses(problem);
  for (const check of CHECKS) {
    const wrong = check(told, figure);
    if (wrong) return wrong;
  }
  return undefined;
}
