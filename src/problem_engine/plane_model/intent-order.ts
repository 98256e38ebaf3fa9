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

/** A defined name itself, else the two that make it up: AB → A, B. */
function splitIntoDefined(name: string, definers: ReadonlyMap<string, Intent2d>): string[] {
  if (definers.has(name)) return [name];
  for (let cut = name.length - 1; cut > 0; cut--) {
    const parts = [name.slice(0, cut), name.slice(cut)];
    if (parts.every((part) => definers.has(part))) return parts;
  }
  return [];
}
