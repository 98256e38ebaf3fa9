/**
 * The shapes that everyday things have. Each is drawn from a few sizes, and tells between which of its places a length lies: "chiều dài",
 * "đáy lớn", "đường chéo". So what a story tells of a length is a condition on the sizes, and also a line that can be drawn.
 */
import { cross, distance, sub, type Vec2, vec2 } from "../../../common/vec2";

export interface Kind {
  /** Straight sides alone, a whole disc, a part of one between two radii, half of one above its diameter, or an ellipse */
  readonly form: "flat" | "disc" | "sector" | "half" | "oval";
  /** In proportions that look right where nothing is told; each above 0 */
  readonly usual: readonly number[];
  /** Corners against the clock, or a centre with the ends of its radii. Behind them stand the feet of heights. */
  readonly placesAt: (sizes: readonly number[]) => readonly Vec2[];
  readonly corners: number;
  /** By how it is called, each length with its two places and each angle with its three, the vertex in the middle */
  readonly parts: ReadonlyMap<string, readonly (readonly number[])[]>;
}

/** `places` tells x and y of each in turn; `parts` are written as "cạnh 01 12, đường chéo 02". */
const kind = (
  [form, corners, ...usual]: readonly [form: Kind["form"], corners: number, ...usual: number[]],
  places: (...sizes: number[]) => readonly number[],
  parts: string,
): Kind => ({
  form,
  corners,
  usual,
  placesAt(sizes) {
    const found = places(...sizes);
    return found.flatMap((x, i) => (i % 2 === 0 ? vec2(x, found[i + 1]!) : []));
  },
  parts: new Map(
    parts.split(", ").map((part) => {
      const [, name = "", ends = ""] = /^(\D+) (.+)$/u.exec(part) ?? [];
      return [name, ends.split(" ").map((digits) => [...digits].map(Number))];
    }),
  ),
});

const regular = (corners: number): Kind =>
  kind(
    ["flat", corners, 1],
    (a) =>
      Array.from({ length: corners }, (_, i) => {
        const at = (2 * Math.PI * (i - 0.5)) / corners - Math.PI / 2;
        const radius = a! / (2 * Math.sin(Math.PI / corners));
        return [radius * Math.cos(at), radius * Math.sin(at)];
      })
        .flat()
        // The middle of the lowest side, and that of the highest one
        .concat([0, -a! / (2 * Math.tan(Math.PI / corners)), 0, a! / (2 * Math.tan(Math.PI / corners))]),
    `cạnh 01, đường chéo 02${corners % 2 ? "" : `, hai cạnh đối ${corners}${corners + 1}, rộng ${corners}${corners + 1}`}`,
  );
/** The most corners that can still be told apart */
export const MOST_CORNERS = 24;

const HALF = Math.PI / 2;
/** Of a star with five points: how far its inner corners lie from the middle */
const INNER_TIP = (3 - Math.sqrt(5)) / 2;
const ROUND = "bán kính 01, đường kính 21, góc ở tâm 102";
const ARCH_PIECES = 32;
/** Above the ground, as wide and as high as told; `heightAt` falls from 1 in the middle to 0 at both feet, which lie 1 away from it. */
const arch = (heightAt: (x: number) => number): Kind => {
  const corners = ARCH_PIECES + 1;
  // Closer together near its feet, where an ellipse is steep
  const curve = Array.from({ length: corners }, (_, i) => Math.cos((Math.PI * i) / ARCH_PIECES));
  const width = [[0, ARCH_PIECES]];
  return {
    // Behind its corners the foot and the top of its height
    ...kind(
      ["flat", corners, 1.4, 1],
      (a = 0, h = 0) => [...curve.flatMap((x) => [(a * (x + 1)) / 2, h * heightAt(x)]), a / 2, 0, a / 2, h],
      "",
    ),
    parts: new Map([
      ...["rộng", "ngang", "dài", "đáy"].map((name) => [name, width] as const),
      ["cao", [[corners, corners + 1]]],
    ]),
  };
};
/** Seen from the side; the first corners are those of the lowest step. */
const stairs = (steps: number): Kind =>
  kind(
    ["flat", 2 * steps + 2, 1.5, 1],
    (a = 0, b = 0) => [
      ...[a, b, 0, b, 0, 0, steps * a, 0, steps * a, steps * b],
      ...Array.from({ length: steps - 1 }, (_, i) => steps - 1 - i).flatMap((step) =>
        step > 1 ? [step * a, (step + 1) * b, step * a, step * b] : [a, 2 * b],
      ),
    ],
    "rộng 01, dài 01, cao 12, đường chéo 24",
  );
const SECTOR = kind(
  ["sector", 3, 1, 1.2],
  (r = 0, turn = 0) => {
    const [from, to] = [HALF - turn / 2, HALF + turn / 2];
    return [0, 0, r * Math.cos(from), r * Math.sin(from), r * Math.cos(to), r * Math.sin(to)];
  },
  `${ROUND}, dài 01, góc ở đỉnh 102`,
);
/** By what is said, without "hình" */
export const KINDS: Readonly<Record<string, Kind>> = {
  "chữ nhật": kind(
    ["flat", 4, 1.6, 1],
    (a = 0, b = 0) => [0, 0, a, 0, a, b, 0, b],
    "dài 01, rộng 12, cao 12, ngang 01, cạnh 01 12, cạnh góc vuông 01 12, đường chéo 02 13, bên trái 30, bên trên 23",
  ),
  vuông: kind(
    ["flat", 4, 1],
    // Behind its corners the middle, and that of the lowest side
    (a = 0) => [0, 0, a, 0, a, a, 0, a, a / 2, a / 2, a / 2, 0],
    "cạnh 01, dài 01, rộng 12, đường chéo 02 13, nửa đường chéo 24, nửa cạnh 05",
  ),
  "ngôi sao": kind(
    ["flat", 10, 1],
    (r = 0) =>
      Array.from({ length: 10 }, (_, i) => {
        const [at, reach] = [(Math.PI * i) / 5 + HALF, i % 2 === 0 ? r : r * INNER_TIP];
        return [reach * Math.cos(at), reach * Math.sin(at)];
      }).flat(),
    "cạnh 01",
  ),
  "tam giác đều": kind(
    ["flat", 3, 1],
    (a = 0) => [0, 0, a, 0, a / 2, a * Math.sqrt(0.75), a / 2, 0],
    "cạnh 01, đáy 01, cao 23",
  ),
  "tam giác vuông cân": kind(
    ["flat", 3, 1],
    (a = 0) => [0, 0, a, 0, 0, a],
    "cạnh góc vuông 01, cạnh huyền 12, đáy 01, cao 02, cạnh bên 01, cạnh 01",
  ),
  "tam giác vuông": kind(
    ["flat", 3, 1.3, 1],
    (a = 0, b = 0) => [0, 0, a, 0, 0, b],
    "cạnh góc vuông 01 02, cạnh huyền 12, cạnh 01 02 12, đáy 01, cao 02",
  ),
  "tam giác cân": kind(
    ["flat", 3, 1.2, 1],
    (a = 0, h = 0) => [0, 0, a, 0, a / 2, h, a / 2, 0],
    "đáy 01, cạnh bên 12, cao 23, góc ở đáy 102, góc ở đỉnh 021",
  ),
  "tam giác": kind(
    ["flat", 3, 1.4, 0.5, 1],
    (a = 0, x = 0, h = 0) => [0, 0, a, 0, x, h, x, 0, a / 2, 0],
    "cạnh 01 12 20, đáy 01, cao 23, bên trái 20, góc xen giữa 210, trung tuyến 24",
  ),
  thoi: kind(
    ["flat", 4, 1.6, 1],
    (d = 0, e = 0) => [-d / 2, 0, 0, -e / 2, d / 2, 0, 0, e / 2],
    "đường chéo 02 13, cạnh 12, góc nhọn 103, góc tù 012",
  ),
  "bình hành": kind(
    ["flat", 4, 1.6, 0.4, 0.9],
    (a = 0, x = 0, h = 0) => [0, 0, a, 0, a + x, h, x, h, x, 0],
    "đáy 01, cao 34, cạnh bên 03, cạnh 01 12, đường chéo 02 13, góc nhọn 103, góc tù 032",
  ),
  "thang cân": kind(
    ["flat", 4, 2, 1.2, 0.8],
    (a = 0, b = 0, h = 0) => [0, 0, a, 0, (a + b) / 2, h, (a - b) / 2, h, (a - b) / 2, 0],
    "đáy lớn 01, đáy bé 32, đáy 01 32, cao 34, cạnh bên 03, đường chéo 02, góc ở đáy 103, góc nhọn 103, góc tù 032",
  ),
  "thang vuông": kind(
    ["flat", 4, 2, 1.2, 1],
    (a = 0, b = 0, h = 0) => [0, 0, a, 0, b, h, 0, h, b, 0],
    "đáy lớn 01, đáy bé 32, đáy 01 32, cao 03, cạnh bên 12, đường chéo 02 13, góc nhọn 210, góc tù 321, ngăn 24",
  ),
  thang: kind(
    ["flat", 4, 2, 1.1, 0.35, 0.9],
    (a = 0, b = 0, x = 0, h = 0) => [0, 0, a, 0, x + b, h, x, h, x, 0],
    "đáy lớn 01, đáy bé 32, đáy 01 32, cao 34, cạnh bên 03 12, đường chéo 02 13",
  ),
  // Its longer diagonal parts the other one in halves.
  "hình diều": kind(
    ["flat", 4, 1.5, 1],
    (d = 0, e = 0) => [0, 0, e / 2, 0.65 * d, 0, d, -e / 2, 0.65 * d],
    "đường chéo 02 13, cạnh 01 12",
  ),
  "tứ giác": kind(
    ["flat", 4, 1.6, 1.2],
    (d = 0, e = 0) => [0, 0, 0.4 * d, -0.4 * e, d, 0, 0.4 * d, 0.6 * e],
    "đường chéo 02 13",
  ),
  ...Object.fromEntries(
    Array.from({ length: MOST_CORNERS - 2 }, (_, i) => [`đa giác đều ${i + 3} cạnh`, regular(i + 3)]),
  ),
  "thước thợ": kind(
    ["flat", 6, 1.6, 1.4, 0.6],
    (a = 0, b = 0, w = 0) => [0, 0, a, 0, a, w, w, w, w, b, 0, b],
    "dài 01 50, cạnh 01 50, rộng 12 45",
  ),
  "ngũ giác đều": regular(5),
  "lục giác đều": regular(6),
  "bát giác đều": regular(8),
  elip: kind(
    ["oval", 5, 1.6, 1],
    (a = 0, b = 0) => [0, 0, a / 2, 0, -a / 2, 0, 0, b / 2, 0, -b / 2],
    "dài 12, rộng 34, ngang 12, cao 34, trục lớn 12, trục bé 34",
  ),
  tròn: kind(["disc", 3, 0.6], (r = 0) => [0, 0, r, 0, -r, 0], ROUND),
  "nửa tròn": kind(
    ["half", 3, 0.7],
    (r = 0) => [0, 0, r, 0, -r, 0, 0, r],
    `${ROUND}, cạnh 21, đáy 21, rộng 21, ngang 21, cao 03`,
  ),
  "ba phần tư tròn": kind(["sector", 3, 0.7], (r = 0) => [0, 0, 0, -r, -r, 0], ROUND),
  "phần tư tròn": kind(["sector", 3, 0.7], (r = 0) => [0, 0, r, 0, 0, r], ROUND),
  quạt: SECTOR,
  "cung tròn": kind(
    ["sector", 3, 1, 1.2],
    (r = 0, turn = 0) => {
      const [x, y] = [r * Math.sin(turn / 2), r * Math.cos(turn / 2)];
      // Behind its ends the middle of the chord, and the highest place
      return [0, 0, x, y, -x, y, 0, y, 0, r];
    },
    "bán kính 01, góc ở tâm 102, rộng 21, ngang 21, cao 34, dây cung 21",
  ),
  parabol: arch((x) => 1 - x * x),
  "nửa elip": arch((x) => Math.sqrt(Math.max(0, 1 - x * x))),
};

export const isArch = (kind: Kind): boolean => kind === KINDS.parabol || kind === KINDS["nửa elip"];
/** The ends of what it stands on */
export function footOf(kind: Kind, places: readonly Vec2[]): readonly [Vec2, Vec2] {
  const [from, to] = kind === KINDS["cung tròn"] ? [1, 2] : isArch(kind) ? [0, kind.corners - 1] : [0, 1];
  return [places[from]!, places[to]!];
}
/** "chữ nhật", "cầu thang 12" with so many steps */
export const kindOf = (name: string): Kind => KINDS[name] ?? stairs(Number(name.replace(/\D+/u, "")));

/** Of three places, against the clock from the first arm to the last, in degrees */
export function angleAt(from: Vec2, vertex: Vec2, to: Vec2): number {
  const [a, b] = [sub(from, vertex), sub(to, vertex)];
  const turn = (Math.atan2(b.y, b.x) - Math.atan2(a.y, a.x)) / HALF;
  return 90 * (turn < 0 ? turn + 4 : turn);
}

const radiusOf = ([centre, end]: readonly Vec2[]): number => distance(centre!, end!);
const turnOf = ({ form }: Kind, [centre, from, to]: readonly Vec2[]): number =>
  form === "disc" ? 4 * HALF : (angleAt(from!, centre!, to!) / 90) * HALF;

export function areaOf(kind: Kind, places: readonly Vec2[]): number {
  if (kind.form === "oval")
    return Math.PI * distance(places[0]!, places[1]!) * distance(places[0]!, places[3]!);
  if (kind.form !== "flat") return (turnOf(kind, places) * radiusOf(places) ** 2) / 2;
  const corners = places.slice(0, kind.corners);
  return Math.abs(corners.reduce((sum, at, i) => sum + cross(at, corners[(i + 1) % corners.length]!), 0)) / 2;
}

export function lengthAround(kind: Kind, places: readonly Vec2[]): number {
  const radius = radiusOf(places);
  if (kind.form === "oval") {
    const other = distance(places[0]!, places[3]!);
    return Math.PI * (3 * (radius + other) - Math.sqrt((3 * radius + other) * (radius + 3 * other)));
  }
  if (kind.form !== "flat") return (turnOf(kind, places) + (kind.form === "disc" ? 0 : 2)) * radius;
  const corners = places.slice(0, kind.corners);
  return corners.reduce((sum, at, i) => sum + distance(at, corners[(i + 1) % corners.length]!), 0);
}

/** How high something stands, so far from the left foot of an arch */
function heightAt({ corners }: Kind, places: readonly Vec2[], away: number): number {
  const edge = places.slice(0, corners);
  const x = Math.min(...edge.map((corner) => corner.x)) + away;
  const heights = edge.flatMap((from, i) => {
    const to = edge[(i + 1) % corners]!;
    return from.x < x !== to.x < x ? from.y + ((to.y - from.y) * (x - from.x)) / (to.x - from.x) : [];
  });
  return Math.max(0, ...heights);
}
const FROM_FOOT = "cao cách chân ";
export const heightFromFoot = (away: number): string => `${FROM_FOOT}${away}`;

/** "chu vi", "đáy lớn", "góc ở tâm"; of several that are called alike, which one. Nothing where such a shape has none. */
export function measureOf(kind: Kind, places: readonly Vec2[], name: string, index = 0): number | undefined {
  if (name === "diện tích") return areaOf(kind, places);
  if (name === "chu vi" || isRim(kind, name)) return lengthAround(kind, places);
  if (name === "cung") return kind.form === "sector" ? turnOf(kind, places) * radiusOf(places) : undefined;
  if (name.startsWith(FROM_FOOT)) return heightAt(kind, places, Number(name.slice(FROM_FOOT.length)));
  if (name === "nửa chu vi") return lengthAround(kind, places) / 2;
  const [from, to, end] = endsOf(kind, name, index).map((place) => places[place]!);
  if (!from || !to) return undefined;
  if (!end) return distance(from, to);
  const turn = angleAt(from, to, end);
  return name.includes("∠") ? Math.min(turn, 360 - turn) : turn;
}
/** What an angle between two sides is called: "góc giữa cạnh bên và đáy nhỏ" */
export const angleBetween = (one: string, other: string): string => `${one} ∠ ${other}`;
/** Its places: of a length two, of an angle three */
export function endsOf({ parts }: Kind, name: string, index = 0): readonly number[] {
  const [one, other] = name.split(" ∠ ").map((side) => parts.get(side)?.[0] ?? []);
  const vertex = other && one?.find((end) => other.includes(end));
  if (!one || !other || vertex === undefined) return parts.get(name)?.[index] ?? [];
  const [from, to] = [one, other].map((ends) => ends.find((end) => end !== vertex)!);
  return [from!, vertex, to!];
}
/** "Bờ ao hình tròn dài 62,8 m" */
const isRim = ({ form }: Kind, name: string): boolean => form === "disc" && name === "dài";
export const countOf = (kind: Kind, name: string): number =>
  /^(?:diện tích|(?:nửa )?chu vi)$/u.test(name) ||
  isRim(kind, name) ||
  (name === "cung" && kind.form === "sector")
    ? 1
    : (kind.parts.get(name)?.length ?? (endsOf(kind, name).length > 0 ? 1 : 0));
