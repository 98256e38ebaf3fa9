/** Waves, running and standing, and the pendulum. */
import { clamp } from "../../common/number";
import { add, distance, distanceToSegment, lerp, scale, sub } from "../../common/vec2";
import { markAngle } from "../angle-mark";
import { circle, hatchLine, INK, line, MUTED, type Surface, spot } from "../canvas";
import { cm, color, type NumberField, number, text, tick } from "../fields";
import { along, direction, norm, normal, turnBetween } from "../geometry";
import { handle, type LabKinds, nearLine } from "../kind";
import { nameBeside } from "../lettering";
import type { Pendulum, Point, StandingWave } from "../model";

const VIOLET = "#7c3aed";
const WALL = "#6b7280";
/**
 * Stands in for a missing amplitude in drawing, in hit testing and as the usual value of the input
 * field, so that the three agree.
 */
const AMPLITUDE = 40;
const WAVELENGTH = 160;

/** The line from a to b, bent to the height that `rise` gives for a distance from a. Heights go to the left of its way. */
function bent({ a, b }: { a: Point; b: Point }, rise: (s: number) => number): Point[] {
  // The length of the line, and its direction as a vector of length 1.
  const [reach, way] = [distance(a, b), norm(sub(b, a))];
  // For a line to the right this points down the canvas, where y grows downwards. That is why the
  // height is negated below: a rise of 50 at x = 40 ends up at y = -50.
  const up = normal(way);
  // One piece for every 2 units: a line of 480 gets 240 pieces. The lower bound of 1 keeps `i /
  // pieces` from dividing by zero when a and b coincide; the upper one limits the work for very
  // long lines, whose pieces grow longer instead.
  const pieces = clamp(Math.ceil(reach / 2), 1, 3000);
  return Array.from({ length: pieces + 1 }, (_, i) => {
    const s = (i / pieces) * reach;
    return along(along(a, way, s), up, -rise(s));
  });
}

/**
 * Straight down in canvas angles, which start at the x axis and grow clockwise.
 */
const DOWN = Math.PI / 2;

function drawPendulum(surface: Surface, pendulum: Pendulum): void {
  const { pivot, bob, label: name, blabel, arc } = pendulum;
  hatchLine(surface, add(pivot, { x: -40, y: 0 }), add(pivot, { x: 40, y: 0 }), { side: -1 });
  const long = distance(pivot, bob);
  // Where the bob would hang at rest: as far from the pivot as it is now.
  const lowest = { x: pivot.x, y: pivot.y + long };
  surface.save();
  surface.strokeStyle = MUTED;
  surface.lineWidth = 1.2;
  surface.setLineDash([5, 5]);
  line(surface, pivot, lowest);
  // The size of the swing without its side, so the arc reaches equally far to both sides of the
  // vertical. A bob 90 to the right and 230 below swings about 21°, and the arc spans about 69° to
  // 111°. A pendulum that hangs almost straight gets none.
  const swing = Math.abs(turnBetween(DOWN, direction(pivot, bob)));
  if (arc && swing > 1e-3) {
    surface.beginPath();
    surface.arc(pivot.x, pivot.y, long, DOWN - swing, DOWN + swing);
    surface.stroke();
  }
  // Ends the dashes and the muted colour, so that the thread is drawn solid and in ink.
  surface.restore();
  surface.lineWidth = 1.8;
  line(surface, pivot, bob);
  surface.lineWidth = 1.2;
  markAngle(surface, pivot, lowest, bob, 46, name || "α");
  surface.lineWidth = 1.8;
  circle(surface, bob, 12, "#fde9c8");
  // The name goes to the side away from the pivot, or to the right when the bob hangs exactly
  // below.
  nameBeside(surface, blabel, bob, { x: bob.x < pivot.x ? -1 : 1, y: 0 }, 18);
}

function drawStandingWave(surface: Surface, wave: StandingWave): void {
  const { a, b, marks } = wave;
  // An amplitude of 0 counts as missing, and `hit` has to treat it the same way.
  const [high, loops] = [wave.amp || AMPLITUDE, loopsOf(wave)];
  const reach = distance(a, b);
  // One outermost position of the string, the other being its mirror image. The sine passes zero
  // at every multiple of `reach / loops`, which is where the nodes are marked. With a and b in one
  // place s is 0 throughout, and `reach || 1` avoids 0 / 0.
  const envelope = (side: 1 | -1) =>
    bent(wave, (s) => side * high * Math.sin((Math.PI * loops * s) / (reach || 1)));
  surface.save();
  surface.strokeStyle = MUTED;
  surface.lineWidth = 1;
  line(surface, a, b);
  surface.strokeStyle = VIOLET;
  surface.lineWidth = 2;
  line(surface, ...envelope(1));
  surface.setLineDash([6, 5]);
  line(surface, ...envelope(-1));
  surface.restore();
  const way = norm(sub(b, a));
  // Negated once here, so this one does point up for a string to the right, unlike `up` in `bent`.
  const up = scale(normal(way), -1);
  surface.save();
  surface.strokeStyle = WALL;
  surface.lineWidth = 8;
  surface.lineCap = "butt";
  // A wall across each end, reaching 10 beyond the swing on both sides. The butt caps keep it from
  // growing by half its width.
  for (const end of [a, b]) line(surface, along(end, up, high + 10), along(end, up, -high - 10));
  surface.restore();
  // Only an explicit false hides the letters; a wave without the field shows them, as the tick's
  // default says.
  if (marks === false) return;
  surface.fillStyle = INK;
  const write = (letter: string, p: Point, towards: Point, gap: number): void =>
    nameBeside(surface, letter, p, towards, gap, { size: 15 });
  // There is one node more than there are loops, hence `<=` here and the check before each B. With
  // 3 loops on 480 units the nodes lie at 0, 160, 320 and 480, the antinodes at 80, 240 and 400.
  for (let i = 0; i <= loops; i++) {
    const node = lerp(a, b, i / loops);
    spot(surface, node, 3.5);
    // The letters of the ends stand outside the walls.
    if (i === 0) write("N", node, scale(way, -1), 10);
    else if (i === loops) write("N", node, way, 10);
    else write("N", node, scale(up, -1), 10);
    // The B stands over the upper curve of its loop. That is the solid one and the dashed one in
    // turn, but both reach the same height.
    if (i < loops) write("B", along(lerp(a, b, (i + 0.5) / loops), up, high), up, 7);
  }
}

/**
 * Missing or 0 gives 3, 0.3 rounds to 0 and is raised to 1, and 100 becomes 12. The result is
 * never 0, so it can be divided by.
 */
const loopsOf = ({ loops }: StandingWave): number => clamp(Math.round(loops || 3), 1, 12);

const amplitude = (name: string): NumberField<{ amp?: number }> =>
  cm("amp", name, { usual: AMPLITUDE, min: 0.2 });

export const WAVES = {
  wave: {
    name: "Sóng hình sin",
    points: ["a", "b"],
    draw(surface, wave) {
      // Here only a missing amplitude gets the default: 0 stays 0 and draws a flat line. `lambda`
      // has no default at this point because 0 must be replaced as well, or `k` would be infinite.
      const { amp = AMPLITUDE, lambda, phase = 0, color: ink = VIOLET, label: name } = wave;
      const k = (2 * Math.PI) / (lambda || WAVELENGTH);
      const path = bent(wave, (s) => amp * Math.sin(k * s + phase));
      surface.strokeStyle = ink;
      surface.lineWidth = 2;
      line(surface, ...path);
      nameBeside(surface, name, path.at(-1)!, sub(wave.b, wave.a), 8, { color: ink });
    },
    // Tests a band around the straight line from a to b, as wide as the wave is high, not the
    // curve itself. A press between two crests hits too.
    hit: (wave, at) => distanceToSegment(at, wave.a, wave.b) < (wave.amp ?? AMPLITUDE) + 6,
    fields: [
      amplitude("Biên độ A (cm)"),
      cm("lambda", "Bước sóng λ (cm)", { usual: WAVELENGTH, min: 1 }),
      text("label", "Nhãn"),
      color("color", VIOLET),
    ],
    create: {
      wave: ({ x, y }) => ({ a: { x: x - 240, y }, b: { x: x + 240, y }, amp: 50, lambda: 200, label: "" }),
    },
  },

  stwave: {
    name: "Sóng dừng",
    points: ["a", "b"],
    draw: drawStandingWave,
    // Uses `||` where the running wave has `??`, because a standing wave with amplitude 0 is drawn
    // with the default height.
    hit: (wave, at) => distanceToSegment(at, wave.a, wave.b) < (wave.amp || AMPLITUDE) + 4,
    fields: [
      number("loops", "Số bó sóng", { step: 1, usual: 3, min: 1, max: 12, whole: true }),
      amplitude("Biên độ (cm)"),
      tick("marks", "Ghi nút N, bụng B", true),
    ],
    create: { stwave: ({ x, y }) => ({ a: { x: x - 240, y }, b: { x: x + 240, y }, amp: 40, loops: 3 }) },
  },

  pendulum: {
    name: "Con lắc đơn",
    points: ["pivot", "bob"],
    draw: drawPendulum,
    // The thread within 9, or the bob with 3 to spare around its radius of 12.
    hit: ({ pivot, bob }, at) => nearLine(9)({ a: pivot, b: bob }, at) || distance(at, bob) < 15,
    fields: [text("label", "Nhãn góc (α₀)"), text("blabel", "Tên vật (m)"), tick("arc", "Vẽ cung dao động")],
    create: {
      pendulum: ({ x, y }) => ({
        pivot: { x, y: y - 160 },
        bob: { x: x + 90, y: y + 70 },
        label: "α",
        blabel: "m",
      }),
    },
    handles: (pendulum) => [
      handle(
        "pv",
        () => pendulum.pivot,
        (to) => {
          // Dragging the pivot carries the bob along, so length and angle stay. The bob must move
          // first: once the pivot is at `to`, the difference would be zero.
          pendulum.bob = add(pendulum.bob, sub(to, pendulum.pivot));
          pendulum.pivot = to;
        },
      ),
      handle(
        "b",
        () => pendulum.bob,
        (to) => void (pendulum.bob = to),
      ),
    ],
  },
} satisfies LabKinds;
