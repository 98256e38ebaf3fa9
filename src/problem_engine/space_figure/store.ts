/**
 * A scene that changes only through actions. Every state that the store has given out stays as it was, so earlier
 * ones can be kept for undo; a state shares all objects with the one before that did not change.
 */
import { getSceneKind, SCENE_KIND_REGISTRY, type SceneObject, type SceneState } from "../plane_model/scene";

export type SceneAction =
  | { type: "ADD"; payload: { obj: SceneObject } }
  | { type: "UPDATE"; payload: { id: string; patch: Partial<SceneObject> } }
  | { type: "UPDATE_ATTRS"; payload: { id: string; patch: Record<string, unknown> } }
  /** Takes with it what depends on the object. */
  | { type: "DELETE"; payload: { id: string } }
  | { type: "RESET" }
  | { type: "LOAD"; payload: { state: SceneState } }
  | { type: "TRANSACTION"; payload: { actions: readonly SceneAction[] } }
  | { type: "UPDATE_VIEW"; payload: { patch: Record<string, unknown> } };

/** What subscribers are told after an undo and a redo; they know them by identity. */
const UNDO_SCENE_ACTION: SceneAction = { type: "TRANSACTION", payload: { actions: [] } };
const REDO_SCENE_ACTION: SceneAction = { type: "TRANSACTION", payload: { actions: [] } };

/** The state after the action: the very same one when the action changes nothing. Throws when it is refused. */
export function applySceneAction(state: SceneState, action: SceneAction): SceneState {
  switch (action.type) {
    case "ADD":
      return addObject(state, action.payload.obj);
    case "UPDATE": {
      const { id, patch } = action.payload;
      return replaceObject(state, id, (object) => ({ ...object, ...patch }));
    }
    case "UPDATE_ATTRS": {
      const { id, patch } = action.payload;
      return replaceObject(state, id, (object) => {
        const attrs = { ...object.attrs, ...patch };
        getSceneKind(object.kind).validate?.(attrs);
        return { ...object, attrs };
      });
    }
    case "DELETE": {
      if (!state.objects.has(action.payload.id)) return state;
      const gone = collectDependents(state, action.payload.id);
      const objects = new Map([...state.objects].filter(([id]) => !gone.has(id)));
      return { ...state, objects, order: state.order.filter((id) => !gone.has(id)) };
    }
    case "RESET":
      return { ...state, objects: new Map(), order: [], counter: 0 };
    case "LOAD": {
      const { objects, order, counter, meta } = action.payload.state;
      return { objects: new Map(objects), order: [...order], counter, meta: { ...meta } };
    }
    case "TRANSACTION":
      return action.payload.actions.reduce(applySceneAction, state);
    case "UPDATE_VIEW": {
      const { meta } = state;
      if (meta.domain !== "graph2d") return state;
      return { ...state, meta: { ...meta, view: { ...meta.view, ...action.payload.patch } } };
    }
    default:
      return state;
  }
}

function addObject(state: SceneState, object: SceneObject): SceneState {
  const { id, kind, attrs } = object;
  if (state.objects.has(id)) throw new Error(`[scene] id "${id}" đã tồn tại`);
  getSceneKind(kind).validate?.(attrs);
  return {
    ...state,
    objects: new Map(state.objects).set(id, object),
    order: [...state.order, id],
    counter: state.counter + 1,
  };
}

function replaceObject(
  state: SceneState,
  id: string,
  change: (object: SceneObject) => SceneObject,
): SceneState {
  const object = state.objects.get(id);
  return object ? { ...state, objects: new Map(state.objects).set(id, change(object)) } : state;
}

/** The object and all that need it, directly or through others. */
function collectDependents(state: SceneState, id: string): Set<string> {
  const found = new Set([id]);
  let before = 0;
  while (found.size > before) {
    before = found.size;
    for (const object of state.objects.values()) {
      if (dependenciesOf(object).some((needed) => found.has(needed))) found.add(object.id);
    }
  }
  return found;
}

const dependenciesOf = ({ kind, attrs }: SceneObject): string[] =>
  SCENE_KIND_REGISTRY.get(kind)?.dependsOn(attrs) ?? [];

// ---------------------------------------------------------------------------------------------------------------

const SCENE_HISTORY_LIMIT = 100;

type Listener = (state: SceneState, previous: SceneState, action: SceneAction) => void;

export interface SceneStore {
  getState(): SceneState;
  dispatch(action: SceneAction): void;
  /** Gives back what ends the subscription. */
  subscribe(listener: Listener): () => void;
  undo(): void;
  redo(): void;
  canUndo(): boolean;
  canRedo(): boolean;
  /** All that the body queues or dispatches becomes one change, or none when any of it is refused. */
  transaction(body: (queue: (action: SceneAction) => void) => void): void;
  /** Changes that can't be undone. */
  withoutHistory(body: () => void): void;
}

export function createSceneStore(
  initial: SceneState,
  { historyLimit }: { historyLimit?: number | null } = {},
): SceneStore {
  const limit = historyLimit ?? SCENE_HISTORY_LIMIT;
  const listeners = new Set<Listener>();
  const past: SceneState[] = [];
  const future: SceneState[] = [];
  let state = initial;
  let isBusy = false;
  let keepsHistory = true;
  let pending: SceneAction[] | null = null;

  const remember = (previous: SceneState) => {
    past.push(previous);
    if (past.length > limit) past.shift();
  };

  const refuseWhenBusy = (operation: string) => {
    if (isBusy) throw new Error(`[scene] không được ${operation} trong subscriber`);
  };

  /** The way of every change: subscribers hear of it while nothing else can change the scene. */
  const change = (next: SceneState, action: SceneAction, record: (previous: SceneState) => void) => {
    if (next === state) return;
    const previous = state;
    state = next;
    record(previous);
    isBusy = true;
    try {
      for (const listener of listeners) listener(state, previous, action);
    } finally {
      isBusy = false;
    }
  };

  const apply = (action: SceneAction) =>
    change(applySceneAction(state, action), action, (previous) => {
      if (!keepsHistory) return;
      remember(previous);
      future.length = 0;
    });

  return {
    getState: () => state,
    dispatch(action) {
      refuseWhenBusy("dispatch");
      if (pending) pending.push(action);
      else apply(action);
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    undo() {
      refuseWhenBusy("undo");
      const earlier = past.pop();
      if (earlier) change(earlier, UNDO_SCENE_ACTION, (previous) => future.push(previous));
    },
    redo() {
      refuseWhenBusy("redo");
      const later = future.pop();
      if (later) change(later, REDO_SCENE_ACTION, remember);
    },
    canUndo: () => past.length > 0,
    canRedo: () => future.length > 0,
    transaction(body) {
      refuseWhenBusy("dispatch");
      if (pending) throw new Error("[scene] transaction lồng nhau không hỗ trợ");
      const actions: SceneAction[] = [];
      pending = actions;
      try {
        body((action) => actions.push(action));
      } finally {
        pending = null;
      }
      if (actions.length > 0) apply({ type: "TRANSACTION", payload: { actions } });
    },
    withoutHistory(body) {
      const before = keepsHistory;
      keepsHistory = false;
      try {
        body();
      } finally {
        keepsHistory = before;
      }
    },
  };
}

// ---------------------------------------------------------------------------------------------------------------

const orderedSceneObjects = (state: SceneState): SceneObject[] =>
  state.order.flatMap((id) => state.objects.get(id) ?? []);

const SCENE_LABEL_LETTERS = [..."ABCDEFGHIJKLMNOPQRSTUVWXYZ"];
/** Kinds whose objects may not share a label. Every other kind has labels of its own. */
const SHARED_LABEL_POOLS = new Map([
  ["point", ["point", "intersection"]],
  ["intersection", ["point", "intersection"]],
]);

/** A, B, … Z, A1, B1, …: the first that no object of the kind has. */
export function nextFreeLabel(state: SceneState, kind: string): string {
  const pool = SHARED_LABEL_POOLS.get(kind) ?? [kind];
  const used = new Set(
    orderedSceneObjects(state)
      .filter((object) => pool.includes(object.kind))
      .map(({ label }) => label),
  );
  for (let round = 0; ; round += 1) {
    const suffix = round === 0 ? "" : String(round);
    const free = SCENE_LABEL_LETTERS.find((letter) => !used.has(letter + suffix));
    if (free) return free + suffix;
  }
}
