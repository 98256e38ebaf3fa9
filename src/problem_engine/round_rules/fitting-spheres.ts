/** Spheres in and around cones, cylinders and truncated cones, which are all one shape: two circles on one axis. */

import { makeSphereIntent } from "../space_model/intents3d";
import type { Numbers, RoundFigure, Size } from "./figure";
import { onAxis } from "./figure";
import { SPHERE_OBJECT } from "./object-words";
import { type Measured, measuredSphere } from "./sizes";

/** The solid stands on its lower circle and has its middle at the origin. */
interface Profile {
  readonly low: Size;
  /** 0 for a cone. */
  readonly high: Size;
  readonly height: Size;
}

/** What else belongs to a cone or cylinder, inside or around it. */
export interface Companion {
  /** Names that the solid itself must leave free. */
  readonly names: readonly string[];
  /** The centre that lies on the upper base of a cylinder, where that is told. */
  readonly upper?: string;
  /** A cone may stand on its apex, as ice cream does. */
  readonly mayTurn?: boolean;
  /** Whether a clause is about it, and read with it. */
  readonly isAbout: (text: string) => boolean;
  /** What else shapes the figure; gives back the words for it. */
  shape?(figure: RoundFigure, profile: Profile, told: string): string[];
  /** Gives back what of it may be told a size. */
  add(
    figure: RoundFigure,
    profile: Profile,
    ends: { readonly bottom: string; readonly top: string },
  ): Measured[];
}

export const withSpheres = (spheres: readonly FittedSphere[]): Companion => ({
  names: spheres.map(({ name }) => name),
  isAbout: (text) => SPHERE_OBJECT.test(text),
  add(figure, profile) {
    return spheres.map((sphere) => addSphere(figure, profile, sphere));
  },
});

export interface FittedSphere {
  readonly name: string;
  readonly isNamed: boolean;
  /** It touches the solid from within, or holds it. */
  readonly isInside: boolean;
}

function addSphere(
  figure: RoundFigure,
  { low, high, height }: Profile,
  { name, isNamed, isInside }: FittedSphere,
): Measured {
  const rings = (x: Numbers): Rings => [
    { away: low(x), z: -height(x) / 2 },
    { away: high(x), z: height(x) / 2 },
  ];
  if (isInside) figure.require((x) => gapAroundSphere(rings(x)));
  figure.put(
    name,
    onAxis((x) => sphereLevel(rings(x), isInside)),
    isNamed,
  );
  const radius: Size = (x) =>
    Math.hypot(sphereLevel(rings(x), isInside) + height(x) / 2, isInside ? 0 : low(x));
  figure.addRound({ centre: figure.placeOf(name)!, radius, isBall: true });
  const rim = isInside ? "auxSphBase" : "auxSphRim";
  figure.put(rim, (x) => ({ x: isInside ? 0 : low(x), y: 0, z: -height(x) / 2 }), false);
  figure.add(makeSphereIntent({ center: name, surfacePoint: rim }));
  return measuredSphere(radius);
}

/** The two circles of such a solid; that at the apex of a cone has no radius. */
export type Rings = readonly [Ring, Ring];
export interface Ring {
  readonly away: number;
  readonly z: number;
}

/** How high the centre of the sphere inside or around the solid lies. */
export function sphereLevel([low, high]: Rings, isInside: boolean): number {
  const rise = high.z - low.z;
  if (!isInside) return (low.z + high.z) / 2 + (high.away ** 2 - low.away ** 2) / (2 * rise);
  const [base, way] = low.away === 0 ? [high, -1] : [low, 1];
  const isCone = low.away * high.away === 0;
  return isCone
    ? base.z + (way * base.away * rise) / (base.away + Math.hypot(base.away, rise))
    : (low.z + high.z) / 2;
}

/** Only one height lets a cylinder or a truncated cone touch a sphere all around; a cone always does. */
export const gapAroundSphere = ([low, high]: Rings): number =>
  low.away * high.away === 0 ? 0 : (high.z - low.z) / (2 * Math.sqrt(low.away * high.away)) - 1;
