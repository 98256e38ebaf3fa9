/** Draws the lines that a statement speaks of between points of the figure: "góc AOB", "tam giác OAB", "OH = 3". */
import type { SpaceContext } from "../rules/space-rule";
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, named, phrase } from "../text/phrase";

import type { RoundFigure } from "./figure";

/**
 * Exactly four labels in a row, one for each corner of a tetrahedron.
 */
const LABELS = `(?:${POINT()}){4}`;
/**
 * The two optional prefixes are captured apart because they decide how the run is joined: an angle
 * stays open, a polygon is closed.
 */
const RUN = phrase`${named("angle", "(?:[Gg]óc |∠~)?")}${named("polygon", "(?:(?:[Tt]am giác(?: (?:đều|vuông cân|vuông|cân))?|[Tt]ứ giác) |[Δ∆]~|\\()?")}${NAME_START}${named("labels", `(?:${POINT()}){2,4}`)}${NAME_END}`;

const TETRAHEDRON = phrase`[Tt]ứ diện (?:đều )?${NAME_START}${named("after", LABELS)}${NAME_END}|${NAME_START}${named("before", LABELS)} là (?:một |các )?(?:đỉnh của )?(?:một )?tứ diện`;

export function joinNamedLines(
  figure: RoundFigure,
  told: string,
  known: SpaceContext["emittedPoints"],
): void {
  const isDrawn = (label: string) => figure.has(label) || known.has(label);
  for (const { angle, polygon, labels: run } of all(RUN, told)) {
    const labels = splitPointLabels(run);
    // Every label must already have a place, here or in the emitted points. A bare pair such as
    // "OH" is enough for a line, but a bare run of three or four could mean something else and
    // needs its prefix.
    if (!labels.every(isDrawn) || (labels.length > 2 && !angle && !polygon)) continue;
    // The index counts within the slice, so `labels[i]` is the label just before `label`: "góc
    // AOB" gives AO and OB.
    for (const [i, label] of labels.slice(1).entries()) figure.join(labels[i]!, label);
    // Closes the outline: "tam giác OAB" gets BO after OA and AB. An angle has no third side.
    if (labels.length > 2 && !angle) figure.join(labels.at(-1)!, labels[0]!);
  }
  // A question may be the first to speak of it.
  for (const { after, before } of all(TETRAHEDRON, figure.problem)) {
    const corners = splitPointLabels(after || before);
    if (!corners.every(isDrawn)) continue;
    // Joins each corner with those after it, so four corners give six edges, none of them twice.
    for (const [i, corner] of corners.entries())
      for (const other of corners.slice(i + 1)) figure.join(corner, other);
  }
}
