/**
 * Typed text is kept in composed form (NFC) while it is being typed. The word at the caret
 * is left alone: input methods rewrite it with backspaces and count its characters.
 */

/** A text field's text with its selection. */
interface FieldText {
  value: string;
  start: number;
  end: number;
}

/** Everything up to the last sign that ends a word. */
const FINISHED_WORDS = /^[\s\S]*[\s.,;:!?()[\]{}"'/\\\-+=*<>~|]/;

const nfc = (text: string): string => text.normalize("NFC");

/** The whole text composed, the caret between the same letters; null when nothing changes. */
export function composeAll({ value, start, end }: FieldText): FieldText | null {
  const composed = nfc(value);
  if (composed === value) return null;
  return { value: composed, start: nfc(value.slice(0, start)).length, end: nfc(value.slice(0, end)).length };
}

/** The words before the one at the caret composed; null when nothing changes. */
export function composeFinishedWords({ value, start, end }: FieldText): FieldText | null {
  const head = start === end ? FINISHED_WORDS.exec(value.slice(0, start))?.[0] : undefined;
  if (head === undefined || nfc(head) === head) return null;
  const caret = start + nfc(head).length - head.length;
  return { value: nfc(head) + value.slice(head.length), start: caret, end: caret };
}

type TextField = HTMLTextAreaElement | HTMLInputElement;

function normalizeInputNFC(field: TextField, prefixOnly = false): void {
  const typed = { value: field.value, start: field.selectionStart ?? 0, end: field.selectionEnd ?? 0 };
  const composed = prefixOnly ? composeFinishedWords(typed) : composeAll(typed);
  if (!composed) return;
  field.value = composed.value;
  field.setSelectionRange(composed.start, composed.end);
}

/** Input that brings whole words at once. */
const BRINGS_WORDS = /^insert(FromPaste|FromDrop|ReplacementText)/;

export function keepComposed(field: TextField): void {
  field.addEventListener("compositionend", () => normalizeInputNFC(field));
  field.addEventListener("blur", () => normalizeInputNFC(field));
  field.addEventListener("input", (event) => {
    const { inputType = "", isComposing = false } = event instanceof InputEvent ? event : {};
    if (BRINGS_WORDS.test(inputType)) normalizeInputNFC(field);
    else if (!isComposing) normalizeInputNFC(field, true);
  });
}
