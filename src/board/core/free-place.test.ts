import { expect, test } from "vitest";
import { freeBox, stackedPlace } from "./free-place";
import type { ImageObject } from "./model";
import { PAGE_H } from "./paper/page-size";
import { state } from "./state";

const picture = (y1: number, y2: number, more: Partial<ImageObject> = {}): ImageObject => ({
  id: `${y1}`,
  type: "image",
  src: "",
  x1: 100,
  x2: 500,
  y1,
  y2,
  ...more,
});
const topFor = (y: number, height: number, ...objects: ImageObject[]): number => {
  state.objects = objects;
  return freeBox({ x1: 105, y1: y, x2: 505, y2: y + height }).y1;
};

test("what is new lands beside nothing else, and on one page", () => {
  expect(topFor(200, 300)).toBe(200);
  expect(topFor(200, 300, picture(150, 300))).toBe(324);
  expect(topFor(200, 300, picture(150, 300), picture(600, 700))).toBe(724);
  // Below and beside there is no room, above there is.
  expect(topFor(700, 300, picture(600, 1200, { x2: 800 }))).toBe(44);
  // Under a page of a document everything is free.
  expect(topFor(700, 300, picture(24, 1284, { doc: true }))).toBe(700);
  // Over the gap between two pages it would be torn.
  expect(topFor(1100, 300)).toBe(24 + PAGE_H - 20 - 300);
});

test("a figure goes beside one that leaves no room below, or to the next page, but never onto its like", () => {
  const box = { x1: 105, y1: 700, x2: 505, y2: 1000 };
  state.objects = [picture(200, 1100, { x1: 105, x2: 505 })];
  expect(freeBox(box)).toEqual({ ...box, x1: 492, x2: 892 });
  const full = picture(200, 1100, { x1: 50, x2: 850 });
  const second = 24 + PAGE_H + 26;
  state.objects = [full];
  expect(freeBox(box)).toMatchObject({ x1: 105, y1: second + 20 });
  // The next page is full as well, lies on its side, or there is none.
  const [next, turned, none] = [picture(second + 100, second + 1200, { x2: 800 }), { 1: 90 as const }, 1];
  for (const more of [{ objects: [full, next] }, { pageRot: turned }, { pageCount: none }]) {
    Object.assign(state, { objects: [full], pageRot: {}, pageCount: 3 }, more);
    expect(freeBox(box)).toEqual(box);
    state.objects = [...state.objects, { ...full, ...box }];
    expect(freeBox(box)).toEqual({ x1: 129, y1: 724, x2: 529, y2: 1024 });
  }
  Object.assign(state, { pageRot: {}, pageCount: 3 });
});

test("below is below also on a turned page", () => {
  const box = { x1: 400, y1: 600, x2: 440, y2: 700 };
  state.objects = [picture(620, 640)];
  // What is seen as down lies to the right, up and to the left.
  for (const [turn, place] of [
    [90, { x1: 524, y1: 600 }],
    [180, { x1: 400, y1: 496 }],
    [270, { x1: 36, y1: 600 }],
  ] as const) {
    state.pageRot = { 0: turn };
    const { x1, y1 } = freeBox(box);
    expect({ x1, y1 }).toEqual({ x1: expect.closeTo(place.x1), y1: expect.closeTo(place.y1) });
  }
});

test("what is stacked lies below what is there, and on the next page when that is full", () => {
  state.pageRot = {};
  state.objects = [picture(100, 400), picture(500, 1000)];
  expect(stackedPlace(300, 100, 0, 200)).toEqual({ x1: 40, y1: 1024, x2: 340, y2: 1124 });
  const second = 24 + PAGE_H + 26;
  expect(stackedPlace(300, 300, 0, 200)).toMatchObject({ x1: 40, y1: second + 28 });
  state.objects.push(picture(second + 100, second + 1100));
  expect(stackedPlace(300, 300, 0, 200)).toMatchObject({ x1: 40, y1: 2 * second + 4 });
  // A page on its side is 1260 wide and 900 high; its stored left edge is the upper one.
  state.pageRot = { 0: 90 };
  state.objects = [];
  const first = stackedPlace(300, 200, 0, 100);
  expect(first).toMatchObject({ x1: expect.closeTo(100), y2: 24 + PAGE_H - 40, trot: 270 });
  state.objects = [{ ...picture(0, 0), ...first }];
  expect(stackedPlace(300, 200, 0, 100)).toMatchObject({ x1: expect.closeTo(324) });
});
