/**
 * The symbols of circuit diagrams. Each is drawn about the origin along the x axis, as it stands
 * on a wire that runs to the right.
 */
import { toRadians } from "../../common/number";
import { vec2 } from "../../common/vec2";
import { arrowHead, cutOut, label, line, polygon, type Surface, spot } from "../canvas";
import { rotPt } from "../geometry";
import { nameBeside, upward } from "../lettering";
import type { Component, Point } from "../model";

/**
 * Holds what drawing and wiring need to know of a component: its reach along the wire, its reach
 * across it, its strokes and its upright letters. `symbolOf` looks up the kind in `COMP_KINDS`,
 * and both `drawComp` and `terminals` go through it, so wires end where the symbol's drawing does.
 * `draw` works in a frame already moved and turned by `drawComp`, with the wire along y = 0. It
 * may change line styles freely, because `drawComp` restores the surface afterwards. Letters are
 * placed only after that, which keeps them from turning along.
 */
interface CircuitSymbol {
  name: string;
  /** From the middle to each terminal. */
  half: number;
  /** How far it reaches to either side of the wire. */
  high: number;
  draw(surface: Surface): void;
  /** A letter, or several with their places. Letters stay upright when the symbol turns. */
  letters?: readonly (readonly [letter: string, at: Point])[];
}

/** Half the height of the wire's room that symbols without an outline take. */
const GAP = 5;
/**
 * The resistor, the rheostat and the fuse share this box, so a change here moves the terminals of
 * all three.
 */
const BODY = { half: 22, high: 8 };
const METER = { half: 14, high: 14 };

/**
 * Both arguments are half sizes, so 22 and 8 clear a box of 44 by 16 about the origin. It has to
 * come before the strokes of a symbol, or it would take them away too.
 */
const clearBox = (surface: Surface, half: number, high: number): void => {
  surface.beginPath();
  surface.rect(-half, -high, 2 * half, 2 * high);
  cutOut(surface);
};

function drawBody(surface: Surface): void {
  clearBox(surface, BODY.half, BODY.high);
  surface.strokeRect(-BODY.half, -BODY.high, 2 * BODY.half, 2 * BODY.high);
}

/**
 * The circle is still the current path after `cutOut`, and `stroke` outlines that same path. A
 * `beginPath` between the two would lose the outline.
 */
function drawRound(surface: Surface): void {
  surface.beginPath();
  surface.arc(0, 0, METER.half, 0, 2 * Math.PI);
  cutOut(surface);
  surface.stroke();
}

const meter = (name: string, letter: string): CircuitSymbol => ({
  name,
  ...METER,
  draw: drawRound,
  letters: [[letter, vec2(0, 1)]],
});

/**
 * A straight stroke across the wire at `x`. It leaves its width and cap on the surface, so
 * whatever is stroked later in the same symbol takes them over. The butt cap keeps the plate from
 * growing past `half`.
 */
function plate(surface: Surface, x: number, half: number, width: number): void {
  surface.lineWidth = width;
  surface.lineCap = "butt";
  line(surface, vec2(x, -half), vec2(x, half));
}

/**
 * The blade starts at the left contact and ends at `blade`, which is all that tells an open switch
 * from a closed one. The contacts are drawn last, over the ends of the line.
 */
function drawContacts(surface: Surface, blade: Point): void {
  clearBox(surface, 20, GAP);
  line(surface, vec2(-20, 0), blade);
  for (const x of [-20, 20]) spot(surface, vec2(x, 0), 2.8);
}

/** In the order in which they are offered. */
export const COMP_KINDS: ReadonlyMap<string, CircuitSymbol> = new Map(
  Object.entries<CircuitSymbol>({
    resistor: { name: "Điện trở", ...BODY, draw: drawBody },
    lamp: {
      name: "Bóng đèn",
      ...METER,
      draw(surface) {
        drawRound(surface);
        // The cross ends on the circle at 45 degrees: 14 · 0.707 is about 9.9 each way.
        const k = METER.half * Math.SQRT1_2;
        line(surface, vec2(-k, -k), vec2(k, k));
        line(surface, vec2(-k, k), vec2(k, -k));
      },
    },
    battery: {
      name: "Nguồn điện (pin)",
      half: 6,
      high: 16,
      draw(surface) {
        clearBox(surface, 6, GAP);
        // The long thin plate on the left is plus and the short thick one on the right is minus,
        // which must agree with the places of the letters below.
        plate(surface, -6, 16, 2);
        plate(surface, 6, 8, 4);
      },
      letters: [
        ["+", vec2(-16, -11)],
        ["−", vec2(17, -11)],
      ],
    },
    switch: {
      name: "Khoá K (mở)",
      half: 20,
      high: 16,
      draw: (surface) => drawContacts(surface, vec2(16, -16)),
    },
    switch_on: {
      name: "Khoá K (đóng)",
      half: 20,
      high: 5,
      // The blade ends on the right contact at (20, 0), so the line is whole. As nothing rises
      // above the wire, `high` is 5 here and the name sits closer than at the open switch.
      draw: (surface) => drawContacts(surface, vec2(20, 0)),
    },
    ammeter: meter("Ampe kế", "A"),
    voltmeter: meter("Vôn kế", "V"),
    galvanometer: meter("Điện kế G", "G"),
    capacitor: {
      name: "Tụ điện",
      half: 6,
      high: 14,
      draw(surface) {
        clearBox(surface, 6, GAP);
        for (const x of [-6, 6]) plate(surface, x, 14, 2.4);
      },
    },
    inductor: {
      name: "Cuộn cảm",
      half: 28,
      high: 8,
      draw(surface) {
        clearBox(surface, 28, GAP);
        surface.beginPath();
        // Half circles of radius 7 with centres 14 apart: each starts where the last one ended, so
        // one path runs from -28 to 28 without extra lines. On a canvas, where y grows downwards,
        // π to 2π goes over the top.
        for (const x of [-21, -7, 7, 21]) surface.arc(x, 0, 7, Math.PI, 2 * Math.PI);
        surface.stroke();
      },
    },
    rheostat: {
      name: "Biến trở",
      half: 22,
      high: 15,
      draw(surface) {
        drawBody(surface);
        // The line stops at (24, -12), short of the tip at (28, -14) but on the same slope, so
        // that its blunt end doesn't show beyond the arrow head.
        line(surface, vec2(-28, 14), vec2(24, -12));
        arrowHead(surface, vec2(28, -14), vec2(-28, 14));
      },
    },
    diode: {
      name: "Điốt",
      half: 12,
      high: 10,
      draw(surface) {
        // The triangle is filled with the fill colour that the surface has at the moment. It comes
        // before the plate, which changes the line width.
        polygon(surface, [vec2(-9, -9), vec2(9, 0), vec2(-9, 9)], String(surface.fillStyle));
        plate(surface, 10, 10, 2.4);
      },
    },
    motor: meter("Động cơ M", "M"),
    fuse: {
      name: "Cầu chì",
      ...BODY,
      draw(surface) {
        drawBody(surface);
        line(surface, vec2(-BODY.half, 0), vec2(BODY.half, 0));
      },
    },
  }),
);

/** Of a kind that nobody knows: its wire is cut, and no symbol shows. */
const UNKNOWN: CircuitSymbol = {
  name: "",
  half: 20,
  high: 10,
  draw: (surface) => clearBox(surface, 20, GAP),
};

/**
 * A kind that isn't in the map still gets a length and terminals from `UNKNOWN`, so callers need
 * no check of their own.
 */
const symbolOf = ({ kind }: Component): CircuitSymbol => COMP_KINDS.get(kind) ?? UNKNOWN;

export const halfLength = (component: Component): number => symbolOf(component).half;

/**
 * The terminal in the direction of `ang` comes first. A battery at (0, 200) with angle 0 and half
 * length 6 gives (6, 200), then (-6, 200).
 */
export const terminals = (component: Component): Point[] =>
  [1, -1].map((end) => rotPt(component.p, component.ang ?? 0, end * halfLength(component), 0));

export function drawComp(surface: Surface, component: Component): void {
  const { p, ang = 0, label: name } = component;
  const { draw, letters = [], high } = symbolOf(component);
  surface.save();
  surface.translate(p.x, p.y);
  surface.rotate(toRadians(ang));
  surface.lineWidth = 1.9;
  draw(surface);
  surface.restore();
  for (const [letter, { x, y }] of letters) {
    // Only the place of a letter is turned, not the letter. The plus of a battery at (-16, -11)
    // comes to (11, -16) at 90 degrees, which is at the upper end.
    const at = rotPt(p, ang, x, y);
    label(surface, letter, at.x, at.y, { size: 15, italic: false });
  }
  // The point one unit along the turned x axis gives the direction of the wire. The name keeps 7
  // clear of the symbol: 23 from the middle for a battery, whose `high` is 16.
  nameBeside(surface, name, p, upward(p, rotPt(p, ang, 1, 0)), high + 7);
}
