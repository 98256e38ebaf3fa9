/*
 * Checks the figure code written for a construction in two ways. One compiles the code again and
 * compares its points with those the resolver finds for the same spec, which tells whether the
 * geometry is right but not how it is phrased. The other compares the text itself, where the
 * choice and order of statements matter. Both start from a list of intents that is compiled to a
 * spec, and most cases build on one shared triangle ABC.
 */
import { describe, expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { compileIntentsToSpec } from "../plane_figure/builder";
import {
  makeAddPointIntent as add,
  makeDrawCircleIntent as circle,
  makeConnectIntent as connect,
  type Intent2d,
  makeDrawLineIntent as line,
  type PointConstraint,
  makeDrawShapeIntent as shape,
} from "./intents";
import { resolveAllPoints2d } from "./resolver";
import { writeFigureCode2d } from "./writer";

const labels = (text: string): string[] => text.split("");
const abc = shape("triangle", labels("ABC"));
const write = (...intents: Intent2d[]): string =>
  writeFigureCode2d(compileIntentsToSpec(intents), { intents });
const lines = (...intents: Intent2d[]): string[] => write(...intents).split("\n");

/** The code compiles, and its points are where the construction has them. */
function expectSameFigure(intents: Intent2d[]): void {
  // One spec feeds both the resolver and the writer, so a difference in places can only arise
  // after this step.
  const spec = compileIntentsToSpec(intents);
  const { coords, unresolved } = resolveAllPoints2d(spec);
  // The loop below walks only the points that have coordinates, so a point left unresolved could
  // otherwise go unchecked.
  expect(unresolved).toEqual([]);
  const code = writeFigureCode2d(spec, { intents });
  const figure = compileFigureCode(code);
  expect(figure.errs, code).toEqual([]);
  // Points are matched by name. Helpers that only the written code defines are not compared, while
  // a resolved point missing from the figure gives undefined and fails.
  for (const [name, { x, y }] of coords) {
    const place = figure.pts.get(name);
    // Two digits allow a difference below 0.005, which leaves room for rounded numbers in the
    // code. The message shows the whole code on failure.
    expect(place?.[0], `${name} in\n${code}`).toBeCloseTo(x, 2);
    expect(place?.[1], `${name} in\n${code}`).toBeCloseTo(y, 2);
  }
}

it("cuts a circle again away from the end of the line that lies on it, whichever the line is drawn from", () => {
  const through = circle("k", "centerThrough", { center: "C", through: "B" });
  // Falls back to the empty text when E is not written, which the pattern below rejects. Without
  // that pattern, two missing lines would count as equal.
  const cut = (other: string): string =>
    lines(abc, through, add("E", { kind: "secondIntersection", circle: "k", line: "AB", other })).find(
      (line) => line.startsWith("E ="),
    ) ?? "";
  // The last argument is the crossing to avoid. The circle about C runs through B, so it has to be
  // B even when the intent names A as the other end.
  expect(cut("A")).toMatch(/^E = giao_dt_tron2\(A, B, .*, B\)$/);
  expect(cut("A")).toBe(cut("B"));
});

describe("the written figure is the solved one", () => {
  const w = circle("w", "through3", { points: labels("ABC") });
  // This circle and the next, with radii 2 and 4, cross only while A and B are more than 2 and
  // less than 6 apart. Cases below that intersect them rely on this.
  const small = circle("k", "centerRadius", { center: "A", radius: 2 });
  const big = circle("b", "centerRadius", { center: "B", radius: 4 });
  const constraints: PointConstraint[] = [
    { kind: "onPerpBisector", p1: "A", p2: "B" },
    { kind: "perpFoot", from: "C", onLine: "AB" },
    { kind: "centroid", of: labels("ABC") },
    { kind: "circumcenter", of: labels("ABC") },
    { kind: "incenter", of: labels("ABC") },
    { kind: "orthocenter", of: labels("ABC") },
    { kind: "excenter", of: labels("ABC"), opposite: "B" },
    { kind: "intersection", of: ["d", "AB"] },
    { kind: "intersection", of: ["d", "w"], branch: 1 },
    { kind: "intersection", of: ["k", "b"], branch: 1 },
    { kind: "secondIntersection", circle: "w", line: "AU", other: "A" },
    { kind: "secondIntersection", circle: "k", line: "CA", other: "C" },
    { kind: "circleIntersection", c1: "k", c2: "b", which: 0 },
    { kind: "circleSecondIntersection", c1: "w", c2: "k", exclude: "U" },
    { kind: "tangencyPoint", circle: "k", onLine: "BC" },
    { kind: "tangentPoint", from: "B", circle: "k", which: 0 },
    { kind: "tangentPoint", from: "B", circle: "k", which: 1 },
    { kind: "onSegment", of: "BC" },
    { kind: "onSegment", of: "d", outsideCircle: "k" },
    { kind: "angleBisectorFoot", from: "A", onLine: "BC" },
    { kind: "externalAngleBisectorFoot", from: "A", onLine: "BC" },
    { kind: "rightAngleViewing", a: "A", b: "B", onLine: "BC", which: 0 },
    { kind: "arcMidpoint", circle: "w", a: "B", b: "C" },
    { kind: "arcMidpoint", circle: "w", a: "B", b: "C", containing: "A" },
    { kind: "arcMidpoint", circle: "w", a: "B", b: "C", notContaining: "A" },
    { kind: "onArc", circle: "w", a: "B", b: "C", mode: "major" },
    { kind: "reflectPoint", of: "A", through: "B" },
    { kind: "reflectLine", of: "A", through: "d" },
    {
      kind: "pointAtDistance",
      from: "A",
      through: "B",
      distance: { kind: "segmentLength", p1: "A", p2: "C", scale: 2, offset: -1 },
    },
    {
      kind: "pointAtDistance",
      from: "A",
      through: "B",
      origin: "from",
      distance: { kind: "circleRadius", circle: "w" },
    },
    { kind: "commonTangentPoint", circles: ["k", "b"], on: 1, variant: "external", side: 0 },
    { kind: "onCircle", circle: "w", theta: 1 },
    { kind: "mixtilinearPoint", of: labels("ABC"), which: "touch" },
    { kind: "affine", points: labels("ABC"), weights: [1, 0.5, -0.5] },
    { kind: "affine", points: labels("AB"), weights: [1, 0], rot: [-1, 1], awayFrom: "C" },
  ];
  // The constraints above refer to these names, so renaming one breaks them. U needs both circles,
  // and d needs U.
  const figure = [
    abc,
    w,
    small,
    big,
    add("U", { kind: "circleIntersection", c1: "w", c2: "k", which: 0 }),
    line("d", "parallelThrough", { through: "C", to: "AU" }),
  ];
  // Kinds that occur more than once share a title, so the code in the failure message tells such
  // cases apart.
  it.each(constraints)("$kind", (constraint) => {
    // Y is built from X, so X must also serve as input to a later point.
    expectSameFigure([...figure, add("X", constraint), add("Y", { kind: "midpoint", of: "XA" })]);
  });

  it("for every kind of line and circle", () => {
    const { through, to } = { through: "C", to: "AB" };
    // Only points are compared, so lines and circles are checked through points placed on them.
    // Line a already passes through C, so meeting it with BC would just give C; it is met with AB
    // instead. The tangents from B are reached as g_0 and g_1.
    expectSameFigure([
      abc,
      w,
      small,
      circle("i", "inscribedIn", { triangle: labels("ABC") }),
      circle("e", "excircle", { triangle: labels("ABC"), opposite: "C" }),
      circle("m", "diameter", { endpoints: ["A", "B"] }),
      circle("n", "centerThrough", { center: "C", through: "A" }),
      line("a", "perpThrough", { through, to }),
      line("f", "tangentAt", { through: "A", circle: "w" }),
      line("g", "tangentFromExt", { from: "B", circle: "k" }),
      line("h", "angleBisector", { p1: "A", vertex: "B", p2: "C" }),
      line("j", "lineThrough", { points: labels("ABC") }),
      line("l", "radicalAxis", { circle1: "w", circle2: "k" }),
      line("o", "perpBisector", { p1: "A", p2: "C" }),
      connect("A", "B", "ray"),
      ...["a", "f", "g_0", "g_1", "h", "l", "o"].map((name, i) =>
        add(`P${i}`, { kind: "intersection", of: [name, i === 0 ? "AB" : "BC"] }),
      ),
      ...["i", "e", "m", "n"].map((name, i) => add(`Q${i}`, { kind: "onCircle", circle: name, theta: 1 })),
    ]);
  });
});

describe("figure code", () => {
  it("writes constructions as such, hides helpers and draws each side once", () => {
    // M and _c1 are the same midpoint, yet both are written: M stays visible, while the circle's
    // centre is a helper and is hidden at the end. N lies on a side already drawn, so it adds no
    // segment.
    expect(
      lines(
        shape("triangle", labels("ABC"), "right-at-B"),
        add("M", { kind: "midpoint", of: "AC" }),
        add("N", { kind: "onSegment", of: "AB", t: 0.25 }),
        connect("B", "M"),
        circle("w", "diameter", { endpoints: ["A", "C"] }),
      ),
    ).toEqual([
      "A = (0, 0)",
      "B = (4, 0)",
      "C = (4, 3)",
      "M = trungdiem(A, C)",
      "_c1 = trungdiem(A, C)",
      "N = chia(A, B, 0.25)",
      "dagiac A B C",
      "doan B M",
      "tron _c1 A",
      "vuong A B C",
      "an _c1",
    ]);
    expect(write()).toBe("");
  });

  it("draws bisectors as far as their points go, rays to one side, and halves of circles", () => {
    const half = { ...circle("w", "diameter", { endpoints: ["A", "B"] }), isHalf: true };
    const ray = line("Ax", "perpThrough", { through: "A", to: "AB" });
    const above = add("M", { kind: "onSegment", of: "Ax", t: 1 });
    const below = add("N", { kind: "onSegment", of: "Ax", t: -1 });
    const foot = add("D", { kind: "angleBisectorFoot", from: "B", onLine: "AC" });
    // Keeps only segments, rays, lines, arcs and circles; the triangle's own sides come as a
    // polygon and drop out.
    const drawn = (...steps: readonly Intent2d[]) =>
      lines(abc, ...steps).filter((text) => /^(?:doan|tia|duong|cung|tron) /.test(text));
    expect(drawn(foot)).toEqual(["doan B D"]);
    expect(drawn(line("b", "angleBisector", { p1: "A", vertex: "B", p2: "C" }))).toEqual(["tia B _pg1"]);
    expect(drawn(ray, above)).toEqual(["tia A _vg1"]);
    // With t of 1 and -1 the points lie on opposite sides of A, so one ray no longer reaches both.
    expect(drawn(ray, above, below)).toEqual(["duong A _vg1"]);
    expect(drawn(half)).toEqual(["cung _c1 B A"]);
    // An angle of 4 is past π, so P lies on the other half and the arc's ends swap.
    expect(drawn(half, add("P", { kind: "onCircle", circle: "w", theta: 4 }))).toEqual(["cung _c1 A B"]);
    // 2 is below π and 5 above it, so neither half holds both points and the full circle is drawn.
    const both = [2, 5].map((theta, i) => add(`P${i}`, { kind: "onCircle", circle: "w", theta }));
    expect(drawn(half, ...both)).toEqual(["tron _c1 A"]);
    const whole = circle("v", "diameter", { endpoints: ["B", "A"] });
    // The same circle given whole and as a half is drawn once, as the half, even with its ends
    // reversed.
    expect(drawn(whole, half)).toEqual(["cung _c2 B A"]);
  });

  it("extends a side to a foot beyond it and marks the right angle there", () => {
    // The foot of C = (6, 3) on AB is (6, 0), 2 beyond B = (4, 0).
    const obtuse = shape("triangle", labels("ABC"), "any", { A: [0, 0], B: [4, 0], C: [6, 3] });
    const code = lines(obtuse, add("H", { kind: "perpFoot", from: "C", onLine: "AB" }), connect("C", "H"));
    // The dashed extension starts at B, the end nearer to H. No helper is hidden here, so the
    // right-angle mark comes last.
    expect(code.slice(-3)).toEqual(["doan C H", "doan B H dut", "vuong C H A"]);
  });
});
