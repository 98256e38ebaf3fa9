/**
 * The figure of what a statement's rules did understand. What fails a check is
 * taken out with everything built on it, never moved or repaired, and the user
 * is told what is left to do.
 */

import { readGoalFacts } from "../plane_facts/goal-facts";
import {
  type ConstructionSpec,
  collectEntityRefs,
  isCircle,
  isPoint,
  type SpecEntity,
} from "../plane_model/entities";
import { isHelperPointName } from "../plane_model/figure-names";
import { baseCircleName, repairCircleNameClashes } from "../plane_model/intent-cleanup";
import { buildShapesOnCorners, reorderIntentsByDependency } from "../plane_model/intent-order";
import type { Intent2d } from "../plane_model/intents";
import type { SceneState } from "../plane_model/scene";
import { type SpecError, transpileSpec } from "../plane_model/spec-checks";
import { compileIntentsToSpec } from "./builder";
import { findFaults } from "./last-checks";
import type { PartialTodo } from "./messages";
import { checkNamedPoints2d } from "./named-points";
import type { Figure2d } from "./pipeline";
import { settle } from "./placing/settle";
import { recognizeProblemText2d, tellAsTyped } from "./recognise";
import { refineShapeVariants } from "./shape-variants";
import { listRights, readTold, type Told } from "./told";
import { findUnread } from "./unread";

/** The most rounds of checking and taking out. */
const PARTIAL_REPAIR_ROUNDS = 6;

/**
 * Reads the statement, builds its steps, settles the points on what is told and then prunes until
 * the checks are content. Null when nothing was read or built, when pruning gives up, or when no
 * shape is left.
 */
export function generatePartialFigure2d(problem: string): { figure: Figure2d; todo: PartialTodo } | null {
  const { intents: read, coverage, givens, known, asked, told: text } = recognizeProblemText2d(problem);
  // Only the built steps carry the refined variants and the new circle names; `read` stays as it
  // was, for settling and for finding what is unread.
  const built = buildWithReorder(
    buildShapesOnCorners(repairCircleNameClashes(refineShapeVariants(read, givens))),
  );
  // A build that still has errors passes here, since pruning takes out the entities that they
  // name.
  if (read.length === 0 || !built) return null;

  // Filled as a side effect of pruning, so the lists for the user must be made after it.
  const pruned: Pruned = new Map();
  // What nobody read may well be missing, but what is drawn must be true.
  const told = readTold(`${givens}. ${known}`, tellAsTyped(problem), built.dsl);
  const settled = { ...built, dsl: settle(built.intents, built.dsl, read, told) };
  // Goals join only now: settling was given the told facts alone, yet a point that breaks a goal
  // is taken out.
  const checked = pruneUntilClean(
    settled,
    { ...told, facts: [...told.facts, ...readGoalFacts(asked)] },
    pruned,
  );
  if (!checked || checked.dsl.shapes.length === 0) return null;
  const { uncovered } = coverage;
  // A name that was taken out is left off the missing ones, and an unread part that contains an
  // uncovered clause, or lies in one, is not told again.
  return {
    figure: { ...checked, coverage, rights: listRights(told.facts) },
    todo: {
      uncovered,
      missingNamed: checkNamedPoints2d(`${givens}. ${known}`, checked.dsl).filter(
        (name) => !pruned.has(name),
      ),
      pruned: tellPruned(pruned),
      unread: findUnread(text, read, told).filter(
        (part) => !uncovered.some((clause) => clause.text.includes(part) || part.includes(clause.text)),
      ),
    },
  };
}

/** What was taken out, by its name in the construction. */
type Pruned = Map<string, SpecEntity>;

/**
 * Looked up by the number of corners less three: 3 gives the first, 4 the second, and 5 finds
 * nothing and falls back to "đa giác".
 */
const TRIANGLE_OR_QUAD = ["tam giác", "tứ giác"];

/** In words that the user knows: points, and shapes of which no point is missing. */
function tellPruned(pruned: Pruned): string[] {
  const tell = (entity: SpecEntity): string | undefined => {
    const { name, kind } = entity;
    if (isPoint(entity)) return isHelperPointName(name) || /^[a-z]/.test(name) ? undefined : name;
    // If M was taken out and the segment AM with it, naming M is enough.
    if (collectEntityRefs(entity).some((ref) => pruned.has(ref))) return undefined;
    if (kind === "polygon")
      return `${TRIANGLE_OR_QUAD[entity.vertices.length - 3] ?? "đa giác"} ${entity.vertices.join("")}`;
    if (isCircle(entity)) return /^[A-Z]['\d]?(?:_c)?$/.test(name) ? `(${baseCircleName(name)})` : undefined;
    // Lets through names such as AB, d, xy or Ax; longer ones mean nothing to the user.
    return /^(?:[A-Z]{2}|[A-Z]?[a-z]{1,2}\d?)$/.test(name) ? name : undefined;
  };
  return [...new Set([...pruned.values()].flatMap((entity) => tell(entity) ?? []))].sort();
}

interface Built {
  intents: readonly Intent2d[];
  dsl: ConstructionSpec;
}

/** Null when a round finds a fault that no entity answers for, or the rounds run out. */
function pruneUntilClean(
  { intents, dsl }: Built,
  told: Told,
  pruned: Pruned,
): (Built & { scene: SceneState<"2d"> }) | null {
  // Transpiling starts from a construction in which every reference has its entity.
  let spec = removeDangling(dsl, pruned);
  // What the sixth round takes out is not checked again, so a figure must be clean after five
  // prunings at most. The limit also ends the loop when a blamed name belongs to no entity and
  // nothing changes.
  for (let round = 0; round < PARTIAL_REPAIR_ROUNDS; round++) {
    const result = tryOrNull(() => transpileSpec(spec));
    if (!result) return null;
    const survivors = filterSurvivingIntents(intents, spec, pruned);
    // The checks run only on what transpiles; otherwise the errors name the culprits. Since
    // findFaults stops at the first check that finds anything, a later round may bring up other
    // faults.
    const faulty = result.ok
      ? findFaults({ read: survivors, intents: survivors, dsl: spec, told, givens: "", known: "" }).flatMap(
          ({ blamed }) => blamed,
        )
      : errorPathNames(result.errors);
    if (result.ok && faulty.length === 0) return { intents: survivors, dsl: spec, scene: result.state };
    if (faulty.length === 0) return null;
    // Taking out an entity may leave others that refer to it, so these go in the same round.
    spec = removeDangling(removeEntities(spec, new Set(faulty), pruned), pruned);
  }
  return null;
}

function tryOrNull<T>(run: () => T): T | null {
  try {
    return run();
  } catch {
    return null;
  }
}

/** The order of steps that compiles, or leaves fewer faults. */
function buildWithReorder(intents: readonly Intent2d[]): Built | null {
  // Null when the steps don't compile; `errors` is null when transpiling throws, and empty when
  // all is well.
  const build = (steps: readonly Intent2d[]): (Built & { errors: SpecError[] | null }) | null => {
    const dsl = tryOrNull(() => compileIntentsToSpec(steps));
    if (!dsl) return null;
    const result = tryOrNull(() => transpileSpec(dsl));
    return { intents: steps, dsl, errors: result && (result.ok ? [] : result.errors) };
  };
  const first = build(intents);
  // An empty list of errors is no trouble. Errors other than a missing reference keep the first
  // order.
  const isOrderTrouble = !first?.errors || first.errors.some(({ code }) => code === "UNKNOWN_REF");
  if (!isOrderTrouble) return first;
  const second = build(reorderIntentsByDependency(intents));
  // Where one of the two orders gives nothing to compare, the other is taken.
  if (!first || !second?.errors) return first ?? second;
  // Equal counts go to the new order, and a first build without a list counts as infinitely bad.
  return second.errors.length <= (first.errors?.length ?? Number.POSITIVE_INFINITY) ? second : first;
}

/** Names what it takes out in `pruned`. */
function removeEntities(
  spec: ConstructionSpec,
  names: ReadonlySet<string>,
  pruned: Pruned,
): ConstructionSpec {
  // This filter also records: each entity it refuses is kept in `pruned` for the message.
  const stays = (entity: SpecEntity): boolean => {
    const isFaulty = names.has(entity.name);
    if (isFaulty) pruned.set(entity.name, entity);
    return !isFaulty;
  };
  return { ...spec, points: spec.points.filter(stays), shapes: spec.shapes.filter(stays) };
}

/** Takes out what refers to a missing name, until nothing does. */
function removeDangling(spec: ConstructionSpec, pruned: Pruned): ConstructionSpec {
  const entities = [...spec.points, ...spec.shapes];
  const names = new Set(entities.map(({ name }) => name));
  const dangling = entities.filter((entity) => collectEntityRefs(entity).some((ref) => !names.has(ref)));
  if (dangling.length === 0) return spec;
  // With M gone, a point N built on M goes in this pass and a segment CN in the next. Each pass
  // takes out at least one entity, so the recursion ends.
  return removeDangling(removeEntities(spec, new Set(dangling.map(({ name }) => name)), pruned), pruned);
}

/** The entities that errors begin their path with. */
const errorPathNames = (errors: readonly SpecError[]): string[] => [
  ...new Set(errors.flatMap(({ path }) => path.slice(0, 1))),
];

/** The steps whose result is still in the figure. */
function filterSurvivingIntents(
  intents: readonly Intent2d[],
  spec: ConstructionSpec,
  pruned: Pruned,
): Intent2d[] {
  const names = (entities: readonly { name: string }[]): Set<string> =>
    new Set(entities.flatMap(({ name }) => (pruned.has(name) ? [] : name)));
  const [points, shapes] = [names(spec.points), names(spec.shapes)];
  // Corners are compared in their order: a polygon B C A does not keep a step for A B C.
  const polygons = new Set(
    spec.shapes.flatMap((shape) => (shape.kind === "polygon" ? shape.vertices.join(" ") : [])),
  );
  return intents.filter((intent) => {
    switch (intent.op) {
      case "draw-shape":
      case "mark-shape":
        // All corners may survive although the polygon itself was taken out, so the polygon is
        // looked for as well.
        return (
          !pruned.has(intent.labels.join("")) &&
          intent.labels.every((label) => points.has(label)) &&
          polygons.has(intent.labels.join(" "))
        );
      case "add-point":
        return points.has(intent.name);
      case "connect":
        return points.has(intent.from) && points.has(intent.to);
      case "draw-circle":
        return shapes.has(intent.name);
      case "draw-line":
        // A line step may stand in the construction under numbered names; one of them is enough to
        // keep it.
        return [intent.name, `${intent.name}_0`, `${intent.name}_1`].some((name) => shapes.has(name));
      // A kind of step without a case here is lost from the partial figure.
      default:
        return false;
    }
  });
}
