/**
 * How large a statement tells its circles to be: "(O; 3 cm)", "(O') có bán kính 2 cm", "bán kính của (O) bằng 5 cm", "(O; 2R) và
 * (I; R)", "đường tròn tâm O đường kính 10 cm", "R = 2r".
 */
import { perProblem } from "../../text/clause";
import { NAME_END } from "../../text/labels";
import { LENGTH_UNIT, NUMBER, parseDecimal } from "../../text/lengths";
import { all, first, named, opt, type Phrase, phrase } from "../../text/phrase";
import { readTimes, TIMES } from "../../text/proportions";
import { innerCircleOf } from "./circle-pairs";
import { CIRCLE_NAME } from "./circle-text";
import { CIRCLE_WORD, IN_ORDER } from "./words";

/** "R", "r'", and the "a" that other lengths are told in */
const SYMBOL = "(?:[Rr](?:['′]|\\d)?|a)(?![\\p{L}\\d])";
const ROOT = `(?:√~\\d+~)?`;
export const SIZE =
  `(?=[\\dRra√])(?:${NUMBER}~)?${ROOT}(?:${SYMBOL}~)?${ROOT}(?:/~\\d+~)?${LENGTH_UNIT}?(?![\\p{L}\\d√/²])` as const;
const PARTS = phrase`
  ^(?:${named("times", NUMBER)}~)?(?:√~${named("root", "\\d+")}~)?(?:${named("symbol", SYMBOL)}~)?
    (?:√~${named("root", "\\d+")}~)?(?:/~${named("over", "\\d+")}~)?${LENGTH_UNIT}?~$
`;

/** So many times one of the units that the statement's lengths are in: "" is a plain number, "R" the radius of that name. */
interface CircleSize {
  readonly centre: string;
  readonly times: number;
  readonly unit: string;
}
type Size = Omit<CircleSize, "centre">;

/** "2R", "R√3", "5 cm" */
export function parseSize(written: string): Size | undefined {
  const parts = first(PARTS, written.trim());
  if (!parts || !(parts.times || parts.root || parts.symbol)) return undefined;
  const { times, root, over, symbol } = parts;
  const value = (text: string): number => (text ? parseDecimal(text) : 1);
  return { times: (value(times) * Math.sqrt(value(root))) / value(over), unit: symbol };
}

const SAME = "(?:[Rr](?:['′]|\\d)?)";
const SOME_CIRCLE =
  `(?:(?:nửa )?(?:${CIRCLE_WORD}~)?(?:tâm )?\\(~${CIRCLE_NAME}~(?:[;,]~${SAME}~)?\\)|${CIRCLE_WORD} (?:tâm )?${CIRCLE_NAME}${NAME_END}|tâm ${CIRCLE_NAME}${NAME_END})` as const;
const CIRCLES = named("circles", `${SOME_CIRCLE}(?:~(?:,|và)~(?:${SOME_CIRCLE}|${CIRCLE_NAME}${NAME_END}))?`);
const WHAT = `${opt("độ dài")}${opt("các|hai")}${named("what", "[Bb]án~kính|[Đđ]ường~kính")}`;
const IS = `(?:~(?:là|bằng|=|${IN_ORDER}))*~${opt("R~=")}`;
const SIZES = named("sizes", `${SIZE}(?:~(?:,|;|và)~${SIZE})?`);

const TOLD: readonly Phrase<"circles" | "sizes" | "what">[] = [
  // "(O; 3 cm)", "(O; 2R)"
  phrase`\(~${named("circles", CIRCLE_NAME)}~[;,]~${named("sizes", SIZE)}~${named("what", "")}\)`,
  // "(O) có bán kính 3 cm", "tâm O, bán kính 3 cm", "(O) và (O') có bán kính lần lượt là 4 cm và 3 cm"
  phrase`${CIRCLES}~,?~${opt("và|với")}${opt("có")}${WHAT}(?: [A-Z]{2}(?=~=))?${IS}${SIZES}`,
  // "bán kính của đường tròn (O) bằng 3 cm", "bán kính của (O) và (O') lần lượt là 4 cm và 3 cm"
  phrase`${WHAT} ${opt("của")}${opt("hai")}${CIRCLES}${IS}${SIZES}`,
];
/** "R = 5 cm", "R = 2r" */
const EQUATION = phrase`(?<![\p{L}\d√]|[-+−·*:/=]~)${named("symbol", SAME)}~=~${named("size", SIZE)}(?!~[-+−·*:/])`;
/** "bán kính (O) gấp đôi bán kính (I)" */
const COMPARED = phrase`
  [Bb]án~kính ${opt("của")}${named("one", SOME_CIRCLE)} (?:gấp|bằng) ${named("times", TIMES)} ${opt("bán~kính")}
    ${opt("của")}${named("two", SOME_CIRCLE)}
`;
/** "…, bán kính bằng 5": of the only circle */
const ONLY = phrase`
  (?<!\p{L})${named("what", "[Bb]án~kính")}(?: của (?:nửa )?${CIRCLE_WORD}(?: (?:đó|này))?)?${IS}
    ${named("sizes", SIZE)}
`;
const NAMES = phrase`${named("O", CIRCLE_NAME)}(?![\p{L}\d'′;,]|~[;,]~${SAME}~\))|(?<=\(~)${named("O", CIRCLE_NAME)}`;

function pairSizes(circles: string, written: string, what: string): CircleSize[] {
  const centres = [...new Set(all(NAMES, circles).map(({ O }) => O))];
  const sizes = written.split(/,(?!\d)|;|và/u).flatMap((size) => parseSize(size) ?? []);
  const [one, two] = sizes;
  // The inner one of two circles about one centre is told in either order.
  const isTurned = centres[1] === innerCircleOf(centres[0] ?? "") && one && two && one.times < two.times;
  const told = isTurned ? sizes.toReversed() : sizes;
  return centres.flatMap((centre, i) => {
    const size = told.length === 1 ? told[0] : told[i];
    return size ? { centre, unit: size.unit, times: /^đ/iu.test(what) ? size.times / 2 : size.times } : [];
  });
}

/** All sizes that are told, also by way of others: with "(O; R)" and "R = 3 cm" the circle is told in R and in numbers. */
export const readCircleSizes = perProblem((text): CircleSize[] => {
  const told = TOLD.flatMap((form) => all(form, text)).flatMap(({ circles, sizes, what }) =>
    pairSizes(circles, sizes, what),
  );
  const only = onlyCentre(text);
  const alone = only && !told.some(({ centre }) => centre === only) ? first(ONLY, text) : undefined;
  const known = alone ? [...told, ...pairSizes(only ?? "", alone.sizes, alone.what)] : told;
  const derived = all(EQUATION, text).flatMap(({ symbol, size: written }) => {
    const [unit, size] = [symbol, parseSize(written)];
    if (!size || size.unit === unit) return [];
    const own = known.filter((circle) => circle.unit === unit);
    // "Cho đường tròn (O), R = 3 cm"
    const owners = own.length === 0 && only ? [{ centre: only, times: 1 }] : own;
    return owners.map(({ centre, times }) => ({ centre, times: times * size.times, unit: size.unit }));
  });
  const compared = all(COMPARED, text).flatMap(({ one, two, times }) => {
    const [O = "", I = ""] = [one, two].map((circle) => first(NAMES, circle)?.O ?? "");
    const unit = `R(${I})`;
    return [
      { centre: O, times: readTimes(times), unit },
      { centre: I, times: 1, unit },
    ];
  });
  return [...known, ...derived, ...compared];
});

const CIRCLE_CENTRES = phrase`\(~${named("O", CIRCLE_NAME)}(?=~[);,])|tâm ${opt("là")}${named("O", CIRCLE_NAME)}${NAME_END}`;

/** Of the one circle that has a name. */
export function onlyCentre(text: string): string | undefined {
  const centres = new Set(all(CIRCLE_CENTRES, text).map(({ O }) => O));
  return centres.size === 1 ? [...centres][0] : undefined;
}

/** In plain numbers. */
export const readRadius = (centre: string, text: string): number | undefined =>
  readCircleSizes(text).find((size) => size.centre === centre && size.unit === "")?.times;
