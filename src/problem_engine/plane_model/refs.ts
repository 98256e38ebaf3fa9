/**
 * Which fields of a record name something, and what: read by the steps of a
 * construction and by its entities alike.
 */

/** Fields by role. A list field means each element, a nested table a nested record. */
export interface RefTable<Role extends string> {
  readonly [field: string]: Role | RefTable<Role>;
}

/** `path` tells where the name stands: "vertices[2]", "distance.circle". */
type RefVisitor<Role extends string> = (name: string, role: Role, path: string) => string;

/** The record with each name it refers to replaced by what `visit` returns. */
export function mapRefFields<Role extends string>(
  record: object,
  refs: RefTable<Role>,
  visit: RefVisitor<Role>,
  prefix = "",
): Record<string, unknown> {
  const mapValue = (value: unknown, role: Role | RefTable<Role>, path: string): unknown => {
    if (Array.isArray(value)) return value.map((element, i) => mapValue(element, role, `${path}[${i}]`));
    if (typeof role !== "string")
      return value instanceof Object ? mapRefFields(value, role, visit, `${path}.`) : value;
    return typeof value === "string" ? visit(value, role, path) : value;
  };
  const entries = Object.entries(record).map(([field, value]) => {
    const role = refs[field];
    return [field, role === undefined ? value : mapValue(value, role, prefix + field)];
  });
  return Object.fromEntries(entries);
}

export interface Ref<Role extends string> {
  name: string;
  role: Role;
  path: string;
}

/** The names a record refers to, in the order of its fields. */
export function listRefFields<Role extends string>(record: object, refs: RefTable<Role>): Ref<Role>[] {
  const found: Ref<Role>[] = [];
  mapRefFields(record, refs, (name, role, path) => {
    found.push({ name, role, path });
    return name;
  });
  return found;
}
