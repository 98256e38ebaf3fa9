/** Inside and outside of things, on which side of a line or a plane, above and below. */

import { add, cross, dot, sub, type Vec3, vec3 } from "../../common/vec3";
import { roomOnArc } from "../story/arcs";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import { SPECK } from "../story/telling";
import {
  isKind,
  isPoint,
  isRound,
  isStraight,
  type Lookup,
  openParts,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import { readAngle } from "./angles";
import { inAngle } from "./half-planes";
import { FACE, IN_FACE } from "./position-words";
import { lastSolid, sideFaces } from "./solid-parts";
import type { Verb } from "./verb";

/** "S nằm phía trên (ABCD)" */
const OVER_PLANE = say`(?:mặt phẳng ?)?\((?:(?:${LABEL}){3,4}|α)\)`;
const QUADRANTS = ["nhất I", "hai II", "ba III", "tư IV"];

/** "(d không đi qua) đỉnh nào của tam giác ABC" */
const ANY_CORNER = say`
  (?:(?:các|ba|bốn|bất (?:kì|kỳ|cứ)|một) )*đỉnh(?! ${LABEL}${END})(?: nào)?
    (?: của (?:(?:tam|tứ) giác|hình \p{Ll}+(?: \p{Ll}+)?|nó)(?: (?:${LABEL}){3,4}| (?:đó|này|ấy))?)?${END}
`;

const A_SOLID = say`
  (?:của )?(?:tứ diện|(?:hình |khối )?(?:chóp|lăng trụ|hộp|lập phương))(?: (?:cụt|chữ nhật|này|đó|ấy)${END})*
    (?: (?:${LABEL}\.?){4,8}${END})?
`;
const WITH_POINT = say`(?:(?:với|so với|của)${END})?`;
const WITH_ONE = say`với (?:điểm )?${LABEL} (?:đối|so) với${END}`;
const OF_PLANE = say`(?:đối với|so với|với|của|qua)${END}`;

const THAT = say`(?:nó|đó|này|ấy)${END}`;
const ENDED = phrase`[.,;)]|$|(?:với|sao|biết|có|thỏa) `;

export const SIDE_VERBS: readonly Verb[] = [
  /** "M nằm ngoài đoạn AB", "A nằm ngoài (S)", "S không thuộc (P)", "d nằm ngoài (P)" */
  {
    word: say`(?:(?:nằm |ở )?(?:bên |phía )?ngoài|không (?:nằm trong|${said("off", "thuộc|nằm trên")}))${END}|∉`,
    read({ nouns, subjects }, { off }) {
      // "hai đường thẳng xuất phát từ P nằm ngoài (O)": P does, not its lines
      const isOfPoint = nouns.latest.some(isPoint);
      // "H nằm ngoài tam giác ABC"
      const [corners] = subjects.every(isPoint) && nouns.cursor.see(IN_FACE) ? nouns.figures() : [];
      if (corners)
        for (const point of subjects.filter(isPoint)) nouns.story.choose(lie.within(point, corners, false));
      if (corners) return subjects;
      const [[a, b] = []] = nouns.cursor.see(THAT) ? [] : nouns.segments();
      // "O nằm ngoài hai mặt phẳng", "M không thuộc (P) và (Q)"
      const isOff = off !== "" && nouns.story.hasAxes;
      const named = a
        ? []
        : nouns.group((one) => isRound(one) || isStraight(one) || (isOff && isKind(one, "conic")));
      // "đường tròn (C) và điểm M nằm ngoài"
      const last = a || named.length > 0 || !nouns.cursor.see(ENDED) ? null : nouns.lastRound();
      const borders = last ? [last] : named;
      nouns.latest = borders;
      if (!(a && b) && borders.length === 0) return null;
      const roomBeside = (point: Point, border: Thing, at: Lookup): number => {
        // "(C) đi qua A nhưng B không thuộc (C)": B may well lie inside.
        const on = isOff ? lie.on(point, border) : null;
        if (on) return Math.max(...on.misses(at).map(Math.abs));
        return lie.gapBetween(point, border, at) - (isRound(border) ? at(border).radius : 0);
      };
      const roomAt = (point: Point, at: Lookup): number => {
        if (!a || !b) return Math.min(...borders.map((border) => roomBeside(point, border, at)));
        const ways = [a, b].map((end) => lie.gapBetween(point, end, at));
        const detour = ways[0]! + ways[1]! - lie.gapBetween(a, b, at);
        return detour > SPECK ? detour : -Math.min(...ways);
      };
      const areRound = !isOfPoint && borders.length > 0 && borders.every(isRound);
      // "(P) và đường thẳng d không nằm trong (P)"
      for (const subject of subjects.filter((one) => !borders.includes(one))) {
        const points = isPoint(subject) ? [subject] : pointsIn(subject);
        // "đường thẳng d nằm ngoài (O)"
        if (areRound && points.length === 0 && isKind(subject, "line")) {
          for (const border of borders) nouns.story.require(lie.apart(subject, border));
          continue;
        }
        // "đường thẳng d không nằm trong (P)": it may cut it.
        const plane = borders.find((border) => isKind(border, "plane"));
        if (isKind(subject, "line") && plane && !borders[1] && points.length === 0) {
          const off = (at: Lookup) => {
            const { at: from, along } = at(subject);
            const ends = [from, add(from, along)].map((end) => Math.abs(lie.heightOver(at(plane), end)));
            return Math.max(...ends);
          };
          nouns.story.choose(lie.withRoom([subject, plane], off, SPECK));
          continue;
        }
        if (points.length === 0) return null;
        const things = [...points, ...(a && b ? [a, b] : borders)];
        const room = (at: Lookup) => Math.max(...points.map((point) => roomAt(point, at)));
        nouns.story.choose(lie.withRoom(things, room, SPECK));
      }
      return subjects;
    },
  },
  /** "(P) và (Q) có góc nhị diện tù": of their halves, in which points lie */
  {
    word: say`có góc nhị diện ${said("how", "nhọn|tù")}${END}`,
    read({ nouns: { story }, subjects }, { how }) {
      const [one, other] = subjects;
      if (!isKind(one, "plane") || !isKind(other, "plane")) return null;
      const sign = how === "tù" ? 1 : -1;
      // An obtuse one leans away from what lies on the ground.
      if (how === "tù")
        story.choose({
          things: [one, other],
          holds: () => true,
          clearly: (at) => (dot(at(one).normal, at(other).normal) < 0 ? 1 : 0),
        });
      // "Trong (P) vẽ OA vuông góc với d": with the whole line its ends lie there.
      const toldOf = (plane: Thing): readonly Point[] =>
        story.conditions
          .filter(({ things }) => things.includes(plane))
          .flatMap(({ things }) => things.flatMap((thing) => (isPoint(thing) ? [thing] : pointsIn(thing))));
      const roomOf = (a: Point, b: Point, at: Lookup): number => {
        const [p, q] = [at(one), at(other)];
        const areInside = lie.gapBetween(a, one, at) + lie.gapBetween(b, other, at) < SPECK;
        const heights = lie.heightOver(q, at(a)) * lie.heightOver(p, at(b));
        return areInside && Math.abs(heights) > SPECK ? sign * heights * dot(p.normal, q.normal) : 1;
      };
      story.defer(() => {
        for (const a of toldOf(one))
          for (const b of toldOf(other))
            story.choose(lie.withRoom([one, other, a, b], (at) => roomOf(a, b, at)));
      });
      return subjects;
    },
  },
  /** "M nằm trong góc nhị diện nhọn của (P) và (Q)" */
  {
    word: say`nằm trong góc nhị diện ${said("how", "nhọn|tù")} của${END}`,
    read({ nouns, story, subjects }, { how }) {
      const [one, other] = nouns.group((plane) => isKind(plane, "plane"));
      if (!isKind(one, "plane") || !isKind(other, "plane") || !subjects.every(isPoint)) return null;
      const sign = how === "tù" ? 1 : -1;
      for (const point of subjects)
        story.choose(
          lie.withRoom([one, other, point], (at) => {
            const [p, q] = [at(one), at(other)];
            return (
              sign * lie.heightOver(p, at(point)) * lie.heightOver(q, at(point)) * dot(p.normal, q.normal)
            );
          }),
        );
      return subjects;
    },
  },
  /** "a, b, c đôi một cắt nhau và không đồng quy" */
  {
    word: say`không (?:cùng )?đồng quy${END}`,
    read({ nouns, subjects }) {
      const [a, b, c] = subjects;
      if (!isKind(a, "line") || !isKind(b, "line") || !isKind(c, "line")) return null;
      const met = make.crossing(a, b);
      nouns.story.choose(lie.withRoom(subjects, (at) => lie.gapBetween(met, c, at), SPECK));
      return subjects;
    },
  },
  /** "d không đi qua O", "d không đi qua đỉnh nào của tam giác ABC" */
  {
    word: say`không (?:đi )?(?:qua|chứa)${END}`,
    read({ nouns, story, subjects }) {
      const corners = story.isPlane && nouns.take(ANY_CORNER) ? story.shapes.at(-1)?.corners : undefined;
      const points = corners ?? [nouns.one()];
      if (!points.every(isPoint) || subjects.some(isPoint)) return null;
      for (const subject of subjects)
        for (const point of points)
          story.choose({
            things: [subject, point],
            holds: (at) => (lie.on(point, subject)?.misses(at) ?? [1]).some((miss) => Math.abs(miss) > SPECK),
          });
      return subjects;
    },
  },
  /** "B nằm phía trên trục hoành", "C nằm bên phải d" in the plane */
  {
    word: say`
      (?:(?:nằm|ở) ){0,2}(?:về )?(?:(?:phía |bên ){1,2}|(?=dưới|trên(?: ?(?:[,.;)]|$)| là )))
        ${said("side", "trên|dưới|trái|phải")}${END}(?: (?:của|so với))?
    `,
    read({ nouns, subjects }, { side = "" }) {
      const { isFlat, mentions, hasAxes, isSpace, bodies, things, shapes } = nouns.story;
      // "S nằm phía trên (đáy)", "đỉnh S ở phía trên tâm O" in space, "mặt nước nằm phía trên tâm O" of a ball
      const isInBall = isSpace && bodies.length === 0 && things.some((one) => isKind(one, "sphere"));
      const isOfSolid = shapes.some(({ isSolid }) => isSolid) || nouns.cursor.see(OVER_PLANE) !== undefined;
      const isOver = isInBall || (isSpace && isOfSolid);
      const isHigh = !isFlat && (hasAxes || isOver) && /trên|dưới/i.test(side);
      const up = isHigh ? (/trên/i.test(side) ? 1 : -1) : 0;
      if (isInBall) subjects = subjects.map((one) => (isRound(one) ? nouns.story.centre(one) : one));
      // "tâm O nằm phía trên mặt nước"
      const level = up ? nouns.oneOf(["plane", "point", "circle"]) : null;
      const floor = isKind(level, "circle") ? nouns.story.centre(level) : level;
      const levelAt = (point: Point, at: Lookup) =>
        isKind(floor, "plane") ? lie.footOnPlane(at(point), at(floor)).z : floor ? at(floor as Point).z : 0;
      if (up && !subjects.every(isPoint)) return null;
      // A figure may stand on the line.
      const least = subjects.length > 2 ? -SPECK : 0;
      for (const point of up ? subjects.filter(isPoint) : [])
        nouns.story.choose({
          things: [point, ...(floor ? [floor] : [])],
          holds: (at) => up * (at(point).z - levelAt(point, at)) > least,
        });
      if (up) return subjects;
      // "hai giao điểm A, B (A nằm bên trái)": of the other one
      const round = nouns.lastRound();
      // "Hai tiêu điểm …, tiêu điểm ở trên là F": it is one of the two.
      const isOther = (one: Thing) =>
        isPoint(one) && !subjects.includes(one) && (one.name !== "" || openParts([one]).size > 0);
      const border = isFlat
        ? (nouns.one() ??
          mentions.findLast(isOther) ??
          (round
            ? nouns.story.centre(round)
            : nouns.story.hasAxes
              ? nouns.lettered(/trên|dưới/i.test(side) ? "Ox" : "Oy")
              : null))
        : null;
      const told = subjects
        .map((one) => (isRound(one) ? nouns.story.centre(one) : one))
        // "dây AB nằm phía dưới tâm O"
        .map((one) => {
          const [a, b] = one.formula?.how === "same" ? nouns.points(one.name) : pointsIn(one);
          return nouns.story.isPlane && isKind(one, "line") && a && b ? make.midpoint(a, b) : one;
        })
        .filter((one) => !border?.formula?.parts.includes(one));
      const isPlaced = (one: Thing) => isPoint(one) || (hasAxes && isKind(one, "line"));
      if (!isKind(border, "line", "point") || !told.every(isPlaced)) return null;
      if (nouns.story.isUpright && isPoint(border)) nouns.story.isStanding = true;
      const sign = /trên|phải/i.test(side) ? 1 : -1;
      const way = /trên|dưới/i.test(side) ? vec3(0, 1, 0) : vec3(1, 0, 0);
      const near = (place: Vec3, at: Lookup) =>
        isPoint(border) ? at(border) : lie.footOnLine(place, at(border as Thing<"line">));
      // "Đường thẳng d song song với trục tung và nằm bên phải nó"
      const placeAt = (one: Thing, at: Lookup) => (isPoint(one) ? at(one) : at(one as Thing<"line">).at);
      for (const one of told)
        nouns.story.choose({
          things: [one, border],
          holds: (at) => sign * dot(way, sub(placeAt(one, at), near(placeAt(one, at), at))) > least,
        });
      return subjects;
    },
  },
  /** "B nằm trong góc phần tư thứ nhất" */
  {
    word: say`(?:(?:nằm|ở|trong|thuộc|trên) ){0,2}góc phần tư (?:thứ )?${named("which", "[\\p{L}]{1,4}")}${END}`,
    read({ nouns, subjects }, { which = "" }) {
      const quadrant = QUADRANTS.findIndex((names) => names.split(" ").includes(which));
      const [right, up] = [quadrant % 3 === 0 ? 1 : -1, quadrant < 2 ? 1 : -1];
      const points = subjects.map((one) => (isRound(one) ? nouns.story.centre(one) : one));
      if (quadrant < 0 || !points.every(isPoint)) return null;
      for (const point of points)
        nouns.story.choose({
          things: [point],
          holds: (at) => right * at(point).x > 0 && up * at(point).y > 0,
        });
      return subjects;
    },
  },
  /** "M nằm trong góc xOy" */
  {
    word: say`
      (?:nằm |ở |thuộc )?(?:ở )?(?:(?:bên|phía|miền) )?${said("side", "trong|ngoài")}(?: của)?${END}
        (?= góc${END}(?! phần))
    `,
    read({ nouns, subjects }, { side = "" }) {
      const angle = nouns.story.isPlane && readAngle(nouns);
      if (!angle || !subjects.every((one) => isPoint(one) || isKind(one, "line"))) return null;
      for (const subject of subjects) nouns.story.choose(inAngle(subject, angle, !/ngoài/i.test(side)));
      return subjects;
    },
  },
  /** "Nối các đỉnh của tam giác ABC với điểm O nằm trong nó" */
  {
    word: say`(?:nằm |ở )(?:bên |phía )?trong nó${END}`,
    read({ story, subjects }) {
      const shape = story.isPlane ? story.shapes.at(-1) : undefined;
      const areSeveral = story.shapes.some(
        (one) => !one.corners.every((end) => shape?.corners.includes(end)),
      );
      const isRoundThere = story.things.some((one) => isKind(one, "circle"));
      const ends = subjects.flatMap((one) => (isPoint(one) ? [one] : pointsIn(one)));
      const points = [...new Set(ends)].filter((one) => !shape?.corners.includes(one));
      if (!shape || areSeveral || isRoundThere || points.length === 0) return null;
      for (const point of points) story.choose(lie.within(point, shape.corners));
      return subjects;
    },
  },
  /** "M nằm trong đường tròn", "O nằm trong tam giác ABC", "điểm thuộc miền trong của tam giác SCD" */
  {
    word: say`
      (?:
          (?:nằm |ở |thuộc )?(?:trong )?(?:bên |phía |miền )?trong(?: của)?${END}
            (?= (?:(?:một )?(?:nửa )?(?:đường tròn|hình tròn|mặt cầu|${words(FACE)})|\())
          |thuộc(?= ${words(FACE)})
        )
    `,
    read({ nouns, story, subjects }) {
      // "một đường tròn nằm trong tam giác"
      const middles = subjects.map((one) => (story.isPlane && isRound(one) ? story.centre(one) : one));
      const faces = middles.every(isPoint) && nouns.cursor.see(IN_FACE) ? nouns.figures() : [];
      const round = faces.length > 0 ? null : nouns.one();
      for (const [i, subject] of (faces.length > 0 ? middles : subjects).entries()) {
        const corners = faces[faces.length === subjects.length ? i : 0];
        const [a, b, c] = corners ?? [];
        if (isPoint(subject) && corners && a && b && c) {
          if (!story.isFlat) story.require(lie.on(subject, make.planeThrough(a, b, c)));
          story.choose(lie.within(subject, corners));
        } else if (isRound(round) && (isPoint(subject) || (story.isFlat && isRound(subject)))) {
          const own = (at: Lookup) => (isRound(subject) ? at(subject).radius - SPECK : 0);
          const { arc } = isPoint(subject) && isKind(round, "circle") ? round : {};
          const room = (at: Lookup) => {
            const inside = at(round).radius - lie.gapBetween(subject, round, at) - own(at);
            return arc ? Math.min(inside, roomOnArc(arc, at(subject as Point), at)) : inside;
          };
          story.choose({ ...lie.withRoom([subject, round], room), isWithin: true });
        } else return null;
      }
      return subjects;
    },
  },
];

export const WITHIN_VERBS: readonly Verb[] = [
  /** "d không cắt cạnh BC": both ends lie on one side */
  {
    word: say`không (?:cắt|giao)${END}(?= (?:cạnh |đoạn(?: thẳng)? )?${LABEL}${LABEL}${END})`,
    read({ nouns, subjects: [line, more] }) {
      const [[a, b] = []] = nouns.story.isPlane ? nouns.segments() : [];
      if (!a || !b || more || !isKind(line, "line")) return null;
      nouns.story.choose(lie.sideways([a, b, line], (at) => [at(a), at(b)], line, 1));
      return [line];
    },
  },
  /** "d không cắt cạnh nào của tam giác ABC", "d nằm ngoài tam giác": it may touch a corner */
  {
    word: say`
      (?:không (?:cắt|giao)(?: với)?(?: (?:cạnh nào|các cạnh)(?: của)?)?|(?:nằm |ở )?(?:(?:bên|phía) )?ngoài)
        (?= (?:tam|tứ) giác| hình )
    `,
    read({ nouns, subjects: [line, more] }) {
      const [corners] = nouns.story.isPlane && isKind(line, "line") && !more ? nouns.figures() : [];
      if (!corners || !isKind(line, "line") || pointsIn(line).length > 1) return null;
      const room = (at: Lookup): number => {
        const gaps = corners.map((one) => cross(at(line).along, sub(at(one), at(line).at)).z);
        const across = Math.min(Math.max(...gaps), -Math.min(...gaps));
        return across > SPECK ? -across : gaps.map(Math.abs).sort((a, b) => a - b)[1]!;
      };
      nouns.story.choose(lie.withRoom([...corners, line], room, SPECK));
      return [line];
    },
  },
  /** "Lấy điểm M nằm trong hình chóp S.ABC": on the inner side of each face */
  {
    word: say`
      (?:nằm |ở |thuộc )?(?:(?:bên|phía|miền) )?trong${END}
        (?= (?:của )?(?:tứ diện|(?:hình |khối )?(?:chóp|lăng trụ|hộp|lập phương))${END})
    `,
    read({ nouns, story, subjects }) {
      const solid = story.isSpace && subjects.every(isPoint) ? lastSolid(nouns) : null;
      if (!solid || !nouns.take(A_SOLID)) return null;
      const { base, top } = solid;
      const faces = [base, top, ...sideFaces(solid)].filter((face) => face.length > 2);
      for (const point of subjects.filter(isPoint))
        for (const [a, b, c] of faces)
          story.choose(lie.onSameSide(make.planeThrough(a!, b!, c!), point, make.centroid(...base, ...top)));
      return subjects;
    },
  },
  /** "S nằm khác phía với O đối với (ABC)" */
  {
    word: say`
      (?:nằm |ở |thuộc )?(?:về |trên |ở )?${said("side", "khác|cùng|hai")} (?:
          (?:một )?phía(?: khác nhau)?
          |(?:một )?nửa mặt phẳng (?:đối nhau |khác nhau )?bờ
        )(?: (?:đó|ấy|này))?${END}
    `,
    read({ nouns, story, subjects }, { side, text = "" }) {
      const [first, two] = subjects;
      // "Hai mặt phẳng song song nằm về hai phía của O"
      if (isKind(first, "plane") && isKind(two, "plane")) {
        const middle = nouns.take(OF_PLANE) ? nouns.one() : null;
        if (!isPoint(middle)) return null;
        const wayTo = (plane: Thing<"plane">, at: Lookup) =>
          sub(lie.footOnPlane(at(middle), at(plane)), at(middle));
        const sign = /cùng/i.test(side ?? "") ? 1 : -1;
        nouns.story.choose({
          things: [first, two, middle],
          holds: (at) => sign * dot(wayTo(first, at), wayTo(two, at)) > 0,
        });
        return subjects;
      }
      if (subjects.every((cone) => isKind(cone, "body")))
        return nouns.take(OF_PLANE) && nouns.one() ? subjects : null;
      // "Các tia Ax, By, Cz ở cùng phía đối với (ABC)"
      const rays = subjects.filter(
        (one): one is Thing<"line"> => isKind(one, "line") && pointsIn(one).length < 2,
      );
      if (story.isSpace && rays.length > 1 && rays.length === subjects.length) {
        const plane = nouns.take(OF_PLANE) ? nouns.one() : null;
        if (!isKind(plane, "plane") || !/cùng/i.test(side ?? "")) return null;
        const riseOf = (ray: Thing<"line">, at: Lookup) => dot(at(ray).along, at(plane).normal);
        for (const ray of rays.slice(1))
          story.choose({
            things: [ray, rays[0]!, plane],
            holds: (at) => riseOf(ray, at) * riseOf(rays[0]!, at) > SPECK,
          });
        return subjects;
      }
      // "các đoạn BD, CE nằm cùng phía với (ABC)"
      const ends = subjects.map((each) => (isKind(each, "line") ? (each.formula?.parts[1] ?? each) : each));
      const [one] = ends;
      // "Hai điểm M, N nằm khác phía với A đối với BC": each of them
      const isBeside = ends.length < 2 || nouns.cursor.see(WITH_ONE) !== undefined;
      const beside = isBeside && nouns.take(WITH_POINT) ? nouns.one() : null;
      const named = beside ?? ends[1];
      const isOther = (thing: Thing) => isPoint(thing) && thing !== one && thing.name !== "";
      const other = named ?? (nouns.story.hasAxes ? nouns.story.mentions.findLast(isOther) : null);
      const isTold = nouns.take(OF_PLANE) || /bờ/i.test(text);
      const { isSpace, hasAxes, mentions } = nouns.story;
      if (!isPoint(one) || !isPoint(other) || !(isTold || isSpace || hasAxes)) return null;
      // "ABCD nằm ngoài (P), bốn đỉnh ở cùng một phía", "đỉnh bên phải trục tung, tiêu điểm cùng phía đó"
      const last = mentions.findLast((thing) => isKind(thing, hasAxes ? "line" : "plane"));
      const border = isTold ? nouns.one() : (last ?? nouns.lettered("Oy"));
      // "Trên d lấy hai điểm B và C nằm khác phía đối với H"
      if (subjects.every(isPoint) && isPoint(border)) {
        const wayTo = (end: Point, at: Lookup) => sub(at(end), at(border));
        const holds = (at: Lookup) => dot(wayTo(one, at), wayTo(other as Point, at)) > 0;
        if (/cùng/i.test(side ?? "")) nouns.story.choose({ things: [one, other, border], holds });
        else nouns.story.require(lie.on(border, make.segmentBetween(one, other as Point)));
        return subjects;
      }
      // "Vẽ Bx vuông góc với BC và cùng phía với A đối với BC": Bx, not BC
      if (!isKind(border, "line", "plane") || subjects.some((one) => sourceOf(one) === sourceOf(border)))
        return null;
      const sign = /khác|hai/i.test(side ?? "") ? -1 : 1;
      // In space they lie in one plane with it.
      if (isKind(border, "line") && !nouns.story.isFlat)
        nouns.story.require(lie.on(one, make.planeWith(border, other)));
      const pairs = beside
        ? ends.map((end) => [end, other])
        : [other, ...ends.slice(2)].map((end) => [one, end]);
      for (const pair of pairs)
        if (pair.every(isPoint))
          nouns.story.choose(lie.sideways([...pair, border], (at) => pair.map(at), border, sign));
      return subjects;
    },
  },
];
