/**
 * Which names a step in space defines and which it needs. Steps are built in the order that this gives: rules write
 * them without regard to one another.
 *
 * Planes have names of their own, beside those of points and lines: here they begin with "plane:".
 */
import type { Intent3d } from "./intents3d";

/** Begins the name of a point that a question asks for and the statement leaves without one: it is shown as a mere dot. */
export const UNNAMED_POINT = "gp_";

const planeKey = (name: string): string => `plane:${name}`;

function intentDefinedNames3d(intent: Intent3d): readonly string[] {
  switch (intent.op) {
    case "plane":
      return [planeKey(intent.name)];
    case "connect":
      return [];
    default:
      return intent.name ? [intent.name] : [];
  }
}

/** Fields whose text is a word or the step's own name. */
const NON_REF_KEYS_3D = new Set(["op", "name", "flavor"]);
const PLANE_REF_KEYS_3D = new Set(["plane", "planeId", "plane1", "plane2", "refPlane"]);

function* namesIn(value: unknown, key: string): Generator<string> {
  if (typeof value === "string") yield PLANE_REF_KEYS_3D.has(key) ? planeKey(value) : value;
  else if (Array.isArray(value)) for (const item of value) yield* namesIn(item, key);
  else if (typeof value === "object" && value !== null) {
    for (const [field, inner] of Object.entries(value)) {
      if (!NON_REF_KEYS_3D.has(field)) yield* namesIn(inner, field);
    }
  }
}

/** Among all texts of the step, those that are names of other steps. */
function intentReferencedNames3d(intent: Intent3d, allDefinedNames: ReadonlySet<string>): string[] {
  return [...namesIn(intent, "")].filter((name) => allDefinedNames.has(name));
}

/** The same steps, each after those that define what it needs. Steps in a circle come last. */
export function orderIntents3d(intents: readonly Intent3d[]): Intent3d[] {
  const definers = definersOf(intents);
  const names = new Set(definers.keys());
  const firstSolid = intents.find(({ op }) => op === "hull");
  const needs = new Map(
    intents.map((intent) => {
      const needed = new Set(intentReferencedNames3d(intent, names).map((name) => definers.get(name)));
      if (intent.op === "cross-section") needed.add(firstSolid);
      needed.delete(undefined);
      needed.delete(intent);
      return [intent, needed] as const;
    }),
  );

  const order: Intent3d[] = [];
  let ready = intents.filter((intent) => needs.get(intent)?.size === 0);
  for (let next = ready.shift(); next; next = ready.shift()) {
    order.push(next);
    const freed = intents.filter((intent) => {
      const needed = needs.get(intent);
      return needed?.delete(next) && needed.size === 0;
    });
    ready = [...ready, ...freed];
  }
  const built = new Set(order);
  return [...order, ...intents.filter((intent) => !built.has(intent))];
}

/** Who defines each name: a point before anything else that has it. */
function definersOf(intents: readonly Intent3d[]): Map<string, Intent3d> {
  const definers = new Map<string, Intent3d>();
  const isPlace = ({ op }: Intent3d) => op === "add-point-3d";
  for (const intent of [...intents.filter(isPlace), ...intents.filter((step) => !isPlace(step))]) {
    for (const name of intentDefinedNames3d(intent)) {
      if (!definers.has(name)) definers.set(name, intent);
    }
  }
  return definers;
}
