/**
 * Oblique prisms: the top corner A' stands above a point of the base that the statement names.
 *
 * The engine builds upright prisms only. So the clause about the height is taken out of the statement, the engine draws
 * the upright prism, and its code is rewritten with the top moved and the figure turned.
 */
import { toRadians } from "../common/number";
import { statement } from "../figure/code-text";
import { codeNumber } from "../figure/numbers";
import { length, mean, midpoint, type Point3, sub } from "../figure/vector";
import type { GenerationResult, TavProblemFigureEngine } from "../problem_engine";
import { circumcenterPoint2d } from "../problem_engine/plane_model/geometry";
import { drawSpoken } from "../problem_engine/spoken/figure";
import { about, first, named, phrase } from "../problem_engine/text/phrase";
import { number, say } from "../problem_engine/text/say";
import { partialNote } from "./fallback/result";

type Engine = Pick<typeof TavProblemFigureEngine, "generateFromProblem">;

interface ObliquePrism {
  readonly ok: true;
  readonly mode: "3d";
  readonly code: string;
  readonly mode3: true;
  readonly th?: number;
  readonly ph?: number;
  readonly provider: "oblique-prism";
  readonly partial?: { readonly message: string };
}

/** Nothing when the statement is about no such prism. */
export function tryObliquePrism(engine: Engine, problem: string): ObliquePrism | undefined {
  const prism = readPrism(problem);
  const upright = prism && buildUpright(engine, prism.rest);
  if (!prism || !upright) return undefined;
  const points = readPoints(upright.code);
  const corners = placesOf(prism.base, points);
  if (corners.length < prism.base.length || !points.has(`${prism.corner}'`)) return undefined;
  const told = findFoot(prism, problem, points);
  if (!told) return undefined;
  const { th, ph } = upright;
  const view = { ...(th !== undefined && { th }), ...(ph !== undefined && { ph }) };
  const code = lean(upright.code, points, prism, told, Number.isFinite(th) ? th : USUAL_YAW);
  const placed = new Set(code.split("\n").map((line) => line.split("=")[0]?.trim()));
  const note = partialNote(placed, problem);
  const figure = { ok: true, mode: "3d", code, mode3: true, provider: "oblique-prism" } as const;
  return drawSpoken({ ...figure, ...view, ...note }, problem);
}

const USUAL_YAW = -0.45;

// The statement

interface Prism {
  readonly base: readonly string[];
  /** The corner of the base whose top the text speaks of. */
  readonly corner: string;
  readonly foot: string;
  /** "trung điểm H của BC"; empty when the text only names the foot. */
  readonly description: string;
  /** Between a lateral edge and the base, in degrees. */
  readonly angle?: number;
  /** The statement of the upright prism. */
  readonly rest: string;
}

const HEADER = phrase`lăng~trụ[^.;]{0,120}?(?<![\p{L}])${named("base", "[A-Z]{3,6}")}\.(?:[A-Z]')+`;
const BASE = "(?:[đĐ][áÁ][yY]|\\([A-Z]{3,}\\)|[A-Z]{3,})";
// "hình chiếu vuông góc của A' lên mặt phẳng (ABC) là trung điểm H của BC"
const PROJECTION = say`hình chiếu (?:vuông góc )?của (?:điểm )?${named("X", "[A-Z]")}' (?:lên|trên|xuống) (?:mặt phẳng |mp |mặt )?${BASE} (?:là|trùng với) ${named("description", "[^.;]{1,200}")}`;
// "A'H vuông góc với mặt phẳng (ABC)"
const PERPENDICULAR = phrase`(?<![\p{L}])${named("X", "[A-Z]")}'${named("F", "[A-Z]")}~(?:vuông góc|⊥)~(?:với~)?(?:(?:mặt phẳng|mp)~)?(?:đáy|\([A-Z]{3,}\)|[A-Z]{3,})`;
const FOOT = phrase`(?:trung~điểm|trọng~tâm|tâm|điểm) ${named("F", "[A-Z]")}(?![\p{L}'])`;
// "cạnh bên AA' hợp với đáy một góc 60°"
const ANGLE = say`(?:cạnh bên|(?:cạnh bên )?[A-Z]'?[A-Z]'?) (?:hợp|tạo) với (?:mặt phẳng |mặt |mp )?${BASE}[^.;]{0,40}?góc (?:bằng )?${number("size")} (?:°|độ|o(?!\p{L}))`;

function readPrism(problem: string): Prism | undefined {
  const header = first(HEADER, problem);
  const projection = first(PROJECTION, problem);
  const clause = projection ?? first(PERPENDICULAR, problem);
  if (!header || !clause) return undefined;
  const base = [...header.base];
  const description = projection?.description ?? "";
  const foot = "F" in clause ? clause.F : (first(FOOT, description)?.F ?? "H");
  if (!base.includes(clause.X) || base.includes(foot)) return undefined;
  const angle = first(ANGLE, problem);
  return {
    base,
    corner: clause.X,
    foot,
    description,
    ...(angle && { angle: Number(angle.size.replace(",", ".")) }),
    rest: withoutClauses(problem, [clause.text, angle?.text ?? ""]),
  };
}

/** The statement without these clauses, about an upright prism. */
const withoutClauses = (problem: string, [height = "", angle = ""]: readonly string[]): string =>
  (angle ? problem.replace(height, () => " ").replaceAll(angle, " ") : problem.replace(height, () => " "))
    .replace(/,\s*(?=[,.;])/g, "")
    .replace(/\s{2,}/g, " ")
    .replace(/lăng\s*trụ(?!\s*đứng)/u, "lăng trụ đứng");

type Upright = Extract<GenerationResult, { ok: true }>;

/** The whole statement, or else the sentence that names the prism. */
function buildUpright(engine: Engine, rest: string): Upright | undefined {
  const sentence = rest.split(/(?<=[.;])\s+/).find((part) => part.includes("lăng trụ"));
  for (const text of [rest, sentence]) {
    const result = text ? engine.generateFromProblem(text, { mode: "3d" }) : undefined;
    if (result?.ok && result.mode === "3d") return result;
  }
  return undefined;
}

// The foot of the height

type Points = ReadonlyMap<string, Point3>;

const NUMBER = "[-\\d.e]+";
const DEFINITION = new RegExp(
  `^\\s*(?<name>[A-Za-z_][\\w']*)\\s*=\\s*\\(\\s*(?<x>${NUMBER})\\s*,\\s*(?<y>${NUMBER})\\s*,\\s*(?<z>${NUMBER})\\s*\\)\\s*$`,
);

function readPoints(code: string): Points {
  return new Map(
    code.split("\n").flatMap((line) => {
      const { name = "", x, y, z } = DEFINITION.exec(line)?.groups ?? {};
      const place: Point3 = [Number(x), Number(y), Number(z)];
      return name && place.every(Number.isFinite) ? [[name, place]] : [];
    }),
  );
}

const placesOf = (names: readonly string[], points: Points): Point3[] =>
  names.map((name) => points.get(name)).filter((place) => place !== undefined);

const flat = ([x, y]: Point3) => ({ x, y });

interface Foot {
  readonly place: Point3;
  /** The base gets its diagonals. */
  readonly diagonals?: true;
  /** The foot is told as the middle of a segment. */
  readonly isMiddle: boolean;
}

const ENDS = "~(?:của~)?(?:(?:cạnh|đoạn)~)?(?<P>[A-Z])(?<Q>[A-Z])(?![\\p{L}'])";
const MIDDLES = about`trung~điểm~$1${ENDS}|(?<!\p{L})$1~(?:là~)?trung~điểm${ENDS}`;
const MIDDLE = about`trung~điểm~(?:$1)?${ENDS}`;
const CENTROID = about`trọng~tâm~$1(?!\p{L})|(?<!\p{L})$1~(?:là~)?trọng~tâm`;
const CENTER = about`(?<!trọng~|trực~)tâm~$1(?!\p{L})|(?<!\p{L})$1~là~tâm`;

function findFoot({ base, foot, description }: Prism, problem: string, points: Points): Foot | undefined {
  const corners = placesOf(base, points);
  const middle = first(MIDDLE(foot), description) ?? first(MIDDLES(foot), `${problem} ${description}`);
  const ends = middle && [points.get(middle.P), points.get(middle.Q)];
  const isMiddle = middle !== undefined;
  if (ends?.[0] && ends[1]) return { place: midpoint(ends[0], ends[1]), isMiddle };
  if (/trọng\s*tâm/u.test(description) || CENTROID(foot).test(problem))
    return { place: mean(corners.slice(0, 3)), isMiddle };
  if (/(?<!trực\s*)tâm/u.test(description) || CENTER(foot).test(problem)) {
    const [a, b, c, d] = corners;
    const isAround = a && b && c && !d && /ngoại\s*tiếp/u.test(description);
    const center = isAround ? circumcenterPoint2d(flat(a), flat(b), flat(c)) : null;
    return {
      place: center ? [center.x, center.y, 0] : mean(corners),
      isMiddle,
      ...(d && { diagonals: true }),
    };
  }
  const known = points.get(foot);
  return known && { place: [known[0], known[1], 0], isMiddle };
}

// The code

/** Angles outside of this need no other height. */
const [FLATTEST, STEEPEST] = [5, 85];
const MOST_HEIGHT = 3;

const turned = ([x, y, z]: Point3, about_: Point3, angle: number): Point3 => {
  const [u, v] = [x - about_[0], y - about_[1]];
  const [cosine, sine] = [Math.cos(angle), Math.sin(angle)];
  return [about_[0] + u * cosine - v * sine, about_[1] + u * sine + v * cosine, z];
};

/** Moves each level of the prism by its share, so that what lies between base and top goes along. */
function lean(code: string, points: Points, prism: Prism, told: Foot, yaw: number): string {
  const { base, corner, foot } = prism;
  const middle = mean(placesOf(base, points));
  const from = points.get(corner) ?? middle;
  const height = points.get(`${corner}'`)?.[2] ?? 0;
  const shift = sub([told.place[0], told.place[1], 0], [from[0], from[1], 0]);
  const reach = length(shift);
  const factor = heightFactor(prism.angle, reach, height);
  const angle = reach > 1e-6 ? turnTowardsViewer(shift, yaw) : 0;
  const place = turned(told.place, middle, angle);
  const [dx, dy] = sub(place, turned(from, middle, angle));
  const move = (p: Point3): Point3 => {
    const [x, y, z] = turned(p, middle, angle);
    const part = height > 0 ? z / height : 0;
    return [x + dx * part, y + dy * part, z * factor];
  };
  const define = (name: string, [x, y, z]: Point3) =>
    `${name} = (${[x, y, z].map((value) => codeNumber(value, 4)).join(", ")})`;
  const footLine = define(foot, [place[0], place[1], 0]);

  const lines = code.split("\n").flatMap((line) => {
    const name = /^\s*([A-Za-z_][\w']*)\s*=/.exec(line)?.[1] ?? "";
    if (name === foot) return [footLine];
    const known = points.get(name);
    if (known) return [define(name, move(known))];
    // The right angles between base and top are gone.
    return /^\s*vuong\b/i.test(line) && line.includes("'") ? [] : [line];
  });
  if (!lines.includes(footLine)) {
    const command = lines.findIndex((line) => line.trim() !== "" && !line.includes("="));
    lines.splice(command < 0 ? lines.length : command, 0, footLine);
  }
  const [a = "", b = "", c = "", d = ""] = base;
  const other = base.find((name) => name !== corner) ?? "";
  return [
    ...lines,
    ...(told.diagonals ? [statement("doan", a, c), statement("doan", b, d)] : []),
    statement("doan", `${corner}'`, foot, "xanh"),
    statement("vuong", `${corner}'`, foot, other),
    ...(told.isMiddle ? [statement("doan", corner, foot)] : []),
  ].join("\n");
}

function heightFactor(angle: number | undefined, reach: number, height: number): number {
  const isTold = angle !== undefined && angle > FLATTEST && angle < STEEPEST;
  if (!isTold || reach <= 1e-6 || height <= 0) return 1;
  return Math.min(MOST_HEIGHT, Math.max(1, (reach * Math.tan(toRadians(angle))) / height));
}

/** The top leans to the viewer's right and back, where no top corner hides one of the base. */
function turnTowardsViewer([x, y]: Point3, yaw: number): number {
  const [cosine, sine] = [Math.cos(yaw), Math.sin(yaw)];
  return Math.atan2(-0.88 * sine + 0.47 * cosine, 0.88 * cosine + 0.47 * sine) - Math.atan2(y, x);
}
