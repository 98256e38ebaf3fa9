/**
 * Writes what was found as figure code, at its true coordinates.
 *
 * Coordinates stand only at points for which the statement tells them, so that the figure never gives the answer away.
 */
import { add, cross, distance, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { formatFigureNumber, SafeNameRegistry, segmentKey } from "../../plane_model/figure-names";
import { normalOf, perpendicularBasis, unit } from "../../space_model/geometry";
import type { SolvedStory } from "../solve-statement";
import { isKnown } from "../things/places";
import { isKind, sourceOf, type Thing, type Values } from "../things/things";
import { cameraOf, chooseView, Extent, type Label, placeLabels, rimOf, type View } from "./looks";
import { knownOf, nameOfPlace, reachOf, type Shown, shownIn } from "./shown";

export interface SpaceCode {
  readonly code: string;
  readonly mode3: true;
  readonly th: number;
  readonly ph: number;
}

const CLOSE = 1e-6;
const RIM = 36;
/** Their names tell lines apart. */
const LINE_COLOR = "do";
const PLANE_COLORS = ["xanh", "cam", "xanhla", "tim"];
const MOST_GUIDES = 4;
/** How points follow from others that a statement describes. */
const DESCRIBED = new Set([
  "midpoint",
  "centroid",
  "orthocentre",
  "incentre",
  "circumcentre",
  "corner",
  "foot",
  "bisector",
  "mirror",
  "crossing",
]);

type Point = Thing<"point">;

export function writeSpace(solved: SolvedStory): SpaceCode {
  return new SpaceWriter(solved).write();
}

class SpaceWriter {
  private readonly names = new SafeNameRegistry();
  private readonly definitions: string[] = [];
  private readonly commands: string[] = [];
  private readonly labels: Label[] = [];
  private readonly drawn = new Set<string>();
  /** Visible points in the order of their mention. */
  private readonly points: { readonly name: string; readonly thing: Thing; readonly at: Vec3 }[] = [];
  private readonly unnamed: string[] = [];
  /** The normals of polygons. */
  private readonly faces: Vec3[] = [];
  private readonly shown: readonly Shown[];
  private extent = new Extent([]);

  constructor(private readonly solved: SolvedStory) {
    this.shown = shownIn(solved);
  }

  write(): SpaceCode {
    const { story } = this.solved;
    for (const thing of knownOf(this.solved, "point")) if (thing.name) this.writePoint(thing);
    this.writeUnnamed();
    const vectors = knownOf(this.solved, "vector").filter((vector) => this.isArrow(vector));
    const ends = vectors.map((vector) => this.solved.at(vector));
    const reached = reachOf(this.shown, [...this.points.map(({ at }) => at), ...ends]);
    this.extent = new Extent(reached);
    for (const { corners, isSolid } of story.shapes) if (isSolid) this.writeSolid(corners);
    for (const { corners, isSolid } of story.shapes) if (!isSolid) this.writePolygon(corners);
    for (const [a, b] of story.segments) this.join(this.nameOf(a), this.nameOf(b));
    for (const [i, item] of this.shown.entries()) this.writeThing(item, i);
    for (const { thing, name } of [...this.points]) this.writeBuilding(thing, name);
    for (const [i, end] of ends.entries()) this.writeVector(vectors[i]!.name, end);
    const view = this.chooseView();
    const labels = this.writeLabels(view);
    const told = this.points.filter(({ thing, at }) => story.told.includes(thing) && length(at) > CLOSE);
    const names = told.map(({ name }) => name).join(" ");
    const farthest = Math.max(0, ...reached.flatMap(({ x, y, z }) => [x, y, z].map(Math.abs)));
    const line = (word: string, list: string) => (list ? [`${word} ${list}`] : []);
    const code = [
      ...this.definitions,
      `truc ${Math.max(3, Math.ceil(1.08 * farthest))}`,
      ...this.commands,
      ...line("toado", names),
      ...line("giong", told.length <= MOST_GUIDES ? names : ""),
      ...line("an", [...this.names.hiddenSet].join(" ")),
      ...line("khongten", this.unnamed.join(" ")),
      ...labels,
    ].join("\n");
    return { code, mode3: true, ...view };
  }

  private chooseView(): View {
    const centres = this.shown.flatMap((item) => (item.kind === "sphere" ? [item.value.centre] : []));
    return chooseView({
      points: [...this.points.map(({ at }) => at), ...centres],
      lines: [
        ...this.shown.flatMap((item) => (item.kind === "line" ? [item.value.along] : [])),
        // Where spheres touch can be seen only from the side.
        ...centres.slice(1).map((centre) => unit(sub(centre, centres[0]!))),
      ],
      normals: [
        ...this.shown.flatMap((item) =>
          item.kind === "plane" || item.kind === "circle" ? [item.value.normal] : [],
        ),
        ...this.faces,
      ],
    });
  }

  // -- Points

  private define(name: string, { x, y, z }: Vec3): string {
    this.definitions.push(`${name} = (${[x, y, z].map(formatFigureNumber).join(", ")})`);
    return name;
  }
  private mint = (prefix: string, at: Vec3): string => this.define(this.names.mintHelper(prefix), at);

  /** Where there are several places, the name itself stands for the first. */
  private writePoint(thing: Point): void {
    const { at, others } = this.solved;
    const place = at(thing);
    const more = (others.get(thing) ?? []) as readonly Vec3[];
    const name = this.define(this.names.registerPoint(thing.name), place);
    if (more.length === 0) {
      this.points.push({ name, thing, at: place });
      return;
    }
    for (const [i, one] of [place, ...more].entries()) {
      const own = this.names.registerPoint(nameOfPlace(thing.name, i));
      if (own === name) this.points.push({ name, thing, at: one });
      else this.points.push({ name: this.define(own, one), thing, at: one });
    }
    if (!this.points.some((point) => point.name === name)) this.names.markHidden(name);
  }

  /** "Hình chiếu của A trên (P) là điểm nào?": what is asked for has a dot, but no name. */
  private writeUnnamed(): void {
    const { at, others, story } = this.solved;
    for (const thing of knownOf(this.solved, "point")) {
      const isShown = story.asked.includes(thing) || DESCRIBED.has(thing.formula?.how ?? "");
      if (thing.name || !isShown) continue;
      for (const place of [at(thing), ...((others.get(thing) ?? []) as readonly Vec3[])]) {
        if (this.points.some((point) => distance(point.at, place) < CLOSE * this.extent.size)) continue;
        const name = this.mint("_q", place);
        this.names.hiddenSet.delete(name);
        this.unnamed.push(name);
        this.points.push({ name, thing, at: place });
      }
    }
  }

  /** The visible point at a place, or a new hidden one. */
  private nameAt(place: Vec3, prefix = "_p"): string {
    return (
      this.points.find(({ at }) => distance(at, place) < CLOSE * this.extent.size)?.name ??
      this.mint(prefix, place)
    );
  }

  private nameOf(point: Point): string | undefined {
    const { at } = this.solved;
    return this.names.get(point.name) ?? (isKnown(point, at) ? this.nameAt(at(point)) : undefined);
  }

  // -- Figures over points

  private join(a: string | undefined, b: string | undefined, look = ""): void {
    if (!a || !b || a === b || this.drawn.has(segmentKey(a, b))) return;
    this.drawn.add(segmentKey(a, b));
    this.commands.push(`doan ${a} ${b}${look}${look.includes("dut") ? "" : this.plain}`);
  }

  private cornersOf(corners: readonly Point[]): { names: string[]; places: Vec3[] } | null {
    const { at } = this.solved;
    const names = corners.map((corner) => this.nameOf(corner));
    return names.every((name) => name !== undefined) ? { names, places: corners.map(at) } : null;
  }

  private writeSolid(corners: readonly Point[]): void {
    const found = this.cornersOf(corners);
    if (!found) return;
    const key = found.names.toSorted().join(" ");
    if (this.drawn.has(key) || !spansSpace(found.places)) return;
    this.drawn.add(key);
    this.commands.push(`khoi ${found.names.join(" ")}`);
  }

  private writePolygon(corners: readonly Point[]): void {
    const found = this.cornersOf(corners);
    if (!found || length(normalOf(found.places[0]!, found.places[1]!, found.places[2]!)) < CLOSE) return;
    const { names, places } = found;
    this.faces.push(unit(normalOf(places[0]!, places[1]!, places[2]!)));
    const key = names.toSorted().join(" ");
    if (!this.drawn.has(key)) this.commands.push(`to ${names.join(" ")} xanh`);
    this.drawn.add(key);
    for (const [i, name] of names.entries()) this.join(name, names[(i + 1) % names.length]);
  }

  // -- Things with equations

  private writeThing(item: Shown, index: number): void {
    if (item.kind === "conic") return;
    if (item.kind === "plane")
      this.writePlane(item.value, item.name, PLANE_COLORS[index % PLANE_COLORS.length]!);
    else if (item.kind === "line") this.writeLine(item.value, item.name);
    else if (item.kind === "sphere") this.writeSphere(item.value, item.name);
    else this.writeCircle(item.value, item.name);
  }

  private label(text: string, places: readonly Vec3[]): void {
    if (text) this.labels.push({ text, places });
  }

  private writeLabels(view: View): string[] {
    const points = this.points.map(({ at }) => at);
    const places = placeLabels(this.labels, points, view);
    return this.labels.map(({ text }, i) => `nhan ${this.mint("_n", places[i]!)} ${text}`);
  }

  private writePlane(plane: Values["plane"], name: string, color: string): void {
    const corners = this.extent.patchOf(plane);
    const names = corners.map((corner) => this.mint("_pl", corner));
    this.commands.push(`to ${names.join(" ")} ${color}`, `dagiac ${names.join(" ")} ${color}${this.plain}`);
    const middle = lerp(corners[0]!, corners[2]!, 0.5);
    this.label(
      name && `(${name})`,
      corners.toReversed().map((corner) => lerp(corner, middle, 0.16)),
    );
  }

  private writeLine(line: Values["line"], name: string): void {
    const [from, to] = this.extent.pieceOf(line);
    this.commands.push(`doan ${this.mint("_dl", from)} ${this.mint("_dl", to)} ${LINE_COLOR}${this.plain}`);
    this.label(name, [lerp(from, to, 1.06), lerp(to, from, 1.06)]);
  }

  /** Vectors that only tell a direction are not drawn. */
  private isArrow(vector: Thing<"vector">): boolean {
    const { story } = this.solved;
    return vector.name !== "" && story.told.includes(vector) && !story.directions.includes(vector);
  }

  private writeVector(name: string, end: Vec3): void {
    this.commands.push(`vecto ${this.nameAt(vec3(0, 0, 0), "_o")} ${this.mint("_v", end)} cam`);
    this.label(name, [scale(end, 1.08), scale(end, 0.5)]);
  }

  private writeSphere({ centre, radius }: Values["sphere"], name: string): void {
    this.commands.push(`cau ${this.nameAt(centre, "_sc")} ${formatFigureNumber(radius)}`);
    const { across, upward } = cameraOf(this.chooseView());
    const around = Array.from({ length: 12 }, (_, i) => (i * Math.PI) / 6 + Math.PI / 4);
    const rim = (angle: number) =>
      add(
        centre,
        add(scale(across, 1.13 * radius * Math.cos(angle)), scale(upward, 1.13 * radius * Math.sin(angle))),
      );
    this.label(name && `(${name})`, around.map(rim));
  }

  private writeCircle({ centre, normal, radius }: Values["circle"], name: string): void {
    const rim = rimOf(centre, normal, radius, RIM);
    this.commands.push(`dagiac ${rim.map((point) => this.mint("_c", point)).join(" ")} cam${this.plain}`);
    this.label(
      name && `(${name})`,
      rim.filter((_, i) => i % 3 === 0).map((point) => lerp(centre, point, 1.15)),
    );
  }

  /** Without a solid nothing hides a line. */
  private get plain(): string {
    return this.commands.some((command) => command.startsWith("khoi")) ? "" : " lien";
  }

  // -- How points were found

  /** A foot stands at the end of its perpendicular, an image over against its point. */
  private writeBuilding(thing: Thing, name: string): void {
    const { formula } = sourceOf(thing);
    const { at } = this.solved;
    const [from, over] = formula?.parts ?? [];
    if (!isKind(from, "point") || !over || !isKnown(from, at)) return;
    if (formula?.how === "bisector") this.join(this.nameOf(from), name, " xanhla");
    if (formula?.how === "mirror") this.join(this.nameOf(from), name, " dut");
    if (formula?.how !== "foot" || !isKind(over, "line", "plane")) return;
    const [top, foot] = [at(from), at(thing as Point)];
    if (distance(top, foot) < 1e-3 * this.extent.size) return;
    this.join(this.nameOf(from), name, " xanhla");
    const way = isKind(over, "line")
      ? at(over).along
      : perpendicularBasis(at(over as Thing<"plane">).normal).basis1;
    this.commands.push(
      `vuong ${this.nameOf(from)} ${name} ${this.mint("_v", add(foot, scale(way, 0.5 * this.extent.size)))}`,
    );
  }
}

/** Four of the points lie in no plane. */
const spansSpace = ([a, b, ...others]: readonly Vec3[]): boolean =>
  others.some((c) => others.some((d) => Math.abs(dot(sub(d, a!), cross(sub(b!, a!), sub(c, a!)))) > 1e-6));
