/*
 * Pins down which words are taken from a pattern's source, and when the answer is null instead.
 */
import { expect, it } from "vitest";
import { buildRulePrefilter, extractRequiredTokens } from "./prefilter";

// In the first row "giác" beats "tam" as the longer word. In /a|vuông/ the single letter gives no
// sure word, so the whole alternation yields null.
it.each<[RegExp, string[] | null]>([
  [/tam\s+giác[A-Z]{3}/u, ["giác"]],
  [/[Hh]ình\s+(?:bình hành|chữ nhật|thoi|vuông)/u, ["ình"]],
  [/(?:ra|về|phía|bên)\s+(?:phía\s+)?ngoài|nửa\s+mặt\s+phẳng\s+bờ/u, ["ngoài", "phẳng"]],
  [/[A-Z]{2}\s+⊥\s+[A-Z]{2}|[A-Z]{2}\s+\/\/\s+[A-Z]{2}/u, ["⊥", "//"]],
  [/(?<=cắt )(?<kind>tại|qua)\s+x?/u, ["cắt"]],
  [/Vòng/iu, ["vòng"]],
  [/a|vuông/u, null],
  [/(?:vuông)?\s*[\]cân]{0,3}/u, null],
  [/vuôn(?:g)*\(/u, ["vuôn"]],
])("reads the sure words of %s", (pattern, tokens) => {
  expect(extractRequiredTokens(pattern)).toEqual(tokens);
});

it("needs a word from every pattern", () => {
  expect(buildRulePrefilter([/quay/u, /xoay/iu])).toEqual({ tokens: ["quay", "xoay"], ignoreCase: true });
  expect(buildRulePrefilter([/quay/u, /[A-Z]/u])).toBeNull();
  expect(buildRulePrefilter([])).toBeNull();
});
