/** How large a figure is: its edges, heights, diagonals, angles and areas. */

import { add, cross, distance, dot, length, scale, sub, type Vec3 } from "../../common/vec3";
import { centroid3D, normalOf, unit } from "../space_model/geometry";
import { isOn, rimsOf, sortOf } from "../story/bodies";
import { footOf, lineThrough, midpoint, planeThrough, segmentBetween } from "../story/formulas";
import { asLong } from "../story/relations";
import { equalAt, type Promised, rightAt } from "../story/shapes";
import { isKind, isPoint, type Lookup, type Point, Thing } from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, listOf, namesIn, said, say } from "../text/say";
import { baseAcross } from "./cevians";
import { compareSize } from "./comparisons";
import { gapAcross, IS_SIZE, type Part, segmentsOf, sidesIn } from "./figure-words";
import { gapOf, type Measure, type MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { dealOut } from "./rows";
import { baseEdges, heightBetween, lastSolid, type Solid, sideEdges, sideFaces } from "./solid-parts";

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
const OWN_HEIGHT = say`
  (?:,|và|có|với)? ?(?:cao(?= (?:(?:là|bằng) )?\d)|(?:độ dài )?(?:chiều|đường) cao${IS_SIZE})${END}(?! ?(?:[A-Z]|của))
`;
const OWN_DIAGONAL = say`
  (?:,|và|có|với)? ?(?:độ dài )?(?:(?:các|hai|mỗi) )?đường chéo
    (?: (?:của )?(?:nó|(?:hình|khối) (?:hộp|lập phương|lăng trụ|vuông|chữ nhật))(?: (?:này|đó|ấy))?)?(?: (?:đều|cùng))?
    ${IS_SIZE}${END}(?! ?(?:[A-Z]|của|[\d,√]{1,8}(?: ?[cdm]?m)? và ?[\d√]))
`;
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
const BY = say`(?:hơn|kém) [^.;,\d]{3,25} \d`;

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

/** How large a figure is */
export abstract class FigureSizes {
  constructor(
    protected readonly nouns: NounReader,
    protected readonly measures: MeasureReader,
    protected readonly cursor = nouns.cursor,
    protected readonly story = nouns.story,
  ) {}
  /** "Các mặt bên là hình thang cân có chiều cao 26" speaks of the faces, "… là hình thang cân, chiều cao 26" of the solid. */
  protected measuredFace: readonly Point[] = [];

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

  protected promise(corners: readonly Point[], holds: Promised): void {
    this.story.require({ things: corners, isShape: true, misses: (at) => holds(corners.map(at)) });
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
  protected size(corners: readonly Point[]): boolean {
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
