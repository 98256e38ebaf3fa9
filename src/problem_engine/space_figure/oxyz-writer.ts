/**
 * Draws a statement of coordinate space on numbered axes: its points with their coordinates, vectors from the origin,
 * spheres, pieces of lines and planes, and the polygons and solids that it names over its points.
 */
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { formatFigureNumber, SafeNameRegistry, segmentKey } from "../plane_model/figure-names";
import { splitPointNames } from "../plane_model/figure-text";
import { along, ORIGIN, unit } from "../space_model/geometry";
import { all, cap, named, phrase } from "../text/phrase";
import { type OxyzReading, type OxyzStatement, readOxyz, type Triple } from "./oxyz-reader";

/**
 * A successful result carries the view fields beside the code, because oxyzToFigureCode spreads
 * OXYZ_VIEW into it. A failed one has nothing but a message, so callers must test ok before they
 * read code.
 */
export type OxyzFigure =
  | {
      readonly ok: true;
      readonly code: string;
      readonly mode3: true;
      readonly th: number;
      readonly ph: number;
    }
  | { readonly ok: false; readonly message: string };

const OXYZ_VIEW = { mode3: true, th: -2, ph: 0.35 } as const;
const NO_TEXT = "Bạn nhập đề bài Oxyz trước để Kelvo vẽ cùng nha ✏\uFE0F";
const NOTHING_READ =
  "Úi, Kelvo chưa tìm thấy điểm, đường thẳng, mặt phẳng hay mặt cầu Oxyz nào trong đề 🧭 " +
  "Bạn thử kiểm tra lại tọa độ/phương trình rồi vẽ lại nha!";

/**
 * The test for empty text comes first, so that a blank input asks for a statement instead of
 * reporting that nothing was found in it.
 */
export function oxyzToFigureCode(problem: string): OxyzFigure {
  const reading = readOxyz(problem);
  if (!reading.text) return { ok: false, message: NO_TEXT };
  if (reading.statements.length === 0) return { ok: false, message: NOTHING_READ };
  return { ok: true, code: new OxyzWriter(reading).write(), ...OXYZ_VIEW };
}

// ---------------------------------------------------------------------------------------------------------------

type Of<Kind> = Extract<OxyzStatement, { kind: Kind }>;
interface NamedPoint {
  readonly name: string;
  readonly at: Vec3;
}

const toVec3 = ([x, y, z]: Triple): Vec3 => vec3(x, y, z);
const within = (value: number, least: number, most: number): number => Math.min(most, Math.max(least, value));
const largestCoordinate = ({ x, y, z }: Vec3): number => Math.max(Math.abs(x), Math.abs(y), Math.abs(z));
const isAway = ({ at }: NamedPoint): boolean => length(at) > 1e-6;

/**
 * The count is the inside of a regex quantifier and counts characters, not labels: A'B'C' is six
 * characters but three labels. That is why the upper bounds below are generous and the labels are
 * counted again after splitting.
 */
const RUN = (count: string) => `[A-Z']{${count}}`;
/**
 * Keeps a run from ending inside a longer word or run. Without it, "tam giác" followed by seven
 * capitals would match on the first six.
 */
const RUN_END = "(?![\\p{L}'])";
/** "mặt phẳng (OAB)", "cạnh BO": the origin is one of the points. */
const SHAPE_AT_ORIGIN = phrase`(?:${cap("tứ")} diện|${cap("hình")} chóp|${cap("tam")} giác|${cap("hình")} hộp|${cap("đoạn")}(?: thẳng)?|${cap("cạnh")}|${cap("mặt")} phẳng|${cap("mp")})~\(?~O[A-Z']`;
/**
 * Covers O as the second letter, as in "cạnh BO"; SHAPE_AT_ORIGIN needs it as the first. The
 * lookahead refuses a longer run such as BOC.
 */
const LINE_TO_ORIGIN = phrase`(?:${cap("đoạn")}(?: thẳng)?|${cap("cạnh")}|${cap("đường")} thẳng|${cap("tia")}) [A-Z']O(?![\p{L}\d_'])`;

/**
 * Up to four qualifiers may follow one another, so "chóp tứ giác đều S.ABCD" is still matched.
 */
const KINDS = "(?: (?:đứng|đều|xiên|tam giác|tứ giác)){0,4}";
/** "hình chóp S.ABCD", "lăng trụ đứng ABC.A'B'C'" */
const DOTTED_SOLID = phrase`(?:${cap("chóp")}${KINDS}|${cap("lăng")} trụ${KINDS}|${cap("hình")} hộp(?: (?:chữ nhật|đứng))?|${cap("lập")} phương) ${named("first", RUN("1,6"))}\.${named("second", RUN("3,8"))}`;
const TETRAHEDRON = phrase`${cap("tứ")} diện ${named("run", RUN("4,8"))}${RUN_END}`;
const TRIANGLE = phrase`(?:${cap("tam")} giác|[Δ∆])~${named("run", RUN("3,6"))}${RUN_END}`;
const QUADRILATERAL = phrase`(?:${cap("hình")} (?:bình hành|chữ nhật|vuông|thoi|thang)|${cap("tứ")} giác) ${named("run", RUN("4,8"))}${RUN_END}`;
/**
 * The closing bracket already ends the run, so RUN_END isn't needed here.
 */
const PLANE = phrase`(?:${cap("mặt")} phẳng|${cap("mp")})~\(~${named("run", RUN("3,6"))}~\)`;
const SEGMENT = phrase`(?:${cap("đoạn")}(?: thẳng)?|${cap("cạnh")}|${cap("đường")} thẳng|${cap("tia")}|${cap("vectơ")}|${cap("vec")}) ${named("run", RUN("2,4"))}${RUN_END}`;

class OxyzWriter {
  private readonly names = new SafeNameRegistry();
  /** By label, in the order of reading. */
  private readonly points = new Map<string, NamedPoint>();
  private readonly definitions: string[] = [];
  private readonly commands: string[] = [];
  /**
   * Keyed by registered names, not labels. Polygons and segments fill it, and writeSegment
   * consults it so as not to draw a side twice.
   */
  private readonly drawnEdges = new Set<string>();
  private readonly text: string;
  private readonly vectors: readonly Of<"vector">[];
  private readonly spheres: readonly Of<"sphere">[];
  private readonly lines: readonly Of<"line">[];
  private readonly planes: readonly Of<"plane">[];

  constructor({ text, statements }: OxyzReading) {
    const of = <Kind extends OxyzStatement["kind"]>(kind: Kind) =>
      statements.filter((statement): statement is Of<Kind> => statement.kind === kind);
    this.text = text;
    const vectors = of("vector");
    // The first vector of a label wins; a repeated label adds no second arrow.
    this.vectors = vectors.filter(
      ({ label }, i) => vectors.findIndex((vector) => vector.label === label) === i,
    );
    this.spheres = of("sphere");
    this.lines = of("line");
    this.planes = of("plane");
    for (const { label, coords } of of("point")) {
      if (!this.points.has(label)) this.addPoint(label, toVec3(coords));
    }
    // Runs after the told points are in, so an O given by the statement keeps its own coordinates.
    if (!this.points.has("O") && this.needsOrigin()) this.addPoint("O", ORIGIN);
  }

  write(): string {
    // Planes and lines take their size from this, so it's measured before they are written. With
    // A(1;0;0), B(0;2;0), C(0;0;3) it is 3: the axes run to 4 and half a plane's side is 2.55.
    const reach = this.reach();
    this.writeVectors();
    for (const sphere of this.spheres) this.writeSphere(sphere);
    for (const plane of this.planes) this.writePlane(plane, within(0.85 * reach, 2.2, 5.5));
    for (const line of this.lines) this.writeLine(line, within(reach, 3, 6));
    this.writeNamedFigures();

    // Collected only after the writing, because writeSphere may add a centre that must be listed
    // with its coordinates too.
    const points = [...this.points.values()];
    const away = points.filter(isAway);
    const list = (word: string, names: readonly string[]) =>
      names.length > 0 ? [`${word} ${names.join(" ")}`] : [];
    const namesOf = (some: readonly NamedPoint[]) => some.map(({ name }) => name);
    // Definitions precede every command that uses them, including helpers minted midway. Points at
    // the origin are left out of "toado" unless there are no others, and "giong" takes at most
    // four points.
    return [
      ...this.definitions,
      `truc ${within(Math.ceil(reach + 1), 4, 12)}`,
      ...this.commands,
      ...list("toado", namesOf(away.length > 0 ? away : points)),
      ...list("giong", namesOf(away.slice(0, 4))),
      ...list("an", [...this.names.hiddenSet]),
    ].join("\n");
  }

  /** How far the objects reach along the axes; planes have no end. */
  private reach(): number {
    // The 0 matters when a statement has only planes: Math.max without arguments is -Infinity. A
    // sphere counts with its radius, so centre (1, -2, 3) and radius 3 give 6.
    return Math.max(
      0,
      ...[...this.points.values()].map(({ at }) => largestCoordinate(at)),
      ...this.vectors.map(({ coords }) => largestCoordinate(toVec3(coords))),
      ...this.spheres.map(({ center, radius }) => largestCoordinate(toVec3(center)) + radius),
      ...this.lines.map(({ point }) => largestCoordinate(toVec3(point))),
    );
  }

  private needsOrigin(): boolean {
    return this.vectors.length > 0 || SHAPE_AT_ORIGIN.test(this.text) || LINE_TO_ORIGIN.test(this.text);
  }

  // Points

  private define(name: string, { x, y, z }: Vec3): string {
    this.definitions.push(`${name} = (${[x, y, z].map(formatFigureNumber).join(", ")})`);
    return name;
  }

  /**
   * The map is searched by label, while the code must use the name that the registry returns.
   */
  private addPoint(label: string, at: Vec3): string {
    const name = this.define(this.names.registerPoint(label), at);
    this.points.set(label, { name, at });
    return name;
  }

  /**
   * Helpers stay out of the points map, so they get no coordinates in "toado" and can't be found
   * by a label of the statement.
   */
  private mint = (prefix: string, at: Vec3): string => this.define(this.names.mintHelper(prefix), at);

  // Objects with equations

  private writeVectors(): void {
    // Defined whenever there is a vector, since needsOrigin then makes the constructor add O if
    // the statement has none.
    const origin = this.points.get("O")?.name;
    for (const { coords } of this.vectors)
      this.commands.push(`doan ${origin} ${this.mint("_v", toVec3(coords))} cam dam`);
  }

  private writeSphere({ center, radius }: Of<"sphere">): void {
    const at = toVec3(center);
    // A told point at the centre is reused, so that no second point lies on top of it.
    const known = [...this.points.values()].find((point) => distance(point.at, at) < 1e-6)?.name;
    // A letter must be free both as a label of the statement and as a registered name. When I, J
    // and K are all taken, the centre becomes a helper.
    const free = ["I", "J", "K"].find((label) => !this.points.has(label) && !this.names.isUsed(label));
    const name = known ?? (free ? this.addPoint(free, at) : this.mint("_sc", at));
    this.commands.push(`cau ${name} ${formatFigureNumber(radius)}`);
  }

  /** A square about the foot of the perpendicular from the origin. */
  private writePlane({ a, b, c, d }: Of<"plane">, half: number): void {
    const normal = vec3(a, b, c);
    const square = dot(normal, normal);
    // A zero normal describes no plane and would make the next line divide by zero.
    if (square < 1e-12) return;
    // Solves ax + by + cz + d = 0 along the normal. For 2x - y + 2z - 3 = 0 the square is 9 and
    // the foot is a third of (2, -1, 2), about (0.67, -0.33, 0.67).
    const foot = scale(normal, -d / square);
    // The cross product vanishes for parallel vectors, so a normal close to the x axis is crossed
    // with the y axis instead.
    const u = unit(cross(normal, Math.abs(unit(normal).x) < 0.8 ? vec3(1, 0, 0) : vec3(0, 1, 0)));
    const v = unit(cross(normal, u));
    // The corners go round the square in order; swapping two neighbours would make the outline
    // cross itself.
    const corners = [
      [-half, -half],
      [half, -half],
      [half, half],
      [-half, half],
    ].map(([x = 0, y = 0]) => this.mint("_pl", along(along(foot, u, x), v, y)));
    this.commands.push(`to ${corners.join(" ")} xanh`, `dagiac ${corners.join(" ")} xanh dut`);
  }

  private writeLine({ point, dir }: Of<"line">, half: number): void {
    const [at, direction] = [toVec3(point), toVec3(dir)];
    if (length(direction) < 1e-9) return;
    // The direction is made a unit first, so (2, -1, 3) and (4, -2, 6) give the same piece,
    // reaching half to each side of the told point.
    const reach = scale(unit(direction), half);
    this.commands.push(`doan ${this.mint("_dl", sub(at, reach))} ${this.mint("_dl", add(at, reach))} do`);
  }

  // Figures over the points

  private writeNamedFigures(): void {
    // Segments come last because they skip the sides that polygons have recorded by then.
    const { text } = this;
    for (const { first, second } of all(DOTTED_SOLID, text)) {
      const [top, base] = [splitPointNames(first), splitPointNames(second)];
      if (top.length > 0 && base.length >= 3) this.writeSolid([...top, ...base]);
    }
    for (const { run } of all(TETRAHEDRON, text)) this.writeSolid(labelsIn(run, 4));
    for (const { run } of all(TRIANGLE, text)) this.writePolygon(labelsIn(run, 3));
    for (const { run } of all(QUADRILATERAL, text)) this.writePolygon(labelsIn(run, 4));
    for (const { run } of all(PLANE, text)) this.writePolygon(labelsIn(run, 3), " xanh");
    for (const { run } of all(SEGMENT, text)) this.writeSegment(labelsIn(run, 2));
  }

  /** Null when one of the labels is no point of the statement. */
  private pointsAt(labels: readonly string[]): NamedPoint[] | null {
    // Unknown labels drop out here and show as a difference in length. An empty list passes as an
    // empty array, not null, so callers check the number of points themselves.
    const points = labels.flatMap((label) => this.points.get(label) ?? []);
    return points.length === labels.length ? points : null;
  }

  private writeSolid(labels: readonly string[]): void {
    const points = this.pointsAt(labels);
    if (!points || points.length < 4) return;
    // Points in one plane have no volume and are drawn as a polygon: a "tứ diện" on (0,0,0),
    // (2,0,0), (0,2,0), (2,2,0) becomes "dagiac".
    if (isNonCoplanar(points.map(({ at }) => at)))
      this.commands.push(`khoi ${points.map(({ name }) => name).join(" ")}`);
    else this.writePolygon(labels);
  }

  /**
   * The color is appended as it is, so it must bring its own leading space.
   */
  private writePolygon(labels: readonly string[], color = ""): void {
    const names = this.pointsAt(labels)?.map(({ name }) => name);
    if (!names || names.length < 3) return;
    this.commands.push(`dagiac ${names.join(" ")}${color}`);
    names.forEach((name, i) => {
      // The remainder leads from the last corner back to the first, so the closing side is
      // recorded too.
      this.drawnEdges.add(segmentKey(name, names[(i + 1) % names.length] ?? name));
    });
  }

  private writeSegment(labels: readonly string[]): void {
    const [a, b] = this.pointsAt(labels) ?? [];
    if (!a || !b || a.name === b.name || this.drawnEdges.has(segmentKey(a.name, b.name))) return;
    this.commands.push(`doan ${a.name} ${b.name}`);
    this.drawnEdges.add(segmentKey(a.name, b.name));
  }
}

/** The labels of a run when there are as many as the figure has corners. */
function labelsIn(run: string, count: number): string[] {
  const labels = splitPointNames(run);
  return labels.length === count ? labels : [];
}

/** Four of the points span a solid. */
export function isNonCoplanar(points: readonly Vec3[]): boolean {
  const [from, ...others] = points;
  if (!from) return false;
  const rays = others.map((p) => sub(p, from));
  // Looks for three rays from the first point whose triple product isn't zero. One starting point
  // is enough: if all such products vanish, every point lies in one plane through it. Fewer than
  // four points give false.
  return rays.some((u, i) =>
    rays.some((v, j) => j > i && rays.slice(j + 1).some((w) => Math.abs(dot(u, cross(v, w))) > 1e-6)),
  );
}
