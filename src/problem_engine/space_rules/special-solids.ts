/**
 * Solids that no labelled header tells: points that share no plane, a polygon with a perpendicular, a point outside the plane
 * of a polygon, and regular polyhedra.
 */
import { parseApexOutsidePlane, parsePolygonWithPerpendicular } from "../solids/outside-point";
import { PARALLEL_RAYS_CUT_RE, parseNonCoplanarPoints } from "../solids/patterns";
import { refinedPyramid, refinedSolid } from "../solids/refine";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeCrossSectionIntent,
  makeLineIntent,
  makePlaneIntent,
} from "../space_model/intents3d";
import { SLANT_OFFSETS } from "../space_model/solid-types";
import { splitPointLabels } from "../text/labels";
import { all, first, phrase } from "../text/phrase";
import { matchRegularPolyhedron } from "./regular-polyhedra";
import { allDiffer } from "./words";

type Reader = (problem: string) => Intent3d[] | null;

/** The first that finds its solid counts. */
const READERS: readonly Reader[] = [
  matchParallelRaysPrism,
  matchNonCoplanarPoints,
  matchPolygonWithPerpendicular,
  matchApexOutsidePlane,
  matchRegularPolyhedron,
];

export function matchSpecialSolids(problem: string): Intent3d[] | null {
  for (const read of READERS) {
    const found = read(problem);
    if (found) return found;
  }
  return null;
}

// ---------------------------------------------------------------------------------------------------------------
// Points

/** For the fifth and sixth of several points. */
const FREE_PLACES = [
  [1.9, 1.35, 1.45],
  [-1.85, 1.25, 1.85],
] as const;

/** "Cho bốn điểm A, B, C, D không đồng phẳng" */
function matchNonCoplanarPoints(problem: string): Intent3d[] | null {
  const [a, b, c, apex, ...more] = parseNonCoplanarPoints(problem) ?? [];
  if (!a || !b || !c || !apex) return null;
  const others = more.map((name, i) => {
    const [x, y, z] = FREE_PLACES[i]!;
    return makeAddPoint3dIntent(name, { kind: "free", x, y, z });
  });
  return [refinedPyramid(problem, apex, [a, b, c]), ...others];
}

/** "Cho hình vuông ABCD. Trên đường thẳng qua A và vuông góc với (ABCD) lấy điểm S" */
function matchPolygonWithPerpendicular(problem: string): Intent3d[] | null {
  const told = parsePolygonWithPerpendicular(problem);
  if (!told) return null;
  const { apex, baseLabels, footLabel } = told;
  const foot = footLabel && footLabel !== apex && !baseLabels.includes(footLabel) ? footLabel : undefined;
  const height = foot ? [makeConnect3dIntent(apex, foot)] : [];
  return [refinedPyramid(problem, apex, baseLabels), ...height];
}

/** "Cho hình vuông ABCD và điểm S không thuộc (ABCD)" */
function matchApexOutsidePlane(problem: string): Intent3d[] | null {
  const told = parseApexOutsidePlane(problem);
  return told && [refinedPyramid(problem, told.apex, told.baseLabels)];
}

// ---------------------------------------------------------------------------------------------------------------
// Parallel rays

const LINE_NAME = phrase`(?<!\p{L})[a-z](?!\p{L})`;
const BOX_BASE = /bình\s+hành|vuông|chữ\s+nhật|thoi/u;

/** From the corners of a polygon, cut by a plane: a prism with a section for its top. */
function matchParallelRaysPrism(problem: string): Intent3d[] | null {
  const found = first(PARALLEL_RAYS_CUT_RE, problem);
  if (!found) return null;
  const baseLabels = splitPointLabels(found.labels);
  const topLabels = [found.T1, found.T2, found.T3, found.T4].filter(Boolean);
  const [p1, p2, p3] = topLabels;
  if (
    !p1 ||
    !p2 ||
    !p3 ||
    topLabels.length !== baseLabels.length ||
    !allDiffer([...baseLabels, ...topLabels])
  )
    return null;
  const solid = refinedSolid(problem, {
    flavor: baseLabels.length === 4 && BOX_BASE.test(found.noun) ? "box" : "prism",
    baseLabels,
    topLabels,
    slantOffset: SLANT_OFFSETS.box,
  });
  const lines = all(LINE_NAME, found.lines).flatMap(({ text: name }, i) => {
    const [p1, p2] = [baseLabels[i], topLabels[i]];
    return p1 && p2 ? [makeLineIntent({ name, kind: "line", p1, p2 })] : [];
  });
  return [
    solid,
    ...lines,
    makePlaneIntent("mp_four_rays", { kind: "threePoints", p1, p2, p3 }, false),
    makeCrossSectionIntent({ plane: "mp_four_rays" }),
  ];
}
