/** Where things lie to each other: on one line, in one plane, between two points, on one side. */

import { dot } from "../../common/vec3";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import {
  areOne,
  GROUND,
  isKind,
  isPoint,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  type Thing,
} from "../story/things";
import { named } from "../text/phrase";
import { END, said, say } from "../text/say";
import { BETWEEN_VERBS, DIVIDING_VERBS } from "./along-verbs";
import { IN_FACE } from "./position-words";
import { endsOf } from "./round-bodies";
import { SIDE_VERBS, WITHIN_VERBS } from "./side-verbs";
import { TOGETHER_VERBS } from "./together-verbs";
import { directed, tellEach, type Verb } from "./verb";

const ON_BALL = say`(?:nằm )?(?:trên|thuộc|của) (?:mặt|hình|khối) cầu${END}`;
/** Its centre: around a ball that stands alone, such as the Earth, "ngay dưới" leads to its middle. */
function globeUnder(story: Story, low: Point, high: Point): Point | undefined {
  const [ball, more] = story.things.filter((thing) => isKind(thing, "sphere", "plane", "body"));
  const isAlone = isKind(ball, "sphere") && !more && !story.hasAxes && story.shapes.length === 0;
  const centre = isAlone ? story.centre(ball) : undefined;
  return centre && ![low, high].some((end) => areOne(end, centre)) ? centre : undefined;
}

const UPON = say`trên${END}`;

/** In radians: lines that are nearer to parallel meet off the page. */
const CLEARLY = 0.15;

export const notAlike = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Choice => ({
  things: [one, other],
  holds: (at) => lie.angleBetween(one, other, at) > CLEARLY,
});

const notUpright = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Choice => ({
  things: [one, other],
  holds: (at) => Math.abs(Math.cos(lie.angleBetween(one, other, at))) > SPECK,
});

/** The first that fits counts. */
export const POSITION_VERBS: readonly Verb[] = [
  ...TOGETHER_VERBS,
  ...BETWEEN_VERBS,
  ...SIDE_VERBS,
  ...DIVIDING_VERBS,
  ...WITHIN_VERBS,
  /** "Máy bay bay đến vị trí H" */
  {
    word: say`
      (?:(?:sẽ|đang|đã|bay|đi|chạy|di chuyển|chuyển động|ở|đến|tới|qua|tại|dừng|hạ cánh|xuất hiện|lên|xuống) ?){1,5}
        (?=(?:(?:điểm|vị trí) )?[A-Z])
    `,
    read({ nouns, subjects: [path, more] }) {
      if (more || !isKind(path, "line") || ![...nouns.story.paths.values()].includes(path)) return null;
      const point = nouns.one();
      if (!isPoint(point)) return null;
      if (openParts([point!]).size > 0) nouns.story.require(lie.on(point!, path));
      return [point!];
    },
  },
  /** "M nằm ở trung điểm của AB" */
  {
    word: say`
      (?:(?:được|nằm|đặt|gắn|treo|hàn|vẽ|trồng|xây|cắm|đứng|đào|khoan|lắp|dựng|mở|neo|thả) ){0,2}(?:vào|ở|tại)
        (?: đúng)?${END}(?= (?:(?:các|hai|ba|bốn) )?(?:trung điểm|trọng tâm|tâm|trực tâm|giao điểm|gốc))
    `,
    read({ nouns, subjects }) {
      const points = subjects.filter(isPoint);
      if (points.length < subjects.length) return null;
      const [one, more] = points;
      [nouns.wanted, nouns.defined] = more ? [points.length, points] : [0, []];
      const places = more ? nouns.group(isPoint, points.length) : [nouns.one()].filter(isPoint);
      [nouns.wanted, nouns.defined] = [0, []];
      if (!one || places.length !== points.length) return null;
      for (const [i, place] of places.entries()) nouns.story.equate(points[i]!, place as Point);
      return points;
    },
  },
  /** "đèn L được treo ở chính giữa trần nhà A'B'C'D'" */
  {
    word: say`
      (?:(?:được|gắn|đặt|treo|lắp|nằm|ở|tại|vị trí|thả|neo|dựng|xây|trồng|mở|đứng) ){0,4}
        (?:(?:chính|đúng|ngay) giữa|trung tâm)(?: của)?${END}
    `,
    read({ nouns, subjects: [point, more] }) {
      const told = nouns.namedFigure() ?? nouns.levelFace() ?? nouns.segments()[0];
      // "I ở chính giữa hình chữ nhật"
      const corners = told ?? (nouns.cursor.see(IN_FACE) && nouns.figures()[0]) ?? nouns.group(isPoint);
      if (more || !isPoint(point) || corners.length < 2) return null;
      nouns.story.equate(point, make.centroid(...corners));
      return [point];
    },
  },
  /** "N nằm trên mặt đất, ngay phía dưới M" */
  {
    word: say`
      (?:(?:đang|nằm|ở|bay|đứng|dừng|treo|lơ lửng) ){0,3}(?:
          (?:ngay|thẳng đứng|chính|đúng|thẳng)(?: ở)?(?: phía)?(?: bên)? ${said("side", "trên|dưới")}
          |(?:phía |bên )?${said("side", "trên|dưới")} theo phương thẳng đứng
        )(?: (?:của|với))?${END}
    `,
    read({ nouns, story, subjects }, { side = "" }) {
      // "H và K nằm ngay dưới A và B"
      const others = subjects.length > 1 ? nouns.group(isPoint) : [nouns.one()].filter(isPoint);
      if (others.length !== subjects.length || !subjects.every(isPoint)) return null;
      const planes = story.things.filter((thing) => isKind(thing, "plane"));
      // A wall on the ground stays upright.
      const level = planes.every(({ isOpen }) => isOpen) ? planes[0] : undefined;
      if (level) story.equate(level, GROUND);
      // A cylinder stands upright.
      const stand = () => story.body && story.require(lie.above(...endsOf(story, story.body)));
      if (story.isSpace) story.defer(stand);
      for (const [i, one] of subjects.entries()) {
        const other = others[i]!;
        const [low, high] = /trên/i.test(side) ? [other, one] : [one, other];
        const globe = globeUnder(story, low, high);
        if (globe) {
          story.require(lie.aligned(globe, low, high));
          story.choose(lie.inOrder([globe, low, high]));
          story.join(low, high);
          continue;
        }
        // Solids stand on their bases.
        const isTold = !story.isFlat && (story.hasAxes || (story.isOfLife && story.shapes.length > 0));
        const holds = (at: Lookup) =>
          (!level || Math.min(at(one).z, at(other).z) > -SPECK) &&
          (!isTold || at(high).z > at(low).z - SPECK);
        story.require({ ...lie.above(one, other), holds });
        const ground =
          story.isOfLife && low.isOpen && planes.length === 1 ? story.find("α", "plane") : undefined;
        // "Khinh khí cầu ở K, ngay phía trên H"
        if (isKind(ground, "plane")) story.require(lie.on(low, ground));
        if (ground) story.join(one, other);
      }
      // "V ở ngay phía trên điểm N trên mặt cầu": N lies there
      return nouns.cursor.see(ON_BALL) ? others : subjects;
    },
  },
  /** "B nằm theo hướng 60° từ A", as ships tell it */
  {
    word: say`nằm theo hướng~${named("degrees", "\\d{1,3}(?:[.,]\\d{1,2})?")}~° từ${END}`,
    read({ nouns, story, subjects }, { degrees }) {
      const from = story.isPlane ? nouns.one() : null;
      if (!isPoint(from) || !subjects.every(isPoint)) return null;
      for (const one of subjects) {
        story.require(lie.headingFor(one, from, Number(degrees?.replace(",", "."))));
        story.join(one, from);
      }
      story.isUpright = story.isStanding = true;
      return subjects;
    },
  },
  /** "Cột AB đứng thẳng", "MN nằm ngang": a story in the plane has a ground. */
  {
    word: say`(?:được )?(?:(?:vẽ|dựng|đặt|cắm|đứng|mọc|nằm) )?(?:${said("upright", "thẳng đứng|đứng thẳng")}|ngang)${END}`,
    read({ nouns, story, subjects }, { upright }) {
      // "Hai cột thẳng đứng" have no names, and may stand for anything that was told.
      const lines = subjects
        .filter((one) => isKind(one, "line"))
        .filter(({ name }) => story.isPlane || name !== "");
      // Nobody has told how the figure lies on which they stand.
      if (upright && !story.isFlat && !story.hasAxes && story.shapes.length > 0) return null;
      for (const line of lines) story.require(lie.standing(line, Boolean(upright), story.isFlat));
      // "Cọc AC dựng thẳng đứng trên sàn": one end of it
      const floor = nouns.attempt(() => story.hasAxes && nouns.take(UPON) && nouns.oneOf(["plane"]));
      for (const ends of floor ? lines.map(pointsIn) : []) {
        const ways = ends.map((end) => [lie.on(end, floor!)!]);
        story.require({ things: [...ends, floor!], misses: lie.nearestOf(ways) });
      }
      if (story.isPlane) story.isUpright = true;
      if (story.isPlane && !upright) story.ground ??= lines[0];
      // "Một bồn hình trụ đặt thẳng đứng"
      const isBody = upright && subjects.every((one) => isKind(one, "body")) && !nouns.segment();
      return isBody || (lines.length > 0 && lines.length === subjects.length) ? subjects : null;
    },
  },
  /** "tia Oz cùng hướng với vectơ AS", "ngược chiều trục Ox", "hai tia Ax và By song song, ngược chiều" */
  {
    word: say`
      ${said("side", "cùng|ngược")} (?:hướng|chiều)${END}(?! (?:cao|dài|rộng|quay))(?: (?:với )?nhau${END})?
        ${said("to", "(?: với)?")}${END}
    `,
    read(context, { side, to }) {
      const { story, subjects, nouns } = context;
      const sign = /ngược/i.test(side ?? "") ? -1 : 1;
      const alike = (one: Thing<lie.Directed>, other: Thing<lie.Directed>) => (at: Lookup) =>
        sign * dot(lie.directionOf(one, at), lie.directionOf(other, at));
      const objects = nouns.group(lie.isDirected);
      if (to || objects.length > 0) {
        const relate = directed((one, other) => ({
          ...lie.parallel(one, other),
          holds: (at) => alike(one, other)(at) > 0,
        }));
        return tellEach(context, objects, relate) ? subjects : null;
      }
      if (subjects.length < 2 || !subjects.every(lie.isDirected)) return null;
      const [first, ...others] = subjects as readonly Thing<lie.Directed>[];
      for (const other of others) {
        const pair = [first!, other];
        if (!story.areToldParallel(...pair)) story.require(lie.parallel(first!, other));
        const clearly = alike(first!, other);
        story.choose(lie.withShare(pair, clearly));
      }
      return subjects;
    },
  },
  /** "AB và CD không song song", "(ABCD) không vuông góc với đáy" */
  {
    word: say`không ${said("how", "song song|trùng(?: phương| nhau)|vuông góc")}(?: với)?(?: nhau)?${END}`,
    read({ nouns, subjects }, { how = "" }) {
      // "AB và CD là hai đường kính không trùng nhau": nothing that is drawn lies on another one.
      if (/nhau/i.test(how)) return subjects;
      const objects = nouns.group(lie.isDirected);
      const pairs =
        objects.length > 0
          ? subjects.flatMap((one) => objects.map((other) => [one, other] as const))
          : subjects.slice(1).map((other) => [subjects[0]!, other] as const);
      for (const [one, other] of pairs) {
        if (!lie.isDirected(one) || !lie.isDirected(other)) return null;
        nouns.story.choose(/vuông/i.test(how) ? notUpright(one, other) : notAlike(one, other));
      }
      return pairs.length > 0 ? subjects : null;
    },
  },
];

/** "AC là đường chéo dài hơn", "AB là cạnh góc vuông nhỏ": than the others of its kind */
export const isLonger: Verb = {
  word: say`
    là (?:một )?${said("what", "đường chéo|cạnh(?: góc vuông| bên)?")} (?:có độ dài )?
      ${said("how", "dài|lớn|ngắn|nhỏ|bé")}(?: (?:hơn|nhất))?${END}(?! [A-Z])
  `,
  read({ nouns: { story }, subjects: [line, more] }, { how }) {
    const ends = pointsIn(line);
    const isIn = (corners: readonly Point[]) => ends.every((end) => corners.includes(end));
    const corners = story.isPlane && !more ? story.shapes.findLast((one) => isIn(one.corners))?.corners : [];
    const isSide = (one: number, other: number) => [1, corners!.length - 1].includes(other - one);
    const ways = (corners ?? []).flatMap((one, i) =>
      corners!.flatMap((other, k) => (k > i ? [{ ends: [one, other], isSide: isSide(i, k) }] : [])),
    );
    const own = ways.find((way) => way.ends.every((end) => ends.includes(end)));
    const legs = story.rights.findLast(
      (right) => isIn(right) && !ends.every((end) => right.indexOf(end) !== 1),
    );
    const others = ways.filter(
      (way) => way !== own && way.isSide === own?.isSide && (!legs || way.ends.includes(legs[1]!)),
    );
    if (!own || ends.length !== 2 || others.length === 0) return null;
    const sign = /^[dl]/i.test(how ?? "") ? 1 : -1;
    const sizeOf = (way: readonly Point[], at: Lookup) => lie.gapBetween(way[0]!, way[1]!, at);
    for (const other of others)
      story.choose(
        lie.withRoom([...ends, ...other.ends], (at) => sign * (sizeOf(ends, at) - sizeOf(other.ends, at))),
      );
    return [line!];
  },
};

const OF_SOLID = say`của (?:một )?(?:(?:hình|khối) )?(?:chóp|lăng trụ|tứ diện|hộp|lập phương)${END}`;
/** "AD là đáy lớn": the other base runs along it. */
export const isBase: Verb = {
  word: say`là (?:hai )?(?:cạnh )?đáy(?: (?:lớn|nhỏ|bé|dài))?${END}(?! ?[A-Z(])`,
  read({ nouns, subjects }, { text = "" }) {
    const [line] = subjects;
    const ends = pointsIn(line);
    // "Tam giác MNP có MN = 3, NP = 4, là đáy của hình chóp S.MNP": the name of the solid tells it.
    if (nouns.cursor.see(OF_SOLID)) return subjects;
    nouns.tellSide(text, ...ends);
    const quad = nouns.story.shapes
      .flatMap(({ corners, base }) => [corners, base ?? []])
      .findLast((corners) => corners.length === 4 && ends.every((end) => corners.includes(end)));
    const [p, q] = (quad ?? []).filter((corner) => !ends.includes(corner));
    if (!isKind(line, "line") || ends.length !== 2 || !p || !q) return null;
    nouns.story.require(lie.parallel(line as Thing<"line">, nouns.story.line(p, q)));
    return subjects;
  },
};
