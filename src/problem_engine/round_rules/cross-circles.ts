/** The circle in which a plane across the axis cuts a cone or cylinder: "Mặt phẳng song song với đáy cắt SO tại I". */
import { add, scale, sub, vec3 } from "../../common/vec3";
import { makeCircleIntent } from "../space_model/intents3d";
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { all, anyCase, either, first, gap, listOf, named, phrase } from "../text/phrase";
import { labelsIn } from "./answers";
import type { RoundFigure, Size } from "./figure";
import { AMOUNT, circleSizes, IS, lengthBy, type Measured, nounOf } from "./sizes";

const LINE = `(?:${POINT()}){2}`;
const AXIS = `(?:trục|đường cao)(?: ${LINE})?`;
const ACROSS = anyCase(
  phrase`(?:mặt~phẳng|mp|(?<!đáy là (?:một )?)thiết~diện|cắt (?:hình|khối)~(?:nón|trụ))${gap(70, ".;")}(?:(?:song song(?: với)?|//|∥)~(?:(?:hai|mặt) (?:phẳng )?)?đáy|(?:vuông góc(?: với)?|⊥)~(?:${AXIS}|(?:đoạn (?:thẳng )?)?${named("line", LINE)}(?![\p{L}'′]))|cắt ${AXIS} tại)`,
);
const WHERE = phrase`${either(
  `(?:(?<!cắt (?:(?:các |hai )?đường sinh )?${LINE} )tại|qua)(?: (?:trung điểm|điểm))* ${POINT("name")}${NAME_END}`,
  `${POINT("name")} là trung điểm`,
)}`;

const CROSSED = phrase`cắt (?:(?:các|hai) )?(?:đường sinh )?${named("lines", listOf(LINE, 1))} (?:lần lượt )?tại ${named("points", listOf(POINT(), 1))}${NAME_END}`;

/** "cắt SO tại I" */
const CUTS_AXIS = phrase`cắt (?:(?:trục|đường cao|đoạn(?: thẳng)?) )?${named("line", LINE)} tại (?:điểm )?${POINT("name")}${NAME_END}`;

/** "Qua M vẽ mặt phẳng song song với đáy" */
const LED_THROUGH = phrase`[Qq]ua(?: (?:trung điểm|điểm))* ${POINT("name")}${NAME_END}[^.;]{0,25}?(?:vẽ|kẻ|dựng) (?:một )?(?=mặt~phẳng|mp)`;

const TWO = anyCase(phrase`(?:hai|2) mặt~phẳng${gap(30, ".;")} song song(?! (?:đó|này|ấy|trên|nói trên))`);

const away = (from: string) =>
  phrase`cách (?:${from})(?: của (?:hình|khối) (?:nón|trụ))?(?: một (?:khoảng|đoạn))?${IS}${named("size", AMOUNT)}`;
const BELOW_TOP = away("đỉnh(?: [A-Z])?|đáy trên");
const ABOVE_BASE = away("(?:mặt (?:phẳng )?)?đáy(?: dưới)?");
const EQUAL_VOLUMES = anyCase(phrase`hai phần có (?:cùng thể tích|thể tích bằng nhau)`);
const CIRCLE = nounOf("thiết~diện|giao tuyến|theo (?:một )?(?:đường|hình) tròn");

type Ends = readonly [top: string, bottom: string];

/** Where the words for such a plane end; a line that it is perpendicular to has to be the axis. */
const findAcross = (text: string, ends: Ends) =>
  all(ACROSS, text).find(({ line }) => labelsIn(line).every((label) => ends.includes(label)));
export const isAcrossAxis = (text: string, ends: Ends): boolean => findAcross(text, ends) !== undefined;

interface Axis {
  readonly ends: Ends;
  /** How high the first end stands above the middle. */
  readonly top: Size;
  /** At a part of the way from the top down. */
  readonly radiusAt: (share: Size) => Size;
}

/** Gives back the words that the figure then answers to, and the circle as a thing with sizes. */
export function drawAcrossAxis(
  figure: RoundFigure,
  told: string,
  { ends, top, radiusAt }: Axis,
): { readonly words: string[]; readonly things: Measured[] } {
  const cut = findAcross(told, ends);
  if (!cut) return { words: [], things: [] };
  if (TWO.test(told)) {
    for (const part of [1, 2]) {
      figure.put(`auxCut${part}`, (x) => vec3(0, 0, top(x) * (1 - (2 * part) / 3)), false);
      figure.add((x) => makeCircleIntent({ center: `auxCut${part}`, radius: radiusAt(() => part / 3)(x) }));
    }
    return { words: [cut.text], things: [] };
  }
  const before = all(LED_THROUGH, told).find(({ end }) => end === cut.at);
  const onAxis = all(CUTS_AXIS, told).find(({ line }) =>
    labelsIn(line).every((label) => ends.includes(label)),
  );
  const name = normalizePrimeMarks((before ?? onAxis ?? first(WHERE, told.slice(cut.at)))?.name ?? "");
  const isNamed = name !== "" && !ends.includes(name) && !figure.has(name);
  const centre = isNamed ? name : `${ends[1]}1`;
  const share = figure.openShare(0.5);
  figure.put(centre, (x) => vec3(0, 0, top(x) * (1 - 2 * share(x))), isNamed);
  figure.add((x) => makeCircleIntent({ center: centre, radius: radiusAt(share)(x) }));
  // "… cắt SA, SB lần lượt tại A', B'"
  for (const { lines, points } of all(CROSSED, told)) {
    const corners = labelsIn(lines);
    for (const [i, label] of labelsIn(points).entries()) {
      const line = corners.slice(2 * i, 2 * i + 2);
      const [high, low] = figure.placesOf(ends[0] === line[1] ? line.toReversed() : line) ?? [];
      if (high && low && !ends.every((end) => line.includes(end)))
        figure.put(label, (x) => add(high(x), scale(sub(low(x), high(x)), share(x))));
    }
  }
  if (EQUAL_VOLUMES.test(told))
    figure.require((x) => share(x) * (radiusAt(share)(x) / radiusAt(() => 1)(x)) ** 2 - 0.5);
  const height: Size = (x) => 2 * Math.abs(top(x));
  const [below, above] = [lengthBy(BELOW_TOP, told), lengthBy(ABOVE_BASE, told)];
  if (below) figure.measure({ size: (x) => share(x) * height(x), value: below.value, isFirm: true });
  if (above) figure.measure({ size: (x) => (1 - share(x)) * height(x), value: above.value, isFirm: true });
  return { words: [cut.text], things: [{ noun: CIRCLE, sizes: circleSizes(radiusAt(share)) }] };
}
