/** A plane figure that was read word by word, as a construction with a place for each point. */
import { add, cross, distance, dot, scale, sub, type Vec2 } from "../../common/vec2";
import { vec3 } from "../../common/vec3";
import { innerCircleOf } from "../checks/plane-phrases/circle-pairs";
import type { Drawn } from "../dragging/let-follow";
import { pairsOf } from "../grammar/words";
import type { ConstructionSpec, EntityOf, ShapeEntity } from "../plane_model/entities";
import { segmentKey } from "../plane_model/figure-names";
import { unit } from "../plane_model/geometry";
import type { Note } from "../plane_model/write-marks";
import { type Answers, answersTo } from "../solids/answers";
import type { Whole } from "../solids/whole-story";
import { middleOfArc, wholeOf } from "../story/arcs";
import { crossing } from "../story/formulas";
import { lookupIn } from "../story/places";
import { footOnLine } from "../story/relations";
import type { Story } from "../story/story";
import {
  type Circle,
  isKind,
  isPoint,
  type Line,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { isLoose } from "./loose-points";
import { placeInPlane } from "./place";
import type { Side } from "./plan";
import { LINE_NAME, linesOf, RAY_NAME, raysOf, standUsually } from "./standing";
import { nameOfLine, Ties } from "./ties";

/** No farther apart, two places are one. */
const NEAR = 1e-4;
/** How far a line goes on beyond its points. */
const BEYOND = 0.8;
/** How far a number stands from the arms of its angle, and from its corner: behind the corner's own name. */
const BESIDE_ARM = 0.22;
const [NEAREST_NOTE, FARTHEST_NOTE] = [0.6, 0.9];
/** How long a ray is at least. */
const RAY = 3;

export interface Worded {
  readonly at: Lookup;
  readonly dsl: ConstructionSpec;
  /** Angles that are told to be right, each with its corner in the middle, or two lines by their ends. */
  readonly rights: readonly (readonly string[])[];
  /** As the writer takes them. */
  readonly halves: readonly (readonly [string, readonly string[]])[];
  /** Numbers of angles, each with its vertex and the way from there */
  readonly notes: readonly Note[];
  readonly drawn: Drawn;
  /** A story that is seen from the side tells where each thing stands; here one could stand elsewhere. */
  readonly isLoose?: boolean;
}

export function buildWorded({ story, points, size, clauses }: Whole): Worded | undefined {
  const marks = marksOf(story, points, size);
  const isRound = story.things.some((thing) => isKind(thing, "circle"));
  const isDrawn =
    points.length + marks.length > 1 || (points.length > 0 && (isRound || raysOf(story).length > 0));
  const named = linesNamedIn(clauses, points);
  const at = isDrawn ? placeInPlane(story, [...points, ...marks], size, named) : null;
  const asked = at && answersTo(clauses, story, points, at);
  const built =
    at &&
    asked &&
    new Construction(story, size, at, [...points, ...namelessFeet(story)], marks, asked, named).build();
  // Where no size is told, anybody may stand anywhere.
  const isSized = clauses.some((clause) => /\d/.test(clause));
  const isSeen = isSized && story.isUpright && !isRound && story.shapes.length === 0;
  return built ? { ...built, at, isLoose: isSeen && isLoose({ story, points, size }, at) } : undefined;
}

/** "Chứng minh DE // BC", "Chứng minh D, E, F thẳng hàng": whatever is told or asked of DE, it is drawn. */
function linesNamedIn(clauses: readonly string[], points: readonly Point[]): Side[] {
  const called = new Map(points.map((point) => [point.name, point]));
  const pairs = clauses.flatMap((clause) => [
    ...[...clause.matchAll(LINE_OF_POINTS)].map(([, one, other]) => [one, other]),
    ...[...clause.matchAll(ROW_OF_POINTS)].flatMap(([, ...row]) => pairsOf(row)),
    ...[...clause.matchAll(TRIANGLE)].flatMap(([, ...corners]) => pairsOf(corners)),
    ...[...clause.matchAll(ANGLE)].flatMap(([, one, corner, other]) => [
      [one, corner],
      [corner, other],
    ]),
  ]);
  return pairs.flatMap(([one = "", other = ""]) => {
    const [a, b] = [called.get(one), called.get(other)];
    return a && b && a !== b ? [[a, b] as const] : [];
  });
}
const ROW_OF_POINTS = /(\p{Lu}'?\d?), (\p{Lu}'?\d?)(?:,| và) (\p{Lu}'?\d?) (?:cùng |luôn )?thẳng hàng/gu;
/** "Chứng minh tam giác BCD vuông cân" */
const TRIANGLE = /tam giác (\p{Lu}'?\d?)(\p{Lu}'?\d?)(\p{Lu}'?\d?)(?![\p{L}'\d])/gu;
/** "Chứng minh góc OMN bằng góc ONM" */
const ANGLE = /góc (\p{Lu}'?\d?)(\p{Lu}'?\d?)(\p{Lu}'?\d?)(?![\p{L}'\d])/gu;
const LINE_OF_POINTS = /(?<![\p{L}'])(\p{Lu}'?\d?)(\p{Lu}'?\d?)(?![\p{L}'\d])/gu;

/** "Vẽ trung tuyến từ M" ends on the side across from M, though nobody calls that point. */
function namelessFeet({ things }: Story): readonly Point[] {
  const lines = things.filter(
    (thing) => isKind(thing, "line") && !thing.name && thing.formula?.how === "drawn",
  );
  const feet = lines.flatMap(({ formula }) => {
    const [from, foot] = formula!.parts;
    return from?.name && isPoint(foot) && !foot.name ? foot : [];
  });
  for (const [i, foot] of [...new Set(feet)].entries()) foot.name = `_f${i + 1}`;
  return [...new Set(feet)];
}

/** What has to keep apart where lines stand alone: the ends of free rays and of lines, and where lines meet. */
function marksOf(story: Story, points: readonly Point[], size: number): Point[] {
  const told = openParts([...story.conditions, ...story.choices].flatMap(({ things }) => things));
  const isFree = (ray: Thing) =>
    [...openParts([ray])].some((part) => part.kind === "vector" && !told.has(part));
  const rays = raysOf(story).filter(isFree);
  const tips = rays.map((ray) =>
    Thing.from("point", [ray], (at) => ({ ...add(at(ray).at, scale(unit(at(ray).along), size / 2)), z: 0 })),
  );
  const lines = points.length > 1 ? [] : story.things.filter((thing) => isKind(thing, "line"));
  /** Lines that lead one way, by the parity of the right angles between them */
  const ways = new Map<Thing, readonly [root: Thing, turns: number]>();
  const wayOf = (line: Thing) => ways.get(line) ?? ([line, 0] as const);
  for (const { isSquare, things } of story.conditions) {
    const [[root, turns], [other, more]] = [wayOf(things[0]!), wayOf(things[1] ?? things[0]!)];
    if (isSquare === undefined || root === other) continue;
    for (const line of lines)
      if (wayOf(line)[0] === other)
        ways.set(line, [root, (wayOf(line)[1] + more + turns + Number(isSquare)) % 2]);
  }
  const crossings = pairsOf(points.length > 0 ? [] : lines).flatMap(([one, other]) => {
    const [[root, turns], [another, more]] = [wayOf(one), wayOf(other)];
    return root === another && turns === more ? [] : [crossing(one, other)];
  });
  const [middle, more] = [...points, ...crossings, ...tips];
  const ends = (more ? [] : lines).flatMap((line) =>
    [size / 2, -size / 2].map((reach) =>
      Thing.from("point", middle ? [line, middle] : [line], (at) => {
        const foot = middle ? footOnLine(at(middle), at(line)) : at(line).at;
        return { ...add(foot, scale(at(line).along, reach)), z: 0 };
      }),
    ),
  );
  return [...tips, ...crossings, ...ends];
}

class Construction {
  private readonly points: EntityOf<"free">[] = [];
  private readonly shapes: ShapeEntity[] = [];
  private readonly halves: [string, readonly string[]][] = [];
  private readonly drawn = new Set<string>();
  private readonly sides = new Set<string>();
  private readonly places = new Map<string, Vec2>();
  private readonly moving = new Map<string, Point>();
  private readonly reaches: Thing<"number">[] = [];
  private readonly place: (at: Vec2) => Vec2;
  private readonly size: number;
  private readonly named: readonly Point[];

  constructor(
    private readonly story: Story,
    private readonly unit: number,
    private readonly at: Lookup,
    told: readonly Point[],
    private readonly marks: readonly Point[],
    private readonly asked: Answers,
    /** Lines of which the statement speaks */
    private readonly spoken: readonly Side[],
  ) {
    const isAlone = told.length < 2 && raysOf(story).length === 0;
    const { place, size } = standUsually(story, [...(isAlone ? marks : []), ...told].map(at), at);
    [this.place, this.size] = [place, size];
    this.named = [...told, ...asked.points];
  }

  build(): Omit<Worded, "at"> | undefined {
    for (const point of this.named) this.put(point.name, point);
    if ([...this.places.values()].some(({ x, y }) => !Number.isFinite(x + y))) return undefined;
    for (const { corners } of this.story.shapes) this.polygon(corners.map(({ name }) => name));
    const circles: Circle[] = [];
    const rounds = this.story.things.filter((thing) => isKind(thing, "circle"));
    // Of two circles about one centre the facts call the smaller one "O0".
    for (const thing of rounds.toSorted((one, other) => this.at(other).radius - this.at(one).radius))
      if (!circles.some((known) => isSame(known, this.at(thing)))) {
        circles.push(this.at(thing));
        if (!this.half(thing)) this.circle(thing);
      }
    for (const thing of this.story.things) if (isKind(thing, "line")) this.line(thing);
    for (const [a, b] of [...this.story.segments, ...this.asked.lines]) this.join(a.name, b.name);
    for (const point of this.named) {
      // "D đối xứng với A qua M" hangs on A, "chân đường phân giác góc A" as well.
      const { how, parts = [] } = sourceOf(point).formula ?? {};
      const [from] = /^(?:mirror|bisector|outer bisector)$/.test(how ?? "") ? parts : [];
      const name = this.named.find((one) => from && sourceOf(one) === sourceOf(from))?.name;
      // A corner that is folded over MF takes its sides along.
      const crease = IS_FOLDED.test(this.story.said) ? pointsIn(parts[1]) : [];
      for (const end of crease) this.join(end.name, point.name);
      if (name && crease.length === 0) this.join(name, point.name);
      // "Phép quay tâm O góc 60° biến A thành B": both arms are drawn.
      const arms = how === "turned" ? parts : [];
      for (const end of [arms[0], point]) if (end && arms[1]) this.join(arms[1].name, end.name);
    }
    this.lengthen();
    // "X cách Y 50 m, Y cách Z 60 m": nothing else is there to see.
    if (this.shapes.length === 0)
      for (const { things } of this.story.conditions)
        if (things.length === 2 && things.every(isPoint)) this.join(things[0]!.name, things[1]!.name);
    return {
      dsl: { ...new Ties(this.story, this.named, this.points, this.shapes).build() },
      rights: this.listRights(),
      halves: this.halves,
      notes: this.listNotes(),
      drawn: {
        at: this.at,
        story: this.story,
        size: this.unit,
        points: this.moving,
        reaches: this.reaches,
        placeOf: (at) => ({ ...this.place(at), z: 0 }),
        scale: this.size,
      },
    };
  }

  /** In the middle between its arms, and farther out the narrower the angle is */
  private listNotes(): Note[] {
    const notes = this.story.numbered.map(({ vertex, arms, number }): Note => {
      const start = this.place(this.at(vertex));
      const [u, v] = arms.map((way) => unit(sub(this.place(add(this.at(vertex), this.at(way))), start)));
      const middle = unit(add(u!, v!));
      const room = BESIDE_ARM / Math.abs(cross(u!, middle));
      const reach = Math.max(NEAREST_NOTE, Math.min(FARTHEST_NOTE, room));
      return { vertex: vertex.name, off: scale(middle, reach), text: String(number) };
    });
    return notes.filter(
      ({ vertex, text }, i) => notes.findIndex((one) => one.vertex === vertex && one.text === text) === i,
    );
  }

  /** Where two lines meet that are told to be perpendicular. */
  private listRights(): (readonly string[])[] {
    const { rights, conditions } = this.story;
    const told: (readonly string[])[] = rights.map((corners) => corners.map(({ name }) => name));
    for (const { isSquare, things } of conditions) {
      const isIn = (point: Point, thing: Thing): boolean => {
        // "Góc xOy vuông" tells it of the ways of two rays.
        const [ray = thing] = thing.formula?.parts ?? [];
        const line = isKind(thing, "line") ? thing : ray;
        return isKind(line, "line")
          ? this.isOn(point, this.at(line))
          : !!thing.formula?.parts.includes(point);
      };
      const [one, other] = isSquare
        ? things.map((thing) => this.named.filter((point) => isIn(point, thing)))
        : [];
      const corner = one?.find((point) => other?.includes(point));
      // "c vuông góc với a tại M": nothing else may lie on a.
      const arms = [one, other].map(
        (held, i) => held?.find((point) => point !== corner)?.name ?? (things[i]?.name || undefined),
      );
      if (corner && arms[0] && arms[1]) told.push([arms[0], corner.name, arms[1]]);
      else if (!corner && isSquare && things.every((line) => pointsIn(line).length === 2))
        told.push(things.flatMap(pointsIn).map(({ name }) => name));
    }
    told.push(...conditions.flatMap(rightIn).map((corner) => corner.map(({ name }) => name)));
    told.push(...this.uprights().map((corner) => [...corner]));
    for (const foot of this.named) {
      const { how, parts: [from, line] = [] } = sourceOf(foot).formula ?? {};
      if (how !== "foot" || !from || !isKind(line, "line")) continue;
      const arm = this.named.find((point) => point !== foot && this.isOn(point, this.at(line)));
      if (arm) told.push([from.name, foot.name, arm.name]);
    }
    told.push(...this.listSquares());
    return told;
  }

  /** A tangent stands square to the radius, a perpendicular bisector to its segment. */
  private listSquares(): (readonly string[])[] {
    const { conditions, things } = this.story;
    const onLine = (line: Thing<"line">) => this.named.filter((point) => this.isOn(point, this.at(line)));
    const tangents = conditions.flatMap(({ touched, things }) => {
      const line = things.find((one) => isKind(one, "line"));
      if (!line || !isKind(touched, "circle")) return [];
      const { centre, radius } = this.at(touched);
      const isAway = (reach: number) => (point: Point) =>
        Math.abs(distance(this.at(point), centre) - reach) * this.size < NEAR;
      const held = onLine(line);
      const [middle, contact] = [this.named.find(isAway(0)), held.find(isAway(radius))];
      const arm = held.find((point) => point !== contact);
      return contact && middle && arm ? [[middle.name, contact.name, arm.name]] : [];
    });
    const halves = things.flatMap((line) => {
      const [from, to] =
        isKind(line, "line") && sourceOf(line).formula?.how === "halving"
          ? sourceOf(line).formula!.parts
          : [];
      const held = from && to && isKind(line, "line") ? onLine(line) : [];
      const foot = held.find(
        (point) =>
          distance(scale(add(this.at(from as Point), this.at(to as Point)), 0.5), this.at(point)) *
            this.size <
          NEAR,
      );
      const arm = held.find((point) => point !== foot);
      if (!isKind(line, "line") || !from?.name || !to?.name) return [];
      if (foot) return arm ? [[from.name, foot.name, arm.name]] : [];
      // "Đường trung trực của BC cắt AC tại D": nobody calls the middle of BC.
      const name = nameOfLine(this.story, line);
      if (this.shapes.some((shape) => shape.name === name)) return [[from.name, name]];
      return held.length > 1 ? [[from.name, to.name, held[0]!.name, held.at(-1)!.name]] : [];
    });
    return [...tangents, ...halves];
  }

  /** Where a wall or a pole meets the ground of a story */
  private uprights(): (readonly string[])[] {
    if (!this.story.isUpright) return [];
    const near = NEAR / this.size;
    const low = this.named.filter((point) => Math.abs(this.at(point).y) < near);
    return low.flatMap((foot) => {
      const isAbove = (one: Point) => Math.abs(this.at(one).x - this.at(foot).x) < near && !low.includes(one);
      const [top, other] = [this.named.find(isAbove), low.find((one) => one !== foot)];
      return top && other ? [[top.name, foot.name, other.name]] : [];
    });
  }

  private isOn(point: Point, line: Line): boolean {
    return Math.abs(cross(unit(line.along), sub(this.at(point), line.at))) * this.size < NEAR;
  }

  private put(name: string, point: Point): string {
    const { x, y } = this.place(this.at(point));
    this.moving.set(name, point);
    this.places.set(name, { x, y });
    this.points.push({ kind: "free", name, x, y });
    return name;
  }

  /** What no statement names is hidden. */
  private pointAt(point: Point, name = `aux${this.places.size}`): string {
    const place = this.place(this.at(point));
    const known = [...this.places].find(([, other]) => distance(place, other) < NEAR)?.[0];
    return known ?? this.put(this.places.has(name) ? `aux${this.places.size}` : name, point);
  }

  /** So far along a line as it is drawn */
  private endOf(line: Thing<"line">, share: number): Point {
    const reach = Thing.at("number", share);
    this.reaches.push(reach);
    return Thing.from("point", [line, reach], (at) => ({
      ...add(at(line).at, scale(unit(at(line).along), at(reach))),
      z: 0,
    }));
  }

  private polygon(vertices: string[]): void {
    if (vertices.includes("") || vertices.length < 3) return;
    for (const [i, one] of vertices.entries())
      for (const known of [this.drawn, this.sides]) known.add(segmentKey(one, vertices.at(i - 1)!));
    this.shapes.push({ kind: "polygon", name: `poly${this.shapes.length}`, vertices });
  }

  /** "nửa đường tròn đường kính AB" */
  private half(thing: Thing<"circle">): boolean {
    const arc = wholeOf(thing) === thing ? thing.arc : null;
    const [a, b] = arc?.ends ?? [];
    const [p1, p2] = [a?.name, b?.name];
    if (!arc || !a || !b || !p1 || !p2) return false;
    const name = `half${p1}${p2}`;
    this.shapes.push({ kind: "circleDiameter", name, p1, p2 });
    const top = this.place(this.at(middleOfArc(thing, arc)));
    const [from, to] = [this.place(this.at(a)), this.place(this.at(b))];
    this.halves.push([name, cross(sub(to, from), sub(top, from)) > 0 ? [p2, p1] : [p1, p2]]);
    return true;
  }

  private circle(thing: Thing<"circle">): void {
    const center = this.pointAt(this.story.centre(thing), "O");
    const isTaken = this.shapes.some((shape) => shape.name === `${center}_c`);
    this.shapes.push({
      kind: "circleCR",
      name: `${isTaken ? innerCircleOf(center) : center}_c`,
      center,
      radius: this.at(thing).radius * this.size,
    });
  }

  private join(p1: string, p2: string): void {
    const key = segmentKey(p1, p2);
    // "góc AOB", where AC runs through O
    if (this.isCovered(p1, p2)) return;
    if (!p1 || !p2 || p1 === p2 || this.drawn.has(key)) return;
    this.drawn.add(key);
    this.shapes.push({ kind: "segment", name: `${p1}${p2}`, p1, p2 });
  }

  /** Among lines alone "đường thẳng AB" goes on beyond A and B, and so do the arms of angles beyond their points: "Vẽ hai tia OB và OC". */
  private lengthen(): void {
    const segments = this.shapes.filter((shape) => shape.kind === "segment");
    const isAlone = this.shapes.every(({ kind }) => kind === "segment" || kind === "line" || kind === "ray");
    const placeOf = (name: string) => this.places.get(name)!;
    const isAlong = (name: string, [a, b]: readonly [string, string]) => {
      const [way, arm] = [sub(placeOf(b), placeOf(a)), sub(placeOf(name), placeOf(a))];
      return Math.abs(cross(unit(way), arm)) < NEAR;
    };
    const isRow = segments.every(({ p1, p2 }) => {
      const [first] = segments;
      return [p1, p2].every((end) => isAlong(end, [first!.p1, first!.p2]));
    });
    if (!isAlone) return;
    const put = (kind: "line" | "ray", from: string, to: string): void => {
      const isPart = (shape: ShapeEntity) =>
        shape.kind === "segment" && [shape.p1, shape.p2].every((end) => isAlong(end, [from, to]));
      for (const part of this.shapes.filter(isPart)) this.shapes.splice(this.shapes.indexOf(part), 1);
      const name = `${from}${to}`;
      this.shapes.push(
        kind === "line" ? { kind, name, p1: from, p2: to } : { kind, name, origin: from, through: to },
      );
    };
    const lead = (kind: "line" | "ray", line: Thing): void => {
      const [a, b] = pointsIn(sourceOf(line)).map(({ name }) => name);
      if (a && b && this.places.has(a) && this.places.has(b)) put(kind, a, b);
    };
    const [rayed, endless] = [true, false].map((isRay) =>
      [...this.story.endless].filter(({ reach }) => (reach === "ray") === isRay),
    );
    for (const line of rayed!) lead("ray", line);
    if (isRow) return;
    // "Đường thẳng BM cắt tia Ox tại D" leads from B to D, and so it is with d.
    const hasLetters = raysOf(this.story).length + linesOf(this.story, LINE_NAME).length > 0;
    for (const line of hasLetters ? [] : endless!) lead("line", line);
    const rays = this.story.things.filter((thing) => thing.reach === "ray" && !RAY_NAME.test(thing.name));
    for (const corner of new Set(rays.map((ray) => pointsIn(sourceOf(ray))[0]?.name))) {
      if (!corner || !this.places.has(corner)) continue;
      const left = this.shapes.filter((shape) => shape.kind === "segment");
      const arms = left.filter(({ p1, p2 }) => isAlong(corner, [p1, p2]));
      const others = this.shapes.filter(
        (shape) => shape.kind === "line" && isAlong(corner, [shape.p1, shape.p2]),
      );
      const isArm = (ends: Side) => {
        const [a, b] = ends.map(({ name }) => name);
        return a === corner || b === corner || isAlong(corner, [a!, b!]);
      };
      // What ends on another line is no arm.
      const isFan = arms.length === left.length && this.spoken.every(isArm);
      if (!isFan || arms.length + others.length < 2) continue;
      for (const { p1, p2 } of arms)
        if (this.isToldToEnd(p1, p2)) continue;
        else if (p1 === corner || p2 === corner) put("ray", corner, p1 === corner ? p2 : p1);
        else put("line", p1, p2);
    }
  }

  /** "đoạn thẳng AB" */
  private isToldToEnd = (...names: readonly [string, string]): boolean =>
    this.story.things.some(
      (thing) =>
        thing.reach === "segment" && names.every((end) => pointsIn(thing).some(({ name }) => name === end)),
    );

  private isCovered(p1: string, p2: string): boolean {
    const places = [p1, p2].map((name) => this.places.get(name));
    return this.shapes.some((shape) => {
      if (shape.kind !== "segment") return false;
      const [from, to] = [shape.p1, shape.p2].map((name) => this.places.get(name)!);
      const isWithin = (place?: Vec2) =>
        place && distance(from!, place) + distance(place, to!) < distance(from!, to!) + NEAR * NEAR;
      return places.every(isWithin);
    });
  }

  /** "d" goes on for ever, "Ox" one way, what has no name ends at the last of its points. */
  private line(thing: Thing<"line">): void {
    const source = sourceOf(thing);
    const { formula } = source;
    const isRay = RAY_NAME.test(thing.name);
    const isLetter = isRay || /^[a-zΔ]\d?'?/u.test(thing.name);
    // "Tia đối của tia HM cắt (O) tại C": that line is none of two names.
    if (formula?.how === "through" && !isLetter && formula.parts.every(({ name }) => name)) {
      this.prolong(thing);
      return;
    }
    // Of xy its rays Ox and Oy are drawn.
    if (!isRay && thing.formula?.how === "same" && thing.formula.parts[0]?.reach === "ray") return;
    if (!thing.name && this.named.length > 0 && this.isNamedElsewhere(thing)) return;
    const line: Line = this.at(thing);
    const [from, way] = [line.at, unit(line.along)];
    // "WX là đường trung trực của YZ" ends in W and X.
    const called = formula?.how === "halving" && !isLetter ? this.sideAcross(line) : undefined;
    if (called) {
      this.join(called[0].name, called[1].name);
      return;
    }
    const told = [...this.named, ...this.marks].filter(
      (point) => this.isOn(point, line) && this.isToldOn(point, thing),
    );
    // "Tia OE là tia đối của tia phân giác" begins in O.
    if (thing.reach === "ray" && told.length === 1)
      told.push(
        ...this.named.filter((one) => one !== told[0] && distance(this.at(one), from) * this.size < NEAR),
      );
    // "Vẽ đường thẳng Simson của P" runs through feet that have no names.
    const nameless =
      formula?.how === "through" && told.length < 2 ? pointsIn(source).filter(({ name }) => !name) : [];
    const shareOf = (at: Vec2) => dot(way, sub(at, from));
    const held = [...told, ...nameless]
      .map((point) => ({ name: point.name, share: shareOf(this.at(point)) }))
      .sort((one, other) => one.share - other.share);
    // "Đường trung trực của BC cắt AC tại D, cắt AB tại E" begins in the middle of BC.
    const middle = formula?.how === "halving" ? shareOf(from) : undefined;
    const [first, last] = [held[0], held.at(-1)];
    const isMiddleHeld =
      middle === undefined || (first && last && first.share < middle && middle < last.share);
    if (!isLetter && first?.name && last?.name && first !== last && isMiddleHeld) {
      this.join(first.name, last.name);
      return;
    }
    // "Góc tạo bởi đáy lớn và cạnh bên" speaks of sides that are drawn.
    const isSide = ({ corners }: Story["shapes"][number]) =>
      corners.some((corner, i) => this.isOn(corner, line) && this.isOn(corners.at(i - 1)!, line));
    if (!thing.name && this.story.shapes.some(isSide)) return;
    const reach = BEYOND / this.size;
    const end = (share: number) => this.endOf(thing, share);
    if (isRay) {
      const through = thing.name.slice(1);
      const far = Math.max((last?.share ?? 0) + reach, RAY / this.size);
      const isTaken = this.places.has(through);
      const name = isTaken ? this.pointAt(end(far)) : this.put(through, end(far));
      this.shapes.push({ kind: "ray", name: thing.name, origin: thing.name.charAt(0), through: name });
      return;
    }
    // "Vẽ một tiếp tuyến chung của hai đường tròn" holds no point: it runs along the whole figure.
    const centres = this.story.things.flatMap((one) => (isKind(one, "circle") ? this.at(one).centre : []));
    const along = isLetter || first ? [] : [...this.named.map(this.at), ...centres].map(shareOf);
    if (middle !== undefined) along.push(middle);
    const [start, stop] = [Math.min(first?.share ?? 0, ...along), Math.max(last?.share ?? 0, ...along)];
    // Of "bờ bên kia" nobody has told where it is.
    if (!Number.isFinite(start + stop)) return;
    const ends = [start - reach, stop + reach].map((share) => this.pointAt(end(share)));
    this.shapes.push({
      kind: "line",
      name: nameOfLine(this.story, thing),
      p1: ends[0]!,
      p2: ends[1]!,
    });
  }

  /** Two points by which a perpendicular bisector is told, with its foot between them */
  private sideAcross({ at: foot, along }: Line): Side | undefined {
    const shareOf = (end: Point) => dot(unit(along), sub(this.at(end), foot)) * this.size;
    const sides = this.story.things.flatMap((one): readonly Side[] => {
      const [a, b] = one.formula?.how === "through" ? pointsIn(one) : [];
      return a?.name && b?.name ? [[a, b]] : [];
    });
    return sides.find(
      (ends) =>
        ends.every((end) => this.isOn(end, { at: foot, along })) &&
        shareOf(ends[0]) * shareOf(ends[1]) < NEAR,
    );
  }

  /**
   * "Tiếp tuyến tại R cắt tia OS tại K": OS goes on to K, unless it is the side of a figure.
   * "Vẽ đường cao AH, AH cắt (O) tại D": what is drawn already goes on from its end.
   */
  private prolong(thing: Thing<"line">): void {
    const ends = pointsIn(sourceOf(thing));
    const [from, to] = ends.map(this.at);
    const key = segmentKey(ends[0]?.name ?? "", ends[1]?.name ?? "");
    if (!from || !to || this.sides.has(key)) return;
    const shareOf = (point: Point) => dot(sub(this.at(point), from), sub(to, from));
    const held = this.named.filter((point) => !ends.includes(point) && this.isToldOn(point, thing));
    const row = [...ends, ...held].toSorted((one, other) => shareOf(one) - shareOf(other));
    const [first, last] = [row[0]!, row.at(-1)!];
    if (!this.drawn.has(key)) {
      if (held.includes(first) || held.includes(last)) this.join(first.name, last.name);
      return;
    }
    if (held.includes(first)) this.join(first.name, ends[0]!.name);
    if (held.includes(last)) this.join(ends[1]!.name, last.name);
  }

  /** "tia Ox" is no other line than Ox. */
  private isNamedElsewhere = (line: Thing<"line">): boolean =>
    this.story.things.some(
      (other) => other !== line && other.name !== "" && sourceOf(other) === sourceOf(line),
    );

  private isToldOn(point: Point, line: Thing<"line">): boolean {
    const source = sourceOf(line);
    return (
      source.formula?.parts.some((part) => sourceOf(part) === sourceOf(point)) ||
      sourceOf(point).formula?.parts.some((part) => sourceOf(part) === source) ||
      this.story.conditions.some(
        ({ things }) =>
          things.some((one) => sourceOf(one) === sourceOf(point)) &&
          things.some((other) => sourceOf(other) === source),
      )
    );
  }
}

/** The angle that a condition on three points makes right, however long its arms are: "tam giác MNP vuông tại N", "góc A = 90°". */
function rightIn({ things, misses }: Story["conditions"][number]): readonly (readonly Point[])[] {
  const corners = [...openParts(things)].filter(isPoint);
  if (corners.length !== 3 || things.some((one) => isKind(one, "circle"))) return [];
  return corners
    .map((corner) => {
      const [p, q] = corners.filter((one) => one !== corner);
      return [p!, corner, q!] as const;
    })
    .filter(([p, corner, q]) =>
      [1, 2].every((arm) => {
        const places = [
          [corner, vec3(0, 0, 0)],
          [p, vec3(arm, 0, 0)],
          [q, vec3(0, 1.5, 0)],
        ] as const;
        return misses(lookupIn(new Map(places))).every((miss) => Math.abs(miss) < NEAR);
      }),
    );
}

const IS_FOLDED = /(?<!\p{L})gấp(?= (?:giấy|tờ|tấm|hình|theo|sao|lại|đôi tờ))/iu;
const isSame = (one: Circle, other: Circle): boolean =>
  distance(one.centre, other.centre) < NEAR * one.radius &&
  Math.abs(one.radius - other.radius) < NEAR * one.radius;
