/*
 * Checks the pure half of the text-recognition settings: which addresses code may be loaded from,
 * how a host's record is laid over the current settings, and when a running worker must be
 * replaced. The merge tests build on each other, since the settings accepted first are the base
 * that invalid and empty values are then laid over.
 */
import { expect, it } from "vitest";
import { buildWorkerKey, DEFAULT_OCR_CONFIG, isSafeOcrUrl, mergeOcrConfig } from "./ocr-config";

it.each<[unknown, boolean]>([
  ["ocr/models", true],
  ["https://files.example.org/ocr/worker.js?v=2", true],
  ["http://page.test/ocr", true],
  ["  ", true],
  ["http://other.test/ocr", false],
  ["https://", false],
  ["//other.test/ocr", false],
  ["../ocr", false],
  ["ocr/../../x", false],
  ["javascript:alert(1)", false],
  ["data:text/javascript,1", false],
  ["ocr files", false],
  ["ocr'", false],
  [5, false],
])("takes code from %j: %s", (address, safe) => {
  // The origin is passed in, so the plain http case counts as the page's own without a browser
  // location.
  expect(isSafeOcrUrl(address, "http://page.test")).toBe(safe);
});

it("takes what is valid of a host's settings", () => {
  const hostProvider = () => ({ text: "" });
  const config = mergeOcrConfig(DEFAULT_OCR_CONFIG, {
    lang: " vie ",
    psm: 7,
    langPath: "ocr",
    gzip: true,
    cacheMethod: "none",
    hostProvider,
  });
  expect(config).toMatchObject({ lang: "vie", psm: "7", langPath: "ocr", gzip: true, hostProvider });

  // Each value breaks the rule of its own field: "a.b" has a dot, 14 is above the highest mode 13,
  // and "yes" is no boolean.
  const invalid = {
    lang: "a.b",
    psm: 14,
    langPath: "//x",
    cacheMethod: "always",
    gzip: "yes",
    hostProvider: 1,
  };
  expect(mergeOcrConfig(config, invalid)).toEqual(config);
  expect(mergeOcrConfig(config, "vie")).toBe(config);
  // A missing switch goes back to its default, an empty place to the app's own files
  expect(mergeOcrConfig(config, { langPath: "", hostProvider: null })).toMatchObject({
    gzip: undefined,
    langPath: undefined,
    hostProvider: null,
  });
});

it("replaces the worker only for what it was started with", () => {
  const key = buildWorkerKey(DEFAULT_OCR_CONFIG);
  // The mode is set on the worker before each reading, so it stays out of the key.
  expect(buildWorkerKey(mergeOcrConfig(DEFAULT_OCR_CONFIG, { psm: "7" }))).toBe(key);
  expect(buildWorkerKey(mergeOcrConfig(DEFAULT_OCR_CONFIG, { lang: "vie" }))).not.toBe(key);
});
