/** The form a construction must have before anything else is asked of it. */
import * as z from "zod";
import { type ConstructionSpec, ENTITY_KINDS, type EntityKind, entityName } from "./entities";

const KINDS = Object.keys(ENTITY_KINDS) as EntityKind[];

function entitySchema(kind: EntityKind) {
  const fields: z.ZodRawShape = ENTITY_KINDS[kind].fields;
  const schema = z.object({ ...fields, name: entityName, kind: z.literal(kind) });
  if (kind === "arcMidpoint") return schema.refine(namesOneArc);
  return kind === "affine" ? schema.superRefine(checkCounts) : schema;
}

const namesOneArc = (arc: Record<string, unknown>): boolean => !arc.containing || !arc.notContaining;

/** Every weight belongs to a point; a wrong count is told at the list it is in. */
function checkCounts(affine: Record<string, unknown>, context: z.RefinementCtx): void {
  const countOf = (list: unknown): number | null => (Array.isArray(list) ? list.length : null);
  const count = countOf(affine.points);
  for (const path of ["weights", "rot"]) {
    const given = countOf(affine[path]);
    if (given === null || given === count) continue;
    const message = `affine "${affine.name}": ${path}.length (${given}) phải bằng points.length (${count})`;
    context.addIssue({ code: "custom", path: [path], message });
  }
}

const listOf = (kinds: readonly EntityKind[]) => {
  const [first, ...rest] = kinds.map(entitySchema);
  return z.array(z.discriminatedUnion("kind", [first!, ...rest]));
};
const isPointKind = (kind: EntityKind): boolean => ENTITY_KINDS[kind].role === "point";

const SPEC_SCHEMA = z.object({
  version: z.literal(1),
  points: listOf(KINDS.filter(isPointKind)),
  shapes: listOf(KINDS.filter((kind) => !isPointKind(kind))).default([]),
});

interface SchemaIssue {
  message: string;
  /** From the root of the construction. */
  path: string[];
}

export function parseSpec(value: unknown): { spec: ConstructionSpec } | { issues: SchemaIssue[] } {
  const result = SPEC_SCHEMA.safeParse(value);
  // The list of kinds hides from the checker which fields belong to which.
  if (result.success) return { spec: result.data as unknown as ConstructionSpec };
  return { issues: result.error.issues.map(({ message, path }) => ({ message, path: path.map(String) })) };
}
