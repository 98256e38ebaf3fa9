/**
 * Solids that no labelled header tells: points that share no plane, a polygon with a perpendicular, a point outside the plane
 * of a polygon, regular polyhedra, and the tetrahedron of the diagonals of a box.
 */
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { AT_VERTEX } from "../solids/fact-words";
import { solidSpecFromKindWords } from "../solids/kind-words";
import {
  matchApexOutsidePlanePyramid,
  matchParallelRaysPrism,
  type PolygonWithPerpendicular,
  parsePolygonWithPerpendicular,
} from "../solids/outside-point";
import { parseNonCoplanarPoints } from "../solids/patterns";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  type SolidIntent,
} from "../space_model/intents3d";
import type { BaseKind, SolidLayoutHints } from "../space_model/solid-types";
import { anyCase, cap, first, named, phrase, WORD_END } from "../text/phrase";
import { Claims } from "./claims";
import { matchRegularPolyhedron } from "./regular-polyhedra";
import { refinedSolid, solidClauseFallback } from "./solid-shape";

type Labels = readonly string[];
type Reader = (context: SpaceContext) => SpaceMatch[] | null;

/** The first that finds its solid counts. */
const READERS: readonly Reader[] = [
  (context) => matchParallelRaysPrism(context, solidClauseFallback, baseVariantForPolygon),
  matchNonCoplanarPoints,
  matchPolygonWithPerpendicular,
  (context) =>
    matchApexOutsidePlanePyramid(context, solidClauseFallback, refinedSolid, baseVariantForPolygon),
  matchRegularPolyhedron,
  matchDiagonalTetrahedron,
];

export function matchSpecialSolids(context: SpaceContext): SpaceMatch[] | null {
  for (const read of READERS) {
    const found = read(context);
    if (found) return found;
  }
  return null;
}

/** The claims of the phrase; a solid that no clause tells whole belongs to the one that introduces it. */
function matchOf(
  context: SpaceContext,
  claims: Claims,
  baseCount: number,
  intents: readonly Intent3d[],
): SpaceMatch[] {
  const match = claims.toMatch(intents);
  return [
    match.clauseIds.length > 0 ? match : { ...match, clauseIds: solidClauseFallback(context, baseCount) },
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// The base by its name

const HYPOTENUSE = phrase`cạnh huyền ${named("p", "[A-Z]")}${named("q", "[A-Z]")}${WORD_END}`;
const AT = phrase`${AT_VERTEX} ${named("vertex", "[A-Z]")}${WORD_END}`;

/** "tam giác vuông cân tại B" and "hình thoi" as bases of a solid. */
export function baseVariantForPolygon(problem: string, words: string, labels: Labels): BaseKind {
  if (labels.length !== 3) {
    if (words.includes("thang")) return { baseVariant: "trapezoid" };
    if (words.includes("vuông")) return { baseVariant: "square" };
    if (words.includes("chữ nhật")) return { baseVariant: "rectangle" };
    return { baseVariant: words.includes("thoi") ? "rhombus" : "parallelogram" };
  }
  if (words.includes("đều")) return { baseVariant: "equilateral-triangle" };
  const told = first(AT, words)?.vertex;
  const baseAnchor = told ?? labels[0]!;
  if (words.includes("vuông cân")) {
    const { p, q } = first(HYPOTENUSE, problem) ?? {};
    const opposite =
      p &&
      q &&
      labels.includes(p) &&
      labels.includes(q) &&
      labels.find((label) => label !== p && label !== q);
    return { baseVariant: "right-isosceles-triangle", baseAnchor: told ?? (opposite || baseAnchor) };
  }
  if (words.includes("vuông")) return { baseVariant: "right-triangle", baseAnchor };
  return words.includes("cân")
    ? { baseVariant: "isosceles-triangle", baseAnchor }
    : { baseVariant: "triangle" };
}

// ---------------------------------------------------------------------------------------------------------------
// Points

/** For the fifth and sixth of several points. */
const FREE_PLACES = [
  [1.9, 1.35, 1.45],
  [-1.85, 1.25, 1.85],
] as const;

/** "Cho bốn điểm A, B, C, D không đồng phẳng" */
function matchNonCoplanarPoints(context: SpaceContext): SpaceMatch[] | null {
  const [a, b, c, apex, ...more] = parseNonCoplanarPoints(context.problem)?.pts ?? [];
  if (!a || !b || !c || !apex) return null;
  const claims = new Claims();
  for (const clause of context.clauses) {
    const span = parseNonCoplanarPoints(clause.text)?.span;
    if (span) claims.add(clause, span);
  }
  const solid = refinedSolid(context.problem, {
    flavor: "tetrahedron",
    baseLabels: [a, b, c],
    baseVariant: "triangle",
    apex,
    apexVariant: "regular",
  });
  const others = more.map((name, i) => {
    const [x, y, z] = FREE_PLACES[i]!;
    return makeAddPoint3dIntent(name, { kind: "free", x, y, z });
  });
  return matchOf(context, claims, 3, [solid, ...others]);
}

/** "Cho hình vuông ABCD. Trên đường thẳng qua A và vuông góc với (ABCD) lấy điểm S" */
function matchPolygonWithPerpendicular(context: SpaceContext): SpaceMatch[] | null {
  const told = parsePolygonWithPerpendicular(context.problem);
  if (!told) return null;
  const { apex, baseLabels, footLabel } = told;
  const foot = footLabel && footLabel !== apex && !baseLabels.includes(footLabel) ? footLabel : undefined;
  const height = foot ? [makeConnect3dIntent(apex, foot)] : [];
  const claims = claimPerpendicular(context, told);
  return matchOf(context, claims, baseLabels.length, [standingPyramid(context.problem, told), ...height]);
}

function standingPyramid(problem: string, told: PolygonWithPerpendicular): SolidIntent {
  const { apex, baseLabels, baseKind, footLabel = "", perpEdgeTri, perpSpan } = told;
  const isRegularFace = perpEdgeTri && perpSpan.includes("đều");
  const solid = refinedSolid(problem, {
    flavor: baseLabels.length === 3 ? "tetrahedron" : "pyramid",
    baseLabels,
    ...baseVariantForPolygon(problem, baseKind, baseLabels),
    apex,
    apexVariant: perpEdgeTri ? "over-edge-mid" : baseLabels.includes(footLabel) ? "over-vertex" : "regular",
    ...(perpEdgeTri
      ? { apexAnchor: perpEdgeTri.join("") }
      : baseLabels.includes(footLabel)
        ? { apexAnchor: footLabel }
        : {}),
  });
  if (!perpEdgeTri) return solid;
  const { solvedCoords, ...hints }: SolidLayoutHints = solid.refine ?? {};
  const isOpen =
    hints.apexFoot === undefined || (typeof hints.apexFoot === "object" && "perpBis" in hints.apexFoot);
  const [x, y] = perpEdgeTri;
  return {
    ...solid,
    refine: {
      ...hints,
      // Solved places hold, unless the foot was left open.
      ...(solvedCoords && !(isOpen && hints.apexFoot) ? { solvedCoords } : {}),
      ...(isOpen ? { apexFoot: { mid: perpEdgeTri } } : {}),
      ...(hints.height || !isRegularFace ? {} : { height: { kind: "tri", x, y, prop: "equi" } }),
    },
  };
}

const TWO_PLANES = anyCase`nằm trong hai mặt phẳng`;
const ONLY_LENGTHS = phrase`^(?:~,~[A-Z]{2}~=[^.;]*)*$`;

function claimPerpendicular(
  { clauses }: SpaceContext,
  { perpEdgeTri, perpSpan, baseSpan }: PolygonWithPerpendicular,
): Claims {
  const claims = new Claims();
  const parts = perpSpan.split(".").map((part) => part.trim());
  for (const clause of clauses) {
    const { text } = clause;
    if (perpEdgeTri && (text.includes(perpSpan) || TWO_PLANES.test(text))) {
      claims.add(clause, text);
      continue;
    }
    const at = text.indexOf(baseSpan);
    if (at >= 0) claims.add(clause, ONLY_LENGTHS.test(text.slice(at + baseSpan.length)) ? text : baseSpan);
    if (text.includes(perpSpan)) claims.add(clause, perpSpan);
    else if (parts.length > 1)
      for (const part of parts)
        if (part && (text.includes(part) || part.includes(text)))
          claims.add(clause, text.includes(part) ? part : text);
  }
  return claims;
}

// ---------------------------------------------------------------------------------------------------------------
// In a box

/** "Gọi T là tứ diện có (?:sáu|tất cả các) cạnh là sáu đường chéo của sáu mặt bên của hình hộp" */
const BOX_DIAGONAL_TETRAHEDRON_RE = phrase`${cap("gọi")} [A-Z] là (?:một )?tứ diện có (?:sáu|tất cả các) cạnh là sáu đường chéo của sáu mặt(?: bên)? của hình hộp`;

function matchDiagonalTetrahedron(context: SpaceContext): SpaceMatch[] | null {
  const { problem, clauses } = context;
  const spec = BOX_DIAGONAL_TETRAHEDRON_RE.test(problem) ? solidSpecFromKindWords(problem) : null;
  const [a = "", , c = ""] = spec?.baseLabels ?? [];
  const [, b1, , d1] = spec?.topLabels ?? [];
  if (spec?.flavor !== "box" || !b1 || !d1) return null;
  const corners = [a, c, b1, d1];
  const edges = corners.flatMap((from, i) => corners.slice(i + 1).map((to) => makeConnect3dIntent(from, to)));
  const told = clauses.filter(({ text }) => BOX_DIAGONAL_TETRAHEDRON_RE.test(text));
  return [
    {
      clauseIds: [...new Set([...solidClauseFallback(context, 4), ...told.map(({ id }) => id)])],
      spansByClause: Object.fromEntries(told.map(({ id, text }) => [id, [text]])),
      intents: [refinedSolid(problem, spec), ...edges],
    },
  ];
}
