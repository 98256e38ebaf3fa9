/** Draws the cones, cylinders, spheres, circles and planes of a story that has been solved. */
import { distance, dot, length, scale, sub, type Vec3 } from "../../../common/vec3";
import { planeThrough } from "../../round_rules/sphere-figure";
import { sweep } from "../../round_rules/swept-surfaces";
import { along, centroid3D, perpendicularBasis, unit } from "../../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeCircleIntent,
  makeConeIntent,
  makeCylinderIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "../../space_model/intents3d";
import type { Turning } from "../space/bodies";
import { footOnLine, footOnPlane, placeOf } from "../space/relations";
import type { Story } from "../space/story";
import { isKind, type Lookup, type Thing } from "../space/things";

/** Where the solved places go in the figure. */
export interface Stand {
  place(at: Vec3): Vec3;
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
    const drawn: { readonly centre: Vec3; readonly radius: number }[] = [];
    const isNew = (round: { readonly centre: Vec3; readonly radius: number }) => {
      const isKnown = drawn.some(
        ({ centre, radius }) =>
          distance(centre, round.centre) * size < NEAR && Math.abs(radius - round.radius) * size < NEAR,
      );
      drawn.push(round);
      return !isKnown;
    };
    for (const turning of story.turnings) this.turn(turning, at);
    for (const { kind, circles, top, isSwept } of story.bodies) {
      const [base, lid] = circles.map(at);
      for (const circle of [base, lid]) if (circle) isNew(circle);
      if (isSwept) continue;
      const baseCenter = this.pointAt(base!.centre);
      const radius = base!.radius * size;
      const end = this.pointAt(at(top));
      if (kind === "cone") this.steps.push(makeConeIntent({ baseCenter, apex: end, radius }));
      else {
        const topRadius = kind === "frustum" ? { topRadius: lid!.radius * size } : {};
        this.steps.push(makeCylinderIntent({ baseCenter, topCenter: end, radius, ...topRadius }));
      }
    }
    for (const rim of story.domes) this.dome(rim, story, at, isNew);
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
    for (const plane of story.things)
      if (isKind(plane, "plane") && PLANE_LETTER.test(plane.name)) this.plane(plane.name, at(plane));
    return this.steps;
  }

  /** A half ball goes away from what stands on its rim, or over what was put into it. */
  private dome(
    rim: Thing<"circle">,
    { bodies, things, isHollow }: Story,
    at: Lookup,
    isNew: (round: { readonly centre: Vec3; readonly radius: number }) => boolean,
  ): void {
    const { centre, radius, normal } = at(rim);
    isNew({ centre, radius });
    const heightOf = (place: Vec3) => this.stand.turn(sub(place, centre)).z * this.stand.size;
    const farthest = (heights: readonly number[]) =>
      heights.reduce((one, other) => (Math.abs(other) > Math.abs(one) ? other : one), 0);
    const body = farthest(
      bodies.flatMap(({ circles, top }) => [top, ...circles].map((part) => heightOf(placeOf(part, at)))),
    );
    const isWithin = isHollow || Math.abs(body) < radius * this.stand.size - NEAR;
    const points = things.flatMap((thing) =>
      isKind(thing, "point") && thing.name && Math.abs(distance(at(thing), centre) / radius - 1) < NEAR
        ? [heightOf(at(thing))]
        : [],
    );
    const side = Math.abs(body) > NEAR ? (isWithin ? body : -body) : farthest(points);
    const isLevel = Math.abs(this.stand.turn(normal).z) > 1 - NEAR;
    this.steps.push(
      makeSphereIntent({
        center: this.pointAt(centre),
        surfacePoint: this.hide(along(centre, { x: 1, y: 0, z: 0 }, radius)),
        ...(isLevel && { half: side < -NEAR ? "lower" : "upper" }),
      }),
    );
  }

  /** Every side of what turns sweeps a cone, a cylinder or a part of a cone. */
  private turn({ corners, axis }: Turning, at: Lookup): void {
    const { at: from, along: way } = at(axis);
    const up = this.stand.turn(way).z < 0 ? scale(way, -1) : way;
    const places = corners.map(at);
    const arms = places.map((place) => sub(place, footOnLine(place, { at: from, along: up })));
    const aside = unit(arms.reduce((one, other) => (length(other) > length(one) ? other : one)));
    // Only places that are quite the same make a cone meet the axis and a cylinder straight.
    const settle = (value: number) => Math.round((value * this.stand.size) / NEAR) * NEAR;
    const profile = (place: Vec3) => ({
      away: settle(dot(sub(place, from), aside)),
      z: settle(dot(sub(place, from), up)),
    });
    const centreAt = (z: number) => this.pointAt(along(from, up, z / this.stand.size));
    for (const [low, high] of sweep(places.map(profile))) {
      const [base, top] = low.away > 0 ? [low, high] : [high, low];
      const [baseCenter, end] = [centreAt(base.z), centreAt(top.z)];
      const radius = base.away;
      this.steps.push(
        top.away === 0
          ? makeConeIntent({ baseCenter, apex: end, radius })
          : makeCylinderIntent({
              baseCenter,
              topCenter: end,
              radius,
              ...(top.away !== radius && { topRadius: top.away }),
            }),
      );
    }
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
  private circle({ centre, radius, normal }: { centre: Vec3; radius: number; normal: Vec3 }): void {
    if (Math.abs(this.stand.turn(normal).z) > 1 - NEAR) {
      const center = this.pointAt(centre);
      this.steps.push(makeCircleIntent({ center, radius: radius * this.stand.size }));
      return;
    }
    const { basis1, basis2 } = perpendicularBasis(normal);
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
    const level = dot(normal, place(footOnPlane({ x: 0, y: 0, z: 0 }, plane)));
    const all = [...this.places.values()];
    const within = all.filter((at) => Math.abs(dot(normal, at) - level) < NEAR);
    const middle = footOnPlane(centroid3D(within.length > 0 ? within : all), { normal, offset: level });
    const { basis1, basis2 } = perpendicularBasis(normal);
    const [a, b, c] = [middle, along(middle, basis1, MARGIN), along(middle, basis2, MARGIN)].map((at) =>
      this.hidePlaced(at),
    );
    this.steps.push(planeThrough(symbol, a!, b!, c!));
  }
}
