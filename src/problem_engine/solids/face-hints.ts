/** What single side faces and equal edges say of where the apex stands and how high. */

import type { BaseShape, HeightHint } from "../space_model/solid-types";
import { sortedPairKey } from "../text/labels";
import { edgeStart } from "./base-shape";
import { edgeRatio, extractEdgeLengths } from "./edge-lengths";
import { type FaceClaim, findFaceClaim } from "./face-claims";
import type { LayoutStage, LayoutWork } from "./layout-work";
import { ALL_EDGES_EQUAL_RE } from "./patterns";
import { findWholeSolidMatch } from "./strict-header";

interface SideClaim {
  readonly x: string;
  readonly y: string;
  readonly claim: FaceClaim;
}

/** What is said of the triangles of the apex with two base vertices, which stand in the order of the base. */
function sideClaims({ text, apex, base, isPyramidal }: LayoutWork): SideClaim[] {
  if (!isPyramidal || !apex) return [];
  // Each pair comes once, diagonals included: a base ABCD gives AB, AC, AD, BC, BD and CD, so "tam
  // giác SAC" is found too.
  return base.flatMap((x, i) =>
    base.slice(i + 1).flatMap((y) => {
      const claim = findFaceClaim(text, apex, x, y);
      return claim ? [{ x, y, claim }] : [];
    }),
  );
}

/**
 * Tries three sources in turn and stops at the first that fits: a right angle at a base vertex, a
 * face isosceles at the apex, then equal side edges. A foot that is already told stays as it is.
 */
export const readFootFromFaces: LayoutStage = (work) => {
  const { apex, base, hints } = work;
  if (!work.isPyramidal || !apex || hints.apexFoot || work.isRegularTetrahedron) return;
  // Once a height is told, the faces are passed over and only equal edges can still place the
  // foot.
  const claims = hints.height ? [] : sideClaims(work);
  // "tam giác SAB vuông tại A"
  const upright = claims.find(({ x, y, claim: { kind, at } }) => kind === "vuông" && (at === x || at === y));
  // A right angle at A in SAB makes SA perpendicular to AB only, so putting the foot at A is an
  // inference, and `footIsImplied` marks it as one.
  if (upright?.claim.at) {
    work.tell({ apexFoot: upright.claim.at }, upright.claim.text);
    work.footIsImplied = true;
    return;
  }
  // A plain "vuông" at the apex is kept out, since a right angle there does not make SA and SB
  // equal; "vuông cân" at the apex does.
  const isosceles = claims.find(
    ({ x, y, claim: { kind, at } }) =>
      edgeStart(base, x, y) >= 0 && (kind === "đều" || (kind !== "vuông" && at === apex)),
  );
  if (isosceles) {
    // With foot H, SA² = SH² + HA² and SB² = SH² + HB², so SA = SB puts H on the perpendicular
    // bisector of AB.
    work.tell({ apexFoot: { perpBis: [isosceles.x, isosceles.y] } }, isosceles.claim.text);
    return;
  }
  const equal = equalSideEdges(work, apex);
  if (equal) work.tell({ apexFoot: { perpBis: equal } });
};

/** "SA = SB" */
function equalSideEdges({ text, vertices, base }: LayoutWork, apex: string): [string, string] | undefined {
  const lengths = extractEdgeLengths(text, vertices);
  for (const [i, x] of base.entries()) {
    // An undefined ratio counts as not equal. With SA = SB = SC the result is A and B, the first
    // pair in base order.
    const y = base.slice(i + 1).find((other) => {
      const ratio = edgeRatio(lengths, sortedPairKey(apex, x), sortedPairKey(apex, other));
      return ratio !== undefined && Math.abs(ratio - 1) < 1e-6;
    });
    if (y) return [x, y];
  }
  return undefined;
}

export const readEqualEdgesOfSolid: LayoutStage = (work) => {
  const { hints, base, top } = work;
  const hasSides = work.isPyramidal ? work.apex !== undefined : top.length === base.length;
  const found = findWholeSolidMatch(work.text, ALL_EDGES_EQUAL_RE);
  if (!found || !hasSides || hints.height || work.isRegularTetrahedron) return;
  const kinds = new Map<number, BaseShape>([
    [3, { kind: "equi-tri" }],
    [4, { kind: "square" }],
  ]);
  // A shape told earlier wins. A base of neither three nor four vertices gets no shape here.
  const baseShape = hints.baseShape ?? kinds.get(base.length);
  // Equal side edges put the foot equally far from all base vertices, hence the centre; a solid
  // without an apex gets no foot.
  const apexFoot = work.isPyramidal ? (hints.apexFoot ?? { cen: base }) : undefined;
  work.tell(
    { ...(baseShape ? { baseShape } : {}), ...(apexFoot ? { apexFoot } : {}), height: { kind: "all-edges" } },
    found.text,
  );
};

/** "tam giác SAB đều", "tam giác SAC vuông tại S" */
export const readHeightFromFaces: LayoutStage = (work) => {
  const { apex, hints, isRegularPyramid } = work;
  if (!apex || hints.height) return;
  // A claim that fixes no height is skipped, and the first that does ends the search.
  for (const { x, y, claim } of sideClaims(work)) {
    const height = heightOf(x, y, claim, apex, isRegularPyramid);
    if (height) return work.tell({ height }, claim.text);
  }
};

function heightOf(
  x: string,
  y: string,
  { kind, at }: FaceClaim,
  apex: string,
  isRegularPyramid: boolean,
): HeightHint | undefined {
  if (kind === "đều") return { kind: "tri", x, y, prop: "equi" };
  // Equal sides of unknown length leave the height open.
  if (kind === "cân") return undefined;
  // In a regular pyramid the side edges are equal, so the right angle can only be at the apex: a
  // triangle cannot have two right angles at its base.
  if (at === undefined) return isRegularPyramid ? { kind: "tri", x, y, prop: "riso-apex" } : undefined;
  if (at === apex) return { kind: "tri", x, y, prop: kind === "vuông" ? "right-apex" : "riso-apex" };
  // The vertex of the right angle goes first: SAB "vuông cân" at B gives x = B, y = A. Plain
  // "vuông" at B says nothing of how long SB is, so it gives no height.
  return kind === "vuông cân" ? { kind: "tri", x: at, y: at === x ? y : x, prop: "riso-x" } : undefined;
}
