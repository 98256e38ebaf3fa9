/*
 * Pins the start-up decisions by example: which setting wins in given surroundings, how a brand
 * name from outside is cleaned and cut, and which papers are offered.
 */
import { expect, test } from "vitest";
import { brandSlug, sanitizeBrandName } from "./brand";
import { paperList } from "./paper/papers";
import { decideSetting } from "./setting";

const plain = { query: "", fragment: "", inFrame: false, inApp: false, audienceFlag: false };

// Rows are merged over plain, so each names only what differs. embed=10 fails because the pattern
// wants a word boundary after the 1.
test.each([
  [{ query: "?embed=1" }, "plain"],
  [{ query: "?embed=1", inFrame: true }, "embed"],
  [{ query: "?embed=10", inFrame: true }, "plain"],
  [{ query: "?a=2&embed=1", inFrame: true, inApp: true }, "app"],
  [{ fragment: "#audience" }, "audience"],
  [{ query: "?audiences=1" }, "plain"],
  [{ audienceFlag: true, inApp: true }, "audience"],
])("%o runs as %s", (at, expected) => {
  // app stays true beside audience in the last row, so audience must be asked first.
  const { audience, app, embed } = decideSetting({ ...plain, ...at });
  expect(audience ? "audience" : app ? "app" : embed ? "embed" : "plain").toBe(expected);
});

test("a brand from outside is plain text, and a plain file name", () => {
  const name = sanitizeBrandName(" <b>Lớp Toán 9A</b>\n");
  expect(name).toBe("bLớp Toán 9A/b");
  expect(brandSlug("bLớp Toán 9A")).toBe("bLop-Toan-9A");
  expect(brandSlug("!!!")).toBe("");
  expect(sanitizeBrandName("x".repeat(60))).toHaveLength(40);
});

test("the apps offer twelve more papers and no axes", () => {
  expect(paperList(false)).toHaveLength(15);
  const app = paperList(true).map(([id]) => id);
  expect(app).toHaveLength(26);
  expect(app).not.toContain("oxy");
  expect(app.slice(4, 6)).toEqual(["grid_sq", "grid_small"]);
});
