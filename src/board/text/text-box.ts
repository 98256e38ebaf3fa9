/**
 * The floating box in which all text is typed: what it is open for, how it looks and where
 * it stands. It keeps clear of the bars and of an on-screen keyboard, so it may stand away
 * from the place where the text will lie.
 */
import { byId } from "../../common/el";
import { clamp } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { normVN, preloadTextFont, TEXT_FONTS, TEXT_LINE_HEIGHT, textFontCss } from "../core/fonts";
import { getCanvasRect } from "../core/layout-metrics";
import type { TextObject } from "../core/model";
import { pageIdxAtY, pageScale } from "../core/pages";
import { settingsChanged, state } from "../core/state";
import { isDarkPaper, resolveInkColor } from "../core/style";
import { dropInField, roomForText } from "../core/text-layout";
import "./text-box.css";

/** How a text is written; what is missing comes from the text settings. */
export type TextStyle = Partial<Pick<TextObject, "font" | "bold" | "italic" | "fontSize" | "color" | "trot">>;

export interface TableCell {
  id: string;
  r: number;
  c: number;
}

interface OpenText {
  /** Top left corner of the text, in the world. */
  pos: Vec2;
  /** Where the box wants to stand in the window. */
  anchor: Vec2;
  /** The style of a text that is edited again, or changes made while typing. */
  style: TextStyle | null;
  cell: TableCell | null;
}

/** Of the box, in px; see text-box.css. */
const PADDING = { x: 12, y: 8 };
const BORDER = 1.5;

const DEFAULT_FLOAT_PLACEHOLDER = "Nhập lời giải / công thức... (Ctrl+Enter hoặc bấm ra ngoài để lưu)";
const CELL_PLACEHOLDER = "Gõ nội dung ô (Enter / Tab: sang ô kế tiếp, Esc: huỷ)";

let open: OpenText | null = null;
let focusFrame = 0;

export const textBox = (): HTMLTextAreaElement => byId<HTMLTextAreaElement>("floatingTextInput");

/** What is being typed, or null while the box is closed. */
export const openText = (): OpenText | null => open;

/** The style of what is typed next. */
export const styleInUse = (): TextStyle =>
  open?.style ?? {
    font: state.textFont,
    bold: state.textBold,
    italic: state.textItalic,
    fontSize: state.textSize,
    color: state.color,
  };

export function showTextBox(text: OpenText, value: string): void {
  cancelAnimationFrame(focusFrame);
  open = text;
  const box = textBox();
  box.placeholder = text.cell ? CELL_PLACEHOLDER : DEFAULT_FLOAT_PLACEHOLDER;
  box.style.display = "block";
  box.value = normVN(value);
  dressTextBox();
  settingsChanged.send();
  repositionFloatingInput();
  focusTextBox();
  // The press that opened the box may still take the focus away.
  focusFrame = requestAnimationFrame(() => {
    repositionFloatingInput();
    if (!document.hasFocus() || document.activeElement !== box) focusTextBox();
  });
}

export function hideTextBox(): void {
  cancelAnimationFrame(focusFrame);
  open = null;
  const box = textBox();
  box.blur();
  box.value = "";
  Object.assign(box.style, { display: "none", width: "", height: "" });
  box.placeholder = DEFAULT_FLOAT_PLACEHOLDER;
  settingsChanged.send();
}

export function focusTextBox(): void {
  if (!open) return;
  window.focus();
  textBox().focus({ preventScroll: true });
}

const MIN_FONT_PX = 13;
const MAX_FONT_PX = 48;

/** The size of what is typed, on the page and in the window. */
function fontSizes({ pos }: OpenText): { onPage: number; px: number } {
  const { fontSize: onPage = state.textSize } = styleInUse();
  const shown = onPage * state.zoom * pageScale(Math.max(0, pageIdxAtY(pos.y)));
  return { onPage, px: clamp(Math.round(shown), MIN_FONT_PX, MAX_FONT_PX) };
}

/** Shows the text as it will be drawn, as far as a text field can. */
export function dressTextBox(): void {
  if (!open) return;
  const { font = "", bold, italic, color = state.color } = styleInUse();
  preloadTextFont(font);
  const box = textBox();
  box.classList.toggle("on-dark-paper", isDarkPaper());
  Object.assign(box.style, {
    color: resolveInkColor(color),
    fontFamily: (TEXT_FONTS.find(({ id }) => id === font) ?? TEXT_FONTS[0])?.families,
    fontWeight: bold ? "700" : "400",
    fontStyle: italic ? "italic" : "normal",
    fontSize: `${fontSizes(open).px}px`,
  });
}

/** The part of the window that no on-screen keyboard covers. */
function visibleArea(): { left: number; top: number; right: number; bottom: number } {
  const {
    offsetLeft: left,
    offsetTop: top,
    width,
    height,
  } = window.visualViewport ?? {
    offsetLeft: 0,
    offsetTop: 0,
    width: window.innerWidth,
    height: window.innerHeight,
  };
  return { left, top, right: left + width, bottom: top + height };
}

const SIDE_BAR = 60;
const TOP_BAR = 48;
/** Those that stand at the foot of the window, each in its own layout. */
const FOOT_BARS = "#bottomBar, #focusBar, #projBar.show, #mDock";

/** Where the box may stand: the visible area without the bars. */
function freeArea(): ReturnType<typeof visibleArea> {
  const area = visibleArea();
  const { focusMode } = state;
  const boardLeft = getCanvasRect().left;
  const hasSideBar = boardLeft > 0 && !focusMode && !document.body.classList.contains("is-phone");
  const topBar = document.querySelector(".topbar")?.getBoundingClientRect().bottom || TOP_BAR;
  const bars = [...document.querySelectorAll(FOOT_BARS)]
    .map((bar) => bar.getBoundingClientRect())
    .filter(({ height }) => height > 0);
  return {
    left: Math.max(area.left + 10, hasSideBar ? Math.max(SIDE_BAR, boardLeft + 8) : 0),
    top: Math.max(area.top + 8, focusMode ? area.top + 12 : topBar + 8),
    right: area.right - 10,
    bottom: Math.min(
      area.bottom - 14,
      ...bars.map(({ height, top }) => Math.min(area.bottom - height - 14, top - 8)),
    ),
  };
}

export function repositionFloatingInput(): void {
  if (!open) return;
  const box = textBox();
  const area = visibleArea();
  const { onPage, px } = fontSizes(open);
  const drop = dropInField(textFontCss(styleInUse(), px), TEXT_LINE_HEIGHT * px);
  const rim = { x: box.offsetWidth - box.clientWidth + 2 * PADDING.x, y: PADDING.y + BORDER + drop };
  // Lines break where they will on the page.
  const room = open.cell
    ? Number.POSITIVE_INFINITY
    : (roomForText({ ...open.pos, trot: open.style?.trot }) * px) / onPage;
  const maxWidth = Math.max(180, Math.min(area.right - area.left - 24, Math.ceil(room) + rim.x));
  box.style.maxWidth = `${maxWidth}px`;
  const free = freeArea();
  // The line that is being typed is the last one, and must not run under a bar.
  box.style.maxHeight = `min(50dvh, ${Math.round(free.bottom - free.top)}px)`;
  // Where the page leaves it little room it is still as wide as its style sheet asks.
  const width = box.offsetWidth || 220;
  const height = box.offsetHeight || 72;
  const place = (wish: number, first: number, last: number) =>
    `${Math.round(clamp(wish, first, Math.max(first, last)))}px`;
  // The letters stand where they will stand on the page.
  box.style.left = place(open.anchor.x - PADDING.x - BORDER, free.left, free.right - width);
  box.style.top = place(open.anchor.y - rim.y, free.top, free.bottom - height);
}
