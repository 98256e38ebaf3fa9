/*
 * Checks how the text of a figure changes when an equation or a point is entered or the plane grid
 * is switched. The equation tests go through `draw`, which compiles a successful result before
 * returning it, so results can be fed into the next call to imitate repeated entries. Point and
 * grid tests call their functions directly and compare text. The expected coordinates follow from
 * the sizes and label offsets in the kinds, so changing a constant there changes them here.
 */
import { expect, test } from "vitest";
import { compileFigureCode } from "./compile";
import { addPoint, drawEquation, toggleOxyGrid } from "./entries";
import { type Dimensions, KIND, OXY_KIND } from "./entry-kinds";

const BOTH = { guides: true, coordinates: true, grid: true };

/** Draws an equation and returns the new code, or the message when nothing is drawn. */
function draw(
  code: string,
  dimensions: Dimensions,
  id: string,
  name: string,
  equation: string,
  color = "xanh",
) {
  // The id "line" stands in both lists, so the dimensions have to pick the list first.
  const kind = (dimensions === 2 ? OXY_KIND : KIND).find((row) => row.id === id)!;
  const outcome = drawEquation(code, dimensions, { kind, name, equation, color, choices: BOTH });
  if (outcome.code === undefined) return outcome.fault;
  expect(compileFigureCode(outcome.code).errs).toEqual([]);
  return outcome.code;
}

const OXY = "O = (0, 0)\ntruc2d 5";

// Axes of length 5 give a half length of 0.7 * 5 = 3.5 on each side of (-1.2, 0.6), the point of
// the line nearest the origin.
test("a line of the plane is drawn between hidden points before the first command", () => {
  expect(draw(OXY, 2, "line", "d", "2x - y + 3 = 0", "").split("\n")).toEqual([
    "O = (0, 0)",
    "_2d1 = (-2.7652, -2.5305)  # pt2:line:d",
    "_2d2 = (0.3652, 3.7305)  # pt2:line:d",
    "_2d0 = (-0.8713, 2.1966)  # pt2:line:d",
    "truc2d 5",
    "duong _2d1 _2d2 do  # pt2:line:d",
    "nhan _2d0 d  # pt2:line:d",
    "an _2d0 _2d1 _2d2  # pt2:line:d",
  ]);
});

// The circle reaches 2 + 3 = 5, and one unit of margin makes the axes 6. The ellipse needs no
// hidden centre because O already stands at its place.
test("curves stand on points of their own or on the origin, and stretch the axes", () => {
  const circle = draw(OXY, 2, "circle", "(C)", "(x-1)^2 + (y+2)^2 = 9").replaceAll("  # pt2:circle:C", "");
  expect(circle).toBe(
    "O = (0, 0)\nI = (1, -2)\n_2C0 = (3.25, 0.25)\ntruc2d 6\n" +
      "tron I 3 xanh\nnhan _2C0 (C)\nan _2C0\ntoado I\ngiong I",
  );
  const ellipse = draw(OXY, 2, "ellipse", "", "x^2/16 + y^2/9 = 1");
  expect(ellipse).toContain("elip O 4 3 xanh");
  expect(ellipse).not.toContain("_2Ec");
  const parabola = draw(OXY, 2, "parabola", "P", "y = x^2 - 2x - 1");
  expect(parabola).toContain("_2Pv = (1, -2)");
  expect(parabola).toContain("_2P0 = (2.95, 0.56)");
});

test("planes, lines and spheres of space", () => {
  const plane = draw("truc 4", 3, "plane", "P", "2x - y + 2z - 3 = 0");
  expect(plane).toContain("_P2 = (0, -3, 0)");
  expect(plane).toContain("_P0 = (0.575, -1.15, 0.575)");
  const ground = draw("truc 4", 3, "plane", "P", "z = 0");
  expect(ground).toContain("_P1 = (-2, 2, 0)");
  expect(ground).toContain("_P0 = (-1.56, 1.56, 0)");
  // This plane meets the axes at 20, beyond the limit of 8, so a patch is drawn around (6.67,
  // 6.67, 6.67). Its reach of 7.67 stretches the axes to 9.
  const far = draw("truc 4", 3, "plane", "P", "x + y + z = 20");
  expect(far).toContain("truc 9\n");
  const line = draw("truc 4", 3, "line", "d", "(x-1)/2 = (y+1)/1 = z/(-2)", "");
  expect(line).toContain("_d1 = (-1.1333, -2.0667, 2.1333)");
  expect(line).toContain("_d0 = (3.22, 0.26, -1.92)");
  expect(line).toContain("doan _d1 _d2 do");
  const sphere = draw("", 3, "sphere", "S", "tâm I(1;-2;3), R = 3");
  expect(sphere).toContain("truc 6  # pt:sphere:S\ncau I 3 xanh");
});

// The tag is matched at the end of the line, so replacing `d` must leave `d1` alone. Each line
// entry owns six lines: three points and three commands.
test("entering a name again replaces that entry and nothing else", () => {
  const both = draw(draw(OXY, 2, "line", "d1", "x = 1"), 2, "line", "d", "x = 2");
  const again = draw(both, 2, "line", "d", "x = 3");
  expect(again.match(/pt2:line:d$/gm)).toHaveLength(6);
  expect(again.match(/pt2:line:d1$/gm)).toHaveLength(6);
  const typed = both.replace("truc2d 5", "# nháp\ntruc2d 5");
  expect(draw(typed, 2, "line", "d", "x = 2")).toContain("# nháp");
});

// Both Greek letters become `q` in a prefix, so the second entry has to take one more `q`.
test("entries with names alike keep apart", () => {
  const planes = draw(draw("truc 4", 3, "plane", "α", "z = 0"), 3, "plane", "β", "z = 1");
  expect(planes).toContain("_q1 = (-2, 2, 0)");
  expect(planes).toContain("_qq1 = (-2, 2, 1)");
});

test("a centre stays for the other circle that stands on it", () => {
  const first = draw(OXY, 2, "circle", "C", "tâm I(1; -2), R = 1");
  const second = draw(first, 2, "circle", "C2", "tâm I(1; -2), R = 2");
  expect(second.match(/^I = /gm)).toHaveLength(1);
  // C2 still uses I, so the old centre stays without its tag and the moved circle has to take J,
  // the next free name.
  const moved = draw(second, 2, "circle", "C", "tâm I(3; 0), R = 1");
  expect(moved).toMatch(/^I = \(1, -2\)$/m);
  expect(moved).toContain("tron J 1");
  const renamed = draw(second, 2, "circle", "C", "tâm K(3; 0), R = 1");
  expect(renamed).toContain("tron I 2");
});

test("a point that was built on a circle follows when the circle is entered again", () => {
  const first = draw(OXY, 2, "circle", "C", "tâm I(1; -2), R = 1");
  const built = first.replace("truc2d", "M = diemtron(I, 1, 90)\ntruc2d");
  const moved = draw(built, 2, "circle", "C", "tâm I(3; 0), R = 1");
  expect(compileFigureCode(moved).pts.get("M")).toEqual([3, 1, 0]);
});

test("a refused equation says why and shows an example", () => {
  expect(draw(OXY, 2, "line", "d", "x^3 = 1")).toBe(`⚠ Bậc quá cao. ${OXY_KIND[0]!.example}`);
  expect(draw(OXY, 2, "line", "d e", "x = 1")).toBe("⚠ Tên chỉ gồm chữ / số, VD: d, d1, C, E, P");
  expect(draw(OXY, 3, "line", "d", "x = 1 + 0t; y = 2; z = 3")).toMatch(/^⚠ Vectơ chỉ phương bằng 0\. /);
  expect(draw(OXY, 2, "circle", "C", " ")).toBe(`⚠ Nhập phương trình, ${OXY_KIND[1]!.example}`);
});

test("a point is set in place of an earlier one, with its guides once", () => {
  // The fields accept a decimal comma and a fraction. The whole old line of M goes, its comment
  // included.
  const once = addPoint("M = trungdiem(A, B) # giữa\ndoan A B", "M", ["1,5", "-1/2"], BOTH);
  expect(once).toEqual({
    code: "M = (1.5, -0.5)\ndoan A B\ntruc2d 5\ngiong M\ntoado M",
    message: "✓ Đã gắn M(1.5; -0.5)",
  });
  expect(addPoint(once.code!, "M", ["7", "3"], BOTH).code).toBe(
    "M = (7, 3)\ndoan A B\ntruc2d 8\ngiong M\ntoado M",
  );
  expect(addPoint("axes2d 5 grid", "A", ["30", "0"], BOTH).code).toContain("axes2d 20 grid");
  expect(addPoint("truc2d 8", "A", ["1", "1"], BOTH).code).toContain("truc2d 8\n");
  expect(addPoint("", "A", ["1", "2", "3"], BOTH).code).toBe("A = (1, 2, 3)\ngiong A\ntoado A");
  // The first three names fail the pattern of a point name; `do` passes it and is refused as a
  // word of the language.
  for (const name of ["", "1", "M N", "do"])
    expect(addPoint("", name, ["1", "2"], BOTH)).toHaveProperty("fault");
});

// Old grid words are removed before the new one is added, so contradictory words do not pile up.
test("the grid word stands before a comment", () => {
  expect(toggleOxyGrid("truc2d 5 # trục", false).code).toBe("truc2d 5 khongluoi # trục");
  expect(toggleOxyGrid("truc2d 6 grid khongluoi", true).code).toBe("truc2d 6");
  expect(toggleOxyGrid("A = (1, 1)", false).code).toBe("A = (1, 1)\ntruc2d 5 khongluoi");
});
