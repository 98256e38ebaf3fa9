/**
 * Points that only conditions hold in their place: "I nằm trên đường thẳng qua M song song với SA sao cho IA = IS", "H nằm trong tam
 * giác ABC sao cho góc AHB = 150°". No construction leads there: the place is searched for by the facts that the statement tells of
 * the point, and the finished figure is held against them as always.
 */
import { minimizeSquares } from "../../calc/least-squares";
import { add, distance, dot, scale, sub, type Vec3 } from "../../common/vec3";
import type { SpaceContext, SpaceRule } from "../rules/space-rule";
import { LayoutWork } from "../solids/layout-work";
import type { MetricConstraint } from "../solids/metric-facts";
import { estimateScale, residualsOf, type SolidLayout } from "../solids/residuals";
import { extractFigureFacts } from "../solids/solid-facts";
import { centroid3D, normalOf, unit } from "../space_model/geometry";
import { makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, listPointLabels, NAME_END } from "../text/labels";
import { all, cap, either, type Found, named, opt, phrase } from "../text/phrase";
import { eachSpaceClause, type Reading } from "./claims";
import { labelsOf } from "./lines-and-planes";
import { LABEL_START, SEGMENT, TRIANGLE_WORD } from "./point-words";
import { type Sketch, sketchOf } from "./sketch";
import { normalizeLabel } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Words

const LABEL = DOUBLE_PRIMED();
const VERB = ["gọi", "lấy", "chọn", "cho", "dựng", "xét"].map(cap).join("|");
/**
 * Every part is optional, so a clause that names the point with its bare label is read as well.
 */
const LEAD = `(?:(?:${VERB}) )?(?:một )?(?:${cap("điểm")} )?`;
const FACE = `(?:${LABEL}){3,4}`;
const PARALLEL = "(?:song song(?: với)?|//|∥)";
const PERPENDICULAR = "(?:vuông góc(?: với)?|⊥)";
const ON = "(?:thuộc|(?:nằm )?(?:trên|trong))";
/**
 * The alternatives are a named polygon's inside, a plane by its points, the base, and a line
 * through a point. The last also needs a direction, parallel to a segment or perpendicular to a
 * plane.
 */
const WHERE = either(
  `${ON} (?:miền trong (?:của )?)?(?:${TRIANGLE_WORD}|[Δ∆]|tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)) ${named("inside", FACE)}${NAME_END}`,
  `${ON} (?:mặt phẳng |mặt |mp )?\\(${named("plane", FACE)}\\)`,
  `${ON} ${named("base", "(?:mặt (?:phẳng )?)?đáy")}(?!\\p{L})`,
  `${ON} đường thẳng (?:${opt("[a-zΔ]")})?(?:đi )?qua (?:điểm )?${named("through", LABEL)}${NAME_END}(?: và|,)? (?:${PARALLEL}~${opt("đường thẳng|cạnh")}${named("along", SEGMENT)}${NAME_END}|${PERPENDICULAR}~${opt("mặt phẳng|mp")}(?:\\(${named("across", FACE)}\\)|${named("ground", "(?:mặt (?:phẳng )?)?đáy")}))`,
);
const SO_THAT = "(?:~,)?(?: và)? (?:sao cho|thỏa(?: mãn)?|mà|để|với|có)";
/**
 * Place and condition are both optional here, so readHeldPoints must drop matches that have
 * neither. The condition runs to the end of the text; a dot is allowed in it only before a digit,
 * so "MA = 2.5" stays whole.
 */
const HELD = phrase`${LABEL_START}${LEAD}${named("name", LABEL)}${NAME_END}(?: là(?: một)?(?: điểm)?)?(?:,? ${WHERE})?(?:${SO_THAT}~${named("told", "(?:[^.;]|\\.(?=\\d)){4,160}")})?~$`;

/** "Trên cạnh SC có điểm M với SM = 2MC": the words before the point hold it, too. */
const IS_TOLD_WHERE = phrase`(?<!\p{L})${cap("trên")} [^.;,]{1,60}$`;

/**
 * WHERE takes one alternative, so of `inside`, `plane`, `base` and `through` at most one is
 * filled; `through` comes with one of `along`, `across` and `ground`.
 */
type Held = Found<"name" | "inside" | "plane" | "base" | "through" | "along" | "across" | "ground" | "told">;

// ---------------------------------------------------------------------------------------------------------------
// Where the point may move

interface Room {
  /** One number for a line, two for a plane, three for all of space. */
  readonly at: (x: readonly number[]) => Vec3;
  /**
   * Tried in order, and the first that leads to a valid place wins, so reordering them can move
   * points in figures.
   */
  readonly starts: readonly (readonly number[])[];
  /**
   * Asked only of a finished search; it does not steer the search itself.
   */
  readonly isWithin: (place: Vec3) => boolean;
}

const anywhere = () => true;
/**
 * Both signs occur, so both sides of the origin are tried, the side that `way` points to first.
 */
const FREE_STARTS = [0.7, -0.7, 1.3, 0.4, -1.5, 2.2];

/**
 * `t` counts lengths of `way`, not units of the figure: 0.7 along SA is seven tenths of SA from
 * the origin.
 */
function roomOn(origin: Vec3, way: Vec3): Room {
  return {
    at: ([t = 0]) => add(origin, scale(way, t)),
    starts: FREE_STARTS.map((t) => [t]),
    isWithin: anywhere,
  };
}

/** From places that look like no centre. */
const WEIGHTS = [
  [0.4, 0.33],
  [0.2, 0.45],
  [0.5, 0.2],
  [0.15, 0.2],
  [0.7, 0.6],
  [-0.4, 0.6],
  [1.3, 0.3],
];

/**
 * The first, second and last corners span the plane, so in a parallelogram ABCD the weights 0.5
 * and 0.5 give its centre. Fewer than three corners give null.
 */
function roomIn(corners: readonly Vec3[], isInside: boolean): Room | null {
  const [a, b] = corners;
  const c = corners.at(-1);
  if (!a || !b || !c || corners.length < 3) return null;
  const [u, v] = [sub(b, a), sub(c, a)];
  const normal = normalOf(a, b, c);
  // Seen from each side in turn, the place must lie on the same hand as the face's own normal. A
  // place on a side fails, as the bound is above zero. This needs the corners in order around a
  // convex face.
  const isWithin = (place: Vec3): boolean =>
    corners.every((corner, i) => {
      const next = corners[(i + 1) % corners.length]!;
      return dot(normalOf(corner, next, place), normal) > 1e-3 * dot(normal, normal);
    });
  return {
    at: ([s = 0, t = 0]) => add(a, add(scale(u, s), scale(v, t))),
    starts: WEIGHTS,
    isWithin: isInside ? isWithin : anywhere,
  };
}

function roomOf(found: Held, sketch: Sketch, places: ReadonlyMap<string, Vec3>): Room | null {
  // All or nothing: if D is unknown, ABCD must not pass for the triangle ABC.
  const placesOf = (labels: readonly string[]) => {
    const known = labels.flatMap((label) => places.get(label) ?? []);
    return known.length === labels.length ? known : [];
  };
  const { inside, plane, base, through, along, across, ground } = found;
  if (inside || plane || base)
    return roomIn(placesOf(base ? sketch.base : labelsOf(inside || plane)), inside !== "");
  // Without a place in words the point may move through all of space, and its starts are offsets
  // from the middle of the known points.
  const middle = centroid3D([...places.values()]);
  if (!through)
    return {
      at: ([x = 0, y = 0, z = 0]) => add(middle, { x, y, z }),
      starts: [
        [0.2, -0.1, 2.6],
        [0.4, -0.3, 0.5],
        [-0.9, 0.7, -0.4],
        [1.2, 0.9, 1.1],
      ],
      isWithin: anywhere,
    };
  const origin = places.get(normalizeLabel(through));
  if (!origin) return null;
  if (along) {
    const [from, to] = placesOf(labelsOf(along));
    return from && to ? roomOn(origin, sub(to, from)) : null;
  }
  // Three corners fix the normal, even of a face with four. It is drawn 1.5 long, so the first
  // start, 0.7, stands 1.05 from the origin.
  const [p, q, r] = placesOf(ground ? sketch.base : labelsOf(across));
  return p && q && r ? roomOn(origin, scale(unit(normalOf(p, q, r)), 1.5)) : null;
}

// ---------------------------------------------------------------------------------------------------------------
// The search

const EXACT = 1e-6;
/**
 * A condition can also be met on top of a known point; such a place is refused, and the next start
 * gets its turn.
 */
const APART = 0.1;

/**
 * Each start is refined twice: first with a pull, then from there without it, so that the pull has
 * no part in the final misses. Only then are exactness, the room's bounds and the distance to
 * other points checked. With no misses the exactness check passes by itself, as for a point of
 * which only its line is told.
 */
function findPlace(room: Room, misses: (place: Vec3) => number[], others: readonly Vec3[]): Vec3 | undefined {
  const missesAt = (x: readonly number[]) => misses(room.at(x));
  for (const start of room.starts) {
    const near = minimizeSquares(missesAt, start, { steps: 30, pull: 0.002 });
    const place = room.at(minimizeSquares(missesAt, near, { steps: 50 }));
    const holds = misses(place).every((miss) => Math.abs(miss) < EXACT);
    if (holds && room.isWithin(place) && others.every((other) => distance(other, place) > APART))
      return place;
  }
  return undefined;
}

/** The points that the statement places by itself. */
function knownPlaces({ problem }: SpaceContext, sketch: Sketch): Map<string, Vec3> {
  const labels = new Set([...sketch.vertices, ...[...new Set(listPointLabels(problem))].map(normalizeLabel)]);
  return new Map(
    [...labels].flatMap((label) => {
      // Labels that the sketch cannot place are left out, so the rooms and lines built on this map
      // must cope with missing ones.
      const place = sketch.vertices.includes(label) || sketch.isDefined(label) ? sketch.place(label) : null;
      return place ? [[label, place] as const] : [];
    }),
  );
}

const RUN = phrase`(?<![\p{L}'])(?:${LABEL}){2,3}${NAME_END}`;

/**
 * For each match it picks the room, gathers the facts about the point, searches, and yields the
 * point with its lines. Whatever fails on the way skips that match alone, except a missing
 * skeleton, which ends the reading.
 */
function* readHeldPoints(text: string, context: SpaceContext): Generator<Reading> {
  const sketch = sketchOf(context);
  if (!sketch.skeleton) return;
  for (const found of all(HELD, text)) {
    const name = normalizeLabel(found.name);
    const places = knownPlaces(context, sketch);
    if (places.has(name) || context.emittedPoints.has(name) || !(found.told || found.through)) continue;
    const isAnywhere = !(found.inside || found.plane || found.base || found.through);
    // "SM = 2MC" holds on a whole sphere of points, so a search through space could end off the
    // edge SC that the words before it name.
    if (isAnywhere && IS_TOLD_WHERE.test(text.slice(0, found.at))) continue;
    const room = roomOf(found, sketch, places);
    if (!room) continue;
    const work = new LayoutWork(context.problem, sketch.skeleton);
    const facts = extractFigureFacts(work, [...places.keys(), name]);
    // The quotes make the label match whole: "M" is not found in "M'".
    const isAbout = (fact: MetricConstraint) => JSON.stringify(fact).includes(`"${name}"`);
    const told = facts.constraints.filter(isAbout);
    // The words set a condition but no fact came of it, so any place found would ignore them.
    if (told.length === 0 && found.told) continue;
    const layout: SolidLayout = {
      places,
      base: sketch.base,
      edgeParams: new Map(),
      scale: 1,
      isPyramidal: sketch.top.length === 0,
    };
    // The scale comes from the facts that do not name the point and stays fixed during the search.
    // A told length must then be met by moving the point, not by resizing the figure.
    const scaled = {
      ...layout,
      scale: estimateScale(
        { ...facts, constraints: facts.constraints.filter((fact) => !isAbout(fact)) },
        layout,
      ),
    };
    const misses = (place: Vec3): number[] => {
      // A copy for each trial, so `places` keeps only the known points.
      const moved = { ...scaled, places: new Map(places).set(name, place) };
      return told.flatMap((fact) => residualsOf(fact, moved));
    };
    const place = findPlace(room, misses, [...places.values()]);
    if (!place) continue;
    // Lines go to the points named together with this one: "MB = MC và góc BMC = 140°" joins M to
    // B and C. The point that its line passes through is joined, too.
    const joined = new Set([
      ...all(RUN, found.told).flatMap((run) => (labelsOf(run.text).includes(name) ? labelsOf(run.text) : [])),
      ...(found.through ? [normalizeLabel(found.through)] : []),
    ]);
    const lines = [...joined].filter((label) => label !== name && places.has(label));
    yield {
      span: found.text,
      steps: [
        makeAddPoint3dIntent(found.name, { kind: "free", ...place }),
        ...lines.map((label) => makeConnect3dIntent(found.name, label)),
      ],
    };
  }
}

/**
 * The words that open a condition in SO_THAT occur in this pattern too; keep the two in step when
 * adding one.
 */
export const heldPoint: SpaceRule = {
  id: "heldPoint",
  example: "Cho tứ diện đều ABCD. Gọi M là điểm nằm trong tam giác BCD sao cho MB = MC và góc BMC = 140°",
  patterns: [phrase`sao cho|thỏa|đường thẳng|(?:mà|để|với|có) `],
  match: eachSpaceClause(({ text }, context) => readHeldPoints(text, context)),
};
