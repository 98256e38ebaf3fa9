/**
 * Solids that a plane figure sweeps. The figure is drawn first, by the readers of the plane; then it stands upright about its axis, its
 * sides sweep what they sweep, and what is told of the solid goes on from there.
 */
import { distance } from "../../../common/vec3";
import { splitClauses3d } from "../../front/clauses/space";
import { normalizeProblemText3d } from "../../front/space";
import { tellInOrder, tellInPieces } from "../../front/typed";
import { isTurnedInSpace } from "../../front/wordings/turned";
import type { SceneState } from "../../plane_model/scene";
import { findMissingSolid } from "../../space_figure/audit";
import { buildScene3d } from "../../space_figure/free-points";
import { findUnsound } from "../../space_figure/soundness";
import { type Intent3d, makeConnect3dIntent, makePolygonIntent } from "../../space_model/intents3d";
import { isMentioned } from "../../text/labels";
import { first, named, phrase } from "../../text/phrase";
import { LABEL, namesIn, run, say } from "../../text/say";
import { drawWorded } from "../in-plane/whole-figure";
import { drawWhole } from "../on-solids/from-nothing";
import { tellingIn } from "../on-solids/questions";
import { readWhole, type Whole } from "../on-solids/whole-story";
import type { Goal } from "../solving/unsettled";
import type { Value } from "../things/places";
import type { Story } from "../things/story";
import { isKind, isPoint, type Lookup, openParts, type Point, type Thing } from "../things/things";
import { diameterOf, roundsIn, Sweep } from "./sweep";
import { isWhole, polygonsIn, type TurnedStatement, takeApart } from "./told";

/**
 * Given only if every stage succeeds; drawTurned returns undefined otherwise, and no half-drawn
 * solid.
 */
export interface DrawnTurned {
  readonly scene: SceneState<"3d">;
  /** Sentences that the figure doesn't heed */
  readonly unread: readonly string[];
}

// ---------------------------------------------------------------------------------------------------------------
// The axis

const PAIR = say`^(?:(?:cạnh|đoạn thẳng|đường thẳng|trục|đường chéo|đáy(?: (?:lớn|nhỏ))?|cạnh (?:góc vuông|huyền|đáy|bên)|đường kính) )?${run("ends", 2)}$`;
/**
 * Takes a single letter with an optional digit or prime, bare or in brackets, such as "d", "(d)"
 * or "trục Δ".
 */
const LETTER = say`^(?:(?:đường thẳng|trục) )?\(?${named("name", "[a-zΔ]['\\d]?")}\)?$`;
/**
 * The lookahead refuses a diameter with labels after it, so that its ends can name the axis
 * instead.
 */
const A_DIAMETER = say`^(?:(?:một|đường thẳng|đi|trục) ){0,2}(?:đường kính|trục đối xứng|qua tâm)(?!.* ${LABEL})`;
const OF_IT = say` (?:của )?(?:nó|(?:hình|tam giác|tứ giác)(?: (?:đó|này|ấy))?)$`;
/**
 * Leaves "trục đối xứng" whole, where the word belongs to the term and is no mere introduction.
 */
const AXIS_WORD = say`^trục (?:là )?(?!đối)`;
/** No statement calls a line so. */
const OWN = ["t", "z", "k", "m"];

/**
 * The two members act at different times: the sentence is added to the text before the plane
 * figure is drawn, and find looks the line up in the story that comes out.
 */
interface AxisTold {
  /** What the readers of the plane have to hear of it */
  readonly sentence?: string;
  find(story: Story): Thing<"line"> | undefined;
}

/**
 * Tries two ends, then a letter, then a diameter of a round, and last gives the axis a name by a
 * sentence of its own.
 */
function axisOf(axis: string, subject: string, plane: string, i: number): AxisTold {
  const ends = namesIn(first(PAIR, axis)?.ends ?? "");
  // Ends count only if the plane part mentions them both; otherwise the wording is passed on to
  // the later cases.
  const [p, q] = ends.filter((name) => isMentioned(plane, name));
  if (p && q)
    return {
      find(story) {
        const [from, to] = [p, q].map((name) => story.find(name, "point"));
        return isPoint(from) && isPoint(to) ? story.line(from, to) : undefined;
      },
    };
  const letter = first(LETTER, axis)?.name;
  const byName = (name: string) => (story: Story) => {
    const line = story.find(name, "line");
    return isKind(line, "line") ? line : undefined;
  };
  if (letter) return { find: byName(letter) };
  if (A_DIAMETER.test(axis) && /tròn/u.test(subject))
    return { find: (story) => roundsIn(story).map(diameterOf)[0] };
  // Letters that stand alone in the plane part are passed over, and the index of the turning picks
  // among the rest. If t is taken, the first turning gets z and the second k. Once the letters run
  // out, t is used.
  const name = OWN.filter((own) => !new RegExp(`(?<!\\p{L})${own}(?!\\p{L})`, "u").test(plane))[i] ?? "t";
  // With the subject "tam giác ABC", the axis "trục đối xứng của nó" becomes "Gọi t là trục đối
  // xứng của tam giác ABC", which can be understood without the sentence before it.
  const line = axis.replace(OF_IT.ready(), subject ? ` của ${subject}` : "").replace(AXIS_WORD.ready(), "");
  return { sentence: `Gọi ${name} là ${line}`, find: byName(name) };
}

// ---------------------------------------------------------------------------------------------------------------
// The figure

/** The places that a search has found, and that nothing told later need change. */
function hold(story: Story, at: Lookup): Map<Thing, Value> {
  const held = new Map<Thing, Value>();
  const all = [...story.things, ...story.conditions.flatMap(({ things }) => things)];
  for (const thing of openParts(all)) {
    const value = at(thing);
    // A value with a NaN or infinite number directly in it is not held. Nested objects, such as a
    // centre, pass without a look inside.
    if (!Object.values(typeof value === "number" ? [value] : value).flat().every((one) => typeof one === "object" || Number.isFinite(one))) continue;
    held.set(thing, value);
    thing.data = value;
  }
  return held;
}

function sweepAll({ turnings }: TurnedStatement, axes: readonly AxisTold[], story: Story, at: Lookup): boolean {
  // Read once, before the first sweep, whereas the flat shapes are gathered again for each
  // turning.
  const rounds = roundsIn(story);
  // Stops at the first turning whose axis can't be found or whose sweep fails, and the whole
  // drawing is then given up.
  return turnings.every((turning, i) => {
    const axis = axes[i]!.find(story);
    if (!axis) return false;
    const isAll = isWhole(turning);
    const named = polygonsIn(turning).map((names) => names.map((name) => story.find(name, "point")));
    const flat = story.shapes.filter(({ isSolid }) => !isSolid).map(({ corners }) => corners);
    // A polygon is dropped whole if one of its corners is no point of the story.
    const polygons = named.filter((corners): corners is Point[] => corners.every(isPoint));
    const hasRound = /tròn/u.test(turning.subject);
    // All flat shapes turn if the whole figure does, or if the subject names neither a polygon nor
    // a round. A subject that names only a round leaves this list empty, and one that names ABC
    // turns ABC alone.
    const turned = isAll || (polygons.length === 0 && !hasRound) ? flat : polygons;
    const start = namesIn(turning.axis).map((name) => story.find(name, "point"))[0];
    return new Sweep(
      story,
      at,
      axis,
      turned,
      isAll || hasRound ? rounds : [],
      isPoint(start) ? start : undefined,
    ).run();
  });
}

export function drawTurned(statement: string, goals: readonly Goal[] = []): DrawnTurned | undefined {
  const told = isTurnedInSpace(statement) ? takeApart(statement) : null;
  if (!told) return undefined;
  // The letters for the axes are chosen against the told sentences only; the sentences that
  // introduce them are added afterwards.
  const given = told.plane.join(". ");
  const axes = told.turnings.map(({ axis, subject }, i) => axisOf(axis, subject, given, i));
  const plane = `${[...told.plane, ...axes.flatMap(({ sentence }) => sentence ?? [])].join(". ")}.`;
  if (process.env.TURNED) console.log(told, plane);
  // Both tellings of the same text are offered, and the set leaves one if they come out alike.
  const drawn = drawWorded([...new Set([tellInPieces(plane), tellInOrder(plane)])], goals);
  if (process.env.TURNED) console.log(drawn.ok ? "ok" : drawn.failure);
  if (!drawn.ok) return undefined;
  const { whole, at } = drawn;
  const { story } = whole;
  // Places are fixed while the story is still flat, before sweeps and solid clauses add to it.
  hold(story, at);
  story.isFlat = false;
  if (!sweepAll(told, axes, story, at)) return undefined;
  const count = story.bodies.length;
  const clauses = tellingIn(splitClauses3d(normalizeProblemText3d(`${told.solid.join(". ")}.`)));
  // The clauses are read into the same story, so they can speak of points and bodies that exist
  // already. With no clauses the swept figure stands by itself.
  const more = clauses.length > 0 ? readWhole(clauses, false, "", [], story) : undefined;
  if (process.env.TURNED) console.log(clauses, more?.unread, !!more?.whole, story.bodies.length, count);
  if (more && !more.whole) return undefined;
  // Fields from the later reading win over those of the plane figure.
  const scene = build({ ...whole, ...more?.whole, isRound: true }, statement);
  return scene && { scene, unread: drawn.unsettled };
}

function build(whole: Whole, statement: string): SceneState<"3d"> | undefined {
  const drawn = drawWhole(whole);
  if (process.env.TURNED) console.log("drawn", !!drawn);
  if (!drawn) return undefined;
  // A point that the statement doesn't mention stays among the steps but is made invisible,
  // because other steps may build on it. Polygons and lines with such an end are left out.
  const isSeen = (name: string) => isMentioned(statement, name);
  const polygons = whole.story.shapes
    .filter(({ isSolid }) => !isSolid)
    .map(({ corners }) => corners.map(({ name }) => name))
    .filter((names) => names.every((name) => name && isSeen(name)));
  const steps: Intent3d[] = [
    ...drawn.steps.map((step) => (step.op === "add-point-3d" && !isSeen(step.name) ? { ...step, visible: false } : step)),
    ...polygons.map((vertices) => makePolygonIntent({ vertices })),
    ...drawn.lines.filter((ends) => ends.every(isSeen)).map(([from, to]) => makeConnect3dIntent(from, to)),
  ];
  // A step that can't be built throws, and this ends like a figure that fails the two checks: with
  // undefined.
  try {
    const scene = buildScene3d(steps);
    if (process.env.TURNED) console.log(findUnsound(statement, scene), findMissingSolid(statement, scene));
    return findUnsound(statement, scene) || findMissingSolid(statement, scene) ? undefined : scene;
  } catch (error) {
    if (process.env.TURNED) console.log(error);
    return undefined;
  }
}
void distance;
void phrase;
