/** A scene as a whole: how it is drawn, and how it is made from a template. */
import { toDegrees } from "../common/number";
import { distance } from "../common/vec2";
import { INK, type Surface } from "./canvas";
import { direction, middle } from "./geometry";
import { elementsOf, type LabElement, type LabType, type Scene, type WiredComponent } from "./model";
import type { LabTemplate } from "./module";
import { kindOf } from "./registry";

/** Which elements lie over which: the larger numbers in front, equal ones as they stand in the scene. */
const LAB_DRAW_ORDER: Record<LabType, number> = {
  atom: 0,
  atommodel: 0,
  benzene: 0,
  bond: 0,
  box: 0,
  callout: 0,
  cell: 0,
  chrom: 0,
  dna: 0,
  lab: 0,
  pipe: 0,
  punnett: 0,
  rxn: 0,
  traj: 0,
  axis: 1,
  bfield: 2,
  flines: 3,
  axes2: 4,
  plot: 5,
  core: 6,
  box3d: 7,
  incline: 8,
  ground: 9,
  glass: 10,
  wave: 11,
  stwave: 12,
  piston: 13,
  lever: 14,
  object: 15,
  ray: 16,
  wire: 17,
  comp: 18,
  spring: 19,
  pulley: 20,
  block: 21,
  pendulum: 22,
  lens: 23,
  mirror: 24,
  screen: 25,
  force: 26,
  charge: 27,
  magnet: 28,
  solenoid: 29,
  loop: 30,
  cur: 31,
  commutator: 32,
  dim: 33,
  angle: 34,
  dot: 35,
  point: 36,
  text: 37,
};

const ranks = new Map(Object.entries(LAB_DRAW_ORDER));
/** An element of a newer version has none, and lies behind the others. */
const rankOf = ({ type }: LabElement): number => ranks.get(type) ?? -1;

/** The elements in the order in which they are drawn. */
export const fromTheBack = (scene: Scene): LabElement[] => scene.toSorted((a, b) => rankOf(a) - rankOf(b));

/** Draws some of the elements of a scene, all of them if not told otherwise. */
export function drawScene(surface: Surface, scene: Scene, drawn: Scene = scene): void {
  const elements = fromTheBack(drawn);
  elements.forEach((element, i) => {
    drawEl(surface, element, scene, elements[i + 1]?.type !== element.type);
  });
}

const faulty = new WeakSet<LabElement>();

/** Draws in ink. An element that can't be drawn doesn't take the others with it. */
function drawEl(surface: Surface, element: LabElement, scene: Scene, isLastOfType: boolean): void {
  const kind = kindOf(element);
  surface.save();
  surface.strokeStyle = INK;
  surface.fillStyle = INK;
  surface.lineWidth = 1.8;
  surface.lineCap = "round";
  surface.lineJoin = "round";
  surface.setLineDash([]);
  try {
    kind?.draw(surface, element, scene);
    if (isLastOfType) kind?.drawOver?.(surface, scene);
  } catch (error) {
    if (!faulty.has(element)) console.error(`a lab element of type ${element.type} can't be drawn`, error);
    faulty.add(element);
  }
  surface.restore();
}

// New scenes

const LETTERS = "0123456789abcdefghijklmnopqrstuvwxyz";

/** A new element id: seven letters and digits. */
export const uid = (): string =>
  Array.from({ length: 7 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join("");

export function instantiateTemplate([, , build]: LabTemplate): LabElement[] {
  const elements = build().map((element) => ({ id: uid(), ...element }) as LabElement | WiredComponent);
  return linkRays(normalizeEls(elements));
}

/** Rays that start at a light source follow it from now on. */
export function linkRays(scene: LabElement[]): LabElement[] {
  const sources = elementsOf(scene, "point");
  for (const ray of elementsOf(scene, "ray"))
    ray.from ??= sources.find(({ p }) => distance(p, ray.p) < 0.5)?.id;
  return scene;
}

/** Takes components off their wires: each becomes a wire and a symbol in the middle of it. */
export function normalizeEls(elements: readonly (LabElement | WiredComponent)[]): LabElement[] {
  return elements.flatMap((element): LabElement[] => {
    if (element.type !== "comp" || "p" in element) return [element];
    const { a, b, ...component } = element;
    return [
      { id: uid(), type: "wire", a, b },
      { ...component, p: middle(a, b), ang: toDegrees(direction(a, b)) },
    ];
  });
}

/** A copy that shares nothing with the scene. */
export const copyOf = <T>(value: T): T => JSON.parse(JSON.stringify(value)) as T;
