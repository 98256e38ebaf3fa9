/**
 * Structural formulas: atoms or groups, bonds between them, benzene rings. Bonds run from the
 * middle of one atom to the middle of the next, and leave room for the letters that stand there.
 */
import { distance, lerp, sub } from "../../common/vec2";
import { circle, INK, label, line, polygon, runsOf, type Surface, typeset } from "../canvas";
import { chemify } from "../formula";
import { along, atAngle, norm, normal } from "../geometry";
import { type Atom, type Benzene, type Bond, elementsOf, type Point, type Scene } from "../model";

const SIZE = 24;
/** Between a bond and the letters at its end. */
const GAP = 4;
/** How near the end of a bond comes to an atom before it goes there. */
const REACH = 24;

// Atoms

const FIRST = /^[A-Z][a-z]?/;
const LAST = /[A-Z][a-z]?$/;

/** The other ends of the bonds that meet at an atom. */
const neighbours = ({ p }: Atom, scene: Scene): Point[] =>
  elementsOf(scene, "bond").flatMap(({ a, b }) => (distance(a, p) < 1 ? [b] : distance(b, p) < 1 ? [a] : []));

/**
 * The atom of a group that its bonds go to: CH₃ stands on its first letter, H₃C on its last one,
 * and so does NC when all its bonds leave to the right.
 */
function heldBy(atom: Atom, scene: Scene): { symbol: string | undefined; isLast: boolean } {
  const sym = atom.sym || "C";
  const [first, last] = [FIRST.exec(sym)?.[0], LAST.exec(sym)?.[0]];
  const ends = neighbours(atom, scene);
  const isBoundOnRight = ends.length > 0 && ends.every(({ x }) => x > atom.p.x + 1);
  if (last && last !== "H" && (first === "H" || isBoundOnRight)) return { symbol: last, isLast: true };
  return { symbol: first, isLast: false };
}

interface Lettering {
  text: string;
  /** How far it reaches from the atom's place. */
  left: number;
  right: number;
  half: number;
}

function letteringOf(surface: Surface, atom: Atom, scene: Scene): Lettering {
  const text = chemify(atom.sym || "C");
  const size = atom.size || SIZE;
  const { symbol, isLast } = heldBy(atom, scene);
  const widthOf = (written: string): number =>
    typeset(surface, runsOf(written), { size, italic: false }).width;
  const [width, half] = [widthOf(text), widthOf(symbol ?? text) / 2];
  const [left, right] = isLast ? [width - half, half] : [half, width - half];
  return { text, left, right, half: 0.36 * size };
}

export function drawAtom(surface: Surface, atom: Atom, scene: Scene): void {
  const { text, left } = letteringOf(surface, atom, scene);
  const { p, size, color } = atom;
  label(surface, text, p.x - left, p.y, {
    size: size || SIZE,
    color: color || INK,
    italic: false,
    align: "left",
  });
}

/** On its letters, as wide as they are about. */
export function isOnAtom(atom: Atom, at: Point, scene: Scene): boolean {
  const { p, size, sym = "" } = atom;
  const further = 0.5 * (size || SIZE) * Math.max(0, sym.length - 1);
  const [left, right] = heldBy(atom, scene).isLast ? [further, 0] : [0, further];
  return Math.abs(at.y - p.y) < 16 && at.x > p.x - 16 - left && at.x < p.x + 16 + right;
}

// Bonds

/** Where the end of a bond goes: to the atom or the corner of a ring that is near. */
export function bondEnd(to: Point, exact: Point, scene: Scene): Point {
  const places = [
    ...elementsOf(scene, "atom").map(({ p }) => p),
    ...elementsOf(scene, "benzene").flatMap(cornersOf),
  ];
  return places.find((place) => distance(place, exact) < REACH) ?? to;
}

/** How much of a bond the letters at one of its ends take. */
function roomAt(surface: Surface, end: Point, way: Point, scene: Scene): number {
  const atom = elementsOf(scene, "atom").find(({ p }) => distance(p, end) < 1);
  if (!atom) return 0;
  const { left, right, half } = letteringOf(surface, atom, scene);
  const across = (way.x < 0 ? left : right) / Math.abs(way.x || 1e-9);
  return Math.min(across, half / Math.abs(way.y || 1e-9)) + GAP;
}

/** Of the strokes of single, double and triple bonds from the axis. */
const STROKES = [[0], [-3.5, 3.5], [-5.5, 0, 5.5]];

export function drawBond(surface: Surface, { a, b, order, ga, gb }: Bond, scene: Scene): void {
  const way = norm(sub(b, a));
  const across = normal(way);
  const from = along(a, way, ga ?? roomAt(surface, a, way, scene));
  const to = along(b, way, -(gb ?? roomAt(surface, b, sub({ x: 0, y: 0 }, way), scene)));
  // Atoms side by side leave no room for one.
  if (distance(a, from) + distance(b, to) >= distance(a, b)) return;
  for (const k of STROKES[(order || 1) - 1] ?? STROKES[2]!)
    line(surface, along(from, across, k), along(to, across, k));
}

// Rings

const RADIUS = 60;

export const radiusOf = ({ r }: Benzene): number => r || RADIUS;

/** From the lower right one on, clockwise. */
const cornersOf = (ring: Benzene): Point[] =>
  Array.from({ length: 6 }, (_, i) => atAngle(ring.p, Math.PI / 6 + (i * Math.PI) / 3, radiusOf(ring)));

export function drawBenzene(surface: Surface, ring: Benzene): void {
  const corners = cornersOf(ring);
  surface.lineWidth = 2;
  polygon(surface, corners);
  if (!ring.kekule) {
    circle(surface, ring.p, 0.6 * radiusOf(ring));
    return;
  }
  for (const i of [0, 2, 4])
    line(surface, lerp(corners[i]!, ring.p, 0.18), lerp(corners[i + 1]!, ring.p, 0.18));
}
