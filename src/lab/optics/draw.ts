/** Traced light, and the lens construction with it. */
import { sub } from "../../common/vec2";
import { arrow, INK, label, line, MUTED, midArrow, RAY, type Surface } from "../canvas";
import { along, norm } from "../geometry";
import type { LitObject, Point, Scene } from "../model";
import { objectBuild } from "./image";
import { type RayTrace, traceRay } from "./trace";

interface RayLook {
  color?: string;
  /** Dashed lines backwards from every bend, to where the light seems to come from. */
  back?: boolean;
  backLen?: number;
  /** Dashed normals where mirrors and glass were met. */
  normals?: boolean;
}

export function drawRayPath(surface: Surface, { segs, hits }: RayTrace, look: RayLook): void {
  const { color = RAY, back, backLen = 260, normals } = look;
  surface.save();
  surface.strokeStyle = color;
  surface.fillStyle = color;
  surface.lineWidth = 1.7;
  for (const { a, b } of segs) {
    line(surface, a, b);
    midArrow(surface, a, b);
  }
  if (back) {
    surface.globalAlpha *= 0.75;
    surface.setLineDash([6, 5]);
    for (const { a, b } of segs.slice(1)) line(surface, a, along(a, norm(sub(b, a)), -backLen));
  }
  surface.restore();
  if (!normals) return;
  surface.save();
  surface.strokeStyle = MUTED;
  surface.lineWidth = 1.1;
  surface.setLineDash([4, 4]);
  for (const { p, nrm, e } of hits)
    if (e.type !== "lens") line(surface, along(p, nrm, -55), along(p, nrm, 55));
  surface.restore();
}

/** Foot and tip of "AB" are A and B; one letter names the foot. */
function lettersOf({ label: name }: LitObject): [foot: string, tip: string] {
  const [foot = "A", ...tip] = name || "AB";
  return [foot, tip.join("") || "B"];
}

function drawUpright(
  surface: Surface,
  foot: Point,
  tip: Point,
  letters: [string, string],
  gap: number,
): void {
  surface.lineWidth = 2.2;
  arrow(surface, foot, tip, 11);
  label(surface, letters[0], foot.x, foot.y + (tip.y < foot.y ? 16 : -16));
  label(surface, letters[1], tip.x + gap, tip.y);
}

export function drawLitObject(surface: Surface, object: LitObject, scene: Scene): void {
  const construction = objectBuild(object, scene);
  if (!construction) return;
  const { L, A, B, img, rays } = construction;
  // The construction holds in the whole plane of the lens, however small its glass is drawn.
  const plane = scene.map((element) => (element === L ? { ...L, h: 1e6 } : element));
  for (const { p, q } of rays)
    drawRayPath(surface, traceRay(plane, p, sub(q, p)), { back: img?.virtual, backLen: 600 });
  const [foot, tip] = lettersOf(object);
  surface.strokeStyle = INK;
  drawUpright(surface, A, B, [foot, tip], -14);
  if (!img || object.image === false) return;
  if (img.virtual) surface.setLineDash([6, 5]);
  drawUpright(surface, img.A, img.B, [`${foot}'`, `${tip}'`], 16);
}
