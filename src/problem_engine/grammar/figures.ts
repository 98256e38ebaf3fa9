/**
 * Reads what is told of triangles, quadrilaterals and solids: "tam giác ABC vuông cân tại A", "hình chóp S.ABCD có đáy là hình
 * vuông tâm O cạnh 2".
 */
import { add, cross, distance, dot, length, scale, sub, type Vec3 } from "../../common/vec3";
import { centroid3D, normalOf, unit } from "../space_model/geometry";
import { hasTip, isOn, rimsOf, sortOf } from "../story/bodies";
import { centroid, footOf, lineThrough, midpoint, planeThrough, segmentBetween } from "../story/formulas";
import { lookupIn } from "../story/places";
import {
  asLong,
  type Choice,
  concyclic,
  heightOver,
  on,
  parallel,
  perpendicular,
  seen,
  touching,
  within,
  withRoom,
} from "../story/relations";
import {
  acute,
  equalAt,
  fitsCount,
  isConvex,
  isFlat,
  isTriangle,
  lacksBase,
  type Promised,
  rightAt,
  SHAPE_WORDS,
  squareAt,
  strangersIn,
} from "../story/shapes";
import { SPECK } from "../story/telling";
import { areOne, isKind, isPoint, type Lookup, type Point, pointsIn, Thing } from "../story/things";
import { cornersIn } from "../text/counts";
import { all, first, gap, named, phrase } from "../text/phrase";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { angleOf } from "./angle-sizes";
import { atCorner, readCornerAngles, tellHow } from "./angles";
import { baseAcross } from "./cevians";
import { insphere } from "./circles";
import { compareSize, equate } from "./comparisons";
import type { Things } from "./figure-names";
import { circleOf, fitCorners } from "./fitted-solids";
import { gapOf, isPlainSize, type Measure, type MeasureReader } from "./measures";
import { keepApart } from "./meeting-verbs";
import type { NounReader } from "./nouns";
import { notAlike } from "./position-verbs";
import { endsOf, lastCut, readBody, readOwner, readSection, tieAxis } from "./round-solids";
import { dealOut } from "./rows";
import {
  baseEdges,
  heightBetween,
  lastSolid,
  type Solid,
  sideEdges,
  sideFaces,
  thisFace,
} from "./solid-parts";
import { CLOCKWISE } from "./transformations";
import { SIZE_ONLY } from "./words";

const THAT_FIGURE = say`(?:(?:tam|tứ) giác|hình \p{Ll}+(?: \p{Ll}+)?) (?:này|đó|ấy|nói trên)${END}(?! là [A-Z])`;
const THAT_ONE = say`(?:này|đó|ấy|^đó|nói trên)(?: (?:có tên|được gọi|gọi|kí hiệu))? là${END}`;
const KIND = "(?:hình(?! chiếu)|khối|tam|tứ|thất|bát|ngũ|lục|đa(?= giác)|lập|lăng)";
/** "đáy ABCD của hình chóp S.ABCD là hình thang" */
const OF_ITS_SOLID = say`
  của (?:nó|(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|tứ diện)(?: \p{Ll}+){0,3}?(?: (?:${LABEL}\.?){4,8})?)${END}
    (?= (?:là|vuông|đều)${END})
`;
/** "đáy là hình thoi có góc BAD bằng 60°", "đáy là hình vuông và tam giác SAB đều", "khối cầu nội tiếp hình hộp ABCD.EFGH": those names aren't its own. */
const OWN_WORDS = `${KIND}(?!(?: (?:cầu|nón)|(?<!lăng) trụ)(?!\\p{L}))(?:(?! và )[^.;,:⟨⟩A-Z\\d]){0,30} (?<!góc )`;
const NAMED = phrase`
  ${said("kind", `(?:${OWN_WORDS})?`)}~(?<!góc )\(?${named("apex", "(?:[A-Z]['\\d]?\\.)?")}${run("corners", 3, 12)}
    (?:\.${run("top", 1, 8)})?(?:(?<=\([A-Z\d.']{3,24})\))?
`;
/** "đáy ABC là tam giác vuông", "mặt phẳng (SAB) là tam giác đều" */
const FACE = say`
  (?:
      (?:có |với )?(?:hai )?(?:mặt )?đáy(?: (?:dưới|trên))?(?: là)?${END}(?= (?:${OWN_WORDS})?(?:${LABEL}){3,8}${END})
      |mặt phẳng
        (?= ?\((?:${LABEL}){3,4}\) (?:của (?:hình |khối )?(?:chóp|lăng|hộp|tứ diện|nó)[^;,]{0,24} )?
          (?:là (?:một )?${KIND}|(?:đều(?! (?:vuông góc|song song|tạo|hợp|cắt|đi|chứa|nằm))|vuông|cân)(?! góc)))
    )
`;
const KIND_TOLD = `${said("kind", `(?:nửa )?${KIND}${gap(30, ".;,:⟨⟩A-Z\\d")}`)}
    ${words(`(?=~(?:[.;,:)\\d⟨]|tạo|hợp|cạnh|đáy|đường (?:kính|chéo|cao)|kích thước|tâm|có|chung|nằm|nội tiếp
      |ngoại tiếp|và|với|rồi|đồng thời|sau đó|từ đó|biết|không|$|[A-Z]|(?:vuông|cân|vuông cân) (?:tại|ở)))`)}` as const;
const IS = say`
  (?:(?:đều|cùng|lập|tạo|làm|lại|thì|vừa|cũng|chính) )?(?:là|thành)(?: (?:ba|bốn|các) đỉnh(?: của)?)?
    (?: (?:một|hai|ba|các|những))? ${KIND_TOLD}
`;
const OTHERS = named("others", `${LABEL}(?:~(?:,|và)?~${LABEL})?${END}`);
/** "(ba điểm A, B, C) tạo thành một tam giác đều", "(lấy A, B) sao cho chúng cùng với O tạo thành tam giác vuông" */
const TOGETHER = say`
  (?:(?:sao cho )?chúng )?
    (?:(?:(?:cùng )?với|(?:tạo|lập) (?:cùng )?với) (?:(?:hai )?(?:điểm|đầu(?: mút)?|mút)(?: của)?(?: (?:đường kính|dây|đoạn(?: thẳng)?))? )?
      ${OTHERS}(?: của (?:(?:mặt|đường tròn) )?đáy)? )?
    (?=
      (?:tạo|lập|làm|hợp) (?:thành|nên) (?:một )?(?:(?:tam|tứ) giác|hình)
      |là (?:(?:ba|bốn|các) đỉnh(?: của)? )?(?:một )?(?:(?:tam|tứ) giác|hình)
    )
`;
/** "đáy hình vuông" */
const OF_KIND = say`(?:một )?${KIND_TOLD}`;
/** "(SAB) là tam giác đều", "ABC và DBC là hai tam giác cân", "các mặt bên là tam giác vuông" */
const ARE_FIGURES =
  "(?=~(?:(?:đều|cùng|lần lượt|lại|thì|vừa|cũng)~)?là (?:(?:một|hai|ba|các|những)~)?(?:tam giác|tứ giác|hình))";
const ONE_FACE = `(?:${words("(?:mặt phẳng|tam giác|tứ giác)")}~)?\\(?(?:${LABEL}){3,4}(?![\\p{L}\\d'])\\)?`;
const FACES = phrase`(?:${words("(?:hai|ba|các)(?: đáy)?")}~)?${named("names", listOf(ONE_FACE, 1))}${words(ARE_FIGURES)}`;
const SIDE_FACES = say`
  (?:
      (?:có )?hai (?:mặt )?${said("bases", "đáy")}
      |(?:(?:tất cả|cả|các|hai|ba|bốn|sáu) ){0,2}mặt${said("which", "(?: bên| chéo)?")}
    )(?: của (?:nó|(?:hình|khối) chóp))?${ARE_FIGURES}
`;
/** "thiết diện qua trục", "(cắt hình trụ) theo hình chữ nhật ABCD" */
const SECTION = say`
  (?:(?:,|và|có|theo|thì|ta|thu|được) ?){0,4}(?:
      ${said("named", "thiết diện|mặt cắt")}(?: (?:đi )?(?:qua|chứa) ${said("axis", "trục")}(?: ${run("line", 2)})?| (?:đi )?qua (?:đỉnh(?: ${LABEL}(?!${LABEL}))?|${LABEL}))?
        (?: (?:thu|nhận|tạo) (?:được|thành))?${END}
      |(?<=(?:theo|được) )(?=(?:một )?(?:hình(?! (?:nón|trụ|cầu|tròn))|(?:tam|tứ) giác)${END})
    )
`;
const BY_PLANE = say`(?:(?:khi |bị )?cắt )?(?:với|bởi|bằng|và)${END}(?= (?:một )?mặt phẳng)`;
const IS_SECTION = say`
  ,? ?là (?:một )?(?:thiết diện|mặt cắt)(?: (?:đi )?(?:qua|chứa) ${said("axis", "trục")}(?: ${run("line", 2)})?| (?:đi )?qua (?:đỉnh(?: ${LABEL}(?!${LABEL}))?|${LABEL}))?
    ${END}
`;
const AXIAL = /(?:qua|chứa)(?: đường thẳng)? trục(?!\p{L})[^.;]*$/iu;
/** "Mặt phẳng chứa OI cắt hình nón cụt": through both centres */
const ALONG = phrase`(?:qua|chứa) (?:đường thẳng |đoạn (?:thẳng )?)?${run("line", 2)}${END}`;
/** "ABD và ACE là hai tam giác đều" */
const SEVERAL_FIGURES = say`
  (?:${LABEL}){3,4}${END}(?:,| và) (?:${LABEL}){3,4}${END}[^.;]{0,14} là (?:(?:hai|các|ba) )?(?:tam giác|hình) 
`;
const RUNS = phrase`${run("corners", 3, 6)}`;
const CALLED = say`(?:là )?${run("corners", 3, 4)}`;
const TURN = say`(?:(?:khi|cho|nếu) )?(?:quay|xoay)${END}`;
const SIDE = say`(?:(?:có |với )?(?:cạnh )?(?:huyền|đáy) (?:là )?|(?<=(?:huyền|đáy) ?))${run("ends", 2)}`;
/** "Hình bình hành ABCD nằm ngoài (P)" */
const OUTSIDE = say`(?:nằm |ở )(?=(?:bên |phía )?ngoài${END})`;
const SHARED_BASE = say`,? ?(?:có )?(?:chung (?:cạnh )?(?:đáy|cạnh)|(?:cạnh )?(?:đáy|cạnh) chung(?: là)?) ${run("base", 2)}`;
/** "tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy" */
const ITS_PLANE = say`
  (?:,|và|vừa)? ?(?:(?:cùng )?(?:nằm|thuộc)(?: (?:trong|trên))? (?:một )?(?:mặt phẳng|mp) )?
    (?=(?:vuông góc|tạo|hợp|song song)${END})
`;
const LIES_IN_PLANE = say`
  (?:(?:,|và) ?){0,2}(?:cùng )?(?:nằm|thuộc)(?: (?:trong|trên))? (?:một )?(?:mặt phẳng|mp) (?=(?:vuông góc|tạo|hợp) với${END})
`;
const EDGES_IN_TURN = say`
  ,? ?(?:có )?(?:độ dài )?(?:các )?cạnh(?: (?:lần lượt|theo thứ tự))?(?: (?:là|bằng|dài))?${END}
    (?= ?\d[^.;A-Z]{0,9}(?:,|và) ?\d)
`;
const ACROSS = say`(?:và )?(?:lần lượt )?nằm (?:trong|trên) hai mặt phẳng vuông góc(?:(?: với)? nhau)?${END}`;
/** "các cặp cạnh đối không song song" */
const NO_PARALLELS = say`
  ,?(?: có| với)?(?: (?:các|hai))?(?: cặp)? cạnh đối(?: của (?:mặt )?đáy)?(?: ${run("one", 2)} và ${run("other", 2)})? (?:không song song|cắt(?= nhau(?! (?:tại|ở))))
    ${END}(?: (?:với )?nhau${END})?
`;
/** "hình vuông ABCD và hình vuông ABEF nằm trong hai mặt phẳng khác nhau" */
const TWO_PLANES = say`
  (?:,|;)?(?: và)?
    (?: (?:chúng|(?:(?:hai|mỗi|các) )?(?:tam giác|hình(?: (?:vuông|thoi|chữ nhật))?)(?: (?:này|đó|ấy))?)${END})?
    (?: (?:lần lượt|cùng|không))*(?: (?:nằm|ở|thuộc))?(?: (?:trong|trên))?(?: một trong)? ${said(
      "how",
      "mặt phẳng của hình này vuông góc với mặt phẳng của hình kia" +
        "|hai mặt phẳng(?: (?:phân biệt|khác nhau|không trùng nhau|cắt nhau(?! (?:theo|tại))|vuông góc(?:(?: với)? nhau)?|(?:tạo|hợp) với nhau(?= (?:một )?góc))|(?= ?[.,;]))" +
        "|vuông góc với nhau(?=~(?:[.;]|$))" +
        "|(?<=không (?:cùng )?(?:nằm |thuộc |ở )?(?:trong |trên )?)(?:cùng )?(?:một )?mặt phẳng" +
        "|(?<=không )đồng phẳng",
    )}
    ${END}
`;
const AN_ANGLE = say`(?:một )?góc${END}(?: bằng${END})?`;
/** Of a figure: at least one of its corners is clearly beside a plane. */
const standsOff = (plane: Thing<"plane">, corners: readonly Point[]): Choice =>
  withRoom([plane, ...corners], (at) => {
    const [from, to, ...more] = corners.map(at) as [Vec3, Vec3, ...Vec3[]];
    const heights = [from, to, ...more].map((corner) => Math.abs(heightOver(at(plane), corner)));
    return Math.max(...heights) - distance(from, to) / 10;
  });
const ADJECTIVE = say`
  ${said(
    "word",
    `không đều|(?<!\\)\\s)đều|đều(?! (?:vuông góc|song song|cắt|chứa|đi qua|nằm|thuộc|tạo|hợp|tiếp xúc)(?!\\p{L}))
    |(?:có (?:cả )?ba góc )?nhọn|vuông cân(?! (?:tại|ở))|cân(?! (?:tại|ở|chung|có chung))|vuông(?! (?:cân|tại|ở|góc))`,
  )}
    ${END}(?! là|[^.;?]{0,30} hay [^.;?]{1,30}\?)
`;
const ALL_ACUTE = say`(?:có )?(?:cả )?(?:ba|các) góc (?:đều )?(?:nhọn|(?:nhỏ|bé) hơn (?:90|120) ?°)${END}`;
/** What corners without a noun are called. */
const NOUNS: ReadonlyMap<number, string> = new Map([
  [3, "tam giác"],
  [4, "hình"],
]);
/** "hình thoy ABCD", "tam gáic đều ABC": any other figure with so many corners would be a wrong one. */
const UNKNOWN_FIGURE = /^(?:hình (?!chóp|tứ|lăng|hộp)|tam (?!giác|diện))\p{Ll}/iu;
const BASE = say`(?:có )?(?:(?:mặt|(?:tam|tứ) giác) )?đáy${END}(?: (?:này|đó|ấy)${END})?(?! [A-Z(])`;
const WHICH_BASE = say`(?:,|có|và)? ?(?:mặt )?đáy (?:lớn|dưới|${said("upper", "nhỏ|trên")})${END}(?= (?:là|có) )`;
/** "vuông cân tại A", "vuông tại A và D" */
const CORNER = say`
  (?:, )?\(?(?:(?:cùng|đều|lại|thì|cũng|lần lượt|theo thứ tự|tương ứng) |là tam giác ){0,2}${said("how", "vuông cân|vuông(?: góc)?|cân")} (?:tại|ở) (?:đỉnh )?
    ${named("corner", LABEL)}${END}
    (?:(?: và|,) ${named("other", LABEL)}${END}(?! (?:là|và ${LABEL}${END}|có(?! ${LABEL}${LABEL})|cách|thuộc|trên|nằm(?! (?:về )?(?:hai|khác|cùng) phía)|⟨)))?
`;
/** "hình thang ABCD có hai đáy AB và CD" */
const BASES = say`
  (?:(?:có|với) )?(?:hai |các )?(?:cạnh )?đáy(?: của (?:hình thang|nó))?(?: lần lượt)?(?: là)?${END}
    (?= ?[A-Z]['\d]?[A-Z]['\d]? ?(?:,|và))
`;
const UPRIGHT_LEG = say`(?:,|và) cạnh bên ${run("leg", 2)} vuông góc với (?:hai )?đáy${END}`;
const SIZED = say`(?:(?:có )?(?:độ dài )?(?:lần lượt|theo thứ tự|tương ứng)|(?:có )?độ dài)${END}`;
/** "có đáy nhỏ AB của hình thang này bằng một phần ba CD" */
const MEASURED = words("(?:=|(?:của [^.;,=A-Z]{5,20} (?:[A-Z]{4} )?)?(?:dài|bằng|gấp)(?!\\p{L}))");
/** "có đáy AD", "có đáy lớn AD" */
const ONE_BASE = say`
  ,?(?: có| với)? ?(?:(?:cạnh )?đáy(?: lớn| nhỏ| dài| bé)?(?: là)?(?: cạnh)?|đường kính)${END} ?${run("base", 2)}
    (?! ?${MEASURED}| là${END}| và (?:cả )?(?:hai )?cạnh)
    (?! ?(?:,|và) ?[A-Z]['\d]?[A-Z]['\d]?${END}(?! ?=| (?:vuông góc|cắt|là|bằng)${END}))
`;
/** "có đáy nhỏ AB = 4 cm" */
const MEASURED_BASE = say`
  ,?(?: có| với)? ?(?:(?:cạnh )?đáy (?:lớn|nhỏ|dài|bé)|hai (?:cạnh )?đáy(?: của (?:hình thang|nó))?|đường kính)(?: là)? (?=${run("base", 2)} ?${MEASURED})
`;
/** "hai hình vuông ABCD, ABEF có chung cạnh AB": their names tell it, too. */
const SHARES = say`
  ,? ?(?:và )?(?:có )?chung (?:(?:mặt )?(?:đáy|cạnh)(?: lớn| nhỏ)?|mặt phẳng(?= ?\())${END}
    (?: (?:${run("ends", 2)}|\(?(?:${LABEL}){3,4}(?:\)|${END})))?
`;
/** "có chung cạnh BC = a" */
const SHARED_SIZE = say`(?:=|(?:(?:có độ )?dài|bằng)${END})(?: bằng${END})?`;
/** "tam giác ABC cân tại A có góc ở đỉnh bằng 120°" */
const APEX_ANGLE = say`,? ?(?:(?:có|với|và) )?góc ở đỉnh(?: (?:bằng|là)${END}| ?=)?(?= ?\d)`;
/** "hình thoi có góc A tù" */
const SOME_ANGLE = say`(?:(?:,|và|có|với) ?){0,2}(?:một )?góc(?: (?:nhọn|tù))? ?(?:(?:có số đo )?(?:=|bằng|là) ?)?(?=\d)`;
const SLANTED = /(?:thoi|bình hành)[^.;]*$/u;
const BENT = say`
  \(?(?:(?:có|với) )?góc (?:${LABEL}(?=${LABEL}${LABEL}${END}))?${named("corner", LABEL)}(?:${LABEL})?${END} (?:là góc )?
    ${said("how", "tù|nhọn")}${END}(?! (?:bằng|=))\)?
  |${said("how", "tù")} (?:tại|ở) (?:đỉnh )?${named("corner", LABEL)}${END}
`;
/** "tam giác DEF có ba đỉnh lần lượt là trung điểm của …" */
const ITS_CORNERS = say`
  ,? ?(?:có|với) (?:các |cả )?(?:ba |bốn )?đỉnh${END}
    (?= (?:(?:lần lượt|theo thứ tự|cùng|đều) )?(?:là|nằm|thuộc|trên)${END})
`;
const WITHIN = say`
  (?:(?:,|và) ?)?(?:nội tiếp(?: trong)?|(?:nằm |thuộc )?(?:trên|trong)(?! [^.;]{2,60} (?:cho|vẽ|lấy)${END})|thuộc)
    ${END}(?: một${END})?(?= (?:mặt|khối|(?:hình|quả) cầu|mp|(?:nửa )?đường tròn|đáy|\())
`;

/** "tứ giác BCEF nội tiếp (đường tròn)" */
const IN_A_CIRCLE = say`
  (?:là (?:một )?tứ giác )?nội tiếp${END}(?: (?:được )?(?:trong )?(?:một )?đường tròn${END})?
    (?! ?:?(?: có phương trình)? ?(?:\(|⟨|(?:nửa )?đường|trong|tâm|có(?! (?:hai|ba|góc|cạnh|các góc|${LABEL}${LABEL})${END})|đó|này|ấy))
`;
/** "(ABC)" is a circle. */
const ROUND_NAME = phrase`\(~(?:${LABEL}){3}~\)`;
const ROUNDED = say`(?:nội|ngoại) tiếp${END}`;
const OWN_BASE = say`(?:,|có|với)? ?(?:mặt )?đáy${END}(?= nội tiếp${END})`;
const LEADS_IN = /^(?:trong|trên|cho) [^.;,]*?tròn/iu;
const IN_IT = say`nội tiếp${END}(?=~(?:[.;,]|$))`;
const ITS_RADIUS = say`(?:có )?bán kính${END}`;
const A_BALL = say`(?:một )?(?:mặt|khối|hình) cầu${END}`;
const FITS = say`
  (?:(?:,|và) ?)?${said("side", "nội|ngoại")} tiếp(?: trong)?${END}
    (?= (?:một )?(?:(?:hình|khối) (?:nón|trụ)|(?:hình )?(?:nửa|bán) (?:(?:hình|khối|mặt|quả) )?cầu))
`;
const AROUND = say`ngoại tiếp${END}(?= (?:đường tròn|\())`;
const AROUND_BALL = say`(?:(?:,|và) ?)?ngoại tiếp${END}(?= (?:một )?(?:mặt|khối|hình) cầu)`;
const ALIKE = say`
  (?:đồng dạng (?:với )?|∽ ?|[~ᔕ] ?|${said("same", "(?:=|bằng) ?(?=(?:tam|tứ|hình) )")})
    (?:(?:tam giác|tứ giác|hình (?:chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)) )?${run("corners", 3, 4)}
`;
const BY_RATIO = say`
  (?:(?:theo|với) (?:tỉ|tỷ) số (?:đồng dạng )?|,? ?(?:(?:và|có|biết) )?(?:tỉ|tỷ) số đồng dạng )(?:(?:k|là|bằng) )?(?:= )?(?:${LABEL}${LABEL} ?[:/] ?${LABEL}${LABEL} ?= ?)?
`;
const CENTRE = say`,? ?(?:có )?tâm(?: đối xứng)?${END}(?: là${END})? (?:gốc (?:tọa độ )?)?${named("name", LABEL)}${END}(?! của (?:đường|mặt))`;
/** "hình vuông ABCD và hình vuông ABEF có tâm lần lượt là O và O'" */
const CENTRES = say`
  ,? ?(?:có )?(?:các )?tâm(?: (?:lần lượt|tương ứng|theo thứ tự))?(?: là)? ${named("one", LABEL)}${END}(?:,| và) ${named("other", LABEL)}
    ${END}(?! (?:là|thuộc|nằm))
`;
const IS_SIZE = words(
  "(?:(?: có)? độ dài(?: (?:đều|cùng))?)?(?: (?:bằng|dài|gấp|là(?= ?(?:[\\da√]|[A-Z]'?[A-Z]'? ?=))))?",
);
const BASE_EDGE = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:
      (?:(?:các|mỗi|(?:cả )?(?:ba|bốn)) )?cạnh đáy${said("which", "(?: (?:lớn|nhỏ|trên|dưới))?")}
      |đáy ${said("which", "lớn|nhỏ|trên|dưới")} (?:có )?cạnh
    )(?: đều)?${IS_SIZE}${END}(?! nhau)
`;
const SIDE_EDGE = say`
  (?:,|và|có|với)? ?(?:độ dài )?${said("count", "(?:(?:tất cả|các|mỗi|mọi|ba|bốn) ){0,2}")}cạnh bên(?: (?:đều|cùng))?
    (?: bằng nhau(?:,| và)?)?(?: cùng)?${IS_SIZE}${END}(?! nhau)
`;
/** Else "cạnh bên bằng 5" is said of each. */
const PLACES_TOP = /vuông góc|⊥|hình chiếu|chân|tạo|hợp/iu;
const HEIGHT = say`
  (?:,|và|có|với)? ?(?:
      cao(?= (?:(?:là|bằng) )?\d)
      |(?:chiều|đường) cao
        (?: (?:của |(?=(?:hình|khối|lăng|chóp|tứ|nó|bể|hồ|hộp|thùng|lều|trại|nhà|kho|phòng|tháp|mái)(?!\p{L})))(?:\p{Ll}{2,8} ?){1,3}(?= (?:bằng|là|\d)))?
      |khoảng cách giữa (?:
          hai (?:(?:mặt )?đáy|mặt (?:này|đó|ấy))
          |miệng và đáy
          |đáy và miệng
          |đáy (?:lớn|dưới) và đáy (?:nhỏ|trên)
        )
      |khoảng cách từ đỉnh(?: (?:của )?(?:nó|(?:hình |khối )?chóp))? (?:đến|tới|xuống) (?:mặt )?(?:phẳng )?đáy
      |hai (?:mặt )?đáy cách nhau
    )${IS_SIZE}${END}(?! nhau)
`;
const OF_TRAPEZOID = say`
  (?:,|và|có|với)? ?(?:chiều|đường) cao (?:của )?hình thang(?: (?:cân|vuông))?(?: (?:này|đó|ấy|đáy|(?:${LABEL}){4}))?
    ${IS_SIZE}${END}
`;
/** "có diện tích bằng 9√3", "có chu vi 12 cm" */
const FACE_SIZE = say`
  (?:,|và|có|với)? ?${said("what", "diện tích|chu vi")}(?: (?:bằng|là))?${END}
    (?! (?:lớn|của|hình|tam|đáy|xung|toàn|mặt))
`;
const LARGEST = say`(?:,|và|có|với)? ?diện tích lớn nhất${END}`;
const LONGEST = say`(?:(?:,|và|có|với) ?){0,2}(?:độ dài )?cạnh huyền(?: (?:bằng|dài))?${END}`;
const BOX_SIZE = say`(?:,|và|có|với)? ?(?:chiều )?${said("what", "dài|rộng|cao")}(?: (?:là|bằng))?(?= ?(?:\d|a${END}))`;
/** "chiều dài, chiều rộng và chiều cao lần lượt là 5, 4, 3" */
const BOX_SIZES = say`
  (?:,|và|có|với)? ?(?:các )?chiều ${said("one", "dài|rộng|cao")}(?:,| và|, và) (?:chiều )?
    ${said("other", "dài|rộng|cao")}(?:(?:,| và|, và) (?:chiều )?${said("last", "dài|rộng|cao")})?${END}
    (?= (?:có độ dài )?(?:lần lượt|theo thứ tự|tương ứng)${END})
`;
/** "trung đoạn": the height of a side face */
const SLANT = say`(?:,|và|có|với)? ?(?:độ dài )?trung đoạn(?: của nó)?${IS_SIZE}${END}`;
/** Of a pyramid without its tip */
const FACE_HEIGHT = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:trung đoạn(?: của nó)?|(?:chiều|đường) cao (?:của )?(?:(?:mỗi|các|một) )?mặt bên)
    ${IS_SIZE}${END}
`;
/** "diện tích xung quanh": of the side faces alone */
const BULK = say`
  (?:,|và|có|với)? ?(?:
      ${said("what", "(?:thể|dung) tích|diện tích (?:toàn phần|xung quanh)")}
      |tổng (?:diện tích|(?:độ dài )?(?:tất cả )?(?=\p{Ll}+(?: hai)? (?:cạnh${END}(?! (?:bên|đáy|[A-Z]))|kích thước))) ?
        ${said("what", "(?:các|bốn|sáu) mặt|(?:các|sáu|tám|chín|mười(?: hai)?) cạnh|(?:các|ba) kích thước")}
    )(?: của (?:nó|(?:(?:hình|khối) )?(?:lăng trụ|tứ diện|\p{Ll}+)))?${IS_SIZE}${END}
`;
/** "đường chéo của mặt bên bằng 5", "đường chéo đáy bằng 4" */
const DIAGONAL = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:(?:các|mỗi) )?đường chéo (?:của )?(?:(?:một|mỗi|các) )?
    ${said("of", "mặt bên|(?:mặt )?đáy")}(?: (?:đều|cùng))?${IS_SIZE}${END}(?! ?[A-Z(])
`;
const EQUALS = say`(?:=|bằng${END})`;
/** Of a pyramid also those of its base. */
const ALL_EDGES = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:
      các cạnh của (?:nó|(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|tứ diện)(?: (?:này|đó))?(?! (?:[A-Z]|đáy))
      |(?:tất cả|mọi) (?:các )?cạnh(?: (?:bên và (?:các )?cạnh đáy|đáy và (?:các )?cạnh bên))?
      |(?:các )?cạnh (?:bên và (?:các )?cạnh đáy|đáy và (?:các )?cạnh bên)
    )(?: của (?:nó|(?:hình|khối) \p{Ll}+))?(?: (?:đều|cùng)){0,3}
    (?: bằng nhau(?:,| và)(?= (?:cùng |đều )?(?:bằng|dài|\d|[a-z](?!\p{L}))))?
    (?: (?:cùng )?(?:(?:có )?độ dài)?(?: ?(?:bằng|dài|là)))?${END}(?! (?:nhau|bên|đáy|bằng nhau))
`;
const OF_IT =
  "(?: (?:của|trong) (?:nó|(?:(?:hình |khối )?(?:chóp|lăng trụ|hộp)|(?:khối )?tứ diện)(?: (?:này|đó|ấy|[A-Z.']{3,9}))?))?";
/** "trừ cạnh AB = 3", "riêng AB dài 3" */
const EXCEPT = `(?:(?:chỉ|ngoại) )?(?:trừ|riêng|khác|ngoài)(?: (?:có|ra))?(?: (?:một )?cạnh)?`;
/** "AB = 3, các cạnh còn lại bằng 2", "tất cả các cạnh đều bằng 2, trừ AB" */
const OTHER_EDGES = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:(?:tất cả|mọi|cả|các|những|ba|bốn|năm|sáu|bảy|tám) ){1,3}cạnh
    (?:
      ${OF_IT} (?:còn lại|kia|khác)${OF_IT}(?! [A-Z])
      |(?=[^.;A-Z]{2,40} ${EXCEPT} ${named("but", listOf(`${LABEL}${LABEL}${END}`, 1))})${OF_IT}
    )(?: (?:đều|cùng|có độ dài))*${IS_SIZE}${END}(?! nhau)
`;
/** "ba kích thước", "độ dài ba cạnh cùng xuất phát từ một đỉnh" */
const DIMENSIONS = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:(?:các|ba|${said("two", "hai")}) )?(?:
      kích thước
      |(?<=các |ba )cạnh(?: (?:chung|cùng|xuất phát|vẽ|đi)[^.;,\d]{3,25} đỉnh|(?= (?:lần lượt|theo thứ tự|tỉ lệ)${END}|(?: (?:là|bằng|dài))? \d(?:\d|,(?=\d))*[^.;A-Z\d]{0,5}, ?\d))
    )(?: (?:của )?(?:nó|(?:hình|khối) hộp|${said("base", "(?:mặt )?đáy")})(?: (?:này|đó))?)?${END}(?! ?[A-Z])
`;
/** "diện tích ba mặt chung một đỉnh" */
const FACES_AT_CORNER = say`
  (?:,|và|có|với)? ?(?:
      (?:diện tích )?ba mặt (?:(?:chung|cùng|xuất phát|có|đi)[^.;,\d]{3,25} đỉnh )?(?:có diện tích)?
      |ba diện tích
    )(?<=diện tích.*)${END}(?! ?[A-Z])
`;
/** "cạnh đáy và chiều cao lần lượt bằng 3 và 4" */
const LISTED = say`
  (?:,|và|, và) [^.;=\d]{3,60}?(?:lần lượt|theo thứ tự|tương ứng|đều|cùng|bằng nhau)${END}
  |và (?:cạnh|chiều|đường) (?:bên|đáy|cao) bằng (?=[\d√a])
`;
/** "cạnh đáy và đường cao bằng nhau (và bằng a)" */
const ARE_ALIKE = say`(?:(?:đều|cùng) )?bằng nhau${END}(?:,? (?:và )?${said("more", "(?=(?:đều |cùng )?bằng) ")})?`;
const OWN_ALTITUDE = say`
  (?<=(?:đều|cân|vuông)(?: (?:tại|ở) ${LABEL})?~)(?:có|với) (?:đường|chiều) cao${IS_SIZE}${END}(?! ?[A-Z])
`;
const OWN_HEIGHT = say`
  (?:,|và|có|với)? ?(?:cao(?= (?:(?:là|bằng) )?\d)|(?:độ dài )?(?:chiều|đường) cao${IS_SIZE})${END}(?! ?(?:[A-Z]|của))
`;
const OWN_DIAGONAL = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:(?:các|hai|mỗi) )?đường chéo
    (?: (?:của )?(?:nó|(?:hình|khối) (?:hộp|lập phương|lăng trụ|vuông|chữ nhật))(?: (?:này|đó|ấy))?)?(?: (?:đều|cùng))?
    ${IS_SIZE}${END}(?! ?(?:[A-Z]|của|[\d,√]{1,8}(?: ?[cdm]?m)? và ?[\d√]))
`;
const PARTED = say`(?:[,;]|và${END})`;
const OPPOSITE_EDGES = say`
  (?:,|và|có|với)? ?(?:các )?(?:cặp )?cạnh đối(?: diện)?(?: (?:của nó|từng đôi|đôi một))? bằng nhau
    (?: (?:từng đôi(?: một)?|đôi một))?${END}
`;
const OWN_ANGLE = say`(?:,|và|có|với)? ?(?:một )?góc(?: (?:nhọn|tù|ở đỉnh))?(?: (?:bằng|là))?${END}(?= ?\d+ ?(?:°|độ))`;
const A_VALUE = say`(?:bằng |= ?)?(?:[\d√(]|[a-z]${END})`;
const OF_ISOSCELES = say`(?<=cân(?: (?:tại|ở) ${LABEL})?~)(?:có|với) (?:độ dài )?cạnh (?:đáy|bên)${END}`;
const TRIANGLE_SIDE = say`(?:,|và|có|với)? ?(?:độ dài )?(?:(?:hai )?cạnh bên|${said("base", "cạnh đáy")})${IS_SIZE}${END}`;
const LEGS = say`(?:,|và|có|với)? ?(?:độ dài )?(?:(?:các|hai|${said("single", "một")}) )?cạnh góc vuông(?: (?:đều|cùng|lần lượt))?${IS_SIZE}${END}(?! ?[A-Z])`;
/** "đáy là hình thoi có hai đường chéo 6 và 8", "đáy là hình thang có hai đáy 4 và 10" */
const BOTH_OF_BASE = say`
  (?:,|và|có|với)? ?(?:độ dài )?hai (?:${said("across", "đường chéo")}(?: (?:của )?(?:mặt )?đáy)?|(?:cạnh )?đáy)
    ${END}(?=(?: (?:lần lượt|có độ dài|độ dài|dài|bằng|là))* ?[\d√][^.;A-Z]{0,9} và ?[\d√])
`;
const ARE_EQUAL = say`(?:,|và|có)? ?(?:(?:(?:tất )?cả|mọi|các|sáu|tám|chín) ){1,3}cạnh(?: (?:đều|cùng))? bằng nhau${END}`;
const EDGE = say`
  (?:,|và|có|với)? ?(?:độ dài )?${said("count", "(?:(?:(?:tất )?cả )?(?:các|ba|bốn|năm|sáu) )?")}cạnh
    (?: (?:của )?(?:hình (?:vuông|thoi|lập phương)|tứ diện)(?: (?:đều|này|đó|ấy|(?:${LABEL}){4}))?)?(?: (?:đều|cùng))?
    ${IS_SIZE}${END}(?! (?:(?:đều |cùng )?bằng )?nhau| ${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}${END})
`;

/** "có ba cạnh dài 3 cm, 4 cm, 5 cm" */
const SEVERAL_SIZES = say` ?[\da√][\d,√a]{0,6}(?: [cdk]?m)? ?(?:[,;]|và) ?(?:[\d√]|a${END})`;
const UNLIKE = say`
  (?:(?:nhưng|mà|lại) ){0,3}không (?:phải(?: là)?|là) (?:một )?
    ${said("kind", "hình (?:bình hành|chữ nhật|thang cân|thoi|vuông)|tam giác (?:vuông|cân|đều)")}${END}
`;
const BY = say`(?:hơn|kém) [^.;,\d]{3,25} \d`;

/** "ABCDEF là lục giác đều": a base, and no solid with six corners. */
const POLYGON = /^\s*(?:(?:ngũ|lục|thất|bát|đa) giác)/i;
const AND_ONLY = say`^\s*(?:,|và)\s*$`;

/** One end of a truncated pyramid is smaller than the other, the top where nobody tells, or that would be a prism. */
function narrowing(corners: readonly Point[]): Choice {
  const [a, b] = corners;
  const [p, q] = corners.slice(corners.length / 2);
  return withRoom(corners, (at) => {
    const [low, high] = [distance(at(a!), at(b!)), distance(at(p!), at(q!))];
    return Math.max(0.86 * low - high, 0.85 * high - low);
  });
}

/** "là các tam giác cân bằng nhau" */
const ARE_ONE_SIZE = say`bằng nhau${END}`;
/** The shortest first */
const sidesIn = (corners: readonly Vec3[]): number[] =>
  corners.map((corner, i) => distance(corner, corners.at(i - 1)!)).sort((one, other) => one - other);
const trianglesOf = ([first, ...others]: readonly Vec3[]) =>
  others.slice(1).map((corner, i) => [first!, others[i]!, corner] as const);
/** The area of faces, and what they enclose */
const skinOf = (faces: readonly (readonly Vec3[])[]): number =>
  faces.flatMap(trianglesOf).reduce((sum, part) => sum + length(normalOf(...part)) / 2, 0);
function roomIn(faces: readonly (readonly Vec3[])[]): number {
  const inside = centroid3D(faces.flat());
  return faces
    .flatMap(trianglesOf)
    .reduce((sum, part) => sum + Math.abs(dot(normalOf(...part), sub(part[0], inside))) / 6, 0);
}

const faceOf = ([a, b, c]: readonly Point[]): Thing<"plane"> => planeThrough(a!, b!, c!);

export class FigureReader {
  constructor(
    private readonly nouns: NounReader,
    private readonly measures: MeasureReader,
    private readonly cursor = nouns.cursor,
    private readonly story = nouns.story,
  ) {}

  /** `isOwner`: of "trung điểm của các cạnh của hình thoi ABCD là …" the rhombus isn't what is told behind it. */
  read(isOwner = false): boolean {
    const { nouns, cursor, story } = this;
    const areFaces = !story.isFlat || (story.isPlane && cursor.see(SEVERAL_FIGURES) !== undefined);
    return (
      (story.isSpace ? nouns.attempt(() => this.section()) : null) ??
      nouns.attempt(() => areFaces && this.faces()) ??
      nouns.attempt(() => story.isPlane && this.again()) ??
      nouns.attempt(() => this.figure(isOwner)) !== null
    );
  }

  /** "Hình thang này nội tiếp đường tròn (I)" */
  private again(): boolean {
    const word = this.cursor.take(THAT_FIGURE)?.text ?? "";
    const count = /tam/i.test(word) ? 3 : 4;
    const corners = this.story.shapes.findLast((shape) => shape.corners.length === count)?.corners;
    const kind = word && corners ? this.cursor.take(IS)?.kind : undefined;
    if (kind) this.promiseKind(corners!, kind);
    const isMore = () => word && corners && this.nouns.attempt(() => this.detail(corners));
    const isTold = isMore() || kind !== undefined;
    while (isMore());
    return isTold;
  }

  /** What is told of several triangles holds for each. */
  private faces(): boolean {
    const { nouns, cursor, story } = this;
    const names = cursor.take(FACES)?.names;
    const sides = names ? undefined : cursor.take(SIDE_FACES);
    const solid = sides && lastSolid(nouns);
    const faces = names ? all(RUNS, names).map(({ corners }) => nouns.points(corners)) : [];
    const [a, , c] = solid?.base ?? [];
    if (solid && sides.bases) faces.push([...solid.base], ...(solid.top.length > 1 ? [[...solid.top]] : []));
    else if (solid && /chéo/iu.test(sides.which))
      faces.push([a!, c!, ...(solid.top.length > 1 ? [solid.top[2]!] : []), solid.top[0]!]);
    else if (solid) faces.push(...sideFaces(solid), ...(sides.which ? [] : [[...solid.base]]));
    const from = cursor.at;
    this.areSeveral = faces.length > 1;
    for (const corners of faces) {
      cursor.move(from);
      story.shape({ corners, isSolid: false });
      const kind = cursor.take(IS)?.kind ?? "";
      this.promiseKind(corners, kind);
      this.measuredFace = cursor.see(PARTED) ? [] : corners;
      while (!cursor.see(EDGES_IN_TURN) && nouns.attempt(() => this.detail(corners)));
    }
    this.areSeveral = false;
    this.measuredFace = [];
    const [first, ...others] = / bằng nhau/u.test(cursor.text.slice(from, cursor.at)) ? faces : [];
    for (const face of others)
      story.require({
        things: [...first!, ...face],
        misses(at) {
          const [own, theirs] = [first!, face].map((one) => sidesIn(one.map(at)));
          return own!.map((side, i) => side - theirs![i]!);
        },
      });
    if (faces.length > 1) nouns.attempt(() => this.edgesInTurn(faces));
    const [one, other] = faces;
    if (one && other && nouns.take(ACROSS)) story.require(perpendicular(faceOf(one), faceOf(other)));
    return faces.length > 0;
  }

  private areSeveral = false;
  /** "Các mặt bên là hình thang cân có chiều cao 26" speaks of the faces, "… là hình thang cân, chiều cao 26" of the solid. */
  private measuredFace: readonly Point[] = [];

  /** Height, legs and diagonals of a side face that has four corners */
  private ofSideFace(corners: readonly Point[], solid: Solid | null): Part | null {
    const { nouns, cursor, story } = this;
    const [a, b, ...more] = solid?.base.filter((corner) => corners.includes(corner)) ?? [];
    if (!solid || !a || !b || more.length > 0 || corners.length !== 4 || corners !== this.measuredFace)
      return null;
    const [overA, overB] = [a, b].map((corner) => solid.top[solid.base.indexOf(corner)]);
    if (!overA || !overB || !corners.includes(overA) || !corners.includes(overB)) return null;
    if (cursor.take(SIDE_EDGE)) return { ends: [a, overA, b, overB] };
    if (nouns.take(OWN_DIAGONAL)) return { ends: [a, overB, b, overA] };
    return nouns.take(OWN_HEIGHT) ? { ends: [overA, footOf(overA, story.line(a, b))] } : null;
  }

  /** "có cạnh lần lượt là 2 m và 1 m" */
  private edgesInTurn = (faces: readonly (readonly Point[])[]): boolean =>
    this.nouns.take(EDGES_IN_TURN) &&
    dealOut(
      faces.map(([from, to]) => gapOf(from!, to!)),
      this.nouns,
      this.measures,
    );

  /** "Thiết diện qua trục là tam giác đều cạnh 2a", "ta được thiết diện là hình chữ nhật ABCD" */
  private section(): boolean {
    const { nouns, cursor, story } = this;
    const found = cursor.take(SECTION);
    // "thiết diện qua trục ABCD của hình trụ"
    const called = found?.named ? cursor.take(CALLED)?.corners : undefined;
    // "thiết diện ABCD song song với trục"
    if (found?.named) this.cutting();
    const body = found && (found.named ? readOwner(nouns) : story.body);
    // "Thiết diện của hình trụ với mặt phẳng song song với trục là hình vuông"
    const plane = found?.named ? nouns.attempt(() => nouns.take(BY_PLANE) && nouns.one()) : null;
    if (plane?.name) nouns.tellMore([plane], true);
    const kind = body && (cursor.take(IS) ?? (found.named ? undefined : cursor.take(OF_KIND)))?.kind;
    if (!body || !(kind || called || (found.named && cursor.see(SIZE_ONLY)))) return false;
    const told = nouns.points(called ?? cursor.take(RUNS)?.corners ?? "");
    // "thiết diện qua trục là tam giác vuông cân có cạnh huyền AB = 2a"
    const side = !told[0] && hasTip(body) ? cursor.see(SIDE)?.ends : undefined;
    const names = side ? [endsOf(story, body)[1], ...nouns.points(side)] : told;
    const before = cursor.text.slice(0, cursor.at);
    const along = first(ALONG, before)?.line;
    const ends = along ? nouns.points(along) : [];
    const isAlong =
      ends.length > 0 && endsOf(story, body).every((end) => ends.some((one) => areOne(one, end)));
    const isTold = !found.named || found.axis || nouns.toldHere("plane");
    const last = isTold ? undefined : lastCut(story, body);
    const isAxial = found.axis || AXIAL.test(before) || isAlong || last?.isAxial;
    if (found.line) tieAxis(story, body, nouns.points(found.line));
    const corners = readSection(nouns, body, names, Boolean(isAxial), last?.plane);
    if (!corners) return false;
    keepApart(nouns, corners);
    story.shape({ corners, isSolid: false });
    const own = kind && `${kind} ${cursor.take(ADJECTIVE)?.word ?? ""}`;
    if (own) this.promiseKind(corners, own);
    while (nouns.attempt(() => this.detail(corners)));
    return true;
  }

  /** "(thiết diện) song song với trục và cách trục 3 cm": that of its plane */
  private cutting(): void {
    const { nouns } = this;
    const plane = nouns.attempt(() => {
      const made = nouns.story.new("plane");
      return nouns.tellMore([made]) && made;
    });
    if (plane) nouns.story.mention(plane);
  }

  /** "Tam giác SAB là thiết diện qua trục của hình nón" */
  private isSection(corners: readonly Point[]): boolean | null {
    const { nouns } = this;
    const found = nouns.story.isSpace ? nouns.cursor.take(IS_SECTION) : undefined;
    if (!found) return null;
    this.cutting();
    const body = readOwner(nouns);
    if (body && found.line) tieAxis(nouns.story, body, nouns.points(found.line));
    return Boolean(body && readSection(nouns, body, corners, Boolean(found.axis)));
  }

  /** Of which the sentence spoke last */
  among: Things = [];

  private last: {
    readonly kind: string;
    readonly count: number;
    readonly end: number;
    /** All that one word tells: "hai tam giác ABD và ACE" */
    readonly figures: readonly (readonly Point[])[];
  } | null = null;

  private figure(isOwner: boolean): boolean {
    const { nouns, cursor, story } = this;
    const from = cursor.at;
    if (story.isPlane && cursor.see(ROUND_NAME)) return false;
    nouns.take(FACE);
    const isTurned = story.isSpace && nouns.take(TURN);
    const listed = this.among.length > 0 && this.among.every(isPoint) ? cursor.take(TOGETHER) : undefined;
    const found = listed ? undefined : cursor.take(NAMED);
    const corners = listed
      ? [...(this.among as Point[]), ...nouns.points(listed.others)]
      : found
        ? nouns.points(`${found.apex}${found.corners}${found.top}`)
        : story.isSpace && cursor.see(WHICH_BASE)
          ? this.whichBase()
          : nouns.take(BASE)
            ? nouns.baseCorners()
            : (isTurned && nouns.figures()[0]) || thisFace(nouns) || this.lastFace();
    if (found && story.isSpace) nouns.take(OF_ITS_SOLID);
    const word = (found?.kind ?? "").trim();
    // "Thiết diện qua trục là tam giác đều cạnh 6 cm. Tam giác đó là SAB"
    const isThat = story.isSpace && THAT_ONE.test(word);
    const isBare = (one: { readonly corners: readonly Point[] }) =>
      one.corners.length === corners.length && one.corners.every(({ name }) => name === "");
    const bare = isThat ? story.shapes.findLast(isBare)?.corners : undefined;
    for (const [i, corner] of bare?.entries() ?? []) story.equate(corners[i]!, corner);
    const own = bare ? "" : word;
    // "Cho hình bình hành ABCD và ABEF": both are told by one word.
    const isSecond =
      own === "" &&
      this.last?.count === corners.length &&
      AND_ONLY.test(cursor.text.slice(this.last.end, from));
    const named = isSecond ? this.last!.kind : own;
    const earlier = isSecond ? this.last!.figures : [];
    const told = cursor.at;
    if (found) this.last = { kind: named, count: corners.length, end: told, figures: [...earlier, corners] };
    // "tam giác ABC đều", "đáy ABC đều"
    const quality = (cursor.take(ADJECTIVE)?.word ?? "").replace(/^.* góc /iu, "");
    const noun = named || (quality && (NOUNS.get(corners.length) ?? ""));
    const kind = `${noun} ${quality} ${((isOwner ? undefined : cursor.take(IS)) ?? (found ? undefined : cursor.take(OF_KIND)))?.kind ?? ""}`;
    // "đáy vuông tại B"
    const isTold = found || isTurned || kind.trim() !== "" || cursor.see(CORNER);
    // "Cho lục giác ABCDEFG"
    const count = story.isPlane && found ? cornersIn(own) : undefined;
    // "(SCM) và (SDM) đều vuông góc với đáy" speaks of planes.
    const isPlane = found && story.isSpace && kind.trim() === "" && /^\s*\(/.test(found.text);
    if (isPlane && !cursor.see(CORNER)) return false;
    if (corners.length < 3 || !isTold || (count !== undefined && count !== corners.length)) return false;
    if (!this.promiseKind(corners, kind) && (quality || UNKNOWN_FIGURE.test(kind))) return false;
    // No corner falls onto another, although the equations would often allow it.
    if (found || listed) keepApart(nouns, corners);
    // "… vuông góc với (SAC). Đáy là hình thoi, có AC = 8 và tâm O": what follows is told of the base.
    const isBehind = !found && story.isSpace && story.shapes.at(-1)?.isSolid === false;
    if (listed || isBehind) story.shape({ corners, isSolid: false });
    if (found) {
      // "bát diện đều SABCDS'"
      const base = /bát diện/i.test(kind)
        ? corners.slice(1, -1)
        : found.apex
          ? corners.slice(1)
          : found.top
            ? corners.slice(0, corners.length / 2)
            : undefined;
      const isSolid = /diện|chóp/i.test(kind) || (corners.length > 4 && !POLYGON.test(kind));
      story.shape({ corners, isSolid, ...(base && { base }) });
      if (!story.isFlat) this.flatten(base ?? (isSolid ? [] : corners));
    }
    while (nouns.attempt(() => this.detail(corners)));
    if (story.isPlane) this.tellAlike(earlier, `${noun} ${quality}`, told);
    // "Hai hình vuông ABCD và CEFG có cạnh lần lượt là 5 cm và 3 cm"
    if (story.isPlane && earlier.length > 0) nouns.attempt(() => this.edgesInTurn([...earlier, corners]));
    return true;
  }

  /** "đáy lớn là tam giác đều cạnh 3, đáy nhỏ là …" */
  private whichBase(): readonly Point[] {
    const isUpper = this.cursor.take(WHICH_BASE)?.upper;
    const { base, top } = lastSolid(this.nouns) ?? { base: [], top: [] };
    return top.length > 2 && isUpper ? top : base;
  }

  /** "SA vuông góc với đáy là hình vuông", "… với (ABCD) (hình vuông cạnh 4)": that of which the sentence spoke last */
  private lastFace(): readonly Point[] {
    const [plane, more] = this.nouns.latest;
    if (this.story.isFlat || more || !isKind(plane, "plane")) return [];
    const base = this.nouns.baseCorners();
    const corners = plane.name.length > 2 ? this.nouns.points(plane.name) : pointsIn(plane);
    return corners.length > 0 && corners.every((corner) => base.includes(corner)) ? base : corners;
  }

  /** "hai tam giác ABD và ACE vuông cân tại A": both are. */
  private tellAlike(figures: readonly (readonly Point[])[], kind: string, from: number): void {
    const { cursor } = this;
    const end = cursor.at;
    for (const corners of figures) {
      cursor.move(from);
      if (!cursor.take(ADJECTIVE)) this.nouns.attempt(() => cursor.see(CORNER) && this.atCorner(corners));
      else this.promiseKind(corners, kind);
    }
    cursor.move(end);
  }

  /** "Hình chóp S.ABCD có A(1; 0; 0), chiều cao bằng 2": its sizes may follow later. */
  readMore(): boolean {
    const { cursor, nouns } = this;
    const { shapes, isFlat } = nouns.story;
    const flat = isFlat ? shapes.at(-1)?.corners : undefined;
    if (flat)
      return (
        this.unlike(flat) ??
        this.turned(flat) ??
        // "Tam giác ABC (AB < AC) có ba góc nhọn"
        (nouns.take(ALL_ACUTE) ? this.promiseKind(flat, "nhọn") : null) ??
        this.atCorner(flat) ??
        this.inRound(flat) ??
        this.size(flat)
      );
    const solid = shapes.findLast(({ isSolid }) => isSolid);
    const cut = shapes.at(-1)?.corners;
    if (cut && (this.isSection(cut) || nouns.attempt(() => this.keepApart(cut)))) return true;
    // "Đáy ABC là tam giác đều. Cạnh bằng a"
    const last = shapes.at(-1)?.corners;
    if (last?.length === 4 && this.parallels(last)) return true;
    const isTold = nouns.attempt(() => this.someAngle(last?.length === 4 ? last : nouns.baseCorners()));
    if (isTold) return true;
    if (last && this.inRound(last)) return true;
    // "Biết chiều rộng 5 cm, chiều cao 1 cm" of a box
    if (solid && nouns.attempt(() => this.boxSize(solid.corners))) return true;
    const isBase = last?.every((corner, i) => corner === solid?.base?.[i]);
    if (solid && cursor.see(CENTRES)) return this.middle(solid.corners) ?? false;
    // "hai đáy là ABCD (cạnh 8 cm) và A'B'C'D' (cạnh 4 cm)": that of the face before the bracket
    const isAside = /[A-Z]['\d]?\)? ?\(\s*$/u.test(cursor.text.slice(0, cursor.at));
    const sized = isBase || isAside || !solid ? last : solid.corners;
    return sized !== undefined && this.size(sized);
  }

  /** "… nhưng không phải hình bình hành" */
  private unlike(corners: readonly Point[]): boolean | null {
    const kind = this.cursor.take(UNLIKE)?.kind ?? "";
    const told = SHAPE_WORDS.find(({ word, counts }) => counts.includes(corners.length) && word.test(kind));
    const room = (at: Lookup) => Math.max(...told!.holds(corners.map(at)).map(Math.abs));
    if (told) this.story.choose(withRoom(corners, room, SPECK));
    return told ? true : null;
  }

  /** "các đỉnh A, B, C theo thứ tự ngược chiều kim đồng hồ" */
  private turned(corners: readonly Point[]): boolean | null {
    const told = this.cursor.take(CLOCKWISE);
    const holds = (at: Lookup) => normalOf(...(corners.slice(0, 3).map(at) as [Vec3, Vec3, Vec3])).z > 0;
    if (told) this.story.isTurned = true;
    if (told) this.story.choose({ things: corners, holds: (at) => holds(at) === Boolean(told.against) });
    return told ? true : null;
  }

  /** Between the tip of a cone and its rim "tam giác vuông" has its right angle at the tip. */
  private rightAtTip(corners: readonly Point[]): boolean {
    const { story } = this.nouns;
    return story.bodies.filter(hasTip).some((body) => {
      const tip = corners.findIndex((corner) => areOne(corner, endsOf(story, body)[1]));
      const rim = rimsOf(body)[0];
      const isAcross = corners.every(
        (corner, i) => i === tip || isOn(corner, rim) || story.isOn(corner, rim),
      );
      if (tip >= 0 && isAcross) this.promise(corners, rightAt(tip));
      return tip >= 0 && isAcross;
    });
  }

  /** Whether the kind is one that holds the corners to something. */
  private promiseKind(corners: readonly Point[], kind: string): boolean {
    if (corners.length === 3 && /vuông/iu.test(kind) && this.rightAtTip(corners)) return true;
    const { story } = this;
    const told = SHAPE_WORDS.find(
      ({ word, counts }) => counts.includes(corners.length) && kind.search(word) >= 0,
    );
    if (!story.isFlat) for (const word of strangersIn(kind)) story.skip(word);
    if (lacksBase(kind, corners.length)) story.skip(kind.trim());
    // "Hình chóp S.ABC có đáy là hình vuông"
    if (story.isSpace && !fitsCount(kind, corners.length))
      story.refuse(`"${kind.trim()}" has not ${corners.length} corners`);
    if (told) this.promise(corners, told.holds);
    if (corners.length === 3 && /đều/i.test(kind)) story.regular.push(corners);
    if (told && corners.length === 4 && /chữ nhật|hình vuông/i.test(kind))
      for (const at of corners.keys()) story.markRight(corners, at);
    if (told?.base) this.promise(corners.slice(1), told.base);
    this.nouns.promiseBases(kind, corners);
    // "Tứ giác nội tiếp ABCD"
    if (corners.length === 4 && story.isPlane && /nội tiếp/i.test(kind)) this.inCircle(corners);
    if (corners.length === 4 && /thang|tứ giác/i.test(kind))
      story.choose({ things: corners, holds: (at) => isConvex(corners.map(at)) });
    if (story.isFlat && corners.length === 3)
      story.choose({ things: corners, holds: (at) => isTriangle(corners.map(at)) });
    if (!story.hasAxes && /chóp cụt/i.test(kind)) story.choose(narrowing(corners));
    const hasAcute = corners.length === 3 && /nhọn/i.test(kind);
    if (hasAcute) story.choose(acute(corners));
    return told !== undefined || hasAcute;
  }

  private promise(corners: readonly Point[], holds: Promised): void {
    this.story.require({ things: corners, isShape: true, misses: (at) => holds(corners.map(at)) });
  }

  /** The base of a solid lies in one plane, and four corners go round it. */
  private flatten(base: readonly Point[]): void {
    const [, , , fourth] = base;
    if (!fourth) return;
    this.promise(base, isFlat);
    if (base.length === 4) this.story.choose({ things: base, holds: (at) => isConvex(base.map(at)) });
  }

  /** Of the sides of a quadrilateral, or of the planes of two figures. */
  private keepApart(corners: readonly Point[]): boolean {
    const { nouns, cursor, story } = this;
    const level = corners.length === 5 ? corners.slice(1) : corners;
    const [a, b, c, d] = level;
    if (level.length === 4 && cursor.take(NO_PARALLELS)) {
      story.choose(notAlike(lineThrough(a!, b!), lineThrough(c!, d!)));
      story.choose(notAlike(lineThrough(b!, c!), lineThrough(d!, a!)));
      return true;
    }
    const how = cursor.take(TWO_PLANES)?.how;
    const other = story.shapes.findLast(
      (shape) => !shape.isSolid && shape.corners.some((corner) => !corners.includes(corner)),
    );
    if (!how || !other) return false;
    const [one, two] = [faceOf(corners), faceOf(other.corners)];
    if (/vuông/i.test(how)) story.require(perpendicular(one, two));
    else if (/(?:tạo|hợp)/i.test(how)) {
      nouns.take(AN_ANGLE);
      const size = this.measures.sum();
      return size !== null && equate(angleOf(story.add(one), story.add(two)), size, nouns);
    } else if (other.corners.filter((corner) => corners.includes(corner)).length > 1)
      story.choose(notAlike(one, two));
    // Parallel planes are two, as well.
    else story.choose(standsOff(one, other.corners));
    return true;
  }

  private detail(corners: readonly Point[]): boolean {
    const { nouns } = this;
    const { isFlat } = nouns.story;
    if (this.areSeveral && nouns.take(ARE_ONE_SIZE)) return true;
    if (!isFlat && nouns.attempt(() => this.keepApart(corners))) return true;
    if (!isFlat && nouns.attempt(() => nouns.take(OUTSIDE) && nouns.tellMore(corners, true))) return true;
    if (!isFlat && nouns.attempt(() => readCornerAngles(nouns, this.measures))) return true;
    return (
      this.isSection(corners) ??
      this.atCorner(corners) ??
      (isFlat ? null : nouns.attempt(() => this.someAngle(corners))) ??
      this.bent(corners) ??
      this.shares(corners) ??
      this.alike(corners) ??
      this.middle(corners) ??
      (nouns.story.isPlane && nouns.take(ITS_CORNERS) ? nouns.tellMore(corners, true) : null) ??
      this.round(corners) ??
      this.parallels(corners) ??
      this.boxSize(corners) ??
      (isFlat ? null : this.ofFace(corners)) ??
      this.size(corners)
    );
  }

  // Each is null where nothing of its kind is told.

  /** "(đáy là hình thoi cạnh a), góc nhọn bằng 60°": as in most books the acute one is at the first corner. */
  private someAngle(corners: readonly Point[]): boolean | null {
    const { cursor, story } = this;
    const { text, at } = cursor;
    const [a, b, c, d, more] = corners;
    if (!a || !b || !c || !d || more || !cursor.take(SOME_ANGLE) || !SLANTED.test(text.slice(0, at)))
      return null;
    const size = this.measures.sum();
    const isWide = size?.isAngle && Number(size.at(lookupIn(new Map()))) > Math.PI / 2;
    if (size) story.require(isWide ? seen(b, [a, c], size) : seen(a, [d, b], size));
    return size !== null;
  }

  private bent(corners: readonly Point[]): boolean | null {
    const told = this.cursor.take(BENT);
    const angle =
      told && corners.some(({ name }) => name === told.corner) && atCorner(this.nouns, told.corner);
    if (!angle) return null;
    tellHow(this.nouns.story, angle, told.how.toLowerCase());
    return true;
  }

  /** "hai hình vuông ABCD, ABEF có chung cạnh AB = 4 cm" */
  private shares(corners: readonly Point[]): boolean | null {
    const shared = corners.length > 3 ? this.cursor.take(SHARES) : undefined;
    return shared ? this.sizeOfShared(this.nouns.points(shared.ends)) : null;
  }

  private sizeOfShared([a, b]: readonly Point[]): true {
    const size = a && b && this.nouns.attempt(() => this.nouns.take(SHARED_SIZE) && this.measures.sum());
    if (size) this.story.require(asLong(a, b, size));
    return true;
  }

  /** "vuông tại A", "có chung cạnh đáy BC" */
  private atCorner(corners: readonly Point[]): boolean | null {
    const { nouns, cursor, story } = this;
    const corner = cursor.take(CORNER);
    if (corner) {
      const isSolid = story.shapes.some((shape) => shape.corners === corners && shape.isSolid);
      for (const name of [corner.corner, corner.other].filter(Boolean)) {
        const at = corners.findIndex((point) => point.name === name);
        // "Hai tam giác ABC và DBC vuông tại A và D"
        if (
          at < 0 &&
          corner.other &&
          this.last?.figures.some((one) => one.some((point) => point.name === name))
        )
          continue;
        if (at < 0) return false;
        if (/vuông/i.test(corner.how)) this.promise(corners, isSolid ? squareAt(at) : rightAt(at));
        if (/vuông/i.test(corner.how)) story.markRight(corners, at);
        // "Tam giác MNP vuông ở M, đường cao vẽ từ đỉnh này"
        if (story.isPlane) story.mention(corners[at]!);
        if (/cân/i.test(corner.how)) this.promise(corners, equalAt(at));
        if (/cân/i.test(corner.how) && corners.length === 3) story.markTop(corners, at);
        nouns.takeData(corners[at]!);
        const [one, other] = corners.filter((_, i) => i !== at);
        const angle = nouns.attempt(() => nouns.take(APEX_ANGLE) && this.measures.sum());
        if (angle) story.require(seen(corners[at]!, [one!, other!], angle));
      }
      return true;
    }
    const shared = corners.length === 3 ? cursor.take(SHARED_BASE) : undefined;
    if (shared) {
      const ends = nouns.points(shared.base);
      // "có chung cạnh BC" tells of no apex, nor does "chung đáy BC" of any triangles.
      if (!/đáy/i.test(shared.text) || !/cân|đều/iu.test(cursor.text)) return this.sizeOfShared(ends);
      // "Hai tam giác cân ABC và DBC có chung cạnh đáy BC"
      const alike = story.shapes.filter(
        (shape) => shape.corners.length === 3 && ends.every((end) => shape.corners.includes(end)),
      );
      for (const triangle of new Set([corners, ...alike.map((shape) => shape.corners)]))
        this.promise(triangle, equalAt(triangle.findIndex((point) => !ends.includes(point))));
      return this.sizeOfShared(ends);
    }
    const isFace = story.shapes.some((shape) => shape.corners === corners && !shape.isSolid);
    if (!story.isFlat && isFace && nouns.take(ITS_PLANE))
      return nouns.tellMore([story.add(faceOf(corners))], true);
    return null;
  }

  /** "Mặt bên SAB là tam giác có góc ASB bằng 60° và nằm trong mặt phẳng vuông góc với đáy": of the last face */
  readItsPlane(): boolean {
    const { nouns, story } = this;
    const face = nouns.take(LIES_IN_PLANE) && story.shapes.findLast(({ isSolid }) => !isSolid)?.corners;
    return face ? nouns.tellMore([story.add(faceOf(face))], true) : false;
  }

  /** "tam giác ABC đồng dạng với tam giác MNP theo tỉ số 2/3", "tam giác ABC = tam giác MNP" */
  private alike(corners: readonly Point[]): boolean | null {
    const { nouns } = this;
    const told = nouns.story.isPlane ? nouns.cursor.take(ALIKE) : undefined;
    if (!told) return null;
    const others = nouns.points(told.corners);
    if (others.length !== corners.length) return false;
    nouns.story.shape({ corners: others, isSolid: false });
    const ratio = told.same ? null : nouns.attempt(() => nouns.take(BY_RATIO) && this.measures.sum());
    const sides = (ones: readonly Point[], at: Lookup) => [
      ...ones.map((one, i) => distance(at(one), at(ones.at(i - 1)!))),
      distance(at(ones[0]!), at(ones[2]!)),
    ];
    nouns.story.require({
      things: [...corners, ...others],
      misses(at) {
        const [own, theirs] = [sides(corners, at), sides(others, at)];
        const share = told.same ? 1 : ratio ? Number(ratio.at(at)) : own[0]! / theirs[0]!;
        return own.map((side, i) => side - share * theirs[i]!);
      },
    });
    return true;
  }

  /** "tâm O" */
  private middle(corners: readonly Point[]): boolean | null {
    const { nouns, cursor, story } = this;
    const before = story.shapes.findLast((shape) => shape.corners !== corners && !shape.isSolid)?.corners;
    // "Hai đáy của lăng trụ có tâm lần lượt là O và O'"
    const solid = lastSolid(nouns);
    // "Hai mặt ABB'A' và BCC'B' có tâm lần lượt là E và F"
    const faces = story.mentions.slice(-2).filter((one) => isKind(one, "plane") && one.name.length > 2);
    const areTold = faces[1] !== undefined && faces[1] === nouns.toldHere("plane");
    const bases = solid && solid.top.length > 1 ? [solid.base, solid.top] : [before, corners];
    const two = areTold ? faces.map(({ name }) => nouns.points(name)) : bases;
    const both = two[0] && corners.length > 3 ? cursor.take(CENTRES) : undefined;
    if (both) {
      story.equate(story.get("point", both.one), story.add(centroid(...two[0]!)));
      story.equate(story.get("point", both.other), story.add(centroid(...two[1]!)));
      return true;
    }
    const centre = nouns.speaksOfRound ? undefined : cursor.take(CENTRE);
    if (centre) {
      const point = story.get("point", centre.name);
      // That of a pyramid is the middle of its base.
      const base = story.shapes.findLast((shape) => shape.corners === corners)?.base;
      const isPyramid = base?.length === corners.length - 1;
      nouns.takeData(point);
      story.equate(point, story.add(centroid(...(isPyramid ? base : corners))));
      return true;
    }
    return null;
  }

  /** "Tứ giác ABCD nội tiếp": so its circle is seen, too. */
  private inCircle(corners: readonly Point[]): true {
    const { story, cursor } = this;
    // "Cho đường tròn (O) và tứ giác ABCD nội tiếp"
    const isBare = (one: Thing) => !story.conditions.some(({ things }) => things.includes(one));
    const told = story.mentions.findLast((one) => isKind(one, "circle"));
    const round = told && isBare(told) ? told : story.new("circle");
    story.mention(round);
    for (const corner of corners) story.require(on(corner, round));
    // "Tứ giác nội tiếp ABCD tâm O"
    const centre = cursor.take(CENTRE)?.name;
    if (centre) story.equate(story.get("point", centre), story.centre(round));
    return true;
  }

  /** "tam giác ABC (AB < AC) nội tiếp (O)", "tam giác ABC có trực tâm H và nội tiếp (O)" */
  private inRound = (corners: readonly Point[]): boolean | null =>
    this.cursor.see(ROUNDED) ? this.nouns.attempt(() => this.round(corners)) : null;

  /** "nội tiếp đường tròn (O)", "ngoại tiếp đường tròn (I)" */
  private round(corners: readonly Point[]): boolean | null {
    const { nouns, cursor, story } = this;
    // "hình chóp S.ABCD có đáy nội tiếp đường tròn (O)"
    const isSolid = story.isSpace && story.shapes.some((one) => one.isSolid && one.corners === corners);
    if (isSolid && cursor.take(OWN_BASE)) return this.round(nouns.baseCorners());
    const [a, b, c, ...others] = corners;
    // "Trong đường tròn (O) vẽ tam giác đều ABC nội tiếp"
    const around = cursor.see(IN_IT) && LEADS_IN.test(cursor.text) && nouns.toldHere("circle", "sphere");
    if (around && nouns.take(IN_IT)) {
      for (const corner of corners) story.require(on(corner, around));
      return true;
    }
    const isInOne = story.isFlat && a && b && c ? cursor.take(IN_A_CIRCLE) : undefined;
    if (isInOne) {
      // With coordinates it may be what is asked, and false.
      if (story.isPlane) return this.inCircle(corners);
      for (const other of others) story.require(concyclic(a!, b!, c!, other));
      return others.length > 0 || null;
    }
    const side = cursor.see(FITS)?.side;
    const body = side && cursor.take(FITS) ? readBody(nouns)?.[0] : null;
    if (body) fitCorners(story, body, corners, /ngoại/i.test(side!));
    // "Hình chóp S.ABCD nội tiếp nửa mặt cầu bán kính 5"
    if (body && cursor.see(ITS_RADIUS)) nouns.attempt(() => nouns.tellMore([rimsOf(body)[0]], true));
    if (side) return body ? true : null;
    // "Hình hộp nội tiếp mặt cầu": nothing else may be told of that ball.
    const holder = nouns.take(WITHIN) ? (nouns.one() ?? (cursor.see(A_BALL) ? nouns.fresh() : null)) : null;
    if (story.isSpace && isKind(holder, "circle") && corners === nouns.baseCorners()) {
      story.equate(holder, circleOf(corners, false));
      return true;
    }
    // "nội tiếp đường tròn (O) đường kính AD"
    if (story.isPlane && isKind(holder, "circle")) nouns.tellMore([holder], true);
    if (isKind(holder, "sphere", "plane", "circle")) {
      // "Hình chữ nhật ABCD nội tiếp nửa đường tròn đường kính EF": A and B lie on EF.
      const [e, f] = (corners.length === 4 && isKind(holder, "circle") && holder.arc?.ends) || [];
      const low = e && f && !corners.includes(e) ? story.line(e, f) : holder;
      for (const [i, point] of corners.entries()) story.require(on(point, i < 2 ? low : holder));
      return true;
    }
    const ball = story.isSpace && nouns.take(AROUND_BALL) ? nouns.one() : null;
    // "Thiết diện qua trục là hình vuông ngoại tiếp mặt cầu": around its largest circle
    const inner = isKind(ball, "sphere") && !isSolid && corners.length < 5 ? circleOf(corners, true) : null;
    if (isKind(inner, "circle") && isKind(ball, "sphere")) {
      story.equate(story.centre(ball), story.centre(inner));
      story.equate(story.radius(ball), story.radius(inner));
      return true;
    }
    if (isKind(ball, "sphere")) return insphere(story, corners, ball) === ball;
    const held = story.isFlat && nouns.take(AROUND) ? (nouns.one() ?? nouns.fresh()) : null;
    if (held) story.mention(held);
    if (isKind(held, "circle")) {
      // All other circles that touch its sides lie outside.
      if (!story.hasAxes) story.choose(within(story.centre(held), corners));
      for (const [i, corner] of corners.entries())
        story.require(touching(lineThrough(corner, corners[(i + 1) % corners.length]!), held));
      return true;
    }
    return null;
  }

  /** "có đáy lớn AD", "có hai đáy AB và CD" */
  private parallels(corners: readonly Point[]): boolean | null {
    const { nouns, cursor, story } = this;
    const single = corners.length === 4 ? (cursor.take(ONE_BASE) ?? cursor.take(MEASURED_BASE)) : undefined;
    if (single) {
      const [p, q] = nouns.points(single.base);
      const [r, s] = corners.filter((corner) => corner !== p && corner !== q);
      // "Tứ giác MNPQ nội tiếp đường tròn (O), đường kính MP": no side
      const isAcross = Math.abs(corners.indexOf(p!) - corners.indexOf(q!)) === 2;
      if (!p || !q || !r || !s || !corners.includes(p) || isAcross) return false;
      story.require(parallel(story.line(p, q), story.line(r, s)));
      return true;
    }
    const [one, other] = nouns.take(BASES) ? nouns.segments() : [];
    if (one && other) {
      story.require(parallel(lineThrough(one[0]!, one[1]!), lineThrough(other[0]!, other[1]!)));
      const leg = nouns.points(cursor.take(UPRIGHT_LEG)?.leg ?? "");
      if (leg[1]) story.require(perpendicular(lineThrough(leg[0]!, leg[1]), lineThrough(one[0]!, one[1]!)));
      // "hai đáy AB, CD có độ dài lần lượt là 6 và 2"
      if (story.isSpace && cursor.see(SIZED))
        return dealOut(segmentsOf([...one, ...other]).map(gapAcross), nouns, this.measures);
      return true;
    }
    return null;
  }

  /** "dài 6 m, rộng 4 m, cao 3 m": which sides of the base are the long ones is open. */
  private boxSize(corners: readonly Point[]): boolean | null {
    const isFlat = corners.length === 4 && this.story.isFlat;
    const isBase =
      corners.length === 4 && !this.story.shapes.some((one) => one.isSolid && one.corners === corners);
    const isOwn = corners.length === 8 || isFlat || (isBase && this.cursor.see(BOX_SIZE)?.what !== "cao");
    const what = isOwn && this.cursor.take(BOX_SIZE)?.what.toLowerCase();
    const told = what ? this.measures.sum() : null;
    const [a, b, c, , top] = corners;
    if (!what || !told || !isPlainSize(told)) return null;
    // "Hình chữ nhật ABCD dài 8 cm, rộng 5 cm": AB is the long side, as long as nothing else is told.
    const isWide = (at: Lookup) => distance(at(a!), at(b!)) > distance(at(b!), at(c!));
    if (isFlat) this.story.wish({ things: [a!, b!, c!], holds: isWide });
    this.story.require({
      things: [a!, b!, c!, top ?? a!, ...told.things],
      isShape: true,
      misses(at) {
        const [p, q, r, over] = [a!, b!, c!, top ?? a!].map(at) as [Vec3, Vec3, Vec3, Vec3];
        const [one, other] = [distance(p, q), distance(q, r)];
        const rise = Math.abs(dot(sub(over, p), unit(normalOf(p, q, r))));
        const own = what === "cao" ? rise : Math[what === "dài" ? "max" : "min"](one, other);
        return [own - Number(told.at(at))];
      },
    });
    return true;
  }

  /** "tam giác đều có đường cao 3", "hình thoi cạnh 2, góc nhọn 60°", "tứ diện có các cạnh đối bằng nhau" */
  private ofFace(corners: readonly Point[]): boolean | null {
    const { nouns, cursor, measures, story } = this;
    const [a, b, c, d, more] = corners;
    if (!a || !b || !c || more) return null;
    if (!d && cursor.take(OWN_ALTITUDE)) {
      const top = story.tops.findLast((three) => three.every((one) => corners.includes(one)))?.[1] ?? a;
      const [p, q] = corners.filter((one) => one !== top);
      return dealOut([gapOf(top, story.line(p!, q!))], nouns, measures);
    }
    const isSolid = story.shapes.some((one) => one.isSolid && one.corners === corners);
    if (d && isSolid && cursor.take(OPPOSITE_EDGES)) {
      story.require(asLong(a, b, gapOf(c, d)));
      story.require(asLong(a, c, gapOf(b, d)));
      story.require(asLong(a, d, gapOf(b, c)));
      return true;
    }
    const size = d && !isSolid && cursor.take(OWN_ANGLE) ? measures.sum() : null;
    if (size) story.require(seen(a, [b, d!], size));
    return size ? true : null;
  }

  /** "có thể tích 60 cm³", "diện tích toàn phần bằng 150 cm²" */
  private bulk(solid: Solid | null): boolean {
    const what = solid && this.cursor.take(BULK)?.what.toLowerCase();
    const told = what ? this.measures.sum() : null;
    if (!solid || !told) return false;
    const [bases, sides] = [[solid.base, solid.top].filter((face) => face.length > 2), sideFaces(solid)];
    const edges = [
      ...baseEdges(solid),
      ...sideEdges(solid),
      ...(solid.top.length > 1 ? baseEdges({ base: solid.top, top: [] }) : []),
    ];
    if (/(?:cạnh|thước)$/u.test(what!)) {
      const [corner] = solid.base;
      const summed = what!.endsWith("cạnh") ? edges : edges.filter((ends) => ends.includes(corner!));
      this.story.require({
        things: [...solid.base, ...solid.top, ...told.things],
        misses: (at) => [
          summed.reduce((sum, [p, q]) => sum + distance(at(p), at(q)), 0) - Number(told.at(at)),
        ],
      });
      return true;
    }
    const faces = what!.endsWith("quanh") ? sides : [...sides, ...bases];
    const isRoom = /^(?:thể|dung)/u.test(what!);
    this.story.require({
      things: [...solid.base, ...solid.top, ...told.things],
      dimension: isRoom ? 3 : 2,
      misses: (at) => [(isRoom ? roomIn : skinOf)(faces.map((face) => face.map(at))) - Number(told.at(at))],
    });
    return true;
  }

  /** "tất cả các cạnh bằng nhau" */
  private equalEdges(solid: Solid | null): boolean {
    if (!solid || !this.nouns.take(ARE_EQUAL)) return false;
    const [[p, q] = [], ...others] = [...baseEdges(solid), ...sideEdges(solid)];
    for (const ends of others) this.story.require(asLong(...ends, gapOf(p!, q!)));
    return true;
  }

  private faceSize(corners: readonly Point[], isArea: boolean): boolean {
    const size = this.measures.sum();
    if (!size) return false;
    const sizeAt = (places: readonly Vec3[]) =>
      isArea ? skinOf([places]) : sidesIn(places).reduce((sum, side) => sum + side, 0);
    this.story.require({
      things: [...corners, ...size.things],
      dimension: isArea ? 2 : 1,
      misses: (at) => [sizeAt(corners.map(at)) - Number(size.at(at))],
    });
    return true;
  }

  /** Of all triangles through the tip of a wide cone the one with a right angle there is the largest. */
  private largest(corners: readonly Point[]): boolean {
    const { body } = this.story;
    const ends = body ? corners.filter((corner) => isOn(corner, rimsOf(body)[0])) : [];
    const [a, b] = ends;
    if (!body || !a || !b || sortOf(body) !== "cone") return false;
    const misses = (at: Lookup) => {
      const { low, high, radius } = at(body);
      const slant = Math.hypot(radius, distance(low, high));
      return [distance(at(a), at(b)) - Math.min(2 * radius, Math.SQRT2 * slant)];
    };
    this.story.require({ things: [body, a, b], misses });
    return true;
  }

  private longestSide(corners: readonly Point[]): boolean {
    const [named] = this.nouns.segments();
    if (named && !this.nouns.take(EQUALS)) return false;
    const size = this.measures.sum();
    const things = [...corners, ...(size?.things ?? [])];
    const longest = ([a, b, c]: readonly Vec3[]) =>
      Math.max(distance(a!, b!), distance(b!, c!), distance(c!, a!));
    if (size)
      this.story.require({ things, misses: (at) => [longest(corners.map(at)) - Number(size.at(at))] });
    return size !== null;
  }

  /** "ba kích thước 3, 4, 5", "3 × 4 × 5" */
  private dimensions([a, b, c, d, top, more]: readonly Point[]): boolean {
    const { nouns, cursor, measures } = this;
    // "tam giác có ba cạnh lần lượt là 3, 4, 5"
    if (a && b && c && !d && !nouns.story.isFlat && cursor.take(DIMENSIONS))
      return dealOut([gapOf(a, b), gapOf(b, c), gapOf(c, a)], nouns, measures);
    if (!a || !b || !d || (top && !more)) return false;
    const edges = [b, d, ...(top ? [top] : [])].map((end) => gapOf(a, end));
    const own = cursor.take(DIMENSIONS);
    if (own) return dealOut(own.base || own.two ? edges.slice(0, 2) : edges, nouns, measures);
    const listed = top ? cursor.take(BOX_SIZES) : undefined;
    const edgeOf = (what: string) => edges[["dài", "rộng", "cao"].indexOf(what.toLowerCase())] ?? [];
    if (listed) return dealOut([listed.one, listed.other, listed.last].flatMap(edgeOf), nouns, measures);
    if (!top || !cursor.take(FACES_AT_CORNER)) return false;
    const area = (one: Measure, other: Measure): Measure => ({
      things: [...one.things, ...other.things],
      at: (at) => Number(one.at(at)) * Number(other.at(at)),
      isLength: true,
      dimension: 2,
    });
    const [width, depth, height] = edges as [Measure, Measure, Measure];
    return dealOut([area(width, depth), area(width, height), area(depth, height)], nouns, measures);
  }

  /** "hai đường chéo 6 và 8", "hai đáy 4 và 10, cạnh bên 5" of a base with four corners */
  private bothOfBase(): boolean {
    const { nouns, cursor, measures } = this;
    const [a, b, c, d, more] = nouns.baseCorners();
    const told = a && b && c && d && !more ? cursor.take(BOTH_OF_BASE) : undefined;
    if (!told) return false;
    const [one, other] = told.across ? [gapOf(a!, c!), gapOf(b!, d!)] : [gapOf(a!, b!), gapOf(c!, d!)];
    if (!dealOut([one, other], nouns, measures)) return false;
    // "…, cạnh bên 5 cm, chiều cao 12 cm": its own one
    if (!told.across && cursor.take(TRIANGLE_SIDE)) return dealOut([gapOf(b!, c!)], nouns, measures);
    return true;
  }

  /** An edge, a height or a slant without a name */
  private part(corners: readonly Point[], solid: Solid | null): Part | null {
    const { nouns, cursor } = this;
    const [a, b] = corners;
    const base = nouns.baseCorners();
    const [p, q] = base;
    const { isBase, top, foot } = this.frameOf(corners);
    const sides = solid ? sideEdges(solid).flat() : [top, p];
    const isPyramid = solid?.top.length === 1 && corners.length > 3 && a === top;
    const allEdges = solid ? [...sides, ...baseEdges(solid).flat()] : [top, p, p, q];
    const own = this.ofTriangle(corners);
    if (own) return { ends: own };
    const ofFace = this.ofSideFace(corners, solid);
    if (ofFace) return ofFace;
    // "Tất cả các cạnh đều bằng 6" of two pyramids on one base
    const ofAll = /(?:^|[.;])\s*$|(?:hai|ba|các) (?:hình|khối) chóp(?!\p{L})/iu;
    const areAllMeant = ofAll.test(cursor.text.slice(0, cursor.at));
    if (nouns.take(ALL_EDGES)) return { ends: areAllMeant ? this.edgesOfAll(allEdges) : allEdges };
    // Of a truncated pyramid the top is the small base.
    const edge = cursor.take(BASE_EDGE);
    if (edge) return { ends: solid && /nhỏ|trên/i.test(edge.which) ? solid.top.slice(0, 2) : [p, q] };
    const side = cursor.take(SIDE_EDGE);
    const areAll = side?.count || (solid?.top.length === 1 && !PLACES_TOP.test(cursor.text));
    if (side)
      return { ends: areAll ? sides : [top, p], areEqual: solid !== null && /bằng nhau/iu.test(side.text) };
    const across = solid ? cursor.take(DIAGONAL)?.of : undefined;
    const isOfSide = /bên/iu.test(across ?? "");
    if (across && (isOfSide ? solid!.top.length > 1 : base.length > 3))
      return { ends: isOfSide ? [p, solid!.top[1]] : [p, base[2]] };
    if (across) return null;
    if (base.length === 4 && nouns.take(OF_TRAPEZOID)) return { ends: acrossTrapezoid(base) };
    const [r, s] = solid?.top ?? [];
    if (p && q && r && s && nouns.take(FACE_HEIGHT)) return { ends: [midpoint(r, s), midpoint(p, q)] };
    const height = cursor.take(HEIGHT)?.text;
    if (height) return this.heightOfPyramid(height, solid) ?? { ends: [top, foot], isHeight: true };
    if (isPyramid && p && q && nouns.take(SLANT)) return { ends: [top, midpoint(p, q)] };
    // "hình lập phương có đường chéo bằng 3√3", "đáy là hình vuông có đường chéo bằng 4"
    const opposite = solid?.top[2];
    const diagonal =
      nouns.story.isSpace && (opposite || corners.length === 4) ? cursor.take(OWN_DIAGONAL)?.text : undefined;
    const isAcross = corners.length === 8 || /hộp|phương|trụ/iu.test(diagonal ?? "");
    const both = /hai/iu.test(diagonal ?? "") && cursor.see(SEVERAL_SIZES) ? [corners[1], corners[3]] : [];
    if (diagonal) return { ends: isAcross ? [p, opposite] : [corners[0], corners[2], ...both] };
    const told = cursor.take(EDGE);
    if (!told) return null;
    // "Tam giác ABC có ba cạnh đều bằng 6 cm"
    if (told.count && !solid && !cursor.see(SEVERAL_SIZES))
      return { ends: corners.flatMap((corner, i) => [corner, corners[(i + 1) % corners.length]]) };
    const isOfBox =
      corners.length === 8 && /hộp(?!\p{L})(?:[^.;]|\.(?=[A-Z]))*$/iu.test(cursor.text.slice(0, cursor.at));
    const areMany = /các/i.test(told.count) && (!isBase || /^ ?,/.test(told.text));
    if (solid && (areMany || isOfBox)) return { ends: allEdges };
    // "Hình chóp đều S.ABC có cạnh bằng 6": that of its base
    return { ends: isPyramid ? [p, q] : [a, b] };
  }

  /** "đáy là hình vuông cạnh 4, chiều cao 3" speaks of the pyramid. */
  private frameOf(corners: readonly Point[]) {
    const base = this.nouns.baseCorners();
    const [p, q, r] = base;
    const isBase = corners.length === base.length && corners.every((corner, i) => corner === base[i]);
    const solid = isBase ? this.story.shapes.findLast(({ isSolid }) => isSolid) : undefined;
    const whole = solid?.corners ?? corners;
    const top = whole.find((corner) => !base.includes(corner));
    return { isBase, whole, top, foot: top && p && q && r && footOf(top, planeThrough(p, q, r)) };
  }

  /** Of a box and the pyramid on it "chiều cao của hình chóp" tells of the pyramid, whichever was named last. */
  private heightOfPyramid(told: string, solid: Solid | null): Part | null {
    const pyramid = this.story.shapes.findLast(
      ({ isSolid, base, corners }) => isSolid && base?.length === corners.length - 1,
    );
    const [a, b, c] = pyramid?.base ?? [];
    const tip = pyramid?.corners.find((corner) => !pyramid.base!.includes(corner));
    if (!/chóp/iu.test(told) || !solid || solid.top.length < 2 || !tip || !a || !b || !c) return null;
    return { ends: [tip, footOf(tip, planeThrough(a, b, c))] };
  }

  private edgesOfAll(own: Part["ends"]): Part["ends"] {
    const pyramids = this.story.shapes.filter(
      ({ isSolid, base, corners }) => isSolid && base?.length === corners.length - 1,
    );
    const sides = pyramids.flatMap(({ base, corners }) =>
      base!.flatMap((end) => [corners.find((one) => !base!.includes(one)), end]),
    );
    return pyramids.length > 1 ? [...sides, ...own] : own;
  }

  /** "AB = 3, các cạnh còn lại bằng 2": all of which no length is told anywhere */
  private tellOthers(solid: Solid | null): boolean {
    const { story } = this;
    const told = solid ? this.cursor.take(OTHER_EDGES) : undefined;
    const size = told ? this.measures.sum() : null;
    const others = told?.but.split(/,| và /u).map(namesIn) ?? [];
    const isTold = (ends: readonly Point[]) =>
      others.some((pair) => ends.every(({ name }) => pair.includes(name))) ||
      story.conditions.some(
        ({ things, isShape }) =>
          !isShape &&
          things.every((one) => !isKind(one, "plane", "line")) &&
          segmentsOf(things.filter(isPoint)).some((pair) => ends.every((end) => pair.includes(end))),
      );
    if (solid && size)
      story.defer(() => {
        const edges = [...sideEdges(solid), ...baseEdges(solid)].filter((ends) => !isTold(ends));
        for (const [from, to] of edges) story.require(asLong(from, to, size));
      });
    return size !== null;
  }

  private isosceles: readonly Point[] = [];
  /** "tam giác cân có cạnh đáy 6, cạnh bên 5", "hai cạnh góc vuông là 3 và 4": where nobody tells its top, it is the first corner. */
  private ofTriangle(corners: readonly Point[]): readonly Point[] | null {
    const { story, cursor } = this;
    const [a, b, c, more] = corners;
    if (!a || !b || !c || more || story.isFlat) return null;
    const isOwn = this.isosceles === corners || cursor.see(OF_ISOSCELES);
    const told = isOwn ? cursor.take(TRIANGLE_SIDE) : undefined;
    const legs = told ? undefined : cursor.take(LEGS);
    if (!told && !legs) return null;
    const known = (told ? story.tops : story.rights).findLast((three) =>
      three.every((one) => corners.includes(one)),
    );
    const [one, at, other] = known ?? [b, a, c];
    if (!known) this.promise(corners, (told ? equalAt : rightAt)(0));
    if (!known) (told ? story.markTop : story.markRight)(corners, 0);
    if (told) this.isosceles = corners;
    if (legs) return legs.single ? [at, one] : [at, one, at, other];
    return told!.base ? [one, other] : [at, one];
  }

  /** "cạnh 2", "cạnh đáy bằng 2", "chiều cao bằng 3", "cạnh đáy và chiều cao lần lượt bằng 2 và 3" */
  private size(corners: readonly Point[]): boolean {
    const { nouns, cursor, measures, story } = this;
    const solid = lastSolid(nouns);
    if (nouns.attempt(() => this.bulk(solid))) return true;
    if (nouns.attempt(() => this.dimensions(corners) || this.tellOthers(solid))) return true;
    const both = story.isSpace ? nouns.attempt(() => this.bothOfBase()) : null;
    if (both) return both;
    // "tam giác SAB vuông cân tại S có cạnh huyền bằng 4"
    if (corners.length === 3 && nouns.take(LONGEST)) return this.longestSide(corners);
    const own = story.isSpace && !solid ? cursor.take(FACE_SIZE)?.text : undefined;
    if (own) return this.faceSize(corners, /diện/i.test(own));
    if (story.isSpace && corners.length === 3 && nouns.take(LARGEST)) return this.largest(corners);
    const first = this.part(corners, solid);
    if (!first) return this.equalEdges(solid);
    const parts = [first];
    const next = () => nouns.attempt(() => this.part(corners, solid));
    if (cursor.see(LISTED)) for (let more = next(); more; more = next()) parts.push(more);
    // "hai cạnh góc vuông là 3 và 4"
    const areApart = parts.length === 1 && first.ends.length > 3 && cursor.see(SEVERAL_SIZES);
    if (parts.length === 1 && !areApart && !(first.areEqual && !cursor.see(A_VALUE)))
      return this.sizeOf(first, corners, solid);
    const pairs = parts.map(({ ends }) => segmentsOf(ends));
    const alike = parts.length > 1 ? cursor.take(ARE_ALIKE) : undefined;
    if (alike) {
      const [[from, to] = [], ...others] = pairs.flat();
      const size = alike.more ? measures.sum() : null;
      for (const ends of others) story.require(asLong(...ends, gapOf(from!, to!)));
      if (size) story.require(asLong(from!, to!, size));
      return others.length > 0 && (size !== null || !alike.more);
    }
    if (areApart) return dealOut(pairs[0]!.map(gapAcross), nouns, measures);
    const [owners, isKnown] = [
      pairs.flatMap(([ends]) => (ends ? gapAcross(ends) : [])),
      pairs.every(({ length }) => length > 0),
    ];
    if (!isKnown || (parts.length > 1 && !dealOut(owners, nouns, measures))) return false;
    // "các cạnh bên bằng nhau, SA = 3"
    for (const [i, [, ...others]] of pairs.entries())
      for (const [from, to] of others) story.require(asLong(from, to, owners[i]!));
    return true;
  }

  private sizeOf({ ends: told, isHeight }: Part, corners: readonly Point[], solid: Solid | null): boolean {
    const { nouns, cursor } = this;
    const { whole, top, foot } = this.frameOf(corners);
    const [p, q, r] = nouns.baseCorners();
    let ends = told;
    // "chiều cao SO = 3"
    const from = cursor.at;
    const all = nouns.segments();
    // "các cạnh đáy AB, BC, CA theo thứ tự dài 3, 4, 5"
    if (nouns.story.isSpace && all.length > 1 && !cursor.see(EQUALS))
      return dealOut(segmentsOf(all.flat()).map(gapAcross), nouns, this.measures);
    let [named] = all;
    // "chiều cao bằng cạnh BC"
    if (named && !cursor.see(EQUALS) && /bằng\s*$/iu.test(cursor.text.slice(0, from))) {
      cursor.move(from);
      named = undefined;
    }
    const end = named?.find((point) => point !== top);
    const isOver = named?.some((point) => point === top) && !(solid && solid.top.length > 1);
    if (end && foot && isOver && isHeight) nouns.story.equate(end, foot);
    // "lăng trụ ABC.A'B'C' có chiều cao A'H = 6": not an edge
    const [high] = named?.filter((point) => solid?.top.includes(point)) ?? [];
    const low = named?.find((point) => !whole.includes(point));
    if (isHeight && solid && solid.top.length > 1 && high && low && p && q && r)
      nouns.story.equate(low, footOf(high, planeThrough(p, q, r)));
    // "tam giác ABC có đường cao AH = 3", "hình thang ABCD có đường cao AH = 3"
    const isUpright = named?.some((point) => solid?.top.includes(point));
    const own = isHeight && named && !isUpright ? named[0]! : undefined;
    const quad = own && nouns.story.isFlat && baseAcross(own, nouns, corners);
    const across = quad || (own && corners.length === 3 ? corners.filter((one) => one !== own) : []);
    if (across.length === 2 && named)
      nouns.story.equate(named[1]!, footOf(named[0]!, lineThrough(across[0]!, across[1]!)));
    if (named && isHeight && nouns.story.isSpace) heightBetween(nouns, named);
    if (named) ends = named;
    if (named && !nouns.take(EQUALS)) return false;
    const size = this.measures.sum();
    // "cạnh bên dài hơn cạnh đáy 2 cm"
    const [start, goal] = ends;
    if (!size && cursor.see(BY))
      return start && goal ? compareSize(gapOf(start, goal), nouns, this.measures) : false;
    const sides = segmentsOf(ends);
    if (!size || sides.length < Math.max(1, ends.length / 2)) return false;
    const tell = (each: Measure) => {
      for (const [from, to] of sides) nouns.story.require(asLong(from, to, each));
    };
    // "chiều cao h = 3a", "cạnh bên SA = SB = 2a"
    for (let same: Measure | null = size; same; ) {
      tell(same);
      if (!nouns.take(EQUALS)) break;
      same = this.measures.sum();
      if (!same) return false;
    }
    // "Cạnh SA dài 6 cm. Trên đó lấy M": between S and A
    if (named && nouns.story.isSpace) nouns.story.spoken = [segmentBetween(named[0]!, named[1]!)];
    return true;
  }
}

/** From its first corner to the parallel side that doesn't hold it */
function acrossTrapezoid(corners: readonly Point[]): readonly Point[] {
  const foot = Thing.from("point", corners, (at) => {
    const [a, b, c, d] = corners.map(at) as [Vec3, Vec3, Vec3, Vec3];
    const slant = (one: Vec3, other: Vec3) => length(cross(unit(one), unit(other)));
    const end = slant(sub(b, a), sub(c, d)) < slant(sub(d, a), sub(c, b)) ? d : b;
    const along = unit(sub(end, c));
    return add(c, scale(along, dot(sub(a, c), along)));
  });
  return [corners[0]!, foot];
}

/** Pair by pair; what has no length of its own is missing in a plane figure. */
interface Part {
  readonly ends: readonly (Point | undefined)[];
  readonly isHeight?: boolean;
  /** However long they are */
  readonly areEqual?: boolean;
}
const segmentsOf = (ends: Part["ends"]): (readonly [Point, Point])[] =>
  ends.flatMap((from, i) => (i % 2 === 0 && from && ends[i + 1] ? [[from, ends[i + 1]!] as const] : []));
const gapAcross = ([from, to]: readonly [Point, Point]): Measure => gapOf(from, to);
