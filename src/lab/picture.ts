/**
 * Scenes as pictures: what lands on the page, and the thumbnails of the templates. How much of
 * the plane a scene takes is read from its pixels, since only they tell how far letters, arrows
 * and hatching reach.
 */
import { el } from "../common/el";
import type { Surface } from "./canvas";
import { cornersAround } from "./geometry";
import type { LabElement, Point, Scene } from "./model";
import { handles, kindOf } from "./registry";
import { drawScene } from "./scene";

interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Pixels of a scene unit on the page's picture, which is shown at 0.6 page units for each. */
const SHARPNESS = 2.5;
/** Browsers refuse larger surfaces. */
const MAX_SIDE = 4096;
/** What is shown when nothing says where to look. */
const NOWHERE: Box = { x: -200, y: -150, w: 400, h: 300 };
/** Alpha from which on a pixel counts, of 255. */
const VISIBLE = 8;

/** As sharp as wanted, as far as there is a surface for it. */
const sharpest = (wanted: number, { w, h }: Box): number => Math.min(wanted, MAX_SIDE / Math.max(w, h));

/** A surface on which scene units of the box come out so many pixels large. */
function surfaceFor(
  { x, y, w, h }: Box,
  scale: number,
  isRead = false,
): { canvas: HTMLCanvasElement; surface: Surface } {
  const canvas = el("canvas", { width: Math.ceil(w * scale), height: Math.ceil(h * scale) });
  const surface = canvas.getContext("2d", { willReadFrequently: isRead })!;
  surface.scale(scale, scale);
  surface.translate(-x, -y);
  return { canvas, surface };
}

/** The part of an area that some elements of a scene leave pixels in. */
function inkIn(area: Box, sharpness: number, scene: Scene, drawn: Scene): Box | null {
  const scale = sharpest(sharpness, area);
  const { canvas, surface } = surfaceFor(area, scale, true);
  drawScene(surface, scene, drawn);
  const { width, height } = canvas;
  const { data } = surface.getImageData(0, 0, width, height);
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let i = 3, at = 0; i < data.length; i += 4, at++) {
    if (data[i]! <= VISIBLE) continue;
    const x = at % width;
    left = Math.min(left, x);
    right = Math.max(right, x);
    top = Math.min(top, (at - x) / width);
    bottom = (at - x) / width;
  }
  if (right < 0) return null;
  return {
    x: area.x + left / scale,
    y: area.y + top / scale,
    w: (right + 1 - left) / scale,
    h: (bottom + 1 - top) / scale,
  };
}

const cornersOf = ({ x, y, w, h }: Box): Point[] => [
  { x, y },
  { x: x + w, y: y + h },
];

function boxAround(points: readonly Point[], margin: number): Box | null {
  const [from, to] = cornersAround(points, margin);
  return from && to ? { x: from.x, y: from.y, w: to.x - from.x, h: to.y - from.y } : null;
}

/** The box of all that a scene shows, with a margin. */
export function tightBounds(scene: Scene): Box {
  const framed = scene.flatMap((element) => kindOf(element)?.frame?.(element, scene) ?? []);
  const drawn = scene.filter((element) => !kindOf(element)?.frame);
  const places = drawn.flatMap((element) => handles(element, scene).map(({ get }) => get()));
  // First roughly and far around, then closely.
  const around = boxAround(places, 1500);
  const rough = around && inkIn(around, 1 / 8, scene, drawn);
  const near = rough && boxAround(cornersOf(rough), 10)!;
  const ink = near && inkIn(near, 1, scene, drawn);
  const box = boxAround([...framed, ...(ink ? cornersOf(ink) : [])], 18);
  if (!box) return NOWHERE;
  const runsOn = ({ type }: LabElement): boolean => type === "axis" || type === "ray";
  return scene.some(runsOn) ? { ...box, x: box.x - 40, w: box.w + 80 } : box;
}

interface LabPicture {
  /** A PNG without a background. */
  url: string;
  /** In scene units. */
  w: number;
  h: number;
}

export function exportPng(scene: Scene): LabPicture {
  const box = tightBounds(scene);
  const { canvas, surface } = surfaceFor(box, sharpest(SHARPNESS, box));
  drawScene(surface, scene);
  return { url: canvas.toDataURL("image/png"), w: box.w, h: box.h };
}

const THUMB = { w: 220, h: 150 };

/** A small picture on white. */
export function thumb(scene: Scene): string {
  const box = tightBounds(scene);
  const k = Math.min(THUMB.w / box.w, THUMB.h / box.h);
  const [w, h] = [THUMB.w / k, THUMB.h / k];
  const area = { x: box.x - (w - box.w) / 2, y: box.y - (h - box.h) / 2, w, h };
  const { canvas, surface } = surfaceFor(area, 2 * k);
  surface.fillStyle = "#ffffff";
  surface.fillRect(area.x, area.y, w, h);
  surface.beginPath();
  surface.rect(box.x, box.y, box.w, box.h);
  surface.clip();
  drawScene(surface, scene);
  return canvas.toDataURL("image/png");
}
