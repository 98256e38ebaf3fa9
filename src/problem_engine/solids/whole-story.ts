/**
 * Reads a whole statement word by word as one story, without knowing anything of a figure. It counts only when every sentence was
 * understood.
 */

import { isStory } from "../everyday/story-words";
import { endBisectors } from "../grammar/angles";
import { alignRays, keepBetweenRays, keepOnHalves, keepOutside, raiseRays } from "../grammar/half-planes";
import { numberAsked } from "../grammar/numbered-angles";
import { quantitiesIn, readOn, type Unknown } from "../grammar/reader";
import { isEmpty, joinsParts, UNTOLD } from "../grammar/words";
import { aroundEdge, type Condition, on, withRoom } from "../story/relations";
import { Story } from "../story/story";
import { SPECK } from "../story/telling";
import { isKind, isPoint, openParts, type Point, pointsIn, sourceOf, type Thing } from "../story/things";
import { about, all, first, named, phrase, rewrite } from "../text/phrase";
import { END, LABEL, listOf, namesIn, run, say } from "../text/say";
import { note } from "../text/trace";
import { isFree } from "./free-places";
import {
  endAltitudes,
  keepAboveGround,
  keepBases,
  keepPlanesApart,
  keepSize,
  keepWithin,
  layAcross,
  placeContacts,
  putOnRims,
  putRoofsOn,
  standOnGround,
  tieCentres,
  tieOnlyCentre,
  tieRadius,
} from "./granted";
import { hooksOver } from "./hooks";
import { placeNearest } from "./nearest-places";
import { tipCones } from "./open-tips";
import { dropBalls, keepBallsOn, putTogether, raiseWater } from "./put-together";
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
function startsOn(story: Story, start: Thing, onto: Thing): boolean {
  // A plane may know its corners by its name alone: "Từ A vẽ SA vuông góc với (ABC)".
  const corners = isKind(onto, "plane") ? namesIn(onto.name) : pointsIn(onto).map(({ name }) => name);
  return (
    onto.formula?.parts.includes(start) ||
    (corners.length > 2 && corners.includes(start.name)) ||
    (onto.reach === "ray" && onto.name.startsWith(start.name)) ||
    story.holdersOf(start).some((holder) => sourceOf(holder) === sourceOf(onto)) ||
    isHeldBy(story, start, corners)
  );
}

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
  keepOnHalves(story);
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
  keepAboveGround(story);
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
  // The hook of a crane isn't in the box that it lifts.
  for (const { isBeyond } of hooksOver(story)) story.wish(isBeyond);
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

/** "Cho mặt cầu đường kính AB": that is enough for A and B. */
const diametersIn = (story: Story): readonly Point[] =>
  story.things.flatMap((one) => {
    const centre = isKind(one, "sphere") ? story.centre(one) : null;
    return centre && sourceOf(centre).formula?.how === "midpoint" ? centre : [];
  });

/** A point of which nothing is told can't be placed. */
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

const SIZED = phrase`(?<![A-Z\d])\d+(?![\d°]|~độ)|(?<!\p{L})[a-zR](?!\p{L})`;

const CUT = say`cắt (?:[^.;]{0,30} )?(?:hình|khối) (?:nón|trụ)${END}`;
