/** What stands on an angle between rays: points on its sides, inside it and on its bisector. */

import { type Intent2d, makeAddPointIntent } from "../plane_model/intents";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { ANY } from "../plane_phrases/words";
import { eachClause, type RuleContext, type RuleMatch } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_START, NAME_END } from "../text/labels";
import { all, cap, named, opt, phrase } from "../text/phrase";
import { drawFreeRays, drawFurtherRays, placeAt, RAY_LENGTH, RayAngle } from "./rays";

// ---------------------------------------------------------------------------------------------------------------
// Points

const THIS_ANGLE =
  "(?:góc(?: (?:(?:nhọn |tù |vuông )?[a-z][A-Z][a-z]|đó|này|trên|[A-Z]))?|[a-z][A-Z][a-z])(?![\\p{L}\\d'′’])";
const P = `${CAPITAL("P")}${NAME_END}` as const;
const BISECTOR = `tia phân~giác ${opt("của")}${THIS_ANGLE}`;
const ON_BISECTOR = [
  phrase`${cap("trên")} ${BISECTOR} lấy ${opt("một")}${opt("điểm")}${P}`,
  phrase`${CAPITALS_START}${P} (?:là (?:một )?điểm )?${opt(ANY)}(?:thuộc|(?:nằm )?trên) ${BISECTOR}`,
];
const BESIDE = phrase`${CAPITALS_START}${P} ${opt("là (?:một )?điểm")}${opt(`${ANY}|cố định|cho trước`)}${opt("nằm|ở|thuộc")}${opt("ở")}${opt("bên|miền|phía")}${named("where", "trong|ngoài")} ${opt("của")}${THIS_ANGLE}`;
/** Outside it is still over both sides, where that can be. */
const outsideOf = (size: number): number => -Math.max(0.15, (Math.PI / 2 - size) / 2);

function* placePoints(text: string, angle: RayAngle): Generator<Intent2d[]> {
  const { size } = angle;
  for (const { P } of ON_BISECTOR.flatMap((form) => all(form, text)))
    yield angle.drawEnd(P, size / 2, 0.55 * RAY_LENGTH);
  for (const { P, where } of all(BESIDE, text)) {
    const direction = where === "trong" ? 0.4 * size : outsideOf(size);
    yield [makeAddPointIntent(P, { kind: "free", at: placeAt(direction, 0.5 * RAY_LENGTH) })];
  }
}

// ---------------------------------------------------------------------------------------------------------------

/** The whole figure of an angle; the clause that `isGiven` knows is explained by its sides. */
export function drawRayFigure(
  context: RuleContext,
  angle: RayAngle,
  isGiven: (clause: string) => boolean,
): RuleMatch<Intent2d>[] {
  const { problem, clauses } = context;
  const onRays = clauses
    .flatMap(({ text }) => readTakenPoints(text))
    .filter(({ host }) => host.charAt(0) === angle.vertex && /[a-z]/.test(host));
  const rayOf = (name: string): string => onRays.find((point) => point.name === name)?.host.slice(1) ?? "";
  // Rays that are told anywhere in the statement are not free.
  const told = new RayAngle(angle.vertex, angle.sides, angle.size, [...angle.rays]);
  for (const _steps of drawFurtherRays(told, { text: problem, problem, rayOf }));
  const sides = angle.drawSides();
  const matches = eachClause<Intent2d>(function* ({ text }: Clause) {
    const steps = [
      ...drawFurtherRays(angle, { text, problem, rayOf }),
      drawFreeRays(angle, text, told.rays),
      ...placePoints(text, angle),
      ...readTakenPoints(text).flatMap(({ name, host }) =>
        rayOf(name) ? [[makeAddPointIntent(name, { kind: "onSegment", of: host })]] : [],
      ),
    ].flat();
    if (steps.length > 0 || isGiven(text)) yield steps;
  })(context);
  // "Cho tia Oz nằm giữa hai tia Ox và Oy. Biết góc xOz = 35°"
  const stated = [...told.rays].flatMap(([name, direction]) => angle.drawRay(name, direction));
  return matches.length > 0 ? [{ clauseIds: [], intents: [...sides, ...stated] }, ...matches] : [];
}
