/**
 * Writes what was found in the coordinate plane as figure code: on axes, with the names of its lines and curves. A point that
 * follows from others is written by what it is, so that it moves with them: "H = hinhchieu(A, B, C)".
 */
import { add, distance, dot, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { subscript } from "../../../figure/numbers";
import { hyperbolaReach } from "../../../figure/view";
import { usualPoints } from "../../grammar/conics";
import { formatFigureNumber, segmentKey } from "../../plane_model/figure-names";
import { shapeOf } from "../../story/curves";
import { crossing } from "../../story/formulas";
import { isKnown } from "../../story/places";
import { footOnLine } from "../../story/relations";
import { isKind, isPoint, type Line, type Point, pointsIn, sourceOf, type Thing } from "../../story/things";
import type { SolvedStory } from "../solve-statement";
import { knownOf, nameOfPlace, type Shown } from "./shown";
import { CALLS, Writer } from "./writer";

/**
 * Lower bound of `reach`, so a figure close to the origin still gets room for its lines and
 * labels.
 */
const SHORTEST_AXES = 5;
/** They go on to whatever is shown: longer ones would leave most of the frame empty where a figure lies in one corner. */
const SHORT_AXES = 0.35;
/**
 * Two places nearer to each other than this count as one point, and a line touches a circle if its
 * distance from the centre misses the radius by no more.
 */
const SAME = 1e-4;
const HALF_PIECES = 32;
const ORIGIN = vec3(0, 0, 0);
const [GIVEN, SOUGHT] = ["xanh", "do"];

/**
 * Ways of making a point that earn an unnamed one a place in the figure when the statement
 * mentions it, even without coordinates of its own.
 */
const ASKED = new Set(["foot", "mirror", "crossing", "centroid", "orthocentre"]);

/**
 * The direction turned a quarter to the left and just as long: (1, 0) gives (0, 1).
 */
const across = ({ along }: Line): Vec3 => vec3(-along.y, along.x, 0);

/** Places in four directions, first to the upper right. */
const around = (at: Vec3, dx: number, dy = dx): Vec3[] =>
  [dy, -dy].flatMap((up) => [dx, -dx].map((right) => add(at, vec3(right, up, 0))));

export const writePlane = (solved: SolvedStory): string => new PlaneWriter(solved).write();

/** "Cho A(1; 2), B(-2; 3), C(4; -1). Viết phương trình đường cao AH": nobody calls the triangle to which it belongs. */
function triangleAround({ formula }: Thing<"line">): readonly Point[] {
  // For the altitude AH the parts are A and H. If H was built as the foot of A on BC, its own
  // parts are A and that line, which is replaced by B and C; the set drops the second A and leaves
  // A, B, C. Any other line gives fewer than three corners, which `writePolygon` ignores.
  const [top, foot] = formula?.how === "drawn" ? formula.parts : [];
  const { parts = [] } = (foot && sourceOf(foot).formula) ?? {};
  const ends = parts.flatMap((part) => (isKind(part, "line") ? pointsIn(sourceOf(part)) : part));
  return [...new Set([top, ...ends])].filter(isPoint);
}

/**
 * Collects definitions and commands apart while walking through the solved story, and joins them
 * at the end. The methods share `points`, `drawn`, `taken` and `ends`, so the order of the calls
 * in `write` decides which names, sides and label places are still free.
 */
class PlaneWriter extends Writer {
  protected readonly speck = SAME;
  protected readonly buildingLook = "";
  /**
   * Half the width of the region that the figure fills. Lengths of lines and distances of labels
   * are shares of it, so it must be set before anything is written.
   */
  private readonly reach: number;
  /** Places that have a text already. */
  private readonly taken: Vec3[];

  constructor(solved: SolvedStory) {
    super(solved);
    const { at } = solved;
    const places = knownOf(solved, "point").flatMap((point) =>
      point.name ? [at(point), ...this.othersOf(point)] : [],
    );
    this.reach = reachOf(this.shown, places);
    this.taken = [...places];
  }

  /**
   * Points come first, since the later steps refer to them by name or look for them by place.
   * Polygons come before single lines and record their sides in `drawn`.
   */
  write(): string {
    const { story } = this.solved;
    for (const thing of knownOf(this.solved, "point"))
      if (thing.name && thing.name !== "O") this.writePoint(thing);
    const origin = story.get("point", "O");
    if (isKnown(origin, this.solved.at)) this.writePoint(origin);
    this.writeUnnamed(
      (thing, how) => story.mentions.includes(thing) && (thing.data !== null || ASKED.has(how)),
    );
    // Must follow the points of the statement: a centre or focus is added only where none of them
    // stands yet.
    this.writeUsual();
    for (const { corners, isSolid } of story.shapes) if (!isSolid) this.writePolygon(corners);
    for (const line of knownOf(this.solved, "line")) this.writePolygon(triangleAround(line));
    for (const item of this.shown) this.writeThing(item);
    for (const [a, b] of story.segments) this.join(this.nameOf(a), this.nameOf(b));
    this.joinBeyond();
    // Goes over a copy, so that points added meanwhile don't lengthen the loop. A point with
    // several places is left out, because its name covers just the first of them.
    for (const { thing, name } of [...this.points])
      if (thing && this.othersOf(thing).length === 0) this.writeBuilding(thing, name);
    this.writeRadii();
    for (const [what, one, other] of story.sought) this.writeSought(what, one, other);
    for (const corners of story.rights) {
      const names = corners.map((corner) => this.nameOf(corner));
      // One corner without a name is enough to drop the mark of the right angle.
      if (!names.includes(undefined)) this.commands.push(`vuong ${names.join(" ")}`);
    }
    return [
      ...this.definitions,
      ...this.commands,
      `truc2d ${Math.max(2, Math.ceil(SHORT_AXES * this.reach))}`,
      ...this.list("toado", this.toldNames()),
      ...this.list("khongten", this.unnamed),
      ...this.list("an", [...this.names.hiddenSet]),
    ].join("\n");
  }

  // -- Points

  /** Where there are several places, the name itself stands for the first. */
  private writePoint(thing: Point): string {
    // A point is defined once; later calls return its name. This lets `nameOf` call here freely
    // while other things are being written.
    const known = this.points.find((point) => point.thing === thing)?.name;
    if (known) return known;
    const at = this.solved.at(thing);
    const more = this.othersOf(thing);
    // Evaluated before the point itself is defined. `expressionOf` asks `nameOf` for the parts,
    // which defines them first, so each name is defined above the expression that uses it. Several
    // places can't follow from one expression and are written as coordinates.
    const expression = more.length === 0 ? this.expressionOf(sourceOf(thing)) : undefined;
    const name = this.define(this.names.registerPoint(thing.name), expression ?? this.place(at));
    this.points.push({ name, thing, at });
    for (const [i, place] of more.length > 0 ? [at, ...more].entries() : []) {
      const label = nameOfPlace(thing.name, i);
      // For M with two places, the first keeps the name M but is labelled M1, and the second is
      // registered as M2. Both go into `unnamed`, as the label written here already shows the
      // text.
      const own = i === 0 ? name : this.define(this.names.registerPoint(label), this.place(place));
      if (i > 0) this.points.push({ name: own, at: place });
      this.label(subscript(label), around(place, 0.06 * this.reach));
      this.unnamed.push(own);
    }
    return name;
  }

  /** Undefined where it follows from things that have no names here. */
  protected override expressionOf({ formula, data }: Thing): string | undefined {
    // A point with coordinates of its own is not derived, even if it has a formula, and goes back
    // to plain coordinates. A line among the parts is passed as its two end points.
    const call = CALLS.get(formula?.how ?? "");
    if (data !== null || !formula || !call) return undefined;
    const parts = formula.parts.map((part) => {
      if (isKind(part, "point")) return this.nameOf(part);
      return isKind(part, "line") ? this.endsOf(part)?.join(", ") : undefined;
    });
    // A centroid is written as a call for exactly three parts; with another number it falls back
    // to coordinates.
    if (parts.includes(undefined) || (call === "trongtam" && parts.length !== 3)) return undefined;
    // Reflection in a line has a call of its own: it takes three names, the point and the two ends
    // of the line, where reflection in a point takes two.
    const isInLine = call === "doixung" && isKind(formula.parts[1], "line");
    return `${isInLine ? "doixung_duong" : call}(${parts.join(", ")})`;
  }

  protected nameOf(point: Point): string | undefined {
    const { at } = this.solved;
    if (!isKnown(point, at)) return undefined;
    return point.name ? this.writePoint(point) : this.nameAt(at(point));
  }

  /** The points through which lines are drawn, by their places. */
  private readonly ends = new Map<Thing, readonly [string, string]>();
  /**
   * Cached by source, so that two things which stand for the same line share their ends. The ends
   * belong to the first value of a line; callers with several values use `mintEnds` for each.
   */
  private endsOf(line: Thing<"line">): readonly [string, string] | undefined {
    const source = sourceOf(line) as Thing<"line">;
    const known = this.ends.get(source);
    if (known) return known;
    if (!isKnown(line, this.solved.at)) return undefined;
    // A line through two points runs between their names and so moves with them. Any other line,
    // or one whose points have no names, gets two minted ends.
    const [a, b] = /^(?:through|drawn)$/.test(source.formula?.how ?? "") ? source.formula!.parts : [];
    const own = isKind(a, "point") && isKind(b, "point") ? [this.nameOf(a), this.nameOf(b)] : [];
    const ends = own[0] && own[1] ? ([own[0], own[1]] as const) : this.mintEnds(this.solved.at(line));
    this.ends.set(source, ends);
    return ends;
  }
  private mintEnds(line: Line): readonly [string, string] {
    // Measured from the point of the line nearest to the origin, so that the piece lies evenly
    // about the middle of the axes: y = 3 with a reach of 6 runs from (-6, 3) to (6, 3).
    const foot = footOnLine(ORIGIN, line);
    const endAt = (far: number) => this.mint("_l", add(foot, scale(line.along, far)));
    return [endAt(-this.reach), endAt(this.reach)];
  }

  /** The centre of a circle, the vertices and foci of an ellipse, unless the statement uses their names or shows a point there. */
  private writeUsual(): void {
    const { story, at } = this.solved;
    // "đường tròn (J)" is called by its centre, (C) is only what the curve is called.
    const isOfCentre = ({ kind, name }: Thing) => kind === "circle" && /^[JK]$/.test(name);
    const used = new Set(["O", ...story.things.filter((one) => !isOfCentre(one)).map(({ name }) => name)]);
    const places = [ORIGIN, ...this.points.map((point) => point.at)];
    const show = (names: readonly string[], place: Vec3) => {
      // The first free name wins. If all are used, or a point or the origin is already at this
      // place, nothing is added.
      const name = names.find((one) => !used.has(one));
      if (!name || places.some((other) => distance(place, other) < SAME)) return;
      used.add(name);
      places.push(place);
      this.points.push({ name: this.define(this.names.registerPoint(name), this.place(place)), at: place });
    };
    // A circle called J or K offers its own name for the centre first, which is why such circles
    // were left out of `used`. Further circles go on to I1, I2 and I3.
    for (const circle of knownOf(this.solved, "circle"))
      show([...(isOfCentre(circle) ? [circle.name] : []), "I", "I1", "I2", "I3"], at(circle).centre);
    // Of a vault nobody looks for the foci.
    const curves = this.solved.story.aliases.has("vòm") ? [] : knownOf(this.solved, "conic");
    for (const conic of curves) for (const [names, place] of usualPoints(at(conic))) show(names, place);
  }

  // -- What is drawn

  private writePolygon(corners: readonly Point[]): void {
    const names = corners.map((corner) => this.nameOf(corner));
    if (names.includes(undefined) || corners.length < 3) return;
    const keys = names.map((name, i) => segmentKey(name!, names[(i + 1) % names.length]!));
    // Skipped only if every side is there already. One new side is enough to write the whole
    // polygon, as when a second triangle shares a side with the first.
    if (keys.every((key) => this.drawn.has(key))) return;
    for (const key of keys) this.drawn.add(key);
    this.commands.push(`dagiac ${names.join(" ")}`);
  }

  private writeThing({ kind, value, name, thing }: Shown): void {
    const { story } = this.solved;
    // Compared by source, since what was told and what is shown may be two things for the same
    // line or circle.
    const color = story.told.some((told) => sourceOf(told) === sourceOf(thing)) ? GIVEN : SOUGHT;
    if (kind === "line") {
      const isOne = this.othersOf(thing).length === 0;
      // A line with several values can't use `endsOf`, which remembers one pair, so each value
      // gets minted ends of its own.
      const ends = (isOne && this.endsOf(thing)) || this.mintEnds(value);
      // An altitude ends at its foot.
      const isDrawn = isOne && sourceOf(thing).formula?.how === "drawn";
      this.commands.push(`${isDrawn ? "doan" : "duong"} ${ends.join(" ")} ${color}`);
      this.drawn.add(segmentKey(...ends));
      // A line called by two capitals, like AB, gets no text, because its points carry those
      // letters.
      if (name.length !== 2 || !/^[A-Z]{2}$/.test(name)) this.label(name, besideLine(value, this.reach));
    }
    if (kind === "circle") {
      // A point that a condition ties to this circle, and that does lie on it, serves as its size.
      // The circle then passes through the point when it is moved; otherwise the radius is written
      // as a number.
      const rim = this.points.find(({ thing: point, at }) => {
        const isTold =
          point && story.conditions.some(({ things }) => things.includes(point) && things.includes(thing));
        return isTold && Math.abs(distance(at, value.centre) - value.radius) < SAME;
      });
      const size = rim?.name ?? formatFigureNumber(value.radius);
      this.commands.push(`tron ${this.nameAt(value.centre, "_c")} ${size} ${color}`);
      // On the diagonal, just outside the rim: radius 4 and reach 10 give 2.83 + 0.5 = 3.33 both
      // ways, which is 4.71 from the centre.
      this.label(name && `(${name})`, around(value.centre, Math.SQRT1_2 * value.radius + 0.05 * this.reach));
    }
    const isHalf = story.aliases.get("nửa elip")?.some((half) => sourceOf(half) === sourceOf(thing));
    if (kind === "conic") this.writeConic(value, name, isHalf);
  }

  private writeConic(value: Parameters<typeof shapeOf>[0], name: string, isHalf = false): void {
    const shape = shapeOf(value);
    const label = (places: readonly Vec3[]) => this.label(name && `(${name})`, places);
    const write = (word: string, at: Vec3, ...rest: readonly (number | string)[]) => {
      const sizes = rest.map((one) => (typeof one === "number" ? formatFigureNumber(one) : one));
      this.commands.push(`${word} ${this.nameAt(at, "_c")} ${sizes.join(" ")} ${GIVEN}`);
      return at;
    };
    if (shape?.kind === "ellipse") {
      const { centre, a, b } = shape;
      // Of half an ellipse the full curve is dashed, and the upper half is drawn over it below.
      const at = write("elip", centre, a, b, ...(isHalf ? ["dut"] : []));
      // Below the ground there is nothing of a tunnel.
      if (isHalf) {
        // Runs from 0 to π with both ends, so 32 pieces need 33 points: (a, 0) first, (0, b) in
        // the middle, (-a, 0) last, all relative to the centre.
        const turns = Array.from({ length: HALF_PIECES + 1 }, (_, i) => (Math.PI * i) / HALF_PIECES);
        const rim = turns.map((turn) =>
          this.mint("_e", add(centre, vec3(a * Math.cos(turn), b * Math.sin(turn), 0))),
        );
        this.commands.push(`doan ${rim.join(" ")} ${GIVEN}`);
      }
      label(around(at, 0.75 * a + 0.05 * this.reach, 0.75 * b + 0.05 * this.reach));
    }
    if (shape?.kind === "hyperbola") {
      const { centre, a, b, stands } = shape;
      const at = write("hypebol", centre, a, b, stands ? "doc" : "ngang");
      // Within a branch, and so within the axes.
      const out = 1.5 * a + 0.08 * this.reach;
      // At 1.1 · b to the side, the branch is a · √(1 + 1.21) ≈ 1.49 · a from the centre, so 1.5 ·
      // a and a little more is just inside it.
      label(stands ? around(at, 1.1 * b, out) : around(at, out, 1.1 * b));
    }
    if (shape?.kind !== "parabola") return;
    const { vertex, a, lies } = shape;
    const at = write("parabol", vertex, a, lies ? "ngang" : "doc");
    const deep = 0.5 * this.reach;
    // Half the width of the parabola at that depth, and a little more to stand outside the curve.
    // With a = 0.5 and reach 10 the depth is 5, the half width √10 ≈ 3.16 and the label 3.96 from
    // the axis. The sign of `a` tells to which side it opens.
    const far = Math.sqrt(deep / Math.abs(a)) + 0.08 * this.reach;
    const up = Math.sign(a) * deep;
    label([far, -far].map((side) => add(at, lies ? vec3(up, side, 0) : vec3(side, up, 0))));
  }

  /** At the first place with room around it, else where there is most. */
  private label(text: string, places: readonly Vec3[]): void {
    if (!text) return;
    // Room beyond 0.22 of the reach counts no further, so the earlier of two roomy places wins and
    // the callers' order of preference holds.
    const room = (place: Vec3): number =>
      Math.min(0.22 * this.reach, ...this.taken.map((other) => distance(place, other)));
    const place = places.reduce((best, other) => (room(other) > room(best) + 1e-9 ? other : best));
    // Later labels keep clear of this one, so the order in which things are written affects where
    // their names stand.
    this.taken.push(place);
    this.commands.push(`nhan ${this.mint("_n", place)} ${text}`);
  }

  protected markRight(from: string, foot: string, over: Thing<"line" | "plane">): void {
    // The mark needs a third point on the line, and either end will do unless it is the foot
    // itself. Over a plane nothing is marked.
    const arm = isKind(over, "line") && this.endsOf(over)?.find((end) => end !== foot);
    if (arm) this.commands.push(`vuong ${from} ${foot} ${arm}`);
  }

  /** From the centre of a circle to where a line touches it. */
  private writeRadii(): void {
    const { at, story } = this.solved;
    // Touching comes from two sources: conditions of the statement that name the circle touched,
    // and lines that were built as tangents, whose second part is the circle.
    const told = story.conditions.flatMap(({ touched, things: [line] }) =>
      isKind(touched, "circle") ? [[line, touched] as const] : [],
    );
    const drawn = knownOf(this.solved, "line").flatMap((line) => {
      const { how, parts = [] } = sourceOf(line).formula ?? {};
      return how === "tangent" ? [[line, parts[1] as Thing] as const] : [];
    });
    for (const [line, circle] of [...told, ...drawn]) {
      if (!isKind(line, "line") || !isKind(circle, "circle") || !isKnown(line, at) || !isKnown(circle, at))
        continue;
      const { radius, centre: middle } = at(circle);
      const centre = this.nameAt(middle, "_c");
      // Each value of the line is tried, as there may be two tangents from one point.
      for (const value of [at(line), ...((this.solved.others.get(line) ?? []) as readonly Line[])]) {
        const foot = footOnLine(middle, value);
        // Another question may have another line: "b) Với m = 1, d cắt (C) tại A, B".
        if (Math.abs(distance(foot, middle) - radius) > SAME) continue;
        const touch = this.nameAt(foot, "_t");
        this.commands.push(`doan ${centre} ${touch} dut`);
        // `markRight` takes its arm from `endsOf`, which holds the ends of the first value, so the
        // other tangents get a dashed radius without the mark.
        if (value === at(line)) this.markRight(centre, touch, line);
      }
    }
  }

  /** The way whose length is asked for, or the angle. */
  private writeSought(what: "gap" | "angle", one: Thing, other: Thing): void {
    const { at } = this.solved;
    if (!isKnown(one, at) || !isKnown(other, at)) return;
    if (what === "angle" && isKind(one, "line") && isKind(other, "line")) {
      const [p, q] = [at(one), at(other)];
      const meeting = sourceOf(crossing(one, other)).formula!.build(at) as Vec3;
      // Turns one direction round if the two point apart, so that the angle shown is never obtuse:
      // (1, 0) and (-0.6, 0.8) have the product -0.6, and the mark shows 53° instead of 127°.
      const sign = dot(p.along, q.along) < 0 ? -1 : 1;
      const [u, v] = [p.along, scale(q.along, sign)].map((way) =>
        this.mint("_g", add(meeting, scale(way, 2))),
      );
      this.commands.push(`goc ${u} ${this.nameAt(meeting)} ${v} so`);
    }
    if (what === "gap") this.writeGap(one, other);
  }
}

/** All points and circles, and some of every line, are within the axes. */
function reachOf(shown: readonly Shown[], points: readonly Vec3[]): number {
  const sizes = shown.flatMap(({ kind, value }): number[] => {
    // A line has no end, so just its point nearest to the origin must be within reach.
    if (kind === "line") return Object.values(footOnLine(ORIGIN, value)).map(Math.abs);
    if (kind === "circle") return [value.centre.x, value.centre.y].map((at) => Math.abs(at) + value.radius);
    const shape = kind === "conic" ? shapeOf(value) : undefined;
    // A parabola adds nothing here; its label is placed by the reach that the other things give.
    if (!shape || shape.kind === "parabola") return [];
    const [across, up] =
      shape.kind === "hyperbola"
        ? hyperbolaReach({ ...shape, orient: shape.stands ? "doc" : "ngang" })
        : [shape.a, shape.b];
    return [Math.abs(shape.centre.x) + across, Math.abs(shape.centre.y) + up];
  });
  const far = [...sizes, ...points.flatMap(({ x, y }) => [x, y].map(Math.abs))].filter(Number.isFinite);
  // One unit of margin beyond the farthest thing: 6.3 gives 7 + 1 = 8. With nothing to measure the
  // result is 5.
  return Math.max(SHORTEST_AXES, Math.ceil(Math.max(0, ...far)) + 1);
}

/** On both sides of what is seen of the line, first near its upper end. */
function besideLine(line: Line, reach: number): Vec3[] {
  const foot = footOnLine(ORIGIN, line);
  const { x, y } = line.along;
  // Makes positive shares lead to the upper end, or to the right end of a level line, whichever
  // way the direction points.
  const up = y > 1e-9 || (Math.abs(y) <= 1e-9 && x > 0) ? 1 : -1;
  // Half the chord that the line cuts from a circle of radius `reach` about the origin: 6 away
  // with reach 10 leaves 8, so the first label stands 0.75 · 8 = 6 from the foot. The lower bound
  // of 1 keeps the root real for lines farther out.
  const half = Math.sqrt(Math.max(1, reach ** 2 - dot(foot, foot)));
  const off = scale(across(line), 0.06 * reach);
  return [0.75, 0.55, -0.75, -0.55, 0.35].flatMap((part) => {
    const at = add(foot, scale(line.along, up * part * half));
    return [add(at, off), sub(at, off)];
  });
}
