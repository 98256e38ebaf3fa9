/**
 * What the readers of layout hints share while they go through a statement. Each adds the hints that it finds, mostly where
 * none stands yet, so their order decides between them.
 */
import { stripQuestionClauses } from "../front/clauses/questions";
import type { BaseShape, PointExpr, SolidLayoutHints, SolidSkeleton } from "../space_model/solid-types";
import { anyCase, first, named, type Phrase } from "../text/phrase";
import { BOX_IN_SPHERE_RE } from "./patterns";
import { type PointContext, parseDefinitionPhrase, resolvePointExpr } from "./point-definitions";
import { isWholeSolidMention } from "./whole-solid";

const SIDES = "(?:(?:tam|tứ|ngũ|lục)~giác )?";
const REGULAR_PYRAMID = anyCase`chóp ${SIDES}đều`;
const REGULAR_PRISM = anyCase`lăng~trụ (?:đứng )?${SIDES}đều`;
const REGULAR_TETRAHEDRON = anyCase`tứ diện đều`;
/** Whichever is named first is the solid. */
const FRUSTUM = anyCase`${named("frustum", "chóp cụt")}|lăng~trụ`;
const REGULAR_FRUSTUM = anyCase`chóp cụt ${SIDES}đều`;
const CUBE = anyCase`lập phương`;
const UPRIGHT = anyCase`lăng~trụ ${SIDES}đứng|hộp (?:chữ nhật|đứng)|lập phương`;

export class LayoutWork {
  /** What the statement tells, without its questions. */
  readonly text: string;
  /** In order around the base; a tetrahedron may be put on another face. */
  base: readonly string[];
  apex: string | undefined;
  readonly top: readonly string[];
  hints: SolidLayoutHints = {};
  /** The shape of the base as far as the metric facts may rely on it. */
  toldShape: BaseShape | undefined;
  readonly isPyramidal: boolean;
  readonly isRegularPyramid: boolean;
  readonly isFrustum: boolean;
  /** By its name the base is regular and the side edges are equal. */
  readonly isRegular: boolean;
  readonly isRegularTetrahedron: boolean;
  readonly isCube: boolean;
  /** The side edges of a prism or box stand on the base by its name. */
  readonly isUpright: boolean;

  constructor(
    readonly problem: string,
    readonly skeleton: SolidSkeleton,
  ) {
    const { flavor, base, apex, top = [] } = skeleton;
    this.text = stripQuestionClauses(problem);
    this.base = base;
    this.apex = apex;
    this.top = top;
    this.isPyramidal = flavor === "pyramid" || flavor === "tetrahedron";
    const isCalled = (form: Phrase) => isWholeSolidMention(this.text, first(form, this.text));
    this.isRegularPyramid = this.isPyramidal && isCalled(REGULAR_PYRAMID);
    const isRegularPrism = !this.isPyramidal && isCalled(REGULAR_PRISM);
    this.isRegularTetrahedron = flavor === "tetrahedron" && isCalled(REGULAR_TETRAHEDRON);
    this.isFrustum = flavor === "prism" && Boolean(first(FRUSTUM, this.text)?.frustum);
    this.isRegular =
      this.isRegularPyramid ||
      this.isRegularTetrahedron ||
      (this.isFrustum ? isCalled(REGULAR_FRUSTUM) : isRegularPrism);
    // "Hình lập phương là hình gì?"
    this.isCube = flavor === "box" && CUBE.test(this.text.trim() || problem);
    this.isUpright =
      !this.isPyramidal && (isRegularPrism || UPRIGHT.test(this.text) || BOX_IN_SPHERE_RE.test(this.text));
  }

  /** Base labels, then the apex. */
  get vertices(): readonly string[] {
    return this.apex ? [...this.base, this.apex] : this.base;
  }

  isVertex(...labels: readonly string[]): boolean {
    return labels.every((label) => this.vertices.includes(label));
  }

  isBase(...labels: readonly string[]): boolean {
    return labels.every((label) => this.base.includes(label));
  }

  tell(hints: SolidLayoutHints): void {
    this.hints = { ...this.hints, ...hints };
  }

  /** A tetrahedron on another of its faces. */
  reorder(apex: string, base: readonly string[]): void {
    this.tell({ reorder: { apex, base } });
    this.apex = apex;
    this.base = base;
  }

  private get context(): PointContext {
    return { text: this.text, base: this.base, labels: this.base };
  }

  /** The point under a label, built from the base. */
  pointOf(label: string): PointExpr | null {
    return resolvePointExpr(label, this.context);
  }

  /** All the points under labels, or null when one is unknown. */
  pointsOf(labels: readonly string[]): PointExpr[] | null {
    const points = labels.map((label) => this.pointOf(label));
    return points.every((point) => point !== null) ? points : null;
  }

  /** The first phrase that tells a point of the face, which is the base when nothing else is said. */
  pointFrom(phrases: readonly string[], face = this.base): PointExpr | null {
    const context = { text: this.text, base: face, labels: face };
    for (const told of phrases) {
      const point = parseDefinitionPhrase(told, context);
      if (point) return point;
    }
    return null;
  }
}

export type LayoutStage = (work: LayoutWork) => void;
