/** Drawing a rectangle on a sheet of the split pane, to cut it out. */
import { el } from "../../common/el";
import { clamp } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import type { PagePart } from "./split-document";

/** A smaller rectangle was no rectangle, in CSS pixels. */
const LEAST = 14;
const LEAST_SHEET = 10;

/** Follows the pointer from its press on. The part of the sheet, or null when there is none. */
export function drawSnip(press: PointerEvent, sheet: HTMLElement): Promise<PagePart | null> {
  const { pointerId } = press;
  /** The place on the sheet, which may be scrolled meanwhile. */
  const placeOf = ({ clientX, clientY }: PointerEvent): Vec2 => {
    const { left, top, width, height } = sheet.getBoundingClientRect();
    return { x: clamp(clientX - left, 0, width), y: clamp(clientY - top, 0, height) };
  };
  const start = placeOf(press);
  const box = el("div", { class: "sp-box" });
  sheet.append(box);
  sheet.setPointerCapture(pointerId);

  const boxTo = (end: Vec2): { x: number; y: number; w: number; h: number } => {
    const [x, y] = [Math.min(start.x, end.x), Math.min(start.y, end.y)];
    const [w, h] = [Math.abs(end.x - start.x), Math.abs(end.y - start.y)];
    Object.assign(box.style, { left: `${x}px`, top: `${y}px`, width: `${w}px`, height: `${h}px` });
    return { x, y, w, h };
  };

  return new Promise((resolve) => {
    const listeners = new AbortController();
    const listen = (
      type: "pointermove" | "pointerup" | "pointercancel" | "lostpointercapture",
      run: (event: PointerEvent) => void,
    ): void =>
      sheet.addEventListener(type, (event) => event.pointerId === pointerId && run(event), {
        signal: listeners.signal,
      });
    const end = (part: PagePart | null): void => {
      listeners.abort();
      box.remove();
      resolve(part);
    };
    listen("pointermove", (event) => void boxTo(placeOf(event)));
    listen("pointerup", (event) => {
      const { x, y, w, h } = boxTo(placeOf(event));
      const { width, height } = sheet.getBoundingClientRect();
      const isDrawn = Math.min(w, h) >= LEAST && Math.min(width, height) >= LEAST_SHEET;
      end(isDrawn ? { x: x / width, y: y / height, w: w / width, h: h / height } : null);
    });
    listen("pointercancel", () => end(null));
    listen("lostpointercapture", () => end(null));
  });
}
