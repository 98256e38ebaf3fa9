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
