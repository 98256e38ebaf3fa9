/**
 * Where points stand on their sides and beyond them when a statement tells it by lengths and directions:
 * "sao cho AM = 2MB", "sao cho BM = CN", "vẽ ME // AC".
 *
 * Points that only divide their own side are placed by their shares of it. A point that is tied to another line is placed
 * after the points of that line. When nothing more follows, a free point takes any place, and the others go on from there.
 */

import { shareSide } from "../plane_facts/side-shares";
import { readStatedLengths, type SideFact } from "../plane_facts/triangle-facts";
import {
  type DistanceSpec,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { type Direction, readDirections } from "../plane_phrases/angle-facts";
import { tangentCircleName } from "../plane_phrases/circle-names";
import {
  isPart,
  type LengthEquation,
  type Part,
  readLengthConditions,
  segmentsOf,
} from "../plane_phrases/length-equations";
import { isNamedBefore } from "../plane_phrases/named-before";
import { readTakenPoints, type TakenPoint } from "../plane_phrases/taken-points";
import { perProblem } from "../text/clause";
import { NAME_END, sortedLetters } from "../text/labels";
import type { Length } from "../text/lengths";
import { about } from "../text/phrase";

/** What fixes the points: their own side alone, lengths of other segments, or directions. */
type FixedBy = "ratio" | "length" | "direction";

export interface FixedPoints {
  readonly points: readonly TakenPoint[];
  readonly steps: readonly Intent2d[];
  readonly by: FixedBy;
}

/** The points that the conditions of a text speak of; nothing when the conditions don't fix them all or can't be met. */
export function fixOnSides(
  points: readonly TakenPoint[],
  text: string,
  problem: string,
): FixedPoints | undefined {
  const { equations, unread } = readLengthConditions(text);
  const directions = readDirections(text);
  const told = equations.map(segmentsOf).join("") + directions.map(({ line, to }) => line + to).join("");
  const isUnread = (name: string): boolean => unread.some((piece) => isNamedBefore(piece, name));
  const meant = points.filter(({ name }) => told.includes(name) || isUnread(name));
  if (!meant.every(({ name, host }) => /^[A-Za-z]{2}$/.test(host) && /[A-Z]/.test(host) && !isUnread(name)))
    return undefined;
  const fixing = new Fixing(meant, equations, directions, problem);
  return fixing.run() ? { points: meant, steps: fixing.steps, by: fixing.by } : undefined;
}

/** Where a free point stands on a ray, and how far beyond a side; both as parts of the side that names the ray. */
const ON_RAY = 1.35;
const BEYOND = 0.5;

/** The ends of a point's side from which lengths to it are told: only the near one of a ray. */
const measuringEnds = ({ host, on }: TakenPoint): string =>
  on === "ray" || isDrawnRay(host) ? host.charAt(0) : host;

/** "góc xOy" */
const NAMED_ANGLE = about`[a-z]$1[a-z]${NAME_END}`;

/** "Ox", which ends where the drawing does */
const isDrawnRay = (host: string): boolean => /[a-z]$/.test(host);

/** The stated lengths but those between taken points: of two such, neither can be drawn by the other. */
const readFixedLengths = perProblem((problem): SideFact[] => {
  const taken = readTakenPoints(problem).map(({ name }) => name);
  return readStatedLengths(problem).filter(({ side }) => !taken.some((name) => side.includes(name)));
});

class Fixing {
  readonly steps: Intent2d[] = [];
  by: FixedBy = "ratio";
  private readonly open: Map<string, TakenPoint>;
  /** Also of those that have their place. */
  private readonly hosts: ReadonlyMap<string, string>;
  private equations: readonly LengthEquation[];
  private directions: readonly Direction[];
  private readonly stated: readonly SideFact[];

  constructor(
    points: readonly TakenPoint[],
    equations: readonly LengthEquation[],
    directions: readonly Direction[],
    private readonly problem: string,
  ) {
    this.open = new Map(points.map((point) => [point.name, point]));
    this.hosts = new Map(points.map(({ name, host }) => [name, host]));
    this.equations = equations.filter((equation) => !this.isKnown(segmentsOf(equation)));
    this.directions = directions.filter(({ line, to }) => !this.isKnown(line + to));
    this.stated = readFixedLengths(problem);
  }

  run(): boolean {
    if (this.open.size === 0) return false;
    while (this.open.size > 0) {
      const goesOn =
        this.shareSides(false) ||
        this.measureOff() ||
        this.followDirection() ||
        this.shareSides(true) ||
        this.placeFreely();
      if (!goesOn) return false;
    }
    // What is left would have to hold by chance.
    return this.equations.length + this.directions.length === 0;
  }

  private isKnown = (letters: string): boolean => ![...letters].some((letter) => this.open.has(letter));

  private lengthOf = (side: string): Length | undefined =>
    this.stated.find((fact) => sortedLetters(fact.side) === sortedLetters(side))?.length;

  /** At the distance from one end of its side on the way to the other, or beyond the second end. */
  private place({ name, host, on }: TakenPoint, from: string, distance: DistanceSpec): void {
    const [start = "", end = ""] = host;
    if (on === "beyond") {
      const constraint = { kind: "pointAtDistance", from: start, through: end, distance } as const;
      const place = from === start ? ({ ...constraint, origin: "from" } as const) : constraint;
      this.steps.push(makeAddPointIntent(name, place), makeConnectIntent(end, name));
    } else {
      const through = from === start ? this.pointTowards(host) : start;
      const constraint = { kind: "pointAtDistance", from, through, distance, origin: "from" } as const;
      this.steps.push(makeAddPointIntent(name, constraint));
    }
    this.open.delete(name);
  }

  /** The second point of a side. The end of a ray is one where an angle bears its name, else it takes a hidden one. */
  private pointTowards(host: string): string {
    const [start = "", end = ""] = host;
    if (!isDrawnRay(host) || NAMED_ANGLE(start).test(this.problem)) return end;
    const helper = `${host}_p1`;
    this.steps.push(makeAddPointIntent(helper, { kind: "onSegment", of: host, t: 1 }));
    return helper;
  }

  private placeAt(point: TakenPoint, share: number): void {
    const [p1 = "", p2 = ""] = point.host;
    this.place(point, p1, { kind: "segmentLength", p1, p2, scale: share });
    if (share > 1) this.steps.push(makeConnectIntent(p2, point.name));
  }

  /** Points that divide one side between them. */
  private shareSides(mayChoose: boolean): boolean {
    const within = [...this.open.values()].filter(({ on }) => on !== "beyond");
    for (const { host, on } of within) {
      const onSide = within.filter((point) => sortedLetters(point.host) === sortedLetters(host));
      const letters = host + onSide.map(({ name }) => name).join("");
      const length = this.lengthOf(host);
      const own = this.equations.filter(
        (equation) =>
          [...segmentsOf(equation)].every((letter) => letters.includes(letter)) &&
          (isPart(equation.right) || equation.right.unit === length?.unit),
      );
      const points = onSide.filter(({ name }) => own.some((equation) => segmentsOf(equation).includes(name)));
      const names = points.map(({ name }) => name);
      const places =
        own.length > 0 &&
        shareSide({ host, length, isRay: on === "ray" && !isDrawnRay(host) }, names, own, mayChoose);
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
      if (!this.measure(left, right) && !(isPart(right) && this.measure(right, left))) continue;
      this.equations = this.equations.filter((other) => other !== equation);
      this.by = "length";
      return true;
    }
    return false;
  }

  private measure(own: Part, other: Part | Length): boolean {
    const point = [...own.segment].flatMap((letter) => this.open.get(letter) ?? [])[0];
    const from = point && own.segment.replace(point.name, "");
    const isFromEnd = from && point && measuringEnds(point).includes(from);
    // "OA = OB, AC = BD": D goes on from B, which stands on the same side.
    const isFromNeighbour = from && this.hosts.get(from) === point?.host;
    if (!point || !from || !(isFromEnd || isFromNeighbour)) return false;
    const distance = isPart(other)
      ? this.lengthLike(other, own.times)
      : this.lengthInScale(point, other, own.times);
    if (!distance) return false;
    if (isFromEnd) this.place(point, from, distance);
    else this.place({ ...point, host: point.host.charAt(0) + from, on: "beyond" }, from, distance);
    return true;
  }

  private lengthLike({ segment, times }: Part, own: number): DistanceSpec | undefined {
    const scale = times === own ? {} : { scale: times / own };
    if (segment === "R") {
      const circle = tangentCircleName(this.problem);
      return circle === undefined ? undefined : { kind: "circleRadius", circle, ...scale };
    }
    const [p1 = "", p2 = ""] = segment;
    return this.isKnown(segment) ? { kind: "segmentLength", p1, p2, ...scale } : undefined;
  }

  /** A length in numbers is drawn in the scale of another one. Only where there is none does any length do. */
  private lengthInScale({ host, on }: TakenPoint, { value, unit }: Length, own: number) {
    const { side, length } = this.stated.find((fact) => fact.length.unit === unit) ?? {};
    if (side && length && (on === "beyond" || !this.lengthOf(host))) {
      const [p1 = "", p2 = ""] = side;
      return { kind: "segmentLength", p1, p2, scale: value / own / length.value } as const;
    }
    const isFirst = on === "beyond" && this.stated.length === 0;
    return isFirst ? ({ kind: "literal", value: value / own } as const) : undefined;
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
    const isWithin = ({ on, host }: TakenPoint) => on === "side" || on === "line" || isDrawnRay(host);
    const point = points.find(isWithin) ?? points[0];
    if (!point) return false;
    const [p1 = "", p2 = ""] = point.host;
    if (point.on === "ray" && !isWithin(point)) {
      this.placeAt(point, ON_RAY);
    } else if (point.on === "beyond") {
      this.place(point, p2, { kind: "segmentLength", p1, p2, scale: BEYOND });
    } else {
      this.steps.push(makeAddPointIntent(point.name, { kind: "onSegment", of: point.host }));
      this.open.delete(point.name);
    }
    return true;
  }
}
