/** The points on one circle of a cone or cylinder, each at an angle that is open until the figure is settled. */
import { distance, dot, length, sub } from "../../common/vec3";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { degToRad } from "../text/lengths";
import { all, gap, named, type Phrase, phrase } from "../text/phrase";

import { groupsOnCircles, type OnCircles } from "./circle-points";
import { onAxis, onCircle, type RoundFigure, type Size } from "./figure";

/** Without a vertex. */
const LABELS = named("labels", `(?:${POINT()}){3}${NAME_END}`);
const RIGHT_TRIANGLE = phrase`(?:[Tt]am giác |[Δ∆]~)${LABELS}(?: là (?:một )?(?:tam giác )?)?~vuông(?: cân)?(?!\p{L}| (?:cân|tại|ở|đỉnh|góc))|[Tt]am giác vuông (?:cân )?${LABELS}(?! (?:cân |vuông )?(?:tại|ở|đỉnh))`;

/** Seen from the front: ends of diameters to the left and right, single points and chords before the axis. */
const DIAMETER_AT = [-15, 60, 105].map(degToRad);
const SINGLE_AT = [25, 100, -60, 215, 155, 265].map(degToRad);
const CHORD = [20, 130].map(degToRad);
/** Of a second chord, on the same side of the centre */
const NEXT_CHORD = [0, 150].map(degToRad);
const ON_ONE_SIDE = phrase`dây${gap(60, ".;")} cùng (?:một )?phía`;
const USUAL_TANGENT = 1.6;
const CORNERS_FROM = degToRad(-25);
/** Nearly a trapezoid, so that no quadrilateral is more regular than it is told to be. */
const FOUR_CORNERS = [195, -15, 55, 135].map(degToRad);

export class BaseCircle {
  private readonly angles = new Map<string, Size>();
  private diameters = 0;

  constructor(
    private readonly figure: RoundFigure,
    private readonly radius: Size,
    private readonly level: Size,
    /** The ends of the axis lie on no circle. */
    private readonly taken: readonly string[],
    /** How far the usual places are turned, so that those of two circles do not lie one above the other. */
    private readonly turn = 0,
  ) {
    figure.addRound({ centre: onAxis(level), radius });
  }

  get isEmpty(): boolean {
    return this.angles.size === 0;
  }

  /** In the order in which they got their places. */
  get labels(): readonly string[] {
    return [...this.angles.keys()];
  }

  angleOf = (label: string): Size | undefined => this.angles.get(label);

  /** A point where an angle puts it. */
  putAt(label: string, angle: Size): void {
    if (this.angles.has(label) || this.figure.has(label)) return;
    this.angles.set(label, angle);
    this.figure.put(label, onCircle(this.radius, angle, this.level));
  }

  /** A point that another one fixes; it may have a place already. */
  tie(label: string, angle: Size): void {
    const known = this.angles.get(label);
    if (!known) {
      this.putAt(label, angle);
      return;
    }
    this.figure.beginAt(known, angle);
    this.figure.require((x) => Math.sin((known(x) - angle(x)) / 2));
  }

  /** A generator up to another circle: its ends stand one above the other. */
  placeUpright(high: BaseCircle, [from, to]: readonly [string, string]): void {
    const isFree = [from, to].every((label) => !this.angleOf(label) && !high.angleOf(label));
    const isTurned = isFree ? from.endsWith("'") : Boolean(high.angleOf(from) ?? this.angleOf(to));
    const [near, far] = isTurned ? [high, this] : [this, high];
    if (isFree) near.place({ bond: "apart", labels: [from] });
    const angle = near.angleOf(from) ?? far.angleOf(to);
    if (!angle) return;
    near.tie(from, angle);
    far.tie(to, angle);
    this.figure.join(from, to);
  }

  /** From a point outside to one or two of this circle. */
  leadTangents(outer: string, [one = "", other]: readonly string[]): void {
    if (this.figure.has(outer)) return;
    if (!this.angles.has(one)) this.place({ bond: "apart", labels: [one] });
    const [angle, length] = [this.angles.get(one), this.figure.openLength(USUAL_TANGENT)];
    if (!angle) return;
    // Half of what the second tangent is turned.
    const turn: Size = (x) => Math.atan2(length(x), this.radius(x));
    const away: Size = (x) => Math.hypot(length(x), this.radius(x));
    this.figure.put(
      outer,
      onCircle(away, (x) => angle(x) - turn(x), this.level),
    );
    if (other) this.tie(other, (x) => angle(x) - 2 * turn(x));
    for (const end of [one, other]) if (end) this.figure.join(outer, end);
  }

  /** Gives back the labels of the group that lie on this circle now. */
  place({ bond, labels, between = [], isLongArc }: Omit<OnCircles, "circle" | "text">): readonly string[] {
    const own = labels.filter((label) => !this.taken.includes(label));
    if (new Set(own).size < own.length) return [];
    const open = own.filter((label) => !this.angles.has(label) && !this.figure.has(label));
    const [from, to] = between.map((label) => this.angles.get(label));
    if (bond === "diameter" && own.length === 2) this.placeDiameter(own);
    else if (from && to) {
      const sweep: Size = (x) => {
        // Half a turn always goes the same way round.
        const turn = to(x) - from(x);
        const short = turn - 2 * Math.PI * Math.round(turn / (2 * Math.PI) - 1e-6);
        return isLongArc ? short - 2 * Math.PI * Math.sign(short) : short;
      };
      for (const [i, label] of open.entries()) {
        const share = bond === "middle" ? () => 0.5 : this.figure.openShare((i + 0.7) / (open.length + 1));
        this.putAt(label, (x) => from(x) + share(x) * sweep(x));
      }
    } else if (bond === "middle") return [];
    else {
      const usual = this.usualAngles(open.length, own.length);
      for (const [i, label] of open.entries()) this.putAt(label, this.openAt(usual[i]!));
    }
    return own.filter((label) => this.angles.has(label));
  }

  private openAt = (angle: number): Size => this.figure.open(angle + this.turn);

  private usualAngles(count: number, inGroup: number): readonly number[] {
    if (this.isEmpty && count === 2 && inGroup === 2) return CHORD;
    if (this.angles.size === 2 && count === 2 && ON_ONE_SIDE.test(this.figure.problem)) return NEXT_CHORD;
    if (count === 4) return FOUR_CORNERS;
    if (count > 2) return Array.from({ length: count }, (_, i) => CORNERS_FROM + (2 * Math.PI * i) / count);
    return Array.from({ length: count }, (_, i) => SINGLE_AT[(this.angles.size + i) % SINGLE_AT.length]!);
  }

  private placeDiameter([a = "", b = ""]: readonly string[]): void {
    const [one, other] = [this.angles.get(a), this.angles.get(b)];
    const opposite =
      (angle: Size): Size =>
      (x) =>
        angle(x) + Math.PI;
    if (one && other) this.figure.require((x) => Math.cos((one(x) - other(x)) / 2));
    const from = one ?? (other ? opposite(other) : this.openAt(DIAMETER_AT[this.diameters % 3]!));
    this.diameters += 1;
    this.putAt(a, from);
    this.putAt(b, opposite(from));
  }

  /** Through the apex of a cone and the first two points: it has a right angle there, or goes through the axis of a steep cone. */
  requireLargestSection(height: Size): void {
    const [one, other] = this.angles.values();
    if (!one || !other) return;
    this.figure.require((x) => {
      const [r, h] = [this.radius(x) ** 2, height(x) ** 2];
      return (h + r * Math.cos(one(x) - other(x)) - Math.max(0, h - r)) / (h + r);
    });
  }

  /** "tam giác OAB vuông": it is isosceles, so the right angle can only be at the tip on the axis. */
  requireRightAngles(tips: readonly string[], told: string): void {
    for (const { labels: run } of all(RIGHT_TRIANGLE, told)) {
      const labels = splitPointLabels(run);
      const tip = tips.find((label) => labels.includes(label));
      const ends = labels.filter((label) => this.angles.has(label));
      if (tip && ends.length === 2) this.requireTriangle(tip, ends, "vuông");
    }
  }

  /** "tam giác đều", "tam giác vuông" with the tip on the axis */
  requireTriangle(apex: string, [a = "", b = ""]: readonly string[], kind: string): void {
    const [top, one, other] = this.figure.placesOf([apex, a, b]) ?? [];
    if (!top || !one || !other) return;
    this.figure.require((x) => {
      const [u, v] = [sub(one(x), top(x)), sub(other(x), top(x))];
      return kind === "vuông" ? dot(u, v) : distance(one(x), other(x)) - length(u);
    });
  }
}

interface Base {
  readonly centre: string;
  readonly circle: BaseCircle;
  /** That mean it without its centre. */
  readonly words?: Phrase;
}

/** Every point that is told to lie on a base, on the one whose centre its words name, or else on `usual`. */
export function placeOnBases(
  figure: RoundFigure,
  said: string,
  bases: readonly Base[],
  usual: Base | null | undefined = bases[0],
): void {
  for (const group of groupsOnCircles(said)) {
    const named = splitPointLabels(group.circle || group.labels.join(""));
    const own =
      bases.find(({ centre, words }) => named.includes(centre) || words?.test(group.circle)) ?? usual;
    const labels = own?.circle.place(group) ?? [];
    const [one, other = own?.centre] = labels;
    if (one && other && labels.length < 3) figure.join(one, other);
  }
}
