/** The circle in which a plane across the axis cuts a cone or cylinder: "Mặt phẳng song song với đáy cắt SO tại I". */
import { vec3 } from "../../common/vec3";
import { makeCircleIntent } from "../space_scene/intents3d";
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { anyCase, either, first, gap, named, phrase } from "../text/phrase";
import type { RoundFigure, Size } from "./figure";

const AXIS_NAME = "(?: [A-Z]['′]?[A-Z]['′]?)?";
const AXIS = `(?:trục|đường cao)${AXIS_NAME}`;
export const ACROSS_AXIS = anyCase(
  phrase`(?:mặt~phẳng|mp|cắt (?:hình|khối)~(?:nón|trụ))${gap(70, ".;")}(?:(?:song song(?: với)?|//|∥)~(?:(?:hai|mặt) (?:phẳng )?)?đáy|(?:vuông góc(?: với)?|⊥)~${AXIS}|cắt ${AXIS} tại)`,
);
const WHERE = phrase`${either(
  `(?:tại|qua)(?: (?:trung điểm|điểm))* ${POINT("name")}${NAME_END}`,
  `${POINT("name")} là trung điểm`,
)}`;
/** "SI = 1/3 SO", "SI = SO/3" */
const SHARE = phrase`${POINT("from")}${POINT()}~=~(?:${named("part", "\\d")}~/~${named("whole", "\\d")}~${POINT()}${POINT()}|${POINT()}${POINT()}~/~${named("whole", "\\d")})${NAME_END}`;

export interface Axis {
  readonly top: string;
  readonly bottom: string;
  readonly height: Size;
  /** At a part of the way from the top down. */
  readonly radiusAt: (share: number) => Size;
}

/** Gives back the words that the figure then answers to. */
export function drawAcrossAxis(
  figure: RoundFigure,
  told: string,
  { top, bottom, height, radiusAt }: Axis,
): string[] {
  const cut = first(ACROSS_AXIS, told);
  if (!cut) return [];
  const name = normalizePrimeMarks(first(WHERE, told.slice(cut.at))?.name ?? "");
  const isNamed = name !== "" && name !== top && name !== bottom && !figure.has(name);
  const { from, part, whole } = first(SHARE, told) ?? {};
  const part1 = whole ? Number(part || 1) / Number(whole) : 0.5;
  const down = from === bottom ? 1 - part1 : part1;
  const share = down > 0 && down < 1 ? down : 0.5;
  const centre = isNamed ? name : `${bottom}1`;
  figure.put(centre, (x) => vec3(0, 0, height(x) * (0.5 - share)), isNamed);
  figure.add((x) => makeCircleIntent({ center: centre, radius: radiusAt(share)(x) }));
  return [cut.text];
}
