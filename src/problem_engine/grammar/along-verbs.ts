/** Between two points, beyond them, and how a way is divided. */

import { cross, dot, length, sub, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { arcBetween, wholeOf } from "../story/arcs";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import { isKind, isPoint, type Lookup, type Point, pointsIn, Thing } from "../story/things";
import { beginsAtEnd } from "../text/labels";
import { first, named, phrase } from "../text/phrase";
import { countOf } from "../text/proportions";
import { END, LABEL, listOf, namesIn, said, say } from "../text/say";
import { readAngle } from "./angles";
import { divideEvenly } from "./arcs";
import { leavePoints } from "./late-names";
import { gapOf, type Measure, type MeasureReader } from "./measures";
import { meetAt } from "./meeting-verbs";
import type { NounReader } from "./nouns";
import { turnedAbout } from "./transformations";
import type { Verb, VerbContext } from "./verb";

/** "Tia Oz nằm giữa hai tia Ox và Oy", "OB nằm giữa OA và OC" */
function liesBetween({ story }: NounReader, rays: readonly Thing<"line">[]): boolean {
  const ends = rays.map(pointsIn);
  const start = ends[0]!.find((point) => ends.every((pair) => pair.includes(point)));
  if (!start && rays.some(({ reach }) => reach !== "ray")) return false;
  /** The sine of the smaller one of both angles, below 0 where it lies elsewhere */
  const room = (at: Lookup) => {
    const [way, one, other] = rays.map((ray, i) => {
      const end = ends[i]!.find((point) => point !== start);
      return unit(start && end ? sub(at(end), at(start)) : at(ray).along);
    });
    const [before, behind, all] = [cross(one!, way!).z, cross(way!, other!).z, cross(one!, other!).z];
    const isBetween = before * behind > 0 && (Math.abs(all) < SPECK || before * all > 0);
    return (isBetween ? 1 : -1) * Math.min(Math.abs(before), Math.abs(behind));
  };
  story.choose({ things: rays, holds: (at) => room(at) > 0 });
  story.wish({ things: rays, holds: (at) => room(at) > WIDE, clearly: (at) => room(at) - WIDE });
  return true;
}
/** A narrower angle is hardly seen. */
const WIDE = 0.35;

const OTHER_TWO = say`hai (?:mặt(?: phẳng)?|cái) (?:kia|còn lại)${END}`;
const BOTH_PLANES = say`(?:cả )?hai mặt phẳng${END}(?: (?:này|đó|ấy|trên|song song)${END})*(?! \()`;
const bothPlanes = (nouns: NounReader): readonly Thing<"plane">[] | null => {
  const isPlane = (one: Thing): one is Thing<"plane"> => isKind(one, "plane");
  const told = nouns.story.things.filter(isPlane);
  const found = nouns.take(BOTH_PLANES) ? told.slice(-2) : nouns.group(isPlane).filter(isPlane);
  return found.length === 2 ? found : null;
};
/** "(Q) nằm giữa (P) và (R)", which run beside it: those are the farthest from each other. */
function liesBetweenPlanes(nouns: NounReader, middle: Thing<"plane">): boolean {
  const { story } = nouns;
  const isOther = (thing: Thing) => isKind(thing, "plane") && thing !== middle;
  const told = nouns.take(OTHER_TWO) ? [...new Set(story.mentions.filter(isOther))] : nouns.group(isOther);
  const [one, other, more] = told;
  if (!one || !other || more) return false;
  const gapTo = (from: Thing, to: Thing) => (at: Lookup) => lie.gapBetween(from, to, at);
  const [all, before, behind] = [gapTo(one, other), gapTo(one, middle), gapTo(middle, other)];
  story.choose({
    things: [one, middle, other],
    holds: (at) => all(at) > Math.max(before(at), behind(at)) + SPECK,
  });
  return true;
}

const MET_AT = say` (?:(?:tại|ở|lấy|đến) (?:(?:một )?điểm )?|(?:đó|ấy|này) (?:gọi )?là )${named("name", LABEL)}${END}`;
/** "(CO kéo dài) cắt lại đường tròn tại D" */
const MEETS_CIRCLE = say`
  cắt (?:lại )?(?:đường tròn|cung|\()[^.;,]{0,30}? (?:tại|ở) (?:(?:một )?điểm )?(?:thứ hai )?(?:là )?${named("name", LABEL)}${END}
`;
/** Above 0 where a place lies beyond the ends of a segment */
function roomBeyond(place: Vec3, ends: readonly Vec3[]): number {
  const [toA, toB] = ends.map((end) => sub(end, place));
  return dot(toA!, toB!) / (Math.max(length(toA!), length(toB!)) || 1);
}
/** Next to each other in every figure that has both */
const areNeighbours = ({ shapes }: Story, one: Point, other: Point): boolean =>
  shapes.every(({ corners }) => {
    const [i, j] = [one, other].map((end) => corners.indexOf(end)) as [number, number];
    return i < 0 || j < 0 || [1, corners.length - 1].includes(Math.abs(i - j));
  });
const beyond = (from: Point, to: Point, far: Point) => ({
  things: [from, to, far],
  holds: (at: Lookup) => dot(sub(at(to), at(from)), sub(at(far), at(to))) > 0,
});
const BOTH_LINES = say`hai (?:tia|đường thẳng)(?: (?:đó|này|ấy|trên))?${END}`;
const BESIDE = say`hai đường thẳng(?: song song)?(?: chứa hai tia)?(?: (?:đó|này|ấy|trên))?${END}(?! (?:${LABEL}|[a-z]'?${END}))`;

/** "E nằm giữa hai đường thẳng": those that run beside each other */
function takeLinesBeside({ cursor, story }: NounReader): readonly Thing[] | undefined {
  const beside = story.parallels();
  return beside && cursor.take(BESIDE) ? beside : undefined;
}

const BY_RATIO = say`theo (?:tỉ|tỷ) (?:số|lệ)${END}(?: k ?=)?`;
const NAMED_RATIO = phrase`[A-Z]`;
/** "Tiếp tuyến chung gần B của hai đường tròn" */
const OF_BOTH = say`của (?:(?:cả )?hai đường tròn(?: (?:này|đó|ấy|trên)${END})?|chúng)${END}(?! ?\()`;
const MORE_THAN = say`hơn${END}(?: (?:là )?(?:so với )?(?:điểm${END})?)?`;
const A_LABEL = say`${LABEL}${END}`;

const EACH_OTHER = say`(?:cắt|gặp) nhau${END}`;
const IN_PARTS = say`
  (?:thành|ra|làm) ${said("count", "\\p{Ll}+|\\d+")} (?:đoạn(?: thẳng)?|phần|cung)
    ${said("equal", "(?: (?:đều|bằng) nhau)?")}${END}
`;
const EACH_PART = say`(?::|là|gồm)? ?${named("parts", listOf(`${LABEL}${LABEL}${END}`, 2))}`;
const NAMED_PARTS = say`:?~${LABEL}${LABEL}(?: ?= ?[^.;,A-Z]{1,12})?(?:,| và) ?(?:còn )?${LABEL}${LABEL}`;
const PARTED_AT = say`(?:bởi|tại|ở|bằng|nhờ)${END}`;
const DIVIDES = say`(?:(?:lần lượt|theo thứ tự) )?chia${END}`;
const CUTS = say`cắt,?(?: (?:lần lượt|theo thứ tự)${END})?`;
function divide({ nouns, measures, subjects }: VerbContext, whole: Thing | null): readonly Thing[] | null {
  const told = nouns.cursor.take(IN_PARTS);
  const [a, b] = whole ? pointsIn(whole) : [];
  const count = countOf(told?.count ?? "");
  // "… thành ba cung bằng nhau là AC, CD, DB": which comes first
  const parts = told?.equal ? namesIn(nouns.cursor.take(EACH_PART)?.parts ?? "") : [];
  const inOrder = subjects.toSorted((one, other) => parts.indexOf(one.name) - parts.indexOf(other.name));
  if (told?.equal && isKind(whole, "circle"))
    return divideEvenly(nouns, inOrder, whole, count) ? subjects : null;
  // "Dây AB chia đường tròn thành hai cung"
  if (told && count === 2 && isKind(whole, "circle")) return subjects;
  if (!a || !b || !told || !count) return null;
  // "đường cao ứng với QR chia QR thành hai đoạn QK = 3 cm và KR = 12 cm"
  const named = namesIn(nouns.cursor.see(NAMED_PARTS)?.text ?? "");
  const [name, more] = new Set(named.filter((one) => one !== a.name && one !== b.name));
  const [line] = subjects;
  if (!told.equal && name && !more && isKind(line, "line")) {
    const point = nouns.story.get("point", name);
    nouns.story.require(lie.on(point, make.segmentBetween(a, b)));
    if (!line.formula?.parts.includes(point)) nouns.story.require(lie.on(point, line));
  }
  const { at } = nouns.cursor;
  const sizes = told.equal ? null : nouns.attempt(() => nouns.take(OF_SIZES) && readBoth(nouns, measures));
  const areInTurn = /lần lượt/iu.test(nouns.cursor.text.slice(at, nouns.cursor.at));
  if (sizes) tellParts(nouns.story, line!, [a, b], sizes, areInTurn);
  // "E chia BB' thành hai đoạn: BE = 2 cm và EB' = 4 cm"
  for (const point of told.equal ? [] : subjects.filter(isPoint))
    nouns.story.require(lie.on(point, make.segmentBetween(a, b)));
  if (!told.equal) return subjects;
  if (!subjects.every(isPoint) || subjects.length !== count - 1) return null;
  partAt(nouns, subjects, [a, b]);
  return subjects;
}

/** In equal parts, from A to B where nobody tells that the first one is near B. */
function partAt(
  { cursor, story }: NounReader,
  points: readonly Point[],
  [a, b]: readonly [Point, Point],
): void {
  const names = points.map(({ name }) => name);
  const isTurned = beginsAtEnd(names, a.name + b.name, cursor.text.slice(cursor.at));
  const [from, to] = isTurned ? [b, a] : [a, b];
  for (const [i, point] of points.entries())
    story.equate(point, make.between(from, to, (i + 1) / (points.length + 1)));
}

const IN_ANGLES = say`
  (?:thành|ra|làm) ${said("count", "\\p{Ll}+|\\d+")} (?:góc|phần)(?: nhỏ)?${said("equal", "(?: bằng nhau)?")}${END}
`;
/** "Hai tia OC, OD chia góc AOB thành ba góc bằng nhau", from its first side on */
function divideAngle({ nouns, story, subjects }: VerbContext): readonly Thing[] | null {
  const { vertex, arms: own, sides = [] } = readAngle(nouns) ?? {};
  // "chia góc A", of which nobody says where it begins: from AB on
  const arms = own && (sides[0]! < sides[1]! ? own : ([own[1], own[0]] as const));
  const told = nouns.cursor.take(IN_ANGLES);
  const count = countOf(told?.count ?? "") ?? 0;
  if (!vertex || !arms || !told || subjects.length !== count - 1) return null;
  for (const [i, line] of subjects.entries()) {
    const share = told.equal ? [] : [story.share()];
    const ray = Thing.from("line", [vertex, ...arms, ...share], (at) => {
      const [from, to] = arms.map(at) as [Vec3, Vec3];
      const turn = lie.angleBetween(...arms, at) * (share[0] ? at(share[0]) : (i + 1) / count);
      const along = turnedAbout(vec3(0, 0, 0), from, cross(from, to).z < 0 ? -turn : turn);
      return { at: at(vertex), along };
    });
    ray.reach = "ray";
    const end = pointsIn(line).find((one) => one !== vertex);
    if (end) story.require(lie.on(end, ray));
    else story.equate(line, ray);
  }
  return subjects;
}

const OF_SIZES = say`(?:(?:có độ )?dài |lần lượt |là |bằng ){0,3}(?=\d)`;
const AND_ANOTHER = say`và${END}`;
const readBoth = (nouns: NounReader, measures: MeasureReader): readonly Measure[] | null => {
  const one = measures.sum();
  const other = one && nouns.take(AND_ANOTHER) ? measures.sum() : null;
  return other && [one!, other];
};

/** "Đường cao AH chia cạnh huyền thành hai đoạn dài 4 cm và 9 cm": nobody says which is which, but the first is named first. */
function tellParts(
  story: Story,
  by: Thing,
  [a, b]: readonly [Point, Point],
  [p, q]: readonly Measure[],
  areInTurn: boolean,
): void {
  const foot = by.formula?.how === "drawn" ? by.formula.parts[1] : by;
  const place = isPoint(foot) ? foot : make.crossing(by as Thing<"line">, story.line(a, b));
  const ways = [
    [lie.asLong(place, a, p!), lie.asLong(place, b, q!)],
    [lie.asLong(place, a, q!), lie.asLong(place, b, p!)],
  ];
  story.require({ things: [place, a, b], misses: lie.nearestOf(ways.slice(0, areInTurn ? 1 : 2)) });
  const isFirst = (at: Lookup) => lie.gapBetween(place, a, at) < lie.gapBetween(place, b, at);
  story.wish({ things: [place, a, b], holds: (at) => isFirst(at) === Number(p!.at(at)) < Number(q!.at(at)) });
}

const ANEW = /(?:và|rồi|[.,;])\s*nối\s*$/iu;

const MORE = say`,? ?(?:(?:ta|lấy|đặt|vẽ|thêm|một) ){0,3}đoạn(?: thẳng)?${END}`;
const AS_LONG_AS_IT = say`(?:có độ dài |dài )?(?:đúng )?bằng (?:chính )?(?:nó|đoạn (?:đó|này|ấy))${END}`;
const ONE_LINE = say`(?:dây|đoạn(?: thẳng)?|cạnh)${END}(?! [^.;,]{2,12} và ${LABEL})`;

export const BETWEEN_VERBS: readonly Verb[] = [
  /** "C nằm giữa A và B" */
  {
    word: say`
      (?:(?:nằm|ở) (?:ở )?|(?=giữa ${LABEL}(?:,| và) ${LABEL}${END}))giữa${END}(?: hai điểm${END})?
    `,
    read({ nouns, subjects }, { text }) {
      if (isKind(subjects[0], "plane")) return liesBetweenPlanes(nouns, subjects[0]) ? subjects : null;
      const [inner, more] = subjects;
      const walls =
        nouns.story.isSpace && isPoint(inner) && !more ? nouns.attempt(() => bothPlanes(nouns)) : null;
      // "Tâm O nằm giữa hai mặt phẳng (P) và (Q)"
      if (isPoint(inner) && walls) {
        const [one, other] = walls.map((wall) => make.footOf(inner, wall)) as [Point, Point];
        const wayTo = (foot: Point, at: Lookup) => sub(at(foot), at(inner));
        nouns.story.choose({
          things: [inner, ...walls],
          holds: (at) => dot(wayTo(one, at), wayTo(other, at)) < 0,
        });
        return subjects;
      }
      // "H ở giữa dây AB"
      const middle =
        isPoint(subjects[0]) && nouns.story.isPlane && /^ở/i.test(text ?? "") && nouns.cursor.see(ONE_LINE);
      const halved = middle ? pointsIn(nouns.one() ?? undefined) : [];
      if (halved.length === 2)
        nouns.story.equate(subjects[0] as Point, make.midpoint(...(halved as [Point, Point])));
      if (halved.length === 2) return subjects;
      const rays =
        subjects.length === 1 && isKind(subjects[0], "line") ? nouns.group((one) => isKind(one, "line")) : [];
      if (rays.length === 2)
        return liesBetween(nouns, [subjects[0], ...rays] as Thing<"line">[]) ? subjects : null;
      const [point] = subjects;
      const isLine = (thing: Thing) => isKind(thing, "line");
      const beside = isPoint(point) ? takeLinesBeside(nouns) : undefined;
      const named = beside ?? (isPoint(point) ? nouns.attempt(() => nouns.group(isLine)) : null);
      const lines = named ?? (nouns.take(BOTH_LINES) ? nouns.story.mentions.filter(isLine).slice(-2) : null);
      // "O nằm giữa hai dây AB và CD"
      if (isPoint(point) && lines?.length === 2) {
        const [one, other] = lines as [Thing<"line">, Thing<"line">];
        const room = (at: Lookup) =>
          -dot(
            ...([one, other].map((line) => sub(at(point), lie.footOnLine(at(point), at(line)))) as [
              Vec3,
              Vec3,
            ]),
          );
        nouns.story.choose({ things: [point, one, other], holds: (at) => room(at) > 0 });
        return subjects;
      }
      const [[a, b] = nouns.group(isPoint, 2)] = nouns.segments();
      if (!a || !b || !isPoint(point)) return null;
      // Of points on a circle it tells their order.
      const rimsOf = (end: Point) =>
        nouns.story.conditions.flatMap(({ things: [one, circle] }) =>
          one === end && isKind(circle, "circle") ? [wholeOf(circle)] : [],
        );
      const rim = rimsOf(point).find((circle) => [a, b].every((end) => rimsOf(end).includes(circle)));
      const arc = rim && arcBetween(rim, [a, b]);
      nouns.story.require(lie.on(point, arc ?? make.segmentBetween(a, b)));
      return subjects;
    },
  },
  /** "Đoạn thẳng MN nối trung điểm của AB và CD", "đường thẳng nối A với trung điểm của BC" */
  {
    word: say`(?:là (?:đoạn(?: thẳng)?|đường(?: thẳng)?) )?nối(?: từ)?${END}`,
    read({ nouns, subjects: [line, more] }) {
      if (!nouns.story.isPlane || !isKind(line, "line") || more) return null;
      // "Nối A với M và nối D với N"
      if (ANEW.test(nouns.cursor.text.slice(0, nouns.cursor.at))) return null;
      const ends = nouns.group(isPoint, 2);
      const own = pointsIn(line);
      if (ends.length !== 2) return null;
      for (const [i, end] of ends.entries()) {
        if (own[i]) nouns.story.equate(own[i], end);
        else nouns.story.require(lie.on(end, line));
      }
      return [line];
    },
  },
  /** "AM kéo dài cắt BC", beyond its ends */
  {
    word: say`
      (?:được )?kéo dài${END}(?! (?:đoạn|cạnh|dây|tia|đường|${LABEL}${LABEL})${END})
        (?: (?:tới|đến) (?:cạnh |đường thẳng )?${LABEL}${LABEL}${END}(?=,? cắt))?
        (?: (?:(?:cho|để|ra|thì|đến khi|tới khi) ?)+(?=(?:cắt|gặp)${END}))?
    `,
    read({ nouns, subjects }) {
      const ends = subjects.map((line) => (isKind(line, "line") ? pointsIn(line) : []));
      if (nouns.story.hasAxes || !ends.every(({ length }) => length === 2)) return null;
      const lines = ends.map(([a, b]) => nouns.story.line(a!, b!));
      // "Hai dây AB và CD kéo dài cắt nhau tại M", "CO kéo dài cắt (O) tại D": on none of them
      const [one, other] = lines;
      const name = other ? undefined : nouns.cursor.see(MEETS_CIRCLE)?.name;
      const areBoth = lines.length === 2 && nouns.cursor.see(EACH_OTHER);
      const met = name ? nouns.story.get("point", name) : areBoth && make.crossing(one!, other!);
      if (met)
        nouns.story.choose(
          lie.withRoom([met, ...lines], (at) =>
            Math.min(...ends.map((pair) => roomBeyond(at(met), pair.map(at)))),
          ),
        );
      // "Kéo dài AB và DC": beyond B and C, where these stand side by side
      const [b, d] = ends.map((pair) => pair[1]);
      if (areBoth && met && areNeighbours(nouns.story, b!, d!))
        for (const [from, to] of ends)
          nouns.story.wish(
            lie.withRoom([from!, to!, met], (at) => {
              const way = sub(at(to!), at(from!));
              return dot(way, sub(at(met), at(to!))) / (length(way) || 1);
            }),
          );
      return lines;
    },
  },
  /** "(Kéo dài) BC về phía C thêm một đoạn CE dài bằng nó" */
  {
    word: say`
      (?:(?:và|rồi) )?(?:(?:về|ở) phía|quá|qua)${END}
        (?= (?:điểm |đỉnh )?${LABEL},? (?:(?:ta|lấy|đặt|vẽ|thêm|một) ){0,3}đoạn)
    `,
    read({ nouns, subjects: [line, more] }) {
      const end = nouns.oneOf(["point"]);
      const [a, b] = pointsIn(line);
      const from = end === a ? b : a;
      if (more || nouns.story.hasAxes || !end || !from || (end !== a && end !== b)) return null;
      nouns.take(MORE);
      const { at } = nouns.cursor;
      const far = nouns.segment()?.find((one) => one !== end);
      if (!far) return null;
      nouns.story.require(
        lie.on(far, Object.assign(make.lineThrough(end, make.imageOf(from, end)), { reach: "ray" })),
      );
      nouns.story.join(from, far);
      if (nouns.take(AS_LONG_AS_IT)) nouns.story.require(lie.asLong(end, far, gapOf(from, end)));
      // "một đoạn CE = AC"
      else nouns.cursor.move(at);
      return [line!];
    },
  },
  /** "Kéo dài AB về phía B, cắt (O) tại C": C lies beyond B. */
  {
    word: say`(?:thêm )?về phía (?:điểm |đầu )?${named("far", LABEL)}${END}`,
    read({ story, cursor, subjects: [line, more] }, { far = "" }) {
      const ends = line && !more && !story.isSpace ? pointsIn(line) : [];
      const to = ends.find(({ name }) => name === far);
      const from = ends.find((one) => one !== to);
      const place = first(MET_AT, cursor.text, cursor.at)?.name;
      if (!from || !to) return null;
      if (place) story.choose(beyond(from, to, story.get("point", place)));
      return [story.line(from, to)];
    },
  },
];

export const DIVIDING_VERBS: readonly Verb[] = [
  /** "Tiếp tuyến chung MN gần B hơn A", "Tiếp tuyến chung gần A": nearer than the other point in which the circles meet */
  {
    word: say`(?:nằm |ở )?(?:về )?(?:phía )?gần${END}(?: (?:với|về phía)${END})?(?= (?:điểm )?${LABEL}${END})`,
    read({ nouns, story, subjects: [line, more] }) {
      const near = story.isPlane && !more && isKind(line, "line") ? nouns.one() : null;
      if (!isPoint(near)) return null;
      const told = nouns.take(MORE_THAN) && nouns.cursor.see(A_LABEL) ? nouns.one() : null;
      nouns.take(OF_BOTH);
      const rounds = story.things.filter((one) => isKind(one, "circle") && story.isOn(near, one));
      const isTwin = (one: Thing) =>
        isPoint(one) &&
        one !== near &&
        one.name !== "" &&
        rounds.every((round) => story.isOn(one, round as never));
      const far = told ?? (rounds.length > 1 ? story.things.find(isTwin) : undefined);
      if (!isPoint(far)) return null;
      const room = (at: Lookup) => lie.gapBetween(line!, far, at) - lie.gapBetween(line!, near, at);
      story.choose(lie.withRoom([line!, near, far], room));
      return [line!];
    },
  },
  /** "C chia đoạn AB theo tỉ số CA/CB = 1/3", "… theo tỉ số 1 : 2", from A on */
  {
    word: say`chia(?: trong)? (?:(?:đoạn thẳng|đoạn|cạnh)${END}|(?=${LABEL}${LABEL} theo ))`,
    read({ nouns, measures, subjects: [parting, more] }) {
      const [[a, b] = []] = nouns.segments();
      if (more || !parting || !a || !b || !nouns.take(BY_RATIO)) return null;
      const side = make.segmentBetween(a, b);
      // "Tia phân giác của góc A chia BC theo tỉ số 2 : 3"
      const point = isKind(parting, "line") && nouns.story.isPlane ? make.crossing(parting, side) : parting;
      if (!isPoint(point)) return null;
      nouns.story.require(lie.on(point, side));
      if (nouns.cursor.see(NAMED_RATIO)) return [parting];
      const told = measures.sum();
      if (!told) return null;
      nouns.story.require({
        things: [point, a, b],
        // "theo tỉ số -3": of vectors, which point to both sides
        misses: (at) => [
          lie.gapBetween(point, a, at) - Math.abs(Number(told.at(at))) * lie.gapBetween(point, b, at),
        ],
      });
      return [parting];
    },
  },
  /** "BC bị AH chia thành hai đoạn BH = 4 cm, CH = 9 cm", "Cạnh AB được D và E chia thành ba phần bằng nhau" */
  {
    word: say`(?:bị|được)${END}(?! chia)`,
    read(context) {
      const { nouns, subjects } = context;
      const [ends = [], ...more] = subjects.map(pointsIn);
      const isSide = ends.length === 2 && (more.length === 0 || nouns.story.isSpace);
      const by = isSide ? nouns.group() : [];
      if (by.length > 0 && nouns.take(CUTS))
        return meetAt({ ...context, subjects: by }, subjects) && subjects;
      return by.length > 0 && more.length === 0 && nouns.take(DIVIDES)
        ? divide({ ...context, subjects: by }, subjects[0]!)
        : null;
    },
  },
  /** "Đoạn AB được chia thành ba phần bằng nhau (bởi M và N)": where nobody names them, the points between wait for their names. */
  {
    word: say`(?:(?:bị|được) )?chia${END}(?= (?:thành|ra|làm)${END})`,
    read({ nouns, subjects: [whole, more] }) {
      const [a, b] = more ? [] : pointsIn(whole);
      const told = isKind(whole, "line") ? nouns.cursor.take(IN_PARTS) : undefined;
      const count = countOf(told?.count ?? "") ?? 0;
      if (!a || !b || !told?.equal || count < 2) return null;
      const places = Array.from({ length: count - 1 }, (_, i) => make.between(a, b, (i + 1) / count));
      const named = nouns.attempt(() => nouns.take(PARTED_AT) && nouns.group(isPoint)) ?? [];
      if (named.length === 0) leavePoints(nouns.story, "parting", places);
      else if (named.length !== places.length) return null;
      partAt(nouns, named.filter(isPoint), [a, b]);
      return [whole!];
    },
  },
  /** "D và E chia BC thành ba phần bằng nhau", "AH chia cạnh huyền BC thành hai đoạn BH = 4 cm, CH = 9 cm" */
  {
    word: say`(?:(?:bị|được) )?chia${END}`,
    read(context) {
      const { story } = context.nouns;
      const areRays = story.isPlane && context.subjects.every((one) => isKind(one, "line"));
      const rays = areRays && context.nouns.attempt(() => divideAngle(context));
      if (rays) return rays;
      const whole = story.hasAxes && !context.subjects.every(isPoint) ? null : context.nouns.one();
      // "C và D chia nửa đường tròn (O) đường kính AB thành ba cung bằng nhau"
      if (isKind(whole, "circle")) context.nouns.tellMore([whole], true);
      const canPart = story.isPlane || story.hasAxes || isKind(whole, "circle");
      return canPart || context.subjects.every(isPoint) ? divide(context, whole) : null;
    },
  },
  /** "Các điểm A, B, C, D, E cách đều nhau trên (O)", "… thuộc (O) và cách đều nhau" */
  {
    word: say`
      (?:(?:được|nằm) )*(?:cách|rải|xếp|phân bố|bố trí|đặt|chia|gắn|trồng|dựng|cắm|treo|lắp) đều(?: nhau)? ${said("on", "trên|quanh")}
        ${END}(?: (?:mép|bờ|vành|viền)${END})?
      |${said("on", "chia đều")}(?= (?:(?:một|cả|vành|mép) ){0,2}(?:đường tròn|vòng|vành|mép|hình nón|\())
      |(?<=(?:trên|thuộc|ở|quanh) [^.;]{0,20}(?:đường tròn|\()[^.;]{0,40})
        (?:
          cách đều(?: nhau)?
          |khoảng cách giữa (?:chúng|họ|(?:các|hai|ba) \p{Ll}+(?: (?:liền |cạnh |kề )?(?:nhau|kề|tiếp))?) (?:đều )?
            (?:bằng|như) nhau
        )(?= ?(?:[.,;)]|$))
    `,
    read({ nouns, subjects }, { on }) {
      const circle = on ? nouns.one() : nouns.story.mentions.findLast((thing) => isKind(thing, "circle"));
      return isKind(circle, "circle") && divideEvenly(nouns, subjects, circle) ? subjects : null;
    },
  },
];
