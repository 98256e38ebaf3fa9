/** What a statement may tell of things with names, as sample sentences, and the relation that each tells. */

import { distance, lerp, sub } from "../../../figure/vector";
import { NAME_START } from "../../text/labels";
import { WORD_END, WORD_START } from "../../text/phrase";
import {
  alike,
  allOf,
  allUpright,
  among,
  apart,
  around,
  atCorner,
  bisector,
  centroid,
  chord,
  circumcentre,
  concyclic,
  cosine,
  crossing,
  cube,
  diameter,
  equal,
  foot,
  halving,
  hinged,
  incentre,
  leaning,
  middle,
  NEAR,
  normal,
  on,
  onArc,
  opposite,
  parallel,
  parallelogram,
  prism,
  radius,
  regularPyramid,
  sides,
  someCorner,
  straight,
  touched,
  touching,
  upright,
  uprightPrism,
  within,
} from "./holds";
import type { Form, Holds } from "./round";
import { awayFrom, listRims, radiiAt } from "./sizes";
import * as tell from "./telling";

/** "M là trung điểm của AB", "trung điểm M của AB", "trung điểm của AB là M" */
const role = (noun: string, object: string, holds: Holds): readonly Form[] => {
  // "E, F là giao điểm của AB và CD, của AD và BC": nobody tells here which of them is whose.
  const A = object.includes("…") ? "A…" : `(?<!${NAME_START}\\p{Lu}['\\d]?(?:,| và) )A`;
  return [
    [`${A} là ${noun} (?:của |giữa )?${object}`, holds],
    [`${noun} A (?:của |giữa |(?=cạnh|đoạn))${object.replace("…", "")}`, holds],
    [`${noun} (?:của |giữa )?${object} là ${A}`, holds],
    ...(object === "BCD…" ? [[`BCD(?:(?!giác|hình)[^;()]){0,20} có ${noun} A`, holds] as const] : []),
  ];
};
export const [RIGHT, ALONG, IN, MEETS] = [
  "~(?:⊥|vuông góc)~",
  "~(?://|∥|song song)~",
  // "E, F là hình chiếu của B trên AC, C trên AB": C lies elsewhere.
  "~(?:(?:cùng|đều|cũng) )?(?:nằm )?(?:∈|thuộc|(?<!hình chiếu[^.;]{5,30}(?:,| và) [A-Z]['\\d]? |hình chiếu (?:của )?(?:\\p{Ll}+ ){1,4}[A-Z]['\\d]? )trên)~",
  "(?:cắt|gặp)(?: lại| cả)*",
];
const TO = "(?:(?:với|xuống|tới|đến|lên) )?";
export const [SIDE, AT, GAP] = ["(?:cạnh|đoạn|dây) ", "(?:tại|ở) ", "[^.;,\\p{Lu}]"];
/** "AH, AK vuông góc với BC, CD", "M, N thuộc AB, cạnh AC" */
const ALONE = `(?!~(?:,|và) ${tell.ITS}${tell.SEGMENT}(?!~[=⊥/]| (?:vuông|song|cắt)))`;
/** "Lấy D trên cạnh AB, lấy E trên …": that is where D lies. */
const OPENS = "(?<![A-Z]['\\d]? (?:nằm )?)";
export const ENDS = "(?! (?:là|thuộc|nằm)|~\\([^()]{1,20}\\) và)";
const AND_ANOTHER = "(?:~\\([^()]{1,20}\\))?(?:~(?:,|và)~DEF)?";
const TRIANGLE = "tam giác (?:vuông |cân |đều )*";
/** "đáy ABC của lăng trụ vuông tại B", "đáy ABC là tam giác cân" */
const SOME_TRIANGLE = `(?:${TRIANGLE}|đáy )ABC(?: của ${GAP}{3,20})?(?: là tam giác)?`;
/** "đường kính AB, trên đáy kia vẽ đường kính CD, hai đường kính này" */
const TWO_LINES =
  "(?<noun>đường kính|bán kính|đường sinh|dây|đoạn thẳng|đường chéo|cạnh) AB[^]{1,60}?(?:\\k<noun>|và|,) CD[^\\p{Lu}]{1,40}hai \\k<noun>" +
  "(?: cung)? (?:này|đó|ấy|nói trên)(?: (?:cùng|luôn|cũng))*";

export const FORMS: readonly Form[] = [
  ...role("trung điểm", "BC…", middle),
  ...role("giao điểm", "BC (?:và|với)", on),
  ...role("giao điểm", "BC (?:và|với) DE", crossing),
  ["BC (?:đi )?qua (?:trung điểm |trọng tâm |trực tâm |điểm )?A", on],
  [
    "(?:AB (?:đi )?qua|cắt AB tại) trung điểm (?:của )?CD",
    ([a, b, c, d], ...how) => on([lerp(c!, d!, 0.5), a!, b!], ...how),
  ],
  [
    "hình (?:vuông|chữ nhật|thoi|bình hành) BCDE,? (?:có )?tâm A",
    ([a, b, , d], ...how) => middle([a!, b!, d!], ...how),
  ],
  ["tứ giác ABCD (?:là tứ giác )?nội tiếp|ABCD là tứ giác nội tiếp|tứ giác nội tiếp ABCD", concyclic],
  [
    "hai đường tròn (?:bằng nhau )?(O) và (N)(?<=bằng nhau .*)|(O) và (N) bằng nhau",
    ([n, o], figure) => radiiAt(n, figure).every((r) => radiiAt(o, figure).some((other) => alike(r, other))),
  ],
  ...role("trọng tâm", "BCD…", centroid),
  ...role(
    "trực tâm",
    "BCD…",
    ([a, b, c, d], ...how) => upright([a!, b!, c!, d!], ...how) && upright([a!, c!, b!, d!], ...how),
  ),
  ...role("tâm đường tròn ngoại tiếp", "BCD…", circumcentre),
  ...role("tâm đường tròn nội tiếp", "BCD…", incentre),
  [
    "đường tròn ngoại tiếp BCD (?:có )?tâm A|BCD(?:[^;()]{0,30}|~\\([^()]{1,25}\\)) nội tiếp đường tròn tâm A",
    circumcentre,
  ],
  [
    "đường tròn nội tiếp BCD (?:có )?tâm A|đường tròn \\(A\\) nội tiếp BCD|BCD[^;()]{0,30}(?<!tròn) ngoại tiếp (?:đường tròn )?\\(A\\)",
    incentre,
  ],
  ...role("hình chiếu(?: vuông góc)?", "B (?:trên|lên|xuống) CD…", foot),
  ...role("chân đường (?:vuông góc|cao) (?:kẻ |hạ |vẽ )?từ", "B (?:đến|tới|xuống) CD…", foot),
  ...role("hình chiếu(?: vuông góc)?", "B (?:trên|lên|xuống) CDE(?!\\)? theo)", foot),
  [`AB${RIGHT}${TO}CD${ALONE}`, upright],
  [`AB${RIGHT}${TO}CDE`, upright],
  [
    "AB… là (?:(?:các|hai|ba) )?(?:đường|đoạn)(?: thẳng)? vuông góc(?: (?:kẻ |hạ |vẽ )?từ [A-Z])? (?:với|xuống|tới|đến) CD…",
    upright,
  ],
  // "AH, BK vuông góc với CD tại H, K": each has its own.
  [`BC${RIGHT}${TO}DE~,?~(?:tại|ở) A(?!~(?:,|và)~\\p{Lu}['\\d]?(?![\\p{L}'\\d]))`, crossing],
  // "bi đập vào thành bàn AB tại điểm I"
  [`(?:vào|chạm) (?:\\p{Ll}+ ){0,3}BC ${AT}(?:điểm )?A`, on],
  [`AB${ALONG}${TO}CD${ALONE}`, parallel],
  [`AB${ALONG}${TO}CDE`, parallel],
  [`A…${IN}BC${ALONE}(?! kéo)`, on],
  [`A…${IN}BC…`, on],
  [`A…${IN}${SIDE}BC${ALONE}(?! kéo)`, within],
  [`A…${IN}${SIDE}BC…(?! kéo)`, within],
  // The greater arc is seen under an acute angle.
  ...[1, -1].flatMap((side) => {
    const [arc, holds] = [`cung ${side > 0 ? "nhỏ" : "lớn"} BC`, onArc(side)];
    return [
      [`A…${IN}${arc}`, holds] as const,
      [`trên ${arc}(?: của [^.;, ]{1,9})?(?:(?! và )${GAP}){0,25} (?:có|lấy|chọn|đặt|cho) A`, holds] as const,
    ];
  }),
  [`${OPENS}trên BC,? (?:lần lượt |ta |người ta )*(?:có|lấy|chọn|đặt|cho) A…`, on],
  [`${OPENS}trên (?:các )?${SIDE}BC,? (?:lần lượt |ta |người ta )*(?:có|lấy|chọn|đặt|cho) A…`, within],
  // Points of a circle stand between others, too.
  [
    "A (?:nằm )?(?:ở )?(?:chính )?giữa B và C",
    (places, figure, size) => listRims(figure).length > 0 || within(places, figure, size),
  ],
  // "đầu cọc C và ngọn cây A thẳng hàng với E"
  [`A(?:${GAP}{1,20}|,~)B(?:(?:${GAP}{1,20}|,~)C)?${GAP}{0,12} thẳng hàng(?: với ${GAP}{0,20}D)?`, straight],
  [
    `${TRIANGLE}ABC (?:là tam giác )?đều(?! (?:là|có|vuông|cân|tiếp xúc|cắt|cách|tạo|hợp))|(?<!chóp )tam giác đều ABC`,
    among((a, b, c) => alike(distance(a, b), distance(b, c)) && alike(distance(a, b), distance(a, c))),
  ],
  [`${SOME_TRIANGLE}~,?~vuông (?:cân )?(?:đỉnh )?(?:${AT})?D`, atCorner(upright)],
  [`${SOME_TRIANGLE}~,?~(?:vuông )?cân (?:đỉnh )?(?:${AT})?D`, atCorner(equal)],
  ...(
    [
      ["vuông góc", upright],
      ["song song", parallel],
      ["bằng nhau", equal],
    ] as const
  ).map(([told, holds]): Form => [`${TWO_LINES} ${told}`, holds]),
  // "Ba địa điểm tạo thành một tam giác vuông tại A": nobody tells its other corners.
  [
    `tam giác vuông (?:cân )?(?:đỉnh )?${AT}A`,
    ([a], { pts }) => {
      const ways = [...pts.values()].filter((end) => distance(end, a!) > 0).map((end) => sub(end, a!));
      return ways.some((one) => ways.some((other) => Math.abs(cosine(one, other)) < NEAR));
    },
  ],
  [`tam giác vuông (?:cân )?ABC${AND_ANOTHER}`, someCorner(upright)],
  [`tam giác (?:vuông )?cân ABC${AND_ANOTHER}`, someCorner(equal)],
  [
    "hình (?:vuông|chữ nhật|thoi|bình hành) ABCD|ABCD là hình (?:vuông|chữ nhật|thoi|bình hành)",
    parallelogram,
  ],
  ["hình (?:vuông|chữ nhật) ABCD|ABCD là hình (?:vuông|chữ nhật)", sides(upright)],
  ["hình (?:vuông|thoi) ABCD|ABCD là hình (?:vuông|thoi)", sides(equal)],
  [
    "tứ diện (?:đều |vuông )?ABCD",
    among((a, b, c, d) => !d || Math.abs(cosine(sub(a, b), normal(b, c, d))) > 1e-3),
  ],
  [
    `(?<!(?:hơn|kém|[+−–-]) )(?:góc |∠~)ABC~\\)?~(?:(?:có|số đo|đều|cùng|là|bằng) )*(?:=~)?(?:#~(?:°|độ)(?!~[-+−·*:/]|~(?:,|và)~\\d)|(?:góc )?vuông${WORD_END})`,
    ([a, b, c], _, size) =>
      Math.abs(Math.acos(cosine(sub(a!, b!), sub(c!, b!))) - ((size || 90) * Math.PI) / 180) < NEAR,
  ],
  ["AB là (?:đường |tia )?phân giác (?:trong )?(?:của )?góc CDE", halving],
  ["(?<![\\d½⅓¼¾⅔/·*]~)AB~=~CD(?:~=~EF)?(?!~[-+−·*:/²√]|\\.\\S)", equal],
  [
    "(?<![\\d½⅓¼¾⅔/·*]~)AB~=~#~CD(?!~[-+−·*:/²√=]|\\.\\S)",
    ([a, b, c, d], _, size) => alike(distance(a!, b!), size * distance(c!, d!)),
  ],
  ["AB+ (?:(?:có|độ|dài|đều|cùng|thì) )*bằng nhau", equal],
  [`A…${IN}(O)(?! và (?:đường tròn )?\\([A-Z])`, around],
  ["ABC(?:[^;()]{0,30}|~\\([^()]{1,25}\\))(?<!tròn) nội tiếp (?:trong )?(O)", around],
  // "(I) tiếp xúc với BC, CA, AB lần lượt tại D, E, F"
  [`tiếp xúc với BC…(?: của tam giác [^;]{2,12}?)?,? (?:lần lượt |theo thứ tự )?${AT}A…`, allOf(on, touched)],
  ["(?:dây|đường kính)(?: cung)? AB của (O)", around],
  [
    `(O) (?:và|với) (N) (?:cắt nhau|tiếp xúc (?:ngoài |trong )?(?:với )?nhau) ${AT}(?:là )?A…${ENDS}`,
    ([a, n, o], ...how) => around([a!, n!], ...how) && around([a!, o!], ...how),
  ],
  [
    `(?:cắt|tiếp xúc (?:ngoài |trong )?với) (?:lại |cả |nửa )*(O) (?:lần lượt )?${AT}(?:điểm thứ hai )?(?:là )?A…${ENDS}`,
    around,
  ],
  ["(?<!phẳng |mp ?)(O) (?:đi )?qua A…", around],
  [
    "A… (?:nằm )?(?:ở )?(?:bên )?trong (O)",
    ([a, o], figure) => radiiAt(o, figure).every((r) => distance(a!, o!) < r),
  ],
  [
    "A… (?:nằm )?(?:ở )?(?:bên )?ngoài (O)",
    ([a, o], figure) => radiiAt(o, figure).every((r) => distance(a!, o!) > r),
  ],
  [
    `tâm A~,?~(?!tâm|${GAP}{0,15}(?:đường|hình) tròn)${GAP}{0,25}đường kính BC(?! của)|(?:đường tròn )?\\(A\\) (?:có )?đường kính BC${ALONE}(?! của)`,
    middle,
  ],
  [
    "(?:hình|đường) tròn (?:đáy )?tâm A",
    ([a], figure) => !figure.is3d || listRims(figure).length === 0 || radiiAt(a, figure).length > 0,
  ],
  [`A và B (?:cùng )?(?:nằm )?(?:ở )?(?:về )?(?:khác|hai) phía (?:của|đối với|so với|với) CD`, opposite(-1)],
  [`A và B (?:nằm )?(?:ở )?(?:về )?cùng (?:một )?phía (?:của|đối với|so với|với) CD`, opposite(1)],
  // "vẽ ra phía ngoài tam giác ABC các tam giác đều ABD, ACE", "vẽ về hai phía của AB tam giác đều ABC và tam giác ABD"
  ["ngoài (?:của )?(?!mặt phẳng|\\()ABC[^;\\p{Lu}]{1,60}DEF", apart],
  [
    "hai phía (?:của|đối với) (?:đoạn thẳng |cạnh )?\\p{Lu}{2}[^;\\p{Lu}]{1,60}ABC[^;\\p{Lu}]{1,60}DEF",
    apart,
  ],
  [
    `${WORD_START}tiếp tuyến AB|(?:hai|các) tiếp tuyến AB…(?! cắt (?!nhau))
      |AB là (?:một )?tiếp tuyến(?! của đường tròn (?:[^;]{3,5} )?(?:ngoại|đường kính)| của (?:đường tròn )?\\(\\p{Lu}; ?\\p{Lu}{2})`,
    touching,
  ],
  // "(B; BA)", which nobody has drawn
  [
    "AB (?:là (?:một )?tiếp tuyến của|tiếp xúc với) (?:đường tròn )?\\(C; ?DE\\)",
    ([a, b, c, d, e]) => alike(awayFrom(c!, a!, b!), distance(d!, e!)),
  ],
  [
    "AB (?:là (?:một )?tiếp tuyến của|tiếp xúc với) đường tròn (?:[^;]{3,5} )?đường kính CD",
    ([a, b, c, d]) => alike(awayFrom(lerp(c!, d!, 0.5), a!, b!), distance(c!, d!) / 2),
  ],
  [
    `${WORD_START}(?<!tròn |có |tròn đáy |(?:tuyến của|xúc với) đường tròn [^;]{3,5} )đường kính AB|(?:hai|các) đường kính AB…|AB là (?:một )?đường kính`,
    diameter,
  ],
  [`${WORD_START}bán kính AB|(?:hai|các) bán kính AB…`, radius],
  // "treo bằng ba sợi dây SA, SB, SC" speaks of ropes.
  [
    `${WORD_START}(?<!(?:sợi|đoạn|treo[^.;,]{0,50}) )dây (?:cung )?AB|(?:hai|ba|các) dây (?:cung )?AB…`,
    chord,
  ],
];

export const SOLIDS: readonly Form[] = [
  [
    "hai (?:mặt|hình|khối|quả) cầu (?:đồng|có cùng|cùng|chung) tâm A",
    ([a], figure) => radiiAt(a, figure).length > 1,
  ],
  // "Một mặt cầu tâm I nằm trong một hình trụ": it is no wider.
  [
    "cầu tâm A [^.;\\p{Lu}]{0,40}(?:trong|nội tiếp) [^.;\\p{Lu}]{0,16}trụ",
    ([a], figure) =>
      figure.cylinders.length === 0 ||
      radiiAt(a, figure).some((r) => figure.cylinders.some((room) => r < room.r * (1 + NEAR))),
  ],
  ["chóp (?:(?:tam|tứ|ngũ|lục) giác )?đều A\\.BCDE", regularPyramid],
  ["(?:lăng trụ|hộp|lập phương)(?: (?!cụt)\\p{L}+)*? ABCD\\.EFGH", prism],
  ["(?:lăng trụ (?:đứng|(?:tam|tứ|lục) giác đều)|hộp chữ nhật|lập phương) ABCD\\.EFGH", uprightPrism],
  ["lập phương ABCD\\.EFGH", cube],
  [
    "tâm (?:của )?(?:hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác đều|đáy|mặt(?: bên| đáy)?) BCDE là A" +
      "|A là tâm (?:của )?(?:hình (?:vuông|chữ nhật|thoi|bình hành)|tam giác đều|đáy|mặt(?: bên| đáy)?) BCDE",
    centroid,
  ],
  ["góc giữa AB và CDE (?:là|bằng) #°|AB (?:tạo|hợp) (?:với )?CDE (?:một )?góc (?:bằng )?#°", leaning],
  ["góc (?:giữa|tạo bởi) ABC và DEF (?:là|bằng|=) #°", hinged],
  ["AB+ (?:(?:có|là|ba|cạnh) )*đôi một vuông góc", allUpright],
  [
    "nón (?:(?:có|cụt) )*đỉnh A",
    ([a], { cones, pts }) => cones.length === 0 || cones.some(({ s }) => distance(pts.get(s)!, a!) < 1e-3),
  ],
];

/** Lines without a name that are cut in A, at the end of what stands before "cắt" */
const OF_TRIANGLE = "(?: (?:của|trong) tam giác [^;]{2,20})?";
const SORT = "(?:(?:đường |tia )?(?:cao|trung tuyến|phân giác) )?";
export const LINES: readonly Form[] = [
  [
    `trung trực (?:[a-z]\\d? )?(?:của )?(?:các cạnh )?BC…${OF_TRIANGLE}~$`,
    among((a, b, c) => alike(distance(a, b), distance(a, c))),
  ],
  [`phân giác (?:trong )?(?:của )?góc BCD${OF_TRIANGLE}~$`, bisector],
  [`(?:qua|từ) B[^.;:=\\p{Lu}]{0,40}${RIGHT}${TO}${SORT}CD~$`, upright],
  [`(?:qua|từ) B[^.;:=\\p{Lu}]{0,40}${ALONG}${TO}${SORT}CD~$`, parallel],
  [`tiếp tuyến (?:của (O) )?${AT}B…(?: của (O))?~$`, ([a, b], ...how) => touching([a!, b!], ...how)],
  ["(?:dây|đường chéo|đoạn thẳng) BC…~$", within],
  [`BC…(?: kéo dài|${OF_TRIANGLE})~$`, on],
];
