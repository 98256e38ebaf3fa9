import { expect, test } from "vitest";
import { getPageTopY } from "./pages";
import { PAGE_H } from "./paper/page-size";
import { layoutText } from "./text-layout";

test("wherever a text begins, each of its lines lies wholly on a page", () => {
  const [first, second] = [0, 1].map(getPageTopY) as [number, number];
  const size = 20;
  const isOnPage = (line: number): boolean =>
    [first, second].some((top) => line >= top && line + size <= top + PAGE_H);
  for (let y = first + PAGE_H - 150; y < first + PAGE_H; y++) {
    const text = { id: "t", type: "text" as const, x: 100, y, text: "a\nb\nc\nd\ne\nf", color: "" };
    const lines = layoutText(text).map(({ top }) => y + top);
    expect(lines.filter((line) => !isOnPage(line))).toEqual([]);
  }
});
