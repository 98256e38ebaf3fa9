/*
 * Each pattern becomes a one-row table for the sieve: a text that the pattern matches must keep
 * the row, and a text without its needed words must lose it.
 */
import { expect, it } from "vitest";
import { sifted } from "./sieve";

it.each<[RegExp, string, string | null]>([
  [/tam\s+giác[A-Z]{3}/u, "tam  giácABC", "tam thức ABC"],
  [/[Hh]ình\s+(?:bình hành|chữ nhật|thoi|vuông)/u, "Hình thoi", "hình thang"],
  [/(?:ra|về|phía|bên)\s+(?:phía\s+)?ngoài|nửa\s+mặt\s+phẳng\s+bờ/u, "ra ngoài", "nửa mặt cầu, ra"],
  [/[A-Z]{2}\s+⊥\s+[A-Z]{2}|[A-Z]{2}\s+\/\/\s+[A-Z]{2}/u, "AB // CD", "AB / CD"],
  [/(?<=cắt )(?<kind>tại|qua)\s+x?/u, "cắt tại M", "tại M"],
  [/Vòng/iu, "VÒNG", "vuông"],
  [/a|vuông/u, "a", "góc"],
  [/(?:vuông)?\s*[\]cân]{0,3}/u, "x", null],
  [/vuôn(?:g)*\(/u, "vuôn(", "vuôn"],
])("reads the sure words of %s", (pattern, possible, impossible) => {
  expect(pattern.test(possible)).toBe(true);
  const left = sifted([pattern], (row) => row);
  expect(left(possible)).toHaveLength(1);
  // The null row's pattern can match empty text, so it needs no word and no text rules it out.
  if (impossible !== null) expect(left(impossible)).toHaveLength(0);
});
