/** Draws the spheres, circles, planes and lines of a story that has been solved. */
import { add, cross, distance, dot, length, scale, sub, type Vec3 } from "../../common/vec3";
import { endsOf } from "../grammar/round-bodies";
import { along, ORIGIN, unit } from "../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeCircleIntent,
  makeConeIntent,
  makeConnect3dIntent,
  makeCrossSectionIntent,
  makeCylinderIntent,
  makeLineIntent,
  makePlaneIntent,
  makePolygonIntent,
  makeSphereIntent,
  type PointConstraint3d,
} from "../space_model/intents3d";
import { middleOfArc, wholeOf } from "../story/arcs";
import { type Sort, sortOf } from "../story/bodies";
import { commonOf, crossing } from "../story/formulas";
import { footOnPlane, gapBetween, heightOver, on, placeOf, rimOf } from "../story/relations";
import type { Story } from "../story/story";
import {
  AXES,
  areOne,
  type Body,
  type Circle,
  isKind,
  isPoint,
  type Line,
  type Lookup,
  type Plane,
  type Point,
  pointsIn,
  type Sphere,
  sourceOf,
  type Thing,
} from "../story/things";
import { FREE_LINE } from "./free-places";
import { levelsOf, trianglesIn } from "./round-cuts";
import { ovalsIn, wallsIn } from "./tube-cuts";

/** Where the solved places go in the figure. */
export interface Stand {
  place(at: Vec3): Vec3;
  turn(way: Vec3): Vec3;
  /** Of a length. */
  readonly size: number;
}

const GREEK = new Map([..."αβγδφθ"].map((letter, i) => [letter, "abgdft"[i]!]));
/** "α", "A'" as part of the name of a step */
const plainName = (name: string): string =>
  name.replace(/['′"]/g, "p").replace(/[^A-Za-z\d]/gu, (sign) => GREEK.get(sign) ?? "x");
/** Its letter is written from the name of its step. */
const nameOfLine = (letter: string): string => letter.replace("Δ", "Delta");

/** No farther apart, two places are one. */
const NEAR = 1e-4;
const POINTS = 40;
/** The last letters are those of planes that the statement doesn't name. */
const PLANE_LETTER = /^[A-Zα-φ]['\d]?$/u;
const FACE = /^(?:[A-Z]['\d]?){3,}$/u;
const TANGENTS = /(?:các|những|mọi|hai|vô số) (?:đường thẳng )?tiếp (?:tuyến|xúc)/iu;
const ALL_TANGENTS = /(?:các|những|mọi|vô số) (?:đường thẳng )?tiếp tuyến/iu;
const CUTS = /thiết diện|(?<!\p{L})(?:cắt|chia)(?!\p{L})/iu;
/** How far a line goes on beyond its points, and how far it reaches at least to both sides; the edge of two planes reaches out of them. */
const BEYOND = 0.7;
const [LONG, EDGE] = [1.8, 2.5];
/** How far from the edge that it has with another the middle of a plane is. */
const TO_EDGE = 1.5;

/** Of a radius: smaller circles look like points. */
const CLEAR = 0.05;
/** Whether a plane cuts a ball, or a round solid across its axis and between its bases */
function isCut(round: Thing, circle: Thing<"circle">, at: Lookup): boolean {
  const { centre, normal, radius } = at(circle);
  if (isKind(round, "sphere")) return radius > CLEAR * at(round).radius;
  if (!isKind(round, "body")) return false;
  const { low, high } = at(round);
  const [axis, way] = [sub(high, low), sub(centre, low)];
  const share = dot(way, axis) / dot(axis, axis);
  return length(cross(unit(axis), normal)) < NEAR && share > CLEAR && share < 1 - CLEAR;
}

export class NamedThings {
  private readonly steps: Intent3d[] = [];
  private hidden = 0;
  /** Of lines. */
  private readonly ends: Vec3[] = [];

  constructor(
    private readonly places: ReadonlyMap<string, Vec3>,
    private readonly stand: Stand,
    /** By their corners. */
    private readonly solids: readonly (readonly string[])[],
    /** "Trong (P) cho tam giác ABC, điểm S ngoài (P)": the plane is told, and its solid isn't. */
    private readonly areOnPlanes: boolean,
  ) {}

  /** All but the named points, which stand already; null where a cone would not stand upright. */
  draw(story: Story, points: readonly Point[], at: Lookup, isRound: boolean): readonly Intent3d[] | null {
    const { things, conditions } = story;
    for (const body of things) if (isKind(body, "body") && !this.body(sortOf(body), at(body))) return null;
    const levels = new Map(
      things.flatMap((plane) => {
        const circles = isKind(plane, "plane") ? levelsOf(story, plane, at) : [];
        return circles.length > 0 ? [[plane, circles] as const] : [];
      }),
    );
    this.isTurned = story.floor !== undefined;
    this.drawRound(isRound ? [...things, ...this.cutsIn(things, at)] : [], [...levels.values()].flat(), at);
    const faces = [...trianglesIn(story, points, at), ...wallsIn(story, points, at)];
    for (const vertices of faces)
      this.steps.push(makePolygonIntent({ vertices: vertices.map(({ name }) => name) }));
    const ovals = new Map(
      things.flatMap((plane) =>
        isKind(plane, "plane") ? [[plane, ovalsIn(story, plane, at)] as const] : [],
      ),
    );
    for (const rim of [...ovals.values()].flat())
      this.steps.push(makePolygonIntent({ vertices: rim.map((place) => this.hide(place)) }));
    // A round solid shows where it is cut, and nothing more of the plane.
    const isSeen = (plane: Thing<"plane">) =>
      levels.has(plane) ||
      (ovals.get(plane) ?? []).length > 0 ||
      faces.some((corners) => corners.every((corner) => Math.abs(heightOver(at(plane), at(corner))) < NEAR));
    // "Mặt phẳng qua A và song song với BD cắt SB tại M" cuts the solid without a name.
    const isLettered = (plane: Thing) =>
      things.some((one) => one !== plane && one.name && sourceOf(one) === sourceOf(plane));
    const isHeld = (plane: Thing) => conditions.some(({ holder }) => holder === plane);
    // "Mặt phẳng (M, BC) cắt tứ diện": no face of it
    const isSpanned = ({ formula }: Thing) =>
      formula !== null &&
      ((formula.how === undefined && CUTS.test(story.said)) ||
        (formula.how === "middle" && CUTS.test(story.given)));
    // "Nước trong bể sâu 1,2 m": level, and so high
    const isFixed = (plane: Thing) =>
      plane.isOpen && conditions.filter((told) => told.things.includes(plane)).length > 1;
    const cuts = (plane: Thing) =>
      this.solids.length > 0 &&
      !plane.name &&
      !isLettered(plane) &&
      (isHeld(plane) || isSpanned(plane) || isFixed(plane));
    const planes = things.filter(
      (thing): thing is Thing<"plane"> =>
        isKind(thing, "plane") && (PLANE_LETTER.test(thing.name) || cuts(thing)) && !isSeen(thing),
    );
    // "Qua M vẽ đường thẳng cắt cả a và b": a line through two points is drawn by them.
    const isLed = (line: Thing) =>
      line.isOpen &&
      !line.name &&
      conditions.filter(({ things: [point], holder }) => holder === line && isPoint(point) && point.name)
        .length === 1;
    const lines = things.filter(
      (thing): thing is Thing<"line"> =>
        isKind(thing, "line") && (FREE_LINE.test(thing.name) || isLed(thing)),
    );
    const isSame = (one: Thing<"line">, other: Thing<"line">) =>
      length(cross(at(one).along, at(other).along)) < NEAR && gapBetween(one, other, at) < NEAR;
    const isTwin = (line: Thing<"line">) => !line.name && lines.some((one) => one.name && isSame(line, one));
    for (const line of lines.filter((one) => !isTwin(one))) {
      const touched = line.name
        ? undefined
        : conditions.find((one) => one.touched && one.things.includes(line))?.touched;
      const start = conditions.find(
        ({ things: [point], holder }) => holder === line && isPoint(point) && point.name,
      )?.things[0];
      // "… tạo thành mặt nón đỉnh S": that cone shows them.
      if (isPoint(start) && story.bodies.some((body) => areOne(endsOf(story, body)[1], start))) continue;
      if (isKind(touched, "sphere") && isPoint(start)) {
        this.tangents(start, at(touched), TANGENTS.test(story.said));
        // "Từ A kẻ các tiếp tuyến với mặt cầu": where all of them touch it
        const { centre, radius } = at(touched);
        const way = sub(at(start), centre);
        const share = (radius / length(way)) ** 2;
        if (ALL_TANGENTS.test(story.said) && !things.some((one) => isKind(one, "circle")))
          this.circle({
            centre: along(centre, way, share),
            radius: radius * Math.sqrt(1 - share),
            normal: unit(way),
          });
        continue;
      }
      const holders = planes.filter((plane) =>
        on(line, plane)!
          .misses(at)
          .every((miss) => Math.abs(miss) < NEAR),
      );
      const met = lines.filter((other) => !line.name && other !== line && gapBetween(line, other, at) < NEAR);
      // "d qua A và vuông góc với (SBC)" reaches that face.
      const faces = conditions.flatMap(({ isSquare, things: both }) =>
        isSquare && both.some((one) => isKind(one, "line") && isSame(one, line))
          ? both.filter((one) => isKind(one, "plane"))
          : [],
      );
      const places = [...met, ...faces].map((other) => this.stand.place(at(crossing(line, other))));
      this.drawn.set(sourceOf(line), this.line(line, at(line), holders.length > 1, places));
    }
    for (const plane of planes) {
      const name = this.plane(plane.name, at(plane));
      if (name) this.drawn.set(sourceOf(plane), name);
    }
    return this.steps;
  }

  /** The planes, and the ends of the lines. */
  private readonly drawn = new Map<Thing, string | readonly [string, string]>();

  /** A foot is built as one, and gets the mark of its right angle. */
  footOf(point: Point, story: Story, at: Lookup): PointConstraint3d | undefined {
    const { how, parts: [from, on] = [] } = sourceOf(point).formula ?? {};
    // "d vuông góc với (P) tại O"
    const holders = story.holdersOf(point);
    const upright = story.conditions.find(
      ({ isSquare, things }) => isSquare && things.every((one) => holders.some((holder) => holder === one)),
    );
    const pair = (upright?.things ?? []).map((one) => this.drawn.get(sourceOf(one)));
    const plane = pair.find((one) => typeof one === "string");
    const line = pair.find((one) => typeof one === "object");
    if (plane && line) return { kind: "perpFootPlane", from: line[1], plane };
    if (how !== "foot" || !from?.name || !on) return undefined;
    const ends = on.formula?.how === "through" ? on.formula.parts.map(({ name }) => name) : [];
    const target = this.drawn.get(sourceOf(on)) ?? ends;
    // Within a polygon such a mark would lean on nothing that is drawn.
    const isWithin = story.shapes.some(
      ({ corners }) =>
        isKind(on, "plane") &&
        !corners.includes(point) &&
        corners.every((corner) => Math.abs(heightOver(at(on), at(corner))) < NEAR),
    );
    if (isWithin) return undefined;
    if (typeof target === "string") return { kind: "perpFootPlane", from: from.name, plane: target };
    const [a, b] = target;
    return a && b && isKind(on, "line") ? { kind: "perpFootLine", from: from.name, a, b } : undefined;
  }

  /** "Từ A kẻ các tiếp tuyến với mặt cầu": as far as they touch it, at its edge as it is seen */
  private tangents(start: Point, { centre, radius }: Sphere, areSeveral: boolean): void {
    const [from, middle, reach] = [
      this.places.get(start.name)!,
      this.stand.place(centre),
      radius * this.stand.size,
    ];
    const [way, gap] = [unit(sub(middle, from)), distance(from, middle)];
    const aside = Math.abs(way.x) > Math.abs(way.z) ? AXES.z : AXES.x;
    const across = unit(sub(aside, scale(way, dot(aside, way))));
    const ring = along(middle, way, -(reach ** 2) / gap);
    const width = reach * Math.sqrt(Math.max(0, 1 - (reach / gap) ** 2));
    // Seen from wherever, an upright cone shows where they touch.
    const isUpright = areSeveral && Math.abs(way.z) > 1 - NEAR;
    if (isUpright)
      this.steps.push(makeConeIntent({ baseCenter: this.hidePlaced(ring), apex: start.name, radius: width }));
    for (const side of isUpright ? [] : areSeveral ? [1, -1] : [1])
      this.steps.push(makeConnect3dIntent(start.name, this.hidePlaced(along(ring, across, side * width))));
  }

  /** Circles of a plane figure that has turned are lines, no cuts. */
  private isTurned = false;

  /** Where planes with a name cut balls: "(P) vuông góc với AB tại H", "(ABC) cách O một khoảng 1" */
  private cutsIn(things: Story["things"], at: Lookup): Thing[] {
    const balls = things.filter((one) => isKind(one, "sphere"));
    // Around a solid the ball is what counts.
    const isSeen = ({ name }: Thing) =>
      this.solids.length === 0 && (PLANE_LETTER.test(name) || FACE.test(name));
    return things.filter(isSeen).flatMap((plane) =>
      balls.flatMap((ball) => {
        const circle = isKind(plane, "plane") && commonOf(ball, plane);
        return circle && isCut(ball, circle as Thing<"circle">, at) ? [circle] : [];
      }),
    );
  }

  private drawRound(things: Story["things"], levels: readonly Circle[], at: Lookup): void {
    const { size } = this.stand;
    const drawn: (Sphere | Circle)[] = [...this.rims];
    // A great circle is as wide as its ball, and two of them may lie across each other.
    const isSame = (one: Sphere | Circle, other: Sphere | Circle) =>
      distance(one.centre, other.centre) * size < NEAR &&
      Math.abs(one.radius - other.radius) * size < NEAR &&
      ("normal" in one && "normal" in other
        ? length(cross(one.normal, other.normal)) < NEAR
        : !("normal" in one || "normal" in other));
    const isNew = (round: Sphere | Circle) => {
      const isKnown = drawn.some((one) => isSame(one, round));
      drawn.push(round);
      return !isKnown;
    };
    for (const sphere of things) {
      if (!isKind(sphere, "sphere") || !isNew(at(sphere))) continue;
      const { centre, radius } = at(sphere);
      const center = this.pointAt(centre);
      // "Nửa đường tròn đường kính AB quay quanh AB": A stays on it wherever it is moved.
      const { how, parts = [] } = sphere.formula?.parts[1]?.formula ?? {};
      const swept = how === "swept" ? parts[1]!.name : "";
      const surfacePoint = swept || this.hide(along(centre, AXES.x, radius));
      this.steps.push(makeSphereIntent({ center, surfacePoint }));
    }
    const circles = things.filter((circle) => isKind(circle, "circle"));
    for (const circle of circles)
      if (isNew(at(circle)) && !this.halfCircle(circle, at)) this.circle(at(circle));
    for (const level of levels) if (isNew(level)) this.circle(level);
  }

  /** "nửa đường tròn đường kính AB" */
  private halfCircle(circle: Thing<"circle">, at: Lookup): boolean {
    const { arc } = circle;
    const [end] = arc && wholeOf(circle) === circle ? arc.ends : [];
    if (!arc || !end) return false;
    const { centre } = at(circle);
    const [along, up] = [end, middleOfArc(circle, arc)].map((place) => sub(at(place), centre)) as [
      Vec3,
      Vec3,
    ];
    this.curve(
      Array.from({ length: POINTS / 2 + 1 }, (_, i) => {
        const turn = (2 * Math.PI * i) / POINTS;
        return add(centre, add(scale(along, Math.cos(turn)), scale(up, Math.sin(turn))));
      }),
    );
    return true;
  }

  private curve(places: readonly Vec3[]): void {
    const points = places.map((place) => this.pointAt(place));
    for (const [i, point] of points.slice(1).entries())
      this.steps.push(makeConnect3dIntent(points[i]!, point));
  }

  /** Their circles belong to them. */
  private readonly rims: Circle[] = [];

  private body(sort: Sort, { low, high, radius, top }: Body): boolean {
    const { size, turn } = this.stand;
    const axis = turn(sub(high, low));
    if (Math.hypot(axis.x, axis.y) > NEAR * length(axis)) return false;
    const normal = unit(sub(high, low));
    this.rims.push({ centre: low, radius, normal }, { centre: high, radius: top, normal });
    const [center, other] = [this.pointAt(low), this.pointAt(high)];
    if (sort === "dome")
      this.steps.push(
        makeSphereIntent({ center, surfacePoint: other, half: axis.z > 0 ? "upper" : "lower" }),
      );
    else if (sort === "cone")
      this.steps.push(makeConeIntent({ baseCenter: center, apex: other, radius: radius * size }));
    else
      this.steps.push(
        makeCylinderIntent({
          baseCenter: center,
          topCenter: other,
          radius: radius * size,
          ...(sort === "frustum" && { topRadius: top * size }),
        }),
      );
    return true;
  }

  private hide(at: Vec3): string {
    return this.hidePlaced(this.stand.place(at));
  }

  /** `place` is one of the figure. */
  private hidePlaced(place: Vec3): string {
    this.hidden += 1;
    const name = `auxWord${this.hidden}`;
    this.steps.push(makeAddPoint3dIntent(name, { kind: "free", ...place }, false));
    return name;
  }

  private pointAt(at: Vec3): string {
    const place = this.stand.place(at);
    return [...this.places].find(([, other]) => distance(place, other) < NEAR)?.[0] ?? this.hide(at);
  }

  /** Only a level circle has a step of its own. */
  private circle(circle: Circle): void {
    const isLevel = Math.abs(this.stand.turn(circle.normal).z) > 1 - NEAR;
    const rim = isLevel || !this.isTurned ? [] : rimOf(circle, POINTS);
    this.curve([...rim, ...rim.slice(0, 1)]);
    if (rim.length > 0) return;
    this.steps.push(
      isLevel
        ? makeCircleIntent({ center: this.pointAt(circle.centre), radius: circle.radius * this.stand.size })
        : makePolygonIntent({ vertices: rimOf(circle, POINTS).map((at) => this.hide(at)) }),
    );
  }

  /** It reaches all named points on it, and the places where it is `met`. */
  private line(
    { name }: Thing<"line">,
    line: Line,
    isEdge: boolean,
    met: readonly Vec3[],
  ): readonly [string, string] {
    const { place, turn } = this.stand;
    const [from, way] = [place(line.at), turn(line.along)];
    const shareOf = (at: Vec3) => dot(sub(at, from), way);
    const start = this.places.get(name.slice(0, -1).replace(/[a-z]$/, ""));
    const all = [...this.places.values(), ...met, ...this.rims.map(({ centre }) => place(centre))];
    const held = all.filter((at) => distance(at, along(from, way, shareOf(at))) < NEAR).map(shareOf);
    const middle = held.length > 0 ? (Math.min(...held) + Math.max(...held)) / 2 : shareOf(ORIGIN);
    const half = isEdge ? EDGE : this.solids.length > 0 && held.length > 0 ? 0 : LONG;
    const shares = [
      Math.min(middle - half, ...held.map((share) => share - BEYOND)),
      Math.max(middle + half, ...held.map((share) => share + BEYOND)),
    ];
    if (start) {
      const [own, sum] = [shareOf(start), held.reduce((total, share) => total + share - shareOf(start), 0)];
      shares[sum < 0 ? 1 : 0] = own;
      if (sum < 0) shares.reverse();
    }
    const ends = shares.map((share) => along(from, way, share));
    this.ends.push(...ends);
    const [p1, p2] = ends.map((end) => this.hidePlaced(end));
    this.steps.push(makeLineIntent({ name: nameOfLine(start ? name.slice(1) : name), p1: p1!, p2: p2! }));
    return [p1!, p2!];
  }

  private readonly cutting: Plane[] = [];
  /** By three named points where it has them: then the section follows them. */
  cut(plane: Thing<"plane">, at: Lookup): void {
    const [p1, p2, p3] = pointsIn(sourceOf(plane)).map(({ name }) => name);
    const isDrawn = this.cutting.some(
      (one) =>
        length(cross(one.normal, at(plane).normal)) < NEAR &&
        Math.abs(heightOver(one, placeOf(plane, at))) < NEAR,
    );
    if (isDrawn) return;
    if (!p1 || !p2 || !p3) this.plane("", at(plane));
    else {
      const drawn = makePlaneIntent(`mp_${p1}${p2}${p3}`, { kind: "threePoints", p1, p2, p3 }, false);
      this.steps.push(drawn, makeCrossSectionIntent({ plane: drawn.name }));
    }
  }

  /** A solid shows where it is cut, and nothing of a plane that holds one of its faces: that has no name. */
  private plane(symbol: string, plane: Plane): string | undefined {
    this.cutting.push(plane);
    const { place, turn } = this.stand;
    const normal = turn(plane.normal);
    const level = dot(normal, place(footOnPlane({ x: 0, y: 0, z: 0 }, plane)));
    const up = Math.abs(normal.z) > 1 - NEAR ? AXES.y : unit(sub(AXES.z, scale(normal, normal.z)));
    const right = cross(up, normal);
    const foot = footOnPlane(ORIGIN, { normal, offset: level });
    // A steep one rises from the ground.
    const middle = up.z > 0.4 ? along(foot, up, TO_EDGE - foot.z / up.z) : foot;
    const sides = this.solids.flat().map((corner) => dot(normal, this.places.get(corner)!) - level);
    const isBeside = Math.min(...sides) >= -NEAR || Math.max(...sides) <= NEAR;
    const isUnder = isBeside && this.areOnPlanes && symbol !== "";
    // What stands on it leaves room for its letter.
    const reach = isUnder ? 1.4 : 1;
    const [a, b, c] = [
      along(along(middle, right, -reach), up, -0.8 * reach),
      along(along(middle, right, reach), up, -0.8 * reach),
      along(middle, up, 1.6 * reach),
    ].map((at) => this.hidePlaced(at));
    const spec = { kind: "threePoints", p1: a!, p2: b!, p3: c! } as const;
    const name = symbol ? plainName(symbol) : `Z${this.cutting.length}`;
    const drawn = { ...makePlaneIntent(`mp_${name}`, spec), symbol: symbol || "Z" };
    if (this.solids.length === 0 || isUnder) {
      this.steps.push(drawn);
      return drawn.name;
    }
    if (isBeside) return undefined;
    this.steps.push({ ...drawn, visible: false }, makeCrossSectionIntent({ plane: drawn.name }));
    return drawn.name;
  }
}
