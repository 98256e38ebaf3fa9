/** All that a statement tells of things in free space: what its clauses say, and what goes without saying. */
import { splitClauses3d } from "../../front/clauses/space";
import { all, anyCase, named, phrase } from "../../text/phrase";
import { normalizeLabel, PLANE_NOUN_PATTERN, PLANE_SYMBOL_PATTERN } from "../words";
import { readSaying } from "./sayings";
import { isAbout } from "./state";
import {
  isSame,
  isSegment,
  on,
  pointOf,
  type Relation,
  type Saying,
  segmentOf,
  type Thing,
  type ToldPolygon,
} from "./things";

const RELATES = anyCase`thuộc|nằm|∈|∉|⊂|cắt|song~song|//|∥|vuông~góc|⊥|lấy|chọn|hình~chiếu|góc~giữa`;
/** Not the commas of a list of names. */
const BETWEEN_PARTS = /;|,(?=\s*\p{Ll}{2})|(?<![A-Z]['\d]?),(?=\s*[A-Z])/u;
const PLACES = phrase`^(?![^.;]{0,12}(?:[Tt]ìm|[Xx]ác định|[Cc]hứng))[^.;]{0,80}?[A-Za-z]['\d]? (?:không )?(?:thuộc|nằm|[∉⊂⊄]) `;
const NAMED_PLANE = phrase`${PLANE_NOUN_PATTERN}~\(${named("name", PLANE_SYMBOL_PATTERN)}\)`;

/** All clauses that are read, one after the other. Null when one that places something would be lost. */
export function readAll(text: string): (Saying & { readonly spans: readonly string[] }) | null {
  const things: Thing[] = [];
  const relations: Relation[] = [];
  const polygons = new Map<string, ToldPolygon>();
  const spans: string[] = [];
  const known = new Set<string>();
  /** Nothing is told twice. */
  const add = <Item>(list: Item[], items: readonly Item[], keyOf: (item: Item) => unknown) => {
    for (const item of items) {
      const key = JSON.stringify(keyOf(item));
      if (!known.has(key)) list.push(item);
      known.add(key);
    }
  };
  const addThings = (...found: readonly Thing[]) => add(things, found, ({ kind, name }) => [kind, name]);
  const take = (part: string): boolean => {
    const saying = readSaying(part, { things, relations, polygons: [...polygons.values()] });
    if (!saying) return false;
    spans.push(part);
    addThings(...saying.things);
    add(relations, saying.relations, (relation) => relation);
    for (const polygon of saying.polygons) {
      // Its centre may be told later.
      const key = polygon.labels.join();
      const told = polygons.get(key);
      polygons.set(key, { ...told, ...polygon, ...(told && !isPlain(told) ? { words: told.words } : {}) });
    }
    return true;
  };
  for (const { text: clause, hasGeometry } of splitClauses3d(text)) {
    if (take(clause)) continue;
    // No rule answers for a clause without a word of geometry.
    if (!hasGeometry && PLACES.test(clause)) return null;
    // "Lấy A thuộc (P), vẽ AH ⊥ d": a part of a clause may be another rule's.
    for (const part of clause.split(BETWEEN_PARTS)) if (RELATES.test(part)) take(part.trim());
  }
  // Others may speak of a plane without a place: "H là hình chiếu của A lên mặt phẳng (P)".
  addThings(
    ...all(NAMED_PLANE, text).map(({ name }): Thing => ({ kind: "plane", name: normalizeLabel(name) })),
  );
  const planes = things.filter(({ kind }) => kind === "plane");
  const shaped = [...polygons.values()];
  for (const { things: more, relations: implied } of [
    ...shaped.map((polygon) => planeUnder(polygon, relations)),
    ...(planes.length === 2 ? relations : []).map((relation) => edgeBetween(relation, relations)),
    ...relations.map((relation) => triangleUnder(relation, { things, relations }, text)),
  ]) {
    addThings(...more);
    relations.push(...implied);
  }
  return { things, relations, polygons: shaped, spans };
}

// ---------------------------------------------------------------------------------------------------------------
// What goes without saying

type Implied = Omit<Saying, "polygons">;
const NOTHING: Implied = { things: [], relations: [] };

export const holdersOf = (label: string, relations: readonly Relation[]): Thing[] =>
  relations.flatMap(({ kind, one, other }) => (kind === "on" && isAbout(one, pointOf(label)) ? [other] : []));
const commonHolders = (labels: readonly string[], relations: readonly Relation[]): Thing[] =>
  holdersOf(labels[0] ?? "", relations).filter((holder) =>
    labels.every((label) => holdersOf(label, relations).some((other) => isSame(other, holder))),
  );

const isPlain = ({ words }: ToldPolygon): boolean => PLAIN.test(words?.trim() ?? "");
const PLAIN = phrase`^(?:(?:tam|tứ) giác|[Δ∆])?$`;

export const isInscribed = (labels: readonly string[], relations: readonly Relation[]): boolean =>
  commonHolders(labels, relations).some(({ kind }) => kind === "circle");

/** Two planes that meet are drawn with their edge, although it has no name; among more planes it would only confuse. */
function edgeBetween({ kind, one, other }: Relation, relations: readonly Relation[]): Implied {
  const planes = [one, other];
  const holds = (line: Thing) => (plane: Thing) =>
    relations.some((told) => told.kind === "on" && isSame(told.one, line) && isSame(told.other, plane));
  const isTold = relations.some(
    ({ one: line }) => line.kind === "line" && !isSegment(line) && planes.every(holds(line)),
  );
  const doMeet = ["meeting", "perpendicular", "angle"].includes(kind);
  if (!doMeet || isTold || planes.some((plane) => plane.kind !== "plane" || plane.points)) return NOTHING;
  const edge: Thing = { kind: "line", name: `?${[one.name, other.name].sort().join("_")}` };
  return { things: [edge], relations: planes.map((plane) => on(edge, plane)) };
}

/** A polygon lies in some plane, and its centre with it. */
function planeUnder({ labels, centre, words }: ToldPolygon, relations: readonly Relation[]): Implied {
  if (words === null) return NOTHING;
  const told = commonHolders(labels, relations).find(({ kind }) => kind === "plane");
  const plane = told ?? { kind: "plane", name: labels.join(""), points: labels };
  const others = [...(told ? [] : labels), ...(centre ? [centre] : [])];
  return { things: [plane], relations: others.map((label) => on(pointOf(label), plane)) };
}

/** "AB tạo với (P) góc 30°": it rises from the plane, and the foot under its other end shows the angle. */
function triangleUnder(
  { kind, one, other }: Relation,
  { things, relations }: Implied,
  text: string,
): Implied {
  const [segment, plane] = isSegment(one) ? [one, other] : [other, one];
  if (kind !== "angle" || !isSegment(segment) || plane.kind !== "plane") return NOTHING;
  const ends = segment.points ?? [];
  const isTold = (label: string) => relations.some((told) => isSame(told.one, pointOf(label)));
  const low =
    ends.find((label) => holdersOf(label, relations).some((holder) => isSame(holder, plane))) ??
    ends.find((label) => !isTold(label));
  const high = ends.find((label) => label !== low);
  const hasFoot = relations.some(
    (told) => told.kind === "perpendicular" && isAbout(told.one, pointOf(high ?? "")),
  );
  if (!low || !high || (isTold(low) && hasFoot)) return NOTHING;
  const rises = on(pointOf(low), plane);
  if (hasFoot) return { things: [], relations: [rises] };
  const isFirst = !relations.some((told) => told.kind === "angle" && told.one !== one) && !NAMES_H.test(text);
  const foot = isFirst ? "H" : `?${things.length}${high}`;
  const [drop, shadow] = [segmentOf(high, foot), segmentOf(low, foot)];
  return {
    things: [pointOf(foot), drop, shadow],
    relations: [rises, on(pointOf(foot), plane), { kind: "perpendicular", one: drop, other: plane }],
  };
}
const NAMES_H = phrase`H(?!\p{Ll})`;
