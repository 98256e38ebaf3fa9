/**
 * Lines that a statement draws through a point, perpendicular to a plane or to a line: "Qua O vẽ đường thẳng d vuông góc với
 * (ABCD)".
 */
import { eachSpaceClause, type Reading, type SpaceContext, type SpaceRule } from "../rules/space-rule";
import { type Intent3d, makeLineIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, NAME_END } from "../text/labels";
import { anyCase, next, phrase } from "../text/phrase";
import { namedPlaneRegistry } from "./defined-planes";
import { Feet, findGround } from "./feet";
import { drawEach, lineStatements } from "./line-statements";
import { type NamedPlanes, nameOfLine } from "./lines-and-planes";
import { type Sketch, sketchOf } from "./sketch";

/**
 * The foot named right behind the line: in "vuông góc với (ABC) tại H" it is H.
 */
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
    // All targets must be of the asked kind: a statement that mixes planes and lines is passed
    // over for "plane" and for "line" alike.
    if (!statement.targets.every((target) => (target.plane ? "plane" : "line") === to)) continue;
    const foot = statement.cuts.length === 0 ? next(AT, text, statement.end) : undefined;
    const { at, name } = statement;
    const steps = drawEach(statement, (from, target, cut) => {
      const ground = findGround(target, sketch, planes);
      // What the line meets elsewhere is read word by word.
      if (!ground || cut) return null;
      // Without a named foot, a plane needs nothing more than the line itself, hence the empty
      // list. A ground without a plane leaves `drawn` falsy, so nothing is drawn for it.
      const drawn = foot ? feet.drop(from, ground, foot.foot) : ground.plane && [];
      // With a foot but no name, as in "vuông góc với (ABC) tại H", only the steps from
      // `feet.drop` stand for the line; "đường thẳng d" gets its own line as well.
      const isShown = ground.plane && (name || !foot);
      const line = isShown ? [drawLine(from, ground.plane.name, name)] : [];
      // The ground's steps come first because the line refers to the plane by name.
      return drawn && [...ground.steps, ...line, ...drawn];
    });
    // The span takes in " tại H" when it was read, so it matches what the steps draw.
    const end = foot?.end ?? statement.end;
    if (steps) yield { at, end, span: text.slice(at, end), steps };
  }
}

const drawLine = (point: string, plane: string, name: string | undefined): Intent3d =>
  makeLineIntent({ ...(name ? { name: nameOfLine(name) } : {}), kind: "perpToPlane", point, plane });

// ---------------------------------------------------------------------------------------------------------------

export const perpLineToPlane: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Qua B vẽ đường thẳng d vuông góc với (ABCD)",
  patterns: [anyCase`vuông~góc|⊥`],
  match(context: SpaceContext) {
    const sketch = sketchOf(context);
    const planes = namedPlaneRegistry(context);
    // One `Feet` serves all clauses of a match, so it must be made outside the callback.
    const feet = new Feet(context, "auxLPH");
    return eachSpaceClause(({ text }) => readPerpendicularLines(text, "plane", feet, sketch, planes))(
      context,
    );
  },
};
