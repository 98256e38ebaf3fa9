/** The vertices of the solid as the rules see them, even where no rule has drawn it. */
import type { SpaceContext } from "../rules/space-rule";
import { parseSolidHeader } from "../solids/header";
import { findPrismBaseTop, normalizeLabel } from "./words";

export interface Corners {
  readonly apex?: string;
  /** In order around it. */
  readonly base: readonly string[];
  /** Above the base, for prisms and boxes. */
  readonly top: readonly string[];
}

export function cornersOf({ problem, solidIntent }: SpaceContext): Corners {
  const solid = solidIntent?.op === "solid" ? solidIntent : null;
  const { apex, baseLabels = [] } = solid ?? parseSolidHeader(problem) ?? {};
  const top = apex ? [] : (solid?.topLabels ?? findPrismBaseTop(problem)?.top ?? []);
  return {
    ...(apex ? { apex: normalizeLabel(apex) } : {}),
    base: baseLabels.map(normalizeLabel),
    top: top.map(normalizeLabel),
  };
}

export const allCorners = ({ apex, base, top }: Corners): string[] => [
  ...base,
  ...top,
  ...(apex ? [apex] : []),
];

export function isSolidEdge({ apex, base, top }: Corners, a: string, b: string): boolean {
  const isBeside = (face: readonly string[]) => {
    const [i, k] = [face.indexOf(a), face.indexOf(b)];
    return i >= 0 && k >= 0 && [1, face.length - 1].includes(Math.abs(i - k));
  };
  const isUpright = (one: string, other: string) =>
    base.includes(one) && (other === apex || other === top[base.indexOf(one)]);
  return isBeside(base) || isBeside(top) || isUpright(a, b) || isUpright(b, a);
}
