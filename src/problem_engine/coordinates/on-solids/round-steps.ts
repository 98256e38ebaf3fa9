/** Draws the spheres, circles and planes of a story that has been solved. */
import { distance, dot, type Vec3 } from "../../../common/vec3";
import { planeThrough } from "../../round_rules/sphere-figure";
import { along, centroid3D, perpendicularBasis } from "../../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeCircleIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "../../space_model/intents3d";
import { footOnPlane } from "../things/relations";
import type { Story } from "../things/story";
import { isKind, type Lookup } from "../things/things";

/** Where the solved places go in the figure. */
export interface Stand {
  /**
   * From the coordinates of the story to those of the figure, in which the named points are given.
   */
  place(at: Vec3): Vec3;
  /**
   * For directions, which must keep their length: the z of a turned unit normal is compared with
   * 1.
   */
  turn(way: Vec3): Vec3;
  /** Of a length. */
  readonly size: number;
}

/** No farther apart, two places are one. */
const NEAR = 1e-4;
const POINTS = 40;
/** Half the width of a plane around what lies in it. */
const MARGIN = 1.4;
/** The last letters are those of planes that the statement doesn't name. */
const PLANE_LETTER = /^[A-Zα-φ]['\d]?$/u;

/**
 * Collects the steps for one story: spheres, then circles, then planes, where the helpers push a
 * hidden point before the step that names it. The list and the counter are kept between calls, so
 * each story needs an instance of its own.
 */
export class RoundSteps {
  private readonly steps: Intent3d[] = [];
  private hidden = 0;

  constructor(
    private readonly places: ReadonlyMap<string, Vec3>,
    private readonly stand: Stand,
  ) {}

  /** All but the named points, which stand already. */
  draw(story: Story, at: Lookup): readonly Intent3d[] {
    const { size } = this.stand;
    // Spheres and circles share this list, and centre and radius alone decide. Differences are
    // multiplied by `size` because NEAR is a length of the figure.
    const drawn: { readonly centre: Vec3; readonly radius: number }[] = [];
    const isNew = (round: { readonly centre: Vec3; readonly radius: number }) => {
      const isKnown = drawn.some(
        ({ centre, radius }) =>
          distance(centre, round.centre) * size < NEAR && Math.abs(radius - round.radius) * size < NEAR,
      );
      drawn.push(round);
      return !isKnown;
    };
    for (const sphere of story.things) {
      if (!isKind(sphere, "sphere") || !isNew(at(sphere))) continue;
      const { centre, radius } = at(sphere);
      const [center, surfacePoint] = [
        this.pointAt(centre),
        this.hide(along(centre, { x: 1, y: 0, z: 0 }, radius)),
      ];
      this.steps.push(makeSphereIntent({ center, surfacePoint }));
    }
    for (const circle of story.things)
      if (isKind(circle, "circle") && isNew(at(circle))) this.circle(at(circle));
    // The letters χ and ψ, which `round-words.ts` gives to cutting planes without a name, come
    // after φ and so stay undrawn.
    for (const plane of story.things)
      if (isKind(plane, "plane") && PLANE_LETTER.test(plane.name)) this.plane(plane.name, at(plane));
    return this.steps;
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

  /**
   * Takes a named point that stands within NEAR of the place, so that no hidden one is laid on top
   * of it.
   */
  private pointAt(at: Vec3): string {
    const place = this.stand.place(at);
    return [...this.places].find(([, other]) => distance(place, other) < NEAR)?.[0] ?? this.hide(at);
  }

  /** Only a level circle has a step of its own. */
  private circle({ centre, radius, normal }: { centre: Vec3; radius: number; normal: Vec3 }): void {
    // Either way up counts as level; the bound of 0.9999 lets a tilt of about 0.8° pass.
    if (Math.abs(this.stand.turn(normal).z) > 1 - NEAR) {
      const center = this.pointAt(centre);
      this.steps.push(makeCircleIntent({ center, radius: radius * this.stand.size }));
      return;
    }
    const { basis1, basis2 } = perpendicularBasis(normal);
    // Corner i lies at i · 9°: number 10 is at 90°, straight along `basis2`, and the last is at
    // 351°, so the first isn't repeated.
    const vertices = Array.from({ length: POINTS }, (_, i) => {
      const angle = (2 * Math.PI * i) / POINTS;
      return this.hide(
        along(along(centre, basis1, radius * Math.cos(angle)), basis2, radius * Math.sin(angle)),
      );
    });
    this.steps.push(makePolygonIntent({ vertices }));
  }

  private plane(symbol: string, plane: { normal: Vec3; offset: number }): void {
    const { place, turn } = this.stand;
    const normal = turn(plane.normal);
    // The foot of the story's origin is a point of the plane; once placed, it tells the plane's
    // offset in the figure.
    const level = dot(normal, place(footOnPlane({ x: 0, y: 0, z: 0 }, plane)));
    const all = [...this.places.values()];
    const within = all.filter((at) => Math.abs(dot(normal, at) - level) < NEAR);
    // The patch is centred on the named points in the plane, or on all of them when none lies
    // there, which is why the centroid has to be dropped onto the plane.
    const middle = footOnPlane(centroid3D(within.length > 0 ? within : all), { normal, offset: level });
    const { basis1, basis2 } = perpendicularBasis(normal);
    // These are places of the figure already; `hide` would move them a second time.
    const [a, b, c] = [middle, along(middle, basis1, MARGIN), along(middle, basis2, MARGIN)].map((at) =>
      this.hidePlaced(at),
    );
    this.steps.push(planeThrough(symbol, a!, b!, c!));
  }
}
