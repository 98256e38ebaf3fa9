/**
 * Says in figure code how points follow from one another, so that a figure stays what it is when a hand drags one of them.
 *
 * Points get their places one after the other. Whatever follows from those that stand already is written as a construction. Where nothing
 * does, the next point gets numbers, by which it can be dragged, or slides along a line or circle.
 */
import { evalPointExpr } from "../../figure/expression";
import type { Value } from "../../figure/point-functions";
import { along, distance, dot, length, type Point3 } from "../../figure/vector";
import { formatFigureNumber } from "../plane_model/figure-names";
import { type Row, Span, shareOf } from "../solving/span";
import type { Lookup } from "../story/things";
import { areSame, type Expression, goAlong, isLevel, numberOf, placeOf } from "./expressions";
import type { FigureCode } from "./figure-code";
import { Motion } from "./motion";
import { STEP, type Step } from "./nearby";

/** What stands already */
export interface Standing {
  readonly points: readonly Expression[];
  readonly rounds: readonly Round[];
  /** Lines and planes on which a point was told to lie, by two or three others */
  readonly lines: readonly (readonly Expression[])[];
  readonly planes: readonly (readonly Expression[])[];
  /** The point that stands at this place already, or else the place itself */
  named(place: Expression): Expression;
  /** Gives a name to a hidden point. */
  hide(name: string, place: Expression): Expression;
}

/** A circle or ball with a point on it, or with its radius where nothing else tells how large it is */
export interface Round {
  readonly centre: Expression;
  readonly radius: Expression;
  readonly rim: Expression;
}

/** How the figure language tells places, in the plane or in space. */
export interface Language {
  readonly dimensions: 2 | 3;
  /** The place that a point can't leave: by one construction, or where lines and circles cross */
  call(point: Expression, standing: Standing): Expression | undefined;
  cross(point: Expression, standing: Standing): Expression | undefined;
  /** Its place on what it slides along */
  slide(point: Expression, standing: Standing): Expression | undefined;
  /** A place on a circle of this size */
  reach(centre: Expression, radius: Expression, standing: Standing): Expression | undefined;
}

interface MovingPoint {
  readonly name: string;
  readonly placeIn: (look: Lookup) => Point3;
  /** What it was told to follow from: "trung điểm của AB" */
  readonly parts: ReadonlySet<string>;
  /** Of each line and plane on which it was told to lie, the others that lie there */
  readonly rows: readonly (readonly [kind: "line" | "plane", names: ReadonlySet<string>])[];
  /** Of which something was told with it */
  readonly company: ReadonlySet<string>;
}

interface MovingRound {
  readonly centre: string;
  readonly radiusIn: (look: Lookup) => number;
  /** Points as far from its centre may all the same lie above a circle. */
  readonly isBall: boolean;
}

export interface Moving {
  readonly near: readonly Step[];
  readonly at: Lookup;
  /** In the order in which they get their places, if nothing else decides */
  readonly points: readonly MovingPoint[];
  readonly rounds: readonly MovingRound[];
}

interface Mover {
  readonly own: Expression;
  /** How its numbers change on each way that the figure can go */
  readonly rows: readonly Row[];
}
interface PointMover extends Mover {
  readonly point: MovingPoint;
}
interface Ring extends Mover, Pick<MovingRound, "centre" | "isBall"> {}

/** In units of the figure, on a way as long as the figure */
const STILL = 1e-2;
const TOUCHING = 1e-3;

export class Following implements Standing {
  readonly points: Expression[] = [];
  readonly rounds: Round[] = [];
  readonly lines = [];
  readonly planes = [];
  /** Held by something that no expression tells */
  readonly stuck: string[] = [];
  readonly written = new Map<string, string>();
  private readonly span = new Span();
  private readonly motion: Motion;
  private readonly movers: readonly Mover[];
  private readonly hidden: Expression[] = [];
  private open: readonly PointMover[];
  private rings: readonly Ring[];

  constructor(
    private readonly code: FigureCode,
    { near, at, points, rounds }: Moving,
    private readonly language: Language,
  ) {
    this.motion = new Motion(near.length);
    const moverOf = (text: string, valueIn: (look: Lookup) => Value): Mover => {
      const here = valueIn(at);
      const changes = near.map((step) => step.map((look): Row => [valueIn(look)].flat()));
      const rows = [here]
        .flat()
        .map((_, i) => changes.map(([ahead, back]) => (ahead![i]! - back![i]!) / (2 * STEP)));
      return { own: { text, values: this.motion.valuesOf(here, rows) }, rows };
    };
    this.open = points.flatMap((point) =>
      code.definitions.has(point.name) ? { ...moverOf(point.name, point.placeIn), point } : [],
    );
    this.rings = rounds.map(({ centre, radiusIn, isBall }) => ({
      centre,
      isBall,
      ...moverOf(formatFigureNumber(radiusIn(at)), radiusIn),
    }));
    this.movers = [...this.open, ...this.rings];
  }

  write(): string {
    while (this.open.length > 0)
      if (!this.inTurn().some((movers) => this.follow(movers) || this.free(movers))) this.leaveOne();
    while (this.closeRings(true));
    return this.code.with(this);
  }

  named = (place: Expression): Expression => this.points.find((point) => areSame(point, place)) ?? place;

  hide = (name: string, { text, values }: Expression): Expression => {
    const known = this.hidden.find((one) => this.written.get(one.text) === text);
    if (known) return known;
    if (this.written.has(name)) return this.hide(`${name}'`, { text, values });
    this.written.set(name, text);
    const place = { text: name, values };
    this.hidden.push(place);
    return place;
  };

  /** From now on the figure goes no way on which one of these numbers changes. */
  private hold(rows: readonly Row[]): void {
    this.motion.hold(rows);
    for (const row of rows) this.span.add(row);
    for (const { own, rows } of this.movers) own.values = this.motion.valuesOf(own.values[0]!, rows);
    const figures = this.hidden[0]?.values.map((_, i) => this.placesBy((point) => placeOf(point, i))) ?? [];
    for (const place of this.hidden) place.values = figures.map((places) => places.get(place.text)!);
  }

  private placesBy(placeAt: (point: Expression) => Point3): Map<string, Point3> {
    const places = new Map(this.points.map((point) => [point.text, placeAt(point)]));
    for (const { text } of this.hidden) {
      const place = evalPointExpr(this.written.get(text)!, places);
      if (typeof place !== "number") places.set(text, place);
    }
    return places;
  }

  /** How a point leaves the place that a text tells, on each way that the figure can go */
  private leaving(mover: Mover, text: string): readonly Row[] {
    const rowsOf = new Map(this.movers.map(({ own, rows }) => [own, rows]));
    const placeAlong = (way: number, step: number): Point3 => {
      const place = evalPointExpr(
        text,
        this.placesBy((point) => {
          const [x, y, z] = placeOf(point);
          const [u, v, w] = rowsOf.get(point)!.map((row) => step * row[way]!);
          return [x + u!, y + v!, z + w!];
        }),
      );
      return typeof place === "number" ? placeOf(mover.own) : place;
    };
    const changes = mover.rows[0]!.map((_, way) => {
      const [ahead, back] = [placeAlong(way, STEP), placeAlong(way, -STEP)];
      return ahead.map((part, i) => (part - back[i]!) / (2 * STEP));
    });
    return mover.rows.map((row, i) => row.map((entry, way) => entry - changes[way]![i]!));
  }

  /** Where a point can go while all others stand, in directions that are square to each other */
  private slackOf({ rows }: Mover): readonly Point3[] {
    const ways = new Span([...this.span.rows, ...this.motion.still.rows]).across(rows[0]!.length);
    return new Span(ways.map((way) => rows.map((row) => shareOf(row, way)))).rows.map(
      ([x = 0, y = 0, z = 0]) => [x, y, z],
    );
  }

  private freedomOf = ({ rows }: Mover): number => this.span.countNew(rows);

  private stand(mover: PointMover, text: string): void {
    this.written.set(mover.own.text, text);
    this.points.push(mover.own);
    for (const row of mover.rows) this.span.add(row);
    this.open = this.open.filter((one) => one !== mover);
  }

  /** What stands of all that was told with a point */
  private companyOf = ({ point }: PointMover): Standing => {
    // "Trung điểm của SC" is told by S and C, in this order.
    const standing = (names: ReadonlySet<string>) =>
      [...names].flatMap((name) => this.points.find(({ text }) => text === name) ?? []);
    const holders = (kind: "line" | "plane", count: number) =>
      point.rows.flatMap(([own, row]) => {
        const held = standing(row).slice(0, count);
        return own === kind && held.length === count ? [held] : [];
      });
    const told = standing(new Set([...point.parts, ...point.rows.flatMap(([, row]) => [...row])]));
    const others = this.points.filter((one) => point.company.has(one.text) && !told.includes(one));
    return {
      points: [...told, ...others],
      rounds: this.rounds.filter(({ centre }) => point.company.has(centre.text)),
      lines: holders("line", 2),
      planes: holders("plane", 3),
      named: this.named,
      hide: this.hide,
    };
  };

  /** What was told to follow from others waits for these. */
  private inTurn(): readonly (readonly PointMover[])[] {
    const isWaiting = ({ point }: PointMover) => this.open.some(({ own }) => point.parts.has(own.text));
    return [this.open.filter((mover) => !isWaiting(mover)), this.open.filter(isWaiting)];
  }

  /** The first that can't move while all others stand */
  private follow(movers: readonly PointMover[]): boolean {
    this.closeRings(false);
    const fixed = movers.filter((mover) => this.freedomOf(mover) === 0);
    const { call, cross } = this.language;
    const settle = (tell: Language["call"], viewFor = (_: PointMover): Standing => this) =>
      fixed.some((mover) => {
        const place = tell(mover.own, viewFor(mover));
        if (place) this.stand(mover, place.text);
        return place !== undefined;
      });
    return (
      settle(call, this.companyOf) ||
      this.closeRings(true) ||
      settle(cross, this.companyOf) ||
      settle(call) ||
      settle(cross)
    );
  }

  /** The first that can go anywhere gets numbers, or else one slides. */
  private free = (movers: readonly PointMover[]): boolean =>
    movers.some(this.touch) || movers.some(this.letGo) || movers.some((mover) => this.slide(mover));

  /** More was told of it than code can say: what it slides along is a part of that. */
  private leaveOne(): void {
    if (this.open.some((mover) => this.slide(mover, 0))) return;
    const [left] = this.open;
    this.stuck.push(left!.point.name);
    this.stand(left!, this.numbersOf(left!));
  }

  /** Where two circles touch, it tells the size of both: so they go on touching, however far apart their centres are led. */
  private touch = (mover: PointMover): boolean => {
    const [one, other] = this.isFree(mover) ? [] : this.openRings(mover);
    if (!one || !other) return false;
    const gap = distance(placeOf(this.centreOf(one)!), placeOf(this.centreOf(other)!));
    return Math.abs(numberOf(one.own) + numberOf(other.own) - gap) < TOUCHING && this.slide(mover);
  };

  /** Numbers for what can go anywhere; what lies on a circle waits until that has its size. */
  private letGo = (mover: PointMover): boolean => {
    const isFree = this.isFree(mover);
    const [ring] = isFree ? [] : this.openRings(mover);
    if (ring) {
      this.hold(ring.rows);
      this.close(ring, ring.own);
    } else if (isFree) {
      // A hand leads level what lies level.
      if (mover.rows[2] && isLevel(mover.own)) this.hold([mover.rows[2]]);
      this.stand(mover, this.numbersOf(mover));
    } else return false;
    return true;
  };

  private isFree = (mover: Mover): boolean => this.freedomOf(mover) === new Span().countNew(mover.rows);
  private openRings = ({ own }: Mover): readonly Ring[] =>
    this.rings.filter((ring) => this.freedomOf(ring) > 0 && this.isOn(own, ring));

  private slide = (mover: PointMover, least = 1): boolean => {
    const place = this.freedomOf(mover) >= least ? this.slideFor(mover) : undefined;
    if (!place) return false;
    // Its numbers stay: what would change them is left out of the motion.
    this.hold(this.leaving(mover, place.text).slice(0, place.isRaised ? 2 : 3));
    this.stand(mover, place.text);
    return true;
  };
  private slideFor(mover: PointMover): Expression | undefined {
    const { slide, call, cross } = this.language;
    const own = { ...mover.own, slack: this.slackOf(mover) };
    const place = slide(mover.own, this.companyOf(mover)) ?? slide(mover.own, this);
    if (!place || this.staysOn(mover, place.text, own.slack)) return place;
    // "Kẻ tiếp tuyến AB với mặt cầu": it touches in one of many places. Else all that stands may tell more than what was told with it.
    return call(own, this) ?? cross(own, this) ?? slide(mover.own, this) ?? place;
  }

  /** Whether a place goes along with all but what is open of a point anyway */
  private staysOn(mover: Mover, text: string, slack: readonly Point3[]): boolean {
    const rows = this.leaving(mover, text);
    return new Span(this.motion.still.rows).across(rows[0]!.length).every((way) => {
      const [x = 0, y = 0, z = 0] = rows.map((row) => shareOf(row, way));
      return (
        length(slack.reduce((left, one) => along(left, one, -dot(left, one)), [x, y, z] as Point3)) < STILL
      );
    });
  }

  private numbersOf({ own }: Mover): string {
    const numbers = placeOf(own).slice(0, this.language.dimensions).map(formatFigureNumber);
    return `(${numbers.join(", ")})`;
  }

  // -- Circles

  private centreOf = ({ centre }: Ring): Expression | undefined =>
    this.points.find(({ text }) => text === centre);

  private isOn(point: Expression, ring: Ring): boolean {
    const centre = this.centreOf(ring);
    if (!centre) return false;
    const gapAt = (i: number) => distance(placeOf(point, i), placeOf(centre, i));
    const heightAt = (i: number) => placeOf(point, i)[2] - placeOf(centre, i)[2];
    const count = point.values.length;
    return (
      goAlong(gapAt, (i) => numberOf(ring.own, i), count) &&
      (ring.isBall || goAlong(heightAt, () => 0, count))
    );
  }

  private close(ring: Ring, rim: Expression): void {
    this.rounds.push({ centre: this.centreOf(ring)!, radius: ring.own, rim });
    for (const row of ring.rows) this.span.add(row);
    this.rings = this.rings.filter((one) => one !== ring);
  }

  /** Those of which a point stands; or else the first of which it is settled how large it is */
  private closeRings(isLast: boolean): boolean {
    for (const ring of this.rings) {
      const centre = this.centreOf(ring);
      const isSettled = isLast && centre && this.freedomOf(ring) === 0;
      const rim = this.points.find((point) => this.isOn(point, ring));
      const place = rim ?? (isSettled ? this.language.reach(centre, ring.own, this) : undefined);
      if (!place) continue;
      this.close(ring, place);
      if (isLast) return true;
    }
    return false;
  }
}
