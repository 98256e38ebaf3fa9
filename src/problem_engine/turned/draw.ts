/**
 * Solids that a plane figure sweeps. The figure is drawn first, by the readers of the plane; then it stands upright about its axis, its
 * sides sweep what they sweep, and what is told of the solid goes on from there.
 */
import { cross, distance, dot, length, sub } from "../../common/vec3";
import type { PartialTodo } from "../checks/plane-figure/messages";
import type { Drawn as FollowedFigure } from "../dragging/let-follow";
import { splitClauses3d } from "../front/clauses/space";
import { normalizeProblemText3d } from "../front/space";
import { tellInOrder, tellInPieces } from "../front/typed";
import { isTurnedInSpace } from "../front/wordings/turned";
import { drawWorded } from "../plane/whole-figure";
import type { SceneState } from "../plane_model/scene";
import { drawWhole } from "../solids/from-nothing";
import { tellingIn } from "../solids/questions";
import { findUnsettled, type Goal } from "../solids/unsettled";
import { placeWhole } from "../solids/whole-figure";
import { readWhole, type Told, type Whole } from "../solids/whole-story";
import { findMissingSolid } from "../space_figure/audit";
import { buildScene3d } from "../space_figure/build";
import { findUnsound } from "../space_figure/soundness";
import { type Intent3d, makeConnect3dIntent, makePolygonIntent } from "../space_model/intents3d";
import { hasTip } from "../story/bodies";
import { lookupIn } from "../story/places";
import type { Story } from "../story/story";
import { isKind, isPoint, type Lookup, type Point, type Thing } from "../story/things";
import { isMentioned } from "../text/labels";
import { namesIn } from "../text/say";
import { type AxisTold, axisOf } from "./axis";
import { Held } from "./held";
import { roundsIn, Sweep, type Turned } from "./sweep";
import { isAll, polygonsIn, type TurnedStatement, type Turning, takeApart } from "./told";

interface DrawnTurned {
  readonly scene: SceneState<"3d">;
  readonly followed: FollowedFigure;
  /** What the figure sweeps about further axes */
  readonly others: readonly SceneState<"3d">[];
  /** What the figure lacks, if anything */
  readonly todo: PartialTodo | undefined;
}

/** What of the figure turns */
function turnedIn(turning: Turning, { hasBall, statement }: TurnedStatement, story: Story): Turned {
  // A polygon counts only if the story knows each of its corners as a point. If none is left and
  // no circle is named, all flat shapes turn; if only a circle is named, no polygon does.
  const named = polygonsIn(turning, statement).map((names) => names.map((name) => story.find(name, "point")));
  const polygons = named.filter((corners): corners is Point[] => corners.every(isPoint));
  const flat = story.shapes.filter(({ isSolid }) => !isSolid).map(({ corners }) => corners);
  const [isWhole, hasRound] = [isAll(turning), /tròn/u.test(turning.subject)];
  return {
    polygons: isWhole || (polygons.length === 0 && !hasRound) ? flat : polygons,
    rounds: isWhole || hasRound || hasBall ? roundsIn(story) : [],
  };
}

const SAME = 1e-5;
/**
 * Directions must be parallel, either way round, and the step between the two starting points must
 * run along the line. From the origin along z, a line through (0, 0, 5) is the same one, while a
 * parallel through (1, 0, 0) misses by 1.
 */
const areOneLine = (one: Thing<"line">, other: Thing<"line">, at: Lookup): boolean => {
  const { at: start, along } = at(one);
  const reach = cross(sub(at(other).at, start), along);
  return length(cross(at(other).along, along)) < SAME && length(reach) < SAME * Math.max(1, length(start));
};

/** Of so many solids a figure shows each. */
const MOST = 3;

/**
 * Turnings about one line sweep a single solid together.
 */
interface Group {
  readonly axis: Thing<"line">;
  readonly turnings: Turning[];
}
/** By their axes, in the order in which they are told; null where nobody knows one of them. */
function groupsOf(turnings: readonly Turning[], axes: readonly AxisTold[], story: Story, at: Lookup) {
  // Axes told as AB, CD, AB give two groups, the first with two turnings. `axes` has to run
  // parallel to `turnings`, and a single axis that can't be found gives up the whole drawing.
  const groups: Group[] = [];
  for (const [i, turning] of turnings.entries()) {
    const axis = axes[i]!.find(story, at);
    if (!axis) return null;
    const known = groups.find((group) => areOneLine(group.axis, axis, at));
    if (known) known.turnings.push(turning);
    else groups.push({ axis, turnings: [turning] });
  }
  return groups;
}

/**
 * Clauses are later compared as strings with those in `without`, so every caller has to get them
 * through this same normalizing and splitting.
 */
const clausesOf = (turnings: readonly Turning[]): string[] => {
  const text = turnings.flatMap(({ solid }) => solid).join(". ");
  return tellingIn(splitClauses3d(normalizeProblemText3d(`${text}.`)));
};

/** Sweeps the solid, and reads what is told of it. */
function readSolid(
  { axis, turnings }: Group,
  statement: TurnedStatement,
  story: Story,
  at: Lookup,
  without: readonly string[],
): Told | null {
  const turned = turnings.map((turning) => turnedIn(turning, statement, story));
  const ends = namesIn(turnings[0]!.axis).map((name) => story.find(name, "point"));
  const figure = {
    polygons: turned.flatMap(({ polygons }) => polygons),
    rounds: turned.flatMap(({ rounds }) => rounds),
  };
  // The story is shared by all groups, so what an earlier group swept is cleared before the next
  // sweep.
  story.swept.splice(0);
  if (!new Sweep(story, at, axis, figure, ends.find(isPoint)).run(figure)) return null;
  const left = clausesOf(turnings).filter((clause) => !without.includes(clause));
  // Nothing is told of the solid, or all of it has been set aside: the swept shape alone is
  // enough, which differs from the null of a failed sweep.
  if (left.length === 0) return { whole: null, unread: [] };
  const told = readWhole(left, { earlier: story });
  if (told.whole) return told;
  // If none of the unread clauses is among `left`, all of `left` is blamed. Either way the caller
  // gets clauses that are not yet in `without`, so each new attempt has fewer to read.
  const unread = told.unread.filter(({ clause }) => left.includes(clause));
  return {
    whole: null,
    unread: unread.length > 0 ? unread : left.map((clause) => ({ clause, unknown: [] })),
  };
}

/**
 * `without` are sentences on the solid that nobody has understood: the figure is a part. Of several axes `lead` is the number of the one that
 * counts; what is told of the other solids counts, too.
 */
export function drawTurned(
  statement: string,
  goals: readonly Goal[] = [],
  without: readonly string[] = [],
  lead = 0,
): DrawnTurned | undefined {
  const told = isTurnedInSpace(statement) ? takeApart(statement) : null;
  if (!told) return undefined;
  const given = told.plane.join(". ");
  const axes = told.turnings.map((turning) => axisOf(turning, given));
  // Sentences that the axes add, such as "AB = 3 cm", go in once even if several turnings bring
  // the same one.
  const plane = `${[given, ...new Set(axes.flatMap(({ sentence }) => sentence ?? []))].join(". ")}.`;
  const drawn = drawWorded([...new Set([tellInPieces(plane), tellInOrder(plane)])]);
  if (!drawn.ok) return undefined;
  const { story } = drawn.whole;
  const held = new Held(story, drawn.whole.size, drawn.at);
  const groups = groupsOf(told.turnings, axes, story, drawn.at);
  if (!groups) return undefined;
  // Moves the chosen group to the front: with `lead` 1, groups 0, 1, 2 become 1, 0, 2. The loop
  // below keeps the solid of the first one only.
  groups.unshift(...groups.splice(lead, 1));
  const isRound = roundsIn(story).length > 0;
  story.isFlat = false;
  let { size, points } = drawn.whole;
  for (const [i, group] of groups.entries()) {
    // `floor` is replaced as a whole, so its reference is enough, but `peaks` is restored in place
    // and needs a copy.
    const [count, floor, peaks] = [story.things.length, story.floor, [...story.peaks]];
    const solid = readSolid(group, told, story, drawn.at, without);
    const unread = solid?.unread.map(({ clause }) => clause) ?? [];
    if (!solid) return undefined;
    // Starts again from the statement, because this story has already been changed by the reading
    // that failed.
    if (unread.length > 0) return drawTurned(statement, goals, [...without, ...unread], lead);
    if (solid.whole) points = solid.whole.points;
    // The first size other than 1 wins: if the plane figure has 1 and a solid gives 5, later
    // solids no longer change it.
    if (solid.whole && size === 1) size = solid.whole.size;
    if (i === 0) continue;
    // One figure shows one solid; what is told of the others counts.
    story.floor = floor!;
    story.peaks.splice(0, Infinity, ...peaks);
    // Bodies and spheres of a further solid are taken out again, while other things its sentences
    // brought in stay in the story.
    story.things.splice(
      count,
      Infinity,
      ...story.things.slice(count).filter((one) => !isKind(one, "body", "sphere")),
    );
  }
  // Has to come before `points` is filtered, because it blanks the names of the points that are to
  // be dropped.
  const hidden = hideNames(story, points, statement, drawn.at);
  const whole = {
    ...drawn.whole,
    points: points.filter(({ name }) => name),
    clauses: [statement],
    size,
    isRound: isRound || story.things.some((one) => isKind(one, "sphere")),
  };
  raise(whole, held);
  // Tried first with the places that `raise` may have held, then once more after their release if
  // that gives no figure.
  const asHeld = drawWhole(whole);
  held.release();
  const figure = asHeld ?? drawWhole(whole);
  const isPart = without.length > 0;
  const scene = figure ? build(whole, figure, isPart ? "" : statement, hidden) : undefined;
  // The second attempt leaves out every clause on every solid. `isPart` is then true, so it can't
  // come back here.
  const all = groups.flatMap(({ turnings }) => clausesOf(turnings));
  // What was understood but can't be true was misunderstood.
  if (!scene && !isPart && all.length > 0) return drawTurned(statement, goals, all, lead);
  // Only the call with `lead` 0 draws the other solids, so these calls don't branch further. Three
  // axes lead to two more drawings, with `lead` 1 and 2.
  const areAsked = scene && lead === 0 && !isPart && groups.length <= MOST;
  const drawnToo = (areAsked ? groups.slice(1) : []).map((_, i) =>
    drawTurned(statement, goals, without, i + 1),
  );
  const others = drawnToo.flatMap((one) => (one && !one.todo ? one.scene : []));
  // It is all or none: if one of two further solids is missing or only a part, the sentences of
  // both are reported as uncovered and `others` is returned empty.
  const lacking = lead > 0 || others.length === groups.length - 1 ? [] : groups.slice(1);
  const untold = lacking.flatMap(({ turnings }) => turnings.map(({ sentence }) => sentence));
  const open = figure ? findUnsettled(goals, whole, held.lookup(figure.at)) : [];
  const uncovered = [...new Set([...without, ...untold])].map((text) => ({ text }));
  const isWhole = uncovered.length + open.length === 0;
  if (!figure || !scene) return undefined;
  return {
    scene,
    followed: { ...figure.followed, at: held.lookup(figure.at) },
    others: untold.length > 0 ? [] : others,
    todo: isWhole ? undefined : { uncovered, unread: open },
  };
}

/** Readers of the plane name what the statement leaves without a name; tips and centres get the usual letters instead. */
function hideNames(story: Story, points: readonly Point[], statement: string, at: Lookup): Set<string> {
  // A point the statement doesn't mention loses its name if it lies on the axis, which changes the
  // story's own point. Elsewhere it keeps the name, since steps may refer to it, and is only made
  // invisible.
  const hidden = new Set<string>();
  for (const point of points) {
    if (isMentioned(statement, point.name)) continue;
    if (isOnAxis(story, point, at)) point.name = "";
    else hidden.add(point.name);
  }
  return hidden;
}
/**
 * Measures how far the point lies from `start` towards `aside`. With these at (0, 0) and (1, 0), a
 * point at (0, 3) gives 0 and is on the axis, one at (2, 3) gives 2. `story.floor` must be set by
 * then.
 */
const isOnAxis = ({ floor }: Story, point: Point, at: Lookup): boolean => {
  const [start, aside] = floor!.map(at);
  return Math.abs(dot(sub(at(point), start!), sub(aside!, start!))) < SAME;
};

/** A flatter cone hides behind its own rim; one that stands alone is usually higher. */
const [LEAST_SLOPE, ALONE] = [0.55, 1.2];
/** Where the statement leaves that open, its cones are steep enough to be seen. */
function raise({ story, points, size }: Whole, held: Held): void {
  // Height over radius: a cone of height 2 and radius 4 has 0.5, below both limits.
  const slopeOf = (cone: Thing<"body">, at: Lookup) =>
    distance(at(cone).low, at(cone).high) / at(cone).radius;
  const now = lookupIn(new Map());
  const least = story.bodies.length > 1 ? LEAST_SLOPE : ALONE;
  // Only the flattest cone is corrected, and nothing moves if all are steep enough.
  const [flat] = story.bodies
    .filter((body) => hasTip(body) && slopeOf(body, now) < least)
    .toSorted((one, other) => slopeOf(one, now) - slopeOf(other, now));
  if (!flat) return;
  held.release();
  // A condition for this one placing: it is met when the slope equals `least`. It is popped
  // straight afterwards, or later placings would treat it as told.
  story.conditions.push({ things: [flat], dimension: 0, misses: (at) => [slopeOf(flat, at) - least] });
  const raised = placeWhole(story, points, size);
  story.conditions.pop();
  // If the story can't be placed with that slope, the present places are held instead.
  held.hold(raised ?? held.lookup(now));
}

function build(
  { story }: Whole,
  drawn: NonNullable<ReturnType<typeof drawWhole>>,
  statement: string,
  hidden: ReadonlySet<string>,
): SceneState<"3d"> | undefined {
  // Only flat shapes whose corners all have visible names are outlined.
  const polygons = story.shapes
    .filter(({ isSolid }) => !isSolid)
    .map(({ corners }) => corners.map(({ name }) => name))
    .filter((names) => names.every((name) => name && !hidden.has(name)));
  // Hidden points stay among the steps, since others may build on them. Polygons and lines come
  // after the steps that add their points.
  const steps: Intent3d[] = [
    ...drawn.steps.map((step) =>
      step.op === "add-point-3d" && hidden.has(step.name) ? { ...step, visible: false } : step,
    ),
    ...polygons.map((vertices) => makePolygonIntent({ vertices })),
    ...drawn.lines.map(([from, to]) => makeConnect3dIntent(from, to)),
  ];
  // A step that can't be built throws; that counts like a scene refused by the two checks, and
  // `drawTurned` may then try again without the clauses on the solids.
  try {
    const scene = buildScene3d(steps);
    return findUnsound(statement, scene) || findMissingSolid(statement, scene) ? undefined : scene;
  } catch {
    return undefined;
  }
}
