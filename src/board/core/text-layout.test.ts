/*
 * Lays out texts across a page break and with a font that arrives late. The second test imports a
 * fresh copy of the module after stubbing the document, because the measuring canvas is made once
 * and then kept.
 */
import { expect, test, vi } from "vitest";
import { getPageTopY } from "./pages";
import { PAGE_H } from "./paper/page-size";
import { layoutText } from "./text-layout";

test("wherever a text begins, each of its lines lies wholly on a page", () => {
  const [first, second] = [0, 1].map(getPageTopY) as [number, number];
  const size = 20;
  const isOnPage = (line: number): boolean =>
    [first, second].some((top) => line >= top && line + size <= top + PAGE_H);
  // Starting 1 px lower each time makes the page's edge fall at different lines and heights within
  // them.
  for (let y = first + PAGE_H - 150; y < first + PAGE_H; y++) {
    const text = { id: "t", type: "text" as const, x: 100, y, text: "a\nb\nc\nd\ne\nf", color: "" };
    const lines = layoutText(text).map(({ top }) => y + top);
    expect(lines.filter((line) => !isOnPage(line))).toEqual([]);
  }
});

test("lines are broken anew when their font has come", async () => {
  let letter = 5;
  const load = () => Promise.resolve().then(() => (letter = 20));
  const measureText = (line: string) => ({ width: letter * line.length });
  const createElement = () => ({ getContext: () => ({ measureText }) });
  vi.stubGlobal("document", { createElement, fonts: { load } });
  vi.resetModules();
  const { layoutText: layout } = await import("./text-layout");
  const text = { id: "t", type: "text" as const, x: 100, y: 100, text: "abc ".repeat(30), color: "" };
  // 120 letters of 5 px take 600 px and fit; at 20 px a line breaks after 39 letters, and the
  // final blank leaves an empty fourth line.
  expect(layout(text)).toHaveLength(1);
  await vi.waitFor(() => expect(layout(text)).toHaveLength(4));
  vi.unstubAllGlobals();
});
