/** The keys of the board and what they do, as tables. When they count is told in `keyboard.ts`. */
import { findId } from "../../common/el";
import { TavTheme } from "../bars/theme";
import { stepActiveToolSize } from "../bars/tool-size";
import { redo, undo } from "../core/history";
import { state } from "../core/state";
import { resetZoom, zoomIn, zoomOut } from "../core/view";
import { setFocusMode } from "../input/modes";
import { setActiveTool } from "../input/tools";
import { duplicateSelectedObject, reorderSelection, toggleLockSelection } from "../selection/arrange";
import { copySelectionAsPng } from "../selection/copy-png";
import { copySelectedObjects } from "../selection/object-clipboard";
import { selectAllOnCurrentPage } from "../selection/selection";
import { toggleProtractor, toggleRuler } from "../tools/instrument-switches";

interface Shortcut {
  run(): void;
  /** Also on a board that may only be read. */
  reads?: boolean;
  /** The browser does its part too. */
  keepsDefault?: boolean;
}

export type Modifier = "ctrl" | "alt" | "shift" | "none";

/** The browser's name of a place on the keyboard, and the sign that a US keyboard has there. */
const SIGN_OF_CODE: ReadonlyMap<string, string> = new Map([
  ["BracketLeft", "["],
  ["BracketRight", "]"],
  ["Equal", "="],
  ["Minus", "-"],
  ["Slash", "/"],
  ["NumpadAdd", "="],
  ["NumpadSubtract", "-"],
]);

/**
 * The names under which a key may stand in the tables: what it writes, then where it lies,
 * so that the keys work on every layout.
 */
export function keyNames({ key, code }: Pick<KeyboardEvent, "key" | "code">): string[] {
  const written = key.toLowerCase();
  // Keys that write nothing, such as End on the number pad, have no second name.
  if (key.length !== 1) return [written];
  const place = /^(?:Key|Digit|Numpad)(\w)$/.exec(code)?.[1]?.toLowerCase() ?? SIGN_OF_CODE.get(code);
  return place ? [written, place] : [written];
}

const click = (id: string): Shortcut => ({ run: () => findId(id)?.click() });
const tool = (name: string): Shortcut => ({ run: () => setActiveTool(name) });
const edit = (run: () => void): Shortcut => ({ run });
const read = (run: () => void): Shortcut => ({ run, reads: true });

/** Several keys for one thing are written together; "shift+" stands before those that also need Shift. */
const CTRL: Record<string, Shortcut> = {
  z: edit(undo),
  "shift+z": edit(redo),
  y: edit(redo),
  a: edit(selectAllOnCurrentPage),
  // The page's copy event follows.
  c: { run: () => copyUnlessText(), keepsDefault: true },
  "shift+c": read(() => void copySelectionAsPng()),
  d: edit(duplicateSelectedObject),
  "shift+l": edit(() => toggleLockSelection()),
  "] }": edit(() => reorderSelection("forward")),
  "shift+] shift+}": edit(() => reorderSelection("front")),
  "[ {": edit(() => reorderSelection("backward")),
  "shift+[ shift+{": edit(() => reorderSelection("back")),
  "= + shift+= shift++": read(zoomIn),
  "- _ shift+- shift+_": read(zoomOut),
  "0": read(resetZoom),
};

function copyUnlessText(): void {
  if (!window.getSelection()?.toString()) copySelectedObjects();
}

const ALT: Record<string, Shortcut> = {
  "shift+d": read(() => TavTheme.toggle()),
  f: read(() => setFocusMode(!state.focusMode)),
};

const SHIFT: Record<string, Shortcut> = {
  "2": click("btnSideFig2D"),
  "3": click("btnSideFig3D"),
  x: click("btnSideOxy"),
  s: click("btnStickers"),
  n: click("btnAddPage"),
  d: edit(() => TavTheme.toggle()),
};

const PLAIN: Record<string, Shortcut> = {
  "1 b": tool("pen_smooth"),
  "2 n": tool("pen_fountain"),
  "3 c": tool("pen_chalk"),
  "4 g": tool("pen_highlighter"),
  "5 m": click("btnPenExtra"),
  "6 k": tool("line_tool"),
  "7 e": tool("eraser"),
  "8 v": tool("select"),
  "9 o": tool("lasso"),
  "0 t": tool("text_note"),
  l: tool("laser"),
  h: { ...tool("pan"), reads: true },
  i: click("btnImportImg"),
  f: click("btnSideFig3D"),
  x: click("btnSideOxyz"),
  w: click("btnSideProblemFig"),
  y: click("btnOpenGraphModal"),
  u: click("btnOpenTable"),
  q: click("btnOpenCalc"),
  r: edit(toggleRuler),
  d: edit(toggleProtractor),
  p: tool("point_builder"),
  s: tool("sshape"),
  a: tool("angle_builder"),
  "[": edit(() => stepActiveToolSize(-1)),
  "]": edit(() => stepActiveToolSize(1)),
};

const byKey = (table: Record<string, Shortcut>): ReadonlyMap<string, Shortcut> =>
  new Map(Object.entries(table).flatMap(([keys, shortcut]) => keys.split(" ").map((key) => [key, shortcut])));

const TABLES: Record<Modifier, ReadonlyMap<string, Shortcut>> = {
  ctrl: byKey(CTRL),
  alt: byKey(ALT),
  shift: byKey(SHIFT),
  none: byKey(PLAIN),
};

export function findShortcut(event: KeyboardEvent, modifier: Modifier): Shortcut | undefined {
  const prefix = event.shiftKey && modifier !== "shift" ? "shift+" : "";
  for (const name of keyNames(event)) {
    const shortcut = TABLES[modifier].get(prefix + name);
    if (shortcut) return shortcut;
  }
  return undefined;
}
