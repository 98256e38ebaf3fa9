/** What a thing can be to others: the midpoint of a segment, the line in which two planes meet. */
import type { Phrase } from "../../text/phrase";
import { END, say } from "../../text/say";
import * as make from "./formulas";
import type { NounReader, Point, Things } from "./nouns";
import { isKind, type Kind, type Thing } from "./things";

export interface Role {
  readonly word: Phrase;
  /** Of its name, which stands right behind the word. */
  readonly kind: Kind;
  read(nouns: NounReader): Things | null;
}

const isMirror = (thing: Thing): thing is make.Mirror => isKind(thing, "point", "line", "plane");
const isFlat = (thing: Thing): thing is Thing<"line" | "plane"> => isKind(thing, "line", "plane");

/** One with each, or each with its own. */
function pairUp<A, B, Made>(
  ones: readonly A[],
  others: readonly B[],
  join: (a: A, b: B) => Made,
): Made[] | null {
  const count = Math.max(ones.length, others.length);
  const fits = [ones, others].every(({ length }) => length === 1 || length === count);
  return fits
    ? Array.from({ length: count }, (_, i) => join(ones[i] ?? ones[0]!, others[i] ?? others[0]!))
    : null;
}

const ofSegments = (make: (a: Point, b: Point) => Thing) => (nouns: NounReader) =>
  nouns.segments().map(([a, b]) => make(a!, b!));

const ofFigures = (make: (...corners: Point[]) => Point) => (nouns: NounReader) =>
  nouns.figures().map((corners) => make(...corners));

const ONTO = say`(?:lên|trên|xuống|tới|đến|trong)${END}`;
const OVER = say`qua${END}`;
const FROM = say`(?:(?:hạ |kẻ |dựng |vẽ )?(?:từ|của|ứng với)${END}(?: (?:đỉnh|góc|điểm)${END})?|(?:đỉnh|góc)${END})`;
const OF = say`(?:(?:của|trong)${END})?`;
/** The triangle or tetrahedron told before. */
const UNNAMED = say`(?:của |trong )?(?:hình |khối )?(?:tam giác|tứ diện|chóp)${END}(?! [A-Z])`;
const AND = say`(?:và|với|cùng|,)${END}`;

/** "d và (P)", "(P) với các trục Ox, Oy, Oz" */
function crossings(nouns: NounReader): Things | null {
  const one = nouns.one();
  if (!one || !isFlat(one) || !nouns.take(AND)) return null;
  const others = nouns.group(isFlat).filter(isFlat);
  const points = others.map((other) => {
    if (isKind(one, "line")) return make.crossing(one, other);
    return isKind(other, "line") ? make.crossing(other, one) : null;
  });
  return points.every((point) => point !== null) ? points : null;
}

function feet(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point", "line"));
  if (!nouns.take(ONTO)) return null;
  return pairUp(from, nouns.group(isFlat).filter(isFlat), (one, target) => {
    if (isKind(one, "point")) return make.footOf(one, target);
    return isKind(one, "line") && isKind(target, "plane") ? make.shadowOf(one, target) : one;
  });
}

function images(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point"));
  if (!nouns.take(OVER)) return null;
  const over = nouns.group(isMirror).filter(isMirror);
  return pairUp(from as Point[], over, make.imageOf);
}

/** The corner that the words name, and the others of its triangle or tetrahedron: "kẻ từ A của tam giác ABC" */
function corner(nouns: NounReader): readonly [Point, readonly Point[], Thing | undefined] | null {
  let at: Thing | null = null;
  let corners: readonly Point[] | undefined;
  let target: Thing | null = null;
  let count = 3;
  for (let i = 0; i < 3; i++) {
    corners ??= nouns.attempt(() => nouns.take(OF) && nouns.figures()[0]) ?? undefined;
    const figure = corners ? undefined : nouns.cursor.take(UNNAMED);
    if (figure) count = /diện|chóp/i.test(figure.text) ? 4 : 3;
    at ??= nouns.attempt(() => nouns.take(FROM) && nouns.one());
    target ??= nouns.attempt(() => nouns.take(ONTO) && nouns.one());
  }
  if (!isKind(at, "point")) return null;
  const point = at as Point;
  corners ??= nouns.story.shapes.findLast(
    (shape) => shape.corners.length === count && shape.corners.includes(point),
  )?.corners;
  return [point, (corners ?? []).filter((one) => one !== point), target ?? undefined];
}

function altitudeFoot(nouns: NounReader): Things | null {
  const [at, [a, b, c] = [], target] = corner(nouns) ?? [];
  if (!at) return null;
  if (target && isMirror(target)) return [make.footOf(at, target)];
  if (!a || !b) return null;
  return [make.footOf(at, c ? make.planeThrough(a, b, c) : make.lineThrough(a, b))];
}

const bisectorFeet = (isOuter: boolean) => (nouns: NounReader) => {
  const [at, [a, b] = []] = corner(nouns) ?? [];
  return at && a && b ? [make.bisectorFoot(isOuter)(at, a, b)] : null;
};

const REFLECTION = say`phép đối xứng${END}(?: (?:trục|tâm|qua)${END})?`;
const AND_RADIUS = say`(?:và|,) (?:tính )?bán kính(?: [rR])?${END}(?: của${END})?`;
const BY_VECTOR = say`phép tịnh tiến theo${END}`;

/** "ảnh của A qua phép tịnh tiến theo vectơ v" */
function shifted(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point"));
  if (!nouns.take(OVER)) return null;
  if (nouns.take(REFLECTION)) {
    const over = nouns.one();
    return isKind(over, "point", "line", "plane")
      ? from.map((point) => make.imageOf(point as Point, over))
      : null;
  }
  const vector = nouns.take(BY_VECTOR) && nouns.vector();
  return vector ? from.map((point) => make.moved(point as Point, vector)) : null;
}

/** "tiếp điểm của (S) và (P)" */
function touchPoint(nouns: NounReader): Things | null {
  const things = [nouns.one(), nouns.take(AND) ? nouns.one() : null];
  const sphere = things.find((thing) => isKind(thing, "sphere"));
  const flat = things.find((thing) => isKind(thing, "line", "plane"));
  return isKind(sphere, "sphere") && isKind(flat, "line", "plane")
    ? [make.footOf(nouns.story.centre(sphere), flat)]
    : null;
}

const round =
  (kind: "circle" | "sphere", centre: (...corners: Point[]) => Point, isInside: boolean) =>
  (nouns: NounReader): Things =>
    nouns.figures().map((corners) => make.roundOf(kind, centre(...corners), corners, isInside));

/** Of a sphere or circle, or of a figure with a middle: "tâm I và bán kính R của (S)" */
function middle(nouns: NounReader): Things | null {
  nouns.take(AND_RADIUS);
  const round = nouns.attempt(() => {
    const one = nouns.one();
    return isKind(one, "sphere", "circle") && one;
  });
  if (round) return [nouns.story.centre(round as Thing<"sphere">)];
  return nouns.figures().map((corners) => make.centroid(...corners));
}

/** The first that fits counts. */
export const ROLES: readonly Role[] = [
  { word: say`(?:các )?trung điểm${END}`, kind: "point", read: ofSegments(make.midpoint) },
  { word: say`(?:các )?trọng tâm${END}`, kind: "point", read: ofFigures(make.centroid) },
  { word: say`trực tâm${END}`, kind: "point", read: ofFigures(make.orthocentre) },
  { word: say`đường tròn ngoại tiếp${END}`, kind: "circle", read: round("circle", make.circumcentre, false) },
  { word: say`đường tròn nội tiếp${END}`, kind: "circle", read: round("circle", make.incentre, true) },
  { word: say`mặt cầu ngoại tiếp${END}`, kind: "sphere", read: round("sphere", make.circumcentre, false) },
  { word: say`mặt cầu nội tiếp${END}`, kind: "sphere", read: round("sphere", make.incentre, true) },
  { word: say`tiếp điểm${END}`, kind: "point", read: touchPoint },
  { word: say`tâm${END}(?! đối xứng)`, kind: "point", read: middle },
  { word: say`(?:các )?giao điểm${END}`, kind: "point", read: crossings },
  { word: say`(?:các )?hình chiếu(?: vuông góc)?${END}`, kind: "point", read: feet },
  { word: say`chân đường phân giác ngoài${END}`, kind: "point", read: bisectorFeet(true) },
  { word: say`chân (?:của )?đường phân giác(?: trong)?${END}`, kind: "point", read: bisectorFeet(false) },
  { word: say`chân (?:của )?đường (?:cao|vuông góc)${END}`, kind: "point", read: altitudeFoot },
  { word: say`ảnh${END}`, kind: "point", read: shifted },
  { word: say`(?:các )?(?:điểm )?đối xứng${END}`, kind: "point", read: images },
  {
    word: say`gốc(?: tọa độ| toạ độ)?${END}(?: O${END})?`,
    kind: "point",
    read: ({ story }) => [story.get("point", "O")],
  },
  {
    word: say`giao tuyến${END}`,
    kind: "line",
    read(nouns) {
      const [one, other] = nouns.group((thing) => isKind(thing, "plane"));
      return isKind(one, "plane") && isKind(other, "plane") ? [make.edgeOf(one, other)] : null;
    },
  },
  {
    word: say`(?:đường thẳng|đoạn thẳng|đoạn|đường) vuông góc chung${END}`,
    kind: "line",
    read(nouns) {
      const told = nouns.group((thing) => isKind(thing, "line"));
      const [one, other] =
        told.length > 0 ? told : nouns.story.things.filter(({ kind, name }) => kind === "line" && name);
      return isKind(one, "line") && isKind(other, "line") ? [make.commonPerpendicular(one, other)] : null;
    },
  },
  { word: say`mặt phẳng trung trực${END}`, kind: "plane", read: ofSegments(make.middlePlane) },
];
