/**
 * Plane figures that turn: "Quay tam giác ABC một vòng quanh cạnh AB ta được một hình nón". What turns and about which line is all
 * that is needed to draw it; the cone of which more is told is one with the circles that the corners run through.
 */
import { add, distance, dot, scale, sub, type Vec3 } from "../../../common/vec3";
import { first, gap, named, phrase } from "../../text/phrase";
import { END, LABEL, run, say, words } from "../../text/say";
import { areOne, type Body, type Circle, rimOf, type Turning } from "./bodies";
import type { Point } from "./figure-names";
import { centreOf } from "./formulas";
import type { NounReader } from "./nouns";
import { footOnLine } from "./relations";
import type { Story } from "./story";
import { isKind, type Line, Thing } from "./things";

const NAMELESS = `${words("(?:cả |toàn bộ )?(?:tam giác|tứ giác|hình(?: (?:vuông|chữ nhật|thoi|thang|bình hành|phẳng|vẽ|gấp khúc))?|nó)(?: (?:vuông|cân|đều|này|đó|ấy|trên|nói trên)){0,3}")}(?! (?:[A-Z]|có|vuông|cân|chữ|thang|thoi|bình|tròn))`;
/** "hình vuông và đường tròn" */
const WITH_DISC = words(
  "(?: (?:và|cùng(?: với)?) (?:đường|hình) tròn(?: đó| này| giao tuyến)?(?= (?:quay|xoay|quanh|một vòng|xung|cùng)))?",
);
const TURNS = say`(?:(?:khi|cho|đem|nếu|rồi|sau đó)${END} )*(?:${NAMELESS}${WITH_DISC},? )?(?:(?:khi|được|đem|cùng)${END} )*(?:quay|xoay)${END}(?: ${NAMELESS}${WITH_DISC})?(?=${gap(150, ".;")}(?<!xung )(?:xung )?quanh${END})`;
const UP_TO_ABOUT = phrase`${gap(150, ".;")}quanh${END}`;
const ABOUT = say`(?:(?:tròn|trọn|đúng) )?(?:(?:một|nửa) vòng )?(?:xung )?quanh${END}(?: (?:trục(?: đối xứng)?(?: là)?|cạnh (?:huyền|góc vuông|bên|đáy))${END})?`;
const FIXED = say`(?:cố định|một vòng|đó)${END}`;
const CORNERS = phrase`(?<![\p{L}\d'])${run("corners", 3, 6)}`;
const SEGMENT = phrase`(?:^| )(?:đoạn|cạnh|đường)[^A-Z.;]{0,12} ${run("ends", 2)}`;
const ROUND = "(?:một )?(?:vật thể|vật|khối|hình)(?: (?:tròn xoay|không gian))?";
/** "Khi quay, đoạn OM tạo thành …": about the same line */
const STILL = say`thì (?=${NAMELESS})|khi (?:đó, )?quay${END}(?: như (?:trên|vậy|thế)${END})?,?(?! [^.;]{0,150}quanh)`;
const BROKEN = say`(?:thì )?đường gấp khúc ${run("corners", 3, 6)}`;
const MAKES = phrase`${run("corners", 2, 6)}~$`;
const DISC = say`tròn${END}(?! xoay)`;
const DISC_BEFORE = say`(?:đường|hình) tròn(?: \(${LABEL}\))?(?: và|,) [^.;,]{3,20} cùng $`;
/** "đường tròn (O) khi quay quanh AH": what makes a ball */
const ROUND_MAKES = say`(?:đường|hình) tròn(?: (?:giao tuyến|nội tiếp|ngoại tiếp))?(?: (?:tâm )?\(?${named("name", LABEL)}\)?)?(?:,? khi (?:đó,? )?quay[^.;]{0,30})?,? $`;
const BALL = say`(?:một )?(?:mặt|hình|khối|quả) cầu${END}`;
const IS_ROUND = words("là (?=(?:một |hai )?(?:hình|khối|mặt) (?:nón|trụ|cầu))");
/** What comes out; a cone or a cylinder is read by those who know them. */
const GIVES = say`(?:,|(?:thì|khi đó|ta|sẽ|thu)${END})* ?(?:${IS_ROUND}|(?:được|tạo thành|tạo nên|tạo ra|sinh ra|quét nên|vạch ra|hình thành)${END})(?: (?:mặt xung quanh|bề mặt)(?: của)?(?= (?:một )?(?:hình|khối) nón))?(?: ${ROUND}${END}(?! (?:nón|trụ|cầu)))?`;
/** "tam giác sinh ra hình nón" */
const BY_ITSELF = say`${NAMELESS}(?= (?:sẽ )?(?:(?:tạo|sinh|quét)${END}|${IS_ROUND}))`;
/** "tam giác ABC cùng với đường tròn (O)" */
const TOGETHER = say`cùng(?: với)?${END}(?= (?:đường|hình) tròn)`;
const ALL = say`hình vẽ|toàn bộ|cả hình|hình (?:đó|này|trên)${END}`;
const TWO_CONES = say`(?:gồm |là |có )*hai (?:hình|khối) nón${END}(?:(?: có)? (?:chung (?:mặt )?đáy|đáy chung|úp vào nhau)${END})?(?: (?:là |có )?(?:(?:đường|hình) tròn )?(?:tâm (?:là )?|(?=\())\(?${named("centre", LABEL)}${END}\)?)?(?:,? (?:có )?đỉnh (?:lần lượt )?(?:là )?${LABEL} và ${LABEL}${END})?`;

/** Of two places as near to the axis none is the wider. */
const EVEN = 1e-6;

interface Ring {
  readonly centre: Vec3;
  readonly radius: number;
  readonly height: number;
}
const ringAt = (place: Vec3, { at, along }: Line): Ring => {
  const centre = footOnLine(place, { at, along });
  return { centre, radius: distance(place, centre), height: dot(sub(centre, at), along) };
};

const widest = (rings: readonly Ring[]): Ring =>
  rings.reduce((best, ring) => (ring.radius > best.radius + EVEN ? ring : best));

export class TurningReader {
  constructor(private readonly nouns: NounReader) {}

  /** "Quay hình vẽ quanh AH, tam giác ABC sinh ra …" names what turns only behind the axis. */
  private corners: readonly Point[] = [];
  /** Of the axis: "quanh AH ta được" tells of nothing else that turns. */
  private end = -1;

  read(): boolean {
    const { nouns } = this;
    return (
      nouns.story.hasBodies &&
      (this.begins() ||
        (this.isRound && nouns.take(TOGETHER)) ||
        nouns.attempt(() => this.turns()) === true ||
        this.gives())
    );
  }

  /** A circle or half of one turns. */
  private isRound = false;

  private begins(): boolean {
    const { cursor, story } = this.nouns;
    const found = cursor.take(TURNS);
    if (!found) return false;
    const ahead = cursor.see(UP_TO_ABOUT)?.text ?? "";
    const names = first(CORNERS, ahead)?.corners ?? first(SEGMENT, ahead)?.ends;
    const last = story.shapes.findLast(({ isSolid }) => !isSolid)?.corners;
    this.corners = names ? this.nouns.points(names) : (last ?? []);
    this.isRound =
      DISC.test(ahead) ||
      DISC.test(found.text) ||
      DISC_BEFORE.test(cursor.text.slice(0, found.at)) ||
      (!names && this.corners.length === 0) ||
      ALL.test(found.text);
    return true;
  }

  private turns(): boolean {
    const { nouns } = this;
    const axis = nouns.take(ABOUT) ? nouns.one() : null;
    const { corners } = this;
    const round = this.isRound ? nouns.story.things.findLast((thing) => isKind(thing, "circle")) : undefined;
    if (!isKind(axis, "line") || (corners.length < 2 && !round)) return false;
    while (nouns.take(FIXED));
    this.end = nouns.cursor.at;
    if (corners.length > 1) nouns.story.turn({ corners, axis });
    nouns.story.spin(axis);
    if (round) this.turnRound(round);
    return true;
  }

  private turnRound(round: Thing<"circle">): void {
    const { story } = this.nouns;
    const isTurned = story.things.some(
      (one) => isKind(one, "sphere") && one.formula?.parts.some((part) => areOne(part, round)),
    );
    if (!isTurned) story.add(Thing.from("sphere", [round], (at) => at(round)));
  }

  private gives(): boolean {
    const { nouns } = this;
    const { cursor, story } = nouns;
    const axis = story.axles.at(-1);
    if (!axis) return false;
    const before = cursor.at === this.end ? "" : cursor.text.slice(0, cursor.at);
    if (cursor.take(STILL) || cursor.take(BY_ITSELF)) return true;
    const broken = cursor.take(BROKEN)?.corners;
    const found = cursor.take(GIVES);
    const disc = found && cursor.see(BALL) && first(ROUND_MAKES, cursor.text.slice(0, found.at));
    const round =
      disc && (story.find(disc.name, "circle") ?? story.things.findLast((thing) => isKind(thing, "circle")));
    if (isKind(round || undefined, "circle")) this.turnRound(round as Thing<"circle">);
    const own = found && nouns.points(broken ?? first(MAKES, before)?.corners ?? "");
    if (own && own.length > 1 && own.some((corner) => !story.turnings.at(-1)?.corners.includes(corner)))
      story.turn({ corners: own, axis });
    const turning = story.turnings.at(-1);
    const cones = turning && cursor.take(TWO_CONES);
    const [cone] = cones ? [false, true].map((isUpper) => addSwept("cone", story, turning, isUpper)) : [];
    if (cone && cones?.centre) story.equate(story.get("point", cones.centre), centreOf(cone.circles[0]!));
    return found !== undefined || cones !== undefined;
  }
}

/** That of the last figure that turned, unless it has been told already. */
export function addSwept(
  kind: Body["kind"],
  story: Story,
  turning = story.turnings.at(-1),
  isUpper = false,
): Body | null {
  if (!turning || (story.embodied.includes(turning) && !isUpper)) return null;
  const body = sweptBody(kind, turning, isUpper);
  story.embody(turning);
  const rims = body.circles.map(rimOf);
  story.shape({ corners: [...rims.flat(), body.top], base: rims[0]!, isSolid: true });
  story.addBody(body);
  return body;
}

/** The cone or cylinder that a figure sweeps. Of two cones on one base `isUpper` is the other. */
function sweptBody(kind: Body["kind"], { corners, axis }: Turning, isUpper = false): Body {
  const parts = [...corners, axis];
  const circle = (pick: (rings: readonly Ring[]) => Ring): Circle =>
    Thing.from("circle", parts, (at) => {
      const line = at(axis);
      const { centre, radius } = pick(corners.map((corner) => ringAt(at(corner), line)));
      return { centre, radius, normal: line.along };
    });
  const endOf = (rings: readonly Ring[], way: number) =>
    rings.reduce((best, ring) => (way * (ring.height - best.height) > EVEN ? ring : best));
  if (kind !== "cone") {
    // The wider end below
    const ends = (rings: readonly Ring[]) => {
      const wide = rings.filter(({ radius }) => radius >= 1e-3 * widest(rings).radius);
      const [low, high] = [endOf(wide, -1), endOf(wide, 1)];
      return high.radius > low.radius + EVEN ? [high, low] : [low, high];
    };
    const circles = [circle((rings) => ends(rings)[0]!), circle((rings) => ends(rings)[1]!)];
    const [, lid] = circles;
    return { kind, isSwept: true, circles, top: Thing.from("point", [lid!], (at) => at(lid!).centre) };
  }
  const base = circle(widest);
  const top = Thing.from("point", parts, (at) => {
    const line = at(axis);
    const rings = corners.map((corner) => ringAt(at(corner), line));
    const { height } = widest(rings);
    const ends = [endOf(rings, 1), endOf(rings, -1)].sort(
      (one, other) => Math.abs(other.height - height) - Math.abs(one.height - height),
    );
    const end = isUpper ? ends[1]! : ends[0]!;
    return add(line.at, scale(line.along, end.height));
  });
  return { kind, isSwept: true, circles: [base], top };
}

/** The plane of the widest circle that a corner runs through. */
export const acrossAxis = ({ corners, axis }: Turning): Thing<"plane"> =>
  Thing.from("plane", [...corners, axis], (at) => {
    const { at: from, along: normal } = at(axis);
    const { centre } = widest(corners.map((corner) => ringAt(at(corner), { at: from, along: normal })));
    return { normal, offset: dot(normal, centre) };
  });
