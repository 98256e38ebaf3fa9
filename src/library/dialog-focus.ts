/** Tab goes round within the dialog in front, and never to the controls that it covers. */

const CONTROLS = "a[href], button, input, select, textarea, [tabindex]";

/** A dialog covers the window with its scrim, so the one in front is what its middle shows. */
const frontDialog = (): Element | null | undefined =>
  document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest('[aria-modal="true"]');

const isStop = (control: HTMLElement): boolean =>
  control.tabIndex >= 0 &&
  !control.matches(":disabled") &&
  control.checkVisibility({ visibilityProperty: true });

function onTab(event: KeyboardEvent): void {
  if (event.key !== "Tab") return;
  const dialog = frontDialog();
  if (!dialog) return;
  const stops = [...dialog.querySelectorAll<HTMLElement>(CONTROLS)].filter(isStop);
  const [first, last] = event.shiftKey ? [stops.at(-1), stops[0]] : [stops[0], stops.at(-1)];
  const { activeElement } = document;
  const isInside = activeElement !== dialog && dialog.contains(activeElement);
  if (isInside && activeElement !== last) return;
  event.preventDefault();
  first?.focus();
}

export const startDialogFocus = (): void => window.addEventListener("keydown", onTab, { capture: true });
