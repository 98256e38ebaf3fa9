/**
 * Says of the points of a solved figure how they follow from others, so that it stays what it is when one of them is moved, and joins
 * each to what it was found by.
 */
import { add, cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { centroid3D, faceCircumcenter, shareAlong } from "../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePlaneIntent,
  type PointConstraint3d,
} from "../space_model/intents3d";
import type { Story } from "../story/story";
import { isKind, isPoint, type Point, pointsIn, sourceOf, type Thing } from "../story/things";

/** How a point follows, with what else its step needs and the lines that lead to it. */
interface Tie {
  readonly constraint: PointConstraint3d;
  /**
   * Names of points that must stand before this tie can be used; `build` passes the tie over until
   * its known set holds them all.
   */
  readonly needs: readonly string[];
  /**
   * Pushed ahead of the point itself, because the constraint refers by name to the plane or helper
   * point made here.
   */
  readonly steps?: readonly Intent3d[];
  readonly lines?: readonly (readonly [string, string])[];
}

/**
 * Bounds plain distances and shares, but `isOn` holds a squared distance against it, so there a
 * point up to about 0.001 off the line still counts as on it.
 */
const NEAR = 1e-6;
/** Of triangles, by how they are told */
const CENTRES = new Map([
  ["orthocentre", "orthocenter"],
  ["incentre", "incenter"],
  ["circumcentre", "faceCircumcenter"],
] as const);

/**
 * Four such centres are still drawn by crossing diagonals; from the fifth on `told` gives a plain
 * centroid, which brings no lines with it.
 */
const MOST_CROSSED = 4;
/** "M, N, P, Q, R, S là tâm của các mặt": the diagonals of so many faces. */
export const hidesSolid = (points: readonly Point[]): boolean =>
  points.filter((point) => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    return how === "centroid" && parts.length === 4;
  }).length > MOST_CROSSED;

/**
 * Orders the points so that each step uses only what stands already. `told` and `held` offer ties
 * from the story, best first; `seen` reads one off the solved places when no open point has a
 * usable tie; failing that, the point is set at its coordinates. `build` must fill `faces` before
 * `seen` looks at them.
 */
export class Ties {
  private readonly named: ReadonlyMap<Thing, string>;

  constructor(
    private readonly story: Story,
    private readonly points: readonly Point[],
    private readonly places: ReadonlyMap<string, Vec3>,
  ) {
    // Reversed because a later entry overwrites an earlier one in a Map: if A and B, in that
    // order, share one source, B is entered first and A replaces it, so the first name given wins.
    this.named = new Map(points.toReversed().map((point) => [sourceOf(point), point.name]));
  }

  /** Solids with their triangular bases */
  private faces: readonly (readonly string[])[] = [];

  /** The steps of all points; corners of solids stand where they were found. */
  build(points: readonly Point[], solids: readonly (readonly string[])[]): Intent3d[] {
    const known = new Set(solids.flat());
    this.faces = solids.flatMap((corners) => [
      corners,
      ...(corners.length === 4 ? [corners.slice(0, 3)] : []),
      ...(corners.length === 6 ? [corners.slice(0, 3), corners.slice(3)] : []),
    ]);
    const steps: Intent3d[] = [...known].map((name) => this.standing(name));
    let open = points.filter(({ name }) => !known.has(name));
    while (open.length > 0) {
      // Of the points that are ready the first in the given order is taken, with its first usable
      // tie. One point leaves `open` per turn, so the loop ends even where points wait on each
      // other in a ring.
      const ready = open.flatMap((point) => {
        const tie = this.tiesOf(point).find(({ needs }) => needs.every((name) => known.has(name)));
        return tie ? [{ point, tie }] : [];
      })[0];
      // With nothing ready, a point that has no tie at all goes first. If P waits for Q and Q has
      // none, placing Q lets P keep its own tie on the next turn; taking P first would lose it.
      const loose = open.find((one) => this.tiesOf(one).length === 0) ?? open[0]!;
      const { point, tie } = ready ?? { point: loose, tie: this.seen(loose.name, known) };
      known.add(point.name);
      // The order matters: planes and helpers, then the point that refers to them, then the lines,
      // which may end at the new point. A line from a point to itself, as when a foot falls on the
      // end it is joined to, is dropped.
      steps.push(
        ...(tie?.steps ?? []),
        tie ? makeAddPoint3dIntent(point.name, tie.constraint) : this.standing(point.name),
        ...(tie?.lines ?? []).filter(([a, b]) => a !== b).map(([a, b]) => makeConnect3dIntent(a, b)),
      );
      open = open.filter((one) => one !== point);
    }
    return steps;
  }

  /**
   * The name must have a solved place: spreading an undefined one raises no error and would leave
   * the step without coordinates.
   */
  private standing = (name: string): Intent3d =>
    makeAddPoint3dIntent(name, { kind: "free", ...this.places.get(name)! });

  /**
   * Gives an empty string for a thing that is missing or has no named point; `areNamed` and the
   * filter in `endsOf` rely on that.
   */
  private nameOf = (thing: Thing | undefined): string => (thing && this.named.get(sourceOf(thing))) ?? "";
  private areNamed = (things: readonly Thing[]): boolean =>
    things.every((thing) => this.nameOf(thing) !== "");

  /** "AB" by its ends, or two points that lie on a line. */
  private endsOf(line: Thing | undefined): readonly [string, string] | undefined {
    if (!isKind(line, "line")) return undefined;
    const held = this.story.conditions.flatMap(({ holder, things }) =>
      holder && sourceOf(holder) === sourceOf(line) ? things.filter(isPoint) : [],
    );
    // The line's own points come before those held by it, and the Set drops repeats, so two
    // different names are needed. A line told only by A with M lying on it gives A and M.
    const [a, b] = [...new Set([...pointsIn(sourceOf(line)), ...held].map(this.nameOf))].filter(Boolean);
    return a && b ? [a, b] : undefined;
  }

  private cornersOf(plane: Thing | undefined): readonly string[] | undefined {
    const corners = isKind(plane, "plane") ? pointsIn(sourceOf(plane)) : [];
    return corners.length > 2 && this.areNamed(corners) ? corners.map(this.nameOf) : undefined;
  }

  private plane([p1 = "", p2 = "", p3 = ""]: readonly string[]) {
    // The name comes from the first three corners, so S, B, C give mp_S_B_C, and constraints find
    // the plane by it.
    return makePlaneIntent(`mp_${[p1, p2, p3].join("_")}`, { kind: "threePoints", p1, p2, p3 }, false);
  }

  private readonly found = new Map<Point, readonly Tie[]>();
  private tiesOf(point: Point): readonly Tie[] {
    // Ties depend on the story and the solved places, not on what stands so far, so they are
    // worked out once per point though `build` asks again on every turn. An empty list is kept as
    // well.
    const ties = this.found.get(point) ?? [...this.told(point), ...this.held(point)];
    this.found.set(point, ties);
    return ties;
  }

  /** In the middle between two points that stand already, or else on their line: where that holds it follows from what is told. */
  private seen(name: string, known: ReadonlySet<string>): Tie | undefined {
    // Nothing is built on helpers.
    const names = [...known].filter((one) => !one.startsWith("aux"));
    const pairs = names.flatMap((one, i) => names.slice(i + 1).map((other) => [one, other] as const));
    // This takes in points beyond the two ends, since `isOn` tests the whole line. The pairs come
    // from known names and the faces from solid corners, so whatever is returned below can be used
    // at once.
    const ends = pairs.filter((pair) => this.isOn(name, pair));
    const shareOf = ([from, to]: readonly [string, string]) => {
      const [at, a, b] = [name, from, to].map((each) => this.places.get(each)!);
      return shareAlong(at!, a!, b!);
    };
    const middle = ends.find((pair) => Math.abs(shareOf(pair) - 0.5) < NEAR);
    if (middle) return { constraint: { kind: "midpoint", p1: middle[0], p2: middle[1] }, needs: middle };
    const place = this.places.get(name)!;
    const isHere = (other: Vec3) => distance(place, other) < NEAR;
    const placesOf = (corners: readonly string[]) => corners.map((corner) => this.places.get(corner)!);
    // Tried before a mere share of a line, so that a centroid which also lies between two known
    // points moves with all its corners and not at a fixed ratio of two.
    const whole = this.faces.find((corners) => isHere(centroid3D(placesOf(corners))));
    if (whole) return { constraint: { kind: "centroid", vertices: whole }, needs: whole };
    if (ends[0]) return this.share(name, ends[0]);
    const round = this.faces.find(
      (corners) => corners.length === 3 && isHere(faceCircumcenter(placesOf(corners))),
    );
    if (round) return { constraint: { kind: "faceCircumcenter", vertices: round }, needs: round };
    // The fourth corner of a parallelogram
    for (const [from, to] of pairs)
      for (const base of names) {
        // Both directions are tried because a pair is listed once. With A (0,0,0), B (2,0,0) and
        // base C (2,3,0), a point at (0,3,0) fails C + (B − A) = (4,3,0) but fits C + (A − B), so
        // it is C moved from B to A.
        const [a, b, c] = placesOf([from, to, base]);
        const ways = [
          [from, to, sub(b!, a!)],
          [to, from, sub(a!, b!)],
        ] as const;
        const way = ways.find(([, , step]) => isHere(add(c!, step)));
        if (way) {
          const [dirA, dirB] = way;
          return { constraint: { kind: "translated", base, dirA, dirB }, needs: [from, to, base] };
        }
      }
    return undefined;
  }

  private *told(point: Point): Generator<Tie> {
    const { how = "", parts = [] } = sourceOf(point).formula ?? {};
    const names = parts.map(this.nameOf);
    const [one = "", other = ""] = names;
    if (this.areNamed(parts) && parts.every(isPoint)) {
      if (how === "midpoint") yield { constraint: { kind: "midpoint", p1: one, p2: other }, needs: names };
      if (how === "between" || how === "mirror") yield this.share(point.name, [one, other]);
      const centre = [...CENTRES].find(([told]) => told === how)?.[1];
      if (centre && names.length === 3) yield { constraint: { kind: centre, vertices: names }, needs: names };
      const [a, b, c, d] = names;
      const diagonals = [
        [a!, c!],
        [b!, d!],
      ] as const;
      // That of a tetrahedron lies on none.
      const isFlat = d && !names[4] && diagonals.every((ends) => this.isOn(point.name, ends));
      // Takes corners 1, 3, 5 and 7. For ABCD.A'B'C'D' told in that order these are A, C, A' and
      // C', and the centre is where AC' meets CA'.
      const [p, , q, , r, , t] = names;
      if (how === "centroid" && isFlat && !hidesSolid(this.points)) yield this.meeting(...diagonals);
      // "tâm của hình lập phương"
      else if (how === "centroid" && names.length === 8) yield this.meeting([p!, t!], [q!, r!]);
      else if (how === "centroid") yield { constraint: { kind: "centroid", vertices: names }, needs: names };
    }
    if (how === "foot" && one) yield* this.feet(one, parts[1]);
    if (how === "projected" && one) yield* this.projected(point.name, one, parts.slice(1));
    if (how === "crossing") yield* this.crossing(parts);
    if (how === "nearest") {
      const [near, far] = parts.map((line) => this.endsOf(line));
      // The line that the point lies on comes first in the constraint, the other second; where it
      // lies on both, both ties are offered.
      for (const [own, across] of near && far ? [[near, far] as const, [far, near] as const] : [])
        if (this.isOn(point.name, own)) {
          const [[a1, b1], [a2, b2]] = [own, across];
          yield {
            constraint: { kind: "commonPerpFoot", a1, b1, a2, b2 },
            needs: [...own, ...across],
            lines: [own, [a1, point.name]],
          };
        }
    }
  }

  /** What lies on lines and planes without being told by them */
  private *held(point: Point): Generator<Tie> {
    const { story } = this;
    const holders = story.holdersOf(point);
    const lines = holders.filter((holder) => isKind(holder, "line"));
    const [plane] = holders.filter((holder) => isKind(holder, "plane"));
    for (const holder of holders)
      for (const { isSquare, things } of story.conditions) {
        const drop = isSquare && things.includes(holder) && things.find((thing) => thing !== holder);
        // With SH square to (ABC) and H held by that plane, the ends are S and H, so H becomes the
        // foot dropped from S.
        const ends = drop ? this.endsOf(drop) : undefined;
        if (ends?.includes(point.name)) yield* this.feet(ends.find((end) => end !== point.name)!, holder);
      }
    if (lines[0] && lines[1]) yield* this.crossing(lines);
    if (lines[0] && plane) yield* this.crossing([lines[0], plane]);
    const ends = this.endsOf(lines[0]);
    // Comes last, as it only keeps the present ratio along the line. A point that is itself one of
    // the ends is left out, for it would need itself to stand first.
    if (ends && !ends.includes(point.name)) yield this.share(point.name, ends);
  }

  private isOn(name: string, [from, to]: readonly [string, string]): boolean {
    const [at, a, b] = [name, from, to].map((each) => this.places.get(each)!);
    const [way, arm] = [sub(b!, a!), sub(at!, a!)];
    const share = dot(arm, way) / dot(way, way);
    // What remains is the squared distance from the line. From (0,0,0) to (2,0,0) with the point
    // at (3,1,0), the share is 6/4 = 1.5 and 10 − 2.25 · 4 = 1, so it is off. Two ends in one
    // place give NaN, which counts as off.
    return Math.abs(dot(arm, arm) - share ** 2 * dot(way, way)) < NEAR;
  }

  private share(name: string, [a, b]: readonly [string, string]): Tie {
    const [at, from, to] = [name, a, b].map((each) => this.places.get(each)!);
    const t = shareAlong(at!, from!, to!);
    return { constraint: { kind: "onSegmentEdge", a, b, t }, needs: [a, b] };
  }

  private *feet(from: string, onto: Thing | undefined): Generator<Tie> {
    const [ends, corners] = [this.endsOf(onto), this.cornersOf(onto)];
    // A point that names the line already lies on it, so there is nothing to drop.
    if (ends && !ends.includes(from)) {
      const [a, b] = ends;
      yield { constraint: { kind: "perpFootLine", from, a, b }, needs: [from, a, b] };
    }
    if (corners) {
      const plane = this.plane(corners);
      yield {
        constraint: { kind: "perpFootPlane", from, plane: plane.name },
        needs: [from, ...corners],
        steps: [plane],
      };
    }
  }

  /** Beside a line, down to a plane */
  private *projected(name: string, from: string, [way, target]: readonly Thing[]): Generator<Tie> {
    const [ends, corners] = [this.endsOf(way), this.cornersOf(target)];
    if (!ends || !corners) return;
    // The helper is `from` moved by the direction of the line, which makes a second point on the
    // parallel through `from`. From (1,1,4) along (0,0,1) it stands at (1,1,5), and that line
    // meets the plane z = 0 at (1,1,0).
    const [plane, next] = [this.plane(corners), `auxTo_${name}`];
    const [dirA, dirB] = ends;
    yield {
      constraint: { kind: "intersectionLinePlane", a: from, b: next, plane: plane.name },
      needs: [from, ...ends, ...corners],
      steps: [plane, makeAddPoint3dIntent(next, { kind: "translated", base: from, dirA, dirB }, false)],
    };
  }

  private *crossing([one, other]: readonly Thing[]): Generator<Tie> {
    const [line, across] = [this.endsOf(one), this.endsOf(other)];
    if (line && across && !this.areParallel(line, across)) yield this.meeting(line, across);
    const corners = this.cornersOf(other);
    // The line has to be the first of the two, as `held` passes it; the second may be a line or a
    // plane.
    if (!line || !corners) return;
    const plane = this.plane(corners);
    const [a, b] = line;
    yield {
      constraint: { kind: "intersectionLinePlane", a, b, plane: plane.name },
      needs: [a, b, ...corners],
      steps: [plane],
    };
  }

  /** "M thuộc AB", where AB is a side of its rectangle */
  private areParallel(one: readonly [string, string], other: readonly [string, string]): boolean {
    const [u, v] = [one, other].map(([from, to]) => sub(this.places.get(to)!, this.places.get(from)!));
    // The cross product is the two lengths times the sine of the angle, so dividing them out this
    // way tests the angle alone, whatever the size of the figure.
    return length(cross(u!, v!)) < NEAR * length(u!) * length(v!);
  }

  private meeting([a1, b1]: readonly [string, string], [a2, b2]: readonly [string, string]): Tie {
    return {
      constraint: { kind: "intersectionLines", a1, b1, a2, b2 },
      needs: [a1, b1, a2, b2],
      lines: [
        [a1, b1],
        [a2, b2],
      ],
    };
  }
}
