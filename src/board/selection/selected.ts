/**
 * What is selected now: one object or several, never both. Who doesn't care which reads
 * `getSelectedObjects`. Locked objects never count.
 */
import type { BoardObject } from "../core/model";
import { state } from "../core/state";

/** The one selected object. */
export const selectedObject = (): BoardObject | null =>
  (state.selectedId && state.objects.find(({ id }) => id === state.selectedId)) || null;

/** The members of a multi-selection, in the order in which they are drawn. */
export function multiObjects(): BoardObject[] {
  if (!state.multi) return [];
  const ids = new Set(state.multi.ids);
  return state.objects.filter((object) => ids.has(object.id) && !object.locked);
}

export function getSelectedIds(): string[] {
  if (state.multi) return [...state.multi.ids];
  return state.selectedId ? [state.selectedId] : [];
}

/** In the order in which they are drawn. */
export function getSelectedObjects(): BoardObject[] {
  const ids = new Set(getSelectedIds());
  return ids.size ? state.objects.filter(({ id, locked }) => ids.has(id) && !locked) : [];
}
