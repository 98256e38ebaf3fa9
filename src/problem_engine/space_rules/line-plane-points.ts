/** Points in which lines meet planes: "E là giao điểm của SD và (BCF)", "(MNP) cắt SA tại Q", and parallels up to a plane. */
import type { SpaceRule } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_scene/intents3d";
import { all, anyCase, phrase } from "../text/phrase";
import { Claims } from "./claims";
import { definedPlanes, namedPlaneRegistry } from "./defined-planes";
import { findLine, findPlane, labelsOf, type NamedPlanes } from "./lines-and-planes";
import { type Meeting, readMeetings } from "./meetings";
import { readProjections } from "./parallel-projections";
import { parallelStatements, stepsOfParallel } from "./parallels";
import { planeStatements } from "./plane-statements";
import { type Sketch, sketchOf } from "./sketch";
import { LATERAL_EDGE_MEETS_RE } from "./words";

/** Null when two lines or two planes meet, or when one of them is unknown. */
function stepsOfMeeting({ name, of }: Meeting, sketch: Sketch, planes: NamedPlanes): Intent3d[] | null {
  const [line, face] = of[0].plane ? [of[1], of[0]] : of;
  const plane = face.plane ? findPlane(face.plane, sketch, planes) : null;
  const known = line.line ? findLine(line.line, sketch.problem) : null;
  if (!plane || !known?.through || known.direction.includes(name ?? "")) return null;
  // A question: its answer has no name, and the figure shows it without one.
  if (!name) return [...plane.steps];
  const { through, direction } = known;
  const [dirA, dirB] = direction;
  const meet = (a: string, b: string) =>
    makeAddPoint3dIntent(name, { kind: "intersectionLinePlane", a, b, plane: plane.name });
  if (direction.includes(through))
    return [...plane.steps, meet(dirA, dirB), ...direction.map((end) => makeConnect3dIntent(end, name))];
  const copy = `auxLC_${toIdentifierPart(name)}`;
  return [
    ...plane.steps,
    makeAddPoint3dIntent(copy, { kind: "translated", base: through, dirA, dirB }, false),
    meet(through, copy),
    makeConnect3dIntent(through, name),
  ];
}

export const linePlanePoint: SpaceRule = {
  id: "linePlanePoint",
  example: "Cho hình chóp S.ABCD. Gọi I là giao điểm của SC với mặt phẳng (ABD)",
  patterns: [anyCase(phrase`giao điểm|cắt|∩|phép chiếu|chiếu song song|theo phương`)],
  match(context) {
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    const faces = definedPlanes(context).filter(({ isFace }) => isFace);
    return context.clauses.flatMap((clause) => {
      const { text } = clause;
      const claims = new Claims();
      const steps: Intent3d[] = [];
      const take = (span: string, more: readonly Intent3d[]): void => {
        claims.add(clause, span);
        steps.push(...more);
      };

      for (const face of faces) {
        const spans = face.readings.filter((reading) => reading.clause === clause);
        for (const { span } of spans) take(span, face.steps);
      }
      const parallels = parallelStatements(text, sketch);
      for (const statement of parallels) {
        const cutsPlane = statement.cuts.some(({ plane }) => plane);
        const drawn = cutsPlane ? stepsOfParallel(statement, sketch, planes) : null;
        if (drawn) take(statement.text, drawn);
      }
      const read = [...parallels, ...planeStatements(text, sketch)].map(({ at, end }) => [at, end] as const);
      for (const { meetings, text: span } of readMeetings(text, sketch, read)) {
        const points = meetings.map((meeting) => stepsOfMeeting(meeting, sketch, planes));
        if (points.every((some) => some !== null)) take(span, points.flat());
      }
      for (const found of all(LATERAL_EDGE_MEETS_RE, text)) {
        const plane = planes.get(found.plane);
        const names = labelsOf(found.points);
        if (!plane || names.length !== sketch.sideEdges.length) continue;
        const points = sketch.sideEdges.map(([a, b], i) =>
          makeAddPoint3dIntent(names[i]!, { kind: "intersectionLinePlane", a, b, plane: plane.name }),
        );
        take(found.text, [...plane.steps, ...points]);
      }
      for (const { span, steps: more } of readProjections(text, sketch, planes)) take(span, more);
      const match = claims.toMatch(steps);
      return Object.keys(match.spansByClause ?? {}).length > 0 ? [match] : [];
    });
  },
};
