/**
 * What the board draws over a selected object: its frame and handles. And the badges of
 * locked objects, and the ring where a point will snap. Only the interface shows them,
 * never an export or a thumbnail.
 */
import { setOverlayPainter } from "./frame";
import { getControlHandlesForSelected, isHeldByEnds, type SelectionHandles } from "./handles";
import {
  deviceScale,
  drawDeleteButton,
  drawDisc,
  drawTurnSign,
  inPixelsAt,
  lineBlue,
  MARK_BLUE,
  MARK_FACE,
  standUp,
} from "./marks";
import type { BoardObject, MagneticSnap, ObjectBounds } from "./model";
import { getLockBadgePos, getObjectBounds } from "./object-geometry";
import { toDisplay } from "./pages";
import { onPageOf } from "./scene";
import { state } from "./state";
import { drawTableGuides } from "./tables";
import { drawUpright } from "./upright";

type Surface = CanvasRenderingContext2D;

/**
 * The middle of the height is also what assigns an object to its page in pageOfObj, so the
 * painters below pass it to onPageOf to get the page the object belongs to.
 */
const middleY = ({ y, h }: ObjectBounds): number => y + h / 2;

/**
 * All handles are computed once and painted in a fixed order, so the later ones cover the earlier:
 * table guides lie lowest and the vertex discs on top. Without a box nothing is drawn at all.
 */
function drawSelectionOverlay(ctx: Surface, object: BoardObject): void {
  const handles = getControlHandlesForSelected(object);
  const { box, del, corners, rotate2D, orbit3D, vertices } = handles;
  if (!box) return;
  if (object.type === "table") drawUpright(ctx, object, drawTableGuides);
  // An object held by its ends gets no frame, but whatever handles it has are still drawn.
  if (!isHeldByEnds(object)) drawFrame(ctx, box);
  if (del) drawDeleteButton(ctx, del);
  for (const corner of corners) drawCorner(ctx, corner);
  if (rotate2D) drawLever(ctx, handles);
  if (orbit3D) drawOrbitButton(ctx, orbit3D);
  for (const vertex of vertices) {
    inPixelsAt(ctx, vertex, () => drawDisc(ctx, 0, 0, 6, { fill: "#38bdf8", stroke: "#ffffff", width: 2 }));
  }
}

function drawFrame(ctx: Surface, box: ObjectBounds): void {
  inPixelsAt(ctx, box, () => {
    ctx.strokeStyle = `rgba(${lineBlue()}, 0.65)`;
    ctx.lineWidth = 1.4;
    ctx.setLineDash([5, 4]);
    // Inside inPixelsAt the origin is the box's corner and lengths are screen pixels, so world
    // sizes must be multiplied by the zoom: a box 100 wide at zoom 2 gets a frame of 200. Line
    // width and dashes keep their size at any zoom.
    ctx.strokeRect(0, 0, box.w * state.zoom, box.h * state.zoom);
  });
}

function drawCorner(ctx: Surface, at: { x: number; y: number }): void {
  inPixelsAt(ctx, at, () => {
    ctx.fillStyle = "#ffffff";
    ctx.strokeStyle = MARK_BLUE;
    ctx.lineWidth = 1.6;
    ctx.fillRect(-4.2, -4.2, 8.4, 8.4);
    ctx.strokeRect(-4.2, -4.2, 8.4, 8.4);
  });
}

function drawLever(ctx: Surface, { box, rotate2D }: SelectionHandles): void {
  if (!box || !rotate2D) return;
  inPixelsAt(ctx, rotate2D, () => {
    ctx.strokeStyle = `rgb(${lineBlue()})`;
    ctx.lineWidth = 1.5;
    ctx.beginPath();
    ctx.moveTo(0, 0);
    // The line runs from the handle to the height of the box's top edge. A handle 30 units above
    // it at zoom 2 gives 60 pixels downwards. It is stroked before the disc, which hides its
    // start.
    ctx.lineTo(0, (box.y - rotate2D.y) * state.zoom);
    ctx.stroke();
    drawDisc(ctx, 0, 0, 9.5, { fill: "#ffffff", stroke: MARK_BLUE, width: 1.6 });
    drawTurnSign(ctx, 0, 0, 4, MARK_BLUE);
  });
}

function drawOrbitButton(ctx: Surface, at: { x: number; y: number }): void {
  inPixelsAt(ctx, at, () => {
    ctx.save();
    ctx.shadowColor = "rgba(234, 88, 12, 0.35)";
    // Canvas shadows ignore the current transform, so the blur is scaled by hand. The restore
    // below ends the shadow, or the letters and the turn sign would cast one too.
    ctx.shadowBlur = 8 * deviceScale(ctx);
    drawDisc(ctx, 0, 0, 15, { fill: "#f97316" });
    ctx.restore();
    standUp(ctx);
    ctx.fillStyle = "#ffffff";
    ctx.font = `700 9.5px ${MARK_FACE}`;
    ctx.textAlign = "center";
    ctx.textBaseline = "middle";
    ctx.fillText("3D", -5, 0.5);
    drawTurnSign(ctx, 6, 0, 3.4, "#ffffff");
  });
}

function drawLockBadges(ctx: Surface): void {
  if (state.tool !== "select") return;
  for (const object of state.objects) {
    // Each badge enters the page of its own object, since locked objects may lie on pages turned
    // differently.
    const bounds = object.locked ? getObjectBounds(object) : null;
    const at = bounds && getLockBadgePos(object);
    if (at) onPageOf(ctx, middleY(bounds), () => inPixelsAt(ctx, at, () => drawPadlock(ctx)));
  }
}

function drawPadlock(ctx: Surface): void {
  drawDisc(ctx, 0, 0, 10, { fill: "rgba(15, 23, 42, 0.82)", stroke: "#ffffff", width: 1.6 });
  ctx.strokeStyle = "#facc15";
  ctx.fillStyle = "#facc15";
  ctx.lineWidth = 1.5;
  ctx.beginPath();
  // Clockwise from PI to 0, with y pointing down, is the upper half of the circle: the bow of the
  // padlock.
  ctx.arc(0, -1.4, 2.7, Math.PI, 0);
  ctx.stroke();
  ctx.fillRect(-3.6, -1.2, 7.2, 5.2);
}

/** The ring where a point, a segment or an angle will stick, with the name of the place. */
function drawMagneticSnapIndicator(ctx: Surface, snap: MagneticSnap | null): void {
  if (!snap) return;
  inPixelsAt(ctx, snap, () => {
    drawDisc(ctx, 0, 0, 8, { fill: "rgba(245, 158, 11, 0.22)", stroke: "#f59e0b", width: 2 });
    if (!snap.hint) return;
    ctx.font = `600 11px ${MARK_FACE}`;
    ctx.textAlign = "left";
    ctx.textBaseline = "middle";
    ctx.fillStyle = "rgba(15, 23, 42, 0.88)";
    ctx.beginPath();
    // The font must be set before the text is measured. A hint 40 pixels wide gets a plate from 12
    // to 64 and is written from 18 to 58, which leaves 6 on either side.
    ctx.roundRect(12, -22, ctx.measureText(snap.hint).width + 12, 20, 6);
    ctx.fill();
    ctx.fillStyle = "#fde047";
    ctx.fillText(snap.hint, 18, -11.5);
  });
}

setOverlayPainter("selection", (ctx) => {
  // While a picture is being cropped the selection shows no handles.
  if (!state.selectedId || state.crop) return;
  const object = state.objects.find(({ id }) => id === state.selectedId);
  const bounds = getObjectBounds(object);
  if (object && bounds) onPageOf(ctx, middleY(bounds), () => drawSelectionOverlay(ctx, object));
});

setOverlayPainter("locks", drawLockBadges);

// The snap point is stored in world coordinates and no page is entered here, so toDisplay moves it
// to where its page is shown. It copies the other fields, so the hint survives.
setOverlayPainter("snap", (ctx) =>
  drawMagneticSnapIndicator(ctx, state.hoverSnap && toDisplay(state.hoverSnap)),
);
