/*
 * Tests the compiler from figure code to its result: messages, expressions, what points rest on,
 * the words of commands, solids and the limits on work. Most cases add lines to the same three
 * points and compare plain data, so nothing is drawn. Messages are compared word for word, and a
 * change of wording in the compiler or its expression reader has to be made here too.
 */
import { expect, test } from "vitest";
import { compileFigureCode } from "./compile";

const errors = (code: string) => compileFigureCode(code).errs.map((text) => text.replace(/^Dòng \d+: /, ""));
const edges = (code: string) =>
  compileFigureCode(code)
    .segs.map(({ a, b }) => [a, b].sort().join("-"))
    .sort();

const POINTS = "A = (1, 2)\nB = (4, 2)\nC = (1, 6)\n";

test("a faulty line gives one message with its number and adds nothing", () => {
  const figure = compileFigureCode("A = (0, 0)\n# ghi chú\n\ndoan A X\nB = (1, 0) # B\r\ndoan A B");
  expect(figure.errs).toEqual(["Dòng 4: Chưa có điểm X"]);
  expect(figure.segs).toHaveLength(1);
  expect(compileFigureCode(undefined)).toMatchObject({ errs: [], is3d: false, axes: null });
});

// Each line must give exactly one message. `constructor`, `toString` and `__proto__` make sure
// that names which every JavaScript object inherits are not taken for functions, commands or
// points. `khoi A B C A` has the four names it needs but only three places, so it fails later, as
// flat.
test.each([
  ["D = 3", "Vế phải phải là điểm"],
  ["D = 2A", "Thừa kí tự cuối dòng"],
  ["D = 2 × A", "Thừa kí tự cuối dòng"],
  ["D = (1, 2, 3, 4)", "Toạ độ gồm 2 hoặc 3 số"],
  ["D = (1, B)", "Toạ độ gồm 2 hoặc 3 số"],
  ["D = B * C", "Không nhân hai điểm"],
  ["D = 1 / B", "Chỉ chia cho một số"],
  ["D = B + 1", "Không cộng/trừ số với điểm"],
  ["D = B +", "Biểu thức chưa xong"],
  ["D = B + )", 'Không hiểu ")"'],
  ["D = (1, 2", 'Thiếu ")"'],
  ["D = (3., 2)", 'Kí tự lạ "."'],
  ["D = A(1, 2)", 'Không có hàm "A"'],
  ["D = constructor(A)", 'Không có hàm "constructor"'],
  ["D = trungdiem(A)", "Hàm cần 2 đối số"],
  ["nhan P", 'Không hiểu lệnh "nhan"'],
  ["toString A B", 'Không hiểu lệnh "toString"'],
  ["doan a b", "Chưa có điểm a"],
  ["doan A __proto__", "Chưa có điểm __proto__"],
  ["doan do A", "Cần ít nhất 2 điểm"],
  ["doan A B 3", "Chưa có điểm 3"],
  ["duong A B X", "Chưa có điểm X"],
  ["to A B", "Cần ít nhất 3 điểm (hoặc 1 tâm đường tròn)"],
  ["tron A 0", "Cần bán kính"],
  ["tron A A", "Cần bán kính"],
  ["goc A B", "Cần 3 điểm"],
  ["elip A 2 -1", "Cần tâm và 2 bán trục dương a, b"],
  ["khoi A B C A", "Các điểm đồng phẳng"],
])("%s: %s", (line, message) => {
  expect(errors(POINTS + line)).toEqual([message]);
});

test("expressions bind, call and scale", () => {
  // D is (-1, -2) + 2 · (3, 0) / 4 = (0.5, -2). In F the comma separates, so `1,5, 2` is three
  // coordinates and not 1.5 and 2. G goes 4 / 2 = 2 from A towards B, to (3, 2), and then takes
  // off (1, 0.5).
  const { pts, errs } = compileFigureCode(
    `${POINTS}D = -A + 2 * (B - A) / 4\nE = Trungdiem(A, B)\nF = (1,5, 2)\nG = cach_tu(A, B, khoangcach(A, C)/2) - (1e0, .5)`,
  );
  expect(errs).toEqual([]);
  expect(pts.get("D")).toEqual([0.5, -2, 0]);
  expect(pts.get("E")).toEqual([2.5, 2, 0]);
  expect(pts.get("F")).toEqual([1, 5, 2]);
  expect(pts.get("G")).toEqual([2, 1.5, 0]);
});

test("a redefined point keeps its place and changes what it rests on", () => {
  const code = `${POINTS}D = A + (1, 0)\nM = trungdiem(D, C)\nA = (3, 4, 0)`;
  const figure = compileFigureCode(code);
  expect(figure.order).toEqual(["A", "B", "C", "D", "M"]);
  // D was worked out in its own line, from the A of that time: (1, 2) + (1, 0). The later A does
  // not move it.
  expect(figure.pts.get("D")).toEqual([2, 2, 0]);
  // Lines count from 0 here, but from 1 in messages.
  expect(figure.ptLine.get("A")).toBe(5);
  expect(figure.free.get("A")).toEqual({ line: 5, dims: 3 });
  expect(figure.is3d).toBe(false);
  // A is there through D, though the definition of M names only D and C.
  expect([...figure.deps.get("M")!].sort()).toEqual(["A", "C", "D"]);

  // A midpoint is not written as plain numbers, so A stops being free. The unfinished line after
  // it fails before anything is set, and the midpoint stays.
  const bound = compileFigureCode(`${code}\nA = trungdiem(B, C)\nA = (1, 1`);
  expect(bound.free.has("A")).toBe(false);
  expect([...bound.deps.get("A")!].sort()).toEqual(["B", "C"]);
  expect(bound.pts.get("A")).toEqual([2.5, 4, 0]);
});

test("the words of a command", () => {
  const figure = compileFigureCode(
    `${POINTS}DOAN A, B do xanh DUT lien dam\ntron A 2,5\ntron A B 9\ncau A 0\ntruc -2\ntruc2d 3 khongluoi luoi\n` +
      "goc A B C so\nnhan P (P) mặt phẳng\nparabol A -1 ngang\nhypebol B 3 2\nan\ndagiac A B C\nduong A B C",
  );
  expect(figure.errs).toEqual([]);
  // Of two colours or two line styles the later word wins.
  expect(figure.segs[0]?.st).toEqual({ color: "#1d4ed8", dash: false, thick: true });
  expect(figure.segs).toHaveLength(4);
  // `2,5` is split at the comma and the first number is the radius. In the second circle the point
  // B goes before the 9.
  expect(figure.circles.map(({ r, rp }) => [r, rp])).toEqual([
    [2, null],
    [3, "B"],
  ]);
  expect(figure.spheres[0]?.r).toBe(2);
  // `truc2d` replaces the axes of `truc`, but the figure stays one of space.
  expect(figure.axes).toEqual({ len: 3, dim: 2, grid: true });
  expect(figure.is3d).toBe(true);
  expect(figure.angles[0]?.st.measure).toBe(true);
  expect(figure.tags[0]).toMatchObject({ n: "P", text: "(P) mặt phẳng" });
  expect(figure.hyperbolas[0]).toMatchObject({ a: 3, b: 2, orient: "ngang" });
  expect(figure.parabolas[0]).toMatchObject({ a: -1, orient: "ngang" });
  // Points are taken in pairs, so C has no partner and adds no line.
  expect(figure.lines).toHaveLength(1);
});

test("a solid brings its edges, segments in space bring a solid", () => {
  const box = "A=(0,0)\nB=(2,0)\nC=(2,3)\nD=(0,3)\nE=A+(0,0,1)\nF=B+(0,0,1)\nG=C+(0,0,1)\nH=D+(0,0,1)\n";
  const solid = compileFigureCode(`${box}khoi A B C D E F G H do dut`);
  expect(solid.solids[0]?.planes).toHaveLength(6);
  expect(solid.segs).toHaveLength(12);
  // `dut` is dropped for the edges of a solid: their dash stays null.
  expect(solid.segs[0]).toMatchObject({ fromSolid: true, st: { color: "#dc2626", dash: null } });

  const tetrahedron = compileFigureCode(
    "A=(0,0)\nB=(2,0)\nC=(0,2)\nS=(0,0,2)\ndagiac A B C\ndoan S A\ndoan S B\ndoan S C",
  );
  // No `khoi` is given. The hull is found at the end from the joined segments, and adds no
  // segments to the six.
  expect(tetrahedron.solids[0]?.planes).toHaveLength(4);
  expect(tetrahedron.segs).toHaveLength(6);
  // D completes a parallelogram, so the four points are in space but in one plane and have no
  // hull.
  expect(compileFigureCode("A=(0,0)\nB=(2,0)\nC=(0,2,1)\nD=B+C-A\ndagiac A B D C").solids).toEqual([]);
});

test("corners rounded to four decimals still span flat faces", () => {
  // Rounding leaves the side faces slightly bent: 0.56 · 1.2124 is 0.678944, not 0.679. A hull
  // that is too strict would cut them into triangles, with more than 5 faces and 9 edges.
  const frustum = `A = (0, 1.4, 0)
B = (-1.2124, -0.7, 0)
C = (1.2124, -0.7, 0)
A' = (0, 0.784, 2.4)
B' = (-0.679, -0.392, 2.4)
C' = (0.679, -0.392, 2.4)
khoi A B C A' B' C'`;
  expect(edges(frustum)).toEqual("A'-B' A'-C' A-A' A-B A-C B'-C' B-B' B-C C-C'".split(" "));
  expect(compileFigureCode(frustum).solids[0]?.planes).toHaveLength(5);
});

test("no code keeps the compiler busy for long", () => {
  const chain = ["P0 = (0, 0, 1)"];
  for (let i = 1; i < 10_000; i++) chain.push(`P${i} = P${i - 1} + (${Math.cos(i)}, ${Math.sin(i)}, 1)`);
  const names = chain.map((_, i) => `P${i}`).join(" ");
  const figure = compileFigureCode([...chain, `doan ${names}`, `khoi ${names}`].join("\n"));
  // A hull of 10,000 points would take about 1.7e15 steps, where 3e6 are allowed. The search for
  // hidden edges meets the same limit, but without a message.
  expect(figure.errs).toEqual(["Dòng 10002: Khối có quá nhiều điểm"]);
  expect(figure.segs).toHaveLength(9999);
  expect(figure.deps.get("P9999")?.has("P0")).toBe(true);
});

test("a figure takes no more than can be drawn at every frame", () => {
  const points = "O = (0, 0)\nA = (1, 0)\n";
  const circles = compileFigureCode(points + "tron O A\n".repeat(10_000));
  // The two points cost 2 steps and each circle 2 + 100, so 490 circles fit into 50,000.
  expect(circles.circles.length).toBeLessThan(500);
  expect(circles.errs.at(-1)).toBe("Dòng 10002: Hình có quá nhiều chi tiết");
  const wide = compileFigureCode(
    `${points}to ${"O A ".repeat(100_000)}\ntron O ${"1".repeat(200_000)}x\ndoan O A`,
  );
  // The fill names 200,000 points and is refused before it takes any steps, which leaves enough
  // for the segment. The long word is neither a number nor a point.
  expect([wide.fills.length, wide.errs.length, wide.segs.length]).toEqual([0, 2, 1]);
});
