/*
 * Checks how dragged objects are layered and when arrow keys lift them off the pages. The 400
 * strokes are enough to exceed the 300 that may move along between dragged ones. The key test
 * depends on state kept from one press to the next, so the order of its calls matters.
 */
import { expect, test } from "vitest";
import { requestViewRender } from "./changes";
import { carriedBy, liftedObjects, lookOnTop, renderNudged, splitLayers } from "./lifted";
import type { BoardObject } from "./model";
import { state } from "./state";

const box = { x1: 0, y1: 0, x2: 9, y2: 9 };
const picture: BoardObject = { id: "i", type: "image", src: "", ...box };
const ink = Array.from(
  { length: 400 },
  (_, i): BoardObject => ({ id: `${i}`, type: "stroke", color: "", points: [] }),
);
const [first, second] = ink as [BoardObject, BoardObject];

test("only what can be seen through is dragged over the ink that lies on it", () => {
  const board = [picture, ...ink];
  const look = (...dragged: BoardObject[]) => lookOnTop(board, new Set(dragged));
  expect([look(first), look(picture, first), look(...ink.slice(-2))]).toEqual(["similar", "wrong", "same"]);
});

test("what lies between dragged objects moves to a layer of its own when it is much", () => {
  const far = ink.at(-2) as BoardObject;
  const sizes = (...dragged: BoardObject[]) => {
    const { below, moving, above } = splitLayers(ink, new Set(dragged));
    return [below.length, moving.length, above.length];
  };
  // Between the first stroke and the one at index 398 lie 397 others, more than 300, so they stay
  // below and only the two dragged ones move.
  expect([sizes(first, second), sizes(first, far), sizes(picture)]).toEqual([
    [0, 2, 398],
    [397, 2, 1],
    [400, 0, 0],
  ]);
});

test("arrow keys that follow one another carry the objects until the pages are drawn anew", () => {
  state.objects = [...ink];
  const press = () => {
    renderNudged(ink, { x: 1, y: 0 });
    return [liftedObjects().size, carriedBy()?.x];
  };
  expect([press(), press(), press()]).toEqual([
    [0, undefined],
    [400, 1],
    [400, 2],
  ]);
  // The kept scene version no longer matches after this, so the next press lifts nothing and the
  // distance counts from 0 again.
  requestViewRender();
  expect([press(), press()]).toEqual([
    [0, undefined],
    [400, 1],
  ]);
  renderNudged(ink, null);
  expect(liftedObjects().size).toBe(0);
});
