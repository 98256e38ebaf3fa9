/** On which of its faces a tetrahedron stands: on the one over which its last vertex is known best. */

import { listPointLabels, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, first, named, opt, phrase } from "../text/phrase";
import { findBaseDescription } from "./base-description";
import { run, statedAngles } from "./fact-words";
import type { LayoutStage } from "./layout-work";
import { linesOnPlanes, perpendicularPlanes } from "./relations";

/** "góc BAC = góc BAD = 90°": BA stands on the face ACD. */
export const readRightAngles: LayoutStage = (work) => {
  const { apex, text, hints, vertices, skeleton } = work;
  if (skeleton.flavor !== "tetrahedron" || !apex || hints.reorder) return;
  const right = statedAngles(text).filter(
    ({ labels, degrees }) => degrees === 90 && work.isVertex(...labels),
  );
  // The vertex must be the middle label, while the two arms may come in either order.
  const isRight = (at: string, u: string, w: string): boolean =>
    right.some(({ labels }) => labels[1] === at && labels.includes(u) && labels.includes(w));
  const without = (...labels: string[]) => vertices.filter((label) => !labels.includes(label));

  const [only] = right;
  // A lone right angle picks the base only when the text describes none. In ABCD, BAC = 90° puts D
  // above a base that is right-angled at A.
  if (only && right.length === 1 && !findBaseDescription(text, work.base)) {
    const [above = ""] = without(...only.labels);
    work.reorder(above, only.labels);
    work.tell({ baseShape: { kind: "right-tri", at: only.labels[1] } });
    return;
  }
  // Looks for an edge that is perpendicular to two others at its foot, and so to their plane. For
  // BAC = BAD = 90° that is top B and foot A, with base ACD. The first fitting pair in vertex
  // order wins.
  for (const top of vertices) {
    for (const foot of without(top)) {
      const [q = "", r = ""] = without(top, foot);
      if (!isRight(foot, top, q) || !isRight(foot, top, r)) continue;
      work.reorder(top, without(top));
      // The new base may have a right angle of its own: if CAD is 90° too, the base ACD is
      // right-angled at A.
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
const PROJECTED = phrase`(?:[Hh]ình chiếu(?: vuông góc)? của|[Cc]hân đường (?:cao|vuông góc) (?:vẽ )?(?:từ|của)) ${opt("đỉnh|điểm")}${named("of", "[A-Z]'?")} (?:lên|trên|xuống|đến|tới|vào) (?:(?:mặt phẳng|mp)~)?\(?${named("face", run("3"))}\)?(?![A-Z'])`;

/** "AD ⊥ (BCD)": the tetrahedron stands on BCD. */
export const readStandingFace: LayoutStage = (work) => {
  const { apex, text, hints, vertices, skeleton } = work;
  if (skeleton.flavor !== "tetrahedron" || !apex || hints.reorder) return;
  // Turns the tetrahedron onto a face and tells whether it did. It refuses, changing nothing, when
  // the labels don't leave exactly one vertex over, when one of them is no vertex, or when that
  // vertex is already the apex. An empty face is refused as well.
  const stand = (face: readonly string[], keepsOrder: boolean): boolean => {
    const [top, ...more] = vertices.filter((label) => !face.includes(label));
    if (!top || more.length > 0 || top === apex || !work.isVertex(...face)) return false;
    work.reorder(top, keepsOrder ? face : vertices.filter((label) => label !== top));
    return true;
  };
  if (stand(splitPointLabels(first(BASE_FACE, text)?.face ?? ""), true)) return;
  // The line must have exactly one end in the face, as AD has in BCD; its other end is then the
  // vertex above.
  const standing = linesOnPlanes(text).find(({ line, plane }) => {
    const face = listPointLabels(plane);
    return (
      face.length === 3 &&
      work.isVertex(...face, ...line) &&
      line.filter((end) => face.includes(end)).length === 1
    );
  });
  if (standing) {
    stand(listPointLabels(standing.plane), false);
    return;
  }
  // "(ABC) và (ABD) cùng vuông góc với (BCD)"
  const stoodOn = perpendicularPlanes(text).map(({ planes }) => listPointLabels(planes[1]));
  // One perpendicular plane doesn't fix an edge, but two planes perpendicular to the same face
  // meet in a line perpendicular to it. Hence a face counts only at its second mention, in
  // whatever label order.
  const twice = stoodOn.find((face, i) => stoodOn.slice(0, i).some((other) => sameLabelSet(face, other)));
  if (twice && stand(twice, false)) return;
  // A projection onto a face that contains the point itself says nothing about height, so it is
  // passed over and the next one is tried.
  for (const { of, face } of all(PROJECTED, text)) {
    const labels = splitPointLabels(face);
    if (!labels.includes(of) && stand(labels, true)) return;
  }
};
