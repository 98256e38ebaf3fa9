/**
 * Holds a plane figure on its fixed layout against the statement, by what the problem engine has understood of it: the
 * forms of shapes, lengths, angles and sides, and each point by the step that constructs it.
 */
import { distance } from "../../common/vec2";
import { findMisplaced } from "../../problem_engine/plane_facts/same-side";
import { findBrokenFacts } from "../../problem_engine/plane_facts/stated-facts";
import { findMisshapen } from "../../problem_engine/plane_figure/figure-forms";
import { checkNamedPoints2d } from "../../problem_engine/plane_figure/named-points";
import { buildAndTranspileWithRetry } from "../../problem_engine/plane_figure/pipeline";
import { findOutside, readTold } from "../../problem_engine/plane_figure/placing/settle";
import { normalizeStatement, recognizeProblemText2d } from "../../problem_engine/plane_figure/recognise";
import {
  type ConstructionSpec,
  collectEntityRefs,
  type PointEntity,
  type SpecEntity,
} from "../../problem_engine/plane_model/entities";
import { repairCircleNameClashes } from "../../problem_engine/plane_model/intent-cleanup";
import { Resolver2d } from "../../problem_engine/plane_model/resolver";
import type { FigureRecord } from "./figure";
import { lacksItsPoints } from "./result";

export function isAsStatedInPlane(fig: FigureRecord, text: string): boolean {
  const { intents, givens, known } = recognizeProblemText2d(normalizeStatement(text));
  const { between, sides, facts } = readTold(`${givens}. ${known}`);
  const drawn = fig.visible.map((name): PointEntity => {
    const [x, y] = fig.pts.get(name) ?? [0, 0];
    return { name, kind: "free", x, y };
  });
  const figure: ConstructionSpec = { version: 1, points: drawn, shapes: [] };
  const faults = [
    findMisshapen(intents, figure),
    findOutside(between, figure),
    findMisplaced(sides, figure),
    findBrokenFacts(facts, figure),
  ];
  if (faults.some((found) => found.length > 0)) return false;
  if (lacksItsPoints(fig, checkNamedPoints2d(givens, figure).length)) return false;
  const built = buildAndTranspileWithRetry(repairCircleNameClashes(intents));
  return !built.ok || built.dsl.points.every((point) => isWhereBuilt(point, built.dsl, figure));
}

/** Layouts are rounded to two decimals. */
const TOLERANCE = 0.02;
/** Of these a step fixes no place, or one of the engine's own scale. */
const OPEN_KINDS: ReadonlySet<string> = new Set<SpecEntity["kind"]>([
  "free",
  "onPerpBisector",
  "onSegment",
  "onLine",
  "onArc",
  "pointAtDistance",
  "circleCR",
]);

/** Whether a point stands where its step puts it among the other points of the figure. */
function isWhereBuilt(
  point: PointEntity,
  steps: ConstructionSpec,
  { points: drawn }: ConstructionSpec,
): boolean {
  const place = drawn.find(({ name }) => name === point.name);
  if (place?.kind !== "free" || OPEN_KINDS.has(point.kind)) return true;
  const others = drawn.filter((other) => other !== place);
  const taken = new Set(others.map(({ name }) => name));
  const entities: SpecEntity[] = [...steps.points, ...steps.shapes];
  const followsFrom = (name: string): boolean => {
    const entity = entities.find((known) => known.name === name);
    return (
      taken.has(name) ||
      (!!entity && !OPEN_KINDS.has(entity.kind) && collectEntityRefs(entity).every(followsFrom))
    );
  };
  if (!collectEntityRefs(point).every(followsFrom)) return true;
  const built = (step: PointEntity) =>
    new Resolver2d({
      ...steps,
      points: [
        ...others,
        ...steps.points.filter(({ name }) => !taken.has(name) && name !== point.name),
        step,
      ],
    });
  if (point.kind === "onCircle") {
    const circle = built(place).circle(point.circleId);
    return !circle || Math.abs(distance(circle.center, place) - circle.radius) < TOLERANCE;
  }
  // Two places may do: the second meeting, the other tangent.
  const sides = [0, 1].map((side) => Object.assign({}, point, { which: side, branch: side }));
  const places = [point, ...sides].flatMap((step) => built(step).point(point.name) ?? []);
  return places.length === 0 || places.some((found) => distance(found, place) < TOLERANCE);
}
