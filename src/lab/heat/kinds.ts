/** Gas in a cylinder under a piston. */
import { clamp } from "../../common/number";
import { fillAndStroke, line, type Surface, spot } from "../canvas";
import { type NumberField, text } from "../fields";
import { handle, type LabKinds, pointHandles } from "../kind";
import { nameBeside } from "../lettering";
import type { Piston } from "../model";

/** Thickness of the piston, and from its lower face to the top of its rod. */
const HEAD = 14;
const ROD = 80;
const MOLECULES = 16;

/** The inside of the cylinder, and the height of the piston's lower face. */
function sizes({ p, w, h, level = 0.55 }: Piston) {
  // The point p is the middle of the bottom, and the level is the part of the height that the gas
  // fills. With h 220 and level 0.55 the face lies 121 above p.
  const [wide, high] = [w || 140, h || 200];
  const [bottom, face] = [p.y, p.y - high * clamp(level, 0, 1)];
  return { left: p.x - wide / 2, right: p.x + wide / 2, wide, high, bottom, face };
}

/**
 * The order matters: the gas comes first, then rod and head, and the walls last, over the edges of
 * the gas.
 */
function drawPiston(surface: Surface, piston: Piston): void {
  const { left, right, wide, high, bottom, face } = sizes(piston);
  surface.save();
  surface.fillStyle = "rgba(147, 197, 253, 0.35)";
  surface.fillRect(left, face, wide, bottom - face);
  surface.fillStyle = "#1d4ed8";
  // The places are the fractions of multiples of i: for i = 2 they are 0.5098 across and 0.1396
  // down.
  for (let i = 1; i <= MOLECULES; i++) {
    // Spread evenly without a pattern, and the same in every drawing.
    const [u, v] = [(0.7549 * i) % 1, (0.5698 * i) % 1];
    // The margins of 9 and 8 keep the dots off walls and piston while the gas is more than 16
    // high.
    spot(surface, { x: left + 9 + u * (wide - 18), y: face + 8 + v * (bottom - face - 16) }, 2.4);
  }
  surface.restore();
  surface.lineWidth = 1.6;
  surface.beginPath();
  // The rod is 80 - 14 = 66 long and ends on the upper side of the head.
  surface.rect(piston.p.x - 5, face - ROD, 10, ROD - HEAD);
  fillAndStroke(surface, "#cbd5e1");
  surface.beginPath();
  surface.rect(left + 2, face - HEAD, wide - 4, HEAD);
  fillAndStroke(surface, "#94a3b8");
  surface.lineWidth = 3;
  // An open line, so the cylinder has no lid.
  line(
    surface,
    { x: left, y: bottom - high },
    { x: left, y: bottom },
    { x: right, y: bottom },
    { x: right, y: bottom - high },
  );
  nameBeside(surface, piston.label, { x: right, y: (face + bottom) / 2 }, { x: 1, y: 0 }, 10);
}

const level: NumberField<Piston> = {
  form: "number",
  key: "level",
  label: "Vị trí pittông (%)",
  step: 5,
  // Rounding hides errors of binary fractions, as 100 * 0.55 is slightly more than 55.
  get: ({ level: part = 0.55 }) => Math.round(100 * part),
  // Entering 100 gives 0.95, so the face stays below the rim.
  set: (piston, percent) => void (piston.level = clamp(percent / 100, 0.1, 0.95)),
};

export const HEAT = {
  piston: {
    name: "Xilanh – pittông",
    points: ["p"],
    draw: drawPiston,
    // The whole inside takes the press, also above the piston, but not the part of the rod that
    // stands out of the cylinder.
    hit(piston, { x, y }) {
      const { left, right, high, bottom } = sizes(piston);
      return x > left && x < right && y > bottom - high && y < bottom;
    },
    fields: [level, text("label", "Nhãn (p, V, T)")],
    create: { piston: ({ x, y }) => ({ p: { x, y: y + 120 }, w: 140, h: 220, level: 0.55, label: "" }) },
    handles: (piston) => [
      ...pointHandles(piston, "p"),
      handle(
        "l",
        () => ({ x: piston.p.x, y: sizes(piston).face - ROD }),
        ({ y }) => {
          const { bottom, high } = sizes(piston);
          // Undoes what the getter adds: the handle sits on top of the rod, 80 above the face.
          // With the bottom at 300, a height of 220 and the pointer at 99, the level is (300 - 99
          // - 80) / 220 = 0.55.
          piston.level = clamp((bottom - y - ROD) / high, 0.15, 0.95);
        },
      ),
    ],
  },
} satisfies LabKinds;
