/*
 * Turns phrases about position, such as not parallel, off a plane, inside a face or being a base,
 * into conditions on the story. Each verb matches its words, then reads what follows from the
 * nouns and returns its subjects, or null if the phrase does not fit. Exact relations go to the
 * story as requirements; those that only rule places out, like an angle that is too small, go in
 * as choices with a test. The tests look places up through the function they are given, so they
 * judge a figure that has been worked out, not the words.
 */
import { cross, dot, sub } from "../../../common/vec3";
import { normalOf } from "../../space_model/geometry";
import { END, said, say } from "../../text/say";
import { planeThrough } from "../things/formulas";
import * as lie from "../things/relations";
import { isKind, type Thing } from "../things/things";
import type { Point } from "./figure-names";
import { isPoint, type Verb } from "./verb";

/** In radians: lines that are nearer to parallel meet off the page. */
const CLEARLY = 0.15;
/**
 * Compared both with a cosine, where it means about 0.06° off a right angle, and with a height
 * over a plane, where it is a length in the figure.
 */
const SPECK = 1e-3;

export const notAlike = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Choice => ({
  things: [one, other],
  // 0.15 radians are about 8.6°: lines at 5° are refused, lines at 10° pass.
  holds: (at) => lie.angleBetween(one, other, at) > CLEARLY,
});

const notUpright = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Choice => ({
  things: [one, other],
  // The absolute value makes 60° and 120° count alike, since the cosine changes its sign when one
  // line is pointed the other way. A slight tilt is enough: 89° gives about 0.017 and passes.
  holds: (at) => Math.abs(Math.cos(lie.angleBetween(one, other, at))) > SPECK,
});

/** "AB và CD không song song", "(ABCD) không vuông góc với đáy" */
export const isNot: Verb = {
  word: say`không ${said("how", "song song|trùng phương|vuông góc")}(?: với)?(?: nhau)?${END}`,
  read({ nouns, subjects }, { how = "" }) {
    const objects = nouns.group(lie.isDirected);
    // With objects, "AB không song song với CD", every subject is paired with every object.
    // Without them the first subject is paired with each later one, so a, b, c give (a, b) and (a,
    // c). A single subject without an object gives no pair, and the phrase is refused below.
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
};

export const offPlane: Verb = {
  word: say`(?:(?:nằm |ở )?(?:bên |phía )?ngoài|không (?:thuộc|nằm (?:trong|trên)))${END}(?= (?:mặt phẳng|\())`,
  read({ nouns, subjects }) {
    const plane = nouns.one();
    if (!isKind(plane, "plane")) return null;
    for (const subject of subjects) {
      // Anything but a point is judged by the points it is built from, such as the two ends of a
      // line.
      const points = isPoint(subject) ? [subject] : (subject.formula?.parts ?? []).filter(isPoint);
      if (points.length === 0) return null;
      nouns.story.choose({
        things: [...points, plane],
        // One point off the plane is enough to keep a line from lying in it. The side does not
        // matter, hence the absolute value.
        holds: (at) => points.some((point) => Math.abs(lie.heightOver(at(plane), at(point))) > SPECK),
      });
    }
    return subjects;
  },
};

/**
 * The point must lie on the inner side of each side of a convex face. With A(0,0,0), B(4,0,0),
 * C(0,4,0) and the normal along +z, the point (1,1,0) gives (0,0,4) at AB and passes, while
 * (1,-1,0) gives (0,0,-4) and fails. A point on a side gives 0 and fails too. Height over the face
 * has no effect here, so lying in its plane must be required separately.
 */
const within = (point: Point, corners: readonly Point[]): lie.Choice => ({
  things: [point, ...corners],
  holds(at) {
    const places = corners.map(at);
    const normal = normalOf(places[0]!, places[1]!, places[2]!);
    return places.every((place, i) => {
      const side = sub(places[(i + 1) % places.length]!, place);
      return dot(cross(side, sub(at(point), place)), normal) > 0;
    });
  },
});

/** "M là một điểm thuộc miền trong của tam giác SCD" */
export const insideFace: Verb = {
  word: say`(?:(?:nằm |ở |thuộc )?(?:bên |phía |miền )?trong|thuộc)(?: của)?${END}(?= (?:tam giác|tứ giác|hình (?:tam|tứ|bình|vuông|chữ|thoi|thang)))`,
  read({ nouns, subjects }) {
    if (nouns.story.isFlat || !subjects.every(isPoint)) return null;
    const faces = nouns.figures();
    if (faces.length === 0) return null;
    for (const [i, point] of subjects.entries()) {
      // As many faces as points are matched in order, "M, N" with the first and second face;
      // otherwise all points go into the first face.
      const corners = faces[faces.length === subjects.length ? i : 0]!;
      const [a, b, c] = corners;
      nouns.story.require(lie.on(point, planeThrough(a!, b!, c!)));
      nouns.story.choose(within(point as Point, corners));
    }
    return subjects;
  },
};

/** "AD là đáy lớn": the other base runs along it. */
export const isBase: Verb = {
  word: say`là (?:hai )?(?:cạnh )?đáy(?: (?:lớn|nhỏ|bé|dài))?${END}(?! ?[A-Z(])`,
  read({ nouns, subjects }) {
    const [line] = subjects;
    const ends = line?.formula?.parts.filter(isPoint) ?? [];
    // Looks from the latest shape back, at its base before its own corners, for four corners that
    // include both ends of the line.
    const quad = nouns.story.shapes
      .flatMap(({ corners, base }) => [corners, base ?? []])
      .findLast((corners) => corners.length === 4 && ends.every((end) => corners.includes(end)));
    // What remains is the opposite side: for AD in ABCD these are B and C, so AD is made parallel
    // to BC.
    const [p, q] = (quad ?? []).filter((corner) => !ends.includes(corner));
    if (!isKind(line, "line") || ends.length !== 2 || !p || !q) return null;
    nouns.story.require(lie.parallel(line as Thing<"line">, nouns.story.line(p, q)));
    return subjects;
  },
};
