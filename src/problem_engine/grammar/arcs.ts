/** Arcs and half circles: "cung nhỏ BC", "cung BC không chứa A", "nửa đường tròn (O) đường kính AB". */
import { dot, sub } from "../../common/vec3";
import { arcBetween, arcOf, leftOf, middleOfArc, turnOfArc, upFrom, wholeOf } from "../story/arcs";
import { type Condition, footOnLine, inOrder, on } from "../story/relations";
import type { Story } from "../story/story";
import {
  type Arc,
  isKind,
  isPoint,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  Thing,
} from "../story/things";
import { degToRad, parseDecimal } from "../text/lengths";
import { named, phrase } from "../text/phrase";
import { END, LABEL, listOf, run, said, say } from "../text/say";
import { diameterOf, isAround, isOnRound, roundHere } from "./circles";
import type { Things } from "./figure-names";
import type { Measure } from "./measures";
import type { NounReader } from "./nouns";
import { nameAt } from "./round-bodies";
import { CLOCKWISE, turnedAbout } from "./transformations";
import type { Verb } from "./verb";
import { NOTHING_MORE } from "./words";

type Circle = Thing<"circle">;

const SIZE = say`${said("size", "nhỏ|lớn|bé")}${END}(?! (?:hơn|bằng))`;
const THROUGH = phrase`${run("names", 3)}`;
const HOLDS = say`
  ,? ?\(?(?:lần lượt )?${said("not", "(?:không )?")}chứa (?:(?:các )?(?:điểm|đỉnh) )?
    ${named("names", listOf(`${LABEL}${END}`, 1))}\)?(?:,(?= của ))?
`;

/** "các cung AB, BC, CA không chứa đỉnh còn lại" */
const HOLDS_REST = say`
  ,? ?\(?(?:(?:(?:các|những) )?cung )?${said("not", "(?:không )?")}chứa (?:các )?đỉnh (?:còn lại|kia|thứ ba)${END}
    (?: của tam giác(?: (?:${LABEL}){3})?${END})?\)?
`;
const ALSO_HOLDS = say`và ${said("not", "(?:không )?")}chứa (?:điểm )?${LABEL}${END}`;

/** "nhỏ", "không chứa A", "chứa B và chứa C": which of the two arcs between its ends is meant */
interface Which {
  readonly isGreater?: boolean;
  /** Those that each arc holds, or doesn't: one for all, or each its own */
  readonly points?: readonly Point[];
  readonly isHeld?: boolean;
}

/** On the side of a point, or on the other one. */
const sideOf =
  (circle: Circle, ends: readonly Point[], point: Point, sign: number): Arc["side"] =>
  (at) =>
    sign * leftOf(ends, at(point), at, upFrom(circle, at));

const arcBeside = (circle: Circle, ends: readonly Point[], point: Point, isHeld: boolean): Circle =>
  arcOf(circle, { ends, side: sideOf(circle, ends, point, isHeld ? 1 : -1) }, [point]);

export function arcs(nouns: NounReader): Things | null {
  const { cursor, story } = nouns;
  if (!story.isPlane && !story.isSpace) return null;
  const size = cursor.take(SIZE)?.size;
  const [from, middle, to] = nouns.points(cursor.take(THROUGH)?.names ?? "");
  const named = from && middle && to ? [[from, to]] : nouns.segments();
  const last = story.things.findLast((one): one is Circle => isArc(one) && wholeOf(one) !== one);
  if (named.length === 0 && last && cursor.take(OTHER)) return [otherArc(last)];
  if (named.length === 0 && last && !size && cursor.see(NOTHING_MORE)) return [last];
  const drawn = named.length === 0 && size ? chordTold(story, last) : named;
  const which = middle ? [{ points: [middle], isHeld: true }] : readWhich(nouns, drawn, size);
  const circle = drawn.length > 0 ? circleOfArcs(nouns, drawn, last) : null;
  if (!circle) return null;
  if (cursor.see(TOLD_OF_IT)) nouns.tellMore([circle], true);
  if (middle && !isPlaced(nouns, middle)) story.require(on(middle, circle));
  // "Các cung AB, BC, CD" go on around the circle.
  const row = [...new Set(drawn.flat())];
  if (drawn.length > 2 && drawn.every(([start], i) => start === row[i])) story.choose(inOrder(row));
  const told = which.length > 0 ? which : readThirds(nouns, drawn);
  // "Trên hai cung AB lấy C và D"
  const [both, other] = nouns.areTwo && told.length === 0 ? drawn : [];
  if (both && !other) return [arcBetween(circle, both), arcBetween(circle, both, true)];
  return (told.length > 0 ? told : [{}]).flatMap(({ isGreater, points = [], isHeld = false }: Which) =>
    drawn.map((ends, i) => {
      const point = points[i] ?? points[0];
      if (point) return arcBeside(circle, ends, point, isHeld);
      const apex = isGreater === undefined && !circle.arc ? thirdCorner(story, ends) : undefined;
      return apex && isAround(apex, circle, story)
        ? arcBeside(circle, ends, apex, false)
        : arcBetween(circle, ends, isGreater);
    }),
  );
}

/** "Lấy M trên cung lớn": between the ends of the chord told last */
function chordTold(story: Story, last?: Circle): readonly (readonly Point[])[] {
  const areOnRound = (ends: Things) =>
    ends.length === 2 && ends.every((end) => isPoint(end) && isOnRound(end, story));
  const chord = story.mentions.findLast((line) => areOnRound(pointsIn(line)));
  const ends = last?.arc?.ends ?? (chord ? pointsIn(chord) : story.lists.findLast(areOnRound));
  return ends?.length === 2 ? [ends as readonly Point[]] : [];
}

/** What stands right behind the names of the arcs */
function readWhich(
  nouns: NounReader,
  { length }: readonly (readonly Point[])[],
  before?: string,
): readonly Which[] {
  const { cursor } = nouns;
  const size = before ?? cursor.take(SIZE)?.size;
  const held = cursor.take(HOLDS);
  if (!held) return size === undefined ? [] : [{ isGreater: /lớn/i.test(size) }];
  const points = nouns.points(held.names.replace(/,|và/gu, ""));
  // "cung BC không chứa A và chứa A"
  const also = length === 1 && nouns.wanted === 2 ? cursor.take(ALSO_HOLDS) : undefined;
  return [held, ...(also ? [also] : [])].map(({ not }) => ({ points, isHeld: !not }));
}

/** "các cung AB, BC, CA không chứa đỉnh còn lại" */
function readThirds({ cursor, story }: NounReader, drawn: readonly (readonly Point[])[]): readonly Which[] {
  const rest = cursor.take(HOLDS_REST);
  const points = rest ? drawn.flatMap((ends) => thirdCorner(story, ends) ?? []) : [];
  return points.length > 0 ? [{ points, isHeld: !rest?.not }] : [];
}

const thirdCorner = ({ shapes }: Story, ends: readonly Point[]): Point | undefined =>
  shapes
    .findLast(({ corners }) => corners.length === 3 && ends.every((end) => corners.includes(end)))
    ?.corners.find((corner) => !ends.includes(corner));

/** The one that holds their ends: of a triangle without any circle that about it */
function circleOfArcs(nouns: NounReader, drawn: readonly (readonly Point[])[], last?: Circle): Circle | null {
  const { cursor, story } = nouns;
  const ends = drawn.flat();
  // "cung tròn AB tâm O và cung tròn CD tâm O": the other edge of a fan
  const name = last && story.isPlane ? cursor.see(OF_CENTRE)?.name : undefined;
  // "cung BD tâm A và cung BD tâm C" in a square
  const centre = last && name && nameAt(story, story.centre(wholeOf(last)));
  const isOther = name && (!ends.some((end) => isOnRound(end, story)) || (centre && centre !== name));
  const isFirst = story.isPlane && !story.things.some((one) => isKind(one, "circle"));
  const known = isOther ? null : roundHere(nouns, ends);
  const circle = known ?? (story.isPlane ? story.new("circle") : null);
  if (!isKind(circle, "circle")) return null;
  const apex = isFirst ? thirdCorner(story, drawn[0]!) : undefined;
  for (const end of apex ? [apex, ...ends] : ends)
    if (isFirst || isOther || !isPlaced(nouns, end)) story.require(on(end, circle));
  return circle;
}

/** "cung nhỏ BC của đường tròn (O) ngoại tiếp tam giác ABC" */
const TOLD_OF_IT = say`(?:ngoại tiếp|đường kính|bán kính|tâm)${END}`;
const OF_CENTRE = say`tâm ${named("name", LABEL)}${END}`;
/** "Trên cung AB của (O) lấy M" is the first to tell that A and B lie there. */
const isPlaced = ({ story }: NounReader, point: Point): boolean =>
  !point.isOpen ||
  story.isTold(point) ||
  story.things.some((thing) => isKind(thing, "circle") && openParts([thing]).has(point));

const otherArc = (circle: Circle): Circle => {
  const { ends, side } = circle.arc!;
  return arcOf(wholeOf(circle), { ends, side: (at) => -side(at) }, circle.formula?.parts.slice(1));
};

const isArc = (thing: Thing): thing is Circle => isKind(thing, "circle") && thing.arc !== null;

/** "điểm chính giữa của cung nhỏ BC"; "Trên cung BC lấy điểm chính giữa M" */
export function arcMiddles(nouns: NounReader): Things | null {
  const told = nouns.group(isArc);
  const last = told.length > 0 ? [] : nouns.story.things.filter(isArc).slice(-1);
  return [...told, ...last].map((circle) => middleOfArc(circle, circle.arc!));
}

const NOT_OF = say`(?:,|[.;)]|(?:và|sao|là)${END}|$)`;
/** "Gọi I là điểm thấp nhất của đường tròn": then up is up. */
export const extremes =
  (sign: number) =>
  (nouns: NounReader): Things | null => {
    const { story } = nouns;
    // "Đường tròn tâm O có A là điểm thấp nhất"
    const known = nouns.cursor.see(NOT_OF) && story.mentions.findLast((one) => isKind(one, "circle"));
    const circle: Thing | null = known || nouns.oneOf(["circle"]);
    if (!story.isPlane || !isKind(circle, "circle") || circle.arc) return null;
    story.isUpright = story.isStanding = true;
    return [
      Thing.from("point", [circle], (at) => {
        const { centre, radius } = at(circle);
        return { ...centre, y: centre.y + sign * radius };
      }),
    ];
  };

/** "số đo cung AB", or how long it is */
export function sizeOfArc(circle: Thing | null, isLength: boolean): Measure | null {
  // "nửa đường tròn đường kính AB = 2R": not so long
  if (!circle || !isArc(circle) || wholeOf(circle) === circle) return null;
  const turnAt = (at: Lookup) => turnOfArc(circle, circle.arc!, at);
  return isLength
    ? { things: [circle], at: (at) => turnAt(at) * at(circle).radius, isLength }
    : { things: [circle], at: turnAt, isAngle: true };
}

/** "A, B, C chia đường tròn thành ba cung bằng nhau": of half a circle also its ends divide it. */
export function divideEvenly(
  { story, cursor }: NounReader,
  points: Things,
  circle: Circle,
  count?: number,
): boolean {
  const { ends = [], side } = (wholeOf(circle) === circle && circle.arc) || {};
  const [start, ...others] = [...ends.slice(0, 1), ...points];
  if (!isPoint(start) || others.length === 0 || !points.every(isPoint)) return false;
  if (count && count !== others.length + 1) return false;
  story.require(on(start, circle));
  const clock = cursor.take(CLOCKWISE);
  const centre = story.centre(circle);
  for (const [i, point] of others.entries()) {
    const share = side ? (i + 1) / (2 * (others.length + 1)) : (i + 1) / points.length;
    const signAt = (at: Lookup) => (side ? -Math.sign(side(at)) : clock && !clock.against ? -1 : 1);
    const place = Thing.from("point", [circle, centre, start, ...ends], (at) =>
      turnedAbout(at(centre), at(start), signAt(at) * share * 2 * Math.PI, at(circle).normal),
    );
    story.equate(point, place);
  }
  return true;
}

export const ARC_VERBS: readonly Verb[] = [
  {
    // "Cung tròn AB có tâm O, bán kính 50 m và số đo 80°"
    word: say`(?:có )?(?:số đo|sđ)(?: (?:là|bằng))? ${said("size", "\\d+(?:[.,]\\d+)?")} ?(?:°|độ${END})`,
    read({ nouns, subjects }, { size = "" }) {
      const arcs = subjects.filter(isArc);
      if (arcs.length < subjects.length) return null;
      const turn = degToRad(parseDecimal(size));
      for (const one of arcs)
        nouns.story.require({ things: [one], misses: (at) => [turnOfArc(one, one.arc!, at) - turn] });
      return subjects;
    },
  },
  {
    // "Hai dây AB, CD song song và nằm về hai phía của tâm"
    word: say`(?:nằm )?(?:về |ở )?${said("how", "hai|khác|cùng")} phía (?:của|với|đối với|so với) (?:tâm(?: ${LABEL})?|O)${END}`,
    read({ nouns, subjects }, { how }) {
      const [one, other, more] = subjects.filter((subject) => isKind(subject, "line"));
      const circle = nouns.story.mentions.findLast((thing) => isKind(thing, "circle"));
      if (!one || !other || more || !circle) return null;
      const holds = (at: Lookup) => {
        const { centre } = at(circle);
        const [u, v] = [one, other].map((line) => sub(footOnLine(centre, at(line)), centre));
        return dot(u!, v!) > 0 === (how === "cùng");
      };
      nouns.story.choose({ things: [one, other, circle], holds });
      return subjects;
    },
  },
  {
    // "C, D theo thứ tự A, C, D, B"
    word: phrase`(?=${listOf(`${LABEL}${END}`, 3)})`,
    read({ nouns, subjects, isInTurn }) {
      const points = isInTurn && subjects.every(isPoint) ? nouns.group(isPoint) : [];
      if (!subjects.every((subject) => points.includes(subject as Point))) return null;
      nouns.story.choose(inOrder(points));
      return subjects;
    },
  },
];

/** "Các cung AB, BC, CD bằng nhau" */
export const sameTurn = (one: Thing, other: Thing): Condition | null =>
  isArc(one) && isArc(other)
    ? {
        things: [one, other],
        dimension: 0,
        misses: (at) => [turnOfArc(one, one.arc!, at) - turnOfArc(other, other.arc!, at)],
      }
    : null;

const OTHER = say`(?:còn lại|kia|đối diện)${END}`;

/** "nửa đường tròn (O)": no more of it is drawn, unless the whole circle was among the first `known` mentions. */
export function halfOf(nouns: NounReader, circle: Circle, known: number): Circle {
  const { story, cursor } = nouns;
  if (circle.arc) return circle;
  const ends = () => diameterOf(story, circle);
  if (!story.mentions.slice(0, known).includes(circle)) {
    const first = story.things.find((thing): thing is Circle => isArc(thing) && thing !== circle)?.arc;
    circle.arc = {
      get ends() {
        return ends();
      },
      side: (at) => (first ? likeFirst(first, ends(), at) : 1),
    };
    return circle;
  }
  const held = cursor.take(HOLDS);
  const [point] = nouns.points(held?.names ?? "");
  const sign = nouns.take(OTHER) || held?.not ? -1 : 1;
  return arcOf(
    circle,
    { ends: ends(), side: point ? sideOf(circle, ends(), point, sign) : () => sign },
    point ? [point] : [],
  );
}

/** "Về cùng một phía của AB vẽ các nửa đường tròn đường kính AB, AC, CB" */
function likeFirst({ ends: [a, b], side }: Arc, [c, d]: readonly Point[], at: Lookup): number {
  const isTold = a && b && c && d;
  return isTold ? side(at) * dot(sub(at(b), at(a)), sub(at(d), at(c))) : 1;
}
