/** What is told of balls alone: in what they fit, on what they lie, about which point they all lie. */
import { distance, dot, sub, vec3 } from "../../../common/vec3";
import { END, said, say } from "../../text/say";
import { liesOver, onWall } from "./ball-rims";
import { areOne, type Body, type Circle } from "./bodies";
import type { Point } from "./figure-names";
import { axisOf, centreOf, centroid, lineThrough } from "./formulas";
import type { NounReader } from "./nouns";
import { aroundCentre, haveChord } from "./parallel-sections";
import * as lie from "./relations";
import { roundAbout } from "./round-roles";
import { ofRadius } from "./size-verbs";
import type { Story } from "./story";
import { isKind, type Lookup, openParts, Thing } from "./things";
import { isPoint, type Verb } from "./verb";

/** "Quả bóng vừa khít trong hình lập phương", "tiếp xúc với cả sáu mặt", "tiếp xúc với các cạnh của tứ diện" */
const fitsIn: Verb = {
  word: say`(?:(?:được )?(?:đặt |nằm |để |bỏ |xếp )?vừa khít (?:bên )?trong|tiếp xúc (?:với )?(?:(?:tất cả|cả|các|mọi|bốn|năm|sáu) ){1,3}${said("sides", "mặt|cạnh")}(?: bên)?)(?: của)?${END}(?! [A-Z])`,
  read({ nouns, subjects }, { sides }) {
    const [ball, more] = subjects;
    if (more || !isKind(ball, "sphere")) return null;
    if (sides === "cạnh") {
      const [corners] = nouns.figures();
      const round = corners && touchesEdges(corners);
      if (round) nouns.story.equate(ball, round);
      return round ? subjects : null;
    }
    const [round] = roundAbout("sphere", true)(nouns);
    if (!round) return null;
    nouns.story.equate(ball, round);
    return subjects;
  },
};

/** "Quả bóng nằm trong hình lập phương ABCD.EFGH và tiếp xúc với các mặt": only what follows tells where. */
const isInBox: Verb = {
  word: say`(?:(?:được )?(?:đặt|nằm|bỏ) )(?:vào )?(?:bên )?trong${END}(?: (?:một )?(?:cái |chiếc )?hộp(?= hình))?(?= (?:[^.;]|\.(?=[A-Z])){3,90} tiếp xúc)`,
  read({ nouns, subjects }) {
    const [corners] = subjects.length === 1 && isKind(subjects[0], "sphere") ? nouns.figures() : [];
    return corners?.length === 8 ? subjects : null;
  },
};

/** "ta được một hình nón và một hình cầu nằm trong hình nón đó": what turned tells where. */
const isSwept: Verb = {
  word: say`(?:nằm |ở )?(?:(?:bên )?trong|nội tiếp)(?: trong)?${END}(?= (?:hình|khối) (?:nón|trụ))`,
  read({ nouns, subjects: [ball, more] }) {
    const isTold = isKind(ball, "sphere") && ball.formula?.parts.some((part) => isKind(part, "circle"));
    return !more && isTold && nouns.story.axles.length > 0 && nouns.take(BODY) ? [ball] : null;
  },
};
const BODY = say`(?:hình|khối) (?:nón|trụ)(?: (?:đó|này|trên))?${END}`;

/** "Mặt cầu tâm I đi qua tất cả các đỉnh của hình hộp" */
const throughCorners: Verb = {
  word: say`(?:đi )?qua (?:(?:tất cả|cả|các|bốn|năm|sáu|tám) ){1,3}đỉnh(?: của)?${END}(?! [A-Z])`,
  read({ nouns, subjects }) {
    const [ball, more] = subjects;
    const round = more || !isKind(ball, "sphere") ? undefined : roundAbout("sphere", false)(nouns)[0];
    if (!round) return null;
    nouns.story.equate(ball!, round);
    return subjects;
  },
};

/** Of a cube or a regular tetrahedron: no other solid is told to have such a sphere. */
function touchesEdges(corners: readonly Point[]): Thing<"sphere"> | null {
  const [a, b] = corners;
  if (!a || !b || (corners.length !== 8 && corners.length !== 4)) return null;
  const [middle, edge] = [centroid(...corners), lineThrough(a, b)];
  return Thing.from("sphere", [middle, edge], (at) => ({
    centre: at(middle),
    radius: distance(at(middle), lie.footOnLine(at(middle), at(edge))),
  }));
}

/** "Ba quả cầu cùng đặt trên mặt bàn": on one side of it */
const restsOn: Verb = {
  word: say`(?:(?:cùng|được|đều|đang) ){0,2}(?:đặt|nằm|để|kê)(?: yên)? trên${END}(?= (?:mặt|sàn|nền|\())`,
  read({ nouns, subjects }) {
    const balls = subjects.filter((one) => isKind(one, "sphere"));
    const ground = balls.length === subjects.length && balls.length > 0 ? nouns.one() : null;
    if (!isKind(ground, "plane")) return null;
    layOn(nouns, balls, ground);
    return subjects;
  },
};

export function layOn(
  { story }: NounReader,
  balls: readonly Thing<"sphere">[],
  ground: Thing<"plane">,
): void {
  for (const ball of balls) {
    story.require(lie.touching(ground, ball));
    const heightAt = (one: Thing<"sphere">, at: Parameters<lie.Choice["holds"]>[0]) =>
      lie.heightOver(at(ground), at(one).centre);
    story.choose({
      things: [ground, ball, balls[0]!],
      holds: (at) => heightAt(ball, at) * heightAt(balls[0]!, at) > 0,
    });
  }
}

/** "Thả vào phễu một viên bi", "viên bi tiếp xúc với SA, SB": in a cone it comes to rest on the axis. */
export function restBalls(story: Story, areDropped: boolean): void {
  const cones = story.bodies.filter(({ kind, isSwept }) => kind === "cone" && !isSwept);
  const balls = story.things.filter((one): one is Thing<"sphere"> => isKind(one, "sphere"));
  guessBalls(story);
  if (areDropped && cones.length === 1 && story.bodies.length === 1 && balls.length === 1)
    rest(story, balls[0]!, cones[0]!);
  for (const { touched, things } of [...story.conditions]) {
    const ends = things.find((thing) => isKind(thing, "line"))?.formula?.parts ?? [];
    const around = cones.find(({ top }) => ends.some((end) => areOne(end, top)));
    if (around && isKind(touched, "sphere")) rest(story, touched, around);
    if (isKind(touched, "sphere")) for (const plane of things) keepAbove(story, touched, plane);
  }
}
/** A ball that touches the base lies on the side of the solid. */
function keepAbove(story: Story, ball: Thing<"sphere">, plane: Thing): void {
  const [circle] = plane.formula?.parts ?? [];
  if (!isKind(plane, "plane") || !isKind(circle, "circle")) return;
  const foot = centreOf(circle);
  const body = story.bodies.find(({ circles }) => circles.some((one) => areOne(one, circle)));
  const other = body && [centreOf(body.circles[0]!), body.top].findLast((end) => !areOne(end, foot));
  if (!other) return;
  const heightAt = (point: Point, at: Lookup) => lie.heightOver(at(plane), at(point));
  story.choose({
    things: [ball, plane, other],
    holds: (at) => heightAt(story.centre(ball), at) * heightAt(other, at) > 0,
  });
}
const rest = (story: Story, ball: Thing<"sphere">, { circles }: Body): void =>
  story.require(lie.on(story.centre(ball), axisOf(circles[0]!)));

/** "Hai quả cầu chồng lên nhau": each stands above the one before it. */
export function stackBalls(story: Story): void {
  const balls = story.things.filter((one): one is Thing<"sphere"> => isKind(one, "sphere"));
  const ground = story.conditions
    .flatMap(({ touched, things }) => (touched ? things : []))
    .find((one) => isKind(one, "plane"));
  if (!isKind(ground, "plane")) return;
  const heightAt = (ball: Thing<"sphere">, at: Lookup) => lie.heightOver(at(ground), at(ball).centre);
  for (const [i, ball] of balls.slice(1).entries()) {
    const below = balls[i]!;
    story.require(lie.perpendicular(lineThrough(story.centre(below), story.centre(ball)), ground));
    story.choose({
      things: [ground, below, ball],
      holds: (at) => heightAt(ball, at) / heightAt(below, at) > 1,
    });
  }
}

/** "Đặt quả bóng lên miệng cốc": it lies on the rim, outside of the cup, with less than half of it below. */
export function restOnRim(story: Story): void {
  const [body, other] = story.bodies;
  const [ball, more] = story.things.filter((one): one is Thing<"sphere"> => isKind(one, "sphere"));
  if (!body || !ball || other || more || story.domes.length > 0) return;
  const isNamed = (circle: Circle) =>
    story.things.some((one) => isKind(one, "point") && one.name && areOne(one, centreOf(circle)));
  const rim = body.circles.findLast(isNamed) ?? body.circles.at(-1)!;
  const far = rim === body.circles[0] ? body.top : centreOf(body.circles[0]!);
  story.require(lie.on(rim, ball));
  story.choose({
    things: [rim, far, ball],
    holds(at) {
      const { centre } = at(rim);
      return dot(sub(at(ball).centre, centre), sub(at(far), centre)) < 0;
    },
  });
}

/** A ball in a cone, or about one, has its centre on the axis: from anywhere else the search may shrink the cone to a line. */
function guessBalls(story: Story): void {
  if (story.bodies.length === 0) return;
  for (const ball of story.things)
    if (isKind(ball, "sphere"))
      for (const part of openParts([ball]))
        if (!story.guesses.has(part)) story.guess(part, isKind(part, "point") ? vec3(0, 0, 0.5) : 0.7);
}

/** "Nửa hình cầu có đáy là đường tròn (O)": told of its rim */
const hasBase: Verb = {
  word: say`(?:có )?(?:(?:chung|cùng) )?(?:mặt |đường tròn )?(?:đáy|miệng)(?: chung)?(?: (?:bát|chén|của nó))? là${END}(?= (?:một )?(?:đường|hình) tròn)`,
  read({ nouns, subjects }) {
    const rims = subjects.filter((one): one is Thing<"circle"> => isKind(one, "circle"));
    const [rim] = rims.filter((one) => nouns.story.domes.includes(one));
    const circle = rim && nouns.one();
    if (!isKind(circle || undefined, "circle")) return null;
    nouns.story.equate(circle as Thing<"circle">, rim!);
    return [rim!];
  },
};

/** "Hai mặt cầu đồng tâm O" */
const sharesCentre: Verb = {
  word: say`(?:đồng tâm|cùng (?:có )?(?:chung )?tâm|(?:có )?chung tâm)(?: (?:là|tại))?${END}`,
  read({ nouns, subjects }) {
    const [first, ...others] = subjects.filter((one) => isKind(one, "sphere"));
    if (!first || others.length === 0) return null;
    const centre = nouns.story.centre(first);
    for (const other of others) nouns.story.require(lie.same(nouns.story.centre(other), centre));
    const point = nouns.attempt(() => {
      const one = nouns.one();
      return isPoint(one ?? undefined) && (one as Point);
    });
    if (point) nouns.story.equate(point, centre);
    return subjects;
  },
};

const radiusIs = ofRadius(say`(?:có )?bán kính (?:mặt )?đáy${END}`, (r) => r);
/** "Nửa hình cầu tâm O, bán kính đáy 6 cm" */
const domeRadius: Verb = {
  word: radiusIs.word,
  read: (context, found) =>
    context.nouns.story.bodies.length === 0 && context.nouns.story.domes.length > 0
      ? radiusIs.read(context, found)
      : null,
};

/** "Hai mặt cầu tâm P và Q chồng lên nhau": `stackBalls` sees to it when the ground is known. */
const stacked: Verb = {
  word: say`chồng lên nhau${END}`,
  read: ({ subjects }) =>
    subjects.length > 1 && subjects.every((one) => isKind(one, "sphere")) ? subjects : null,
};

export const BALL_VERBS: readonly Verb[] = [
  liesOver,
  onWall,
  aroundCentre,
  haveChord,
  hasBase,
  fitsIn,
  throughCorners,
  isInBox,
  isSwept,
  restsOn,
  sharesCentre,
  domeRadius,
  stacked,
];
