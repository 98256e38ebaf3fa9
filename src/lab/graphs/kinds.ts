/** Axes, and the functions that are plotted on them. */
import { type CurveSegment, sampleFunctionSegments } from "../../calc/curve";
import { compileFunction } from "../../calc/function";
import { add, distance, distanceToSegment, sub } from "../../common/vec2";
import { arrowHead, label, line, type Surface } from "../canvas";
import { color, number, text } from "../fields";
import { handle, isOnPath, type LabKinds, pointHandles } from "../kind";
import { nameBeside } from "../lettering";
import { type Axes, elementsOf, type Plot, type Point, type Scene } from "../model";

// Axes

const tipX = ({ o, lx }: Axes): Point => ({ x: o.x + (lx || 260), y: o.y });
/**
 * Scene y grows downwards, so the upper tip has the smaller y. A length of 0 counts as missing, as
 * `||` puts 200 in its place.
 */
const tipY = ({ o, ly }: Axes): Point => ({ x: o.x, y: o.y - (ly || 200) });

/** How near two origins are that belong together. */
const SAME = 2;

/**
 * Both lines begin 16 before the origin, so a short stub shows on the negative side. The arrows
 * take their direction from the origin, and the names go below the horizontal tip and to the left
 * of the upright one.
 */
function drawAxes(surface: Surface, axes: Axes): void {
  const { o, xl, yl } = axes;
  const [x, y] = [tipX(axes), tipY(axes)];
  surface.lineWidth = 1.5;
  line(surface, { x: o.x - 16, y: o.y }, x);
  line(surface, { x: o.x, y: o.y + 16 }, y);
  arrowHead(surface, x, o, 11);
  arrowHead(surface, y, o, 11);
  nameBeside(surface, xl || "x", { x: x.x - 4, y: x.y }, { x: 0, y: 1 }, 9);
  nameBeside(surface, yl || "y", { x: y.x, y: y.y + 5 }, { x: -1, y: 0 }, 9);
  label(surface, "O", o.x - 12, o.y + 14);
}

// Plots

const scaleOf = ({ sx, sy }: Plot): [number, number] => [sx || 40, sy || 40];

/** How far a plot goes up and down that lies on no axes. */
const HEIGHT = 400;

interface Curve {
  /** In scene units. */
  pieces: Point[][];
  /** Where the curve is cut off: so far above and below its origin. */
  height: number;
  /** Its last place that shows. */
  end: Point | undefined;
}

/**
 * Gives null when the expression doesn't compile; an empty one is plotted as "x". The defaults for
 * xa and xb stand in just for missing values, so an xa of 0 stays 0.
 */
function curveOf(plot: Plot, scene: Scene): Curve | null {
  const { fn } = compileFunction(plot.expr || "x");
  if (!fn) return null;
  const { o, xa = 0.2, xb = 6 } = plot;
  const [sx, sy] = scaleOf(plot);
  // Plot and axes aren't linked by id: axes whose origin is less than 2 away are its own, and the
  // length of their upright axis limits the curve.
  const axes = elementsOf(scene, "axes2").find((other) => distance(other.o, o) < SAME);
  const height = axes ? axes.o.y - tipY(axes).y : HEIGHT;
  // The user may enter the two ends in either order.
  const [from, to] = [Math.min(xa, xb), Math.max(xa, xb)];
  const place = ([x, y]: CurveSegment[number]): Point => ({ x: o.x + x * sx, y: o.y - y * sy });
  // The height in units of the function. With a height of 220 and sy 30 that is 7.33, so greater
  // values lie beyond the axis. There is no division by zero, since scaleOf turns 0 into 40.
  const reach = height / Math.abs(sy);
  // The last argument is the plotted width in scene units: from 0.8 to 7 at 40 a unit it is 248.
  const pieces = sampleFunctionSegments(fn, from, to, -reach, reach, (to - from) * Math.abs(sx)).map(
    (segment) => segment.map(place),
  );
  // Points beyond the height are cut off in the drawing, so the name goes to the last one within
  // it. Without such a point there is no name.
  const end = pieces.flat().findLast(({ y }) => Math.abs(y - o.y) <= height);
  return { pieces, height, end };
}

function drawPlot(surface: Surface, plot: Plot, scene: Scene): void {
  const curve = curveOf(plot, scene);
  if (!curve) return;
  const { pieces, height, end } = curve;
  const ink = plot.color || "#dc2626";
  surface.save();
  surface.beginPath();
  // Wide enough to cut off nothing at the sides; just the height limits the curve.
  surface.rect(-1e5, plot.o.y - height, 2e5, 2 * height);
  surface.clip();
  surface.strokeStyle = ink;
  surface.lineWidth = 2.2;
  for (const piece of pieces) line(surface, ...piece);
  // The clipping ends before the name is written, or a name near the upper or lower edge would
  // lose a part.
  surface.restore();
  if (end) nameBeside(surface, plot.label, end, { x: 1, y: 0 }, 8, { color: ink });
}

export const GRAPHS = {
  axes2: {
    name: "Hệ trục Oxy",
    points: ["o"],
    draw: drawAxes,
    // Takes a press less than 7 from either axis, measured from the origin to the tip.
    hit: (axes, at) => [tipX(axes), tipY(axes)].some((tip) => distanceToSegment(at, axes.o, tip) < 7),
    fields: [text("xl", "Tên trục ngang (x, t...)"), text("yl", "Tên trục đứng (y, x, v...)")],
    create: { axes2: ({ x, y }) => ({ o: { x: x - 160, y: y + 100 }, lx: 320, ly: 220 }) },
    // The tips move along their own axis, as each setter reads one coordinate. The minimum of 40
    // keeps a tip from passing the origin, and a length from becoming 0, which would bring back
    // the default.
    handles: (axes) => [
      ...pointHandles(axes, "o"),
      handle(
        "x",
        () => tipX(axes),
        ({ x }) => void (axes.lx = Math.max(40, x - axes.o.x)),
      ),
      handle(
        "y",
        () => tipY(axes),
        ({ y }) => void (axes.ly = Math.max(40, axes.o.y - y)),
      ),
    ],
    // Plots and offsets are taken before the axes move; afterwards the old origin would be gone
    // and the plots no longer found. A plot that is 1 off stays 1 off.
    takeAlong(axes, scene) {
      const plots = elementsOf(scene, "plot").filter(({ o }) => distance(o, axes.o) < SAME);
      const offsets = plots.map(({ o }) => sub(o, axes.o));
      return () =>
        plots.forEach((plot, i) => {
          plot.o = add(axes.o, offsets[i]!);
        });
    },
  },

  plot: {
    name: "Đồ thị hàm",
    points: ["o"],
    draw: drawPlot,
    // The place around the origin works even if the expression doesn't compile, so such a plot can
    // still be selected.
    hit(plot, at, scene) {
      if (distance(at, plot.o) < 14) return true;
      const { pieces = [], height = 0 } = curveOf(plot, scene) ?? {};
      // The pieces may go on beyond the height, where nothing is drawn, so the height is tested as
      // well.
      return Math.abs(at.y - plot.o.y) < height + 8 && pieces.some((piece) => isOnPath(at, piece, 8));
    },
    fields: [
      text("expr", "Hàm y = f(x) (VD: 6/x, 2*x, 3)"),
      number("xa", "x từ", { step: 0.1, usual: 0.2 }),
      number("xb", "x đến", { step: 0.1, usual: 6 }),
      number("sx", "Tỉ lệ x (px / đơn vị)", { step: 5, empty: 40 }),
      number("sy", "Tỉ lệ y (px / đơn vị)", { step: 5, empty: 40 }),
      text("label", "Nhãn (T₁, p...)"),
      color("color", "#dc2626"),
    ],
    create: {
      // The first value, 6 / 0.8 = 7.5, is 225 high at 30 a unit, so on new axes of 220 the curve
      // begins about at the top.
      plot: ({ x, y }, scene) => ({
        // On the axes that are there.
        o: elementsOf(scene, "axes2").at(-1)?.o ?? { x: x - 150, y: y + 100 },
        expr: "6/x",
        xa: 0.8,
        xb: 7,
        sx: 40,
        sy: 30,
        label: "",
      }),
    },
  },
} satisfies LabKinds;
