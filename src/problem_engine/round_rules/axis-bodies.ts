/**
 * Cones, cylinders, balls and half balls on one upright axis. Each stands on what was there before: it shares a named point or a base with
 * it and goes on outside of it, or lies in it. Sizes that nobody tells are open, so that the figure can be fitted to what is told.
 */
import {
  makeCircleIntent,
  makeConeIntent,
  makeCylinderIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import { POINT } from "../text/labels";
import { all, anyCase, cap, named, phrase } from "../text/phrase";
import { labelsIn } from "./answers";
import type { Part } from "./axis-parts";
import { BaseCircle } from "./base-circle";
import { type Numbers, onAxis, type RoundFigure, type Size } from "./figure";
import { CONE_OBJECT, CYLINDER_OBJECT, ICE_CREAM, SPHERE_OBJECT } from "./object-words";
import {
  circleAbout,
  circleSizes,
  type Measured,
  measuredSphere,
  nounOf,
  ROLLED_SHEET,
  turnedSizes,
} from "./sizes";
import { EQUAL, VESSEL } from "./special-cones";

type Turned = "cone" | "frustum" | "cylinder";

/**
 * A place on the axis. Levels and radii are functions of the figure's numbers, not numbers
 * themselves, so they go on holding while open sizes are being fitted.
 */
interface Spot {
  readonly name: string;
  readonly level: Size;
}
export interface Ring extends Spot {
  readonly radius: Size;
  readonly circle: BaseCircle;
}
interface Body {
  readonly kind: Part["kind"];
  /** From where to where on the axis; of a ball around its centre. */
  readonly low: Size;
  readonly high: Size;
  /**
   * The base comes first and the far end last, which need not be the order from low to high: a
   * cone on its tip has its base at the top. Balls, half balls and cuts have just their centre.
   */
  readonly spots: readonly Spot[];
  /** The square of how wide it is at a level. */
  width(x: Numbers, level: number): number;
}

/**
 * Sizes to start from when nothing is told; a solid inside another starts with half this radius.
 */
const RADIUS = 1.4;
const HEIGHTS = { cone: 1.9, frustum: 2, cylinder: 2.4 } as const;
/**
 * A radius counts as the part's own only when a number or a line such as OA follows it. After
 * "cùng" or "chung" it is one that is shared, so the lookbehind leaves it out.
 */
const OWN_RADIUS = anyCase(
  phrase`(?<!(?:cùng|chung|có) )(?:bán|đường) kính(?: (?:của )?(?:mặt )?(?:đáy|miệng))?(?: (?:là|bằng|=|[rR]~=))?~(?:\d|[A-Z]['′]?[A-Z]['′]?(?!\p{L}))`,
);
/** From any of these the width of a base may follow, and from the length of a line that is not the axis. */
const TELLS_WIDTH = phrase`kính|tích|${cap("chu")} vi|${cap("thiết")}~diện`;
const MEASURED = phrase`(?<!\p{L})${named("line", `${POINT()}${POINT()}`)}~(?:=|bằng|dài)`;
/**
 * With the ends O and S, "SO = 4" only gives the height, while "SA = 5" leads to the radius,
 * because A is off the axis.
 */
const tellsWidth = ({ text, ends }: Part): boolean =>
  TELLS_WIDTH.test(text) ||
  all(MEASURED, text).some(({ line }) => !labelsIn(line).every((label) => ends.includes(label)));
const TOUCHES = anyCase(
  phrase`nội~tiếp|vừa~(?:khít|đủ)|(?:nằm trên|thuộc|chạm|tiếp xúc)[^.;]{0,25}?(?:mặt xung quanh|mặt nón|cầu|đường sinh|thành)`,
);
const ONE_SIDE = anyCase(phrase`cùng (?:một )?phía`);
const FILLS = anyCase(phrase`nội~tiếp|vừa~(?:khít|đủ)|hai (?:mặt )?đáy`);
const ON_BASE = anyCase(phrase`nội~tiếp|vừa~(?:khít|đủ)|(?:tiếp xúc|chạm)[^.;]{0,45}?đáy`);
/** "Đáy kia nằm trên đáy của hình nón" */
const STANDS_ON_BASE = anyCase(
  phrase`đáy[^.;]{0,30}? (?:nằm trên|thuộc|trùng với|là) (?:mặt )?(?:phẳng )?đáy`,
);
/** Otherwise a cone on a frustum is what was cut off it. */
const STACKED = anyCase(phrase`gồm|đặt|chồng|ghép|gắn|phần trên|phía trên|mái`);
const BELOW = anyCase(phrase`(?:phía|bên|phần|đầu) dưới`);
const UPSIDE_DOWN = anyCase(
  phrase`đáy trên|úp ngược|lộn ngược|đỉnh (?:ở |hướng |quay )*(?:phía )?(?:xuống|dưới)`,
);

/**
 * Parts have to be added in the order in which they stand on each other, since a new one is placed
 * by the spots, rings and bodies that are there already. Call finish after the last of them.
 */
export class AxisBodies {
  readonly bodies: Body[] = [];
  readonly rings: Ring[] = [];
  readonly things: Measured[] = [];
  private readonly spots = new Map<string, Spot>();
  /**
   * Counts for hidden axis points and rim points together, so no two made-up names are alike.
   */
  private hidden = 0;
  private own: Ring[] = [];
  /** Radii that follow from what is told of their own solid. */
  private readonly told = new Set<Size>();
  /** Of two cones that are equal. */
  private twin: { readonly height: Size; readonly radius: Size } | undefined;
  private lastDome: { readonly text: string; readonly radius: Size } | undefined;

  constructor(
    private readonly figure: RoundFigure,
    private readonly statement: string,
  ) {}

  /** The circles that came with a part, or that it shares; null when nobody can tell where it stands. */
  add(part: Part): readonly Ring[] | null {
    // A new array for each part, so that the rings handed out for an earlier part don't change.
    this.own = [];
    return this.place(part) ? this.own : null;
  }

  private place(part: Part): boolean {
    if (part.kind === "cut") return this.addCut(part);
    if (part.kind === "ball") return this.addBall(part);
    return part.kind === "dome" ? this.addDome(part) : this.addTurned(part, part.kind);
  }

  /** Balls that fill a cylinder reach up to its lid. */
  finish(parts: readonly Part[]): void {
    const ball = this.bodies.findLast(({ kind }) => kind === "ball");
    const tin = this.bodies.find(({ kind }) => kind === "cylinder");
    const words = parts.findLast(({ kind }) => kind === "ball")?.sentence ?? "";
    // The difference is zero when the top of the last ball is level with the lid. Two balls of
    // radius 1.4, piled from the bottom, so ask for a height of 5.6.
    if (ball && tin && FILLS.test(words)) this.figure.require((x) => ball.high(x) - tin.high(x));
  }

  // -- Points of the axis

  private spot(name: string, level: Size): Spot {
    // The first level given to a name stays; a later one is ignored. An empty name is never found
    // here, so each unnamed end becomes a point of its own.
    const known = this.spots.get(name);
    if (known) return known;
    this.hidden += 1;
    const spot = { name: name || `auxAxis${this.hidden}`, level };
    this.spots.set(spot.name, spot);
    this.figure.put(spot.name, onAxis(level), name !== "");
    return spot;
  }

  private ringAt(spot: Spot, radius: Size): Ring {
    // Radii are compared as functions, not by value. A solid that took over the radius of its
    // neighbour gets the same ring again; one with an open radius of its own gets a second ring
    // around the same centre, even if both turn out equally wide.
    const known = this.rings.find((ring) => ring.name === spot.name && ring.radius === radius);
    if (known) {
      this.own.push(known);
      return known;
    }
    const ring = {
      ...spot,
      radius,
      circle: new BaseCircle(this.figure, radius, spot.level, [...this.spots.keys()]),
    };
    this.rings.push(ring);
    this.own.push(ring);
    return ring;
  }

  private radiusAt = ({ name }: Spot): Size | undefined =>
    this.rings.findLast((ring) => ring.name === name)?.radius;

  /**
   * Choices such as up or down are made once, with the usual numbers, and don't flip while the
   * figure is fitted.
   */
  private usual = (size: Size): number => size(this.figure.usual);

  private get lastSolid(): Body | undefined {
    return this.bodies.findLast(({ kind }) => kind !== "cut");
  }

  /** The solid that has this point, and which way it lies from there. */
  private hostAt(spot: Spot): { readonly body: Body | undefined; readonly way: number } {
    const body = this.bodies.findLast(({ spots }) => spots.includes(spot));
    const middle = body ? (this.usual(body.low) + this.usual(body.high)) / 2 : 0;
    // 1 is up and -1 is down. From the lid of a cylinder the body lies below, so -1; a ball or a
    // cut has its middle at its own spot and gives 1.
    return { body, way: middle < this.usual(spot.level) - 1e-6 ? -1 : 1 };
  }

  /** Where a solid begins whose base has no name of its own. */
  private freeSpot({ isInside, text }: Part): Spot | undefined {
    const host = this.lastSolid;
    const [first, last] = [host?.spots[0], host?.spots.at(-1)];
    // Nothing can stand on the tip of a cone, so there the base is taken. On a cylinder or a
    // frustum it is the far end, unless the part is inside or said to be below.
    return isInside || host?.kind === "cone" || BELOW.test(text) ? first : last;
  }

  // -- Solids

  private addTurned(part: Part, kind: Turned): boolean {
    const { figure } = this;
    const { isInside, sentence } = part;
    const twin = kind === "cone" ? this.twin : undefined;
    // The second of two equal cones gets the very same functions for height and radius, so the two
    // stay equal however the numbers are fitted.
    const height = twin?.height ?? figure.openLength(HEIGHTS[kind]);
    const host = this.lastSolid;
    const spots = this.spotsFor(part, kind, height);
    if (!spots) return false;
    const [one, other] = spots;
    // A vessel widens from its first end, 0.91 to 1.4; another frustum narrows from 1.4 to 0.91.
    const isCup = kind === "frustum" && VESSEL.test(this.statement);
    const low =
      twin?.radius ??
      this.sharedRadius(part, kind, spots) ??
      figure.openLength(isInside ? RADIUS / 2 : RADIUS * (isCup ? 0.65 : 1));
    if (kind === "cone" && EQUAL.test(this.statement)) this.twin = { height, radius: low };
    // A cylinder has one function for both ends, so it can't become a frustum in fitting. The tip
    // of a cone has the radius 0.
    const high: Size =
      kind === "cone" ? () => 0 : kind === "cylinder" ? low : figure.openLength(RADIUS * (isCup ? 1 : 0.65));
    if (tellsWidth(part)) this.told.add(low).add(high);
    this.drawTurned(kind, spots, [low, high]);
    // Each end that is not a spot of the host has to lie on its side. A cylinder of radius 0.7 in
    // a cone of radius 1.4 and height 1.9 must therefore reach up to 0.95, where the cone is 0.7
    // wide.
    if (isInside && host && TOUCHES.test(sentence)) {
      for (const [spot, radius] of [
        [one, low],
        [other, high],
      ] as const)
        if (!host.spots.includes(spot)) figure.require((x) => radius(x) ** 2 - host.width(x, spot.level(x)));
    }
    // The tip has to be where the sides of the frustum meet. With radii 1.4 and 0.91 at the levels
    // -1 and 1, that is at about 4.71.
    if (kind === "cone" && host?.kind === "frustum" && !isInside && !STACKED.test(this.statement))
      figure.require((x) => host.width(x, other.level(x)));
    const [from, to] = [one.level, other.level];
    const isUp = this.usual(from) < this.usual(to);
    this.bodies.push({
      kind,
      spots,
      low: isUp ? from : to,
      high: isUp ? to : from,
      width: (x, level) => {
        // The share is not held between 0 and 1: the cone on a frustum asks for the width beyond
        // the lid. Both ends must differ in level, or this divides by zero.
        const share = (level - from(x)) / (to(x) - from(x));
        return (low(x) + (high(x) - low(x)) * share) ** 2;
      },
    });
    this.measureTurned(kind, spots, [low, high]);
    return true;
  }

  /** Where its two ends are; the first solid stands around the origin. */
  private spotsFor(part: Part, kind: Turned, height: Size): readonly [Spot, Spot] | undefined {
    const { text, isInside, ends } = part;
    const [first = "", last = ""] = ends;
    if (this.bodies.length === 0) {
      const isTurned =
        kind === "cone" && (ICE_CREAM.test(this.statement) || VESSEL.test(text) || UPSIDE_DOWN.test(text));
      const way = isTurned ? -1 : 1;
      // A cone of height 1.9 has its base at -0.95 and its tip at 0.95, and the other way round
      // when turned.
      return [this.spot(first, (x) => (-way * height(x)) / 2), this.spot(last, (x) => (way * height(x)) / 2)];
    }
    const known = ends.map((name) => this.spots.get(name));
    const free = ends.indexOf("");
    const host = this.lastSolid;
    if (isInside && host && free >= 0 && STANDS_ON_BASE.test(text)) known[free] = host.spots[0];
    // Both places are settled, so the open height moves nothing here; the true length is taken
    // from the levels.
    if (known[0] && known[1]) return [known[0], known[1]];
    const fixed = known.findIndex((spot) => spot !== undefined);
    // In a ball neither end has a place yet, so both levels are open: the first starts 0.6 below
    // the centre, the other a height above it.
    if (isInside && host?.kind === "ball" && fixed < 0) {
      const below = this.figure.openLength(0.6);
      const low = this.spot(first, (x) => host.spots[0]!.level(x) - below(x));
      return [low, this.spot(last, (x) => low.level(x) + height(x))];
    }
    const anchor = fixed < 0 ? free : fixed;
    const from = known[anchor] ?? this.freeSpot(part);
    // Two new names and no unnamed end give no hold on what is there, and the part is refused.
    if (!from || anchor < 0) return undefined;
    const { way } = this.hostAt(from);
    // Inside, it goes the way the host lies; outside, the opposite way. A cone on a cylinder's lid
    // at 1.2 has its tip at 1.2 + 1.9 = 3.1.
    const side = isInside ? way : -way;
    const other = this.spot(ends[1 - anchor]!, (x) => from.level(x) + side * height(x));
    return anchor === 0 ? [from, other] : [other, from];
  }

  /** That of the circle on which a solid stands, unless it has a base of its own. */
  private sharedRadius(part: Part, kind: Turned, [one, other]: readonly [Spot, Spot]) {
    // A cylinder within a cone, frustum or ball can't fill its base circle, so it gets a radius of
    // its own.
    const isNarrower = part.isInside && kind === "cylinder" && this.lastSolid?.kind !== "cylinder";
    if (isNarrower) return undefined;
    return this.unlessOwn(part, this.radiusAt(one) ?? (kind === "cone" ? undefined : this.radiusAt(other)));
  }

  /** A base of which nothing is told is as wide as what stands on it. */
  private unlessOwn({ text, isInside }: Part, shared: Size | undefined): Size | undefined {
    // If nothing was told of the shared radius yet, the one told now is taken for that same
    // circle. Only when both solids have told radii, or this one lies inside, do they part.
    const isOwn = OWN_RADIUS.test(text) && (isInside || !shared || this.told.has(shared));
    return isOwn ? undefined : shared;
  }

  private drawTurned(kind: Turned, [one, other]: readonly [Spot, Spot], [low, high]: readonly [Size, Size]) {
    const { figure } = this;
    this.ringAt(one, low);
    if (kind === "cone") {
      figure.add((x) => makeConeIntent({ baseCenter: one.name, apex: other.name, radius: low(x) }));
      return;
    }
    this.ringAt(other, high);
    const taper = (x: Numbers) => (kind === "frustum" ? { topRadius: high(x) } : {});
    figure.add((x) =>
      makeCylinderIntent({ baseCenter: one.name, topCenter: other.name, radius: low(x), ...taper(x) }),
    );
  }

  /** What a statement can tell the sizes of. */
  private measureTurned(
    kind: Turned,
    [one, other]: readonly [Spot, Spot],
    [low, high]: readonly [Size, Size],
  ): void {
    // Taken from the levels and not from the open height, which has no effect on a solid between
    // two known points.
    const length: Size = (x) => Math.abs(other.level(x) - one.level(x));
    const sizes = turnedSizes(low, high, length);
    // A cone's side rolled flat is a sector whose radius is the slant: 5 for radius 3 and height
    // 4.
    if (kind === "cone")
      this.things.push(
        { noun: ROLLED_SHEET, sizes: { radius: (x) => Math.hypot(low(x), length(x)) } },
        { noun: CONE_OBJECT, sizes: { ...sizes, topRadius: low } },
      );
    else if (kind === "cylinder")
      this.things.push({ noun: CYLINDER_OBJECT, sizes: { ...sizes, topRadius: low } });
    else {
      // Which one is bigger is settled by the usual numbers, so that a told big radius stays with
      // one end.
      const [bigRadius, smallRadius] = [low, high].toSorted((a, b) => this.usual(b) - this.usual(a));
      this.things.push(circleAbout(one.name, low), circleAbout(other.name, high), {
        noun: nounOf("nón cụt"),
        sizes: { ...sizes, topRadius: high, bigRadius, smallRadius },
      });
    }
  }

  private addDome(part: Part): boolean {
    const { figure } = this;
    const [name = ""] = part.ends;
    const isFirst = this.bodies.length === 0;
    const told = this.spots.get(name);
    const spot = told ?? (isFirst || (name && !part.isInside) ? undefined : this.freeSpot(part));
    const centre = spot ?? (isFirst ? this.spot(name, () => 0) : undefined);
    // A half ball outside the others whose centre has a new name can't be placed.
    if (!centre) return false;
    const { way } = this.hostAt(centre);
    // Outside, it bulges away from the host, and inside, into it: on a cylinder's lid it is the
    // upper half, hollowed out of that lid the lower one.
    const isDown = isFirst
      ? VESSEL.test(part.text) || UPSIDE_DOWN.test(part.text)
      : part.isInside === way < 0;
    // "Hai nửa hình cầu bán kính 3"
    const twin = this.lastDome?.text === part.text ? this.lastDome.radius : undefined;
    // The same words a second time mean the other of two equal halves, which gets the same radius.
    const radius = twin ?? this.unlessOwn(part, this.radiusAt(centre)) ?? figure.openLength(RADIUS);
    if (tellsWidth(part)) this.told.add(radius);
    this.lastDome = { text: part.text, radius };
    this.ringAt(centre, radius);
    this.addSurface(centre, radius, isDown ? "lower" : "upper");
    const { level } = centre;
    this.bodies.push({
      kind: "dome",
      spots: [centre],
      low: isDown ? (x) => level(x) - radius(x) : level,
      high: isDown ? level : (x) => level(x) + radius(x),
      width: (x, at) => radius(x) ** 2 - (at - level(x)) ** 2,
    });
    return true;
  }

  private addSurface({ name, level }: Spot, radius: Size, half?: "upper" | "lower"): void {
    this.hidden += 1;
    const rim = `auxRim${this.hidden}`;
    this.figure.put(rim, (x) => ({ x: radius(x), y: 0, z: level(x) }), false);
    this.figure.add(makeSphereIntent({ center: name, surfacePoint: rim, ...(half && { half }) }));
    // Half balls are entered as whole ones here too.
    this.figure.addRound({ centre: onAxis(level), radius, isBall: true });
    this.things.push({ ...measuredSphere(radius), noun: SPHERE_OBJECT });
  }

  /** Balls lie on the bottom of a solid, or on each other. */
  private addBall({ ends: [name = ""], sentence, isInside }: Part): boolean {
    const { figure } = this;
    const host = this.bodies.findLast(({ kind }) => kind !== "cut" && kind !== "ball");
    const last = this.bodies.at(-1);
    // Only a ball added just before carries the next; after a cut, the new one is measured from
    // the bottom of the host again.
    const under = last?.kind === "ball" ? last : undefined;
    const known = this.spots.get(name);
    if (!host && under) return false;
    // A ball that touches a cylinder's side takes over its radius, so no condition for the side is
    // needed below. The ring is there because drawing a cylinder makes one at its first spot.
    const radius =
      host?.kind === "cylinder" && TOUCHES.test(sentence)
        ? this.rings.find((ring) => ring.name === host.spots[0]!.name)!.radius
        : figure.openLength(host ? RADIUS / 2 : RADIUS);
    if (host && !isInside && !known) return false;
    // How far the centre is above the bottom or above the ball below. It is open by itself, and
    // equals the radius only if the condition below asks for it.
    const rise = figure.open(this.usual(radius));
    const level: Size = host ? (x) => (under ?? host)[under ? "high" : "low"](x) + rise(x) : () => 0;
    const centre = known ?? this.spot(name, level);
    if (host && !known) {
      if (under || ON_BASE.test(sentence)) figure.require((x) => rise(x) - radius(x));
      if (host.kind !== "cylinder" && TOUCHES.test(sentence))
        figure.require((x) => {
          // How far the centre is from the side
          const [at, step] = [level(x), 0.1 * radius(x)];
          const width = Math.sqrt(host.width(x, at));
          // The side of a cone or frustum is straight, so this difference gives its exact slope.
          // For radius 3 and height 4, at 1.5 above the base: width 1.875, slope -0.75, distance
          // 1.875 / 1.25 = 1.5, which is the radius of the inscribed ball.
          const slope = (Math.sqrt(host.width(x, at + step)) - width) / step;
          return width / Math.hypot(1, slope) - radius(x);
        });
    }
    this.addSurface(centre, radius);
    this.bodies.push({
      kind: "ball",
      spots: [centre],
      low: (x) => centre.level(x) - radius(x),
      high: (x) => centre.level(x) + radius(x),
      width: (x, at) => radius(x) ** 2 - (at - centre.level(x)) ** 2,
    });
    return true;
  }

  /** The circle that a plane across the axis, or the surface of water, shows. */
  private addCut({ ends: [name = ""], text }: Part): boolean {
    const { figure } = this;
    const host = this.lastSolid;
    if (!host) return false;
    const known = this.spots.get(name);
    const isSecond = this.bodies.at(-1)?.kind === "cut";
    // Shares of the height. In a ball of radius 1.4 the first cut starts at 0.7, and the second at
    // 1.12 on the same side or at -0.84 on the other.
    const usual = host.kind !== "ball" ? 0.45 : !isSecond ? 0.75 : ONE_SIDE.test(text) ? 0.9 : 0.2;
    const share = figure.openShare(usual);
    const spot = known ?? this.spot(name, (x) => host.low(x) + share(x) * (host.high(x) - host.low(x)));
    // The radius follows from the level and is not open. A named point may lie beyond a ball,
    // where the squared width is negative, hence the 0.
    const radius: Size = (x) => Math.sqrt(Math.max(0, host.width(x, spot.level(x))));
    this.told.add(radius);
    this.ringAt(spot, radius);
    figure.add((x) => makeCircleIntent({ center: spot.name, radius: radius(x) }));
    if (host.kind === "ball") this.things.push(circleAbout(spot.name, radius));
    this.things.push({
      noun: nounOf("thiết~diện|giao tuyến|theo (?:một )?(?:đường|hình) tròn"),
      sizes: circleSizes(radius),
    });
    // Kept as a body so that the next cut knows it is the second, and solids can stand on this
    // circle.
    this.bodies.push({
      kind: "cut",
      spots: [spot],
      low: spot.level,
      high: spot.level,
      width: (x) => radius(x) ** 2,
    });
    return true;
  }
}
