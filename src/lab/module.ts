/**
 * A module of the lab is a topic of school science: what can be added to a scene, and finished
 * scenes to start from. All of it is data; `registry.ts` tells how to add one.
 */
import type { IconDrawing } from "./icons";
import type { LabElement, WiredComponent } from "./model";

export const SUBJECTS = {
  ly: "Vật lý",
  hoa: "Hoá học",
  sinh: "Sinh học",
} as const;

export type Subject = keyof typeof SUBJECTS;

export interface LabModule {
  subject: Subject;
  title: string;
  /** One emoji. */
  icon: string;
  desc: string;
  /** Shown while nothing is selected. */
  tip: string;
  /** The palette key "wire" starts drawing wires with the pointer instead of adding one. */
  wireTool?: boolean;
  /** The palette, in the order of its buttons. */
  add: readonly LabPaletteEntry[];
  tpls: readonly LabTemplate[];
}

/** The key is one of those that a kind's `create` lists. */
export type LabPaletteEntry = readonly [key: string, name: string, icon: IconDrawing];

/** The key is unique within the module. The builder makes new records at every call. */
export type LabTemplate = readonly [key: string, name: string, build: () => TemplateElement[]];

type WithoutId<E> = E extends unknown ? Omit<E, "id"> & { id?: string } : never;

/**
 * An element about the origin of the scene. Only one that others refer to needs an id. A
 * component may be given with the wire that it sits on, by `a` and `b`.
 */
export type TemplateElement = WithoutId<LabElement | WiredComponent>;
