/** What is told of lengths, vectors and other measures: "MA = 2MB", "MA + MB nhỏ nhất", "a > 0". */

import { footOf } from "../story/formulas";
import { withShare } from "../story/relations";
import { SPECK } from "../story/telling";
import { isKind, isPoint, type Lookup, Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../text/say";
import { asNumber, GREEK, RATIO, ratioOf } from "./angle-sizes";
import type { Things } from "./figure-names";
import {
  areLengths,
  differences,
  gapOf,
  type Measure,
  type MeasureReader,
  multiple,
  sizeOf,
  sumOf,
} from "./measures";
import type { NounReader } from "./nouns";
import { lastSolid } from "./solid-parts";
import { isGreatest, MOST } from "./words";

const CHORD = say`(?:dây|đường kính|bán kính) ${LABEL}${LABEL}${END}`;
const EXTREME_OF = say`giá trị (?:nhỏ|lớn) nhất của${END}`;
const SUM = say`(?:biểu thức|giá trị)${END}`;
const NAMED_SUM = phrase`[A-Z]~=(?=~[\d(|√A-Zv])`;
const STILL_OF_IT = say`,? ?dài(?= ?\d)`;
const RADIUS_IS = phrase`R~=~\d`;
/** Of an area or a volume */
const SIZE_LETTER = "[BSVP]\\d?";
const EQUALS = say`
  (?:thì |còn |lại )?(?:
      (?:${SIZE_LETTER} )?=
      |:(?= ?\d{1,3} ?°)
      |(?:có )?(?:số đo|độ lớn)(?: (?:là|bằng))?${END}
      |(?:(?:đều|cùng|cũng) )?(?:(?:có độ )?dài )?(?:bằng|gấp)${END}
      |là(?= ?-? ?[\d√π])
      |(?:thấy |đo )*được(?= ?\d)
      |,? ?gọi là(?= vectơ)
    )
`;

/** "chu vi 28 cm" */
const DIGIT = phrase`\d`;

const EACH_OWN = say`
  (?:có (?:số đo|độ dài) )?(?:lần lượt|theo thứ tự) (?:(?:là|bằng|dài)${END} )?
  |là${END}(?= ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END})
`;
/** "AB và chiều cao của hình chóp đều bằng 6 cm" */
export const AND_ALIKE = say`(?:, ?(?:và${END})?|và${END})(?=[^.;=\d]{2,60} (?:đều|cùng) bằng${END}(?! nhau))`;
const NEXT = say`,? ?(?:(?:và|còn)${END})?`;
const TO = say`(?:đến|tới)${END}`;
const UNCHANGED = say`
  (?:luôn |có giá trị |là )?không (?:
      (?:thay )?đổi
      |phụ thuộc(?: vào)?(?: (?:cách chọn|vị trí)(?: của)?)?(?: (?:điểm )?${LABEL})?
    )${END}(?: (?:trên|thuộc) ${LABEL}${LABEL}${END})?(?: và${END})?
`;
const ALL_EQUAL = say`(?:bằng|như) nhau${END}`;
/** "lớn hơn", "không quá", "kém" */
const ORDER = say`
  (?:
      <
      |>
      |${said("not", "(?:không )?")}(?:
          ${said("more", "(?:(?:lớn|dài|cao|xa|nhiều) )?hơn|(?:vượt )?quá")}
          |(?:nhỏ|bé|ngắn|ít|thấp|gần) hơn
          |kém
        )${END}
    )
`;
/** "MA lớn hơn MB là 4" */
const BY = say`(?:(?:là|bằng|đúng|một (?:khoảng|đoạn|lượng)) ?){0,2}(?=\d)(?!\d+ lần)`;

/** "a, b, c là các số thực dương", "với p, q > 0" */
const SIGNED = phrase`
  ${named("letters", "[a-z](?:~(?:,|và~)~[a-z](?!\\p{L})){0,4}")}~
    (?:
      >~0
      |(?:là~)?(?:(?:hai|ba|các|những)~)?(?:số~)?(?:(?:thực|nguyên)~)?dương
    )${END}
`;

function readSigns({ cursor, story }: NounReader): boolean {
  const letters = cursor.take(SIGNED)?.letters.match(/[a-z](?!\p{L})/gu) ?? [];
  const numbers = letters.map((letter) => story.find(letter, "number"));
  for (const number of numbers)
    if (isKind(number, "number")) story.choose({ things: [number], holds: (at) => at(number) > 0 });
  return numbers.length > 0 && !numbers.includes(undefined);
}

const HEIGHT = say`(?:chiều|đường) cao ${run("ends", 2)}`;
/** "chiều cao SO = 3" of a pyramid also tells where O is. */
function isHeightOfSolid(nouns: NounReader): boolean {
  const ends = nouns.cursor.see(HEIGHT)?.ends;
  const [apex, ...others] = (ends && lastSolid(nouns)?.top) || [];
  return apex !== undefined && others.length === 0 && namesIn(ends!).includes(apex.name);
}

/** "(P) cách O một khoảng OH = 6 cm", "khoảng cách từ A đến (P) là AH": where it ends. */
export function drawGap({ cursor, story }: NounReader, [one, more]: Things, other: Thing): boolean {
  const [subject, from] = isPoint(one) ? [other, one] : [one, other];
  const [a, b] = namesIn(cursor.see(DRAWN_GAP)?.ends ?? "").map((name) => story.get("point", name));
  const foot = a === from ? b : a;
  const isCorner = story.shapes.some(({ corners }) => corners.includes(foot!));
  if (more || !a || !b || !isKind(subject, "line", "plane") || !isKind(from, "point") || isCorner)
    return false;
  if (a !== from && b !== from) return false;
  cursor.take(DRAWN_GAP);
  story.equate(foot!, footOf(from, subject));
  story.join(a, b);
  return true;
}
const DRAWN_GAP = phrase`
  (?:(?<=\(~)(?:độ dài~)?đoạn(?: thẳng)?~)?${run("ends", 2)}(?=~(?:[=.,;()]|và|$))
  |${words("(?:,? ?(?:và )?(?:đó |đấy )?(?:tức|chính|nghĩa|đó|đấy) )?là (?:độ dài )?(?:của )?(?:đoạn(?: thẳng)? )?")}
    ${run("ends", 2)}
`;

/** "Góc giữa hai tiếp tuyến (góc EPF) bằng 60°", "khoảng cách từ O đến dây AB (đoạn OH) bằng 3 cm" */
function sameInBrackets(own: Measure, nouns: NounReader, measures: MeasureReader): Measure | null {
  const [from, onto, more] = own.things;
  if (nouns.story.hasAxes || !nouns.take(OPENS)) return null;
  const isDrawn = onto && !more && nouns.attempt(() => drawGap(nouns, [from!], onto));
  const same = isDrawn ? own : measures.sum();
  return same && !same.isPlain && nouns.take(CLOSES) ? same : null;
}
const [OPENS, CLOSES] = [phrase`\(~(?:(?:tức|chính|nghĩa)~)?(?:là~)?`, phrase`\)`];

/** False when nothing is told here. */
export function readComparison(nouns: NounReader, measures: MeasureReader): boolean {
  const { cursor, story } = nouns;
  if (nouns.attempt(() => readSigns(nouns))) return true;
  if (!story.isFlat && isHeightOfSolid(nouns)) return false;
  // "dây AB = 8 cm" tells of A and B, too.
  if (!story.hasAxes && cursor.see(CHORD)) return false;
  if (!story.hasAxes && nouns.attempt(() => callAngles(nouns, measures))) return true;
  const asked = cursor.take(EXTREME_OF);
  cursor.take(SUM);
  // "R = 2r" compares radii.
  if (story.isPlane && cursor.see(RADIUS_IS)) story.unit("R");
  if (!story.find(cursor.see(NAMED_SUM)?.text.charAt(0) ?? "", "number")) cursor.take(NAMED_SUM);
  const named = measures.sum();
  if (!named) return false;
  const first = nouns.attempt(() => sameInBrackets(named, nouns, measures)) ?? named;
  const [from, onto, third] = first.things;
  if (onto && !third && nouns.attempt(() => drawGap(nouns, [from!], onto))) {
    // "Khoảng cách từ O đến AB là OM, đến AC là ON"
    const more = () => nouns.take(NEXT) && nouns.take(TO) && nouns.one();
    while (
      nouns.attempt(() => {
        const next = more();
        return next && drawGap(nouns, [from!], next);
      })
    );
    // "…, tức là đoạn OH, dài 6 cm"
    const size = cursor.take(STILL_OF_IT) && measures.sum();
    if (size) return equate(first, size, nouns);
    return !cursor.see(EQUALS) || compareSize(first, nouns, measures);
  }
  // "Tổng ME + MF không đổi và bằng BK"
  const isSame = story.isPlane && nouns.take(UNCHANGED);
  if (isSame && !cursor.see(EQUALS)) return first.things.length > 0;
  const most = asked ?? cursor.take(MOST);
  if (most) {
    // "MA + MB nhỏ nhất"
    for (let i = 0; i + 1 < first.things.length; i += 2) {
      const [a, b] = [first.things[i], first.things[i + 1]];
      if (first.isWays && isKind(a, "point") && isKind(b, "point")) story.join(a, b);
    }
    story.aim({
      things: first.things,
      isLeast: !isGreatest(most.text),
      sizeOf: (at) => (first.isLength ? sizeOf(first.at(at)) ** 2 : Number(first.at(at))),
    });
    return first.things.length > 0;
  }
  if (first.each && nouns.take(ALL_EQUAL)) {
    const [one, ...others] = first.each;
    return others.every((other) => equate(one!, other, nouns));
  }
  // "khoảng cách từ O đến AB và CD lần lượt là 3 cm và 4 cm", "… là OH và OK"
  const isEachTold = (one: Measure, i: number) => {
    if (i > 0) cursor.take(NEXT);
    const [from, side, more] = one.things;
    if (side && !more && nouns.attempt(() => drawGap(nouns, [from!], side))) return true;
    const size = measures.sum();
    return size !== null && equate(one, size, nouns);
  };
  if (first.each && nouns.attempt(() => nouns.take(EACH_OWN) && first.each!.every(isEachTold))) return true;
  const areAlike = nouns.attempt(() => {
    const each = [...(first.each ?? [first])];
    while (nouns.take(AND_ALIKE)) each.push(measures.sum() ?? first);
    const sizes = ratiosOf(each, nouns);
    const told = sizes.length > 1 && nouns.take(EQUALS) && measures.sum();
    return told && sizes.every((one) => equate(one, told, nouns));
  });
  // Angles make no sum.
  if (areAlike || (first.isAngle && first.each)) return areAlike === true;
  if (!compareSize(first, nouns, measures)) return false;
  // "Khoảng cách từ O đến d bằng 4, đó là đoạn OH"
  if (onto && !third) nouns.attempt(() => drawGap(nouns, [from!], onto));
  // "Khoảng cách từ O đến AB là 3 cm, đến AC là 4 cm"
  const tellNext = () => {
    const next = nouns.take(NEXT) && nouns.take(TO) && nouns.one();
    return next && compareSize(gapOf(from!, next), nouns, measures);
  };
  while (story.isPlane && onto && !third && nouns.attempt(tellNext));
  return true;
}

/** "góc B = α", "góc A bằng 2α": any angle will do, but one letter has one size. */
const CALLED_SIZE = say`(?:(?:=|bằng|là)(?: (?:góc )?)?)?${named("times", "\\d?")} ?${named("letter", GREEK)}`;
function callSize(size: Measure, { cursor, story }: NounReader): string {
  const { letter, times } = cursor.take(CALLED_SIZE) ?? {};
  if (!letter) return "";
  story.equate(story.get("number", letter), asNumber(size, Number(times || 1)));
  return letter;
}

const LETTERS_ARE = say`
  ${named("letters", `${GREEK}(?:~(?:,|và)~${GREEK}){1,3}`)},? (?:lần lượt|theo thứ tự) là (?:số đo )?(?:của )?
    (?:(?:hai|ba|các) (?=góc${END}))?
`;
/** "α, β lần lượt là góc giữa SB, SC và đáy", "… là góc giữa SB và đáy, góc giữa SC và đáy" */
function callAngles(nouns: NounReader, measures: MeasureReader): boolean {
  const letters = nouns.cursor.take(LETTERS_ARE)?.letters.match(/[α-ωϕ]/gu) ?? [];
  const angles: Measure[] = [];
  while (angles.length < letters.length) {
    const next = angles.length === 0 || nouns.take(NEXT) ? measures.sum() : null;
    if (!next?.isAngle) return false;
    angles.push(...(next.each ?? [next]));
  }
  for (const [i, letter] of letters.entries())
    nouns.story.equate(nouns.story.get("number", letter), asNumber(angles[i]!));
  return letters.length === angles.length && letters.length > 0;
}

const HAS_RATIO = say`
  (?:(?:,|(?:có|với|và|mà|cho|biết(?: rằng)?|thỏa(?: mãn)?|sao cho|trong đó)${END}) ?){0,3}(?:giá trị )?${RATIO}
    (?: (?:của )?(?:nó|góc (?:đó|này|ấy)|(?:góc )?${named("letter", GREEK)}))?
    (?= ?(?:[=<>]|(?:lần lượt )?(?:bằng|là)${END}))
`;
/** "(tạo với đáy các góc) có tan lần lượt bằng 2 và 1" */
export function ratiosOf(angles: readonly Measure[], { cursor }: NounReader): readonly Measure[] {
  const told = angles.every(({ isAngle }) => isAngle) ? cursor.see(HAS_RATIO) : undefined;
  if (!told || told.letter) return angles;
  cursor.move(told.end);
  return angles.map((angle) => ratioOf(angle, told.ratio));
}

/** "α", "bằng α với tan α = 2", "α = 60°", "có cosin bằng 1/3" */
export function callAngle(angle: Measure, nouns: NounReader, measures: MeasureReader): boolean {
  const { cursor } = nouns;
  const called = angle.called?.name ?? callSize(angle, nouns);
  const isTold = nouns.attempt(() => {
    const { ratio, letter } = cursor.take(HAS_RATIO) ?? {};
    if (ratio) return (!letter || letter === called) && compareSize(ratioOf(angle, ratio), nouns, measures);
    return (
      called !== "" && !angle.called && cursor.see(EQUALS) !== undefined && readEquals(angle, nouns, measures)
    );
  });
  return isTold !== null || (called !== "" && !angle.called);
}

/** "diện tích đáy B và chiều cao h": any will do. */
const ONLY_CALLED = say`${SIZE_LETTER}${END}(?= ?(?:[.,;]|$|và${END}))`;
/** "= MB = 2", "gấp đôi MB", "lớn hơn MB là 4", "dương" */
export function compareSize(first: Measure, nouns: NounReader, measures: MeasureReader): boolean {
  measures.own = first;
  if (first.dimension && nouns.take(ONLY_CALLED)) return true;
  if (first.isAngle ? callAngle(first, nouns, measures) : !first.isLength && callSize(first, nouns))
    return true;
  const isEqual = readEquals(first, nouns, measures);
  // "BD = CE < BC/2"
  if (isEqual && nouns.story.isPlane && nouns.cursor.see(LESS))
    nouns.attempt(() => readLimit(first, nouns, measures));
  return isEqual || readLimit(first, nouns, measures);
}

/** The sine of an angle that nobody takes for flat */
const LEAST_TURN = 0.3;

/** "chiều cao bằng bán kính đáy" */
export function equate(one: Measure, other: Measure, { story }: NounReader): true {
  // "Gọi α là góc giữa SC và đáy"
  const [called, size] = one.called ? [one.called, other] : [other.called, one];
  if (called?.isOpen) {
    story.equate(
      called,
      Thing.from("number", size.things, (at) => Number(size.at(at))),
    );
    return true;
  }
  const dimension = one.dimension ?? other.dimension;
  const things = [...one.things, ...other.things];
  // The root of an area grows as evenly as a length.
  const root = (measure: Measure, at: Lookup) => sizeOf(measure.at(at)) ** (1 / (dimension ?? 1));
  // The squares of lengths change evenly with the places of their ends.
  const square = (measure: Measure, at: Lookup) => sizeOf(measure.at(at)) ** 2;
  if (dimension) story.require({ things, misses: (at) => [root(one, at) - root(other, at)] });
  else if (areLengths([one, other]))
    story.require({ things, dimension: 2, misses: (at) => [square(one, at) - square(other, at)] });
  else {
    const isFixed = [one, other].some(({ isAngle, isRatio }) => isAngle || isRatio);
    story.require({ things, dimension: isFixed ? 0 : 1, misses: (at) => differences(one, other, at) });
    // "góc DAB = góc CBA": two flat ones are equal, too.
    const areCorners = [one, other].every(({ isAngle, things }) => isAngle && things.length === 2);
    if (story.isPlane && areCorners)
      story.wish(withShare(things, (at) => Math.sin(Number(one.at(at))) - LEAST_TURN));
  }
  return true;
}

/** "MA = MB = 2" */
function readEquals(first: Measure, nouns: NounReader, measures: MeasureReader): boolean {
  let before: Measure | null = null;
  let next: Measure | null = first;
  let isPlain = true;
  while (next) {
    const [one, other]: [Measure | null, Measure] = [before, next];
    if (one) equate(one, other, nouns);
    isPlain &&= other.isPlain === true;
    before = other;
    const isBare: boolean = next === first && first.isNamed === true && nouns.cursor.see(DIGIT) !== undefined;
    const isValue: boolean = other.isPlain === true || other.called !== undefined;
    next = nouns.attempt((): Measure | null => {
      // "góc AOC bằng góc COD và bằng 50°"
      if (one) nouns.take(AND_STILL);
      return nouns.take(EQUALS) || isBare || (isValue && nouns.take(IS_ANGLE)) ? measures.sum() : null;
    });
  }
  return before !== first && !isPlain;
}

/** "60° là góc giữa SC và đáy", "√3 là tan của góc ấy" */
const IS_ANGLE = say`là (?:(?:số đo|độ lớn|giá trị) (?:của )?)?(?=(?:góc|nhị diện|sin|cos|tan|cot)${END}|\()`;
const AND_STILL = say`,? ?và (?:(?:cùng|đều) )?(?=bằng${END})`;
const LESS = phrase`[<>]`;
const SIGN = say`(?:là )?(?:một )?(?:số )?(?:nguyên )?${said("sign", "dương|âm")}${END}`;
/** "a > 0", "MA lớn hơn MB là 4", "tung độ của B dương" */
function readLimit(first: Measure, nouns: NounReader, measures: MeasureReader): boolean {
  const { cursor, story } = nouns;
  const told = first.isPlain ? undefined : cursor.take(SIGN)?.sign;
  const turn = told === "âm" ? -1 : 1;
  if (told) story.choose({ things: first.things, holds: (at) => turn * Number(first.at(at)) > SPECK });
  if (told) return true;
  const order = cursor.take(ORDER);
  const limit = order && measures.sum();
  if (!limit) return false;
  const isMore = order.text === ">" || Boolean(order.more);
  const gap = order.not ? null : nouns.attempt(() => nouns.take(BY) && measures.sum());
  if (gap) return equate(first, isMore ? sumOf(limit, gap) : sumOf(limit, multiple(gap, -1)), nouns);
  const sign = isMore === Boolean(order.not) ? -1 : 1;
  const room = (at: Lookup) => sign * (Number(first.at(at)) - Number(limit.at(at)));
  story.choose({
    things: [...first.things, ...limit.things],
    holds: (at) => room(at) > (order.not ? -SPECK : SPECK),
    ...(story.isPlane && { clearly: (at, size) => room(at) / (first.isAngle ? 1 : size) }),
  });
  // "AB < BC < AC"
  if (/^[<>]/.test(order.text)) nouns.attempt(() => readLimit(limit, nouns, measures));
  return true;
}
