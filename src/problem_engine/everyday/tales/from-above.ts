/**
 * Stories that name nothing and are seen from above. Whoever goes, looks or stands there, all that they tell makes one triangle: two lengths and
 * the angle between them, one length and the angles at its ends, or three lengths.
 */
import { said, unitIn } from "./formulas";
import { hasSign, lastOf, sentencesIn, type Words } from "./measures";
import { UNIT, type Word } from "./words";

/** Whoever tells these speaks of heights, of shapes, or of one way after another. */
const OTHERS =
  /^(?:high|deep|higher|lower|upright|slant|rise|sink|veer|onward|flat|radius|diameter|tangent|crease|broken|hide|halves|evenly|shortest|bothsides|name|letter|clock)$/;
const NOT_FLAT = /^(?:wall|level|plumb|shadow|light|round|rider)$/;
const GEOMETRY = /^(?:tam giác|vuông|nhất|nửa)$/u;
const THEN = /(?<!\p{L})(?:rồi|sau đó|tiếp tục|quay lại|lần lượt đi|đầu tiên)(?!\p{L})/iu;
const SQUARE = /(?<!\p{L})(?<!(?:mét|hình|ki-lô-mét) )vuông(?! góc với (?:mặt|bờ|thành))(?!\p{L})/u;
const APART = /^(?:apart|distance)$/;
const IS_TRIANGLE = /tam giác|(?:từng )?đôi một|từng đôi|khoảng cách giữa (?:các|chúng|ba)/u;
const EQUALLY_FAR =
  /cách đều(?: cả)? (?:ba|các)(?!\p{L})|khoảng cách từ [^.?]{2,30} (?:đến|tới) (?:cả )?(?:ba|các) [^.?]{2,30} bằng nhau/u;
/** Each goes where he is told to, and not one after the other. */
const ARE_TWO = /(?<!\p{L})(?:hai|kia|thứ hai)(?!\p{L})/iu;
/** As far from three roads as from one another, or from three places */
const heartIn = (text: string): string =>
  /cách đều(?: cả)? (?:ba|các) (?:con )?(?:đường|cạnh|tuyến|bờ)/u.test(text)
    ? "Đường tròn (O) nội tiếp tam giác ABC"
    : "O là tâm đường tròn ngoại tiếp tam giác ABC. Nối OA. Nối OB. Nối OC";
/** How far something is from the line between both ends, or how wide the water is */
const FROM_LINE =
  /cách (?:đường (?:bờ|nối|thẳng)|bờ|con đường)[^.?]{0,20} bao|(?:rộng|bề rộng|chiều rộng)[^.?]{0,30}(?:bao|\?)/u;

/** So many metres, as long as nobody has asked */
interface Reach {
  readonly metres: number;
  readonly isBetween: boolean;
}

/** What stands between a size and the one before */
const aheadOf = (words: Words, at: number): Words =>
  words.slice(words.findLastIndex(({ sign }, i) => i < at && /^(?:length|turn|speed)$/.test(sign)) + 1, at);

/** "mỗi sợi dài 3 m", but not "cùng rời bến" */
const isEach = (words: Words): boolean =>
  words.some(({ text }, i) => /^(?:mỗi|đều|cùng)$/iu.test(text) && words[i + 1]?.sign !== "leave");

const valuesIn = (words: Words, kind: Word["sign"]): readonly number[] =>
  words.flatMap(({ sign, value }) => (sign === kind && value !== undefined ? [value] : []));

function reachesIn(sentences: readonly Words[]): readonly Reach[] {
  const all = sentences.flat();
  const [speeds, times] = [valuesIn(all, "speed"), valuesIn(all, "time")];
  if (speeds.length > 0 && times.length > 0 && valuesIn(all, "length").length === 0)
    return speeds.map((speed, i) => ({
      metres: speed * times[Math.min(i, times.length - 1)]!,
      isBetween: false,
    }));
  return sentences.flatMap((words) =>
    words.flatMap(({ sign, value }, i) => {
      if (sign !== "length" || hasSign(words.slice(0, i), /^asked$/)) return [];
      const ahead = aheadOf(words, i);
      const reach = { metres: value!, isBetween: hasSign(ahead, APART) };
      return isEach(ahead) ? [reach, reach] : [reach];
    }),
  );
}

/** The angles at both ends, or the one between two ways: told, square, or by where both lead */
function turnsIn(words: Words, text: string): readonly number[] {
  const [one, other, more] = valuesIn(words, "heading");
  if (one !== undefined && other !== undefined && more === undefined) {
    const turn = Math.abs(one - other) % 360;
    return [Math.min(turn, 360 - turn)];
  }
  const told = valuesIn(words, "turn");
  return told.length > 0 ? told : SQUARE.test(text) ? [90] : [];
}

/** In the unit of its lengths, or else of its speeds */
const SPEED = new RegExp(`\\d\\s*(${UNIT})\\s*/`, "u");

const compass = (heading: number): string => said((((90 - heading) % 360) + 360) % 360);

export function tellFromAbove(text: string): string | undefined {
  const sentences = sentencesIn(text);
  const words = sentences.flat();
  const isOther = ({ sign, text: own }: Word) =>
    OTHERS.test(sign) || (sign === "geometry" && !GEOMETRY.test(own));
  // "Đám cháy gần chòi nào hơn?"
  const told = sentences.filter((one) => one.at(-1)?.text !== "?").flat();
  if (told.some(isOther) || lastOf(words, NOT_FLAT) || THEN.test(text)) return undefined;
  const [reaches, turns] = [reachesIn(sentences), turnsIn(words, text)];
  const unit = unitIn(text, SPEED.exec(text)?.[1]);
  const sides = reaches.map(({ metres }) => `${said(metres * unit.perMetre)} ${unit.name}`);
  const [turn, next] = turns;
  const tell = (...facts: readonly string[]) => `Cho tam giác ABC. ${facts.join(". ")}.`;
  const hasSizes = (lengths: number, angles: number) => sides.length === lengths && turns.length === angles;
  if (hasSizes(3, 0) && IS_TRIANGLE.test(text))
    return tell(
      "BC nằm ngang. A nằm phía trên BC",
      `BC = ${sides[2]}. AB = ${sides[0]}. AC = ${sides[1]}`,
      ...(EQUALLY_FAR.test(text) ? [heartIn(text)] : []),
      "Tính góc BAC",
    );
  if (hasSizes(2, 1) && !reaches.some(({ isBetween }) => isBetween)) {
    const [one, other] = valuesIn(words, "heading").map(compass);
    if (other && !ARE_TWO.test(text)) return undefined;
    return tell(
      other
        ? `B nằm theo hướng ${one}° từ A. C nằm theo hướng ${other}° từ A`
        : `AC nằm ngang. B nằm phía trên AC. ${turn === 90 ? "AB vuông góc với AC" : `góc BAC = ${said(turn!)}°`}`,
      `AB = ${sides[0]}. AC = ${sides[1]}. Tính BC`,
    );
  }
  // "Nhà văn hóa phải cách đều ba thôn"
  if (hasSizes(0, 0) && EQUALLY_FAR.test(text))
    return tell("BC nằm ngang. A nằm phía trên BC", heartIn(text));
  if (!hasSizes(1, 2)) return undefined;
  const hasHeight = FROM_LINE.test(text) && turn! < 90 && next! < 90;
  return tell(
    "AB nằm ngang. C nằm phía trên AB",
    `AB = ${sides[0]}. góc BAC = ${said(turn!)}°. góc ABC = ${said(next!)}°`,
    ...(hasHeight ? ["Kẻ CH vuông góc với AB tại H"] : []),
    "Tính AC",
  );
}
