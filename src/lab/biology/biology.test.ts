/*
 * Checks crosses as plain strings, and drawings by what reaches a surface. The grid and the DNA go
 * through `drawScene` onto a surface from `recorder`, and the tests read back the texts or the
 * stroke colours. Each test that draws makes its own surface, so no state passes between them.
 */
import { expect, test } from "vitest";
import { recorder } from "../../common/testing";
import type { Punnett } from "../model";
import { hitEl } from "../registry";
import { drawScene } from "../scene";
import { genotype, punnettCells } from "./cross";
import { BASES } from "./dna";

test.each([
  ["A", "A", "AA"],
  ["A", "a", "Aa"],
  ["a", "A", "Aa"],
  ["Ab", "aB", "AaBb"],
  ["ab", "ab", "aabb"],
  ["aBd", "AbD", "AaBbDd"],
  ["A", "ab", "Aab"],
  // Pea genes that are named like a sex chromosome.
  ["yR", "Yr", "YyRr"],
  // Sex chromosomes, with and without genes on them.
  ["X", "Y", "XY"],
  ["Xa", "XA", "X^AX^a"],
  ["Xa", "Y", "X^aY"],
  ["Y", "Xa", "X^aY"],
  ["X^A", "Xa", "X^AX^a"],
  ["aXB", "AY", "AaX^BY"],
  ["Xab", "XAB", "X^A^BX^a^b"],
  // Blood groups.
  ["i", "I^A", "I^Ai"],
  ["I^A", "I^B", "I^AI^B"],
])("%s × %s = %s", (egg, sperm, child) => {
  expect(genotype(egg, sperm)).toBe(child);
});

test("two pairs of genes come out 9 : 3 : 3 : 1", () => {
  // Spaces and the last comma are dropped, which leaves four gametes and 4 × 4 = 16 children. An
  // empty fifth gamete would spoil the ratio.
  const gametes = punnettCells(" AB, Ab,aB , ab,");
  const looks = gametes.flatMap((egg) =>
    gametes.map((sperm) => {
      const genes = genotype(egg, sperm);
      return `${genes.includes("A") ? "A" : "a"}${genes.includes("B") ? "B" : "b"}`;
    }),
  );
  const count = (look: string) => looks.filter((other) => other === look).length;
  expect(["AB", "Ab", "aB", "ab"].map(count)).toEqual([9, 3, 3, 1]);
});

test("the grid follows its gametes", () => {
  const grid: Punnett = { id: "p", type: "punnett", p: { x: 0, y: 0 }, rows: "A,a", cols: "A" };
  const { surface, texts } = recorder();
  drawScene(surface, [grid]);
  expect(texts.map(({ text }) => text)).toEqual(["A", "A", "AA", "a", "Aa", "♀\uFE0E", "♂\uFE0E"]);
  expect(hitEl(grid, { x: 120, y: 180 }, [grid])).toBe(true);
  expect(hitEl(grid, { x: 130, y: 180 }, [grid])).toBe(false);
  // An empty string falls back to A and a, but blanks around a comma give no gametes.
  expect([punnettCells(""), punnettCells(" , ")]).toEqual([["A", "a"], []]);
});

test("DNA has ten pairs of bases to a turn, A with T and G with X", () => {
  const { surface } = recorder();
  const halves: string[] = [];
  surface.stroke = () => {
    if (BASES.includes(surface.strokeStyle as string)) halves.push(surface.strokeStyle as string);
  };
  drawScene(surface, [{ id: "d", type: "dna", a: { x: 0, y: 0 }, b: { x: 300, y: 0 }, turns: 2 }]);
  // Ten pairs in each of 2 turns, and two strokes to a pair.
  expect(halves).toHaveLength(2 * 20);
  const [a, t, g, x] = BASES;
  // The halves of a pair are stroked one after the other, so an even i opens a pair. Sorting makes
  // A with T and T with A one entry.
  const pairs = new Set(halves.flatMap((base, i) => (i % 2 ? [] : [[base, halves[i + 1]].sort().join()])));
  expect(pairs).toEqual(new Set([[a, t].sort().join(), [g, x].sort().join()]));
});
