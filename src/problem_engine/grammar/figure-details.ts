/** What is told of a figure besides its sizes: what it is at a corner, which of its parts are alike, what fits in and around it. */

import { distance, dot, sub, type Vec3 } from "../../common/vec3";
import { normalOf, unit } from "../space_model/geometry";
import { rimsOf } from "../story/bodies";
import { centroid, lineThrough } from "../story/formulas";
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
import { equalAt, rightAt, squareAt } from "../story/shapes";
import { isKind, type Lookup, type Point, type Thing } from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, run, said, say, words } from "../text/say";
import { angleOf } from "./angle-sizes";
import { atCorner, readCornerAngles, tellHow } from "./angles";
import { readSection } from "./body-sizes";
import { insphere } from "./circles";
import { equate } from "./comparisons";
import { FigureSizes } from "./figure-sizes";
import { CENTRES, CORNER, faceOf, gapAcross, IS_SIZE, segmentsOf } from "./figure-words";
import { circleOf, fitCorners } from "./fitted-solids";
import { gapOf, isPlainSize } from "./measures";
import { notAlike } from "./position-verbs";
import { readBody, tieAxis } from "./round-bodies";
import { readOwner } from "./round-solids";
import { dealOut } from "./rows";
import { lastSolid } from "./solid-parts";

const IS_SECTION = say`
  ,? ?là (?:một )?(?:thiết diện|mặt cắt)(?: (?:đi )?(?:qua|chứa) ${said("axis", "trục")}(?: ${run("line", 2)})?| (?:đi )?qua (?:đỉnh(?: ${LABEL}(?!${LABEL}))?|${LABEL}))?
    ${END}
`;
/** "Hình bình hành ABCD nằm ngoài (P)" */
const OUTSIDE = say`(?:nằm |ở )(?=(?:bên |phía )?ngoài${END})`;
const SHARED_BASE = say`,? ?(?:có )?(?:chung (?:cạnh )?(?:đáy|cạnh)|(?:cạnh )?(?:đáy|cạnh) chung(?: là)?) ${run("base", 2)}`;
/** "tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy" */
const ITS_PLANE = say`
  (?:,|và|vừa)? ?(?:(?:cùng )?(?:nằm|thuộc)(?: (?:trong|trên))? (?:một )?(?:mặt phẳng|mp) )?
    (?=(?:vuông góc|tạo|hợp|song song)${END})
`;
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
const BOX_SIZE = say`(?:,|và|có|với)? ?(?:chiều )?${said("what", "dài|rộng|cao")}(?: (?:là|bằng))?(?= ?(?:\d|a${END}))`;
const OWN_ALTITUDE = say`
  (?<=(?:đều|cân|vuông)(?: (?:tại|ở) ${LABEL})?~)(?:có|với) (?:đường|chiều) cao${IS_SIZE}${END}(?! ?[A-Z])
`;
const OPPOSITE_EDGES = say`
  (?:,|và|có|với)? ?(?:các )?(?:cặp )?cạnh đối(?: diện)?(?: (?:của nó|từng đôi|đôi một))? bằng nhau
    (?: (?:từng đôi(?: một)?|đôi một))?${END}
`;
const OWN_ANGLE = say`(?:,|và|có|với)? ?(?:một )?góc(?: (?:nhọn|tù|ở đỉnh))?(?: (?:bằng|là))?${END}(?= ?\d+ ?(?:°|độ))`;

/** "là các tam giác cân bằng nhau" */
const ARE_ONE_SIZE = say`bằng nhau${END}`;

/** What else is told of a figure */
export abstract class FigureDetails extends FigureSizes {
  protected areSeveral = false;

  /** "(thiết diện) song song với trục và cách trục 3 cm": that of its plane */
  protected cutting(): void {
    const { nouns } = this;
    const plane = nouns.attempt(() => {
      const made = nouns.story.new("plane");
      return nouns.tellMore([made]) && made;
    });
    if (plane) nouns.story.mention(plane);
  }

  /** "Tam giác SAB là thiết diện qua trục của hình nón" */
  protected isSection(corners: readonly Point[]): boolean | null {
    const { nouns } = this;
    const found = nouns.story.isSpace ? nouns.cursor.take(IS_SECTION) : undefined;
    if (!found) return null;
    this.cutting();
    const body = readOwner(nouns);
    if (body && found.line) tieAxis(nouns.story, body, nouns.points(found.line));
    return Boolean(body && readSection(nouns, body, corners, Boolean(found.axis)));
  }

  protected last: {
    readonly kind: string;
    readonly count: number;
    readonly end: number;
    /** All that one word tells: "hai tam giác ABD và ACE" */
    readonly figures: readonly (readonly Point[])[];
  } | null = null;

  /** Of the sides of a quadrilateral, or of the planes of two figures. */
  protected keepApart(corners: readonly Point[]): boolean {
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

  protected detail(corners: readonly Point[]): boolean {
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
  protected someAngle(corners: readonly Point[]): boolean | null {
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
  protected atCorner(corners: readonly Point[]): boolean | null {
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
  protected middle(corners: readonly Point[]): boolean | null {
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
  protected inCircle(corners: readonly Point[]): true {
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

  /** "nội tiếp đường tròn (O)", "ngoại tiếp đường tròn (I)" */
  protected round(corners: readonly Point[]): boolean | null {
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
    const ball =
      story.isSpace && nouns.take(AROUND_BALL)
        ? (nouns.one() ?? (cursor.see(A_BALL) ? nouns.fresh() : null))
        : null;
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
  protected parallels(corners: readonly Point[]): boolean | null {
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
  protected boxSize(corners: readonly Point[]): boolean | null {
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
}
