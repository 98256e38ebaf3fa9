/**
 * The layout of one sphere. It stands in the middle; a plane that cuts or touches it lies level below the centre, the point from which
 * tangents are drawn above it.
 */
import { vec3 } from "../../common/vec3";
import type { SpaceContext } from "../rules/space-rule";
import { distinctPointLabels, pickCenterLabel, toIdentifierPart } from "../solids/patterns";
import { SPHERE_RE } from "../solids/round-words";
import {
  makeCircleIntent,
  makeLineIntent,
  makePlaneIntent,
  type PlaneIntent,
} from "../space_model/intents3d";
import { nameOfLine } from "../space_rules/lines-and-planes";
import { degToRad } from "../text/lengths";
import { first, named, phrase, rewrite } from "../text/phrase";
import { withoutQuestions } from "./answers";
import { VESSEL } from "./cylinder";
import { fixed, onCircle, type Place, RoundFigure, type Size } from "./figure";
import { HALF_SPHERE } from "./object-words";
import { lengthBy, type ToldLength } from "./sizes";
import { centreOf } from "./sphere-names";
import { DISTANCE, HALF_WAY, pointsOn, sayTouching, THROUGH_CENTRE } from "./sphere-words";

/** With its letter, when the statement gives it one. */
export function planeThrough(symbol: string, p1: string, p2: string, p3: string): PlaneIntent {
  const plane = makePlaneIntent(`mp_${toIdentifierPart(symbol || "P")}`, { kind: "threePoints", p1, p2, p3 });
  return { ...plane, symbol };
}

/** `at` says where a place of the plane lies that is told by two numbers. */
export function addPlane(figure: RoundFigure, symbol: string, at: (u: number, v: number) => Place): void {
  const corners = [at(0, 0), at(1.4, 0), at(0, 1.4)].map((place, i) => {
    const name = `auxPlane${i}${toIdentifierPart(symbol)}`;
    figure.put(name, place, false);
    return name;
  }) as [string, string, string];
  figure.add(planeThrough(symbol, ...corners));
}

const RADIUS = 2;
/** Where points usually stand as seen from the centre: their direction around the axis and their height, in degrees. */
const DIRECTIONS = [
  [20, 15],
  [135, -10],
  [80, 55],
  [200, 35],
  [265, 5],
  [40, -50],
  [310, 40],
] as const;
/** "S(O; R)", "mặt cầu (O)" */
const WRITTEN_CENTRE = phrase`\(~${named("name", "[A-Z]['′]?")}~[;,]~[Rra\d]|cầu~\(~${named("name", "[OI]")}~\)`;
/** A level circle on the sphere. */
interface Ring {
  readonly radius: Size;
  readonly level: Size;
}

export class SphereFigure {
  readonly told: string;
  readonly figure: RoundFigure;
  readonly centre: string;
  readonly radius: Size;
  readonly half: "upper" | "lower" | undefined;
  /** Where a plane or a line cuts the sphere: below its centre, unless only the upper half is there. */
  readonly cut: Ring;
  /** Where a second plane does. */
  readonly upperCut: Ring;
  /** Of the first plane or line from the centre. */
  readonly away: ToldLength | undefined;
  directions = 0;
  /** Of the only circle in which a plane cuts the sphere. */
  sectionCentre: string | undefined;

  constructor(readonly context: SpaceContext) {
    const said = withoutQuestions(context.problem);
    this.figure = new RoundFigure(context.problem);
    this.centre = this.findCentre(said);
    const told = sayTouching(said, this.centre);
    this.told = told;
    const isHalf = HALF_SPHERE.test(told) && !SPHERE_RE.test(rewrite(told, HALF_SPHERE, () => " "));
    this.half = isHalf ? (VESSEL.test(told) ? "lower" : "upper") : undefined;
    this.radius = this.figure.openLength(RADIUS);
    this.figure.addRound({ centre: fixed(0, 0, 0), radius: this.radius, isBall: true });
    this.away = lengthBy(DISTANCE(this.centre), told);
    const isGreat = !this.away && THROUGH_CENTRE(this.centre).test(told);
    // "Vuông góc với AB tại H": which end of a diameter is nearer shows only when all is told.
    const wide = this.figure.openShare(0.8);
    const isHalfWay = HALF_WAY(this.centre).test(told);
    const share: Size = this.half ? this.figure.openShare(0.6) : (x) => 2 * wide(x) - 1;
    this.cut = this.ring(isGreat ? () => 0 : isHalfWay ? () => 0.5 : share, this.half === "upper" ? 1 : -1);
    this.upperCut = this.ring(isGreat ? () => 0 : this.figure.openShare(0.4), 1);
  }

  private findCentre(said: string): string {
    const { name, isTold } = centreOf(this.context.problem, [], "");
    if (isTold) return name;
    const labels = distinctPointLabels(this.context.problem);
    // "OA = 2R" speaks of the centre without calling it so.
    return first(WRITTEN_CENTRE, said)?.name ?? pickCenterLabel(labels.filter((label) => label !== "O"));
  }

  /** At a part of the radius above the centre, or below it. */
  ring(share: Size, side: 1 | -1): Ring {
    return {
      radius: (x) => this.radius(x) * Math.sqrt(1 - share(x) ** 2),
      level: (x) => side * share(x) * this.radius(x),
    };
  }

  read(labels: readonly string[], put: (label: string) => void): void {
    for (const label of labels) if (!this.figure.has(label)) put(label);
  }

  /** A point that is shown when the statement names it. */
  putNamed(told: string, other: string, place: Place): string {
    const isTold = told !== "" && !this.figure.has(told);
    const name = isTold ? told : other;
    this.figure.put(name, place, isTold);
    if (isTold) this.figure.join(this.centre, name);
    return name;
  }

  drawCircle(center: string, radius: Size): void {
    this.figure.add((x) => makeCircleIntent({ center, radius: radius(x) }));
  }

  /** Through two hidden points, with its name when it has one. */
  drawLine(name: string, from: Place, to: Place): void {
    const [p1, p2] = ["auxLine1", "auxLine2"].map((aux) => (this.figure.has(aux) ? `${aux}b` : aux)) as [
      string,
      string,
    ];
    this.figure.put(p1, from, false);
    this.figure.put(p2, to, false);
    if (name) this.figure.add(makeLineIntent({ name: nameOfLine(name), kind: "line", p1, p2 }));
    else this.figure.join(p1, p2);
  }

  /** A level plane with the points that are told to lie in it, outside the circle in which it cuts the sphere. */
  drawPlane(symbol: string, level: Size, through: readonly (readonly string[])[]): void {
    const { figure } = this;
    addPlane(figure, symbol, (u, v) => (x) => vec3(u, v, level(x)));
    for (const points of [...through, ...pointsOn(this.told, symbol)])
      this.read(points, (label) => {
        const angle = figure.open(degToRad(this.nextDirection()[0]));
        figure.put(label, onCircle(figure.openLength(1.2 * RADIUS), angle, level));
      });
  }

  // Points around the centre

  private nextDirection(): readonly [number, number] {
    this.directions += 1;
    return DIRECTIONS[(this.directions - 1) % DIRECTIONS.length]!;
  }

  /** More than one radius. */
  beyond(): Size {
    const share = this.figure.openShare(0.6);
    return (x) => 1 / share(x);
  }

  putAround(label: string, radii: Size, [around, up] = this.nextDirection()): void {
    const [turn, rise] = [this.figure.open(degToRad(around)), this.figure.open(degToRad(up))];
    const away: Size = (x) => radii(x) * this.radius(x);
    const [level, reach] = [Math.sin, Math.cos].map(
      (part): Size =>
        (x) =>
          away(x) * part(rise(x)),
    );
    this.figure.put(label, onCircle(reach!, turn, level!));
    this.figure.join(this.centre, label);
  }

  get bottom(): Size {
    return (x) => -this.radius(x);
  }
}
