/**
 * What a statement tells of things that it calls by name, looked for in the finished figure, whoever drew it. The statement is read as it
 * was typed, so nothing that others say in other words or pass over is lost here. What is to be proved is true as well.
 */
import type { CompiledFigure } from "../../../figure/types";
import { cross, distance, dot, length, lerp, mean, type Point3, sub } from "../../../figure/vector";
import { uncapitalized } from "../../text/first-letter";
import { NAME_END, NAME_START } from "../../text/labels";
import { NUMBER, parseDecimal } from "../../text/lengths";
import { partAround } from "../../text/part-around";
import { all, before, first, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { type Form, type Holds, ROUND } from "./round";
import { awayFrom, listRims, radiiAt } from "./sizes";
import * as tell from "./telling";

/** As far off as rounded sizes make it. */
const NEAR = 0.006;

// ---------------------------------------------------------------------------------------------------------------
// Relations of places, in the order of the letters in their forms

const among =
  (holds: (...places: Point3[]) => boolean): Holds =>
  (places) =>
    holds(...places);

const cosine = (u: Point3, v: Point3) => dot(u, v) / (length(u) * length(v));
const alike = (one: number, other: number) => Math.abs(one - other) < NEAR * Math.max(one, other);
const normal = (p: Point3, q: Point3, r: Point3) => cross(sub(q, p), sub(r, p));

/** To a line, or to a plane of three points or more */
const upright = among((a, b, c, d, e) =>
  e
    ? Math.abs(cosine(sub(b, a), normal(c, d, e))) > 1 - NEAR ** 2
    : Math.abs(cosine(sub(b, a), sub(d, c))) < NEAR,
);
const parallel = among((a, b, c, d, e) =>
  e
    ? Math.abs(cosine(sub(b, a), normal(c, d, e))) < NEAR
    : Math.abs(cosine(sub(b, a), sub(d, c))) > 1 - NEAR ** 2,
);
const on = among((a, b, c, d) =>
  d
    ? distance(a, b) === 0 || Math.abs(cosine(sub(a, b), normal(b, c, d))) < NEAR
    : awayFrom(a, b, c) < NEAR * Math.max(distance(b, c), distance(a, b)),
);
const within = among((a, b, c) => distance(a, b) + distance(a, c) < (1 + NEAR * 0.1) * distance(b, c));
/** So do its ends, from which no angle is seen. */
const onArc = (side: number) => among((a, b, c) => !(side * cosine(sub(b, a), sub(c, a)) >= NEAR));
const middle = among((a, b, c) => distance(a, lerp(b, c, 0.5)) < NEAR * distance(b, c));
const equal = among((...ends) =>
  ends.every((end, i) => i % 2 === 0 || alike(distance(end, ends[i - 1]!), distance(ends[0]!, ends[1]!))),
);
const straight = among((a, b, ...more) =>
  more.every((one) => awayFrom(one, a, b) < NEAR * Math.min(distance(a, b), distance(a, one))),
);
const bisector = among(
  (a, b, c, d) => Math.abs(cosine(sub(a, c), sub(b, c)) - cosine(sub(a, c), sub(d, c))) < NEAR,
);
/** A line from the corner of an angle */
const halving: Holds = ([a, b, c, corner, d], ...how) => {
  const ends = [a!, b!].filter((end) => distance(end, corner!) > 0);
  return ends.length !== 1 || bisector([ends[0]!, c!, corner!, d!], ...how);
};
const foot: Holds = ([a, b, ...line], ...how) =>
  upright([a!, b!, ...line], ...how) && on([a!, ...line], ...how);
const crossing: Holds = ([a, b, c, d, e], ...how) => on([a!, b!, c!], ...how) && on([a!, d!, e!], ...how);
/** The triangle at the corner that is named again */
const atCorner =
  (holds: Holds): Holds =>
  ([a, b, c, corner], ...how) => {
    const [one, two] = [a, b, c].filter((place) => place !== corner);
    return holds([corner!, one!, corner!, two!], ...how);
  };
/** "Hai tam giác vuông cân ABC (vuông tại A) và ABD" */
const someCorner =
  (holds: Holds): Holds =>
  ([a, b, c, ...more], ...how) =>
    [a, b, c].some((corner) => atCorner(holds)([a!, b!, c!, corner!], ...how)) &&
    (more.length < 3 || someCorner(holds)(more, ...how));
const sides =
  (holds: Holds): Holds =>
  ([a, b, , d], ...how) =>
    !d || holds([a!, b!, a!, d], ...how);
const parallelogram: Holds = ([a, b, c, d], ...how) =>
  !d || (parallel([a!, b!, c!, d], ...how) && parallel([a!, d, b!, c!], ...how));

/** Corners of the first figure that the second one lacks stand on the other side of their common line than those of the second. */
const opposite =
  (side: 1 | -1): Holds =>
  ([a, b, c, d]) =>
    side * dot(normal(c!, d!, a!), normal(c!, d!, b!)) > 0;
const apart: Holds = (places, ...how) => {
  const [figure, other] = [places.slice(0, 3), places.slice(3)];
  const [a, b] = figure.filter((place) => other.includes(place));
  const [c, d] = [figure, other].map((corners) => corners.find((corner) => corner !== a && corner !== b));
  return !a || !b || !c || !d || opposite(-1)([c, d, a, b], ...how);
};

/** All of them on the circle about the last place */
const around: Holds = (places, figure) => {
  // "Hình trụ có hai tâm đáy O, O' và điểm A thuộc (O)"
  const isCentre = (place: Point3) => figure.is3d && radiiAt(place, figure).length > 0;
  const ends = places.slice(0, -1).filter((place) => !isCentre(place));
  const distances = ends.map((place) => distance(place, places.at(-1)!));
  const radii = radiiAt(places.at(-1), figure);
  return distances.every((one) =>
    [...radii, ...(radii.length > 0 ? [] : distances.slice(0, 1))].some((r) => alike(r, one)),
  );
};
const circumcentre = among(
  (a, b, c, d) => alike(distance(a, b), distance(a, c)) && alike(distance(a, b), distance(a, d)),
);
const incentre = among((a, ...corners) => {
  const heights = corners.map((corner, i) => awayFrom(a, corner, corners.at(i - 1)!));
  return heights.every((height) => alike(height, heights[0]!));
});
const allOf =
  (...relations: readonly Holds[]): Holds =>
  (...told) =>
    relations.every((holds) => holds(...told));
/** Of four points of a circle, in any order, one product is the sum of both others. */
const concyclic: Holds = ([a, b, c, d]) => {
  if (!d) return true;
  const products = [
    [a, b, c, d],
    [a, c, b, d],
    [a, d, b, c],
  ].map(([p, q, r, s]) => distance(p!, q!) * distance(r!, s!));
  return 2 * Math.max(...products) > 0.999 * products.reduce((sum, product) => sum + product);
};
const centroid = among(
  (a, ...corners) => distance(a, mean(corners)) < NEAR * distance(corners[0]!, corners[1]!),
);
const regularPyramid = among((a, ...base) =>
  base.every(
    (b, i) =>
      alike(distance(a, b), distance(a, base[0]!)) &&
      alike(distance(b, base.at(i - 1)!), distance(base[0]!, base[1]!)),
  ),
);
/** The corners of the base, then those of the top in the same order */
const halves = (places: readonly Point3[]) =>
  [places.slice(0, places.length / 2), places.slice(places.length / 2)] as const;
const prism = among((...corners) => {
  const [base, top] = halves(corners);
  return base.every(
    (place, i) => distance(sub(top[i]!, place), sub(top[0]!, base[0]!)) < NEAR * distance(top[0]!, base[0]!),
  );
});
const uprightPrism = among((...corners) => {
  const [[a, b, c], [d]] = halves(corners);
  return Math.abs(cosine(sub(d!, a!), normal(a!, b!, c!))) > 1 - NEAR ** 2;
});
const cube = among((...corners) => {
  const [[a, b], [d]] = halves(corners);
  return alike(distance(a!, b!), distance(a!, d!));
});
const leaning: Holds = ([a, b, c, d, e], _, size) =>
  Math.abs(Math.asin(Math.abs(cosine(sub(b!, a!), normal(c!, d!, e!)))) - (size * Math.PI) / 180) < NEAR;
/** Between two planes, never more than a right angle */
const hinged: Holds = (places, _, size) => {
  const [u, v] = [places.slice(0, 3), places.slice(-3)].map(([p, q, r]) => normal(p!, q!, r!));
  return Math.abs(Math.acos(Math.abs(cosine(u!, v!))) - (Math.min(size, 180 - size) * Math.PI) / 180) < NEAR;
};
const allUpright = among((...ends) =>
  ends.every(
    (_, i) =>
      i % 2 > 0 ||
      i < 2 ||
      Math.abs(cosine(sub(ends[i + 1]!, ends[i]!), sub(ends[i - 1]!, ends[i - 2]!))) < NEAR,
  ),
);
/** Some circle is told so: "tiếp tuyến MA", "đường kính AB" */
const someRim =
  (fits: (o: Point3, r: number, places: readonly Point3[]) => boolean): Holds =>
  (places, figure) => {
    const rims = listRims(figure);
    return rims.length === 0 || rims.some(({ place, r }) => fits(place, r, places));
  };
const touching = someRim((o, r, [a, b]) => alike(awayFrom(o, a!, b!), r));
/** … in its first place */
const touched = someRim(
  (o, r, [a, b, c]) => alike(distance(o, a!), r) && Math.abs(cosine(sub(o, a!), sub(b!, c!))) < NEAR,
);
const chord = someRim((o, r, ends) => ends.every((end) => alike(distance(end, o), r)));
const radius = someRim((_, r, [a, b]) => alike(distance(a!, b!), r));
/** Some say so of "OA". */
const diameter = someRim(
  (o, r, [a, b]) =>
    // "đường kính OA" tells which one it is.
    distance(a!, o) < NEAR * r ||
    (alike(distance(a!, b!), 2 * r) && distance(lerp(a!, b!, 0.5), o) < NEAR * r),
);

// ---------------------------------------------------------------------------------------------------------------
// Forms

/**
 * A form begins with a sample sentence: A is a point, AB a segment, ABC a figure or plane, (O) a circle, # a number. "A…" are several, each
 * with its own of the others, "A+" several together.
 */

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
const [RIGHT, ALONG, IN, MEETS] = [
  "~(?:⊥|vuông góc)~",
  "~(?://|∥|song song)~",
  // "E, F là hình chiếu của B trên AC, C trên AB": C lies elsewhere.
  "~(?:(?:cùng|đều|cũng) )?(?:nằm )?(?:∈|thuộc|(?<!hình chiếu[^.;]{5,30}(?:,| và) [A-Z]['\\d]? |hình chiếu (?:của )?(?:\\p{Ll}+ ){1,4}[A-Z]['\\d]? )trên)~",
  "(?:cắt|gặp)(?: lại| cả)*",
];
const TO = "(?:(?:với|xuống|tới|đến|lên) )?";
const [SIDE, AT, GAP] = ["(?:cạnh|đoạn|dây) ", "(?:tại|ở) ", "[^.;,\\p{Lu}]"];
/** "AH, AK vuông góc với BC, CD" */
const ALONE = `(?!~(?:,|và) ${tell.SEGMENT}(?!~[=⊥/]| (?:vuông|song|cắt)))`;
/** "Lấy D trên cạnh AB, lấy E trên …": that is where D lies. */
const OPENS = "(?<![A-Z]['\\d]? (?:nằm )?)";
const ENDS = "(?! (?:là|thuộc|nằm)|~\\([^()]{1,20}\\) và)";
const AND_ANOTHER = "(?:~\\([^()]{1,20}\\))?(?:~(?:,|và)~DEF)?";
const TRIANGLE = "tam giác (?:vuông |cân |đều )*";
/** "đáy ABC của lăng trụ vuông tại B", "đáy ABC là tam giác cân" */
const SOME_TRIANGLE = `(?:${TRIANGLE}|đáy )ABC(?: của ${GAP}{3,20})?(?: là tam giác)?`;
/** "đường kính AB, trên đáy kia vẽ đường kính CD, hai đường kính này" */
const TWO_LINES =
  "(?<noun>đường kính|bán kính|đường sinh|dây|đoạn thẳng|đường chéo|cạnh) AB[^]{1,60}?(?:\\k<noun>|và|,) CD[^\\p{Lu}]{1,40}hai \\k<noun>" +
  "(?: cung)? (?:này|đó|ấy|nói trên)(?: (?:cùng|luôn|cũng))*";

const FORMS: readonly Form[] = [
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
      |AB là (?:một )?tiếp tuyến(?! của đường tròn (?:ngoại|đường kính)| của (?:đường tròn )?\\(\\p{Lu}; ?\\p{Lu}{2})`,
    touching,
  ],
  // "(B; BA)", which nobody has drawn
  [
    "AB (?:là (?:một )?tiếp tuyến của|tiếp xúc với) (?:đường tròn )?\\(C; ?DE\\)",
    ([a, b, c, d, e]) => alike(awayFrom(c!, a!, b!), distance(d!, e!)),
  ],
  [
    "AB (?:là (?:một )?tiếp tuyến của|tiếp xúc với) đường tròn đường kính CD",
    ([a, b, c, d]) => alike(awayFrom(lerp(c!, d!, 0.5), a!, b!), distance(c!, d!) / 2),
  ],
  [
    `${WORD_START}(?<!tròn |có |tròn đáy )đường kính AB|(?:hai|các) đường kính AB…|AB là (?:một )?đường kính`,
    diameter,
  ],
  [`${WORD_START}bán kính AB|(?:hai|các) bán kính AB…`, radius],
  // "treo bằng ba sợi dây SA, SB, SC" speaks of ropes.
  [
    `${WORD_START}(?<!(?:sợi|đoạn|treo[^.;,]{0,50}) )dây (?:cung )?AB|(?:hai|ba|các) dây (?:cung )?AB…`,
    chord,
  ],
];

/** "đáy là hình vuông" tells of the base, whatever it is called. */
const KIND_OF_BASE = phrase`
  (?<!\p{L})đáy (?:là )?(?:một )?(?=hình (?:vuông|chữ|thoi|bình))
  |(?<!\p{L})đáy là ${named("triangle", "tam giác")} 
`;
const THE_BASE = phrase`(?<=(?:với|lên|xuống|trên|và|⊥) )(?:mặt )?(?:phẳng )?(?:chứa )?đáy(?! (?:lớn|nhỏ|là|[A-Z])|~\()`;
const SQUARE_LEG = phrase`${named("leg", `${tell.P}${tell.P}`)} (?:vuông góc với|⊥) $`;
const SOLID = phrase`
  (?:chóp|lăng trụ|hộp|lập phương)(?: \p{L}+)*? (?:
      ${tell.P}\.${named("base", `(?:${tell.P}){3,6}`)}
      |${named("base", `(?:${tell.P}){3,6}`)}\.(?:${tell.P}){3,6}
    )${NAME_END}
`;
function nameBase(told: string): string {
  const [solid, other] = all(SOLID, told);
  if (!solid || (other && other.base !== solid.base)) return told;
  const kind = rewrite(told, KIND_OF_BASE, ({ triangle }) =>
    triangle ? `tam giác ${solid.base} ` : `${solid.base} là `,
  );
  // "hình thang vuông, cạnh bên AB vuông góc với đáy": with a side of it
  const isSide = (before: string) => {
    const { leg } = first(SQUARE_LEG, before) ?? {};
    return leg !== undefined && tell.labelsOf(leg).every((end) => solid.base.includes(end));
  };
  return rewrite(kind, THE_BASE, ({ at, text }) => (isSide(kind.slice(0, at)) ? text : `(${solid.base})`));
}

const SOLIDS: readonly Form[] = [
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
const LINES: readonly Form[] = [
  [
    `trung trực (?:của )?(?:các cạnh )?BC…${OF_TRIANGLE}~$`,
    among((a, b, c) => alike(distance(a, b), distance(a, c))),
  ],
  [`phân giác (?:trong )?(?:của )?góc BCD${OF_TRIANGLE}~$`, bisector],
  [`(?:qua|từ) B[^.;:=\\p{Lu}]{0,40}${RIGHT}${TO}${SORT}CD~$`, upright],
  [`(?:qua|từ) B[^.;:=\\p{Lu}]{0,40}${ALONG}${TO}${SORT}CD~$`, parallel],
  [`tiếp tuyến (?:của (O) )?${AT}B…(?: của (O))?~$`, ([a, b], ...how) => touching([a!, b!], ...how)],
  ["(?:dây|đường chéo|đoạn thẳng) BC…~$", within],
  [`BC…(?: kéo dài|${OF_TRIANGLE})~$`, on],
];

type Names = readonly string[];
interface Read {
  readonly at: number;
  readonly end: number;
  /** What each letter of a form stands for, in the order of the letters; several for a list */
  readonly things: readonly (readonly Names[])[];
  readonly isList?: readonly boolean[];
  readonly size: number;
}

/** Letters that stand for names, but not those of "\p{L}" and "[A-Z]" */
const TOKEN = /\((?<circle>[A-Z])\)|(?<![{[A-Z\\-])(?<names>[A-Z]+)(?<many>[…+]?)|#/gu;
const POINT_WORDS = tell.words("hai|ba|các|những|điểm|đỉnh");
const OPENS_IN_NAME = phrase`^${POINT_WORDS}[A-Z]`;

function readerOf(sample: string): (text: string) => readonly Read[] {
  const tokens = new Map<string, string>();
  const pattern = sample.replace(TOKEN, (token, circle: string, names: string, many: string, at: number) => {
    if (token === "#") return named("size", NUMBER);
    tokens.set(circle ?? names, many ?? "");
    if (circle) return tell.CIRCLE.replaceAll("<O>", `<${circle}>`);
    const [one, several, its] =
      names.length === 1
        ? [tell.ONE, tell.POINTS, POINT_WORDS]
        : names.length === 2
          ? [tell.SEGMENT, tell.SEGMENTS, tell.ITS]
          : [
              tell.CORNERS,
              tell.FIGURES,
              `${tell.words("các|hai|ba|mặt|phẳng|mp|đáy|tam|tứ|giác|nhọn|tù|vuông|cân|đều")}\\(?`,
            ];
    const end = names.length > 2 ? "\\)?" : many ? `(?: (?:${tell.IN_TURN}|các|hai))*` : "";
    return (at > 0 ? its : "") + named(names, many ? several : one) + end;
  });
  const form = phrase`${pattern}`;
  const letters = [...tokens.keys()].sort();
  const isList = letters.map((letter) => tokens.get(letter) === "…");
  return (text) =>
    all(form, text).flatMap((found) => {
      const groups = found as unknown as Readonly<Record<string, string>>;
      const object = OPENS_IN_NAME.test(found.text)
        ? first(tell.IS_OBJECT, before(text, found.at))
        : undefined;
      const things = letters.map((letter) => {
        const told = groups[letter]!;
        // A list ends with its "và"; in "vuông tại A, D thuộc BC" the last one begins something new.
        const own = found.text.startsWith(told)
          ? told.replace(object ? /^.*,/u : /^.* và .*,/u, "")
          : told.replace(/( và [^,]*),.*$/u, "$1");
        const names = letter.length > 1 ? tell.runsIn(own) : tell.labelsOf(own);
        const items = names.map((name) => [name].flat());
        return tokens.get(letter) === "+" ? [items.flat()] : items;
      });
      const isNew = !object || (object.place && groups[letters[0]!]!.includes(","));
      return isNew
        ? [{ at: found.at, end: found.end, things, isList, size: parseDecimal(groups.size ?? "") }]
        : [];
    });
}

interface Told {
  readonly at: number;
  readonly end: number;
  readonly points: Names;
  readonly holds: Holds;
  readonly size: number;
}

/** Lists go together one by one, or all with the same thing. */
function tellEach({ things, isList = [], ...read }: Read, holds: Holds): Told[] {
  // What solids without names share is told without any letter.
  const count = Math.max(...things.map((list) => list.length), things.length > 0 ? 0 : 1);
  if (things.some((list, i) => list.length !== count && (isList[i] || list.length > 1))) return [];
  return Array.from({ length: count }, (_, i) => ({
    ...read,
    holds,
    points: things.flatMap((list) => list[i] ?? list[0] ?? []),
  }));
}

type Reader = (text: string) => readonly Told[];
const tellBy = ([sample, holds]: Form): Reader => {
  const read = readerOf(sample);
  return (text) => read(text).flatMap((found) => tellEach(found, holds));
};

const LINE_READERS = LINES.map(([sample, holds]) => ({ read: readerOf(sample), holds }));
const READ_MEETINGS = ["nhau", "(?:BC…|(?:(?!tiếp tuyến)[^;]){2,40}?)"].map((others) =>
  readerOf(`${MEETS} ${others} ${AT}A…${ENDS}`),
);
/** "Hai dây AB và CD vuông góc với nhau. Chúng cắt nhau tại I" */
const THEY = /^(?!.*(?: (?:qua|từ) [A-Z]|kéo dài)).*(?<!của )chúng\s*$/su;
/** "Dây CM cắt đường thẳng AB tại D": both are made longer. */
const MEETS_LINE = /^(?:cắt|gặp) (?:lại )?(?:các |hai )?đường thẳng /u;
const CHORD = /dây (?=(?:cung )?\S+\s*$)/u;
/** "Vẽ tiếp tuyến EF, tia EO (cắt (O) tại G và H)": that ray alone */
const DRAWN_BEFORE = /^.*(?:vẽ|kẻ) (?!.* cắt ).*(?:,| và) (?=(?:tia|đường thẳng) \p{Lu}{2}\s*$)/su;
const readPairs = readerOf("(?:dây |đường chéo )?AB và CD");
/** "AB cắt CD tại M", "đường thẳng qua M song song với BC cắt AB, AC lần lượt tại D, E", "tiếp tuyến tại A và B cắt nhau ở S" */
const tellMeetings: readonly Reader[] = READ_MEETINGS.map(
  (readMeetings, isApart) => (text) =>
    readMeetings(text).flatMap(({ things: [points = [], others = []], ...found }) => {
      const sentences = before(text, found.at, 160).split(";");
      const both = sentences.slice(-2).join(";");
      const last = sentences.at(-1)!.replace(DRAWN_BEFORE, "");
      const own = MEETS_LINE.test(text.slice(found.at)) ? last.replace(CHORD, "") : last;
      const head = THEY.test(both) ? both.slice(0, readPairs(both).at(-1)?.end) : own;
      const cut = others.length > 0 ? tellEach({ ...found, things: [points, others] }, on) : [];
      if (/mặt (?:phẳng|cầu)|mp/u.test(head) || (others.length > 0 && others.length !== points.length))
        return cut;
      for (const { read, holds } of LINE_READERS) {
        const line = read(head).at(-1);
        if (!line) continue;
        const things = line.things.map((list) => list.slice(isApart ? -points.length : -2));
        const isObject = tell.IS_OBJECT.test(before(head, line.at));
        const met = tellEach({ ...found, isList: [], things: [points, ...things] }, holds);
        return isObject || (!isApart && points.length > 1) ? cut : [...cut, ...met];
      }
      return cut;
    }),
);

const CEVIANS: readonly Form[] = [
  [
    "(?:đường|chiều) cao",
    ([a, b, ...side], figure, size) => figure.is3d || foot([b!, a!, ...side], figure, size),
  ],
  ["trung tuyến", ([, ...places], ...how) => middle(places, ...how)],
  ["phân giác", ([a, b, c, d], ...how) => bisector([b!, c!, a!, d!], ...how)],
];
const readTriangles = readerOf("tam giác (?:vuông |cân |đều |nhọn |tù )*ABC");
/** "đường cao AH", "AM là trung tuyến": of the only triangle that the line may belong to */
const tellCevians: readonly Reader[] = CEVIANS.map(([noun, holds]) => {
  const read = readerOf(
    `${noun} AB(?! (?:của|trong) góc)|(?:hai|ba|các) (?:đường )?${noun} AB…|AB là (?:đường |tia )?${noun}(?! (?:ngoài|trong(?: và|,)|của góc)|(?:,| và) (?:đường )?(?:cao|trung tuyến|phân giác))`,
  );
  return (text) =>
    read(text).flatMap(({ things: [lines = []], ...found }) =>
      lines.flatMap(([from = "", foot = ""]) => {
        const sides = readTriangles(text).flatMap(({ things: [[corners = []] = []] }) =>
          corners.includes(from) && !corners.includes(foot)
            ? [corners.filter((name) => name !== from).sort()]
            : [],
        );
        const isSure = new Set(sides.map(String)).size === 1;
        return isSure ? [{ ...found, holds, points: [from, foot, ...sides[0]!] }] : [];
      }),
    );
});

const COORDINATE = `[-−]?\\d+(?:,\\d+|\\.\\d+)?`;
const PLACE = phrase`
  ${named("name", tell.ONE.replace(NAME_END, "(?!\\d)"))}~\(~${named("x", COORDINATE)}~;~${named("y", COORDINATE)}
    (?:~;~${named("z", COORDINATE)})?~\)
`;
/** "A(1; 2)" */
const tellPlaces: Reader = (text) =>
  all(PLACE, text).map(({ name, x, y, z, at, end }) => {
    const told = [x, y, z || "0"].map((part) => parseDecimal(part.replace("−", "-"))) as unknown as Point3;
    const holds: Holds = ([place], { axes }) => !axes || distance(place!, told) < 1e-2;
    return { at, end, points: tell.labelsOf(name), holds, size: 0 };
  });

const READERS: readonly Reader[] = [
  tellPlaces,
  ...[...FORMS, ...SOLIDS, ...ROUND].map(tellBy),
  ...tellMeetings,
  ...tellCevians,
];

/** A sheet is no longer as it was. */
const FOLDED = phrase`${WORD_START}(?:gấp(?! (?:đôi|rưỡi|\p{Ll}+ lần|\d))|gập|cuộn|cuốn)${WORD_END}`;

/** "Đường Trung trực": no name; "M, N trên AB,AC": a list */
const CAPITAL_IN_TEXT = /(?<=\p{Ll} )(?!O[xyz])\p{Lu}(?=\p{Ll}{2})/gu;
const CLOSE_COMMA = /,(?=\p{Lu})/gu;

/** The told clauses that the figure breaks. */
export function findMissed(sentences: readonly string[], figure: CompiledFigure): string[] {
  const plain = sentences.map((one) =>
    uncapitalized(one.trim())
      .replace(CAPITAL_IN_TEXT, (letter) => letter.toLowerCase())
      .replace(CLOSE_COMMA, ", "),
  );
  const told = nameBase(plain.join("; "));
  if (FOLDED.test(told)) return [];
  const missed = READERS.flatMap((read) => read(told)).flatMap(({ at, end, points, holds, size }) => {
    const places = points.flatMap((name) => (figure.pts.has(name) ? [figure.pts.get(name)!] : []));
    return places.length < points.length || holds(places, figure, size) ? [] : partAround(told, at, end);
  });
  // As it was written, where a sentence begins with a capital.
  const written = sentences.join("; ");
  const asWritten = (clause: string) => {
    const at = written.toLowerCase().indexOf(clause.toLowerCase());
    return at < 0 ? clause : written.slice(at, at + clause.length);
  };
  return [...new Set(missed.map(asWritten))];
}
