/**
 * Which points a statement puts on the base circles of a cone or cylinder: "A, B thuộc đường tròn đáy", "Trên (O') lấy điểm B",
 * "cắt đáy theo dây AB", "tam giác ABC nội tiếp đường tròn đáy", "đường kính AB".
 */
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, either, gap, named, type Phrase, phrase } from "../text/phrase";

import { lineMeetingsIn } from "./line-meetings";

/** How several points on circles belong together. */
type Bond =
  | "apart"
  /** Ends of a chord, or corners of a polygon, in order. */
  | "joined"
  | "diameter"
  /** In the middle of the arc between the two points of `between`. */
  | "middle";

export interface OnCircles {
  readonly bond: Bond;
  readonly labels: readonly string[];
  /** The words for the circle, or for both circles; "" where there are none. */
  readonly circle: string;
  /** The ends of the arc that they lie on. */
  readonly between?: readonly string[];
  readonly isLongArc?: boolean;
  /** A plane cuts out the chord. */
  readonly isCut?: boolean;
  readonly text: string;
}

/** "(O)", "(O; r)" */
const NAMED_CIRCLE = `\\(~${POINT()}(?:~[,;][^()]{1,12})?~\\)`;
const CENTRE = `(?:~${NAMED_CIRCLE}| tâm \\(?${POINT()}\\)?${NAME_END}| ${POINT()}${NAME_END}(?! (?:và|,|là|thuộc|nằm|trên|∈)))`;
const WHICH = "(?: (?:(?:mặt )?đáy|lớn|nhỏ|bé|dưới|trên(?! lấy)|thứ nhất|thứ hai|còn lại|kia|thứ 1|thứ 2))*";
const OF_SOLID = "(?: của (?:(?:hình|khối) (?:nón|trụ)|nó)(?:~\\([A-Z]\\))?)?";
/** "đường tròn đáy tâm O", "hai đường tròn đáy", "(O')", "đáy còn lại" */
const CIRCLE = `(?:(?:(?:hai|các|(?:cùng )?một) )?(?:(?:đường|hình) tròn|(?:mặt )?đáy)${WHICH}(?:${CENTRE}(?:~(?:,|và)~(?:đáy)?${CENTRE})?)?${OF_SOLID}|${NAMED_CIRCLE}(?:~(?:,|và)~${NAMED_CIRCLE})?)`;
const circle = named("circle", CIRCLE);

export const LABEL = `${NAME_START}${POINT()}${NAME_END}`;
const MOVES = "(?: (?:cố định|di động|thay đổi|bất k[ìỳ]))?";
const list = named("labels", `${LABEL}${MOVES}(?:~(?:,|;|và)~(?:điểm )?${LABEL}${MOVES}){0,5}`);
const COUNT = "(?:(?:hai|ba|bốn|một|các|2|3|4) )?";
const POINTS = `${COUNT}(?:điểm |đỉnh )?(?:phân biệt |liên tiếp )?(?:là )?`;
const TURN =
  "(?: (?:lần lượt|cùng|đều|nằm|(?:là )?(?:một |hai |ba |bốn |các )?(?:điểm|đỉnh)(?: (?:bất kì|bất kỳ|phân biệt|di động|thay đổi))?))*";
/** "trên miệng cốc là đường tròn (O')" */
const ON = "~(?:thuộc|trên|∈)~(?:miệng (?:[^.;,]{1,12} )?là )?";
export const PAIR = `${NAME_START}${POINT()}${POINT()}${NAME_END}`;
const VALUE = "~=~[\\d,√a]{1,6}(?: [cdm]?m)?";
const SIZE = `(?:${VALUE})?`;
const OF_TWO = "(?<=[Hh]ai (?:dây|đường kính)[^.;]{3,40})";
/** "đường kính AB = 6 và SO = 4" and "AD = 3, AB nằm trên đáy" tell of one, "hai dây AB = 6 và CD = 8" of both. */
const pairs = <Name extends string>(name: Name) =>
  named(
    name,
    `${PAIR}${SIZE}(?:(?:(?<!${VALUE})|${OF_TWO})~(?:,|và)~${PAIR}(?:(?!~=)|${OF_TWO}${SIZE})){0,2}`,
  );

const ARC = `(?:(?:một )?cung (?:(?:nhỏ|lớn|tròn) )?|(?:nửa )?đường tròn (?:đáy )?(?:chứa|đường kính) )${named("between", PAIR)}`;
export const HOLDS_CORNERS =
  "(?:nội~tiếp(?: trong)?|có (?:ba|bốn|các|3|4) đỉnh[^.;]{0,15}?~(?:trên|thuộc)|(?:nằm )?trong)";
const CORNERS = named("labels", `${NAME_START}(?:${POINT()}){3,4}${NAME_END}`);
export const POLYGON =
  "(?:[Tt]am giác|[Δ∆]|[Tt]ứ giác|[Hh]ình (?:vuông|chữ nhật|thang(?: cân)?))(?: (?:đều|vuông cân|vuông|cân))?";
const AXIAL =
  "(?:[Tt]hiết~diện|[Mm]ặt~cắt|[Mm]ặt~phẳng)(?:~\\([^()]{1,2}\\))?(?: (?:đi )?)?~(?:qua|chứa)~trục";

const PLANE =
  "(?:(?:mặt~phẳng|mp|thiết~diện)(?:~\\([^()]{1,4}\\))?(?: (?:đó|này|ấy|trên|thiết diện))?|\\([A-Zα-ω]\\))";

const OF_BALL = " (?:của )?(?:(?:mặt|hình|khối|quả)~cầu|\\(S\\))";

/** How they belong together, and whether a plane cuts them out. */
const FORMS: readonly (readonly [Bond, Phrase<"labels" | "circle" | "between">, "cut"?])[] = [
  // "đường tròn (O') đường kính CD"
  ["diameter", phrase`${circle},? (?:có |và )?đường kính (?:là )?${pairs("labels")}`],
  // "đường kính AB", "AB, CD lần lượt là hai đường kính của hai đáy"
  [
    "diameter",
    phrase`(?<!(?<!(?:[Nn]ửa|[Bb]án)~(?:(?:mặt|khối|hình|quả)~)?)cầu(?: tâm [A-Z]['′]?)?,? (?:(?:có|và) )?)[Đđ]ường kính(?: (?:của )?${circle})? (?:là )?${pairs("labels")}(?!${OF_BALL})(?: (?:của )?${circle})?`,
  ],
  [
    "diameter",
    phrase`(?<=đường kính [^.;]{1,25}?(?:,|và)~)${pairs("labels")} của ${circle}|${pairs("labels")}(?: lần lượt)? là (?:(?:một|hai|các) )?đường kính(?!${OF_BALL})(?: vuông góc(?: với nhau)?)?(?: (?:của )?${circle})?`,
  ],
  // "thiết diện qua trục là tam giác vuông cân có cạnh huyền AB"
  [
    "diameter",
    phrase`${AXIAL}${gap(40, ".;")} tam giác[^.;A-Z]{0,25}? cạnh (?:huyền |đáy )?(?:là )?${pairs("labels")}`,
    "cut",
  ],
  // "tam giác đều ABC nội tiếp đường tròn đáy"
  [
    "joined",
    phrase`(?:${POLYGON} ${CORNERS}|${CORNERS} là (?:một )?${POLYGON})${gap(45, ".;")} ${HOLDS_CORNERS} ${circle}`,
  ],
  // "đáy là đường tròn ngoại tiếp tam giác đều ABC"
  ["joined", phrase`${circle} ngoại~tiếp (?:${POLYGON} )?${CORNERS}`],
  // "Đoạn thẳng AB có hai đầu mút nằm trên hai đường tròn đáy"
  [
    "apart",
    phrase`${pairs("labels")}${gap(35, ".;")} có (?:hai |các )?đầu mút(?: ${LABEL}, ${LABEL})?${TURN}${ON}${circle}`,
  ],
  // "cắt đường tròn đáy tại A và B", "cắt hai đáy theo hai dây song song AB và CD"
  [
    "joined",
    phrase`(?:cắt|và|,)~${circle} (?:lần lượt )?(?:tại|theo|ở) ${POINTS}(?:(?:dây |đoạn (?:thẳng )?)?(?:song song )?${pairs("labels")}|${list})`,
    "cut",
  ],
  // "A, B là giao điểm của mặt phẳng đó với đường tròn đáy"
  [
    "joined",
    phrase`${list} (?:lần lượt )?là (?:(?:các|hai) )?(?:giao điểm|điểm chung) (?:của |giữa )?(?:${PLANE} (?:với|và) ${circle}|${circle} (?:với|và) ${PLANE})`,
    "cut",
  ],
  [
    "joined",
    phrase`(?:[Tt]rên ${circle}[^.;,A-Z]{1,20}? )?[Dd]ây(?: cung)?(?: song song)? ${pairs("labels")}(?: (?:của|thuộc) ${circle})?`,
  ],
  [
    "joined",
    phrase`${pairs("labels")}(?: lần lượt)?(?: là (?:(?:một|hai|các) )?dây(?: song song)?(?: (?:của|thuộc) ${circle})?|(?: nằm)? (?:thuộc|trên) ${circle})`,
  ],
  // "bán kính đáy OA": the centre is on no circle
  // "bán kính OA = 6, O'B = 3"
  [
    "apart",
    phrase`(?:[Bb]án kính(?: (?:của )?${circle})?(?: (?:của )?(?:hình|khối) (?:nón|trụ))? (?:là )?|(?<=[Bb]án kính [^.;]{2,25}?(?:,|và)~)(?=[A-Z]['′]))${pairs("labels")}`,
  ],
  // "HA là một bán kính đáy"
  [
    "apart",
    phrase`${pairs("labels")}(?:~=~[\d,√a]{1,6})? là (?:(?:một|hai|các) )?bán kính(?: (?:của )?${circle})?`,
  ],
  // "A, B là hai điểm thuộc đường tròn đáy"
  ["apart", phrase`(?<!của )${list}${TURN}${ON}${circle}`],
  // "Trên đường tròn (O) lấy điểm A"
  ["apart", phrase`[Tt]rên ${circle}${gap(30, ".;")} (?:lấy|cho|gọi|có)(?: lần lượt)? ${POINTS}${list}`],
  // "C thuộc cung AB"
  ["apart", phrase`${list}${TURN}${ON}${ARC}`],
  ["apart", phrase`[Tt]rên ${ARC}${gap(12, ".;")} (?:lấy|cho|gọi|có) ${POINTS}${list}`],
  ["middle", phrase`${list}${TURN}(?: là)?(?: điểm chính giữa| trung điểm| chính giữa) (?:của )?${ARC}`],
];

/** A point that two phrases place is listed twice. Points on an arc come after its ends, wherever they are told. */
export function groupsOnCircles(statement: string): OnCircles[] {
  // "BO cắt đường tròn đáy tại C" fixes the point: a line doesn't cut out a chord.
  const text = lineMeetingsIn(statement).reduce((left, found) => left.replace(found.text, " "), statement);
  const groups = FORMS.flatMap(([bond, form, cut]) =>
    all(form, text).flatMap(({ labels, circle = "", between, text }): OnCircles[] => {
      const arc = between ? { between: splitPointLabels(between), isLongArc: text.includes("cung lớn") } : {};
      const common = { bond, circle, text, isCut: cut === "cut", ...arc };
      const lines = all(LINE, labels).map((line) => splitPointLabels(line.text));
      return (lines.length > 0 ? lines : [splitPointLabels(labels)]).map((own) => ({
        ...common,
        labels: own,
      }));
    }),
  );
  return groups.toSorted((a, b) => Number("between" in a) - Number("between" in b));
}
const LINE = phrase`${PAIR}`;

// ---------------------------------------------------------------------------------------------------------------
// Lines and sections by their points

/** "đường sinh SA, SB", "AA' là đường sinh" */
const GENERATORS = phrase`${either(
  `(?:[Đđ]ường sinh|cạnh bên) (?:bất k[ìỳ] |là )?${pairs("pairs")}`,
  `${pairs("pairs")}(?: lần lượt)? là (?:(?:một|hai|các) )?(?:đường sinh|cạnh bên)`,
  `${pairs("pairs")}~(?:song song(?: với)?|//|∥)~trục`,
  // "Đường sinh qua A cắt (O') tại B"
  `(?:[Đđ]ường sinh (?:đi )?qua (?:điểm )?|[Qq]ua (?:điểm )?)${named("pairs", `${LABEL}(?:(?<=sinh [^.;]{3,25})(?: thuộc [^.;]{2,18}?)?|[^.;]{0,45}? đường sinh)[^.;A-Z]{0,10}? cắt [^.;]{2,45}? tại (?:điểm )?${LABEL}`)}`,
)}`;
export const generatorsIn = (text: string): (readonly [string, string])[] =>
  all(GENERATORS, text).flatMap((found) => {
    const labels = splitPointLabels(found.pairs.replace(/\([^()]*\)/g, ""));
    return Array.from({ length: labels.length / 2 }, (_, i) => [labels[2 * i]!, labels[2 * i + 1]!] as const);
  });

const SINGLE = phrase`${named("label", LABEL)}`;

/** "Vẽ OH ⊥ SA" tells where H is. */
const NO_PERPENDICULAR = phrase`(?<![Vv]ẽ )${named("pair", PAIR)}|${named("pair", PAIR)}(?!~⊥| vuông góc)`;

/** "Gọi M là trung điểm của SA", and nobody has told what A is: as in books, it lies on the circle. */
export function untoldEnds(
  text: string,
  axis: readonly string[],
): { readonly from: string; readonly end: string }[] {
  const told = new Set(all(SINGLE, text).flatMap(({ label }) => splitPointLabels(label)));
  return all(NO_PERPENDICULAR, text).flatMap(({ pair }) => {
    const labels = splitPointLabels(pair);
    const [from, end] = [
      labels.find((label) => axis.includes(label)),
      labels.find((label) => !axis.includes(label)),
    ];
    return from && end && !told.has(end) ? [{ from, end }] : [];
  });
}

const SHAPE =
  "(?:(?:hình )?(?:tam giác|[Δ∆]|tứ giác|hình (?:vuông|chữ nhật|thang(?: cân)?))(?: (?:đều|vuông cân|vuông|cân)(?: (?:tại|ở|đỉnh) [A-Z]'?,?)?)? )?";
const corners = named("corners", `(?:${POINT()}){3,4}${NAME_END}`);
const SECTIONS = phrase`${either(
  `${named("axial", AXIAL)}${gap(75, ".;")} (?:là|được|theo|có dạng)(?: (?:một|thiết diện|là))* ${SHAPE}${corners}`,
  `${named("axial", AXIAL)} ${SHAPE}${corners}`,
  `${NAME_START}${corners} là (?:một )?(?:thiết~diện|mặt~cắt)(?: (?:đi )?${named("axial", "(?:qua|chứa)~trục")})?`,
  `[Tt]hiết~diện(?:${gap(60, ".;")} ${named("axial", "(?:qua|chứa)~trục")})?${gap(50, ".;")} (?:là )?(?:một )?${SHAPE}${corners}`,
)}`;
/** "Thiết diện qua trục là tam giác đều SAB" */
export const sectionsIn = (text: string) =>
  all(SECTIONS, text).map((found) => ({
    corners: splitPointLabels(found.corners),
    isAxial: found.axial !== "",
  }));
