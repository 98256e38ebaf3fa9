/**
 * Panels that float over the page and are moved by their header.
 *
 *   dragByHandle(panel, header, { minTop: 48, onStart: () => panel.focus() });
 *
 * A panel is `position: fixed`. The stylesheet places it by its right edge;
 * `anchorTopLeft` turns that into left and top at the first move or zoom, so
 * that the panel stays where it is on the screen, scaled or not.
 */
import { followPointer } from "../../common/drags";
import { clamp } from "../../common/number";

/** What of a panel always stays above the lower edge of the window, in pixels. */
const BOTTOM_MARGIN = 60;

interface DragOptions {
  /** The panel's top never goes above this line. */
  minTop?: number;
  /** Runs at the press, before the panel is anchored. */
  onStart?: () => void;
}

export function dragByHandle(panel: HTMLElement, handle: HTMLElement, options: DragOptions = {}): void {
  const { minTop = 0, onStart } = options;
  handle.style.touchAction = "none";
  handle.addEventListener("pointerdown", (down) => {
    if (down.target instanceof Element && down.target.closest("button")) return;
    onStart?.();
    anchorTopLeft(panel);
    const box = panel.getBoundingClientRect();
    const grip = { x: down.clientX - box.left, y: down.clientY - box.top };
    followPointer(down, (move) => place(panel, move.clientX - grip.x, move.clientY - grip.y, minTop));
  });
  // The window may become smaller, or a phone be turned, while the panel is shown or before it is shown again.
  const keepInWindow = (): void => {
    if (!isAnchored(panel) || panel.offsetWidth === 0) return;
    const { left, top } = panel.getBoundingClientRect();
    place(panel, left, top, minTop);
  };
  window.addEventListener("resize", keepInWindow);
  new ResizeObserver(keepInWindow).observe(panel);
}

/** As near to a place as the window allows. */
function place(panel: HTMLElement, left: number, top: number, minTop: number): void {
  const maxLeft = Math.max(0, window.innerWidth - panel.getBoundingClientRect().width);
  const maxTop = Math.max(minTop, window.innerHeight - BOTTOM_MARGIN);
  panel.style.left = `${clamp(left, 0, maxLeft)}px`;
  panel.style.top = `${clamp(top, minTop, maxTop)}px`;
}

/** The panel was moved or zoomed, and no longer stands where the stylesheet puts it. */
export const isAnchored = (panel: HTMLElement): boolean => panel.style.right === "auto";

/** Places a panel by its left and top edge where it stands now. Later calls change nothing. */
export function anchorTopLeft(panel: HTMLElement): void {
  if (isAnchored(panel)) return;
  const box = panel.getBoundingClientRect();
  Object.assign(panel.style, {
    left: `${box.left}px`,
    top: `${box.top}px`,
    right: "auto",
    bottom: "auto",
    transformOrigin: "top left",
  });
}
