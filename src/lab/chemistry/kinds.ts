/** Experiments and formulas, and the captions that biology uses as well. */
import { clamp } from "../../common/number";
import { lerp, sub } from "../../common/vec2";
import { arrow, INK, label, line, type Surface, spot } from "../canvas";
import { type ColorField, choice, color, letterSize, type NumberField, note, text, tick } from "../fields";
import { chemify } from "../formula";
import { along, norm, normal } from "../geometry";
import {
  type Fields,
  handle,
  isOnPath,
  type LabHandle,
  type LabKinds,
  nearLine,
  nearPoint,
  pointHandles,
} from "../kind";
import { upward } from "../lettering";
import type { Bond, Callout, Glassware, Point, Reaction } from "../model";
import { drawLab, jawOf, LAB, levelOf, sizeOf } from "./glassware";
import { bondEnd, drawAtom, drawBenzene, drawBond, isOnAtom, radiusOf } from "./molecule";
import { drawPipe } from "./pipe";
import { snapLab } from "./place";
import { drawAtomModel } from "./shells";

// Glassware

function glasswareHandles(item: Glassware): LabHandle[] {
  // Screen y grows downwards and the item's place is its base, so an upright item reaches towards
  // smaller y. A flipped one hangs below its place, and the sign turns the handle's offset round.
  const up = item.flip ? -1 : 1;
  // Taken at scale 1 because the handle below multiplies by the item's own scale, and its setter
  // divides by h to get a new one. With h at 100, a drag to 150 from the base gives 1.5, whichever
  // side of the base it is on.
  const { w, h } = sizeOf({ ...item, s: 1 });
  const all = [
    ...pointHandles(item, "p"),
    handle(
      "s",
      () => along(item.p, { x: w / 2, y: -up * h }, item.s || 1),
      ({ y }) => void (item.s = clamp(Math.abs(y - item.p.y) / h, 0.3, 4)),
    ),
  ];
  // Height of the jaw above the base, kept in the stand's unscaled units so that it grows with the
  // stand. With the base at y 150 and scale 1.2, a drag to y 0 gives 150 / 1.2 = 125. The clamp
  // keeps it from 30 to 250.
  const clamped = handle(
    "ch",
    () => jawOf(item),
    ({ y }) => void (item.ch = clamp((item.p.y - y) / (item.s || 1), 30, 250)),
  );
  // snapLab looks for jaws on stands alone, so other kinds don't get this handle.
  return item.kind === "stand" ? [...all, clamped] : all;
}

/**
 * Asks whether the entry has a liquid at all, not whether the value is truthy. A kind that LAB
 * doesn't know counts as holding none, which hides both liquid fields.
 */
const holdsLiquid = ({ kind }: Glassware): boolean => LAB.get(kind)?.liquid !== undefined;

const level: NumberField<Glassware> = {
  form: "number",
  key: "liquid",
  label: "Lượng dung dịch (%)",
  step: 5,
  when: holdsLiquid,
  // The field works in percent while the item keeps a fraction from 0 to 1: 0.45 is shown as 45.
  get: (item) => Math.round(100 * levelOf(item)),
  // Input that is not a number turns into 0 before the clamp, so NaN never reaches the item. 130
  // is stored as 1, and -5 as 0.
  set: (item, percent) => void (item.liquid = clamp(percent / 100 || 0, 0, 1)),
};

/** It lets the glass behind it through. */
const liquidColor: ColorField<Glassware> = {
  form: "color",
  key: "lcolor",
  label: "Màu dung dịch",
  when: holdsLiquid,
  // Cut to # and six digits, because a colour input takes no alpha: "#7e228788" is shown as
  // "#7e2287". A missing colour, or one in another notation, shows the default blue.
  get: ({ lcolor }) => (lcolor?.startsWith("#") ? lcolor.slice(0, 7) : "#60a5fa"),
  // 88 is the alpha pair, 136 of 255 or about 53%. The getter strips it again, so repeated edits
  // don't pile up digits.
  set: (item, chosen) => void (item.lcolor = `${chosen}88`),
};

/**
 * Level and 80 long, with the given point in the middle: (200, 100) gives ends at (160, 100) and
 * (240, 100). The order comes first so that the palette's bond keys can share one maker.
 */
const newBond =
  (order: number) =>
  ({ x, y }: Point): Fields<Bond> => ({ a: { x: x - 40, y }, b: { x: x + 40, y }, order });

// Arrows and captions

function drawReaction(surface: Surface, { a, b, kind, top, bottom }: Reaction): void {
  if (kind === "eq") {
    const way = norm(sub(b, a));
    const across = normal(way);
    // One half arrow for each direction, moved 4 to its own side of the axis so that the two run
    // parallel.
    for (const [from, to, side] of [
      [a, b, -1],
      [b, a, 1],
    ] as const) {
      const tip = along(to, across, 4 * side);
      // The sign does two jobs: it turns the barb back from the tip and puts it on the outer side.
      // For a at x 0 and b at x 100, the first tip is at 100 with its barb at 90, the second at 0
      // with its barb at 10. Both barbs end 10 from the axis.
      const barb = along(along(tip, way, 10 * side), across, 6 * side);
      line(surface, along(from, across, 4 * side), tip, barb);
    }
  } else arrow(surface, a, b, 11);
  writeBeside(surface, top, { a, b }, 1);
  writeBeside(surface, bottom, { a, b }, -1);
}

/** Over the middle of an arrow, or under it, and clear of one that runs up or down. */
function writeBeside(
  surface: Surface,
  written = "",
  { a, b }: Pick<Reaction, "a" | "b">,
  side: 1 | -1,
): void {
  const way = upward(a, b);
  const place = along(lerp(a, b, 0.5), way, 16 * side);
  // When the offset is nearly vertical the caption is centred. Otherwise its near edge faces the
  // arrow and the letters run away from it: with way.x at 0.8, side 1 aligns left and side -1
  // aligns right.
  const align = Math.abs(way.x) < 0.15 ? "center" : way.x * side > 0 ? "left" : "right";
  label(surface, chemify(written), place.x, place.y, { size: 15, italic: false, align });
}

/**
 * Drawing, hit test and size field share this, so a callout without a size of its own is hit where
 * it is drawn.
 */
const CAPTION_SIZE = 16;

function drawCallout(surface: Surface, { a, b, text: written, size }: Callout): void {
  surface.strokeStyle = surface.fillStyle = "#334155";
  surface.lineWidth = 1.2;
  line(surface, a, b);
  spot(surface, a, 3);
  // The caption runs on from b, away from a, after a gap of 8. isOnCallout repeats both the side
  // and the gap, so change them together.
  const [x, align] = b.x >= a.x ? [b.x + 8, "left" as const] : [b.x - 8, "right" as const];
  label(surface, written, x, b.y, { size: size || CAPTION_SIZE, italic: false, align });
}

/** Its line, or its text, whose letters are about half as wide as they are high. */
function isOnCallout({ a, b, text: written = "", size }: Callout, at: Point): boolean {
  const high = size || CAPTION_SIZE;
  // Distance from b in the direction the caption runs, negative on the side of the line.
  const ahead = (at.x - b.x) * (b.x >= a.x ? 1 : -1);
  // Ten letters at size 16 reach 8 + 0.48 * 16 * 10 = 84.8 from b, and 9.6 above and below it.
  const isOnText = ahead > 0 && ahead < 8 + 0.48 * high * written.length && Math.abs(at.y - b.y) < 0.6 * high;
  return isOnText || nearLine(8)({ a, b }, at);
}

export const CHEMISTRY = {
  lab: {
    name: "Dụng cụ thí nghiệm",
    points: ["p"],
    draw: drawLab,
    hit(item, at) {
      const { w, h } = sizeOf(item);
      // Counted from the base towards the top, so the same limits serve both ways up. With h at
      // 100 and the base at y 200, an upright item is hit between y 94 and 206, a flipped one
      // between 194 and 306.
      const up = (item.p.y - at.y) * (item.flip ? -1 : 1);
      return Math.abs(at.x - item.p.x) < w / 2 + 6 && up > -6 && up < h + 6;
    },
    fields: [
      choice(
        "kind",
        "Loại dụng cụ",
        Array.from(LAB, ([kind, { name }]) => [kind, name] as const),
      ),
      level,
      liquidColor,
      { ...tick("flame", "Đang cháy (có lửa)", true), when: ({ kind }: Glassware) => kind === "burner" },
      tick("flip", "Úp ngược (thu khí)"),
      text("label", "Nhãn (dd HCl, Zn...)"),
    ],
    create: Object.fromEntries(
      Array.from(LAB.keys(), (kind) => [
        `lab:${kind}`,
        ({ x, y }: Point) => ({ kind, p: { x, y: y + 80 }, s: 1, label: "" }),
      ]),
    ),
    hint: "Kéo dụng cụ lại gần giá đỡ: tự kẹp vào. Đặt trên đèn cồn: tự đặt ngay trên ngọn lửa",
    handles: glasswareHandles,
    place: snapLab,
  },

  pipe: {
    name: "Ống dẫn",
    points: ["pts"],
    draw: drawPipe,
    hit: ({ pts }, at) => isOnPath(at, pts, 8),
    fields: [],
    create: {
      // The order of points matters: drawPipe tests the first and the last of them for a mouth
      // that needs a stopper.
      pipe: ({ x, y }) => ({
        pts: [
          { x: x - 120, y },
          { x, y: y - 60 },
          { x: x + 120, y },
        ],
      }),
    },
  },

  atom: {
    name: "Nguyên tử / nhóm",
    points: ["p"],
    draw: drawAtom,
    hit: isOnAtom,
    fields: [text("sym", "Kí hiệu (C, OH, CH3, Na+...)"), color("color", INK)],
    create: { atom: (p) => ({ p, sym: "C" }) },
  },

  bond: {
    name: "Liên kết",
    points: ["a", "b"],
    draw: drawBond,
    hit: nearLine(8),
    fields: [
      choice("order", "Loại liên kết", [
        [1, "Đơn"],
        [2, "Đôi"],
        [3, "Ba"],
      ]),
      note("Kéo 2 đầu liên kết lại gần nguyên tử: tự hút vào đúng chỗ"),
    ],
    create: { bond: newBond(1), bond1: newBond(1), bond2: newBond(2), bond3: newBond(3) },
    hint: "Kéo 2 đầu liên kết lại gần nguyên tử: tự hút vào",
    // bondEnd judges nearness by the exact point, and returns `to` when no atom or ring corner is
    // within reach. An end that is caught lies on the atom's middle, which drawBond needs to leave
    // room for the letters.
    handles: (bond, scene) =>
      (["a", "b"] as const).map((end) =>
        handle(
          end,
          () => bond[end],
          (to, exact) => void (bond[end] = bondEnd(to, exact, scene)),
        ),
      ),
  },

  benzene: {
    name: "Vòng benzen",
    points: ["p"],
    draw: drawBenzene,
    hit: (ring, at) => nearPoint(radiusOf(ring) + 6)(ring, at),
    fields: [tick("kekule", "Vẽ 3 liên kết đôi (Kekulé)")],
    create: { benzene: (p) => ({ p, r: 60 }) },
    // The radius follows the pointer's x alone. The floor of 15 also keeps r from becoming 0,
    // which radiusOf would read as unset and draw at 60.
    handles: (ring) => [
      ...pointHandles(ring, "p"),
      handle(
        "r",
        () => ({ x: ring.p.x + radiusOf(ring), y: ring.p.y }),
        ({ x }) => void (ring.r = Math.max(15, x - ring.p.x)),
      ),
    ],
  },

  atommodel: {
    name: "Mô hình nguyên tử",
    points: ["p"],
    draw: drawAtomModel,
    hit: nearPoint(40),
    fields: [
      text("sym", "Kí hiệu (Na, Cl...)"),
      text("z", "Điện tích hạt nhân (11+)"),
      text("shells", "Số e mỗi lớp (2,8,1)"),
    ],
    create: { atommodel: (p) => ({ p, sym: "Na", z: "11+", shells: "2,8,1" }) },
  },

  rxn: {
    name: "Mũi tên phản ứng",
    points: ["a", "b"],
    draw: drawReaction,
    hit: nearLine(8),
    fields: [
      choice("kind", "Loại mũi tên", [
        ["one", "Một chiều →"],
        ["eq", "Thuận nghịch ⇌"],
      ]),
      text("top", "Điều kiện trên (t°, xt...)"),
      text("bottom", "Điều kiện dưới"),
    ],
    create: {
      // No bottom caption is set; writeBeside takes a missing one as empty.
      rxn: ({ x, y }) => ({ a: { x: x - 50, y }, b: { x: x + 50, y }, kind: "one", top: "t°" }),
    },
  },

  callout: {
    name: "Chú thích",
    points: ["a", "b"],
    draw: drawCallout,
    hit: isOnCallout,
    fields: [text("text", "Chú thích"), letterSize(CAPTION_SIZE)],
    create: { callout: (a) => ({ a, b: { x: a.x + 120, y: a.y - 60 }, text: "Chú thích" }) },
    hint: "Kéo chấm đầu dây vào chỗ cần chú thích, chấm còn lại ra chỗ ghi chữ",
  },
} satisfies LabKinds;
