/** The fonts of typed text. What a text is measured with is what it is drawn with. */
import { requestViewRender } from "./changes";
import type { TextObject } from "./model";

interface TextFont {
  id: string;
  label: string;
  /** First available wins. */
  families: string;
}

/** Not every system has the letters of Vietnamese in the face that it takes for this one. */
export const TIMES = '"Times New Roman", Times, "STIX Two Text", serif';

const font = (id: string, label: string, families: string): TextFont => ({ id, label, families });

export const TEXT_FONTS: readonly TextFont[] = [
  font("times", "Times New Roman", TIMES),
  font("arial", "Arial", "Arial, Helvetica, sans-serif"),
  font("nunito", "Nunito", "Nunito, Arial, sans-serif"),
  font("lora", "Lora", 'Lora, "Times New Roman", serif'),
  font("comfortaa", "Comfortaa", "Comfortaa, Arial, sans-serif"),
  font("patrick", "Patrick Hand (viết tay)", '"Patrick Hand", Nunito, Arial, sans-serif'),
  font("itim", "Itim (viết tay)", "Itim, Nunito, Arial, sans-serif"),
  font("dancing", "Dancing Script (chữ nghiêng)", '"Dancing Script", Lora, "Times New Roman", serif'),
  font("pacifico", "Pacifico (tiêu đề)", "Pacifico, Nunito, Arial, sans-serif"),
  font("mono", "Roboto Mono (đều)", '"Roboto Mono", "Courier New", monospace'),
];

const SYSTEM_FONTS = new Set(["times", "arial"]);

/** Every font load asks for the letters of Vietnamese. */
export const VN_FONT_SAMPLE = "AaâăđêôơưấềộĐ";

/** Grows when a font has arrived: whatever was measured before is stale. */
export let fontLoadGen = 0;

const fontLoaded = new Set<string>();

/** Loads the font descriptions once; the board is drawn again when they are there. */
function loadFonts(key: string, descriptions: string[]): void {
  const faces = typeof document === "undefined" ? undefined : document.fonts;
  if (!faces || fontLoaded.has(key)) return;
  fontLoaded.add(key);
  Promise.all(descriptions.map((description) => faces.load(description, VN_FONT_SAMPLE))).then(
    () => {
      fontLoadGen++;
      requestViewRender();
    },
    () => {}, // the text stays in its fallback face
  );
}

/** Starts loading a font ahead of its use. */
export function preloadTextFont(id: string): void {
  const row = TEXT_FONTS.find((candidate) => candidate.id === id);
  if (!row || SYSTEM_FONTS.has(id)) return;
  loadFonts(`fam:${id}`, [`400 20px ${row.families}`, `700 20px ${row.families}`]);
}

/** From one line of a text to the next, in font sizes. */
export const TEXT_LINE_HEIGHT = 1.42;

/** The font description of a text at a size in pixels. */
export function textFontCss(text: Pick<TextObject, "font" | "bold" | "italic">, size: number): string {
  const id = text.font || "times";
  preloadTextFont(id);
  const { families } = TEXT_FONTS.find((row) => row.id === id) ?? (TEXT_FONTS[0] as TextFont);
  const css = `${text.italic ? "italic " : ""}${text.bold ? 700 : 400} ${size}px ${families}`;
  requestFont(css);
  return css;
}

/** Makes sure that a font is there for the next frame, if not for this one. */
export const requestFont = (css: string): void => loadFonts(css, [css]);

/** Text in composed form, so that both ways to write an accent look and measure the same. */
export const normVN = (value: unknown): string => (value == null ? "" : String(value).normalize("NFC"));
