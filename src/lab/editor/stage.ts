/** The canvas: the scene on squared paper, with the handles of the selected element. */
import { el } from "../../common/el";
import { clamp } from "../../common/number";
import { line, type Surface } from "../canvas";
import { CM, type Point } from "../model";
import { tightBounds } from "../picture";
import { handles } from "../registry";
import { drawScene } from "../scene";
import { type LabSession, MIN_ZOOM } from "./session";

const GRID = "#eef1f4";
const HANDLE = "#0284c7";
/** Pixels, at any zoom. */
const HANDLE_RADIUS = 7;
/** Pixels at the lower edge that the line with the hints covers. */
const STATUS_LINE = 44;

export interface Stage {
  canvas: HTMLCanvasElement;
  /** Where the pointer is in the scene. */
  toWorld(at: { clientX: number; clientY: number }): Point;
  /** Puts the origin in the middle at its natural size or, if that hides something, the whole scene. */
  resetView(): void;
}

export function buildStage(session: LabSession): Stage {
  const canvas = el("canvas", { class: "lab-canvas", attrs: { "aria-label": "Hình đang vẽ" } });
  let isAsked = false;
  const draw = (): void => {
    isAsked = false;
    const ratio = window.devicePixelRatio || 1;
    const { clientWidth: w, clientHeight: h } = canvas;
    const [width, height] = [Math.round(w * ratio), Math.round(h * ratio)];
    // Setting either size wipes a canvas and resets its state, even when the value is the same, so
    // it is done only on a difference. At a ratio of 1.5, 801 CSS pixels become 1202.
    if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height });
    const surface = canvas.getContext("2d");
    if (!surface || !w || !h) return;
    surface.setTransform(ratio, 0, 0, ratio, 0, 0);
    surface.fillStyle = "#ffffff";
    surface.fillRect(0, 0, w, h);
    const { x, y, k } = session.view;
    // These three steps put view.x, view.y in the middle of the canvas. With w = 800, k = 2 and
    // view.x = 100, a scene x of 150 lands at (150 - 100) * 2 + 400 = 500 pixels.
    surface.translate(w / 2, h / 2);
    surface.scale(k, k);
    surface.translate(-x, -y);
    // The two corners bound what is visible, in scene units; a width of 1 / k comes out as one CSS
    // pixel.
    drawGrid(surface, { x: x - w / 2 / k, y: y - h / 2 / k }, { x: x + w / 2 / k, y: y + h / 2 / k }, 1 / k);
    drawScene(surface, session.scene);
    drawHandles(surface, session);
  };
  // However many changes come within a frame, one drawing is asked for. draw clears the flag
  // first, so that even a return without drawing leaves the next change able to ask again.
  session.changed.connect(() => {
    if (!isAsked) requestAnimationFrame(draw);
    isAsked = true;
  });
  // At once: a canvas that has changed its size is empty until it is drawn.
  new ResizeObserver(draw).observe(canvas);
  document.fonts.addEventListener("loadingdone", () => session.changed.send());

  // Undoes the transform in draw, so both must change together: with the numbers there and left at
  // 0, clientX 500 gives 150 again.
  const toWorld: Stage["toWorld"] = ({ clientX, clientY }) => {
    const { left, top, width, height } = canvas.getBoundingClientRect();
    const { x, y, k } = session.view;
    return { x: (clientX - left - width / 2) / k + x, y: (clientY - top - height / 2) / k + y };
  };
  const resetView = (): void => {
    // The hints cover only the lower edge, but the view is centred, so the strip is taken off
    // twice.
    const [wide, high] = [canvas.clientWidth, canvas.clientHeight - 2 * STATUS_LINE];
    const { x, y, w, h } = tightBounds(session.scene);
    const isInView = Math.max(-x, x + w) <= wide / 2 && Math.max(-y, y + h) <= high / 2;
    // A scene 1600 wide in 800 pixels gets 0.5; a small one that lies off centre is moved, not
    // enlarged. Where the fit would need less than MIN_ZOOM, the edges stay outside.
    const k = clamp(Math.min(wide / w, high / h), MIN_ZOOM, 1);
    session.view = isInView ? { x: 0, y: 0, k: 1 } : { x: x + w / 2, y: y + h / 2, k };
    session.changed.send();
  };
  return { canvas, toWorld, resetView };
}

function drawGrid(surface: Surface, from: Point, to: Point, width: number): void {
  const first = (value: number): number => Math.floor(value / CM) * CM;
  surface.strokeStyle = GRID;
  surface.lineWidth = width;
  surface.beginPath();
  for (let x = first(from.x); x < to.x; x += CM) {
    surface.moveTo(x, from.y);
    surface.lineTo(x, to.y);
  }
  for (let y = first(from.y); y < to.y; y += CM) {
    surface.moveTo(from.x, y);
    surface.lineTo(to.x, y);
  }
  surface.stroke();
}

/**
 * Sizes are divided by k because the surface is already scaled: at k = 2 the radius is 3.5 units,
 * which is 7 pixels again.
 */
function drawHandles(surface: Surface, { selected, scene, view: { k } }: LabSession): void {
  if (!selected) return;
  surface.strokeStyle = HANDLE;
  for (const { get, stem } of handles(selected, scene)) {
    const at = get();
    if (stem) {
      surface.lineWidth = 1.2 / k;
      surface.setLineDash([4 / k, 3 / k]);
      line(surface, stem, at);
      // Otherwise the outline of the circle would be dashed too.
      surface.setLineDash([]);
    }
    surface.lineWidth = 1.6 / k;
    surface.fillStyle = "rgba(2, 132, 199, 0.25)";
    surface.beginPath();
    surface.arc(at.x, at.y, HANDLE_RADIUS / k, 0, 2 * Math.PI);
    surface.fill();
    surface.stroke();
  }
}
