/*
 * Drives a scene store through its public calls and reads back the object order, the counter, the
 * errors thrown and what subscribers hear. A new store with an empty 3D scene stands ready before
 * each test, so none sees another's objects. Its history holds only two steps, which three actions
 * are enough to overrun.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { createEmptyScene, type SceneObject } from "../plane_model/scene";
import "./kinds";
import { createSceneStore, nextFreeLabel, type SceneAction, type SceneStore } from "./store";

const object = (id: string, kind: string, attrs: Record<string, unknown>, label = id): SceneObject => ({
  id,
  kind,
  label,
  visible: true,
  locked: false,
  layer: "default",
  schemaVersion: 1,
  attrs,
});
const add = (obj: SceneObject): SceneAction => ({ type: "ADD", payload: { obj } });
const point = (id: string) => add(object(id, "point3d", { constraint: { kind: "onGround", x: 0, y: 0 } }));
const segment = (id: string, p1: string, p2: string) => add(object(id, "segment3d", { p1, p2 }));

let store: SceneStore;
const ids = () => store.getState().order.join(" ");

beforeEach(() => {
  store = createSceneStore(createEmptyScene("3d"), { historyLimit: 2 });
});

it("deletes an object with all that needs it, and never uses its number again", () => {
  // AB needs A and goes with it; B needs nothing and stays. Four additions bring the counter to 4,
  // and the deletion doesn't lower it.
  for (const action of [point("A"), point("B"), segment("AB", "A", "B"), point("C")]) store.dispatch(action);
  store.dispatch({ type: "DELETE", payload: { id: "A" } });
  expect(ids()).toBe("B C");
  expect(store.getState().counter).toBe(4);
});

it("applies a transaction as a whole or not at all", () => {
  store.dispatch(point("A"));
  const before = store.getState();
  expect(() => store.transaction((queue) => [point("B"), point("A")].forEach(queue))).toThrow(
    '[scene] id "A" đã tồn tại',
  );
  // Compared by identity: B was accepted before the second A threw, yet the store never took over
  // that state.
  expect(store.getState()).toBe(before);
  store.transaction((queue) => [point("B"), point("C")].forEach(queue));
  store.undo();
  expect(ids()).toBe("A");
});

it("undoes and redoes as far as its history reaches", () => {
  for (const id of "ABC") store.dispatch(point(id));
  // The third addition pushed the empty scene out of the history, so the third undo finds nothing
  // and A stays.
  for (let i = 0; i < 3; i++) store.undo();
  expect(ids()).toBe("A");
  store.redo();
  expect(ids()).toBe("A B");
  // X leaves the undone states alone; Y is recorded and so clears them.
  store.withoutHistory(() => store.dispatch(point("X")));
  expect(store.canRedo()).toBe(true);
  store.dispatch(point("Y"));
  expect(store.canRedo()).toBe(false);
});

describe("subscribers", () => {
  it("hear of real changes only, and can't make any", () => {
    const heard: string[] = [];
    const leave = store.subscribe((_, __, { type }) => heard.push(type));
    // This view patch and the deletion of an absent A give back the very same state, so nobody is
    // told.
    store.dispatch({ type: "UPDATE_VIEW", payload: { patch: { azimuth: 1 } } });
    store.dispatch({ type: "DELETE", payload: { id: "A" } });
    store.dispatch(point("A"));
    expect(heard).toEqual(["ADD"]);
    leave();
    store.subscribe(() => store.dispatch(point("C")));
    expect(() => store.dispatch(point("B"))).toThrow("[scene] không được dispatch trong subscriber");
    // B is in the state before subscribers hear of it, so it stays when the listener's dispatch
    // throws.
    expect(ids()).toBe("A B");
  });
});

// Only attributes are checked, so A and B needn't exist. The second row shows that missing ends
// are reported before a bad radius.
it.each<[string, Record<string, unknown>, string]>([
  ["cone3d", { baseCenter: "A", apex: "B", radius: 0 }, "cone3d: radius > 0"],
  ["cone3d", { apex: "B", radius: 0 }, "cone3d: baseCenter/apex required"],
  ["polyhedron3d", { vertices: [..."ABCD"], faces: [[], [], []] }, "polyhedron3d: cần ≥4 faces"],
  ["polygon3d", { vertices: ["A", "B"] }, "polygon3d: cần ≥3 vertices"],
  ["sphere", {}, "[scene] unknown kind: sphere"],
])("refuses a %s with %j", (kind, attrs, message) => {
  expect(() => store.dispatch(add(object("X", kind, attrs)))).toThrow(message);
});

it("labels objects from A to Z, then from A1 on", () => {
  const full = [..."ABCDEFGHIJKLMNOPQRSTUVWXYZ"].map((label) =>
    add(object(`l${label}`, "segment3d", { p1: "P", p2: "Q" }, label)),
  );
  store.transaction((queue) => full.forEach(queue));
  // All 26 letters are taken by segments, so the second round starts with suffix 1; points have
  // their own labels.
  expect(nextFreeLabel(store.getState(), "segment3d")).toBe("A1");
  expect(nextFreeLabel(store.getState(), "point3d")).toBe("A");
});
