/** The shape of the base, from everything that a statement may say of it, and of solids that are regular as a whole. */

import type { BaseShape } from "../space_model/solid-types";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, named, phrase } from "../text/phrase";
import { findBaseDescription, findRhombusAngle } from "./base-description";
import { detectBaseShape } from "./base-detection";
import { edgeStart } from "./base-shape";
import type { LayoutStage, LayoutWork } from "./layout-work";
import { ALL_EDGES_EQUAL_RE } from "./patterns";

export const readBaseShape: LayoutStage = (work) => {
  const { text, base, isRegular } = work;
  if (work.hints.baseShape) return;
  const shape = detectBaseShape(text, base, isRegular) ?? describedShape(work) ?? generalQuadrilateral(work);
  if (!shape) return;
  work.tell({ baseShape: shape });
  const described = findBaseDescription(text, base)?.full;
  const angle = shape.kind === "rhombus" && findRhombusAngle(text, base)?.text;
  for (const words of [described, angle]) if (words) work.consumed.push(words);
};

/** Of a rhombus whose angle is not told. */
const SOME_ANGLE = 70;
const SHAPES: readonly (readonly [words: string, shape: BaseShape])[] = [
  ["hình vuông", { kind: "square" }],
  ["hình chữ nhật", { kind: "rectangle" }],
  ["hình bình hành", { kind: "parallelogram" }],
  ["hình thoi", { kind: "rhombus", angleAt0: SOME_ANGLE }],
];

function describedShape({ text, base }: LayoutWork): BaseShape | undefined {
  const described = findBaseDescription(text, base)?.inner ?? "";
  const [a, b, , d] = base;
  if (!a || !b || !d) return undefined;
  if (described.includes("hình thang")) return { kind: "trap", long: [a, b] };
  return SHAPES.find(([words]) => described.includes(words))?.[1];
}

// ---------------------------------------------------------------------------------------------------------------
// Quadrilaterals without parallel sides

const LINE = POINT() + POINT();
/** Two lines and the words that relate them: "AB // CD", "AB và CD cắt nhau". */
const TWO_LINES = phrase`(?<![\p{L}\d'])${named("one", LINE)}~${named("between", "∩|cắt(?: (?:đường thẳng|cạnh))?|và|[,;]|//|∥|song song(?: với)?")}~${named("other", LINE)}${NAME_END}${named("after", "(?: (?:cắt nhau|(?:không )?song song))?")}`;
const PARALLEL = /\/\/|∥|(?<!không )song song/u;
/** A question may speak of "giao tuyến của AB và CD". */
const NOT_PARALLEL = /∩|cắt|và|không song song/u;
const IN_WORDS = anyCase(
  phrase`cạnh đối (?:không song song|(?:của đáy )?cắt nhau)|không (?:phải )?là hình thang|đáy (?:[A-Z]{4} )?(?:là )?(?:một )?tứ giác(?: (?:lồi|thường))?(?![^.;]{0,25} (?:đều|vuông|nội~tiếp))`,
);

function generalQuadrilateral({ text, problem, base, skeleton }: LayoutWork): BaseShape | undefined {
  const described = findBaseDescription(text, base)?.inner ?? "";
  if (base.length !== 4 || skeleton.flavor === "box" || /hình|nửa lục/.test(described)) return undefined;
  if (ALL_EDGES_EQUAL_RE.test(text)) return undefined;
  const sideOf = (side: string): number => {
    const [a = "", b = ""] = splitPointLabels(side);
    return edgeStart(base, a, b);
  };
  const relations = all(TWO_LINES, problem)
    .filter(({ one, other }) => sideOf(one) >= 0 && sideOf(other) === (sideOf(one) + 2) % 4)
    .map(({ between, after }) => between + after);
  if (relations.some((words) => PARALLEL.test(words))) return undefined;
  const isGeneral = relations.some((words) => NOT_PARALLEL.test(words)) || IN_WORDS.test(problem);
  return isGeneral ? { kind: "general-quad" } : undefined;
}

// ---------------------------------------------------------------------------------------------------------------

/** These say all about the solid. */
export const readRegularSolid: LayoutStage = (work) => {
  if (work.isRegularPyramid) work.tell({ apexFoot: { cen: work.base } });
  if (work.isCube) work.tell({ baseShape: { kind: "square" } });
  work.toldShape = work.hints.baseShape;
};
