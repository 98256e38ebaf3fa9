/**
 * Writes what was found as figure code, at its true coordinates.
 *
 * Coordinates stand only at points for which the statement tells them, so that the figure never gives the answer away.
 */
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { formatFigureNumber, SafeNameRegistry, segmentKey } from "../../plane_model/figure-names";
import { normalOf, perpendicularBasis, unit } from "../../space_model/geometry";
import { chooseView, Extent, rimOf } from "./looks";
import { isKnown } from "./search";
import type { SolvedStory } from "./solve";
import { isKind, type Kind, type Thing, type Values } from "./things";

/**
 * The angles th and ph come from chooseView once all is written, so they suit the finished figure
 * and not the order of the commands.
 */
export interface SpaceCode {
  readonly code: string;
  readonly mode3: true;
  readonly th: number;
  readonly ph: number;
}

/**
 * Used as it stands for lengths from the origin and for normals, but multiplied by the size of the
 * extent wherever two places are compared.
 */
const CLOSE = 1e-6;
const RIM = 36;
const SUBSCRIPTS = "₀₁₂₃₄₅₆₇₈₉";
const LINE_COLORS = ["do", "tim", "xanhla", "hong"];
const PLANE_COLORS = ["xanh", "cam", "xanhla", "tim"];
const MOST_GUIDES = 4;

/** How points follow from others that a statement describes. */
const ASKED = new Set(["midpoint", "centroid", "centre", "corner", "foot", "mirror", "crossing"]);

type Point = Thing<"point">;

/** What a name that equals another thing stands for. */
function sourceOf(thing: Thing): Thing {
  // Goes down a chain of "same" formulas to its last thing, so that two names for one plane lead
  // to one source. The chain must not come back to itself, or the recursion would not end.
  const { formula } = thing;
  return formula?.how === "same" ? sourceOf(formula.parts[0]!) : thing;
}

export function writeSpace(solved: SolvedStory): SpaceCode {
  return new SpaceWriter(solved).write();
}

/**
 * Each writer serves for one call of write, since names, definitions and commands pile up in its
 * fields. Points come first because nearly everything after them looks up their names or measures
 * by the extent they span.
 */
class SpaceWriter {
  private readonly names = new SafeNameRegistry();
  private readonly definitions: string[] = [];
  private readonly commands: string[] = [];
  private readonly labels: string[] = [];
  /**
   * Holds keys of segments as well as the sorted corner names of solids and polygons.
   */
  private readonly drawn = new Set<string>();
  /** Visible points in the order of their mention. */
  private readonly points: { readonly name: string; readonly thing: Thing; readonly at: Vec3 }[] = [];
  /**
   * Filled by planes, circles and lines as they are written, and read by chooseView at the very
   * end.
   */
  private readonly sight = { lines: [] as Vec3[], normals: [] as Vec3[] };
  /**
   * An empty extent stands here only until the named points are written; whatever compares places
   * or sizes a patch has to wait for the real one.
   */
  private extent = new Extent([]);

  constructor(private readonly solved: SolvedStory) {}

  write(): SpaceCode {
    const { story } = this.solved;
    for (const thing of this.known("point")) if (thing.name) this.writePoint(thing);
    this.extent = new Extent(this.reached());
    // Solids go before polygons: a polygon with the same corners then finds its key taken and is
    // not painted again.
    for (const { corners, isSolid } of story.shapes) if (isSolid) this.writeSolid(corners);
    for (const { corners, isSolid } of story.shapes) if (!isSolid) this.writePolygon(corners);
    for (const [a, b] of story.segments) this.join(this.nameOf(a), this.nameOf(b));
    this.writeAll("plane", (plane, name, i) => this.writePlane(plane, name, PLANE_COLORS[i % 4]!));
    this.writeAll("sphere", (sphere, name) => this.writeSphere(sphere, name));
    this.writeAll("circle", (circle, name) => this.writeCircle(circle, name));
    this.writeAll("line", (line, name, i) => this.writeLine(line, name, LINE_COLORS[i % 4]!));
    this.writeUnnamed();
    // Comes after writeUnnamed, so that a foot without a name gets its perpendicular too.
    for (const { thing, name } of [...this.points]) this.writeBuilding(thing, name);
    // The origin is left out even if the statement tells it, as its length is not above CLOSE.
    const told = this.points.filter(({ thing, at }) => story.told.includes(thing) && length(at) > CLOSE);
    const names = told.map(({ name }) => name).join(" ");
    // Measured anew, because writeUnnamed may have added points since the extent was taken. A
    // reach of 5 gives axes of 6 (5.4 rounded up), and a reach of 2 gives 3, the least length.
    const reach = Math.max(0, ...this.reached().flatMap(({ x, y, z }) => [x, y, z].map(Math.abs)));
    // Definitions lead, since the commands and labels refer to their names, although many helpers
    // were defined only while those commands were being written.
    const code = [
      ...this.definitions,
      `truc ${Math.max(3, Math.ceil(1.08 * reach))}`,
      ...this.commands,
      ...(names ? [`toado ${names}`] : []),
      ...(names && told.length <= MOST_GUIDES ? [`giong ${names}`] : []),
      ...(this.names.hiddenSet.size > 0 ? [`an ${[...this.names.hiddenSet].join(" ")}`] : []),
      ...this.labels,
    ].join("\n");
    return { code, mode3: true, ...chooseView({ points: this.points.map(({ at }) => at), ...this.sight }) };
  }

  private known<K extends Kind>(kind: K): Thing<K>[] {
    const { story, at } = this.solved;
    return story.things.filter((thing): thing is Thing<K> => isKind(thing, kind) && isKnown(thing, at));
  }

  /** All that the figure must have room for. */
  private reached(): Vec3[] {
    // Circles are read as spheres here, for only centre and radius matter. Each takes the room of
    // its whole ball: centre (1, 2, 3) with radius 2 reaches from -1 to 3 along x, whatever way a
    // circle is tilted.
    const { at } = this.solved;
    const round = [...this.known("sphere"), ...this.known("circle")].flatMap((thing) => {
      const { centre, radius } = at(thing as Thing<"sphere">);
      return [vec3(1, 0, 0), vec3(0, 1, 0), vec3(0, 0, 1)].flatMap((way) => [
        add(centre, scale(way, radius)),
        sub(centre, scale(way, radius)),
      ]);
    });
    return [...this.points.map((point) => point.at), ...round];
  }

  // -- Points

  private define(name: string, { x, y, z }: Vec3): string {
    this.definitions.push(`${name} = (${[x, y, z].map(formatFigureNumber).join(", ")})`);
    return name;
  }
  private mint = (prefix: string, at: Vec3): string => this.define(this.names.mintHelper(prefix), at);

  /** Of several places each gets a number, and the name itself stands for the first. */
  private writePoint(thing: Point): void {
    const { at, others } = this.solved;
    const place = at(thing);
    // With two places M yields three definitions: a hidden M and a visible M1 at the first place,
    // and M2 at the second. Only M1 and M2 enter the points, while nameOf still finds M for
    // segments and solids.
    const more = (others.get(thing) ?? []) as readonly Vec3[];
    const name = this.define(this.names.registerPoint(thing.name), place);
    if (more.length === 0) {
      this.points.push({ name, thing, at: place });
      return;
    }
    this.names.markHidden(name);
    for (const [i, one] of [place, ...more].entries()) {
      const own = this.define(this.names.registerPoint(`${thing.name}${i + 1}`), one);
      this.points.push({ name: own, thing, at: one });
    }
  }

  /** "Hình chiếu của A trên (P) là điểm nào?": what is asked for has a dot, but no name. */
  private writeUnnamed(): void {
    const { at } = this.solved;
    for (const thing of this.known("point")) {
      if (thing.name || !ASKED.has(thing.formula?.how ?? "")) continue;
      const place = at(thing);
      // An answer that falls on a visible point needs no second dot there.
      if (this.points.some((point) => distance(point.at, place) < CLOSE * this.extent.size)) continue;
      const name = this.mint("_q", place);
      // Helpers are hidden when minted, and the list of hidden names is put together last, so
      // taking this one out keeps its dot in sight.
      this.names.hiddenSet.delete(name);
      this.labels.push(`khongten ${name}`);
      this.points.push({ name, thing, at: place });
    }
  }

  /** The visible point at a place, or a new hidden one. */
  private nameAt(place: Vec3, prefix = "_p"): string {
    // Only visible points are searched. Two calls for the same bare place therefore make two
    // helpers, with different names.
    return (
      this.points.find(({ at }) => distance(at, place) < CLOSE * this.extent.size)?.name ??
      this.mint(prefix, place)
    );
  }

  private nameOf(point: Point): string | undefined {
    const { at } = this.solved;
    // A registered name wins; otherwise the place decides. Undefined means that the point has no
    // known place, and the callers then leave out what needs it.
    return this.names.get(point.name) ?? (isKnown(point, at) ? this.nameAt(at(point)) : undefined);
  }

  // -- Figures over points

  private join(a: string | undefined, b: string | undefined, look = ""): void {
    // The first look given to a segment stays. If AH is already a plain side, a later call with "
    // do" changes nothing.
    if (!a || !b || a === b || this.drawn.has(segmentKey(a, b))) return;
    this.drawn.add(segmentKey(a, b));
    this.commands.push(`doan ${a} ${b}${look}`);
  }

  private cornersOf(corners: readonly Point[]): { names: string[]; places: Vec3[] } | null {
    const { at } = this.solved;
    const names = corners.map((corner) => this.nameOf(corner));
    // One corner without a place spoils the whole figure, so null is returned rather than a
    // shorter list.
    return names.every((name) => name !== undefined) ? { names, places: corners.map(at) } : null;
  }

  private writeSolid(corners: readonly Point[]): void {
    const found = this.cornersOf(corners);
    if (!found) return;
    // Sorting makes ABCD and BADC the same solid; the command itself keeps the order of the
    // statement.
    const key = found.names.toSorted().join(" ");
    if (this.drawn.has(key) || !spansSpace(found.places)) return;
    this.drawn.add(key);
    this.commands.push(`khoi ${found.names.join(" ")}`);
  }

  private writePolygon(corners: readonly Point[]): void {
    const found = this.cornersOf(corners);
    // The first three corners decide whether there is an area at all; a polygon needs at least
    // three, and is dropped if those lie in one line.
    if (!found || length(normalOf(found.places[0]!, found.places[1]!, found.places[2]!)) < CLOSE) return;
    const { names } = found;
    const key = names.toSorted().join(" ");
    // Only the paint is skipped for corners already seen. The sides are joined in any case, and
    // join drops the ones that exist.
    if (!this.drawn.has(key)) this.commands.push(`to ${names.join(" ")} xanh`);
    this.drawn.add(key);
    // The remainder closes the outline: in a triangle the corner with index 2 is joined to index
    // 0.
    for (const [i, name] of names.entries()) this.join(name, names[(i + 1) % names.length]);
  }

  // -- Things with equations

  private writeAll<K extends "line" | "plane" | "sphere" | "circle">(
    kind: K,
    write: (value: Values[K], name: string, index: number) => void,
  ): void {
    const { at, others } = this.solved;
    const sources = new Set<Thing>();
    let count = 0;
    // Named things go first, so that of several with one source the named one is drawn and the
    // nameless one falls away.
    const things = this.known(kind).toSorted((a, b) => Number(!a.name) - Number(!b.name));
    for (const thing of things) {
      const source = sourceOf(thing);
      // Names such as Ox, Oxy and Oxyz belong to the frame, which the axes already show.
      const isFrame = /^O[xyz]+$/.test(thing.name);
      // What goes through points is shown by those points, so a plane ABC gets no patch of its
      // own. It is drawn only under a name like d, d', Δ or P.
      const isOfPoints = source.formula?.how === "through" && !/^[a-zΔα-ωP-R]['\d]*$/.test(thing.name);
      if (sources.has(source) || isFrame || isOfPoints) continue;
      sources.add(source);
      const values = [at(thing), ...((others.get(thing) ?? []) as Values[K][])];
      for (const [i, value] of values.entries()) {
        // Several solutions for d are written as d₁ and d₂, a single one as plain d. A nameless
        // thing gets no index, which leaves its label empty.
        const index = thing.name && values.length > 1 ? SUBSCRIPTS[i + 1] : "";
        write(value, thing.name.replace(/\d/g, (digit) => SUBSCRIPTS[Number(digit)]!) + index, count);
        // Counts values and not things, so that two solutions for one name take different colours.
        count += 1;
      }
    }
  }

  private label(at: Vec3, text: string): void {
    // The text hangs on a hidden helper of its own, and an empty text makes no helper.
    if (text) this.labels.push(`nhan ${this.mint("_n", at)} ${text}`);
  }

  private writePlane(plane: Values["plane"], name: string, color: string): void {
    const corners = this.extent.patchOf(plane);
    const names = corners.map((corner) => this.mint("_pl", corner));
    this.commands.push(`to ${names.join(" ")} ${color}`, `dagiac ${names.join(" ")} ${color}`);
    this.sight.normals.push(plane.normal);
    const [first, , third] = corners;
    // The label sits inside the patch, 8 percent of the diagonal in from the third corner towards
    // the first.
    if (name) this.label(add(third!, scale(sub(first!, third!), 0.08)), `(${name})`);
  }

  private writeLine(line: Values["line"], name: string, color: string): void {
    const [from, to] = this.extent.pieceOf(line);
    this.commands.push(`doan ${this.mint("_dl", from)} ${this.mint("_dl", to)} ${color}`);
    this.sight.lines.push(line.along);
    // Shifted along the line from the end `to`, so that the name doesn't lie on the end itself.
    this.label(add(to, scale(line.along, 0.06 * this.extent.size)), name);
  }

  private writeSphere({ centre, radius }: Values["sphere"], name: string): void {
    // A visible point at the centre is used again; otherwise a hidden one is made.
    this.commands.push(`cau ${this.nameAt(centre, "_sc")} ${formatFigureNumber(radius)}`);
    // A radius of 5 puts the label 5.6 from the centre, just outside the sphere, between the y and
    // z directions.
    if (name) this.label(add(centre, scale(unit(vec3(0, 1, 1)), 1.12 * radius)), `(${name})`);
  }

  private writeCircle({ centre, normal, radius }: Values["circle"], name: string): void {
    // The circle is written as a closed polygon of hidden rim points, and its label goes out past
    // the first of them.
    const rim = rimOf(centre, normal, radius, RIM);
    this.commands.push(`dagiac ${rim.map((point) => this.mint("_c", point)).join(" ")} cam`);
    this.sight.normals.push(normal);
    if (name) this.label(add(centre, scale(sub(rim[0]!, centre), 1.15)), `(${name})`);
  }

  // -- How points were found

  /** A foot stands at the end of its perpendicular, an image over against its point. */
  private writeBuilding(thing: Thing, name: string): void {
    const { formula } = sourceOf(thing);
    const { at } = this.solved;
    // The first part is the point that was dropped or mirrored, the second what it was dropped on
    // or mirrored in.
    const [from, over] = formula?.parts ?? [];
    if (!isKind(from, "point") || !over || !isKnown(from, at)) return;
    if (formula?.how === "mirror") this.join(this.nameOf(from), name, " dut");
    if (formula?.how !== "foot" || !isKind(over, "line", "plane")) return;
    const [top, foot] = [at(from), at(thing as Point)];
    // A point that already lies on the line or plane is its own foot, and leaves no perpendicular
    // or right angle to show.
    if (distance(top, foot) < 1e-3 * this.extent.size) return;
    this.join(this.nameOf(from), name, " do");
    // The right angle needs a third point beside the foot: along the line, or in any direction
    // within the plane, since the perpendicular is square to them all.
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
