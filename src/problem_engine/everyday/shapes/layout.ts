/** Where the shapes of a story lie, once their sizes are known. */
import { add, cross, distance, lerp, polar, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import { doCross } from "./crossing";
import { footOf, type Kind } from "./kinds";
import type { PlacesOf } from "./sizes";
import type { Shape, Story } from "./story";

interface Box {
  readonly low: Vec2;
  readonly high: Vec2;
}
/**
 * Holds all places of a shape, so behind the corners still stand the feet of heights and the like;
 * take the outline with `edgeOf`. A shape whose place is "part" has no entry, unless it is a half
 * circle in a run that `goOn` lays.
 */
export type Layout = ReadonlyMap<Shape, readonly Vec2[]>;

/**
 * For a whole turn that is a point each 15°. The outline is made of chords, so halfway between two
 * points it lies about 0.9 % of the radius inside the true circle.
 */
const RIM_PIECES = 24;

/** The corners of a shape; of what is round, points of its rim */
export function edgeOf(kind: Kind, places: readonly Vec2[]): readonly Vec2[] {
  // Places behind the corners would bend the outline, so they are cut off here.
  if (kind.form === "flat") return places.slice(0, kind.corners);
  const [centre, from, to, side] = places as [Vec2, Vec2, Vec2, Vec2];
  // An ellipse has its fourth place at the end of the other axis; the first point isn't repeated
  // at the end.
  if (kind.form === "oval")
    return Array.from({ length: RIM_PIECES }, (_, i) => {
      const turn = (2 * Math.PI * i) / RIM_PIECES;
      const [along, over] = [
        scale(sub(from, centre), Math.cos(turn)),
        scale(sub(side, centre), Math.sin(turn)),
      ];
      return add(centre, add(along, over));
    });
  const [start, end] = [from, to].map(({ x, y }) => Math.atan2(y - centre.y, x - centre.x)) as [
    number,
    number,
  ];
  // The two ends of a disc lie opposite each other, so their angles would give half a turn. For
  // the others a full turn is added before the remainder, because `atan2` jumps from 180° to
  // -180°: from 180° to -90° is -270°, which becomes 90°.
  const turn = kind.form === "disc" ? 2 * Math.PI : (end - start + 2 * Math.PI) % (2 * Math.PI);
  // One point more than pieces, so that both ends of an arc are there; on a disc the last falls on
  // the first.
  const rim = Array.from({ length: RIM_PIECES + 1 }, (_, i) =>
    add(centre, polar(distance(centre, from), start + (turn * i) / RIM_PIECES)),
  );
  // Two radii bound a sector, so its centre is a corner too. Half a disc is closed by the line
  // between its ends.
  return kind.form === "sector" ? [centre, ...rim] : rim;
}

/**
 * Needs at least one point: of none, the box would be infinite.
 */
export function boxOf(points: readonly Vec2[]): Box {
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  return { low: vec2(Math.min(...xs), Math.min(...ys)), high: vec2(Math.max(...xs), Math.max(...ys)) };
}
/**
 * In a regular polygon this is the centre of the circle through its corners, which the middle of
 * the box need not be: in an equilateral triangle with side 1 it lies 0.289 high, the middle of
 * the box 0.433.
 */
const meanOf = (points: readonly Vec2[]): Vec2 =>
  scale(
    points.reduce((sum, point) => add(sum, point), vec2(0, 0)),
    1 / points.length,
  );
export const middleOf = (points: readonly Vec2[]): Vec2 => {
  const { low, high } = boxOf(points);
  return lerp(low, high, 0.5);
};
const sizeOf = ({ low, high }: Box): Vec2 => sub(high, low);
/**
 * Against the clock from the lower left one. The numbers of corners in `layOut` count in this
 * order.
 */
const cornersOf = ({ low, high }: Box): readonly Vec2[] => [
  low,
  vec2(high.x, low.y),
  high,
  vec2(low.x, high.y),
];

/**
 * Turns about the origin, not about the shape's own middle, against the clock; `quarters` must not
 * be negative. A quarter disc with its centre at the origin fills the upper right, so it fits
 * corner 0, and after n turns corner n.
 */
const turned = (places: readonly Vec2[], quarters: number): readonly Vec2[] =>
  places.map(({ x, y }) => [vec2(x, y), vec2(-y, x), vec2(-x, -y), vec2(y, -x)][quarters % 4]!);

/** As far from all sides, where there is such a place */
export function heartOf({ kind }: Shape, places: readonly Vec2[]): Vec2 {
  if (kind.form !== "flat") return places[0]!;
  const corners = places.slice(0, kind.corners);
  if (corners.length !== 3) return middleOf(corners);
  // Each corner is weighed by the side opposite to it, which gives the centre of the inscribed
  // circle. With corners (0, 0), (4, 0), (0, 3) the sides are 5, 3, 4, so x = 4 · 3 / 12 = 1 and y
  // = 3 · 4 / 12 = 1.
  const sides = corners.map((_, i) => distance(corners[(i + 1) % 3]!, corners[(i + 2) % 3]!));
  const around = sides.reduce((sum, side) => sum + side, 0);
  return corners.reduce((sum, corner, i) => add(sum, scale(corner, sides[i]! / around)), vec2(0, 0));
}

/**
 * A point is inside if it lies to the left of each side, so `edge` must be convex and run against
 * the clock. Points on a side count as inside.
 */
const holds = (edge: readonly Vec2[], points: readonly Vec2[]): boolean => {
  // A cross product is an area, so the tolerance grows with the square of a length and works alike
  // for centimetres and kilometres.
  const room = 1e-6 * distance(edge[0]!, edge[1]!) ** 2;
  return points.every((point) =>
    edge.every((corner, i) => cross(sub(edge[(i + 1) % edge.length]!, corner), sub(point, corner)) >= -room),
  );
};

/**
 * A share of the width of all that is laid so far.
 */
const BESIDE = 0.15;
/**
 * What lies at these places must fit into the outline of the host, or `layOut` gives up.
 */
const IN_HOST = /^(?:middle|corner|concentric|flanks)$/;
/**
 * What lies at these places is set against another shape, so it can't be chosen as host.
 */
const ON_HOST = /^(?:top|ends|largest|changed|ring|rim|across|part|tied|bent|floor|reach|grid|tile)$/;

const radiusOf = ([centre, rim]: readonly Vec2[]): number => distance(centre!, rim!);
/** Where the centre of a circle lies from that of the first one, so that up to three touch one another; four alike make a square. */
function touchingAt(i: number, radii: readonly number[]): Vec2 | undefined {
  // The first radius is that of the host, at index 0; the places of the others count from its
  // centre.
  const [a = 0, b = 0, c = 0] = radii;
  if (i === 1 && radii.length < 5) return vec2(a + b, 0);
  if (radii.length === 4 && radii.every((radius) => Math.abs(radius / a - 1) < 1e-6))
    return vec2(i === 2 ? 2 * a : 0, 2 * a);
  // One in the middle, all others around it
  if (radii.length > 4) return polar(a + radii[i]!, (2 * Math.PI * (i - 1)) / (radii.length - 1));
  // Four circles that aren't alike get no place from the third on, and so no layout.
  if (radii.length !== 3) return undefined;
  // The third centre is a + c from the first and b + c from the second. With radii 1, 2, 3 the
  // distances are 3, 4, 5, so x = (9 + 16 - 25) / 6 = 0 and y = 4.
  const x = ((a + b) ** 2 + (a + c) ** 2 - (b + c) ** 2) / (2 * (a + b));
  return vec2(x, Math.sqrt((a + c) ** 2 - x ** 2));
}

/** Each side of a polygon, moved out by as much */
function movedOut(corners: readonly Vec2[], width: number): readonly Vec2[] {
  // Points to the right of the way along the side, which is outside when the corners run against
  // the clock. `i` may be -1, for the side that ends in the first corner; `at` allows for that.
  const normalOf = (i: number) => {
    const way = sub(corners[(i + 1) % corners.length]!, corners.at(i % corners.length)!);
    return scale(vec2(way.y, -way.x), 1 / Math.hypot(way.x, way.y));
  };
  return corners.map((corner, i) => {
    const [one, other] = [normalOf(i - 1), normalOf(i)];
    // The divisor makes the corner go far enough for both sides to move by `width`: at a right
    // angle the normals' product is 0, so (0, 0) goes to (-1, -1) for a width of 1.
    return add(corner, scale(add(one, other), width / (1 + one.x * other.x + one.y * other.y)));
  });
}

/** A regular tile beside the first one, turned so often about one of its corners, or the square that finds room between octagons */
function tileAt(first: readonly Vec2[], { kind, of }: Shape, turns: number): readonly Vec2[] {
  const corners = first.slice(0, of!.kind.corners);
  const [hub, after] = [corners[1]!, corners[2]!];
  // The inner angle of the regular polygon. After one turn by it the copy shares a side with the
  // first tile: hexagons turn by 120°, so two copies close the round.
  const turn = Math.PI - (2 * Math.PI) / corners.length;
  const about = (point: Vec2, angle: number) => {
    const { x, y } = sub(point, hub);
    return add(
      hub,
      vec2(x * Math.cos(angle) - y * Math.sin(angle), x * Math.sin(angle) + y * Math.cos(angle)),
    );
  };
  // Kinds are compared as objects, so a tile must have the very kind of the first one to be a copy
  // of it.
  if (kind === of!.kind) return first.map((point) => about(point, turns * turn));
  // Two octagons take 2 · 135° = 270° about the hub, which leaves 90° between this side and that
  // of the first tile. The square needs `turns` to be 2 for that.
  const side = about(after, turns * turn);
  return [hub, side, add(side, sub(after, hub)), after];
}

/** Half circles above and below one line in turn, each from the end of the one before; a spiral goes to and fro. */
function goOn(shapes: readonly Shape[], at: PlacesOf): Layout {
  // Where on the line the half circle before ended. Radii 2 and 1 give centres 2 and 5 in a wave;
  // in a spiral the second goes back from 4, so its centre is 3.
  let end = 0;
  return new Map(
    shapes.map((shape, i) => {
      const way = shape.place === "spiral" && i % 2 === 1 ? -1 : 1;
      const radius = radiusOf(at(shape));
      const centre = vec2(end + way * radius, 0);
      end += 2 * way * radius;
      return [shape, turned(at(shape), i % 2 === 0 ? 0 : 2).map((place) => add(place, centre))];
    }),
  );
}

/** Nothing where one doesn't fit */
export function layOut({ shapes, areFeetApart }: Story, at: PlacesOf): Layout | undefined {
  // Holds for a story without shapes as well, which gives an empty layout rather than nothing.
  if (shapes.every(({ place }) => /^(?:wave|spiral)$/.test(place))) return goOn(shapes, at);
  const ownOf = (shape: Shape) => turned(at(shape), shape.isHollow ? 2 : 0);
  const edgeAt = (shape: Shape, places = ownOf(shape)) => edgeOf(shape.kind, places);
  const widthOf = (shape: Shape) => {
    const { low, high } = boxOf(edgeAt(shape));
    // A circle that touches all sides of a square lies within it.
    return Math.max(high.x - low.x, high.y - low.y) * (shape.kind.form === "flat" ? 1 + 1e-6 : 1);
  };
  const open = shapes.filter(({ place }) => !ON_HOST.test(place));
  // Of circles that are as large the first one was told to be in the middle.
  const bySize = open.toSorted((a, b) =>
    Math.abs(widthOf(b) / widthOf(a) - 1) < 1e-7 ? 0 : widthOf(b) - widthOf(a),
  );
  // With a gap told, the order of the story counts, as each later shape is set off from the one
  // before it. Otherwise the widest is the host.
  const [host] = open.some(({ gap }) => gap) ? open : bySize;
  if (!host) return undefined;
  const outer = edgeAt(host);
  const box = boxOf(outer);
  // Round outlines have 24 points or more, so three or four points mean a shape with so many
  // corners.
  const isTriangle = outer.length === 3;
  // Fills up in the order of the story. A shape that leans on another, by `within` or `of`, needs
  // that one to be laid earlier.
  const laid = new Map<Shape, readonly Vec2[]>([[host, ownOf(host)]]);
  // "Gương hình tròn được lắp khung hình vuông": of two, one of which lies in the other, the larger one is outside.
  const placeOf = ({ place }: Shape) => (IN_HOST.test(host.place) && place === "beside" ? "middle" : place);
  for (const shape of shapes) {
    if (shape === host || shape.place === "part") continue;
    const place = placeOf(shape);
    // The number among those at the same place, without the host, decides which side, corner or
    // turn a shape gets.
    const alike = shapes.filter((one) => one !== host && placeOf(one) === place);
    const i = alike.indexOf(shape);
    const own = ownOf(shape);
    const previous = shapes[shapes.indexOf(shape) - 1] ?? host;
    const before = laid.get(previous);
    const last = before ? boxOf(edgeOf(previous.kind, before)) : box;
    // Moves the shape so that its point `from` comes to `to`. If `places` are turned, `from` must
    // be taken from the turned ones.
    const put = (to: Vec2, from: Vec2, places = own) =>
      laid.set(
        shape,
        places.map((place) => add(place, sub(to, from))),
      );
    const middle = middleOf(edgeAt(shape));
    const isOnly = alike.length === 1;
    if (place === "largest" && !isOnly && host.kind.form === "disc" && shape.kind === host.kind)
      return undefined;
    const isInscribed = place === "largest" && host.kind.form === "disc" && shape.kind.form === "flat";
    // Tested against the shape right around it, not against the host, and then done with.
    if (shape.within) {
      const room = laid.get(shape.within);
      if (!room) return undefined;
      put(heartOf(shape.within, room), middle);
      if (!holds(edgeAt(shape.within, room), edgeAt(shape, laid.get(shape)))) return undefined;
      continue;
    }
    // Corner 0 of the first cell is the origin of the grid: with cells 3 wide and 2 high, column 2
    // in row 1 is moved by (6, 2).
    if (shape.cell) {
      const first = laid.get(shape.of!);
      if (!first) return undefined;
      const size = sizeOf(boxOf(edgeAt(shape)));
      put(add(first[0]!, vec2(shape.cell.column * size.x, shape.cell.row * size.y)), own[0]!);
    } else if (place === "tile") laid.set(shape, tileAt(laid.get(shape.of!)!, shape, i + 1));
    else if (place === "rim") {
      const inner = laid.get(shape.of!);
      if (!inner) return undefined;
      laid.set(shape, movedOut(edgeAt(shape.of!, inner), shape.rim!));
    } else if (place === "touching") {
      const radii = [host, ...alike].map((one) => radiusOf(at(one)));
      const [large = 0, small = 0] = radii;
      // Two circles that touch each other and the same ground: radii 9 and 4 lie 2 · √36 = 12
      // apart across and 5 in height, and √(144 + 25) = 13 = 9 + 4.
      const areOnFloor = radii.length === 2 && host.isOnFloor;
      const centre = areOnFloor
        ? vec2(2 * Math.sqrt(large * small), small - large)
        : touchingAt(i + 1, radii);
      if (!centre || shape.kind.form !== "disc") return undefined;
      put(add(at(host)[0]!, centre), own[0]!);
    } else if (place === "wreath") {
      // The first lies in the middle, the next six around it, 60° apart. With equal radii
      // neighbours touch.
      put(add(at(host)[0]!, polar(i === 0 ? 0 : 2 * radiusOf(own), (i * Math.PI) / 3)), own[0]!);
    } else if (place === "nested")
      put(add(laid.get(host)![0]!, vec2(radiusOf(at(host)) - radiusOf(own), 0)), own[0]!);
    else if (shape.apart || (host.apart && shapes.length === 2)) {
      if (!before) return undefined;
      const away = (shape.apart ?? host.apart)!.value;
      // On one ground the centres differ in height by the difference of the radii. With radii 5
      // and 2 and centres 5 apart, the way across is √(25 - 9) = 4; where the feet are told to be
      // apart, the length is already level.
      const up = shape.isOnFloor ? radiusOf(own) - radiusOf(before) : 0;
      put(add(before[0]!, vec2(areFeetApart ? away : Math.sqrt(away ** 2 - up ** 2), up)), own[0]!);
    } else if (shape.gap && before && shape.kind.form === "disc")
      put(vec2(last.high.x + shape.gap.value + radiusOf(own), before[0]!.y), own[0]!);
    else if (shape.gap && before)
      put(vec2(last.low.x, last.high.y + shape.gap.value), boxOf(edgeAt(shape)).low);
    else if (place === "next" && before) {
      // The sides that they share are as long.
      const isTurned = Math.abs(sizeOf(boxOf(edgeAt(shape))).x / sizeOf(last).y - 1) < 1e-3;
      // Behind a rectangle 4 wide and 3 high, one that is 3 wide and 2 high is turned, so that the
      // sides of 3 meet.
      const places = isTurned ? turned(own, 1) : own;
      put(vec2(last.high.x, last.low.y), boxOf(edgeAt(shape, places)).low, places);
    } else if (place === "beside" || place === "next") {
      // Looks at all that is laid, not just at the shape before, so nothing there is covered; the
      // low edges are level.
      const { low, high } = boxOf([...laid].flatMap(([one, places]) => edgeAt(one, places)));
      const room = place === "next" ? 0 : BESIDE * (high.x - low.x);
      put(vec2(high.x + room, low.y), boxOf(edgeAt(shape)).low);
    } else if (place === "top" && shape.kind.form === "half" && outer.length === 4)
      // "bốn nửa hình tròn vẽ ra phía ngoài trên bốn cạnh": each on a side of its own
      put(lerp(outer[(2 + i) % 4]!, outer[(3 + i) % 4]!, 0.5), own[0]!, turned(own, i));
    else if (/^(?:top|ends)$/.test(place) && outer.length < 4) return undefined;
    else if (place === "top")
      put(
        lerp(outer[2]!, outer[3]!, 0.5),
        shape.kind.form === "disc"
          ? sub(own[0]!, vec2(0, radiusOf(own)))
          : shape.kind.form === "flat" || shape.name === "cung tròn"
            ? lerp(...footOf(shape.kind, own), 0.5)
            : own[0]!,
      );
    // "Hai bên cổng có hai trụ cao 4,5 m"
    else if (place === "ends" && shape.isUpright) {
      // The posts stand outside: the right edge of the first meets the left end of the host, and
      // the feet are level with its lowest point.
      const { low, high } = boxOf(edgeAt(shape));
      put(vec2(i === 0 ? box.low.x : box.high.x, box.low.y), vec2(i === 0 ? high.x : low.x, low.y));
    } else if (place === "ends")
      put(
        lerp(outer[i % 2 === 0 ? 3 : 1]!, outer[i % 2 === 0 ? 0 : 2]!, 0.5),
        shape.kind.form === "flat"
          ? lerp(...(turned(own, i % 2 === 0 ? 1 : 3).slice(0, 2) as [Vec2, Vec2]), 0.5)
          : vec2(0, 0),
        turned(own, i % 2 === 0 ? 1 : 3),
      );
    else if (place === "flanks") {
      if (i > 1) return undefined;
      // A penalty area lies along the end of its field.
      const { x: width, y: height } = sizeOf(boxOf(edgeAt(shape)));
      // The small margin keeps a square from being turned by a rounding error.
      const places = width > height * 1.001 && shape.kind.form === "flat" ? turned(own, 1) : own;
      const { low, high } = boxOf(edgeAt(shape, places));
      // Inside the host this time, flush with its left or right end.
      const [end, side] = i === 0 ? [box.low.x, low.x] : [box.high.x, high.x];
      put(vec2(end, middleOf(outer).y), vec2(side, (low.y + high.y) / 2), places);
    } else if (place === "corner" && isTriangle && edgeAt(shape).length === 3)
      put(outer[i % 3]!, edgeAt(shape)[i % 3]!);
    else if (place === "corner") {
      const places = /^(?:phần tư tròn|tam giác vuông)/u.test(shape.name)
        ? turned(own, shape.corner || i)
        : own;
      const corner = shape.corner || (alike.length === 2 ? 2 * i : i) % 4;
      put(cornersOf(box)[corner]!, cornersOf(boxOf(edgeAt(shape, places)))[corner]!, places);
    } else if (place === "across") {
      const isLevel = (one: Shape) => sizeOf(boxOf(edgeAt(one))).x > sizeOf(boxOf(edgeAt(one))).y;
      const like = alike.filter((one) => isLevel(one) === isLevel(shape));
      // Two level strips come at 1/3 and 2/3 of the height, three at quarters. Strips that lie and
      // those that stand are counted apart.
      const share = (like.indexOf(shape) + 1) / (like.length + 1);
      // The index less one half gives -0.5 and 0.5, which puts two strips flush with opposite
      // edges.
      const way = shape.isAtEdge
        ? scale(sub(sizeOf(box), sizeOf(boxOf(edgeAt(shape)))), like.indexOf(shape) - 0.5)
        : scale(sizeOf(box), share - 0.5);
      put(add(middleOf(outer), isLevel(shape) ? vec2(0, way.y) : vec2(way.x, 0)), middle);
    } else if (place === "largest" && shape.kind.form === "half" && outer.length === 4)
      put(lerp(outer[0]!, outer[1]!, 0.5), own[0]!);
    else if (/^(?:largest|concentric|reach)$/.test(place) || (place === "middle" && isOnly && isTriangle))
      put(
        heartOf(host, at(host)),
        /^(?:sector|half)$/.test(shape.kind.form) ? own[0]! : isInscribed ? meanOf(edgeAt(shape)) : middle,
      );
    else if (place === "tied") {
      // Of two quarter discs the second is turned by half and has its centre in the corner
      // opposite to that of the first.
      const places = turned(own, 2 * i);
      put(cornersOf(box)[shape.name === "phần tư tròn" ? 2 * i : 2]!, places[0]!, places);
    } else if (place === "bent")
      put(cornersOf(box)[shape.side === "width" ? 3 : 1]!, own[0]!, turned(own, 2));
    else if (place === "changed") laid.set(shape, own);
    else if (place === "ring") {
      const inner = laid.get(shape.of!);
      if (!inner) return undefined;
      // What is round shares the centre, which for half a disc or a sector isn't the middle of its
      // box.
      if (shape.kind.form === "flat") put(middleOf(edgeAt(shape.of!, inner)), middle);
      else put(inner[0]!, own[0]!);
    } else {
      // Side by side, with as much room between them as at their sides
      const row = shapes.filter(
        (one) => one !== host && !one.within && /^(?:middle|floor)$/.test(placeOf(one)),
      );
      const at = row.indexOf(shape);
      const { x: width, y: height } = sizeOf(boxOf(edgeAt(shape)));
      const widths = row.map((one) => sizeOf(boxOf(edgeAt(one))).x);
      const sum = (from: readonly number[]) => from.reduce((all, width) => all + width, 0);
      // "cắt ra 6 hình tròn bằng nhau": in rows, where they don't fit side by side
      if (sum(widths) > sizeOf(box).x * (1 + 1e-6)) {
        // The small addition keeps a column that fits exactly. Six circles 2 wide in a box of 6 by
        // 4 give 3 columns and 2 rows; the one with index 4 has column 1 and row 1, so its middle
        // is at (3, 3).
        const columns = Math.floor(sizeOf(box).x / width + 1e-6);
        const rows = Math.ceil(row.length / columns);
        if (columns === 0 || rows * height > sizeOf(box).y * (1 + 1e-6)) return undefined;
        const share = vec2((at % columns) + 0.5, Math.floor(at / columns) + 0.5);
        put(
          add(box.low, vec2((share.x * sizeOf(box).x) / columns, (share.y * sizeOf(box).y) / rows)),
          middle,
        );
        continue;
      }
      // Three shapes 2 wide in a box of 10 leave (10 - 6) / 4 = 1 for each space, so their middles
      // lie at 2, 5 and 8.
      const room = (sizeOf(box).x - sum(widths)) / (row.length + 1);
      const x =
        besideCentre(row, shape, widths, box) ??
        box.low.x + (at + 1) * room + sum(widths.slice(0, at)) + widths[at]! / 2;
      // Three quarters up, but low enough that a tenth of its own height stays free above it.
      const high = Math.min((3 * box.high.y + box.low.y) / 4, box.high.y - 0.6 * height);
      const level = shape.isHigh ? high : middleOf(outer).y;
      const y = place === "floor" ? box.low.y + height / 2 : level;
      put(vec2(x, y), middle);
    }
    // Where two arcs in a square begin, nobody has told.
    if (shape.name === "cung tròn" && place === "middle") return undefined;
    // The outline of a round host is made of chords, a little inside its rim. A polygon with its
    // corners on the rim may fail here, so "largest" isn't among the places tested.
    if (IN_HOST.test(place) && !holds(outer, edgeAt(shape, laid.get(shape)))) return undefined;
  }
  // Comes last, as it needs the outlines of all shapes in their final places; if `doCross` finds
  // something, the whole layout is dropped.
  return doCross([...laid].map(([shape, places]) => ({ shape, edge: edgeAt(shape, places) })))
    ? undefined
    : laid;
}

/** Where one of a row lies in which something is in the middle: half of the others to either side of that */
function besideCentre(
  row: readonly Shape[],
  shape: Shape,
  widths: readonly number[],
  { low, high }: Box,
): number | undefined {
  // Works for exactly one centred shape that has company. Otherwise the caller spaces the row
  // evenly.
  const [centred, another] = row.filter(({ isCentred }) => isCentred);
  if (!centred || another || row.length < 2) return undefined;
  const middle = (low.x + high.x) / 2;
  if (shape === centred) return middle;
  const others = row.filter((one) => one !== centred);
  // Of an odd number the left side gets one more: of three others, two. The order of the story is
  // kept from left to right.
  const left = others.slice(0, Math.ceil(others.length / 2));
  const isLeft = left.includes(shape);
  const side = isLeft ? left : others.slice(left.length);
  const widthOf = (one: Shape) => widths[row.indexOf(one)]!;
  const half = widthOf(centred) / 2;
  const [from, to] = isLeft ? [low.x, middle - half] : [middle + half, high.x];
  const all = side.reduce((sum, one) => sum + widthOf(one), 0);
  // Each side is spaced by itself. In a box from 0 to 10 with 2 in the middle and two others 1
  // wide, the left one has 0 to 4, so (4 - 1) / 2 = 1.5 of room and its middle at 2; the right one
  // comes at 8.
  const room = (to - from - all) / (side.length + 1);
  const before = side.slice(0, side.indexOf(shape)).reduce((sum, one) => sum + widthOf(one) + room, 0);
  return from + room + before + widthOf(shape) / 2;
}
