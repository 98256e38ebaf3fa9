/**
 * The axis and the generators of round solids, how these solids lie to each other, and what lies on them.
 * Whoever names a part tells where its points lie: "đường sinh SA" puts A on the base of the cone with the apex S.
 */

import { distance, dot, sub, type Vec3 } from "../../common/vec3";
import { acrossFrom, hasTip, isOn, rimAt, rimsOf, sortOf, USUAL } from "../story/bodies";
import { drawnTo, imageOf, somePointsOn } from "../story/formulas";
import { on } from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  isPoint,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, namesIn, run, said, say } from "../text/say";
import type { FigureNames, Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { readRims } from "./rims";
import {
  AGAINST,
  areEnds,
  type Body,
  bodyBehind,
  endsOf,
  fitsAxis,
  generatorsOf,
  isAside,
  OF_OTHERS,
  passObject,
  type Rim,
  rimIn,
  segmentHere,
  tieAxis,
  tieDiameter,
  tieGenerator,
  tippedBy,
} from "./round-bodies";
import type { Verb } from "./verb";

/** "hai hình nón bằng nhau" */
export const areAlike: Verb = {
  word: say`(?:bằng|giống(?: hệt)?|như) nhau${END}`,
  read({ nouns: { story }, subjects: [one, other, more] }) {
    if (!isKind(one, "body") || !isKind(other, "body") || more) return null;
    story.equate(story.radius(rimsOf(one)[0]), story.radius(rimsOf(other)[0]));
    const heightOf = (body: Body, at: Lookup) => distance(at(body).low, at(body).high);
    story.require({ things: [one, other], misses: (at) => [heightOf(one, at) - heightOf(other, at)] });
    return [one, other];
  },
};

/** "(thiết diện) của hình trụ", or of the last one */
export const readOwner = (nouns: FigureNames): Body | undefined => bodyBehind(nouns) ?? nouns.story.lastBody;

/** "Tam giác ABC cân tại A có đường cao AH quay quanh AH": no axis of a solid that is told behind */
const OF_TRIANGLE =
  /^(?!.*(?:thiết diện|nón)).*tam giác[^.;]{0,15} (?:[A-Z]['\d]?){3}(?!\p{L})[^.;]{0,30} đường cao $/iu;
const LAST_WORDS = /(?:trục|(?:chiều|đường) cao)(?: của)?\s*$/iu;
/** "trục của hình trụ", "trục OO'" */
export function axisLine(nouns: FigureNames): Things | null {
  const { story, cursor } = nouns;
  const before = cursor.text.slice(0, cursor.at);
  if (OF_TRIANGLE.test(before) || cursor.see(OF_OTHERS)) return null;
  const ends = segmentHere(nouns);
  // "trục OO'" of the cylinder, though half a ball was told last
  const areItsEnds = (one: Body) => ends.length > 0 && areEnds(story, one, ends);
  // "Hình trụ nội tiếp hình nón có trục OK": whose ends have no other names
  const body =
    bodyBehind(nouns) ??
    story.bodies.find(areItsEnds) ??
    (ends.length > 0 ? story.bodies.toReversed().find((one) => fitsAxis(story, one, ends)) : story.body);
  if (!body || (ends.length > 0 && !tieAxis(story, body, ends))) return null;
  // "SO là trục của hình nón đỉnh S": S is at the tip.
  const [own, more] = nouns.subjects;
  // … but "đường sinh tạo với trục góc 60°" is another line.
  const called =
    ends.length === 0 && !more && !AGAINST.test(before.replace(LAST_WORDS, "")) ? pointsIn(own) : [];
  const isAxis = isKind(own, "line") && called.length === 2 && !isAside(body, called);
  if (isAxis && tieAxis(story, body, called)) return [own];
  const [p, q] = ends.length > 0 ? ends : endsOf(story, body);
  return [story.line(p!, q!)];
}

/** "một đường sinh là SB" */
const CALLED = say`là ${LABEL}${LABEL}${END}`;
const IS = say`là${END}`;
const THROUGH = say`(?:(?:đi )?qua|(?:vẽ |xuất phát )?từ)${END}`;
const MUTUAL = say`đôi một${END}`;
const TO_OTHER_BASE = say`(?:lên|xuống|tới|đến|sang) (?:mặt )?đáy(?: (?:kia|còn lại|trên|dưới))?${END}(?! tại)`;
/** "đường sinh SA", "hai đường sinh AA', BB' của hình trụ"; without names it is any of them. */
export function generators(
  nouns: NounReader,
  told?: readonly (readonly Point[])[],
  areAll = nouns.areSeveral,
): Things | null {
  const { story } = nouns;
  const called = () => {
    if (!told && nouns.cursor.see(CALLED)) nouns.take(IS);
    return told ?? nouns.segments();
  };
  const before = called();
  // "Từ A vẽ đường sinh cắt (O') tại B"
  const start = nouns.drawnFrom.find((one) => story.bodies.flatMap(rimsOf).some((rim) => isOn(one, rim)));
  const starts = before.length > 0 ? [] : nouns.take(THROUGH) ? nouns.group(isPoint) : start ? [start] : [];
  const [from] = starts;
  const last = readOwner(nouns);
  // "Một đường sinh của hình nón là SA"
  const drawn = before.length > 0 || from ? before : called();
  const body = tippedBy(story, drawn[0], last ? [last, ...story.bodies] : []) ?? last;
  if (!body) return null;
  // "đường sinh qua C là CD"
  if (isPoint(from)) {
    // "N nằm trên mặt xung quanh của hình nón. Đường sinh qua N là SA"
    const isOnSide = story.conditions.some(({ things }) => things[0] === from && things[1] === body);
    const [own] = isOnSide && nouns.take(IS) ? nouns.segments() : [];
    if (own) tieGenerator(story, body, own);
    if (own) story.require(on(from, story.line(own[0]!, own[1]!)));
    if (own) return [story.line(own[0]!, own[1]!)];
    nouns.take(TO_OTHER_BASE);
    return starts.map((end) => {
      const isHigh = isOn(end, rimsOf(body)[1]);
      if (!isHigh) story.require(on(end, rimsOf(body)[0]));
      return drawnTo(end, acrossFrom(body, end, !isHigh));
    });
  }
  for (const ends of drawn) tieGenerator(story, body, ends);
  // "đường sinh SA của phễu tại B"
  if (drawn.length > 0) passObject(nouns);
  if (drawn.length > 0) return drawn.map(([p, q]) => story.line(p!, q!));
  // What touches three of them touches all; "ba đường sinh đôi một vuông góc" stand somewhere.
  return generatorsOf(story, body, areAll && nouns.cursor.see(MUTUAL) !== undefined).slice(0, areAll ? 3 : 1);
}

/** One circle of a solid lies across another solid, which has the same axis. */
export function fitAcross(story: Story, rim: Rim, outer: Body): void {
  const share = story.share();
  const level = rimAt(outer, share);
  story.equate(story.centre(rim), story.centre(level));
  story.equate(story.radius(rim), story.radius(level));
  story.leave({
    how: "contact",
    count: 1,
    place(points) {
      for (const point of points) story.require(on(point, rim));
    },
  });
}

const TIERED = say`(?<!\p{L})(?:tầng|chồng|xếp|(?:đặt|đứng|nằm) (?:lên|trên)|phần (?:trên|dưới))${END}`;
/** "(hai hình) có mặt đáy cùng tâm O", "(hai hình trụ) có chung trục OO'" */
export const shareAxis: Verb = {
  word: say`
    (?:có )?(?:(?:hai )?(?:mặt )?đáy )?(?:cùng|chung|đồng) (?:một )?
      (?:
        tâm(?: đáy)?(?: (?:là )?${named("centre", LABEL)})?
        |trục(?: (?:là )?${run("axis", 2)}(?! ?=))?
      )${END}
  `,
  read({ nouns: { story }, subjects: [one, other] }, { centre, axis = "" }) {
    if (!isKind(one, "body") || !isKind(other, "body")) return null;
    const [p, q] = namesIn(axis).map((name) => story.get("point", name));
    if (centre) story.equate(story.get("point", centre), endsOf(story, one)[0]);
    if (p && q && !tieAxis(story, one, [p, q])) return null;
    // "Chiếc bánh hai tầng gồm hai hình trụ có chung trục": one on the other
    if (TIERED.test(story.said)) return [one, other];
    // "hai hình nón có chung đỉnh S và chung trục"
    if (hasTip(one) && areOne(endsOf(story, one)[1], endsOf(story, other)[1])) return [one, other];
    const isTube = !hasTip(one) && !hasTip(other);
    // One goes round the other.
    if (isTube) story.guess(sourceOf(story.radius(rimsOf(other)[0])), USUAL.top);
    for (const [i, end] of endsOf(story, one)
      .slice(0, isTube ? 2 : 1)
      .entries())
      story.equate(endsOf(story, other)[i]!, end);
    return [one, other];
  },
};

/** "M nằm trên mặt xung quanh của hình nón", "đường tròn đáy trên vừa chạm tới mặt nón" */
export const liesOnSide: Verb = {
  word: say`
    (?:vừa )?(?:(?:nằm )?(?:trên|thuộc)|${said("rims", "(?:chạm|tiếp xúc)(?: (?:tới|vào|với|đến))?")}) mặt (?:
        xung quanh
        |nón
        |trụ
        |${said("ball", "(?:nửa (?:hình |khối |quả )?)?cầu")}
      )${END}(?! (?:tâm|\())
  `,
  read({ nouns, subjects }, { rims, ball }) {
    // "bốn đỉnh thuộc mặt cầu" of half a ball
    const { bodies, things } = nouns.story;
    const dome = ball && !rims && bodies.find((one) => sortOf(one) === "dome");
    if (ball && (!dome || things.some((one) => isKind(one, "sphere")))) return null;
    const rim = isPoint(subjects[0]) ? undefined : rimIn(subjects[0]);
    const own = rim && nouns.story.bodies.find((body) => rimsOf(body).includes(rim));
    const body = dome || (bodyBehind(nouns) ?? bodies.findLast((one) => one !== own));
    if (rim && own && body && body !== own) fitAcross(nouns.story, rim, body);
    if (rim && own) return body && body !== own ? [rim] : null;
    const points = subjects.flatMap((one) =>
      isPoint(one) ? one : isKind(one, "circle") ? somePointsOn(one).slice(0, 3) : [],
    );
    if (!body || rims || points.length === 0) return null;
    for (const point of points) nouns.story.require(on(point, body));
    return subjects;
  },
};

const FACES = say`
  (?:(?:nằm|ở|là|tại) )+hai đầu (?:mút )?(?:của )?(?:(?:cùng )?một )?đường kính${END}
  |(?:nằm |ở |và )*(?:ở )?(?:(?:phía|bên) )*đối (?:diện|nhau|xứng)(?: nhau)?
    (?: với (?:nó|(?:điểm )?${named("over", LABEL)})${END})?
    (?: qua (?:(?:tâm|trục)(?: (?:${LABEL}){1,2})?|${LABEL})${END})?${END}
`;
/** "B lies across from A": on the other side of the axis */
function faceEachOther(story: Story, one: Point, other: Point): boolean {
  const body = story.bodies.find((each) =>
    [one, other].every((end) => rimsOf(each).some((rim) => isOn(end, rim))),
  );
  const rim = body && rimsOf(body).find((each) => isOn(one, each));
  if (!rim) return false;
  if (isOn(other, rim)) {
    tieDiameter(story, rim, [one, other]);
    return true;
  }
  story.equate(other, acrossFrom(body, imageOf(one, story.centre(rim)), rim === rimsOf(body)[0]));
  return true;
}

const lastOnRim = ({ things, bodies }: Story, others: Things): Point | undefined => {
  const isThere = (one: Point) => one.name !== "" && bodies.flatMap(rimsOf).some((rim) => isOn(one, rim));
  return things.filter(isPoint).findLast((one) => !others.includes(one) && isThere(one));
};

/** "đầu A ở mép đáy, đầu B ở mép miệng cốc đối diện" */
export const liesAtRim: Verb = {
  word: say`
    (?:(?:nằm|đặt|đứng|gắn|buộc|cắm|đóng|được) ){0,3}(?:ở|tại|sát)${END}
      (?= (?:đáy|miệng|nắp|vành|mép|viền|chân)${END}(?![^.;,]{0,20} (?:tại|ở) (?:điểm )?${LABEL}${END}))
  `,
  read({ nouns, story, subjects }) {
    const rim = story.isSpace && subjects.every(isPoint) ? readRims(nouns)?.rims[0] : undefined;
    if (!rim) return null;
    const before = lastOnRim(story, subjects);
    for (const point of subjects) story.require(on(point as Point, rim));
    if (nouns.cursor.take(FACES) && !(before && faceEachOther(story, before, subjects[0] as Point)))
      return null;
    return subjects;
  },
};

const ON_RIM = say`(?:trên|của|ở|thuộc)${END}`;
/** "hai điểm A, B đối diện nhau trên vành", "B trên miệng cốc, đối diện với A" */
export const facesAcross: Verb = {
  word: FACES,
  read({ nouns, story, subjects: [one, second, more] }, { over }) {
    const other = second ?? (over ? story.get("point", over) : lastOnRim(story, [one!]));
    if (!story.isSpace || !isPoint(one) || !isPoint(other) || more) return null;
    const rim = nouns.take(ON_RIM) ? readRims(nouns)?.rims[0] : undefined;
    for (const end of rim ? [one, other] : []) story.require(on(end, rim!));
    return faceEachOther(story, one, other) ? [one, other] : null;
  },
};

const SIZE_AHEAD = say`(?:có )?(?:bán|đường) kính${END}`;
const ALONG = say`
  (?:dọc )?theo(?: (?:cả|toàn bộ))?${END}(?= (?:một )?(?:hình|đường) tròn)(?: (?:một )?(?:hình|đường) tròn${END})?
`;
/** "Quả bóng đặt lên miệng cốc, tì vào miệng cốc theo đường tròn tâm H": beyond the cup */
export const restsOnRim: Verb = {
  word: say`
    (?:
        (?:(?:được )?(?:đặt|tì|tựa|kê|gác|nằm) )(?:lên|vào|trên)
        |lên
        |(?:chạm|tiếp xúc)(?: (?:vào|với))?(?=[^.;,]{5,25} theo )
      )${END}(?= (?:miệng|mép|vành))
  `,
  read({ nouns, story, subjects: [ball, more] }) {
    const rim = isKind(ball, "sphere") && !more && readRims(nouns)?.rims[0];
    if (!rim) return null;
    story.require(on(rim, ball));
    const [, , far] = rim.formula!.parts as [Point, Thing, Point];
    story.guess(sourceOf(story.centre(ball)), { ...USUAL.high, z: 2 });
    const isBeyond = (at: Lookup, from: Vec3) => dot(sub(at(ball).centre, from), sub(at(far), from)) < 0;
    story.choose({ things: [ball, rim], holds: (at) => isBeyond(at, at(rim).centre) });
    if (nouns.take(ALONG)) nouns.tellMore([rim], true);
    // "… lên miệng cốc hình trụ bán kính 2 cm": that of the cup
    return nouns.cursor.see(SIZE_AHEAD) ? [rim] : [ball];
  },
};
