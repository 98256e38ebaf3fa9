/** What every module has for writing on a scene: measuring arrows, angles and texts. */
import { distance, sub } from "../common/vec2";
import { markAngle } from "./angle-mark";
import { arrowHead, label, line, MUTED } from "./canvas";
import { letterSize, number, text, tick } from "./fields";
import { chemify } from "./formula";
import { along, middle, norm, normal } from "./geometry";
import { type LabKinds, nearLine } from "./kind";

/**
 * Stands in for a missing size and for 0, in drawing and in `hit` alike, so that the area that
 * answers to the pointer fits the letters.
 */
const TEXT_SIZE = 19;

export const NOTES = {
  dim: {
    name: "Mũi tên đo",
    points: ["a", "b"],
    draw(surface, { a, b, label: name }) {
      // A unit vector square to the line. The end strokes reach 7 to either side of it, and the
      // name sits 14 away on its negative side, clear of the strokes.
      const across = normal(norm(sub(b, a)));
      surface.lineWidth = 1.2;
      line(surface, a, b);
      for (const end of [a, b]) line(surface, along(end, across, -7), along(end, across, 7));
      arrowHead(surface, a, b);
      arrowHead(surface, b, a);
      const place = along(middle(a, b), across, -14);
      label(surface, name, place.x, place.y);
    },
    hit: nearLine(8),
    fields: [text("label", "Nhãn (d, L, d'...)")],
    create: {
      dim: ({ x, y }) => ({ a: { x: x - 100, y: y + 150 }, b: { x: x + 100, y: y + 150 }, label: "d" }),
    },
  },

  angle: {
    name: "Góc",
    points: ["v", "a", "b"],
    draw(surface, { v, a, b, r, showArms, label: name }) {
      surface.lineWidth = 1.3;
      // `||` rather than `??`, because a radius of 0 means the default too. `hit` must use the
      // same 30.
      markAngle(surface, v, a, b, r || 30, name);
      if (!showArms) return;
      surface.strokeStyle = MUTED;
      surface.setLineDash([4, 4]);
      line(surface, a, v, b);
    },
    // The whole disc about the vertex counts, not just the wedge between the arms: with the
    // default radius, anything nearer than 38.
    hit: ({ v, r }, at) => distance(at, v) < (r || 30) + 8,
    fields: [
      text("label", "Nhãn góc (α, 45°...)"),
      number("r", "Bán kính cung", { step: 2, empty: 30, min: 1 }),
      tick("showArms", "Vẽ 2 cạnh góc nét đứt"),
    ],
    create: {
      angle: ({ x, y }) => ({
        v: { x, y },
        a: { x: x + 80, y },
        b: { x: x + 56, y: y - 56 },
        r: 30,
        label: "α",
      }),
    },
  },

  text: {
    name: "Chữ",
    points: ["p"],
    draw(surface, { p, text: written = "", size, chem }) {
      // Subscripts are made only for drawing. The element keeps what was typed, "H2SO4", so the
      // field shows plain digits.
      const options = { size: size || TEXT_SIZE, italic: !chem };
      label(surface, chem ? chemify(written) : written, p.x, p.y, options);
    },
    /** On its letters, which are about half as wide as they are high. */
    hit({ p, text: written = "", size }, at) {
      // Reaches are measured from the middle, hence 0.23 of the height for each character. Ten
      // characters at size 19 reach 43.7 to each side; a lone "M" would reach 4.4, so 16 is the
      // least.
      const high = size || TEXT_SIZE;
      const reach = { x: Math.max(16, 0.23 * high * written.length), y: Math.max(16, 0.6 * high) };
      return Math.abs(at.x - p.x) < reach.x && Math.abs(at.y - p.y) < reach.y;
    },
    fields: [text("text", "Nội dung"), tick("chem", "Công thức hoá học (H2O → H₂O)"), letterSize(TEXT_SIZE)],
    create: {
      text: ({ x, y }) => ({ p: { x, y: y - 60 }, text: "M" }),
      chemtext: ({ x, y }) => ({ p: { x, y }, text: "H2SO4", chem: true, size: 22 }),
    },
  },
} satisfies LabKinds;
