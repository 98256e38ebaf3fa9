/** A sphere together with a cone or cylinder: inside it, around it, or both; and the cone of tangents from a point. */
import type { SpaceContext, SpaceRule } from "../rules/space-rule";
import { parseSolidHeader } from "../solids/header";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { containmentRelation } from "../space_rules/containment";
import { makeConeIntent } from "../space_scene/intents3d";
import { NAME_END, normalizePrimeMarks, PRIMED } from "../text/labels";
import { anyCase, first, gap, named, type Phrase, phrase } from "../text/phrase";
import { matchCone } from "./cone";
import { matchCylinder } from "./cylinder";
import { RoundFigure } from "./figure";
import { addTangentCone, type FittedSphere, withSpheres } from "./fitting-spheres";
import { toldRadiusOfSphere } from "./measures";
import { matchFrustum } from "./special-cones";
import { centreOf } from "./sphere-phrases";
import { CONE_RE, CYLINDER_RE, FRUSTUM_RE, matchOfClauses, SOLID_NAME, SPHERE, SPHERE_RE } from "./words";

const ROUND = "(?:hình|khối|mặt)~(?:nón(?: cụt)?|trụ)(?: tròn xoay)?";
const letter = named("letter", "[A-Z](?:['′]|_?\\d)?");
const SPHERE_NAMED = anyCase(phrase`${SPHERE}~\(~${letter}~\)`);
const SOLID_NAMED = anyCase(phrase`${ROUND}~\(~${letter}~\)`);

/** The words for a solid, or the letter that the statement gives it. */
function wordsFor(solid: string, form: Phrase<"letter">, problem: string): string {
  const name = first(form, problem)?.letter;
  return name ? `(?:${solid}${SOLID_NAME}|\\(~${name}~\\))` : `${solid}${SOLID_NAME}`;
}

const RELATED = anyCase(
  phrase`(?:nội|ngoại)~tiếp|(?:nằm trên|thuộc) (?:một )?${SPHERE}|đỉnh và (?:đường tròn )?đáy${gap(65, ".;")} (?:nằm trên|thuộc)|${SPHERE}${SOLID_NAME} (?:đi qua|chứa) (?:đỉnh|(?:(?:hai|2) )?(?:đường|hình) tròn đáy)|tiếp xúc`,
);
const WITHIN = anyCase(
  phrase`tiếp xúc (?:với )?(?:(?:tất cả )?(?:các )?(?:mặt|đáy|hai đáy|đường sinh|thành)|${SPHERE})|nội~tiếp (?:trong )?(?:(?:một )?(?:(?:hình|khối|mặt)~)?(?:nón|trụ)|nó|đó)`,
);
const INSCRIBED = anyCase(phrase`nội~tiếp`);
const CIRCUMSCRIBED = anyCase(phrase`ngoại~tiếp`);
const TANGENT = anyCase(phrase`tiếp~tuyến`);
const OUTSIDE = anyCase(phrase`(?:nằm|ở) (?:bên )?ngoài${gap(65, ".;")}${SPHERE}`);
const OUTSIDE_POINT = phrase`(?:(?:[Đđ]iểm|[Tt]ừ|[Qq]ua|đỉnh) (?:điểm )?)${PRIMED("name")}${NAME_END} (?:nằm|ở) (?:bên )?ngoài|nón${gap(30, ".;")}đỉnh ${PRIMED("name")}${NAME_END}`;

export const roundSolidSphere: SpaceRule = {
  id: "roundSolidSphere",
  example: "Cho hình trụ nội tiếp mặt cầu tâm K. Hai đáy của hình trụ là hai đường tròn tâm O và O'",
  patterns: [SPHERE_RE],
  match(context) {
    const { problem, priorRoundOps } = context;
    const [isCone, isCylinder] = [CONE_RE.test(problem), CYLINDER_RE.test(problem)];
    const isDrawn = priorRoundOps.has("cone") || priorRoundOps.has("cylinder");
    if (!(isCone || isCylinder) || !SPHERE_RE.test(problem) || isDrawn || parseSolidHeader(problem))
      return [];
    const relation = containmentRelation(
      problem,
      wordsFor(SPHERE, SPHERE_NAMED, problem),
      wordsFor(ROUND, SOLID_NAMED, problem),
    );
    if (!relation) {
      if (isCone && OUTSIDE.test(problem) && TANGENT.test(problem)) return tangentCone(context);
      if (!RELATED.test(problem) || OUTSIDE.test(problem) || TANGENT.test(problem)) return [];
    }
    const isBoth = INSCRIBED.test(problem) && CIRCUMSCRIBED.test(problem);
    const isInside = relation ? relation === "A_IN_B" : WITHIN.test(problem);
    const { name, isTold } = centreOf(problem, [], "");
    const free = pickCenterLabel([...distinctPointLabels(problem), name]);
    const size = isBoth ? undefined : toldRadiusOfSphere(problem);
    const spheres: FittedSphere[] = [
      { name: isTold ? name : "auxSphC", isNamed: isTold, isInside: isInside || isBoth, size },
      ...(isBoth ? [{ name: free, isNamed: false, isInside: false }] : []),
    ];
    const companion = withSpheres(spheres);
    if (FRUSTUM_RE.test(problem)) return matchFrustum(context, companion);
    return isCone ? matchCone(context, companion) : matchCylinder(context, companion);
  },
};

/** "Từ điểm S nằm ngoài mặt cầu (O) kẻ các tiếp tuyến với mặt cầu, chúng tạo thành một hình nón" */
function tangentCone(context: SpaceContext): ReturnType<SpaceRule["match"]> {
  const { problem } = context;
  const { name: centre } = centreOf(problem, [], "");
  const told = normalizePrimeMarks(first(OUTSIDE_POINT, problem)?.name ?? "");
  const apex = told && told !== centre ? told : centre === "S" ? "A" : "S";
  const figure = new RoundFigure(problem);
  addTangentCone(figure, centre, apex, (baseCenter, tip, radius) =>
    figure.add(makeConeIntent({ baseCenter, apex: tip, radius })),
  );
  figure.join(centre, apex);
  const isRead = (text: string) => [SPHERE_RE, CONE_RE, TANGENT].some((form) => form.test(text));
  return [matchOfClauses(context, isRead, figure.steps())];
}
