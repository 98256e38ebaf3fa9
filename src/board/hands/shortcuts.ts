/**
 * The keys of the board: what each command does and the keys for it, in one table. The sheet of
 * keys is made from it. When they count is told in `keyboard.ts`.
 */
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
  /** "1 b" is either key, "ctrl+shift+c" all three at once. */
  readonly keys: string;
  /** More keys for it, of which nobody is told. */
  readonly also?: string;
  run(): void;
  /** The control that does the same, by its id or tool. */
  readonly control?: string;
  /** Also on a board that may only be read. */
  readonly reads?: boolean;
  /** The browser does its part too. */
  readonly keepsDefault?: boolean;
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

type Action = Omit<Shortcut, "keys" | "also">;
const click = (id: string): Action => ({ run: () => findId(id)?.click(), control: id });
const tool = (name: string): Action => ({ run: () => setActiveTool(name), control: name });
const read = (run: () => void): Action => ({ run, reads: true });

function copyUnlessText(): void {
  if (!window.getSelection()?.toString()) copySelectedObjects();
}

const COMMANDS = {
  ballPen: { keys: "1 b", ...tool("pen_smooth") },
  fountainPen: { keys: "2 n", ...tool("pen_fountain") },
  chalk: { keys: "3 c", ...tool("pen_chalk") },
  highlighter: { keys: "4 g", ...tool("pen_highlighter") },
  morePens: { keys: "5 m", ...click("btnPenExtra") },
  line: { keys: "6 k", ...tool("line_tool") },
  eraser: { keys: "7 e", ...tool("eraser") },
  select: { keys: "8 v", ...tool("select") },
  lasso: { keys: "9 o", ...tool("lasso") },
  text: { keys: "0 t", ...tool("text_note") },
  laser: { keys: "l", ...tool("laser") },
  hand: { keys: "h", ...tool("pan"), reads: true },
  shape: { keys: "s", ...tool("sshape") },
  point: { keys: "p", ...tool("point_builder") },
  angle: { keys: "a", ...tool("angle_builder") },
  smaller: { keys: "[", run: () => stepActiveToolSize(-1) },
  larger: { keys: "]", run: () => stepActiveToolSize(1) },

  undo: { keys: "ctrl+z", run: undo, control: "btnUndo" },
  redo: { keys: "ctrl+y", also: "ctrl+shift+z", run: redo, control: "btnRedo" },
  selectAll: { keys: "ctrl+a", run: selectAllOnCurrentPage },
  // The page's copy event follows.
  copy: { keys: "ctrl+c", run: copyUnlessText, keepsDefault: true },
  copyPicture: { keys: "ctrl+shift+c", ...read(() => void copySelectionAsPng()) },
  duplicate: { keys: "ctrl+d", run: duplicateSelectedObject },
  lock: { keys: "ctrl+shift+l", run: () => toggleLockSelection() },
  forward: { keys: "ctrl+]", also: "ctrl+}", run: () => reorderSelection("forward") },
  backward: { keys: "ctrl+[", also: "ctrl+{", run: () => reorderSelection("backward") },
  toFront: { keys: "ctrl+shift+]", also: "ctrl+shift+}", run: () => reorderSelection("front") },
  toBack: { keys: "ctrl+shift+[", also: "ctrl+shift+{", run: () => reorderSelection("back") },

  zoomIn: { keys: "ctrl++", also: "ctrl+= ctrl+shift+= ctrl+shift++", ...read(zoomIn) },
  zoomOut: { keys: "ctrl+-", also: "ctrl+_ ctrl+shift+- ctrl+shift+_", ...read(zoomOut) },
  zoomReset: { keys: "ctrl+0", ...read(resetZoom) },
  theme: { keys: "alt+shift+d", ...read(() => TavTheme.toggle()) },
  themeOfEditors: { keys: "shift+d", run: () => TavTheme.toggle() },
  focusMode: { keys: "alt+f", ...read(() => setFocusMode(!state.focusMode)) },

  figurePlane: { keys: "shift+2", ...click("btnSideFig2D") },
  figureSpace: { keys: "f shift+3", ...click("btnSideFig3D") },
  axesPlane: { keys: "shift+x", ...click("btnSideOxy") },
  axesSpace: { keys: "x", ...click("btnSideOxyz") },
  problem: { keys: "w", ...click("btnSideProblemFig") },
  graph: { keys: "y", ...click("btnOpenGraphModal") },
  table: { keys: "u", ...click("btnOpenTable") },
  calculator: { keys: "q", ...click("btnOpenCalc") },
  stickers: { keys: "shift+s", ...click("btnStickers") },
  picture: { keys: "i", ...click("btnImportImg") },
  addPage: { keys: "shift+n", ...click("btnAddPage") },
  ruler: { keys: "r", run: toggleRuler, control: "btnToggleRuler" },
  protractor: { keys: "d", run: toggleProtractor, control: "btnToggleProtractor" },
} satisfies Record<string, Shortcut>;

export const SHORTCUTS: readonly Shortcut[] = Object.values(COMMANDS);

const BY_KEY: ReadonlyMap<string, Shortcut> = new Map(
  SHORTCUTS.flatMap((shortcut) =>
    `${shortcut.keys} ${shortcut.also ?? ""}`
      .trim()
      .split(" ")
      .map((key) => [key, shortcut] as const),
  ),
);

export function findShortcut(event: KeyboardEvent, modifier: Modifier): Shortcut | undefined {
  const held = modifier === "none" ? "" : `${modifier}+`;
  const shift = event.shiftKey && modifier !== "shift" ? "shift+" : "";
  for (const name of keyNames(event)) {
    const shortcut = BY_KEY.get(held + shift + name);
    if (shortcut) return shortcut;
  }
  return undefined;
}

/** "ctrl+shift+c" as it stands on the keyboard: "Ctrl+Shift+C" */
export const shownKey = (key: string): string =>
  key.replace(/(?:^|\+)[a-z]/g, (start) => start.toUpperCase());

/** The keys of a command between backticks, as the sheet writes them: "`1` hoặc `B`" */
export const keysOf = (command: keyof typeof COMMANDS): string =>
  COMMANDS[command].keys
    .split(" ")
    .map((key) => `\`${shownKey(key)}\``)
    .join(" hoặc ");
