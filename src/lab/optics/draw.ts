/** Traced light, and the lens construction with it. */
import { distance, sub } from "../../common/vec2";
import { arrow, line, MUTED, midArrow, RAY, type Surface } from "../canvas";
import { along, norm } from "../geometry";
import { drawName, nameBeside } from "../lettering";
import type { Lens, LitObject, Point, Scene } from "../model";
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

const BACK_LENGTH = 260;

/** Where the dashed line behind a stretch of a ray ends. */
export const backEnd = ({ a, b }: { a: Point; b: Point }, length = BACK_LENGTH): Point =>
  along(a, norm(sub(b, a)), -length);

export function drawRayPath(surface: Surface, { segs, hits }: RayTrace, look: RayLook): void {
  const { color = RAY, back, backLen, normals } = look;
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
    for (const seg of segs.slice(1)) line(surface, seg.a, backEnd(seg, backLen));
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

function drawUpright(surface: Surface, foot: Point, tip: Point, letters: [string, string]): void {
  surface.lineWidth = 2.2;
  arrow(surface, foot, tip, 11);
  drawName(surface, letters[0], { x: foot.x, y: foot.y + (tip.y < foot.y ? 16 : -16) }, { clear: true });
  // Beyond the tip, where the rays leave room.
  nameBeside(surface, letters[1], tip, { x: 0, y: tip.y < foot.y ? -1 : 1 }, 9);
}

/** Where a ray is bent beyond the glass, the lens goes on as a dashed line. */
function extendLens(surface: Surface, { x, y, h }: Lens, bend: Point | undefined): void {
  if (!bend || Math.abs(bend.y - y) <= h) return;
  const side = Math.sign(bend.y - y);
  surface.save();
  surface.lineWidth = 1.1;
  surface.setLineDash([4, 4]);
  line(surface, { x, y: y + side * h }, { x, y: bend.y + side * 12 });
  surface.restore();
}

export function drawLitObject(surface: Surface, object: LitObject, scene: Scene): void {
  const construction = objectBuild(object, scene);
  if (!construction) return;
  const { L, A, B, img, rays } = construction;
  // The construction holds in the whole plane of the lens, however small its glass is drawn.
  const whole = { ...L, h: 1e6 };
  const plane = scene.map((element) => (element === L ? whole : element));
  // The dashed lines meet in a virtual image, however far away it is.
  const backLen = Math.max(600, img ? distance(L, img.B) + Math.abs(object.h) : 0);
  for (const { p, q } of rays) {
    const way = traceRay(plane, p, sub(q, p));
    extendLens(surface, L, way.hits.find(({ e }) => e === whole)?.p);
    drawRayPath(surface, way, { back: img?.virtual, backLen });
  }
  const [foot, tip] = lettersOf(object);
  drawUpright(surface, A, B, [foot, tip]);
  if (!img || object.image === false) return;
  if (img.virtual) surface.setLineDash([6, 5]);
  drawUpright(surface, img.A, img.B, [`${foot}'`, `${tip}'`]);
}
