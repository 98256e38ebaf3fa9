/**
 * Everybody who draws a figure from a statement: the coordinate plane and space, plane figures, solids. `generate.ts` tells who is
 * asked, and in which order.
 */

import { compileFigureCode } from "../figure/compile";
import {
  explainFailure2d,
  formatPartialTodo,
  type PartialTodo,
  UNRECOGNISED,
} from "./checks/plane-figure/messages";
import { normalizeStatement } from "./checks/plane-figure/statement";
import { oxyToFigureCode, oxyzToFigureCode } from "./coordinates/generate";
import { IN_PLANE } from "./dragging/in-plane";
import { IN_SPACE } from "./dragging/in-space";
import { letFollow } from "./dragging/let-follow";
import type { Level } from "./everyday/levels";
import { type PlainStatement, withPlainNames } from "./front/marks/marked-names";
import { tellInPieces } from "./front/typed";
import { inOneUnit } from "./front/wordings/plane-sizes";
import { nameSolid } from "./front/wordings/unnamed-solids";
import type { Worded } from "./plane/draw";
import { drawSettled as drawSettledPlane, drawWorded, drawWordedPart } from "./plane/whole-figure";
import type { SceneState } from "./plane_model/scene";
import { writeFigureCode2d } from "./plane_model/writer";
import { type GenerationResult, PLANE_VIEW } from "./result";
import { drawAlone, drawPart, drawPolyhedron, drawSettled, readAlone, type Solid } from "./solids/draw-alone";
import { listGoals } from "./solids/unsettled";
import { findMissingPoints } from "./space_figure/audit";
import { FAILURE_MESSAGES_3D } from "./space_figure/messages";
import { writeFigureCode3d } from "./space_figure/write-3d";
import { spaceObjectsOf } from "./space_model/objects";
import { joinSpoken } from "./spoken/scene";
import { withinHalf } from "./text/budget";
import { isMentioned } from "./text/labels";
import { named, phrase } from "./text/phrase";
import { drawTurned } from "./turned/draw";
import { turningsIn } from "./turned/told";

/** Of what contradicts the statement nobody else can make a figure. */
const tellsFinal = (reason: string) => (reason === "verify-fail" ? { isFinal: true } : {});

/** "b) Tam giác OAB cân tại O": the origin is seen even if only claims speak of it. */
const withOrigin = (problem: string, typed: string): [problem: string, typed: string] => {
  const isUntold = !isMentioned(problem, "O") && isMentioned(typed, "O");
  const origin = isUntold ? "Gốc tọa độ là O. " : "";
  return [origin + problem, origin + typed];
};

/** The coordinate plane. */
export function generateOxy(problem: string, typed: string): GenerationResult {
  const figure = oxyToFigureCode(...withOrigin(problem, typed));
  // "tiếp xúc parabol" alone gives no coordinates; beside true ones any other figure would be a wrong one.
  if (!figure.ok)
    return { ...figure, mode: "2d", isFinal: figure.reason !== "no-match" || HAS_PLACES.test(typed) };
  return { ...figure, mode: "2d", ...PLANE_VIEW, provider: "coordinate-plane" };
}

/** "(3 - 33t; -4 + 25t)" */
const HAS_PLACES = /\([^()A-Z;]*\d[^()A-Z;]*;[^()A-Z;]*\d[^()A-Z;]*\)/u;

/** Coordinate space. */
export function generateOxyz(problem: string, typed: string): GenerationResult {
  const figure = oxyzToFigureCode(...withOrigin(problem, typed));
  if (!figure.ok)
    return {
      ...figure,
      mode: "oxyz",
      reason: `oxyz-${figure.reason}`,
      isFinal: figure.reason !== "no-match",
    };
  return { ...figure, mode: "oxyz", provider: "oxyz-parser" };
}

/** Draws a statement under names that its readers know, and tells of the figure in the statement's own. */
export function underPlainNames<Result extends GenerationResult | undefined>(
  problem: string,
  draw: (statement: string) => Result,
  plain: PlainStatement | null | undefined = withPlainNames(normalizeStatement(problem)),
): Result {
  const result = draw(plain?.text ?? problem);
  if (!plain || !result) return result;
  if (!result.ok) return { ...result, message: plain.restore(result.message) };
  const partial = result.partial && { message: plain.restore(result.partial.message) };
  return { ...result, code: plain.restore(result.code), ...(partial && { partial }) };
}

/** The centre that a circle without a name gets for the construction is seen where the statement speaks of it. */
const hideUntoldCentre = (problem: string) => ({
  hidden: new Set(/O|tâm|bán kính|(?:đường|thẳng) [Ee]uler/.test(problem) ? [] : ["O"]),
});

const drawCode = (problem: string, worded: Worded): string => {
  const code = writeFigureCode2d(worded.dsl, { ...worded, ...hideUntoldCentre(problem) });
  return letFollow(code, worded.drawn, IN_PLANE);
};

/** A whole plane figure: every word of the statement was understood. */
export function generate2d(problem: string, typed: string): GenerationResult {
  const plain = withPlainNames(normalizeStatement(problem), typed);
  const told = plain?.typed ?? typed;
  const draw = (statement: string): GenerationResult => {
    const drawn = drawWorded([...new Set([tellInPieces(told), statement])], listGoals(told));
    if (drawn.ok)
      return {
        ...(drawn.unsettled.length > 0 && {
          partial: { message: formatPartialTodo({ unread: drawn.unsettled }) },
        }),
        ok: true,
        mode: "2d",
        code: drawCode(statement, drawn),
        ...PLANE_VIEW,
        provider: "deterministic-2d",
      };
    const { reason } = drawn.failure;
    return { ok: false, mode: "2d", reason, message: explainFailure2d(drawn.failure), ...tellsFinal(reason) };
  };
  return underPlainNames(problem, draw, plain ?? null);
}

/** A figure in which nothing can move, plane or solid, whatever else was said */
function generateSettled(problem: string, typed: string, isSolid: boolean): GenerationResult | undefined {
  if (!isSolid)
    return underPlainNames(problem, (statement) => {
      const drawn = drawSettledPlane([statement, tellInPieces(typed)]);
      if (!drawn?.ok) return undefined;
      return {
        ok: true,
        mode: "2d",
        code: drawCode(statement, drawn),
        ...PLANE_VIEW,
        provider: "deterministic-2d",
      };
    });
  for (const told of [problem, tellInPieces(typed)].map((text) => nameSolid(inOneUnit(text)))) {
    const solid = drawSettled(told);
    if (solid) return figure3d(told, solid);
  }
  return undefined;
}

/** "S cách đều ba đỉnh A, B, C", "SA = SB = SC" */
const EQUALLY_FAR = phrase`
  cách đều [^.;]{0,24}[A-Z]['\d]?(?:~,~| và )[A-Z]['\d]?(?:~,~| và |~,~và )[A-Z]
  |(?<![\p{L}\d'])${named("apex", "[A-Z]['\\d]?")}[A-Z]['\d]?~=~\k<apex>[A-Z]['\d]?~=~\k<apex>[A-Z]
`;
const PYRAMID = /^khoi /m;
/** A point so far from all corners of a triangle that no plane holds them: a solid in which nothing can move leaves no other figure. */
export function generateOffPlane(problem: string, typed: string): GenerationResult | undefined {
  const result = EQUALLY_FAR.test(problem) ? generateSettled(problem, typed, true) : undefined;
  return result?.ok && !result.partial && PYRAMID.test(result.code) ? result : undefined;
}

/** The part of a plane figure that was understood, when that can be drawn at all. */
export const generatePartial2d = (problem: string): GenerationResult | undefined =>
  underPlainNames(problem, (statement) => {
    const part = drawWordedPart(statement);
    if (!part) return undefined;
    const partial = { message: formatPartialTodo(part.todo) };
    const code = drawCode(statement, part.worded);
    return { ok: true, mode: "2d", code, ...PLANE_VIEW, provider: "deterministic-2d-partial", partial };
  });

/** Solids, read word by word. */
export function generate3d(told: string, typed = told, level?: Level): GenerationResult {
  // "(LMN) cắt các cạnh AB, BC, SC tại K, I, J" is also said where it meets some of them beyond their ends.
  const [loose, said] = [told, typed].map((text) => text.replace(CUTS_EDGES, "cắt các đường thẳng "));
  if (loose === told) return drawSolid(told, typed, level);
  const result = withinHalf(() => drawSolid(told, typed, level));
  const again = result.ok ? result : drawSolid(loose!, said!, level);
  return again.ok ? again : result;
}
const CUTS_EDGES = /cắt (?:các|hai|ba) cạnh (?=[A-Z])/gu;

function drawSolid(told: string, typed: string, level?: Level): GenerationResult {
  const problem = nameSolid(inOneUnit(told));
  const draw = (solid: Figure3d, todo?: PartialTodo) => figure3d(problem, solid, todo);
  // Who goes word by word may know the order in which it was typed.
  const pieces = nameSolid(inOneUnit(tellInPieces(typed)));
  const goals = listGoals(typed);
  const turned = drawTurned(problem, goals);
  if (turned) return draw(turned, turned.todo);
  const polyhedron = drawPolyhedron(problem);
  if (polyhedron) return draw({ scene: polyhedron });
  const { whole, unread } = readAlone(problem);
  const drawn =
    (whole && drawAlone(problem, goals, level)) ??
    (pieces === problem ? undefined : drawAlone(pieces, goals, level));
  // "Tính thể tích sinh ra khi quay …": nothing round has come of that.
  const unturnedIn = (scene: SceneState<"3d">) =>
    tellUnread(spaceObjectsOf(scene, ...ROUND).length === 0 ? turningsIn(problem) : []);
  if (drawn) return draw(drawn, unturnedIn(drawn.scene) ?? tellDoubts(drawn.unsettled));
  const settled = whole ? undefined : (drawSettled(problem, level) ?? drawSettled(pieces, level));
  if (settled) return draw(settled, unturnedIn(settled.scene));
  // What was understood beside unknown words is a part of the figure.
  const part = whole ? undefined : drawPart(problem, unread);
  const missingNamed = part ? findMissingPoints(problem, part.scene) : [];
  if (part) return draw(part, { uncovered: part.left.map((text) => ({ text })), missingNamed });
  const reason = whole ? "verify-fail" : "incomplete-coverage";
  return {
    ok: false,
    mode: "3d",
    reason: "3d-miss",
    message: FAILURE_MESSAGES_3D[reason],
    ...tellsFinal(reason),
  };
}

const ROUND = ["cone3d", "cylinder3d", "sphere3d"] as const;

const BODY = /^(?:khoi|non(?:cut)?|tru|(?:ban)?cau) /m;
const PLANE_FRAME = /^nhan _pl/m;
const COLOURS_OF_SPACE = /^to .*\n| (?:xanh|cam)(?: lien)?$/gm;

/**
 * Solids that are told without a word of space ("một lon sữa"), and plane figures that only the grammar of solids understands. Those lie
 * in the plane, as in print: without the colours and the tinted faces of space.
 */
export function generateUnsaid3d(problem: string, typed: string, level?: Level): GenerationResult {
  const result = generate3d(problem, typed, level);
  if (!result.ok) return result;
  // Named after a circle that nobody has understood
  if (PLANE_FRAME.test(result.code))
    return { ok: false, mode: "2d", reason: "no-match", message: UNRECOGNISED };
  if (compileFigureCode(result.code).is3d)
    return BODY.test(result.code)
      ? result
      : { ok: false, mode: "2d", reason: "no-match", message: UNRECOGNISED };
  return { ...result, mode: "2d", ...PLANE_VIEW, code: result.code.replace(COLOURS_OF_SPACE, "") };
}

type Figure3d = Pick<Solid, "scene"> &
  Partial<Pick<Solid, "followed">> & { readonly others?: readonly SceneState<"3d">[] };

function figure3d(
  problem: string,
  { scene, others, followed }: Figure3d,
  todo?: PartialTodo,
): GenerationResult {
  const partial = todo && { partial: { message: formatPartialTodo(todo) } };
  const { code, ...view } = writeFigureCode3d(joinSpoken(scene, problem), others);
  return {
    ok: true,
    mode: "3d",
    ...view,
    // Beside another solid each stands for itself.
    code: followed && !others?.length ? letFollow(code, followed, IN_SPACE) : code,
    provider: "deterministic-3d",
    ...partial,
  };
}

const tellDoubts = (unread: readonly string[]): PartialTodo | undefined =>
  unread.length > 0 ? { unread } : undefined;
const tellUnread = (unread: readonly string[]): PartialTodo | undefined =>
  unread.length > 0 ? { uncovered: unread.map((text) => ({ text })) } : undefined;
