/** The shape of the base, from everything that a statement may say of it, and of solids that are regular as a whole. */

import type { BaseShape } from "../space_model/solid-types";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, first, named, phrase } from "../text/phrase";
import { findBaseDescription } from "./base-description";
import { detectBaseShape } from "./base-detection";
import { edgeStart, renameLabels } from "./base-shape";
import { findFaceClaim } from "./face-claims";
import type { LayoutStage, LayoutWork } from "./layout-work";
import { ALL_EDGES_EQUAL_RE, BOX_IN_SPHERE_RE } from "./patterns";

export const readBaseShape: LayoutStage = (work) => {
  const { text, base, isRegular } = work;
  if (work.hints.baseShape) return;
  const shape =
    detectBaseShape(text, base, isRegular) ??
    claimedShape(text, base) ??
    shapeOfTop(work) ??
    describedShape(work) ??
    generalQuadrilateral(work);
  if (shape) work.tell({ baseShape: shape });
};

/** "ABC và SBC là hai tam giác đều" */
function claimedShape(text: string, [a, b, c, ...more]: readonly string[]): BaseShape | undefined {
  const claim = a && b && c && more.length === 0 ? findFaceClaim(text, a, b, c) : null;
  if (claim?.kind === "đều") return { kind: "equi-tri" };
  if (!claim?.at) return undefined;
  if (claim.kind === "cân") return { kind: "iso-tri", at: claim.at };
  return { kind: "right-tri", at: claim.at, ...(claim.kind === "vuông cân" ? { iso: true } : {}) };
}

/** A prism's base is known by its top. */
function shapeOfTop({ text, base, top }: LayoutWork): BaseShape | undefined {
  if (top.length !== base.length) return undefined;
  const shape = detectBaseShape(text, top) ?? claimedShape(text, top);
  return shape && renameLabels(shape, new Map(top.map((label, i) => [label, base[i]!])));
}

const BOX = anyCase`hộp (?:chữ nhật|thoi)`;
const SHAPES: readonly (readonly [words: string, shape: BaseShape])[] = [
  ["hình vuông", { kind: "square" }],
  ["chữ nhật", { kind: "rectangle" }],
  ["bình hành", { kind: "parallelogram" }],
  ["thoi", { kind: "rhombus" }],
];

const shapeIn = (words: string): BaseShape | undefined => SHAPES.find(([told]) => words.includes(told))?.[1];
export function shapeOfBox({ text, skeleton }: LayoutWork): BaseShape | undefined {
  if (skeleton.flavor !== "box") return undefined;
  const isInSphere = BOX_IN_SPHERE_RE.test(text);
  return (
    shapeIn(first(BOX, text)?.text.toLowerCase() ?? "") ?? (isInSphere ? { kind: "rectangle" } : undefined)
  );
}

function describedShape(work: LayoutWork): BaseShape | undefined {
  const { problem, base } = work;
  // A claim may bring the solid in: "Chứng minh MN // (SAB), biết … của hình chóp S.ABCD có đáy là hình bình hành".
  const described = findBaseDescription(problem, base)?.inner ?? "";
  const [a, b, , d] = base;
  if (!a || !b || !d) return undefined;
  if (described.includes("hình thang")) return { kind: "trap", long: [a, b] };
  return described ? shapeIn(described) : shapeOfBox(work);
}

// ---------------------------------------------------------------------------------------------------------------
// Quadrilaterals without parallel sides

const LINE = POINT() + POINT();
/** Two lines and the words that relate them: "AB // CD", "AB và CD cắt nhau". */
const TWO_LINES = phrase`(?<![\p{L}\d'])${named("one", LINE)}~${named("between", "∩|cắt(?: (?:đường thẳng|cạnh))?|và|[,;]|//|∥|song song(?: với)?")}~${named("other", LINE)}${NAME_END}${named("after", "(?: (?:cắt nhau|(?:không )?song song))?")}`;
const PARALLEL = /\/\/|∥|(?<!không )song song/u;
/** A question may speak of "giao tuyến của AB và CD". */
const NOT_PARALLEL = /∩|cắt|và|không song song/u;
const IN_WORDS = anyCase`cạnh đối (?:không song song|(?:của đáy )?cắt nhau)|không (?:phải )?là hình thang|(?<!song song với )đáy (?:[A-Z]{4} )?(?:là )?(?:một )?tứ giác(?: (?:lồi|thường))?(?![^.;]{0,25} (?:đều|vuông|nội~tiếp))`;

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
  if (work.isRegularTetrahedron) work.tell({ height: "reg-tetra" });
  if (work.isCube) work.tell({ baseShape: { kind: "square" }, height: "cube" });
  work.toldShape = work.hints.baseShape;
};
