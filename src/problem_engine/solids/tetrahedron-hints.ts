/**
 * Tetrahedra and three-sided pyramids, of which statements often tell faces and angles instead of a base and a height. A
 * tetrahedron may stand on any of its faces: it is put on the one over which its last vertex is known best.
 */

import type { SolidLayoutHints } from "../space_model/solid-types";
import { normalizePrimeMarks, sameLabelSet, sortedPairKey, splitPointLabels } from "../text/labels";
import { all, anyCase, first, named, opt, phrase } from "../text/phrase";
import { findBaseDescription } from "./base-description";
import { edgeRatio, extractEdgeLengths } from "./edge-lengths";
import { findFaceClaim } from "./face-claims";
import { planeLabels, run, statedAngles } from "./fact-words";
import type { LayoutStage, LayoutWork } from "./layout-work";
import {
  linesOnPlanes,
  type Pair,
  pairwisePerpendicular,
  perpendicularLines,
  perpendicularPlanes,
} from "./relations";

const isThreeSided = ({ isPyramidal, apex, base }: LayoutWork): boolean =>
  isPyramidal && apex !== undefined && base.length === 3;

/** How a regular tetrahedron stands: the layout when little is known. */
const REGULAR = (base: readonly string[]): SolidLayoutHints => ({
  baseShape: { kind: "equi-tri" },
  apexFoot: { cen: base },
  height: { kind: "reg-tetra" },
});

// ---------------------------------------------------------------------------------------------------------------
// On which face it stands

/** "ABC và BCD là hai tam giác đều nằm trong hai mặt phẳng vuông góc" */
export const readRegularFaces: LayoutStage = (work) => {
  if (!isThreeSided(work)) return;
  for (const { planes, text } of perpendicularPlanes(work.text)) {
    const faces = planes.map(planeLabels);
    const claims = faces.flatMap((face) => readTriangle(work, face) ?? []);
    const [one = [], other = []] = faces;
    const edge = one.filter((label) => other.includes(label));
    const [apex] = one.filter((label) => !other.includes(label));
    const [x, y] = edge;
    if (claims.length < 2 || !apex || !x || !y || claims.some(({ kind }) => kind !== "đều")) continue;
    if (!faces.some((face) => work.isBase(...face))) {
      if (work.skeleton.flavor !== "tetrahedron") continue;
      work.reorder(apex, other);
    }
    const hints: SolidLayoutHints = {
      baseShape: { kind: "equi-tri" },
      apexFoot: { mid: [x, y] },
      height: { kind: "tri", x, y, prop: "equi" },
    };
    work.tell(hints, text, ...claims.map((claim) => claim.text));
    return;
  }
};

function readTriangle(work: LayoutWork, face: readonly string[]) {
  const [a, b, c, ...more] = face;
  return a && b && c && more.length === 0 && work.isVertex(a, b, c)
    ? findFaceClaim(work.text, a, b, c)
    : null;
}

/** "góc BAC = góc BAD = 90°": BA stands on the face ACD. */
export const readRightAngles: LayoutStage = (work) => {
  const { apex, text, hints, vertices, skeleton } = work;
  if (skeleton.flavor !== "tetrahedron" || !apex || hints.reorder) return;
  const right = statedAngles(text).filter(
    ({ labels, degrees }) => degrees === 90 && work.isVertex(...labels),
  );
  const isRight = (at: string, u: string, w: string): boolean =>
    right.some(({ labels }) => labels[1] === at && labels.includes(u) && labels.includes(w));
  const without = (...labels: string[]) => vertices.filter((label) => !labels.includes(label));

  const [only] = right;
  if (only && right.length === 1 && !findBaseDescription(text, work.base)) {
    const [above = ""] = without(...only.labels);
    work.reorder(above, only.labels);
    work.tell({ baseShape: { kind: "right-tri", at: only.labels[1] } });
    return;
  }
  for (const top of vertices) {
    for (const foot of without(top)) {
      const [q = "", r = ""] = without(top, foot);
      if (!isRight(foot, top, q) || !isRight(foot, top, r)) continue;
      work.reorder(top, without(top));
      const corner = work.base.find((at) => {
        const [m = "", n = ""] = without(top, at);
        return isRight(at, m, n);
      });
      work.tell({ apexFoot: foot, ...(corner ? { baseShape: { kind: "right-tri", at: corner } } : {}) });
      return;
    }
  }
};

const BASE_FACE = phrase`đáy (?:là )?(?:tam giác )?${named("face", run("3"))}(?![A-Z'])`;
const PROJECTED = phrase`(?:[Hh]ình chiếu(?: vuông góc)? của|[Cc]hân đường (?:cao|vuông góc) (?:(?:kẻ|hạ) )?(?:từ|của)) ${opt("đỉnh|điểm")}${named("of", "[A-Z]'?")} (?:lên|trên|xuống|đến|tới|vào) (?:(?:mặt phẳng|mp)~)?\(?${named("face", run("3"))}\)?(?![A-Z'])`;

/** "AD ⊥ (BCD)": the tetrahedron stands on BCD. */
export const readStandingFace: LayoutStage = (work) => {
  const { apex, text, hints, vertices, skeleton } = work;
  if (skeleton.flavor !== "tetrahedron" || !apex || hints.reorder) return;
  const stand = (face: readonly string[], keepsOrder: boolean): boolean => {
    const [top, ...more] = vertices.filter((label) => !face.includes(label));
    if (!top || more.length > 0 || top === apex || !work.isVertex(...face)) return false;
    work.reorder(top, keepsOrder ? face : vertices.filter((label) => label !== top));
    return true;
  };
  if (stand(splitPointLabels(first(BASE_FACE, text)?.face ?? ""), true)) return;
  const standing = linesOnPlanes(text).find(({ line, plane }) => {
    const face = planeLabels(plane);
    return (
      face.length === 3 &&
      work.isVertex(...face, ...line) &&
      line.filter((end) => face.includes(end)).length === 1
    );
  });
  if (standing) {
    stand(planeLabels(standing.plane), false);
    return;
  }
  // "(ABC) và (ABD) cùng vuông góc với (BCD)"
  const stoodOn = perpendicularPlanes(text).map(({ planes }) => planeLabels(planes[1]));
  const twice = stoodOn.find((face, i) => stoodOn.slice(0, i).some((other) => sameLabelSet(face, other)));
  if (twice && stand(twice, false)) return;
  for (const { of, face } of all(PROJECTED, text)) {
    const labels = splitPointLabels(face);
    if (!labels.includes(normalizePrimeMarks(of)) && stand(labels, true)) return;
  }
};

// ---------------------------------------------------------------------------------------------------------------
// What its edges say

const ORTHOCENTRIC = anyCase(phrase`tứ diện trực tâm`);

/** Perpendicular opposite edges put the apex over the orthocentre. */
export const readOppositeEdges: LayoutStage = (work) => {
  const { text, hints, base, skeleton } = work;
  if (!isThreeSided(work) || hints.apexFoot || hints.height) return;
  const opposite = perpendicularLines(text).filter(
    ({ lines }) => new Set(lines.flat()).size === 4 && work.isVertex(...lines.flat()),
  );
  const keyOf = ({ lines }: { lines: readonly Pair[] }) =>
    lines
      .map((line) => [...line].sort().join(""))
      .sort()
      .join();
  const pairs = new Set(opposite.map(keyOf));
  const named = first(ORTHOCENTRIC, text);
  const words = opposite.map((pair) => pair.text);
  if (pairs.size >= 2 || named) {
    const [a = "", b = "", c = ""] = base;
    work.tell({ apexFoot: { ortho: [a, b, c] } }, ...words, ...(named ? [named.text] : []));
    return;
  }
  const isOpen = skeleton.flavor === "tetrahedron" && !hints.baseShape && !hints.reorder;
  if (pairs.size === 1 && isOpen && !findBaseDescription(text, base)) {
    work.tell(REGULAR(base), ...words);
    work.footIsImplied = true;
  }
};

/** "AB = AC, DB = DC": a regular tetrahedron is one of them. */
export const readEqualEdges: LayoutStage = (work) => {
  const { text, hints, base, vertices, skeleton } = work;
  if (skeleton.flavor !== "tetrahedron" || !work.apex) return;
  if (hints.baseShape || hints.apexFoot || hints.height) return;
  const lengths = extractEdgeLengths(text, vertices);
  const isBetween = (p: string, q: string, r: string): boolean => {
    const ratio = edgeRatio(lengths, [p, q].sort().join(""), [p, r].sort().join(""));
    return ratio !== undefined && Math.abs(ratio - 1) < 1e-6;
  };
  const hasSymmetry = vertices.some((q, i) =>
    vertices.slice(i + 1).some((r) => vertices.every((p) => p === q || p === r || isBetween(p, q, r))),
  );
  if (!hasSymmetry) return;
  work.tell(REGULAR(base));
  work.footIsImplied = true;
};

/** "SA, SB, SC đôi một vuông góc" */
export const readPairwiseEdges: LayoutStage = (work) => {
  const { text, apex, base, isPyramidal } = work;
  const [list] = pairwisePerpendicular(text);
  if (!isPyramidal || !apex || !list) return;
  const lines = list.lines.length > 0 ? list.lines : base.map((label): Pair => [apex, label]);
  if (lines.length < 2 || !work.isVertex(...lines.flat())) return;
  const toApex = lines.filter((line) => line.includes(apex));
  if (toApex.length >= 3) {
    const lengths = extractEdgeLengths(text, work.vertices);
    const [edge = "", ...others] = toApex.map(([a, b]) => sortedPairKey(a, b));
    const areUnequal = others.some((other) => Math.abs((edgeRatio(lengths, edge, other) ?? 1) - 1) > 1e-6);
    if (base.length === 3 && !areUnequal) work.tell(corner(base), list.text);
    return;
  }
  // Two sides of the base that meet make its right angle, and an edge to the apex stands on their common end.
  const [one, other, ...more] = lines.filter((line) => !line.includes(apex));
  const at = one?.find((label) => other?.includes(label));
  if (base.length !== 3 || !one || !other || !at || more.length > 0) return;
  work.tell({ baseShape: { kind: "right-tri", at } }, list.text);
  const foot = toApex[0]?.find((label) => label !== apex);
  if (foot) work.tell({ apexFoot: foot });
};

const corner = (base: readonly string[]): SolidLayoutHints => ({
  baseShape: { kind: "equi-tri" },
  // Where the heights of the base meet, whatever the lengths of the edges.
  apexFoot: { ortho: [base[0]!, base[1]!, base[2]!] },
  height: { kind: "corner" },
});

/** "góc ASB = góc BSC = góc CSA = 90°" */
export const readCornerAtApex: LayoutStage = (work) => {
  const { text, apex, base, hints } = work;
  if (!isThreeSided(work) || hints.height || hints.apexFoot) return;
  const right = statedAngles(text).filter(
    ({ labels: [u, v, w], degrees }) => degrees === 90 && v === apex && work.isBase(u, w),
  );
  if (new Set(right.map(({ labels: [u, , w] }) => [u, w].sort().join(""))).size < 3) return;
  const { baseShape } = hints;
  const words = new Set(right.map((angle) => angle.text));
  work.tell({ ...corner(base), ...(baseShape ? { baseShape } : {}) }, ...words);
  work.footIsImplied = true;
};
