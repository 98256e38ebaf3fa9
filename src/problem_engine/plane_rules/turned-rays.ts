/**
 * Rays that leave a corner of a figure at a told angle: "vẽ tia Bx sao cho góc CBx = 30°", and the points that such a ray
 * cuts out of a line beside the figure.
 */

import { readBetween } from "../plane_facts/side-order";
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { readStatedAngles } from "../plane_phrases/angle-facts";
import { BOTH_HALVES, placeBeside, readSide, type Side } from "../plane_phrases/half-planes";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { findFirstPolygon } from "../plane_phrases/which-figure";
import type { Clause } from "../text/clause";
import { NAME_END, NAME_START, PAIR, sortedLetters } from "../text/labels";
import { degToRad } from "../text/lengths";
import { about, all, first, named, opt, phrase } from "../text/phrase";
import { parseAngleXOy, parseLinesAtPoint } from "./ray-openings";
import { readSizedAngles } from "./rays";

const tipOf = (ray: string): string => `${ray}_d`;
const drawRay = (ray: string, visible = true): Intent2d =>
  makeDrawLineIntent(ray, "lineThrough", {
    points: [ray.charAt(0), tipOf(ray)],
    ...(visible ? {} : { visible }),
  });

const turn = (ray: string, arm: string, size: number, side?: Side): Intent2d[] =>
  placeBeside(tipOf(ray), [ray.charAt(0), arm], [Math.cos(size), Math.sin(size)], side);

/** "Gọi Ax là tia đối của tia AB" */
const OPPOSITE = phrase`${NAME_START}${named("ray", "[A-Z][t-z]")} là tia đối của ${opt("tia")}${PAIR("of")}${NAME_END}`;

const SEGMENT = phrase`^(?:Cho|Vẽ) đoạn(?: thẳng)? ${PAIR("ends")}${NAME_END}`;

/** Where no side is told, a ray of a stated angle runs into the figure. */
export function* drawTurnedRays(text: string, problem: string): Generator<Intent2d[]> {
  const corners = findFirstPolygon(problem)?.labels ?? first(SEGMENT, problem)?.ends;
  if (!corners) return;
  for (const { vertex, ends, size } of readSizedAngles(text)) {
    const [arm = "", letter = ""] = sortedLetters(ends.join(""));
    const inner = [...corners].find((corner) => corner !== vertex && corner !== arm);
    if (!/^[A-Z][t-z]$/.test(arm + letter) || !(size > 0 && size < Math.PI)) continue;
    const ray = vertex + letter;
    const side =
      readSide(text, vertex + arm, ray, problem) ?? (inner ? { point: inner, isAway: false } : undefined);
    // From both ends of a lone segment the rays go up, unless they are told to go apart.
    const turnsLeft = side || vertex === corners[0] || BOTH_HALVES.test(text);
    yield [...turn(ray, arm, turnsLeft ? size : -size, side), drawRay(ray)];
  }
  for (const { ray, of } of all(OPPOSITE, text))
    if (of.startsWith(ray.charAt(0)))
      yield [
        makeAddPointIntent(tipOf(ray), { kind: "affine", points: [...of], weights: [1.5, -0.5] }),
        drawRay(ray),
      ];
}

const RAY_TO = about`tia (?:[A-Z]{2}~(?:,|và)~${opt("tia")}){0,3}$1$2${NAME_END}`;

/** "Cho O nằm giữa A và B. Vẽ tia OC sao cho góc AOC = 35°": rays from a point of a line, all to one side of it. */
export function* drawRaysFromLine(clause: Clause, problem: string): Generator<Intent2d[]> {
  const { text } = clause;
  if (findFirstPolygon(problem) || parseLinesAtPoint(problem) || parseAngleXOy(problem)) return;
  const known = (name: string): boolean => isNamedBefore(problem.slice(0, placeOf(clause, problem)), name);
  for (const { vertex, ends, size } of readSizedAngles(text)) {
    const end = ends.find((name) => !known(name)) ?? "";
    const arm = ends.find((name) => name !== end) ?? "";
    if (!/^[A-Z]$/.test(end) || !known(arm) || !known(vertex) || !RAY_TO(vertex, end).test(text)) continue;
    const line = readBetween(problem).find(
      ({ name, ends: [a, b] }) => name === vertex && (a === arm || b === arm),
    );
    const isFirst = (line?.ends ?? first(SEGMENT, problem)?.ends)?.at(0) === arm;
    yield [
      ...placeBeside(
        end,
        [vertex, arm],
        [Math.cos(size), isFirst ? -Math.sin(size) : Math.sin(size)],
        undefined,
      ),
      makeConnectIntent(vertex, end, "ray"),
    ];
  }
}

/** "Trên tia đối của tia CB lấy điểm D sao cho góc CAD = 20°". Points within their sides are moved until they fit. */
export function* placeByTurnedRays(text: string, problem: string): Generator<Intent2d[]> {
  for (const { name, host, on } of readTakenPoints(text)) {
    const angle = readStatedAngles(text).find(
      (angle) => angle.name.length === 3 && angle.name.includes(name),
    );
    const vertex = angle?.name.charAt(1) ?? name;
    if (!angle || on === "side" || (host + name).includes(vertex)) continue;
    const arm = angle.name.replace(vertex, "").replace(name, "");
    const isBeyond = on === "beyond" && host.includes(arm);
    const side = isBeyond
      ? { point: host.replace(arm, ""), isAway: host.endsWith(arm) }
      : readSide(text, vertex + arm, name, problem);
    if (!side) continue;
    const ray = `${vertex}_${name}`;
    yield [
      ...turn(ray, arm, degToRad(angle.size), side),
      drawRay(ray, false),
      makeAddPointIntent(name, { kind: "intersection", of: [ray, host] }),
      makeConnectIntent(vertex, name),
    ];
  }
}
