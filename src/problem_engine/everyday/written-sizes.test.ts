/*
 * Runs `writeSizes` and `withoutExtremes` on small hand-written figures. Most checks read the
 * lines of figure code that come out; the last one compiles them again to see where a size landed.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { withoutExtremes, writeSizes } from "./written-sizes";

const CODE = "A = (0, 3)\nB = (0, 0)\nC = (4, 0)\ndoan A B\ndoan A C";

it("writes what was told beside its lines and angles, as it was typed, and hides the letters", () => {
  const tale = "AB = 0,6 m. BC = 0,8 m. góc ACB = 37°. Tính AC.";
  const code = writeSizes(CODE, tale, "Que cao 60 cm có bóng dài 80 cm.", false);
  expect(code).toMatch(/^nhan _s\d 60 cm$/m);
  expect(code).toMatch(/^nhan _s\d 80 cm$/m);
  // CODE draws no line from B to C, so the sized side is added dashed.
  expect(code).toContain("doan B C dut");
  expect(code).toContain("goc A C B so");
  expect(code).toMatch(/^an A B C$/m);
});

it("parts the sizes of what stands on each other by a dot", () => {
  const code = "A = (0, 3)\nB = (0, 0)\nC = (4, 0)\nE = (0, 2)\ndoan A B\ndoan A C\ndoan B C";
  const written = writeSizes(
    code,
    "EB = 20 m. BC = 40 m.",
    "Cột cờ trên nóc nhà cao 20 m, cách 40 m.",
    false,
  );
  // E lies between A and B and ends the sized EB, so its dot stays without a name.
  expect(written).toMatch(/^khongten E$/m);
  expect(written).toMatch(/^an A B C$/m);
});

it("keeps only the order of sizes of which nobody would see the smallest", () => {
  expect(withoutExtremes("AB = 9 m. BC = 2 m.")).toBe("AB = 9 m. BC = 2 m.");
  // 80 is over 12 times 1.2, so the largest becomes 36 and the next 36 / 6 = 6.
  expect(withoutExtremes("AB = 80 m. BC = 1,2 m.")).toBe("AB = 36 m. BC = 6 m.");
});

it("stands above a stake that is hardly higher than its text", () => {
  const code = "A = (0, 1)\nB = (0, 0)\nC = (30, 0)\ndoan A B\ndoan B C";
  const { pts } = compileFigureCode(writeSizes(code, "AB = 1 m.", "Cọc cao 1 m.", false));
  const [x, y] = pts.get("_s1")!;
  expect(x).toBeCloseTo(0);
  expect(y).toBeGreaterThan(1);
});
