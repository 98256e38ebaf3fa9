/** What a statement speaks of and a finished figure lacks: its points, and its cones, cylinders and spheres. */
import { stripNonPointLetters } from "../front/clauses/data-facts";
import { stripQuestionClauses } from "../front/clauses/questions";
import { isTurnedInSpace } from "../front/wordings/turned";
import type { SceneState } from "../plane_model/scene";
import { spaceObjectsOf } from "../space_model/objects";
import { listPointLabels, NAME_END, POINT } from "../text/labels";
import { all, anyCase, phrase, rewrite, WORD_END } from "../text/phrase";
import { bodiesInScene, findMissingBody } from "./told-bodies";

type Scene = SceneState<"3d">;

// ---------------------------------------------------------------------------------------------------------------
// Points

/** Capitals that name people, firms and planes. */
const OTHER_NAMES = anyCase`
  (?<!\p{L})(?:
      anh
      |chị
      |ông
      |bà
      |bạn
      |thầy
      |cô
      |bác
      |chú
      |em
      |công ty
      |xưởng
      |nhà máy
      |cửa hàng
      |mặt~phẳng
      |mp
      |loại
      |câu
      |phương án
      |đáp án
    ) [A-Z](?![\p{L}\d'])
`;

/** A sheet that is rolled up lies around the solid, and two of its corners on each other. */
const ROLLED = anyCase`(?<=hình quạt(?: tròn)?) (?:[A-Z]['\d]?){3}(?=[^.;]{3,120}(?:cuộn|cuốn|uốn|gò|quấn|dán|ghép))`;
/** A letter that may stand for a quantity elsewhere: "M là trung điểm của AB". */
const DEFINED = phrase`
  (?:tại (?:(?:trung )?điểm )?|hình chiếu (?:vuông góc )?)${POINT("label")}${NAME_END}
  |(?<![\p{L}'′])${POINT("label")} là (?:(?:một|hai|các) )?(?:
      điểm
      |đỉnh
      |trung điểm
      |tiếp điểm
      |hình chiếu
      |chân
      |giao điểm
      |(?:trọng |trực )?tâm
    )${WORD_END}
  |(?:hình chiếu|trung điểm|giao điểm|tiếp điểm) [^.;,]{1,50}? là (?:điểm )?${POINT("label")}${NAME_END}
`;

/** The points that the statement speaks of and the figure lacks. */
export function findMissingPoints(text: string, scene: Scene): string[] {
  const told = [OTHER_NAMES, ROLLED].reduce(
    (rest, form) => rewrite(rest, form, () => " "),
    stripQuestionClauses(text),
  );
  const drawn = new Set(spaceObjectsOf(scene, "point3d").map(({ label }) => label));
  const named = [
    ...listPointLabels(stripNonPointLetters(told)),
    ...all(DEFINED, told).map(({ label }) => label),
  ];
  const planes = spaceObjectsOf(scene, "plane3d").map(({ attrs }) => attrs.symbol);
  return [...new Set(named)].filter((label) => !drawn.has(label) && !planes.includes(label));
}

const MEASURE_OF = anyCase`
  (?:thể tích|diện tích|bán kính|đường kính)(?: (?:(?!và một)[^.;,]){0,25}?)?
    (?= (?:hình|khối|mặt|quả)~(?:nón|trụ|cầu))[^.;,]*
  |cho biết [^.;,?]{3,90} không~(?=[.;?]|$)
`;
/** The words for a solid that the statement tells of and the figure lacks */
export function findMissingSolid(text: string, scene: Scene): string | undefined {
  const told = rewrite(stripQuestionClauses(text), MEASURE_OF, () => " ");
  // One figure may be turned twice, about two sides.
  const counted = isTurnedInSpace(text) ? told.replaceAll(/(?:hai|2) (?=(?:hình|khối))/giu, "") : told;
  return findMissingBody(counted, bodiesInScene(scene));
}
