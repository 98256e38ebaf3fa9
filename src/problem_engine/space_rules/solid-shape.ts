/** What the words around a solid's header say of it: its base, and where its apex stands. */
import { applySolidRefine } from "../solids/refine";
import { isWholeSolidMention } from "../solids/strict-header";
import { makeSolidIntent, type SolidIntent } from "../space_model/intents3d";
import type { ApexVariant, BaseVariant, SolidSpec } from "../space_model/solid-types";
import { sameLabelSet } from "../text/labels";
import { about, anyCase, first, named, type Phrase, phrase, rewrite } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// The base

/** "đáy ABC là tam giác đều", "tứ diện đều" */
const REGULAR_BASE = phrase`đáy[^.]{0,200}?đều|chóp tam giác đều|lăng trụ(?: đứng)?(?: tam giác)? đều|tứ diện đều`;
const EQUILATERAL = phrase`(?<!mặt (?:bên|chéo) )(?:tam giác|[Δ∆])(?:~${named("labels", "[A-Z]{3}")})? đều`;

/** Words that describe another face than the base: "mặt bên …", "(SAB) là …" */
const OTHER_FACES = anyCase`(?:mặt bên|mặt chéo|thiết diện|\([A-Z'′\d]{3,6}\) là(?!\p{L}))[^.;]{0,60}`;

const baseIs = (shape: string) => phrase`đáy[^.;]{0,200}?${shape}`;
/** The first form that stands in the text decides. */
const QUADRILATERAL_BASES: readonly (readonly [form: Phrase, variant: BaseVariant])[] = [
  [baseIs("hình vuông"), "square"],
  [baseIs("hình chữ nhật"), "rectangle"],
  [baseIs("hình bình hành"), "parallelogram"],
  [baseIs("hình thang"), "trapezoid"],
  [baseIs("hình thoi"), "rhombus"],
  [anyCase`tứ giác(?: lồi)?[^.;]{0,35}?(?:cạnh đối|không song song)`, "parallelogram"],
  [phrase`hình vuông`, "square"],
  [phrase`hình chữ nhật`, "rectangle"],
];

export function baseVariantFromText(text: string, count: number, labels?: readonly string[]): BaseVariant {
  if (count >= 5) return "parallelogram";
  if (count === 3) {
    const triangle = first(EQUILATERAL, text);
    const isBase = triangle && (!triangle.labels || !labels || sameLabelSet([...triangle.labels], labels));
    const isRegular = isWholeSolidMention(text, first(REGULAR_BASE, text)) || isBase;
    return isRegular ? "equilateral-triangle" : "triangle";
  }
  const ofBase = rewrite(text, OTHER_FACES, () => " ");
  return QUADRILATERAL_BASES.find(([form]) => form.test(ofBase))?.[1] ?? "square";
}

// ---------------------------------------------------------------------------------------------------------------
// The apex

interface ApexPlace {
  readonly apexVariant: ApexVariant;
  /** The vertex below the apex, or the edge in whose middle its foot lies. */
  readonly apexAnchor?: string;
}

const PERPENDICULAR = "~(?:⊥|vuông góc)";
/** "SA vuông góc với mặt phẳng đáy", "SA ⊥ (ABCD)" */
const OVER_VERTEX = about`$1${named("X", "[A-Z]")}${PERPENDICULAR}(?:[^.]{0,200}?đáy|(?: với)?~(?:(?:mặt phẳng|mp)~)?\((?!$1)[A-Z'\d]{3,8}\))`;
/** "(SAB) vuông góc với đáy" */
const OVER_EDGE = about`\($1${named("XY", "[A-Z]{2}")}\)[^.]{0,200}?${PERPENDICULAR}[^.]{0,200}?đáy`;
const ISOSCELES_AT = about`cân tại $1`;

export function apexVariantFromText(text: string, apex: string): ApexPlace {
  const vertex = first(OVER_VERTEX(apex), text)?.X;
  if (vertex) return { apexVariant: "over-vertex", apexAnchor: vertex };
  const edge = ISOSCELES_AT(apex).test(text) ? first(OVER_EDGE(apex), text)?.XY : undefined;
  return edge ? { apexVariant: "over-edge-mid", apexAnchor: edge } : { apexVariant: "regular" };
}

/** The solid with all that the statement says of its shape. */
export const refinedSolid = (problem: string, spec: SolidSpec): SolidIntent =>
  applySolidRefine(problem, makeSolidIntent(spec));

// ---------------------------------------------------------------------------------------------------------------
// The labels

/** The labels of a top face, one for each of the base. "ABCD.A'B'C'" has lost its D'. */
export function completeTopLabels(
  base: readonly string[],
  top: readonly string[],
): readonly string[] | undefined {
  if (top.length === base.length) return top;
  const [, , , fourth] = base;
  const isCut =
    base.length === 4 && top.length === 3 && top.every((label, i) => label.startsWith(base[i] ?? " "));
  return isCut ? [...top, `${fourth}'`] : undefined;
}
