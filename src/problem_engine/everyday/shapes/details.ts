/** What lies in and around the shapes of a story: pieces, trees, water, belts, and things without a shape of their own. */
import { add, cross, distance, dot, lerp, polar, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import { boxOf, edgeOf, heartOf, type Layout, middleOf } from "./layout";
import type { Sheet } from "./sheet";
import type { Length, Shape, Spot } from "./story";

const MOST_DOTS = 80;
/** In units of the figure */
const NARROW = 1.25;

const middlesOf = (corners: readonly Vec2[]): readonly Vec2[] =>
  corners.map((corner, i) => lerp(corner, corners[(i + 1) % corners.length]!, 0.5));
/** Where an edge meets a line across */
const cutAt = (edge: readonly Vec2[], at: number, along: (point: Vec2) => number): readonly Vec2[] =>
  edge.flatMap((from, i) => {
    const to = edge[(i + 1) % edge.length]!;
    const share = (at - along(from)) / (along(to) - along(from));
    return along(from) < at !== along(to) < at ? [lerp(from, to, share)] : [];
  });

export class Details {
  constructor(
    private readonly laid: Layout,
    private readonly unit: number,
    private readonly sheet: Sheet,
  ) {}

  radiusOf(shape: Shape): [Vec2, Vec2] {
    const [centre, end] = this.laid.get(shape)!;
    return [centre!, end!];
  }

  /** The surface of water, so high above the lowest place or so wide */
  level(shape: Shape, { value, text, isWidth, isFromTop }: NonNullable<Shape["level"]>): void {
    const edge = edgeOf(shape.kind, this.laid.get(shape)!);
    const { low, high } = boxOf(edge);
    const endsAt = (y: number) => cutAt(edge, y, (point) => point.y);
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
    this.sheet.join(left, right);
    // In the middle of an arch stands how high it is.
    const middle = lerp(left, right, shape.kind.corners > 8 ? 0.2 : 0.5);
    if (isWidth) this.sheet.write(text, middle, vec2(0, 1));
    else this.sheet.measure(middle, vec2(middle.x, isFromTop ? high.y : low.y), text, vec2(1, 0));
  }

  /** As many alike: sectors of what is round or regular, triangles or else a lattice */
  parts(shape: Shape, count: number): void {
    const places = this.laid.get(shape)!;
    const edge = edgeOf(shape.kind, places);
    const middle = middleOf(edge);
    const [first, next, last] = edge as [Vec2, Vec2, Vec2];
    if (edge.length === 3 && count === 4) {
      // Four triangles by the middles of the sides
      const middles = middlesOf(edge);
      for (const [i, one] of middles.entries()) this.sheet.join(one, middles[(i + 1) % 3]!);
    } else if (edge.length === 3)
      for (let i = 1; i < count; i += 1) this.sheet.join(last, lerp(first, next, i / count));
    else if (/^(?:half|disc)$/.test(shape.kind.form)) {
      const isHalf = shape.kind.form === "half";
      const radius = distance(places[0]!, places[1]!);
      for (let i = isHalf ? 1 : 0; i < count; i += 1)
        this.sheet.join(places[0]!, add(places[0]!, polar(radius, ((isHalf ? 1 : 2) * Math.PI * i) / count)));
    } else if (shape.isCutAcross && edge.length === 4 && (count === 2 || count === 4 || count === 8)) {
      this.sheet.join(edge[0]!, edge[2]!);
      if (count > 2) this.sheet.join(edge[1]!, edge[3]!);
      if (count > 4) for (const i of [0, 1]) this.sheet.join(middlesOf(edge)[i]!, middlesOf(edge)[i + 2]!);
    } else if (edge.length === count && count !== 4)
      for (const corner of edge) this.sheet.join(middle, corner);
    else if (edge.length === 4) {
      const [width, height] = [distance(edge[0]!, edge[1]!), distance(edge[1]!, edge[2]!)];
      const rows = Array.from({ length: count }, (_, i) => i + 1).filter((row) => count % row === 0);
      const skew = (row: number) => Math.abs(Math.log((width * row * row) / (height * count)));
      const best = shape.isCutAlong ? count : rows.toSorted((one, other) => skew(one) - skew(other))[0]!;
      const across = shape.rows ?? (shape.hasWings ? 1 : best);
      const cut = (pieces: number, [a, b, c, d]: readonly Vec2[]) => {
        for (let i = 1; i < pieces; i += 1)
          this.sheet.join(lerp(a!, b!, i / pieces), lerp(d!, c!, i / pieces));
      };
      cut(count / across, edge);
      cut(across, [edge[1]!, edge[2]!, edge[3]!, edge[0]!]);
    }
  }

  /** Trees and posts around a shape */
  dots(shape: Shape, step: number, isRow = false): void {
    const edge = edgeOf(shape.kind, this.laid.get(shape)!);
    if (shape.isAvenue) {
      const [from, to, end, start] = edge as [Vec2, Vec2, Vec2, Vec2];
      // Where there are too many, some stand for all.
      const count = Math.min(Math.round(distance(from, to) / step), MOST_DOTS / 4);
      for (let i = 0; i <= count; i += 1)
        for (const place of [lerp(from, to, i / count), lerp(start, end, i / count)]) this.sheet.show(place);
      return;
    }
    let walked = 0;
    for (const [i, corner] of edge.entries()) {
      if (isRow && i > 0) {
        this.sheet.show(corner);
        return;
      }
      const next = edge[(i + 1) % edge.length]!;
      const side = distance(corner, next);
      for (let at = Math.ceil(walked / step - 1e-6) * step; at < walked + side - 1e-6; at += step) {
        if (this.sheet.shown >= MOST_DOTS) return;
        this.sheet.show(lerp(corner, next, (at - walked) / side));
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
    this.sheet.show(middle);
    for (const [i, corner] of places.entries()) {
      const next = places[(i + 1) % 3]!;
      const way = sub(next, corner);
      const foot = lerp(corner, next, dot(sub(middle, corner), way) / dot(way, way));
      this.sheet.join(middle, among === "corners" ? corner : foot, " dut");
      if (among === "sides")
        this.sheet.draw(`vuong ${[middle, foot, corner].map((place) => this.sheet.nameOf(place)).join(" ")}`);
    }
  }

  /** The ground below a wheel, or the water in which it turns */
  ground(shape: Shape, { value, text, isFromRim }: NonNullable<Shape["ground"]>): void {
    const [centre, end] = this.radiusOf(shape);
    const radius = distance(centre, end);
    const from = isFromRim ? sub(centre, vec2(0, radius)) : centre;
    const foot = sub(from, vec2(0, value * this.unit));
    this.sheet.join(sub(foot, vec2(1.3 * radius, 0)), add(foot, vec2(1.3 * radius, 0)));
    this.sheet.measure(from, foot, text, vec2(1, 0));
  }

  /** A wall or a net from one side to the other: so far from a side, a square from it, or so that both parts are as large */
  split(shape: Shape, { isLevel, away, isSquare }: NonNullable<Shape["split"]>): void {
    const edge = edgeOf(shape.kind, this.laid.get(shape)!);
    const { low, high } = boxOf(edge);
    const along = ({ x, y }: Vec2) => (isLevel ? y : x);
    const [start, end] = [along(low), along(high)];
    const endsAt = (at: number) => cutAt(edge, at, along);
    const widthAt = (at: number) => (([one, other]) => (one && other ? distance(one, other) : 0))(endsAt(at));
    /** Where so many strips make half of all */
    const middle = () => {
      const strips = Array.from({ length: 2000 }, (_, i) => start + ((i + 0.5) / 2000) * (end - start));
      const half = strips.reduce((sum, at) => sum + widthAt(at), 0) / 2;
      let sum = 0;
      return strips.find((at) => (sum += widthAt(at)) >= half)!;
    };
    const far = away ? away.value * this.unit : isSquare ? widthAt((start + end) / 2) : middle() - start;
    const [from, to] = endsAt(start + far).toSorted((one, other) => one.x + one.y - other.x - other.y);
    if (!from || !to) return;
    this.sheet.join(from, to);
    if (away)
      this.sheet.write(
        away.text,
        isLevel ? vec2(to.x, start + far / 2) : vec2(start + far / 2, to.y),
        isLevel ? vec2(1, 0) : vec2(0, 1),
      );
  }

  /** How wide the highest of its parts is */
  lane(shape: Shape, { text }: Length): void {
    const [, , end, start] = this.laid.get(shape)!;
    const part = scale(sub(this.laid.get(shape)![0]!, start!), 1 / (2 * shape.parts!));
    this.sheet.write(text, add(end!, part), vec2(1, 0));
  }

  /** A river or a wall, which goes on beyond the side that needs no fence */
  bank(shape: Shape): void {
    const [, , end, start] = this.laid.get(shape)!;
    if (shape.kind.corners !== 4) return;
    const beyond = scale(sub(end!, start!), 0.2);
    this.sheet.join(sub(start!, beyond), start!);
    this.sheet.join(end!, add(end!, beyond));
  }

  /** On which two round things lie */
  floor(...shapes: readonly [Shape, Shape]): void {
    const { low, high } = boxOf(shapes.flatMap((shape) => edgeOf(shape.kind, this.laid.get(shape)!)));
    const beyond = vec2((high.x - low.x) / 10, 0);
    this.sheet.join(sub(low, beyond), vec2(high.x + beyond.x, low.y));
  }

  /** Two walls that meet below and to the left of something round */
  walls(shape: Shape): void {
    const [centre, end] = this.radiusOf(shape);
    const radius = distance(centre, end);
    const corner = sub(centre, vec2(radius, radius));
    this.sheet.join(corner, add(corner, vec2(2.6 * radius, 0)));
    this.sheet.join(corner, add(corner, vec2(0, 2.6 * radius)));
    this.sheet.join(centre, corner, " dut");
    const near = sub(centre, scale(vec2(1, 1), radius * Math.SQRT1_2));
    if (shape.nook) this.sheet.write(shape.nook.text, lerp(corner, near, 0.5), vec2(1, 0));
  }

  /** Side by side with the line that joins the edges of the steps, on a post at either end */
  rail(shape: Shape): void {
    const [tread, edge, , , top] = this.laid.get(shape)! as [Vec2, Vec2, Vec2, Vec2, Vec2];
    const last = sub(top, sub(tread, edge));
    const up = vec2(0, Math.max(2.5 * distance(edge, this.laid.get(shape)![2]!), distance(edge, last) / 4));
    this.sheet.join(add(edge, up), add(last, up));
    // Between many small steps there is no room for more than how wide they are.
    if (distance(tread, edge) < NARROW) return;
    this.sheet.join(edge, last, " dut");
    for (const foot of [edge, last]) this.sheet.join(foot, add(foot, up));
  }

  /** The hands of a clock, the hour's being the shorter one */
  hands(shape: Shape, hour: number): void {
    const [centre, end] = this.radiusOf(shape);
    for (const [turns, reach] of [
      [hour / 12, 0.55],
      [hour, 0.85],
    ] as const) {
      const turn = Math.PI / 2 - 2 * Math.PI * turns;
      this.sheet.join(centre, add(centre, polar(reach * distance(centre, end), turn)));
    }
    for (let i = 0; i < 12; i += 1) {
      const rim = add(centre, polar(distance(centre, end), (Math.PI * i) / 6));
      this.sheet.join(lerp(centre, rim, 0.92), rim);
    }
  }

  /** It stands below an arch, and its top touches it. */
  post(shape: Shape, { away, height }: NonNullable<Shape["post"]>): void {
    const { low } = boxOf(edgeOf(shape.kind, this.laid.get(shape)!));
    const foot = add(low, vec2(away.value * this.unit, 0));
    const top = add(foot, vec2(0, height.value * this.unit));
    this.sheet.join(foot, top);
    this.sheet.write(height.text, lerp(foot, top, 0.5), vec2(1, 0), distance(foot, top) / 2);
    this.sheet.write(away.text, lerp(low, foot, 0.5), vec2(0, -1));
  }

  /** Between a shape and the one before */
  gap(shape: Shape, { value, text }: Length): void {
    if (shape.kind.form === "disc") {
      const [centre, end] = this.radiusOf(shape);
      const near = sub(centre, vec2(distance(centre, end), 0));
      const far = sub(near, vec2(value * this.unit, 0));
      this.sheet.measure(far, near, text, vec2(0, 1));
      return;
    }
    const { low } = boxOf(edgeOf(shape.kind, this.laid.get(shape)!));
    const under = vec2(low.x, low.y - value * this.unit);
    this.sheet.join(low, under);
    this.sheet.write(text, lerp(low, under, 0.5), vec2(-1, 0));
  }

  /** Where something stands that has no shape */
  spots(shape: Shape, where: Spot["where"]): void {
    const places = this.laid.get(shape)!;
    const corners = places.slice(0, shape.kind.corners);
    const sides = middlesOf(corners);
    const all = {
      middle: [heartOf(shape, places)],
      corner: corners.slice(0, 1),
      corners,
      sides,
      "long sides": sides.filter((_, i) => i % 2 === 0),
    };
    for (const place of all[where]) this.sheet.show(place);
  }

  chord(shape: Shape, { value, text }: Length): void {
    const [centre, end] = this.radiusOf(shape);
    const half = (value * this.unit) / 2;
    const radius = distance(centre, end);
    if (half > radius) return;
    const y = centre.y - Math.sqrt(radius ** 2 - half ** 2);
    this.sheet.join(vec2(centre.x - half, y), vec2(centre.x + half, y));
    this.sheet.write(text, vec2(centre.x, y), vec2(0, 1));
  }

  /** The middles of the sides, joined */
  middles(shape: Shape): void {
    const middles = middlesOf(this.laid.get(shape)!.slice(0, shape.kind.corners));
    this.sheet.draw(`dagiac ${middles.map((place) => this.sheet.nameOf(place)).join(" ")}`);
  }

  /** A string or a belt around circles, from each to the next */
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
      this.sheet.join(add(from!, polar(radius, turn)), add(to!, polar(last, turn)));
    }
  }

  /** How far two wheels are from one another, or where they touch the ground */
  centres(one: Shape, other: Shape, text: string, areFeet: boolean): void {
    const [from, to] = [one, other].map((shape) => {
      const [centre, end] = this.radiusOf(shape);
      return areFeet ? sub(centre, vec2(0, distance(centre, end))) : centre;
    }) as [Vec2, Vec2];
    this.sheet.measure(from, to, text, vec2(0, areFeet ? -1 : 1));
  }
}
