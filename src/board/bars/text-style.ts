/**
 * Font, weight, slant and size of typed text. A change goes to the selected text, else to
 * the settings for new text; a text that is being typed takes it too.
 */
import { byId, el, setPressed } from "../../common/el";
import { clamp } from "../../common/number";
import { writeText } from "../../common/storage";
import { preloadTextFont, TEXT_FONTS } from "../core/fonts";
import type { BoardObject, TextObject } from "../core/model";
import { keepLinesOnPaper } from "../core/page-edits";
import { settingsChanged, state } from "../core/state";
import { selectedObject } from "../selection/selected";
import { editObjects, toolColorChosen } from "../selection/style-edits";
import { dressTextBox, focusTextBox, openText, styleInUse, type TextStyle } from "../text/text-box";
import { setTextSection } from "./bottom-bar";

const DEFAULT_SIZE = 20;
const MIN_SIZE = 12;
const MAX_SIZE = 64;
const SIZE_STEP = 2;

type Face = Required<Pick<TextObject, "font" | "bold" | "italic">>;

export function selectedText(): TextObject | null {
  const object = selectedObject();
  return object?.type === "text" ? object : null;
}

const setFaceOfNewText = ({ font, bold, italic }: Partial<Face>): void => {
  if (font !== undefined) {
    state.textFont = font;
    writeText("zvTextFont", font);
  }
  if (bold !== undefined) state.textBold = bold;
  if (italic !== undefined) state.textItalic = italic;
};

const restyle = (text: TextObject, change: TextStyle): void =>
  editObjects([text], () => keepLinesOnPaper(Object.assign(text, change)));

/** The open box and the bar show the new style. */
function showStyle(): void {
  dressTextBox();
  settingsChanged.send();
  focusTextBox();
}

function setTextStyle<K extends keyof Face>(key: K, value: Face[K]): void {
  const change: Partial<Face> = { [key]: value };
  const text = selectedText();
  if (text) restyle(text, change);
  else setFaceOfNewText(change);
  Object.assign(openText()?.style ?? {}, change);
  showStyle();
}

/** A size that scaling has taken out of the usual range is no reason to jump back into it. */
export const steppedSize = (size: number, delta: number): number =>
  clamp(Math.round(size + delta), Math.min(MIN_SIZE, size), Math.max(MAX_SIZE, size));

export function stepTextSize(delta: number): void {
  const text = selectedText();
  if (text) {
    restyle(text, { fontSize: steppedSize(text.fontSize || DEFAULT_SIZE, delta) });
    settingsChanged.send();
    return;
  }
  const style = openText()?.style;
  const fontSize = steppedSize(style?.fontSize || state.textSize, delta);
  state.textSize = clamp(fontSize, MIN_SIZE, MAX_SIZE);
  writeText("zvTextSize", String(state.textSize));
  if (style) style.fontSize = fontSize;
  showStyle();
}

function syncTextFields(object: BoardObject | null): void {
  const style: TextStyle = object?.type === "text" ? object : styleInUse();
  // Like the page, the list shows an unknown font as the first one.
  const font = TEXT_FONTS.find(({ id }) => id === style.font)?.id ?? "times";
  preloadTextFont(font);
  byId<HTMLSelectElement>("textFontSelect").value = font;
  for (const [id, on] of [
    ["btnTextBold", style.bold],
    ["btnTextItalic", style.italic],
  ] as const) {
    setPressed(byId(id), on === true);
  }
  byId("textSizeVal").textContent = String(Math.round(style.fontSize || state.textSize));
}

/** Text that is being typed takes a colour from the bar at once. */
function colorOpenText(color: string): void {
  const typed = openText();
  if (!typed) return;
  typed.style = { ...styleInUse(), color };
  dressTextBox();
  if (document.activeElement?.id !== "customColorPicker") focusTextBox();
}

function wireFontList(): void {
  const list = byId<HTMLSelectElement>("textFontSelect");
  list.append(
    ...TEXT_FONTS.map(({ id, label, families }) =>
      el("option", { value: id, style: { fontFamily: families } }, label),
    ),
  );
  const leave = () => {
    list.blur();
    focusTextBox();
  };
  list.addEventListener("change", () => {
    setTextStyle("font", list.value);
    leave();
  });
  list.addEventListener("keydown", (event) => {
    if (event.key !== "Escape") return;
    event.stopPropagation();
    leave();
  });
}

const flip = (key: "bold" | "italic") => () => setTextStyle(key, !(selectedText() ?? styleInUse())[key]);

export function startTextStyle(): void {
  wireFontList();
  for (const [id, press] of [
    ["btnTextBold", flip("bold")],
    ["btnTextItalic", flip("italic")],
    ["btnTextSizeDec", () => stepTextSize(-SIZE_STEP)],
    ["btnTextSizeInc", () => stepTextSize(SIZE_STEP)],
  ] as const) {
    const button = byId(id);
    button.addEventListener("click", press);
    // An open text box keeps the focus.
    for (const event of ["pointerdown", "mousedown"] as const) {
      button.addEventListener(event, (down) => down.preventDefault());
    }
  }
  toolColorChosen.connect(colorOpenText);
  setTextSection({
    refocus: focusTextBox,
    open: () => (openText() && !openText()?.cell ? { color: openText()?.style?.color } : null),
    fill: syncTextFields,
  });
}
