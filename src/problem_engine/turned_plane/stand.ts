/** Where the points and circles of a plane figure are when a line of it stands upright. */
import { type Vec3, vec3 } from "../../common/vec3";
import type { CompiledFigure } from "../../figure/types";
import { EXACT, type Profile, profileOf } from "../round_rules/swept-surfaces";
import type { Axis } from "../round_rules/turned-axis";

export interface StandingPoint extends Profile {
  readonly name: string;
  readonly isShown: boolean;
}

export interface StandingCircle {
  /** The name of its centre. */
  readonly name: string;
  readonly centre: Profile;
  /** Its points after each quarter of the way around: five, or three of a half. */
  readonly rim: readonly Profile[];
}

export const apart = (one: Profile, other: Profile): number =>
  Math.hypot(one.away - other.away, one.z - other.z);

export class Stand {
  /** Helpers of the plane figure that lie on a named point are left out. */
  readonly points: readonly StandingPoint[];
  private readonly names = new Map<string, string>();
  private readonly stand: (place: Vec3) => Profile;

  constructor(
    private readonly figure: CompiledFigure,
    axis: Axis,
  ) {
    const { pts, hidden } = figure;
    const shown = [...pts.keys()].filter((name) => !hidden.has(name));
    const toProfile = profileOf(shown.map(this.placeOf), axis);
    const [settleAway, settleZ] = [settler(), settler()];
    this.stand = (place) => {
      const { away, z } = toProfile(place);
      return { away: Math.sign(away) * settleAway(Math.abs(away)), z: settleZ(z) };
    };
    const points: StandingPoint[] = [];
    for (const name of [...shown, ...hidden].filter((name) => pts.has(name))) {
      const isShown = !hidden.has(name);
      const profile = this.profile(name);
      const twin = isShown ? undefined : points.find((point) => apart(point, profile) < EXACT);
      const own = isShown ? name : `aux${name.replace(/[^A-Za-z\d]/g, "")}`;
      this.names.set(name, twin?.name ?? own);
      if (!twin) points.push({ name: own, isShown, ...profile });
    }
    this.points = points;
  }

  profile = (name: string): Profile => this.stand(this.placeOf(name));
  /** What a point of the plane figure is called in space. */
  nameOf = (name: string): string => this.names.get(name) ?? name;

  get circles(): readonly StandingCircle[] {
    const { circles, arcs } = this.figure;
    const standing = (name: string, from: Vec3, quarters: number): StandingCircle => {
      const { x, y } = this.placeOf(name);
      const [dx, dy] = [from.x - x, from.y - y];
      const ways = [
        [dx, dy],
        [-dy, dx],
        [-dx, -dy],
        [dy, -dx],
        [dx, dy],
      ] as const;
      return {
        name: this.nameOf(name),
        centre: this.profile(name),
        rim: ways.slice(0, quarters + 1).map(([u, v]) => this.stand(vec3(x + u, y + v, 0))),
      };
    };
    return [
      ...circles.map(({ c, r }) => {
        const { x, y } = this.placeOf(c);
        return standing(c, vec3(x + r, y, 0), 4);
      }),
      // An arc of a plane figure is half a circle and runs counter-clockwise.
      ...arcs.map(({ o, a }) => standing(o, this.placeOf(a), 2)),
    ];
  }

  private placeOf = (name: string): Vec3 => vec3(...this.figure.pts.get(name)!);
}

/** Figure code rounds its numbers; only places that are quite the same make a cone meet the axis and a cylinder straight. */
function settler(): (value: number) => number {
  const known = [0];
  return (value) => {
    const near = known.find((other) => Math.abs(other - value) < ROUNDED);
    if (near === undefined) known.push(value);
    return near ?? value;
  };
}
const ROUNDED = 5e-4;
