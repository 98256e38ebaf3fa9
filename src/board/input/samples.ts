/** Pointer events as samples with world points. */
import type { Vec2 } from "../../common/vec2";
import { fromDisplay, fromDisplayOf } from "../core/pages";
import { session } from "../core/state";
import { screenToDisplay } from "../core/view";
import type { PointerSample } from "./stroke-capture";

export const isStylus = (event: PointerEvent): boolean => event.pointerType === "pen";

/** Time of the event, on the clock of `performance.now`. */
export const timeOf = (event: Event): number => event.timeStamp || performance.now();

/** A move at the full rate of the device; browsers merge several samples into one event. */
export function coalesced(event: PointerEvent): PointerEvent[] {
  const samples = event.getCoalescedEvents?.() ?? [];
  return samples.length ? samples : [event];
}

export const displayOf = (event: PointerEvent): Vec2 => screenToDisplay(event.clientX, event.clientY);

/** What is being drawn on one page keeps that page's turn when the pointer slips onto the next. */
export function worldOf(event: PointerEvent): Vec2 {
  const gesture = session.interaction;
  const shown = displayOf(event);
  return gesture && "page" in gesture ? fromDisplayOf(gesture.page.i, shown) : fromDisplay(shown);
}

export function sampleOf(event: PointerEvent): PointerSample {
  const { pressure, tiltX, tiltY } = event;
  return { ...worldOf(event), stylus: isStylus(event), pressure, tiltX, tiltY, time: timeOf(event) };
}

/** Where the browser expects the pointer to be soon. */
export function predictedOf(event: PointerEvent): Vec2[] {
  try {
    return event.getPredictedEvents?.().map(worldOf) ?? [];
  } catch {
    return [];
  }
}
