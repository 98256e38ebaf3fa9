/** Cross-sections of solids by a plane, as tinted polygons. */
import { dot, lerp, mean, type Point3, sub } from "../../figure/vector";
import { all, first, named, phrase } from "../../problem_engine/text/phrase";
import { namesIn, pairsIn, pt, run, say, triple } from "../../problem_engine/text/say";
import { type FigureRecord, type Plane, planeFrame, planeFrom3Pts, planeThrough } from "./figure";

/** The corners of a solid: a base with one apex, or with a top above each of its corners. */
export interface Solid {
  readonly base: readonly string[];
  /** None for pyramids. */
  readonly tops: readonly string[];
  readonly apex: string;
}

function edgesOf({ base, tops, apex }: Solid): [string, string][] {
  const next = (names: readonly string[], i: number) => names[(i + 1) % names.length] ?? "";
  return base.flatMap((corner, i): [string, string][] => {
    const top = tops[i];
    const upper: [string, string][] = top ? [[top, next(tops, i)]] : [];
    return [[corner, next(base, i)], ...upper, [corner, top ?? apex]];
  });
}

const SECTION = say`thiết diện`;
// "mặt phẳng qua M và song song với (ABC) cắt SB, SC lần lượt tại N, P"
const PARALLEL = say`(?:đi )?qua (?:điểm )?${pt("X")} ?,? (?:và )?(?:song song|//) (?:với )?(?:mặt phẳng |mp )?(?:đáy|\(${run("face", 3, 4)}\))(?:[^.;]{0,40}?cắt (?:các )?(?:cạnh )?${named("edges", "[A-Z', và]{2,40}?")} (?:lần lượt )?tại (?:các điểm )?${named("names", "[A-Z', và]{1,30}")})?`;
const THREE_POINTS = phrase`\(${triple("A", "B", "C")}\)`;

/** The section that the text asks for, by a plane through three points or beside a face. */
export function drawSections(fig: FigureRecord, solid: Solid, text: string): void {
  if (!SECTION.test(text)) return;
  const told = first(PARALLEL, text);
  const [through] = fig.at(told?.X ?? "") ?? [];
  const face = planeOf(fig, told?.face ? namesIn(told.face) : solid.base);
  if (told && through && face) {
    const plane = planeThrough(through, face.n);
    for (const [i, ends] of pairsIn(told.edges).entries()) {
      const edge = fig.at(...ends);
      fig.placeNew(namesIn(told.names)[i] ?? "", edge && meetEdge(plane, ...edge));
    }
    drawSection(fig, solid, plane);
    return;
  }
  const sentences = text.split(/[.;]/).filter((sentence) => SECTION.test(sentence));
  const named = sentences.flatMap((sentence) => all(THREE_POINTS, sentence).map(({ A, B, C }) => [A, B, C]));
  const placed = ["M", "N", "P", "Q"].filter((name) => fig.has(name));
  [...named, placed].some((names) => {
    const plane = planeOf(fig, names);
    return plane !== undefined && drawSection(fig, solid, plane);
  });
}

/** The plane of three or more points; nothing when they are not in one. */
function planeOf(fig: FigureRecord, names: readonly string[]): Plane | undefined {
  const points = names.flatMap((name) => fig.at(name) ?? []);
  const [a, b, c, ...others] = points;
  const plane = points.length === names.length && a && b && c ? planeFrom3Pts(a, b, c) : undefined;
  return plane && others.every((p) => Math.abs(dot(plane.n, p) + plane.d) < 1e-6) ? plane : undefined;
}

/** Where a plane cuts the segment ab. */
function meetEdge({ n, d }: Plane, a: Point3, b: Point3): Point3 | undefined {
  const slope = dot(n, sub(b, a));
  const part = -(dot(n, a) + d) / slope;
  return Math.abs(slope) > 1e-8 && part > -1e-6 && part < 1 + 1e-6 ? lerp(a, b, part) : undefined;
}

/** False when the plane only touches the solid, as that of a face does. */
function drawSection(fig: FigureRecord, solid: Solid, plane: Plane): boolean {
  const corners = [...solid.base, ...solid.tops, solid.apex].flatMap((name) => fig.at(name) ?? []);
  const sides = new Set(corners.map((p) => Math.sign(Math.round((dot(plane.n, p) + plane.d) * 1e6))));
  if (!sides.has(1) || !sides.has(-1)) return false;
  const rim: string[] = [];
  for (const [a, b] of edgesOf(solid)) {
    const edge = fig.at(a, b);
    const place = edge && meetEdge(plane, ...edge);
    if (!place) continue;
    const name = fig.nameAt(place) ?? fig.placeHidden("_x", place);
    if (!rim.includes(name)) rim.push(name);
  }
  const places = rim.flatMap((name) => fig.at(name) ?? []);
  if (places.length < 3) return false;
  const middle = mean(places);
  const [u, v] = planeFrame(plane.n);
  const angle = (name: string) => {
    const [place = middle] = fig.at(name) ?? [];
    return Math.atan2(dot(sub(place, middle), v), dot(sub(place, middle), u));
  };
  rim.sort((p, q) => angle(p) - angle(q));
  fig.draw("to", rim, [], "cam");
  fig.addLoop(rim, "cam");
  return true;
}
