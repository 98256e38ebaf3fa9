/**
 * Reads a whole statement word by word as one story, without knowing anything of a figure. It counts only when every sentence was
 * understood.
 */

import { distance, dot, length, sub } from "../../common/vec3";
import { isStory } from "../everyday/story-words";
import { endBisectors } from "../grammar/angles";
import { alignRays, keepBetweenRays, keepOutside, raiseRays } from "../grammar/half-planes";
import { numberAsked } from "../grammar/numbered-angles";
import { quantitiesIn, readOn, type Unknown } from "../grammar/reader";
import { newLevel } from "../grammar/round-sections";
import { endsOf, nameAt } from "../grammar/round-solids";
import { isEmpty, joinsParts, pairsOf, UNTOLD } from "../grammar/words";
import { centroid3D, newellNormal, unit } from "../space_model/geometry";
import { acrossRim, basesOf, hasTip, isOn, rimsOf, sortOf, USUAL } from "../story/bodies";
import { planeOf } from "../story/formulas";
import { aroundEdge, type Condition, on, parallel, standing, touchingAt, withRoom } from "../story/relations";
import { Story } from "../story/story";
import { SPECK } from "../story/telling";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  type Round,
  sourceOf,
  type Thing,
} from "../story/things";
import { about, all, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, listOf, namesIn, run, say } from "../text/say";
import { note } from "../text/trace";
import { isFree } from "./free-places";
import { placeNearest } from "./nearest-places";
import { tipCones } from "./open-tips";
import { dropBalls, keepBallsOn, PUT_TOGETHER, putTogether, raiseWater } from "./put-together";
import {
  isAsked,
  isQuestion,
  isTelling,
  labelsOf,
  PROVES,
  placedIn,
  tellsSize,
  withoutAsking,
} from "./questions";
import { cutAcross, cutThroughTips } from "./round-cuts";
import { placeSectionCorners } from "./section-corners";
import { sayStory } from "./story-wordings";
import { takeOnLines } from "./taken-there";
import { withoutPlaneQuestions } from "./told-in-plane-questions";
import { withoutQuestions } from "./told-in-questions";
import { cutAlong, layAslant } from "./tube-cuts";
import { guessPlaces } from "./usual-places";
import { sayPlainly } from "./wordings";

/** In characters: no problem without a solid tells more. */
const LONGEST = 1500;

const ROUND = say`(?:(?:mặt|hình|khối|quả) cầu|(?:đường|hình) tròn|quả bóng|(?:viên|hòn) bi)${END}`;

/** "mặt BCFE nằm trên mặt đất" */
const LIES = say`(?:${LABEL}){3,4}\)? (?:được )?(?:đặt |nằm |áp )(?:sát )?(?:trên|xuống) (?:mặt|nền|sàn)`;

const FIGURE = phrase`(?<![\p{L}\d']|góc )${run("names", 3, 8)}`;

const TAKEN = say`(?:lấy|gọi)(?: (?:các|hai|một))?(?: điểm)? ${named("names", listOf(`${LABEL}${END}`, 1))}`;
/** "MN, PQ là hai đường kính" */
const CHORD = say`${named("names", listOf(`${LABEL}${LABEL}${END}`, 1))} là (?:một |các |hai )?(?:đường (?:kính|sinh)|dây)${END}`;

const LENGTH_TOLD = phrase`
  (?<![\p{L}\d√])(?=[\d√])(?:\d{1,5}(?:[.,]\d{1,6})?)?(?:√\d{1,3})?(?=~(?:[cdk]?m|mm|hải lí)(?![\p{L}²³^]))
  |(?<=(?:=|(?:kính|cao|sinh|cạnh|dây|đáy|[Tt]rục)(?:[^.;,=\d]{0,30} (?:bằng|là))?)~)\d{1,5}(?:[.,]\d{1,3})?
    (?![\p{L}\d°√/]|[.,]\d)
  |(?<=(?:=|bằng|là|cạnh)~)\d{0,2}a(?:√\d{1,2})?(?![\p{L}\d√])
`;
/** Of the lengths that are told the middle one, or the greatest: from there a roof comes down on its tower. */
function sizeIn(told: readonly string[], isRoofed: boolean, isPlane: boolean): number {
  // Around a triangle a circle is about as wide as its sides are long.
  const widthOf = (text: string, before: string) =>
    Number(/^[\d.,]*/.exec(text)![0].replace(",", ".") || 1) *
    Math.sqrt(Number(text.split("√")[1] ?? 1)) *
    (isPlane && /(?:bán kính[^.;,\d]*|\([A-Z]['\d]?[;,] ?)$/iu.test(before) ? 2 : 1);
  const lengths = told
    .flatMap((clause) =>
      all(LENGTH_TOLD, clause).flatMap(({ text, at }) => {
        const before = clause.slice(0, at);
        return NO_LENGTH.test(before) ? [] : widthOf(text, before);
      }),
    )
    .sort((a, b) => a - b);
  const volume = told.flatMap((clause) => all(VOLUME_TOLD, clause).map(({ size }) => Number(size)))[0];
  const area = told.flatMap((clause) => all(AREA_TOLD, clause).map(({ size }) => Number(size)))[0];
  const length = lengths[isRoofed ? lengths.length - 1 : lengths.length >> 1] || lengthByLetter(told);
  return length || Math.cbrt(2 * (volume ?? 0)) || Math.sqrt(2 * (area ?? 0)) || 1;
}
/** "AP = 3x - 4, PC = x + 10": an unknown x is some number below ten, most of the time. */
const BY_LETTER = phrase`(?<=[A-Z]['\d]?~=~)${named("times", "\\d{0,3}")}[a-z]~${named("more", "[-+]~\\d{1,4}")}(?![\p{L}\d°])`;
const USUAL_X = 6;
function lengthByLetter(told: readonly string[]): number {
  const lengths = told
    .flatMap((clause) => all(BY_LETTER, clause))
    .map(({ times, more }) => Number(times || 1) * USUAL_X + Number(more.replace(/\s/g, "")))
    .sort((a, b) => a - b);
  return Math.max(0, lengths[lengths.length >> 1] ?? 0);
}
/** "đáy là hình vuông và thể tích bằng 18" */
const NO_LENGTH = /(?:thể|diện) tích[^.;,\d]*$/iu;
const AREA_TOLD = say`diện tích [^.;,\d]{0,30}(?:(?:bằng|=|là) )?${named("size", "\\d{1,6}")}(?!\d)`;
const VOLUME_TOLD = say`thể tích [^.;,\d]{0,30}(?:(?:bằng|=|là) )?${named("size", "\\d{1,6}")}(?!\d)`;

/** A statement that was understood, with its named points. */
export interface Whole {
  readonly clauses: readonly string[];
  /** Who told a condition or a choice. */
  readonly sentences: Map<unknown, string>;
  readonly story: Story;
  readonly points: readonly Point[];
  /** It speaks of spheres or circles. */
  readonly isRound: boolean;
  /** About how long its lines are. */
  readonly size: number;
}

/** A clause with what of it nobody knows. */
export interface Unread {
  readonly clause: string;
  readonly unknown: readonly Unknown[];
}

/** "Cắt hình chóp …, ta được hình chóp cụt có thể tích bằng bao nhiêu?" tells more than it asks. */
const ASKS_TOO = /^(?:Hãy )?(?:[Tt]ính|[Tt]ìm|[Tt]hiết diện) |bao nhiêu[^.;]*\?$/u;
const LOCUS = /tập hợp|quỹ tích/iu;
/** Who told what, and what was not understood. */
class Listener {
  /** By conditions and choices, the clause that told them */
  readonly sentences = new Map<unknown, string>();
  readonly unread: Unread[] = [];
  /** Points that may only be feet, each with its clause */
  readonly loose = new Map<string, string>();

  constructor(private readonly story: Story) {}

  /** `fresh` are the names that nobody had told before; `own` those of a claim that no other clause has. */
  hear(clause: string, fresh: readonly string[], own?: readonly string[]): void {
    const { story, sentences } = this;
    const asks = isQuestion(clause);
    if (fresh.length === 0 && asks && !(story.isFlat && isTelling(clause))) return;
    const once = untakenIn(clause, fresh);
    const said = this.plainly(clause, once, asks);
    // "Từ M vẽ một cát tuyến cắt mặt cầu": a line without a name must be known to begin there.
    const hasBall = story.things.some((thing) => isKind(thing, "sphere"));
    const isKnown = asks ? isAsked : story.isFlat || hasBall ? joinsParts : isEmpty;
    const isClaim = own !== undefined && asks && PROVES.test(clause);
    const unknown =
      (isClaim && story.attempt(() => readClaim(said, story, own))) || readOn(said, story, isKnown);
    // What is only asked of known points needs no place.
    const isIdle = asks && story.isFlat && fresh.length === 0 && !tellsSize(clause);
    if (unknown.length > 0 && !isIdle)
      this.unread.push({ clause, unknown: asks && !story.isFlat ? [] : unknown });
    for (const name of once) this.loose.set(name, clause);
    for (const told of [story.conditions, story.choices].flat())
      if (!sentences.has(told)) sentences.set(told, clause);
  }

  /** What a clause tells beside its question, in the usual words */
  private plainly(clause: string, once: readonly string[], asks: boolean): string {
    const { story } = this;
    // "Tính diện tích mặt cầu tâm O, biết trên mặt cầu có điểm K" tells of it, too.
    const isStripped = asks ? story.isFlat || !LOCUS.test(clause) : story.isSpace && ASKS_TOO.test(clause);
    const isFoot = (point: string, onto: string, foot: string) =>
      liesOn(story, point, onto) || isEdge(story, point, foot);
    return `${sayPlainly(isStripped ? withoutAsking(clause) : clause, story.isFlat, once, isFoot)}.`;
  }
}

/** "Đường kính AB vuông góc với CD" tells of no foot, and neither does "tứ diện ABCD có AB ⊥ CD". */
function untakenIn(clause: string, fresh: readonly string[]): readonly string[] {
  // "Lấy điểm M sao cho OM vuông góc với O'N": M is no foot either.
  const taken = [FIGURE, TAKEN, CHORD].flatMap((phrase) =>
    all<"names">(phrase, clause).flatMap(({ names }) => namesIn(names)),
  );
  return fresh.filter((name) => !taken.includes(name));
}

function tellAll(clauses: readonly string[], story: Story, announced: number) {
  const known = new Set(story.things.filter(isPoint).map(({ name }) => name));
  const listener = new Listener(story);
  const { sentences, unread } = listener;
  const news = clauses.map((clause, i) => {
    const fresh = labelsOf(clause).filter((name) => !known.has(name) && !story.quantities.has(name));
    // What is told of an announced solid comes behind it.
    for (const name of i < announced ? [] : story.isFlat ? fresh : placedIn(clause)) known.add(name);
    return [clause, fresh] as const;
  });
  // "Tính số đo cung AB. Biết dây AB của (O) …": such a question only names what is told behind it.
  const opening = story.isFlat && ONLY_MEASURES.test(clauses[0] ?? "") ? 1 : 0;
  for (const [clause, fresh] of [...news.slice(opening), ...news.slice(0, opening)])
    listener.hear(clause, fresh);
  // "Gọi O là giao điểm của hai đường chéo. Cho hình thang ABCD": what a clause speaks of may be told behind it.
  const isLate = unread.length > 0 && unread.length < clauses.length;
  for (const { clause } of isLate ? unread.splice(0) : []) {
    const isOwn = (name: string) =>
      clauses.every((other) => other === clause || !labelsOf(other).includes(name));
    listener.hear(clause, news.find(([told]) => told === clause)![1], labelsOf(clause).filter(isOwn));
  }
  if (!story.hasAxes) dropFeet(story, listener.loose, sentences);
  return { sentences, unread };
}

/**
 * "Chứng minh hai đường chéo cắt nhau tại T cách đều hai đầu mút của đáy": what is to be proved of a point that has its place follows from
 * the rest, in whatever words it is told.
 */
function readClaim(claim: string, story: Story, own: readonly string[]): readonly Unknown[] | null {
  const isClaimed = (word: string, rest: string, before: string) => {
    const known = labelsOf(before);
    return isAsked(word) || (word !== UNTOLD && labelsOf(rest).every((name) => known.includes(name)));
  };
  const { isDoubtful } = story;
  if (readOn(claim, story, isClaimed).length > 0) return null;
  // "… lớn hơn nửa chu vi" leaves no place open.
  story.isDoubtful = isDoubtful;
  const isPlaced = (name: string) => {
    const point = story.find(name, "point");
    return point && (!point.isOpen || story.holdersOf(point).length > 1);
  };
  return own.every(isPlaced) ? [] : null;
}

/** "Từ trung điểm H của AB", "O nằm giữa A và B": on the line or plane through `corners`. */
function isHeldBy(story: Story, point: Thing, corners: readonly string[]): boolean {
  const known = [...openParts([point])].filter((corner) => corner !== point);
  return [known, ...story.holdersOf(point).map(pointsIn)].some(
    (held) => held.length > 1 && held.every(({ name }) => corners.includes(name)),
  );
}

/** "O nằm giữa A và B, vẽ OC vuông góc với AB", "OA ⊥ Ox": that doesn't end there, it begins there. */
const startsOn = (story: Story, start: Thing, line: Thing): boolean =>
  line.formula?.parts.includes(start) ||
  (line.reach === "ray" && line.name.startsWith(start.name)) ||
  story.holdersOf(start).some((holder) => sourceOf(holder) === sourceOf(line)) ||
  isHeldBy(
    story,
    start,
    pointsIn(line).map(({ name }) => name),
  );

/** "Vẽ BD, CE lần lượt vuông góc với AC, AB": what ends a perpendicular and has no other place is its foot. */
function dropFeet(
  story: Story,
  loose: ReadonlyMap<string, string>,
  sentences: ReadonlyMap<unknown, string>,
): void {
  for (const [name, clause] of loose) {
    const point = story.find(name, "point");
    const isCorner =
      !story.isFlat && story.shapes.some(({ corners }) => corners.some((one) => one === point));
    if (!isPoint(point) || !point.isOpen || isCorner || story.find(name, "circle")) continue;
    const runsThrough = (thing: Thing) =>
      thing.formula?.how === "through" && thing.formula.parts.includes(point);
    // "Đường kính AB vuông góc với CD": A is on the circle, and so is B.
    const hangsOn = (thing: Thing) => thing.kind !== "line" && openParts([thing]).has(point);
    // "Vẽ AH vuông góc với d, AH = 2 cm" tells how long it is, and so does "ME = MF".
    const isLength = ({ things, isRow, dimension }: Condition) =>
      things.includes(point) &&
      things.every(isPoint) &&
      (things.length === 2 ||
        (things.length === 4 &&
          !isRow &&
          dimension !== 0 &&
          !story.shapes.some(({ corners }) => things.every((one) => corners.includes(one as Point)))));
    const placing = story.conditions.filter(
      (told) =>
        (told.things.some(hangsOn) && !isLength(told)) || (!told.holder && told.things.some(runsThrough)),
    );
    const [only, more] = placing;
    const onto =
      !more &&
      only?.isSquare &&
      sentences.get(only) === clause &&
      only.things.find((thing) => !runsThrough(thing));
    const line = only?.things.find(runsThrough);
    // "Vẽ đường thẳng d vuông góc với AB": so A is no foot.
    if (story.isPlane && isKind(onto || null, "line") && onto === only?.things[0]) continue;
    const start = line?.formula?.parts.find((part) => part !== point);
    // "AB và CD vuông góc với nhau tại H" has its foot.
    const isMet = (one: Thing): boolean =>
      isPoint(one) && [line, onto].every((way) => story.holdersOf(one).some((holder) => holder === way));
    // "SA vuông góc với (ABC)" tells of the apex, not of a foot.
    const isGround = !story.isFlat && isKind(onto || null, "plane") && !DROPS.test(clause);
    if (onto && start && !isGround && !story.things.some(isMet) && !startsOn(story, start, onto))
      story.require(on(point, onto));
  }
}

/** "Từ A, B trên d hạ AA', BB' vuông góc với (P)" */
const DROPS = say`(?:từ|qua) (?:(?:hai|ba|các) )?(?:điểm )?${LABEL}${END}[^.;]{0,40} vẽ ${LABEL}${LABEL}${END}`;
const ONLY_MEASURES = /^(?:Hãy )?(?:[Tt]ính|[Hh]ỏi|[Ss]o sánh) (?!.*(?:\(|tròn|giác|hình|vectơ))/u;
const OTHER_SIDE = say`(?:khác|hai) phía|không chứa|đối nhau|tia đối`;

/** All sentences as one story, and what of them was not understood: then it is none. */
export interface Told {
  readonly whole: Whole | null;
  readonly unread: readonly Unread[];
}
/** "Một cây cột thẳng đứng chống từ A xuống BC": a line without a name that passes through nothing was misunderstood. */
function looseLine({ conditions, things }: Story): Condition | undefined {
  const isUsed = (line: Thing) =>
    conditions.some(
      (one) => one.things.includes(line) && openParts(one.things.filter((part) => part !== line)).size > 0,
    ) || things.some(({ formula }) => formula?.parts.includes(line));
  const isLoose = (line: Thing) => isKind(line, "line") && line.isOpen && line.name === "" && !isUsed(line);
  return conditions.find((one) => one.things.some(isLoose));
}

/** "r2 = 5 cm" tells nothing where nobody has understood whose size that is. */
function looseSize({ conditions, things }: Story): Condition | undefined {
  const isLetter = (thing: Thing) =>
    isKind(thing, "number") && thing.isOpen && /^[a-zR]['\d]?$/u.test(thing.name);
  const isUsed = (letter: Thing) =>
    conditions.some((one) => !one.things.every(isLetter) && openParts(one.things).has(letter)) ||
    things.some((one) => one !== letter && openParts([one]).has(letter));
  return conditions.find(
    (one) => one.things.length > 0 && one.things.every(isLetter) && !one.things.some(isUsed),
  );
}

function noStory(reason: string): Told {
  note(() => `no story: ${reason}`);
  return { whole: null, unread: [] };
}

const BODY = say`(?:hình|khối|mặt) (?:nón cụt|nón|trụ)${END}`;
/** Then the solid comes into being behind it. */
const TURNS = say`(?:quay|xoay)${END}`;
const OF_ROUND = say`đường tròn đáy|đường sinh|thiết diện qua trục`;
const OF_BODY = say`
  (?<!\p{L})(?:đáy|miệng|nền|trục|thiết diện|góc ở đỉnh|(?<=qua )đỉnh|(?:chiều|đường) cao|diện tích (?:xung quanh|toàn phần))${END}
`;
const SOLID = say`(?:chóp|lăng trụ|hộp|lập phương|tứ diện)${END}`;
const BALL = say`(?:mặt|hình|khối|quả) cầu${END}(?: \(${LABEL}(?: ?[;,][^()]{1,9})?\))?(?: tâm ${LABEL}${END})?`;
const OF_BALL = say`tiếp (?:tuyến|điểm|diện)${END}`;
const OF_CENTRE = say`(?:cách|qua|từ|đến|tới) tâm${END}(?! (?:${LABEL}|của))`;
const OWN_CENTRE = say`(?<!(?:tròn|đáy|cầu|là|có) )tâm ${LABEL}${END}(?! (?:của|là))`;
const DESCRIBED = say`
  ^ (?:có(?! bán kính${END})|ngoại|nội|(?:đi )?qua|đường kính|tiếp xúc|(?:\p{Ll}+ |Địa ){1,5}có (?:tâm|bán kính|đường kính))${END}
`;
const SEVERAL = say`(?:hai|ba|bốn|các) $`;
const PART_OF = say`(?:của|cắt|trên|thuộc|với) (?:một )?$`;
export const NAMED_SOLID = say`
  (?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương|tứ diện)(?: (?:đều|đứng|cụt|chữ nhật|(?:tam|tứ|ngũ|lục) giác)){0,3} (?:${LABEL}\.?){4,12}
    ${END}
  |(?:${LABEL}){1,6}\.(?:${LABEL}){3,6} là (?:một )?(?=hình)
`;
const OF_SOLID = say`(?:đáy|(?:cạnh|mặt) bên)${END}`;
/**
 * "Trên đường tròn đáy của một hình trụ lấy A", "SA vuông góc với đáy. Tính thể tích khối chóp S.ABC": a solid may be told after
 * its parts.
 */
function announceSolids(told: readonly string[]): string[] {
  const text = told.join(". ");
  const [body, solid] = [first(BODY, text), first(NAMED_SOLID, text)];
  const before = text.slice(0, body?.at ?? 0);
  const isPart = OF_ROUND.test(before) || (OF_BODY.test(before) && !SOLID.test(before));
  const hasPart = solid && !body && OF_SOLID.test(text.slice(0, solid.at));
  const ball = first(BALL, text);
  // "Một mặt phẳng cách tâm 8 cm cắt mặt cầu"
  const isSpokenOf = ball && !DESCRIBED.test(text.slice(ball.end)) && OF_CENTRE.test(text.slice(0, ball.at));
  if (ball && (isSpokenOf || OF_BALL.test(text.slice(0, ball.at)))) return [`Cho một ${ball.text}`];
  // "Hai mặt phẳng nằm về hai phía của tâm O cắt mặt cầu tâm O"
  const own = ball && first(OWN_CENTRE, text.slice(0, ball.at))?.text;
  if (own && ball.text.endsWith(own)) return [`Cho một ${ball.text}`];
  // "Hai mặt phẳng nằm về hai phía của tâm O cắt mặt cầu", "Cho mặt cầu và điểm P cách tâm O …"
  const isAlone =
    ball &&
    !body &&
    !solid &&
    !/tâm/.test(ball.text) &&
    !DESCRIBED.test(text.slice(ball.end)) &&
    !SEVERAL.test(text.slice(0, ball.at));
  const centre = isAlone ? first(OWN_CENTRE, text) : undefined;
  if (isAlone && (centre || PART_OF.test(text.slice(0, ball.at))))
    return [`Cho một ${ball.text} ${centre?.text ?? ""}`];
  // "Hai bán kính nằm trên hai đáy của hình trụ. Tính thể tích tứ diện OO'AB": the bases are the cylinder's.
  if (body && isPart && !TURNS.test(before)) return [`Cho ${body.text}`];
  return hasPart ? [`Cho ${solid.text.replace(/^([^ ]+) là.*/u, "hình chóp $1")}`] : [];
}

/** "Một khối cầu bị cắt bởi hai mặt phẳng cách tâm 3 dm": the one that was announced, no other */
function sayAgain(told: readonly string[], announced: readonly string[]): readonly string[] {
  const first = announced.some((one) => BALL.test(one))
    ? told.findIndex((clause) => A_BALL.test(clause))
    : -1;
  return told.map((clause, i) => (i === first ? rewrite(clause, A_BALL, () => "") : clause));
}
const A_BALL = say`một (?=(?:mặt|hình|khối|quả) cầu${END})`;

const CIRCLE = phrase`\(~${named("name", LABEL)}~\)`;
const NAMELESS = say`đường tròn (?:ngoại|nội|bàng|đường|đi|qua|đồng|khác)${END}`;

/** "…, tam giác ABC đều", "…, SA = 3" */
const PIECE =
  /[,:] (?=\p{Ll}|(?:[A-Z]['\d]?){1,4} (?:[=⊥∥]|(?:là|có|vuông|song|tạo|bằng|dài|cắt|thuộc|nằm|cách)(?!\p{L})))/u;
export const piecesOf = (clause: string): readonly string[] => clause.split(PIECE);
/** "Lấy M": where it stands was told in the words that are left out. */
const ONLY_POINTS = say`^(?:(?:cho|gọi|lấy|vẽ|trên đó|và|rồi|các|một|hai|ba|điểm) )*${listOf(LABEL, 1)}(?: (?:là|nằm|ở|thuộc))*$`;

/** What remains without the ends of some pieces of clauses, and without all that speaks of the points that they tell. */
function leaveOut(clauses: readonly string[], without: readonly string[]): string[] {
  const [known, lost] = [new Set<string>(), new Set<string>()];
  const cut = (piece: string): string => {
    const end = without.find((part) => piece.endsWith(part)) ?? "";
    const told = piece.slice(0, piece.length - end.length).trim();
    const rest = end && ONLY_POINTS.test(told) ? "" : told;
    const isLost = labelsOf(rest).some((name) => lost.has(name));
    for (const name of labelsOf(isLost ? "" : rest)) known.add(name);
    for (const name of labelsOf(isLost || !rest ? piece : end)) if (!known.has(name)) lost.add(name);
    // "một góc (nào đó của nó bằng 73°)" tells nothing alone.
    return isLost || (end && labelsOf(rest).length === 0) ? "" : rest;
  };
  return without.length === 0
    ? [...clauses]
    : clauses.flatMap((clause) => clause.split(PIECE).map(cut).filter(Boolean).join(", ") || []);
}

/** The first piece of a clause that holds a word that nobody knows, and its end from that word on. */
export function cutUnread({ clause, unknown }: Unread): { piece: string; end: string } {
  const words = unknown[0]?.words ?? "";
  const piece = clause.split(PIECE).find((one) => words && one.includes(words)) ?? clause.split(PIECE)[0]!;
  return { piece, end: piece.slice(Math.max(0, piece.indexOf(words))) };
}

/** What it speaks of as a whole, before its sentences are read */
function openStory(
  story: Story,
  { given, said, typed }: { given: readonly string[]; said: readonly string[]; typed: string },
): void {
  [story.said, story.given] = [said.join(". "), given.join(". ")];
  [story.hasAxes, story.hasFreeSizes, story.isOfLife] = [false, true, isStory(typed)];
  const circles = new Set(story.isFlat ? all(CIRCLE, story.given).map(({ name }) => name) : []);
  // In a story without circles "dây AC" is a rope.
  const speaksOfRound =
    circles.size > 0 || !story.isOfLife || /tròn|tâm|cung/u.test(typed.replace("làm tròn", ""));
  if (circles.size < 2 && speaksOfRound && !NAMELESS.test(story.said)) [story.onlyCircle = ""] = circles;
}

/** What only questions describe counts where all of it is understood. */
function readAsked(story: Story, asked: readonly string[]): void {
  const isRead = (sentence: string) =>
    readOn(`${sayPlainly(sentence, story.isFlat)}.`, story, isEmpty).length === 0;
  for (const sentence of asked)
    story.attempt(
      () => sayStory([sentence], story.isFlat).every(isRead) && !story.isUnreadable && !story.isDoubtful,
    );
}

/** What everybody takes for granted of a plane figure */
function grantInPlane(
  story: Story,
  clauses: readonly string[],
  sentences: ReadonlyMap<unknown, string>,
): void {
  takeOnLines(story);
  tieOnlyCentre(story);
  tieRadius(story);
  endBisectors(story);
  numberAsked(story);
  alignRays(story);
  keepBetweenRays(story);
  keepOutside(story);
  placeContacts(story, sentences);
  if (!clauses.some((clause) => OTHER_SIDE.test(clause))) raiseRays(story);
  standOnGround(story, clauses);
  putRoofsOn(story, clauses);
  dropBalls(story, clauses);
}

/** What everybody takes for granted of solids */
function grantInSpace(
  story: Story,
  clauses: readonly string[],
  sentences: ReadonlyMap<unknown, string>,
  { given, isFirst }: { given: readonly string[]; isFirst: boolean },
): void {
  takeOnLines(story);
  placeContacts(story, sentences);
  standOnGround(story, clauses);
  putRoofsOn(story, clauses);
  if (isFirst) putTogether(story, clauses);
  putOnRims(story);
  endAltitudes(story);
  layAcross(story, clauses);
  // Of a pyramid without its tip "cạnh đáy lớn AB" is one of the large base.
  if (story.isSpace && !/cụt/iu.test(story.said)) keepBases(story);
  if (story.isSpace) keepPlanesApart(story);
  dropBalls(story, clauses);
  keepBallsOn(story);
  raiseWater(story);
  if (clauses.some((clause) => CUT.test(clause))) {
    keepWithin(story);
    cutAlong(story);
  }
  tipCones(story);
  cutThroughTips(story);
  placeSectionCorners(story);
  cutAcross(story);
  layAslant(story, given);
  keepFacesPlain(story, given);
}

const FACE_CALLED = say`(?:mặt|mái|thang|tứ giác)(?: \p{Ll}+){0,2} \(?${run("names", 4)}${END}`;
/** Of a roof that is told by its edges the faces that are named tell on which side its ridge begins. */
function keepFacesPlain(story: Story, given: readonly string[]): void {
  for (const { names } of given.flatMap((clause) => all(FACE_CALLED, clause))) {
    const corners = namesIn(names)
      .map((name) => story.find(name, "point"))
      .filter((one) => isKind(one, "point"));
    const isKnown = story.shapes.some(
      ({ isSolid, corners: own }) => isSolid && corners.every((one) => own.includes(one)),
    );
    if (corners.length === 4 && !isKnown) story.wish(aroundEdge(corners));
  }
}

/** A point of which nothing is told can't be placed. */
/** "Cho mặt cầu đường kính AB": that is enough for A and B. */
const diametersIn = (story: Story): readonly Point[] =>
  story.things.flatMap((one) => {
    const centre = isKind(one, "sphere") ? story.centre(one) : null;
    return centre && sourceOf(centre).formula?.how === "midpoint" ? centre : [];
  });

function unplacedIn(story: Story, points: readonly Point[], clauses: readonly string[]): Point | undefined {
  const told = openParts([
    ...[...story.conditions, ...story.choices].flatMap(({ things }) => things),
    ...story.shapes.flatMap(({ corners }) => corners),
    ...story.bodies,
    ...(story.isFlat ? story.segments.flat() : []),
    ...(story.shapes.length + story.bodies.length === 0 ? diametersIn(story) : []),
  ]);
  const mayBeFree = story.isFlat || isFree(story);
  return points.find(
    (point) => point.isOpen && !told.has(point) && !(mayBeFree && isGivenFreely(story, point, clauses)),
  );
}

/** How a story is read */
interface Reading {
  readonly isFlat?: boolean;
  /** All of a statement as it was typed, where `given` are only its telling clauses */
  readonly typed?: string;
  /** What is left out: the figure is a part. */
  readonly without?: readonly string[] | undefined;
  /** A story that goes on */
  readonly earlier?: Story;
  /** What only questions describe: it counts where it is understood. */
  readonly asked?: readonly string[];
  /** Words that nobody knows don't count. */
  readonly passesOver?: boolean | undefined;
}

export function readWhole(given: readonly string[], reading: Reading = {}): Told {
  const { isFlat = false, without = [], earlier, asked = [], passesOver = false } = reading;
  const clauses = (isFlat ? withoutPlaneQuestions : withoutQuestions)(given);
  if (clauses.join().length > LONGEST) return noStory("it is too long");
  const said = leaveOut(sayStory(clauses, isFlat), without);
  const announced = isFlat || earlier ? [] : announceSolids([...said, ...given]);
  const story = earlier ?? new Story(false, isFlat ? quantitiesIn(said.join(". ")) : new Set(), isFlat);
  story.passesOver = passesOver;
  openStory(story, { given, said, typed: reading.typed || clauses.join(" ") });
  const { sentences, unread } = tellAll(
    [...announced, ...sayAgain(said, announced)],
    story,
    announced.length,
  );
  if (unread.length > 0) return { whole: null, unread };
  readAsked(
    story,
    asked.filter((one) => !clauses.includes(one)),
  );
  for (const tell of story.late.splice(0)) tell();
  closeUnit(story);
  if (story.isUnreadable) return noStory("what was told can't be");
  if (story.shapes.some(lacksCorner)) return noStory("a corner of a solid is missing");
  if (story.isDoubtful) return noStory("it can be understood in several ways");
  if (!placeNearest(story)) return noStory("what is nearest has no place");
  tieCentres(story, clauses.join(" "), given.join(" "));
  if (isFlat) grantInPlane(story, clauses, sentences);
  else grantInSpace(story, clauses, sentences, { given, isFirst: !earlier });
  if (story.isUnreadable) return noStory("what was told can't be");
  const loose = (isFlat ? looseLine(story) : undefined) ?? looseSize(story);
  if (loose) return { whole: null, unread: [{ clause: sentences.get(loose) ?? "", unknown: [] }] };
  story.finish();
  if (!isFlat) openSections(story);
  // "Thể tích của khối cầu có bán kính 5 bằng"
  const telling = [...clauses, ...asked];
  if (!isFlat && story.shapes.length === 0 && !telling.some((clause) => SIZED.test(clause))) keepSize(story);
  const size = sizeIn(telling, story.bodies.length > 1, story.isPlane);
  guessPlaces(story, size);
  if (hasLooseAngle(story)) return noStory("an angle belongs to nothing");
  const points = story.things.filter((thing): thing is Point => isKind(thing, "point") && thing.name !== "");
  const lost = unplacedIn(story, points, clauses)?.name;
  if (lost) return withoutPlace(lost, clauses, isFlat);
  const isRound = clauses.some((clause) => ROUND.test(clause));
  const told = without.length > 0 ? said : given;
  return { whole: { clauses: told, sentences, story, points, isRound, size }, unread };
}

/** "a" is as long as one likes, unless somebody tells: "khi a = 3". */
function closeUnit(story: Story): void {
  const unit = story.unit("a");
  const isTold = story.conditions.some(({ things }) => things.every((thing) => thing === unit));
  if (unit && !isTold) unit.data = 1;
}

/** "hình lập phương ACD.A'B'C'D'" */
const lacksCorner = ({ isSolid, corners, base = [] }: Story["shapes"][number]): boolean =>
  isSolid && base.length > 2 && corners.length > base.length + 2 && corners.length !== 2 * base.length;

/** A plane that is told to cut a ball has more in common with it than a point. */
function openSections(story: Story): void {
  for (const circle of story.things)
    if (isKind(circle, "circle") && circle.formula?.how === "section")
      story.choose(withRoom([circle], (at) => at(circle).radius, SPECK));
}

/** "Gọi X là điểm lạ của hình nón", "Tính góc B1": in the plane only a question can be left out. */
function withoutPlace(point: string, clauses: readonly string[], isFlat: boolean): Told {
  const clause = clauses.find((one) => labelsOf(one).includes(point) && (!isFlat || isQuestion(one)));
  return clause ? { whole: null, unread: [{ clause, unknown: [] }] } : noStory("a named point has no place");
}

/** "Hình lập phương cạnh a có đường chéo bằng 3√3": where other lengths are told in numbers, they settle the unit. */
export function withOpenUnit(whole: Whole): Whole | null {
  const { scale } = whole.story;
  const isSized = whole.clauses.some((clause) => IN_NUMBERS.test(clause));
  if (scale?.data !== 1 || !isSized) return null;
  scale.data = null;
  return whole;
}
const IN_NUMBERS = say`(?:=|bằng|là|dài) ?(?=[\d√])(?:\d[\d.,]{0,8})?(?:√\d+)?(?![\p{L}\d°√/])`;

/** "tan α = 2", where nobody has found whose angle α is */
function hasLooseAngle({ things, conditions }: Story): boolean {
  const isOpen = (thing: Thing) => isKind(thing, "number") && thing.isOpen && /^[α-ωϕ]$/u.test(thing.name);
  const toldOf = (letter: Thing) => conditions.filter((one) => one.things.includes(letter));
  return things.some(
    (one) => isOpen(one) && toldOf(one).length > 0 && toldOf(one).every((told) => told.things.every(isOpen)),
  );
}

/** "Cho tam giác ABC và điểm P", "Cho đoạn thẳng AB": in the plane nothing more need be told of them. */
const isGivenFreely = (story: Story, point: Point, clauses: readonly string[]): boolean =>
  story.segments.some((ends) => ends.includes(point)) ||
  story.things.some(
    ({ kind, formula }) =>
      (GIVES.test(formula?.how ?? "") || (story.isPlane && kind === "point")) &&
      formula?.parts.includes(point),
  ) ||
  clauses.some((clause) => GIVEN(point.name).test(clause));
/** "đoạn AB", "M là trung điểm của AB", "M là hình chiếu song song của A" */
const GIVES = /^(?:through|midpoint|projected)$/;
const GIVEN = about`
  (?:[Cc]ho|[Ll]ấy|[Đđ]iểm|đỉnh) (?:(?:hai|ba|bốn|các)~)?(?:điểm~)?(?:[A-Z]['\d]?~(?:,|và)~){0,5}$1
    (?![\p{L}\d']| là|~=)
`;

/** "Từ A vẽ tiếp tuyến AB": it touches at the end of which nothing else is told; "tiếp tuyến chung BC" at B first. */
function placeContacts(story: Story, sentences: ReadonlyMap<unknown, string>): void {
  // "C khác A" and lengths place nothing, and "Từ A vẽ đường thẳng song song với PB" places that line.
  const places = ({ things }: { readonly things: readonly Thing[] }) =>
    (!things.every(isPoint) || things.some(({ formula }) => formula?.how === "mirror")) &&
    !things.some((thing) => thing.kind === "line" && sourceOf(thing).isOpen);
  const isTold = (point: Point, ends: readonly Point[], isTangent: boolean) =>
    // "(I) tiếp xúc với AB, AC" touches no corner, "Vẽ hai tiếp tuyến MA, MB. Đường cao AH của tam giác MAB" does.
    (!isTangent && story.shapes.some(({ corners }) => corners.includes(point))) ||
    [...story.conditions, ...story.choices].some(
      // "Tiếp tuyến AT vẽ từ A nằm ngoài mặt cầu" tells of both ends.
      (told) =>
        told.things.includes(point) && places(told) && !ends.every((end) => told.things.includes(end)),
    );
  for (const touching of [...story.conditions]) {
    const { touched, things } = touching;
    const isTangent = TANGENT.test(sentences.get(touching) ?? "");
    const line = things
      .map(sourceOf)
      .find(({ kind, formula }) => kind === "line" && formula?.how === "through");
    const ends = pointsIn(line);
    const told = isRound(touched) && ends.find((end) => story.isOn(end, touched));
    if (told && line) story.require(touchingAt(told, line, touched));
    // "Đường tròn (I) tiếp xúc với AB tại D"
    const hasContact = story.conditions.some(
      ({ things }) =>
        things.some(isPoint) && touched && [line, touched].every((one) => things.includes(one!)),
    );
    // "Mặt cầu nội tiếp hình nón đỉnh S, tiếp xúc với SA": somewhere on a generator
    const isGenerator = story.bodies.some(
      (body) => hasTip(body) && ends.some((end) => areOne(end, endsOf(story, body)[1])),
    );
    if (!line || !isRound(touched) || told || hasContact || isGenerator) continue;
    const free = ends.filter((end) => end.isOpen && !isTold(end, ends, isTangent));
    const contact = free.length === 2 && isCommon(story, line) ? free[0] : free.at(-1);
    if (!contact) continue;
    story.require(on(contact, touched));
    story.require(touchingAt(contact, line, touched));
  }
}
/** "Đường cao SH của nó có trung điểm là I": what stands upright on a face from another corner, and is placed by nothing else, ends there. */
function endAltitudes(story: Story): void {
  const { conditions, choices, shapes } = story;
  const isCorner = (end?: Point) => shapes.some(({ isSolid, corners }) => isSolid && corners.includes(end!));
  for (const upright of conditions.filter(({ isSquare }) => isSquare)) {
    const face = upright.things.find((one): one is Thing<"plane"> => isKind(one, "plane"));
    const ends = pointsIn(upright.things.find(({ kind }) => kind === "line"));
    const foot = ends.find((end) => end.isOpen && !isCorner(end));
    const from = ends.find((end) => end !== foot);
    if (!face || !foot || !isCorner(from) || pointsIn(sourceOf(face)).includes(from!)) continue;
    // "SH = 2a" tells how long it is.
    const isPlaced = [...conditions, ...choices].some(
      ({ things }) => things.includes(foot) && !things.every((one) => isKind(one, "point", "number")),
    );
    if (!isPlaced) story.require(on(foot, face));
  }
}

const TANGENT = say`
  (?:vẽ|kẻ) (?:(?:các|hai|ba|một) )?tiếp tuyến ${LABEL}${LABEL}
  |${LABEL}${LABEL}${END} là (?:(?:các|hai|ba|một) )?tiếp tuyến${END}
  |tiếp tuyến${END}[^.;]{0,40} (?:từ|qua) (?:điểm )?${LABEL}${END}[^.;]{0,25} là ${LABEL}${LABEL}
`;
const isCommon = ({ conditions }: Story, line: Thing): boolean =>
  conditions.filter(({ touched, things }) => touched && things.some((thing) => sourceOf(thing) === line))
    .length > 1;

/** "Vẽ DF vuông góc với (ACH)" between corners of a cube */
const isEdge = ({ shapes }: Story, ...ends: readonly string[]): boolean =>
  shapes.some(
    ({ corners, isSolid }) => isSolid && ends.every((end) => corners.some(({ name }) => name === end)),
  );

const LETTER = phrase`(?<![\p{L}\d'])\(?${named("name", "(?:[A-Z]?[a-z]|[A-ZΔα-ω])['\\d]?")}\)?$`;
/** "Trên d lấy A, vẽ AC vuông góc với d" */
function liesOn(story: Story, point: string, onto: string): boolean {
  const name = first(LETTER, onto)?.name;
  const own = story.find(point, "point");
  // "Từ trung điểm H của AB vẽ HS vuông góc với (ABCD)"
  if (!own) return false;
  if (isHeldBy(story, own, namesIn(onto))) return true;
  const place = name ? story.find(name, "line", "plane") : undefined;
  const ends = story.isPlane ? namesIn(onto) : [];
  return story.holdersOf(own).some((holder) => {
    const held = pointsIn(sourceOf(holder));
    const isSegment = held.length === 2 && held.every((end) => ends.includes(end.name));
    return isSegment || (place !== undefined && sourceOf(holder) === sourceOf(place));
  });
}

/** "mặt đất", "sàn nhà", whatever the statement calls it */
export const groundOf = (story: Story): Thing<"plane"> | undefined =>
  ["đất", "sàn", "nền", "bàn"]
    .map((word) => story.find(word, "plane"))
    .find((one): one is Thing<"plane"> => isKind(one, "plane"));

/** A funnel, a cup, a bowl */
const BOWL = say`
  (?:miệng|điểm (?:thấp|sâu) nhất) (?:của )?nửa hình cầu
  |(?<!\p{L})(?:bát|chén|tô|chảo|thau|chậu)${END}(?! úp)
`;
const TIP_DOWN = say`
  đỉnh (?:${LABEL} )?(?:quay|hướng|chúc|chổng|ở|nằm) (?:xuống${END}|(?:(?:ở|phía|bên) )?dưới)
  |(?:lộn|úp) ngược
  |(?:
      phễu
      |kem
      |ốc quế
      |(?:li|ly|cốc|xô|gàu|chậu|chén|bát|tô)(?: \p{Ll}+){0,6} hình nón(?! (?:cụt|úp))
      |miệng (?:li|ly|cốc|xô|bát|chén|tô|gàu|bể|bồn|bình|thùng|vại|chum)
    )${END}
`;
/** "Hình chiếu của O trên sàn xe": a solid stands on its base, unless another face is told to lie below. */
function standOnGround(story: Story, clauses: readonly string[]): void {
  const ground = groundOf(story);
  // A roof doesn't stand on the ground.
  const lowest = story.body && (story.bodies.find((body) => !hasTip(body)) ?? story.body);
  const floor = lowest && planeOf(rimsOf(lowest)[0]);
  // "Trên thân hộp có một vạch thẳng đứng MN"
  if (lowest && clauses.some((clause) => /thẳng đứng/iu.test(clause)))
    story.require(standing(story.line(...(endsOf(story, lowest) as [Point, Point])), true, false));
  // "góc giữa SA và mặt đất": of a plane that is only measured against, nothing else may be told.
  const loose = ground ?? story.find("α", "plane");
  const isMeasured = story.conditions.every(
    ({ things, dimension, holder }) =>
      !things.includes(loose!) || dimension === 0 || !holder || isKind(things[0], "circle"),
  );
  const cup = story.bodies.findLast((body) => /cone|frustum/.test(sortOf(body))) ?? story.body;
  const isBowl = (clause: string) =>
    sortOf(cup!) === "dome" && story.bodies.length === 1 && BOWL.test(clause);
  if (cup && sortOf(cup) !== "cylinder" && clauses.some((clause) => TIP_DOWN.test(clause) || isBowl(clause)))
    story.lift(rimsOf(cup)[0]);
  // "Một người đứng tại H trên mặt đất, H thuộc tia đối của tia AB", with A on the rim of a well
  const onGround = story.things.filter(
    (one) => isPoint(one) && story.holdersOf(one).some((held) => held === loose),
  );
  const ends = onGround.flatMap((one) => story.holdersOf(one as Point).flatMap(pointsIn));
  const rim = story.bodies.flatMap(rimsOf).find((each) => ends.some((end) => isOn(end, each)));
  if (rim && loose?.isOpen && isKind(loose, "plane")) {
    story.equate(loose, planeOf(rim));
    return;
  }
  if (floor && loose?.isOpen && isMeasured) {
    story.equate(loose, floor);
    return;
  }
  const base = story.shapes.find(({ isSolid }) => isSolid)?.base;
  if (!isKind(ground, "plane") || !base || clauses.some((clause) => LIES.test(clause))) return;
  // Below a roof on its poles the ground is where these end.
  const isRoof = clauses.some((clause) => PUT_TOGETHER.test(clause));
  const feet = isRoof ? polesUnder(story, base).filter((end) => !base.includes(end)) : [];
  for (const corner of feet.length > 0 ? feet : base) story.require(on(corner, ground));
}

/** "Mái hình chóp S.ABCD đặt trên bốn cột AM, BN, CP, DQ": all their ends, where each corner has one. */
function polesUnder({ conditions }: Story, corners: readonly Point[]): readonly Point[] {
  const held = conditions
    .filter(({ isSquare }) => isSquare)
    .map(({ things: [one] }) => pointsIn(one))
    .filter((ends) => ends.filter((end) => corners.includes(end)).length === 1);
  return held.length > 2 && corners.length % held.length < 2 ? [...new Set(held.flat())] : [];
}

/** A pyramid on a cube, a roof on a house: solids that were put together lie on the two sides of the face that they share. */
function putRoofsOn(story: Story, clauses: readonly string[]): void {
  if (!clauses.some((clause) => PUT_TOGETHER.test(clause))) return;
  const solids = story.shapes.filter(({ isSolid }) => isSolid).map(({ corners }) => corners);
  for (const corners of [...solids]) {
    const poles = polesUnder(story, corners);
    if (poles.length > 0) solids.push(poles);
  }
  for (const [i, low] of solids.entries())
    for (const high of solids.slice(i + 1)) {
      const face = low.filter((corner) => high.includes(corner));
      const [below, above] = [low, high].map((solid) => solid.filter((corner) => !face.includes(corner)));
      if (face.length < 3 || !below?.length || !above?.length) continue;
      /** How far the second rises on the other side */
      const rise = (at: Lookup): number => {
        const places = face.map(at);
        const [middle, normal] = [centroid3D(places), unit(newellNormal(places))];
        const heightOf = (corners: typeof face) => dot(normal, sub(centroid3D(corners.map(at)), middle));
        return -Math.sign(heightOf(below)) * heightOf(above);
      };
      story.choose(withRoom([...low, ...above], rise));
    }
}

const UNROLLED = say`(?:khai triển|trải (?:phẳng|ra))${END}[^.;]* (?:hình|đường|quạt) tròn`;
/** "Chỗ loang là một hình tròn tâm I": a circle of which no plane is told lies across the only round solid. */
function layAcross(story: Story, clauses: readonly string[]): void {
  if (story.bodies.length === 0 || story.things.some((one) => isKind(one, "sphere"))) return;
  for (const circle of story.things.filter((one) => isKind(one, "circle") && sourceOf(one).isOpen)) {
    // "Khai triển mặt xung quanh ta được nửa hình tròn": that lies nowhere in the solid.
    if (clauses.some((clause) => UNROLLED.test(clause)))
      story.refuse("an unrolled side lies nowhere in the solid");
    const isTold = story.conditions.some(
      ({ things }) => things.includes(circle) && things.some((one) => isKind(one, "plane")),
    );
    // Among several solids nobody knows across which.
    if (!isTold && story.bodies.length > 1)
      story.refuse("nobody knows across which of the solids a circle lies");
    const level = isTold ? null : newLevel(story);
    if (level) story.equate(circle, level);
  }
}

const SIZED = phrase`(?<![A-Z\d])\d+(?![\d°]|~độ)|(?<!\p{L})[a-zR](?!\p{L})`;
/** Where no length is told, all might shrink to a point. */
function keepSize(story: Story): void {
  const round = story.bodies[0]
    ? rimsOf(story.bodies[0])[0]
    : story.things.find((one) => isKind(one, "sphere"));
  const radius = isRound(round) ? sourceOf(story.radius(round)) : undefined;
  if (radius?.isOpen) radius.data = USUAL.radius;
  // "Trên ba tia Ox, Oy, Oz lấy A, B, C sao cho OA = OB = OC"
  const [one, other] = story.things.filter((thing): thing is Point => isPoint(thing) && thing.name !== "");
  const isAnchored = story.things.some((thing) => isKind(thing, "plane", "body") || isRound(thing));
  if (one && other && !isAnchored)
    story.require({
      things: [one, other],
      dimension: 1,
      misses: (at) => [length(sub(at(one), at(other))) - 1],
    });
}

/** "Hình nón đỉnh S, tâm đáy O, OA = 5": of A only its way from the middle of a base is told. */
function putOnRims(story: Story): void {
  callEnds(story);
  // Half a ball has no base on which a point would be looked for.
  const rims = story.bodies.flatMap((body) => (sortOf(body) === "dome" ? [] : basesOf(body)));
  for (const point of [...story.things]) {
    if (!isPoint(point) || !point.isOpen || !point.name || story.holdersOf(point).length > 0) continue;
    // "Ở tâm O dựng cột thẳng đứng OP": what is told of OP is told of P.
    const told = story.conditions.filter(({ things }) =>
      things.some((one) => one === point || pointsIn(one).includes(point)),
    );
    const rim = rims.find((one) => speaksOf(story, one, point, told));
    const others = [
      ...story.bodies.map((body) => endsOf(story, body)),
      ...story.shapes.map((one) => one.corners),
    ];
    if (!rim || others.flat().some((one) => areOne(point, one))) continue;
    const isSize = ({ things }: Condition) =>
      things.every((one) => isKind(one, "number") || (isPoint(one) && (one.name !== "" || one.isOpen)));
    const isOfLine = ({ things, isSquare }: Condition) =>
      isSquare === undefined &&
      things.some((one) => isKind(one, "line") && leadsTo(one, point, acrossRim(rim)));
    // Where words were passed over, they may have told where it is.
    const mayStand = told.length > 0 || !story.passesOver;
    if (mayStand && told.every((one) => isSize(one) || isOfLine(one))) story.require(on(point, rim));
  }
}

/** "Hình nón tâm đáy O có SO = 12", "Hình nón đỉnh S … cắt SO tại I" */
function callEnds(story: Story): void {
  const body = story.bodies.find(hasTip) ?? story.bodies.find((one) => sortOf(one) !== "dome");
  const isTube = body !== undefined && !hasTip(body);
  for (const [i, name] of body ? ["O", isTube ? "O'" : "S"].entries() : []) {
    const ends = endsOf(story, body!);
    const end = (isTube ? ends.find((one) => !nameAt(story, one)) : undefined) ?? ends[i]!;
    const point = story.find(name, "point");
    const isLoose = isPoint(point) && point.isOpen && story.holdersOf(point).length === 0;
    // "BC là dây của đường tròn đáy, (SBC) tạo với đáy góc 60°"
    const isOnRim = (one: Point) => rimsOf(body!).some((rim) => isOn(one, rim));
    const isCorner = story.shapes.some(
      ({ corners, isSolid }) => corners.includes(point as Point) && (isSolid || !corners.some(isOnRim)),
    );
    // "(O)" may be a circle that nobody has placed.
    const isAlone = isTube && i > 0 && !ends.some((one) => nameAt(story, one) === "O");
    if (isLoose && !isCorner && !isAlone && !nameAt(story, end)) story.equate(point, end);
  }
}

const leadsTo = (one: Thing, point: Point, end: Point): boolean =>
  pointsIn(one).includes(point) && pointsIn(one).some((other) => areOne(other, end));

/** Whether the middle of a rim, or the tip above it, is told together with a point. */
function speaksOf(story: Story, rim: Thing<"circle">, point: Point, told: readonly Condition[]): boolean {
  const [centre, tip] = [story.centre(rim), acrossRim(rim)];
  const isTold = told.some(({ things }) =>
    things.some((end) => isPoint(end) && [centre, tip].some((middle) => areOne(end, middle))),
  );
  // "M là trung điểm của SA", "Mặt cầu tiếp xúc với SA"
  const isTipped = story.bodies.some((body) => hasTip(body) && rimsOf(body)[0] === rim);
  return isTold || (isTipped && story.things.some((thing) => leadsTo(thing, point, tip)));
}

const BASE_TOLD = say`
  đáy ${named("size", "lớn|dài|nhỏ|bé")}(?: (?:chung )?(?:là )?(?:cạnh )?)?~${run("base", 2)}
  |${run("base", 2)} (?:là |làm )(?:cạnh )?đáy ${named("size", "lớn|dài|nhỏ|bé")}${END}
`;
/** "Đáy là hình thang, đáy lớn CD", "hai hình thang có chung đáy lớn AB": longer than the side across */
function keepBases(story: Story): void {
  const faces = story.shapes.map(({ corners, base, isSolid }) => (isSolid ? (base ?? []) : corners));
  for (const { base, size } of all(BASE_TOLD, story.said)) {
    const ends = namesIn(base);
    for (const face of faces.filter(({ length }) => length === 4)) {
      const at = face.findIndex((one, i) =>
        [one, face[(i + 1) % 4]!].every(({ name }) => ends.includes(name)),
      );
      const [a, b, c, d] = [0, 1, 2, 3].map((i) => face[(at + i) % 4]!) as [Point, Point, Point, Point];
      const sign = /lớn|dài/iu.test(size) ? 1 : -1;
      const lead = (look: Lookup) => sign * (distance(look(a), look(b)) - distance(look(c), look(d)));
      if (at >= 0) story.choose(withRoom([a, b, c, d], lead, SPECK));
    }
  }
}

/** "Trong (P) cho tam giác ABC, trong (Q) cho tam giác ABD": two names, two planes */
function keepPlanesApart(story: Story): void {
  const planes = story.things.filter(
    (one) => isKind(one, "plane") && one.isOpen && PLANE_LETTER.test(one.name),
  );
  for (const [one, other] of pairsOf(planes)) {
    story.tellApart(one, other);
    // "(P) chứa a và song song với b, (Q) chứa b và song song với a": a search would rather turn the lines.
    const linesIn = (plane: Thing) =>
      story.conditions.flatMap(({ isLaid, things }) => (isLaid && things[1] === plane ? things[0]! : []));
    const areParallel = (...ones: readonly Thing[]) =>
      story.conditions.some(
        ({ isSquare, things }) => isSquare === false && ones.every((each) => things.includes(each)),
      );
    // … and of "a và b trong (P) cắt nhau, a // (Q), b // (Q)"
    const [ones, others] = [linesIn(one), linesIn(other)];
    const along = [
      ...ones.filter((line) => areParallel(line, other)),
      ...others.filter((line) => areParallel(line, one)),
    ];
    const [a, b] = along;
    if (a && b && !areParallel(a, b) && !PLANES_MEET.test(story.said))
      story.require(parallel(one as Thing<"plane">, other as Thing<"plane">));
  }
}
const PLANES_MEET = /giao tuyến|\) cắt nhau/iu;
const PLANE_LETTER = /^[A-Zα-ω]['\d]?$/u;

const CUT = say`cắt (?:[^.;]{0,30} )?(?:hình|khối) (?:nón|trụ)${END}`;
/** "Cắt hình nón bởi mặt phẳng vuông góc với SO tại K": between S and O */
function keepWithin(story: Story): void {
  for (const body of story.bodies) {
    const ends = endsOf(story, body);
    const isAxis = (line: Thing) => ends.every((end) => pointsIn(line).some((one) => areOne(one, end)));
    for (const point of story.things)
      if (isPoint(point) && point.name && point.isOpen && story.holdersOf(point).some(isAxis))
        story.choose({
          things: [point, ...ends],
          holds: (at) => dot(sub(at(point), at(ends[0])), sub(at(point), at(ends[1]))) < 0,
        });
  }
}

/** "Đường tròn (O)" is the one about O. */
function tieCentres(story: Story, text: string, given: string): void {
  // "(A), (B), (C)" are the circles about three corners.
  const areCorners = story.things.some((one) => isKind(one, "circle") && /^[AB]$/.test(one.name));
  for (const round of [...story.things]) {
    if (!isRound(round) || !round.name) continue;
    const isCircle = isKind(round, "circle");
    // Only a few letters name no centre: "đường tròn (C)", "(C) tâm I", in space also (S) and (T).
    const isOwn =
      (isCircle &&
        story.isFlat &&
        (areCorners || !/^C/.test(round.name) || SPOKEN(round.name).test(given)) &&
        !hasNamedCentre(story, round)) ||
      (isCircle && story.find(round.name, "point")) ||
      // "theo hai đường tròn (H) và (K)"
      (isCircle && story.isSpace && !/^[CST]/.test(round.name) && !hasNamedCentre(story, round)) ||
      CENTRE(round.name).test(text);
    if (isOwn || /^[IO]$/.test(round.name)) story.equate(story.get("point", round.name), story.centre(round));
  }
}
/** "Nửa đường tròn đường kính AB, C thuộc nửa đường tròn, M là trung điểm của OC": nobody else has told where O is. */
function tieOnlyCentre(story: Story): void {
  const [centre, rounds] = [story.find("O", "point"), story.things.filter((one) => isKind(one, "circle"))];
  const [round, ...more] = rounds.filter((one) => sourceOf(one) === one);
  if (!isPoint(centre) || !centre.isOpen || !round || more.length > 0 || hasNamedCentre(story, round)) return;
  if (!story.isTold(centre)) story.equate(centre, story.centre(round));
}
/** "Dây AB bằng bán kính" may be told before the circle. */
function tieRadius(story: Story): void {
  const [circle, more] = story.things.filter((thing) => isKind(thing, "circle") && !thing.arc);
  const letter = story.find("R", "number");
  if (!isRound(circle) || more || !isKind(letter, "number")) return;
  const radius = story.radius(circle);
  if (radius.isOpen && !areOne(radius, letter)) story.equate(radius, letter);
}
const hasNamedCentre = (story: Story, round: Round): boolean =>
  story.things.some((point) => isPoint(point) && point.name !== "" && areOne(point, story.centre(round)));
/** "PS" */
const SPOKEN = about`(?<=[A-Z]['\d]?)$1(?![\p{L}\d'])|(?<![(\p{L}])$1(?=[A-Z])`;
const CENTRE = about`tâm (?:là )?\(?$1(?![\p{L}\d'])|\(~$1~[;,]`;
