/** Magnets, coils and currents as school books draw them. */
import { clamp, toRadians } from "../../common/number";
import { distance, scale, sub } from "../../common/vec2";
import {
  arrowHead,
  circle,
  cutOut,
  fillAndStroke,
  label,
  line,
  polygon,
  type Surface,
  shade,
  spot,
} from "../canvas";
import { along, atAngle, norm, normal, rotPt } from "../geometry";
import { nameBeside } from "../lettering";
import {
  type BlockMagnet,
  type Commutator,
  type Core,
  type Current,
  elementsOf,
  type Loop,
  type Magnet,
  type Point,
  type Scene,
  type Solenoid,
  type UniformField,
} from "../model";

export const NORTH = "#dc2626";
export const SOUTH = "#2563eb";
const FIELD = "#7c3aed";
const COPPER = "#b45309";

// Magnets

const POLE = { italic: false, color: "#ffffff", size: 21 };

/**
 * Body and letters are drawn apart: the body on a turned surface, the letters after the restore,
 * so that they stay upright at any angle.
 */
export function drawMagnet(surface: Surface, magnet: Magnet): void {
  const { p, ang = 0, kind } = magnet;
  const [w, h] = [magnet.w || 160, magnet.h || 40];
  surface.save();
  surface.translate(p.x, p.y);
  surface.rotate(toRadians(ang));
  if (kind === "u") drawHorseshoe(surface, w, h);
  else {
    // Before turning, north is the left half, which agrees with the side -1 of the letter N below.
    surface.fillStyle = NORTH;
    surface.fillRect(-w / 2, -h / 2, w / 2, h);
    surface.fillStyle = SOUTH;
    surface.fillRect(0, -h / 2, w / 2, h);
    surface.strokeRect(-w / 2, -h / 2, w, h);
  }
  surface.restore();
  // On a horseshoe the letters stand in the middle of the arms. With w 160 and h 40 an arm reaches
  // from 40 to 80, so its letter is at 60, and 18 below the tips at -72.
  const letters: Point = kind === "u" ? { x: (w - h) / 2, y: -0.45 * w + 18 } : { x: w / 4, y: 0 };
  for (const [letter, side] of [
    ["N", -1],
    ["S", 1],
  ] as const) {
    const at = rotPt(p, ang, side * letters.x, letters.y);
    label(surface, letter, at.x, at.y + 1, POLE);
  }
}

/** Open at the top; the tips of its arms are the poles. */
function drawHorseshoe(surface: Surface, w: number, arm: number): void {
  const high = 0.9 * w;
  // The inner radius is kept from going below 0 when the arms are thicker than half the width, as
  // `arc` throws on a negative one.
  const [top, bend, inner] = [-high / 2, high / 2 - arm, Math.max(0, w / 2 - arm)];
  const tip = 0.45 * high;
  surface.beginPath();
  surface.moveTo(-w / 2, top + tip);
  surface.lineTo(-w / 2, bend);
  // Angles grow clockwise on a canvas, so going from pi to 0 counterclockwise passes the bottom.
  // The inner arc runs back the other way, past the bottom too.
  surface.arc(0, bend, w / 2, Math.PI, 0, true);
  surface.lineTo(w / 2, top + tip);
  surface.lineTo(inner, top + tip);
  surface.lineTo(inner, bend);
  surface.arc(0, bend, inner, 0, Math.PI);
  surface.lineTo(-inner, top + tip);
  surface.closePath();
  fillAndStroke(surface, "#9ca3af");
  // Both tips begin at their left edge: the left arm at the outside, the right one at the inner
  // edge.
  for (const [x, fill] of [
    [-w / 2, NORTH],
    [inner, SOUTH],
  ] as const) {
    surface.beginPath();
    surface.rect(x, top, arm, tip);
    fillAndStroke(surface, fill);
  }
}

/** The front face with the top and one side behind it. */
export function drawBlockMagnet(surface: Surface, magnet: BlockMagnet): void {
  const { p, color = NORTH, flip, label: name } = magnet;
  const [w, h, d] = [magnet.w || 140, magnet.h || 60, magnet.d || 80];
  const [x, y] = [p.x - w / 2, p.y - h / 2];
  // The depth is drawn slanting up and to one side: a d of 80 gives 49.6 across and 36 up. The
  // side face must be on the side the slant goes to, so `flip` changes both.
  const back = { x: (flip ? -0.62 : 0.62) * d, y: -0.45 * d };
  const side = flip ? x : x + w;
  const behind = (from: Point): Point => ({ x: from.x + back.x, y: from.y + back.y });
  const face = (a: Point, b: Point, fill: string): void =>
    polygon(surface, [a, behind(a), behind(b), b], fill);
  surface.lineWidth = 1.6;
  face({ x, y }, { x: x + w, y }, shade(color, 1.25));
  face({ x: side, y }, { x: side, y: y + h }, shade(color, 0.72));
  // The front comes last and covers the inner halves of the lines around the other faces.
  surface.beginPath();
  surface.rect(x, y, w, h);
  fillAndStroke(surface, color);
  label(surface, name, p.x, p.y + 1, { ...POLE, size: 24 });
}

// Fields and currents across the page

function drawNormal(surface: Surface, { x, y }: Point, isOut: boolean, size: number): void {
  // A dot stands for out of the page; otherwise the two values of k give the two diagonals of a
  // cross.
  if (isOut) spot(surface, { x, y }, 0.4 * size);
  else for (const k of [-size, size]) line(surface, { x: x - size, y: y - k }, { x: x + size, y: y + k });
}

const SPACING = 40;

/** The places of the signs along one side: as many as fit, with equal margins. */
function signsAlong(from: number, size: number, spacing: number): number[] {
  // For a size of 300 and a spacing of 40 there are 7 signs with margins of 30. A side shorter
  // than the spacing still gets one sign, in its middle.
  const count = Math.max(1, Math.floor(size / spacing));
  const margin = (size - (count - 1) * spacing) / 2;
  return Array.from({ length: count }, (_, i) => from + margin + i * spacing);
}

/**
 * The point p is the upper left corner, not the middle. A field of 300 by 200 at the usual spacing
 * has 7 times 5 signs; however large the field, there are at most 100 along a side.
 */
export function drawUniformField(surface: Surface, field: UniformField): void {
  const { p, dir, sp, color = FIELD, label: name } = field;
  const [w, h] = [field.w || 300, field.h || 200];
  // Never so close that it takes long.
  const spacing = Math.max(Math.abs(sp || SPACING), 16, Math.max(w, h) / 100);
  surface.strokeStyle = surface.fillStyle = color;
  surface.lineWidth = 1.2;
  // Confines the dashes to the frame, so that the signs are drawn with whole lines.
  surface.save();
  surface.setLineDash([6, 5]);
  surface.strokeRect(p.x, p.y, w, h);
  surface.restore();
  surface.lineWidth = 1.5;
  for (const x of signsAlong(p.x, w, spacing))
    for (const y of signsAlong(p.y, h, spacing)) {
      drawNormal(surface, { x, y }, dir === "out", 5);
      if (dir === "out") circle(surface, { x, y }, 6);
    }
  nameBeside(surface, name || "B", { x: p.x + w, y: p.y + 8 }, { x: 1, y: 0 }, 7, { color });
}

const RINGS = { first: 56, step: 30, most: 20 };

/** The field turns to the right around a current into the page. */
export function drawCurrent(surface: Surface, { p, dir, rings = 0, label: name }: Current): void {
  const isOut = dir === "out";
  // The arrow sits at the top of a ring, where clockwise means to the right. A current out of the
  // page turns it round.
  const turn = isOut ? -8 : 8;
  surface.save();
  surface.strokeStyle = surface.fillStyle = FIELD;
  surface.lineWidth = 1.4;
  // The radii are 56, 86, 116 and so on. The limit of 20 holds whatever number is stored, and 0 or
  // less draws no ring.
  for (let i = 0; i < Math.min(Math.round(rings), RINGS.most); i++) {
    const radius = RINGS.first + RINGS.step * i;
    circle(surface, p, radius);
    const top = { x: p.x, y: p.y - radius };
    arrowHead(surface, { x: top.x + turn, y: top.y }, top);
  }
  surface.restore();
  surface.lineWidth = 2;
  surface.beginPath();
  surface.arc(p.x, p.y, 13, 0, 2 * Math.PI);
  cutOut(surface);
  surface.stroke();
  // The arms of the cross reach 8 to each side, about 11.3 along the diagonal, and so stay within
  // the circle of 13.
  drawNormal(surface, p, isOut, isOut ? 10 : 8);
  nameBeside(surface, name, p, { x: 1, y: -1 }, 16);
}

// Coils

const MOST_TURNS = 60;
/** How far a turn bends out to the front and to the back, of the room that it has. */
const LEAN = 0.42;

export const radiusOf = ({ r }: Solenoid): number => r || 36;

/**
 * Painted from back to front: the rear halves of the turns, the iron, the field arrow, the front
 * halves, then leads, poles and name. Changing this order would put the core before or behind the
 * whole winding.
 */
export function drawSolenoid(surface: Surface, solenoid: Solenoid, scene: Scene): void {
  const { a, b, core, nleft, poles, inside, label: name } = solenoid;
  const [long, way] = [distance(a, b), norm(sub(b, a))];
  const across = normal(way);
  // Coordinates of the coil: u runs from a towards b, v across it. All parts are placed by them,
  // so the coil may lie at any angle.
  const at = (u: number, v: number): Point => along(along(a, way, u), across, v);
  const r = radiusOf(solenoid);
  const turns = clamp(Math.round(solenoid.turns || 8), 1, MOST_TURNS);
  // One step more than there are turns leaves half a step free at each end: 8 turns on a length of
  // 180 have steps of 20 and run from 10 to 170.
  const step = long / (turns + 1);
  /** Half a turn of the winding, from below; the halves with even numbers lie in front. */
  const half = (i: number): Point[] =>
    Array.from({ length: 17 }, (_, k) => {
      const angle = Math.PI * (i + k / 16);
      // The cosine leads across the coil and the angle along it, while the sine bends front halves
      // forward and rear halves back. In the middle of the first half, u is (0.5 + 0.25 + 0.42)
      // steps, or 23.4 for steps of 20.
      return at(step * (0.5 + angle / (2 * Math.PI) + LEAN * Math.sin(angle)), r * Math.cos(angle));
    });
  const halves = Array.from({ length: 2 * turns }, (_, i) => half(i));
  const wind = (isFront: boolean): void => {
    halves.forEach((path, i) => {
      if ((i % 2 === 0) === isFront) line(surface, ...path);
    });
  };
  surface.strokeStyle = COPPER;
  surface.lineWidth = 1.6;
  surface.save();
  // Multiplied rather than set, so that a surface that is already faint stays so.
  surface.globalAlpha *= 0.45;
  // Clips add up, so the rear halves keep off the iron of all cores in the scene. The restore
  // below lifts this again for the front.
  for (const iron of elementsOf(scene, "core")) keepOff(surface, iron);
  wind(false);
  surface.restore();
  if (core) {
    surface.strokeStyle = "#6b7280";
    surface.lineWidth = 1.2;
    const side = 0.55 * r;
    polygon(surface, [at(-12, -side), at(long + 12, -side), at(long + 12, side), at(-12, side)], "#d1d5db");
  }
  // A missing value counts as north at a.
  const isNorthAtA = nleft !== false;
  if (inside !== false) {
    // Inside a coil the field runs from south to north, so with north at a the arrow goes from
    // 0.85 of the length back to 0.15.
    const ends = [at(0.85 * long, 0), at(0.15 * long, 0)] as const;
    const [from, to] = isNorthAtA ? ends : [ends[1], ends[0]];
    surface.strokeStyle = surface.fillStyle = FIELD;
    surface.lineWidth = 1.6;
    line(surface, from, to);
    arrowHead(surface, to, from, 11);
  }
  surface.strokeStyle = surface.fillStyle = COPPER;
  surface.lineWidth = 2.2;
  wind(true);
  // The winding begins and ends with a cosine of 1, so both leads leave on the same side, whatever
  // the number of turns.
  const leads = [halves[0]![0]!, halves.at(-1)!.at(-1)!] as const;
  leads.forEach((start, i) => {
    const end = along(start, across, 30);
    line(surface, start, end);
    if (poles === false) return;
    // Fingers along the current, thumb to the north pole.
    const isIn = (i === 0) === isNorthAtA;
    // The current enters by one lead and leaves by the other. Going in, the tip is 10 from the
    // winding and points to it; going out, it is 22 away and points outwards.
    if (isIn) arrowHead(surface, along(start, across, 10), end);
    else arrowHead(surface, along(start, across, 22), start);
  });
  // A core stands out 12 beyond each end, so the letters move from 14 to 28 to clear it.
  if (poles !== false)
    for (const [end, isNorth] of [
      [at(core ? -28 : -14, 0), isNorthAtA],
      [at(long + (core ? 28 : 14), 0), !isNorthAtA],
    ] as const)
      label(surface, isNorth ? "N" : "S", end.x, end.y, {
        size: 20,
        italic: false,
        color: isNorth ? NORTH : SOUTH,
      });
  nameBeside(surface, name, at(long / 2, -r), { x: -across.x, y: -across.y }, 8);
}

/** The near half is drawn thicker: the lower one of a lying loop, the left one of an upright loop. */
export function drawLoop(surface: Surface, loop: Loop): void {
  const { p, idir, ilabel, label: name } = loop;
  const [rx, ry] = loopRadii(loop);
  const near = rx > ry ? 0 : Math.PI / 2;
  surface.strokeStyle = COPPER;
  // The far half comes first, so that the thicker near one lies over it where they meet. Loops
  // with equal radii count as upright.
  for (const [width, from] of [
    [1.8, near + Math.PI],
    [3.2, near],
  ] as const) {
    surface.lineWidth = width;
    surface.beginPath();
    surface.ellipse(p.x, p.y, rx, ry, 0, from, from + Math.PI);
    surface.stroke();
  }
  nameBeside(surface, name, { x: p.x, y: p.y + ry }, { x: 0, y: 1 }, 9);
  // Without a direction there is no arrow, and the name of the current is left out with it.
  if (!idir) return;
  // In the middle of the near half, where it shows best.
  const place = atAngle({ x: 0, y: 0 }, near + Math.PI / 2, 1);
  // The unit direction is stretched by both radii to reach the ellipse. On an upright loop with rx
  // 26 this is the point 26 to the left of p.
  const nearest = { x: p.x + place.x * rx, y: p.y + place.y * ry };
  const way = scale(normal(place), idir === "cw" ? 1 : -1);
  surface.fillStyle = NORTH;
  arrowHead(surface, along(nearest, way, 7), nearest, 14);
  nameBeside(surface, ilabel || "Ic", nearest, place, 9, { color: NORTH });
}

export const loopRadii = ({ rx, ry }: Loop): [number, number] => [rx || 26, ry || 70];

// Machines

export function drawCore(surface: Surface, core: Core): void {
  surface.strokeStyle = "#6b7280";
  surface.lineWidth = 1.4;
  surface.beginPath();
  traceCore(surface, core);
  surface.fillStyle = "#d1d5db";
  // Both rectangles are in one path, and the even-odd rule leaves the window between the limbs
  // open.
  surface.fill("evenodd");
  surface.stroke();
}

/** What is drawn from now on lies behind the iron. */
function keepOff(surface: Surface, core: Core): void {
  // With the huge rectangle around it, a place outside the core is in one rectangle, the iron in
  // two and the window in three. The even-odd rule keeps the odd ones, so just the iron is shut
  // out. The clip lasts until the caller restores the surface.
  surface.beginPath();
  surface.rect(-1e5, -1e5, 2e5, 2e5);
  traceCore(surface, core);
  surface.clip("evenodd");
}

function traceCore(surface: Surface, core: Core): void {
  const { x, y, w, h, t } = coreBox(core);
  surface.rect(x, y, w, h);
  // The window: at 260 by 200 with t 34 it is 192 by 132.
  surface.rect(x + t, y + t, w - 2 * t, h - 2 * t);
}

export function coreBox({ p, w, h, t }: Core) {
  const [wide, high] = [w || 260, h || 200];
  return { x: p.x - wide / 2, y: p.y - high / 2, w: wide, h: high, t: t || 34 };
}

/** Two half rings about the axle of a coil, which runs towards the viewer, between two brushes. */
export function drawCommutator(surface: Surface, { p, r, len, label: name }: Commutator): void {
  // The length is shortened to 0.35 and drawn upwards: 54 puts the back end 18.9 above the front.
  const [outer, deep] = [r || 22, 0.35 * (len || 54)];
  const inner = 0.42 * outer;
  const back = p.y - deep;
  surface.lineWidth = 1.5;
  for (const side of [-1, 1]) {
    const isLeft = side < 0;
    // From the gap at the top to the one at the bottom.
    const ends = (radius: number): [number, number] => {
      // The angle is wider for smaller radii, about 0.11 at 22 and 0.27 at 9.24, so that the edge
      // of the gap stays 2.5 from the middle line at both. The limit of 1 prevents NaN for radii
      // below 2.5.
      const gap = side * Math.asin(Math.min(1, 2.5 / radius));
      return [gap - Math.PI / 2, Math.PI / 2 - gap];
    };
    const [top, bottom] = ends(outer);
    const level = isLeft ? Math.PI : 0;
    // The outside, as far as it shows behind the front.
    surface.beginPath();
    // Goes along the back from the gap to the outermost point, then returns along the front, which
    // gives the band above the upper quarter.
    surface.arc(p.x, back, outer, top, level, isLeft);
    surface.arc(p.x, p.y, outer, level, top, !isLeft);
    surface.closePath();
    fillAndStroke(surface, "#c08a45");
    surface.beginPath();
    surface.arc(p.x, p.y, outer, top, bottom, isLeft);
    // The inner arc runs from bottom to top, against the outer one, so that the path closes into a
    // half ring instead of crossing itself.
    surface.arc(p.x, p.y, inner, ...(ends(inner).reverse() as [number, number]), !isLeft);
    surface.closePath();
    fillAndStroke(surface, "#e8c48a");
    surface.beginPath();
    // The brush touches the ring from outside at the height of the axle.
    surface.rect(isLeft ? p.x - outer - 12 : p.x + outer, p.y - 6, 12, 12);
    fillAndStroke(surface, "#9ca3af");
  }
  spot(surface, p, 3);
  nameBeside(surface, name, { x: p.x, y: p.y + outer }, { x: 0, y: 1 }, 9, { size: 15 });
}
