/** What statements say of one sphere: its points, the planes and lines that cut or touch it. */
import { ANGLE } from "../solids/fact-words";
import { NAME_END, NAME_START, SEGMENT as PAIR, POINT, splitPointLabels } from "../text/labels";
import {
  about,
  all,
  anyCase,
  cap,
  either,
  first,
  gap,
  named,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
} from "../text/phrase";

import { HOLDS_CORNERS, LABEL, POLYGON } from "./circle-points";
import { AMOUNT, IS } from "./sizes";

const SPHERE = "(?:[Mm]ặt|[Kk]hối|[Hh]ình|[Qq]uả)~cầu";
export const NAME = "~\\(~[A-Z](?:['′]|_?\\d)?~\\)";
/** "mặt cầu (S)", "(S)" */
const THIS_SPHERE = `(?:(?:một )?(?:bán cầu|(?:nửa )?${SPHERE})(?:${NAME})?(?: (?:đó|này|đã cho|trên))?(?: tâm ${LABEL})?|${NAME.slice(1)})`;
const LIST = `${LABEL}(?:~(?:,|;|và)~${LABEL}){0,7}`;
const COUNT = "(?:(?:hai|ba|bốn|năm|sáu|một|các|những|[2-6]) )?(?:điểm )?(?:phân biệt )?";
const TURN =
  "(?: (?:lần lượt|cùng|đều|bất k[ìỳ]|t(?:ùy|uỳ) ý|phân biệt|di động|thay đổi|(?:là )?(?:một |hai |ba |bốn |các )?điểm))*";
const ON = "~(?:(?:nằm )?trên|thuộc|∈)~";
const PAIRS = `${PAIR}(?:~(?:,|và)~${PAIR}){0,3}`;
const TAKE = `(?:${["lấy", "cho", "gọi"].map(cap).join("|")})`;

type Labels = readonly string[];
const list = named("labels", LIST);
const pairs = named("labels", PAIRS);

/** "(S)" may be the sphere, "(C)" a circle and "(P)" a plane: the word that the statement puts before it tells. */
const SYMBOL = phrase`(?:${ON}|[Tt]r(?:ên|ong) )\(~${named("letter", "[A-Z]['′]?")}~\)`;
const NOUN_OF = about`${named("noun", "cầu|tròn|tuyến|diện|phẳng|mp")}~\(~$1~\)`;
/** The labels of every phrase that one of the forms reads; with `nouns`, of those about such a thing. */
const readAll =
  (nouns: string | null, ...forms: readonly Phrase<"labels">[]) =>
  (text: string): Labels[] =>
    forms
      .flatMap((form) => all(form, text))
      .filter((found) => {
        const letter = nouns && first(SYMBOL, found.text)?.letter;
        if (!letter) return true;
        return nouns.includes(first(NOUN_OF(letter), text)?.noun ?? (letter === "S" ? "cầu" : "tròn"));
      })
      .map(({ labels }) => splitPointLabels(labels));

/** "A, B, C nằm trên mặt cầu (S)", "Trên mặt cầu lấy điểm M" */
export const pointsOnSphere = readAll(
  "cầu",
  phrase`(?:[Tt]am giác|[Tt]ứ giác|[Hh]ình (?:vuông|chữ nhật))(?: (?:đều|vuông cân|vuông|cân))? ${named("labels", `(?:${POINT()}){3,4}${NAME_END}`)}[^.;]{0,40}? (?:nội~tiếp (?:trong )?|có (?:ba|bốn|các) đỉnh${TURN}${ON})${THIS_SPHERE}`,
  // "hai đường tròn đáy tâm O và O' nằm trên mặt cầu" says nothing of the centres
  phrase`(?<!tâm (?:[A-Z]['′]? (?:và )?)?)${list}${TURN}${ON}${THIS_SPHERE}`,
  phrase`(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác) dây ${pairs}`,
  phrase`${cap("trên")} ${THIS_SPHERE}(?:,? (?:có )?bán kính(?: bằng|~=)?~[\d√aR]{1,6}(?: cm)?)?~,?~(?:ta )?${TAKE} ${COUNT}${list}`,
  phrase`${SPHERE}(?:(?!phẳng|thẳng|tròn|tuyến)[^.;]){0,35}? (?:đi qua|chứa) (?:${COUNT}${list}|(?:(?:cả|ba|bốn|các) )*đỉnh (?:của )?(?:${POLYGON} )?${named("labels", `(?:${POINT()}){3,4}${NAME_END}`)})`,
);

const CORNERS = `${NAME_START}${named("labels", `(?:${POINT()}){3,4}`)}${NAME_END}` as const;
const CUT_OUT = "giao tuyến|thiết diện|mặt cắt";
const CIRCLE = `(?:(?:(?:[Đđ]ường|hình) tròn|${CUT_OUT})(?: (?:${CUT_OUT}|lớn|đó|này))*(?:~\\([A-Z]['′]?\\))?|\\([A-Z]['′]?\\))`;
/** "hai điểm A, B trên đường tròn giao tuyến" */
export const pointsOnSection = readAll(
  "tròn tuyến diện",
  phrase`${list}${TURN}(?:${ON}|~của~)${CIRCLE}`,
  // "Gọi ABC là tam giác đều nội tiếp đường tròn đó"
  phrase`(?:${POLYGON} ${CORNERS}|${CORNERS} là (?:một )?${POLYGON})${gap(25, ".;")} ${HOLDS_CORNERS} ${CIRCLE}`,
  phrase`${cap("trên")} ${CIRCLE}~,?~(?:ta )?${TAKE} ${COUNT}${list}`,
  // "M là một điểm chung của (P) và (S)"
  phrase`${list} là ${COUNT}(?:giao điểm|(?:điểm )?chung) (?:bất kì )?(?:của|giữa) [^.;,]{0,15}?\([^()]{1,3}\) và ${THIS_SPHERE}`,
  phrase`(?<!phẳng |cầu |mp ?)${CIRCLE}(?: của ${THIS_SPHERE})? (?:(?:đi )?qua|ngoại tiếp)(?: (?:hai |ba )?điểm| tam giác(?: (?:đều|vuông cân|vuông|cân))?)? ${named("labels", `(?:${POINT()}){3}${NAME_END}|${LIST}`)}`,
  phrase`(?<!(?:[Bb]a|[Bb]ốn|[Cc]ác) )[Dd]ây(?: cung)? ${named("labels", PAIR)}(?! của ${SPHERE})`,
  phrase`${named("labels", PAIR)} là (?:một )?dây(?: (?:của|thuộc) ${CIRCLE}|(?! của))`,
);
/** "nửa hình cầu, miệng chén là đường tròn": no section */
export const BOWL_MOUTH = "nửa [^]{0,60}(?:miệng \\p{L}+|đáy(?: trên)?) là (?:một )?(?:đường|hình) ";
/** "đường tròn (C) có tâm H và đường kính AB" */
export const diametersOfSection = readAll(
  null,
  phrase`(?<!${BOWL_MOUTH})(?:tròn|${CUT_OUT})(?:(?!cầu)[^.;]){0,25}? đường kính ${pairs}`,
  phrase`(?:đường kính ${pairs}|${pairs} là (?:một )?đường kính) của (?:(?:đường|hình) tròn|${CUT_OUT}|\(C\)|nó(?<=tròn(?:(?!cầu)[^]){1,80}))`,
);

const FIXED = "(?: cố định)?";
/** "Điểm A nằm ngoài mặt cầu" */
export const pointsOutside = readAll(
  null,
  phrase`${list}${FIXED} (?:(?:nằm|ở) (?:bên )?)?(?:ngoài|không thuộc|không nằm trên|∉) ${THIS_SPHERE}`,
);
export const pointsWithin = readAll(
  "cầu",
  phrase`${list}${FIXED} (?:(?:nằm|ở) (?:bên |ở )?)?(?:trong|bên trong) ${THIS_SPHERE}`,
  phrase`${cap("trong")} ${THIS_SPHERE}~,?~${TAKE} ${COUNT}${list}`,
);
const AT_DISTANCE = about`${named("labels", LABEL)}${FIXED}(?:,? (?:với|sao cho|thỏa mãn|có|biết) (?:$1\k<labels>|\k<labels>$1)~=|(?: là (?:một )?điểm| nằm)? cách (?:tâm )?$1${NAME_END})`;
/** "điểm M với OM = 3" */
export const pointsAtDistance = (text: string, centre: string): Labels[] =>
  readAll(null, AT_DISTANCE(centre))(text);

const RADIUS_END = about`bán kính (?:của ${THIS_SPHERE} )?(?:là )?(?:$1${named("labels", POINT())}|${named("labels", POINT())}$1)${NAME_END}`;
/** "bán kính OA" */
export const endsOfRadii = (text: string, centre: string): Labels[] =>
  readAll(null, RADIUS_END(centre))(text);

/** "mặt cầu tâm O đường kính EF", "AB là một đường kính của (S)" */
export const diameters = readAll(
  null,
  phrase`đường kính (?:(?:của ${THIS_SPHERE} )?(?:là )?)${pairs}`,
  phrase`${pairs} là (?:một |hai )?đường kính`,
);

// ---------------------------------------------------------------------------------------------------------------
// Tangents

const AT_END = phrase`(?<=\)~|(?<!\p{L})[dΔ] )(?:(?:đi )?qua (?:điểm )?${POINT("touch")}~(?:và|,)~)?vuông góc với (?:(?:bán|đường) kính |đường thẳng |đoạn (?:thẳng )?)?${named("line", PAIR)}(?: tại (?:điểm )?${POINT("touch")}${NAME_END})?`;
/** What is perpendicular to a radius at its end touches the sphere: "mặt phẳng (P) vuông góc với OA tại A". */
export function sayTouching(text: string, centre: string): string {
  const known = [...pointsOnSphere(text), ...endsOfRadii(text, centre), ...diameters(text)];
  return rewrite(text, AT_END, (found) => {
    const [touch = ""] = splitPointLabels(found.touch);
    if (!splitPointLabels(found.line).includes(touch) || !known.some((labels) => labels.includes(touch)))
      return found.text;
    return `tiếp xúc với mặt cầu tại ${touch}`;
  });
}

const PLANE = `(?:${cap("mặt")}~phẳng|mp)~\\(~${named("plane", "[A-Zα-ω]['′]?")}~\\)` as const;
const AT = `(?: tại (?:điểm |tiếp điểm )?${POINT("touch")}${NAME_END})?` as const;
/** "mặt phẳng (Q) tiếp xúc với mặt cầu tại điểm K" */
export const TANGENT_PLANE = phrase`${either(
  `${cap("qua")} (?:điểm )?${POINT("touch")}~,?~vẽ ${PLANE} tiếp xúc (?:với )?${THIS_SPHERE}`,
  `${PLANE}(?: (?:đi )?qua (?:điểm )?${POINT("through")}(?:,| và)?)? tiếp xúc (?:với )?${THIS_SPHERE}${AT}`,
  `${THIS_SPHERE}${gap(40, ".;")} tiếp xúc (?:với )?${PLANE}${AT}`,
  `${THIS_SPHERE}${gap(40, ".;")} và ${PLANE} tiếp xúc(?:(?: với)? nhau|(?= tại))${AT}`,
  `(?:${cap("mặt")} phẳng )?\\(~${named("plane", "[A-Zα-ω]['′]?")}~\\) là tiếp diện (?:của )?${THIS_SPHERE}${AT}`,
  `${cap("tiếp")} diện(?: (?:của )?${THIS_SPHERE})?${AT}(?: (?:của )?${THIS_SPHERE})? là ${PLANE}`,
)}`;

const LINE = `${cap("đường")} thẳng(?:~\\(?${named("line", "[a-zΔℓ]['′]?")}\\)?(?!\\p{L}))?` as const;
const FROM = `(?:${cap("từ")}|${cap("qua")}) (?:một )?(?:điểm )?${POINT("through")}${NAME_END}` as const;

const DRAWN = cap("vẽ");
const MANY = "(?:(?:các|hai|ba|một|2|3) )?";
/** "Từ A vẽ hai tiếp tuyến AB, AC với mặt cầu" */
export const TANGENTS_FROM = phrase`${either(
  `(?:${FROM}[^.;]{0,60}? )?${DRAWN} ${MANY}tiếp tuyến ${named("pairs", PAIRS)}`,
  `${named("pairs", PAIRS)}(?: lần lượt)? (?:là ${MANY}tiếp tuyến|tiếp xúc (?:với )?${THIS_SPHERE})`,
  `${FROM}[^.;]{0,60}? ${DRAWN} (?:(?:các|hai|ba|nhiều|một) )?tiếp tuyến(?:[^.;]{0,35}? tại (?:điểm )?${named("pairs", LIST)})?`,
  `[Tt]iếp tuyến (?:vẽ )?${FROM}(?:[^.;]{0,35}? tại (?:điểm )?${named("pairs", LIST)})?`,
)}`;

// ---------------------------------------------------------------------------------------------------------------
// Sections

const ANY_PLANE = `(?:${cap("mặt")}~phẳng|mp)`;
const AWAY = "không (?:cắt|giao|có điểm chung(?: nào)?(?: với)?)";
/** "Mặt phẳng (P) không cắt mặt cầu", "mặt cầu (S) và đường thẳng d không có điểm chung" */
export const KEPT_CLEAR = phrase`(?:${PLANE}|${LINE}) ${AWAY}(?: (?:nhau|${THIS_SPHERE}))?${WORD_END}`;
/** What a distance may tell to lie outside: "mặt phẳng (P) cách O một khoảng 7 cm" */
export const PLANE_OR_LINE = phrase`${PLANE}|${LINE}`;
export const CUT = phrase`(?<!không )cắt ${THIS_SPHERE}`;
/** Straight above the centre of half a sphere: "OM vuông góc với mặt đáy", "Trên đường thẳng vuông góc với đáy tại O lấy S" */
export const ABOVE_CENTRE = about`${either(
  `(?:$1${POINT("name")}|${POINT("name")}$1) (?:vuông góc với|⊥) (?:mặt )?(?:phẳng )?(?:chứa )?(?:đáy|(?:đường tròn (?:lớn )?)?\\(C\\))`,
  `[Tt]rên đường thẳng (?:[a-z] )?(?:(?:đi )?qua (?:tâm )?$1 (?:và )?)?vuông góc với (?:mặt )?(?:phẳng )?(?:chứa )?(?:đáy|(?:đường tròn (?:lớn )?)?\\(C\\))(?: tại $1)?,? (?:ta )?lấy (?:một )?(?:điểm )?${POINT("name")}`,
)}${NAME_END}`;
/** "Mặt phẳng (P) cắt mặt cầu theo đường tròn (C)" */
export const SECTION = phrase`${either(
  `(?<!(?:ba|Ba|các|Các|bốn) )${ANY_PLANE}${gap(90, ".;")} cắt (?:cả )?(?:(?:hai|các) )?${THIS_SPHERE}`,
  `[Cc]ắt (?:một )?${THIS_SPHERE}[^.;]{0,30}? (?:bởi|bằng) (?:(?:một|hai) )?${ANY_PLANE}`,
  `cắt bởi (?:một )?${ANY_PLANE}|(?:[Mm]ặt cắt|[Tt]hiết diện)[^.;]{0,30}? (?:hình|đường) tròn`,
  `${ANY_PLANE}(?:~\\([^()]{1,3}\\))? (?:đi )?qua tâm`,
  // Of half a sphere
  `${ANY_PLANE}(?:~\\([^()]{1,3}\\))? song song với (?:mặt )?(?:phẳng )?đáy`,
  "giao tuyến[^.;]{0,30}? đường tròn|đường tròn giao tuyến|[Đđ]ường tròn lớn",
  `[Đđ]ường tròn[^.;]{0,45}? nằm trên ${THIS_SPHERE}|(?<!nửa [^]{0,60})(?:[Mm]iệng|[Cc]hân mái)[^.;]{0,20}? (?:đường|hình) tròn`,
)}`;
/** "hai mặt phẳng (P) và (Q) song song cắt mặt cầu" */
export const TWO_SECTIONS = anyCase`hai ${ANY_PLANE}[^.;]{0,20}? song song${gap(90, ".;")} cắt ${THIS_SPHERE}|${THIS_SPHERE}[^.;]{0,30}? (?:bị )?cắt (?:bởi|bằng) hai ${ANY_PLANE}[^.;]{0,20}? song song|cắt [^.;]{0,30}?${THIS_SPHERE}[^.;]{0,25}? (?:bởi|bằng) hai ${ANY_PLANE}[^.;]{0,20}? song song(?:(?: và)?(?: cùng)? vuông góc với (?:một )?đường kính)?`;
const TWO_CIRCLES = `(?:[Hh]ai|2) (?:(?:đường|hình) tròn(?: (?:${CUT_OUT}))?|${CUT_OUT})`;
const WITH_RADIUS = ",? (?:có )?bán kính [^.;]{1,15}?";
/** "hai đường tròn tâm H và K", "hai hình tròn tâm H bán kính 3 và tâm K bán kính 4", "theo hai đường tròn (H; 6) và (K; 8)" */
export const TWO_SECTION_CENTRES = phrase`${either(
  `${TWO_CIRCLES}[^.;]{0,25}? tâm (?:lần lượt )?(?:là )?${POINT("one")}(?:${WITH_RADIUS})?~(?:,|và)~(?:(?:(?:đường|hình) tròn )?tâm )?${POINT("other")}${NAME_END}`,
  `${TWO_CIRCLES}(?: lần lượt)?(?: là)?~\\(~${POINT("one")}[^()]{0,12}\\)~(?:,|và)~\\(~${POINT("other")}[^()]{0,12}\\)`,
  `khoảng(?: lần lượt)?(?: là)? ${POINT()}${POINT("one")}~=[^;A-Z]{1,12}?(?:,| và) ${POINT()}${POINT("other")}~=`,
  `${POINT("one")}~(?:,|và)~${POINT("other")} (?:lần lượt )?là tâm (?:của )?(?:hai mặt [^.;]{9,60} theo )?(?:(?:hai|các) )?(?:(?:đường|hình) tròn|${CUT_OUT})`,
  `[Tt]âm (?:của )?(?:(?:hai|các) )?(?:(?:đường|hình) tròn|${CUT_OUT})[^.;,A-Z]{0,25} là ${POINT("one")}~(?:,|và)~${POINT("other")}${NAME_END}`,
)}`;
const PLANE_LETTERS =
  `\\(~${named("one", "[A-Zα-ω]['′]?")}~\\)~(?:,|và)~\\(~${named("other", "[A-Zα-ω]['′]?")}~\\)` as const;
/** "hai mặt phẳng (P) và (Q) vuông góc với nhau cùng đi qua O" */
export const CROSSED_SECTIONS = phrase`[Hh]ai ${ANY_PLANE}(?: vuông góc(?: với nhau)? ${PLANE_LETTERS}|~${PLANE_LETTERS} vuông góc(?: với nhau)?)`;
export const SHARED_CHORD = phrase`dây chung (?:là )?${named("labels", PAIR)}`;
export const THROUGH_CENTRE = about`(?<!không (?:đi )?)qua (?:tâm|$1${NAME_END})|(?:theo|được|là|thuộc|trên|cho|vẽ|lấy|xét) (?:một )?(?:đường|hình) tròn lớn`;
export const A_PLANE = phrase`${ANY_PLANE}(?:~\(~${named("plane", "[A-Zα-ω]['′]?")}~\))?`;
const OF_SPHERE = `(?: (?:của )?${THIS_SPHERE}(?:,? (?:có )?bán kính(?: bằng|~=)?~[\\d√aR]{1,6}(?: cm)?)?)?`;
const CUTTING = `(?:(?:${ANY_PLANE}~)?\\([^()]{1,6}\\)|${ANY_PLANE}(?: (?:đó|cắt|(?:chứa )?(?:thiết diện|đường tròn(?: \\([A-Z]\\))?)))?|thiết diện|(?:đường thẳng )?[dΔ]|dây(?: ${PAIR})?)`;
const fromCentre = (name: string) => {
  // Half a sphere stands on its flat side, or has its mouth there.
  const centre = `(?:[Tt]âm(?: ${name})?|(?:đáy trên|miệng \\p{L}+|đáy)|(?:điểm )?${name})${OF_SPHERE}`;
  return `${either(
    `[Kk]hoảng cách (?:(?:${POINT()}){2} )?(?:từ|giữa) ${centre} (?:đến|tới|và) ${CUTTING}`,
    `(?:cách ${centre}|${centre} cách ${CUTTING})(?: (?:một|các) (?:khoảng|đoạn))?`,
    `d\\(~${name}~[,;]~${CUTTING}~\\)`,
    `${CUTTING} có khoảng cách (?:đến|tới) ${centre}`,
  )}(?: lần lượt)?(?:(?: là| bằng)? (?:${POINT()}){2}(?=~=))?${IS}`;
};
/** Of a plane or line from the centre: "cách O một khoảng bằng 3", "d(O, (P)) = 3" */
export const DISTANCE = about`${fromCentre("$1")}${named("size", AMOUNT)}(?:(?:,| và) (?:(?:${POINT()}){2}~=~)?${named("next", AMOUNT)})?`;
export const HALF_WAY = about`${fromCentre("$1")}(?:một )?nửa bán kính`;
/** "Mặt phẳng (P) đi qua A sao cho góc giữa OA và (P) bằng 30°" */
export const PLANE_THROUGH = phrase`${ANY_PLANE}(?:~\([^()]{1,3}\))? (?:đi )?qua ${COUNT}${list}`;
export const RADIUS_TO_PLANE = phrase`(?:góc giữa (?:đường thẳng )?${named("radius", PAIR)} (?:và|với) ${CUTTING}|${named("radius", PAIR)} (?:tạo|hợp) với ${CUTTING} (?:một )?góc|(?:tạo|hợp) với ${named("radius", PAIR)} (?:một )?góc)${IS}${ANGLE}`;
export const SECTION_CENTRE = phrase`${either(
  `(?:${cap("gọi")} )?${POINT("name")}${NAME_END} là hình chiếu(?: vuông góc)? (?:của ${POINT("of")} (?<!(?:điểm \\k<of>|\\k<of> (?:nằm )?(?:thuộc|trên))(?!\\p{L})[^]*))?(?:lên|trên|xuống) (?:(?:${ANY_PLANE}~)?\\(|(?:đường thẳng )?[dΔ](?!\\p{L}))`,
  `(?:(?:đường|hình) tròn|${CUT_OUT})(?:~\\([A-Z]['′]?\\))?[^.;]{0,25}? tâm (?:là )?${POINT("name")}${NAME_END}`,
  `${POINT("name")}${NAME_END} là tâm (?:của )?(?:(?:đường|hình) tròn|${CUT_OUT})`,
  `song song với (?:mặt )?đáy (?:đi )?qua ${POINT("name")}${NAME_END}`,
  // "cách O một khoảng OH = 5", "khoảng cách OH từ O đến (P)"
  `[Kk]hoảng(?: cách(?: [^.;]{3,45}?)?)?(?: là| bằng)? ${POINT()}${POINT("name")}(?=~=| từ )`,
)}`;
const RADIUS = `(?:đoạn |bán kính |đường kính |đường thẳng )?${POINT("p")}${POINT("q")}${NAME_END}` as const;
/** "mặt phẳng (P) đi qua trung điểm H của OA và vuông góc với OA" */
export const ACROSS_RADIUS = phrase`${ANY_PLANE}(?:~\([^()]{1,3}\))?[^.;]{0,15}? qua (?:(?:trung )?điểm )?${POINT("through")}${NAME_END}[^.;]{0,35}? vuông góc với ${RADIUS}|${ANY_PLANE}(?:~\([^()]{1,3}\))?[^.;]{0,15}? vuông góc với ${RADIUS} tại (?:(?:trung )?điểm )?${POINT("through")}${NAME_END}`;

const CHORD =
  ` (?:tại|ở|theo)(?: hai điểm| một dây| dây)?(?: phân biệt)? ${named("labels", `${PAIR}|${LABEL}~(?:,|và)~${LABEL}`)}` as const;
const CUTS = `${gap(55, ".;")} cắt ${THIS_SPHERE}(?:${CHORD})?` as const;
/** "Đường thẳng d cắt mặt cầu tại hai điểm A, B", "Qua M vẽ đường thẳng cắt mặt cầu tại A và B", "dây AB" */
export const SECANT = phrase`${either(
  `${FROM}[^.;]{0,20}? ${LINE}${CUTS}`,
  `${LINE}(?! ${PAIR})(?: (?:(?:luôn )?đi )?qua (?:điểm |tâm )?${POINT("through")}${NAME_END})?${CUTS}`,
  `(?<![\\p{L}\\d'])${named("line", "[dΔ]")} cắt ${THIS_SPHERE}(?:${CHORD})?`,
  `cắt bởi ${LINE}${CHORD}`,
  `${LINE} (?:(?:nằm )?cách|có khoảng cách)`,
  `cát tuyến ${POINT("through")}${named("labels", PAIR)}`,
  // "Từ A vẽ tiếp tuyến AT và một cát tuyến cắt mặt cầu tại C, D"
  `${FROM}[^.;]{0,90}? cát tuyến[^.;]{0,15}? cắt ${THIS_SPHERE}${CHORD}`,
  `(?<!(?:[Bb]a|[Bb]ốn|[Cc]ác) )[Dd]ây(?: cung)? ${named("labels", PAIR)}`,
)}`;
/** "Từ M vẽ hai đường thẳng cắt mặt cầu lần lượt tại A, B và C, D", "hai cát tuyến MAB, MCD" */
export const TWO_SECANTS = phrase`${either(
  `${FROM}[^.;]{0,60}? ${DRAWN} (?:hai|2) (?:đường thẳng|cát tuyến)[^.;]{0,20}? cắt ${THIS_SPHERE}(?: lần lượt)? tại ${named("labels", `${LABEL}(?:~(?:,|;|và)~${LABEL}){3}`)}`,
  `(?:hai|2) cát tuyến ${POINT("through")}${named("one", PAIR)}~(?:,|và)~${POINT()}${named("other", PAIR)}`,
)}`;
const PLACE = (name: string) =>
  `(?:(?:${ANY_PLANE}|đường thẳng)~)?(?:\\(?${name}\\)?|tiếp diện)(?![\\p{L}\\d'′])`;
const LIES_ON = about`${list}${TURN}${ON}${PLACE("$1")}`;
const TAKEN_ON = about`[Tt]r(?:ên|ong) ${PLACE("$1")}~,?~(?:ta )?${TAKE} ${COUNT}${list}`;
/** "Lấy điểm M thuộc mặt phẳng (Q)", "trên d lấy điểm M" */
export const pointsOn = (text: string, name: string): Labels[] =>
  name ? readAll(null, LIES_ON(name), TAKEN_ON(name))(text) : [];

/** The points from which two others are seen at a right angle: "tập hợp các điểm M sao cho góc AMB = 90°" */
const RIGHT_ANGLE = phrase`(?:[Tt]ập hợp|[Qq]uỹ tích|[Đđ]iểm)(?: (?:các|những) điểm| điểm)? ${POINT("moving")}${NAME_END}${gap(75, ".;")} ${either(
  `(?:góc )?${named("corners", `(?:${POINT()}){3}`)}~=~90~(?:°|độ)`,
  `${named("corners", `${PAIR}~(?:⊥|vuông góc(?: với)?)~${PAIR}`)}`,
  `tam giác ${named("corners", `(?:${POINT()}){3}`)} vuông tại ${POINT()}`,
  `nhìn (?:đoạn(?: thẳng)? )?${named("corners", PAIR)}${FIXED} dưới (?:một )?góc (?:vuông|90~(?:°|độ))`,
)}`;

/** The labels are the point that moves and the two others. */
export function rightAngleLocus(text: string): Labels | undefined {
  const found = first(RIGHT_ANGLE, text);
  const labels = [...new Set(splitPointLabels(`${found?.moving ?? ""} ${found?.corners ?? ""}`))];
  return labels.length === 3 ? labels : undefined;
}
