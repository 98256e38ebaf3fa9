/*
 * Runs statements through the whole path from text to figure code, compiles that code and measures
 * the points that come out. Since the size of a drawing is free, lengths are mostly compared as
 * ratios, and angles by their cosines. Further groups feed hand-made steps straight to the
 * builder, the checks and the rearranging, where exact coordinates are known. Some cases want a
 * refusal, a partial figure or a message instead of a drawing.
 */
import { describe, expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { generate2d } from "../generators";
import { findBrokenFacts, readFacts } from "../plane_facts/stated-facts";
import type { ConstructionSpec } from "../plane_model/entities";
import {
  makeAddPointIntent as add,
  makeDrawCircleIntent as circle,
  makeMarkShapeIntent as mark,
  makeDrawShapeIntent as shape,
} from "../plane_model/intents";
import { writeFigureCode2d } from "../plane_model/writer";
import { compileIntentsToSpec } from "./builder";
import { unresolvedVisiblePoints, verifyGeometry } from "./figure-checks";
import { findMisshapen } from "./figure-forms";
import { explainFailure2d, formatPartialTodo } from "./messages";
import { generatePartialFigure2d } from "./partial";
import { buildAndTranspileWithRetry, generateFigure2d, type Pipeline2dResult } from "./pipeline";
import { rearrange } from "./placing/rearrange";

const labels = (text: string): string[] => text.split("");
const abc = shape("triangle", labels("ABC"));

describe("from a statement to a figure", () => {
  // Throws on a partial figure too, so a test that gets code from here also claims that the
  // statement was understood as a whole.
  const codeOf = (text: string): string => {
    const result = generate2d(text, text);
    if (!result.ok || result.partial) throw new Error(result.ok ? "only a part" : result.reason);
    return result.code;
  };
  const messageOf = (result: Pipeline2dResult): string => (result.ok ? "drawn" : explainFailure2d(result));

  /** Length of a side, and the cosine of the angle at a point. */
  const measure = (text: string) => {
    // Every measured statement must also compile without errors, whatever the test goes on to
    // compare.
    const { errs, pts } = compileFigureCode(codeOf(text));
    expect(errs).toEqual([]);
    const side = (p: string, q: string): number => {
      const [[x1, y1], [x2, y2]] = [pts.get(p)!, pts.get(q)!];
      return Math.hypot(x1 - x2, y1 - y2);
    };
    // By the law of cosines: 0 means a right angle, and a negative value an obtuse one.
    const cosine = (p: string, at: string, q: string): number =>
      (side(p, at) ** 2 + side(q, at) ** 2 - side(p, q) ** 2) / (2 * side(p, at) * side(q, at));
    return { side, cosine };
  };

  it("draws what it understands as a whole", () => {
    // The hypotenuse is 10 cm, so the ratios to AB are 8/6 = 4/3 and 10/6 = 5/3.
    const { side } = measure("Cho tam giác ABC vuông tại A, AB = 6 cm, AC = 8 cm.");
    expect(side("A", "C") / side("A", "B")).toBeCloseTo(4 / 3, 3);
    expect(side("B", "C") / side("A", "B")).toBeCloseTo(5 / 3, 3);
  });

  // Half of AB is 12, so the centres lie √(400 − 144) = 16 and √(225 − 144) = 9 from the chord. On
  // one side of it they are 16 − 9 = 7 apart, on different sides 16 + 9 = 25.
  it.each([
    ["O và O' nằm cùng phía đối với AB", 7],
    ["hai tâm nằm khác phía đối với dây chung AB", 25],
  ])("puts the centres of two circles where %j tells", (told, apart) => {
    const { side } = measure(
      `Hai đường tròn (O; 20cm) và (O'; 15cm) cắt nhau tại A và B. Biết AB = 24cm, ${told}.`,
    );
    // AB stands for 24 cm, so 24 / AB turns a drawn length into centimetres.
    expect((24 * side("O", "O'")) / side("A", "B")).toBeCloseTo(apart, 2);
  });

  it("names the meeting point that is not there yet", () => {
    // PB = PC, so the circle meets AC in C as well.
    const { side } = measure(
      "Cho tam giác ABC nội tiếp (O). Các tiếp tuyến tại B, C cắt nhau tại P. Đường tròn (P; PB) cắt AC tại E.",
    );
    expect(side("P", "E")).toBeCloseTo(side("P", "C"), 3);
    // C satisfies the circle and the line just as well, so only the distance from C shows that E
    // is the other meeting point.
    expect(side("E", "C")).toBeGreaterThan(0.1);
  });

  it("builds a shape on corners that are placed after it was named", () => {
    const { side } = measure(
      "Cho tam giác ABC vuông tại A. Gọi P là điểm thuộc cạnh AC. Gọi Q là đỉnh thứ tư của hình bình hành APQB.",
    );
    expect(side("A", "P") + side("P", "C")).toBeCloseTo(side("A", "C"), 3);
    // In the parallelogram APQB the side PQ lies opposite AB; Q has to wait for P, which the
    // statement places first.
    expect(side("P", "Q")).toBeCloseTo(side("A", "B"), 3);
  });

  it("moves points until the stated facts hold", () => {
    // The altitude on the hypotenuse is √(4 · 9) = 6 cm. Both the ratio 9/4 and the right angle at
    // A must hold after the points have moved.
    const altitude = measure("Cho tam giác ABC vuông tại A, đường cao AH, BH = 4 cm, CH = 9 cm.");
    expect(altitude.side("C", "H") / altitude.side("B", "H")).toBeCloseTo(9 / 4, 2);
    expect(altitude.cosine("B", "A", "C")).toBeCloseTo(0, 3);
    const angles = measure("Cho tam giác ABC. Trên cạnh AC lấy điểm D sao cho góc ABD = góc ACB.");
    expect(angles.cosine("A", "B", "D")).toBeCloseTo(angles.cosine("A", "C", "B"), 3);
    const inner = measure(
      "Cho tam giác đều ABC, điểm M nằm trong tam giác sao cho MA : MB : MC = 3 : 4 : 5.",
    );
    // A turn of 60° about a corner makes a 3-4-5 triangle out of the three distances, so the angle
    // AMB is 90° + 60° = 150°.
    expect(inner.side("M", "C") / inner.side("M", "A")).toBeCloseTo(5 / 3, 2);
    expect(inner.cosine("A", "M", "B")).toBeCloseTo(Math.cos((150 * Math.PI) / 180), 2);
    const shadows = measure(
      "Cho AB ⊥ BD, DE ⊥ BD, C nằm trên đoạn BD và ba điểm A, C, E thẳng hàng. Biết BC = 40 m, CD = 20 m, DE = 15 m.",
    );
    // The triangles ABC and EDC are similar, so AB / DE = BC / CD = 40 / 20 = 2.
    expect(shadows.side("A", "B") / shadows.side("D", "E")).toBeCloseTo(2, 3);
    // No parallelogram has such diagonals.
    const flat = generateFigure2d("Cho hình bình hành ABCD có AB = 8 cm, AC = 10 cm, BD = 6 cm.");
    // The squares of the diagonals add up to 136 = 2(64 + AD²), so AD would be 2 cm. Then 8 + 2 =
    // 10 makes the triangle ABC flat, and the statement has to be refused.
    expect(flat).toMatchObject({ ok: false, reason: "verify-fail" });
  });

  it("lets the sides of a quadrilateral meet where their rays do, and keeps it convex", () => {
    const { side } = measure(
      "Cho tứ giác ABCD có góc A = góc C = 90°, các tia DA và CB cắt nhau tại E, các tia AB và DC cắt nhau tại F.",
    );
    // The ray DA meets CB beyond A, so A must stand between D and E; in the same way C stands
    // between D and F.
    expect(side("D", "A") + side("A", "E")).toBeCloseTo(side("D", "E"), 3);
    expect(side("D", "C") + side("C", "F")).toBeCloseTo(side("D", "F"), 3);
    const opposite = measure("Cho tứ giác ABCD có AB song song và bằng CD.");
    // Equal and parallel opposite sides make a convex quadrilateral a parallelogram. With crossed
    // corners AD and BC would be its diagonals, which need not be equal.
    expect(opposite.side("A", "D")).toBeCloseTo(opposite.side("B", "C"), 3);
  });

  // Each row ends with a point and the two that it stands between.
  it.each([
    // Where the diagonals meet between the corners, no sides cross.
    [
      "Cho hình thang vuông ABCD (góc A = góc D = 90°) có AB = 4 cm, AD = 12 cm, BC = 13 cm. Gọi O là giao điểm của AC và BD.",
      ["AOC", "BOD"],
    ],
    ["Cho hình thang cân ABCD (AB // CD), đường cao AH. Biết DH = 2 cm, HC = 13 cm, AH = 7 cm.", ["DHC"]],
    ["Cho tam giác ABC có đường cao AH = 2 cm, BH = 1 cm, CH = 25 cm.", ["BHC"]],
    ["Cho tam giác ABC cân tại A, đường cao BH, AH = 1 cm, HC = 8 cm.", ["AHC"]],
    [
      "Cho đường tròn (O) có hai dây AB, CD bằng nhau và vuông góc với nhau tại I. Biết IA = 2 cm, IB = 14 cm.",
      ["AIB", "CID"],
    ],
    [
      "Cho hai đoạn thẳng AB và CD cắt nhau tại O. Biết OA = 2 cm, OB = 4 cm, OC = 3 cm, OD = 6 cm.",
      ["AOB", "COD"],
    ],
    // What a statement tells wins.
    ["Cho tam giác ABC có góc B = 120°, đường cao AH, BH = 2 cm, CH = 7 cm.", ["HBC"]],
    [
      "Cho tứ giác ABCD nội tiếp (O). AB và DC cắt nhau tại P, AD và BC cắt nhau tại Q. Biết góc APD = 30°, góc AQB = 40°.",
      ["PAB", "QAD"],
    ],
  ])("puts points where everybody takes them to be: %s", (text, rows) => {
    // The two parts add up to the whole only if the middle letter stands between the others. In
    // the row with HBC the angle of 120° pushes the foot H out beyond B, so BC is 7 − 2 = 5 cm.
    const { side } = measure(text);
    for (const [a = "", middle = "", b = ""] of rows)
      expect(side(a, middle) + side(middle, b)).toBeCloseTo(side(a, b), 3);
  });

  it("lets an image fall on a corner, and moves points until a triangle on them has its form", () => {
    // One of the two turns by 90° takes B exactly onto D, so two names in one place must not count
    // as a fault here.
    const { side, cosine } = measure("Cho hình vuông ABCD. Phép quay tâm A góc 90° biến B thành E.");
    expect(side("A", "E")).toBeCloseTo(side("A", "B"), 3);
    expect(cosine("E", "A", "B")).toBeCloseTo(0, 3);
    const inside = measure("Cho hình vuông ABCD. Vẽ tam giác đều AMN (M ∈ BC, N ∈ CD).");
    expect(inside.side("M", "N")).toBeCloseTo(inside.side("A", "M"), 3);
    // An equilateral triangle in a square with a corner at A is symmetric about the diagonal AC,
    // so M and N are equally far from C.
    expect(inside.side("C", "M")).toBeCloseTo(inside.side("C", "N"), 3);
  });

  it("moves the point that nothing depends on, and none onto another", () => {
    const { side } = measure(
      "Cho bốn điểm A, B, C, D theo thứ tự nằm trên đường thẳng d sao cho AB = CD. Lấy điểm M nằm ngoài d sao cho MB = MC.",
    );
    // AB = CD gives BC and AD the same midpoint, so M, equally far from B and C, is also equally
    // far from A and D. The sum below holds only while the four points keep their order.
    expect(side("M", "A")).toBeCloseTo(side("M", "D"), 3);
    expect(side("A", "B") + side("B", "C") + side("C", "D")).toBeCloseTo(side("A", "D"), 3);
  });

  it("puts points on the sides of lines and on the rays where they are told to be", () => {
    const placeOf = (text: string) => compileFigureCode(codeOf(text)).pts;
    const apart = placeOf(
      "Cho đường tròn (O) đường kính AB. Lấy hai điểm C, D thuộc đường tròn sao cho C và D nằm khác phía đối với AB.",
    );
    // The comparison of heights takes the diameter AB to be drawn level; the product is negative
    // when C and D lie on different sides of it.
    const [, level] = apart.get("A")!;
    expect((apart.get("C")![1] - level) * (apart.get("D")![1] - level)).toBeLessThan(0);
    const { side } = measure(
      "Cho đường tròn (O) có các dây AB và CD bằng nhau, các tia AB và CD cắt nhau tại E nằm ngoài đường tròn.",
    );
    // E lies on the ray AB outside the circle, so B stands between A and E. Equal chords then meet
    // at equal distances from A and C.
    expect(side("A", "E")).toBeCloseTo(side("A", "B") + side("B", "E"), 3);
    expect(side("C", "E")).toBeCloseTo(side("A", "E"), 3);
  });

  it("finds a point of which only its half plane, lengths and angles are told", () => {
    const { side, cosine } = measure(
      "Cho tam giác ABC. Trên nửa mặt phẳng bờ AB không chứa C lấy điểm D sao cho DA = DB và góc DAB = 60°.",
    );
    // Equal sides with an angle of 60° make ABD equilateral, so both ratios are 1.
    expect([side("D", "A"), side("D", "B")].map((length) => length / side("A", "B"))).toEqual([
      expect.closeTo(1, 3),
      expect.closeTo(1, 3),
    ]);
    // Across AB from C, the angle CAD is the angle CAB plus 60°, so its cosine falls below 0.5. On
    // C's side it would stay above that for any angle CAB under 120°.
    expect(cosine("C", "A", "D")).toBeLessThan(0.5);
  });

  it("puts figures that stand together on one side of their line", () => {
    const { pts } = compileFigureCode(
      codeOf(
        "Cho ba điểm A, B, C theo thứ tự nằm trên một đường thẳng, AB = 2, BC = 4. Trên cùng một nửa mặt phẳng bờ AC dựng hai tam giác đều ABD và BCE.",
      ),
    );
    // The line through A, B and C is taken to lie at height 0, so equal signs mean one side.
    expect(pts.get("D")![1] * pts.get("E")![1]).toBeGreaterThan(0);
  });

  // The columns are the statement, two points of the border, the two points to compare, and 1 for
  // the same side or -1 for opposite sides. In the second row D and E lie on d, so DE stands for
  // the line that parts B from C.
  it.each([
    ["Cho tam giác ABC. Trên nửa mặt phẳng bờ BC chứa A vẽ tam giác đều BCD.", "BC", "AD", 1],
    ["Cho tam giác ABC. Đường thẳng d qua A cắt đoạn thẳng BC. Kẻ BD, CE vuông góc với d.", "DE", "BC", -1],
    [
      "Cho đường thẳng xy, trên xy lấy ba điểm A, B, C theo thứ tự sao cho AB = 2, AC = 5. Trên cùng nửa mặt phẳng bờ xy vẽ các tam giác đều ABD và BCE.",
      "AC",
      "DE",
      1,
    ],
  ])("puts points on the side that is told: %s", (text, border, points, side) => {
    const { pts } = compileFigureCode(codeOf(text));
    const [from, to, one, other] = [...border, ...points].map((name) => pts.get(name)!);
    // The cross product has opposite signs on the two sides of the border. A point that the figure
    // lacks is taken as `from`, which gives 0 and fails the row.
    const heightOf = (point = from!) =>
      (to![0] - from![0]) * (point[1] - from![1]) - (to![1] - from![1]) * (point[0] - from![0]);
    expect(Math.sign(heightOf(one) * heightOf(other))).toBe(side);
  });

  it("puts two triangles on the same side of the side that they share", () => {
    const beside = ", A và D nằm cùng phía đối với BC.";
    const right = measure(`Hai tam giác vuông ABC và DBC có chung cạnh huyền BC${beside}`);
    // A shared hypotenuse puts the right angles at A and D; the shared base below makes D equally
    // far from B and C.
    expect(right.cosine("B", "D", "C")).toBeCloseTo(0, 3);
    const { side } = measure(`Hai tam giác cân ABC và DBC có chung đáy BC${beside}`);
    expect(side("D", "B")).toBeCloseTo(side("D", "C"), 3);
  });

  it("shows round numbers as they are, not nearly", () => {
    const chords = measure(
      "Trong đường tròn (O), hai dây AB và CD cắt nhau tại I nằm bên trong đường tròn. Biết góc AOC = 50°, góc BOD = 70°.",
    );
    expect(chords.cosine("A", "O", "C")).toBeCloseTo(Math.cos((50 * Math.PI) / 180), 3);
    const radius = measure(
      "Trong đường tròn tâm O vẽ hai dây song song AB và CD, AB = 8, CD = 6, bán kính bằng 5.",
    );
    // 8 / 5 = 1.6. The chord CD of 6 has to fit the same radius, at a distance of 4 from the
    // centre where AB is at 3.
    expect(radius.side("A", "B") / radius.side("O", "A")).toBeCloseTo(1.6, 3);
  });

  it("keeps the form of every figure on a shared side", () => {
    const two = measure("Cho tam giác ABC. Vẽ tam giác ABD vuông cân tại A.");
    expect(two.cosine("B", "A", "D")).toBeCloseTo(0, 3);
    expect(two.side("A", "B") / two.side("A", "D")).toBeCloseTo(1, 3);
    // The quadrilateral is the base, whichever rule speaks first.
    const { side, cosine } = measure("Cho tứ giác ABCD. Vẽ tam giác đều ABE và tam giác đều BCF.");
    expect([side("A", "E") / side("A", "B"), side("C", "F") / side("B", "C")]).toEqual([
      expect.closeTo(1, 3),
      expect.closeTo(1, 3),
    ]);
    // Keeps the angle ABC between 60° and 120°, so the triangles on the sides don't squeeze the
    // quadrilateral that carries them.
    expect(Math.abs(cosine("A", "B", "C"))).toBeLessThan(0.5);
  });

  it("moves nothing for a goal that holds", () => {
    // The angles at A and C are equal already when the triangle is isosceles at B, so the code
    // must be the same to the last character.
    const plain = codeOf("Cho tam giác ABC cân tại B.");
    expect(codeOf("Cho tam giác ABC cân tại B. Chứng minh góc A = góc C.")).toBe(plain);
  });

  it("says in words what it lacks", () => {
    expect(messageOf(generateFigure2d("Hôm nay trời đẹp."))).toMatch(/^Úi, Kelvo đọc mãi/);
    // The triangle is understood, but one strange clause is enough to refuse a whole figure, and
    // the message has to quote that clause.
    const unknown = generateFigure2d("Cho tam giác ABC. Dựng đường cong Peano của đường tròn lạ.");
    expect(messageOf(unknown)).toContain("«Dựng đường cong Peano của đường tròn lạ»");
  });

  it("draws the understood part and lists the rest", () => {
    // The same statement that fails as a whole keeps its triangle here, while the clause nobody
    // read goes to the list for the user.
    const partial = generatePartialFigure2d("Cho tam giác ABC. Dựng đường cong Peano của đường tròn lạ.");
    expect(partial && writeFigureCode2d(partial.figure.dsl)).toContain("dagiac A B C");
    expect(partial && formatPartialTodo(partial.todo)).toContain(
      "• «Dựng đường cong Peano của đường tròn lạ» (phần này Kelvo chưa học tới)",
    );
    expect(generatePartialFigure2d("Hôm nay trời đẹp.")).toBeNull();
  });
});

describe("building", () => {
  it("tries again in the order of what is needed", () => {
    // The mark comes before the triangle that it needs, so the first order fails and the second
    // puts the triangle first.
    expect(buildAndTranspileWithRetry([mark("triangle", labels("ABC")), abc])).toMatchObject({ ok: true });
    // X is placed by no step, so no order of these steps can help.
    const unknown = [mark("triangle", labels("ABC")), abc, add("M", { kind: "midpoint", of: "AX" })];
    expect(buildAndTranspileWithRetry(unknown)).toMatchObject({ reason: "transpile-fail" });
  });
});

describe("measuring", () => {
  it("finds what is degenerate", () => {
    // All corners lie at height 0, the circle w is as good as a point with its radius of 0.0005,
    // and k goes through its own centre, which gives it the radius 0.
    const flat = shape("triangle", labels("ABC"), "any", { A: [0, 0], B: [1, 0], C: [2, 0] });
    const spec = compileIntentsToSpec([
      flat,
      add("O", { kind: "circumcenter", of: labels("ABC") }),
      circle("w", "centerRadius", { center: "A", radius: 0.0005 }),
      circle("k", "centerThrough", { center: "A", through: "A" }),
    ]);
    expect(verifyGeometry(spec).map(({ text }) => text.split(":")[0])).toEqual([
      "collinear-triangle",
      "degenerate-circle",
      "degenerate-circle",
    ]);
  });

  it("holds every shape to its form, whoever placed its corners", () => {
    const corner = (name: string, x: number, y: number) => add(name, { kind: "free", at: [x, y] });
    // A rectangle of 4 by 3 with the diagonal AC = 5: right at B but not at A, with no equal sides
    // in ABC, and no square.
    const places = [corner("A", 0, 0), corner("B", 4, 0), corner("C", 4, 3), corner("D", 0, 3)];
    const spec = compileIntentsToSpec([...places, mark("quadrilateral", labels("ABCD"))]);
    // The spec stays as built; only the name given to the shape changes, so the answers come from
    // the corners alone.
    const called = (kind: Parameters<typeof shape>[0], names: string, variant?: string) =>
      findMisshapen([shape(kind, labels(names), variant)], spec).length === 0;
    expect(called("triangle", "ABC", "right-at-B")).toBe(true);
    expect(called("triangle", "ABC", "right-at-A")).toBe(false);
    expect(called("triangle", "ABC", "isoceles-BC")).toBe(false);
    expect(called("rectangle", "ABCD")).toBe(true);
    expect(called("square", "ABCD")).toBe(false);
    // In the order A, B, D, C the sides cross, so the same four corners are no parallelogram.
    expect(called("parallelogram", "ABDC")).toBe(false);
  });

  it("finds facts that the figure breaks", () => {
    const at = { A: [0, 0], B: [4, 0], C: [0, 3] } as const;
    const spec = compileIntentsToSpec([shape("triangle", labels("ABC"), "any", at)]);
    const broken = (givens: string) => findBrokenFacts(readFacts(givens), spec).map(({ text }) => text);
    // D is not in the figure, so the fact about AD cannot be judged and must not count as broken.
    expect(broken("AB = 4 cm, AC = 3 cm. AB ⊥ AC. góc BAC = 90°. AB = 2AD")).toEqual([]);
    // AC is drawn as 3, so told lengths of 4 and 5 break the ratio, and so does AB = AC; that is
    // why the same text comes twice.
    expect(broken("AB = 4 cm, AC = 5 cm. AB // AC. góc ABC = 90°. AB = AC. góc ABC = góc ACB")).toEqual([
      "AB // AC",
      "AB : AC",
      "AB : AC",
      "∠ABC",
      "∠ABC : ∠ACB",
    ]);
    // AB and AC differ in the figure, but a condition that is asked for is not a told fact.
    expect(broken("Tìm điều kiện để AB = AC")).toEqual([]);
  });

  it("moves lines that are parallel by chance, never those of a form", () => {
    const meet = add("X", { kind: "intersection", of: ["AB", "CD"] });
    // Free points without coordinates get places in which AB and CD happen to be parallel, so X
    // has no place at first.
    const chance = [...labels("ABCD").map((name) => add(name, { kind: "free" })), meet];
    const spec = compileIntentsToSpec(chance);
    expect(unresolvedVisiblePoints(spec)).toEqual(["X"]);
    const meets = (moved: ConstructionSpec) => unresolvedVisiblePoints(moved).length === 0;
    expect(rearrange(chance, spec, meets)).not.toBeNull();
    // The sides AB and CD of a square are parallel by its form, so no rearranging can make them
    // meet, and the answer is null.
    const square = [shape("square", labels("ABCD")), meet];
    expect(rearrange(square, compileIntentsToSpec(square), meets)).toBeNull();
  });
});
