/** Magnets, magnetic fields, and the currents that make them or come from them. */
import { toDegrees } from "../../common/number";
import { distanceToSegment } from "../../common/vec2";
import { choice, color, note, number, text, tick } from "../fields";
import { cornersAround, direction, rotPt } from "../geometry";
import { handle, isOnPath, type LabHandle, type LabKinds, nearPoint, pointHandles } from "../kind";
import { elementsOf, type Point } from "../model";
import {
  coreBox,
  drawBlockMagnet,
  drawCommutator,
  drawCore,
  drawCurrent,
  drawLoop,
  drawMagnet,
  drawSolenoid,
  drawUniformField,
  loopRadii,
  NORTH,
  radiusOf,
  SOUTH,
} from "./draw";
import { drawFieldLines, fieldLines } from "./field-lines";

/**
 * Given by its middle, with a missing or zero size standing for the usual one: the sizes are read
 * with ||, so 0 never counts as a width.
 */
interface Sized {
  p: Point;
  w?: number;
  h?: number;
}

/** The lower right corner of what lies about its middle. */
const cornerHandle = (element: Sized, usual: { w: number; h: number }, least: Point): LabHandle =>
  handle(
    "s",
    () => ({
      x: element.p.x + (element.w || usual.w) / 2,
      y: element.p.y + (element.h || usual.h) / 2,
    }),
    ({ x, y }) => {
      // The middle stays where it is, so half the size lies on each side: a pointer 90 right of it
      // makes the width 180. Past the middle the distance counts again as positive, and the least
      // size keeps the element from shrinking to nothing.
      element.w = Math.max(least.x, 2 * Math.abs(x - element.p.x));
      element.h = Math.max(least.y, 2 * Math.abs(y - element.p.y));
    },
  );

/**
 * Shared by the uniform field and the single current, so that both store the same two values in
 * dir.
 */
const acrossPage = (key: "dir", name: string) =>
  choice(key, name, [
    ["in", "⊗ Đi vào mặt phẳng"],
    ["out", "⊙ Đi ra mặt phẳng"],
  ]);

/**
 * Called once for each direction, it gives the function that the palette entry needs. With rings
 * at 0 a new current starts without circles around it.
 */
const newCurrent = (dir: "in" | "out") => (p: Point) => ({ p, dir, label: "I", rings: 0 });

const newBlock = (ink: string, name: string) => (p: Point) => ({
  p,
  w: 140,
  h: 60,
  d: 80,
  color: ink,
  label: name,
});

/**
 * The usual sizes stand in several places, in create, hit and handles, and for the bar magnet also
 * in field-lines.ts. They must change together, or an element without a stored size is hit and
 * dragged at other places than it is taken to fill.
 */
export const MAGNETISM = {
  magnet: {
    name: "Nam châm",
    points: ["p"],
    draw: drawMagnet,
    hit({ p, w, h, ang = 0, kind }, at) {
      // The point is turned back by the magnet's angle, so that an upright box is enough below. On
      // a magnet of 160 by 40 turned by 90°, a point 70 straight below the middle comes to lie 70
      // along it and 0 across: inside 84 and 24.
      const { x, y } = rotPt({ x: 0, y: 0 }, -ang, at.x - p.x, at.y - p.y);
      const half = (w || 160) / 2;
      // A horseshoe is taken as a square over its width, whatever its h: with w 120 it reaches 64
      // each way, the margin of 4 included.
      return Math.abs(x) < half + 4 && Math.abs(y) < (kind === "u" ? half : (h || 40) / 2) + 4;
    },
    fields: [
      choice("kind", "Loại nam châm", [
        ["bar", "Nam châm thẳng"],
        ["u", "Nam châm chữ U"],
      ]),
      number("ang", "Góc xoay (°)", { step: 15 }),
      note('Thêm "Đường sức" để tự vẽ đường sức từ của nam châm thẳng'),
    ],
    create: {
      // Both entries make the same type and only kind tells them apart. It also decides about
      // field lines, as fieldSources passes over "u".
      magnet: (p) => ({ p, w: 160, h: 40, ang: 0, kind: "bar" }),
      magnetu: (p) => ({ p, w: 120, h: 30, ang: 0, kind: "u" }),
    },
    // The turning handle stands 18 beyond the right end, clear of the body. Only the direction of
    // the pointer counts, in steps of 15°: at 50° the magnet turns to 45°, at 53° to 60°.
    handles: (magnet) => [
      ...pointHandles(magnet, "p"),
      handle(
        "r",
        () => rotPt(magnet.p, magnet.ang ?? 0, (magnet.w || 160) / 2 + 18, 0),
        (to) => void (magnet.ang = Math.round(toDegrees(direction(magnet.p, to)) / 15) * 15),
      ),
    ],
  },

  flines: {
    name: "Đường sức (tự vẽ)",
    points: [],
    draw: drawFieldLines,
    // Asks for the same lines as the drawing does, so that with unchanged sources they come from
    // the cache and aren't traced again. Without sources there is no line to hit.
    hit: (element, at, scene) => fieldLines(element, scene).some(({ path }) => isOnPath(at, path, 6)),
    fields: [
      number("count", "Số đường sức mỗi nguồn", { step: 1, empty: 12, min: 1, max: 60, whole: true }),
      color("color", "#7c3aed"),
      note(
        "Tự vẽ theo các điện tích và nam châm thẳng đang có trên hình. Kéo điện tích / nam châm là đường sức đổi theo",
      ),
    ],
    create: { flines: () => ({ count: 12 }) },
    /** It follows its sources. */
    move() {},
    // Having no points of its own, the element takes its extent from its sources. Around a magnet
    // both directions go by its width: 160 gives 152 along and 112 across, turned with it.
    frame: (_, scene) => [
      ...elementsOf(scene, "charge").flatMap(({ p }) => cornersAround([p], 150)),
      ...elementsOf(scene, "magnet").flatMap(({ p, w, ang = 0 }) =>
        [-0.95, 0.95].flatMap((x) => [-0.7, 0.7].map((y) => rotPt(p, ang, x * (w || 160), y * (w || 160)))),
      ),
    ],
  },

  bfield: {
    name: "Từ trường đều",
    points: ["p"],
    draw: drawUniformField,
    /** Only its edge: what lies in the field must be within reach. */
    hit({ p, w, h }, { x, y }) {
      // Here p is the upper left corner and not the middle, so the size is added whole.
      const [right, bottom] = [p.x + (w || 300), p.y + (h || 200)];
      // The distance to the nearest edge, negative outside. In a field of 300 by 200 a point 5
      // from the left edge gives 5 and is a hit, while the middle gives 100 and is none.
      const inside = Math.min(x - p.x, right - x, y - p.y, bottom - y);
      return inside > 0 && inside < 10;
    },
    fields: [
      acrossPage("dir", "Chiều từ trường"),
      text("label", "Nhãn (B)"),
      number("sp", "Khoảng cách ký hiệu (px)", { step: 5, empty: 40, min: 16 }),
    ],
    create: {
      // Moved by half the size, so that the field lies about the given point although p is its
      // corner.
      bfield: ({ x, y }) => ({ p: { x: x - 150, y: y - 100 }, w: 300, h: 200, dir: "in", label: "B" }),
    },
    handles: (field) => [
      ...pointHandles(field, "p"),
      handle(
        "s",
        () => ({ x: field.p.x + (field.w || 300), y: field.p.y + (field.h || 200) }),
        ({ x, y }) => {
          // Measured from the corner, so neither doubled nor made positive: a pointer left of p
          // leaves the least width of 60.
          field.w = Math.max(60, x - field.p.x);
          field.h = Math.max(60, y - field.p.y);
        },
      ),
    ],
  },

  cur: {
    name: "Dòng điện ⊗ / ⊙",
    points: ["p"],
    draw: drawCurrent,
    hit: nearPoint(18),
    fields: [
      acrossPage("dir", "Chiều dòng điện"),
      number("rings", "Số đường sức tròn quanh dây", { step: 1, min: 0, max: 20, whole: true }),
      text("label", "Nhãn (I)"),
    ],
    create: { curin: newCurrent("in"), curout: newCurrent("out") },
  },

  solenoid: {
    name: "Ống dây",
    points: ["a", "b"],
    draw: drawSolenoid,
    // The distance is to the axis between a and b, so the area is rounded and also reaches beyond
    // both ends by the radius and 4.
    hit: (solenoid, at) => distanceToSegment(at, solenoid.a, solenoid.b) < radiusOf(solenoid) + 4,
    fields: [
      number("turns", "Số vòng", { step: 1, empty: 8, min: 1, max: 60, whole: true }),
      tick("core", "Có lõi sắt"),
      tick("nleft", "Cực N ở bên trái", true),
      tick("poles", "Ghi cực N, S", true),
      tick("inside", "Đường sức bên trong", true),
      text("label", "Nhãn"),
    ],
    create: { solenoid: ({ x, y }) => ({ a: { x: x - 120, y }, b: { x: x + 120, y }, turns: 8, r: 36 }) },
  },

  loop: {
    name: "Vòng dây",
    points: ["p"],
    draw: drawLoop,
    hit(loop, { x, y }) {
      const [rx, ry] = loopRadii(loop);
      // Scaled by the radii, the sum of squares is 1 on the ellipse itself. A margin of 0.45 takes
      // in about 0.74 to 1.20 of each radius: with rx 26, from 19 to 31 beside the middle. What
      // lies within the loop can still be reached.
      return Math.abs(Math.hypot((x - loop.p.x) / rx, (y - loop.p.y) / ry) ** 2 - 1) < 0.45;
    },
    fields: [
      choice("idir", "Dòng điện cảm ứng", [
        ["", "Không vẽ"],
        ["cw", "Theo chiều kim đồng hồ"],
        ["ccw", "Ngược chiều kim đồng hồ"],
      ]),
      text("ilabel", "Tên dòng điện"),
      text("label", "Nhãn vòng dây"),
    ],
    create: { loop: (p) => ({ p, rx: 26, ry: 70, idir: "" }) },
    handles: (loop) => [
      ...pointHandles(loop, "p"),
      handle(
        "r",
        () => {
          const [rx, ry] = loopRadii(loop);
          // The corner of the box around the ellipse, not a point of the curve: its distances from
          // the middle are the two radii.
          return { x: loop.p.x + rx, y: loop.p.y + ry };
        },
        ({ x, y }) => {
          // The least radii also keep the hit test from dividing by zero.
          loop.rx = Math.max(8, Math.abs(x - loop.p.x));
          loop.ry = Math.max(14, Math.abs(y - loop.p.y));
        },
      ),
    ],
  },

  core: {
    name: "Lõi sắt (máy biến áp)",
    points: ["p"],
    draw: drawCore,
    hit(core, at) {
      const { x, y, w, h, t } = coreBox(core);
      // As with the uniform field, the distance to the nearest outer edge, but here the band is as
      // wide as the iron. With t 34 a point 20 inside the edge is a hit, and one 50 inside lies in
      // the window and is none.
      const inside = Math.min(at.x - x, x + w - at.x, at.y - y, y + h - at.y);
      return inside > 0 && inside < t;
    },
    fields: [],
    create: { core: (p) => ({ p, w: 260, h: 200, t: 34 }) },
    handles: (core) => [
      ...pointHandles(core, "p"),
      cornerHandle(core, { w: 260, h: 200 }, { x: 100, y: 100 }),
    ],
  },

  box3d: {
    name: "Nam châm (khối)",
    points: ["p"],
    draw: drawBlockMagnet,
    hit({ p, w, h, d, flip }, at) {
      // The front face lies about p with a margin of 4; the depth goes up and to one side from
      // there.
      const [half, high, deep] = [(w || 140) / 2 + 4, (h || 60) / 2 + 4, d || 80];
      // A flipped block has its side face on the left. Mirroring the point lets one test serve
      // both.
      const x = flip ? p.x - at.x : at.x - p.x;
      // One box around the front and the faces behind it. With 140 by 60 and depth 80, x goes from
      // -74 to 123.6, and y from 70 above the middle to 34 below: shifting by 18 and widening by
      // 18 adds the depth at the top only.
      return x > -half && x < half + 0.62 * deep && Math.abs(at.y - p.y + 0.225 * deep) < high + 0.225 * deep;
    },
    fields: [
      text("label", "Chữ trên mặt (N, S)"),
      color("color", NORTH),
      number("d", "Độ sâu khối", { step: 5, empty: 80, min: 10 }),
      tick("flip", "Mặt bên ở trái"),
    ],
    create: { box3dN: newBlock(NORTH, "N"), box3dS: newBlock(SOUTH, "S") },
    // The corner changes the front face only; the depth has its own field.
    handles: (magnet) => [
      ...pointHandles(magnet, "p"),
      cornerHandle(magnet, { w: 140, h: 60 }, { x: 30, y: 20 }),
    ],
  },

  commutator: {
    name: "Cổ góp / vành khuyên",
    points: ["p"],
    draw: drawCommutator,
    hit: ({ p, r, len }, { x, y }) =>
      Math.abs(x - p.x) < (len || 54) / 2 + 12 && Math.abs(y - p.y) < (r || 22) + 16,
    fields: [text("label", "Nhãn")],
    create: { commutator: (p) => ({ p, r: 22, len: 54 }) },
  },
} satisfies LabKinds;
