/**
 * How the round solids of one thing stand on each other, where the statement leaves that to its reader: "Kho gồm phần thân hình trụ và phần mái
 * hình nón", "Bồn gồm một hình trụ và hai nửa hình cầu". They stand in a row on one axis, those with a tip at its ends.
 */
import { distance, dot, sub, type Vec3 } from "../../common/vec3";
import { HOLLOW } from "../everyday/story-words";
import { endsOf, nameAt } from "../grammar/round-bodies";
import { fitAcross } from "../grammar/round-solids";
import { along, perpendicularBasis, unit } from "../space_model/geometry";
import { acrossRim, basesOf, hasTip, isOn, isRim, rimsOf, sortOf, USUAL } from "../story/bodies";
import { on } from "../story/relations";
import { capEnds, leadOn, shareRim } from "../story/stacks";
import type { Story } from "../story/story";
import {
  areOne,
  type Body as BodyPlace,
  canBeSought,
  isKind,
  isPoint,
  type Lookup,
  openParts,
  sourceOf,
  Thing,
} from "../story/things";
import { first, named } from "../text/phrase";
import { END, LABEL, say, words } from "../text/say";
import { searchFor } from "./whole-figure";

type Body = Thing<"body">;
type Rim = Thing<"circle">;
type Joint = readonly [rim: Rim, round: Rim];

export const PUT_TOGETHER = say`
  (?<!\p{L})(?:
      (?:đặt|vẽ|gắn|chồng|úp|xây) (?:[^.;,\d]{1,20} )?(?:lên|trên)
      |(?:phần|phía|bên) trên
      |mái
      |đỡ
      |đội
      |chụp lên
      |ghép
      |dán
      |phía ngoài
      |ngoài (?:hình|khối) (?:nón|trụ)
      |chung đáy
      |gồm [^.;]{0,40}(?:phần|và)
    )${END}
`;
/** "Bút chì có thân hình trụ và đầu hình nón": parts of one thing stand on each other … */
const PARTS = say`
  (?<!\p{L})(?:
      thân
      |nắp
      |nóc
      |ngọn
      |mũi
      |cổ
      |đế
      |tầng
      |mũ
      |bệ
      |phần(?! (?:còn|trăm|diện|thể|nước|chìm|nổi))
      |(?:đầu|đuôi|chân|đáy(?= (?:là|có|dạng)))
        (?= (?:(?:bút|tên|cột|nấm|của nó) )?(?:là |có dạng |dạng )?(?:một )?(?:nửa )?(?:hình|khối) (?:nón|trụ|cầu)(?!\p{L}))
      |đặt khít
      |nối (?:với|liền|vào)
    )${END}
`;
/** … but not what is poured from one into another. */
const POURED = say`(?<!\p{L})(?:đổ|rót|đúc|nung|nấu|chảy|sang|so sánh|tỉ số|tỷ số|hai (?:chiếc|cái|bình|cốc|thùng))${END}`;
const APART = say`(?:nằm|đặt|ở) (?:bên )?trong hình|trên mặt xung quanh`;

export function putTogether(story: Story, clauses: readonly string[]): void {
  const isPart = (body: Body) => story.levels.some(({ level }) => rimsOf(body).includes(level));
  const bodies = story.bodies.filter((body) => !isPart(body));
  standWithin(story, bodies);
  if (bodies.length < 2 || clauses.some((clause) => APART.test(clause))) return;
  const [tubes, caps] = [false, true].map((isCap) => bodies.filter((body) => hasTip(body) === isCap));
  const [tube, nextTube] = tubes!;
  // "hai nửa hình cầu ở hai đầu hình trụ"
  const areDomes = caps!.length === 2 && caps!.every((cap) => sortOf(cap) === "dome");
  if (tube && !nextTube && areDomes && caps!.every((dome) => endsOf(story, dome)[1].isOpen)) {
    capEnds(story, tube, caps!, !HOLLOW.test(clauses.join(". ")));
    return;
  }
  const [cone, more] = caps!;
  const text = clauses.join(". ");
  // "Phễu gồm hình trụ và hình nón. Miệng phễu là hình tròn tâm O'": that of the cylinder
  const mouth = MOUTH.exec(text)?.groups?.name;
  const isOpenTube = tube && mouth && endsOf(story, tube).some((end) => nameAt(story, end) === mouth);
  const areSeated = story.seats.every(({ body, isAbove }) => hasTip(body) === isAbove);
  const isStemmed = areSeated && STEMMED.test(text) && !isOpenTube && !POURED.test(text);
  if (
    tube &&
    !nextTube &&
    cone &&
    !more &&
    sortOf(cone) === "cone" &&
    sortOf(tube) === "cylinder" &&
    isStemmed
  ) {
    hangOn(story, tube, cone);
    return;
  }
  const areParts =
    (story.seats.length > 0 || clauses.some((clause) => PARTS.test(clause))) &&
    !clauses.some((clause) => POURED.test(clause));
  const arePut = (one: Body, other: Body) =>
    areParts ||
    clauses.some((clause) =>
      PUT_TOGETHER.test(hasTip(one) === hasTip(other) ? clause : clause.replace(/chung đáy/giu, "")),
    );
  // Half a ball swells out of its cone, unless somebody has hollowed that out, or the tip of the cone lies on it.
  const areCapped = (one: Body, other: Body) =>
    [one, other].some((body) => sortOf(body) === "dome") &&
    !HOLLOW.test(clauses.join(". ")) &&
    !story.conditions.some(({ things: [end, dome] }) =>
      [one, other].some(
        (cone) =>
          cone !== dome &&
          [one, other].some((body) => body === dome) &&
          isPoint(end) &&
          areOne(end, endsOf(story, cone)[1]),
      ),
    );
  // A tower is built from the ground, with its roof at the end.
  const row = [...tubes!, ...caps!];
  const isCarved = CARVED.test(clauses.join(". "));
  const isShared = clauses.some((clause) => SHARES_BASE.test(clause));
  for (const [i, body] of row.entries()) {
    const before = row.slice(0, i).toReversed();
    const joints = before.flatMap((other) =>
      basesOf(other).flatMap((rim) => basesOf(body).map((round): Joint => [rim, round])),
    );
    const common = joints.filter((joint) => areOne(...centresOf(story, joint)));
    // One cylinder within another
    if (i === 0 || common.length > 1 || before.some((other) => shareTip(story, other, body))) continue;
    const free = joints.filter((joint) => joint.every((rim) => !isTaken(story, rim, row)));
    // "Hình nón có chung đáy với hình trụ" may as well stand within it, on its floor.
    const joint =
      common[0] ??
      (isCarved || arePut(before[0]!, body) ? chooseJoint(story, free) : isShared ? free[0] : undefined);
    // Half a ball that has its place swells that way.
    const isDone = joint === common[0] && sortOf(body) === "dome" && !sourceOf(endsOf(story, body)[1]).isOpen;
    if (!joint || isDone || isFitted(story, joint)) continue;
    const other = before.find((one) => rimsOf(one).includes(joint[0]))!;
    const areApart = !isCarved && (arePut(other, body) || areCapped(other, body));
    // "Hình trụ có một đáy nằm trên đáy hình nón" may be the slimmer one.
    if (joint.some((rim) => sourceOf(acrossRim(rim)).formula?.how === "led within")) continue;
    // A cone is longer than its ice.
    for (const cone of [body, other])
      if (hasTip(other) && sortOf(cone) === "cone")
        story.guess(sourceOf(endsOf(story, cone)[1]), { ...USUAL.high, z: 1.6 });
    if (isCarved && sortOf(body) === "cone") {
      carve(story, joint, body);
      continue;
    }
    shareRim(story, ...joint, areApart, !areApart || mayBeOne(story, joint));
    // The neck of a bottle: both rims of a truncated cone would be as wide as the cylinder.
    const [wide, slim] = rimsOf(body);
    if (sortOf(body) === "frustum" && joint.includes(slim))
      story.guess(sourceOf(story.radius(wide)), USUAL.top);
    // A roof, unless it is a funnel or was told to be below.
    const isTurned = story.upper.includes(rimsOf(body)[0]);
    if (caps!.length === 1 && arePut(other, body) && hasTip(body) && !isTurned && story.seats.length === 0)
      story.seat(body, true);
  }
}

const SHARES_BASE = say`(?:chung|cùng) (?:mặt )?đáy (?:với|và)${END}`;

/** "Hình nón thứ hai có đỉnh O" in the middle of the other one's base stands on its tip within, and its own base reaches the side. */
function standWithin(story: Story, bodies: readonly Body[]): void {
  const cones = bodies.filter((body) => sortOf(body) === "cone");
  for (const inner of cones)
    for (const outer of cones) {
      const [base, tip] = endsOf(story, inner);
      const isFree = inner !== outer && sourceOf(base).isOpen && areOne(tip, endsOf(story, outer)[0]);
      if (isFree) fitAcross(story, rimsOf(inner)[0], outer);
    }
}

/** "Phễu gồm hình nón và ống hình trụ", "ly có chân hình trụ": under the tip */
const STEMMED = say`
  phễu${END}
  |(?<!\p{L})(?:chân|cuống)(?: của)? (?:ly|li|cốc|chén|cúp)${END}
  |(?:ly|li|cốc|cúp)${END}.*(?:chân|cuống) (?:là |dạng |có )*(?:hình|khối)
`;
const MOUTH = say`
  miệng(?: (?:(?:của )?(?:cái |chiếc )?(?:phễu|ly|li|cốc|cúp)))? là (?:một )?(?:hình|đường) tròn (?:tâm |\()
    ${named("name", LABEL)}
`;
function hangOn(story: Story, tube: Body, cone: Body): void {
  const [[low, high], [base, tip]] = [endsOf(story, tube), endsOf(story, cone)];
  const isOpen = [low, high].every((end) => sourceOf(end).isOpen);
  if (!isOpen) return;
  story.guess(sourceOf(story.radius(rimsOf(tube)[0])), THIN);
  story.equate(high, tip);
  leadOn(story, tip, base, sourceOf(low) as typeof low, story.share(0.7, 1e-2, Infinity));
  story.lift(rimsOf(cone)[0]);
}
const THIN = 0.1;

const centresOf = (story: Story, joint: Joint) => [story.centre(joint[0]), story.centre(joint[1])] as const;
/** As in an hourglass */
const shareTip = (story: Story, one: Body, other: Body): boolean =>
  hasTip(one) && hasTip(other) && areOne(endsOf(story, one)[1], endsOf(story, other)[1]);
/** Something stands there already. */
const isTaken = (story: Story, rim: Rim, bodies: readonly Body[]): boolean =>
  bodies.flatMap(basesOf).some((other) => other !== rim && areOne(...centresOf(story, [rim, other])));
/** Of a cylinder in a cone the radius follows. */
const isFitted = (story: Story, joint: Joint): boolean =>
  joint.some((rim) => isKind(sourceOf(story.radius(rim)).formula?.parts[0], "circle", "sphere", "body"));

/** The highest free circle, and of two that are told the one that is as wide; those of two centres with names of their own are two. */
function chooseJoint(story: Story, joints: readonly Joint[]): Joint | undefined {
  const areTold = (joint: Joint) =>
    new Set(joint.flatMap((rim) => nameAt(story, story.centre(rim)) ?? [])).size > 1;
  const free = joints.filter((joint) => !areTold(joint));
  return free.findLast((joint) => mayBeOne(story, joint)) ?? free.at(-1);
}

/** Whether a roof is as wide as its tower, by all that is told of both. */
function mayBeOne(story: Story, [rim, round]: Joint): boolean {
  const [one, other] = [story.radius(rim), story.radius(round)];
  return areOne(one, other) || mayHold(story, [rim, round], (at) => [at(one) - at(other)]);
}

/** Whether all that is told of the solids alone leaves room for that */
function mayHold(story: Story, things: readonly Thing[], misses: (at: Lookup) => number[]): boolean {
  // "OA = 15 cm" tells of a base, too.
  const isRadius = ([centre, end, more]: readonly Thing[]) =>
    isPoint(centre) &&
    isPoint(end) &&
    !more &&
    story.bodies.flatMap(rimsOf).some((rim) => areOne(story.centre(rim), centre) && isOn(end, rim));
  const conditions = story.conditions.filter(
    ({ things }) =>
      [...openParts(things)].every(canBeSought) &&
      (things.every((thing) => isKind(thing, "body", "number") || isRim(thing)) || isRadius(things)),
  );
  const { find, isSolved, lookup } = searchFor(
    {
      conditions: [...conditions, { things, misses }],
      choices: story.choices,
      guesses: story.guesses,
      bodies: [],
      isFlat: false,
      shapes: story.shapes,
      things: story.things,
    },
    [],
    1,
  );
  const sizes = story.bodies.map((body) => story.radius(rimsOf(body)[0]));
  return [0, 1, 2].some((seed) => {
    const x = find(seed);
    return isSolved(x) && sizes.every((size) => !openParts([size]).size || !(lookup(x)(size) < 1e-3));
  });
}

const CARVED = say`(?:khoét|đục|lõm|hốc)${END}`;
/** "Khối gỗ hình trụ bị khoét đi một hình nón có cùng đáy": down to the other base, unless it was told to be lower. */
function carve(story: Story, [rim, round]: Joint, cone: Body): void {
  const [tip, far] = [endsOf(story, cone)[1], acrossRim(rim)];
  const areAsHigh = mayHold(story, [cone, rim], (at) => {
    const [{ low, high }, depth] = [at(cone), distance(at(story.centre(rim)), at(far))];
    return [distance(low, high) - depth];
  });
  if (mayBeOne(story, [rim, round])) story.equate(story.radius(round), story.radius(rim));
  story.equate(story.centre(round), story.centre(rim));
  if (!sourceOf(tip).isOpen) return;
  if (areAsHigh) story.equate(tip, far);
  else leadOn(story, story.centre(rim), far, sourceOf(tip) as typeof tip, story.share(-0.5, -1, -1e-2));
}

const DROPPED = say`(?:thả|bỏ|đặt|cho|xếp|đựng|chứa|có|nằm|rơi|lăn) (?:[^.;,]{0,50} )?(?:vào|xuống|trong|quả|viên|hòn) `;
const FROM_FIVE = ["năm", "sáu", "bảy", "tám", "chín"];
const MANY = say`
  (?<![\p{L}\d,.])${named("count", `(?:${words(FROM_FIVE.join("|"))}|[5-9]|[1-9]\\d{1,2})`)} (?:
      (?:viên|quả|hòn) (?:bi|bóng|cầu|đá)
      |(?:viên|quả|hòn|hình cầu|khối cầu)
    )${END}
`;
/** "Thả viên bi vào cốc, mặt nước dâng lên": by as much as the balls take up. */
export function raiseWater(story: Story): void {
  const [tube, more] = story.bodies;
  const [before, after, other] = story.levels;
  const balls = story.things.filter((thing) => isKind(thing, "sphere"));
  const isTold = (share: Thing) =>
    story.conditions.some(({ things }) => openParts(things).has(sourceOf(share)));
  if (!tube || more || sortOf(tube) !== "cylinder" || !before || !after || other || balls.length === 0)
    return;
  if (!RISES.test(story.said) || isTold(after.share)) return;
  // "Một cốc đủ cao"
  const isHighTold =
    endsOf(story, tube).every((end) => nameAt(story, end)) ||
    story.conditions.some(({ things: [one, other] }) => one === tube && !other);
  if (!isHighTold) story.equate(after.share, Thing.at("number", 0.8));
  story.require({
    things: [tube, before.level, after.level, ...balls],
    misses(at) {
      const rise =
        distance(at(tube).low, at(after.level).centre) - distance(at(tube).low, at(before.level).centre);
      const volume = balls.reduce((sum, ball) => sum + (4 / 3) * at(ball).radius ** 3, 0);
      return [rise - volume / at(tube).radius ** 2];
    },
  });
}
const RISES = say`(?:nước|mực) (?:[^.;,]{0,20} )?dâng${END}`;

/** A ball that is wider than the cylinder whose base it touches lies on it, not within. */
export function keepBallsOn(story: Story): void {
  for (const rim of story.bodies.flatMap((body) => (sortOf(body) === "cylinder" ? rimsOf(body) : [])))
    for (const { touched: ball, things } of [...story.conditions]) {
      const isBase = (one: Thing) => one === rim || (isKind(one, "plane") && one.formula?.parts[0] === rim);
      if (!isKind(ball, "sphere") || !things.some(isBase)) continue;
      const isBeyond = (at: Lookup) => {
        const { centre } = at(rim);
        return dot(sub(at(ball).centre, centre), sub(at(acrossRim(rim)), centre)) < 0;
      };
      story.choose({
        things: [ball, rim],
        holds: (at) => at(ball).radius <= at(rim).radius || isBeyond(at),
      });
    }
}

/** "Thả vào cốc ba viên bi bán kính 1 cm": they lie on the bottom side by side, or on each other where there is no room for that. */
export function dropBalls(story: Story, clauses: readonly string[]): void {
  const [tube, more] = story.bodies;
  const balls = story.things.filter((thing) => isKind(thing, "sphere"));
  if (!tube || more || !balls[0] || !clauses.some((clause) => DROPPED.test(clause))) return;
  // "5 viên bi": words know of four things at most.
  const count = clauses.flatMap((clause) => first(MANY, clause)?.count.toLowerCase() ?? [])[0];
  const many = count ? Number(count) || 5 + FROM_FIVE.indexOf(count) : 0;
  if (many > 9) story.refuse(`${many} balls are too many`);
  while (balls.length < Math.min(many, 9)) balls.push(story.get("sphere", "", `bi ${balls.length}`));
  const [low, high] = endsOf(story, tube);
  // In a funnel it lies all round.
  if (hasTip(tube)) {
    if (!balls[1]) story.require(on(story.centre(balls[0]), story.line(low, high)));
    return;
  }
  // "Viên bi nằm sát thành cốc"
  const isLoose = (ball: (typeof balls)[number]) => {
    const centre = story.centre(ball);
    // … or on its rim
    const isHeld = (one: Thing) => one === tube || rimsOf(tube).some((rim) => rim === one);
    const isAside = story.conditions.some(({ things }) => things.includes(ball) && things.some(isHeld));
    return centre.isOpen && !centre.name && !story.isTold(centre) && !isAside;
  };
  if (!balls.every(isLoose)) return;
  // "Bỏ ba quả bóng vào hộp có đáy bằng hình tròn lớn của quả bóng": what is told of one holds of all.
  const isSized = (ball: (typeof balls)[number]) =>
    !story.radius(ball).isOpen ||
    story.conditions.some(({ things }) => openParts(things).has(sourceOf(story.radius(ball))));
  const model = balls.find(isSized) ?? balls[0];
  for (const [i, ball] of balls.entries()) {
    if (ball !== model && !isSized(ball)) story.equate(story.radius(ball), story.radius(model));
    const radius = story.radius(ball);
    const rest = (at: Lookup) => restAt(at(tube), at(radius), i, balls.length);
    story.equate(story.centre(ball), Thing.from("point", [tube, radius], rest));
    story.choose({ things: [tube, ball], holds: (at) => at(radius) < at(tube).radius * (1 + NEAR) });
    // A tube of which no height is told holds them all.
    const above = (at: Lookup) =>
      dot(sub(at(ball).centre, at(low)), unit(sub(at(high), at(low)))) + at(radius);
    story.require({
      things: [tube, ball],
      misses: (at) => [Math.max(0, above(at) - distance(at(low), at(high)))],
    });
  }
}

/** Where one of several equal balls lies in a tube */
function restAt({ low, high, radius }: BodyPlace, own: number, i: number, count: number): Vec3 {
  const axis = unit(sub(high, low));
  const { basis1, basis2 } = perpendicularBasis(axis);
  const ring = count > 1 ? own / Math.sin(Math.PI / count) : 0;
  if (ring + own <= radius * (1 + NEAR)) {
    const turn = (2 * Math.PI * i) / count;
    return along(along(along(low, axis, own), basis1, ring * Math.cos(turn)), basis2, ring * Math.sin(turn));
  }
  const aside = Math.max(0, radius - own);
  // Two by two, each pair across the one below it
  if (aside >= own * (1 - NEAR)) {
    const layer = Math.floor(i / 2);
    const up = along(low, axis, own * (1 + layer * Math.SQRT2));
    return along(up, layer % 2 ? basis2 : basis1, i % 2 ? own : -own);
  }
  const rise = 2 * Math.sqrt(own ** 2 - aside ** 2);
  return along(along(low, axis, own + i * rise), basis1, i % 2 ? aside : -aside);
}
const NEAR = 1e-6;
