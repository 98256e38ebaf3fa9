/** Points in which lines meet planes: "E là giao điểm của SD và (BCF)", "(MNP) cắt SA tại Q", and parallels up to a plane. */
import { eachSpaceClause, type SpaceRule } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import { UNNAMED_POINT } from "../space_model/intent-names";
import { type Intent3d, makeAddPoint3dIntent } from "../space_model/intents3d";
import { anyCase } from "../text/phrase";
import { collectPlaneDefinitions, namedPlaneRegistry } from "./defined-planes";
import { drawLineTo, findPlane, type NamedPlanes, spanLine } from "./lines-and-planes";
import type { Meeting } from "./meetings";
import { parallelProjectionStatements } from "./parallel-projections";
import { readMeetingPoints } from "./parallels";
import { type Sketch, sketchOf } from "./sketch";

/** Null when two planes meet, or when one of them is unknown. */
function stepsOfMeeting(meeting: Meeting, sketch: Sketch, planes: NamedPlanes): Intent3d[] | null {
  const { name: called, of } = meeting;
  const [line, face] = of[0].plane ? [of[1], of[0]] : of;
  const plane = face.plane ? findPlane(face.plane, sketch, planes) : null;
  const known = line.line ? spanLine(line.line, sketch.problem) : null;
  if (!plane || !known || known.ends.includes(called ?? "")) return null;
  const [a, b] = known.ends;
  // "Tìm giao điểm của SD và (BCM)" gives the point no name.
  const name = called ?? `${UNNAMED_POINT}${toIdentifierPart(a + b)}`;
  // The point may be one that holds the plane.
  if (plane.steps.some((step) => step.op === "add-point-3d" && step.name === name)) return [...plane.steps];
  const point = makeAddPoint3dIntent(name, { kind: "intersectionLinePlane", a, b, plane: plane.name });
  return [...plane.steps, point, ...drawLineTo(name, known)];
}

export const linePlanePoint: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Gọi I là giao điểm của SC với mặt phẳng (ABD)",
  patterns: [anyCase`giao điểm|cắt|∩|thiết diện|phép chiếu|chiếu song song|(?<!lập )phương`],
  match: eachSpaceClause(function* (clause, context) {
    const { text } = clause;
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    for (const { isFace, clauseIds, steps } of collectPlaneDefinitions(context))
      if (isFace && clauseIds.includes(clause.id)) yield { span: text, steps };
    yield* readMeetingPoints(text, sketch, (meeting) => stepsOfMeeting(meeting, sketch, planes), planes);
    yield* parallelProjectionStatements(text, sketch, planes);
  }),
};
