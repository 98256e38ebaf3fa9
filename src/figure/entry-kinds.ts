/**
 * The figures that the entry bars draw from an equation: for each kind its texts and the
 * points and commands that it becomes.
 */
import { statement } from "./code-text";
import {
  parseCircle2D,
  parseEllipse2D,
  parseLine,
  parseLine2D,
  parseParabola2D,
  parsePlane,
  parseSphere,
} from "./equations";
import { codeNumber } from "./numbers";
import { along, cross, dot, length, mean, type Point3, scale, unit } from "./vector";
import { isUsablePointName } from "./words";

/** The tick boxes of a bar; the space bar has no grid. */
export interface EntryChoices {
  guides: boolean;
  coordinates: boolean;
  /**
   * Taken as true when left out. It counts only when plane axes have to be added, since existing
   * axes keep their own words.
   */
  grid?: boolean;
}

export type Dimensions = 2 | 3;

/**
 * Code gets four decimals and messages three, so a figure is drawn more exactly than it is
 * described.
 */
const R4 = (value: number): string => codeNumber(value, 4);
export const fmt = (value: number): string => codeNumber(value, 3);
/** As code, (1, -2), and as a reader sees it, (1; -2). */
export const tuple = (point: Point3, dimensions: Dimensions): string =>
  `(${point.slice(0, dimensions).map(R4).join(", ")})`;
const shown = (point: Point3, dimensions: Dimensions): string =>
  `(${point.slice(0, dimensions).map(fmt).join("; ")})`;

/** What an equation is drawn with. */
export interface EntryContext {
  dimensions: Dimensions;
  name: string;
  /** Hidden points are named with this and one more letter or digit. */
  prefix: string;
  /**
   * Measured before the axes are stretched for this entry, so a far figure is still sized by the
   * old length.
   */
  axesLength: number;
  /** The active colour word, empty for black. */
  color: string;
  /** The points of all other lines, with their code. */
  defined: ReadonlyMap<string, string>;
  /**
   * Among the kinds only circles and spheres look at these.
   */
  choices: EntryChoices;
}

/**
 * The caller refuses the whole drawing when the reach or a coordinate is not finite, so a kind
 * need not check for that itself.
 */
export interface Drawing {
  points: [name: string, place: Point3][];
  /**
   * The caller puts the entry's tag behind each one, so a command must stay on a single line and
   * bring no comment.
   */
  commands: string[];
  /** How far from the origin it reaches along an axis. */
  reach: number;
  description: string;
}

export interface EquationKind {
  /**
   * Part of the tag written into the code. Changing it would leave lines of earlier entries that
   * entering the name again no longer replaces.
   */
  id: string;
  label: string;
  /** The name of an entry that the user did not name. */
  name: string;
  example: string;
  hint: string;
  /**
   * May throw: the text of an `EquationFault` reaches the reader, while any other error becomes a
   * general message.
   */
  draw(equation: string, context: EntryContext): Drawing;
}

const largest = (point: Point3): number => Math.max(...point.map(Math.abs));

function drawPlaneLine(equation: string, { prefix, name, axesLength, color }: EntryContext): Drawing {
  const { p, u } = parseLine2D(equation);
  const along1 = unit(u);
  // Moves from the parsed point to the foot of the perpendicular from the origin, so two ways of
  // writing one line give the same segment. For 2x - y + 3 = 0 this is (-1.2, 0.6).
  const nearest = along(p, along1, -dot(p, along1));
  const half = Math.max(2.5, 0.7 * axesLength);
  // Nearly halfway to the second end, then 0.42 sideways along the normal, so that the name does
  // not sit on the line.
  const label = along(along(nearest, along1, 0.45 * half), [-along1[1], along1[0], 0], 0.42);
  const [h0, h1, h2] = [`${prefix}0`, `${prefix}1`, `${prefix}2`];
  return {
    points: [
      [h1, along(nearest, along1, -half)],
      [h2, along(nearest, along1, half)],
      [h0, label],
    ],
    commands: [`duong ${h1} ${h2} ${color || "do"}`, `nhan ${h0} ${name}`, `an ${h0} ${h1} ${h2}`],
    reach: length(nearest) + 1,
    description: `đường thẳng ${name}`,
  };
}

const CENTRE_NAMES = ["I", "J", "K", "O", "T", "H", "E"];

/** The wanted name when it is free or already stands there, else a free one. */
function nameCentre(wanted: string | null, place: string, { defined }: EntryContext): string {
  const name = wanted !== null && isUsablePointName(wanted) ? wanted : "I";
  // Compared as text without spaces: `(1, -2)` becomes `(1,-2)`. A match lets two circles share
  // one centre; the same name at another place must not be reused, or the older figure would move.
  if (!defined.has(name) || defined.get(name) === place.replace(/\s+/g, "")) return name;
  const free = CENTRE_NAMES.find((other) => !defined.has(other));
  if (free !== undefined) return free;
  let number = 1;
  // Reached only when all the listed letters are taken; then I1, I2 and so on are tried.
  while (defined.has(`I${number}`)) number++;
  return `I${number}`;
}

/** A circle or a sphere: both stand on a visible centre. */
function drawRound(
  context: EntryContext,
  { c, r, name: wanted }: ReturnType<typeof parseSphere>,
  look: { keyword: string; title: string; label: Point3; reach: number; hasGuides: boolean },
): Drawing {
  const { dimensions, prefix, name, color, defined, choices } = context;
  // A name that is already defined comes back only if it stands at this very place, which is why
  // the point is then left out of the list below.
  const centre = nameCentre(wanted, tuple(c, dimensions), context);
  const anchor = `${prefix}0`;
  return {
    points: [...(defined.has(centre) ? [] : [[centre, c] as [string, Point3]]), [anchor, look.label]],
    commands: [
      statement(look.keyword, centre, R4(r), color),
      `nhan ${anchor} (${name})`,
      `an ${anchor}`,
      ...(choices.coordinates ? [`toado ${centre}`] : []),
      ...(choices.guides && look.hasGuides ? [`giong ${centre}`] : []),
    ],
    reach: look.reach,
    description: `${look.title} (${name}) tâm ${centre}${shown(c, dimensions)}, R = ${fmt(r)}`,
  };
}

/**
 * The label lies 0.75 r along both axes, about 1.06 r from the centre and so just outside the
 * circle. A centre at the origin gets no guides, as they would have no length.
 */
function drawCircle(equation: string, context: EntryContext): Drawing {
  const circle = parseCircle2D(equation);
  const { c, r } = circle;
  return drawRound(context, circle, {
    keyword: "tron",
    title: "đường tròn",
    label: [c[0] + 0.75 * r, c[1] + 0.75 * r, 0],
    reach: largest(c) + r,
    hasGuides: length(c) > 1e-9,
  });
}

/**
 * Only 0.6 of the radius counts towards the reach, so the axes may end inside the ball: centre (1,
 * -2, 3) with R = 3 gives 4.8 and axes of 6.
 */
function drawSphere(equation: string, context: EntryContext): Drawing {
  const sphere = parseSphere(equation);
  const { c, r } = sphere;
  return drawRound(context, sphere, {
    keyword: "cau",
    title: "mặt cầu",
    label: [c[0], c[1] + 0.75 * r, c[2] + 0.85 * r],
    reach: largest(c) + 0.6 * r,
    hasGuides: true,
  });
}

/** An ellipse or a parabola: it stands on O when it can, else on a hidden point. */
function drawConic(
  { prefix, name, defined }: EntryContext,
  place: Point3,
  hidden: string,
  label: Point3,
  draw: (stand: string) => string,
): Pick<Drawing, "points" | "commands"> {
  const hasOrigin = /^\(0,0(,0)?\)$/.test(defined.get("O") ?? "");
  // The suffix must be among those that `freePrefix` tests in entries.ts, or two entries could
  // define the same hidden point.
  const stand = hasOrigin && length(place) < 1e-9 ? "O" : prefix + hidden;
  const anchor = `${prefix}0`;
  // O is never hidden here, since it belongs to the rest of the figure; a hidden stand goes into
  // the `an` command beside the label.
  return {
    points: [...(stand === "O" ? [] : [[stand, place] as [string, Point3]]), [anchor, label]],
    commands: [draw(stand), `nhan ${anchor} (${name})`, statement("an", anchor, stand === "O" ? "" : stand)],
  };
}

/**
 * The reach is taken axis by axis, because a long half-axis along x says nothing about the extent
 * along y.
 */
function drawEllipse(equation: string, context: EntryContext): Drawing {
  const { c, a, b } = parseEllipse2D(equation);
  const label: Point3 = [c[0] + 0.75 * a, c[1] + 0.75 * b, 0];
  return {
    ...drawConic(context, c, "c", label, (o) => `elip ${o} ${R4(a)} ${R4(b)} ${context.color || "xanh"}`),
    reach: Math.max(Math.abs(c[0]) + a, Math.abs(c[1]) + b),
    description: `elip (${context.name}) với a = ${fmt(a)}, b = ${fmt(b)}`,
  };
}

function drawParabola(equation: string, context: EntryContext): Drawing {
  const { v, a, orient } = parseParabola2D(equation);
  // A point of the curve 1.6 from its axis, moved 0.35 further out for the label. With a = 1 and
  // vertex (1, -2) this gives (1 + 1.95, -2 + 2.56) = (2.95, 0.56).
  const [far, deep] = [1.6 + 0.35, a * 1.6 ** 2];
  const label = along(v, orient === "doc" ? [far, deep, 0] : [deep, far, 0], 1);
  return {
    ...drawConic(context, v, "v", label, (o) => `parabol ${o} ${R4(a)} ${orient} ${context.color || "xanh"}`),
    reach: largest(v) + 2,
    description: `parabol (${context.name})`,
  };
}

/** The triangle of its axis points, or a square patch when these are far or missing. */
function drawPlane(equation: string, { prefix, name, axesLength, color }: EntryContext): Drawing {
  const { n, d } = parsePlane(equation);
  // The plane meets an axis at -d / k; an axis parallel to it gets infinity, which fails the
  // nearness test below. For 2x - y + 2z - 3 = 0 the values are 1.5, -3 and 1.5.
  const onAxes = n.map((k) => (Math.abs(k) > 1e-12 ? -d / k : Number.POSITIVE_INFINITY));
  // With d = 0 all the axis points would fall together in the origin and leave no triangle, so
  // such a plane gets the patch too.
  const isNear = Math.abs(d) > 1e-12 && onAxes.every((value) => Math.abs(value) <= 8);
  const { corners, label, reach } = isNear ? axisTriangle(onAxes) : squarePatch(n, d, axesLength);
  // Corners count from 1 because 0 is kept for the label; the outline below builds the same names
  // in the same order.
  const points = [
    ...corners.map((corner, i): [string, Point3] => [`${prefix}${i + 1}`, corner]),
    [`${prefix}0`, label] as [string, Point3],
  ];
  const outline = corners.map((_, i) => `${prefix}${i + 1}`).join(" ");
  const ink = color || "xanh";
  return {
    points,
    commands: [
      `to ${outline} ${ink}`,
      `dagiac ${outline} ${ink}`,
      `nhan ${prefix}0 (${name})`,
      `an ${outline} ${prefix}0`,
    ],
    reach,
    description: `mặt phẳng (${name})`,
  };
}

type Patch = { corners: Point3[]; label: Point3; reach: number };

function axisTriangle([x = 0, y = 0, z = 0]: readonly number[]): Patch {
  const corners: Point3[] = [
    [x, 0, 0],
    [0, y, 0],
    [0, 0, z],
  ];
  // Scaling the centroid by 1.15 lifts the label off the plane, away from the origin.
  return { corners, label: scale(mean(corners), 1.15), reach: largest([x, y, z]) };
}

/**
 * Centred on the foot of the perpendicular from the origin, which is the origin itself when d = 0.
 */
function squarePatch(n: Point3, d: number, axesLength: number): Patch {
  const normal = unit(n);
  const foot = scale(normal, -d / length(n));
  const sizes = normal.map(Math.abs);
  // The axis least aligned with the normal keeps the cross product well away from zero, so `unit`
  // has a real direction to work on. For z = 0 this is x, and `u` becomes (0, 1, 0).
  const flattest = sizes.indexOf(Math.min(...sizes));
  const u = unit(cross(normal, [0, 1, 2].map((i) => (i === flattest ? 1 : 0)) as [number, number, number]));
  const v = unit(cross(normal, u));
  const half = Math.max(1.6, 0.5 * axesLength);
  const at = (right: number, up: number): Point3 => along(along(foot, u, right * half), v, up * half);
  // The corners run around the square; another order would make the outline cross itself.
  return {
    corners: [at(1, 1), at(-1, 1), at(-1, -1), at(1, -1)],
    label: at(0.78, 0.78),
    reach: largest(foot) + 1,
  };
}

function drawSpaceLine(equation: string, { prefix, name, axesLength, color }: EntryContext): Drawing {
  const { p, u } = parseLine(equation);
  const forward = unit(u);
  const half = Math.max(2.5, 0.8 * axesLength);
  // At 0.9 of the half length, towards the end with the smaller z; a level line takes the forward
  // end. Direction (2, 1, -2) from (1, -1, 0) with half 3.2 gives z = -1.92.
  const upper = along(p, forward, (forward[2] > 0 ? -0.9 : 0.9) * half);
  const [h0, h1, h2] = [`${prefix}0`, `${prefix}1`, `${prefix}2`];
  return {
    points: [
      [h1, along(p, forward, -half)],
      [h2, along(p, forward, half)],
      [h0, along(upper, [0.3, 0.3, 0], 1)],
    ],
    commands: [`doan ${h1} ${h2} ${color || "do"}`, `nhan ${h0} ${name}`, `an ${h0} ${h1} ${h2}`],
    reach: largest(p) + 1,
    description: `đường thẳng ${name} qua ${shown(p, 3)}, vtcp ${shown(u, 3)}`,
  };
}

/**
 * The ids must differ within a list but may recur in the other one, since plane tags begin with
 * `pt2` and space tags with `pt`.
 */
export const OXY_KIND: readonly EquationKind[] = [
  {
    id: "line",
    label: "Đường thẳng",
    name: "d",
    example: "VD: 2x - y + 3 = 0   hoặc   y = 2x - 1   hoặc   x = 1 + t; y = 2 - t",
    hint: "Tổng quát, hệ số góc, đoạn chắn, hoặc tham số (ẩn t)",
    draw: drawPlaneLine,
  },
  {
    id: "circle",
    label: "Đường tròn",
    name: "C",
    example: "VD: (x-1)^2 + (y+2)^2 = 9   hoặc   tâm I(1;-2), R = 3",
    hint: "Chính tắc, khai triển x² + y² + Dx + Ey + F = 0, hoặc tâm và bán kính",
    draw: drawCircle,
  },
  {
    id: "ellipse",
    label: "Elip",
    name: "E",
    example: "VD: x^2/16 + y^2/9 = 1   hoặc   (x-1)^2/9 + y^2/4 = 1",
    hint: "Chính tắc hoặc dạng bậc 2 cùng dấu",
    draw: drawEllipse,
  },
  {
    id: "parabola",
    label: "Parabol",
    name: "P",
    example: "VD: y = x^2 - 2x - 1   hoặc   y^2 = 4x",
    hint: "Dạng y = ax² + bx + c hoặc chính tắc y² = 2px",
    draw: drawParabola,
  },
];

/**
 * `name` serves when the field is left empty, so two unnamed entries of one kind replace each
 * other.
 */
export const KIND: readonly EquationKind[] = [
  {
    id: "plane",
    label: "Mặt phẳng",
    name: "P",
    example: "VD: 2x - y + 2z - 3 = 0",
    hint: "Dạng ax + by + cz + d = 0",
    draw: drawPlane,
  },
  {
    id: "line",
    label: "Đường thẳng",
    name: "d",
    example: "VD: (x-1)/2 = (y+1)/1 = z/(-2)   hoặc   x = 1 + t; y = 2 - t; z = 3t",
    hint: "Chính tắc hoặc tham số (ẩn t)",
    draw: drawSpaceLine,
  },
  {
    id: "sphere",
    label: "Mặt cầu",
    name: "S",
    example: "VD: (x-1)^2 + (y+2)^2 + (z-3)^2 = 9   hoặc   tâm I(1;2;3), R = 3",
    hint: "Chính tắc, dạng khai triển, hoặc tâm và bán kính",
    draw: drawSphere,
  },
];
