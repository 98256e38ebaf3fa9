/** A scene as a whole: how it is drawn, and how it is made from a template. */
import { toDegrees } from "../common/number";
import { distance } from "../common/vec2";
import { INK, type Surface } from "./canvas";
import { direction, middle } from "./geometry";
import { elementsOf, type LabElement, type Scene, type WiredComponent } from "./model";
import type { LabTemplate } from "./module";
import { kindOf } from "./registry";

/** From the back to the front. Types that are missing here lie behind all others. */
const LAB_DRAW_ORDER = `axis bfield flines axes2 plot core box3d incline ground glass wave stwave piston
  lever object ray wire comp spring pulley block pendulum lens mirror screen force charge magnet solenoid
  loop cur commutator dim angle dot point text`.split(/\s+/);

const rankOf = ({ type }: LabElement): number => LAB_DRAW_ORDER.indexOf(type);

/** Draws some of the elements of a scene, all of them if not told otherwise. */
export function drawScene(surface: Surface, scene: Scene, drawn: Scene = scene): void {
  const fromTheBack = drawn.toSorted((a, b) => rankOf(a) - rankOf(b));
  fromTheBack.forEach((element, i) => {
    drawEl(surface, element, scene, fromTheBack[i + 1]?.type !== element.type);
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
