/** On which of its faces a tetrahedron stands: on the one over which its last vertex is known best. */
import { normalizePrimeMarks, sameLabelSet, splitPointLabels } from "../text/labels";
import { all, first, named, opt, phrase } from "../text/phrase";
import { planeLabels, run } from "./fact-words";
import type { LayoutStage } from "./layout-work";
import { linesOnPlanes, perpendicularPlanes } from "./relations";

/**
 * Decides which vertex of a tetrahedron is the top and hands the new order to work.reorder. Clues
 * are tried in turn: a face called the base, a line perpendicular to a face, a face on which two
 * planes stand, and the foot of a height. The first one that stand accepts ends the search; if
 * none is accepted, the order stays as it was.
 */
const BASE_FACE = phrase`đáy (?:là )?(?:tam giác )?${named("face", run("3"))}(?![A-Z'])`;
const PROJECTED = phrase`(?:[Hh]ình chiếu(?: vuông góc)? của|[Cc]hân đường (?:cao|vuông góc) (?:(?:kẻ|hạ) )?(?:từ|của)) ${opt("đỉnh|điểm")}${named("of", "[A-Z]'?")} (?:lên|trên|xuống|đến|tới|vào) (?:(?:mặt phẳng|mp)~)?\(?${named("face", run("3"))}\)?(?![A-Z'])`;

/** "AD ⊥ (BCD)": the tetrahedron stands on BCD. */
export const readStandingFace: LayoutStage = (work) => {
  const { apex, text, vertices, skeleton } = work;
  if (skeleton.flavor !== "tetrahedron" || !apex) return;
  // Exactly one vertex may be left outside the face, and it becomes the top. If it is the apex
  // already, nothing is reordered and the next clue gets its turn.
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
  // A line found here ends the search even when stand refuses its face, so the clues below can't
  // overrule it.
  if (standing) {
    stand(planeLabels(standing.plane), false);
    return;
  }
  // "(ABC) và (ABD) cùng vuông góc với (BCD)"
  const stoodOn = perpendicularPlanes(text).map(({ planes }) => planeLabels(planes[1]));
  // One plane perpendicular to a face doesn't tell the height; two do, since their common edge is
  // then perpendicular to it.
  const twice = stoodOn.find((face, i) => stoodOn.slice(0, i).some((other) => sameLabelSet(face, other)));
  if (twice && stand(twice, false)) return;
  for (const { of, face } of all(PROJECTED, text)) {
    const labels = splitPointLabels(face);
    if (!labels.includes(normalizePrimeMarks(of)) && stand(labels, true)) return;
  }
};
