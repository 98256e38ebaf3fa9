/**
 * Holds a finished figure against its statement: every point that the statement speaks of must be there, and every fact that it
 * tells must hold in the coordinates. A figure that contradicts its statement is worse than none.
 */
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { stripNonPointLetters } from "../front/clauses/data-facts";
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SceneState } from "../plane_model/scene";
import { findBaseDescription, findRhombusAngle } from "../solids/base-description";
import { UPRIGHT_SIDE } from "../solids/base-detection";
import { readBaseShape, readRegularSolid } from "../solids/base-hints";
import { edgeStart } from "../solids/base-shape";
import { LayoutWork } from "../solids/layout-work";
import { isBulk, isSize, type MetricCondition, type MetricConstraint, sidesOf } from "../solids/metric-facts";
import { resolvePointExpr } from "../solids/point-definitions";
import { estimateScale, evalPointExpr3D, residualsOf, type SolidLayout } from "../solids/residuals";
import { isTurnedInSpace } from "../solids/round-words";
import { extractFigureFacts } from "../solids/solid-facts";
import { scenePointWorld } from "../space_model/constraints";
import { normalizeLabel } from "../space_model/intent-names";
import { HULL_FLAVOR, type SpaceObject, spaceObjectsOf } from "../space_model/objects";
import { SOLID_FLAVORS, type SolidSkeleton } from "../space_model/solid-types";
import { freeObjects } from "../space_rules/free/free-space";
import { listPointLabels, NAME_END, NAME_START, POINT } from "../text/labels";
import { all, anyCase, first, listOf, named, phrase, rewrite, WORD_END } from "../text/phrase";

type Scene = SceneState<"3d">;

// ---------------------------------------------------------------------------------------------------------------
// Points

/** Capitals that name people, firms and planes. */
const OTHER_NAMES = anyCase(
  phrase`(?<!\p{L})(?:anh|chị|ông|bà|bạn|thầy|cô|bác|chú|em|công ty|xưởng|nhà máy|cửa hàng|mặt~phẳng|mp|loại|câu|phương án|đáp án) [A-Z](?![\p{L}\d'])`,
);

/** A letter that may stand for a quantity elsewhere: "M là trung điểm của AB". */
const DEFINED = phrase`(?:tại|ở) (?:(?:trung )?điểm )?${POINT("label")}${NAME_END}|(?<![\p{L}'′])${POINT("label")} là (?:(?:một|hai|các) )?(?:điểm|trung điểm|tiếp điểm|hình chiếu|chân|giao điểm|(?:trọng |trực )?tâm)${WORD_END}|(?:hình chiếu|trung điểm|giao điểm|tiếp điểm) [^.;,]{1,50}? là (?:điểm )?${POINT("label")}${NAME_END}`;

/** The points that the statement speaks of and the figure lacks. */
export function findMissingPoints(text: string, scene: Scene): string[] {
  const told = rewrite(stripQuestionClauses(text), OTHER_NAMES, () => " ");
  const drawn = new Set(spaceObjectsOf(scene, "point3d").map(({ label }) => normalizeLabel(label)));
  const named = [
    ...listPointLabels(stripNonPointLetters(told)),
    ...all(DEFINED, told).map(({ label }) => label),
  ].map(normalizeLabel);
  const free = freeObjects(text);
  return [...new Set(named)].filter(
    (label) => ![drawn, free?.planes, free?.lines].some((names) => names?.has(label)),
  );
}

const MEASURE_OF = anyCase(
  phrase`(?:thể tích|diện tích|bán kính|đường kính)(?: (?:(?!và một)[^.;,]){0,25}?)?(?= (?:hình|khối|mặt|quả)~(?:nón|trụ|cầu))[^.;,]*`,
);
/** A truncated cone is built like a cylinder, or cut from a cone. */
const ROUND_SOLIDS = (
  [
    ["(?:hình|khối|mặt)~nón(?! cụt)", "cone3d"],
    ["(?:hình|khối|mặt)~nón cụt", "cylinder3d", "cone3d"],
    ["(?:hình|khối|mặt)~trụ(?!\\p{L})", "cylinder3d"],
    ["(?:mặt|khối|hình|quả)~cầu", "sphere3d"],
  ] as const
).map(([says, ...kinds]) => ({
  one: anyCase(phrase`${says}`),
  two: anyCase(phrase`(?:hai|2) ${says}`),
  kinds,
}));

/** The words for a cone, cylinder or sphere that the statement speaks of and the figure lacks. */
export function findMissingSolid(text: string, scene: Scene): string | undefined {
  const told = rewrite(stripQuestionClauses(text), MEASURE_OF, () => " ");
  // One figure may be turned twice, about two sides.
  const most = isTurnedInSpace(text) ? 1 : 2;
  for (const { one, two, kinds } of ROUND_SOLIDS) {
    const count = spaceObjectsOf(scene, ...kinds).length;
    const found = (count < most && first(two, told)) || (count === 0 && first(one, told));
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
  const places = new Map<string, Vec3>();
  const labelOf = new Map(
    spaceObjectsOf(scene, "point3d").map(({ id, label }) => [id, normalizeLabel(label)]),
  );
  const solid = spaceObjectsOf(scene, "polyhedron3d").find(({ attrs }) => attrs.flavor !== HULL_FLAVOR);
  const vertices = solid?.attrs.vertices ?? [];
  for (const id of [...vertices, ...labelOf.keys()]) {
    const label = labelOf.get(id);
    if (label && !places.has(label)) places.set(label, scenePointWorld(id, scene));
  }
  const skeleton = skeletonOf(
    solid?.attrs,
    vertices.map((id) => labelOf.get(id) ?? ""),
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
function baseConditions({ base, toldShape: shape }: LayoutWork): MetricCondition[] {
  const sides = sidesOf(base);
  const side = (i: number) => sides[i % sides.length]!;
  const equal = (i: number, k: number): MetricCondition => ({
    kind: "lengthEq",
    line: side(i),
    other: side(k),
    ratio: 1,
  });
  const right = (i: number): MetricCondition => ({
    kind: "perpLines",
    line: side(i),
    other: side(i + base.length - 1),
  });
  const parallel = (i: number): MetricCondition => ({
    kind: "parallelLines",
    line: side(i),
    other: side(i + 2),
  });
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
      return [right(i), right(i + 1)];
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

/**
 * The first thing in the statement that the figure contradicts, or that nobody has held against it. `fulfilled` are words that it
 * meets by its construction.
 */
export function findContradiction(
  text: string,
  scene: Scene,
  fulfilled: readonly string[] = [],
): string | null {
  const figure = readFigure(text, scene);
  const { work } = figure;
  const { places } = figure.layout;
  const wrong = findWrongPoint(figure) ?? findStrayPoint(figure);
  if (wrong) return wrong;
  if (freeObjects(text)?.agreesWith((label) => places.get(label)) === false) return "mặt phẳng, đường thẳng";
  const facts = extractFigureFacts(work, [...places.keys()]);
  // Areas and volumes may ask for a needle; the figure then does without them.
  const constraints = facts.constraints.filter((fact) => !isBulk(fact));
  const layout = { ...figure.layout, scale: estimateScale({ ...facts, constraints }, figure.layout) };
  // With more corners a base is drawn regular even where the statement doesn't call it so.
  const isSchematic = work.base.length > 4 && !work.text.includes("đều");
  // A solid that is told in words alone may be too slim to be drawn to scale: a pool, a plank.
  const isSketch = isSchematic || !/[A-Z]'?[A-Z]/.test(work.text);
  for (const fact of [...constraints, ...baseConditions(work).map((told) => ({ ...told, span: "đáy" }))]) {
    const isExempt = isSize(fact) ? isSketch : isSchematic && ANGLES.has(fact.kind);
    if (!isExempt && !holds(fact, layout)) return `${fact.kind} ${fact.span}`;
  }
  return findUnread(figure, facts.constraints, fulfilled);
}

/** A point that stands elsewhere than the statement defines it. */
function findWrongPoint({ work, layout }: Figure): string | null {
  const vertices = [...work.vertices, ...work.top];
  const context = { text: work.text, base: work.base, labels: vertices };
  // A point that the statement leaves open counts where the figure has put it.
  const open = [...layout.places.keys()].filter((label) => !resolvePointExpr(label, context, true));
  const labels = [...vertices, ...open];
  for (const [label, place] of layout.places) {
    const told = labels.includes(label) ? null : resolvePointExpr(label, { ...context, labels }, true);
    const wanted = told && evalPointExpr3D(told, layout);
    if (wanted && distance(wanted, place) > TOLERANCE) return `${label} ${JSON.stringify(told)}`;
  }
  return null;
}

const LINE = `${POINT()}${POINT()}${NAME_END}`;
const SPOT = `${POINT()}${NAME_END}`;
/** "cắt SC, SD lần lượt tại M, N" */
const MEETS_AT = phrase`${NAME_START}(?<!trung trực của (?:đoạn (?:thẳng )?)?|cung (?:nhỏ |lớn )?|song song (?:với )?|//~)${named("lines", listOf(LINE, 1))} (?:lần lượt )?tại ${named("points", listOf(SPOT, 1))}`;

/** A point that a line is said to go through and that lies off it. */
function findStrayPoint({ work, layout: { places } }: Figure): string | null {
  for (const { lines, points, text } of all(MEETS_AT, work.text)) {
    const [ends, spots] = [lines, points].map((names) =>
      listPointLabels(names).map((label) => places.get(normalizeLabel(label))),
    );
    if (!ends || !spots || ends.length !== 2 * spots.length) continue;
    const isStray = spots.some((spot, i) => {
      const [a, b] = [ends[2 * i], ends[2 * i + 1]];
      const side = a && b && sub(b, a);
      return spot && side && length(cross(sub(spot, a), side)) > TOLERANCE * dot(side, side);
    });
    if (isStray) return text;
  }
  return null;
}

/** "SA = a√2"; "SA = x" leaves the length open. */
const LENGTH_TOLD = phrase`(?<![\p{L}\d']|∩\s?|vectơ )[A-Z]'?[A-Z]'?~=(?!~[\d√/]{0,6}[b-ln-z](?![\p{Ll}\d])|~m(?![\p{Ll}\d√])|~\d{1,3}~(?:°|độ(?! dài)))|cạnh còn lại`;
const RELATION_TOLD = phrase`(?<![<≤]\s?\d{0,2})\d~(?:°|độ(?! dài|\p{L}))(?!~[<≤])|hình chiếu của ${POINT()} [^.;]{1,40} (?:là|trùng với) (?:trung điểm|(?:trọng |trực )?tâm|giao điểm|chân)|⊥|vuông góc(?! chung)|đôi một|(?:vuông|cân) (?:tại|ở|đỉnh)|(?:ngắn|nhỏ|dài|lớn) nhất(?! của)|bằng (?:tổng|hiệu|tích)(?!\p{L})`;
/** The same of polyhedra: "đường cao SH", "ABC vuông", "bằng nửa đường chéo", "cách đều". */
const OF_SOLID_TOLD = phrase`${[
  "(?:đường|chiều) cao [A-Z]'?[A-Z]'?(?!\\p{L})",
  "góc vuông|cạnh huyền|cách đều|góc (?:[A-Z]'?){3}~=~góc",
  "cạnh (?:(?:đáy|bên) )?(?:(?:đều |lần lượt )?bằng )?(?:\\d|√|a(?!\\p{L}))",
  "[A-Z]'? (?:là (?:một )?tam giác )?(?:vuông(?! góc)|cân|đều(?=~(?:[,.;]|$|và|cạnh)))(?!\\p{L})",
  "(?:bằng|gấp)(?: (?:đôi|nửa|một nửa|hai|ba|bốn|\\d{1,2}|lần)){0,3} (?:cạnh|đường chéo|chiều cao|đường cao)(?!\\p{L})",
].join("|")}`;

const TELLS_LENGTHS = new Set(["lengthEq", "ratioEq", "vectorSum"]);

/** A fact in the statement that no reader has understood, so that the figure may not honour it. */
function findUnread(
  { work }: Figure,
  facts: readonly MetricConstraint[],
  fulfilled: readonly string[],
): string | null {
  const spansOf = (found: readonly MetricConstraint[]) => found.map(({ span }) => span);
  // The words of a perpendicular may hold a length too: "SA = a√2 vuông góc với đáy".
  const lengths = spansOf(facts.filter((fact) => isSize(fact) || TELLS_LENGTHS.has(fact.kind)));
  const shape = shapeWords(work);
  const left = without(work.text, [...spansOf(facts), ...fulfilled, ...shape]);
  const unread =
    first(LENGTH_TOLD, without(work.text, lengths)) ??
    first(RELATION_TOLD, left) ??
    (work.base.length > 2 ? first(OF_SOLID_TOLD, left) : undefined);
  return unread ? `chưa kiểm: ${unread.text}` : null;
}

const KIND = phrase`(?:vuông(?! góc)|cân)(?: (?:tại|ở|đỉnh) ${listOf(POINT(), 1)})?(?!\p{L})|cạnh bên vuông góc`;

/** The words that tell the shape of the base, which `baseConditions` holds the figure to. */
export function shapeWords({ text, base, toldShape }: LayoutWork): string[] {
  const described = (toldShape && findBaseDescription(text, base)?.full) ?? "";
  return [
    described.slice(0, all(KIND, described).at(-1)?.end ?? 0),
    (toldShape?.kind === "rhombus" && findRhombusAngle(text, base)?.text) || "",
    (toldShape?.kind === "right-trap" && first(UPRIGHT_SIDE, text)?.text) || "",
  ];
}

/** Spans may overlap: "SA ⊥ (ABC)" and "(ABC), (SBC) tạo với …". */
export function without(text: string, spans: readonly string[], blank = " "): string {
  const left = text.split("");
  for (const span of new Set(spans))
    for (let at = span ? text.indexOf(span) : -1; at >= 0; at = text.indexOf(span, at + span.length))
      left.fill(blank, at, at + span.length);
  return left.join("");
}
