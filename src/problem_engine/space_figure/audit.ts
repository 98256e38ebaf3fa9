/**
 * Holds a finished figure against its statement: every point that the statement speaks of must be there, and every fact that it
 * tells must hold in the coordinates. A figure that contradicts its statement is worse than none.
 */
import { cross, distance, dot, length, sub } from "../../common/vec3";
import { stripNonPointLetters } from "../front/clauses/data-facts";
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SceneState } from "../plane_model/scene";
import { findBaseDescription, findRhombusAngle } from "../solids/base-description";
import { detectBaseShape, UPRIGHT_SIDE } from "../solids/base-detection";
import { readBaseShape, readRegularSolid, shapeOfBox } from "../solids/base-hints";
import { edgeStart } from "../solids/base-shape";
import { run } from "../solids/fact-words";
import { labelledSolid } from "../solids/header";
import { LayoutWork } from "../solids/layout-work";
import { isBulk, isSize, type MetricCondition, sidesOf } from "../solids/metric-facts";
import { resolvePointExpr } from "../solids/point-definitions";
import { estimateScale, evalPointExpr3D, residualsOf, type SolidLayout } from "../solids/residuals";
import { FRUSTUM_RE, isTurnedInSpace } from "../solids/round-words";
import { extractFigureFacts } from "../solids/solid-facts";
import { scenePointWorld } from "../space_model/constraints";
import { HULL_FLAVOR, type SpaceObject, spaceObjectsOf } from "../space_model/objects";
import { type BaseShape, SOLID_FLAVORS, type SolidSkeleton } from "../space_model/solid-types";
import { listPointLabels, NAME_END, NAME_START, POINT, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, anyCase, either, first, listOf, named, phrase, rewrite, WORD_END } from "../text/phrase";

type Scene = SceneState<"3d">;

// ---------------------------------------------------------------------------------------------------------------
// Points

/** Capitals that name people, firms and planes. */
const OTHER_NAMES = anyCase`(?<!\p{L})(?:anh|chị|ông|bà|bạn|thầy|cô|bác|chú|em|công ty|xưởng|nhà máy|cửa hàng|mặt~phẳng|mp|loại|câu|phương án|đáp án) [A-Z](?![\p{L}\d'])`;

/** A letter that may stand for a quantity elsewhere: "M là trung điểm của AB". */
const DEFINED = phrase`(?:tại (?:(?:trung )?điểm )?|hình chiếu (?:vuông góc )?)${POINT("label")}${NAME_END}|(?<![\p{L}'′])${POINT("label")} là (?:(?:một|hai|các) )?(?:điểm|đỉnh|trung điểm|tiếp điểm|hình chiếu|chân|giao điểm|(?:trọng |trực )?tâm)${WORD_END}|(?:hình chiếu|trung điểm|giao điểm|tiếp điểm) [^.;,]{1,50}? là (?:điểm )?${POINT("label")}${NAME_END}`;

/** The points that the statement speaks of and the figure lacks. */
export function findMissingPoints(text: string, scene: Scene): string[] {
  const told = rewrite(stripQuestionClauses(text), OTHER_NAMES, () => " ");
  const drawn = new Set(spaceObjectsOf(scene, "point3d").map(({ label }) => label));
  const named = [
    ...listPointLabels(stripNonPointLetters(told)),
    ...all(DEFINED, told).map(({ label }) => label),
  ];
  const planes = spaceObjectsOf(scene, "plane3d").map(({ attrs }) => attrs.symbol);
  return [...new Set(named)].filter((label) => !drawn.has(label) && !planes.includes(label));
}

const MEASURE_OF = anyCase`(?:thể tích|diện tích|bán kính|đường kính)(?: (?:(?!và một)[^.;,]){0,25}?)?(?= (?:hình|khối|mặt|quả)~(?:nón|trụ|cầu))[^.;,]*|cho biết [^.;,?]{3,90} không~(?=[.;?]|$)`;
/** A truncated cone is built like a cylinder, or cut from a cone. */
const ROUND_SOLIDS = (
  [
    ["(?:hình|khối|mặt)~nón(?! cụt)", "cone3d"],
    ["(?:hình|khối|mặt)~nón cụt", "cylinder3d", "cone3d"],
    ["(?:hình|khối|mặt)~trụ(?!\\p{L})", "cylinder3d"],
    ["(?:mặt|khối|hình|quả)~cầu|viên bi|(?:quả|trái) (?:bóng|địa cầu)", "sphere3d"],
  ] as const
).map(([says, ...kinds]) => ({
  one: anyCase`${says}`,
  two: anyCase`(?:hai|2) (?:${says})`,
  kinds,
}));

/** The words for a cone, cylinder or sphere that the statement speaks of and the figure lacks. */
export function findMissingSolid(text: string, scene: Scene): string | undefined {
  const told = rewrite(stripQuestionClauses(text), MEASURE_OF, () => " ");
  // One figure may be turned twice, about two sides.
  const most = isTurnedInSpace(text) ? 1 : 2;
  const hasFrustum = spaceObjectsOf(scene, "cone3d").length === 0 && FRUSTUM_RE.test(told);
  for (const { one, two, kinds } of ROUND_SOLIDS) {
    const count = spaceObjectsOf(scene, ...kinds).length;
    // "Hình nón cụt và hình trụ có chung một đáy": both are built alike.
    const least = hasFrustum && kinds.length === 1 && kinds[0] === "cylinder3d" ? 2 : 1;
    const found = (count < most && first(two, told)) || (count < least && first(one, told));
    if (found) return found.text;
  }
  return undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// The figure

interface Figure {
  readonly layout: SolidLayout;
  readonly work: LayoutWork;
}

/** The solid first, so that its apex or top is the first point above the base. */
export function readFigure(text: string, scene: Scene): Figure {
  const points = spaceObjectsOf(scene, "point3d").map(({ id, label }) => ({
    id,
    name: label,
  }));
  const bodies = spaceObjectsOf(scene, "polyhedron3d");
  const solid = bodies.find(({ attrs }) => attrs.flavor !== HULL_FLAVOR);
  const named = solid?.attrs.vertices.map((id) => points.find((point) => point.id === id)?.name ?? "") ?? [];
  // The corners of a hull are in no order that tells its base. "đáy dưới" of a frustum may be the one it names last.
  const told = solid || bodies.length === 0 ? null : labelledSolid(text);
  const skeleton = told && !told.isFrustum ? told : skeletonOf(solid?.attrs, named);
  const { base, apex = "", top = [] } = skeleton;
  const order = [...base, ...top, apex];
  const places = new Map(
    [...order.flatMap((name) => points.find((point) => point.name === name) ?? []), ...points].flatMap(
      ({ id, name }) => (name ? [[name, scenePointWorld(id, scene)] as const] : []),
    ),
  );
  const work = new LayoutWork(text, skeleton);
  readBaseShape(work);
  readRegularSolid(work);
  return {
    work,
    layout: { places, base: work.base, edgeParams: new Map(), scale: 1, isPyramidal: work.isPyramidal },
  };
}

function skeletonOf(
  solid: SpaceObject<"polyhedron3d">["attrs"] | undefined,
  vertices: readonly string[],
): SolidSkeleton {
  const flavor = SOLID_FLAVORS.find((known) => known === solid?.flavor) ?? "pyramid";
  const count = solid?.faces[0]?.length ?? 0;
  const [base, [apex, ...more]] = [vertices.slice(0, count), vertices.slice(count)];
  return { flavor, base, ...(apex && (more.length > 0 ? { top: [apex, ...more] } : { apex })) };
}

// ---------------------------------------------------------------------------------------------------------------
// Facts

/** What the words for the base promise of its sides. Side i begins at corner i. */
function baseConditions(base: readonly string[], shape: BaseShape | undefined): MetricCondition[] {
  const sides = sidesOf(base);
  const side = (i: number) => sides[i % sides.length]!;
  const both = (i: number, k: number) => ({ line: side(i), other: side(k) });
  const equal = (i: number, k: number): MetricCondition => ({ kind: "lengthEq", ...both(i, k), ratio: 1 });
  const right = (i: number): MetricCondition => ({ kind: "perpLines", ...both(i, i + base.length - 1) });
  const parallel = (i: number): MetricCondition => ({ kind: "parallelLines", ...both(i, i + 2) });
  switch (shape?.kind) {
    case "equi-tri":
      return [equal(0, 1), equal(1, 2)];
    case "iso-tri":
      return [equal(base.indexOf(shape.at), base.indexOf(shape.at) + 2)];
    case "right-tri": {
      const i = base.indexOf(shape.at);
      return shape.iso ? [right(i), equal(i, i + 2)] : [right(i)];
    }
    case "right-trap": {
      const i = edgeStart(base, ...shape.at);
      return [right(i), right(i + 1), parallel(i + 1)];
    }
    case "trap":
    case "half-hex":
      return [parallel(edgeStart(base, ...shape.long))];
    case "parallelogram":
      return [parallel(0), parallel(1)];
    case "rectangle":
      return [parallel(0), parallel(1), right(0)];
    case "rhombus":
      return [parallel(0), parallel(1), equal(0, 1)];
    case "square":
      return [parallel(0), parallel(1), right(0), equal(0, 1)];
    default:
      return [];
  }
}

/** The figure is drawn exactly; this is far more than rounding takes away. */
const TOLERANCE = 1e-3;
const ANGLES = new Set(["lineLineAngle", "linePlaneAngle", "planePlaneAngle"]);

const holds = (fact: MetricCondition, layout: SolidLayout): boolean =>
  residualsOf(fact, layout).every((miss) => Math.abs(miss) <= TOLERANCE);

/** Words of the statement that a figure contradicts, and how, for the log. */
interface Contradiction {
  readonly words: string;
  readonly detail: string;
  /** A size, among areas or volumes. */
  readonly isOfBulk?: boolean;
}

/** The first thing in the statement that the figure contradicts. */
export function findContradiction(text: string, scene: Scene): Contradiction | undefined {
  return findFalse(readFigure(text, scene), false);
}

/** The same of a figure that wasn't made by the rules. It has been solved for areas and volumes, too. */
export const findContradictionInWords = (text: string, scene: Scene): Contradiction | undefined =>
  findFalse(readFigure(text, scene), true);

/** From three corners on. */
const POLYGONS = ["tam", "tứ", "ngũ", "lục"];
/** "hình chóp tam giác S.ABC", "đáy là hình vuông" */
const FIGURE_TOLD = phrase`${either(
  `(?:chóp|[Ll]ăng trụ)(?: đứng)? ${named("sides", "tam|tứ|ngũ|lục")} giác (?:đều )?(?:${POINT()}\\.)?${named("base", run("3,6"))}`,
  `đáy (?:là )?(?:(?:một|hình) )?(?:${named("sides", "tam|tứ|ngũ|lục")} giác|hình (?:vuông|thoi|chữ nhật|bình hành|thang))`,
)}`;

/** A base that is told with more or fewer corners than it has. */
function findWrongCount({ work: { text, base } }: Figure): Contradiction | undefined {
  const found = all(FIGURE_TOLD, text).find(
    (told) =>
      (told.base ? sameLabelSet(splitPointLabels(told.base), base) : base.length > 2) &&
      (told.sides ? POLYGONS.indexOf(told.sides) + 3 : 4) !== base.length,
  );
  return found && { words: found.text, detail: found.text };
}

function findFalse(figure: Figure, hasBulk: boolean): Contradiction | undefined {
  const { work } = figure;
  const wrong = findWrongPoint(figure) ?? findStrayPoint(figure) ?? findWrongCount(figure);
  if (wrong) return wrong;
  const facts = extractFigureFacts(work, [...figure.layout.places.keys()]);
  // Areas and volumes may ask for a needle; the figure then does without them.
  const constraints = facts.constraints.filter((fact) => hasBulk || !isBulk(fact));
  const layout = { ...figure.layout, scale: estimateScale({ ...facts, constraints }, figure.layout) };
  // With more corners a base is drawn regular even where the statement doesn't call it so.
  const isSchematic = work.base.length > 4 && !work.text.includes("đều");
  // A solid that is told in words alone may be too slim to be drawn to scale: a pool, a plank.
  const isSketch = isSchematic || !/[A-Z]'?[A-Z]/.test(work.text);
  // "chóp tam giác đều có đáy là tam giác vuông": the name of the solid tells a shape, and so may the words for its base.
  const { full = "" } = findBaseDescription(work.text, work.base) ?? {};
  const told = [work.text, work.text.replace(full, "")].map((text) => detectBaseShape(text, work.base));
  const shape = [work.toldShape, shapeOfBox(work), ...told]
    .flatMap((one) => baseConditions(work.base, one))
    .map((fact) => ({ ...fact, span: shapeWords(work)[0] || "đáy" }));
  const broken = [...constraints, ...shape].find((fact) => {
    const isExempt = isSize(fact) ? isSketch : isSchematic && ANGLES.has(fact.kind);
    return !isExempt && !holds(fact, layout);
  });
  return (
    broken && {
      words: broken.span,
      detail: `${broken.kind} ${broken.span}`,
      isOfBulk: isSize(broken) && constraints.some(isBulk),
    }
  );
}

/** A point that stands elsewhere than the statement defines it. */
function findWrongPoint({ work, layout }: Figure): Contradiction | undefined {
  const vertices = [...work.vertices, ...work.top];
  const context = { text: work.text, base: work.base, labels: vertices };
  // A point that the statement leaves open counts where the figure has put it.
  const open = [...layout.places.keys()].filter((label) => !resolvePointExpr(label, context, true));
  const labels = [...vertices, ...open];
  for (const [label, place] of layout.places) {
    const told = labels.includes(label) ? null : resolvePointExpr(label, { ...context, labels }, true);
    const wanted = told && evalPointExpr3D(told, layout);
    if (wanted && distance(wanted, place) > TOLERANCE)
      return { words: label, detail: `${label} ${JSON.stringify(told)}` };
  }
  return undefined;
}

const LINE = `${POINT()}${POINT()}${NAME_END}`;
const SPOT = `${POINT()}${NAME_END}`;
/** "cắt SC, SD lần lượt tại M, N" */
const MEETS_AT = phrase`${NAME_START}(?<!trung trực của (?:đoạn (?:thẳng )?)?|cung (?:nhỏ |lớn )?|song song (?:với )?|//~)${named("lines", listOf(LINE, 1))} (?:lần lượt )?tại ${named("points", listOf(SPOT, 1))}`;

/** A point that a line is said to go through and that lies off it. */
function findStrayPoint({ work, layout: { places } }: Figure): Contradiction | undefined {
  for (const { lines, points, text } of all(MEETS_AT, work.text)) {
    const [ends, spots] = [lines, points].map((names) =>
      listPointLabels(names).map((label) => places.get(label)),
    );
    if (!ends || !spots || ends.length !== 2 * spots.length) continue;
    const isStray = spots.some((spot, i) => {
      const [a, b] = [ends[2 * i], ends[2 * i + 1]];
      const side = a && b && sub(b, a);
      return spot && side && length(cross(sub(spot, a), side)) > TOLERANCE * dot(side, side);
    });
    if (isStray) return { words: text, detail: text };
  }
  return undefined;
}

const KIND = phrase`(?:vuông(?! góc)|cân)(?: (?:tại|ở|đỉnh) ${listOf(POINT(), 1)})?(?!\p{L})|cạnh bên vuông góc`;

/** The words that tell the shape of the base, which `baseConditions` holds the figure to. */
function shapeWords({ text, base, toldShape }: LayoutWork): string[] {
  const described = (toldShape && findBaseDescription(text, base)?.full) ?? "";
  return [
    described.slice(0, all(KIND, described).at(-1)?.end ?? 0),
    (toldShape?.kind === "rhombus" && findRhombusAngle(text, base)?.text) || "",
    (toldShape?.kind === "right-trap" && first(UPRIGHT_SIDE, text)?.text) || "",
  ];
}
