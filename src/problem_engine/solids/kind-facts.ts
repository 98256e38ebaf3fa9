/** Facts that follow from what a solid is called: a cube, a regular pyramid, an isosceles trapezoid as its base. */

import { POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, first, named, next, phrase } from "../text/phrase";
import { LENGTH_VALUE } from "./edge-lengths";
import { type FactReader, type FactWork, type Line, sidesOf } from "./metric-facts";
import { ALL_EDGES_EQUAL_RE } from "./patterns";
import { findWholeSolidMatch } from "./whole-solid";

const edgesTo = (apex: string, labels: readonly string[]): Line[] => labels.map((label) => [apex, label]);
/**
 * Pairs the first base corner with the first top corner, so `base` and `top` must run in the same
 * order and neither may be empty.
 */
const sideEdge = ({ base, top }: FactWork): Line => [base[0]!, top[0]!];

/**
 * Replaces the base model instead of adding facts. Three corners become an equilateral triangle
 * and four a square, while a base with more corners keeps the model it had.
 */
const setRegularBase = (work: FactWork): void => {
  const { length: count } = work.base;
  if (count <= 4) work.baseModel = { kind: count === 3 ? "equi-tri" : "square", start: 0 };
};

export const readSolidName: FactReader = (work) => {
  const { layout, base, apex } = work;
  const side = sidesOf(base)[0]!;
  if (work.hasTop) {
    if (layout.isUpright)
      work.add("", { kind: "linePerpPlane", line: sideEdge(work), plane: work.basePlane });
    // One side edge is enough here, because the square set as base model below already makes the
    // sides of the base equal.
    if (layout.isCube) work.addEqual("", [side, sideEdge(work)]);
    // A regular frustum has the centre of its top straight above the centre of its base, which is
    // told as a projection because its side edges lean.
    if (layout.isFrustum && layout.isRegular)
      work.add("", {
        kind: "projFoot",
        point: { cen: work.top },
        foot: { cen: base },
        plane: work.basePlane,
      });
    if (layout.isCube || layout.isRegular) setRegularBase(work);
  }
  // One base side equals the three edges to the apex, and the equilateral base brings in the other
  // two sides, so all six edges end up equal.
  if (apex && layout.isRegularTetrahedron) {
    work.addEqual("", [side, ...edgesTo(apex, base)]);
    setRegularBase(work);
  }
  if (apex && layout.isRegularPyramid) {
    work.add("", { kind: "projFoot", point: apex, foot: { cen: base }, plane: work.basePlane });
    work.addEqual("", edgesTo(apex, base));
  }
};

/** What the hints know of the base and the solver's model leaves open. */
export const readBaseForm: FactReader = (work) => {
  // Goes by the base model as it stands at the call: once `setRegularBase` has made it "equi-tri"
  // or "square", neither branch below applies.
  const { baseModel, base, text } = work;
  const shape = work.layout.toldShape;
  const at = (i: number) => base[i % 4]!;
  if (baseModel.kind === "tri" && shape?.kind === "iso-tri")
    work.addEqual(
      "",
      edgesTo(
        shape.at,
        base.filter((label) => label !== shape.at),
      ),
    );
  if (baseModel.kind === "trap" && text.includes("hình thang cân")) {
    const { start } = baseModel;
    // The legs are the sides next to the one at `start`. For ABCD with start 0 they are BC and DA;
    // with start 1 they are CD and AB, the index wrapping round through `at`.
    work.addEqual("", [
      [at(start + 1), at(start + 2)],
      [at(start + 3), at(start)],
    ]);
  }
};

const EDGE_VALUE = phrase`(?:~nhau(?: và)?(?: (?:cùng )?(?:bằng|là)|~=)?)?~${named("value", LENGTH_VALUE)}`;

/** "tất cả các cạnh bằng a" */
export const readAllEdges: FactReader = (work) => {
  const { text, base, apex } = work;
  const found = findWholeSolidMatch(text, ALL_EDGES_EQUAL_RE);
  if (!found) return;
  // A solid with neither apex nor top has no edges outside its base, so the list stays empty and
  // the reader stops there.
  const edges = apex ? edgesTo(apex, base) : work.hasTop ? [sideEdge(work)] : [];
  if (edges.length === 0) return;
  const told = next(EDGE_VALUE, text, found.end);
  const value = told && work.length(told.value);
  // The value joins the quoted span only if it could be read as a length; otherwise the equality
  // stands on the phrase alone.
  const span = found.text + (value ? told.text : "");
  const sides = sidesOf(base);
  const { kind } = work.baseModel;
  // Equal sides alone leave a parallelogram a rhombus. With an apex equally far from all four
  // corners, those corners lie on a circle, and such a rhombus is a square.
  if (kind === "tri" || (kind === "parallelogram" && (apex || work.layout.isUpright))) setRegularBase(work);
  work.addEqual(span, [...sides, ...edges]);
  if (value) work.add(span, { kind: "length", line: sides[0]!, value });
};

const OTHER_EDGES = phrase`(?:[Tt]ất cả )?(?:(?:(?:[Cc]ác|[Bb]a|[Bb]ốn) )?cạnh còn lại|${named("five", "năm cạnh")}) (?:(?:đều|cùng) )?(?:có độ dài )?(?:(?:đều|cùng) )?(?:bằng|là)(?: nhau(?: và bằng)?)?(?:~${named("value", LENGTH_VALUE)})?`;
/**
 * The lookahead consumes nothing, so in "AB, CD bằng 2a" AB matches across the comma and CD is
 * still free to match next.
 */
const NAMED_EDGE = phrase`(?<![\p{L}\d'])${named("edge", POINT() + POINT())}(?=(?:~(?:,|và)~${POINT()}${POINT()}){0,3}~(?:=|(?:cùng |đều )?bằng))`;

/** "AB = a, các cạnh còn lại bằng 2a", "AB, CD bằng 2a, bốn cạnh còn lại bằng a√3" */
export const readOtherEdges: FactReader = (work) => {
  const { text, base, apex } = work;
  const found = first(OTHER_EDGES, text);
  if (!found || !apex) return;
  // Edges with a size of their own are normally told before "the other edges"; with "năm cạnh" the
  // one exception may also follow, so the whole text is searched.
  const named = all(NAMED_EDGE, found.five ? text : text.slice(0, found.at)).map(({ edge }) =>
    splitPointLabels(edge),
  );
  // Labels are compared in either order, so "BA" also removes the side AB. With AB named in S.ABC,
  // the edges left are BC, CA, SA, SB and SC.
  const others = [...sidesOf(base), ...edgesTo(apex, base)].filter(
    (line) => !named.some((edge) => edge.every((label) => line.includes(label))),
  );
  const value = work.length(found.value);
  work.addEqual(found.text, others);
  if (value && others[0]) work.add(found.text, { kind: "length", line: others[0], value });
};

const REGULAR_OVER_TOP = phrase`(?<![A-Z'.])${named("apex", "[A-Z]'?")}\.?${named("base", "[A-Z]{3,4}")} là (?:một )?(?:(?:hình|khối) )?(?:chóp (?:(?:tam|tứ) giác )?|tứ diện )đều(?:[^.;]{0,20}tất cả (?:các )?cạnh[^.;]{0,20}bằng)?`;

/** "A'.ABC là hình chóp đều" */
export const readPyramidInPrism: FactReader = (work) => {
  const found = first(REGULAR_OVER_TOP, work.text);
  const corners = splitPointLabels(found?.base ?? "");
  // The pyramid must use the prism's own corners: its apex from the top and its base from the
  // prism's base.
  if (!found || !work.top.includes(found.apex) || !corners.every((label) => work.base.includes(label)))
    return;
  const edges = edgesTo(found.apex, corners);
  work.add(found.text, {
    kind: "projFoot",
    point: found.apex,
    foot: { cen: corners },
    plane: work.basePlane,
  });
  work.addEqual(found.text, /tứ diện|tất cả/u.test(found.text) ? [...edges, ...sidesOf(corners)] : edges);
  // A'.ABD in a box takes only three of the four base corners. Its triangle gets equal sides, but
  // the base of the box must not turn into a square.
  if (corners.length === work.base.length) setRegularBase(work);
  else work.addEqual(found.text, sidesOf(corners));
};

const SPECIAL_TETRAHEDRON = anyCase`tứ diện (?:trực tâm|${named("equal", "gần đều")})|cạnh đối (?:diện )?(?:(?:từng )?đôi một )?(?:vuông góc|${named("equal", "bằng nhau")})(?: với nhau)?(?: từng đôi một)?`;

/** Opposite edges are perpendicular, or equal. */
export const readSpecialTetrahedron: FactReader = (work) => {
  const found = first(SPECIAL_TETRAHEDRON, work.text);
  const { apex, base } = work;
  if (!found || !apex || base.length !== 3) return;
  for (const [i, corner] of base.entries()) {
    // With apex S and base ABC the rounds pair SA with BC, SB with CA and SC with AB.
    const [line, other]: [Line, Line] = [
      [apex, corner],
      [base[(i + 1) % 3]!, base[(i + 2) % 3]!],
    ];
    if (found.equal) work.addEqual(found.text, [line, other]);
    else work.add(found.text, { kind: "perpLines", line, other });
  }
};

const FOUR = `(?: [A-Z]\\.?[A-Z]{3})?`;
const RIGHT_AT = `vuông tại (?:đỉnh )?${POINT("corner")}` as const;
const CORNER_TETRAHEDRON = phrase`[Tt]ứ diện(?:(?: vuông)?${FOUR} ${RIGHT_AT}| vuông(?! góc)|${FOUR} có (?:ba|3) cạnh (?:bên )?(?:từng )?đôi một vuông góc)`;

/** "… và có độ dài lần lượt là a, 2a, 3a" */
const EACH_EDGE = phrase` và có độ dài lần lượt là ${named("values", `${LENGTH_VALUE}(?:~(?:,|và)~${LENGTH_VALUE}){2}`)}`;

/** "tứ diện ABCD vuông tại A", "tứ diện vuông OABC": three edges from one corner are perpendicular. */
export const readCornerTetrahedron: FactReader = (work) => {
  const found = first(CORNER_TETRAHEDRON, work.text);
  // Wordings that name no corner fall back on O. If the solid has no O, nothing is filtered out,
  // four labels remain and the reader stops.
  const corner = found?.corner || "O";
  const others = work.solid.filter((label) => label !== corner);
  if (!found || work.solid.length !== 4 || others.length !== 3) return;
  for (const [a, b] of sidesOf(others))
    work.add(found.text, { kind: "perpLines", line: [corner, a], other: [corner, b] });
  const told = next(EACH_EDGE, work.text, found.end);
  // Sizes go to the other corners in label order: for OABC, "a, 2a, 3a" gives OA, OB and OC.
  // Without a match the empty string still yields one round, which the check on `told` skips.
  for (const [i, size] of (told?.values ?? "").split(/,|và/u).entries()) {
    const value = work.length(size);
    if (told && value) work.add(told.text, { kind: "length", line: [corner, others[i]!], value });
  }
};

const SPHERE = "(?:mặt|khối|hình|quả)~cầu";
const PRISM = "(?:lăng~trụ|hộp)";
/** The dot of "ABC.A'B'C'" ends nothing. */
const NEARBY = "(?:[^.;]|\\.(?=[A-Z'′\\d])){0,160}?";
/**
 * Accepts both directions, the prism around the sphere or the sphere inside the prism, as well as
 * a sphere said to touch the faces: five for a triangular prism, six for a box.
 */
const SPHERE_INSIDE = anyCase`${PRISM}${NEARBY} ngoại~tiếp (?:một )?${SPHERE}|${SPHERE}${NEARBY} (?:nội~tiếp (?:trong )?|tiếp xúc (?:với )?(?:tất cả )?(?:các|năm|sáu|[56]) mặt (?:của )?)(?:(?:hình|khối) )?${PRISM}`;

/** "lăng trụ đứng ABC.A'B'C' ngoại tiếp mặt cầu" */
export const readSphereInside: FactReader = (work) => {
  const found = work.hasTop && first(SPHERE_INSIDE, work.text);
  if (found) work.add(found.text, { kind: "holdsSphere" });
};
