/** The mouse cursor over the board: each tool's own, unless something under the pointer has another. */
import { findId } from "../../common/el";
import type { Vec2 } from "../../common/vec2";
import { eraserCursor } from "../core/eraser";
import { isPen } from "../core/ink/pens";
import { session, state } from "../core/state";

type CursorSource = () => string;

/** Pens and the line tool share the row "pen". */
const toolCursors = new Map<string, CursorSource>([
  ["pan", () => "grab"],
  ["eraser", eraserCursor],
  ["text_note", () => "text"],
  ["select", () => "default"],
]);

export function defineCursor(tool: string, source: CursorSource): void {
  toolCursors.set(tool, source);
}

const rowOf = (tool: string): string => (isPen(tool) || tool === "line_tool" ? "pen" : tool);

export function setCanvasCursor(cursor: string): void {
  const canvas = findId("boardCanvas");
  if (canvas && canvas.style.cursor !== cursor) canvas.style.cursor = cursor;
}

/** Shows the cursor of the current tool. */
export function updateCanvasCursor(): void {
  const tool = session.isSpaceDown ? "pan" : rowOf(state.tool);
  setCanvasCursor(toolCursors.get(tool)?.() ?? "crosshair");
}

/** The cursor for what lies under the pointer, or null when nothing does. */
type HoverCursor = (display: Vec2, world: Vec2) => string | null;
const hoverCursors: HoverCursor[] = [];

/** The sources are asked in the order in which they joined. */
export const defineHoverCursor = (source: HoverCursor): number => hoverCursors.push(source);

export function showHoverCursor(display: Vec2, world: Vec2): void {
  for (const source of hoverCursors) {
    const cursor = source(display, world);
    if (!cursor) continue;
    setCanvasCursor(cursor);
    return;
  }
  updateCanvasCursor();
}
