/** What every key listener asks first and does last. */

/** An input method is composing a character with this key: it is nobody else's. */
export const isComposing = (event: KeyboardEvent): boolean => event.isComposing || event.keyCode === 229;

/** Keeps a key from other listeners and from the browser. */
export function consumeKey(event: KeyboardEvent): void {
  event.preventDefault();
  event.stopPropagation();
}
