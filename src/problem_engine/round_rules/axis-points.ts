/** The points of round solids on one axis: those on the axis itself, on the circles, and where lines come to a circle. */
import { makePolygonIntent } from "../space_model/intents3d";
import { NAME_END, normalizePrimeMarks, POINT } from "../text/labels";
import { all, either, first, named, type Phrase, phrase } from "../text/phrase";
import type { AxisBodies, Ring } from "./axis-bodies";
import type { Part } from "./axis-parts";
import { placeOnBases } from "./base-circle";
import { generatorsIn, sectionsIn, untoldEnds } from "./circle-points";
import { crossingsIn, placeCrossings } from "./cross-circles";
import { onAxis, type RoundFigure, type Size } from "./figure";
import { HALF_SPHERE } from "./object-words";

/**
 * Ends without NAME_END, so a form with no space or fixed word after the pair has to add it, as
 * BALL_DIAMETER does.
 */
const PAIR = `${POINT("from")}${POINT("to")}` as const;
const NAME = `${POINT("name")}${NAME_END}` as const;

/**
 * One statement with everything already placed for it. The lists run side by side: rings[i] holds
 * the circles of parts[i], so a part without an entry must stop the rule before a scene is built.
 */
export interface OnAxis {
  readonly figure: RoundFigure;
  readonly solids: AxisBodies;
  readonly parts: readonly Part[];
  /** The circles of each part. */
  readonly rings: readonly (readonly Ring[])[];
  readonly said: string;
}

// ---------------------------------------------------------------------------------------------------------------
// On the axis

const EXTREME = phrase`${NAME} là (?:điểm|đỉnh) ${named("side", "cao|thấp")} nhất|(?:điểm|đỉnh) ${named("side", "cao|thấp")} nhất (?:của [^.;,A-Z]{1,25}? )?(?:là )?${NAME}`;
/** "Hai nửa mặt cầu này cắt trục OO' lần lượt tại M và N", "Trục OO' cắt mặt ngoài của bồn tại M và N" */
const ENDS = phrase`(?:cầu[^.;A-Z]{0,25}? cắt (?:trục |đường thẳng |đoạn thẳng )?${PAIR}|${PAIR}[^.;A-Z]{0,15}? cắt [^.;A-Z]{0,45}?(?:cầu|mặt ngoài|bề mặt|vỏ)[^.;A-Z]{0,25}?) (?:lần lượt )?tại (?:hai điểm )?${POINT("one")} và ${POINT("other")}${NAME_END}`;
/** "Điểm S nằm trên mặt bán cầu sao cho SO vuông góc với mặt đáy" */
const POLE = phrase`${NAME}[^.;A-Z]{0,20}? (?:trên|thuộc) (?:mặt )?(?:${HALF_SPHERE.source})[^.;A-Z]{0,12}? ${POINT()}${POINT()} (?:vuông góc với|⊥) (?:mặt (?:phẳng )?)?(?:đáy|\()`;
/** "Gọi T là điểm tiếp xúc của hai quả cầu" */
const BETWEEN_BALLS = phrase`${NAME} là (?:tiếp điểm|điểm tiếp xúc) (?:của |giữa )?hai (?:quả|mặt|khối|hình|viên) (?:cầu|bi|bóng)`;
/** Of a ball that is cut across it */
const BALL_DIAMETER = phrase`cầu[^.;]{0,30}? đường kính ${PAIR}${NAME_END}[^]{0,60}?vuông góc (?:với )?${POINT()}${POINT()}`;

/** Gives back the words. */
export function placeOnAxis({ figure, solids: { bodies }, said }: OnAxis): string[] {
  // Levels are functions of the sizes. This gives a number at the usual sizes, which serves for
  // comparing only.
  const usual = (size: Size) => size(figure.usual);
  // The level is stored as a function, so the point follows the axis when sizes change.
  const put = (name: string, level: Size) => figure.put(normalizePrimeMarks(name), onAxis(level));
  const domes = bodies.filter(({ kind }) => kind === "dome");
  const ball = bodies.find(({ kind }) => kind === "ball");
  // The first spot of a dome is the centre of its flat side, so the pole is the opposite end: high
  // for a domed roof, low for a bowl. The test compares the functions themselves, not their
  // values, so the spot must share its level function with low or high.
  const poleOf = ({ low, high, spots }: (typeof bodies)[number]) => (low === spots[0]!.level ? high : low);
  const words: string[] = [];
  const take = <Names extends string>(form: Phrase<Names>) => {
    const found = first(form, said);
    if (found) words.push(found.text);
    return found;
  };
  // The point goes to the top of the first ball, which takes the second one to rest above it.
  const touch = ball && take(BETWEEN_BALLS);
  if (touch) put(touch.name, ball.high);
  const diameter = ball && take(BALL_DIAMETER);
  if (diameter) {
    put(diameter.from, ball.high);
    put(diameter.to, ball.low);
  }
  // Only the first dome is considered, even where there are two.
  const pole = domes[0] && take(POLE);
  if (pole) put(pole.name, poleOf(domes[0]!));
  // One loop serves both sides. With tops at 5 and 7, "cao" sorts downwards and takes 7; with
  // bottoms at 0 and -2, "thấp" flips the sign and takes -2.
  for (const { name, side } of all(EXTREME, said)) {
    const way = side === "cao" ? 1 : -1;
    const ends = bodies.map(({ low, high }) => (way > 0 ? high : low));
    put(name, ends.toSorted((a, b) => way * (usual(b) - usual(a)))[0]!);
  }
  // Needs exactly two domes, since each of the two points is the pole of one.
  const ends = domes.length === 2 ? take(ENDS) : undefined;
  if (ends) {
    // The axis is named from one centre to the other, and the points follow in that order: for
    // "OO' … tại M và N", M goes to the dome centred at O and N to the other one.
    const isNear = ({ spots }: (typeof bodies)[number]) => spots[0]!.name === normalizePrimeMarks(ends.from);
    const sorted = domes.toSorted((a, b) => Number(isNear(b)) - Number(isNear(a)));
    for (const [i, name] of [ends.one, ends.other].entries()) put(name, poleOf(sorted[i]!));
  }
  return words;
}

// ---------------------------------------------------------------------------------------------------------------
// On circles

const [BASE, UPPER, LOWER, NONE] = [phrase`đáy`, phrase`trên|miệng|nắp`, phrase`dưới`, phrase`(?!)`];

/** Gives back the words. */
export function placeOnRings(scene: OnAxis): string[] {
  const { figure, solids, parts, said } = scene;
  const { rings } = solids;
  const centres = rings.map(({ name }) => name);
  const levels = rings.map(({ level }) => level(figure.usual));
  const ringOf = (label: string) => rings.find(({ name }) => name === label);
  // Which words in a part's text mean this circle. The highest ring answers to "trên", the lowest
  // to "dưới"; a ring in between gets index -1 and so NONE, which matches nothing.
  const wordsFor = (ring: Ring, kind: Part["kind"]): Phrase => {
    // The points of a section come after "đường tròn đáy", which it is not.
    if (kind === "cut" && ring === rings[0]) return BASE;
    const side = [Math.max(...levels), Math.min(...levels)].indexOf(ring.level(figure.usual));
    return [UPPER, LOWER][side] ?? NONE;
  };
  const words = parts.flatMap(({ text, kind }, i) => {
    // The part's own circles come first; the sort is stable, so the others keep their order.
    const isOwn = (ring: Ring) => Number(scene.rings[i]!.includes(ring));
    const bases = rings
      .toSorted((a, b) => isOwn(b) - isOwn(a))
      .map((ring) => ({ centre: ring.name, circle: ring.circle, words: wordsFor(ring, kind) }));
    return placeOnBases(figure, text, bases);
  });
  // Handles triangles through the axis. For SAB on a cone with spots O and S, dropping S leaves A
  // and B, which become a diameter of the circle round O. Sections without the second spot as a
  // corner, or with more than three corners, are passed over.
  for (const { corners, text } of sectionsIn(said)) {
    const [one, other] = solids.bodies.find(({ kind }) => kind !== "ball")?.spots ?? [];
    const ends = corners.filter((label) => label !== other?.name);
    const ring = ringOf(one?.name ?? "");
    if (!ring || ends.length !== 2 || corners.length !== 3) continue;
    ring.circle.place({ bond: "diameter", labels: ends });
    figure.add(makePolygonIntent({ vertices: [...corners] }));
    words.push(text);
  }
  const generators = generatorsIn(said);
  // The test places the points as it runs, so the filter below both draws the generators and keeps
  // the words of those it could draw.
  const isSlanted = placeOfCone(scene);
  words.push(...generators.filter(({ ends }) => isSlanted(ends)).map(({ text }) => text));
  for (const { from, end } of untoldEnds(said, centres)) {
    // Runs after the sections and cone generators, so an end they have placed keeps its position.
    if (figure.has(end)) continue;
    ringOf(from)?.circle.place({ bond: "apart", labels: [end] });
    figure.join(from, end);
  }
  // Has to come before the generators between bases, which can start from a point found here.
  words.push(...placeMeetings(scene));
  const isBetween = placeBetweenBases(scene);
  words.push(...generators.filter(({ ends }) => isBetween(ends)).map(({ text }) => text));
  return words;
}

/** "đường sinh SA": A is on the base. */
const placeOfCone =
  ({ figure, solids: { bodies, rings } }: OnAxis) =>
  ([from, to]: readonly [string, string]): boolean => {
    // The second spot of a cone is its apex, and the generator may name it at either end: SA and
    // AS give the same result.
    const cone = bodies.find(({ kind, spots }) => kind === "cone" && [from, to].includes(spots[1]!.name));
    const [base, apex] = cone?.spots ?? [];
    const ring = rings.find(({ name }) => name === base?.name);
    if (!ring) return false;
    // The end that is not the apex goes on the base circle.
    ring.circle.place({ bond: "apart", labels: [from === apex?.name ? to : from] });
    figure.join(from, to);
    return true;
  };

/** "đường sinh AB" of a cylinder or frustum: both ends lie on one side. */
const placeBetweenBases =
  ({ figure, solids: { bodies, rings }, said }: OnAxis) =>
  ([from, to]: readonly [string, string]): boolean => {
    // A frustum is preferred to a cylinder, and only the first of the kind is tried.
    const body =
      bodies.find(({ kind }) => kind === "frustum") ?? bodies.find(({ kind }) => kind === "cylinder");
    const [one, other] = (body?.spots ?? []).map(({ name }) => rings.findLast((ring) => ring.name === name));
    // An end that is itself a spot on the axis, such as the S of SA, can't belong to a line
    // between two circles. This also keeps cone generators from being placed twice.
    if (!one || !other || bodies.some(({ spots }) => spots.some(({ name }) => name === from || name === to)))
      return false;
    const isOn = (label: string, ring: Ring) => ring.circle.angleOf(label) !== undefined;
    // Undefined for a point not placed yet; the NaN below then equals no level.
    const level = (label: string) => figure.placeOf(label)?.(figure.usual).z;
    // Tells whether the line starts on the second circle. Signs of that are an end already on a
    // circle, the height of the first end, or a radius in the text: with circles O and O', "O'A"
    // or "OB" turns AB round.
    const isTurned =
      isOn(from, other) ||
      isOn(to, one) ||
      (level(from) ?? Number.NaN) === other.level(figure.usual) ||
      phrase`(?:${other.name}${from}|${one.name}${to})${NAME_END}`.test(said);
    // From here on, first is the circle that holds the first end, and hides the imported matcher
    // of that name.
    const [first, second] = isTurned ? [other, one] : [one, other];
    figure.join(from, to);
    const known = figure.placeOf(from);
    if (known && !isOn(from, first)) {
      // It was found where another line comes to the circle.
      figure.put(to, (x) => {
        // Both ends lie in one direction from the axis, so x and y only scale with the radii: from
        // (3, 0) on radius 3 to radius 2 the share is 2/3, which gives (2, 0).
        const [{ x: px, y: py }, share] = [known(x), second.radius(x) / first.radius(x)];
        return { x: px * share, y: py * share, z: second.level(x) };
      });
      return true;
    }
    // An angle that either end already has is kept. Otherwise the value passed on starts at 0.45
    // and grows by 1.9 for each label on the circle (0.45, 2.35, 4.25), so new generators don't
    // begin at the same place.
    const angle =
      first.circle.angleOf(from) ??
      second.circle.angleOf(to) ??
      figure.open(0.45 + 1.9 * first.circle.labels.length);
    first.circle.putAt(from, angle);
    // The second end shares the angle of the first, which keeps the line in one plane with the
    // axis.
    second.circle.tie(to, angle);
    return true;
  };

// ---------------------------------------------------------------------------------------------------------------
// Where lines come to a circle

const RIM =
  "(?:(?:mặt nước|mặt~phẳng|mặt cắt|thiết~diện|(?:đường|hình) tròn)(?: (?:đó|này|ấy|thiết diện|giao tuyến|nói trên|(?:của )?(?:mặt )?(?:đáy (?:trên|còn lại|kia)|nước)))*)";
const LINE = `(?:(?:đường (?:sinh|thẳng)|đoạn(?: thẳng)?|cạnh) )?${PAIR}` as const;
const AT_RIM = phrase`${either(
  // "tiếp xúc với mặt xung quanh của hình nón tại M thuộc SA"
  `(?:tiếp xúc|chạm|cắt)[^.;]{0,45}? tại (?:điểm )?${POINT("point")}${NAME_END} (?:thuộc|trên|nằm trên) ${LINE}${NAME_END}`,
  // "Đường sinh OA cắt mặt nước tại B"
  `${PAIR} cắt ${RIM} tại (?:điểm )?${POINT("point")}${NAME_END}`,
  // "B là giao điểm của SA với đường tròn nói trên"
  `${POINT("point")}${NAME_END} là giao điểm của ${LINE} (?:với|và) ${RIM}`,
)}`;

/** Gives back the words. */
const placeMeetings = ({ figure, solids: { rings: all_, bodies }, parts, rings }: OnAxis): string[] =>
  parts.flatMap(({ kind, text }, i) => {
    // The circle where the first body starts is left out, since a later part can share it; what
    // remains is the circle that the lines come to.
    const ring = rings[i]!.find(({ name }) => name !== bodies[0]!.spots[0]!.name);
    // The first part has nothing before it whose lines it could cross, and a ball is not met in a
    // circle here.
    if (i === 0 || !ring || kind === "ball") return [];
    const touches = all(AT_RIM, text).map(({ from, to, point, text: words }) => ({
      line: [from, to].map(normalizePrimeMarks),
      point: normalizePrimeMarks(point),
      text: words,
    }));
    const ends = all_.map(({ name }) => name);
    // Touching points are handled like crossings: both give a line and the point where it reaches
    // this level.
    return placeCrossings(figure, [...crossingsIn(text, 0), ...touches], { ends, level: ring.level });
  });
