/** What is told of things: that a plane goes through a point, that a line touches a sphere. */
import { add, cross, distance, sub } from "../../common/vec3";
import { isRim, rimsOf } from "../story/bodies";
import { MARK } from "../story/data";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import {
  areOne,
  areSameLine,
  isKind,
  isPoint,
  isRound,
  isStraight,
  type Lookup,
  type Point,
  pointsIn,
  type Round,
  Thing,
} from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import { between } from "./angles";
import { ARC_VERBS, sameTurn } from "./arcs";
import {
  arePartsOfRound,
  excircle,
  hasForPart,
  isDiagonal,
  onOneGenerator,
  roundAbout,
  tellDiameter,
  touchesSides,
} from "./circles";
import { endsAs } from "./common-ways";
import { CONIC_VERBS } from "./conics";
import { formCone } from "./contacts";
import { FIT, fits, hasTipOn, holdsBalls, liesOnTop, lieTogether, touchesWall } from "./fitted-solids";
import { images } from "./images";
import { dropOnEach, leaveFeet, leavePoints } from "./late-names";
import { locusOf } from "./loci";
import { gapOf } from "./measures";
import { cuts, formTriangle, haveEdge, isCut, meetAt, summary } from "./meeting-verbs";
import { arrives } from "./motions";
import type { NounReader } from "./nouns";
import { partsSolid } from "./parted-solids";
import { isBase, isLonger, notAlike, POSITION_VERBS } from "./position-verbs";
import { drawsRim, hasPole, isCapHigh, isSawn, liesEast, liesNorth, liesOnMeridian } from "./round-sections";
import {
  areAlike,
  endsOf,
  facesAcross,
  liesAtRim,
  liesOnSide,
  readBody,
  restsOnRim,
  shareAxis,
  tieAxis,
  tieDiameter,
} from "./round-solids";
import { ofRadius, SIZE_VERBS } from "./size-verbs";
import { heightBetween, lastSolid } from "./solid-parts";
import { liesBeyond, piercesEnds, restsOnBase, shareBase, shareTip, standsAtEnds, standsOn } from "./stacks";
import { storyVerbs } from "./story-verbs";
import { isContact, isTangent } from "./tangents";
import { touches, touchesSide } from "./touching";
import { directed, IN_TURN, mutual, objectsOf, relates, tellEach, type Verb } from "./verb";
import { AND, EQUALS, POINT_NAME as NAME_OF_BOTH, OF, pairUp } from "./words";

const DATA_AHEAD = phrase`${MARK}`;
const IN_PLANE = say`
  (?:nằm )?(?:trong|trên|thuộc) (?:(?:mặt phẳng )?\([A-Zα-φ]\)|mặt (?:xung quanh|nón)${END})
  |nằm (?:(?:ở|bên|phía|hẳn) )*trong đường tròn${END}
`;
const IN_TURN_AT = say`(?:lần lượt|theo thứ tự)${END}(?= (?:tại|ở) )`;
const IS_AT = say`(?:tại|ở)${END}`;
const A_NAME = say`(?:điểm )?${LABEL}${END}`;
/** "Đường thẳng vuông góc với AB tại B cắt đường thẳng vuông góc với AC tại C tại D" */
const AT_TWICE = say`(?:tại|ở) (?:điểm )?${LABEL},? (?:lần lượt )?(?:tại|ở)${END}`;
/** "AD, BE lần lượt là (các) đường cao và đường trung tuyến" */
const CEVIAN = words("(?:đường |tia )?(?:cao|trung tuyến|phân giác(?: trong| ngoài)?)");
const SEVERAL = say`(?:các|hai)${END}`;
const EACH_ANOTHER = say`(?:(?:các|hai) )?${CEVIAN}(?:,| và) ${CEVIAN}${END}`;
const IN_TURN_ARE = say`(?:lần lượt|theo thứ tự)(?: là)?${END}`;
const MEASURED = say`=|(?:bằng|dài)${END}`;
const ANOTHER_DIAMETER = say`(?:,|và|, và) (?=${LABEL}${LABEL}${END} ?(?:[.;]|$|vuông góc(?: với nhau)?${END} ?(?:[.;]|$)))`;
const OF_ANOTHER = say`của${END}(?! (?:(?:tam|tứ) giác|hình)${END})`;
/** "và trên cạnh BC điểm F", "trên d có một điểm": that is, not what came before. */
const TAKES = words(
  ` (?:\\p{Ll}+ ){0,2}[A-Z]'?[A-Z]'? (?:một )?điểm [A-Z]| [^.;,]{1,30} (?:lấy|có) (?:(?:một|hai|các) )?(?:điểm|đường thẳng)${END}`,
);
const OF_IT = say`của nó${END}`;

/** Middles that several segments or triangles may have in common */
const SHARED = /^(?:midpoint|centroid|orthocentre|circumcentre|incentre)$/;

// ---------------------------------------------------------------------------------------------------------------
// Directions given by vectors

const ROLE = "vectơ chỉ phương|vectơ pháp tuyến|vtcp|vtpt";

/** "(P) có vectơ pháp tuyến n", "n là một vectơ pháp tuyến của (P)" */
const DIRECTIONS: readonly Verb[] = [
  {
    word: say`(?:có |với )?(?:một )?${said("role", ROLE)}(?: là| bằng)?${END}`,
    read: ({ nouns, subjects }, { role }) =>
      direct(nouns, subjects[0], anyVector(nouns), role) ? subjects : null,
  },
  {
    // "Đường thẳng đi qua A theo phương của vectơ (1; 1; -1)"
    word: say`(?:theo|có|cùng) (?:phương|hướng|chiều)(?: (?:là|của|với|theo)(?= (?:vectơ|⟨|[a-z]\d? ⟨)))?${END}(?= (?:vectơ|⟨))`,
    read: ({ nouns, subjects }) =>
      isKind(subjects[0], "line") && direct(nouns, subjects[0], anyVector(nouns), "chỉ phương")
        ? subjects
        : null,
  },
  {
    word: say`là (?:một )?${said("role", ROLE)} của${END}`,
    read: ({ nouns, subjects }, { role }) => {
      const thing = nouns.one();
      return direct(nouns, thing, subjects[0], role) ? [thing!] : null;
    },
  },
];

/** A line goes along its "vectơ chỉ phương", and a plane across its "vectơ pháp tuyến"; so does a line in the plane. */
function direct({ story }: NounReader, thing?: Thing | null, vector?: Thing | null, role = ""): boolean {
  const isAcross = /pháp|pt/i.test(role);
  const isFit = isKind(thing, "plane") ? isAcross : isKind(thing, "line") && (!isAcross || story.isFlat);
  if (!role || !isFit || !isKind(vector, "vector")) return false;
  story.require((isAcross ? lie.perpendicular : lie.parallel)(vector, thing as Thing<"line" | "plane">));
  story.direct(vector);
  return true;
}

const anyVector = (nouns: NounReader): Thing | null => nouns.vector() ?? unnamedVector(nouns);

function unnamedVector(nouns: NounReader): Thing<"vector"> | null {
  if (!nouns.cursor.see(DATA_AHEAD)) return null;
  const vector = nouns.story.new("vector");
  nouns.takeData(vector);
  return vector;
}

// ---------------------------------------------------------------------------------------------------------------

/** "Mặt cầu tâm K chứa đường tròn (O)": K itself holds nothing. */
const contains = (one: Thing, other: Thing) =>
  isKind(one, "point") || isKind(other, "plane") ? null : lie.on(other, one);
/** No line is parallel to itself. */
const beside = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Condition => ({
  ...lie.parallel(one, other),
  ...(isKind(one, "line") &&
    isKind(other, "line") && { holds: (at: Lookup) => lie.gapBetween(one, other, at) > SPECK }),
});
/** A ball that lies on a table touches it. */
const lies = (one: Thing, other: Thing) =>
  isKind(one, "sphere") && isKind(other, "plane")
    ? lie.touching(other, one)
    : isKind(one, "plane") && isKind(other, "plane")
      ? lie.same(one, other)
      : isKind(other, "point") || (isKind(one, "plane") && isKind(other, "line"))
        ? null
        : lie.on(one, other);

const UNDER_ANGLE = say`dưới (?:một )?góc${END}`;
const RIGHT = say`vuông${END}`;
const OWN_DIAMETER = /,\s*đường kính\s+\S+\s*$/iu;
const CUTS = say`(?:kéo dài )?(?:cắt|gặp)${END}`;
const BOTH = words("(?:chúng|(?:hai )?đường tròn(?: (?:này|đó|ấy))?(?! \\())");

const IN_PARTS = say`
  (?:ra )?thành${END}(?: (?:hai|ba|các|2|3) (?:đoạn(?: thẳng)?|phần)${END}(?! (?:bằng|có|tỉ|tỷ)))?
    (?: (?:là|dài|lần lượt là)${END})?(?= ?(?:[A-Z,.;(]|sao cho|mà|bởi|tại|$))
`;
const A_LINE = say`(?:một )?(?:đoạn|đường|tia)(?: thẳng)?${END}(?= (?:cắt|song song|vuông góc|tiếp xúc|đi qua)${END})`;
const COMMA = phrase`,`;
const NEXT_CENTRE = words(
  "(?:,|và|, và) (?:một )?(?:(?:(?:mặt|hình|quả) cầu|(?:đường|hình) tròn) )?(?:có )?tâm(?! của)",
);
const AND_CENTRE = say`${NEXT_CENTRE}${END}`;
const OWN_RADIUS = say`,? ?(?:và )?(?:có )?bán kính [^.;,]{1,16}?(?=${NEXT_CENTRE}${END})`;
const SLOPE = phrase`${named("letter", "[a-z]")}${END}`;
const byAge = ({ things }: Story, points: readonly Point[]) =>
  points.toSorted((one, other) => things.indexOf(one) - things.indexOf(other));
const isTied = ({ conditions, shapes }: Story, point: Point): boolean =>
  conditions.some(({ things }) => things.includes(point)) ||
  shapes.some(({ corners }) => corners.includes(point));
/** Of a ball */
const isMiddle = ({ things, centre }: Story, one: Thing) =>
  isPoint(one) && things.some((ball) => isKind(ball, "sphere") && areOne(centre(ball), one));
function identify(nouns: NounReader, subject: Thing, thing: Thing): void {
  const { story } = nouns;
  const common = thing.formula?.how === "common" ? endsAs(subject, thing) : null;
  const [from, end] = thing.formula?.how === "drawn" ? thing.formula.parts : [];
  const parts = subject.formula?.parts ?? [];
  // "Tia ON là tia đối của tia OM", "… của tia phân giác của góc AOB"
  const [first] = thing.formula?.parts ?? [];
  const { parts: behind = [] } = (isKind(first, "line") ? first : thing).formula ?? {};
  const onward = thing.reach === "ray" ? parts.filter((part) => !behind.includes(part)) : [];
  if (story.isPlane && isPoint(onward[0]) && onward.length === 1 && subject.formula?.how === "through") {
    story.require(lie.on(onward[0], thing));
    return;
  }
  // "EF là đoạn nối trung điểm của AD và BC", "Dây chung của (O) và (I) là AB"
  const ends = [subject, thing].map(pointsIn);
  const isNameless = (both: readonly Point[]) => both.length === 2 && both.every(({ name }) => !name);
  // "SO là trục của hình nón", "AD là chiều cao" of a cylinder with the generator AD
  const isAxis = (body: Thing<"body">) =>
    ends.some((both) => isNameless(both) && endsOf(story, body).every((end) => both.includes(end)));
  const body = story.bodies.find(isAxis);
  const own = ends.find((both) => both.length === 2 && !isNameless(both));
  if (body && own && tieAxis(story, body, own)) return;
  const [mine, theirs] = ends as [readonly Point[], readonly Point[]];
  // "Hình chiếu của AB trên BC là BH": B is its own foot.
  const isOwnFoot =
    subject.formula?.how === "through" && mine.some((end) => !end.name && end.formula?.how === "foot");
  if (!story.hasAxes && (ends.some(isNameless) || isOwnFoot) && ends.every(({ length }) => length === 2)) {
    const isTurned = mine.some((end, i) => end === theirs[1 - i]);
    for (const [i, end] of mine.entries()) story.equate(end, theirs[isTurned ? 1 - i : i]!);
    return;
  }
  // "Ox là đường trung trực của MA": A mirrors M.
  const [kept, image] = thing.formula?.how === "halving" && !subject.isOpen ? byAge(story, ends[1]!) : [];
  if (story.isPlane && image?.isOpen && isKind(subject, "line") && !isTied(story, image)) {
    story.equate(image, make.imageOf(kept!, subject));
    return;
  }
  const [corner, foot] = subject.formula?.how === "drawn" ? parts : [];
  const other = parts.find((part) => part !== from);
  // "Đường cao vẽ từ C là CH", "đường vuông góc chung của AB và SC là MN"
  if (/^(?:drawn|common)$/.test(subject.formula?.how ?? "") && thing.formula?.how === "through")
    identify(nouns, thing, subject);
  else if (common) story.require(common);
  // "AD là đường phân giác của góc A"
  else if (end && other && parts.includes(from!)) story.equate(other, end);
  else story.equate(subject, thing);
  // "hai phân giác của góc B và C lần lượt là BD: ⟨1⟩ và CE: ⟨2⟩"
  const named = isKind(thing, "line") && thing.formula?.how === "same" ? nouns.points(thing.name) : [];
  const far = named.find((point) => point !== corner);
  if (foot && far && named.length === 2 && named.includes(corner as Point)) story.equate(far, foot);
}

/** So far from the centre, in radii, a chord is clearly no diameter. */
const SHORT = 0.15;

/** "d và (O) không có điểm chung", "(P) không cắt mặt cầu (S)" */
function missingRound(one: Thing, other: Thing): lie.Condition | null {
  const [round, flat] = isRound(one) ? [one, other] : [other, one];
  const areFit = isKind(round, "sphere") ? isStraight(flat) : isKind(flat, "line");
  return isRound(round) && isStraight(flat) && areFit ? lie.apart(flat, round) : null;
}

/** "dây CD không cắt AB": no more than their ends count. */
function missing(one: Thing<"line">, other: Thing<"line">): lie.Condition | null {
  const [a, b] = pointsIn(one);
  if (!a || !b) return null;
  const sideOf = (at: Lookup, end: Point) => cross(at(other).along, sub(at(end), at(other).at)).z;
  return { things: [one, other], misses: () => [], holds: (at) => sideOf(at, a) * sideOf(at, b) > 0 };
}

/** "hai dây AB và CD bằng nhau" */
function sameLength(one: Thing, other: Thing): lie.Condition | null {
  if (isRound(one) && isRound(other))
    return { things: [one, other], misses: (at) => [at(one).radius - at(other).radius] };
  if (isKind(one, "body") && isKind(other, "body"))
    return {
      things: [one, other],
      misses(at) {
        const [first, second] = [at(one), at(other)];
        const heightOf = ({ low, high }: typeof first) => distance(low, high);
        return [first.radius - second.radius, heightOf(first) - heightOf(second)];
      },
    };
  const ends = [...(one.formula?.parts ?? []), ...(other.formula?.parts ?? [])];
  const [a, b, c, d] = ends.filter(isPoint);
  return ends.length === 4 && a && b && c && d ? lie.asLong(a, b, gapOf(c, d)) : null;
}

/** "KB ≠ KC" tells of two lengths, "d khác AB" of two lines. */
function keepUnlike(story: Story, one: Thing, other: Thing): void {
  const [[a, b], [c, d]] = [pointsIn(one), pointsIn(other)];
  if (!isStraight(one) || !a || !b || !c || !d) story.tellApart(one, other);
  else
    story.choose({
      things: [a, b, c, d],
      holds(at) {
        const [size, next] = [distance(at(a), at(b)), distance(at(c), at(d))];
        return Math.abs(size - next) > 0.1 * Math.max(size, next);
      },
    });
}

/** "Vẽ đường kính MN (MN khác AB)": all of them are equally long. */
const AROUND_CIRCLE = say`(?:đường kính|tiếp tuyến|cát tuyến)${END}[^.;]{0,60}$`;

/** "ba đỉnh của tam giác ABC": a sphere through them may still have any size. */
function faceOnly(nouns: NounReader): readonly Point[] | null {
  const [corners = []] = nouns.figures();
  return corners.length === 3 ? corners : null;
}

const IS_HIGH = say`(?:nằm |ở )*(?:(?:về )?phía|bên|cao|thấp)${END}`;
/** Of a ball */
const GREAT_CIRCLE = words("(?:một )?(?:hình|đường) tròn lớn(?: nhất)?");
const HAS_RADIUS = ofRadius(
  say`
    (?:(?:có|với|và|cùng|đều|một|hai|các) ){0,3}bán kính(?:
        (?: của)? ${BOTH}
        |${said("base", " (?:mặt )?đáy")}(?! (?:của|lớn|nhỏ|trên|dưới))
      )?${END}
  `,
  (r) => r,
);

const DEALT = /(?:lần lượt|theo thứ tự|tương ứng)\s+là\s*$/iu;

/** In radians: lines at a smaller angle look like one. */
const APART = 0.2;

/** The first that fits counts. */
export const VERBS: readonly Verb[] = [
  // What is folded goes nowhere on a way of its own.
  arrives,
  ...storyVerbs,
  isTangent,
  isContact,
  {
    // "đầu B trên tường có tọa độ (0; 2; 4)"
    word: say`(?:(?:thì|có|với|là|nằm|đặt|ở|tại|điểm)${END} ){0,3}(?=(?:tọa độ (?:là )?)?⟨)`,
    read: ({ nouns, subjects: [point, more] }) =>
      isPoint(point) && !more && nouns.takeData(point) ? [point] : null,
  },
  isBase,
  isLonger,
  shareBase,
  areAlike,
  shareTip,
  restsOnBase,
  hasTipOn,
  isCapHigh,
  hasPole,
  shareAxis,
  liesOnSide,
  restsOnRim,
  arePartsOfRound,
  isDiagonal,
  hasForPart,
  onOneGenerator,
  {
    // "BH và CM lần lượt có phương trình ⟨0⟩ và ⟨1⟩"
    word: say`(?:lần lượt )?(?:(?:có |với )?phương trình(?: lần lượt)?(?: là)?|là)${END}(?= ⟨)`,
    read({ nouns, subjects }) {
      if (!subjects.every((subject) => isKind(subject, "line", "plane", "circle", "conic"))) return null;
      const areTold = subjects.every((subject, i) => {
        if (i > 0) nouns.take(AND);
        return nouns.takeData(subject);
      });
      return areTold ? subjects : null;
    },
  },
  ...DIRECTIONS,
  {
    // "(O là gốc tọa độ)"
    word: say`(?:là|trùng(?: với)?) gốc(?: tọa độ)?${END}(?: O${END}|(?! ${LABEL}${END}))`,
    read({ nouns: { story }, subjects: [point, more] }) {
      if (!story.hasAxes || !isPoint(point) || more) return null;
      story.equate(point, story.get("point", "O"));
      return [point];
    },
  },
  {
    // "M nhìn đoạn AB dưới một góc vuông"
    word: say`(?:luôn )?(?:${said("passive", "được nhìn từ")}|nhìn)${END}(?: (?:đoạn(?: thẳng)?|điểm|tâm)${END}(?! nối))?`,
    read({ nouns, measures, subjects }, { passive }) {
      // "Dây AB được nhìn từ O dưới góc 90°"
      const points = passive ? [nouns.one()] : subjects;
      const [[a, b] = nouns.group(isPoint, 2)] = passive ? [pointsIn(subjects[0])] : nouns.segments();
      if (!points.every(isPoint) || !a || !b || !nouns.take(UNDER_ANGLE)) return null;
      const told = nouns.take(RIGHT) ? null : nouns.attempt(() => measures.sum());
      for (const point of points) nouns.story.require(lie.seen(point, [a, b], told));
      return subjects;
    },
  },
  {
    word: say`
      (?:chính )?(?:là|trùng(?: với)?)${END}
      |≡
      |(?:ta )?(?:thu )?được${END}(?= (?:một )?(?:(?:điểm )?[A-Z]|đoạn|đường|tia))
    `,
    read({ nouns, subjects, isInTurn }, { text = "" }) {
      const before = nouns.cursor.text.slice(0, nouns.cursor.at);
      // "Nối A với E, ta được đoạn thẳng cắt BD tại F"
      if (nouns.story.isPlane && subjects.every((one) => isKind(one, "line")) && nouns.take(A_LINE))
        return subjects;
      // "K là chân đường cao MK"
      const [point, more] = subjects;
      if (isPoint(point) && !more && nouns.story.isPlane && nouns.attempt(() => nouns.one() === point))
        return subjects;
      nouns.take(IN_TURN);
      const ends = subjects.map(pointsIn);
      const areApart = nouns.story.isPlane && subjects.length > 1 && nouns.cursor.see(EACH_ANOTHER);
      const isOwnRole = (line: Thing, i: number) => {
        [nouns.wanted, nouns.drawn] = [1, [ends[i]!]];
        const thing = i === 0 || nouns.take(AND) ? nouns.one() : null;
        if (thing) identify(nouns, line, thing);
        return thing !== null;
      };
      const each = areApart
        ? nouns.attempt(() => (nouns.take(SEVERAL) || true) && subjects.every(isOwnRole))
        : null;
      [nouns.wanted, nouns.drawn] = [0, []];
      if (each) return subjects;
      [nouns.wanted, nouns.defined] = [subjects.length, subjects];
      nouns.drawn = !nouns.story.hasAxes && ends.every(({ length }) => length === 2) ? ends : [];
      // "A, B là các tiếp điểm, A có …" tells more of A.
      const things = nouns.group((thing) => !isPoint(thing) || !subjects.includes(thing), subjects.length);
      [nouns.wanted, nouns.drawn, nouns.defined] = [0, [], []];
      // "A(1; 2; 3), M(3; 2; 1) là trung điểm của AB" speaks of M alone.
      // "Vị trí đầu tiên và cuối cùng trên màn hình ra đa lần lượt là E và F": the radar is neither.
      const areDealt = nouns.story.hasAxes && (isInTurn || DEALT.test(before));
      if (areDealt && (subjects.length === 1 || things.length !== subjects.length)) return null;
      const named = things.length === 1 ? subjects.slice(-1) : subjects;
      // "I là trung điểm của AB và CD"
      const isShared = nouns.story.isPlane && named.length === 1 && things.length > 1;
      if (isShared && things.every(({ formula }) => SHARED.test(formula?.how ?? ""))) {
        for (const thing of things) nouns.story.equate(named[0]!, thing);
        const [one, other] = things.map((thing) =>
          nouns.story.line(...(thing.formula!.parts as [Point, Point])),
        );
        if (one !== other) nouns.story.choose(notAlike(one!, other!));
        return named;
      }
      // "Trọng tâm của tam giác có các đỉnh ⟨0⟩, ⟨1⟩, ⟨2⟩ là G": no corner is.
      const isOther = subjects.length > named.length && named.some((one) => isPoint(one) && !one.name);
      if (things.length !== named.length || isOther) return null;
      if (things.some(({ kind }, i) => kind !== named[i]!.kind)) return null;
      // "Điểm cao nhất của đoạn nối A ⟨0⟩ với B ⟨1⟩ là điểm M": nobody has understood what M is, but it isn't B.
      const isTold = (one: Thing) => isPoint(one) && one.name !== "" && nouns.story.told.includes(one);
      if (/là/i.test(text) && named.some(isTold) && things.some((one) => one.name && one.isOpen)) return null;
      for (const [i, thing] of things.entries()) identify(nouns, named[i]!, thing);
      // "Mặt nước là dây AB, nằm phía dưới tâm O": AB does.
      return nouns.story.isPlane ? named.map((one, i) => (one.data ? things[i]! : one)) : named;
    },
  },
  // "đầu A chạm đường tròn đáy (O)", but "đường tròn tâm I ⟨0⟩ chạm hai trục" tells nothing more of I.
  relates(say`(?:chạm|tựa|tì)(?: vào| tới| lên)?${END}`, (one, other) =>
    isPoint(one) && one.isOpen ? lies(one, other) : null,
  ),
  // "AB đặt chéo trong hình trụ"
  {
    word: say`
      (?:(?:được )?(?:đặt|nằm|để|gác) )?(?:chéo |nghiêng )?(?:ở )?(?:bên )?trong${END}
        (?= (?:hình|khối) (?:nón|trụ)${END})
    `,
    read: ({ nouns, subjects }) =>
      subjects.every((one) => isKind(one, "line", "body", "sphere") || isMiddle(nouns.story, one)) &&
      readBody(nouns)
        ? subjects
        : null,
  },
  {
    // "BC là một cạnh của tam giác nhọn ABC"
    word: say`là (?:một )?(?:cạnh|đường chéo) (?:chung )?của${END}(?= [^.;,A-Z]{4,24} (?:${LABEL}){3,6}${END})`,
    read: ({ nouns, subjects }) => (nouns.figures().length > 0 ? subjects : null),
  },
  {
    // "M cách A xa gấp đôi cách B. Chứng minh M luôn nằm trên một đường tròn"
    word: say`(?:(?:nằm|chạy|di chuyển|ở) )?(?:trên|thuộc) (?:cùng )?một (?:đường (?:tròn|thẳng)|mặt (?:cầu|phẳng))${END}`,
    read({ nouns: { story }, subjects: [point, more] }) {
      const own = story.conditions.filter(({ things }) => things.includes(point!));
      const place = story.hasAxes && isPoint(point) && !more && own.length > 0 ? locusOf(point, own) : null;
      if (!place) return null;
      story.require(lie.on(point!, story.add(place)));
      story.mention(place);
      return [place];
    },
  },
  // "A, B, M xác định đường tròn (O)"
  relates(say`xác định${END}(?= (?:đường (?:tròn|thẳng)|mặt phẳng)${END})`, (one, other) =>
    isPoint(one) ? lies(one, other) : null,
  ),
  // "M là một điểm của đường tròn"
  relates(
    say`là (?:(?:một|các|hai|ba|bốn) )?điểm (?:(?:bất kì|bất kỳ|tùy ý|nào đó) )?của${END}(?= (?:mặt cầu|đường tròn|\())`,
    lies,
  ),
  // "hai điểm M, N của đường tròn (O)", but not "dây AB vuông góc với OI tại I của (O)"
  relates(say`(?<!tại ${LABEL} )của${END}(?= (?:nửa )?(?:đường tròn${END}|\())`, (one, other) =>
    isPoint(one) && one.name && isKind(other, "circle") && other.isFlat ? lies(one, other) : null,
  ),
  // "Ba điểm A, B, C của mặt cầu (tạo thành một tam giác đều)"
  relates(
    say`(?<=(?<!(?:giao|tiếp|trung) )điểm (?:${LABEL}(?:,|,? và)? ){1,4})của${END}(?= (?:mặt cầu|(?:đường tròn|mép|vành|viền) ))`,
    (one, other) =>
      isPoint(one) && one.name && (isRim(other) || isKind(other, "sphere")) ? lies(one, other) : null,
  ),
  // "H là điểm thuộc d"
  {
    word: say`
      là (?:một |các |những |${said("count", "hai|ba|bốn")} )?(?:
          ${said("point", "(?:điểm|đỉnh(?= (?:nằm|ở|thuộc|có (?:hoành|tung) độ))|(?:tiếp|giao) điểm(?! (?:của|giữa|thứ|còn|chung))|vị trí)")}
          |đường thẳng
          |tia
          |mặt phẳng
          |mặt cầu
        )${END}(?! ${LABEL}${END})
    `,
    read({ nouns, subjects }, { point = "", count = "" }) {
      if ((point !== "") !== subjects.every(isPoint)) return null;
      // "B là hai điểm": somebody has lost the other.
      if (point && count && subjects.length === 1) return null;
      // "Tìm các giao điểm của (P) và d, gọi A là giao điểm có hoành độ âm": A lies on both.
      const curves =
        nouns.story.hasAxes && /giao/i.test(point) ? nouns.lastTwo((one) => !isPoint(one)) : null;
      for (const subject of subjects)
        for (const curve of curves ?? []) nouns.story.require(lie.on(subject, curve));
      return subjects;
    },
  },
  // "M chia đoạn AB thành hai đoạn MA = 2, MB = 4", "phân giác BE chia AC thành AE = 3 và EC = 4"
  {
    word: say`(?:chia|cắt)${END}(?=[^.;=]{2,40} thành${END})`,
    read(context) {
      const { nouns, subjects } = context;
      const [side] = nouns.group((thing) => isKind(thing, "line"), 1);
      const ends = side ? pointsIn(side) : [];
      if (ends.length < 2 || !nouns.take(IN_PARTS)) return null;
      if (nouns.attempt(() => meetAt(context, [side!]))) return subjects;
      const whole = make.segmentBetween(ends[0]!, ends[1]!);
      for (const point of subjects.filter(isPoint)) nouns.story.require(lie.on(point, whole));
      // "Đường cao ứng với cạnh huyền chia cạnh ấy thành …": where it ends has no name yet.
      const isKnown = (one: Thing) => isPoint(one) || pointsIn(one).filter(({ name }) => name).length > 1;
      return subjects.every(isKnown) ? subjects : null;
    },
  },
  ...CONIC_VERBS,
  // "d không cắt (P)"
  relates(
    say`không (?:cắt|giao(?: với)?|chạm(?: vào)?|có (?:bất k[ìỳ] )?điểm chung(?: nào)? với)${END}`,
    (one, other) => {
      const past = missingRound(one, other);
      if (past) return past;
      if (isKind(one, "line") && isKind(other, "line")) return missing(one, other);
      return isKind(one, "line", "plane") && isKind(other, "line", "plane") && one.kind !== other.kind
        ? lie.parallel(one, other)
        : null;
    },
  ),
  // "d và (O) không có điểm chung"
  mutual(say`không (?:có (?:bất k[ìỳ] )?điểm chung(?: nào)?|(?:cắt|giao) nhau)${END}(?! với)`, missingRound),
  {
    // "Mặt cầu tâm I đi qua tất cả các đỉnh của hình hộp"
    word: say`
      (?:đi )?qua(?: (?:(?:tất cả|cả|các|mọi|ba|bốn|năm|sáu|tám) ){1,3}đỉnh(?: của)?${END}(?! [A-Z](?:[ ,]|$))|(?= tam giác ${LABEL}${LABEL}${LABEL}${END}))
    `,
    read({ nouns, subjects }) {
      // "Mặt cầu có tâm O nằm trên đáy hình chóp và đi qua năm đỉnh": O doesn't.
      const [subject, more] = subjects;
      const ball = isRound(subject) ? subject : nouns.toldHere("sphere");
      const isBall = nouns.story.isSpace && isKind(ball, "sphere") && !more;
      const face = isBall ? nouns.attempt(() => faceOnly(nouns)) : null;
      for (const corner of face ?? []) nouns.story.require(lie.on(corner, ball!));
      if (face) return subjects;
      const round = more || !isRound(ball) ? undefined : roundAbout(ball.kind, false)(nouns)[0];
      if (!round) return null;
      nouns.story.equate(ball!, round);
      return subjects;
    },
  },
  // "(P) chứa đường thẳng a song song với (Q)": the line is.
  {
    word: say`chứa${END}(?= (?:đường thẳng )?[a-zΔ]'? (?:song song|vuông góc)${END})`,
    read({ nouns, subjects: [plane, more] }) {
      const line = more ? null : nouns.lineHere();
      if (!isKind(plane, "plane") || !line) return null;
      nouns.story.require(lie.on(line, plane));
      nouns.tellMore([line], true);
      return [plane];
    },
  },
  // "a song song với đường thẳng b nằm trong (P)": b does.
  {
    word: say`${said("how", "song song|vuông góc")} với${END}(?= (?:một )?đường thẳng [a-zΔ]'? (?:nằm trong|thuộc)${END})`,
    read({ nouns, subjects: [one, more] }, { how = "" }) {
      const line = more ? null : nouns.oneOf(["line"]);
      if (!nouns.story.isSpace || !isKind(one, "line", "plane") || !line) return null;
      nouns.story.require(/^s/i.test(how) ? lie.parallel(one, line) : lie.perpendicular(one, line));
      return nouns.tellMore([line], true) ? [one] : null;
    },
  },
  relates(
    say`
      (?:
          (?:đi qua(?: đúng| ngay| đủ| cả)?|chứa|có(?= (?:một )?điểm ${LABEL}))${END}
          |(?:qua|(?:vẽ|xuất phát) (?:từ|qua)|(?<=(?:đường thẳng|tia) )từ(?= (?:điểm )?${LABEL} (?:cắt|tiếp xúc|song song|vuông góc)))${END}(?! (?:điểm )?${LABEL},? (?:ta )?(?:vẽ|lấy|thêm)${END})
        )
    `,
    contains,
  ),
  {
    word: say`(?:(?:có )?(?:cùng|chung) tâm|đồng tâm)${said("with", "(?: với)?")}${END}`,
    read({ nouns, subjects: [round, more] }, { with: told }) {
      // "Đáy hình trụ nằm trên đáy hình nón và cùng tâm O"
      const rims = [round, ...nouns.latest].map((one) => (isRound(one) ? one : one?.formula?.parts[0]));
      // "Vẽ đường tròn (C') cùng tâm, bán kính 5": with the one before
      const before = () =>
        told ? null : nouns.story.mentions.findLast((one) => isRound(one) && one !== round);
      const other = more ?? nouns.one() ?? before();
      if (isPoint(other) && rims.length > 1 && rims.every(isRim)) {
        for (const rim of rims) nouns.story.equate(other, nouns.story.centre(rim));
        return [round!];
      }
      if (!isRound(round) || !isRound(other)) return null;
      nouns.story.equate(nouns.story.centre(round), nouns.story.centre(other));
      // "Hai mặt cầu đồng tâm O"
      const middle = more && nouns.cursor.take(NAME_OF_BOTH)?.name;
      if (middle) nouns.story.equate(nouns.story.get("point", middle), nouns.story.centre(round));
      return more ? [round, more] : [round];
    },
  },
  lieTogether,
  isSawn,
  partsSolid,
  drawsRim,
  liesOnMeridian,
  liesNorth,
  liesEast,
  ...POSITION_VERBS,
  {
    // "(tấm tôn hình nửa đường tròn) cắt ra hình chữ nhật MNPQ có MN nằm trên đường kính": through its centre
    word: say`(?:nằm )?(?:trên|thuộc) đường kính${END}(?! (?:của )?[A-Z(])`,
    read({ nouns, story, subjects }) {
      const round = story.isPlane ? nouns.lastRound() : null;
      const [one, other] = subjects;
      const line = isKind(one, "line") ? one : isPoint(one) && isPoint(other) ? story.line(one, other) : null;
      if (!isRound(round) || !line) return null;
      story.require(lie.on(story.centre(round), line)!);
      return subjects;
    },
  },
  {
    // "AB, AD lần lượt nằm trên Ox, Oy"
    word: say`(?:nằm trên|(?:trên|thuộc|(?:nằm )?dọc theo|chứa)${END}(?! [^.;]{1,40} (?:vẽ(?! từ)|lấy)${END}))${END}(?!${TAKES})`,
    read({ nouns, subjects }) {
      const isLine = (thing: Thing) => isKind(thing, "line");
      // "Đặt thanh CD trên miệng giếng": both of its ends
      const ends = !nouns.story.hasAxes && subjects.every(isLine) ? subjects.map(pointsIn) : [[]];
      const rim = ends.every(({ length }) => length === 2) ? nouns.oneOf(["circle"]) : null;
      // "dây SM xuống điểm M trên đường tròn đáy": not the apex
      const loose = ends.flat().filter((end) => end.isOpen);
      for (const end of rim ? (loose.length > 0 ? loose : ends.flat()) : [])
        nouns.story.require(lie.on(end, rim!));
      if (rim) return subjects;
      const lines = subjects.every(isLine) ? nouns.group(isLine, subjects.length) : [];
      // "… vẽ đường thẳng d, trên d có một điểm": d doesn't lie on itself.
      if (lines.length !== subjects.length || lines.some((line) => subjects.includes(line))) return null;
      for (const [i, line] of lines.entries()) nouns.story.equate(subjects[i]!, line);
      return subjects;
    },
  },
  {
    // "Ba chân SA, SB, SC của giá đỡ đặt trên mặt đất": so do their lower ends
    word: say`(?:được )?(?:đặt|chống|đứng|tì|tựa|chạm|cắm|dựng)(?: (?:vững|chắc))? (?:trên|lên|xuống)${END}`,
    read({ nouns, story, subjects }) {
      const legs = story.isSpace ? subjects.map(pointsIn) : [];
      const [first = [], ...others] = legs;
      const top = first.find((end) => others.length > 0 && others.every((ends) => ends.includes(end)));
      const ground = top && nouns.oneOf(["plane"]);
      for (const end of ground ? legs.flat() : []) if (end !== top) story.require(lie.on(end, ground!));
      return ground ? subjects : null;
    },
  },
  relates(
    say`
      (?:
          (?:di chuyển|chuyển động|bay|đi|chạy) (?:(?:thẳng|đều) ){0,2}(?:trên|theo|dọc theo)
          |(?:nằm |ở |lấy )?(?:trên|thuộc|trong)
          |ở(?= (?:(?:hai )?(?:mặt |đường tròn )?đáy|miệng|bờ)${END})
          |(?:được )?(?:gắn|treo|buộc|đặt|đóng|cắm|ghim|dán|đậu|đứng|khoan|chấm) (?:vào|lên|trên|ở)
        )${END}(?! vectơ| hướng(?! đi| bay)| (?:\p{Ll}+ ){0,2}(?:[a-z]|\(?[A-Z][^ ]{0,5}) (?:một|hai|ba) điểm| (?:cạnh |tia |đoạn )?${LABEL}${LABEL} là ${LABEL}${END}|${TAKES})
      |∈
      |⊂
    `,
    lies,
  ),
  holdsBalls,
  liesOnTop,
  fits,
  {
    // "đường tròn đáy tâm O đường kính AB của một hình trụ"
    word: say`của${END}(?= (?:một )?(?:hình|khối) (?:nón|trụ)${END})`,
    read: ({ nouns, subjects }) => (subjects.every(isRim) && readBody(nouns) ? subjects : null),
  },
  {
    // "(S) ngoại tiếp tứ diện ABCD"
    word: say`(?:${said("side", "ngoại|nội")} tiếp(?: của)?|${FIT})${END}(?! (?:đường tròn|\([A-Z]['\d]?\)))`,
    read({ nouns, subjects }, { side }) {
      const [round] = subjects;
      const figures = isRound(round) ? roundAbout(round.kind, !/ngoại/i.test(side ?? ""))(nouns) : [];
      if (figures.length === 0 || (nouns.story.isSpace && figures.length !== subjects.length)) return null;
      // "hai đường tròn đáy ngoại tiếp hai tam giác ABC và A'B'C'"
      for (const [i, figure] of figures.entries()) if (subjects[i]) nouns.story.equate(subjects[i], figure);
      return subjects;
    },
  },
  {
    // "(J) bàng tiếp góc A của tam giác ABC"
    word: say`bàng tiếp(?: trong)?${END}`,
    read({ nouns, subjects }) {
      const circle = subjects.length === 1 && isKind(subjects[0], "circle") ? excircle(nouns)?.[0] : null;
      if (!circle) return null;
      nouns.story.equate(subjects[0]!, circle);
      return subjects;
    },
  },
  {
    // "Đoạn nối A và B là một đường kính của (C)"
    word: say`là (?:một )?đường kính(?: của)?${END}`,
    read({ nouns, subjects: [line, more] }) {
      const [a, b] = pointsIn(line);
      const round = !more && a && b ? (nouns.oneOf(["circle", "sphere"]) ?? nouns.lastRound()) : null;
      if (!round) return null;
      nouns.story.equate(nouns.story.centre(round), make.midpoint(a!, b!));
      nouns.story.require(lie.on(a!, round));
      return [round];
    },
  },
  {
    // "M nằm trên đoạn AB nhưng không phải trung điểm"
    word: say`
      (?:(?:nhưng|mà) )?(?:khác|không (?:phải(?: là)?|là|trùng(?: với)?)) trung điểm
        (?: của (?:nó|(?:(?:đoạn|cạnh)(?: thẳng)? )?${LABEL}${LABEL}))?${END}
    `,
    read({ nouns: { story }, subjects: [point, more] }) {
      const ends = isPoint(point) && !more ? story.holdersOf(point).map(pointsIn) : [];
      const [a, b] = ends.find(({ length }) => length === 2) ?? [];
      if (!isPoint(point) || !a || !b) return null;
      const gaps = (at: Lookup) => lie.gapBetween(point, a, at) - lie.gapBetween(point, b, at);
      story.choose({
        things: [point, a, b],
        holds: (at) => Math.abs(gaps(at)) > SHORT * lie.gapBetween(a, b, at),
      });
      return [point];
    },
  },
  {
    // "dây AB khác đường kính"
    word: say`(?:khác|không (?:phải )?(?:là )?) ?(?:một )?đường kính${END}`,
    read({ nouns, subjects }) {
      const round = nouns.lastRound();
      const isShort = (line: Thing) => ({
        things: [line, round!],
        holds: (at: Lookup) => lie.gapBetween(line, round!, at) > SHORT * at(round!).radius,
      });
      if (!round || !subjects.every((one) => isKind(one, "line"))) return null;
      for (const line of subjects) nouns.story.choose(isShort(line));
      return subjects;
    },
  },
  {
    // "Qua M vẽ dây EF ngắn nhất"
    word: say`(?:là |có độ dài )?${said("most", "(?:ngắn|nhỏ|bé|dài|lớn) nhất")}${END}`,
    read({ nouns, story, subjects: [chord, more] }, { most = "" }) {
      const round = isKind(chord, "line") && !more && story.isFlat ? nouns.lastRound() : null;
      const isInside = (point: Thing | undefined) => isPoint(point) && !chord?.formula?.parts.includes(point);
      const held = story.conditions.find(({ things, holder }) => holder === chord && things.some(isInside));
      const inside = held?.things.find(isInside);
      if (!isKind(chord, "line") || !round || !isPoint(inside)) return null;
      const centre = story.centre(round);
      const isLong = /^[dl]/i.test(most);
      story.require(
        isLong ? lie.on(centre, chord) : lie.perpendicular(chord, make.lineThrough(centre, inside)),
      );
      return [chord];
    },
  },
  mutual(say`(?:(?:nằm|ở) )?ngoài nhau${END}`, (one, other) =>
    isRound(one) && isRound(other) ? lie.outside(one, other) : null,
  ),
  mutual(say`không (?:cắt|giao) nhau${END}`, (one, other) => {
    if (isKind(one, "line") && isKind(other, "line")) return missing(one, other);
    return isRound(one) && isRound(other) ? lie.outside(one, other) : missingRound(one, other);
  }),
  mutual(say`(?:đôi một )?chéo nhau${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line") ? lie.skew(one, other) : null,
  ),
  relates(say`chéo(?: nhau)? với${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line") ? lie.skew(one, other) : null,
  ),
  mutual(say`đôi một song song(?: với nhau)?${END}`, directed(lie.parallel)),
  mutual(
    say`(?:song song|cùng phương) (?:(?:với )?nhau${END}|(?=[.,;]|$|(?:và|nằm|ở|cắt|cùng|khác|cách)${END}))`,
    directed(lie.parallel),
  ),
  {
    // "Bốn viên bi giống nhau", "hai hình nón bằng nhau"
    word: say`(?:(?:giống|bằng|như) (?:hệt )?nhau|cùng (?:kích thước|cỡ))${END}`,
    read({ nouns: { story }, subjects }) {
      const rounds = subjects.map((one) => (isKind(one, "body") ? rimsOf(one)[0] : one));
      if (!story.isSpace || rounds.length < 2 || !rounds.every(isRound)) return null;
      for (const round of rounds.slice(1)) story.equate(story.radius(round), story.radius(rounds[0]!));
      const ends = subjects.flatMap((one) => (isKind(one, "body") ? [endsOf(story, one)] : []));
      const heightAt = (pair: readonly Point[], at: Lookup) => lie.gapBetween(pair[0]!, pair[1]!, at);
      for (const pair of ends.slice(1))
        story.require({
          things: [...pair, ...ends[0]!],
          misses: (at) => [heightAt(pair, at) - heightAt(ends[0]!, at)],
        });
      return subjects;
    },
  },
  mutual(say`bằng nhau${END}`, (one, other) => sameTurn(one, other) ?? sameLength(one, other)),
  mutual(say`là (?:hai )?cạnh góc vuông${END}`, directed(lie.perpendicular)),
  {
    // "Quả cầu thứ tư cùng bán kính", "ba quả cầu có cùng bán kính"
    word: say`
      (?:có )?(?:cùng|chung) (?:bán kính|đường kính|kích thước|cỡ)${END}
        (?: (?:với|như) (?:chúng|nó|(?:(?:cả|hai|ba|bốn|các|những) ){0,2}(?:quả|viên|hòn|hình cầu|mặt cầu)
          (?: (?:bóng|cầu|bi))?(?: (?:kia|trước|đó|này|ấy|trên|dưới))?)${END})?
        (?! ?(?:\d|bằng|là|[a-zR]${END}))
    `,
    read({ nouns: { story }, subjects }) {
      // "cắt mặt cầu theo hai đường tròn có cùng bán kính"
      const rounds = subjects.filter((one) => isKind(one, "sphere") || (story.isSpace && isRound(one)));
      const before = story.things
        .filter((one) => isKind(one, "sphere") && !subjects.includes(one))
        .slice(0, 1);
      const isOne = rounds.length === 1 && isKind(rounds[0], "sphere");
      const [first, ...others] = [...(isOne ? before : []), ...rounds] as Round[];
      if (!first || rounds.length < subjects.length || others.length === 0) return null;
      for (const other of others) story.equate(story.radius(other), story.radius(first));
      return subjects;
    },
  },
  {
    // "BC và AD không phải là đường sinh"
    word: say`không (?:phải )?(?:là )?(?:các |hai )?đường sinh${END}(?: (?:của )?(?:hình|khối) (?:nón|trụ)${END})?`,
    read({ nouns: { story }, subjects }) {
      const lines = subjects.filter((one) => isKind(one, "line"));
      const [body] = story.bodies;
      if (!body || lines.length < subjects.length) return null;
      const axis = make.lineThrough(...endsOf(story, body));
      for (const line of lines) story.choose(notAlike(line, axis));
      return subjects;
    },
  },
  // "PA, PB tạo với nhau góc APB = 50°"
  {
    word: say`
      (?:tạo|hợp)(?: với nhau| thành)?${END}
        (?= góc ${said("name", `(?:${LABEL}|[a-z])${LABEL}(?:${LABEL}|[a-z])`)}${END})
    `,
    read({ nouns, subjects }, { name = "" }) {
      const { story } = nouns;
      if (!story.isPlane) return null;
      // "Hai đường thẳng cắt nhau tại O và tạo thành góc xOy": they are its sides.
      const lines = subjects.filter((one) => isKind(one, "line") && !one.formula);
      if (lines.length === 2 && /^[a-z]/.test(name))
        for (const [i, arm] of between(nouns, name).arms.entries())
          story.require(lie.parallel(lines[i] as Thing<"line">, arm));
      return subjects;
    },
  },
  mutual(
    say`
      (?:
          đôi một vuông góc(?: với nhau)?
          |vuông góc (?:với nhau )?(?:từng )?đôi(?: một)?
          |vuông góc (?:với )?nhau (?:từng )?đôi(?: một)?
          |từng đôi(?: một)? vuông góc(?: với nhau)?
          |vuông góc (?:với )?nhau
          |vuông góc(?=[.,;]|$| (?:và|theo|tại|ở|nằm|cùng)${END})
        )${END}
    `,
    directed(lie.perpendicular),
    // "AB và CD vuông góc với nhau tại I"
    (context) => context.nouns.attempt(() => meetAt(context, [])) && context.subjects,
  ),
  {
    // "Đường cao vẽ từ S có chân là H"
    word: say`
      có (?:chân|(?:đầu(?: mút)?|mút) (?:kia|còn lại|thứ hai))(?: (?:là|tại|ở))?${END}
        (?= ${LABEL}${END}(?! và ${LABEL}${END}))
    `,
    read({ nouns, subjects: [line] }) {
      const [, foot] = line?.formula?.how === "drawn" ? line.formula.parts : [];
      const point = foot && nouns.one();
      if (!isPoint(point)) return null;
      nouns.story.equate(point, foot!);
      return [point];
    },
  },
  {
    // "Hình vuông có các cạnh song song với hai trục": each with one of them
    word: say`song song với (?:(?:hai|các) )?trục(?: tọa độ)?${END}(?! (?:O|hoành|tung))`,
    read({ nouns, story, subjects }) {
      const axes = ["Ox", "Oy"].map((name) => nouns.lettered(name));
      const sides = subjects.filter((one) => isKind(one, "line"));
      if (!story.isFlat || sides.length < 3 || sides.length < subjects.length) return null;
      for (const side of sides)
        story.require({
          things: [side, ...axes],
          dimension: 0,
          misses: lie.nearestOf(axes.map((axis) => [lie.parallel(side, axis)])),
        });
      return subjects;
    },
  },
  relates(say`song song(?: với)?${END}|//|∥`, directed(beside)),
  // Who walks along the bank may be on it.
  relates(say`men theo${END}`, directed(lie.parallel)),
  {
    // "Đáy là hình thang vuông, cạnh bên AB vuông góc với hai đáy"
    word: say`(?:vuông góc với|⊥) (?:hai )?(?:cạnh )?đáy${END}`,
    read({ nouns, subjects: [line, more] }) {
      const ends = isKind(line, "line") && !more ? pointsIn(line) : [];
      // "Hình thang ABCD (AB // CD) có cạnh bên AD vuông góc với đáy": with the next side
      const corners = nouns.story.isPlane
        ? nouns.story.shapes.findLast((one) => one.corners.length === 4)?.corners
        : undefined;
      const at = corners?.indexOf(ends[0]!) ?? -1;
      const next = [corners?.at(at - 1), corners?.[(at + 1) % 4]].find((one) => one && one !== ends[1]);
      if (isKind(line, "line") && at >= 0 && next && corners!.includes(ends[1]!)) {
        nouns.story.require(lie.perpendicular(line, nouns.story.line(ends[0]!, next)));
        return [line];
      }
      const isSide = nouns.story.isSpace && ends.every((end) => lastSolid(nouns)?.base.includes(end));
      return isSide && heightBetween(nouns, ends) ? [line!] : null;
    },
  },
  {
    // "tiếp xúc với hai bức tường vuông góc OA và OB": these are their names.
    word: say`vuông góc${END}(?= ${LABEL}${LABEL}${END} và ${LABEL}${LABEL}${END})`,
    read({ nouns, subjects: [one, other, more] }) {
      if (more || !isKind(one, "line") || !isKind(other, "line") || pointsIn(one).length > 0) return null;
      const named = nouns.group(lie.isDirected);
      if (named?.length !== 2) return null;
      for (const [i, line] of [one, other].entries())
        for (const point of pointsIn(named[i])) nouns.story.require(lie.on(point, line));
      nouns.story.require(lie.perpendicular(one, other));
      return [one, other];
    },
  },
  {
    word: say`vuông góc(?: (?:với|đến|tới|xuống))?${END}|⊥|(?<=một (?:đường |đoạn )?)xuống${END}`,
    read(context) {
      const { nouns } = context;
      let { subjects } = context;
      // "Vẽ tia OC vuông góc với AB và tia OD": nothing stands on a second line through its own end.
      const [only, more] = subjects;
      const ends = more ? [] : pointsIn(only);
      let target: Thing | null = null;
      const isMeant = (one: Thing) =>
        lie.isDirected(one) &&
        (target ??= one) &&
        (one === target || !pointsIn(one).some((end) => ends.includes(end)));
      const isSought = nouns.story.isPlane || (nouns.story.isFlat && more);
      const objects = isSought ? objectsOf(context, isMeant) : nouns.group(lie.isDirected);
      // "Dây AB và dây CD vuông góc với AB": only CD is
      const others = subjects.filter((one) => !objects?.some((other) => areSameLine(one, other)));
      if (nouns.story.isPlane && others.length > 0) subjects = others;
      const told = dropOnEach(nouns.story, subjects, objects);
      if (!tellEach({ ...context, subjects }, told, directed(lie.perpendicular))) return null;
      if (told !== objects) return subjects;
      // "vuông góc với dây CD dài 6 cm tại M"
      if (nouns.story.isPlane && nouns.cursor.see(MEASURED))
        nouns.attempt(() => nouns.tellMore(objects, true) && nouns.cursor.see(IS_AT));
      // "OH ⊥ (ABC) tại H"
      nouns.take(IN_TURN_AT);
      const isOwn = !nouns.isMet || nouns.cursor.see(AT_TWICE);
      const isTold = isOwn && nouns.attempt(() => meetAt(context, objects));
      if (!isTold) leaveFeet(nouns.story, subjects, objects);
      return subjects;
    },
  },
  {
    // "AC và BD vuông góc với nhau tại O"
    word: say`(?=(?:tại|ở) (?:điểm )?${LABEL}${END})`,
    read: (context) =>
      context.nouns.story.isPlane &&
      context.subjects.length > 1 &&
      context.subjects.every((one) => isKind(one, "line"))
        ? meetAt(context, []) && context.subjects
        : null,
  },
  haveEdge,
  piercesEnds,
  standsAtEnds,
  standsOn,
  liesBeyond,
  liesAtRim,
  facesAcross,
  summary,
  cuts,
  formCone,
  formTriangle,
  isCut,
  touchesSides,
  touchesWall,
  touchesSide,
  touches,
  HAS_RADIUS,
  ofRadius(say`(?:có )?diện tích (?:của )?${GREAT_CIRCLE}${END}`, (r) => Math.PI * r * r),
  ofRadius(say`(?:có )?chu vi (?:của )?${GREAT_CIRCLE}${END}`, (r) => 2 * Math.PI * r),
  ofRadius(
    say`(?:có )?diện tích(?: (?:mặt cầu|(?:toàn bộ )?bề mặt|mặt ngoài))?${END}`,
    (r, isSphere) => (isSphere ? 4 : 1) * Math.PI * r * r,
  ),
  ofRadius(say`(?:có )?chu vi${END}`, (r) => 2 * Math.PI * r),
  ofRadius(say`(?:có )?thể tích${END}`, (r) => (4 / 3) * Math.PI * r ** 3),
  {
    word: say`
      (?:có |nhận )?(?:một )?(?:đoạn(?: thẳng)? )?${said("diameter", "(?:đường kính(?: đáy)?(?: là)?)?")}${END}
        (?:(?<=kính|là) cạnh(?: (?:góc vuông|huyền|đáy|bên))?)?
        (?= ?(?:[A-Z]['\d]?[A-Z]|đoạn (?:thẳng )?(?:nối|[A-Z])))
    `,
    read({ nouns, subjects }, { diameter }) {
      const [sphere] = subjects;
      // "đường tròn đường kính BC, AB < AC"
      const drawn = nouns.story.isPlane ? [nouns.segment() ?? []] : nouns.segments();
      const [[a, b] = []] = drawn;
      // "mặt cầu đi qua các đỉnh của tứ diện có OA, OB, OC đôi một vuông góc"
      if (!diameter && drawn.length > 1) return null;
      const isMeant = isKind(sphere, "sphere") || Boolean(diameter);
      // "có AB = 6" tells a length.
      // "đường kính MP của (O) và đường kính MQ của (I)" speaks of another circle.
      const isOther = nouns.cursor.see(OF_ANOTHER);
      if (!isRound(sphere) || !isMeant || !a || !b || isOther) return null;
      if (nouns.cursor.see(EQUALS) && !diameter) return null;
      // "Tam giác ABC nội tiếp (O), đường kính AD cắt BC tại H": the diameter does.
      const isApart = OWN_DIAMETER.test(nouns.cursor.text.slice(0, nouns.cursor.at));
      const cutters = () => (isApart && nouns.cursor.see(CUTS) ? nouns.latest : subjects);
      if (isRim(sphere)) {
        tieDiameter(nouns.story, sphere, [a, b]);
        nouns.latest = [nouns.story.line(a, b)];
        if (nouns.cursor.see(MEASURED)) nouns.tellMore(nouns.latest, true);
        return cutters();
      }
      nouns.story.equate(nouns.story.centre(sphere), make.midpoint(a, b));
      const half = Thing.from("number", [a, b], (at) => lie.gapBetween(a, b, at) / 2);
      if (nouns.story.isPlane) nouns.story.equate(nouns.story.radius(sphere), half);
      nouns.story.require(lie.on(a, sphere));
      if (nouns.story.isSpace) {
        nouns.story.require(lie.on(b, sphere));
        nouns.story.tellAcross(sphere, [a, b]);
      }
      // "đường tròn (O) đường kính AB vuông góc với dây MN": only the line can.
      nouns.latest = [nouns.story.line(a, b)];
      // "Cho đường tròn (O) đường kính AB và CD"
      const other = nouns.story.isPlane
        ? nouns.attempt(() => nouns.take(ANOTHER_DIAMETER) && nouns.segment())
        : null;
      if (other) {
        tellDiameter(nouns.story, sphere, other);
        nouns.story.require(lie.on(other[0], sphere));
        nouns.story.join(...other);
        nouns.latest = [...nouns.latest, nouns.story.line(...other)];
      }
      if (nouns.cursor.see(MEASURED)) nouns.tellMore(nouns.latest, true);
      return cutters();
    },
  },
  ofRadius(say`(?:có )?đường kính(?: đáy)?${END}(?! ${LABEL}${LABEL}${END} của)`, (r) => 2 * r),
  {
    word: say`(?:có |nhận |với )?tâm(?: (?:là|tại|ở)(?= (?:điểm |gốc )?[A-Z]))?${END}`,
    read(context) {
      const { nouns, subjects } = context;
      const [round, ...more] = subjects;
      if (!isRound(round)) return null;
      const centre = nouns.story.centre(round);
      const isNamed = nouns.story.isPlane && nouns.cursor.see(A_NAME) !== undefined;
      const isInTurn = nouns.take(IN_TURN_ARE) || nouns.story.isSpace || isNamed;
      if (isInTurn && more.length > 0 && more.every(isRound)) {
        const centres = [centre, ...more.map((one) => nouns.story.centre(one))];
        const points = [...nouns.group(isPoint, centres.length)];
        // "tâm A và tâm B", "tâm A bán kính 3 cm và tâm B bán kính 5 cm"
        const areApart = nouns.cursor.see(OWN_RADIUS);
        const tellLast = () =>
          nouns.attempt(() => {
            nouns.take(COMMA);
            const size = areApart ? nouns.cursor.take(HAS_RADIUS.word) : undefined;
            return size && HAS_RADIUS.read({ ...context, subjects: [subjects[points.length - 1]!] }, size);
          });
        tellLast();
        while (points.length < centres.length && nouns.take(AND_CENTRE)) {
          points.push(...nouns.group(isPoint, 1));
          tellLast();
        }
        // "Hai đường tròn tâm O, bán kính 3 cm và 5 cm"
        const isShared = isNamed && points.length === 1;
        for (const [i, centre] of centres.entries())
          if (points[isShared ? 0 : i]) nouns.story.equate(points[isShared ? 0 : i]!, centre);
        return isShared || points.length === centres.length ? subjects : null;
      }
      const point = nouns.oneOf(["point"]);
      // "có tâm thuộc d"
      if (!point) return [centre, ...more.filter(isRound).map((one) => nouns.story.centre(one))];
      // "… là đường tròn tâm H, và tâm O nằm phía trên": that of the ball
      const isOfBall = (one: Thing) => isKind(one, "sphere") && areOne(nouns.story.centre(one), point);
      if (isKind(round, "circle") && nouns.cursor.see(IS_HIGH) && nouns.story.things.some(isOfBall))
        return null;
      // "Lấy M thuộc đường tròn tâm O": in space it is the one that was told before.
      const before =
        nouns.story.isSpace && isKind(round, "circle") && round.isOpen
          ? nouns.story.things.find(
              (one) => isKind(one, "circle") && one !== round && areOne(nouns.story.centre(one), point),
            )
          : undefined;
      if (before) nouns.story.equate(round, before);
      else nouns.story.equate(point, centre);
      // "tâm J của (T) có tung độ âm"
      const owner = nouns.take(OF_IT) ? round : nouns.attempt(() => nouns.take(OF) && nouns.one());
      if (owner === round) return [point];
      // "tâm I của (C), tâm J của (T)": J is told of another.
      if (isRound(owner)) return null;
      // "có tâm I thuộc d", but "đường tròn tâm O nằm trong (P)"
      if (!(isKind(round, "circle") && nouns.cursor.see(IN_PLANE))) nouns.tellMore([point], true);
      return subjects;
    },
  },
  {
    // "có hệ số góc k = 3"
    word: say`(?:có )?hệ số góc${END}(?: (?:k ?= ?|bằng |là |=)+)?`,
    read({ nouns, measures, subjects: [line] }) {
      if (!isKind(line, "line")) return null;
      // "có hệ số góc m"
      const letter = nouns.cursor.see(SLOPE)?.letter;
      if (letter) nouns.story.letter(letter);
      const told = nouns.attempt(() => measures.sum());
      if (!told) return null;
      nouns.story.require({
        things: [line, ...told.things],
        dimension: 0,
        misses(at) {
          const { x, y } = at(line).along;
          const slope = Number(told.at(at));
          return [(y - slope * x) / Math.hypot(1, slope)];
        },
      });
      return [line];
    },
  },
  // "Hai tia Ox, Oy không đối nhau": nor one upon the other
  mutual(say`không (?:phải là hai tia )?đối nhau${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line")
      ? {
          things: [one, other],
          misses: () => [],
          holds: (at) => Math.abs(cross(at(one).along, at(other).along).z) > 0.3,
        }
      : null,
  ),
  // "Hai tia Ox và Oy đối nhau"
  mutual(say`(?:là hai tia )?đối nhau${END}`, (one, other) =>
    isKind(one, "line") && isKind(other, "line")
      ? { things: [one, other], dimension: 0, misses: (at) => lie.parts(add(at(one).along, at(other).along)) }
      : null,
  ),
  {
    // "P được chiếu vuông góc xuống BC, CA, AB. Ba hình chiếu lần lượt là D, E, F"
    word: say`(?:được chiếu(?: vuông góc)?|chiếu vuông góc) (?:xuống|lên|trên|với)${END}`,
    read({ nouns, subjects }) {
      const targets = subjects.every(isPoint) ? nouns.group(isStraight) : [];
      const feet = pairUp(subjects as readonly Point[], targets, make.footOf);
      if (feet) leavePoints(nouns.story, "foot", feet);
      return feet && subjects;
    },
  },
  {
    // "A và B đối xứng với nhau qua d"
    word: say`đối xứng (?:với )?nhau qua${END}`,
    read({ nouns, subjects: [one, other, more] }) {
      const mirror = nouns.one();
      if (!isPoint(one) || !isPoint(other) || more || !isKind(mirror, "point", "line", "plane")) return null;
      const [from, image] = one.isOpen ? [other, one] : [one, other];
      nouns.story.equate(image, make.imageOf(from, mirror));
      return [one, other];
    },
  },
  {
    word: say`đối xứng(?: (?:với|của))?${END}`,
    read({ nouns, subjects }) {
      const things = images(nouns);
      if (things?.length !== subjects.length) return null;
      for (const [i, image] of things.entries()) nouns.story.equate(subjects[i]!, image);
      return subjects;
    },
  },
  ...ARC_VERBS,
  ...SIZE_VERBS,
  {
    word: say`(?:khác|${said("apart", "không trùng|không phải(?: là)?(?= (?:đường thẳng|đoạn|dây) )")}|≠)(?: với)?${END}`,
    read({ nouns, subjects }, { apart }) {
      const { at } = nouns.cursor;
      const others = nouns.group((thing) => subjects.every(({ kind }) => kind === thing.kind));
      for (const subject of subjects)
        for (const other of others) {
          if (subject === other) continue;
          // "đường kính CD không trùng với AB" is as long, but leads elsewhere.
          const leadsElsewhere = apart || AROUND_CIRCLE.test(nouns.cursor.text.slice(0, at));
          if (leadsElsewhere && isKind(subject, "line") && isKind(other, "line"))
            nouns.story.choose({
              things: [subject, other],
              holds: (at) => lie.angleBetween(subject, other, at) > APART,
            });
          else keepUnlike(nouns.story, subject, other);
        }
      // "Lấy M trên BC, khác B và C. Qua điểm đó …" speaks of M.
      for (const subject of subjects) nouns.story.mention(subject);
      return others.length > 0 ? subjects : null;
    },
  },
];
