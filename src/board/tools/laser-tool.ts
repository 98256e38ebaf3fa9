/** The laser pointer: it leaves light, not ink. */
import { requestOverlayRender } from "../core/changes";
import type { LaserTrail } from "../core/gesture";
import { state } from "../core/state";
import { defineGesture, defineTool, openGesture } from "../input/interaction";
import { coalesced, worldOf } from "../input/samples";

defineTool("laser", ({ event, world }) => {
  const trail: LaserTrail = {
    drawing: true,
    color: state.laserColor,
    size: state.laserSize,
    points: [{ ...world, time: performance.now() }],
  };
  // The list and the gesture hold the same object, so points added during the move appear in the
  // state's trail at once.
  state.laserTrails.push(trail);
  openGesture(event, { mode: "laser", trail });
  requestOverlayRender();
});

const letGo = (trail: LaserTrail): void => {
  trail.drawing = false;
};

defineGesture("laser", {
  move({ trail }, event) {
    const time = performance.now();
    // The samples of one event share one time, read once before the loop.
    for (const sample of coalesced(event)) trail.points.push({ ...worldOf(sample), time });
    requestOverlayRender();
  },
  release({ trail }) {
    letGo(trail);
    // False, because no object joined the notebook.
    return false;
  },
  // A broken-off gesture must end the trail too, or it would stay marked as being drawn.
  abandon: ({ trail }) => letGo(trail),
});
