/*
 * Checks the code points listed in emoji.css against the emoji that a search of the labels finds.
 */
import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { labelEmoji } from "./emoji.mjs";

it("has a one-colour form of every emoji in our labels", () => {
  const css = readFileSync(new URL("./emoji.css", import.meta.url), "utf8");
  const drawn = new Set(
    [...css.matchAll(/U\+([0-9A-F]+)/g)].map(([, code]) => Number.parseInt(code ?? "", 16)),
  );
  const emoji = labelEmoji();
  // Guards the next check, which an empty list would pass.
  expect(emoji.length).toBeGreaterThan(50);
  expect(emoji.filter((sign) => !drawn.has(sign.codePointAt(0) ?? 0))).toEqual([]);
});
