/**
 * Angles of lines and planes: "góc giữa SC và (ABCD) bằng 60°", "SA tạo với đáy một góc 45°". They are shown by the triangle
 * under the line: the line, its upper end over the plane, and the projection. How large an angle is, the layout of the solid
 * answers to.
 */
import { eachSpaceClause, type Reading, type SpaceRule } from "../rules/space-rule";
import { ANGLE, ANGLE_IS } from "../solids/fact-words";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import { type Intent3d, makeConnect3dIntent } from "../space_model/intents3d";
import type { Clause } from "../text/clause";
import { all, anyCase, cap, first, named, next, phrase } from "../text/phrase";
import { namedPlaneRegistry } from "./defined-planes";
import { drawAsked, Feet, findGround, type Ground, isOnGround, makeFoot } from "./feet";
import { EACH_TARGET, findLine, TARGET } from "./lines-and-planes";
import { type Sketch, sketchOf } from "./sketch";
import { SEGMENT } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Forms

const RATIO = `(?:c[oô](?:-?sin|s)|sin|tang?|c[ôo]t(?:ang)?)(?!\\p{Ll})`;
/**
 * The lead-in is optional, but where it stands it belongs to the match, so "tính cos của" falls
 * within the span that is reported as read.
 */
const ASK = `(?:(?:${["tính", "tìm", "xác định"].map(cap).join("|")}) )?(?:${RATIO}~(?:của )?)?`;
const BOTH = `(?:(?:hai|các) )?${named("one", TARGET)} (?:và|với) ${named("other", TARGET)}` as const;
/**
 * Either the word "góc" is consumed, or a size must follow at once, as in "tạo với đáy 45°". The
 * size is only looked at here, so that SIZE can still read it from the end of the match.
 */
const AN_ANGLE = `(?:(?: (?:một|các))? góc|(?=~${ANGLE}))`;

const MENTIONS = [
  // "góc giữa SC và mặt phẳng (ABCD)"
  phrase`${ASK}${cap("góc")} (?:nhị diện )?(?:giữa|hợp bởi|tạo bởi|hợp|của) ${BOTH}`,
  // "SC tạo với (ABCD) một góc"
  phrase`${named("one", TARGET)} (?:(?:cùng|đều) )?(?:tạo|hợp) với ${named("other", TARGET)}${AN_ANGLE}`,
  // "(SC, (ABCD))"
  phrase`${ASK}(?:${cap("góc")}~)?(?<![A-Za-z'′\d])\(~${named("one", TARGET)}~[,;]~${named("other", TARGET)}~\)`,
];
/** "bằng 60°" */
const SIZE = phrase`(?:${ANGLE_IS}|~(?:(?:bằng|là) )?)${ANGLE}`;

// ---------------------------------------------------------------------------------------------------------------
// A line and a plane

export const angleLinePlane: SpaceRule = {
  example: "Cho hình chóp S.ABCD. Góc giữa SC và mặt phẳng (ABCD) bằng 60°",
  patterns: [anyCase`góc|(?:tạo|hợp) với`, phrase`\(~\(?${SEGMENT}\)?~[,;]~\(`],
  // The two targets may come in either order; a mention counts only if one is a plane and the
  // other a line with known ends. `shown` is shared by all clauses and by the asked angles read
  // after them. Its key sorts the ends, so SC and CS over one plane are drawn once. A repeat still
  // yields its span, with no steps, so that its words count as read.
  match(context) {
    const sketch = sketchOf(context);
    if (sketch.vertices.length === 0) return [];
    const planes = namedPlaneRegistry(context);
    const feet = new Feet(context, "auxAngH");
    const shown = new Set<string>();
    const read = function* ({ text }: Clause): Generator<Reading> {
      for (const { one, other, at, end } of MENTIONS.flatMap((form) => all(form, text))) {
        const targets = [one, other].map((told) => first(EACH_TARGET, told)!);
        const [face, line] = [targets.find(({ plane }) => plane), targets.find((target) => target.line)];
        const ends = line && findLine(line.line, sketch.problem)?.direction;
        const ground = face && findGround(face, sketch, planes);
        if (!ends || !ground) continue;
        const key = `${ends.toSorted().join()}|${ground.plane?.name}`;
        const steps = shown.has(key) ? [] : showAngle(ends, ground, feet, sketch);
        shown.add(key);
        yield { span: text.slice(at, next(SIZE, text, end)?.end ?? end), steps };
      }
    };
    return [...eachSpaceClause(read)(context), ...drawAsked(context, sketch, read)];
  },
};

/**
 * With both ends in the plane there is no angle to draw. With neither, each end gets a foot of its
 * own, and four segments join the line, the two drops and the projection; the steps of the ground
 * come first because the feet stand on its plane. With one end in the plane, a triangle is enough.
 */
function showAngle(ends: Pair, ground: Ground, feet: Feet, sketch: Sketch): Intent3d[] {
  const [a, b] = ends;
  const [isA, isB] = ends.map((end) => isOnGround(end, ground, sketch));
  if ((isA && isB) || !ground.plane) return [];
  if (!isA && !isB) {
    const below = ends.map((end) => `auxAngF_${toIdentifierPart(end)}_${ground.plane.name.slice(3)}`);
    const [c = "", d = ""] = below;
    return [
      ...ground.steps,
      ...ends.map((end, i) => makeFoot(below[i]!, end, ground, false)),
      ...[ends, [a, c], [b, d], [c, d]].map(([from = "", to = ""]) => makeConnect3dIntent(from, to)),
    ];
  }
  // For SC over (ABCD), C is `inside` and S is `above`. Where the foot of S is `inside` itself,
  // the line is upright and has no projection to draw.
  const [inside, above] = isA ? [a, b] : [b, a];
  const drop = feet.drop(above, ground) ?? [];
  const foot = feet.under(above, ground);
  const along = foot && foot !== inside ? [makeConnect3dIntent(foot, inside)] : [];
  return [...drop, makeConnect3dIntent(above, inside), ...along];
}
