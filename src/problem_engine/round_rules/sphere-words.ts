/** What statements say of one sphere: its points, the planes and lines that cut or touch it. */
import { normalizeLabel } from "../space_scene/intent-names";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { about, all, anyCase, cap, either, first, gap, named, type Phrase, phrase } from "../text/phrase";

const SPHERE = "(?:mặt|khối|hình|quả)~cầu";
const NAME = "~\\(~[A-Z](?:['′]|_?\\d)?~\\)";
/** "mặt cầu (S)", "(S)" */
export const THIS_SPHERE = `(?:(?:một )?${SPHERE}(?:${NAME})?(?: (?:đó|này|đã cho|trên))?|${NAME.slice(1)})`;
const LABEL = `${POINT()}${NAME_END}`;
export const LIST = `${LABEL}(?:~(?:,|;|và)~${LABEL}){0,5}`;
const COUNT = "(?:(?:hai|ba|bốn|năm|một|các|những|[2-6]) )?(?:điểm )?(?:phân biệt )?";
const TURN =
  "(?: (?:lần lượt|cùng|đều|(?:là )?(?:một |hai |ba |bốn |các )?điểm(?: (?:bất kì|bất kỳ|phân biệt|di động|thay đổi))?))*";
const ON = "~(?:(?:nằm )?trên|thuộc|∈)~";
const PAIR = `${POINT()}${POINT()}${NAME_END}`;
const TAKE = `(?:${["lấy", "chọn", "cho", "gọi"].map(cap).join("|")})`;

export const labelsIn = (text: string): string[] => splitPointLabels(text).map(normalizeLabel);

/** The labels of every phrase that one of the forms reads, with its words. */
export interface Told {
  readonly labels: readonly string[];
  readonly text: string;
}
const readAll =
  (...forms: readonly Phrase<"labels">[]) =>
  (text: string): Told[] =>
    forms
      .flatMap((form) => all(form, text))
      .map((found) => ({ labels: labelsIn(found.labels), text: found.text }));

const list = named("labels", LIST);
const pair = named("labels", PAIR);

/** "A, B, C nằm trên mặt cầu (S)", "Trên mặt cầu lấy điểm M" */
export const pointsOnSphere = readAll(
  phrase`(?:[Tt]am giác|[Tt]ứ giác|[Hh]ình (?:vuông|chữ nhật))(?: (?:đều|vuông cân|vuông|cân))? ${named("labels", `(?:${POINT()}){3,4}${NAME_END}`)}[^.;]{0,40}? nội~tiếp (?:trong )?${THIS_SPHERE}`,
  phrase`${list}${TURN}${ON}${THIS_SPHERE}`,
  phrase`${cap("trên")} ${THIS_SPHERE}~,?~(?:ta )?${TAKE} ${COUNT}${list}`,
);

const CIRCLE =
  "(?:(?:(?:[Đđ]ường|hình) tròn|giao tuyến|thiết diện)(?: (?:giao tuyến|thiết diện|lớn|đó|này))*(?:~\\([A-Z]['′]?\\))?|\\([A-Z]['′]?\\))";
/** "hai điểm A, B trên đường tròn giao tuyến" */
export const pointsOnSection = readAll(
  phrase`${list}${TURN}${ON}${CIRCLE}`,
  phrase`${cap("trên")} ${CIRCLE}~,?~(?:ta )?${TAKE} ${COUNT}${list}`,
  phrase`${CIRCLE}(?: của ${THIS_SPHERE})? (?:đi qua|ngoại tiếp)(?: (?:hai |ba )?điểm| tam giác(?: (?:đều|vuông cân|vuông|cân))?)? ${named("labels", `(?:${POINT()}){3}${NAME_END}|${LIST}`)}`,
);

/** "Điểm A nằm ngoài mặt cầu" */
export const pointsOutside = readAll(
  phrase`${list} (?:(?:nằm|ở) (?:bên )?|ở )?(?:ngoài|không thuộc|không nằm trên|∉) ${THIS_SPHERE}`,
);
export const pointsWithin = readAll(
  phrase`${list} (?:(?:nằm|ở) (?:bên |ở )?)?(?:trong|bên trong) ${THIS_SPHERE}`,
  phrase`${cap("trong")} ${THIS_SPHERE}~,?~${TAKE} ${COUNT}${list}`,
);

/** "mặt cầu tâm O đường kính EF", "AB là một đường kính của (S)" */
export const diameters = readAll(
  phrase`đường kính (?:(?:của ${THIS_SPHERE} )?(?:là )?)${pair}`,
  phrase`${pair} là (?:một )?đường kính`,
);

// ---------------------------------------------------------------------------------------------------------------
// Tangents

const PLANE = `(?:${cap("mặt")}~phẳng|mp)~\\(~${named("plane", "[A-Zα-ω]['′]?")}~\\)` as const;
const AT = `(?: tại (?:điểm |tiếp điểm )?${POINT("touch")}${NAME_END})?` as const;
/** "mặt phẳng (Q) tiếp xúc với mặt cầu tại điểm K" */
export const TANGENT_PLANE = phrase`${either(
  `${cap("qua")} (?:điểm )?${POINT("touch")}~,?~(?:kẻ|vẽ|dựng) ${PLANE} tiếp xúc (?:với )?${THIS_SPHERE}`,
  `${PLANE} tiếp xúc (?:với )?${THIS_SPHERE}${AT}`,
  `${THIS_SPHERE}${gap(40, ".;")} tiếp xúc (?:với )?${PLANE}${AT}`,
  `(?:${cap("mặt")} phẳng )?\\(~${named("plane", "[A-Zα-ω]['′]?")}~\\) là tiếp diện (?:của )?${THIS_SPHERE}${AT}`,
  `${cap("tiếp")} diện (?:của )?${THIS_SPHERE}${AT} là ${PLANE}`,
)}`;

const LINE = `${cap("đường")} thẳng(?:~\\(?${named("line", "[a-zΔℓ]['′]?")}\\)?(?!\\p{L}))?` as const;
const TOUCHES = "(?:tiếp xúc(?: với)?|là tiếp tuyến của)";
/** "Đường thẳng d tiếp xúc với mặt cầu tại điểm T" */
export const TANGENT_LINE = phrase`${either(
  `${LINE}(?: (?:đi )?qua (?:điểm )?${POINT("through")})?${gap(25, ".;")} ${TOUCHES} ${THIS_SPHERE} tại (?:điểm )?${POINT("touch")}${NAME_END}`,
  `${cap("tiếp")} tuyến ${named("line", "[a-zΔℓ]")} (?:của ${THIS_SPHERE} )?tại (?:điểm )?${POINT("touch")}${NAME_END}`,
)}`;

const PAIRS = `${PAIR}(?:~(?:,|và)~${PAIR}){0,3}`;
const DRAWN = `(?:${["kẻ", "vẽ", "dựng"].map(cap).join("|")})`;
const MANY = "(?:(?:các|hai|ba|một|2|3) )?";
/** "Từ A kẻ hai tiếp tuyến AB, AC với mặt cầu" */
export const TANGENTS_FROM = phrase`${either(
  `(?:(?:${cap("từ")}|${cap("qua")}) (?:một )?(?:điểm )?${POINT("from")}${NAME_END}[^.;]{0,60}? )?${DRAWN} ${MANY}tiếp tuyến ${named("pairs", PAIRS)}`,
  `${named("pairs", PAIRS)} là ${MANY}tiếp tuyến`,
  `(?:${cap("từ")}|${cap("qua")}) (?:một )?(?:điểm )?${POINT("from")}${NAME_END}[^.;]{0,60}? ${DRAWN} (?:(?:các|hai|ba|nhiều|một) )?tiếp tuyến`,
)}`;

// ---------------------------------------------------------------------------------------------------------------
// Sections

const ANY_PLANE = `(?:${cap("mặt")}~phẳng|mp)`;
/** "Mặt phẳng (P) cắt mặt cầu theo đường tròn (C)" */
export const SECTION = phrase`${either(
  `(?<!(?:ba|Ba|các|Các|bốn) )${ANY_PLANE}${gap(90, ".;")} cắt (?:cả )?(?:(?:hai|các) )?${THIS_SPHERE}`,
  `(?:cắt|Cắt) ${THIS_SPHERE}[^.;]{0,30}? bởi (?:một )?${ANY_PLANE}`,
  `${ANY_PLANE}~\\([^()]{1,3}\\) (?:cách|đi qua tâm)`,
  // Of half a sphere
  `${ANY_PLANE}(?:~\\([^()]{1,3}\\))? song song với (?:mặt )?(?:phẳng )?đáy`,
  "giao tuyến[^.;]{0,30}? đường tròn|đường tròn giao tuyến|[Đđ]ường tròn lớn",
)}`;
/** "hai mặt phẳng (P) và (Q) song song cắt mặt cầu" */
export const TWO_SECTIONS = anyCase(
  phrase`hai ${ANY_PLANE}[^.;]{0,20}? song song${gap(45, ".;")} cắt ${THIS_SPHERE}|cắt ${THIS_SPHERE}[^.;]{0,25}? bởi hai ${ANY_PLANE}[^.;]{0,20}? song song`,
);
export const THROUGH_CENTRE = anyCase(phrase`(?<!không (?:đi )?)qua tâm|(?:đường|hình) tròn lớn`);
export const SECTION_CENTRE = phrase`${either(
  `(?:${cap("gọi")} )?${POINT("name")}${NAME_END} là hình chiếu(?: vuông góc)? (?:của [A-Z]['′]? )?(?:lên|trên|xuống) (?:${ANY_PLANE}~)?\\(`,
  `(?:giao tuyến|đường tròn(?: giao tuyến)?|thiết diện)(?:~\\([A-Z]['′]?\\))?[^.;]{0,25}? tâm (?:là )?${POINT("name")}${NAME_END}`,
  `${POINT("name")}${NAME_END} là tâm (?:của )?(?:giao tuyến|đường tròn|thiết diện)`,
)}`;
const RADIUS = `(?:đoạn |bán kính |đường kính |đường thẳng )?${POINT("p")}${POINT("q")}${NAME_END}` as const;
/** "mặt phẳng (P) đi qua trung điểm H của OA và vuông góc với OA" */
export const ACROSS_RADIUS = phrase`${ANY_PLANE}(?:~\([^()]{1,3}\))?[^.;]{0,15}? qua (?:(?:trung )?điểm )?${POINT("through")}${NAME_END}[^.;]{0,20}? vuông góc với ${RADIUS}|${ANY_PLANE}(?:~\([^()]{1,3}\))?[^.;]{0,15}? vuông góc với ${RADIUS} tại (?:(?:trung )?điểm )?${POINT("through")}${NAME_END}`;

const CUTS =
  `${gap(55, ".;")} cắt ${THIS_SPHERE}(?: tại| ở| theo)(?: hai điểm| một dây(?: cung)?| dây(?: cung)?)?(?: phân biệt)? ${named("labels", `${PAIR}|${LABEL}~(?:,|và)~${LABEL}`)}` as const;
const LINE_CUTS = `${LINE}${CUTS}` as const;
/** "Đường thẳng d cắt mặt cầu tại hai điểm A, B", "Qua M kẻ đường thẳng cắt mặt cầu tại A và B", "dây cung AB" */
export const SECANT = phrase`${either(
  `(?:${cap("qua")}|${cap("từ")}) (?:điểm )?${POINT("through")}${NAME_END}[^.;]{0,20}? ${LINE_CUTS}`,
  `${cap("đường")} thẳng(?:~\\(?${named("line", "[a-zΔℓ]['′]?")}\\)?)? (?:(?:luôn )?đi )?qua ${POINT("through")}${NAME_END}${CUTS}`,
  LINE_CUTS,
  `[Dd]ây cung ${named("labels", PAIR)}`,
)}`;
const PLACE = (name: string) => `(?:(?:${ANY_PLANE}|đường thẳng)~)?\\(?${name}\\)?(?![\\p{L}\\d'′])`;
const LIES_ON = about((name) => phrase`${list}${TURN}${ON}${PLACE(name)}`);
const TAKEN_ON = about((name) => phrase`${cap("trên")} ${PLACE(name)}~,?~(?:ta )?${TAKE} ${COUNT}${list}`);
/** "Lấy điểm M thuộc mặt phẳng (Q)", "trên d lấy điểm M" */
export const pointsOn = (text: string, name: string): Told[] =>
  name ? readAll(LIES_ON(name), TAKEN_ON(name))(text) : [];

/** The points from which two others are seen at a right angle: "tập hợp các điểm M sao cho góc AMB = 90°" */
const RIGHT_ANGLE = phrase`(?:[Tt]ập hợp|[Qq]uỹ tích|điểm)${gap(75, ".;")} (?:(?:góc )?${POINT("a")}${POINT("m")}${POINT("b")}~=~90~(?:°|độ)|${POINT("a")}${POINT("m")}~(?:⊥|vuông góc với)~${POINT("b")}${POINT()}|tam giác ${POINT("a")}${POINT("m")}${POINT("b")} vuông tại ${POINT()}|nhìn đoạn(?: thẳng)? ${POINT("a")}${POINT("b")} dưới (?:một )?góc (?:vuông|90))`;
export const rightAngleLocus = (text: string) => first(RIGHT_ANGLE, text);
