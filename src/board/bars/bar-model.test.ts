/*
 * Checks which sections the bar offers for a tool and a selection, not the values in them. `shown`
 * boils a model down to its tag and sorted section names, and the table pairs each situation with
 * that one string.
 */
import { expect, test } from "vitest";
import type { BoardObject, StrokeObject } from "../core/model";
import { state } from "../core/state";
import { type BarSources, barModel } from "./bar-model";

/**
 * Three points with a corner, so that by default it counts as a freehand stroke.
 */
const stroke = (fields: Partial<StrokeObject> = {}): StrokeObject => ({
  id: "s",
  type: "stroke",
  color: "#dc2626",
  points: [
    { x: 0, y: 0, p: 1 },
    { x: 9, y: 0, p: 1 },
    { x: 9, y: 9, p: 1 },
  ],
  ...fields,
});
/**
 * Dropping the first point leaves (9, 0) and (9, 9), a straight line of two points.
 */
const line = stroke({ points: stroke().points.slice(1) });
const picture: BoardObject = { id: "i", type: "image", src: "", x1: 0, y1: 0, x2: 1, y2: 1 };

/** The tag and the names of the sections that show. */
function shown(tool: string, sources: Partial<BarSources> = {}): string | null {
  const model = barModel({ ...state, tool }, { selected: null, multi: [], ...sources });
  if (!model) return null;
  // `clickable` qualifies the tag and is no section, so it is taken out before the names are
  // listed.
  const { tag, clickable, ...sections } = model;
  return [tag, ...Object.keys(sections).sort()].join(" ");
}

// Null stands for no bar at all.
test.each([
  ["pan", {}, null],
  ["select", {}, null],
  ["eraser", {}, "Tẩy eraser"],
  ["pen_smooth", {}, "Bút bi color dash width"],
  ["pen_calligraphy", {}, "Bút thư pháp ▾ color width"],
  ["pen_highlighter", {}, "Dạ quang alpha color width"],
  ["line_tool", {}, "Kẻ đường arrow color dash width"],
  ["pen_smooth", { openText: {} }, "Chữ color text"],
  ["lasso", {}, "Chọn vùng lasso"],
  ["lasso", { multi: [stroke(), picture] }, "Đã chọn 2 mục color dash lasso width"],
  ["select", { multi: [picture] }, "Đã chọn 1 mục lasso"],
  ["select", { selected: picture }, "Ảnh selection"],
  ["select", { selected: stroke() }, "Nét vẽ color dash selection width"],
  ["select", { selected: line }, "Đường kẻ arrow color dash selection width"],
  ["select", { selected: stroke({ nib: "pen_highlighter" }) }, "Dạ quang alpha color selection width"],
  ["shape", {}, "Hình 3D color dash width"],
] as const)("the bar of %s with %j", (tool, sources, expected) => {
  expect(shown(tool, sources as Partial<BarSources>)).toBe(expected);
});
