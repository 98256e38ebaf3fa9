/** Polygons of which only angles are told: these settle how many sides they have, whatever stands between the words. */
import { first, named, phrase, rewrite } from "../../text/phrase";
import { readTimes, sayDecimal, TIMES } from "../../text/proportions";
import { MOST_CORNERS } from "./kinds";

const SIZE = `${named("size", "\\d+(?:[.,]\\d+)?")}~°` as const;
/** Words without a number */
const ON = "[^.;?!\\d]{0,60}?" as const;
const sizeOf = (size: string): number => Number(size.replace(",", "."));

const SUM = phrase`(?:[Tt]ổng${ON}góc|góc${ON}tổng)${ON}${SIZE}`;
const MORE = phrase`góc trong${ON}hơn${ON}góc ngoài${ON}${SIZE}`;
const TIMES_MORE = phrase`góc trong${ON}gấp ${named("times", TIMES)}${ON}góc ngoài`;
const SHARES = phrase`góc trong${ON}và${ON}góc ngoài${ON}${named("one", "\\d+")}~(?:[:/;]|và)~${named("other", "\\d+")}`;
const ANGLE = phrase`góc ${named("side", "trong|ngoài")}${ON}${SIZE}`;

/** How far one turns at each corner, by what is told of the angles; the first that fits counts. */
function turnIn(text: string): number | undefined {
  const sum = first(SUM, text);
  if (sum) return 360 / (sizeOf(sum.size) / 180 + 2);
  if (!/đa giác(?: nào đó)? đều/iu.test(text)) return undefined;
  const more = first(MORE, text);
  if (more) return (180 - sizeOf(more.size)) / 2;
  const times = first(TIMES_MORE, text);
  if (times) return 180 / (readTimes(times.times) + 1);
  const shares = first(SHARES, text);
  if (shares) return (180 * Number(shares.other)) / (Number(shares.one) + Number(shares.other));
  const angle = first(ANGLE, text);
  return angle && (angle.side === "ngoài" ? sizeOf(angle.size) : 180 - sizeOf(angle.size));
}

/** "Một tam giác cân có một góc ngoài 110°" */
const OUTSIDE = phrase`(?<=tam giác cân có )(?:một )?góc ngoài(?: ở đỉnh)? ${SIZE}`;

/** "Mỗi góc trong của một đa giác đều bằng 156°. Tính số cạnh." → "Một đa giác đều 15 cạnh." */
export function settleByAngles(text: string): string {
  const told = rewrite(text, OUTSIDE, ({ size }) => `góc ở đỉnh ${sayDecimal(180 - sizeOf(size))}°`)
    .replace(/(đa giác) (\d+) cạnh đều/giu, "$1 đều $2 cạnh")
    .replace(/(đa giác đều) có (\d+) (?:các )?cạnh/giu, "$1 $2 cạnh")
    .replace(/(đa giác) (?=\d+ cạnh)/giu, "$1 đều ");
  const turn = /đa giác/iu.test(told) ? turnIn(told) : undefined;
  if (!turn) return told;
  const corners = Math.round(360 / turn);
  const isOne = corners >= 3 && corners <= MOST_CORNERS && Math.abs(corners * turn - 360) < 0.01;
  return isOne ? `Một đa giác đều ${corners} cạnh.` : told;
}
