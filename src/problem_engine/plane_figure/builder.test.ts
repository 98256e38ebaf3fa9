/*
 * Builds constructions from hand-written steps and checks the coordinates, names and errors that
 * come out. Most cases pass their steps to the builder, let the resolver place the points, and
 * then compare either exact template coordinates or a property that the construction must have,
 * such as a ratio or a right angle. The measuring helpers also require that every point resolves
 * and that the construction passes the checks for export. Later cases feed malformed specs
 * straight to those checks, and the last one tests the ordering of steps without building
 * anything.
 */
import { describe, expect, it } from "vitest";
import { distance, dot, sub, type Vec2 } from "../../common/vec2";
import type { ConstructionSpec } from "../plane_model/entities";
import { reorderIntentsByDependency } from "../plane_model/intent-order";
import {
  makeAddPointIntent as add,
  makeDrawCircleIntent as circle,
  makeConnectIntent as connect,
  type Intent2d,
  makeDrawLineIntent as line,
  makeMarkShapeIntent as mark,
  makeDrawShapeIntent as shape,
} from "../plane_model/intents";
import { resolveAllPoints2d } from "../plane_model/resolver";
import { transpileSpec } from "../plane_model/spec-checks";
import { compileIntentsToSpec } from "./builder";

const build = (...intents: Intent2d[]): ConstructionSpec => compileIntentsToSpec(intents);
const labels = (text: string): string[] => text.split("");
const triangle = (text: string, variant?: string) => shape("triangle", labels(text), variant);

/** The places of all points, which must all have one. */
function solve(spec: ConstructionSpec): (name: string) => Vec2 {
  const { coords, unresolved } = resolveAllPoints2d(spec);
  // These two expectations sit in the helper, so each measurement taken through it also proves
  // that the construction is complete and valid.
  expect(unresolved).toEqual([]);
  expect(transpileSpec(spec)).toMatchObject({ ok: true });
  // A misspelled name gives NaN, which fails the comparison that follows; a default of zero could
  // pass for a point at the origin.
  return (name) => coords.get(name) ?? { x: Number.NaN, y: Number.NaN };
}
const at = (spec: ConstructionSpec, name: string): number[] => {
  const { x, y } = solve(spec)(name);
  // Rounds to six decimals so that results can be compared exactly. Adding 0 turns -0 into 0,
  // which toEqual would otherwise tell apart.
  return [x, y].map((value) => Math.round(value * 1e6) / 1e6 + 0);
};

/** Lengths of the sides and whether each corner is right. */
function sides(spec: ConstructionSpec, names: string): { lengths: number[]; right: boolean[] } {
  const place = solve(spec);
  const corners = labels(names).map(place);
  // Walks round the corners in a ring. Adding the length first keeps the index from going
  // negative: for i = 0 and by = -1 in a square it is (0 - 1 + 4) % 4 = 3.
  const next = (i: number, by: number): Vec2 => corners[(i + by + corners.length) % corners.length]!;
  // A corner is right when the vectors to its two neighbours have a dot product of zero, up to
  // rounding.
  return {
    lengths: corners.map((corner, i) => Math.round(distance(corner, next(i, 1)) * 1e6) / 1e6),
    right: corners.map(
      (corner, i) => Math.abs(dot(sub(next(i, 1), corner), sub(next(i, -1), corner))) < 1e-6,
    ),
  };
}

describe("shapes", () => {
  it("takes templates, falls back to known variants and refuses wrong counts", () => {
    // The second triangle has the same corners, so it must leave them where the right-angled
    // template put them.
    const spec = build(triangle("ABC", "right-at-B"), triangle("ABC"));
    expect([at(spec, "A"), at(spec, "B"), at(spec, "C")]).toEqual([
      [0, 0],
      [4, 0],
      [4, 3],
    ]);
    // Both shapes stay in the construction, and the repeated one gets a name of its own.
    expect(spec.shapes.map(({ name }) => name)).toEqual(["ABC", "ABC2"]);
    // C at (4, 2.5) shows that the wide rectangle comes out although "portrait" was asked for: a
    // variant that isn't known is no error.
    expect(at(build(shape("rectangle", labels("ABCD"), "portrait")), "C")).toEqual([4, 2.5]);
    expect(() => build(shape("square", labels("ABC")))).toThrow("Shape square cần 4 labels, nhận 3");
    // Nothing has been placed yet, so all three labels are missing; the message names the first of
    // them.
    expect(() => build(mark("triangle", labels("ABX")))).toThrow("mark-shape: label A chưa định nghĩa");
  });

  it("moves a corner without a form off a place that is taken", () => {
    // The middle of BC is (2.5, 0), so D ends up straight below it, on the other side of BC from
    // A.
    expect(at(build(triangle("ABC"), triangle("DBC")), "D")).toEqual([2.5, -4]);
  });

  it("keeps the form of a shape on a side, outside the earlier figure", () => {
    // The second square finds B and C in place and may choose only E and F. E goes 4 further along
    // AB, to x = 4 + 4 = 8, since the other direction would lay the new square over ABCD.
    const squares = build(shape("square", labels("ABCD")), shape("square", labels("BEFC")));
    expect(sides(squares, "BEFC")).toEqual({ lengths: [4, 4, 4, 4], right: [true, true, true, true] });
    expect(at(squares, "E")).toEqual([8, 0]);

    // The letter in a variant means a position in the label list and not the label itself: for
    // BCD, "right-at-A" puts the right angle at B, the first corner.
    const right = build(triangle("ABC"), triangle("BCD", "right-at-A"));
    expect(sides(right, "BCD").right).toEqual([true, false, false]);
    expect(at(right, "D")[1]).toBeLessThan(0);

    // On a diagonal both new corners keep their sides.
    const diagonal = build(triangle("ABC"), shape("square", labels("BXCY")));
    // B and C are opposite corners here, so X and Y both have to be worked out from the diagonal
    // BC.
    expect(sides(diagonal, "BXCY").right).toEqual([true, true, true, true]);
  });

  it("keeps the form about one shared corner and beside three", () => {
    const corner = build(shape("square", labels("ABCD")), shape("square", labels("AEFG")));
    expect(sides(corner, "AEFG").lengths).toEqual([4, 4, 4, 4]);
    // With A alone in common the new square is free to turn, and it goes to the left of A, away
    // from ABCD.
    expect(at(corner, "E")).toEqual([-4, 0]);
    // Three known corners leave no choice for the fourth: D must be A + C - B.
    expect(at(build(triangle("ABC"), shape("parallelogram", labels("ABCD"))), "D")).toEqual([7, 3]);
  });
});

describe("points", () => {
  const abc = triangle("ABC");

  it("lets a construction replace a free point in its place, never the other way", () => {
    // The free step comes last and would win if later steps simply replaced earlier ones.
    const spec = build(abc, add("M", { kind: "midpoint", of: "BC" }), add("M", { kind: "free" }));
    expect(at(spec, "M")).toEqual([2.5, 0]);
    const foot = build(abc, add("A", { kind: "perpFoot", from: "C", onLine: "BC" }));
    // The new kind stands first in the list, so A was replaced at its own index and not removed
    // and added again at the end.
    expect(foot.points.map(({ kind }) => kind)).toEqual(["perpFoot", "free", "free"]);
  });

  it("spreads points over segments and lines", () => {
    const on = (name: string, of: string) => add(name, { kind: "onSegment", of });
    const spec = build(
      abc,
      on("D", "BC"),
      on("E", "CA"),
      on("F", "BC"),
      on("G", "BC"),
      on("H", "BC"),
      on("I", "BC"),
    );
    // The parameters follow the steps from D to I. The points on BC get 0.4, 0.22, 0.85, 0.72 and
    // about 0.56, all different; E has 0.72 as well, but on CA, where it meets none of them.
    const params = spec.points.flatMap((point) => (point.kind === "onSegment" ? point.t : []));
    expect(params.slice(0, 5)).toEqual([0.4, 0.72, 0.22, 0.85, 0.72]);
    expect(params[5]).toBeCloseTo(0.56);
    // No step draws d, so these points can't be solved for a place; only the stored entries are
    // compared.
    const lines = build(on("D", "d"), on("E", "d"));
    expect(lines.points).toMatchObject([{ kind: "onLine", lineId: "d", t: 0.72 }, { t: 0.35 }]);
  });

  it("places a free point neither on a corner nor on a side", () => {
    const free = add("O", { kind: "free" });
    const joined = connect("O", "A");
    // The segment OA is part of the case: O has to stand clear of the square it is joined to.
    expect(at(build(shape("square", labels("ABCD")), free, joined), "O")).toEqual([-4, 0]);
    expect(at(build(shape("trapezoid", labels("ABCD"), "general"), free, joined), "O")).toEqual([-4, 0]);
    // Twelve points in a row must get twelve places. The coordinates are joined into strings
    // because a Set compares objects by identity and would count equal places as different.
    const many = build(...labels("ABCDEFGHIJKL").map((name) => add(name, { kind: "free" })));
    expect(new Set(many.points.map((point) => point.kind === "free" && `${point.x} ${point.y}`)).size).toBe(
      12,
    );
  });

  it("refuses sums that don't move with their points", () => {
    // A sum moves with its points only if the weights add up to 1: with [1, 1], shifting A and B
    // by some vector shifts P by twice that vector. The second sum uses P itself. In the third the
    // weights are fine at 0.5 + 0.5, so it is rot that rules it out.
    const bad: Intent2d[] = [
      add("P", { kind: "affine", points: ["A", "B"], weights: [1, 1] }),
      add("P", { kind: "affine", points: ["A", "P"], weights: [0.5, 0.5] }),
      add("P", { kind: "affine", points: ["A", "B"], weights: [0.5, 0.5], rot: [1, 1] }),
    ];
    // A refused sum is left out without an error, which leaves the three corners of ABC.
    for (const intent of bad) expect(build(abc, intent).points).toHaveLength(3);
  });

  it("solves each construction", () => {
    // The triangle has AB = 4, AC = 3 and its right angle at A, which the numbers further down
    // rely on.
    const spec = build(
      triangle("ABC", "right-at-A"),
      add("D", { kind: "angleBisectorFoot", from: "A", onLine: "BC" }),
      add("E", { kind: "externalAngleBisectorFoot", from: "A", onLine: "BC" }),
      add("R", { kind: "rightAngleViewing", a: "A", b: "B", onLine: "BC", which: 1 }),
      circle("w", "through3", { points: labels("ABC") }),
      add("N", { kind: "arcMidpoint", circle: "w", a: "B", b: "C", notContaining: "A" }),
      add("K", { kind: "onArc", circle: "w", a: "B", b: "C", mode: "containing", ref: "A" }),
      add("S", { kind: "secondIntersection", circle: "w", line: "AD", other: "A" }),
      line("t", "tangentAt", { through: "A", circle: "w" }),
      add("T", { kind: "intersection", of: ["t", "BC"] }),
      add("X", {
        kind: "pointAtDistance",
        from: "A",
        through: "B",
        distance: { kind: "segmentLength", p1: "A", p2: "C" },
      }),
      add("Y", { kind: "reflectLine", of: "A", through: "BC" }),
    );
    const p = solve(spec);
    // Both the inner and the outer bisector at A divide BC in the ratio AB : AC, here 4 : 3.
    const ratio = distance(p("A"), p("B")) / distance(p("A"), p("C"));
    for (const foot of ["D", "E"])
      expect(distance(p(foot), p("B")) / distance(p(foot), p("C"))).toBeCloseTo(ratio);
    expect(dot(sub(p("A"), p("R")), sub(p("B"), p("R")))).toBeCloseTo(0);
    // The bisector from A meets the circumcircle again in the middle of the arc BC without A, so
    // two unlike constructions must give one place.
    expect(distance(p("N"), p("S"))).toBeCloseTo(0);
    // The hypotenuse BC is a diameter of the circle, so its centre is (2, 1.5) and its radius 5 /
    // 2 = 2.5.
    expect(distance(p("K"), { x: 2, y: 1.5 })).toBeCloseTo(2.5);
    // For a tangent and a secant from T, TA² = TB · TC.
    expect(distance(p("T"), p("A")) ** 2).toBeCloseTo(distance(p("T"), p("B")) * distance(p("T"), p("C")));
    // The distance is laid off beyond B and not from A: 4 + AC = 4 + 3 = 7.
    expect(at(spec, "X")).toEqual([7, 0]);
    // A reflection in BC keeps the distance to B, so YB = AB = 4.
    expect(distance(p("Y"), p("B"))).toBeCloseTo(4);
  });

  it("gives nothing for what depends on itself and leaves the rest alone", () => {
    const spec = build(
      abc,
      add("P", { kind: "reflectPoint", of: "Q", through: "A" }),
      add("Q", { kind: "reflectPoint", of: "P", through: "B" }),
      add("M", { kind: "midpoint", of: "AB" }),
    );
    // M is missing from the list, so the loop between P and Q doesn't stop the resolver from
    // placing other points.
    expect(resolveAllPoints2d(spec).unresolved).toEqual(["P", "Q"]);
    expect(transpileSpec(spec)).toMatchObject({
      errors: [{ code: "CYCLE", message: "Phụ thuộc vòng: P → Q", path: ["P", "Q"] }],
    });
  });
});

describe("layout", () => {
  it("takes points on a tangent above the circle's diameter, on either side", () => {
    // The tangent at either end of the horizontal diameter is upright, so the height of M alone
    // tells which way along it the point went.
    for (const end of [-3, 3]) {
      const spec = build(
        add("A", { kind: "free", at: [end, 0] }),
        add("O", { kind: "free", at: [0, 0] }),
        circle("w", "centerThrough", { center: "O", through: "A" }),
        line("t", "tangentAt", { through: "A", circle: "w" }),
        add("M", { kind: "onSegment", of: "t" }),
      );
      expect(at(spec, "M")[1]).toBeGreaterThan(1);
    }
  });

  it("stands parts side by side that have nothing in common", () => {
    // The segment DE lies within the second triangle and links it to nothing in ABC, so they still
    // count as two parts.
    const spec = build(triangle("ABC"), triangle("DEF"), connect("D", "E"));
    expect(at(spec, "E")).toEqual([7, 0]);
  });
});

describe("checks", () => {
  // Takes unknown because the cases below hand in specs that the types would reject.
  const messages = (spec: unknown): string[] => {
    const result = transpileSpec(spec);
    return result.ok ? [] : result.errors.map(({ code, message }) => `${code} ${message}`);
  };
  // All these points share one place, which doesn't matter to checks that look at names, kinds and
  // references.
  const free = (name: string) => ({ name, kind: "free", x: 0, y: 0 });

  it("tells what is wrong with names and references", () => {
    const cases: [unknown[], unknown[], string][] = [
      [
        [free("A"), { name: "M", kind: "midpoint", p1: "A", p2: "X" }],
        [],
        'UNKNOWN_REF M.p2 tham chiếu "X" không tồn tại',
      ],
      [
        [free("A"), free("B")],
        [{ name: "ABC", kind: "polygon", vertices: ["A", "B", "C"] }],
        'UNKNOWN_REF ABC.vertices[2] tham chiếu "C" không tồn tại',
      ],
      [
        [free("A"), { name: "I", kind: "intersection", ref1: "A", ref2: "A" }],
        [],
        'KIND_MISMATCH I.ref1="A" sai kiểu (cần line-like hoặc circle, gặp point)',
      ],
      [
        [free("O")],
        [{ name: "O", kind: "circleCR", center: "O", radius: 1 }],
        'DUPLICATE_NAME Tên trùng: "O"',
      ],
      [[{ name: "X", kind: "reflectPoint", of: "X", through: "X" }], [], "CYCLE Phụ thuộc vòng: X → X"],
      [
        [free("A"), free("B"), { name: "P", kind: "affine", points: ["A", "B", "A"], weights: [1, 0] }],
        [],
        'SCHEMA affine "P": weights.length (2) phải bằng points.length (3)',
      ],
    ];
    // Only the first message is compared, so a case may raise further errors.
    for (const [points, shapes, message] of cases)
      expect(messages({ version: 1, points, shapes })[0]).toBe(message);
    // A wrong version and a point listed among the shapes must each give exactly one error.
    expect(messages({ version: 2, points: [] })).toHaveLength(1);
    expect(messages({ version: 1, points: [], shapes: [free("A")] })).toHaveLength(1);
  });

  it("emits objects after those they are built on", () => {
    const spec = build(
      ...labels("ABCD").map((name) => add(name, { kind: "free" })),
      add("I", { kind: "intersection", of: ["AB", "CD"], branch: 1 }),
      mark("triangle", labels("ABC")),
      circle("w", "through3", { points: labels("ABC") }),
    );
    const result = transpileSpec(spec);
    // Narrows the result for the compiler, so that state can be read below.
    if (!result.ok) throw new Error("refused");
    // No step draws AB or CD, yet the intersection needs them as s1 and s2. It comes last here
    // although its step stands before those of the triangle and the circle.
    expect(result.state.order).toEqual(["p1", "p2", "p3", "p4", "s1", "s2", "poly1", "c1", "i1"]);
    // The branch of the step is gone from the attributes, since two lines have only one meeting
    // point to choose.
    expect(result.state.objects.get("i1")?.attrs).toEqual({ kind: "lineLine", ref1: "s1", ref2: "s2" });
    expect(result.state.objects.get("c1")?.attrs).toEqual({
      construction: { kind: "circumscribed", p1: "p1", p2: "p2", p3: "p3" },
    });
  });

  it("orders steps by what they need", () => {
    const abc = triangle("ABC");
    const tangents = line("t", "tangentFromExt", { from: "A", circle: "w" });
    const steps = [
      mark("triangle", labels("ABC")),
      add("X", { kind: "intersection", of: ["t_0", "BC"] }),
      tangents,
      abc,
      circle("w", "inscribedIn", { triangle: labels("ABC") }),
    ];
    // X asks for t_0, a name that no step carries: the tangent step is called t and yields t_0 and
    // t_1 when built. The ordering has to know this to put X after it.
    expect(reorderIntentsByDependency(steps)).toEqual([abc, steps[4], steps[0], tangents, steps[1]]);
  });
});
