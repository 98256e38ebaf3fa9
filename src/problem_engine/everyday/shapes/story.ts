/** What a story tells of things that have a shape: which shapes there are, how large they are, and how they lie to one another. */
import { countOf, endsOf, type Kind, kindOf } from "./kinds";
import type { Noun } from "./nouns";

/**
 * How a shape lies to the largest one: in its middle, in a corner, on its upper side, at both of its ends, within it there (its flanks), across it. A ring leads around another
 * shape, or is what it leaves of it; a rim is one around a shape that has no width of its own, such as a rhombus; those about one centre lie in one another, those that touch side by side; where a cow is tied, she reaches around the corner; what was changed begins at the same corner; of parts only
 * the joints are seen. What stands on the floor is no higher than it must be, what comes next shares a side with the one before, and half circles go on
 * from one another, as a wave or as a spiral.
 */
export type Place =
  | "middle"
  | "corner"
  | "largest"
  | "concentric"
  | "touching"
  | "nested"
  | "top"
  | "ends"
  | "flanks"
  | "beside"
  | "ring"
  | "rim"
  | "across"
  | "tied"
  | "bent"
  | "changed"
  | "part"
  | "floor"
  | "wreath"
  | "next"
  | "wave"
  | "spiral"
  | "reach"
  | "grid"
  | "tile";

/** A length as it was told */
export interface Length {
  readonly value: number;
  readonly text: string;
}
export interface Shape {
  /** As it is called in `kinds.ts` */
  name: string;
  kind: Kind;
  /** What its story calls it */
  readonly noun?: Noun;
  place: Place;
  /** Of a ring, and of what was changed */
  of?: Shape;
  /** Of a ring: it lies within its shape. */
  isWithin?: boolean;
  /** How far a rim lies from its shape, less than 0 within it */
  readonly rim?: number;
  /** "cao 1,2 m, rộng 0,8 m": then its width lies across. */
  isUpright?: boolean;
  /** A page stands on its shorter side. */
  isPage?: boolean;
  /** "cắt thành 8 miếng bằng nhau" */
  parts?: number;
  /** In so many rows */
  rows?: number;
  /** Its pieces are triangles. */
  isCutAcross?: boolean;
  /** "ở giữa sân": whatever else lies there has its place beside it. */
  isCentred?: boolean;
  /** "ở giữa mái": in that one, and not in the largest */
  within?: Shape;
  /** Of circles that touch: they lie on the ground. */
  isOnFloor?: boolean;
  /** Against the clock, from the left one below */
  corner?: number;
  /** It lies in the upper half of its host. */
  isHigh?: boolean;
  /** How much room there is between it and the one before */
  gap?: Length;
  /** Of a way: it doesn't lead through the middle. */
  isAtEdge?: boolean;
  /** "hai cánh cửa": its parts stand side by side. */
  hasWings?: boolean;
  /** They lie along its length. */
  isCutAlong?: boolean;
  /** The middles of its sides are joined. */
  hasMiddles?: boolean;
  /** So many were told where one stands for all. */
  many?: number;
  /** Where water, light or somebody on a rope gets to */
  isReach?: boolean;
  /** In a lattice of such shapes */
  cell?: { readonly row: number; readonly column: number };
  /** A ditch is open above. */
  isHollow?: boolean;
  /** How high water stands in it, or how wide its surface is */
  level?: Length & { readonly isWidth: boolean; readonly isFromTop?: boolean };
  /** So many things around it, as far from one another */
  dots?: number;
  /** How far the trees around it are from one another */
  step?: Length;
  /** "có cửa rộng 2 m" */
  gate?: Length;
  /** "cây cầu dài 24 m nối hai điểm trên bờ hồ" */
  chord?: Length;
  /** How far its centre is from that of the shape before it */
  apart?: Length;
  /** How far below its centre, or below its lowest point, the ground or the water is */
  ground?: Length & { readonly isFromRim: boolean };
  /** A line parallel to its length or its width: so far from one side, so that a square is cut off, or in the middle */
  split?: { readonly isLevel: boolean; readonly away?: Length; readonly isSquare?: boolean };
  /** What stands around it stands on one side alone. */
  isRow?: boolean;
  /** A road: trees stand along both of its long sides. */
  isAvenue?: boolean;
  /** How wide each of its parts is that lie along its length */
  lane?: Length;
  /** Its corners are parts of such circles. */
  rounding?: Length;
  /** Of stairs: a handrail leads up beside them. */
  hasRail?: boolean;
  /** It touches two walls that meet in a corner. */
  hasWalls?: boolean;
  /** Of a region around the next corner: along which side of its house the rope leads there */
  side?: "width" | "height";
  /** How far it is from their corner */
  nook?: Length;
  /** A river flows along it. */
  isAshore?: boolean;
  /** "Đúng 3 giờ": where the hands of a clock stand */
  hour?: number;
  /** What stands below an arch and reaches it */
  post?: { readonly away: Length; readonly height: Length };
  /** Where the end of a hand goes */
  isTurning?: boolean;
  /** Of a cogwheel */
  teeth?: number;
  /** What is as far from all corners, or from all sides */
  heart?: "corners" | "sides";
  /** "rào bằng 60 m lưới", where nothing else tells how large it is */
  fence?: number;
}
/** What stands somewhere and has no shape: "ở giữa sân có một cột cờ", "ở bốn góc", "ở giữa mỗi cạnh" */
export interface Spot {
  readonly where: "middle" | "corner" | "corners" | "sides" | "long sides";
  /** What it is called, for whoever tells its shape later */
  readonly noun: string;
}
/** A measure of a shape; the second of "hai đáy" has the index 1. */
export interface Measure {
  readonly shape: Shape;
  readonly name: string;
  readonly index: number;
}
/** What was changed or enlarged stands as it stood before. */
export const stanceOf = (shape: Shape): Shape =>
  (/^(?:changed|beside)$/.test(shape.place) && shape.of) || shape;
/** How its kind calls what a story calls so */
export function ownName(shape: Shape, name: string): string {
  const { isPage, isUpright } = stanceOf(shape);
  return isPage && name === "dài" ? "cao" : (isPage || isUpright) && name === "rộng" ? "ngang" : name;
}
export const measure = (shape: Shape, name: string, index = 0): Measure => ({ shape, name, index });
/** So many times each measure, all together */
export interface Condition {
  readonly sum: readonly (readonly [times: number, measure: Measure])[];
  readonly is: number;
}

/** Of a parallelogram of which nobody tells how steep it is, in degrees */
const SLANT = 66;
/** Seen from the side */
const ROLLS = /^(?:bánh|ống|quả|thùng|lốp|con)$/u;
/** How many meet in one corner */
const TILES = new Map([
  ["tam giác đều", 6],
  ["lục giác đều", 3],
  ["bát giác đều", 2],
]);
/** By which a shape can be made wider on all sides, whichever of them is its length */
const WIDTHS = new Map([
  ["chữ nhật", ["ngang", "cao"]],
  ["vuông", ["cạnh"]],
  ["tròn", ["bán kính"]],
  ["nửa tròn", ["bán kính"]],
  ["quạt", ["bán kính"]],
]);

/** Those below and those that stand upright */
const SIDES = new Map([
  ["chữ nhật", ["ngang", "cao"]],
  ["vuông", ["dài", "rộng"]],
]);

/** What stays as it is, unless somebody changes it */
const CHANGES = new Map([
  ...WIDTHS,
  ["chữ nhật", ["dài", "rộng"]],
  ["bình hành", ["đáy", "cao", "cạnh bên"]],
  ["thang", ["đáy lớn", "đáy bé", "cao", "cạnh bên"]],
  ["thang vuông", ["đáy lớn", "đáy bé", "cao"]],
  ["tam giác", ["đáy", "cao", "bên trái"]],
]);

export class Story {
  /** "Hai nửa hình tròn" are told together. */
  readonly groups: (readonly Shape[])[] = [];
  readonly conditions: Condition[] = [];
  /** Lengths as they were told, to be written beside their lines, those that are only spoken of, and how much longer sides become */
  readonly lines: { readonly measure: Measure; readonly text: string; readonly isMore?: boolean }[] = [];
  /** Of two whose sizes stand in the same proportion */
  isSimilar = false;
  hasBelt = false;
  /** Wheels and pipes that stand on the ground, and whether it is told there how far they are from one another */
  isOnFloor = false;
  areFeetApart = false;
  /** Something is wound around, or leads from one thing to another. */
  isRoped = false;
  /** A river or a wall is the last side of a fence. */
  isOpen = false;
  /** "bốn tâm là bốn đỉnh của một hình vuông" */
  areCentresJoined = false;
  /** Where something is that was told before what it lies in: "Ở góc phòng có một cái bàn … Căn phòng dài 5 m" */
  readonly hosts = new Map<string, Place>();
  /** Of stairs */
  steps = 0;
  readonly spots: Spot[] = [];
  /** How many there are of what has no shape of its own */
  readonly counts = new Map<string, number>();
  /** Which measure a letter stands for */
  private readonly letters = new Map<string, { own: Measure; times: number; more: number }>();

  get shapes(): readonly Shape[] {
    return this.groups.flat();
  }

  add(name: string, place: Place, more: Partial<Shape> = {}, count = 1): readonly Shape[] {
    const group = Array.from({ length: count }, () => ({ name, kind: kindOf(name), place, ...more }));
    this.groups.push(group);
    return group;
  }

  tell(is: number, ...sum: Condition["sum"]): void {
    this.conditions.push({ sum, is });
  }

  /** So long it is, and so it is written beside its line. */
  size(shape: Shape, name: string, { value, text }: Length): true {
    this.tell(value, [1, measure(shape, name)]);
    this.lines.push({ measure: measure(shape, name), text });
    return true;
  }

  /** What is told of a shape, or of those of its measures that are called so */
  toldOf(shape: Shape, names?: RegExp): readonly Condition[] {
    return this.conditions.filter(({ sum }) =>
      sum.some(([, one]) => one.shape === shape && (names?.test(one.name) ?? true)),
    );
  }

  /** So much the one has more than the other. */
  private tellMore(more: number, shape: Shape, other: Shape, name: string): void {
    this.tell(more, [1, measure(shape, name)], [-1, measure(other, name)]);
  }

  /** "xếp thành 5 hàng, mỗi hàng 4 miếng": the first of them is told already, and fills the width of what they lie in. */
  lay(shape: Shape, rows: number, columns: number): void {
    const host = this.shapes.find((one) => one !== shape && /^(?:chữ nhật|vuông)$/u.test(one.name));
    // "trong một khay vừa khít", "Thanh sô-cô-la gồm 4 hàng, mỗi hàng 6 ô vuông"
    const areAll = shape.place === "largest" || !host || this.toldOf(host).length === 0;
    if (host) this.fill(shape, host, columns, areAll ? rows : 0);
    if (host) shape.place = "corner";
    const cells = Array.from({ length: rows * columns - 1 }, (_, i) => i + 1);
    this.groups.push(
      cells.map((i) => ({
        name: shape.name,
        kind: shape.kind,
        place: "grid",
        of: shape,
        cell: { row: Math.floor(i / columns), column: i % columns },
      })),
    );
  }

  /** So many of them side by side, and in rows above one another */
  private fill(shape: Shape, host: Shape, columns: number, rows: number): void {
    const [across, up] = shape.kind.form === "disc" ? ["đường kính", "đường kính"] : ["dài", "rộng"];
    this.tell(0, [columns, measure(shape, across!)], [-1, measure(host, "dài")]);
    if (rows > 0) this.tell(0, [rows, measure(shape, up!)], [-1, measure(host, "rộng")]);
  }

  /** "được chia thành một hình vuông cạnh 20 m và một hình chữ nhật rộng 8 m": side by side these fill the first. */
  share(): void {
    const [host, ...parts] = this.shapes;
    if (
      parts.length !== 2 ||
      this.groups.some(([one, more]) => more || /^(?:largest|corner)$/.test(one!.place))
    )
      return;
    if (host!.name === "thang vuông" && parts.some(({ name }) => name.startsWith("tam giác"))) {
      this.groups.splice(1);
      this.lines.push({ measure: measure(host!, "ngăn"), text: "" });
      return;
    }
    const all = [host!, ...parts].map((shape) => ({ shape, sides: SIDES.get(shape.name) ?? [] }));
    if (all.some(({ sides }) => sides.length === 0)) return;
    for (const part of parts) Object.assign(part, { place: "corner", isPage: part.name !== "vuông" });
    const [whole, ...others] = all.map(({ shape, sides }) => sides.map((name) => measure(shape, name)));
    for (const [, up] of others) this.tell(0, [1, up!], [-1, whole![1]!]);
    this.tell(0, [-1, whole![0]!], ...others.map(([across]) => [1, across!] as const));
  }

  /** "Có tất cả 4 bậc", before or behind how high each of them is */
  climb(steps: number): void {
    this.steps = steps;
    const name = `cầu thang ${steps}`;
    for (const shape of this.shapes)
      if (shape.name.startsWith("cầu thang")) Object.assign(shape, { name, kind: kindOf(name) });
  }

  /** Tiles that fill the ground: those around one corner; between octagons there is room for squares. */
  tile(shape: Shape): void {
    const around = TILES.get(shape.name);
    if (!around) return;
    const more = Array.from({ length: around - 1 }, () => ({ ...shape, place: "tile" as const, of: shape }));
    if (shape.name === "bát giác đều")
      more.push({ ...shape, name: "vuông", kind: kindOf("vuông"), place: "tile", of: shape });
    this.groups.push(more);
  }

  /** What has been told stands in a shape that is told only now. */
  putInto(place: Place): void {
    for (const shape of this.shapes) if (shape.place === "beside") shape.place = place;
  }

  /** What is `width` larger on each side, or by as much on all sides; nothing of shapes that can't be told by their width and height */
  ring(told: Shape, width?: number): Shape | undefined {
    // "được bao quanh bởi một thảm cỏ rộng 3 m, rồi đến một lối đi rộng 1 m": around the last one
    const isNext = ({ of, place, isWithin }: Shape) =>
      of === told && place === "ring" && width !== undefined && !isWithin === width > 0;
    const shape = this.shapes.find(isNext) ?? told;
    // "mặt cắt hình vành khuyên, thành ống dày 5 mm": so far is the other rim.
    const partner = this.shapes.find(({ of, place }) => of === told && place === "concentric");
    if (partner && width !== undefined) {
      this.tellMore(Math.abs(width), partner, told, "bán kính");
      return partner;
    }
    const host = this.shapes.find(({ place }) => place === "beside");
    const ends = this.shapes.filter(({ place, name }) => place === "ends" && name === "nửa tròn");
    if (/^(?:beside|top|ends)$/.test(told.place)) {
      if (ends.length === 2 && host?.name === "chữ nhật" && width) return this.ringStadium(host, ends, width);
      if (this.shapes.some(({ place }) => /^(?:top|ends)$/.test(place))) return undefined;
    }
    const widths = WIDTHS.get(shape.name);
    const known = this.shapes.find(({ of, place }) => of === shape && /^(?:ring|rim)$/.test(place));
    if (!widths && !known && width !== undefined && shape.kind.form === "flat")
      return this.add(shape.name, "rim", { of: shape, rim: width })[0];
    if (!widths || (known && width === undefined)) return known;
    // "mở rộng về mỗi phía 2 m thì được một ao mới"
    const wider = this.shapes.find(({ of, place }) => of === shape && place === "changed");
    const ring = wider ?? this.add(shape.name, "ring", { of: shape })[0]!;
    ring.place = "ring";
    const more = (name: string) => [[1, measure(ring, name)] as const, [-1, measure(shape, name)] as const];
    if (width !== undefined)
      for (const name of widths) this.tellMore((name === "bán kính" ? 1 : 2) * width, ring, shape, name);
    else if (widths.length > 1)
      this.tell(0, ...more(widths[0]!), ...more(widths[1]!).map(([times, one]) => [-times, one] as const));
    if (shape.name === "quạt") this.tellMore(0, ring, shape, "góc ở tâm");
    return ring;
  }

  /** It follows the half circles at both ends, too. */
  private ringStadium(host: Shape, ends: readonly Shape[], width: number): Shape {
    const [side] = this.add(host.name, "ring", { of: host }) as [Shape];
    this.tellMore(0, side, host, "ngang");
    this.tellMore(2 * width, side, host, "cao");
    const rims = ends.map((end) => this.add(end.name, "ends", { of: end })[0]!);
    for (const rim of rims) this.tellMore(width, rim, rim.of!, "bán kính");
    return rims[0]!;
  }

  /** What is left of a page within its margins above and below, or on the left and on the right */
  margin(page: Shape, { value, text }: Length, isAbove: boolean): void {
    const inner =
      this.shapes.find(({ of, isWithin }) => of === page && isWithin) ??
      this.add(page.name, "ring", { of: page, isWithin: true })[0]!;
    this.tellMore(-2 * value, inner, page, isAbove ? "cao" : "ngang");
    this.lines.push({ measure: measure(inner, "ring", isAbove ? 1 : 0), text });
  }

  /** "chiều rộng x (m), chiều dài x + 5 (m)": the same letter tells them by one another. */
  tellOpen(text: string, own: Measure): void {
    const [, times, letter = "", sign, more] = /^([\d,.]*)([a-z])(?: ([+−-]) (.+))?$/u.exec(text) ?? [];
    const numberOf = (told: string) => Number(told.replace(",", "."));
    const size = {
      own,
      times: times ? numberOf(times) : 1,
      more: more ? numberOf(more) * (sign === "+" ? 1 : -1) : 0,
    };
    const known = this.letters.get(letter);
    if (!known) this.letters.set(letter, size);
    else {
      const share = size.times / known.times;
      this.tell(size.more - share * known.more, [1, own], [-share, known.own]);
    }
  }

  /** "Ảnh được dán vào tờ bìa, mép ảnh cách mép bìa 2 cm", "khăn rủ xuống 20 cm": of two alike shapes one has no sizes of its own. */
  frame(width: Length, isOver = false): boolean {
    const [one, other, more] = this.shapes;
    if (one && other && !more && this.frameRound(one, other, width)) return true;
    const widths = WIDTHS.get(one?.name ?? "");
    const isKnown = (shape: Shape) => this.toldOf(shape).length > 0;
    if (!one || !other || more || !widths || one.name !== other.name || isKnown(one) === isKnown(other))
      return false;
    const [known, open] = isKnown(one) ? [one, other] : [other, one];
    // "bên trong vẽ một khung hình chữ nhật"
    const isInside = !isOver && open.place === "middle";
    Object.assign(open, { place: "ring", of: known });
    known.place = "beside";
    for (const name of widths)
      this.tellMore((isInside ? -1 : 1) * (name === "bán kính" ? 1 : 2) * width.value, open, known, name);
    this.lines.push({ measure: measure(open, "ring"), text: width.text });
    return true;
  }

  /** "Thảm tròn cách mỗi bức tường của căn phòng hình vuông 1 m" */
  private frameRound(one: Shape, other: Shape, { value, text }: Length): boolean {
    const [round, square] = one.name === "tròn" ? [one, other] : [other, one];
    if (round.name !== "tròn" || square.name !== "vuông") return false;
    this.tell(2 * value, [1, measure(square, "cạnh")], [-1, measure(round, "đường kính")]);
    Object.assign(round, { place: "middle", of: square });
    square.place = "beside";
    this.lines.push({ measure: measure(round, "ring"), text });
    return true;
  }

  /** A way that leads through the middle, along the length of a rectangle or from one long side to the other */
  cross(shape: Shape, width: Length, isLevel: boolean): Shape {
    const [way] = this.add("chữ nhật", "across", { of: shape }) as [Shape];
    const [along, over] = isLevel ? ["dài", "rộng"] : ["rộng", "dài"];
    const reach = countOf(shape.kind, along!) > 0 ? along! : "cao";
    this.tell(0, [1, measure(way, along!)], [-1, measure(shape, reach)]);
    this.tell(width.value, [1, measure(way, over!)]);
    this.lines.push({ measure: measure(way, isLevel ? "bên trái" : "bên trên"), text: width.text });
    return way;
  }

  /** "một lối đi hình bình hành có đáy 1 m": from one side to the other, as steep as those */
  leadThrough(way: Shape, host: Shape): void {
    const reach = way.name === host.name && way.name === "bình hành" ? ["cao", "cạnh bên"] : [];
    if (/^(?:chữ nhật|vuông)$/u.test(host.name)) reach.push(way.name === "chữ nhật" ? "dài" : "cao");
    const isOpen = this.toldOf(host, /^(?:cạnh|góc)/u).length === 0;
    const slanted = host.name === "bình hành" ? host : way.name === "bình hành" ? way : undefined;
    if (slanted && isOpen) this.tell(SLANT, [1, measure(slanted, "góc nhọn")]);
    if (reach.length === 0 || !/^(?:chữ nhật|bình hành)$/u.test(way.name)) return;
    way.place = "across";
    for (const name of reach) {
      const own = countOf(host.kind, name) > 0 ? name : "cạnh";
      this.tell(0, [1, measure(way, name)], [-1, measure(host, own)]);
    }
  }

  /** What is told of a window or a stadium: of its middle, and of what stands on that or at its ends */
  tellWhole(name: string, is: number): boolean {
    const parts = this.shapes.filter(({ place }) => /^(?:top|ends)$/.test(place));
    const host = this.shapes.find(({ place }) => place === "beside");
    if (!host || parts.length === 0 || !/^(?:chu vi|diện tích)$/u.test(name)) return false;
    // Where two parts meet, there is no edge.
    const joints = parts.flatMap((part) => {
      const base = ["đường kính", "đáy lớn", "đáy", "dài", "cạnh"].find((one) => countOf(part.kind, one) > 0);
      return base && name === "chu vi" ? [[-2, measure(part, base)] as const] : [];
    });
    this.tell(is, ...[host, ...parts].map((part) => [1, measure(part, name)] as const), ...joints);
    return true;
  }

  /** What no inner shape takes, or what lies between two outlines */
  tellRest(is: number): boolean {
    const shapes = this.shapes.filter(({ place }) => place !== "changed");
    const host = shapes.find(({ place }) => place === "beside");
    if (!host || shapes.some(({ place }) => place === "rim")) return false;
    const area = (shape: Shape, times: number) => [times, measure(shape, "diện tích")] as const;
    const ring = shapes.find(({ place }) => place === "ring");
    const inner = shapes.filter((one) => one !== host);
    this.tell(is, ...(ring ? [area(ring, 1)] : [area(host, 1), ...inner.map((one) => area(one, -1))]));
    return true;
  }

  /** The same shape with other sizes; a square may become longer. */
  changed(shape: Shape, name = shape.name): Shape | undefined {
    // "mở rộng về mỗi phía 2 m thì diện tích tăng 96 m²"
    const known = this.shapes.find(
      (one) => one.of === shape && (/^(?:changed|ring)$/.test(one.place) || stanceOf(one) === shape),
    );
    return known ?? (CHANGES.has(shape.name) ? this.add(name, "changed", { of: shape })[0] : undefined);
  }

  /** "Bốn chiếc cốc được xếp vừa khít trong một khay hình vuông": in rows that fill it */
  private pack(first: Shape): void {
    const group = this.groups.find(([one]) => one === first) ?? [];
    const host = this.shapes.find((one) => /^(?:vuông|chữ nhật)$/u.test(one.name) && one.place === "beside");
    if (group.length < 2 || !host || host === first) return;
    const count = group.length;
    const isSquare = host.name === "vuông";
    const rows = Array.from({ length: count }, (_, i) => i + 1).findLast(
      (row) => count % row === 0 && (isSquare ? row * row === count : row * row < count),
    );
    if (!rows) return;
    for (const shape of group) {
      shape.place = "middle";
      this.fill(shape, host, count / rows, rows);
    }
  }

  /** A rope that is longer than a side of the house leads around the next corner. */
  private bend(region: Shape): void {
    const told = (shape: Shape, names: RegExp) => this.toldOf(shape, names).find(({ sum }) => !sum[1])?.is;
    const house = this.shapes.find(({ name }) => /^(?:vuông|chữ nhật)$/u.test(name));
    const rope = told(region, /^bán kính$/u) ?? 0;
    if (!house || region.place !== "tied") return;
    for (const side of [/^(?:rộng|cao|cạnh)$/u, /^(?:dài|ngang|cạnh)$/u]) {
      const rest = rope - (told(house, side) ?? rope);
      const [more] =
        rest > 0 ? this.add("phần tư tròn", "bent", { side: side.test("dài") ? "width" : "height" }) : [];
      if (more) this.tell(rest, [1, measure(more, "bán kính")]);
    }
  }

  /** What nobody has changed is as it was, and what goes around a shape tells its size where nothing else does. */
  settle(): void {
    const discs = this.shapes.filter(
      ({ kind, isReach, place }) => kind.form === "disc" && !isReach && place !== "ring",
    );
    this.hasBelt = this.isRoped && discs.length > 1;
    // "sáu đồng xu xung quanh một đồng xu cùng loại"
    const touching = discs.filter(({ place }) => place === "touching");
    const isSized = (shape: Shape) => this.toldOf(shape).length > 0;
    const known = touching.find(isSized);
    if (known && touching.length > 4)
      for (const disc of touching) if (!isSized(disc)) this.tellMore(0, disc, known, "bán kính");
    const areRolling = discs.some(({ noun }) => ROLLS.test(noun?.head ?? ""));
    if (this.isOnFloor && areRolling) for (const disc of discs) disc.isOnFloor = true;
    // "Ba ống được bó lại": then they touch one another.
    const isLoose = discs.every(({ place, apart, gap }) => place === "beside" && !apart && !gap);
    if (this.hasBelt && isLoose) for (const disc of discs) disc.place = "touching";
    for (const region of this.shapes) if (region.name === "ba phần tư tròn") this.bend(region);
    // "Tấm ảnh được phóng to": nobody tells how large.
    const open = this.groups.findIndex(([one]) => one!.of && one!.place === "beside" && !isSized(one!));
    if (open >= 0) this.groups.splice(open, 1);
    this.isSimilar &&= this.shapes.length > 1;
    for (const shape of this.shapes) {
      // A sprinkler in a corner waters a quarter of a disc.
      if (shape.isReach && shape.place === "corner")
        Object.assign(shape, { name: "phần tư tròn", kind: kindOf("phần tư tròn"), place: "tied" });
      if (shape.place === "largest") this.pack(shape);
      // "một mặt bàn hình elip lớn nhất"
      const frame = this.shapes.find((one) => one.name === "chữ nhật");
      if (shape.place === "largest" && shape.name === "elip" && frame) {
        shape.place = "middle";
        for (const name of ["dài", "rộng"]) this.tellMore(0, shape, frame, name);
      }
      const { fence, of, place, name, kind } = shape;
      // What stands on a window or a wall lies along its width.
      const below = place === "top" ? this.shapes.find((one) => one.place === "beside") : undefined;
      if (below?.name === "chữ nhật" && this.toldOf(below, /^dài$/u).length === 0) below.isUpright = true;
      if (fence && this.toldOf(shape).length < kind.usual.length) {
        const open = this.isOpen && kind.corners === 4 ? [[-1, measure(shape, "cạnh")] as const] : [];
        this.tell(fence + (shape.gate?.value ?? 0), [1, measure(shape, "chu vi")], ...open);
      }
      if (place !== "changed" || (kind.usual.length === 1 && isSized(shape))) continue;
      for (const width of CHANGES.get(name)!)
        if (!this.isSettled(shape, width)) this.tellMore(0, shape, of!, width);
    }
  }

  /** Whether somebody tells how long a side is, and not only how it stands to others of its own shape */
  private isSettled(shape: Shape, name: string): boolean {
    const lineOf = (own: string, index?: number) => endsOf(shape.kind, ownName(shape, own), index).join();
    return this.conditions.some(
      ({ sum }) =>
        sum.some(([, one]) => one.shape === shape && lineOf(one.name, one.index) === lineOf(name)) &&
        (sum.length === 1 || sum.some(([, one]) => one.shape !== shape)),
    );
  }
}
