/**
 * Reads each sentence about solids word by word and draws what they tell. The figure is whole when all of them were understood, or when nothing
 * of it can move.
 */

import { distance } from "../../common/vec3";
import type { Drawn as FollowedFigure } from "../dragging/let-follow";
import type { Level } from "../everyday/levels";
import { splitClauses3d } from "../front/clauses/space";
import { normalizeProblemText3d } from "../front/space";
import { pairsOf } from "../grammar/words";
import type { SceneState } from "../plane_model/scene";
import { findMissingSolid } from "../space_figure/audit";
import { buildScene3d } from "../space_figure/build";
import { findUnsound } from "../space_figure/soundness";
import { type Intent3d, makeConnect3dIntent, makeHullIntent } from "../space_model/intents3d";
import { rimsOf } from "../story/bodies";
import type { Condition } from "../story/relations";
import type { Story } from "../story/story";
import { areOne, isKind, type Lookup, openParts, type Point, sourceOf } from "../story/things";
import type { Clause } from "../text/clause";
import { first } from "../text/phrase";
import { note } from "../text/trace";
import { solidsAsked } from "./asked-solids";
import { drawWhole } from "./from-nothing";
import { labelsOf, PROVES, tellingIn } from "./questions";
import { polyhedronIn } from "./regular-polyhedra";
import { withoutQuestions } from "./told-in-questions";
import { findOtherSection } from "./told-sections";
import { findUnsettled, type Goal, isSettled, listLoose } from "./unsettled";
import {
  cutUnread,
  NAMED_SOLID,
  piecesOf,
  readWhole,
  type Told,
  type Whole,
  withOpenUnit,
} from "./whole-story";

const clausesOf = (problem: string): readonly Clause[] => splitClauses3d(normalizeProblemText3d(problem));

/**
 * Word by word; of a part these ends of clauses are left out. `isBare`: without the solids that only questions describe; `passesOver`: words
 * that nobody knows don't count.
 */
export function readAlone(
  problem: string,
  without: readonly string[] = [],
  isBare = false,
  passesOver = false,
): Told {
  const clauses = clausesOf(problem);
  const asked = isBare ? [] : solidsAsked(clauses.map(({ text }) => text));
  return readWhole(tellingIn(clauses), { without, asked, passesOver });
}

/** "Chứng minh A, B, C, H, K cùng thuộc một mặt cầu" follows from the rest, which is enough for a figure. */
function readGiven(problem: string): Whole | null {
  const clauses = clausesOf(problem);
  const known = new Set(clauses.flatMap(({ text }) => (PROVES.test(text) ? [] : labelsOf(text))));
  const given = clauses.filter(
    ({ text }) => !PROVES.test(text) || !labelsOf(text).every((one) => known.has(one)),
  );
  return given.length < clauses.length ? readWhole(tellingIn(given)).whole : null;
}

const ONLY_POINTS = /point/;
type Drawn = NonNullable<ReturnType<typeof drawWhole>>;
/** "KM, KN, KP đôi một vuông góc, tam giác MNP": what they bound is seen as a solid, though nobody calls it one. */
function boundedBy(
  { steps, solids, places, lines }: Drawn,
  { shapes }: Story,
): readonly string[] | undefined {
  if (solids.length > 0 || !steps.every(({ op }) => ONLY_POINTS.test(op))) return undefined;
  const areJoined = (...ends: readonly string[]) =>
    lines.some((line) => ends.every((end) => line.includes(end)));
  const faces = shapes.map(({ corners }) => corners.map(({ name }) => name));
  return faces
    .filter((face) => face.length === 3)
    .flatMap((face) =>
      [...places.keys()]
        .filter((top) => !face.includes(top) && face.every((corner) => areJoined(top, corner)))
        .map((top) => [...face, top]),
    )[0];
}

function stepsOf(drawn: Drawn, story: Story): readonly Intent3d[] {
  const { steps } = drawn;
  const corners = boundedBy(drawn, story);
  const [solids, bases] = corners ? [[corners], [3]] : [drawn.solids, drawn.bases];
  const lines = drawn.lines.filter((ends) => !corners || !ends.every((end) => corners.includes(end)));
  return [
    ...steps,
    ...solids.map((corners, i) => makeHullIntent(corners, bases[i])),
    ...lines.map(([from, to]) => makeConnect3dIntent(from, to)),
    ...drawn.dashed.map(([from, to]) => makeConnect3dIntent(from, to, true)),
  ];
}

/** "Hai cọc A và B cách nhau 4 m": of what stands beside a cone or a cylinder more must be understood. */
const floats = (story: Story, point: Point): boolean =>
  point.isOpen &&
  story.isOfLife &&
  story.bodies.length > 0 &&
  story.holdersOf(point).length === 0 &&
  !story.conditions.some(
    ({ things }) => things.includes(point) && things.some((one) => isKind(one, "circle")),
  ) &&
  story.conditions.filter(({ things }) => openParts(things).has(point)).length < 2 &&
  !openParts([...story.bodies, ...story.shapes.flatMap(({ corners }) => corners)]).has(point);

/** `unsettled` are those of the goals' sentences that the figure doesn't answer. */
export function drawAlone(
  problem: string,
  goals: readonly Goal[] = [],
  level?: Level,
): (Solid & { readonly unsettled: readonly string[] }) | undefined {
  const { whole } = readAlone(problem);
  const drawn =
    drawFrom(whole, level) ??
    (whole &&
      (drawFrom(readAlone(problem, [], true).whole, level) ??
        drawFrom(readGiven(problem), level) ??
        drawFrom(withOpenUnit(whole), level)));
  if (!drawn || !isSound(drawn, problem)) return undefined;
  const unsettled = [...findUnsettled(goals, drawn.whole, drawn.at), ...ballsAdrift(drawn.whole, drawn.at)];
  return { ...drawn, unsettled: [...new Set(unsettled)] };
}

/** A ball that is told beside a solid has one place there: where it can drift, its sentence has said more than was understood. */
function ballsAdrift(whole: Whole, at: Lookup): readonly string[] {
  const { story, sentences } = whole;
  const corners = story.shapes.flatMap((one) => (one.isSolid ? one.corners : []));
  const ends = [...story.bodies.flatMap((body) => rimsOf(body).map(story.centre)), ...corners];
  const balls = story.things.flatMap((one) => (isKind(one, "sphere") ? story.centre(one) : []));
  // The solid itself keeps its shape.
  const kept: Condition[] = [
    ...pairsOf(ends).map((pair) => {
      const gapAt = (look: Lookup) => distance(look(pair[0]!), look(pair[1]!));
      return { things: pair, misses: (look: Lookup) => [gapAt(look) - gapAt(at)] };
    }),
    ...story.bodies.map((body) => ({
      things: [body],
      misses: (look: Lookup) => [look(body).radius - at(body).radius],
    })),
  ];
  return balls.flatMap((centre) => {
    if (ends.length === 0 || openParts([centre]).size === 0) return [];
    const gaps = ends.flatMap((end) => (areOne(end, centre) ? [] : [[centre, end]]));
    if (listLoose(gaps, whole, at, false, kept).length === 0) return [];
    const told = story.conditions.filter(({ things }) => openParts(things).has(sourceOf(centre) as Point));
    return told.flatMap((one) => sentences.get(one) ?? []).slice(-1);
  });
}

function isSound({ scene, whole: { story, points } }: Solid, problem: string): boolean {
  const fault =
    (points.some((point) => floats(story, point)) && "a point beside the solid may stand anywhere") ||
    (findUnsound(problem, scene) && "the scene is unsound") ||
    (findOtherSection(problem, scene) && "the section has another shape than told") ||
    (findMissingSolid(problem, scene) && "a told solid is missing");
  if (fault) note(() => `no figure: ${fault}`);
  return !fault;
}

/**
 * Where nothing of a figure can move, words that nobody knows have told nothing more of it: "Thầy nhờ thợ đóng một cái hộp …, nhớ vẽ
 * hình trước".
 */
export function drawSettled(problem: string, level?: Level): Solid | undefined {
  const drawn = drawFrom(readAlone(problem, [], false, true).whole, level);
  return drawn && isSound(drawn, problem) && isSettled(drawn.whole, drawn.at) ? drawn : undefined;
}

/** "Cho khối hai mươi mặt đều cạnh a" */
export function drawPolyhedron(problem: string): SceneState<"3d"> | undefined {
  const clauses = clausesOf(problem).map(({ text }) => text);
  const told = withoutQuestions(clauses);
  // "Khối mười hai mặt đều có bao nhiêu cạnh?"
  const steps = polyhedronIn(told.length > 0 ? told : clauses);
  return steps ? tryToBuild(steps) : undefined;
}

/** The most clauses that are left out one after the other */
const MOST_LEFT = 8;
const MOST_UNTRUE = 2;

interface Part extends Solid {
  /** The pieces of the statement that it lacks */
  readonly left: readonly string[];
}

/** What was understood gives of a figure; `unread` is what was not. */
export function drawPart(problem: string, unread: Told["unread"]): Part | undefined {
  const strange = unread.map(({ clause }) => clause);
  const rest = strange.length > 0 ? readAlone(problem, strange).whole : null;
  // Round solids come into being by what is told of them: there whole clauses are left out.
  if (rest?.story.bodies.length) {
    const drawn = drawFrom(rest);
    return drawn && { ...drawn, left: strange };
  }
  const left: ReturnType<typeof cutUnread>[] = [];
  let untrue = 0;
  for (let round = 0; round < MOST_LEFT; round++) {
    const { whole, unread } = readAlone(
      problem,
      left.map(({ end }) => end),
    );
    // Plane figures have parts of their own.
    const drawn = whole?.story.shapes.some(({ isSolid }) => isSolid) ? drawFrom(whole) : undefined;
    if (drawn) return { ...drawn, left: [...new Set(left.map(({ piece }) => piece))] };
    // What gives no figure is told last, most of the time.
    const last = unread.length > 0 ? undefined : lastPiece(problem, left);
    if (unread.length === 0 && (!last || ++untrue > MOST_UNTRUE)) break;
    left.push(...(last ? [{ piece: last, end: last }] : unread.map(cutUnread)));
  }
  return drawFrame(problem);
}

const lastPiece = (problem: string, left: readonly { readonly piece: string }[]): string | undefined =>
  withoutQuestions(tellingIn(clausesOf(problem)))
    .flatMap(piecesOf)
    .findLast((piece, i) => i > 0 && !left.some((one) => one.piece === piece));

/** The solid that is given by its name, where nothing more was understood */
function drawFrame(problem: string): Part | undefined {
  const given = tellingIn(clausesOf(problem));
  const solid = first(NAMED_SOLID, given.join(". "))?.text;
  const drawn = solid && drawFrom(readAlone(`Cho ${solid}.`).whole);
  return drawn ? { ...drawn, left: given.filter((text) => !text.endsWith(solid)) } : undefined;
}

export interface Solid {
  readonly scene: SceneState<"3d">;
  readonly whole: Whole;
  readonly at: Lookup;
  readonly followed: FollowedFigure;
}

function drawFrom(whole: Whole | null, level?: Level): Solid | undefined {
  const drawn = whole && drawWhole(whole, level);
  const scene = drawn && tryToBuild(stepsOf(drawn, whole.story));
  return scene && !findUnsound("", scene)
    ? { scene, whole, at: drawn.at, followed: drawn.followed }
    : undefined;
}

function tryToBuild(intents: readonly Intent3d[]): SceneState<"3d"> | undefined {
  try {
    return buildScene3d(intents);
  } catch {
    return undefined;
  }
}
