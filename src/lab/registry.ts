/**
 * Everything that the lab can draw and offer. The editor, the property panel and the pictures
 * for the page find here what they need of a kind.
 *
 * To add an ELEMENT, in the folder of its subject:
 * 1. Its fields are in `model.ts`: a record with a `type`. New names of fields join `stored.ts`.
 * 2. Write its row into a table of kinds (`kind.ts` tells what a row holds, `optics/kinds.ts`
 *    has examples). The compiler checks drawing, points and panel rows against the record.
 * 3. A new table joins `KINDS` below. Give the type its place in `LAB_DRAW_ORDER` (`scene.ts`).
 * It can be added by the user once a palette names one of its `create` keys.
 *
 * To add a MODULE: write a `LabModule` (see `module.ts`, `optics/module.ts`) and give it its
 * place in `MODS` below.
 *
 * To add a TEMPLATE: one row [key, name, () => elements] in its module's `tpls`.
 *
 * `registry.test.ts` then walks through every kind, palette and template by itself.
 */
import { add } from "../common/vec2";
import { BIOLOGY } from "./biology/kinds";
import { sinh_dt, sinh_st, sinh_tb } from "./biology/modules";
import { CHEMISTRY } from "./chemistry/kinds";
import { hoa_ct, hoa_tn } from "./chemistry/modules";
import { ELECTRICITY } from "./electricity/kinds";
import { dien } from "./electricity/module";
import { GRAPHS } from "./graphs/kinds";
import { HEAT } from "./heat/kinds";
import { nhiet } from "./heat/module";
import { type LabHandle, type LabKindHandlers, type LabKinds, pointHandles, shiftPoints } from "./kind";
import { MAGNETISM } from "./magnetism/kinds";
import { tu } from "./magnetism/module";
import { MECHANICS } from "./mechanics/kinds";
import { co } from "./mechanics/module";
import type { LabElement, Point, Scene } from "./model";
import type { LabModule } from "./module";
import { NOTES } from "./notes";
import { OPTICS } from "./optics/kinds";
import { quang } from "./optics/module";
import { WAVES } from "./waves/kinds";
import { song } from "./waves/module";

export const KINDS: LabKinds = {
  ...OPTICS,
  ...ELECTRICITY,
  ...MECHANICS,
  ...GRAPHS,
  ...WAVES,
  ...MAGNETISM,
  ...HEAT,
  ...CHEMISTRY,
  ...BIOLOGY,
  ...NOTES,
};

/** In the order in which they are offered. */
export const MODS: ReadonlyMap<string, LabModule> = new Map(
  Object.entries({
    quang,
    dien,
    tu,
    co,
    song,
    nhiet,
    hoa_tn,
    hoa_ct,
    sinh_tb,
    sinh_dt,
    sinh_st,
  }),
);

/** Opens when a scene names no other. */
export const DEFAULT_MODULE = "quang";

const byType = new Map<string, unknown>(Object.entries(KINDS));

/** None for an element of a newer version: it stays in its scene, but nobody sees or takes it. */
export const kindOf = <E extends LabElement>({ type }: E): LabKindHandlers<E> | undefined =>
  // A table row has the type of its element.
  byType.get(type) as LabKindHandlers<E> | undefined;

export const nameOf = (element: LabElement): string => kindOf(element)?.name ?? "";

/** What a palette key makes, or why it can't be made now. Null for a key that no kind has. */
export function createElement(
  key: string,
  middle: Point,
  scene: Scene,
  id: string,
): LabElement | string | null {
  for (const [type, kind] of byType as Map<string, LabKindHandlers<LabElement>>) {
    if (!Object.hasOwn(kind.create, key)) continue;
    const made = kind.create[key]!(middle, scene);
    return typeof made === "string" ? made : ({ ...made, id, type } as LabElement);
  }
  return null;
}

/** Called before an element is changed; the answer is called after each step of the change. */
export const takeAlong = (element: LabElement, scene: Scene): (() => void) =>
  kindOf(element)?.takeAlong?.(element, scene) ?? (() => {});

/** A drag has a beginning, and each of its steps works from there: what is only passed leaves no trace. */
function beginDrag(element: LabElement, scene: Scene) {
  const before = { ...element };
  return {
    follow: takeAlong(element, scene),
    place(at: Point): void {
      // A body that had no angle has none again when it is lifted off a slope.
      for (const key of Object.keys(element)) if (!(key in before)) Reflect.deleteProperty(element, key);
      Object.assign(element, before);
      kindOf(element)?.place?.(element, at, scene);
    },
  };
}

/** The handles in the order in which a press tries them. */
export function handles(element: LabElement, scene: Scene): LabHandle[] {
  const kind = kindOf(element);
  if (!kind) return [];
  const own = kind.handles?.(element, scene) ?? pointHandles(element, ...kind.points);
  return own.map((handle) => {
    let drag: ReturnType<typeof beginDrag> | undefined;
    return {
      ...handle,
      set(to, exact) {
        drag ??= beginDrag(element, scene);
        if (handle.key === "p" && kind.place) drag.place(to);
        else handle.set(to, exact);
        drag.follow();
      },
    };
  });
}

export const hitEl = (element: LabElement, at: Point, scene: Scene): boolean =>
  kindOf(element)?.hit(element, at, scene) ?? false;

/**
 * Moves a whole element step by step. One that settles on others goes on from where it would
 * lie without them, so that it can be pulled off again.
 */
export function mover(element: LabElement, scene: Scene): (by: Point) => void {
  const kind = kindOf(element);
  if (!kind) return () => {};
  const drag = beginDrag(element, scene);
  let free = kind.place && "p" in element ? element.p : null;
  return (by) => {
    if (free) {
      free = add(free, by);
      drag.place(free);
    } else if (kind.move) kind.move(element, by, scene);
    else shiftPoints(element, by, ...kind.points);
    drag.follow();
  };
}

/** The scene without an element and what can't be without it. */
export const without = (scene: Scene, gone: LabElement): LabElement[] =>
  scene.filter((element) => {
    const owner = kindOf(element)?.belongsTo;
    return element !== gone && !(owner && element[owner] === gone.id);
  });
