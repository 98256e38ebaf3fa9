/** The shell model of an atom: its nucleus, and its electrons on circles about it. */
import { clamp } from "../../common/number";
import { circle, label, MUTED, type Surface, spot } from "../canvas";
import { atAngle } from "../geometry";
import type { AtomModel } from "../model";

const INNERMOST = 40;
const APART = 26;
/** No atom has more. */
const MAX_SHELLS = 8;
const MAX_ELECTRONS = 50;

/** Electrons from the inside out. What can't be read has none. */
export const electronsOf = ({ shells }: AtomModel): number[] =>
  (shells || "2,8,1")
    .split(",", MAX_SHELLS)
    .map((count) => clamp(Number.parseInt(count, 10) || 0, 0, MAX_ELECTRONS));

export function drawAtomModel(surface: Surface, model: AtomModel): void {
  const { p, sym, z } = model;
  surface.fillStyle = "#2563eb";
  surface.strokeStyle = MUTED;
  surface.lineWidth = 1.3;
  electronsOf(model).forEach((count, i) => {
    const radius = INNERMOST + APART * i;
    circle(surface, p, radius);
    for (let j = 0; j < count; j++)
      spot(surface, atAngle(p, 0.3 * i - Math.PI / 2 + (j * 2 * Math.PI) / count, radius), 4.5);
  });
  surface.strokeStyle = "#dc2626";
  surface.lineWidth = 1.8;
  circle(surface, p, 22, "#fecaca");
  label(surface, sym || "Na", p.x, z ? p.y - 6 : p.y, { size: 18, italic: false });
  label(surface, z, p.x, p.y + 10, { size: 13, italic: false });
}
