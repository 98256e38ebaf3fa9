/**
 * The gate before a construction is solved and written: its form, its names,
 * what they refer to, and that nothing depends on itself. What passes becomes a
 * plane scene, each object after those it is built on.
 */
import * as z from "zod";
import {
  type ConstructionSpec,
  collectEntityRefs,
  ENTITY_KINDS,
  type EntityKind,
  emitEntity,
  entityName,
  entityRefs,
  isCircle,
  isPoint,
  REF_ROLE_TEXTS,
  REF_ROLES,
  type SpecEntity,
} from "./entities";
import { createEmptyScene, type SceneState } from "./scene";

export interface SpecError {
  code: "SCHEMA" | "DUPLICATE_NAME" | "UNKNOWN_REF" | "KIND_MISMATCH" | "CYCLE";
  message: string;
  /** Begins with an entity's name, but for SCHEMA with the list the fault is in. */
  path: string[];
  hint?: string;
}

// ---------------------------------------------------------------------------------------------------------------
// Its form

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

// ---------------------------------------------------------------------------------------------------------------

type TranspileResult = { ok: true; state: SceneState<"2d"> } | { ok: false; errors: SpecError[] };

/** Points first, then shapes, each in the order of its list. */
type SymbolTable = ReadonlyMap<string, SpecEntity>;

export function transpileSpec(value: unknown): TranspileResult {
  const parsed = SPEC_SCHEMA.safeParse(value);
  if (!parsed.success) {
    const issues = parsed.error.issues.map(({ message, path }) => ({ message, path: path.map(String) }));
    return { ok: false, errors: issues.map((issue) => ({ code: "SCHEMA", ...issue })) };
  }
  // The list of kinds hides from the checker which fields belong to which.
  const spec = parsed.data as unknown as ConstructionSpec;
  const { symbols, errors: duplicates } = buildSymbolTable(spec);
  const errors = [...duplicates, ...checkSpecReferences(spec, symbols), ...checkDependencyCycles(symbols)];
  return errors.length > 0 ? { ok: false, errors } : { ok: true, state: emitScene(symbols) };
}

export function buildSymbolTable(spec: ConstructionSpec): { symbols: SymbolTable; errors: SpecError[] } {
  const symbols = new Map<string, SpecEntity>();
  const errors: SpecError[] = [];
  for (const entity of [...spec.points, ...spec.shapes]) {
    const { name } = entity;
    if (symbols.has(name))
      errors.push({ code: "DUPLICATE_NAME", message: `Tên trùng: "${name}"`, path: [name] });
    else symbols.set(name, entity);
  }
  return { symbols, errors };
}

/** Every name must exist and be of the sort that its field asks for. */
function checkSpecReferences(spec: ConstructionSpec, symbols: SymbolTable): SpecError[] {
  return [...spec.points, ...spec.shapes].flatMap((entity) =>
    entityRefs(entity).flatMap(({ name, role, path: field }): SpecError[] => {
      const found = symbols.get(name);
      const path = [entity.name, field];
      const at = path.join(".");
      if (!found) return [{ code: "UNKNOWN_REF", message: `${at} tham chiếu "${name}" không tồn tại`, path }];
      if (REF_ROLES[role](found)) return [];
      const kind = isPoint(found) ? "point" : found.kind;
      const message = `${at}="${name}" sai kiểu (cần ${REF_ROLE_TEXTS[role]}, gặp ${kind})`;
      return [{ code: "KIND_MISMATCH", message, path }];
    }),
  );
}

/** Each cycle is told once, from whichever name the search came to it. */
function checkDependencyCycles(symbols: SymbolTable): SpecError[] {
  const errors: SpecError[] = [];
  const known = new Set<string>();
  const done = new Set<string>();
  const path: string[] = [];

  const report = (cycle: string[]): void => {
    const smallest = cycle.indexOf([...cycle].sort()[0] ?? "");
    const key = [...cycle.slice(smallest), ...cycle.slice(0, smallest)].join("→");
    if (known.has(key)) return;
    known.add(key);
    errors.push({
      code: "CYCLE",
      message: `Phụ thuộc vòng: ${cycle.join(" → ")}`,
      path: cycle,
      hint: "Kiểm tra lại quan hệ midpoint/perpFoot/intersection.",
    });
  };

  const visit = (name: string): void => {
    const entity = symbols.get(name);
    if (!entity || done.has(name)) return;
    path.push(name);
    for (const ref of collectEntityRefs(entity)) {
      const start = path.indexOf(ref);
      if (start < 0) visit(ref);
      else report(ref === name ? [name, name] : path.slice(start));
    }
    path.pop();
    done.add(name);
  };

  for (const name of symbols.keys()) visit(name);
  return errors;
}

/** Names so that each comes after all it depends on; else they keep their order. */
export const dependencyOrder = (symbols: SymbolTable): string[] =>
  orderByDependency([...symbols.keys()], (name) => {
    const entity = symbols.get(name);
    return entity ? collectEntityRefs(entity).filter((ref) => symbols.has(ref)) : [];
  });

/** A stable order; what hangs in a cycle comes last, as it stood. */
export function orderByDependency<T>(items: readonly T[], needs: (item: T) => readonly T[]): T[] {
  const placed = new Set<T>();
  let waiting = items.map((item) => ({ item, needs: needs(item) }));
  for (let before = -1; before !== placed.size; ) {
    before = placed.size;
    waiting = waiting.filter(({ item, needs }) => {
      if (needs.some((need) => !placed.has(need))) return true;
      placed.add(item);
      return false;
    });
  }
  return [...placed, ...waiting.map(({ item }) => item)];
}

/** A prefix for the kind and a running number: p1, p2, i1, s1, poly1, … */
function assignEntityIds(symbols: SymbolTable): Map<string, string> {
  const counts = new Map<string, number>();
  const ids = new Map<string, string>();
  for (const [name, { kind }] of symbols) {
    const { prefix } = ENTITY_KINDS[kind];
    const count = (counts.get(prefix) ?? 0) + 1;
    counts.set(prefix, count);
    ids.set(name, prefix + count);
  }
  return ids;
}

function emitScene(symbols: SymbolTable): SceneState<"2d"> {
  const ids = assignEntityIds(symbols);
  const idOf = (name: string): string => {
    const id = ids.get(name);
    if (id === undefined) throw new Error(`emit: id not assigned for "${name}"`);
    return id;
  };
  const isCircleName = (name: string): boolean => {
    const entity = symbols.get(name);
    return entity !== undefined && isCircle(entity);
  };
  const state = createEmptyScene("2d");
  for (const name of dependencyOrder(symbols)) {
    const object = emitEntity(symbols.get(name)!, idOf, isCircleName);
    state.objects.set(object.id, object);
    state.order.push(object.id);
  }
  state.counter = state.order.length;
  return state;
}
