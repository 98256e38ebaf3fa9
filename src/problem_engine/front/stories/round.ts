/** Balls, cones and cylinders as they are told in stories and in passing, said in the way that their rules know. */
import { capitalized } from "../../text/first-letter";
import { NAME_END, POINT, splitPointLabels } from "../../text/labels";
import { first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const SPHERE = "(?:[Mm]ặt|[Hh]ình|[Kk]hối|[Qq]uả)~cầu";
/**
 * A ball in passing may be named by its sport or as a globe; the repairs below turn such words
 * into "mặt cầu".
 */
const BALL = `(?:${SPHERE}|[Qq]uả (?:bóng|địa cầu)(?: (?:rổ|đá|tennis|bay))?)`;
const LABEL = `${POINT()}${NAME_END}`;
/**
 * Either a number with a unit, "6400 km", or a short expression such as "R√3/2". The check at the
 * end keeps "40 m" from being read out of "40 mặt", and makes "5 mm" go on to the second unit
 * instead of stopping at its first m.
 */
const SIZE = "(?:\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)|[\\da√R][\\da√R/]{0,6})(?![\\p{L}\\d])";

/** Of a ball that floats or lies in a ring, with the circle in which it is cut. */
const CUT_BALL = phrase`(?:cầu|bóng|phao|bi)(?: \p{Ll}+){0,4} tâm (?:là )?${POINT("O")}${NAME_END}[^]{0,200}?tròn(?: \p{Ll}+)? tâm (?:là )?${POINT("H")}${NAME_END}`;

/**
 * The group axis keeps its leading blank, so the replacement can set "đường cao" directly before
 * it.
 */
const OPPOSITE =
  "(?:(?:cùng )?nằm (?:trên|trong) (?:cùng )?một mặt phẳng (?:với|chứa|(?:đi )?qua) trục|(?:nằm )?đối (?:diện|xứng|nhau)(?: nhau)?(?: (?:nhau )?qua (?:trục(?<axis> [A-Z]'?[A-Z]'?)?|tâm)(?: của (?:hình|khối) (?:trụ|nón cụt))?)?)";
/**
 * For "AA', BB'" this gives one = A, low = A', other = B, foot = B'. For a cone, "SA, SB", one and
 * other are both S, and the diameter is then made of low and foot: AB.
 */
const GENERATORS =
  `${POINT("one")}${POINT("low")}(?: và|,) ${POINT("other")}${POINT("foot")}${NAME_END}` as const;

/**
 * The lookahead asks for a centre or a diameter right after the half circle. What is told of it
 * goes into told and is carried over word for word; axis holds the two points after "quanh".
 */
const TURNED_ARC = phrase`(?:${SPHERE} (?:được )?(?:(?:sinh ra|tạo thành|tạo bởi|thu được|bởi|khi) ){0,3})?(?:[Kk]hi )?(?:[Qq]uay )?(?:một )?(?:nửa (?:đường|hình) tròn|hình tròn)(?= (?:có )?(?:tâm|đường kính))${named("told", `(?: tâm ${LABEL},?(?: bán kính (?:bằng )?${SIZE},?)?)?(?:(?: có)? đường kính ${POINT()}${POINT()}(?:~=~${SIZE})?(?:,? tâm ${LABEL})?)?`)}(?: quay)?(?: một vòng)? (?:xung )?quanh (?:(?:đường kính|trục|đường thẳng|cạnh) )?${named("axis", `${POINT()}${POINT()}`)}(?: một vòng)?(?:,? (?:ta )?(?:(?:thu )?được|tạo (?:thành|ra|nên)) (?:một )?${SPHERE})?`;
/**
 * Tested after the turning has been rewritten: is there still something that speaks of the half
 * circle, or of a cut or a point on the ball?
 */
const OF_BALL = phrase`nửa (?:đường|hình) tròn|(?:cắt|trên|thuộc) (?:mặt|khối|hình) cầu`;
const ON_ARC = phrase`nửa (?:đường|hình) tròn(?: (?:này|đó|ấy|\([A-Z]\)))?`;

/** What sweeps one cone or cylinder, when points on its base follow. */
const SWEPT = phrase`(?:[Kk]hi )?[Qq]uay ${named("flat", "[^.;]{0,80}?")} (?:một vòng )?(?:xung )?quanh [^.;,A-Z]{0,30}${POINT("p")}${POINT("q")}${NAME_END}[^.;,A-Z]{0,20},? (?:ta )?(?:(?:thu )?được|tạo (?:thành|ra|nên)) (?:một )?(?:hình|khối) ${named("solid", "nón|trụ")}(?: tròn xoay)?(?=[.;,] [^]*?(?:đường tròn (?:đáy|\(|tâm)|đường kính đáy))`;
/**
 * For "tam giác SOA vuông tại O" name is SOA and right is O. The right angle may be told much
 * later in the text, and is missing where nothing tells it.
 */
const FLAT = phrase`(?:giác|chữ nhật|vuông)(?: đều| vuông| cân)* ${named("name", `(?:${POINT()}){3,4}`)}${NAME_END}(?:[^]*?vuông (?:cân )?(?:tại|ở) ${POINT("right")})?`;

/**
 * Most entries replace one phrase. The first two have an apply of their own, because they must
 * weigh or rearrange the whole text.
 */
export const ROUND_STORIES: readonly Repair[] = [
  {
    example:
      "Quay nửa đường tròn đường kính AB quanh AB. M nằm trên nửa đường tròn đó → Cho mặt cầu đường kính AB. M nằm trên mặt cầu",
    apply(text) {
      // If told has no diameter, the axis supplies it: "nửa đường tròn tâm O" turned about AB
      // becomes "mặt cầu tâm O đường kính AB". "Cho" is put in front where the match began a
      // sentence.
      const turned = rewrite(
        text,
        TURNED_ARC,
        ({ told, axis, text }) =>
          `${/^\p{Lu}/u.test(text) ? "Cho " : ""}mặt cầu${told}${told.includes("đường kính") ? "" : ` đường kính ${axis}`}`,
      );
      // The text comes back untouched unless the rest needs the sphere. If it does, points on the
      // half circle become points on the sphere.
      return turned !== text && OF_BALL.test(turned) ? rewrite(turned, ON_ARC, () => "mặt cầu") : text;
    },
  },
  {
    example:
      "Cho tam giác SOA vuông tại O. Quay tam giác SOA quanh SO được hình nón. B thuộc đường tròn đáy → Cho hình nón đỉnh S, tâm đáy O, A thuộc đường tròn đáy. Cho tam giác SOA vuông tại O. B thuộc đường tròn đáy",
    apply(text) {
      // The empty defaults let the lines below run without a match; one is then undefined and the
      // text is returned as it was.
      const { flat = "", p = "", q = "", solid, at = 0, end = 0 } = first(SWEPT, text) ?? {};
      const { name = "", right = "" } = (p && first(FLAT, text)) || {};
      const corners = splitPointLabels(name);
      // The corners off the axis. SOA about SO leaves just A; SAB about SH leaves A and B; ABCD
      // about AB leaves C and D.
      const [one, other] = corners.filter((corner) => corner !== p && corner !== q);
      // The foot of the axis is at the right angle, or is the end that is no corner. SOA about SO
      // with its right angle at O has centre O and apex S; SAB about HS has centre H and apex S.
      const [centre, apex] = right === p || !corners.includes(p) ? [p, q] : [q, p];
      // A cone needs a diameter, that is two corners off the axis, or a right angle at the centre,
      // without which a radius could not be told.
      const isCone = solid === "nón" && corners.length === 3 && (other || centre === right);
      if (!one || !(isCone || (solid === "trụ" && other))) return text;
      // In a cylinder, neighbours in the name lie an odd number of letters apart. For ABCD about
      // AB, A and C are two apart, so D is the one on the circle around A.
      const told = isCone
        ? `nón đỉnh ${apex}, tâm đáy ${centre}, ${other ? `${one}${other} là đường kính đáy` : `${one} thuộc đường tròn đáy`}`
        : `trụ có hai đáy là hai đường tròn tâm ${p} và ${q}, ${one}${other} là đường sinh, ${Math.abs(corners.indexOf(p) - corners.indexOf(one)) % 2 ? one : other} thuộc đường tròn tâm ${p}`;
      const before = text.slice(0, at);
      // If the shape was already named, the sentence of turning is dropped together with the sign
      // and the blank after it, hence end + 2. Otherwise the shape's words are kept after "Cho",
      // and so is the sign that follows.
      return `Cho hình ${told}. ${before}${before.includes(name) ? text.slice(end + 2) : `Cho ${flat}${text.slice(end)}`}`;
    },
  },
  repair(
    "hình cầu tâm O bị cắt theo đường tròn tâm H. Điểm thấp nhất D của hình cầu ở sâu 4 cm dưới mặt nước → hình cầu tâm O bị cắt theo đường tròn tâm H. Đường thẳng OH cắt mặt cầu tại D sao cho HD = 4 cm",
    phrase`[Đđ]iểm (?:cao|thấp|sâu) nhất (?:là )?${POINT("D")}${NAME_END}[^.;\dA-Z]{3,60}${named("size", SIZE)}(?: (?:dưới|trên|khỏi|so với) mặt (?:nước|hồ|biển|bàn|đất|phẳng \([^()]+\)))?`,
    ({ D, size, text }, whole) => {
      // The point is placed on the line through both centres, so without a ball cut in a circle
      // the words are left as they were.
      const { O, H } = first(CUT_BALL, whole) ?? {};
      return O && H ? `Đường thẳng ${O}${H} cắt mặt cầu tại ${D} sao cho ${H}${D} = ${size}` : text;
    },
  ),
  repair(
    "cực Bắc N, cực Nam S. N và S là hai cực → đường kính NS. NS là đường kính",
    phrase`(?:trục|đường kính) nối hai (?:địa )?cực là ${POINT("N")}${POINT("S")}|trục ${POINT("N")}${POINT("S")} (?:đi )?qua hai (?:địa )?cực|(?:[Hh]ai )?(?:địa )?cực(?: [Bb]ắc)? (?:(?:lần lượt )?là )?(?:điểm )?${POINT("N")}(?:,| và) (?:cực [Nn]am )?(?:là )?(?:điểm )?${POINT("S")}${NAME_END}|${POINT("N")}(?:,| và) ${POINT("S")} ${named("are", "(?:lần lượt )?là")} (?:hai (?:địa )?cực|cực [Bb]ắc(?:,| và) (?:cực )?[Nn]am)(?: của [^.;,]{3,20})?`,
    ({ N, S, are }) => (are ? `${N}${S} là đường kính` : `đường kính ${N}${S}`),
  ),
  repair(
    "Quả bóng hình cầu tâm I nằm yên trên mặt đất, tiếp xúc với mặt đất tại H → Cho mặt cầu tâm I. Mặt đất tiếp xúc với mặt cầu tại H",
    phrase`(?:Cho |Một )?${BALL}(?: hình cầu)?${named("told", ` (?:có )?tâm ${LABEL}(?:,? (?:có )?bán kính (?:bằng )?${SIZE})?`)}[^.;A-Z\d]{0,25} (?:tiếp xúc với|(?:đặt|nằm|đứng)(?: yên)? trên) ${named("plane", "mặt (?:đất|bàn|sàn)|mặt phẳng \\([^()]{1,3}\\)")} tại`,
    ({ told, plane }) => `Cho mặt cầu${told}. ${capitalized(plane)} tiếp xúc với mặt cầu tại`,
  ),
  repair(
    "mặt đất tiếp xúc với mặt cầu tại H. Điểm cao nhất của quả bóng là K → mặt đất tiếp xúc với mặt cầu tại H. HK là đường kính của mặt cầu",
    phrase`(?<=tiếp xúc với mặt cầu tại (?:điểm )?${POINT("H")}~[.,] )(?:[Gg]ọi )?(?:${POINT("K")} là )?[Đđ]iểm cao nhất(?: (?:của|trên) ${BALL})?(?: là ${POINT("K")}${NAME_END})?`,
    ({ H, K, text }) => (K ? `${H}${K} là đường kính của mặt cầu` : text),
  ),
  repair(
    "Cho mặt cầu tâm O. Mặt cắt là hình tròn tâm I → Cho mặt cầu tâm O. Mặt phẳng (P) cắt mặt cầu theo đường tròn tâm I",
    phrase`(?<=(?:cầu|bóng)[^]{3,200}[.,] )(?:(?:[Mm](?:ặt cắt|ép nước|ớn nước)|[Pp]hần (?:chìm|nổi|ngập)[^.;,A-Z]{0,20} có (?:mép|vành|mặt cắt)) (?:là |có dạng )|(?:được đỡ bởi|(?:quả cầu )?tựa (?:lên|vào)[^.;A-Z]{3,30} theo) (?:một )?|[Đđ]ặt [^.;A-Z]{3,40} theo )(?:(?:đường|vòng|hình) tròn)(?: nằm ngang)?(?= (?:có )?tâm ${POINT()})`,
    ({ text }) => `${/^\p{Lu}/u.test(text) ? "M" : "m"}ặt phẳng (P) cắt mặt cầu theo đường tròn`,
  ),
  repair(
    "Cho hình cầu tâm O bán kính 6400 km. Điểm V cách mặt đất 1600 km → Cho hình cầu tâm O bán kính 6400 km. Điểm V nằm ngoài mặt cầu, OV = 8000 km",
    phrase`(?:,? [^.;,A-Z\d]{0,25})?(?:(?:ở độ cao|cách (?:bề )?mặt đất)(?=[^.;,A-Z]{2,25} km)|cách (?:bề )?mặt (?:hình )?cầu)(?: một khoảng)?(?: là| bằng| khoảng)? ${named("high", "\\d+")}(?=~${named("unit", "[ck]?m")}(?!\p{L}))(?<=cầu,? tâm ${POINT("O")},? (?:và )?(?:có )?bán kính (?:(?:là|bằng|khoảng) )?(?:R~=~)?${named("radius", "\\d+")}~\k<unit>[^]{1,120}(?<!\p{L})${POINT("V")}(?:,? [^.;,A-Z\d]{0,25})?(?:ở|cách) [^.;,A-Z]{3,40})`,
    ({ O, V, radius, high }) => ` nằm ngoài mặt cầu, ${O}${V} = ${Number(radius) + Number(high)}`,
  ),
  repair(
    "hai đường sinh AA', BB' đối nhau qua trục → hai đường sinh AA' và BB' với AB là đường kính",
    phrase`${named("lead", "(?:[Hh]ai đường sinh )?")}(?:${OPPOSITE} ${named("pairs", GENERATORS)}|${named("pairs", GENERATORS)}${named("of", "(?: là hai đường sinh)?(?: của (?:hình|khối) (?:nón|trụ)[^.;,]{0,25}?)?")} ${OPPOSITE})${named("aside", "(?: \\([^()]{3,40}\\))?")}`,
    ({ lead, pairs, of, one, other, low, foot, axis, aside, text }) =>
      !lead && !of.includes("sinh")
        ? text
        : // Those of a cone share its apex.
          `${lead}${pairs.replace(",", " và")}${of}${aside} với ${one === other ? low + foot : one + other} là đường kính${axis && `, đường cao${axis}`}`,
  ),
  repair(
    "Từ M vẽ tiếp tuyến MT và một đường thẳng đi qua O cắt mặt cầu tại A và B → Từ M vẽ tiếp tuyến MT và đường thẳng MO cắt mặt cầu tại A và B",
    phrase`(?=(?:một )?đường thẳng (?:đi )?qua )(?<=[Tt]ừ (?:điểm )?${POINT("M")}${NAME_END}[^.;]{3,160}(?:và|,) (?:vẽ )?)(?:một )?đường thẳng (?:đi )?qua (?:tâm )?${POINT("O")} (?=cắt )`,
    ({ M, O }) => `đường thẳng ${M}${O} `,
  ),
  repair(
    "điểm M ở ngoài mặt cầu tâm O bán kính 5 cm, cách O 13 cm → điểm M ở ngoài mặt cầu tâm O bán kính 5 cm, OM = 13 cm",
    phrase`(?=(?:,| và) cách )(?<=điểm ${POINT("M")} (?:nằm |ở )?(?:bên )?ngoài [^.;]{5,60})(?:,| và) cách (?:tâm )?${POINT("O")}(?: một khoảng)?(?: bằng)?(?= \d)`,
    ({ M, O }) => `, ${O}${M} =`,
  ),
  repair(
    "đường thẳng qua A cắt mặt cầu tại B, C còn H là hình chiếu của O trên đường thẳng này → đường thẳng qua A cắt mặt cầu tại B, C. H là hình chiếu của O trên BC",
    phrase`(?<=cắt mặt cầu tại (?:hai điểm )?${POINT("B")}(?:,| và) ${POINT("C")})(?:,? còn|, và|,) ${named("foot", `${POINT()} là hình chiếu (?:vuông góc )?của ${POINT()} (?:trên|lên)`)} đường thẳng (?:này|đó|ấy)`,
    ({ B, C, foot }) => `. ${foot} ${B}${C}`,
  ),
];
