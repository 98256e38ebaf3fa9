/** Tangents named as rays, "vẽ các tiếp tuyến Ax, By", and points that are taken on tangents. */
import { type Intent2d, makeAddPointIntent, makeDrawLineIntent } from "../plane_model/intents";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { isHalfCircleProblem, theCircle } from "../plane_phrases/circle-text";
import { pointsOnCircle } from "../plane_phrases/described-circles";
import { endsOfDiameter, readDiameters } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf, polygonLettersBefore } from "../plane_phrases/named-before";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { all, listOf, named, opt, phrase, WORD_END } from "../text/phrase";

const RAY = `[A-Z][xyzt]${WORD_END}`;
const RAYS = named("rays", listOf(`(?:tia )?${RAY}`, 1));
/**
 * O is captured only from a circle with a name; a bare "đường tròn" leaves it empty, and readRays
 * then picks the circle from the problem.
 */
const OF = `(?:(?:với|của) (?:${theCircle("O")}|(?:nửa )?đường~tròn) )?` as const;
const TANGENT_RAYS = [
  // "Vẽ các tiếp tuyến Ax, By", "tiếp tuyến của (O) tại A là Ax"
  phrase`[Tt]iếp~tuyến ${OF}${opt("tại [A-Z](?:~(?:,|và)~[A-Z])*")}${opt(IN_ORDER)}${opt("là")}${opt("tia")}${RAYS}`,
  // "tia Ax là tiếp tuyến của (O)"
  phrase`(?<!\p{L})${RAYS} ${opt(IN_ORDER)}là ${opt("các|hai")}(?:tia )?tiếp~tuyến(?: (?:với|của) ${theCircle("O")})?`,
];

interface TangentRay {
  readonly name: string;
  readonly circle: string;
  readonly at: number;
}

/**
 * Rays of one phrase share its circle and its position, so "Ax, By" gives two entries with the
 * same at. Without a circle to touch, the phrase gives none.
 */
const readRays = (text: string, problem: string): TangentRay[] =>
  TANGENT_RAYS.flatMap((form) => all(form, text)).flatMap(({ rays, O, at }) => {
    const circle = O ? circleNameOf(problem, O) : onCircleNameFor(problem);
    return circle ? (rays.match(/[A-Z][xyzt]/g) ?? []).map((name) => ({ name, circle, at })) : [];
  });

/** Radians, for points that only their tangent names. */
const THETAS = [0.7, 2.5, 4.1, 5.4];
/**
 * The first new point goes to the left end at π, the second to the right end at 0.
 */
const HALF_CIRCLE_THETAS = [Math.PI, 0];

/** The rays at both ends of a diameter go to the same side. */
function drawRay({ name, circle }: TangentRay, problem: string): Intent2d {
  const through = name.charAt(0);
  const diameter = readDiameters(problem).find(({ ends }) => ends.includes(through));
  // With a diameter AB, or failing that a circle called kAB, ends is "AB" and Ax becomes the
  // perpendicular to AB through A. If ends stays empty or lacks the letter, the ray is drawn as a
  // plain tangent.
  const ends = diameter?.ends.join("") ?? (/^k/.test(circle) ? circle.slice(1) : "");
  return ends.includes(through)
    ? makeDrawLineIntent(name, "perpThrough", { through, to: ends })
    : makeDrawLineIntent(name, "tangentAt", { through, circle });
}

export const tangentRay: PlaneRule = {
  example: "Cho đường tròn (O) đường kính AB. Vẽ các tiếp tuyến Ax, By",
  patterns: [phrase`[Tt]iếp~tuyến`],
  match(context) {
    // Kept outside the clause reader, so that a later clause goes on with the next angle and does
    // not place the same point twice.
    const placed: string[] = [];
    return eachClause<Intent2d>(function* (clause, { problem }) {
      const place = placeOf(clause, problem);
      for (const ray of readRays(clause.text, problem)) {
        const start = ray.name.charAt(0);
        const earlier = problem.slice(0, place + ray.at);
        // The text is cut where the ray's phrase begins, so the phrase itself does not count as an
        // earlier mention. Ends of the circle's diameter are not placed here either.
        const isNew =
          !isNamedBefore(earlier, start) &&
          !placed.includes(start) &&
          !endsOfDiameter(ray.circle, problem)?.includes(start);
        const isCorner = polygonLettersBefore(problem, place).has(start);
        // A polygon corner that is not known to lie on the circle has no tangent there; skipping
        // it before the push also leaves its angle for the next point.
        if (isCorner && !pointsOnCircle(ray.circle, problem).has(start)) continue;
        const thetas = isHalfCircleProblem(problem) ? HALF_CIRCLE_THETAS : THETAS;
        // Read before the push, so on a full circle the first new point gets 0.7 and the second
        // 2.5; the index wraps at the end of the list.
        const theta = thetas[placed.length % thetas.length];
        if (isNew) placed.push(start);
        yield [
          ...(isNew ? [makeAddPointIntent(start, { kind: "onCircle", circle: ray.circle, theta })] : []),
          drawRay(ray, problem),
        ];
      }
    })(context);
  },
};
