/*
 * Pins the exact strings that figure code gets for numbers, point labels and helper points. The
 * registry cases share one instance, so each expected name depends on those handed out before it.
 */
import { describe, expect, it } from "vitest";
import * as names from "./figure-names";

describe("numbers and names of figure code", () => {
  it("writes at most four decimals", () => {
    // Halves round upwards: 0.00005 scales to 0.5 and becomes 1, while -0.5 becomes -0 and is
    // written without a sign. The two largest go through BigInt, as toFixed would give them an
    // exponent.
    const cases: [number, string][] = [
      [2, "2"],
      [2.5, "2.5"],
      [100, "100"],
      [1.23456, "1.2346"],
      [0.00004, "0"],
      [0.00005, "0.0001"],
      [-0.00005, "0"],
      [-3.10001, "-3.1"],
      [Number.NaN, "0"],
      [1e21, "1000000000000000000000"],
      [Number.MAX_VALUE, BigInt(Number.MAX_VALUE).toString()],
    ];
    for (const [x, written] of cases) expect(names.formatFigureNumber(x)).toBe(written);
  });

  it("makes safe names", () => {
    const cases = { "A'": "A'", "A′": "A'", "A₁": "A1", "1A": "P1A", "'": "P'", "#": "P", "": "P", Đ: "Đ" };
    for (const [label, name] of Object.entries(cases)) expect(names.sanitizeFigureName(label)).toBe(name);
    // hlp has no capital, digit or underscore and is caught by its stem alone.
    for (const helper of ["_h1", "midAB", "tanP", "hlp", "pQ"])
      expect(names.isHelperPointName(helper)).toBe(true);
    for (const plain of ["A", "B'", "A1", "C12", "a'", "mi", "AB", ""])
      expect(names.isHelperPointName(plain)).toBe(false);
    expect(names.segmentKey("B", "A")).toBe("A|B");
  });

  it("never hands out a name twice nor a word of the language", () => {
    const registry = new names.SafeNameRegistry();
    expect(registry.registerPoint("M")).toBe("M");
    expect(registry.registerPoint("M")).toBe("M");
    // Another key means another point, so the label M needs a suffix.
    expect(registry.registerPoint("M", "p7")).toBe("M_2");
    expect(registry.registerPoint("do")).toBe("do_p");
    expect(registry.registerPoint("A\nan A")).toBe("AanA");
    // Both prefixes become the stem _vg and share its counter.
    expect([registry.mintHelper("_vg"), registry.mintHelper("vg"), registry.mintHelper()]).toEqual([
      "_vg1",
      "_vg2",
      "_h1",
    ]);
    expect([...registry.hiddenSet]).toEqual(["_vg1", "_vg2", "_h1"]);
  });
});
