/**
 * Word problems about real things: stacks of round solids, and single objects that are told by their measures alone. Round
 * ones are read by the rules for their solids, with all that is told of them.
 */

import { REAL_WORLD_BOX_RE } from "../front/clauses/real-objects";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { isAboutPolyhedron } from "../solids/header";
import { solidSpecFromKindWords } from "../solids/kind-words";
import { makeSolidIntent } from "../space_model/intents3d";
import type { SolidSpec } from "../space_model/solid-types";
import { anyCase, gap, type Phrase } from "../text/phrase";
import { laidOut } from "./answers";
import { objectWith, withRoof } from "./companions";
import { matchCone } from "./cone";
import { matchCylinder, matchFrustum } from "./cylinder";
import {
  channel,
  drawFrame,
  drawLeaning,
  type Frame,
  hingedPlate,
  type Leaning,
  ladder,
  pole,
  ROOF,
  slope,
} from "./object-frames";
import { drawStack } from "./object-stacks";
import {
  CONE_OBJECT,
  CYLINDER_OBJECT,
  FRUSTUM_OBJECT,
  HALF_SPHERE,
  MEASURED,
  NAMED_SOLID,
  OBJECTS,
  SPHERE_OBJECT,
} from "./object-words";
import { matchSphere } from "./sphere";
import { matchTouchingBalls } from "./touching-balls";

/** Solids that touch or hold each other are laid out exactly by other rules. */
const FITTED = anyCase`(?:nội|ngoại)~tiếp|đỉnh và (?:đường tròn )?đáy|mặt xung quanh (?:của|nhau)`;

/**
 * The example names one cylinder, so drawStack gives null and drawObject takes over: "bán kính"
 * counts as a measure, CYLINDER_OBJECT finds "lon", and matchCylinder draws it.
 */
export const roundComposite3d: SpaceRule = {
  example: "Một cái lon có bán kính đáy 3 cm và chiều cao 12 cm",
  patterns: OBJECTS,
  match(context) {
    const { problem, priorRoundOps } = context;
    // Statements with a half sphere are exempt, so a dome stays with this rule even where the
    // words "nội tiếp" occur.
    const isFitted = FITTED.test(problem) && !HALF_SPHERE.test(problem);
    if (priorRoundOps.size > 0 || isAboutPolyhedron(problem) || isFitted) return [];
    // Null and an empty list differ here. Null from drawStack lets drawObject try; an empty list
    // ends the search, because drawStack saw a combination that it doesn't draw, and drawObject
    // might otherwise draw one of its solids alone.
    return drawStack(context) ?? drawObject(context) ?? [];
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Single objects

const solid = (spec: Partial<SolidSpec>): SolidSpec => ({
  flavor: "prism",
  baseLabels: ["A", "B", "C", "D"],
  topLabels: ["A'", "B'", "C'", "D'"],
  refine: { baseShape: { kind: "rectangle" } },
  ...spec,
});
const BOX = solid({ flavor: "box" });
/**
 * The spread in solid() is shallow, so this refine replaces the default rectangle as a whole,
 * while the flavor and the eight labels stay.
 */
const SQUARE_FRUSTUM = solid({ refine: { baseShape: { kind: "square" } }, frustumRatio: 0.56 });
const PYRAMID: SolidSpec = { flavor: "pyramid", baseLabels: ["A", "B", "C", "D"], apex: "S" };
const DYKE = solid({ refine: { baseShape: { kind: "trap", long: ["A", "B"] } } });

/**
 * The form of the value decides who draws it in drawObject: an object with a flavor is a solid,
 * another object is a frame, a function is a leaning thing, and a string picks one of the round
 * matchers.
 */
type Shape = SolidSpec | Frame | Leaning | "cone" | "frustum" | "cylinder" | "sphere";

/** The first that the statement speaks of. */
const SHAPES: readonly (readonly [Phrase, Shape])[] = [
  [
    anyCase`tháp nước|silo|cột (?:trụ|nhà)|giếng|ống khói|trụ bê tông|cây nến|bình gas|(?<!\p{L})(?:lọ|hũ)(?!\p{L})`,
    "cylinder",
  ],
  [FRUSTUM_OBJECT, "frustum"],
  [CONE_OBJECT, "cone"],
  [CYLINDER_OBJECT, "cylinder"],
  [SPHERE_OBJECT, "sphere"],
  [anyCase`tấm pin|cánh cửa|quyển sách`, hingedPlate],
  [anyCase`kênh(?: dẫn nước)?|mương|máng`, channel(0.85, 1.45, -0.9)],
  [anyCase`đập(?: (?:thủy điện|nước|ngăn))?(?!\p{L})|con đê`, channel(1.4, 0.85, -0.9)],
  [anyCase`(?:cái|chiếc) thang|bậc thang`, ladder],
  [REAL_WORLD_BOX_RE, BOX],
  [anyCase`kim tự tháp cụt`, SQUARE_FRUSTUM],
  [anyCase`kim tự tháp`, PYRAMID],
  [anyCase`lều(?!\p{L})|mái nhà`, ROOF],
  [
    anyCase`chao đèn|đèn lồng|(?<!\p{L})(?:bát|chén|tô|cốc|ly|xô|chậu)(?!\p{L})${gap(55, ".;")}(?:đường kính|bán kính|miệng|hai đáy|đáy (?:lớn|nhỏ))`,
    "frustum",
  ],
  [anyCase`(?:cuốn|cuộn|uốn|gấp|gập)${gap(65, ".;")}(?:hình )?quạt`, "cone"],
  [anyCase`(?:cắt|khoét|bỏ)${gap(50, ".;")}(?:bốn|4) góc${gap(65, ".;")}(?:gấp|uốn|gập|vẽ|tạo)`, BOX],
  [anyCase`bồn hoa|chậu cây|bệ tượng|đài tưởng niệm`, SQUARE_FRUSTUM],
  [anyCase`tòa tháp|tháp (?:cổ|chuông)|ngọn tháp|chân tháp`, PYRAMID],
  [anyCase`hộp sữa|khối (?:gỗ|bê tông|kim loại|thủy tinh)`, BOX],
  [anyCase`mái vòm`, "sphere"],
  [anyCase`chân đê`, DYKE],
  [anyCase`cột (?:cờ|điện)|bóng (?:nắng|cây|cột)`, pole],
  [anyCase`con dốc|mặt dốc|mái (?:hiên|che)`, slope],
];
/**
 * Matters for rows that stand before CONE_OBJECT in SHAPES: a silo with a "mái nón" is found as a
 * cylinder first, and gets its roof through this test.
 */
const HAS_ROOF = anyCase`mái nón|hình nón|chóp nón`;

/** Null when nothing is measured, or when a solid is called by its name. */
function drawObject(context: SpaceContext): SpaceMatch[] | null {
  const { problem } = context;
  if (NAMED_SOLID.test(problem) || solidSpecFromKindWords(problem) || !MEASURED.test(problem)) return null;
  // The order of SHAPES decides. "Kim tự tháp cụt" has to precede "kim tự tháp", which it
  // contains, or a truncated pyramid would be drawn with an apex.
  const [, shape] = SHAPES.find(([form]) => form.test(problem)) ?? [];
  if (!shape) return null;
  // Has to come before the plain object test, since a solid is an object too and would end up in
  // drawFrame.
  if (typeof shape === "object" && "flavor" in shape) return [laidOut([makeSolidIntent(shape)])];
  if (typeof shape === "object") return drawFrame(context, shape);
  if (typeof shape === "function") return drawLeaning(context, shape);
  if (shape === "cone") return matchCone(context, objectWith());
  if (shape === "frustum") return matchFrustum(context, objectWith());
  // An empty list from matchTouchingBalls is final: matchSphere runs only after null or undefined.
  if (shape === "sphere") return matchTouchingBalls(context) ?? matchSphere(context);
  return matchCylinder(context, HAS_ROOF.test(problem) ? withRoof(problem) : objectWith());
}
