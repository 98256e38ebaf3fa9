/** What a press or a drag does beside its own work: it closes menus, or keeps the next tap from counting. */

/**
 * For a dialog: a press on the dimmed area around it. The press must begin and end there:
 * marking a text and letting go outside its field is none.
 */
export function onPressOutside(layer: HTMLElement, close: () => void): void {
  let began = false;
  layer.onpointerdown = ({ target }) => {
    began = target === layer;
  };
  layer.onclick = ({ target }) => {
    if (began && target === layer) close();
  };
}

/** For a menu: a press on anything but itself and its opener, which `own` selects. The press still does its work. */
export function onPressElsewhere(own: string, close: () => void): void {
  const onPress = ({ target }: Event): void => {
    if (!(target instanceof Element && target.closest(own))) close();
  };
  document.addEventListener("pointerdown", onPress, { capture: true });
}

/** What the release of the current press would do is left out; the next press counts again, and so does a click by the program. */
export function swallowRelease(): void {
  const next = new AbortController();
  const options = { capture: true, signal: next.signal };
  const swallow = (event: Event): void => {
    if (!event.isTrusted) return;
    event.preventDefault();
    event.stopPropagation();
  };
  for (const release of ["click", "dblclick", "contextmenu"])
    document.addEventListener(release, swallow, options);
  for (const press of ["pointerdown", "keydown"])
    document.addEventListener(press, () => next.abort(), options);
}
