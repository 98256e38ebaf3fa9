/** Plane figures of which the rules know too little are drawn from what was read word by word, where nothing of the statement breaks. */
import { sub } from "../../../common/vec2";
import type { Vec3 } from "../../../common/vec3";
import { findFaults } from "../../plane_figure/last-checks";
import type { PartialTodo } from "../../plane_figure/messages";
import { checkNamedPoints2d } from "../../plane_figure/named-points";
import { normalizeStatement, recognizeProblemText2d } from "../../plane_figure/recognise";
import { listRights, readTold, type Told } from "../../plane_figure/told";
import type { ConstructionSpec } from "../../plane_model/entities";
import { unit } from "../../plane_model/geometry";
import { Resolver2d } from "../../plane_model/resolver";
import { NAME_END, NAME_START } from "../../text/labels";
import { about } from "../../text/phrase";
import { findBrokenAt } from "../on-solids/agree";
import type { Whole } from "../on-solids/whole-story";
import type { Story } from "../things/story";
import { canBeSought, isKind, openForm, openParts, type Point, type Thing } from "../things/things";
import { buildWorded, type Worded } from "./draw";
import { readPlane } from "./read";

/** The statement in each order in which it may be understood, the one that was typed first. */
type Tellings = readonly string[];

/** "Ax" */
const RAY = /^[A-Z][a-z]'?$/;
/** "d" */
const LETTER = /^[a-zΔ]\d?'?$/u;

/** Whether all that was read word by word holds in a figure; undefined where not every word was understood. */
export function holdsWords(tellings: Tellings, dsl: ConstructionSpec): boolean | undefined {
  const whole = tellings.reduce<Whole | null>(
    (known, told) => known ?? readPlane(normalizeStatement(told)).whole,
    null,
  );
  if (!whole) return undefined;
  // The rules draw half a circle where the other points are.
  if (whole.story.things.some(({ arc }) => arc?.isToldOutside)) return false;
  const resolver = new Resolver2d(dsl);
  const places = dsl.points.flatMap(({ name }) => {
    const place = resolver.point(name);
    return place ? [[name, { ...place, z: 0 }] as const] : [];
  });
  const wayOf = (ray: string) => {
    const [from, to] = resolver.line(ray) ?? [resolver.point(ray.charAt(0)), resolver.point(ray.slice(1))];
    return from && to ? { ...unit(sub(to, from)), z: 0 } : undefined;
  };
  const rays = whole.story.things.flatMap(({ kind, name }) =>
    kind === "line" && RAY.test(name) ? name : [],
  );
  const ways = rays.map((ray) => [ray, wayOf(ray)] as const);
  if (ways.some(([, way]) => !way)) return false;
  const lines = whole.story.things.flatMap(({ kind, name }) => {
    const [from, to] = (kind === "line" && LETTER.test(name) && resolver.line(name)) || [];
    return from && to
      ? [[name, { at: { ...from, z: 0 }, along: { ...unit(sub(to, from)), z: 0 } }] as const]
      : [];
  });
  const drawn = { ways: new Map(ways as [string, Vec3][]), lines: new Map(lines) };
  return findBrokenAt(whole, new Map(places), [], drawn).length === 0;
}

/** How many numbers a story leaves open; where people and things come in, more may be meant than is told. */
const opennessOf = ({ things, conditions, isOfLife }: Story): number =>
  things.reduce((sum, one) => sum + (one.isOpen && canBeSought(one) ? openForm(one).size : 0), 0) -
  conditions.length +
  (isOfLife ? 0.5 : 0);

/**
 * The telling that says most comes first. Where no figure has all that was typed, another telling leaves something out and would give
 * a wrong one.
 */
export function drawWorded(tellings: Tellings): Worded | undefined {
  const known = tellings.flatMap((told, i) => {
    const { whole } = readPlane(normalizeStatement(told));
    return whole && !hasLooseEnd(whole, told)
      ? { told, whole, isTyped: i === 0, rest: opennessOf(whole.story) }
      : [];
  });
  for (const { told, whole, isTyped } of known.toSorted((one, other) => one.rest - other.rest)) {
    const worded = buildWorded(whole);
    const facts = worded && readSound(told, worded.dsl);
    if (facts) return { ...worded, rights: [...worded.rights, ...listRights(facts)] };
    if (isTyped) return undefined;
  }
  return undefined;
}

/** The most clauses that are left out one after the other. */
const MOST_LEFT = 8;

/** What the clauses that were understood give of a figure, and the others. */
export function drawWordedPart(problem: string): { worded: Worded; todo: PartialTodo } | undefined {
  const told = normalizeStatement(problem);
  let left: readonly string[] = [];
  for (let round = 0; round < MOST_LEFT; round++) {
    const { whole, unread } = readPlane(told, left);
    const worded = whole && !hasLooseEnd(whole, told) ? buildWorded(whole) : undefined;
    if (worded && readSound(problem, worded.dsl, true)) {
      const { givens, known } = recognizeProblemText2d(problem);
      const missingNamed = checkNamedPoints2d(`${givens}. ${known}`, worded.dsl);
      return { worded, todo: { uncovered: left.map((text) => ({ text })), missingNamed } };
    }
    const more = unread.map(({ clause }) => clause);
    left = [...left, ...more];
    if (more.length === 0) return undefined;
  }
  return undefined;
}

/** "H là trực tâm AD, BE, CF" names D only as an end, and nothing tells where it stands: what did has been passed over. */
function hasLooseEnd({ story, points }: Whole, told: string): boolean {
  const held = openParts([
    ...[...story.conditions, ...story.choices].flatMap(({ things }) => things),
    ...story.shapes.flatMap(({ corners }) => corners),
  ]);
  const isLoose = (point: Point) => point.isOpen && !held.has(point) && !STANDS_ALONE(point.name).test(told);
  // "AC tạo với bờ góc 60°" tells nothing where no other line or point has to do with that bank.
  const isBank = (thing: Thing) => thing.kind === "line" && !thing.name && thing.data !== null;
  const ties = [
    ...story.conditions.map(({ things }) => things),
    ...story.things.flatMap(({ formula }) => (formula ? [formula.parts] : [])),
  ];
  const isFree =
    !story.ground && story.things.some(isBank) && ties.filter((things) => things.some(isBank)).length < 2;
  // "M nằm trên đường tròn nào? Gọi tâm là S": nobody has understood which circle.
  const isAdrift = (one: Thing) =>
    isKind(one, "circle") && ![...openParts([story.centre(one)])].some((part) => held.has(part));
  if (story.conditions.length > 0 && story.things.some(isAdrift)) return true;
  return story.shapes.length > 0 && (isFree || points.some(isLoose));
}
const STANDS_ALONE = about`${NAME_START}$1${NAME_END}|đoạn(?: thẳng)? [^.;]{0,20}$1`;

/** What the statement tells of lengths and angles, where all of it holds in the figure. */
function readSound(problem: string, dsl: ConstructionSpec, isPart = false): Told["facts"] | undefined {
  const { givens, known } = recognizeProblemText2d(problem);
  const told = readTold(`${givens}. ${known}`, "", dsl);
  const named = isPart ? { givens: "", known: "" } : { givens, known };
  const faults = findFaults({ read: [], intents: [], dsl, told, ...named });
  return faults.length === 0 ? told.facts : undefined;
}
