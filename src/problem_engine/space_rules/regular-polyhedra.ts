/** The regular polyhedra by their names: "bát diện đều", "khối đa diện đều loại {5; 3}", "khối hai mươi mặt đều". */
import { distance, type Vec3, vec3 } from "../../common/vec3";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeHullIntent,
} from "../space_model/intents3d";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { anyCase, first, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { allDiffer } from "./words";

const BODY = "(?:khối|hình) ";
/** "đa diện đều có 12 mặt", "đa diện đều có 20 đỉnh" */
const WITH = (faces: string, corners: number) =>
  `đa diện đều (?:(?:có|gồm) )?(?:${faces} mặt|${corners} đỉnh)`;
/**
 * The symbol form fills `sides` and `around`, each from 3 to 5; the other forms fill one group
 * named after the solid. Faces and corners swap between two of them: "đa diện đều có 12 mặt" lands
 * in `dodecahedron`, "đa diện đều có 12 đỉnh" in `icosahedron`.
 */
const POLYHEDRON = anyCase`đa diện đều (?:loại )?~[[{(]~${named("sides", "[345]")}~[;,]~${named("around", "[345]")}~[\]})]|${WORD_START}(?:${named("dodecahedron", `${BODY}(?:(?:mười hai|12) mặt đều|thập nhị diện đều)|${WITH("12", 20)}`)}|${named("icosahedron", `${BODY}(?:(?:hai mươi|20) mặt đều|nhị thập diện đều)|${WITH("20", 12)}`)}|${named("octahedron", `(?:${BODY})?(?:tám|8) mặt đều|${WITH("8", 6)}`)})${WORD_END}`;
const OCTAHEDRON = anyCase`(?:hình|khối) bát diện|bát diện đều`;
/**
 * Six labels in a row, with dots, commas or "và" allowed between them; their order decides which
 * corner is the top and which the bottom.
 */
const OCTAHEDRON_CORNERS = phrase`bát diện(?: đều)? (?:(?:có|với) (?:các|sáu|6) đỉnh (?:là )?)?${named("corners", `(?:${POINT()}(?:\\.|~,~| và )?){6}`)}${NAME_END}`;

/** "có ABCD là hình vuông, E và F là hai đỉnh còn lại" */
const OCTAHEDRON_SQUARE = phrase`(?<!\p{L})(?:hình vuông ${named("before", `(?:${POINT()}){4}`)}|${named("after", `(?:${POINT()}){4}`)} là hình vuông)${NAME_END}`;
const OCTAHEDRON_ENDS = phrase`(?<!\p{L})${POINT("top")} và ${POINT("bottom")} là hai đỉnh (?:còn lại|đối diện)`;

/** "3;5": five triangles meet at each corner. */
function symbolOf(problem: string): string | undefined {
  const found = first(POLYHEDRON, problem);
  // The plain name is tried only after the richer pattern has failed, and it can mean nothing but
  // the octahedron.
  if (!found) return OCTAHEDRON.test(problem) ? "3;4" : undefined;
  // A symbol without an entry in `STEPS`, such as "4;3" for the cube, still comes back from here
  // and then draws nothing.
  if (found.sides) return `${found.sides};${found.around}`;
  if (found.dodecahedron) return "5;3";
  return found.icosahedron ? "3;5" : "3;4";
}

/**
 * `STEPS` is initialised further down the module, so this may be called only once the module has
 * loaded.
 */
export const matchRegularPolyhedron = (problem: string): Intent3d[] | null =>
  STEPS.get(symbolOf(problem) ?? "")?.(problem) ?? null;

// ---------------------------------------------------------------------------------------------------------------

const STEPS = new Map<string, (problem: string) => Intent3d[]>([
  ["3;4", octahedron],
  ["3;5", () => wireFrame("auxIco", icosahedron())],
  ["5;3", () => wireFrame("auxDod", dodecahedron())],
]);

/** From the middle to a corner. */
const OCTAHEDRON_RADIUS = 1.6;

/** The top, the four around the middle, the bottom; null without an octahedron. */
export function octahedronCorners(problem: string): string[] | null {
  if (symbolOf(problem) !== "3;4") return null;
  const written = splitPointLabels(first(OCTAHEDRON_CORNERS, problem)?.corners ?? "");
  // Six different labels are taken as written: "bát diện đều ABCDEF" puts A on top, BCDE around
  // the middle and F at the bottom.
  if (written.length === 6 && allDiffer(written)) return written;
  const { before = "", after = "" } = first(OCTAHEDRON_SQUARE, problem) ?? {};
  const { top = "S", bottom = "S'" } = first(OCTAHEDRON_ENDS, problem) ?? {};
  // With "ABCD là hình vuông, E và F là hai đỉnh còn lại" this gives E, A, B, C, D, F. Either part
  // that is not told falls back to its default.
  const told = [top, ...splitPointLabels(before || after || "ABCD"), bottom];
  // A told label can clash with a default one, as when the square itself contains S. The whole set
  // of defaults then replaces the mixture, because the corners must stay distinct.
  return allDiffer(told) ? told : ["S", "A", "B", "C", "D", "S'"];
}

function octahedron(problem: string): Intent3d[] {
  // Only the "3;4" entry of `STEPS` leads here, so the corners are there and the empty defaults
  // serve the types.
  const [top = "", a = "", b = "", c = "", d = "", bottom = ""] = octahedronCorners(problem) ?? [];
  const around = [a, b, c, d];
  const r = OCTAHEDRON_RADIUS;
  // Keyed by label: two equal labels would overwrite each other and leave fewer than six corners.
  // The ring a, b, c, d goes round the axes in order, so a faces c and b faces d.
  const places = new Map([
    [a, vec3(r, 0, 0)],
    [b, vec3(0, r, 0)],
    [c, vec3(-r, 0, 0)],
    [d, vec3(0, -r, 0)],
    [top, vec3(0, 0, r)],
    [bottom, vec3(0, 0, -r)],
  ]);
  // Six points, their hull, then twelve edges: four round the ring, where the remainder by 4 joins
  // d back to a, and four from each end.
  return [
    ...[...places].map(([name, place]) => makeAddPoint3dIntent(name, { kind: "free", ...place })),
    makeHullIntent([...places.keys()]),
    ...around.map((corner, i) => makeConnect3dIntent(corner, around[(i + 1) % 4]!)),
    ...[top, bottom].flatMap((end) => around.map((corner) => makeConnect3dIntent(end, corner))),
  ];
}

const GOLDEN = (1 + Math.sqrt(5)) / 2;
/** Of the sphere around the two largest. */
const RADIUS = 1.7;
const SIGNS = [-1, 1];
/**
 * It has to absorb rounding yet stay below the gap to the next distance. In the dodecahedron
 * neighbours are about 1.21 apart and the next corners about 1.96.
 */
const NEAR = 0.05;

/**
 * `edge` must be in the same scale as `corners`, since neighbours are found by comparing distances
 * with it.
 */
interface Frame {
  readonly corners: readonly Vec3[];
  readonly edge: number;
}

/** A rectangle in each of the three planes of the axes. */
const rectangles = (short: number, long: number): Vec3[] =>
  SIGNS.flatMap((a) =>
    SIGNS.flatMap((b) => [
      vec3(0, a * short, b * long),
      vec3(a * short, b * long, 0),
      vec3(b * long, 0, a * short),
    ]),
  );

function icosahedron(): Frame {
  // A corner (0, half, half · GOLDEN) lies half · √(1 + GOLDEN²) from the middle, which this makes
  // equal to `RADIUS`. Here half is about 0.894 and the edge, the short side of a rectangle, about
  // 1.79.
  const half = RADIUS / Math.sqrt(1 + GOLDEN ** 2);
  return { corners: rectangles(half, half * GOLDEN), edge: 2 * half };
}

function dodecahedron(): Frame {
  // The corners of a cube with half side `half` lie half · √3 from the middle, so this puts them
  // on the sphere.
  const half = RADIUS / Math.sqrt(3);
  const cube = SIGNS.flatMap((a) =>
    SIGNS.flatMap((b) => SIGNS.map((c) => vec3(a * half, b * half, c * half))),
  );
  // Eight cube corners and twelve rectangle corners make twenty, all at `RADIUS`, because
  // 1/GOLDEN² + GOLDEN² is 3. The edge is the short side of a rectangle.
  return { corners: [...cube, ...rectangles(half / GOLDEN, half * GOLDEN)], edge: (2 * half) / GOLDEN };
}

/** Corners without names, and an edge between all that are as far apart as neighbours. */
function wireFrame(prefix: string, { corners, edge }: Frame): Intent3d[] {
  const nameOf = (i: number) => `${prefix}${i + 1}`;
  const points = corners.map((place, i) =>
    makeAddPoint3dIntent(nameOf(i), { kind: "free", ...place }, false),
  );
  // Taking only k > i draws each edge once and never joins a corner to itself.
  const edges = corners.flatMap((from, i) =>
    corners.flatMap((to, k) =>
      k > i && Math.abs(distance(from, to) - edge) < NEAR ? [makeConnect3dIntent(nameOf(i), nameOf(k))] : [],
    ),
  );
  return [...points, makeHullIntent(corners.map((_, i) => nameOf(i))), ...edges];
}
