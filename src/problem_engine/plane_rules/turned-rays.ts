/** Rays that leave a corner of a figure at a told angle: "vẽ tia Bx sao cho góc CBx = 30°". */

import { readBetween } from "../plane_facts/side-order";
import { type Intent2d, makeConnectIntent, makeDrawLineIntent } from "../plane_model/intents";
import { BOTH_HALVES, placeBeside, readSide } from "../plane_phrases/half-planes";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { findFirstPolygon } from "../plane_phrases/which-figure";
import type { Clause } from "../text/clause";
import { NAME_END, PAIR, sortedLetters } from "../text/labels";
import { about, first, opt, phrase } from "../text/phrase";
import { parseAngleXOy, parseLinesAtPoint } from "./ray-openings";
import { readSizedAngles } from "./rays";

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
    const tip = `${ray}_d`;
    yield [
      ...placeBeside(
        tip,
        [vertex, arm],
        [Math.cos(size), turnsLeft ? Math.sin(size) : -Math.sin(size)],
        side,
      ),
      makeDrawLineIntent(ray, "lineThrough", { points: [vertex, tip] }),
    ];
  }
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
