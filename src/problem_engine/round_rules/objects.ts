/**
 * Word problems about real things: stacks of round solids ("khối trụ … khối nón đặt chồng lên"), and single objects that are told by
 * their measures alone. They are sketches: the sizes are the usual ones, whatever the statement tells.
 */
import { POINT_CONSTRUCTION_RE, POINT_TASK_RE } from "../front/clause-classes";
import { stripQuestionClauses } from "../front/questions";
import { REAL_WORLD_BOX_RE, REAL_WORLD_OBJECT_RE } from "../front/real-objects";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { ANGLE, parseAngleDegrees } from "../solids/fact-words";
import { parseSolidHeader } from "../solids/header";
import { solidSpecFromKindWords } from "../solids/kind-words";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { CUT_INTO_FRUSTUM } from "../solids/round-words";
import {
  makeConeIntent,
  makeCylinderIntent,
  makePolygonIntent,
  makeSolidIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import type { SolidSpec } from "../space_model/solid-types";
import { INDEXED, NAME_END, normalizePrimeMarks, PRIMED } from "../text/labels";
import { degToRad } from "../text/lengths";
import { all, anyCase, first, gap, listOf, named, type Phrase, phrase } from "../text/phrase";
import { fulfilledWords, labelsIn, matchOfClauses } from "./answers";
import { TWO_CENTRES } from "./base-centres";
import { matchCone } from "./cone";
import { HOLLOW, matchCylinder, TUBE } from "./cylinder";
import { fixed, RoundFigure } from "./figure";
import { joinNamedLines } from "./named-lines";
import {
  CONE_OBJECT,
  CYLINDER_OBJECT,
  FRUSTUM_OBJECT,
  HALF_SPHERE,
  MEASURED,
  NAMED_SOLID,
  SPHERE_OBJECT,
  withoutDescribedThings,
} from "./object-words";
import { VESSEL } from "./special-cones";
import { isDroppedInCup, withBall, withBallInCup, withDomes, withRoof } from "./stacks";

const FAN = anyCase(phrase`quạt tròn`);
const OBJECTS = [CONE_OBJECT, FRUSTUM_OBJECT, CYLINDER_OBJECT, SPHERE_OBJECT, REAL_WORLD_OBJECT_RE, FAN];
/** Solids that touch or hold each other are laid out exactly by other rules. */
const FITTED = anyCase(
  phrase`(?:nội|ngoại)~tiếp|đỉnh và (?:đường tròn )?đáy|mặt xung quanh (?:của|nhau)|tiếp xúc`,
);

export const roundComposite3d: SpaceRule = {
  id: "roundComposite3d",
  example: "Một cái lon có bán kính đáy 3 cm và chiều cao 12 cm",
  patterns: OBJECTS,
  match(context) {
    const { problem, priorRoundOps } = context;
    if (priorRoundOps.size > 0 || parseSolidHeader(problem) || FITTED.test(problem)) return [];
    return drawStack(context) ?? drawObject(context) ?? [];
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Drawing

interface Names {
  readonly bottom: string;
  readonly top: string;
  readonly apex: string;
}

const CENTRE = phrase`(?<!\p{L})(?:${PRIMED("name")} là tâm|tâm (?:(?:của )?(?:đáy|đường tròn|hình tròn|mặt cầu|khối cầu|quả cầu) )*(?:là )?${PRIMED("name")})${NAME_END}`;
const APEX = phrase`đỉnh (?:là )?${PRIMED("name")}${NAME_END}`;

function namesIn(problem: string): Names {
  const used = distinctPointLabels(problem);
  const nameBy = (form: Phrase<"name">) => normalizePrimeMarks(first(form, problem)?.name ?? "");
  const both = first(TWO_CENTRES, problem);
  const bottom = normalizePrimeMarks(both?.one ?? "") || nameBy(CENTRE) || pickCenterLabel(used);
  const top = normalizePrimeMarks(both?.other ?? "") || pickCenterLabel([...used, bottom]);
  const told = nameBy(APEX);
  const free = ["S", "P", "K", "M"].find((name) => ![...used, bottom, top].includes(name)) ?? "S";
  return { bottom, top, apex: told && told !== bottom && told !== top ? told : free };
}

/** Solids on one axis, each between two levels. */
class Stack {
  private readonly figure: RoundFigure;
  readonly names: Names;

  constructor(private readonly context: SpaceContext) {
    this.figure = new RoundFigure(context.problem);
    this.names = namesIn(context.problem);
  }

  put(name: string, level: number, isShown = true): void {
    this.figure.put(name, fixed(0, 0, level), isShown);
  }

  cone(baseCenter: string, apex: string, radius: number): void {
    this.figure.add(makeConeIntent({ baseCenter, apex, radius }));
  }

  cylinder(baseCenter: string, topCenter: string, radius: number, topRadius = radius): void {
    const taper = topRadius === radius ? {} : { topRadius };
    this.figure.add(makeCylinderIntent({ baseCenter, topCenter, radius, ...taper }));
  }

  sphere(center: string, level: number, radius: number, half?: "upper" | "lower"): void {
    const surfacePoint = `auxRim${center.replace("'", "p")}`;
    this.figure.put(surfacePoint, fixed(radius, 0, level), false);
    this.figure.add(makeSphereIntent({ center, surfacePoint, ...(half && { half }) }));
  }

  match(): SpaceMatch[] {
    joinNamedLines(this.figure, this.context.problem, this.context.emittedPoints);
    return [matchOfClauses(this.context, isAboutObject, this.figure.steps())];
  }
}

const isAboutObject = (text: string): boolean =>
  (OBJECTS.some((form) => form.test(text)) || MEASURED.test(text)) &&
  !POINT_CONSTRUCTION_RE.test(text) &&
  !POINT_TASK_RE.test(text);

// ---------------------------------------------------------------------------------------------------------------
// Stacks

const RADIUS = 1.3;
const CUT_APART = anyCase(phrase`(?:cắt|chia|thu được)${gap(120, ".;")}(?:thành|tạo thành)|thiết~diện`);
const HOLLOWED = anyCase(
  phrase`khoét|đục|rỗng|(?:lấy|bỏ) đi|(?:thả|đặt) vào|nằm trong|cùng (?:bán kính )?đáy`,
);
const AT_BOTH_ENDS = anyCase(phrase`(?:hai|2) (?:đầu|nửa~(?:hình~|khối~)?cầu|bán cầu)`);
const ICE_CREAM = anyCase(phrase`kem|ốc quế|phễu`);

const NUMBERS = ["hai", "ba", "bốn", "năm", "sáu", "bảy", "tám", "chín", "mười"];
const BALLS = anyCase(
  phrase`(?<!\p{L})${named("count", `${NUMBERS.join("|")}|\\d{1,2}`)} (?:quả|viên|trái|khối|hình) (?:bóng|bi|cầu)`,
);
/** From below: "Tâm ba quả cầu lần lượt là O1, O2, O3" */
const BALL_CENTRES = phrase`[Tt]âm (?:của )?(?:(?:các|hai|ba|bốn|năm) )?(?:quả|viên|trái|khối|hình) (?:bóng|bi|cầu)${gap(45, ".;,")} là (?:các điểm )?${named("names", listOf(INDEXED()))}${NAME_END}`;
const STACKED = anyCase(phrase`chồng|vừa (?:khít|đủ)`);
const INSIDE = anyCase(phrase`(?:thả|đặt|bỏ|xếp|chứa|đựng|trong)(?!\p{L})`);
/** That lie in a cylinder, when that can be told: several only where they fill it one above the other. */
function ballsIn(problem: string): number {
  const count = (first(BALLS, problem)?.count ?? "1").toLowerCase();
  const number = Number(count) || NUMBERS.indexOf(count) + 2;
  if (number > 1) return number < 6 && STACKED.test(problem) ? number : 0;
  return INSIDE.test(problem) ? 1 : 0;
}

const TWO_CYLINDERS = anyCase(phrase`hai (?:khối|hình)~trụ${gap(45, ".;")} (?:xếp )?chồng lên`);

/** With named points a stack is laid out by the rule for its lower part; null for what that can't hold. */
function drawNamedStack(
  context: SpaceContext,
  { isCone, isCylinder, isSphere, isHalf }: Kinds,
): SpaceMatch[] | null {
  const { problem } = context;
  const told = stripQuestionClauses(problem);
  if (distinctPointLabels(told).length === 0 || (isCone && isCylinder && isSphere)) return null;
  const isHollow = CARVED.test(told);
  const domes = () => withDomes(problem, { isOnBoth: AT_BOTH_ENDS.test(told), isHollow });
  if (isCylinder && isCone)
    return isHollow ? null : matchCylinder(context, withRoof(problem, namesIn(problem).apex));
  if (isCylinder && isSphere) {
    if (isHalf) return matchCylinder(context, domes());
    return ballsIn(problem) === 1 ? matchCylinder(context, withBall(problem)) : null;
  }
  if (isCone && isSphere && !isHalf && isDroppedInCup(problem))
    return matchCone(context, withBallInCup(problem));
  return isCone && isHalf ? matchCone(context, domes()) : null;
}

interface Kinds {
  readonly isCone: boolean;
  readonly isCylinder: boolean;
  readonly isSphere: boolean;
  readonly isHalf: boolean;
}
const CARVED = anyCase(phrase`khoét|đục|rỗng|(?:lấy|bỏ) đi`);

/** Two or more round solids together; null when the statement names but one. */
function drawStack(context: SpaceContext): SpaceMatch[] | null {
  const { problem } = context;
  const [isCone, isFrustum, isCylinder, isSphere] = [
    CONE_OBJECT,
    FRUSTUM_OBJECT,
    CYLINDER_OBJECT,
    SPHERE_OBJECT,
  ].map((form) => form.test(withoutDescribedThings(stripQuestionClauses(problem)))) as [
    boolean,
    boolean,
    boolean,
    boolean,
  ];
  const isOnFrustum = isCone && isFrustum && !CUT_APART.test(problem) && !CUT_INTO_FRUSTUM.test(problem);
  const stack = new Stack(context);
  const { bottom, top, apex } = stack.names;
  const isHalf = HALF_SPHERE.test(problem);
  if (TWO_CYLINDERS.test(problem) && !isCone && !isFrustum && !isSphere) {
    const upper = pickCenterLabel([...distinctPointLabels(problem), bottom, top]);
    stack.put(bottom, -1.5);
    stack.put(top, -0.4);
    stack.put(upper, 1.5);
    stack.cylinder(bottom, top, RADIUS);
    stack.cylinder(top, upper, RADIUS / 2);
    return stack.match();
  }
  const kinds = { isCone, isCylinder, isSphere, isHalf };
  const named = isFrustum ? null : drawNamedStack(context, kinds);
  if (named) return named;
  if (isOnFrustum && !isCylinder && !isSphere) {
    stack.put(bottom, -1.2);
    stack.put(top, 0.2);
    stack.put(apex, 1.5);
    stack.cylinder(bottom, top, 1.45, 0.85);
    stack.cone(top, apex, 0.85);
  } else if (isCylinder && isCone) {
    stack.put(bottom, -1.1);
    // With the apex on it, the axis needs no other name.
    stack.put(top, 1, HOLLOWED.test(problem) || TWO_CENTRES.test(problem));
    stack.cylinder(bottom, top, RADIUS);
    if (HOLLOWED.test(problem)) stack.cone(top, bottom, RADIUS);
    else {
      stack.put(apex, 2.5);
      stack.cone(top, apex, RADIUS);
    }
  } else if (isCylinder && isSphere && !isHalf && ballsIn(problem) !== 1) {
    if (ballsIn(problem) === 0) return [];
    const [count, radius] = [ballsIn(problem), 0.75];
    stack.put(bottom, -count * radius);
    stack.put(top, count * radius);
    stack.cylinder(bottom, top, radius);
    const told = labelsIn(first(BALL_CENTRES, problem)?.names ?? "");
    for (let i = 0; i < count; i += 1) {
      const level = (2 * i + 1 - count) * radius;
      const centre = told.length === count ? told[i]! : `auxBall${i}`;
      stack.put(centre, level, told.length === count);
      stack.sphere(centre, level, radius);
    }
  } else if (isCylinder && isSphere) {
    stack.put(bottom, -1.4);
    stack.put(top, 1.4);
    stack.cylinder(bottom, top, RADIUS);
    if (isHalf) {
      const [above, below] = HOLLOWED.test(problem)
        ? (["lower", "upper"] as const)
        : (["upper", "lower"] as const);
      stack.sphere(top, 1.4, RADIUS, above);
      if (AT_BOTH_ENDS.test(problem)) stack.sphere(bottom, -1.4, RADIUS, below);
    } else {
      const ball = pickCenterLabel([...distinctPointLabels(problem), bottom, top]);
      stack.put(ball, -0.65);
      stack.sphere(ball, -0.65, 0.75);
    }
  } else if (isCylinder && isFrustum) {
    const upper = pickCenterLabel([...distinctPointLabels(problem), bottom, top]);
    stack.put(bottom, -1.3);
    stack.put(top, 0.1);
    stack.put(upper, 1.5);
    stack.cylinder(bottom, top, 1.4, 0.85);
    stack.cylinder(top, upper, 0.85);
  } else if (isFrustum && isSphere) {
    const ball = isHalf ? top : pickCenterLabel([...distinctPointLabels(problem), bottom, top]);
    stack.put(bottom, -1.1);
    stack.put(top, 1.1);
    stack.put(ball, -0.5);
    stack.cylinder(bottom, top, 0.85, RADIUS);
    if (isHalf) stack.sphere(top, 1.1, RADIUS, "upper");
    else stack.sphere(ball, -0.5, 0.6);
  } else if (isCone && isSphere) {
    const way = isHalf && ICE_CREAM.test(problem) ? -1 : 1;
    stack.put(bottom, -0.8 * way);
    stack.put(apex, 1.6 * way);
    stack.cone(bottom, apex, RADIUS);
    if (isHalf) stack.sphere(bottom, -0.8 * way, RADIUS, way > 0 ? "lower" : "upper");
    else {
      const reach = (RADIUS * 2.4) / (RADIUS + Math.hypot(RADIUS, 2.4));
      stack.put(top, -0.8 + reach);
      stack.sphere(top, -0.8 + reach, reach);
    }
  } else return null;
  return stack.match();
}

// ---------------------------------------------------------------------------------------------------------------
// Single objects

const solid = (spec: Partial<SolidSpec>): SolidSpec => ({
  flavor: "prism",
  baseLabels: ["A", "B", "C", "D"],
  topLabels: ["A'", "B'", "C'", "D'"],
  baseVariant: "rectangle",
  apexVariant: "free",
  ...spec,
});
const BOX = solid({ flavor: "box" });
const SQUARE_FRUSTUM = solid({ baseVariant: "square", frustumRatio: 0.56 });
const PYRAMID: SolidSpec = {
  flavor: "pyramid",
  baseLabels: ["A", "B", "C", "D"],
  baseVariant: "square",
  apex: "S",
  apexVariant: "regular",
};
const DYKE = solid({ baseVariant: "trapezoid" });

/** Plates and frames by their corners, in polygons and single edges. */
interface Frame {
  readonly corners: Readonly<Record<string, readonly [x: number, y: number, z: number]>>;
  readonly polygons: readonly string[];
  readonly edges?: readonly string[];
}
/** What leans on the ground is drawn at the angle that is told, in radians. */
type Leaning = (angle: number) => Frame;

const hingedPlate: Leaning = (angle) => {
  const [x, z] = [2.6 * Math.cos(angle), 2.6 * Math.sin(angle)];
  return {
    corners: {
      A: [0, -0.9, 0],
      B: [0, 0.9, 0],
      C: [2.6, 0.9, 0],
      D: [2.6, -0.9, 0],
      "C'": [x, 0.9, z],
      "D'": [x, -0.9, z],
    },
    polygons: ["A B C D", "A B C' D'"],
    edges: ["C C'", "D D'"],
  };
};
const channel = (floor: number, rim: number, z: number): Frame => {
  const end = (y: number, mark: string) => [
    [`A${mark}`, [-floor, y, z]],
    [`B${mark}`, [floor, y, z]],
    [`C${mark}`, [rim, y, -z]],
    [`D${mark}`, [-rim, y, -z]],
  ];
  return {
    corners: Object.fromEntries([...end(-1.4, ""), ...end(1.4, "'")]),
    polygons: ["A B C D", "A' B' C' D'"],
    edges: ["A A'", "B B'", "C C'", "D D'"],
  };
};
const ROOF: Frame = {
  corners: {
    A: [-1.1, -1.4, -0.9],
    B: [1.1, -1.4, -0.9],
    C: [0, -1.4, 0.9],
    "A'": [-1.1, 1.4, -0.9],
    "B'": [1.1, 1.4, -0.9],
    "C'": [0, 1.4, 0.9],
  },
  polygons: ["A B C", "A' B' C'"],
  edges: ["A A'", "B B'", "C C'"],
};
const ladder: Leaning = (angle) => {
  const [x, z] = [2.7 * Math.cos(angle), 2.7 * Math.sin(angle)];
  return {
    corners: { O: [0, 0, 0], A: [x, 0, 0], B: [0, 0, z], "A'": [x, 0.65, 0], "B'": [0, 0.65, z] },
    polygons: ["O A B"],
    edges: ["A A'", "B B'", "A' B'"],
  };
};
const pole: Leaning = (angle) => ({
  corners: { A: [0, 0, 0], B: [0, 0, 3.2 * Math.sin(angle)], C: [3.2 * Math.cos(angle), 0, 0] },
  polygons: ["A B C"],
});
const slope: Leaning = (angle) => {
  const [y, z] = [2.2 * Math.cos(angle), 2.2 * Math.sin(angle)];
  return {
    corners: {
      A: [-1.4, 0, 0],
      B: [1.4, 0, 0],
      C: [1.4, 2, 0],
      D: [-1.4, 2, 0],
      E: [1.4, y, z],
      F: [-1.4, y, z],
    },
    polygons: ["A B C D", "A B E F"],
  };
};
const USUAL_LEAN = 50;
const ANGLES = phrase`${ANGLE}`;
const TO_WALL = anyCase(phrase`(?:với|và) (?:bức |mặt )?(?:tường|phương thẳng đứng)`);

type Shape = SolidSpec | Frame | Leaning | "cone" | "frustum" | "cylinder" | "tower" | "sphere" | "dome";

const says = (words: string): Phrase => anyCase(phrase`${words}`);
/** The first that the statement speaks of. */
const SHAPES: readonly (readonly [Phrase, Shape])[] = [
  [
    says(
      "tháp nước|silo|cột (?:trụ|nhà)|giếng|ống khói|trụ bê tông|cây nến|bình gas|(?<!\\p{L})(?:lọ|hũ)(?!\\p{L})",
    ),
    "tower",
  ],
  [FRUSTUM_OBJECT, "frustum"],
  [CONE_OBJECT, "cone"],
  [CYLINDER_OBJECT, "cylinder"],
  [HALF_SPHERE, "dome"],
  [SPHERE_OBJECT, "sphere"],
  [says("tấm pin|cánh cửa|quyển sách"), hingedPlate],
  [says("kênh(?: dẫn nước)?|mương|máng"), channel(0.85, 1.45, -0.9)],
  [says("đập(?: (?:thủy điện|nước|ngăn))?(?!\\p{L})|con đê"), channel(1.4, 0.85, -0.9)],
  [says("(?:cái|chiếc) thang|bậc thang"), ladder],
  [REAL_WORLD_BOX_RE, BOX],
  [says("kim tự tháp cụt"), SQUARE_FRUSTUM],
  [says("kim tự tháp"), PYRAMID],
  [says("lều(?: trại)?(?!\\p{L})"), PYRAMID],
  [says("mái nhà"), ROOF],
  [
    says(
      `chao đèn|đèn lồng|(?<!\\p{L})(?:bát|chén|tô|cốc|ly|xô|chậu)(?!\\p{L})${gap(55, ".;")}(?:đường kính|bán kính|miệng|hai đáy|đáy (?:lớn|nhỏ))`,
    ),
    "frustum",
  ],
  [says(`(?:cuốn|cuộn|uốn|gấp|gập)${gap(65, ".;")}(?:hình )?quạt`), "cone"],
  [says(`(?:cắt|khoét|bỏ)${gap(50, ".;")}(?:bốn|4) góc${gap(65, ".;")}(?:gấp|uốn|gập|dựng|tạo)`), BOX],
  [says("bồn hoa|chậu cây|bệ tượng|đài tưởng niệm"), SQUARE_FRUSTUM],
  [says("tòa tháp|tháp (?:cổ|chuông)|ngọn tháp|chân tháp"), PYRAMID],
  [says("hộp sữa|khối (?:gỗ|bê tông|kim loại|thủy tinh)"), BOX],
  [says("mái vòm"), "dome"],
  [says("chân đê"), DYKE],
  [says("cột (?:cờ|điện)|bóng (?:nắng|cây|cột)"), pole],
  [says("con dốc|mặt dốc|mái (?:hiên|che)"), slope],
];
const HAS_ROOF = says("mái nón|hình nón|chóp nón");

/** Null when nothing is measured, or when a solid is called by its name. */
function drawObject(context: SpaceContext): SpaceMatch[] | null {
  const { problem } = context;
  if (NAMED_SOLID.test(problem) || solidSpecFromKindWords(problem) || !MEASURED.test(problem)) return null;
  const [, shape] = SHAPES.find(([form]) => form.test(problem)) ?? [];
  if (!shape) return null;
  if (typeof shape === "object" && "flavor" in shape)
    return [matchOfClauses(context, isAboutObject, [makeSolidIntent(shape)])];
  if (typeof shape === "object") return drawFrame(context, shape);
  if (typeof shape === "function") return drawLeaning(context, shape);
  const stack = new Stack(context);
  const { bottom, top, apex } = stack.names;
  const isBall = shape === "sphere" || shape === "dome";
  const way = shape === "cone" && ICE_CREAM.test(problem) ? -1 : 1;
  stack.put(bottom, isBall ? 0 : -1.1 * way);
  if (isBall) stack.sphere(bottom, 0, 1.8, shape === "dome" ? "upper" : undefined);
  else if (shape === "cone") {
    stack.put(apex, 1.3 * way);
    stack.cone(bottom, apex, 1.35);
  } else {
    stack.put(top, 1.1);
    const [lower, upper] =
      shape === "frustum" ? (VESSEL.test(problem) ? [0.85, 1.35] : [1.35, 0.85]) : [1.35, 1.35];
    stack.cylinder(bottom, top, lower, upper);
    if (shape === "cylinder" && TUBE.test(problem)) stack.cylinder(bottom, top, HOLLOW * lower!);
    if (shape === "tower" && HAS_ROOF.test(problem)) {
      stack.put(apex, 2.3);
      stack.cone(top, apex, 1.35);
    }
  }
  return stack.match();
}

/** Of several angles nobody can tell which is that with the ground. */
function drawLeaning(context: SpaceContext, frameAt: Leaning): SpaceMatch[] {
  const { problem } = context;
  const [angle, ...others] = all(ANGLES, problem);
  const told = (others.length === 0 && angle && parseAngleDegrees(angle.text)) || 0;
  const degrees = told > 0 && told < 90 ? (TO_WALL.test(problem) ? 90 - told : told) : 0;
  const words = degrees ? context.clauses.map(({ text }) => text).filter((text) => ANGLES.test(text)) : [];
  return [...drawFrame(context, frameAt(degToRad(degrees || USUAL_LEAN))), ...fulfilledWords(context, words)];
}

function drawFrame(context: SpaceContext, { corners, polygons, edges = [] }: Frame): SpaceMatch[] {
  const figure = new RoundFigure(context.problem);
  for (const [name, place] of Object.entries(corners)) figure.put(name, fixed(...place));
  for (const polygon of polygons) figure.add(makePolygonIntent({ vertices: polygon.split(" ") }));
  for (const edge of edges) {
    const [from = "", to = ""] = edge.split(" ");
    figure.join(from, to);
  }
  return [matchOfClauses(context, isAboutObject, figure.steps())];
}
