/**
 * Angles between lines and planes: "SC tạo với đáy một góc 60°", "góc giữa SA và BC bằng 45°", "góc nhị diện [S, BC, A]
 * có tan bằng √2". All end as degrees.
 */
import { POINT, splitPointLabels } from "../text/labels";
import { all, allOf, either, listOf, named, opt, phrase } from "../text/phrase";
import { ANGLE, ANGLE_IS, isObject, PLANE, parseAngleDegrees, run, type StatedAngle } from "./fact-words";
import { evalLengthExprInVar, NO_LETTER } from "./length-formulas";

// ---------------------------------------------------------------------------------------------------------------
// Sizes

const RATIO_NAME = "(?:[Ss]in|[Cc]os|[Tt]ang?|[Cc]ot|[Cc][oô](?:-?sin|tang))(?!(?![α-ω])\\p{Ll})";
const RATIO = "-?[\\d√(](?:[\\d√()/ ]|[.,](?=\\d)){0,17}?(?=~(?:[,.](?!\\d)|[;)]|$|(?:và|với)(?!\\p{L})))";
/** "bằng 60°", "có tan bằng √2", "α với tan α = 2" */
const SIZE = either(
  `(?:${ANGLE_IS}|~)${named("size", ANGLE)}`,
  `(?:[^.;=]{0,28}(?<!\\p{L}))?${named("ratio", RATIO_NAME)}[^=.;]{0,12}?~(?:=|bằng|là)~${named("value", RATIO)}`,
);
/** After "cos của góc …" only the value follows. */
const RATIO_BEFORE = `(?:${named("ratio", RATIO_NAME)}~(?:của )?)?`;
const SIZE_OR_VALUE = either(SIZE, `~(?:=|bằng|là)~${named("value", RATIO)}`);

interface Size {
  readonly size?: string;
  readonly ratio?: string;
  readonly value?: string;
}

const ANGLE_OF: readonly (readonly [name: RegExp, angle: (ratio: number) => number])[] = [
  [/^c[oô]-?t/iu, (ratio) => Math.atan(1 / ratio)],
  [/^c/iu, Math.acos],
  [/^s/iu, Math.asin],
  [/^t/iu, Math.atan],
];

/** Between 0 and 180; negative ratios are those of obtuse angles. */
function readSize({ size, ratio = "", value = "" }: Size): number | null {
  if (size) return parseAngleDegrees(size);
  const number = evalLengthExprInVar(value.replace("-", ""), NO_LETTER);
  const angleOf = ANGLE_OF.find(([name]) => name.test(ratio))?.[1];
  if (!number || !angleOf) return null;
  const radians = angleOf(value.trim().startsWith("-") ? -number : number);
  const degrees = ((radians < 0 ? radians + Math.PI : radians) * 180) / Math.PI;
  return Number.isFinite(degrees) && degrees > 0 ? degrees : null;
}

// ---------------------------------------------------------------------------------------------------------------
// Lines and planes

interface AngleRelation {
  /** Names of lines or planes; "cạnh bên" and "mặt bên" stand for any of them. */
  readonly between: readonly [string, string];
  readonly degrees: number;
  readonly text: string;
}

const LINE = `${opt("đường~(?:thẳng|chéo)|cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?")}\\(?${POINT()}${POINT()}\\)?(?![(\\p{L}\\d'])`;
const SIDES =
  "(?:(?:[Cc]ác|[Mm]ỗi|[Mm]ột) )?(?:[Cc]ạnh|[Mm]ặt) bên(?: còn lại| của (?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp))?(?!~\\(?[A-Z])";
const OBJECT = `(?:${LINE}|${PLANE}|${SIDES}|(?:đường|chiều) cao(?! [A-Z]))`;
const TWO = `${named("one", OBJECT)}~(?:và|với|,)~${named("other", OBJECT)}` as const;
const BOTH = "(?:(?:cùng|đều) )?";
const AN_ANGLE = "(?:(?:một|các|những|1) )?góc(?: bằng nhau(?: và)?)?";
const OF_ANGLE = "(?:(?:phẳng )?nhị diện )?(?:(?:có )?cạnh [A-Z']{2,4} )?(?:giữa|tạo bởi|hợp bởi|của)";
const TWO_OF = `(?:(?:hai|các) )?(?:(?:đường thẳng|mặt phẳng|nửa mặt phẳng) (?=\\(?[A-Z]))?`;

const IN_TURN = "(?:(?:lần lượt|theo thứ tự) )?";
/** "45° và 60°" */
const SIZES = named("sizes", listOf(ANGLE));

const ANGLES = [
  // "(SAB), (SAC) lần lượt tạo với đáy các góc 45° và 60°"
  phrase`${named("many", listOf(OBJECT))} ${IN_TURN}(?:tạo|hợp) với ${named("other", OBJECT)} ${IN_TURN}(?:(?:các|những|hai) )?(?:góc )?${IN_TURN}(?:(?:là|bằng|=)~)?${SIZES}`,
  // "góc giữa SB, SD với đáy lần lượt là 45° và 30°"
  phrase`[Gg]óc ${OF_ANGLE} ${TWO_OF}${named("many", listOf(OBJECT))} (?:với|và) ${named("other", OBJECT)} ${IN_TURN}(?:là|bằng|=)~${SIZES}`,
  // "tam giác SAB cân tại S và nằm trong mặt phẳng tạo với đáy góc 60°"
  phrase`(?:[Tt]am giác|[Mm]ặt bên) ${named("one", PLANE)}(?:(?![A-Z]{3})[^.;]){0,50}? (?:nằm trong|thuộc) (?:một )?mặt phẳng (?:tạo|hợp) với ${named("other", OBJECT)} ${AN_ANGLE}${SIZE}`,
  phrase`${RATIO_BEFORE}[Gg]óc ${OF_ANGLE} ${TWO_OF}${TWO}${SIZE_OR_VALUE}`,
  phrase`${named("many", `(?:${listOf(PLANE)}|${listOf(LINE)}(?= (?:cùng|đều) ))`)} ${BOTH}(?:tạo|hợp) với ${named("other", OBJECT)} ${AN_ANGLE}${SIZE}`,
  phrase`(?<!(?:qua|chứa) (?:cạnh |đáy |đoạn |đường |thẳng ){0,2}|[A-Z]'? của (?:mặt (?:bên |phẳng )?\(?[A-Z']{0,5})?)${named("one", OBJECT)} ${BOTH}(?:tạo|hợp) với ${named("other", OBJECT)}(?: ${AN_ANGLE}${SIZE}| ${named("size", ANGLE)})`,
  phrase`${TWO} ${BOTH}(?:tạo|hợp) với nhau ${AN_ANGLE}${SIZE}`,
  phrase`${RATIO_BEFORE}(?:[Gg]óc )?\(~${named("one", OBJECT)}~[,;]~${named("other", OBJECT)}~\)${SIZE_OR_VALUE}`,
  phrase`${named("size", ANGLE)} là góc ${OF_ANGLE} ${TWO_OF}${TWO}`,
];
const EACH_OBJECT = phrase`${OBJECT}`;
const EACH_ANGLE = phrase`${ANGLE}`;

export const angleRelations = (text: string): AngleRelation[] =>
  allOf(ANGLES, text).flatMap((found) => {
    const { one = "", many = "", other = "", sizes = "", text: told } = found;
    const listed = all(EACH_OBJECT, many).map((object) => object.text);
    const subjects = many ? listed.slice(isObject(text, found.at) ? 1 : 0) : [one];
    const each = all(EACH_ANGLE, sizes).map((size) => parseAngleDegrees(size.text));
    if (sizes && each.length !== subjects.length) return [];
    const degrees = sizes ? each : subjects.map(() => readSize(found));
    return subjects.flatMap((subject, i) => {
      const size = degrees[i] ?? null;
      return size === null ? [] : [{ between: [subject, other] as const, degrees: size, text: told }];
    });
  });

const CORNER_RATIO = phrase`${named("ratio", RATIO_NAME)}~(?:của )?(?:góc )?${named("corner", run("3"))}~(?:=|bằng)~${named("value", RATIO)}`;

/** "cos góc SBA = 1/3" */
export const cornerRatios = (text: string): StatedAngle[] =>
  all(CORNER_RATIO, text).flatMap((found) => {
    const [u = "", v = "", w = ""] = splitPointLabels(found.corner);
    const degrees = readSize(found);
    return degrees === null ? [] : [{ labels: [u, v, w], degrees, text: found.text }];
  });

// ---------------------------------------------------------------------------------------------------------------
// Dihedral angles

interface DihedralAngle {
  readonly edge: string;
  /** A point or a face on each side. */
  readonly sides: readonly [string, string];
  readonly degrees: number;
  readonly text: string;
}

const SIDE = `(?:${POINT()}|\\(~${run("3,4")}~\\))`;
const EDGE_BETWEEN =
  `${named("one", SIDE)}~[,;]~${named("edge", POINT() + POINT())}~[,;]~${named("other", SIDE)}` as const;
/** "góc nhị diện [S, BC, A] bằng 60°" */
const DIHEDRAL = phrase`${RATIO_BEFORE}(?:(?:số đo )?(?:của )?(?:[Gg]óc )?(?:phẳng )?nhị diện~)?(?:\[~${EDGE_BETWEEN}~\]|(?<=nhị diện\s?)\(~${EDGE_BETWEEN}~\))${SIZE_OR_VALUE}`;

export const dihedralAngles = (text: string): DihedralAngle[] =>
  all(DIHEDRAL, text).flatMap((found) => {
    const { one, edge, other, text: told } = found;
    const degrees = readSize(found);
    return degrees === null ? [] : [{ edge, sides: [one, other] as const, degrees, text: told }];
  });
