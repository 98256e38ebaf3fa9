/** "(AMN) cắt hình chóp theo một hình thang" holds of the section that is drawn, or the figure isn't the told one. */
import { cross, length, sub } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import { scenePointWorld } from "../space_model/constraints";
import { spaceObjectsOf } from "../space_model/objects";
import { SHAPE_WORDS } from "../story/shapes";
import { cornersIn } from "../text/counts";
import { first } from "../text/phrase";
import { said, say } from "../text/say";

/**
 * The lookbehind drops a cut that follows a goal, condition or proof word such as "để" or "nếu" in
 * the same sentence, up to 100 characters back, since there the shape isn't stated as a fact.
 */
const TOLD = say`
  (?<!(?:để|khi|nếu|sao cho|chứng minh)(?!\p{L})[^.;]{0,100})cắt [^.;,]{2,40}? theo (?:(?:một|thiết diện|là) ){0,3}
    ${said("kind", "(?:tam|tứ|ngũ|lục) giác(?: (?:đều|vuông cân|cân|vuông))?|hình (?:thang(?: (?:cân|vuông))?|bình hành|thoi|vuông|chữ nhật)")}
    (?!\p{L})
`;
/**
 * Absolute bound for both the cross product's length and a shape's misses, so it depends on the
 * scene's scale.
 */
const EXACT = 0.01;

/** The words that no polygon of the scene fulfils. */
export function findOtherSection(problem: string, scene: SceneState<"3d">): string | undefined {
  const found = first(TOLD, problem);
  const polygons = spaceObjectsOf(scene, "polygon3d").map(({ attrs }) =>
    attrs.vertices.map((id) => scenePointWorld(id, scene)),
  );
  // Without a told shape or a drawn polygon there is nothing to contradict.
  if (!found || polygons.length === 0) return undefined;
  const count = cornersIn(found.kind)!;
  // If no shape word matches, the corner count decides alone, plus the parallel test for "thang".
  const shape = SHAPE_WORDS.find(({ word, counts }) => counts.includes(count) && word.test(found.kind));
  // One fitting polygon is enough, whichever plane the text names.
  const fits = polygons.some((corners) => {
    if (corners.length !== count) return false;
    // The tests depend on which corner comes first: with BC ∥ AD, ABCD compares AB with DC and
    // misses, while BCDA compares BC with AD and fits.
    const turns = corners.map((_, i) => [...corners.slice(i), ...corners.slice(0, i)]);
    return turns.some((p) => {
      // Stays a function because a triangle has no p[3]; it runs only for "thang".
      const isTrapezoid = () => length(cross(sub(p[1]!, p[0]!), sub(p[2]!, p[3]!))) < EXACT;
      return (
        (!/thang/iu.test(found.kind) || isTrapezoid()) &&
        (shape?.holds(p) ?? []).every((miss) => Math.abs(miss) < EXACT)
      );
    });
  });
  return fits ? undefined : found.text;
}
