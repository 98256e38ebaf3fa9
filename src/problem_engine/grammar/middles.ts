/** Midpoints and segments between them. */

import { hasTip, rimsOf, sortOf } from "../story/bodies";
import * as make from "../story/formulas";
import { nearestOf, same } from "../story/relations";
import { areOne, isKind, isPoint, isRound, type Point, type Round, type Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, say } from "../text/say";
import { roundAhead } from "./circles";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { readRims } from "./rims";
import { OF_SOLID } from "./role-words";
import { endsOf, nameAt, readBody } from "./round-bodies";
import { legs } from "./sides-of-figures";
import { lastSolid, sideFaces } from "./solid-parts";
import { AND, NOTHING_MORE } from "./words";

/** "tâm I của mặt cầu": of the one told before */
const ROUND = say`mặt cầu${END}`;
const BASE = say`(?:mặt )?đáy${END}(?! [A-Z(])`;
const BOTH_BASES = say`(?:(?:hai|các) (?:mặt )?đáy|(?:mặt )?đáy (?:lớn|dưới) và (?:(?:mặt )?đáy )?(?:nhỏ|trên))${END}(?! [A-Z(])`;
const THEM = say`(?:chúng|hai (?:đường tròn|mặt cầu)(?: (?:này|đó|trên|ấy))?)${END}(?! ?[(⟨])`;
const IT = say`
  (?:
      nó
      |chúng
      |mặt cầu (?:này|đó|trên(?! (?:mặt|trục|đường|tia|[A-Z(]))|ấy)
      |mặt cầu(?= (?:trên|lên|xuống) (?:mặt|trục|đường|[O(]))
    )${END}
`;

const AND_RADIUS = say`(?:và|,) (?:tính )?bán kính(?: [rR])?${END}(?: của${END})?`;

/** Of a sphere or circle, or of a figure with a middle: "tâm I và bán kính R của (S)" */
export function middle(nouns: NounReader, own: readonly string[]): Things | null {
  const known = middleKnown(nouns, own);
  if (known) return known;
  nouns.take(AND_RADIUS);
  const listed = middlesTold(nouns);
  if (listed) return listed;
  const it = nouns.cursor.take(IT)?.text;
  const isIt = it !== undefined;
  const isEnded = nouns.cursor.see(NOTHING_MORE) ?? nouns.cursor.see(ASIDE);
  const isBare = isIt || Boolean(isEnded);
  const topic = isIt ? nouns.story.spoken.find(isRound) : undefined;
  const round = isBare
    ? (topic ?? nouns.lastRound() ?? (isIt ? null : roundAhead(nouns)))
    : nouns.oneOf(["sphere", "circle"]);
  // "Mặt cầu tâm I cắt (P) theo một đường tròn. Tìm tâm K của nó": that of the sphere has its name.
  const nameOf = (one: Thing) => isRound(one) && nameAt(nouns.story, nouns.story.centre(one));
  const isOther = isIt && round && own.length === 1 && nameOf(round) && nameOf(round) !== own[0];
  const other = isOther ? nouns.story.mentions.findLast((one) => isRound(one) && !nameOf(one)) : undefined;
  if (isRound(other)) return [nouns.story.centre(other)];
  const bases = middlesOfBases(nouns, own);
  if (bases) return bases;
  const solid = nouns.take(BOTH_BASES) && lastSolid(nouns);
  if (solid) nouns.take(OF_SOLID);
  if (solid && solid.top.length > 1) return [make.centroid(...solid.base), make.centroid(...solid.top)];
  const base = !round && nouns.take(BASE) ? nouns.baseCorners() : null;
  if (base) return base.length > 0 ? [make.centroid(...base)] : null;
  const last = !round && (it?.includes("cầu") || nouns.take(ROUND)) && nouns.story.lastBall;
  if (round || last) return [nouns.story.centre((round || last) as Thing<"sphere">)];
  return middleOfFigure(nouns, own, { isIt, isBare });
}

/** Centres that have names, or of which two are spoken of */
function middleKnown(nouns: NounReader, own: readonly string[]): Things | null {
  // "không đi qua tâm O"
  const known = nouns.story.hasAxes || own.length !== 1 ? undefined : nouns.story.find(own[0]!, "circle");
  // "cách tâm O của đường tròn (O) một khoảng 10 cm"
  if (isRound(known)) nouns.attempt(() => nouns.one() === known);
  if (isRound(known)) return [nouns.story.centre(known)];
  const face = nouns.story.isSpace && nouns.boxFace();
  if (face) return [make.centroid(...face)];
  const { hasAxes, things, bodies, isSpace } = nouns.story;
  // "Mặt nước là hình tròn tâm H, nằm phía trên tâm O": that of the ball; "(P) qua tâm O cắt (O')": that of a base
  const centre = isSpace && own.length === 1 ? nouns.story.find(own[0]!, "point") : undefined;
  const isCentre = (one: Round) => areOne(nouns.story.centre(one), centre!);
  const isAlone = nouns.cursor.see(NOTHING_MORE) ?? nouns.cursor.see(ASIDE);
  const spheres = things.filter((one) => isKind(one, "sphere"));
  if (isPoint(centre) && isAlone && [...spheres, ...bodies.flatMap(rimsOf)].some(isCentre)) return [centre];
  // "Hai tâm cách nhau 14 cm"
  const domes = bodies.flatMap((body) => (sortOf(body) === "dome" ? rimsOf(body)[0] : []));
  const balls = nouns.areTwo
    ? [...things, ...new Set(domes)].filter(
        (thing): thing is Round =>
          isKind(thing, "sphere") || (hasAxes && isRound(thing)) || domes.includes(thing as Thing<"circle">),
      )
    : [];
  // "Hai tâm là I và J"
  const areNamed = hasAxes && nouns.cursor.see(ARE);
  if (balls.length === 2 && (areNamed || nouns.cursor.see(ASIDE))) return balls.map(nouns.story.centre);
  return null;
}

/** "I, K lần lượt là tâm của hai đường tròn đó", "tâm của nửa hình cầu" */
function middlesTold(nouns: NounReader): Things | null {
  // "I, K lần lượt là tâm của hai đường tròn đó"
  const { things, bodies } = nouns.story;
  const rounds = nouns.attempt(() => {
    const { wanted, story } = nouns;
    const areBalls =
      bodies.length > 0 ||
      nouns.cursor.see(SECTIONS) !== undefined ||
      things.filter((thing) => isKind(thing, "sphere")).length > 1;
    // "Tâm của ba quả bóng là I, J, K"
    const areSeveral = nouns.cursor.see(SEVERAL_BALLS) ?? nouns.cursor.see(SECTIONS);
    const count = wanted > 1 ? wanted : areSeveral ? undefined : 0;
    const all = count !== 0 && (story.isFlat || areBalls) ? nouns.group(isRound) : [];
    return all.length > 1 && (count ?? all.length) === all.length && all;
  });
  if (rounds) return rounds.map((round) => nouns.story.centre(round));
  // "tâm của nửa hình cầu"
  const named = nouns.story.isSpace ? (nouns.attempt(() => readBody(nouns)) ?? []) : [];
  if (named.length > 0)
    return named.map((body) => {
      const [low, high] = endsOf(nouns.story, body);
      return hasTip(body) ? low : make.midpoint(low, high);
    });
  // "Hai đường tròn … tiếp xúc ngoài. Tâm của chúng lần lượt là I và J"
  const both = nouns.story.hasAxes && nouns.cursor.see(THEM) ? nouns.lastTwo(isRound) : null;
  if (both && nouns.take(THEM)) return both.flatMap((one) => (isRound(one) ? nouns.story.centre(one) : []));
  // "hình nón cụt …, hai tâm cách nhau 12 cm"
  const tube = nouns.areTwo && nouns.cursor.see(ASIDE) ? nouns.story.lastBody : undefined;
  if (tube && !hasTip(tube)) return endsOf(nouns.story, tube);
  return null;
}

/** "O, O' lần lượt là tâm của đáy và miệng cốc" */
function middlesOfBases(nouns: NounReader, own: readonly string[]): Things | null {
  const bases = nouns.story.body && nouns.attempt(() => readRims(nouns));
  // "O, O' lần lượt là tâm của đáy và miệng cốc"
  const isPair = nouns.wanted > 1 && bases?.rims.length === 1;
  const lid = isPair && nouns.attempt(() => nouns.take(AND) && readRims(nouns));
  // "O là tâm đáy lớn bán kính 5 cm"
  if (bases?.rims.length === 1) nouns.story.mention(bases.rims[0]!);
  // "hình nón cụt có tâm đáy lớn O, tâm đáy nhỏ O'"
  const called = bases?.rims.length === 1 && own.length === 0 && nouns.cursor.take(CALLED)?.name;
  if (called) nouns.story.equate(nouns.story.get("point", called), nouns.story.centre(bases!.rims[0]!));
  return bases ? [...bases.rims, ...(lid ? lid.rims : [])].map(nouns.story.centre) : null;
}

/** "tâm của hình vuông ABCD"; `isIt` and `isBare` tell whether it is called "nó", or by no name at all. */
function middleOfFigure(
  nouns: NounReader,
  own: readonly string[],
  { isIt, isBare }: { readonly isIt: boolean; readonly isBare: boolean },
): Things | null {
  // "Cho hình trụ. Mặt phẳng đi qua tâm O và tạo với trục góc 30°": that of its base
  const { body } = nouns.story;
  if (nouns.story.isSpace && body && own.length === 1 && nouns.story.shapes.length === 0)
    return [nouns.story.centre(rimsOf(body)[0])];
  // "A vạch nên một đường tròn. Tâm của đường tròn đó là I": of one that nobody knows
  if (nouns.story.isSpace && nouns.cursor.see(SOME_CIRCLE)) return null;
  // Of a plane figure that isn't regular it may be that of its circle.
  const isRegular = /đều/.test(nouns.cursor.text) || nouns.story.regular.length > 0;
  if (nouns.story.isFlat && nouns.cursor.see(IRREGULAR) && !isRegular) return null;
  // A pyramid has none: "tâm của nó" is that of a sphere that nobody has named.
  const shape = nouns.story.shapes.at(-1);
  // "Cho tam giác ABC. Tìm tâm J": it has several.
  if (isBare && nouns.story.isFlat && shape?.corners.length === 3 && !isRegular) return null;
  // "Cho hai hình bình hành ABCD và ABEF … Gọi O và O' lần lượt là tâm của chúng"
  const flat = isIt && nouns.wanted > 1 ? nouns.story.shapes.filter(({ isSolid }) => !isSolid) : [];
  if (flat.length > 1) return flat.slice(-nouns.wanted).map(({ corners }) => make.centroid(...corners));
  if (isIt && shape?.isSolid && shape.corners.length < 6) return null;
  // "Xác định tâm I": whatever it is the centre of was not told here.
  const isOfQuad = nouns.cursor.see(OF_QUAD);
  if (!isOfQuad && (LONE.test(nouns.cursor.text) || nouns.speaksOfRound)) return null;
  // That of a pyramid is the middle of its base.
  const before = nouns.cursor.text.slice(0, nouns.cursor.at);
  const baseOf = (corners: readonly Point[]) => {
    const solid = nouns.story.shapes.findLast(
      (one) => one.isSolid && corners.every((end) => one.corners.includes(end)),
    );
    const isPyramid = solid?.base && solid.corners.length === solid.base.length + 1;
    // "Hai mặt phẳng (SAC) và (SBD) vuông góc với đáy. Khoảng cách từ tâm O đến (SCD)": not that of (SBD)
    const isSpokenOf = solid?.corners !== corners && corners.every(({ name }) => before.includes(name));
    const isBase = corners.every((end) => solid?.base?.includes(end));
    return isPyramid && !isBase && (solid.corners === corners || (isBare && !isSpokenOf))
      ? solid.base!
      : corners;
  };
  const figures = nouns.figures();
  // "tâm của đĩa" beside a triangle is none of its points.
  if (nouns.story.isFlat && !isRegular && figures.some((corners) => corners.length === 3)) return null;
  return figures.map((corners) => make.centroid(...baseOf(corners)));
}
/** "từ tâm đến AB", "nối tâm với A": what follows isn't the figure that has the centre. */
const ASIDE = phrase`
  \(${LABEL}~(?:,|\p{L})
  |một khoảng (?:gấp|bằng)${END}
  |(?:cắt|vuông góc|song song|đến|tới|xuống|lên|trên|với|và|vẽ|nối|cách|trùng|thuộc|nằm|ở|lần lượt|theo thứ tự)${END}
  |(?:(?:một )?(?:khoảng|đoạn) )?(?:(?:bằng|là) )?\d
`;
const CALLED = say`${named("name", LABEL)}${END}(?! ?(?:[=∈]|(?:là|thuộc|nằm)${END}))`;
/** "Đường tròn có tâm I là tâm của hình chữ nhật" */
const OF_QUAD = say`(?:của )?hình (?:chữ nhật|vuông|thoi|bình hành)${END}`;
const ARE = say`(?:lần lượt )?là${END}`;
const SOME_CIRCLE = say`(?:đường|hình) tròn${END}`;
const SECTIONS = say`hai đường tròn(?: (?:giao tuyến|thiết diện|đó|này|ấy|trên))?${END}(?! \()`;
const SEVERAL_BALLS = say`(?:ba|bốn|năm|các|hai) (?:quả|viên|hòn|hình cầu|mặt cầu|khối cầu)${END}`;
const LONE = say`^(?:xác định|tìm|vẽ) tâm ${LABEL}[.,; ]*$`;
const IRREGULAR = say`(?:tứ|tam) giác${END}(?! đều)`;

const ALONG_SIDE = say`(?:ứng với|song song(?: với)?)(?: (?:cạnh|đáy)){0,2}${END}(?= ${LABEL}${LABEL}${END})`;
/** "đường trung bình MN" ends in the middles of two sides, of a trapezoid those of its legs. */
export function middleWay(nouns: NounReader): Things | null {
  const { story } = nouns;
  const [[a, b] = []] = nouns.take(ALONG_SIDE) ? nouns.segments() : [];
  const told = a ? [] : nouns.segments();
  const [[m, n] = []] = told.length > 0 ? told : nouns.drawn;
  const corners = nouns.figures()[0] ?? [];
  const [apex, more] = corners.filter((corner) => corner !== a && corner !== b);
  if (a && b && apex && !more)
    return [make.lineAlongVector(make.midpoint(apex, a), make.vectorBetween(a, b))];
  const sides =
    corners.length === 4
      ? (legs(nouns) ?? [])
      : corners.map((corner, i) => story.line(corner, corners.at(i - 1)!));
  if (!story.isFlat || sides.length < 2) return null;
  const middles = sides.map(({ formula }) => make.midpoint(...(formula!.parts as [Point, Point])));
  // "Đường trung bình của hình thang ABCD cắt AD tại E"
  if (!m || !n) return sides.length === 2 ? [make.lineThrough(middles[0]!, middles[1]!)] : null;
  const ways = middles.flatMap((one) =>
    middles.filter((other) => other !== one).map((other) => [same(m, one), same(n, other)]),
  );
  story.require({ things: [m, n, ...corners], misses: nearestOf(ways) });
  return [story.line(m, n)];
}

/** "Gọi M, N, P, Q, R, S là tâm các mặt của hình lập phương": base and top, then round */
export function middlesOfFaces(nouns: NounReader): Things | null {
  const solid = nouns.story.isSpace ? lastSolid(nouns) : null;
  const isAround = /bên\s*$/iu.test(nouns.cursor.text.slice(0, nouns.cursor.at));
  nouns.take(OF_SOLID);
  const ends = solid && !isAround ? [solid.base, solid.top].filter((face) => face.length > 2) : [];
  return solid && [...ends, ...sideFaces(solid)].map((face) => make.centroid(...face));
}
