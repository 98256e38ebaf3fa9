/** Solids that hold each other: "hình nón ngoại tiếp hình chóp S.ABC", "mặt cầu nội tiếp hình trụ", "hình trụ nội tiếp mặt cầu (S)". */
import { add, distance, length, scale, sub } from "../../common/vec3";
import { along, unit } from "../space_model/geometry";
import { ballAround, ballWithin, hasTip, isRim, rimsOf, sortOf, USUAL } from "../story/bodies";
import * as make from "../story/formulas";
import { lookupIn } from "../story/places";
import { footOnLine, on, onRim, onSameSide, touching } from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import { isKind, type Lookup, openParts, type Point, sourceOf, Thing } from "../story/things";
import { named } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import type { NounReader } from "./nouns";
import { endsOf, passObject, readBody } from "./round-bodies";
import { fitAcross, readOwner } from "./round-solids";
import { ballAroundSwept } from "./turned-solids";
import type { Verb } from "./verb";

type Body = Thing<"body">;

/** The circle about corners of one face, or the one that touches its sides. */
export function circleOf(corners: readonly Point[], isInside: boolean): Thing {
  const some = corners.slice(0, 3);
  const centre = !isInside
    ? make.circumcentre(...some)
    : corners.length > 3
      ? make.centroid(...corners)
      : make.incentre(...some);
  return make.roundOf("circle", centre, some, isInside);
}

/** A pyramid or prism in a round solid, or around it when `isInside`. */
export function fitCorners(story: Story, body: Body, corners: readonly Point[], isInside: boolean): void {
  const told = story.shapes.findLast((shape) => shape.corners.every((corner) => corners.includes(corner)));
  const base = told?.base ?? (corners.length > 5 ? corners.slice(0, corners.length / 2) : corners.slice(1));
  const top = corners.filter((corner) => !base.includes(corner));
  const [low, high] = rimsOf(body);
  // "Hình lập phương nội tiếp hình nón" stands on the floor, and its other corners reach the side.
  if (!isInside && hasTip(body) && top.length > 1) {
    story.equate(story.centre(low), make.centroid(...base));
    for (const corner of base.slice(0, 3)) story.require(on(corner, make.planeOf(low)));
    for (const corner of top) story.require(on(corner, body));
    return;
  }
  // An octahedron touches both bases with its tips.
  const [peak, foot, more] = top;
  if (corners.length === 6 && base.length === 4 && !hasTip(body) && !isInside && peak && foot && !more) {
    story.equate(story.centre(low), foot);
    story.equate(story.centre(high), peak);
    story.equate(story.radius(low), make.radiusOf(circleOf(base, false) as Thing<"circle">));
    return;
  }
  story.equate(low, circleOf(base, isInside));
  // A circle touches all four sides only where opposite ones are as long together as the others.
  if (isInside && base.length === 4)
    story.require({
      things: base,
      dimension: 1,
      misses(at) {
        const [ab, bc, cd, da] = base.map((corner, i) => distance(at(corner), at(base[(i + 1) % 4]!)));
        return [ab! + cd! - bc! - da!];
      },
    });
  if (hasTip(body)) story.equate(story.centre(high), make.centroid(...top));
  else if (top.length > 2) story.equate(high, circleOf(top, isInside));
}

/** A cylinder in a cone, a cone in a cylinder, a cone that stands on its tip in another one */
function fitBody(story: Story, inner: Body, outer: Body): boolean {
  const [low, high] = rimsOf(inner);
  const [floor, top] = rimsOf(outer);
  if ([inner, outer].every((body) => sortOf(body) === "cone")) {
    story.equate(story.centre(high), story.centre(floor));
    fitAcross(story, low, outer);
    story.lift(low);
    return true;
  }
  if (hasTip(inner)) {
    story.equate(low, floor);
    story.equate(story.centre(high), story.centre(top));
    return true;
  }
  if (sortOf(inner) !== "cylinder" || !hasTip(outer)) return false;
  story.equate(story.centre(low), story.centre(floor));
  fitAcross(story, high, outer);
  return true;
}

function ballOf(story: Story, body: Body, isInside: boolean): Thing<"sphere"> {
  // Only a cylinder as high as wide has a ball that touches both its bases.
  if (isInside && !hasTip(body))
    story.require({
      things: [body],
      misses(at) {
        const ball = at(within);
        return [distance(ball.centre, at(body).high) - ball.radius];
      },
    });
  const within = ballWithin(body);
  return isInside ? within : ballAround(body);
}

const SOLID = say`(?:hình |khối )?(?:chóp|tứ diện|lăng trụ|hộp|lập phương|bát diện)|hình (?:đó|này|ấy)${END}`;

/** "(đặt) vừa khít trong", "nằm khít" */
export const FIT = words(
  "(?:(?:được|nằm|đặt|bỏ|để|lọt|vừa|gọn) ){0,4}(?:khít|vừa vặn|vừa đúng)(?: (?:vào|trong|lọt|lòng)){0,3}" +
    "(?: (?:cả )?(?:chiều|bề) (?:cao|ngang|rộng)(?: (?:và|lẫn) (?:chiều |bề )?(?:cao|ngang|rộng))? của)?",
);
const HOLDS = say`(?:đựng|chứa|xếp)(?: (?:vừa|khít|đủ|đúng|vặn|được)){1,3}${END}`;
/** "Hộp hình trụ đựng vừa khít ba quả bóng": one on the other */
export const holdsBalls: Verb = {
  word: HOLDS,
  read({ nouns }) {
    // "Hộp hình trụ có hai đáy tâm O và O' chứa …"
    const tube = nouns.story.body;
    const balls = tube ? nouns.group((one) => isKind(one, "sphere")) : [];
    return tube && balls.length > 0 && stackBalls(nouns.story, tube, balls) ? [tube] : null;
  },
};

/** They touch each other and the wall all around, whoever tells that, too. */
export const areStacked = (story: Story, balls: readonly Thing[]): boolean =>
  balls.length > 1 && balls.every((ball) => isStacked(story, ball));
export const isStacked = (story: Story, ball?: Thing): boolean => {
  const { how, parts } = (isKind(ball, "sphere") && sourceOf(story.centre(ball)).formula) || {};
  return (
    how === IN_RING ||
    (how === "between" &&
      story.bodies.some((tube) => rimsOf(tube).every((rim) => parts!.includes(story.centre(rim)))))
  );
};
const IN_RING = "in ring";

const WALL_TOO = say`(?=[^.;]*(?:mặt xung quanh|mặt bên|thành|vách|đường sinh)${END})`;
const BOTH_BASES = say`với (?:cả )?hai (?:mặt )?đáy${END}`;
/** "Hai quả cầu tiếp xúc với nhau, với mặt xung quanh và với hai đáy của hình trụ" */
export function fillTube({ cursor, story }: NounReader, balls: readonly Thing[]): void {
  const [tube, more] = story.bodies;
  const mayFill = tube && balls.length > 1 && !more && !areStacked(story, balls);
  const isFull = mayFill && cursor.see(WALL_TOO);
  if (isFull && EACH_TO_BOTH.test(story.said)) ringBalls(story, tube, balls);
  else if (mayFill && (PILED.test(story.said) || (isFull && BOTH_BASES.test(story.said))))
    stackBalls(story, tube, balls);
}
/** "Đặt hai quả cầu chồng lên nhau trong hình trụ sao cho quả dưới tiếp xúc với đáy dưới, quả trên tiếp xúc với đáy trên" */
const PILED = say`chồng (?:(?:khít|lên|lần lượt) )*nhau${END}`;

/** Each as high as the tube: side by side around its axis */
function ringBalls(story: Story, tube: Body, balls: readonly Thing[]): void {
  if (sortOf(tube) !== "cylinder" || balls.length > MOST_IN_RING) return;
  // In radii of a ball
  const reach = 1 / Math.sin(Math.PI / balls.length);
  for (const [i, ball] of balls.entries()) {
    if (!isKind(ball, "sphere")) continue;
    const place = (at: Lookup) => {
      const { low, high, radius } = at(tube);
      const ring = { centre: low, radius: (radius * reach) / (1 + reach), normal: unit(sub(high, low)) };
      return add(onRim(ring, (2 * Math.PI * i) / balls.length), scale(sub(high, low), 0.5));
    };
    story.equate(story.centre(ball), Thing.from("point", [tube], place, IN_RING));
    story.equate(
      story.radius(ball),
      Thing.from("number", [tube], (at) => at(tube).radius / (1 + reach)),
    );
  }
  story.require({
    things: [tube],
    misses: (at) => [distance(at(tube).low, at(tube).high) - (2 * at(tube).radius) / (1 + reach)],
  });
}
/** More would not touch each other and the wall without a gap in the middle that holds another one. */
const MOST_IN_RING = 6;
const EACH_TO_BOTH = say`(?:mỗi|đều|từng)${END}[^.;,]{0,30} với (?:cả )?hai (?:mặt )?đáy${END}`;

/** All as wide as the tube, and as high as it together */
function stackBalls(story: Story, tube: Body, balls: readonly Thing[]): boolean {
  if (sortOf(tube) !== "cylinder" || !balls.every((ball) => isKind(ball, "sphere"))) return false;
  const [low, high] = endsOf(story, tube);
  for (const [i, ball] of balls.entries()) {
    story.equate(story.centre(ball), make.between(low, high, (2 * i + 1) / (2 * balls.length)));
    story.equate(story.radius(ball), story.radius(rimsOf(tube)[0]));
  }
  story.require({
    things: [tube],
    misses: (at) => [distance(at(low), at(high)) - 2 * balls.length * at(tube).radius],
  });
  return true;
}

const HOLDER = say`(?:(?:một|các) )?(?:(?:mặt|hình|khối|quả) )?(?:cầu|nón|chóp|tứ diện|lăng trụ|hộp|lập phương)${END}`;
export const fits: Verb = {
  word: say`
    (?:
        ${said("side", "ngoại|nội")} tiếp(?: trong)?
        |${said("side", "trùm|ôm|bọc|chụp")}(?: (?:khít|kín|vừa|sát))*(?: (?:bên )?ngoài)?
        |${said("side", "chứa")}(?: (?:bên )?trong(?: (?:nó|lòng))?)?(?= (?:một )?(?:hình|khối) (?:nón|trụ))
        |${FIT}
      )${END}
  `,
  read({ nouns, story, subjects: told }, { side = "" }) {
    // "Hình trụ có hai đáy tâm O và O' nội tiếp mặt cầu": the cylinder itself
    const isWithin = told.every(isRim) && nouns.cursor.see(HOLDER);
    const owner = isWithin && story.bodies.find((body) => told.every((rim) => rimsOf(body).includes(rim)));
    const subjects = owner ? [owner] : told;
    const [subject, more] = subjects;
    const isInside = !/^(?:ngoại|trùm|ôm|bọc|chụp|chứa)/i.test(side);
    // "Ba quả bóng xếp chồng lên nhau, vừa khít trong hình trụ"
    const tube = isInside && more && subjects.every((one) => isKind(one, "sphere")) && readBody(nouns)?.[0];
    if (tube) return stackBalls(story, tube, subjects) ? subjects : null;
    const ball = isKind(subject, "sphere") && !more ? ballAbout(nouns, isInside) : null;
    if (ball) story.equate(subject!, ball);
    if (ball || more || !isKind(subject, "body")) return ball && subjects;
    const corners = nouns.cursor.see(SOLID) ? nouns.figures()[0] : undefined;
    if (corners) fitCorners(story, subject, corners, isInside);
    // "Trong một khối cầu có một khối trụ nội tiếp"
    const isRest = !corners && nouns.take(GOES_ON);
    const last = isRest && story.mentions.findLast((one) => one !== subject && isKind(one, "sphere", "body"));
    // "Hình nón ngoại tiếp mặt cầu": nothing else may be told of that ball.
    const other = corners ? null : last || (nouns.one() ?? (nouns.cursor.see(A_BALL) ? nouns.fresh() : null));
    if (isKind(other, "sphere")) story.equate(other, ballOf(story, subject, !isInside));
    // "Trên là hình nón khít với hình trụ": it stands there.
    const isOnTop = story.seats.some(({ body, isAbove }) => body === subject && isAbove);
    const isFit =
      isKind(other, "body") &&
      (isOnTop || (isInside ? fitBody(story, subject, other) : fitBody(story, other, subject)));
    return corners || isKind(other, "sphere") || isFit ? subjects : null;
  },
};

const A_BALL = say`(?:một )?(?:mặt|khối|hình) cầu${END}`;
const GOES_ON = say`(?=[.,;(]|$|(?:và|có|tâm|là)${END})`;
/** "mặt cầu ngoại tiếp hình nón" */
export function ballAbout(nouns: NounReader, isInside: boolean): Thing<"sphere"> | null {
  const swept = isInside ? null : ballAroundSwept(nouns);
  if (swept) return swept;
  // "hình nón có mặt cầu nội tiếp tâm J"
  const inVessel = () => {
    passObject(nouns);
    return readBody(nouns);
  };
  const body =
    nouns.attempt(() => readBody(nouns) ?? inVessel())?.[0] ??
    (nouns.take(GOES_ON) ? nouns.story.body : undefined);
  return body ? ballOf(nouns.story, body, isInside) : null;
}

const TIP_SAID = say`(?:có )?đỉnh ${LABEL} (?:(?:nằm|ở) )?(?:trên|thuộc) ?$`;
/** "Hình nón có đỉnh S thuộc mặt cầu": the cone itself lies on nothing. */
export const hasTipOn: Verb = {
  word: say`(?:(?:nằm|ở) )?(?:trên|thuộc)${END}`,
  read({ nouns, story, subjects }) {
    const [cone, more] = subjects;
    // "Hình trụ có hai đáy nằm trên mặt cầu"
    const rims = subjects.flatMap((one) =>
      isRim(one) ? one : isKind(one, "plane") && isRim(one.formula?.parts[0]) ? one.formula!.parts[0]! : [],
    );
    const holder = rims.length > 0 && rims.length === subjects.length ? nouns.oneOf(["sphere"]) : null;
    for (const rim of holder ? rims : []) story.require(on(rim, holder!));
    if (holder) return subjects;
    const isTold = TIP_SAID.test(nouns.cursor.text.slice(0, nouns.cursor.at));
    const ball = isKind(cone, "body") && !more && hasTip(cone) && isTold ? nouns.oneOf(["sphere"]) : null;
    if (ball) story.require(on(endsOf(story, cone as Body)[1], ball));
    return ball && [cone!];
  },
};

const OF_IT = say`(?:của|đối với|so với|với)${END}`;
const WITH_THEM = say`
  với (?:chúng|nó|(?:(?:cả|hai|ba|các) )*(?:quả|mặt|hình|viên|khối)(?: (?:cầu|bóng|bi))?(?: (?:kia|trên|đó|ấy|này))?)
    ${END}
`;
/** "Ba mặt cầu nằm cùng phía và cùng tiếp xúc với (P)", "… cùng phía với chúng": which plane is meant may be told behind it. */
export const lieTogether: Verb = {
  word: say`(?:(?:nằm|đặt|ở) )?(?:về )?cùng (?:một )?phía${END}`,
  read({ nouns, story, subjects }) {
    if (!story.isSpace || !subjects.every((one) => isKind(one, "sphere"))) return null;
    if (!nouns.take(WITH_THEM)) nouns.attempt(() => nouns.take(OF_IT) && nouns.oneOf(["plane"]));
    story.defer(() => {
      const [floor, more] = story.things.filter((one) => isKind(one, "plane"));
      const [first, ...others] = story.things.filter((one) => isKind(one, "sphere"));
      if (!isKind(floor, "plane") || more || !isKind(first, "sphere")) return;
      for (const ball of others) story.choose(onSameSide(floor, story.centre(ball), story.centre(first)));
    });
    return subjects;
  },
};

/** "Quả cầu thứ tư được đặt lên trên (ba quả kia)": above the ground on which these lie */
export const liesOnTop: Verb = {
  word: say`(?:(?:được )?đặt )?(?:(?:chồng|xếp) )?lên (?:phía )?trên${END}(?=~(?:[.,;]|$)| (?:sao cho|và)${END})`,
  read({ nouns: { story }, subjects }) {
    const [ball] = subjects;
    const other = story.things.find((one) => isKind(one, "sphere"));
    const floor = story.things.find((one) => isKind(one, "plane"));
    if (!isKind(ball, "sphere") || !isKind(other, "sphere") || ball === other) return null;
    if (isKind(floor, "plane")) story.choose(onSameSide(floor, story.centre(ball), story.centre(other)));
    return subjects;
  },
};

/** By the number that the statement tells: "bán kính 2 cm" */
function toldRadius(story: Story, round: Thing<"sphere" | "circle">): number {
  const radius = sourceOf(story.radius(round));
  for (const { misses } of story.conditions.filter(({ things }) => openParts(things).has(radius))) {
    const missAt = (size: number) => misses(lookupIn(new Map([[radius, size]])))[0]!;
    let [size, before] = [2, 1];
    for (let i = 0; i < 20 && Math.abs(size - before) > SPECK; i += 1) {
      const [miss, last] = [missAt(size), missAt(before)];
      [size, before] = [size - (miss * (size - before)) / (miss - last), size];
    }
    if (Number.isFinite(size)) return size;
  }
  return Number.NaN;
}

/** "Quả cầu tiếp xúc với mặt trong của phễu": all round */
function touchRound(story: Story, ball: Thing<"sphere">, body: Body): void {
  const [low, high] = endsOf(story, body);
  story.require(on(story.centre(ball), story.line(low, high)));
  story.require({
    things: [ball, body],
    misses(at) {
      const { radius, top, ...ends } = at(body);
      const [height, up] = [distance(ends.low, ends.high), distance(ends.low, at(ball).centre)];
      const slant = Math.hypot(height, radius - top);
      return [(height * radius - up * (radius - top)) / slant - at(ball).radius];
    },
  });
  story.choose({
    things: [ball, body],
    holds: (at) => distance(at(ball).centre, at(high)) < distance(at(low), at(high)),
  });
}

const WALL = say`(?:(?:mặt )?(?:thành|vách)(?: (?:bên|trong))?|mặt (?:xung quanh|bên|trong))${END}`;
const WITH_TOO = say`(?:và|,|, và)(?: với)?${END}`;
const AT = say`(?:tại|ở) (?:điểm )?${named("name", LABEL)}${END}`;
/** "Viên bi bán kính 2 cm chạm thành cốc tại B": in a wider cup it lies aside. */
export const touchesWall: Verb = {
  word: say`
    (?:(?:nằm|đặt) )?(?:sát(?: vào)?|(?:chạm|tựa|tì|áp)(?: sát)?(?: vào| tới| lên)?|tiếp xúc(?: với)?)${END}
      (?= (?:mặt|thành|vách)${END})
  `,
  read({ nouns, story, cursor, subjects }) {
    const [ball, more] = subjects;
    const isRow = areStacked(story, subjects);
    if (!isKind(ball, "sphere") || (more && !isRow) || !nouns.take(WALL)) return null;
    passObject(nouns);
    const body = readOwner(nouns);
    if (isRow) return subjects;
    if (body && sortOf(body) !== "cylinder") {
      touchRound(story, ball, body);
      const floor = nouns.attempt(() => nouns.take(WITH_TOO) && nouns.oneOf(["plane"]));
      if (floor) story.require(touching(floor, ball));
      return [ball];
    }
    const isAside =
      body && sortOf(body) === "cylinder" && toldRadius(story, ball) < toldRadius(story, rimsOf(body)[0]);
    if (!isAside) return null;
    const awayIn = (at: Lookup) => {
      const [{ low, high, radius }, { centre }] = [at(body), at(ball)];
      const foot = footOnLine(centre, { at: low, along: unit(sub(high, low)) });
      return { foot, way: sub(centre, foot), radius };
    };
    story.guess(sourceOf(story.centre(ball)), { ...USUAL.low, x: 1, z: 0.3 });
    story.require({
      things: [ball, body],
      misses: (at) => [length(awayIn(at).way) + at(ball).radius - at(body).radius],
    });
    const contact = Thing.from("point", [ball, body], (at) => {
      const { foot, way, radius } = awayIn(at);
      return along(foot, unit(way), radius);
    });
    const name = cursor.take(AT)?.name;
    if (name) story.equate(story.get("point", name), contact);
    else story.leave({ how: "contact", count: 1, place: ([point]) => story.equate(point!, contact) });
    return [ball];
  },
};
