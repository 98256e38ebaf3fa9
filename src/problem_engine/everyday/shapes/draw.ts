/** The shapes of a story as figure code, with the lengths that were told beside their lines. */
import { add, cross, distance, dot, lerp, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import { formatFigureNumber } from "../../plane_model/figure-names";
import { angleAt, endsOf } from "./kinds";
import { boxOf, edgeOf, heartOf, type Layout, layOut, middleOf } from "./layout";
import { findSizes } from "./sizes";
import type { Length, Measure, Shape, Spot, Story } from "./story";

/** In units of the figure */
const WIDTH = 6;
const GAP = 0.12;
const TEXT = { height: 0.55, letter: 0.3 };
const MOST_DOTS = 80;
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
  const laid = at && layOut(story.shapes, at);
  if (!laid) return undefined;
  const { low, high } = boxOf([...laid].flatMap(([{ kind }, places]) => edgeOf(kind, places)));
  const unit = WIDTH / Math.max(high.x - low.x, 1.3 * (high.y - low.y));
  const drawing = new Drawing(
    new Map([...laid].map(([shape, places]) => [shape, places.map((place) => scale(sub(place, low), unit))])),
    unit,
  );
  // What it was is drawn over what it became.
  const isChanged = ({ place }: Shape) => place === "changed";
  for (const shape of [...laid.keys()].toSorted((a, b) => Number(isChanged(b)) - Number(isChanged(a))))
    drawing.outline(shape);
  for (const { measure, text } of story.lines) {
    // A side of each piece is one of the whole.
    const { shape } = measure;
    const isPart = shape.place === "part";
    const whole = isPart ? story.shapes[story.shapes.indexOf(shape) + 1]! : shape;
    const name = isPart && whole.name === "vuông" ? (LEGS.get(whole.parts!) ?? measure.name) : measure.name;
    drawing.line({ ...measure, shape: whole, name }, text);
  }
  for (const shape of laid.keys()) {
    if (shape.parts && !story.shapes.some(({ place }) => place === "across"))
      drawing.parts(shape, shape.parts);
    if (shape.hasMiddles) drawing.middles(shape);
    if (shape.chord) drawing.chord(shape, shape.chord);
    if (shape.step) drawing.dots(shape, shape.step.value * unit);
    if (shape.dots) drawing.dots(shape, (2 * Math.PI * distance(...drawing.radiusOf(shape))) / shape.dots);
    if (shape.level) drawing.level(shape, shape.level);
    if (shape.heart) drawing.heart(shape, shape.heart);
    if (shape.gap) drawing.gap(shape, shape.gap);
  }
  const host = [...laid.keys()].find(({ place }) => place === "beside");
  for (const { where } of story.spots) if (host) drawing.spots(host, where);
  const [one, other] = laid.keys();
  if (story.hasBelt && other?.place === "touching") drawing.wrap([...laid.keys()]);
  else if (one && other?.apart) drawing.centres(one, other, other.apart.text, story.hasBelt);
  else if (story.hasBelt) return undefined;
  return drawing.code();
}

const widthOf = (places: readonly Vec2[]): number => {
  const { low, high } = boxOf(places);
  return high.x - low.x;
};

class Drawing {
  private readonly points: string[] = [];
  private readonly lines = new Set<string>();
  private readonly seen = new Set<string>();
  private readonly texts: { readonly at: Vec2; readonly width: number }[] = [];

  constructor(
    private readonly laid: Layout,
    private readonly unit: number,
  ) {}

  code(): string {
    const names = this.points.map((_, i) => `_${i + 1}`);
    const [hidden, bare] = [names.filter((name) => !this.seen.has(name)), [...this.seen]];
    return [
      ...this.points.map((place, i) => `_${i + 1} = ${place}`),
      ...this.lines,
      ...(bare.length > 0 ? [`khongten ${bare.join(" ")}`] : []),
      `an ${hidden.join(" ")}`,
    ].join("\n");
  }

  private nameOf({ x, y }: Vec2): string {
    const place = `(${formatFigureNumber(x)}, ${formatFigureNumber(y)})`;
    if (!this.points.includes(place)) this.points.push(place);
    return `_${this.points.indexOf(place) + 1}`;
  }

  private join(from: Vec2, to: Vec2, style = ""): void {
    this.lines.add(`doan ${[from, to].map((end) => this.nameOf(end)).join(" ")}${style}`);
  }

  outline(shape: Shape): void {
    const { form, corners } = shape.kind;
    const places = this.laid.get(shape)!.slice(0, corners);
    const names = places.map((place) => this.nameOf(place));
    if (form === "disc") this.lines.add(`tron ${names[0]} ${names[1]}`);
    else if (form === "oval") {
      const [centre, end, , side] = this.laid.get(shape)! as [Vec2, Vec2, Vec2, Vec2];
      const axes = [end, side].map((one) => formatFigureNumber(distance(centre, one)));
      this.lines.add(`elip ${names[0]} ${axes.join(" ")}`);
    } else if (form === "half") {
      this.lines.add(`cung ${names.join(" ")}`);
      if (!/^(?:top|ends|wave|spiral)$/.test(shape.place)) this.join(places[1]!, places[2]!);
    } else if (shape.name === "cung tròn") {
      this.lines.add(`cung ${names.join(" ")}`);
      if (shape.place !== "top") for (const end of places.slice(1)) this.join(places[0]!, end, " dut");
    } else if (form === "sector") this.lines.add(`quat ${names.join(" ")}`);
    else if (shape.gate) this.outlineWithGate(places, shape.gate);
    else {
      // Where something is joined on, there is no edge any more.
      const ends = [...this.laid.keys()].filter(({ place }) => place === "ends").length;
      const joined = [...this.laid.keys()].flatMap(({ place, kind, isUpright }) =>
        shape.place !== "beside" || kind.form === "disc" || (place === "ends" && isUpright)
          ? []
          : place === "ends"
            ? ends > 1
              ? [1, 3]
              : [3]
            : place === "top"
              ? [2]
              : [],
      );
      if (joined.length === 0)
        this.lines.add(`dagiac ${names.join(" ")}${shape.place === "changed" ? " dut" : ""}`);
      else
        for (const [i, place] of places.entries())
          this.join(place, places[(i + 1) % corners]!, joined.includes(i) ? " dut" : "");
    }
  }

  /** In the middle of its third side, away from where its sizes stand */
  private outlineWithGate(places: readonly Vec2[], { value, text }: Length): void {
    const [a, b, c, d] = places.length > 3 ? places : [places[0]!, places[1]!, places[2]!, places[0]!];
    const half = (value * this.unit) / 2 / distance(c!, d!);
    const [left, right] = [0.5 + half, 0.5 - half].map((share) => lerp(c!, d!, share)) as [Vec2, Vec2];
    const names = [left, ...(places.length > 3 ? [d!] : []), a!, b!, c!, right].map((place) =>
      this.nameOf(place),
    );
    this.lines.add(`doan ${names.join(" ")}`);
    this.write(text, lerp(left, right, 0.5), vec2(0, 1));
  }

  /** Sides are drawn already; heights, radii and diagonals get a dashed line. */
  line({ shape, name, index }: Measure, text: string): void {
    const places = this.laid.get(shape)!;
    const { kind } = shape;
    const edge = edgeOf(kind, places);
    const middle = middleOf(edge);
    if (name === "ring") {
      const [own, other] = [places, this.laid.get(shape.of!)!].map((ends) =>
        kind.form === "flat" ? lerp(ends[kind.corners - 1]!, ends[0]!, 0.5) : ends[2]!,
      ) as [Vec2, Vec2];
      const [outer, inner] = own.x < other.x ? [own, other] : [other, own];
      this.join(outer, inner);
      this.write(text, outer, scale(sub(outer, inner), 1 / distance(outer, inner)));
      return;
    }
    if (name === "cung") {
      const rim = edge[Math.floor(edge.length / 2)]!;
      this.write(text, rim, scale(sub(rim, places[0]!), 1 / distance(rim, places[0]!)));
      return;
    }
    const told = endsOf(kind, shape.isUpright && name === "rộng" ? "ngang" : name, index);
    // Of circles about one centre each has its radius on its own side, and its size where no other circle is.
    const taken = name === "bán kính" && kind.form === "disc" ? this.linesFrom(places[0]!) : 0;
    const radii = [...this.laid].flatMap(([one, [centre, end]]) =>
      one.kind.form === "disc" && distance(centre!, places[0]!) < 1e-9 ? distance(centre!, end!) : [],
    );
    const radius = distance(places[0]!, places[1]!);
    const inner = Math.max(0, ...radii.filter((one) => one < radius - 1e-9));
    if (kind.form === "disc" && name === "bán kính" && radii.length > 1) {
      const way = scale(
        vec2(Math.cos(TURNS[taken % 6]!), Math.sin(TURNS[taken % 6]!)),
        distance(places[0]!, places[1]!),
      );
      this.join(places[0]!, add(places[0]!, way), " dut");
      if (text)
        this.write(
          text,
          add(places[0]!, scale(way, (inner + radius) / 2 / radius)),
          vec2(0, Math.sign(way.y + 1e-9)),
        );
      return;
    }
    const ends = told;
    const names = ends.map((end) => this.nameOf(places[end]!));
    if (ends.length === 3 && text) {
      // A mark shows the smaller of two angles.
      if (angleAt(places[ends[0]!]!, places[ends[1]!]!, places[ends[2]!]!) < 180)
        this.lines.add(`goc ${names.join(" ")} so`);
      else this.write(text, places[ends[1]!]!, vec2(0, 1));
    }
    if (ends.length !== 2) return;
    const [from, to] = ends.map((end) => places[end]!) as [Vec2, Vec2];
    const steps = Math.abs(ends[0]! - ends[1]!);
    const isSide =
      kind.form === "flat" && Math.max(...ends) < kind.corners && (steps === 1 || steps === kind.corners - 1);
    if (!isSide) this.join(from, to, " dut");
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
    if (text) this.write(text, at, isTurned ? scale(normal, -1) : normal);
  }

  /** Beside a place, so that the whole text lies on that side; on the other one, where another text stands already */
  private write(text: string, place: Vec2, side: Vec2): void {
    const width = TEXT.letter * text.length;
    const reach = GAP + (Math.abs(side.x) * width + Math.abs(side.y) * TEXT.height) / 2;
    const isTaken = (at: Vec2) =>
      this.texts.some(
        (one) =>
          Math.abs(one.at.x - at.x) < (one.width + width) / 2 && Math.abs(one.at.y - at.y) < TEXT.height,
      );
    const [near, far] = [reach, -reach].map((away) => add(place, scale(side, away))) as [Vec2, Vec2];
    const at = isTaken(near) && !isTaken(far) ? far : near;
    this.texts.push({ at, width });
    this.lines.add(`nhan ${this.nameOf(at)} ${text}`);
  }

  radiusOf(shape: Shape): [Vec2, Vec2] {
    const [centre, end] = this.laid.get(shape)!;
    return [centre!, end!];
  }

  /** The surface of water, so high above the lowest place or so wide */
  level(shape: Shape, { value, text, isWidth, isFromTop }: NonNullable<Shape["level"]>): void {
    const edge = edgeOf(shape.kind, this.laid.get(shape)!);
    const { low, high } = boxOf(edge);
    const endsAt = (y: number) =>
      edge.flatMap((from, i) => {
        const to = edge[(i + 1) % edge.length]!;
        return from.y < y !== to.y < y ? [lerp(from, to, (y - from.y) / (to.y - from.y))] : [];
      });
    const size = value * this.unit;
    const heights = Array.from({ length: 99 }, (_, i) => lerp(low, high, (i + 1) / 100).y);
    const widthAt = (y: number) => distance(...(endsAt(y) as [Vec2, Vec2]));
    const y = isWidth
      ? heights.toSorted((a, b) => Math.abs(widthAt(a) - size) - Math.abs(widthAt(b) - size))[0]!
      : isFromTop
        ? high.y - size
        : low.y + size;
    const [left, right] = endsAt(y).toSorted((a, b) => a.x - b.x);
    if (!left || !right) return;
    this.join(left, right);
    const middle = lerp(left, right, 0.5);
    if (isWidth) this.write(text, middle, vec2(0, 1));
    else {
      const end = isFromTop ? high.y : low.y;
      this.join(middle, vec2(middle.x, end), " dut");
      this.write(text, vec2(middle.x, (end + y) / 2), vec2(1, 0));
    }
  }

  /** As many alike: sectors of what is round or regular, triangles or else a lattice */
  parts(shape: Shape, count: number): void {
    const places = this.laid.get(shape)!;
    const edge = edgeOf(shape.kind, places);
    const middle = middleOf(edge);
    const [first, next, last] = edge as [Vec2, Vec2, Vec2];
    if (edge.length === 3 && count === 4) {
      // Four triangles by the middles of the sides
      const middles = edge.map((corner, i) => lerp(corner, edge[(i + 1) % 3]!, 0.5));
      for (const [i, one] of middles.entries()) this.join(one, middles[(i + 1) % 3]!);
    } else if (edge.length === 3)
      for (let i = 1; i < count; i += 1) this.join(last, lerp(first, next, i / count));
    else if (shape.kind.form === "half")
      for (let i = 1; i < count; i += 1) {
        const [centre, end] = this.radiusOf(shape);
        const turn = (Math.PI * i) / count;
        const radius = distance(centre, end);
        this.join(centre, add(centre, scale(vec2(Math.cos(turn), Math.sin(turn)), radius)));
      }
    else if (shape.isCutAcross && edge.length === 4 && (count === 2 || count === 4 || count === 8)) {
      this.join(edge[0]!, edge[2]!);
      if (count > 2) this.join(edge[1]!, edge[3]!);
      if (count > 4)
        for (const i of [0, 1])
          this.join(lerp(edge[i]!, edge[i + 1]!, 0.5), lerp(edge[i + 2]!, edge[(i + 3) % 4]!, 0.5));
    } else if (shape.kind.form === "disc") {
      const radius = distance(places[0]!, places[1]!);
      for (let i = 0; i < count; i += 1) {
        const turn = (2 * Math.PI * i) / count;
        this.join(middle, add(middle, scale(vec2(Math.cos(turn), Math.sin(turn)), radius)));
      }
    } else if (edge.length === count && count !== 4) for (const corner of edge) this.join(middle, corner);
    else {
      const [width, height] = [distance(edge[0]!, edge[1]!), distance(edge[1]!, edge[2]!)];
      const rows = Array.from({ length: count }, (_, i) => i + 1).filter((row) => count % row === 0);
      const skew = (row: number) => Math.abs(Math.log((width * row * row) / (height * count)));
      const across = shape.isCutAlong ? count : rows.toSorted((one, other) => skew(one) - skew(other))[0]!;
      const cut = (pieces: number, [a, b, c, d]: readonly Vec2[]) => {
        for (let i = 1; i < pieces; i += 1) this.join(lerp(a!, b!, i / pieces), lerp(d!, c!, i / pieces));
      };
      cut(count / across, edge);
      cut(across, [edge[1]!, edge[2]!, edge[3]!, edge[0]!]);
    }
  }

  /** Trees and posts around a shape */
  dots(shape: Shape, step: number): void {
    const edge = edgeOf(shape.kind, this.laid.get(shape)!);
    let walked = 0;
    for (const [i, corner] of edge.entries()) {
      const next = edge[(i + 1) % edge.length]!;
      const side = distance(corner, next);
      for (let at = Math.ceil(walked / step - 1e-6) * step; at < walked + side - 1e-6; at += step) {
        if (this.seen.size >= MOST_DOTS) return;
        this.seen.add(this.nameOf(lerp(corner, next, (at - walked) / side)));
      }
      walked += side;
    }
  }

  /** As far from all corners of a triangle, or from its sides, and how far that is */
  heart(shape: Shape, among: "corners" | "sides"): void {
    const places = this.laid.get(shape)!.slice(0, 3) as [Vec2, Vec2, Vec2];
    const [a, b, c] = places;
    const [ab, ac] = [sub(b, a), sub(c, a)];
    const [p, q] = [dot(ab, ab), dot(ac, ac)];
    const around = scale(vec2(ac.y * p - ab.y * q, ab.x * q - ac.x * p), 1 / (2 * cross(ab, ac)));
    const middle = among === "corners" ? add(a, around) : heartOf(shape, places);
    this.seen.add(this.nameOf(middle));
    for (const [i, corner] of places.entries()) {
      const next = places[(i + 1) % 3]!;
      const way = sub(next, corner);
      const foot = lerp(corner, next, dot(sub(middle, corner), way) / dot(way, way));
      this.join(middle, among === "corners" ? corner : foot, " dut");
      if (among === "sides")
        this.lines.add(`vuong ${[middle, foot, corner].map((place) => this.nameOf(place)).join(" ")}`);
    }
  }

  /** Below a shape that lies above another one */
  gap(shape: Shape, { value, text }: Length): void {
    const { low } = boxOf(edgeOf(shape.kind, this.laid.get(shape)!));
    const under = vec2(low.x, low.y - value * this.unit);
    this.join(low, under);
    this.write(text, lerp(low, under, 0.5), vec2(-1, 0));
  }

  /** Where something stands that has no shape */
  spots(shape: Shape, where: Spot["where"]): void {
    const places = this.laid.get(shape)!;
    const corners = places.slice(0, shape.kind.corners);
    const all = {
      middle: [heartOf(shape, places)],
      corner: corners.slice(0, 1),
      corners,
      sides: corners.map((corner, i) => lerp(corner, corners[(i + 1) % corners.length]!, 0.5)),
    };
    for (const place of all[where]) this.seen.add(this.nameOf(place));
  }

  chord(shape: Shape, { value, text }: Length): void {
    const [centre, end] = this.radiusOf(shape);
    const half = (value * this.unit) / 2;
    const radius = distance(centre, end);
    if (half > radius) return;
    const y = centre.y - Math.sqrt(radius ** 2 - half ** 2);
    this.join(vec2(centre.x - half, y), vec2(centre.x + half, y));
    this.write(text, vec2(centre.x, y), vec2(0, 1));
  }

  /** The middles of the sides, joined */
  middles(shape: Shape): void {
    const corners = this.laid.get(shape)!.slice(0, shape.kind.corners);
    const middles = corners.map((corner, i) => lerp(corner, corners[(i + 1) % corners.length]!, 0.5));
    this.lines.add(`dagiac ${middles.map((place) => this.nameOf(place)).join(" ")}`);
  }

  private linesFrom(place: Vec2): number {
    return [...this.lines].filter((one) => one.startsWith(`doan ${this.nameOf(place)} `)).length;
  }

  /** A string around circles that touch one another, from each to the next */
  wrap(shapes: readonly Shape[]): void {
    const places = shapes.map((shape) => this.laid.get(shape)!);
    const middle = middleOf(places.map(([centre]) => centre!));
    const turnOf = ([centre]: readonly Vec2[]) => Math.atan2(centre!.y - middle.y, centre!.x - middle.x);
    const around = places.toSorted((one, other) => turnOf(one) - turnOf(other));
    for (const [i, [from, rim]] of around.entries()) {
      const [to, end] = around[(i + 1) % around.length]!;
      const way = sub(to!, from!);
      const [radius, last] = [distance(from!, rim!), distance(to!, end!)];
      const turn = Math.atan2(way.y, way.x) - Math.acos((radius - last) / Math.hypot(way.x, way.y));
      const out = vec2(Math.cos(turn), Math.sin(turn));
      this.join(add(from!, scale(out, radius)), add(to!, scale(out, last)));
    }
  }

  /** Of two wheels, and the belt that leads around both */
  centres(one: Shape, other: Shape, text: string, hasBelt: boolean): void {
    const [[from, rim], [to, end]] = [this.laid.get(one)!, this.laid.get(other)!] as [Vec2[], Vec2[]];
    this.join(from!, to!, " dut");
    this.write(text, lerp(from!, to!, 0.5), vec2(0, 1));
    if (!hasBelt) return;
    const [radius, last] = [distance(from!, rim!), distance(to!, end!)];
    const turn = Math.acos((radius - last) / distance(from!, to!));
    for (const at of [turn, -turn]) {
      const way = vec2(Math.cos(at), Math.sin(at));
      this.join(add(from!, scale(way, radius)), add(to!, scale(way, last)));
    }
  }
}
