/** Angles of triangles and solids, and the lines that halve them. */
import { add, cross, scale, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { bisectorFoot, crossing, drawnTo, segmentBetween } from "../story/formulas";
import { angleBetween, on, parts, perpendicular, seen, withRoom } from "../story/relations";
import type { Story } from "../story/story";
import { type Angle, SPECK } from "../story/telling";
import {
  isKind,
  isPoint,
  type Line,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, pt, run, said, say } from "../text/say";
import { bisectorEnd, cevian, type Foot } from "./cevians";
import type { Things } from "./figure-names";
import type { MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { readNumbered } from "./numbered-angles";
import { baseEdges, lastSolid, sideEdges } from "./solid-parts";
import { IN_TURN } from "./verb";
import { AND } from "./words";

const END_OF_ARM = `(?:${LABEL}|[a-z]'?)`;
const NAME = `${named("sides", `${END_OF_ARM}${LABEL}${END_OF_ARM}`)}${END}|${run("vertex", 1)}` as const;
const HOW = "nhọn|tù|vuông|bẹt";
const ANGLE = say`
  (?:(?:các|hai|ba|đỉnh(?: của)?) )?góc (?:${said("round", "nội tiếp|ở tâm")} |ở (?:đỉnh )?)?
    ${said("how", `(?:(?:${HOW}) )?`)}(?:(?<=vuông~)(?:(?:là|nằm|ở|tại|đỉnh) ){1,3})?(?:${NAME})
`;
/** "góc A tù bằng 120°" */
const SIZED = say`${said("how", HOW)}${END}(?= (?:bằng|=))`;
const WITHOUT_WORD = phrase`${said("how", "")}${said("round", "")}(?:${NAME})`;
const LAST_ANGLE = say`(?:góc (?:đó|này|ấy|nói trên)|góc(?= ?[.,;]| ?$)|nó)${END}`;
const THE_RIGHT = say`(?<=của )góc vuông${END}(?! (?:tại|ở|của|đỉnh|${LABEL}|[a-z]{1,3}${END}))`;
const LAST_ANGLES = say`(?:hai|các) góc (?:đó|này|ấy|nói trên|trên)${END}`;

/** "góc BAC", "góc A" of the last triangle, "góc xOy", "góc đó" */
export function readAngle(nouns: NounReader, isNext = false): Angle | null {
  const { cursor, story } = nouns;
  if (story.angles.length > 0 && cursor.take(LAST_ANGLE)) return story.angles.at(-1)!;
  // "Phân giác của góc vuông cắt cạnh huyền tại K"
  const right = story.isPlane && cursor.take(THE_RIGHT) && story.rights.at(-1)?.[1];
  if (right) return atCorner(nouns, right.name);
  const numbered = readNumbered(nouns);
  if (numbered) return story.turn(numbered);
  const found = (isNext && cursor.take(WITHOUT_WORD)) || cursor.take(ANGLE);
  if (!found) return null;
  const angle = found.sides ? between(nouns, found.sides) : atCorner(nouns, found.vertex);
  if (found.round && !isInRound(nouns, nouns.points(found.sides), /tâm/i.test(found.round))) return null;
  const drawn =
    angle && found.sides && story.isPlane ? nouns.points(found.sides.replace(/[a-z]'?/gu, "")) : [];
  for (const end of drawn) if (end !== angle?.vertex) story.join(angle!.vertex, end);
  const how = (found.how || nouns.cursor.take(SIZED)?.how || "").trim().toLowerCase();
  if (angle && how) tellHow(story, angle, how);
  return angle && story.turn({ ...angle, isKnown: how !== "" });
}

/** "góc nội tiếp BAC của đường tròn (O)", "góc ở tâm AOB": where its points lie is told by these words alone. */
function isInRound(nouns: NounReader, points: readonly Point[], isCentral: boolean): boolean {
  const round =
    nouns.oneOf(["circle"], OF) ??
    nouns.lastRound() ??
    nouns.story.ownCircle(isCentral ? points[1] : undefined);
  for (const [i, point] of points.entries())
    if (round && !(isCentral && i === 1)) nouns.story.require(on(point, round));
  return round !== null && points.length === 3;
}

const towards = (from: Point, to: Point): Thing<"vector"> =>
  Thing.from("vector", [from, to], (at) => unit(sub(at(to), at(from))));

export function between(nouns: NounReader, name: string): Angle {
  const { story } = nouns;
  const [one, corner, other] = name.match(/\p{L}['\d]?/gu) as [string, string, string];
  const vertex = story.get("point", corner);
  const arm = (end: string) => {
    if (/^[A-Z]/.test(end)) return towards(vertex, story.get("point", end));
    const line = nouns.lettered(corner + end);
    return Thing.from("vector", [line], (at) => at(line).along);
  };
  const ends = nouns.points([one, other].filter((end) => /^[A-Z]/.test(end)).join(""));
  const [from, to] = ends;
  const isOfTriangle =
    !story.isPlane ||
    story.shapes.some(
      ({ corners }) => corners.length === 3 && [vertex, ...ends].every((one) => corners.includes(one)),
    );
  return {
    vertex,
    arms: [arm(one), arm(other)],
    sides: [one, other],
    ...(from && to && isOfTriangle && { ends: [from, to] }),
  };
}

export function atCorner(nouns: NounReader, name: string): Angle | null {
  const { story } = nouns;
  const vertex = story.get("point", name);
  // In space it is that of a face.
  const hasIt = (shape: (typeof story.shapes)[number]) =>
    (story.isFlat || !shape.isSolid) && shape.corners.includes(vertex);
  const base = nouns.baseCorners();
  // "góc A của tam giác ABC" may be the first to speak of it.
  if (story.isFlat) nouns.attempt(() => nouns.take(OF_FIGURE) && nouns.figures()[0]?.includes(vertex));
  if (story.isPlane) nouns.take(OF_ITS_FIGURE);
  const [face, more] = story.shapes.filter(hasIt).reverse();
  // "(SAB), (SBC), (SCA) cùng tạo với đáy góc 60°, góc B vuông": of several faces nobody means the last one.
  const isOfBase = base.includes(vertex) && (!face || (story.isSpace && more !== undefined));
  const corners = isOfBase ? base : (face?.corners ?? []);
  const place = corners.indexOf(vertex);
  // "AB cắt DC tại E, phân giác của góc E"
  const { how, parts: met = [] } = sourceOf(vertex).formula ?? {};
  const holders = how === "crossing" ? met : story.holdersOf(vertex);
  const crossed = story.isPlane && place < 0 ? holders.map((line) => pointsIn(sourceOf(line))[0]) : [];
  const [before, after] =
    place < 0 ? crossed : [corners.at(place - 1), corners[(place + 1) % corners.length]];
  if (!before || !after) return null;
  return {
    vertex,
    arms: [towards(vertex, before), towards(vertex, after)],
    sides: [before.name, after.name],
    ...(corners.length === 3 && { ends: [before, after] }),
  };
}

const OF_FIGURE = say`
  (?:của|trong)${END}
    (?= (?:(?:tam|tứ) giác|hình (?:thang|vuông|thoi|bình hành|chữ nhật)) (?:\p{Ll}+ )?(?:${LABEL}){3,4}${END})
`;
/** "góc D của tam giác bằng 70°" */
const OF_ITS_FIGURE = say`(?:của|trong) (?:tam|tứ) giác(?: (?:này|đó|ấy))?(?= (?:bằng|là|nhọn|tù|vuông)${END})`;

/** In radians: acute and obtuse angles are clearly so. */
const RANGES = new Map([
  ["nhọn", [0, Math.PI / 2]],
  ["tù", [Math.PI / 2, Math.PI]],
  ["", [0, Math.PI]],
]);
const LEAST_TURN = 0.3;

/** "góc A là góc tù", "góc xOy khác góc bẹt": that it is one at all is told by no word. */
export function tellHow(story: Story, { vertex, arms: [one, other] }: Angle, how: string): void {
  const things = [one, other];
  const [a, b] = things.map((arm) => pointsIn(arm).find((end) => end !== vertex));
  if (how === "vuông") story.require(perpendicular(one, other));
  if (how === "bẹt")
    story.require(
      a && b
        ? on(vertex, segmentBetween(a, b))
        : { things, dimension: 0, misses: (at) => parts(add(at(one), at(other))) },
    );
  const [least, most] = RANGES.get(how) ?? [];
  if (least === undefined || most === undefined) return;
  const slack = (at: Lookup) => {
    const turn = angleBetween(one, other, at);
    return Math.min(turn - least, most - turn);
  };
  const room = (at: Lookup) => slack(at) - (how === "" ? LEAST_TURN : 0);
  story.choose({ things, holds: (at) => slack(at) > SPECK, clearly: room });
}

const ADJACENT = say`
  (?:hai|các) góc ${said("how", "kề bù|kề nhau|đối đỉnh|so le(?: trong| ngoài)?|đồng vị|trong cùng phía|đối(?: nhau| diện)?|liên tiếp")}
    ${END}(?= (?:góc )?[A-Za-z]{0,3}[A-Z])
`;
/** "Vẽ góc BOC kề bù với góc AOB", "Góc kề bù với góc AOB là góc BOC", "Hai góc AOB và BOC kề bù" */
const ADJACENT_TO = say`(?:là )?(?:góc )?${said("how", "kề bù|kề|đối đỉnh")} với${END}(?! nhau)`;
const ARE_ADJACENT = say`(?:là )?(?:hai góc )?${said("how", "kề bù|kề nhau|đối đỉnh")}(?: với nhau)?${END}`;
const IS = say`là${END}`;
const NEXT_ANGLE = say`, ?góc [^ ]+ ?$`;
const OWN_SIZE = say`=|[<>]|(?:bằng|là) (?=\d)|(?:lớn|nhỏ|bé) hơn${END}|gấp${END}`;
const QUALITY = say`
  (?:
      chắn(?= cung [^.;,]{2,12} (?:có số đo |bằng |= ?|là )?\d)
      |chắn (?:${said("half", "nửa đường tròn")}|cung (?:(?:nhỏ|lớn) )?${LABEL}${LABEL}(?: (?:nhỏ|lớn))?)
      |(?:(?:đều|cùng) )?(?:là )?(?:(?:một|các) )?(?:góc )?${said("how", HOW)}(?:(?: bằng)? ${named("size", "\\d+(?:[.,]\\d+)?")} ?°)?
      |khác (?:góc bẹt|180°)
    )${END}
`;

/** Those that are listed here, and how they lie to one another: "hai góc kề bù AOB và BOC", "các góc so le trong AGH và GHD" */
export function readSeveral(nouns: NounReader): Angle[] | null {
  const isAhead = nouns.cursor.see(ADJACENT_TO) !== undefined;
  let adjacent = nouns.cursor.take(isAhead ? ADJACENT_TO : ADJACENT)?.how;
  const angles = nouns.readList(
    (isFirst) => {
      const angle = readAngle(nouns, !isFirst || Boolean(adjacent));
      // "Cho hai góc kề nhau xOy và yOz, góc xOy = 50°"
      const isSized = !isFirst && NEXT_ANGLE.test(nouns.cursor.text.slice(0, nouns.cursor.at));
      return isSized && nouns.cursor.see(OWN_SIZE) ? null : angle;
    },
    adjacent && !isAhead ? 2 : undefined,
  );
  adjacent ??= nouns.cursor.take(angles.length > 1 ? ARE_ADJACENT : ADJACENT_TO)?.how;
  const next = adjacent && angles.length === 1 && (!isAhead || nouns.take(IS)) ? readAngle(nouns) : null;
  if (next) angles.push(next);
  const [one, other] = angles;
  if (!one || (adjacent && !other)) return null;
  return !adjacent || lieSo(nouns.story, one, other!, adjacent.toLowerCase()) ? angles : null;
}

function lieSo(story: Story, one: Angle, other: Angle, how: string): boolean {
  if (one.vertex !== other.vertex) {
    if (/^(?:so le|đồng vị|trong cùng)/.test(how)) lieAlong(story, one, other, how.startsWith("so le"));
    // "Hai góc kề nhau A và B của hình bình hành" follow one another.
    return how !== "kề bù" && how !== "đối đỉnh";
  }
  const arm = one.sides.findIndex((side) => other.sides.includes(side));
  const next = other.sides.indexOf(one.sides[arm]!);
  if (how.startsWith("kề")) {
    const [shared, u, v] = [one.arms[arm], one.arms[1 - arm], other.arms[1 - next]];
    if (!shared || !u || !v) return false;
    // "Hai góc kề nhau xOy và yOz": Oy runs between the others.
    const sideOf = (way: Thing<"vector">, at: Lookup) => cross(at(shared), at(way)).z;
    story.choose(withRoom([u, shared, v], (at) => -Math.sign(sideOf(u, at)) * sideOf(v, at)));
    if (how === "kề bù") tellHow(story, { ...one, arms: [u, v] }, "bẹt");
  }
  if (how === "đối đỉnh")
    for (const i of [0, 1] as const) tellHow(story, { ...one, arms: [one.arms[i], other.arms[i]] }, "bẹt");
  return true;
}

/** Of angles at two points of a transversal the arms beside it lead to one side of it, or to both. */
function lieAlong(story: Story, one: Angle, other: Angle, isAcross: boolean): void {
  const sideOf = ({ arms }: Angle, at: Lookup): number => {
    const way = sub(at(other.vertex), at(one.vertex));
    const [u = 0, v = 0] = arms.map((arm) => cross(way, at(arm)).z);
    return Math.abs(u) > Math.abs(v) ? u : v;
  };
  const things = [one.vertex, other.vertex, ...one.arms, ...other.arms];
  story.choose(withRoom(things, (at) => (isAcross ? -1 : 1) * sideOf(one, at) * sideOf(other, at)));
}

/** "Cho góc nhọn xOy", "Cho hai góc kề bù AOB và BOC", "góc A và góc B nhọn" */
export function readAngles(nouns: NounReader): boolean {
  const { story } = nouns;
  const angles = readSeveral(nouns);
  if (!angles) return false;
  if (story.isPlane) nouns.passOwnFigure();
  if (story.isPlane && nouns.attempt(() => compareAngles(nouns, angles))) {
    // "Hai góc kề nhau xOy và yOz có tổng bằng 90°": none of them is flat.
    for (const angle of angles) if (!angle.isKnown && !angle.ends) tellHow(story, angle, "");
    return true;
  }
  const quality = nouns.cursor.take(QUALITY);
  for (const angle of angles) {
    if (quality || !angle.isKnown)
      tellHow(story, angle, quality?.half ? "vuông" : (quality?.how.toLowerCase() ?? ""));
    // "góc PQR là góc nhọn 50°"
    const turn = (Number(quality?.size.replace(",", ".")) * Math.PI) / 180;
    const [u, v] = angle.arms;
    if (turn)
      story.require({ things: [u, v], dimension: 0, misses: (at) => [angleBetween(u, v, at) - turn] });
  }
  return true;
}

const COMPARED = say`
  (?:
      (?:có )?(?:tổng|${said("less", "hiệu")})(?: số đo)?(?: của chúng)?(?: (?:bằng|là)| ?=)
      |${said("less", "hơn kém nhau|chênh nhau")}
    ) ${named("total", "\\d+")} ?(?:°|độ${END})
  |(?:(?:cũng|đều|là|hai góc) ){0,3}(?:
      ${said("sum", "phụ|bù")}(?: ${said("more", "với")}(?! nhau)|(?: với)? nhau)
      |bằng nhau
    )${END}
`;
/** "góc A và góc B phụ nhau", "góc ABD bù với góc C", "ba góc A, B và C bằng nhau" */
function compareAngles(nouns: NounReader, angles: readonly Angle[]): boolean {
  const told = nouns.cursor.take(COMPARED);
  const other = told?.more && readAngle(nouns);
  const all = other ? [angles[0]!, other] : angles;
  if (!told || all.length < 2) return false;
  const total = told.total
    ? (Number(told.total) * Math.PI) / 180
    : { phụ: Math.PI / 2, bù: Math.PI }[told.sum.toLowerCase()];
  nouns.story.require({
    things: all.flatMap(({ arms }) => arms),
    dimension: 0,
    misses(at) {
      const [first = 0, ...others] = all.map(({ arms: [u, v] }) => angleBetween(u, v, at));
      if (told.less) return [first - others[0]! - total!];
      return total
        ? [others.reduce((sum, one) => sum + one, first - total)]
        : others.map((one) => one - first);
    },
  });
  return true;
}

/** "phân giác trong của góc A", "phân giác của góc BAC và góc ABC", "phân giác của góc tạo bởi a và b", "phân giác AD" */
export const bisector =
  (isOuter: boolean) =>
  (nouns: NounReader, own: readonly string[]): Things | null =>
    nouns.attempt(() => bothBetween(nouns)) ??
    nouns.attempt(() => ofPair(nouns)) ??
    nouns.attempt(() => ofAngles(isOuter, nouns, own)) ??
    cevian(isOuter ? outerEnd : bisectorEnd)(nouns);

const outerEnd: Foot = (at, [a, b]) => (a && b ? bisectorFoot(true)(at, a, b) : null);

const OF = say`
  (?:
      (?:của|tại|ở)${END}(?: (?:các |hai )?(?:đỉnh|góc)${END}(?= [A-Z]))?
      |(?:các |hai )?(?:đỉnh|góc)${END}(?= [A-Z])
    )
`;
/** "phân giác BAC" */
const THREE = say`(?:${LABEL}){3}${END}`;
/** "phân giác của B và C", "phân giác các góc ngoài B và C", "hai phân giác B và C" */
const CORNERS = say`(?<=(?:của|ngoài) )${LABEL}${END}|(?<=phân giác (?:trong )?)${LABEL}(?:,| và) ${LABEL}${END}`;
const CUTS = say`(?:cắt|lấy)${END}`;
/** "Trên tia phân giác góc A lấy M và N": not beyond A */
const ALONG_RAY = say`(?<=trên tia phân giác(?: trong)?(?:${END} ?))`;
function ofAngles(isOuter: boolean, nouns: NounReader, own: readonly string[]): Things | null {
  const { story } = nouns;
  const lines: Thing<"line">[] = [];
  const told = nouns.segments();
  // "AE là phân giác ngoài của góc A"
  const isOwn = isOuter && told.length === 0 && nouns.drawn.every((ends) => ends.some((end) => end.isOpen));
  const drawn = isOwn ? nouns.drawn : told;
  const isAlong = story.isPlane && nouns.cursor.see(ALONG_RAY) !== undefined;
  const isNamed = nouns.take(OF) || [THREE, CORNERS].some((names) => nouns.cursor.see(names));
  const angles = nouns.take(LAST_ANGLES)
    ? story.angles.slice(-2)
    : ((nouns.cursor.see(ADJACENT) && readSeveral(nouns)) ??
      nouns.readList((isFirst) => readAngle(nouns, !isFirst || isNamed)));
  // "Cho góc xOy có tia phân giác Oz", "Phân giác ngoài của góc A cắt BC tại E, phân giác trong cắt BC tại D", "Trên đường phân giác lấy M"
  const isAgain = story.isPlane && drawn.length === 0 && nouns.cursor.see(CUTS) !== undefined;
  const last = story.angles.findLast(
    ({ vertex }) => isAgain || (/^[A-Z][a-z]/.test(own[0] ?? "") && own[0]!.startsWith(vertex.name)),
  );
  if (angles.length === 0 && last) angles.push(last);
  if (drawn.length > 0 && drawn.length !== angles.length) return null;
  for (const [i, { vertex, arms, ends }] of angles.entries()) {
    // "BE là đường phân giác của góc B" tells where E is.
    const end = ends && !isOuter && story.isFlat && bisectorFoot(false)(vertex, ...ends);
    const [one, other] = arms;
    const line = end
      ? drawnTo(vertex, end)
      : Thing.from(
          "line",
          [vertex, one, other],
          (at): Line => {
            const [u, v] = [at(one), at(other)];
            return { at: at(vertex), along: unit(isOuter ? sub(u, v) : add(u, v)) };
          },
          isOuter ? undefined : "bisector",
        );
    if (!isOuter && (!end || isAlong)) line.reach = "ray";
    // "tia phân giác OM của góc AOB", "phân giác BD của góc B"
    const far = drawn[i]?.find((point) => point !== vertex);
    if (far && isOuter && ends) story.equate(far, bisectorFoot(true)(vertex, ...ends));
    else if (far && end) story.equate(far, end);
    else if (far) story.require(on(far, line));
    if (far) story.join(vertex, far);
    lines.push(line);
  }
  return lines.length > 0 ? lines : null;
}

/** "Đường cao AH, AD là phân giác của góc HAC": where nothing else is told of it, D is on the side on which H and C are. */
export function endBisectors(story: Story): void {
  const sides = story.shapes.flatMap(({ corners }) => corners.map((one, i) => [one, corners.at(i - 1)!]));
  const isAlong = (end: Point, side: readonly Point[]) => {
    const holders = [end, ...story.holdersOf(end), ...(sourceOf(end).formula?.parts ?? [])];
    const known = holders.flatMap((one) => (isPoint(one) ? one : pointsIn(one)));
    return side.includes(end) || side.every((corner) => known.includes(corner));
  };
  for (const { holder, things } of [...story.conditions]) {
    const far = things.find((one) => isPoint(one) && one.isOpen);
    const { how, parts = [] } = (holder && sourceOf(holder).formula) ?? {};
    const [a, b] = how === "bisector" ? parts.slice(1).flatMap((arm) => pointsIn(arm).slice(1)) : [];
    const told = story.conditions.filter((one) => one.things.includes(far!));
    if (a && b && told.length === 1 && sides.some((side) => isAlong(a, side) && isAlong(b, side)))
      story.require(on(far!, segmentBetween(a, b)));
  }
}

const BETWEEN = say`(?:của )?(?:các |một )?góc (?:tạo bởi|hợp bởi|giữa)${END}`;
/** "Tia phân giác của góc tạo bởi a và c cắt b tại C" */
const ONE_RAY = /(?<!(?:các|hai) )tia phân giác(?: của)? ?$/iu;
/** Both of them, unless one ray is told */
function bothBetween(nouns: NounReader): Things | null {
  const isOne = nouns.story.isPlane && ONE_RAY.test(nouns.cursor.text.slice(0, nouns.cursor.at));
  const [one, [other] = []] = (nouns.take(BETWEEN) && nouns.pair((thing) => isKind(thing, "line"))) || [];
  if (!isKind(one, "line") || !isKind(other, "line")) return null;
  const at = crossing(one, other);
  return (isOne ? [1] : [1, -1]).map((sign) =>
    Thing.from("line", [at, one, other], (lookup): Line => {
      const [u, v] = [lookup(one).along, lookup(other).along];
      return { at: lookup(at), along: unit(add(u, scale(v, sign))) };
    }),
  );
}

/** On which side they are is read before. */
const PAIR_OF = say`
  (?:của )?(?:(?:một|hai|các) )?(?:cặp )?góc ${said("how", "so le trong|đồng vị|trong(?: cùng phía)?")}${END}
    (?: (?:do|tạo bởi) [^.;]{3,30}(?= cắt nhau))?
`;
/** The bisectors of two angles that a line makes with two parallel ones */
function ofPair(nouns: NounReader): Things | null {
  const { story } = nouns;
  const how = nouns.cursor.take(PAIR_OF)?.how;
  const isLine = (thing: Thing): thing is Thing<"line"> => isKind(thing, "line");
  const [one, other] = story.parallels() ?? [];
  const across = story.mentions.filter(isLine).findLast((line) => line !== one && line !== other);
  if (!how || !across || !isKind(one, "line") || !isKind(other, "line")) return null;
  const ends = [crossing(across, one), crossing(across, other)];
  return ends.map((end, i) =>
    Thing.from("line", [end, ends[1 - i]!, one], (at): Line => {
      const way = scale(unit(sub(at(ends[1]!), at(ends[0]!))), i === 1 && how !== "đồng vị" ? -1 : 1);
      const side = scale(unit(at(one).along), i === 1 && how === "so le trong" ? -1 : 1);
      return { at: at(end), along: unit(add(way, side)) };
    }),
  );
}

/** "Các góc phẳng ở đỉnh S đều bằng 60°", "các góc ở đỉnh A bằng 60°": all angles between the edges that meet in a corner of a solid. */
const CORNER_ANGLES = say`
  (?:,|và|có)? ?(?:còn )?(?:
      (?:(?:các|ba|cả|bốn|tất cả) ){0,3}góc phẳng (?:ở|tại) (?:đỉnh )?
      |(?:(?:các|ba|cả|tất cả) ){1,3}góc (?=${LABEL} (?:đều|cùng|bằng|là|vuông|=))
    )${pt("corner")}
    (?: (?:đều|cùng))?
`;
const RIGHT = say`(?:là góc )?vuông${END}`;
const EQUALS = say`(?:=|(?:bằng|là)${END})`;

export function readCornerAngles(nouns: NounReader, measures: MeasureReader): boolean {
  const { cursor, story } = nouns;
  const name = cursor.take(CORNER_ANGLES)?.corner;
  const solid = name ? lastSolid(nouns) : null;
  if (!name || !solid) return false;
  const corner = story.get("point", name);
  const edges = [...baseEdges(solid), ...sideEdges(solid)].filter((edge) => edge.includes(corner));
  const ends = edges.map(([from, to]) => (from === corner ? to : from));
  const isRight = nouns.take(RIGHT);
  // "lần lượt bằng 60°, 90°, 45°"
  const isInTurn = nouns.take(IN_TURN);
  const first = isRight || !nouns.take(EQUALS) ? null : measures.sum();
  if (ends.length < 3 || (!isRight && !first)) return false;
  for (const [i, one] of ends.entries()) {
    const told = isInTurn && i > 0 ? nouns.take(AND) && measures.sum() : first;
    if (isInTurn && !told) return false;
    story.require(seen(corner, [one, ends[(i + 1) % ends.length]!], told || null));
  }
  return true;
}
