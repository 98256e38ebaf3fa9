/** A sphere together with a cone or cylinder: inside it, around it, or both; and the cone of tangents from a point. */

import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceRule } from "../rules/space-rule";
import { isAboutPolyhedron } from "../solids/header";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import {
  CONE_RE,
  CYLINDER_RE,
  FRUSTUM_RE,
  SOLID_NAME,
  SPHERE,
  SPHERE_AROUND_POLYHEDRON,
  SPHERE_RE,
} from "../solids/round-words";
import { anyCase, first, gap, named, type Phrase, rewrite } from "../text/phrase";
import { baseCentresIn } from "./axis-names";
import {
  BALL_ON_TOP,
  type FittedSphere,
  isDroppedInCup,
  withBallInCup,
  withBallOnBase,
  withBalls,
  withSpheres,
} from "./companions";
import { matchCone } from "./cone";
import { containmentRelation } from "./containment";
import { matchCylinder, matchFrustum } from "./cylinder";
import { HALF_SPHERE } from "./object-words";
import { matchSphere } from "./sphere";
import { centreOf } from "./sphere-names";
import { SECTION } from "./sphere-words";

/**
 * Decides how a sphere and a cone, truncated cone or cylinder in one problem belong together, and
 * hands the drawing to the matcher of that solid with the sphere as a companion. The checks run
 * from special cases to the general one, and an empty list means that this rule leaves the problem
 * alone. Only after a ball on top, a sphere centred on a base and a ball in a cup have been ruled
 * out are fitted spheres built, inside the solid, around it, or both.
 */
const ROUND = "(?:hình|khối|mặt)~(?:nón(?: cụt)?|trụ)(?: tròn xoay)?";
const letter = named("letter", "[A-Z](?:['′]|_?\\d)?");
const SPHERE_NAMED = anyCase`${SPHERE}~\(~${letter}~\)`;
const SOLID_NAMED = anyCase`${ROUND}~\(~${letter}~\)`;

/** The words for a solid, or the letter that the statement gives it. */
function wordsFor(solid: string, form: Phrase<"letter">, problem: string): string {
  // A solid called by its letter is found again later in the text. For a cone introduced as (N),
  // the pattern accepts either the words for the solid or "(N)" alone.
  const name = first(form, problem)?.letter;
  return name ? `(?:${solid}${SOLID_NAME}|\\(~${name}~\\))` : `${solid}${SOLID_NAME}`;
}

const RELATED = anyCase`(?:nội|ngoại)~tiếp|(?:nằm trên|thuộc) (?:một )?${SPHERE}|đỉnh và (?:đường tròn )?đáy${gap(65, ".;")} (?:nằm trên|thuộc)|${SPHERE}${SOLID_NAME} (?:đi qua|chứa) (?:đỉnh|(?:(?:hai|2) )?(?:đường|hình) tròn đáy)|tiếp xúc|vừa~khít`;
/** "ba quả cầu": one above the other. */
const SEVERAL = anyCase`(?<!\p{L})(?:hai|ba|bốn|năm|[2-9]) (?:quả|viên|trái|khối|hình)~(?:cầu|bóng|bi)`;
const WITHIN = anyCase`vừa~khít|tiếp xúc (?:với )?(?:(?:tất cả )?(?:các )?(?:mặt|đáy|hai đáy|đường sinh|thành)|${SPHERE})|nội~tiếp (?:trong )?(?:(?:một )?(?:(?:hình|khối|mặt)~)?(?:nón|trụ)|nó|đó)`;
/**
 * Narrower than the general list above: among problems with several balls, only a cone with one of
 * these words goes on.
 */
const RELATED_EXACTLY = anyCase`(?:nội|ngoại)~tiếp|tiếp xúc`;
const INSCRIBED = anyCase`nội~tiếp`;
const CIRCUMSCRIBED = anyCase`ngoại~tiếp`;
const TANGENT = anyCase`tiếp~tuyến`;
const OUTSIDE = anyCase`(?:nằm|ở) (?:bên )?ngoài${gap(65, ".;")}${SPHERE}`;

export const roundSolidSphere: SpaceRule = {
  example: "Cho hình trụ nội tiếp mặt cầu tâm K. Hai đáy của hình trụ là hai đường tròn tâm O và O'",
  patterns: [SPHERE_RE],
  match(context) {
    const { problem, priorRoundOps } = context;
    const [isCone, isCylinder] = [CONE_RE.test(problem), CYLINDER_RE.test(problem)];
    const isDrawn = priorRoundOps.has("cone") || priorRoundOps.has("cylinder");
    // What lies in half a sphere stands on its flat side.
    if (HALF_SPHERE.test(problem) || (SEVERAL.test(problem) && !(RELATED_EXACTLY.test(problem) && isCone)))
      return [];
    // Phrases about a sphere around a polyhedron are cut out first, so that such a sphere alone
    // does not count.
    const isAboutSphere = SPHERE_RE.test(rewrite(problem, SPHERE_AROUND_POLYHEDRON, () => ""));
    if (!(isCone || isCylinder) || !isAboutSphere || isDrawn || isAboutPolyhedron(problem)) return [];
    if (!isCone && BALL_ON_TOP.test(problem)) return matchCylinder(context, withBalls(problem, 1));
    const { name, isTold } = centreOf(problem, [], "");
    // A sphere centred on a base of the solid is neither inscribed nor circumscribed, so a cone
    // takes it as a ball on its base unless the text uses one of those words.
    const isOnBase = isTold && baseCentresIn(stripQuestionClauses(problem)).names.includes(name);
    if (isCone && isOnBase && !INSCRIBED.test(problem) && !CIRCUMSCRIBED.test(problem))
      return matchCone(context, withBallOnBase(problem));
    const relation = containmentRelation(
      problem,
      wordsFor(SPHERE, SPHERE_NAMED, problem),
      wordsFor(ROUND, SOLID_NAMED, problem),
    );
    // Without a clear relation, a cone that occurs only in the question beside a section of the
    // sphere, or one made by tangents from an outside point, is left to the sphere matcher.
    // Anything else needs a word that relates the two solids.
    if (!relation) {
      const isAsked = SECTION.test(problem) && !CONE_RE.test(stripQuestionClauses(problem));
      if (isCone && (isAsked || (OUTSIDE.test(problem) && TANGENT.test(problem))))
        return matchSphere(context);
      if (!RELATED.test(problem) || OUTSIDE.test(problem) || TANGENT.test(problem)) return [];
    }
    if (isCone && isDroppedInCup(problem)) return matchCone(context, withBallInCup(problem));
    const isBoth = INSCRIBED.test(problem) && CIRCUMSCRIBED.test(problem);
    // The sphere is the first of the two things compared, so "A_IN_B" puts it inside the solid.
    // The looser wording decides only when no relation was found.
    const isInside = relation ? relation === "A_IN_B" : WITHIN.test(problem);
    const free = pickCenterLabel([...distinctPointLabels(problem), name]);
    // When both kinds are told, the first sphere is the inner one and keeps the told centre, and
    // the outer one gets a free label that differs from it.
    const spheres: FittedSphere[] = [
      { name: isTold ? name : "auxSphC", isNamed: isTold, isInside: isInside || isBoth },
      ...(isBoth ? [{ name: free, isNamed: false, isInside: false }] : []),
    ];
    const companion = withSpheres(spheres);
    // Must come before the choice below, which would otherwise send a truncated cone to the plain
    // cone or cylinder matcher.
    if (FRUSTUM_RE.test(problem)) return matchFrustum(context, companion);
    return isCone ? matchCone(context, companion) : matchCylinder(context, companion);
  },
};
