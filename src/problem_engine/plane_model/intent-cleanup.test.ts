/*
 * Checks the cleanup passes over step lists, the choice of shape variants and the search for
 * points a figure lacks. Small lists built with the step constructors go through one function at a
 * time, and whole results are compared, so the place of a step in the list counts as much as its
 * content. The last two groups start from Vietnamese statements instead, and compare a variant or
 * the names reported as absent from a figure.
 */
import { describe, expect, it } from "vitest";
import { checkDroppedIntents2d, checkNamedPoints2d } from "../plane_figure/named-points";
import { refineShapeVariants } from "../plane_figure/shape-variants";
import * as cleanup from "./intent-cleanup";
import {
  makeAddPointIntent as add,
  makeDrawCircleIntent as circle,
  makeConnectIntent as connect,
  type Intent2d,
  makeDrawLineIntent as line,
  makeMarkShapeIntent as mark,
  type PointConstraint,
  makeDrawShapeIntent as shape,
} from "./intents";

const labels = (text: string): string[] => text.split("");
const triangle = (text: string, variant?: string) => shape("triangle", labels(text), variant);

describe("steps that many rules wrote", () => {
  it("keeps one of two equal steps and the strongest definition of a point", () => {
    const M = (constraint: PointConstraint) => add("M", constraint);
    const free = M({ kind: "free" });
    const middle = M({ kind: "midpoint", of: "AB" });
    const [onSide, onCircle] = [M({ kind: "onSegment", of: "AB" }), M({ kind: "onCircle", circle: "O" })];
    const onArc = M({ kind: "onArc", circle: "O", a: "A", b: "B", mode: "minor" });
    // Steps are compared by their JSON text, so the second midpoint goes though it is another
    // object; the first keeps its place.
    expect(cleanup.dropRepeats([middle, free, M({ kind: "midpoint", of: "AB" })])).toEqual([middle, free]);
    // Pairs of given and kept steps. A free point yields to the midpoint but not to onCircle or
    // onSegment, so it survives the second case, where onSegment yields to onCircle.
    const cases: [Intent2d[], Intent2d[]][] = [
      [[free, middle], [middle]],
      [
        [onSide, onCircle, free],
        [onCircle, free],
      ],
      [[onArc, onCircle], [onArc]],
      [[onArc, middle], [middle]],
    ];
    for (const [given, kept] of cases) expect(cleanup.dropWeakerPointDefinitions(given)).toEqual(kept);
    const d = line("d", "lineThrough", { points: labels("AB") });
    const onD = (name: string) => add(name, { kind: "onSegment", of: "d" });
    // d is drawn through A and B, so "A lies on d" adds nothing and goes, while C still needs its
    // line.
    expect(cleanup.dropWeakerPointDefinitions([d, onD("A"), onD("C")])).toEqual([d, onD("C")]);
    const third = add("C", { kind: "onSegment", of: "AB", t: 0.3 });
    // Both steps are onSegment and neither outranks the other; the one with t = 0.3 wins because
    // it says where on the line C is.
    expect(cleanup.dropWeakerPointDefinitions([d, third, onD("C")])).toEqual([d, third]);
    const own = [add("d_p1", { kind: "free" }), line("d", "lineThrough", { points: ["d_p1", "d_p2"] })];
    // All points of the first d start with "d_p", so it yields to the d through A and B and takes
    // its helper point d_p1 along. Alone, as below, it stays.
    expect(cleanup.dropSpareLines([...own, d])).toEqual([d]);
    expect(cleanup.dropSpareLines(own)).toEqual(own);
  });

  it("draws the circle about a triangle once something refers to it by its centre", () => {
    const O = add("O", { kind: "circumcenter", of: labels("ABC") });
    const tangent = line("d", "tangentAt", { through: "A", circle: "O" });
    expect(cleanup.drawCirclesInUse([O])).toEqual([O]);
    const about = circle("O", "through3", { points: labels("ABC") });
    // The tangent names O as a circle, which a centre alone does not draw, so the circle through
    // A, B, C is added at the end.
    expect(cleanup.drawCirclesInUse([O, tangent])).toEqual([O, tangent, about]);
    expect(cleanup.drawCirclesInUse([O, tangent, about])).toEqual([O, tangent, about]);
  });

  it("marks a triangle whose corners come from elsewhere", () => {
    const [abc, square] = [triangle("ABC"), shape("square", labels("ABCD"))];
    expect(cleanup.demoteKnownShapes([square, abc, connect("A", "C")])).toEqual([
      square,
      connect("A", "C"),
      mark("triangle", labels("ABC")),
    ]);
    // With the triangle first, no earlier step gives its corners, and the square still brings D,
    // so both stay drawn.
    expect(cleanup.demoteKnownShapes([abc, square])).toEqual([abc, square]);
  });

  it("tells a circle from the point it is called after", () => {
    const tangent = line("t", "tangentAt", { through: "A", circle: "O" });
    const repaired = cleanup.repairCircleNameClashes([
      triangle("ABC"),
      circle("O", "through3", { points: labels("ABC") }),
      connect("O", "A"),
      tangent,
      add("X", { kind: "intersection", of: ["OA", "O"] }),
    ]);
    // The new centre stands right before its circle. Only circle references change: the segment
    // from O and the line OA keep the point, while the tangent and the bare O of the intersection
    // move to O_c.
    expect(repaired).toEqual([
      triangle("ABC"),
      add("O", { kind: "circumcenter", of: labels("ABC") }),
      circle("O_c", "through3", { points: labels("ABC") }),
      connect("O", "A"),
      { ...tangent, circle: "O_c" },
      add("X", { kind: "intersection", of: ["OA", "O_c"] }),
    ]);
    const named = [circle("O_c", "centerRadius", { center: "O", radius: 2 }), tangent];
    // No circle is called O here, so the tangent's O finds O_c.
    expect(cleanup.repairCircleNameClashes(named)).toEqual([named[0], { ...tangent, circle: "O_c" }]);
  });
});

describe("forms told by the statement", () => {
  const variantOf = (given: Intent2d, text: string): string | undefined => {
    const [refined] = refineShapeVariants([given], text);
    return refined?.op === "draw-shape" ? refined.variant : undefined;
  };
  // Text, given variant, expected variant. The variant names the base: isosceles at A gives
  // "isoceles-BC". A remark on ABM leaves ABC alone, and a variant that is already definite stays.
  it.each([
    ["Cho tam giác ABC cân tại A", "any", "isoceles-BC"],
    ["Cho tam giac ABC can tai C", "any", "isoceles-AB"],
    ["Cho tam giác ABC. Lấy M sao cho tam giác ABM cân tại B", "any", "any"],
    ["Cho tam giác ABC cân tại A", "right-at-B", "right-at-B"],
  ])("%s", (text, variant, refined) => {
    expect(variantOf(triangle("ABC", variant), text)).toBe(refined);
  });

  it("keeps a tall rectangle only where the text speaks of height", () => {
    const rectangle = (variant: string) => shape("rectangle", labels("ABCD"), variant);
    expect(variantOf(rectangle("tall"), "có chiều cao 4")).toBe("tall");
    expect(variantOf(rectangle("tall"), "Cho hình chữ nhật ABCD")).toBe("standard");
    expect(variantOf(rectangle("wide"), "có chiều cao 4")).toBe("standard");
  });

  it("stands kites on a corner", () => {
    const quad = shape("quadrilateral", labels("ABCD"), "any");
    // The equal sides meet at A and at C, which makes a kite; equal opposite sides, as below,
    // don't.
    expect(variantOf(quad, "Cho tứ giác ABCD có AB = AD = 4 cm, CB = CD")).toBe("kite");
    expect(variantOf(quad, "Cho tứ giác ABCD có AB = CD, AD = BC")).toBe("any");
  });
});

describe("points that a statement speaks of", () => {
  // With no points in the figure, each name the check takes for a point is reported.
  const empty = { version: 1 as const, points: [], shapes: [] };

  it.each([
    ["Kẻ đường cao AH", "A H"],
    ["Gọi điểm M' là trung điểm của AB", "M' A B"],
    ["Cho (O; R), SABC = 5. A. 3 cm", "O"],
    ["Cho (O; 2R), AB = R√3 = 2R, chu vi P, diện tích là S, S = 5", "O A B"],
    ["Lấy P trên cung BC và điểm Q, cắt nhau tại S, tâm T, PR cắt QV", "P B C Q S T R V"],
    ["Vẽ tia Ox", ""],
    ["Vẽ tiếp tuyến xy sao cho góc BAx = 30°", "xy Ax"],
  ])("%s", (text, names) => {
    expect(checkNamedPoints2d(text, empty).join(" ")).toBe(names);
  });

  it("misses constructed points that are only free in the figure", () => {
    const spec = {
      version: 1 as const,
      points: [{ name: "M", kind: "free" as const, x: 0, y: 0 }],
      shapes: [],
    };
    const steps = [add("M", { kind: "midpoint", of: "AB" }), add("N", { kind: "free" })];
    // M is asked for as a midpoint but is only free in the figure, so it counts as dropped; N was
    // free from the start and is not reported, though the figure lacks it.
    expect(checkDroppedIntents2d(steps, spec)).toEqual(["M"]);
  });
});
