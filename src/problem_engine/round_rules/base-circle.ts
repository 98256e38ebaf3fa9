/** The points on one circle of a cone or cylinder, each at an angle that is open until the figure is settled. */
import { distance, dot, length, sub } from "../../common/vec3";
import { NAME_END, normalizePrimeMarks, POINT, splitPointLabels } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import type { OnCircles } from "./circle-points";
import { onCircle, type RoundFigure, type Size } from "./figure";

/** Without a vertex. */
const LABELS = named("labels", `(?:${POINT()}){3}${NAME_END}`);
const RIGHT_TRIANGLE = phrase`(?:[Tt]am giác |[Δ∆]~)${LABELS}(?: là (?:một )?(?:tam giác )?)?~vuông(?: cân)?(?!\p{L}| (?:cân|tại|ở|đỉnh|góc))|[Tt]am giác vuông (?:cân )?${LABELS}(?! (?:cân |vuông )?(?:tại|ở|đỉnh))`;

const degrees = (angle: number): number => (angle * Math.PI) / 180;

/** Seen from the front: ends of diameters to the left and right, single points and chords before the axis. */
const DIAMETER_AT = [-15, 60, 105].map(degrees);
const SINGLE_AT = [25, 100, -50, 150, 215, 285].map(degrees);
const CHORD = [20, 130].map(degrees);
const CORNERS_FROM = degrees(-25);

export class BaseCircle {
  private readonly angles = new Map<string, Size>();
  private singles = 0;
  private diameters = 0;

  constructor(
    private readonly figure: RoundFigure,
    private readonly radius: Size,
    private readonly level: Size,
    /** The ends of the axis lie on no circle. */
    private readonly taken: readonly string[],
    /** How far the usual places are turned, so that those of two circles do not lie one above the other. */
    private readonly turn = 0,
  ) {}

  get isEmpty(): boolean {
    return this.angles.size === 0;
  }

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

  /** Gives back the labels of the group that lie on this circle now. */
  place({ bond, labels, between }: OnCircles): readonly string[] {
    const own = labels.filter((label) => !this.taken.includes(label));
    if (new Set(own).size < own.length) return [];
    const open = own.filter((label) => !this.angles.has(label) && !this.figure.has(label));
    if (bond === "diameter" && own.length === 2) this.placeDiameter(own);
    else if (bond === "middle") {
      const [from, to] = (between ?? []).map((label) => this.angles.get(label));
      const [middle] = open;
      if (middle && from && to) this.putAt(middle, (x) => (from(x) + to(x)) / 2);
    } else if (open.length === 2 && own.length === 2) {
      for (const [i, label] of open.entries()) this.putAt(label, this.openAt(CHORD[i]!));
    } else if (open.length > 2) {
      for (const [i, label] of open.entries())
        this.putAt(label, this.openAt(CORNERS_FROM + (2 * Math.PI * i) / open.length));
    } else for (const label of open) this.putAt(label, this.openAt(this.nextSingle()));
    return own.filter((label) => this.angles.has(label));
  }

  private openAt = (angle: number): Size => this.figure.open(angle + this.turn);

  private nextSingle(): number {
    const at = SINGLE_AT[this.singles % SINGLE_AT.length]!;
    this.singles += 1;
    return at;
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
  requireRightAngles(tips: readonly string[], told: string): string[] {
    return all(RIGHT_TRIANGLE, told).flatMap(({ labels: run, text }) => {
      const labels = splitPointLabels(run).map(normalizePrimeMarks);
      const tip = tips.find((label) => labels.includes(label));
      const ends = labels.filter((label) => this.angles.has(label));
      if (!tip || ends.length !== 2) return [];
      this.requireTriangle(tip, ends, "vuông");
      return [text];
    });
  }

  /** "tam giác đều", "tam giác vuông" with the tip on the axis */
  requireTriangle(apex: string, [a = "", b = ""]: readonly string[], kind: string): void {
    const places = [apex, a, b].map((label) => this.figure.placeOf(label));
    const [top, one, other] = places;
    if (!top || !one || !other) return;
    this.figure.require((x) => {
      const [u, v] = [sub(one(x), top(x)), sub(other(x), top(x))];
      return kind === "vuông" ? dot(u, v) : distance(one(x), other(x)) - length(u);
    });
  }
}
