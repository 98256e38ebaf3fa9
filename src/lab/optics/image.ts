/** The image that a thin lens makes of an arrow AB, with the rays that school books construct it by. */
import { elementsOf, type Lens, type LitObject, type Point, type Scene } from "../model";

interface LensConstruction {
  L: Lens;
  A: Point;
  B: Point;
  /** None for an object in the focal plane, or in the lens. */
  img: { A: Point; B: Point; virtual: boolean } | null;
  /** From B, each to the point that it is aimed at. */
  rays: { p: Point; q: Point }[];
}

/** Null when there is no lens. Without its own lens an object takes the first. */
export function objectBuild(object: LitObject, scene: Scene): LensConstruction | null {
  const lenses = elementsOf(scene, "lens");
  const L = lenses.find(({ id }) => id === object.lensId) ?? lenses[0];
  if (!L) return null;
  const { x, h } = object;
  const { f } = L;
  const A = { x, y: L.y };
  const B = { x, y: L.y - h };
  // An object on the right of the lens is seen from there: the whole drawing is mirrored.
  const side = x > L.x ? -1 : 1;
  const d = side * (L.x - x);

  let img: LensConstruction["img"] = null;
  if (Math.abs(d - f) > 0.5 && d !== 0) {
    const distance = (d * f) / (d - f);
    const foot = L.x + side * distance;
    img = {
      A: { x: foot, y: L.y },
      B: { x: foot, y: L.y + (h * distance) / d },
      virtual: distance < 0,
    };
  }

  const rays: LensConstruction["rays"] = [];
  if (object.rays !== false) {
    rays.push({ p: B, q: { x: L.x, y: B.y } }, { p: B, q: { x: L.x, y: L.y } });
    if (Math.abs(d - f) > 20 && (f < 0 || d > f)) rays.push({ p: B, q: { x: L.x - side * f, y: L.y } });
  }
  return { L, A, B, img, rays };
}
