/** The shapes of a story as figure code, with the lengths that were told beside their lines. */
import { add, distance, dot, lerp, polar, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import { formatFigureNumber } from "../../plane_model/figure-names";
import { Details } from "./details";
import { angleAt, endsOf, isArch } from "./kinds";
import { boxOf, edgeOf, type Layout, layOut, middleOf } from "./layout";
import { Sheet } from "./sheet";
import { findSizes } from "./sizes";
import { type Length, type Measure, ownName, type Shape, type Story } from "./story";

/** In units of the figure */
const WIDTH = 6;
/** What a size needs */
const ROOM = 1;
/** What the legs of so many alike triangles are in the square that they make */
const LEGS = new Map([
  [2, "cạnh"],
  [4, "nửa đường chéo"],
  [8, "nửa cạnh"],
]);
/** In which directions the radii of circles about one centre lie */
const TURNS = [0, 1, 0.5, 1.5, 0.25, 1.25].map((turn) => turn * Math.PI);

export function drawShapes(story: Story): string | undefined {
  const at = story.shapes.length > 0 ? findSizes(story) : undefined;
  const laid = at && layOut(story, at);
  if (!laid) return undefined;
  const { low, high } = boxOf([...laid].flatMap(([{ kind }, places]) => edgeOf(kind, places)));
  const unit = WIDTH / Math.max(high.x - low.x, 1.3 * (high.y - low.y));
  const onSheet = new Map(
    [...laid].map(([shape, places]) => [shape, places.map((place) => scale(sub(place, low), unit))]),
  );
  const sheet = new Sheet();
  const drawing = new Drawing(onSheet, unit, sheet);
  const details = new Details(onSheet, unit, sheet);
  // What it was is drawn over what it became.
  const isChanged = ({ place }: Shape) => place === "changed";
  for (const shape of [...laid.keys()].toSorted((a, b) => Number(isChanged(b)) - Number(isChanged(a))))
    drawing.outline(shape);
  for (const { measure, text, isMore } of story.lines) {
    if (isMore) {
      if (measure.shape.place === "changed") drawing.more(measure, text);
      continue;
    }
    // A side of each piece is one of the whole.
    const { shape } = measure;
    const next =
      shape.place === "part"
        ? (story.shapes[story.shapes.indexOf(shape) + 1] ?? story.shapes.find(({ parts }) => parts))
        : undefined;
    const isPart = !!next;
    const whole = next ?? shape;
    const name = isPart && whole.name === "vuông" ? (LEGS.get(whole.parts!) ?? measure.name) : measure.name;
    drawing.line({ ...measure, shape: whole, name }, text);
  }
  for (const shape of laid.keys()) {
    if (shape.split && !(shape.parts! > 2)) details.split(shape, shape.split);
    else if (shape.parts && !story.shapes.some(({ place }) => place === "across"))
      details.parts(shape, shape.parts);
    if (shape.hasMiddles) details.middles(shape);
    if (shape.chord) details.chord(shape, shape.chord);
    if (shape.step) details.dots(shape, shape.step.value * unit, shape.isRow || shape.isAvenue);
    if (shape.dots) details.dots(shape, (2 * Math.PI * distance(...details.radiusOf(shape))) / shape.dots);
    if (shape.level) details.level(shape, shape.level);
    if (shape.heart) details.heart(shape, shape.heart);
    if (shape.gap) details.gap(shape, shape.gap);
    if (shape.ground) details.ground(shape, shape.ground);
    if (shape.post) details.post(shape, shape.post);
    if (shape.hasWalls) details.walls(shape);
    if (shape.hasRail) details.rail(shape);
    if (shape.lane) details.lane(shape, shape.lane);
    if ((shape.fence && story.isOpen) || shape.isAshore) details.bank(shape);
    if (shape.hour !== undefined) details.hands(shape, shape.hour);
  }
  const host = [...laid.keys()].find(({ place }) => place === "beside");
  for (const { where } of story.spots) if (host) details.spots(host, where);
  const [one, other] = laid.keys();
  const apart = one?.apart ?? other?.apart;
  if (one && other && apart) details.centres(one, other, apart.text, story.areFeetApart);
  if (one?.isOnFloor && laid.size === 2) details.floor(one, other!);
  if (story.hasBelt && !apart && other?.place !== "touching") return undefined;
  if (story.hasBelt) details.wrap([...laid.keys()]);
  if (story.areCentresJoined) {
    const centres = [...onSheet.values()].map(([centre]) => sheet.nameOf(centre!));
    sheet.draw(`dagiac ${centres.join(" ")} dut`);
  }
  return sheet.code();
}

const widthOf = (places: readonly Vec2[]): number => {
  const { low, high } = boxOf(places);
  return high.x - low.x;
};

/** Outlines, and the lengths and angles that were told */
class Drawing {
  constructor(
    private readonly laid: Layout,
    private readonly unit: number,
    private readonly sheet: Sheet,
  ) {}

  outline(shape: Shape): void {
    const { form, corners } = shape.kind;
    const places = this.laid.get(shape)!.slice(0, corners);
    const names = places.map((place) => this.sheet.nameOf(place));
    const edge = edgeOf(shape.kind, this.laid.get(shape)!);
    const isWhole = !shape.gate && shape.place !== "changed" && this.jointsOf(shape).length === 0;
    const isArc = form === "half" || shape.name === "cung tròn";
    if (form !== "flat" || isWhole)
      this.sheet.outline(shape.name === "cung tròn" ? edge.slice(1) : edge, !isArc);
    if (form === "disc") this.sheet.draw(`tron ${names[0]} ${names[1]}`);
    else if (form === "oval") {
      const [centre, end, , side] = this.laid.get(shape)! as [Vec2, Vec2, Vec2, Vec2];
      const axes = [end, side].map((one) => formatFigureNumber(distance(centre, one)));
      this.sheet.draw(`elip ${names[0]} ${axes.join(" ")}`);
    } else if (form === "half") {
      this.sheet.draw(`cung ${names.join(" ")}`);
      if (!/^(?:top|ends|wave|spiral)$/.test(shape.place)) this.sheet.join(places[1]!, places[2]!);
    } else if (shape.name === "cung tròn") {
      this.sheet.draw(`cung ${names.join(" ")}`);
      if (shape.place !== "top") for (const end of places.slice(1)) this.sheet.join(places[0]!, end, " dut");
    } else if (form === "sector") this.sheet.draw(`quat ${names.join(" ")}`);
    else if (shape.gate) this.outlineWithGate(places, shape.gate);
    else if (shape.rounding) this.outlineRounded(places, shape.rounding);
    else {
      const joined = this.jointsOf(shape);
      if (shape.place === "changed") this.outlineChanged(places, this.laid.get(shape.of!)!);
      // On a window its foot is no edge.
      else if (shape.place === "top" && isArch(shape.kind)) this.sheet.draw(`doan ${names.join(" ")}`);
      else if (joined.length === 0) this.sheet.draw(`dagiac ${names.join(" ")}`);
      else
        for (const [i, place] of places.entries()) {
          const next = places[(i + 1) % corners]!;
          if (joined.includes(i)) this.joint(shape, place, next);
          else this.sheet.join(place, next);
        }
    }
  }

  /** Sides that stay as they were are drawn with the shape itself. */
  private outlineChanged(places: readonly Vec2[], before: readonly Vec2[]): void {
    const isOld = (place: Vec2) => before.some((one) => distance(one, place) < 1e-6);
    const sides = places.map((place, i) => [place, places[(i + 1) % places.length]!] as const);
    const fresh = sides.filter((ends) => !ends.every(isOld));
    if (fresh.length === sides.length)
      this.sheet.draw(`dagiac ${places.map((place) => this.sheet.nameOf(place)).join(" ")} dut`);
    else for (const [from, to] of fresh) this.sheet.join(from, to, " dut");
  }

  private outlineRounded(places: readonly Vec2[], { value, text }: Length): void {
    const radius = value * this.unit;
    for (const [i, corner] of places.entries()) {
      const [next, last] = [places[(i + 1) % places.length]!, places.at(i - 1)!];
      const along = (to: Vec2, away: number) => lerp(corner, to, away / distance(corner, to));
      const [start, end] = [along(last, radius), along(next, radius)];
      const centre = sub(add(start, end), corner);
      this.sheet.draw(`cung ${[centre, start, end].map((place) => this.sheet.nameOf(place)).join(" ")}`);
      this.sheet.join(end, lerp(next, corner, radius / distance(corner, next)));
      if (i > 0) continue;
      this.sheet.measure(centre, start, text, vec2(0, 1));
    }
  }

  /** One side, which is no edge where a narrower shape is joined on */
  private joint(shape: Shape, from: Vec2, to: Vec2): void {
    const ends = [...this.laid].flatMap(([other, places]) =>
      other !== shape && /^(?:top|ends)$/.test(other.place) ? edgeOf(other.kind, places) : [],
    );
    const shares = ends
      .filter((end) => distance(from, end) + distance(end, to) - distance(from, to) < 1e-6)
      .map((end) => distance(from, end) / distance(from, to));
    const [first, last] = [Math.min(...shares, 1), Math.max(...shares, 0)];
    const isWhole = first > last;
    const [start, end] = isWhole ? [from, to] : [lerp(from, to, first), lerp(from, to, last)];
    if (!isWhole && first > 1e-3) this.sheet.join(from, start);
    this.sheet.join(start, end, " dut");
    if (!isWhole && last < 1 - 1e-3) this.sheet.join(end, to);
  }

  /** Where something is joined on, there is no edge any more. */
  private jointsOf({ place: own }: Shape): readonly number[] {
    const others = [...this.laid.keys()].filter(
      ({ place, kind, isUpright }) => kind.form !== "disc" && !(place === "ends" && isUpright),
    );
    const countOf = (where: Shape["place"]) => others.filter(({ place }) => place === where).length;
    if (own !== "beside" && own !== "ring") return [];
    const sides = countOf("ends") > 1 ? [1, 3] : countOf("ends") > 0 ? [3] : [];
    return countOf("top") === 1 ? [...sides, 2] : sides;
  }

  /** Whether one side of a shape lies on a side of another: on the floor, or in a corner */
  private isShared(shape: Shape, from: Vec2, to: Vec2): boolean {
    return [...this.laid].some(([other, places]) => {
      const edge = other.kind.form === "flat" && other !== shape ? places.slice(0, other.kind.corners) : [];
      const middle = lerp(from, to, 0.5);
      return edge.some((corner, i) => {
        const next = edge[(i + 1) % edge.length]!;
        const isOn = distance(corner, middle) + distance(middle, next) - distance(corner, next) < 1e-6;
        return isOn && (other.place === "next" || distance(corner, next) > distance(from, to));
      });
    });
  }

  /** In the middle of its third side, away from where its sizes stand */
  private outlineWithGate(places: readonly Vec2[], { value, text }: Length): void {
    const [a, b, c, d] = places.length > 3 ? places : [places[0]!, places[1]!, places[2]!, places[0]!];
    const half = (value * this.unit) / 2 / distance(c!, d!);
    const [left, right] = [0.5 + half, 0.5 - half].map((share) => lerp(c!, d!, share)) as [Vec2, Vec2];
    const names = [left, ...(places.length > 3 ? [d!] : []), a!, b!, c!, right].map((place) =>
      this.sheet.nameOf(place),
    );
    this.sheet.draw(`doan ${names.join(" ")}`);
    this.sheet.write(text, lerp(left, right, 0.5), vec2(0, 1));
  }

  /** What has corners and lies in the middle of a disc: in which direction there is more room beside it, and from where on */
  private inlaidIn(disc: Shape): { readonly way: Vec2; readonly reach: number } | undefined {
    const [centre, end] = this.laid.get(disc)! as [Vec2, Vec2];
    const [inner, more] = [...this.laid].flatMap(([{ kind }, places]) => {
      const { low, high } = boxOf(edgeOf(kind, places));
      const isInside = kind.form === "flat" && distance(lerp(low, high, 0.5), centre) < 1e-6;
      return isInside && high.x - centre.x < distance(centre, end) ? [sub(high, centre)] : [];
    });
    if (!inner || more) return undefined;
    // Beside what fills the disc nobody could read it.
    if (distance(centre, end) - Math.min(inner.x, inner.y) < ROOM) return undefined;
    return inner.y < inner.x ? { way: vec2(0, 1), reach: inner.y } : { way: vec2(1, 0), reach: inner.x };
  }

  /** Where a side was made longer or shorter, by how much */
  more({ shape, name, index }: Measure, text: string): void {
    const endsAt = (one: Shape) =>
      endsOf(one.kind, ownName(one, name), index).map((end) => this.laid.get(one)![end]!) as [Vec2, Vec2];
    const [[from, to], [start, end]] = [endsAt(shape), endsAt(shape.of!)];
    const [way, before] = [sub(to, from), sub(end, start)];
    const at = add(distance(from, start) < 1e-6 ? from : this.laid.get(shape)![0]!, lerp(way, before, 0.5));
    const normal = scale(vec2(way.y, -way.x), 1 / Math.hypot(way.x, way.y));
    const isOut = dot(normal, sub(at, middleOf(this.laid.get(shape)!))) > 0;
    this.sheet.write(text, at, isOut ? normal : scale(normal, -1), distance(way, before) / 2);
  }

  /** "hai cạnh góc vuông 12 m và 16 m … làm cạnh 16 m ngắn đi": each size once on its side */
  private readonly written = new Set<string>();

  /** Sides are drawn already; heights, radii and diagonals get a dashed line. */
  line({ shape, name, index }: Measure, text: string): void {
    const places = this.laid.get(shape)!;
    const { kind } = shape;
    const edge = edgeOf(kind, places);
    const middle = middleOf(edge);
    if (name === "ring") {
      // On the left, or above
      const sideOf = (one: Shape): Vec2 => {
        const ends = this.laid.get(one)!;
        const last = one.kind.corners - 1 - index;
        return one.kind.form === "flat"
          ? lerp(ends[last]!, ends[(last + 1) % one.kind.corners]!, 0.5)
          : ends[one.place === "ends" ? 1 : 2]!;
      };
      const [own, other] = [sideOf(shape), sideOf(shape.of!)];
      const [outer, inner] = own.x - own.y < other.x - other.y ? [own, other] : [other, own];
      this.sheet.join(outer, inner);
      this.sheet.write(text, outer, scale(sub(outer, inner), 1 / distance(outer, inner)));
      return;
    }
    if (name === "cung") {
      const rim = edge[Math.floor(edge.length / 2)]!;
      this.sheet.write(text, rim, scale(sub(rim, places[0]!), 1 / distance(rim, places[0]!)));
      return;
    }
    // Half of the straight side of a half circle would look like all of it.
    const own = kind.form === "half" && name === "bán kính" ? "cao" : name;
    const ends = endsOf(kind, ownName(shape, own), index);
    // Of circles about one centre each has its radius on its own side, and its size where no other circle is.
    const taken = name === "bán kính" && kind.form === "disc" ? this.sheet.linesFrom(places[0]!) : 0;
    const radii = [...this.laid].flatMap(([one, [centre, end]]) =>
      one.kind.form === "disc" && distance(centre!, places[0]!) < 1e-9 ? distance(centre!, end!) : [],
    );
    const radius = distance(places[0]!, places[1]!);
    const inner = Math.max(0, ...radii.filter((one) => one < radius - 1e-9));
    if (kind.form === "disc" && name === "bán kính" && radii.length > 1) {
      const rim = add(places[0]!, polar(radius, TURNS[taken % 6]!));
      this.sheet.join(places[0]!, rim, " dut");
      const free = lerp(places[0]!, rim, (inner + radius) / 2 / radius);
      this.sheet.write(text, free, vec2(0, Math.sign(rim.y - places[0]!.y + 1e-9)));
      return;
    }
    if (ends.length === 3 && text) {
      // A mark shows the smaller of two angles.
      if (angleAt(places[ends[0]!]!, places[ends[1]!]!, places[ends[2]!]!) < 180)
        this.sheet.angle(ends.map((end) => places[end]!) as [Vec2, Vec2, Vec2], text);
      else this.sheet.write(text, places[ends[1]!]!, vec2(0, 1));
    }
    if (ends.length !== 2) return;
    const steps = Math.abs(ends[0]! - ends[1]!);
    const isSide =
      kind.form === "flat" && Math.max(...ends) < kind.corners && (steps === 1 || steps === kind.corners - 1);
    const endsAt = (shift: number) =>
      ends.map((end) => places[isSide ? (end + shift) % kind.corners : end]!) as [Vec2, Vec2];
    // How wide a door is doesn't stand beside the floor, where the wall is sized.
    const isDoubled = /^(?:chữ nhật|vuông)$/u.test(shape.name) && this.isShared(shape, ...endsAt(0));
    const [from, to] = endsAt(isDoubled && !this.isShared(shape, ...endsAt(2)) ? 2 : 0);
    // A line leads from one centre to the other, and tells how far that is.
    if (kind.form === "disc" && text && [...this.laid.keys()].some(({ apart }) => apart)) {
      const up = vec2(0, radius);
      this.sheet.join(name === "đường kính" ? sub(places[0]!, up) : places[0]!, add(places[0]!, up), " dut");
      const isWide = radius > 1.5 * ROOM;
      this.sheet.write(text, add(places[0]!, scale(up, isWide ? 0.5 : 1)), isWide ? vec2(-1, 0) : vec2(0, 1));
      return;
    }
    const inlaid = kind.form === "disc" && text ? this.inlaidIn(shape) : undefined;
    if (inlaid) {
      // Its size stands where the line leaves what lies in the middle.
      const rim = add(places[0]!, scale(inlaid.way, radius));
      this.sheet.join(name === "đường kính" ? sub(scale(places[0]!, 2), rim) : places[0]!, rim, " dut");
      const free = add(places[0]!, scale(inlaid.way, (inlaid.reach + radius) / 2));
      this.sheet.write(text, free, vec2(inlaid.way.y, inlaid.way.x));
      return;
    }
    if (kind.form === "sector" && name === "bán kính" && this.isShared(shape, from, to)) {
      // Beside a wall it would be read as how long that is.
      const rim = edge[Math.floor(edge.length / 2)]!;
      const along = scale(sub(rim, from), 1 / distance(from, rim));
      this.sheet.measure(from, rim, text, vec2(-along.y, along.x));
      return;
    }
    if (!isSide) this.sheet.join(from, to, " dut");
    const way = scale(sub(to, from), 1 / distance(from, to));
    const normal = vec2(way.y, -way.x);
    // Two diagonals meet in the middle.
    const at = lerp(from, to, name === "đường chéo" || kind.form === "oval" ? 0.3 : 0.5);
    // Beside a side there is room outside, beside a height within.
    const away = dot(normal, sub(at, middle)) * (isSide || kind.form === "half" ? 1 : -1);
    // Where something leads around the shape, there is room within.
    const isRinged =
      isSide && [...this.laid].some(([one, rim]) => one.of === shape && widthOf(rim) > 1.001 * widthOf(edge));
    const isTurned = (Math.abs(away) > 1e-6 ? away < 0 : normal.y < 0) !== isRinged;
    const out = isTurned ? scale(normal, -1) : normal;
    const told = `${text} ${at.x.toFixed(6)} ${at.y.toFixed(6)}`;
    if (this.written.has(told)) return;
    this.written.add(told);
    const isBox = isSide && /^(?:chữ nhật|vuông)$/u.test(shape.name);
    const twin = isBox ? { place: sub(scale(middle, 2), at), side: scale(out, -1) } : undefined;
    this.sheet.write(text, at, out, distance(from, to) / 2, twin);
  }
}
