/*
 * Checks the light model against the laws of optics: rays traced through lenses, mirrors, glass
 * and screens, then images, then what is drawn and framed. Small builders make the elements, and
 * `traceRay` answers with segments in the order of travel and the hits between them. The images of
 * `objectBuild` are held against the same tracer, so the two can't drift apart. y grows downwards,
 * so an object 70 high has its head at y = -70.
 */
import { expect, test } from "vitest";
import { recorder } from "../../common/testing";
import type { Glass, LabElement, Lens, LitObject, Point } from "../model";
import { handles, kindOf, mover } from "../registry";
import { drawScene, instantiateTemplate, linkRays } from "../scene";
import { objectBuild } from "./image";
import { quang } from "./module";
import { traceRay } from "./trace";

/**
 * `h` is half the height, as the face runs from y - h to y + h: 120 covers -120 to 120. The id
 * comes from x alone, so two lenses at one x need ids of their own.
 */
const lens = (f: number, x = 0, h = 120): LabElement => ({ id: `L${x}`, type: "lens", x, y: 0, h, f });
const mirror = (a: Point, b: Point): LabElement => ({ id: "m", type: "mirror", a, b });
const slab = (n: number): Glass => ({
  id: "g",
  type: "glass",
  n,
  pts: [
    { x: 0, y: -200 },
    { x: 40, y: -200 },
    { x: 40, y: 200 },
    { x: 0, y: 200 },
  ],
});

/** Where the last stretch of a ray crosses a height. */
function crossing(scene: LabElement[], from: Point, towards: Point, y = 0): number {
  // The stretch counts as an endless line, so a place behind its start can come out, as it does
  // for a diverging lens. A last stretch that runs level would divide by zero.
  const { a, b } = traceRay(scene, from, towards).segs.at(-1)!;
  return a.x + ((y - a.y) * (b.x - a.x)) / (b.y - a.y);
}

const RIGHT = { x: 1, y: 0 };

test("a thin lens bends rays as school books draw them, from either side", () => {
  // At y = -50 the slope becomes 50 / 100 = 0.5, which brings the ray to the axis 100 behind the
  // lens.
  expect(crossing([lens(100)], { x: -300, y: -50 }, RIGHT)).toBeCloseTo(100);
  expect(crossing([lens(100)], { x: 300, y: 50 }, { x: -1, y: 0 })).toBeCloseTo(-100);
  expect(crossing([lens(-110)], { x: -300, y: -50 }, RIGHT)).toBeCloseTo(-110);
  // Through the optical centre, and past the lens.
  expect(traceRay([lens(100)], { x: -50, y: -50 }, { x: 1, y: 1 }).segs[1]!.b.y).toBeCloseTo(
    2400 / Math.SQRT2,
  );
  expect(traceRay([lens(100)], { x: -50, y: -130 }, RIGHT).hits).toHaveLength(0);
  // The halves of a split lens share the light between them.
  const halves = [-6, 6].map((y): LabElement => ({ ...(lens(80) as Lens), id: `${y}`, y }));
  // Both halves lie in the plane x = 0 and both reach y = -10, which is 4 from one centre and 16
  // from the other. The nearer half bends the ray, and the other must not bend it again.
  const met = [-10, 10].map((y) => traceRay(halves, { x: -300, y }, RIGHT).hits.map(({ e }) => e.id));
  expect(met).toEqual([["-6"], ["6"]]);
});

test("rays are reflected, refracted, totally reflected and absorbed", () => {
  const wall = mirror({ x: 100, y: -100 }, { x: 100, y: 100 });
  const [, back] = traceRay([wall], { x: 0, y: 0 }, { x: 1, y: 0.5 }).segs;
  expect(back!.b.x).toBeLessThan(0);
  expect(back!.b.y).toBeGreaterThan(50);

  const through = traceRay([slab(1.5)], { x: -100, y: 0 }, { x: 1, y: 1 });
  // The sine of the angle to the x axis. That axis is the normal of upright faces, so index times
  // sine stays the same: 0.707 in air, 0.471 in glass of 1.5.
  const slope = ({ a, b }: { a: Point; b: Point }): number => Math.sin(Math.atan2(b.y - a.y, b.x - a.x));
  expect(through.segs.map(slope)).toEqual(
    [Math.SQRT1_2, Math.SQRT1_2 / 1.5, Math.SQRT1_2].map((s) => expect.closeTo(s)),
  );
  // A stretch in the glass that is shorter than half a unit.
  const corner = {
    ...slab(1.5),
    pts: [
      { x: 0, y: 0 },
      { x: 0.4, y: 50 },
      { x: 0, y: 50 },
    ],
  };
  expect(traceRay([corner], { x: -10, y: 49.9 }, RIGHT).hits).toHaveLength(2);

  // Glass on glass, and a bubble of air in glass.
  const layer = (id: string, n: number, left: number, right: number): Glass => ({
    ...slab(n),
    id,
    pts: [left, right, right, left].map((x, i) => ({ x, y: i < 2 ? -200 : 200 })),
  });
  for (const scene of [
    [slab(1.5), layer("on", 1.33, 40, 80)],
    [slab(1.5), layer("in", 1, 10, 30)],
  ]) {
    const sines = traceRay(scene, { x: -10, y: -10 }, { x: 1, y: 1 }).segs.map(slope);
    // One index for each stretch. The bubble cuts the glass in two, which makes five; the stacked
    // layers share the face at x = 40, which must count once, so they make four.
    const indices = scene[1]!.n === 1 ? [1, 1.5, 1, 1.5, 1] : [1, 1.5, 1.33, 1];
    expect(sines).toEqual(indices.map((n) => expect.closeTo(Math.SQRT1_2 / n)));
  }

  const inside = (degrees: number) =>
    traceRay(
      [slab(1.5)],
      { x: 20, y: 0 },
      { x: Math.cos((degrees * Math.PI) / 180), y: Math.sin((degrees * Math.PI) / 180) },
    );
  // Light gets out of glass of 1.5 up to asin(1 / 1.5), about 41.8 degrees. At 41 it passes x =
  // 40, at 43 it is thrown back to the face at x = 0.
  expect(inside(41).segs[1]!.b.x).toBeGreaterThan(40);
  expect(inside(43).segs[1]!.b.x).toBeCloseTo(0);

  const screen: LabElement = { id: "s", type: "screen", a: { x: 50, y: -9 }, b: { x: 50, y: 9 } };
  expect(traceRay([screen, wall], { x: 0, y: 0 }, RIGHT)).toMatchObject({
    segs: [{ b: { x: 50 } }],
    hits: [],
  });
  // The grid puts them exactly on a face of glass, added before or after it.
  const onFace = { a: { x: 40, y: -200 }, b: { x: 40, y: 200 } };
  for (const type of ["mirror", "screen"] as const) {
    const wallOnFace: LabElement = { id: "w", type, ...onFace };
    for (const scene of [
      [slab(1.5), wallOnFace],
      [wallOnFace, slab(1.5)],
    ]) {
      // The wall and the glass face are equally far at x = 40, and the wall has to win in either
      // order of the scene. A mirror then sends the ray back to x = 0, while a screen ends the
      // list.
      const xs = traceRay(scene, { x: -100, y: 0 }, { x: 3, y: 1 }).segs.map(({ b }) => Math.round(b.x));
      expect(xs.slice(0, 3)).toEqual(type === "mirror" ? [0, 40, 0] : [0, 40]);
    }
  }
  const far = mirror({ x: 2500, y: -9 }, { x: 2500, y: 9 });
  expect(traceRay([far], { x: 0, y: 0 }, RIGHT).segs).toMatchObject([{ b: { x: 2400 }, open: true }]);
  // Between two facing mirrors a level ray would never end; the limit of 24 hits stops it, with
  // one segment for each.
  expect(
    traceRay([wall, mirror({ x: -100, y: -100 }, { x: -100, y: 100 })], { x: 0, y: 0 }, RIGHT).segs,
  ).toHaveLength(24);
});

/** f of the lens, place and height of the object; place and height of the image, and the principal rays. */
const IMAGES: [
  f: number,
  x: number,
  h: number,
  image: [x: number, h: number, virtual: boolean] | null,
  rays: number,
][] = [
  [100, -220, 70, [183.33, -58.33, false], 3],
  [120, -70, 50, [-168, 120, true], 2],
  [-110, -200, 70, [-70.97, 24.84, true], 3],
  [100, -100, 70, null, 2],
  [100, 0, 70, null, 2],
  // On the other side everything is mirrored.
  [100, 220, 70, [-183.33, -58.33, false], 3],
  [120, 70, 50, [168, 120, true], 2],
];

test.each(IMAGES)("lens f %d, object at %d, %d high", (f, x, h, image, count) => {
  const object: LitObject = { id: "o", type: "object", x, h };
  const scene = [lens(f), object];
  const { img, rays, B } = objectBuild(object, scene)!;
  expect(rays).toHaveLength(count);
  // There is no image for an object in the focal plane or in the plane of the lens, yet two rays
  // are still built.
  if (!image) {
    expect(img).toBeNull();
    return;
  }
  const [at, high, virtual] = image;
  expect(img!.virtual).toBe(virtual);
  expect([img!.B.x, -img!.B.y]).toEqual([at, high].map((value) => expect.closeTo(value, 1)));
  // The rays that are drawn meet where the image is drawn, or seem to come from there.
  for (const { p, q } of rays) {
    // Only the direction from p to q is taken from the drawn ray. The huge lens catches it at
    // whatever height it arrives, so a miss can't pass for a wrong image.
    const { a, b } = traceRay([lens(f, 0, 1e6)], p, { x: q.x - p.x, y: q.y - p.y }).segs.at(-1)!;
    const y = a.y + ((img!.B.x - a.x) * (b.y - a.y)) / (b.x - a.x);
    expect(y).toBeCloseTo(img!.B.y);
  }
  expect(B).toEqual({ x, y: -h });
});

test("rays follow the source that they start at", () => {
  const template = quang.tpls.find(([key]) => key === "guong")!;
  const scene = instantiateTemplate(template);
  const source = scene.find(({ type }) => type === "point")!;
  // A function, since the starts have to be read anew after each move.
  const starts = () => scene.flatMap((element) => (element.type === "ray" ? [element.p] : []));
  mover(source, scene)({ x: 10, y: 20 });
  expect(starts()).toEqual([
    { x: -190, y: -20 },
    { x: -190, y: -20 },
  ]);
  // A handle sets a place where `mover` adds a step; the rays must follow on both ways.
  handles(source, scene)[0]!.set({ x: 0, y: 0 }, { x: 0, y: 0 });
  expect(starts()).toEqual([
    { x: 0, y: 0 },
    { x: 0, y: 0 },
  ]);

  const ray = (x: number): LabElement => ({ id: "r", type: "ray", p: { x, y: 0 }, q: { x: 9, y: 9 } });
  const linked = linkRays([{ id: "s", type: "point", p: { x: 0, y: 0 } }, ray(0.4), ray(0.6)]);
  // A ray is linked from 0.4 away but not from 0.6. The point has no `from` at all, hence false,
  // while the distant ray has the key without a value.
  expect(linked.map((element) => "from" in element && element.from)).toEqual([false, "s", undefined]);
});

test("pictures reach as far as a virtual image, and so do its dashed lines", () => {
  const scene = instantiateTemplate(quang.tpls.find(([key]) => key === "guong")!);
  const shown = scene.flatMap((element) => kindOf(element)?.frame?.(element, scene) ?? []);
  // S is 160 before the mirror at -40.
  expect(Math.max(...shown.map(({ x }) => x))).toBeGreaterThan(120);

  const { surface, calls } = recorder();
  // Inside the focal length: 1/100 - 1/90 = -1/900 puts the virtual image at x = -900, ten times
  // as high as the object.
  const object: LitObject = { id: "o", type: "object", x: -90, h: 20 };
  drawScene(surface, [lens(100), object], [object]);
  // The image is at -900, its head a little wider.
  expect(calls.filter((call) => Number(/^lineTo (\S+)/.exec(call)?.[1]) < -910)).toHaveLength(2);
  // Without a frame the smallest x would be Infinity, which fails the check too.
  const frame = kindOf(object)?.frame?.(object, [lens(100), object]) ?? [];
  expect(Math.min(...frame.map(({ x }) => x))).toBeLessThan(-900);
});

test("an object is lettered by its name", () => {
  const written = (label?: string): string[] => {
    const { surface, texts } = recorder();
    const object: LitObject = { id: "o", type: "object", x: -220, h: 70, label };
    drawScene(surface, [lens(100), object], [object]);
    return texts.map(({ text }) => text);
  };
  expect(written()).toEqual(["A", "B", "A'", "B'"]);
  // The first letter replaces A and the rest replaces B; a single letter leaves B as it is. The
  // image repeats both with a prime.
  expect(written("S")).toEqual(["S", "B", "S'", "B'"]);
  expect(written("PQR")).toEqual(["P", "QR", "P'", "QR'"]);
});
