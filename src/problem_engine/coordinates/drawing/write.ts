/**
 * Writes what was found as figure code, at its true coordinates.
 *
 * Coordinates stand only at points for which the statement tells them, so that the figure never gives the answer away.
 */
import { add, cross, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { computeConvexHull } from "../../../figure/hull";
import { formatFigureNumber } from "../../plane_model/figure-names";
import type { SpaceFigureCode } from "../../space_figure/write-3d";
import { normalOf, perpendicularBasis, unit } from "../../space_model/geometry";
import { isKnown } from "../../story/places";
import { rimOf } from "../../story/relations";
import { isKind, type Point, type Thing, type Values } from "../../story/things";
import type { SolvedStory } from "../solve-statement";
import { cameraOf, chooseView, Extent, type Label, placeLabels, type View } from "./looks";
import { knownOf, nameOfPlace, reachOf, type Shown } from "./shown";
import { CALLS, Writer } from "./writer";

/**
 * Scaled by the size of the figure in speck, but used as it stands in write and writePolygon.
 */
const CLOSE = 1e-6;
/**
 * Every third rim point becomes a possible label place in writeCircle, so 36 leaves 12 of them
 * evenly spaced.
 */
const RIM = 36;
/** Their names tell lines apart. */
const LINE_COLOR = "do";
const PLANE_COLORS = ["xanh", "cam", "xanhla", "tim"];
/** Points, planes, lines and shapes among which guides can still be told from what is drawn. */
const MOST_BESIDE_GUIDES = 4;

/**
 * The writer collects definitions, commands and labels in its fields, so each story gets a fresh
 * one and write runs once on it.
 */
export const writeSpace = (solved: SolvedStory): SpaceFigureCode => new SpaceWriter(solved).write();

/**
 * Turns a solved story into figure code for space in one pass. Points are named first, then the
 * extent of the figure is fixed, and solids, polygons, segments, equations, feet and vectors add
 * their commands. While drawing, the class also gathers faces, edges and label candidates. The
 * view is chosen from these at the end, and labels are placed for that view.
 */
class SpaceWriter extends Writer {
  /**
   * The leading space is needed because join appends the look straight after the second name,
   * giving for example "doan M H xanhla".
   */
  protected readonly buildingLook = " xanhla";
  /** Where those stand that depend on the view, it tells. */
  private readonly labels: { readonly text: string; readonly placesIn: (view: View) => Label["places"] }[] =
    [];
  /** The normals of polygons. */
  private readonly faces: Vec3[] = [];
  /** Of solids */
  private readonly edges: (readonly [Vec3, Vec3])[] = [];
  private extent = new Extent([]);

  /**
   * Read anew each time, so the tolerance changes when write replaces the empty extent. The points
   * written before that are compared under the size of Extent([]).
   */
  protected get speck(): number {
    return CLOSE * this.extent.size;
  }

  /**
   * The order matters: points must have names before anything refers to them, and the extent must
   * be set before planes and lines are cut to it.
   */
  write(): SpaceFigureCode {
    const { story } = this.solved;
    story.get("point", "O");
    for (const thing of knownOf(this.solved, "point")) if (thing.name) this.writePoint(thing);
    this.writeUnnamed(
      (thing, how) => story.asked.includes(thing) || story.told.includes(thing) || CALLS.has(how),
    );
    const vectors = knownOf(this.solved, "vector").filter((vector) => this.isArrow(vector));
    const ends = vectors.map((vector) => this.solved.at(vector));
    const corners = story.shapes.flatMap((shape) =>
      shape.corners.filter((corner) => isKnown(corner, this.solved.at)),
    );
    // Arrow tips and shape corners count too, since they may have no entry among the points and
    // would otherwise not widen the extent.
    const places = [...this.points.map(({ at }) => at), ...ends, ...corners.map(this.solved.at)];
    const reached = reachOf(this.shown, places);
    this.extent = new Extent(reached);
    // Solids go first because plain looks for a "khoi" command already written; a line drawn
    // earlier would get " lien" although a solid follows.
    for (const { corners, isSolid } of story.shapes) if (isSolid) this.writeSolid(corners);
    for (const { corners, isSolid } of story.shapes) if (!isSolid) this.writePolygon(corners);
    for (const [a, b] of story.segments) this.join(this.nameOf(a), this.nameOf(b));
    this.joinBeyond();
    for (const [i, item] of this.shown.entries()) this.writeThing(item, i);
    for (const { thing, name } of [...this.points]) if (thing) this.writeBuilding(thing, name);
    // Runs after writeBuilding, so a perpendicular already drawn to a foot is found in drawn and
    // is not repeated as a gap.
    for (const [what, one, other] of story.sought) if (what === "gap") this.writeGap(one, other);
    for (const [i, end] of ends.entries()) this.writeVector(vectors[i]!.name, end);
    // The axes are drawn to their positive sides alone.
    for (const { name, at } of [...this.points])
      if (Math.abs(length(at) + at.x + at.y + at.z) < CLOSE)
        this.join(this.nameAt(vec3(0, 0, 0), "_o"), name, " dut");
    // Has to wait until everything is drawn, as it reads drawn, edges, faces and points.
    const view = this.chooseView();
    const labels = this.writeLabels(view);
    const told = this.toldNames();
    // Three named points and one plane make 4, so guides are written; one more line makes 5 and
    // they are left out. A sphere rules them out at once.
    const hasRoom =
      this.shown.every(({ kind }) => kind !== "sphere") &&
      this.points.filter(({ thing }) => thing?.name).length + this.shown.length + story.shapes.length <=
        MOST_BESIDE_GUIDES;
    // Gives the axis length below. A farthest coordinate of 1.5 gives 2.1, one of 5 gives
    // ceil(5.4) = 6, and 0, also the result when nothing is reached, gives the minimum of 3.
    const farthest = Math.max(0, ...reached.flatMap(({ x, y, z }) => [x, y, z].map(Math.abs)));
    // Placing labels mints helper points, so writeLabels must have run before the definitions are
    // spread here.
    const code = [
      ...this.definitions,
      `truc ${farthest > 0 && farthest < 2 ? formatFigureNumber(1.4 * farthest) : Math.max(3, Math.ceil(1.08 * farthest))}`,
      ...this.commands,
      ...this.list("toado", told),
      ...this.list("giong", hasRoom ? told : []),
      ...this.list("an", [...this.names.hiddenSet]),
      ...this.list("khongten", this.unnamed),
      ...labels,
    ].join("\n");
    return { code, mode3: true, ...view };
  }

  /**
   * Inside the body the bare chooseView is the imported function, not this method, so the call
   * does not recurse.
   */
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
      sides: this.drawnSides(),
    });
  }

  /**
   * The set drawn mixes segment keys with the space-joined corner keys of shapes. The latter have
   * no "|", so they yield no second end and drop out, as do segments to helpers that are not in
   * points.
   */
  private drawnSides(): (readonly [Vec3, Vec3])[] {
    const placeOf = (name: string) => this.points.find((point) => point.name === name)?.at;
    const joined = [...this.drawn].flatMap((key) => {
      const [from, to] = key.split("|").map(placeOf);
      return from && to ? [[from, to] as const] : [];
    });
    const lines = this.shown.flatMap((item) =>
      item.kind === "line" ? [this.extent.pieceOf(item.value)] : [],
    );
    const axes = [vec3(1, 0, 0), vec3(0, 1, 0), vec3(0, 0, 1)].map(
      (way) => [vec3(0, 0, 0), scale(way, 2 * this.extent.size)] as const,
    );
    return [...joined, ...this.edges, ...lines, ...axes];
  }

  // -- Points

  /** Where there are several places, the name itself stands for the first. */
  private writePoint(thing: Point): void {
    // With several places the plain name is defined at the first one, and each place also gets its
    // own name. Only those own names enter points, so the plain name is marked hidden unless one
    // of them equals it.
    const places = [this.solved.at(thing), ...this.othersOf(thing)];
    const name = this.define(this.names.registerPoint(thing.name), this.place(places[0]!));
    for (const [i, at] of places.entries()) {
      const own = places.length > 1 ? this.names.registerPoint(nameOfPlace(thing.name, i)) : name;
      if (own !== name) this.define(own, this.place(at));
      this.points.push({ name: own, thing, at });
    }
    if (!this.points.some((point) => point.name === name)) this.names.markHidden(name);
  }

  /**
   * The registered name wins, so a point with several places resolves to its first. Otherwise a
   * known point is looked up by position, which may mint a hidden helper. An unknown one gives
   * undefined, which join passes over.
   */
  protected nameOf(point: Point): string | undefined {
    const { at } = this.solved;
    return this.names.get(point.name) ?? (isKnown(point, at) ? this.nameAt(at(point)) : undefined);
  }

  // -- Figures over points

  private cornersOf(corners: readonly Point[]): { names: string[]; places: Vec3[] } | null {
    const { at } = this.solved;
    const names = corners.map((corner) => this.nameOf(corner));
    // A single corner without a name drops the whole shape, and places are read only once all
    // names are there.
    return names.every((name) => name !== undefined) ? { names, places: corners.map(at) } : null;
  }

  private writeSolid(corners: readonly Point[]): void {
    const found = this.cornersOf(corners);
    if (!found) return;
    // Sorted, so the same corners listed in another order count as the same shape.
    const key = found.names.toSorted().join(" ");
    // The corners of a square give triple products of 0 and are refused, while (0,0,0), (1,0,0),
    // (0,1,0), (0,0,1) give 1 and pass.
    if (this.drawn.has(key) || !spansSpace(found.places)) return;
    this.drawn.add(key);
    this.commands.push(`khoi ${found.names.join(" ")}`);
    const hull = computeConvexHull(found.places.map(({ x, y, z }) => [x, y, z]));
    // Hull edges are pairs of indices into places. They are kept for choosing the view and write
    // no commands.
    for (const [a, b] of hull?.edges ?? []) this.edges.push([found.places[a]!, found.places[b]!]);
  }

  /**
   * The first three corners must exist, as they give the normal; if they lie in one line, the
   * polygon is skipped.
   */
  private writePolygon(corners: readonly Point[]): void {
    const found = this.cornersOf(corners);
    if (!found || length(normalOf(found.places[0]!, found.places[1]!, found.places[2]!)) < CLOSE) return;
    const { names, places } = found;
    this.faces.push(unit(normalOf(places[0]!, places[1]!, places[2]!)));
    const key = names.toSorted().join(" ");
    if (!this.drawn.has(key)) this.commands.push(`to ${names.join(" ")} xanh`);
    this.drawn.add(key);
    // The remainder closes the ring: with three corners, the last one (i = 2) is joined to index
    // 0. Sides already drawn are skipped by join.
    for (const [i, name] of names.entries()) this.join(name, names[(i + 1) % names.length]);
  }

  // -- Things with equations

  private writeThing(item: Shown, index: number): void {
    if (item.kind === "conic") return;
    // The index counts all shown things, not planes alone: a plane at index 5 takes colour 5 % 4 =
    // 1, "cam".
    if (item.kind === "plane")
      this.writePlane(item.value, item.name, PLANE_COLORS[index % PLANE_COLORS.length]!);
    else if (item.kind === "line") this.writeLine(item.value, item.name);
    else if (item.kind === "sphere") this.writeSphere(item.value, item.name);
    else this.writeCircle(item.value, item.name);
  }

  private label(text: string, places: readonly Vec3[]): void {
    if (text) this.labels.push({ text, placesIn: () => places });
  }

  private writeLabels(view: View): string[] {
    const points = this.points.map(({ at }) => at);
    const labels = this.labels.map(({ text, placesIn }) => ({ text, places: placesIn(view) }));
    const places = placeLabels(labels, points, view);
    // Places are matched to labels by index, so both lists must keep the same order.
    return this.labels.map(({ text }, i) => `nhan ${this.mint("_n", places[i]!)} ${text}`);
  }

  private writePlane(plane: Values["plane"], name: string, color: string): void {
    const corners = this.extent.patchOf(plane);
    const names = corners.map((corner) => this.mint("_pl", corner));
    this.commands.push(`to ${names.join(" ")} ${color}`, `dagiac ${names.join(" ")} ${color}${this.plain}`);
    const middle = lerp(corners[0]!, corners[2]!, 0.5);
    // Candidates lie 16% of the way from a corner to the middle, which keeps the name inside the
    // patch. The last corner is offered first.
    this.label(
      name && `(${name})`,
      corners.toReversed().map((corner) => lerp(corner, middle, 0.16)),
    );
  }

  private writeLine(line: Values["line"], name: string): void {
    const [from, to] = this.extent.pieceOf(line);
    this.commands.push(`doan ${this.mint("_dl", from)} ${this.mint("_dl", to)} ${LINE_COLOR}${this.plain}`);
    // Either end will do, 6% of the drawn length beyond it: 0.6 for a piece of length 10.
    this.label(name, [lerp(from, to, 1.06), lerp(to, from, 1.06)]);
  }

  /** Vectors that only tell a direction are not drawn. */
  private isArrow(vector: Thing<"vector">): boolean {
    const { story } = this.solved;
    return vector.name !== "" && story.told.includes(vector) && !story.directions.includes(vector);
  }

  private writeVector(name: string, end: Vec3): void {
    this.commands.push(`vecto ${this.nameAt(vec3(0, 0, 0), "_o")} ${this.mint("_v", end)} cam`);
    // The name may stand just past the tip or halfway along the arrow.
    this.label(name, [scale(end, 1.08), scale(end, 0.5)]);
  }

  private writeSphere({ centre, radius }: Values["sphere"], name: string): void {
    this.commands.push(`cau ${this.nameAt(centre, "_sc")} ${formatFigureNumber(radius)}`);
    const around = Array.from({ length: 12 }, (_, i) => (i * Math.PI) / 6 + Math.PI / 4);
    // The ring faces the viewer, so it can be computed only once the view is known. Its twelve
    // places, 30 degrees apart from 45 degrees on, lie at 1.13 times the radius, outside the
    // outline.
    const rimIn = (view: View) => {
      const { across, upward } = cameraOf(view);
      return around.map((angle) =>
        add(
          centre,
          add(scale(across, 1.13 * radius * Math.cos(angle)), scale(upward, 1.13 * radius * Math.sin(angle))),
        ),
      );
    };
    if (name) this.labels.push({ text: `(${name})`, placesIn: rimIn });
  }

  private writeCircle(circle: Values["circle"], name: string): void {
    const rim = rimOf(circle, RIM);
    this.commands.push(`dagiac ${rim.map((point) => this.mint("_c", point)).join(" ")} cam${this.plain}`);
    this.label(
      name && `(${name})`,
      rim.filter((_, i) => i % 3 === 0).map((point) => lerp(circle.centre, point, 1.15)),
    );
  }

  /** Without a solid nothing hides a line. */
  protected override get plain(): string {
    // Looks at the commands written so far, so the answer can change during write.
    return this.commands.some((command) => command.startsWith("khoi")) ? "" : " lien";
  }

  protected markRight(from: string, foot: string, over: Thing<"line" | "plane">): void {
    const { at } = this.solved;
    // A right angle needs a second arm from the foot. A line offers its own direction; in a plane
    // any direction is perpendicular to the normal, so one basis vector is enough.
    const way = isKind(over, "line")
      ? at(over).along
      : perpendicularBasis(at(over as Thing<"plane">).normal).basis1;
    // The foot must already be in points; writeGap adds it before calling this.
    const place = this.points.find(({ name }) => name === foot)!.at;
    const arm = add(place, scale(way, 0.5 * this.extent.size));
    this.commands.push(`vuong ${from} ${foot} ${this.mint("_v", arm)}`);
  }
}

/** Four of the points lie in no plane. */
const spansSpace = ([a, b, ...others]: readonly Vec3[]): boolean =>
  others.some((c) => others.some((d) => Math.abs(dot(sub(d, a!), cross(sub(b!, a!), sub(c, a!)))) > 1e-6));
