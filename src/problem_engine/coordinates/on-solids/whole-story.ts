/**
 * Reads a whole statement word by word as one story, without knowing anything of a figure. It counts only when every sentence was
 * understood.
 */
import { cross, distance, dot, length, sub, type Vec3, vec3 } from "../../../common/vec3";
import { about, all, first, named, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, say } from "../../text/say";
import { restBalls, restOnRim, stackBalls } from "../space/ball-verbs";
import { areOne, areToldOne, isToldBetween } from "../space/bodies";
import { itemTold } from "../space/claims";
import { planeOf } from "../space/formulas";
import { keepWithin } from "../space/highest";
import { readOn } from "../space/reader";
import { on, parallel } from "../space/relations";
import { levelCircles } from "../space/solid-sections";
import { Story } from "../space/story";
import { isKind, openParts, type Thing } from "../space/things";
import { isClothing } from "./clothes";
import { isAsked, isQuestion, labelsOf, withoutQuestions } from "./questions";
import { putOnHalves, putOnRims } from "./rim-points";
import { putRoofsOn } from "./roofs";
import { PART_OF_BALL, sayRound, tellsRound } from "./round-words";
import { sayStory } from "./story-words";
import { guessCorners } from "./usual-places";
import { sayPlainly } from "./wordings";

export type Point = Thing<"point">;

/** In characters: no problem without a solid tells more. */
const LONGEST = 1500;

const STACKED = say`chồng lên nhau${END}`;
/** "Đặt quả bóng lên miệng cốc" */
const ON_RIM = say`(?<!\p{L})(?:bóng|cầu|bi)${END}(?:[^.;]|\.(?=\d)){0,60} (?:đặt |nằm |để )?(?:lên|trên) (?:vành )?miệng${END}`;

const TELLS_SOLID = say`^(?:(?:xét|cho) )?(?:một |hai )?(?:hình|khối) (?:nón cụt|nón|trụ)${END}[^.;]{0,40} (?:có|đỉnh|đáy|nội tiếp|ngoại tiếp)${END}`;

/** As a share of the whole, so near that two points are one. */
const TOUCHING = 1e-3;

const HOLLOW = say`(?<!\p{L})(?:khoét|đục|khoan|rỗng|lõm|bỏ|lấy đi|nội tiếp(?! (?:trong )?(?:một )?(?:mặt|hình|khối) cầu)|trong lòng|đỉnh [^.;]{0,30}cùng (?:một )?phía|bên trong|nằm trong|đặt trong|tiện)${END}`;

/** Of a solid, as a share of the cube on its longest edge. */
const FLAT = 1e-4;

/** "mặt BCFE nằm trên mặt đất" */
const LIES = say`(?:${LABEL}){3,4}\)? (?:được )?(?:đặt |nằm |áp )(?:sát )?(?:trên|xuống) (?:mặt|nền|sàn)`;

const FIGURE = phrase`(?<![\p{L}\d'])${run("names", 3, 8)}`;

const LENGTH_TOLD = phrase`(?<![\p{L}\d])\d{1,5}(?:[.,]\d{1,3})?(?=~(?:[cdk]?m|mm|hải lí)(?!\p{L}))|(?<==~)\d{1,5}(?:[.,]\d{1,3})?(?![\p{L}\d°√/]|[.,]\d)`;
/** Of the lengths that are told the middle one. */
function sizeIn(told: readonly string[]): number {
  const lengths = told
    .flatMap((clause) => all(LENGTH_TOLD, clause).map(({ text }) => Number(text.replace(",", "."))))
    .sort((a, b) => a - b);
  const volume = told.flatMap((clause) => all(VOLUME_TOLD, clause).map(({ size }) => Number(size)))[0];
  return lengths[lengths.length >> 1] || Math.cbrt(2 * (volume ?? 0)) || 1;
}
const VOLUME_TOLD = say`thể tích [^.;,\d]{0,30}(?:bằng|=|là) ${named("size", "\\d{1,6}")}${END}`;

const timesOf = (name: string, clause: string): number =>
  namesIn(clause).filter((other) => other === name).length;

/** A statement that was understood, with its named points. */
interface Whole {
  readonly story: Story;
  readonly points: readonly Point[];
  /** It speaks of cones, cylinders, spheres or circles. */
  readonly isRound: boolean;
  /** About how long its lines are. */
  readonly size: number;
}

/** Whether all clauses were understood. `lost` gets the one that wasn't, if it tells a size that was passed over. */
function tellAll(clauses: readonly string[], story: Story, lost: string[]): boolean {
  const known = new Set<string>();
  for (const clause of clauses) {
    const { text: item, isClaim } = itemTold(clause);
    const fresh = labelsOf(item).filter((name) => !known.has(name));
    const asks = isQuestion(item);
    // "c) Hình trụ có đáy là (I; IC)" is no claim.
    if (fresh.length === 0 && (asks || (isClaim && !TELLS_SOLID.test(item)))) continue;
    // "Đường kính AB vuông góc với CD" tells of no foot, and neither does "tứ diện ABCD có AB ⊥ CD".
    const corners = all(FIGURE, item).flatMap(({ names }) => namesIn(names));
    const once = fresh.filter((name) =>
      story.hasBodies ? timesOf(name, item) === 1 : !corners.includes(name),
    );
    const said = sayPlainly(item, once, (point, onto) => liesOn(story, point, onto));
    for (const name of fresh) known.add(name);
    const isKnown = asks ? isAsked : isClothing;
    const unknown: string[] = [];
    if (!readOn(`${said}.`, story, (word) => isKnown(word) || !unknown.push(word))) {
      if (unknown.some((word) => /\d/.test(word))) lost.push(item);
      return false;
    }
  }
  return true;
}

/** `lost` is that of `tellAll`. */
export function readWhole(given: readonly string[], lost: string[] = []): Whole | null {
  const clauses = withoutQuestions(given);
  if (clauses.join().length > LONGEST) return null;
  const story = new Story(false, new Set());
  story.hasAxes = false;
  const isRound = tellsRound(clauses);
  const round = isRound ? sayRound(clauses) : null;
  if (isRound && !round) return null;
  story.hasBodies = isRound;
  story.hasFreeSizes = !isRound;
  story.isPartOfBall = clauses.some((clause) => PART_OF_BALL.test(clause));
  story.isHollow = clauses.some((clause) => HOLLOW.test(clause));
  if (!tellAll(round?.clauses ?? sayStory(clauses), story, lost)) return null;
  nameUsually(story);
  story.settle();
  // "b) Đường thẳng SO cắt AM tại G": nothing else tells where G is.
  story.conditions.push(...story.claims);
  story.choices.push(...story.claimedChoices);
  const unitLength = story.unit("a");
  if (unitLength && round?.unit !== null) unitLength.data = round?.unit ?? 1;
  else if (unitLength) story.guess(unitLength, 1);
  if (story.isUnreadable || story.isDoubtful || story.aims.length > 0) return null;
  putInPlace(story, clauses, isRound);
  if (story.isUnreadable) return null;
  story.finish();
  if (story.bodies.length === 0) guessCorners(story);
  const points = story.things.filter((thing): thing is Point => isKind(thing, "point") && thing.name !== "");
  // What nothing is told of was told in words that were taken for clothes.
  const told = openParts([
    ...[...story.conditions, ...story.choices].flatMap(({ things }) => things),
    ...story.shapes.flatMap(({ corners }) => corners),
  ]);
  if (points.some((point) => point.isOpen && !told.has(point))) return null;
  for (const { corners, isSolid } of story.shapes)
    if (isSolid) story.choose({ things: corners, holds: (at) => !isFlat(corners.map(at)) });
  return { story, points, isRound, size: sizeIn(clauses) };
}

const LETTER = phrase`(?<![\p{L}\d'])\(?${named("name", "[a-zA-ZΔα-ω]['\\d]?")}\)?$`;
/** "Trên d lấy A, vẽ AC vuông góc với d" */
function liesOn(story: Story, point: string, onto: string): boolean {
  const name = first(LETTER, onto)?.name;
  const own = story.find(point, "point");
  const place = name && story.find(name, "line", "plane");
  return story.conditions.some(({ things, holder }) => holder === place && place && things.includes(own!));
}

/** What goes without saying of solids and balls: on what they stand, and on which side of it. */
function putInPlace(story: Story, clauses: readonly string[], isRound: boolean): void {
  const tells = (words: RegExp) => clauses.some((clause) => words.test(clause));
  if (isRound) tieCentres(story, clauses.join(" "));
  putOnRims(story);
  putOnHalves(story);
  standOnGround(story, clauses);
  if (isRound && !tells(CARVED)) standOnEachOther(story, clauses);
  levelCircles(story);
  putRoofsOn(story, clauses);
  if (tells(ON_RIM)) restOnRim(story);
  if (tells(STACKED)) stackBalls(story);
  keepWithin(story);
  restBalls(story, tells(DROPPED));
}

/** "Hình chiếu của O trên sàn xe": a solid stands on its base, unless another face is told to lie below. */
function standOnGround(story: Story, clauses: readonly string[]): void {
  const ground = ["đất", "sàn", "nền", "bàn"].map((word) => story.find(word, "plane")).find(Boolean);
  const base = story.shapes.find(({ isSolid }) => isSolid)?.base;
  const [first, second] = story.bodies;
  if (first && second && isKind(ground, "plane")) {
    story.require(parallel(planeOf(first.circles[0]!), ground));
    // Of other towers nothing tells which part stands on it, nor how high anything is.
    const foot = clauses.some((clause) => UNDER_ROOF.test(clause)) && footUnderRoof(story);
    if (foot) story.require(on(foot, ground));
    else if (clauses.some((clause) => OVER_GROUND.test(clause))) story.refuse();
    return;
  }
  if (!isKind(ground, "plane") || !base || clauses.some((clause) => LIES.test(clause))) return;
  for (const corner of base) story.require(on(corner, ground));
}

const OVER_GROUND = say`đỉnh ${LABEL} cách (?:mặt )?(?:đất|sàn|nền)${END}`;
const UNDER_ROOF = say`(?<!\p{L})mái${END}`;
/** Of a cylinder with a cone on it: the middle of the base on which the cone doesn't stand. */
function footUnderRoof(story: Story): Point | undefined {
  const roof = story.bodies.find(({ kind }) => kind === "cone")?.circles[0];
  const walls = story.bodies.find(({ kind }) => kind !== "cone")?.circles;
  if (!roof || !walls) return undefined;
  const middles = [story.centre(roof), story.find(roof.name, "point")].filter(
    (middle) => middle !== undefined,
  );
  // A length between two middles looks like a condition that makes them one: what is one by name counts first.
  for (const isSame of [areOne, (one: Thing, other: Thing) => areToldOne(one, other, story)]) {
    const free = walls.filter(
      (circle) => !isSame(circle, roof) && !middles.some((middle) => isSame(middle, story.centre(circle))),
    );
    if (free.length === 1) return story.centre(free[0]!);
  }
  return undefined;
}

/** "Thả vào cốc một viên bi" */
const DROPPED = say`(?:thả|bỏ|đặt|rơi|cho)(?: (?:vừa|khít|lọt|nằm|bên))* (?:vào|trong)${END}`;
const CARVED = say`(?<!\p{L})(?:khoét|đục|rỗng|tiện|gọt|bên trong|trong|nội tiếp|bỏ|lấy đi|phần còn lại(?! (?:có|là|dạng)))${END}`;
const ROOF = say`(?<!\p{L})phần (?:mái|thân|trên|dưới)${END}|(?<!\p{L})mái (?:là|dạng|có|hình)${END}`;
/** "Hình nón có chung đáy với hình trụ": nothing is cut out, so they don't fill the same room. */
function standOnEachOther(story: Story, told: readonly string[]): void {
  const isBuilding = told.some((clause) => ROOF.test(clause));
  for (const { kind, circles, top, isSwept } of story.bodies) {
    if (isSwept) continue;
    const [base] = circles;
    if (kind === "frustum") goOnFrom(circles, story);
    if (kind !== "cone" || !base) continue;
    for (const host of story.bodies) {
      const [low, high] = host.circles;
      if (host.kind === "cone" || !low || !high || isToldBetween(top, host, story)) continue;
      const [apex] = openParts([top]);
      const foot = story.centre(base);
      const isSame = (one: Thing, other: Thing) => areToldOne(one, other, story);
      // "Phần mái là hình nón có tâm đáy O, phần thân là hình trụ có trục OO'"
      if (host.circles.some((circle) => isSame(story.centre(circle), foot)))
        story.require(parallel(planeOf(base), planeOf(low)));
      const isOn = (circle: Thing<"circle">) => isSame(circle, base) || isSame(story.centre(circle), foot);
      const height = isOn(high) ? 2 : isOn(low) ? -1 : 0;
      if (apex && height !== 0 && story.guesses.has(apex)) story.guess(apex, vec3(0, 0, 1.2 * height));
      story.choose({
        things: [base, top, low, high],
        holds(at) {
          const [{ centre: foot, radius }, apex] = [at(base), at(top)];
          const [own, other] = [at(low), at(high)];
          const near = TOUCHING * distance(own.centre, other.centre);
          const far = distance(own.centre, foot) <= near ? other : own;
          const shared = far === other ? own : other;
          if (distance(shared.centre, foot) > near) return true;
          // A cylinder in a cone is thinner, and so is the tower under a roof.
          if (Math.abs(shared.radius - radius) > near && !isBuilding) return true;
          // "Hình nón đỉnh O', đáy là hình tròn (O)"
          return distance(apex, far.centre) <= near || dot(sub(apex, foot), sub(far.centre, foot)) < 0;
        },
      });
    }
  }
}

/** Two solids with a common circle lie on its two sides. */
function goOnFrom(own: readonly Thing<"circle">[], story: Story): void {
  for (const { circles } of story.bodies.filter((body) => body.circles !== own)) {
    const shared = circles.find((circle) => own.some((one) => areToldOne(one, circle, story)));
    if (!shared || circles.length < 2) continue;
    const others = [...own, ...circles].filter((circle) => !areToldOne(circle, shared, story));
    const [one, other] = others;
    if (!one || !other) continue;
    story.choose({
      things: [shared, one, other],
      holds(at) {
        const { centre } = at(shared);
        return dot(sub(at(one).centre, centre), sub(at(other).centre, centre)) < 0;
      },
    });
  }
}

function isFlat(corners: readonly Vec3[]): boolean {
  const [from, ...others] = corners as readonly [Vec3, ...Vec3[]];
  const arms = others.map((corner) => sub(corner, from));
  const size = Math.max(...arms.map(length));
  const bulk = arms.flatMap((u, i) =>
    arms.slice(i + 1).flatMap((v, k) => arms.slice(i + k + 2).map((w) => Math.abs(dot(cross(u, v), w)))),
  );
  return Math.max(...bulk) < FLAT * size ** 3;
}

/** "Hình nón đỉnh S, SO = 2R": what nobody says of O and S goes without saying. */
function nameUsually(story: Story): void {
  const [body] = story.bodies;
  if (!body || body.isSwept) return;
  const ends = [
    ...body.circles.map((circle) => story.centre(circle)),
    ...(body.kind === "cone" ? [body.top] : []),
  ];
  const isNamed = (end: Thing) =>
    story.things.some((thing) => isKind(thing, "point") && thing.name !== "" && areOne(thing, end));
  for (const [i, name] of (body.kind === "cone" ? ["O", "S"] : ["O", "O'"]).entries()) {
    const point = story.find(name, "point");
    if (point?.isOpen && !isNamed(ends[i]!)) story.equate(point, ends[i]!);
  }
}

/** "Đường tròn (O)" is the one about O. */
function tieCentres(story: Story, text: string): void {
  for (const circle of [...story.things])
    if (
      isKind(circle, "circle", "sphere") &&
      (circle.name === "O" ||
        (isKind(circle, "circle") && story.find(circle.name, "point")) ||
        CENTRE(circle.name).test(text))
    )
      story.equate(story.get("point", circle.name), story.centre(circle));
}
const CENTRE = about((name) => phrase`tâm (?:là )?\(?${name}(?![\p{L}\d'])|\(~${name}~[;,]`);
