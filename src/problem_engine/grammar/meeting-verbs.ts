/** How things cut each other, and where. */
import { distance, dot } from "../../common/vec3";
import { isRim, levelAt } from "../story/bodies";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  isStraight,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  type Round,
  type Thing,
} from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, run, said, say } from "../text/say";
import { isAround } from "./circles";
import type { Things } from "./figure-names";
import { leavePoints } from "./late-names";
import type { NounReader } from "./nouns";
import { IN_TURN, tellEach, type Verb, type VerbContext } from "./verb";
import { AND, isGreatest, MOST, POINT_NAME as POINT, pairsOf, SIZE_ONLY } from "./words";

export const AT = say`
  (?:, (?=(?:tại|ở) (?:điểm )?(?:${LABEL}(?:,| và)? ?){1,4}(?:[.;]|$)))?(?:kéo dài |vẽ )?
    (?:(?:đúng |ngay )?(?:tại|ở|bởi)|thêm(?= (?:một )?(?:điểm|vị trí))) (?:đúng )?
    (?:
      (?:các |hai |ba |một )?(?:điểm,? |tiếp điểm |vị trí )
        ${said("other", "(?:thứ hai |còn lại |nữa |khác (?:(?:gốc(?: tọa độ)?(?: O)?|O) )?)?")}
        (?:(?:phân biệt|duy nhất) )?(?:(?:lần lượt |theo thứ tự )?là )?
      |(?:các |hai )?tâm (?=${LABEL}${END}(?:(?:,| và) (?:tâm )?${LABEL}${END})?(?: (?:của )?(?:chúng|nó|(?:hai |mặt )?đáy)${END}|[.,;]| và tiếp| và chạm|$))
    )?
`;
/** "cắt nhau tại trung điểm O của mỗi đoạn thẳng" */
const AT_MIDDLE = say`
  (?:ngay )?tại (?:
      (?:trung điểm|chính giữa)(?: ${named("name", LABEL)})?
      |(?:điểm )?${named("name", LABEL)} là trung điểm
    )(?: của)? (?:mỗi|cả hai|hai|các) (?:đoạn|đường|dây|thanh|nan|que|chân|cây)(?! tròn)(?: (?:thẳng|chéo))?
    (?: (?:đó|ấy|này))?${END}
`;
const AT_ITS_MIDDLE = say`tại trung điểm ${named("name", LABEL)}${END}(?: của (?:nó|cạnh (?:này|đó|ấy))${END})?(?! của)`;
const OF_THEM = say`(?:của )?(?:chúng|nó|(?:hai |các |mặt )?đáy)${END}`;
/** "cắt bờ của cái hồ tại A và B" */
const OF_SOMETHING = say`của (?:\p{Ll}+ ){1,4}(?=(?:lần lượt )?(?:tại|ở)${END})`;
const APART = say`(?:phân biệt )?(?:và )?cách nhau${END}`;
const SOMEWHERE = say`nào đó${END}`;
const WHICH = say`(?:điểm )?nào${END}`;
const UNNAMED_EDGE = say`(?:một )?(?:đường tròn|đường thẳng|đường)${END}`;
const CHORDS = say`(?:hai )?(?:dây|đoạn(?: thẳng)?)${END}`;
const ALONG = say`
  theo(?! (?:(?:một|thiết diện|là) ){0,3}(?:(?:hình(?! tròn)|tam giác|(?:đường )?elip)|(?:${LABEL}){3,4})${END})
    (?: (?:các|hai|ba|một)(?! đường sinh))?(?: thiết diện)?(?: giao tuyến)?(?: phân biệt)?(?: là)?${END}
`;

/** "cắt (I) tại D, A nằm giữa C và D" */
const ANOTHER_BETWEEN = say`${LABEL}, ${LABEL} (?:nằm |ở )?giữa${END}`;
const ENDS = phrase`${LABEL}~(?:,|và)~${LABEL}${END}`;
const IN_A_CHORD = say`theo (?:(?:một|hai) )?dây${END}`;
/** "Mặt phẳng qua đỉnh cắt đáy tại A và B", "… theo một dây": two planes have more than that in common, and its rim is meant. */
function rimsMet({ cursor }: NounReader, subjects: Things, objects: Things): Things {
  const areEnds =
    subjects.every((one) => isKind(one, "plane")) && (cursor.see(ENDS) ?? cursor.see(IN_A_CHORD));
  return objects.map((one) => {
    const rim = areEnds ? one.formula?.parts[0] : undefined;
    return isRim(rim) ? rim : one;
  });
}

/** `isAgain`: "cắt lại (O) tại E" */
export function meetAt(
  { nouns, story, subjects }: VerbContext,
  met: Things,
  isAgain = false,
  isTouch = false,
): readonly Point[] | null {
  const middle = nouns.cursor.take(AT_MIDDLE);
  if (middle) {
    const point = middle.name ? nouns.story.get("point", middle.name) : nouns.story.new("point");
    for (const { formula } of subjects.length > 1 ? subjects : [subjects[0]!, met[0]!])
      nouns.story.equate(point, make.midpoint(...(formula!.parts as [Point, Point])));
    leavePoints(nouns.story, "crossing", [point]);
    return [point];
  }
  // "(P) cắt SB tại trung điểm M"
  const half = met.length === 1 && pointsIn(met[0]).length === 2 && nouns.cursor.take(AT_ITS_MIDDLE);
  if (half) {
    const point = nouns.story.get("point", half.name);
    nouns.story.equate(point, make.midpoint(...(pointsIn(met[0]) as [Point, Point])));
    for (const subject of subjects) nouns.story.require(lie.on(point, subject));
    return [point];
  }
  if (story.isOfLife) nouns.take(OF_SOMETHING);
  const place = nouns.cursor.take(AT);
  if (!place) return null;
  const objects = rimsMet(nouns, subjects, met);
  // "cắt BC tại một điểm khác B": B is none of its names.
  const known =
    /khác\s*$/iu.test(place.text) && nouns.story.find(nouns.cursor.see(POINT)?.name ?? "", "point");
  if (known) nouns.cursor.move(nouns.cursor.text.lastIndexOf("khác", place.end));
  const [line, target] = [subjects[0], objects[0] ?? subjects[1]];
  // "cắt (P) tại điểm nào?"
  if (
    !nouns.take(SOMEWHERE) &&
    nouns.take(WHICH) &&
    isKind(line, "line") &&
    isKind(target, "line", "plane")
  ) {
    const points = [story.add(make.crossing(line, target))];
    leavePoints(story, "crossing", points);
    return points;
  }
  // "AC cắt BD tại O, A ⟨0⟩, B ⟨1⟩": two lines have one point in common, and then something new begins.
  const both = [...subjects, ...objects];
  const areTwo = both.length === 2 && both.every((one) => isStraight(one) || (story.isPlane && isRound(one)));
  const areMore = both.some(isRound) && !isTouch && !nouns.cursor.see(ANOTHER_BETWEEN);
  const most = areTwo ? (areMore ? 2 : 1) : undefined;
  const points = [...nouns.group(isPoint, most)];
  const isSecond = place.other !== "" || isAgain;
  if (points.length === 0 && story.isFlat && /hai điểm/i.test(place.text)) {
    // "cắt (P) tại hai điểm phân biệt nằm khác phía đối với trục tung"
    points.push(story.new("point"), story.new("point"));
    for (const point of points) story.ask(point);
  } else if (
    points.length === 0 &&
    !story.hasAxes &&
    /hai điểm/i.test(place.text) &&
    nouns.cursor.see(APART)
  ) {
    // "cắt mặt cầu tại hai điểm cách nhau 16 cm"
    points.push(story.new("point"), story.new("point"));
    if (!nouns.tellMore(points, true)) return null;
  } else if (points.length === 0 && /điểm/i.test(place.text)) {
    // "cắt trục tung tại điểm có tung độ bằng -3"
    const unnamed = story.new("point");
    if (nouns.tellMore([unnamed], true)) points.push(unnamed);
    else {
      // "cắt AB tại một điểm, gọi là M"
      leaveMeeting(nouns, subjects, objects, isSecond);
      return [];
    }
  }
  if (points.length === 0) return null;
  if (/tâm/i.test(place.text)) {
    nouns.take(OF_THEM);
    for (const [i, point] of points.entries()) {
      const base = objects[i]?.formula?.parts[0];
      if (isKind(base, "circle")) story.equate(point, story.centre(base));
      // "vuông góc với (ABCD) tại tâm O"
      const face = base && !isKind(base, "circle") && point.isOpen && story.shapes.at(-1);
      if (face) story.equate(point, make.centroid(...(face.base ?? face.corners)));
    }
  }
  leavePoints(story, "crossing", points);
  return joinAt(nouns, subjects, objects, points, isSecond);
}

/** "AC và BD cắt nhau": whoever names that point later on tells where it is. */
function leaveMeeting(nouns: NounReader, subjects: Things, objects: Things, isSecond = false): void {
  const count = Math.max(subjects.length > 1 && objects.length > 0 ? subjects.length : 1, objects.length);
  const isTwice = !isSecond && [...subjects, ...objects].some((one) => isRound(one) || isKind(one, "conic"));
  nouns.story.leave({
    how: "crossing",
    count,
    most: isTwice ? 2 * count : count,
    place: (points) => void joinAt(nouns, subjects, objects, points, isSecond),
  });
}

/** "(A thuộc (O).) Đoạn thẳng AD cắt (O) tại điểm thứ hai là F": it may have to be made longer. */
const reaching = (nouns: NounReader, lines: Things, rounds: Things): Things =>
  lines.map((line) => {
    const startsOn = (round: Thing) =>
      isRound(round) && pointsIn(line).some((end) => isAround(end, round, nouns.story));
    return line.reach === "segment" && rounds.some(startsOn) ? wholeOf(nouns, line) : line;
  });

export function joinAt(
  nouns: NounReader,
  drawn: Things,
  objects: Things,
  points: readonly Point[],
  isTold: boolean,
): readonly Point[] {
  const { story } = nouns;
  const subjects = story.isPlane ? reaching(nouns, drawn, objects) : drawn;
  const both = [...subjects, ...objects];
  const [line, target] = [subjects[0], objects[0] ?? subjects[1]];
  // "Mặt cầu tâm I đi qua O cắt Ox tại A": A is no second name of O.
  const isSecond =
    story.hasAxes &&
    (points.length === 1 || points.length === objects.length) &&
    both.some((one) => isRound(one) || isKind(one, "conic"));
  for (const point of isSecond
    ? points.filter((one) => openParts([one]).size > 0)
    : isTold
      ? // "cắt lại AB, AC, giao điểm trên AB là D, trên AC là E"
        points.slice(0, Math.max(objects.length, 1))
      : [])
    for (const known of story.mentions) if (!points.includes(known as Point)) story.tellApart(point, known);
  const others = objects.length > 0 ? [...objects] : subjects.slice(1);
  // "Vẽ tiếp tuyến MD, AD cắt OM tại E"
  const first = objects.length === 1 && points.length === 1 ? subjects.at(-1)! : subjects[0]!;
  const [a, b] = points;
  // Either may be the first, as the direction of an unknown line is open.
  const isSought = isKind(line, "line") && line.isOpen;
  if (isSought && subjects.length < 2 && objects.length < 2 && isRound(target) && a?.isOpen && b?.isOpen) {
    story.choose({
      things: [line, target],
      holds: (at) => lie.gapBetween(line, target, at) < at(target).radius,
    });
    for (const [i, end] of make.chordOf(line, target, true).entries()) story.equate(points[i]!, end);
    if (!story.hasAxes) meetInOrder(story, line, [a, b], target);
    return points;
  }
  // "a và b cắt (P), (Q), (R) lần lượt tại A, B, C và D, E, F", "(P), (Q), (R) cắt a và b …"
  if (objects.length > 1 && subjects.length > 1 && points.length === subjects.length * objects.length) {
    const [few, many] = objects.length < subjects.length ? [objects, subjects] : [subjects, objects];
    for (const [i, point] of points.entries())
      for (const holder of [few[Math.floor(i / many.length)]!, many[i % many.length]!])
        story.require(lie.on(point, holder));
    return points;
  }
  // "Hai tiếp tuyến này cắt (O) lần lượt tại A, B và C, D"
  const areChords = objects.length === 1 && isRound(target) && points.length === 2 * subjects.length;
  if (story.isSpace && areChords && subjects.length > 1)
    return subjects.flatMap((subject, i) =>
      joinAt(nouns, [subject], objects, points.slice(2 * i, 2 * i + 2), isTold),
    );
  if (story.isPlane && areChords) {
    for (const [i, point] of points.entries())
      for (const holder of [subjects[i >> 1]!, target]) story.require(lie.on(point, holder));
    keepApart(nouns, points);
    return points;
  }
  if (story.hasAxes && objects.length === 0 && tellCorners(nouns, subjects, points)) return points;
  // "Ba cạnh bên kéo dài gặp nhau tại một điểm, gọi là S"
  const [one, other, ...rest] = subjects;
  if (story.isSpace && objects.length + points.length === 1 && a?.isOpen && rest.length > 0)
    if (isKind(one, "line") && isKind(other, "line")) {
      story.equate(a, make.crossing(one, other));
      for (const more of rest) story.require(lie.on(a, more));
      return points;
    }
  // "cắt BC, CD lần lượt tại M, N", "AM, AN cắt BC lần lượt tại D, E"
  const isEachOther = others.length > 1 && others.length === points.length;
  const isEachSubject = objects.length > 0 && subjects.length > 1 && subjects.length === points.length;
  // "AM và BM cắt các tiếp tuyến tại A và B lần lượt tại C, D": not the one that touches there
  const isThere = (line: Thing, i: number) =>
    isKind(objects[i], "line") &&
    pointsIn(line).some((end) => story.holdersOf(end).includes(objects[i] as never));
  if (story.isPlane && isEachOther && isEachSubject && subjects.length === 2 && subjects.every(isThere))
    others.reverse();
  // "Ba đường thẳng này cắt nhau tại D, E, F": D faces the first line; of circles the first and the second meet in D.
  const arePaired = story.isPlane && objects.length === 0 && subjects.length === 3 && points.length === 3;
  const pairs = subjects.every(isRound)
    ? pairsOf(subjects)
    : subjects.map((_, i) => subjects.toSpliced(i, 1));
  for (const [i, point] of points.entries()) {
    // "AB, BC, CA cắt nhau tại A, B, C"
    if (arePaired && subjects.some((line) => pointsIn(line).includes(point))) continue;
    if (arePaired) for (const holder of pairs[i]!) story.require(lie.on(point, holder));
    else
      for (const holder of [
        acrossOf(story, subjects, objects[i] ?? objects[0]) ?? (isEachSubject ? subjects[i]! : first),
        ...(isEachOther ? [others[i]!] : others),
      ])
        story.require(lie.on(point, holder));
  }
  // "cắt (S) tại hai điểm A, B"
  if (points.length > 1) keepApart(nouns, points);
  if (story.isSpace && isRound(target) && b && points.length === 2 && both.length === 2)
    meetInOrder(story, line!, [a!, b], target);
  return points;
}

/** "Từ M vẽ cát tuyến cắt (O) tại A và B", "Đường thẳng MO cắt mặt cầu tại A và B": A comes first. */
function meetInOrder(story: Story, line: Thing, [a, b]: readonly [Point, Point], round: Round): void {
  story.defer(() => {
    const held = story.conditions.flatMap(({ holder, things }) => (holder === line ? things : []));
    const isStart = (one: Thing): one is Point =>
      isPoint(one) && one !== a && one !== b && !areOne(one, story.centre(round));
    const start = (story.isPlane ? held.slice(0, 1) : [...pointsIn(line), ...held]).find(isStart);
    const wayTo = (end: Point, at: Lookup) => distance(at(start!), at(end));
    if (start) story.wish({ things: [start, a, b], holds: (at) => wayTo(a, at) < wayTo(b, at) });
  });
}

/** "Qua M vẽ các đường thẳng song song với AB, AC, cắt AC tại E, cắt AB tại F": the one that doesn't run along the side */
function acrossOf(
  { conditions, couples, isPlane }: Story,
  lines: Things,
  side: Thing | undefined,
): Thing | undefined {
  const isSide = (one: Thing) => {
    const ends = pointsIn(one);
    return areOne(one, side!) || (ends.length === 2 && pointsIn(side).every((end) => ends.includes(end)));
  };
  const isAlong = (line: Thing) =>
    conditions.some(
      ({ isSquare, things }) =>
        isSquare === false && things.includes(line) && things.some((one) => one !== line && isSide(one)),
    );
  // "Vẽ …, một đường cắt AC tại E, đường kia cắt AB tại F"
  const all = lines.length > 1 ? lines : (couples.findLast((pair) => pair.includes(lines[0]!)) ?? []);
  const across = isPlane && side ? all.filter((line) => !isAlong(line)) : [];
  return across.length < all.length ? across[0] : undefined;
}

/** "Ba đường thẳng y = x, y = 4 - x, y = 0 cắt nhau tại A, B, C": nobody says which two of them meet in A. */
function tellCorners(nouns: NounReader, lines: Things, points: readonly Point[]): boolean {
  if (lines.length !== 3 || points.length !== 3 || !lines.every((one) => isKind(one, "line"))) return false;
  for (const point of points) {
    const ways = pairsOf(lines).map((pair) => pair.map((line) => lie.on(point, line)!));
    nouns.story.require({ things: [point, ...lines], misses: lie.nearestOf(ways) });
  }
  keepApart(nouns, points);
  nouns.story.shape({ corners: points, isSolid: false });
  return true;
}
const FORM = say`(?:và )?(?:(?:tạo|lập)${END}(?: với${END})?|cùng (?:với )?(?=[^.;]{2,40} (?:tạo|lập)${END}))`;
const TRIANGLE = say`(?:(?:thành|nên|ra) )?(?:một )?tam giác${END}(?: ${run("corners", 3)})?`;
/** "(cắt nhau) tạo thành tam giác ABC", "d tạo với hai trục tọa độ tam giác OAB" */
export const formTriangle: Verb = {
  word: FORM,
  read({ nouns, subjects }) {
    if (!subjects.every((one) => isKind(one, "line"))) return null;
    const lines = [...subjects, ...nouns.group((one) => isKind(one, "line"))];
    nouns.take(FORM);
    const corners = nouns.cursor.take(TRIANGLE)?.corners;
    return corners !== undefined && (!corners || tellCorners(nouns, lines, nouns.points(corners)))
      ? subjects
      : null;
  },
};

export function keepApart({ story }: NounReader, points: readonly Point[]): void {
  for (const [one, other] of pairsOf(points)) story.tellApart(one, other);
}

const CIRCLES = say`
  ,? ?theo (?:giao tuyến là )?(?:hai|ba|các) đường tròn(?: giao tuyến)?${END}(?: (?:lần lượt )?(?:có )?(?=tâm))?
`;
/** "theo hai đường tròn (H; 3) và (K; 4)" */
const ARE_NAMED = say`,? ?theo (?=hai đường tròn \()`;
/** "Hai mặt phẳng (P), (Q) cắt mặt cầu theo hai đường tròn tâm H, K" */
function meetInCircles({ nouns, subjects }: VerbContext, [sphere]: Things): Things | null {
  const named = nouns.take(ARE_NAMED) ? nouns.group((one) => isKind(one, "circle")) : [];
  const areTold = named.length > 0 || nouns.take(CIRCLES);
  const known = areTold ? subjects.flatMap((plane) => make.commonOf(plane, sphere) ?? []) : [];
  if (known.length < 2 || known.length < subjects.length) return null;
  for (const [i, own] of named.entries()) nouns.story.equate(own, known[i]!);
  return known.map((circle) => nouns.story.add(circle));
}

const GENERATORS = say`(?:(?:các|hai) )?đường sinh${END}`;
const CORNERED = say`(?:một )?(?:tứ giác|hình (?:chữ nhật|vuông))${END}`;
/** "theo thiết diện có diện tích bằng 30": a circle only where the plane lies along a base */
const LEVEL = /song song với (?:mặt |mặt phẳng )?(?:đáy|chứa đáy)|vuông góc với trục/iu;
function meetAlong({ nouns, story, subjects }: VerbContext, objects: Things): Things | null {
  // "(P), (Q), (R) đôi một cắt nhau theo ba giao tuyến a, b, c", "(R) cắt (P), (Q) theo giao tuyến a, b"
  const [first, ...rest] = subjects;
  const pairs = objects.length > 1 ? objects.map((each) => [first, each]) : pairsOf(subjects);
  const edges = pairs.length > 1 ? pairs.map(([one, other]) => make.commonOf(one, other)) : [];
  if (edges.length > 1 && edges.every((edge) => isKind(edge, "line")))
    return edges.map((edge, i) => {
      if (i > 0) nouns.take(AND);
      const named = nouns.lineHere();
      if (named) story.equate(named, edge!);
      return story.add(named ?? edge!);
    });
  const [one, other] = objects.length > 0 ? [first, objects[0]] : [first, ...rest];
  // "cắt hình nón theo hai đường sinh SA, SB"
  const lines = isKind(other, "body") && nouns.cursor.see(GENERATORS) ? nouns.group(isStraight) : [];
  for (const end of lines.flatMap(pointsIn)) story.require(lie.on(end, one!));
  if (lines.length > 0) return lines;
  // "cắt hình trụ theo tứ giác MNPQ": no circle
  const { cursor } = nouns;
  const isCornered =
    cursor.see(CORNERED) || (cursor.see(SIZE_ONLY) && !LEVEL.test(cursor.text.slice(0, cursor.at)));
  if (isKind(other, "body") && isCornered) return null;
  const edge =
    isKind(one, "plane") && isKind(other, "body") ? levelAt(other, one) : make.commonOf(one, other);
  if (!edge) return null;
  story.add(edge);
  const named = edge.kind === "line" ? nouns.lineHere() : nouns.oneOf([edge.kind]);
  if (named) story.equate(named, edge);
  else nouns.take(UNNAMED_EDGE);
  // "theo một đường tròn mà H là tâm", "theo một đường thẳng. Đường thẳng đó …"
  if (edge.kind === "circle" || !named) story.mention(named ?? edge);
  return [named ?? edge];
}

/** "(P) và (Q) có giao tuyến là đường thẳng d", "vuông góc với nhau theo giao tuyến d" */
export const haveEdge: Verb = {
  word: say`(?:có|theo) giao tuyến(?: chung)?(?: là)?${END}`,
  read(context) {
    const { subjects } = context;
    const arePlanes = subjects.length === 2 && subjects.every((one) => isKind(one, "plane"));
    return arePlanes && meetAlong(context, []) ? subjects : null;
  },
};

/** "(P) cắt hai đáy theo hai dây AB, CD": which lies in which is told by what they are called. */
function meetInEach({ nouns, subjects: [plane] }: VerbContext, objects: Things): Things | null {
  if (!isKind(plane, "plane") || objects.length === 0 || !nouns.take(ALONG)) return null;
  const rims = objects.map((one) => (isKind(one, "circle") ? one : one.formula?.parts[0]));
  if (!rims.every((rim) => isKind(rim, "circle"))) return null;
  nouns.take(CHORDS);
  const chords = rims.map((rim, i) => {
    const ends = i === 0 || nouns.take(AND) ? nouns.segment() : null;
    for (const end of ends ?? [])
      for (const holder of [rim!, plane]) nouns.story.require(lie.on(end, holder));
    return ends && nouns.story.line(...ends);
  });
  if (!chords.every((chord) => chord !== null)) return null;
  // "(P) cắt đường tròn đáy theo dây AB và cách O một khoảng bằng 2": that is the plane.
  if (chords.length > 1) return chords;
  nouns.latest = chords;
  return [plane];
}

/** "cắt tia Ox": on its side of the origin. */
function cutWithin({ story }: NounReader, one: Thing, ray: Thing): void {
  if (!isKind(ray, "line") || !isKind(one, "line", "plane")) return;
  const { holds } = lie.on(make.crossing(ray, one), ray) ?? {};
  if (holds) story.choose({ things: [one, ray], holds });
}

const isLettered = ({ name, reach }: Thing): boolean => /^[a-zΔ]['\d]?$/u.test(name) && !reach;

/** A line that a plane cuts doesn't lie in it. */
function leaveEachOther({ story }: NounReader, one: Thing, other: Thing): void {
  const [line, plane] = isKind(one, "line") ? [one, other] : [other, one];
  if (!isKind(line, "line") || !isKind(plane, "plane")) return;
  story.choose({
    things: [line, plane],
    holds: (at) => Math.abs(dot(at(line).along, at(plane).normal)) > SLANT,
  });
}
const SLANT = 1e-3;

/** "Hai mặt cầu cắt nhau": neither within the other nor beside it, and the circle that both have is seen. */
function cutBalls({ story }: NounReader, one: Thing, other: Thing): void {
  if (!isKind(one, "sphere") || !isKind(other, "sphere")) return;
  story.choose(
    lie.withRoom([one, other], (at) => {
      const [p, q] = [at(one), at(other)];
      const gap = distance(p.centre, q.centre);
      return Math.min(p.radius + q.radius - gap, gap - Math.abs(p.radius - q.radius));
    }),
  );
  story.add(make.commonOf(one, other)!);
}

/** "cạnh AB" made longer */
export function wholeOf({ story }: NounReader, side: Thing): Thing {
  const [a, b] = pointsIn(side);
  return a && b ? story.line(a, b) : side;
}

/** Opposite sides of a quadrilateral meet only when they are made longer: "cạnh AB và CD cắt nhau tại E". */
function madeLonger({ story }: NounReader, sides: Things): Things {
  const ends = sides.map(pointsIn);
  const areSides = story.shapes.some(({ corners, base = corners }) => {
    const places = ends.map((pair) => pair.map((end) => base.indexOf(end)).sort());
    return (
      base.length === 4 &&
      ["01|23", "23|01", "03|12", "12|03"].includes(places.map((at) => at.join("")).join("|"))
    );
  });
  const areWays = sides.every(({ formula }) => formula?.how === "through");
  // "Các tia AB và DC" begin at one side and tell where they meet, "tia AB và tia CD" do not.
  const [one, other] = ends.map(([from]) => from!);
  const isOneSide = story.shapes.some(({ corners }) =>
    corners.some((corner, i) => [corner, corners.at(i - 1)].every((end) => end === one || end === other)),
  );
  const tellWay = isOneSide && sides.every(({ reach }) => reach === "ray");
  return areSides && areWays && !tellWay ? ends.map(([a, b]) => story.line(a!, b!)) : sides;
}

/** "cắt (S) tại hai điểm có khoảng cách nhỏ nhất" */
function hasChord({ story, cursor, take }: NounReader, line?: Thing, sphere?: Thing): boolean {
  const most = take(TWO_APART) && cursor.take(MOST);
  if (!most || !isKind(line, "line") || !isKind(sphere, "sphere")) return false;
  const isLeast = isGreatest(most.text);
  story.aim({ things: [line, sphere], isLeast, sizeOf: (at) => lie.gapBetween(line, sphere, at) ** 2 });
  return true;
}
const TWO_APART = say`tại hai điểm(?: phân biệt)? (?:có khoảng cách|cách nhau(?: một khoảng)?)${END}`;

/** "cắt d theo dây AB có độ dài bằng 6" speaks of AB from there on. */
function meetInChord({ nouns, subjects }: VerbContext, objects: Things): Things | null {
  const [one, other] = objects.length > 0 ? [subjects[0], objects[0]] : subjects;
  const [sphere, line] = isRound(one) ? [one, other] : [other, one];
  if (!nouns.take(IN_CHORD) || !isRound(sphere) || !isKind(line, "line")) return null;
  const ends = make.chordOf(line, sphere);
  const [named = []] = nouns.segments();
  // Which of both is A may be told behind it.
  if (named.length > 0) joinAt(nouns, [line], [sphere], named, false);
  const chord = make.lineThrough(named[0] ?? ends[0], named[1] ?? ends[1]);
  nouns.story.mention(chord);
  return [chord];
}
const IN_CHORD = say`(?:theo|tạo thành|được)${END}(?: (?:một )?(?:dây|đoạn thẳng|đoạn))${END}`;

/** "cắt SA tại M và (cắt) SB tại N" */
function meetNext(context: VerbContext): readonly Point[] | null {
  const { nouns } = context;
  const isNext = nouns.take(AND) && (nouns.take(CUT) || true);
  // "cắt AC ở N, đường thẳng vuông góc với OC tại O cắt AB": something new begins.
  if (!isNext || (nouns.story.isPlane && nouns.cursor.see(ANOTHER_LINE))) return null;
  const objects = metBy(nouns, 1);
  return objects.length > 0 ? meetAt(context, objects) : null;
}

/** What the subjects cut: none of themselves */
function metBy(nouns: VerbContext["nouns"], most?: number): Things {
  nouns.isMet = true;
  const objects = nouns.group((thing) => !isPoint(thing), most);
  nouns.isMet = false;
  return objects;
}
const CUT = say`cắt${END}`;
/** "cắt đường tròn lần nữa tại D" */
const ONCE_MORE = say`(?:thêm )?(?:một )?lần (?:nữa|thứ hai)${END}`;
const ANOTHER_LINE = say`(?:đường thẳng|tia) (?:vuông góc|song song|đi qua|qua)${END}[^.;,]{2,40} cắt${END}`;
/** "cắt AB, AD kéo dài lần lượt tại E và F" */
const AT_TWO = say`
  (?:(?:lần lượt|theo thứ tự) )?(?:tại|ở) (?:(?:các|hai) điểm )?${LABEL}(?:,| và) ${LABEL}${END}(?= ?(?:[.;)]|$))
`;
const MADE_LONGER = say`kéo dài${END}(?= (?:lần lượt|theo thứ tự)${END})`;

/** "(Các đường thẳng qua M và N) lần lượt cắt AD tại P và cắt AF tại Q": each its own */
const meetInTurn = (context: VerbContext, objects: Things): boolean =>
  context.isInTurn &&
  context.subjects.length > 1 &&
  objects.length === 1 &&
  context.subjects.every((subject, i) => {
    const own = { ...context, subjects: [subject] };
    return i === 0 ? meetAt(own, objects) : meetNext(own);
  });

/** "cắt hai cạnh còn lại: cắt AB ở P, cắt AC ở Q": all is told behind it. */
export const summary: Verb = {
  word: say`(?:cắt|gặp|chạm|tiếp xúc với) (?:cả )?(?:hai|ba|bốn|các) [^.;:,A-Z]{3,30}~[:,](?= (?:cắt|gặp|chạm|tiếp xúc)${END})`,
  read: ({ subjects }) => subjects,
};

export const cuts: Verb = {
  word: say`
    (?:
        (?:cùng |(?:từng )?đôi một )?(?:cắt|chặn|giao)(?: (?:lại|thêm))?(?: nhau(?: (?:từng )?đôi một)?| với)?
        |(?:cùng )?đồng quy
        |gặp(?: nhau)?
        |xuyên qua
        |có (?:
            (?:hai|ba|các) (?:điểm chung|giao điểm)(?! (?:điểm )?${LABEL}${END}| là${END})
            |(?:một )?điểm chung (?:thứ hai|nữa|khác(?= ${LABEL}${END}))
          )
      )${END}(?! điểm| tuyến)
  `,
  read(given, { text }) {
    const { nouns } = given;
    const subjects = given.subjects.length === 2 ? madeLonger(nouns, given.subjects) : given.subjects;
    const context = { ...given, subjects };
    const objects = rimsMet(nouns, subjects, metBy(nouns));
    // "Phân giác trong AD và phân giác ngoài AE cắt BC tại D và E": no line meets another twice.
    const areSingle = nouns.story.isPlane && subjects.length === 1 && objects.length === 1;
    if (areSingle && [...subjects, ...objects].every(isStraight) && nouns.cursor.see(AT_TWO)) return null;
    // "(S) có tâm I và (P) cắt nhau": the other one was told before.
    const isMutual = objects.length === 0 && subjects.length === 1 && /nhau/i.test(text ?? "");
    // "Hai đường cao AD và BE của tam giác ABC nội tiếp (O) cắt nhau": not (O)
    const lines = nouns.both.length === 2 && nouns.both.every((one) => isKind(one, "line")) && nouns.both;
    // "(P) chứa hai đường thẳng a, b cắt nhau": these do
    const isOther = nouns.story.isPlane ? isRound(subjects[0]) : isKind(subjects[0], "plane");
    if (isMutual && isOther && lines) return cuts.read({ ...context, subjects: lines }, {});
    const canMeet = (thing: Thing) =>
      isKind(thing, "line", "plane", "sphere") || (nouns.story.isFlat && thing.kind === "circle");
    const hasEnds = (thing: Thing) => pointsIn(thing).filter(({ name }) => name).length === 2;
    // "AD là phân giác góc A, BE là phân giác góc B cắt nhau": BE and the bisector that it is are one line.
    const both = isMutual
      ? (hasEnds(subjects[0]!) && nouns.lastTwo((thing) => canMeet(thing) && hasEnds(thing))) ||
        nouns.lastTwo(canMeet)
      : null;
    if (both?.includes(subjects[0]!)) return cuts.read({ ...context, subjects: both }, {});
    if (subjects.some(isPoint) || (objects.length === 0 && subjects.length < 2)) return null;
    const areInTurn = subjects.length === objects.length;
    for (const [i, object] of nouns.story.isFlat ? [] : objects.entries())
      leaveEachOther(nouns, subjects[areInTurn ? i : 0]!, object);
    const met =
      objects.length > 0
        ? subjects.flatMap((one) => objects.map((other) => [one, other] as const))
        : pairsOf(subjects);
    for (const pair of nouns.story.isSpace ? met : []) cutBalls(nouns, ...pair);
    nouns.take(MADE_LONGER);
    nouns.take(IN_TURN);
    if (nouns.attempt(() => hasChord(nouns, subjects[0], objects[0]))) return subjects;
    if (nouns.attempt(() => meetInTurn(context, objects))) return subjects;
    // "Hai đường tròn có một điểm chung khác A, gọi là D"
    const isSecond = /chung (?:khác|thứ|nữa)/i.test(text ?? "");
    if (isSecond) nouns.group(isPoint, 1);
    const isAgain = isSecond || / (?:lại|thêm)/i.test(text ?? "") || nouns.take(ONCE_MORE);
    const points = nouns.attempt(() => meetAt(context, objects, isAgain));
    if (points) {
      while (nouns.attempt(() => meetNext(context)));
      // "cắt (C) tại O và tại một điểm nữa là A"
      if (nouns.story.hasAxes) nouns.attempt(() => nouns.take(AND) && meetAt(context, objects, true));
      return points.length > 1 && !points[0]!.name ? points : subjects;
    }
    const edge =
      nouns.attempt(() => meetInChord(context, objects)) ??
      nouns.attempt(() => meetInEach(context, objects)) ??
      nouns.attempt(() => meetInCircles(context, objects)) ??
      nouns.attempt(() => nouns.take(ALONG) && meetAlong(context, objects));
    if (edge) return edge;
    const areApart = objects.length > 0 || /đôi một/i.test(text ?? "") || nouns.cursor.see(FORM);
    // "Mặt phẳng (P) cắt mặt cầu": in a circle, whether that is told or not
    for (const plane of nouns.story.isSpace ? [...subjects, ...objects] : [])
      for (const ball of isKind(plane, "plane") ? [...subjects, ...objects] : []) {
        const circle = isKind(ball, "sphere") && make.commonOf(plane, ball);
        if (circle) nouns.story.add(circle);
      }
    leaveMeeting(nouns, subjects, objects, isAgain);
    const [one, other, ...more] = areApart ? [] : subjects;
    if (isKind(one, "line") && isKind(other, "line")) {
      const point = make.crossing(one, other);
      for (const third of more) nouns.story.require(lie.on(point, third));
      // "Hai đoạn thẳng AB và CD cắt nhau"
      const ways = nouns.story.isPlane ? [one, other].map(pointsIn).filter((ends) => ends.length === 2) : [];
      for (const [a, b] of ways.every((ends) => ends.every((end) => end.isOpen)) ? ways : []) {
        const between = lie.on(point, make.segmentBetween(a!, b!));
        if (between?.holds)
          nouns.story.wish({ things: between.things, holds: between.holds, clearly: between.clearly });
      }
    }
    tellEach(context, objects.length > 0 ? objects : subjects.slice(1), lie.meeting);
    for (const object of objects) if (object.reach) cutWithin(nouns, subjects[0]!, object);
    // "Đoạn thẳng AB cắt d": between A and B
    for (const subject of nouns.story.isPlane ? subjects : [])
      if (subject.reach === "segment" && objects[0] && isLettered(objects[0]))
        cutWithin(nouns, objects[0], subject);
    return subjects;
  },
};

const OFF = say`(?:cắt|chắn)${END}`;
const INTO_PIECE = say`(?:thành|ra)${END}(?: (?:một )?đoạn(?: thẳng)?${END})?`;
/** "Tiếp tuyến song song với BC bị các cạnh AB, AC cắt thành đoạn MN" */
export const isCut: Verb = {
  word: say`bị${END}(?= [^.;]{2,40} (?:cắt|chắn)${END})`,
  read(context) {
    const { nouns, story, subjects } = context;
    const objects = metBy(nouns);
    if (objects.length === 0 || !nouns.take(OFF)) return null;
    nouns.take(IN_TURN);
    const ends = nouns.take(INTO_PIECE) ? nouns.segment() : null;
    if (!ends) return meetAt(context, objects) && subjects;
    joinAt(nouns, subjects, objects, ends, false);
    story.join(...ends);
    return subjects;
  },
};
