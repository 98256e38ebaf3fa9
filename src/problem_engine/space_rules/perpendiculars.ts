/**
 * Lines that a statement draws through a point, perpendicular to a plane or to a line, and where they meet others: "Qua O vẽ
 * đường thẳng d vuông góc với (ABCD) cắt SC tại I", "Từ A vẽ đường thẳng vuông góc với SC cắt SB tại M".
 */
import type { SpaceContext, SpaceRule } from "../rules/space-rule";
import { eachSpaceClause, type Reading } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeLineIntent,
  makePlaneIntent,
} from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END } from "../text/labels";
import { anyCase, next, phrase } from "../text/phrase";
import type { Cut } from "./cuts";
import { namedPlaneRegistry } from "./defined-planes";
import { Feet, findGround, type Ground, isOnGround, makeFoot } from "./feet";
import { drawEach, lineStatements } from "./line-statements";
import { linesMeetAt, type NamedPlanes, nameOfLine, spanLine } from "./lines-and-planes";
import { type Sketch, sketchOf } from "./sketch";
import { normalizeLabel } from "./words";

const AT = phrase` tại ${DOUBLE_PRIMED("foot")}${NAME_END}`;

/** The phrases that draw lines perpendicular to planes, or to lines. */
export function* readPerpendicularLines(
  text: string,
  to: "plane" | "line",
  feet: Feet,
  sketch: Sketch,
  planes: NamedPlanes,
): Generator<Reading & { readonly at: number; readonly end: number }> {
  for (const statement of lineStatements(text, sketch, "perpendicular")) {
    if (!statement.targets.every((target) => (target.plane ? "plane" : "line") === to)) continue;
    const foot = statement.cuts.length === 0 ? next(AT, text, statement.end) : undefined;
    const { at, name } = statement;
    const steps = drawEach(statement, (from, target, cut) => {
      const ground = findGround(target, sketch, planes);
      if (!ground) return null;
      const drawn = cut
        ? meet({ from, ground, name }, cut, feet, sketch, planes)
        : foot
          ? feet.drop(from, ground, normalizeLabel(foot.foot))
          : ground.plane && [];
      const isShown = ground.plane && (name || (!cut && !foot));
      const line = isShown ? [drawLine(from, ground.plane.name, name)] : [];
      return drawn && [...ground.steps, ...line, ...drawn];
    });
    const end = foot?.end ?? statement.end;
    if (steps) yield { at, end, span: text.slice(at, end), steps };
  }
}

const drawLine = (point: string, plane: string, name: string | undefined): Intent3d =>
  makeLineIntent({ ...(name ? { name: nameOfLine(name) } : {}), kind: "perpToPlane", point, plane });

/** Where the perpendicular through a point meets a line or a plane. */
function meet(
  { from, ground, name }: { readonly from: string; readonly ground: Ground; readonly name?: string },
  cut: Cut,
  feet: Feet,
  sketch: Sketch,
  planes: NamedPlanes,
): Intent3d[] | null {
  const met = cut.point?.label;
  const target = findGround(cut, sketch, planes);
  if (!met || !target || met === from) return null;
  const isSameLine = ground.line?.every((end) => target.line?.includes(end));
  if (isSameLine || (ground.plane && ground.plane.name === target.plane?.name))
    return feet.drop(from, ground, met);

  const own = name && ground.plane ? spanLine(name, sketch.problem) : null;
  if (own && target.line)
    return [
      ...linesMeetAt(met, own, { ends: target.line, steps: target.steps }),
      makeConnect3dIntent(from, met),
    ];

  const id = `${toIdentifierPart(from)}_${toIdentifierPart(met)}`;
  if (ground.line && target.line) {
    const [lineA, lineB] = ground.line;
    const plane = `auxPerpPl_${id}`;
    return [
      ...target.steps,
      makePlaneIntent(plane, { kind: "perpToLine", point: from, lineA, lineB }, false),
      ...meetAt(met, target.line, plane),
      makeConnect3dIntent(from, met),
    ];
  }
  const second = `auxLP_${id}`;
  const direction = secondPoint(second, from, ground, sketch);
  if (!direction) return null;
  const steps = [...target.steps, ...direction];
  if (target.plane) {
    const place = { kind: "intersectionLinePlane", a: from, b: second, plane: target.plane.name } as const;
    return [...steps, makeAddPoint3dIntent(met, place), makeConnect3dIntent(from, met)];
  }
  const [a2, b2] = target.line;
  const place = { kind: "intersectionLines", a1: from, b1: second, a2, b2 } as const;
  return [
    ...steps,
    makeAddPoint3dIntent(met, place),
    ...[from, a2, b2].map((end) => makeConnect3dIntent(end, met)),
  ];
}

const meetAt = (name: string, [a, b]: Pair, plane: string): Intent3d[] => [
  makeAddPoint3dIntent(name, { kind: "intersectionLinePlane", a, b, plane }),
  ...[a, b].map((end) => makeConnect3dIntent(end, name)),
];

/** Another point of the perpendicular: the foot, or for a point of the ground itself one as high as a vertex is. */
function secondPoint(name: string, from: string, ground: Ground, sketch: Sketch): Intent3d[] | null {
  if (!isOnGround(from, ground, sketch)) return [makeFoot(name, from, ground, false)];
  const above = ground.plane?.points && sketch.vertexOff(ground.plane.points);
  if (!above) return null;
  const foot = `auxLPF_${toIdentifierPart(above)}_${name.slice(6)}`;
  return [
    makeFoot(foot, above, ground, false),
    makeAddPoint3dIntent(name, { kind: "translated", base: from, dirA: foot, dirB: above, scale: 1 }, false),
  ];
}

// ---------------------------------------------------------------------------------------------------------------

export const perpLineToPlane: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Qua B vẽ đường thẳng d vuông góc với (ABCD)",
  patterns: [anyCase`vuông~góc|⊥`],
  match(context: SpaceContext) {
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    const feet = new Feet(context, "auxLPH");
    return eachSpaceClause(({ text }) => readPerpendicularLines(text, "plane", feet, sketch, planes))(
      context,
    );
  },
};
