/** Puts the steps of a construction so that each follows those that it builds on. */
import { definedNames, type Intent2d, listRefs } from "./intents";
import { orderByDependency } from "./spec-checks";

/** The same steps; those that need nothing later keep their order. */
export function reorderIntentsByDependency(intents: readonly Intent2d[]): Intent2d[] {
  const definers = new Map<string, Intent2d>();
  for (const intent of intents)
    for (const name of definedNames(intent)) if (!definers.has(name)) definers.set(name, intent);

  return orderByDependency(intents, (intent) => {
    const own = new Set(definedNames(intent));
    return listRefs(intent)
      .flatMap(({ name }) => splitIntoDefined(name, definers))
      .flatMap((name) => (own.has(name) ? [] : (definers.get(name) ?? [])))
      .filter((definer) => definer !== intent);
  });
}

/**
 * "A thuộc (O), vẽ hình vuông ABED": a shape of which two or three corners are placed by other steps is built on these, so it comes after
 * them, unless a step in between already speaks of its other corners.
 */
export function buildShapesOnCorners(intents: readonly Intent2d[]): Intent2d[] {
  let steps = [...intents];
  for (const shape of intents) {
    if (shape.op !== "draw-shape" || shape.variant === "any") continue;
    const at = steps.indexOf(shape);
    const isOwn = (label: string): boolean =>
      steps.some((step, i) =>
        step.op === "add-point"
          ? step.name === label
          : step.op === "draw-shape" && i < at && step.labels.includes(label),
      );
    const [known, open] = [shape.labels.filter(isOwn), shape.labels.filter((label) => !isOwn(label))];
    const last = steps.findLastIndex((step) => step.op === "add-point" && known.includes(step.name));
    const speaksOfOpen = (step: Intent2d): boolean =>
      listRefs(step).some(({ name }) => open.some((label) => name.includes(label)));
    if (
      known.length < 2 ||
      open.length === 0 ||
      last < at ||
      steps.slice(at + 1, last + 1).some(speaksOfOpen)
    )
      continue;
    steps = [...steps.slice(0, at), ...steps.slice(at + 1, last + 1), shape, ...steps.slice(last + 1)];
  }
  return steps;
}

/** A defined name itself, else the two that make it up: AB → A, B. */
function splitIntoDefined(name: string, definers: ReadonlyMap<string, Intent2d>): string[] {
  if (definers.has(name)) return [name];
  for (let cut = name.length - 1; cut > 0; cut--) {
    const parts = [name.slice(0, cut), name.slice(cut)];
    if (parts.every((part) => definers.has(part))) return parts;
  }
  return [];
}
