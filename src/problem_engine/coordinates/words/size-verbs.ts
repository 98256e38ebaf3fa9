/** Lengths, radii, distances, angles and coordinates, told in numbers or as the least and the greatest. */
import { named, type Phrase, phrase } from "../../text/phrase";
import { END, LABEL, namesIn, run, said, say } from "../../text/say";
import { footOf, vectorBetween } from "../things/formulas";
import * as lie from "../things/relations";
import { areOne, isKind, isRound, type Lookup, openParts, Thing } from "../things/things";
import { readComparison } from "./comparisons";
import type { Point, Things } from "./figure-names";
import { differences, type Measure } from "./measures";
import type { NounReader } from "./nouns";
import { IN_TURN, isPoint, type Verb, type VerbContext } from "./verb";
import { AND, isGreatest, MOST } from "./words";

const RADIUS_LETTER = say`[rR]\d?'?${END}`;
const GAP = say`(?:một )?(?:khoảng|đoạn|quãng)(?: cách| đường)?${END}`;
const AN_ANGLE = say`(?:(?:một|các|những) )?góc${END}(?: (?:bằng nhau|bằng nhau và bằng)${END})?`;
const SIGN = say`(?:là )?(?:số )?(?:nguyên )?${named("sign", "dương|âm")}${END}`;

const IS = say`(?:[rRdh]\d?'? )?(?:=|bằng|là)(?!\p{L})`;

function size({ nouns, measures }: VerbContext): Measure | null {
  nouns.take(IS);
  return nouns.attempt(() => measures.sum());
}

/** "nhỏ nhất", "lớn nhất" */
function aims({ nouns }: VerbContext, things: Things, sizeOf: (at: Lookup) => number): boolean {
  const most = nouns.cursor.take(MOST);
  if (most) nouns.story.aim({ things, isLeast: !isGreatest(most.text), sizeOf });
  // What nothing holds would fall onto the very thing that it is to be near to.
  if (most) nouns.story.choose({ things, holds: (at) => sizeOf(at) > 1e-6 });
  return most !== undefined;
}

const equals = (things: Things, value: (at: Lookup) => number, size: Measure): lie.Condition => {
  const own: Measure = { things, at: value };
  return { things: [...things, ...size.things], misses: (at) => differences(own, size, at) };
};

/** "bán kính OC vuông góc với AB" */
const DRAWN_RADIUS = say`${LABEL}${LABEL} ?(?:vuông góc|song song|⊥|//|∥)`;
/** "bán kính OA = 5" of the circle about O tells that A lies on it. */
function drawnEnd({ nouns }: VerbContext, round: Thing<"sphere" | "circle">): Point | null {
  const [from, to] = nouns.segment() ?? [];
  const isOwn = from?.name === round.name || (from && areOne(from, nouns.story.centre(round)));
  if (!to || !isOwn) return null;
  nouns.story.join(from!, to);
  return to;
}
/** "đường tròn (O), đường kính CD của (O')" */
const OF_ANOTHER = say`${LABEL}${LABEL} của (?:(?:đường|hình) tròn|mặt cầu|(?:mặt )?đáy|\()`;
/** What follows from the radius of a sphere or circle. */
export const ofRadius = (word: Phrase, sizeOf: (radius: number, isSphere: boolean) => number): Verb => ({
  word,
  read(context) {
    const [round] = context.subjects;
    if (!isRound(round) || (context.nouns.story.isFlat && context.nouns.cursor.see(DRAWN_RADIUS)))
      return null;
    if (context.nouns.cursor.see(OF_ANOTHER)) return null;
    if (aims(context, [round], (at) => at(round).radius ** 2)) return context.subjects;
    const end = context.nouns.story.isFlat
      ? null
      : context.nouns.attempt(() => {
          // "có một bán kính là IC"
          context.nouns.take(IS);
          return drawnEnd(context, round);
        });
    if (end) context.nouns.story.require(lie.on(end, round));
    const isAsked = context.nouns.take(IS);
    const told = size(context);
    if (told)
      context.nouns.story.require(
        equals([round], (at) => sizeOf(at(round).radius, isKind(round, "sphere")), told),
      );
    // "có bán kính R", "có bán kính bằng bao nhiêu"
    return end || told || isAsked || context.nouns.take(RADIUS_LETTER) ? context.subjects : null;
  },
});

/** "S cao 2,5 m so với mặt đất", "ở độ cao 6 m" */
export const heightIs: Verb = {
  word: say`(?:ở |có |nằm ở )?(?:độ )?cao(?: (?:là|bằng))?${END}(?= ?\d(?!/))`,
  read({ nouns, measures, subjects }) {
    // "Một người cao 2 m đứng tại B": it isn't B that is high.
    const isSomebody = nouns.cursor.see(STANDS_BEHIND) !== undefined;
    const points = subjects.filter(
      (one): one is Point => isPoint(one) && !isSomebody && openParts([one]).size > 0,
    );
    const told = points.length > 0 ? nouns.attempt(() => measures.sum()) : null;
    if (!told) return null;
    nouns.take(LENGTH_UNIT);
    nouns.take(OVER_GROUND);
    for (const point of points) nouns.story.require(equals([point], (at) => at(point).z, told));
    return subjects;
  },
};
const STANDS_BEHIND = say`[^.;,⟨]{0,30}? (?:đứng|đặt|dựng|xây|trồng|cắm)${END}[^.;,⟨]{0,20}? (?:tại|ở)${END}`;
const OVER_GROUND = say`(?:so với|tính từ|trên) (?:mặt )?(?:đất|sàn|nền|biển)(?: nhà)?${END}`;

/** "đường cao AH bằng 3" */
export const lengthIs: Verb = {
  word: say`(?:có )?(?:độ dài|dài)${END}(?: (?:=|bằng${END}))?|=|bằng${END}`,
  read(context) {
    const { nouns, measures, subjects } = context;
    const [subject] = subjects;
    const sum = isKind(subject, "vector") && nouns.attempt(() => measures.sum());
    if (isKind(subject, "vector") && sum) {
      const own: Measure = { things: [subject], at: (at) => at(subject) };
      nouns.story.require({
        things: [subject, ...sum.things],
        misses: (at) => differences(own, sum, at),
      });
      return subjects;
    }
    const [a, b] = subject?.formula?.parts ?? [];
    if (!isPoint(a) || !isPoint(b)) return null;
    if (aims(context, [a, b], (at) => lie.gapBetween(a, b, at) ** 2)) return subjects;
    const told = nouns.attempt(() => measures.sum());
    if (!told) return null;
    nouns.story.require(equals([a, b], (at) => lie.gapBetween(a, b, at), told));
    return subjects;
  },
};

/** "I cách đều bốn đỉnh của tứ diện ABCD" */
const ALL_CORNERS = say`(?:(?:tất cả|cả|các) ){0,2}(?:(?:ba|bốn|năm|sáu|tám|[3-8]) )?đỉnh${END}(?: (?:của|trong)${END})?(?! ?(?:${LABEL}(?:,| và)))`;

/** "(R) cách đều (P) và (Q)" */
export const equidistant: Verb = {
  word: say`cách đều${END}`,
  read({ nouns, subjects }) {
    const corners = nouns.attempt(() => nouns.take(ALL_CORNERS) && nouns.figures()[0]);
    const [first, ...others] = corners ?? nouns.group();
    if (!first || others.length === 0) return null;
    for (const subject of subjects) nouns.story.require(lie.parallelToBoth(subject, first, others[0]!));
    for (const subject of subjects)
      for (const other of others)
        nouns.story.require({
          things: [subject, first, other],
          // Of squares, which change evenly with the place.
          dimension: 2,
          misses: (at) => [lie.gapBetween(subject, first, at) ** 2 - lie.gapBetween(subject, other, at) ** 2],
        });
    return subjects;
  },
};

/** "L cách (Oxz), (Oyz) và sàn nhà lần lượt là 2, 3, 4" */
function gapsInTurn({ nouns, measures, subjects: [subject] }: VerbContext): boolean {
  const objects = nouns.group();
  if (!subject || objects.length < 2) return false;
  nouns.take(GAP);
  if (!nouns.take(IN_TURN)) return false;
  nouns.take(IS);
  return objects.every((object, i) => {
    if (i > 0) nouns.take(AND);
    const told = measures.sum();
    nouns.take(LENGTH_UNIT);
    if (told)
      nouns.story.require(equals([subject, object], (at) => lie.gapBetween(subject, object, at), told));
    return told !== null;
  });
}
const TOWARDS = say`(?:(?:km|kilômét|m|mét) )?(?:về|theo) (?:phía|hướng)${END}`;
const LENGTH_UNIT = say`(?:km|mét|m|cm|dm)${END}`;

/** "(P) cách O một khoảng OH = 6 cm" */
function drawGap({ cursor, story }: NounReader, [subject, more]: Things, from: Thing): void {
  const [a, b] = namesIn(cursor.see(DRAWN_GAP)?.ends ?? "").map((name) => story.get("point", name));
  if (more || !a || !b || !isKind(subject, "line", "plane") || !isKind(from, "point")) return;
  if (a !== from && b !== from) return;
  cursor.take(DRAWN_GAP);
  story.equate(a === from ? b : a, footOf(from, subject));
  story.join(a, b);
}
const DRAWN_GAP = phrase`${run("ends", 2)}(?=~=)`;

/** "M cách (P) một khoảng bằng 3" */
export const distanceIs: Verb = {
  word: say`(?:(?:cùng|đều) )?(?:có khoảng cách (?:đến|tới)|cách)${END}`,
  read(context) {
    const { nouns, subjects } = context;
    if (nouns.attempt(() => gapsInTurn(context))) return subjects;
    const object = nouns.one();
    if (!object) return null;
    nouns.take(GAP);
    drawGap(nouns, subjects, object);
    const gapFrom = (subject: Thing) => (at: Lookup) => lie.gapBetween(subject, object, at);
    // "M, N lần lượt … nhỏ nhất và lớn nhất"
    const aimed = subjects.filter((subject, i) => {
      if (i > 0) nouns.take(AND);
      return aims(context, [subject, object], (at) => gapFrom(subject)(at) ** 2);
    });
    if (aimed.length > 0) return subjects;
    const told = size(context);
    // "cách O 200 m về phía nam" is one step of several.
    if (!told || nouns.cursor.see(TOWARDS)) return null;
    for (const subject of subjects) nouns.story.require(equals([subject, object], gapFrom(subject), told));
    return subjects;
  },
};

/** "một góc α biết cos α = 1/√6" */
const RATIO = say`(?:[αβφ] )?(?:(?:biết|sao cho|với|thỏa mãn|mà|có)${END} )?${said("ratio", "cos|sin|tan")}(?: [αβφ])?`;
const RATIOS = new Map<string, (angle: number) => number>([
  ["cos", Math.cos],
  ["sin", Math.sin],
  ["tan", Math.tan],
]);

const EACH_OTHER = say`nhau${END}`;

/** "d tạo với (P) một góc 30°", "(P), (Q) lần lượt tạo với đáy các góc 45° và 60°" */
export const angleIs: Verb = {
  word: say`${said("each", "(?:đôi một )?")}(?:(?:cùng|đều) )?(?:tạo|hợp|lập)(?: với)?${END}`,
  read(context, { each }) {
    const { nouns, subjects, isInTurn } = context;
    const [subject] = subjects;
    if (each && nouns.take(EACH_OTHER)) return eachPair(context);
    // "SA và SB tạo với nhau một góc 60°"
    const object = (nouns.take(EACH_OTHER) ? subjects[1] : nouns.one()) ?? undefined;
    if (!lie.isDirected(subject) || !lie.isDirected(object)) return null;
    nouns.take(AN_ANGLE);
    const sineAt = (at: Lookup) => Math.sin(lie.angleBetween(subject, object, at)) ** 2;
    if (aims(context, [subject, object], sineAt)) return subjects;
    const sizeOf = RATIOS.get(nouns.cursor.take(RATIO)?.ratio.toLowerCase() ?? "") ?? ((angle) => angle);
    let told: Measure | null = null;
    for (const [i, one] of subjects
      .filter(lie.isDirected)
      .filter((one) => one !== object)
      .entries()) {
      if (i > 0 && isInTurn) nouns.take(AND);
      if (i === 0 || isInTurn) told = size(context);
      if (!told) return null;
      const condition = equals([one, object], (at) => sizeOf(lie.angleBetween(one, object, at)), told);
      nouns.story.require({ ...condition, dimension: 0 });
    }
    return subjects;
  },
};

/** "ba dây SA, SB, SC đôi một tạo với nhau góc 60°": from S on they stand so, and not their other ways. */
function eachPair(context: VerbContext): Things | null {
  const { nouns, subjects } = context;
  nouns.take(AN_ANGLE);
  const told = size(context);
  const lines = subjects.filter(lie.isDirected);
  if (!told || lines.length < 3) return null;
  for (const [i, one] of lines.entries())
    for (const other of lines.slice(i + 1)) {
      const [from, to, start, end] = [...(one.formula?.parts ?? []), ...(other.formula?.parts ?? [])];
      const shared = [from, to].find((point) => point && (point === start || point === end));
      const ways = [
        [from, to],
        [start, end],
      ].map(([a, b]) => (a === shared ? b : a));
      const [u, v] = isPoint(shared) ? ways.map((far) => vectorBetween(shared, far as Point)) : [one, other];
      const condition = equals([u!, v!], (at) => lie.angleBetween(u!, v!, at), told);
      nouns.story.require({ ...condition, dimension: 0 });
    }
  return subjects;
}

const ORDER = say`${said("order", "nhỏ|bé|lớn")} hơn${END}(?! ?[-\d√]| (?:hoành|tung|cao) độ)`;
const THAN = say`(?:(?:của|[hc]oành độ|tung độ|cao độ)(?: của)? )?(?:điểm )?(?=${LABEL}${END})`;

/** "A có hoành độ nhỏ hơn B"; without an object it is the other point named here. */
function compare({ nouns, subjects }: VerbContext, axis: "x" | "y" | "z", sign: number): Things | null {
  const [point] = subjects;
  const other =
    (nouns.take(THAN) && nouns.one()) ||
    nouns.story.things.findLast((thing) => isPoint(thing) && thing !== point && thing.name !== "");
  if (!isPoint(point) || !isPoint(other)) return null;
  nouns.story.choose({
    things: [point, other],
    holds: (at) => sign * (at(point)[axis] - at(other)[axis]) > 0,
  });
  return subjects;
}

const AXES = new Map([
  ["h", "x"],
  ["t", "y"],
  ["c", "z"],
] as const);

/** "có tọa độ nguyên" */
export const coordinatesAre: Verb = {
  word: say`(?:có )?(?:các |ba )?(?:thành phần )?tọa độ (?:đều |là (?:các |những )?)?(?:số )?${said("what", "nguyên dương|nguyên|không âm|dương|âm")}${END}`,
  read({ nouns, subjects }, { what = "" }) {
    const isFit = (value: number) =>
      (!/nguyên/i.test(what) || Math.abs(value - Math.round(value)) < 1e-4) &&
      (!/dương/i.test(what) || value > 0) &&
      (!/không âm/i.test(what) || value > -1e-6) &&
      (!/^âm/i.test(what) || value < 0);
    const points = subjects.filter(isPoint);
    if (points.length === 0) return null;
    for (const point of points)
      nouns.story.choose({ things: [point], holds: (at) => Object.values(at(point)).every(isFit) });
    return subjects;
  },
};

const OWN_LETTERS = say`(?:lần lượt )?(?:là )?${named("letters", "[xy]\\d(?:~(?:,|;|và)~[xy]\\d)?")}`;

/** "có tung độ gấp đôi hoành độ", "có bán kính lớn hơn 3", "cách A xa hơn cách B": what no other verb knows. */
export const compared: Verb = {
  word: say`(?:(?:có|và|đều) ){0,2}(?=(?:tổng|hiệu|tích|tỉ số|hoành độ|tung độ|cao độ|bán kính|cách)${END})`,
  read: ({ nouns, measures, subjects }) =>
    subjects.length === 1 && readComparison(nouns, measures) ? subjects : null,
};

/** "A có hoành độ dương", "… nhỏ hơn 3" */
export const coordinateIs: Verb = {
  word: say`(?:có )?${named("axis", "[hHtTcC]")}(?:oành|ung|ao) độ${END}`,
  read(context, { axis: letter = "" }) {
    const { nouns, measures, subjects } = context;
    const points = subjects.filter(isPoint);
    if (points.length === 0) return null;
    const axis = AXES.get(letter.toLowerCase() as "h") ?? "x";
    const sign = nouns.cursor.take(SIGN);
    if (sign) {
      for (const point of points)
        nouns.story.choose({
          things: [point],
          holds: (at) => (sign.sign === "âm" ? -1 : 1) * at(point)[axis] > 0,
        });
      return subjects;
    }
    // "có hoành độ x1, x2"
    const letters = nouns.cursor.take(OWN_LETTERS)?.letters.match(/[a-z]\d/g) ?? [];
    for (const [i, letter] of letters.entries()) {
      const point = points[i];
      if (!point) return null;
      const value = Thing.from("number", [point], (at) => at(point)[axis]);
      nouns.story.equate(nouns.story.get("number", letter), value);
    }
    if (letters.length > 0) return subjects;
    const order = nouns.cursor.take(ORDER)?.order;
    // "A, B có hoành độ lần lượt là -1 và 2"
    if (points.length > 1 && nouns.take(IN_TURN)) {
      nouns.take(IS);
      const areTold = points.every((point, i) => {
        if (i > 0) nouns.take(AND);
        const own = measures.sum();
        if (own) nouns.story.require(equals([point], (at) => at(point)[axis], own));
        return own !== null;
      });
      return areTold ? subjects : null;
    }
    if (order) return compare(context, axis, /lớn/i.test(order) ? 1 : -1);
    const told = size(context);
    if (!told) return null;
    for (const point of points) nouns.story.require(equals([point], (at) => at(point)[axis], told));
    return subjects;
  },
};
