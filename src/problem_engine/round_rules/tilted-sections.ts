/** Planes that cut a cylinder aslant: "Mặt phẳng (P) đi qua O và tạo với trục góc 30°", and the water in a tilted glass. */
import { vec3 } from "../../common/vec3";
import { parseAngleDegrees } from "../solids/fact-words";
import { makePolygonIntent } from "../space_model/intents3d";
import { NAME_END, POINT } from "../text/labels";
import { degToRad } from "../text/lengths";
import { anyCase, first, gap, named, phrase } from "../text/phrase";
import type { BaseCircle } from "./base-circle";
import type { RoundFigure, Size } from "./figure";
import type { Sizes } from "./measures";

const VESSEL = "(?:cốc|ly|bình|ca|ống|thùng|bể)";
const TILTED_VESSEL = `(?:nghiêng (?:(?:cái|chiếc) )?${VESSEL}|(?<!\\p{L})${VESSEL}${gap(90, ".;")} nghiêng)`;
const ASLANT = anyCase`(?:(?:mặt~phẳng|mp)(?!~\((?:[A-Z]['′]?){3,4}\))${gap(90, ".;")} (?:tạo|hợp) với (?:${named("axis", "trục|đường thẳng|[A-Z]['′]?[A-Z]['′]?")}|(?:mặt (?:phẳng )?)?đáy)|${TILTED_VESSEL})[^.;]{0,40}? góc`;
const TILTED = anyCase`${ASLANT.source}|(?:mặt~phẳng|mp)${gap(40, ".;")} không (?:song song(?: với)? (?:mặt )?đáy|vuông góc(?: với)? trục)|(?:thiết~diện|cắt (?:hình|khối)~trụ)${gap(35, ".;")} elip|cắt tất cả (?:các )?đường sinh|${TILTED_VESSEL}|(?<!\p{L})${VESSEL}${gap(90, ".;")} mực nước ban đầu`;
/** No base cuts such a section off. */
const WHOLE = anyCase`elip|cắt tất cả (?:các )?đường sinh`;
/** Of the height, at most, that such a section takes. */
const WHOLE_SHARE = 0.85;
const THROUGH = phrase`(?:[Mm]ặt~phẳng|mp)${gap(25, ".;")} qua (?:tâm |điểm )?${POINT("name")}${NAME_END}`;

const USUAL_TILT = 35;
/** How far from the middle towards a base the plane meets the axis. */
const NEAR_CHORD = 0.6;
const POINTS = 40;
/** The plane rises away from the viewer. */
const HIGH_AT = 3.5;

/** Less than the radius, so that a chord is left. */
const FARTHEST = 0.97;

interface Cut extends Sizes {
  readonly centres: readonly [string, string];
  readonly circles: readonly BaseCircle[];
  /** Where the plane meets one of the bases: "cắt đường tròn (O) theo dây AB". */
  readonly chord: readonly string[];
  /** The plane is led through that chord: "Mặt phẳng chứa dây AB và tạo với đáy góc 45°". */
  readonly isLed: boolean;
}

export function drawTiltedSection(
  figure: RoundFigure,
  told: string,
  { centres, circles, chord, isLed, radius, height }: Cut,
): void {
  if (!TILTED.test(told)) return;
  const aslant = first(ASLANT, told);
  const [value = ""] = aslant ? told.slice(aslant.end, aslant.end + 15).split(/[.,;] /) : [];
  const clause = aslant ? `${aslant.text}${value}` : "";
  const degrees = parseAngleDegrees(clause) || USUAL_TILT;
  const tilt = degToRad(Math.min(85, Math.max(5, aslant?.axis ? 90 - degrees : degrees)));
  const pivot = centres.indexOf(first(THROUGH, told)?.name ?? "");
  // Through a centre the plane leans into the cylinder, otherwise it cuts the axis in its middle.
  const side = circles.findIndex(({ angleOf }) => chord.some(angleOf));
  const level: Size = isLed ? figure.open(NEAR_CHORD * (side - 0.5)) : () => (pivot < 0 ? 0 : pivot - 0.5);
  const rise: Size = (x) => (pivot === 1 ? -1 : 1) * radius(x) * Math.tan(tilt);
  for (const [i, circle] of circles.entries()) {
    if (!chord.some(circle.angleOf)) continue;
    const away: Size = (x) => ((i - 0.5 - level(x)) * height(x)) / rise(x);
    figure.require((x) => Math.max(0, Math.abs(away(x)) - FARTHEST));
    for (const [k, end] of chord.entries())
      circle.tie(end, (x) => HIGH_AT + (k === 0 ? -1 : 1) * Math.acos(Math.min(1, Math.max(-1, away(x)))));
  }
  if (WHOLE.test(told) && pivot < 0 && !isLed)
    figure.require((x) => Math.max(0, (2 * rise(x)) / height(x) - WHOLE_SHARE));
  // The plane leaves the cylinder where it meets a base.
  const limits = (x: readonly number[]): [number, number] => {
    const meets = (end: number) => Math.min(1, Math.max(-1, ((end - level(x)) * height(x)) / rise(x)));
    const [low, high] = [meets(-0.5), meets(0.5)].sort((a, b) => a - b);
    return [low!, high!];
  };
  const around = (x: readonly number[]): number[] => {
    const [low, high] = limits(x);
    const [from, to] = [Math.acos(high), Math.acos(low)];
    const half = Array.from({ length: POINTS / 2 }, (_, i) => from + ((to - from) * i) / (POINTS / 2 - 1));
    return [...half, ...half.map((angle) => -angle).reverse()];
  };
  const names = Array.from({ length: POINTS }, (_, i) => `auxCyT${i}`);
  for (const [i, name] of names.entries())
    figure.put(
      name,
      (x) => {
        const angle = around(x)[i]!;
        return vec3(
          radius(x) * Math.cos(angle + HIGH_AT),
          radius(x) * Math.sin(angle + HIGH_AT),
          level(x) * height(x) + rise(x) * Math.cos(angle),
        );
      },
      false,
    );
  figure.add(makePolygonIntent({ vertices: names }));
}
