/** Things made of plates and rods: a solar panel, a ladder at a wall, a channel, a roof. */
import type { SpaceContext, SpaceMatch } from "../rules/space-rule";
import { ANGLE, parseAngleDegrees } from "../solids/fact-words";
import { makePolygonIntent } from "../space_model/intents3d";
import { degToRad } from "../text/lengths";
import { all, anyCase, phrase } from "../text/phrase";
import { laidOut } from "./answers";
import { fixed, RoundFigure } from "./figure";

/** Plates and frames by their corners, in polygons and single edges. */
export interface Frame {
  /**
   * Polygons and edges refer to these keys, written in one string with single spaces between the
   * names.
   */
  readonly corners: Readonly<Record<string, readonly [x: number, y: number, z: number]>>;
  readonly polygons: readonly string[];
  readonly edges?: readonly string[];
}
/** What leans on the ground is drawn at the angle that is told, in radians. */
export type Leaning = (angle: number) => Frame;

/**
 * Plate ABCD lies flat and turns about its edge AB to become ABC'D'. At 60° C' is at x = 1.3 and z
 * ≈ 2.25, still 2.6 from the hinge. Past 90° x turns negative, which is a valid opening here.
 */
export const hingedPlate: Leaning = (angle) => {
  const [x, z] = [2.6 * Math.cos(angle), 2.6 * Math.sin(angle)];
  return {
    corners: {
      A: [0, -0.9, 0],
      B: [0, 0.9, 0],
      C: [2.6, 0.9, 0],
      D: [2.6, -0.9, 0],
      "C'": [x, 0.9, z],
      "D'": [x, -0.9, z],
    },
    polygons: ["A B C D", "A B C' D'"],
    edges: ["C C'", "D D'"],
  };
};
/** The same polygon at both ends. */
function drawnOut(...corners: [x: number, z: number][]): Frame {
  // Takes at most four corners, as there are only four letters to name them, and they must go
  // round the outline in order.
  const names = [..."ABCD"].slice(0, corners.length);
  // The section lies in the xz plane and is copied to y = -1.4 and y = 1.4, the far copy with
  // primed names.
  const end = (y: number, mark: string) => corners.map(([x, z], i) => [`${names[i]}${mark}`, [x, y, z]]);
  return {
    corners: Object.fromEntries([...end(-1.4, ""), ...end(1.4, "'")]),
    polygons: [names.join(" "), names.map((name) => `${name}'`).join(" ")],
    edges: names.map((name) => `${name} ${name}'`),
  };
}
/**
 * The floor is at `z` and the rim at `-z`, so a negative `z` puts the opening on top: -1 gives a
 * floor at -1 and a rim at 1.
 */
export const channel = (floor: number, rim: number, z: number): Frame =>
  drawnOut([-floor, z], [floor, z], [rim, -z], [-rim, -z]);
export const ROOF = drawnOut([-1.1, -0.9], [1.1, -0.9], [0, 0.9]);
/**
 * The ladder is AB, 2.7 long, with its foot A on the ground and the angle at A. At 60° the foot is
 * 1.35 from the wall and B is about 2.34 high. The primed points repeat it 0.65 further along as
 * the second rail.
 */
export const ladder: Leaning = (angle) => {
  const [x, z] = [2.7 * Math.cos(angle), 2.7 * Math.sin(angle)];
  return {
    corners: { O: [0, 0, 0], A: [x, 0, 0], B: [0, 0, z], "A'": [x, 0.65, 0], "B'": [0, 0.65, z] },
    polygons: ["O A B"],
    edges: ["A A'", "B B'", "A' B'"],
  };
};
/**
 * AB stands upright and the slanting side BC keeps length 3.2, with the angle at C. At 30° AB is
 * 1.6.
 */
export const pole: Leaning = (angle) => ({
  corners: { A: [0, 0, 0], B: [0, 0, 3.2 * Math.sin(angle)], C: [3.2 * Math.cos(angle), 0, 0] },
  polygons: ["A B C"],
});
/**
 * The level plate ABCD and the tilted plate ABEF share the edge AB, so the angle between them is
 * the one given.
 */
export const slope: Leaning = (angle) => {
  const [y, z] = [2.2 * Math.cos(angle), 2.2 * Math.sin(angle)];
  return {
    corners: {
      A: [-1.4, 0, 0],
      B: [1.4, 0, 0],
      C: [1.4, 2, 0],
      D: [-1.4, 2, 0],
      E: [1.4, y, z],
      F: [-1.4, y, z],
    },
    polygons: ["A B C D", "A B E F"],
  };
};
const USUAL_LEAN = 50;
const ANGLES = phrase`${ANGLE}`;
const TO_WALL = anyCase`(?:với|và) (?:bức |mặt )?(?:tường|phương thẳng đứng)`;

/** Of several angles nobody can tell which is that with the ground. */
export function drawLeaning(context: SpaceContext, frameAt: Leaning): SpaceMatch[] {
  const { problem } = context;
  const [angle, ...others] = all(ANGLES, problem);
  // Zero stands for "no usable angle": none told, more than one told, or one that could not be
  // parsed.
  const told = (others.length === 0 && angle && parseAngleDegrees(angle.text)) || 0;
  // An angle to the wall or the vertical is turned into one with the ground, so 30° becomes 60°.
  // From 90° up only the hinged plate makes sense, and it is recognised by identity, so a wrapped
  // copy of the function would lose this exception.
  const degrees =
    told > 0 && (told < 90 || frameAt === hingedPlate) ? (TO_WALL.test(problem) ? 90 - told : told) : 0;
  // The zero from above falls through to the usual lean, so a picture is drawn even without a
  // usable angle.
  return drawFrame(context, frameAt(degToRad(degrees || USUAL_LEAN)));
}

export function drawFrame(context: SpaceContext, { corners, polygons, edges = [] }: Frame): SpaceMatch[] {
  const figure = new RoundFigure(context.problem);
  // Corners are placed before the polygons and edges that refer to them by name.
  for (const [name, place] of Object.entries(corners)) figure.put(name, fixed(...place));
  for (const polygon of polygons) figure.add(makePolygonIntent({ vertices: polygon.split(" ") }));
  for (const edge of edges) {
    const [from = "", to = ""] = edge.split(" ");
    figure.join(from, to);
  }
  return [laidOut(figure.steps())];
}
