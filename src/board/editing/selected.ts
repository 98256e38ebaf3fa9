/** What is selected now: one object or several, never both. Locked objects never count. */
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
