/** Where things lie to each other: on one line, in one plane, between two points, on one side. */
import { cross, distance, dot, sub, type Vec3, vec3 } from "../../../common/vec3";
import { named } from "../../text/phrase";
import { END, said, say } from "../../text/say";
import * as make from "../things/formulas";
import * as lie from "../things/relations";
import { isKind, type Lookup, openParts, type Thing } from "../things/things";
import type { Point } from "./figure-names";
import { directed, isPoint, tellEach, type Verb } from "./verb";

/** All on one line. */
export const straight: Verb = {
  word: say`(?:cùng )?(?:thẳng hàng|nằm trên một đường thẳng)${END}`,
  // The first two points fix the line and every further one gets its own condition against them:
  // A, B, C, D gives aligned(A, B, C) and aligned(A, B, D). Two points always share a line, so
  // with fewer than three the verb declines with null.
  read({ nouns, subjects }) {
    const [a, b, ...others] = subjects.filter(isPoint);
    if (!a || !b || others.length === 0) return null;
    for (const other of others) nouns.story.require(lie.aligned(a, b, other));
    return subjects;
  },
};

/** All on one circle. */
export const onCircle: Verb = {
  word: say`(?:đều |cùng )?(?:nằm trên|thuộc) (?:cùng )?một đường tròn${END}(?! \()`,
  // Three points that aren't in line already have a circle, so it takes a fourth to state
  // anything. Five points give two conditions, both against the first three.
  read({ nouns, subjects }) {
    const [a, b, c, ...others] = subjects.filter(isPoint);
    if (!a || !b || !c || others.length === 0) return null;
    for (const other of others) nouns.story.require(lie.concyclic(a, b, c, other));
    return subjects;
  },
};

/** All in one plane. */
export const flat: Verb = {
  word: say`(?:cùng )?(?:đồng phẳng|(?:nằm trên|nằm trong|thuộc) (?:cùng )?một mặt phẳng)${END}`,
  // Three points always share a plane, hence null until there is a fourth. D and E would each be
  // put on the plane through A, B and C.
  read({ nouns, subjects }) {
    const [a, b, c, ...others] = subjects.filter(isPoint);
    if (!a || !b || !c || others.length === 0) return null;
    for (const other of others) nouns.story.require(lie.on(other, make.planeThrough(a, b, c)));
    return subjects;
  },
};

/** "C nằm giữa A và B" */
export const between: Verb = {
  word: say`nằm giữa${END}(?: hai điểm${END})?`,
  read({ nouns, subjects }) {
    // A segment such as "AB" wins. The group of two points is a default, so it is read only when
    // segments() yields none, as in "A và B".
    const [[a, b] = nouns.group(isPoint, 2).filter(isPoint)] = nouns.segments();
    const [point] = subjects;
    if (!a || !b || !isPoint(point)) return null;
    nouns.story.require(lie.on(point, make.segmentBetween(a, b)));
    return subjects;
  },
};

/** "M nằm ngoài đoạn AB", "A nằm ngoài (S)" */
export const outside: Verb = {
  word: say`(?:nằm |ở )?(?:bên |phía )?ngoài${END}`,
  read({ nouns, subjects }) {
    const points = subjects.filter(isPoint);
    const [[a, b] = []] = nouns.segments();
    // Looked for only when no segment was found, so the round thing and the pair a, b are never
    // both set.
    const round = a ? null : nouns.one();
    const isPart = a && b;
    if (points.length === 0 || !(isPart || isKind(round, "sphere", "circle"))) return null;
    for (const point of points)
      nouns.story.choose(
        isPart
          ? {
              things: [point, a, b],
              holds: (at) =>
                distance(at(point), at(a)) + distance(at(point), at(b)) > distance(at(a), at(b)) + 1e-4,
            }
          : {
              things: [point, round as Thing],
              // The cast stands for circles too: the check above lets only spheres and circles
              // through, and centre and radius are read alike from both.
              holds: (at) =>
                distance(at(point), at(round as Thing<"sphere">).centre) >
                at(round as Thing<"sphere">).radius,
            },
      );
    return subjects;
  },
};

/** "B nằm phía trên trục hoành", "C nằm bên phải d" in the plane */
export const aboveLine: Verb = {
  word: say`(?:(?:nằm|ở) )?(?:về )?(?:phía |bên ){1,2}${said("side", "trên|dưới|trái|phải")}${END}(?: (?:của|so với))?`,
  read({ nouns, subjects }, { side = "" }) {
    // In space nothing is read here, and the null border makes the verb decline.
    const border = nouns.story.isFlat ? nouns.one() : null;
    if (!isKind(border, "line") || !subjects.every(isPoint)) return null;
    const sign = /trên|phải/i.test(side) ? 1 : -1;
    const way = /trên|dưới/i.test(side) ? vec3(0, 1, 0) : vec3(1, 0, 0);
    for (const point of subjects)
      nouns.story.choose({
        things: [point, border],
        // The offset from the perpendicular foot shows the side. For the line y = x and the point
        // (0, 2) the foot is (1, 1) and the offset (-1, 1): "trên" gives 1 and holds, "phải" gives
        // -1 and fails. A point on the line gives 0 and is on neither side.
        holds: (at) => sign * dot(way, sub(at(point), lie.footOnLine(at(point), at(border)))) > 0,
      });
    return subjects;
  },
};

/**
 * The signs of x and y in each quadrant, under the Vietnamese ordinal and the Roman numeral: "hai"
 * and "II" mean x < 0 and y > 0.
 */
const QUADRANTS = new Map([
  ["nhất", [1, 1]],
  ["I", [1, 1]],
  ["hai", [-1, 1]],
  ["II", [-1, 1]],
  ["ba", [-1, -1]],
  ["III", [-1, -1]],
  ["tư", [1, -1]],
  ["IV", [1, -1]],
]);
/** "B nằm trong góc phần tư thứ nhất" */
export const inQuadrant: Verb = {
  word: say`(?:(?:nằm|ở) )?(?:trong |thuộc )?góc phần tư (?:thứ )?${named("which", "[\\p{L}]{1,4}")}${END}`,
  read({ nouns, subjects }, { which = "" }) {
    // The pattern takes any word of up to four letters, so one that isn't a key ends here with
    // null. No sign is 0, so the truth test below rejects only missing entries.
    const [right, up] = QUADRANTS.get(which) ?? [];
    if (!right || !up || !subjects.every(isPoint)) return null;
    for (const point of subjects)
      nouns.story.choose({ things: [point], holds: (at) => right * at(point).x > 0 && up * at(point).y > 0 });
    return subjects;
  },
};

const FACE = say`(?:tam giác|tứ giác|hình|góc)`;
/** "M nằm trong đường tròn", "O nằm trong tam giác ABC" in a plane figure */
export const inside: Verb = {
  word: say`(?:nằm |ở )?(?:bên |phía )?trong${END}(?= (?:đường tròn|hình tròn|\(|tam giác|hình|góc))`,
  read({ nouns, subjects }) {
    const [inner] = subjects;
    // A circle as subject is compared with another circle. If none follows, the circle fails the
    // points-only check further down and the verb declines.
    const outer = nouns.story.isFlat && isKind(inner, "circle") ? nouns.one() : null;
    if (isKind(inner, "circle") && isKind(outer, "circle")) {
      // The tolerance lets a circle that touches from within count as inside: centres 2 apart with
      // radii 3 and 5 give 2 + 3 = 5 < 5.0001.
      const isHeld = (at: Lookup) =>
        distance(at(inner).centre, at(outer).centre) + at(inner).radius < at(outer).radius + 1e-4;
      nouns.story.choose({ things: [inner, outer], holds: isHeld });
      return subjects;
    }
    const points = subjects.filter(isPoint);
    if (!nouns.story.isFlat || points.length === 0 || points.length < subjects.length) return null;
    // A figure word ahead means that corners are named; otherwise the outer thing must be a
    // circle.
    const corners = nouns.attempt(() => nouns.cursor.see(FACE) && nouns.figures()[0]);
    const round = corners ? null : nouns.one();
    if (!corners && !isKind(round, "circle")) return null;
    const isWithin = (place: Vec3, at: Lookup) => {
      if (isKind(round, "circle")) return distance(place, at(round).centre) < at(round).radius;
      const places = (corners ?? []).map(at);
      // One cross product per edge tells on which side of that edge the place lies; the modulo
      // closes the ring from the last corner to the first.
      const turns = places.map((p, i) => cross(sub(places[(i + 1) % places.length]!, p), sub(place, p)).z);
      // Inside a convex figure all turns share one sign, whichever way the corners run. For (0,
      // 0), (4, 0), (0, 4) the place (1, 1) gives 4, 8, 4 and holds, while (5, 1) gives 4 and then
      // -8 and fails. A place on an edge gives 0 and isn't inside.
      return turns.every((turn) => turn * turns[0]! > 0);
    };
    for (const point of points)
      nouns.story.choose({
        things: [point, ...(corners ?? []), ...(round ? [round] : [])],
        holds: (at) => isWithin(at(point), at),
      });
    return subjects;
  },
};

/** "C chia đoạn AB theo tỉ số CA/CB = 1/3" */
export const divides: Verb = {
  word: say`chia(?: trong)?${END}(?= (?:đoạn|cạnh))`,
  // `between` reads the segment and puts the point on it; then the ratio words must follow. The
  // ratio itself stays unread here.
  read: (context) => (between.read(context, {}) && context.nouns.take(BY_RATIO) ? context.subjects : null),
};
const BY_RATIO = say`theo tỉ số${END}(?= ?[A-Z])`;

/** "S nằm khác phía với O đối với (ABC)" */
export const beside: Verb = {
  word: say`(?:nằm |ở )?(?:về )?${said("side", "khác|cùng|hai")} phía(?: khác nhau)?${END}`,
  read({ nouns, subjects }, { side }) {
    const [one] = subjects;
    const other = subjects[1] ?? (nouns.take(WITH_POINT) ? nouns.one() : null);
    if (!isPoint(one) || !isPoint(other ?? undefined) || !nouns.take(OF_PLANE)) return null;
    const border = nouns.one();
    const isLine = isKind(border, "line");
    if (!isLine && !isKind(border, "plane")) return null;
    const sign = /khác|hai/i.test(side ?? "") ? -1 : 1;
    // A signed height: its sign tells the side, and 0 means on the border. The z of the cross
    // product serves for a line in the plane only, as lines in space are handled separately below.
    const heightOf = (point: Point, at: Lookup) =>
      isKind(border, "line")
        ? cross(at(border).along, sub(at(point), at(border).at)).z
        : lie.heightOver(at(border as Thing<"plane">), at(point));
    // In space they lie in one plane with it.
    const awayFrom = (line: Thing<"line">, point: Point, at: Lookup) =>
      sub(at(point), lie.footOnLine(at(point), at(line)));
    if (isLine && !nouns.story.isFlat) {
      // Sides of a line in space mean something only within one plane, so the first point is bound
      // to the plane of the line and the other point.
      nouns.story.require(lie.on(one, make.planeWith(border, other as Point)));
      nouns.story.choose({
        things: [one, other as Point, border],
        // Both offsets are perpendicular to the line and lie in the same plane, so they point
        // either the same way or opposite ways, and the sign of their product decides.
        holds: (at) => sign * dot(awayFrom(border, one, at), awayFrom(border, other as Point, at)) > 0,
      });
      return subjects;
    }
    nouns.story.choose({
      things: [one, other as Point, border],
      // Heights 2 and -3 multiply to -6; the sign -1 of "khác" turns that into 6 and it holds,
      // while "cùng" fails.
      holds: (at) => sign * heightOf(one, at) * heightOf(other as Point, at) > 0,
    });
    return subjects;
  },
};
const WITH_POINT = say`(?:(?:với|so với|của)${END})?`;
const OF_PLANE = say`(?:đối với|so với|với|của|qua)${END}`;

/** "Máy bay bay đến vị trí H" */
export const passes: Verb = {
  word: say`(?:(?:sẽ|đang|đã|bay|đi|chạy|di chuyển|chuyển động|ở|đến|tới|qua|tại|dừng|hạ cánh|xuất hiện|lên|xuống) ?){1,5}(?=(?:(?:điểm|vị trí) )?[A-Z])`,
  read({ nouns, subjects: [path, more] }) {
    if (more || !isKind(path, "line") || ![...nouns.story.paths.values()].includes(path)) return null;
    // Raised for this single reading and lowered right after, so that later readings don't run
    // with it.
    nouns.trusts = true;
    const point = nouns.one();
    nouns.trusts = false;
    if (!isPoint(point ?? undefined)) return null;
    // A point with no open parts is already settled and gets no condition; only one that is still
    // open is bound to the path.
    if (openParts([point!]).size > 0) nouns.story.require(lie.on(point!, path));
    return [point!];
  },
};

/** "M nằm ở trung điểm của AB" */
export const isAt: Verb = {
  word: say`(?:(?:được|nằm|đặt|gắn|treo|hàn) ){0,2}(?:vào|ở|tại)(?: đúng)?${END}(?= (?:trung điểm|trọng tâm|tâm|trực tâm|giao điểm))`,
  read({ nouns, subjects: [point, more] }) {
    const place = more || !isPoint(point) ? null : nouns.one();
    if (!isPoint(point) || !isPoint(place ?? undefined)) return null;
    // The pattern stops before the role word, so one() could read "trung điểm của AB" as a whole;
    // the subject is then equated with that point.
    nouns.story.equate(point, place!);
    return [point];
  },
};

/** "N nằm trên mặt đất, ngay phía dưới M" */
export const plumb: Verb = {
  word: say`(?:nằm |ở )?(?:(?:ngay|thẳng đứng|chính|đúng|thẳng)(?: ở)?(?: phía)?(?: bên)? (?:trên|dưới)|(?:phía |bên )?(?:trên|dưới) theo phương thẳng đứng)(?: (?:của|với))?${END}`,
  read({ nouns, subjects }) {
    const [one] = subjects;
    const other = nouns.one();
    if (!isPoint(one) || !isPoint(other ?? undefined)) return null;
    nouns.story.require(lie.above(one, other as Point));
    return subjects;
  },
};

/** "tia Oz cùng hướng với vectơ AS" */
export const sameWay: Verb = {
  word: say`${said("side", "cùng|ngược")} (?:hướng|chiều)${END}(?: với${END})?`,
  read(context, { side }) {
    const sign = /ngược/i.test(side ?? "") ? -1 : 1;
    const relate = directed((one, other) => ({
      ...lie.parallel(one, other),
      // Parallel alone allows both senses. Directions (1, 0, 0) and (-2, 0, 0) give -2, so they
      // pass for "ngược" and fail for "cùng".
      holds: (at) => sign * dot(lie.directionOf(one, at), lie.directionOf(other, at)) > 0,
    }));
    return tellEach(context, context.nouns.group(lie.isDirected), relate) ? context.subjects : null;
  },
};
