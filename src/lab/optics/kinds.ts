/** Lenses, mirrors, glass, and the light among them. */
import { clamp } from "../../common/number";
import { distance, distanceToSegment, scale, sub } from "../../common/vec2";
import { hatchLine, label, line, polygon, RAY, type Surface, spot } from "../canvas";
import { type ChoiceField, color, flip, type NumberField, note, number, round2, text, tick } from "../fields";
import { along, cornersAround, inPoly, norm } from "../geometry";
import { handle, type LabKinds, nearLine, nearPoint } from "../kind";
import { drawName } from "../lettering";
import {
  CM,
  elementsOf,
  FARTHEST,
  type Lens,
  type LitObject,
  type Point,
  type Ray,
  type Scene,
} from "../model";
import { backEnd, drawLitObject, drawRayPath } from "./draw";
import { objectBuild } from "./image";
import { type RayTrace, traceRay } from "./trace";

/** Of what is typed: an object that is placed by it is still within reach. */
const LONGEST = FARTHEST / 10;

/** A length in centimetres whose sign says something else, and stays. */
const size = <K extends string>(key: K, name: string): NumberField<{ [P in K]: number }> => ({
  form: "number",
  key,
  label: name,
  step: 0.5,
  // The sign is dropped for display: a focal length of -100 reads as 5.
  get: (element) => round2(Math.abs(element[key]) / CM),
  set: (element, value) => {
    // The old sign is put back, so typing 6 over a focal length of -100 gives -120. The lower
    // bound of half a centimetre also catches 0 and negative input; a focal length of 0 would
    // leave the lens without a type.
    element[key] = (element[key] < 0 ? -1 : 1) * clamp(value * CM, CM / 2, LONGEST);
  },
});

const lensType: ChoiceField<Lens> = {
  form: "choice",
  key: "kind",
  label: "Loại",
  options: [
    ["1", "Hội tụ"],
    ["-1", "Phân kỳ"],
  ],
  // The type isn't stored anywhere: it is the sign of f, and `key` names no field of a lens.
  get: ({ f }) => (f < 0 ? "-1" : "1"),
  // Only the sign changes, so switching there and back restores the same focal length.
  set: (lens, sign) => void (lens.f = Math.abs(lens.f) * Number(sign)),
};

/** Arrow heads at the ends tell the two types of lens apart: outwards and inwards. */
function drawLens(surface: Surface, lens: Lens, scene: Scene): void {
  const { x, y, h, f, showF, label: name } = lens;
  surface.lineWidth = 2.2;
  line(surface, { x, y: y - h }, { x, y: y + h });
  // The wings lie 10 inside the end for a converging lens and 10 beyond it for a diverging one.
  // With y = 0 and h = 110, the upper end is at -110 and its wings at -100 or -120.
  for (const up of [-1, 1]) {
    const [end, wings] = [y + up * h, y + up * (f > 0 ? h - 10 : h + 10)];
    line(surface, { x: x - 10, y: wings }, { x, y: end }, { x: x + 10, y: wings });
  }
  spot(surface, { x, y }, 2.6);
  // The names of the halves of a split lens stay apart.
  const isUpperHalf = elementsOf(scene, "lens").some(
    (other) => other.x === x && other.y > y && other.y < y + 32,
  );
  // The upper of two lenses at the same x, less than 32 apart, has its name above the centre. For
  // centres at -6 and 6 the names go to -22 and 22; both below, they would be only 12 apart.
  drawName(surface, name, { x: x + 14, y: isUpperHalf ? y - 16 : y + 16 }, { clear: true });
  if (showF === false) return;
  // Left to right. F is the focus on the left of a converging lens and on the right of a diverging
  // one.
  const letters = f > 0 ? ["F", "F'"] : ["F'", "F"];
  [x - Math.abs(f), x + Math.abs(f)].forEach((focus, i) => {
    spot(surface, { x: focus, y }, 3);
    drawName(surface, letters[i], { x: focus, y: y + 18 }, { clear: true });
  });
}

const labelAtUpperEnd = (surface: Surface, a: Point, b: Point, name: string | undefined): void => {
  // y runs down, so the smaller y is the upper end. The name keeps its place whichever way the
  // line was drawn.
  const { x, y } = a.y < b.y ? a : b;
  label(surface, name, x + 18, y - 4);
};

/** One that isn't traced goes straight on, as far as its direction point. */
function wayOf({ p, q, trace }: Ray, scene: Scene): RayTrace {
  if (trace !== false) return traceRay(scene, p, sub(q, p));
  // At least 60 long, so that the ray can still be seen when its direction point is dragged close
  // to its start.
  const b = along(p, norm(sub(q, p)), Math.max(distance(p, q), 60));
  // One stretch and no hits: `drawRayPath` then finds no bend to extend backwards and no normal to
  // draw.
  return { segs: [{ a: p, b }], hits: [] };
}

/** How much a picture shows of a ray that leaves the scene after a bend. */
const LEAVING = 80;

/** Its bends, the way that it leaves, and the dashed lines that meet in a virtual image. */
function frameRay(ray: Ray, scene: Scene): Point[] {
  // The first stretch is left out because the start and the aimed point already stand for it.
  const bent = wayOf(ray, scene).segs.slice(1);
  // `backEnd` steps against the light, so a negative length steps with it: an open stretch counts
  // for 80 past its bend, not for its full length.
  const onwards = bent.map((seg) => (seg.open ? backEnd(seg, -LEAVING) : seg.b));
  // The default length is the one with which a ray's dashed lines are drawn, so the frame holds
  // them whole.
  const behind = ray.back ? bent.map((seg) => backEnd(seg)) : [];
  return [...cornersAround([ray.p, ray.q], 40), ...onwards, ...behind];
}

/** The height of the axis on which an object stands. */
const axisOf = (object: LitObject, scene: Scene): number => objectBuild(object, scene)?.L.y ?? 0;

function describeImage(object: LitObject, scene: Scene): string {
  // Without a lens the fallback leaves all three undefined, and the note stays empty, as it does
  // when there is no image.
  const { L, A, img } = objectBuild(object, scene) ?? {};
  if (!img || !L || !A) return "";
  // Positive on the far side of the lens from the object, negative on the object's own side. With
  // f = 100 and the object 220 to the left, the image is 220 · 100 / 120 = 183.3 to the right,
  // shown as 9.17 cm.
  const away = ((img.A.x - L.x) * (A.x > L.x ? -1 : 1)) / CM;
  // Heights are compared without their signs, since a real image is upside down. In the same
  // example 58.3 / 70 = 0.83, a smaller image.
  const ratio = Math.abs((img.B.y - img.A.y) / object.h);
  // Rounding seldom leaves exactly 1, so anything within half a percent counts as equal.
  const comparison = Math.abs(ratio - 1) < 0.005 ? "bằng" : ratio > 1 ? "lớn hơn" : "nhỏ hơn";
  return `d' = ${away.toFixed(2)} cm · ảnh ${img.virtual ? "ảo" : "thật"}, ${comparison} vật`;
}

/**
 * Kinds whose place is kept in plain numbers, with an empty `points`, bring their own `handles`
 * and `move`. Those that list points here bring neither.
 */
export const OPTICS = {
  axis: {
    name: "Trục chính",
    points: [],
    numbers: ["y"],
    draw(surface, { y }) {
      surface.lineWidth = 1.1;
      surface.setLineDash([14, 5, 2, 5]);
      line(surface, { x: -1400, y }, { x: 1400, y });
    },
    // Only the height matters: the axis can be picked at any x.
    hit: ({ y }, at) => Math.abs(at.y - y) < 6,
    fields: [],
    create: { axis: ({ y }, scene) => ({ y: elementsOf(scene, "lens")[0]?.y ?? y }) },
    // The centre of a lens that lies there goes first.
    handles: (axis, scene) =>
      elementsOf(scene, "lens").some((lens) => distance(lens, { x: 0, y: axis.y }) < CM)
        ? []
        : [
            handle(
              "y",
              () => ({ x: 0, y: axis.y }),
              ({ y }) => void (axis.y = y),
            ),
          ],
    // Sideways movement is dropped, as the axis has no x to change.
    move: (axis, by) => void (axis.y += by.y),
    // The axis is drawn 2800 wide whatever the scene holds; counted in, it would stretch the
    // frame.
    frame: () => [],
  },

  lens: {
    name: "Thấu kính",
    points: [],
    numbers: ["x", "y", "h", "f"],
    draw: drawLens,
    // A narrow upright strip, 9 to each side and 8 beyond either end.
    hit: ({ x, y, h }, at) => Math.abs(at.x - x) < 9 && Math.abs(at.y - y) < h + 8,
    fields: [
      lensType,
      size("f", "Tiêu cự |f| (cm)"),
      size("h", "Nửa chiều cao (cm)"),
      text("label", "Tên quang tâm"),
      tick("showF", "Hiện tiêu điểm F, F'", true),
    ],
    create: {
      "lens+": ({ x, y }) => ({ x, y, h: 110, f: 100, label: "O", showF: true }),
      "lens-": ({ x, y }) => ({ x, y, h: 110, f: -100, label: "O", showF: true }),
    },
    // The handle for f is on the right whatever the sign, and distance alone is read from it:
    // dragged 150 from a diverging lens, it gives -150. The minimum of 10 keeps f from reaching 0,
    // where its sign would be lost. It goes away with the foci.
    handles: (lens) => [
      handle(
        "c",
        () => ({ x: lens.x, y: lens.y }),
        ({ x, y }) => void Object.assign(lens, { x, y }),
      ),
      handle(
        "h",
        () => ({ x: lens.x, y: lens.y - lens.h }),
        ({ y }) => void (lens.h = Math.max(20, lens.y - y)),
      ),
      ...(lens.showF === false
        ? []
        : [
            handle(
              "f",
              () => ({ x: lens.x + Math.abs(lens.f), y: lens.y }),
              ({ x }) => void (lens.f = Math.sign(lens.f) * Math.max(10, Math.abs(x - lens.x))),
            ),
          ]),
    ],
    move(lens, by) {
      lens.x += by.x;
      lens.y += by.y;
    },
  },

  mirror: {
    name: "Gương phẳng",
    points: ["a", "b"],
    draw(surface, { a, b, side, label: name }) {
      hatchLine(surface, a, b, { side, width: 3, first: 6, step: 11 });
      labelAtUpperEnd(surface, a, b, name);
    },
    hit: nearLine(8),
    fields: [text("label", "Tên gương"), flip("Đổi mặt gạch (mặt sau)")],
    create: {
      mirror: ({ x, y }) => ({
        // From below, so that its back is on the right: light sources are added on the left.
        a: { x: x + 100, y: y + 110 },
        b: { x: x + 100, y: y - 110 },
        label: "G",
        side: 1,
      }),
    },
  },

  screen: {
    name: "Màn chắn",
    points: ["a", "b"],
    draw(surface, { a, b, label: name }) {
      surface.lineWidth = 4;
      line(surface, a, b);
      labelAtUpperEnd(surface, a, b, name);
    },
    hit: nearLine(8),
    fields: [text("label", "Tên màn")],
    create: {
      screen: ({ x, y }) => ({ a: { x: x + 260, y: y - 140 }, b: { x: x + 260, y: y + 140 }, label: "E" }),
    },
  },

  glass: {
    name: "Khối trong suốt",
    points: ["pts"],
    numbers: ["n"],
    draw(surface, { pts, label: name }) {
      polygon(surface, pts, "rgba(56, 152, 236, 0.1)");
      // The name goes to the mean of the corners. `reduce` has no start value, so `pts` must hold
      // at least one.
      const sum = pts.reduce((a, b) => ({ x: a.x + b.x, y: a.y + b.y }));
      const centre = scale(sum, 1 / pts.length);
      label(surface, name, centre.x, centre.y);
    },
    hit: ({ pts }, at) => inPoly(at, pts),
    fields: [number("n", "Chiết suất n", { step: 0.05, empty: 1.5, min: 1 }), text("label", "Tên")],
    create: {
      prism: ({ x, y }) => ({
        pts: [
          { x, y: y - 110 },
          { x: x + 95, y: y + 70 },
          { x: x - 95, y: y + 70 },
        ],
        n: 1.5,
        label: "",
      }),
      slab: ({ x, y }) => ({
        pts: [
          { x: x - 40, y: y - 120 },
          { x: x + 40, y: y - 120 },
          { x: x + 40, y: y + 120 },
          { x: x - 40, y: y + 120 },
        ],
        n: 1.5,
        label: "",
      }),
    },
  },

  point: {
    name: "Điểm / nguồn sáng",
    points: ["p"],
    draw(surface, { p, label: name }) {
      spot(surface, p, 3.6);
      label(surface, name, p.x - 14, p.y - 14);
    },
    hit: nearPoint(16),
    fields: [text("label", "Tên điểm")],
    create: { point: ({ x, y }) => ({ p: { x: x - 220, y: y - 40 }, label: "S" }) },
    /** Its rays start where it is. */
    takeAlong(source, scene) {
      // The rays are looked up at once, but the returned function reads the source's point when it
      // is called, so it must run after the move. Sharing the record is fine because points are
      // replaced, never changed. The aimed points stay, so the rays turn.
      const rays = elementsOf(scene, "ray").filter(({ from }) => from === source.id);
      return () => {
        for (const ray of rays) ray.p = source.p;
      };
    },
  },

  object: {
    name: "Vật AB",
    points: [],
    numbers: ["x", "h"],
    draw: drawLitObject,
    hit(object, at, scene) {
      // Height above the axis measured towards the tip, so one range serves both directions: for h
      // = -60, a pointer 30 below the axis gives 30.
      const up = (axisOf(object, scene) - at.y) * (object.h < 0 ? -1 : 1);
      return Math.abs(at.x - object.x) < 8 && up >= -6 && up <= Math.abs(object.h) + 6;
    },
    fields: [
      {
        form: "number",
        key: "x",
        label: "Khoảng cách tới thấu kính d (cm)",
        step: 0.5,
        // Positive for an object on the left of its lens, negative on the right. An object at -220
        // with the lens at 0 reads as 11 cm.
        get: (object, scene) => round2(((objectBuild(object, scene)?.L.x ?? 0) - object.x) / CM),
        set: (object, value, scene) =>
          void (object.x = (objectBuild(object, scene)?.L.x ?? 0) - clamp(value * CM, -LONGEST, LONGEST)),
      },
      size("h", "Chiều cao vật (cm)"),
      text("label", "Tên vật"),
      tick("rays", "Vẽ 3 tia đặc biệt", true),
      tick("image", "Vẽ ảnh A'B'", true),
      note(describeImage),
    ],
    create: {
      // Returns a message instead of an element when there is no lens to stand before. At 2.2
      // focal lengths, a converging lens gives a real, smaller image. `lensId` ties the object to
      // this lens even if the order of lenses changes.
      object(_, scene) {
        const lens = elementsOf(scene, "lens")[0];
        if (!lens) return "Thêm thấu kính trước rồi mới thêm vật AB nhé";
        const x = lens.x - 2.2 * Math.abs(lens.f);
        return { x, h: 60, lensId: lens.id, label: "AB", rays: true, image: true };
      },
    },
    handles: (object, scene) => [
      handle(
        "x",
        () => ({ x: object.x, y: axisOf(object, scene) }),
        ({ x }) => void (object.x = x),
      ),
      handle(
        "h",
        () => ({ x: object.x, y: axisOf(object, scene) - object.h }),
        ({ y }) => void (object.h = axisOf(object, scene) - y),
      ),
    ],
    // An object stands on the axis of its lens, so only x is its own; its height follows the lens.
    move: (object, by) => void (object.x += by.x),
    belongsTo: "lensId",
    // The image counts only while it is drawn, or a hidden one far away would shrink the picture.
    frame(object, scene) {
      const { A, B, img } = objectBuild(object, scene) ?? {};
      if (!A || !B) return [];
      return cornersAround(img && object.image !== false ? [A, B, img.A, img.B] : [A, B], 40);
    },
  },

  ray: {
    name: "Tia sáng",
    points: ["p", "q"],
    draw(surface, ray, scene) {
      const { q, color: ink = RAY, back, normals, label: name } = ray;
      drawRayPath(surface, wayOf(ray, scene), { color: ink, back, normals });
      label(surface, name, q.x + 12, q.y - 12, { color: ink });
    },
    // Only the piece from start to aimed point answers to the pointer, not the stretches after a
    // bend.
    hit: ({ p, q }, at) => distanceToSegment(at, p, q) < 7,
    fields: [
      tick("trace", "Tự phản xạ / khúc xạ", true),
      tick("back", "Kéo dài ngược (nét đứt, dựng ảnh ảo)"),
      tick("normals", "Vẽ pháp tuyến tại điểm tới"),
      text("label", "Nhãn tia"),
      color("color", RAY),
    ],
    create: {
      ray({ x, y }, scene) {
        // A new ray starts at the first point of the scene, if there is one. `from` is what
        // `takeAlong` looks for when that point moves; without a source, the spread adds nothing.
        const source = elementsOf(scene, "point")[0];
        const p = source?.p ?? { x: x - 240, y: y - 60 };
        return {
          p,
          q: { x: p.x + 160, y: p.y + 30 },
          trace: true,
          back: false,
          normals: false,
          ...(source && { from: source.id }),
        };
      },
    },
    frame: frameRay,
  },
} satisfies LabKinds;
