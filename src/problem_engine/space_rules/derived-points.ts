/**
 * Points that follow from the solid without lying on an edge: feet of bisectors, and points inside faces and inside the solid.
 * Mirrored points and fourth corners are read word by word.
 */

import type { SpaceRule } from "../rules/space-rule";
import { eachSpaceClause, type Reading } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { all, anyCase, cap, either, listOf, named, phrase } from "../text/phrase";
import { innerPoints } from "./inner-points";
import { labelsOf } from "./lines-and-planes";
import { sketchOf } from "./sketch";
import { allDiffer } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Bisectors of angles in a face: "Phân giác của góc SMO cắt SO tại I", "AE là đường phân giác của tam giác ABC"

const BISECTOR = `(?:(?:đường|tia) )?${cap("phân")} giác(?: trong)?`;
const TRIANGLE = `(?:tam giác|[Δ∆])~${named("corners", `(?:${POINT()}){3}`)}${NAME_END}` as const;
const ANGLE = `góc ${named("angle", `(?:${POINT()}){3}`)}${NAME_END}` as const;
const LINE = `${NAME_START}${POINT("vertex")}${POINT("foot")}${NAME_END}` as const;
const BISECTED = phrase`${either(
  // "Phân giác của góc SMO cắt SO tại I", "phân giác góc A của tam giác ABC cắt BC tại D"
  `(?:(?:[Đđ]ường|[Tt]ia) )?${cap("phân")} giác(?: trong)? (?:của )?(?:${ANGLE}|góc ${POINT("vertex")}(?: của)? ${TRIANGLE}) cắt (?:cạnh |đoạn )?${named("side", `(?:${POINT()}){2}`)} tại ${POINT("foot")}${NAME_END}`,
  // "đường phân giác AE của tam giác ABC", "phân giác MI của góc SMO"
  `${BISECTOR} ${LINE} (?:của )?(?:${TRIANGLE}|${ANGLE})`,
  // "AE là đường phân giác của tam giác ABC"
  `${LINE} là ${BISECTOR} (?:của )?(?:${TRIANGLE}|${ANGLE})`,
)}`;

/** "AE, BF lần lượt là các đường phân giác của các tam giác ABC, SBD" */
const IN_TURN = phrase`${named("lines", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:lần lượt )?là (?:các |hai )?(?:đường )?phân giác(?: trong)? (?:của )?(?:các |hai )?${named("triangles", listOf(`(?:(?:tam giác|[Δ∆])~)?(?:${POINT()}){3}${NAME_END}`))}`;

const eachOf = (text: string, size: number): string[] => {
  const labels = labelsOf(text);
  return Array.from({ length: labels.length / size }, (_, i) =>
    labels.slice(size * i, size * (i + 1)).join(""),
  );
};

/** From the vertex of a triangle to a point of the side opposite. */
function* bisectorFeet(text: string, isNew: (name: string) => boolean): Generator<Reading> {
  for (const { lines, triangles, text: span } of all(IN_TURN, text)) {
    const corners = eachOf(triangles, 3);
    const steps = eachOf(lines, 2).map((line, i) => {
      const [vertex = "", foot = ""] = labelsOf(line);
      return isNew(foot) ? bisect(vertex, labelsOf(corners[i] ?? ""), foot) : null;
    });
    if (steps.every((some) => some !== null)) yield { span, steps: steps.flat() };
  }
  for (const { angle, corners, vertex: told, side, foot: point, text: span } of all(BISECTED, text)) {
    const triangle = labelsOf(angle || corners);
    const vertex = angle ? triangle[1] : labelsOf(told)[0];
    const [foot = ""] = labelsOf(point);
    const isOpposite = labelsOf(side).every((label) => triangle.includes(label) && label !== vertex);
    const steps = isOpposite && isNew(foot) ? bisect(vertex ?? "", triangle, foot) : null;
    if (steps) yield { span, steps };
  }
}

/** The bisector goes through the centre of the circle in the triangle. */
function bisect(vertex: string, triangle: readonly string[], foot: string): Intent3d[] | null {
  const [from, to, more] = triangle.filter((label) => label !== vertex);
  if (!from || !to || more || !foot || !allDiffer([...triangle, foot])) return null;
  const centre = `auxIn_${toIdentifierPart(foot)}`;
  return [
    makeAddPoint3dIntent(centre, { kind: "incenter", vertices: triangle }, false),
    makeAddPoint3dIntent(foot, { kind: "intersectionLines", a1: vertex, b1: centre, a2: from, b2: to }),
    makeConnect3dIntent(vertex, foot),
  ];
}

// ---------------------------------------------------------------------------------------------------------------

export const pointDerived3d: SpaceRule = {
  example: "Cho tứ diện ABCD. Gọi AE là đường phân giác của tam giác ABC",
  patterns: [
    anyCase`phân giác|trong (?:của )?\(?\p{L}`,
    phrase`(?:∈|[Tt]huộc|[Tt]rên)~(?:\(|đáy|mặt|mp|các|tam giác|hình)`,
  ],
  match(context) {
    const inside = new Set<string>();
    const sketch = sketchOf(context);
    return eachSpaceClause(function* ({ text }) {
      const used = new Set(sketch.vertices);
      const isNew = (name: string) => !used.has(name);
      for (const reading of bisectorFeet(text, isNew)) {
        for (const step of reading.steps) if (step.op === "add-point-3d") used.add(step.name);
        yield reading;
      }
      yield* innerPoints(text, sketch, isNew, inside);
    })(context);
  },
};
