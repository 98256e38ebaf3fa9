/*
 * Builds PDFs from dummy JPEG bytes and checks the result as text: one picture pins exact offsets,
 * two of unequal length show that each table entry leads to its object.
 */
import { expect, it } from "vitest";
import { buildMultiPagePdfBlob } from "./pdf-file";

const build = async (sizes: number[]): Promise<string> => {
  const jpegs = sizes.map((size) => new Blob([new Uint8Array(size).fill(0xff)]));
  const file = buildMultiPagePdfBlob(
    jpegs,
    { width: 595.28, height: 833.392 },
    { width: 1800, height: 2520 },
  );
  expect(file.type).toBe("application/pdf");
  // Latin-1 gives one character per byte, so string indexes equal the byte offsets in the file.
  return Buffer.from(await file.arrayBuffer()).toString("latin1");
};

it("finds every object at the place that the table of the file names", async () => {
  const single = await build([1000]);
  expect(single).toHaveLength(1722);
  expect(single.slice(1538, 1547)).toBe("xref\n0 6\n");
  // The first object follows the 15 bytes of the header.
  expect([...single.matchAll(/(\d{10}) 00000 n \n/g)].map(([, at]) => Number(at))).toEqual([
    15, 64, 121, 281, 368,
  ]);

  const double = await build([10, 123_456]);
  expect(double).toContain("/Kids [3 0 R 6 0 R] /Count 2 >>");
  const offsets = [...double.matchAll(/(\d{10}) 00000 n \n/g)].map(([, at]) => Number(at));
  expect(offsets).toHaveLength(8);
  // An object opens with its own number, so parsing at the offsets must give 1 to 8 in order.
  expect(offsets.map((at) => Number.parseInt(double.slice(at), 10))).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
  const table = Number(/startxref\n(\d+)\n%%EOF\n$/.exec(double)?.[1]);
  expect(double.slice(table)).toMatch(/^xref\n0 9\n0000000000 65535 f \n/);
  expect(double).toContain("/MediaBox [0 0 595.28 833.39]");
  expect(double).toMatch(/\/Length 37 >>\nstream\nq\n595\.28 0 0 833\.39 0 0 cm\n\/Im0 Do\nQ\n\nendstream/);
});
