/** Draws the spheres, circles, planes and lines of a story that has been solved. */
import { distance, dot, length, sub, type Vec3 } from "../../../common/vec3";
import { planeThrough } from "../../round_rules/sphere-figure";
import { along, centroid3D, perpendicularBasis } from "../../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeCircleIntent,
  makeConeIntent,
  makeCrossSectionIntent,
  makeCylinderIntent,
  makeLineIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "../../space_model/intents3d";
import { nameOfLine } from "../../space_rules/lines-and-planes";
import { type Sort, sortOf } from "../things/bodies";
import { footOnPlane, rimOf } from "../things/relations";
import type { Story } from "../things/story";
import { AXES, type Body, type Circle, isKind, type Line, type Lookup, type Sphere } from "../things/things";

/** Where the solved places go in the figure. */
export interface Stand {
  /**
   * From the coordinates of the solved story to those of the figure.
   */
  place(at: Vec3): Vec3;
  /**
   * Must keep a unit vector at length 1: `line` and `plane` project on the result, and `circle`
   * compares its z with 1.
   */
  turn(way: Vec3): Vec3;
  /** Of a length. */
  readonly size: number;
}

/** No farther apart, two places are one. */
const NEAR = 1e-4;
/**
 * Corners asked for when a tilted circle is drawn as a polygon; each becomes a hidden point with a
 * step of its own.
 */
const POINTS = 40;
/** Half the width of a plane around what lies in it. */
const MARGIN = 1.4;
/** The last letters are those of planes that the statement doesn't name. */
const PLANE_LETTER = /^[A-Zα-φ]['\d]?$/u;
/**
 * A small Latin letter or Δ, with at most one prime or digit: "d", "d'" and "Δ1" pass, "AB"
 * doesn't.
 */
const LINE_LETTER = /^[a-zΔ]['\d]?$/u;
/** How far a line goes on beyond its points. */
const BEYOND = 0.7;

/**
 * Gathers the drawing steps of one story. The order inside `draw` matters: bodies leave their rims
 * for `drawRound`, and lines leave their ends for `plane`. Steps and the count of hidden points
 * are never reset, so take a new instance for each story.
 */
export class NamedThings {
  private readonly steps: Intent3d[] = [];
  private hidden = 0;
  /** Of lines. */
  private readonly ends: Vec3[] = [];

  /**
   * `places` holds figure coordinates, as after `stand.place`. Each corner named in `solids` must
   * be among them, since `plane` looks it up without a check.
   */
  constructor(
    private readonly places: ReadonlyMap<string, Vec3>,
    private readonly stand: Stand,
    /** By their corners. */
    private readonly solids: readonly (readonly string[])[],
  ) {}

  /** All but the named points, which stand already; null where a cone would not stand upright. */
  draw({ things }: Story, at: Lookup, isRound: boolean): readonly Intent3d[] | null {
    // One tilted body gives up the whole drawing, along with the steps gathered so far.
    for (const body of things) if (isKind(body, "body") && !this.body(sortOf(body), at(body))) return null;
    if (isRound) this.drawRound(things, at);
    for (const line of things)
      if (isKind(line, "line") && LINE_LETTER.test(line.name)) this.line(line.name, at(line));
    for (const plane of things)
      if (isKind(plane, "plane") && PLANE_LETTER.test(plane.name)) this.plane(plane.name, at(plane));
    return this.steps;
  }

  /**
   * Spheres go before circles, and both share one list of what is drawn. Only centre and radius
   * are compared, so a great circle of a drawn sphere adds nothing, nor does a sphere that matches
   * the rim of a dome.
   */
  private drawRound(things: Story["things"], at: Lookup): void {
    const { size } = this.stand;
    const drawn: Sphere[] = [...this.rims];
    // Also records what it is asked about: a second call with the same round thing gives false.
    // Differences are multiplied by `size` so that `NEAR` is measured in the figure.
    const isNew = (round: Sphere) => {
      const isKnown = drawn.some(
        ({ centre, radius }) =>
          distance(centre, round.centre) * size < NEAR && Math.abs(radius - round.radius) * size < NEAR,
      );
      drawn.push(round);
      return !isKnown;
    };
    for (const sphere of things) {
      if (!isKind(sphere, "sphere") || !isNew(at(sphere))) continue;
      const { centre, radius } = at(sphere);
      const center = this.pointAt(centre);
      const surfacePoint = this.hide(along(centre, AXES.x, radius));
      this.steps.push(makeSphereIntent({ center, surfacePoint }));
    }
    for (const circle of things) if (isKind(circle, "circle") && isNew(at(circle))) this.circle(at(circle));
  }

  /** Their circles belong to them. */
  private readonly rims: Sphere[] = [];

  private body(sort: Sort, { low, high, radius, top }: Body): boolean {
    const { size, turn } = this.stand;
    const axis = turn(sub(high, low));
    // The sideways part of the axis may be at most 1e-4 of its length: (0.001, 0, 5) is refused,
    // since 0.001 > 0.0005. An axis that points straight down passes.
    if (Math.hypot(axis.x, axis.y) > NEAR * length(axis)) return false;
    this.rims.push({ centre: low, radius }, { centre: high, radius: top });
    const [center, other] = [this.pointAt(low), this.pointAt(high)];
    // `high` is the point of the dome farthest from its flat side, so a bowl, whose axis points
    // down, becomes a lower half.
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

  /**
   * Takes story coordinates; what is already in figure coordinates must go to `hidePlaced`, or it
   * would be placed twice.
   */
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

  /**
   * Prefers a named point at the same place, so that the solid hangs on the statement's own
   * letters; adds a hidden point otherwise.
   */
  private pointAt(at: Vec3): string {
    const place = this.stand.place(at);
    return [...this.places].find(([, other]) => distance(place, other) < NEAR)?.[0] ?? this.hide(at);
  }

  /** Only a level circle has a step of its own. */
  private circle(circle: Circle): void {
    const isLevel = Math.abs(this.stand.turn(circle.normal).z) > 1 - NEAR;
    this.steps.push(
      isLevel
        ? makeCircleIntent({ center: this.pointAt(circle.centre), radius: circle.radius * this.stand.size })
        : makePolygonIntent({ vertices: rimOf(circle, POINTS).map((at) => this.hide(at)) }),
    );
  }

  private line(name: string, line: Line): void {
    const { place, turn } = this.stand;
    const [from, way] = [place(line.at), turn(line.along)];
    // Signed distance from `from` along the line, in figure units because `way` has length 1.
    const shareOf = (at: Vec3) => dot(sub(at, from), way);
    const all = [...this.places.values()];
    const held = all.filter((at) => distance(at, along(from, way, shareOf(at))) < NEAR).map(shareOf);
    // A line that meets no named point is shown where it passes the middle of the figure.
    const shares = held.length > 0 ? held : [shareOf(centroid3D(all))];
    const reach = held.length > 1 ? BEYOND : MARGIN;
    // Points at 0 and 3 give ends at -0.7 and 3.7; a single point at 2 gives 0.6 and 3.4.
    const ends = [Math.min(...shares) - reach, Math.max(...shares) + reach].map((share) =>
      along(from, way, share),
    );
    this.ends.push(...ends);
    const [p1, p2] = ends.map((end) => this.hidePlaced(end));
    this.steps.push(makeLineIntent({ name: nameOfLine(name), kind: "line", p1: p1!, p2: p2! }));
  }

  /** A solid shows where it is cut, and nothing of a plane that holds one of its faces. */
  private plane(symbol: string, plane: { normal: Vec3; offset: number }): void {
    const { place, turn } = this.stand;
    const normal = turn(plane.normal);
    // `plane.offset` belongs to the story's coordinates. Placing one point of the plane and
    // projecting it on the turned normal gives the offset in the figure.
    const level = dot(normal, place(footOnPlane({ x: 0, y: 0, z: 0 }, plane)));
    const all = [...this.places.values()];
    // Ends of drawn lines count too, so a plane is centred on the lines it holds as well as on its
    // points.
    const within = [...all, ...this.ends].filter((at) => Math.abs(dot(normal, at) - level) < NEAR);
    const middle = footOnPlane(centroid3D(within.length > 0 ? within : all), { normal, offset: level });
    const { basis1, basis2 } = perpendicularBasis(normal);
    const [a, b, c] = [middle, along(middle, basis1, MARGIN), along(middle, basis2, MARGIN)].map((at) =>
      this.hidePlaced(at),
    );
    const drawn = planeThrough(symbol, a!, b!, c!);
    if (this.solids.length === 0) {
      this.steps.push(drawn);
      return;
    }
    const sides = this.solids.flat().map((corner) => dot(normal, this.places.get(corner)!) - level);
    // Corners at -2 and 3 lie on both sides and give a section; 0 and 3 only touch the plane and
    // add neither plane nor section. The section refers to the plane by name, so the plane goes in
    // first, unseen.
    if (Math.min(...sides) < -NEAR && Math.max(...sides) > NEAR)
      this.steps.push({ ...drawn, visible: false }, makeCrossSectionIntent({ plane: drawn.name }));
  }
}
