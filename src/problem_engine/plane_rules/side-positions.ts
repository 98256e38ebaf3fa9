/**
 * Where points stand on their sides when a statement tells it by lengths and directions: "sao cho AM = 2MB",
 * "sao cho BM = CN", "kẻ ME // AC".
 *
 * Points that only divide their own side are placed by their shares of it. A point that is tied to another line is placed
 * after the points of that line. When nothing more follows, a free point takes any place, and the others go on from there.
 */
import {
  type DistanceSpec,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { sortedLetters } from "../text/labels";
import type { Length } from "../text/lengths";
import { all } from "../text/phrase";
import { PARALLEL, PERPENDICULAR } from "./angle-facts";
import { isPart, type LengthEquation, type Part, readLengthConditions } from "./length-equations";
import { isNamedBefore } from "./named-before";
import { shareSide } from "./side-shares";
import type { TakenPoint } from "./taken-points";

/** What fixes the points: their own side alone, lengths of other segments, or directions. */
export type FixedBy = "ratio" | "length" | "direction";

export interface FixedPoints {
  readonly steps: readonly Intent2d[];
  readonly by: FixedBy;
}

interface Direction {
  readonly line: string;
  readonly to: string;
  readonly isParallel: boolean;
}

const readDirections = (text: string): Direction[] =>
  [PARALLEL, PERPENDICULAR].flatMap((form) =>
    all(form, text).map(({ a, b }) => ({ line: a, to: b, isParallel: form === PARALLEL })),
  );

const segmentsOf = ({ left, right }: LengthEquation): string =>
  left.segment + (isPart(right) ? right.segment : "");

/**
 * The points that the conditions of a text speak of; nothing when the conditions don't fix them all or can't be met.
 * `lengthOf` gives the stated length of a side.
 */
export function fixOnSides(
  points: readonly TakenPoint[],
  text: string,
  lengthOf: (side: string) => Length | undefined,
): FixedPoints | undefined {
  const { equations, unread } = readLengthConditions(text);
  const directions = readDirections(text);
  const told = equations.map(segmentsOf).join("") + directions.map(({ line, to }) => line + to).join("");
  const isUnread = (name: string): boolean => unread.some((piece) => isNamedBefore(piece, name));
  const meant = points.filter(({ name }) => told.includes(name) || isUnread(name));
  if (!meant.every(({ name, host }) => /^[A-Z]{2}$/.test(host) && !isUnread(name))) return undefined;
  return new Fixing(meant, equations, directions, lengthOf).run();
}

/** On a ray a free point stands beyond the point that names it. */
const BEYOND = 1.35;

class Fixing {
  private readonly steps: Intent2d[] = [];
  private readonly open: Map<string, TakenPoint>;
  private equations: readonly LengthEquation[];
  private directions: readonly Direction[];
  private by: FixedBy = "ratio";

  constructor(
    points: readonly TakenPoint[],
    equations: readonly LengthEquation[],
    directions: readonly Direction[],
    private readonly lengthOf: (side: string) => Length | undefined,
  ) {
    this.open = new Map(points.map((point) => [point.name, point]));
    this.equations = equations.filter((equation) => !this.isKnown(segmentsOf(equation)));
    this.directions = directions.filter(({ line, to }) => !this.isKnown(line + to));
  }

  run(): FixedPoints | undefined {
    if (this.open.size === 0) return undefined;
    while (this.open.size > 0) {
      const goesOn =
        this.shareSides(false) ||
        this.measureOff() ||
        this.followDirection() ||
        this.shareSides(true) ||
        this.placeFreely();
      if (!goesOn) return undefined;
    }
    // What is left would have to hold by chance.
    const isMet = this.equations.length + this.directions.length === 0;
    return isMet ? { steps: this.steps, by: this.by } : undefined;
  }

  private isKnown = (letters: string): boolean => ![...letters].some((letter) => this.open.has(letter));

  /** At the distance from one end of its side on the way to the other. */
  private place({ name, host }: TakenPoint, from: string, distance: DistanceSpec): void {
    const through = host.replace(from, "");
    this.steps.push(
      makeAddPointIntent(name, { kind: "pointAtDistance", from, through, distance, origin: "from" }),
    );
    this.open.delete(name);
  }

  private placeAt(point: TakenPoint, share: number): void {
    const [p1 = "", p2 = ""] = point.host;
    this.place(point, p1, { kind: "segmentLength", p1, p2, scale: share });
    if (share > 1) this.steps.push(makeConnectIntent(p2, point.name));
  }

  /** Points that divide one side between them. */
  private shareSides(mayChoose: boolean): boolean {
    for (const { host, onRay: isRay } of this.open.values()) {
      const onSide = [...this.open.values()].filter(
        (point) => sortedLetters(point.host) === sortedLetters(host),
      );
      const letters = host + onSide.map(({ name }) => name).join("");
      const length = this.lengthOf(host);
      const own = this.equations.filter(
        (equation) =>
          [...segmentsOf(equation)].every((letter) => letters.includes(letter)) &&
          (isPart(equation.right) || equation.right.unit === length?.unit),
      );
      const points = onSide.filter(({ name }) => own.some((equation) => segmentsOf(equation).includes(name)));
      const names = points.map(({ name }) => name);
      const places = own.length > 0 && shareSide({ host, length, isRay }, names, own, mayChoose);
      if (!places) continue;
      for (const point of points) this.placeAt({ ...point, host }, places.get(point.name)!);
      this.equations = this.equations.filter((equation) => !own.includes(equation));
      return true;
    }
    return false;
  }

  /** "BM = CN": M is as far from B as N is from C. */
  private measureOff(): boolean {
    for (const equation of this.equations) {
      const { left, right } = equation;
      if (!isPart(right)) continue;
      if (!this.measure(left, right) && !this.measure(right, left)) continue;
      this.equations = this.equations.filter((other) => other !== equation);
      this.by = "length";
      return true;
    }
    return false;
  }

  private measure(own: Part, other: Part): boolean {
    const point = [...own.segment].flatMap((letter) => this.open.get(letter) ?? [])[0];
    const from = point && own.segment.replace(point.name, "");
    if (!point || !from || !this.isKnown(other.segment)) return false;
    if (!(point.onRay ? point.host.charAt(0) : point.host).includes(from)) return false;
    const [p1 = "", p2 = ""] = other.segment;
    const scale = other.times / own.times;
    this.place(point, from, { kind: "segmentLength", p1, p2, ...(scale === 1 ? {} : { scale }) });
    return true;
  }

  /** "ME // AC": E is where the parallel through M meets E's side. */
  private followDirection(): boolean {
    for (const direction of this.directions) {
      const { line, to, isParallel } = direction;
      if (!this.follow(line, to, isParallel) && !this.follow(to, line, isParallel)) continue;
      this.directions = this.directions.filter((other) => other !== direction);
      this.by = "direction";
      return true;
    }
    return false;
  }

  private follow(line: string, to: string, isParallel: boolean): boolean {
    const point = [...line].flatMap((letter) => this.open.get(letter) ?? [])[0];
    const through = point && line.replace(point.name, "");
    if (!point || !through || !this.isKnown(through + to) || point.host.includes(through)) return false;
    const { name, host } = point;
    if (!isParallel && sortedLetters(to) === sortedLetters(host)) {
      this.steps.push(makeAddPointIntent(name, { kind: "perpFoot", from: through, onLine: host }));
    } else {
      const helper = `${isParallel ? "par" : "prp"}${through}${name}`;
      const kind = isParallel ? "parallelThrough" : "perpThrough";
      this.steps.push(
        makeDrawLineIntent(helper, kind, { through, to, visible: false }),
        makeAddPointIntent(name, { kind: "intersection", of: [helper, host] }),
      );
    }
    this.steps.push(makeConnectIntent(through, name));
    this.open.delete(name);
    return true;
  }

  /** Points of segments before those of rays. */
  private placeFreely(): boolean {
    const points = [...this.open.values()];
    const point = points.find(({ onRay }) => !onRay) ?? points[0];
    if (!point) return false;
    if (point.onRay) {
      this.placeAt(point, BEYOND);
    } else {
      this.steps.push(makeAddPointIntent(point.name, { kind: "onSegment", of: point.host }));
      this.open.delete(point.name);
    }
    return true;
  }
}
